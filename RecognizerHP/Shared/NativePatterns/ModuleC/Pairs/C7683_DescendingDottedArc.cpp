// The first grapheme is an arc (1) that descends below the base line, under an optional dot (2) and with optional
// strokes (3, 4). It is told from marked letters and from letters with tails.
#include "DottedArc.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7683_DescendingDottedArc {

// The second grapheme has two struct patterns.
static void NativePatternC7683( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	// The chain runs left to right, and the first test that returns false ends the pattern before
	// the features below. The narrower lead with Unanimous is open to V1 alone, so a second
	// grapheme with such a lead goes on to the next test.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	// One covered value serves both struct patterns of the second grapheme: h3 is taken if it is
	// present, otherwise h2, even if that is absent too.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( h3.IsPresent() ? h3 : h2 ) } );
	AddBlackBothWays( d, h2, h1 );
	AddBlackBothWays( d, h3, h1 );
	// Angles are in degrees with 90 pointing down, so -90 gives the topmost pixel and 60 one at
	// the lower right. If both lie on one contour, there are no two parts to compare and the
	// height ratio stays Undefined.
	const CContourPixel top = d.Extremum( -90 ), side = d.Extremum( 60 );
	d.Add( sameContours( top, side ) ? Undefined : ContourHeightsRatio( d, side, top ) );
	const auto body = OutermostContour( d, 90 );
	// Both branches add two values, the crash and the hole, so the places of later features do not
	// depend on the size of the body.
	if( IsTallerThan( d, body, 307 ) ) {
		d.Add( body->Height() < Part( 921, d.FrameHeight() )
			? UpCrashOf( SideOf( d, body, -75, 90 ), d.FrameHeight() ) : Undefined );
		// The hole is tested with IsDefined before its rectangle is read, and one whose diagonal
		// does not exceed the line thickness is dropped. The value is how far the hole's bottom
		// stays above the frame's: 15 with a height of 60 gives 0.25.
		const auto hole = d.Tools()->GetInternalContour( body, body->Rect() );
		d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > d.LineThickness()
			? LowerBy( d.Frame().bottom, hole->Rect().bottom ) / d.Height() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h2.IsPresent() ? h2.Vars().Distance( 2 ) / h2.Segment( 4 )->Length() : Undefined );
	d.Add( { LengthOfSegment( h2, 4, d.LineThickness() ), h3.IsPresent() } );
}

// The second grapheme: a stem (1) with an optional flag (2) on a foot (3).
static void NativePatternC7684( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && OneContourRules( d, V2 ) && d.Sole( Unanimous, 0 ) ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	AddRecognisersThenCover( d );
	AddBlackReversedAndWhite( d, h2, h1 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), line ) );
	d.Add( HasSegment( h2, 2 ) ? Undefined : RightDeviationOf( d.GetContourPart( 135, -135 ), line ) );
	d.Add( { SegmentLeftBend( h2, 1 ), SegmentRightBend( h2, 3 ) } );
	// Positive if the foot ends to the right of the stem's end: 12 to the right with a line
	// thickness of 4 gives 3.
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 3 )->Last(), h2.Segment( 1 )->Last() ) / line : Undefined );
}

static void NativePatternC7685( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidences( d ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( LeftExcessOf( top, d.LineThickness() ) );
	d.Add( top->IsDefined() ? SafeRectWidth( top->Rect() ) / d.FrameWidth() : Undefined );
	if( h2.IsPresent() ) {
		const auto mark = h2.Arc( 4 );
		d.Add( { mark->Width() / d.Width(), LeftwardBend( mark ), TangentAngle( mark ) } );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7686( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// A sole first result decides here only if the drawing counts as exactly one contour, while a
	// sole second result needs no such proof. With another number of contours the first result
	// goes past this test.
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && OneContourRules( d, V1 )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous, 0 ) && d.Tools()->NumberOfContours( Px( 1 ) ) == 1 )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackReversedAndWhite( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
	d.Add( { FrameShareBelowBaseLine( d ), LeftDeviationOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) } );
}

// 2: how much higher that arc ends than it starts, by its height, and whether the next arc was found.
static void AddRiseAndNextArc( CDiffFrame& d, const CCompoundRef& h, int i )
{
	const auto arc = h.Arc( i );
	// LowerBy is positive if its first argument lies lower. An arc 40 high that starts 30 below
	// its end gives 0.75, and one that ends below its start gives a negative value.
	d.Add( h.IsPresent() ? LowerBy( arc->First(), arc->Last() ) / arc->Height() : Undefined );
	// Undefined means that there is no hypothesis, false that it was found without the next arc;
	// the two must not be merged.
	d.Add( h.IsPresent() ? h.Arc( i + 1 ).IsPresent() : Undefined );
}

static void NativePatternC7687( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByConfidences( d ) ) {
		AddBlackBothWays( d, h2, h1 );
		AddRiseAndNextArc( d, h2, 1 );
	}
}

static void NativePatternC7688( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByVoteCounting( d ) ) {
		d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
		d.Add( { ArcTotalStrictness( h1, 1, d.LineThickness() ), FirstArcFall( h1 ) } );
	}
}

// 16: as OpenByConfidences, but a clear lead alone decides only for the first variant.
static bool OpenFavouringFirst( CDiffFrame& d )
{
	// The rules are evaluated as an argument, so they have run by the time ScoreIfUndecided
	// starts, and their result tells it whether the case is still open. A clear lead of the second
	// variant is left to WeakConfidenceRules.
	return ScoreIfUndecided( d, GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) );
}

static void NativePatternC7689( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenFavouringFirst( d ) ) {
		AddBlackAndWhite( d, h2, h1 );
		d.Add( { SegmentPresence( h1, 3 ), SegmentPresence( h1, 4 ), OutlineDentInLines( d, 45, 135 ) } );
	}
}

// The second grapheme: a ring (1) with a tail (2) under an accent (4).
static void NativePatternC7690( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 ), tail = h2.Arc( 2 );
	// Prefer decides for its variant if the condition holds and otherwise lets the chain go on.
	// For V2 the narrower lead is not enough: the tail must not end on the ring. A sole first
	// result must have at least two contours, and a sole second one must leave no black remainder
	// in the upper half. Leads stands before the ring test, so the arcs are asked only after V2
	// leads.
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && !ring->HasPoint( tail->Last() ) )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous, 0 ) && d.Tools()->NumberOfContours( Px( 1 ) ) >= 2 )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && blackRemainderInRect( h2, d.Rect().TopHalf() ) == 0 ) ) )
	{
		return;
	}
	const TDistance line = d.LineThickness();
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.White( h2, h1, d.Rect(), ring->Height() ) : Undefined );
	d.Add( h2.IsPresent() ? ring->TotalStrictness() / ring->Height() : Undefined );
	d.Add( h2.IsPresent() ? ring->HasPoint( tail->Last() ) : Undefined );
	d.Add( { LengthOfSegment( h2, 4, line ), SegmentAngle( h2, 4 ) } );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->SelfCrossAtEnd() : Undefined );
	d.Add( h2.IsPresent() ? distanceBetweenHypotheses( ring, h2.Segment( 4 ) ) / line : Undefined );
	d.Add( { OutlineDentInLines( d, 45, 135 ), SpanOfBottom( d ) / d.FrameHeight() } );
}

// The second grapheme: an arc (1) under a mark (3).
static void NativePatternC7691( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenFavouringFirst( d ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	const CContourPixel top = d.Extremum( -90 ), side = d.Extremum( 60 );
	if( sameContours( top, side ) ) {
		d.AddUndefined( 2 );
	} else {
		d.Add( ContourHeightsRatio( d, side, top ) );
		const auto upper = d.Tools()->GetContour( top );
		const CImageSegment diameter = upper->Diameter();
		const TDistance length = preciseDistance( diameter );
		// The extent across the longest diameter, by its length: 5 across 20 gives 0.25, and a
		// round dot comes near 1. Adding 90 degrees can leave the normal range, hence
		// NormalizeAngle. A contour of a single point has length 0, which must not become a
		// divisor.
		d.Add( length > 0 ? upper->Extent( NormalizeAngle( SafeSegmentAngle( diameter ) + 90 ) ) / length : Undefined );
	}
	if( h2.IsPresent() ) {
		const auto arc = h2.Arc( 1 ), mark = h2.Arc( 3 );
		const TDistance size = mark->Rect().DiagonalLength();
		d.Add( { mark->RightDimentionlessLinearity(), size / d.LineThickness(), mark->Width() / d.Height(),
			size / arc->Rect().DiagonalLength(), ( arc->Curvature() - arc->AntiCurvature() ) / arc->Height() } );
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( SegmentPresence( h1, 4 ) );
}

// 2, of the contour that is met first from the right below the middle, or else the lowest: its width by the frame's,
// and the dent of its right side if something stands above it.
static void AddLowerContour( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const CImageLine fromRight( GetMiddlePoint( d.Frame(), 1024, 716 ), 180 );
	auto body = tools->GetContour( tools->FindContourPixelFromWhiteToBlack( fromRight ) );
	if( !body->IsDefined() ) {
		body = OutermostContour( d, 90 );
	}
	const TDistance width = RighterBy( body->Extremum( 0 ), body->Extremum( 180 ) );
	d.Add( width > Part( 102, d.FrameWidth() ) ? width / d.FrameWidth() : Undefined );
	d.Add( LowerBy( body->Extremum( -90 ), d.Frame().top ) > Part( 102, d.FrameHeight() )
		? UpCrashOf( SideOf( d, body, -80, 80 ), d.FrameHeight() ) : Undefined );
}

// The second grapheme has a curved mark (3).
static void NativePatternC7692( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	const auto arc = h1.Arc( 1 ), mark = h2.Arc( 3 );
	const auto dot = h1.Point( 2 );
	const TDistance height = d.FrameHeight(), width = d.FrameWidth();
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	d.Add( h2.IsPresent() ? mark->RightDimentionlessLinearity() : Undefined );
	const auto upper = OutermostContour( d, -90 ), lower = OutermostContour( d, 90 );
	// If the drawing is one piece, the topmost contour is the whole letter and fails the height
	// test; a speck fails the diagonal test. What passes both is measured as a separate mark.
	d.Add( upper->Height() < Part( 512, height ) && upper->Rect().DiagonalLength() > d.LineThickness()
		? upper->Rect().DiagonalLength() / height : Undefined );
	AddLowerContour( d );
	d.Add( FirstArcTurn( d, h1, false ) );
	// The dot is asked only if the arc's start is not bare, so true covers two cases: a bare start
	// and a dot that touches the arc.
	d.Add( h1.IsPresent() ? arc->IsBareStart( 0 ) || dot->HasCommonPointsWith( arc ) : Undefined );
	if( h2.IsPresent() && HasDetachedPoint( h1, 2 ) ) {
		d.Add( { blackRemainderInRect( h2, dot->Rect() ) / d.Width(), dot->Width() / width } );
	} else {
		d.AddUndefined( 2 );
	}
	if( lower->IsDefined() && IsTallerThan( d, lower, 512 ) ) {
		d.Add( { upper->Height() / height, lower->Height() / height,
			RighterBy( lower->Extremum( -45 ), lower->Extremum( -135 ) ) / width } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( h2.IsPresent() ? mark->Curvature() / d.Height() : Undefined );
}

static void NativePatternC7693( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V2 ) ) {
		return;
	}
	const auto dot = h1.Point( 2 );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// Px( 1 ) on both sides keeps a dot of no height from dividing by zero and tempers tiny dots:
	// 4 by 2 times Px( 1 ) gives 5 / 3, not 2.
	d.Add( HasFoundPoint( h1, 2 ) ? ( dot->Width() + Px( 1 ) ) / ( dot->Height() + Px( 1 ) ) : Undefined );
}

// A separate dot decides late.
static void NativePatternC7694( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) {
		d.AddStandard( h1, h2 );
		// Standing after AddStandard, this test can settle V1 with the features already in place.
		// Its result is not used, as nothing follows. The dot alone is not enough: V1 also needs a
		// quality above Ratio( 256 ).
		d.Prefer( V1, HasDetachedPoint( h1, 2 ) && d.Quality( V1 ) > Ratio( 256 ) );
	}
}

static void NativePatternC7695( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByConfidences( d ) ) {
		AddBlackAndWhite( d, h2, h1 );
		AddRiseAndNextArc( d, h2, 2 );
		d.Add( OutlineDentInLines( d, 45, 135 ) );
	}
}

static void NativePatternC7696( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByConfidencesCounting( d ) ) {
		AddBlackReversedAndWhite( d, h2, h1 );
		d.Add( { HollowFromAbove( d ), SegmentBend( h2, 1 ), SegmentRightBend( h2, 2 ) } );
	}
}

// An arc that reaches well below the base line decides late.
static void NativePatternC7697( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( h2.IsPresent() ) {
		const auto dot = h2.Point( 1 );
		const auto arc = h2.Arc( 2 ), mark = h2.Arc( 5 );
		// The dot's width comes first, then that of mark 5. With neither the value is 0, not
		// Undefined, which is kept for a missing h2.
		d.Add( ( dot.IsPresent() ? dot->Width() : mark.IsPresent() ? mark->Width() : Px( 0 ) ) / d.Height() );
		d.Add( arc->IsCircle() ? Undefined : arc->GetStartPart( arc->Top() )->TotalLength() / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
	// If the first arc's bottom lies more than Part( 256, height ) below the base line, V1 is
	// settled and the three features of the top side are not added, so the list of features is
	// shorter in that case.
	if( !d.Prefer( V1, h1.IsPresent()
		&& BelowBaseLine( d, h1.Arc( 1 )->SafeRect().bottom ) > Part( 256, d.Height() ) ) )
	{
		return;
	}
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( { UpCrashOf( top, d.FrameHeight() ), DownCrashOf( top, d.FrameHeight() ) } );
	d.Add( top->IsDefined() ? SpanOfTop( d ) / d.FrameWidth() : Undefined );
}

// A const at namespace scope has internal linkage by default; extern lets other translation units
// link to the table, while the static functions are reached through it. Each number must stand
// beside its own function.
extern const CNativePatterns Patterns = {
	{ 7683, NativePatternC7683 }, { 7684, NativePatternC7684 }, { 7685, NativePatternC7685 },
	{ 7686, NativePatternC7686 }, { 7687, NativePatternC7687 }, { 7688, NativePatternC7688 },
	{ 7689, NativePatternC7689 }, { 7690, NativePatternC7690 }, { 7691, NativePatternC7691 },
	{ 7692, NativePatternC7692 }, { 7693, NativePatternC7693 }, { 7694, NativePatternC7694 },
	{ 7695, NativePatternC7695 }, { 7696, NativePatternC7696 }, { 7697, NativePatternC7697 } };

} // namespace Native::C7683_DescendingDottedArc
