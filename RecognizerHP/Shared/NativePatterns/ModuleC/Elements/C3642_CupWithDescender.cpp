// A cup (1), an optional dot (2) above it, an arc (3) that hangs below it, and an optional stroke that leads into it.
// Variables: 0 the rectangle of all elements, 1 the left side of the cup.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C3642_CupWithDescender {

// Builds and rates a handwritten shape piece by piece. For the cup, the dot, the tail and the
// leading stroke, one function sets up a generator, and later ones rate the candidate, mostly
// alone first and then against the pieces already found. Two last functions compare the cup's
// sides and place the base lines. Variables 0 and 1 are set while the cup is rated; later steps
// widen 0 and read 1, so the cup must come first. Sizes are parts of 1024, so 512 means a half.
// Tests are chained with &&, so the first that returns false skips the rest.
static void NativePatternC3643( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	// The box is centred, so with a height of 100 and a centre halfway down it covers about 30 to
	// 70.
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 409, 512 ), s.Width(), Part( 409, s.Height() ) ),
		CFit( 921 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 512 ), -90 );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtStart( -90 );
	generator->DirectionStopAtEnd( -90 );
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 337, s.Height() ) );
	generator->SetWrongArcsAbility();
}

// Rates the cup by itself. The two ForGenerator checks are separate statements whose results are
// not used, so the chain below them runs whatever they give.
static void NativePatternC3644( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	// The limits are about 0.1 and 0.3 of the height: in a frame 100 high, a cup of 10 gets
	// nothing and one of 30 or more is fully accepted.
	q.ForGenerator().AtLeast( cup->Height(), 102, 307, q.Height() );
	q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, cup->SafeRect().bottom ), 0, 102, q.Height() );
	q.Gaps( cup, cup->TotalLength() )
		&& q.Test( !cup->HasStartCurl() )
		&& q.InRange( cup->Curvature(), -102, -102, 1484, 2560, SizeOfArc( cup ) )
		&& q.Direction( TangentAngle( cup ), -45, -26, 133, 160 );
}

// Rates the cup's proportions and fills both variables. They are set before the first test, so a
// failing test does not leave them empty.
static void NativePatternC3645( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto vars = q.Vars();
	vars.Set( 0, cup->Rect() );
	// The left side is the stretch from the cup's start to its lowest point; the leading stroke is
	// later required to end on it.
	vars.SetArc( 1, cup->GetStartPart( cup->Bottom() ) );
	// Both segments begin at the bottom, so their lengths and heights compare the two arms
	// directly.
	const CImageSegment left{ cup->Bottom(), cup->First() }, right{ cup->Bottom(), cup->Last() };
	const TDistance height = cup->Height();
	// The start must practically be the top of the left side, within a tenth of the width. The
	// right arm may then be up to 1.4 times as long as the left one, fading out at 2.5 times, but
	// its height has a hard limit at 1.2 times because both bounds are equal. The opening between
	// the ends is rated from 0.1 to 0.55 of the cup's height, which keeps closed loops out.
	q.Test( preciseDistance( { cup->First(), vars.Arc( 1 )->Top() } ) <= Part( 102, q.Width() ) )
		&& q.AtMost( preciseDistance( right ), 1433, 2560, preciseDistance( left ) )
		&& q.AtMost( SafeSegmentHeight( right ), 1228, 1228, SafeSegmentHeight( left ) )
		&& q.AtLeast( preciseDistance( { cup->First(), cup->Last() } ), Part( 102, height ),
			Part( 512, height ) + Part( 51, height ) )
		&& q.AtMost( DistanceFromPointToSegment( cup->Last(), cup->Tangent() ), 102, 204, cup->Width() );
}

// The width of the dot's region is a part of the frame's height.
static void NativePatternC3646( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	generator->SetMaxSize( Part( 512, s.Height() ) );
	// Makes the dot optional, which is why later functions ask IsPresent before they use it.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeInRect( newRect2( SafeRectCenter( s.Frame().TopSide().Rect() ), Part( 614, s.FrameHeight() ),
		Part( 512, s.Height() ) ) );
}

// Rates the dot's place and size against the cup. It uses the dot without a presence check, so it
// needs a real one; the case without a dot is rated in the next function.
static void NativePatternC3648( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto cup = q.Arc( 1 );
	q.Vars().Widen( 0, dot );
	const CImagePoint start = cup->First();
	const TDistance height = cup->Height(), diagonal = cup->Rect().DiagonalLength();
	// Levels are measured from the cup's start. For a cup 100 high, lift is 25 and topLift is 33,
	// so the dot is expected around 25 above the start.
	const int lift = Round( Part( 256, height ) ), topLift = Round( Part( 337, height ) );
	const int halfHeight = Round( Part( 512, q.Height() ) );
	CAll all;
	// The inner tests are evaluated before Take is entered, and they bound the same distance from
	// both sides. With a cup 100 high the first reference is 25 + 20 = 45: the dot's bottom is
	// fully accepted down to 22.5 below the lifted level and rejected at 45 below it, which is 20
	// below the cup's start.
	q.Take( all,
			all.AtMost( LowerBy( dot->Bottom(), start.y - lift ), 512, 1024, Px( lift + Round( Part( 204, height ) ) ) )
			&& all.AtMost( LowerBy( start.y - lift, dot->Bottom() ), 512, 1024,
				Px( Round( max( Part( 768, q.Height() ), Part( 1536, diagonal ) ) ) - lift ) ) )
		&& q.AtMost( LowerBy( dot->Top(), start.y - topLift ), 512, 1024, Px( topLift ) )
		&& q.AtMost( dot->Rect().DiagonalLength(), 460, 614, q.Height() )
		&& q.Test( SafeSegmentHeight( { dot->Top(), SafeRectLeftTop( q.Rect() ) } ) <= Part( 204, q.Height() ) )
		&& q.AtMost( dot->Rect().DiagonalLength(), 512, 1228, diagonal )
		&& q.Take( all,
			all.AtMost( RighterBy( dot->Left(), start ), 512, 1024,
				RighterBy( cup->Right(), start ) + Px( halfHeight ) )
			&& all.AtMost( RighterBy( start, dot->Left() ), 768, 1024, height ) )
		&& q.Take( all,
			all.AtMost( RighterBy( dot->Right(), start ), 768, 1024,
				Px( Round( max( { height, cup->Width(), Part( 512, q.Height() ) } ) ) ) )
			&& all.AtMost( RighterBy( start, dot->Right() ), 512, 1024, Px( halfHeight ) ) );
}

// Without the dot the cup starts at its top and rises again. The height against itself is a constant, about 0.4.
static void NativePatternC3649( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// A present dot has its own rating, so nothing is added here.
	if( q.Point().IsPresent() ) {
		return;
	}
	// An accessor with a number gives an earlier element, 1 for the cup and 2 for the dot; without
	// a number it gives the element being rated.
	const auto cup = q.Arc( 1 );
	const TDistance width = cup->Width();
	q.Test( preciseDistance( { cup->First(), cup->Top() } ) <= 0
			&& preciseDistance( { cup->Last(), cup->Bottom() } ) > Part( 102, cup->Height() ) )
		&& q.AtLeast( RighterBy( cup->Last(), cup->First() ), Part( 153, width ),
			Part( 76, width ) + Part( 512, width ) )
		&& q.AtMost( width, 1413, 2048, cup->Height() )
		&& q.AtMost( q.Height(), 829, 1157, q.Height() );
}

// Sets up the search for the tail. It reads the cup's rectangle and length, so the cup must
// already be chosen.
static void NativePatternC3650( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto cup = s.Arc( 1 );
	generator->IgnoreCircle();
	// Centred at 0.8 of the height and 0.6 tall, the box runs from about 0.5 to 1.1 of the height,
	// slightly past the bottom edge.
	generator->LocalizeMiddle(
		newRect2( s.GetMiddlePoint( 512, 819 ), Part( 819, s.Width() ), Part( 614, s.Height() ) ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 819, 1024, 1024 ), 90 );
	// The tail has to start in about the lowest 30 percent of the cup's rectangle.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( cup->Rect(), 0, 716, 1024, 1024 ), cup, CFit() );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Rect().DiagonalLength() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->AcceptSingleIntersections( cup, Part( 512, cup->TotalLength() ), 2 );
	generator->SetMaxJump( Part( 768, s.Rect().DiagonalLength() ) );
	generator->SetWrongArcsAbility();
}

// Rates the tail's gaps, curvature and direction without looking at the cup. The curvature range
// is a little wider on the negative side than the cup's.
static void NativePatternC3651( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	q.Gaps( tail, tail->TotalLength() )
		&& q.InRange( tail->Curvature(), -204, -204, 1433, 2560, SizeOfArc( tail ) )
		&& q.Direction( TangentAngle( tail ), -45, 0, 145, 170 );
}

// The tail starts near the cup and is in proportion to the body, which reaches from top to bottom.
static bool RateTailUnderBody( CMemberships& m, const CQualityFrame& q, CImageSegment body, int small, int large )
{
	const auto tail = q.Arc();
	const TDistance height = SafeSegmentHeight( body );
	// The fraction is above 1024, so the point lies beyond the body's end. For a body from 0 down
	// to 100, level is 130 and the far point is 250; the tail's bottom is fully accepted to about
	// 226 and rejected at 250.
	const CImagePoint level = GetMiddlePoint( body, 1331 );
	return m.AtMost( q.Arc( 1 )->DistanceTo( tail->First() ), 655, 819, height )
		&& m.InRange( max( tail->Width(), tail->Height() ), 51, small, large, 1536, height )
		&& m.AtMost( LowerBy( tail->Bottom(), level ), 819, 1024, LowerBy( GetMiddlePoint( body, 2560 ), level ) );
}

// The height against itself is a constant, about a half. The last alternative compares the cup's tangent with itself
// and never holds.
static void NativePatternC3652( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), cup = q.Arc( 1 );
	const auto dot = q.Point( 2 );
	q.Vars().Widen( 0, tail );
	const CImagePoint centre = SafeRectCenter( cup->Rect() );
	// Taking the larger value keeps a narrow cup from shrinking the margin too far. A cup 40 wide
	// and 60 high gives 40, so the tail may start up to 20 + 40 = 60 to either side of the centre.
	const TDistance margin = Px( Round( max( cup->Width(), Part( 512, cup->Height() ) ) ) );
	// A larger value means a less straight arc, so the limit of about 0.15 is a minimum.
	const auto isBent = []( CFixedNumber linearity ) { return linearity >= Ratio( 153 ); };
	const auto turnTo = [&]( const CArcRef& arc ) {
		return abs( AngleClockWise( TangentAngle( cup ), TangentAngle( arc ) ) );
	};
	CAny any;
	CAll all;
	// The tail must start near the cup's middle, descend from its start and reach at least as low
	// as the cup. A tail that starts farther from the cup than it ends, or ends touching it, is
	// only marked down through the constant. With a dot the body is measured from the dot's top
	// and is taller, so a relatively smaller tail is enough.
	q.AtMost( RighterBy( tail->First(), centre ), 1024, 1024, RighterBy( cup->Right(), centre ) + margin )
		&& q.AtMost( RighterBy( centre, tail->First() ), 1024, 1024, RighterBy( centre, cup->Left() ) + margin )
		&& q.AtLeast( LowerBy( tail->Bottom(), tail->First() ), Part( 409, tail->Height() ),
			Part( 204, tail->Height() ) + Part( 512, tail->Height() ) )
		&& q.AtLeast( LowerBy( tail->Bottom(), cup->Bottom() ), 0, 204, tail->Height() )
		&& ( cup->DistanceTo( tail->First() ) <= cup->DistanceTo( tail->Last() )
			|| q.AtMost( q.Height(), 819, 1228, q.Height() ) )
		&& ( cup->DistanceTo( tail->Last() ) > 0 || q.AtMost( q.Height(), 819, 1228, q.Height() ) )
		&& q.Take( all, dot.IsPresent() ? RateTailUnderBody( all, q, { dot->Top(), cup->Bottom() }, 194, 1300 )
			: RateTailUnderBody( all, q, cup->Rect().LeftSide(), 276, 1331 ) )
		&& q.Take( any, any.Test( isBent( cup->RightDimentionlessLinearity() )
				|| isBent( tail->RightDimentionlessLinearity() ) || isBent( tail->LeftDimentionlessLinearity() ) )
			|| any.Take( all, all.Direction( turnTo( tail ), -60, -30, 30, 60 )
				&& all.Direction( turnTo( tail ), 20, 40, 100, 100 )
				&& all.Direction( turnTo( cup ), -100, -100, -40, -20 ) ) );
}

static void NativePatternC3653( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByDirection(
		newRect2( SafeRectCenter( s.Rect().LeftSide().Rect() ), Part( 512, s.Width() ), Part( 512, s.Height() ) ),
		180 );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetDirection( -45 );
	// Lets the shape go without a leading stroke; the rating of the cup's sides depends on whether
	// one was found.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 184, s.Width() ) );
}

// Rates the stroke alone. Its left deviation is held tighter than its right one: in a frame 100
// wide, about 12 against 18.
static void NativePatternC3654( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leadIn = q.Segment();
	q.Gaps( leadIn, leadIn->Length() )
		&& q.Test( leadIn->LeftLinearity() <= Part( 122, q.Width() ) )
		&& q.Test( leadIn->RightLinearity() <= Part( 184, q.Width() ) )
		&& q.Direction( leadIn->Angle(), -110, -77, 7, 20 );
}

// The stroke ends on the left side of the cup, at an angle. One without a free start is worth about two thirds.
static void NativePatternC3655( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Segment();
	const auto cup = q.Arc( 1 ), side = q.Vars().Arc( 1 );
	const auto dot = q.Point( 2 );
	q.Vars().Widen( 0, leadIn );
	// These tests come first so that the geometry below is computed only for a stroke that touches
	// the left side, starts off it and is not too long.
	if( !( q.Test( side->DistanceTo( leadIn->Last() ) <= 0 )
		&& q.AtLeast( side->SignedDistanceToPoint( leadIn->First() ), 102, 307, leadIn->Length() )
		&& q.AtMost( leadIn->Length(), 942, 1536, cup->Rect().DiagonalLength() ) ) )
	{
		return;
	}

	const CImagePoint centre = SafeRectCenter( cup->Rect() );
	const TDistance above = LowerBy( centre, cup->Top() ), below = LowerBy( cup->Bottom(), centre );
	const CImageSegment toRim{ leadIn->Last(), cup->First() };
	// A stroke that ends exactly at the cup's start gives a segment of zero length, which has no
	// angle, so the line from the cup's bottom to its top is used instead.
	const CImageSegment upwards = preciseDistance( toRim ) > 0 ? toRim : CImageSegment{ cup->Bottom(), cup->Top() };
	CAll all;
	// The stroke may start well below the centre: with a cup 40 high and 20 below its centre, the
	// reference is 20 + 50 = 70, full up to 35 and nothing from 70. The angle to the cup's side is
	// best between 23 and 68 degrees, which excludes strokes that run along it or cross it
	// squarely.
	q.AtMost( LowerBy( centre, leadIn->Top() ), 1024, 1024, above )
		&& q.Take( all, all.AtMost( LowerBy( leadIn->First(), centre ), 512, 1024,
				below + Px( Round( Part( 1280, cup->Height() ) ) ) )
			&& all.AtMost( LowerBy( centre, leadIn->First() ), 512, 1024, above ) )
		&& q.AtMost( LowerBy( leadIn->Last(), centre ), 972, 1024, below )
		&& q.Direction( abs( AngleClockWise( SafeSegmentAngle( upwards ), leadIn->Angle() ) ), 0, 23, 68, 90 )
		&& ( !dot.IsPresent() || q.AtLeast( LowerBy( leadIn->Top(), dot->Bottom() ), 0, 256, cup->Height() ) )
		&& ( leadIn->IsBareStart( 0 ) || q.AtMost( q.Height(), 921, 1228, q.Height() ) );
}

// The right side of the cup may be higher when a stroke leads in.
static void NativePatternC3656( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc( 1 );
	const TDistance left = SafeSegmentHeight( { cup->Bottom(), cup->First() } );
	const TDistance right = SafeSegmentHeight( { cup->Bottom(), cup->Last() } );
	// With a left side of 100, the right side is fully accepted up to about 76 and rejected at 120
	// when a stroke is present, against 64 and 80 without one. Sides of equal height therefore
	// rate about 0.45 with the stroke and nothing without it.
	q.Segment().IsPresent() ? q.AtMost( right, 778, 1228, left ) : q.AtMost( right, 655, 819, left );
}

// The base lines: under the cup, and at the top of what lies below the dot.
static void NativePatternC3657( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CImageTools* const tools = q.Tools();
	const auto dot = q.Point( 2 );
	const CImageRect frame = q.Frame();
	// The line follows the cup and not the tail, so the tail hangs below it.
	q.PlaceLowerBaseLine( q.Arc( 1 )->SafeRect().bottom );
	if( !dot.IsPresent() ) {
		tools->SetUpperBaseLine( frame.top );
		return;
	}
	const TCoordY underDot = dot->SafeRect().bottom;
	// The search starts one row under the dot, so the dot itself cannot be taken for the top of
	// the body. If no contour is found there, the dot's bottom serves as the line.
	const CContourPixel top = tools->ExtremumInRect(
		newRect( newPoint( frame.left, underDot + 1 ), newPoint( frame.right, frame.bottom ) ), -90 );
	tools->SetUpperBaseLine( top.IsDefined() ? top.Point().y : underDot );
}

// The functions above are static and are reached through this table, so a new one needs an entry
// under its number. A const at namespace scope is local to its file by default, and extern makes
// the table visible to others.
extern const CNativePatterns Patterns = {
	{ 3642, SameAs( 3083 ) }, { 3643, NativePatternC3643 }, { 3644, NativePatternC3644 },
	{ 3645, NativePatternC3645 }, { 3646, NativePatternC3646 }, { 3647, SameAs( 2631 ) },
	{ 3648, NativePatternC3648 }, { 3649, NativePatternC3649 }, { 3650, NativePatternC3650 },
	{ 3651, NativePatternC3651 }, { 3652, NativePatternC3652 }, { 3653, NativePatternC3653 },
	{ 3654, NativePatternC3654 }, { 3655, NativePatternC3655 }, { 3656, NativePatternC3656 },
	{ 3657, NativePatternC3657 } };

} // namespace Native::C3642_CupWithDescender
