// Pairs whose first grapheme is mostly made of two arcs (1, 2): told from the second by the hollows of the outline, by
// marks on contours of their own, and by how straight the second one's strokes are.
#include "ArcEnds.h"
#include "JointsAndDents.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7191_TwoArcsAgainstOthers {

// 20: the recognisers, the covered shares, the differences of the hypotheses, and a mark above the body.
static void AddScoresAndMark( CDiffFrame& d )
{
	// C7201 and C7202 both start with this run, so a change to its length or order moves the
	// features of both.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	AddSeparateContours( d, 90, -90 );
}

// The recognisers come last here, after the shape and the cover, while many patterns below begin
// with them. The order is part of the pattern and cannot be evened out.
static void NativePatternC7191( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	// The length of the arc from its start to its upper left extremum, by its width. An arc of
	// zero width is divided by 1 instead.
	d.Add( h1.IsPresent()
		? arc->GetStartPart( arc->Extremum( -135 ) )->TotalLength() / max( arc->Width(), Px( 1 ) ) : Undefined );
	AddBlackBothWays( d, h2, h1 );
	// Needs more than both hypotheses: the second one's first arc must be closed, or the feature
	// is Undefined.
	d.Add( h1.IsPresent() && h2.IsPresent() && h2.Arc( 1 )->IsCircle() ? d.White( h2, h1 ) : Undefined );
	AddCoveredOrUndefined( d );
	// The two ends are looked for in the left and the right half separately, and the outline
	// between them is the upper side. The hollows in it are counted from above.
	d.Add( WhiteHillCountOf( tools->GetContourPart( LeftHalfExtremum( d, -120 ), RightHalfExtremum( d, -60 ) ), 90,
		Px( 2 ) ) );
	d.AddRecognisers();
}

static void NativePatternC7192( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( HollowFromAbove( d ) );
	// Compares the upper right with the upper left corner of the outline: positive when the right
	// one lies lower, near zero when the shoulders are level.
	d.Add( LowerBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameHeight() );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
}

// The counterpart of C7192: the same rules and the same first features, but the hollows are looked
// for from below.
static void NativePatternC7193( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( HollowFromBelow( d ) );
	d.Add( WhiteHillCountOf( d.GetContourPart( 45, 135 ), -90, Px( 2 ) ) );
}

static void NativePatternC7194( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The rule for V2 needs a vote below -1, so a vote of -1 is not enough even with the lead.
	if( !( GuardAndVote( d )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < -1 )
		&& d.Lead( V2, 307, 153, Weights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackBothWays( d, h2, h1 );
	// Diagonals take in both width and height, so a flat arc and a steep one can be compared: 20
	// against 30 gives two thirds.
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Rect().DiagonalLength() / h1.Arc( 2 )->Rect().DiagonalLength() : Undefined );
	d.Add( h2.IsPresent() && h2.Arc( 2 ).IsPresent() ? TangentAngle( h2.Arc( 2 ) ) : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
	// The third arc is not part of each second hypothesis, so it is tested by itself. The feature
	// is the level of the first arc's top against the third arc's end.
	d.Add( h2.IsPresent() && h2.Arc( 3 ).IsPresent()
		? LowerBy( h2.Arc( 1 )->Top(), h2.Arc( 3 )->Last() ) / d.Height() : Undefined );
}

static void NativePatternC7195( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	// Three pixels cut the outline clockwise into three runs: left to top, top to right, and right
	// back to left along the bottom. The first and last are searched for dents, the middle one for
	// hollows from above.
	const CContourPixel top = TopHalfExtremum( d, -145 ), left = d.Extremum( 110 ), right = d.Extremum( 45 );
	d.Add( UpCrashOf( tools->GetContourPart( left, top ), d.FrameWidth() ) );
	d.Add( UpCrashOf( tools->GetContourPart( right, left ), d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( tools->GetContourPart( top, right ), 90, Px( 2 ) ) );
	d.Add( SegmentLeftBend( h2, 1 ) );
}

// Works on the contours alone and reads neither hypothesis itself; those enter through the shared
// rules and features.
static void NativePatternC7196( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	// The contours that reach highest and lowest. In an image of one piece both are the same
	// contour.
	const auto mark = OutermostContour( d, -90 ), body = OutermostContour( d, 90 );
	// True for one piece and false for a mark standing apart. If either contour is too small the
	// answer is Undefined, so that specks do not decide it; the body has to be much taller than
	// the mark.
	d.Add( IsTallerThan( d, mark, 102 ) && IsTallerThan( d, body, 409 )
		? mark->Contour() == body->Contour() : Undefined );
	d.Add( IsTallerThan( d, body, 409 ) ? body->HasLargeInside( 2 * d.LineThickness() ) : Undefined );
}

static void NativePatternC7197( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( d.Black( h1, h2 ) );
	// The body is sought from the top here and must pass a far higher bound than in C7196, so a
	// small mark on top gives Undefined.
	const auto body = OutermostContour( d, -90 );
	// The hollow is divided by the height of the body and not of the frame, so other pieces of the
	// image do not change the share.
	d.Add( IsTallerThan( d, body, 819 ) ? WhiteHillOf( SideOf( d, body, -135, -45 ), 90, body->Height() ) : Undefined );
}

static void NativePatternC7198( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	const auto body = OutermostContour( d, 90 );
	// Above 1 for a body wider than it is high: 30 by 20 gives 1.5.
	d.Add( IsTallerThan( d, body, 409 ) ? body->Width() / body->Height() : Undefined );
}

static void NativePatternC7199( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	// The differences are left out of this call, and those of the confidences are added by the
	// next one. The two belong together and keep this order.
	AddRecognisersWithoutDifferences( d );
	d.AddConfidenceDifferences();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h2.IsPresent() ? DescentOfEnds( h2.Arc( 1 ) ) : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 1 )->Last(), h2.Arc( 2 )->First() ) / d.Height() : Undefined );
	// Both features of the first grapheme are measured from the start of its first arc: here to
	// the start of the second arc, below to its end.
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 2 )->First(), h1.Arc( 1 )->First() ) / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 2 )->Last(), h1.Arc( 1 )->First() ) / d.Height() : Undefined );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
	d.Add( FirstArcTurn( d, h2, false ) );
}

// Shares its rules and first features with C7202; only the parts of the second grapheme measured
// at the end differ, arc 4 here and arc 5 there.
static void NativePatternC7201( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndMark( d );
	d.Add( TangentAngleOfArc( h2, 4 ) );
}

static void NativePatternC7202( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndMark( d );
	d.Add( TangentAngleOfArc( h2, 5 ) );
	// The bend is negated before it is added, so a leftward bend counts as negative.
	d.Add( h2.IsPresent() ? -LeftwardBend( h2.Arc( 5 ) ) : Undefined );
}

// Against two arcs with dots (4, 5) above them.
static void NativePatternC7203( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the gap is set by name; the other settings of the rules keep their defaults.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && WeakWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	AddDotsAboveArcs( d, h2 );
	d.Add( CoveredLead( d, h1, h2 ) );
	const auto body = OutermostContour( d, 90 );
	if( IsBodyContour( d, body ) ) {
		const auto lower = SideOf( d, body, 45, 135 );
		// The place of the hollow on the underside relative to the middle of the body: a hollow at
		// 34 in a body 40 wide centred on 30 gives 0.1. To the left of the middle it is negative.
		d.Add( HasWhiteHill( lower, -90, 0 ) ? RighterBy( lower->WhiteHillLocation( -90 ),
			SafeRectCenter( body->Rect() ) ) / body->Width() : Undefined );
	} else {
		d.AddUndefined( 1 );
	}
	d.AddRecognisers();
}

static void NativePatternC7204( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contours are added before the rules are asked, so they are there even when
	// the function ends at the next test. This is why the guard stands alone above.
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	// Shows whether the second arc's end comes back to the first arc: the nearer to zero, the
	// closer they are, counted in line thicknesses.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->DistanceTo( h2.Arc( 2 )->Last() ) / d.LineThickness() : Undefined );
}

// The outline is measured before the main rules, because the preference for V2 uses the same lower
// run. These features are therefore added even if the rules then end the function.
static void NativePatternC7205( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const CContourPixel topLeft = LeftHalfExtremum( d, -120 ), topRight = RightHalfExtremum( d, -60 );
	const CContourPixel footLeft = BottomHalfExtremum( d, 135 ), footRight = BottomHalfExtremum( d, 45 );
	// From the upper right corner clockwise to the upper left one, that is down the right side,
	// along the bottom and up the left side.
	const auto around = tools->GetContourPart( topRight, topLeft );
	d.Add( WhiteHillOf( around, -90, d.FrameHeight() ) );
	d.Add( RighterBy( footRight, footLeft ) / d.FrameWidth() );
	// The width at the top against the width at the foot. The pixel added to both keeps feet that
	// meet in one pixel from dividing by zero: 19 and 9 give 20 / 10 = 2.
	d.Add( ( RighterBy( topRight, topLeft ) + Px( 1 ) ) / ( RighterBy( footRight, footLeft ) + Px( 1 ) ) );
	d.Add( WhiteHillOf( tools->GetContourPart( topRight, footRight ), 180, d.FrameWidth() ) );
	d.Add( WhiteHillOf( tools->GetContourPart( footLeft, topLeft ), 0, d.FrameWidth() ) );
	// V2 is preferred only if nothing is hollow from below. The run is tested for being defined
	// before its hollow is read, since an undefined run has no height to compare.
	if( !( d.Lead( V1, 819, 614, Majority )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && around->IsDefined() && around->WhiteHillHeight( -90 ) == 0
			&& d.Vote() < 0 )
		&& WeakMixedRules( d ) ) )
	{
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	d.Add( SegmentAngle( h2, 2 ) );
	d.AddRecognisers();
}

static void NativePatternC7206( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h1.Arc( 1 ), second = h1.Arc( 2 );
	// True if the first hypothesis leaves no black in the rectangle unexplained. As a function it
	// is worked out only when the tests in front of it have held.
	const auto isComplete = [&] { return blackRemainderInRect( h1, d.Rect() ) == 0; };
	if( !GuardAndVote( d ) ) {
		return;
	}
	const auto upper = tools->GetContourPart( TopHalfExtremum( d, -150 ), TopHalfExtremum( d, -30 ) );
	const auto lower = tools->GetContourPart( BottomHalfExtremum( d, 30 ), BottomHalfExtremum( d, 150 ) );
	d.Add( WhiteHillOf( upper, 90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( lower, -90, d.FrameHeight() ) );
	// The two preferences ask for opposite shapes: V1 wants a hollow both above and below, as two
	// arcs side by side leave, and V2 wants an upper side with a hollow of at most one pixel.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && HasWhiteHill( upper, 90, Px( 1 ) )
		&& HasWhiteHill( lower, -90, Px( 1 ) ) && isComplete() && d.Vote() > 0 )
		&& d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isComplete() )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && upper->IsDefined()
			&& upper->WhiteHillHeight( 90 ) <= Px( 1 ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	// There are two ways to have no common part: null without the first hypothesis, or a result
	// that is not defined. Null has to be tested first.
	const auto common = h1.IsPresent() ? commonPart( first, second ) : nullptr;
	if( common != nullptr && common->IsDefined() ) {
		d.Add( common->Height() / d.Height() );
		// A common part that starts and ends at one point has no direction, so its height is kept
		// and the angle is Undefined.
		d.Add( common->SourcePointIndex() != common->DestPointIndex()
			? SafeSegmentAngle( { common->First(), common->Last() } ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( ArcTotalStrictness( h1, 1, d.Height() ) );
	d.Add( ArcTotalStrictness( h1, 2, d.Height() ) );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( SegmentPresence( h2, 4 ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), false ) );
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// Filled only when the second hypothesis is missing, and then holds what the first leaves
	// over. With both present the differences above do that work.
	d.Add( !h2.IsPresent() ? RestOf( d, h1, d.Width() ) : Undefined );
}

static void NativePatternC7207( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Both graphemes must pass the two leads, but the final rule is asked for V2 alone.
	if( !( GuardAndVote( d )
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( 307, 153, Weights )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h2, h1 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
}

static void NativePatternC7208( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	d.Add( HollowFromBelow( d ) );
	d.Add( SegmentAngle( h2, 1 ) );
	AddCoveredOrUndefined( d );
	// Both branches add two features. With one hypothesis missing there is nothing to compare, so
	// what each leaves over is used. The order turns over: the place of Black( h1, h2 ) takes the
	// rest of h2.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	} else {
		d.Add( { RestOf( d, h2, d.Width() ), RestOf( d, h1, d.Width() ) } );
	}
	AddScoresWithStructDifference( d );
}

static void NativePatternC7209( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h1.Arc( 1 ), second = h1.Arc( 2 );
	// The first rule lets V1 through if either arc has zero strictness, the later one on weights
	// only if both totals stay below the line thickness. One bad arc can thus pass the first and
	// fail the second.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority )
			&& ( first->MaxStrictness() == 0 || second->MaxStrictness() == 0 ) )
		&& d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && first->TotalStrictness() < d.LineThickness()
			&& second->TotalStrictness() < d.LineThickness() )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->LeftDimentionlessLinearity() : Undefined );
	// Adds up the flaws of both arcs, so it does not show which is at fault: 3 and 5 at a height
	// of 40 give 0.2.
	d.Add( h1.IsPresent() ? ( first->TotalStrictness() + second->TotalStrictness() ) / d.Height() : Undefined );
	const CContourPixel left = LeftHalfExtremum( d, -135 ), right = RightHalfExtremum( d, -45 );
	d.Add( WhiteHillOf( tools->GetContourPart( left, right ), 90, d.FrameHeight() ) );
	// The right side downwards, and below it the left side upwards, both clockwise. Dents here are
	// counted in line thicknesses, while the upper hollow is a share of the height.
	d.Add( DownCrashOf( tools->GetContourPart( right, BottomHalfExtremum( d, 30 ) ), d.LineThickness() ) );
	d.Add( DownCrashOf( tools->GetContourPart( BottomHalfExtremum( d, 150 ), left ), d.LineThickness() ) );
}

static void NativePatternC7210( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// The left side is followed up to -120, a little past the usual corner at -135, and its hollow
	// is looked for from the left.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -120 ), 0, d.FrameWidth() ) );
	// Compares the end of stroke 2 with the start of stroke 1: positive when that end lies lower.
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 2 )->Last(), h2.Segment( 1 )->First() ) / d.Height() : Undefined );
	d.Add( SegmentLeftBend( h2, 1 ) );
}

// Ties each number to its function; 7200 has none of its own and shares the pattern of 6769. A
// static function above takes part only through its entry here.
extern const CNativePatterns Patterns = {
	{ 7191, NativePatternC7191 }, { 7192, NativePatternC7192 }, { 7193, NativePatternC7193 },
	{ 7194, NativePatternC7194 }, { 7195, NativePatternC7195 }, { 7196, NativePatternC7196 },
	{ 7197, NativePatternC7197 }, { 7198, NativePatternC7198 }, { 7199, NativePatternC7199 },
	{ 7200, SameAs( 6769 ) }, { 7201, NativePatternC7201 }, { 7202, NativePatternC7202 },
	{ 7203, NativePatternC7203 }, { 7204, NativePatternC7204 }, { 7205, NativePatternC7205 },
	{ 7206, NativePatternC7206 }, { 7207, NativePatternC7207 }, { 7208, NativePatternC7208 },
	{ 7209, NativePatternC7209 }, { 7210, NativePatternC7210 } };

} // namespace Native::C7191_TwoArcsAgainstOthers
