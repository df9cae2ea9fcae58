// The cuts of a comb field: characters end where the cells of the line's grid meet, and a cut there is stronger than
// any other. VectorImageSplitter.h tells what a cut does and when.
#pragma once
#include <LineFrag/VectorImageSplitter.h>

class CHandprintedMonospaceLine;

class CHandprintedMonospaceSplitter : public CVectorImageSplitter {
public:
	// The graph's line must be a CHandprintedMonospaceLine.
	CHandprintedMonospaceSplitter( CCharacterGraph&, int border, CRLEBound cut, int baseLine );

	// No other border is closer to that of the cell.
	bool IsOnGrid() const noexcept { return isOnGrid; }
	// Whether a border between cells lies at the cut, or at a cut next to it with hardly anything between.
	bool IsNearGrid() const;

	bool IsInsideCell() const override;
	// Here a cut through ink counts as much as a gap: characters may touch where their cells meet.
	TCutStrength GetCutStrength() const override { return isOnGrid ? BetweenCells : AtGap; }
	bool SeparatesCharacters() const override { return isOnGrid; }
	std::unique_ptr<CVectorImageSplitter> Clone( int border, CRLEBound cut ) const override;

protected:
	void SetCutWindows() override;
	void CreateArcsAtBorders() override;
	void CreateArcsAtCuts() override;
	void RegisterArc( CVectorImageRecognizer& ) override;
	int FindForcedBorder() const override;

private:
	int cellStart = 0;				// the columns of the cell that the next character stands in
	int cellEnd = 0;
	bool isOnGrid = false;

	const CHandprintedMonospaceLine& CombLine() const;
	int DistanceTo( int x, int border ) const;
	int FindClosestBorder( int minKind ) const;
	bool Explore( int& place, int direction );
	bool IsSuperfluous( int place ) const;
	bool FitsOneCell( int place ) const;
	bool IsMarkInCell( int first, int last ) const;
	bool IsBlank( int first, int last ) const;
	CImageRect RectBetween( int first, int last ) const;
};
