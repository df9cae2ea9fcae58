// A ring (1), closed or nearly so, with an ear (2) that leaves its top to the right. Variable 0 is the thickness of a
// line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4164_RingWithEar {

// The ring.
static void NativePatternC4164( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Only the middle is localized, neither end, and IgnoreCircle is not called as it is for the
	// ear, so this one setup serves closed and open rings. C4165 tells them apart by IsCircle.
	generator->LocalizeMiddle( s.RelativeRect( 0, 716, 1024, 1024 ), CFit().Place( 90 ).Course( 0 ) );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 512, s.Height() ) );
	generator->SetClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtEnd( -135 );
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
	generator->SetMinLength( Part( 204, s.Rect().DiagonalLength() ) );
}

// The mouth of an open ring is narrow, and unless it is tiny, in the upper half.
static bool RateMouth( CQualityFrame& q, TDistance line )
{
	const auto ring = q.Arc();
	// The distance between the real ends, while the tangent taken below may touch the ring
	// elsewhere. The narrowness test uses the smaller of the two.
	const TDistance gap = DistanceBetweenPoints( ring->First(), ring->Last() );
	const int middle = SafeRectCenter( ring->Rect() ).y;
	// With a line of 10, a gap of 19 passes wherever it lies, while a gap of 20 needs both sides
	// of the mouth above the middle. On each side either the tangent point or the real end may
	// satisfy this, y growing downwards. A curl at one end is accepted, at both ends it is not.
	return q.Test( gap < 2 * line
			|| ( ( middle > ring->Tangent().GetSource().y || middle > ring->First().y )
				&& ( middle > ring->Tangent().GetDest().y || middle > ring->Last().y ) ) )
		&& q.AtMost( min( preciseDistance( ring->Tangent() ), gap ), 337, 614, max( ring->Width(), ring->Height() ) )
		&& q.ForGenerator().Constant( 614 )
		&& q.Test( !ring->SelfCrossAtStart() && !ring->SelfCrossAtEnd() )
		&& q.Test( !( ring->HasEndCurl() && ring->HasStartCurl() ) );
}

static void RateClosedRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	// Reached only for a circle, so nothing here refers to a mouth or to curls; size, proportions
	// and the length of the internal part decide.
	q.InRange( ring->Height(), 102, 307, 921, 1024, q.Height(), 0, 819 )
		&& q.AtLeast( ring->Width(), 102, 204, q.Width(), 307 )
		&& q.Test( ring->InternalPartLength() < Part( 307, RectDiagonalOf( ring ) ) )
		&& q.InRange( ring->Width(), 204, 512, 2048, 3584, ring->Height(), 204, 307 );
}

static void RateOpenRing( CQualityFrame& q, TDistance line )
{
	const auto ring = q.Arc();
	// Runs only when the ring starts off its top extremum and does not end above its start. With a
	// line of 10, a rise of 20 passes on length alone, and one of 21 has its direction tested.
	const auto risesFlatly = [&] {
		const auto rise = ring->GetStartPart( ring->Top() );
		return rise->TotalLength() <= 2 * line || q.Direction( TangentAngle( rise ), -30, 0, 0, 0, 1024, 0 );
	};
	// Two choices are made in the chain. EndCurl is asked for only after HasEndCurl, and otherwise
	// the last point stands in for the curl. A ring whose last point is level with its first takes
	// the same branch as one ending lower, where the end curl, the tangent and the rise are tested
	// as well.
	q.AtLeast( ring->Width(), 153, 204, q.Width() )
		&& q.InRange( ring->Width(), 102, 256, 1536, 2560, ring->Height(), 563, 614 )
		&& ( ring->HasEndCurl()
			? q.AtMost( RighterBy( ring->Right(), ring->EndCurl()->Right() ), 512, 1024, ring->Width(), 665 )
			: q.AtMost( RighterBy( ring->Rect().right, ring->Last() ), 716, 1126, ring->Width(), 460 ) )
		&& ( ring->Last().y < ring->First().y
			? q.InRange( ring->Height(), 307, 307, 921, 1024, q.Height(), 0, 819 )
				&& q.AtMost( preciseDistance( ring->Tangent() ), 716, 921, preciseDistance( ring->Chord() ) )
			: q.Test( ring->HasEndCurl(), 512 )
				&& q.Direction( TangentAngle( ring ), 30, 60, 145, 180, 512, 1024 )
				&& q.InRange( ring->Height(), 307, 512, 819, 1024, q.Height(), 0, 1024 )
				&& ( ring->SourcePointIndex() == ring->TopExtremum() || risesFlatly() ) )
		&& q.InRange( ring->Curvature(), 102, 512, 2048, 2560, TangentExtent( ring ), 512, 512 )
		&& q.AtMost( ring->AntiCurvature(), 0, 204, TangentExtent( ring ), 512 );
}

static void NativePatternC4165( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Arc();
	const TDistance line = q.LineThickness();
	// Stored before any test, because the ear's setup C4166 and its rating C4168 read variable 0
	// instead of measuring the line again.
	q.Vars().Set( 0, line );
	// The gate for both kinds of ring: a circle may have an internal part only if it is shorter
	// than a line, and an open ring must pass RateMouth. The largest jump is examined only if
	// there are white segments at all. A failure returns before the shape is rated.
	if( !( ( ring->IsCircle() ? !ring->HasInternalPart() || q.Test( ring->InternalPart()->TotalLength() < line )
			: RateMouth( q, line ) )
		&& q.ForGenerator().AtMost( ring->WhiteSegmentsLength(), 0, 204, ring->TotalLength(), 716 )
		&& q.AtMost( ring->WhiteSegmentsLength(), 0, 358, ring->TotalLength(), 256 )
		&& ( ring->WhiteSegmentsLength() <= 0
			|| q.Test( SafeSegmentHeight( ring->MaxJump() ) < Part( 716, ring->Height() )
			&& SafeSegmentWidth( ring->MaxJump() ) < Part( 716, ring->Width() ) ) )
		&& q.AtMost( ring->TotalStrictness(), 0, 256, ring->TotalLength(), 256 )
		&& q.AtMost( LowerBy( q.Rect().bottom, ring->Rect().bottom ), 1024, 2048, min( line, Part( 102, q.Height() ) ),
			102 ) ) )
	{
		return;
	}
	if( ring->IsCircle() ) {
		RateClosedRing( q );
	} else {
		RateOpenRing( q, line );
	}
}

// The ear.
static void NativePatternC4166( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ring = s.Arc( 1 );
	// An end of an open ring that is not bare is offered as a place where the ear may start. A
	// circle has no such ends and relies on the region around its top below.
	if( !ring->IsCircle() && !ring->IsBareEnd( 0 ) ) {
		generator->LocalizeStartByHypothesisEnd( ring );
	}
	if( !ring->IsCircle() && !ring->IsBareStart( 0 ) ) {
		generator->LocalizeStartByHypothesisStart( ring );
	}
	// Added for every ring, so a start near the top is possible even when neither of the ring's
	// ends was offered above.
	generator->LocalizeStartByChainEnd( newRect2( ring->Top(), Part( 870, s.Width() ), Part( 409, s.Height() ) ),
		CFit( 819 ).Place( -90 ).Course( 0 ) );
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetClockwise();
	// The jump limit is set only if more than one contour is counted; otherwise the generator
	// keeps the limit it already has.
	if( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ) {
		generator->SetMaxJump( Part( 409, s.Height() ) );
	}
	// Relies on C4165 having stored the thickness in variable 0. The width caps it, so a thick
	// line cannot demand a long ear in a narrow frame.
	generator->SetMinLength( min( s.Vars().Distance( 0 ), Part( 102, s.Width() ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC4167( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ear = q.Arc();
	// The value of the chain is dropped and the outcome is left in q. The first failing link ends
	// the rating, so the later ones add nothing after it.
	q.AtMost( LowerBy( ear->Rect().top, q.Rect().top ), 2048, 3072, q.LineThickness(), 512 )
		&& q.AtMost( ear->WhiteSegmentsLength(), 0, 460, ear->TotalLength(), 409 )
		&& q.Test( !ear->HasStartCurl() && !ear->SelfCrossAtStart() && !ear->SelfCrossAtEnd() )
		&& q.Direction( TangentAngle( ear ), -90, -60, 45, 60, 307, 307 )
		&& q.AtMost( ear->Curvature(), 1024, 2048, TangentExtent( ear ), 512 )
		&& q.AtMost( ear->TotalStrictness(), 204, 409, ear->TotalLength(), 819 )
		&& q.AtLeast( ear->TotalLength(), 1024, 2560, max( q.LineThickness(), Part( 102, q.Width() ) ), 102 )
		&& q.AtMost( RighterBy( ear->Right(), ear->Last() ), 256, 512, ear->Width() );
}

// The ear keeps off the curls of an open ring, and leaves it outwards or at a tip, with little of the ring beyond.
static bool RateEarOnOpenRing( CQualityFrame& q, TDistance line )
{
	const auto ear = q.Arc(), ring = q.Arc( 1 );
	// A curl shorter than a line is ignored even if the ear touches it. With a line of 10, a curl
	// of 9 passes in any case, and one of 10 must share no point with the ear.
	const auto keepsOff = [&]( CCalligraphArc* curl ) {
		return curl->TotalLength() < line || !hasCommonPoints( ear, curl );
	};
	if( !( q.Test( !ring->HasStartCurl() || keepsOff( ring->StartCurl() ) )
		&& q.Test( !ring->HasEndCurl() || keepsOff( ring->EndCurl() ) ) ) )
	{
		return false;
	}
	// Everything below treats the ear's first point as a point of the ring, so an ear that starts
	// elsewhere is finished here.
	if( !ring->HasPoint( ear->First() ) ) {
		return true;
	}
	// Compared by point index, so the ear must start exactly at an end of the ring, not merely
	// near it.
	const bool isAtTip = ring->SourcePointIndex() == ear->SourcePointIndex()
		|| ring->DestPointIndex() == ear->SourcePointIndex();
	if( !q.Test( ear->IsTouchedByStartFromLeft( ring ) || isAtTip ) ) {
		return false;
	}
	// The piece beyond the ear is limited only for a ring that ends above its middle and is left
	// somewhere other than at a tip.
	if( isAtTip || ring->Last().y >= SafeRectCenter( ring->Rect() ).y ) {
		return true;
	}
	// What the ring still draws after the ear has left it. A piece that makes up a large enough
	// share of the whole ring is accepted without the limit on its length.
	const TDistance beyond = ring->GetEndPart( ear->First() )->TotalLength();
	return beyond >= Part( 512, ring->TotalLength() )
		|| q.AtMost( beyond, 256, 512, min( ring->Width(), ring->Height() ) );
}

static void NativePatternC4168( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ear = q.Arc(), ring = q.Arc( 1 );
	// Read on demand from variable 0, which C4165 filled. The chain below first requires that the
	// arcs are apart or meet exactly once, with the ear's first point on the ring; the later
	// choice between the circle and open ring rules depends on that start.
	const auto line = [&] { return q.Vars().Distance( 0 ); };
	( !hasCommonPoints( ring, ear )
		|| q.Test( numberOfIntersections( ring, ear ) == 1 && ring->HasPoint( ear->First() ) ) )
		&& q.Test( ear->IsBareEnd( line() ) )
		&& q.AtLeast( RighterBy( ear->Rect().right, ring->Rect().left ), 102, 614, ring->Width() )
		&& q.AtLeast( RighterBy( ear->Rect().left, ring->Rect().left ), -1024, 0, ring->Width(), 409 )
		&& q.AtMost( RighterBy( ear->Rect().right, ring->Rect().right ), 2048, 4096, ring->Width(), 409 )
		&& q.Test( !ring->HasPoint( ear->Last() ) )
		&& q.AtMost( ring->DistanceTo( ear->First() ), 0, 307, q.Height(), 204 )
		&& ( !ring->IsCircle() || q.Test( ring->SignedDistanceToPoint( ear->Last() ) > 0 ) )
		&& q.AtMost( LowerBy( ear->First(), ear->Rect().top ), 716, 921, q.Height() )
		&& q.Test( ring->HasPoint( ear->First() ) || ear->IsBareStart( Part( 1536, line() ) ), 819 )
		&& ( ring->IsCircle() ? !ring->HasPoint( ear->First() ) || q.Test( ear->IsTouchedByStartFromLeft( ring ) )
			: RateEarOnOpenRing( q, line() ) )
		&& q.AtLeast( LowerBy( SafeRectCenter( ring->Rect() ), ear->Bottom() ), -307, 409, ring->Height() );
}

static void NativePatternC4169( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Taken from the ring, element 1, and not from the ear, so an ear rising above the ring does
	// not lift the base line.
	q.PlaceUpperBaseLine( q.Arc( 1 )->SafeRect().top );
}

// Each number must stay paired with its function. Without extern, a const at namespace scope would
// be local to this unit.
extern const CNativePatterns Patterns = {
	{ 4164, NativePatternC4164 }, { 4165, NativePatternC4165 }, { 4166, NativePatternC4166 },
	{ 4167, NativePatternC4167 }, { 4168, NativePatternC4168 }, { 4169, NativePatternC4169 } };

} // namespace Native::C4164_RingWithEar
