// Scanned characters, and copies of them that might have been written by somebody else.
#pragma once
#include <Graphemes/GraphemeCodes.h>
#include <ImageStructs/RLEImage.h>
#include <Samples/ReadForm/InkImage.h>
#include <cmath>
#include <random>

// Moves the rows or the columns of a character to and fro.
struct CWave {
	float Amplitude = 0;			// in the character's size
	float Phase = 0;

	// The place counts in that size too.
	float At( float place ) const;
};

// How a copy of a character differs from it. By default only in its size.
struct CDistortion {
	float Size = 50;				// in pixels
	float Angle = 0;				// in radians
	float Slant = 0;				// columns that a row leans over for each row
	float Width = 1;
	float Height = 1;
	float Threshold = 0.5f;			// the gray from which on the copy is black: the lower, the thicker its strokes
	float PageHeight = HUGE_VALF;	// at most so many pixels high was the character on the page that was scanned
	CWave RowsSideways, RowsUp, ColumnsSideways, ColumnsUp;

	static CDistortion MakeRandom( std::mt19937& );
};

enum TAlphabet : uint8_t { Digits, Capitals };

// A grapheme is a shape, not a character: 0 and O are one, and so are a 1 and an I that are a bare stroke. A capital
// keeps its grapheme where it has a small letter's shape: a field of capitals isn't asked for those of small letters.
struct CSample {
	CInkImage Ink;
	TAlphabet Alphabet;
	GraphemeCode Code;

	// Without white margins. No image if nothing of it is black.
	CRLEImage GetCopy( const CDistortion& = {} ) const;
};

inline constexpr GraphemeCode BareStroke = FindGraphemeCode( "|" );

// A sheet is a PBM or PGM image with rows of 100 square cells, equally many rows for each character of the alphabet. Gives
// what stands in the columns from firstColumn to endColumn - 1. One that can't be read or has nothing there is a std::runtime_error.
inline constexpr int SheetColumnCount = 100;
std::vector<CSample> ReadCharacterSheet( const std::string& fileName, TAlphabet, int firstColumn, int endColumn );
