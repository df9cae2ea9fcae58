// A bowl under a bar against letters of stems and arcs, and against those that fall into several contours: the hollows
// of the outline, and how smooth the bowl and how straight the other's stem is.
#include "FrameMeasures.h"
#include "BarredBowl.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5702_BarredBowlAgainstLetters {

// 2, in lines: the thickness of the wall on the left of the hole, and the bump on the hole's right side; 0 without a
// hole. Only of a contour of some height.
static void AddClosedBowl( CDiffFrame& d, CContourPixel outline, CSingleContourPart* left )
{
	CImageTools* const tools = d.Tools();
	CConnectedContour* const body = tools->GetContour( outline );
	// Part counts in 1024ths, so 409 is about two fifths: in a frame 100 high, a contour up to 39
	// high is passed over and both values are undefined.
	if( body->Height() <= Part( 409, d.FrameHeight() ) ) {
		d.AddUndefined( 2 );
		return;
	}
	CConnectedContour* const hole = tools->GetInternalContour( body, d.Rect() );
	// A tall contour without a hole gets an undefined wall but a bump of 0, which keeps it
	// distinct from a contour that is too low. Whichever way the function ends, it has added
	// exactly two values.
	if( !hole->IsDefined() ) {
		d.Add( { Undefined, 0 } );
		return;
	}
	d.Add( LeftWallOf( d, left, hole ) );
	// Runs down the hole's side from its top (-90) to its bottom (90). The result is in line
	// thicknesses, so 1 means a bump as deep as the line is thick.
	const auto holeSide = tools->GetContourPart( hole->Extremum( -90 ), hole->Extremum( 90 ) );
	d.Add( holeSide->ConvexityDownCrash() / d.LineThickness() );
}

// The second grapheme: a stem (1) with a lower bowl (3). No rule decides for it.
static void NativePatternC5702( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Either hypothesis may be absent. The arcs and the stem taken from them here are therefore
	// read further down only behind a presence test or HasNeck.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 ), belly = h2.Arc( 3 );
	const auto stem = h2.Segment( 1 );
	if( !d.Guard() ) {
		return;
	}
	// The confidence products and the vote go in ahead of the rules, so they are recorded even
	// when a rule ends the function. What stands below the rules is added only for a pair that
	// they leave open.
	d.AddConfidenceProducts();
	d.AddVote();
	// The rules are joined by &&, so the first that returns false skips the rest, and their order
	// is their priority. The first asks for the best quality and a gap above 512/1024, one half.
	if( !( d.Prefer( V1, d.Quality( V1 ) == BEST_QUALITY && d.Gap( V1 ) > Ratio( 512 ) ) && d.Lead( V1, 819, 614 )
		&& d.Lead( V1, 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) )
	{
		return;
	}

	const bool has2 = h2.IsPresent();
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	const auto left = d.GetContourPart( 135, -135 );
	// Once this is true, the left side, the first hypothesis and a ring-shaped bowl are all known
	// to exist. The lines that depend on it need no further test.
	const bool isClosed = left->IsDefined() && h1.IsPresent() && bowl->IsCircle();
	d.Add( isClosed ? left->ConvexityUpCrash() / bowl->Width() : Undefined );
	d.Add( has2 ? LinearitySum( stem ) : Undefined );
	// A jump is measured only in a stem that crosses white. Without white the value is undefined
	// rather than 0.
	d.Add( has2 && stem->WhiteSegmentsLength() > 0
		? preciseDistance( stem->MaxJump() ) / d.LineThickness() : Undefined );
	if( isClosed ) {
		AddClosedBowl( d, d.Extremum( 135 ), left );
	} else {
		d.AddUndefined( 2 );
	}
	// LowerBy is positive when its first point is the lower one. A belly 40 high that ends 10
	// below the stem's end gives 0.25, and one that ends 10 above it gives -0.25.
	d.Add( has2 ? LowerBy( belly->Last(), stem->Last() ) / belly->Height() : Undefined );
	// The depth of the belly's bottom is taken only if the previous value is positive. Otherwise
	// the place is filled with an undefined value, so the later features keep their positions.
	d.Add( has2 && LowerBy( belly->Last(), stem->Last() ) > 0
		? LowerBy( belly->Bottom(), stem->Last() ) / belly->Height() : Undefined );
	d.Add( HasNeck( h1 ) ? LowerBy( bowl->Last(), h1.Segment( 3 )->Last() ) / bowl->Height() : Undefined );
}

static void NativePatternC5703( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 );
	const auto neck = h1.Segment( 3 ), stroke = h2.Segment( 3 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, ReachesLead( d, V1, 307, 153, Unanimous ) ) && d.Sole( Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// Takes the curvature only of an open bowl that does not begin at the point where its neck
	// ends. The neck is optional, so its presence is tested before its index is read.
	d.Add( h1.IsPresent() && !bowl->IsCircle()
		&& ( !neck.IsPresent() || bowl->SourcePointIndex() != neck->DestPointIndex() )
		? bowl->Curvature() / TangentExtent( bowl ) : Undefined );
	// One stretch of outline serves two features: the hollow that goes in sideways, by the width,
	// and the one that goes down, by the height.
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( WhiteHillOf( right, 180, d.Width() ) );
	d.Add( WhiteHillOf( right, 90, d.Height() ) );
	d.Add( h1.IsPresent() ? bowl->TotalStrictness() / d.LineThickness() : Undefined );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
	d.Add( FirstArcTurn( d, h1, true ) );
	// This stroke can be missing from a hypothesis that is itself present, hence the two tests.
	d.Add( h2.IsPresent() && stroke.IsPresent() ? stroke->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC5704( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOrUndefined( d );
	// Comparing the hypotheses with each other needs both of them. Each branch fills the same two
	// positions, so the length of the feature list does not depend on which one is taken.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	} else {
		// The gaps take the place of the black, and the black that of the gaps.
		d.Add( { GapsOf( d, h2, d.Height() ), RestOf( d, h2, d.Height() ) } );
	}
	// Directions have 0 at the right, 90 at the bottom and -90 at the top. From 135 to -135 is
	// therefore the left side, and a hollow towards 0 goes from there into the letter.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
}

static void NativePatternC5705( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	// From 45 to 135 is the lower side, so the hollow is looked for upwards, at -90, and scaled by
	// the height instead of the width.
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
	d.Add( h2.IsPresent() ? d.Turn( h2.Arc( 2 ), d.LineThickness(), false ) : Undefined );
}

// The hollow in the right side of the lowest contour by its own height, if that is above n/1024 of the frame's.
static CFeature LowestContourHollow( const CDiffFrame& d, int n )
{
	// Dividing by the contour's own height makes the result independent of how much of the frame
	// it fills: a hollow of 10 in a contour 40 high gives 0.25. With n at 307 and a frame 100
	// high, a contour 29 high is left out and one 30 high is measured.
	CConnectedContour* const body = OutermostContour( d, 90 );
	return body->Height() > Part( n, d.FrameHeight() )
		? WhiteHillOf( SideOf( d, body, -60, 60 ), 180, body->Height() ) : Undefined;
}

// Short of a clear lead, the first variant wins only in a character of one contour.
static void NativePatternC5706( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Guard() ) {
		return;
	}
	// The limit for the count is one and a half line thicknesses, 1536/1024. The rules need the
	// count, so it is taken before them, but it becomes a feature only after they have passed.
	const int contours = d.Tools()->NumberOfContours( Part( 1536, d.LineThickness() ) );
	// After the first lead the variants are asked one by one, because only the tests for V1 carry
	// the condition on contours. With two contours, a V1 lead at 307 and 153 settles nothing and
	// the chain goes on, while V2 has no such hurdle.
	if( !( d.Lead( 819, 614 ) && d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && contours < 2 )
		&& d.Lead( V2, 307, 153, Weights ) && d.Prefer( V1, d.IsSole( V1, Weights ) && contours < 2 )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( contours );
	d.Add( LowestContourHollow( d, 307 ) );
}

static void NativePatternC5707( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	// The lowest contour has to exceed half the frame here, whereas NativePatternC5706 is content
	// with 307/1024, about three tenths.
	d.Add( LowestContourHollow( d, 512 ) );
	d.Add( d.Tools()->NumberOfContours( 3 * d.LineThickness() ) );
}

static void NativePatternC5708( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The wide lead is written out for V1 alone and stands before the shared rules, so it is tried
	// first.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// The corner is the one at the neck, so a bowl without a neck leaves the value undefined.
	d.Add( HasNeck( h1 ) ? CornerRoundness( h1 ) : Undefined );
	d.Add( FirstArcTurn( d, h2, false ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxStrictness() / d.LineThickness() : Undefined );
}

static void NativePatternC5709( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	// Direction 180 picks the leftmost contour, and it is the right side of that contour which is
	// examined, not that of the whole character. It must reach 972/1024 of the frame: at a height
	// of 100, 95 is enough and 94 is not.
	CConnectedContour* const body = OutermostContour( d, 180 );
	if( body->Height() >= Part( 972, d.FrameHeight() ) ) {
		const auto right = SideOf( d, body, -60, 60 );
		// The bulge is scaled by the contour's own height. The hollows beside it are counted with
		// the line thickness as their limit, so the two values use different units.
		d.Add( BlackHillOf( right, 0, body->Height() ) );
		d.Add( WhiteHillCountOf( right, 180, d.LineThickness() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5710( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The size test and the scale both use the frame here. A hollow of 15 in a contour 50 high and
	// a frame 100 high gives 0.15, where LowestContourHollow would give 0.3.
	d.Add( body->Height() > Part( 307, d.FrameHeight() )
		? WhiteHillOf( SideOf( d, body, -80, 80 ), 180, d.FrameHeight() ) : Undefined );
}

// The dent in the upper side of the topmost contour in lines, where that contour is a mark and not the whole character.
static CFeature MarkDent( const CDiffFrame& d )
{
	const TDistance line = d.LineThickness();
	CConnectedContour* const mark = OutermostContour( d, -90 );
	// Both limits are strict. With a line of 5 and a frame 100 high, contours from 6 to 69 high
	// pass, because 716/1024 of 100 is just under 70.
	if( !( mark->Height() > line && mark->Height() < Part( 716, d.FrameHeight() ) ) ) {
		return Undefined;
	}
	// The upper side goes from -170 over the top to -10. If it is no longer than two lines, the
	// dent is undefined and not 0.
	const auto top = SideOf( d, mark, -170, -10 );
	return top->IsDefined() && top->Length() > 2 * line ? top->ConvexityUpCrash() / line : Undefined;
}

// The height of a hole near the bottom of the lowest contour, by the frame's.
static CFeature BottomHoleHeight( const CDiffFrame& d )
{
	const TDistance height = d.FrameHeight();
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( body->Height() <= Part( 307, height ) ) {
		return Undefined;
	}
	CConnectedContour* const hole = d.Tools()->GetInternalContour( body, body->Rect() );
	// The hole must be higher than two lines and end near the contour's bottom. In a frame 100
	// high with the contour ending at 100, a hole that ends at 80 counts and one that ends at 60
	// does not, as 40 is above the limit of about 30.
	return hole->IsDefined() && hole->Height() > 2 * d.LineThickness()
		&& LowerBy( body->Rect().bottom, hole->Rect().bottom ) < Part( 307, height )
		? SafeRectHeight( hole->Rect() ) / height : Undefined;
}

static void NativePatternC5711( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	// True when the lowest and the topmost point, both taken slightly to the left, lie on
	// different contours.
	d.Add( !sameContours( d.Extremum( 100 ), d.Extremum( -100 ) ) );
	d.Add( WhiteHillOf( d.GetContourPart( 120, -120 ), 0, d.LineThickness() ) );
	d.Add( MarkDent( d ) );
	d.Add( BottomHoleHeight( d ) );
}

// 19: the recognisers, how the hypotheses explain the image, and the hollow of the left side.
static void AddAgainstBrokenLetter( CDiffFrame& d )
{
	// NativePatternC5712 and NativePatternC5721 both add this run after their rules. A value put
	// in or taken out here changes both lists and shifts what NativePatternC5721 adds behind it.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -150 ), 0, d.FrameWidth() ) );
}

// The rules of VoteRules; short of a clear lead, the first variant wins only in a character of one contour.
static bool OneContourRules( CDiffFrame& d, int contours, int firstAbove )
{
	// Leads and IsSole only answer a question, which is joined with the contour count and handed
	// to Prefer. The limit firstAbove reaches the sole test of V1 and no other: NativePatternC5712
	// passes -1 and NativePatternC5721 passes 0.
	return d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && contours == 1 ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous, firstAbove ) && contours == 1 ) && d.Sole( V2, Unanimous );
}

static void NativePatternC5712( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The count serves twice, as a feature that is recorded whatever the rules do and as an input
	// to those rules.
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	if( !OneContourRules( d, contours, -1 ) ) {
		return;
	}

	AddAgainstBrokenLetter( d );
}

// The second grapheme: an arc (1) under a mark (2).
static void NativePatternC5713( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	// Positive when the arc's top is below the start of the mark. An arc top at 30 and a mark
	// starting at 10 give 0.2 in a character 100 high.
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 1 )->SafeRect().top, h2.Segment( 2 )->First() ) / d.Height() : Undefined );
	CConnectedContour* const body = OutermostContour( d, 90 );
	d.Add( body->Height() > Part( 409, d.FrameHeight() )
		? WhiteHillOf( SideOf( d, body, -150, -30 ), 90, body->Height() ) : Undefined );
	// Both points are taken a little to the right of straight up and straight down. They are kept
	// because the contour test and the right side that follow have to speak of the same two
	// points.
	const CContourPixel top = d.Extremum( -60 ), bottom = d.Extremum( 80 );
	d.Add( sameContours( top, bottom ) );
	d.Add( WhiteHillOf( d.Tools()->GetContourPart( top, bottom ), 180, d.FrameHeight() ) );
}

static void NativePatternC5714( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto bowl = h1.Arc( 1 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	// Unlike NativePatternC5703, this does not leave out a bowl that begins where its neck ends.
	d.Add( h1.IsPresent() && !bowl->IsCircle() ? bowl->Curvature() / TangentExtent( bowl ) : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( 90, -90 ), 0, d.FrameWidth() ) );
}

// The second grapheme: two arcs (1, 3) and an optional stroke (4), which has to be tiny for a clear lead to count.
static void NativePatternC5717( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 ), first = h2.Arc( 1 ), second = h2.Arc( 3 );
	const auto stroke = h2.Segment( 4 );
	// The stroke's presence is tested first, so the length of an absent stroke is not read. One as
	// long as the line is thick, or longer, withholds this lead from V2.
	if( !( GuardAndVote( d )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && ( !stroke.IsPresent() || stroke->Length() < d.LineThickness() ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( h1.IsPresent() && !bowl->IsCircle() ? LowerBy( bowl->First(), bowl->Top() ) / bowl->Height() : Undefined );
	d.Add( h2.IsPresent() ? first->TotalStrictness() / first->Height() : Undefined );
	d.Add( h2.IsPresent() ? second->TotalStrictness() / second->Width() : Undefined );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 2 ) ) : Undefined );
}

static void NativePatternC5718( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	AddSeparateContours( d, 100, -100 );
	const TDistance line = d.LineThickness();
	const auto left = d.GetContourPart( 120, -120 );
	d.Add( WhiteHillOf( left, 0, line ) );
	// A height for the hollow makes sense only if there is one, so the same side, direction and
	// limit are tested first.
	d.Add( HasWhiteHill( left, 0, line ) ? WhiteHillElevation( d, left, 0 ) : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Height() / d.Height() : Undefined );
}

// The second grapheme: a ring (1), which may be open, with a stem (2).
static void NativePatternC5719( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	// The sole test is split by variant because only the one for V1 carries the extra limit of 0.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { d.White( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->TotalStrictness() / d.LineThickness() : Undefined );
	AddRingClosure( d, h2 );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 2 ) ) : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
}

static void NativePatternC5720( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only SoleAbove is named, so the other settings keep their defaults.
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( DownCrashOf( d.GetContourPart( -45, 60 ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->RightDimentionlessLinearity() : Undefined );
}

// The second grapheme: an arc (1) under a mark of two optional strokes (2, 3). The hollow of the left side stands
// twice.
static void NativePatternC5721( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 2 ), nextStroke = h2.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// This additional rule for V1 is tried before the shared ones. It wants a vote above 1 and a
	// single contour, so with two contours it does not apply.
	if( !( d.Prefer( V1, d.IsSole( V1, Unbacked, 307 ) && d.Vote() > 1 && contours == 1 )
		&& OneContourRules( d, contours, 0 ) ) )
	{
		return;
	}

	AddAgainstBrokenLetter( d );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -150 ), 0, d.FrameWidth() ) );
	// Without the presence test, an absent hypothesis could not be told from one that has no neck.
	d.Add( h1.IsPresent() ? HasNeck( h1 ) : Undefined );
	const bool hasMark = h2.IsPresent() && stroke.IsPresent();
	d.Add( hasMark ? hasCommonPoints( stroke, h2.Arc( 1 ) ) : Undefined );
	// The angle needs both strokes. The first is covered by hasMark, the second has to be tested
	// on its own.
	d.Add( hasMark && nextStroke.IsPresent()
		? CFeature::Angle( AngleClockWise( stroke->Angle(), nextStroke->Angle() ) ) : Undefined );
}

// The second grapheme: a bowl (2) on a stem, which is its variable 0.
static void NativePatternC5722( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto bowl = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	if( h2.IsPresent() ) {
		d.Add( ProjectionPointToSegment( bowl->Last(), h2.Vars().Segment( 0 )->GetSegment() ) );
		// Negative when the bowl starts above its end: from 20 down to 80 with a height of 60
		// gives -1.
		d.Add( LowerBy( bowl->First(), bowl->Last() ) / bowl->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	const CContourPixel top = d.Extremum( -45 ), bottom = d.Extremum( 45 );
	d.Add( WhiteHillOf( tools->GetContourPart( top, bottom ), 180, d.FrameWidth() ) );
	const TDistance height = d.FrameHeight();
	// The upper contour's height counts only if there are exactly two contours, top and bottom lie
	// on different ones, and the lower is above two fifths of the frame. The limit for the count
	// is 102/1024, a tenth of the frame's height.
	d.Add( !sameContours( top, bottom ) && tools->GetContour( bottom )->Height() > Part( 409, height )
		&& tools->NumberOfContours( Part( 102, height ) ) == 2
		? tools->GetContour( top )->Height() / height : Undefined );
}

// Of three struct patterns only the first two are looked at.
static void NativePatternC5723( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOrUndefined( d );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

// A const at namespace scope is local to its file unless declared extern, so the word is needed
// for the table to be reached from elsewhere. The numbers 5718 and 5725 share one function, and a
// change to it affects both.
extern const CNativePatterns Patterns = {
	{ 5702, NativePatternC5702 }, { 5703, NativePatternC5703 }, { 5704, NativePatternC5704 },
	{ 5705, NativePatternC5705 }, { 5706, NativePatternC5706 }, { 5707, NativePatternC5707 },
	{ 5708, NativePatternC5708 }, { 5709, NativePatternC5709 }, { 5710, NativePatternC5710 },
	{ 5711, NativePatternC5711 }, { 5712, NativePatternC5712 }, { 5713, NativePatternC5713 },
	{ 5714, NativePatternC5714 }, { 5715, SameAs( 5470 ) }, { 5716, SameAs( 5549 ) }, { 5717, NativePatternC5717 },
	{ 5718, NativePatternC5718 }, { 5719, NativePatternC5719 }, { 5720, NativePatternC5720 },
	{ 5721, NativePatternC5721 }, { 5722, NativePatternC5722 }, { 5723, NativePatternC5723 },
	{ 5724, SameAs( 5495 ) }, { 5725, NativePatternC5718 } };

} // namespace Native::C5702_BarredBowlAgainstLetters
