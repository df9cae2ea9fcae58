// The recognised text as the host keeps it: lines, words, readings of a word, characters, readings of a character. The
// system creates the objects by name ("RecognizerTextLine", "RecognizerTextWord", "RecognizerTextWordVariant",
// "CharacterRecognitionVariants") and fills them.
#pragma once
#include <Interfaces/inc/IHostCollection.h>
#include <VellObjects/Rational.h>
#include <VellObjects/Rect.h>
#include <VellObjects/Strings.h>
#include <array>
#include <cstddef>
#include <cstdint>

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
	enum TFlags : uint32_t { FullBlock = 0x0004, MarkedModel = 0x0080, Doubtful = 0x2000, MarkedPosition = 0x4000 };

	char16_t character = 0;
	uint16_t language = 0;
	uint8_t weight = 0;							// 0 to 55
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
	VObj::CPtr<ICharacterRecognitionVariants> variants;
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

class IRecognizerTextWordVariant : public virtual VObj::IObject {
public:
	enum TFlags : uint32_t {
		ContinuesOnNextLine = 0x001,
		JoinedToNext = 0x002,				// no space follows
		DoubtfulSpace = 0x004,				// a space follows, but that isn't certain
		InComb = 0x008,						// each character stands in a cell of its own
		InDictionary = 0x010,
		SecondLayer = 0x020,				// written from right to left
		Abbreviation = 0x040,				// a period at its end is a part of it
		CorrectedComma = 0x080,				// at its end
		DictionaryMark = 0x800				// the dictionary has marked the word
	};

	virtual uint32_t GetFlags() const = 0;
	virtual void ChangeFlags( uint32_t clear, uint32_t set ) = 0;
	virtual ICharacterContainer* GetCharacters() = 0;
	virtual void SetStrokeWidth( const VObj::rational& width, const VObj::rational& ) = 0;
	virtual void Unused4() {}
	virtual void Unused5() {}
	virtual void Unused6() {}
	virtual void Unused7() {}
	virtual void SetBaseLine( int ) = 0;	// in pixels of the page
	virtual void Unused9() {}
	virtual void SetScores( int, int, int ) = 0;
	virtual void Unused11() {}
	virtual void Unused12() {}
	virtual void Unused13() {}
	virtual void SetModelName( const VObj::CUnicodeString& ) = 0;
	virtual void Unused15() {}
	virtual void SetExtent( int ) = 0;
	virtual void Unused17() {}
	virtual void Unused18() {}
	virtual void Unused19() {}
	virtual void SetModelCode( int ) = 0;
};

class IRecognizerTextWord : public virtual VObj::IObject {
public:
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
	enum TStatus : uint32_t { NotProcessed, Begun, Done };

	virtual void Unused0() {}
	virtual void Unused1() {}
	virtual void SetTextType( int ) = 0;
	virtual void Unused3() {}
	virtual IHostContainer<IRecognizerTextLine>* GetLines() = 0;
	virtual void Unused5() {}
	virtual void Unused6() {}
	virtual void Unused7() {}
	virtual void SetStatus( uint32_t ) = 0;
	virtual void Unused9() {}
	virtual void SetSessionGuid( const TSessionGuid& ) = 0;
};
