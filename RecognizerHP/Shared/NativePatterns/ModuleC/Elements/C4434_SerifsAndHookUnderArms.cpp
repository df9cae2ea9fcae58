// The small strokes of a stem (1) with an upper (2) and a lower arm (3): a curl (5) into the stem's head, a serif on
// the upper arm and a foot on the stem; and the hook (8) that hangs from the lower arm or its flick (4), with a barb.
// Variables: 6 the letter's rectangle, 7 the hook down to its bottom, 8 the straight end of the lower arm, 9 whether
// that belongs to the hook.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4434_SerifsAndHookUnderArms {

// The curl.
static void NativePatternC4434( CProgramState& state, CTypifiedObjectBase* out )
{
	// In this frame the curl is judged by itself. Its ties to the stem and the lower arm are left
	// to NativePatternC4435.
	CQualityFrame q( state, out, Alone );
	const auto curl = q.Arc();
	q.Direction( TangentAngle( curl ), -120, -100, 60, 60 ) && q.Test( curl->IsBareStart( Part( 204, q.Height() ) ) );
}

// The curl runs towards the stem: its last point belongs near the stem's first point, and its
// first point is the free one, which must lie on the positive side of the stem.
static void NativePatternC4435( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Linear();
	const auto stem = q.Segment( 1 );
	const auto arm = q.Arc( 3 );
	CAny any;
	// The gap to the stem's head has to stay under the wider limit in any case. If it is not under
	// the narrower one as well, the curl must also leave the head in a fitting direction, taken
	// from its last point back to its first. Contact with the lower arm is accepted just where the
	// curl ends at the point where the arm starts. Widening variable 6 comes last in the chain, so
	// a curl that fails leaves the rectangle alone.
	q.AtMost( curl->TotalLength(), 512, 1024, stem->Length(), 512 )
		&& q.Test( DistanceBetweenPoints( curl->Last(), stem->First() ) < Part( 768, stem->Length() ) )
		&& q.Test( stem->HasPoint( curl->Last() ) || curl->IsBareEnd( 0 ) )
		&& q.Test( stem->SignedDistanceToPoint( curl->First() ) > 0 )
		&& q.Take( any, any.Test( DistanceBetweenPoints( curl->Last(), stem->First() ) < Part( 512, stem->Length() ) )
			|| any.Direction( AngleClockWise( stem->Angle(), SafeSegmentAngle( { curl->Last(), curl->First() } ) ), 0,
				0, 80, 80 ) )
		&& ( !hasCommonPoints( curl, arm ) || q.Test( curl->DestPointIndex() == arm->SourcePointIndex() ) )
		&& q.Vars().Widen( 6, curl );
}

// The serif hangs from the end of the upper arm.
static void NativePatternC4437( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Arc( 2 );
	// The serif may begin at the very end of the upper arm or at a chain end on that arm, but the
	// latter counts just in the top half of the arm's rectangle.
	generator->LocalizeStartByHypothesisEnd( upper );
	generator->LocalizeStartByHypothesisChainEnd( upper->Rect().TopHalf(), upper, CFit() );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( 0 );
	generator->SetDirection( 90 );
	// An upper arm without a serif is still a possible reading.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC4439( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment();
	// The far end must be more than a line thickness away from the arm. A stroke that folds back
	// along the arm would otherwise pass as a serif.
	q.AtMost( serif->Length(), 204, 460, q.Height(), 819 )
		&& q.Test( q.Arc( 2 )->DistanceTo( serif->Last() ) > q.LineThickness() )
		&& q.Vars().Widen( 6, serif );
}

// The foot.
static void NativePatternC4440( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// Unlike the serif, the foot is drawn towards its partner: its end is placed at the end of the
	// stem, and its start is sought on the stem with the upper part of the rectangle left out.
	// NativePatternC4442 relies on this direction when it compares the two last points.
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 307, 1024, 1024 ), stem, CFit() );
	generator->SetMaxJump( 0 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( 768, stem->Height() ) );
}

static void NativePatternC4442( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Linear();
	const auto stem = q.Segment( 1 );
	const auto curl = q.Arc( 5 );
	CAny any;
	// A foot may start free or on the stem itself. Its end either lies on the stem or stays
	// slightly to one side of it, and in both cases close to the stem's last point. The curl is
	// optional, hence the check before its rectangle is read; the negative limit lets foot and
	// curl overlap a little in height.
	q.Test( foot->IsBareStart( 0 ) || stem->ContainsPoint( foot->SourcePointIndex() ) )
		&& q.AtMost( foot->TotalLength(), 512, 716, stem->Length(), 512 )
		&& q.Take( any, any.Test( stem->ContainsPoint( foot->DestPointIndex() ) )
			|| any.InRange( stem->SignedDistanceToPoint( foot->Last() ), 0, 0, 153, 153, q.Height() ) )
		&& q.Test( DistanceBetweenPoints( foot->Last(), stem->Last() ) < Part( 204, stem->Height() ) )
		&& q.Vars().Widen( 6, foot )
		&& ( !curl.IsPresent()
			|| q.AtLeast( LowerBy( foot->SafeRect().top, curl->SafeRect().bottom ), -102, 0, q.Height(), 716 ) );
}

// The hook. It may take over a loop at the end of the lower arm, or the arm's straight end.
static void NativePatternC4443( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arm = s.Arc( 3 );
	const auto flick = s.Segment( 4 );
	// The order matters here: everything is locked first and the end loop is then released. The
	// other way round, the lock on the whole would cover the loop again.
	if( arm->SelfCrossAtEnd() ) {
		generator->AddImageLock( s.Tools()->UniverseObject() );
		generator->RemoveImageLock( EndLoopOf( arm ) );
		generator->LocalizeMiddle( EndLoopOf( arm )->Rect() );
	}
	// Variables 8 and 9 are read here and not set, so they have to be filled before this setup
	// runs.
	if( s.Vars().Flag( 9 ) ) {
		generator->RemoveImageLock( s.Vars().Arc( 8 ) );
		generator->LocalizeMiddle( s.Vars().Arc( 8 )->Rect() );
	}
	generator->SetClockwise();
	// With a flick the hook continues from the flick's tip. The search box goes a little to the
	// left of the tip but as far as the right edge of the character, and further up than down.
	if( flick.IsPresent() ) {
		const CImagePoint tip = flick->Last();
		generator->LocalizeStartByHypothesisEnd( flick );
		generator->LocalizeStartByHypothesisChainEnd( flick->Rect(), flick, CFit() );
		generator->LocalizeStartByChainEnd( newRect4( tip.x - Round( Part( 102, s.Height() ) ),
			tip.y - Round( Part( 409, s.Height() ) ), s.Rect().right, tip.y + Round( Part( 307, s.Height() ) ) ),
				CFit() );
	} else {
		// Without a flick the arm's own end takes that place, and other chain ends are looked for
		// just in a box around it.
		generator->LocalizeStartByHypothesisEnd( arm );
		generator->LocalizeStartByChainEnd( newRect3( arm->Last(), Part( 307, s.Height() ) ), CFit( 819 ) );
	}
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetWrongArcsAbility();
}

// Where the hook meets the lower arm, it does so with its ends only.
static bool RateHookOnArm( CQualityFrame& q, CCalligraphArc* rise )
{
	// Variable 7 must already hold the descent of this same hook; NativePatternC4445 sets it
	// before calling.
	const auto hook = q.Arc(), arm = q.Arc( 3 ), descent = q.Vars().Arc( 7 );
	if( !q.Test( numberOfIntersections( arm, descent ) < 2 )
		|| ( hasCommonPoints( descent, arm ) && !q.Test( arm->ContainsPoint( hook->SourcePointIndex() ) ) ) ) {
		return false;
	}
	if( !hasCommonPoints( rise, arm ) ) {
		return true;
	}
	const bool endsOn = arm->ContainsPoint( hook->DestPointIndex() );
	const bool startsOn = arm->ContainsPoint( hook->SourcePointIndex() );
	// The number of contacts must be explained by the hook's ends. One contact needs at least one
	// end on the arm, two contacts need both. A rise that meets the arm twice while just the
	// hook's last point lies on it fails, because the other contact is a crossing.
	return q.Test( ( ( endsOn || startsOn ) && numberOfIntersections( arm, rise ) == 1 )
		|| ( endsOn && startsOn && numberOfIntersections( arm, rise ) == 2 ) );
}

// A straight hook that leaves the arm near its end turns clockwise from it.
static bool RateStraightHook( CQualityFrame& q )
{
	const auto hook = q.Arc(), arm = q.Arc( 3 );
	// A true result means no objection. Closed or clearly bent strokes leave here, since the
	// single direction used below describes a nearly straight hook.
	if( hook->IsCircle() || arm->IsCircle() || TotalDeviationOf( hook ) >= Part( 102, q.Width() ) ) {
		return true;
	}
	const CImageSegment course = safeOrient( hook->Tangent(), -10 );
	if( !arm->HasPoint( course.GetSource() ) || arm->HasPoint( course.GetDest() )
		|| DistanceBetweenPoints( arm->Last(), course.GetSource() ) >= Part( 102, q.Height() ) ) {
		return true;
	}
	// The arm's direction is taken from the piece before the hook leaves it. That piece must be
	// more than a point and not closed, or it has no usable direction. Example: an arm arriving at
	// -10 and a hook leaving at 20 give a clockwise turn of 30, which passes; a hook leaving at
	// -40 gives -30 and fails.
	const auto before = arm->GetStartPart( course.GetSource() );
	return q.Test( !before->HasOnlyOnePoint() )
		&& q.Test( !before->IsCircle() )
		&& q.Test( !IsAngleLess( AngleClockWise( TangentAngle( before ), SafeSegmentAngle( course ) ), 0 ) );
}

static void NativePatternC4445( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), arm = q.Arc( 3 ), descent = q.Vars().Arc( 7 );
	const auto stem = q.Segment( 1 ), flick = q.Segment( 4 );
	if( !q.Test( !hasCommonPoints( hook, q.Arc( 2 ) ) ) ) {
		return;
	}
	// The hook is split at its lowest point into descent and rise. The descent has to be stored
	// before the tests below, because RateHookOnArm reads it from variable 7, as do the barb's
	// patterns later.
	q.Vars().SetArc( 7, hook->GetStartPart( hook->Bottom() ) );
	const auto rise = hook->GetEndPart( hook->Bottom() );
	const auto aboveFoot = [&] { return LowerBy( stem->SafeRect().bottom, hook->SafeRect().top ); };
	// A hook that ends higher than the stem must make up for it with a real rise. With the stem's
	// bottom at 95 and the hook's at 90 the difference is -5, so the rise is tested; at 95 or
	// lower it is not. Without a flick, a hook that starts exactly at the arm's end gets a more
	// generous limit for its height above the foot. An almost straight hook must at least have
	// some length.
	q.Test( LowerBy( descent->First(), descent->SafeRect().top ) < q.LineThickness() )
		&& ( !hasCommonPoints( hook, arm ) || RateHookOnArm( q, rise ) )
		&& ( !flick.IsPresent() || q.AtLeast( descent->Height(), 512, 716, hook->Height(), 512 ) )
		&& q.AtLeast( LowerBy( hook->SafeRect().bottom, stem->SafeRect().bottom ), -204, 102, q.Height(), 870 )
		&& ( stem->SafeRect().bottom <= hook->SafeRect().bottom
			|| q.Test( rise->Height() > Part( 51, q.Height() ), 870 ) )
		&& q.AtLeast( -stem->SignedDistanceToPoint( hook->Left() ), 51, 102, q.Width() )
		&& q.AtMost( LowerBy( max( arm->SafeRect().bottom, stem->SafeRect().bottom ), hook->SafeRect().top ), 614, 716,
			q.Height(), 307 )
		&& q.Test( LowerBy( q.Rect().bottom, hook->SafeRect().top ) < Part( 819, q.Height() ) )
		&& ( flick.IsPresent() ? q.AtMost( aboveFoot(), 409, 614, q.Height(), 307 )
			: q.AtMost( aboveFoot(), hook->SourcePointIndex() == arm->DestPointIndex() ? 614
				: 512, 716, q.Height(), 307 ) )
		&& RateStraightHook( q )
		&& ( hook->IsCircle() || TotalDeviationOf( hook ) >= Px( 2 )
			|| q.Test( hook->TotalLength() > Part( 102, q.Height() ) ) );
}

// The barb is sought only on a hook that is tall or turns up again.
static void NativePatternC4446( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto hook = s.Arc( 8 ), arm = s.Arc( 3 ), descent = s.Vars().Arc( 7 );
	generator->SetMaxHeight( Part( 307, s.Height() ) );
	generator->SetDirection( -45 );
	generator->SetLinearity( Part( 51, s.Height() ) );
	// Taking the smaller of the two limits lets a low hook qualify with a small upturn, as its own
	// height then sets the measure.
	if( hook.IsPresent()
		&& ( LowerBy( hook->SafeRect().bottom, hook->Last() )
			> min( Part( 102, s.Height() ), Part( 512, hook->Height() ) )
			|| hook->Height() > Part( 153, s.Height() ) ) )
	{
		const CImagePoint tip = hook->Last();
		generator->LocalizeStartByHypothesisChainEnd( newRect3( tip, Part( 204, s.Height() ) ), descent, CFit() );
		// Where there is no lower arm, the flick serves as the place to start.
		if( !arm.IsPresent() ) {
			generator->LocalizeStartByHypothesisChainEnd( newRect3( tip, Part( 102, s.Height() ) ), s.Segment( 4 ),
				CFit() );
		}
		// This hook stops at its lowest point and has no rise, so the barb may also branch off
		// along the descent.
		if( hook->DestPointIndex() == hook->BottomExtremum() ) {
			generator->LocalizeStartByHypothesisChainEnd( RelativeRect( descent->Rect(), 0, 204, 1024, 819 ), descent,
				CFit() );
		}
		// Here the hook returns to the arm. The box is narrow and ends at the tip's height, so the
		// barb starts on the arm level with the tip or above it.
		if( arm->ContainsPoint( hook->DestPointIndex() ) ) {
			const int side = Round( Part( 102, s.Height() ) );
			generator->LocalizeStartByHypothesisChainEnd( newRect4( tip.x - side,
				tip.y - Round( Part( 307, s.Height() ) ), tip.x + side, tip.y ), arm, CFit() );
		}
	} else {
		generator->CleanUp();
	}
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC4447( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto barb = q.Linear();
	const auto arm = q.Arc( 3 );
	// The barb is met by the hook's descent or, with no such contact, by the lower arm. Its far
	// end must then clear the arm by more than a line thickness on the negative side.
	q.Test( ( q.Arc( 8 ).IsPresent() && barb->IsTouchedByStartFromLeft( q.Vars().Arc( 7 ) ) )
		|| barb->IsTouchedByStartFromLeft( arm ) )
		&& q.Test( -arm->SignedDistanceToPoint( barb->Last() ) > q.LineThickness() );
}

// The hook or its barb reaches the lower right corner of the character.
static void NativePatternC4448( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto barb = q.Linear();
	const auto hook = q.Arc( 8 );
	if( !hook.IsPresent() ) {
		return;
	}
	const TDistance height = q.Height();
	// With y growing downwards, direction 45 points right and down, which makes this the lower
	// right corner.
	const CImagePoint corner = q.At( q.Tools()->VectorExtremumInRect( q.Rect(), 45 ) );
	// With a barb the nearer of the two strokes counts: a barb 5 away and a hook 20 away are rated
	// as 5. A hook alone is allowed a larger distance.
	if( barb.IsPresent() ) {
		q.AtMost( min( barb->DistanceTo( corner ), hook->DistanceTo( corner ) ), 102, 256, height );
	} else {
		q.AtMost( hook->DistanceTo( corner ), 102, 358, height, 716 );
	}
}

// A stroke over the top that joins the upper arm to the stem speaks against the letter.
static void NativePatternC4449( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto upper = q.Arc( 2 );
	if( upper->IsBareEnd( 0 ) ) {
		const auto way = q.Tools()->GetShortestWay( upper->Last(), q.Segment( 1 )->First() );
		// The way must stay above the middle of the upper arm and must not run back through the
		// arm's first point. With the middle at y 40, a way whose lowest point is at 25 counts,
		// and one reaching down to 60 does not.
		if( way->IsDefined() && LowerBy( SafeRectCenter( upper->Rect() ), way->Bottom() ) > 0
			&& !way->HasPoint( upper->First() ) ) {
			q.Constant( 204 );
		}
	}
}

// For the serif, the foot and the hook, the setup and the rating in the compound are written
// above, while the entry between them is borrowed through SameAs.
extern const CNativePatterns Patterns = {
	{ 4434, NativePatternC4434 }, { 4435, NativePatternC4435 }, { 4436, SameAs( 507 ) },
	{ 4437, NativePatternC4437 }, { 4438, SameAs( 3044 ) }, { 4439, NativePatternC4439 },
	{ 4440, NativePatternC4440 }, { 4441, SameAs( 3047 ) }, { 4442, NativePatternC4442 },
	{ 4443, NativePatternC4443 }, { 4444, SameAs( 3700 ) }, { 4445, NativePatternC4445 },
	{ 4446, NativePatternC4446 }, { 4447, NativePatternC4447 }, { 4448, NativePatternC4448 },
	{ 4449, NativePatternC4449 } };

} // namespace Native::C4434_SerifsAndHookUnderArms
