// What the patterns share that have a low bowl, followed clockwise, and a tall arc that comes down on its right.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// The element is the ascender. From its start to its lowest point it runs downwards.
inline bool RateLeanOfAscender( CQualityFrame& q )
{
	const auto ascender = q.Arc();
	return ascender->SourcePointIndex() == ascender->FindExtremum( 87 )
		|| q.Direction( AngleClockWise( SafeSegmentAngle( q.Rect().TopSide() ),
			SafeSegmentAngle( { ascender->First(), ascender->Extremum( 87 ) } ) ), 30, 60, 125, 155, 153, 358 );
}

// The ascender down to the bowl's start, if that lies on it, or else to its heel.
inline CCalligraphArc* ShaftOfAscender( const CArcRef& ascender, const CArcRef& bowl )
{
	return ascender->GetStartPart(
		ascender->HasPoint( bowl->First() ) && bowl->SourcePointIndex() != ascender->SourcePointIndex()
			? bowl->First() : ascender->Extremum( NormalizeAngle( TangentAngle( ascender ) + 65 ) ) );
}

inline bool RateKinkOfShaft( CQualityFrame& q, CCalligraphArc* shaft, TDistance arm )
{
	return !shaft->HasPointWithCurvature( arm, false )
		|| q.AngleAtLeast( shaft->MaxPointCurvature( arm, false ), -130, -100, 153 );
}

inline bool OnlyEndsOnAscender( const CArcRef& bowl, const CArcRef& ascender )
{
	return ascender->HasPoint( bowl->Last() ) && !ascender->HasPoint( bowl->First() );
}

// The ascender ends on the bowl's floor, before its left side.
inline bool EndsOnFloorOfBowl( const CArcRef& ascender, const CArcRef& bowl )
{
	return !bowl->IsCircle() && bowl->GetStartPart( bowl->Extremum( 170 ) )->HasPoint( ascender->Last() );
}

// The floor of an open bowl is bent, or begins far right of the letter's left side.
inline bool RateFloorOfOpenBowl( CQualityFrame& q, const CArcRef& bowl, int left )
{
	CCalligraphArc* const floor = bowl->GetStartPart( bowl->Extremum( NormalizeAngle( TangentAngle( bowl ) - 50 ) ) );
	CAny any;
	return floor->SourcePointIndex() == floor->DestPointIndex()
		|| q.Take( any, any.AtLeast( floor->LeftDimentionlessLinearity(), 102, 204, 307 )
			|| any.AtLeast( RighterBy( bowl->First(), left ), 614, 921, bowl->Width(), 307 ) );
}

// An open bowl that reaches round to the right and ends below its start is all but closed.
inline bool RateClosureOfBowl( CQualityFrame& q, const CArcRef& bowl )
{
	return RighterBy( bowl->Extremum( 10 ), bowl->Tangent().source ) <= Part( 204, bowl->Width() )
		|| LowerBy( bowl->Last(), bowl->First() ) <= Part( 204, bowl->Height() )
		|| q.AtMost( preciseDistance( bowl->Tangent() ), 512, 1536,
			q.Tools()->GetImagesHolder().GetStrokeWidthFromLine() );
}

// The element is the other side of a loop in the ascender. It bulges less than the bowl is wide.
inline bool RateBulgeOfLoop( CQualityFrame& q, const CArcRef& bowl )
{
	const auto loop = q.Arc();
	const CImagePoint belly = loop->Extremum( NormalizeAngle( TangentAngle( loop ) - 91 ) );
	return q.AtMost( NonSignedDistanceFromPointToSegment( belly, loop->Tangent() ), 512, 768, bowl->Width() );
}

} // namespace Native
