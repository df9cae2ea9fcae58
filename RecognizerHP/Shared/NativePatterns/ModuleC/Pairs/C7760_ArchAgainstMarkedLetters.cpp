// The arch (1) with an optional left leg (2) is told from letters with marks and from shapes of several strokes.
#include "MarkedStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7760_ArchAgainstMarkedLetters {

// The two marks of the shapes are added last, after the general comparison of black and white.
static void NativePatternC7760( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByConfidencesCounting( d ) ) {
		AddBlackAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		d.Add( HollowFromBelow( d ) );
		AddEighthArcMark( d );
	}
}

static void NativePatternC7761( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( OpenByWeights( d ) ) {
		// Tells whether strokes 1 and 2 meet. Undefined is kept for a missing hypothesis, so it is
		// not mixed up with strokes that stay apart.
		d.Add( h2.IsPresent() ? hasCommonPoints( h2.Segment( 1 ), h2.Segment( 2 ) ) : Undefined );
		AddWhiteThenBlacksOrRests( d );
	}
}

// The guard and the leads, where the second variant needs nearly the widest there is.
static bool GuardAndWidestLeads( CDiffFrame& d )
{
	// The gap for the second variant is tried only after the wide leads have left the case open.
	// The callers add their own rule for the sole result.
	return d.Guard() && WideLeadRules( d ) && SecondByGapRule( d, 921 );
}

static void NativePatternC7762( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !DescribeSidesIfUndecided( d, GuardAndWidestLeads( d ) && d.Sole( Weights, 0 ) ) ) {
		return;
	}
	// Positive where stroke 1 reaches lower than arc 2. The rectangles are used, so it does not
	// matter which end of the stroke is the lower one.
	d.Add( h2.IsPresent()
		? LowerBy( h2.Segment( 1 )->SafeRect().bottom, h2.Arc( 2 )->SafeRect().bottom ) / d.Height() : Undefined );
	// The limit grows with the letter, so specks are left out in the same proportion at each size.
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
	// Decides nothing, but the element must not be empty.
	if( HasSegment( h2, 6 ) ) {
		h2.Segment( 6 )->SafeRect();
	}
}

static void NativePatternC7764( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The leads are not symmetrical: with the majority the second variant is held to 921 where the
	// first has 614. The sole result can decide only for the first variant.
	if( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& d.Lead( V1, 307, 409, Unanimous ) && SecondByGapRule( d, 921 ) && d.Sole( V1, Weights, 0 ) )
	{
		AddStandardWithoutLevels( d );
	}
}

static void NativePatternC7765( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeightsFavouring( d, V1 ) ) {
		AddCoveredOr0( d );
		AddBlackAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	}
}

// Each element compares the hypotheses in its own order: the cover and the white from the first,
// the black from the second.
static void NativePatternC7766( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByWeights( d ) ) {
		AddCoveredOr0( d );
		d.Add( { CoveredLead( d, h1, h2 ), d.Black( h2, h1 ), d.White( h1, h2 ) } );
		d.Add( LengthOfSegment( h2, 3, d.LineThickness() ) );
	}
}

static void NativePatternC7767( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	const auto mark = h2.Arc( 4 );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	AddSeparateContours( d, 60, -90 );
	d.Add( OutlineDentInLines( d, -135, -45 ) );
	// The mark is measured on two scales, its height against the letter and its diagonal against
	// the line. A mark 12 across with a line of 4 gives 3 for the second.
	d.Add( h2.IsPresent() ? mark->Height() / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? mark->Rect().DiagonalLength() / d.LineThickness() : Undefined );
}

// 17: as OpenByConfidencesCounting, but the sole result decides only for the first variant.
static bool OpenWithoutSoleSecond( CDiffFrame& d )
{
	// A sole result of the second variant does not end the chain here, so such a case goes on to
	// the scores and the caller's elements.
	return ScoreIfUndecided( d,
		GuardVoteAndContours( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) );
}

static void NativePatternC7768( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenWithoutSoleSecond( d ) ) {
		d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
		AddSeparateTopUnlessFlat( d );
		d.Add( OutlineDentInLines( d, -135, -45 ) );
		AddFifthArcMark( d );
	}
}

static void NativePatternC7769( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Both options are set by name, and the rules run only if the vote has left the case open.
	if( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) {
		d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		// The right side is taken from slightly above the middle down to the lower right, so a
		// dent near the upper right corner is not counted.
		d.Add( { UpCrashOf( d.GetContourPart( -30, 45 ), d.FrameWidth() ), HollowFromBelow( d ) } );
	}
}

// The second grapheme has an accent (7), which may touch its strokes (1, 2, 6).
static void NativePatternC7772( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVoteCounting( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	if( !h2.IsPresent() ) {
		// Five Undefined match the two elements of the bar, the two of the accent and roof, and
		// the one for the touch.
		d.AddUndefined( 5 );
		return;
	}
	// The bar and the roof are optional, so each is tested before it is read. The other strokes
	// are read without a test once the hypothesis is present.
	const auto left = h2.Segment( 1 ), right = h2.Segment( 2 ), bar = h2.Segment( 3 ), accent = h2.Segment( 7 );
	const auto roof = h2.Arc( 6 );
	d.Add( { bar.IsPresent(), bar.IsPresent() ? bar->Length() / d.Width() : Undefined } );
	// Comparing indices asks whether the accent ends exactly where the left stroke starts. The
	// next element is wider and accepts any shared point with one of the three strokes.
	d.Add( { accent->DestPointIndex() == left->SourcePointIndex(), roof.IsPresent() } );
	d.Add( hasCommonPoints( left, accent ) || hasCommonPoints( right, accent )
		|| ( roof.IsPresent() && hasCommonPoints( roof, accent ) ) );
}

// The second grapheme: two arcs and two strokes (4, 5) under an accent (3).
static void NativePatternC7774( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && d.Tools()->NumberOfContours( Px( 1 ) ) == 2 )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	if( !h2.IsPresent() ) {
		d.AddUndefined( 3 );
		return;
	}
	const auto accent = h2.Segment( 3 );
	d.Add( accent->Length() / d.LineThickness() );
	// True where the end of the accent lies on either arc.
	d.Add( h2.Arc( 2 )->HasPoint( accent->Last() ) || h2.Arc( 1 )->HasPoint( accent->Last() ) );
	// The accent is left out of the body, or the top of the body would move up with it and spoil
	// the distance below.
	const CImageRect body =
		RectUnion( h2.Arc( 1 )->Rect(), h2.Arc( 2 )->Rect(), h2.Segment( 4 )->Rect(), h2.Segment( 5 )->Rect() );
	// How high the accent starts above the body, in lines: a body top at y 20 and a start at y 8
	// with a line of 4 give 3.
	d.Add( LowerBy( body.top, accent->First() ) / d.LineThickness() );
}

static void NativePatternC7776( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !DescribeSidesIfUndecided( d, GuardAndWidestLeads( d ) && d.Sole( Weights ) ) ) {
		return;
	}
	const auto upper = h2.Arc( 2 ), lower = h2.Arc( 3 );
	// Both arcs are needed for the three elements, so one missing arc makes them all Undefined,
	// the height of stroke 1 included.
	if( HasFoundArc( h2, 3 ) && upper.IsPresent() ) {
		const int top = min( upper->SafeRect().top, lower->SafeRect().top );
		// Positive where the upper arc ends below the start of the lower one.
		d.Add( LowerBy( upper->Last(), lower->First() ) / d.Height() );
		// The full height of the two arcs together: tops at 10 and 34 and a lower bottom at 58 in
		// a letter 60 high give 0.8.
		d.Add( { LowerBy( lower->SafeRect().bottom, top ) / d.Height(), h2.Segment( 1 )->Height() / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7777( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The wide lead can decide only for the second variant, the narrow one for both.
	if( ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous, 0 ) && d.Sole( V2, Unanimous ) ) )
	{
		d.Add( { HollowFromAbove( d ), h2.IsPresent() ? LinearitySum( h2.Arc( 1 ) ) : Undefined } );
		d.Add( HasFoundArc( h1, 2 ) ? h1.Arc( 2 )->LeftDimentionlessLinearity() : Undefined );
	}
}

static void NativePatternC7778( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( DescribeSidesIfUndecided( d,
		GuardAndWidestLeads( d ) && d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 102 ) ) )
	{
		// Arc 6 comes before arc 5, and this order is part of the output.
		d.Add( { OptionalArcWidth( d, h2, 6 ), OptionalArcWidth( d, h2, 5 ) } );
	}
}

// The second grapheme: an open bowl (1) with an optional stem (2).
static void NativePatternC7781( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// The sides are measured against the frame, while the elements of the bowl below use the size
	// of the letter.
	const TDistance height = d.FrameHeight(), width = d.FrameWidth();
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( { UpCrashOf( bottom, height ), WhiteHillOf( bottom, 0, width ) } );
	d.Add( { UpCrashOf( d.GetContourPart( -45, 45 ), width ), UpCrashOf( d.GetContourPart( -135, -45 ), height ) } );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, width ) );
	const auto bowl = h2.Arc( 1 );
	const auto stem = h2.Segment( 2 );
	// The bowl must be open by more than a line. With a line of 4 and ends 3 apart it counts as
	// closed, and five Undefined take the place of its elements.
	if( !( h2.IsPresent() && DistanceBetweenPoints( bowl->First(), bowl->Last() ) > d.LineThickness() ) ) {
		d.AddUndefined( 5 );
		return;
	}
	d.Add( RighterBy( d.Rect().right, bowl->Last() ) / d.Width() );
	// How high the bowl starts above the bottom of the letter.
	d.Add( LowerBy( d.Rect().bottom, bowl->First() ) / d.Height() );
	// Negative where the bowl ends to the left of its start.
	d.Add( RighterBy( bowl->Last(), bowl->First() ) / d.Width() );
	d.Add( stem.IsPresent() ? RighterBy( bowl->Extremum( -135 ), stem->SafeRect().left ) / d.Width() : Undefined );
	d.Add( stem.IsPresent() ? RighterBy( bowl->Extremum( -70 ), stem->Last() ) / bowl->Width() : Undefined );
}

// A perfect arch with a notch between its leg and its top wins at once.
static void NativePatternC7782( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const TDistance line = d.LineThickness();
	const CContourPixel foot = d.Extremum( 135 ), shoulder = d.Extremum( -45 );
	// From the lower left clockwise to the upper right, the outline passes the left side and the
	// top, which is where the notch between leg and top would lie.
	const auto back = d.Tools()->GetContourPart( foot, shoulder );
	// Added before the rules, so these two elements come first and are put out even when the notch
	// decides the case.
	d.Add( { UpCrashOf( back, line ), WhiteHillOf( back, 90, line ) } );
	// All three conditions must hold: a very good first variant, a clearly weaker second one and a
	// notch of real depth. Otherwise the weak rules are tried.
	if( !( d.Prefer( V1, d.Quality( V1 ) >= Ratio( 1013 ) && d.Quality( V2 ) < Ratio( 819 )
			&& HasWhiteHill( back, 90, Part( 819, line ) ) )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	// The second element has three states: the leg is there, the leg is missing, or there is no
	// first hypothesis at all.
	d.Add( { d.Black( h1, h2 ), h1.IsPresent() ? h1.Arc( 2 ).IsPresent() : Undefined } );
	const CContourPixel top = d.Extremum( -120 );
	// The two spans share the top point: a foot at x 10, a top at 30 and a shoulder at 70 in a
	// frame 80 wide give 0.25 and 0.5.
	d.Add( { RighterBy( top, foot ) / d.FrameWidth(), RighterBy( shoulder, top ) / d.FrameWidth() } );
	// Two equal pixels have no direction between them.
	d.Add( top != foot ? DirectionOfPixels( top, foot ) : Undefined );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

// The second grapheme may have a ring (3) or a stroke (4) on top.
static void NativePatternC7784( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !OpenWithoutSoleSecond( d ) ) {
		return;
	}
	AddDifferencesAndSeparateTop( d );
	d.Add( HollowFromBelow( d ) );
	// A missing ring gives false and a missing hypothesis Undefined. The height of the ring
	// follows only if the arc was found.
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
	d.Add( HasFoundArc( h2, 3 ) ? h2.Arc( 3 )->Height() / d.Height() : Undefined );
	d.Add( HasSegment( h2, 4 ) ? h2.Segment( 4 )->Rect().DiagonalLength() / d.LineThickness() : Undefined );
}

// The second grapheme: two arcs under a roof of two strokes (4, 5).
static void NativePatternC7785( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	// Both branches fill one and the same element. With a single contour it is the hollow opening
	// downwards in the upper outline; with several it is the dents of the uppermost contour,
	// provided the top and the bottom lie on different ones.
	if( tools->NumberOfContours( Px( 2 ) ) == 1 ) {
		const auto upper = tools->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, 45 ) );
		d.Add( WhiteHillOf( upper, -90, d.LineThickness() ) );
	} else {
		d.Add( sameContours( d.Extremum( -90 ), d.Extremum( 90 ) )
			? Undefined : OutermostContour( d, -90 )->ConvexityCrash() / d.LineThickness() );
	}
	// The joints, the white along the arch and the shape of the roof are added in this fixed
	// order.
	AddRoofJoints( d );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->WhiteSegmentsLength() / d.Width() : Undefined );
	AddRoofShape( d );
}

static void NativePatternC7786( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The second variant has one more lead of its own after the wide ones, and its sole result is
	// held to 512.
	if( !( d.Guard() && WideLeadRules( d ) && d.Lead( V2, 307, 512, Unanimous ) && d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 512 ) ) )
	{
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddDentsOfThreeSides( d );
}

static void NativePatternC7787( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !DescribeSidesIfUndecided( d, d.Guard() && WideLeadRules( d ) && d.Sole( Weights, 0 ) ) ) {
		return;
	}
	const auto arch = h1.Arc( 1 );
	// The second arc is optional and is left to OptionalArcWidth, while the arch is read directly
	// once the hypothesis is present.
	d.Add( { h1.IsPresent() ? arch->Width() / d.Width() : Undefined, OptionalArcWidth( d, h1, 2 ) } );
	// Positive where the arch ends below its start.
	d.Add( h1.IsPresent() ? LowerBy( arch->Last(), arch->First() ) / d.Height() : Undefined );
}

static void NativePatternC7788( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Both leads speak for the first variant alone. The second can be chosen only by the last
	// rule, the sole result.
	if( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Weights ) ) {
		d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	}
}

// Several numbers share one target, such as 7779 and 7780 with 5494, so a change to that pattern
// reaches all of them.
extern const CNativePatterns Patterns = {
	{ 7760, NativePatternC7760 }, { 7761, NativePatternC7761 }, { 7762, NativePatternC7762 }, { 7763, SameAs( 5758 ) },
	{ 7764, NativePatternC7764 }, { 7765, NativePatternC7765 }, { 7766, NativePatternC7766 },
	{ 7767, NativePatternC7767 }, { 7768, NativePatternC7768 }, { 7769, NativePatternC7769 }, { 7770, SameAs( 5881 ) },
	{ 7771, SameAs( 5404 ) }, { 7772, NativePatternC7772 }, { 7773, SameAs( 6960 ) }, { 7774, NativePatternC7774 },
	{ 7775, SameAs( 6883 ) }, { 7776, NativePatternC7776 }, { 7777, NativePatternC7777 }, { 7778, NativePatternC7778 },
	{ 7779, SameAs( 5494 ) }, { 7780, SameAs( 5494 ) }, { 7781, NativePatternC7781 }, { 7782, NativePatternC7782 },
	{ 7783, SameAs( 5404 ) }, { 7784, NativePatternC7784 }, { 7785, NativePatternC7785 }, { 7786, NativePatternC7786 },
	{ 7787, NativePatternC7787 }, { 7788, NativePatternC7788 } };

} // namespace Native::C7760_ArchAgainstMarkedLetters
