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
	// Widths that no gap has, between two that some have.
	struct CValley {
		int start;
		int end;
	};

	const int height;
	const int gapCount;
	const bool isFragment;
	const bool allowsLooseTests;
	int inkHeights;						// the width of the ink by the height of the letters
	int resolutionTerm;					// grows with the height of the letters on paper
	VObj::CArray<int> histogram;		// the number of gaps of each width; the last one stands for all wider gaps too
	int total = 0;
	CValley valley{};
	int wordValleyWidth = 0;			// of the valley that wordThreshold lies in
	int wordThreshold = 0;
	int charThreshold = 0;

	CLineSpacesStatistics( const CVectorLine&, int height, std::span<const int> gapWidths, int inkWidth, bool isFragment );

	int CountGaps( int begin, int end ) const;
	void FillQuantizedWidths();
	void Smooth();

	void StartValleys();
	bool FindNextValley();
	int MiddleOfValley() const;
	void TakeValleyForWords();
	bool IsGoodSplit( double& variance ) const;
	bool TestSplit( bool& isStrong ) const;
	bool FindValleySplit();
	bool FindBestSplit();
};
