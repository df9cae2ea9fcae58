// A cup or leg on the right (1) and a cup (2) that runs into it from the left, under a ring (3) or else a short stroke.
// Variables: 0 the rectangle of what is found; of the right cup 1 the outline's bottom, 2 its part from the leftmost
// point on, 3 its part down to the bottom, 4 its lead, 5 its descent, 6 the bulge of that; of the left cup 7 the
// outline's bottom, 8 its width up to the right one, 10 its part down to the bottom, 11 its lead, 12 its descent, 13
// its width up to its end, 14 its rise, 15 its floor; 9 the rectangle of both, 16 the span over their rims, 17 the
// thickness of a line. Height() against a part of itself is a fixed price.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4532_CupsSideBySideUnderRing {

// The lowest pixel of the outline in a narrow strip about the arc's bottom.
static CImagePoint OutlineUnder( const CQualityFrame& q, CCalligraphArc* arc )
{
	// At a width of 100 the strip reaches 5 pixels to either side of the bottom and runs over the
	// whole height of the frame. The lowest outline pixel in it counts even if it belongs to
	// another stroke. Both cups are measured this way, so that variables 1 and 7 can be compared.
	const int x = arc->Bottom().x, half = Round( Part( 51, q.Width() ) );
	return ContourPixelToImagePoint( q.Tools()->ExtremumInRect( newRect( { x - half, q.Frame().top },
		{ x + half, q.Frame().bottom } ), 90 ) );
}

// A share rounded to whole pixels: WholePart( 102, 44 ) is 4.38 and becomes 4. It serves for the
// allowances that are added to a base.
static TDistance WholePart( int n, TDistance length )
{
	return Px( Round( Part( n, length ) ) );
}

// The right cup.
static void NativePatternC4533( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	generator->LocalizeMiddle( s.Rect().RightHalf().BottomHalf(), CFit( 921 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 512, 1024, 1024 ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	// The same 102 parts of the diagonal are the outer bound for MaxStrictness in 4534; a wider
	// limit here would bring in arcs that are refused there.
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetWrongArcsAbility();
}

// The lower bounds of the curvature are below zero, so a straight leg passes as well as a cup.
// RateBottomsOfCups tells the two apart later.
static void NativePatternC4534( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	q.Gaps( cup, cup->TotalLength() )
		&& q.InRange( cup->Curvature(), -153, -153, 1228, 2048, SizeOfArc( cup ) )
		&& q.AtMost( cup->MaxStrictness(), 30, 102, q.Rect().DiagonalLength() )
		&& q.Direction( TangentAngle( cup ), -40, -14, 130, 150 );
}

// The descent is straight, or steep down to its bulge. A lead is short, straight and close to it. Sets variable 6.
static bool RateDescentOfRightCup( CQualityFrame& q )
{
	// The variables 3, 4 and 5 are read here, so 4535 has to have set them all before the call.
	const auto vars = q.Vars();
	const auto cup = q.Arc();
	const auto lead = vars.Linear( 4 ), descent = vars.Linear( 5 );
	// The bulge is the farthest point square to the chord of the descent. For a descent straight
	// down, at 90, the search goes towards 180, to the left.
	vars.Set( 6, descent->Extremum( NormalizeAngle( SafeSegmentAngle( { descent->First(), descent->Last() } )
		+ 90 ) ) );
	const CImageSegment toBulge{ descent->First(), vars.Point( 6 ) }, toTop{ cup->First(), vars.Linear( 3 )->Top() };
	// There is a lead if the cup does not start at the highest point of its way down.
	const bool hasLead = preciseDistance( toTop ) > 0;
	const TDistance chord = preciseDistance( { cup->First(), cup->Last() } );
	CAny any;
	CAll all;
	// A nearly straight descent, or one whose bulge lies in the upper half of the cup, passes free
	// of charge; otherwise the direction to the bulge is graded. For the chord, a descent that
	// comes back to the start of a lead has the easier bounds: in a cup 50 high they are 5 and 20,
	// against 10 and 23 for the rest.
	return ( descent->RightDimentionlessLinearity() <= Ratio( 204 )
			|| SafeSegmentHeight( toBulge ) <= Part( 512, cup->Height() )
			|| q.Direction( SafeSegmentAngle( toBulge ), 30, 48, 142, 160 ) )
		&& ( !hasLead || q.Take( all, all.AtMost( SafeSegmentHeight( toTop ), 655, 870, cup->Height() )
			&& all.AtMost( descent->DistanceTo( cup->First() ), 133, 337, cup->Height() )
			&& all.AtMost( lead->RightDimentionlessLinearity(), 409, 614 ) ) )
		&& q.Take( any, ( hasLead && descent->DistanceTo( cup->First() ) <= 0
			&& any.AtLeast( chord, 102, 409, cup->Height() ) )
			|| any.AtLeast( chord, 204, 481, cup->Height() ) );
}

static void NativePatternC4535( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto cup = q.Arc();
	// Variable 3 is filled further down; until then this must not be read.
	const auto down = vars.Linear( 3 );
	// The rectangle begins with the right cup; the left cup and the mark widen it later.
	vars.Set( 0, cup->Rect() );
	vars.Set( 1, OutlineUnder( q, cup ) );
	const CImagePoint right = q.GetMiddlePoint( 675, 0 );
	// Both bounds are 1024, so this is a plain limit: the left edge of the cup may not lie left of
	// the point at 204. In a rectangle from 0 to 100 that is about 20.
	if( !q.AtMost( RighterBy( right, cup->Left() ), 1024, 1024, RighterBy( right, q.GetMiddlePoint( 204, 0 ) ) ) ) {
		return;
	}
	vars.SetLinear( 2, cup->GetEndPart( cup->Left() ) );
	vars.SetLinear( 3, cup->GetStartPart( cup->Bottom() ) );
	const CImagePoint centre = SafeRectCenter( down->Rect() ), rim = cup->Tangent().GetDest();
	// The lead and the descent are cut out inside the chain, as RateDescentOfRightCup needs both.
	// A descent of a single point has to be refused before that, because its first and last points
	// give no direction for the bulge.
	q.AtMost( LowerBy( centre, rim ), 614, 1331, LowerBy( centre, down->Top() ) + down->Height() )
		&& q.AtMost( preciseDistance( { rim, cup->Last() } ), 174, 337, RectDiagonalOf( cup ) )
		&& vars.SetLinear( 4, cup->GetStartPart( down->Top() ) )
		&& vars.SetLinear( 5, cup->GetPartBetween( down->Top(), down->Bottom() ) )
		&& q.Test( !vars.Linear( 5 )->HasOnlyOnePoint() )
		&& RateDescentOfRightCup( q );
}

// The left cup.
static void NativePatternC4536( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto right = s.Arc( 1 );
	generator->IgnoreCircle();
	// The left cup can end in the open beside the right one, at its start, or at a chain end
	// within its rectangle. RateEndOfLeftCup later treats contact and a gap as separate cases.
	generator->LocalizeEndByDirection( newRect2( GetMiddlePoint( right->Rect(), 0, 512 ), Part( 512, s.Width() ),
		Part( 512, s.Height() ) ), 0 );
	generator->LocalizeEndByHypothesisStart( right );
	generator->LocalizeEndByHypothesisChainEnd( right->Rect(), right, CFit() );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	// 4537 ends its rating of MaxStrictness at the same 133 parts of the diagonal, so the two
	// belong together.
	generator->SetStrictness( Part( 133, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 460, max( s.Width(), s.Height() ) ) );
}

// Here the lower bounds of the curvature are above zero, unlike those for the right cup: a
// straight stroke is refused.
static void NativePatternC4537( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	const TDistance white = cup->WhiteSegmentsLength(), diagonal = q.Rect().DiagonalLength();
	// White is limited to less than half the length. If there is any, it is charged 921 and its
	// longest jump is compared with the extent of the cup along that jump, so one gap cannot make
	// up nearly all of it.
	q.Test( white < Part( 512, cup->TotalLength() ) )
		&& ( white == 0 || ( q.Constant( 921 )
			&& q.AtMost( cup->MaxJumpLength(), 921, 1024, ExtentAlongJumpOf( cup ) ) ) )
		&& q.AtMost( white, 0, 768, diagonal )
		&& q.Test( !cup->HasEndCurl() )
		&& q.InRange( cup->Curvature(), 102, 256, 1484, 2560, SizeOfArc( cup ) )
		&& q.AtMost( cup->MaxStrictness(), 61, 133, diagonal )
		&& q.Direction( TangentAngle( cup ), -45, -26, 118, 135 );
}

// The left cup ends on the right one, or stops near its descent.
static bool RateEndOfLeftCup( CQualityFrame& q )
{
	const auto cup = q.Arc(), right = q.Arc( 1 );
	const CImagePoint end = cup->Last();
	// Variable 8 is the smaller of an offset with a sign and a distance, so it can be negative.
	// That is why it passes through abs() where it serves as a base below.
	const TDistance height = cup->Height(), width = q.Vars().Distance( 8 );
	CAll all;
	if( hasCommonPoints( cup, right ) ) {
		// On contact the end is judged from a level six tenths down the right cup. If that cup
		// runs from 10 to 60, the level is 40. With a left cup 50 high the room below is 20 + 5 =
		// 25, so the end is good down to about 19 under the level and the rating runs out at 25.
		const CImagePoint level = GetMiddlePoint( right->Rect(), 0, 614 );
		return q.Take( all, all.AtMost( LowerBy( end, level ), 768, 1024,
			LowerBy( right->Bottom(), level ) + WholePart( 102, height ) )
			&& all.AtMost( HigherBy( end, level ), 768, 1024,
				abs( LowerBy( level, right->First() ) + WholePart( 153, height ) ) )
			&& all.Test( DistanceFromPointToSegment( right->First(), cup->Tangent() ) <= 0 ) );
	}
	const CImagePoint level = SafeRectCenter( right->Rect() );
	CAny near;
	CAll beside;
	// An end that is not bare pays a fixed price: 1024 lies 308 of the 512 steps from 716 to 1228,
	// six tenths of the way to a refusal. The end then has to be near the arc on one side of it,
	// or else beside its starting point, where the room to the left grows with the width and that
	// to the right with the height.
	return q.Take( all, ( cup->IsBareEnd( 0 ) || all.AtMost( q.Height(), 716, 1228, q.Height() ) )
		&& all.AtMost( LowerBy( end, level ), 819, 1024,
			LowerBy( q.Vars().Point( 1 ), level ) + WholePart( 204, height ) )
		&& all.AtMost( HigherBy( end, level ), 512, 1024,
			abs( LowerBy( level, right->First() ) + WholePart( 870, height ) ) )
		&& all.Take( near, near.InRange( right->SignedDistanceToPoint( end ), 0, 0, 460, 768, abs( width ) )
			|| near.Take( beside,
				beside.AtMost( RighterBy( end, right->First() ), 512, 1024, WholePart( 204, right->Height() ) )
				&& beside.AtMost( LefterBy( end, right->First() ), 614, 1024, abs( WholePart( 768, width ) ) ) ) ) );
}

// It ends about its own middle, lies left of the right cup, and is open at the top.
static bool RateOpeningOfLeftCup( CQualityFrame& q )
{
	const auto cup = q.Arc(), right = q.Arc( 1 );
	const CImagePoint centre = SafeRectCenter( cup->Rect() );
	const TDistance width = q.Vars().Distance( 8 );
	// For a width of 40 the least is 10 and the good bound 5 + 20 = 25.
	const TDistance least = Part( 256, width ), good = Part( 128, width ) + Part( 512, width );
	const auto mouth = [&] { return CImageSegment{ cup->First(), q.Vars().Linear( 3 )->Top() }; };
	CAny any;
	CAll all;
	// The mouth is measured by its width first. Its full length may stand in only if the cup
	// starts at its highest point. With a least of 10, a mouth 6 wide and 12 high fails by width
	// but passes with a length of about 13.
	return q.Take( all, all.AtMost( LowerBy( cup->Last(), centre ), 665, 1024,
		LowerBy( cup->Bottom(), centre ) + WholePart( 153, cup->Height() ) )
			&& all.AtMost( HigherBy( cup->Last(), centre ), 512, 1024,
				LowerBy( centre, cup->First() ) + WholePart( 512, cup->Height() ) ) )
		&& q.AtLeast( RighterBy( right->Left(), cup->Left() ), Part( 337, cup->Width() ),
			Part( 252, cup->Width() ) + Part( 256, cup->Width() ) )
		&& q.AtLeast( right->DistanceTo( cup->First() ), 256, 645, width )
		&& q.Take( any, any.AtLeast( SafeSegmentWidth( mouth() ), least, good )
			|| ( preciseDistance( { cup->First(), cup->Top() } ) == 0
				&& any.AtLeast( preciseDistance( mouth() ), least, good ) ) );
}

// Its descent and its lead keep off the right cup. Sets the variables 10 and 11.
static bool RateLeadOfLeftCup( CQualityFrame& q )
{
	const auto vars = q.Vars();
	const auto cup = q.Arc(), right = q.Arc( 1 );
	// Both are fetched before they are filled. Variable 10 is set below, ahead of its first use,
	// and 11 inside the chain just before the lead is tested.
	const auto down = vars.Linear( 10 ), lead = vars.Linear( 11 );
	const TDistance width = vars.Distance( 8 );
	const TDistance least = Part( 256, width ), good = Part( 192, width ) + Part( 256, width );
	vars.SetLinear( 10, cup->GetStartPart( cup->Bottom() ) );
	// If the cup starts at its top, the lead shrinks to one point with a diagonal of 0, and its
	// width is not rated.
	return q.AtLeast( down->DistanceTo( right->First() ), least, good )
		&& vars.SetLinear( 11, cup->GetStartPart( down->Top() ) )
		&& q.Test( !hasCommonPoints( lead, right ) )
		&& q.AtLeast( right->DistanceTo( lead->Right() ), least, good )
		&& ( RectDiagonalOf( lead ) == 0 || q.AtMost( SafeRectWidth( lead->Rect() ), 266, 409, cup->Height() ) );
}

// Both stand on about one level. The right one is a true cup, or else a straight leg.
static bool RateBottomsOfCups( CQualityFrame& q )
{
	const auto cup = q.Arc(), right = q.Arc( 1 );
	const TDistance size = SizeOfArc( cup );
	const CImagePoint bottom = q.Vars().Point( 1 ), centre = SafeRectCenter( cup->Rect() );
	// Positive where the left cup stands lower. Each AtMost limits one sign, so the drop is rated
	// once as it is and once negated, with different room for either case.
	const TDistance drop = LowerBy( q.Vars().Point( 7 ), bottom );
	const TDistance room = LowerBy( bottom, SafeRectCenter( right->Rect().TopHalf() ) );
	const auto offLeg = [&]( CImagePoint point ) {
		return abs( DistanceFromPointToSegment( point, right->Tangent() ) );
	};
	CAny any;
	CAll all;
	// The first alternative asks for a curvature that makes the right part a cup. If any of its
	// conditions fails, the second takes the part as a leg, with a limit on its strictness, and
	// compares how far the start and the left side of the left cup are from the tangent of that
	// leg.
	return q.Take( any, any.Take( all, all.AtLeast( right->Curvature(), 153, 153, size )
			&& all.AtMost( drop, 512, 1024, WholePart( 1280, right->Height() ) )
			&& all.AtMost( -drop, 409, 1024, room )
			&& ( SafeSegmentHeight( { right->Last(), right->Bottom() } ) == 0
				|| all.AtMost( LowerBy( centre, right->Last() ), 512, 1024,
					LowerBy( centre, cup->Top() ) + WholePart( 512, cup->Height() ) ) ) )
		|| any.Take( all, all.AtMost( right->MaxStrictness(), 153, 153, size )
			&& all.AtMost( drop, 409, 1024, right->Height() )
			&& all.AtMost( -drop, 409, 1024, room )
			&& all.AtLeast( offLeg( cup->First() ), -204, 51, offLeg( cup->Left() ) ) ) );
}

// The two descents slant alike. Sets variable 15.
static bool RateSlantOfCups( CQualityFrame& q )
{
	const auto vars = q.Vars();
	const auto cup = q.Arc(), right = q.Arc( 1 );
	// The floor is sought square to the tangent and not straight down, so a tilted cup has its
	// floor where it is deepest for its own tilt. For a tangent at 0 the two agree.
	vars.Set( 15, cup->Extremum( NormalizeAngle( TangentAngle( cup ) + 90 ) ) );
	const CImageSegment rightSlant{ right->Top(), right->Bottom() },
		slant{ vars.Linear( 10 )->Top(), vars.Point( 15 ) };
	// A cup that ends on its floor has no rise, and its slant is not rated. Otherwise both
	// segments must have a length before their angles are compared. As the difference is made
	// absolute, the bounds of 45 and 90 are the ones that bear: slants of 70 and 90 differ by 20
	// and are good.
	return preciseDistance( { vars.Point( 15 ), cup->Last() } ) == 0
		|| ( q.Test( preciseDistance( rightSlant ) != 0 && preciseDistance( slant ) != 0 )
			&& q.Direction( abs( AngleClockWise( SafeSegmentAngle( rightSlant ), SafeSegmentAngle( slant ) ) ), -60,
				-24, 45, 90 ) );
}

static void NativePatternC4538( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto cup = q.Arc(), right = q.Arc( 1 );
	// These refer to variables that are set later, 10 by RateLeadOfLeftCup and 14 in the chain, so
	// the order of the steps below may not be changed freely.
	const auto down = vars.Linear( 10 ), rise = vars.Linear( 14 );
	vars.Widen( 0, cup );
	CAny any;
	// Cups that end in the same point pay a fixed price: 1024 lies 205 of the 409 steps from 819
	// to 1228, about half way to a refusal, whatever the height. Variable 8 has to precede the
	// ratings of end, opening and lead, and 7 that of the bottoms. The variables 9 and 16 are left
	// for 4541.
	CAll all;
	( preciseDistance( { cup->Last(), right->Last() } ) > 0 || q.AtMost( q.Height(), 819, 1228, q.Height() ) )
		&& vars.Set( 7, OutlineUnder( q, cup ) )
		&& q.InRange( right->Height(), 204, 614, 3072, 5120, cup->Height() )
		&& vars.Set( 8, min( RighterBy( right->First(), cup->Left() ), right->DistanceTo( cup->Left() ) ) )
		&& RateEndOfLeftCup( q )
		&& RateOpeningOfLeftCup( q )
		&& vars.Set( 9, RectUnion( cup->Rect(), right->Rect() ) )
		&& q.AtMost( SafeSegmentHeight( { cup->Top(), right->Top() } ), 409, 819, SafeRectHeight( vars.Rect( 9 ) ) )
		&& RateLeadOfLeftCup( q )
		&& vars.SetLinear( 12, cup->GetPartBetween( down->Top(), cup->Bottom() ) )
		&& vars.Set( 13, SafeSegmentWidth( { cup->Last(), cup->Left() } ) )
		&& q.Take( any, any.AtMost( right->DistanceTo( cup->Last() ), 1024, 2048, vars.Distance( 13 ) )
			|| any.AtMost( cup->DistanceTo( right->First() ), 1536, 2048, vars.Distance( 13 ) ) )
		&& RateBottomsOfCups( q )
		&& q.InRange( SafeSegmentHeight( { cup->First(), down->Top() } ), 0, 0, 573, 768, cup->Height() )
		&& q.InRange( SafeSegmentWidth( { cup->First(), down->Top() } ), 0, 0, 358, 512,
			SafeSegmentWidth( { right->First(), down->Top() } ) )
		&& vars.SetLinear( 14, cup->GetEndPart( cup->Bottom() ) )
		&& q.Test( !hasCommonPoints( rise, vars.Linear( 11 ) ) )
		&& q.AtMost( RighterBy( rise->Right(), cup->Last() ), 512, 1024, WholePart( 102, cup->Width() ) )
		&& RateSlantOfCups( q )
		&& ( cup->DistanceTo( right->Last() ) > 0 || q.Take( all, all.AtMost( q.Height(), 921, 1228, q.Height() )
			&& all.AtMost( vars.Linear( 5 )->LeftDimentionlessLinearity(), 0, 102 ) ) )
		&& vars.Set( 16, CImageSegment{ cup->First(), right->Top() } );
}

// The ring.
static void NativePatternC4539( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreNonCircle();
	generator->SetClockwise();
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 204 ) );
	generator->SetStrictness( Part( 153, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 512, s.Width() ) );
	// The ring may be missing; 4542 asks for that before it looks for a stroke.
	s.MakeOptional( generator );
}

// The mark lies over the cups. One that touches them has to be larger, and loses for each.
static void NativePatternC4541( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto mark = q.Linear();
	const auto right = q.Arc( 1 ), left = q.Arc( 2 );
	vars.Widen( 0, mark );
	vars.Set( 17, q.Tools()->LineThicknessInRect( q.Frame() ) );
	// 4538 sets this rectangle and the span in variable 16, so the mark can be rated only after a
	// left cup has been accepted.
	const CImageRect cups = vars.Rect( 9 );
	// Cups of 80 by 60 have a diagonal of 100. A mark is then good with a diagonal from 19 to 70
	// and refused below 10 or beyond 100.
	if( !q.InRange( RectDiagonalOf( mark ), 102, 194, 716, 1024, cups.DiagonalLength() ) ) {
		return;
	}
	const CImagePoint rims = GetMiddlePoint( vars.Span( 16 ), 512 );
	const TDistance width = SafeRectWidth( cups ), height = SafeRectHeight( cups );
	// A negative value means that the mark reaches below the middle of the rims. For cups of 80 by
	// 60 that is free down to 20, and the rating runs out at 32.
	if( !q.InRange( LowerBy( rims, mark->Bottom() ), -409, -256, 1853, 2560, max( width, height ) ) ) {
		return;
	}
	const CImagePoint centre = SafeRectCenter( cups );
	const TDistance shift = RighterBy( SafeRectCenter( mark->Rect() ), centre );
	CAll all;
	// The mark has more room to the right. With cups of 80 by 60 the base there is 40 + max( 48,
	// 80 ) = 120, good up to 90; to the left it is 40 plus the width of the left cup, so with 40
	// for that it is 80, good up to 60.
	if( !q.Take( all, all.AtMost( shift, 768, 1024,
		RighterBy( cups.right + Round( max( Part( 819, height ), width ) ), centre ) )
		&& all.AtMost( -shift, 768, 1024, RighterBy( centre, cups.left ) + left->Width() ) ) )
	{
		return;
	}
	const bool onLeft = hasCommonPoints( left, mark ), onRight = hasCommonPoints( right, mark );
	const int least = onLeft || onRight ? 1536 : 768;
	// Contact with one cup moves the price a third of the way to a refusal, as 1024 is 103 of the
	// 307 steps past 921. Contact with both pays that twice and then a further six tenths.
	q.AtLeast( RectDiagonalOf( mark ), least, least, vars.Distance( 17 ) )
		&& ( !onLeft || q.AtMost( q.Height(), 921, 1228, q.Height() ) )
		&& ( !onRight || q.AtMost( q.Height(), 921, 1228, q.Height() ) )
		&& ( !( onLeft && onRight ) || q.AtMost( q.Height(), 716, 1228, q.Height() ) );
}

// The stroke is sought only where there is no ring.
static void NativePatternC4542( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance height = s.Height(), width = s.Width();
	generator->LocalizeMiddle( newRect2( SafeRectCenter( s.Rect().TopSide().Rect() ), Part( 512, width ),
		Part( 256, height ) ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 204 ), -80 );
	generator->SetCanCreateNullHypothesis( true );
	// The ring has to be settled before this runs, since its presence decides whether a stroke is
	// sought.
	if( s.Arc( 3 ).IsPresent() ) {
		generator->CleanUp();
	}
	// The stroke is given no room for a jump, whereas the ring may jump up to half the width.
	generator->SetMaxJump( 0 );
	generator->SetDirection( 30 );
	generator->SetLinearity( Part( 512, width ) );
}

// The ring has the borrowed 4540 between its setup and 4541, where the two cups have their ratings
// alone.
extern const CNativePatterns Patterns = {
	{ 4532, SameAs( 2623 ) }, { 4533, NativePatternC4533 }, { 4534, NativePatternC4534 },
	{ 4535, NativePatternC4535 }, { 4536, NativePatternC4536 }, { 4537, NativePatternC4537 },
	{ 4538, NativePatternC4538 }, { 4539, NativePatternC4539 }, { 4540, SameAs( 2260 ) },
	{ 4541, NativePatternC4541 }, { 4542, NativePatternC4542 } };

} // namespace Native::C4532_CupsSideBySideUnderRing
