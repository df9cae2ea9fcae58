// Two bowls, one above the other, against strokes, single arcs and small signs. The outline tells them apart: the bowls
// have two openings on the left and a waist on the right.
#include "RecurringRuns.h"
#include "StrokeMeasures.h"
#include "TwoBowls.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5525_TwoBowlsAgainstStrokes {

static void NativePatternC5525( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The steps run from left to right and stop at the first false one, so the narrow thresholds
	// are reached only after the clear leads have been tried.
	if( !( GuardAndSettle( d ) && d.Lead( 819, 614 ) && InclusiveLead( d, 307, 204, TwoWeights ) ) ) {
		return;
	}

	AddBlackOrOtherRest( d, h2, h1 );
	// The gaps counted here are those of the first hypothesis, while C5527 takes those of the
	// second. The order of the arguments makes the difference.
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	d.Add( d.StructDifferenceOfTwo() );
	d.AddQualities();
	d.AddConfidences();
}

static void NativePatternC5526( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardSettleAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	// The dent in the right side, where two bowls have their waist and a plain stroke has none,
	// measured in line thicknesses.
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
}

static void NativePatternC5527( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !GuardAndSettle( d ) ) {
		return;
	}
	// The scores are added before the rules, unlike in most patterns here, so they are in the
	// vector even if a rule then ends the pattern.
	AddScoresWithStructDifference( d );
	if( !TwoWeightsRules( d ) ) {
		return;
	}

	// From the bottom round the left and the top to the lowest place above the last fifth.
	const CContourPixel bottom = d.Extremum( 100 );
	// The rectangle has the full width and 819 of 1024 parts of the height, so in a frame 100 high
	// it ends near 80. The angles 100 and 80 lean to the left and to the right, which sets the
	// path's start and end on opposite sides.
	const CImageRect above = newRect( SafeRectLeftTop( d.Frame() ), GetMiddlePoint( d.Frame(), 1024, 819 ) );
	d.Add( UpCrashOf( tools->GetContourPart( bottom, tools->ExtremumInRect( above, 80 ) ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->MaxStrictness() / h2.Arc( 1 )->Width() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->Height() / d.Height() : Undefined );
	d.Add( d.WhiteOrGaps( h2, h1, h2, d.Height() ) );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
}

// 15: the scores, the black that either hypothesis lacks, and their covered shares.
static void AddScoresAndCover( CDiffFrame& d )
{
	AddScores( d );
	AddBlackBothWays( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
	AddCoveredOr0( d );
}

// Serves number 5530 too, so the features have to suit both pairs.
static void NativePatternC5528( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndSettle( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresAndCover( d );
	const auto left = d.GetContourPart( 120, -120 );
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
	// Counts the bays that reach in from the left and are at least of the given size. Two stacked
	// bowls have two such openings, which is what this count brings out.
	d.Add( WhiteHillCountOf( left, 0, Px( 2 ) ) );
}

static void NativePatternC5529( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Only the first gap is set here. The other settings of the rule keep their defaults.
	if( !( GuardSettleAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddRecognisers();
}

// Serves number 5534 too. It works like C5528, but gives the height of the frame's top over the
// base line in place of the depth of the bays.
static void NativePatternC5531( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndSettle( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresAndCover( d );
	d.Add( WhiteHillCountOf( d.GetContourPart( 120, -120 ), 0, Px( 2 ) ) );
	// Sets the place in the line against the size of the sign. A top 30 above the base line in a
	// frame 40 high gives 0.75.
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
}

static void NativePatternC5532( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndSettle( d ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	// The contour count and the dent precede the rules, so both are present even if a rule ends
	// the pattern. The dent needs a single contour, since otherwise the right side may belong to
	// one piece only.
	d.Add( contours );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( contours == 1 ? UpCrashOf( right, d.FrameWidth() ) : Undefined );
	// The second variant wins a clear lead only if its right side was traced and has no white
	// hill, that is, if there is no waist.
	if( !( d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && right->IsDefined() && right->WhiteHillHeight( 180 ) == 0 )
		&& InclusiveLead( d, 307, 204, TwoWeights ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->MaxStrictness() / d.Width() : Undefined );
	d.Add( AboveBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

static void NativePatternC5533( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The two variants have different second thresholds, 819 and 921, so the leads are not
	// symmetric. The rule on the vote follows them and asks for -3, fully on the side of the
	// second variant.
	if( !( GuardAndSettle( d ) && d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 256 ) && d.Vote() == -3 ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
}

// The second grapheme is a stem (1): how slender the upper contour is along it, and how dented.
static void NativePatternC5536( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardSettleAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 102, TwoWeights )
		&& WeightsAloneRule( d ) ) )
	{
		return;
	}

	CConnectedContour* const body = OutermostContour( d, -90 );
	// A contour of four fifths of the frame or less is taken for a fragment. Its slenderness is
	// then replaced by the proportions of the whole, and its dent is undefined.
	const bool isTall = body->Height() > Part( 819, d.FrameHeight() );
	if( h2.IsPresent() && isTall ) {
		const TDirection along = h2.Segment( 1 )->Angle();
		// Compares the extent along the stem with the extent across it, so a slanted stem still
		// counts as slender. The added pixel keeps the divisor above zero: extents of 40 and 4
		// with a pixel of 1 give 41 / 5 = 8.2.
		d.Add( ( body->Extent( along ) + Px( 1 ) ) / ( body->Extent( NormalizeAngle( along + 90 ) ) + Px( 1 ) ) );
	} else {
		d.Add( d.Height() / d.Width() );
	}
	d.Add( isTall ? body->ConvexityCrash( Px( 1 ) ) / d.FrameHeight() : Undefined );
	AddScores( d );
}

static void NativePatternC5537( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 );
	if( !( GuardSettleAndVote( d ) && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( BlackHillOf( right, 0, d.FrameWidth() ) );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( BlackHillOf( d.GetContourPart( 135, -135 ), 180, d.FrameWidth() ) );
	// Adds two features, the upper bowl first. A bowl closed into a ring has no open left side to
	// measure and gives Undefined.
	for( const CArcRef& bowl : { upper, lower } ) {
		d.Add( h1.IsPresent() && !bowl->IsCircle() ? bowl->LeftDimentionlessLinearity() : Undefined );
	}
	// The result can be ignored because nothing follows. All features are in place by now, and the
	// rule applies only if the first hypothesis stands alone with a closed upper bowl.
	d.Prefer( V1, h1.IsPresent() && !h2.IsPresent() && upper->IsCircle() );
}

static void NativePatternC5538( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndSettle( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	// The size limit is one and a half line thicknesses, so for a line of 4 it is 6 and specks do
	// not raise the count.
	d.Add( d.Tools()->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( body->Height() > Part( 614, d.FrameHeight() ) ) {
		// The ends come from the contour's own extrema, not the frame's, so separate pieces cannot
		// shift them. The hill is set against the frame's height here, where other patterns use
		// its width.
		const auto left = d.Tools()->GetContourPart( body->Extremum( 120 ), body->Extremum( -120 ) );
		d.Add( WhiteHillOf( left, 0, d.FrameHeight() ) );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC5539( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndSettle( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	// From the lower right to the lower left is the underside, and the next feature goes on from
	// there up the left side.
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameWidth() ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
}

// 18: against a stem (1) with a bowl (2); the last two tell how open the bowl and how straight the stem is.
static void AddAgainstStemWithBowl( CDiffFrame& d )
{
	const auto h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 2 );
	AddScoresAndCover( d );
	d.Add( WhiteHillCountOf( d.GetContourPart( 120, -120 ), 0, Px( 2 ) ) );
	if( h2.IsPresent() ) {
		// A ring is open by its gaps, any other bowl by the distance between its ends. Both are
		// set against the arc's length: an opening of 12 on a length of 60 gives 0.2, and a ring
		// without gaps gives 0.
		d.Add( ( bowl->IsCircle() ? bowl->WhiteSegmentsLength() : ArcOpening( bowl ) ) / bowl->TotalLength() );
		d.Add( LinearitySum( h2.Segment( 1 ) ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5540( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndSettle( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddAgainstStemWithBowl( d );
}

// A narrow lead of the second variant needs an unbroken stem.
static void NativePatternC5541( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// The stem is looked at only after the second variant has its narrow lead. With a gap in the
	// stem the lead does not count, and the decision passes on to the last rule or to the
	// features.
	if( !( GuardAndSettle( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && h2.Segment( 1 )->WhiteSegmentsLength() == 0 )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	AddAgainstStemWithBowl( d );
}

static void NativePatternC5542( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardSettleAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	// The same dent as in C5543, but set against the frame's width. There it is set against the
	// line thickness, so the two values cannot be exchanged.
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	AddWaist( d );
	d.Add( h2.IsPresent() ? FlankStrictness( h2.Arc( 1 ) ) / d.Width() : Undefined );
}

static void NativePatternC5543( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndSettle( d ) && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( h1.IsPresent() ? h1.Arc( 3 )->MaxStrictness() / d.Height() : Undefined );
}

static void NativePatternC5544( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndSettle( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	d.Add( d.Black( h1, h2 ) );
	// Contours are counted from one line thickness up, so the limit grows with the weight of the
	// writing.
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

// The height of a hole of some size in the lowest contour, below the top of the frame, by the frame's height.
static CFeature LowerHoleHeight( const CDiffFrame& d )
{
	CConnectedContour* const body = OutermostContour( d, 90 );
	const TDistance height = d.FrameHeight();
	// Looks for a hole from the given height down to the bottom over the full width. The top is in
	// 1024ths of the frame, so 256 leaves out the upper quarter.
	const auto holeBelow = [&]( int top ) {
		return d.Tools()->GetInternalContour( body, RelativeRect( d.Frame(), 0, top, 1024, 1024 ) );
	};
	if( !( body->HasLargeInside( Part( 102, height ) ) && holeBelow( 256 )->IsDefined() ) ) {
		return Undefined;
	}
	// The first search only proves that there is a hole below the upper quarter. This one starts
	// higher, at a fifth, and may return another hole, so its result is checked again.
	CConnectedContour* const hole = holeBelow( 204 );
	if( !hole->IsDefined() ) {
		return Undefined;
	}
	const TDistance holeHeight = SafeRectHeight( hole->Rect() );
	// A hole must be taller than a fifth of the frame to count. In a frame 50 high a hole of 15
	// gives 0.3 and one of 8 gives Undefined.
	return holeHeight > Part( 204, height ) ? holeHeight / height : Undefined;
}

// Against a grapheme with a ring below. A clear lead of the bowls counts only if the lower one does not curl up.
static void NativePatternC5545( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto lower = h1.Arc( 3 );
	// Measures how far the lower bowl climbs after its lowest point, from the bottom up to the top
	// of that last piece. For a height of 50 the limit below is 15, and it is checked only after
	// the lead.
	const auto endRise = [&] {
		return LowerBy( d.Rect().bottom, lower->GetEndPart( lower->Bottom() )->SafeRect().top );
	};
	if( !( GuardAndSettle( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && endRise() < Part( 307, d.Height() ) )
		&& d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// The size limit follows the line thickness but never falls below two pixels, so thin writing
	// does not turn roughness into bays.
	d.Add( WhiteHillCountOf( d.GetContourPart( 120, -120 ), 0, max( d.LineThickness(), Px( 2 ) ) ) );
	d.Add( LowerHoleHeight( d ) );
}

// Some numbers share a function, and 5535 has none of its own but refers to 5524. Before changing
// a function, look here for the other numbers that use it.
extern const CNativePatterns Patterns = {
	{ 5525, NativePatternC5525 }, { 5526, NativePatternC5526 }, { 5527, NativePatternC5527 },
	{ 5528, NativePatternC5528 }, { 5529, NativePatternC5529 }, { 5530, NativePatternC5528 },
	{ 5531, NativePatternC5531 }, { 5532, NativePatternC5532 }, { 5533, NativePatternC5533 },
	{ 5534, NativePatternC5531 }, { 5535, SameAs( 5524 ) }, { 5536, NativePatternC5536 },
	{ 5537, NativePatternC5537 }, { 5538, NativePatternC5538 }, { 5539, NativePatternC5539 },
	{ 5540, NativePatternC5540 }, { 5541, NativePatternC5541 }, { 5542, NativePatternC5542 },
	{ 5543, NativePatternC5543 }, { 5544, NativePatternC5544 }, { 5545, NativePatternC5545 } };

} // namespace Native::C5525_TwoBowlsAgainstStrokes
