// The first grapheme is a pointed cup (arc 1) with an optional stroke (4). It is told from shapes with a stem or a
// second cup below and beside it, and from cups under dots and marks.
#include "CupMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7151_PointedCupAgainstLetters {

// The second grapheme has two cups (1, 2).
static void NativePatternC7151( CProgramState& state, CTypifiedObjectBase* out )
{
	// Handles to both hypotheses and their parts are taken before it is known whether the
	// hypotheses are present. Each use through an arrow below therefore has to stay behind a test
	// of IsPresent.
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h1.Arc( 1 );
	// The chain stops at its first false step and the function returns before it adds any of the
	// measures below. A rule placed further right runs only when those before it let the case
	// through.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}
	d.Add( MissedByFirst( d, d.Rect().BottomHalf() ) );
	d.Add( UpCrashOf( OutlineAroundLowerHalf( d ), d.Height() ) );
	d.Add( WhiteHillCountOf( d.GetContourPart( -135, -45 ), 90, Px( 1 ) ) );
	// The ratio is taken only when the first hypothesis leaves a black remainder of exactly 0 in
	// the rectangle. In other cases Undefined fills the same place, so the measures after it do
	// not shift.
	d.Add( h1.IsPresent() && blackRemainderInRect( h1, d.Rect() ) == 0
		? cup->MaxStrictness() / cup->Height() : Undefined );
	// The floor of Px( 1 ) keeps the divisor above zero when the second cup is flat.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->Height() / max( h2.Arc( 2 )->Height(), Px( 1 ) ) : Undefined );
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
}

// Against a cross, which has a hollow from below.
static void NativePatternC7152( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const CContourPixel left = LeftHalfExtremum( d, -120 ), right = RightHalfExtremum( d, -60 );
	// Angles grow clockwise from the right, with 90 pointing down: in NativePatternC7158, -45 is
	// the upper right and 45 the lower right. The part from the upper right to the upper left
	// extreme thus passes along the bottom, and the order of the two ends matters.
	const auto outer = tools->GetContourPart( right, left );
	// These three measures come before the rules, so they are added even when a rule ends the
	// function early.
	d.Add( WhiteHillOf( outer, -90, d.FrameHeight() ) );
	d.Add( RightDeviationOf( tools->GetContourPart( d.Extremum( 120 ), left ), d.FrameWidth() ) );
	d.Add( RightDeviationOf( tools->GetContourPart( right, d.Extremum( 60 ) ), d.FrameWidth() ) );
	// The height must be exactly 0, and an undefined contour gives false, so a failed search for
	// the outline does not speak for V1.
	const bool isPointed = outer->IsDefined() && outer->WhiteHillHeight( -90 ) == 0;
	const bool isForked = HasWhiteHill( outer, -90, Px( 1 ) );
	// Leads gives a plain truth value that is joined with the shape before Prefer sees it. If V1
	// leads by 819 and 614 but isPointed is false, the first Prefer gets false. The lower limits
	// 307 and 153 are tried after the higher ones and ask for Unanimous as well.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && isPointed )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isForked )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isPointed )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isForked )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.Add( MissedByFirst( d, d.Rect().BottomHalf() ) );
	d.AddRecognisers();
	d.Add( d.CoveredOrUndefined( h1 ) );
}

// The width of the stroke at four fifths of its way by that at one fifth.
static CFeature StemTaper( const CDiffFrame& d, CCalligraphSegment* stem )
{
	// From a point on the middle line of the stem the search goes sideways to the first change
	// from black to white, which is the edge of the stroke on that side. The stem is used without
	// a check, so the caller must know that its hypothesis is present.
	const auto edge = [&]( int n, TDirection side ) {
		return d.Tools()->FindContourPixelFromBlackToWhite( CImageLine( stem->GetMiddlePoint( Ratio( n ) ), side ) );
	};
	const CContourPixel upperLeft = edge( 204, 180 ), upperRight = edge( 204, 0 );
	const CContourPixel lowerLeft = edge( 819, 180 ), lowerRight = edge( 819, 0 );
	// One missing edge makes the width at that level unknown. Equal upper edges mean that there is
	// no upper width to compare with.
	if( !( upperLeft.IsDefined() && upperRight.IsDefined() && lowerLeft.IsDefined() && lowerRight.IsDefined() )
		|| upperLeft == upperRight )
	{
		return Undefined;
	}
	// A lower width of 6 pixels over an upper one of 4 gives 1.5, so values above 1 mean a stroke
	// that widens along its way. An upper width under one pixel is counted as Px( 1 ).
	return RighterBy( lowerRight, lowerLeft ) / max( RighterBy( upperRight, upperLeft ), Px( 1 ) );
}

// The second grapheme is a cup (1) on a stem (2), which dents both outer sides.
static void NativePatternC7153( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The two searches start at opposite sides of the frame and run towards each other, both with
	// 256. The points they find bound the outer contour and one end of each side part.
	const CContourPixel leftArm = FirstBlackFrom( d, d.Frame().LeftSide(), 256, 0 );
	const CContourPixel rightArm = FirstBlackFrom( d, d.Frame().RightSide(), 256, 180 );
	const auto outer = tools->GetContourPart( rightArm, leftArm );
	const auto right = tools->GetContourPart( rightArm, d.Extremum( 70 ) );
	const auto left = tools->GetContourPart( d.Extremum( 110 ), leftArm );
	const bool hasSides = right->IsDefined() && left->IsDefined();
	d.Add( outer->IsDefined() ? outer->ConvexityUpCrash( Px( 1 ) ) / d.FrameHeight() : Undefined );
	d.Add( hasSides ? ( right->ConvexityUpCrash( Px( 1 ) ) + left->ConvexityUpCrash( Px( 1 ) ) ) / d.FrameHeight()
		: Undefined );
	// Smooth takes the larger of the two crashes and dented the smaller, so both sides must agree.
	// With crashes of 0 and 3 pixels the larger is not under Px( 1 ) and the smaller is not above
	// the limit, and neither flag is set. Without both sides the two flags are false.
	const bool areSmooth = hasSides && max( right->ConvexityUpCrash(), left->ConvexityUpCrash() ) < Px( 1 );
	const bool areDented = hasSides
		&& min( right->ConvexityUpCrash(), left->ConvexityUpCrash() ) > Part( 512, Px( 3 ) );
	// Both variants need their lead confirmed by the shape of the sides. The last step does
	// without the sides: it wants enough quality for V1, no stroke 4 in the first hypothesis and
	// no second hypothesis at all.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && areSmooth )
		&& d.Prefer( V2, d.Leads( V2, 819, 614, Majority ) && areDented )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && areSmooth )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && areDented )
		&& d.Sole( Weights )
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 153 ) && LacksSegment( h1, 4 ) && !h2.IsPresent() ) ) )
	{
		return;
	}

	// StemTaper reads the stem at once, so the presence of the second hypothesis is tested here.
	d.Add( h2.IsPresent() ? StemTaper( d, stem ) : Undefined );
	d.Add( tools->ThicknessInRect( d.Frame().TopHalf() ) / tools->ThicknessInRect( d.Frame().BottomHalf() ) );
	// Stroke 4 is optional even when the first hypothesis is present, so HasSegment is asked
	// instead of IsPresent.
	d.Add( HasSegment( h1, 4 ) ? h1.Segment( 4 )->Height() / d.LineThickness() : Undefined );
	d.Add( h2.IsPresent() ? stem->Height() / h2.Arc( 1 )->Height() : Undefined );
	d.AddRecognisers();
	AddCoveredOr0( d );
}

// The table at the end lists this function under 7161 as well as 7154, so a change here alters
// both patterns.
static void NativePatternC7154( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackBothWays( d, h1, h2 );
}

static void NativePatternC7155( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackBothWays( d, h1, h2 );
	// The part from -45 to 45 is the right side, and 180 looks from it leftwards into the shape.
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameHeight() ) );
	d.Add( HollowFromAbove( d ) );
}

static void NativePatternC7156( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( IsTopApart( d ) );
	// The height difference between the two ends of the cup is divided by the height of the image,
	// so the size of the writing cancels out.
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 1 )->Last(), h1.Arc( 1 )->First() ) / d.Height() : Undefined );
}

// One contour with a smooth left side is the plain cup.
static void NativePatternC7157( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / SmallLetterHeight( d ) );
	// The count serves both as a measure and in the rule at the end.
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	const auto left = d.GetContourPart( 120, -120 );
	// Here the part runs from the lower left to the upper left, and the hill is looked for to the
	// right. The added Px( 1 ) keeps the divisor above zero.
	d.Add( WhiteHillOf( left, 0, d.Width() + Px( 1 ) ) );
	// IsDefined must stay ahead of the calls on the contour. A separate dot that counts as a
	// contour makes the number 2 and the condition false. The result of Prefer is not used,
	// because nothing follows it.
	d.Prefer( V1, left->IsDefined() && contours == 1 && left->WhiteHillHeight( 0 ) == 0
		&& left->ConvexityUpCrash() < Part( 1843, Px( 1 ) ) );
}

// How far the cup is from the upper right and from the lower right extreme.
static void NativePatternC7158( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The extreme is found by the image tools and passed through d.At before the distance is
	// measured. The cup is read without a check, so both calls below test for the first
	// hypothesis.
	const auto distanceTo = [&]( CImageRect rect, TDirection corner ) {
		return h1.Arc( 1 )->DistanceTo( d.At( tools->VectorExtremumInRect( rect, corner ) ) );
	};
	// The two variants have different limits, so V1 and V2 cannot be exchanged here. On the scale
	// where 204 is one fifth, the gap for V2 must exceed one quarter, and V2 must also be backed
	// unanimously.
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& d.Lead( V1, 307, 768, Unanimous )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 256 ) && d.IsBacked( V2, Unanimous ) )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( h1.IsPresent() ? distanceTo( d.Rect(), -45 ) / d.Height() : Undefined );
	// The search is limited to the bottom half, so a point in the upper half cannot be taken for
	// the lower right extreme.
	d.Add( h1.IsPresent() ? distanceTo( d.Rect().BottomHalf(), 45 ) / d.Height() : Undefined );
}

// The second grapheme is a stem (1) with an arm (arc 2).
static void NativePatternC7159( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h1.Arc( 1 ), arm = h2.Arc( 2 );
	const auto stem = h2.Segment( 1 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	// The second hypothesis goes first here, the reverse of the order in NativePatternC7157.
	AddBlackBothWays( d, h2, h1 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.Height() ) );
	d.Add( h1.IsPresent() ? LowerBy( cup->Last(), cup->First() ) / d.Height() : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, d.Height() ) );
	// Three values in the list and one after it make four, which the other branch matches with
	// AddUndefined( 4 ). A value added to one branch needs its counterpart in the other.
	if( h2.IsPresent() ) {
		d.Add( { stem->Angle(), stem->Width() / d.Width(), arm->LeftDimentionlessLinearity() } );
		d.Add( LowerBy( stem->Last(), arm->First() ) / stem->Height() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( h1.IsPresent() && cup->HasPointWithCurvature( d.LineThickness(), false )
		? CFeature::Angle( cup->AveragePointCurvature( d.LineThickness() ) ) : Undefined );
}

// The left side, and how the cup's stroke (4) lies.
static void NativePatternC7160( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h1.Arc( 1 );
	const auto stroke = h1.Segment( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// The left side is cut in two steps. The first part ends at the upper left extreme of the left
	// half; the second keeps the start but ends at the first part's own extreme towards -60. An
	// undefined first part is left as it is.
	auto left = tools->GetContourPart( d.Extremum( 120 ), LeftHalfExtremum( d, -120 ) );
	if( left->IsDefined() ) {
		left = tools->GetContourPart( d.Extremum( 120 ), left->Extremum( -60 ) );
	}
	d.Add( { WhiteHillOf( left, 0, d.FrameWidth() ), UpCrashOf( left, d.FrameWidth() ) } );
	d.Add( HasSegment( h1, 4 ) ? stroke->Length() / d.Height() : Undefined );
	// Both branches add four values: one angle or Undefined, then the three of the list. The angle
	// compares the stroke's own direction with the line from the end of the cup to the start of
	// the stroke, and is skipped where the cup runs into the stroke.
	if( HasSegment( h1, 4 ) && h2.IsPresent() ) {
		d.Add( !RunsInto( cup, stroke )
			? CFeature::Angle( AngleClockWise( stroke->Angle(), SafeSegmentAngle( { cup->Last(), stroke->First() } ) ) )
			: Undefined );
		d.Add( { stroke->LeftDimentionlessLinearity(), stroke->Length() / d.Height(), stroke->Angle() } );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( SegmentLeftBend( h2, 1 ) );
}

static void NativePatternC7162( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights, 0 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( tools->GetVectorImage().LengthInRect( d.Rect() ) / d.Height() );
	// The biggest contour may be undefined, hence the test. The size limit for the insides follows
	// the height, so it scales with the writing.
	const auto body = tools->GetBiggestContour( d.Frame() );
	d.Add( body->IsDefined() ? body->NumberOfLargeInside( Part( 204, d.Height() ) ) : Undefined );
}

static void NativePatternC7163( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOrUndefined( d );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( HollowFromAbove( d ) );
}

static void NativePatternC7164( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresBothBlacksAndWhite( d );
	d.Add( IsTopApart( d ) );
	d.Add( HollowFromBelow( d ) );
}

// The second grapheme has a mark (2) at the right of its cup.
static void NativePatternC7165( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h2.Arc( 1 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	// The distance is counted in widths of the second grapheme's cup: 1 means that the mark starts
	// one cup width to the right of the cup's first point.
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 2 )->First(), cup->First() ) / cup->Width() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Width() / d.Width() : Undefined );
	// The limit for a contour follows the line thickness here, whereas NativePatternC7157 and
	// NativePatternC7166 use a fixed Px( 1 ).
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	const auto right = tools->GetContourPart( RightHalfExtremum( d, -60 ), d.Extremum( 80 ) );
	d.Add( WhiteHillOf( right, -90, d.FrameHeight() ) );
}

// The second grapheme is a round cup with two dots (3, 4).
static void NativePatternC7166( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( WeightsVerdict( d ) );
	AddUpperHalfAgainstDots( d );
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	AddDotsLevel( d, h2 );
	// The step of the second hypothesis is measured only when the image has one contour; with dots
	// standing apart as contours of their own it is Undefined. The first hypothesis has no such
	// condition.
	d.Add( contours == 1 ? RimStepByRows( h2 ) : Undefined );
	d.Add( RimStepByRows( h1 ) );
	d.Add( FirstArcTurn( d, h1, false ) );
	// Both this and the next measure start from the lower left extreme. If it lies at 10, the
	// lower right one at 30 and the width is 40, the value is 0.5; if both fall on one tip, it is
	// 0.
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.Width() );
	d.Add( RighterBy( d.Extremum( 110 ), d.Extremum( 135 ) ) / d.Width() );
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferencesVectorFirst( d );
}

// The cup leads only without a hollow from below.
static void NativePatternC7167( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Between the lower right and the lower left extreme of the top half, the contour passes along
	// the underside.
	const auto under = tools->GetContourPart( TopHalfExtremum( d, 45 ), TopHalfExtremum( d, 135 ) );
	d.Add( { UpCrashOf( under, d.LineThickness() ), WhiteHillOf( under, -90, d.LineThickness() ) } );
	// Hollows of less than two pixels still count as closed, while NativePatternC7152 asks for
	// exactly 0. An undefined contour does not count as closed.
	const bool isClosedBelow = under->IsDefined() && under->WhiteHillHeight( -90 ) < Px( 2 );
	// For V1 the lead is joined with the shape through Prefer, while V2 goes through Lead with no
	// shape condition. A hollow from below therefore takes away V1's support here and leaves V2's
	// rules as they are.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && isClosedBelow )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isClosedBelow )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( FirstArcTurn( d, h1, false ) );
}

// A const object at namespace scope is local to its source file unless it is declared extern, so
// the word is needed for the table to be seen from outside. Each number is paired with its
// function.
extern const CNativePatterns Patterns = {
	{ 7151, NativePatternC7151 }, { 7152, NativePatternC7152 }, { 7153, NativePatternC7153 },
	{ 7154, NativePatternC7154 }, { 7155, NativePatternC7155 }, { 7156, NativePatternC7156 },
	{ 7157, NativePatternC7157 }, { 7158, NativePatternC7158 }, { 7159, NativePatternC7159 },
	{ 7160, NativePatternC7160 }, { 7161, NativePatternC7154 }, { 7162, NativePatternC7162 },
	{ 7163, NativePatternC7163 }, { 7164, NativePatternC7164 }, { 7165, NativePatternC7165 },
	{ 7166, NativePatternC7166 }, { 7167, NativePatternC7167 } };

} // namespace Native::C7151_PointedCupAgainstLetters
