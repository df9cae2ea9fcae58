// What the patterns of small letters have in common. Their body is often a clockwise bowl that begins at its lower
// right, goes round to the left and ends at its top; it may be closed, or open towards the stem beside it.
#pragma once
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// Half a line above the body of a letter with an ascender, but not in the top fifth of the character.
inline void PlaceUpperBaseLineOnBody( const CElementFrame& frame, CCalligraphArc* body )
{
	const int aboveBody = body->SafeRect().top - Round( Part( 512, frame.LineThickness() ) );
	frame.Tools()->SetUpperBaseLine( max( aboveBody, frame.Frame().top + Round( Part( 204, frame.FrameHeight() ) ) ) );
}

// Neither end of the open bowl comes near the other end, or near its curl.
inline bool IsBowlWideOpen( const CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const TDistance toStartCurl = bowl->HasStartCurl() ? bowl->StartCurl()->DistanceTo( bowl->Last() ) : q.Width();
	const TDistance toEndCurl = bowl->HasEndCurl() ? bowl->EndCurl()->DistanceTo( bowl->First() ) : q.Width();
	return min( DistanceBetweenPoints( bowl->First(), bowl->Last() ), toEndCurl, toStartCurl )
		> Part( 614, max( bowl->Width(), bowl->Height() ) );
}

// The open bowl up to the far side of its belly.
inline CCalligraphArc* FloorOfBowl( CCalligraphArc* bowl )
{
	return bowl->GetStartPart( bowl->Extremum( NormalizeAngle( TangentAngle( bowl ) - 50 ) ) );
}

// An open bowl that reaches round to the right and ends below its start has to be all but closed.
inline bool RateWrappedBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	return !( RighterBy( bowl->Extremum( 10 ), bowl->Tangent().source ) > Part( 204, bowl->Width() )
			&& LowerBy( bowl->Last(), bowl->First() ) > Part( 204, bowl->Height() ) )
		|| q.AtMost( preciseDistance( bowl->Tangent() ), 512, 1536, StrokeWidthFromLine( q ) );
}

// One that begins well to the left of its centre has to end above its start.
inline bool RateBowlBegunOnLeft( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const int leftmostStart = min( bowl->Tangent().source.x, bowl->First().x );
	return RighterBy( SafeRectCenter( bowl->Rect() ), leftmostStart ) <= Part( 215, bowl->Width() )
		|| q.AtLeast( LowerBy( bowl->First(), bowl->Last() ), -1024, 2150, StrokeWidthFromLine( q ) );
}

} // namespace Native
