// A flowing zigzag under a dot that is a short stroke (6) or a small ring (7): the diagonal (1), the top arc (2) with
// an optional serif (3), the base arc (4) and an optional loop at the lower corner (5). Variables: 0 the rectangle of
// all, 1 that of diagonal and top arc.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedZigzags.h>

namespace Native::C3537_FlowingZigzagUnderDot {

// Builds the flowing zigzag in the same order as the one under an accent and borrows several of
// its patterns, but with its own limits and another kind of mark. The strokes widen rectangle 0 as
// they are accepted, and the mark is measured against rectangle 1. The dot is sought twice, first
// as a stroke and then as a ring, and each search may come back empty. The ring is refused when a
// stroke was taken, and a last check refuses a letter with neither, so exactly one of them
// remains. The upper base line is placed at the end.
static void NativePatternC3538( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFlowingDiagonal( s, 337 );
}

static void NativePatternC3539( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfFlowingDiagonal( q, 337 ) && q.Direction( q.Segment()->Angle(), 45, 81, 148, 160 );
}

static void NativePatternC3541( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The top arc is searched with a fit of 819, where the zigzag under an accent passes none.
	SetUpFlowingTop( s, CFit( 819 ) );
}

static void NativePatternC3542( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// This steers the search towards arcs whose top lies at least a tenth of the character's
	// height below its upper edge, which leaves space for the dot.
	q.ForGenerator().AtLeast( LowerBy( q.Arc()->SafeRect().top, q.Rect().top ), 0, 102, q.Height() );
	RateShapeOfFlowingTop( q );
}

static void NativePatternC3543( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto top = q.Arc();
	const auto diagonal = q.Segment( 1 );
	if( q.Vars().Widen( 0, top ) && q.Test( diagonal->First().y != q.Rect().top )
		&& RateLevelOnStem( q, top->First(), diagonal, 0, 409, 512, 675, -1024 )
		&& RateStartOfFlowingTop( q )
		&& RateLevelOnStem( q, top->Last(), diagonal, 102, 768, 819, 512, -512 ) )
	{
		RateEndOfFlowingTop( q, 337, 253 );
	}
}

static void NativePatternC3546( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateFlowingSerif( q, { .Clearance = 512, .Long = 563, .Longest = 819, .Spread = 9 } );
}

static void NativePatternC3547( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( q.Segment().IsPresent() ) {
		q.Direction( SpreadOfFlowingTop( q ), 25, 60, 140, 170, 307, 1024 ) && RateReachOfFlowingTop( q, true );
	} else {
		RateFlowingTopWithoutSerif( q );
	}
}

static void NativePatternC3550( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Arc();
	const auto diagonal = q.Segment( 1 );
	// There is no later rating of base and loop together as in C3511, so the final size limits
	// stand here. The start of the base must also lie within 307/1024 of the diagonal's length, a
	// firm limit where C3507 has two graded bounds.
	q.Vars().Widen( 0, base )
		&& q.Test( diagonal->DistanceTo( base->First() ) <= Part( 307, diagonal->Length() ) )
		&& RateEndsOfFlowingBase( q )
		&& q.InRange( base->Rect().DiagonalLength(), 51, 194, 870, 1484, q.Vars().Rect( 1 ).DiagonalLength() )
		&& q.InRange( base->Width(), 153, 512, 3072, 5120, q.Arc( 2 )->Width() );
}

static void NativePatternC3551( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFlowingLoop( s );
}

static void NativePatternC3552( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateArcGaps( q ) && RateArcDepth( q, 0, 0, 1484, 2560 )
		&& q.Direction( TangentAngle( q.Arc() ), 45, 81, 160, 180, 0, 716 );
}

static void NativePatternC3553( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), base = q.Arc( 4 );
	const auto diagonal = q.Segment( 1 );
	// The loop's start is compared with the level three quarters down the diagonal, with separate
	// scales above and below. For a straight diagonal from y 0 to 100 the level is 75. Below it
	// the bounds are 87.5 and about 102.5; above it they are about 54 and 40, since the scale is
	// the 35 up to the point at 409/1024.
	const CImagePoint start = loop->First(), level = PointAlong( diagonal, 768 );
	CAll all;
	q.Vars().Widen( 0, loop )
		&& q.Test( !hasCommonPoints( q.Arc( 2 ), loop ) )
		&& q.Take( all, all.AtMost( LowerBy( start, level ), 512, 1126, LowerBy( diagonal->Last(), level ), 307 )
			&& all.AtMost( HigherBy( start, level ), 614, 1024, HigherBy( PointAlong( diagonal, 409 ), level ) ) )
		&& RateFlowingLoopAtFoot( q, 256, 512 )
		&& q.Test( DistanceBetweenPoints( start, base->First() ) <= 0 || !hasCommonPoints( loop, base ) )
		&& RateSizeOfFlowingLoop( q );
}

// The dot as a stroke.
static void NativePatternC3554( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto diagonal = s.Segment( 1 );
	const auto top = s.Arc( 2 );
	generator->LocalizeMiddle( AroundPlace( s, 512, 102, 512, 256 ), CFit( 921 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 204 ), -45 );
	// A dot written as a stroke can run into the letter, so its end is also sought at the start of
	// the diagonal, on the top arc's chain and on the diagonal's chain in the left part of its
	// rectangle.
	generator->LocalizeEndByHypothesisStart( diagonal );
	generator->LocalizeEndByHypothesisChainEnd( top->Rect(), top, CFit() );
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( diagonal->Rect(), 0, 0, 307, 1024 ), diagonal, CFit() );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetDirection( 91 );
	// The stroke may be absent, because a ring can take its place.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxJump( PartOfDiagonal( s, 768 ) );
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 716 ) );
}

// From the middle of the letter to half the top arc's width beyond its left side.
static TDistance LeftReachOfDot( const CQualityFrame& q )
{
	const auto top = q.Arc( 2 );
	// With the letter's middle at x 50 and an arc that starts at 30 and is 40 wide, the reach is
	// 20 + 20 = 40. It can turn negative if the arc lies far to the right: C3556 takes the
	// absolute value, C3559 refuses the ring.
	return LefterBy( top->Left(), SafeRectCenter( q.Vars().Rect( 1 ) ) ) + WholePixels( Part( 512, top->Width() ) );
}

// The larger side of diagonal and top arc, so that neither a flat nor a narrow letter makes the
// limit for the dot too small.
static TDistance SizeOfZigzag( const CQualityFrame& q )
{
	const CImageRect letter = q.Vars().Rect( 1 );
	return max( SafeRectWidth( letter ), SafeRectHeight( letter ) );
}

static void NativePatternC3556( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Segment();
	// A level dot has a height of 0 and no usable ratio of width to height, so it passes before
	// that ratio is rated. Other dots may be 10.5 times as wide as high, or 20 times at the outer
	// bound.
	q.Vars().Widen( 0, dot )
		&& RateContactOfFlowingMark( q, 0, 153, 245 )
		&& RateSideOfFlowingMark( q, PointAlong( dot, 512 ), 819, abs( LeftReachOfDot( q ) ) )
		&& q.AtMost( dot->Height(), 563, 1024, SizeOfZigzag( q ) )
		&& q.AtMost( dot->Width(), 768, 1536, SizeOfZigzag( q ) )
		&& RateLevelOfFlowingMark( q, 256, 1536 )
		&& ( dot->Height() == 0 || q.AtMost( dot->Width(), 10752, 20480, dot->Height() ) );
}

// The dot as a ring.
static void NativePatternC3557( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Closed arcs alone are wanted here, the opposite of the base's setup. They are sought around
	// the middle of the character's upper edge.
	generator->IgnoreNonCircle();
	generator->SetClockwise();
	generator->LocalizeMiddle(
		newRect2( SafeRectCenter( s.Rect().TopSide().Rect() ), Part( 512, s.Width() ), Part( 256, s.Height() ) ) );
	generator->SetStrictness( PartOfDiagonal( s, 204 ) );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxJump( PartOfDiagonal( s, 768 ) );
}

static void NativePatternC3558( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	// Gaps and strictness come before the roundness. Roundness is the ring's extent across its
	// chord divided by the chord's length: an extent of 8 over a chord of 10 gives 0.8, well
	// inside the inner bounds of 358/1024 and 2816/1024.
	RateArcGaps( q )
		&& q.AtMost( ring->MaxStrictness(), 61, 204, q.Rect().DiagonalLength() )
		&& q.InRange( ring->Extent( NormalizeAngle( SafeSegmentAngle( ring->Chord() ) + 90 ) )
			/ preciseDistance( ring->Chord() ), 204, 358, 2816, 5120 );
}

static void NativePatternC3559( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Arc();
	const auto diagonal = q.Segment( 1 );
	// The diagonal is prolonged backwards by a quarter of its length; the rise must not be
	// negative. A diagonal from y 20 to 100 gives 20.
	const TDistance quarter = HigherBy( PointAlong( diagonal, -256 ), diagonal->First() );
	// A ring is accepted only without a stroke dot and must touch neither top arc nor diagonal.
	// The reach is tested for its sign before it serves as a measure further down the chain.
	q.Vars().Widen( 0, ring )
		&& q.Test( !q.Segment( 6 ).IsPresent() )
		&& q.Test( !hasCommonPoints( q.Arc( 2 ), ring ) )
		&& q.Test( !hasCommonPoints( diagonal, ring ) )
		&& q.Test( LeftReachOfDot( q ) >= 0 )
		&& q.Test( quarter >= 0 )
		&& q.Test( quarter <= WholePixels( Part( 1536, q.Vars().Rect( 1 ).DiagonalLength() ) ) )
		&& RateSideOfFlowingMark( q, SafeRectCenter( ring->Rect() ), 819, LeftReachOfDot( q ) )
		&& q.AtMost( ring->Rect().DiagonalLength(), 1146, 1536, SizeOfZigzag( q ) )
		&& RateLevelOfFlowingMark( q, 0, 1536 );
}

static void NativePatternC3560( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Both searches may yield nothing, so this is where a zigzag without a dot is refused.
	q.Test( q.Segment( 6 ).IsPresent() || q.Arc().IsPresent() );
}

static void NativePatternC3561( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Presence is checked first, so an absent dot never reaches the test for clearance. Linear
	// gives stroke and ring one common type.
	const auto isFree = [&]( const CLinearRef& dot ) { return dot.IsPresent() && IsClearOfFlowingZigzag( q, dot ); };
	q.PlaceUpperBaseLine( TopOfFlowingZigzag( q ), isFree( q.Linear( 6 ) ) || isFree( q.Linear( 7 ) ) );
}

// The patterns taken from the 3494 group keep that group's limits; what differs for the dot has
// its own function.
extern const CNativePatterns Patterns = {
	{ 3537, SameAs( 2623 ) }, { 3538, NativePatternC3538 }, { 3539, NativePatternC3539 },
	{ 3540, SameAs( 3497 ) }, { 3541, NativePatternC3541 }, { 3542, NativePatternC3542 },
	{ 3543, NativePatternC3543 }, { 3544, SameAs( 3501 ) }, { 3545, SameAs( 3502 ) },
	{ 3546, NativePatternC3546 }, { 3547, NativePatternC3547 }, { 3548, SameAs( 3505 ) },
	{ 3549, SameAs( 3506 ) }, { 3550, NativePatternC3550 }, { 3551, NativePatternC3551 },
	{ 3552, NativePatternC3552 }, { 3553, NativePatternC3553 }, { 3554, NativePatternC3554 },
	{ 3555, SameAs( 3513 ) }, { 3556, NativePatternC3556 }, { 3557, NativePatternC3557 },
	{ 3558, NativePatternC3558 }, { 3559, NativePatternC3559 }, { 3560, NativePatternC3560 },
	{ 3561, NativePatternC3561 } };

} // namespace Native::C3537_FlowingZigzagUnderDot
