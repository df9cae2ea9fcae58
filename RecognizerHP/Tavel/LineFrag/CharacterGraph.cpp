/*
 * Grows the character graph of a stretch, ends it early on demand, and keeps bounds at gaps for
 * reuse.
 */
#include <LineFrag/CharacterGraph.h>
#include <LineFrag/VectorImageSplitter.h>
#include <algorithm>

void CCharacterGraph::BuildGraph( std::unique_ptr<CVectorImageSplitter> root )
{
	Start( root.release() );
	for( CVectorImageSplitter* cut = Last(); cut != nullptr; cut = cut->Prev() ) {
		cut->JoinPieces();
	}
}

void CCharacterGraph::Stop()
{
	if( isStopped ) {
		return;
	}
	isStopped = true;
	// Must be asked before the last cut is made final.
	isStoppedEarly = !Last()->IsFinal();
	Last()->SetFinal();
}

const CRLEBound& CCharacterGraph::GetBoundBefore( int x )
{
	const auto& gaps = line.Gaps();
	const auto behind = std::ranges::partition_point( gaps, [x]( const CGap& gap ) { return gap.right <= x; } );
	int gap = std::max( static_cast<int>( behind - gaps.begin() ) - 1, 0 );
	// Bent gaps are passed over; gap 0 is the last resort.
	while( gap > 0 && ( gaps[gap].IsBent() || gaps[gap].right > x ) ) {
		gap--;
	}
	if( gapBounds.empty() ) {
		gapBounds.resize( gaps.size() );
		gapBounds[0] = CRLEBound( line );
	}
	if( !gapBounds[gap].IsSet() ) {
		// Starts from the nearest known bound on the left; gap 0 is set, so the search ends.
		int known = gap - 1;
		while( !gapBounds[known].IsSet() ) {
			known--;
		}
		gapBounds[gap] = gapBounds[known];
		gapBounds[gap].MoveGraphBoundToCut( gap );
	}
	return gapBounds[gap];
}
