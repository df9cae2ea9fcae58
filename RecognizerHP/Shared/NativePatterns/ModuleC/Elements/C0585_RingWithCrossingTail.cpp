// A ring (1), closed or open, with a tail at its lower right. The tail has an outer part that begins on the ring (2)
// and an inner one that ends on it; one of the two may be missing.
#include "RingsAndLoops.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0585_RingWithCrossingTail {

// The start is sought near the top left corner and the middle near the left side. Since the arc
// runs counterclockwise, the ring goes down its left side first and comes round to the right.
static void NativePatternC585( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImageRect rect = s.Rect();
	// One width serves both boxes below, 337 of 1024 parts: a frame 100 wide gives about 33. Only
	// their heights differ, half the frame for the middle and a third for the start.
	const TDistance reach = Part( 337, s.Width() );
	generator->ProcessedSegmentsBound( 50 );
	generator->SetBound( 150 );
	generator->LocalizeMiddle( newRect2( GetMiddlePoint( rect.LeftSide(), 512 ), reach, Part( 512, s.Height() ) ) );
	generator->LocalizeStartByChainEnd( newRect2( SafeRectLeftTop( rect ), reach, Part( 337, s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 512, s.Width() ) );
}

// The ends whose distance from the ring is tested are the ring's own, not those of its internal part.
static void RateClosedRing( CQualityFrame& q, TDistance chord )
{
	const auto ring = q.Arc();
	// The chord is measured against the ring's extent across it, so an extent of 20 gives bounds
	// of 60 and 100. A ring without an internal part is finished here; the return also keeps the
	// code below from using an internal part that is absent.
	if( !q.AtMost( chord, 3072, 5120, ExtentAcrossChord( ring ) ) || !ring->HasInternalPart() ) {
		return;
	}

	CCalligraphLinearObject* const inner = ring->InternalPart();
	const TDistance size = min( ring->Height(), ring->Width() );
	// One end of the internal part must be free. For a ring 40 wide and 60 high, that part must be
	// shorter than about 24, and both ends of the ring must lie within 10 of it. The part must
	// also stay more than 10 from the centre, unless it is shorter than a quarter of the chord.
	q.Test( inner->IsBareStart( 0 ) || inner->IsBareEnd( 0 ) )
		&& q.Test( ring->InternalPartLength() < Part( 409, ring->Height() ) )
		&& q.Test( ring->DistanceTo( ring->First() ) < Part( 256, ring->Width() ) )
		&& q.Test( ring->DistanceTo( ring->Last() ) < Part( 256, ring->Width() ) )
		&& q.Test( inner->DistanceTo( SafeRectCenter( ring->Rect() ) ) > Part( 256, size )
			|| ring->InternalPartLength() < Part( 256, chord ) );
}

// An open ring needs a curl that passes near its other end without reaching it.
static void RateOpenRing( CQualityFrame& q, TDistance chord )
{
	const auto ring = q.Arc();
	// Both ends must be free before any curl is looked at; otherwise the rating stops here.
	if( !( q.Test( ring->IsBareStart( 0 ) ) && q.Test( ring->IsBareEnd( 0 ) ) ) ) {
		return;
	}

	const CImagePoint first = ring->First(), last = ring->Last();
	const CImageSegment tangent = ring->Tangent();
	CCalligraphArc* const startCurl = ring->HasStartCurl() ? ring->StartCurl() : nullptr;
	CCalligraphArc* const endCurl = ring->HasEndCurl() ? ring->EndCurl() : nullptr;
	// Alternatives are tried on this object and only their outcome is handed to q by Take, so the
	// first of two can fail without q being told of it.
	CAny any;
	const auto areNear = [&]( CImagePoint a, CImagePoint b ) {
		return any.AtMost( DistanceBetweenPoints( a, b ), 0, 337, ring->TotalLength(), 204 );
	};
	// A missing curl counts as not passing, which is why a ring with no curl at all fails. With a
	// chord of 40 the bounds are 10 and about 16.
	const auto passes = [&]( CCalligraphArc* curl, CImagePoint end ) {
		return curl != nullptr && any.AtMost( curl->DistanceTo( end ), 256, 409, chord, 307 );
	};
	// The curls are tested crosswise, the start curl against the last point and the end curl
	// against the first. The HasPoint tests then turn down a curl that actually contains the
	// opposite end, since that would be a closed contact and not an open ring.
	q.Take( any, areNear( tangent.source, tangent.dest ) || areNear( first, last ) )
		&& q.Take( any, passes( startCurl, last ) || passes( endCurl, first ) )
		&& ( endCurl == nullptr || q.Test( !endCurl->HasPoint( first ) ) )
		&& ( startCurl == nullptr || q.Test( !startCurl->HasPoint( last ) ) )
		&& q.InRange( ring->Curvature(), 204, 409, 1792, 3072, chord, 204, 0 )
		&& q.Test( !ring->SelfCrossAtStart() )
		&& q.Test( !ring->SelfCrossAtEnd() );
}

static void NativePatternC586( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	// These tests hold for both kinds of ring and come first, so the chord is computed only for a
	// candidate that passes. A ring 20 wide has inner height bounds of 10 and 60, and outer ones
	// of 5 and 100.
	if( q.Test( LowerBy( ring->Top(), q.Rect().top ) < Part( 307, q.Height() ) )
		&& q.InRange( ring->Height(), 256, 512, 3072, 5120, ring->Width() )
		&& q.AtMost( ring->WhiteSegmentsLength(), 0, 337, ring->TotalLength() )
		&& q.AtMost( ring->MaxStrictness(), 122, 179, ring->Rect().DiagonalLength() ) )
	{
		const TDistance chord = preciseDistance( ring->Chord() );
		ring->IsCircle() ? RateClosedRing( q, chord ) : RateOpenRing( q, chord );
	}
}

static void NativePatternC587( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The box for the start is scaled to the ring and placed at its lower right extremum, as
	// angles here go from 0 at the right to 90 downwards. The ring must therefore be found before
	// the tail.
	const auto ring = s.Arc( 1 );
	generator->LocalizeEndByChainEnd(
		newRect2( GetMiddlePoint( s.Rect().BottomSide(), 870 ), Part( 870, s.Width() ), Part( 512, s.Height() ) ) );
	generator->LocalizeStartByChainEnd(
		newRect2( ring->Extremum( 60 ), Part( 665, ring->Width() ), Part( 512, ring->Height() ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 256, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// The outer part may be missing; NativePatternC593 sees to it that the inner one is not
	// missing too.
	generator->SetCanCreateNullHypothesis( true );
}

// A part of the tail bends to one side only; how far it may is given in parts of its extent.
static bool RateShapeOfTail( CQualityFrame& q, int maxCurvature, int maxAntiCurvature, TDirection flattest )
{
	const auto tail = q.Arc();
	const TDistance extent = TangentExtent( tail );
	// Equal bounds make a plain limit with no slope between them. With an extent of 40, the
	// smaller of the two bends must stay below about 6, so bends of 8 and 3 pass while 8 and 7
	// fail as a wave. A tail with no curvature is limited by its bend to the other side, and one
	// with curvature by its smoothness.
	return q.AtMost( tail->Curvature(), maxCurvature, maxCurvature, extent )
		&& q.Test( tail->Curvature() < Part( 153, extent ) || tail->AntiCurvature() < Part( 153, extent ) )
		&& ( tail->Curvature() == 0 ? q.AtMost( tail->AntiCurvature(), maxAntiCurvature, maxAntiCurvature, extent )
			: q.AtMost( tail->MaxStrictness(), 204, 307, tail->TotalLength() ) )
		&& q.Direction( TangentAngle( tail ), flattest, 0, 150, 160 )
		&& q.AtMost( tail->WhiteSegmentsLength(), 0, 337, tail->TotalLength() );
}

static void NativePatternC588( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The value of the chain is dropped: the rating gathers in q, and && only stops the tests at
	// the first failure.
	q.Test( !q.Arc()->SelfCrossAtEnd() ) && RateShapeOfTail( q, 1024, 1024, -40 );
}

static void NativePatternC589( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), ring = q.Arc( 1 );
	const CImagePoint start = tail->First();
	// The end must have a signed distance of zero or more from the ring, whereas NativePatternC592
	// asks zero or less of the inner part's start, so the two parts lie on opposite sides. For a
	// ring 60 high, the tail's diagonal has inner bounds of about 6 and 48, and outer ones of 3
	// and 90.
	q.Test( ring->HasPoint( start ) )
		&& q.Test( tail->IsTouchedByStartFromRight( ring ) )
		&& q.Test( tail->TotalLength() < Part( 512, ring->TotalLength() ) )
		&& q.Test( LowerBy( start, tail->Top() ) < Part( 512, tail->Rect().DiagonalLength() ) )
		&& q.AtLeast( RighterBy( start, ring->Left() ), 0, 204, ring->Width(), 204 )
		&& q.Test( SafeRectCenter( ring->Rect() ).y < start.y )
		&& q.AtMost( DistanceBetweenPoints( start, tail->Last() ), 665, 921, ring->Rect().DiagonalLength() )
		&& q.AtMost( LowerBy( ring->Bottom(), tail->Bottom() ), 256, 512, ring->Height() )
		&& q.InRange( tail->Rect().DiagonalLength(), 51, 102, 819, 1536, ring->Height() )
		&& q.Test( ring->SignedDistanceToPoint( tail->Last() ) >= 0 )
		&& q.Test( tail->IsBareEnd( Part( 204, tail->TotalLength() ) ) );
}

static void NativePatternC590( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ring = s.Arc( 1 ), outer = s.Arc( 2 );
	// The outer part may be a null hypothesis, so its presence is tested before each use. When it
	// exists, its start is one more place where the inner part may end; the place on the ring is
	// given in either case.
	if( outer.IsPresent() ) {
		generator->LocalizeEndByChainEnd( newRect2( outer->First(), Part( 256, s.Width() ), Part( 409, s.Height() ) ) );
	}
	generator->LocalizeEndByChainEnd(
		newRect2( ring->Extremum( 60 ), Part( 512, ring->Width() ), Part( 512, ring->Height() ) ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->AddImageLock( ring );
	if( outer.IsPresent() ) {
		generator->AddImageLock( outer );
	}
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC591( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The bend limits are tighter than for the outer part, but the tail may rise 5 degrees more
	// steeply.
	RateShapeOfTail( q, 665, 512, -45 );
}

// The inner part ends on the ring itself, not on a curl, and lies in its lower half.
static void NativePatternC592( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto inner = q.Linear();
	const auto ring = q.Arc( 1 ), outer = q.Arc( 2 );
	const CImagePoint start = inner->First(), end = inner->Last();
	// Curls are consulted only on an open ring. If there is an outer part, the gap between the two
	// on the ring must be below the smallest of three limits: for parts of 12 and 18 on a ring 40
	// by 50 these are 15, 16 and 20, so 15 decides.
	if( !( q.Test( ring->HasPoint( end ) )
		&& q.Test( inner->IsTouchedByEndFromLeft( ring ) )
		&& ( ring->IsCircle() || ( ( !ring->HasStartCurl() || q.Test( !ring->StartCurl()->HasPoint( end ) ) )
			&& ( !ring->HasEndCurl() || ( q.Test( !ring->EndCurl()->HasPoint( end ) )
				&& q.Test( !ring->EndCurl()->HasPoint( start ) ) ) ) ) )
		&& ( !outer.IsPresent() || q.Test( DistanceBetweenPoints( end, outer->First() )
			< min( Part( 512, inner->TotalLength() + outer->TotalLength() ), Part( 409, ring->Width() ),
				Part( 409, ring->Height() ) ) ) )
		&& q.Test( ring->SignedDistanceToPoint( start ) <= 0 ) ) )
	{
		return;
	}

	const TDistance height = ring->Height();
	const CImagePoint centre = SafeRectCenter( ring->Rect() );
	// An outer part makes the position less strict: the inner end may then lie a little above the
	// centre, and an outer part longer than the line's thickness lets the start lie higher still.
	// With a ring 50 high, the lowest bound for the start moves from about 12 above the centre to
	// 20. Without an outer part, the inner one must also reach far enough to the right.
	const bool hasLongOuter = outer.IsPresent() && outer->TotalLength() > q.LineThickness();
	( outer.IsPresent() ? q.AtLeast( LowerBy( end, centre ), -204, 153, height )
			: q.AtLeast( LowerBy( end, centre ), 0, 256, height ) )
		&& q.AtLeast( LowerBy( start, centre ), hasLongOuter ? -409 : -256, 0, height )
		&& q.Test( !( ring->HasPoint( start ) && ring->HasPoint( end ) && end.x < start.x ), 512 )
		&& ( outer.IsPresent() || q.Test( ring->IsCircle() ? end.x >= safeOrient( ring->Diameter(), 90 ).dest.x
			: inner->Right().x > GetMiddlePoint( ring->Rect(), 256, 0 ).x ) );
}

// A tail of one part only is worth less, and must be longer than a blot.
static void NativePatternC593( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto inner = q.Linear();
	const auto ring = q.Arc( 1 ), outer = q.Arc( 2 );
	const TDistance thickness = q.LineThickness();
	if( !q.Test( outer.IsPresent() || inner.IsPresent() ) ) {
		return;
	}
	// The test above guarantees the inner part here, so it can be used without a check. When both
	// parts are present neither branch runs and nothing is deducted.
	if( !outer.IsPresent() ) {
		q.Constant( 675 )
			&& q.Test( !ring->HasPoint( inner->First() ), 675 )
			&& q.AtLeast( inner->TotalLength() + Px( 1 ), 512, 1024, thickness );
	} else if( !inner.IsPresent() ) {
		// The second bound is the stricter one: with a thickness of 8, a length of 7 satisfies the
		// first in full, but only 12 satisfies the second.
		q.Constant( 675 )
			&& q.AtLeast( outer->TotalLength() + Px( 1 ), 512, 1024, thickness )
			&& q.AtLeast( outer->TotalLength(), 512, 1536, thickness );
	}
}

// Each number must stay paired with its function; 594 has none of its own and takes over pattern
// 440.
extern const CNativePatterns Patterns = {
	{ 585, NativePatternC585 }, { 586, NativePatternC586 }, { 587, NativePatternC587 }, { 588, NativePatternC588 },
	{ 589, NativePatternC589 }, { 590, NativePatternC590 }, { 591, NativePatternC591 }, { 592, NativePatternC592 },
	{ 593, NativePatternC593 }, { 594, SameAs( 440 ) } };

} // namespace Native::C0585_RingWithCrossingTail
