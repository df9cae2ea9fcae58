// The first grapheme is a stem (1) with a bowl (arc 2) at its upper right. It is told from letters whose bowl is open,
// doubled or set lower, by where the bowl meets the stem.
#include "BowlOrOpenTop.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6917_StemWithBowlAgainstLetters {

static void NativePatternC6917( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Weights )
		&& WeightsAloneRule( d ) ) )
	{
		return;
	}
	const CImageRect upper = d.Rect().TopHalf();
	// With the second hypothesis missing, the white under the first one in the top half stands in
	// for the comparison, again in units of the height.
	d.Add( h1.IsPresent() && !h2.IsPresent()
		? whiteLengthInRect( h1, upper ) / d.Height() : d.White( h1, h2, upper, d.Height() ) );
	d.Add( d.Black( h1, h2, upper, d.Height() ) );
	d.Add( SegmentLeftBend( h1, 1 ) );
	const auto outline = OutermostContour( d, -120 );
	// The holes are counted only if the contour found at the upper left is tall enough. Otherwise
	// a separate fragment there could be counted in place of the letter.
	d.Add( IsTallerThan( d, outline, 819 ) ? outline->NumberOfLargeInside( Px( 1 ) ) : Undefined );
	d.AddRecognisers();
}

// The second grapheme has a long arc (2) and an optional one (3) that may end on it.
static void NativePatternC6918( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 ), closure = h2.Arc( 3 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}
	// The two blacks cover different areas: the first is limited to the bottom half, the second
	// has no such limit.
	d.Add( { d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ), d.Black( h1, h2 ) } );
	// This is the width of the base, from the lower left extreme to the lower right one, in line
	// thicknesses.
	d.Add( RighterBy( d.Extremum( 60 ), d.Extremum( 120 ) ) / d.LineThickness() );
	d.Add( LeftDeviationOf( d.GetContourPart( 120, -135 ), d.LineThickness() ) );
	const bool hasClosure = h2.IsPresent() && closure.IsPresent();
	// The arc is cut at the point where the closure ends, so that point must be on the arc. The
	// bend is then measured from the arc's start to the cut.
	d.Add( hasClosure && arc->HasPoint( closure->Last() )
		? arc->GetStartPart( closure->Last() )->LeftDimentionlessLinearity() : Undefined );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->IsBareEnd( 0 ) : Undefined );
	// This is the gap between the end of the arc and the start of the closure. It is 0 if one
	// begins where the other stops.
	d.Add( hasClosure ? DistanceBetweenPoints( arc->Last(), closure->First() ) / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( arc->Bottom(), arc->First() ) / d.Width() : Undefined );
	d.AddRecognisers();
}

// What stands out to the left of the stem.
static void NativePatternC6919( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 1 );
	// The first rule needs everything at once: the best quality, a weak second hypothesis whose
	// stroke runs into its arc 3, and a vote of at least 1. Presence is tested before the stroke
	// is used. The narrower lead further on also requires that no part of the first bowl lies on
	// white.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Quality( V1 ) == BEST_QUALITY && h2.IsPresent() && d.Quality( V2 ) < Ratio( 614 )
			&& RunsInto( stroke, h2.Arc( 3 ) ) && d.Vote() >= 1 )
		&& d.Lead( V1, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 102, Unanimous ) && h1.Arc( 2 )->WhiteSegmentsLength() == 0 )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	const CContourPixel top = LeftHalfExtremum( d, -100 ), shoulder = TopHalfExtremum( d, -150 );
	// The part climbs the left side from the lower left to the top, and black that stands out is
	// measured towards 180, to the left.
	d.Add( BlackHillOf( tools->GetContourPart( d.Extremum( 135 ), top ), 180, d.FrameWidth() ) );
	d.Add( LowerBy( shoulder, top ) / d.FrameHeight() );
	d.Add( RighterBy( top, shoulder ) / d.FrameWidth() );
	d.Add( ArcMaxStrictness( h1, 2, d.FrameWidth() ) );
	d.Add( { SegmentBend( h1, 1 ), SegmentRightBend( h2, 1 ) } );
	// True means that the stem (1) starts on stroke 2.
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->HasPoint( stroke->First() ) : Undefined );
	AddCoveredOrUndefined( d );
	d.Add( { d.BlackOrRest( h2, h1, h1, d.Width() ), d.BlackOrRest( h1, h2, h2, d.Width() ) } );
	d.Add( d.WhiteOrGaps( h2, h1, h2, d.Width() ) );
	d.AddRecognisers();
}

static void NativePatternC6920( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	AddCoveredOrUndefined( d );
	d.Add( { d.Black( h2, h1, d.Rect(), d.Width() ), d.Black( h1, h2, d.Rect(), d.Width() ) } );
	d.AddRecognisers();
}

static void NativePatternC6921( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->LeftDimentionlessLinearity() : Undefined );
	const CContourPixel foot = d.Extremum( 100 ), heel = BottomHalfExtremum( d, 150 );
	// Both offsets are divided by the height, not by height and width, so their proportion keeps
	// the slope from heel to foot. In a frame 50 high, 10 to the right and 5 down give 0.2 and
	// 0.1.
	d.Add( { RighterBy( foot, heel ) / d.FrameHeight(), LowerBy( foot, heel ) / d.FrameHeight() } );
	AddCoveredOrUndefined( d );
	AddScores( d );
}

static void NativePatternC6922( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	// The value is positive if the lower left corner reaches further down than the lower right
	// one.
	d.Add( LowerBy( d.Extremum( 135 ), d.Extremum( 45 ) ) / d.FrameHeight() );
	d.Add( h1.IsPresent() ? LowerBy( h1.Segment( 1 )->Last(), h1.Arc( 2 )->Last() ) / d.Height() : Undefined );
	// This is 0 if the arc ends at its right edge, and grows as the end turns back to the left.
	d.Add( h2.IsPresent() ? RighterBy( h2.Arc( 1 )->Right(), h2.Arc( 1 )->Last() ) / d.Width() : Undefined );
}

static void NativePatternC6923( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddBlackOrOtherRest( d, h2, h1 );
	d.Add( { SegmentBend( h1, 1 ), SegmentBend( h2, 2 ) } );
	AddScores( d );
	AddCoveredOrUndefined( d );
}

// The second grapheme is a stem (1) with an arm (2) that doesn't come back to it.
static void NativePatternC6924( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 2 ), arm = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	// The gap is measured in widths of the arm. It is 0 if the arm ends on the stem, and near 1 if
	// it ends about its own width away.
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->DistanceTo( arm->Last() ) / arm->Width() : Undefined );
	d.Add( h1.IsPresent() ? LowerBy( bowl->First(), bowl->Top() ) / bowl->Height() : Undefined );
	d.Add( RestOf( d, h2, d.Height() ) );
	d.Add( h2.IsPresent() ? LowerBy( arm->Last(), arm->Top() ) / d.Height() : Undefined );
	AddConfidencesAndDifferences( d );
	d.AddQualities();
	d.AddDiffLevels();
}

static void NativePatternC6925( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// All the features of this pattern come from the shared helper, which runs only if every rule
	// lets the sample through.
	if( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) {
		AddAgainstOpenTop( d );
	}
}

static void NativePatternC6926( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// The start is the lowest point of the right half, so the part begins on the right and
		// takes in the bottom before it climbs the left side to the top.
		const CContourPixel from = body->ExtremumInRect( 90, body->Rect().RightHalf() );
		d.Add( BlackHillOf( tools->GetContourPart( from, body->Extremum( -100 ) ), 90, d.FrameHeight() ) );
	} else {
		d.AddUndefined( 1 );
	}
}

static void NativePatternC6927( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	// The lower right point is sought in the right half only, so a low point near the left can't
	// be taken for both corners.
	d.Add( LowerBy( d.Extremum( 135 ), RightHalfExtremum( d, 45 ) ) / d.FrameWidth() );
}

// Whether the bowl comes back to the stem. One that ends where it is farthest from the stem is no bowl.
static void NativePatternC6928( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto bowl = h1.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) ) )
	{
		return;
	}
	AddConfidencesAndDifferences( d );
	d.AddQualities();
	d.AddDiffLevels();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const auto top = d.GetContourPart( -135, -45 );
	// The deviations to both sides are added up, so a wavy top edge counts as much as one that
	// bends one way.
	d.Add( top->IsDefined() ? ( top->RightDeviation() + top->LeftDeviation() ) / d.FrameHeight() : Undefined );
	d.Add( RestOf( d, h2, d.Width() ) );
	if( h1.IsPresent() ) {
		d.Add( stem->DistanceTo( bowl->Last() ) / d.Width() );
		d.Add( RighterBy( bowl->Right(), bowl->Last() ) / d.LineThickness() );
		const TVectorImagePointIndex shoulder = bowl->FindExtremum( -45 );
		// If the upper right extreme is the last point of the bowl, nothing follows it that could
		// bend, so the feature is Undefined.
		d.Add( shoulder != bowl->DestPointIndex()
			? bowl->GetEndPart( d.At( shoulder ) )->LeftDimentionlessLinearity() : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( HasSegment( h2, 3 ) ? SegmentLeftBend( h2, 3 ) : Undefined );
	// Stroke 4 is measured only if stroke 3 is there too.
	d.Add( HasSegment( h2, 3 ) && HasSegment( h2, 4 ) ? SegmentLeftBend( h2, 4 ) : Undefined );
	// The reach is 0 without a first hypothesis, and the test below then also prevents a division
	// by zero. With a reach of 40 and an end 10 from the stem the feature is 0.25. A bowl that
	// comes back fully gives 0.
	const TDistance reach = h1.IsPresent() ? stem->DistanceTo( bowl->Right() ) : 0;
	d.Add( reach > 0 ? stem->DistanceTo( bowl->Last() ) / reach : Undefined );

	// Both hypotheses must be present before the bowl and the stem are followed below. The quality
	// and gap tests keep this late preference to samples where the second hypothesis is already
	// strong.
	if( h1.IsPresent() && h2.IsPresent() && d.Quality( V2 ) >= Ratio( 609 ) && d.Gap( V2 ) > Ratio( 409 ) ) {
		// The direction is square to the stem, on the side of the bowl. For a stem that runs
		// straight down, 90, it is 0, to the right.
		const CImagePoint farthest = bowl->Extremum( NormalizeAngle( stem->Angle() - 90 ) );
		// Both distances are taken to the line through the stem, not to the stroke itself, so an
		// end above or below the stem is measured sideways too.
		const TDistance recoil = DistanceFromPointToLine( bowl->Last(), stem->GetLine() )
			- DistanceFromPointToLine( farthest, stem->GetLine() );
		// The larger of recoil and -recoil is its absolute value, so the sign doesn't matter. With
		// a thickness of 6, distances of 38 and 41 differ by 3 and pass, while 20 and 41 differ by
		// 21 and don't. The vote must also favour the second hypothesis.
		d.Prefer( V2, max( recoil, -recoil ) <= d.LineThickness() && d.Vote() <= -1 );
	}
}

static void NativePatternC6929( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
}

// The second grapheme has a bowl on either side (2, 3) of its stem (1).
static void NativePatternC6930( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	// The lambda gives the distance from the stem to the outermost point of a bowl, square to the
	// stem on the given side. It follows strokes of the second hypothesis, so it may be called
	// only if that is present.
	const auto reach = [&]( int bowl, TAngle side ) {
		return stem->DistanceTo( h2.Arc( bowl )->Extremum( NormalizeAngle( stem->Angle() + side ) ) );
	};
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	// For a stem that runs down, arc 3 is measured to the left and arc 2 to the right. Reaches of
	// 20 and 25 give 0.8. The minimum of one pixel keeps the divisor above zero if arc 2 doesn't
	// leave the stem.
	d.Add( h2.IsPresent() ? reach( 3, 90 ) / max( reach( 2, -90 ), Px( 1 ) ) : Undefined );
}

// How far the centre of mass lies above the middle of the frame.
static CFixedNumber MassElevation( const CDiffFrame& d )
{
	// The value is 0 for ink balanced about the middle and negative if the weight lies low. In a
	// frame 60 high, a centre 6 above the middle gives 0.1.
	return HigherBy( d.Tools()->CenterOfMass( d.Frame() ), SafeRectCenter( d.Frame() ) ) / d.FrameHeight();
}

static void NativePatternC6931( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	// The ratio needs both coverages, so it is Undefined if either hypothesis is missing.
	d.Add( h1.IsPresent() && h2.IsPresent() ? fixedNumberDiv( d.CoveredOr0( h1 ), d.CoveredOr0( h2 ) ) : Undefined );
	d.Add( { d.BlackOrRest( h1, h2, h1, d.Width() ), d.BlackOrRest( h2, h1, h2, d.Width() ) } );
	const CContourPixel left = TopHalfExtremum( d, 120 ), right = TopHalfExtremum( d, 60 );
	// The part from right to left goes round the bottom, and the next one, from left to right,
	// goes over the top. Exchanging the two points would exchange the features.
	d.Add( UpCrashOf( tools->GetContourPart( right, left ), d.FrameWidth() ) );
	d.Add( UpCrashOf( tools->GetContourPart( left, right ), d.FrameWidth() ) );
	// The value is positive if the bowl rises above the start of the stem.
	d.Add( h2.IsPresent() ? LowerBy( stem->First(), h2.Arc( 2 )->Top() ) / stem->Height() : Undefined );
	d.Add( MassElevation( d ) );
	AddRecognisersWithoutDifferences( d );
}

// The dent under the bowl.
static void NativePatternC6932( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.White( h1, h2 ) );
	const CImageSegment side = d.Frame().RightSide();
	// Two lines run left from the right side of the frame, and each stops at the first black. The
	// contour between these points is the right edge, where the dent is sought.
	const auto right = tools->GetContourPart( FirstBlackFrom( d, side, 307, 180 ),
		FirstBlackFrom( d, side, 921, 180 ) );
	d.Add( UpCrashOf( right, d.FrameHeight() ) );
}

// The second grapheme has two bowls (2, 3), one above the other.
static void NativePatternC6933( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h2.Arc( 2 ), lower = h2.Arc( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( d.BlackOrRest( h2, h1, h2, d.Height() ) );
	// The value is 1 for bowls of equal width and below 1 if the upper one is narrower.
	d.Add( h2.IsPresent() ? upper->Width() / lower->Width() : Undefined );
	d.Add( h2.IsPresent() ? RighterBy( upper->Right(), lower->Right() ) / d.Height() : Undefined );
	AddCoveredOrUndefined( d );
	d.AddQualities();
	d.AddConfidences();
	d.Add( { d.StructDifference(), d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
}

static void NativePatternC6934( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	const auto body = OutermostContour( d, 90 ), upper = OutermostContour( d, -90 );
	// The lowest and the highest contour are compared only if both are tall enough, and the height
	// asked of the lower one is greater. A speck above or below the letter thus gives Undefined.
	d.Add( IsTallerThan( d, body, 409 ) && IsTallerThan( d, upper, 102 )
		? interectsClosedClosed( body, upper ) : Undefined );
	d.Add( MassElevation( d ) );
}

static void NativePatternC6935( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	const auto body = OutermostContour( d, 90 );
	// Both features need a body that is tall enough, so the else branch adds two placeholders.
	if( IsTallerThan( d, body, 819 ) ) {
		d.Add( body->HasLargeInside( 2 * d.LineThickness() ) );
		// From 60 to 120 the part follows the bottom of this body. The dent is measured against
		// the body's own height, not the frame's.
		d.Add( UpCrashOf( tools->GetContourPart( body->Extremum( 60 ), body->Extremum( 120 ) ), body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6936( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	// The part goes from the bottom round the left side to the upper left.
	d.Add( IsTallerThan( d, body, 512 )
		? UpCrashOf( tools->GetContourPart( body->Extremum( 80 ), body->Extremum( -120 ) ), body->Height() )
		: Undefined );
}

// Whether the body reaches the top, and how far below it the hole begins.
static void NativePatternC6937( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	const auto body = OutermostContour( d, 90 );
	if( !IsTallerThan( d, body, 512 ) ) {
		// The two placeholders stand for the top test and the height of the hole.
		d.AddUndefined( 2 );
		return;
	}
	// False means that the highest black belongs to another contour, such as a separate piece
	// above the body.
	d.Add( body->HasPixel( d.Extremum( -90 ) ) );
	const auto hole = tools->GetInternalContour( body, body->Rect() );
	// A hole with a short diagonal is ignored, so a pinhole in the ink can't set the height. The
	// distance runs from the top of the frame, not of the body, so a separate piece above makes it
	// larger.
	d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > Part( 204, d.FrameHeight() )
		? LowerBy( hole->Rect().top, d.Frame().top ) / d.FrameHeight() : Undefined );
}

// The entries run from 6917 to 6937 without a gap, and each has its own function. A new pattern
// must be entered here as well, since the functions are static and can't be reached by name from
// other files.
extern const CNativePatterns Patterns = {
	{ 6917, NativePatternC6917 }, { 6918, NativePatternC6918 }, { 6919, NativePatternC6919 },
	{ 6920, NativePatternC6920 }, { 6921, NativePatternC6921 }, { 6922, NativePatternC6922 },
	{ 6923, NativePatternC6923 }, { 6924, NativePatternC6924 }, { 6925, NativePatternC6925 },
	{ 6926, NativePatternC6926 }, { 6927, NativePatternC6927 }, { 6928, NativePatternC6928 },
	{ 6929, NativePatternC6929 }, { 6930, NativePatternC6930 }, { 6931, NativePatternC6931 },
	{ 6932, NativePatternC6932 }, { 6933, NativePatternC6933 }, { 6934, NativePatternC6934 },
	{ 6935, NativePatternC6935 }, { 6936, NativePatternC6936 }, { 6937, NativePatternC6937 } };

} // namespace Native::C6917_StemWithBowlAgainstLetters
