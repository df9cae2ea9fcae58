// The recognised text as the host keeps it: lines, words, readings of a word, characters, readings of a character. The
// system creates the objects by name ("RecognizerTextLine", "RecognizerTextWord", "RecognizerTextWordVariant",
// "CharacterRecognitionVariants") and fills them.
#pragma once
#include <Interfaces/inc/IHostCollection.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <VellObjects/Rational.h>
#include <VellObjects/Rect.h>
#include <VellObjects/Strings.h>
#include <array>
#include <cstddef>
#include <cstdint>

// The weight of a character is a quality: how well the image fits the shape, from 0 up to this.
inline constexpr int BestCharacterWeight = 55;

// A reading of one character or of a few that were written as one.
struct CharacterVariantRecord {
	uint8_t weight = 0;
	uint8_t reserved1 = 0xFF;
	uint32_t reserved4 = 0;
	VObj::CUnicodeString text;
};

class ICharacterRecognitionVariants : public virtual VObj::IObject {
public:
	virtual int Count() const = 0;
	virtual const CharacterVariantRecord* Item( int index ) const = 0;
	virtual void Insert( int index, const CharacterVariantRecord& ) = 0;
};

// A character of a word. The layout is the host's; the fields that are called reserved keep their first values.
struct CharacterResultRecord {
	enum TFlags : uint32_t {
		FullBlock = 0x0004,						// a blot, or crossed out; the character is UnreadCharacter
		TellsLanguage = 0x0080,					// part of a word or a number that counts for the language of the text
		Doubtful = 0x2000,						// worth a person's look: see IRecognizerParams::THighlightMode
		CarryMark = 0x4000						// the CarryCharacter of a word that a dictionary has
	};

	char16_t character = 0;						// may be UnreadCharacter or CarryCharacter
	uint16_t language = 0;						// its id
	uint8_t weight = 0;							// 0 to BestCharacterWeight
	uint8_t reserved5 = 0;
	uint8_t reserved6 = 0xFF;
	uint8_t reserved7 = 0;
	uint32_t flags = 0;
	uint8_t reserved12 = 0xFF;
	int32_t reserved16 = -1;
	VObj::CRect rect;							// in pixels of the page
	int32_t reserved36 = -1;
	std::array<int32_t, 4> reserved40 = { -1, -1, -1, -1 };
	VObj::CPtr<VObj::IObject> hostObject;
	std::array<uint64_t, 16> reserved64 = {};
	std::array<int32_t, 4> reserved192 = { -1, -1, -1, -1 };
	std::array<int32_t, 4> reserved208 = {};
	uint32_t reserved224 = 0;
	int32_t variantIndex = -1;					// of the chosen reading in the variants
	VObj::CPtr<ICharacterRecognitionVariants> variants;		// only that one without RO_CharacterVariants
	uint64_t reserved240 = 0;
	int32_t reserved248 = -1;
	uint32_t reserved252 = 0x00FFFFFF;
	uint32_t reserved256 = 0xFEFFFFFF;
	VObj::rational reserved260;
	std::array<int32_t, 3> reserved268 = {};
	uint8_t reserved280 = 1;
};

class ICharacterContainer : public virtual VObj::IObject {
public:
	virtual int Count() const = 0;
	virtual const CharacterResultRecord* Item( int index ) const = 0;
	virtual void Unused2() {}
	// Copies the record.
	virtual void Insert( int index, const CharacterResultRecord& ) = 0;
};

// A reading of a word, with the punctuation around it. No word has a space before or behind it: the flags tell of that.
class IRecognizerTextWordVariant : public virtual VObj::IObject {
public:
	enum TFlags : uint32_t {
		ContinuesOnNextLine = 0x001,		// the first word of the next line is the rest of this one
		JoinedToNext = 0x002,				// no space follows
		DoubtfulSpace = 0x004,				// a space follows, but that isn't certain
		InComb = 0x008,						// each character stands in a cell of its own
		InDictionary = 0x010,				// a word list has it as it stands; not set for the match of an expression
		SecondLayer = 0x020,				// written from right to left
		Abbreviation = 0x040,				// a period at its end is a part of it
		CorrectedComma = 0x080,				// a word in small letters with a comma behind it, at the end of a line
		DictionaryMark = 0x800				// the dictionary has marked the word
	};
	// What the word was read as.
	enum TModelCode {
		MC_Word = 0,						// a word of a language, in a dictionary or not
		MC_RegExp = 1,						// the match of an expression
		MC_TwoLanguages = 2,				// two parts in different scripts
		MC_Number = 4,
		MC_WordWithDigits = 6,				// parts of letters and of digits
		MC_TwoLanguagesWithDigits = 7,		// digits between parts in different scripts
		MC_Irregular = 9,					// letters with something else among them, such as a part in parentheses
		MC_MixedLetters = 10,				// a dictionary's word in the letters of several languages
		MC_Punctuation = 14,				// punctuation alone
		MC_None = 17						// nothing that the language allows fits: taken as it looks. A lone dash, too
	};

	virtual uint32_t GetFlags() const = 0;
	virtual void ChangeFlags( uint32_t clear, uint32_t set ) = 0;
	virtual ICharacterContainer* GetCharacters() = 0;
	// In pixels of the page; the second argument is 0.
	virtual void SetStrokeWidth( const VObj::rational& width, const VObj::rational& ) = 0;
	virtual void Unused4() {}
	virtual void Unused5() {}
	virtual void Unused6() {}
	virtual void Unused7() {}
	virtual void SetBaseLine( int ) = 0;	// in pixels of the page
	virtual void Unused9() {}
	// How well the characters fit their images, how well the word fits its model, and what the rules of the context add. More
	// is better. They have no fixed scale: their sum serves to compare readings of the same ink.
	virtual void SetScores( int image, int model, int bonus ) = 0;
	virtual void Unused11() {}
	virtual void Unused12() {}
	virtual void Unused13() {}
	// The ILanguageDescription::GetName of the word's language; not called for a word without one, such as a number.
	virtual void SetModelName( const VObj::CUnicodeString& ) = 0;
	virtual void Unused15() {}
	virtual void SetExtent( int ) = 0;		// the number of characters without the punctuation around them
	virtual void Unused17() {}
	virtual void Unused18() {}
	virtual void Unused19() {}
	virtual void SetModelCode( int ) = 0;	// a TModelCode
};

class IRecognizerTextWord : public virtual VObj::IObject {
public:
	// The best one first, and only that one without RO_WordVariants.
	virtual IHostContainer<IRecognizerTextWordVariant>* GetVariants() = 0;
};

class IRecognizerTextLine : public virtual VObj::IObject {
public:
	virtual void Unused0() {}
	virtual void Unused1() {}
	virtual IHostContainer<IRecognizerTextWord>* GetWords() = 0;
};

using TSessionGuid = std::array<uint8_t, 16>;

// Where a request item's text goes.
class IRecognizerResult : public virtual VObj::IObject {
public:
	enum TStatus : uint32_t {
		NotProcessed,						// the request was stopped before this item; its lines are left as they were
		Begun,								// the text may be incomplete
		Done
	};

	virtual void Unused0() {}
	virtual void Unused1() {}
	virtual void SetTextType( int ) = 0;	// that of the parameter set
	virtual void Unused3() {}
	// Cleared when the item is begun. Line n is that of the item's line n; behind the last line with a word there are none, so
	// an empty field has no line at all.
	virtual IHostContainer<IRecognizerTextLine>* GetLines() = 0;
	virtual void Unused5() {}
	virtual void Unused6() {}
	virtual void Unused7() {}
	virtual void SetStatus( uint32_t ) = 0;
	virtual void Unused9() {}
	virtual void SetSessionGuid( const TSessionGuid& ) = 0;		// random, the same for all results of a session
};
