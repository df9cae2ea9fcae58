// What a gray strip of a text line looks like column by column: how dark the paper is, and how much the ink stands out from it.
// From that follows where the line has ink at all. Levels are darkness, from 0 for white to 255.
#pragma once
#include <ImageStructs/GrayImage.h>
#include <Tavel/Page/TextLineDescriptionExt.h>

// The rows of a strip that the record of its line speaks of.
struct CStripRows {
	int LineTop;
	int LineBottom;
	int UpperLimit;				// below the separator above the line
	int LowerLimit;				// above the one below it

	CStripRows( const CGrayImageBody& strip, const CTextLineDescriptionExt& );

	int LineHeight() const { return LineBottom - LineTop; }
	// The strip ends with the band of the record.
	static int OffsetOf( const CGrayImageBody& strip, const CTextLineDescriptionExt& record )
		{ return record.LowerLimit - strip.Height(); }
};

struct CColumnRange {
	int Start;
	int End;
};

class CGrayColumnStatistics {
public:
	CGrayColumnStatistics( const CGrayImageBody&, const CStripRows& );

	// Of each column.
	const VObj::CArray<uint8_t>& Contrasts() const { return contrasts; }
	// Of the whole strip: how much its ink stands out, and its lightest and its darkest paper.
	int ContrastLevel() const { return contrastLevel; }
	int LowBackground() const { return lowBackground; }
	int HighBackground() const { return highBackground; }
	// The ranges with ink between two columns, apart from each other.
	VObj::CArray<CColumnRange> FindInkRanges( int left, int right ) const;

private:
	const CGrayImageBody& strip;
	const CStripRows rows;
	const int quarterInch;						// rounded up to a multiple of 8 columns
	VObj::CArray<uint8_t> backgrounds;
	VObj::CArray<uint8_t> contrasts;
	int contrastLevel = 0;
	int lowBackground = 0;
	int highBackground = 0;

	uint8_t MeasureBackground( int x ) const;
	int RootMeanSquare( int x, std::initializer_list<std::array<int, 3>> parts ) const;
	void FindLevels();
	void CorrectContrasts();
	int InkLevel() const;
	CColumnRange Trim( int left, int right ) const;
	VObj::CArray<CColumnRange> FindStretches( CColumnRange whole, int level ) const;
};
