// A ring on the left (1) joined to a stem (2) with a top, a middle and a bottom bar (3 to 5). Optional are hooks at the
// ends of the top and the bottom bar (6 and 7), a link between the ring and the middle bar (8), and an arc from the
// ring to the ring (9). Variables: 0 the thickness of a line, 1 the rectangle of the stem with its bars, 2 whether the
// ring was found around a hole.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1881_RingJoinedToBars {

// Sets up the search for the parts of a ring and barred stem and rates what is found. Setup
// functions configure a generator; rating functions judge a candidate either alone or against
// elements already chosen. The ring comes first, then the stem beside it, the three bars from top
// to bottom, and last the optional hooks, link and arc. State passes between them through the
// variables: the stem's rating stores the line thickness that later elements measure with, the
// bottom bar's rating stores the right half's rectangle, and the ring's setup leaves a flag for
// the closing arc. Later elements therefore depend on earlier ones having been rated.
static void NativePatternC1881( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 3000 );
}

// A tall hole on the left leaves only the cycle around it to be tried.
static void NativePatternC1882( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	generator->SetBound( 500 );
	generator->ProcessedSegmentsBound( 100 );
	// The flag is cleared first and raised further down when a cycle is really taken, so the setup
	// of the last arc, 1906, reads a definite value on either path.
	s.Vars().Set( 2, false );
	CConnectedContour* const outline = tools->GetContour( tools->ExtremumInRect( s.Frame(), 120 ) );
	CConnectedContour* const hole = tools->GetInternalContour( outline, s.RelativeRect( 0, 0, 716, 1024 ) );
	// The hole is asked whether it is defined before its rectangle is read. With 1024 as the whole
	// side, a frame 100 wide and 80 high wants a hole that starts less than about 30 from the left
	// edge and is taller than about 48.
	const bool isRingsHole = hole->IsDefined()
		&& outline->NumberOfLargeInside( Part( 1536, s.LineThickness() ) ) <= 2
		&& RighterBy( hole->Rect().left, s.Rect().left ) < Part( 307, s.Width() )
		&& hole->Height() > Part( 614, s.Height() );
	// A null object stands in for the cycle when the hole does not fit, so the check below works
	// for both cases. A fitting hole whose cycle comes out undefined also falls back to the free
	// search.
	CCalligraphLinearObject* const cycle
		= isRingsHole ? tools->GetCircumscribingCycle( hole ) : &tools->GetNullLinearObject();
	if( cycle->IsDefined() ) {
		s.Vars().Set( 2, true );
		s.SearchOnlyAlong( generator, cycle );
		generator->IgnoreNonCircle();
	} else {
		// Without a cycle the ring may be open, so here the trace stops at bad curvature at both
		// ends and its jumps are bounded by the larger side of the frame. Non-circles are not
		// ruled out on this path, which is why the rating has a branch for open rings.
		generator->StopAtBadCurvatureAtStart();
		generator->StopAtBadCurvatureAtEnd();
		generator->SetMaxJump( Part( 409, max( s.Width(), s.Height() ) ) );
	}
	// From here on the limits hold for both ways of searching. The clockwise direction matters to
	// later code: going from the ring's top to its bottom then follows its right side, the one
	// that faces the stem.
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 307, 512 ), CFit().Place( -135 ).Course( -45 ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetClockwise();
	generator->SetMinLength( s.Height() );
	generator->SetMinHeight( Part( 512, s.Height() ) );
	generator->SetMaxWidth( Part( 819, s.Width() ) );
}

// Each tip of an open ring comes near the opposite side.
static bool RateOpenRing( CQualityFrame& q )
{
	// Used by 1883 for rings that are not circles. A curl at either end excuses a wide gap between
	// the two ends; without a curl the gap is measured against the smaller side of the ring. The
	// last two checks are a pair: the part after the lowest point must come near the start, and
	// the part before the highest point near the end.
	const auto ring = q.Arc();
	const TDistance height = ring->Height();
	return q.Test( !ring->SelfCrossAtStart() )
		&& q.Test( !ring->SelfCrossAtEnd() )
		&& ( ring->HasStartCurl() || ring->HasEndCurl()
			|| q.AtMost( DistanceBetweenPoints( ring->First(), ring->Last() ), 0, 1024,
				min( ring->Width(), height ), 102 ) )
		&& q.AtMost( preciseDistance( ring->Tangent() ), 307, 614, height, 409 )
		&& q.AtMost( ring->StartCurlLength(), 512, 819, height, 716 )
		&& q.AtMost( ring->EndCurlLength(), 512, 819, height, 307 )
		&& q.AtMost( ring->GetEndPart( ring->Bottom() )->DistanceTo( ring->First() ), 0, 307, height, 409 )
		&& q.AtMost( ring->GetStartPart( ring->Top() )->DistanceTo( ring->Last() ), 0, 307, height, 409 );
}

// The search prefers closed rings, and of them those with something inside. A sharp turn there does not count.
static void NativePatternC1883( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	const CImageRect rect = ring->SafeRect();
	const TDistance width = ring->Width(), height = ring->Height(), arm = Part( 102, height );
	// These two ratings go to the generator and their results are not part of the chain below, so
	// they influence the search without ending the function. An open ring gets a constant 0 here,
	// where a closed one is rated by the length of what lies inside it.
	ring->IsCircle() ? q.ForGenerator().AtLeast( ring->InternalPartLength(), 0, 307, q.Height(), 614 )
		: q.ForGenerator().Constant( 0 );
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, rect.bottom ), 0, 409, q.Height(), 512 );
	// The chain stops at the first check that fails. The third check keeps room on the right for
	// the stem and bars: in a frame 100 wide its limits are about 20 and 40. The closing group
	// lets a sharp turn pass if it lies on the inner part of a closed ring, and asks whether there
	// is an inner part before using it; other sharp turns are rated by their angle.
	q.AtLeast( height, 512, 716, q.Height(), 921 )
		&& q.AtMost( RighterBy( rect.left, q.Rect().left ), 102, 307, q.Width(), 819 )
		&& q.AtLeast( RighterBy( q.Rect().right, rect.right ), 204, 409, q.Width(), 819 )
		&& q.AtMost( ring->WhiteSegmentsLength(), 0, 409, ring->TotalLength(), 51 )
		&& q.Test( ring->MaxJumpLength() < max( Part( 512, height ), width ), 307 )
		&& q.AtLeast( ring->Extent( NormalizeAngle( SafeSegmentAngle( ring->Chord() ) + 90 ) ), 204, 512,
			preciseDistance( ring->Chord() ), 921 )
		&& q.AtMost( ring->TotalStrictness(), 51, 409, min( Part( 1843, width ), height ), 358 )
		&& ( ring->IsCircle() ? q.AtMost( ring->InternalPartLength(), 819, 1126, height, 307 ) : RateOpenRing( q ) )
		&& ( !ring->HasPointWithCurvature( arm, true )
			|| ( ring->IsCircle() && ring->HasInternalPart()
				&& ring->InternalPart()->HasPoint( ring->PointOfMaxCurvature( arm, true ) ) )
			|| q.AngleAtMost( ring->MaxPointCurvature( arm, true ), 100, 160, 819 ) );
}

// The stem may run along a side of the ring.
static void NativePatternC1884( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	// Because the ring runs clockwise this is its right side. Releasing its lock is what lets the
	// stem reuse strokes the ring has already taken.
	CCalligraphArc* const side = ring->GetPartBetween( ring->Top(), ring->Bottom() );
	generator->RemoveImageLock( side );
	// If the ring begins or ends on its right side, the stretch from its start down to the lowest
	// point is released as well, so the seam does not leave a piece of that side locked.
	if( side->HasPoint( ring->First() ) || side->HasPoint( ring->Last() ) ) {
		generator->RemoveImageLock( ring->GetStartPart( ring->Bottom() ) );
	}
	// What lies inside the ring is locked after the side has been released, which keeps the stem
	// from being drawn through it.
	if( ring->IsCircle() && ring->HasInternalPart() ) {
		generator->AddImageLock( ring->InternalPart() );
	}
	const TDistance reach = Part( 307, ring->Height() ), height = s.Height();
	// The middle of the stem is sought from the ring's centre rightwards. For a ring 40 wide and
	// 50 high the area reaches 80 to the right of the centre and about 15 above and below it. The
	// course is downwards, so the stem's first point is its top and its last point its foot; the
	// bars rely on that.
	generator->LocalizeMiddle( newRect1( SafeRectCenter( ring->Rect() ), 2 * ring->Width(), 0, reach, -reach ),
		CFit().Place( -90 ).Course( 90 ) );
	generator->SetLinearity( Part( 256, height ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, height ) );
	// Direction 100 with a deflection of 50 gives 50 to 150, the same outer limits that 1885 puts
	// on the angle.
	generator->SetDirection( 100 );
	generator->SetDeflectionOfDirection( 50 );
	generator->SetStartIndent( Part( 51, height ) );
	generator->SetEndIndent( Part( 51, height ) );
	generator->SetMinHeight( Part( 512, height ) );
}

// Rates the stem by itself. The slope is looked at twice: the generator gets the narrow limits 70
// to 110, the final rating the wider 50 to 150. A stem at 130 is thus outside what the search
// favours but still inside what the rating covers.
static void NativePatternC1885( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.ForGenerator().Direction( stem->Angle(), 70, 80, 100, 110, 819, 819 );
	q.AtMost( stem->RightDimentionlessLinearity(), 256, 358, 819 )
		&& q.Direction( stem->Angle(), 50, 80, 120, 150, 0, 102 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 409, stem->Length(), 51 );
}

// A stem that is just a side of the ring has to be straighter.
static void NativePatternC1886( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	const auto ring = q.Arc( 1 );
	q.ForGenerator().AtMost( commonPartLength( stem, ring ), 614, 921, stem->Length(), 819 );
	// Stored before the first return, since the bars, hooks and link take their thickness from
	// this variable.
	q.Vars().Set( 0, q.LineThickness() );
	// An end of the stem that lies on the ring must be touched by the ring from the left. An end
	// off the ring skips its check, and the sign of the distance to the stem's top matters just
	// for closed rings.
	if( !( ( !ring->HasPoint( stem->Last() ) || q.Test( stem->IsTouchedByEndFromLeft( ring ) ) )
		&& ( !ring->HasPoint( stem->First() ) || q.Test( stem->IsTouchedByStartFromLeft( ring ) ) )
		&& ( !ring->IsCircle() || q.Test( ring->SignedDistanceToPoint( stem->First() ) >= 0 ) ) ) )
	{
		return;
	}
	// Equal rectangles mean that the shared stretch spans the whole stem, and then the tighter
	// limits apply: a left linearity of 300 is beyond the 256 of that case but within the 358 of
	// the other. Sharing much with the ring changes one number in the comparison of the diagonals,
	// 102 in place of 614, while the limits stay the same.
	CCalligraphLinearObject* const common = commonPart( stem, ring );
	const bool sharesMuch = common->IsDefined() && common->TotalLength() > Part( 307, ring->Height() );
	( common->IsDefined() && common->Rect() == stem->Rect()
			? q.AtMost( stem->LeftDimentionlessLinearity(), 102, 256, 256 )
			: q.AtMost( stem->LeftDimentionlessLinearity(), 153, 358, 614 ) )
		&& q.InRange( ring->Rect().DiagonalLength(), 716, 1024, 2048, 3072, stem->Rect().DiagonalLength(),
			sharesMuch ? 102 : 614, 409 );
}

// A bar may cross the stem.
static void SetUpCourseOfBar( const CSetupFrame& s, int relativeLinearity, TDistance crossing )
{
	// Holds what the three bars have in common; the caller has to say where the bar starts. It
	// needs the stem as element 2 and variable 0 already set, because the minimum length is one
	// line thickness. Direction 0 with a deflection of 60 allows bars that rise or fall by up to
	// 60 degrees to the right.
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance width = s.Width();
	generator->SetDirection( 0 );
	generator->SetDeflectionOfDirection( 60 );
	generator->SetLinearity( Part( 307, width ) );
	generator->SetRelativeLinearity( Ratio( relativeLinearity ) );
	generator->SetMaxJump( Part( 204, width ) );
	generator->SetMinLength( s.Vars().Distance( 0 ) );
	generator->SetEndIndent( Part( 10, width ) );
	generator->SetStartIndent( Part( 10, width ) );
	generator->AcceptSingleIntersections( s.Segment( 2 ), crossing, 1 );
}

// The top bar may start at the top of the stem itself or near it, as the second localization
// covers the case where the strokes do not meet. It passes the relative linearity 409, against 460
// for the two lower bars.
static void NativePatternC1887( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 2 );
	generator->LocalizeStartByHypothesisStart( stem );
	const TDistance reach = Part( 307, s.Height() );
	generator->LocalizeMiddle( newRect1( stem->First(), s.Width(), 0, reach, -reach ),
		CFit( 716 ).Place( 180 ).Course( 0 ) );
	SetUpCourseOfBar( s, 409, 2 * s.LineThickness() );
}

// Judges the top bar without regard to the stem. Length is a preference for the search alone;
// slope, gaps and straightness make up the rating.
static void NativePatternC1888( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.ForGenerator().AtLeast( bar->Length(), 102, 409, q.Width(), 819 );
	q.Direction( bar->Angle(), -65, -35, 30, 60, 819, 512 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 512, bar->Length(), 102 )
		&& q.AtMost( bar->LeftDimentionlessLinearity(), 204, 409, 819 )
		&& q.AtMost( bar->RightDimentionlessLinearity(), 204, 307, 307 );
}

static void NativePatternC1889( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 2 );
	// Touching the stem is just a preference for the search. A bar that stands apart can still
	// pass, since the distance to the stem is rated separately below.
	q.ForGenerator().Test( hasCommonPoints( stem, bar ), 512 );
	// Signed distances from the stem are negative on its right, so the bar has to end there. Its
	// start has more freedom on the right than on the left: for a bar 20 long the outer limits are
	// about 32 to the right and 8 to the left. A level bar at 0 and a stem at 100 make an angle of
	// 100, well inside 60 to 140.
	q.Test( stem->SignedDistanceToPoint( bar->Last() ) < 0 )
		&& q.AtMost( distanceBetweenHypotheses( stem, bar ), 0, 307, q.Height(), 716 )
		&& q.InRange( stem->SignedDistanceToPoint( bar->First() ), -1638, -307, 204, 409, bar->Length(), 819, 819 )
		&& ( !stem->HasPoint( bar->First() )
			|| q.AtMost( stem->GetStartPart( bar->First() )->Length(), 102, 307, stem->Length(), 614 ) )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 165, 819, 819 );
}

// The middle bar starts at a chain end around the centre of the stem. Where the stem shares a
// stretch with the ring, a crossing of that stretch is accepted too, or a bar that begins at the
// ring's side could be refused; with nothing shared there is no such stretch to pass on.
static void NativePatternC1890( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 2 );
	const TDistance crossing = 2 * s.Vars().Distance( 0 );
	generator->LocalizeStartByChainEnd( newRect3( SafeRectCenter( stem->Rect() ), Part( 256, s.Height() ) ),
		CFit().Place( 180 ).Course( 0 ) );
	SetUpCourseOfBar( s, 460, crossing );
	CCalligraphLinearObject* const common = commonPart( stem, s.Arc( 1 ) );
	if( common->IsDefined() ) {
		generator->AcceptSingleIntersections( common, crossing, 1 );
	}
}

static void NativePatternC1891( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// A bar of at most two thicknesses is rated by other slope limits than a longer one, as its
	// angle says less. The final check wants free space below for the bottom bar: with a thickness
	// of 5 its limits are 5 and 10.
	const TDistance thickness = q.LineThickness();
	( bar->Length() <= 2 * thickness ? q.Direction( bar->Angle(), -60, -30, 30, 60, 1024, 1024 )
			: q.Direction( bar->Angle(), -60, -40, 30, 60, 921, 512 ) )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 512, bar->Length(), 102 )
		&& q.AtMost( bar->LeftDimentionlessLinearity(), 204, 307, 307 )
		&& q.AtMost( bar->RightDimentionlessLinearity(), 204, 307, 716 )
		&& q.Test( bar->IsBareEnd( Part( 2560, thickness ) ), 921 )
		&& q.AtLeast( LowerBy( q.Rect().bottom, bar->SafeRect().bottom ), 1024, 2048, thickness, 512 );
}

// Places the middle bar between its neighbours. A start on the stem is measured along it from the
// top, with limits near both ends, so that the bar does not pass for the top or the bottom one.
// The gap to the top bar is counted in line thicknesses: 3 and 12 for a thickness of 6.
static void NativePatternC1892( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 2 ), top = q.Segment( 3 );
	q.AtMost( distanceBetweenHypotheses( stem, bar ), 102, 307, q.Height(), 512 )
		&& q.InRange( stem->SignedDistanceToPoint( bar->First() ), -768, -307, 204, 409, bar->Length(), 716, 716 )
		&& ( !stem->HasPoint( bar->First() )
			|| q.InRange( stem->GetStartPart( bar->First() )->Length(), 102, 307, 716, 921, stem->Length(), 819, 819 ) )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 160 )
		&& q.AtLeast( distanceBetweenHypotheses( top, bar ), 512, 2048, q.Vars().Distance( 0 ), 819 )
		&& q.Test( stem->SignedDistanceToPoint( bar->Last() ) < 0 )
		&& q.AtLeast( bar->Length(), 102, 204, stem->Length(), 307 );
}

// Mirrors the top bar's setup at the other end of the stem, with the stem's last point in place of
// its first.
static void NativePatternC1893( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 2 );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeMiddle( newRect3( stem->Last(), Part( 256, s.Height() ) ),
		CFit( 716 ).Place( 180 ).Course( 0 ) );
	SetUpCourseOfBar( s, 460, 2 * s.Vars().Distance( 0 ) );
}

static void NativePatternC1894( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.Direction( bar->Angle(), -60, -30, 30, 60, 819, 512 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 102, 409, bar->Length(), 204 )
		&& q.AtMost( bar->LeftDimentionlessLinearity(), 204, 307, 307 )
		&& q.AtMost( bar->RightDimentionlessLinearity(), 204, 409, 716 );
}

// With the bottom bar the right half is complete: it is about level with the ring.
static void NativePatternC1895( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 2 ), top = q.Segment( 3 ), middle = q.Segment( 4 );
	const auto ring = q.Arc( 1 );
	// The position against the stem is settled first, and a failure returns before variable 1 is
	// written. A start on the stem is measured from the foot here, so it uses the end part where
	// the top bar uses the start part.
	if( !( q.Test( distanceBetweenHypotheses( stem, bar ) < Part( 307, q.Height() ) )
		&& q.InRange( stem->SignedDistanceToPoint( bar->First() ), -512, 0, 102, 512, bar->Length(), 921, 819 )
		&& ( !stem->HasPoint( bar->First() )
			|| q.AtMost( stem->GetEndPart( bar->First() )->Length(), 102, 307, stem->Length(), 819 ) )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 160 )
		&& q.Test( stem->SignedDistanceToPoint( bar->Last() ) < 0 ) ) )
	{
		return;
	}
	const CImageRect half = RectUnion( stem->Rect(), top->Rect(), middle->Rect(), bar->Rect() );
	// The rectangle covers the stem and three bars but no hooks; 1903 widens it by those once they
	// are known.
	q.Vars().Set( 1, half );
	// The smaller of the two heights is the unit, so a tall half cannot hide a large shift against
	// a small ring. For a height of 40 the tops may differ by up to about 24 either way, the
	// bottoms by 24 one way and 28 the other.
	const TDistance height = min( SafeRectHeight( half ), ring->Height() );
	q.InRange( LowerBy( half.top, ring->SafeRect().top ), -614, -204, 204, 614, height, 512, 512 )
		&& q.InRange( LowerBy( half.bottom, ring->SafeRect().bottom ), -614, -204, 307, 716, height, 512, 512 )
		&& q.AtLeast( distanceBetweenHypotheses( middle, bar ), 1024, 2048, q.Vars().Distance( 0 ), 819 );
}

// Shared by both hooks; the caller sets the turning direction. The hook starts at the end of its
// bar, and the null hypothesis allows it to be missing, which is why later ratings ask whether it
// is present. Variable 0 must be set, as the longest jump is two line thicknesses.
static void SetUpHook( const CSetupFrame& s, const CSegmentRef& bar, int strictness )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByHypothesisEnd( bar );
	generator->SetWrongArcsAbility();
	generator->SetStrictness( Part( strictness, s.Height() ) );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxJump( 2 * s.Vars().Distance( 0 ) );
	generator->SetMaxLength( Part( 614, s.Height() ) );
}

// The top bar runs to the right, so a clockwise hook bends down, towards the middle bar.
static void NativePatternC1896( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetClockwise();
	generator->IgnoreCircle();
	SetUpHook( s, s.Segment( 3 ), 102 );
}

// Also serves the bottom hook, through entry 1901 of the table.
static void NativePatternC1897( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Linear();
	q.Test( hook->WhiteSegmentsLength() < 2 * q.LineThickness() )
		&& q.Test( hook->IsBareEnd( q.LineThickness() ), 921 );
}

static void NativePatternC1898( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto top = q.Segment( 3 );
	CAny any;
	// A hook that reaches far beyond the top bar is not thrown out for it: the second alternative
	// offers a constant rating in place of the measured one.
	q.Test( !hasCommonPoints( hook, q.Segment( 4 ) ), 716 )
		&& q.Take( any,
			any.AtMost( RighterBy( hook->SafeRect().right, top->SafeRect().right ), 204, 512, top->Length(), 716 )
			|| any.Constant( 614 ) );
}

// The element is the bar's hook, found or not.
static bool RateEndOfBar( CQualityFrame& q, const CSegmentRef& bar )
{
	// With no hook the bar itself must end bare, so that a stroke going on from its end is not
	// silently left out.
	return q.Linear().IsPresent() || q.Test( bar->IsBareEnd( 2 * q.LineThickness() ), 675 );
}

static bool RateLengthWithHook( CQualityFrame& q, const CSegmentRef& bar )
{
	// A hook counts towards the length of its bar, but then more length is asked for. With a stem
	// of 50 the limits are about 5 and 15 for bar and hook together, 5 and 10 for a bar alone; a
	// bar of 12 without a hook is past its upper limit, while 12 in total with one is not.
	const auto hook = q.Linear();
	const TDistance stemLength = q.Segment( 2 )->Length();
	return hook.IsPresent() ? q.AtLeast( hook->TotalLength() + bar->Length(), 102, 307, stemLength, 307 )
		: q.AtLeast( bar->Length(), 102, 204, stemLength, 307 );
}

static void NativePatternC1899( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateEndOfBar( q, q.Segment( 3 ) ) && RateLengthWithHook( q, q.Segment( 3 ) );
}

// Counter-clockwise turns the bottom bar's hook upwards, again towards the middle bar, so the two
// hooks mirror one another.
static void NativePatternC1900( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	s.ArcGenerator()->SetCounterClockwise();
	SetUpHook( s, s.Segment( 5 ), 153 );
}

// How far the bottom bar's hook sticks out is measured by the top bar.
static void NativePatternC1902( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto top = q.Segment( 3 ), middle = q.Segment( 4 ), bottom = q.Segment( 5 );
	q.Test( !hasCommonPoints( hook, middle ), 716 )
		&& q.AtMost( RighterBy( hook->SafeRect().right, bottom->SafeRect().right ), 102, 307, top->Length(), 512 );
}

static void NativePatternC1903( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto ring = q.Arc( 1 ), upperHook = q.Arc( 6 );
	const auto bar = q.Segment( 5 );
	const auto vars = q.Vars();
	// Order matters here: the rectangle in variable 1 first takes in the hooks that are present,
	// and only then is its width compared with the ring's. If the end of the bar fails, the
	// rectangle stays as 1895 left it. For a right half 50 wide the limits on the ring's width are
	// about 10 and 20.
	RateEndOfBar( q, bar )
		&& ( !upperHook.IsPresent() || vars.Widen( 1, upperHook ) )
		&& ( !hook.IsPresent() || vars.Widen( 1, hook ) )
		&& q.AtLeast( ring->Width(), 204, 409, SafeRectWidth( vars.Rect( 1 ) ), 307 )
		&& RateLengthWithHook( q, bar );
}

// There is no room for a link where the stem is mostly the ring's side.
static void NativePatternC1904( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	const auto stem = s.Segment( 2 );
	// The shared stretch must be known to exist before its length is measured. The setup carries
	// on after the clean-up, so the link is still marked optional at the end.
	if( commonPart( ring, stem )->IsDefined()
		&& commonPart( stem, ring )->TotalLength() > Part( 614, ring->Height() ) )
	{
		generator->CleanUp();
	}
	const CImagePoint start = s.Segment( 4 )->First();
	// A positive distance means that the middle bar begins left of the stem. The search area then
	// extends a little to the right of that point and is lower: in a frame 100 by 100 it covers
	// about 10 right, 30 left and 20 up and down, otherwise 0 right, 30 left and 30 up and down.
	const bool crossesStem = stem->SignedDistanceToPoint( start ) > 0;
	const TDistance reach = Part( crossesStem ? 204 : 307, s.Height() );
	generator->LocalizeMiddle(
		newRect1( start, Part( crossesStem ? 102 : 0, s.Width() ), -Part( 307, s.Width() ), reach, -reach ),
		CFit().Place( 0 ).Course( 120 ) );
	generator->SetDirection( 120 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetMaxJump( 2 * s.Vars().Distance( 0 ) );
	s.MakeOptional( generator );
}

static void NativePatternC1905( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Linear();
	const auto ring = q.Arc( 1 );
	const auto stem = q.Segment( 2 );
	// The link runs from the bar to the ring: its first point is measured against the stem, its
	// last against the ring, each with an upper limit of two line thicknesses. It has to end on
	// the stem's left side.
	q.Test( stem->SignedDistanceToPoint( link->Last() ) > 0 )
		&& q.Test( ring->SignedDistanceToPoint( link->First() ) >= 0 )
		&& q.AtMost( stem->SignedDistanceToPoint( link->First() ), 0, 2048, q.Vars().Distance( 0 ), 512 )
		&& q.AtMost( ring->SignedDistanceToPoint( link->Last() ), 0, 2048, q.Vars().Distance( 0 ), 512 );
}

// The cycle around a hole leaves out what the pen has drawn twice.
static void NativePatternC1906( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ring = s.Arc( 1 );
	// This flag comes from the ring's setup. A ring found by the free search gets no such arc.
	if( !s.Vars().Flag( 2 ) ) {
		generator->CleanUp();
	}
	// Both ends are tied to chain ends on the ring and no place or course is given, so the arc may
	// leave and rejoin the ring at different spots.
	generator->LocalizeStartByHypothesisChainEnd( ring->Rect(), ring, CFit() );
	generator->LocalizeEndByHypothesisChainEnd( ring->Rect(), ring, CFit() );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
	s.MakeOptional( generator );
}

static void NativePatternC1907( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Linear();
	// The arc must share no points with the stem, the bars or the hooks that are present. The ring
	// is left out of the list because the arc starts and ends on it.
	const auto misses = [&]( CCalligraphLinearObject* other ) { return q.Test( !hasCommonPoints( arc, other ) ); };
	misses( q.Segment( 2 ) ) && misses( q.Segment( 3 ) ) && misses( q.Segment( 4 ) ) && misses( q.Segment( 5 ) )
		&& ( !q.Arc( 6 ).IsPresent() || misses( q.Arc( 6 ) ) )
		&& ( !q.Arc( 7 ).IsPresent() || misses( q.Arc( 7 ) ) );
}

// Ties the numbers to the functions, so a number must keep its meaning when functions are moved or
// renamed. Entry 1901 points to 1897: both hooks are rated alone by the same code, and a change
// there affects both.
extern const CNativePatterns Patterns = {
	{ 1881, NativePatternC1881 }, { 1882, NativePatternC1882 }, { 1883, NativePatternC1883 },
	{ 1884, NativePatternC1884 }, { 1885, NativePatternC1885 }, { 1886, NativePatternC1886 },
	{ 1887, NativePatternC1887 }, { 1888, NativePatternC1888 }, { 1889, NativePatternC1889 },
	{ 1890, NativePatternC1890 }, { 1891, NativePatternC1891 }, { 1892, NativePatternC1892 },
	{ 1893, NativePatternC1893 }, { 1894, NativePatternC1894 }, { 1895, NativePatternC1895 },
	{ 1896, NativePatternC1896 }, { 1897, NativePatternC1897 }, { 1898, NativePatternC1898 },
	{ 1899, NativePatternC1899 }, { 1900, NativePatternC1900 }, { 1901, NativePatternC1897 },
	{ 1902, NativePatternC1902 }, { 1903, NativePatternC1903 }, { 1904, NativePatternC1904 },
	{ 1905, NativePatternC1905 }, { 1906, NativePatternC1906 }, { 1907, NativePatternC1907 } };

} // namespace Native::C1881_RingJoinedToBars
