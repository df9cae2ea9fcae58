// Which graphemes are a letter with an accent. All accented forms of a letter and the letter itself, their base, make a
// ring: who has read the letter and found an accent walks it to the accented grapheme.
#pragma once
#include <Graphemes/GraphemeCodes.h>
#include <cstdint>
#include <span>

// The marks 1 to 15 stand above the letter, 16 to 19 below it.
enum TAccentKind : uint32_t {
	AK_None = 0,
	AK_Acute = 1,
	AK_Grave = 2,
	AK_Circumflex = 3,
	AK_Tilde = 4,
	AK_Macron = 5,
	AK_Breve = 6,
	AK_DotAbove = 7,
	AK_Diaeresis = 8,
	AK_RingAbove = 9,
	AK_DoubleAcute = 10,
	AK_Caron = 11,
	AK_CommaAbove = 12,
	AK_Tonos = 13,
	AK_DiaeresisWithAcute = 14,
	AK_RingWithAcute = 15,
	AK_LastAbove = AK_RingWithAcute,
	AK_Cedilla = 16,				// the same as the next one where variants are looked for
	AK_CommaBelow = 17,
	AK_Ogonek = 18,
	AK_TailBelow = 19,
	AK_LastMark = AK_TailBelow,
	AK_OtherForm = 20				// of the letter, which no mark makes: with a hook, a stroke, an apostrophe
};

struct CGridAccent {
	GraphemeCode Base = 0;			// the grapheme itself, unless it is accented
	GraphemeCode Next = 0;			// on the ring; the grapheme itself when it is alone
	uint32_t Kind = AK_None;
	uint32_t Flag = 0;				// 1 for ligatures whose first letter reaches as high as the accent
};

// How a mark by itself is read.
struct CAccentMark {
	GraphemeCode Mark = 0;
	uint32_t Kind = AK_None;
	uint32_t Placement = 0;			// bit 0: above the letter, apart from it; bit 1: below it; bit 2: touching it
};

class CGridAccentTable {
public:
	using CRecords = std::array<CGridAccent, GraphemeCodeCount>;

	constexpr explicit CGridAccentTable( const CRecords& records ) : records( records ) {}

	int Size() const noexcept { return GraphemeCodeCount; }
	// A code that no grapheme can have is an internal error.
	const CGridAccent& operator[]( int code ) const
	{
		VObj::Verify( 0 <= code && code < GraphemeCodeCount );
		return records[code];
	}

	// The letter with that accent, or 0; without an accent the letter itself. Accents of marks and look-alikes are
	// those of the letter that they stand for. An accented letter, or AK_OtherForm, is an internal error.
	GraphemeCode FindAccentVariant( GraphemeCode letter, uint32_t kind ) const;
	// A kind that no mark has is an internal error.
	static const CAccentMark& FindAccentKind( uint32_t kind );

private:
	const CRecords records;			// by code

	GraphemeCode FindOnRing( GraphemeCode base, uint32_t kind ) const;
};

const CGridAccentTable& GetGridAccentTable() noexcept;

// The marks by code and kind. The first one is empty.
std::span<const CAccentMark> GetAccentMarks() noexcept;

// A text with the first accent may be written with the second one too.
struct CAccentPair {
	uint32_t From;
	uint32_t To;
	uint32_t Flags;					// bit 0: for the last time, nothing more is derived from that text
};

// Ascending by both accents.
std::span<const CAccentPair> GetAccentPairs() noexcept;
