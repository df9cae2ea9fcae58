// A small ring high above the base line, and an arc that opens to the right and is thin at its top (1), with a short
// stroke on its left (2).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/RaisedMarks.h>
#include <NativePatterns/ModuleC/Elements/RingsAndLoops.h>
#include <NativePatterns/ModuleC/Elements/StrokeInRing.h>

namespace Native::C2321_SmallRingsAndCommas {

// Rates how far the ring stands open, by the gap between its ends and the length of its tangent.
// Curls change what the tangent means, so rings with and without them part ways after the common
// tests.
static bool RateOpeningOfRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const CImagePoint start = ring->First(), end = ring->Last();
	const CImageSegment tangent = ring->Tangent();
	const TDistance length = ring->TotalLength(), gap = DistanceBetweenPoints( start, end );
	// Both curls are added up, and a total of exactly Px( 5 ) still counts as uncurled.
	const bool isCurled = ring->EndCurlLength() + ring->StartCurlLength() > Px( 5 );
	if( !( ( isCurled || q.AtMost( DistanceBetweenPoints( tangent.source, tangent.dest ), 0, 512, length, 204 ) )
		&& q.AtMost( gap, 0, 512, length, 204 )
		&& q.InRange( ring->Curvature(), 153, 307, 1536, 2560, TangentExtent( ring ) )
		&& q.Constant( 819 ) ) )
	{
		return false;
	}
	if( !isCurled ) {
		// Without curls, white inside the ring counts as opening too. A gap of 6 with 5 of white
		// is judged as 11, against the limits that the gap alone has already met.
		return q.AtMost( gap + ring->WhiteSegmentsLength(), 0, 512, length, 204 )
			&& q.Test( gap <= Part( 409, LargerSide( q ) ), 512 );
	}
	const TDistance near = Part( 337, length ), opening = preciseDistance( tangent );
	// && binds tighter than ?:, so all three distances together choose the branch. If both ends
	// lie near the tangent and near each other, the opening gets a plain test against the ring's
	// size; otherwise it is graded against the ring's length.
	return NonSignedDistanceFromPointToSegment( start, tangent ) <= near
			&& NonSignedDistanceFromPointToSegment( end, tangent ) <= near && gap <= near
		? q.Test( opening < Part( 819, max( ring->Width(), ring->Height() ) ) ) : q.AtMost( opening, 0, 337, length );
}

// The only curl of an open ring. A long one keeps close to the rest of the ring, or out of its middle.
static bool RateCurlOfRing( CQualityFrame& q, bool atStart )
{
	const auto ring = q.Arc();
	CCalligraphArc* const curl = atStart ? ring->StartCurl() : ring->EndCurl();
	// The flag mirrors the whole function: tip is the end that carries the curl, otherEnd the
	// opposite one. Keep all the atStart choices in step.
	const CImagePoint tip = atStart ? ring->First() : ring->Last(), otherEnd = atStart ? ring->Last() : ring->First();
	const TDistance length = ring->TotalLength(), height = ring->Height(), size = max( ring->Width(), height );
	if( !( q.AtMost( curl->TotalLength(), 256, 512, length )
		&& ( !( atStart ? ring->SelfCrossAtStart() : ring->SelfCrossAtEnd() )
			|| q.AtMost( curl->DistanceTo( otherEnd ), 102, 337, length ) ) ) )
	{
		return false;
	}
	// A short curl is accepted here, before the costlier question of where it lies.
	if( curl->TotalLength() <= Part( 204, size ) ) {
		return true;
	}

	const CImageSegment tangent = ring->Tangent();
	const CImagePoint bottom = ring->Extremum( 90 );
	// rest is the ring from the tangent point onwards, without the curl, while half runs from the
	// ring's bottom to the curled end. The distance from tip to rest thus does not measure the
	// curl against itself.
	CCalligraphArc* const rest = atStart ? ring->GetEndPart( tangent.source ) : ring->GetStartPart( tangent.dest );
	CCalligraphArc* const half = atStart ? ring->GetStartPart( bottom ) : ring->GetEndPart( bottom );
	const TDistance offTangent = NonSignedDistanceFromPointToSegment( tip, tangent );
	CAny any, close;
	CAll all;
	return q.Take( any, any.Take( all, all.Take( close, close.AtMost( rest->DistanceTo( tip ), 204, 409, height, 307 )
				|| close.AtMost( offTangent, 204, 307, height ) )
			&& all.AtMost( half->DistanceTo( otherEnd ), 204, 409, size, 307 ) )
		|| any.Test( curl->DistanceTo( SafeRectCenter( ring->Rect() ) ) >= Part( 230, length )
			|| DistanceFromPointToSegment( tip, ring->Chord() ) >= 0
			|| offTangent <= Part( 102, TangentExtent( ring ) ) ) );
}

static bool RateOpenRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const CImagePoint start = ring->First(), end = ring->Last();
	// Equal answers about the two curls mean none or both, so RateCurlOfRing is called for exactly
	// one, and HasStartCurl() then also tells which end it is. Two curls are rated by their joint
	// length. The last test uses the chord between the ends as its scale and is skipped when they
	// are within Px( 8 ), where so short a chord would be a poor measure.
	return q.Test( !( ring->SelfCrossAtStart() && ring->SelfCrossAtEnd() ) )
		&& RateOpeningOfRing( q )
		&& ( ring->HasStartCurl() == ring->HasEndCurl() || RateCurlOfRing( q, ring->HasStartCurl() ) )
		&& ( !( ring->HasStartCurl() && ring->HasEndCurl() ) || q.AtMost(
			ring->StartCurl()->TotalLength() + ring->EndCurl()->TotalLength(), 307, 614, ring->TotalLength() ) )
		&& ( !ring->SelfCrossAtStart() || DistanceBetweenPoints( start, end ) <= Px( 8 )
			|| q.AtMost( ring->GetEndPart( start )->LeftLinearity(), 102, 204, preciseDistance( { end, start } ) ) );
}

// A closed ring is rated by RateRoundness, and by RateStrokeInRing if it has an internal part; an
// open one goes to RateOpenRing. The elevation is rated last for both. The largest jump is looked
// at when there is white to jump over.
static void NativePatternC2322( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	const TDistance line = q.LineThickness(), white = ring->WhiteSegmentsLength();
	q.ForGenerator().AtLeast( ring->TotalLength(), 1024, 2048, q.Rect().DiagonalLength() );
	( !( white > Part( 512, q.Height() ) && ring->HasPointWithCurvature( line, true ) )
			|| q.AngleAtMost( ring->MaxPointCurvature( line, true ), 100, 145 ) )
		&& q.Test( ring->Height() > Part( 512, q.Height() ) )
		&& q.AtMost( ring->MaxStrictness(), 51, 512, min( ring->Width(), ring->Height() ), 204 )
		&& q.AtMost( white, 0, 512, ring->TotalLength(), 102 )
		&& ( white <= 0
			|| q.AtMost( preciseDistance( ring->MaxJump() ), 256, 460, max( ring->Width(), ring->Height() ), 307 ) )
		&& ( ring->IsCircle() ? RateRoundness( q, ring ) && ( !ring->HasInternalPart() || RateStrokeInRing( q ) )
			: RateOpenRing( q ) )
		&& RateElevationOfArc( q );
}

static void NativePatternC2323( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( Region( s, 0, 614, 1024, 1024 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// The smaller of the two limits holds. As 716 is twice 358, the width decides once the frame
	// is less than half as wide as it is high: at 20 by 60, 716 * 20 is below 358 * 60.
	generator->SetMaxJump( min( Part( 358, s.Height() ), Part( 716, s.Width() ) ) );
	generator->IgnoreCircle();
}

// The upper half is thinner than the lower one; than its right part, when the blot at the arc's end reaches high.
static void RateTaper( CQualityFrame& q )
{
	const auto arc = q.Arc();
	CImageTools* const tools = q.Tools();
	// A ray goes straight up from the arc's end to the place where black turns to white, the upper
	// rim of the blot there. If no rim is found, isBlotLow is false and the narrower rectangle is
	// used.
	const CContourPixel rim = tools->FindContourPixelFromBlackToWhite( CImageLine( arc->Last(), -90 ) );
	const bool isBlotLow = rim.IsDefined() && LowerBy( rim, arc->Top() ) > Part( 204, arc->Height() );
	const CImageRect lowerHalf = q.Frame().BottomHalf();
	const TDistance upper = tools->ThicknessInRect( q.Frame().TopHalf() );
	const TDistance lower = tools->ThicknessInRect( isBlotLow ? lowerHalf
		: newRect( GetMiddlePoint( lowerHalf, 409, 0 ), GetMiddlePoint( lowerHalf, 1024, 1024 ) ) );
	// Both thicknesses must be positive before the division; a lower half without ink would
	// otherwise make the divisor zero.
	if( q.Test( upper > 0 && lower > 0 ) ) {
		const CFixedNumber taper = upper / lower;
		// Both branches hold the same two tests. Since && stops at the first false, their order
		// decides which is applied first: the graded one for a low blot, the plain one otherwise.
		// An upper thickness of 3 over a lower one of 5 gives 0.6.
		isBlotLow ? q.AtMost( taper, 614, 1024 ) && q.Test( taper <= Ratio( 819 ), 768 )
			: q.Test( taper <= Ratio( 819 ), 768 ) && q.AtMost( taper, 614, 1024 );
	}
}

static void NativePatternC2324( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const CImagePoint start = arc->First(), end = arc->Last();
	const TDistance height = arc->Height(), width = arc->Width();
	CAny any;
	// The arc is followed from its top downwards, so its tangent must lie around 90 degrees and
	// its end well below its start. A long end curl is tolerated if the end stays near the
	// tangent. Thickness is measured last, once the shape has passed.
	if( q.Test( !arc->SelfCrossAtEnd() )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 337, arc->TotalLength(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 51, 153, arc->Rect().DiagonalLength() )
		&& q.InRange( arc->Curvature(), 102, 358, 1382, 2048, TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), 10, 45, 135, 160 )
		&& q.AtLeast( SafeSegmentHeight( arc->Tangent() ), 102, 307, height )
		&& q.InRange( height, 512, 1024, 5120, 8192, width )
		&& q.AtLeast( LowerBy( end, start ), 307, 512, height )
		&& q.AtLeast( LowerBy( arc->Bottom(), start ), 409, 716, height )
		&& q.AtMost( RighterBy( start, arc->Top() ), 256, 563, height )
		&& q.AtMost( LowerBy( arc->Bottom(), end ), 512, 768, height )
		&& q.AtLeast( RighterBy( end, arc->Left() ), 102, 337, width )
		&& q.AtMost( arc->StartCurlLength(), 256, 512, width )
		&& q.Take( any, any.AtMost( arc->EndCurlLength(), 256, 512, width )
			|| any.AtMost( NonSignedDistanceFromPointToSegment( end, arc->Tangent() ), 256, 512, width ) ) )
	{
		RateTaper( q );
	}
}

static void NativePatternC2326( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto arc = q.Arc( 1 );
	const TDistance height = arc->Height(), length = stroke->Length();
	// The stroke must end on the arc, begin on its positive side and stay left of its centre. Two
	// limits bound its length, and the smaller one counts: for an arc 20 high and 10 wide, 768 *
	// 10 is less than 512 * 20, so the width decides. The height range repeats each limit (-768
	// and 256), which leaves no gradual zone between them.
	q.Test( arc->HasPoint( stroke->Last() ) )
		&& q.Test( SafeRectCenter( arc->Rect() ).x > stroke->Right().x )
		&& q.Test( arc->SignedDistanceToPoint( stroke->First() ) > 0 )
		&& q.Test( LowerBy( arc->Bottom(), stroke->Last() ) < Part( 614, height ) )
		&& q.InRange( LowerBy( arc->Last(), stroke->First() ), -768, -768, 256, 256, height )
		&& q.Test( LowerBy( stroke->Bottom(), arc->Bottom() ) < Part( 614, height ) )
		&& q.Test( length < Part( 512, height ) )
		&& q.Test( length < Part( 768, arc->Width() ) )
		&& q.Test( stroke->IsBareStart( Part( 337, length ) ) );
}

// 2321 and 2325 refer to patterns with other numbers and have no function here. 2326 takes the arc
// as component 1, so it belongs after 2323 and 2324.
extern const CNativePatterns Patterns = {
	{ 2321, SameAs( 565 ) }, { 2322, NativePatternC2322 }, { 2323, NativePatternC2323 },
	{ 2324, NativePatternC2324 }, { 2325, SameAs( 236 ) }, { 2326, NativePatternC2326 } };

} // namespace Native::C2321_SmallRingsAndCommas
