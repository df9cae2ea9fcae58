// A counter-clockwise ring (1), closed or not, under a mark:
// - a tilde of a crest (2) and a trough (3), with up to three strokes that the pen leaves on the ring;
// - a macron (2) with a hook (3), where the ring is the first part of a compound;
// - a double acute (2, 3), with a stroke that leads into the ring (4).
// Variable 0 is the line thickness.
#include "PlainRings.h"
#include "CharacterRegions.h"
#include "DoubleAcutes.h"
#include "Macrons.h"
#include "RingsAndLoops.h"
#include "TildeArcs.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2572_RingsUnderMarks {

// ---- The ring ----

static TDistance SizeOf( CCalligraphArc* ring )
{
	// The larger side is the measure, so limits on strictness and opening that are based on it do
	// not shrink with the narrow side of a flat or slim ring.
	return max( ring->Width(), ring->Height() );
}

// The end of a curl lies on the same side of the chord as the opening, or near the tangent.
static bool StaysAtOpening( CCalligraphArc* ring, CImagePoint end )
{
	// The distance is signed, so two equal answers mean that the end and the middle of the tangent
	// are on the same side of the chord; a point on the chord counts with the positive side. An
	// end on the other side still passes if it is close to the tangent: with a tangent extent of
	// 1024, up to 102 away.
	return ( DistanceFromPointToSegment( end, ring->Chord() ) >= 0 )
			== ( DistanceFromPointToSegment( GetMiddlePoint( ring->Tangent(), 512 ), ring->Chord() ) >= 0 )
		|| OffTangent( ring, end ) <= Part( 102, TangentExtent( ring ) );
}

static bool AreEndsTogether( CCalligraphArc* ring )
{
	// One limit, about a third of the ring's depth, holds for three distances: each end from the
	// tangent, and the mouth. A deep ring may therefore have its ends further apart than a shallow
	// one and still count as together.
	const TDistance near = Part( 337, DepthOf( ring ) );
	return OffTangent( ring, ring->First() ) <= near && OffTangent( ring, ring->Last() ) <= near
		&& MouthOf( ring ) <= near;
}

// Its gaps count from n/1024 of its length on.
static bool RateWhiteOfRing( CQualityFrame& q, int free )
{
	const auto ring = q.Arc();
	// The sum of the gaps is rated against the whole length. Callers pass 71 under a tilde and 0
	// under a double acute, so there even a small gap counts. The longest single jump is rated
	// only if there are gaps at all, against the limit that also bounds the search in 2572.
	return q.AtMost( ring->WhiteSegmentsLength(), free, 409, ring->TotalLength(), 102 )
		&& ( ring->WhiteSegmentsLength() <= 0
			|| q.AtMost( preciseDistance( ring->MaxJump() ), 614, 1024, LongestJumpOfRing( q ), 307 ) );
}

// Free ends have long curls, or are within n/1024 of the ring's size from its tangent. To be open costs.
static bool RateBulgeOfOpenRing( CQualityFrame& q, int maxOffTangent )
{
	const auto ring = q.Arc();
	const TDistance near = Part( maxOffTangent, ring->Rect().DiagonalLength() );
	// The position of the ends matters only if both are bare; one end that is not bare is enough
	// to pass. With two bare ends, either the curls together are at least as long as the tangent,
	// or both ends must be near it. The curvature then has to suit the tangent: for an extent of
	// 100 the bounds are about 15, 30, 150 and 250.
	return q.Test( !( ring->IsBareStart( 0 ) && ring->IsBareEnd( 0 ) )
			|| CurlsOf( ring ) >= preciseDistance( ring->Tangent() )
			|| ( OffTangent( ring, ring->First() ) < near && OffTangent( ring, ring->Last() ) < near ) )
		&& q.InRange( ring->Curvature(), 153, 307, 1536, 2560, TangentExtent( ring ) )
		&& q.Constant( 819 );
}

static bool RateGapWithoutCurls( CQualityFrame& q )
{
	const auto ring = q.Arc();
	// The mouth and the white segments are added up, so that what is missing at the opening and
	// what is missing along the line are weighed together, against half of the total length.
	return q.AtMost( MouthOf( ring ) + ring->WhiteSegmentsLength(), 0, 512, ring->TotalLength(), 204 )
		&& q.Test( MouthOf( ring ) <= Part( 409, LargerSide( q ) ), 512 );
}

// What runs inside a closed ring is short, and starts or ends on it. A long part that cuts the ring level through its
// middle costs most; it is level when it runs to the left, or, if that is allowed, to the right.
static void RateInsideOfRing( CQualityFrame& q, bool mayRunRight )
{
	const auto ring = q.Arc();
	// A ring with nothing inside keeps its rating unchanged, and the parts read below exist only
	// past this point.
	if( !ring->HasInternalPart() ) {
		return;
	}
	const auto inner = ring->InternalPart();
	const TDistance width = ring->Width(), height = ring->Height(), length = ring->InternalPartLength();
	const TDistance offCentre = inner->DistanceTo( SafeRectCenter( ring->Rect() ) );
	const TDistance startGap = ring->DistanceTo( inner->First() ), endGap = ring->DistanceTo( inner->Last() );
	// A part that passes close to the centre has to be shorter than one near the edge. In a ring
	// 1024 wide and high, a part within 256 of the centre may be 204 long, and one further out
	// 409. In both cases one end must lie exactly on the ring and the other at most 256 from it.
	if( !q.Test( ( offCentre > Part( 256, min( width, height ) )
			|| ( length <= Part( 204, height ) && length <= Part( 307, width ) ) )
		&& length <= min( Part( 409, height ), Part( 614, width ) )
		&& max( startGap, endGap ) <= Part( 256, width )
		&& ( startGap == 0 || endGap == 0 ) ) )
	{
		return;
	}
	// Only a part that joins two places of the ring and is longer than 307/1024 of its smaller
	// side costs here. Shorter parts, and those with a loose end, have already passed the test
	// above and cost nothing more.
	if( startGap == 0 && endGap == 0 && length > Part( 307, min( width, height ) ) ) {
		// The two indices must differ, because a part that comes back to its own first point has
		// no direction from end to end. The angle from last to first within 30 degrees of 0 means
		// that the part runs to the left; the second angle is the same check for a run to the
		// right.
		const bool cutsMiddle = inner->SourcePointIndex() != inner->DestPointIndex()
			&& ( IsInSector( SafeSegmentAngle( { inner->Last(), inner->First() } ), -30, 30 )
				|| ( mayRunRight && IsInSector( SafeSegmentAngle( { inner->First(), inner->Last() } ), -30, 30 ) ) )
			&& offCentre < max( inner->DistanceTo( ring->Top() ), inner->DistanceTo( ring->Bottom() ) );
		q.Constant( cutsMiddle ? 102 : 512 );
	}
}

// ---- The ring under a tilde ----

static void NativePatternC2572( CProgramState& state, CTypifiedObjectBase* )
{
	// The middle of the arc is tied to the bottom of the frame, which leaves its ends free to fall
	// near the top, where a ring opens. The jump limit is the measure that RateWhiteOfRing uses
	// later, so both have to change together.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( newRect( GetMiddlePoint( s.Rect().LeftSide(), 788 ), SafeRectRightBottom( s.Rect() ) ) );
	generator->SetStrictness( Part( 153, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( LongestJumpOfRing( s ) );
	generator->SetCounterClockwise();
}

// Where something is left over at its bottom, the ring runs between the outer and the inner outline there.
static bool RateRingWithinOutline( CQualityFrame& q )
{
	// A result of true from one of the early returns means that there is nothing to compare, not
	// that the ring was found good. The caller then goes on with its rating as it stands.
	const auto ring = q.Arc();
	CImageTools* const tools = q.Tools();
	const CImageRect frame = q.Frame();
	// The level is 716/1024 of the way down the ring, and depth is the same height as a share of
	// the frame. With a frame from 0 to 1024 and a ring from 512 to 1024, the level is 870, and
	// only what is left over below 870 leads to the comparison.
	const int level = GetMiddlePoint( ring->SafeRect(), 0, 716 ).y, centre = SafeRectCenter( ring->Rect() ).y;
	const CFixedNumber depth = LowerBy( level, frame.top ) / q.FrameHeight();
	if( q.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( RelativeRect( frame, 0, depth.Raw(), 1024, 1024 ), 90 )
		== NOT_FOUND )
	{
		return true;
	}

	// Two scans run inwards at this level, from the left edge to the right and from the right edge
	// to the left, and stop where white turns to black. These two pixels are the ends of the outer
	// outline.
	const CContourPixel left = tools->FindContourPixelFromWhiteToBlack( CImageLine( CImagePoint( frame.left, level ),
		0 ) );
	const CContourPixel right =
		tools->FindContourPixelFromWhiteToBlack( CImageLine( CImagePoint( frame.right, level ), 180 ) );
	// The outer part is taken from right to left and the inner one from left to right. The order
	// of the two points decides which way round the contour is followed. A part whose top is not
	// below the ring's centre has gone round the other way or belongs to something else, and is
	// not compared.
	CSingleContourPart* const outer = tools->GetContourPart( right, left );
	if( !outer->IsDefined() || outer->Rect().top <= centre
		|| SafeRectWidth( outer->Rect() ) <= Part( 768, ring->Width() ) )
	{
		return true;
	}
	CSingleContourPart* const inner = tools->GetContourPart( tools->TakeNearestPoint( ContourPixelToImagePoint( left ),
		0 ),
		tools->TakeNearestPoint( ContourPixelToImagePoint( right ), 180 ) );
	if( !inner->IsDefined() || inner->Rect().top <= centre || SafeRectWidth( inner->Rect() ) >= ring->Width() ) {
		return true;
	}

	const auto rateWidthAt = [&]( TDirection direction ) {
		return q.AtMost( ring->DistanceTo( ContourPixelToImagePoint( outer->Extremum( direction ) ) )
			+ ring->DistanceTo( ContourPixelToImagePoint( inner->Extremum( direction ) ) ), 1331, 3072,
			q.Vars().Distance( 0 ), 102 );
	};
	return rateWidthAt( 50 ) && rateWidthAt( 90 ) && rateWidthAt( 130 );
}

// With long curls the opening is narrow, or the start curl lies just below the end.
static bool RateOpeningBetweenCurls( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const TDistance opening = preciseDistance( ring->Tangent() );
	// Ends that lie together allow a wide opening, up to 819/1024 of the larger side. Otherwise
	// the opening is measured against the length of the whole ring, which is a stricter rule.
	if( AreEndsTogether( ring ) ) {
		return q.Test( opening < Part( 819, SizeOf( ring ) ) );
	}
	CAny any;
	CAll all;
	// The curl's top must be strictly lower than the ring's end, but not far below it: in a ring
	// 1024 high the bounds are 215 and 440. Its right edge should also reach at least as far to
	// the right as that end, and the ring's start may not be far from the tangent.
	const auto rateCurlBelowEnd = [&]( CCalligraphArc* curl ) {
		const TDistance drop = LowerBy( curl->SafeRect().top, ring->Last() );
		return all.Test( drop > 0 )
			&& all.AtLeast( RighterBy( curl->SafeRect().right, ring->Last() ), 0, 215, curl->Width(), 307 )
			&& all.AtMost( drop, 215, 440, ring->Height(), 512 )
			&& all.AtMost( OffTangent( ring, ring->First() ), 307, 512, ring->Rect().DiagonalLength(), 307 );
	};
	// The operator tries the second alternative only if the first returns false, and the start
	// curl is read only after the check that there is one.
	return q.Take( any, any.AtMost( opening, 153, 337, ring->TotalLength() )
		|| ( ring->HasStartCurl() && any.Take( all, rateCurlBelowEnd( ring->StartCurl() ) ) ) );
}

// Rates an open ring in one chain that stops at the first condition that is false. Curls of up to
// Px( 5 ) count as none when the rule for the opening is chosen, but are still rated as curls
// further on. The last conditions restrict one rating to rings that cross themselves at the start
// and have a gap above Px( 8 ). For other rings the chain ends there with no cost, so a check
// added after them would be skipped for those rings.
static void RateOpenRingUnderTilde( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const CImagePoint start = ring->First(), end = ring->Last(), centre = SafeRectCenter( ring->Rect() );
	const TDistance length = ring->TotalLength(), depth = DepthOf( ring ), gap = MouthOf( ring );
	const bool hasLongCurls = CurlsOf( ring ) > Px( 5 );
	CAny any;
	CAll all;
	// Besides being short, and near the ring's end if the ring crosses itself at the start, the
	// curl needs one of three things: its top is well above the ring's centre, the start stays at
	// the opening, or the curl finishes close to the ring's end.
	const auto rateStartCurl = [&]( CCalligraphArc* curl ) {
		return q.AtMost( curl->TotalLength(), 256, 512, length )
			&& ( !ring->SelfCrossAtStart() || q.AtMost( curl->DistanceTo( end ), 102, 337, depth ) )
			&& q.Take( any, any.AtLeast( LowerBy( centre, curl->SafeRect().top ), 153, 256, depth )
				|| any.Test( StaysAtOpening( ring, start ) )
				|| any.AtMost( DistanceBetweenPoints( curl->Last(), end ), 256, 358, ring->Width(), 512 ) );
	};
	// The end curl is held to the same length and to the mirrored crossing rule, but has two
	// alternatives instead of three: it keeps away from the ring's centre, or the end stays at the
	// opening.
	const auto rateEndCurl = [&]( CCalligraphArc* curl ) {
		return q.AtMost( curl->TotalLength(), 256, 512, length )
			&& ( !ring->SelfCrossAtEnd() || q.AtMost( curl->DistanceTo( start ), 102, 337, depth ) )
			&& q.Take( any, any.AtLeast( curl->DistanceTo( centre ), 0, 40, depth, 307 )
				|| any.Test( StaysAtOpening( ring, end ) ) );
	};
	( !ring->HasStartCurl() && !ring->HasEndCurl() ? q.AtMost( gap, 0, 512, length, 204 )
		: hasLongCurls || q.Take( all, all.AtMost( preciseDistance( ring->Tangent() ), 0, 512, length, 204 )
			&& all.AtMost( gap, 0, 512, length, 204 ) ) )
		&& RateBulgeOfOpenRing( q, 204 )
		&& ( hasLongCurls ? RateOpeningBetweenCurls( q ) : RateGapWithoutCurls( q ) )
		&& ( !ring->HasStartCurl() || rateStartCurl( ring->StartCurl() ) )
		&& ( !ring->HasEndCurl() || rateEndCurl( ring->EndCurl() ) )
		&& RateBothCurls( q )
		&& ring->SelfCrossAtStart() && gap > Px( 8 )
		&& q.AtMost( ring->GetEndPart( start )->LeftLinearity(), 102, 204, gap );
}

// The ring crosses itself at both ends: each crossing leaves a good part of it.
static bool RateCrossingsOfRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const TDistance length = ring->TotalLength();
	// The first part reaches from the ring's start to its last point and must be more than
	// 307/1024 of the length. A part that is not defined passes, as there is nothing to measure.
	CCalligraphArc* const first = ring->GetStartPart( ring->Last() );
	if( !q.Test( !first->IsDefined() || first->TotalLength() > Part( 307, length ) ) ) {
		return false;
	}
	CCalligraphArc* const last = ring->GetEndPart( ring->First() );
	// The last part, from the ring's first point on, needs 716/1024 of the length. A shorter one
	// still passes if its centre lies in the upper half of the ring.
	return q.Test( !last->IsDefined() || last->TotalLength() >= Part( 716, length )
		|| LowerBy( ring->SafeRect().bottom, SafeRectCenter( last->Rect() ) ) > Part( 512, ring->Height() ) );
}

static void NativePatternC2573( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Arc();
	// The thickness has to be stored before the chain below, since RateRingWithinOutline measures
	// with it. The patterns 2576 and 2579 read the same variable.
	q.Vars().Set( 0, q.LineThickness() );
	// These conditions hold for open and closed rings alike, and a ring that fails one is not
	// rated further. The height may be between 0.3 and 5 times the width, with inner bounds of 0.6
	// and 3.
	if( !( q.Test( ring->Height() > Part( 204, q.Height() ) )
		&& q.InRange( ring->Height(), 307, 614, 3072, 5120, ring->Width() )
		&& q.AtMost( ring->TotalStrictness(), 184, 512, SizeOf( ring ), 204 )
		&& RateWhiteOfRing( q, 71 )
		&& RateRingWithinOutline( q ) ) )
	{
		return;
	}
	// A closed ring is checked for its crossings only if it crosses itself at both ends; one
	// crossing goes straight to the roundness. What runs inside is rated last, and here a level
	// cut to the right does not count as cutting the middle.
	if( !ring->IsCircle() ) {
		RateOpenRingUnderTilde( q );
	} else if( ( !( ring->SelfCrossAtEnd() && ring->SelfCrossAtStart() ) || RateCrossingsOfRing( q ) )
		&& RateRoundness( q, ring ) )
	{
		RateInsideOfRing( q, false );
	}
}

static void NativePatternC2575( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto crest = q.Arc();
	// The crest belongs at the top: in a frame 1024 high, the inner bound for its top is 307 below
	// the frame's top, and its bottom should stay 409 above the frame's bottom. Its last point may
	// even be to the left of its first, by up to about 1.1 widths, so a crest that curls back is
	// not refused outright. Whether it starts freely is used twice, for the ends and as a test of
	// its own.
	RateEndsOfCrest( q, CrestStartsFreely( q ), 307 )
		&& q.AtLeast( RighterBy( crest->Last(), crest->First() ), -1126, 768, crest->Width(), 409 )
		&& q.AtMost( crest->Height(), 409, 614, q.Height(), 716 )
		&& q.AtMost( crest->WhiteSegmentsLength(), 51, 512, crest->TotalLength(), 51 )
		&& q.AtMost( crest->TotalStrictness(), 51, 307, crest->TotalLength(), 409 )
		&& q.AtLeast( LowerBy( q.Rect().bottom, crest->SafeRect().bottom ), 307, 409, q.Height(), 716 )
		&& q.AtMost( LowerBy( crest->SafeRect().top, q.Rect().top ), 307, 409, q.Height(), 716 )
		&& q.InRange( LowerBy( crest->Last(), crest->First() ), -512, -307, 307, 512, q.Height() )
		&& q.Test( CrestStartsFreely( q ), 921 );
}

static void NativePatternC2576( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto crest = q.Arc(), ring = q.Arc( 1 );
	// The crest's start is compared with a point at the top of the frame above the ring's upper
	// left. The height between the two tops is taken off that distance, so a crest far above the
	// ring gets more room. The crest may overlap the ring in height by up to a quarter of the
	// ring, but its two ends together should keep 1.5 line thicknesses away from it.
	q.AtMost( commonPartLength( crest, ring ), 0, 102, crest->TotalLength() )
		&& q.AtMost( DistanceBetweenPoints( crest->First(), CImagePoint( ring->Extremum( -120 ).x, q.Rect().top ) )
			- LowerBy( ring->SafeRect().top, crest->SafeRect().top ), 204, 358, ring->TotalLength() )
		&& q.InRange( LowerBy( ring->SafeRect().top, crest->SafeRect().bottom ), -256, -102, 1075, 1536, ring->Height(),
			0, 307 )
		&& crest->Width() > Part( 645, ring->Width() )
		&& q.AtLeast( ring->DistanceTo( crest->Last() ) + ring->DistanceTo( crest->First() ), 512, 1536,
			q.Vars().Distance( 0 ) );
}

// The trough starts along the slope of the crest, or along the whole of a straight one.
static void NativePatternC2577( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto crest = s.Arc( 2 );
	// The extremum is taken at a right angle to the line between the crest's ends. For a level
	// tangent at 0 that is -90, straight up; for one at 20 it is -70. The slope is what follows
	// from there to the crest's end.
	CCalligraphArc* const slope = crest->GetEndPart( crest->Extremum( NormalizeAngle( TangentAngle( crest ) - 90 ) ) );
	// Both locks are lifted because the trough may share a stretch with the crest and with the
	// ring; 2579 measures both overlaps afterwards.
	generator->RemoveImageLock( crest );
	generator->RemoveImageLock( s.Arc( 1 ) );
	// On a crest without a defined slope this restriction of the start is left out.
	if( slope->IsDefined() ) {
		generator->LocalizeStartByHypothesisStart( slope );
	}
	if( LinearitySum( crest ) < Ratio( 51 ) ) {
		generator->LocalizeStartByHypothesisStart( crest );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC2578( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto trough = q.Arc();
	CAny any;
	CAll all;
	// A trough that is at least about as wide as it is high passes by its width. A narrower one,
	// down to 307/1024 of its height, must also be curved enough and have a tangent that is near
	// level or falls to the right.
	RateEndsOfTrough( q )
		&& RateCourseOfTrough( q )
		&& q.Take( any, any.AtLeast( trough->Width(), 716, 1024, trough->Height(), 153 )
			|| any.Take( all, all.AtLeast( trough->Width(), 307, 512, trough->Height(), 153 )
				&& all.AtLeast( trough->Curvature(), 0, 358, preciseDistance( trough->Tangent() ), 512 )
				&& all.Direction( TangentAngle( trough ), -30, -25, 55, 75, 512, 307 ) ) );
}

static bool RateJointOfTilde( CQualityFrame& q )
{
	const auto trough = q.Arc(), crest = q.Arc( 2 );
	// The scale for the tilde's length is the ring's height, capped at 614/1024 of the frame, so a
	// very tall ring does not demand a longer tilde.
	const TDistance line = q.Vars().Distance( 0 ), scale = min( q.Arc( 1 )->Height(), Part( 614, q.Height() ) );
	CCalligraphLinearObject* const common = commonPart( crest, trough );
	// Crest and trough either overlap or are separated by a gap, and each case has its own rules.
	// If the trough starts exactly where the crest ends, they may share that point but no length.
	// A common part of one point, or two arcs from the same start, is excused from the direction
	// test, which needs two distinct ends or a real transition.
	if( common->IsDefined() ) {
		return RateOverlapOfTilde( q, crest, common )
			&& q.AtLeast( common->TotalLength(), 102, 614, min( Part( 204, q.Width() ), 3 * line ), 819 )
			&& q.Test( crest->DestPointIndex() != trough->SourcePointIndex() || common->TotalLength() == 0 )
			&& ( common->HasOnlyOnePoint() || crest->SourcePointIndex() == trough->SourcePointIndex()
				|| q.Direction( SafeSegmentAngle( { common->First(), common->Last() } ), -20, -5, 70, 130, 921, 614 ) )
			&& q.InRange( LengthOfTilde( crest, common, trough ), 440, 716, 4096, 5120, scale, 409, 819 );
	}
	const TDistance gap = DistanceBetweenPoints( crest->Last(), trough->First() );
	return q.Direction( SafeSegmentAngle( { crest->Last(), trough->First() } ), -30, -20, 20, 30, 512, 512 )
		&& q.AtMost( gap, 0, 2048, line, 409 )
		&& q.Test( crest->IsBareEnd( line ), 819 )
		&& q.Test( trough->IsBareEnd( line ), 819 )
		&& q.InRange( trough->TotalLength() + crest->TotalLength() + gap, 512, 1024, 4096, 5120, scale, 204, 409 );
}

static void NativePatternC2579( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto trough = q.Arc(), ring = q.Arc( 1 ), crest = q.Arc( 2 );
	q.ForGenerator().AtLeast( commonPartLength( crest, trough ), 0, 122, q.Width(), 819 );
	// The tilde is measured as one shape, with the rectangle around both arcs, for its height
	// above the ring and its reach to either side.
	const CImageRect tilde = RectUnion( trough->Rect(), crest->Rect() );
	const TDistance width = SafeRectWidth( tilde );
	// The trough must not end where the crest starts, which would join the two in the wrong order.
	// The line from the crest's start to the trough's end may rise by 45 degrees at the inner
	// bound but fall by only 15.
	q.Test( crest->SourcePointIndex() != trough->DestPointIndex() )
		&& q.Direction( SafeSegmentAngle( { crest->First(), trough->Last() } ), -70, -45, 15, 40, 819, 819 )
		&& q.InRange( trough->TotalLength(), 102, 184, 10240, 13312, crest->TotalLength(), 409, 235 )
		&& q.AtMost( LowerBy( trough->SafeRect().bottom, ring->SafeRect().top ), 102, 307, ring->Height(), 153 )
		&& RateJointOfTilde( q )
		&& ( !hasCommonPoints( trough, ring )
			|| q.AtMost( commonPartLength( ring, trough ), 102, 256, crest->TotalLength() + trough->TotalLength() ) )
		&& q.AtLeast( LowerBy( ring->Rect().top, tilde.top ), 0, 1024, q.Vars().Distance( 0 ), 204 )
		&& q.AtLeast( RighterBy( trough->SafeRect().right, ring->Rect().left ), 0, 307, width, 102 )
		&& q.AtLeast( RighterBy( ring->Rect().right, crest->SafeRect().left ), -102, 204, width, 614 )
		&& q.InRange( trough->RightLinearity() - crest->LeftLinearity(), -665, -307, 727, 757, width, 307, 307 )
		&& q.AtMost( RighterBy( trough->Last(), ring->Rect().right ), 1126, 1331, ring->Width() );
}

// A stroke that rises inside a closed ring to its top.
static void NativePatternC2580( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	s.MakeOptional( generator );
	// The stroke is meant for a closed ring only, so for an open one the generator is cleaned up
	// before the settings below.
	if( !ring->IsCircle() ) {
		generator->CleanUp();
	}
	generator->LocalizeEndByChainEnd( ring->Rect() );
	generator->SetMaxJump( Part( 102, ring->Width() ) );
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetDirection( -90 );
}

static void NativePatternC2581( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto ring = q.Arc( 1 );
	// A stroke nearly as high as the ring, from 870/1024 of it on, is refused before its position
	// is looked at.
	if( !q.Test( stroke->Height() < Part( 870, ring->Height() ) ) ) {
		return;
	}
	const CImagePoint centre = SafeRectCenter( ring->Rect() );
	const TDistance shift = RighterBy( SafeRectCenter( stroke->Rect() ), centre );
	// The shift is positive to the right, so two limits are needed for the two sides. In a ring
	// 1024 wide the inner bounds are 491 to the right and 307 to the left, and both sides end at
	// 512. The stroke's last point must be on the ring, between its top and the height of its
	// centre.
	q.AtMost( shift, 491, 512, ring->Width() )
		&& q.AtMost( -shift, 307, 512, ring->Width() )
		&& q.InRange( stroke->Length(), 102, 102, 819, 921, ring->Rect().DiagonalLength(), 0, 307 )
		&& q.Test( ring->HasPoint( stroke->Last() ) )
		&& q.AtMost( LowerBy( ring->SafeRect().top, stroke->Last() ), 0, 102, ring->Height() )
		&& q.AtMost( LowerBy( stroke->Last(), centre ), 0, 102, ring->Height() );
}

// A stroke from the lower right corner to the ring.
static void NativePatternC2582( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// This stroke may be missing. If there is one, it starts in the lower right part of the frame
	// and runs to the left, slightly upwards.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 716, 716, 1024, 1024 ), CFit().Place( 30 ) );
	generator->SetLinearity( Part( 512, s.Width() ) );
	generator->SetDirection( -170 );
}

static bool RateStrokeOutsideRing( CQualityFrame& q )
{
	const auto stroke = q.Segment();
	return q.Test( q.Arc( 1 )->SignedDistanceToPoint( SafeRectCenter( stroke->Rect() ) )
			> Part( 665, q.Vars().Distance( 0 ) ) )
		&& q.Test( stroke->Length() > Part( 102, q.Width() ) );
}

static void NativePatternC2583( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The stroke has to end on the ring itself; place and length are rated only after that.
	q.Test( q.Arc( 1 )->HasPoint( q.Segment()->Last() ) ) && RateStrokeOutsideRing( q );
}

// A stroke that rises from the ring.
static void NativePatternC2584( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByChainEnd( s.Arc( 1 )->Rect() );
	generator->SetLinearity( Part( 512, s.Width() ) );
	generator->SetDirection( -90 );
}

static void NativePatternC2585( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The search already starts this stroke inside the ring's rectangle, so unlike in 2583 its
	// last point is not required to be on the ring.
	RateStrokeOutsideRing( q );
}

// ---- The ring under a macron ----

static CArcRef RingOfLetter( const CElementFrame& f )
{
	// Under a macron the ring is reached through the compound that holds it, not as a direct
	// element. The patterns of this section share this one access.
	return f.Compound( 1 ).Arc( 1 );
}

static void NativePatternC2588( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CCalligraphLinearObject* const way = FindWideWayAtTop( s );
	// The way found at the top is used only if it exists and is flat, below 307/1024 of the height
	// of the image object. The search is then confined to it. Otherwise the macron is sought in
	// the general way, and may cross the ring.
	if( way != nullptr && way->Height() < Part( 307, s.Hypothesis( 4 )->ImageObjectPtr()->Height() ) ) {
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect() );
	} else {
		LocalizeMacronAtTop( s );
		generator->AcceptSingleIntersections( RingOfLetter( s ), Part( 102, s.Height() ), 1 );
	}
	SetLateMacronSearch( s );
}

static void NativePatternC2589( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto macron = q.Segment();
	CAny any;
	q.ForGenerator().AtLeast( macron->Width(), 102, 1024, q.Width() );
	// The constant is the second alternative to the angle, so a steep macron can lose by its
	// direction but is not refused for it. Width and level are rated afterwards in any case.
	RateEndOfMacron( q )
		&& q.Take( any, any.Direction( macron->Angle(), -60, -30, 30, 60, 512, 512 ) || any.Constant( 512 ) )
		&& q.AtLeast( macron->Width(), 102, 409, q.Width() )
		&& RateLevelOfMacron( q );
}

// Neither end of the macron is inside the ring.
static void NativePatternC2590( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto macron = q.Linear();
	const auto ring = RingOfLetter( q );
	// Both bounds are 0, so there is no gradual range: an end on the ring passes, and an end
	// inside it is beyond the limit.
	q.AtLeast( ring->SignedDistanceToPoint( macron->First() ), 0, 0, q.Height() )
		&& q.AtLeast( ring->SignedDistanceToPoint( macron->Last() ), 0, 0, q.Height() );
}

static void NativePatternC2591( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpHookOfMacron( s, s.Segment( 2 ), 30, 102 );
}

static void NativePatternC2593( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The hook is compared with the ring only if its place under the macron has passed.
	RateHookUnderMacron( q, q.Segment( 2 ), 256 ) && RateHookOverArc( q, RingOfLetter( q ) );
}

static void NativePatternC2594( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateStartOfMacron( q, q.Segment( 2 ), RingOfLetter( q ) );
}

static void NativePatternC2595( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto ring = RingOfLetter( q );
	const auto hook = q.Segment( 3 );
	const CImagePoint top = ring->Top();
	// The second argument is true only if the ring shares no point with the macron, nor with the
	// hook. The hook may be absent, so its presence is checked before its points are compared.
	q.PlaceUpperBaseLine( top,
		!hasCommonPoints( ring, q.Segment( 2 ) ) && !( hook.IsPresent() && hasCommonPoints( ring, hook ) ) );
}

// ---- The ring under a double acute ----

static void RateOpenRingUnderAcutes( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const CImagePoint start = ring->First(), end = ring->Last(), centre = SafeRectCenter( ring->Rect() );
	const TDistance length = ring->TotalLength(), opening = preciseDistance( ring->Tangent() );
	const TDistance depth = DepthOf( ring ), gap = MouthOf( ring );
	// A small gap, below 307/1024 of the ring's height, excuses curls that are far from the
	// opposite end although the ring crosses itself. It also selects the more generous limit for
	// the opening in the chain below.
	const bool hasLongCurls = CurlsOf( ring ) > Px( 5 ), isGapSmall = gap < Part( 307, ring->Height() );
	CAny any;
	const auto rateStartCurl = [&]( CCalligraphArc* curl ) {
		return q.AtMost( curl->TotalLength(), 256, 512, length )
			&& ( !ring->SelfCrossAtStart()
				|| q.Take( any, any.AtMost( curl->DistanceTo( end ), 102, 337, depth ) || any.Test( isGapSmall ) ) )
			&& q.Test( curl->DistanceTo( centre ) >= Part( 230, depth ) || StaysAtOpening( ring, start ) );
	};
	// Where the ring crosses itself at its end, a far curl is also excused if the part behind the
	// crossing is shorter than 337/1024 of the ring.
	const auto rateEndCurl = [&]( CCalligraphArc* curl ) {
		return q.AtMost( curl->TotalLength(), 256, 512, length )
			&& ( !ring->SelfCrossAtEnd() || q.Take( any, any.AtMost( curl->DistanceTo( start ), 102, 337, depth )
				|| any.Test( isGapSmall || ring->GetEndPart( end )->TotalLength() < Part( 337, length ) ) ) )
			&& q.Test( curl->DistanceTo( centre ) >= Part( 230, depth ) || StaysAtOpening( ring, end ) );
	};
	// What lies outside a loop is a short straight stroke, or else more than n/1024 of the ring.
	const auto rateRest = [&]( CCalligraphArc* rest, int share ) {
		// With a ring 100 high and 320 long, a rest below 50 must be nearly straight. A longer one
		// must exceed 240 behind a crossing at the start, or about 211 before one at the end. The
		// chain reaches this only with a gap above Px( 8 ).
		return rest->TotalLength() < Part( 512, ring->Height() )
			? q.AtMost( rest->RightDimentionlessLinearity(), 102, 204 )
			: q.Test( rest->TotalLength() > Part( share, length ) );
	};
	// Without curls the gap counts twice.
	( !ring->HasStartCurl() && !ring->HasEndCurl()
		? q.Test( opening < Part( 614, SizeOf( ring ) ) ) && q.AtMost( gap, 0, 512, length, 204 )
		: hasLongCurls || q.AtMost( opening, 0, 512, length, 204 ) )
		&& q.AtMost( gap, 0, 512, length, 204 )
		&& RateBulgeOfOpenRing( q, 256 )
		&& ( !hasLongCurls ? RateGapWithoutCurls( q )
			: AreEndsTogether( ring ) || ( ( ring->SelfCrossAtStart() || ring->SelfCrossAtEnd() ) && isGapSmall )
				? q.Test( opening < Part( 819, SizeOf( ring ) ) ) : q.AtMost( opening, 0, 337, length ) )
		&& ( !ring->HasStartCurl() || rateStartCurl( ring->StartCurl() ) )
		&& ( !ring->HasEndCurl() || rateEndCurl( ring->EndCurl() ) )
		&& RateBothCurls( q )
		&& gap > Px( 8 )
		&& ( !ring->SelfCrossAtStart() || rateRest( ring->GetEndPart( start ), 768 ) )
		&& ( !ring->SelfCrossAtEnd() || rateRest( ring->GetStartPart( end ), 675 ) );
}

static void NativePatternC2597( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Arc();
	// The thickness is stored before the early return because the patterns for the acutes and for
	// the stroke into the ring take variable 0 as their scale.
	q.Vars().Set( 0, q.LineThickness() );
	// These limits are narrower than under a tilde: the ring must be above a quarter of the
	// frame's height, its strictness counts from 51/1024 of its size instead of 184, and gaps
	// count from the first one.
	if( !( q.Test( ring->Height() > Part( 256, q.Height() ) )
		&& q.InRange( ring->Height(), 307, 614, 3072, 5120, ring->Width(), 307, 307 )
		&& q.AtMost( ring->TotalStrictness(), 51, 512, SizeOf( ring ), 204 )
		&& RateWhiteOfRing( q, 0 ) ) )
	{
		return;
	}
	if( !ring->IsCircle() ) {
		RateOpenRingUnderAcutes( q );
	} else if( RateRoundness( q, ring ) ) {
		// Here a level cut through the middle counts whether it runs to the left or to the right.
		RateInsideOfRing( q, true );
	}
}

static void NativePatternC2598( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpLeftAcute( s, Part( 1536, s.Vars().Distance( 0 ) ) );
}

static void NativePatternC2599( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfLeftAcute( q, 190, 215 );
}

static void NativePatternC2600( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateLeftAcuteOverLetter( q, q.Vars().Distance( 0 ) );
}

static void NativePatternC2601( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The last point of the left acute is where the set-up of the right one begins, so the left
	// acute must already be known.
	SetUpRightAcute( s, s.Segment( 2 )->Last(), s.Vars().Distance( 0 ) );
}

static void NativePatternC2602( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfRightAcute( q, 190, 215 );
}

// Two strokes that meet do so once, side by side.
static void NativePatternC2603( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 2 );
	// The plain call in the middle of the chain is a condition, not a rating: strokes that do not
	// meet stop there at no cost. The tests before it refuse two strokes joined end to end, and
	// those after it apply to strokes that touch.
	RateRightAcuteOverLetter( q, q.Vars().Distance( 0 ) )
		&& q.Test( left->DestPointIndex() != right->SourcePointIndex() )
		&& q.Test( right->DestPointIndex() != left->SourcePointIndex() )
		&& hasCommonPoints( right, left )
		&& q.Test( numberOfIntersections( left, right ) == 1 )
		&& q.Test( right->IsTouchedByEndFromLeft( left ) || right->IsTouchedByStartFromLeft( left )
			|| left->IsTouchedByStartFromRight( right ) || left->IsTouchedByEndFromRight( right ) );
}

// One stroke that stands for both is wide and flat.
static void NativePatternC2604( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Arc( 1 );
	const auto left = q.Segment( 2 );
	// If the right stroke is present, nothing is rated here. If it is missing, the left one has to
	// span more than half of the ring's width and stay below half of its height.
	if( !q.Segment().IsPresent() ) {
		q.Constant( 768 )
			&& q.Test( left->Width() > Part( 512, ring->Width() ) )
			&& q.Test( left->Height() < Part( 512, ring->Height() ) );
	}
}

static void NativePatternC2605( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	// A stroke can lead into a ring that is closed or that crosses itself at its end. In the other
	// cases the generator is cleaned up.
	if( !ring->IsCircle() && !ring->SelfCrossAtEnd() ) {
		generator->CleanUp();
	}
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByChainEnd( newRect2( ring->Top(), s.Width(), Part( 409, s.Height() ) ) );
	// No jump is allowed, so the stroke must be joined without a gap. Its direction of 120 is down
	// to the left.
	generator->SetMaxJump( 0 );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetDirection( 120 );
}

static void NativePatternC2606( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 2 ), right = q.Segment( 3 );
	const auto ring = q.Arc( 1 );
	const CImagePoint start = stroke->First(), end = stroke->Last();
	// The stroke starts outside the ring, to the right of the middle of each acute that is
	// present, and ends on the ring. The sector from 60 to -160 passes through 180, so it covers
	// strokes that run down, to the left, or slightly up to the left. The end may be below the
	// ring's centre by less than one line thickness: with a centre at 50 and a line of 10, above
	// 60.
	q.Test( stroke->Height() < Part( 870, ring->Height() ) )
		&& q.Test( !left.IsPresent() || start.x > SafeRectCenter( left->Rect() ).x )
		&& q.Test( !right.IsPresent() || ( start.x > SafeRectCenter( right->Rect() ).x && !right->HasPoint( start ) ) )
		&& q.Test( stroke->Length() < Part( 1536, ring->Rect().DiagonalLength() ) )
		&& q.Test( ring->HasPoint( end ) )
		&& q.Test( !ring->HasPoint( start ) )
		&& q.Test( IsInSector( stroke->Angle(), 60, -160 ) )
		&& q.AtMost( DistanceBetweenPoints( ring->Top(), end ), 665, 1024, SizeOf( ring ), 512 )
		&& q.Test( ring->SignedDistanceToPoint( start ) > 0 )
		&& q.Test( LowerBy( SafeRectCenter( ring->Rect() ), end ) > -q.Vars().Distance( 0 ) );
}

static void NativePatternC2607( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc( 1 );
	const auto stroke = q.Segment( 4 );
	// Heights grow downwards, so the smaller top is the higher one: with the ring at 40 and the
	// stroke at 30, the stroke gives the line. The flag is true only if neither the ring nor a
	// stroke that is present meets an acute.
	const CImagePoint top =
		stroke.IsPresent() && ring->SafeRect().top > stroke->SafeRect().top ? stroke->Top() : ring->Top();
	q.PlaceUpperBaseLine( top, !MeetsAnAcute( q, ring ) && !( stroke.IsPresent() && MeetsAnAcute( q, stroke ) ) );
}

// The pattern functions are static, so this table is the way to reach them from outside, and a new
// one needs an entry here. The numbers run on from 2572 to 2607; entries with SameAs refer to the
// pattern of another number instead of a function above.
extern const CNativePatterns Patterns = {
	{ 2572, NativePatternC2572 }, { 2573, NativePatternC2573 }, { 2574, SameAs( 2138 ) },
	{ 2575, NativePatternC2575 }, { 2576, NativePatternC2576 }, { 2577, NativePatternC2577 },
	{ 2578, NativePatternC2578 }, { 2579, NativePatternC2579 }, { 2580, NativePatternC2580 },
	{ 2581, NativePatternC2581 }, { 2582, NativePatternC2582 }, { 2583, NativePatternC2583 },
	{ 2584, NativePatternC2584 }, { 2585, NativePatternC2585 }, { 2586, SameAs( 2145 ) },
	{ 2587, SameAs( 2146 ) }, { 2588, NativePatternC2588 }, { 2589, NativePatternC2589 },
	{ 2590, NativePatternC2590 }, { 2591, NativePatternC2591 }, { 2592, SameAs( 2550 ) },
	{ 2593, NativePatternC2593 }, { 2594, NativePatternC2594 }, { 2595, NativePatternC2595 },
	{ 2596, SameAs( 1839 ) }, { 2597, NativePatternC2597 }, { 2598, NativePatternC2598 },
	{ 2599, NativePatternC2599 }, { 2600, NativePatternC2600 }, { 2601, NativePatternC2601 },
	{ 2602, NativePatternC2602 }, { 2603, NativePatternC2603 }, { 2604, NativePatternC2604 },
	{ 2605, NativePatternC2605 }, { 2606, NativePatternC2606 }, { 2607, NativePatternC2607 } };

} // namespace Native::C2572_RingsUnderMarks
