// The first grapheme is a wedge that points to the right: an upper (1) and a lower stroke (2). It is told from arcs,
// from other corners, and from shapes with more contours or with holes.
#include "FrameMeasures.h"
#include "SubElementFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6086_WedgeAgainstOthers {

// 2: how far the two strokes bend outwards.
static void AddWedgeBends( CDiffFrame& d, const CCompoundRef& wedge )
{
	// Both strokes run rightwards to the tip, so outwards is the left of the upper stroke and the
	// right of the lower one. Swapping the two would measure the bend into the wedge.
	d.Add( { SegmentLeftBend( wedge, 1 ), SegmentRightBend( wedge, 2 ) } );
}

static void NativePatternC6086( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contours are added before the rules, so they are present even when
	// ConfidenceRules ends the pattern.
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	const auto left = d.GetContourPart( 135, -135 );
	// The left side is measured both ways, as it may bulge outwards in one place and be hollow in
	// another.
	d.Add( { RightDeviationOf( left, d.FrameWidth() ), LeftDeviationOf( left, d.FrameWidth() ) } );
	AddWedgeBends( d, h1 );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
}

static void NativePatternC6088( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// The part goes over the top from the upper left to the upper right. Taking both ends from the
	// top half keeps a lower stroke from supplying them.
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -150 ), TopHalfExtremum( d, -30 ) );
	d.Add( LeftDeviationOf( top, d.FrameHeight() ) );
}

static void NativePatternC6090( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The argument passed for the contours grows with the character: two fifths of the frame width
	// here, where 6091 takes a quarter, 10 for a frame 40 wide.
	AddVoteAndContours( d, Part( 409, d.FrameWidth() ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( FirstArcTurn( d, h2, false ) );
}

static void NativePatternC6091( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Part( 256, d.FrameWidth() ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.White( h1, h2 ), d.Black( h2, h1 ) } );
	AddWedgeBends( d, h1 );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// The second grapheme is an arc (1), whose lead counts only with its optional stroke (2). A wedge is symmetric.
static void NativePatternC6092( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The guard and these rules come before any value, so a pair settled here leaves no values
	// behind.
	if( !( d.Guard() && SegmentNeededRules( d, 2 ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	const CContourPixel top = d.Extremum( -135 ), bottom = d.Extremum( 135 ), tip = d.Extremum( 0 );
	// Measures from either open end to the shared tip, so both distances in the next value are
	// taken in the same way.
	const auto toTip = [&]( CContourPixel end ) {
		return DistanceBetweenPoints( ContourPixelToImagePoint( end ), ContourPixelToImagePoint( tip ) );
	};
	// A symmetric wedge gives 0. Ends 30 and 26 away from the tip in a frame 40 wide give 0.1.
	d.Add( abs( toTip( top ) - toTip( bottom ) ) / d.FrameWidth() );
	d.Add( abs( LowerBy( SafeRectCenter( d.Frame() ), tip ) ) / d.FrameHeight() );
	d.Add( LeftDeviationOf( tools->GetContourPart( top, tip ), d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( { SegmentRightBend( h1, 2 ), SegmentAngle( h1, 2 ) } );
	// The strokes of a wedge meet at their last points, so the open ends are their first points.
	// Taking the last ones would compare the tip with itself.
	d.Add( h1.IsPresent()
		? abs( RighterBy( h1.Segment( 1 )->First(), h1.Segment( 2 )->First() ) ) / d.Width() : Undefined );
}

static void NativePatternC6093( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const auto left = d.GetContourPart( 90, -90 );
	// Only a defined part has a rectangle to divide. The part from 90 to -90 is the left side,
	// where this wedge is open.
	d.Add( left->IsDefined() ? SafeRectWidth( left->Rect() ) / SafeRectHeight( left->Rect() ) : Undefined );
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
}

static void NativePatternC6094( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// Positive when the lower left corner lies lower than the lower right one; 6080 takes the two
	// corners the other way round.
	d.Add( LowerBy( d.Extremum( 135 ), d.Extremum( 45 ) ) / d.FrameHeight() );
	d.Add( { SegmentAngle( h2, 3 ), SegmentAngle( h2, 1 ) } );
}

// Against one arc: how much the flanks bulge, and how blunt the tip is.
static void NativePatternC6095( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Segment( 1 ), lower = h1.Segment( 2 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	// The flanks stop 10 degrees short of the tip on either side, which leaves the tip itself to
	// the height measure that follows them.
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -10 ), d.FrameWidth() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 10, 135 ), d.FrameWidth() ) );
	d.Add( LowerBy( d.Extremum( 10 ), d.Extremum( -10 ) ) / d.FrameHeight() );
	// The outward bends are summed only when both strokes end at the same point and so form a true
	// tip.
	d.Add( h1.IsPresent() && upper->DestPointIndex() == lower->DestPointIndex()
		? upper->LeftDimentionlessLinearity() + lower->RightDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC6096( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	// The left side is searched upwards here, in direction -90, so the hollow is scaled by the
	// height and not by the width.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), -90, d.FrameHeight() ) );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
}

// The rules by the weights, then 14: the scores, the covered shares, and what the second hypothesis lacks.
static bool RulesAndCoverage( CDiffFrame& d )
{
	// On false nothing has been added yet. Callers with further values of their own must then
	// return without adding them.
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return false;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	return true;
}

static void NativePatternC6099( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The result can be dropped because nothing follows; the shared part is the whole pattern.
	RulesAndCoverage( d );
}

static void NativePatternC6100( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( RulesAndCoverage( d ) ) {
		// The crossings are taken from the middle of the top side straight down, 512 being half of
		// 1024.
		d.Add( CrossingsFrom( d, d.Frame().TopSide(), 512, 90 ) );
	}
}

// Never decides by itself.
static void NativePatternC6101( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Guard() ) {
		return;
	}

	d.Add( d.Pair()->DiffRasterWeights() );
	AddConfidencesContourLast( d );
	d.AddQualities();
	AddCoveredOr0( d );
}

static void NativePatternC6102( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	d.Add( CrossingsFrom( d, d.Frame().LeftSide(), 409, 0 ) );
	// The scores come last here, after the two measures, unlike in the neighbouring patterns.
	AddScoresWithStructDifference( d );
}

// Whether the top belongs to the lowest contour, and how deep that one is hollowed from above.
static void NativePatternC6105( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !RulesAndCoverage( d ) ) {
		return;
	}

	d.Add( IsTopOnBody( d ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The side runs from the left over the top nearly to the right, and the hollow is sought
	// downwards. It is scaled by the contour's own height, and a contour that is too low gives
	// Undefined.
	d.Add( IsTallerThan( d, body, 409 ) ? WhiteHillOf( SideOf( d, body, 180, -10 ), 90, body->Height() ) : Undefined );
}

static void NativePatternC6106( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	d.Add( CrossingsFrom( d, d.Frame().TopSide(), 512, 90 ) );
	CConnectedContour* const body = OutermostContour( d, 0 );
	// The hole is looked for in the rightmost contour, and only if that contour is tall enough; a
	// low one gives Undefined, not false.
	d.Add( IsTallerThan( d, body, 512 ) ? body->HasLargeInside( d.LineThickness() ) : Undefined );
}

// The hole of the lowest contour and the hollow in its right side. The vector confidences take no part.
static void NativePatternC6107( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ) } );
	// The differences repeat what the values above imply, but give the lead directly: 0.9 against
	// 0.7 is 0.2, and a negative value favours the second variant.
	d.Add( { d.Raster( V1 ) - d.Raster( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( !IsTallerThan( d, body, 409 ) ) {
		// Two undefined values replace the hole and the hollow, so both paths add the same number.
		d.AddUndefined( 2 );
		return;
	}
	CConnectedContour* const hole = tools->GetInternalContour( body, body->Rect() );
	// Diagonals compare the sizes in one number: a hole of 3 by 4 in a contour of 12 by 16 gives 5
	// / 20 = 0.25. Without a hole the value is Undefined, not 0.
	d.Add( hole->IsDefined() ? hole->Rect().DiagonalLength() / body->Rect().DiagonalLength() : Undefined );
	// The point on the frame's side need not touch the ink, so the nearest point of the contour is
	// used. From there to the lowest point the part covers the lower right side.
	const CContourPixel shoulder = nearestPointOnContour( GetMiddlePoint( d.Frame().RightSide(), 307 ), body );
	d.Add( WhiteHillOf( tools->GetContourPart( shoulder, body->Extremum( 90 ) ), 180, body->Height() ) );
}

static void NativePatternC6108( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	if( !WeightsRules( d ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentBend( h2, 3 ) );
	// The part runs over the top and down the right side to the lower right corner, and its dent
	// is counted in line thicknesses.
	d.Add( UpCrashOf( d.GetContourPart( -120, 45 ), d.LineThickness() ) );
}

// Pairs 6101, 6103 and 6104 share one function, so a change to it reaches all three. Entries with
// SameAs take the pattern of another number and need no function here.
extern const CNativePatterns Patterns = {
	{ 6086, NativePatternC6086 }, { 6087, SameAs( 6085 ) }, { 6088, NativePatternC6088 }, { 6089, SameAs( 5470 ) },
	{ 6090, NativePatternC6090 }, { 6091, NativePatternC6091 }, { 6092, NativePatternC6092 },
	{ 6093, NativePatternC6093 }, { 6094, NativePatternC6094 }, { 6095, NativePatternC6095 },
	{ 6096, NativePatternC6096 }, { 6097, SameAs( 5470 ) }, { 6098, SameAs( 5470 ) }, { 6099, NativePatternC6099 },
	{ 6100, NativePatternC6100 }, { 6101, NativePatternC6101 }, { 6102, NativePatternC6102 },
	{ 6103, NativePatternC6101 }, { 6104, NativePatternC6101 }, { 6105, NativePatternC6105 },
	{ 6106, NativePatternC6106 }, { 6107, NativePatternC6107 }, { 6108, NativePatternC6108 } };

} // namespace Native::C6086_WedgeAgainstOthers
