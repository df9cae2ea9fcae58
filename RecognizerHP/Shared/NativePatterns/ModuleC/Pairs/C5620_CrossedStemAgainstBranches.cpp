// A stem crossed by a bar against graphemes of several branches, and against those that fall into two contours.
#include "CrossedStem.h"
#include "FrameMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5620_CrossedStemAgainstBranches {

// Separates a crossed stem from branched graphemes, pair by pair, with rules that can end a
// function early and features for the pairs that go on. Slot 3 gives the first hypothesis and slot
// 4 the second, and segment and arc numbers refer to the struct pattern in that slot. Besides
// strokes, the functions use the contours themselves: whether two extreme points lie on one
// contour, how many contours there are, and how many insides a contour has. Where strokes are
// missing or a contour is too small, Undefined values fill the places of the features, so that the
// later ones don't shift.
static void NativePatternC5620( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresCoverAndBlack( d );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 2 ) ) : Undefined );
}

static void NativePatternC5621( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresCoverAndBlack( d );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 2 ) ) : Undefined );
	d.Add( HollowFromBelow( d ) );
	d.Add( h2.IsPresent() ? d.Turn( h2.Arc( 2 ), d.LineThickness(), false ) : Undefined );
}

// The second grapheme: two arcs (1, 2) that start on either side of a spot (4).
static void NativePatternC5622( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto spot = h2.Point( 4 );
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScoresCoverAndBlack( d );
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->Angle() : Undefined );
	// Whether the spot was found as a contour is a feature in its own right. It also tells an
	// Undefined distance below that comes from a spot without a contour from one that comes from a
	// missing hypothesis.
	d.Add( h2.IsPresent() ? spot->HasContour() : Undefined );
	// The spot's rectangle is read only once it is known to have a contour. Arc 1 is measured to
	// the right side and arc 2 to the left side, and the nearer one counts: distances of 3 and 5
	// pixels with a line of 4 give 3 / 4.
	d.Add( h2.IsPresent() && spot->HasContour()
		? min( NonSignedDistanceFromPointToSegment( h2.Arc( 1 )->First(), spot->Rect().RightSide() ),
			NonSignedDistanceFromPointToSegment( h2.Arc( 2 )->First(), spot->Rect().LeftSide() ) ) / d.LineThickness()
		: Undefined );
	d.Add( HollowFromBelow( d ) );
}

// The second grapheme: two legs (1, 2) and an optional bar (3).
static void NativePatternC5623( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leftLeg = h2.Segment( 1 ), rightLeg = h2.Segment( 2 ), bar = h2.Segment( 3 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( LowerBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameHeight() );
	// Divided by the height of the whole image, not by the character's frame, so this feature
	// keeps the size of the character within the image.
	d.Add( d.Height() / d.Tools()->GetImagesHolder().GetMetrImage().ImageHeight() );
	// The bar is optional, so its two features need both the hypothesis and the bar. The
	// difference of the legs after them needs only the hypothesis.
	const bool hasBar = h2.IsPresent() && bar.IsPresent();
	d.Add( hasBar ? bar->Angle() : Undefined );
	d.Add( hasBar ? LowerBy( rightLeg->Last(), bar->Last() ) / rightLeg->Height() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( rightLeg->Last(), leftLeg->Last() ) / d.Height() : Undefined );
}

static void NativePatternC5624( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC5625( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( HollowFromBelow( d ) );
	// True when the topmost point and the lower right point lie on different contours, that is,
	// when the image has fallen apart between them. An outline in one piece gives false.
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 45 ) ) );
	d.Add( StemBendOf( h1 ) );
}

static void NativePatternC5626( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameHeight() ) );
	// The same question as in C5625, but asked of the topmost and the lowest point.
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) );
	d.Add( { StemBendOf( h1 ), ArmsBendOf( h1 ) } );
	// Point indexes are compared, not positions: the feature is true only if the arc starts
	// exactly at its own top point.
	d.Add( h2.IsPresent() ? arc->SourcePointIndex() == arc->TopExtremum() : Undefined );
	d.Add( FirstArcTurn( d, h2, false ) );
}

// Whether the lowest contour reaches the top, and the hollow in its lower right side.
static void NativePatternC5627( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// A low contour at the bottom may be just a piece of the character, and its shape would say
	// nothing about the whole. It gives two Undefined values in place of the two features.
	if( body->Height() > Part( 409, d.FrameHeight() ) ) {
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		// The start is moved from a point of the frame to the nearest pixel of this contour,
		// because a contour part needs both ends on one contour and the other end is the contour's
		// own extremum. The hollow is divided by the height of the same contour.
		const CContourPixel shoulder = nearestPointOnContour( GetMiddlePoint( d.Frame(), 1024, 409 ), body );
		d.Add( WhiteHillOf( d.Tools()->GetContourPart( shoulder, body->Extremum( 80 ) ), 180, body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5630( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// Both ends are looked for in the upper half, so strokes that reach further right below don't
	// move them. The hills of this upper right side are counted, not measured.
	const auto upperRight = d.Tools()->GetContourPart( TopHalfExtremum( d, -30 ), TopHalfExtremum( d, 30 ) );
	d.Add( WhiteHillCountOf( upperRight, 180, Px( 1 ) ) );
	d.Add( UpCrashOf( d.GetContourPart( 100, -100 ), d.LineThickness() ) );
	d.Add( StemBendOf( h1 ) );
}

static void NativePatternC5631( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && InclusiveRules( d, Weights ) ) ) {
		return;
	}

	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	AddBottomHollow( d );
	d.Add( d.StructDifferenceOfTwo() );
	AddWeightsAndScores( d );
	d.Add( ArmsBendOf( h1 ) );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->RightDimentionlessLinearity() : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->Angle() : Undefined );
}

// The second grapheme: two legs (1, 2), an optional arc on top (6), and a stroke (7) that may lead into either leg.
static void NativePatternC5632( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leftLeg = h2.Segment( 1 ), rightLeg = h2.Segment( 2 ), lead = h2.Segment( 7 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Added between the guard and the rules, so the number of contours is in the frame even when
	// the rules end the pattern.
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	if( !VoteWeightsRules( d ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	// The second black measure is limited to the lower half of the character's rectangle; the
	// first black one and the white one have no such limit.
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ), d.White( h1, h2 ) } );
	d.Add( h1.IsPresent() ? LowerBy( h1.Segment( 1 )->Last(), h1.Segment( 3 )->Last() ) / d.Height() : Undefined );
	if( h2.IsPresent() ) {
		d.Add( LowerBy( rightLeg->Last(), leftLeg->Last() ) / d.Height() );
		// Compares the point where the lead ends with the point where the left leg starts. This
		// feature says whether the lead runs into the left leg, and the loop below then measures
		// the turn.
		d.Add( leftLeg->SourcePointIndex() == lead->DestPointIndex() );
		// Two features, left leg first. A leg that doesn't start where the lead ends gives
		// Undefined, so if the lead runs into the right leg alone, the pair is Undefined and then
		// the angle. A new leg in this list would also change the count of Undefined values below.
		for( const CSegmentRef& leg : { leftLeg, rightLeg } ) {
			d.Add( leg->SourcePointIndex() == lead->DestPointIndex()
				? CFeature::Angle( AngleClockWise( lead->Angle(), leg->Angle() ) ) : Undefined );
		}
		// The angle between the legs is taken only where nothing joins them, neither the arc on
		// top nor a common point.
		d.Add( !h2.Arc( 6 ).IsPresent() && !hasCommonPoints( leftLeg, rightLeg )
			? CFeature::Angle( AngleClockWise( leftLeg->Angle(), rightLeg->Angle() ) ) : Undefined );
		d.Add( !lead->IsBareEnd( 0 ) ? lead->Length() / d.LineThickness() : Undefined );
	} else {
		// Six places: the difference of the leg ends, the shared point, two turns from the loop,
		// the angle between the legs and the length of the lead.
		d.AddUndefined( 6 );
	}
	d.Add( HollowFromBelow( d ) );
	// The part starts at the upper left and ends at an extremum of the upper half, so it covers
	// the top side and goes on a little way down the right.
	const auto top = d.Tools()->GetContourPart( d.Extremum( -135 ), TopHalfExtremum( d, 35 ) );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
}

// The crossed stem is thicker above, a grapheme with a loop below is thicker there; no lead counts against that.
static void NativePatternC5633( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), slant = h1.Segment( 2 ), bar = h1.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const CImageRect frame = d.Frame();
	const TDistance upper = d.Tools()->ThicknessInRect( frame.TopHalf() );
	const TDistance lower = d.Tools()->ThicknessInRect(
		newRect( GetMiddlePoint( frame, 409, 512 ), GetMiddlePoint( frame, 1024, 1024 ) ) );
	// Both thicknesses have to be above zero, the lower one because it is the divisor. The ratio
	// is added before the rules and stays in the frame when they end the pattern.
	d.Add( upper > 0 && lower > 0 ? upper / lower : Undefined );
	// A tie goes to V1: thicknesses of 12 and 12 make it the likely one, 11 above and 12 below
	// make it V2. From here on leads and the sole winner are tested only for the likely variant.
	const TVariant likely = upper >= lower ? V1 : V2;
	// The first test is the only one that can prefer V1 whatever the thickness says, and it asks
	// for quality, votes, and a bar and a slant with no deviation to the right. In the later
	// unanimous lead, V2 also needs a positive difference of the vector weights, while V1 is let
	// off.
	if( !( d.Prefer( V1, d.Quality( V1 ) > Ratio( 716 ) && d.Quality( V2 ) < Ratio( 512 ) && d.Vote() >= 2
			&& bar->RightDimentionlessLinearity() == 0 && slant->RightDimentionlessLinearity() == 0 )
		&& d.Lead( likely, 819, 614, Majority )
		&& d.Prefer( likely, d.Leads( likely, 307, 102, Unanimous )
			&& ( likely == V1 || d.Pair()->DiffVectorWeights() > 0 ) )
		&& d.Sole( likely, Unanimous ) ) )
	{
		return;
	}

	// Taken after the rules, as they don't use it. It is the common unit of the arc's gap and the
	// three outline features below, while the foot is divided by the character's height.
	const TDistance line = d.LineThickness();
	d.Add( h1.IsPresent() ? stem->RightLinearity() / stem->Length() : Undefined );
	d.Add( ArmsBendOf( h1 ) );
	d.Add( h1.IsPresent() ? FootLength( h1 ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( d.Rect().bottom, h2.Arc( 1 )->Bottom() ) / line : Undefined );
	d.Add( LeftDeviationOf( d.GetContourPart( 180, -90 ), line ) );
	d.Add( UpCrashOf( d.GetContourPart( 60, 180 ), line ) );
	d.Add( WhiteHillOf( d.GetContourPart( -90, 0 ), 90, line ) );
	AddRecognisersWithoutDifferences( d );
	d.Add( FirstArcTurn( d, h2, false ) );
}

static void NativePatternC5634( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 6 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const CContourPixel foot = d.Extremum( 45 ), corner = TopHalfExtremum( d, 170 );
	// The part goes from the lower right along the bottom and up the left side, ending at the
	// leftward point of the upper half. It therefore takes in the lower left corner as well.
	const auto bottom = d.Tools()->GetContourPart( foot, corner );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	d.Add( bottom->IsDefined() ? LowerBy( foot, corner ) / d.FrameHeight() : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -150, -30 ), 90, d.FrameHeight() ) );
	CConnectedContour* const body = d.Tools()->GetContour( foot );
	// Small insides are held back by the 4 pixel measure, and a contour that is too low for the
	// frame gives Undefined instead of a count.
	d.Add( body->Height() > Part( 614, d.FrameHeight() ) ? body->NumberOfLargeInside( Px( 4 ) ) : Undefined );
	d.Add( h2.IsPresent() && stroke.IsPresent() ? stroke->Length() / h2.Segment( 1 )->Length() : Undefined );
}

// The second grapheme: two stems (1, 2), an optional bar (3), and a tail (6) under the right stem.
static void NativePatternC5635( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leftStem = h2.Segment( 1 ), rightStem = h2.Segment( 2 ), bar = h2.Segment( 3 );
	const auto tail = h2.Arc( 6 );
	// The clear lead of V2 is tested first. After that V1 may win by weights only with a straight
	// stem, while V2 needs just its lead.
	if( !( d.Guard() && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && HasStraightStem( h1 ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	AddScores( d );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	// True when the tail starts at the very point where the right stem ends; a tail that merely
	// passes close by gives false.
	d.Add( h2.IsPresent() ? rightStem->DestPointIndex() == tail->SourcePointIndex() : Undefined );
	d.Add( h2.IsPresent() ? LinearitySum( tail ) : Undefined );
	d.Add( StemBendOf( h1 ) );
	// The bar is optional, so its two features are Undefined without it. Each one is divided by
	// the height of its own stem, which allows for stems of different heights.
	const bool hasBar = h2.IsPresent() && bar.IsPresent();
	d.Add( hasBar ? LowerBy( leftStem->Last(), bar->First() ) / leftStem->Height() : Undefined );
	d.Add( hasBar ? LowerBy( rightStem->Last(), bar->Last() ) / rightStem->Height() : Undefined );
	// Each end is looked for in its own half, so the right end can't land under the left stem, nor
	// the left end under the right one, when one stem reaches lower.
	const auto bottom = d.Tools()->GetContourPart( RightHalfExtremum( d, 60 ), LeftHalfExtremum( d, 135 ) );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
}

static void NativePatternC5636( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A sole V1 is accepted when its hypothesis is absent, as there is no stem to check then; if
	// it is present, the stem has to be straight. V2 as the sole winner has no such condition.
	if( !( d.Guard() && StraightStemLeads( d )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && ( !h1.IsPresent() || HasStraightStem( h1 ) ) )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}

	AddScores( d );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Arc( 3 ) ) : Undefined );
	d.Add( StemBendOf( h1 ) );
	d.Add( h1.IsPresent() ? h1.Segment( 3 )->RightDimentionlessLinearity() : Undefined );
}

static void NativePatternC5637( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	CConnectedContour* const body = OutermostContour( d, -100 );
	// The measure for the insides is the line thickness, not a fixed number of pixels as in C5634,
	// so it grows with bolder writing. A contour that is too low gives Undefined.
	d.Add( body->Height() > Part( 512, d.FrameHeight() ) ? body->NumberOfLargeInside( d.LineThickness() ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->TotalStrictness() / d.FrameWidth() : Undefined );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	d.Add( d.WhiteOrGaps( h2, h1, h2, d.Height() ) );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	if( h1.IsPresent() ) {
		// The left deviation twice, and the right one not at all.
		const TDistance span = stem->Length() + Px( 1 );
		// The span is one pixel longer than the stem, so the divisor can't be zero. For a stem of
		// 39 pixels the span is 40, and a left deviation of 2 gives 4 / 40, a tenth.
		d.Add( 2 * stem->LeftLocalLinearity( span ) / span );
		d.Add( h1.Segment( 3 )->RightDimentionlessLinearity() );
	} else {
		d.AddUndefined( 2 );
	}
	AddCoveredOrUndefined( d );
	// The scores come last here, while patterns such as C5636 add them first. The order of the
	// calls is the order of the features, so a call can't be moved to match the neighbours.
	AddScoresWithStructDifference( d );
}

// Numbers 5628 and 5629 have no function here: SameAs points them to patterns 5470 and 5549, so a
// change to those two also reaches these pairs. The table shares its name with that of the other
// group, and the enclosing namespace keeps the two apart.
extern const CNativePatterns Patterns = {
	{ 5620, NativePatternC5620 }, { 5621, NativePatternC5621 }, { 5622, NativePatternC5622 },
	{ 5623, NativePatternC5623 }, { 5624, NativePatternC5624 }, { 5625, NativePatternC5625 },
	{ 5626, NativePatternC5626 }, { 5627, NativePatternC5627 }, { 5628, SameAs( 5470 ) }, { 5629, SameAs( 5549 ) },
	{ 5630, NativePatternC5630 }, { 5631, NativePatternC5631 }, { 5632, NativePatternC5632 },
	{ 5633, NativePatternC5633 }, { 5634, NativePatternC5634 }, { 5635, NativePatternC5635 },
	{ 5636, NativePatternC5636 }, { 5637, NativePatternC5637 } };

} // namespace Native::C5620_CrossedStemAgainstBranches
