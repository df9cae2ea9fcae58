// A stem (1) and a bowl that sweeps from its foot up the right side and over its head (2). A stroke may bridge the gap
// from the stem to the bowl's start (3), and a loop may lie at the foot (4). Variables 0 and 1 are the bowl behind and
// before its top.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C2227_StemWithSweptBowl {

static void NativePatternC2228( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// In a character 100 by 100, the middle of the stem is sought from x 0 to 75 and y 30 to 75,
	// which leaves the right side to the bowl. Direction 100 makes the stem run downwards, so its
	// Last() is the foot from which the bowl starts.
	generator->LocalizeMiddle( Region( s, 0, 307, 768, 768 ), CFit().Place( 100 ).Course( 100 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetDirection( 100 );
}

static void NativePatternC2229( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The height is rated twice: gradually for the generator, with bounds of about 45 and 100 in a
	// character 100 high, and by a plain test that it exceeds about 30. The right side has tighter
	// linearity bounds than the left, 0.1 and 0.25 against 0.15 and 0.33.
	q.Test( stem->Right().x < q.Rect().right, 675 )
		&& q.ForGenerator().AtLeast( stem->Height(), 460, 1024, q.Height() )
		&& q.AtMost( stem->LeftDimentionlessLinearity(), 153, 337, 204 )
		&& q.AtMost( stem->RightDimentionlessLinearity(), 102, 256, 204 )
		&& q.Test( stem->Height() > Part( 307, q.Height() ) )
		&& q.Direction( stem->Angle(), 45, 60, 140, 155, 307, 307 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->Length(), 204 );
}

static void NativePatternC2230( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// The bowl is tied to the stem's foot and runs counterclockwise: to the right, up, and back
	// over the head to the left. Its middle must lie in the right third of the character. The stem
	// is passed to the generator for jumps and intersections because the bowl may cross it on the
	// way.
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeMiddle( Region( s, 665, 0, 1024, 1024 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, LargerSide( s ) ) );
	generator->AllowBlockedJump( stem, true );
	generator->AcceptSingleIntersections( stem, Part( 409, stem->Height() ), 3 );
	generator->SetMaxJump( Part( 409, LargerSide( s ) ) );
	generator->BranchingStopAtStart();
	generator->IgnoreCircle();
}

static bool RateSmoothOpenArc( CQualityFrame& q )
{
	const auto arc = q.Arc();
	// Used for the bowl and for the loop at the foot. The arc may not cross itself at either end,
	// and gaps are measured against its whole length.
	return q.Test( !arc->SelfCrossAtStart() )
		&& q.Test( !arc->SelfCrossAtEnd() )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 512, arc->TotalLength(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 51, 204, TangentExtent( arc ) );
}

static void NativePatternC2231( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// These two ratings stand outside the chain below, so their results do not stop the later ones
	// from being made.
	q.ForGenerator().AtLeast( bowl->Height(), 460, 1024, q.Height() );
	q.ForGenerator().Test( !bowl->IsBareStart( 0 ), 512 );
	RateSmoothOpenArc( q )
		&& q.InRange( bowl->Curvature(), 102, 204, 3072, 5120, TangentExtent( bowl ) )
		&& q.Direction( TangentAngle( bowl ), -180, -135, 30, 45 );
}

// How far the bowl reaches across the line of the stem: to the left for a turn of 90, to the right for one of -90.
static TDistance ReachOf( CCalligraphArc* bowl, CCalligraphSegment* stem, TAngle turn )
{
	// The distance to the stem's line is signed, and positive on the left of a stem that runs
	// down. Changing the sign for a right turn makes both reaches positive when the bowl gets to
	// that side. For an upright stem at x 20 and a bowl from x 15 to x 60, the left reach is 5 and
	// the right reach 40. A negative result means that the bowl stays on the other side.
	const TDistance aside =
		DistanceFromPointToLine( bowl->Extremum( NormalizeAngle( stem->Angle() + turn ) ), stem->GetLine() );
	return turn > 0 ? aside : -aside;
}

// Leaves variables 0 and 1. In style 1 the bowl may begin below the stem's foot, and on either side of it.
static void NativePatternC2232( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	q.Vars().SetArc( 0, bowl->GetEndPart( bowl->Top() ) );
	q.Vars().SetArc( 1, bowl->GetStartPart( bowl->Top() ) );
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const TDistance height = stem->Height();
	// For a stem 100 high: the bowl may rise about 40 above the head, at most 130, and drop 30
	// below the foot, at most 100. Its end may come 40 below the head, at most 85. Its start may
	// lie up to 40 above the foot, at most 60, and in style 1 also about 10 below it. Without a
	// common part the last condition passes; otherwise the shared piece must be under a third of
	// the stem.
	if( !( q.AtMost( LowerBy( stem->First(), bowl->Top() ), 409, 1331, height, 307 )
		&& q.AtMost( LowerBy( bowl->Bottom(), stem->Last() ), 307, 1024, height, 307 )
		&& q.AtMost( LowerBy( end, stem->First() ), 409, 870, height, 358 )
		&& q.InRange( LowerBy( stem->Last(), start ), q.Style( 1 ) ? -102 : 0, 0, 409, 614, height )
		&& ( !commonPart( stem, bowl )->IsDefined()
			|| q.Test( commonPart( stem, bowl )->TotalLength() < Part( 337, stem->Length() ) ) ) ) )
	{
		return;
	}

	// The reach to the right is rated first, since the next steps use it as their scale. A start
	// on the stem must leave it on the bowl's side. A loose start must lie on the right, unless
	// style 1 is set, and near the stem: with a depth of 40, about 4 away, at most 20. The end has
	// to reach the stem's line or pass it. If it meets the stem from the right, it should do so in
	// the upper half, at most three quarters of the way down.
	const TDistance depth = ReachOf( bowl, stem, -90 );
	q.InRange( depth, 153, 307, 2048, 3072, bowl->Height() )
		&& q.AtMost( ReachOf( bowl, stem, 90 ), 1024, 3072, depth )
		&& q.InRange( bowl->Extent( stem->Angle() ), 409, 614, 1792, 4096, height )
		&& ( stem->HasPoint( start ) ? q.Test( bowl->IsTouchedByStartFromLeft( stem ) )
			: q.Test( q.Style( 1 ) || stem->SignedDistanceToPoint( start ) < 0 )
				&& q.AtMost( abs( stem->SignedDistanceToPoint( start ) ), 102, 512, depth ) )
		&& q.Test( stem->SignedDistanceToPoint( end ) >= 0 )
		&& ( !( stem->HasPoint( end ) && bowl->IsTouchedByEndFromLeft( stem ) )
			|| q.AtMost( ProjectionPointToSegment( end, stem->GetSegment() ), 512, 768 ) );
}

// There is nothing to bridge when the bowl begins on the stem, or freely.
static void NativePatternC2233( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 2 );
	if( s.Segment( 1 )->HasPoint( bowl->First() ) || bowl->IsBareStart( 0 ) ) {
		generator->CleanUp();
	}
	generator->LocalizeEndByHypothesisStart( bowl );
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 358 ) );
	generator->SetDirection( -45 );
	generator->BranchingStopAtStart();
	// The null hypothesis is allowed in both cases, so the pattern can go on without a bridge.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2234( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bridge = q.Linear();
	// The bridge must start on the stem and end at the very point where the bowl starts. The
	// indices are compared, so being close is not enough.
	q.Test( q.Segment( 1 )->HasPoint( bridge->First() ) )
		&& q.Test( bridge->DestPointIndex() == q.Arc( 2 )->SourcePointIndex() );
}

// The bowl begins lower than it comes down behind its top.
static void NativePatternC2235( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bridge = q.Linear();
	const auto vars = q.Vars();
	// Image y grows downwards, so the greater y is the lower point. A bowl that begins at y 90 and
	// comes down behind its top to y 60 passes; equal heights fail. The two parts are those stored
	// by NativePatternC2232, which must therefore have run before.
	q.Test( ( bridge.IsPresent() ? bridge->First() : vars.Arc( 1 )->Bottom() ).y > vars.Arc( 0 )->Bottom().y );
}

static void NativePatternC2236( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// The loop starts where the bridge does, or the bowl if there is no bridge, and it ends at the
	// stem's foot. Its middle is kept between the foot and a point 0.7 of the way down the stem,
	// over the full width. It is optional.
	generator->LocalizeStartByHypothesisStart( s.Linear( s.Segment( 3 ).IsPresent() ? 3 : 2 ) );
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->LocalizeMiddle( newRect( newPoint( s.Rect().left, stem->GetMiddlePoint( Ratio( 716 ) ).y ),
		newPoint( s.Rect().right, stem->Last().y ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetWrongArcsAbility();
}

static void NativePatternC2237( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSmoothOpenArc( q ) && q.InRange( q.Arc()->RightDimentionlessLinearity(), 0, 102, 3072, 5120, 675, 0 );
}

// The loop begins where the bowl or the bridge does, and ends at the foot of the stem.
static bool RateEndsOfLoop( CQualityFrame& q )
{
	const auto loop = q.Arc(), bowl = q.Arc( 2 );
	const auto stem = q.Segment( 1 ), bridge = q.Segment( 3 );
	const CImagePoint start = loop->First(), end = loop->Last(), root = bowl->First();
	const TDistance line = q.LineThickness(), reach = Part( 1536, line );
	const auto foot = stem->DestPointIndex();
	// If the foot is also the start of the bowl or bridge, the loop should close there: its start
	// lies within one line thickness of the foot, and its ends lie within two thicknesses of each
	// other. A flat loop, below 0.3, gets three quarters of the stem's length instead.
	if( foot == bowl->SourcePointIndex() || ( bridge.IsPresent() && foot == bridge->SourcePointIndex() ) ) {
		return q.Test( DistanceBetweenPoints( start, stem->Last() ) < line )
			&& q.Test( DistanceBetweenPoints( end, start )
				< ( loop->RightDimentionlessLinearity() >= Ratio( 307 ) ? 2 * line : Part( 768, stem->Length() ) ) );
	}
	return ( stem->HasPoint( end ) || q.AtMost( DistanceBetweenPoints( end, stem->Last() ), 1024, 2048, line ) )
		&& q.Test( stem->HasPoint( root )
			? ( stem->HasPoint( start ) ? LowerBy( start, root ) >= Part( -1536, line )
				: DistanceBetweenPoints( start, root ) < reach )
			: ( bridge.IsPresent() ? DistanceBetweenPoints( start, bridge->First() ) < reach
				: DistanceBetweenPoints( start, root ) < 2 * line ) );
}

static void NativePatternC2238( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), bowl = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const TDistance line = q.LineThickness();
	// The loop may not end higher than it starts. Its direction is skipped when its ends are
	// within half a line thickness, because so short a chord says little about direction. If the
	// bowl also closes on the stem's head, the loop must bulge by at least 0.2. Failing that, it
	// must stay less than one thickness below the bowl's bottom, while the bowl sags more than 1.5
	// thicknesses below its own start.
	q.Test( loop->Last().y >= loop->First().y )
		&& ( stem->DestPointIndex() == bowl->SourcePointIndex()
			? q.Test( DistanceBetweenPoints( bowl->First(), loop->First() ) <= Part( 256, loop->TotalLength() ) )
			: q.Test( !loop->HasPoint( stem->Last() ) || stem->DestPointIndex() == loop->DestPointIndex() )
				&& q.Test( !bowl->HasPoint( loop->Last() ) ) )
		&& RateEndsOfLoop( q )
		&& ( preciseDistance( loop->Tangent() ) <= Part( 512, line )
			|| q.Direction( AngleClockWise( TangentAngle( loop ), stem->Angle() ), -90, -40, 30, 30 ) )
		&& q.AtMost( loop->Extent( stem->Angle() ), 512, 1024, stem->Length(), 307 )
		&& q.AtMost( loop->Height(), 512, 1024, bowl->Height() )
		&& ( stem->SourcePointIndex() != bowl->DestPointIndex()
			|| q.Test( loop->RightDimentionlessLinearity() >= Ratio( 205 )
				|| ( LowerBy( loop->Bottom(), bowl->Bottom() ) < line
					&& LowerBy( bowl->Bottom(), bowl->First() ) > Part( 1536, line ) ) ) );
}

// Without a true loop the bowl has to show itself otherwise: by passing the stem, or by sagging from a start on it.
static void NativePatternC2239( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Linear();
	const auto stem = q.Segment( 1 );
	const auto bowl = q.Arc( 2 );
	const auto endsOnStem = [&] { return bowl->IsTouchedByEndFromLeft( stem ); };
	const auto endsAtHead = [&] { return stem->SourcePointIndex() == bowl->DestPointIndex(); };
	// A loop that is present is refused only if it is nearly flat, under 0.15, while the bowl ends
	// against the stem from the right somewhere other than at its head.
	if( loop.IsPresent() ) {
		q.Test( !( loop->RightDimentionlessLinearity() < Ratio( 153 ) && endsOnStem() && !endsAtHead() ) );
		return;
	}

	// The minimum of 2 pixels keeps a thin line from making a tiny deviation count as evidence.
	const TDistance least = max( q.LineThickness(), Px( 2 ) );
	// The missing loop costs a constant 675/1024, about 0.66. The bowl must then pass the stem on
	// the left by more than least, or start on the stem more than least from the foot and sag
	// below that start. The last test refuses a bowl that shares both end points with the stem and
	// touches it from the right at both.
	q.Constant( 675 )
		&& q.Test( ReachOf( bowl, stem, 90 ) > least || ( stem->HasPoint( bowl->First() )
			&& DistanceBetweenPoints( bowl->First(), stem->Last() ) > least && bowl->Bottom().y > bowl->First().y ) )
		&& q.Test( !( endsOnStem() && !endsAtHead() ) )
		&& q.Test( !( endsAtHead() && stem->DestPointIndex() == bowl->SourcePointIndex()
			&& bowl->IsTouchedByStartFromLeft( stem ) && endsOnStem() ) );
}

// 2227 is taken from pattern 32 and has no function here. The numbers fix which function serves
// which element: 2232 fills the variables that 2235 reads, so the two must not change places.
extern const CNativePatterns Patterns = {
	{ 2227, SameAs( 32 ) }, { 2228, NativePatternC2228 }, { 2229, NativePatternC2229 }, { 2230, NativePatternC2230 },
	{ 2231, NativePatternC2231 }, { 2232, NativePatternC2232 }, { 2233, NativePatternC2233 },
	{ 2234, NativePatternC2234 }, { 2235, NativePatternC2235 }, { 2236, NativePatternC2236 },
	{ 2237, NativePatternC2237 }, { 2238, NativePatternC2238 }, { 2239, NativePatternC2239 } };

} // namespace Native::C2227_StemWithSweptBowl
