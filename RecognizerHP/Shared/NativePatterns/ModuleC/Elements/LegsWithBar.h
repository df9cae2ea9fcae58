// Two legs that lean together (1 and 2), the bar between them and the arch over their heads. The element that is rated
// is the right leg, the bar or the arch.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// ---- The right leg ----

// It lies on the right of the left one. Heads that do not touch are less than reach/1024 of the height apart, and the
// legs then open by more than the least angle.
inline bool RateHeadsOfLegs( CQualityFrame& q, int reach, TAngle leastAngle )
{
	const auto right = q.Segment(), left = q.Segment( 1 );
	const CImagePoint rightMiddle = right->GetMiddlePoint( Ratio( 512 ) );
	const CImagePoint leftMiddle = left->GetMiddlePoint( Ratio( 512 ) );
	return q.Test( rightMiddle.y <= leftMiddle.y ? right->SignedDistanceToPoint( leftMiddle ) > 0
			: left->SignedDistanceToPoint( rightMiddle ) < 0 )
		&& ( hasCommonPoints( left, right )
			? q.Test( left->HasPoint( right->First() ) || right->HasPoint( left->First() ) )
				&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -5, 10, 150, 170 )
			: q.Test( DistanceBetweenPoints( left->First(), right->First() )
					< Part( reach, max( left->Height(), right->Height() ) ) )
				&& q.Test( IsAngleMore( AngleClockWise( right->Angle(), left->Angle() ), leastAngle ) ) )
		&& q.AtMost( LowerBy( right->First(), left->First() ), 512, 768, left->Height() )
		&& q.AtMost( LowerBy( left->First(), right->First() ), 512, 768, right->Height() );
}

inline TDistance HeightOfLegs( const CQualityFrame& q, int rightLeg )
{
	return max( q.Segment( 1 )->Height(), q.Segment( rightLeg )->Height() );
}

// ---- The bar ----

// The signed distances of its ends from the legs.
struct CBarEnds {
	TDistance StartFromLeft, StartFromRight, EndFromLeft, EndFromRight;

	explicit CBarEnds( const CQualityFrame& q ) :
		StartFromLeft( q.Segment( 1 )->SignedDistanceToPoint( q.Segment()->First() ) ),
		StartFromRight( q.Segment( 2 )->SignedDistanceToPoint( q.Segment()->First() ) ),
		EndFromLeft( q.Segment( 1 )->SignedDistanceToPoint( q.Segment()->Last() ) ),
		EndFromRight( q.Segment( 2 )->SignedDistanceToPoint( q.Segment()->Last() ) )
	{
	}
};

// The bar may run along each leg for a quarter of it, and jump over it.
inline void AllowBarAcrossLegs( const CSetupFrame& s )
{
	for( const auto& leg : { s.Segment( 1 ), s.Segment( 2 ) } ) {
		s.SegmentGenerator()->AcceptSingleIntersections( leg, Part( 256, leg->Length() ), 1 );
		s.SegmentGenerator()->AllowBlockedJump( leg, true );
	}
}

inline bool RateBarOffHeads( CQualityFrame& q )
{
	const auto bar = q.Segment();
	return q.Test( !bar->HasPoint( q.Segment( 1 )->First() ) ) && q.Test( !bar->HasPoint( q.Segment( 2 )->First() ) );
}

// It is straight for its reach, and runs from left of the right leg to right of the left one; ending on the wrong leg
// costs.
inline bool RateCourseOfBar( CQualityFrame& q, const CBarEnds& ends )
{
	const auto bar = q.Segment();
	return q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 153, 337,
			max( abs( ends.StartFromRight ), abs( ends.EndFromLeft ), bar->Length() ), 204 )
		&& RateBarOffHeads( q )
		&& q.Test( ends.StartFromRight >= 0 )
		&& q.Test( ends.EndFromLeft <= 0 )
		&& q.Test( ends.StartFromRight != 0, 675 )
		&& q.Test( ends.EndFromLeft != 0, 675 );
}

// How far the legs stand apart; 0 or less when that can't be told.
inline TDistance StrideOfLegs( const CQualityFrame& q, bool isRightFootUnsigned )
{
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const TDistance rightFoot = DistanceFromPointToLine( right->Last(), left->GetLine() );
	return max( isRightFootUnsigned ? abs( rightFoot ) : rightFoot, RighterBy( right->Right(), left->Left() ),
		DistanceFromPointToLine( left->Last(), right->GetLine() ) );
}

// Without a stride the bar is measured by the distance between the outermost points of the legs.
inline bool RateBarWithoutStride( CQualityFrame& q, const CBarEnds& ends )
{
	const TDistance span = preciseDistance( { q.Segment( 1 )->Left(), q.Segment( 2 )->Right() } );
	return q.InRange( ends.StartFromLeft, -768, -409, 768, 1536, span )
		&& q.AtLeast( ends.StartFromRight, 102, 204, span )
		&& q.AtMost( q.Segment()->Length(), 1228, 3072, span, 307 )
		&& q.InRange( ends.EndFromRight, -1792, -819, 358, 716, span );
}

// How far its middle lies below the lower head.
inline TDistance DepthOfBar( const CQualityFrame& q )
{
	return LowerBy( q.Segment()->GetMiddlePoint( Ratio( 512 ) ),
		max( q.Segment( 1 )->First().y, q.Segment( 2 )->First().y ) );
}

inline bool RateDepthOfBar( CQualityFrame& q )
{
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const TDistance height = min( right->Height(), left->Height() );
	return hasCommonPoints( left, right ) ? q.AtLeast( DepthOfBar( q ), 102, 256, height, 307 )
		: q.AtLeast( DepthOfBar( q ), 0, 204, height, 307 );
}

inline bool RateAnglesOfBar( CQualityFrame& q )
{
	const auto bar = q.Segment();
	return q.Direction( AngleClockWise( bar->Angle(), q.Segment( 1 )->Angle() ), 30, 60, 160, 170 )
		&& q.Direction( AngleClockWise( bar->Angle(), q.Segment( 2 )->Angle() ), 20, 40, 150, 170 );
}

// A bar that runs along a leg crosses it, briefly and above its foot. The tip is the bar's end on that leg's side.
inline bool RateBarOverLeg( CQualityFrame& q, const CSegmentRef& leg, CImagePoint tip )
{
	if( !hasCommonPoints( leg, q.Segment() ) ) {
		return true;
	}
	CCalligraphLinearObject* const common = commonPart( leg, q.Segment() );
	return !( common->IsDefined() && common->TotalLength() > 0 )
		|| ( q.Test( !leg->HasPoint( tip ) )
			&& q.Test( !common->HasPoint( leg->Last() ) )
			&& q.Test( common->TotalLength() < Part( 256, leg->Length() ) ) );
}

// ---- The arch ----

inline CImageSegment HeadsOfLegs( const CQualityFrame& q )
{
	return { q.Segment( 1 )->First(), q.Segment( 2 )->First() };
}

// What an arch may be; each pair is the good and the worst value, in 1024ths.
struct CArchLimits {
	int LeftGap[2], RightGap[2];	// between its ends and the heads, by the height of the legs
	int AtWorstGap;					// the quality there
	int Height[2], Width[2];		// both by the height of all that was found before
};

inline bool RateArchOverHeads( CQualityFrame& q, const CArchLimits& limits )
{
	const auto arch = q.Arc();
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const CImagePoint start = arch->First(), end = arch->Last();
	const CImageSegment heads = HeadsOfLegs( q );
	const TDistance span = preciseDistance( heads ), height = HeightOfLegs( q, 2 );
	const TDistance leftGap = DistanceBetweenPoints( start, heads.source );
	const TDistance rightGap = DistanceBetweenPoints( end, heads.dest );
	const TDistance halfPixel = Part( 512, Px( 1 ) );
	const auto heightOfRest = [&] {
		return SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() );
	};
	return q.AtMost( LowerBy( heads.dest, end ), 512, 1024, span )
		&& q.AtMost( LowerBy( heads.source, start ), 512, 1024, span )
		&& q.Test( LowerBy( start, heads.source ) < Part( 409, left->Height() ) )
		&& q.Test( LowerBy( end, heads.dest ) < Part( 409, right->Height() ) )
		&& q.AtMost( leftGap, limits.LeftGap[0], limits.LeftGap[1], height, limits.AtWorstGap )
		&& q.AtMost( rightGap, limits.RightGap[0], limits.RightGap[1], height, limits.AtWorstGap )
		&& ( !( leftGap > 0 && rightGap > 0 ) || q.AtMost( leftGap + rightGap, 512, 768, span ) )
		&& q.InRange( RighterBy( SafeRectCenter( arch->Rect() ), GetMiddlePoint( heads, 512 ) ), -1024, -512, 512, 1024,
			SafeSegmentWidth( heads ) )
		&& q.AtMost( arch->Height(), limits.Height[0], limits.Height[1], heightOfRest() )
		&& q.AtMost( arch->Width(), limits.Width[0], limits.Width[1], heightOfRest() )
		&& q.Test( rightGap <= right->DistanceTo( end ) + halfPixel
			|| leftGap <= left->DistanceTo( start ) + halfPixel )
		&& q.Test( hasCommonPoints( left, arch ) || hasCommonPoints( right, arch ), 675 )
		&& q.Direction( AngleClockWise( TangentAngle( arch ), SafeSegmentAngle( heads ) ), -45, -45, 45, 45 )
		&& q.Test( left->DistanceTo( start ) < right->DistanceTo( start ) )
		&& q.Test( right->DistanceTo( end ) < left->DistanceTo( end ) );
}

} // namespace Native
