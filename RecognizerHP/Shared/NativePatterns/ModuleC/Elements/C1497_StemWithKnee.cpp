// A tall stem (1), a knee (2) that rises from its foot and bends back to it, and a leg (3) from there. The top of the
// stem may have a loop (4), and a lead-in stroke (5) may come to it from the left.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1497_StemWithKnee {

// ---- The stem ----

static void NativePatternC1497( CProgramState& state, CTypifiedObjectBase* )
{
	// RelativeRect and Part count in 1024ths, so 307 is about 30%. Angles grow clockwise because y
	// points down: direction 90 runs from top to bottom, which makes First() the top of the stem
	// and Last() its foot. The knee, the leg and the loop rely on that order.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 512, 512, 1024 ), CFit() );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 512, 307 ), -121, CFit( 716 ) );
	generator->SetLinearity( Part( 215, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
}

// Rates the stem without looking at other elements. The first test in the && chain that fails ends
// the rating. In a character 100 high, a stem under 50 fails and one from 75 up gets full marks.
static void NativePatternC1498( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.AtLeast( stem->Height(), 512, 768, q.Height(), 102 )
		&& q.Direction( stem->Angle(), 50, 70, 120, 140 )
		&& q.AtMost( LinearitySum( stem ), 102, 307 );
}

// ---- The knee ----

static void NativePatternC1499( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 1024, 921 ), CFit() );
	// The stem has to be found before this runs, since its foot is one of the two places where the
	// knee may start.
	generator->LocalizeStartByHypothesisEnd( s.Segment( 1 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->IgnoreCircle();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetWrongArcsAbility();
	generator->SetMaxJump( Part( 204, s.Width() ) );
}

// Rates the knee by itself. Counter-bending matters only to the search, but the end must lie below
// the start in any case, with full marks from a fifth of the knee's height.
static void NativePatternC1500( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto knee = q.Arc();
	q.ForGenerator().Test( knee->AntiCurvature() == 0 );
	q.AtLeast( LowerBy( knee->Last(), knee->First() ), 0, 204, knee->Height(), 102 );
}

static void NativePatternC1501( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto knee = q.Arc();
	const auto stem = q.Segment( 1 );
	// A knee that starts off the stem is not refused, only lowered to half, and only for the
	// search.
	q.ForGenerator().Test( stem->HasPoint( knee->First() ), 512 );
	const CImageSegment chord = stem->GetSegment();
	// Turning the stem's angle back by 90 degrees gives its right side: for a stem at 90 the
	// extremum is taken at 0, the rightmost point. Points to the right of the downward stem have a
	// negative distance, hence the negative limits below.
	const TDistance offset = DistanceFromPointToSegment( knee->Extremum( NormalizeAngle( stem->Angle() - 90 ) ),
		chord );
	// The bulge is tested first because its size is the scale of the next test. With a bulge of
	// 40, the knee's end must come back to within about 34 of the stem, at best 28. The
	// projections are fractions of the stem from the top: the knee's end is best between 0.5 and
	// 0.8, its top between 0.25 and 0.6.
	q.AtMost( offset, -204, -102, q.Width(), 307 )
		&& q.AtMost( stem->DistanceTo( knee->Last() ), 716, 870, abs( offset ), 102 )
		&& q.InRange( ProjectionPointToSegment( knee->Last(), chord ), 307, 512, 819, 1024, 102, 307 )
		&& q.InRange( ProjectionPointToSegment( knee->Extremum( -87 ), chord ), 102, 256, 614, 819, 153, 307 )
		&& ( knee->LeftDimentionlessLinearity() >= Ratio( 102 )
			|| q.Direction( NormalizeAngle( TangentAngle( knee ) - 180 ), -90, -70, 10, 45 ) );
}

// ---- The leg ----

static void NativePatternC1502( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto knee = s.Arc( 2 );
	generator->LocalizeStartByHypothesisEnd( knee, CFit() );
	// A leg may also start at a chain end near the knee's lowest point, which covers a leg that
	// does not begin exactly where the knee stops.
	generator->LocalizeStartByChainEnd( newRect3( knee->Extremum( 90 ), Part( 307, s.Width() ) ), CFit( 716 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// It leaves the lower part of the knee, away from the stem, and does not merely prolong the knee.
static void NativePatternC1503( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Arc(), knee = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const CImagePoint start = leg->First(), end = leg->Last();
	const auto offStem = [&]( CImagePoint point ) { return NonSignedDistanceFromPointToSegment( point,
		stem->GetSegment() ); };
	// The leg counts as a prolongation if its course is within 15 degrees of the knee's. It then
	// passes only if the bends of the two add up to more than a quarter.
	const auto followsKnee = [&] {
		const TDirection course = TangentAngle( knee );
		return IsInSector( TangentAngle( leg ), NormalizeAngle( course - 15 ), NormalizeAngle( course + 15 ) );
	};
	CAny any;
	// The start must be the knee's own end vertex or lie closer to the stem than the knee's bulge
	// does. Of the three tests on `any` one is enough to show that the end is low, so they are
	// rated apart from q and a failed one does not sink the leg.
	q.AtLeast( leg->TotalLength(), 102, 307, stem->Height() )
		&& q.Direction( TangentAngle( leg ), -90, -45, 80, 100 )
		&& q.AtLeast( LowerBy( start, knee->SafeRect().top ), 307, 563, knee->Height(), 102 )
		&& ( knee->DestPointIndex() == leg->SourcePointIndex()
			|| q.AtMost( offStem( start ), 819, 1024, offStem( knee->Extremum( NormalizeAngle( stem->Angle() - 90 ) ) ),
				358 ) )
		&& q.AtMost( stem->SignedDistanceToPoint( end ), -2560, -1536, q.LineThickness(), 102 )
		&& q.AtMost( knee->SignedDistanceToPoint( end ), -768, -512, preciseDistance( leg->Tangent() ), 307 )
		&& q.Take( any, any.AtLeast( LowerBy( end, knee->Extremum( -87 ) ), 512, 1126, knee->Height(), 102 )
			|| any.AtLeast( ProjectionPointToSegment( end, knee->Tangent() ), 0, 256, 307 )
			|| any.AtLeast( ProjectionPointToSegment( end, stem->GetSegment() ), 460, 614, 307 ) )
		&& ( !followsKnee()
			|| q.Test( leg->RightDimentionlessLinearity() + knee->LeftDimentionlessLinearity() > Ratio( 256 ) ) )
		&& ( !knee->HasPoint( start )
			|| q.Test( leg->SourcePointIndex() == knee->DestPointIndex() || leg->IsTouchedByStartFromLeft( knee ) ) )
		&& q.Test( !leg->HasPoint( knee->First() ) );
}

// ---- The loop ----

static void NativePatternC1504( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByHypothesisStart( stem, CFit() );
	generator->LocalizeStartByBareChainEnd( newRect3( stem->First(), Part( 409, s.Width() ) ), CFit( 716 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	// The loop may be missing, so later ratings must ask IsPresent() before they use it.
	generator->SetCanCreateNullHypothesis( true );
	generator->IgnoreCircle();
}

// It leaves the top of the stem to the right and comes back to it above the knee.
static void NativePatternC1505( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Linear();
	const auto stem = q.Segment( 1 );
	const auto knee = q.Arc( 2 ), leg = q.Arc( 3 );
	// These tests tell the loop from the knee: the knee's end must belong to the stem rather than
	// to the loop. Otherwise the joint tests below would have no meaning.
	if( !( q.AtLeast( loop->LeftDimentionlessLinearity(), 0, 153 )
		&& q.Test( !loop->HasPoint( knee->Last() ) )
		&& q.Test( stem->DistanceTo( knee->Last() ) < loop->DistanceTo( knee->Last() ) ) ) )
	{
		return;
	}
	const CImagePoint end = loop->Last();
	// The sign is turned so that a loop to the right of the stem has a positive depth.
	const TDistance depth = -DistanceFromPointToSegment( loop->Extremum( 0 ), stem->GetSegment() );
	// Kept as a lambda because it needs a defined common part of knee and loop; the chain below
	// checks for one before calling it.
	const auto rateJointWithKnee = [&] {
		return q.Test( commonPart( knee, loop )->NumberOfParts() == 1 )
			&& ( !knee->HasPoint( end )
				|| q.Test( knee->DestPointIndex() == loop->DestPointIndex() || loop->IsTouchedByEndFromRight( knee ) ) )
			&& ( !loop->HasPoint( knee->First() )
				|| q.Test( knee->SourcePointIndex() == loop->DestPointIndex()
					|| knee->IsTouchedByStartFromLeft( loop ) ) );
	};
	// Depth must be positive before it serves as a scale. With a depth of 30, an end that touches
	// neither stem nor knee may stop up to 21 short of the stem, at best 15, or overshoot it by up
	// to 10, at best 3.
	q.Test( depth > 0 )
		&& q.AtMost( depth, 409, 614, q.Width(), 215 )
		&& q.Test( loop->SourcePointIndex() == stem->SourcePointIndex()
			|| DistanceBetweenPoints( loop->First(), stem->First() ) <= q.LineThickness()
			|| loop->IsTouchedByStartFromLeft( stem ) )
		&& ( loop->IsTouchedByEndFromLeft( stem ) || loop->IsTouchedByEndFromRight( knee )
			|| q.InRange( stem->SignedDistanceToPoint( end ), -716, -512, 102, 337, depth ) )
		&& q.Test( stem->DistanceTo( end ) <= q.LineThickness() )
		&& ( !( hasCommonPoints( knee, loop ) && commonPart( knee, loop )->IsDefined() ) || rateJointWithKnee() )
		&& q.Test( !hasCommonPoints( loop, leg ) );
}

// Without a loop more is asked of the knee.
static void NativePatternC1506( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 1 );
	const auto knee = q.Arc( 2 );
	const TDistance line = q.LineThickness();
	if( q.Linear().IsPresent() ) {
		q.AtLeast( knee->Curvature(), 0, 1536, line, 512 );
		return;
	}
	// Without a loop the knee starts from half marks, and it must leave the stem within a line's
	// thickness and clearly below its top.
	q.Constant( 512 )
		&& q.Test( stem->DistanceTo( knee->First() ) <= line )
		&& q.AtLeast( DistanceBetweenPoints( knee->First(), stem->First() ), 102, 337, stem->Height(), 307 )
		&& q.AtLeast( knee->Curvature(), 0, 1536, line, 307 );
}

// ---- The lead-in stroke ----

static void NativePatternC1507( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 204, 307, 1024 ), CFit() );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetDirection( -30 );
	generator->SetCanCreateNullHypothesis( true );
}

// The stroke must end on the stem but not at its foot. It either shares the stem's first vertex or
// touches the stem from the side, and in that case it may not drop by a line's thickness or more.
static void NativePatternC1508( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Segment(), stem = q.Segment( 1 );
	q.Test( stem->HasPoint( leadIn->Last() ) )
		&& q.Test( leadIn->Length() < Part( 512, q.Height() ) )
		&& q.Test( stem->DestPointIndex() != leadIn->DestPointIndex() )
		&& q.Test( leadIn->DestPointIndex() == stem->SourcePointIndex()
			|| ( leadIn->IsTouchedByEndFromRight( stem )
				&& LowerBy( leadIn->Last(), leadIn->First() ) < q.LineThickness() ) );
}

// There is a way from the foot of the stem to that of the leg which passes by their proper joint.
static bool AreFeetJoined( const CQualityFrame& q )
{
	const auto stem = q.Segment( 1 );
	const auto knee = q.Arc( 2 ), leg = q.Arc( 3 );
	// A free foot has no way leading on from it, so the search for one is spared.
	if( stem->IsBareEnd( 0 ) ) {
		return false;
	}
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( stem->Last(), leg->Last() );
	if( !way->IsDefined() ) {
		return false;
	}
	// When stem and leg touch, the way is a bypass if it misses the leg's start and either shares
	// less than a quarter of the leg or stays more than a quarter of its length away from that
	// start. For a leg of 80 the quarter is 20.
	if( hasCommonPoints( stem, leg ) ) {
		const TDistance quarter = Part( 256, leg->TotalLength() );
		return !way->HasPoint( leg->First() )
			&& ( commonPart( way, leg )->TotalLength() < quarter || way->DistanceTo( leg->First() ) > quarter );
	}
	return !way->HasPoint( knee->First() ) && knee->HasPoint( leg->First() ) && !way->HasPoint( knee->Last() );
}

// The whole compound. Sets the upper base line over the leg.
static void NativePatternC1509( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// A bypass lowers the compound to 307/1024 instead of refusing it. The base line is placed
	// whatever the outcome, so the two calls are not chained.
	q.Test( !AreFeetJoined( q ), 307 );
	q.PlaceUpperBaseLine( q.Arc( 3 )->SafeRect().top );
}

// A const at namespace scope has internal linkage by default; extern makes the table reachable
// from other sources.
extern const CNativePatterns Patterns = {
	{ 1497, NativePatternC1497 }, { 1498, NativePatternC1498 }, { 1499, NativePatternC1499 },
	{ 1500, NativePatternC1500 }, { 1501, NativePatternC1501 }, { 1502, NativePatternC1502 },
	{ 1503, NativePatternC1503 }, { 1504, NativePatternC1504 }, { 1505, NativePatternC1505 },
	{ 1506, NativePatternC1506 }, { 1507, NativePatternC1507 }, { 1508, NativePatternC1508 },
	{ 1509, NativePatternC1509 } };

} // namespace Native::C1497_StemWithKnee
