// The first grapheme is a comb: a stem (1) with an upper (2), a middle (3) and a lower bar (4) on its right. It is told
// from smaller letters under an accent, a hook or dots by whether its upper bar belongs to the stem, and from other
// shapes with a straight back.
#include "FrameMeasures.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6383_CombAgainstAccentedLetters {

// 2: the black both ways in the upper half, by the whole height.
static void AddUpperBlack( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	// Both values cover only the top half of the frame but are divided by its full height, so they
	// share the scale of other measures by height. The order of a and b fixes the order of the two
	// features.
	const CImageRect upper = d.Rect().TopHalf();
	d.Add( { d.Black( a, b, upper, d.Height() ), d.Black( b, a, upper, d.Height() ) } );
}

// 3: whether the top is a contour of its own, the two heights against each other, and the hollow in the top.
static void AddHookAbove( CDiffFrame& d )
{
	// This call puts in two of the three values, the separate top and the ratio of heights, and
	// the next line adds the hollow. Angles follow the image, so -90 is up and the part from -135
	// to -45 is the top outline.
	AddSeparateContours( d, 120, -120 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
}

// The shape shared by these patterns: rules run first in an && chain, and a false result returns
// before the features below are added. Features are then appended in a fixed order, with Undefined
// standing in where a grapheme is absent, so later values keep their positions.
static void NativePatternC6383( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Here and in the patterns below, h1 is the comb and h2 the other grapheme. Either may be
	// absent, so their strokes are dereferenced only behind a presence test or a rule that first
	// asks for that variant's lead.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), bar = h1.Segment( 2 );
	// The && order matters: the starts of bar and stem are compared only once V1 leads. The comb's
	// lead counts only if its upper bar starts less than one line thickness below the start of the
	// stem.
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && LowerBy( bar->First(), stem->First() ) < d.LineThickness() )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	const CImageRect upper = d.Rect().TopHalf();
	// Unlike AddUpperBlack, this pairs the black of the second grapheme against the comb with the
	// white of the comb against the second grapheme.
	d.Add( { d.Black( h2, h1, upper, d.Height() ), d.White( h1, h2, upper, d.Height() ) } );
	AddHookAbove( d );
	d.Add( SegmentBend( h1, 1 ) );
	// This and the next line measure the same corner from both sides: the stem's start against the
	// bar by stem height, then the bar's start against the stem by frame width. The signs keep
	// apart a bar that falls short and one that crosses.
	d.Add( h1.IsPresent() ? bar->SignedDistanceToPoint( stem->First() ) / stem->Height() : Undefined );
	d.Add( h1.IsPresent() ? stem->SignedDistanceToPoint( bar->First() ) / d.Width() : Undefined );
}

static void NativePatternC6384( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	// The rules go from the high quality with a wide gap to the low quality that needs unanimous
	// backing. The last one, for a sole hypothesis, is tried for the comb alone.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddUpperBlack( d, h1, h2 );
	AddHookAbove( d );
	d.Add( SegmentBend( h1, 1 ) );
	// The plain distance is used here, where the previous pattern takes a signed one, so the side
	// on which the stem starts is not recorded.
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->DistanceTo( stem->First() ) / stem->Height() : Undefined );
}

// The second grapheme: an accent (1) over a smaller comb (2). A flat upper bar on an unbroken stem decides late.
static void NativePatternC6385( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), bar = h1.Segment( 2 ), accent = h2.Segment( 1 );
	const auto small = h2.Compound( 2 );
	// The designated initialisers set just these two limits; the other fields of the rule settings
	// keep their defaults.
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	AddScores( d );
	if( h1.IsPresent() ) {
		// Both distances are taken down from the top of the frame and serve twice, first in the
		// late rule and then as features.
		const TDistance toBottom = LowerBy( bar->SafeRect().bottom, d.Rect().top );
		const TDistance toTop = LowerBy( bar->SafeRect().top, d.Rect().top );
		// This rule needs the comb present and comes after the shared features, so a return here
		// skips just the remaining ones. Part takes 1024ths: at a height of 200 px the limit for
		// the bar's bottom is 153 * 200 / 1024, about 29.9 px, so 29 px passes and 30 px does not.
		// The stem must also have no white gap and start on the bar.
		if( !( d.Prefer( V1, d.Quality( V1 ) > Ratio( 512 ) && d.Quality( V2 ) < Ratio( 512 )
				&& toBottom < Part( 153, d.Height() ) && toTop < d.LineThickness() && stem->WhiteSegmentsLength() == 0
				&& bar->ContainsPoint( stem->SourcePointIndex() ) ) ) )
		{
			return;
		}
		d.Add( { toBottom / d.Height(), toTop / d.Height() } );
		d.Add( stem->WhiteSegmentsLength() / d.Height() );
		d.Add( bar->DistanceTo( stem->First() ) / d.Width() );
	} else {
		// Four values match the branch above, which adds two, one and one. Change both together,
		// or the features after them shift.
		d.AddUndefined( 4 );
	}
	// Looks at the right side, where a comb has its gaps. Only hollows deeper than about a tenth
	// of the frame's width are counted.
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, Part( 102, d.FrameWidth() ) ) );
	// The width test prevents a division by zero when the accent is upright. Presence is tested
	// first because accent belongs to h2.
	d.Add( h2.IsPresent() && accent->Width() > 0
		? min( small.Segment( 3 )->Width(), small.Segment( 2 )->Width() ) / accent->Width() : Undefined );
}

static void NativePatternC6386( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// At the same quality the second grapheme needs a gap of 768 where the comb needs 614, so the
	// comb's lead is accepted sooner.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 768, Majority )
		&& WeakMixedRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) )
	{
		return;
	}

	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	AddScores( d );
}

static void NativePatternC6387( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// A clear lead decides nothing, but it needs the frame.
	if( d.Leads( V1, 819, 614 ) ) {
		d.FrameHeight();
	}
	if( !WeakWeightsRules( d ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// The dent in the top is measured only on a single contour. With two, as when an accent stands
	// apart, the feature is Undefined and the count above carries the difference.
	d.Add( contours == 1 ? UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) : Undefined );
}

// Three struct patterns, of which the last is not looked at.
static void NativePatternC6388( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The frame's height is asked for only after V1 leads. It must exceed about 80% of a small
	// letter's height: for 100 px, just under 80 px.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.FrameHeight() > Part( 819, SmallLetterHeight( d ) ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.FrameWidth() ) );
}

// 19: scores, coverage, and whether the back runs straight and unbroken up to the top.
static void AddScoresAndBack( CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	// The lines after the coverage add six of the 19 values, so AddScores and AddCoveredOr0
	// together supply the other 13.
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( UpCrashOf( d.GetContourPart( 135, -90 ), d.LineThickness() ) );
	// True when the topmost point and the lower left one lie on different contours, as with an
	// accent that does not touch the letter below.
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 135 ) ) );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC6389( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( d.Guard() && WeightsRules( d ) ) {
		AddScoresAndBack( d, h1, h2 );
	}
}

// How the second grapheme's arc (1) starts.
static void NativePatternC6390( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScoresAndBack( d, h1, h2 );
	// This has to come before the arc is dereferenced, and its two values stand for the two
	// features at the end.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 2 );
		return;
	}
	const auto toCorner = arc->GetStartPart( arc->Extremum( -135 ) ), toTop = arc->GetStartPart( arc->Extremum( -90 ) );
	// Shows how far the way from the arc's start to its topmost point hangs below that top. It is
	// 0 for an arc that starts at its top; a start 10 px lower on an arc 40 px high gives 0.25.
	d.Add( LowerBy( toTop->SafeRect().bottom, arc->SafeRect().top ) / arc->Height() );
	// A single point or a closed path has no two distinct ends to judge straightness between, so
	// it yields Undefined.
	d.Add( toCorner->HasOnlyOnePoint() || toCorner->IsCircle()
		? Undefined : toCorner->RightLinearity() / arc->Height() );
}

// The second grapheme has a bar (3) across its stem (1).
static void NativePatternC6391( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.White( h2, h1 ), d.Black( h2, h1 ) } );
	// The sign tells on which side of the stem the bar begins, which separates a bar that crosses
	// it from one that starts on it.
	d.Add( h2.IsPresent()
		? h2.Segment( 1 )->SignedDistanceToPoint( h2.Segment( 3 )->First() ) / d.LineThickness() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
}

static void NativePatternC6392( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
}

// The second grapheme: a stem (1) under a hook (4).
static void NativePatternC6393( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto hook = h2.Arc( 4 );
	// The high quality lead is open to both variants, but the lower one with unanimous backing is
	// tried for the comb alone.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddUpperBlack( d, h1, h2 );
	AddHookAbove( d );
	// Positive when the stem starts below the upper bar: 4 px lower on a stem of 80 px gives 0.05.
	// The first pattern's rule compares the same points in the opposite order.
	d.Add( h1.IsPresent() ? LowerBy( stem->First(), h1.Segment( 2 )->First() ) / stem->Height() : Undefined );
	d.Add( h2.IsPresent() ? TangentAngle( hook ) : Undefined );
	d.Add( h2.IsPresent() ? hook->Height() / h2.Segment( 1 )->Height() : Undefined );
}

// The second grapheme: an arc (1) under a hook (3).
static void NativePatternC6394( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 ), hook = h2.Arc( 3 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) ) ) {
		return;
	}
	// A clear lead of the second variant decides nothing, but it needs both arcs.
	if( d.Leads( V2, 819, 614 ) ) {
		hasCommonPoints( arc, hook );
	}
	// At the lower quality the second grapheme's lead counts only if its hook is detached, sharing
	// no point with the arc.
	if( !( d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && !hasCommonPoints( arc, hook ) )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddUpperBlack( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	AddHookAbove( d );
	if( !h2.IsPresent() ) {
		// Replaces the two pairs of values below, all of which read the hook or the arc.
		d.AddUndefined( 4 );
		return;
	}
	d.Add( { TangentAngle( hook ), hook->Height() / d.Height() } );
	const CReciprocal perLine( d.LineThickness() );
	d.Add( { arc->TotalStrictness() * perLine, hook->TotalLength() * perLine } );
}

// The second grapheme has a hook (3) above. The comb's lead counts only where its upper bar touches the stem.
static void NativePatternC6395( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto hook = h2.Arc( 3 );
	// A lambda, so that the strokes are read only when it is called: after V1 is found to lead in
	// the rules, and behind IsPresent for the feature.
	const auto isBarAttached = [&] { return hasCommonPoints( h1.Segment( 1 ), h1.Segment( 2 ) ); };
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && isBarAttached() ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isBarAttached() ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddUpperBlack( d, h1, h2 );
	d.Add( d.White( h1, h2, d.Rect().TopHalf(), d.Height() ) );
	AddDetachedHook( d );
	d.Add( UpCrashOf( d.GetContourPart( 120, -60 ), d.LineThickness() ) );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	d.Add( SegmentAngle( h1, 2 ) );
	d.Add( h1.IsPresent() ? isBarAttached() : Undefined );
	d.Add( { SegmentRightBend( h1, 4 ), SegmentRightBend( h1, 1 ) } );
	d.Add( h2.IsPresent() ? TangentAngle( hook ) : Undefined );
	d.Add( h2.IsPresent() ? hook->Height() / d.Height() : Undefined );
}

static void NativePatternC6396( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -120 ), d.LineThickness() ) );
	// The hook is optional within the second grapheme, so its own presence is tested as well as
	// that of h2.
	d.Add( h2.IsPresent() && h2.Arc( 3 ).IsPresent() ? d.Turn( h2.Arc( 3 ), d.LineThickness(), false ) : Undefined );
}

// Without the recognisers' scores: how straight and tall the way down the back is.
static void NativePatternC6397( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	// Spans from the top of arc 3 to the bottom of arc 10. Both strokes are optional, and one
	// missing makes the value Undefined.
	d.Add( h2.IsPresent() && h2.Arc( 10 ).IsPresent() && h2.Arc( 3 ).IsPresent()
		? LowerBy( h2.Arc( 10 )->SafeRect().bottom, h2.Arc( 3 )->SafeRect().top ) / d.Height() : Undefined );
	// Joins the upper left extremum to the lower left one through the image itself, so the back is
	// measured even when no hypothesis is present. With no such way, the four values below become
	// Undefined.
	const auto back = tools->GetShortestWay( d.At( VectorExtremum( d, -135 ) ), d.At( VectorExtremum( d, 135 ) ) );
	if( back->IsDefined() ) {
		d.Add( back->Height() / d.Height() );
		d.Add( LowerBy( back->Rect().top, d.Rect().top ) / d.Height() );
		d.Add( RighterBy( back->Rect().right, d.Rect().left ) / d.Width() );
		// Adding the deviations to both sides keeps a back that bends left and then right from
		// passing as straight.
		d.Add( ( back->RightLinearity() + back->LeftLinearity() ) / d.Width() );
	} else {
		d.AddUndefined( 4 );
	}
	const auto right = d.GetContourPart( -45, 45 );
	// The limit is about a fifth of the frame's width, twice the one used for the accent over a
	// small comb, so shallower hollows are not counted.
	d.Add( WhiteHillCountOf( right, 180, Part( 204, d.FrameWidth() ) ) );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( DownCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( h1.IsPresent() ? stem->Height() / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? ( stem->RightLinearity() + stem->LeftLinearity() ) / d.Width() : Undefined );
}

// The second grapheme: a ring (1) with an optional tail (2).
static void NativePatternC6398( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 ), tail = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	// Roundness is taken only from a closed ring; an open one gives Undefined rather than a
	// misleading ratio.
	d.Add( h2.IsPresent() && ring->IsCircle() ? ring->TotalStrictness() / ring->Width() : Undefined );
	d.Add( h2.IsPresent() && tail.IsPresent() ? tail->TotalLength() / ring->Width() : Undefined );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
}

static void NativePatternC6399( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	const CImageRect upper = d.Rect().TopHalf();
	// With only the comb present there is no second grapheme to compare, so the black the comb
	// leaves uncovered in the upper half takes its place. Both choices are divided by the width
	// and stay on one scale.
	d.Add( h1.IsPresent() && !h2.IsPresent()
		? blackRemainderInRect( h1, upper ) / d.Width() : d.Black( h2, h1, upper, d.Width() ) );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	d.AddQualities();
	d.AddConfidences();
}

// The functions above are static, so this table is the way to reach them, and each number must
// stay beside its own function. A const object at namespace scope has internal linkage by default;
// extern makes it visible to other units, and the namespace keeps it apart from other tables
// called Patterns.
extern const CNativePatterns Patterns = {
	{ 6383, NativePatternC6383 }, { 6384, NativePatternC6384 }, { 6385, NativePatternC6385 },
	{ 6386, NativePatternC6386 }, { 6387, NativePatternC6387 }, { 6388, NativePatternC6388 },
	{ 6389, NativePatternC6389 }, { 6390, NativePatternC6390 }, { 6391, NativePatternC6391 },
	{ 6392, NativePatternC6392 }, { 6393, NativePatternC6393 }, { 6394, NativePatternC6394 },
	{ 6395, NativePatternC6395 }, { 6396, NativePatternC6396 }, { 6397, NativePatternC6397 },
	{ 6398, NativePatternC6398 }, { 6399, NativePatternC6399 } };

} // namespace Native::C6383_CombAgainstAccentedLetters
