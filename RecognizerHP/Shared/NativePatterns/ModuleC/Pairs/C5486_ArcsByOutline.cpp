// More pairs whose first grapheme is mostly one long arc, sub-element 1: the recognisers' verdicts, and a few hills and
// dents of the outline. Entries 5494, 5495 and 5508 ask for no sub-element, and serve many other pairs too.
#include "FrameMeasures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5486_ArcsByOutline {

// The functions below share one shape. A guard and a chain of rules run first, and a false answer
// ends the function with whatever features were added so far. Otherwise features are appended in a
// fixed order. Where a measure has no meaning, because its hypothesis or contour part is missing,
// Undefined takes its place and keeps the later features at their positions. Directions are in
// degrees, clockwise, with 0 to the right and -90 up. Part and Ratio count in 1024ths.
static void NativePatternC5486( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	AddCoveredOrUndefined( d );
	// The second hypothesis goes in first here. The two have the same type, so a swap would
	// compile and silently exchange the features.
	AddBlackOrOwnRest( d, h2, h1 );
	// The dents of the lowest contour, at its top and on its left.
	CConnectedContour* const body = OutermostContour( d, 90 );
	// In a frame 100 rows high the contour must be higher than about 30 rows to be measured. Both
	// branches add two features.
	if( body->Height() > Part( 307, d.FrameHeight() ) ) {
		// The corners come from this contour itself, not from the whole image, so a separate piece
		// above it cannot supply them.
		const CContourPixel topRight = body->Extremum( -45 ), topLeft = body->Extremum( -135 );
		d.Add( UpCrashOf( tools->GetContourPart( topLeft, topRight ), body->Height() ) );
		// Contour parts run clockwise, here from near the bottom left up to the top left corner.
		// With the ends swapped the part would be the rest of the outline.
		d.Add( UpCrashOf( tools->GetContourPart( body->Extremum( 120 ), topLeft ), body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5488( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && WeakMixedRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxJumpLength() / d.Width() : Undefined );
	// A white hill is measured in the direction in which the white enters the black, so the left
	// side is read towards 0 and the right side below towards 180.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( right, 180, Part( 102, d.FrameWidth() ) ) );
}

// The second grapheme is two arcs and a segment that may stand apart from them.
static void NativePatternC5489( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The handle is taken before it is known whether the hypothesis is there. It may be followed
	// with an arrow only behind a test of h2.
	const auto stroke = h2.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Counted before the rules, so the plane holds the number even when one of them decides. Two
	// later steps use it again.
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// The rules are joined by &&, so the first one that decides cuts off the rest and their order
	// matters. A negative vote speaks for the second variant, and -3 is asked for here because the
	// quality of V2 may be barely above the worst.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Prefer( V2, d.Quality( V1 ) < Ratio( 10 ) && d.Quality( V2 ) > WORST_QUALITY && d.Vote() == -3 ) ) )
	{
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( h2.IsPresent() ? stroke->RightDimentionlessLinearity() : Undefined );
	// With more than one contour the top side may belong to just one of the pieces, so the dent is
	// measured for a single contour alone.
	d.Add( contours == 1 ? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
	const auto bottom = d.GetContourPart( 45, 135 );
	// The height of the hollow under the outline by its width, 30 rows over 20 columns giving 1.5.
	// The floor of one pixel keeps a part without width from dividing by zero.
	d.Add( bottom->IsDefined()
		? bottom->WhiteHillHeight( -90 ) / max( Px( 1 ), SafeRectWidth( bottom->Rect() ) ) : Undefined );
	// This rule stands last because the features are complete by now, and its answer is dropped as
	// nothing follows. It takes the second variant when the segment is a separate piece: two
	// contours, no point shared with either arc, and a hollow below higher than 1.25 of its width,
	// so more than 25 rows for 20 columns.
	d.Prefer( V2, contours == 2 && d.Vote() <= -2 && h2.IsPresent() && h2->Quality() >= Ratio( 51 ) && !h1.IsPresent()
		&& !hasCommonPoints( stroke, h2.Arc( 1 ) ) && !hasCommonPoints( stroke, h2.Arc( 2 ) )
		&& bottom->IsDefined() && bottom->WhiteHillHeight( -90 ) > Part( 1280, SafeRectWidth( bottom->Rect() ) ) );
}

static void NativePatternC5490( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxJumpLength() / d.Width() : Undefined );
}

static void NativePatternC5493( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	const auto stroke = h2.Segment( 4 );
	if( !d.Guard() ) {
		return;
	}
	const TDistance line = d.LineThickness();
	d.AddVote();
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	// The segment ends off the arc, or on it but more than one and a half line thicknesses from
	// the arc's end, which is 6 pixels for a line of 4. It is a lambda so that the arc and the
	// segment are touched only once the lead of V2 holds.
	const auto endsApart = [&] {
		return !arc->HasPoint( stroke->Last() )
			|| DistanceBetweenPoints( arc->Last(), stroke->Last() ) > Part( 1536, line );
	};
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && endsApart() )
		&& d.Sole( V1, Unanimous ) && d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), line ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->TotalStrictness() / line : Undefined );
	d.Add( h2.IsPresent() ? stroke->Angle() : Undefined );
}

static void NativePatternC5494( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The guard is part of this call, so there is no separate d.Guard(). The features use no arc
	// or segment numbers, which lets the table give this function to pairs 6234 and 6246 as well.
	if( !GuardedWideRules( d, 0, 0 ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
}

static void NativePatternC5495( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) {
		d.AddStandard( h1, h2 );
	}
}

static void NativePatternC5496( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous, 0 ) && d.Sole( V2, Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	const CFeature black = d.Black( h1, h2 );
	d.Add( { black, black } );		// the plane is trained with the same value twice
	// A black hill is measured outwards, so at the bottom side it is what sticks out downwards,
	// towards 90.
	d.Add( BlackHillOf( d.GetContourPart( 45, 135 ), 90, d.FrameHeight() ) );
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( FirstArcTurn( d, h1, true ) );
}

// The confidence rules; when none decides, 15 features: the recognisers and the covered shares.
static bool DecideOrAddRecognisers( CDiffFrame& d )
{
	// False means that a rule has decided, and the caller must return without adding more. On true
	// the features are already in the plane, so the caller's own ones come after them.
	if( !ConfidenceRules( d ) ) {
		return false;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	return true;
}

static void NativePatternC5497( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// This threshold is half the frame's width and grows with the image, unlike the fixed pixels
	// used in some of the other functions.
	d.Add( d.Tools()->NumberOfContours( Part( 512, d.FrameWidth() ) ) );
	if( !DecideOrAddRecognisers( d ) ) {
		return;
	}

	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( LeftDeviationOf( top, d.FrameWidth() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC5500( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && DecideOrAddRecognisers( d ) ) ) {
		return;
	}

	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	// Divided by the line's thickness, while the two dents before it are divided by the frame's
	// height, so the three are not on one scale.
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
}

static void NativePatternC5501( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	if( !DecideOrAddRecognisers( d ) ) {
		return;
	}

	AddBlackAndWhite( d, h1, h2 );
	// The corners are sought in the upper half. Over the whole image a wide lower part could win
	// the diagonal: towards -135 a point at column 0, row 35 lies further out than one at column
	// 40, row 0.
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -135 ), TopHalfExtremum( d, -45 ) );
	d.Add( UpCrashOf( top, d.LineThickness() ) );
}

static void NativePatternC5502( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && DecideOrAddRecognisers( d ) ) ) {
		return;
	}

	d.Add( d.Black( h1, h2 ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h2, false ) );
	// Segment 3 is optional in the first grapheme, so it needs a test of its own after the one for
	// the hypothesis.
	d.Add( h1.IsPresent() && h1.Segment( 3 ).IsPresent() ? h1.Segment( 3 )->RightDimentionlessLinearity() : Undefined );
}

static void NativePatternC5503( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Part( 512, d.FrameWidth() ) ) );
	if( DecideOrAddRecognisers( d ) ) {
		AddBlackBothWays( d, h1, h2 );
	}
}

// How far above its middle an arc reaches furthest to the right, by its height.
static CFixedNumber BellyRise( CCalligraphArc* arc )
{
	// Positive when the rightmost point is above the middle. For an arc from row 0 to row 40 with
	// that point at row 10, it is ( 20 - 10 ) / 40 = 0.25. The arc must belong to a hypothesis
	// that is present.
	const TDistance height = arc->Height();
	return LowerBy( SafeRectCenter( arc->Rect() ), arc->Right() ) / height;
}

static void NativePatternC5504( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Part( 512, d.FrameWidth() ) );
	d.Add( contours );
	// The variants are not treated alike. A big lead of the first one must be backed by a vote
	// above 1 and a single contour, while the second one needs just the lead.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() > 1 && contours == 1 )
		&& d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	if( h2.IsPresent() ) {
		const auto arc = h2.Arc( 1 );
		const auto stroke = h2.Segment( 2 );
		d.Add( arc->HasPoint( stroke->First() ) );
		// Positive when the segment ends to the right of the arc: 5 columns beyond an arc 20 wide
		// give 0.25.
		d.Add( RighterBy( stroke->Last(), arc->Right() ) / arc->Width() );
		d.Add( BellyRise( arc ) );
		d.Add( RighterBy( arc->First(), arc->Last() ) / arc->Width() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( h1.IsPresent() ? BellyRise( h1.Arc( 1 ) ) : Undefined );
}

// The second variant needs wider gaps than the first.
static bool ReluctantSecondRules( CDiffFrame& d )
{
	// The last threshold of the lead rises from 614 for the first variant to 768 for the second,
	// and the gap of the weaker rules from 153 to 307.
	return d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 768, Majority )
		&& WeakMixedRules( d, { .Gap = 307, .FirstGap = 153 } );
}

// 6: the outline above the middle of the hypothesis' segment 2, from the left edge of the black to the right one. They
// are undefined where the stroke is thin there and has no bump.
static void AddMiddleOfStroke( CDiffFrame& d, const CCompoundRef& hypothesis )
{
	CImageTools* const tools = d.Tools();
	const TDistance line = d.LineThickness();
	const auto stroke = hypothesis.Segment( 2 );
	// The middle is projected first, and the search then goes left and right from that point to
	// the edges of the black. The contour between them runs clockwise, over the top.
	const CImagePoint middle = stroke->ProjectionOf( stroke->GetMiddlePoint( Ratio( 512 ) ) );
	const CContourPixel left = tools->TakeNearestPoint( middle, 180 ), right = tools->TakeNearestPoint( middle, 0 );
	const auto head = tools->GetContourPart( left, right );
	if( !head->IsDefined() || !middle.IsDefined() || middle == stroke->First()
		|| ( head->BlackHillHeight( 180 ) < Part( 512, line ) && RighterBy( right, left ) < Part( 1536, line ) ) )
	{
		d.AddUndefined( 6 );
		return;
	}

	// At the very top of the hypothesis the width is taken horizontally, elsewhere at right angles
	// to the first half of the stroke. A stroke going straight down has course 90, and 90 - 90 = 0
	// gives the horizontal again.
	const bool isAtTop = d.At( hypothesis->ImageObjectPtr()->FindExtremum( -90 ) ) == middle;
	const TDirection course = SafeSegmentAngle( { stroke->First(), middle } );
	const TDistance across = head->Extent( isAtTop ? 0 : NormalizeAngle( course - 90 ) );
	const CReciprocal perLine( line );
	d.Add( across * perLine );
	d.Add( across / d.FrameHeight() );
	d.Add( tools->LineThicknessInRect( head->Rect() ) * perLine );
	d.Add( head->Extent( 0 ) * perLine );
	// The turn from the first half of the stroke to its second half. The test above that the
	// middle differs from the start ensures that the first half has a direction.
	d.Add( CFeature::Angle( AngleClockWise( course, SafeSegmentAngle( { middle, stroke->Last() } ) ) ) );
	d.Add( tools->ThicknessInPoint( head->Extremum( 180 ) ) * perLine );
}

static void NativePatternC5505( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto stroke = h2.Segment( 2 );
	if( !( GuardAndVote( d ) && ReluctantSecondRules( d ) ) ) {
		return;
	}

	d.Add( d.Black( h1, h2 ) );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	if( h2.IsPresent() ) {
		AddMiddleOfStroke( d, h2 );
	} else {
		d.AddUndefined( 6 );
	}
	d.Add( h1.IsPresent() ? LowerBy( arc->First(), d.Rect().top ) / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? RighterBy( arc->SafeRect().right, arc->First() ) / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? stroke->LeftLinearity() / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? stroke->LeftDimentionlessLinearity() : Undefined );
	// The line's thickness in the upper two fifths of the frame, over its full width, against that
	// of the whole: above 1 the top is heavier.
	d.Add( d.Tools()->LineThicknessInRect( RelativeRect( d.Frame(), 0, 0, 1024, 409 ) ) / d.LineThickness() );
}

// In the second grapheme, segment 4 leads to the start of segment 2.
static void NativePatternC5506( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto arc = h1.Arc( 1 );
	const auto stroke = h2.Segment( 2 ), leadIn = h2.Segment( 4 );
	if( !d.Guard() ) {
		return;
	}
	const TDistance line = d.LineThickness();
	d.AddVote();
	if( !ReluctantSecondRules( d ) ) {
		return;
	}

	d.Add( { d.White( h1, h2 ), d.Black( h2, h1 ) } );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	if( h1.IsPresent() ) {
		d.Add( LowerBy( arc->First(), arc->SafeRect().top ) / arc->Height() );
		d.Add( RighterBy( arc->SafeRect().right, arc->First() ) / d.Width() );
		// The part of the arc before the lead-in meets it. When both have the same point there is
		// no such part, hence the comparison of the indices.
		d.Add( h2.IsPresent() && arc->HasPoint( leadIn->Last() ) && arc->SourcePointIndex() != leadIn->DestPointIndex()
			? arc->GetStartPart( leadIn->Last() )->LeftDimentionlessLinearity() : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	if( h2.IsPresent() ) {
		d.Add( stroke->LeftDimentionlessLinearity() );
		d.Add( stroke->SourcePointIndex() == leadIn->DestPointIndex() );
		d.Add( LinearitySum( leadIn ) );
		// The extra pixel on both sides keeps an upright lead-in finite: 8 rows and no width give
		// 9 / 1, and 8 columns without height give 1 / 9.
		d.Add( ( leadIn->Height() + Px( 1 ) ) / ( leadIn->Width() + Px( 1 ) ) );
	} else {
		d.AddUndefined( 4 );
	}

	const CImageRect topHalf = d.Frame().TopHalf();
	const CReciprocal perLine( line );
	d.Add( tools->ThicknessInRect( topHalf ) * perLine );
	const auto shoulder = tools->GetContourPart( d.Extremum( -90 ), tools->ExtremumInRect( topHalf, 45 ) );
	d.Add( shoulder->IsDefined() ? shoulder->ConvexityUpCrash() * perLine : Undefined );
	// Again a last rule whose answer is not needed. The first variant wins when it stands alone
	// with a fair quality and the shoulder has almost no dent, less than a quarter of the line, so
	// under 1 pixel for a line of 4.
	d.Prefer( V1, h1.IsPresent() && h1->Quality() >= Ratio( 409 ) && !h2.IsPresent()
		&& shoulder->IsDefined() && shoulder->ConvexityUpCrash() < Part( 256, line ) && d.Vote() >= 1 );
}

static void NativePatternC5507( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d, 307 ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxStrictness() / d.Width() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Width() / d.Width() : Undefined );
}

static void NativePatternC5508( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// WideLeadRules does not include the guard, so d.Guard() must come first in the chain.
	if( !( d.Guard() && WideLeadRules( d ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	AddDentsOfThreeSides( d );
}

static void NativePatternC5509( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	// The vote and the number of contours are in the plane before these rules run, so a decided
	// pair still carries them.
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const TDistance line = d.LineThickness();
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), line ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->TotalStrictness() / line : Undefined );
}

static void NativePatternC5511( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}

	// The black differences come before the covered shares and the scores here. The order is part
	// of the plane's layout and has to stay.
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	AddScores( d );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->MaxStrictness() / d.Width() : Undefined );
}

// A const object at namespace level is local to its file unless it is declared extern. SameAs(
// 5494 ) and SameAs( 5495 ) point back to rows of this table, so a change to either function also
// changes 6234 and 6246, or 5510.
extern const CNativePatterns Patterns = {
	{ 5486, NativePatternC5486 }, { 5487, SameAs( 5462 ) }, { 5488, NativePatternC5488 },
	{ 5489, NativePatternC5489 }, { 5490, NativePatternC5490 }, { 5491, SameAs( 5410 ) },
	{ 5492, SameAs( 5410 ) }, { 5493, NativePatternC5493 }, { 5494, NativePatternC5494 },
	{ 5495, NativePatternC5495 }, { 5496, NativePatternC5496 }, { 5497, NativePatternC5497 },
	{ 5498, SameAs( 5404 ) }, { 5499, SameAs( 5404 ) }, { 5500, NativePatternC5500 },
	{ 5501, NativePatternC5501 }, { 5502, NativePatternC5502 }, { 5503, NativePatternC5503 },
	{ 5504, NativePatternC5504 }, { 5505, NativePatternC5505 }, { 5506, NativePatternC5506 },
	{ 5507, NativePatternC5507 }, { 5508, NativePatternC5508 }, { 5509, NativePatternC5509 },
	{ 5510, SameAs( 5495 ) }, { 5511, NativePatternC5511 }, { 6234, SameAs( 5494 ) }, { 6246, SameAs( 5494 ) } };

} // namespace Native::C5486_ArcsByOutline
