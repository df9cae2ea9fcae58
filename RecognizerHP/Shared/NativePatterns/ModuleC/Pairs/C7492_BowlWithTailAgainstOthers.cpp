// Pairs whose first grapheme is a bowl (1) with a second arc (2) at its right side, against letters of other builds,
// with or without a mark.
#include "TwoArcRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7492_BowlWithTailAgainstOthers {

// The same, but the first variant gains nothing from being the sole result.
static bool VoteRulesWithoutFirstSole( CDiffFrame& d )
{
	// The rules run from left to right and stop at the first that answers no. The stronger lead is
	// asked before the weaker one, and both lead rules serve either variant; only the sole rule is
	// narrowed to V2, so a first variant that stands alone still goes on to the features.
	return GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V2, Unanimous, 0 );
}

// All faults of an optional arc's convexity by a length; undefined without the arc.
static CFeature FaultsOfOptionalArc( const CCompoundRef& h, int i, TDistance length )
{
	// Undefined keeps a missing arc apart from an arc without faults, which gives 0. Faults of 6
	// by a length of 24 give 0.25. The callers pass different lengths (frame width, letter width
	// or line thickness), so values of different patterns are not on one scale.
	return h.IsPresent() && h.Arc( i ).IsPresent() ? h.Arc( i )->TotalStrictness() / length : Undefined;
}

static void NativePatternC7492( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// A no means that the pattern is finished, possibly because a rule has decided for a variant;
	// none of the features below may be added then.
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersCoverAndInk( d );
	// Outlines run clockwise, with 0 to the right and 90 downwards, so 135 to -135 is the left
	// side taken from bottom to top. The direction 0 is the way the white reaches in: a hollow
	// open to the left.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	d.Add( FaultsOfOptionalArc( h1, 2, d.FrameWidth() ) );
	// The share of the frame's height that stands above the base line. A letter 40 high whose top
	// is 30 above the line gives 0.75.
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
}

static void NativePatternC7493( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersCoverAndInk( d );
	// From the lower right to the lower left along the bottom; with -90 the white reaches upwards,
	// so this is a hollow open from below.
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
	d.Add( FaultsOfOptionalArc( h1, 2, d.FrameWidth() ) );
	// Only the hypothesis is tested here, as its second arc is taken to belong to it; the second
	// arc of the first hypothesis is optional and gets a test of its own in FaultsOfOptionalArc.
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( SegmentLeftBend( h2, 1 ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

static void NativePatternC7494( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && FirstLeadWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// True when the upper right and the lower right extremes lie on different contours. Then no
	// single outline joins them down the right side, which is the stretch that the next feature
	// looks at.
	d.Add( !sameContours( d.Extremum( -60 ), d.Extremum( 60 ) ) );
	d.Add( WhiteHillOf( d.GetContourPart( -60, 60 ), 180, d.FrameWidth() ) );
	d.Add( FaultsOfOptionalArc( h1, 2, d.LineThickness() ) );
}

// Its extent across the line from its top to its bottom, by that along the line; undefined when they are one point.
static CFeature ExtentRatio( CCalligraphLinearObject* stroke )
{
	// With top and bottom in one point there is no axis to measure along, and the extent along it
	// could not serve as a divisor.
	if( stroke->TopExtremum() == stroke->BottomExtremum() ) {
		return Undefined;
	}
	// The axis points from top to bottom, so adding 90 can pass 180 and has to be normalised: 120
	// becomes 210, that is -150. A stroke 40 long along its axis and 10 broad across it gives
	// 0.25; a straight one comes near 0.
	const TDirection axis = SafeSegmentAngle( { stroke->Top(), stroke->Bottom() } );
	return stroke->Extent( NormalizeAngle( axis + 90 ) ) / stroke->Extent( axis );
}

// Against one arc (1), which may end in a loop, with an optional stroke (3).
static void NativePatternC7495( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !VoteRulesWithoutFirstSole( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( HasSegment( h2, 3 ) ? h2.Segment( 3 )->Angle() : Undefined );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	// -87 is just right of straight up, so on a nearly level top the point further right wins: one
	// that lies 1 lower must be about 20 further right. Where the arc ends at that very point,
	// nothing follows it that could be measured. Both branches add two features, so that the later
	// ones keep their places.
	if( h2.IsPresent() && arc->DestPointIndex() != arc->FindExtremum( -87 ) ) {
		const auto end = arc->GetEndPart( arc->Extremum( -87 ) );
		d.Add( end->RightDimentionlessLinearity() );
		d.Add( end->Height() / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( FirstArcTurn( d, h2, true ) );
	// The part from the lowest point to the end. If the arc ends at its lowest point, ExtentRatio
	// finds top and bottom in one and answers undefined.
	d.Add( h2.IsPresent() ? ExtentRatio( arc->GetEndPart( arc->Bottom() ) ) : Undefined );
	// When the end crosses the arc itself, its last point is also passed earlier, and the part
	// from there on is the closing loop. Without such a crossing the same call would not give a
	// loop, hence the test. A round loop gives about 1.
	d.Add( h2.IsPresent() && arc->SelfCrossAtEnd() ? ExtentRatio( arc->GetEndPart( arc->Last() ) ) : Undefined );
	d.Add( HeightInLetters( d ) );
}

static void NativePatternC7496( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersCoverAndInk( d );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
}

static void NativePatternC7497( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( FaultsOfOptionalArc( h1, 2, d.Width() ) );
	// The floor of about a tenth of the height keeps the divisor from reaching zero for a letter
	// that hardly rises above the base line. With a height of 50, 20 below and 30 above give 0.67;
	// 50 below and 0 above are divided by about 5 and give 10.
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / max( Part( 102, d.Height() ), AboveBaseLine( d, d.Frame().top ) ) );
}

static void NativePatternC7498( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// How far the lower right extreme lies from the lower left one, by the frame's width: the
	// breadth of the letter's base. Extremes at x 10 and 40 in a frame 40 wide give 0.75.
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameWidth() );
}

static void NativePatternC7499( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !VoteRulesWithoutFirstSole( d ) ) {
		return;
	}
	AddRecognisersCoverAndInk( d );
	// Clockwise from the lower left, up the left side and over the top to the upper right. The
	// ends are sought in the left half and the top half only, so that a point reaching out
	// elsewhere does not become an end.
	d.Add( UpCrashOf( tools->GetContourPart( LeftHalfExtremum( d, 135 ), TopHalfExtremum( d, -45 ) ),
		d.LineThickness() ) );
	// Width by height here, the inverse of the ratio that 7495 and 7502 add.
	d.Add( d.FrameWidth() / d.FrameHeight() );
}

static void NativePatternC7500( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// These features go in before the rules are asked, so they have been added even when a rule
	// ends the pattern below. That is why the guard is called by itself above.
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	// The hypothesis named first is the one whose share is measured: here the black that the
	// second has alone, then the gaps of the first. Swapping the arguments gives a different
	// feature.
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	// With a single contour both ends are sure to lie on the same outline; with more of them a
	// stretch between the two may not exist.
	d.Add( tools->NumberOfContours( Px( 1 ) ) == 1 ? UpCrashOf( tools->GetContourPart( LeftHalfExtremum( d, -135 ),
		TopHalfExtremum( d, -45 ) ), d.LineThickness() ) : Undefined );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	const bool isApart = !sameContours( d.Extremum( -60 ), d.Extremum( 90 ) );
	d.Add( isApart );
	// The faults are given only where the upper right and the bottom hang together; otherwise the
	// flag above stands alone.
	d.Add( !isApart ? FaultsOfOptionalArc( h1, 2, d.LineThickness() ) : Undefined );
}

static void NativePatternC7501( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
	d.Add( HeightInLetters( d ) );
	d.Add( ArcTotalStrictness( h2, 1, d.LineThickness() ) );
}

// Against a stem (1) with two bowls (2, 3).
static void NativePatternC7502( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h1.Arc( 2 ), upper = h2.Arc( 2 ), lower = h2.Arc( 3 );
	// True when the first hypothesis leaves no black of the letter's lower half unexplained. As a
	// lambda it is worked out only when a rule below gets as far as asking for it.
	const auto explainsLowerHalf = [&] { return blackRemainderInRect( h1, d.Rect().BottomHalf() ) == 0; };
	// Lead and Sole decide by themselves, while Leads and IsSole only ask, so that Prefer can join
	// a further condition to them. The weaker lead and the sole result count for the first variant
	// only if it explains the lower half, where the second has a bowl of its own. The strongest
	// lead needs no such support, and the second variant never does.
	if( !( GuardAndVote( d )
		&& d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && explainsLowerHalf() )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous, 0 ) && explainsLowerHalf() )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( HeightInLetters( d ) );
	if( h2.IsPresent() ) {
		// A circle has no start and end of its own to measure from, so both features of the lower
		// bowl are undefined for it.
		d.Add( !lower->IsCircle() ? lower->LeftDimentionlessLinearity() : Undefined );
		d.Add( !lower->IsCircle()
			? DistanceBetweenPoints( lower->First(), lower->Right() ) / lower->Height() : Undefined );
		// The course of the upper bowl from its upper right back to its end, then measured against
		// the stem's direction. With a stem straight down at 90 and a way back at 135 the two are
		// 45 apart.
		const TDirection wayBack = SafeSegmentAngle( { upper->Extremum( -60 ), upper->Last() } );
		d.Add( CFeature::Angle( AngleClockWise( h2.Segment( 1 )->Angle(), wayBack ) ) );
		d.Add( upper->Height() / lower->Height() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( h1.IsPresent() ? tail->HasStartCurl() : Undefined );
	// The curl is fetched only after the test that there is one. The flag before it keeps a
	// missing curl apart from a missing hypothesis, as the length is undefined for both.
	d.Add( h1.IsPresent() && tail->HasStartCurl() ? tail->StartCurl()->TotalLength() / d.LineThickness() : Undefined );
}

static void NativePatternC7503( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The strongest lead counts for the second variant only. The first wins as the sole result
	// only if the letter is a single contour, counted with a limit of two line thicknesses; a
	// letter in several such pieces goes on to the features.
	if( !( d.Guard()
		&& d.Lead( V2, 819, 614 )
		&& d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && tools->NumberOfContours( 2 * d.LineThickness() ) == 1 )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// The contour that holds the lowest point is taken for the body. If it is too low, it may be a
	// mere fragment, and its right side, from -80 to 60, is not measured.
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 409 ) ? HollowOfContour( d, body, -80, 60, 180 ) : Undefined );
	d.Add( IsTopOnBody( d ) );
}

static void NativePatternC7504( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && FirstLeadWeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.Add( { d.Vector( V1 ), d.Vector( V2 ), d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	AddCoveredOr0( d );
	if( h2.IsPresent() ) {
		// Where the second arc starts across the width of the first: 0 at its left edge, 1 at its
		// right. With the first arc from x 10 to 50, a start at 40 gives 0.75.
		d.Add( RighterBy( h2.Arc( 2 )->First(), arc->SafeRect().left ) / arc->Width() );
		// Near 0 when both ends of the arc are at one level, near 1 when they are as far apart as
		// its top and bottom.
		d.Add( SafeSegmentHeight( { arc->First(), arc->Last() } ) / arc->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	const auto body = OutermostContour( d, 90 );
	// Measured only when this contour makes up nearly the whole letter, in height as well as in
	// width; otherwise two undefined features take the places.
	if( IsTallerThan( d, body, 819 ) && body->Width() > Part( 819, d.FrameWidth() ) ) {
		d.Add( body->HasLargeInside( 2 * d.LineThickness() ) );
		d.Add( UpCrashOf( SideOf( d, body, 60, 120 ), body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7505( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	// The variants have different second limits, 614 and 768, so the lead is asked for each by
	// itself instead of once for both.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V2, 819, 768 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto top = OutermostContour( d, -90 );
	// The contour with the highest point must have at least half of the frame's height for the
	// first feature and about 0.95 of it for the second. In a frame 100 high, a contour 60 high
	// gets the first and not the second.
	d.Add( top->Height() >= Part( 512, d.FrameHeight() ) ? top->HasLargeInside( d.LineThickness() ) : Undefined );
	d.Add( top->Height() >= Part( 972, d.FrameHeight() ) ? HollowOfContour( d, top, 120, -90, 0 ) : Undefined );
	// A level line from the middle of the frame's left side to the right; the first black it meets
	// names the contour on the left. It may meet none, so the contour is tested before its height
	// is asked.
	const CImageLine across( d.Frame().LeftSide().Middle(), 0 );
	const auto left = tools->GetContour( tools->FindContourPixelFromWhiteToBlack( across ) );
	// Whether the left contour and the top one are the same. Undefined if either is too small, so
	// that a speck is not taken for a separate part.
	d.Add( left->IsDefined() && IsTallerThan( d, top, 102 ) && IsTallerThan( d, left, 512 )
		? left->Contour() == top->Contour() : Undefined );
}

static void NativePatternC7506( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
}

static void NativePatternC7507( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && FirstLeadWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// False when the highest point belongs to another contour than the body, as with a
		// separate piece on top.
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		d.Add( WhiteHillCountOf( SideOf( d, body, -90, 90 ), 180, Part( 204, d.FrameWidth() ) ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// 15: the scores, the covered shares, the black that the second has alone, and the gaps of the first.
static void AddScoresAndSurplus( CDiffFrame& d )
{
	// 7508, 7518 and 7524 share this block and add their own features behind it, so a change of
	// count or order here moves the later features of all three.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
}

static void NativePatternC7508( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndSurplus( d );
	const bool isApart = !sameContours( d.Extremum( -60 ), d.Extremum( 90 ) );
	d.Add( isApart );
	// The dent can be taken only along an outline that joins the upper right to the bottom, hence
	// the test of the same two extremes before it.
	d.Add( !isApart ? UpCrashOf( d.GetContourPart( -60, 90 ), d.LineThickness() ) : Undefined );
	d.Add( !isApart ? FaultsOfOptionalArc( h1, 2, d.LineThickness() ) : Undefined );
}

static void NativePatternC7509( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.Add( { d.Contour( V1 ), d.Contour( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	// The differences are first minus second, and the vector comes before the contour here, the
	// other way round than in the line above.
	d.Add( { d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	AddCoveredOr0( d );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		d.Add( body->IsNotEmpty() );
		// The top side from the upper left to the upper right, with the white reaching down: a
		// hollow open from above.
		d.Add( HollowOfContour( d, body, -135, -45, 90 ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// 19: the recognisers, the covered shares, the black and the gaps that the first has alone, how many hollows the right
// side has, and how deep the rest of the outline is hollowed from the left.
static void AddScoresAndSideHollows( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( d.White( h1, h2 ) );
	// The two stretches complete each other: -60 to 60 is the right side downwards, and 60 to -60
	// goes on round the bottom, the left side and the top. On a single outline they cover all of
	// it.
	d.Add( WhiteHillCountOf( d.GetContourPart( -60, 60 ), 180, d.LineThickness() ) );
	d.Add( WhiteHillOf( d.GetContourPart( 60, -60 ), 0, d.LineThickness() ) );
}

static void NativePatternC7510( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto third = h1.Arc( 3 );
	const auto stem = h2.Segment( 2 );
	// The strongest lead decides for the first variant only; a second variant with such a lead is
	// left to the weaker rules that follow.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddScoresAndSideHollows( d );
	d.Add( FaultsOfOptionalArc( h1, 3, d.LineThickness() ) );
	d.Add( h1.IsPresent() && third.IsPresent() && !third->IsCircle() ? TangentAngle( third ) : Undefined );
	if( h2.IsPresent() ) {
		// The sign tells to which side the stem bends more, and a straight or evenly waved stem
		// comes near 0: 0.3 on the right and 0.1 on the left give 0.2.
		d.Add( stem->RightDimentionlessLinearity() - stem->LeftDimentionlessLinearity() );
		d.Add( stem->Angle() );
		// The gap between the stem's end and the start of the first arc, in line thicknesses; 0
		// when they meet in one point.
		d.Add( DistanceBetweenPoints( stem->Last(), h2.Arc( 1 )->First() ) / d.LineThickness() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7512( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersCoverAndInk( d );
}

static void NativePatternC7513( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScoresAndSideHollows( d );
	d.Add( FaultsOfOptionalArc( h1, 2, d.LineThickness() ) );
	d.Add( HeightInLetters( d ) );
}

static void NativePatternC7514( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersCoverAndInk( d );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( LeftExcessOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	// The third arc goes in before the second; the order must stay, as nothing but its place tells
	// one feature from the other.
	d.Add( FaultsOfOptionalArc( h1, 3, d.LineThickness() ) );
	d.Add( FaultsOfOptionalArc( h1, 2, d.LineThickness() ) );
	d.Add( ArcTotalStrictness( h2, 1, d.LineThickness() ) );
	d.Add( HasSegment( h2, 3 ) ? hasCommonPoints( h2.Arc( 1 ), h2.Segment( 3 ) ) : Undefined );
	// The stroke thickness of the two halves is compared only when the first hypothesis is
	// missing. An upper half of 6 against a lower one of 4 gives 1.5; a lower half without
	// thickness gives undefined rather than a division by zero.
	if( !h1.IsPresent() ) {
		const TDistance upper = tools->ThicknessInRect( d.Frame().TopHalf() );
		const TDistance lower = tools->ThicknessInRect( d.Frame().BottomHalf() );
		d.Add( lower > 0 ? upper / lower : Undefined );
	} else {
		d.AddUndefined( 1 );
	}
}

static void NativePatternC7515( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( DownCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( tools->ThicknessInRect( d.Frame().TopHalf() ) / tools->ThicknessInRect( d.Frame().BottomHalf() ) );
}

static void NativePatternC7516( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	if( !PositiveVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// The bottom from right to left, then the top from left to right. As the outline runs
	// clockwise, left of the way is outside the letter, so these are bulges outwards and not
	// dents.
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	if( h2.IsPresent() ) {
		d.Add( stem->Angle() );
		d.Add( LinearitySum( stem ) );
		// Where the stem ends along the bar: 0 above the bar's start, negative to the left of it.
		// A bar that starts at x 20 and is 40 wide, with a stem ending at 30, gives 0.25.
		d.Add( RighterBy( stem->Last(), bar->First() ) / bar->Width() );
		d.Add( bar->RightDimentionlessLinearity() );
	} else {
		d.AddUndefined( 4 );
	}
}

static void NativePatternC7517( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	if( h2.IsPresent() ) {
		d.Add( mark->Width() / d.Width() );
		d.Add( LeftwardBend( mark ) );
		d.Add( TangentAngle( mark ) );
		// True when the mark touches either of the two other strokes, false when it stands free of
		// both.
		d.Add( hasCommonPoints( h2.Linear( 1 ), mark ) || hasCommonPoints( h2.Linear( 2 ), mark ) );
	} else {
		d.AddUndefined( 4 );
	}
}

static void NativePatternC7518( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndSurplus( d );
	const bool isApart = !sameContours( d.Extremum( -90 ), d.Extremum( 135 ) );
	d.Add( isApart );
	d.Add( !isApart ? UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) : Undefined );
	d.Add( FaultsOfOptionalArc( h1, 2, d.LineThickness() ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
}

static void NativePatternC7519( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) ) ) {
		return;
	}
	d.AddConfidenceDifferences();
	// The dent of the upper left side counts only where that side is narrow, tall, and not hollowed from above.
	const auto side = tools->GetContourPart( TopHalfExtremum( d, 120 ), d.Extremum( -120 ) );
	// The side must be tested for being defined before its box is asked. In a frame of 100 by 100
	// a side 50 wide and 40 high with a hollow of 5 passes; at a width of 70 it fails, as the
	// limit is about 60.
	const bool isPlainSide = side->IsDefined() && SafeRectWidth( side->Rect() ) < Part( 614, d.FrameWidth() )
		&& SafeRectHeight( side->Rect() ) > Part( 307, d.FrameHeight() )
		&& side->WhiteHillHeight( 90 ) < Part( 102, d.FrameHeight() );
	d.Add( isPlainSide ? side->ConvexityUpCrash() / d.FrameHeight() : Undefined );
	// How far the second arc's top lies below the top of the letter: 0 when the arc reaches the
	// top, 0.25 when it begins 10 lower in a frame 40 high.
	d.Add( h1.IsPresent() && h1.Arc( 2 ).IsPresent()
		? LowerBy( h1.Arc( 2 )->SafeRect().top, d.Rect().top ) / d.FrameHeight() : Undefined );
}

static void NativePatternC7520( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddScoresCoverAndSurplus( d );
	AddSeparateContours( d, 60, -90 );
	d.Add( HollowFromAbove( d ) );
	d.Add( FaultsOfOptionalArc( h1, 2, d.LineThickness() ) );
}

static void NativePatternC7521( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	// Comparing the hypotheses with each other needs both of them. If one is missing, two measures
	// of the first take the places, so the count stays the same but the meaning of these two
	// features changes.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( d.Black( h2, h1 ) );
		d.Add( d.White( h1, h2 ) );
	} else {
		d.Add( GapsOf( d, h1, d.Height() ) );
		d.Add( RestOf( d, h1, d.Height() ) );
	}
	// The largest single fault of the arc, not the sum that FaultsOfOptionalArc takes.
	d.Add( h1.IsPresent() && h1.Arc( 2 ).IsPresent() ? h1.Arc( 2 )->MaxStrictness() / d.Width() : Undefined );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	d.Add( d.StructDifferenceOfTwo() );
	AddWeightDifferencesVectorFirst( d );
	// The qualities and confidences close the list here, while 7504 and 7509 begin with the
	// qualities.
	d.AddQualities();
	d.AddConfidences();
}

static void NativePatternC7522( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddScoresCoverAndSurplus( d );
	AddSeparateContours( d, 60, -90 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -70 ), d.FrameHeight() ) );
	d.Add( FaultsOfOptionalArc( h1, 2, d.LineThickness() ) );
}

static void NativePatternC7523( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d )
		&& d.Lead( V2, 819, 614, Majority )
		&& WeakMixedRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( tools->NumberOfContours( Part( 102, d.Height() ) ) );
	// The breadth between the upper right and upper left extremes, by the frame's width; 7498
	// measures the same at the bottom.
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameWidth() );
}

// No rule decides for the first variant.
static void NativePatternC7524( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Weights ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	AddScoresAndSurplus( d );
	const bool isApart = !sameContours( d.Extremum( 90 ), d.Extremum( -135 ) );
	d.Add( isApart );
	d.Add( !isApart ? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
	d.Add( FaultsOfOptionalArc( h1, 2, d.LineThickness() ) );
}

// A const at namespace level would be visible in its own source file only, so extern is needed for
// others to reach the table. The functions are static and take effect only through their entry
// here. 7511 has no function of its own and follows the pattern of 6854, so a change there changes
// this pair as well.
extern const CNativePatterns Patterns = {
	{ 7492, NativePatternC7492 }, { 7493, NativePatternC7493 }, { 7494, NativePatternC7494 },
	{ 7495, NativePatternC7495 }, { 7496, NativePatternC7496 }, { 7497, NativePatternC7497 },
	{ 7498, NativePatternC7498 }, { 7499, NativePatternC7499 }, { 7500, NativePatternC7500 },
	{ 7501, NativePatternC7501 }, { 7502, NativePatternC7502 }, { 7503, NativePatternC7503 },
	{ 7504, NativePatternC7504 }, { 7505, NativePatternC7505 }, { 7506, NativePatternC7506 },
	{ 7507, NativePatternC7507 }, { 7508, NativePatternC7508 }, { 7509, NativePatternC7509 },
	{ 7510, NativePatternC7510 }, { 7511, SameAs( 6854 ) }, { 7512, NativePatternC7512 },
	{ 7513, NativePatternC7513 }, { 7514, NativePatternC7514 }, { 7515, NativePatternC7515 },
	{ 7516, NativePatternC7516 }, { 7517, NativePatternC7517 }, { 7518, NativePatternC7518 },
	{ 7519, NativePatternC7519 }, { 7520, NativePatternC7520 }, { 7521, NativePatternC7521 },
	{ 7522, NativePatternC7522 }, { 7523, NativePatternC7523 }, { 7524, NativePatternC7524 } };

} // namespace Native::C7492_BowlWithTailAgainstOthers
