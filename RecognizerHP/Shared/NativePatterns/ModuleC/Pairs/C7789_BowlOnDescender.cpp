// The first grapheme is a bowl (1) on a descending stem (2), with an optional stroke (4) at its foot. It is told from
// other shapes by how straight the stem is and how the bowl closes.
#include "MarkedStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7789_BowlOnDescender {

// 16: the vote, VoteRules, the scores.
static bool OpenPlainly( CDiffFrame& d )
{
	// VoteRules is asked only after GuardAndVote has held, and their joint result tells the
	// scoring step whether the pattern is still undecided. The patterns that open this way add no
	// further feature when it returns false.
	return ScoreIfUndecided( d, GuardAndVote( d ) && VoteRules( d ) );
}

// A clear lead, and a narrow one, which counts for the first variant only if its stem is straight.
static bool StraightStemRules( CDiffFrame& d )
{
	// The stem is taken from the hypothesis before anything is known about it. Its linearity is
	// read only after Leads has held for the first variant, so the two operands inside Prefer must
	// keep their order.
	const auto stem = d.Hypothesis( 3 ).Segment( 2 );
	// The comparison is strict: a linearity sum equal to the limit does not count as straight. The
	// narrow lead of the second variant has no such condition, which is why the two variants are
	// not handled by one Lead call.
	return d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && LinearitySum( stem ) < Ratio( 128 ) )
		&& d.Lead( V2, 307, 153, Unanimous );
}

// Combines a hollow in the top outline with black and white values and five measures of the bowl,
// stem and foot. Once the opening has passed, each path adds the same number of features, so a
// feature keeps its place when the hypothesis is absent.
static void NativePatternC7789( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenPlainly( d ) ) {
		return;
	}
	// Angles grow clockwise as seen on the image: -90 points up, 0 right and 90 down. The part
	// from -135 to -45 therefore runs over the top from left to right.
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	d.Add( HasWhiteHill( top, 90, 0 ) ? WhiteHillWidthByNeck( top, 90 ) : Undefined );
	AddBlackAndWhite( d, h1, h2 );
	// Without the first hypothesis there is nothing to measure. The 5 matches the five values
	// added below and has to change together with them.
	if( !h1.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	const auto bowl = h1.Arc( 1 );
	const auto stem = h1.Segment( 2 ), foot = h1.Segment( 4 );
	// An open bowl gives the offset of its ends and its tangent. A circle leaves both Undefined
	// and may give the jump further down instead, so the two groups are not defined together.
	const bool isOpen = !bowl->IsCircle();
	d.Add( isOpen ? RighterBy( bowl->First(), bowl->Last() ) / d.Width() : Undefined );
	d.Add( isOpen ? TangentAngle( bowl ) : Undefined );
	d.Add( LinearitySum( stem ) );
	// A circle with no white on it gets Undefined and not 0. Otherwise the jump is taken in bowl
	// widths: a jump of 6 in a bowl 24 wide gives 0.25.
	d.Add( !isOpen && bowl->WhiteSegmentsLength() > 0
		? preciseDistance( bowl->MaxJump() ) / bowl->Width() : Undefined );
	// The foot is optional even in a hypothesis that is present, so it has a test of its own. A
	// gap of 5 below a stem 50 long gives 0.1.
	d.Add( foot.IsPresent() ? DistanceBetweenPoints( foot->First(), stem->Last() ) / stem->Length() : Undefined );
}

static void NativePatternC7790( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenPlainly( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	// Both ends are looked for in the upper half, so a point lower down that lies further out to
	// the side is not taken as an end of the top outline.
	const auto top = d.Tools()->GetContourPart( TopHalfExtremum( d, -150 ), TopHalfExtremum( d, -30 ) );
	d.Add( top->IsDefined() ? top->ConvexityUpCrash( Px( 1 ) ) / d.LineThickness() : Undefined );
	d.Add( FirstArcTurn( d, h1, true ) );
}

// Uses the straight stem rules and then lets the second variant win as the sole unanimous answer.
// The first variant has no such rule here, unlike in C7797, where Sole names no variant.
static void NativePatternC7791( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && StraightStemRules( d ) && d.Sole( V2, Unanimous ) ) ) {
		return;
	}
	// Goes up the left side: from 120, low on the left, through 180 to -135, high on the left.
	const auto left = d.Tools()->GetContourPart( BottomHalfExtremum( d, 120 ), TopHalfExtremum( d, -135 ) );
	d.Add( WhiteHillOf( left, 0, d.FrameHeight() ) );
	// Undefined covers two cases here: the outline part was not found, or stroke 4 of the second
	// hypothesis was not reported as lacking.
	d.Add( left->IsDefined() && LacksSegment( h2, 4 ) ? UpCrashOf( left, d.LineThickness() ) : Undefined );
	d.Add( SegmentBend( h1, 2 ) );
}

// Rests on the weights without asking for the vote. The raster values of both variants go in
// before the vector values, the first variant first in each pair.
static void NativePatternC7792( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	const auto bowl = h1.Arc( 1 );
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	AddVectorAndRasterDifferences( d );
	AddCoveredOr0( d );
	// Compares the right edges of bowl and stem in bowl widths. Edges at 40 and 34 with a bowl 24
	// wide give 0.25; a stem that reaches further right makes the value negative.
	d.Add( h1.IsPresent()
		? RighterBy( bowl->SafeRect().right, h1.Segment( 2 )->SafeRect().right ) / bowl->Width() : Undefined );
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.FrameHeight() ) ) );
}

// The second grapheme: two arcs, one above the other. The last features measure the right side of a whole contour.
static void NativePatternC7793( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	d.Add( { d.Black( h1, h2 ), SegmentLeftBend( h1, 2 ) } );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Height() / d.Height() : Undefined );
	const auto upper = h2.Arc( 1 ), lower = h2.Arc( 2 );
	// An upper arc without height cannot serve as a divisor, so it is treated like a missing
	// hypothesis. Otherwise both offsets are in heights of the upper arc: bottoms at 90 and 50
	// with a height of 40 give 1.
	if( h2.IsPresent() && upper->Height() > 0 ) {
		d.Add( LowerBy( lower->SafeRect().bottom, upper->SafeRect().bottom ) / upper->Height() );
		d.Add( LowerBy( lower->SafeRect().top, upper->First() ) / upper->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	const auto body = OutermostContour( d, -90 );
	// The topmost contour may be a small separate piece. Only one that is tall enough is measured
	// as the body; for others both values of the right side are Undefined.
	if( !IsTallerThan( d, body, 921 ) ) {
		d.AddUndefined( 2 );
		return;
	}
	const auto right = SideOf( d, body, -80, 85 );
	d.Add( HasWhiteHill( right, 180, 0 )
		? SafeSegmentHeight( right->WhiteHillNeck( 180 ) ) / body->Height() : Undefined );
	// Tells how far above the bottom of the body the hill lies, in body heights: a bottom at 100,
	// a hill at 40 and a height of 80 give 0.75. A hill without height has no useful location.
	d.Add( right->IsDefined() && right->BlackHillHeight( -90 ) > 0
		? LowerBy( body->Rect().bottom, right->BlackHillLocation( -90 ) ) / body->Height() : Undefined );
}

static void NativePatternC7796( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenPlainly( d ) ) {
		AddBlackAndWhite( d, h1, h2 );
		d.Add( { SegmentBend( h1, 2 ), ArcTurn( d, h2, 2, d.LineThickness(), false ) } );
	}
}

static void NativePatternC7797( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The features start with the recognisers and the cover, and not with the scoring step that
	// wraps the same stem rules in C7791.
	if( GuardAndVote( d ) && StraightStemRules( d ) && d.Sole( Unanimous ) ) {
		AddRecognisersThenCover( d );
		AddBlackAndWhite( d, h1, h2 );
		d.Add( { FirstArcTurn( d, h1, true ), HasSegment( h1, 4 ) ? SegmentAngle( h1, 4 ) : Undefined } );
	}
}

static void NativePatternC7798( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	const auto bowl = h1.Arc( 1 );
	const auto left = h2.Segment( 1 );
	AddWhiteThenBlacksOrRests( d );
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 2 )->Last(), left->Last() ) / d.Height() : Undefined );
	// The presence of arc 5 is itself the feature. Undefined keeps a missing hypothesis apart from
	// a hypothesis that merely lacks the arc.
	d.Add( { SegmentRightBend( h2, 1 ), h2.IsPresent() ? h2.Arc( 5 ).IsPresent() : Undefined } );
	d.Add( h1.IsPresent() ? d.Turn( bowl, Part( 256, bowl->Height() ), true ) : Undefined );
	// The test on stroke 3 also stands for stroke 1, which is read through left without a test of
	// its own. A right linearity of 0.05 goes in as 0.1, and halving it would change the scale of
	// the feature.
	if( HasSegment( h2, 3 ) ) {
		// The right side twice, as the plane was trained.
		d.Add( { h2.Segment( 3 )->Angle(),
			left->RightDimentionlessLinearity() + left->RightDimentionlessLinearity() } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7799( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	// Each branch has to add the same number of values, or the features after it would move to
	// other places.
	if( h1.IsPresent() && h2.IsPresent() ) {
		AddBlackAndWhite( d, h1, h2 );
	} else {
		AddWhiteThenBlacksOrRests( d );
	}
	const auto bowl = h2.Arc( 1 ), tail = h2.Arc( 2 );
	d.Add( SegmentBend( h1, 2 ) );
	d.Add( h2.IsPresent() ? LowerBy( tail->Bottom(), bowl->Bottom() ) / bowl->Height() : Undefined );
	d.Add( d.StructDifferenceOfTwo() );
	AddWeightDifferencesVectorFirst( d );
	AddScores( d );
	AddCoveredOrUndefined( d );
}

// The second grapheme: a cup (1) with an optional tail (2) under an optional dot (3).
static void NativePatternC7800( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	const auto cup = h2.Arc( 1 ), tail = h2.Arc( 2 );
	AddDifferencesAndSeparateTop( d );
	d.Add( LeftDeviationOf( d.GetContourPart( 60, 120 ), d.LineThickness() ) );
	// The tail is optional, so it is looked for separately and not inferred from the hypothesis.
	// Its centre is measured from the start of the cup: a centre at 30, a start at 18 and a width
	// of 24 give 0.5.
	d.Add( HasFoundArc( h2, 2 )
		? RighterBy( SafeRectCenter( tail->Rect() ), cup->First() ) / cup->Width() : Undefined );
	d.Add( HasFoundArc( h2, 2 ) ? tail->Height() / d.Height() : Undefined );
	d.Add( HasFoundPoint( h2, 3 ) ? h2.Point( 3 )->Rect().DiagonalLength() / d.LineThickness() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( cup->Last(), cup->First() ) / cup->Width() : Undefined );
}

static void NativePatternC7801( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the second variant can win by a clear lead here. The inclusive lead on the weights
	// comes last and names no variant.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	// Without the second hypothesis white and black change places, as the plane was trained.
	if( h2.IsPresent() ) {
		d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	} else {
		d.Add( { GapsOf( d, h1, d.Height() ), RestOf( d, h1, d.Height() ) } );
	}
	d.Add( { ArcMaxStrictness( h2, 1, d.Width() ), d.StructDifferenceOfTwo() } );
	AddWeightDifferencesVectorFirst( d );
	d.AddQualities();
	d.AddConfidences();
}

// 23, against a marked letter, whose narrow lead and sole result count only in a character of several contours.
static bool OpenAgainstMarkedLetter( CDiffFrame& d )
{
	// Being a lambda, it counts the contours only when the second variant already has its narrow
	// lead or its sole result. With a single contour it returns false, and neither of these then
	// decides for that variant.
	const auto isSplit = [&] { return d.Tools()->NumberOfContours( Px( 2 ) ) > 1; };
	if( !( GuardVoteAndContours( d ) && d.Lead( 819, 614 )
		&& d.Lead( V1, 307, 153, Unanimous ) && d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isSplit() )
		&& d.Sole( V1, Unanimous ) && d.Prefer( V2, d.IsSole( V2, Unanimous ) && isSplit() ) ) )
	{
		return false;
	}
	// These features are common to C7802 and C7803, which append their own after a true result.
	// Anything added here moves the features of both.
	AddRecognisersThenCover( d );
	AddDifferencesAndSeparateTop( d );
	d.Add( OutlineDentInLines( d, -135, -45 ) );
	return true;
}

// Where the accent (4) ends, seen from the top of the second grapheme's first stroke.
static void NativePatternC7802( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenAgainstMarkedLetter( d ) ) {
		return;
	}
	const auto stroke = h2.Segment( 1 ), accent = h2.Segment( 4 );
	d.Add( { SegmentBend( h1, 2 ), h1.IsPresent() ? h1.Arc( 1 )->IsCircle() : Undefined } );
	// Both offsets start from the same point and are divided by the width, the vertical one too,
	// so they are on one scale.
	d.Add( h2.IsPresent() ? LowerBy( accent->Bottom(), stroke->First() ) / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? RighterBy( accent->Bottom(), stroke->First() ) / d.Width() : Undefined );
}

static void NativePatternC7803( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( OpenAgainstMarkedLetter( d ) ) {
		// The minus turns the sign of the bend: a leftward bend of 0.2 goes in as -0.2.
		d.Add( { SegmentBend( h2, 2 ), h2.IsPresent() ? -LeftwardBend( h2.Arc( 6 ) ) : Undefined } );
	}
}

static void NativePatternC7804( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The clear lead of the second variant counts only while the vote is below 3. At 3 or more the
	// choice is left to the confidence rules, while the first variant has no such limit.
	if( !( GuardVoteAndContours( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < 3 ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	AddMarkOverBar( d );
	// The test is the reverse of the usual one: the thickness of the upper half is measured where
	// the first hypothesis is missing, and is Undefined where it is present.
	d.Add( h1.IsPresent() ? Undefined : d.Tools()->ThicknessInRect( d.Frame().TopHalf() ) / d.FrameWidth() );
}

static void NativePatternC7805( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByWeightsFavouring( d, V1 ) ) {
		AddCoveredOr0( d );
		d.Add( CoveredLead( d, h1, h2 ) );
		AddBlackReversedAndWhite( d, h1, h2 );
		d.Add( { SegmentAngle( h2, 1 ), OutlineDentInLines( d, 45, 135 ) } );
	}
}

static void NativePatternC7806( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Sole( V1, Majority, 614 ) && d.Lead( 819, 614, Majority )
		&& d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) && d.Sole( V2, Unanimous, 1 ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	// The hypotheses go in as second, first, the opposite of C7805. Their order decides which
	// value lands in which place.
	AddBlackReversedAndWhite( d, h2, h1 );
	d.Add( { LeftDeviationOf( d.GetContourPart( -135, -45 ), d.LineThickness() ), FirstArcTurn( d, h1, true ) } );
}

static void NativePatternC7807( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The limits of the narrow lead differ, 256 for the first variant and 153 for the second, so
	// the two calls cannot be joined into one as in C7806.
	if( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) )
	{
		d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	}
}

// The hollow under a roof: in the upper half of a whole character, or else in its separate top contour.
static CFeature HollowUnderRoof( const CDiffFrame& d )
{
	// There are three cases. A single contour is measured in its upper half. With another count,
	// top and bottom extremes on different contours mean a separate top, whose lower side is
	// measured. If both extremes share a contour, there is no separate top and the result is
	// Undefined.
	if( HasContourCount( d, 1 ) ) {
		const auto upper = d.Tools()->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, 45 ) );
		return WhiteHillOf( upper, -90, d.LineThickness() );
	}
	return sameContours( d.Extremum( -90 ), d.Extremum( 90 ) )
		? Undefined : WhiteHillOf( SideOf( d, OutermostContour( d, -90 ), 0, 180 ), -90, d.LineThickness() );
}

static void NativePatternC7808( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	d.Add( HollowUnderRoof( d ) );
	AddRoofJoints( d );
	d.Add( { FirstArcTurn( d, h2, true ), ArcTotalStrictness( h1, 1, d.LineThickness() ) } );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->WhiteSegmentsLength() / d.Width() : Undefined );
	AddRoofShape( d );
}

static void NativePatternC7809( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( GuardAndVote( d ) && VoteWeightsRules( d ) ) {
		// The cover goes in before the recognisers, the reverse of AddRecognisersThenCover, so
		// that helper cannot take the place of these calls.
		d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
		AddCoveredOrUndefined( d );
		d.AddRecognisers();
		d.Add( UpCrashOf( d.GetContourPart( -135, -90 ), d.FrameHeight() ) );
	}
}

// How far the bowl stands out from the stem.
static void NativePatternC7811( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The initialiser names just the two limits that differ; members left out keep their defaults.
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( h1.IsPresent() ) {
		const auto bowl = h1.Arc( 1 );
		const auto stem = h1.Segment( 2 );
		// Gives the direction at a right angle to the stem. A stem running straight down, at 90,
		// gives 180, which is to the left. The sum can leave the usual range of angles, hence the
		// normalising.
		const TDirection across = NormalizeAngle( stem->Angle() + 90 );
		d.Add( bowl->Extent( across ) / d.Height() );
		// The distance is signed, so it also tells on which side of the stem the bowl's outermost
		// point lies.
		d.Add( { stem->SignedDistanceToPoint( bowl->Extremum( across ) ) / d.Height(), LinearitySum( stem ) } );
	} else {
		d.AddUndefined( 3 );
	}
}

// The functions are static, so other source files reach them through this table. Three numbers
// have no function here and point to another pattern by SameAs. The extern gives the constant
// external linkage, which a const at namespace scope lacks by default.
extern const CNativePatterns Patterns = {
	{ 7789, NativePatternC7789 }, { 7790, NativePatternC7790 }, { 7791, NativePatternC7791 },
	{ 7792, NativePatternC7792 }, { 7793, NativePatternC7793 }, { 7794, SameAs( 5465 ) }, { 7795, SameAs( 7512 ) },
	{ 7796, NativePatternC7796 }, { 7797, NativePatternC7797 }, { 7798, NativePatternC7798 },
	{ 7799, NativePatternC7799 }, { 7800, NativePatternC7800 }, { 7801, NativePatternC7801 },
	{ 7802, NativePatternC7802 }, { 7803, NativePatternC7803 }, { 7804, NativePatternC7804 },
	{ 7805, NativePatternC7805 }, { 7806, NativePatternC7806 }, { 7807, NativePatternC7807 },
	{ 7808, NativePatternC7808 }, { 7809, NativePatternC7809 }, { 7810, SameAs( 5495 ) }, { 7811, NativePatternC7811 } };

} // namespace Native::C7789_BowlOnDescender
