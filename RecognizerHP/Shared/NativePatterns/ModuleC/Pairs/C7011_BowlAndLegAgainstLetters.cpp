// The first grapheme is a stem (1) with a bowl (arc 2) and a leg (arc 3) under it. It is told from other shapes on two
// feet, by the hollow between the feet and by whether the bowl is closed.
#include "BowlAndLeg.h"
#include "MarksOnRings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7011_BowlAndLegAgainstLetters {

// Decides between two graphemes or, where no rule settles the choice, describes the character by a
// row of features. A function typically wraps the state and the output in a CDiffFrame, takes
// hypotheses 3 and 4 from it and runs a chain of rules, returning as soon as one answers false;
// otherwise it appends its measurements to the same frame. A part that is missing gives Undefined
// instead of being skipped, so later features keep their place. C7034 has no rules, and C7023
// looks at no hypothesis. The table at the end binds the functions to their numbers.
static void NativePatternC7011( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Stem and arc are taken before it is known whether their hypotheses exist, so they may be
	// read only behind the matching IsPresent.
	const auto stem = h1.Segment( 1 );
	const auto arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}
	// A closed arc has no separate ends to compare, so it gives Undefined. Otherwise the sign
	// tells which end is lower: an arc 40 high whose start lies 10 below its end gives a quarter,
	// and the reverse gives minus a quarter.
	d.Add( h2.IsPresent() && !arc->IsCircle() ? LowerBy( arc->First(), arc->Last() ) / arc->Height() : Undefined );
	// The difference keeps the side to which the stem bows, which a sum would lose: 0.10 on the
	// right and 0.02 on the left give 0.08, while equal bends cancel out.
	d.Add( h1.IsPresent() ? stem->RightDimentionlessLinearity() - stem->LeftDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 2 )->Bottom(), arc->Bottom() ) / d.Height() : Undefined );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	d.Add( HollowFromBelow( d ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
	d.AddRecognisers();
}

// From the direction of the stem to that of the arc's end, behind its lower right corner.
static CFeature EndAgainstStem( CCalligraphArc* arc, CCalligraphSegment* stem )
{
	// If the arc ends at its own lower right extremum, the segment from there to the end has no
	// length and so no direction to compare with the stem.
	if( arc->FindExtremum( 45 ) == arc->DestPointIndex() ) {
		return Undefined;
	}
	return CFeature::Angle( AngleClockWise( stem->Angle(), SafeSegmentAngle( { arc->Extremum( 45 ), arc->Last() } ) ) );
}

// The second grapheme has two arcs (2, 3) and an optional stem (4).
static void NativePatternC7012( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem1 = h1.Segment( 1 ), stem2 = h2.Segment( 4 );
	const auto leg = h1.Arc( 3 );
	// Leads only answers, and Prefer decides on that answer joined with a further condition,
	// whereas Lead decides by itself. The narrow lead of the second variant therefore counts only
	// if the optional stem is absent or ends above the bottom of arc 2. The lead is asked first,
	// so the parts of the hypothesis are not read without it.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, TwoWeights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, TwoWeights )
			&& ( !stem2.IsPresent() || LowerBy( h2.Arc( 2 )->Bottom(), stem2->Last() ) > 0 ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	// Directions are in degrees and turn clockwise from the right, as y grows downwards: 45 is the
	// lower right, 135 the lower left, -90 straight up. Here -140 finds the upper left of the top
	// half and 135 the lower left of the left half.
	const CContourPixel top = TopHalfExtremum( d, -140 ), foot = LeftHalfExtremum( d, 135 );
	const bool hasStem = HasSegment( h2, 4 );
	// Clockwise from the lower left to the upper left, this is the left side of the outline. This
	// feature and the next exclude each other: with a stem the left side is measured, without one
	// the hollow between the feet, and the other is Undefined.
	d.Add( hasStem ? UpCrashOf( tools->GetContourPart( foot, top ), d.LineThickness() ) : Undefined );
	d.Add( !hasStem ? WhiteHillOf( tools->GetContourPart( d.Extremum( 45 ), foot ), -90, d.FrameHeight() )
		: Undefined );
	if( hasStem ) {
		d.Add( h2.Arc( 3 ).IsPresent() && h1.IsPresent() ? EndAgainstStem( h2.Arc( 3 ), stem2 ) : Undefined );
		// The outline starts where the character reaches farthest in the stem's own direction, so
		// the starting point moves with the slant of the stem.
		d.Add( UpCrashOf( tools->GetContourPart( d.Extremum( stem2->Angle() ), top ), d.LineThickness() ) );
		d.Add( stem2->Angle() );
		d.Add( LowerBy( d.Rect().bottom, stem2->Last() ) / d.Height() );
	} else {
		// Four, to match the four features of the other branch; a feature added there needs one
		// more here.
		d.AddUndefined( 4 );
	}
	if( h1.IsPresent() ) {
		d.Add( { leg->RightDimentionlessLinearity(), stem1->RightDimentionlessLinearity() } );
		d.Add( LowerBy( stem1->Last(), leg->First() ) / stem1->Height() );
	} else {
		d.AddUndefined( 3 );
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
}

static void NativePatternC7013( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leg = h1.Arc( 3 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 102, Weights ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	d.Add( HollowFromBelow( d ) );
	d.Add( h1.IsPresent() ? LinearitySum( leg ) : Undefined );
	d.Add( h1.IsPresent() ? TangentAngle( leg ) : Undefined );
	AddCoveredOrUndefined( d );
	d.Add( { d.BlackOrRest( h1, h2, h2, d.Width() ), d.WhiteOrGaps( h1, h2, h1, d.Width() ) } );
	// The sign tells on which side of segment 2 the start of segment 1 lies, so the value must not
	// be made absolute.
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->SignedDistanceToPoint( h2.Segment( 1 )->First() ) / d.Width()
		: Undefined );
	// Undefined for a missing hypothesis keeps "not known" apart from a plain "no".
	d.Add( h1.IsPresent() ? RunsInto( h1.Segment( 1 ), leg ) : Undefined );
	d.AddRecognisers();
}

// How far the leg rises before it goes down, and the dent of a flat top.
static void NativePatternC7014( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 2 ), leg = h1.Arc( 3 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->LeftDimentionlessLinearity() : Undefined );
	// A bowl that runs into itself is closed, and its bend is not measured; only an open one gives
	// a number.
	d.Add( h1.IsPresent() && !RunsInto( bowl, bowl ) ? bowl->LeftDimentionlessLinearity() : Undefined );
	d.Add( h1.IsPresent() ? LowerBy( leg->First(), leg->GetStartPart( leg->Bottom() )->Top() ) / d.LineThickness()
		: Undefined );
	AddCoveredOrUndefined( d );
	d.Add( d.Black( h1, h2 ) );
	// The top side, clockwise from the upper left to the upper right; 90 points down, into the
	// dent.
	const auto top = tools->GetContourPart( LeftHalfExtremum( d, -135 ), RightHalfExtremum( d, -45 ) );
	d.Add( DentOfShallowPart( top, 90, d.LineThickness(), d.FrameHeight() ) );
}

static void NativePatternC7015( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( UpCrashOf( tools->GetContourPart( d.Extremum( -135 ), TopHalfExtremum( d, 30 ) ), d.FrameWidth() ) );
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 2 )->Last(), h2.Segment( 1 )->First() ) / d.Height() : Undefined );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
}

// 11, for pairs that need no structural result: the weight differences, both qualities, then the contour, raster and
// vector confidence of the first variant, and those of the second.
static void AddScoresByVariant( CDiffFrame& d )
{
	// Two qualities and three confidences for each of two variants make 8 of the 11, so
	// AddWeightDifferences has to supply the other 3.
	AddWeightDifferences( d );
	d.Add( { d.Quality( V1 ), d.Quality( V2 ) } );
	for( const TVariant v : { V1, V2 } ) {
		d.Add( { d.Contour( v ), d.Raster( v ), d.Vector( v ) } );
	}
}

// 7, of a ring (1) with an optional tail (2): the rest; the worst fault of its left side; where it ends; its slant;
// where the tail ends against its lower left corner; the size of the loop at its end.
static void AddRingAndTail( CDiffFrame& d, const CCompoundRef& h )
{
	// Without the hypothesis neither ring nor tail can be read, so the seven places are filled at
	// once. The count must follow any change to the features below.
	if( !h.IsPresent() ) {
		d.AddUndefined( 7 );
		return;
	}
	const auto ring = h.Arc( 1 ), tail = h.Arc( 2 );
	d.Add( RestOf( d, h, d.Height() ) );
	// From 120 clockwise to -120 is the left side alone; the right side and the end of the ring do
	// not affect this value.
	d.Add( ring->GetPartBetween( ring->Extremum( 120 ), ring->Extremum( -120 ) )->MaxStrictness() / d.Width() );
	// Cannot be negative, as nothing on the ring is lower than its bottom. It is 0 for a ring that
	// ends at the bottom and grows as the end climbs.
	d.Add( LowerBy( ring->Bottom(), ring->Last() ) / d.Height() );
	// Positive if the lowest point lies to the right of the highest, negative if the ring leans
	// the other way.
	d.Add( RighterBy( ring->Bottom(), ring->Top() ) / d.Width() );
	d.Add( tail.IsPresent() ? RighterBy( ring->Extremum( 135 ), tail->Last() ) / d.Width() : Undefined );
	d.Add( tail.IsPresent() ? LowerBy( ring->Extremum( 135 ), tail->Last() ) / d.Height() : Undefined );
	// A ring that does not cross itself at its end has no loop to measure. Undefined then takes
	// the seventh place.
	if( ring->SelfCrossAtEnd() ) {
		const auto loop = ring->GetEndPart( ring->Last() );
		d.Add( DistanceBetweenPoints( loop->Extremum( 45 ), loop->Last() ) / d.Width() );
	} else {
		d.AddUndefined( 1 );
	}
}

// A character without width is the second grapheme; a straight stem speaks for the first.
static void NativePatternC7016( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	// Looks up an extremum of the vector image inside a rectangle and turns the index found into a
	// point.
	const auto extreme = [&]( CImageRect rect, TDirection direction ) {
		return d.At( tools->VectorExtremumInRect( rect, direction ) );
	};
	// The width is settled before anything else, because most of the features below divide by it.
	// A character at most one pixel wide goes to the second variant and ends the function here.
	if( !( d.Prefer( V2, d.Width() <= Px( 1 ) ) && d.HeightGuard() ) ) {
		return;
	}
	AddScoresByVariant( d );
	if( h1.IsPresent() ) {
		d.Add( RestOf( d, h1, d.Height() ) );
		d.Add( ( stem->RightLinearity() + stem->LeftLinearity() ) / d.Width() );
		// The point sought lies nearly straight down in the left half. The distance is small if
		// the stem runs down to the foot of the character and grows if something else forms that
		// foot.
		d.Add( DistanceBetweenPoints( stem->Last(), extreme( d.Rect().LeftHalf(), 70 ) ) / d.Height() );
		d.Add( stem->LeftLinearity() / d.Width() );
	} else {
		d.AddUndefined( 4 );
	}
	AddRingAndTail( d, h2 );
	d.Add( { d.White( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( RighterBy( extreme( d.Rect(), -45 ), extreme( d.Rect().TopHalf(), -135 ) ) / d.Width() );
	d.Add( UpCrashOf( d.GetContourPart( 135, -70 ), d.FrameWidth() ) );
	// The stem is read only after both quality tests have passed, so the order of the three
	// conditions matters. The answer is not needed, as nothing follows, and the features are
	// already added when this rule is applied.
	d.Prefer( V1, d.Quality( V1 ) > Ratio( 512 ) && d.Quality( V2 ) < Ratio( 512 )
		&& stem->LeftLinearity() < Part( 102, d.Width() ) );
}

static void NativePatternC7017( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( ArcTotalStrictness( h2, 1, d.LineThickness() ) );
	// The gap left by the bowl at the stem, in widths of the bowl: 0 if it closes on the stem, a
	// tenth if a bowl 30 wide stops 3 short of it.
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->DistanceTo( bowl->Last() ) / bowl->Width() : Undefined );
	d.Add( h1.IsPresent() ? bowl->Height() / d.Height() : Undefined );
	// The right side from its upper to its lower part; 180 points left, into the character, which
	// is why the hill is scaled by the width.
	const auto right = tools->GetContourPart( RightHalfExtremum( d, -60 ), RightHalfExtremum( d, 60 ) );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d ), 90, d.FrameHeight() ) );
	d.Add( HeightInLetters( d ) );
}

static void NativePatternC7018( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The shared helper applies the rules and adds the common features; its answer tells whether
	// this pair's own features are still wanted.
	if( !DescribeUnlessFlawless( d ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	d.Add( HollowFromBelow( d ) );
	// These helpers take the hypothesis and the number of the segment, so no presence test is
	// written here as it is for direct reads of a stem.
	d.Add( { SegmentBend( h1, 1 ), SegmentBend( h2, 2 ) } );
}

static void NativePatternC7019( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A function and not a value, so that nothing is counted until the guard and the leads before
	// it have been passed. The rule and the feature below use the same limit and so see the same
	// number.
	const auto contours = [&] { return tools->NumberOfContours( Part( 1536, d.LineThickness() ) ); };
	// The narrow lead helps the first variant only if fewer than two contours are counted. The
	// second variant has no such condition, so the two are not interchangeable.
	if( !( d.Guard() && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && contours() < 2 )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( contours() );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// The lowest point of the right half, not of the whole contour: the outline has to start
		// at the right foot even if the left one reaches lower.
		const CContourPixel from = body->ExtremumInRect( 90, body->Rect().RightHalf() );
		d.Add( BlackHillOf( tools->GetContourPart( from, body->Extremum( -100 ) ), 90, d.FrameHeight() ) );
	} else {
		d.AddUndefined( 1 );
	}
}

static void NativePatternC7020( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only this option is given; the others keep their defaults.
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOr0( d );
	// The left side is searched towards the right (0) and the right side towards the left (180),
	// so both hills point into the character.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
}

// The character's rectangle is not tested: it is only asked for where a hypothesis is there to be measured.
static void NativePatternC7021( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	// One hypothesis is enough to measure. With neither, three places are filled: two for
	// AddBlackOrOwnRest and one for the white.
	if( h1.IsPresent() || h2.IsPresent() ) {
		AddBlackOrOwnRest( d, h1, h2 );
		d.Add( d.WhiteOrGaps( h2, h1, h2, d.Height() ) );
	} else {
		d.AddUndefined( 3 );
	}
	AddCoveredOrUndefined( d );
	const auto bottom = OutlineBetweenFeet( d );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	// The neck is measured only where there is a hill of sufficient size; without one its width
	// would mean nothing.
	d.Add( HasWhiteHill( bottom, -90, d.LineThickness() ) ? NeckByHillWidth( bottom, -90 ) : Undefined );
	d.AddQualities();
	d.AddConfidences();
	d.Add( { d.StructDifference(), d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
}

static void NativePatternC7022( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !DescribeUnlessFlawless( d ) ) {
		return;
	}
	d.Add( d.Black( h2, h1 ) );
	const auto upper = OutermostContour( d, -90 );
	// Holes are counted only in a contour that is tall enough; for a small piece at the top the
	// number would say nothing of the letter.
	d.Add( IsTallerThan( d, upper, 819 ) ? upper->NumberOfLargeInside( Px( 2 ) ) : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( ArcTotalStrictness( h1, 3, d.LineThickness() ) );
	d.Add( RestOf( d, h1, d.Height() ) );
}

static void NativePatternC7023( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	const auto body = OutermostContour( d, 90 );
	// The right side of the body alone, scaled by the body's own width and not the frame's, since
	// other pieces may widen the frame.
	d.Add( IsTallerThan( d, body, 512 )
		? WhiteHillOf( tools->GetContourPart( body->Extremum( -80 ), body->Extremum( 80 ) ), 180, body->Width() )
		: Undefined );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC7024( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Added before the rules, so these features are in the output even if a rule ends the
	// function.
	AddVoteAndContours( d, Px( 2 ) );
	if( !( d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	const auto over = tools->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, 45 ) );
	// With several contours the two ends may lie on different ones, and then no outline runs from
	// one to the other.
	d.Add( tools->NumberOfContours( Px( 2 ) ) == 1 ? WhiteHillOf( over, -90, d.FrameHeight() ) : Undefined );
	// Asked only of a hypothesis that is there, so that a missing one is not taken for one that
	// lacks the segment.
	d.Add( h2.IsPresent() ? LacksSegment( h2, 3 ) : Undefined );
}

static void NativePatternC7025( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	// A line from the middle of the frame's right side to the left; the first step from white to
	// black gives the contour. The line may meet no ink, hence the IsDefined test before the
	// height is asked.
	const CImageLine fromRight( d.Frame().RightSide().Middle(), 180 );
	const auto body = tools->GetContour( tools->FindContourPixelFromWhiteToBlack( fromRight ) );
	d.Add( body->IsDefined() && IsTallerThan( d, body, 819 ) ? HollowUnder( d, body, 45, 135 ) : Undefined );
	d.Add( d.LineThickness() / d.Frame().DiagonalLength() );
}

static void NativePatternC7026( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The variants are not treated alike: the first needs 870 where 819 is enough for the second,
	// and its Sole rule has an extra limit of 0.
	if( !( d.Guard() && d.Lead( V1, 870, 614 ) && d.Lead( V2, 819, 614 ) && d.Lead( 307, 153, Weights )
		&& d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 512 ) ? HollowUnder( d, body, 45, 150 ) : Undefined );
}

static void NativePatternC7028( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	// Here being flawless is only a feature and does not end the function, unlike in the functions
	// that start with DescribeUnlessFlawless.
	d.Add( IsFlawless( d ) );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( HollowFromBelow( d ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// Whether a wide contour has a hole in its left part.
static void NativePatternC7029( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// Counts the hollows of the right side instead of measuring the deepest, so one notch and two
	// notches can be told apart.
	d.Add( WhiteHillCountOf( d.GetContourPart( -80, 80 ), 180, Part( 1536, d.LineThickness() ) ) );
	const auto upper = OutermostContour( d, -80 );
	if( upper->Width() > Part( 716, d.FrameWidth() ) ) {
		const auto hole = tools->GetInternalContour( upper, RelativeRect( d.Frame(), 0, 0, 716, 1024 ) );
		d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > 2 * d.LineThickness() );
	} else {
		d.AddUndefined( 1 );
	}
}

static void NativePatternC7030( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.White( h2, h1 ) );
	const auto left = OutermostContour( d, 180 );
	if( IsTallerThan( d, left, 716 ) ) {
		d.Add( left->NumberOfLargeInside( d.LineThickness() ) );
		// From the right end of the leftmost contour clockwise to the character's left end, the
		// outline passes underneath; -90 points up into the hollow.
		d.Add( WhiteHillOf( tools->GetContourPart( left->Extremum( 0 ), d.Extremum( 180 ) ), -90, left->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7031( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leg = h1.Arc( 3 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	d.Add( h1.IsPresent() ? leg->LeftDimentionlessLinearity() - leg->RightDimentionlessLinearity() : Undefined );
	AddRecognisersWithoutDifferences( d );
	// The differences follow as a separate step because the call before leaves them out; the order
	// of the two calls fixes the places of the features.
	AddWeightDifferencesVectorFirst( d );
}

// The second grapheme has two arcs (1, 2) and an optional mark (3).
static void NativePatternC7032( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 2 ), arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	// Needs both hypotheses, since the result is the cover of the first divided by that of the
	// second.
	d.Add( h1.IsPresent() && h2.IsPresent() ? fixedNumberDiv( d.CoveredOr0( h1 ), d.CoveredOr0( h2 ) ) : Undefined );
	d.Add( { d.BlackOrRest( h1, h2, h1, d.Width() ), d.BlackOrRest( h2, h1, h2, d.Width() ) } );
	// The height difference of the two feet over the width is a slope: a right foot 5 lower in a
	// frame 50 wide gives a tenth.
	d.Add( LowerBy( d.Extremum( 45 ), LeftHalfExtremum( d, 135 ) ) / d.FrameWidth() );
	d.Add( HasSegment( h2, 3 )
		? distanceBetweenHypotheses( h2.Segment( 3 ), arc ) / h2.Arc( 2 )->TotalLength() : Undefined );
	d.Add( h2.IsPresent() ? arc->MaxStrictness() / arc->Width() : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->DistanceTo( bowl->Last() ) / bowl->Width() : Undefined );
	AddRecognisersWithoutDifferences( d );
}

// The second grapheme has a straight mark (7).
static void NativePatternC7033( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Segment( 7 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Counted once after the guard, as both the rule below and a later feature use it. Being the
	// sole unanimous result helps the first variant only if the character is in one piece.
	const int contours = tools->NumberOfContours( Px( 2 ) );
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous ) && contours == 1 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	AddSeparateContours( d, 120, -80 );
	d.Add( contours );
	if( h2.IsPresent() ) {
		d.Add( mark->Angle() );
		// The reciprocal is formed once, so that height and width are both multiplied instead of
		// divided.
		const CReciprocal perLine( d.LineThickness() );
		d.Add( { mark->Height() * perLine, mark->Width() * perLine } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
	d.Add( { SegmentAngle( h1, 1 ), SegmentBend( h2, 2 ) } );
	// The gaps and the rest of the first hypothesis alone are added only if there is no second one
	// to compare it with.
	d.Add( !h2.IsPresent() ? GapsOf( d, h1, d.Width() ) : Undefined );
	d.Add( !h2.IsPresent() ? RestOf( d, h1, d.Width() ) : Undefined );
}

// The second grapheme has one large bowl (2): whether the right side is unbroken down to the lower right corner.
// Neither guarded nor ever deciding.
static void NativePatternC7034( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leg = h1.Arc( 3 ), bowl = h2.Arc( 2 );
	// With no guard before them, the measurements below test for themselves what they need:
	// hypotheses, outline parts and extrema that may not be found.
	AddScoresByVariant( d );
	d.Add( h1.IsPresent() ? RestOf( d, h1, d.Height() ) : Undefined );
	if( h2.IsPresent() ) {
		d.Add( RestOf( d, h2, d.Height() ) );
		const CImagePoint corner = bowl->Extremum( 45 );
		// The longest jump on the way from the bowl's start to its lower right corner; what comes
		// after the corner is left out.
		d.Add( bowl->GetStartPart( corner )->MaxJumpLength() / d.Width() );
		d.Add( bowl->GetPartBetween( bowl->Extremum( -30 ), corner )->MaxStrictness() / d.Width() );
		// Near 0 if the bowl itself reaches the character's lower right corner, larger if another
		// stroke, such as a leg, forms it.
		d.Add( bowl->DistanceTo( d.At( tools->VectorExtremumInRect( d.Rect(), 45 ) ) ) / d.Rect().DiagonalLength() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( { d.White( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.Black( h1, h2, leg->Rect(), leg->TotalLength() ) : Undefined );
	// The two parts meet at the lower right extremum: the right side ends where the bottom begins.
	const auto right = d.GetContourPart( -70, 45 ), bottom = d.GetContourPart( 45, 120 );
	d.Add( right->IsDefined() ? right->ConvexityUpCrash() / d.FrameWidth() : Undefined );
	if( bottom->IsDefined() ) {
		// The highest point of the bottom outline, measured from both feet below. Feet at y = 100
		// and 96 with the summit at 70 give 30 and 26 before scaling; a flat bottom gives about 0
		// for both.
		const CContourPixel summit = bottom->Extremum( -90 );
		d.Add( bottom->ConvexityUpCrash() / d.FrameWidth() );
		d.Add( LowerBy( d.Extremum( 45 ), summit ) / d.FrameHeight() );
		d.Add( LowerBy( d.Extremum( 120 ), summit ) / d.FrameHeight() );
	} else {
		d.AddUndefined( 3 );
	}
	const TVectorImagePointIndex top = tools->VectorExtremumInRect( d.Rect(), -90 );
	const TVectorImagePointIndex foot = tools->VectorExtremumInRect( d.Rect(), 45 );
	// Both indices must be tested before they are turned into points, as either search may find
	// nothing.
	d.Add( top != NOT_FOUND && foot != NOT_FOUND ? RighterBy( d.At( foot ), d.At( top ) ) / d.Width() : Undefined );
}

// A const at namespace level is local to its source file unless declared extern, so the word is
// needed for use from elsewhere. 7027 has no function of its own and takes that of 5941.
extern const CNativePatterns Patterns = {
	{ 7011, NativePatternC7011 }, { 7012, NativePatternC7012 }, { 7013, NativePatternC7013 },
	{ 7014, NativePatternC7014 }, { 7015, NativePatternC7015 }, { 7016, NativePatternC7016 },
	{ 7017, NativePatternC7017 }, { 7018, NativePatternC7018 }, { 7019, NativePatternC7019 },
	{ 7020, NativePatternC7020 }, { 7021, NativePatternC7021 }, { 7022, NativePatternC7022 },
	{ 7023, NativePatternC7023 }, { 7024, NativePatternC7024 }, { 7025, NativePatternC7025 },
	{ 7026, NativePatternC7026 }, { 7027, SameAs( 5941 ) }, { 7028, NativePatternC7028 },
	{ 7029, NativePatternC7029 }, { 7030, NativePatternC7030 }, { 7031, NativePatternC7031 },
	{ 7032, NativePatternC7032 }, { 7033, NativePatternC7033 }, { 7034, NativePatternC7034 } };

} // namespace Native::C7011_BowlAndLegAgainstLetters
