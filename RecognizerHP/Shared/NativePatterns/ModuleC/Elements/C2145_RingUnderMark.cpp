// A ring, closed or nearly so, in the lower part of a character that has a mark above it.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/RingsAndLoops.h>

// The size of the ring, as far as the character tells it.
static TDistance ExpectedSize( const CNativeFrame& frame )
{
	// In a frame 100 wide and 300 high the height decides, with 614/1024 of it or about 180; at
	// 200 wide the width does. Both the jump limit of the search and the gap limit in
	// RateOpeningOfRing hang on this value.
	return max( frame.Width(), Part( 614, frame.Height() ) );
}

// No jumps are needed where the outline has a tall hole.
static void NativePatternC2145( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 500 );
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 0, 512 ), SafeRectRightBottom( s.Rect() ) ) );
	generator->SetStrictness( Part( 256, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 460, ExpectedSize( s ) ) );
	generator->SetClockwise();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->StopAtBadCurvatureAtStart();

	// This step has to stay below the SetMaxJump above, whose limit it replaces with 0.
	CConnectedContour* const outline = tools->GetContour( tools->Extremum( -90 ) );
	if( outline->Height() > Part( 409, s.FrameHeight() ) ) {
		CConnectedContour* const hole = tools->GetInternalContour( outline, outline->Rect() );
		// In an outline 60 high the hole has to be higher than about 42. It may be undefined, so
		// that is asked before its height.
		if( hole->IsDefined() && hole->Height() > Part( 716, outline->Height() ) ) {
			generator->SetMaxJump( 0 );
		}
	}
}

// A stroke inside a closed ring is short and hangs on it. One that crosses it costs, most of all a level one through
// the centre.
static void RateStrokeInRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	CCalligraphLinearObject* const stroke = ring->InternalPart();
	const TDistance length = ring->InternalPartLength(), height = ring->Height(), width = ring->Width();
	const TDistance offCentre = stroke->DistanceTo( SafeRectCenter( ring->Rect() ) );
	// A stroke that comes near the centre has to be short against both sides. In a ring of 40 by
	// 40, one within 10 of the centre may be about 8 long, any other about 16.
	if( !( q.Test( offCentre > Part( 256, min( height, width ) )
			|| ( length <= Part( 204, height ) && length <= Part( 307, width ) ) )
		&& q.Test( length <= min( Part( 614, width ), Part( 409, height ) ) ) ) )
	{
		return;
	}

	const CImagePoint start = stroke->First(), end = stroke->Last();
	const TDistance startGap = ring->DistanceTo( start ), endGap = ring->DistanceTo( end );
	// The last three conditions are not rated. They only pick out the stroke that touches the ring
	// at both ends and is long enough to count as crossing it.
	if( q.Test( startGap <= Part( 256, width ) )
		&& q.Test( endGap <= Part( 256, width ) )
		&& q.Test( startGap == 0 || endGap == 0 )
		&& startGap == 0 && endGap == 0 && length > Part( 307, min( height, width ) ) )
	{
		// A stroke that ends where it starts has no direction. The others are tried both ways
		// round, since a level stroke followed from right to left has an angle near 180.
		const bool isLevel = stroke->SourcePointIndex() != stroke->DestPointIndex()
			&& ( IsInSector( SafeSegmentAngle( { start, end } ), -30, 30 )
				|| IsInSector( SafeSegmentAngle( { end, start } ), -30, 30 ) );
		q.Constant( isLevel && ( offCentre < stroke->DistanceTo( ring->Top() )
			|| offCentre < stroke->DistanceTo( ring->Bottom() ) ) ? 102 : 512 );
	}
}

// Long curls that close the opening between them excuse a wide one. The depth is that of the arc, at most its width.
static bool RateOpeningOfRing( CQualityFrame& q, TDistance depth )
{
	const auto ring = q.Arc();
	const CImagePoint start = ring->First(), end = ring->Last();
	const CImageSegment tangent = ring->Tangent();
	const TDistance length = ring->TotalLength(), gap = DistanceBetweenPoints( start, end );
	const bool isCurled = ring->EndCurlLength() + ring->StartCurlLength() > Px( 5 );
	// There are three cases. Where the arc ends at its tangent points one distance tells all;
	// curls postpone the matter to the end of the function; otherwise both the tangent and the gap
	// are rated. The curvature is rated in each case.
	if( !( ( start == tangent.source && end == tangent.dest ? q.AtMost( gap, 0, 512, length, 204 )
			: isCurled || ( q.AtMost( DistanceBetweenPoints( tangent.source, tangent.dest ), 0, 512, length, 204 )
				&& q.AtMost( gap, 0, 512, length, 204 ) ) )
		&& q.InRange( ring->Curvature(), 153, 307, 1536, 2560, TangentExtent( ring ) ) ) )
	{
		return false;
	}
	if( !isCurled ) {
		// White stretches inside the arc count as part of the opening, so a ring pieced together
		// by jumps gains nothing from a small gap.
		return q.AtMost( gap + ring->WhiteSegmentsLength(), 0, 512, length, 204 )
			&& q.Test( gap <= Part( 409, ExpectedSize( q ) ), 512 );
	}
	const TDistance opening = preciseDistance( tangent );
	// The curls close the ring if both ends lie near the tangent and the gap is at most 614/1024
	// of the opening, about 12 for an opening of 20. Then the opening is only compared with the
	// larger side.
	return NonSignedDistanceFromPointToSegment( start, tangent ) <= Part( 409, depth )
			&& NonSignedDistanceFromPointToSegment( end, tangent ) <= Part( 409, depth ) && gap <= Part( 614, opening )
		? q.Test( opening < Part( 921, max( ring->Width(), ring->Height() ) ) ) : q.AtMost( opening, 0, 337, length );
}

static void RateOpenRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const CImagePoint start = ring->First(), end = ring->Last();
	const TDistance length = ring->TotalLength();
	if( !q.Test( !( ring->SelfCrossAtStart() && ring->SelfCrossAtEnd() ) ) ) {
		return;
	}

	const TDistance depth = min( ring->Curvature(), ring->Width() );
	const auto rateCurl = [&]( CCalligraphArc* curl, bool isLoop, CImagePoint otherEnd ) {
		// A curl that crosses the arc has to come near the arc's other end, which is why the
		// caller passes the opposite one. A curl close to the centre is accepted only if its
		// strictness is low.
		return q.AtMost( curl->TotalLength(), 256, 512, length )
			&& ( !isLoop || q.AtMost( curl->DistanceTo( otherEnd ), 102, 337, depth ) )
			&& ( curl->DistanceTo( SafeRectCenter( ring->Rect() ) ) >= Part( 153, depth )
				|| q.AtMost( curl->MaxStrictness(), 0, 102, TangentExtent( ring ) ) );
	};
	// The result is not used; the chain only stops the rating at the first step that returns
	// false. HasStartCurl and HasEndCurl guard the access to the curls.
	RateOpeningOfRing( q, depth )
		&& ( !ring->HasStartCurl() || rateCurl( ring->StartCurl(), ring->SelfCrossAtStart(), end ) )
		&& ( !ring->HasEndCurl() || rateCurl( ring->EndCurl(), ring->SelfCrossAtEnd(), start ) )
		&& ( !( ring->HasStartCurl() && ring->HasEndCurl() )
			|| q.AtMost( ring->StartCurl()->TotalLength() + ring->EndCurl()->TotalLength(), 307, 614, length ) )
		&& ( !ring->SelfCrossAtStart() || DistanceBetweenPoints( start, end ) <= Px( 8 )
			|| q.AtMost( ring->GetEndPart( start )->LeftLinearity(), 102, 204, preciseDistance( { end, start } ) ) );
}

static void NativePatternC2146( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto ring = q.Arc();
	q.ForGenerator().AtLeast( ring->TotalLength(), 1024, 2048, q.Rect().DiagonalLength() );
	if( !( q.Test( ring->Height() > Part( 204, q.Height() ) || ring->Width() > Part( 768, q.Width() ) )
		&& q.AtMost( ring->TotalStrictness(), 51, 512, max( ring->Width(), ring->Height() ), 307 )
		&& q.AtMost( ring->WhiteSegmentsLength(), 0, 409, ring->TotalLength(), 307 )
		&& ( ring->WhiteSegmentsLength() <= 0
			|| q.Test( preciseDistance( ring->MaxJump() ) < Part( 665, ring->Height() ) ) ) ) )
	{
		return;
	}

	// The chord of a circle is rated even if no stroke lies inside. RateStrokeInRing relies on
	// HasInternalPart having been asked here.
	if( !ring->IsCircle() ) {
		RateOpenRing( q );
	} else if( q.InRange( preciseDistance( ring->Chord() ), 409, 819, 3072, 5120, ExtentAcrossChord( ring ), 307, 307 )
		&& ring->HasInternalPart() )
	{
		RateStrokeInRing( q );
	}
}

NATIVE_PATTERNS( C2145_RingUnderMark,
	{ 2145, NativePatternC2145 }, { 2146, NativePatternC2146 } )
