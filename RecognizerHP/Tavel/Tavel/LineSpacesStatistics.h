// Tells by the widths of the gaps in a line, or in a part of one, which of them stand between words. There are two kinds of
// widths when the histogram has a valley between them.
#pragma once
#include <Images/GapFinder.h>
#include <VellObjects/Array.h>
#include <VellObjects/Rational.h>
#include <span>

class CVectorLine;

class CLineSpacesStatistics {
public:
	// Of a whole line.
	explicit CLineSpacesStatistics( const CVectorLine& );
	// Of a part of the line: the gaps between its characters from left to right, and the width of all its characters. A
	// height of 0 stands for that of the line's letters.
	CLineSpacesStatistics( const CVectorLine&, int height, std::span<const int> gapWidths, int inkWidth );

	// Whether the gaps tell words apart. Both limits are of use even if they don't, unless they are 0.
	bool Analyze();
	int WordThreshold() const noexcept { return wordThreshold; }		// wider gaps stand between words
	int CharThreshold() const noexcept { return charThreshold; }		// wider ones may

private:
	struct CValley {
		int start;						// the first width that no gap has
		int end;						// the next width that one has
	};
	struct CWidthClass;

	VObj::rational resolution;
	int height;
	int gapCount;
	int inkHeights;						// the ink's width by the height of the letters
	bool allowsLooseTests;
	bool isFragment = false;
	VObj::CArray<int> histogram;		// the number of gaps of each width
	int total = 0;
	CValley valley{};
	int wordThreshold = 0;
	int charThreshold = 0;
	int resolutionTerm = 0;

	void count( int width );
	void finish();
	void fillQuantizedWidths();
	void smooth();

	int maxWidth() const noexcept { return static_cast<int>( histogram.size() ) - 1; }
	void startValleys();
	bool findNextValley();
	CWidthClass classOf( int begin, int end ) const;
	int threshold() const;
	bool IsGoodSplit( double& variance ) const;
	bool TestSplit( bool& isStrong ) const;
	bool FindValleySplit();
	bool FindBestSplit();
	bool isPlausible() const;
};
