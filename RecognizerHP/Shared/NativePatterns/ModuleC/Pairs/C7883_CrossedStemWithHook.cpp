// The first grapheme is a stem (1) crossed by a bar (2), with an optional hook (3) at its foot. It is told from other
// letters by the sides of its body, and from marked letters by the shape of their mark.
#include "MarkedStrokes.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7883_CrossedStemWithHook {

// The vote and VoteRules, but the sole result decides only for the first variant.
static bool VoteRulesWithoutSoleSecond( CDiffFrame& d )
{
	// The && chain runs left to right and stops at the first rule that returns false, which means
	// the decision is already made. The order of the terms is therefore their precedence, and
	// GuardAndVote has to stay first.
	return GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous );
}

// The sharpest turn of the hook; undefined without one.
static CFeature HookTurn( const CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	// Presence is tested first, so Turn is not run on a hook that was not found. Undefined also
	// keeps "no hook" apart from a hook with a turn of zero.
	return HasFoundArc( h1, 3 ) ? d.Turn( h1.Arc( 3 ), d.LineThickness(), false ) : Undefined;
}

static void NativePatternC7883( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !VoteRulesWithoutSoleSecond( d ) ) {
		return;
	}
	// The references are taken without a check, but they are dereferenced below just behind
	// h1.IsPresent() or HasFoundArc.
	const auto stem = h1.Segment( 1 ), bar = h1.Segment( 2 );
	d.AddRecognisers();
	AddBlackReversedAndWhite( d, h2, h1 );
	AddCoveredOr0( d );
	const auto left = d.GetContourPart( 120, -60 );
	// An undefined contour part yields Undefined instead of a number. Dividing by the frame's
	// width makes the value independent of the character's size.
	d.Add( left->IsDefined() ? left->ConvexityUpCrash( Px( 1 ) ) / d.FrameWidth() : Undefined );
	// This tells how far the bar's start lies from the stem, in bar lengths, with the sign giving
	// the side. A bar 40 pixels long that starts 10 pixels off the stem gives 0.25 in magnitude.
	d.Add( h1.IsPresent() ? stem->SignedDistanceToPoint( bar->First() ) / bar->Length() : Undefined );
	// The gap between the bar's end and the hook's end, in line widths: 12 pixels with a 4 pixel
	// line give 3.
	d.Add( HasFoundArc( h1, 3 )
		? DistanceBetweenPoints( bar->Last(), h1.Arc( 3 )->Last() ) / d.LineThickness() : Undefined );
	d.Add( SegmentLeftBend( h1, 2 ) );
}

static void NativePatternC7884( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	const auto body = OutermostContour( d, 90 );
	// Both branches add two values, so the number and order of features stay the same for tall and
	// short bodies. A feature added to one branch needs its counterpart in the other.
	if( IsTallerThan( d, body, 409 ) ) {
		d.Add( BlackHillOf( SideOf( d, body, -80, 60 ), 0, body->Height() ) );
		// The question whether the top and the bottom lie on one contour is asked just when the
		// contour at the top is tall enough too. Otherwise the answer is Undefined, not false.
		d.Add( IsTallerThan( d, OutermostContour( d, -90 ), 102 )
			? sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7885( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// When the opening rules return false nothing more is added, and the pattern ends with what
	// they have left in the frame.
	if( OpenByWeights( d ) ) {
		AddCoveredOr0( d );
		AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		d.Add( { HollowFromBelow( d ), d.Tools()->NumberOfContours( Px( 1 ) ) } );
	}
}

static void NativePatternC7886( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	// The hypotheses go in with the second grapheme first, the reverse of C7884 and C7885, so the
	// two black differences change places in the feature order.
	AddBlackBothWays( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
	const auto body = OutermostContour( d, 180 );
	if( IsTallerThan( d, body, 819 ) ) {
		d.Add( BlackHillOf( SideOf( d, body, -80, 80 ), 0, body->Height() ) );
		d.Add( UpCrashOf( SideOf( d, body, 120, -100 ), body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7887( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// A lambda delays the count until it is needed: in the rules it runs just after IsSole has
	// held for the first variant, and later it runs again as a feature. With a 4 pixel line the
	// limit passed is 12 pixels.
	const auto largeContours = [&] { return d.Tools()->NumberOfContours( 3 * d.LineThickness() ); };
	// A sole result for the first variant decides if there are fewer than two large contours,
	// while one for the second variant has no such condition. With two large contours the first
	// variant's sole result is passed over and the rules go on.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && largeContours() < 2 ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	// A body lower than the limit gives Undefined rather than 0, so that "not measured" is not
	// mistaken for "no hills".
	d.Add( body->Height() >= Part( 716, d.FrameHeight() )
		? WhiteHillCountOf( SideOf( d, body, -80, 80 ), 180, d.LineThickness() ) : Undefined );
	d.Add( largeContours() );
}

static void NativePatternC7888( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 512 ) ) {
		// The body was taken at the bottom, so this asks whether the topmost point of the
		// character lies on that same contour, that is, whether top and bottom are joined.
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		d.Add( WhiteHillCountOf( SideOf( d, body, -80, 80 ), 180, Part( 1536, d.LineThickness() ) ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7889( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights ) ) {
		AddScoresThenCover( d );
		AddBlackReversedAndWhite( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
		// The sense is the opposite of the similar feature in C7884: here true means that the top
		// and the bottom lie on different contours.
		d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) );
	}
}

static void NativePatternC7890( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( d.Tools()->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	// The lowest point is kept because it is used twice: to pick the contour, and as the end of
	// the contour part below. Both ends of that part are thus on the same contour.
	const CContourPixel foot = d.Extremum( 90 );
	const auto body = d.Tools()->GetContour( foot );
	d.Add( IsTallerThan( d, body, 409 )
		? WhiteHillOf( d.Tools()->GetContourPart( body->Extremum( -80 ), foot ), 180, d.FrameHeight() ) : Undefined );
}

static void NativePatternC7891( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The two variants have different limits for a lead, 819 and 614 against 819 and 921, so each
	// has its own call. The first variant is tried first.
	if( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( V2, 819, 921 ) && WeakConfidenceRules( d ) ) {
		AddRecognisersThenCover( d );
		d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	}
}

// The second grapheme: a stem (1) under an accent (3).
static void NativePatternC7892( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddDifferencesAndSeparateTop( d );
	d.Add( { OutlineDentInLines( d, 135, -135 ), SegmentBend( h1, 1 ) } );
	// This tests whether the stem's start lies on the bar itself. Both segments are dereferenced,
	// hence the check of h1.
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->HasPoint( h1.Segment( 1 )->First() ) : Undefined );
	if( h2.IsPresent() ) {
		const auto stem = h2.Segment( 1 ), accent = h2.Segment( 3 );
		d.Add( accent->Rect().DiagonalLength() / d.LineThickness() );
		// Positive when the stem starts to the right of the accent's end. With the stem's start at
		// x = 30, the accent's end at x = 22 and a width of 40, the value is 0.2.
		d.Add( RighterBy( stem->First(), accent->Last() ) / d.Width() );
		// The vertical offset is divided by the width as well, so it has the same scale as the
		// horizontal one before it.
		d.Add( LowerBy( stem->First(), accent->First() ) / d.Width() );
	} else {
		// This stands for the three values of the accent in the other branch and has to change
		// with them.
		d.AddUndefined( 3 );
	}
}

// Where the stem and the bar meet each other.
static void NativePatternC7893( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !VoteRulesWithoutSoleSecond( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOr0( d );
	if( h1.IsPresent() ) {
		const auto stem = h1.Segment( 1 ), bar = h1.Segment( 2 );
		// The crossing is described from both strokes: the stem's start is projected on the bar,
		// and a middle point of the bar on the stem.
		d.Add( { LinearitySum( bar ), ProjectionPointToSegment( stem->First(), bar->GetSegment() ),
			ProjectionPointToSegment( bar->GetMiddlePoint( Ratio( 512 ) ), stem->GetSegment() ) } );
	} else {
		d.AddUndefined( 3 );
	}
}

// The second grapheme: a stem (1) on a foot (3).
static void NativePatternC7894( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	const auto stem = h2.Segment( 1 ), foot = h2.Segment( 3 );
	AddBlackBothWays( d, h1, h2 );
	d.Add( DownCrashOf( d.GetContourPart( -90, 60 ), d.LineThickness() ) );
	d.Add( { SegmentRightBend( h2, 1 ), SegmentRightBend( h2, 3 ) } );
	// The stem's end is given as a position along the foot: 0 at the foot's first point, 1 a full
	// foot's width to the right. A foot that starts at x = 10 and is 20 wide, under a stem ending
	// at x = 15, gives 0.25.
	d.Add( h2.IsPresent() ? RighterBy( stem->Last(), foot->First() ) / foot->Width() : Undefined );
}

static void NativePatternC7895( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	if( h2.IsPresent() ) {
		const auto mark = h2.Arc( 8 );
		// Width and height are divided by the matching side of the character, so a mark is
		// measured relative to the letter. The six values here are matched by AddUndefined( 6 )
		// below.
		d.Add( { mark->Width() / d.Width(), mark->Height() / d.Height(), LeftwardBend( mark ), TangentAngle( mark ),
			d.Turn( mark, d.LineThickness(), false ), h2.Segment( 3 ).IsPresent() } );
	} else {
		d.AddUndefined( 6 );
	}
}

// 21, unless the rules have decided: the scores, all four differences with the second's first, a separate top contour.
static bool CompareWithMarkedIfUndecided( CDiffFrame& d, bool isUndecided )
{
	// The caller evaluates its rules in the argument, so the guard and the votes have already run
	// on the frame at this point. A false flag skips the comparisons.
	if( ScoreIfUndecided( d, isUndecided ) ) {
		AddBlacksThenWhites( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
		AddSeparateContours( d, 60, -90 );
	}
	// The caller's own flag is handed back, so its test reads as the outcome of its rules: true
	// means that more features may be added.
	return isUndecided;
}

// The vote, the number of contours and ConfidenceRules, but the sole result decides only for the first variant.
static bool CountedRulesWithoutSoleSecond( CDiffFrame& d )
{
	// This differs from VoteRulesWithoutSoleSecond in two ways: the contours are counted at the
	// opening, and the first lead is taken without Majority.
	return GuardVoteAndContours( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous );
}

static void NativePatternC7896( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( CompareWithMarkedIfUndecided( d, CountedRulesWithoutSoleSecond( d ) ) ) {
		d.Add( SegmentBend( d.Hypothesis( 3 ), 1 ) );
	}
}

// How far the stem stands out above the bar.
static void NativePatternC7897( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) {
		d.AddStandard( h1, h2 );
		// Both strokes are dereferenced, so both have to be found. The result is the signed
		// distance from the bar to the stem's start, by the character's height.
		d.Add( HasSegment( h1, 1 ) && HasSegment( h1, 2 )
			? h1.Segment( 2 )->SignedDistanceToPoint( h1.Segment( 1 )->First() ) / d.Height() : Undefined );
	}
}

// The second grapheme: an arc (1) with a bar (2).
static void NativePatternC7898( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	const auto arc = h2.Arc( 1 );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), FirstArcTurn( d, h2, false ) } );
	// The bar's end is placed across the arc: 0 at the arc's left edge, 1 at a full arc width from
	// it. With the edge at x = 10, a width of 20 and a bar ending at x = 35, the value is 1.25,
	// beyond the arc.
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 2 )->Last(), arc->Left() ) / arc->Width() : Undefined );
}

static void NativePatternC7899( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A lead of the second variant decides just when there are exactly two contours by the limit
	// of a line width. The first variant's lead needs no such support.
	if( !( d.Guard() && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Tools()->NumberOfContours( d.LineThickness() ) == 2 )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( RighterBy( d.Extremum( -60 ), d.Extremum( -120 ) ) / d.LineThickness() );
	d.Add( OutlineDentInLines( d, -60, -120 ) );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( { WhiteHillOf( right, 180, d.FrameWidth() ), DownCrashOf( right, d.FrameWidth() ) } );
	d.Add( { h1.IsPresent() ? h1.Segment( 1 )->RightLinearity() / d.Width() : Undefined, SegmentAngle( h1, 1 ) } );
}

// The second grapheme: a ring (1) with a tail (2).
static void NativePatternC7900( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A sole result for the first variant also needs its strokes to explain the ink: the black
	// left over in the character's rectangle has to be less than a line width. The second variant
	// is accepted without this test.
	if( !ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && d.Lead( 819, 614, Majority )
		&& d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous, 0 ) && blackRemainderInRect( h1, d.Rect() ) < d.LineThickness() )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	const auto ring = h2.Arc( 1 );
	// The difference needs both hypotheses, while the ring's features below need just the second
	// one, so the checks differ.
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.White( h2, h1, d.Rect(), ring->Height() ) : Undefined );
	d.Add( h2.IsPresent() ? ring->TotalStrictness() / ring->Height() : Undefined );
	d.Add( h2.IsPresent() ? ring->HasPoint( h2.Arc( 2 )->Last() ) : Undefined );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 512 ) ? body->NumberOfLargeInside( d.LineThickness() ) : Undefined );
	d.Add( OutlineDentInLines( d, 45, 135 ) );
}

static void NativePatternC7901( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) {
		AddStandardWithoutLevels( d );
		const auto bottom = d.GetContourPart( 45, 135 );
		d.Add( { UpCrashOf( bottom, d.FrameHeight() ), WhiteHillOf( bottom, 90, d.FrameHeight() ) } );
	}
}

// No rule decides for the second variant.
static void NativePatternC7902( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !d.Guard() ) {
		return;
	}
	// This feature is added before the leads are tested, so it is present even when one of them
	// decides. Moving it below the rules would change the order of features.
	const auto bottom = d.GetContourPart( 45, 135 );
	// The two deviations are subtracted, so a bottom that deviates equally to both sides gives 0
	// and the sign shows the heavier side. Deviations of 6 and 2 pixels with a 4 pixel line give
	// 1.
	d.Add( bottom->IsDefined()
		? ( bottom->RightDeviation() - bottom->LeftDeviation() ) / d.LineThickness() : Undefined );
	if( !( d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 102, Weights ) && d.Sole( V1, Weights ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( ArcTurn( d, h1, 3, d.LineThickness(), false ) );
	// Always 0 where there is a hook, as the plane was trained.
	d.Add( HasFoundArc( h1, 3 ) ? Px( 0 ) / h1.Arc( 3 )->TotalLength() : Undefined );
	d.Add( RestOf( d, h1, d.Height() ) );
}

static void NativePatternC7903( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByWeightsFavouring( d, V1 ) ) {
		AddCoveredOr0( d );
		d.Add( { d.Black( h2, h1 ), SegmentAngle( h2, 1 ) } );
	}
}

// 4, of a mark: its direction, its size in line widths, the given bend, and its height by its width in whole pixels.
static void AddCurvedMark( CDiffFrame& d, const CArcRef& mark, CFixedNumber bend )
{
	// One pixel is added to both sides of the ratio, so a mark of zero width does not divide by
	// zero: height 7 and width 0 give 8. The mark is dereferenced unchecked, so callers have to
	// test the hypothesis first.
	d.Add( { TangentAngle( mark ), mark->Rect().DiagonalLength() / d.LineThickness(), bend,
		( mark->Height() + Px( 1 ) ) / ( mark->Width() + Px( 1 ) ) } );
}

// The second grapheme: an arc (1) under a mark (3), which may touch it with an end or cross it.
static void NativePatternC7904( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !CompareWithMarkedIfUndecided( d, GuardVoteAndContours( d ) && d.Lead( V1, 819, 614 )
		&& d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	d.Add( SegmentBend( h1, 1 ) );
	if( !h2.IsPresent() ) {
		// Seven stand for the four values of AddCurvedMark and the three tests of the mark's ends.
		// Nothing is added after them, so the pattern can return here.
		d.AddUndefined( 7 );
		return;
	}
	const auto arc = h2.Arc( 1 ), mark = h2.Arc( 3 );
	AddCurvedMark( d, mark, mark->RightDimentionlessLinearity() );
	const bool startsOnArc = arc->HasPoint( mark->First() ), endsOnArc = arc->HasPoint( mark->Last() );
	// False remains for a start that is neither on the arc nor bare.
	d.Add( startsOnArc || mark->IsBareStart( d.LineThickness() ) );
	d.Add( endsOnArc || mark->IsBareEnd( d.LineThickness() ) );
	// A true crossing: the strokes share points, yet neither end of the mark lies on the arc. A
	// mark that merely touches the arc with an end gives false.
	d.Add( hasCommonPoints( arc, mark ) && !startsOnArc && !endsOnArc );
}

static void NativePatternC7906( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !CompareWithMarkedIfUndecided( d, GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.Add( { OutlineDentInLines( d, -120, -60 ), SegmentBend( h1, 1 ) } );
	d.Add( HasFoundArc( h1, 3 ) ? TangentAngleOfArc( h1, 3 ) : Undefined );
	if( h2.IsPresent() ) {
		// The bend is negated, so a bend to the left is negative here.
		AddCurvedMark( d, h2.Arc( 3 ), -LeftwardBend( h2.Arc( 3 ) ) );
	} else {
		d.AddUndefined( 4 );
	}
}

// 5: AddCurvedMark, and how far to the right of the mark's start the second grapheme's first stroke starts.
static void AddMarkBesideStroke( CDiffFrame& d, const CArcRef& mark )
{
	AddCurvedMark( d, mark, -LeftwardBend( mark ) );
	d.Add( RighterBy( d.Hypothesis( 4 ).Segment( 1 )->First(), mark->First() ) / d.Width() );
}

static void NativePatternC7907( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !CompareWithMarkedIfUndecided( d,
		GuardVoteAndContours( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}
	d.Add( WhiteHillOf( d.GetContourPart( -120, -60 ), 90, d.LineThickness() ) );
	// The hook's presence is a feature of its own: false means a first grapheme without a hook,
	// Undefined means no first grapheme at all.
	d.Add( { SegmentBend( h1, 1 ), h1.IsPresent() ? h1.Arc( 3 ).IsPresent() : Undefined } );
	if( h2.IsPresent() ) {
		AddMarkBesideStroke( d, h2.Arc( 6 ) );
		d.Add( { SegmentAngle( h2, 1 ), SegmentAngle( h2, 2 ) } );
	} else {
		// Five values of AddMarkBesideStroke and two angles.
		d.AddUndefined( 7 );
	}
}

static void NativePatternC7908( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !CountedRulesWithoutSoleSecond( d ) ) {
		return;
	}
	AddRecognisersAndSurplus( d );
	AddSeparateContours( d, 60, -90 );
	d.Add( SegmentBend( h1, 1 ) );
	if( h2.IsPresent() ) {
		AddMarkBesideStroke( d, h2.Arc( 3 ) );
		d.Add( LeftwardBend( h2.Segment( 1 ) ) );
	} else {
		d.AddUndefined( 6 );
	}
}

// A lead of the second variant counts only if its mark (5) does not reach beyond the end of its stroke (2).
static void NativePatternC7909( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 2 );
	const auto mark = h2.Arc( 5 );
	// It dereferences the mark and the stroke, so it stands last in the conditions below, after
	// Leads has held for the second variant, and behind h2.IsPresent() in the features.
	const auto overhang = [&] { return RighterBy( mark->Right(), stroke->Last() ); };
	// An overhang of 1 pixel still lets the second variant's lead count, one of 2 pixels cancels
	// it. The first of its two leads also needs a vote below 3; the second does not ask for the
	// vote.
	if( !( GuardVoteAndContours( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < 3 && overhang() <= Px( 1 ) )
		&& d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && overhang() <= Px( 1 ) ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersAndSurplus( d );
	const auto top = d.Tools()->GetContourPart( TopHalfExtremum( d, -145 ), TopHalfExtremum( d, -35 ) );
	d.Add( UpCrashOf( top, d.LineThickness() ) );
	d.Add( h2.IsPresent() ? mark->DestPointIndex() == stroke->DestPointIndex() : Undefined );
	// Negative when the mark stops short of the stroke's end, since the overhang keeps its sign.
	d.Add( h2.IsPresent() ? overhang() / mark->Rect().DiagonalLength() : Undefined );
}

static void NativePatternC7910( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersAndSurplus( d );
	// The bend and the hook's strictness are measured just on a character of one contour; a broken
	// one gets Undefined for both.
	const bool isWhole = HasContourCount( d, 1 );
	d.Add( isWhole ? SegmentBend( h1, 1 ) : Undefined );
	d.Add( isWhole && HasFoundArc( h1, 3 ) ? ArcTotalStrictness( h1, 3, d.LineThickness() ) : Undefined );
	if( h2.IsPresent() ) {
		const auto mark = h2.Arc( 5 );
		// The mark's direction is taken relative to the stroke's, so a slant shared by the whole
		// character cancels out.
		const TAngle turn = AngleClockWise( TangentAngle( mark ), h2.Segment( 1 )->Angle() );
		d.Add( { LinearitySum( mark ), CFeature::Angle( turn ), mark->TotalLength() / d.LineThickness() } );
	} else {
		d.AddUndefined( 3 );
	}
}

// 2, of a character of two contours: the height of the upper one and the space under it, by the frame's height.
static void AddDotAndSpace( CDiffFrame& d )
{
	const TDistance height = d.FrameHeight();
	// A count of two is not enough: the upper right point and the lowest point have to be on
	// different contours, or the dot and the body below would be the same contour.
	if( d.Tools()->NumberOfContours( Part( 102, height ) ) == 2
		&& !sameContours( d.Extremum( -60 ), d.Extremum( 90 ) ) )
	{
		const auto dot = OutermostContour( d, -60 ), body = OutermostContour( d, 90 );
		// In a frame 100 high, a dot 12 high with its bottom at y = 20 over a body that starts at
		// y = 35 gives 0.12 and 0.15. The space is negative if the body reaches above the dot's
		// bottom.
		d.Add( { dot->Height() / height, LowerBy( body->Extremum( -90 ), dot->Extremum( 90 ) ) / height } );
	} else {
		d.AddUndefined( 2 );
	}
}

// How far the stem and the hook's start bend away from the chord between the stem's top and the hook's corner.
static CFeature BendOverChord( const CDiffFrame& d, const CSegmentRef& stem, const CArcRef& hook )
{
	const auto corner = hook->FindExtremum( 150 ), top = stem->FindExtremum( -100 );
	// Coinciding ends would make a chord of no length, which has no direction to measure across.
	if( corner == top ) {
		return Undefined;
	}
	const CImageSegment chord{ d.At( top ), d.At( corner ) };
	const TDirection across = NormalizeAngle( SafeSegmentAngle( chord ) - 90 );
	// The larger of the two distances counts, and the hook is followed just up to its corner.
	// Distances of 3 and 5 pixels at a width of 50 give 0.1. Stem and hook are dereferenced
	// unchecked, so the caller tests for both.
	return max( NonSignedDistanceFromPointToSegment( hook->GetStartPart( d.At( corner ) )->Extremum( across ), chord ),
		NonSignedDistanceFromPointToSegment( stem->Extremum( across ), chord ) ) / d.Width();
}

// The second grapheme has an optional dot (1). Rules stand between the features: the dot, and a bar well below the top.
static void NativePatternC7911( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const int vote = VoteWithRasterHandicap( d );
	d.Add( CFixedNumber( vote ) );
	// A lead needs the vote on its side. With a vote of 0 no lead decides; with 2 the first
	// variant can win by the first pair of limits, but the second pair asks for a vote of exactly
	// 3, or -3 for the second variant.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && vote > 0 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && vote < 0 )
		&& d.Prefer( V1, d.Leads( V1, 307, 256 ) && vote == 3 ) && d.Prefer( V2, d.Leads( V2, 307, 153 ) && vote == -3 )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	const auto stem = h1.Segment( 1 ), bar = h1.Segment( 2 );
	const TDistance height = d.FrameHeight(), width = d.FrameWidth();
	d.AddStandard( h1, h2 );
	d.Add( { HookTurn( d ), d.Tools()->NumberOfContours( Px( 1 ) ) } );
	d.Add( h1.IsPresent()
		? blackRemainderInRect( h1, RelativeRect( stem->Rect(), 0, 0, 307, 1024 ) ) / d.Width() : Undefined );
	d.Add( LowerBy( d.Extremum( -135 ), d.Frame().top ) / height );
	d.Add( LowerBy( d.Extremum( -45 ), d.Frame().top ) / height );
	d.Add( SpanOfTop( d ) / width );
	// The rules are staged: the features above are already in the frame when a found dot and a low
	// quality of the first variant decide for the second. The features below are added just if
	// this does not happen.
	if( !d.Prefer( V2, HasFoundPoint( h2, 1 ) && d.Quality( V1 ) < Ratio( 307 ) ) ) {
		return;
	}

	AddDotAndSpace( d );
	d.Add( HollowFromAbove( d ) );
	const auto right = d.GetContourPart( -45, 45 ), left = d.GetContourPart( 135, -135 );
	d.Add( { WhiteHillCountOf( right, 180, Part( 102, d.Width() ) ), WhiteHillOf( right, 180, width ) } );
	d.Add( { WhiteHillCountOf( left, 0, Part( 102, d.Width() ) ), WhiteHillOf( left, 0, width ) } );
	// The lambda puts off reading the bar until HasSegment, or a rule in favour of the first
	// variant, has held.
	const auto barDepth = [&] { return LowerBy( bar->SafeRect().top, d.Rect().top ) / d.Height(); };
	d.Add( HasSegment( h1, 2 ) ? barDepth() : Undefined );
	// The second variant is tried first. Both rules for the first variant also require the bar to
	// lie well below the top, so a strong result with a high bar decides nothing here.
	if( !( d.Sole( V2, Unbacked, 307 )
		&& d.Prefer( V2, d.Quality( V2 ) > Ratio( 819 ) && d.Quality( V1 ) < Ratio( 307 ) )
		&& d.Prefer( V1, d.IsSole( V1, Unbacked, 307 ) && barDepth() > Ratio( 102 ) )
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 819 ) && d.Quality( V2 ) < Ratio( 512 )
			&& barDepth() > Ratio( 102 ) ) ) )
	{
		return;
	}

	d.Add( d.Tools()->UniverseObject()->BlackSegmentsLength() / d.Height() );
	d.Add( HasSegment( h1, 1 ) && HasFoundArc( h1, 3 ) ? BendOverChord( d, stem, h1.Arc( 3 ) ) : Undefined );
}

// The table lists this function for both 7912 and 7913, so a change here alters two patterns.
static void NativePatternC7912( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByWeightsFavouring( d, V1 ) ) {
		AddCoveredOr0( d );
		AddBlackAndWhite( d, h1, h2 );
		d.Add( { SegmentBend( h1, 1 ), HookTurn( d ) } );
	}
}

static void NativePatternC7914( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( VoteRulesWithoutSoleSecond( d ) ) {
		AddScoresThenCover( d );
		AddBlackReversedAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		d.Add( { OutlineDentInLines( d, 45, 135 ), sameContours( d.Extremum( 135 ), d.Extremum( -90 ) ) } );
	}
}

static void NativePatternC7915( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByConfidences( d ) ) {
		AddBlackBothWays( d, h1, h2 );
		d.Add( h2.IsPresent() ? h2.Segment( 2 )->DistanceTo( h2.Segment( 3 )->Last() ) / d.Height() : Undefined );
		// Segment 4 of the first grapheme is tested on its own, so its absence gives Undefined
		// even when the grapheme is present.
		d.Add( { SegmentBend( h2, 2 ), HasSegment( h1, 4 ) ? SegmentAngle( h1, 4 ) : Undefined } );
	}
}

// The functions above are static and are reached through this table, so a new one has to be
// entered here. 7905 has no function of its own and refers to 6228. A namespace constant is local
// to its source file by default in C++, and extern makes it visible to others.
extern const CNativePatterns Patterns = {
	{ 7883, NativePatternC7883 }, { 7884, NativePatternC7884 }, { 7885, NativePatternC7885 },
	{ 7886, NativePatternC7886 }, { 7887, NativePatternC7887 }, { 7888, NativePatternC7888 },
	{ 7889, NativePatternC7889 }, { 7890, NativePatternC7890 }, { 7891, NativePatternC7891 },
	{ 7892, NativePatternC7892 }, { 7893, NativePatternC7893 }, { 7894, NativePatternC7894 },
	{ 7895, NativePatternC7895 }, { 7896, NativePatternC7896 }, { 7897, NativePatternC7897 },
	{ 7898, NativePatternC7898 }, { 7899, NativePatternC7899 }, { 7900, NativePatternC7900 },
	{ 7901, NativePatternC7901 }, { 7902, NativePatternC7902 }, { 7903, NativePatternC7903 },
	{ 7904, NativePatternC7904 }, { 7905, SameAs( 6228 ) }, { 7906, NativePatternC7906 }, { 7907, NativePatternC7907 },
	{ 7908, NativePatternC7908 }, { 7909, NativePatternC7909 }, { 7910, NativePatternC7910 },
	{ 7911, NativePatternC7911 }, { 7912, NativePatternC7912 }, { 7913, NativePatternC7912 },
	{ 7914, NativePatternC7914 }, { 7915, NativePatternC7915 } };

} // namespace Native::C7883_CrossedStemWithHook
