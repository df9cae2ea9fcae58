// Two arcs that turn clockwise, one above the other, each closed or nearly so. The upper one (1) leaves in variable 0
// the outline that reaches the top of the character; the lower one (2) is sought within the same outline.
#include "RingsAndLoops.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0264_StackedRings {

// The test for a defined hole comes first because the height of the hole is read right after it.
// The hole must be taller than a quarter of the frame, so in a frame 400 high one of 100 is still
// refused. An outline with three or more inner contours above the speck size is refused however
// tall this hole is.
static bool IsLargeHole( const CSetupFrame& s, CConnectedContour* hole, CConnectedContour* outline, TDistance speck )
{
	return hole->IsDefined() && hole->Height() > Part( 256, s.FrameHeight() )
		&& outline->NumberOfLargeInside( speck ) < 3;
}

// The way around a hole, or nullptr when it is too low to be one of the rings.
static CCalligraphLinearObject* FindRing( const CSetupFrame& s, CConnectedContour* hole )
{
	// The tools report a missing cycle as an undefined object, which is turned into nullptr here
	// so that callers need a single check. The quarter is taken of s.Height(), whereas IsLargeHole
	// measures against the frame.
	CCalligraphLinearObject* const ring = s.Tools()->GetCircumscribingCycle( hole );
	return ring->IsDefined() && ring->Height() > Part( 256, s.Height() ) ? ring : nullptr;
}

// Sets up the search for the upper arc. The general limits come first, then the choice between
// following the way around a hole and a free search near the upper left corner.
static void NativePatternC264( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CImageTools* const tools = s.Tools();
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 200 );
	generator->AddImageLock( tools->GetSuspiciousSegmentsObject() );
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetMinLength( Part( 512, s.Width() ) );
	generator->SetMinHeight( Part( 153, s.Height() ) );
	// The width counts unless it is under about 0.65 of the height. At width 100 and height 200
	// the inner value is about 130 and wins, so the limit is about 84 instead of 65.
	generator->SetMaxJump( Part( 665, max( s.Width(), Part( 665, s.Height() ) ) ) );
	generator->SetClockwise();
	generator->SetAngleJumpCoefficient( Ratio( 10 ) );

	// The contour has to be stored before the next line reads it back, and NativePatternC266 takes
	// it from variable 0 again for the lower arc. It is therefore set whether or not a ring is
	// found.
	s.Vars().Set( 0, tools->GetContour( tools->ExtremumInRect( s.Frame(), -90 ) ) );
	CConnectedContour* const outline = s.Vars().Contour( 0 );
	const CImageRect outer = outline->Rect();
	// The hole is looked for across the full width of the outline, from its top down to three
	// quarters of its height.
	CConnectedContour* const hole = tools->GetInternalContour( outline,
		newRect( newPoint( outer.left, outer.top ), GetMiddlePoint( outer, 1024, 768 ) ) );
	// IsLargeHole has to stand first, since it establishes that the hole is defined before its top
	// point is asked for. That point must lie above the centre of the frame's top half, that is,
	// within the top quarter of the frame.
	const bool isUpperHole = IsLargeHole( s, hole, outline, Px( 1 ) )
		&& HigherBy( hole->Extremum( -90 ), SafeRectCenter( s.Frame().TopHalf() ) ) > 0;
	CCalligraphLinearObject* const ring = isUpperHole ? FindRing( s, hole ) : nullptr;

	const CImagePoint corner = newPoint( s.Rect().left, s.Rect().top );
	// Both ways of searching end up wanting the middle of the arc in the same place, so the box is
	// written once.
	const auto localizeNearCorner = [&] {
		generator->LocalizeMiddle( newRect2( corner, Part( 768, s.Width() ), Part( 409, s.Height() ) ), CFit( 716 ) );
	};
	// With a ring known, the search is tied to it and the function leaves early. The stops at bad
	// curvature and at branches below belong to the free search alone.
	if( ring != nullptr ) {
		s.SearchOnlyAlong( generator, ring );
		generator->IgnoreNonCircle();
		localizeNearCorner();
		return;
	}
	generator->LocalizeMiddleByDirection( newRect( corner, s.GetMiddlePoint( 1024, 102 ) ), -120, CFit() );
	localizeNearCorner();
	generator->LocalizeStartByChainEnd( newRect( corner, s.GetMiddlePoint( 1024, 337 ) ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
}

// One steep gap down the left side, over half of the arc's height.
static bool HasGapOnLeft( CCalligraphArc* arc )
{
	// The longest jump is taken as the gap, and the last two conditions below make sure that it
	// stands for the whole of the white and is large enough to matter.
	const CImageSegment gap = arc->MaxJump();
	const auto isOnLeftSide = [&]( CImagePoint p ) {
		return NonSignedDistanceFromPointToSegment( p, arc->Rect().LeftSide() ) < Px( 5 );
	};
	// Steep means higher than about 1.4 times the width: a gap 30 high and 20 wide passes, while
	// one 30 high and 30 wide does not. One end near the left side is enough.
	return SafeSegmentHeight( gap ) > Part( 1433, SafeSegmentWidth( gap ) )
		&& ( isOnLeftSide( gap.source ) || isOnLeftSide( gap.dest ) )
		&& abs( preciseDistance( gap ) - arc->WhiteSegmentsLength() ) < Px( 1 )
		&& preciseDistance( gap ) > Part( 512, arc->Height() );
}

// The arc ends in the open, steeply below its start, and both lie in its left half.
static bool IsOpenOnLeft( CCalligraphArc* arc )
{
	// The segment runs from start to end, so the sign of HigherBy tells which of the two is on
	// top. The right extreme of the segment is compared with the centre further down, which covers
	// both ends at once.
	const CImageSegment mouth = { arc->First(), arc->Last() };
	return HigherBy( mouth.source, mouth.dest ) > 0
		&& SafeSegmentHeight( mouth ) > Part( 1433, SafeSegmentWidth( mouth ) )
		&& preciseDistance( mouth ) > Part( 256, arc->Height() )
		&& LefterBy( SafeSegmentRightExtremum( mouth ), SafeRectCenter( arc->Rect() ) ) > 0
		&& arc->IsBareEnd( 0 );
}

static bool RatePlaceOfUpperArc( CQualityFrame& q )
{
	CAny any;
	const auto arc = q.Arc();
	const CImageRect rect = q.Rect();
	const bool isLoose = q.Style( 2 );
	const TDistance height = arc->Height(), width = arc->Width();
	// The mouth may be small either as a distance or merely in height. The height is signed, so an
	// end that lies above the start gives a negative value and meets the second alternative
	// however wide the mouth is.
	const auto rateMouth = [&]( int from ) {
		return q.Take( any, any.AtMost( DistanceBetweenPoints( arc->First(), arc->Last() ), from, 409, height )
			|| any.AtMost( HigherBy( arc->First(), arc->Last() ), 307, 409, height ) );
	};
	// A closed arc is judged by its size and its clearance from the bottom, without regard to its
	// ends. An open one in Style( 2 ) is judged by its mouth alone. Otherwise both ends must also
	// rise well above the bottom point of the arc.
	const auto rateByKind = [&] {
		if( arc->IsCircle() ) {
			return q.Test( height < Part( 870, q.Height() ) )
				&& q.Test( HigherBy( arc->Bottom(), rect.bottom ) > Part( 153, q.Height() ) );
		}
		return isLoose ? rateMouth( 368 )
			: q.Test( arc->LeftExtremum() != arc->BottomExtremum() )
				&& q.AtLeast( HigherBy( arc->First(), arc->Bottom() ), 204, 307, height )
				&& q.AtLeast( HigherBy( arc->Last(), arc->Bottom() ), 204, 307, height )
				&& q.Test( HigherBy( arc->Bottom(), rect.bottom ) > 0 )
				&& rateMouth( 307 );
	};
	return rateByKind()
		&& q.Test( height > Part( 153, q.Height() ) )
		&& q.Test( HigherBy( rect.top, arc->Bottom() ) > Part( 153, q.Height() ) )
		&& q.InRange( height, Part( 256, width ), Part( 512, width ), 3 * width, 5 * width );
}

static bool RateGapsOfUpperArc( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const TDistance white = arc->WhiteSegmentsLength();
	// An unbroken arc has no gap to rate. What remains open is how wide its tangent is, and that
	// is rated only when the arc is neither closed nor curled and Style( 2 ) is off.
	if( white <= 0 ) {
		return arc->IsCircle() || arc->HasStartCurl() || arc->HasEndCurl() || q.Style( 2 )
			|| q.AtMost( preciseDistance( arc->Tangent() ), 0, 1024, arc->Height(), 307 );
	}
	// White is above zero from here on. The gap is compared with the extent of the arc in the
	// gap's own direction, so a level gap is held against the width and an upright one against the
	// height.
	const CImageSegment gap = arc->MaxJump();
	return q.Test( white < Part( 512, arc->TotalLength() ) )
		&& q.AtMost( preciseDistance( gap ), 460, 1024, arc->Extent( SafeSegmentAngle( gap ) ), 307 )
		&& q.Test( !HasGapOnLeft( arc ), 307 )
		&& ( arc->IsCircle() || q.Test( preciseDistance( gap )
			<= max( DistanceBetweenPoints( arc->First(), arc->Last() ), preciseDistance( arc->Tangent() ) ) ) );
}

static void RateClosedUpperArc( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const CImageSegment chord = arc->Chord();
	const TDistance height = arc->Height(), width = arc->Width(), length = preciseDistance( chord );
	// The chord is rated against the extent at right angles to it, which makes the proportion
	// independent of slant. For an extent of 50 the limits are about 20, 40, 150 and 300. The
	// check for an internal part belongs here because the tests below read it.
	if( !q.InRange( length, 409, 819, 3072, 6144, arc->Extent( NormalizeAngle( SafeSegmentAngle( chord ) - 90 ) ) )
		|| !arc->HasInternalPart() )
	{
		return;
	}
	// The value of the chain is dropped; && just ends the rating at the first failure. The inner
	// part has to be short, with both ends of the arc near the ring, and it must keep away from
	// the centre unless it is under a quarter of the chord.
	q.Test( arc->InternalPartLength() < Part( 409, height ) )
		&& q.Test( arc->DistanceTo( arc->First() ) < Part( 256, width ) )
		&& q.Test( arc->DistanceTo( arc->Last() ) < Part( 256, width ) )
		&& q.Test( arc->InternalPart()->DistanceTo( SafeRectCenter( arc->Rect() ) ) > Part( 256, min( width, height ) )
			|| arc->InternalPartLength() < Part( 256, length ) );
}

static void RateOpenUpperArc( CQualityFrame& q )
{
	CAny any;
	const auto arc = q.Arc();
	const bool isLoose = q.Style( 2 );
	const TDistance height = arc->Height(), width = arc->Width(), size = max( width, height );
	const TDistance length = arc->TotalLength();
	const CImagePoint first = arc->First(), last = arc->Last();
	const TDistance mouth = DistanceBetweenPoints( first, last );
	if( !( ( isLoose || q.Constant( 819 ) )
		&& q.Test( !arc->SelfCrossAtStart() )
		&& q.Test( !arc->SelfCrossAtEnd() )
		&& ( isLoose || q.AtLeast( HigherBy( first, last ), -1024, 0, height, 307 ) )
		&& q.InRange( arc->Curvature(), 153, isLoose ? 307 : 409, 1536, 2560, TangentExtent( arc ) )
		&& q.Test( !IsOpenOnLeft( arc ) || HigherBy( SafeRectCenter( arc->Rect().BottomHalf() ), last ) <= 0 ) ) )
	{
		return;
	}

	const CImageSegment tangent = arc->Tangent();
	// The point farthest from the tangent divides the arc into two halves. Each end is then
	// measured against the opposite half, because its own half contains it and the distance would
	// say nothing.
	const CImagePoint turn = arc->Extremum( NormalizeAngle( SafeSegmentAngle( tangent ) - 90 ) );
	const auto head = arc->GetStartPart( turn ), tail = arc->GetEndPart( turn );
	const auto isFirstNearTail = [&] { return tail->DistanceTo( first ) < Part( 409, size ); };
	const auto isLastNearHead = [&] { return head->DistanceTo( last ) < Part( 409, size ); };
	if( !arc->HasStartCurl() && !arc->HasEndCurl() ) {
		if( !isLoose ) {
			q.AtMost( mouth, 204, 409, length, 512 ) && q.Test( isFirstNearTail() || isLastNearHead() );
		}
		return;
	}

	// A curl counts as turned in when it is longer than Px( 5 ) and its end has moved away from
	// the tangent by more than a quarter of the width.
	const auto isCurledIn = [&]( TDistance curl, CImagePoint end ) {
		return curl > Px( 5 ) && NonSignedDistanceFromPointToSegment( end, tangent ) > Part( 256, width );
	};
	// Curls of Px( 5 ) or less in total are treated as none, and just the height difference of the
	// ends is rated. Otherwise an end that is curled in needs one of three excuses: a moderate
	// mouth under a short tangent, or either end close to the opposite half.
	const auto rateCurledMouth = [&] {
		if( arc->StartCurlLength() + arc->EndCurlLength() <= Px( 5 ) ) {
			return q.AtMost( abs( HigherBy( first, last ) ), 0, 1024, height, 307 );
		}
		return !( isCurledIn( arc->StartCurlLength(), first ) || isCurledIn( arc->EndCurlLength(), last ) )
			|| q.Take( any, ( preciseDistance( tangent ) < size && any.AtMost( mouth, 512, 1024, size ) )
				|| any.Test( isFirstNearTail() ) || any.Test( isLastNearHead() ) );
	};
	// HasStartCurl and HasEndCurl guard the access to the curls themselves. RateBothCurls comes
	// last, once each curl has been found short enough for the arc.
	rateCurledMouth()
		&& ( isLoose || q.AtMost( abs( LefterBy( first, last ) ), 0, 1024, width, 307 ) )
		&& q.Test( mouth < Part( 409, length ) )
		&& ( !arc->HasStartCurl() || q.AtMost( arc->StartCurl()->TotalLength(), 256, 512, length ) )
		&& ( !arc->HasEndCurl() || q.AtMost( arc->EndCurl()->TotalLength(), isLoose ? 358 : 256, 512, length ) )
		&& RateBothCurls( q );
}

static void NativePatternC265( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const bool isLoose = q.Style( 2 );
	// The two ratings for the generator come before the first possible return, so they are also
	// given for arcs that are rejected below.
	q.ForGenerator().AtLeast( HigherBy( arc->Bottom(), q.Rect().bottom ), 0, 204, q.Height() );
	q.ForGenerator().AtMost( HigherBy( q.Rect().top, arc->Top() ), 0, 307, q.Height() );
	// Style( 2 ) allows more unevenness: for a diagonal of 200 the limits are about 24 and 30
	// instead of 15 and 20.
	if( !( RatePlaceOfUpperArc( q ) && RateGapsOfUpperArc( q )
		&& q.AtMost( arc->MaxStrictness(), isLoose ? 122 : 76, isLoose ? 153 : 102, arc->Rect().DiagonalLength() ) ) )
	{
		return;
	}
	if( arc->IsCircle() ) {
		RateClosedUpperArc( q );
	} else {
		RateOpenUpperArc( q );
	}
}

static void NativePatternC266( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto upper = s.Arc( 1 );
	const CImageRect rect = s.Rect();
	// This is the outline that NativePatternC264 left in variable 0, so that setup has to have run
	// before this one.
	CConnectedContour* const outline = s.Vars().Contour( 0 );
	generator->AddImageLock( s.Tools()->GetSuspiciousSegmentsObject() );
	// The search starts at the height of the upper arc's centre rather than at its bottom, and so
	// leaves room for rings that overlap.
	CConnectedContour* const hole = s.Tools()->GetInternalContour( outline,
		newRect( newPoint( rect.left, SafeRectCenter( upper->Rect() ).y ), newPoint( rect.right, rect.bottom ) ) );
	CCalligraphLinearObject* const ring = IsLargeHole( s, hole, outline, Px( 2 ) ) ? FindRing( s, hole ) : nullptr;
	// Unlike in the upper search, a ring found here does not end the setup. It adds the
	// restriction to the ring and the lock on the upper arc, and the common settings below apply
	// in both cases.
	if( ring != nullptr ) {
		s.SearchOnlyAlong( generator, ring );
		generator->AddImageLock( upper );
	}
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 0, 512 ), s.GetMiddlePoint( 1024, 1024 ) ) );
	generator->SetStrictness( Part( 153, s.Height() ) );
	// The smaller limit wins: at height 200 and width 100 the candidates are 100 and about 80, so
	// 80 is used.
	generator->SetMaxJump( min( Part( 512, s.Height() ), Part( 819, s.Width() ) ) );
	generator->SetClockwise();
	generator->AcceptSingleIntersections( upper, Part( 256, upper->Width() ), 1 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetAngleJumpCoefficient( Ratio( 10 ) );
	generator->AllowBlockedJump( upper, false );
}

static bool RateGapsOfLowerArc( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const TDistance white = arc->WhiteSegmentsLength(), length = arc->TotalLength();
	if( white <= 0 ) {
		return true;
	}
	const CImageSegment gap = arc->MaxJump();
	// Scattered gaps are rated by their sum and one dominant gap by its own height and width. Of
	// 40 white, a longest jump of 15 is at most half and leads to the sum; one of 30 is rated by
	// itself, with the remaining 10 held against the arc length.
	return q.Test( white < Part( 512, length ) )
		&& ( preciseDistance( gap ) <= Part( 512, white )
			? q.AtMost( white, 0, 512, length )
			: q.AtMost( SafeSegmentHeight( gap ), 0, 921, arc->Height(), 307 )
				&& q.AtMost( SafeSegmentWidth( gap ), 716, 921, arc->Width(), 409 )
				&& q.AtMost( white - preciseDistance( gap ), 0, 204, length ) )
		&& q.Test( !HasGapOnLeft( arc ), 307 );
}

static void RateClosedLowerArc( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const CImageSegment chord = arc->Chord();
	const TDistance extent = arc->Extent( NormalizeAngle( SafeSegmentAngle( chord ) - 90 ) );
	// The proportions match those of the closed upper arc. The inner part is excused from keeping
	// off the centre when it is under a quarter of the arc's height, not of the chord, and the
	// ends of the arc are not tested.
	if( q.InRange( preciseDistance( chord ), 409, 819, 3072, 6144, extent, 307, 307 ) && arc->HasInternalPart() ) {
		const TDistance height = arc->Height(), inner = arc->InternalPartLength();
		q.Test( inner < Part( 409, height ) )
			&& q.Test( arc->InternalPart()->DistanceTo( SafeRectCenter( arc->Rect() ) )
				> Part( 256, min( arc->Width(), height ) ) || inner < Part( 256, height ) );
	}
}

static void RateOpenLowerArc( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const auto isCurledIn = [&]( CImagePoint end, TDistance size ) {
		return NonSignedDistanceFromPointToSegment( end, arc->Tangent() ) > Part( 256, size );
	};
	// A curl may not come near the centre of the arc: it has to stay away by more than about 0.22
	// of the width or of the curvature, whichever is smaller.
	const auto rateCurl = [&]( CCalligraphArc* curl ) {
		return q.AtMost( curl->TotalLength(), 256, 512, arc->TotalLength() )
			&& q.Test( curl->DistanceTo( SafeRectCenter( arc->Rect() ) )
				> Part( 230, min( arc->Width(), arc->Curvature() ) ) );
	};
	q.Test( !arc->SelfCrossAtStart() )
		&& q.Test( !arc->SelfCrossAtEnd() )
		&& q.InRange( arc->Curvature(), 204, 337, 1536, 2560, TangentExtent( arc ) )
		&& q.Test( !IsOpenOnLeft( arc ) || HigherBy( arc->First(), SafeRectCenter( arc->Rect().TopHalf() ) ) <= 0, 337 )
		&& ( !arc->HasStartCurl() || !isCurledIn( arc->First(), arc->Width() ) || rateCurl( arc->StartCurl() ) )
		&& ( !arc->HasEndCurl() || !isCurledIn( arc->Last(), max( arc->Width(), arc->Height() ) )
			|| rateCurl( arc->EndCurl() ) )
		&& RateBothCurls( q );
}

static void NativePatternC267( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const bool isLoose = q.Style( 2 );
	// Style( 2 ) skips these three conditions. Otherwise an open arc may have neither end bare,
	// and the arc has to leave about the top fifth free and stay under four fifths of the height.
	if( !( ( isLoose || ( q.Test( arc->IsCircle() || !( arc->IsBareStart( 0 ) || arc->IsBareEnd( 0 ) ), 204 )
			&& q.Test( arc->Height() < Part( 819, q.Height() ) )
			&& q.Test( LowerBy( arc->Top(), q.Rect().top ) > Part( 204, q.Height() ) ) ) )
		&& q.InRange( arc->Height(), 256, 512, 3072, 5120, arc->Width() )
		&& RateGapsOfLowerArc( q )
		&& q.AtMost( arc->TotalStrictness(), 122, 256, arc->Rect().DiagonalLength() ) ) )
	{
		return;
	}
	if( arc->IsCircle() ) {
		RateClosedLowerArc( q );
	} else {
		RateOpenLowerArc( q );
	}
}

extern const CNativePatterns Patterns = {
	{ 264, NativePatternC264 }, { 265, NativePatternC265 }, { 266, NativePatternC266 }, { 267, NativePatternC267 } };

} // namespace Native::C0264_StackedRings
