// A roof (1), which may go on in an upward curl (2), on a left (3) and a right leg (4). Each leg may end in a foot
// (5, 6). Variable 0 is the thickness of a line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4104_RoofOnTwoLegs {

// The roof.
static void NativePatternC4105( CProgramState& state, CTypifiedObjectBase* )
{
	// Start near the left top, end near the right top and a clockwise course make the roof run
	// left to right. The later rules rely on this: First() is its left end, Last() its right end,
	// and the curl begins at the latter.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 80 );
	generator->SetBound( 600 );
	generator->LocalizeEndByChainEnd( AroundRightTop( s, 512, 512 ) );
	generator->LocalizeStartByBareChainEnd( AroundLeftTop( s, 337, 512 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// A jump is allowed only if Tools counts more than one contour at Px( 1 ). With a count of 1
	// the bound is 0; with 2 it is a part of the larger side.
	generator->SetMaxJump( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? Part( 358, LargerSide( s ) ) : 0 );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->BranchingStopAtStart();
	generator->DirectionStopAtStart( -135 );
	generator->DirectionStopAtEnd( -45 );
	generator->StopAtBadCurvatureAtEnd();
}

static void NativePatternC4106( CProgramState& state, CTypifiedObjectBase* out )
{
	// Frames opened with Alone read the current element and the image; those opened with
	// InCompound also read elements by number. Keep to this when adding a check: one that needs
	// the roof or a leg by number belongs in an InCompound function.
	CQualityFrame q( state, out, Alone );
	const auto roof = q.Arc();
	// The room left below the roof, where the legs have to fit. It is rated twice, once through
	// ForGenerator() and once directly, and the direct rating decides whether the function goes
	// on.
	const TDistance elevation = LowerBy( q.Rect().bottom, roof->Bottom() );
	q.ForGenerator().AtLeast( elevation, 307, 716, q.Height() );
	q.ForGenerator().AtMost( RighterBy( q.Rect().right, roof->Right() ), 0, 716, q.Width() );
	q.ForGenerator().AtMost( RighterBy( roof->Left(), q.Rect().left ), 0, 716, q.Width() );
	if( !q.AtLeast( elevation, 307, 512, q.Height(), 204 ) ) {
		return;
	}
	// A start that is neither bare nor a self-crossing gets a constant rating on the generator
	// side. If either condition holds, nothing is added.
	if( !roof->IsBareStart( 0 ) && !roof->SelfCrossAtStart() ) {
		q.ForGenerator().Constant( 512 );
	}
	q.ForGenerator().AtMost( roof->MaxStrictness(), 0, 204, RectDiagonalOf( roof ) );
	// Width and height of the top are rated only for a bare end. A roof whose end is not bare may
	// go on in the curl, so its own extent says less about the whole shape.
	if( roof->IsBareEnd( 0 ) ) {
		q.ForGenerator().AtLeast( roof->Width(), 409, 921, q.Width() );
		q.ForGenerator().AtMost( LowerBy( roof->Top(), q.Rect().top ), 0, 409, q.Height() );
	}
	// The chain stops at the first check that fails, so the order matters and later checks may
	// count on the earlier ones. The last one concerns only a roof that crosses itself at the
	// start: without a crossing the left operand is true and no touch is tested.
	q.AtMost( roof->WhiteSegmentsLength(), 0, 204, roof->TotalLength(), 204 )
		&& q.AtMost( roof->MaxStrictness(), 102, 204, RectDiagonalOf( roof ) )
		&& q.InRange( roof->Curvature(), -102, 0, 512, 1024, TangentExtent( roof ) )
		&& q.Direction( TangentAngle( roof ), -45, -45, 45, 45 )
		&& q.Test( roof->TotalLength() > Part( 512, q.Width() ) )
		&& ( !roof->SelfCrossAtStart() || q.Test( roof->IsTouchedByStartFromRight( roof ) ) );
}

// The curl and the feet are optional, open and counter-clockwise.
static void SetFlourish( CArcGenerator* generator, TDistance strictness, TDistance maxJump )
{
	// Shared by the curl and both feet, which differ in the two arguments: the feet pass a jump of
	// 0, the curl a part of the width. As a null hypothesis is allowed, code that reads these
	// elements later has to be ready for an absent one.
	generator->SetCounterClockwise();
	generator->SetStrictness( strictness );
	generator->SetMaxJump( maxJump );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

// The curl.
static void NativePatternC4107( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto roof = s.Arc( 1 );
	// A bare end of the roof means that no stroke goes on from it, so there is nothing for a curl
	// to follow. This mirrors the bare-end branch in the rating of the roof.
	if( roof->IsBareEnd( 0 ) ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisEnd( roof );
	SetFlourish( generator, Part( 204, s.Height() ), Part( 307, s.Width() ) );
}

static void NativePatternC4108( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto curl = q.Arc();
	// The curvature has an upper limit and the anti-curvature must be exactly 0, so the slightest
	// bend the other way fails. The end must be bare or close on the curl itself; an end that runs
	// into another stroke is refused.
	q.AtMost( curl->MaxStrictness(), 102, 102, RectDiagonalOf( curl ) )
		&& q.AtMost( curl->Curvature(), 307, 665, TangentExtent( curl ) )
		&& q.Test( curl->AntiCurvature() == 0 )
		&& q.Direction( TangentAngle( curl ), -135, -135, 45, 45 )
		&& q.Test( curl->SelfCrossAtEnd() || curl->IsBareEnd( 0 ) );
}

static void NativePatternC4109( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), roof = q.Arc( 1 );
	// The curl must begin at the very contour point where the roof ends; being near is not enough.
	// It must also be strictly shorter than the roof, so equal lengths fail.
	q.Test( curl->SourcePointIndex() == roof->DestPointIndex() ) && q.Test( curl->TotalLength() < roof->TotalLength() );
}

// A leg may cross the roof.
static void SetLeg( const CSetupFrame& s )
{
	// Both legs take their common settings from here, after their own localization. Element 1 is
	// read, so the roof must already be in place when a leg is set up.
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto roof = s.Arc( 1 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->AcceptSingleIntersections( roof, Part( 204, roof->TotalLength() ), 1 );
}

static void RateCourseOfLeg( CQualityFrame& q, int maxBend, int maxWhite )
{
	// The left leg passes the looser limits, 337 and 460 against 307 and 358 for the right one.
	// The direction limits are common to both, and the 90 given to the generator lies between the
	// inner two, 65 and 145.
	const auto leg = q.Segment();
	q.AtMost( LinearitySum( leg ), 102, maxBend, 204 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, maxWhite, leg->Length(), 204 )
		&& q.Direction( leg->Angle(), 40, 65, 145, 160 );
}

// The left leg.
static void NativePatternC4110( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto roof = s.Arc( 1 );
	// The start has two sources: a chain end in the upper left region, or one found through the
	// roof within its rectangle. The second serves a leg that is joined to the roof.
	generator->LocalizeStartByChainEnd( Region( s, 0, 0, 614, 614 ), CFit( 819 ) );
	generator->LocalizeStartByHypothesisChainEnd( roof->Rect(), roof, CFit() );
	generator->LocalizeEndByExtremum( Region( s, 0, 512, 716, 1024 ), 110, CFit( 819 ).Place( 90 ).Course( 90 ) );
	SetLeg( s );
}

static void NativePatternC4111( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	const auto corner = q.Tools()->VectorExtremumInRect( q.Rect().LeftHalf().BottomHalf(), 135 );
	// The lower left quarter may yield no extremum. NOT_FOUND must not reach At(), so the
	// comparison with the corner is left out in that case.
	if( corner != NOT_FOUND ) {
		q.ForGenerator().AtMost( RighterBy( leg->Last(), q.At( corner ) ), 337, 512, q.Width() );
	}
	const TDistance fromRight = NonSignedDistanceFromPointToSegment( leg->Last(), q.Rect().RightSide() );
	// A leg that ends too close to the right side fails here, and the finer ratings are skipped.
	// The right leg has the mirrored gate, measured from the left side.
	if( q.Test( fromRight > Part( 102, q.Width() ) ) ) {
		q.ForGenerator().AtLeast( fromRight, 204, 512, q.Width() );
		q.ForGenerator().AtLeast( leg->Height(), 204, 614, q.Height() );
		RateCourseOfLeg( q, 337, 460 );
	}
}

static void NativePatternC4112( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Segment();
	const auto roof = q.Arc( 1 );
	// Sets the line thickness that the right leg, the feet and the test for a missing foot read
	// later through Vars(). This function must therefore run before theirs.
	q.Vars().Set( 0, q.LineThickness() );
	const auto startsWithRoof = [&] { return leg->SourcePointIndex() == roof->SourcePointIndex(); };
	// A leg that starts on the roof needs one of three excuses: the same start point, a start
	// within one line thickness of the roof's, or a touch from the right. The first two are plain
	// conditions, so the touch is tested only when both fail. The last check measures the roof
	// across the leg: for a leg at 90 the extent is taken along 180, and a slanted leg turns the
	// measure with it.
	q.AtLeast( leg->Length(), 307, 512, q.Height() )
		&& q.Test( RighterBy( leg->Last(), q.Tools()->Extremum( 120 ) ) <= Part( 512, q.FrameWidth() ), 307 )
		&& ( !roof->HasPoint( leg->First() ) || startsWithRoof()
			|| DistanceBetweenPoints( leg->First(), roof->First() ) <= q.Vars().Distance( 0 )
			|| q.Test( leg->IsTouchedByStartFromRight( roof ) ) )
		&& q.Test( !startsWithRoof() || leg->SourcePointIndex() != roof->LeftExtremum(), 512 )
		&& q.InRange( roof->SignedDistanceToPoint( leg->First() ), -409, -102, 204, 512, q.Height() )
		&& q.AtLeast( roof->Extent( NormalizeAngle( leg->Angle() + 90 ) ), 409, 614, RectDiagonalOf( roof ) );
}

// The right leg.
static void NativePatternC4113( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto curl = s.Arc( 2 );
	// Unlike the left leg, this one is sought by its middle and its start, with no localization of
	// the end.
	generator->LocalizeMiddle( Region( s, 256, 204, 1024, 768 ), CFit( 614 ) );
	generator->LocalizeStartByChainEnd( Band( s, 0, 768 ), CFit().Place( -90 ).Course( 90 ) );
	SetLeg( s );
	// The curl is optional, so its length may be read only once it is known to be present. SetLeg
	// has already allowed a crossing with the roof; this allows one with the curl as well.
	if( curl.IsPresent() ) {
		generator->AcceptSingleIntersections( curl, Part( 204, curl->TotalLength() ), 1 );
	}
}

static void NativePatternC4114( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	if( q.Test( NonSignedDistanceFromPointToSegment( leg->Last(), q.Rect().LeftSide() ) > Part( 153, q.Width() ) ) ) {
		q.ForGenerator().AtLeast( leg->Length(), 204, 819, q.Height() );
		RateCourseOfLeg( q, 307, 358 );
	}
}

// That it starts right of the left leg is asked twice, from either end of the roof.
static void NativePatternC4115( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Segment(), left = q.Segment( 3 );
	const auto roof = q.Arc( 1 ), curl = q.Arc( 2 );
	// A start that is off the arc passes without a test. A start on the arc must be touched from
	// the right, so that the leg leaves it on the proper side.
	const auto hangsFrom = [&]( const CArcRef& arc ) {
		return !arc->HasPoint( leg->First() ) || q.Test( leg->IsTouchedByStartFromRight( arc ) );
	};
	// The ends of the legs must lie more than one line thickness apart: with a thickness of 6 and
	// the left leg ending at x = 40, the right one passes at 47 and fails at 46. Differences in
	// height are taken as absolute values, so either leg may be the higher or the longer one. For
	// the last two tests, take a roof from 10 to 90 and legs starting at 20 and 70: 20 < 70 and 10
	// < 60 both hold.
	q.Test( !hasCommonPoints( left, leg ), 512 )
		&& q.Test( leg->GetMiddlePoint( Ratio( 512 ) ).x > left->GetMiddlePoint( Ratio( 512 ) ).x )
		&& q.Test( RighterBy( leg->Last(), left->Last() ) > q.Vars().Distance( 0 ) )
		&& q.Direction( AngleClockWise( leg->Angle(), left->Angle() ), -45, -20, 20, 45 )
		&& q.AtMost( abs( LowerBy( leg->First(), left->First() ) ), 337, 768,
			SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() ) )
		&& q.AtMost( abs( LowerBy( leg->Last(), left->Last() ) ), 307, 665, max( leg->Height(), left->Height() ) )
		&& q.InRange( left->Length(), 256, 512, 2560, 4608, leg->Length(), 307, 307 )
		&& hangsFrom( roof )
		&& ( !curl.IsPresent() || hangsFrom( curl ) )
		&& q.InRange( roof->SignedDistanceToPoint( leg->First() ), -204, 0, 337, 768, q.Height() )
		&& q.Test( RighterBy( roof->Last(), leg->First() ) < RighterBy( roof->Last(), left->First() ), 512 )
		&& q.Test( RighterBy( left->First(), roof->First() ) < RighterBy( leg->First(), roof->First() ), 512 );
}

// The roof spans the heads of the legs.
static void NativePatternC4116( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Segment(), left = q.Segment( 3 );
	// With a common start point the span would have no length and no angle, and could not serve as
	// a scale. Otherwise the roof is measured along the line between the heads: heads at (20, 30)
	// and (80, 30) give a span of 60 to compare with.
	if( left->SourcePointIndex() != leg->SourcePointIndex() ) {
		const auto span = CImageSegment::Create( left->First(), leg->First() );
		q.AtLeast( q.Arc( 1 )->Extent( SafeSegmentAngle( span ) ), 512, 1024, preciseDistance( span ) );
	}
}

static bool RateBendOfFoot( CQualityFrame& q )
{
	// Reads the current arc, so it may be called only while a foot is being rated. Both limits on
	// the curvature matter: one refuses a foot that curls up too far, the other one that bends too
	// little or the wrong way.
	const auto foot = q.Arc();
	return q.AtMost( foot->Curvature(), 1024, 1024, TangentExtent( foot ), 512 )
		&& q.AtLeast( foot->Curvature(), 0, 102, TangentExtent( foot ), 1024 )
		&& q.Direction( TangentAngle( foot ), -90, -90, 90, 90 );
}

// Without a foot the leg should end freely.
static bool RateMissingFoot( CQualityFrame& q, const CSegmentRef& leg )
{
	// A present foot returns true at once and the leg is not looked at. Otherwise the end of the
	// leg must be bare within the line thickness, which has to be set by then.
	return q.Arc().IsPresent() || q.Test( leg->IsBareEnd( q.Vars().Distance( 0 ) ), 512 );
}

// The left foot.
static void NativePatternC4117( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto leg = s.Segment( 3 );
	// The left foot runs towards the leg and ends there, while the right foot starts at its leg.
	// So the free tip is First() on the left foot and Last() on the right one, and the compound
	// checks differ accordingly.
	generator->LocalizeEndByHypothesisEnd( leg );
	generator->LocalizeEndByChainEnd( AroundFoot( leg ) );
	SetFlourish( generator, Part( 102, s.Height() ), 0 );
}

static void NativePatternC4118( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto foot = q.Arc();
	// A deviation of up to Px( 1 ) passes unrated. On a small foot the diagonal is short, and a
	// single pixel would otherwise weigh heavily against it.
	q.Test( LowerBy( q.Rect().bottom, foot->Bottom() ) < Part( 512, q.Height() ) )
		&& q.AtLeast( LowerBy( foot->Top(), q.Rect().top ), 204, 337, q.Height(), 512 )
		&& q.Test( foot->Height() < Part( 614, q.Height() ) )
		&& ( foot->MaxStrictness() <= Px( 1 ) || q.AtMost( foot->MaxStrictness(), 81, 204, RectDiagonalOf( foot ) ) )
		&& RateBendOfFoot( q );
}

static void NativePatternC4119( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Arc();
	const auto leg = q.Segment( 3 );
	// The free tip must be off the leg, and both it and the rightmost point must have a signed
	// distance of 0 or more from the leg. A point exactly on the line of the leg still passes.
	q.Test( foot->TotalLength() > q.Vars().Distance( 0 ) )
		&& q.Test( !leg->HasPoint( foot->First() ) )
		&& q.AtMost( RectDiagonalOf( foot ), 512, 1536, leg->Length(), 307 )
		&& q.Test( leg->SignedDistanceToPoint( foot->First() ) >= 0 )
		&& q.Test( leg->SignedDistanceToPoint( foot->Right() ) >= 0 );
}

static void NativePatternC4120( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The result is not needed, as nothing follows. The same question for the right leg is asked
	// at the start of the last function, where it decides whether to go on.
	RateMissingFoot( q, q.Segment( 3 ) );
}

// The right foot.
static void NativePatternC4121( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto leg = s.Segment( 4 );
	// A right foot has to leave towards the right. A leg whose end is also its leftmost point
	// slants the other way and gives no ground for one.
	if( leg->DestPointIndex() == leg->LeftExtremum() ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisEnd( leg );
	generator->LocalizeStartByChainEnd( AroundFoot( leg ) );
	SetFlourish( generator, Part( 102, s.Height() ), 0 );
}

static void NativePatternC4122( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto foot = q.Arc();
	// Stricter than for the left foot: the lower limit for the top is a plain test, the height
	// bound is 512 instead of 614, and there is no exemption for a deviation of one pixel.
	q.Test( LowerBy( q.Rect().bottom, foot->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( LowerBy( foot->Top(), q.Rect().top ) > Part( 337, q.Height() ) )
		&& q.Test( foot->Height() < Part( 512, q.Height() ) )
		&& q.AtMost( foot->MaxStrictness(), 81, 204, RectDiagonalOf( foot ) )
		&& RateBendOfFoot( q );
}

static void NativePatternC4123( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Arc();
	const auto leg = q.Segment( 4 );
	// The signs are opposite to those of the left foot, since this one lies on the other side of
	// its leg. A tip that falls on the leg is tolerated only if the foot starts exactly at the
	// leg's end point: with the leg ending at index 57, a foot from 57 goes on to the constant
	// rating and one from 58 fails.
	q.Test( foot->TotalLength() > q.Vars().Distance( 0 ) )
		&& q.AtLeast( LowerBy( foot->Last(), leg->First() ), 0, 409, leg->Height() )
		&& q.Test( leg->SignedDistanceToPoint( foot->Last() ) <= 0 )
		&& q.Test( leg->SignedDistanceToPoint( foot->Left() ) <= 0 )
		&& q.AtMost( RectDiagonalOf( foot ), 1228, 1792, RectDiagonalOf( leg ) )
		&& q.AtMost( foot->Height(), 1024, 1024, leg->Height() )
		&& ( !leg->HasPoint( foot->Last() )
			|| ( q.Test( leg->DestPointIndex() == foot->SourcePointIndex() ) && q.Constant( 512 ) ) );
}

// The roof against all that is under it.
static void NativePatternC4124( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto roof = q.Arc( 1 );
	// The current element is the right foot, so this has to be asked in a frame where Arc()
	// without a number means that foot.
	if( !RateMissingFoot( q, q.Segment( 4 ) ) ) {
		return;
	}
	// The feet are joined to the legs so that a wide foot widens the base. The height and width of
	// this union, not those of the image, are the scale for the checks below.
	const CImageRect legs = RectUnion( q.Segment( 3 )->Rect(), q.Segment( 4 )->Rect(), q.Arc( 5 )->Rect(),
		q.Arc()->Rect() );
	const TDistance height = SafeRectHeight( legs ), width = SafeRectWidth( legs );
	// The left end of the roof may hang lower than the right one, 665 against 409. The centres are
	// compared by absolute distance, so a shift to either side counts alike.
	q.Test( LowerBy( roof->First(), legs.top ) < Part( 665, height ) )
		&& q.Test( LowerBy( roof->Last(), legs.top ) < Part( 409, height ) )
		&& q.AtMost( abs( RighterBy( SafeRectCenter( roof->Rect() ), SafeRectCenter( legs ) ) ), 512, 921, width )
		&& q.AtMost( roof->Height(), 819, 1536, height, 307 )
		&& q.AtMost( roof->Width(), 2048, 6144, width );
}

// The functions above are static, so this table is how they are reached from outside; a new one
// must be entered under its number. The extern is needed because a const object at namespace scope
// would otherwise have internal linkage.
extern const CNativePatterns Patterns = {
	{ 4104, SameAs( 32 ) }, { 4105, NativePatternC4105 }, { 4106, NativePatternC4106 },
	{ 4107, NativePatternC4107 }, { 4108, NativePatternC4108 }, { 4109, NativePatternC4109 },
	{ 4110, NativePatternC4110 }, { 4111, NativePatternC4111 }, { 4112, NativePatternC4112 },
	{ 4113, NativePatternC4113 }, { 4114, NativePatternC4114 }, { 4115, NativePatternC4115 },
	{ 4116, NativePatternC4116 }, { 4117, NativePatternC4117 }, { 4118, NativePatternC4118 },
	{ 4119, NativePatternC4119 }, { 4120, NativePatternC4120 }, { 4121, NativePatternC4121 },
	{ 4122, NativePatternC4122 }, { 4123, NativePatternC4123 }, { 4124, NativePatternC4124 } };

} // namespace Native::C4104_RoofOnTwoLegs
