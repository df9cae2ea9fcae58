// A ring, closed or not (1), under the left and the right slope of a roof (2 and 3). Variable 0 is the thickness of a
// line, variable 1 the rectangle of the roof.
#include "Diacritics.h"
#include <NativePatterns/Kit/NativeTable.h>

// Where the lowest contour has just one hole, and that fills it, only the cycle around the hole is tried.
static void NativePatternC1823( CProgramState& state, CTypifiedObjectBase* )
{
	// Two searches are possible. Either the generator is tied to one cycle that was found
	// beforehand, or it looks for an open or closed arc with gaps allowed. The contours decide
	// which, and strictness and direction are set at the end for both.
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	generator->LocalizeMiddle( s.RelativeRect( 0, 768, 1024, 1024 ), CFit().Place( 90 ).Course( 180 ).ShortChain( 0 ) );
	// Direction 90 points down the image, so this takes the lowest point of the frame and the
	// contour it belongs to.
	CConnectedContour* const outline = tools->GetContour( tools->ExtremumInRect( s.Frame(), 90 ) );
	CConnectedContour* const hole = tools->GetInternalContour( outline, outline->Rect() );
	// With no hole, the cycle becomes the null object instead of a null pointer. That is why the
	// condition below asks IsDefined() of the hole and of the cycle before it reads their heights.
	CCalligraphLinearObject* const cycle
		= hole->IsDefined() ? tools->GetCircumscribingCycle( hole ) : &tools->GetNullLinearObject();
	const TDistance thickness = s.LineThickness();
	// The shortcut needs a hole that nearly fills its contour. With a thickness of 5 and an
	// outline 80 high, the hole must be higher than 80 - 20 = 60, and the cycle must end less than
	// 15 above the bottom of the rectangle. A contour that fails any of these may hold more than
	// the ring, or a ring that is not closed, and goes to the wider search.
	if( outline->Height() > Part( 409, s.FrameHeight() )
		&& outline->Width() > Part( 204, s.FrameHeight() )
		&& outline->NumberOfLargeInside( thickness ) == 1
		&& hole->IsDefined()
		&& hole->Height() > outline->Height() - 4 * thickness
		&& cycle->IsDefined()
		&& cycle->Height() > Part( 307, s.Height() )
		&& cycle->Height() < Part( 921, s.FrameHeight() )
		&& LowerBy( s.Rect().bottom, cycle->SafeRect().bottom ) < 3 * thickness )
	{
		// The two calls belong together: the search is held to the cycle, and an arc that is not
		// closed is dropped.
		s.SearchOnlyAlong( generator, cycle );
		generator->IgnoreNonCircle();
	} else {
		// Here the ring may be broken or open, so jumps over white are allowed and both ends get a
		// direction at which to stop.
		generator->SetMaxJump( Part( 409, s.Height() ) );
		generator->SetReverseSearchDirection();
		generator->DirectionStopAtEnd( -135 );
		generator->DirectionStopAtStart( 180 );
	}
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetClockwise();
}

// What lies inside a closed ring is short, and hangs on the ring. A long bar across it costs most.
static void RateInsideOfRing( CQualityFrame& q )
{
	// The ring must have an internal part when this is called; RateClosedRing checks that first.
	const auto ring = q.Arc();
	CCalligraphLinearObject* const inner = ring->InternalPart();
	const TDistance width = ring->Width(), height = ring->Height(), length = ring->InternalPartLength();
	const TDistance fromCentre = inner->DistanceTo( SafeRectCenter( ring->Rect() ) );
	// A part near the centre has to be short against both height and width, while one far from the
	// centre may be longer. The second test caps the length in either case, by the smaller of the
	// two limits, so a narrow ring and a low ring are both covered.
	if( !( q.Test( fromCentre > Part( 256, min( height, width ) )
			|| ( length <= Part( 204, height ) && length <= Part( 307, width ) ) )
		&& q.Test( length <= min( Part( 614, width ), Part( 409, height ) ) ) ) )
	{
		return;
	}

	const CImagePoint start = inner->First(), end = inner->Last();
	const TDistance startGap = ring->DistanceTo( start ), endGap = ring->DistanceTo( end );
	// The first three conditions are criteria, and one end at least must lie exactly on the ring.
	// The last three stand outside q.Test, so when they do not hold the rating just ends with no
	// further cost. What follows is meant for a long part fixed to the ring at both ends.
	if( q.Test( startGap <= Part( 256, width ) )
		&& q.Test( endGap <= Part( 256, width ) )
		&& q.Test( startGap == 0 || endGap == 0 )
		&& startGap == 0 && endGap == 0 && length > Part( 307, min( height, width ) ) )
	{
		// The angle is tested in both directions because the part may run from left to right or
		// back. It must also join two different vertices. A part that is as near to the top and to
		// the bottom as to the centre is no bar: with 10 to the centre, 4 to the top and 6 to the
		// bottom, isBar is false.
		const bool isBar = inner->SourcePointIndex() != inner->DestPointIndex()
			&& ( IsInSector( SafeSegmentAngle( { start, end } ), -30, 30 )
				|| IsInSector( SafeSegmentAngle( { end, start } ), -30, 30 ) )
			&& !( inner->DistanceTo( ring->Top() ) <= fromCentre && inner->DistanceTo( ring->Bottom() ) <= fromCentre );
		q.Constant( isBar ? 102 : 512 );
	}
}

static void RateClosedRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	// The sector from 120 to -120 passes through 180, so the two sectors together take in every
	// chord that is not steep. For those, plain height is held against width. For a steep chord
	// the extent is measured across it: an axis of 90 gives the extent at 180, held against the
	// length of the chord. A ring with nothing inside ends here at no cost.
	const TDirection axis = SafeSegmentAngle( ring->Chord() );
	if( ( IsInSector( axis, -60, 60 ) || IsInSector( axis, 120, -120 )
			? q.AtLeast( ring->Height(), 307, 716, ring->Width() )
			: q.AtLeast( ring->Extent( NormalizeAngle( axis + 90 ) ), 153, 307,
				preciseDistance( ring->Chord() ), 512 ) )
		&& ring->HasInternalPart() )
	{
		RateInsideOfRing( q );
	}
}

// A curl at the tip of an open ring is short and keeps out of its middle; a loop there lies near the other tip.
static bool RateCurlOfRing( CQualityFrame& q, CCalligraphArc* curl, bool isLoop, CImagePoint tip, CImagePoint otherTip )
{
	// The last test fails only if all three of its conditions hold at once: the curl comes near
	// the centre, its tip lies beyond the chord on the negative side, and the tip is well off the
	// tangent. A loop has one more criterion, its distance to the other tip.
	const auto ring = q.Arc();
	const TDistance depth = min( ring->Width(), ring->Curvature() ), extent = TangentExtent( ring );
	return q.AtMost( curl->TotalLength(), 256, 512, ring->TotalLength() )
		&& ( !isLoop || q.AtMost( curl->DistanceTo( otherTip ), 102, 337, depth ) )
		&& q.Test( !( curl->DistanceTo( SafeRectCenter( ring->Rect() ) ) < Part( 230, depth )
			&& DistanceFromPointToSegment( tip, ring->Chord() ) < Part( -102, extent )
			&& NonSignedDistanceFromPointToSegment( tip, ring->Tangent() ) > Part( 102, extent ) ) );
}

static void RateOpenRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	// A ring may cross itself at one end, but not at both.
	if( !q.Test( !( ring->SelfCrossAtStart() && ring->SelfCrossAtEnd() ) ) ) {
		return;
	}
	// The lengths are taken once here, since the choice of criteria below depends on how long the
	// two curls are together.
	const CImagePoint start = ring->First(), end = ring->Last();
	const CImageSegment tangent = ring->Tangent();
	const bool hasStartCurl = ring->HasStartCurl(), hasEndCurl = ring->HasEndCurl();
	const TDistance length = ring->TotalLength(), mouth = DistanceBetweenPoints( start, end );
	const TDistance curls = ring->StartCurlLength() + ring->EndCurlLength();
	const auto offTangent = [&]( CImagePoint tip ) { return NonSignedDistanceFromPointToSegment( tip, tangent ); };
	CAny any;
	// Without curls the mouth is measured between the tips. With curls that total at least Px( 6 )
	// this step costs nothing, and with shorter ones the ends of the tangent stand in for the
	// tips. If both ends are bare, either the curls must be as long as the tangent or the tips
	// must lie close to it; the second way is tried when the first fails.
	if( !( ( !hasStartCurl && !hasEndCurl ? q.AtMost( mouth, 0, 512, length, 204 )
			: curls >= Px( 6 )
				|| q.AtMost( DistanceBetweenPoints( tangent.source, tangent.dest ), 0, 512, length, 204 ) )
		&& ( !( ring->IsBareStart( 0 ) && ring->IsBareEnd( 0 ) )
			|| q.Take( any, any.Test( preciseDistance( tangent ) <= curls )
				|| any.AtMost( offTangent( end ) + offTangent( start ), 1536, 3584, q.LineThickness(), 716 ) ) )
		&& q.InRange( ring->Curvature(), 153, 307, 1536, 2560, TangentExtent( ring ) )
		&& q.Constant( 819 ) ) )
	{
		return;
	}

	// Three cases follow. Short curls are rated by mouth and white together. Longer curls whose
	// tips and mouth all stay within this distance need a tangent shorter than a share of the
	// ring's larger side. Other rings have the tangent rated against their length. Then each curl
	// is rated, and both together: two curls of 200 each keep under their own limit of 256, yet
	// their sum of 400 is past 307.
	const TDistance near = Part( 337, min( ring->Width(), ring->Curvature() ) );
	( curls <= Px( 5 )
			? q.AtMost( mouth + ring->WhiteSegmentsLength(), 0, 512, length, 204 )
				&& q.Test( mouth <= Part( 409, max( q.Height(), q.Width() ) ), 512 )
			: offTangent( start ) <= near && offTangent( end ) <= near && mouth <= near
			? q.Test( preciseDistance( tangent ) < Part( 819, max( ring->Width(), ring->Height() ) ) )
			: q.AtMost( preciseDistance( tangent ), 0, 337, length ) )
		&& ( !hasStartCurl || RateCurlOfRing( q, ring->StartCurl(), ring->SelfCrossAtStart(), start, end ) )
		&& ( !hasEndCurl || RateCurlOfRing( q, ring->EndCurl(), ring->SelfCrossAtEnd(), end, start ) )
		&& ( !( hasStartCurl && hasEndCurl )
			|| q.AtMost( ring->StartCurl()->TotalLength() + ring->EndCurl()->TotalLength(), 307, 614, length ) )
		&& ( !( ring->SelfCrossAtStart() && mouth > Px( 8 ) )
			|| q.AtMost( ring->GetEndPart( start )->LeftLinearity(), 102, 204, preciseDistance( { end, start } ) ) );
}

static void NativePatternC1824( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto ring = q.Arc();
	const CImageRect rect = ring->SafeRect();
	const TDistance width = ring->Width(), height = ring->Height(), white = ring->WhiteSegmentsLength();
	// This rating is for the generator and stands before the chain, with its result unused, so it
	// is given even if the first criterion below fails.
	q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, rect.top ), 204, 512, q.Height(), 716 );
	// The criteria run until one fails, and the detailed rating of the ring is reached only if all
	// pass. The jump is looked at only when there is white in the ring.
	if( q.AtLeast( height, 204, 409, q.Height(), 409 )
		&& q.AtMost( LowerBy( q.Rect().bottom, rect.bottom ), 1024, 4096, q.LineThickness(), 307 )
		&& q.AtLeast( LowerBy( rect.top, q.Rect().top ), 1024, 2560, q.LineThickness(), 409 )
		&& q.AtMost( white, 0, 512, ring->TotalLength(), 102 )
		&& ( white <= 0
			|| q.AtMost( preciseDistance( ring->MaxJump() ), 256, 614, max( height, Part( 1228, width ) ), 409 ) )
		&& q.AtMost( ring->MaxStrictness(), 51, 512, min( height, Part( 1536, width ) ), 204 ) )
	{
		// A closed ring is judged by its proportions and by what it holds, an open one by its
		// mouth and curls.
		ring->IsCircle() ? RateClosedRing( q ) : RateOpenRing( q );
	}
}

static void NativePatternC1826( CProgramState& state, CTypifiedObjectBase* )
{
	// The ring and variable 0 are read in the last call, so both must be there before the left
	// slope is searched.
	const CSetupFrame s( state, 5 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 0, 819, 716 ), 90, CFit().Place( 120 ).Course( -60 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 716, 512 ), CFit( 819 ).Place( -90 ).Course( 135 ) );
	generator->SetDirection( 135 );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 614 ) );
	generator->SetStartIndent( Part( 20, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	// The left slope may be missing. The right slope then has to be found, as NativePatternC1830
	// makes it optional only beside a left one.
	s.MakeOptional( generator );
	generator->AcceptSingleIntersections( s.Arc( 1 ), Part( 1536, s.Vars().Distance( 0 ) ), 1 );
}

static void NativePatternC1827( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto slope = q.Segment();
	const TDistance length = slope->Length();
	// This comes before the chain and does not decide whether the chain runs.
	PreferFreeEndOfSlope( q );
	// The least length is the smaller of two shares, so a slope in a low image is not refused just
	// for being shorter than a thick line. Bending to the left is held to tighter limits than
	// bending to the right, the reverse of the right slope in NativePatternC1831.
	q.Test( length > min( Part( 716, q.LineThickness() ), Part( 102, q.Height() ) ) )
		&& q.Test( slope->Height() < Part( 768, q.Height() ) )
		&& RateLevelOfSlope( q, 204, 409 )
		&& q.AtMost( slope->WhiteSegmentsLength(), 0, 512, length )
		&& q.Direction( slope->Angle(), 75, 100, 160, 190, 512, 512 )
		&& q.Test( slope->IsBareEnd( Part( 1536, q.LineThickness() ) ), 819 )
		&& q.AtMost( slope->LeftLinearity(), 51, 102, min( Part( 563, q.Height() ), length ), 614 )
		&& q.AtMost( slope->RightLinearity(), 153, 409, max( Part( 256, q.Height() ), length ), 512 )
		&& RateStartOfLeftSlope( q )
		&& RateSlopeNotTooLong( q, 1536, 512 );
}

// Both slopes share these criteria. A slope that touches the ring loses by the factor 921 but
// still returns true, so callers have to ask again whether there are common points.
static bool RateSlopeOverRing( CQualityFrame& q )
{
	const auto slope = q.Segment();
	const auto ring = q.Arc( 1 );
	return q.AtLeast( LowerBy( ring->SafeRect().top, slope->SafeRect().top ), 512, 1536, q.Vars().Distance( 0 ), 409 )
		&& q.Test( slope->CountCommonVerticesWith( ring ) <= 2 )
		&& q.Test( !hasCommonPoints( slope, ring ), 921 );
}

// A slope that goes on beyond a closed ring stays outside it.
static void NativePatternC1828( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto slope = q.Segment();
	const auto ring = q.Arc( 1 );
	// A slope clear of the ring has nothing more to rate.
	if( !RateSlopeOverRing( q ) || !hasCommonPoints( slope, ring ) ) {
		return;
	}
	CCalligraphLinearObject* const common = commonPart( slope, ring );
	// The overlap must be defined for an open ring too, but only a closed one has an outside for
	// the slope to keep to.
	if( q.Test( common->IsDefined() ) && ring->IsCircle() ) {
		// The part after the last common point is what goes on beyond the ring. If the slope ends
		// there, its length is 0 and the test is skipped.
		CCalligraphSegment* const rest = slope->GetEndPart( common->Last() );
		rest->Length() <= 0 || q.Test( rest->IsTouchedByStartFromLeft( ring ) );
	}
}

static void NativePatternC1830( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 2 );
	LocalizeRightSlope( s, left );
	generator->SetEndIndent( Part( 30, s.Height() ) );
	// One slope must be found: this one may be missing only when the left one is there.
	// NativePatternC1833 relies on that when it rates the slope that stands alone.
	if( left.IsPresent() ) {
		s.MakeOptional( generator );
	}
	generator->AcceptSingleIntersections( s.Arc( 1 ), Part( 1536, s.Vars().Distance( 0 ) ), 1 );
}

static void NativePatternC1831( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto slope = q.Segment();
	// Both bends are measured against the slope's own length, capped by a share of the image
	// height, so a long slope gets no more room to bend than that cap allows.
	const TDistance span = min( Part( 563, q.Height() ), slope->Length() );
	RateLevelOfSlope( q, 307, 409 )
		&& q.AtMost( slope->WhiteSegmentsLength(), 0, 409, slope->Length(), 102 )
		&& q.AtMost( slope->LeftLinearity(), 204, 512, span, 409 )
		&& q.AtMost( slope->RightLinearity(), 102, 204, span, 409 )
		&& q.Test( slope->IsBareEnd( Part( 512, q.LineThickness() ) ), 819 )
		&& RateSlopeNotTooLong( q, 819, 563 );
}

static void NativePatternC1832( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto slope = q.Segment(), left = q.Segment( 2 );
	const auto ring = q.Arc( 1 );
	if( !RateSlopeOverRing( q ) ) {
		return;
	}
	// Beside a left slope, this one is rated as half of a roof, by opening and ridge. Touching the
	// ring is then free of cost only if the ring is closed and has no white. Alone, it is rated by
	// its angle and its bend to the right.
	if( left.IsPresent() ) {
		const TDistance thickness = q.Vars().Distance( 0 );
		RateRightSlopeBesideLeft( q, left )
			&& RateOpeningOfRoof( q, left, thickness )
			&& RateRidge( q, left, thickness )
			&& ( !hasCommonPoints( ring, slope )
				|| q.Test( ring->IsCircle() && ring->WhiteSegmentsLength() <= 0, 819 ) );
	} else {
		q.Direction( slope->Angle(), 0, 30, 70, 85, 409, 921 )
			&& q.AtMost( slope->RightLinearity(), 204, 409, min( Part( 512, q.Height() ), slope->Length() ), 204 );
	}
}

static void NativePatternC1833( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto right = q.Segment(), left = q.Segment( 2 );
	const auto vars = q.Vars();
	const bool isWhole = left.IsPresent() && right.IsPresent();
	const CImageRect roof = RectOfRoof( left, right );
	// Stands in for the criteria of a pair; it needs variable 0 to be set.
	const auto servesAlone = [&]( const CSegmentRef& slope ) {
		return RateLengthOfLoneSlope( q, slope, vars.Distance( 0 ) )
			&& RateWidthOfLoneSlope( q, slope, vars.Distance( 0 ), 102, 307 );
	};
	// A missing slope costs the factor 716 but lets the chain go on, so variable 1 is set for a
	// lone slope as well. The width of the ring is compared with the roof only when both slopes
	// are there, since one slope does not show how wide the roof is.
	q.Test( isWhole, 716 )
		&& vars.Set( 1, roof )
		&& q.AtMost( LowerBy( roof.top, q.Rect().top ), 102, 307, q.Height(), 102 )
		&& ( left.IsPresent() || servesAlone( right ) )
		&& ( right.IsPresent() || servesAlone( left ) )
		&& ( !isWhole || q.AtLeast( q.Arc( 1 )->Width(), 102, 204, SafeRectWidth( roof ) ) );
}

// Numbers 1825 and 1829 have no function here and share the patterns 756 and 1773.
NATIVE_PATTERNS( C1823_RingUnderRoof,
	{ 1823, NativePatternC1823 }, { 1824, NativePatternC1824 }, { 1825, SameAs( 756 ) }, { 1826, NativePatternC1826 },
	{ 1827, NativePatternC1827 }, { 1828, NativePatternC1828 }, { 1829, SameAs( 1773 ) },
	{ 1830, NativePatternC1830 }, { 1831, NativePatternC1831 }, { 1832, NativePatternC1832 },
	{ 1833, NativePatternC1833 } )
