// Small signs are told apart by their place in the line and by their separate contours; a corner of two strokes (1, 2)
// is told from arcs and from letters by the direction and the straightness of its arms.
#include "FrameMeasures.h"
#include "SubElementFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6060_PunctuationByPlaceAndCorner {

// ---- Signs of two parts, one above the other

// 7: the raster weights, the raster and vector confidences, and the qualities.
static void AddFewScores( CDiffFrame& d )
{
	// The braces add five values and AddQualities two more, which makes the seven. Callers add
	// them before their later rules, so these seven are already there when such a rule ends the
	// pattern.
	d.Add( { d.Pair()->DiffRasterWeights(), d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	d.AddQualities();
}

// Whether the lower part (2) is thicker at its top, and how far it hangs below the base line. It goes on without
// structural results.
static void NativePatternC6060( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto lower = h2.Point( 2 );
	// The height test comes first: a character less tall than the stroke width of the line stops
	// here, before RectGuard is asked and before any value is added.
	if( !( d.DontChoose( d.Height() < tools->GetImagesHolder().GetStrokeWidthFromLine() ) && d.RectGuard() ) ) {
		return;
	}
	AddFewScores( d );
	// Both conditions must hold for the second variant to win here: a high quality and a wide gap.
	// Otherwise the pattern goes on to measure the lower part.
	if( !d.Prefer( V2, d.Quality( V2 ) > Ratio( 819 ) && d.Gap( V2 ) > Ratio( 512 ) ) ) {
		return;
	}
	// The point may be dereferenced only after both checks. The two undefined values stand in for
	// the thickness ratio and the overhang, so the number of values is the same on either path.
	if( !h2.IsPresent() || !lower.IsPresent() ) {
		d.AddUndefined( 2 );
		return;
	}
	const CImageRect rect = lower->RasterRect();
	const TDistance thickness = tools->ThicknessInRect( rect.BottomHalf() );
	// Above 1 means thicker at the top: 6 in the top half against 3 in the bottom half gives 2. A
	// bottom half without thickness would divide by zero, hence Undefined.
	d.Add( thickness > 0 ? tools->ThicknessInRect( rect.TopHalf() ) / thickness : Undefined );
	// The overhang is measured by the part's own height, not by the frame: a part 12 high whose
	// bottom lies 9 below the base line gives 0.75.
	d.Add( SafeRectHeight( rect ) > 0 ? BelowBaseLine( d, rect.bottom ) / SafeRectHeight( rect ) : Undefined );
}

// Uses no rules beyond the guard: once that passes, the outcome rests on the scores, the
// proportions of the frame, and the share of its height that lies above the base line.
static void NativePatternC6061( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Guard() ) {
		return;
	}
	AddFewScores( d );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
}

static void NativePatternC6062( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	// Directions are in degrees with y growing downwards: -90 is the top, 90 the bottom, 0 the
	// right and 180 the left. The other patterns read their extremums and contour parts the same
	// way.
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	// The ratio makes sense only for two separate contours. When the highest and the lowest pixel
	// lie on one contour, as in a sign of one piece, it is Undefined.
	d.Add( !sameContours( top, bottom ) ? ContourHeightsRatio( d, top, bottom ) : Undefined );
}

// The heights of the highest and the lowest contour, and the gap between them.
static void NativePatternC6063( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const top = OutermostContour( d, -90 );
	CConnectedContour* const bottom = OutermostContour( d, 90 );
	// Compares the underlying contours: if the search from above and the search from below end on
	// the same one, the sign has a single outermost part and there is no gap to measure.
	const bool areJoined = bottom->Contour() == top->Contour();
	d.Add( areJoined );
	if( areJoined ) {
		// Three undefined values match the three measures below, so a joined sign yields as many
		// values as a separated one.
		d.AddUndefined( 3 );
		return;
	}
	// With a top part 5 high, a bottom part 20 high, a gap of 10 and a frame of 40, the three
	// values are 0.25, 0.5 and 0.25.
	d.Add( top->Height() / bottom->Height() );
	d.Add( bottom->Height() / d.FrameHeight() );
	d.Add( SafeSegmentHeight( shortest3( top, bottom ) ) / d.FrameHeight() );
}

static void NativePatternC6064( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Guard() ) {
		return;
	}
	AddFewScores( d );
	// The overhang is given in small letters, so it does not depend on the sign's own size: 6
	// below the base line with letters 24 high gives 0.25.
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / SmallLetterHeight( d ) );
}

// It goes on without a width, and without structural results.
static void NativePatternC6065( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	// HeightGuard stands here in place of Guard because a character without width must still pass.
	// Keep divisions by the frame width out of this pattern.
	if( !d.HeightGuard() ) {
		return;
	}
	AddFewScores( d );
	AddCoveredOrUndefined( d );
	d.Add( HeightInLetters( d ) );
	d.Add( AboveBaseLine( d, d.Frame().top ) / SmallLetterHeight( d ) );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
}

// The dent in the left side of the lowest contour.
static void NativePatternC6066( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
	CConnectedContour* const lower = OutermostContour( d, 90 );
	// A contour that fails the height test gives Undefined rather than a dent. The part runs from
	// the lowest point to the highest by way of the left; swapping the ends would take the right
	// side.
	d.Add( IsTallerThan( d, lower, 204 )
		? UpCrashOf( tools->GetContourPart( lower->Extremum( 90 ), lower->Extremum( -90 ) ), d.FrameHeight() )
		: Undefined );
}

// Two fifths of the character hang below the base line.
static bool HangsLow( const CDiffFrame& d )
{
	// The comparison is strict. In a frame 1024 high the limit is 409, so a bottom 410 below the
	// base line passes and one 409 below does not.
	return BelowBaseLine( d, d.Frame().bottom ) > Part( 409, d.FrameHeight() );
}

// The first variant wins only where the character hangs low.
static bool WeakLowRules( CDiffFrame& d )
{
	// The links run in order and stop at the first that settles the pair. A first variant that
	// leads without hanging low is not chosen, and the test moves on to the second variant, which
	// has no such condition.
	return d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && HangsLow( d ) ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous, 0 ) && HangsLow( d ) ) && d.Sole( V2, Unanimous, 0 );
}

// 2: the height of the top above the base line in small letters, and the share of the frame below that line.
static void AddPlaceInLine( CDiffFrame& d )
{
	// The two values use different scales. A sign reaching from 30 above the base line to 10 below
	// it, among letters 20 high, gives 30 / 20 = 1.5 and 10 / 40 = 0.25.
	d.Add( AboveBaseLine( d, d.Frame().top ) / SmallLetterHeight( d ) );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

static bool IsSmall( const CDiffFrame& d, CConnectedContour* contour )
{
	// The limit is just under a third of the frame height. A contour of zero height passes too, so
	// callers that divide by its size test for that separately.
	return contour->Height() < Part( 337, d.FrameHeight() );
}

// The extent of a contour across its diameter, by that diameter.
static CFixedNumber Roundness( CConnectedContour* contour )
{
	const CImageSegment diameter = contour->Diameter();
	// A round dot gives about 1, while a stroke 20 long and 5 thick gives 0.25. The diameter must
	// not be zero; callers check the contour's size first.
	return contour->Extent( NormalizeAngle( SafeSegmentAngle( diameter ) + 90 ) ) / preciseDistance( diameter );
}

// The second grapheme has two struct patterns: h2 or h3 holds its hypothesis.
static void NativePatternC6067( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	const auto arc = h2.Arc( 1 );
	// A strong lead counts only if the position agrees: low for the first variant, nothing below
	// the base line for the second. With a frame 40 high and a bottom 4 below the line neither
	// holds, so only the weaker rules can still settle it.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && HangsLow( d ) )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && BelowBaseLine( d, d.Frame().bottom ) <= 0 ) && WeakLowRules( d ) ) )
	{
		return;
	}
	d.AddRecognisers();
	// The coverage of the second grapheme comes from h3 when that pattern matched, and from h2
	// otherwise.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( h3.IsPresent() ? h3 : h2 ) } );
	AddBlackBothWays( d, h1, h2 );
	// The arc is measured only when strokes 2 and 3 are both lacking. The other branch adds three
	// undefined values to keep the count equal.
	if( LacksSegment( h2, 2 ) && LacksSegment( h2, 3 ) ) {
		// The optional stroke 4 is added to the arc, so the length describes the whole tail in
		// character heights.
		d.Add( ( arc->TotalLength() + h2.Segment( 4 )->Length() ) / d.Height() );
		d.Add( TangentAngle( arc ) );
		d.Add( arc->Curvature() / preciseDistance( arc->Tangent() ) );
	} else {
		d.AddUndefined( 3 );
	}
	AddPlaceInLine( d );
	CConnectedContour* const dot = OutermostContour( d, -90 );
	// The height and diameter tests protect the division in Roundness, since IsSmall alone would
	// let an empty contour through.
	d.Add( IsSmall( d, dot ) && dot->Height() > 0 && preciseDistance( dot->Diameter() ) > 0
		? Roundness( dot ) : Undefined );
}

// Against a letter with a curved accent (3).
static void NativePatternC6068( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto accent = h2.Arc( 3 );
	// Only the first variant has a strong rule here. The second can win through the unanimous
	// links of WeakLowRules alone.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && HangsLow( d ) ) && WeakLowRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	AddPlaceInLine( d );
	CConnectedContour* const dot = OutermostContour( d, -90 );
	// A dot below this minimum height gives Undefined, as its roundness would come down to a pixel
	// or so.
	d.Add( IsSmall( d, dot ) && dot->Height() >= Px( 2 ) ? Roundness( dot ) : Undefined );
	d.Add( h2.IsPresent() ? accent->Width() / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? accent->RightDimentionlessLinearity() : Undefined );
}

static void NativePatternC6069( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// All three rules name the first variant, each asking for a different kind of agreement. A
	// lead of the second variant settles nothing here and shows only in the values.
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Sole( V1, Weights ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
}

// The guard, the vote and the number of contours, and the usual rules; then 17: the recognisers, what the hypotheses
// cover, and what either has beyond the other.
static bool AddCountedStandard( CDiffFrame& d )
{
	// A false result tells the caller to add nothing more. It can come before any value, when the
	// guard fails, or after the vote and the contours, when the rules have settled the pair.
	if( !d.Guard() ) {
		return false;
	}
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return false;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	return true;
}

static void NativePatternC6070( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( AddCountedStandard( d ) ) {
		// The part from 135 to -135 passes through 180, so it is the left side.
		d.Add( RightDeviationOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
		d.Add( SegmentAngle( h2, 1 ) );
	}
}

// ---- A corner that opens to the right

// Against an arc (1), which may begin with a curl, and an optional stroke (2).
static void NativePatternC6071( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && SegmentNeededRules( d, 2 ) ) ) {
		return;
	}
	d.AddRecognisers();
	// The loop runs once for each arm and tests the hypothesis inside, so two values are added
	// even when it is absent. An arm that bends equally to both sides gives 0, and the sign tells
	// which bend is larger.
	for( const CSegmentRef& arm : { h1.Segment( 1 ), h1.Segment( 2 ) } ) {
		d.Add( h1.IsPresent() ? arm->LeftDimentionlessLinearity() - arm->RightDimentionlessLinearity() : Undefined );
	}
	// True when the tangent starts somewhere other than the arc's first point, as it does when a
	// curl comes before the main bow.
	d.Add( h2.IsPresent() ? arc->Tangent().source != arc->First() : Undefined );
	d.Add( SegmentPresence( h2, 2 ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

// Against a stem (1) with a base (2): how symmetric the arms are about the tip.
static void NativePatternC6072( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && SegmentNeededRules( d, 1 ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	const CContourPixel lowerPixel = BottomHalfExtremum( d, 30 ), tipPixel = d.Extremum( 170 );
	const CImagePoint upper = ContourPixelToImagePoint( d.Extremum( -45 ) );
	const CImagePoint tip = ContourPixelToImagePoint( tipPixel ), lower = ContourPixelToImagePoint( lowerPixel );
	// Zero means that both ends are equally far from the tip. Distances of 30 and 24 in a frame 40
	// wide give 0.15, whichever end is farther.
	d.Add( abs( DistanceBetweenPoints( lower, tip ) - DistanceBetweenPoints( upper, tip ) ) / d.FrameWidth() );
	// Measures how far the tip lies from the middle height of the frame, upwards or downwards
	// alike.
	d.Add( abs( LowerBy( SafeRectCenter( d.Frame() ), tip ) ) / d.FrameHeight() );
	// If both searches end on the same pixel there is no segment, and so no direction to take.
	d.Add( lowerPixel != tipPixel ? SafeSegmentAngle( { tip, lower } ) : Undefined );
	d.Add( { SegmentAngle( h1, 1 ), SegmentAngle( h1, 2 ), SegmentAngle( h2, 1 ), SegmentAngle( h2, 2 ) } );
	// The arms start at the tip, so it is their last points that are compared. Equal reach to the
	// right gives 0.
	d.Add( h1.IsPresent()
		? abs( RighterBy( h1.Segment( 1 )->Last(), h1.Segment( 2 )->Last() ) ) / d.Width() : Undefined );
}

static void NativePatternC6073( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// The hollow of a left side is sought in direction 0, inwards to the right, and is scaled by
	// the width because it runs sideways.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	d.Add( SegmentAngle( h1, 2 ) );
}

static void NativePatternC6075( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Past the guard no rule can end this pattern, and the measures come before the scores. The
	// scale is the width when the second hypothesis is present and the height when it is not.
	d.Add( d.BlackOrRest( h2, h1, h1, h2.IsPresent() ? d.Width() : d.Height() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -60, 60 ), 180, d.FrameWidth() ) );
	d.Add( SegmentAngle( h2, 1 ) );
	d.Add( { d.Pair()->DiffVectorWeights(), d.Pair()->DiffRasterWeights() } );
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.AddQualities();
}

// The proportions and the hollow of the right side.
static void NativePatternC6076( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const auto right = d.GetContourPart( -90, 90 );
	// The part may be undefined, and then it has no rectangle to measure. A right side 10 wide and
	// 40 high gives 0.25.
	d.Add( right->IsDefined() ? SafeRectWidth( right->Rect() ) / SafeRectHeight( right->Rect() ) : Undefined );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
}

// The dent under the lower arm.
static void NativePatternC6077( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const body = OutermostContour( d, 180 );
	// The dent is sought along the underside, from the lower right round to the left, and is
	// scaled by the contour's own height: 8 in a contour 40 high gives 0.2.
	d.Add( IsTallerThan( d, body, 819 )
		? UpCrashOf( tools->GetContourPart( body->Extremum( 60 ), body->Extremum( 170 ) ), body->Height() )
		: Undefined );
}

static void NativePatternC6078( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// One height test covers both values. The first is false when the topmost pixel belongs to
	// another contour, such as a separate dot; the second tells of a hole that is large against
	// the line thickness.
	if( IsTallerThan( d, body, 409 ) ) {
		d.Add( { body->HasPixel( d.Extremum( -90 ) ), body->HasLargeInside( d.LineThickness() ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6079( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC6080( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// Positive when the lower right corner lies lower than the lower left one.
	d.Add( LowerBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameHeight() );
	d.Add( { SegmentAngle( h2, 3 ), SegmentAngle( h2, 1 ) } );
}

// Against an arc (1): how the arms bulge, and how blunt the tip is.
static void NativePatternC6081( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h1.Segment( 1 ), second = h1.Segment( 2 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	// This part is the upper flank and the next the lower one; both leave out the tip at 180.
	d.Add( LeftDeviationOf( d.GetContourPart( -170, -45 ), d.FrameWidth() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 170 ), d.FrameWidth() ) );
	// On a sharp tip both extremums fall close together and give about 0. A blunt tip 6 high in a
	// frame of 40 gives 0.15.
	d.Add( LowerBy( d.Extremum( 170 ), d.Extremum( -170 ) ) / d.FrameHeight() );
	// The bends are summed only when both arms start at the same point. From there the outer side
	// is the left of the upper arm and the right of the lower one.
	d.Add( h1.IsPresent() && first->SourcePointIndex() == second->SourcePointIndex()
		? second->RightDimentionlessLinearity() + first->LeftDimentionlessLinearity() : Undefined );
	// Needs only some shared point, not a shared start, so it can be defined where the sum above
	// is not.
	d.Add( h1.IsPresent() && hasCommonPoints( first, second ) ? first->LeftDimentionlessLinearity() : Undefined );
	d.Add( FirstArcTurn( d, h2, false ) );
}

static void NativePatternC6082( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( AddCountedStandard( d ) ) {
		d.Add( d.White( h2, h1 ) );
		d.Add( RightDeviationOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
		d.Add( { SegmentLeftBend( h1, 1 ), SegmentRightBend( h1, 2 ), FirstArcTurn( d, h2, false ) } );
	}
}

static void NativePatternC6083( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( AddCountedStandard( d ) ) {
		d.Add( SegmentAngle( h2, 1 ) );
		d.Add( d.FrameHeight() / d.FrameWidth() );
	}
}

static void NativePatternC6084( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( AddCountedStandard( d ) ) {
		d.Add( d.White( h2, h1 ) );
		// From -135 to -45 the part runs along the top, from the upper left to the upper right.
		d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
		d.Add( SegmentRightBend( h1, 1 ) );
		d.Add( d.FrameHeight() / d.FrameWidth() );
	}
}

// The table of the wedge patterns enters 6087 as the same as 6085, so a change here reaches that
// pair too.
static void NativePatternC6085( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( HeightInLetters( d ) );
}

// A const at namespace scope is local to its source file unless declared extern. Pair 6074 has no
// function of its own and is entered as the same as 5227.
extern const CNativePatterns Patterns = {
	{ 6060, NativePatternC6060 }, { 6061, NativePatternC6061 }, { 6062, NativePatternC6062 },
	{ 6063, NativePatternC6063 }, { 6064, NativePatternC6064 }, { 6065, NativePatternC6065 },
	{ 6066, NativePatternC6066 }, { 6067, NativePatternC6067 }, { 6068, NativePatternC6068 },
	{ 6069, NativePatternC6069 }, { 6070, NativePatternC6070 }, { 6071, NativePatternC6071 },
	{ 6072, NativePatternC6072 }, { 6073, NativePatternC6073 }, { 6074, SameAs( 5227 ) },
	{ 6075, NativePatternC6075 }, { 6076, NativePatternC6076 }, { 6077, NativePatternC6077 },
	{ 6078, NativePatternC6078 }, { 6079, NativePatternC6079 }, { 6080, NativePatternC6080 },
	{ 6081, NativePatternC6081 }, { 6082, NativePatternC6082 }, { 6083, NativePatternC6083 },
	{ 6084, NativePatternC6084 }, { 6085, NativePatternC6085 } };

} // namespace Native::C6060_PunctuationByPlaceAndCorner
