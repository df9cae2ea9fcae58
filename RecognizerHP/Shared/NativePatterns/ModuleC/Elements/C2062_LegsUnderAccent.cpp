// Two legs that lean together (1 and 2), perhaps with a bar between them (3), hooks at their feet (4 and 5) and an arch
// over their heads (6); above them an accent (7).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/LegsWithBar.h>
#include <NativePatterns/ModuleC/Elements/SlantedLegs.h>

namespace Native::C2062_LegsUnderAccent {

// Builds a letter from two leaning legs and its optional parts, one element at a time: a setup
// function aims a generator, then rating functions judge the candidate alone and against the
// elements found before it. The order matters, because the hooks are sought at the feet of the
// legs and the arch at their heads. The element being rated is read without an index, earlier ones
// by their number. Bar, hooks and arch may be absent, so ratings ask IsPresent before they use
// their points. NativePatternC2088 judges the whole last and places the upper base line.
static void SetUpLeg( const CSetupFrame& s, int linearity, int jump, TDirection direction, int endIndent )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( linearity, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( jump, s.Height() ) );
	generator->SetDirection( direction );
	generator->SetEndIndent( Part( endIndent, s.Height() ) );
	// The start indent follows the smaller side, so a narrow frame does not lose too much of the
	// leg's head. In a frame 100 wide and 200 high it is about 7, where the height alone would
	// give 15.
	generator->SetStartIndent( Part( 76, min( s.Width(), s.Height() ) ) );
	generator->BranchingStopAtStart();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

static void NativePatternC2062( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The settings common to both legs come from SetUpLeg; what is added here is where this leg
	// may lie. The regions for start and end overlap between 614 and 665 parts of the height, so a
	// short leg can still satisfy both.
	SetUpLeg( s, 337, 358, 120, 102 );
	generator->LocalizeMiddle( Region( s, 0, 256, 768, 768 ), CFit( 819 ) );
	generator->LocalizeStartByDirection( Region( s, 0, 0, 1024, 665 ), -80 );
	generator->LocalizeEndByExtremum( Region( s, 0, 614, 1024, 1024 ), 120, CFit().Place( 150 ).Course( 120 ) );
}

// Legs run from head to foot, so Last() is the foot. The distance has no sign: a foot just outside
// the given side reads the same as one just inside it.
static TDistance FootFrom( const CQualityFrame& q, CImageSegment side )
{
	return NonSignedDistanceFromPointToSegment( q.Segment()->Last(), side );
}

// Bends to the left and to the right are added up, so a leg that winds both ways pays for both.
// For a leg 100 long the sum is graded between about 15 and 30, and the white gaps between 0 and
// 45.
static bool RateStraightnessOfLeg( CQualityFrame& q )
{
	const auto leg = q.Segment();
	return q.AtMost( leg->LeftLinearity() + leg->RightLinearity(), 153, 307, leg->Length(), 204 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 460, leg->Length(), 204 );
}

static void NativePatternC2063( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	const CImageRect rect = q.Rect();
	// A left leg whose foot comes within a tenth of the width of the right side is dropped before
	// anything else is measured.
	if( !q.Test( FootFrom( q, rect.RightSide() ) > Part( 102, q.Width() ) ) ) {
		return;
	}
	// The results of these five ratings are not used here, so none of them can stop the function.
	// The chain after them decides, and it asks again for height and angle with its own limits.
	q.ForGenerator().AtLeast( FootFrom( q, rect.RightSide() ), 337, 512, q.Width() );
	q.ForGenerator().AtMost( FootFrom( q, rect.LeftSide() ), 102, 768, q.Width() );
	q.ForGenerator().AtMost( FootFrom( q, rect.BottomSide() ), 0, 409, q.Height() );
	q.ForGenerator().Direction( leg->Angle(), 45, 90, 135, 170 );
	q.ForGenerator().AtLeast( leg->Height(), 256, 768, q.Height() );
	// The leg has to be taller than a quarter of the frame before its straightness counts, since
	// the limits for straightness shrink with its length.
	q.Test( leg->Height() > Part( 256, q.Height() ) )
		&& RateStraightnessOfLeg( q )
		&& q.Direction( leg->Angle(), 45, 70, 145, 170 );
}

static void NativePatternC2064( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const CContourPixel lowest = q.Tools()->ExtremumInRect( q.Frame(), 100 );
	// Only a foot to the right of the lowest pixel can fail. One to its left gives a negative
	// value, which is below any share of the width. In a frame 80 wide the foot may lie 40 to the
	// right.
	q.Test( RighterBy( q.Segment()->Last(), lowest ) <= Part( 512, q.Width() ), 307 );
}

static void NativePatternC2065( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The right leg must be straighter than the left one, 256 parts against 337, and may jump over
	// smaller gaps. No place is set for its start, so the middle and the end alone tie it down.
	SetUpLeg( s, 256, 307, 60, 76 );
	generator->LocalizeMiddle( Region( s, 256, 204, 1024, 665 ), CFit( 614 ) );
	generator->LocalizeEndByExtremum( Region( s, 256, 512, 1024, 1024 ), 70, CFit().Place( 30 ).Course( 60 ) );
}

static void NativePatternC2066( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	CAny any;
	// A foot high above the bottom does not fail here; the constant 512 takes over when the
	// distance is too great. The length two steps below is treated the same way.
	q.ForGenerator().Take( any,
		any.AtMost( FootFrom( q, q.Rect().BottomSide() ), 0, 409, q.Height() ) || any.Constant( 512 ) );
	q.ForGenerator().Direction( leg->Angle(), 10, 35, 90, 160 );
	q.ForGenerator().Take( any, any.AtLeast( leg->Length(), 153, 512, q.Height() ) || any.Constant( 512 ) );
	// This mirrors the left leg: the foot is measured from the left side, and must be more than a
	// fifth of the width away from it. The height of the frame is the base for the length, so a
	// wide frame does not ask for a longer leg.
	q.Test( FootFrom( q, q.Rect().LeftSide() ) > Part( 204, q.Width() ) )
		&& q.Test( leg->Length() > Part( 204, q.Height() ) )
		&& RateStraightnessOfLeg( q )
		&& q.Direction( leg->Angle(), 10, 35, 130, 160 );
}

static void NativePatternC2067( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	CAny any;
	// Either head may be the one that comes close to the other leg, because the legs can meet with
	// one head resting partway down the other. One near head is enough.
	q.ForGenerator().Take( any, any.AtMost( left->DistanceTo( right->First() ), 0, 768, q.Width() )
		|| any.AtMost( right->DistanceTo( left->First() ), 0, 768, q.Width() ) );
	const TDistance height = HeightOfLegs( q, 0 );
	// The feet are compared in both directions, but just one comparison can be positive. With a
	// height of 100, a right foot that is lower is graded between 20 and 60, a left foot that is
	// lower between 40 and 80. The left leg may be from 0.6 to 3 times as long as the right one
	// before its length counts against it.
	q.Test( !left->HasPoint( right->First() ) )
		&& q.Test( !right->HasPoint( left->Last() ) )
		&& RateHeadsOfLegs( q, 1024, -20 )
		&& q.AtMost( LowerBy( right->Last(), left->Last() ), 204, 614, height )
		&& q.AtMost( LowerBy( left->Last(), right->Last() ), 409, 819, height )
		&& q.InRange( left->Length(), 307, 614, 3072, 3584, right->Length() );
}

static void NativePatternC2068( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( Region( s, 204, 204, 921, 921 ) );
	generator->LocalizeEndByChainEnd( Region( s, 204, 0, 1024, 1024 ) );
	AllowBarAcrossLegs( s );
	// Straightness and gaps are measured against the width, since the bar runs across the frame;
	// the end indent alone uses the height.
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 102, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	// A letter without a bar is allowed, which is why later ratings test whether Segment( 3 ) is
	// present.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2069( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	q.ForGenerator().AtLeast( length, 51, 614, q.Width(), 307 );
	// Each side of the bar is held to its own limit, unlike the legs, whose two sides are summed.
	// A bar with a free end must also reach a length graded from half to one and a half line
	// thicknesses; one tied at both ends skips that check.
	q.Test( bar->LeftLinearity() < Part( 307, length ) )
		&& q.Test( bar->RightLinearity() < Part( 307, length ) )
		&& q.AtMost( bar->WhiteSegmentsLength(), 204, 512, length, 204 )
		&& q.Direction( bar->Angle(), -60, -35, 50, 80 )
		&& ( !( bar->IsBareEnd( 0 ) || bar->IsBareStart( 0 ) ) || q.AtLeast( length, 512, 1536, q.LineThickness() ) );
}

static void NativePatternC2070( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const CImagePoint start = bar->First(), end = bar->Last();
	// The bar runs from the left leg to the right one. An end on the left leg or a start on the
	// right one would mean it runs backwards, and the distances below would then be read the wrong
	// way round.
	if( !( q.Test( !left->HasPoint( end ) ) && q.Test( !right->HasPoint( start ) ) ) ) {
		return;
	}
	// A bar that touches neither leg is still rated; the constant goes to the generator side and
	// the function carries on.
	if( !hasCommonPoints( left, bar ) && !hasCommonPoints( right, bar ) ) {
		q.ForGenerator().Constant( 512 );
	}

	// The ends are measured once and shared by the rating of the course and by the ranges below,
	// so both judge the same distances.
	const CBarEnds ends( q );
	if( !RateCourseOfBar( q, ends ) ) {
		return;
	}
	// The stride is the base of the ranges below, so it has to be positive: with zero they would
	// shrink to nothing, and with a negative value they would turn round. Any other stride goes to
	// RateBarWithoutStride. For a stride of 100, a bar length is graded from 120 to 300, and its
	// start may lie from 40 left to 75 right of the left leg within the inner limits.
	const TDistance stride = StrideOfLegs( q, true );
	( stride > 0
			? q.InRange( ends.StartFromLeft, -768, -409, 768, 1536, stride )
				&& q.AtLeast( ends.StartFromRight, 102, 204, stride )
				&& q.AtMost( bar->Length(), 1228, 3072, stride, 307 )
				&& q.InRange( ends.EndFromRight, -2048, -1024, 358, 716, stride )
			: RateBarWithoutStride( q, ends ) )
		&& q.Test( bar->Length() > Part( 76, q.Width() ) )
		&& RateDepthOfBar( q )
		&& RateAnglesOfBar( q )
		&& RateBarOverLeg( q, left, start )
		&& q.Test( hasCommonPoints( right, bar ) || bar->IsBareEnd( 2 * q.LineThickness() ), 512 );
}

// The left hook runs towards its leg.
static void NativePatternC2072( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto leg = s.Segment( 1 );
	generator->LocalizeEndByHypothesisEnd( leg );
	// The box is centred on the foot and grows with the leg: for a leg 100 long it reaches about
	// 20 each way. Leg 1 must therefore be settled before this runs.
	generator->LocalizeEndByChainEnd( RectAround( leg->Last(), Part( 204, leg->Length() ), Part( 204, leg->Length() ) ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// Anything shorter than a line is thick would be a mere bulge of the foot.
	generator->SetMinLength( s.LineThickness() );
	generator->SetCanCreateNullHypothesis( true );
}

// Shared by both hooks. In a frame 90 high the hook's bottom must lie less than 45 above the
// frame's bottom, its top more than about 30 below the frame's top, and the hook must be less than
// 45 high.
static bool RatePlaceOfHook( CQualityFrame& q )
{
	const auto hook = q.Arc();
	return q.Test( LowerBy( q.Rect().bottom, hook->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( LowerBy( hook->Top(), q.Rect().top ) > Part( 337, q.Height() ) )
		&& q.Test( hook->Height() < Part( 512, q.Height() ) );
}

static void NativePatternC2073( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	// A hook that hardly curves skips the strictness test, because its small diagonal would make
	// the limit too tight. The limits for curvature are equal, 1536 twice, so there is no band
	// between good and bad.
	RatePlaceOfHook( q )
		&& ( hook->Curvature() <= q.LineThickness()
			|| q.Test( hook->MaxStrictness() < Part( 256, hook->Rect().DiagonalLength() ) ) )
		&& q.AtMost( hook->Curvature(), 1536, 1536, TangentExtent( hook ), 512 )
		&& q.Test( hook->AntiCurvature() < TangentExtent( hook ) );
}

static void NativePatternC2074( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc();
	// Every use of the bar is guarded by its presence. Without a bar the last argument is false
	// and IsRestOfLeftLeg is not called, so it does not get an absent bar.
	const auto leg = q.Segment( 1 ), bar = q.Segment( 3 );
	( !bar.IsPresent() || q.Test( LowerBy( hook->Bottom(), bar->First() ) > q.LineThickness() ) )
		&& RateFootSerifAgainstLeg( q, leg, hook->First() )
		&& RateSerifOfLeftLeg( q, leg, bar, bar.IsPresent() && IsRestOfLeftLeg( hook, leg, bar ) );
}

static void NativePatternC2075( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc();
	const auto leg = q.Segment( 1 ), bar = q.Segment( 3 );
	if( bar.IsPresent() ) {
		// With a hook, the bar must not end on it. Without one, the leg itself has to reach at
		// least as low as the start of the bar: y grows downwards, so a foot at 90 passes for a
		// bar starting at 85, and one at 80 does not.
		q.Test( hook.IsPresent() ? !hook->HasPoint( bar->Last() ) : leg->Last().y >= bar->First().y );
	}
}

// The right hook runs away from its leg.
static void NativePatternC2076( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto leg = s.Segment( 2 );
	// The box reaches further beyond the foot than before it, since this hook leads away from the
	// leg. For a leg 100 long the two reaches are about 20 and 25.
	const TDistance before = Part( 204, leg->Length() ), beyond = Part( 256, leg->Length() );
	generator->LocalizeStartByHypothesisEnd( leg );
	generator->LocalizeStartByChainEnd( RectAround( leg->Last(), before, before, beyond, beyond ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	// This hook gets no jump and a third of the left hook's strictness, so the two setups cannot
	// be merged without changing what is found.
	generator->SetMaxJump( 0 );
	generator->IgnoreCircle();
	generator->SetMinLength( s.LineThickness() );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2077( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	// Unlike the left hook, this one has no exemption for slight curvature, so its strictness is
	// graded for each candidate that passes the place test.
	RatePlaceOfHook( q )
		&& q.AtMost( hook->MaxStrictness(), 81, 204, hook->Rect().DiagonalLength() )
		&& q.AtMost( hook->Curvature(), 1024, 1024, TangentExtent( hook ), 512 )
		&& q.Test( hook->AntiCurvature() < q.LineThickness() );
}

static void NativePatternC2078( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc();
	// Hook and bar must not end at the same point, or the hook would be just another way to the
	// bar's end. A hook may come back to the leg only if it set out from the leg's foot.
	const auto leg = q.Segment( 2 ), bar = q.Segment( 3 );
	( !bar.IsPresent() || ( q.Test( LowerBy( hook->Bottom(), bar->Last() ) > q.LineThickness() )
			&& q.Test( hook->DestPointIndex() != bar->DestPointIndex() ) ) )
		&& RateFootSerifAgainstLeg( q, leg, hook->Last() )
		&& ( !leg->HasPoint( hook->Last() ) || q.Test( leg->DestPointIndex() == hook->SourcePointIndex() ) )
		&& RateSerifOfRightLeg( q, leg, bar, bar.IsPresent() && IsRestOfRightLeg( hook, leg, bar ) );
}

// The bar lies below the heads of the legs and above their feet, hooks included. An absent hook has no bottom.
static bool RateHeightOfBar( CQualityFrame& q )
{
	const auto rightHook = q.Arc(), leftHook = q.Arc( 4 );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	// These flags separate the cases below. A bar that starts or ends exactly at a foot is
	// expected to have a hook on that side; the last two tests look for a lone hook that joins the
	// bar while the bar meets the other foot.
	const bool hasLeft = leftHook.IsPresent(), hasRight = rightHook.IsPresent();
	// Point indices are compared instead of coordinates, so this holds only when leg and bar meet
	// in the same point of the contour graph.
	const bool startsAtFoot = bar->SourcePointIndex() == left->DestPointIndex();
	const bool endsAtFoot = bar->DestPointIndex() == right->DestPointIndex();
	// The bar need not clear both feet: one foot a line's thickness below its end of the bar is
	// enough. With a thickness of 4, a left foot level with the bar passes if the right foot lies
	// 5 below.
	return ( !hasRight || q.Test( !rightHook->HasPoint( bar->First() ) ) )
		&& q.Test( max( right->Rect().bottom, rightHook->Rect().bottom ) >= bar->Last().y )
		&& q.Test( max( left->Rect().bottom, leftHook->Rect().bottom ) >= bar->First().y )
		&& q.AtLeast( LowerBy( bar->First(), left->First() ), 0, 256, left->Height() )
		&& q.AtLeast( LowerBy( bar->Last(), right->First() ), 0, 256, right->Height() )
		&& q.Test( LowerBy( left->Last(), bar->First() ) >= q.LineThickness()
			|| LowerBy( right->Last(), bar->Last() ) >= q.LineThickness() )
		&& q.Test( hasLeft || !startsAtFoot, 675 )
		&& q.Test( hasRight || !endsAtFoot, 675 )
		&& q.Test( !( !hasLeft && hasRight && startsAtFoot
			&& rightHook->SourcePointIndex() == bar->DestPointIndex() ), 512 )
		&& q.Test( !( hasLeft && !hasRight && endsAtFoot
			&& leftHook->SourcePointIndex() == bar->SourcePointIndex() ), 512 );
}

static void NativePatternC2079( CProgramState& state, CTypifiedObjectBase* out )
{
	// Without a bar the first part counts as passed. The second then expects a left leg without a
	// hook to end freely.
	CQualityFrame q( state, out, InCompound );
	( !q.Segment( 3 ).IsPresent() || RateHeightOfBar( q ) )
		&& q.Test( q.Arc( 4 ).IsPresent() || q.Segment( 1 )->IsBareEnd( 0 ), 665 );
}

static void NativePatternC2080( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 1 );
	// The arch runs clockwise from the head of leg 1 to the head of leg 2, so both legs must be
	// known, and later ratings may take its first point as the left one.
	generator->LocalizeStartByHypothesisStart( left );
	generator->LocalizeStartByChainEnd( AroundHeadOfLeg( left ) );
	generator->LocalizeEndByHypothesisStart( s.Segment( 2 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// The jump follows the larger side, so a narrow, tall frame still lets the arch bridge the gap
	// between the heads. In a frame 100 by 200 that is about 70.
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2082( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	q.Test( !hasCommonPoints( q.Segment( 1 ), q.Segment( 2 ) ) )
		&& RateArchOverHeads( q, { { 307, 512 }, { 204, 409 }, 307, { 512, 665 }, { 1228, 2048 } } )
		&& q.Test( RighterBy( arch->Right(), arch->Last() ) < Part( 512, q.LineThickness() ) )
		&& q.Test( RighterBy( arch->First(), arch->Left() ) < q.LineThickness() );
}

// Without an arch the heads of the legs touch, or nearly do.
static void NativePatternC2083( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const bool touch = hasCommonPoints( left, right );
	const TDistance height = max( left->Height(), right->Height() );
	// There are three cases. With an arch, one head must be nearer to the other leg than the
	// taller leg is high. Without an arch, separate legs must come close. Legs that touch without
	// an arch pass with no further check.
	if( q.Arc().IsPresent() ) {
		q.Test( right->DistanceTo( left->First() ) < height || left->DistanceTo( right->First() ) < height )
			&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -20, -10, 150, 170 );
	} else if( !touch ) {
		CAny any;
		// One head near the other leg is not enough here: the two heads must also be near each
		// other. For a taller leg of 100, both distances are graded between about 20 and 50. The
		// angle between the legs starts at 0, where an arch allows slightly negative values.
		q.Take( any, any.AtMost( right->DistanceTo( left->First() ), 204, 512, height )
				|| any.AtMost( left->DistanceTo( right->First() ), 204, 512, height ) )
			&& q.AtMost( DistanceBetweenPoints( left->First(), right->First() ), 204, 512, height )
			&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), 0, 20, 150, 170 );
	}
}

static void NativePatternC2084( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImagePoint corner = SafeRectLeftTop( s.Rect() );
	const CImageRect upperHalf = newRect( corner, s.GetMiddlePoint( 1024, 512 ) );
	generator->LocalizeStartByBareChainEnd( upperHalf );
	generator->LocalizeEndByBareChainEnd( upperHalf );
	// The middle may lie lower than the ends, down to three quarters of the height, so a sagging
	// accent is still found.
	generator->LocalizeMiddle( newRect( corner, s.GetMiddlePoint( 1024, 768 ) ), CFit( 512 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 95 );
}

static void NativePatternC2085( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	q.Direction( accent->Angle(), 0, 30, 160, 190, 204, 204 )
		&& q.AtMost( accent->LeftLinearity() + accent->RightLinearity(), 204, 512, accent->Length() );
}

// The start of the accent should be free; its end may rest on the body.
static bool RateEndsOfAccent( CQualityFrame& q )
{
	const auto accent = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto arch = q.Arc( 6 );
	const CImagePoint start = accent->First(), end = accent->Last();
	// A tenth of the height counts as nearly free. An end that fails even this has to lie on a leg
	// or on the arch, and an end that is free with no tolerance asks the same of the start.
	const TDistance tolerance = Part( 102, q.Height() );
	return ( accent->IsBareEnd( tolerance ) || ( q.Constant( 768 ) && q.Test( left->HasPoint( end )
			|| right->HasPoint( end ) || ( arch.IsPresent() && arch->HasPoint( end ) ), 768 ) ) )
		&& q.Test( !left->HasPoint( start ) && !right->HasPoint( start ), 307 )
		&& ( !arch.IsPresent() || q.Test( !arch->HasPoint( start ), 307 ) )
		&& ( accent->IsBareEnd( 0 ) ? q.Test( accent->IsBareStart( 0 ), 512 )
			: q.Test( accent->IsBareStart( tolerance ), 307 ) );
}

static bool RatePlaceOfAccent( CQualityFrame& q, CImageRect body )
{
	const auto accent = q.Segment();
	const CImagePoint start = accent->First(), end = accent->Last();
	const TDistance height = SafeRectHeight( body ), width = SafeRectWidth( body );
	// For a body taller than wide the height takes part, so a slim letter still leaves room on the
	// right. A body 100 high and 50 wide gives 65 instead of 50.
	const TDistance size = max( Part( 665, height ), width );
	// The left side is measured by width alone and is stricter for the start than for the end. The
	// end may also sink deeper: for a body 100 high the inner limit is 50 below its top, against
	// about 20 for the start.
	return q.AtMost( RighterBy( start, body.right ), 1024, 2048, size )
		&& q.AtMost( RighterBy( end, body.right ), 1024, 2048, size )
		&& q.AtMost( LefterBy( start, body.left ), 512, 1024, width )
		&& q.AtMost( LefterBy( end, body.left ), 1024, 2048, width )
		&& q.InRange( HigherBy( start, body.top ), -563, -204, 1536, 2048, height )
		&& q.InRange( HigherBy( end, body.top ), -768, -512, 1024, 1536, height )
		&& q.AtMost( ProjectionPointToSegment( end, q.Segment( 1 )->GetSegment() ), 337, 870, 307 )
		&& q.AtMost( accent->Height() / height, 768, 1536 );
}

// An accent that touches the body does so once, with an end of one of them, and is longer than a line is thick.
static bool RateContactsOfAccent( CQualityFrame& q )
{
	const auto accent = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto arch = q.Arc( 6 );
	const bool onLeft = hasCommonPoints( left, accent ), onRight = hasCommonPoints( right, accent );
	const bool onArch = arch.IsPresent() && hasCommonPoints( arch, accent );
	const auto rateLength = [&] { return q.AtLeast( accent->Length(), 1024, 1536, q.LineThickness(), 307 ); };
	const auto endsOn = [&]( CCalligraphLinearObject* element ) {
		return element->HasPoint( accent->Last() ) || element->HasPoint( accent->First() );
	};
	// One crossing means the accent does not cut the leg twice. The last test then rules out a
	// plain cross, where the lines meet away from any end.
	const auto rateContact = [&]( const CSegmentRef& leg ) {
		return q.Test( numberOfIntersections( leg, accent ) == 1 )
			&& rateLength()
			&& q.Test( endsOn( leg ) || accent->HasPoint( leg->First() ) || accent->HasPoint( leg->Last() ) );
	};
	// An accent that touches both legs passes only where they share their starting point and the
	// accent ends in it.
	const auto apex = left->SourcePointIndex();
	// Each contact brings its own length check; an accent without contact only has to be longer
	// than one pixel.
	return ( !onLeft || ( rateContact( left )
			&& q.Test( !onRight || ( apex == right->SourcePointIndex() && apex == accent->DestPointIndex() ) ) ) )
		&& ( !onRight || rateContact( right ) )
		&& ( !onArch || ( rateLength() && q.Test( endsOn( arch ) ) ) )
		&& ( onLeft || onRight || onArch || q.Test( accent->Length() > Px( 1 ) ) );
}

// It touches from outside, and does not begin inside.
static bool RateSideOfAccent( CQualityFrame& q )
{
	const auto accent = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto arch = q.Arc( 6 );
	const CImagePoint start = accent->First(), end = accent->Last();
	const auto first = accent->SourcePointIndex(), last = accent->DestPointIndex();
	// An absent element counts as avoided and adds no rating, so bar and hooks can be passed
	// without asking first.
	const auto avoids = [&]( const auto& element ) {
		return !element.IsPresent() || q.Test( !hasCommonPoints( element, accent ) );
	};
	// Inside means between the legs and, if there is an arch, on its inner side. The signs depend
	// on the legs running downwards. Without an arch a start lying exactly on a leg counts as
	// inside; with an arch it does not, though one exactly on the arch does.
	const auto startsInside = [&] {
		return arch.IsPresent()
			? arch->SignedDistanceToPoint( start ) >= 0 && left->SignedDistanceToPoint( start ) < 0
				&& right->SignedDistanceToPoint( start ) > 0
			: left->SignedDistanceToPoint( start ) <= 0 && right->SignedDistanceToPoint( start ) >= 0;
	};
	// An accent end on a leg must be the leg's head or come from outside, and both ends must not
	// lie on one leg. On the right leg, an end that touches from the side must also stay more than
	// a line's thickness from the foot.
	return ( !left->HasPoint( start )
			|| ( q.Test( left->SourcePointIndex() == first || accent->IsTouchedByStartFromRight( left ) )
				&& q.Test( !left->HasPoint( end ) ) ) )
		&& ( !left->HasPoint( end )
			|| q.Test( left->SourcePointIndex() == last || accent->IsTouchedByEndFromRight( left ) ) )
		&& ( !right->HasPoint( start )
			|| ( q.Test( right->SourcePointIndex() == first || accent->IsTouchedByStartFromLeft( right ) )
				&& q.Test( !right->HasPoint( end ) ) ) )
		&& ( !right->HasPoint( end ) || q.Test( right->SourcePointIndex() == last
			|| ( accent->IsTouchedByEndFromLeft( right )
				&& DistanceBetweenPoints( end, right->Last() ) > q.LineThickness() ) ) )
		&& ( !( arch.IsPresent() && hasCommonPoints( arch, accent ) )
			|| q.Test( accent->IsTouchedByEndFromLeft( arch ) ) )
		&& avoids( q.Segment( 3 ) )
		&& avoids( q.Arc( 4 ) )
		&& avoids( q.Arc( 5 ) )
		&& q.Test( !startsInside() );
}

static void NativePatternC2086( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	// The union includes the arch without asking for its presence, so this relies on Rect()
	// answering for an absent arc. The bar and the hooks are left out, since the accent is placed
	// against the upper part of the letter.
	const CImageRect body = RectUnion( q.Arc( 6 )->Rect(), q.Segment( 1 )->Rect(), q.Segment( 2 )->Rect() );
	// Contacts are rated before sides, so RateSideOfAccent works on an accent already known to
	// meet each leg at most once. An accent that does not reach above the body must be clearly
	// longer than a line is thick.
	RateEndsOfAccent( q )
		&& RatePlaceOfAccent( q, body )
		&& RateContactsOfAccent( q )
		&& ( accent->Top().y <= body.top || q.AtLeast( accent->Length(), 1024, 1536, q.LineThickness() ) )
		&& RateSideOfAccent( q );
}

// Without a bar the accent has to stand free.
static void NativePatternC2087( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	if( !q.Segment( 3 ).IsPresent() ) {
		// Zero tolerance makes this stricter than RateEndsOfAccent, which lets the end rest on the
		// body.
		q.Test( accent->IsBareEnd( 0 ) && accent->IsBareStart( 0 ) );
	}
}

// A flat way joins the feet below the bar.
static bool AreFeetJoined( const CQualityFrame& q )
{
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( left->Last(), right->Last() );
	// The way is asked for its points only once it is known to exist. It counts as flat when its
	// highest point is its end, or when the line from there to the end rises by less than 35
	// degrees. The bar is read unguarded, so callers have to check for it first, as
	// NativePatternC2088 does.
	return way->IsDefined() && !hasCommonPoints( way, bar ) && way->Top().y > bar->Bottom().y
		&& !way->HasPoint( left->First() ) && !way->HasPoint( right->First() )
		&& ( way->TopExtremum() == way->DestPointIndex()
			|| IsAngleLess( SafeSegmentAngle( { way->Top(), way->Last() } ), 35 ) );
}

// The whole. The upper base line lies on the body, below the accent.
static void NativePatternC2088( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), accent = q.Segment( 7 );
	const auto arch = q.Arc( 6 );
	// This applies only when both legs start at the point where the accent ends. The comparison of
	// the angles makes sure the sector runs from the right leg to the left one before the accent
	// is tested against it.
	if( left->SourcePointIndex() == right->SourcePointIndex() && left->SourcePointIndex() == accent->DestPointIndex()
		&& IsAngleLess( right->Angle(), left->Angle() ) )
	{
		q.Test( !IsInSector( accent->Angle(), right->Angle(), left->Angle() ), 512 );
	}
	q.Test( !( q.Segment( 3 ).IsPresent() && AreFeetJoined( q ) ), 307 );

	// The highest point wins, which is the smallest y. With tops at 40 for the left leg, 36 for
	// the right and 30 for the arch, the arch gives the line; on a tie the earlier element keeps
	// it.
	CImagePoint top = left->Top();
	if( top.y > right->SafeRect().top ) {
		top = right->Top();
	}
	if( arch.IsPresent() && top.y > arch->SafeRect().top ) {
		top = arch->Top();
	}
	// The second argument is true only when the accent touches neither the legs nor the arch, so
	// contact with the body changes how the line is placed.
	q.PlaceUpperBaseLine( top, !( hasCommonPoints( accent, left ) || hasCommonPoints( accent, right )
		|| ( arch.IsPresent() && hasCommonPoints( accent, arch ) ) ) );
}

// The entries from 3759 on point back to numbers in this same table, so a change to one of those
// functions changes the later pattern too.
extern const CNativePatterns Patterns = {
	{ 2062, NativePatternC2062 }, { 2063, NativePatternC2063 }, { 2064, NativePatternC2064 },
	{ 2065, NativePatternC2065 }, { 2066, NativePatternC2066 }, { 2067, NativePatternC2067 },
	{ 2068, NativePatternC2068 }, { 2069, NativePatternC2069 }, { 2070, NativePatternC2070 },
	{ 2071, SameAs( 348 ) }, { 2072, NativePatternC2072 }, { 2073, NativePatternC2073 },
	{ 2074, NativePatternC2074 }, { 2075, NativePatternC2075 }, { 2076, NativePatternC2076 },
	{ 2077, NativePatternC2077 }, { 2078, NativePatternC2078 }, { 2079, NativePatternC2079 },
	{ 2080, NativePatternC2080 }, { 2081, SameAs( 358 ) }, { 2082, NativePatternC2082 },
	{ 2083, NativePatternC2083 }, { 2084, NativePatternC2084 }, { 2085, NativePatternC2085 },
	{ 2086, NativePatternC2086 }, { 2087, NativePatternC2087 }, { 2088, NativePatternC2088 },
	{ 3759, SameAs( 2066 ) }, { 3766, SameAs( 2073 ) }, { 3768, SameAs( 2075 ) }, { 3770, SameAs( 2077 ) },
	{ 3776, SameAs( 2083 ) }, { 3778, SameAs( 2085 ) }, { 3803, SameAs( 2084 ) } };

} // namespace Native::C2062_LegsUnderAccent
