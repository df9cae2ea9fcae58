// The first grapheme is an upright bar (segment 1). It is told from other narrow signs and letters by how straight the
// bar and the outline are, and by the dots, marks and cross strokes that the other grapheme would have.
#include "CoverFeatures.h"
#include "MarkedStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7924_UprightBar {

// OpenByWeights answers whether the pair is still undecided, so the cover and shape features are
// added only then.
static void NativePatternC7924( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByWeights( d ) ) {
		AddCoveredOr0( d );
		d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ), OutlineDentInLines( d, 45, 135 ) } );
		// True when the lower left and the top of the character belong to one contour. A mark
		// standing apart above the bar makes it false.
		d.Add( sameContours( d.Extremum( 135 ), d.Extremum( -90 ) ) );
	}
}

static void NativePatternC7925( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// The hole is looked for only in a body above two fifths of the frame's height, and it
		// counts only when its diagonal exceeds two line widths. A low body gives Undefined, which
		// keeps "not measured" apart from "no hole".
		const auto hole = d.Tools()->GetInternalContour( body, body->Rect() );
		d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > 2 * d.LineThickness() );
	} else {
		d.Add( Undefined );
	}
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

// 3: whether both optional strokes, i and the next one, were found, and whether each touches the body.
static void AddTwinStrokes( CDiffFrame& d, const CCompoundRef& h, int i, const auto& body )
{
	d.Add( h.IsPresent() ? h.Segment( i ).IsPresent() && h.Segment( i + 1 ).IsPresent() : Undefined );
	// Each stroke is tested by itself, so when only one was found its contact with the body is
	// still recorded and the other one is Undefined.
	for( const int stroke : { i, i + 1 } ) {
		d.Add( HasSegment( h, stroke ) ? hasCommonPoints( h.Segment( stroke ), body ) : Undefined );
	}
}

static void NativePatternC7926( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	// The third hypothesis takes the place of the second here when it is present. The number of
	// cover features is two either way.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( h3.IsPresent() ? h3 : h2 ) } );
	AddTwinStrokes( d, h2, 4, h2.Segment( 1 ) );
	// The two graphemes keep their optional strokes under different numbers: 4 and 5 beside
	// segment 1 in h2, 3 and 4 beside arc 1 in h3.
	AddTwinStrokes( d, h3, 3, h3.Arc( 1 ) );
	const auto top = OutermostContour( d, -90 );
	const TDistance line = d.LineThickness();
	// The top contour must be taller than two line widths, so a small dot gives no value.
	d.Add( top->Height() > 2 * line ? top->ConvexityCrash() / line : Undefined );

	const auto left = d.GetContourPart( 95, -95 );
	// Whether a left side exists is a feature of its own, since the ratio below can be Undefined
	// for another reason too.
	d.Add( left->IsDefined() );
	if( left->IsDefined() ) {
		const TDirection along = left->ContourDirection();
		const TDistance across = left->Extent( NormalizeAngle( along + 90 ) );
		// The side is measured along its own direction and at right angles to it, so a slant does
		// not make it look bent. A side 40 long that strays 4 across gives 10. An extent of zero
		// across would divide by zero and gives Undefined.
		d.Add( across > 0 ? left->Extent( along ) / across : Undefined );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC7927( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !OpenByWeights( d, { .FirstGap = 307 } ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( { PointDetachment( h2, 3 ), PointDetachment( h2, 4 ) } );

	const auto mark = OutermostContour( d, -90 ), body = OutermostContour( d, 90 );
	const CImageRect bodyRect = body->Rect(), markRect = mark->Rect();
	const TDistance line = d.LineThickness();
	// A mark needs a contour apart from the body and must be taller than one line width. Without
	// the first test, a character in one contour would be measured against itself, as both
	// extremes would then find the same contour.
	const bool hasMark = !IsInOneContour( d ) && SafeRectHeight( markRect ) > line;
	// The offset is signed: a mark whose centre lies left of the frame's centre gives a negative
	// value.
	d.Add( hasMark
		? RighterBy( SafeRectCenter( markRect ), SafeRectCenter( d.Frame() ) ) / d.FrameWidth() : Undefined );
	// This is the height of the shortest link between mark and body, taken only when the body
	// itself is higher than three tenths of the frame.
	d.Add( hasMark && SafeRectHeight( bodyRect ) > Part( 307, d.FrameHeight() )
		? SafeSegmentHeight( shortest3( mark, body ) ) / d.FrameHeight() : Undefined );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	d.Add( d.FrameWidth() / line );

	// A low body leaves this null, so the null test has to come first in the condition below.
	const auto right = IsTallerThan( d, body, 307 ) ? SideOf( d, body, -60, 60 ) : nullptr;
	// A right side shorter than seven tenths of the body's height is too little to judge. The
	// direction and the dent are then both Undefined, so they are present or absent together.
	if( right != nullptr && right->IsDefined() && right->Length() > Part( 716, body->Height() ) ) {
		d.Add( right->ContourDirection() );
		d.Add( right->ConvexityUpCrash() / line );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7928( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( ScoreIfUndecided( d, d.Guard() && ConfidenceRules( d ) ) ) {
		d.Add( SegmentBend( d.Hypothesis( 3 ), 1 ) );
		const auto left = d.GetContourPart( 100, -100 );
		// The left side must span more than seven tenths of the frame's height, so the left edge
		// of a short piece is not taken for that of the bar.
		d.Add( left->IsDefined() && SafeRectHeight( left->Rect() ) > Part( 716, d.FrameHeight() )
			? left->ConvexityUpCrash() / d.FrameWidth() : Undefined );
	}
}

// A character of one contour without any width is the bar; one of several contours goes on without a width.
static void NativePatternC7929( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	// The order matters: a character of zero width in one contour is decided after the height
	// check but before StructGuard gets to see it.
	if( !( d.HeightGuard() && d.Prefer( V1, d.Width() == 0 && HasContourCount( d, 1 ) ) && d.StructGuard() ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	d.AddVote();
	const bool isWhole = HasContourCount( d, 1 );
	// The first rule accepts a middling first variant when the second has almost nothing: 0.5
	// against 0.005 decides, given one contour and a vote that is not negative. The later, smaller
	// lead of the first variant needs a single contour as well, but the leads of the second do
	// not.
	if( !( d.Prefer( V1, d.Quality( V1 ) >= Ratio( 409 ) && d.Quality( V2 ) < Ratio( 10 ) && isWhole && d.Vote() >= 0 )
		&& d.Lead( V2, 819, 614 ) && d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isWhole )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredWithStandIn( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2, d.Rect().TopHalf(), d.Height() ), d.White( h1, h2 ) } );
	AddBlackBothWays( d, h3, h1 );
	AddSeparateContours( d, 60, -90 );
	// The dent is taken only when the top and the lower right lie on one contour. With a separate
	// mark on top, the topmost contour would be that mark and not the bar.
	d.Add( sameContours( d.Extremum( -90 ), d.Extremum( 60 ) )
		? OutermostContour( d, -90 )->ConvexityCrash( line ) / d.FrameWidth() : Undefined );
	d.Add( d.Tools()->NumberOfContours( 2 * line ) );
	d.Add( SegmentBend( h1, 1 ) );
	const auto arc = h2.Arc( 1 );
	const auto mark = h2.Segment( 4 );
	// The angle runs from the start of the arc to the end of the mark. When both are the same
	// point there is no line between them, hence the comparison of point indices.
	d.Add( LacksSegment( h2, 3 ) && arc->SourcePointIndex() != mark->DestPointIndex()
		? SafeSegmentAngle( { arc->First(), mark->Last() } ) : Undefined );
}

// A wedge against a bar: the stroke widths at both ends, and the sides against the width across the stroke.
static void NativePatternC7930( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Either of these conditions ends the function before any division by a measured width: a
	// frame lower than 5 pixels, or a character without width.
	if( !( d.DontChoose( d.FrameHeight() < Px( 5 ) ) && d.DontChoose( d.Width() == 0 ) && d.StructGuard() ) ) {
		return;
	}
	const auto thicknessOfBand = [&]( int top, int bottom ) {
		return d.Tools()->ThicknessInRect(
			newRect( GetMiddlePoint( d.Frame(), 0, top ), GetMiddlePoint( d.Frame(), 1024, bottom ) ) );
	};
	// The bands cover about the top and the bottom third of the frame over its full width. A wedge
	// 12 wide above and 4 below gives a ratio of 3, while an even bar gives 1.
	const TDistance upper = thicknessOfBand( 0, 337 ), lower = thicknessOfBand( 675, 1024 );
	d.Add( lower > 0 ? upper / lower : Undefined );
	// The deviation is scaled by the upper thickness, so that thickness must be above zero.
	d.Add( upper > 0 ? LeftDeviationOf( d.GetContourPart( 120, -100 ), upper ) : Undefined );

	const CContourPixel top = d.Extremum( -100 ), foot = d.Extremum( 120 );
	const auto body = d.Tools()->GetContour( top );
	// The width is taken at right angles to the line from top to foot, so a leaning stroke does
	// not count as a wide one. With 100 from top to foot and 20 across, the next feature is 5.
	const TDistance across = body->Extent( NormalizeAngle( DirectionOfPixels( top, foot ) + 90 ) );
	d.Add( IsTallerThan( d, body, 716 ) && across > 0 ? DistanceOfPixels( foot, top ) / across : Undefined );
	d.Add( across > 0 ? UpCrashOf( d.GetContourPart( -60, 60 ), across ) : Undefined );
	// Qualities and confidences come last in this function. The order of features is fixed for
	// each pair and differs from that of its neighbours.
	d.AddQualities();
	AddConfidencesVectorFirst( d );
}

static void NativePatternC7931( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	// The span and the two lengths after it are given in line widths, which makes them independent
	// of the size of the writing.
	const TDistance span = SpanOfBottom( d );
	const CReciprocal perLine( d.LineThickness() );
	d.Add( span * perLine );
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->Length() * perLine : Undefined );
	d.Add( OutermostContour( d, 45 )->ConvexityCrash( Px( 1 ) ) * perLine );
	// The ratio compares two strokes of the same grapheme, so no other scale is needed: 30 against
	// 60 gives 0.5. Without segment 2 it is Undefined.
	d.Add( HasSegment( h2, 2 ) ? h2.Segment( 2 )->Length() / h2.Segment( 1 )->Length() : Undefined );
}

static void NativePatternC7932( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the first variant can win by a clear lead here. The second has to pass through
	// WeakWeightsRules.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	// Both differences are first minus second, so their sign tells which variant the recogniser
	// favours.
	d.Add( { d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	const auto part = d.Tools()->GetContourPart( TopHalfExtremum( d, 60 ), TopHalfExtremum( d, 120 ) );
	d.Add( UpCrashOf( part, d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// Of a character without a width: a long upper stroke, a clear gap, and a lower contour that ends near the base line.
static bool IsStrokeOverFoot( const CDiffFrame& d )
{
	const TDistance line = d.LineThickness();
	const auto upper = OutermostContour( d, -90 ), lower = OutermostContour( d, 90 );
	// For a height of 100 and a line of 5, the upper stroke must be over 40% of the frame, the gap
	// over 5, the strokes in the vector image under about 90 in total, and the foot's lowest point
	// less than about 20 above the base line. The length limit rejects a character whose strokes
	// nearly fill its height.
	return !IsInOneContour( d ) && IsTallerThan( d, upper, 409 ) && lower->Height() > line
		&& LowerBy( lower->Extremum( -90 ), upper->Extremum( 90 ) ) > line
		&& d.Tools()->GetVectorImage().LengthInRect( d.Rect() ) < Part( 921, d.Height() )
		&& AboveBaseLine( d, lower->Extremum( 90 ) ) < Part( 204, d.Height() );
}

static void NativePatternC7933( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.HeightGuard() ) {
		return;
	}
	// Zero width is settled here for one variant or the other and no feature is added. StructGuard
	// and the rules after it only see characters that have a width.
	if( d.Width() == 0 ) {
		d.Prefer( IsStrokeOverFoot( d ) ? V2 : V1, true );
		return;
	}
	if( !d.StructGuard() ) {
		return;
	}
	d.AddVote();
	if( !( d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 819, Majority ) && d.Lead( V1, 307, 409, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( RestOf( d, h1, d.Height() ) );
	// Three Undefined values stand for the three features below, all of which read strokes of h2.
	// Adding a feature there means raising this number as well.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 3 );
		return;
	}
	const auto stroke = h2.Segment( 1 );
	const auto arc = h2.Arc( 3 );
	d.Add( arc->DistanceTo( stroke->First() ) / d.Height() );
	const CImagePoint end = stroke->Last();
	// The way follows the strokes from the top of the arc to the end of segment 1. If the two are
	// not connected there is no way, and the feature is Undefined.
	const auto way = d.Tools()->GetShortestWay( arc->Top(), end );
	d.Add( way->IsDefined() ? LinearitySum( way ) : Undefined );
	d.Add( BelowBaseLine( d, end ) / d.Height() );
}

// A lead counts for the bar only when it leaves less than a line's width of the upper half unexplained.
static void NativePatternC7934( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The lambda is evaluated only after Leads has succeeded, because it stands behind &&. With a
	// line of 4, a remainder of 3 passes and one of 4 does not.
	const auto isTopClean = [&] { return blackRemainderInRect( h1, d.Rect().TopHalf() ) < d.LineThickness(); };
	// The check of the upper half applies to both leads of the first variant, the strong and the
	// unanimous one. The second variant wins by its lead alone.
	if( ScoreIfUndecided( d, GuardVoteAndCount( d, Px( 1 ) )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && isTopClean() ) && d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isTopClean() ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		d.Add( { d.White( h1, h2 ), d.Black( h2, h1 ), SegmentBend( h1, 1 ) } );
		d.Add( { LengthOfSegment( h2, 4, d.LineThickness() ), SegmentAngle( h2, 4 ) } );
	}
}

static void NativePatternC7935( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), d.Black( h2, h1 ) } );
	const TDistance line = d.LineThickness();
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( UpCrashOf( left, line ) );
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );

	// A single smooth contour with nothing left over at the top decides late.
	if( d.Prefer( V1, contours == 1 && d.IsSole( V1, Unbacked, 153 )
		&& blackRemainderInRect( h1, d.Rect().TopHalf() ) == 0
		&& left->IsDefined() && left->ConvexityUpCrash() < Part( 256, line ) ) )
	{
		d.Add( { LengthOfSegment( h2, 3, line ), PointDetachment( h2, 4 ), PointDetachment( h2, 5 ) } );
		d.Add( SegmentBend( h1, 1 ) );
	}
}

static void NativePatternC7940( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// As the sole candidate, the first variant must also leave less than about a tenth of all
	// stroke length unexplained: with 200 in total, just under 20. The second variant has no such
	// condition.
	if( !ScoreIfUndecided( d, d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous, 0 )
			&& blackRemainderInRect( h1, d.Rect() ) < Part( 102, d.Tools()->GetVectorImage().TotalLength() ) )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	d.Add( { d.Black( h2, h1 ), SegmentLeftBend( h1, 1 ), SegmentRightBend( h1, 1 ) } );
	// The contour is picked by the extremum at through, and the dent is then measured along its
	// side between the other two angles. Contours up to two fifths of the frame's height give
	// Undefined.
	const auto dentOf = [&]( TDirection through, TDirection from, TDirection to ) {
		const auto contour = OutermostContour( d, through );
		return IsTallerThan( d, contour, 409 )
			? UpCrashOf( SideOf( d, contour, from, to ), d.FrameHeight() ) : Undefined;
	};
	// First comes the left side of the lowest contour, then the right side of the topmost one. In
	// a character of one contour both belong to the same outline.
	d.Add( dentOf( 90, 90, -100 ) );
	d.Add( dentOf( -90, -80, 80 ) );
}

static void NativePatternC7942( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	d.Add( DownCrashOf( d.GetContourPart( -90, 60 ), d.LineThickness() ) );
	d.Add( { SegmentBend( h2, 1 ), SegmentRightBend( h2, 3 ) } );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	// Positive when the stem ends to the right of the bar's start, in units of the bar's own
	// width.
	d.Add( h2.IsPresent() ? RighterBy( stem->Last(), bar->First() ) / bar->Width() : Undefined );
}

static void NativePatternC7943( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreIfUndecided( d, d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.Add( d.Black( h1, h2 ) );
	// Length and bare end both need segment 4, so they are filled or left Undefined together.
	if( HasSegment( h1, 4 ) ) {
		d.Add( { h1.Segment( 4 )->Length() / d.Height(), h1.Segment( 4 )->IsBareEnd( 0 ) } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->LeftLinearity() / d.Height() : Undefined );

	const TDistance tall = Part( 870, d.FrameHeight() );
	// The contour at the bottom is tried first. If it is lower than about 85% of the frame, for
	// instance a dot under a bar, the topmost contour takes its place.
	auto body = OutermostContour( d, 85 );
	if( SafeRectHeight( body->Rect() ) < tall ) {
		body = OutermostContour( d, -90 );
	}
	if( SafeRectHeight( body->Rect() ) <= tall ) {
		d.AddUndefined( 2 );
		return;
	}
	// The lambda captures body by reference, so it must come after the choice above. The rectangle
	// starts at the left edge of the frame, and its limits are in 1/1024 of the frame.
	const auto extremum = [&]( TDirection direction, int top, int right, int bottom ) {
		return body->ExtremumInRect( direction, RelativeRect( d.Frame(), 0, top, right, bottom ) );
	};
	// The right side runs from the rightmost point of the top fifth to that of the bottom fifth.
	// In a frame 100 high these bands are about 0 to 20 and 80 to 100.
	const auto right = d.Tools()->GetContourPart( extremum( 0, 0, 1024, 204 ), extremum( 0, 819, 1024, 1024 ) );
	d.Add( BlackHillOf( right, 0, d.FrameHeight() ) );
	// The second band reaches far beyond the frame, where there are no pixels to find.
	const auto head = d.Tools()->GetContourPart( extremum( 180, 204, 1024, 307 ), extremum( 0, 0, 15360, 102 ) );
	d.Add( BlackHillOf( head, 180, d.FrameHeight() ) );
}

// The five numbers given by SameAs use the pattern of another pair, so a change to that pattern
// reaches them too.
extern const CNativePatterns Patterns = {
	{ 7924, NativePatternC7924 }, { 7925, NativePatternC7925 }, { 7926, NativePatternC7926 },
	{ 7927, NativePatternC7927 }, { 7928, NativePatternC7928 }, { 7929, NativePatternC7929 },
	{ 7930, NativePatternC7930 }, { 7931, NativePatternC7931 }, { 7932, NativePatternC7932 },
	{ 7933, NativePatternC7933 }, { 7934, NativePatternC7934 }, { 7935, NativePatternC7935 }, { 7936, SameAs( 6960 ) },
	{ 7937, SameAs( 6964 ) }, { 7938, SameAs( 5410 ) }, { 7939, SameAs( 5494 ) }, { 7940, NativePatternC7940 },
	{ 7941, SameAs( 5508 ) }, { 7942, NativePatternC7942 }, { 7943, NativePatternC7943 } };

} // namespace Native::C7924_UprightBar
