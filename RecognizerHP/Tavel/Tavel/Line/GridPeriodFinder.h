// Finds the grid that characters were written into: borders at equal distances, each of which falls into a gap.
//
// Every period of a range is tried. For each the borders are laid where most gaps have one, and rated by how well they
// agree with the gaps. At the end the borders of the best period are laid once more, in every stretch between two
// marked gaps for itself.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Rational.h>
#include <climits>
#include <span>

// A gap that may have a border; gaps stand from left to right. Behind a marked one the grid may begin anew.
struct CGridCell {
	int x0 = 0;
	int x1 = 0;
	bool SplitMark = false;
};
using CGridCells = VObj::CFastArray<CGridCell, 128>;

class CGridPeriodFinder {
public:
	// The gaps must outlive the finder. A border may lie beside its gap by the tolerance.
	CGridPeriodFinder( const CGridCells&, VObj::rational step, int tolerance );
	virtual ~CGridPeriodFinder() = default;

	void SetPeriodRange( VObj::rational lowest, VObj::rational highest );
	// False when the gaps have no such grid. The mode is 0 to 3.
	virtual bool FindPeriod( int mode );

	VObj::rational BestPeriod() const noexcept { return bestPeriod; }		// -1 until it is found
	int BestScore() const noexcept { return bestScore; }					// how well it agrees with the gaps, up to 1000
	// A border by its number; beyond the last one they go on at the period.
	int GetMonospaceCellPosition( int index ) const;

protected:
	static constexpr int UnknownPhase = INT_MAX;

	const CGridCells& source;
	VObj::CFastArray<int, 128> borders;			// of the period under test, then those that were found

private:
	const VObj::rational step;
	const int tolerance;
	VObj::rational minPeriod = -1;
	VObj::rational maxPeriod = -1;
	VObj::rational bestPeriod = -1;
	int bestScore = 0;
	int bestPhase = UnknownPhase;
	int totalZone = 0;
	VObj::CFastArray<int, 16> segmentPhases;

	int ZoneStart( int cell ) const;
	int ZoneEnd( int cell ) const;
	int ZoneWidth( int cell ) const { return ZoneEnd( cell ) - ZoneStart( cell ); }
	int FindSegmentEnd( int start ) const;
	bool Search();
	void LayTrialBorders( VObj::rational period );
	int CountBordersUpTo( int x ) const;
	int PhaseScan( int period, int first, int last ) const;
	int ChooseMiddlePhase( std::span<const int> coverage, int first, int last ) const;
	int FindWidestSingle( int phase ) const;
	int Score( int phase ) const;
	bool FillUnknownPhases();
	void AppendBorders( int& phase, int endCell );
};
