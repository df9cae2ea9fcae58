// A small point high above the base line. And a left (1) and a right ring (2), closed or nearly so, that touch or are
// joined by a link (3).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4309_RingsSideBySide {

// The raised point.
static void NativePatternC4310( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImageRect dot = q.Point()->RasterRect();
	auto& line = q.Tools()->GetImagesHolder().GetMetrImage();
	// How far the bottom of the point's frame is above the base line. It is weighed twice, against
	// the height of small letters and against the point's own height: with small letters 40 high,
	// the first pair of limits is about 14 and 26.
	const TDistance elevation = LowerBy( line.AbsoluteBaseLine(), q.Frame().bottom );
	q.InRange( SafeRectHeight( dot ), 337, 665, 3584, 4096, SafeRectWidth( dot ), 307, 307 )
		&& q.AtMost( q.FrameHeight(), 296, 665, line.SmallLetterHeight(), 102 )
		&& q.AtLeast( elevation, 358, 665, line.SmallLetterHeight(), 102 )
		&& q.AtLeast( elevation, 409, 614, q.FrameHeight(), 102 );
}

// A hole in the region, of the contour that is outermost in that direction.
static CConnectedContour* FindHole( const CSetupFrame& s, TDirection side, CImageRect region )
{
	// Starting from the outermost point of the picture settles which contour is meant if there are
	// several. The result may be undefined, so callers test that first.
	return s.Tools()->GetInternalContour( s.Tools()->GetContour( s.Tools()->Extremum( side ) ), region );
}

// Confines the search to the cycle around the hole, if that is tall.
static bool SearchOnlyAround( const CSetupFrame& s, CConnectedContour* hole )
{
	const auto cycle = s.Tools()->GetCircumscribingCycle( hole );
	// False leaves the generator untouched, and the caller then has to set it up for a ring that
	// may be open. The cycle must be taller than half the character.
	if( !cycle->IsDefined() || cycle->Height() <= Part( 512, s.Height() ) ) {
		return false;
	}
	s.SearchOnlyAlong( s.ArcGenerator(), cycle );
	return true;
}

// The left ring.
static void NativePatternC4313( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CConnectedContour* const hole = FindHole( s, -150, Region( s, 0, 0, 716, 1024 ) );
	// Width or height alone is enough for the hole. SearchOnlyAround comes last because it changes
	// the generator and must not do so for a hole that is too small.
	if( hole->IsDefined() && ( hole->Width() > Part( 204, s.FrameWidth() ) || hole->Height() > Part( 337, s.Height() ) )
		&& SearchOnlyAround( s, hole ) )
	{
		generator->IgnoreNonCircle();
	} else {
		// Without a cycle to follow, the arc has to find its own ends, so it stops at branchings
		// and bad curvature on both sides.
		generator->StopAtBadCurvatureAtStart();
		generator->StopAtBadCurvatureAtEnd();
		generator->BranchingStopAtEnd();
		generator->BranchingStopAtStart();
	}
	// The middle lies at the far left. Together with the clockwise course this gives an arc that
	// rises on the left and, if open, opens to the right, towards the other ring.
	generator->LocalizeMiddleByDirection( Region( s, 0, 0, 256, 1024 ), 180, CFit() );
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMinLength( Part( 337, s.Width() ) );
	generator->SetMinHeight( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetClockwise();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

// It is at most n/1024 as long as it is thick, and has little inside.
static bool RateClosedRing( CQualityFrame& q, int longest, int quality )
{
	const auto ring = q.Arc();
	// The chord gives the long axis of the ring; the thickness is its extent at right angles to
	// that.
	const TDistance thickness = ring->Extent( NormalizeAngle( SafeSegmentAngle( ring->Chord() ) - 90 ) );
	// With a chord of 60 and a thickness of 15 the ratio is 4, or 4096 in 1024ths: above the inner
	// limit of 3072 but still below the outer one, which is 5120 for the left ring and 6144 for
	// the right.
	return q.InRange( preciseDistance( ring->Chord() ), 409, 819, 3072, longest, thickness, quality, quality )
		&& ( !ring->HasInternalPart() || q.Test( ring->InternalPartLength() < Part( 409, ring->Height() ) ) );
}

// Bulge in relation to the opening. The two limits passed in say how shallow an arc may be, and
// differ for the left and the right ring.
static bool RateOpenRing( CQualityFrame& q, int shallowest, int shallow )
{
	const auto ring = q.Arc();
	return q.Test( !ring->SelfCrossAtStart() && !ring->SelfCrossAtEnd() )
		&& q.InRange( ring->Curvature(), shallowest, shallow, 1536, 2560, TangentExtent( ring ) );
}

static void NativePatternC4314( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	const TDistance diagonal = RectDiagonalOf( ring ), rightMargin = RighterBy( q.Rect().right, ring->Right() );
	// These three stand outside the chain, so they are applied whatever the others give.
	q.ForGenerator().AtMost( diagonal, 512, 1024, q.Rect().DiagonalLength() );
	q.ForGenerator().AtLeast( rightMargin, 0, 204, q.Width() );
	q.ForGenerator().AtMost( RighterBy( ring->Left(), q.Rect().left ), 0, 204, q.Width() );
	// Room must be left for the second ring. In a character 200 wide a closed left ring must be
	// narrower than about 170 and keep about 30 free on its right, while an open one needs just
	// some margin. Curls at the ends of an open ring must stay shorter than two line thicknesses.
	q.InRange( ring->Height(), 0, 102, 1024, 1536, ring->Width(), 307, 307 )
		&& q.Test( ring->IsCircle() ? ring->Width() < Part( 870, q.Width() ) && rightMargin > Part( 153, q.Width() )
			: rightMargin > 0 )
		&& q.Test( ring->Width() > Part( 153, q.Width() ) )
		&& q.Test( RighterBy( ring->Right(), q.Rect().left ) > Part( 153, q.Width() ) )
		&& q.AtMost( ring->WhiteSegmentsLength(), 0, 512, ring->TotalLength() )
		&& ( ring->IsCircle()
			|| ( q.AtMost( preciseDistance( ring->Tangent() ), 102, 768, max( ring->Width(), ring->Height() ), 307 )
				&& q.Test( !ring->HasStartCurl() || ring->StartCurl()->TotalLength() < 2 * q.LineThickness() )
				&& q.Test( !ring->HasEndCurl() || ring->EndCurl()->TotalLength() < 2 * q.LineThickness() ) ) )
		&& q.AtMost( ring->TotalStrictness(), 76, 512, diagonal, 307 )
		&& q.Test( ring->MaxStrictness() < Part( 256, diagonal ) )
		&& ( ring->IsCircle() ? RateClosedRing( q, 5120, 0 ) : q.Constant( 819 ) && RateOpenRing( q, 153, 409 ) );
}

// The right ring.
static void NativePatternC4315( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Arc( 1 );
	generator->SetBound( 250 );
	CConnectedContour* const hole = FindHole( s, 50, Region( s, 307, 0, 1024, 1024 ) );
	// Stricter than for the left ring: the hole must be both wide and tall, and fairly convex as
	// well. The gap between two touching rings could otherwise pass for the inside of one.
	if( hole->IsDefined() && hole->Width() > Part( 204, s.FrameWidth() ) && hole->Height() > Part( 409, s.Height() )
		&& hole->ConvexityCrash() < Part( 256, s.Height() ) && SearchOnlyAround( s, hole ) )
	{
		// The cycle is fixed in this case, so it is the left ring that is locked; otherwise the
		// arc is made to stop at branchings.
		generator->AddImageLock( left );
	} else {
		generator->BranchingStopAtEnd();
		generator->BranchingStopAtStart();
	}
	generator->LocalizeMiddle( Region( s, 512, 0, 1024, 1024 ) );
	generator->SetStrictness( Part( 256, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetClockwise();
	// A closed left ring may be touched once, over a stretch of up to half its height. An open one
	// gets no such allowance.
	if( left->IsCircle() ) {
		generator->AcceptSingleIntersections( left, Part( 512, left->Height() ), 1 );
	}
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->AllowBlockedJump( left, false );
}

static void NativePatternC4316( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	q.ForGenerator().AtLeast( ring->Width(), 0, 337, q.Width() );
	// An open ring with a bare start, or a ring with a bare end, gets 614 in the part of the
	// rating meant for the generator.
	if( ( !ring->IsCircle() && ring->IsBareStart( 0 ) ) || ring->IsBareEnd( 0 ) ) {
		q.ForGenerator().Constant( 614 );
	}
	// The counterpart of the conditions for the left ring: the ring must begin more than a fifth
	// of the width from the left and take less than four fifths of it. An elongated closed ring is
	// treated more mildly here, with 6144 and 307 instead of 5120 and 0.
	q.Test( ring->Width() < Part( 819, q.Width() ) )
		&& q.Test( RighterBy( ring->Left(), q.Rect().left ) > Part( 204, q.Width() ) )
		&& q.InRange( ring->Height(), 0, 102, 1024, 1536, ring->Width(), 307, 307 )
		&& q.AtMost( ring->WhiteSegmentsLength(), 0, 409, ring->TotalLength() )
		&& q.Test( ring->MaxStrictness() < Part( 256, RectDiagonalOf( ring ) ) )
		&& q.AtMost( ring->TotalStrictness(), 122, 512, RectDiagonalOf( ring ), 307 )
		&& ( ring->IsCircle() ? RateClosedRing( q, 6144, 307 ) : RateOpenRing( q, 204, 337 ) );
}

// The mouth of an open right ring may be wide when both rings are one stroke, or when the left one closes it.
static bool RateMouthOfRightRing( CQualityFrame& q )
{
	const auto ring = q.Arc(), left = q.Arc( 1 );
	const TDistance mouth = preciseDistance( ring->Tangent() ), size = max( ring->Width(), ring->Height() );
	// The first case that fits decides, so the order matters. Take a mouth of 50 on a ring of size
	// 100, a ratio of 512: it is at the inner limit if both rings are one stroke, at the outer
	// limit if the ring has a curl, and in between in the last case.
	if( !left->IsCircle()
		&& ( ( left->SourcePointIndex() == ring->SourcePointIndex() && left->IsBareEnd( 0 ) && ring->IsBareEnd( 0 ) )
			|| ( left->DestPointIndex() == ring->DestPointIndex() && left->IsBareStart( 0 )
				&& ring->IsBareStart( 0 ) ) ) )
	{
		return q.AtMost( mouth, 512, 1024, size, 307 );
	}
	if( ring->HasStartCurl() || ring->HasEndCurl() ) {
		return q.AtMost( mouth, 0, 512, size, 307 );
	}
	// Both ends rest on the left ring, which closes the mouth; so its height is the measure, not
	// the size of this ring.
	if( left->HasPoint( ring->First() ) && left->HasPoint( ring->Last() ) ) {
		return q.AtMost( mouth, 614, 819, left->Height(), 307 );
	}
	return q.AtMost( mouth, 102, 665, size, 307 );
}

// Called only for rings that have points in common; it decides whether the contact is a mere touch
// or an overlap.
static bool RateContactOfRings( CQualityFrame& q )
{
	const auto ring = q.Arc(), left = q.Arc( 1 );
	const auto common = commonPart( left, ring );
	// Two closed rings may share one stretch of whatever length, but not two separate ones.
	if( left->IsCircle() && ring->IsCircle() ) {
		return q.Test( !common->IsDefined() || common->NumberOfParts() == 1 );
	}
	const auto holdsEndOf = []( const CArcRef& a, const CArcRef& b ) {
		return a->HasPoint( b->First() ) || a->HasPoint( b->Last() );
	};
	// On a closed ring a distance of zero or more means on it or outside.
	const auto endsOutside = []( const CArcRef& open, const CArcRef& closed ) {
		return closed->SignedDistanceToPoint( open->First() ) >= 0
			&& closed->SignedDistanceToPoint( open->Last() ) >= 0;
	};
	// If two open rings hold an end of each other, they must also share a start or an end point.
	// Otherwise the common stretch must be no longer than the line is thick and in fewer than
	// three pieces, and an open ring must not end inside a closed one.
	return ( left->IsCircle() || ring->IsCircle() || !holdsEndOf( left, ring ) || !holdsEndOf( ring, left )
			|| q.Test( left->DestPointIndex() == ring->DestPointIndex()
				|| left->SourcePointIndex() == ring->SourcePointIndex() ) )
		&& q.Test( !common->IsDefined()
			|| ( common->NumberOfParts() < 3 && common->TotalLength() <= q.LineThickness() ) )
		&& q.Test( !left->IsCircle() || endsOutside( ring, left ) )
		&& q.Test( !ring->IsCircle() || endsOutside( left, ring ) );
}

// Always from left to right ring, as callers take its angle and compare the x of its ends.
static CImageSegment BetweenCentres( const CArcRef& left, const CArcRef& right )
{
	return { SafeRectCenter( left->Rect() ), SafeRectCenter( right->Rect() ) };
}

static void NativePatternC4317( CProgramState& state, CTypifiedObjectBase* out )
{
	// Rates the pair. A jump of the right ring is refused if both its sides lie on the left ring,
	// since it would then bridge a gap in the wrong one. The centres must lie in the right order
	// and nearly level, and neither ring may dwarf the other.
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Arc(), left = q.Arc( 1 );
	const CImageSegment jump = ring->MaxJump(), axis = BetweenCentres( left, ring );
	( ring->IsCircle() || RateMouthOfRightRing( q ) )
		&& ( !hasCommonPoints( left, ring ) || RateContactOfRings( q ) )
		&& q.Test( !( jump.IsDefined() && left->HasPoint( jump.source ) && left->HasPoint( jump.dest ) ) )
		&& q.Test( axis.dest.x > axis.source.x )
		&& q.Direction( SafeSegmentAngle( axis ), -45, -30, 30, 45 )
		&& ( left->IsCircle() ? q.InRange( left->Width(), 204, 563, 1843, 4608, ring->Width(), 204, 204 )
			: q.InRange( left->Width(), 204, 563, 2048, 6144, ring->Width(), 204, 204 ) )
		&& q.AtMost( left->Height(), 1843, 4608, ring->Height(), 204 );
}

// The link.
static void NativePatternC4318( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Arc( 1 ), right = s.Arc( 2 );
	generator->SetCanCreateNullHypothesis( true );
	// Rings that touch need no link; the null hypothesis allowed above takes its place.
	if( hasCommonPoints( left, right ) ) {
		generator->CleanUp();
	}
	// The link is sought only between the facing halves of the rings.
	generator->LocalizeStartByHypothesisChainEnd( left->Rect().RightHalf(), left, CFit() );
	generator->LocalizeEndByHypothesisChainEnd( right->Rect().LeftHalf(), right, CFit() );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( 0 );
}

// A bend below Px( 2 ) is accepted outright, because on a very short link even a tiny bend would
// be large in relation to its length. Both limits of the direction coincide at 45 degrees, leaving
// no gradual range.
static void NativePatternC4319( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto link = q.Segment();
	( TotalDeviationOf( link ) < Px( 2 ) || q.AtMost( TotalDeviationOf( link ), 102, 358, link->Length() ) )
		&& q.Direction( link->Angle(), -45, -45, 45, 45 );
}

// It is the link's start that is held against the tips of both rings.
static void NativePatternC4320( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment();
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	// A closed ring has no tips, whatever its stored ends are.
	const auto startsAtTip = [&]( const CArcRef& ring ) {
		const auto start = link->SourcePointIndex();
		return !ring->IsCircle() && ( start == ring->DestPointIndex() || start == ring->SourcePointIndex() );
	};
	// The link must join the rings by their facing sides and keep near the line between their
	// centres. With rings 60 and 40 wide, a link width of about 40 is at the inner limit and 100
	// at the outer; if both are closed, a link longer than 40 costs.
	q.Test( left->HasPoint( link->First() ) && right->HasPoint( link->Last() ) )
		&& q.Test( !startsAtTip( left ) && link->IsTouchedByStartFromLeft( left ) )
		&& q.Test( !startsAtTip( right ) && link->IsTouchedByEndFromLeft( right ) )
		&& q.Test( RighterBy( left->Right(), link->First() ) < Part( 153, left->Width() ) )
		&& q.Test( RighterBy( link->Last(), right->Left() ) < Part( 153, right->Width() ) )
		&& q.AtMost( link->Width(), 409, 1024, left->Width() + right->Width() )
		&& q.AtMost( NonSignedDistanceFromPointToSegment( link->GetMiddlePoint( Ratio( 512 ) ),
			BetweenCentres( left, right ) ), 256, 512, max( left->Height(), right->Height() ) )
		&& q.Test( !( left->IsCircle() && right->IsCircle() && link->Length() > min( left->Width(), right->Width() ) ),
			512 );
}

static void NativePatternC4321( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	// NativePatternC4320 judges a link that exists. Without one, the gap between the rings is
	// weighed against their widths taken together.
	if( !q.Segment().IsPresent() ) {
		q.AtMost( distanceBetweenHypotheses( left, right ), 409, 1024, left->Width() + right->Width() );
	}
}

// Numbers 4309, 4311 and 4312 share patterns kept under other numbers; the raised point, both
// rings and the link have their own functions above.
extern const CNativePatterns Patterns = {
	{ 4309, SameAs( 113 ) }, { 4310, NativePatternC4310 }, { 4311, SameAs( 2055 ) },
	{ 4312, SameAs( 232 ) }, { 4313, NativePatternC4313 }, { 4314, NativePatternC4314 },
	{ 4315, NativePatternC4315 }, { 4316, NativePatternC4316 }, { 4317, NativePatternC4317 },
	{ 4318, NativePatternC4318 }, { 4319, NativePatternC4319 }, { 4320, NativePatternC4320 },
	{ 4321, NativePatternC4321 } };

} // namespace Native::C4309_RingsSideBySide
