// The dotted arc is told from other small letters by its dot and by the hollows of the body. From entry 7674 on the
// first grapheme is the dotted arc that descends below the base line.
#include "DottedArc.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7660_DottedArcAgainstLetters {

// What the first hypothesis leaves unexplained around the top of its arc.
static void NativePatternC7660( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The rules are joined by &&, so the first one that answers false skips the rest and ends the
	// pattern before any of the measurements below is added.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& d.Lead( V1, 307, 256, Unanimous ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	const TDistance line = d.LineThickness();
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	d.Add( { d.Width() / d.Height(), line / d.Width() } );
	d.Add( d.Tools()->UniverseObject()->BlackSegmentsLength() / d.Height() );
	// The arc may be read only when the first hypothesis exists. The other branch adds a single
	// Undefined, so both paths give the same number of values.
	if( h1.IsPresent() ) {
		const int top = h1.Arc( 1 )->Top().y;
		// The y axis points down, so subtracting moves the upper edge above the arc: with the top
		// at 10 and a line of 3 the band starts at 7. It spans the whole width, which brings in
		// ink beside the arc too.
		const CImageRect band = newRect( newPoint( d.Rect().left, top - Round( line ) ),
			newPoint( d.Rect().right, top + Round( Part( 204, d.Height() ) ) ) );
		d.Add( blackRemainderInRect( h1, band ) / line );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC7661( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	AddBlackBothWays( d, h2, h1 );
	// Directions are in degrees, with 0 to the right and 90 downwards, and contour parts run
	// clockwise. From 135 to -135 is therefore the way from the bottom left corner up to the top
	// left one, the left side, and its hollow is measured towards 0, into the body.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
}

static void NativePatternC7662( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	// White gets the first hypothesis first, so it measures the gaps that this one has and the
	// second lacks, here in the lower half.
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2, d.Rect().BottomHalf(), d.Height() ) } );
	// The contour that reaches lowest is taken, so that a separate dot above is not measured in
	// place of the body.
	const auto body = OutermostContour( d, 90 );
	d.Add( body->Height() / d.FrameHeight() );
	// Undefined here can mean a low body or a present segment 3. The presence added next tells the
	// two cases apart.
	d.Add( IsTallerThan( d, body, 512 ) && LacksSegment( h1, 3 )
		? UpCrashOf( SideOf( d, body, 90, -90 ), d.LineThickness() ) : Undefined );
	d.Add( SegmentPresence( h1, 3 ) );
	// One pixel is added to both heights so that a flat arc 1 cannot cause a division by zero. Two
	// flat arcs give 1, and heights of 6 and 2 pixels give 7 / 3.
	d.Add( h2.IsPresent() ? ( h2.Arc( 3 )->Height() + Px( 1 ) ) / ( h2.Arc( 1 )->Height() + Px( 1 ) ) : Undefined );
}

static void NativePatternC7663( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVoteCounting( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? SpanOfTop( d ) / line : Undefined );
	const auto body = OutermostContour( d, 90 );
	// Positive when the top right corner hangs lower than the top left one: 6 pixels on a body 24
	// high give 0.25. The height test comes first, so a body that fails it never becomes the
	// divisor.
	d.Add( IsTallerThan( d, body, 512 )
		? LowerBy( body->Extremum( -45 ), body->Extremum( -135 ) ) / body->Height() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 1 )->First(), h2.Arc( 2 )->First() ) / line : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, line ) );
}

// The second grapheme: a stem (1) with optional serifs (2, 3) under an optional mark (4).
static void NativePatternC7664( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	// These handles are taken before it is known whether the segments exist. Each use below
	// therefore has to stay behind its own presence test.
	const auto stem = h2.Segment( 1 ), head = h2.Segment( 2 ), foot = h2.Segment( 3 ), mark = h2.Segment( 4 );
	const CReciprocal perLine( d.LineThickness() );
	d.Add( SpanOfBottom( d ) * perLine );
	d.Add( HasFoundPoint( h1, 2 ) ? DotOffset( h1 ) * perLine : Undefined );
	// The absolute value drops the side, so a mark 3 pixels to the left of the stem's start counts
	// the same as one 3 pixels to the right.
	d.Add( HasSegment( h2, 4 )
		? abs( RighterBy( SafeRectCenter( mark->Rect() ), stem->First() ) ) * perLine : Undefined );
	// The sign is kept here, as it tells on which side of the stem the serif ends. A missing serif
	// gives Undefined and not 0, because 0 would mean an end lying exactly on the stem.
	d.Add( HasSegment( h2, 2 ) ? stem->SignedDistanceToPoint( head->First() ) * perLine : Undefined );
	d.Add( HasSegment( h2, 3 ) ? stem->SignedDistanceToPoint( foot->Last() ) * perLine : Undefined );
	d.Add( HasSegment( h2, 3 ) && head.IsPresent() ? foot->Length() / head->Length() : Undefined );
}

// 4: the hollows in the body's right side, the bulge and the span of its top, the hollow in its left side. Answers
// whether the right side has several hollows.
static bool AddBodySides( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const TDistance line = d.LineThickness();
	// The foot is the extreme pixel towards the bottom right in the whole image, and the body is
	// whichever contour passes through it.
	const CContourPixel foot = d.Extremum( 45 );
	const auto body = tools->GetContour( foot );
	// Four Undefined values stand in for the four measurements, so callers get the same count on
	// either path. With a line of 4, a body 12 high leaves here and one 13 high goes on. The false
	// answer makes the caller treat the body as plain.
	if( body->Height() <= 3 * line ) {
		d.AddUndefined( 4 );
		return false;
	}
	const CContourPixel topRight = body->Extremum( -45 ), topLeft = body->Extremum( -135 );
	// Both parts meet at the foot. Running clockwise, the first goes down the right side, while
	// the second covers the bottom as well as the left side.
	const auto right = tools->GetContourPart( topRight, foot ), left = tools->GetContourPart( foot, topLeft );
	// An undefined right side counts as no hollows for the answer, although the value added for it
	// is Undefined and not 0.
	const int hollows = right->IsDefined() ? right->NumberOfWhiteHills( 180, Px( 1 ) ) : 0;
	d.Add( right->IsDefined() ? CFixedNumber( hollows ) : Undefined );
	d.Add( LeftDeviationOf( tools->GetContourPart( topLeft, topRight ), line ) );
	const CReciprocal perLine( line );
	d.Add( RighterBy( topRight, topLeft ) * perLine );
	d.Add( left->IsDefined() ? left->WhiteHillHeight( 0 ) * perLine : Undefined );
	return hollows >= 2;
}

static void NativePatternC7665( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The sides are measured before the rules because the rules need the answer. As a result these
	// four values come ahead of the others and are added even when a rule below ends the pattern.
	const bool isPlain = !AddBodySides( d );
	// The extra conditions bear on the first variant alone. A right side with several hollows
	// blocks its first and third preference outright, while the second still passes at the best
	// quality. The leads of the second variant do not look at the body at all.
	if( !( d.Prefer( V1, d.Quality( V1 ) >= Ratio( 696 ) && !h2.IsPresent() && isPlain )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && ( isPlain || d.Quality( V1 ) == BEST_QUALITY ) )
		&& d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isPlain )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	// The presence test has to come first, since the arc is read straight after it. An arc that is
	// a circle gets Undefined in place of a curvature.
	d.Add( h2.IsPresent() && !h2.Arc( 2 )->IsCircle() ? h2.Arc( 2 )->Curvature() / d.LineThickness() : Undefined );
}

static void NativePatternC7666( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByVoteCounting( d ) ) {
		AddBlackAndWhite( d, h1, h2 );
		// The || binds tighter than the ?:, so one value says whether point 4 or point 5 is
		// detached. Without a second hypothesis it is Undefined and not false.
		d.Add( h2.IsPresent() ? HasDetachedPoint( h2, 4 ) || HasDetachedPoint( h2, 5 ) : Undefined );
		d.Add( LengthOfSegment( h2, 3, d.LineThickness() ) );
	}
}

static void NativePatternC7667( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && WideLeadOrSecondRules( d ) && d.Sole( V2, Weights, 0 ) ) {
		d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		d.AddSides();
	}
}

static void NativePatternC7668( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	// Clockwise from 45 to 135 is the bottom side, and -90 looks up from it into the body.
	d.Add( HollowSteepness( d.GetContourPart( 45, 135 ), -90 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->RightDimentionlessLinearity() : Undefined );
	d.Add( ArcMaxStrictness( h2, 2, d.LineThickness() ) );
	// Either all three measurements of the segment are added or three Undefined values, which
	// keeps the count fixed.
	if( HasSegment( h1, 3 ) ) {
		const auto lead = h1.Segment( 3 );
		d.Add( { lead->Height() / h1.Arc( 1 )->Height(), lead->LeftDimentionlessLinearity(), lead->Angle() } );
	} else {
		d.AddUndefined( 3 );
	}
}

// A falling arc under a small separate dot decides late.
static void NativePatternC7669( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	const auto arc = h1.Arc( 1 );
	const auto dot = h1.Point( 2 );
	const TDistance line = d.LineThickness();
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 90, d.FrameHeight() ) );
	d.Add( { FirstArcFall( h1 ), FirstArcFall( h2 ) } );
	d.Add( HasDetachedPoint( h1, 2 ) ? dot->RasterRect().DiagonalLength() / line : Undefined );
	d.Add( { LengthOfSegment( h2, 4, line ), SegmentAngle( h2, 4 ) } );
	// This comes after the last Add and its result is not used, so it cannot change which values
	// are given. The dot's presence is tested before its contour and rectangle are read. The arc
	// must end well below its start, and equal qualities do not pass. With a line of 3, a dot 11
	// high passes and one 12 high does not.
	d.Prefer( V1, d.Quality( V1 ) > Ratio( 409 ) && d.Quality( V1 ) > d.Quality( V2 ) && dot.IsPresent()
		&& dot->HasContour() && LowerBy( arc->Last(), arc->First() ) > Part( 512, arc->Height() )
		&& SafeRectHeight( dot->RasterRect() ) < 4 * line );
}

static void NativePatternC7670( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidences( d ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	d.Add( SegmentPresence( h1, 3 ) );
	if( h2.IsPresent() ) {
		const auto mark = h2.Arc( 4 );
		// The diagonal still gives a size when the mark is flat in one direction. It is used twice
		// below, against the line thickness and against the height.
		const TDistance size = mark->Rect().DiagonalLength();
		d.Add( { TangentAngle( mark ), LinearitySum( mark ), size / d.LineThickness(),
			h2.Segment( 3 )->Rect().DiagonalLength() / d.Height(), size / d.Height() } );
	} else {
		d.AddUndefined( 5 );
	}
}

// A smooth arc decides late where the second grapheme has no hypothesis.
static void NativePatternC7671( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Sole is called once for each variant because the second one passes an explicit 0 and the
	// first does not.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 716, Unanimous )
		&& d.Sole( V1, Unanimous ) && d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	const auto arc = h1.Arc( 1 );
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( HasFoundPoint( h1, 2 ) ? SafeRectHeight( h1.Point( 2 )->Rect() ) / arc->Height() : Undefined );
	d.Add( HasSegment( h1, 3 ) ? h1.Segment( 3 )->Length() / arc->Height() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->IsCircle() : Undefined );
	// Made after all values are in place, with the result unused. Smooth means here that the arc's
	// greatest strictness stays under a share of the line thickness, so the limit grows with the
	// stroke.
	d.Prefer( V1, d.Quality( V1 ) > Ratio( 512 ) && !h2.IsPresent()
		&& arc->MaxStrictness() < Part( 512, d.LineThickness() ) );
}

static void NativePatternC7673( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Any setting not named in the braces keeps its default.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority )
		&& WeakMixedRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) )
	{
		return;
	}
	const auto mark = h2.Arc( 5 );
	d.AddStandard( h1, h2 );
	d.Add( HasFoundPoint( h1, 2 ) ? h1.Point( 2 )->Width() / d.Height() : Undefined );
	// Three outcomes are kept apart: no second hypothesis gives Undefined, a hypothesis without
	// segment 3 gives 0, and a found segment gives its share of the height. Using HasSegment alone
	// would merge the first two.
	if( h2.IsPresent() ) {
		d.Add( h2.Segment( 3 ).IsPresent() ? h2.Segment( 3 )->Height() / d.Height() : Ratio( 0 ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( HasFoundArc( h2, 5 ) ? mark->RightLinearity() / d.Height() : Undefined );
	d.Add( HasFoundArc( h2, 5 ) ? mark->Width() / d.Height() : Undefined );
}

// The gaps that the second hypothesis alone has in the upper half: where it bridges the space under the dot.
static CFeature UpperGapsOfSecond( const CDiffFrame& d )
{
	// The hypothesis whose own gaps are wanted goes first. Swapping the two would measure the gaps
	// of the first grapheme.
	return d.White( d.Hypothesis( 4 ), d.Hypothesis( 3 ), d.Rect().TopHalf(), d.Height() );
}

// 20: ends with those gaps.
static bool OpenWithUpperGaps( CDiffFrame& d )
{
	// On false the caller must return at once, since the values that belong before its own have
	// not all been added.
	if( !OpenByVoteCounting( d ) ) {
		return false;
	}
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	d.Add( UpperGapsOfSecond( d ) );
	return true;
}

// Where a line from the middle of the frame's right side enters the stroke, and where it leaves it.
static std::pair<CContourPixel, CContourPixel> CrossingFromRight( const CDiffFrame& d )
{
	// The line runs to the left, so the stroke is entered at its right edge and left at its left
	// edge. The pair keeps that order, and callers unpack it as right, then left.
	const CImageLine line( GetMiddlePoint( d.Frame().RightSide(), 512 ), 180 );
	return { d.Tools()->FindContourPixelFromWhiteToBlack( line ), d.Tools()->FindContourPixelFromBlackToWhite( line ) };
}

static void NativePatternC7674( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenWithUpperGaps( d ) ) {
		return;
	}
	const auto [right, left] = CrossingFromRight( d );
	// The same two pixels split the contour in two. Clockwise from right to left goes round the
	// bottom, and from left to right over the top, so swapping the ends would swap the halves.
	const auto lower = d.Tools()->GetContourPart( right, left ), upper = d.Tools()->GetContourPart( left, right );
	// The bulge to the right minus the bulge to the left: 6 against 2 with a line of 2 gives 2,
	// and a negative value means that the lower half swings further left.
	d.Add( lower->IsDefined()
		? ( lower->BlackHillHeight( 0 ) - lower->BlackHillHeight( 180 ) ) / d.LineThickness() : Undefined );
	if( upper->IsDefined() ) {
		// The directions are tilted by 10 degrees to settle ties: of pixels equally far right the
		// upper one wins, and of pixels equally high the one further right. Both offsets are
		// divided by the frame height, so they share one scale.
		const CContourPixel side = upper->Extremum( -10 ), top = upper->Extremum( -80 );
		d.Add( { LowerBy( side, top ) / d.FrameHeight(), RighterBy( side, top ) / d.FrameHeight() } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / SmallLetterHeight( d ) );
}

// A narrow lead of the first variant needs the dot or a hook.
static void NativePatternC7675( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	// The hook is tested by how far the arc's end lies from its lowest pixel, and this distance is
	// worked out only when there is no dot. The same lead for the second variant needs neither.
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && ( h1.Point( 2 ).IsPresent()
			|| DistanceBetweenPoints( arc->Last(), arc->Extremum( 90 ) ) > Part( 1331, d.LineThickness() ) ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( { d.Black( h1, h2 ), UpperGapsOfSecond( d ) } );
	const auto [right, left] = CrossingFromRight( d );
	// This is the half of the contour below the crossing, as in entry 7674, but only its bulge to
	// the left is measured.
	d.Add( BlackHillOf( d.Tools()->GetContourPart( right, left ), 180, d.LineThickness() ) );
}

static void NativePatternC7676( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	const TDistance line = d.LineThickness();
	d.Add( d.Tools()->NumberOfContours( 3 * line ) );
	const auto body = OutermostContour( d, 90 );
	// From -175 to -5 the contour runs over the top of the body, and 90 looks down from there, so
	// this is a dip that opens upwards. Low bodies give Undefined.
	d.Add( IsTallerThan( d, body, 409 ) ? WhiteHillOf( SideOf( d, body, -175, -5 ), 90, line ) : Undefined );
}

static void NativePatternC7677( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByVoteCounting( d ) ) {
		d.Add( { d.Black( h2, h1 ), FrameShareBelowBaseLine( d ), HollowFromBelow( d ) } );
	}
}

static void NativePatternC7678( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	AddVectorAndRasterDifferences( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ), d.Tools()->NumberOfContours( line ) } );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 307 ) ) {
		d.Add( body->HasLargeInside( line ) );
		// The sides start and end 10 degrees away from straight up and straight down, each on its
		// own side of the body.
		const auto right = SideOf( d, body, -80, 80 ), left = SideOf( d, body, 100, -100 );
		// The right side is measured only when the left side has a hollow that meets the limit of
		// two line thicknesses, which is 6 for a line of 3.
		d.Add( right->IsDefined() && HasWhiteHill( left, 0, 2 * line )
			? right->ConvexityUpCrash() / d.FrameHeight() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
}

// The holes of the body, and the dent of a small mark above it.
static void NativePatternC7679( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenWithUpperGaps( d ) ) {
		return;
	}
	d.Add( { FrameShareBelowBaseLine( d ), LeftDeviationOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) } );
	const auto mark = OutermostContour( d, -90 ), body = OutermostContour( d, 90 );
	// A thick stroke raises the first limit and a tall body the second. The larger one applies, so
	// a hole has to be large by both measures.
	d.Add( body->NumberOfLargeInside( max( 2 * d.LineThickness(), Part( 256, body->Height() ) ) ) );
	// With exactly two contours, the topmost and the lowest can be told apart as mark and body;
	// with one they would be the same contour. The mark must also be small both ways and end above
	// the body's top, and its diagonal is checked before it divides.
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) == 2 && mark->Height() < Part( 512, body->Height() )
		&& mark->Width() < Part( 512, body->Width() ) && LowerBy( body->Extremum( -90 ), mark->Extremum( 90 ) ) > 0
		&& mark->Rect().DiagonalLength() > 0 ? mark->ConvexityCrash() / mark->Rect().DiagonalLength() : Undefined );
}

static void NativePatternC7680( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeights( d ) ) {
		AddCoveredOr0( d );
		d.Add( { FirstArcFall( d.Hypothesis( 3 ) ), FirstArcFall( d.Hypothesis( 4 ) ) } );
	}
}

static void NativePatternC7681( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenWithUpperGaps( d ) ) {
		return;
	}
	const auto other = h2.Arc( 1 );
	d.Add( FrameShareBelowBaseLine( d ) );
	// This is a rise, the opposite sign to a fall: an end 5 above the start on an arc 10 high
	// gives 0.5, and a falling arc gives a negative value.
	d.Add( h2.IsPresent() ? LowerBy( other->First(), other->Last() ) / other->Height() : Undefined );
	// The fall counts only for an arc that lies on black along its whole length. One that bridges
	// a gap gives Undefined.
	d.Add( h1.IsPresent() && h1.Arc( 1 )->WhiteSegmentsLength() == 0 ? FirstArcFall( h1 ) : Undefined );
}

static void NativePatternC7682( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	const auto arc = h1.Arc( 1 );
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	// The added pixel keeps the ratio finite for an upright arc without width: 11 pixels high and
	// 0 wide gives 12.
	d.Add( h1.IsPresent() ? ( arc->Height() + Px( 1 ) ) / ( arc->Width() + Px( 1 ) ) : Undefined );
}

// The functions above are static and are reached through this table, so a new one has no effect
// until it is listed under its number. Entry 7672 has no function because it reuses 6631. Without
// extern, a const at namespace level would be invisible to other source files.
extern const CNativePatterns Patterns = {
	{ 7660, NativePatternC7660 }, { 7661, NativePatternC7661 }, { 7662, NativePatternC7662 },
	{ 7663, NativePatternC7663 }, { 7664, NativePatternC7664 }, { 7665, NativePatternC7665 },
	{ 7666, NativePatternC7666 }, { 7667, NativePatternC7667 }, { 7668, NativePatternC7668 },
	{ 7669, NativePatternC7669 }, { 7670, NativePatternC7670 }, { 7671, NativePatternC7671 }, { 7672, SameAs( 6631 ) },
	{ 7673, NativePatternC7673 }, { 7674, NativePatternC7674 }, { 7675, NativePatternC7675 },
	{ 7676, NativePatternC7676 }, { 7677, NativePatternC7677 }, { 7678, NativePatternC7678 },
	{ 7679, NativePatternC7679 }, { 7680, NativePatternC7680 }, { 7681, NativePatternC7681 },
	{ 7682, NativePatternC7682 } };

} // namespace Native::C7660_DottedArcAgainstLetters
