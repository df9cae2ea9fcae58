// A cup (1) on a stem (2), perhaps with a foot (3), under a left and a right dot (4 and 5).
// Variables: 0 and 1 the cup before and after its lowest point, 2 the thickness of a line.
#include "BarsUnderCups.h"
#include "DotsOverFork.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2804_CupOnStemWithDots {

// Finds and rates a character built from a cup, a stem below it, an optional foot and two dots
// above. The setup functions narrow what a generator may propose, and the rating functions then
// chain tests with &&, so a failed test skips the rest of its chain. Parts depend on earlier ones:
// the stem is sought relative to the cup, and the dots are judged against the cup and its two
// arms. The rating of the cup stores the arms, the rating of the stem stores the line thickness,
// and the later ratings read both. The last function looks at the whole character and places the
// base line.
static void NativePatternC2804( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImageRect rect = s.Rect();
	// The band runs from the middle of the left side to about four fifths down the right side: in
	// a character 100 high, from 50 to 80. The cup's middle has to lie low, since its opening is
	// at the top.
	generator->LocalizeMiddle(
		newRect( GetMiddlePoint( rect.LeftSide(), 512 ), GetMiddlePoint( rect.RightSide(), 819 ) ), CFit( 819 ) );
	generator->LocalizeStartByChainEnd(
		newRect2( GetMiddlePoint( rect.LeftSide(), 409 ), Part( 409, s.Width() ), Part( 409, s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->IgnoreCircle();
}

static void NativePatternC2805( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	const TDistance diagonal = cup->Rect().DiagonalLength();
	// The curvature is measured against the cup's own tangent, so the limits hold for small and
	// large characters alike. The angle limits lie evenly about 0, which keeps the line across the
	// opening roughly level.
	q.AtMost( cup->WhiteSegmentsLength(), 0, 512, diagonal, 204 )
		&& q.AtMost( cup->MaxStrictness(), 51, 204, diagonal )
		&& q.InRange( cup->Curvature(), 204, 307, 2048, 3072, TangentExtent( cup ), 307, 307 )
		&& q.Direction( TangentAngle( cup ), -60, -45, 45, 60 )
		&& q.AtMost( q.Width(), 1792, 2560, cup->Width() )
		&& q.Test( !cup->SelfCrossAtStart() )
		&& q.Test( !cup->SelfCrossAtEnd() );
}

// The cup is open, and its sides are about as tall.
static void NativePatternC2806( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto vars = q.Vars();
	// These are taken before the variables are filled, so they must not be dereferenced until both
	// SetArc calls in the chain below have run.
	const auto left = vars.Arc( 0 ), right = vars.Arc( 1 );
	const TDistance width = cup->Width();
	// The opening is tested first, and only then is the cup split at its lowest point into the
	// arms that the dot ratings use later. With a right arm 40 high, the inner limits for the left
	// arm are about 18 and 90. The last two tests keep the rims from curling over too far: in a
	// cup 80 wide that begins at x = 0, the centre of the left half is at 20, so an end at x = 30
	// is 10 to the right of it.
	q.AtLeast( preciseDistance( cup->Tangent() ), 512, 768, width )
		&& vars.SetArc( 0, cup->GetStartPart( cup->Bottom() ) )
		&& vars.SetArc( 1, cup->GetEndPart( cup->Bottom() ) )
		&& q.InRange( left->Height(), 204, 460, 2304, 5120, right->Height() )
		&& q.AtLeast( left->DistanceTo( cup->Last() ), 204, 337, width )
		&& q.AtLeast( right->DistanceTo( cup->First() ), 204, 337, width )
		&& q.AtLeast( RighterBy( cup->Last(), SafeRectCenter( cup->Rect().LeftHalf() ) ), 0, 409, width )
		&& q.AtLeast( LefterBy( cup->First(), SafeRectCenter( cup->Rect().RightHalf() ) ), 0, 409, width );
}

static void NativePatternC2807( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The cup has to be found already, because both the search area and the permitted
	// intersections are derived from it.
	const auto cup = s.Arc( 1 );
	// The area begins inside the cup's lower part and ends one cup height below it. For a cup with
	// its top at 10 and a height of 40, this is about 38 to 90.
	generator->LocalizeStartByChainEnd( RelativeRect( cup->Rect(), 0, 716, 1024, 2048 ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetDirection( 90 );
	generator->AcceptSingleIntersections( cup, Part( 256, cup->Height() ), 1 );
}

static void NativePatternC2808( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.AtMost( stem->LeftLinearity(), 102, 256, stem->Length() )
		&& q.AtMost( stem->RightLinearity(), 102, 256, stem->Length() )
		&& q.Direction( stem->Angle(), 40, 40, 125, 160 );
}

// The stem hangs from the middle of the cup's bottom, and points away from its opening.
static void NativePatternC2809( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	const auto cup = q.Arc( 1 );
	// The clockwise turn from the stem's direction to the direction from a given point of the cup
	// to the stem's start. It has no meaning if that point is the start itself, so the callers
	// compare the points first.
	const auto turnTo = [&]( CImagePoint from ) {
		return AngleClockWise( stem->Angle(), SafeSegmentAngle( { from, stem->First() } ) );
	};
	// The thickness is stored at the head of the chain, because the ratings of the foot and the
	// dots read variable 2. The start of the stem may lie a little above the cup's lowest point or
	// further below it: with a cup 60 wide and 40 high the larger side counts, and the inner
	// limits are about -6 and 18. A stem that shares no point with the cup must start below the
	// cup's lowest point.
	q.Vars().Set( 2, q.LineThickness() )
		&& q.InRange( stem->Height(), 204, 512, 2048, 5120, cup->Height() )
		&& q.InRange( LowerBy( stem->First(), cup->Bottom() ), -337, -102, 307, 819,
			max( cup->Width(), cup->Height() ), 0, 307 )
		&& q.Test( LowerBy( stem->Last(), cup->Bottom() ) > Part( 204, cup->Height() ) )
		&& q.InRange( RighterBy( stem->First(), CentreOf( cup ) ), -512, -204, 204, 512, cup->Width() )
		&& ( cup->Tangent().Middle() == stem->First()
			|| q.Direction( turnTo( cup->Tangent().Middle() ), -40, -15, 45, 60 ) )
		&& ( cup->RightExtremum() == stem->SourcePointIndex() || q.Direction( turnTo( cup->Right() ), 0, 20, 70, 90 ) )
		&& ( hasCommonPoints( stem, cup ) || q.Test( stem->First().y > cup->Bottom().y ) );
}

// The generator is cleaned up at once: the foot is never sought.
static void NativePatternC2810( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->CleanUp();
	generator->SetCanCreateNullHypothesis( true );
	SetUpBar( s, newRect( GetMiddlePoint( s.Rect().LeftSide(), 614 ), s.Rect().RightSide().dest ), 358, 337, 204 );
}

static void NativePatternC2811( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The foot must be longer than both the line thickness and about a tenth of the stem. With a
	// thickness of 3 and a stem 50 long, the tenth decides, and the foot has to exceed about 5.
	RateBarAtFoot( q )
		&& q.Test( q.Segment()->Length() > max( q.Vars().Distance( 2 ), Part( 102, q.Segment( 2 )->Length() ) ) );
}

// A detached dot is preferred.
static void NativePatternC2813( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The table uses this rating for both dots, so nothing specific to the left or right may go in
	// here.
	q.Test( q.Point()->HasContour(), 921 );
}

// From the line across the cup's opening; below 0 above it.
static TDistance DepthInCup( const CQualityFrame& q, CImagePoint point )
{
	// The sign follows the direction of the tangent, which runs from the cup's left to its right.
	// Reversing the cup's direction would swap above and below in both dot ratings.
	return DistanceFromPointToLine( point, SafeSegmentLine( q.Arc( 1 )->Tangent() ) );
}

// The left dot.
static void NativePatternC2814( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto cup = q.Arc( 1 );
	const auto vars = q.Vars();
	const auto leftArm = vars.Arc( 0 );
	// A dot without a contour of its own is part of a line, so it has to share points with the
	// left arm before its place between the arms is rated.
	if( !( ( dot->HasContour() || q.Test( dot->HasCommonPointsWith( leftArm ) ) )
		&& RateDotBetweenArms( q, leftArm, vars.Arc( 1 ) ) ) )
	{
		return;
	}
	// Positive if the dot lies right of the cup's centre, which is the wrong side for this dot.
	// With the dot's centre at x = 60 and the cup's at 50, it is 10.
	const TDistance width = cup->Width(), aside = RighterBy( CentreOf( dot ), CentreOf( cup ) );
	q.ForGenerator().AtMost( aside, -512, 1536, width, 512 );

	// An attached dot must be more than two lines thick to stand out from the arm: with a
	// thickness of 3, larger than 6. Its place is judged by the arm's top, and the contour tests
	// below are skipped.
	if( !dot->HasContour() ) {
		q.Test( SizeOfDot( dot ) > 2 * vars.Distance( 2 ) )
			&& q.AtMost( LowerBy( dot->SafeRect().bottom, leftArm->Top() ), 0, 256, cup->Height() )
			&& q.AtMost( aside, 0, 337, width )
			&& q.Test( SizeOfDot( dot ) < Part( 768, q.Frame().DiagonalLength() ) );
		return;
	}
	const CImageSegment side = dot->RasterRect().LeftSide();
	// The lower left corner may dip a little below the line across the opening. If it does, the
	// upper left corner must be more than two line thicknesses from the cup to get the factor 819,
	// and otherwise the factor is 0.
	q.Test( IsLargerThanPixel( dot ) )
		&& q.InRange( DepthInCup( q, side.dest ), -3072, -2048, 0, 409, cup->Height(), 307, 307 )
		&& ( DepthInCup( q, side.dest ) < 0
			|| q.Constant( cup->DistanceTo( side.source ) > 2 * vars.Distance( 2 ) ? 819 : 0 ) )
		&& q.InRange( RighterBy( SafeRectCenter( dot->RasterRect() ), cup->Left() ), -1536, -1228, 1228, 1536, width )
		&& q.Test( SizeOfDot( dot ) < Part( 768, q.Frame().DiagonalLength() ) );
}

// The right dot.
static void NativePatternC2817( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto cup = q.Arc( 1 );
	const auto vars = q.Vars();
	const auto thickness = [&] { return vars.Distance( 2 ); };
	const TDistance width = cup->Width(), height = cup->Height();
	// The operands are swapped compared with the left dot, so here a positive value means that the
	// dot lies too far left.
	const TDistance aside = RighterBy( CentreOf( cup ), CentreOf( dot ) );
	q.ForGenerator().AtMost( aside, -512, 1536, width );
	// The comparison with the left dot comes before the choice between a detached and an attached
	// dot, and the likeness of the two is rated last in both cases. A detached right dot is held
	// more strictly than the left one: its upper left corner has to lie above the line across the
	// opening, with no reduced factor as a way out.
	RateDotBetweenArms( q, vars.Arc( 0 ), vars.Arc( 1 ) )
		&& RateRightDotBesideLeft( q, thickness, 4096, 512 )
		&& ( dot->HasContour()
			? q.Test( IsLargerThanPixel( dot ) )
				&& q.InRange( DepthInCup( q, dot->RasterRect().LeftSide().dest ), -1894, -1536, 0, 358, height,
					307, 307 )
				&& q.Test( DepthInCup( q, dot->RasterRect().LeftSide().source ) < 0 )
				&& q.InRange( RighterBy( cup->Right(), SafeRectCenter( dot->RasterRect() ) ), -1280, -1024, 1024, 1228,
					width )
			: q.Test( SizeOfDot( dot ) > 2 * thickness() )
				&& q.AtMost( LowerBy( dot->SafeRect().bottom, vars.Arc( 1 )->Top() ), 0, 256, height )
				&& q.AtMost( aside, 0, 337, width ) )
		&& RateLikenessOfDots( q );
}

static void NativePatternC2818( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	RateDotsOverFork( q, q.Arc( 1 ), vars.Arc( 0 ), vars.Arc( 1 ), [&] { return vars.Distance( 2 ); } );
}

// A flat way between the rims closes the cup.
static void NativePatternC2819( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc( 1 );
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( cup->First(), cup->Last() );
	// A way at least half as high as the cup runs down through the cup itself and is fine, as is
	// no way at all. In a cup 40 high, a way only 12 high counts as closing it, since 20 is
	// needed. The base line is placed below whatever this test gives.
	q.Test( !way->IsDefined() || way->Height() >= Part( 512, cup->Height() ), 512 );
	PlaceBaseLineUnderDots( q, cup->Top(), q.Point( 4 ), q.Point( 5 ) );
}

// The functions above are static, so they are reached from outside through this table. The extern
// is needed because a const object at namespace scope would otherwise have internal linkage.
// Numbers with SameAs take over a pattern defined under another number.
extern const CNativePatterns Patterns = {
	{ 2804, NativePatternC2804 }, { 2805, NativePatternC2805 }, { 2806, NativePatternC2806 },
	{ 2807, NativePatternC2807 }, { 2808, NativePatternC2808 }, { 2809, NativePatternC2809 },
	{ 2810, NativePatternC2810 }, { 2811, NativePatternC2811 }, { 2812, SameAs( 1875 ) },
	{ 2813, NativePatternC2813 }, { 2814, NativePatternC2814 }, { 2815, SameAs( 1877 ) },
	{ 2816, NativePatternC2813 }, { 2817, NativePatternC2817 }, { 2818, NativePatternC2818 },
	{ 2819, NativePatternC2819 } };

} // namespace Native::C2804_CupOnStemWithDots
