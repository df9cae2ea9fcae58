// A ligature: a ring on the left (1), perhaps with a hood (2); on its right a tall arc, followed from its foot upwards
// (3); perhaps a tail at the ring (4); and a stroke that closes the top of the tall arc into an eye (5). Variables 0
// and 1 are the line thickness.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2307_RingBesideEye {

// A setup function, which leaves its second parameter unnamed, only configures the generator for
// one component. The functions that take out rate the candidate, either Alone or InCompound
// against components with lower numbers. The limits here come from the size of the frame, since
// the ring is the first component and has nothing earlier to lean on.
static void NativePatternC2308( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 100 );
	generator->SetBound( 250 );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 307, 512 ), CFit() );
	// The shorter side of the frame sets the limit: in a frame 40 wide and 60 high the ring must
	// be 40 long, not 60.
	generator->SetMinLength( min( s.Width(), s.Height() ) );
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetClockwise();
	generator->IgnoreNonCircle();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( 45 );
}

static void NativePatternC2309( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	const TDistance length = ring->TotalLength(), height = ring->Height();
	// This mark is a statement of its own and its result is dropped, so the chain below runs
	// whatever it returns. The chain rates the white length once more against the same ring
	// length, with other limits.
	q.ForGenerator().AtMost( ring->WhiteSegmentsLength(), 0, 307, length, 307 );
	// The tests are joined by &&, so the first one that returns false ends the rating. The extent
	// is taken across the chord between the ring's ends: a chord at 30 degrees is measured at 120,
	// and the sum is normalized because adding 90 can leave the usual range. Judging that depth by
	// the length of the chord keeps out a shallow bow with a wide mouth.
	q.AtLeast( height, 307, 358, q.Height(), 512 )
		&& q.AtMost( RighterBy( ring->Rect().left, q.Rect().left ), 102, 307, q.Width(), 819 )
		&& q.AtLeast( RighterBy( q.Rect().right, ring->Rect().right ), 204, 409, q.Width() )
		&& q.AtMost( ring->WhiteSegmentsLength(), 0, 409, length, 51 )
		&& q.AtLeast( ring->Extent( NormalizeAngle( SafeSegmentAngle( ring->Chord() ) + 90 ) ), 204, 409,
			preciseDistance( ring->Chord() ), 819 )
		&& q.AtMost( ring->InternalPartLength(), 819, 1126, height, 307 )
		&& q.AtMost( ring->MaxStrictness(), 0, 768, length, 358 )
		&& q.Test( ring->MaxJumpLength() < max( ring->Width(), Part( 512, height ) ), 409 );
}

// The hood may run along the ring.
static void NativePatternC2310( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ring = s.Arc( 1 );
	// The ring's lock is lifted so that the hood can follow the same black pixels, and a lock for
	// localization alone is then put in its place. Keep both calls: the first permits the shared
	// stretch, the second still keeps the ring in account when a place to start is sought.
	generator->RemoveImageLock( ring );
	generator->AddImageLockForLocalizationOnly( ring );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 409, 512 ), CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 307, 0, 409, 512 ), CFit( 512 ) );
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
	generator->DirectionStopAtEnd( 45 );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->IgnoreCircle();
	// The hood may be absent. Later functions therefore ask IsPresent() on component 2 before they
	// choose what to measure from or whether a tail is allowed.
	generator->SetCanCreateNullHypothesis( true );
}

// The hood closes an open ring. Its front may touch the ring only by beginning on it.
static bool RateClosingByHood( CQualityFrame& q )
{
	const auto hood = q.Arc(), ring = q.Arc( 1 );
	// The front is the hood from its first point to its extremum in the given direction. The
	// caller chooses how far it reaches: -80 for a closed ring, -70 for an open one.
	const auto frontTouches = [&]( TDirection summit ) {
		return hasCommonPoints( ring, hood->GetStartPart( hood->Extremum( summit ) ) );
	};
	// A closed ring leaves nothing to close, so just the rule about the front remains. A front
	// clear of the ring passes without a mark; one that touches it must have its first point on
	// the ring.
	if( ring->IsCircle() ) {
		return !frontTouches( -80 ) || q.Test( ring->HasPoint( hood->First() ) );
	}

	const TDistance size = max( ring->Width(), ring->Height() );
	CAny any;
	CAll all;
	// An open ring passes in one of two ways: the hood comes near both ends of the ring, or those
	// ends lie close together by themselves. The second is tried when the first returns false. The
	// hood must come closer to the ring's first point (limits 0 and 204) than to its last (0 and
	// 563), both on the scale of the ring's larger side.
	return q.Take( any, any.Take( all, all.AtMost( hood->DistanceTo( ring->First() ), 0, 204, size, 716 )
				&& all.AtMost( hood->DistanceTo( ring->Last() ), 0, 563, size, 256 ) )
			|| any.AtMost( DistanceBetweenPoints( ring->First(), ring->Last() ), 204, 512, ring->TotalLength(), 307 ) )
		&& ( !frontTouches( -70 )
			|| ( q.AtMost( RighterBy( max( ring->SafeRect().right, hood->SafeRect().right ), ring->Last() ), 307, 512,
					ring->Width() )
				&& q.Test( ring->HasPoint( hood->First() ) ) ) );
}

// Leaves variable 1.
static void NativePatternC2311( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hood = q.Arc(), ring = q.Arc( 1 );
	const TDistance line = q.LineThickness();
	// The variable is set before the tests, so it holds the line thickness even when the chain
	// below stops early.
	q.Vars().Set( 1, line );
	const CImagePoint start = hood->First(), end = hood->Last();
	const TDistance width = ring->Width(), height = ring->Height();
	// These are indices of contour points, not coordinates, so they can be compared for identity.
	// q.At() turns them back into points where a distance is needed.
	const auto foot = hood->DestPointIndex(), shoulder = ring->FindExtremum( -50 ), heel = ring->FindExtremum( 145 );
	CAny any;
	CAll all;
	// The hood must come down onto the ring: no end curl, and its last point is also its lowest.
	// LowerBy tells how far the first argument lies below the second, so a ring top at y = 30
	// under a hood top at y = 22 gives 8. If that height does not fit, a bare start near the left
	// of the frame and well away from the ring can stand in for it. When shoulder and heel are the
	// same point they span no segment, and the test of the hood's end against it is skipped.
	q.AtMost( hood->MaxJumpLength(), 102, 204, q.Width(), 307 )
		&& ( !hood->HasStartCurl() || q.Test( hood->StartCurl()->TotalLength() < Part( 2560, line ) ) )
		&& q.Test( !hood->HasEndCurl() )
		&& q.Test( LowerBy( hood->Bottom(), end ) < line )
		&& q.AtMost( hood->MaxStrictness(), 0, 153, q.Width(), 665 )
		&& q.Test( foot == hood->BottomExtremum() )
		&& q.Test( ring->HasPoint( end ) || hood->IsBareEnd( 0 ), 512 )
		&& q.AtLeast( RighterBy( end, ring->Extremum( 175 ) ), 0, 870, width )
		&& q.AtLeast( RighterBy( q.Rect().right, start ), 102, 440, q.Width() )
		&& q.AtLeast( RighterBy( ring->Right(), start ), 102, 307, width, 512 )
		&& ( hood->LeftDimentionlessLinearity() >= Ratio( 153 ) || q.Direction( TangentAngle( hood ), 0, 0, 60, 90 ) )
		&& q.Take( any,
			any.InRange( LowerBy( ring->Extremum( -87 ), hood->Extremum( -87 ) ), 0, 204, 512, 1024,
				q.Height(), 204, 0 )
				|| any.Take( all, all.Test( hood->IsBareStart( 0 ) )
					&& all.AtMost( RighterBy( start, q.Rect().left ), 102, 307, q.Width() )
					&& all.AtLeast( ring->DistanceTo( start ), 1024, 2560, line ) ) )
		&& q.AtLeast( LowerBy( end, start ), 307, 378, height, 440 )
		&& q.AtLeast( DistanceBetweenPoints( ring->Top(), start ), 102, 153, width, 307 )
		&& q.Test( !ring->HasPoint( start ), 512 )
		&& RateClosingByHood( q )
		&& ( shoulder == heel || q.Take( any,
			any.AtMost( DistanceFromPointToSegment( end, { q.At( shoulder ), q.At( heel ) } ), -2, 0, q.Width(), 307 )
				|| any.Test( foot == shoulder || foot == ring->DestPointIndex() ) ) )
		&& q.Test( !ring->HasPoint( hood->Extremum( -70 ) ), 819 )
		&& q.Take( any, any.Test( hood->IsBareStart( Part( 307, q.Height() ) ) )
			|| any.AtLeast( height, 512, 716, q.Height(), 307 )
			|| any.Test( LowerBy( ring->Top(), hood->Top() ) < Part( 716, height ) ) )
		&& q.AtMost( commonPartLength( ring, hood ), 307, 819, hood->TotalLength() )
		&& q.AtMost( LowerBy( ring->Extremum( -90 ), hood->Extremum( -90 ) ), 1792, 5120, height )
		&& q.AtMost( RighterBy( ring->Left(), hood->Left() ), 512, 2048, width );
}

// The tall arc may share the right side of the ring and the hood.
static void NativePatternC2312( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ring = s.Arc( 1 );
	// The locks of both ring and hood are lifted, since the tall arc may run along either. For
	// localization the ring alone is locked again.
	generator->RemoveImageLock( ring );
	generator->RemoveImageLock( s.Arc( 2 ) );
	generator->AddImageLockForLocalizationOnly( ring );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 512, 307, 1024, 1024 ), CFit().Place( 0 ).Course( 120 ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 512, s.Rect().DiagonalLength() ) );
	generator->SetClockwise();
	generator->DirectionStopAtEnd( 0 );
	// The arc is numbered from its foot, so First() is below and Last() is at the head. C2314,
	// C2318 and C2320 rely on this order when they cut the arc or look for the closing stroke at
	// its end.
	generator->SetReverseSearchDirection();
	generator->IgnoreCircle();
	// Length and height are both measured by the frame's height, and the length limit is the
	// larger (819 against 512). A straight upright that barely reaches the minimum height is
	// therefore still too short.
	generator->SetMinLength( Part( 819, s.Height() ) );
	generator->SetMinHeight( Part( 512, s.Height() ) );
}

static void NativePatternC2313( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.ForGenerator().AtMost( LowerBy( arc->SafeRect().top, q.Rect().top ), 0, 1536, q.Height(), 512 );
	const TDistance curl = max( q.LineThickness(), Part( 102, q.Height() ) );
	CAny any;
	// A long end curl is still accepted if it ends at its own lowest point and stays near the
	// arc's tangent. The curl itself is asked for after its length test has returned false, so
	// keep that order.
	q.Test( !arc->SelfCrossAtEnd() )
		&& q.AtMost( arc->StartCurlLength(), 2048, 5120, curl, 409 )
		&& q.Take( any, any.AtMost( arc->EndCurlLength(), 1536, 3072, curl, 102 )
			|| ( arc->DestPointIndex() == arc->EndCurl()->BottomExtremum()
				&& any.AtMost( NonSignedDistanceFromPointToSegment( arc->Last(), arc->Tangent() ), 2048, 3072, curl,
					819 ) ) )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 409, arc->TotalLength(), 51 )
		&& q.AtMost( arc->TotalStrictness(), 0, 921, arc->TotalLength(), 307 )
		&& q.Direction( TangentAngle( arc ), -175, -145, -90, -45, 512, 512 )
		&& q.AtLeast( arc->Height(), 512, 716, q.Height(), 716 )
		&& q.InRange( arc->LeftLinearity(), 102, 307, 1228, 1843, arc->Height() )
		&& q.Test( arc->IsBareStart( 2 * q.LineThickness() ), 716 );
}

// What the tall arc shares with the ring is one upright stretch, from which its foot bends away to the right.
static bool RateSharedSide( CQualityFrame& q, CCalligraphLinearObject* common )
{
	// The caller makes sure that common is defined and has a length. It must be one piece with two
	// different ends. A short piece passes as it is, because its direction says little; a longer
	// one must also run close to upright and bend little to the left.
	if( !( q.Test( common->SourcePointIndex() != common->DestPointIndex() )
		&& q.Test( common->NumberOfParts() == 1 )
		&& ( common->TotalLength() <= Part( 409, q.Height() )
			|| ( q.Direction( SafeSegmentAngle( { common->First(), common->Last() } ), -135, -100, -63, -45, 512, 512 )
				&& q.AtMost( common->LeftLinearity(), 0, 307, common->TotalLength(), 204 ) ) ) ) )
	{
		return false;
	}
	// The foot is what the arc covers before it reaches the shared stretch. Its direction is taken
	// backwards, from the shared stretch down to the arc's first point: from (10, 20) to (20, 30)
	// is 45 degrees, down and to the right, inside the inner limits 30 and 60.
	CCalligraphArc* const foot = q.Arc()->GetStartPart( common->First() );
	return q.AtLeast( foot->LeftLinearity(), 0, 40, preciseDistance( { foot->First(), foot->Last() } ), 716 )
		&& q.Direction( SafeSegmentAngle( { foot->Last(), foot->First() } ), -30, 30, 60, 90, 1024, 307 );
}

// Leaves variable 0.
static void NativePatternC2314( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc(), ring = q.Arc( 1 ), hood = q.Arc( 2 );
	// C2317 and C2320 read this value as their measure of distance, so this function has to run
	// before them. It is set ahead of the tests and does not depend on their outcome.
	q.Vars().Set( 0, q.LineThickness() );
	const TDistance shared = commonPartLength( arc, ring ), height = ring->Height();
	CCalligraphLinearObject* const common = commonPart( arc, ring );
	// Arcs that share nothing skip RateSharedSide, which needs a defined common part. The top of
	// the tall arc is compared with the hood when there is one and otherwise with the ring, so an
	// absent hood is not asked for its rectangle.
	q.AtMost( shared, 921, 1228, min( arc->Height(), height ), 307 )
		&& ( !( common->IsDefined() && shared > 0 ) || RateSharedSide( q, common ) )
		&& q.InRange( LowerBy( arc->SafeRect().top, ( hood.IsPresent() ? hood : ring )->SafeRect().top ),
			-512, -204, 1280, 2048, height, 614, 512 )
		&& q.InRange( LowerBy( ring->SafeRect().bottom, arc->SafeRect().bottom ), -819, -768, 1280, 2048, height,
			307, 512 );
}

static void NativePatternC2315( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 204, 204, 716, 1126 ), CFit().Place( 0 ).Course( 160 ) );
	generator->SetClockwise();
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->IgnoreCircle();
	generator->SetStrictness( Part( 102, s.Width() ) );
	// The tail may be missing too, which is why C2317 and C2320 ask tail.IsPresent() before they
	// apply the rules for tail and hood.
	s.MakeOptional( generator );
	generator->SetWrongArcsAbility();
}

static void NativePatternC2316( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Linear();
	q.AtMost( tail->WhiteSegmentsLength(), 0, 409, tail->TotalLength(), 102 )
		&& q.AtMost( tail->TotalLength(), 307, 409, q.FrameWidth() );
}

// A ring has a hood or a tail, not both.
static void NativePatternC2317( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Linear();
	const auto ring = q.Arc( 1 );
	// The tail has to lie between the two arcs: its end on the positive side of the ring, its
	// start on the negative side of the tall arc. Both comparisons are strict, so a point at
	// distance 0 fails.
	q.Test( ring->SignedDistanceToPoint( tail->Last() ) > 0 )
		&& q.Test( q.Arc( 3 )->SignedDistanceToPoint( tail->First() ) < 0 )
		&& q.AtMost( ring->DistanceTo( tail->First() ), 0, 2048, q.Vars().Distance( 0 ), 512 )
		&& q.AtLeast( RighterBy( tail->First(), ring->Left() ), 102, 204, q.Width() )
		&& q.Test( !tail.IsPresent() || !q.Arc( 2 ).IsPresent() );
}

static void NativePatternC2318( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arc = s.Arc( 3 );
	// The search begins where the tall arc ends, either at that hypothesis end itself or at a
	// chain end in a box placed by its last point. A change in the direction of the tall arc would
	// move this search to its foot.
	generator->LocalizeStartByHypothesisEnd( arc );
	generator->LocalizeStartByChainEnd( newRect2( arc->Last(), Part( 204, s.Width() ), Part( 204, s.Height() ) ),
		CFit( 716 ).Place( 0 ).Course( 180 ) );
	generator->IgnoreCircle();
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->BranchingStopAtEnd();
	generator->SetWrongArcsAbility();
}

static void NativePatternC2319( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Arc();
	const TDistance chord = preciseDistance( { stroke->First(), stroke->Last() } );
	// The range of directions crosses 180, so its upper limits are written as 190 and 220 instead
	// of -170 and -140. The stroke may bow far to the left (614 to 819 of the chord) but hardly to
	// the right (0 to 204).
	q.Direction( TangentAngle( stroke ), 90, 120, 190, 220, 819, 307 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 409, stroke->TotalLength(), 102 )
		&& q.Test( !stroke->HasStartCurl() )
		&& q.Test( !stroke->SelfCrossAtEnd() )
		&& q.AtMost( stroke->LeftLinearity(), 614, 819, chord, 307 )
		&& q.AtMost( stroke->RightLinearity(), 0, 204, chord, 819 );
}

// What the tall arc has behind a gap in its head must be a stroke of its own, at an angle to this one.
static bool RateStrokeBehindGap( CQualityFrame& q )
{
	const auto arc = q.Arc( 3 );
	CCalligraphArc* const head = arc->GetEndPart( arc->Top() );
	// A head without white needs no further proof and gets no mark. Past this point there is a
	// gap, so MaxJump() has something to describe.
	if( head->WhiteSegmentsLength() <= 0 ) {
		return true;
	}
	CCalligraphArc* const rest = arc->GetEndPart( head->MaxJump().dest );
	// The sign of the turn does not matter because of abs(): tangents at 170 and 150 differ by 20
	// and pass, 170 and 160 differ by 10 and fail. The remainder must also be long enough against
	// the line thickness, so a mere speck behind the gap does not count.
	return q.Test( IsAngleMore( abs( AngleClockWise( TangentAngle( rest ), TangentAngle( q.Arc() ) ) ), 15 )
		&& rest->TotalLength() > Part( 512, q.Vars().Distance( 0 ) ), 409 );
}

static void NativePatternC2320( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Arc(), arc = q.Arc( 3 ), tail = q.Arc( 4 );
	const TDistance height = arc->Height(), line = q.Vars().Distance( 0 );
	const CImagePoint start = stroke->First(), end = stroke->Last();
	CAny any;
	// Stroke and arc may meet in four ways: the arc runs on a little past the stroke's start, the
	// stroke begins a little before the arc's end, or one of these two ends lies near the other
	// line. HasPoint() stands before each cut because the arc is cut at that very point. An end of
	// the stroke that returns to the arc must touch it from the right, and not too near the foot.
	q.InRange( LowerBy( arc->SafeRect().bottom, stroke->SafeRect().bottom ), 0, 102, 614, 921, height, 921, 716 )
		&& q.InRange( stroke->TotalLength(), 102, 256, 716, 1331, arc->GetEndPart( arc->Bottom() )->TotalLength(),
			614, 204 )
		&& q.Take( any,
			( arc->HasPoint( start ) && any.AtMost( arc->GetEndPart( start )->TotalLength(), 2048, 4096, line ) )
				|| ( stroke->HasPoint( arc->Last() )
					&& any.AtMost( stroke->GetStartPart( arc->Last() )->TotalLength(), 2048, 4096, line ) )
				|| any.AtMost( arc->DistanceTo( start ), 0, 307, height, 102 )
				|| any.AtMost( stroke->DistanceTo( arc->Last() ), 0, 307, height, 102 ) )
		&& q.InRange( arc->SignedDistanceToPoint( end ), 0, 0, 153, 409, height, 307, 307 )
		&& q.Test( stroke->Rect().top >= arc->Rect().top )
		&& RateStrokeBehindGap( q )
		&& ( !arc->HasPoint( end ) || ( q.Test( stroke->IsTouchedByEndFromRight( arc ) )
			&& q.AtLeast( arc->GetStartPart( end )->TotalLength(), 204, 512, arc->Width() ) ) )
		&& ( !tail.IsPresent() || ( q.Test( !q.Arc( 2 ).IsPresent() )
			&& q.AtLeast( LowerBy( tail->Bottom(), tail->First() ), 10, 51, q.Height() )
			&& q.AtMost( DistanceBetweenPoints( tail->Last(), end ), 4198, 5120, line, 204 ) ) );
}

// The numbers tie a component to its functions: 2308 and 2309 serve the ring, 2310 and 2311 the
// hood, 2312 to 2314 the tall arc, 2315 to 2317 the tail, 2318 to 2320 the closing stroke. A const
// object at namespace scope is local to its file by default, so extern is needed for the table to
// be seen elsewhere.
extern const CNativePatterns Patterns = {
	{ 2307, SameAs( 1760 ) }, { 2308, NativePatternC2308 }, { 2309, NativePatternC2309 },
	{ 2310, NativePatternC2310 }, { 2311, NativePatternC2311 }, { 2312, NativePatternC2312 },
	{ 2313, NativePatternC2313 }, { 2314, NativePatternC2314 }, { 2315, NativePatternC2315 },
	{ 2316, NativePatternC2316 }, { 2317, NativePatternC2317 }, { 2318, NativePatternC2318 },
	{ 2319, NativePatternC2319 }, { 2320, NativePatternC2320 } };

} // namespace Native::C2307_RingBesideEye
