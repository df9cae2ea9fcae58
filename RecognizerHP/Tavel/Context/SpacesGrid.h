// The grid of a line in which every character takes as much room as any other: the writer may have left cells empty,
// and these are the spaces.
#pragma once
#include <Context/SpaceGap.h>
#include <Tavel/Line/GridPeriodFinder.h>
#include <optional>
#include <span>

class SpacesGridContext {
public:
	// The gaps of the line, the height of its letters, and the typical width of a character.
	SpacesGridContext( std::span<SpaceGap> gaps, int height, int widthLimit );

	// Whether the line has a grid. The pitch of the line before is tried first; -1: there is none.
	bool FindSpacesGrid( VObj::rational previousPitch );
	VObj::rational Pitch() const { return finder->BestPeriod(); }
	// Whether a gap between two words agrees with the grid. If it holds no empty cell, the words are joined.
	bool CheckGapOnSpacesGrid( int gap );

private:
	const std::span<SpaceGap> gaps;
	const int height;
	const int widthLimit;
	CGridCells cells;
	std::optional<CGridPeriodFinder> finder;
	int maxBoundSpace = 0;			// the widest gap that holds no empty cell

	bool MeasurePitch( VObj::rational& mean, VObj::rational& deviation ) const;
	void BuildCells();
	int InkAfter( int gap ) const;
	bool IsOffGrid( int character ) const;
	bool GapHasBorder( const SpaceGap& ) const;
	int FindBorder( int x ) const;
	bool IsBetweenSureWords( const SpaceGap& ) const;
};
