// The two legs of a gable, each followed downwards. The element is the leg that is rated.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

// Its sag to the left counts over its whole length, that to the right over half of it.
inline bool RateCourseOfLeftLeg( CQualityFrame& q )
{
	const auto leg = q.Segment();
	const TDistance length = leg->Length(), sag = leg->RightLocalLinearity( Part( 512, length ) + Px( 1 ) );
	return q.AtMost( leg->LeftLinearity() + leg->RightLinearity(), 153, 307, length, 204 )
		&& q.AtMost( leg->LeftLocalLinearity( length + Px( 1 ) ) + sag, 153, 307, length, 204 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 460, length, 204 )
		&& q.Direction( leg->Angle(), 45, 70, 145, 170 );
}

inline bool RateCourseOfRightLeg( CQualityFrame& q )
{
	const auto leg = q.Segment();
	const TDistance length = leg->Length(), sag = leg->LeftLocalLinearity( Part( 512, length ) );
	return q.AtMost( leg->LeftLinearity() + leg->RightLinearity(), 153, 307, length, 204 )
		&& q.AtMost( leg->RightLocalLinearity( length + Px( 1 ) ) + sag, 153, 307, length, 204 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( leg->Angle(), 10, 35, 130, 160 );
}

// The foot of the left leg keeps away from the character's right side.
inline bool RateFootOfLeftLeg( CQualityFrame& q )
{
	const TDistance fromRight = NonSignedDistanceFromPointToSegment( q.Segment()->Last(), q.Rect().RightSide() );
	return q.Test( fromRight > Part( 337, q.Width() ) ) && q.ForGenerator().AtLeast( fromRight, 337, 512, q.Width() );
}

inline bool RateFootOfRightLeg( CQualityFrame& q )
{
	return q.Test(
		NonSignedDistanceFromPointToSegment( q.Segment()->Last(), q.Rect().LeftSide() ) > Part( 204, q.Width() ) );
}
