// A stem (1) with a ring (2) on its right, which may be not quite closed, and a bridge (3) between them. A second
// bridge (4) counts against it.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/RingsAndLoops.h>

namespace Native::C1428_StemBridgedToRing {

// This prepares the compound as a whole, before the rules for its parts. The table of
// C1441_HeadOnRightStem reuses it through SameAs( 1428 ), so a change to the bound alters that
// element too.
static void NativePatternC1428( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 4500 );
}

// ---- The stem ----

static void NativePatternC1429( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->ProcessedSegmentsBound( 700 );
	generator->SetBound( 700 );
	// The directions -130 and 130 point to the upper left and the lower left, so these are the
	// likely ends of whatever stands furthest left in the frame.
	const CImagePoint top = s.At( s.Tools()->VectorExtremumInRect( s.Rect(), -130 ) );
	const CImagePoint bottom = s.At( s.Tools()->VectorExtremumInRect( s.Rect(), 130 ) );
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( top, bottom );
	// The way counts as a stem only if it is taller than three quarters of the frame and its foot
	// is not far to the right of its top. In a frame of 100 by 100 it must be over 75 high with
	// the foot less than 25 to the right; a foot to the left of the top gives a negative value and
	// passes.
	if( way->IsDefined()
		&& way->Height() > Part( 768, s.Height() )
		&& RighterBy( bottom, top ) < Part( 256, s.FrameWidth() ) )
	{
		// Since the search is already held to the way, the middle may lie anywhere in the frame.
		// Without a way, the start is sought instead at the uppermost ink of the upper left
		// region.
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 1024 ), CFit() );
	} else {
		generator->LocalizeStartByDirection( Region( s, 0, 0, 768, 512 ), -90 );
	}
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetMaxJump( Part( 460, s.Height() ) );
	// As 90 is straight down, 100 leans the foot slightly to the left, which suits slanted
	// writing.
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
}

static void NativePatternC1430( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// These two favour stems near the left edge and tall ones. Their results are not tested, so
	// the firm lower limit on height, about 40 of 100, is set again in the chain below.
	q.ForGenerator().AtMost( RighterBy( stem->First(), q.Rect().left ), 0, 1024, q.Width() );
	q.ForGenerator().AtLeast( stem->Height(), 358, 819, q.Height() );
	// Deviations to the left and to the right are added, so a stem that bends both ways is charged
	// for both bends.
	q.Test( stem->Height() > Part( 409, q.Height() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 460, stem->Length(), 204 )
		&& q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 153, 409, stem->Length(), 204 )
		&& q.Direction( stem->Angle(), 45, 50, 138, 150 );
}

// ---- The ring ----

// The cycle around the only large hole of the upper right contour, if both are tall; else null.
static CCalligraphLinearObject* FindTallCycle( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	// Starting from the ink furthest to the upper right picks the ring's contour rather than the
	// stem's when the two are not joined.
	CConnectedContour* const outline = tools->GetContour( tools->ExtremumInRect( s.Frame(), -45 ) );
	CConnectedContour* const hole = tools->GetInternalContour( outline, s.Rect() );
	// A second large hole would leave it unclear which one belongs to the ring, so exactly one is
	// accepted. In a frame 100 high the hole must be over about 40 high.
	if( !( hole->IsDefined() && outline->NumberOfLargeInside( Px( 2 ) ) == 1
		&& hole->Height() > Part( 409, s.Height() ) ) )
	{
		return nullptr;
	}
	// The cycle runs round the hole and is thus taller than it, which is why its limit is higher:
	// half the frame's height.
	CCalligraphLinearObject* const cycle = tools->GetCircumscribingCycle( hole );
	return cycle->IsDefined() && cycle->Height() > Part( 512, s.Height() ) ? cycle : nullptr;
}

static void NativePatternC1431( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// A tall cycle settles that the ring is closed, so the search keeps to it and drops arcs that
	// are not circles. Otherwise the ring may be open, and the tracing is allowed to stop at
	// either end where the curvature turns bad.
	if( CCalligraphLinearObject* const cycle = FindTallCycle( s ) ) {
		s.SearchOnlyAlong( generator, cycle );
		generator->IgnoreNonCircle();
	} else {
		generator->StopAtBadCurvatureAtStart();
		generator->StopAtBadCurvatureAtEnd();
	}
	generator->SetMaxJump( Part( 460, LargerSide( s ) ) );
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 500 );
	generator->LocalizeMiddle( Region( s, 256, 0, 1024, 512 ) );
	// The second place to search lies at the ink's extreme towards the lower right, so a ring can
	// also be found from its lower part when nothing suitable starts in the upper right region.
	const CImagePoint corner = ContourPixelToImagePoint( s.Tools()->ExtremumInRect( s.Frame(), 45 ) );
	generator->LocalizeMiddle( newRect2( corner, Part( 204, s.Height() ), Part( 204, s.Height() ) ) );
	generator->SetStrictness( Part( 256, s.Rect().DiagonalLength() ) );
	generator->SetClockwise();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

// A closed ring is round; a stroke inside it is short or keeps to the rim, and least of all runs level across.
static void RateClosedRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	// A ring that is not round, or that has no stroke inside it, needs nothing further.
	if( !RateRoundness( q, ring ) || !ring->HasInternalPart() ) {
		return;
	}
	CCalligraphLinearObject* const inner = ring->InternalPart();
	const TDistance length = ring->InternalPartLength(), width = ring->Width(), height = ring->Height();
	const TDistance fromCentre = inner->DistanceTo( SafeRectCenter( ring->Rect() ) ), size = min( height, width );
	const TDistance startGap = ring->DistanceTo( inner->First() ), endGap = ring->DistanceTo( inner->Last() );
	// The inner stroke must be short, reach the rim with at least one end and have the other end
	// near it. For a ring 80 wide and 100 high its length may be up to about 40, the smaller of 48
	// and 40. It must also keep off the centre unless it is shorter still.
	if( !( q.Test( fromCentre > Part( 256, size ) || ( length <= Part( 204, height ) && length <= Part( 307, width ) ) )
		&& q.Test( length <= min( Part( 614, width ), Part( 409, height ) ) )
		&& q.Test( startGap <= Part( 256, width ) )
		&& q.Test( endGap <= Part( 256, width ) )
		&& q.Test( startGap == 0 || endGap == 0 ) ) )
	{
		return;
	}
	// Past this point are strokes with both ends on the rim that are long enough to divide the
	// ring: over about 24 where the smaller side is 80. Shorter ones, and those with a loose end,
	// are left as already rated.
	if( startGap != 0 || endGap != 0 || length <= Part( 307, size ) ) {
		return;
	}
	// The stroke may be stored in either direction, so both angles are tried. Its end points must
	// differ, because two equal points give no direction. It must also pass nearer to the centre
	// than to the top or the bottom, which leaves out a chord close to the rim.
	const bool isBar = inner->SourcePointIndex() != inner->DestPointIndex()
		&& ( IsInSector( SafeSegmentAngle( { inner->First(), inner->Last() } ), -30, 30 )
			|| IsInSector( SafeSegmentAngle( { inner->Last(), inner->First() } ), -30, 30 ) )
		&& ( fromCentre < inner->DistanceTo( ring->Top() ) || fromCentre < inner->DistanceTo( ring->Bottom() ) );
	// A level bar through the middle receives the much lower constant, as it splits the ring into
	// an upper and a lower part.
	q.Constant( isBar ? 102 : 512 );
}

// A curl at one end of an open ring is short and keeps out of the centre; one that loops is near the other end.
static bool RateCurl( CQualityFrame& q, CCalligraphArc* curl, bool loops, CImagePoint ownEnd, CImagePoint otherEnd )
{
	// The caller passes the end that carries the curl first and the opposite end second, so the
	// two calls for start and end swap the points. The chord and tangent tests depend on that
	// order.
	const auto ring = q.Arc();
	const TDistance size = min( ring->Curvature(), ring->Width() );
	// A curl that does not loop skips the distance to the other end. For the centre any one of
	// three conditions is enough: the curl stays clear of it, its own end is on the non-negative
	// side of the chord, or that end lies close to the tangent.
	return q.AtMost( curl->TotalLength(), 256, 512, ring->TotalLength() )
		&& ( !loops || q.AtMost( curl->DistanceTo( otherEnd ), 102, 337, size ) )
		&& q.Test( curl->DistanceTo( SafeRectCenter( ring->Rect() ) ) >= Part( 230, size )
			|| DistanceFromPointToSegment( ownEnd, ring->Chord() ) >= 0
			|| NonSignedDistanceFromPointToSegment( ownEnd, ring->Tangent() ) <= Part( 102, TangentExtent( ring ) ) );
}

// An open ring is almost closed.
static void RateOpenRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const CImagePoint start = ring->First(), end = ring->Last();
	const CImageSegment tangent = ring->Tangent();
	const bool startCurls = ring->HasStartCurl(), endCurls = ring->HasEndCurl();
	// Up to 5 pixels of curl count as none in the later branches. White is then added to the gap:
	// with a length of 300, a gap of 40 and 30 of white, 70 is rated, which is about 239 on the
	// scale where 512 is the limit.
	const TDistance length = ring->TotalLength(), curls = ring->StartCurlLength() + ring->EndCurlLength();
	// The gap is taken between the ends of the arc, the mouth between the ends of its tangent.
	// Ends that curl inwards lie off the tangent, so a ring can have a small gap and a wide mouth,
	// or the reverse.
	const TDistance gap = DistanceBetweenPoints( start, end ), mouth = preciseDistance( tangent );
	const auto offMouth = [&]( CImagePoint point ) { return NonSignedDistanceFromPointToSegment( point, tangent ); };
	// Both ends must be close to the tangent and close to each other. With a curvature of 60 and a
	// width of 80 the margin is about 20. If this holds, a wider mouth is allowed than for ends
	// that meet elsewhere.
	const auto endsMeetAtMouth = [&] {
		const TDistance margin = Part( 337, min( ring->Curvature(), ring->Width() ) );
		return offMouth( start ) <= margin && offMouth( end ) <= margin && gap <= margin;
	};
	// Without curls the gap counts twice.
	( !startCurls && !endCurls
			? q.AtMost( gap, 0, 512, length, 204 )
			: curls > Px( 5 )
				|| q.AtMost( DistanceBetweenPoints( tangent.source, tangent.dest ), 0, 512, length, 204 ) )
		&& q.AtMost( gap, 0, 512, length, 204 )
		&& ( !( ring->IsBareStart( 0 ) && ring->IsBareEnd( 0 ) )
			|| q.Test( curls >= mouth || offMouth( end ) + offMouth( start ) < q.LineThickness() ) )
		&& q.InRange( ring->Curvature(), 153, 307, 1536, 2560, TangentExtent( ring ) )
		&& q.Constant( 819 )
		&& ( curls <= Px( 5 )
			? q.AtMost( gap + ring->WhiteSegmentsLength(), 0, 512, length, 204 )
				&& q.Test( gap <= Part( 409, LargerSide( q ) ), 512 )
			: ( endsMeetAtMouth() ? q.Test( mouth < Part( 819, max( ring->Width(), ring->Height() ) ) )
				: q.AtMost( mouth, 0, 337, length ) ) )
		&& ( !startCurls || RateCurl( q, ring->StartCurl(), ring->SelfCrossAtStart(), start, end ) )
		&& ( !endCurls || RateCurl( q, ring->EndCurl(), ring->SelfCrossAtEnd(), end, start ) )
		&& ( !( startCurls && endCurls )
			|| q.AtMost( ring->EndCurl()->TotalLength() + ring->StartCurl()->TotalLength(), 307, 614, length ) )
		&& ( !( ring->SelfCrossAtStart() && gap > Px( 8 ) )
			|| q.AtMost( ring->GetEndPart( start )->LeftLinearity(), 102, 204, preciseDistance( { end, start } ) ) );
}

static void NativePatternC1432( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	for( int i = 0; i < 2; i++ ) {		// squared
		q.ForGenerator().AtLeast( ring->TotalLength(), 204, 1024, q.Height() );
	}
	// These two hold for open and closed rings alike and come before the split, so neither branch
	// has to repeat them.
	if( !( q.AtMost( ring->TotalStrictness(), 51, 460, max( ring->Width(), ring->Height() ), 307 )
		&& q.AtMost( ring->WhiteSegmentsLength(), 0, 409, ring->TotalLength(), 307 ) ) )
	{
		return;
	}
	// Both branches rate into the same frame, so nothing has to be handed back. The open branch
	// works with a tangent and a gap between the ends, which a closed ring lacks.
	if( ring->IsCircle() ) {
		RateClosedRing( q );
	} else {
		RateOpenRing( q );
	}
}

static void NativePatternC1433( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Linear();
	const auto stem = q.Segment( 1 );
	// Stem and ring must not touch, because the bridge is to be what links them. The ring's left
	// side has to stand off by about 5 at least for a stem 100 long, and the limits on height keep
	// the stem between a third of the ring's height and three times it.
	q.Test( !hasCommonPoints( stem, ring ) )
		&& q.InRange( stem->DistanceTo( ring->Left() ), 51, 102, 1024, 2048, stem->Length(), 51 )
		&& q.InRange( stem->Height(), 337, 337, 3072, 3072, ring->Height() )
		&& q.AtMost( LowerBy( stem->Last(), ring->Bottom() ), 204, 409, stem->Height() )
		&& q.InRange( LowerBy( SafeRectCenter( ring->Rect() ), stem->GetSegment().Middle() ), -614, -512, 358, 512,
			stem->Height() );
}

// ---- The bridge ----

static void NativePatternC1434( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	const auto ring = s.Arc( 2 );
	generator->AddImageLockForLocalizationOnly( stem );
	const TDistance half = Part( 512, s.Width() );
	// Several places are offered for the ends: the leftmost ink at mid height, chain ends beside
	// the ring's leftmost point and chain ends beside the stem's middle. A bridge that is joined
	// at one side and loose at the other can then still be found.
	generator->LocalizeStartByDirection( newRect2( s.GetMiddlePoint( 0, 512 ), half, Part( 307, s.Height() ) ), 180 );
	generator->LocalizeEndByChainEnd( newRect2( ring->Left(), half, Part( 768, ring->Height() ) ) );
	generator->LocalizeStartByChainEnd(
		newRect2( stem->GetMiddlePoint( Ratio( 512 ) ), half, Part( 768, ring->Height() ) ) );
	generator->LocalizeMiddle( Region( s, 0, 0, 204, 1024 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->AcceptSingleIntersections( ring, Part( 512, stem->Length() ), 1 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 500 );
	// An empty bridge is permitted, so that a stem and a ring standing apart can still form the
	// element. NativePatternC1437 rates whether the bridge is present.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1435( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bridge = q.Segment();
	// Slopes either way are accepted, with a little more room for a bridge that rises to the right
	// (down to -70) than for one that falls (up to 60).
	q.AtMost( bridge->WhiteSegmentsLength(), 0, 409, bridge->Length(), 204 )
		&& q.AtMost( bridge->LeftLinearity() + bridge->RightLinearity(), 153, 460, bridge->Length() + Px( 1 ), 204 )
		&& q.Direction( bridge->Angle(), -70, -55, 45, 60 );
}

// It leads from the middle of the stem to the left side of the ring.
static void NativePatternC1436( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bridge = q.Segment(), stem = q.Segment( 1 );
	const auto ring = q.Arc( 2 );
	const CImagePoint start = bridge->First(), end = bridge->Last(), middle = stem->GetMiddlePoint( Ratio( 512 ) );
	// The end must belong to the ring rather than the stem: at 20 from the stem it has to be less
	// than 30 from the ring. An end lying on the stem brings that limit to zero and fails. The
	// start, in turn, must be left of the ring and clear of it by a fifth of the bridge's length.
	q.AtMost( stem->DistanceTo( start ), 337, 512, stem->Length(), 512 )
		&& q.AtMost( DistanceBetweenPoints( middle, start ), 337, 716, stem->Length() )
		&& q.Test( start.x < ring->Left().x )
		&& q.Test( ring->DistanceTo( start ) > Part( 204, bridge->Length() ) )
		&& q.Test( ring->DistanceTo( end ) < Part( 1536, stem->DistanceTo( end ) ) )
		&& q.AtMost( abs( LowerBy( SafeRectCenter( ring->Rect() ), end ) ), 102, 512, ring->Height() )
		&& q.InRange( bridge->Width(), 51, 153, 5120, 5120, ring->Width() )
		&& q.InRange( bridge->Length(), 51, 51, 2048, 2048, stem->Length(), 1024 )
		&& q.InRange( LowerBy( start, middle ), -409, -307, 460, 716, stem->Height() )
		&& q.InRange( LowerBy( end, middle ), -512, -512, 716, 716, stem->Height(), 1024 )
		&& q.Direction( AngleClockWise( bridge->Angle(), stem->Angle() ), 30, 30, 160, 160 )
		&& q.Test( end.x < SafeRectCenter( ring->Rect() ).x );
}

static void NativePatternC1437( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Presence is rated by itself because the setup allows an empty bridge. The geometric ratings
	// speak of its place and shape and would not express that it is absent.
	q.Test( q.Linear().IsPresent(), 204 );
}

// ---- A second bridge ----

static void NativePatternC1438( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// When the first bridge is there, the second is sought along the stem's line, in a narrow
	// rectangle far taller than the stem: for a stem 10 wide and 100 high it is 10 by 600. Without
	// a first bridge no such place is set.
	if( s.Segment( 3 ).IsPresent() ) {
		generator->LocalizeMiddle( newRect2( stem->GetSegment().Middle(), stem->Width(), 6 * stem->Height() ) );
	}
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 768 ) );
	generator->SetDirection( 0 );
	generator->SetPenalizing();
}

static void NativePatternC1439( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bridge = q.Linear();
	// It must join stem and ring as the first bridge does, yet share no point with that one.
	// Otherwise the first bridge's own ink could be found again and held against a well-formed
	// element.
	q.Test( hasCommonPoints( bridge, q.Segment( 1 ) ) )
		&& q.Test( hasCommonPoints( bridge, q.Arc( 2 ) ) )
		&& q.Test( !hasCommonPoints( bridge, q.Segment( 3 ) ) );
}

// Number 1428 is also used from another table, while 1440 borrows the function of 167. Both links
// go by number alone, so the numbers must stay as they are unless the references change with them.
extern const CNativePatterns Patterns = {
	{ 1428, NativePatternC1428 }, { 1429, NativePatternC1429 }, { 1430, NativePatternC1430 },
	{ 1431, NativePatternC1431 }, { 1432, NativePatternC1432 }, { 1433, NativePatternC1433 },
	{ 1434, NativePatternC1434 }, { 1435, NativePatternC1435 }, { 1436, NativePatternC1436 },
	{ 1437, NativePatternC1437 }, { 1438, NativePatternC1438 }, { 1439, NativePatternC1439 }, { 1440, SameAs( 167 ) } };

} // namespace Native::C1428_StemBridgedToRing
