// The first grapheme is a marked letter of stems or bowls, in some pairs with two struct patterns. It is told from
// others by the holes and the sides of its body, and by the dents of the mark.
#include "BodyAndMark.h"
#include "PatternChoice.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8276_MarkedStemsAndBowlsAgainstOthers {

// The cover of the first grapheme's later hypothesis (slot 4) if it is present, else of its other one; then that of the
// second grapheme's.
static void AddCoverOfThree( CDiffFrame& d )
{
	// The cover takes one hypothesis of each grapheme, so the first one's two must be cut to one.
	// If both are absent, slot 3 is passed on as absent.
	AddCoverOfBoth( d, d.Hypothesis( d.Hypothesis( 4 ).IsPresent() ? 4 : 3 ), d.Hypothesis( 5 ) );
}

// The highest contour, if it is taller than that length and lower than n/1024 of the frame; else null.
static CConnectedContour* MarkBetween( const CDiffFrame& d, TDistance above, int n )
{
	CConnectedContour* const mark = OutermostContour( d, -90 );
	// The upper bound turns away a mark that has grown together with the body, because the highest
	// contour is then the whole letter. Both bounds are strict, and callers must test for null
	// before they use the result.
	return mark->Height() > above && mark->Height() < Part( n, d.FrameHeight() ) ? mark : nullptr;
}

// The body is tall, yet leaves room for a mark.
static bool LeavesRoomForMark( const CDiffFrame& d, CConnectedContour* body )
{
	// In a frame of 100, a body of 60 passes, while one of 95 is refused as it fills nearly the
	// whole height.
	return IsTallerThan( d, body, 307 ) && body->Height() < Part( 921, d.FrameHeight() );
}

static void NativePatternC8276( CProgramState& state, CTypifiedObjectBase* out )
{
	// The frames built with 8 keep the first grapheme's two hypotheses in slots 3 and 4 and the
	// second's in slot 5. In the frames without a third argument, slot 4 is the second grapheme's.
	CDiffFrame d( state, out, 8 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddRecognisers();
}

static void NativePatternC8277( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	const auto body = OutermostContour( d, 90 );
	// True if the body itself holds the top pixel of the image, so that no separate mark stands
	// above it.
	d.Add( IsTallerThan( d, body, 409 ) ? body->HasPixel( d.Extremum( -90 ) ) : Undefined );
	d.Add( BodyHollow( d, 409, 45, 135, -90 ) );
}

static void NativePatternC8278( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 819 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	const auto mark = OutermostContour( d, -90 ), body = OutermostContour( d, 90 );
	// If the letter is in one piece, mark and body are the same contour, which overlaps itself,
	// and the feature is Undefined. The diagonal treats flat and upright marks alike: 6 by 8
	// pixels give 10, which is 0.2 of a frame 50 high.
	d.Add( !interectsClosedClosed( body, mark ) && IsTallerThan( d, mark, 102 ) && IsTallerThan( d, body, 307 )
		? mark->Rect().DiagonalLength() / d.FrameHeight() : Undefined );
}

static void NativePatternC8279( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && h2.Arc( 2 )->Height()
			> Part( 1280, h2.Arc( 2 )->Width() ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h2, h1 );
	AddSeparateContours( d, -90, 90 );
}

static void NativePatternC8280( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	const auto body = OutermostContour( d, 90 );
	// Both features need a body that leaves room above it. If it does not, two places are filled
	// so that the last feature keeps its position.
	if( LeavesRoomForMark( d, body ) ) {
		d.Add( body->HasLargeInside( d.LineThickness() ) );
		const auto right = SideOf( d, body, -90, 90 );
		d.Add( right->IsDefined() ? right->NumberOfBlackHills( 0, Part( 102, d.FrameWidth() ) ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	// The same question about the hole, but without the upper bound on height. A body of 95 in a
	// frame of 100 leaves the two places above Undefined and still gets an answer here.
	d.Add( IsTallerThan( d, body, 307 ) ? body->HasLargeInside( d.LineThickness() ) : Undefined );
}

static void NativePatternC8281( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 614 ) ) {
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		// The side runs from the lower left to the upper left, and its crash is scaled by the
		// body, not by the frame.
		d.Add( UpCrashOf( SideOf( d, body, 120, -120 ), body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8282( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	const TDistance line = d.LineThickness();
	// The hypothesis may be absent, so its arc is reached only after the test. The length of arc 1
	// that runs over white is scaled by the height.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->WhiteSegmentsLength() / d.Height() : Undefined );
	d.Add( d.Tools()->NumberOfContours( line ) );
	const auto body = OutermostContour( d, 90 ), mark = OutermostContour( d, -90 );
	if( IsTallerThan( d, body, 358 ) ) {
		d.Add( WhiteHillCountOf( SideOf( d, body, -85, 85 ), 180, Part( 1536, line ) ) );
		// This stretch begins just left of the bottom and ends just above the leftmost point, so
		// it covers the lower left of the body.
		d.Add( UpCrashOf( SideOf( d, body, 100, -160 ), d.FrameHeight() ) );
		d.Add( body->HasLargeInside( line ) );
	} else {
		d.AddUndefined( 3 );
	}
	// A contour exactly as high as the line is still accepted here, unlike in MarkBetween, whose
	// lower bound is strict.
	if( mark->Height() >= line ) {
		const CContourPixel left = mark->ExtremumInRect( -175, d.Frame().TopHalf() );
		// The left end is sought in the upper half of the frame, the right end only in its top
		// 0.3. So even if the highest contour includes the body, the ends stay near the top.
		const CContourPixel right = mark->ExtremumInRect( -5, RelativeRect( d.Frame(), 0, 0, 1024, 307 ) );
		d.Add( UpCrashOf( d.Tools()->GetContourPart( left, right ), d.FrameHeight() ) );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8283( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	const auto body = OutermostContour( d, 90 );
	const auto hole = d.Tools()->GetInternalContour( body, body->Rect() );
	// Height is not tested beforehand; only a missing hole gives Undefined. A hole of 10 in a body
	// of 40 gives 0.25.
	d.Add( hole->IsDefined() ? hole->Height() / body->Height() : Undefined );
}

static void NativePatternC8286( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 614 ) ) {
		const auto hole = d.Tools()->GetInternalContour( body, body->Rect() );
		// The hole is measured in line thicknesses here, whereas C8283 takes it as a share of the
		// body.
		d.Add( hole->IsDefined() ? hole->Height() / d.LineThickness() : Undefined );
		d.Add( WhiteHillOf( SideOf( d, body, -45, 45 ), 180, body->Width() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8287( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// No lead is asked for separately here; after the guard the weak rules alone decide whether
	// the features are added.
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 307 ) ? body->IsNotEmpty() : Undefined );
	// The right side from its upper bulge into the waist.
	const CContourPixel bulge = body->ExtremumInRect( 0, body->Rect().TopHalf() );
	const auto right = d.Tools()->GetContourPart( bulge, body->ExtremumInRect( 0, body->Rect().BottomHalf() ) );
	// If the right side is undefined, it is passed on as it is, so it is not asked for its
	// leftmost point and both tests below fail.
	const auto upper = right->IsDefined() ? d.Tools()->GetContourPart( bulge, right->Extremum( 180 ) ) : right;
	// A missing stretch counts as 0 here, not as Undefined, so it looks the same as a side without
	// a hill. The next feature does likewise.
	d.Add( upper->IsDefined() ? upper->BlackHillHeight( 90 ) / d.FrameHeight() : Ratio( 0 ) );
	d.Add( upper->IsDefined() ? upper->WhiteHillHeight( -90 ) / d.FrameHeight() : Ratio( 0 ) );
}

static void NativePatternC8288( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.Width() / d.Height() );
}

static void NativePatternC8289( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.White( h2, h1 ) );
	// The contour part is taken from the whole image, not from the body alone, so a mark that is
	// the leftmost piece can affect it.
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC8290( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	// Top and bottom on different contours mean that the mark stands apart. Only then can the
	// sides of the body be measured without it.
	if( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) ) {
		const auto body = OutermostContour( d, 90 );
		d.Add( LeftDeviationOf( SideOf( d, body, 135, -135 ), d.LineThickness() ) );
		d.Add( WhiteHillCountOf( SideOf( d, body, -80, 80 ), 180, d.LineThickness() ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( SegmentRightBend( h1, 1 ) );
}

static void NativePatternC8291( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	// The black is taken from the first hypothesis to the second and the white the other way
	// round; the order of the arguments matters.
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC8292( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous ) && d.Tools()->NumberOfContours( 2 * d.LineThickness() ) > 1 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoverOfThree( d );
	d.Add( { d.White( h3, h1 ), d.White( h3, h2 ) } );
	const auto highest = OutermostContour( d, -90 );
	// A small separate mark is below 0.3 of the frame and gives Undefined. So holes are counted
	// only if the highest contour is large, as when it includes the body.
	d.Add( IsTallerThan( d, highest, 307 ) ? highest->NumberOfLargeInside( d.LineThickness() ) : Undefined );
	d.Add( sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) );
}

static void NativePatternC8293( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoverOfThree( d );
	d.Add( { d.Black( h3, h1 ), d.Black( h3, h2 ) } );
	// False means that the hypothesis is there but lacks segment 3 or 4; Undefined means that
	// there is no hypothesis at all.
	d.Add( h2.IsPresent() ? h2.Segment( 3 ).IsPresent() && h2.Segment( 4 ).IsPresent() : Undefined );
	const auto mark = MarkBetween( d, d.LineThickness(), 716 ), body = OutermostContour( d, 90 );
	// With a line of 6 in a frame of 100, marks higher than 6 and lower than about 70 are
	// measured.
	d.Add( mark != nullptr ? mark->ConvexityCrash() / d.LineThickness() : Undefined );
	d.Add( LeavesRoomForMark( d, body ) ? body->Width() / body->Height() : Undefined );
}

static void NativePatternC8294( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	// Both graphemes have two hypotheses here: slots 3 and 4 for the first, 5 and 6 for the
	// second.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 ), h4 = d.Hypothesis( 6 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoverOfBoth( d, MatchedOfTwo( d, 3 ), MatchedOfTwo( d, 5 ) );
	// The hypotheses are compared in step, the first with the first and the second with the
	// second, and not crosswise.
	AddBlackBothWays( d, h1, h3 );
	AddBlackBothWays( d, h2, h4 );
	d.Add( SegmentLeftBend( h3, 4 ) );
	const auto mark = MarkBetween( d, 2 * d.LineThickness(), 768 );
	d.Add( mark != nullptr ? mark->ConvexityCrash() / d.LineThickness() : Undefined );
}

static void NativePatternC8295( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V2, Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoverOfThree( d );
	d.Add( d.Black( h2, h3 ) );
	const auto mark = MarkBetween( d, d.LineThickness(), 716 ), body = OutermostContour( d, 90 );
	d.Add( mark != nullptr ? UpCrashOf( SideOf( d, mark, -175, -5 ), d.FrameHeight() ) : Undefined );
	// The thickness is taken within the body's box and divided by its height, so it tells how
	// heavy the strokes are for the body's size.
	d.Add( LeavesRoomForMark( d, body ) ? d.Tools()->ThicknessInRect( body->Rect() ) / body->Height() : Undefined );
}

static void NativePatternC8296( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	if( !( d.Guard() && d.Lead( 768, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.Quality( V1 ) >= Ratio( 307 ) && d.IsSole( V1, Unanimous ) ) && d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	// The cover uses slot 3 even if slot 4 is present, unlike AddCoverOfThree, which prefers slot
	// 4.
	AddCoverOfBoth( d, h1, h3 );
	d.Add( { d.Black( h1, h3 ), d.Black( h2, h3 ) } );
	const auto mark = MarkBetween( d, Part( 1536, d.LineThickness() ), 716 ), body = OutermostContour( d, 90 );
	d.Add( mark != nullptr ? mark->ConvexityCrash() / d.FrameHeight() : Undefined );
	// The lowest pixel of the image lies on the body, since the body is the contour found there.
	// From it the stretch goes to a point just left of the top.
	d.Add( LeavesRoomForMark( d, body ) ? UpCrashOf( d.Tools()->GetContourPart( d.Extremum( 90 ),
		body->Extremum( -95 ) ), d.LineThickness() ) : Undefined );
}

static void NativePatternC8297( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// The name h2 stands for slot 5 here, the second grapheme's hypothesis; slot 4 is not read
	// directly.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 5 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoverOfBoth( d, h1, h2 );
	d.Add( d.Black( h2, h1 ) );
	const auto accent = h1.Segment( 4 );
	// The segment is fetched before the hypothesis is tested but dereferenced only after both
	// tests. It must be bare at both ends with a tolerance of 0; a missing segment gives false, a
	// missing hypothesis Undefined.
	d.Add( h1.IsPresent() ? accent.IsPresent() && accent->IsBareStart( 0 ) && accent->IsBareEnd( 0 ) : Undefined );
	const TDistance line = d.LineThickness();
	const auto mark = OutermostContour( d, -90 );
	// The diagonal lets a flat dash through: at a line of 5, a dash 12 wide and 3 high has a
	// diagonal above 10. Contours of 0.6 of the frame or more are not taken for a mark. The two
	// features then describe its upper and its lower side.
	if( mark->Height() < Part( 614, d.FrameHeight() ) && mark->Rect().DiagonalLength() > 2 * line ) {
		d.Add( UpCrashOf( SideOf( d, mark, -170, -10 ), line ) );
		d.Add( UpCrashOf( SideOf( d, mark, 10, 170 ), line ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8298( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous, 0 ) && OutermostContour( d, -90 )->Height()
			< Part( 614, d.FrameHeight() ) )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	d.AddConfidences();
	AddCoverOfThree( d );
	d.Add( { d.Black( h3, h1 ), d.Black( h3, h2 ) } );
	// The horizontal offset between the start of arc 1 and the end of segment 3, as a share of the
	// width. Without the segment it is Undefined.
	d.Add( HasSegment( h2, 3 ) ? RighterBy( h2.Arc( 1 )->First(), h2.Segment( 3 )->Last() ) / d.Width() : Undefined );
	d.Add( HasSegment( h1, 4 ) ? RighterBy( h1.Segment( 1 )->First(), h1.Segment( 4 )->Last() ) / d.Width()
		: Undefined );
	if( !sameContours( d.Extremum( -80 ), d.Extremum( 80 ) ) ) {
		const TDistance mark = OutermostContour( d, -80 )->Height(), body = OutermostContour( d, 80 )->Height();
		// Each height is dropped by itself if it does not exceed the line. In a frame of 60 with a
		// line of 5, a mark of 12 gives 0.2 and a body of 42 gives 0.7.
		d.Add( mark > d.LineThickness() ? mark / d.FrameHeight() : Undefined );
		d.Add( body > d.LineThickness() ? body / d.FrameHeight() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8299( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	// The right side of the whole image is used, with no test of height or of a separate mark.
	d.Add( RightDeviationOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
}

static void NativePatternC8301( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	// Dents in the right side count from one line thickness, and only in a body above 0.3 of the
	// frame.
	d.Add( IsTallerThan( d, body, 307 ) ? WhiteHillCountOf( SideOf( d, body, -80, 80 ), 180, d.LineThickness() )
		: Undefined );
}

static void NativePatternC8302( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	// The distance between the second grapheme's two arcs is scaled by the height, so that images
	// of different sizes can be compared.
	d.Add( h2.IsPresent() ? distanceBetweenHypotheses( h2.Arc( 1 ), h2.Arc( 2 ) ) / d.Height() : Undefined );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
}

// Pairs 8284 and 8285 both borrow the pattern of 7221, and 8300 that of 8267, so changes to those
// patterns reach these pairs too.
extern const CNativePatterns Patterns = {
	{ 8276, NativePatternC8276 }, { 8277, NativePatternC8277 }, { 8278, NativePatternC8278 },
	{ 8279, NativePatternC8279 }, { 8280, NativePatternC8280 }, { 8281, NativePatternC8281 },
	{ 8282, NativePatternC8282 }, { 8283, NativePatternC8283 }, { 8284, SameAs( 7221 ) },
	{ 8285, SameAs( 7221 ) }, { 8286, NativePatternC8286 }, { 8287, NativePatternC8287 },
	{ 8288, NativePatternC8288 }, { 8289, NativePatternC8289 }, { 8290, NativePatternC8290 },
	{ 8291, NativePatternC8291 }, { 8292, NativePatternC8292 }, { 8293, NativePatternC8293 },
	{ 8294, NativePatternC8294 }, { 8295, NativePatternC8295 }, { 8296, NativePatternC8296 },
	{ 8297, NativePatternC8297 }, { 8298, NativePatternC8298 }, { 8299, NativePatternC8299 },
	{ 8300, SameAs( 8267 ) }, { 8301, NativePatternC8301 }, { 8302, NativePatternC8302 } };

} // namespace Native::C8276_MarkedStemsAndBowlsAgainstOthers
