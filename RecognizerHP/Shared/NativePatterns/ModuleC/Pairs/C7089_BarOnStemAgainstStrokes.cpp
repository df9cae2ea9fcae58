// The first grapheme is a bar (1) on top of a stem (2). It is told from stems with hooks, dots and marks, by how flat
// and how whole its top is.
#include "DifferenceRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7089_BarOnStemAgainstStrokes {

// The rules are joined by &&, so the first one that returns false ends the method before a feature
// is written. Past them the features follow in a fixed order. The calls carry no names, so a
// feature is known by its place alone, and adding, dropping or moving a call shifts those behind
// it.
static void NativePatternC7089( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.StructGuard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( HollowFromAbove( d ) );
	d.Add( SegmentRightBend( h1, 1 ) );
}

// A bar that has come off its stem, against a dot.
static void NativePatternC7090( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d, { .FirstGap = 163 } ) ) ) {
		return;
	}
	AddLevelsBeforeDifferences( d );
	AddBlackBothWays( d, h2, h1 );
	AddCoveredOrUndefined( d );
	// The topmost and the lowest point lie on different contours when the bar is off its stem. On
	// a single contour the upper and the lower one below would be the same, and their gap would
	// mean nothing.
	const bool areApart = !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) );
	d.Add( areApart );
	if( !areApart ) {
		// Stands in for the four features written further down (two heights, the gap and the
		// distance from bar to stem), so that both ways out give the same number.
		d.AddUndefined( 4 );
		return;
	}
	const auto upper = OutermostContour( d, -90 ), lower = OutermostContour( d, 90 );
	// Both heights are divided by the width of the upper contour. An upper contour 4 high and 10
	// wide over a lower one 30 high gives 0.4 and 3.
	d.Add( { upper->Height() / upper->Width(), lower->Height() / upper->Width() } );
	// The white rows between the two contours, by the height of the lower one: a gap of 3 over a
	// height of 30 gives 0.1. It turns negative where the contours overlap in height.
	d.Add( LowerBy( lower->Extremum( -90 ), upper->Extremum( 90 ) ) / lower->Height() );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->DistanceTo( h1.Segment( 2 )->First() ) / d.Height() : Undefined );
}

// A thick top may be a loop that has run together.
static void NativePatternC7091( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const CImageRect frame = d.Frame();
	// The weight has to be known before the rules, as the first of them uses it. It is therefore
	// written even when a rule then ends the method.
	const CFixedNumber topWeight = tools->ThicknessInRect( frame.TopHalf() )
		/ tools->ThicknessInRect( frame.BottomHalf() );
	d.Add( topWeight );
	// A clear lead of V1 counts here only while the top is not too heavy for the bottom. With a
	// heavy top it goes on to the later rules and features. V2 leads without such a condition.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && topWeight < Ratio( 1228 ) )
		&& d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

// The second grapheme has optional arcs (2, 3) and an optional segment (4).
static void NativePatternC7092( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// These parts are fetched before it is known whether their hypotheses are present. They are
	// read further down only behind a presence test.
	const auto bar = h1.Segment( 1 ), stem = h1.Segment( 2 );
	const auto hook = h2.Arc( 2 ), flag = h2.Arc( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Written ahead of the lead rules, so it is there even when one of them ends the method.
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	if( !( d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 163, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	AddLevelsBeforeDifferences( d );
	AddBlackBothWays( d, h2, h1 );
	AddCoveredOrUndefined( d );
	if( h1.IsPresent() ) {
		d.Add( ProjectionPointToSegment( stem->First(), bar->GetSegment() ) );
		d.Add( { LinearitySum( bar ), stem->Height() / d.Width() } );
	} else {
		// One projection and a pair make three features, and the same number is filled in when the
		// first hypothesis is absent.
		d.AddUndefined( 3 );
	}
	// The flag is optional, so its hypothesis may be present without it. This one test guards the
	// three features that read it.
	const bool hasFlag = h2.IsPresent() && flag.IsPresent();
	d.Add( hasFlag ? flag->LeftDimentionlessLinearity() : Undefined );
	// Two features, the right tip (20) first and then the left one (160): how far each hangs below
	// the top of the frame. A tip 6 pixels down at a line thickness of 3 gives 2.
	for( const TDirection side : { 20, 160 } ) {
		const CContourPixel tip = TopHalfExtremum( d, side );
		d.Add( tip.IsDefined() ? LowerBy( tip, d.Frame().top ) / d.LineThickness() : Undefined );
	}
	const auto top = d.GetContourPart( -160, -20 );
	d.Add( { UpCrashOf( top, d.Height() ), DownCrashOf( top, d.Height() ) } );
	if( h2.IsPresent() && hook.IsPresent() ) {
		// The optional segment widens the rectangle when it is there. Without it the hook is
		// measured alone.
		const CImageRect rect = HasSegment( h2, 4 ) ? RectUnion( hook->Rect(), h2.Segment( 4 )->Rect() ) : hook->Rect();
		d.Add( SafeRectHeight( rect ) / d.Height() );
	} else {
		d.AddUndefined( 1 );
	}
	d.Add( hasFlag ? flag->Height() / d.Height() : Undefined );
	// An absent flag counts as width 0 here, while its height just above is Undefined. The two are
	// not interchangeable.
	d.Add( hasFlag ? flag->Width() / d.Width() : Ratio( 0 ) );
}

// Runs on the vote and the confidence rules, then compares the outline between the two tips of the
// top with the flag of the second grapheme and the way the bar sits on the stem.
static void NativePatternC7093( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 2 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d, { .FirstGap = 163 } ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOrUndefined( d );
	d.Add( d.Black( h2, h1 ) );
	// Both ends are looked for in the upper half, so a foot of the stem that reaches further out
	// sideways cannot be taken for a tip of the bar.
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -150 ), TopHalfExtremum( d, -30 ) );
	d.Add( UpCrashOf( top, d.LineThickness() ) );
	d.Add( h2.IsPresent() && h2.Arc( 3 ).IsPresent() ? h2.Arc( 3 )->RightDimentionlessLinearity() : Undefined );
	// The distance is signed, so a stem that starts beyond the bar differs from one that starts
	// short of it by the same amount.
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->SignedDistanceToPoint( stem->First() ) / stem->Height() : Undefined );
	d.Add( SegmentRightBend( h1, 2 ) );
}

// How far the top reaches to the left of the stem, and how far to the right.
static void NativePatternC7094( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 2 );
	// Both tips are lambdas, so nothing is searched when the rules end the method early. The
	// search runs again at each call.
	const auto left = [&] { return ContourPixelToImagePoint( TopHalfExtremum( d, -150 ) ); };
	const auto right = [&] { return ContourPixelToImagePoint( TopHalfExtremum( d, -30 ) ); };
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 163, Unanimous )
		&& d.Sole( V1, Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOrUndefined( d );
	d.Add( d.Black( h1, h2 ) );
	// Stays 0 without the first hypothesis, so the one test for a positive reach below covers both
	// a missing stem and a division by zero. With 12 to the left and 4 to the right the feature is
	// 3.
	const TDistance rightReach = h1.IsPresent() ? stem->DistanceTo( right() ) : 0;
	d.Add( rightReach > 0 ? stem->DistanceTo( left() ) / rightReach : Undefined );
	d.Add( h2.IsPresent() ? DistanceFromPointToLine( left(), h2.Segment( 1 )->GetLine() )
		/ preciseDistance( CImageSegment::Create( left(), right() ) ) : Undefined );
	d.Add( h2.IsPresent() && h2.Arc( 2 ).IsPresent() ? d.Turn( h2.Arc( 2 ), d.LineThickness(), true ) : Undefined );
}

// Takes the recognisers and both differences in one direction, then how far the upper outline
// strays to the left, measured against the frame height.
static void NativePatternC7095( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

// The width of the contour below the middle of the frame by its width above.
static CFeature LowerWidthByUpper( const CDiffFrame& d, CConnectedContour* body )
{
	CImageTools* const tools = d.Tools();
	const CImageLine fromRight( d.Frame().RightSide().Middle(), 180 );
	// The left end is the point of the body nearest to the middle of the frame's side. The right
	// end comes from a scan leftwards, which stops at the first black it meets.
	const CContourPixel left = nearestPointOnContour( d.Frame().LeftSide().Middle(), body );
	const CContourPixel right = tools->FindContourPixelFromWhiteToBlack( fromRight );
	// The order of the ends picks the part: from left to right the outline runs over the top, from
	// right to left along the bottom. Swapping them would turn the ratio over.
	const auto upper = tools->GetContourPart( left, right ), lower = tools->GetContourPart( right, left );
	// Both parts must exist and the upper one must have a width, as it is the divisor. A lower
	// width of 12 under an upper one of 8 gives 1.5.
	return upper->IsDefined() && lower->IsDefined() && SafeRectWidth( upper->Rect() ) > 0
		? SafeRectWidth( lower->Rect() ) / SafeRectWidth( upper->Rect() ) : Undefined;
}

// Looks at how a separate top and the body lie to each other, and at how the body widens
// downwards.
static void NativePatternC7096( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( { d.Black( h2, h1 ), SegmentAngle( h2, 3 ) } );
	const auto upper = OutermostContour( d, -90 ), body = OutermostContour( d, 90 );
	// Asked only for a top larger than a speck and a body of some height. Otherwise the feature is
	// Undefined, which is not the same as false.
	d.Add( upper->Rect().DiagonalLength() > Part( 1536, d.LineThickness() ) && IsTallerThan( d, body, 409 )
		? interectsClosedClosed( upper, body ) : Undefined );
	// The bound is higher than the one just above (921 against 409), because the helper cuts the
	// body at the middle of the frame.
	d.Add( IsTallerThan( d, body, 921 ) ? LowerWidthByUpper( d, body ) : Undefined );
}

// Measures the topmost contour alone: its outline from the lower left over the top to the right,
// and the hollow in its right side.
static void NativePatternC7097( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	const auto upper = OutermostContour( d, -90 );
	// A low topmost contour is a loose piece without sides worth measuring, so its two features
	// are filled in as Undefined.
	if( IsTallerThan( d, upper, 819 ) ) {
		d.Add( UpCrashOf( SideOf( d, upper, 120, -10 ), upper->Height() ) );
		d.Add( WhiteHillOf( SideOf( d, upper, -80, 80 ), 180, upper->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// The second grapheme has two patterns, each with a mark of two strokes. The last feature is the hollow under the mark.
static void NativePatternC7098( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), first = d.Hypothesis( 4 ), second = d.Hypothesis( 5 );
	// Takes the number of the left stroke and expects the right one at the next number: 4 and 5 in
	// the first pattern, 3 and 4 in the second. The bends are mirrored, right for the left stroke
	// and left for the right one.
	const auto addMark = [&]( const CCompoundRef& h, int left ) {
		d.Add( HasSegment( h, left ) ? SegmentRightBend( h, left ) : Undefined );
		d.Add( HasSegment( h, left + 1 ) ? SegmentLeftBend( h, left + 1 ) : Undefined );
	};
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 256, Weights ) && d.Lead( V2, 358, 358, Weights )
		&& d.Sole( V1, Weights ) ) )
	{
		return;
	}
	d.AddRecognisers();
	// The second pattern stands for the grapheme when it is present, and the first one otherwise.
	// The black differences below are written for both.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( second.IsPresent() ? second : first ) } );
	AddBlackBothWays( d, h1, first );
	AddBlackBothWays( d, h1, second );
	addMark( first, 4 );
	addMark( second, 3 );
	d.Add( sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) );
	const auto mark = OutermostContour( d, -90 );
	// The mark must be more than two lines high, yet well short of the frame. At a line thickness
	// of 3 a height of 6 is refused and 7 passes the first half.
	if( mark->Height() > 2 * d.LineThickness() && mark->Height() < Part( 819, d.FrameHeight() ) ) {
		// The lowest points of the two halves. Going from the right one to the left one follows
		// the underside of the mark; the other order would go over its top.
		const CContourPixel left = mark->ExtremumInRect( 95, mark->Rect().LeftHalf() );
		const CContourPixel right = mark->ExtremumInRect( 85, mark->Rect().RightHalf() );
		d.Add( RightDeviationOf( tools->GetContourPart( right, left ), d.Height() ) );
	} else {
		d.AddUndefined( 1 );
	}
}

// The lead and sole rules here are given for V1 alone. An image that passes them is described by
// its number of contours and the right side of its body.
static void NativePatternC7099( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Sole( V1, Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	// The body must lie between the two height bounds: neither a low remnant nor nearly the whole
	// frame.
	d.Add( IsTallerThan( d, body, 307 ) && body->Height() < Part( 921, d.FrameHeight() )
		? RightDeviationOf( SideOf( d, body, -60, 60 ), d.FrameHeight() ) : Undefined );
}

// The one shape feature is the lower left outline, from just left of the bottom up to just above
// the middle of the left side.
static void NativePatternC7100( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( RightDeviationOf( d.GetContourPart( 100, -170 ), d.FrameWidth() ) );
}

// A const at namespace scope is private to its file unless it is declared extern, so the word is
// needed for the table to be reached from elsewhere. The number in an entry is what ties a pattern
// to its function.
extern const CNativePatterns Patterns = {
	{ 7089, NativePatternC7089 }, { 7090, NativePatternC7090 }, { 7091, NativePatternC7091 },
	{ 7092, NativePatternC7092 }, { 7093, NativePatternC7093 }, { 7094, NativePatternC7094 },
	{ 7095, NativePatternC7095 }, { 7096, NativePatternC7096 }, { 7097, NativePatternC7097 },
	{ 7098, NativePatternC7098 }, { 7099, NativePatternC7099 }, { 7100, NativePatternC7100 } };

} // namespace Native::C7089_BarOnStemAgainstStrokes
