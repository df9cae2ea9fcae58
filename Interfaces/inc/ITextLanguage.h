// The language of a text: one or several languages that its words may belong to, and the characters and dictionaries
// that hold for all of them. The answers don't change while anybody uses the object, and collections keep their order.
#pragma once
#include <Interfaces/inc/IDictionaryDescription.h>
#include <Interfaces/inc/IHostCollection.h>
#include <VellObjects/UnicodeSet.h>

class ILanguageDescription : public virtual VObj::IObject {
public:
	enum TFlags : uint32_t {
		FreeWords = 1,				// words outside the dictionaries are allowed
		DictionaryOnly = 2,
		SecondLayer = 4				// is written with the graphemes of layer 1
	};
	enum TCharacterSet { Letters, LeadingCharacters, TrailingCharacters, InnerCharacters, AddedCharacters = 6 };

	virtual uint32_t GetFlags() const = 0;
	virtual void Unused1() {}
	virtual VObj::CUnicodeString GetName() const = 0;
	virtual void Unused3() {}
	virtual const VObj::CUnicodeSet& GetCharacterSet( int set ) const = 0;
	virtual void Unused5() {}
	virtual void Unused6() {}
	virtual void Unused7() {}
	virtual uint16_t GetLanguageId() const = 0;
	virtual void Unused9() {}
	virtual IHostCollection<IDictionaryDescription>* GetDictionaryDescriptions() const = 0;

	bool HasFreeWords() const { return ( GetFlags() & FreeWords ) != 0; }
	int GraphemeLayer() const { return ( GetFlags() & SecondLayer ) != 0 ? 1 : 0; }
};

class ITextLanguage : public virtual VObj::IObject {
public:
	enum TFlags : uint32_t {
		SecondLayer = 8,			// the text as a whole is written with the graphemes of layer 1, from right to left
		StrictSubstitution = 16
	};
	enum TCharacterSet { AddedCharacters, ExcludedCharacters, LeadingCharacters, TrailingCharacters };

	virtual uint32_t GetFlags() const = 0;
	virtual void Unused1() {}
	virtual void Unused2() {}
	virtual void Unused3() {}
	virtual const VObj::CUnicodeSet& GetCharacterSet( int set ) const = 0;
	virtual void Unused5() {}
	virtual void Unused6() {}
	virtual void Unused7() {}
	virtual IHostCollection<ILanguageDescription>* GetLanguages() const = 0;
	// Prohibited words.
	virtual IHostCollection<IDictionaryDescription>* GetDictionaryDescriptions() const = 0;
};
