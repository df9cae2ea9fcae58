// A stem crossed by a bar against graphemes that stand on two legs, and against cups. The crossed stem has one foot, on
// the right, and no hollow below; its strokes are straight where a cup is round.
#include "CrossedStem.h"
#include "FrameMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5589_CrossedStemAgainstLegsAndCups {

// A lead of the second variant counts only if the right leg ends no lower than the left one.
static bool LevelLegsRules( CDiffFrame& d, CContourPixel left, CContourPixel right )
{
	// The clear leads are tried before the smaller ones, which also need two weights. With the
	// right foot at row 95 and the left at 90 the difference is 5, so a lead of the second variant
	// is passed over. That does not choose the first; the caller goes on to its features.
	return d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && LowerBy( right, left ) <= 0 )
		&& d.Prefer( V1, ReachesLead( d, V1, 307, 204, TwoWeights ) )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, TwoWeights ) && LowerBy( right, left ) <= 0 );
}

// The height of the white between two legs, by the frame's.
static CFeature HollowBetween( const CDiffFrame& d, CContourPixel left, CContourPixel right )
{
	// The ends are handed over in reverse because the outline runs clockwise, along the bottom
	// from the right foot to the left. The hill is measured towards -90, which is up.
	return WhiteHillOf( d.Tools()->GetContourPart( right, left ), -90, d.FrameHeight() );
}

// 9: the struct difference, the qualities and the confidences.
static void AddStructAndScores( CDiffFrame& d )
{
	d.Add( d.StructDifferenceOfTwo() );
	d.AddQualities();
	d.AddConfidences();
}

// The second grapheme: two legs (1, 2), an optional bar between them (3) and an optional arc on top (6).
static void NativePatternC5589( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leftLeg = h2.Segment( 1 ), rightLeg = h2.Segment( 2 ), bar = h2.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Each foot is sought in its own half, so a leg that reaches lower cannot hide the other one.
	const CContourPixel left = LeftHalfExtremum( d, 110 ), right = RightHalfExtremum( d, 70 );
	// The hollow and the direction are entered before the rules, so they are recorded even when a
	// rule ends the pattern.
	d.Add( HollowBetween( d, left, right ) );
	d.Add( DirectionBetween( left, right ) );
	if( !LevelLegsRules( d, left, right ) ) {
		return;
	}

	AddCoveredOr0( d );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	if( h2.IsPresent() ) {
		// The gap is measured only for legs that stand apart; legs that touch or are joined by the
		// arc on top give Undefined.
		d.Add( !hasCommonPoints( leftLeg, rightLeg ) && !h2.Arc( 6 ).IsPresent()
			? distanceBetweenHypotheses( leftLeg, rightLeg ) / d.Height() : Undefined );
		// The slope of the bar in terms of the legs: starting at 0.5 of the left leg and ending at
		// 0.4 of the right one gives 0.1.
		d.Add( bar.IsPresent() ? ProjectionPointToSegment( bar->First(), leftLeg->GetSegment() )
			- ProjectionPointToSegment( bar->Last(), rightLeg->GetSegment() ) : Undefined );
		d.Add( rightLeg->Angle() );
		d.Add( leftLeg->Angle() );
		d.Add( LowerBy( rightLeg->Last(), leftLeg->Last() ) / d.Height() );
	} else {
		d.AddUndefined( 5 );
	}
	AddWeightsAndScores( d );
	d.AddDiffLevels();
}

// Takes no measure of the outline before its rules. The first variant can win on a lead only if
// its bar is straight, while a lead of the second needs no such proof.
static void NativePatternC5590( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Kept as a lambda so that the bar is read only after the first variant has shown its lead.
	// The limit is about 0.1.
	const auto hasStraightBar = [&] { return h1.Segment( 3 )->RightDimentionlessLinearity() < Ratio( 102 ); };
	// Clear leads of either variant come first, then the smaller ones backed by two weights. A
	// leading first variant with a bent bar is not settled here and goes on to the features.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && hasStraightBar() ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, ReachesLead( d, V1, 307, 204, TwoWeights ) && hasStraightBar() )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, TwoWeights ) ) ) )
	{
		return;
	}

	AddBlackOrOwnRest( d, h1, h2 );
	AddStructAndScores( d );
}

// The second grapheme: two stems (1, 2) and a link (3) that starts on the left one.
static void NativePatternC5591( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leftStem = h2.Segment( 1 ), rightStem = h2.Segment( 2 ), link = h2.Segment( 3 );
	if( !GuardProductsAndVote( d ) ) {
		return;
	}
	const CContourPixel left = BottomHalfExtremum( d, 150 ), right = BottomHalfExtremum( d, 60 );
	// The stretch runs on past the left foot to the upper left of the bottom half, unlike the
	// direction below, which is taken from foot to foot.
	d.Add( HollowBetween( d, BottomHalfExtremum( d, -150 ), right ) );
	// Feet on separate contours belong to separate pieces of black, and no direction is entered
	// for them.
	d.Add( sameContours( left, right ) ? DirectionBetween( left, right ) : Undefined );
	// A share of the left stem, counted from its start. It is asked for only after the link is
	// known to start on that stem.
	const auto linkPlace = [&] { return ProjectionPointToSegment( link->First(), leftStem->GetSegment() ); };
	// The second rule takes a strong second variant whose link leaves the first half of the left
	// stem, whatever the level of the feet. The other two rules for that variant require a right
	// foot no lower than the left one.
	if( !( d.Prefer( V2, d.Leads( V2, 819, 614 ) && LowerBy( right, left ) <= 0 )
		&& d.Prefer( V2, d.Quality( V2 ) > Ratio( 819 ) && d.Quality( V1 ) < Ratio( 307 )
			&& leftStem->HasPoint( link->First() ) && linkPlace() < Ratio( 512 ) )
		&& d.Prefer( V1, ReachesLead( d, V1, 307, 204, TwoWeights ) )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, TwoWeights ) && LowerBy( right, left ) <= 0 ) ) )
	{
		return;
	}

	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( h1.IsPresent()
		? DistanceBetweenPoints( h1.Segment( 1 )->First(), h1.Segment( 3 )->First() ) / h1.Segment( 2 )->Length()
		: Undefined );
	if( h2.IsPresent() ) {
		d.Add( leftStem->HasPoint( link->First() ) ? linkPlace() : Undefined );
		d.Add( leftStem->Length() / rightStem->Length() );
		d.Add( LowerBy( rightStem->Last(), leftStem->Last() ) / leftStem->Height() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( h1.IsPresent() ? h1.Segment( 3 )->Angle() : Undefined );
	AddWeightsAndScores( d );
	d.AddDiffLevels();
	AddCoveredOr0( d );
}

// Looks for a second foot and for a hollow on the right side before the rules, and compares the
// hypotheses themselves only if LevelLegsRules leaves the pair open.
static void NativePatternC5592( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), slant = h1.Segment( 2 ), bar = h1.Segment( 3 );
	if( !d.Guard() ) {
		return;
	}
	const CContourPixel left = BottomHalfExtremum( d, 150 ), right = BottomHalfExtremum( d, 60 );
	d.Add( HollowBetween( d, left, right ) );
	d.Add( RighterBy( right, left ) / d.LineThickness() );
	// The right side is followed from top to bottom. White entering it reaches towards 180, to the
	// left, so the depth is divided by the width of the frame and not by its height.
	const auto rightSide = d.Tools()->GetContourPart( TopHalfExtremum( d, -30 ), BottomHalfExtremum( d, 30 ) );
	d.Add( WhiteHillOf( rightSide, 180, d.FrameWidth() ) );
	d.Add( DirectionBetween( left, right ) );
	if( !LevelLegsRules( d, left, right ) ) {
		return;
	}

	AddBlackOrOwnRest( d, h1, h2 );
	// Where stem and bar touch there is no gap between their starts to speak of, so the feature is
	// undefined, as it is without the hypothesis.
	d.Add( h1.IsPresent() && !hasCommonPoints( stem, bar )
		? DistanceBetweenPoints( stem->First(), bar->First() ) / slant->Length() : Undefined );
	d.Add( h1.IsPresent() ? bar->Angle() : Undefined );
	d.Add( d.StructDifferenceOfTwo() );
	AddWeightsAndScores( d );
}

// Judges the foot by its outline alone, by how far the bottom is pushed up and how many lines wide
// it is, before the rules may end the pattern.
static void NativePatternC5593( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	d.Add( UpCrashOf( d.GetContourPart( 60, 150 ), d.FrameHeight() ) );
	// Both points lie at the bottom, so a single foot gives a small number and two legs a large
	// one.
	d.Add( RighterBy( d.Extremum( 60 ), d.Extremum( 120 ) ) / d.LineThickness() );
	if( !InclusiveRules( d, TwoWeights ) ) {
		return;
	}

	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( h1.IsPresent() ? h1.Segment( 3 )->Length() / h1.Segment( 1 )->Length() : Undefined );
	d.Add( d.StructDifferenceOfTwo() );
	AddWeightsAndScores( d );
}

// The second grapheme: two stems (1, 2), optional hooks (3, 4), and a link (5) that starts on the left stem.
static void NativePatternC5594( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leftStem = h2.Segment( 1 ), rightStem = h2.Segment( 2 );
	const auto link = h2.Arc( 5 );
	if( !d.Guard() ) {
		return;
	}
	const CContourPixel left = BottomHalfExtremum( d, 150 ), right = BottomHalfExtremum( d, 60 );
	d.Add( HollowBetween( d, left, right ) );
	d.Add( LowerBy( right, left ) / d.FrameHeight() );
	d.Add( DirectionBetween( left, right ) );
	if( !LevelLegsRules( d, left, right ) ) {
		return;
	}

	AddBlackOrOwnRest( d, h1, h2 );
	// A link that does not start on the stem has no place along it, so the projection is taken
	// only for a shared point.
	d.Add( h2.IsPresent() && leftStem->HasPoint( link->First() )
		? ProjectionPointToSegment( link->First(), leftStem->GetSegment() ) : Undefined );
	// Hooks are strokes of their own and are not part of the stems' lengths, so the ratio is used
	// only when both are missing.
	d.Add( h2.IsPresent() && !h2.Arc( 3 ).IsPresent() && !h2.Arc( 4 ).IsPresent()
		? leftStem->Length() / rightStem->Length() : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 3 )->Angle() : Undefined );
	AddStructAndScores( d );
}

// Has no rules of its own after the guard and the vote: past them every feature is entered, and no
// variant is chosen here.
static void NativePatternC5595( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}

	const TDistance line = d.LineThickness();
	const auto left = d.GetContourPart( 90, -150 );
	// A hollow that reaches 0.75 of the frame's width or more makes the measure undefined: in a
	// frame 80 wide, one of 59 counts and one of 60 does not.
	d.Add( left->IsDefined() && left->WhiteHillHeight( 0 ) < Part( 768, d.FrameWidth() )
		? left->ConvexityUpCrash() / d.FrameWidth() : Undefined );
	const auto top = d.GetContourPart( -150, -45 );
	d.Add( HasWhiteHill( top, 90, line ) ? top->WhiteHillHeight( 90 ) / d.FrameHeight() : Undefined );
	// The third argument is the first hypothesis if it is present and the second otherwise.
	d.Add( d.BlackOrRest( h2, h1, h1.IsPresent() ? h1 : h2, d.Height() ) );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( d.CoveredOr0( h1 ) - d.CoveredOr0( h2 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->MaxStrictness() / line : Undefined );
	// The vector weights are used only with at most two contours; with three or more the place is
	// left undefined, while the raster and contour weights are entered regardless.
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) <= 2 ? d.Pair()->DiffVectorWeights() : Undefined );
	d.Add( { d.Pair()->DiffRasterWeights(), d.Pair()->DiffContourWeights() } );
	d.AddQualities();
	d.AddConfidences();
}

// Lets the inclusive rules decide first, so no features are added for a pair that they settle.
static void NativePatternC5596( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && InclusiveRules( d, TwoWeights ) ) ) {
		return;
	}

	AddBlackOrOwnRest( d, h1, h2 );
	// The left side, from the lower left of the bottom half up to the top of the character.
	const auto left = d.Tools()->GetContourPart( BottomHalfExtremum( d, 150 ), d.Extremum( -90 ) );
	d.Add( LeftDeviationOf( left, d.FrameHeight() ) );
	d.Add( { StemBendOf( h1 ), ArmsBendOf( h1 ) } );
	AddStructAndScores( d );
}

// The second grapheme: a cup (1) with two optional strokes (2, 4); the second of them may start on the cup.
static void NativePatternC5597( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto cup = h2.Arc( 1 );
	const auto tail = h2.Segment( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const bool has2 = h2.IsPresent();
	if( has2 ) {
		// The left arm ends at the bottom of the cup, unless the stroke starts on the cup; then it
		// ends at that point.
		CCalligraphArc* leftArm = cup->GetStartPart( cup->Extremum( 90 ) );
		if( tail.IsPresent() && cup->HasPoint( tail->First() ) ) {
			leftArm = cup->GetStartPart( tail->First() );
		}
		// A quarter of the arm's own length, so the turn does not depend on the size of the
		// character.
		const TDistance arm = Part( 256, leftArm->TotalLength() );
		const CFeature turn = d.Turn( leftArm, arm, false );
		d.Add( turn );
		// Without a first hypothesis, a left arm whose turn is exactly zero is enough for the
		// second variant. The feature is added before the test, so it is recorded either way.
		if( !d.Prefer( V2, !h1.IsPresent() && turn.Word() == 0 ) ) {
			return;
		}
	} else {
		d.Add( Undefined );
	}
	const CContourPixel topLeft = LeftHalfExtremum( d, -130 );
	const auto left = tools->GetContourPart( d.Extremum( 100 ), topLeft );
	// Bends to either side add up: deviations of 3 and 2 over 50 rows give 0.1. An optional stroke
	// 2 in the second grapheme makes the feature undefined.
	d.Add( left->IsDefined() && has2 && !h2.Segment( 2 ).IsPresent()
		? ( left->RightDeviation() + left->LeftDeviation() ) / HeightInRows( left ) : Undefined );
	// The smaller lead of the second variant also needs a left side that strays less than a line
	// from its chord. The stretch is tested before its deviation is read.
	if( !( d.Lead( V1, 819, 614 ) && d.Prefer( V1, ReachesLead( d, V1, 307, 204, Weights ) )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, Weights )
			&& left->IsDefined() && left->LeftDeviation() < d.LineThickness() ) ) )
	{
		return;
	}

	// The inner side of the left arm, down to the bottom of the cup.
	const auto top = tools->GetContourPart( topLeft, RightHalfExtremum( d, -60 ) );
	// If the top is undefined it is passed on as the inner side, so the single test below covers
	// both stretches.
	const auto inner = top->IsDefined() ? tools->GetContourPart( topLeft, top->Extremum( 70 ) ) : top;
	d.Add( inner->IsDefined() ? inner->RightDeviation() / HeightInRows( inner ) : Undefined );
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( StemBendOf( h1 ) );
	d.Add( has2 && tail.IsPresent() ? tail->Length() / d.Height() : Undefined );
	AddWeightsAndScores( d );
	d.AddDiffLevels();
	AddCoveredOr0( d );
}

// The right side of the outline falls back from its chord by more than a line.
static bool IsCavedIn( const CDiffFrame& d, CSingleContourPart* side )
{
	// An undefined side answers false, which blocks the rules that rely on it. With a line of 8 a
	// deviation of 9 passes and one of 8 does not.
	return side->IsDefined() && side->RightDeviation() > d.LineThickness();
}

// Ties every lead to the shape it should have: the first variant must have no long spur, and the
// second must have a right side that caves in. A lead without its shape settles nothing, and the
// features follow.
static void NativePatternC5598( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto slant = h1.Segment( 2 ), spur = h1.Segment( 5 );
	if( !GuardProductsAndVote( d ) ) {
		return;
	}
	const auto right = d.Tools()->GetContourPart( RightHalfExtremum( d, -70 ), RightHalfExtremum( d, 80 ) );
	// A missing spur passes, and the test for it comes first so that its length is not read. A
	// spur as long as the slant already counts as long.
	const auto hasNoLongSpur = [&] { return !spur.IsPresent() || spur->Length() < slant->Length(); };
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && hasNoLongSpur() )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && IsCavedIn( d, right ) )
		&& d.Prefer( V1, ReachesLead( d, V1, 307, 204, Weights ) && hasNoLongSpur() )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, Weights ) && IsCavedIn( d, right ) ) ) )
	{
		return;
	}

	AddBlackBothWays( d, h1, h2 );
	d.Add( CornerOf( h1 ) );
	AddWeightsAndScores( d );
	d.AddDiffLevels();
}

// 3: how the two arms of a cup differ. They part where its stem starts on it, or else at its bottom.
static void AddCupArms( CDiffFrame& d, CCalligraphArc* cup, CCalligraphSegment* stem )
{
	CCalligraphArc* left = cup->GetStartPart( cup->Extremum( 90 ) );
	CCalligraphArc* right = cup->GetEndPart( cup->Extremum( 90 ) );
	// Both arms are replaced together, so that they still meet in one point and make up the whole
	// cup between them.
	if( cup->HasPoint( stem->First() ) ) {
		left = cup->GetStartPart( stem->First() );
		right = cup->GetEndPart( stem->First() );
	}
	// A stem that starts at an end of the cup leaves one arm without length, which could not be
	// divided by.
	if( left->TotalLength() > 0 && right->TotalLength() > 0 ) {
		// Each bend is divided by its own arm's length first: 2 over 40 on the left and 6 over 60
		// on the right give -0.05. A negative value means that the right arm bends more.
		d.Add( left->RightLinearity() / left->TotalLength() - right->RightLinearity() / right->TotalLength() );
		d.Add( left->TotalLength() / right->TotalLength() );
		d.Add( right->RightDimentionlessLinearity() );
	} else {
		d.AddUndefined( 3 );
	}
}

// The second grapheme: a cup (1) on a stem (2).
static void NativePatternC5599( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardProductsAndVote( d ) ) {
		return;
	}
	if( h2.IsPresent() ) {
		AddCupArms( d, h2.Arc( 1 ), h2.Segment( 2 ) );
	} else {
		d.AddUndefined( 3 );
	}
	const auto right = d.Tools()->GetContourPart( RightHalfExtremum( d, -70 ), d.Extremum( 80 ) );
	d.Add( right->IsDefined() ? right->RightDeviation() / HeightInRows( right ) : Undefined );
	// A clear lead of the first variant has no rule here; it can win only by the smaller lead,
	// which needs the weights behind it. Both rules for the second variant ask for a caved-in
	// right side.
	if( !( d.Prefer( V2, d.Leads( V2, 819, 614 ) && IsCavedIn( d, right ) )
		&& d.Prefer( V1, ReachesLead( d, V1, 307, 204, Weights ) )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, Weights ) && IsCavedIn( d, right ) ) ) )
	{
		return;
	}

	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( CornerOf( h1 ) );
	d.Add( ApexOf( h1 ) );
	d.Add( StemBendOf( h1 ) );
	AddWeightsAndScores( d );
	d.AddDiffLevels();
}

// Relies on the vote more than its neighbours do: a clear lead counts only if the vote points the
// same way by at least two.
static void NativePatternC5600( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 1 );
	// The first rule needs a second variant of the worst quality and a foot longer than half the
	// stem; the foot is measured only after both qualities have passed. Positive votes speak for
	// the first variant and negative ones for the second.
	if( !( GuardProductsAndVote( d )
		&& d.Prefer( V1, d.Quality( V1 ) >= Ratio( 655 ) && d.Quality( V2 ) == WORST_QUALITY
			&& FootLength( h1 ) > Part( 512, h1.Segment( 1 )->Height() ) )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() > 1 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < -1 ) && InclusiveLead( d, 307, 204, Unanimous ) ) )
	{
		return;
	}

	d.Add( d.WhiteOrGaps( h2, h1, h2, d.Height() ) );
	AddBlackOrOwnRest( d, h1, h2 );
	// The arm is half the width of the bowl, so small and large bowls are measured alike.
	d.Add( h2.IsPresent() ? d.Turn( bowl, Part( 512, bowl->Width() ), true ) : Undefined );
	d.Add( ArmsBendOf( h1 ) );
	d.Add( FootShareOf( h1 ) );
	d.Add( LowerBy( d.Extremum( 80 ), LeftHalfExtremum( d, 120 ) ) / d.FrameHeight() );
	AddWeightsAndScores( d );
	d.AddDiffLevels();
	AddCoveredOr0( d );
}

// Enters features only: beyond the guard on the rectangle no rule can end it, and the first
// hypothesis is not consulted.
static void NativePatternC5601( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !d.RectGuard() ) {
		return;
	}

	d.Add( d.Pair()->DiffRasterWeights() );
	AddConfidencesContourLast( d );
	d.AddQualities();
	// Positive when the lowest point on the right lies below the one on the left.
	d.Add( LowerBy( RightHalfExtremum( d, 60 ), LeftHalfExtremum( d, 120 ) ) / d.FrameHeight() );
	d.Add( h2.IsPresent() ? d.Turn( arc, Part( 256, arc->Width() ), true ) : Undefined );
}

// Lets the inclusive rules go first, then looks at the upper left shoulder, which an upright stem
// and a round stroke shape differently.
static void NativePatternC5602( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto stem = h2.Segment( 1 ), stroke = h2.Segment( 2 );
	if( !( d.Guard() && InclusiveRules( d, Weights ) ) ) {
		return;
	}

	// The thickness of the two halves is compared only when the first hypothesis is missing; a
	// value below 1 means a heavier lower half.
	d.Add( !h1.IsPresent()
		? tools->ThicknessInRect( d.Frame().TopHalf() ) / tools->ThicknessInRect( d.Frame().BottomHalf() )
		: Undefined );
	// From the left side round to the top. The same stretch serves for the bulge and for the white
	// that reaches down into it.
	const auto shoulder = d.GetContourPart( -170, -90 );
	d.Add( UpCrashOf( shoulder, d.FrameHeight() ) );
	d.Add( WhiteHillOf( shoulder, 90, d.FrameHeight() ) );
	d.Add( h1.IsPresent() && h2.IsPresent() ? stroke->DistanceTo( stem->First() ) / stem->Length() : Undefined );
	d.AddQualities();
	AddWeightDifferencesVectorFirst( d );
	d.AddConfidences();
	d.AddDiffLevels();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
}

// Each number must stand beside its own function, since nothing else ties the two together. The
// name is the same as in the other pair files and is kept apart by the namespace.
extern const CNativePatterns Patterns = {
	{ 5589, NativePatternC5589 }, { 5590, NativePatternC5590 }, { 5591, NativePatternC5591 },
	{ 5592, NativePatternC5592 }, { 5593, NativePatternC5593 }, { 5594, NativePatternC5594 },
	{ 5595, NativePatternC5595 }, { 5596, NativePatternC5596 }, { 5597, NativePatternC5597 },
	{ 5598, NativePatternC5598 }, { 5599, NativePatternC5599 }, { 5600, NativePatternC5600 },
	{ 5601, NativePatternC5601 }, { 5602, NativePatternC5602 } };

} // namespace Native::C5589_CrossedStemAgainstLegsAndCups
