// What the patterns of round characters have in common: measures of rings, and the loop that a pen leaves where it goes
// down a stem and up again.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// The extent of an arc across its chord.
inline TDistance ExtentAcrossChord( CCalligraphArc* arc )
{
	return arc->Extent( NormalizeAngle( SafeSegmentAngle( arc->Chord() ) - 90 ) );
}

// A ring is not much longer than it is wide.
inline bool RateRoundness( CQualityFrame& q, CCalligraphArc* ring )
{
	return q.InRange( preciseDistance( ring->Chord() ), 409, 819, 3072, 5120, ExtentAcrossChord( ring ) );
}

// The element is the other side of a loop along the stem (1): it runs from about where the bowl (2) begins to the
// stem's foot. How far it may sag below its own end, and begin away from the bowl, is given in parts of the stem's
// height.
inline bool RateLoopAlongStem( CQualityFrame& q, int maxSag, int maxOffBowl )
{
	const auto loop = q.Arc(), bowl = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const auto centreAside = [&] { return DistanceFromPointToLine( SafeRectCenter( loop->Rect() ), stem->GetLine() ); };
	return q.Test( !loop->IsBareStart( 0 ) )
		&& q.Test( stem->HasPoint( loop->Last() ) )
		&& q.Test( loop->IsTouchedByEndFromRight( stem ) )
		&& ( !stem->HasPoint( loop->First() ) || q.Test( loop->IsTouchedByStartFromRight( stem ) ) )
		&& q.InRange( LowerBy( stem->First(), loop->First() ), -614, -512, 716, 1433, stem->Height() )
		&& q.InRange( RighterBy( stem->First(), loop->First() ), -409, -204, 409, 768, stem->Height() )
		&& q.InRange( LowerBy( stem->Last(), loop->Bottom() ), -102, -102, 460, 512, stem->Height() )
		&& q.Test( -centreAside() < Part( 256, loop->Width() ) )
		&& q.Test( centreAside() < Part( 256, stem->Height() ) )
		&& q.Test( LowerBy( loop->Bottom(), loop->Last() ) < Part( maxSag, stem->Height() ) )
		&& q.InRange( loop->Height(), 409, 409, 1536, 2048, stem->Height() )
		&& q.Test( loop->SourcePointIndex() == bowl->SourcePointIndex()
			|| ( stem->HasPoint( bowl->First() ) && stem->HasPoint( loop->First() )
				&& DistanceBetweenPoints( bowl->First(), loop->First() ) < Part( maxOffBowl, stem->Height() ) ) );
}

// Both curls together, for an arc that has both.
inline bool RateBothCurls( CQualityFrame& q )
{
	const auto arc = q.Arc();
	return !arc->HasStartCurl() || !arc->HasEndCurl()
		|| q.AtMost( arc->EndCurl()->TotalLength() + arc->StartCurl()->TotalLength(), 307, 614, arc->TotalLength() );
}

} // namespace Native
