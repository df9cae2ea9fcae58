// The first grapheme is a bowl with dots or another mark above it. It is told from other letters by the right side and
// the top of its body, and by whether the mark stands apart.
#include "BowlUnderMarks.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8254_MarkedBowlsAgainstOthers {

// The number of bulges in the right side of a body that is taller than 0.3 of the frame.
static CFeature RightBulges( const CDiffFrame& d, TDistance above )
{
	// The lowest contour is taken as the body, since a mark stands above it. Where the mark
	// touches the letter, this contour holds both.
	const auto body = OutermostContour( d, 90 );
	const auto right = SideOf( d, body, -45, 45 );
	// The height is tested first, then whether the side could be cut out at all. Only then is it
	// asked for bulges to the right that are larger than the given length.
	return IsTallerThan( d, body, 307 ) && right->IsDefined() ? right->NumberOfBlackHills( 0, above ) : Undefined;
}

// 2: whether such a body has a hole, and its bulges.
static void AddHoleAndBulges( CDiffFrame& d )
{
	const auto body = OutermostContour( d, 90 );
	// The hole is asked for from half a line thickness and the bulges from one and a half: with a
	// line of 8 pixels the limits are 4 and 12. Both calls add one feature whatever the body's
	// height, so the later features keep their places.
	d.Add( IsTallerThan( d, body, 307 ) ? body->HasLargeInside( Part( 512, d.LineThickness() ) ) : Undefined );
	d.Add( RightBulges( d, Part( 1536, d.LineThickness() ) ) );
}

// Whether a body that is taller than 0.4 of the frame reaches the top.
static CFeature BodyReachesTop( const CDiffFrame& d )
{
	const auto body = OutermostContour( d, 90 );
	// The top pixel of the whole image lies on the body's contour only if nothing stands apart
	// above it. So true means that the mark has grown together with the body or is absent.
	return IsTallerThan( d, body, 409 ) ? body->HasPixel( d.Extremum( -90 ) ) : Undefined;
}

// Needs no structural results.
static void NativePatternC8254( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !d.RectGuard() ) {
		return;
	}
	d.AddConfidenceDifferences();
	const auto right = h1.Point( 4 ), left = h1.Point( 5 );
	// Presence is tested before the points are dereferenced. The value is the horizontal gap
	// between the two points' boxes in line thicknesses: 12 pixels at a line of 8 give 1.5.
	d.Add( h1.IsPresent() && right.IsPresent() && left.IsPresent()
		? RighterBy( right->SafeRect().left, left->SafeRect().right ) / d.LineThickness() : Undefined );
	// This rule is asked after the first features are in, so a return here leaves out only the
	// last two.
	if( !d.Lead( 819, 614 ) ) {
		return;
	}
	d.Add( DentUnderBowl( d ) );
	d.Add( OuterByInnerEdge( d ) );
}

static void NativePatternC8255( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The chain stops at the first rule that returns false, and then no feature is added. The two
	// variants get different limits, 614 for V1 and 921 for V2.
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& WeakMixedRules( d, { .FirstGap = 256 } ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	AddDentsOfTopAndRight( d );
	// The size limit grows with the height, about a tenth of it, so specks do not count as
	// contours in a large image.
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
}

static void NativePatternC8256( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	// The limit is one line thickness, not the one and a half of AddHoleAndBulges. With a line of
	// 8 pixels, a bulge of 10 counts here but not there.
	d.Add( RightBulges( d, d.LineThickness() ) );
}

static void NativePatternC8257( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 512 ) ) {
		// The rightmost pixels of the upper and the lower half bound the stretch between the two
		// bulges. Its dent is measured as a share of the body's height, so the size of the image
		// does not matter.
		const CContourPixel upper = body->ExtremumInRect( 0, body->Rect().TopHalf() );
		const CContourPixel lower = body->ExtremumInRect( 0, body->Rect().BottomHalf() );
		d.Add( WhiteHillOf( d.Tools()->GetContourPart( upper, lower ), -90, body->Height() ) );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8258( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	// The side runs only from the upper right to the lower right. C8259 starts at the very top
	// (-90) and so takes in the shoulder too.
	d.Add( BodyHollow( d, 307, -45, 45, -90 ) );
}

static void NativePatternC8259( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( BodyHollow( d, 307, -90, 45, -90 ) );
	const TDistance markHeight = OutermostContour( d, -90 )->Height();
	// A highest contour no thicker than the line says nothing about a mark. In a frame 60 high
	// with a line of 5, a height of 5 gives Undefined, 20 gives true and 30 gives false, as half
	// the frame is already too much.
	d.Add( markHeight > d.LineThickness() ? markHeight < Part( 512, d.FrameHeight() ) : Undefined );
}

static void NativePatternC8260( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	// With a limit of one pixel even small dots can count, unlike in C8263, which asks for a line
	// thickness.
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
	d.Add( ArcMaxStrictness( h2, 2, d.LineThickness() ) );
	d.Add( ArcHeightsRatio( h2, 1, 2 ) );
}

static void NativePatternC8261( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 665 ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto whole = OutermostContour( d, -90 );
	// A highest contour above 0.9 of the frame must hold nearly the whole letter in one piece. Its
	// right side and its top are then searched for dents; otherwise both places are filled with
	// Undefined.
	if( IsTallerThan( d, whole, 921 ) ) {
		d.Add( WhiteHillOf( SideOf( d, whole, -80, 80 ), 180, whole->Height() ) );
		d.Add( WhiteHillOf( SideOf( d, whole, -135, -45 ), 90, whole->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8262( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	// The table also gives this function to pair 8269, so a change here changes both pairs.
	AddScores( d );
}

static void NativePatternC8263( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.AddConfidences();
	// Both differences are V1 minus V2, so a positive value speaks for the first variant.
	d.Add( { d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	const TDistance line = d.LineThickness();
	const int contours = d.Tools()->NumberOfContours( line );
	const auto body = OutermostContour( d, 90 );
	// The body must be between 0.3 and about 0.95 of the frame, with fewer than three contours of
	// line size. In a frame of 100, a body of 60 passes and one of 97 does not.
	if( IsTallerThan( d, body, 307 ) && body->Height() < Part( 972, d.FrameHeight() ) && contours < 3 ) {
		const CImageRect rect = body->Rect();
		const auto hole = d.Tools()->GetInternalContour( body, rect );
		// The depth of the hole's top below the body's top, as a share of the body: 10 pixels in a
		// body of 40 give 0.25.
		d.Add( body->HasLargeInside( Part( 1536, line ) ) && hole->IsDefined()
			? LowerBy( hole->Rect().top, rect.top ) / body->Height() : Undefined );
		const CContourPixel shoulder = body->ExtremumInRect( -45, rect.TopHalf() );
		const auto right = d.Tools()->GetContourPart( shoulder, body->ExtremumInRect( 45, rect.BottomHalf() ) );
		if( right->IsDefined() ) {
			d.Add( { right->NumberOfBlackHills( 0, line ), right->NumberOfWhiteHills( 180, line ) } );
			// The waist is the leftmost point of the right side within the lower half. It can be
			// asked for only once that side is known to be defined.
			const CContourPixel waist = right->ExtremumInRect( 180, rect.BottomHalf() );
			d.Add( WhiteHillOf( d.Tools()->GetContourPart( shoulder, waist ), 180, body->Height() ) );
		} else {
			d.AddUndefined( 3 );
		}
	} else {
		// Four places, as in the other branch: one for the hole, two for the hills and one for the
		// dent above the waist. The inner branch fills three, because the hole is already in.
		d.AddUndefined( 4 );
	}
	d.Add( contours );
}

// Declines only without any extent, or without any structural result.
static void NativePatternC8264( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.DontChoose( d.Height() == 0 && d.Width() == 0 )
		&& d.DontChoose( !d.HasStruct( V1 ) && !d.HasStruct( V2 ) ) ) )
	{
		return;
	}
	d.AddVote();
	if( !d.Lead( 819, 614, Majority ) ) {
		return;
	}
	// One structural result is enough to get this far, so the difference needs its own test that
	// both are there.
	d.Add( d.HaveStruct() ? d.Pair()->DiffStructWeights() : Undefined );
	d.Add( SegmentAngle( h1, 5 ) );
	d.Add( SegmentAngle( h2, 5 ) );
	AddWeightDifferences( d );
	d.AddDiffLevels();
}

static void NativePatternC8265( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The features are those of C8271; the two differ in the variant whose lead is asked, V2 here
	// and V1 there.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddHoleAndBulges( d );
}

// The second grapheme has a roof of two segments (6, 7).
static void NativePatternC8266( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// With more than one contour the two ends could lie on different pieces, so the roof is
	// measured only in an image of one piece.
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) == 1
		? WhiteHillOf( d.Tools()->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, 45 ) ), -90,
		d.FrameHeight() ) : Undefined );
	if( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) ) {
		const auto mark = OutermostContour( d, -90 );
		// The added pixel keeps the divisor above zero for a mark without width. A mark 4 high and
		// 9 wide gives 5/10.
		d.Add( ( mark->Height() + Px( 1 ) ) / ( mark->Width() + Px( 1 ) ) );
		d.Add( WhiteHillOf( SideOf( d, mark, 0, 180 ), -90, d.LineThickness() ) );
	} else {
		d.AddUndefined( 2 );
	}
	if( h2.IsPresent() ) {
		const CImageSegment eaves{ h2.Segment( 6 )->Last(), h2.Segment( 7 )->Last() };
		d.Add( SafeSegmentAngle( eaves ) );
		// The height of the roof's apex over the line between its lower ends, relative to that
		// line: 10 over 40 gives 0.25. The distance has no sign, so it does not tell on which side
		// the apex lies.
		d.Add( NonSignedDistanceFromPointToSegment( h2.Segment( 6 )->First(), eaves ) / preciseDistance( eaves ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8267( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	// The hollow is sought downwards in the top of the body. Pair 8300 in another table is
	// declared the same as this one.
	d.Add( BodyHollow( d, 307, -135, -45, 90 ) );
}

static void NativePatternC8268( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 921 ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	const auto highest = OutermostContour( d, -90 );
	d.Add( highest->Height() >= Part( 972, d.FrameHeight() )
		? WhiteHillOf( SideOf( d, highest, 120, -90 ), 0, highest->Height() ) : Undefined );
	// Both contours must have some size before they are compared, or a speck at the top would pass
	// for a separate mark.
	d.Add( IsTallerThan( d, highest, 102 ) && IsTallerThan( d, OutermostContour( d, 90 ), 512 )
		? sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) : Undefined );
}

static void NativePatternC8270( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

static void NativePatternC8271( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddHoleAndBulges( d );
}

static void NativePatternC8273( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	d.Add( d.Vector( V1 ) - d.Vector( V2 ) );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 409 )
		? WhiteHillCountOf( SideOf( d, body, -80, 80 ), 180, Part( 204, d.FrameWidth() ) ) : Undefined );
	d.Add( BodyReachesTop( d ) );
	if( IsTallerThan( d, body, 921 ) ) {
		// A body above 0.9 of the frame has its middle close to the frame's, so the nearest point
		// to the frame's right middle ends the upper right stretch of the body.
		const CContourPixel right = nearestPointOnContour( d.Frame().RightSide().Middle(), body );
		d.Add( WhiteHillOf( d.Tools()->GetContourPart( body->Extremum( -90 ), right ), -90, body->Height() ) );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8274( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( BodyReachesTop( d ) );
	d.Add( BodyHollow( d, 409, -135, -45, 90 ) );
}

static void NativePatternC8275( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( BodyReachesTop( d ) );
	d.Add( BodyHasLargeHole( d ) );
}

// Without extern a const at namespace level would be visible in this file only. Each entry ties a
// pair number to its function; 8272 borrows the pattern of 6495.
extern const CNativePatterns Patterns = {
	{ 8254, NativePatternC8254 }, { 8255, NativePatternC8255 }, { 8256, NativePatternC8256 },
	{ 8257, NativePatternC8257 }, { 8258, NativePatternC8258 }, { 8259, NativePatternC8259 },
	{ 8260, NativePatternC8260 }, { 8261, NativePatternC8261 }, { 8262, NativePatternC8262 },
	{ 8263, NativePatternC8263 }, { 8264, NativePatternC8264 }, { 8265, NativePatternC8265 },
	{ 8266, NativePatternC8266 }, { 8267, NativePatternC8267 }, { 8268, NativePatternC8268 },
	{ 8269, NativePatternC8262 }, { 8270, NativePatternC8270 }, { 8271, NativePatternC8271 },
	{ 8272, SameAs( 6495 ) }, { 8273, NativePatternC8273 }, { 8274, NativePatternC8274 },
	{ 8275, NativePatternC8275 } };

} // namespace Native::C8254_MarkedBowlsAgainstOthers
