// The first grapheme has two legs (segments 1, 2), an optional bar (3) and two dots (8, 9); in the last two pairs, a
// body of arcs and the dots 4 and 5. It is told from letters with other marks or with none.
#include "DotsAboveBody.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8237_DottedLegsAgainstOthers {

// 19: the recognisers, the cover, and the black and the white that either hypothesis has beyond the other.
static void AddMutualExcess( CDiffFrame& d )
{
	// The hypotheses are fetched here from slots 3 and 4, so a caller need not have both at hand.
	// The black is compared from the second hypothesis to the first, then the white in both
	// directions; callers rely on this order for the places of their own values.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( { d.White( h2, h1 ), d.White( h1, h2 ) } );
}

// The width of the hollow between the feet by its neck, if it is deeper than a line.
static CFeature HollowShape( const CDiffFrame& d )
{
	// The part from 45 to 135 is the lower edge, from the right foot to the left one. The hollow
	// must rise more than a line before its neck is used, so that mere roughness of the edge has
	// no shape.
	const auto bottom = d.GetContourPart( 45, 135 );
	return HasWhiteHill( bottom, -90, d.LineThickness() ) ? WhiteHillWidthByNeck( bottom, -90 ) : Undefined;
}

// The contour of the right foot, if it is taller than 0.6 of the frame; else null.
static CConnectedContour* TallBody( const CDiffFrame& d )
{
	CConnectedContour* const body = OutermostContour( d, 45 );
	// Null replaces a contour that is too low, so the callers test the pointer before they take
	// points from it.
	return IsTallerThan( d, body, 614 ) ? body : nullptr;
}

static CFeature HoleCount( CConnectedContour* body )
{
	// Null is accepted and gives Undefined, which lets the result of TallBody be passed in
	// unchecked. A tall body without holes gives zero instead.
	return body != nullptr ? body->NumberOfLargeInside( Px( 2 ) ) : Undefined;
}

// 2: the gaps of an arc by its size, and its bend if it has none.
static void AddArcGapsAndBend( CDiffFrame& d, const CCompoundRef& h, int i )
{
	const auto arc = h.Arc( i );
	// The gaps are set against the diagonal of the arc's box: 5 of gaps on a diagonal of 50 gives
	// 0.1. For an arc without gaps this is zero and the bend below is defined; one gap is enough
	// to make the bend Undefined.
	d.Add( h.IsPresent() ? arc->WhiteSegmentsLength() / arc->Rect().DiagonalLength() : Undefined );
	d.Add( h.IsPresent() && arc->WhiteSegmentsLength() == 0 ? arc->RightDimentionlessLinearity() : Undefined );
}

static void NativePatternC8237( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddMutualExcess( d );
	// The left leg is measured for a bend to the right and the right leg for one to the left, so
	// the two values mirror each other.
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( SegmentLeftBend( h1, 2 ) );
	AddSeparateContours( d, 60, -90 );
	d.Add( HollowFromBelow( d ) );
	const TDistance third = Part( 307, d.FrameHeight() );
	const auto body = OutermostContour( d, 90 );
	// The hole is looked for only in a contour higher than 0.3 of the frame, which keeps a low
	// contour at the bottom from being searched as a body. A hole must also have a diagonal of
	// more than two lines to count.
	if( SafeRectHeight( body->Rect() ) > third ) {
		const auto hole = d.Tools()->GetInternalContour( body, body->Rect() );
		d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > 2 * d.LineThickness()
			&& LowerBy( hole->Rect().bottom, d.Frame().bottom ) < third
			? SafeRectHeight( hole->Rect() ) / d.FrameHeight() : Undefined );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8238( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( d.WhiteOrGaps( h2, h1, h2, d.Height() ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( SegmentLeftBend( h1, 2 ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameWidth() ) );
	d.Add( HollowShape( d ) );
	// In this pair the scores follow the features of shape, unlike in the pairs that begin with
	// them. The places of the values depend on this order.
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferencesVectorFirst( d );
}

static void NativePatternC8239( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	const TDistance line = d.LineThickness();
	if( h2.IsPresent() ) {
		// The ring is measured between its two upper corners and its two lower ones, and the
		// difference is taken by the frame width. With 20 above, 26 below and a frame 40 wide the
		// value is 0.15; a ring that narrows downwards gives a negative one.
		const TDistance top = preciseDistance( { ring->Extremum( -45 ), ring->Extremum( -135 ) } );
		const TDistance bottom = preciseDistance( { ring->Extremum( 45 ), ring->Extremum( 135 ) } );
		d.Add( ( bottom - top ) / d.FrameWidth() );
	} else {
		d.Add( Undefined );
	}
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( HasSegment( h1, 3 ) ? h1.Segment( 3 )->RightDimentionlessLinearity() : Undefined );
	// This is the gap between the end of the left leg and the start of the bar, in line
	// thicknesses; it needs the optional bar.
	d.Add( HasSegment( h1, 3 ) ? DistanceBetweenPoints( h1.Segment( 1 )->Last(), h1.Segment( 3 )->First() ) / line
		: Undefined );
	// The ring must touch the bottom of the character exactly. If it ends even one pixel higher,
	// its height is not compared with that of a small letter.
	d.Add( h2.IsPresent() && ring->Extremum( 90 ).y == d.Rect().bottom ? SmallLetterHeight( d ) / ring->Height()
		: Undefined );
	const auto body = OutermostContour( d, 90 );
	// The left side is judged only for a body that is separate from the contour at the top and
	// taller than half the frame, so that a joined mark does not count as part of its outline.
	if( d.Tools()->NumberOfContours( Px( 1 ) ) >= 2 && !sameContours( d.Extremum( 90 ), d.Extremum( -90 ) )
		&& IsTallerThan( d, body, 512 ) )
	{
		// The outline is split at -120: first the left side from below upwards, then the stretch
		// across the top to -60. A deviation near the top is thereby kept apart from one along the
		// side.
		d.Add( LeftDeviationOf( SideOf( d, body, 120, -120 ), line ) );
		d.Add( LeftDeviationOf( SideOf( d, body, -120, -60 ), line ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// Two dots against a bar (7) above the same legs.
static void NativePatternC8240( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Both rules of confidence name the first variant, so the second does not have to meet them
	// here.
	if( !( GuardVoteAndContours( d ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( SingleMarkDents( d, 90 ) );
	d.Add( BothDotsSeparate( h1, 8 ) );
	if( h2.IsPresent() ) {
		const auto left = h2.Segment( 1 ), right = h2.Segment( 2 ), mark = h2.Segment( 7 );
		d.Add( mark->Angle() );
		d.Add( mark->Length() / d.LineThickness() );
		// The smaller of the two clearances is taken, so one leg close to the bar is enough for a
		// low value. With leg tops 6 and 4 below the bar in a character 50 high, the result is
		// 0.08.
		d.Add( min( LowerBy( right->Top(), mark->Bottom() ), LowerBy( left->Top(), mark->Bottom() ) ) / d.Height() );
		const TDistance rightOffset = abs( RighterBy( mark->Right(), right->Right() ) );
		// Here the larger of the two offsets counts, and its sign is dropped: a bar that sticks
		// out past a leg and one that stops short of it by the same amount give the same value.
		d.Add( max( rightOffset, abs( RighterBy( left->Left(), mark->Left() ) ) ) / d.Width() );
	} else {
		// Four places for the angle, the length, the clearance and the offset of the bar.
		d.AddUndefined( 4 );
	}
	// This choice comes after the last feature and so changes none of them. It concerns dots that
	// are not separate and may thus pass for a bar, and it needs both hypotheses present.
	d.Prefer( V2, d.Style( V1, 1 ) && h1.IsPresent() && h2.IsPresent() && !AreDotsSeparate( h1, 8 ) );
}

static void NativePatternC8241( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// Two free dots and a body make three contours. With fewer, something has run together or is
	// missing, and only then is the right leg of the second hypothesis described.
	if( h2.IsPresent() && contours < 3 ) {
		d.Add( h2.Segment( 2 )->Angle() );
		d.Add( h2.Segment( 2 )->Height() / d.LineThickness() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( HollowFromBelow( d ) );
}

static void NativePatternC8242( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddMutualExcess( d );
	d.Add( HollowFromBelow( d ) );
	d.Add( HollowShape( d ) );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( SegmentAngle( h1, 2 ) );
}

static void NativePatternC8243( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The count is added before the confidence rules, so it is already in place when they refuse
	// the character.
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	AddMutualExcess( d );
	d.Add( HollowFromBelow( d ) );
	d.Add( HollowShape( d ) );
	d.Add( SegmentBend( h1, 2 ) );
	d.Add( SegmentAngle( h1, 1 ) );
	// The distance from the bottom of the arc up to the bottom of the character is set against the
	// arc's own height; it is zero when the arc reaches the lowest edge.
	d.Add( h2.IsPresent() ? LowerBy( d.Rect().bottom, h2.Arc( 2 )->Bottom() ) / h2.Arc( 2 )->Height() : Undefined );
	AddArcGapsAndBend( d, h2, 3 );
}

static void NativePatternC8244( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !d.Guard() ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	AddMutualExcess( d );
	d.Add( HollowFromBelow( d ) );
	const auto bottom = d.GetContourPart( 45, 135 );
	// Here the neck itself is measured, by the frame height, and not the width of the hollow by
	// its neck as in HollowShape.
	d.Add( HasWhiteHill( bottom, -90, d.LineThickness() ) ? preciseDistance( bottom->WhiteHillNeck( -90 ) )
		/ d.FrameHeight() : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( SegmentAngle( h1, 2 ) );
	const auto left = h1.Point( 8 ), right = h1.Point( 9 );
	// The sign is dropped, so it does not matter which dot is the higher one. Both dots are
	// optional and both must be present for a comparison.
	d.Add( h1.IsPresent() && left.IsPresent() && right.IsPresent()
		? abs( left->Height() - right->Height() ) / d.Height() : Undefined );
}

static void NativePatternC8245( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, 45 ), 90, d.FrameHeight() ) );
	d.Add( HoleCount( TallBody( d ) ) );
	AddArcGapsAndBend( d, h2, 4 );
	d.Add( BothDotsSeparate( h1, 8 ) );
	d.Add( HasSegment( h1, 3 ) ? h1.Segment( 3 )->Angle() : Undefined );
}

static void NativePatternC8246( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddMutualExcess( d );
	d.Add( HoleCount( TallBody( d ) ) );
	d.Add( SegmentBend( h1, 2 ) );
	AddArcGapsAndBend( d, h2, 5 );
}

static void NativePatternC8247( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddMutualExcess( d );
	d.Add( HollowFromBelow( d ) );
	const auto body = TallBody( d );
	d.Add( HoleCount( body ) );
	// TallBody returns the contour at the lower right, so both ends of this part lie on the same
	// contour. The part runs down the right side of the body, from its upper right corner to the
	// foot.
	d.Add( body != nullptr ? UpCrashOf( d.Tools()->GetContourPart( body->Extremum( -45 ), d.Extremum( 45 ) ),
		d.LineThickness() ) : Undefined );
	d.Add( BothDotsSeparate( h1, 8 ) );
	d.Add( SegmentPresence( h1, 3 ) );
}

static void NativePatternC8248( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The lead of the first variant is set here by name, and the weaker confidence rules come
	// after it.
	if( !( GuardVoteAndContours( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( SegmentBend( h1, 2 ) );
	AddArcGapsAndBend( d, h2, 4 );
	d.Add( BothDotsSeparate( h1, 8 ) );
}

static void NativePatternC8249( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( RightBendOfArc( h2, 3 ) );
	d.Add( LeftBendOfArc( h2, 3 ) );
	d.Add( TangentAngleOfArc( h2, 3 ) );
	const TDistance line = d.LineThickness();
	const CImageRect frame = d.Frame();
	// The foot is the lowest point of the right half, and the body is whatever contour it lies on.
	// The right outline below ends at this same point.
	const CContourPixel foot = RightHalfExtremum( d, 90 );
	const auto body = d.Tools()->GetContour( foot );
	// More than two lines must be free above the body. With a line of 4 its top has to lie more
	// than 8 below the top of the frame; otherwise the body reaches into the place of the marks
	// and its right side is not measured.
	if( body->IsDefined() && IsTallerThan( d, body, 512 ) && LowerBy( body->Rect().top, frame.top ) > 2 * line ) {
		const auto right = d.Tools()->GetContourPart( body->ExtremumInRect( -90, frame.RightHalf() ), foot );
		d.Add( right->IsDefined() ? right->NumberOfBlackHills( 0, line ) : Undefined );
		d.Add( UpCrashOf( right, d.FrameHeight() ) );
	} else {
		d.AddUndefined( 2 );
	}
	// The feet are compared even for a body that failed the height test above, so these values can
	// be defined independently of each other.
	if( body->IsDefined() ) {
		const CContourPixel leftFoot = body->ExtremumInRect( 90, frame.LeftHalf() );
		const CContourPixel rightFoot = body->ExtremumInRect( 90, frame.RightHalf() );
		// A body may lie wholly in one half of the frame, so both feet are tested. The value is
		// positive when the right foot is the lower one and negative when it is the higher.
		d.Add( leftFoot.IsDefined() && rightFoot.IsDefined() ? LowerBy( rightFoot, leftFoot ) / d.FrameHeight()
			: Undefined );
	} else {
		d.Add( Undefined );
	}
	d.Add( d.Tools()->NumberOfContours( line ) );
}

static void NativePatternC8250( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// The first lead is set without naming a variant, while the narrower one is asked of the first
	// variant alone.
	if( !( GuardVoteAndContours( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddMutualExcess( d );
	d.Add( HollowFromBelow( d ) );
	const auto body = TallBody( d );
	d.Add( HoleCount( body ) );
	// The right side of the body is judged by the depth of its hollow facing down, by the frame
	// height, where 8247 takes a dent of the same outline in line thicknesses.
	d.Add( body != nullptr ? WhiteHillOf( d.Tools()->GetContourPart( body->Extremum( -45 ), d.Extremum( 45 ) ), 90,
		d.FrameHeight() ) : Undefined );
	d.Add( SegmentBend( h1, 2 ) );
	d.Add( BothDotsSeparate( h1, 8 ) );
}

static void NativePatternC8251( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddDentsOfTopAndRight( d );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
}

static void NativePatternC8252( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	// The value is zero when arc 2 ends at its rightmost point and grows as the end turns back to
	// the left.
	d.Add( h1.IsPresent() ? RighterBy( h1.Arc( 2 )->Right(), h1.Arc( 2 )->Last() ) / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 3 ).IsPresent() : Undefined );
	const auto bottom = OutlineBetweenFeet( d, 45, 135 );
	// The lower edge is described only if its hollow is shallower than half the frame. The deep
	// opening between two free legs gives Undefined, so it is not read as a dent in a closed
	// bottom.
	d.Add( bottom->IsDefined() && bottom->WhiteHillHeight( 90 ) < Part( 512, d.FrameHeight() )
		? bottom->ConvexityUpCrash() / d.LineThickness() : Undefined );
}

static void NativePatternC8253( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( SingleMarkDents( d, 90 ) );
	// The dots are parts 4 and 5 in this pair, not 8 and 9, so the first index passed differs from
	// that of the pairs above.
	d.Add( BothDotsSeparate( h1, 4 ) );
	d.Add( SegmentAngle( h2, 4 ) );
	d.Add( h2.IsPresent() ? h2.Segment( 4 )->Height() / d.Height() : Undefined );
	d.Add( SegmentBend( h2, 4 ) );
}

// The numbers run from 8237 to 8253 without a gap, each with a function of its own. The table has
// the same name as those of other groups and is told apart by its namespace.
extern const CNativePatterns Patterns = {
	{ 8237, NativePatternC8237 }, { 8238, NativePatternC8238 }, { 8239, NativePatternC8239 },
	{ 8240, NativePatternC8240 }, { 8241, NativePatternC8241 }, { 8242, NativePatternC8242 },
	{ 8243, NativePatternC8243 }, { 8244, NativePatternC8244 }, { 8245, NativePatternC8245 },
	{ 8246, NativePatternC8246 }, { 8247, NativePatternC8247 }, { 8248, NativePatternC8248 },
	{ 8249, NativePatternC8249 }, { 8250, NativePatternC8250 }, { 8251, NativePatternC8251 },
	{ 8252, NativePatternC8252 }, { 8253, NativePatternC8253 } };

} // namespace Native::C8237_DottedLegsAgainstOthers
