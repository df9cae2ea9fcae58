// The first grapheme is a curve of two arcs (1, 2), one above the other, that may begin with loops. It is told from
// shapes with stems, closed bowls and marks by the hollows of its sides and by its ends.
#include "DifferenceRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7055_TwoArcsAgainstLetters {

// Gathers evidence for choosing between two hypotheses, 3 and 4, for one character. A pattern
// function wraps the state and the output in a CDiffFrame, runs a guard and a chain of decision
// rules, and stops as soon as a link yields false. If the chain holds, it appends measurements in
// a fixed order. Undefined fills the place of a measurement that cannot be taken, so later ones
// keep their positions. Angles are in degrees with 0 to the right and 90 down, and outline parts
// run clockwise, so -135 to -45 is the top. The table at the end ties pattern numbers to the
// functions.
static CFeature LowerArcLoops( const CCompoundRef& h )
{
	// Undefined keeps an absent hypothesis apart from an arc without a loop. Arc 2 has no presence
	// test of its own, so a present h must have it.
	return h.IsPresent() ? h.Arc( 2 )->SelfCrossAtStart() : Undefined;
}

// 4: the black both ways or the rests, by the width; the covered shares.
static void AddBlackByWidthAndCovered( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The third argument repeats the second one here but the first one in NativePatternC7060, so
	// the two forms are not interchangeable.
	d.Add( { d.BlackOrRest( h2, h1, h1, d.Width() ), d.BlackOrRest( h1, h2, h2, d.Width() ) } );
	AddCoveredOrUndefined( d );
}

static void NativePatternC7055( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	d.Add( LowerArcLoops( h1 ) );
	AddLevelsBeforeDifferences( d );
}

// Differs from NativePatternC7059 in one place: that one puts a measurement of the right outline
// between the same two helpers.
static void NativePatternC7056( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddBlackByWidthAndCovered( d );
	AddScoresWithStructDifference( d );
}

static void NativePatternC7057( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The links run from left to right, and a later rule is not tried once an earlier one has
	// yielded false. Reordering them changes which rule ends the pattern.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddLevelsBeforeDifferences( d );
	AddBlackBothWays( d, h2, h1 );
	AddCoveredOrUndefined( d );
	const auto right = tools->GetContourPart( TopHalfExtremum( d, -30 ), BottomHalfExtremum( d, 30 ) );
	// The hollow facing left counts only if the right side has no hollow facing down. The
	// IsDefined test must come first, because the part is dereferenced after it.
	d.Add( right->IsDefined() && right->WhiteHillHeight( 90 ) == 0
		? right->WhiteHillHeight( 180 ) / d.FrameWidth() : Undefined );
	d.Add( LowerArcLoops( h1 ) );
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
}

// The bend of the arc up to the right extreme of its lower half.
static CFeature BendToLowerRight( const CDiffFrame& d, CCalligraphArc* arc )
{
	const TVectorImagePointIndex corner = d.Tools()->VectorExtremumInRect( arc->Rect().BottomHalf(), 20 );
	// The search covers a rectangle, not the arc, so it may find nothing or a point of another
	// element; both are ruled out before the point is used. A corner equal to the arc's source
	// point would leave no stretch to measure.
	return corner != NOT_FOUND && corner != arc->SourcePointIndex() && arc->HasPoint( d.At( corner ) )
		? arc->GetStartPart( d.At( corner ) )->RightDimentionlessLinearity() : Undefined;
}

static void NativePatternC7058( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Taken before the guard, while h2 may still be absent; it is dereferenced below only behind
	// h2.IsPresent().
	const auto arc = h2.Arc( 1 );
	// The narrow lead and the sole rule are given for V1 alone; V2 has just the 819, 614 lead.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) ) )
	{
		return;
	}
	AddLevelsBeforeDifferences( d );
	AddBlackBothWays( d, h2, h1 );
	AddCoveredOrUndefined( d );
	// The end point is sought at 60 degrees within the left half, not in the whole frame, so the
	// part need not reach the character's lower right corner.
	const auto right = tools->GetContourPart( TopHalfExtremum( d, -60 ), LeftHalfExtremum( d, 60 ) );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( ArcMaxStrictness( h2, 1, d.LineThickness() ) );
	// Compares the lower right of the arc with its upper right. With the lower point at x = 50 and
	// the upper at 44, the numerator is 6; it turns negative when the upper part reaches further.
	d.Add( h2.IsPresent() ? RighterBy( arc->Extremum( 45 ), arc->Extremum( -45 ) ) / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? BendToLowerRight( d, arc ) : Undefined );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
}

static void NativePatternC7059( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddBlackByWidthAndCovered( d );
	const auto right = RightOutline( d );
	// The gate and the measurement look in different directions: a hollow facing left, judged by
	// the line thickness, must exist before the hollow facing down is measured.
	d.Add( HasWhiteHill( right, 180, d.LineThickness() ) ? right->WhiteHillHeight( 90 ) / d.FrameHeight() : Undefined );
	AddScoresWithStructDifference( d );
}

// The second grapheme is a stem (1) with a bowl (2).
static void NativePatternC7060( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	// Both hypotheses must be present, since CoveredOr0 would otherwise put a plain 0 into the
	// ratio for the missing one.
	d.Add( h1.IsPresent() && h2.IsPresent() ? fixedNumberDiv( d.CoveredOr0( h1 ), d.CoveredOr0( h2 ) ) : Undefined );
	d.Add( { d.BlackOrRest( h1, h2, h1, d.Width() ), d.BlackOrRest( h2, h1, h2, d.Width() ) } );
	d.Add( d.WhiteOrGaps( h2, h1, h2, d.Width() ) );
	d.Add( SegmentAngle( h2, 1 ) );
	// The distance from the stem to the end of the bowl is small when the bowl closes on the stem
	// and grows as it stays open.
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->DistanceTo( h2.Arc( 2 )->Last() ) / d.Width() : Undefined );
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameWidth() );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
	AddRecognisersWithoutDifferences( d );
}

// Uses d.Guard() without the vote features, then compares black in both directions but white in
// one: d.White( h1, h2 ).
static void NativePatternC7061( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
}

// The second grapheme has a small ring at its top.
static void NativePatternC7062( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeightsThenConfidenceRules( d ) ) ) {
		return;
	}
	AddFullComparison( d );
	AddSeparateMark( d );
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	const auto upper = OutermostContour( d, -90 );
	// A low upper contour leaves the question of a ring open, so its place becomes Undefined. A
	// tall one without a hole answers it with false.
	if( IsTallerThan( d, upper, 307 ) ) {
		const auto hole = tools->GetInternalContour( upper, d.Frame().TopHalf() );
		// The hole must be longer across than two line thicknesses: at a thickness of 4 a diagonal
		// of 9 counts and one of 8 does not. IsDefined guards the call to Rect().
		d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > 2 * d.LineThickness() );
	} else {
		d.AddUndefined( 1 );
	}
	AddInkOfLoneHypothesis( d );
}

static void NativePatternC7063( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.White( h1, h2 ) );
	// Tells whether the lower left and the top belong to one contour, which helps to read the next
	// feature, measured between the same two points.
	d.Add( sameContours( d.Extremum( 120 ), d.Extremum( -80 ) ) );
	// Scaled by the height of the contour itself, so a detached piece elsewhere in the character
	// does not change the scale.
	d.Add( WhiteHillOf( d.GetContourPart( 120, -80 ), 90, OutermostContour( d, 120 )->Height() ) );
}

static void NativePatternC7064( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( tools->NumberOfContours( Part( 307, d.LineThickness() ) ) );
	// From 120 clockwise to 80 the outline passes the left, the top and the right, 320 of 360
	// degrees. The 40 degrees left out are at the bottom, so the hollow facing down is the opening
	// between the ends.
	const auto around = d.GetContourPart( 120, 80 );
	d.Add( around->IsDefined() && SafeRectHeight( around->Rect() ) > Part( 307, d.FrameHeight() )
		? around->WhiteHillHeight( 90 ) / d.FrameHeight() : Undefined );
}

// The second grapheme has two dots (3, 4) above an arc (1).
static void NativePatternC7065( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	const CImageRect upper = d.Rect().TopHalf();
	// With h1 alone there is nothing to subtract, so its own white length in the top half stands
	// in. Both forms are divided by the height to keep one scale.
	d.Add( h1.IsPresent() && !h2.IsPresent()
		? whiteLengthInRect( h1, upper ) / d.Height() : d.White( h1, h2, upper, d.Height() ) );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	// Adds one feature per dot, in the order 3, 4, even when a dot is missing. Skipping a dot
	// would shift the features after it.
	for( const int dot : { 3, 4 } ) {
		d.Add( HasFoundPoint( h2, dot ) && h1.IsPresent()
			? DotDistance( d, h2.Point( dot ), h1.Arc( 1 ) ) : Undefined );
	}
	// The drop from the beginning of the arc to its end, by its own height: from y = 20 to y = 35
	// on an arc 30 high it is 15 over 30. It is negative if the end is higher.
	d.Add( h2.IsPresent() ? LowerBy( arc->Last(), arc->First() ) / arc->Height() : Undefined );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 409 ) ? HollowUnder( d, body, -45, 45 ) : Undefined );
	AddScores( d );
}

// Where the hollow of the left side lies.
static void NativePatternC7066( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), d.Black( h2, h1 ) } );
	AddCoveredOrUndefined( d );
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// The dent is taken for a single contour, because with several the two upper corners may lie
	// on different ones.
	d.Add( contours == 1 ? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
	const auto left = d.GetContourPart( 135, -135 );
	// A hollow shallower than the line thickness has no meaningful place. The value is negative
	// above the bottom edge: a point at y = 70 with the bottom at 100 gives -30 before the
	// division.
	d.Add( left->IsDefined() && left->WhiteHillHeight( 0 ) >= d.LineThickness()
		? LowerBy( left->WhiteHillLocation( 0 ).Point(), d.Frame().bottom ) / d.FrameHeight() : Undefined );
	d.Add( SegmentAngle( h2, 4 ) );
	// The third arc is optional, so its presence is itself the feature; an absent h2 gives
	// Undefined, not false.
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
}

static void NativePatternC7067( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 3 );
	// The wide and the narrow lead apply without naming a side, while the sole rule that follows
	// is for V1 alone.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous, 0 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( { SegmentBend( h2, 1 ), SegmentRightBend( h2, 3 ) } );
	// Shows whether stroke 3 ends to the right or to the left of the end of stroke 1, measured in
	// widths of stroke 3.
	d.Add( h2.IsPresent() ? RighterBy( stroke->Last(), h2.Segment( 1 )->Last() ) / stroke->Width() : Undefined );
}

// 17: three differences, or else the gaps and the rests; the holes of a tall left contour; the dent between the feet;
// the weights and the scores.
static void AddHolesAndFeet( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Both branches have to fill the same three places, or the features after them would move
	// between characters with one and with two hypotheses.
	if( h1.IsPresent() && h2.IsPresent() ) {
		AddBlackAndWhite( d, h1, h2 );
	} else {
		AddGapsAndRests( d );
	}
	const auto left = d.Tools()->GetContour( LeftHalfExtremum( d, -120 ) );
	// A contour that is not tall enough gives Undefined, which keeps it apart from a tall contour
	// with no large holes, counted as 0.
	d.Add( IsTallerThan( d, left, 512 ) ? left->NumberOfLargeInside( d.LineThickness() ) : Undefined );
	d.Add( UpCrashOf( OutlineBetweenFeet( d, 80, 120 ), d.Width() ) );
	d.Add( d.StructDifferenceOfTwo() );
	AddWeightDifferencesVectorFirst( d );
	d.AddQualities();
	d.AddConfidences();
}

static void NativePatternC7068( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Same rules as NativePatternC7071, except that the first lead here names no side. The
	// features come from the shared helper, so a change there affects both patterns.
	if( d.Guard() && d.Lead( 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) {
		AddHolesAndFeet( d );
	}
}

// The second grapheme has an optional arc (2) and an optional mark (3).
static void NativePatternC7069( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	const auto mark = h2.Point( 3 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && WeightsThenConfidenceRules( d ) ) ) {
		return;
	}
	AddFullComparison( d );
	AddSeparateContours( d, 120, -80 );
	const int contours = tools->NumberOfContours( Px( 2 ) );
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -150 ), TopHalfExtremum( d, -30 ) );
	// The count is computed first because it gates this dent, yet it is added after it. Swapping
	// the two Add calls would swap the features.
	d.Add( contours == 1 ? UpCrashOf( top, d.LineThickness() ) : Undefined );
	d.Add( contours );
	d.Add( h2.IsPresent() ? arc.IsPresent() : Undefined );
	// The arc's presence is already told by the feature before, so a missing arc leaves its height
	// Undefined, not zero.
	d.Add( h2.IsPresent() && arc.IsPresent() ? arc->Height() / d.Height() : Undefined );
	d.Add( HasFoundPoint( h2, 3 ) ? mark->Rect().DiagonalLength() / d.LineThickness() : Undefined );
	// A mark whose left and right extremes coincide has no way between them to measure, so its
	// bend stays Undefined.
	d.Add( HasFoundPoint( h2, 3 ) && mark->LeftExtremum() != mark->RightExtremum()
		? tools->GetShortestWay( mark->Left(), mark->Right() )->LeftDimentionlessLinearity() : Undefined );
	AddInkOfLoneHypothesis( d );
}

static void NativePatternC7070( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// These features are added between the guard and the rules, so they are already there when
	// VoteRules ends the pattern, but not when the guard does.
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const auto top = d.GetContourPart( -135, -45 );
	// One stretch of the top is read twice: its dent in line thicknesses, and its hollow facing
	// right in frame widths.
	d.Add( { UpCrashOf( top, d.LineThickness() ), WhiteHillOf( top, 0, d.FrameWidth() ) } );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
}

static void NativePatternC7071( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && d.Lead( V1, 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) {
		AddHolesAndFeet( d );
	}
}

// The narrow lead of the first grapheme needs its arcs joined. Of three hypotheses the last is not looked at.
static void NativePatternC7072( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && hasCommonPoints( h1.Arc( 1 ), h1.Arc( 2 ) ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddScores( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

static void NativePatternC7073( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeightsThenConfidenceRules( d ) ) ) {
		return;
	}
	AddFullComparison( d );
	AddSeparateContours( d, 120, -80 );
	const int contours = tools->NumberOfContours( Px( 2 ) );
	// The top and the bottom dents need one contour, as their end points could otherwise lie on
	// different ones. The other branch fills both places.
	if( contours == 1 ) {
		const auto top = tools->GetContourPart( TopHalfExtremum( d, -145 ), TopHalfExtremum( d, -30 ) );
		const auto bottom = tools->GetContourPart( BottomHalfExtremum( d, 45 ), BottomHalfExtremum( d, 135 ) );
		d.Add( { UpCrashOf( top, d.LineThickness() ), UpCrashOf( bottom, d.LineThickness() ) } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( contours );
	AddInkOfLoneHypothesis( d );
}

// The peaks at the top of the contour that is met from the left below the middle, if it reaches the very top.
static CFeature PeaksOfBody( const CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	// The ray starts on the left edge of the frame, 614 down, and runs to the right, so the first
	// change from white to black is the leftmost ink at that height.
	const CImageLine fromLeft( GetMiddlePoint( d.Frame(), 0, 614 ), 0 );
	const auto body = tools->GetContour( tools->FindContourPixelFromWhiteToBlack( fromLeft ) );
	// IsDefined covers a ray that meets no ink. The second test drops a body that lacks the
	// topmost pixel, as when a separate mark stands above it.
	if( !( body->IsDefined() && body->HasPixel( d.Extremum( -90 ) ) ) ) {
		return Undefined;
	}
	const CImageRect upper = body->Rect().TopHalf();
	// Running clockwise from the left extreme to the right one leads over the top. Both are sought
	// in the upper half, so wider parts lower down do not move the ends.
	const auto top = tools->GetContourPart( body->ExtremumInRect( 180, upper ), body->ExtremumInRect( 0, upper ) );
	return top->IsDefined() ? top->NumberOfBlackHills( -90, Part( 512, d.LineThickness() ) ) : Undefined;
}

// The second grapheme is the same curve under a mark (3).
static void NativePatternC7075( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V2, 819, 716 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	// The first difference is limited to the top half, where the mark of the second grapheme would
	// add black that the first one lacks.
	d.Add( { d.Black( h2, h1, d.Rect().TopHalf(), d.Height() ), d.Black( h1, h2 ), d.White( h2, h1 ) } );
	const bool isWhole = sameContours( d.Extremum( -90 ), d.Extremum( 90 ) );
	d.Add( isWhole );
	d.Add( tools->NumberOfContours( 2 * d.LineThickness() ) );
	const auto mark = OutermostContour( d, -90 );
	// If the top and the bottom share a contour, the topmost contour is the character itself and
	// not a mark. A tiny one is left out by its diameter.
	if( preciseDistance( mark->Diameter() ) > Part( 102, d.FrameHeight() ) && !isWhole ) {
		d.Add( mark->Extent( 90 ) / d.FrameHeight() );
		// The gap between the mark and the contour below: with the mark ending at y = 20 and the
		// other starting at 26 it is 6. It is negative if they overlap in height.
		d.Add( LowerBy( OutermostContour( d, 90 )->Extremum( -90 ), mark->Extremum( 90 ) ) / d.FrameHeight() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( PeaksOfBody( d ) );
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Arc( 1 ), h2.Arc( 3 ) ) : Undefined );
	// The room above the first grapheme's upper arc: a large value means that something else
	// stands there, as a mark would.
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 1 )->SafeRect().top, d.Rect().top ) / d.Height() : Undefined );
	const CImageRect upper = RelativeRect( d.Frame(), 0, 0, 1024, 307 );
	const auto top = tools->GetContourPart( tools->ExtremumInRect( upper, -135 ), tools->ExtremumInRect( upper, -45 ) );
	d.Add( UpCrashOf( top, d.LineThickness() ) );
}

// The second grapheme is the same curve with a tail (3).
static void NativePatternC7076( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h2.Arc( 3 );
	if( !( d.StructGuard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
	if( h2.IsPresent() ) {
		// The end of arc 2 against the end of the tail; it is negative when the tail ends further
		// right. This and the next two values match the three Undefined of the other branch.
		d.Add( RighterBy( h2.Arc( 2 )->Last(), tail->Last() ) / d.LineThickness() );
		d.Add( { tail->TotalLength() / d.LineThickness(), LinearitySum( tail ) } );
	} else {
		d.AddUndefined( 3 );
	}
}

// Of three hypotheses the last is not looked at.
static void NativePatternC7077( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// Segment 3 is used with no test of its own, so it has to exist whenever h2 is present.
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->Length() / d.LineThickness() : Undefined );
}

// 3: the number of a side's hollows, and the height and the foundation of its bulge.
static void AddHollowsAndBulge( CDiffFrame& d, CSingleContourPart* side, TDirection inwards, TDirection outwards )
{
	d.Add( WhiteHillCountOf( side, inwards, Part( 102, d.FrameWidth() ) ) );
	d.Add( BlackHillOf( side, outwards, d.FrameWidth() ) );
	// Calls the side directly, so it needs its own IsDefined test, unlike the two lines above,
	// which hand the side to helpers.
	d.Add( side->IsDefined() ? side->BlackHillFoundation( outwards ) / d.FrameHeight() : Undefined );
}

// 11: the right side, its lower part, the left side, the top, and the width of the base.
static void AddWavyOutline( CDiffFrame& d )
{
	AddHollowsAndBulge( d, d.GetContourPart( -45, 45 ), 180, 0 );
	// Looking for the upper right extreme in the band from 307 down leaves the top of the
	// character out, so the outline can start below the upper curve.
	const CContourPixel waist = d.Tools()->ExtremumInRect( d.RelativeRect( 0, 307, 1024, 1024 ), -70 );
	const auto lowerRight = d.Tools()->GetContourPart( waist, d.Extremum( 45 ) );
	d.Add( { UpCrashOf( lowerRight, d.FrameWidth() ), WhiteHillOf( lowerRight, 180, d.FrameWidth() ) } );
	// The directions are swapped against the right side: inwards is 0 here and 180 there.
	AddHollowsAndBulge( d, d.GetContourPart( 120, -135 ), 0, 180 );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( { UpCrashOf( top, d.FrameHeight() ), DownCrashOf( top, d.FrameHeight() ) } );
	// The width of the base, from the lower left corner to the lower right: corners at x = 10 and
	// x = 70 give 60 before the division.
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameWidth() );
}

// 6: where the arcs start; how far the lower one reaches right of its beginning, and that right of the character's left
// side; the size of the loop at the top.
static void AddArcEnds( CDiffFrame& d, const CCompoundRef& h )
{
	if( !h.IsPresent() ) {
		d.AddUndefined( 6 );
		return;
	}
	const auto upper = h.Arc( 1 ), lower = h.Arc( 2 );
	// An arc that begins with a loop has its first point on that loop, so its offset is not taken
	// for the lower arc. The upper arc gets no such exception.
	d.Add( !lower->SelfCrossAtStart() ? RighterBy( lower->First(), lower->SafeRect().left ) / d.Width() : Undefined );
	d.Add( RighterBy( upper->First(), upper->SafeRect().left ) / d.Width() );
	// The left side of the stretch from the beginning to the lowest point, so that a tail swinging
	// left after the bottom is not counted. With left at 12, the arc's right side at 60 and the
	// character's left side at 10, the numerators of the first and third features below are 48 and
	// 2.
	const int left = lower->GetStartPart( lower->Bottom() )->SafeRect().left;
	d.Add( RighterBy( lower->SafeRect().right, left ) / d.Width() );
	d.Add( RighterBy( lower->Extremum( 60 ), left ) / d.Width() );
	d.Add( RighterBy( left, d.Rect().left ) / d.Width() );
	// Up to its first point the arc covers the loop, so this height is the loop's size. Without a
	// loop the value is Undefined, not zero.
	d.Add( upper->SelfCrossAtStart() ? upper->GetStartPart( upper->First() )->Height() / d.Height() : Undefined );
}

// The rules are not symmetric: the lead of V1 takes 563 where that of V2 takes 153, and the sole
// rule of V1 has an extra limit of 0. Both callers try the 819, 614 lead before it.
static bool CautiousWeakRules( CDiffFrame& d )
{
	return d.Lead( V1, 307, 563, Unanimous ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights, 0 )
		&& d.Sole( V2, Weights );
}

static void NativePatternC7078( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && CautiousWeakRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddWavyOutline( d );
	AddArcEnds( d, h1 );
}

// Also how much of the second grapheme's long tail (4) the first one lacks.
static void NativePatternC7079( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h2.Arc( 4 );
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && CautiousWeakRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddWavyOutline( d );
	// The share of the tail's length that the first grapheme leaves uncovered. The length is also
	// the divisor, so the test against the width keeps it above zero. Arc 4 may be missing, hence
	// its own presence test.
	d.Add( h1.IsPresent() && h2.IsPresent() && d.Quality( V1 ) > Ratio( 307 ) && tail.IsPresent() && tail->TotalLength()
		> Part( 307, d.Width() ) ? d.Black( h2, h1, tail->Rect(), tail->TotalLength() ) : Undefined );
	AddArcEnds( d, h1 );
}

static void NativePatternC7082( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Part( 256, d.FrameWidth() ) );
	// The vote and the contour count are in place before this point, so they remain if the
	// confidence rules end the pattern.
	if( !ConfidenceRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( { SegmentLeftBend( h2, 2 ), SegmentRightBend( h2, 1 ) } );
	d.Add( h2.IsPresent() ? ClockwiseTurn( h2.Segment( 1 ), h2.Segment( 3 ) ) : Undefined );
}

static void NativePatternC7083( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, false ) );
}

static void NativePatternC7084( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Counted before the rules because it serves twice: as a feature, and as a condition of the
	// first rule, where V1 is preferred on the 716, 665 lead only with a single contour.
	const int contours = tools->NumberOfContours( Part( 512, d.Width() ) );
	d.Add( contours );
	if( !( d.Prefer( V1, d.Leads( V1, 716, 665, Majority ) && contours == 1 )
		&& d.Lead( 819, 614 ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
	d.Add( SegmentRightBend( h2, 2 ) );
}

static void NativePatternC7085( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( { SegmentBend( h2, 1 ), SegmentRightBend( h2, 2 ) } );
	// Segment 4 is optional; HasSegment is asked before its bend is measured.
	d.Add( HasSegment( h2, 4 ) ? SegmentLeftBend( h2, 4 ) : Undefined );
}

static void NativePatternC7087( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto upper = h2.Arc( 2 ), lower = h2.Arc( 3 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddStandardWithoutLevels( d );
	// The span from the top of arc 2 to the bottom of arc 3: with 10 and 90 it is 80 before the
	// division. Both arcs are tested, as either may be missing although h2 is present.
	d.Add( h2.IsPresent() && upper.IsPresent() && lower.IsPresent()
		? LowerBy( lower->SafeRect().bottom, upper->SafeRect().top ) / d.Height() : Undefined );
}

static void NativePatternC7088( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The narrow leads and the sole rules are set apart by side: 409 and 0 for V1, 153 and 102 for
	// V2. Giving both the same numbers would change which characters get as far as the features.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 409, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 102 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
}

// The explicit extern gives the constant external linkage; a const at namespace scope would
// otherwise be local to this translation unit. The numbers run from 7055 to 7088 without a gap,
// and SameAs sends four of them to patterns with other numbers. A new function has no effect until
// it is listed here.
extern const CNativePatterns Patterns = {
	{ 7055, NativePatternC7055 }, { 7056, NativePatternC7056 }, { 7057, NativePatternC7057 },
	{ 7058, NativePatternC7058 }, { 7059, NativePatternC7059 }, { 7060, NativePatternC7060 },
	{ 7061, NativePatternC7061 }, { 7062, NativePatternC7062 }, { 7063, NativePatternC7063 },
	{ 7064, NativePatternC7064 }, { 7065, NativePatternC7065 }, { 7066, NativePatternC7066 },
	{ 7067, NativePatternC7067 }, { 7068, NativePatternC7068 }, { 7069, NativePatternC7069 },
	{ 7070, NativePatternC7070 }, { 7071, NativePatternC7071 }, { 7072, NativePatternC7072 },
	{ 7073, NativePatternC7073 }, { 7074, SameAs( 6228 ) }, { 7075, NativePatternC7075 },
	{ 7076, NativePatternC7076 }, { 7077, NativePatternC7077 }, { 7078, NativePatternC7078 },
	{ 7079, NativePatternC7079 }, { 7080, SameAs( 5758 ) }, { 7081, SameAs( 5494 ) }, { 7082, NativePatternC7082 },
	{ 7083, NativePatternC7083 }, { 7084, NativePatternC7084 }, { 7085, NativePatternC7085 },
	{ 7086, SameAs( 5495 ) }, { 7087, NativePatternC7087 }, { 7088, NativePatternC7088 } };

} // namespace Native::C7055_TwoArcsAgainstLetters
