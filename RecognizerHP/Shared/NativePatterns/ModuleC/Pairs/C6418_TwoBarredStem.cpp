// The first grapheme is a stem (1) with an upper (2) and a middle bar (3) on its right. It is told from stems with a
// bowl or a roof, from curves, and from letters under a hook, which its upper bar may pass for.
#include "FrameMeasures.h"
#include "NarrowRules.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6418_TwoBarredStem {

// How far the back bulges to the left rather than to the right, by the frame's height.
static CFeature BackBulge( const CDiffFrame& d )
{
	// The part runs clockwise from just left of the bottom (100) through the left side (180) to
	// the upper left (-120). Both ends are sought in the left half, so a bar's end on the right
	// cannot become one of them.
	const auto back = d.Tools()->GetContourPart( LeftHalfExtremum( d, 100 ), LeftHalfExtremum( d, -120 ) );
	return LeftExcessOf( back, d.FrameHeight() );
}

// 12: qualities, confidences, the struct difference even without both structural results, confidence differences.
static void AddScoresAroundStructDifference( CDiffFrame& d )
{
	// C6418, C6420, C6421 and C6422 share this order. The struct difference sits between the
	// confidences and their differences, so moving a call here shifts the later values in all
	// four.
	d.AddQualities();
	d.AddConfidences();
	d.Add( d.StructDifference() );
	d.AddConfidenceDifferences();
}

static void NativePatternC6418( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.RectGuard() && CloseLeadRules( d, TwoWeights ) ) ) {
		return;
	}

	const CImageRect lower = d.Rect().BottomHalf();
	// With only the first hypothesis present there is nothing to compare it with, so the black it
	// leaves unexplained in the lower half is taken instead. The other three cases, including
	// neither present, go to the comparison.
	d.Add( h1.IsPresent() && !h2.IsPresent()
		? blackRemainderInRect( h1, lower ) / d.Width() : d.Black( h2, h1, lower, d.Width() ) );
	d.Add( BackBulge( d ) );
	AddScoresAroundStructDifference( d );
}

// The second grapheme: a stem (1) with bars (2, 3) centred on its ends.
static void NativePatternC6419( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	if( !( d.RectGuard() && CloseLeadRules( d, Weights ) ) ) {
		return;
	}

	d.Add( { d.BlackOrRest( h1, h2, h1, d.Width() ), d.BlackOrRest( h2, h1, h2, d.Width() ) } );
	// Dereferences the second hypothesis, so it may be called only where that is present, as in
	// the conditional below.
	const auto middleOf = [&]( int bar ) { return h2.Segment( bar )->GetMiddlePoint( Ratio( 512 ) ); };
	// Adds up how far each bar's middle lies to the right of the stem's end that it belongs to.
	// Bars centred on the stem give about 0, and bars that stick out to the right give a positive
	// sum. With middles 4 and 6 to the right and a width of 20 it is (4 + 6) / 20 = 0.5. Offsets
	// to opposite sides cancel out.
	d.Add( h2.IsPresent()
		? ( RighterBy( middleOf( 3 ), stem->Last() ) + RighterBy( middleOf( 2 ), stem->First() ) ) / d.Width()
		: Undefined );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	AddScores( d );
}

// The second grapheme: a stem (1) with an arm and a leg (3).
static void NativePatternC6420( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 307, 102, Unanimous ) && WeightsAloneRule( d ) ) ) {
		return;
	}

	const auto top = tools->GetContourPart( LeftHalfExtremum( d, -120 ), RightHalfExtremum( d, -60 ) );
	// The part passes over the top from the upper left to the upper right, and 90 points down. So
	// this is the depth of a white notch that enters from above, such as the one between a stem
	// and a raised arm.
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	// Positive if the stem ends lower than the leg's bottom, 0 if both stand on the same level,
	// and negative if the leg goes lower.
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 1 )->Last(), h2.Arc( 3 )->Bottom() ) / d.Height() : Undefined );
	AddScoresAroundStructDifference( d );
}

// The second grapheme: a stem with a bowl (2), which should need no gap. The first may have serifs (4, 5).
static void NativePatternC6421( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The first preference lets a fault of the second grapheme decide for the first: its bowl
	// crosses white. The presence test has to stay before the bowl is dereferenced. The narrow
	// lead (307, 102) is then uneven: the first needs nothing more, while the second must also
	// have no white anywhere in the rectangle. Sole results come last, when no lead has settled
	// the pair.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Quality( V1 ) == BEST_QUALITY && h2.IsPresent() && d.Gap( V1 ) > Ratio( 307 )
			&& h2.Arc( 2 )->WhiteSegmentsLength() > 0 && d.Vote() >= 0 )
		&& d.Lead( 819, 614 ) && d.Lead( V1, 307, 102, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 102, Unanimous ) && whiteLengthInRect( h2, d.Rect() ) == 0 )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}

	d.Add( d.WhiteOrGaps( h2, h1, h2, d.Width() ) );
	d.Add( d.Black( h2, h1, d.Rect(), d.Width() ) );
	d.Add( SegmentPresence( h1, 5 ) );
	// How far the serif's end lies from the end of the middle bar (3), in lines. HasSegment is
	// asked because the serif is optional: the grapheme may be present without it.
	d.Add( HasSegment( h1, 4 )
		? DistanceBetweenPoints( h1.Segment( 4 )->Last(), h1.Segment( 3 )->Last() ) / d.LineThickness() : Undefined );
	d.Add( h1.IsPresent()
		? h1.Segment( 3 )->RightDimentionlessLinearity() + h1.Segment( 2 )->LeftDimentionlessLinearity() : Undefined );
	AddScoresAroundStructDifference( d );
	d.Add( { d.Pair()->VectorRecognizerDiffLevel(), d.Pair()->RasterRecognizerDiffLevel() } );
}

// Against a stem under the middle of a roof.
static void NativePatternC6422( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h1.Segment( 2 );
	if( !( d.RectGuard() && CloseLeadRules( d, TwoWeights ) ) ) {
		return;
	}

	// Tells a bar that starts at the stem from a roof centred on it. A level bar of length 20 that
	// starts at the stem's first point has its middle 10 to the right, which gives 10 / 20 = 0.5.
	// One centred over the stem gives 0.
	d.Add( h1.IsPresent()
		? RighterBy( bar->GetSegment().Middle(), h1.Segment( 1 )->First() ) / bar->Length() : Undefined );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	AddScoresAroundStructDifference( d );
}

static void NativePatternC6423( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	// Clockwise from -60 to -120 is 300 degrees: down the right side, along the bottom and up the
	// left. Only the top is left out. Swapping the two numbers would select just that top.
	d.Add( LeftDeviationOf( d.GetContourPart( -60, -120 ), d.FrameWidth() ) );
	AddCoveredOrUndefined( d );
	d.Add( d.Black( h2, h1, d.Rect(), d.Width() ) );
	d.Add( ArcTurn( d, h2, 3, Part( 1536, d.LineThickness() ), false ) );
	d.AddRecognisers();
}

// What sticks out of the right side, across the stem. Never decides by itself.
static void NativePatternC6424( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}

	// One length serves both values below, so they stay comparable with each other: the width when
	// both hypotheses are present, the height when at least one is missing.
	const TDistance length = h1.IsPresent() && h2.IsPresent() ? d.Width() : d.Height();
	d.Add( { d.BlackOrRest( h1, h2, h1, length ), d.BlackOrRest( h2, h1, h2, length ) } );
	const auto right = tools->GetContourPart( RightHalfExtremum( d, -70 ), d.Extremum( 80 ) );
	if( right->IsDefined() ) {
		// The first hypothesis guides if it is present, otherwise the second. If neither is, guide
		// is an absent reference, which is why it is tested once more before its stem is read.
		const auto guide = h1.IsPresent() ? h1 : h2;
		// The normal to the stem. A stem that runs straight down has the angle 90, so 90 - 90 = 0
		// points to the right; a slanted one at 100 gives 10. Without a stem the plain right is
		// taken. A slanted letter is thus measured across its own stem and not across the page.
		const TDirection across = guide.IsPresent() ? NormalizeAngle( guide.Segment( 1 )->Angle() - 90 ) : 0;
		d.Add( right->BlackHillHeight( across ) / d.FrameWidth() );
	} else {
		// Keeps the number of values the same in both branches, so that the later ones do not move
		// up by one place.
		d.Add( Undefined );
	}
	d.Add( { d.Pair()->DiffVectorWeights(), d.Pair()->DiffRasterWeights() } );
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.AddQualities();
}

static void NativePatternC6425( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && TwoWeightsRules( d ) ) ) {
		return;
	}

	AddBlackOrOtherRest( d, h2, h1 );
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->Length() / d.Width() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	// 0 if stroke 2 passes through the start of stroke 1, and larger the further it stays away
	// from it.
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->DistanceTo( h2.Segment( 1 )->First() ) / d.Height() : Undefined );
	d.AddQualities();
	d.AddConfidences();
	d.Add( VectorDiffLevel( d ) );
}

// The second grapheme has a lower bowl (3).
static void NativePatternC6426( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 3 );
	// A wide lead (819, 614) counts for either side. A narrow one counts for the first only if the
	// second's bowl crosses white and the weights back the first, while the second needs just the
	// backing. The bowl is read after the presence test, and that order has to stay.
	if( !( d.Guard() && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 102 ) && h2.IsPresent() && bowl->WhiteSegmentsLength() > 0
			&& d.IsBacked( V1, Weights ) )
		&& d.Lead( V2, 307, 102, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	d.Add( CoveredLead( d, h2, h1 ) );
	d.Add( h2.IsPresent() ? bowl->Height() / bowl->Width() : Undefined );
	// Tells whether the outermost contour at the lower right encloses another one, as it does when
	// the lower bowl is closed.
	d.Add( tools->GetInternalContour( OutermostContour( d, 60 ), d.Rect() )->IsDefined() );
}

static void NativePatternC6427( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddDiffLevelsVectorFirst( d );
	AddCoveredOr0( d );
	// Spelled out because AddBlackAndWhite takes the gaps of the hypothesis whose black it puts
	// first. Here the second's black comes first but the gaps are the first's.
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.LineThickness() ) );
	// True if the upper left and the lower left belong to different contours, so that no single
	// contour forms the back. The dent measured just above has the same two directions as its
	// ends.
	d.Add( !sameContours( d.Extremum( -120 ), d.Extremum( 120 ) ) );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h1.IsPresent() ? AboveBaseLine( d, h1.Segment( 3 )->First() ) / SmallLetterHeight( d ) : Undefined );
	d.Add( FirstArcTurn( d, h2, false ) );
}

static void NativePatternC6428( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const body = OutermostContour( d, 180 );
	// Counts notches that enter from the right (180 points left), such as the white between two
	// bars. It does so only if the leftmost contour reaches nearly the frame's full height. A
	// shorter piece would show only some of the notches, so the value is left undefined.
	d.Add( body->Height() >= Part( 972, d.FrameHeight() )
		? WhiteHillCountOf( SideOf( d, body, -60, 60 ), 180, d.LineThickness() ) : Undefined );
	d.Add( tools->NumberOfContours( 3 * d.LineThickness() ) );
}

// The second grapheme has a mark above, and two struct patterns, in slots 4 and 5.
static void NativePatternC6430( CProgramState& state, CTypifiedObjectBase* out )
{
	// C6430 and C6435, the two patterns here that read slot 5, pass 8 as a third argument. The
	// others read slots 3 and 4 alone and leave it out.
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto alternative = d.Hypothesis( 5 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	// The second share comes from slot 5 whenever that hypothesis is present and falls back on
	// slot 4. With both present, slot 4 is therefore not seen in this value, only in the first of
	// the two black differences below.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( alternative.IsPresent() ? alternative : h2 ) } );
	d.Add( { d.Black( h1, h2 ), d.Black( h1, alternative ) } );
	CConnectedContour* const mark = OutermostContour( d, -90 );
	// The topmost contour counts as a mark only between two limits. One no higher than a line is
	// too thin to have a useful shape, and the lower limit also keeps the divisor above 0. One
	// that takes up most of the frame is the letter's own body, which is what this finds when
	// there is no separate mark.
	d.Add( mark->Height() > d.LineThickness() && mark->Height() < Part( 716, d.FrameHeight() )
		? mark->Width() / mark->Height() : Undefined );
	CConnectedContour* const body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 307 ) ? WhiteHillOf( SideOf( d, body, -90, 90 ), 180, d.FrameHeight() ) : Undefined );
}

static void NativePatternC6432( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 60, 135 ), d.FrameHeight() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

// The second grapheme: a ring (1) under a curved mark (3).
static void NativePatternC6433( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// AddBlackAndWhite has already taken the first's gaps, so this one completes the pair with the
	// second's.
	d.Add( d.White( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	// The width of the foot, from the lower left to the lower right extreme. It is small under a
	// bare stem and larger under a ring: 6 apart in a width of 24 gives 0.25.
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.Width() );
	d.Add( h2.IsPresent() ? mark->Width() / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? mark->RightDimentionlessLinearity() : Undefined );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// ---- Against letters under a hook

static bool IsBarAttached( const CCompoundRef& h )
{
	// Expects a present hypothesis. BarAttachment tests for it, and the rules of C6437 and C6438
	// ask this only after the first has been found to lead.
	return hasCommonPoints( h.Segment( 1 ), h.Segment( 2 ) );
}

static CFeature BarAttachment( const CCompoundRef& h )
{
	return h.IsPresent() ? IsBarAttached( h ) : Undefined;
}

// Between the starts of the upper bar and the stem, by the stem's length.
static CFeature CornerGap( const CCompoundRef& h )
{
	const auto stem = h.Segment( 1 );
	// 0 if the bar starts exactly where the stem does. A gap of 3 on a stem of 30 gives 0.1.
	return h.IsPresent() ? DistanceBetweenPoints( h.Segment( 2 )->First(), stem->First() ) / stem->Length() : Undefined;
}

// 17: the recognisers, the covered shares, and the black both ways in the upper half.
static void AddScoresAndUpperBlack( CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	d.AddRecognisers();
	AddCoveredOr0( d );
	// Only the upper half is compared, since a hook and an upper bar differ there and the strokes
	// below would dilute the difference. C6434 and C6440 use this alone; C6436 to C6439 come
	// through AddScoresAndUpperHalf.
	const CImageRect upper = d.Rect().TopHalf();
	d.Add( { d.Black( h1, h2, upper, d.Height() ), d.Black( h2, h1, upper, d.Height() ) } );
}

// 19: the same, then the gaps both ways in the upper half.
static void AddScoresAndUpperHalf( CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	AddScoresAndUpperBlack( d, h1, h2 );
	const CImageRect upper = d.Rect().TopHalf();
	d.Add( { d.White( h1, h2, upper, d.Height() ), d.White( h2, h1, upper, d.Height() ) } );
}

static void NativePatternC6434( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	AddScoresAndUpperBlack( d, h1, h2 );
	AddDetachedHook( d );
	d.Add( UpCrashOf( d.GetContourPart( 120, -60 ), d.LineThickness() ) );
	d.Add( { SegmentAngle( h1, 2 ), BarAttachment( h1 ), SegmentBend( h1, 1 ) } );
}

// Three struct patterns. A narrow lead of the second grapheme counts only if its arc is bent at all.
static void NativePatternC6435( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto alternative = d.Hypothesis( 5 );
	// The second's curved stroke has the number 5 in the slot 4 pattern and 2 in the slot 5
	// pattern, and either one being bent is enough. A sum of 0 means a stroke straight on both
	// sides, which a plain stem would give as well. The first's leads carry no such condition.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights )
			&& ( ( h2.IsPresent() && LinearitySum( h2.Arc( 5 ) ) > 0 )
				|| ( alternative.IsPresent() && LinearitySum( alternative.Arc( 2 ) ) > 0 ) ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Arc( 5 ) ) : Undefined );
}

// The second grapheme: an arc (1) under a hook (3).
static void NativePatternC6436( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A wide lead of the second counts only if the hook shares no point with the arc. If they
	// touch, the hook may be the first grapheme's upper bar, and the pair goes on to the weaker
	// rules.
	if( !( d.Guard() && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && !hasCommonPoints( h2.Arc( 1 ), h2.Arc( 3 ) ) )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}

	AddScoresAndUpperHalf( d, h1, h2 );
	AddDetachedHook( d );
	d.Add( { SegmentAngle( h1, 2 ), BarAttachment( h1 ), SegmentBend( h1, 1 ) } );
}

static void NativePatternC6437( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	// Both kinds of lead need the upper bar to touch the stem, as a loose bar speaks for a hook.
	// The brackets matter: without them the condition would bind to the narrow lead alone. The
	// second has no lead rule here and can win early only as a sole result.
	if( !( d.Guard()
		&& d.Prefer( V1, ( d.Leads( V1, 819, 614 ) || d.Leads( V1, 307, 153, Unanimous ) ) && IsBarAttached( h1 ) )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}

	AddScoresAndUpperHalf( d, h1, h2 );
	AddSeparateContours( d, 120, -60 );
	d.Add( { SegmentAngle( h1, 2 ), BarAttachment( h1 ) } );
	// Positive if the upper bar starts above the stem's start. With the bar 4 higher and a stem of
	// length 40 it is 4 / 40 = 0.1.
	d.Add( h1.IsPresent() ? LowerBy( stem->First(), h1.Segment( 2 )->First() ) / stem->Length() : Undefined );
	d.Add( { SegmentAngle( h2, 3 ), SegmentAngle( h1, 3 ) } );
}

// The second grapheme: a stem (1) with an arm (2) under a hook (3).
static void NativePatternC6438( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	// Called twice, first with the wide lead that needs no backing, then with the narrow one that
	// must be unanimous. Through && the second call is reached only if the first returned true. In
	// both, the first grapheme also needs its bar attached.
	const auto leadRules = [&]( int quality, int gap, TBacking backing ) {
		return d.Prefer( V1, d.Leads( V1, quality, gap, backing ) && IsBarAttached( h1 ) )
			&& d.Lead( V2, quality, gap, backing );
	};
	if( !( d.Guard() && leadRules( 819, 614, Unbacked ) && leadRules( 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}

	AddScoresAndUpperHalf( d, h1, h2 );
	AddDetachedHook( d );
	d.Add( { SegmentAngle( h1, 2 ), BarAttachment( h1 ), CornerGap( h1 ) } );
	d.Add( h2.IsPresent() ? TangentAngle( h2.Arc( 3 ) ) : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 2 )->First(), stem->First() ) / stem->Height() : Undefined );
}

// The second grapheme: a stem (1) with a roof (2) under a hook (6).
static void NativePatternC6439( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto roof = h2.Segment( 2 );
	const auto hook = h2.Arc( 6 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	AddScoresAndUpperHalf( d, h1, h2 );
	AddDetachedHook( d );
	d.Add( UpCrashOf( d.GetContourPart( 120, -60 ), d.LineThickness() ) );
	d.Add( { SegmentAngle( h1, 2 ), BarAttachment( h1 ), SegmentBend( h1, 1 ), CornerGap( h1 ) } );
	// Four values in either branch: two, one and one here, against AddUndefined( 4 ) below. A
	// value added here has to be counted there too.
	if( h2.IsPresent() ) {
		d.Add( { hook->Height() / d.Height(), TangentAngle( hook ) } );
		d.Add( RighterBy( roof->GetMiddlePoint( Ratio( 512 ) ), h2.Segment( 1 )->First() ) / roof->Width() );
		d.Add( hook->RightDimentionlessLinearity() );
	} else {
		d.AddUndefined( 4 );
	}
}

// The second grapheme: an arc (2) under a hook (3).
static void NativePatternC6440( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), middle = h1.Segment( 3 );
	const auto hook = h2.Arc( 3 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}

	AddScoresAndUpperBlack( d, h1, h2 );
	AddDetachedHook( d );
	d.Add( SegmentAngle( h1, 2 ) );
	// How far down the stem the middle bar starts, as a share of its height: 12 below the start of
	// a stem 30 high gives 0.4.
	d.Add( h1.IsPresent() ? LowerBy( middle->First(), stem->First() ) / stem->Height() : Undefined );
	d.Add( { BarAttachment( h1 ), SegmentBend( h1, 1 ) } );
	if( h2.IsPresent() ) {
		d.Add( { TangentAngle( hook ), hook->Height() / d.Height() } );
		d.Add( RighterBy( h2.Arc( 2 )->First(), SafeRectCenter( hook->Rect() ) ) / d.Width() );
		// The sign tells to which side the hook bends more, which a sum of the two would hide.
		d.Add( hook->LeftDimentionlessLinearity() - hook->RightDimentionlessLinearity() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( h1.IsPresent() ? stem->SignedDistanceToPoint( middle->First() ) / middle->Length() : Undefined );
}

// ---- Against the others

static void NativePatternC6441( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -120 ), d.LineThickness() ) );
	// The arc is asked for separately, as the second hypothesis can be present without it.
	d.Add( h2.IsPresent() && h2.Arc( 3 ).IsPresent() ? d.Turn( h2.Arc( 3 ), d.LineThickness(), false ) : Undefined );
}

// The second grapheme: two strokes (1, 2) joined by a third (3).
static void NativePatternC6442( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto link = h2.Segment( 3 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 120, -120 ), 0, d.FrameHeight() ) );
	d.Add( h2.IsPresent() ? DistanceBetweenPoints( link->First(), h2.Segment( 1 )->First() ) / d.Height() : Undefined );
	// 0 if the joining stroke really ends on the second one. Together with the line above it shows
	// whether the third stroke links the two at the expected places.
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->DistanceTo( link->Last() ) / d.Height() : Undefined );
}

static void NativePatternC6443( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
	d.Add( { SegmentLeftBend( h1, 2 ), SegmentRightBend( h1, 3 ) } );
}

static void NativePatternC6444( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && CloseLeadRules( d, TwoWeights ) ) ) {
		return;
	}

	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	d.Add( BackBulge( d ) );
	AddScores( d );
}

// 6429 and 6431 have no function here: SameAs refers them to patterns 5271 and 6288, so a change
// to either of those reaches these pairs as well.
extern const CNativePatterns Patterns = {
	{ 6418, NativePatternC6418 }, { 6419, NativePatternC6419 }, { 6420, NativePatternC6420 },
	{ 6421, NativePatternC6421 }, { 6422, NativePatternC6422 }, { 6423, NativePatternC6423 },
	{ 6424, NativePatternC6424 }, { 6425, NativePatternC6425 }, { 6426, NativePatternC6426 },
	{ 6427, NativePatternC6427 }, { 6428, NativePatternC6428 }, { 6429, SameAs( 5271 ) },
	{ 6430, NativePatternC6430 }, { 6431, SameAs( 6288 ) }, { 6432, NativePatternC6432 },
	{ 6433, NativePatternC6433 }, { 6434, NativePatternC6434 }, { 6435, NativePatternC6435 },
	{ 6436, NativePatternC6436 }, { 6437, NativePatternC6437 }, { 6438, NativePatternC6438 },
	{ 6439, NativePatternC6439 }, { 6440, NativePatternC6440 }, { 6441, NativePatternC6441 },
	{ 6442, NativePatternC6442 }, { 6443, NativePatternC6443 }, { 6444, NativePatternC6444 } };

} // namespace Native::C6418_TwoBarredStem
