// The two legs of a gable, each followed downwards, with the bar and the arch between them. The element is the stroke
// that is sought or rated.
#pragma once
#include "CharacterRegions.h"

namespace Native {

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

// ---- The bar between the legs ----

// It runs to the right, and may cross each leg once.
inline void SetBarAcrossLegs( const CSetupFrame& s, const CSegmentRef& left, const CSegmentRef& right,
	TDistance jumpScale )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->AcceptSingleIntersections( left, Part( 256, left->Length() ), 1 );
	generator->AcceptSingleIntersections( right, Part( 256, right->Length() ), 1 );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, jumpScale ) );
	generator->SetDirection( 0 );
}

// For legs whose spread is not positive: the bar is measured by the distance between their outermost points.
inline bool RateBarOfCrossedLegs( CQualityFrame& q, const CSegmentRef& left, const CSegmentRef& right )
{
	const auto bar = q.Segment();
	const TDistance span = preciseDistance( { left->Left(), right->Right() } );
	return q.InRange( left->SignedDistanceToPoint( bar->First() ), -768, -409, 768, 1536, span )
		&& q.AtLeast( right->SignedDistanceToPoint( bar->First() ), 102, 204, span )
		&& q.AtMost( bar->Length(), 1228, 3072, span, 307 )
		&& q.InRange( right->SignedDistanceToPoint( bar->Last() ), -1792, -819, 358, 716, span );
}

// The stretch of some length that the bar shares with a leg, if there is one.
inline CCalligraphLinearObject* StretchAlongLeg( const CSegmentRef& leg, const CSegmentRef& bar )
{
	if( !hasCommonPoints( leg, bar ) ) {
		return nullptr;
	}
	CCalligraphLinearObject* const common = commonPart( leg, bar );
	return common->IsDefined() && common->TotalLength() > 0 ? common : nullptr;
}

// The bar meets the legs at an angle, and runs along them only where it crosses them. If it misses the right one, its
// end should be bare within the tolerance.
inline void RateJointsOfBar( CQualityFrame& q, const CSegmentRef& left, const CSegmentRef& right, TDistance tolerance )
{
	const auto bar = q.Segment();
	if( !( q.Direction( AngleClockWise( bar->Angle(), left->Angle() ), 30, 60, 160, 170 )
		&& q.Direction( AngleClockWise( bar->Angle(), right->Angle() ), 20, 40, 150, 170 ) ) )
	{
		return;
	}
	CCalligraphLinearObject* const onLeft = StretchAlongLeg( left, bar );
	if( onLeft != nullptr && !( q.Test( !left->HasPoint( bar->First() ) )
		&& q.Test( !onLeft->HasPoint( left->Last() ) )
		&& q.Test( onLeft->TotalLength() < Part( 256, left->Length() ) ) ) )
	{
		return;
	}
	if( !hasCommonPoints( right, bar ) ) {
		q.Test( bar->IsBareEnd( tolerance ), 512 );
	} else if( CCalligraphLinearObject* const onRight = StretchAlongLeg( right, bar ) ) {
		q.Test( !right->HasPoint( bar->Last() ) )
			&& q.Test( onRight->TotalLength() < Part( 256, right->Length() ) )
			&& q.Test( !onRight->HasPoint( right->Last() ) );
	}
}

// ---- The arch between the heads of the legs ----

inline TDistance HeightOfEarlierElements( const CQualityFrame& q )
{
	return SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() );
}

// It lies midway between the heads, is at most so high for the letter, and one of its ends is nearest to a head.
inline bool RateArchAmidHeads( CQualityFrame& q, const CSegmentRef& left, const CSegmentRef& right, int height,
	int maxHeight )
{
	const auto arch = q.Arc();
	const CImageSegment heads{ left->First(), right->First() };
	const TDistance leftGap = DistanceBetweenPoints( arch->First(), heads.source );
	const TDistance rightGap = DistanceBetweenPoints( arch->Last(), heads.dest );
	const TDistance halfPixel = Part( 512, Px( 1 ) );
	return ( leftGap <= 0 || rightGap <= 0 || q.AtMost( leftGap + rightGap, 512, 768, preciseDistance( heads ) ) )
		&& q.InRange( RighterBy( SafeRectCenter( arch->Rect() ), GetMiddlePoint( heads, 512 ) ), -1024, -512, 512, 1024,
			SafeSegmentWidth( heads ) )
		&& q.AtMost( arch->Height(), height, maxHeight, HeightOfEarlierElements( q ) )
		&& q.AtMost( arch->Width(), 1228, 2048, HeightOfEarlierElements( q ) )
		&& q.Test( rightGap <= right->DistanceTo( arch->Last() ) + halfPixel
			|| leftGap <= left->DistanceTo( arch->First() ) + halfPixel )
		&& q.Test( hasCommonPoints( left, arch ) || hasCommonPoints( right, arch ), 675 );
}

// From the tangent of the arch to the line of the heads.
inline TAngle TiltOfArch( const CQualityFrame& q, const CSegmentRef& left, const CSegmentRef& right )
{
	return AngleClockWise( TangentAngle( q.Arc() ), SafeSegmentAngle( { left->First(), right->First() } ) );
}

inline bool RateArchFromLeftToRight( CQualityFrame& q, const CSegmentRef& left, const CSegmentRef& right )
{
	const CImagePoint start = q.Arc()->First(), end = q.Arc()->Last();
	return q.Test( left->DistanceTo( start ) < right->DistanceTo( start ) )
		&& q.Test( right->DistanceTo( end ) < left->DistanceTo( end ) );
}

inline CImageRect AroundHeadOfLeg( const CSegmentRef& leg )
{
	const TDistance length = leg->Length();
	return RectAround( leg->First(), Part( 153, length ), Part( 204, length ), Part( 307, length ),
		Part( 358, length ) );
}

inline void SetArchSearch( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, max( s.Width(), s.Height() ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

// The legs do not meet, and the ends of the arch are near their heads. Its start may lie above the left head at the
// given quality, and below it by n/1024 of that leg.
inline bool RateArchAcrossGap( CQualityFrame& q, const CSegmentRef& left, const CSegmentRef& right, int aboveQuality,
	int maxBelow )
{
	if( !q.Test( !hasCommonPoints( left, right ) ) ) {
		return false;
	}
	const CImagePoint start = q.Arc()->First(), end = q.Arc()->Last();
	const TDistance span = preciseDistance( { left->First(), right->First() } );
	const TDistance height = max( left->Height(), right->Height() );
	return q.AtMost( LowerBy( right->First(), end ), 512, 1024, span )
		&& q.AtMost( LowerBy( left->First(), start ), 512, 1024, span, aboveQuality )
		&& q.Test( LowerBy( start, left->First() ) < Part( maxBelow, left->Height() ) )
		&& q.Test( LowerBy( end, right->First() ) < Part( 409, right->Height() ) )
		&& q.AtMost( DistanceBetweenPoints( start, left->First() ), 307, 512, height, 307 )
		&& q.AtMost( DistanceBetweenPoints( end, right->First() ), 204, 409, height, 307 );
}

// ---- A serif at the foot of a leg, an arc ----

// It winds by at most n/1024 of its size; a straight one has the given quality.
inline bool RateShapeOfFootSerif( CQualityFrame& q, int maxStrictness, int straightQuality )
{
	const auto serif = q.Arc();
	return q.Test( serif->Height() < Part( 512, q.Height() ) )
		&& q.AtMost( serif->MaxStrictness(), 81, maxStrictness, serif->Rect().DiagonalLength() )
		&& q.AtMost( serif->Curvature(), 1024, 1024, TangentExtent( serif ), 512 )
		&& q.AtLeast( serif->Curvature(), 0, 102, TangentExtent( serif ), straightQuality );
}

// Its free end lies well below the head of the leg, and it is not much larger than the leg.
inline bool RateFootSerifAgainstLeg( CQualityFrame& q, const CSegmentRef& leg, CImagePoint freeEnd )
{
	const auto serif = q.Arc();
	return q.AtLeast( LowerBy( freeEnd, leg->First() ), 0, 409, leg->Height() )
		&& q.AtMost( serif->Rect().DiagonalLength(), 1228, 1792, leg->Length() )
		&& q.Test( serif->Height() <= leg->Height() );
}

inline bool IsStraightSerif( CCalligraphArc* serif )
{
	return serif->LeftDimentionlessLinearity() < Ratio( 153 ) && serif->RightDimentionlessLinearity() < Ratio( 153 )
		&& LinearitySum( serif ) < Ratio( 204 );
}

// The bar has parted the foot from the left leg, and this is it: the serif is straight, and joined to the leg by the bar.
inline bool IsRestOfLeftLeg( const CArcRef& serif, const CSegmentRef& leg, const CSegmentRef& bar )
{
	return ( ( leg->IsBareEnd( 0 ) && bar->HasPoint( serif->Last() ) )
		|| ( serif->IsBareEnd( 0 ) && bar->HasPoint( leg->Last() ) ) ) && IsStraightSerif( serif );
}

inline bool IsRestOfRightLeg( const CArcRef& serif, const CSegmentRef& leg, const CSegmentRef& bar )
{
	return ( ( leg->IsBareEnd( 0 ) && bar->HasPoint( serif->First() ) )
		|| ( serif->IsBareStart( 0 ) && bar->HasPoint( leg->Last() ) ) ) && IsStraightSerif( serif );
}

// The serif of the left leg ends at it, that of the right leg starts there. Either goes on with its leg when it is the
// rest of it, and otherwise lies outside.
inline bool RateSerifOfLeftLeg( CQualityFrame& q, const CSegmentRef& leg, const CSegmentRef& bar, bool isRestOfLeg )
{
	const auto serif = q.Arc();
	return ( isRestOfLeg
			? q.Direction( AngleClockWise( leg->Angle(), NormalizeAngle( TangentAngle( serif ) + 180 ) ),
					-15, -15, 10, 10 )
				&& q.Test( serif->Last().y >= bar->First().y )
			: q.Direction( TangentAngle( serif ), -90, -90, 150, 150 )
				&& q.Test( leg->SignedDistanceToPoint( serif->First() ) >= 0 )
				&& q.Test( leg->SignedDistanceToPoint( serif->Right() ) >= 0 ) )
		&& q.Test( !leg->HasPoint( serif->First() ) || leg->DestPointIndex() == serif->SourcePointIndex()
			|| serif->IsTouchedByStartFromRight( leg ) )
		&& q.Test( !leg->HasPoint( serif->Last() ) || serif->IsTouchedByEndFromRight( leg ) );
}

inline bool RateSerifOfRightLeg( CQualityFrame& q, const CSegmentRef& leg, const CSegmentRef& bar, bool isRestOfLeg )
{
	const auto serif = q.Arc();
	return ( isRestOfLeg
			? q.Direction( AngleClockWise( leg->Angle(), TangentAngle( serif ) ), -15, -15, 15, 15 )
				&& q.Test( serif->First().y >= bar->Last().y )
			: q.Direction( TangentAngle( serif ), -120, -120, 80, 80 )
				&& q.Test( leg->SignedDistanceToPoint( serif->Last() ) <= 0 )
				&& q.Test( leg->SignedDistanceToPoint( serif->Left() ) <= 0 ) )
		&& q.Test( !leg->HasPoint( serif->First() ) || leg->DestPointIndex() == serif->SourcePointIndex()
			|| serif->IsTouchedByStartFromLeft( leg ) )
		&& q.Test( !leg->HasPoint( serif->Last() ) || serif->IsTouchedByEndFromRight( leg ) );
}

inline CImagePoint FootWithSerif( const CSegmentRef& leg, const CArcRef& serif )
{
	return serif.IsPresent() && serif->Bottom().y > leg->Last().y ? serif->Bottom() : leg->Last();
}

// The foot lies below this end of the bar. Without a serif, and with the bar on the leg, their distance counts, down to
// the given quality.
inline bool RateFootBelowBar( CQualityFrame& q, const CSegmentRef& leg, const CArcRef& serif, CImagePoint foot,
	CImagePoint endOfBar, int nearQuality )
{
	if( serif.IsPresent() || !leg->HasPoint( endOfBar ) ) {
		return q.AtLeast( LowerBy( foot, endOfBar ), 0, 204, leg->Height() );
	}
	return q.AtLeast( DistanceBetweenPoints( endOfBar, foot ), 0, 204, leg->Height(), nearQuality )
		&& q.Test( foot.y >= endOfBar.y );
}

// ---- The whole gable ----

inline CImagePoint TopOfGable( const CSegmentRef& left, const CSegmentRef& right, const CArcRef& arch )
{
	const CImagePoint top = right->SafeRect().top < left->Top().y ? right->Top() : left->Top();
	return arch.IsPresent() && arch->SafeRect().top < top.y ? arch->Top() : top;
}

// The hypothesis of a leg, for the stops of a generator, which do not take the segment itself.
inline CSegmentHypothesis* SegmentHypothesis( const CSetupFrame& s, int subElement )
{
	CTypifiedObject<PTD_P_CSegmentHypothesis> box;
	s.Hypothesis( 4 )->GetField( subElement, box );
	return box.Value;
}

inline void SetLegSearch( const CSetupFrame& s, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( direction );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

} // namespace Native
