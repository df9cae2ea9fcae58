// A bowl under a bar against graphemes of arcs and strokes, which lack its straight top or its opening on the left.
#include "BarredBowl.h"
#include "OutlineBeside.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5687_BarredBowlAgainstCurves {

// Rules on the weights come first, then the scores, and only then the measures of the outline and
// of the two hypotheses.
static void NativePatternC5687( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	CConnectedContour* const body = OutermostContour( d, 135 );
	// The holes are counted only if this contour is taller than about 0.6 of the frame. A smaller
	// one is a fragment, whose lack of holes would say nothing about the character.
	d.Add( body->Height() > Part( 614, d.FrameHeight() ) ? body->NumberOfLargeInside( Px( 1 ) ) : Undefined );
	d.Add( LeftExcessOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
	d.Add( BarArchOf( h1 ) );
	d.Add( h2.IsPresent() ? d.Turn( h2.Arc( 2 ), d.LineThickness(), true ) : Undefined );
}

// The usual leads on two weights; the weights alone decide only when neither hypothesis was found.
static bool LeadsOrWeightsRules( CDiffFrame& d )
{
	// The order matters: the leads are tried with the stricter limits first, and the weights on
	// their own come last.
	return d.Lead( 819, 614 ) && d.Lead( 307, 153, TwoWeights ) && WeightsAloneRule( d );
}

static void NativePatternC5688( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && LeadsOrWeightsRules( d ) ) ) {
		return;
	}

	// The part starts at the lower left of the bottom half and runs clockwise up the left side,
	// ending at the upper left of the left half.
	const auto left = d.Tools()->GetContourPart( BottomHalfExtremum( d, 135 ), LeftHalfExtremum( d, -120 ) );
	d.Add( UpCrashOf( left, d.LineThickness() ) );
	d.Add( HasFreeBar( h1 ) ? h1.Segment( 2 )->Angle() : Undefined );
	const CImageRect leftHalf = d.Rect().LeftHalf();
	// Two features are added in either branch, but their scale changes too: the width when both
	// hypotheses are present, the height otherwise.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.White( h2, h1, leftHalf, d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	} else {
		// The black takes the place of the gaps, and the gaps that of the black.
		d.Add( RestOf( d, h1, d.Height() ) );
		// The second hypothesis may be the missing one, so it is tested before its gaps in the
		// left half are measured.
		d.Add( h2.IsPresent() ? whiteLengthInRect( h2, leftHalf ) / d.Height() : Undefined );
	}
	AddScoresWithStructDifference( d );
	AddPlainDiffLevels( d );
}

// Runs without structural results as well, and then leaves their difference out.
static void NativePatternC5689( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.RectGuard() && LeadsOrWeightsRules( d ) ) ) {
		return;
	}

	// The divisor follows the hypothesis as well: the width if the second is present, the height
	// if not.
	d.Add( d.BlackOrRest( h2, h1, h1, h2.IsPresent() ? d.Width() : d.Height() ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
	AddScoresWithStructDifference( d );
	AddPlainDiffLevels( d );
}

// The second grapheme: a hook (1) with an optional bar (2).
static void NativePatternC5690( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 ), hook = h2.Arc( 1 );
	const auto bar = h2.Segment( 2 );
	// V1 is tried at both levels before V2. The lead of V2 counts only with a bar that has no bend
	// at all on its left, and the presence of the bar is tested before it is read.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, TwoWeights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, TwoWeights ) && bar.IsPresent() && bar->LeftLinearity() == 0 )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.Add( HasNeck( h1 ) ? h1.Segment( 3 )->Length() / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? bowl->Width() / bowl->Height() : Undefined );
	const bool hasBar = h2.IsPresent() && bar.IsPresent();
	// These three place the start of the bar on the hook, so they need a hook that passes through
	// that start.
	if( hasBar && hook->HasPoint( bar->First() ) ) {
		d.Add( RighterBy( bar->First(), hook->First() ) / hook->Width() );
		d.Add( RighterBy( hook->Right(), bar->First() ) / d.FrameWidth() );
		d.Add( RighterBy( bar->First(), hook->Left() ) / hook->Height() );
	} else {
		d.AddUndefined( 3 );
	}
	// The proportions of the hook are taken only if the bar is detached. A bar that meets the hook
	// elsewhere than at its own start leaves both this and the three features above Undefined.
	d.Add( hasBar && !hasCommonPoints( hook, bar ) ? hook->Width() / hook->Height() : Undefined );
	d.Add( hasBar ? bar->Angle() : Undefined );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.AddRecognisers();
}

static void NativePatternC5691( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	// Below a quality of about 0.2 neither of the two later rules applies. V1 then needs an open
	// bowl and the backing of Weights, V2 that of TwoWeights.
	if( !( d.Lead( V1, 819, 512 )
		&& d.Prefer( V1, q1 > Ratio( 204 ) && !bowl->IsCircle() && q1 > q2 && d.IsBacked( V1, Weights ) )
		&& d.Prefer( V2, q2 > Ratio( 204 ) && q1 < q2 && d.IsBacked( V2, TwoWeights ) ) ) )
	{
		return;
	}

	const auto topAndRight = d.GetContourPart( -135, 90 );
	// The part runs from the upper left over the top and down the right side. It must be taller
	// than half the frame, or it holds too little of the right side.
	d.Add( topAndRight->IsDefined() && SafeRectHeight( topAndRight->Rect() ) > Part( 512, d.FrameHeight() )
		? topAndRight->WhiteHillHeight( 0 ) / d.Width() : Undefined );
	d.Add( h1.IsPresent() ? bowl->TotalStrictness() / d.LineThickness() : Undefined );
	const TDistance height = d.Height();
	// The last hypothesis named in each call changes with the direction of the comparison, so the
	// two lines are mirror images and have to be changed together.
	d.Add( { d.BlackOrRest( h1, h2, h2, height ), d.WhiteOrGaps( h2, h1, h2, height ) } );
	d.Add( { d.BlackOrRest( h2, h1, h1, height ), d.WhiteOrGaps( h1, h2, h1, height ) } );
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->Width() / bowl->Width() : Undefined );
	d.Add( BarArchOf( h1 ) );
	// This rule comes late on purpose of order: the shape features are in place before it, while
	// the weights and recognisers are added only if it does not decide.
	if( !d.Prefer( V1, q1 > Ratio( 819 ) && !h2.IsPresent() ) ) {
		return;
	}

	AddWeightDifferencesVectorFirst( d );
	AddRecognisersWithoutDifferences( d );
}

// The second grapheme: two arcs, an upper (1) and a lower one (2), which are round where the first has its corner.
static void NativePatternC5692( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 ), upper = h2.Arc( 1 ), lower = h2.Arc( 2 );
	const auto bar = h1.Segment( 2 ), neck = h1.Segment( 3 );
	// The first two rules are symmetrical: a variant may lead only while the quality of its rival
	// is below one half. The last one is for V2 alone.
	if( !( GuardAndVote( d ) && d.Prefer( V1, d.Quality( V2 ) < Ratio( 512 ) && d.Leads( V1, 307, 256, Weights ) )
		&& d.Prefer( V2, d.Quality( V1 ) < Ratio( 512 ) && d.Leads( V2, 307, 256, Weights ) )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}

	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const TDistance line = d.LineThickness();
	d.Add( HasNeck( h1 ) ? neck->RightDimentionlessLinearity() : Undefined );
	d.Add( has1 ? bar->LeftDimentionlessLinearity() : Undefined );
	d.Add( has1 ? bar->Angle() : Undefined );
	d.Add( has1 ? bar->Width() / d.Width() : Undefined );
	// The bulge is read from the outline next to the neck, so a neck has to be found first.
	d.Add( HasNeck( h1 ) ? LeftExcessOf( OutlineBeside( d, neck ), d.FrameHeight() ) : Undefined );
	// The turn is measured with a reach of one and a half lines, 6 for a line of 4, whereas the
	// curvatures further down use one line.
	d.Add( has2 ? d.Turn( upper, Part( 1536, line ), false ) : Undefined );
	d.Add( has2 ? upper->Height() / d.Height() : Undefined );
	// The arcs have to meet, yet end in different points; with a common end there would be no
	// direction between the ends.
	d.Add( has2 && hasCommonPoints( upper, lower ) && upper->DestPointIndex() != lower->DestPointIndex()
		? SafeSegmentAngle( { lower->Last(), upper->Last() } ) : Undefined );
	d.Add( has1 && !bowl->IsCircle() ? RighterBy( bowl->Right(), bowl->First() ) / bowl->Width() : Undefined );
	d.Add( has1 ? h1.Segment( 4 ).IsPresent() : Undefined );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), line ) );
	// At a sharp corner both extremes fall on the same place and give 0. On a round one the
	// steeper direction finds a place further left: 30 against 34 in a frame 40 wide gives -0.1.
	d.Add( RighterBy( d.Extremum( -60 ), d.Extremum( -45 ) ) / d.FrameWidth() );

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h2, h1 ) } );
	// The check uses the same reach and flag as the maximum below, so the maximum is asked for
	// only where a point qualifies.
	if( has2 && upper->HasPointWithCurvature( line, false ) ) {
		d.Add( CFeature::Angle( upper->MaxPointCurvature( line, false ) ) );
		d.Add( CFeature::Angle( upper->AveragePointCurvature( line ) ) );
	} else {
		d.AddUndefined( 2 );
	}
	if( has2 ) {
		// Positive if the upper arc comes up again after its lowest place; the next two compare
		// the end of the lower arc with its own top and with the end of the upper arc.
		d.Add( LowerBy( upper->Extremum( 120 ), upper->Last() ) / d.Height() );
		d.Add( LowerBy( lower->Last(), lower->Extremum( -60 ) ) / d.Height() );
		d.Add( LowerBy( upper->Last(), lower->Last() ) / d.Height() );
	} else {
		d.AddUndefined( 3 );
	}
}

// Has no guard at all.
static void NativePatternC5693( CProgramState& state, CTypifiedObjectBase* out )
{
	// Since no guard has filtered the input, either hypothesis may be missing here. The second is
	// tested before both comparisons, which otherwise become Undefined.
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddUnguardedScores( d );
	d.Add( h2.IsPresent() ? d.BlackOrRest( h1, h2, h2, d.Height() ) : Undefined );
	d.Add( h2.IsPresent() ? d.WhiteOrGaps( h2, h1, h2, d.Height() ) : Undefined );
}

// 16: the scores, how the hypotheses explain the image, and the hollow in one side by the frame's width.
static void AddScoresAndHollow( CDiffFrame& d, TDirection from, TDirection to, TDirection inwards )
{
	// Several patterns share this sequence, so a change of order here moves the features of all of
	// them. The second hypothesis is passed first.
	AddScores( d );
	AddBlackBothWays( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
	AddCoveredOr0( d );
	d.Add( WhiteHillOf( d.GetContourPart( from, to ), inwards, d.FrameWidth() ) );
}

// Serves two numbers of the table, 5694 and 5697, so a change here affects both.
static void NativePatternC5694( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresAndHollow( d, 120, -120, 0 );
}

static void NativePatternC5695( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	// Mirrors C5694: the right side instead of the left, with the inward direction turned from 0
	// to 180 to match.
	AddScoresAndHollow( d, -60, 60, 180 );
}

// The second grapheme: a hook (1) under an optional dot (2). The first wins by a rule only if it is one contour.
static void NativePatternC5696( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto hook = h2.Arc( 1 );
	const auto dot = h2.Point( 2 );
	if( !d.Guard() ) {
		return;
	}
	// Counted once, after the guard, because both rules for V1 use it. A hook with a separate dot
	// makes two contours and so cannot pass for V1 by a rule.
	const bool isOneContour = d.Tools()->NumberOfContours( Px( 1 ) ) == 1;
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && isOneContour ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, ReachesLead( d, V1, 307, 204, TwoWeights ) && isOneContour )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, TwoWeights ) ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h2.IsPresent() ? hook->MaxStrictness() / d.Width() : Undefined );
	// The dot is optional and may lack a contour, so both are tested before the centre of its box
	// is taken.
	d.Add( h2.IsPresent() && dot.IsPresent() && dot->HasContour()
		? RighterBy( SafeRectCenter( dot->RasterRect() ), hook->First() ) / d.Width() : Undefined );
}

static void NativePatternC5698( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
}

static void NativePatternC5699( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// V1 can win by the first lead only if its bowl curls up. If it does not, the weaker rules on
	// the weights still follow.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && BowlCurlsUp( h1 ) ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScoresAndHollow( d, 120, -120, 0 );
	d.Add( AboveBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

// Has no rules of its own: once the guard has passed, it only adds features.
static void NativePatternC5700( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 );
	if( !d.RectGuard() ) {
		return;
	}

	d.Add( d.Pair()->DiffRasterWeights() );
	AddConfidencesContourLast( d );
	d.AddQualities();
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
	// An open bowl is needed for its curvature. In a character 100 by 100 the black is compared in
	// the lower left, up to about 70 across and from about 60 down.
	if( h1.IsPresent() && h2.IsPresent() && !bowl->IsCircle() ) {
		d.Add( d.Black( h1, h2, d.RelativeRect( 0, 614, 716, 1024 ), d.Width() ) );
		d.Add( bowl->Curvature() / d.LineThickness() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( WhiteHillOf( d.GetContourPart( 100, -100 ), 0, d.FrameHeight() ) );
}

static void NativePatternC5701( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	// The two parts share their ends, so together they go round the whole outline once: first down
	// the right side, then up the left.
	d.Add( UpCrashOf( d.GetContourPart( -90, 90 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( 90, -90 ), d.FrameHeight() ) );
}

// Pattern 5697 has no function of its own and names that of 5694 directly, since both are in this
// table.
extern const CNativePatterns Patterns = {
	{ 5687, NativePatternC5687 }, { 5688, NativePatternC5688 }, { 5689, NativePatternC5689 },
	{ 5690, NativePatternC5690 }, { 5691, NativePatternC5691 }, { 5692, NativePatternC5692 },
	{ 5693, NativePatternC5693 }, { 5694, NativePatternC5694 }, { 5695, NativePatternC5695 },
	{ 5696, NativePatternC5696 }, { 5697, NativePatternC5694 }, { 5698, NativePatternC5698 },
	{ 5699, NativePatternC5699 }, { 5700, NativePatternC5700 }, { 5701, NativePatternC5701 } };

} // namespace Native::C5687_BarredBowlAgainstCurves
