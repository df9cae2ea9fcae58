// The last pairs of the stem with a shoulder, and the first ones of the dotted arc, which is told from curves, stems
// and crosses by its dot and by how much it bends.
#include "DottedArc.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7622_StemsAndDottedArcs {

static void NativePatternC7622( CProgramState& state, CTypifiedObjectBase* out )
{
	// A false from the opening ends the pattern, so the features below are added just for
	// characters that passed it. Their number and order are fixed: what cannot be measured is
	// added as Undefined instead of being skipped, or the later features would change places.
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	// These handles are taken before it is known whether their hypotheses exist, so the features
	// below test IsPresent() before going through them.
	const auto stem = h1.Segment( 1 );
	const auto arc = h3.Arc( 2 );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// The left side twice, as the plane was trained.
	d.Add( h1.IsPresent() ? stem->LeftDimentionlessLinearity() + stem->LeftDimentionlessLinearity() : Undefined );
	// Directions are in degrees with 90 at the bottom, -90 at the top and 180 at the left. The
	// part from 135 to -135 is therefore the left side, walked from the lower left corner up to
	// the upper left one.
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
	d.Add( h3.IsPresent() ? RighterBy( arc->Right(), arc->Last() ) / d.Width() : Undefined );
}

// The second grapheme: two arcs under two optional dots (4, 5).
static void NativePatternC7623( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVoteCounting( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	// Both branches give three features: two for the dots and one for the shape of the left dot,
	// against AddUndefined( 3 ). A change to one branch needs the same change in the other.
	if( h2.IsPresent() ) {
		// The body is the rectangle around both arcs, so the two dots are measured from the same
		// top edge, whichever arc reaches higher. A gap of 10 over a body 50 high gives 0.2.
		const CImageRect body = RectUnion( h2.Arc( 1 )->Rect(), h2.Arc( 2 )->Rect() );
		const auto leftDot = h2.Point( 4 );
		for( const auto& dot : { leftDot, h2.Point( 5 ) } ) {
			d.Add( dot.IsPresent() ? LowerBy( body.top, dot->Rect().bottom ) / SafeRectHeight( body ) : Undefined );
		}
		// Presence is tested first because the rectangle is read through the handle, and the
		// height next because it is the divisor. A flat dot gives Undefined.
		d.Add( leftDot.IsPresent() && SafeRectHeight( leftDot->Rect() ) > 0
			? SafeRectWidth( leftDot->Rect() ) / SafeRectHeight( leftDot->Rect() ) : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( SegmentBend( h1, 1 ) );
	// The two extrema lie ten degrees to either side of straight up, so their horizontal distance
	// shows how flat the top is. It is taken for a single contour, where a separate dot cannot
	// supply these points.
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) == 1
		? RighterBy( d.Extremum( -80 ), d.Extremum( -100 ) ) / d.LineThickness() : Undefined );
}

static void NativePatternC7624( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The guard comes first, and && keeps the weight rules from running when it fails. Naming
	// FirstGap alone leaves the other settings of the rules at their defaults.
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto bottom = d.GetContourPart( 45, 135 );
	// One walk along the bottom edge, from lower right to lower left, serves two features with
	// different scales: the crash is divided by the height of the frame and the hill by its width.
	d.Add( { UpCrashOf( bottom, d.FrameHeight() ), WhiteHillOf( bottom, 0, d.FrameWidth() ) } );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	const CContourPixel corner = d.Extremum( -135 );
	d.Add( corner.IsDefined() ? RighterBy( corner, d.Frame().left ) / d.FrameWidth() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -60, 45 ), d.FrameWidth() ) );
	const auto arc = h2.Arc( 1 );
	// Presence has to be tested before the arc is read. The width is the divisor of the first
	// feature. If either side of the arc is zero, both features become Undefined together.
	if( h2.IsPresent() && arc->Width() != 0 && arc->Height() != 0 ) {
		d.Add( { RighterBy( arc->Last(), arc->First() ) / arc->Width(), FirstArcFall( h2 ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

// The second grapheme may have a ring (3) or a stroke (4) on top.
static void NativePatternC7625( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddBlackReversedAndWhite( d, h1, h2 );
	AddSeparateContours( d, 60, -90 );
	const auto upper = OutermostContour( d, -90 );
	// The inner contour is searched for within the rectangle of the topmost contour only, so a
	// hole elsewhere in the character does not count. The feature is a plain yes or no.
	d.Add( d.Tools()->GetInternalContour( upper, upper->Rect() )->IsDefined() );
	const auto ring = h2.Arc( 3 );
	const auto stroke = h2.Segment( 4 );
	// There are three outcomes: yes, no, and Undefined when the whole hypothesis is missing. A
	// present h2 without a ring must give no, not Undefined.
	d.Add( h2.IsPresent() ? ring.IsPresent() : Undefined );
	// One Px( 1 ) is added to both sides so that an upright arc of zero width does not divide by
	// zero. With Px( 1 ) as the unit, height 0 and width 9 give 1 / 10.
	d.Add( HasFoundArc( h2, 3 ) ? ( ring->Height() + Px( 1 ) ) / ( ring->Width() + Px( 1 ) ) : Undefined );
	d.Add( HasSegment( h2, 4 ) ? stroke->Height() / d.LineThickness() : Undefined );
	d.Add( HasSegment( h2, 4 ) ? stroke->Angle() : Undefined );
}

// To which side the foot turns.
static void NativePatternC7626( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	// The order of the two hypotheses is part of what the features mean. Here h2 goes first, while
	// 7625 passes h1 first to the same helper.
	AddBlackReversedAndWhite( d, h2, h1 );
	const CContourPixel lowest = d.Extremum( 90 );
	// The foot is a window of the outline reaching 15 pixels back and 15 forward from the lowest
	// point. This reach does not grow with the character, though the result below is divided by
	// the frame width.
	const auto foot = d.Tools()->GetContourPart( lowest.BackwardNPixels( 15 ), lowest.ForwardNPixels( 15 ) );
	// The sign gives the side: the hill to the left (180) less the hill to the right (0). Hills of
	// 12 and 4 in a frame 40 wide give 8 / 40 = 0.2, and the mirrored foot gives -0.2.
	d.Add( foot->IsDefined()
		? ( foot->BlackHillHeight( 180 ) - foot->BlackHillHeight( 0 ) ) / d.FrameWidth() : Undefined );
	const auto arc = h1.Arc( 1 ), other = h2.Arc( 1 );
	// Both arcs give the curvature one way less the curvature the other way, but the first is
	// scaled by its own height and the second by the line thickness, so the two values are not on
	// one scale.
	d.Add( h1.IsPresent() ? ( arc->Curvature() - arc->AntiCurvature() ) / arc->Height() : Undefined );
	d.Add( h2.IsPresent() ? ( other->Curvature() - other->AntiCurvature() ) / d.LineThickness() : Undefined );
	d.Add( { d.FrameHeight() / d.FrameWidth(), FrameShareBelowBaseLine( d ) } );
}

static void NativePatternC7627( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardVoteAndCount( d, Px( 1 ) ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	const auto dot = h1.Point( 2 );
	const auto arc = h2.Arc( 1 ), hook = h2.Arc( 2 );
	// Decides nothing, but the elements must be there.
	if( h1.IsPresent() && h2.IsPresent() && contours == 2 && d.Gap( V1 ) > Ratio( 153 ) && HasDetachedPoint( h1, 2 )
		&& !hook.IsPresent() )
	{
		h1.Arc( 1 )->SafeRect();
		SafeRectHeight( dot->RasterRect() );
	}
	// The rules run from left to right and the first false one ends the pattern. The condition for
	// V2 needs all four signs at once, with strict limits: a quality of V1 of exactly Ratio( 153 )
	// does not meet it. The more general leads are tried after it.
	if( !( d.Prefer( V2, contours == 1 && d.Quality( V1 ) < Ratio( 153 ) && d.Quality( V2 ) > Ratio( 614 )
			&& hook.IsPresent() )
		&& d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackReversedAndWhite( d, h2, h1 );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( h1.IsPresent() ? dot.IsPresent() : Undefined );
	d.Add( h2.IsPresent() ? hook.IsPresent() : Undefined );
	d.Add( h2.IsPresent() ? arc->WhiteSegmentsLength() / d.LineThickness() : Undefined );
	d.Add( ArcMaxStrictness( h2, 1, d.LineThickness() ) );
}

static void NativePatternC7628( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadOrSecondRules( d ) && d.Sole( Weights, 0 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	const auto dot = h1.Point( 2 );
	// The tests go from the outside in: the dot must be found before its rectangle is read, the
	// height must not be zero as it divides, and a contour is required before the black segments
	// are measured.
	d.Add( HasFoundPoint( h1, 2 ) && SafeRectHeight( dot->RasterRect() ) > 0 && dot->HasContour()
		? dot->BlackSegmentsLength() / SafeRectHeight( dot->RasterRect() ) : Undefined );
}

// The deepest dent of the outline around the upper half, in line widths.
static CFeature DentOfUpperHalf( const CDiffFrame& d )
{
	// The ends are the lower left and lower right extrema of the upper half. Walking from 135 to
	// 45 goes up the left, over the top and down the right, so the outline of the lower half stays
	// out.
	const auto part = d.Tools()->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, 45 ) );
	return UpCrashOf( part, d.LineThickness() );
}

// The second grapheme: a stem with a bar (2).
static void NativePatternC7629( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVoteCounting( d ) ) {
		return;
	}
	AddBlackReversedAndWhite( d, h2, h1 );
	d.Add( h1.IsPresent() ? HasDetachedPoint( h1, 2 ) : Undefined );
	// The bar is treated as a fixed part of h2, so testing the hypothesis is enough. The optional
	// bar of 7631 goes through HasSegment instead.
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Width() / d.LineThickness() : Undefined );
	d.Add( DentOfUpperHalf( d ) );
	if( tools->NumberOfContours( Px( 1 ) ) == 1 && !HasSegment( h1, 3 ) ) {
		// This point is shared by both features. It splits the outline into a left part, whose
		// hill is measured towards 180, and a right part, whose hill is measured towards 0.
		const CContourPixel top = TopHalfExtremum( d, -90 );
		d.Add( BlackHillOf( tools->GetContourPart( d.Extremum( 135 ), top ), 180, d.FrameWidth() ) );
		// A horizontal ray starts at the left side of the frame and runs right. Where it passes
		// from black to white the right part of the outline ends, which keeps what lies further
		// along out of the hill.
		const CImageLine across( GetMiddlePoint( d.Frame().LeftSide(), 768 ), 0 );
		const CContourPixel right = tools->FindContourPixelFromBlackToWhite( across );
		d.Add( BlackHillOf( tools->GetContourPart( top, right ), 0, d.FrameWidth() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// The second grapheme: a bare stem.
static void NativePatternC7630( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto stem = h2.Segment( 1 );
	// The order inside Prefer matters: stem is read without a presence test of its own, and the &&
	// after Leads( V2 ) keeps it from being read when V2 does not lead.
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && stem->RightDimentionlessLinearity() < Ratio( 122 ) )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	// The two values look at the pair from opposite ends: h1 comes first for black and h2 for
	// white.
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( h1.IsPresent() ? arc->Curvature() / arc->Height() : Undefined );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( h2.IsPresent() ? stem->WhiteSegmentsLength() / d.LineThickness() : Undefined );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( h1.IsPresent() ? HasDetachedPoint( h1, 2 ) : Undefined );
}

// The second grapheme: a stem (1) with an optional bar (3) across it.
static void NativePatternC7631( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The counterpart of the rules in 7630. There the unanimous lead of V2 also asks for a
	// straight stem, while here the lead of V1 also asks for the dot and V2 has no extra
	// condition.
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && h1.Point( 2 ).IsPresent() )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	AddRecognisersThenCover( d );
	AddBlackReversedAndWhite( d, h2, h1 );
	d.Add( h1.IsPresent() ? HasDetachedPoint( h1, 2 ) : Undefined );
	d.Add( HasSegment( h2, 3 ) ? bar->Length() / d.LineThickness() : Undefined );
	d.Add( DentOfUpperHalf( d ) );
	if( HasSegment( h2, 3 ) ) {
		d.Add( bar->DistanceTo( stem->First() ) / stem->Height() );
		// The bar is measured across the stem, and at least Px( 1 ) is taken because a bar
		// parallel to the stem could have no extent and would divide by zero. The angle is
		// normalised since the subtraction can leave the range: -100 - 90 is -190, the same
		// direction as 170.
		const TDistance span = max( bar->Extent( NormalizeAngle( stem->Angle() - 90 ) ), Px( 1 ) );
		// This tells where along the bar the stem crosses it. If the bar spans 20 and starts 5
		// away from the stem, the size of the value is 0.25. The sign tells the side.
		d.Add( stem->SignedDistanceToPoint( bar->First() ) / span );
	} else {
		d.AddUndefined( 2 );
	}
	// Presence is asked apart from detachment. A dot which is there but not detached gives no in
	// the earlier feature and yes in this one.
	d.Add( h1.IsPresent() ? h1.Point( 2 ).IsPresent() : Undefined );
}

static void NativePatternC7632( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByVoteCounting( d ) ) {
		AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		// The hollow of the bottom edge is measured upwards, towards -90.
		d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
	}
}

static void NativePatternC7633( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights, 0 ) && h1.Point( 2 ).IsPresent() ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.White( h2, h1 ) );
	// Dividing by the length makes long and short arcs comparable.
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->TotalStrictness() / h1.Arc( 1 )->TotalLength() : Undefined );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	const auto body = OutermostContour( d, 90 );
	// The right side of the lowest contour is searched for a hollow that goes in towards the left.
	// The scale is the height of this contour, not of the frame, and a contour that is too low
	// gives Undefined.
	d.Add( IsTallerThan( d, body, 409 ) ? WhiteHillOf( SideOf( d, body, -80, 80 ), 180, body->Height() ) : Undefined );
}

// A hole in the body, and the size of what stands above it.
static void NativePatternC7634( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	const auto body = OutermostContour( d, 90 ), mark = OutermostContour( d, -90 );
	d.Add( IsTallerThan( d, body, 307 ) ? body->HasLargeInside( d.LineThickness() ) : Undefined );
	// In a character of one contour, mark and body are the same contour. The height limit then
	// turns the size of the mark into Undefined, as nothing stands apart above the body.
	d.Add( mark->Height() < Part( 512, d.FrameHeight() )
		? mark->Rect().DiagonalLength() / d.FrameHeight() : Undefined );
}

static void NativePatternC7635( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeightsFavouring( d, V2 ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( d.Black( d.Hypothesis( 4 ), d.Hypothesis( 3 ) ) );
	const auto body = OutermostContour( d, 90 );
	// Insides are counted here, with Px( 1 ) as the limit, while 7634 asks for a yes or no with
	// the line thickness. The body also has to be taller: 512 against 307.
	d.Add( IsTallerThan( d, body, 512 ) ? body->NumberOfLargeInside( Px( 1 ) ) : Undefined );
}

// The second grapheme: a stem (1) with optional serifs (2, 5) under two dots (3, 4).
static void NativePatternC7636( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardVoteAndCount( d, Px( 1 ) ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	// Each lead is tied to the number of contours its grapheme should have: a stem with two dots
	// makes 3, an arc with one dot makes 2. If the count does not fit, the lead alone does not
	// meet the condition.
	if( !( d.Prefer( V2, d.Leads( V2, 819, 614 ) && contours == 3 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && contours == 2 )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && contours == 3 ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// The value is yes when at least one of the two dots is missing, and no only when both are
	// there.
	d.Add( h2.IsPresent() ? !( h2.Point( 3 ).IsPresent() && h2.Point( 4 ).IsPresent() ) : Undefined );
	const TDistance span = SpanOfBottom( d );
	const CReciprocal perLine( d.LineThickness() );
	const auto stem = h2.Segment( 1 ), foot = h2.Segment( 2 ), head = h2.Segment( 5 );
	d.Add( span * perLine );
	d.Add( HasFoundPoint( h1, 2 ) ? DotOffset( h1 ) * perLine : Undefined );
	// The distances are signed, so they tell on which side of the stem each serif ends as well as
	// how far. The upper serif is measured at its first point and the lower one at its last.
	d.Add( HasSegment( h2, 5 ) ? stem->SignedDistanceToPoint( head->First() ) * perLine : Undefined );
	d.Add( HasSegment( h2, 2 ) ? stem->SignedDistanceToPoint( foot->Last() ) * perLine : Undefined );
	d.Add( HasSegment( h2, 2 ) && head.IsPresent() ? foot->Length() / head->Length() : Undefined );
}

static void NativePatternC7637( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) ) {
		d.AddRecognisers();
		d.Add( RightDeviationOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
	}
}

// The pattern functions are static, so this table is the way to reach them from outside. A const
// at namespace scope would be local to its file without extern. A new pattern has to be entered
// here under its own number.
extern const CNativePatterns Patterns = {
	{ 7622, NativePatternC7622 }, { 7623, NativePatternC7623 }, { 7624, NativePatternC7624 },
	{ 7625, NativePatternC7625 }, { 7626, NativePatternC7626 }, { 7627, NativePatternC7627 },
	{ 7628, NativePatternC7628 }, { 7629, NativePatternC7629 }, { 7630, NativePatternC7630 },
	{ 7631, NativePatternC7631 }, { 7632, NativePatternC7632 }, { 7633, NativePatternC7633 },
	{ 7634, NativePatternC7634 }, { 7635, NativePatternC7635 }, { 7636, NativePatternC7636 },
	{ 7637, NativePatternC7637 } };

} // namespace Native::C7622_StemsAndDottedArcs
