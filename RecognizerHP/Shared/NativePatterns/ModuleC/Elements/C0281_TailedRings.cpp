// An arc (1) in the upper part that turns counter-clockwise into a ring, closed or open, and the arc (2) that goes
// down from its right side and turns to the left.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0281_TailedRings {

static void NativePatternC281( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CImageTools* const tools = s.Tools();
	CArcGenerator* const generator = s.ArcGenerator();
	generator->AddImageLock( tools->GetSuspiciousSegmentsObject() );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetCounterClockwise();
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 819, 512 ), -135 );
	// The point of the top half that reaches farthest to the upper right serves as the expected
	// start. Both start conditions below use the same small box around it.
	const CImagePoint corner = s.At( tools->VectorExtremumInRect( s.Rect().TopHalf(), -45 ) );
	const CImageRect start = newRect3( corner, Part( 102, s.Height() ) );
	generator->LocalizeStartByDirection( start, -45, CFit() );
	generator->LocalizeStartByExtremum( start, 0, CFit() );
	generator->SetMaxJump( Part( 460, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetReverseSearchDirection();
	generator->BranchingStopAtEnd();
	generator->SetMinLength( Part( 512, s.Width() ) );
}

static bool RateGapsOfRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const TDistance white = ring->WhiteSegmentsLength();
	// White up to Px( 1 ) is ignored, so the longest jump is not examined for it.
	if( white <= Px( 1 ) ) {
		return true;
	}
	const CImageSegment gap = ring->MaxJump();
	// A single gap is compared with the ring in its own main direction: one 30 high and 10 wide is
	// held against the height. When there are several, their sum is held against the length of the
	// ring.
	const bool isSteep = SafeSegmentHeight( gap ) > SafeSegmentWidth( gap );
	return ring->MaxJumpLength() == white
		? q.AtMost( preciseDistance( gap ), 0, 870, isSteep ? ring->Height() : ring->Width(), 307 )
		: q.AtMost( white, 0, 512, ring->TotalLength(), 307 );
}

// What lies within a closed ring has to be short, or to stay at the ring's side.
static bool RateInternalPart( CQualityFrame& q, TDistance chord, TDistance extent )
{
	const auto ring = q.Arc();
	const auto inner = ring->InternalPart();
	const TDistance length = ring->InternalPartLength();
	const TDistance offCentre = inner->DistanceTo( SafeRectCenter( ring->Rect() ) );
	// For a chord of 100 and an extent of 60, the part must be more than 15 from the centre, or no
	// longer than about 18. In either case it may not exceed about 36, the smaller of the two
	// caps.
	if( !( q.Test( inner->IsBareStart( 0 ) || inner->IsBareEnd( 0 ) )
		&& q.Test( offCentre > Part( 256, min( chord, extent ) )
			|| ( length <= Part( 204, chord ) && length <= Part( 307, extent ) ) )
		&& q.Test( length <= min( Part( 614, extent ), Part( 409, chord ) ) ) ) )
	{
		return false;
	}
	const TDistance fromFirst = ring->DistanceTo( inner->First() ), fromLast = ring->DistanceTo( inner->Last() );
	// This holds for a part that returns to its own starting point, or one that lies no farther
	// from the ring's top and bottom than from its centre.
	const auto isLoopOrFar = [&] {
		return inner->SourcePointIndex() == inner->DestPointIndex()
			|| ( inner->DistanceTo( ring->Top() ) <= offCentre && inner->DistanceTo( ring->Bottom() ) <= offCentre );
	};
	// Both ends have to be near the ring and at least one exactly on it. If the other is loose and
	// the part is not short, a constant is applied that depends on its position.
	return q.Test( fromFirst <= Part( 256, extent ) )
		&& q.Test( fromLast <= Part( 256, extent ) )
		&& q.Test( fromFirst == 0 || fromLast == 0 )
		&& ( fromFirst != 0 || fromLast != 0 || length <= Part( 307, extent )
			|| q.Constant( isLoopOrFar() ? 512 : 102 ) );
}

static void RateClosedRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const TDistance arm = Part( 1536, q.LineThickness() );
	// HasPointWithCurvature has to be asked first, because the angle is read from such a point.
	// For a thickness of 8 the arm is 12.
	const auto hasSharpTurn = [&] {
		return ring->HasPointWithCurvature( arm, false ) && IsAngleLess( ring->MaxPointCurvature( arm, false ), -115 );
	};
	const CImageSegment axis = ring->Chord();
	const TDistance chord = preciseDistance( axis );
	const TDistance extent = ring->Extent( NormalizeAngle( SafeSegmentAngle( axis ) - 90 ) );
	if( !( q.Test( !hasSharpTurn() || q.Style( 8 ), 921 )
		&& q.AtMost( chord, 3584, 5120, extent )
		&& ( !ring->HasInternalPart() || RateInternalPart( q, chord, extent ) ) )
		|| ring->WhiteSegmentsLength() <= Px( 1 ) )
	{
		return;
	}
	const CImageSegment gap = ring->MaxJump();
	// A gap that reaches the leftmost edge of the ring should be low: at most 20 for a ring 80
	// high. Gaps elsewhere are left to RateGapsOfRing.
	if( RighterBy( SafeSegmentLeftExtremum( gap ), ring->Left() ) == 0 ) {
		q.Test( SafeSegmentHeight( gap ) <= Part( 256, ring->Height() ), 675 );
	}
}

static void RateOpenRing( CQualityFrame& q )
{
	CAny any;
	const auto ring = q.Arc();
	const CImagePoint first = ring->First(), last = ring->Last(), left = ring->Left();
	const TDistance width = ring->Width(), mouth = DistanceBetweenPoints( first, last );
	const TDistance half = Part( 512, ring->TotalLength() );
	// When the leftmost point is itself one of the ends, the stretch from it to the last point is
	// not rated for straightness.
	const bool isLeftAtEnd = ring->LeftExtremum() == ring->DestPointIndex()
		|| ring->LeftExtremum() == ring->SourcePointIndex();
	// The loop made by a crossing at the start must be shorter than half of the arc, and so must
	// the mouth. Both ends are also rated by how far they stand to the right of the leftmost
	// point.
	if( !( ( ring->IsBareStart( 0 ) || q.Test( !ring->GetStartPart( left )->HasPoint( last ) ) )
		&& ( !ring->SelfCrossAtStart() || q.Test( ring->GetStartPart( first )->TotalLength() < half ) )
		&& q.AtMost( LowerBy( last, ring->Top() ), 614, 1024, ring->Height(), 768 )
		&& q.Test( !ring->SelfCrossAtStart() || mouth < half )
		&& q.InRange( ring->Curvature(), 102, 307, 1689, 2560, TangentExtent( ring ) )
		&& q.Direction( TangentAngle( ring ), -75, 0, 135, 190, 0, 204 )
		&& q.AtLeast( RighterBy( first, left ), 0, 512, width, 307 )
		&& q.AtLeast( RighterBy( last, left ), 0, 512, width, 512 )
		&& ( isLeftAtEnd || q.AtMost( ring->GetPartBetween( left, last )->LeftLinearity(), 0, 102,
			DistanceBetweenPoints( left, last ) ) ) ) )
	{
		return;
	}
	const CImageSegment tangent = ring->Tangent();
	// Only a rather flat tangent is examined further: 20 high and 40 wide qualifies, as 20 is
	// under 30. A small tangent or a small mouth is then enough.
	if( SafeSegmentHeight( tangent ) < Part( 768, SafeSegmentWidth( tangent ) ) ) {
		q.Take( any, any.AtMost( SafeSegmentWidth( tangent ), 512, 768, width )
			|| any.AtMost( mouth, 512, 768, width ) );
	}
}

static void NativePatternC282( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	const CImageRect rect = q.Rect();
	const bool isClosed = ring->IsCircle();
	// These ratings for the generator precede the rejecting tests, so they are given to each ring,
	// whatever its verdict.
	q.ForGenerator().Test( q.Style( 8 ) || isClosed, 768 );
	q.ForGenerator().AtMost( LowerBy( ring->Top(), rect.top ), 0, 204, q.Height() );
	if( !isClosed ) {
		q.ForGenerator().AtMost( RighterBy( ring->Left(), rect.left ), 0, 665, q.Height() );
	}
	// The ring has to begin in about the top fifth and end above the last tenth of the height.
	// Gaps and unevenness are rated after that, before closed and open rings part ways.
	if( !( q.Test( LowerBy( ring->Top(), rect.top ) < Part( 204, q.Height() ) )
		&& q.Test( LowerBy( ring->Bottom(), rect.top ) < Part( 921, q.Height() ) )
		&& q.InRange( ring->Height(), 256, 512, 3072, 5120, ring->Width() )
		&& q.Test( ring->WhiteSegmentsLength() <= Part( 512, ring->TotalLength() ) )
		&& RateGapsOfRing( q )
		&& q.AtMost( ring->MaxStrictness(), 102, 256, ring->Rect().DiagonalLength() ) ) )
	{
		return;
	}
	if( isClosed ) {
		RateClosedRing( q );
	} else {
		RateOpenRing( q );
	}
}

static void NativePatternC283( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ring = s.Arc( 1 );
	generator->LocalizeStartByChainEnd(
		newRect2( ring->Right(), Part( 1536, ring->Width() ), Part( 1536, ring->Height() ) ) );
	// A closed ring offers no ends, so the tail may start at chain ends on the ring in its bottom
	// half. An open ring offers both its start and its end.
	if( ring->IsCircle() ) {
		generator->LocalizeStartByHypothesisChainEnd( ring->Rect().BottomHalf(), ring, CFit() );
	} else {
		generator->LocalizeStartByHypothesisStart( ring );
		generator->LocalizeStartByHypothesisEnd( ring );
	}
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetMinHeight( s.LineThickness() );
}

static void NativePatternC284( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	q.ForGenerator().Test( tail->IsBareEnd( 0 ), 512 );
	// In a character 200 high the tail has to come within about 40 of the bottom. Its tangent
	// should point between 65 and 170, from steeply down to almost straight left.
	q.Test( LowerBy( q.Rect().bottom, tail->Bottom() ) < Part( 204, q.Height() ) )
		&& q.AtMost( tail->WhiteSegmentsLength(), 0, 512, tail->TotalLength(), 204 )
		&& q.Direction( TangentAngle( tail ), 50, 65, 170, 200 );
}

extern const CNativePatterns Patterns = {
	{ 281, NativePatternC281 }, { 282, NativePatternC282 }, { 283, NativePatternC283 }, { 284, NativePatternC284 } };

} // namespace Native::C0281_TailedRings
