// A cup (1), an optional second one (2) right of it, a descender (3) on the right, and an optional arc that leads in.
// Variables: 0 the rectangle of all elements; of the first cup 1 and 2 the lower left and lower right quarter, 3 and 4
// the left and the right side.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C3658_CupsWithDescenderOnRight {

// Sets up the search for the first cup, with its start in the upper left quarter. Numbers out of
// 1024 are shares, so in a character 100 wide and 50 high the middle is sought about the point 33
// across and 40 down.
static void NativePatternC3659( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	generator->LocalizeMiddle(
		newRect2( s.GetMiddlePoint( 337, 819 ), Part( 768, s.Width() ), Part( 512, s.Height() ) ), CFit( 921 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 512, 512 ), -90 );
	// Angles go from 0 on the right to 90 downwards, so a start at -90 is a top end. From there
	// counter-clockwise runs down the left side and up the right one, which makes First() the left
	// tip and Last() the right one; the ratings depend on that.
	generator->SetCounterClockwise();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtStart( 0 );
	generator->DirectionStopAtEnd( 0 );
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
}

static void NativePatternC3660( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	const CImageRect rect = cup->SafeRect();
	// Full up to the first number, nothing left beyond the second: in a width of 100 the cup may
	// begin 15 from the left edge at no cost, and 70 is the limit.
	q.ForGenerator().AtMost( RighterBy( rect.left, q.Rect().left ), 153, 716, q.Width() );
	q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, rect.bottom ), 0, 102, q.Height() );
	q.ForGenerator().AtMost( LowerBy( cup->GetEndPart( cup->Bottom() )->SafeRect().top, cup->First() ), 0, 1024,
		cup->Height() );
	q.ForGenerator().AtMost( LowerBy( rect.top, q.Rect().top ), 102, 512, q.Height() );
	q.ForGenerator().Test( cup->IsBareEnd( Part( 102, q.Width() ) ), 921 );
	q.Gaps( cup, cup->TotalLength() )
		&& q.InRange( cup->Curvature(), 102, 389, 2304, 3072, SizeOfArc( cup ) )
		&& q.Direction( TangentAngle( cup ), -50, -37, 96, 120 );
}

static void NativePatternC3661( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto vars = q.Vars();
	const auto left = vars.Linear( 3 ), right = vars.Linear( 4 );
	// Fills the variables that later elements read, and must run before left and right are used. A
	// member that returns false ends the chain and leaves the rest unset. The right side begins at
	// the extremum of 85 degrees, which on a level bottom is its right end. The last member is
	// worst when the tips meet, as in a ring.
	vars.Set( 0, cup->Rect() )
		&& q.InRange( cup->Height(), 409, 686, 6092, 7168, cup->Width() )
		&& vars.SetLinear( 1, cup->GetPartBetween( cup->Left(), cup->Bottom() ) )
		&& vars.SetLinear( 2, cup->GetPartBetween( cup->Bottom(), cup->Right() ) )
		&& vars.SetLinear( 3, cup->GetStartPart( cup->Bottom() ) )
		&& vars.SetLinear( 4, cup->GetEndPart( cup->Extremum( 85 ) ) )
		&& q.AtLeast( left->Height(), 337, 675, right->Height() )
		&& q.AtMost( preciseDistance( { left->Top(), cup->First() } ), 256, 512, left->Height() )
		&& q.AtMost( preciseDistance( { right->Top(), cup->Last() } ), 409, 512,
			preciseDistance( { right->Top(), right->Bottom() } ) )
		&& q.AtLeast( preciseDistance( { cup->First(), cup->Last() } ), 0, 512, cup->Width() );
}

static void NativePatternC3662( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto first = s.Arc( 1 );
	generator->IgnoreCircle();
	generator->LocalizeMiddle( RelativeRect( first->Rect(), 819, 512, 1536, 1536 ) );
	generator->LocalizeStartByHypothesisChainEnd( first->Rect().RightHalf(), first, CFit() );
	generator->LocalizeStartByDirection( RelativeRect( first->Rect(), 512, -102, 2048, 1331 ), -135 );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	// Absence is a valid result, so C3665 and C3668 ask IsPresent() before they use the second
	// cup.
	s.MakeOptional( generator );
	generator->SetWrongArcsAbility();
}

static void NativePatternC3663( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	// The lower bounds are negative, so a curvature of 0 is well inside the range: unlike the
	// first cup, the second may be nearly straight.
	q.Gaps( cup, cup->TotalLength() )
		&& q.InRange( cup->Curvature(), -102, -102, 1228, 2048, SizeOfArc( cup ) )
		&& q.Direction( TangentAngle( cup ), -45, -45, 120, 120 );
}

// The first lies below the second by no more than the reach, and best by n/1024 of it or less.
static bool RateDrop( CMemberships& m, CY lower, CY upper, TDistance reach, int n = 512 )
{
	// If lower is really above upper, the drop is negative and costs nothing, so one call bounds
	// one direction. For a band it is called twice with the points exchanged. With a reach of 40
	// and n = 512 a drop of 20 is still full, and 40 is the limit.
	return m.AtMost( LowerBy( lower, upper ), n, 1024, reach );
}

static void NativePatternC3664( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc(), first = q.Arc( 1 );
	q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, cup->SafeRect().bottom ), 0, 102, q.Height(), 512 );
	q.Vars().Widen( 0, cup );
	// The second cup must keep clear of the left side of the first, and must not begin at its own
	// lowest point, where it would have no falling part.
	if( !( q.Test( !hasCommonPoints( cup, q.Vars().Linear( 3 ) ) )
		&& q.Test( preciseDistance( { cup->First(), cup->Bottom() } ) > 0 ) ) )
	{
		return;
	}

	const CImageRect rect = first->Rect();
	const CImagePoint right = first->Right(), bottom = first->Bottom(), centre = SafeRectCenter( rect );
	const TDistance width = first->Width();
	const TCoordX usualEnd = right.x + Round( width );
	// n may lie outside 0 to 1024. For a first cup from 0 to 40 down, level( 2048 ) is 80, one
	// height below its bottom, and level( -512 ) is -20. Differences to such levels serve as
	// reaches.
	const auto level = [&]( int n ) { return GetMiddlePoint( rect, 0, n ); };
	CAny any;
	CAll all;
	// With a first cup from 0 to 100 across, a start at 63 or further right is full, and 25 is the
	// limit. The levels of bottom, start and end are each bounded both ways. One near contact is
	// enough for the group under any. The limits of the last member are negative because distances
	// to the right of a line running down are negative: the leftmost point must lie right of the
	// line from the first cup's top to its bottom, by 30 for full and by 10 at least.
	q.AtMost( RighterBy( right, cup->First() ), 512, 1024, RighterBy( right, SafeRectCenter( rect.LeftHalf() ) ) )
		&& q.Take( all, RateDrop( all, cup->Bottom(), bottom, LowerBy( level( 2048 ), bottom ), 768 )
			&& RateDrop( all, bottom, cup->Bottom(), LowerBy( bottom, centre ) ) )
		&& q.Take( all, all.AtMost( LowerBy( cup->First(), centre ), 819, 1126, LowerBy( level( 1024 ), centre ), 614 )
			&& RateDrop( all, centre, cup->First(), LowerBy( centre, level( -512 ) ), 819 ) )
		&& q.Take( all, RateDrop( all, cup->Last(), centre, LowerBy( level( 3072 ), centre ) )
			&& RateDrop( all, centre, cup->Last(), LowerBy( centre, SafeRectCenter( rect.TopHalf() ) ) ) )
		&& q.Take( all, all.AtMost( RighterBy( cup->Last(), usualEnd ), 819, 1024, 2 * width )
			&& all.AtMost( RighterBy( usualEnd, cup->Last() ), 1024, 1024, RighterBy( usualEnd, centre ) ) )
		&& q.Take( any, any.AtMost( first->SignedDistanceToPoint( cup->First() ), 256, 512, width )
			|| any.AtMost( cup->SignedDistanceToPoint( first->Last() ), 614, 768, width ) )
		&& q.Test( first->DistanceTo( cup->Last() ) > 0 )
		&& q.Test( hasCommonPoints( first, cup ) || cup->Height() >= Part( 204, first->Height() ) )
		&& q.AtMost( DistanceFromPointToSegment( cup->Left(), { first->Extremum( -100 ), first->Extremum( 100 ) } ),
			-307, -102, width );
}

// The right side of the first cup, or the second cup, is as high as the left side.
static void NativePatternC3665( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto second = q.Arc();
	const auto left = q.Vars().Linear( 3 ), right = q.Vars().Linear( 4 );
	const TDistance height = left->Height();
	CAny any;
	CAll all;
	const auto rateLevel = [&]( CImagePoint top, TDistance reachDown ) {
		return any.Take( all, RateDrop( all, top, left->Top(), reachDown )
			&& RateDrop( all, left->Top(), top, height ) );
	};
	// For a left side 50 high and a second cup, one of the two tops may be 25 lower at no cost,
	// with the limit at 50. Without a second cup the right side alone counts and its reach is 40,
	// so 20 is free.
	q.Take( any, second.IsPresent() ? rateLevel( right->Top(), height ) || rateLevel( second->Top(), height )
		: rateLevel( right->Top(), Px( Round( Part( 819, height ) ) ) ) );
}

static void NativePatternC3666( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto cup = s.Arc( 1 );
	generator->IgnoreCircle();
	// The descender is placed by its lowest part and by an end in the bottom fifth. No start is
	// given here; C3668 rates where it leaves the cup.
	generator->LocalizeMiddleByDirection(
		newRect2( s.GetMiddlePoint( 819, 921 ), Part( 819, s.Width() ), Part( 307, s.Height() ) ), 90 );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 819, 1024, 1024 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 358, s.Rect().DiagonalLength() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->AcceptSingleIntersections( cup, Part( 512, cup->TotalLength() ), 2 );
	generator->SetMaxJump( Part( 768, s.Rect().DiagonalLength() ) );
	generator->SetWrongArcsAbility();
}

static void NativePatternC3667( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	q.Gaps( tail, tail->TotalLength() )
		&& q.InRange( tail->Curvature() - tail->AntiCurvature(), -1024, -1024, 3072, 5120, SizeOfArc( tail ) )
		&& q.Direction( TangentAngle( tail ), -45, 0, 180, 180 );
}

// The character's height against itself: about a half.
static bool TakeHalf( CMemberships& m, const CQualityFrame& q )
{
	// The ratio is 1024 whatever the height, and that lies 204 short of 1228 on a slope of 409,
	// hence the half. Placed after ||, it turns a failed condition into a lower rating instead of
	// a rejection.
	return m.AtMost( q.Height(), 819, 1228, q.Height() );
}

// At n/1024 of the first cup's height, from its top.
static TCoordY LevelOfCup( const CQualityFrame& q, int n )
{
	return GetMiddlePoint( q.Arc( 1 )->Rect().LeftSide(), n ).y;
}

// The descender ends about a third of the first cup's height below that, and below the highest level.
static bool RateDepthOfTail( CMemberships& m, const CQualityFrame& q, TCoordY highest )
{
	const CImagePoint bottom = q.Arc()->Bottom();
	const TCoordY usual = LevelOfCup( q, 1331 );
	// For a first cup from 0 to 100, usual is 130 and the lower limit 300, so the bottom is full
	// down to 266. Upwards, with highest at 100, it is full from 115 on. highest has to lie above
	// usual, or the second reach is not positive.
	return RateDrop( m, bottom, usual, LowerBy( LevelOfCup( q, 3072 ), usual ), 819 )
		&& RateDrop( m, usual, bottom, LowerBy( usual, highest ) );
}

// It falls from its start to below the cup that it hangs from.
static bool RateFallOfTail( CMemberships& m, const CArcRef& tail, const CArcRef& cup )
{
	return m.AtLeast( LowerBy( tail->Bottom(), tail->First() ), 409, 716, tail->Height() )
		&& m.AtLeast( LowerBy( tail->Bottom(), cup->Bottom() ), 0, 204, tail->Height() );
}

static bool RateTailOfSecondCup( CMemberships& m, const CQualityFrame& q )
{
	const auto tail = q.Arc(), first = q.Arc( 1 ), second = q.Arc( 2 );
	// With a second cup the descender hangs from that one, so contact with the first rules this
	// reading out.
	if( !m.Test( !hasCommonPoints( first, tail ) ) ) {
		return false;
	}
	const TDistance width = SafeSegmentWidth( { first->Left(), second->Right() } );
	// Two members cost about a half instead of failing: when the end of the descender is nearer to
	// the second cup than its start is, and when that end touches the cup.
	return m.AtMost( RighterBy( tail->First(), second->Last() ), 819, 1024, width )
		&& m.AtMost( RighterBy( second->Last(), tail->First() ), 512, 1024, Px( Round( Part( 512, width ) ) ) )
		&& RateFallOfTail( m, tail, second )
		&& m.AtMost( second->DistanceTo( tail->First() ), 512, 1024,
			max( { Part( 512, first->Height() ), tail->Rect().DiagonalLength(), second->Rect().DiagonalLength() } ) )
		&& ( second->DistanceTo( tail->First() ) <= second->DistanceTo( tail->Last() ) || TakeHalf( m, q ) )
		&& ( second->DistanceTo( tail->Last() ) > 0 || TakeHalf( m, q ) )
		&& m.AtMost( preciseDistance( { second->Bottom(), tail->First() } ), 655, 819,
			max( second->Height(), first->Height() ) )
		&& m.InRange( max( tail->Width(), tail->Height() ), 51, 153, 1505, 2048, max( width, first->Height() ) )
		&& RateDepthOfTail( m, q, first->Rect().bottom );
}

static bool RateTailOfOnlyCup( CMemberships& m, const CQualityFrame& q )
{
	const auto tail = q.Arc(), cup = q.Arc( 1 );
	// The highest level is a quarter of the cup lower here than with two cups. For a cup from 0 to
	// 100 the descender must end below 125, and its top is full between 88 and 140, with limits at
	// 75 and 150.
	return RateDepthOfTail( m, q, cup->Rect().bottom + Round( Part( 256, cup->Height() ) ) )
		&& RateDrop( m, tail->Top(), cup->Bottom(), LowerBy( LevelOfCup( q, 1536 ), cup->Bottom() ), 819 )
		&& RateDrop( m, cup->Bottom(), tail->Top(),
			LowerBy( cup->Bottom(), SafeRectCenter( cup->Rect().BottomHalf() ) ) )
		&& m.AtMost( RighterBy( tail->First(), cup->Last() ), 819, 1024,
			RighterBy( cup->Right(), cup->Last() ) + cup->Width() )
		&& m.AtMost( RighterBy( cup->Last(), tail->First() ), 512, 1024, RighterBy( cup->Last(), cup->Left() ) )
		&& RateFallOfTail( m, tail, cup )
		&& m.InRange( max( tail->Width(), tail->Height() ), 51, 153, 1280, 1536, max( cup->Width(), cup->Height() ) );
}

// The descender is told from the cups by a bend of its own, by one of the second cup or an angle with that, or by a
// gap.
static bool RateTailAsOwnStroke( CQualityFrame& q )
{
	const auto tail = q.Arc(), first = q.Arc( 1 ), second = q.Arc( 2 );
	const auto isBent = []( CFixedNumber linearity ) { return linearity >= Ratio( 153 ); };
	const auto notAlongSecond = [&] {
		CAny along;
		along.Direction( abs( AngleClockWise( TangentAngle( second ), TangentAngle( tail ) ) ), -30, -15, 15, 30 );
		return !along.Release();
	};
	// For a descender 40 wide toLeft is 20, so a start 10 or more right of the left edge is full
	// and one on that edge is at the limit. toRight is 16, so the start may be 27 left of the
	// right edge, with the limit at 32.
	const TDistance toLeft = Px( Round( Part( 512, tail->Width() ) ) );
	const TDistance toRight = Px( Round( Part( 409, tail->Width() ) ) );
	CAny any;
	return q.Take( any,
		( isBent( tail->RightDimentionlessLinearity() )
			&& ( any.AtMost( RighterBy( tail->Left(), tail->First() ) + toLeft, 512, 1024, toLeft )
				|| TakeHalf( any, q ) ) )
		|| ( isBent( tail->LeftDimentionlessLinearity() )
			&& ( any.AtMost( RighterBy( tail->Right(), tail->First() ) - toRight, 716, 1024, toRight )
				|| TakeHalf( any, q ) ) )
		|| ( second.IsPresent()
			? any.Test( isBent( second->RightDimentionlessLinearity() ) ) || any.Take( notAlongSecond() )
			: any.Test( !hasCommonPoints( first, tail ) ) ) );
}

static void NativePatternC3668( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), first = q.Arc( 1 );
	CAll all;
	q.Test( first->Right().x < tail->First().x )
		&& q.Test( first->Right().x < tail->Last().x )
		&& q.Vars().Widen( 0, tail )
		&& q.Take( all, q.Arc( 2 ).IsPresent() ? RateTailOfSecondCup( all, q ) : RateTailOfOnlyCup( all, q ) )
		&& RateTailAsOwnStroke( q );
}

static void NativePatternC3669( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto cup = s.Arc( 1 );
	generator->IgnoreCircle();
	// The arc leads into the cup, so its end is placed and not its start: near the left tip, at
	// the start of the cup, or at a chain end on the cup close to that tip.
	generator->LocalizeEndByChainEnd( newRect2( cup->First(), Part( 512, cup->Width() ), cup->Height() ) );
	generator->LocalizeEndByHypothesisStart( cup );
	generator->LocalizeEndByHypothesisChainEnd( newRect3( cup->First(), Part( 102, s.Height() ) ), cup, CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetWrongArcsAbility();
}

static void NativePatternC3670( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leadIn = q.Arc();
	q.Gaps( leadIn, leadIn->TotalLength() )
		&& q.InRange( leadIn->Curvature(), -102, -102, 1177, 2048, SizeOfArc( leadIn ) )
		&& q.Direction( TangentAngle( leadIn ), -90, -72, 72, 90 );
}

static void NativePatternC3671( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Arc(), cup = q.Arc( 1 );
	// The end must touch the left side kept in variable 3, while the start must be off the cup, so
	// a mere piece of the cup does not pass as a lead-in.
	if( !( q.Vars().Widen( 0, leadIn )
		&& q.Test( !hasCommonPoints( leadIn, q.Arc( 3 ) ) )
		&& q.Test( q.Vars().Linear( 3 )->DistanceTo( leadIn->Last() ) <= 0 )
		&& q.Test( cup->DistanceTo( leadIn->First() ) > 0 ) ) )
	{
		return;
	}

	const CImagePoint centre = SafeRectCenter( cup->Rect() );
	CAll all;
	// For a cup from 0 to 100 that begins at its top, the start may lie anywhere from -25 to 100
	// at no cost, and the limits are -100 and 150.
	q.Take( all, RateDrop( all, leadIn->First(), centre,
				LowerBy( cup->Bottom(), centre ) + Px( Round( Part( 512, cup->Height() ) ) ) )
			&& RateDrop( all, centre, leadIn->First(), cup->Height() + LowerBy( centre, cup->First() ) ) )
		&& q.Test( cup->Height() >= Part( 819, leadIn->Height() ) );
}

// The functions are static and reached through this table alone. An element has a run of numbers:
// setup, rating alone, rating in the compound; 3665 is an extra rating without a setup. extern is
// needed because a const object at namespace scope is otherwise local to its file.
extern const CNativePatterns Patterns = {
	{ 3658, SameAs( 2764 ) }, { 3659, NativePatternC3659 }, { 3660, NativePatternC3660 },
	{ 3661, NativePatternC3661 }, { 3662, NativePatternC3662 }, { 3663, NativePatternC3663 },
	{ 3664, NativePatternC3664 }, { 3665, NativePatternC3665 }, { 3666, NativePatternC3666 },
	{ 3667, NativePatternC3667 }, { 3668, NativePatternC3668 }, { 3669, NativePatternC3669 },
	{ 3670, NativePatternC3670 }, { 3671, NativePatternC3671 } };

} // namespace Native::C3658_CupsWithDescenderOnRight
