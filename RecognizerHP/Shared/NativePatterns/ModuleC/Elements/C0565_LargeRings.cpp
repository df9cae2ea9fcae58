// A ring as large as the character (1), closed or nearly so. A short stroke may run into its top (2), and a bar may
// cross it from side to side.
#include "RingsAndLoops.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0565_LargeRings {

// The hole of a character that is one contour with one tall hole; else null.
static CConnectedContour* SoleTallHole( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	CConnectedContour* const outline = tools->GetContour( tools->Extremum( 90 ) );
	CConnectedContour* const hole = tools->GetInternalContour( outline, outline->Rect() );
	// IsDefined has to come before Height, as there may be no hole. In a frame 50 high the hole
	// must be taller than about 30.
	const bool isTall = hole->IsDefined() && hole->Height() > Part( 614, s.FrameHeight() );
	return isTall && outline->NumberOfLargeInside( Px( 1 ) ) == 1 ? hole : nullptr;
}

// Where the outline shows a closed ring, only the cycle around its hole is searched.
static void NativePatternC565( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 500 );
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 0, 512 ), SafeRectRightBottom( s.Rect() ) ) );
	generator->SetStrictness( Part( 256, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 460, max( s.Width(), s.Height() ) ) );
	generator->SetClockwise();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	// With any number of contours but one, the general settings above stand, and neither the cycle
	// nor the lock at the end is used.
	if( tools->NumberOfContours( Px( 1 ) ) != 1 ) {
		return;
	}

	if( CConnectedContour* const hole = SoleTallHole( s ) ) {
		// Replaces the jump set above. That happens as soon as there is a hole, so it also holds
		// when the cycle then proves missing or too low and the search is not narrowed to it.
		generator->SetMaxJump( 0 );
		CCalligraphLinearObject* const cycle = tools->GetCircumscribingCycle( hole );
		if( cycle->IsDefined() && cycle->Height() > Part( 512, s.Height() ) ) {
			s.SearchOnlyAlong( generator, cycle );
			generator->IgnoreNonCircle();
		}
	}
	generator->AddImageLock( tools->GetSuspiciousSegmentsObject() );
}

// What lies inside a closed ring is short and hangs on it. A part that hangs on it by both ends is suspect, above all
// a level one near the centre.
static void RateClosedRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	if( !RateRoundness( q, ring ) || !ring->HasInternalPart() ) {
		return;
	}

	CCalligraphLinearObject* const inner = ring->InternalPart();
	const TDistance width = ring->Width(), height = ring->Height(), length = ring->InternalPartLength();
	const TDistance fromCentre = inner->DistanceTo( SafeRectCenter( ring->Rect() ) );
	// In a ring 50 wide and 80 high, the inner part has to stay more than 12.5 from the centre or
	// be no longer than about 15, and in either case it may not exceed about 30.
	if( !( q.Test( fromCentre > Part( 256, min( width, height ) )
			|| ( length <= Part( 204, height ) && length <= Part( 307, width ) ) )
		&& q.Test( length <= min( Part( 614, width ), Part( 409, height ) ) ) ) )
	{
		return;
	}

	const CImagePoint first = inner->First(), last = inner->Last();
	const TDistance startGap = ring->DistanceTo( first ), endGap = ring->DistanceTo( last );
	if( !( q.Test( startGap <= Part( 256, width ) )
		&& q.Test( endGap <= Part( 256, width ) )
		&& q.Test( startGap == 0 || endGap == 0 ) ) )
	{
		return;
	}
	// From here on, only parts that touch the ring at both ends and are longer than about three
	// tenths of its smaller side are marked down.
	if( startGap != 0 || endGap != 0 || length <= Part( 307, min( width, height ) ) ) {
		return;
	}

	// A part that starts and ends in one point has no chord, so that case is ruled out before the
	// angles are taken. The chord is tried both ways because the part may run from either side:
	// one at 170 becomes -10 when turned round.
	const bool isBar = inner->SourcePointIndex() != inner->DestPointIndex()
		&& ( IsInSector( SafeSegmentAngle( { first, last } ), -30, 30 )
			|| IsInSector( SafeSegmentAngle( { last, first } ), -30, 30 ) )
		&& ( inner->DistanceTo( ring->Top() ) > fromCentre || inner->DistanceTo( ring->Bottom() ) > fromCentre );
	q.Constant( isBar ? 102 : 512 );
}

// The ends of an open ring are near each other. Without curls their distance counts twice.
static bool RateOpening( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const TDistance length = ring->TotalLength();
	const TDistance opening = DistanceBetweenPoints( ring->First(), ring->Last() );
	const CImageSegment tangent = ring->Tangent();
	const bool hasCurl = ring->HasStartCurl() || ring->HasEndCurl();
	const bool hasShortCurls = ring->StartCurlLength() + ring->EndCurlLength() <= Px( 5 );
	const auto isNarrow = [&]( TDistance gap ) { return q.AtMost( gap, 0, 512, length, 204 ); };
	// Longer curls are excused from the tangent test. The constant stands last, so it is reached
	// only by a ring that passed the rest, and it puts an open ring at about four fifths.
	if( !( ( ( hasCurl && !hasShortCurls ) || isNarrow( DistanceBetweenPoints( tangent.source, tangent.dest ) ) )
		&& isNarrow( opening )
		&& q.InRange( ring->Curvature(), 153, 307, 1536, 2560, TangentExtent( ring ) )
		&& q.Constant( 819 ) ) )
	{
		return false;
	}

	// Blank stretches are added to the opening here, so a gap within the line counts as much as
	// one between the ends.
	if( hasShortCurls ) {
		return isNarrow( opening + ring->WhiteSegmentsLength() )
			&& q.Test( opening <= Part( 409, max( q.Width(), q.Height() ) ), 512 );
	}
	// When both ends lie close to the tangent and to each other, the tangent is held against the
	// ring's size; otherwise it is graded by the length. For a length of 300, close means up to
	// about 99.
	const TDistance near = Part( 337, length );
	if( NonSignedDistanceFromPointToSegment( ring->First(), tangent ) <= near
		&& NonSignedDistanceFromPointToSegment( ring->Last(), tangent ) <= near && opening <= near )
	{
		return q.Test( preciseDistance( tangent ) < Part( 819, max( ring->Width(), ring->Height() ) ) );
	}
	return q.AtMost( preciseDistance( tangent ), 0, 337, length );
}

// The only curl of an open ring. A long one has to keep close to the ring, or away from its centre. Both kinds are
// measured at their first point: for a curl at the end that is where it leaves the ring, not its tip.
static bool RateSoleCurl( CQualityFrame& q, bool isAtStart )
{
	const auto ring = q.Arc();
	CCalligraphArc* const curl = isAtStart ? ring->StartCurl() : ring->EndCurl();
	const CImagePoint tip = isAtStart ? ring->First() : ring->Last();
	const CImagePoint otherEnd = isAtStart ? ring->Last() : ring->First();
	const TDistance length = ring->TotalLength(), height = ring->Height(), size = max( ring->Width(), height );
	if( !( q.AtMost( curl->TotalLength(), 256, 512, length )
		&& ( !( isAtStart ? ring->SelfCrossAtStart() : ring->SelfCrossAtEnd() )
			|| q.AtMost( curl->DistanceTo( otherEnd ), 102, 337, length ) ) ) )
	{
		return false;
	}
	// A small curl is accepted wherever it lies: up to about 20 in a ring whose larger side is
	// 100.
	if( curl->TotalLength() <= Part( 204, size ) ) {
		return true;
	}

	const CImageSegment tangent = ring->Tangent();
	const CImagePoint bottom = ring->Extremum( 90 );
	// The ring with the curl cut off at the tangent, so that the curl is not measured against
	// itself.
	CCalligraphArc* const body = isAtStart ? ring->GetEndPart( tangent.source ) : ring->GetStartPart( tangent.dest );
	CCalligraphArc* const curledHalf = isAtStart ? ring->GetStartPart( bottom ) : ring->GetEndPart( bottom );
	// Three collectors are nested: either feeds all, and all feeds any, so one good alternative
	// decides. keepsClose writes into the inner two, which is why it is called just once.
	CAny any, either;
	CAll all;
	const auto keepsClose = [&] {
		return all.Take( either, either.AtMost( body->DistanceTo( curl->First() ), 204, 409, height, 307 )
				|| either.AtMost( NonSignedDistanceFromPointToSegment( curl->First(), tangent ), 204, 307, height ) )
			&& all.AtMost( curledHalf->DistanceTo( otherEnd ), 204, 409, size, 307 );
	};
	return q.Take( any, any.Take( all, keepsClose() )
		|| any.Test( curl->DistanceTo( SafeRectCenter( ring->Rect() ) ) >= Part( 230, length ) )
		|| any.Test( DistanceFromPointToSegment( tip, ring->Chord() ) >= 0 )
		|| any.Test( NonSignedDistanceFromPointToSegment( tip, tangent ) <= Part( 102, TangentExtent( ring ) ) ) );
}

static bool RateCurls( CQualityFrame& q )
{
	const auto ring = q.Arc();
	// Unequal flags mean exactly one curl. Below this point the ring has both or none, so looking
	// at the start is enough, and a ring with none passes unrated.
	if( ring->HasStartCurl() != ring->HasEndCurl() ) {
		return RateSoleCurl( q, ring->HasStartCurl() );
	}
	return !ring->HasStartCurl() || q.AtMost( ring->StartCurl()->TotalLength() + ring->EndCurl()->TotalLength(),
		307, 614, ring->TotalLength() );
}

static void RateOpenRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	if( !( q.Test( !( ring->SelfCrossAtStart() && ring->SelfCrossAtEnd() ) ) && RateOpening( q ) && RateCurls( q ) ) ) {
		return;
	}

	// What goes on after the ring has closed at its start
	const CImagePoint first = ring->First(), last = ring->Last();
	// Such a tail is looked at only if the start crosses the ring and the ends are more than Px( 8
	// ) apart. For ends 20 apart its left bulge is graded between about 2 and 4.
	if( ring->SelfCrossAtStart() && DistanceBetweenPoints( first, last ) > Px( 8 ) ) {
		q.AtMost( ring->GetEndPart( first )->LeftLinearity(), 102, 204, preciseDistance( { last, first } ) );
	}
}

static void NativePatternC566( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	const TDistance length = ring->TotalLength(), white = ring->WhiteSegmentsLength(), arm = q.LineThickness();
	q.ForGenerator().AtLeast( length, 1024, 2048, q.Rect().DiagonalLength() );
	// The bend matters only when blank stretches exceed half the height, and its size is asked for
	// only after a point with curvature is known to exist. In the same way the largest jump is
	// looked at only if there are blanks at all.
	if( ( white <= Part( 512, q.Height() ) || !ring->HasPointWithCurvature( arm, true )
			|| q.AngleAtMost( ring->MaxPointCurvature( arm, true ), 100, 145 ) )
		&& q.Test( ring->Height() > Part( 512, q.Height() ) )
		&& q.AtMost( ring->MaxStrictness(), 51, 512, min( ring->Width(), ring->Height() ), 204 )
		&& q.AtMost( white, 0, 512, length, 102 )
		&& ( white <= 0
			|| q.AtMost( preciseDistance( ring->MaxJump() ), 256, 460, max( ring->Width(), ring->Height() ), 307 ) ) )
	{
		ring->IsCircle() ? RateClosedRing( q ) : RateOpenRing( q );
	}
}

static void NativePatternC567( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	if( !ring->IsCircle() ) {
		generator->CleanUp();
	}
	s.MakeOptional( generator );
	generator->LocalizeEndByChainEnd( newRect2( ring->Top(), Part( 256, s.Width() ), Part( 256, s.Height() ) ) );
	generator->SetMaxJump( 0 );
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetDirection( 90 );
}

static void NativePatternC568( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto ring = q.Arc( 1 );
	// The stroke hangs on the ring by its lower end alone: its last point has to be on the ring
	// and its first must not be.
	q.Test( stroke->Height() < Part( 512, ring->Height() ) )
		&& q.Test( ring->HasPoint( stroke->Last() ) )
		&& q.Test( !ring->HasPoint( stroke->First() ) )
		&& q.Test( IsInSector( stroke->Angle(), 60, 145 ) )
		&& q.AtMost( DistanceBetweenPoints( ring->Top(), stroke->Last() ), 0, 512, q.Width() )
		&& q.Test( stroke->IsBareStart( q.LineThickness() ) );
}

static void NativePatternC569( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByChainEnd( ring->Rect() );
	generator->AddImageLock( ring );
	generator->SetMaxJump( 0 );
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetPenalizing();
}

static void NativePatternC570( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	const auto ring = q.Arc( 1 );
	// The bar has to be nearer to the centre than to the top and also than to the bottom, whereas
	// RateClosedRing is content with one of the two.
	const auto fromCentre = [&] { return bar->DistanceTo( SafeRectCenter( ring->Rect() ) ); };
	q.Test( bar->Length() > Part( 337, ring->Width() ) )
		&& q.Test( ring->HasPoint( bar->Last() ) )
		&& q.Test( ring->HasPoint( bar->First() ) )
		&& q.Test( IsInSector( bar->Angle(), -30, 30 ) )
		&& q.Test( fromCentre() < bar->DistanceTo( ring->Top() ) )
		&& q.Test( fromCentre() < bar->DistanceTo( ring->Bottom() ) );
}

// With a stroke on its top, a closed ring must not have a dent low in its right side.
static void NativePatternC572( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	if( !q.Segment( 2 ).IsPresent() || !q.Arc( 1 )->IsCircle() ) {
		return;
	}

	CImageTools* const tools = q.Tools();
	const CImageRect frame = q.Frame();
	CSingleContourPart* const side =
		tools->GetContourPart( tools->ExtremumInRect( frame, -45 ), tools->ExtremumInRect( frame, 45 ) );
	// A dent no deeper than the line is thick, or than Px( 2 ) where the line is thinner, is
	// passed over.
	if( !side->IsDefined() || side->WhiteHillHeight( 180 ) <= max( q.LineThickness(), Px( 2 ) ) ) {
		return;
	}
	const CContourPixel dent = side->WhiteHillLocation( 180 );
	if( RighterBy( dent, SafeRectCenter( frame ) ) > 0 ) {
		CAny any;
		// The constant is tried only when the height test gives false, so a low dent still gets a
		// mark, though a poor one. In a frame 100 high the limits are about 40 and 50 below the
		// top.
		q.Take( any, any.AtMost( LowerBy( dent, frame.top ), 409, 512, q.FrameHeight(), 307 ) || any.Constant( 204 ) );
	}
}

// Entry 571 has no function here but takes over 167, so a change to 167 is felt in this table too.
extern const CNativePatterns Patterns = {
	{ 565, NativePatternC565 }, { 566, NativePatternC566 }, { 567, NativePatternC567 }, { 568, NativePatternC568 },
	{ 569, NativePatternC569 }, { 570, NativePatternC570 }, { 571, SameAs( 167 ) }, { 572, NativePatternC572 } };

} // namespace Native::C0565_LargeRings
