// An upstroke (1) and an arc (2) that runs from the right into its head, with a tail (3) at the arc's other end; above
// them an accent (4), and perhaps a knot at the head. Variables: 0 the rectangle of what is found, 1 the thickness of a
// line, 2 the rectangle with the accent. Height() against a part of itself is a fixed price.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4490_UpstrokeAndArmUnderAccent {

// The upstroke.
static void NativePatternC4491( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The sizes are half extents about the lower left corner, so inside the character the box
	// covers the left half and the lowest 307/1024.
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 0, 1024 ), Part( 512, s.Width() ),
		Part( 307, s.Height() ) ) );
	generator->SetStartIndent( Part( 71, s.Height() ) );
	generator->SetEndIndent( Part( 71, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( -90 );
	generator->SetLinearity( Part( 153, s.Height() ) );
}

// The upstroke by itself. Both bends are measured against the character's height, so a short
// stroke may be relatively more bent than a long one. Upwards is -90, and the full quality runs
// from -100 to -62, leaning mostly to the right.
static void NativePatternC4492( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto upstroke = q.Segment();
	q.Gaps( upstroke, upstroke->Length() )
		&& q.AtMost( upstroke->LeftLinearity(), 81, 153, q.Height() )
		&& q.AtMost( upstroke->RightLinearity(), 81, 153, q.Height() )
		&& q.Direction( upstroke->Angle(), -110, -100, -62, -35 );
}

static void NativePatternC4493( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upstroke = q.Linear();
	// Starts the rectangle that the arm, tail, accent and knot widen later. It is set before any
	// check, so it holds this upstroke's place whatever the rating.
	q.Vars().Set( 0, upstroke->Rect() );
	// The last test keeps the start within 358/1024 of the height from the level 716/1024: from
	// about a third of the way down to just past the bottom (716 + 358 = 1074).
	q.AtLeast( upstroke->Height(), 102, 102, q.Height() )
		&& q.AtMost( RighterBy( upstroke->First(), q.Rect().left ), 307, 614, q.Width() )
		&& q.Test( SafeSegmentHeight( { upstroke->First(), q.GetMiddlePoint( 0, 716 ) } ) <= Part( 358, q.Height() ) );
}

// By parts of the character's width and of the upstroke's height.
static void LocalizeMiddleAround( const CSetupFrame& s, CCalligraphLinearObject* stroke, bool atStart, int n )
{
	// These are half extents, so the box is twice as large each way. The height is taken from
	// hypothesis 1 even when the box lies around another stroke.
	const TDistance halfHeight = Part( n, s.Segment( 1 )->Height() ), halfWidth = Part( n, s.Width() );
	s.ArcGenerator()->LocalizeMiddle( newRect2( atStart ? stroke->First() : stroke->Last(), halfWidth, halfHeight ) );
}

// The settings shared by arm and tail. Both stop at branchings and turn counterclockwise; the
// caller adds the place and whether the arc may be missing.
static void SetUnbranchedArc( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
}

// The arm.
static void NativePatternC4494( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	LocalizeMiddleAround( s, s.Segment( 1 ), false, 102 );
	// The arm is traced towards the upstroke, so its Last() is at the head and its First() is the
	// free end where the tail begins.
	generator->LocalizeEndByHypothesisEnd( s.Segment( 1 ) );
	SetUnbranchedArc( s );
}

static void NativePatternC4495( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Arc();
	q.Gaps( arm, arm->TotalLength() )
		&& q.Test( !arm->SelfCrossAtStart() )
		&& q.Test( !arm->SelfCrossAtEnd() )
		&& q.Test( !arm->HasEndCurl() )
		&& q.Test( !arm->HasStartCurl() );
}

static void NativePatternC4496( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Linear();
	const auto upstroke = q.Segment( 1 );
	q.Vars().Widen( 0, arm );
	CAny any;
	// The first check is turned round: a tenth of the character's width is measured against the
	// arm. An arm a fifth of the width wide gets full quality, one of a tenth is at the limit. The
	// other choice is a fixed price, (1228 - 1024) / 409, or about a half, so a narrow arm is not
	// ruled out.
	q.Take( any, any.AtMost( Part( 102, q.Width() ), 512, 1024, arm->Width() )
		|| any.AtMost( q.Height(), 819, 1228, q.Height() ) )
		&& q.Test( preciseDistance( { upstroke->Last(), arm->Last() } ) <= Part( 153, q.Height() ) )
		&& q.AtLeast( RighterBy( arm->First(), upstroke->First() ), 204, 307, q.Width() )
		&& q.AtMost( RighterBy( arm->Right(), arm->First() ), 256, 512, q.Width() )
		&& q.AtLeast( LowerBy( arm->Top(), upstroke->Last() ), -409, -204, q.Height() )
		&& q.InRange( LowerBy( arm->First(), upstroke->First() ), -512, -204, 225, 358, q.Height() );
}

// The tail.
static void NativePatternC4497( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	LocalizeMiddleAround( s, s.Arc( 2 ), true, 256 );
	SetUnbranchedArc( s );
	// Lets the letter do without a tail; RateLetterUnderAccent charges for it.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC4499( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Linear();
	const auto arm = q.Arc( 2 );
	q.Vars().Widen( 0, tail );
	// Arm and tail both start at the same place and run away from it, so their first points must
	// nearly meet. The tail must also stay wholly to the right of the upstroke, with no tolerance.
	q.AtMost( preciseDistance( { arm->First(), tail->First() } ), 30, 51, q.Height() )
		&& q.AtLeast( RighterBy( tail->Left(), q.Segment( 1 )->Right() ), 0, 0, q.Width() )
		&& q.AtLeast( LowerBy( tail->Top(), arm->Top() ), -102, -51, q.Height() );
}

// The accent.
static void NativePatternC4500( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The box spans the whole width about the top centre and reaches down 337/1024 of the height.
	// The start is sought up and to the right (-60), and the stroke then runs down to the left
	// (125).
	generator->LocalizeStartByDirection( newRect2( s.GetMiddlePoint( 512, 0 ), Part( 512, s.Width() ),
		Part( 337, s.Height() ) ), -60 );
	generator->SetDirection( 125 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 768, s.Rect().DiagonalLength() ) );
	generator->SetLinearity( Part( 153, s.Width() ) );
}

static void NativePatternC4501( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	q.Gaps( accent, accent->Length() )
		&& q.AtMost( accent->LeftLinearity(), 81, 153, q.Width() )
		&& q.AtMost( accent->RightLinearity(), 81, 153, q.Width() )
		&& q.Direction( accent->Angle(), 10, 56, 190, 190 );
}

// Touching costs about seven tenths.
static bool RateApart( CQualityFrame& q, CCalligraphLinearObject* first, CCalligraphLinearObject* second )
{
	// The value is 1024/1024 of its own base, so what remains is (1177 - 1024) / (1177 - 665),
	// about 0.3.
	return !hasCommonPoints( first, second ) || q.AtMost( q.Height(), 665, 1177, q.Height() );
}

// The letter under the accent is tall enough, and comes down on the right. It loses without a tail.
static bool RateLetterUnderAccent( CQualityFrame& q )
{
	const auto upstroke = q.Segment( 1 );
	const auto arm = q.Arc( 2 ), tail = q.Arc( 3 );
	// The taller of upstroke and arm stands for the letter. Half the character's height gives full
	// quality, and a quarter is the limit.
	const TDistance height = max( upstroke->Height(), arm->Height() );
	CAll all;
	if( tail.IsPresent() ) {
		return q.Take( all, all.AtMost( Part( 256, q.Height() ), 512, 1024, max( height, tail->Height() ) )
			&& all.AtLeast( LowerBy( tail->Bottom(), upstroke->Bottom() ), -256, -256, q.Height() ) );
	}
	// Here the arm's bottom takes the place of the tail's. The last line is the fixed price of the
	// missing tail and leaves (1228 - 1024) / 512, about 0.4.
	return q.Take( all, all.AtMost( Part( 256, q.Height() ), 512, 1024, height )
		&& all.AtLeast( LowerBy( arm->Bottom(), upstroke->Bottom() ), -204, -204, q.Height() )
		&& all.AtMost( q.Height(), 716, 1228, q.Height() ) );
}

static void NativePatternC4502( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto accent = q.Segment(), upstroke = q.Segment( 1 );
	const auto arm = q.Arc( 2 );
	// The accent has to be added before the rectangle is read, as the checks below place the
	// accent within the whole shape. Variable 2 then keeps this state, while the knot may still
	// widen variable 0.
	vars.Widen( 0, accent );
	vars.Set( 1, q.Tools()->LineThicknessInRect( q.Frame() ) );
	const CImageRect whole = vars.Rect( 0 );
	vars.Set( 2, whole );
	const auto isLongEnough = [&] {
		// An accent that touches the letter must be at least one and a half lines long, a free one
		// only one line. Both limits are equal, so there is no gradual loss. The thickness comes
		// from variable 1, which must be set before this is called.
		const int least = hasCommonPoints( upstroke, accent ) || hasCommonPoints( arm, accent ) ? 1536 : 1024;
		return q.AtLeast( accent->Length(), least, least, vars.Distance( 1 ) );
	};
	// The accent starts near the top and ends at least 102/1024 above the level 870/1024, so in
	// the upper three quarters (870 - 102 = 768). The later limits measure it within the rectangle
	// of everything found so far.
	q.AtMost( LowerBy( accent->First(), q.Rect().top ), 51, 102, q.Height() )
		&& q.AtLeast( HigherBy( accent->Last(), q.GetMiddlePoint( 0, 870 ) ), 102, 102, q.Height() )
		&& q.InRange( accent->Length(), 51, 153, 1157, 2048, SafeRectHeight( whole ) )
		&& q.AtMost( LowerBy( accent->First(), q.Rect().top ), 512, 1024,
			LowerBy( GetMiddlePoint( whole, 0, 256 ), q.Rect().top ) )
		&& q.AtMost( LowerBy( accent->Bottom(), whole.top ), 512, 1024,
			LowerBy( GetMiddlePoint( whole, 0, 870 ), whole.top ) )
		&& isLongEnough()
		&& RateApart( q, upstroke, accent )
		&& RateApart( q, arm, accent )
		&& RateLetterUnderAccent( q );
}

// The knot.
static void NativePatternC4503( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	// Uses the same box as the arm, but the knot starts at the upstroke's end and turns clockwise,
	// opposite to the arm. It may also be missing.
	LocalizeMiddleAround( s, s.Segment( 1 ), false, 102 );
	generator->LocalizeStartByHypothesisEnd( s.Segment( 1 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC4504( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Gaps( q.Linear(), q.Linear()->TotalLength() );
}

static void NativePatternC4505( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto knot = q.Linear();
	const auto upstroke = q.Segment( 1 ), accent = q.Segment( 4 );
	const auto arm = q.Arc( 2 ), tail = q.Arc( 3 );
	q.Vars().Widen( 0, knot );
	// The tail is optional, so its height counts as zero when absent. Either end of the knot may
	// be the one near the upstroke's head, within a quarter of the character's height.
	q.AtMost( knot->Height(), 256, 512, q.Height() )
		&& q.Test( knot->Height() <= ( tail.IsPresent() ? tail->Height() : Px( 0 ) ) + 2 * arm->Height() )
		&& q.Test( preciseDistance( { upstroke->Last(), knot->Last() } ) <= Part( 256, q.Height() )
			|| preciseDistance( { upstroke->Last(), knot->First() } ) <= Part( 256, q.Height() ) )
		&& q.AtMost( RighterBy( knot->Right(), arm->Right() ), 51, 204, q.Width() )
		&& q.InRange( LowerBy( knot->Bottom(), upstroke->Last() ), -204, -102, 102, 204, q.Height() )
		&& q.AtLeast( LowerBy( knot->Top(), accent->Bottom() ), -204, -51, q.Height() )
		&& RateApart( q, knot, accent );
}

// Puts the upper base line on the letter under the accent.
static void NativePatternC4506( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto upstroke = q.Segment( 1 ), accent = q.Segment( 4 );
	const auto arm = q.Arc( 2 );
	// y grows downwards, so the larger top is the lower one and this picks the higher of the two
	// strokes; on a tie it takes the arm.
	const CImagePoint top = arm->SafeRect().top > upstroke->SafeRect().top ? upstroke->Top() : arm->Top();
	// The second argument is true only if neither stroke touches the accent.
	q.PlaceUpperBaseLine( top, !hasCommonPoints( arm, accent ) && !hasCommonPoints( upstroke, accent ) );
}

// The patterns depend on one another through the hypothesis numbers and variables 0 to 2: the
// upstroke sets the rectangle, and later ratings widen or read it. Moving an entry to another
// number would break that order.
extern const CNativePatterns Patterns = {
	{ 4490, SameAs( 3274 ) }, { 4491, NativePatternC4491 }, { 4492, NativePatternC4492 },
	{ 4493, NativePatternC4493 }, { 4494, NativePatternC4494 }, { 4495, NativePatternC4495 },
	{ 4496, NativePatternC4496 }, { 4497, NativePatternC4497 }, { 4498, SameAs( 3279 ) },
	{ 4499, NativePatternC4499 }, { 4500, NativePatternC4500 }, { 4501, NativePatternC4501 },
	{ 4502, NativePatternC4502 }, { 4503, NativePatternC4503 }, { 4504, NativePatternC4504 },
	{ 4505, NativePatternC4505 }, { 4506, NativePatternC4506 } };

} // namespace Native::C4490_UpstrokeAndArmUnderAccent
