// Finds the cells of a comb by the gaps of the line that was written into it.
#pragma once
#include <Images/GapFinder.h>
#include <Tavel/Line/GridPeriodFinder.h>

class CGapsPeriodFinder final : public CGridPeriodFinder {
public:
	// The height of the letters.
	explicit CGapsPeriodFinder( int height );

	// Ink that is narrower than the limit doesn't part two gaps.
	void SetGaps( std::span<const CGap>, int minInk );
	bool FindPeriod( int mode ) override;
	// The number of the first border at or behind the place; -1 when the line has none there.
	int FindCell( int x ) const;

private:
	const int height;
	CGridCells cells;
	int cellBorderCount = 0;				// up to the end of the line

	void MergeNarrowCells( int minInk, int narrowWidth );
	void DropTrailingSpecks( int minInk );
};
