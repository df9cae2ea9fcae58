// A small letter of two arcs: a low clockwise bowl (1), and a hood that comes over it from the left and goes down on
// its right.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

// The element is an open bowl. Both its ends are below its centre, or else it starts below its end.
inline bool RateEndLevelsOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint centre = SafeRectCenter( bowl->Rect() );
	const TDistance height = bowl->Height();
	CAny any;
	CAll all;
	return q.Take( any, any.Take( all, all.AtLeast( LowerBy( bowl->First(), centre ), 0, 102, height )
			&& all.AtLeast( LowerBy( bowl->Last(), centre ), 0, 102, height ) )
		|| any.AtLeast( LowerBy( bowl->First(), bowl->Last() ), 0, 204, height, 512 ) );
}

// The element is the hood. It starts to the left of where the bowl ends.
inline bool RateStartOfHoodOverBowl( CQualityFrame& q )
{
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	return bowl->IsCircle() ? q.AtLeast( RighterBy( bowl->Right(), hood->First() ), 153, 409, bowl->Width(), 512 )
		: q.AtLeast( RighterBy( bowl->Last(), hood->First() ), 102, 409, bowl->Width(), 512 );
}

// The bowl meets the hood before its shoulder in that direction.
inline bool MeetsRiseOfHood( const CQualityFrame& q, TDirection shoulder )
{
	const auto hood = q.Arc();
	return hasCommonPoints( q.Arc( 1 ), hood->GetStartPart( hood->Extremum( shoulder ) ) );
}

inline bool RateEndOfBowlNearRightSide( CQualityFrame& q )
{
	const auto bowl = q.Arc( 1 );
	return q.AtMost( RighterBy( max( bowl->Rect().right, q.Arc()->Rect().right ), bowl->Last() ), 307, 512,
		bowl->Width() );
}
