// The first grapheme is two rings, an upper (1) and a lower one (2), with an optional stroke (3). It is told from stems
// with branches, and from letters with marks: by the holes and hollows of the contour that holds the body.
#include "StrokeFeatures.h"
#include "TwoRings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5925_TwoRingsAgainstStems {

// The number of contours that are larger than a line and a half.
static int LargeContours( const CDiffFrame& d )
{
	return d.Tools()->NumberOfContours( Part( 1536, d.LineThickness() ) );
}

// Against a fork that is open at the top, which does not win where the lower ring may have run together.
static void NativePatternC5925( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const CHalfThicknesses thickness( d );
	// A present first hypothesis passes at once. Without it, the lower half must be less than one
	// and a half times as thick as the upper: 5 against 4 gives 1.25 and passes, 7 against 4 gives
	// 1.75 and fails.
	const auto isLight = [&] { return h1.IsPresent() || thickness.Lower / thickness.Upper < Ratio( 1536 ); };
	// A rule that decides returns false, which ends the chain and leaves the method before the
	// features below are added. The order therefore sets the priority. Both rules for V2 need
	// isLight; the one for V1 does not.
	if( !( d.Prefer( V2, d.Leads( V2, 819, 614 ) && isLight() )
		&& d.Prefer( V1, ReachesLead( d, V1, 307, 204, Weights ) )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, Weights ) && isLight() ) ) )
	{
		return;
	}
	d.Add( { d.WhiteOrGaps( h1, h2, h1, d.Height() ), d.BlackOrRest( h1, h2, h2, d.Height() ) } );
	const TDistance line = d.LineThickness();
	const auto top = d.GetContourPart( -120, -60 );
	// The width by the neck is taken only after the test has found a hollow deep enough for one
	// line. A shallower one gives Undefined rather than a number.
	d.Add( HasWhiteHill( top, 90, line ) ? WhiteHillWidthByNeck( top, 90 ) : Undefined );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( -60, 60 ), line ) );
	// This is the ratio that isLight compares with one and a half. It is given only where the
	// first hypothesis is absent, which is where isLight depends on it.
	d.Add( !h1.IsPresent() && h2.IsPresent() ? thickness.Lower / thickness.Upper : Undefined );
	d.Add( SegmentBend( h2, 1 ) );
	AddWeightDifferencesVectorFirst( d );
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( FirstArcTurn( d, h1, true ) );
}

// 1: the height of a closed ring in lines. One that is open inside and has no gaps decides for the first variant
// instead, where nothing is left unexplained.
static bool AddRingHeight( CDiffFrame& d, const CCompoundRef& h, int number )
{
	// The arc is fetched before the hypothesis is known to be present, but it is read only behind
	// IsPresent() in isClosed. Keep that order in the conditions below.
	const auto ring = h.Arc( number );
	const TDistance line = d.LineThickness();
	const bool isClosed = h.IsPresent() && ring->IsCircle();
	// With a line of 5, a closed ring 20 high with no gaps and 3 of unexplained black decides for
	// V1. If it has gaps of 2, nothing is decided and the feature below becomes 20 / 5 = 4.
	if( !d.Prefer( V1, isClosed && ring->WhiteSegmentsLength() == 0 && ring->Height() > line
		&& blackRemainderInRect( h, d.Rect() ) < line ) )
	{
		// False tells the caller that the pair is decided and that it has to stop; no height has
		// been added in this case.
		return false;
	}
	d.Add( isClosed ? ring->Height() / line : Undefined );
	return true;
}

// Against a plain stem (1): how elongated the contour is.
static void NativePatternC5926( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto lower = h1.Arc( 2 );
	const auto stem = h2.Segment( 1 );
	// A lambda, so that the stem is not read until a condition before the call has held: IsSole
	// for V2 in the first rule, h2.IsPresent() for the feature.
	const auto bend = [&] { return stem->LeftLinearity() + stem->RightLinearity(); };
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	// The first rule takes a nearly straight stem: with a line of 6, the bends of both sides must
	// add up to less than 9. The second takes a lower ring that hangs too high, with more space
	// below it than its own height, for example 12 below a ring of 10. It also wants V1's quality
	// under about 0.02 and V2's above about 0.12.
	if( !( d.Prefer( V2, d.IsSole( V2, Majority, 256 ) && bend() < Part( 1536, line ) && line <= Px( 7 ) )
		&& d.Prefer( V2, d.Quality( V2 ) > Ratio( 122 ) && h1.IsPresent() && d.Quality( V1 ) < Ratio( 20 )
			&& d.Vote() < 0 && lower->IsCircle()
			&& lower->Height() < LowerBy( d.Rect().bottom, lower->Extremum( 90 ) ) )
		&& VoteRules( d ) ) )
	{
		return;
	}

	d.Add( h2.IsPresent() ? bend() / line : Undefined );
	// The space below the lower ring in heights of that ring, as in the second rule above: 12
	// below a ring of 10 gives 1.2.
	d.Add( h1.IsPresent() && lower->IsCircle()
		? LowerBy( d.Rect().bottom, lower->Bottom() ) / lower->Height() : Undefined );
	const CContourPixel topLeft = TopHalfExtremum( d, -150 );
	// The body is whichever contour holds the upper left extreme pixel, so a separate lower ring
	// does not belong to it.
	CConnectedContour* const body = tools->GetContour( topLeft );
	if( h2.IsPresent() && IsTallerThan( d, body, 819 ) ) {
		// The extent is measured at right angles to the stem, not along the horizontal, so that a
		// slanted stem does not look thicker than it is.
		const TDistance across = body->Extent( NormalizeAngle( stem->Angle() + 90 ) );
		// One pixel is added to both extents, which keeps the divisor above zero for a very thin
		// body. A body 30 long and 5 across gives 31 / 6, about 5.2.
		d.Add( ( body->Extent( stem->Angle() ) + Px( 1 ) ) / ( across + Px( 1 ) ) );
		d.Add( across / line );
	} else {
		// Takes the place of the two features of the other branch, so that the later ones keep
		// their positions. Change both branches together.
		d.AddUndefined( 2 );
	}
	// Angles grow clockwise on the image, with 90 pointing down. Both parts follow that direction:
	// the left side is walked from the bottom to the top, the right side from the top to the
	// bottom. Swapping the ends would select a different part of the contour.
	const auto left = tools->GetContourPart( BottomHalfExtremum( d, 150 ), topLeft );
	const auto right = tools->GetContourPart( TopHalfExtremum( d, -30 ), BottomHalfExtremum( d, 30 ) );
	d.Add( left->IsDefined() && right->IsDefined()
		? ( left->ConvexityUpCrash() + right->ConvexityUpCrash() ) / line : Undefined );
	// The upper ring is tried first. If it decides, the lower one is not looked at, and the
	// features below are left out.
	if( !( AddRingHeight( d, h1, 1 ) && AddRingHeight( d, h1, 2 ) ) ) {
		return;
	}

	if( IsTallerThan( d, body, 819 ) ) {
		// Here the body's own diameter gives the direction, so this elongation is available even
		// where the stem's hypothesis is absent.
		const TDirection along = SafeSegmentAngle( body->Diameter() );
		d.Add( body->Extent( along ) / body->Extent( NormalizeAngle( along + 90 ) ) );
		// The holes are counted only if there is a single contour above one pixel; otherwise some
		// of the shape lies outside the body and its holes do not describe the whole.
		d.Add( tools->NumberOfContours( Px( 1 ) ) == 1 ? body->NumberOfLargeInside( Px( 2 ) ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	d.AddQualities();
	AddConfidencesContourLast( d );
	AddWeightDifferencesVectorFirst( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	AddBlackAndWhite( d, h1, h2 );
}

// Stops when the guard or the weight rules return false. Otherwise it adds the scores, then the
// holes of the lowest contour and the number of large contours.
static void NativePatternC5927( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// A hole has to exceed about a fifth of the frame's height: in a frame 50 high, about 10. A
	// body that is too short gives Undefined, which is not the same as having no holes.
	d.Add( IsTallerThan( d, body, 512 ) ? body->NumberOfLargeInside( Part( 204, d.FrameHeight() ) ) : Undefined );
	d.Add( LargeContours( d ) );
}

// Against a stem (1) with bowls; the rings' narrow lead counts only where the lower bowl (3) has gaps.
static void NativePatternC5928( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The second variant may win by the same narrow margins, 307 and 102, with no condition on
	// gaps. The presence test must stay before the read of the bowl.
	if( !( d.Guard() && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 102 ) && h2.IsPresent() && h2.Arc( 3 )->WhiteSegmentsLength() > 0
			&& d.IsBacked( V1, Weights ) )
		&& d.Lead( V2, 307, 102, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.Add( UpCrashOf( LeftWaist( d ), d.LineThickness() ) );
	d.Add( SegmentPresence( h2, 4 ) );
	d.Add( h2.IsPresent() ? StemBulge( h2.Segment( 1 ) ) : Undefined );
	d.Add( SegmentLeftBend( h2, 1 ) );
	// The distance between the extreme pixels 20 degrees to either side of straight up. A flat top
	// spreads them, a pointed one brings them together: columns 30 and 18 in a frame 40 wide give
	// 0.3.
	d.Add( RighterBy( d.Extremum( -70 ), d.Extremum( -110 ) ) / d.FrameWidth() );
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
}

// Looks at the underside between 45 and 135 degrees, and at the turns of both rings, once the
// weight rules have left the pair undecided.
static void NativePatternC5929( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	const TDistance line = d.LineThickness();
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), line ) );
	d.Add( { ArcTurn( d, h1, 1, line, true ), ArcTurn( d, h1, 2, line, true ) } );
}

// Against an upright stem (1) with a bowl (2), which wins where the upper ring is no more than that bowl.
static void NativePatternC5930( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 2 );
	// The shared stretch must exceed about 0.93 of the bowl's length: for a bowl of 100, 93 is
	// enough and 92 is not. It reads the bowl, so call it only after both hypotheses have been
	// found present.
	const auto isBowlOnRing = [&] {
		const auto common = commonPart( h1.Arc( 1 ), bowl );
		return common->IsDefined() && common->TotalLength() > Part( 952, bowl->TotalLength() );
	};
	// The black in the upper half that the second hypothesis does not explain. It must be exactly
	// zero for the last rule, and serves as a feature where the rules do not decide.
	const auto upperRest = [&] { return blackRemainderInRect( h2, d.RelativeRect( 0, 0, 1024, 512 ) ); };
	// The bowl rule accepts equal raster weights but needs a strictly positive contour difference.
	// The last rule wants the stem less than 7 degrees from the vertical: 84 passes, 82 does not.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( 307, 102, Weights )
		&& d.Prefer( V2, h1.IsPresent() && h2.IsPresent() && d.Quality( V1 ) < Ratio( 40 ) && d.Gap( V2 ) > Ratio( 122 )
			&& d.Pair()->DiffRasterWeights() >= 0 && isBowlOnRing() && d.Pair()->DiffContourWeights() > 0 )
		&& d.Sole( Weights )
		&& d.Prefer( V2, h2.IsPresent() && d.Quality( V1 ) < Ratio( 307 )
			&& IsAngleLess( std::abs( AngleClockWise( h2.Segment( 1 )->Angle(), 90 ) ), 7 ) && upperRest() == 0
			&& d.IsBacked( V2, Weights ) ) ) )
	{
		return;
	}
	d.Add( h2.IsPresent() ? upperRest() / d.Height() : Undefined );
	d.AddQualities();
	d.AddConfidences();
	// Separates the first hypothesis standing alone from neither being present. Where the second
	// is present the question does not arise, hence Undefined.
	d.Add( !h2.IsPresent() ? h1.IsPresent() : Undefined );
}

// The thickness ratio is added before the rules, so it is there even if one of them decides.
static void NativePatternC5931( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const CFixedNumber thickening = CHalfThicknesses( d ).UpperByLower();
	d.Add( thickening );
	// V1 wins on its lead alone. V2 also needs an upper half no more than about 1.3 times as thick
	// as the lower, and a nearly straight first segment: 6 by 5 gives 1.2 and passes, 7 by 5 gives
	// 1.4 and does not.
	if( !( d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && thickening <= Ratio( 1330 )
			&& LinearitySum( h2.Segment( 1 ) ) < Ratio( 102 ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.AddDiffLevels();
	AddCoveredOrUndefined( d );
	AddBlackOrOtherRest( d, h1, h2 );
	d.Add( SegmentBend( h2, 1 ) );
}

// Whether the right side lacks a waist.
static void NativePatternC5932( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the gap is set here; the other settings keep their defaults. The lead is checked for V2
	// alone.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	d.Add( CoveredLead( d, h2, h1 ) );
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, d.RelativeRect( 0, 512, 1024, 1024 ) ) / d.Width() : Undefined );
	d.AddQualities();
	d.AddConfidences();
	const auto right = d.GetContourPart( -60, 60 );
	// True means no waist. With a width of 30 the limit is about 6, so a hollow 4 deep gives true
	// and one 8 deep gives false. A right side that could not be found gives Undefined, not true.
	d.Add( right->IsDefined() ? right->WhiteHillHeight( 180 ) < Part( 204, d.Width() ) : Undefined );
	d.Add( d.Contour( V1 ) - d.Contour( V2 ) );
}

static void NativePatternC5933( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( UpCrashOf( d.GetContourPart( -60, 60 ), d.LineThickness() ) );
	// The test is negated: true means that the upper ring is not closed.
	d.Add( h1.IsPresent() ? !h1.Arc( 1 )->IsCircle() : Undefined );
}

// Against a stem (1) with bowls: the hollows on either side of the axis from the top to the bottom.
static void NativePatternC5934( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && AreRingsClosed( h1 ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) )
	{
		return;
	}
	const TDistance line = d.LineThickness();
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	// A part is defined only between two different pixels.
	const auto left = tools->GetContourPart( bottom, top ), right = tools->GetContourPart( top, bottom );
	const CImageSegment axis{ ContourPixelToImagePoint( top ), ContourPixelToImagePoint( bottom ) };
	// A side passes if its hollows up and down are both shallower than one line. An undefined side
	// fails, so a side that passes can be read without another check.
	const auto hasNoPocket = [&]( CSingleContourPart* side ) {
		return side->IsDefined() && side->WhiteHillHeight( 90 ) < line && side->WhiteHillHeight( -90 ) < line;
	};
	// Both sides being defined also means that the top and the bottom are different pixels, so the
	// axis has a direction.
	if( hasNoPocket( left ) && hasNoPocket( right ) ) {
		const TDirection down = SafeSegmentAngle( axis );
		// The hollows are measured inwards, at right angles to the axis: for an upright one, at 0
		// from the left and 180 from the right. Equal hollows cancel out; 8 on the left and 3 on
		// the right with a line of 5 give 1.
		d.Add( ( left->WhiteHillHeight( NormalizeAngle( down - 90 ) )
			- right->WhiteHillHeight( NormalizeAngle( down + 90 ) ) ) / line );
	} else {
		d.Add( Undefined );
	}
	d.Add( SegmentPresence( h2, 5 ) );
	// Used only where the second hypothesis has no fourth segment and the left side has no pocket.
	d.Add( hasNoPocket( left ) && !HasSegment( h2, 4 ) ? left->ConvexityUpCrash() / line : Undefined );
	d.Add( HasWhiteHill( right, 180, 0 ) ? right->WhiteHillFoundation( 180 ) / preciseDistance( axis ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->LeftLocalLinearity( d.Height() ) / d.Height() : Undefined );
	// The size of the upper ring by that of the lower: diagonals of 20 and 25 give 0.8.
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Rect().DiagonalLength() / h1.Arc( 2 )->Rect().DiagonalLength() : Undefined );
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
}

// After the weight rules, measures how far the underside is hollowed upwards, by the frame's
// height, and counts the large contours.
static void NativePatternC5935( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
	d.Add( LargeContours( d ) );
}

static void NativePatternC5936( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( LargeContours( d ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The holes are measured by the line's thickness here, not by the frame's height, so the limit
	// follows the weight of the strokes.
	d.Add( IsTallerThan( d, body, 409 ) ? body->NumberOfLargeInside( d.LineThickness() ) : Undefined );
}

// The dent in the lower right corner, and whether the top belongs to the body.
static void NativePatternC5937( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// One ray goes left from the right side of the frame, the next goes up from its bottom. The
	// first black each meets marks an end of the corner's contour.
	const CContourPixel right =
		tools->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( d.Frame().RightSide(), 614 ), 180 ) );
	const CContourPixel bottom =
		tools->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( d.Frame().BottomSide(), 307 ), -90 ) );
	const auto corner = tools->GetContourPart( right, bottom );
	// Divided by the corner's own length, so the dent does not depend on the size of the image.
	d.Add( corner->IsDefined() ? corner->ConvexityUpCrash() / corner->Length() : Undefined );
	CConnectedContour* const mark = OutermostContour( d, -90 );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The highest contour must have a diagonal of more than one and a half lines, so that a speck
	// above the letter is not taken for its top. The contours themselves are compared, not the two
	// pointers.
	d.Add( mark->Rect().DiagonalLength() > Part( 1536, d.LineThickness() ) && IsTallerThan( d, body, 409 )
		? body->Contour() == mark->Contour() : Undefined );
}

// Against an arc (1) with a tail (2).
static void NativePatternC5938( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 ), tail = h2.Arc( 2 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) ) ) {
		return;
	}
	if( d.Leads( V2, 819, 614 ) ) {
		// Decides nothing, but both arcs must be there.
		SafeRectHeight( arc->Rect() );
		tail->SafeRect();
	}
	if( !WeakWeightsRules( d ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	d.Add( { d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	// A tail with no height gives Undefined instead of a division by zero. The presence test comes
	// first because it guards the read of the tail.
	d.Add( h2.IsPresent() && tail->Height() > 0 ? arc->Height() / tail->Height() : Undefined );
	CConnectedContour* const body = OutermostContour( d, -90 );
	if( IsTallerThan( d, body, 921 ) ) {
		// The hollow is that of the body's right side, from -80 to 80 degrees, measured towards
		// the left.
		d.Add( { body->HasLargeInside( Part( 204, d.FrameHeight() ) ), HollowOfContour( d, body, -80, 80, 180 ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5939( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The variants have margins of their own: both need 307 first, but the second number is 153
	// for V1 and 768 for V2. One shared call could not express this.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Lead( V2, 307, 768, Weights )
		&& d.Sole( V1, Weights ) && d.Sole( V2, Weights, 153 ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( body->Height() >= Part( 972, d.FrameHeight() ) ) {
		// A hole has to exceed two lines here. The hollow is that of the left side, from 120 up to
		// -90, measured towards the right.
		d.Add( { body->HasLargeInside( 2 * d.LineThickness() ), HollowOfContour( d, body, 120, -90, 0 ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

// The holes of the body, whether a large one lies two lines below its top, and the dent in its lower right corner.
static void NativePatternC5940( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	AddCoveredOr0( d );
	d.Add( LargeContours( d ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( !IsTallerThan( d, body, 409 ) ) {
		// Stands for the three features below: the number of holes, the low hole and the dent. One
		// added after this return needs one more Undefined here.
		d.AddUndefined( 3 );
		return;
	}
	const TDistance line = d.LineThickness();
	d.Add( body->NumberOfLargeInside( Part( 204, body->Height() ) ) );
	const CImageRect rect = body->Rect();
	// The search starts two lines below the body's top, given as a share of its height: a line of
	// 5 in a body of 40 gives 0.25. It reaches down to the lower right corner.
	const CImageRect below =
		newRect( rect.GetMiddlePoint( 0, 2 * line / body->Height() ), GetMiddlePoint( rect, 1024, 1024 ) );
	CConnectedContour* const hole = tools->GetInternalContour( body, below );
	// No hole at all gives false, not Undefined; the test for a defined hole also guards the read
	// of its rectangle.
	d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > Part( 1536, line ) );
	// Both ends of the part are taken on the body itself, so another contour nearer to the frame's
	// edge cannot supply one of them.
	const CContourPixel right = nearestPointOnContour( GetMiddlePoint( d.Frame().RightSide(), 512 ), body );
	d.Add( UpCrashOf( tools->GetContourPart( right, body->Extremum( 90 ) ), body->Height() ) );
}

static void NativePatternC5941( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 614 ) ) {
		// The second feature asks whether the highest pixel of the image lies on the lowest
		// contour, that is, whether the top is joined to the body.
		d.Add( { body->HasLargeInside( Part( 102, d.FrameHeight() ) ), body->HasPixel( d.Extremum( -90 ) ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5942( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// The pixel test comes before the holes here, the reverse of the method above. Keep each
		// method's order, since the features are told apart by position.
		d.Add( { body->HasPixel( d.Extremum( -90 ) ), body->NumberOfLargeInside( 2 * d.LineThickness() ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

// The holes of the highest contour, and of the lowest if that is another one.
static void NativePatternC5943( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	// Holes above half a line count: with a line of 6, those above 3. A contour that is too short
	// gives Undefined, not zero.
	const auto holes = [&]( CConnectedContour* contour ) {
		return IsTallerThan( d, contour, 204 )
			? contour->NumberOfLargeInside( Part( 512, d.LineThickness() ) ) : Undefined;
	};
	CConnectedContour* const top = OutermostContour( d, -90 );
	CConnectedContour* const bottom = OutermostContour( d, 90 );
	d.Add( holes( top ) );
	// If the highest and the lowest contour are the same, its holes have already been added, and
	// Undefined avoids counting them twice.
	d.Add( bottom->Contour() != top->Contour() ? holes( bottom ) : Undefined );
}

// 2, of an arc (1) with an accent of one or two strokes (2, 3): the accent's height, and its direction if it has both.
static void AddAccent( CDiffFrame& d, const CCompoundRef& h )
{
	const auto first = h.Segment( 2 ), second = h.Segment( 3 );
	const bool areBoth = first.IsPresent() && second.IsPresent();
	// Two strokes are measured by the rectangle around both, a single one by its own.
	const CImageRect rect =
		areBoth ? RectUnion( first->Rect(), second->Rect() ) : ( first.IsPresent() ? first : second )->Rect();
	// An accent 6 high over an arc of 24 gives 0.25. This and the next line add two features in
	// every case, which the caller matches with two Undefined.
	d.Add( SafeRectHeight( rect ) / h.Arc( 1 )->Height() );
	d.Add( areBoth ? SafeSegmentAngle( { first->Last(), second->Last() } ) : Undefined );
}

// The height of a body's hole that is large and lies low, by the frame's height.
static CFeature LowHoleHeight( const CDiffFrame& d, CConnectedContour* body )
{
	CConnectedContour* const hole = d.Tools()->GetInternalContour( body, body->Rect() );
	const TDistance height = d.FrameHeight();
	// In a frame 40 high, the hole must be more than about 4 high and end less than 10 above the
	// body's bottom. One 12 high that ends 6 above it gives 12 / 40 = 0.3.
	return hole->IsDefined() && SafeRectHeight( hole->Rect() ) > Part( 102, height )
			&& LowerBy( body->Rect().bottom, hole->Rect().bottom ) < Part( 256, height )
		? SafeRectHeight( hole->Rect() ) / height : Undefined;
}

static void NativePatternC5944( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Being the sole candidate is enough for V1. V2 also needs at least two contours above about
	// 0.15 of the frame's height, so a letter in one piece is not given to it by this rule.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Lead( V2, 460, 153, Unanimous )
		&& d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous ) && tools->NumberOfContours( Part( 153, d.FrameHeight() ) ) > 1 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( ArcHeightsRatio( h1, 1, 2 ) );
	if( h2.IsPresent() ) {
		AddAccent( d, h2 );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( SegmentPresence( h1, 3 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 4 ).IsPresent() : Undefined );
	// True if the lower left and the upper left extremes lie on different contours, so that the
	// left side is broken.
	d.Add( !sameContours( d.Extremum( 120 ), d.Extremum( -120 ) ) );
	const auto left = d.GetContourPart( 120, -120 );
	d.Add( HasWhiteHill( left, 0, 0 ) ? left->WhiteHillHeight( 0 ) / d.FrameHeight() : Undefined );
	CConnectedContour* const body = OutermostContour( d, 90 );
	d.Add( LowHoleHeight( d, body ) );
	// Asks for a hole in the upper half of the frame, and only of a body that fills nearly all of
	// its height.
	d.Add( IsTallerThan( d, body, 972 )
		? tools->GetInternalContour( body, RelativeRect( d.Frame(), 0, 0, 1024, 512 ) )->IsDefined() : Undefined );
}

static void NativePatternC5945( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Counted and added before the rules, so this feature is there even if they decide. The count
	// is used again below, where the top's dent is measured only for a single contour.
	const int contours = tools->NumberOfContours( Px( 2 ) );
	d.Add( contours );
	if( !( d.Lead( 819, 614, Majority ) && d.Sole( V1, Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( contours == 1 ? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
}

// Against a cup with a bar (2) above it.
static void NativePatternC5946( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	// The bar's length by the width: 18 in a width of 24 gives 0.75.
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Length() / d.Width() : Undefined );
	d.Add( LargeContours( d ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// The hollow is measured downwards from the top, between -135 and -45 degrees, which is
		// where a cup is open.
		d.Add( { body->HasLargeInside( d.LineThickness() ), HollowOfContour( d, body, -135, -45, 90 ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

// The methods are static and are reached from outside through this table, so a new one needs an
// entry with its own number. The word extern is needed because a const at namespace scope is
// otherwise local to its source file.
extern const CNativePatterns Patterns = {
	{ 5925, NativePatternC5925 }, { 5926, NativePatternC5926 }, { 5927, NativePatternC5927 },
	{ 5928, NativePatternC5928 }, { 5929, NativePatternC5929 }, { 5930, NativePatternC5930 },
	{ 5931, NativePatternC5931 }, { 5932, NativePatternC5932 }, { 5933, NativePatternC5933 },
	{ 5934, NativePatternC5934 }, { 5935, NativePatternC5935 }, { 5936, NativePatternC5936 },
	{ 5937, NativePatternC5937 }, { 5938, NativePatternC5938 }, { 5939, NativePatternC5939 },
	{ 5940, NativePatternC5940 }, { 5941, NativePatternC5941 }, { 5942, NativePatternC5942 },
	{ 5943, NativePatternC5943 }, { 5944, NativePatternC5944 }, { 5945, NativePatternC5945 },
	{ 5946, NativePatternC5946 } };

} // namespace Native::C5925_TwoRingsAgainstStems
