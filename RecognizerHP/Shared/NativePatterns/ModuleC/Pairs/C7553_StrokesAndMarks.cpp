// Pairs whose second grapheme is made of strokes and arcs, some with a mark above. They are told apart by how straight
// those strokes are and by the dents of the outline.
#include "RecurringRuns.h"
#include "WholeOpenings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7553_StrokesAndMarks {

// Where the second grapheme's arc ends within its own rectangle.
static void NativePatternC7553( CProgramState& state, CTypifiedObjectBase* out )
{
	// Sets up the frame from which the rules and the feature values are taken. Hypotheses 3 and 4
	// are the two graphemes of the pair, called V1 and V2 in the rules below.
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A false result ends the pattern before its shape values are added. The functions below rely
	// on the same order: rules first, features after.
	if( !OpenByConfidences( d, { .FirstGap = 256 } ) ) {
		return;
	}
	const auto arc = h2.Arc( 1 );
	d.Add( d.Black( h1, h2 ) );
	// Both distances are signed. With the arc's right edge at 50, its end at 44 and a width of 60
	// this gives -0.1; with its bottom at 80, its end at 68 and a height of 60 the next line gives
	// 0.2. An absent second hypothesis gives Undefined, so the values keep their places.
	d.Add( h2.IsPresent() ? RighterBy( arc->Last(), arc->SafeRect().right ) / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( arc->SafeRect().bottom, arc->Last() ) / d.Height() : Undefined );
}

// 19: ends with the bulge of the outline's lower side.
static bool OpenWithBottomBulge( CDiffFrame& d )
{
	// Callers add their own values only after true. On false the opening has stopped, and nothing
	// may be appended.
	if( !OpenByVote( d ) ) {
		return false;
	}
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	// Directions run clockwise with 90 pointing down, so 45 to 135 is the lower side, -135 to -45
	// the upper, 135 to -135 the left and -45 to 45 the right.
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	return true;
}

static void NativePatternC7554( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenWithBottomBulge( d ) ) {
		// Counts hollows that enter from the right side; 180 points left, into the letter. In the
		// same way -90 is used for hollows from below, 90 for those from above and 0 for those
		// from the left.
		d.Add( WhiteHillCountOf( d.GetContourPart( -60, 60 ), 180, d.LineThickness() ) );
	}
}

static void NativePatternC7556( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !OpenWithBottomBulge( d ) ) {
		return;
	}
	// The references are taken without a presence test, but they are dereferenced only under
	// h2.IsPresent() below.
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	d.Add( SegmentBend( h2, 1 ) );
	// How high the bar's middle lies above the bottom of the letter, in stem heights. A bottom at
	// 100, a middle at 60 and a stem 80 high give 0.5.
	d.Add( h2.IsPresent()
		? LowerBy( d.Rect().bottom, bar->GetMiddlePoint( Ratio( 512 ) ) ) / stem->Height() : Undefined );
	d.Add( SegmentBend( h2, 3 ) );
}

static void NativePatternC7557( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && TwoWeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	// The differences need both hypotheses. When one is missing, four other values take the same
	// four places, so that what follows does not shift.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	} else {
		const TDistance height = d.Height();
		d.Add( { RestOf( d, h1, height ), RestOf( d, h2, height ), GapsOf( d, h1, height ), GapsOf( d, h2, height ) } );
	}
	// Positive when the upper right corner reaches farther right than the lower one: 70 against 64
	// in a width of 60 gives 0.1. The first hypothesis's arc is then measured the same way, which
	// makes the outline and the arc comparable.
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( 45 ) ) / d.Width() );
	const auto arc = h1.Arc( 3 );
	d.Add( h1.IsPresent() ? RighterBy( arc->Extremum( -45 ), arc->Extremum( 45 ) ) / d.Width() : Undefined );
}

// The second grapheme: a stem (1) and a bar (2) that may leave its top.
static void NativePatternC7558( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 2 );
	const TDistance line = d.LineThickness();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// True when the upper right and the lower left extremes lie on different contours, that is,
	// when the letter falls apart between them.
	d.Add( !sameContours( d.Extremum( -45 ), d.Extremum( 135 ) ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), line ) );
	d.Add( SegmentBend( h1, 2 ) );
	// Tells whether the stem and the bar carry the same source point. The next value adds how far
	// from the stem, and on which side of it, the bar begins, in line thicknesses.
	d.Add( h2.IsPresent() ? stem->SourcePointIndex() == bar->SourcePointIndex() : Undefined );
	d.Add( h2.IsPresent() ? stem->SignedDistanceToPoint( bar->First() ) / line : Undefined );
}

// The second grapheme: a ring (1) with a tail (2).
static void NativePatternC7559( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Taken before it is known which hypotheses exist. The dereferences stand behind a presence
	// test or, in the rules, behind a lead of the second variant, and a new use needs the same
	// cover.
	const auto ring = h2.Arc( 1 ), tail = h2.Arc( 2 ), bowl = h1.Arc( 3 ), loop = h1.Arc( 4 );
	// The links are evaluated from left to right and the first false one ends the pattern, so
	// their order is their precedence. The variants are not treated alike: the second one's
	// narrower lead counts only if the tail ends off the ring, and its sole result only if it
	// leaves no black in the upper half.
	if( !( GuardAndVote( d )
		&& d.Prefer( V2, d.Quality( V2 ) > Ratio( 450 ) && h1.IsPresent() && d.Quality( V1 ) < Ratio( 51 )
			&& bowl.IsPresent() && loop.IsPresent() && bowl->RightDimentionlessLinearity() == Ratio( 0 )
			&& loop->SelfCrossAtStart() )
		&& d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && !ring->HasPoint( tail->Last() ) )
		&& d.Sole( V1, Unanimous, 0 )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && blackRemainderInRect( h2, d.Rect().TopHalf() ) == 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// The ring of the second hypothesis is the unit of length, so this needs both hypotheses and
	// not just the two being compared in principle.
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.White( h1, h2, d.Rect(), ring->Height() ) : Undefined );
	d.Add( h2.IsPresent() ? ring->MaxStrictness() / ring->Height() : Undefined );
	d.Add( h2.IsPresent() ? ring->HasPoint( tail->Last() ) : Undefined );
	d.Add( h1.IsPresent() ? bowl->RightDimentionlessLinearity() : Undefined );
	// Arc 4 can be missing from a first hypothesis that is itself present, hence HasFoundArc and
	// not h1.IsPresent().
	d.Add( HasFoundArc( h1, 4 ) ? loop->SelfCrossAtStart() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameHeight() );
}

static void NativePatternC7560( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	// The dent of the upper side is measured against the frame's height, not the line thickness,
	// so it does not depend on how bold the letter is.
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

// True only if the hypothesis accounts for all the black within the letter's rectangle; the
// smallest remainder makes it false. It does not test for presence, so callers put it behind a
// lead or a presence test.
static bool LeavesNothing( const CDiffFrame& d, const CCompoundRef& h )
{
	return blackRemainderInRect( h, d.Rect() ) == 0;
}

// A narrow lead and the sole result; the second variant has to explain the whole image besides.
static bool SecondMustCoverRules( CDiffFrame& d, TBacking ofLead )
{
	const auto h2 = d.Hypothesis( 4 );
	// At both stages the first variant is asked before the second. In the last condition an absent
	// second hypothesis passes without its remainder being looked at, while a present one must
	// leave nothing.
	return d.Lead( V1, 307, 153, ofLead ) && d.Prefer( V2, d.Leads( V2, 307, 153, ofLead ) && LeavesNothing( d, h2 ) )
		&& d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && ( !h2.IsPresent() || LeavesNothing( d, h2 ) ) );
}

static void NativePatternC7561( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The wide lead is open to the first variant alone. The second can win only through the shared
	// rules, where it has to cover the image.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && SecondMustCoverRules( d, TwoWeights ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { SegmentRightBend( h2, 1 ), SegmentLeftBend( h2, 1 ) } );
}

// 6: the differences of the hypotheses, a separate mark on top, and the dent of the upper side from that extreme on.
static void AddMarkAndUpperDent( CDiffFrame& d, TDirection from )
{
	AddBlackReversedAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddSeparateContours( d, 60, -90 );
	// The part ends at -60, a little right of the top. Callers pass -100 or -110; the smaller
	// number starts farther left and so takes in more of the upper side.
	d.Add( UpCrashOf( d.GetContourPart( from, -60 ), d.FrameHeight() ) );
}

// 3: length, direction and bend of the second grapheme's mark, if it is joined to the letter. Answers whether it is.
static bool AddJoinedMark( CDiffFrame& d, int arc )
{
	const auto h2 = d.Hypothesis( 4 );
	// A mark counts as joined when the letter has a single contour at this size limit. Otherwise
	// three undefined values take the places of length, direction and bend.
	if( !( h2.IsPresent() && d.Tools()->NumberOfContours( Px( 2 ) ) == 1 ) ) {
		d.AddUndefined( 3 );
		return false;
	}
	const auto mark = h2.Arc( arc );
	// The length is that of the straight line between the mark's ends, not the way along it. With
	// a tangent of 18 and a line thickness of 6 it is 3.
	d.Add( { preciseDistance( mark->Tangent() ) / d.LineThickness(), TangentAngle( mark ), LeftwardBend( mark ) } );
	return true;
}

static void NativePatternC7563( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The last link names only the second variant, so a sole first result does not decide here.
	if( !( GuardVoteAndContours( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddMarkAndUpperDent( d, -100 );
	const bool isJoined = AddJoinedMark( d, 3 );
	// A true answer from AddJoinedMark implies that the second hypothesis is present, so no
	// further test is needed.
	d.Add( isJoined ? SegmentLeftBend( d.Hypothesis( 4 ), 1 ) : Undefined );
}

static void NativePatternC7564( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Together with the shared rules this makes full cover a condition for the second variant at
	// the wide lead, the narrow lead and the sole result. The first variant has no wide lead here.
	if( !( d.Guard() && d.Prefer( V2, d.Leads( V2, 819, 614 ) && LeavesNothing( d, h2 ) )
		&& SecondMustCoverRules( d, Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( !sameContours( d.Extremum( -135 ), d.Extremum( 135 ) ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.LineThickness() ) );
	// The bends to opposite sides are added into one number: 0.1 to the left in the first stroke
	// and 0.05 to the right in the second give 0.15.
	d.Add( h1.IsPresent()
		? h1.Segment( 1 )->LeftDimentionlessLinearity() + h1.Segment( 2 )->RightDimentionlessLinearity() : Undefined );
}

static void NativePatternC7565( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByConfidencesCounting( d ) ) {
		AddMarkAndUpperDent( d, -100 );
		// The answer is dropped because no further value depends on the joint. The mark is arc 6
		// here.
		AddJoinedMark( d, 6 );
	}
}

static void NativePatternC7566( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddMarkAndUpperDent( d, -110 );
	d.Add( h1.IsPresent() ? LeftwardBend( h1.Segment( 2 ) ) : Undefined );
	// Three outcomes are kept apart: Undefined without a first hypothesis, false when it lacks the
	// arc, true when it has it. The bend of that arc is added separately, with its sign turned so
	// that a bend to the right is positive.
	d.Add( h1.IsPresent() ? h1.Arc( 4 ).IsPresent() : Undefined );
	d.Add( HasFoundArc( h1, 4 ) ? -LeftwardBend( h1.Arc( 4 ) ) : Undefined );
	const bool isJoined = AddJoinedMark( d, 3 );
	d.Add( isJoined ? h2.Arc( 2 )->RightDimentionlessLinearity() : Undefined );
}

// The second grapheme: a stem (1), an optional hook (3) and a mark (5).
static void NativePatternC7567( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	// Six values follow for a present hypothesis: three from the list, two about the hook and the
	// angle between stem and mark. A value added below has to be counted here too.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 6 );
		return;
	}
	const auto stem = h2.Segment( 1 );
	const auto hook = h2.Arc( 3 ), mark = h2.Arc( 5 );
	d.Add( { LinearitySum( stem ), LinearitySum( mark ), TangentAngle( mark ) } );
	d.Add( hook.IsPresent() ? hook->LeftDimentionlessLinearity() : Undefined );
	// Measured from the stem and not from the horizontal, so turning the whole letter leaves it
	// unchanged, unlike the mark's own angle above.
	d.Add( CFeature::Angle( AngleClockWise( stem->Angle(), TangentAngle( mark ) ) ) );
	d.Add( hook.IsPresent() ? d.Turn( hook, d.LineThickness(), false ) : Undefined );
}

static void NativePatternC7568( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .Gap = 307, .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// One part of the outline serves both dents, so they describe the same right side.
	const auto right = d.GetContourPart( -45, 60 );
	d.Add( { UpCrashOf( right, d.FrameWidth() ), DownCrashOf( right, d.FrameWidth() ) } );
	d.Add( { SegmentAngle( h1, 1 ), SegmentAngle( h1, 2 ), SegmentBend( h1, 2 ) } );
	// The signed distance tells on which side of the second stroke the optional arc begins. The
	// presence of the arc is what has to be tested, not just that of the hypothesis.
	d.Add( HasFoundArc( h1, 3 )
		? h1.Segment( 2 )->SignedDistanceToPoint( h1.Arc( 3 )->First() ) / d.Width() : Undefined );
	// The shape of the frame as a plain ratio: 30 wide and 60 high gives 0.5.
	d.Add( d.FrameWidth() / d.FrameHeight() );
}

static void NativePatternC7569( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByConfidences( d ) ) {
		AddBlackBothWays( d, h1, h2 );
		d.Add( { HollowFromAbove( d ), SegmentBend( h2, 1 ) } );
	}
}

static void NativePatternC7571( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 6 );
	// The result is not needed, since the opening's values are all this pattern has.
	OpenByWeights( d );
}

// Maps the pattern numbers to their functions; SameAs takes over the pattern of another number. A
// new function has no effect until it is entered here. The word extern is needed because a const
// object at namespace scope would otherwise be visible in this file only.
extern const CNativePatterns Patterns = {
	{ 7553, NativePatternC7553 }, { 7554, NativePatternC7554 }, { 7555, SameAs( 6145 ) }, { 7556, NativePatternC7556 },
	{ 7557, NativePatternC7557 }, { 7558, NativePatternC7558 }, { 7559, NativePatternC7559 },
	{ 7560, NativePatternC7560 }, { 7561, NativePatternC7561 }, { 7562, SameAs( 5881 ) }, { 7563, NativePatternC7563 },
	{ 7564, NativePatternC7564 }, { 7565, NativePatternC7565 }, { 7566, NativePatternC7566 },
	{ 7567, NativePatternC7567 }, { 7568, NativePatternC7568 }, { 7569, NativePatternC7569 }, { 7570, SameAs( 5881 ) },
	{ 7571, NativePatternC7571 } };

} // namespace Native::C7553_StrokesAndMarks
