// Mostly brackets and braces against one another and against the letters and digits that resemble them: by the hollows
// of the outline, and by the turns and the straightness of the strokes.
#include "PatternChoice.h"
#include "WholeOpenings.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C8865_BracketsAndLookAlikes {

static void NativePatternC8865( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The sole rule is asked for the first variant only, between the leads and the weak confidence
	// rules. The first step that doesn't leave the pair open ends the chain, and the pattern
	// returns.
	if( !ScoreIfUndecided( d, GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Sole( V1, Majority, 512 )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}
	d.Add( d.Black( h1, h2 ) );
	// The black that the second hypothesis leaves unexplained in the lower half, by the whole
	// character's height.
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, d.Rect().BottomHalf() ) / d.Height() : Undefined );
	d.Add( HollowFromBelow( d ) );
	// The four features below measure from arc 1 to arc 3, so both must be found; four Undefined
	// keep the number of features the same.
	if( !( HasFoundArc( h2, 1 ) && HasFoundArc( h2, 3 ) ) ) {
		d.AddUndefined( 4 );
		return;
	}
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 ), third = h2.Arc( 3 );
	const TDistance height = d.FrameHeight();
	// The gap between the end of the first arc and the start of the third: 6 pixels in a frame 60
	// high give 0.1. The sideways distance below is divided by the height as well, which keeps the
	// three on one scale.
	d.Add( DistanceBetweenPoints( first->Last(), third->First() ) / height );
	d.Add( RighterBy( second->First(), third->Last() ) / height );
	d.Add( LowerBy( first->Last(), third->Last() ) / height );
	d.Add( first->LeftDimentionlessLinearity() );
}

// The second grapheme has a straight stem (1) on the left, and a deep hollow on the right.
static void NativePatternC8866( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const auto stem = h2.Segment( 1 );
	const TDistance line = d.LineThickness();
	// With the second hypothesis, the ends of the left side are contour points near the ends of
	// its stem; without it they come from extremes of the character, so that the left side can be
	// measured in both cases.
	const CContourPixel top = h2.IsPresent() ? tools->TakeNearestPoint( stem->First(), 150, 170 )
		: TopHalfExtremum( d, -140 );
	const CContourPixel foot = h2.IsPresent() ? tools->TakeNearestPoint( stem->Last(), -170, -150 )
		: BottomHalfExtremum( d, 140 );
	// Both sides run clockwise, the left one upwards and the right one downwards, so the right
	// hand points into the character on either of them. That is why RightDeviation measures a dent
	// on both.
	const auto left = tools->GetContourPart( foot, top );
	const auto right = tools->GetContourPart( TopHalfExtremum( d, -40 ), BottomHalfExtremum( d, 40 ) );
	// A lambda, so the outline is looked at only once the second variant leads. The left side must
	// dent by less than a line and the right by more than half the width: for a line of 4 and a
	// width of 40, under 4 and over 20.
	const auto opensToRight = [&] {
		return left->IsDefined() && left->RightDeviation() < line && right->IsDefined()
			&& right->RightDeviation() > Part( 512, d.Width() );
	};
	// The narrow lead of the second variant asks for weights that speak for the first.
	if( !( d.Prefer( V2, d.Leads( V2, 819, 563 ) && opensToRight() )
		&& d.Prefer( V2, d.Leads( V2, 307, 153 ) && d.IsBacked( V1, Weights ) && opensToRight() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	// The ratio and the difference below need both sides; features of a single side ask only for
	// that one.
	const bool hasSides = left->IsDefined() && right->IsDefined();
	d.Add( line / d.FrameHeight() );
	d.Add( h2.IsPresent() ? h2.Arc( 7 ).IsPresent() : Undefined );
	d.Add( left->IsDefined() ? left->RightDeviation() / HeightInRows( left ) : Undefined );
	// A right side without any hollow would make the divisor 0, so it counts as at least 1 pixel:
	// a left hollow of 3 then gives 3.
	d.Add( hasSides ? left->WhiteHillHeight( 0 ) / max( right->WhiteHillHeight( 180 ), Px( 1 ) ) : Undefined );
	// The stem has to be about five times as long as the line is thick before its straightness is
	// measured: a stem of 40 gives nearly 8, which passes for a line of 4 but not for one of 8.
	d.Add( h2.IsPresent() && Part( 204, stem->Height() ) > line ? stem->LeftDimentionlessLinearity() : Undefined );
	d.Add( ArcMaxStrictness( h1, 2, line ) );
	d.Add( SegmentPresence( h1, 4 ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Curvature() / max( h1.Arc( 2 )->Curvature(), Px( 1 ) ) : Undefined );
	// The same two depths as a difference, which stays meaningful when one of them is 0: 22 on the
	// right and 2 on the left of a character 40 wide give 0.5.
	d.Add( hasSides ? ( right->WhiteHillHeight( 180 ) - left->WhiteHillHeight( 0 ) ) / d.Width() : Undefined );
	AddCoverOfBoth( d, h2, h1 );
	AddScoresThenVectorLevel( d );
}

// Every rule also asks whether the foot of its variant is where it should be.
static void NativePatternC8867( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h1.Arc( 1 ), second = h1.Arc( 2 ), third = h1.Arc( 3 );
	const auto bar = h2.Segment( 5 );
	// How far the bottom of the first arc lies below that of the second. It is a lambda because
	// the arcs belong to the first hypothesis, which may be missing; the sole rule below asks for
	// that before calling it.
	const auto drop = [&] { return LowerBy( first->Bottom(), second->Bottom() ); };
	// A missing bar counts as raised. One that is there has to end more than two lines above the
	// character's bottom: more than 8 pixels for a line of 4.
	const auto isRaised = [&]
		{ return !bar.IsPresent() || LowerBy( d.Rect().bottom, bar->Last() ) > 2 * d.LineThickness(); };
	// Wide leads also need the vote on their side, above 0 for the first variant and below 0 for
	// the second. Narrow ones need a Unanimous backing instead, and the limit of the drop shrinks
	// from 2 lines to 1536/1024, or 1.5: from 8 to 6 pixels for a line of 4. The sole rules let a
	// missing hypothesis pass without its check. A failed check doesn't end the chain; the next
	// rule is tried.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && drop() < 2 * d.LineThickness() && d.Vote() > 0 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && h2.IsPresent() && isRaised() && d.Vote() < 0 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && drop() < Part( 1536, d.LineThickness() ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && h2.IsPresent() && isRaised() )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && ( !h1.IsPresent() || drop() < 2 * d.LineThickness() ) )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && ( !h2.IsPresent() || isRaised() ) ) ) )
	{
		return;
	}

	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( LowerBy( d.Extremum( 135 ), d.Extremum( 45 ) ) / d.FrameHeight() );
	const auto foot = d.GetContourPart( 45, 135 );
	d.Add( WhiteHillOf( foot, -90, d.FrameHeight() ) );
	const auto side = tools->GetContourPart( RightHalfExtremum( d, -60 ), d.Extremum( 45 ) );
	d.Add( WhiteHillOf( side, 180, d.FrameWidth() ) );
	// The bar is optional in the second hypothesis, so it is asked for as well: its height above
	// the foot of stroke 1, its length against arc 2 and its angle all read it.
	if( h2.IsPresent() && bar.IsPresent() ) {
		d.Add( { LowerBy( h2.Segment( 1 )->Last(), bar->Last() ) / d.Height(),
			bar->Length() / preciseDistance( h2.Arc( 2 )->Tangent() ), bar->Angle() } );
	} else {
		d.AddUndefined( 3 );
	}
	if( h1.IsPresent() ) {
		d.Add( { first->DistanceTo( second->Last() ) / d.LineThickness(), first->TotalLength() / second->TotalLength(),
			drop() / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
	d.AddRecognisers();
	// Whether the third arc is shorter than half of the first: for a first arc of 60, below 30. It
	// is undefined, and not false, when the third arc is missing.
	d.Add( h1.IsPresent() && third.IsPresent() ? third->TotalLength() < Part( 512, first->TotalLength() ) : Undefined );
}

static void NativePatternC8868( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Kept for three uses: as a feature, in the rule for the first variant, and to make both look
	// at the same lower side. The two hollows are added before the rules, so they are there even
	// when a lead decides.
	const auto foot = d.GetContourPart( 45, 135 );
	d.Add( HollowFromRight( d ) );
	d.Add( WhiteHillOf( foot, -90, d.FrameHeight() ) );
	// The first variant's lead counts only with a hollow from below that is a line deep; the
	// second's has no such condition. A first variant that leads without the hollow leaves the
	// pair open for the rules that follow.
	if( !( d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && HasWhiteHill( foot, -90, d.LineThickness() ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoverOfBoth( d, h2, h1 );
	AddBlackBothWays( d, h2, h1 );
	const auto stem = h2.Segment( 1 );
	const auto bowl = h2.Arc( 3 );
	d.Add( HasSegment( h2, 1 ) ? LinearitySum( stem ) : Undefined );
	d.Add( HasSegment( h2, 1 ) && bowl.IsPresent() ? LowerBy( stem->Last(), bowl->Extremum( 90 ) ) / stem->Height()
		: Undefined );
	// Arc 2 isn't measured, but without it these two features are undefined. The height of the
	// bowl's lowest point above asks only for the stem and the bowl.
	if( HasSegment( h2, 1 ) && h2.Arc( 2 ).IsPresent() && bowl.IsPresent() ) {
		d.Add( LowerBy( stem->Last(), bowl->Last() ) / d.FrameHeight() );
		d.Add( bowl->Curvature() / d.FrameHeight() );
	} else {
		d.AddUndefined( 2 );
	}
}

// 17: the guard; WideVoteRules; d.AddStandard.
static bool OpenByWideVote( CDiffFrame& d )
{
	// Both steps are needed in this order, as the rules are not tried after a refusing guard. The
	// caller must return on false, because no standard features have been added then.
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return false;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	return true;
}

static void NativePatternC8869( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWideVote( d ) ) {
		d.Add( SegmentBend( d.Hypothesis( 3 ), 1 ) );
		d.Add( SegmentBend( d.Hypothesis( 4 ), 1 ) );
	}
}

static void NativePatternC8870( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !OpenByWideVote( d ) ) {
		return;
	}
	if( h1.IsPresent() ) {
		// The bottom row of the stem, taken once and compared with two others: with the stem
		// ending at row 50, the character at 60, the arc at 58 and a height of 60, the features
		// are about 0.17 and 0.13.
		const int stemFoot = h1.Segment( 1 )->SafeRect().bottom;
		d.Add( LowerBy( d.Rect().bottom, stemFoot ) / d.Height() );
		d.Add( LowerBy( h1.Arc( 2 )->SafeRect().bottom, stemFoot ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

// The second grapheme has a bar (5) through its stem (1). It loses when the bar only repeats its other strokes, and
// wins when the bar is straight, long and level and reaches out on both sides.
static void NativePatternC8872( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWideVote( d ) ) {
		return;
	}
	const TDistance height = d.Height();
	// The features of the first hypothesis come before the test for the second, so they are added
	// even when the second is missing.
	d.Add( h1.IsPresent() ? blackRemainderInRect( h1, d.Rect().BottomHalf() ) / height : Undefined );
	d.Add( HasSegment( h1, 3 ) ? LowerBy( h1.Segment( 1 )->SafeRect().bottom, h1.Segment( 3 )->First() ) / height
		: Undefined );
	if( !h2.IsPresent() ) {
		// Holds the places of the bar's length, its angle and its own part.
		d.AddUndefined( 3 );
		return;
	}
	const auto stem = h2.Segment( 1 ), arm = h2.Segment( 3 ), bar = h2.Segment( 5 );
	d.Add( bar->Length() / height );
	d.Add( bar->Angle() );
	// Two strokes may have no common part, and that counts as a shared length of 0.
	const auto sharedWith = [&]( CCalligraphSegment* stroke ) {
		const auto common = commonPart( bar, stroke );
		return common->IsDefined() ? common->TotalLength() : Px( 0 );
	};
	const TDistance onStem = sharedWith( stem );
	const TDistance onArm = arm.IsPresent() ? sharedWith( arm ) : Px( 0 );
	// What is left of the bar without the stretches it shares with the stem and the arm: 40 in
	// all, with 10 on the stem and 5 on the arm, leaves 25.
	const TDistance own = bar->TotalLength() - onStem - onArm;
	// The first variant wins when less than a tenth of the height is the bar's own and it runs
	// along the arm; sharing the stem alone isn't enough. The second needs a quality above a
	// quarter, a deviation below 15% of the height, a length above 30% of the width and an angle
	// within 25 degrees of level. The opposite signs of the two distances show that the bar's ends
	// lie on either side of the stem.
	if( d.Prefer( V1, own < Part( 102, height ) && onArm > 0 )
		&& d.Prefer( V2, d.Quality( V2 ) > Ratio( 256 ) && TotalDeviationOf( bar ) < Part( 153, height )
			&& bar->Length() > Part( 307, d.Width() ) && IsAngleMore( bar->Angle(), -25 )
			&& IsAngleLess( bar->Angle(), 25 ) && stem->SignedDistanceToPoint( bar->First() ) > 0
			&& stem->SignedDistanceToPoint( bar->Last() ) < 0 ) )
	{
		// Added only when neither rule has chosen, since it comes after both of them.
		d.Add( own / height );
	}
}

// The dents of a low mark above the body.
static void NativePatternC8873( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidences( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h2, h1 );
	const TDistance line = d.LineThickness();
	// Null stands for a character in one contour, which has no separate mark.
	const auto mark = IsInOneContour( d ) ? nullptr : OutermostContour( d, -90 );
	// The uppermost contour counts as a mark only below 0.4 of the frame's height: under 20 of 50.
	// A taller one is taken for part of the body, and the feature is undefined.
	d.Add( mark != nullptr && mark->Height() < Part( 409, d.FrameHeight() )
		? mark->ConvexityCrash( Part( 512, line ) ) / line : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 4 )->RightDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
}

static void NativePatternC8874( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( GuardAndVote( d ) && VoteWeightsRules( d, { .Gap = 204, .FirstGap = 256 } ) ) {
		d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	}
}

static void NativePatternC8875( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The same options as in C8874, but after the plain guard, without the vote step that C8874
	// puts before its rules.
	if( !( d.Guard() && VoteWeightsRules( d, { .Gap = 204, .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( UpCrashOf( right, d.FrameHeight() ) );
	d.Add( BlackHillOf( right, -90, d.FrameHeight() ) );
	const auto body = OutermostContour( d, 45 );
	// The contour at the lower right has to be fairly tall, 716/1024 or about 0.7, before its top
	// is measured. The hollow is then taken by the contour's own height and not by the frame's.
	if( body->IsDefined() && IsTallerThan( d, body, 716 ) ) {
		const auto top = SideOf( d, body, -135, -45 );
		d.Add( WhiteHillOf( top, 90, body->Height() ) );
		// How far the hollow narrows at its mouth: a neck of 3 over a width of 12 gives 0.25.
		// Asking for a hollow first keeps the neck and the width from being read where there is
		// none.
		d.Add( HasWhiteHill( top, 90, 0 ) ? SafeSegmentWidth( top->WhiteHillNeck( 90 ) ) / top->WhiteHillWidth( 90 )
			: Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( UpCrashOf( d.GetContourPart( 60, 135 ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->MaxJumpLength() / d.Height() : Undefined );
}

// How many hollows a side has; undefined unless one of them is deeper than a fifth of the frame's width.
static CFeature CountOfDeepHollows( const CDiffFrame& d, CSingleContourPart* side, TDirection direction )
{
	// Two limits work together: the deepest hollow must exceed about 0.2 of the frame's width, and
	// then hollows from about 0.15 are counted. In a frame 100 wide, depths of 22 and 16 give 2,
	// while a lone 16 gives Undefined, not 1.
	return side->IsDefined() && side->WhiteHillHeight( direction ) > Part( 204, d.FrameWidth() )
		? side->NumberOfWhiteHills( direction, Part( 153, d.FrameWidth() ) ) : Undefined;
}

static void NativePatternC8876( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidences( d ) ) {
		return;
	}
	d.Add( d.Black( h2, h1 ) );
	// Begins and ends 10 degrees beyond the usual diagonals, so the left side includes more of its
	// corners.
	d.Add( CountOfDeepHollows( d, d.GetContourPart( 125, -125 ), 0 ) );
	d.Add( LengthOfSegment( h2, 2, d.Width() ) );
}

// 19, behind the vote: the contours above half that width; ConfidenceRules; AddRecognisersThenCover; the black
// and the white that the second hypothesis has alone; the bulge of the lower outline.
static bool CompareFromBelow( CDiffFrame& d, TDistance width )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Added before the rules, so the count is present even when they decide. The caller must have
	// passed the guard and added the vote first, as nothing here checks for it.
	d.Add( d.Tools()->NumberOfContours( Part( 512, width ) ) );
	if( !ScoreIfUndecided( d, ConfidenceRules( d ) ) ) {
		return false;
	}
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	return true;
}

static void NativePatternC8877( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The && keeps CompareFromBelow from running after a refused guard, and the pattern's own bend
	// from being added after a decision. C8878 passes the frame's width where this one passes the
	// character's.
	if( GuardAndVote( d ) && CompareFromBelow( d, d.Width() ) ) {
		d.Add( SegmentRightBend( d.Hypothesis( 3 ), 2 ) );
	}
}

static void NativePatternC8878( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( GuardAndVote( d ) && CompareFromBelow( d, d.FrameWidth() ) ) {
		d.Add( FirstArcTurn( d, h2, true ) );
		d.Add( SegmentRightBend( h1, 2 ) );
		d.Add( SegmentRightBend( h2, 2 ) );
	}
}

// 5: the black of the second hypothesis alone, the hollows and the beak of a side, and the length of the second one's
// beak (segment 3) by the width and in lines.
static void AddBeakOfSide( CDiffFrame& d, CSingleContourPart* side, TDirection inwards, TDirection outwards )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.Add( d.Black( h2, h1 ) );
	// The two directions have to be opposite: the hollows are looked for into the character and
	// the beak out of it. An undefined side is caught in CountOfDeepHollows.
	d.Add( CountOfDeepHollows( d, side, inwards ) );
	d.Add( BlackHillOf( side, outwards, d.FrameWidth() ) );
	// The same length on two scales: 12 pixels give 0.3 of a width of 40 and 3 lines of 4.
	d.Add( LengthOfSegment( h2, 3, d.Width() ) );
	d.Add( LengthOfSegment( h2, 3, d.LineThickness() ) );
}

static void NativePatternC8879( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByConfidences( d ) ) {
		// The right side from just above its middle down to the lower right extreme; the hollow
		// faces left (180) and the beak right (0).
		AddBeakOfSide( d, d.Tools()->GetContourPart( TopHalfExtremum( d, -20 ), d.Extremum( 45 ) ), 180, 0 );
	}
}

static void NativePatternC8880( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByConfidences( d ) ) {
		// The left side, with the directions exchanged. It isn't the exact mirror of C8879: it
		// ends 10 degrees above the horizontal, where the other begins 20 degrees above it.
		AddBeakOfSide( d, d.Tools()->GetContourPart( d.Extremum( 135 ), TopHalfExtremum( d, -170 ) ), 0, 180 );
	}
}

static void NativePatternC8881( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidences( d ) ) {
		return;
	}
	d.Add( d.Black( h1, h2 ) );
	// The first arc is measured for a right turn and the second for a left one, so a second
	// grapheme that bends both ways is covered by the pair.
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( SegmentRightBend( h1, 2 ) );
}

// Whether the second grapheme's mark (4) runs into its stroke 2. A good first variant wins when all is one contour.
static void NativePatternC8882( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d ) ) ) {
		return;
	}
	d.Add( d.Black( h2, h1 ) );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	// Counted once and used as a feature, as the condition for the bend below, and in both closing
	// rules.
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	d.Add( contours == 1 ? SegmentBend( h1, 2 ) : Undefined );
	const auto stroke = h2.Segment( 2 ), mark = h2.Segment( 4 );
	// The strokes are joined when the mark ends at the very point of the graph where stroke 2
	// begins; ends that merely lie close together don't count. The presence test comes first, as
	// the indices are read from the strokes.
	const bool areJoined = h2.IsPresent() && stroke->SourcePointIndex() == mark->DestPointIndex();
	// Three outcomes: joined, not joined, and undefined without the hypothesis. The turn and the
	// ratio below are defined for the first of them only.
	d.Add( h2.IsPresent() ? areJoined : Undefined );
	d.Add( areJoined ? ClockwiseTurn( h2, 2, 4 ) : Undefined );
	d.Add( areJoined ? stroke->Length() / max( mark->Length(), Px( 1 ) ) : Undefined );
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	// Runs last, so a choice leaves the features complete. Qualities of 0.96 and 0.25 satisfy the
	// first rule (above 0.95, below 0.3). With 0.8 and 0.15 it takes the second (above 0.7, below
	// 0.2), which also wants a vote above 0 and is tried only if the first hasn't chosen.
	d.Prefer( V1, q1 > Ratio( 972 ) && q2 < Ratio( 307 ) && contours == 1 )
		&& d.Prefer( V1, q1 > Ratio( 716 ) && q2 < Ratio( 204 ) && contours == 1 && d.Vote() > 0 );
}

static void NativePatternC8885( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && WeakMixedRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddDentsOfThreeSides( d );
}

// How near the second grapheme's stroke (5) comes to an upper corner, and how far it reaches out of its arc (1).
static void NativePatternC8886( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( !h2.IsPresent() ) {
		d.AddUndefined( 2 );
		return;
	}
	const auto arc = h2.Arc( 1 );
	const auto stroke = h2.Segment( 5 );
	// The distance to the nearer of the character's two upper corners, so the stroke may lean
	// either way.
	const auto toCorner = [&]( CImagePoint end ) {
		return min( DistanceBetweenPoints( end, SafeRectRightTop( d.Rect() ) ),
			DistanceBetweenPoints( end, SafeRectLeftTop( d.Rect() ) ) );
	};
	// A stroke with both ends bare touches nothing, and its distance is left undefined. Otherwise
	// the nearer end counts: ends 6 and 20 away from a corner, with a height of 60, give 0.1.
	d.Add( stroke->IsBareEnd( 0 ) && stroke->IsBareStart( 0 ) ? Undefined
		: min( toCorner( stroke->Last() ), toCorner( stroke->First() ) ) / d.Height() );
	// An end inside the arc's rectangle doesn't reach out at all. Beyond it the distance is
	// measured to the arc itself and not to the rectangle, so it can jump from 0 to a larger value
	// at the border.
	const auto overhang = [&]( CImagePoint end )
		{ return arc->Rect().PtInRect( end ) ? Px( 0 ) : arc->DistanceTo( end ); };
	// Here the end that reaches out farther counts, while the corner feature above takes the
	// nearer one.
	d.Add( max( overhang( stroke->Last() ), overhang( stroke->First() ) ) / d.Width() );
}

// Declared extern to be visible outside this source file, as a const here would otherwise be local
// to it. Each number from 8865 to 8886 has one entry; a new pattern must be entered here besides
// being written, since its function is static.
extern const CNativePatterns Patterns = {
	{ 8865, NativePatternC8865 }, { 8866, NativePatternC8866 }, { 8867, NativePatternC8867 },
	{ 8868, NativePatternC8868 }, { 8869, NativePatternC8869 }, { 8870, NativePatternC8870 },
	{ 8871, SameAs( 5404 ) }, { 8872, NativePatternC8872 }, { 8873, NativePatternC8873 },
	{ 8874, NativePatternC8874 }, { 8875, NativePatternC8875 }, { 8876, NativePatternC8876 },
	{ 8877, NativePatternC8877 }, { 8878, NativePatternC8878 }, { 8879, NativePatternC8879 },
	{ 8880, NativePatternC8880 }, { 8881, NativePatternC8881 }, { 8882, NativePatternC8882 },
	{ 8883, SameAs( 8721 ) }, { 8884, SameAs( 8721 ) }, { 8885, NativePatternC8885 }, { 8886, NativePatternC8886 } };

} // namespace Native::C8865_BracketsAndLookAlikes
