// Four patterns of a wide bow (1): open to the right and open to the left, first alone, then over a dash (2).
// Variables of the third: 0 the upper contour; 1 the number of wide contours.
#include <NativePatterns/ModuleC/Elements/OpenBows.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4593_OpenBows {

// Searches for and rates a wide bow that opens to the right or left, alone or above a dash. Setups
// confine the generators to regions and, where a long enough way joins the bow's ends, to that
// way; the ratings then judge a candidate first by itself and then by its place in the frame or
// against the bow. In the third pattern the bow's setup stores the contour data that the dash's
// setup reads, so it has to run first. The fourth counts contours for itself and hands nothing on
// to its dash.
static CArcGenerator* BoundedGenerator( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	// The four bow setups take their generator from here, so a change to these bounds affects them
	// all.
	generator->ProcessedSegmentsBound( 400 );
	generator->SetBound( 1000 );
	return generator;
}

// The bow is sought along the way between its ends, if that is long enough.
static void FollowLongWay( const CSetupFrame& s, TDirection mouth )
{
	// The mouth is the side to which the bow opens, 0 for right and 180 for left. If the way is
	// too short, the search keeps just the regions set by the caller.
	const auto way = WayBetweenHalves( s, s.Rect(), mouth, mouth );
	if( IsLongEnoughForBow( s, way ) ) {
		s.SearchOnlyAlong( s.ArcGenerator(), way );
	}
}

// ---- Alone ----

static void NativePatternC4594( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = BoundedGenerator( s );
	// A bow open to the right passes through the left strip and then the lower right quarter. In a
	// frame 100 wide the strip is x from 0 to 40.
	generator->LocalizeMiddle( Region( s, 0, 0, 409, 1024 ) );
	generator->LocalizeMiddle( Region( s, 512, 512, 1024, 1024 ) );
	// Counter-clockwise from the upper end leads over the left side to the lower end, which leaves
	// the mouth on the right.
	generator->SetCounterClockwise();
	LimitOpenBow( s, 460 );
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
	FollowLongWay( s, 0 );
}

// Also entered in the table as 4603, so these limits hold for the right-open bow over a dash as
// well.
static void NativePatternC4595( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferLongBow( q, q.Arc()->Width() );
	// The result is dropped; the && just keeps the mouth from being rated once the bow has failed.
	RateOpenBow( q, 512, 819 ) && RateMouthOfBow( q, 512, 819 );
}

static void NativePatternC4596( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc();
	// Taking the smaller x of the two ends puts both of them in the right half. The first point is
	// the upper end: in a bow 100 high it may hang about 10 below the top at no loss and reaches
	// the limit at 40; the lower end may rise 10, with its limit at 33.
	RateBowFillsHeight( q, 256 )
		&& q.Test( min( bow->First().x, bow->Last().x ) >= CentreOf( bow ).x )
		&& RateLowerEndToRight( q )
		&& RateLowerEndToLeft( q, 153, 512 )
		&& q.AtMost( LowerBy( bow->First(), bow->Top() ), 102, 409, bow->Height(), 204 )
		&& q.AtMost( LowerBy( bow->Bottom(), bow->Last() ), 102, 337, bow->Height(), 307 )
		&& RateBackAtHalfHeight( q, bow->Left() )
		&& RatePlainEndsOfBow( q, 2 * q.LineThickness() );
}

static void NativePatternC4598( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = BoundedGenerator( s );
	// The counterpart of 4594 for a mouth on the left: the regions change sides, though this strip
	// is wider, x from 40 to 100 in a frame of 100, and the direction is clockwise.
	generator->LocalizeMiddle( Region( s, 409, 0, 1024, 1024 ) );
	generator->LocalizeMiddle( Region( s, 0, 512, 512, 1024 ) );
	generator->SetClockwise();
	LimitOpenBow( s, 460 );
	FollowLongWay( s, 180 );
}

static void NativePatternC4599( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferLongBow( q, q.Arc()->Width() );
	RateOpenBow( q, 409, 819, 204 ) && RateMouthOfBow( q, 460, 716, 307 );
}

static void NativePatternC4600( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc();
	// Here the larger x of the two ends is tested, so both lie in the left half, and the back is
	// looked for at the bow's rightmost point.
	RateBowFillsHeight( q, 256 )
		&& q.Test( max( bow->First().x, bow->Last().x ) <= CentreOf( bow ).x )
		&& RateLowerEndToRight( q )
		&& RateLowerEndToLeft( q, 204, 563 )
		&& RateHooksOfBow( q, 204, 491, 307 )
		&& RateBackAtHalfHeight( q, bow->Right(), 409 )
		&& RatePlainEndsOfBow( q, 2 * q.LineThickness() );
}

// ---- Over a dash ----

static int CountWideContours( const CSetupFrame& s )
{
	// Width is measured against half the frame, so small specks and short strokes do not disturb
	// the comparison with 2 made by the callers.
	return s.Tools()->NumberOfContours( Part( 512, s.FrameWidth() ) );
}

static CConnectedContour* OutermostContour( const CSetupFrame& s, TDirection direction )
{
	// With y growing downwards, -90 yields the contour that reaches highest and 90 the one that
	// reaches lowest.
	return s.Tools()->GetContour( s.Tools()->ExtremumInRect( s.Frame(), direction ) );
}

// Keeps the search to the way between the ends of a contour that is large enough to be the bow. Tells whether it did.
static bool FollowUpperContour( const CSetupFrame& s, CConnectedContour* contour, int minWidth, TDirection mouth )
{
	// Both limits are strict. With minWidth 819 and a frame of 100 by 100, the contour must be
	// wider than about 80 and higher than about 33.
	if( !( contour->Width() > Part( minWidth, s.FrameWidth() ) && contour->Height() > Part( 337, s.FrameHeight() ) ) ) {
		return false;
	}
	// The points furthest towards the mouth in the upper and lower halves stand for the two ends
	// of the bow.
	const auto upper = s.Tools()->VectorExtremumInRect( contour->Rect().TopHalf(), mouth );
	const auto lower = s.Tools()->VectorExtremumInRect( contour->Rect().BottomHalf(), mouth );
	if( upper == NOT_FOUND || lower == NOT_FOUND ) {
		return false;
	}
	const auto way = s.Tools()->GetShortestWay( s.At( upper ), s.At( lower ) );
	if( !IsLongEnoughForBow( s, way ) ) {
		return false;
	}
	// The generator is touched only here, after the checks have passed, so a false result leaves
	// the caller's limits as they were.
	s.SearchOnlyAlong( s.ArcGenerator(), way );
	return true;
}

// Used for the dashes of both directions, which differ here just in endDirection. The start is
// sought in the lower left quarter, the end in the right half below 0.7 of the height.
static void SetUpDash( const CSetupFrame& s, TDirection endDirection )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 512, 512, 1024 ), CFit( 819 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 512, 716, 1024, 1024 ), CFit() );
	generator->LocalizeEndByDirection( Region( s, 512, 716, 1024, 1024 ), endDirection );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetDirection( 30 );
}

static void RateDash( CQualityFrame& q, int a, int b, int c, int d )
{
	const auto dash = q.Segment();
	// How far the dash's lowest point lies above the bottom of the rectangle: a bottom at 100 and
	// a dash down to 95 give 5.
	const TDistance lift = LowerBy( q.Rect().bottom, dash->Bottom() );
	// Length and lift are rated for the generator as well as in the chain, with different spans
	// for the length. In a width of 100, a dash of 50 already satisfies the chain, while the
	// generator's measure goes on favouring longer ones up to 100.
	q.ForGenerator().AtLeast( dash->Length(), 256, 1024, q.Width() );
	q.ForGenerator().AtMost( lift, 0, 204, q.Height() );
	q.AtMost( dash->LeftDimentionlessLinearity(), 102, 256 )
		&& q.AtMost( dash->RightDimentionlessLinearity(), 102, 337 )
		&& q.Direction( dash->Angle(), a, b, c, d )
		&& q.AtMost( dash->WhiteSegmentsLength(), 0, 409, dash->Length() )
		&& q.AtMost( lift, 0, 204, q.Height() )
		&& q.AtLeast( dash->Length(), 256, 512, q.Width() )
		&& q.Test( dash->IsBareStart( q.LineThickness() ) || dash->IsBareEnd( q.LineThickness() ), 512 );
}

// The dash lies outside the bow, touches it once at most, and is about as wide.
static void RateDashUnderBow( CQualityFrame& q, bool opensRight, int maxOffset )
{
	const auto dash = q.Segment();
	const auto bow = q.Arc( 1 );
	const bool touches = hasCommonPoints( dash, bow );
	// The outer side has a positive signed distance for the counter-clockwise bow, open to the
	// right, and a negative one for the clockwise bow. The sign lets one test serve both.
	const int sign = opensRight ? 1 : -1;
	// A touching dash must do so with one of its ends and from the outer side. The common part is
	// asked for only when there is contact. At a width of 100, the left and right edges may each
	// differ by 30 at no loss; maxOffset 665 puts the limit at 65, 512 at 50.
	q.Test( !touches || ( opensRight ? dash->IsTouchedByStartFromRight( bow ) || dash->IsTouchedByEndFromRight( bow )
			: dash->IsTouchedByStartFromLeft( bow ) || dash->IsTouchedByEndFromLeft( bow ) ) )
		&& q.Test( sign * bow->SignedDistanceToPoint( dash->GetMiddlePoint( Ratio( 512 ) ) ) > 0 )
		&& ( !touches || !commonPart( dash, bow )->IsDefined()
			|| q.Test( commonPart( dash, bow )->NumberOfParts() == 1 ) )
		&& q.Test( distanceBetweenHypotheses( dash, bow ) < Part( 665, q.Height() ) )
		&& q.AtMost( abs( RighterBy( bow->Right(), dash->Last() ) ), 307, maxOffset, q.Width() )
		&& q.AtMost( abs( RighterBy( bow->Left(), dash->First() ) ), 307, maxOffset, q.Width() );
}

static void NativePatternC4602( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = BoundedGenerator( s );
	const auto vars = s.Vars();
	generator->LocalizeMiddle( Band( s, 0, 768 ), CFit().Place( 180 ) );
	generator->LocalizeStartByExtremum( Band( s, 0, 512 ), -45, CFit().Place( -45 ).Course( 180 ) );
	generator->SetCounterClockwise();
	LimitOpenBow( s, 460 );
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
	generator->DirectionStopAtStart( -45 );
	generator->DirectionStopAtEnd( 45 );
	// Stored whatever its value, because the dash's setup uses it to learn whether variable 0 was
	// filled.
	vars.Set( 1, CFixedNumber( CountWideContours( s ) ) );
	if( vars.Number( 1 ) == CFixedNumber( 2 ) ) {
		vars.Set( 0, OutermostContour( s, -90 ) );
		// The result is ignored: if the contour does not qualify, the limits set above still
		// apply.
		FollowUpperContour( s, vars.Contour( 0 ), 819, 0 );
	}
}

static void NativePatternC4604( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc();
	// Looser on the ends than 4596: they need only lie right of the middle of the bow's left half.
	// For a bow from x = 0 to 80 that is 20 instead of 40.
	RateBowReachesTop( q, 256 )
		&& q.Test( min( bow->First().x, bow->Last().x ) >= SafeRectCenter( bow->Rect().LeftHalf() ).x )
		&& RateLowerEndToRight( q, 204, 614 )
		&& RateLowerEndToLeft( q, 153, 512 )
		&& RateHooksOfBow( q, 102, 512, 204 )
		&& RatePlainEndsOfBow( q, 2 * q.LineThickness() );
}

// A dash that is a contour of its own is sought there only.
static void NativePatternC4605( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto vars = s.Vars();
	SetUpDash( s, 45 );
	generator->BranchingStopAtEnd();
	// The count must be tested first, since variable 0 holds a contour only when there were
	// exactly two. The width limit is the one under which the bow's setup follows that contour.
	if( vars.Number( 1 ) != CFixedNumber( 2 ) || vars.Contour( 0 )->Width() <= Part( 819, s.FrameWidth() ) ) {
		return;
	}
	CConnectedContour* const lower = OutermostContour( s, 90 );
	// The lower contour must begin no higher than the bottom of the upper one. This also turns
	// away the case where both searches hit the same contour, as its top lies above its own
	// bottom.
	if( lower->Width() <= Part( 614, s.FrameWidth() ) || lower->Rect().top < vars.Contour( 0 )->Rect().bottom ) {
		return;
	}
	const auto way = s.Tools()->GetShortestWay( s.At( s.Tools()->VectorExtremumInRect( lower->Rect(), 0 ) ),
		s.At( s.Tools()->VectorExtremumInRect( lower->Rect(), 180 ) ) );
	// Otherwise the dash is still sought, within the limits of SetUpDash().
	if( way->IsDefined() && way->TotalLength() > Part( 512, s.Width() ) ) {
		s.SearchOnlyAlong( generator, way );
	}
}

static void NativePatternC4606( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateDash( q, -45, -25, 30, 60 );
}

static void NativePatternC4607( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateDashUnderBow( q, true, 665 );
}

static void NativePatternC4609( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = BoundedGenerator( s );
	generator->LocalizeMiddle( Band( s, 0, 512 ), CFit().Place( -30 ) );
	generator->LocalizeStartByExtremum( Band( s, 0, 512 ), -135, CFit().Place( -135 ).Course( 0 ) );
	generator->SetClockwise();
	LimitOpenBow( s, 460 );
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
	generator->DirectionStopAtStart( -135 );
	generator->DirectionStopAtEnd( 135 );
	// The contour is tried only if there are exactly two wide ones, and jumps are forbidden only
	// once the search really follows its way. Half the frame's width is enough here, against 0.8
	// in the third pattern.
	if( CountWideContours( s ) == 2 && FollowUpperContour( s, OutermostContour( s, -90 ), 512, 180 ) ) {
		generator->SetMaxJump( 0 );
	}
}

// Unlike the other three bows, this one has no rating of its mouth at this stage; its ends are
// judged in 4611.
static void NativePatternC4610( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferLongBow( q, q.Arc()->Width() );
	RateOpenBow( q, 409, 819 );
}

static void NativePatternC4611( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc();
	// The bow has to reach the top but need not fill the height, as the dash lies below it. Both
	// ends must be in its left half.
	RateBowReachesTop( q, 256 )
		&& q.Test( max( bow->First().x, bow->Last().x ) <= CentreOf( bow ).x )
		&& RateLowerEndToLeft( q, 204, 563, 307 )
		&& RateLowerEndToRight( q, 153, 512, 0 )
		&& RateHooksOfBow( q, 102, 512, 307 )
		&& RatePlainEndsOfBow( q, 2 * q.LineThickness() )
		&& q.Test( bow->IsBareStart( 2 * q.LineThickness() ), 512 );
}

// There is no narrowing to a contour as in 4605, so this setup reads no variables.
static void NativePatternC4612( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpDash( s, -30 );
}

static void NativePatternC4613( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Shifted towards rising dashes compared with 4606: the span begins at -60 instead of -45 and
	// ends at 45 instead of 60.
	RateDash( q, -60, -45, 30, 45 );
}

static void NativePatternC4614( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateDashUnderBow( q, false, 512 );
}

// The four patterns begin at 4593, 4597, 4601 and 4608, and those entries share the behaviour of
// 232.
extern const CNativePatterns Patterns = {
	{ 4593, SameAs( 232 ) }, { 4594, NativePatternC4594 }, { 4595, NativePatternC4595 },
	{ 4596, NativePatternC4596 }, { 4597, SameAs( 232 ) }, { 4598, NativePatternC4598 },
	{ 4599, NativePatternC4599 }, { 4600, NativePatternC4600 }, { 4601, SameAs( 232 ) },
	{ 4602, NativePatternC4602 }, { 4603, NativePatternC4595 }, { 4604, NativePatternC4604 },
	{ 4605, NativePatternC4605 }, { 4606, NativePatternC4606 }, { 4607, NativePatternC4607 },
	{ 4608, SameAs( 232 ) }, { 4609, NativePatternC4609 }, { 4610, NativePatternC4610 },
	{ 4611, NativePatternC4611 }, { 4612, NativePatternC4612 }, { 4613, NativePatternC4613 },
	{ 4614, NativePatternC4614 } };

} // namespace Native::C4593_OpenBows
