// The first grapheme is a ring (arc 1) with a tail (arc 2 or 3) at its lower right. It is told from letters with stems,
// open sides, dots and marks.
#include "MarksOnRings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6985_RingWithTailAgainstLetters {

// The arc's diameter by its extent across it.
static CFixedNumber Oblongness( CCalligraphArc* arc )
{
	// The extent is taken at a right angle to the diameter. Taking 90 away can leave the usual
	// range of angles, hence the normalising: -120 less 90 is -210, the same direction as 150.
	const CImageSegment diameter = arc->Diameter();
	const TDistance across = arc->Extent( NormalizeAngle( SafeSegmentAngle( diameter ) - 90 ) );
	// A diameter of 60 with an extent of 40 across it gives 1.5; an arc as wide as it is long
	// gives 1.
	return preciseDistance( diameter ) / across;
}

// The length of an optional tail by the height of the ring.
static CFeature TailLength( const CCompoundRef& h, int i )
{
	// A tail of length 30 on a ring 40 high gives 0.75, whatever the scale of the image. Only arc
	// i is treated as optional: arc 1 is used on the strength of the hypothesis being present.
	return h.IsPresent() && h.Arc( i ).IsPresent() ? h.Arc( i )->TotalLength() / h.Arc( 1 )->Height() : Undefined;
}

// Both ends are extrema of the given contour, not of the whole character, so other contours can't
// move them. Callers should pass a contour that has passed their height test.
static CSingleContourPart* RightSideOf( const CDiffFrame& d, CConnectedContour* contour )
{
	return d.Tools()->GetContourPart( contour->Extremum( -80 ), contour->Extremum( 80 ) );
}

static void NativePatternC6985( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( ArcMaxStrictness( h2, 1, d.Height() ) );
	d.Add( h1.IsPresent() ? Oblongness( h1.Arc( 1 ) ) : Undefined );
	AddCoveredOrUndefined( d );
	AddScores( d );
}

// The narrow lead doesn't count against a second grapheme with a straight stem (2).
static void NativePatternC6986( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The presence test comes first in the || so that segment 2 is measured only on an h2 that
	// exists. With h2 absent, the narrow lead of V1 counts without further conditions; with h2
	// present, a sum of exactly Ratio( 153 ) is still enough.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights )
			&& ( !h2.IsPresent() || LinearitySum( h2.Segment( 2 ) ) >= Ratio( 153 ) ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddBlackOrOtherRest( d, h2, h1 );
	d.Add( SegmentBend( h2, 2 ) );
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Height() / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 3 ).IsPresent() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->Height() / d.Height() : Undefined );
}

static void NativePatternC6987( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The designated initialiser sets Gap alone and leaves the other settings at their defaults.
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( { d.BlackOrRest( h1, h2, h1, d.Width() ), d.BlackOrRest( h2, h1, h2, d.Width() ) } );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
	AddRecognisersWithoutDifferences( d );
}

// The character's rectangle is not tested: it is only asked for where a hypothesis is there to be measured.
static void NativePatternC6988( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	if( h1.IsPresent() || h2.IsPresent() ) {
		AddBlackOrOwnRest( d, h1, h2 );
	} else {
		// Two Undefined values hold the places of what AddBlackOrOwnRest would add, so that the
		// features after them keep their positions.
		d.AddUndefined( 2 );
	}
	AddCoveredOrUndefined( d );
	d.AddQualities();
	d.AddConfidences();
	// The differences are taken as first minus second, so a positive value means that V1 scored
	// higher: 700 against 500 gives 200. Swapping the operands would turn the sign of the feature.
	d.Add( { d.StructDifference(), d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
}

// An opening in the left side of the body.
static void NativePatternC6989( CProgramState& state, CTypifiedObjectBase* out )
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
	d.Add( IsTallerThan( d, body, 307 ) ? HollowOfContour( d, body, 120, -120, 0 ) : Undefined );
}

// The second grapheme has a mark (3) above its bowl (1).
static void NativePatternC6990( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 1 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( h2.IsPresent() ? LowerBy( bowl->SafeRect().top, h2.Segment( 3 )->SafeRect().top ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? bowl->Height() / d.Height() : Undefined );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
	const auto upper = OutermostContour( d, -90 ), lower = OutermostContour( d, 90 );
	// Each contour has to pass its own height test before the two are compared, and the limit for
	// the lower one is about five times that for the upper. If either fails, the answer is
	// Undefined and not "no crossing".
	d.Add( IsTallerThan( d, upper, 102 ) && IsTallerThan( d, lower, 512 )
		? interectsClosedClosed( upper, lower ) : Undefined );
	const auto body = OutermostContour( d, 120 );
	// A body that is too short ends the method here, with two Undefined values for the two
	// features below. Anything added after this point has to be counted here too, or the two paths
	// will give lists of different lengths.
	if( !IsTallerThan( d, body, 307 ) ) {
		d.AddUndefined( 2 );
		return;
	}
	d.Add( LowerBy( body->Rect().top, d.Frame().top ) / d.FrameHeight() );
	const auto hole = tools->GetInternalContour( body, body->Rect() );
	// The hole must be defined before its height is asked for. A hole 30 wide and 40 high has a
	// diagonal of 50, which in a frame 100 high gives 0.5.
	d.Add( hole->IsDefined() && IsTallerThan( d, hole, 204 )
		? hole->Rect().DiagonalLength() / d.FrameHeight() : Undefined );
}

static void NativePatternC6991( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	// Both levels go in along with their difference: 800 and 650 give 800, 650 and 150.
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Raster( V1 ) - d.Raster( V2 ) } );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	const auto upper = OutermostContour( d, -90 );
	if( IsTallerThan( d, upper, 921 ) ) {
		d.Add( upper->HasLargeInside( Part( 204, d.FrameHeight() ) ) );
		// The hill is scaled by the height of the contour it is measured on, not by that of the
		// character, so that other parts of the character have no effect on it.
		d.Add( WhiteHillOf( RightSideOf( d, upper ), 180, upper->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6992( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// Tells whether the character's own extremum in this direction lies on the body. It is
		// false when some other contour reaches farther that way.
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		d.Add( WhiteHillOf( RightSideOf( d, body ), 180, body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6993( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 512 ) ) {
		d.Add( body->HasLargeInside( Part( 409, d.FrameHeight() ) ) );
		d.Add( WhiteHillCountOf( RightSideOf( d, body ), 180, Part( 1536, d.LineThickness() ) ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// The second grapheme has two dots (3, 4).
static void NativePatternC6994( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddBlackOrOtherRest( d, h2, h1 );
	const CImageRect upper = d.Rect().TopHalf();
	// Only h1 standing alone takes the first branch. With both present, with h2 alone or with
	// neither, d.White is asked instead, over the same upper half and with the same height, so
	// both branches use one scale.
	d.Add( h1.IsPresent() && !h2.IsPresent()
		? whiteLengthInRect( h1, upper ) / d.Height() : d.White( h1, h2, upper, d.Height() ) );
	// Each dot gets one feature, 3 before 4. It needs both a found dot and a present h1, as the
	// distance is taken to the ring; a dot that was not found leaves its own place Undefined and
	// doesn't affect the other.
	for( const int dot : { 3, 4 } ) {
		d.Add( HasFoundPoint( h2, dot ) && h1.IsPresent()
			? DotDistance( d, h2.Point( dot ), h1.Arc( 1 ) ) : Undefined );
	}
	const CContourPixel right = BottomHalfExtremum( d, -60 ), left = BottomHalfExtremum( d, -120 );
	// The two calls share the same end points and differ only in their order, which is what makes
	// them separate measurements. Making the order alike would add the same value twice.
	d.Add( UpCrashOf( tools->GetContourPart( right, left ), d.LineThickness() ) );
	d.Add( UpCrashOf( tools->GetContourPart( left, right ), d.LineThickness() ) );
	AddScores( d );
}

// 18: the usual scores; the holes of a tall leftmost contour; the ring's faults and the length of its tail.
static void AddHolesAndTail( CDiffFrame& d )
{
	// Patterns 6995 and 6999 both end in this method and differ only in the rules that let them
	// get here, so a change to the features or their order changes both.
	d.AddRecognisers();
	AddCoveredOr0( d );
	const auto left = OutermostContour( d, 180 );
	d.Add( IsTallerThan( d, left, 716 ) ? left->NumberOfLargeInside( d.LineThickness() ) : Undefined );
	d.Add( RingFaultsByHeight( d.Hypothesis( 3 ) ) );
	// Only arc 3 is measured here. A ring whose tail is arc 2 gives Undefined, the same as an
	// absent hypothesis.
	d.Add( TailLength( d.Hypothesis( 3 ), 3 ) );
}

static void NativePatternC6995( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) {
		AddHolesAndTail( d );
	}
}

// The dent in the upper two fifths of a body that is no speck.
static CFeature UpperDentOfBody( const CDiffFrame& d )
{
	const auto body = OutermostContour( d, 135 );
	// A body exactly at the limit still counts as a speck, since the comparison includes equality.
	if( body->Height() <= Part( 512, SmallLetterHeight( d ) ) ) {
		return Undefined;
	}
	CImageTools* const tools = d.Tools();
	// The rectangle keeps the full width and 409 of 1024 parts of the height: for a body 100 high,
	// about the top 40. Both ends of the contour part are looked for inside it, so a lower part
	// that sticks out farther to the side can't become an end.
	const CImageRect upper = RelativeRect( body->Rect(), 0, 0, 1024, 409 );
	const auto top = tools->GetContourPart( tools->ExtremumInRect( upper, 120 ), tools->ExtremumInRect( upper, 60 ) );
	return UpCrashOf( top, body->Height() );
}

static void NativePatternC6996( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h1.Arc( 2 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( UpperDentOfBody( d ) );
	// The sign keeps which side bends more: 0.3 on the left and 0.1 on the right give 0.2, and the
	// mirrored arc gives -0.2. Equal values cancel to 0, which is not the same as the Undefined of
	// a missing tail.
	d.Add( h1.IsPresent() && tail.IsPresent()
		? tail->LeftDimentionlessLinearity() - tail->RightDimentionlessLinearity() : Undefined );
	AddBlackOrOtherRest( d, h2, h1 );
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// With several contours the two extrema could lie on different ones, so the dent is measured
	// only for a character in one piece. The count above is a feature in itself and also serves as
	// this test.
	d.Add( contours == 1 ? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
}

// A hypothesis that is alone gives its gaps in the place of the black, and its rest in that of the white.
static void NativePatternC6997( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	// With both present the pair is d.Black, d.White. With h1 alone it is GapsOf, d.White, and
	// with h2 alone it is d.Black, RestOf, so just one of the two places changes its meaning in
	// each lone case.
	d.Add( h2.IsPresent() ? d.Black( h1, h2 ) : GapsOf( d, h1, d.Height() ) );
	d.Add( h1.IsPresent() ? d.White( h1, h2 ) : RestOf( d, h2, d.Height() ) );
	const auto top = tools->GetContourPart( LeftHalfExtremum( d, -120 ), RightHalfExtremum( d, -80 ) );
	d.Add( WhiteHillOf( top, 90, d.Height() ) );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d, 80, 120 ), -90, d.Width() ) );
	d.Add( d.StructDifferenceOfTwo() );
	AddWeightDifferencesVectorFirst( d );
	d.AddQualities();
	d.AddConfidences();
}

// The second grapheme has a straight mark (3).
static void NativePatternC6998( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), tail = h1.Arc( 2 ), hook = h1.Arc( 3 );
	const auto mark = h2.Segment( 3 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	const TDistance thickness = d.LineThickness();
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	AddSeparateContours( d, 120, -80 );
	const int contours = tools->NumberOfContours( Px( 2 ) );
	d.Add( contours );
	// Read together, these two tell three cases apart: no h1 gives Undefined twice, h1 without a
	// hook gives false and Undefined, and h1 with a hook gives true and its length in line
	// thicknesses.
	d.Add( h1.IsPresent() ? hook.IsPresent() : Undefined );
	d.Add( h1.IsPresent() && hook.IsPresent() ? hook->TotalLength() / thickness : Undefined );
	const auto top = tools->GetContourPart( d.Extremum( -135 ), TopHalfExtremum( d, -45 ) );
	d.Add( contours == 1 ? DentOfShallowPart( top, 90, thickness, thickness ) : Undefined );
	if( h2.IsPresent() ) {
		// The angle goes in as it is, while the sizes are in line thicknesses: a mark 12 high and
		// 4 wide, drawn with a line of 4, gives 3 and 1. The other branch has to fill all three
		// places.
		d.Add( { mark->Angle(), mark->Height() / thickness, mark->Width() / thickness } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( h1.IsPresent() && tail.IsPresent() ? RighterBy( ring->Right(), tail->First() ) / ring->Width() : Undefined );
}

static void NativePatternC6999( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && ConfidenceRules( d ) ) {
		AddHolesAndTail( d );
	}
}

// The second grapheme has a curved mark (3).
static void NativePatternC7000( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !d.Guard() ) {
		return;
	}
	// This has to stay between the guard and the rules: it has already run when ConfidenceRules
	// ends the method, so joining the two tests into one condition would lose it for the
	// characters that the rules turn away.
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( tools->NumberOfContours( Px( 2 ) ) == 1
		? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
	if( h2.IsPresent() ) {
		d.Add( { mark->Width() / d.Width(), mark->RightDimentionlessLinearity(), TangentAngle( mark ) } );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7001( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	AddBlackOrOtherRest( d, h2, h1 );
	d.Add( LeftDeviationOf( tools->GetContourPart( LeftHalfExtremum( d, 120 ), d.Extremum( -120 ) ),
		d.FrameHeight() ) );
	d.Add( SegmentRightBend( h2, 1 ) );
}

static void NativePatternC7002( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The wide lead is asked of V2 alone; the narrower one after it names no side.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d, 80, 120 ), -90, d.Width() ) );
	d.Add( d.StructDifferenceOfTwo() );
	d.AddQualities();
	d.AddConfidences();
}

// Being the sole result helps the ring only where nothing hangs below the base line.
static void NativePatternC7003( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The limit is strict: with a line thickness of 5, a reach of 4 below the base line still lets
	// V1 count as sole, and a reach of 5 does not. V2 has no such condition.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && BelowBaseLine( d, d.Frame().bottom ) < d.LineThickness() )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScores( d );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	AddBlackOrOwnRest( d, h1, h2 );
	// Arc 2 is the only optional one here. Arcs 1 and 3 are used with no test of their own, so a
	// present h2 is expected to have them. The gap between arcs 3 and 2 is scaled by the height of
	// arc 1.
	d.Add( h2.IsPresent() && h2.Arc( 2 ).IsPresent()
		? LowerBy( h2.Arc( 3 )->Top(), h2.Arc( 2 )->Bottom() ) / h2.Arc( 1 )->Height() : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, d.Width() ) );
}

// The second grapheme has a bar (3) across the middle of its stem (1).
static void NativePatternC7004( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	if( h2.IsPresent() ) {
		d.Add( LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), bar->First() ) / stem->Height() );
		// The signed distances of the bar's two ends show how it lies against the stem. Ends at -6
		// and 6 with a thickness of 3 give -2 and 2, one on each side; equal signs mean that both
		// ends lie on the same side.
		d.Add( stem->SignedDistanceToPoint( bar->First() ) / d.LineThickness() );
		d.Add( stem->SignedDistanceToPoint( bar->Last() ) / d.LineThickness() );
		d.Add( { stem->RightDimentionlessLinearity(), bar->Angle() } );
	} else {
		// Five places: one for the height of the bar on the stem, two for its ends, and two from
		// the braced pair.
		d.AddUndefined( 5 );
	}
	d.Add( UpCrashOf( d.GetContourPart( -45, 90 ), d.FrameHeight() ) );
}

// The second grapheme has two dots above two arcs.
static void NativePatternC7005( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	d.Add( { d.BlackOrRest( h2, h1, h1, d.Width() ), d.BlackOrRest( h1, h2, h2, d.Width() ) } );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Width() ) );
	AddDotsAboveArcs( d, h2 );
	const auto upper = tools->GetContourPart( BottomHalfExtremum( d, -120 ), BottomHalfExtremum( d, -60 ) );
	d.Add( UpCrashOf( upper, d.FrameHeight() ) );
	AddScores( d );
}

static void NativePatternC7006( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->Width() / h2.Arc( 1 )->Width() : Undefined );
	// The tail may be arc 2 or arc 3, so both are measured, always in this order, and the one that
	// is missing gives Undefined.
	d.Add( { TailLength( h1, 2 ), TailLength( h1, 3 ) } );
}

static void NativePatternC7007( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Runs before ConfidenceRules is asked, as in pattern 7000, so it takes place even where the
	// rules then end the method.
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const auto over = tools->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, 45 ) );
	// The outline over the top is measured only when the count is 1; for a character in several
	// pieces its two ends could belong to different contours.
	d.Add( tools->NumberOfContours( Px( 2 ) ) == 1 ? WhiteHillOf( over, -90, d.LineThickness() ) : Undefined );
	d.Add( FirstArcTurn( d, h1, false ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
}

static void NativePatternC7009( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Comes ahead of VoteRules for the same reason, but counts contours with Px( 1 ) where 7000
	// and 7007 use Px( 2 ).
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
}

static void NativePatternC7010( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The two sides are not treated alike: after 307, V1 is given 256 and V2 twice that, 512, and
	// Sole is asked for V1 only. Exchanging the hypotheses would therefore change the outcome.
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 512, Unanimous ) && d.Sole( V1, Weights ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	// The black that h2 leaves over in the bottom half is divided by the height of the whole
	// character, not of the half: 15 left over at a height of 60 gives 0.25. A value of 0 means
	// that h2 accounts for all the black there.
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, d.Rect().BottomHalf() ) / d.Height() : Undefined );
}

// Number 7008 has no method in this namespace; its entry comes from SameAs( 6176 ). The others
// must each stay next to the method of the same number, and extern is needed here because a
// namespace-level const is otherwise local to its source file.
extern const CNativePatterns Patterns = {
	{ 6985, NativePatternC6985 }, { 6986, NativePatternC6986 }, { 6987, NativePatternC6987 },
	{ 6988, NativePatternC6988 }, { 6989, NativePatternC6989 }, { 6990, NativePatternC6990 },
	{ 6991, NativePatternC6991 }, { 6992, NativePatternC6992 }, { 6993, NativePatternC6993 },
	{ 6994, NativePatternC6994 }, { 6995, NativePatternC6995 }, { 6996, NativePatternC6996 },
	{ 6997, NativePatternC6997 }, { 6998, NativePatternC6998 }, { 6999, NativePatternC6999 },
	{ 7000, NativePatternC7000 }, { 7001, NativePatternC7001 }, { 7002, NativePatternC7002 },
	{ 7003, NativePatternC7003 }, { 7004, NativePatternC7004 }, { 7005, NativePatternC7005 },
	{ 7006, NativePatternC7006 }, { 7007, NativePatternC7007 }, { 7008, SameAs( 6176 ) },
	{ 7009, NativePatternC7009 }, { 7010, NativePatternC7010 } };

} // namespace Native::C6985_RingWithTailAgainstLetters
