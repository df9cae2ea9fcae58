// A line in the cells of a comb, one character in each: the cells have one width, and an empty one is a space.
#pragma once
#include <Tavel/Line/GapsPeriodFinder.h>
#include <Tavel/Line/Line.h>

class CHandprintedMonospaceLine final : public CVectorLine {
public:
	CHandprintedMonospaceLine( const CRLEImage&, const CLineDescription&, uint32_t flags, int alphabetIndex,
		VObj::rational slant );

	int GetPitch() const override { return cellWidth; }
	int GetMaxCharWidth() const override { return 3 * cellWidth / 2; }
	// False when the gaps don't agree with any comb.
	bool AnalyzeSpacing() override;

	// The borders of the cells.
	const CGapsPeriodFinder& Grid() const noexcept { return grid; }
	int CellWidth() const noexcept { return cellWidth; }
	int CellTolerance() const noexcept { return cellTolerance; }		// how far from its border a gap may lie
	// Whether there is an empty cell from one gap to another, or to itself.
	bool FitsGridCell( int firstGap, int lastGap ) const;

private:
	CGapsPeriodFinder grid;
	int cellWidth = 0;
	int cellTolerance = 0;

	bool FindCombGrid();
	bool FindPeriod();
	void AssignCells();
	bool IsBlankBetween( int gap ) const;
	bool IsShiftedCellPair( int firstGap, int lastGap, int cell ) const;
};
