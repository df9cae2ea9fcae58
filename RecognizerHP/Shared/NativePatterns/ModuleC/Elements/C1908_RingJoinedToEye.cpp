// A closed ring on the left (1) joined to a body that is followed clockwise from its foot (2), the arc that closes the
// body's eye (3), and perhaps a link from the eye's end back to the ring (4). Variable 0 is the thickness of a line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1908_RingJoinedToEye {

// Searches for and rates a closed ring and the open body with an eye to its right, part by part.
// The ring is taken first; the body is then traced clockwise from its foot and may share the
// ring's right side. The eye continues from the body's end and turns back to the left, and an
// optional link goes on from there to the ring. Setup functions steer the generators, and ratings
// look at a part alone or together with the parts already chosen. The body's joint rating stores
// the line thickness that the eye and link are measured with, so it has to run before theirs.
static void NativePatternC1909( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 350 );
	generator->ProcessedSegmentsBound( 100 );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 409, max( s.Width(), s.Height() ) ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 307, 512 ), CFit().Place( -135 ).Course( -45 ) );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetClockwise();
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
	// Because open rings are dropped here, the rating of the ring can use its inner part without a
	// branch for them.
	generator->IgnoreNonCircle();
	generator->SetMinLength( s.Height() );
	generator->SetMinHeight( Part( 512, s.Height() ) );
}

static void NativePatternC1910( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	// The distance from the left edge serves twice. In a frame 100 wide the search gets the loose
	// limits of about 10 and 70, while the rating itself uses 10 and 30.
	const TDistance fromLeft = RighterBy( ring->SafeRect().left, q.Rect().left );
	const TDistance height = ring->Height(), length = ring->TotalLength();
	q.ForGenerator().AtMost( fromLeft, 102, 716, q.Width(), 614 );
	q.ForGenerator().AtMost( ring->WhiteSegmentsLength(), 0, 307, length, 307 );
	q.AtLeast( height, 512, 716, q.Height(), 512 )
		&& q.AtMost( fromLeft, 102, 307, q.Width(), 819 )
		&& q.AtLeast( RighterBy( q.Rect().right, ring->SafeRect().right ), 204, 389, q.Width() )
		&& q.AtMost( ring->WhiteSegmentsLength(), 0, 409, length, 51 )
		&& q.AtLeast( ring->Extent( NormalizeAngle( SafeSegmentAngle( ring->Chord() ) + 90 ) ), 204, 409,
			preciseDistance( ring->Chord() ), 819 )
		&& q.AtMost( ring->InternalPartLength(), 819, 1126, height, 307 )
		&& q.AtMost( ring->TotalStrictness(), 16, 358, length, 358 )
		&& q.Test( ring->MaxJumpLength() < max( Part( 512, height ), ring->Width() ), 409 );
}

// The body may run along the ring's right side; its left side and what lies inside stay locked.
static void NativePatternC1911( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ring = s.Arc( 1 );
	const CImagePoint top = ring->Top(), bottom = ring->Bottom();
	// The seam is where the closed ring begins and ends. Its first point is taken unless that
	// point has a negative distance from the ring; then the last point is used.
	const CImagePoint seam = ring->SignedDistanceToPoint( ring->First() ) < 0 ? ring->Last() : ring->First();
	// The ring's strokes are opened to the body's trace but remain locked for the choice of its
	// starting place. The locks added next take back the parts that the body may not use, so they
	// have to follow this release.
	generator->RemoveImageLock( ring );
	generator->AddImageLockForLocalizationOnly( ring );
	if( ring->HasInternalPart() ) {
		generator->AddImageLock( ring->InternalPart() );
	}
	// Going clockwise from the seam, reaching the top before the bottom means that the seam is on
	// the left side. If the top comes after 10 and the bottom after 60 of a ring 100 long, the
	// left side is locked in two pieces, 60 to the seam and the seam to 10. With the bottom at 20
	// and the top at 70, one piece from 20 to 70 is enough.
	if( ring->GetPartBetween( seam, top )->TotalLength() < ring->GetPartBetween( seam, bottom )->TotalLength() ) {
		generator->AddImageLock( ring->GetPartBetween( bottom, seam ) );
		generator->AddImageLock( ring->GetPartBetween( seam, top ) );
	} else {
		generator->AddImageLock( ring->GetPartBetween( bottom, top ) );
	}
	// The foot is sought as a bare chain end in the right half of the frame, below its upper part,
	// which keeps the start away from the ring.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 512, 307, 1024, 1024 ), CFit().Place( 0 ).Course( 120 ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 512, s.Rect().DiagonalLength() ) );
	generator->SetClockwise();
	generator->DirectionStopAtEnd( 0 );
	generator->SetReverseSearchDirection();
	generator->IgnoreCircle();
	generator->SetMinLength( Part( 819, s.Height() ) );
	generator->SetMinHeight( Part( 512, s.Height() ) );
}

static void NativePatternC1912( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto body = q.Arc();
	// Curls are measured in a unit that does not shrink with thin lines: for a height of 100 and a
	// thickness of 4 it is about 10, not 4.
	const TDistance unit = max( q.LineThickness(), Part( 102, q.Height() ) );
	CAny any;
	q.ForGenerator().AtMost( LowerBy( body->SafeRect().top, q.Rect().top ), 174, 409, q.Height(), 512 );
	// A long curl at the end has a second way to pass: the body must stop at the curl's lowest
	// point, and its last point must lie near the tangent. The start curl has no such way out,
	// only wider limits.
	q.Test( !body->SelfCrossAtEnd() )
		&& q.AtMost( body->StartCurlLength(), 2048, 5120, unit, 409 )
		&& q.Take( any, any.AtMost( body->EndCurlLength(), 2048, 3072, unit, 102 )
			|| ( body->DestPointIndex() == body->EndCurl()->BottomExtremum() && any.AtMost(
				NonSignedDistanceFromPointToSegment( body->Last(), body->Tangent() ), 2048, 3072, unit, 819 ) ) )
		&& q.AtMost( body->WhiteSegmentsLength(), 0, 409, body->TotalLength(), 51 )
		&& q.AtMost( body->TotalStrictness(), 0, 307, body->TotalLength(), 307 )
		&& q.Direction( TangentAngle( body ), -175, -145, -82, -45, 512, 512 )
		&& q.AtLeast( body->Height(), 512, 716, q.Height(), 716 )
		&& q.InRange( body->LeftLinearity(), 102, 307, 1228, 1843, body->Height() )
		&& q.Test( body->IsBareStart( 2 * q.LineThickness() ), 716 );
}

// The body shares one stretch with the ring, upright and straight if it is long, and comes to it in a bend from its
// foot.
static bool RateWallBetweenHalves( CQualityFrame& q, CCalligraphLinearObject* wall )
{
	// A wall that is a single point or falls into several parts is refused. One of at most about
	// 40 in a frame 100 high skips the checks of slope and straightness, for a short touch has no
	// reliable direction.
	if( !( q.Test( wall->SourcePointIndex() != wall->DestPointIndex() )
		&& q.Test( wall->NumberOfParts() == 1 )
		&& ( wall->TotalLength() <= Part( 409, q.Height() )
			|| ( q.Direction( SafeSegmentAngle( { wall->First(), wall->Last() } ), -135, -100, -67, -45, 512, 512 )
				&& q.AtMost( wall->LeftLinearity(), 133, 307, wall->TotalLength(), 512 ) ) ) ) )
	{
		return false;
	}
	// The foot is what the body has before it reaches the ring. Its angle is taken backwards, from
	// the wall to the body's start, so the middle limits of 30 to 60 mean a start to the right of
	// the wall and below its beginning.
	CCalligraphArc* const foot = q.Arc()->GetStartPart( wall->First() );
	return q.AtLeast( foot->LeftLinearity(), 0, 153, preciseDistance( { foot->First(), foot->Last() } ), 716 )
		&& q.Direction( SafeSegmentAngle( { foot->Last(), foot->First() } ), -30, 30, 60, 90, 1024, 307 );
}

static void NativePatternC1913( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto body = q.Arc(), ring = q.Arc( 1 );
	// Stored before the first return, because the ratings of the eye and the link read it.
	q.Vars().Set( 0, q.LineThickness() );
	const TDistance height = ring->Height(), shared = commonPartLength( body, ring );
	if( !q.AtMost( shared, 819, 1228, min( body->Height(), height ), 307 ) ) {
		return;
	}
	// A body that shares nothing with the ring skips the check of the wall. The arguments of the
	// two height comparisons are swapped: a positive value means a lower top in the first and a
	// higher bottom in the second, so both are positive for a body that lies within the ring's
	// height.
	CCalligraphLinearObject* const wall = commonPart( body, ring );
	( !( wall->IsDefined() && shared > 0 ) || RateWallBetweenHalves( q, wall ) )
		&& q.InRange( LowerBy( body->SafeRect().top, ring->SafeRect().top ), -512, -409, 1280, 2048, height, 614, 512 )
		&& q.InRange( LowerBy( ring->SafeRect().bottom, body->SafeRect().bottom ), -614, -266, 1280, 2048, height, 307,
			512 );
}

// The eye may start right at the body's end or at a chain end close to it, which covers a pen
// lifted between the two. Its course is to the left, back into the body.
static void NativePatternC1914( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto body = s.Arc( 2 );
	generator->LocalizeStartByHypothesisEnd( body );
	generator->LocalizeStartByChainEnd( newRect2( body->Last(), Part( 204, s.Width() ), Part( 204, s.Height() ) ),
		CFit( 716 ).Place( 0 ).Course( 180 ) );
	generator->IgnoreCircle();
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->BranchingStopAtEnd();
	generator->SetWrongArcsAbility();
}

static void NativePatternC1915( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto eye = q.Arc();
	// Both bulges are measured against the straight distance between the eye's ends. For a
	// distance of 40 the limits are about 16 and 32 on the left but 0 and 8 on the right, so the
	// eye has to bend one way.
	const TDistance span = preciseDistance( { eye->First(), eye->Last() } );
	q.Direction( TangentAngle( eye ), 90, 100, 190, 220, 819, 307 )
		&& q.AtMost( eye->WhiteSegmentsLength(), 0, 409, eye->TotalLength(), 102 )
		&& q.Test( !eye->HasStartCurl() )
		&& q.Test( !eye->SelfCrossAtEnd() )
		&& q.AtMost( eye->LeftLinearity(), 409, 819, span, 307 )
		&& q.AtMost( eye->RightLinearity(), 0, 204, span, 819 );
}

// What the body has after a gap beyond its top should not be just the beginning of the eye.
static bool RateBodyAfterGap( CQualityFrame& q )
{
	const auto eye = q.Arc(), body = q.Arc( 2 );
	CCalligraphArc* const head = body->GetEndPart( body->Top() );
	// With no gap after the top there is nothing to compare, and the largest jump is used only
	// once a gap is known to exist. The rest must differ from the eye's direction by more than 15
	// degrees and be longer than a line's thickness: directions of 160 and 170 differ by 10 and
	// fail.
	if( head->WhiteSegmentsLength() <= 0 ) {
		return true;
	}
	CCalligraphArc* const rest = body->GetEndPart( head->MaxJump().dest );
	return q.Test( IsAngleMore( abs( AngleClockWise( TangentAngle( rest ), TangentAngle( eye ) ) ), 15 )
		&& rest->TotalLength() > q.Vars().Distance( 0 ), 409 );
}

static void NativePatternC1916( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto eye = q.Arc(), body = q.Arc( 2 );
	const CImagePoint start = eye->First(), end = eye->Last(), bodyEnd = body->Last();
	const TDistance height = body->Height();
	CAny any;
	// An overlap between body and eye is judged in line thicknesses; with a thickness of 5 the
	// limits are 10 and 20.
	const auto isShort = [&]( CCalligraphArc* overlap ) {
		return any.AtMost( overlap->TotalLength(), 2048, 4096, q.Vars().Distance( 0 ) );
	};
	// The joint between body and eye can pass in four ways: the eye starts on the body near its
	// end, the body ends on the eye near its start, or either point merely lies close to the other
	// arc. Points are checked to be on an arc before that arc is cut there. If the eye ends on the
	// body, it must be touched from the right and far enough along from the foot.
	q.InRange( LowerBy( body->SafeRect().bottom, eye->SafeRect().bottom ), 0, 102, 614, 921, height, 921, 716 )
		&& q.InRange( eye->TotalLength(), 102, 256, 716, 1331, body->GetEndPart( body->Bottom() )->TotalLength(), 614,
			204 )
		&& q.Take( any, ( body->HasPoint( start ) && isShort( body->GetEndPart( start ) ) )
			|| ( eye->HasPoint( bodyEnd ) && isShort( eye->GetStartPart( bodyEnd ) ) )
			|| any.AtMost( body->DistanceTo( start ), 0, 307, height, 102 )
			|| any.AtMost( eye->DistanceTo( bodyEnd ), 0, 307, height, 102 ) )
		&& q.InRange( body->SignedDistanceToPoint( end ), 0, 0, 0, 409, height, 307, 307 )
		&& q.Test( eye->SafeRect().top >= body->SafeRect().top )
		&& RateBodyAfterGap( q )
		&& ( !body->HasPoint( end ) || ( q.Test( eye->IsTouchedByEndFromRight( body ) )
			&& q.AtLeast( body->GetStartPart( end )->TotalLength(), 204, 512, body->Width() ) ) );
}

static void NativePatternC1917( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const TDistance width = s.Width(), height = s.Height();
	// The area reaches further left than right of the eye's end, as the ring is on that side. In a
	// frame 100 by 100 it covers about 10 right, 30 left, 30 down and 20 up.
	generator->LocalizeStartByChainEnd( newRect1( s.Arc( 3 )->Last(), Part( 102, width ), -Part( 307, width ),
		Part( 307, height ), -Part( 204, height ) ), CFit().Place( 0 ).Course( 160 ) );
	generator->SetClockwise();
	generator->SetMaxJump( Part( 204, width ) );
	generator->IgnoreCircle();
	generator->SetStrictness( Part( 102, width ) );
	s.MakeOptional( generator );
	generator->SetWrongArcsAbility();
}

static void NativePatternC1918( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto link = q.Arc();
	// The sector runs from 120 through 180 to -160, across the point where angles change sign, so
	// a plain comparison of numbers would not do. A direction of 170 is inside it, 90 is not.
	q.Test( IsInSector( TangentAngle( link ), 120, -160 ) )
		&& q.AtMost( link->WhiteSegmentsLength(), 0, 409, link->TotalLength(), 102 );
}

static void NativePatternC1919( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Linear();
	const auto ring = q.Arc( 1 ), body = q.Arc( 2 ), eye = q.Arc( 3 );
	// The link has to start near the eye's end, with limits of two and four line thicknesses, and
	// finish near the ring, with an upper limit of two. The signs make sure that it leads from one
	// part to the other and does not stay on one side of the body.
	q.Test( ring->SignedDistanceToPoint( link->First() ) > 0 )
		&& q.Test( body->SignedDistanceToPoint( link->Last() ) < 0 )
		&& q.AtMost( ring->DistanceTo( link->Last() ), 0, 2048, q.Vars().Distance( 0 ), 512 )
		&& q.AtMost( DistanceBetweenPoints( link->First(), eye->Last() ), 2048, 4096, q.Vars().Distance( 0 ), 204 );
}

// Entry 1908 has no function of its own here and refers to number 1760. The others go in the order
// of the elements: ring, body, eye, link.
extern const CNativePatterns Patterns = {
	{ 1908, SameAs( 1760 ) }, { 1909, NativePatternC1909 }, { 1910, NativePatternC1910 },
	{ 1911, NativePatternC1911 }, { 1912, NativePatternC1912 }, { 1913, NativePatternC1913 },
	{ 1914, NativePatternC1914 }, { 1915, NativePatternC1915 }, { 1916, NativePatternC1916 },
	{ 1917, NativePatternC1917 }, { 1918, NativePatternC1918 }, { 1919, NativePatternC1919 } };

} // namespace Native::C1908_RingJoinedToEye
