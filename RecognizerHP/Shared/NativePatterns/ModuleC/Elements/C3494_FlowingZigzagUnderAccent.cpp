// A flowing zigzag under an accent (6): the diagonal (1), the top arc (2) with an optional serif (3), the base arc (4)
// and an optional loop at the lower corner (5). Variables: 0 the rectangle of all, 1 that of diagonal and top arc.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedZigzags.h>

namespace Native::C3494_FlowingZigzagUnderAccent {

// Finds a zigzag letter with an accent by building it stroke by stroke from the diagonal on. For a
// stroke, a setup tells a generator where to look, a rating Alone judges its shape, and a rating
// InCompound judges its place among the earlier strokes. The ratings are && chains on a quality
// frame, so a failed link ends the chain and the cheaper or more basic conditions guard the later
// ones. Rectangle 0 starts with the diagonal and is widened by top arc, base, loop and accent;
// rectangle 1 is the yardstick for base and accent.
static void NativePatternC3495( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFlowingDiagonal( s, 409 );
}

static void NativePatternC3496( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The 409 is the same value that C3495 gives to the search. Angles count from 0 (rightwards)
	// over 90 (downwards), so 81 to 150 is a stroke that runs down, mostly to the left.
	RateShapeOfFlowingDiagonal( q, 409 ) && q.Direction( q.Segment()->Angle(), 45, 81, 150, 170, 0, 512 );
}

// The diagonal leaves room for the mark, and bends to one side only.
static void NativePatternC3497( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto diagonal = q.Segment();
	// Set starts rectangle 0, which later strokes can then widen. A diagonal that begins on the
	// top row of the character leaves no row above it for a mark.
	if( !( q.Vars().Set( 0, diagonal->Rect() ) && q.Test( diagonal->First().y != q.Rect().top ) ) ) {
		return;
	}
	const CFixedNumber right = diagonal->RightDimentionlessLinearity(), left = diagonal->LeftDimentionlessLinearity();
	CAny any;
	CAll all;
	// Right 200 and left 60 fit the first pair. Right 200 and left 200 fit neither: the left
	// exceeds 153 in the first pair and the right exceeds 153 in the second. Pattern 3540 of the
	// zigzag under a dot also runs this code.
	q.Take( any, any.Take( all, all.AtMost( right, 174, 307 ) && all.AtMost( left, 71, 153 ) )
		|| any.Take( all, all.AtMost( right, 71, 153 ) && all.AtMost( left, 122, 256 ) ) );
}

static void NativePatternC3498( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFlowingTop( s );
}

static void NativePatternC3499( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfFlowingTop( q );
}

static void NativePatternC3500( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto top = q.Arc();
	const auto diagonal = q.Segment( 1 );
	// The start of the arc is placed and rated before its end, and both levels are measured along
	// the diagonal. The outcome of the last call is not needed here, because it is gathered in q.
	if( q.Vars().Widen( 0, top ) && q.Test( top->First().y != q.Rect().top )
		&& RateLevelOnStem( q, top->First(), diagonal, 0, 409, 512, 512, -1536 )
		&& RateStartOfFlowingTop( q )
		&& RateLevelOnStem( q, top->Last(), diagonal, 0, 768, 819, 512, -768 ) )
	{
		RateEndOfFlowingTop( q, 512, 384 );
	}
}

static void NativePatternC3501( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByDirection( AroundPlace( s, 0, 512, 512, 409 ), 100 );
	generator->SetDirection( 100 );
	// The serif is optional, so the search may also offer an absent one. C3504 tells the two cases
	// apart with IsPresent.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxJump( PartOfDiagonal( s, 768 ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
}

static void NativePatternC3502( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	// Deviation is measured by the character's height, not by the serif's length, so the limit
	// does not shrink with a short serif. At a height of 100 the bounds are about 7 and 10 to the
	// left, but 14 and 20 to the right.
	RateSegmentGaps( q )
		&& q.AtMost( serif->LeftLinearity(), 69, 102, q.Height() )
		&& q.AtMost( serif->RightLinearity(), 142, 204, q.Height() )
		&& q.Direction( serif->Angle(), 20, 36, 164, 180 );
}

static void NativePatternC3503( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateFlowingSerif( q, { .Clearance = 204, .Long = 665, .Longest = 1024, .Spread = 0 } );
}

static void NativePatternC3504( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( q.Segment().IsPresent() ) {
		q.Direction( SpreadOfFlowingTop( q ), 30, 70, 140, 170 ) && RateReachOfFlowingTop( q, true );
	} else {
		RateFlowingTopWithoutSerif( q );
	}
}

static void NativePatternC3505( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto diagonal = s.Segment( 1 );
	generator->IgnoreCircle();
	// The base may start at a free chain end near the point three quarters down the diagonal, at
	// an end on the diagonal's own chain there, or exactly where the diagonal ends. For a diagonal
	// of length 100 the point lies at 75 and the size of the area is about 60.
	const CImageRect foot = newRect3( PointAlong( diagonal, 768 ), Part( 614, diagonal->Length() ) );
	generator->LocalizeStartByChainEnd( foot );
	generator->LocalizeStartByHypothesisChainEnd( foot, diagonal, CFit() );
	generator->LocalizeStartByHypothesisEnd( diagonal );
	generator->SetCounterClockwise();
	generator->SetStrictness( PartOfDiagonal( s, 102 ) );
	generator->SetMaxJump( PartOfDiagonal( s, 768 ) );
	generator->SetWrongArcsAbility();
}

static void NativePatternC3506( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The lower depth bound is -15360/1024, or fifteen wholes below zero, so a base that bends the
	// other way is not held back here. The loop in C3509 has 0 in that place.
	RateArcGaps( q ) && RateArcDepth( q, -15360, -15360, 1536, 2560 )
		&& q.Direction( TangentAngle( q.Arc() ), -70, -56, 53, 70 );
}

static void NativePatternC3507( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Arc();
	const auto diagonal = q.Segment( 1 );
	// These size limits are wide on purpose of order: the loop is not known yet. C3511 rates the
	// same base again with narrower limits once it is.
	q.Vars().Widen( 0, base )
		&& q.AtMost( diagonal->DistanceTo( base->First() ), 204, 716, diagonal->Length() )
		&& RateEndsOfFlowingBase( q )
		&& q.InRange( base->Rect().DiagonalLength(), 51, 51, 1484, 1484, q.Vars().Rect( 1 ).DiagonalLength() )
		&& q.InRange( base->Width(), 102, 102, 5120, 5120, q.Arc( 2 )->Width() );
}

static void NativePatternC3508( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	SetUpFlowingLoop( s );
	generator->SetMinLength( Part( 102, s.Width() ) );
}

static void NativePatternC3509( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateArcGaps( q ) && RateArcDepth( q, 0, 0, 1484, 2560 ) && q.Direction( TangentAngle( q.Arc() ), 45, 81, 188, 210 );
}

static void NativePatternC3510( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), base = q.Arc( 4 );
	// Loop and base may share points if they start less than one line thickness apart. At a
	// thickness of 4, starts 3 apart may share points, while starts 6 apart need strokes that do
	// not meet.
	q.Vars().Widen( 0, loop )
		&& q.Test( !hasCommonPoints( q.Arc( 2 ), loop ) )
		&& RateLevelOnStem( q, loop->First(), q.Segment( 1 ), 768, 1024, 1024, 614, 409 )
		&& RateFlowingLoopAtFoot( q, 204, 0 )
		&& q.Test( DistanceBetweenPoints( loop->First(), base->First() ) < q.LineThickness()
			|| !hasCommonPoints( loop, base ) )
		&& RateSizeOfFlowingLoop( q );
}

// The base, with the loop if there is one, is about as wide as the top arc.
static void NativePatternC3511( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), base = q.Arc( 4 );
	// With a loop the base itself may be smaller: if rectangle 1 has a diagonal of 200, the inner
	// lower bound is about 22 instead of 38. The width then runs from the loop's left to the
	// base's right.
	q.InRange( base->Rect().DiagonalLength(), 51, loop.IsPresent() ? 112 : 194, 798, 1484,
			q.Vars().Rect( 1 ).DiagonalLength() )
		&& q.InRange( loop.IsPresent() ? SafeSegmentWidth( { loop->Left(), base->Right() } ) : base->Width(),
			204, 614, 3072, 5120, q.Arc( 2 )->Width() );
}

static void NativePatternC3512( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( AroundPlace( s, 512, 102, 512, 256 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 204 ), -45 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetMaxJump( PartOfDiagonal( s, 768 ) );
	generator->SetLinearity( Part( 204, s.Width() ) );
}

static void NativePatternC3513( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Bounds of 0 and 180 admit each slant of a stroke that does not rise, so accents leaning
	// either way pass. Pattern 3555 shares this rating.
	RateSegmentGaps( q ) && RateEachDeviation( q, 163, 204, q.Width() )
		&& q.Direction( q.Segment()->Angle(), 0, 0, 180, 180 );
}

static void NativePatternC3514( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	if( !( q.Vars().Widen( 0, accent ) && RateContactOfFlowingMark( q, Part( 102, q.Height() ), 204, 307 ) ) ) {
		return;
	}
	const CImageRect letter = q.Vars().Rect( 1 );
	// The reach is half the letter's width plus a whole one: for a width of 40 it is 20 + 40 = 60.
	// Rectangle 1 is used because rectangle 0 already contains the accent.
	RateSideOfFlowingMark( q, PointAlong( accent, 512 ), 512,
			LefterBy( letter.left, SafeRectCenter( letter ) ) + SafeRectWidth( letter ) )
		&& q.InRange( accent->Length(), 51, 194, 1320, 2304, letter.DiagonalLength() )
		&& RateLevelOfFlowingMark( q, 512, 768 );
}

static void NativePatternC3515( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.PlaceUpperBaseLine( TopOfFlowingZigzag( q ), IsClearOfFlowingZigzag( q, q.Segment( 6 ) ) );
}

// Patterns 3540, 3544, 3545, 3548, 3549 and 3555 of the zigzag under a dot point to 3497, 3501,
// 3502, 3505, 3506 and 3513 here. A change to one of these functions changes both letters.
extern const CNativePatterns Patterns = {
	{ 3494, SameAs( 2623 ) }, { 3495, NativePatternC3495 }, { 3496, NativePatternC3496 },
	{ 3497, NativePatternC3497 }, { 3498, NativePatternC3498 }, { 3499, NativePatternC3499 },
	{ 3500, NativePatternC3500 }, { 3501, NativePatternC3501 }, { 3502, NativePatternC3502 },
	{ 3503, NativePatternC3503 }, { 3504, NativePatternC3504 }, { 3505, NativePatternC3505 },
	{ 3506, NativePatternC3506 }, { 3507, NativePatternC3507 }, { 3508, NativePatternC3508 },
	{ 3509, NativePatternC3509 }, { 3510, NativePatternC3510 }, { 3511, NativePatternC3511 },
	{ 3512, NativePatternC3512 }, { 3513, NativePatternC3513 }, { 3514, NativePatternC3514 },
	{ 3515, NativePatternC3515 } };

} // namespace Native::C3494_FlowingZigzagUnderAccent
