// A stem (1) with an upper (2), a middle (3) and a lower bar (4) that go out to its right.
#pragma once
#include "StrokesAtStem.h"

namespace Native {

// It comes down near the bottom, upright and nearly straight, with no more than n/1024 of white for free.
inline bool RateStemOfBars( CQualityFrame& q, int white, int minHeight )
{
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	return q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() ) < Part( 409, q.Height() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, white, length, 204 )
		&& q.AtMost( stem->LeftLinearity(), 102, 256, length )
		&& q.AtMost( stem->RightLinearity(), 153, 307, length )
		&& q.Direction( stem->Angle(), 40, 55, 130, 160 )
		&& q.Test( stem->Height() > Part( minHeight, q.Height() ) );
}

// The middle bar goes out from the stem's middle, below the upper bar. The height is that of the letter.
inline bool RateMiddleBar( CQualityFrame& q, TDistance height )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 ), upper = q.Segment( 2 );
	const TDistance length = bar->Length();
	return q.Test( StartsOnStemOrHasFreeEnd( bar, stem, Part( 337, length ) ) )
		&& q.Test( !hasCommonPoints( upper, bar ) )
		&& q.InRange( stem->SignedDistanceToPoint( bar->First() ), -1536, -409, 307, 512, max( Part( 337, height ), length ) )
		&& q.AtLeast( -stem->SignedDistanceToPoint( bar->Last() ), 204, 512, length )
		&& q.InRange( LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), bar->First() ), -409, -358, 358, 409, stem->Height() )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 160 )
		&& q.Direction( AngleClockWise( bar->Angle(), upper->Angle() ), -60, -50, 55, 70 )
		&& q.AtLeast( LowerBy( bar->First(), upper->First() ), 102, 204, stem->Height() )
		&& q.AtLeast( LowerBy( bar->Last(), upper->Last() ), 102, 204, stem->Height() );
}

// The lower bar goes out from the stem's foot, below the middle bar. A short one may keep some quality.
inline bool RateLowerBar( CQualityFrame& q, int tooShort = 0 )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 ), middle = q.Segment( 3 );
	const CImagePoint start = bar->First(), foot = stem->Last();
	const TDistance length = bar->Length();
	return q.Test( StartsOnStemOrHasFreeEnd( bar, stem ) )
		&& q.Test( !hasCommonPoints( bar, middle ) )
		&& q.InRange( length, 71, 204, 1843, 3072, stem->Length(), tooShort )
		&& q.InRange( LowerBy( foot, start ), -768, -256, 204, 512, stem->Height() )
		&& q.AtMost( RighterBy( foot, start ), 204, 409, bar->Width() )
		&& q.AtMost( RighterBy( start, foot ), 307, 1024, max( Part( 1331, length ), Part( 409, stem->Length() ) ) )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 160 )
		&& q.Direction( AngleClockWise( middle->Angle(), bar->Angle() ), -60, -50, 55, 80 )
		&& q.AtLeast( LowerBy( start, middle->First() ), 102, 204, stem->Height() );
}

} // namespace Native
