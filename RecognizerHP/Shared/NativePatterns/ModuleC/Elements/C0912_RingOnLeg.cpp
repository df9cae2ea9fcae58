// A ring (1), closed or nearly so, at the top left of a leg (2). The leg may have a hook to the right (3), a stroke to
// the right (4) or a foot (5); a hook to the left (6) speaks against it.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0912_RingOnLeg {

// Traces and rates a ring at the upper left of a leg, with the strokes that may hang on that leg.
// The parts come in the order of their numbers, each set up by one function and rated by the next
// ones, and later parts read the ring as 1 and the leg as 2. Ring and leg are required. The right
// hook, the stroke and the foot may be missing, and what they may do depends on each other: a
// looping hook is judged by whether there is a stroke, and a foot excludes the hook. The left hook
// is traced last, so that its presence can count against the whole.
static void NativePatternC912( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The ring's middle is sought at the upper left first. The two wider areas below it carry a
	// fit of 716 and 512.
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 256, 307 ), CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 307 ), CFit( 716 ) );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 870, 512 ), -130, CFit( 512 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 256, s.Width() ) );
	// Both ends stop at bad curvature and at branchings, so that the ring does not run on into the
	// leg.
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxHeight( Part( 870, s.Height() ) );
	generator->SetMinLength( Part( 409, s.Height() ) );
	generator->SetMaxJump( Part( 460, s.Height() ) );
}

// Rates a ring that counts as a circle. One of three signs is enough: neither end crosses the
// ring, the inner part is short against the ring's height, or the start and end points are the
// same.
static bool RateClosedRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	CAny any;
	return q.Take( any, any.Test( !ring->SelfCrossAtStart() && !ring->SelfCrossAtEnd() )
		|| any.AtMost( ring->InternalPartLength(), 512, 819, ring->Height(), 307 )
		|| any.Test( ring->SourcePointIndex() == ring->DestPointIndex() ) );
}

// An opening with the bulk of the ring on its right, that is one that faces left, has to be narrow.
static bool RateOpening( CQualityFrame& q, CImageSegment opening, TAngle toBulk )
{
	const auto ring = q.Arc();
	const CImagePoint bulk = ring->Extremum( NormalizeAngle( SafeSegmentAngle( opening ) + toBulk ) );
	// At a ring width of 100, a bulk up to 30 to the right of the opening's middle passes at once.
	// At 40 the opening is rated by its length against the ring's height.
	return RighterBy( bulk, GetMiddlePoint( opening, 512 ) ) <= Part( 307, ring->Width() )
		|| q.AtMost( preciseDistance( opening ), 102, 819, ring->Height(), 512 );
}

// Rates a ring with a gap between its ends. Direction and opening come first, then the largest
// jump and the curvature, and last how nearly the ends close the ring.
static bool RateOpenRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const CImagePoint start = ring->First(), end = ring->Last();
	const TDistance width = ring->Width(), height = ring->Height();
	// The constant applies to each open ring and to no closed one. Turning the tangent by 180
	// looks from the end back to the start: a tangent of -90, with the end straight above the
	// start, gives 90, the middle of the range. A start curl widens the outer limit from 150 to
	// 180.
	if( !( q.Constant( 972 )
		&& q.Direction( NormalizeAngle( TangentAngle( ring ) - 180 ), 0, 45, 135, ring->HasStartCurl() ? 180 : 150 )
		&& q.Test( !ring->SelfCrossAtEnd() )
		&& ( !ring->IsBareStart( Part( 1536, q.LineThickness() ) )
			|| q.AtMost( LowerBy( end, start ), 102, 307, q.Height(), 102 ) )
		&& RateOpening( q, ring->Tangent(), -87 ) ) )
	{
		return false;
	}
	const CImageSegment jump = ring->MaxJump();
	// A jump of up to a tenth of the height is ignored. The turn is 87 here and -87 for the
	// tangent because the ring is traced clockwise: a step along the way has the bulk on its
	// right, while the line from start to end has it on its left.
	if( !( ( !jump.IsDefined() || preciseDistance( jump ) <= Part( 102, height ) || RateOpening( q, jump, 87 ) )
		&& q.AtLeast( ring->Curvature(), 204, 512, q.Width(), 215 ) ) )
	{
		return false;
	}

	// One end comes near the other half, unless the leg closes the ring.
	const CImagePoint back = ring->Extremum( NormalizeAngle( TangentAngle( ring ) - 91 ) );
	// The ring is split at the point furthest from its opening. Each end is then measured to the
	// half it does not belong to, since its distance to its own half would be zero.
	const auto firstHalf = ring->GetStartPart( back ), secondHalf = ring->GetEndPart( back );
	const TDistance size = max( width, height );
	CAny any;
	CAll all;
	// For a ring of size 60 an end within about 9 of the other half is under the first limit, and
	// one beyond 33 is over the last. The third way, through all, needs every one of its
	// conditions: a short tangent, exactly one bare end, and a start below the end.
	return q.Take( any, any.AtMost( secondHalf->DistanceTo( start ), 153, 563, size, 153 )
			|| any.AtMost( firstHalf->DistanceTo( end ), 153, 563, size, 153 )
			|| any.Take( all, all.AtMost( preciseDistance( ring->Tangent() ), 1740, 2560, ring->TotalLength(), 307 )
				&& all.Test( ring->IsBareStart( 0 ) != ring->IsBareEnd( 0 ) )
				&& all.AtLeast( LowerBy( start, end ), 153, 358, height, 102 ) ) )
		&& ( ring->IsBareEnd( 0 ) || !ring->SelfCrossAtStart()
			|| q.AtMost( DistanceBetweenPoints( start, end ), 102, 307, width, 102 ) );
}

// Rates the ring by itself, then hands it to the closed or the open rating. At a frame height of
// 100, a ring 30 to 65 high is in the inner range, and one under 15 or over 85 is outside the
// outer one. It must also leave room below it for the leg. The ForGenerator ratings are added when
// all this has passed.
static void NativePatternC913( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	if( q.AtMost( ring->WhiteSegmentsLength(), 0, 512, ring->TotalLength(), 102 )
		&& q.AtMost( ring->MaxStrictness(), 102, 204, q.Width(), 102 )
		&& q.InRange( ring->Height(), 153, 307, 665, 870, q.Height(), 256, 153 )
		&& q.AtLeast( LowerBy( q.Rect().bottom, ring->Extremum( 87 ) ), 102, 307, q.Height(), 102 )
		&& ( ring->IsCircle() ? RateClosedRing( q ) : RateOpenRing( q ) ) )
	{
		q.ForGenerator().Test( ring->IsCircle(), 890 );
		q.ForGenerator().AtMost( ring->MaxJumpLength(), 0, 512, ring->Width(), 512 );
	}
}

// ---- The leg ----

// The second minimal height replaces the first.
static void NativePatternC914( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	// The leg may run through points of the ring. NativePatternC916 then checks what the two
	// share.
	generator->RemoveImageLock( ring );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 819, 1024, 1024 ), 110, CFit() );
	generator->LocalizeStartByDirection( ring->Rect(), -45, CFit( 512 ) );
	// An open ring has two ends where the leg may start as well.
	if( !ring->IsCircle() ) {
		generator->LocalizeStartByHypothesisStart( ring );
		generator->LocalizeStartByHypothesisEnd( ring );
	}
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetEndIndent( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetMinHeight( Part( 512, ring->Height() ) );
	generator->SetMinHeight( Part( 256, s.Height() ) );
	generator->SetDirection( 100 );
}

// A leg that bulges to one side only should do so in its upper half.
static void NativePatternC915( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	if( !( q.Direction( leg->Angle(), 45, 75, 120, 150, 102, 307 )
		&& q.AtMost( leg->LeftDimentionlessLinearity(), 102, 307, 204 )
		&& q.AtMost( leg->RightDimentionlessLinearity(), 153, 337, 307 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 512, leg->Length(), 102 ) ) )
	{
		return;
	}
	// The leg runs downwards, so its left side is the right one on the screen. A right linearity
	// of exactly 0 means that no point bulges to the other side, and the left one must exceed
	// about 5% to count as a bulge.
	if( leg->RightDimentionlessLinearity() == 0 && leg->LeftDimentionlessLinearity() > Ratio( 51 ) ) {
		// For a leg at 90 the direction becomes 0, so this is the leg's rightmost point. Its
		// projection on the chord runs from 0 at the upper end to 1024 at the lower one.
		const CImagePoint bulge = leg->Extremum( NormalizeAngle( leg->Angle() - 90 ) );
		CAny any;
		q.Take( any, any.AtMost( ProjectionPointToSegment( bulge, leg->GetSegment() ), 409, 665, 512 )
			|| any.Constant( 512 ) );
	}

	const TDistance arm = Part( 102, q.Width() );
	// Bends are looked for separately by sense of turn, and each maximum is read after the check
	// that it exists. A bend in the first sense can end the rating here; one in the other goes to
	// ForGenerator and stops nothing.
	if( leg->HasPointWithCurvature( arm, false )
		&& !q.AngleAtLeast( leg->MaxPointCurvature( arm, false ), -160, -90, 102 ) )
	{
		return;
	}
	if( leg->HasPointWithCurvature( arm, true ) ) {
		q.ForGenerator().AngleAtMost( leg->MaxPointCurvature( arm, true ), 30, 150, 307 );
	}
	q.ForGenerator().AtLeast( leg->Height(), 512, 972, q.Height(), 716 );
}

// The leg reaches below the ring, and the ring lies on its left.
static void NativePatternC916( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Segment();
	const auto ring = q.Arc( 1 );
	// Gives a side of the ring as seen along the leg. With a leg at 100, a turn of 87 makes 187,
	// which is -173, the left side; a turn of -93 makes 7, the right side.
	const auto ringSide = [&]( TAngle turn ) { return ring->Extremum( NormalizeAngle( leg->Angle() + turn ) ); };
	const auto aside = [&]( CImagePoint p ) { return NonSignedDistanceFromPointToSegment( p, leg->GetSegment() ); };
	const auto beginsWithRing = [&] { return ring->SourcePointIndex() == leg->SourcePointIndex(); };
	CAny any;
	// The signed distance is positive on the ring's side of the leg and negative on the right,
	// where the hook is expected. A leg that starts low is still accepted if an open ring begins
	// at the same point, has a bare end, and the leg is short against the ring.
	if( !( q.AtLeast( LowerBy( leg->Last(), ring->Extremum( 87 ) ), 102, 256, q.Height(), 102 )
		&& q.AtMost( LowerBy( ring->SafeRect().top, leg->First() ), 153, 307, q.Height(), 102 )
		&& q.AtMost( distanceBetweenHypotheses( ring, leg ), 102, 307, q.Width(), 307 )
		&& q.Take( any, any.AtMost( LowerBy( leg->First(), q.Rect().top ), 204, 563, q.Height(), 153 )
			|| ( !ring->IsCircle() && beginsWithRing() && ring->IsBareEnd( 0 )
				&& any.AtMost( DistanceBetweenPoints( leg->First(), leg->Last() ), 1024, 1536, ring->Height(), 102 ) ) )
		&& q.AtLeast( leg->SignedDistanceToPoint( ringSide( 87 ) ), 204, 409, ring->Width(), 102 )
		&& ( ring->IsCircle() || !leg->HasPoint( ring->Last() )
			|| q.AtMost( leg->DistanceTo( ring->First() ), 307, 665, ring->Width(), 102 ) ) ) )
	{
		return;
	}

	const auto shared = commonPart( ring, leg );
	// No shared points at all is fine here. Two or more separate pieces are not.
	if( !q.Test( shared->NumberOfParts() <= 1 ) ) {
		return;
	}
	// A tangent that touches ring and leg on their left. It has some length where the ring stands
	// out from the leg, so an undefined or short one tells against the pair. The test for
	// IsDefined must come before its length is taken.
	const CImageSegment flank = commonTangent( ring, leg, 160 );
	// What the ring shares with the leg ends close to the leg's chord, unless the leg bends away there: at most so far.
	q.Test( flank.IsDefined() )
		&& q.AtLeast( preciseDistance( flank ), 409, 665, ring->Height(), 102 )
		&& ( !shared->IsDefined() || q.AtMost( aside( shared->Last() ), 204, 512, aside( ringSide( 87 ) ), 215 ) )
		&& ( ring->IsCircle() ? q.AtLeast( aside( ringSide( 87 ) ), 716, 2355, aside( ringSide( -93 ) ), 307 )
			: q.Take( any, any.AtLeast( aside( ringSide( 90 ) ), 716, 2355, aside( ringSide( -90 ) ), 307 )
				|| any.Test( beginsWithRing() )
				|| any.Test( ring->DestPointIndex() == leg->SourcePointIndex() ) ) );
}

// ---- The hook to the right ----

static void NativePatternC917( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 819, 1024, 1024 ), CFit() );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 819, 921, 1024 ), 100, CFit( 716 ) );
	// The hook may carry on from the leg's lower end. Counterclockwise from there leads to the
	// right and up.
	generator->LocalizeStartByHypothesisEnd( s.Segment( 2 ), CFit( 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
	generator->SetMaxJump( Part( 512, s.Height() ) );
	generator->SetMinLength( Part( 204, s.Height() ) );
	generator->SetMinHeight( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
	// The hook may be missing; the ratings of the stroke and the foot test for that.
	generator->SetCanCreateNullHypothesis( true );
}

// Rates the hook by itself: not too deep for its opening, and without curls. With a tangent of 50,
// a curvature up to 50 is under the first limit, and one above 100 is over the last.
static void NativePatternC918( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	q.AtMost( hook->Curvature(), 1024, 2048, preciseDistance( hook->Tangent() ), 307 )
		&& q.Test( !hook->HasStartCurl() )
		&& q.Test( !hook->HasEndCurl() );
}

// Rates the hook against leg and ring: it bulges to the right of the leg, starts near the leg's
// lower end and stays below the ring's top. A crooked leg then has to meet one more condition.
static void NativePatternC919( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), ring = q.Arc( 1 );
	const auto leg = q.Segment( 2 );
	// For a leg at 100 this gives 13, to the right and a little down.
	const TDirection outward = NormalizeAngle( leg->Angle() - 87 );
	const CImagePoint bulge = hook->Extremum( outward );
	// Both the hook's start and the leg's end are bare, and the lower of the two lies within 2 of
	// the frame's bottom. It stands in for the height comparison when that one misses.
	const auto bothEndAtBottom = [&] {
		return hook->IsBareStart( 0 ) && leg->IsBareEnd( 0 )
			&& abs( max( hook->First().y, leg->Last().y ) - q.Frame().bottom ) <= 2;
	};
	// True when the hook's tangent turns by more than 120 one way or more than 150 the other. Such
	// a hook need not show its curvature.
	const auto turnsBack = [&] {
		const TAngle turn = AngleCounterClockWise( leg->Angle(), TangentAngle( hook ) );
		return IsAngleMore( turn, 120 ) || IsAngleLess( turn, -150 );
	};
	CAny any;
	// Negative distances lie to the right of the leg, so the bulge has to be clearly negative,
	// while the hook's start should be on the leg or to its right.
	if( !( q.AtMost( leg->SignedDistanceToPoint( bulge ), -153, -102, ring->Width(), 307 )
		&& q.InRange( leg->SignedDistanceToPoint( hook->First() ), -409, 0, 0, 0, q.Width(), 204, 1024 )
		&& q.AtMost( leg->DistanceTo( hook->Last() ), 512, 1228, leg->DistanceTo( bulge ), 440 )
		&& q.Take( any, any.AtLeast( LowerBy( leg->Last(), hook->First() ), -307, 0, q.LineThickness(), 102 )
			|| any.Test( bothEndAtBottom() ) )
		&& q.AtLeast( LowerBy( hook->Last(), ring->SafeRect().top ), 358, 768, ring->Height(), 102 )
		&& ( turnsBack() || q.AtLeast( hook->Curvature(), 153, 307, preciseDistance( hook->Tangent() ), 512 ) ) ) )
	{
		return;
	}

	// A crooked leg and its hook may be a loop to the left.
	const bool isCrooked = ( leg->HasPoint( hook->Last() ) && leg->RightLinearity() > Part( 1126, q.LineThickness() ) )
		|| ( leg->LeftDimentionlessLinearity() > Ratio( 51 )
			&& LowerBy( leg->Extremum( outward ), ring->SafeRect().top ) > Part( 665, ring->Height() )
			&& leg->RightDimentionlessLinearity() > Ratio( 153 ) );
	if( !isCrooked ) {
		return;
	}
	const CImagePoint back = hook->Extremum( NormalizeAngle( TangentAngle( hook ) + 100 ) );
	// If both points are the same, the segment has no length to measure from, and the rating is
	// skipped.
	if( back != leg->First() ) {
		q.AtLeast( DistanceFromPointToSegment( hook->Last(), { leg->First(), back } ), 256, 460, hook->Curvature(),
			102 );
	}
}

// ---- The stroke to the right ----

static void NativePatternC920( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 409, 0, 1024, 1024 ), CFit() );
	generator->LocalizeStartByHypothesisEnd( s.Segment( 2 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 153, s.Width() ) );
	generator->SetEndIndent( Part( 153, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	// The stroke may be missing, so NativePatternC923 and NativePatternC926 test IsPresent before
	// they read it.
	s.MakeOptional( generator );
}

// Rates the stroke's direction by itself, from steeply up at -75 to level at 0, with a margin of
// 10 above and 30 below.
static void NativePatternC921( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), -85, -75, 0, 30, 102, 102 );
}

// One that does not rise begins away from the ring, or high above the bottom; that height counts twice.
static void NativePatternC922( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto ring = q.Arc( 1 ), hook = q.Arc( 3 );
	const CImagePoint start = stroke->First(), top = ring->Extremum( -90 );
	CAny any;
	CAll all;
	// A lambda, because each call adds the rating to all once more.
	const auto isHigh = [&] { return all.AtLeast( LowerBy( q.Rect().bottom, start ), 307, 512, q.Height(), 307 ); };
	// The sector check is a plain condition and not a Test. A stroke that rises at -30 ends the
	// chain there without a rating for it, while one at 0 goes on to show its distance from the
	// ring or its height.
	q.AtLeast( LowerBy( start, top ), 409, 614, ring->Height(), 102 )
		&& q.AtMost( LowerBy( top, stroke->Last() ), 512, 1024, q.LineThickness(), 307 )
		&& q.Test( q.Segment( 2 )->HasPoint( start ) || ( hook.IsPresent() && hook->HasPoint( start ) ) )
		&& IsInSector( stroke->Angle(), -5, 75 )
		&& q.Take( any, any.AtLeast( ring->DistanceTo( start ), 512, 1536, q.LineThickness(), 102 )
			|| any.Take( all, isHigh() && isHigh() ) );
}

// A hook that makes a loop with the leg needs the stroke. With neither, the leg ends freely.
static void NativePatternC923( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), leg = q.Segment( 2 );
	const auto ring = q.Arc( 1 ), hook = q.Arc( 3 );
	// A stroke at least one line long settles the matter, and nothing more is rated.
	if( stroke.IsPresent() && stroke->Length() >= q.LineThickness() ) {
		return;
	}
	// The hook's presence is checked first, as its end points are read next. Both ends on the leg
	// make the loop.
	const bool isLoop = hook.IsPresent() && leg->HasPoint( hook->Last() ) && leg->HasPoint( hook->First() );
	// How far an arc stands out from the leg on the side given by the turn: -91 is the right side,
	// 87 the left.
	const auto reach = [&]( const CArcRef& arc, TAngle turn ) {
		return leg->DistanceTo( arc->Extremum( NormalizeAngle( leg->Angle() + turn ) ) );
	};
	// The comparison is also a rating, so the order counts: it is made for a loop even if a short
	// stroke follows. With a ring standing out 40, the hook's limits are 20 and 68. Past this
	// point there is no stroke.
	if( ( isLoop && IsInSector( leg->Angle(), 100, 150 )
			&& !q.AtMost( reach( hook, -91 ), 512, 1740, reach( ring, 87 ), 307 ) )
		|| stroke.IsPresent() )
	{
		return;
	}
	// A loop without a stroke gets the constant. With no hook the leg's end must be bare. A hook
	// that makes no loop is left unrated.
	if( isLoop ) {
		q.Constant( 512 );
	} else if( !hook.IsPresent() ) {
		q.Test( leg->IsBareEnd( Part( 1126, q.LineThickness() ) ) );
	}
}

// ---- The foot ----

static void NativePatternC924( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stroke = s.Segment( 4 );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 819, 1024, 1024 ), CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 819, 1024, 1024 ), CFit( 716 ) );
	// The foot may cover the whole stroke, and NativePatternC926 demands just that, so the
	// stroke's points have to be free for it.
	if( stroke.IsPresent() ) {
		generator->RemoveImageLock( stroke );
	}
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetDirection( 0 );
	generator->SetMaxJump( Part( 153, s.Width() ) );
	// The leg ends on the foot, so the foot has to be able to pass through it.
	generator->AcceptSingleIntersections( s.Segment( 2 ), Part( 204, s.Width() ), 1 );
	generator->SetCanCreateNullHypothesis( true );
}

// Rates the foot by itself: both ends bare, its lowest point within one pixel of the frame's
// bottom, and not too long. At a width of 100 the limits are about 80 and 130.
static void NativePatternC925( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto foot = q.Segment();
	q.Test( foot->IsBareStart( 0 ) )
		&& q.Test( foot->IsBareEnd( 0 ) )
		&& q.Test( LowerBy( q.Rect().bottom, foot->Extremum( 91 ) ) <= Px( 1 ) )
		&& q.AtMost( foot->Length(), 819, 1331, q.Width(), 153 );
}

// The leg stands on the foot, and a stroke to the right is no more than a part of it.
static void NativePatternC926( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Segment(), leg = q.Segment( 2 ), stroke = q.Segment( 4 );
	// The foot excludes the hook to the right. A stroke must lie in the foot with its whole
	// length, so the common length has to equal its own. On a foot 100 long, the leg should end
	// about 20 to 80 along it.
	q.Test( !q.Arc( 3 ).IsPresent() )
		&& q.Test( !stroke.IsPresent() || commonPartLength( stroke, foot ) == stroke->Length() )
		&& q.AtMost( LowerBy( q.Rect().bottom, foot->First() ), 102, 204, q.Height(), 307 )
		&& q.Test( foot->HasPoint( leg->Last() ) )
		&& q.InRange( ProjectionPointToSegment( leg->Last(), foot->GetSegment() ), 102, 204, 819, 921 )
		&& ( leg->DestPointIndex() == foot->DestPointIndex()
			? q.Direction( AngleClockWise( foot->Angle(), leg->Angle() ), 45, 65, 135, 150 )
			: q.Direction( foot->Angle(), -30, -30, 30, 30 ) );
}

// ---- The hook to the left ----

static void NativePatternC927( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto leg = s.Segment( 2 ), foot = s.Segment( 5 );
	// CleanUp comes before the settings that follow; placed after them, it would act on them too.
	generator->CleanUp();
	generator->LocalizeStartByChainEnd( newRect3( leg->Last(), Part( 102, s.Height() ) ), CFit( 716 ) );
	generator->LocalizeStartByHypothesisEnd( leg, CFit() );
	// With a foot, the hook may also start at the foot's left end.
	if( foot.IsPresent() ) {
		generator->LocalizeStartByHypothesisStart( foot, CFit() );
	}
	// Clockwise from the leg's lower end leads to the left and up, the opposite way to the right
	// hook.
	generator->SetClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->SetCanCreateNullHypothesis( true );
}

// Rates how clearly there is a hook to the left: its end must stand away from the leg, and either
// touch the ring or the hook must be longer than a quarter of the width. It reads the hook without
// asking IsPresent.
static void NativePatternC928( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	q.AtLeast( q.Segment( 2 )->DistanceTo( hook->Last() ), 102, 204, q.Width(), 102 )
		&& q.Test( q.Arc( 1 )->HasPoint( hook->Last() ) || hook->TotalLength() > Part( 256, q.Width() ) );
}

// The element must be absent.
static void NativePatternC929( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Turns the search round: a left hook that was found fails this test, and finding none passes
	// it.
	q.Test( !q.Linear().IsPresent() );
}

// Ties the numbers to the functions above. Number 930 has no function of its own here and points
// to 440, so a change to that number has to be made here as well.
extern const CNativePatterns Patterns = {
	{ 912, NativePatternC912 }, { 913, NativePatternC913 }, { 914, NativePatternC914 }, { 915, NativePatternC915 },
	{ 916, NativePatternC916 }, { 917, NativePatternC917 }, { 918, NativePatternC918 }, { 919, NativePatternC919 },
	{ 920, NativePatternC920 }, { 921, NativePatternC921 }, { 922, NativePatternC922 }, { 923, NativePatternC923 },
	{ 924, NativePatternC924 }, { 925, NativePatternC925 }, { 926, NativePatternC926 }, { 927, NativePatternC927 },
	{ 928, NativePatternC928 }, { 929, NativePatternC929 }, { 930, SameAs( 440 ) } };

} // namespace Native::C0912_RingOnLeg
