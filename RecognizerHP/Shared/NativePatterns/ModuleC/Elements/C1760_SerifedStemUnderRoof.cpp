// A stem (1), perhaps with a serif at its foot (2) and then one at its head (3), under the left and the right slope of
// a roof (4 and 5). Variable 0 is the rectangle of the letter without the roof.
#include "Diacritics.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1760_SerifedStemUnderRoof {

static void NativePatternC1760( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 1600 );
}

static void NativePatternC1761( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance height = s.Height();
	if( height < Px( 5 ) || s.Width() < Px( 5 ) ) {
		generator->CleanUp();
	}
	generator->LocalizeMiddle( s.RelativeRect( 0, 614, 1024, 1024 ), CFit().Place( 90 ).Course( -90 ) );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 204, 1024, 716 ), -90,
		CFit( 614 ).Place( -90 ).Course( 90 ) );
	generator->SetDirection( 95 );
	generator->SetDeflectionOfDirection( 40 );
	generator->SetLinearity( Part( 204, height ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetStartIndent( Part( 51, height ) );
	generator->SetEndIndent( Part( 51, height ) );
	generator->SetMaxJump( Part( 256, height ) );
	generator->SetMinHeight( Part( 307, height ) );
	generator->SetMaxHeight( height - Part( 409, s.LineThickness() ) );
}

// How far the stroke stays above the bottom of the character.
static TDistance LiftOf( const CQualityFrame& q, const CSegmentRef& stroke )
{
	return LowerBy( q.Rect().bottom, stroke->SafeRect().bottom );
}

static void NativePatternC1762( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->Height(), 102 )
		&& q.AtMost( LowerBy( stem->First(), stem->Top() ), 0, 2048, q.LineThickness(), 409 )
		&& q.AtMost( LowerBy( stem->SafeRect().bottom, stem->Last() ), 0, 2048, q.LineThickness(), 307 )
		&& q.Direction( stem->Angle(), 50, 80, 100, 130, 614, 512 )
		&& q.AtMost( stem->LeftDimentionlessLinearity(), 102, 307, 563 )
		&& q.AtMost( stem->RightDimentionlessLinearity(), 102, 307, 512 )
		&& q.Test( LiftOf( q, stem ) < Part( 307, q.Height() ) );
}

static void SetUpCourseOfSerif( const CSetupFrame& s, TDistance minLength )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetDirection( 0 );
	generator->SetDeflectionOfDirection( 45 );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->AcceptSingleIntersections( stem, s.LineThickness(), 1 );
	generator->AllowBlockedJump( stem, true );
	generator->SetMaxJump( 2 * s.LineThickness() );
	generator->SetMinLength( minLength );
	generator->SetMaxLength( min( Part( 1126, s.Width() ), Part( 1536, stem->Length() ) ) );
}

static void NativePatternC1763( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	const TDistance height = stem->Height();
	generator->LocalizeStartByExtremum(
		newRect1( stem->Last(), s.LineThickness(), -s.Width(), Part( 614, height ), -Part( 409, height ) ), 180,
		CFit().Place( 180 ).Course( 0 ) );
	SetUpCourseOfSerif( s, s.LineThickness() );
	s.MakeOptional( generator );
}

static bool RateStraightnessOfSerif( CQualityFrame& q )
{
	return q.AtMost( q.Segment()->LeftDimentionlessLinearity(), 204, 409, 716 )
		&& q.AtMost( q.Segment()->RightDimentionlessLinearity(), 204, 409, 716 );
}

static void NativePatternC1764( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.AtMost( serif->WhiteSegmentsLength(), 102, 512, serif->Length(), 204 )
		&& q.Direction( serif->Angle(), -45, -25, 25, 45, 512, 512 )
		&& RateStraightnessOfSerif( q )
		&& q.Test( LiftOf( q, serif ) < Part( 256, q.Height() ) );
}

static void PreferSerifOnStem( CQualityFrame& q )
{
	if( !hasCommonPoints( q.Segment( 1 ), q.Segment() ) ) {
		q.ForGenerator().Constant( 1003 );
	}
}

static bool RateMiddleOfSerif( CQualityFrame& q, CImagePoint point, int quality )
{
	return q.InRange( ProjectionPointToSegment( point, q.Segment()->GetSegment() ), 0, 307, 716, 1024, quality,
		quality );
}

// What the serif shares with the stem lies about its middle.
static bool RateJointOfSerif( CQualityFrame& q, CCalligraphLinearObject* joint )
{
	const auto serif = q.Segment();
	const int quality = serif->Length() <= q.Segment( 1 )->Length() ? 614 : 409;
	return joint->TotalLength() == 0 ? RateMiddleOfSerif( q, joint->First(), quality )
		: q.AtLeast( ProjectionPointToSegment( joint->First(), serif->GetSegment() ), 0, 307, quality )
			&& q.AtMost( ProjectionPointToSegment( joint->Last(), serif->GetSegment() ), 716, 1024, quality );
}

static bool RateLift( const CQualityFrame& q, CMemberships& m, const CSegmentRef& stroke )
{
	return m.AtMost( LiftOf( q, stroke ), 102, 256, q.Height(), 307 );
}

static void NativePatternC1765( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 );
	const TDistance thickness = q.LineThickness();
	PreferSerifOnStem( q );
	CCalligraphLinearObject* const joint = commonPart( serif, stem );
	if( joint->IsDefined() ) {
		CAny any;
		q.AtLeast( stem->GetStartPart( joint->First() )->Length(), 614, 819, stem->Length(), 819 )
			&& RateJointOfSerif( q, joint )
			&& q.Test( serif->IsBareStart( 2 * thickness ) || serif->IsBareEnd( thickness ), 614 )
			&& q.Take( any, RateLift( q, any, stem ) || RateLift( q, any, serif ) );
	} else {
		q.Test( stem->IsBareEnd( thickness ), 768 )
			&& q.Test( serif->IsBareStart( 2 * thickness ), 768 )
			&& q.Test( serif->IsBareEnd( thickness ), 768 )
			&& q.InRange( -serif->SignedDistanceToPoint( stem->Last() ), 0, 0, 204, 409, stem->Length(), 512, 512 )
			&& RateMiddleOfSerif( q, stem->Last(), 614 )
			&& RateLift( q, q, serif );
	}
}

// Without serifs the stem has free ends.
static void NativePatternC1766( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 1 );
	if( q.Segment().IsPresent() ) {
		return;
	}
	q.ForGenerator().Constant( 972 );
	if( !stem->IsBareEnd( q.LineThickness() ) ) {
		q.ForGenerator().Constant( 512 );
		q.Constant( 768 );
	}
	RateLift( q, q, stem ) && q.Test( stem->IsBareStart( q.LineThickness() ), 921 );
}

static void NativePatternC1767( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	if( !s.Segment( 2 ).IsPresent() ) {
		generator->CleanUp();
		generator->SetCanCreateNullHypothesis( true );
	}
	const TDistance height = stem->Height();
	generator->LocalizeStartByChainEnd(
		newRect1( stem->First(), s.LineThickness(), -s.Width(), Part( 512, height ), -Part( 716, height ) ),
		CFit( 819 ).Place( 180 ).Course( 0 ) );
	generator->LocalizeMiddleByHypothesisStart( stem, CFit() );
	SetUpCourseOfSerif( s, Part( 768, s.LineThickness() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetStartIndent( Part( 51, s.Width() ) );
}

static void NativePatternC1768( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.AtMost( serif->WhiteSegmentsLength(), 0, 512, serif->Length() )
		&& q.Direction( serif->Angle(), -45, -30, 30, 45, 512, 512 )
		&& RateStraightnessOfSerif( q );
}

static void NativePatternC1769( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 ), lower = q.Segment( 2 );
	const TDistance thickness = q.LineThickness();
	PreferSerifOnStem( q );
	const TDistance apart = distanceBetweenHypotheses( lower, serif );
	const TDistance length = serif->Length(), lowerLength = lower->Length();
	if( !( q.Test( apart > Part( 204, q.Height() ) )
		&& q.AtMost( apart, 819, 1536, lowerLength, 716 )
		&& q.AtMost( apart, 819, 1331, length, 716 ) ) )
	{
		return;
	}

	CCalligraphLinearObject* const joint = commonPart( serif, stem );
	( joint->IsDefined()
			? RateJointOfSerif( q, joint )
				&& q.AtMost( stem->GetStartPart( joint->First() )->Length(), 204, 409, stem->Length(), 512 )
				&& q.Test( serif->IsBareStart( 2 * thickness ) || serif->IsBareEnd( thickness ), 716 )
			: RateMiddleOfSerif( q, stem->First(), 614 )
				&& q.Test( serif->IsBareStart( thickness ), 921 )
				&& q.Test( serif->IsBareEnd( thickness ), 921 )
				&& q.Test( stem->IsBareStart( thickness ), 819 )
				&& q.InRange( serif->SignedDistanceToPoint( stem->First() ), 0, 0, 204, 409,
					2 * thickness + stem->Length(), 512, 512 ) )
		&& ( min( length, lowerLength ) < 2 * thickness
			|| q.InRange( lowerLength, 307, 716, 1382, 3072, length, 512, 512 ) )
		&& ( lowerLength >= 2 * thickness
			|| q.AtMost( max( length, lowerLength ), 716, 1024, min( Part( 1536, stem->Length() ), q.Width() ), 512 ) );
}

static void NativePatternC1770( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 0, 819, 716 ), CFit().Place( 120 ).Course( -60 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 614, 512 ), CFit( 819 ).Place( -90 ).Course( 135 ) );
	generator->SetDirection( 135 );
	generator->SetDeflectionOfDirection( 60 );
	const TDistance height = s.Height();
	generator->SetLinearity( Part( 256, height ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetStartIndent( Part( 40, height ) );
	generator->BranchingStopAtStart();
	generator->DirectionStopAtStart( -90 );
	generator->SetEndIndent( Part( 51, height ) );
	generator->SetMaxJump( Part( 307, height ) );
	generator->SetMinLength( min( Part( 716, s.LineThickness() ), Part( 102, height ) ) );
	generator->SetMaxHeight( Part( 716, height ) );
	s.MakeOptional( generator );
}

static void NativePatternC1771( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slope = q.Segment();
	const TDistance length = slope->Length();
	PreferFreeEndOfSlope( q );
	RateLevelOfSlope( q, 307, 307 )
		&& q.AtMost( slope->WhiteSegmentsLength(), 0, 512, length )
		&& ( length > Part( 2560, q.LineThickness() ) ? q.Direction( slope->Angle(), 80, 100, 150, 185, 614, 512 )
			: q.Direction( slope->Angle(), 75, 100, 150, 185, 716, 512 ) )
		&& q.Test( slope->IsBareEnd( q.LineThickness() ), 921 )
		&& q.AtMost( slope->LeftDimentionlessLinearity(), 204, 409, 614 )
		&& q.AtMost( slope->RightLinearity(), 102, 409, max( Part( 256, q.Height() ), length ), 716 )
		&& RateStartOfLeftSlope( q )
		&& RateSlopeNotTooLong( q, 819, 716 );
}

// A slope that the stem continues costs, the more the less they bend.
static bool RateSlopeRunningIntoStem( CQualityFrame& q )
{
	const auto slope = q.Segment(), stem = q.Segment( 1 );
	return stem->SourcePointIndex() != slope->DestPointIndex()
		|| ( q.Constant( 614 )
			&& q.AngleAtLeast( abs( AngleClockWise( stem->Angle(), slope->Angle() ) ), 0, 30, 512 ) );
}

// Serifs keep the slope off the stem, and it begins above the upper one.
static bool RateSlopeOverSerifs( CQualityFrame& q )
{
	const auto slope = q.Segment();
	return q.Test( !hasCommonPoints( slope, q.Segment( 1 ) ) )
		&& q.Test( !hasCommonPoints( slope, q.Segment( 2 ) ) )
		&& q.Test( q.Segment( 3 )->SafeRect().bottom >= slope->SafeRect().top );
}

static void NativePatternC1772( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment(), stem = q.Segment( 1 );
	const auto endsOnItsSide = [&] { return q.Test( stem->SignedDistanceToPoint( slope->Last() ) >= 0 ); };
	( !q.Segment( 3 ).IsPresent() || RateSlopeOverSerifs( q ) )
		&& ( slope->Last().y <= stem->SafeRect().top || endsOnItsSide() )
		&& ( !hasCommonPoints( stem, slope ) || ( RateSlopeAtHeadOfStem( q, stem ) && endsOnItsSide() ) )
		&& RateSlopeRunningIntoStem( q )
		&& ( stem->SourcePointIndex() != slope->SourcePointIndex()
			|| q.Test( stem->First().y == stem->SafeRect().top ) );
}

// The search turns to a missing slope late.
static void NativePatternC1773( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( !q.Segment().IsPresent() ) {
		q.ForGenerator().Constant( 307 );
	}
}

static void NativePatternC1774( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 4 );
	SetUpRightSlopeFromRidge( s, left, min( Part( 102, s.Height() ), Part( 768, s.LineThickness() ) ) );
	generator->AcceptSingleIntersections( left, s.LineThickness(), 1 );
	if( left.IsPresent() ) {
		s.MakeOptional( generator );
	}
}

static void NativePatternC1775( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slope = q.Segment();
	const TDistance length = slope->Length(), span = min( length, Part( 512, q.Height() ) );
	RateLevelOfSlope( q, 307, 307 )
		&& q.AtMost( slope->WhiteSegmentsLength(), 0, 409, length, 102 )
		&& ( length <= Part( 2560, q.LineThickness() ) ? q.Direction( slope->Angle(), -10, 25, 80, 120, 819, 512 )
			: q.Direction( slope->Angle(), -10, 35, 65, 120, 614, 307 ) )
		&& q.AtMost( slope->LeftLinearity(), 204, 512, span, 409 )
		&& q.AtMost( slope->RightLinearity(), 204, 512, span, 409 )
		&& q.Test( slope->IsBareEnd( q.LineThickness() ), 921 )
		&& RateStartOfSlope( q )
		&& RateSlopeNotTooLong( q, 819, 512 );
}

static bool RateRightSlopeOverSerif( CQualityFrame& q )
{
	const auto slope = q.Segment(), serif = q.Segment( 3 ), left = q.Segment( 4 );
	const auto above = [&]( CImagePoint point ) { return preciseDistance( { point, serif->ProjectionOf( point ) } ); };
	return RateSlopeOverSerifs( q )
		&& q.Test( serif->SourcePointIndex() != slope->DestPointIndex() )
		&& ( !hasCommonPoints( serif, slope ) || q.Test( serif->DestPointIndex() == slope->DestPointIndex()
			|| serif->HasPoint( slope->Last() ) || slope->HasPoint( serif->Last() ) ) )
		&& ( !left.IsPresent() || q.AtLeast(
			above( left->Last() ) + above( left->First() ) + above( slope->First() ) + above( slope->Last() ),
			204, 409, q.Height(), 409 ) );
}

static void NativePatternC1776( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment(), stem = q.Segment( 1 ), left = q.Segment( 4 );
	const TDistance thickness = q.LineThickness();
	if( !( ( !q.Segment( 3 ).IsPresent() || RateRightSlopeOverSerif( q ) )
		&& ( !hasCommonPoints( stem, slope )
			|| ( RateSlopeAtHeadOfStem( q, stem ) && q.Test( stem->SignedDistanceToPoint( slope->Last() ) <= 0 ) ) )
		&& RateSlopeRunningIntoStem( q ) ) || !left.IsPresent() )
	{
		return;
	}

	const CImagePoint head = stem->First();
	const CImageRect rect = slope->SafeRect(), other = left->SafeRect();
	if( !( q.Test( !hasCommonPoints( stem, left ) )
		&& RateOpeningOfRoof( q, left, thickness )
		&& ( !( head.y < other.bottom && head.y < rect.bottom )
			|| q.Test( left->Last().x < head.x && head.x < slope->Last().x, 307 ) )
		&& q.Test( RighterBy( other.right, rect.right ) < slope->Length() )
		&& q.Test( RighterBy( other.left, rect.left ) < left->Length() ) ) )
	{
		return;
	}

	TDistance leftStub = 0, rightStub = 0;
	CCalligraphLinearObject* const common = commonPart( left, slope );
	if( common->IsDefined() ) {
		if( !q.Test( common->NumberOfParts() == 1 ) ) {
			return;
		}
		leftStub = left->GetStartPart( common->First() )->Length();
		rightStub = slope->GetStartPart( common->First() )->Length();
	}
	( common->IsDefined()
			? q.AtMost( leftStub, 102, 614, max( left->Length(), 2 * thickness ), 614 )
				&& q.AtMost( rightStub, 102, 512, max( slope->Length(), 2 * thickness ), 614 )
			: q.AtMost( distanceBetweenHypotheses( left, slope ), 0, 307, min( 6 * thickness, q.Width() ), 204 ) )
		&& q.InRange( left->Length() + slope->Length() + leftStub + rightStub, 204, 409, 1024, 1536, q.Height(), 614,
			614 );
}

// The roof stands over the upper serif, or else over the stem.
static bool RatePlaceOfRoof( CQualityFrame& q, CImageRect roof )
{
	const auto stem = q.Segment( 1 ), serif = q.Segment( 3 );
	const TDistance thickness = q.LineThickness();
	CAny any;
	if( !serif.IsPresent() ) {
		return q.Take( any, any.InRange( RighterBy( stem->Top(), SafeRectCenter( roof ) ), -512, -256, 256, 512,
				max( SafeRectWidth( roof ) + thickness, 3 * thickness ), 614, 614 )
			|| any.Constant( 409 ) );
	}
	const TDistance span = max( SafeRectWidth( roof ), serif->Width() ) + thickness;
	CAll all;
	return q.Take( any,
		any.Take( all, all.AtLeast( RighterBy( roof.right, serif->SafeRect().left ), -102, 409, span, 614 )
			&& all.AtLeast( RighterBy( serif->SafeRect().right, roof.left ), -102, 409, span, 614 ) )
		|| any.Constant( 409 ) );
}

static void NativePatternC1777( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 4 );
	const auto vars = q.Vars();
	const CImageRect roof = RectOfRoof( left, right );
	if( !( ( left.IsPresent() || RateWidthOfLoneSlope( q, right, q.LineThickness(), 307, 614 ) )
		&& ( right.IsPresent() || RateWidthOfLoneSlope( q, left, q.LineThickness(), 307, 614 ) )
		&& RatePlaceOfRoof( q, roof ) ) )
	{
		return;
	}

	vars.Set( 0, q.Segment( 1 )->Rect() );
	for( const auto& serif : { q.Segment( 2 ), q.Segment( 3 ) } ) {
		if( serif.IsPresent() ) {
			vars.Widen( 0, serif );
		}
	}
	if( left.IsPresent() && right.IsPresent() ) {
		q.Test( vars.Rect( 0 ).top > roof.top ) && RatePitchOfRoof( q, roof );
	} else {
		RateHalfRoofOverLetter( q, roof );
	}
}

static void NativePatternC1778( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PlaceBaseLineUnderRoof( q, q.Linear( 1 ), q.Linear( 3 ), q.Segment( 4 ), q.Segment( 5 ) );
}

extern const CNativePatterns Patterns = {
	{ 1760, NativePatternC1760 }, { 1761, NativePatternC1761 }, { 1762, NativePatternC1762 },
	{ 1763, NativePatternC1763 }, { 1764, NativePatternC1764 }, { 1765, NativePatternC1765 },
	{ 1766, NativePatternC1766 }, { 1767, NativePatternC1767 }, { 1768, NativePatternC1768 },
	{ 1769, NativePatternC1769 }, { 1770, NativePatternC1770 }, { 1771, NativePatternC1771 },
	{ 1772, NativePatternC1772 }, { 1773, NativePatternC1773 }, { 1774, NativePatternC1774 },
	{ 1775, NativePatternC1775 }, { 1776, NativePatternC1776 }, { 1777, NativePatternC1777 },
	{ 1778, NativePatternC1778 } };

} // namespace Native::C1760_SerifedStemUnderRoof
