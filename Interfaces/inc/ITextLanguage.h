// The language of a text: one or several languages that its words may belong to, and the characters and dictionaries
// that hold for all of them. The answers don't change while anybody uses the object, and collections keep their order.
#pragma once
#include <Interfaces/inc/IDictionaryDescription.h>
#include <Interfaces/inc/IHostCollection.h>
#include <VellObjects/UnicodeSet.h>

class ILanguageDescription : public virtual VObj::IObject {
public:
	enum TFlags : uint32_t {
		// A natural language: beside its words there are numbers, compounds and mixed words. These may have any letter of its
		// alphabet, also small ones where the Letters are capitals: exclude them, or see IRecognizerParams::CM_Upper.
		FreeWords = 1,
		// Its words are those of its dictionaries and expressions. Other writing isn't rejected: it comes back as it looks, or
		// unread, with the model code MC_None.
		DictionaryOnly = 2,
		SecondLayer = 4				// is written with the graphemes of layer 1
	};
	enum TCharacterSet {
		Letters,					// what words consist of; for a field of digits, the digits
		LeadingCharacters,			// punctuation before a word
		TrailingCharacters,			// punctuation behind it
		InnerCharacters,			// may stand between its letters, as an apostrophe does
		AddedCharacters = 6			// further signs, for numbers and for words that no dictionary has
	};

	virtual uint32_t GetFlags() const = 0;
	virtual void Unused1() {}
	virtual VObj::CUnicodeString GetName() const = 0;		// the host's own; it comes back with each word
	virtual void Unused3() {}
	virtual const VObj::CUnicodeSet& GetCharacterSet( int set ) const = 0;
	virtual void Unused5() {}
	virtual void Unused6() {}
	virtual void Unused7() {}
	virtual uint16_t GetLanguageId() const = 0;				// see Tessel/Languages.h
	virtual void Unused9() {}
	virtual IHostCollection<IDictionaryDescription>* GetDictionaryDescriptions() const = 0;		// not null

	bool HasFreeWords() const { return ( GetFlags() & FreeWords ) != 0; }
	int AlphabetIndex() const { return ( GetFlags() & SecondLayer ) != 0 ? 1 : 0; }
};

class ITextLanguage : public virtual VObj::IObject {
public:
	enum TFlags : uint32_t {
		SecondLayer = 8,			// the text as a whole is written with the graphemes of layer 1, from right to left
		StrictSubstitution = 16		// only the shapes of its own characters are looked for, none that may be taken for them
	};
	// All but the excluded characters add to the sets of the languages.
	enum TCharacterSet {
		AddedCharacters,
		// No word may have them. FreeWords brings digits and "/" along whatever the letters are: exclude them in a field of
		// names, or an initial O may be read as a zero.
		ExcludedCharacters,
		LeadingCharacters,
		TrailingCharacters
	};

	virtual uint32_t GetFlags() const = 0;
	virtual void Unused1() {}
	virtual void Unused2() {}
	virtual void Unused3() {}
	virtual const VObj::CUnicodeSet& GetCharacterSet( int set ) const = 0;
	virtual void Unused5() {}
	virtual void Unused6() {}
	virtual void Unused7() {}
	virtual IHostCollection<ILanguageDescription>* GetLanguages() const = 0;		// not null
	// Prohibited words; not null. Only the last list of the user and the last expression count, and no standard dictionary.
	virtual IHostCollection<IDictionaryDescription>* GetDictionaryDescriptions() const = 0;
};
