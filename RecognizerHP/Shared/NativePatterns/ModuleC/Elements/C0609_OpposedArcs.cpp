// An upper arc that opens to the right (1) and a lower one that opens to the left (2). Both run counter-clockwise and
// meet end to end in the middle; either may be closed to a ring. An upstroke may lead into the upper arc, and a spur
// hang from the start of the lower one. Variable 0 is the joint: the point up to which the lower arc is taken to reach.
#include "RingsAndLoops.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0609_OpposedArcs {

// Finds two arcs, one above the other, and the two optional strokes at their starts, then rates
// how well they fit. For each element a set-up function tells a generator where and how to look,
// and rating functions follow: those with an Alone frame judge the element against the image,
// those with an InCompound frame mostly judge it against elements found earlier. The ratings are
// chains of &&, so the first one that returns false ends its chain. The lower arc's set-up reads
// the upper arc, and the strokes read both, so the order of the elements matters. Variable 0,
// written while the lower arc is rated, is read again for both strokes.
static TDistance JumpBetweenContours( const CSetupFrame& s )
{
	return s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? Part( 460, s.Height() ) : 0;
}

static void NativePatternC609( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddleByDirection(
		newRect2( s.GetMiddlePoint( 512, 0 ), Part( 614, s.Width() ), Part( 614, s.Height() ) ), -100 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	// The limit is 0 unless the image has more than one contour, so a gap is tolerated only where
	// the ink really is in pieces. The lower arc uses the same rule.
	generator->SetMaxJump( JumpBetweenContours( s ) );
	generator->StopAtBadCurvatureAtEnd();
}

// Works on whichever arc the frame holds as current: the upper one when called from
// NativePatternC610, the lower one when called from NativePatternC614. The caller must have
// checked IsCircle first.
static bool RateAsRing( CQualityFrame& q )
{
	return q.Constant( 768 ) && RateRoundness( q, q.Arc() ) && q.Test( !q.Arc()->HasInternalPart() );
}

static void NativePatternC610( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto upper = q.Arc();
	const CImageRect rect = q.Rect();
	CAny any;
	// The results of the three ForGenerator ratings are not used here, so none of them can stop
	// the chain that follows. The last one has an alternative: if the measure of the space under
	// the arc returns false, the constant 512 is tried instead.
	q.ForGenerator().AtLeast( upper->TotalLength(), 102, 1024, rect.DiagonalLength() );
	q.ForGenerator().AtMost( LowerBy( upper->Top(), rect.top ), 0, 337, q.Height() );
	q.ForGenerator().Take( any,
		any.AtLeast( LowerBy( rect.bottom, upper->Bottom() ), 0, 204, q.Height(), 512 ) || any.Constant( 512 ) );
	// The first three ratings hold for rings and open arcs alike. After them a ring is judged by
	// its roundness, while an open arc has to have a tangent long enough for its height, a
	// moderate bend and a tangent that heads downwards.
	q.AtMost( upper->WhiteSegmentsLength(), 0, 409, upper->TotalLength(), 204 )
		&& q.AtMost( upper->MaxStrictness(), 51, 153, upper->Rect().DiagonalLength() )
		&& q.InRange( upper->Height(), 102, 307, 4096, 8192, upper->Width() )
		&& ( upper->IsCircle() ? RateAsRing( q )
			: q.AtLeast( preciseDistance( upper->Tangent() ), 102, 307, upper->Height() )
				&& q.InRange( upper->Curvature(), 71, 256, 2048, 3584, TangentExtent( upper ) )
				&& q.Direction( TangentAngle( upper ), 30, 45, 150, 180 ) );
}

// The upper arc ends low, and has a roof that is wide and bulges up.
static void NativePatternC611( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upper = q.Arc();
	// A ring leaves before anything is rated here, since the measures below need separate ends.
	// For an open arc a curl at the end must be short, and the end must not lie far above the
	// lowest point.
	if( upper->IsCircle()
		|| !( ( !upper->HasEndCurl() || q.AtMost( upper->EndCurl()->TotalLength(), 0, 204, q.Height(), 307 ) )
			&& q.AtMost( LowerBy( upper->Bottom(), upper->Last() ), 102, 716, min( upper->Width(), upper->Height() ),
				512 ) ) )
	{
		return;
	}
	// The roof is the run from the start of the arc to its leftmost point. If the arc starts at
	// that point there is no roof, and First to Left would give no direction to work with, which
	// is why the next check returns.
	CCalligraphArc* const roof = upper->GetStartPart( upper->Left() );
	if( !q.AtLeast( SafeRectWidth( roof->Rect() ), 0, 358, upper->Width() )
		|| upper->SourcePointIndex() == upper->LeftExtremum() )
	{
		return;
	}

	// Angles grow clockwise on the screen, with 0 to the right and 90 down. A course of 135, down
	// and to the left, gives 226, the same heading as -134, so the ridge is the roof's farthest
	// point up and to the left, on its outer side.
	const TDirection course = SafeSegmentAngle( { upper->First(), upper->Left() } );
	const auto ridge = roof->FindExtremum( NormalizeAngle( course + 91 ) );
	CCalligraphArc* const rise = upper->GetStartPart( q.At( ridge ) );
	// If the ridge is the very start of the arc, the rise is a single point whose bulge says
	// nothing, so a constant is given instead of the test.
	upper->SourcePointIndex() == ridge ? q.Constant( 819 ) : q.Test( rise->RightLinearity() > 0, 972 );
}

// The search is tied to the end of the lower arc, because that is where it meets the upper one.
// Places come from the upper arc's own end and from chain ends near it, or in the bottom half of
// the upper arc if that is a ring.
static void NativePatternC612( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto upper = s.Arc( 1 );
	generator->LocalizeEndByHypothesisEnd( upper );
	generator->LocalizeEndByHypothesisChainEnd( upper->IsCircle() ? upper->Rect().BottomHalf()
		: newRect3( upper->Last(), Part( 204, s.Rect().DiagonalLength() ) ), upper, CFit() );
	// With one contour the arcs have to touch, so the places above are enough. Otherwise the end
	// may hang free, and it is also sought by its upward direction in the lower half of the upper
	// arc, extended by a line thickness. An arc from y 0 to 40 and a line of 5 give the band from
	// 20 to 45.
	if( s.Tools()->NumberOfContours( Px( 1 ) ) != 1 ) {
		const CImageRect rect = upper->SafeRect();
		const int bottom = rect.bottom + Round( s.LineThickness() );
		generator->LocalizeEndByDirection(
			newRect4( rect.left, SafeRectCenter( rect ).y, rect.right, bottom ), -91, CFit() );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( JumpBetweenContours( s ) );
	generator->StopAtBadCurvatureAtStart();
	if( upper->IsCircle() ) {
		generator->IgnoreCircle();
	}
	generator->SetMinLength( Part( 256, s.Height() ) );
}

// In an image of one contour the lower arc must not end bare, as it has to run into the upper arc
// there; NativePatternC614 then asks for the meeting itself. A ring is not asked whether it
// crosses itself at the end.
static void NativePatternC613( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto lower = q.Arc();
	( q.Tools()->NumberOfContours( Px( 1 ) ) != 1 || q.Test( !lower->IsBareEnd( 0 ) ) )
		&& q.AtMost( lower->WhiteSegmentsLength(), 0, 409, lower->TotalLength(), 204 )
		&& ( lower->IsCircle() || q.Test( !lower->SelfCrossAtEnd() ) );
}

// The lower arc as if it went on to the joint.
struct CLowerArc {
	// Always the value left in variable 0 by FindJoint; Joint is the point at this index.
	TVectorImagePointIndex JointIndex;
	CImagePoint Joint;
	// The lower arc's rectangle, enlarged to take in the joint. Heights and widths are measured on
	// this and not on the bare arc.
	CImageRect Rect;
	// Of an open arc only:
	CImageSegment Tangent{};
	// Distance of the arc's belly from Tangent. Like Tangent and Extent it keeps its initial value
	// until RateShapeOfLowerArc has passed an open arc's first checks, and for a ring it stays so.
	TDistance Depth = 0;
	// Distance from the joint to the arc's farthest point in the direction opposite to Tangent.
	TDistance Extent = 0;
};

// Where the lower arc ends on the upper one, the straight stretch of that before the meeting belongs to both.
static CLowerArc FindJoint( CQualityFrame& q )
{
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	const auto vars = q.Vars();
	// The arc's own last point is the joint by default, so variable 0 is set even when the arcs do
	// not touch or the upper one is a ring.
	vars.SetIndex( 0, lower->DestPointIndex() );
	if( !upper->IsCircle() && upper->ContainsPoint( lower->DestPointIndex() ) ) {
		// Takes the upper arc from its start to the meeting, then the nearly straight stretch at
		// the end of that. The start of this stretch becomes the joint, so the joint moves back
		// along the upper arc, never on towards its end.
		CCalligraphArc* const straight =
			upper->GetStartPart( lower->Last() )->GetPartFromEndByLinearity( Px( 1 ), Part( 51, q.Height() ) );
		if( straight->IsDefined() ) {
			vars.SetIndex( 0, straight->SourcePointIndex() );
		}
	}
	const CImagePoint joint = q.At( vars.Index( 0 ) );
	return { vars.Index( 0 ), joint, RectUnion( lower->Rect(), Rect( joint ) ) };
}

// Completes the measures of an open arc.
static bool RateShapeOfLowerArc( CQualityFrame& q, CLowerArc& whole )
{
	const auto lower = q.Arc();
	// The last of these tests fails only when the arc's end and the joint are both its lowest
	// point, that is, when nothing rises from the bottom towards the upper arc.
	if( !( q.InRange( SafeRectHeight( whole.Rect ), 102, 204, 4096, 8192, SafeRectWidth( whole.Rect ), 512, 512 )
		&& q.AtMost( lower->MaxStrictness(), 51, 153, whole.Rect.DiagonalLength() )
		&& q.Test( lower->DestPointIndex() != lower->BottomExtremum()
			|| whole.JointIndex != lower->BottomExtremum() ) ) )
	{
		return false;
	}
	if( lower->IsCircle() ) {
		return true;
	}
	// The course below needs two distinct points, and RateBendsOfOpenArcs later divides by the
	// length between them. Without this test that divisor could be zero.
	if( !q.Test( lower->Tangent().source != whole.Joint ) ) {
		return false;
	}

	whole.Tangent = { lower->Tangent().source, whole.Joint };
	const TDirection course = SafeSegmentAngle( whole.Tangent );
	// For a course of -90, straight up, adding 90 gives 0, so the deepest point is the rightmost
	// one, where an arc open to the left bulges. Adding 180 gives 90, so Extent runs from the
	// lowest point to the joint.
	const CImagePoint deepest = lower->Extremum( NormalizeAngle( course + 90 ) );
	whole.Depth = NonSignedDistanceFromPointToSegment( deepest, whole.Tangent );
	whole.Extent = DistanceBetweenPoints( lower->Extremum( NormalizeAngle( course + 180 ) ), whole.Joint );
	return q.InRange( whole.Depth, 71, 256, 2048, 4096, whole.Extent, 307, 716 );
}

// What the upper arc has beyond the end of the lower one is short and straight, or a tiny loop.
static bool RateOvershoot( CQualityFrame& q )
{
	// Expects the end of the lower arc to lie on the upper one, which RateMeeting tests just
	// before the call. A ring, or an upper arc that ends at the same point, has nothing beyond the
	// meeting.
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	if( upper->IsCircle() || upper->DestPointIndex() == lower->DestPointIndex() ) {
		return true;
	}
	CCalligraphArc* const rest = upper->GetEndPart( lower->Last() );
	if( rest->IsCircle() ) {
		// A leftover loop is tolerated only while its diameter is under two line thicknesses: with
		// a line of 6, under 12.
		return q.Test( preciseDistance( rest->Diameter() ) < 2 * q.LineThickness() );
	}
	return q.Test( rest->RightLinearity() + rest->LeftLinearity() < q.LineThickness() )
		&& q.AtMost( rest->TotalLength(), 102, 204, q.Rect().DiagonalLength(), 819 );
}

// Arcs that meet do so once, at the end of the lower one, or else at both its ends.
static bool RateMeeting( CQualityFrame& q, const CLowerArc& whole )
{
	// Arcs without a common point pass at once; how near they must be is left to the rating of
	// their position. An open lower arc must end on the upper one, and what the upper arc has
	// after the joint must not outgrow it. With a lower arc of length 40, a rest of up to 120
	// passes even if the share of the upper arc is smaller.
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	if( !hasCommonPoints( upper, lower ) ) {
		return true;
	}
	if( !lower->IsCircle() && !( q.Test( upper->HasPoint( lower->Last() ) )
		&& RateOvershoot( q )
		&& q.Test( upper->GetEndPart( whole.Joint )->TotalLength()
			< max( 3 * lower->TotalLength(), Part( 768, upper->TotalLength() ) ) ) ) )
	{
		return false;
	}

	// Counts separate stretches, not points, so one long overlap is a single meeting. Two are
	// accepted only if both ends of the lower arc lie on the upper one, and then with a constant
	// of 512; three or more fail.
	const int meetings = commonPart( upper, lower )->NumberOfParts();
	return meetings == 1 || ( q.Test( meetings == 2 && upper->ContainsPoint( lower->SourcePointIndex() )
		&& upper->ContainsPoint( lower->DestPointIndex() ) ) && q.Constant( 512 ) );
}

// An open lower arc that runs through the end of the upper one has come a good way by then, and is bent.
static bool RateWayToUpperEnd( CQualityFrame& q )
{
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	if( lower->IsCircle() || !lower->HasPoint( upper->Last() ) ) {
		return true;
	}
	// The check above has made sure that the upper arc's end lies on the lower arc, so the part up
	// to it can be taken.
	CCalligraphArc* const way = lower->GetStartPart( upper->Last() );
	CAny any;
	return q.AtLeast( way->TotalLength(), 102, 204, upper->TotalLength() )
		&& ( upper->DestPointIndex() == lower->SourcePointIndex()
			|| q.Take( any, any.AtLeast( way->RightDimentionlessLinearity(), 0, 204 ) || any.Constant( 512 ) ) );
}

// Used whenever the lower arc is a ring, even if the upper one is a ring too; then the nearness of
// the upper arc's end is not asked for. The upper arc must start on the ring's positive side, and
// the ring must begin well below its top and not lie far to the right of its end.
static bool RateRingBelow( CQualityFrame& q, const CLowerArc& whole )
{
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	return ( upper->IsCircle() || q.Test( lower->DistanceTo( upper->Last() ) < q.LineThickness() ) )
		&& q.Test( lower->SignedDistanceToPoint( upper->First() ) > 0 )
		&& q.Test( LowerBy( whole.Rect.top, upper->SafeRect().top ) > Part( 512, upper->Height() ) )
		&& q.AtLeast( RighterBy( upper->Last(), whole.Rect.left ), 0, 337, max( Px( 1 ), whole.Rect.Width() ), 307 );
}

// For an open lower arc under a ring. It has to end on the ring but start off it, on the ring's
// positive side, with the joint not too far to the right of the ring's centre.
static bool RateArcBelowRing( CQualityFrame& q, const CLowerArc& whole )
{
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	if( !( q.Test( upper->DistanceTo( lower->Last() ) < q.LineThickness() )
		&& q.Test( RighterBy( lower->Right(), lower->First() ) > 0 )
		&& q.Test( !upper->HasPoint( lower->First() ) )
		&& q.Test( upper->HasPoint( lower->Last() ) )
		&& q.Test( upper->SignedDistanceToPoint( lower->First() ) > 0 )
		&& q.Test( RighterBy( whole.Joint, SafeRectCenter( upper->Rect() ) ) < Part( 512, upper->Width() ) )
		&& q.Test( LowerBy( upper->Bottom(), whole.Rect.top ) < Part( 512, upper->Height() ) ) ) )
	{
		return false;
	}
	if( !lower->HasStartCurl() ) {
		return true;
	}

	// If the start lies on the arc's later run from its lowest point to its end, the arc has come
	// back over its own start, and the curl is taken as the part up to that point. Otherwise the
	// arc's own start curl is measured.
	const bool isLooped = lower->GetPartBetween( lower->Bottom(), lower->Last() )->HasPoint( lower->First() );
	CCalligraphArc* const curl = isLooped ? lower->GetStartPart( lower->First() ) : lower->StartCurl();
	return q.AtMost( curl->TotalLength(), 102, 409, lower->TotalLength() );
}

// Two open arcs are bent enough together. A flat lower one has to turn away from the upper one; a deep one has to keep
// clear of its roof.
static bool RateBendsOfOpenArcs( CQualityFrame& q, const CLowerArc& whole )
{
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	// Both bends are a depth divided by a tangent measure, so they do not depend on the size of
	// the image and can be added. A depth of 20 over a tangent of 50 gives 0.4. A nearly flat arc
	// can thus be made up for by a strongly bent partner.
	const CFixedNumber upperBend = upper->Curvature() / TangentExtent( upper );
	const CFixedNumber lowerBend = whole.Depth / preciseDistance( whole.Tangent );
	if( !q.AtLeast( upperBend + lowerBend, 204, 409 ) ) {
		return false;
	}
	if( lowerBend < Ratio( 153 ) ) {
		// The tangent runs from the arc's start to the joint, so turning it by 180 gives the way
		// back down. A course of -90 becomes -270, which is 90.
		const TDirection downwards = NormalizeAngle( SafeSegmentAngle( whole.Tangent ) - 180 );
		return q.Direction( AngleClockWise( TangentAngle( upper ), downwards ), 0, 45, 125, 160 );
	}

	// The roof here ends at the topmost point, not at the leftmost as in NativePatternC611. The
	// lower arc may touch it in one case only: when its end or its joint is exactly that topmost
	// point.
	CCalligraphArc* const roof = upper->GetStartPart( upper->Top() );
	return q.Test( ( !hasCommonPoints( lower, roof ) && !roof->ContainsPoint( whole.JointIndex ) )
			|| lower->DestPointIndex() == upper->TopExtremum() || whole.JointIndex == upper->TopExtremum() )
		&& q.Test( DistanceBetweenPoints( whole.Tangent.source, lower->First() ) < SafeRectWidth( whole.Rect ) );
}

// Arcs that share points need no further check of nearness, as RateMeeting has dealt with the
// meeting. For separate arcs the offset between their ends is limited both ways, up and down as
// well as left and right.
static bool RateArcBelowArc( CQualityFrame& q, const CLowerArc& whole )
{
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	const CImagePoint start = lower->First(), end = lower->Last();
	const TDistance height = whole.Rect.Height();
	return q.Test( RighterBy( lower->Right(), start ) > 0 )
		&& q.Test( !upper->HasPoint( start ) || LowerBy( whole.Joint, start ) < Part( 204, height ) )
		&& q.Test( !lower->HasPoint( upper->First() ) )
		&& ( hasCommonPoints( upper, lower )
			|| ( q.InRange( LowerBy( end, upper->Last() ), -256, -102, 307, 307, max( height, upper->Height() ) )
				&& q.InRange( RighterBy( end, upper->Last() ), -204, -102, 153, 337, q.Width() ) ) )
		&& q.AtMost( LowerBy( upper->Last(), start ), 358, 768, upper->Height() )
		&& RateBendsOfOpenArcs( q, whole )
		&& ( !lower->HasStartCurl() || q.AtMost( lower->StartCurl()->Height(), 102, 614, height, 512 ) );
}

// Leaves the joint in variable 0. The depth of an open lower arc is rated twice.
static void NativePatternC614( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	// Has to come first: it fixes the joint that the ratings below rely on. RateShapeOfLowerArc
	// then fills in the remaining measures, and because the chain stops if it fails, the later
	// terms never see them unset for an open arc.
	CLowerArc whole = FindJoint( q );
	const CImagePoint end = lower->Last();
	RateShapeOfLowerArc( q, whole )
		&& ( q.Tools()->NumberOfContours( Px( 1 ) ) != 1 || q.Test( upper->ContainsPoint( lower->DestPointIndex() ) ) )
		&& ( !( lower->IsCircle() || upper->DestPointIndex() == lower->DestPointIndex() )
			|| q.AtMost( LowerBy( upper->Bottom(), end ), 102, 512, min( upper->Width(), upper->Height() ) ) )
		&& RateMeeting( q, whole )
		&& ( lower->IsCircle() ? RateAsRing( q )
			: q.Test( preciseDistance( lower->Tangent() ) > 0 )
				&& ( upper->IsCircle() ? q.InRange( whole.Depth, 71, 256, 2048, 3584, whole.Extent, 307, 307 )
					: q.InRange( whole.Depth, 71, 256, 2048, 4096, whole.Extent, 307, 716 ) )
				&& q.Direction( SafeSegmentAngle( whole.Tangent ), -160, -120, 45, 70 ) )
		&& q.InRange( upper->TotalLength(), 153, 256, 3072, 5120,
			lower->TotalLength() + DistanceBetweenPoints( end, whole.Joint ) )
		&& RateWayToUpperEnd( q )
		&& ( lower->IsCircle() ? RateRingBelow( q, whole )
			: upper->IsCircle() ? RateArcBelowRing( q, whole ) : RateArcBelowArc( q, whole ) );
}

// The upstroke is optional, since a null hypothesis is allowed, and is followed from the upper arc
// downwards. If the upper arc is a ring on which the lower arc ends, the straight run at the lower
// arc's end is unlocked, and the upstroke may start from there as well.
static void NativePatternC615( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Arc( 1 ), lower = s.Arc( 2 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	if( !upper->IsCircle() ) {
		if( upper->SelfCrossAtStart() ) {
			generator->LocalizeStartByHypothesisChainEnd(
				newRect3( upper->First(), Part( 204, s.Height() ) ), upper, CFit() );
		}
	} else if( upper->ContainsPoint( lower->DestPointIndex() ) ) {
		generator->RemoveImageLock( lower->GetPartFromEndByLinearity( 0, 0 ) );
		generator->LocalizeStartByHypothesisEnd( lower );
	}
	generator->LocalizeStartByHypothesisChainEnd(
		newRect3( upper->Extremum( 179 ), Part( 102, s.Height() ) ), upper, CFit( 819 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( 0 );
	generator->SetDirection( 120 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( 768, s.Rect().DiagonalLength() ) );
}

// The stroke is measured away from the arc, so its angle of 100 to 170 points down and to the
// left, and its last point is the one that must not stay too high above the bottom.
static void NativePatternC616( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto upstroke = q.Segment();
	q.Test( LowerBy( q.Rect().bottom, upstroke->Last() ) < Part( 665, q.Height() ) )
		&& q.Direction( upstroke->Angle(), 100, 100, 170, 170 )
		&& q.AtMost( upstroke->RightDimentionlessLinearity(), 153, 307 );
}

static void NativePatternC617( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upstroke = q.Segment();
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	if( !( q.Test( upper->HasPoint( upstroke->First() ) )
		&& q.Test( upper->SourcePointIndex() == upstroke->SourcePointIndex()
			|| upstroke->IsTouchedByStartFromRight( upper ) )
		&& q.Test( !lower->HasPoint( upstroke->Last() ) ) ) )
	{
		return;
	}

	// The lower arc from its lowest point to its end. If that is a single point it has no side,
	// and only the second alternative, with the lowest point on the upstroke's negative side, can
	// pass.
	CCalligraphArc* const back = lower->GetEndPart( lower->Bottom() );
	const TDistance length = upstroke->Length();
	const auto aside = [&]( CImagePoint point ) { return upstroke->SignedDistanceToPoint( point ); };
	const auto isShort = [&]( CCalligraphLinearObject* part ) { return part->TotalLength() < Part( 256, length ); };
	if( !( q.Test( ( !back->HasOnlyOnePoint() && back->SignedDistanceToPoint( upstroke->Last() ) < 0 )
			|| aside( lower->Bottom() ) < 0 )
		&& q.Test( length < Part( 768, q.Rect().DiagonalLength() ) )
		&& q.AtMost( length, 1280, 2048, upper->TotalLength() ) ) )
	{
		return;
	}

	// Overlaps must be short against the upstroke. One with the lower arc must also be in one
	// piece, and is allowed only where the two arcs share points themselves. The final test reads
	// the joint from variable 0 and takes the larger of two signed distances, so it is enough if
	// either the upper arc's leftmost point or the joint is not too far on the negative side.
	CCalligraphLinearObject* const onUpper = commonPart( upstroke, upper );
	CCalligraphLinearObject* const onLower = commonPart( upstroke, lower );
	( !onUpper->IsDefined() || q.Test( isShort( onUpper ) ) )
		&& ( !onLower->IsDefined() || q.Test( commonPart( upper, lower )->IsDefined()
			&& isShort( onLower ) && onLower->NumberOfParts() == 1 ) )
		&& q.Test( max( aside( upper->Left() ), aside( q.At( q.Vars().Index( 0 ) ) ) ) > Part( -337, upper->Width() ) );
}

// An upper arc that is closed, or crosses itself, wants the upstroke that explains it.
static void NativePatternC618( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upstroke = q.Segment();
	const auto upper = q.Arc( 1 );
	// The upstroke may be absent, so its presence is checked before it is used. With it, the arc
	// must start at the same point or cross itself at the start; without it, a ring gets a
	// constant and an open arc must begin bare, with no long loop at its start.
	if( upstroke.IsPresent() ) {
		q.Test( upstroke->SourcePointIndex() == upper->SourcePointIndex() || upper->SelfCrossAtStart(), 675 );
	} else if( upper->IsCircle() ) {
		q.Constant( 512 );
	} else {
		const CImagePoint start = upper->First(), end = upper->Last();
		q.Test( upper->IsBareStart( 0 ), 819 )
			&& ( !( upper->HasStartCurl() && upper->GetPartBetween( upper->Top(), end )->HasPoint( start ) )
				|| q.AtMost( upper->GetStartPart( start )->TotalLength(), 204, 512, upper->TotalLength() ) )
			&& ( !upper->SelfCrossAtStart()
				|| q.Test( DistanceBetweenPoints( start, end ) > Part( 256, upper->TotalLength() ) ) );
	}
}

// Like the upstroke, the spur is optional and may not jump a gap. It is sought at the lower arc's
// start or at bare chain ends close by, and runs almost straight down.
static void NativePatternC619( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto lower = s.Arc( 2 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	if( lower->IsBareStart( 0 ) ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisStart( lower );
	generator->LocalizeStartByBareChainEnd( newRect3( lower->First(), Part( 102, s.Height() ) ), CFit( 819 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->SetDirection( 100 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( 409, s.Height() ) );
}

static void NativePatternC620( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto spur = q.Segment();
	q.Test( NonSignedDistanceFromPointToSegment( spur->Last(), q.Rect().BottomSide() ) < Part( 256, q.Height() ) )
		&& q.Direction( spur->Angle(), 35, 35, 150, 150 );
}

// The spur must touch the lower arc's start, leave that arc and keep clear of the upper one. Its
// length is compared with the same rectangle as CLowerArc::Rect, rebuilt here from variable 0
// because that structure lives only inside NativePatternC614.
static void NativePatternC621( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	q.Test( spur->HasPoint( lower->First() ) )
		&& q.Test( !lower->HasPoint( spur->Last() ) )
		&& q.Test( spur->Length()
			< Part( 614, RectUnion( lower->Rect(), Rect( q.At( q.Vars().Index( 0 ) ) ) ).DiagonalLength() ) )
		&& q.Test( !hasCommonPoints( spur, upper ) );
}

// Ties each number to its function. The extern is needed because a const object at namespace scope
// would otherwise be visible in this source file only.
extern const CNativePatterns Patterns = {
	{ 609, NativePatternC609 }, { 610, NativePatternC610 }, { 611, NativePatternC611 }, { 612, NativePatternC612 },
	{ 613, NativePatternC613 }, { 614, NativePatternC614 }, { 615, NativePatternC615 }, { 616, NativePatternC616 },
	{ 617, NativePatternC617 }, { 618, NativePatternC618 }, { 619, NativePatternC619 }, { 620, NativePatternC620 },
	{ 621, NativePatternC621 } };

} // namespace Native::C0609_OpposedArcs
