// Pairs that are told apart by a dent or a hollow in one side of the outline, and by what one variant's hypothesis
// covers and the other's does not.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5171_DentedOutlines {

// The deepest dent of the top, by the frame's width.
static CFeature TopDent( const CDiffFrame& d, TDirection from )
{
	CImageTools* const tools = d.Tools();
	const CContourPixel right = TopHalfExtremum( d, -30 );
	return UpCrashOf( tools->GetContourPart( d.Extremum( from ), right ), d.FrameWidth() );
}

// The outline's right side, as far as the right half goes down.
static CSingleContourPart* RightSide( const CDiffFrame& d )
{
	return d.Tools()->GetContourPart( d.Extremum( -80 ), RightHalfExtremum( d, 80 ) );
}

// 2: the dent and the hollow of the lower right side, unless the hollow takes most of the width.
static void AddLowerRightHollow( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const auto side = tools->GetContourPart( BottomHalfExtremum( d, -80 ), d.Extremum( 90 ) );
	if( side->IsDefined() && side->WhiteHillHeight( 180 ) < Part( 614, d.FrameWidth() ) ) {
		d.Add( { side->ConvexityUpCrash() / d.FrameWidth(), side->WhiteHillHeight( 180 ) / d.FrameWidth() } );
	} else {
		d.AddUndefined( 2 );
	}
}

// 16: the scores, what the hypotheses cover, and how crooked a segment of the second one is.
static void AddCoverageAndCrookedness( CDiffFrame& d, int segment )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( segment ) ) : Undefined );
}

// The end of the arc (4) lies on the stem (1).
static bool ArcEndsOnStem( const CCompoundRef& h )
{
	return h.Segment( 1 )->HasPoint( h.Arc( 4 )->Last() );
}

// The weight rules, but no lead decides for a first variant whose arc ends on its stem.
static bool PassesOpenArcRules( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	return d.Prefer( V1, d.Leads( V1, 819, 614 ) && !ArcEndsOnStem( h1 ) )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && !ArcEndsOnStem( h1 ) )
		&& d.Lead( V2, 307, 153, Weights )
		&& d.Sole( Weights );
}

static void NativePatternC5171( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	d.Add( TopDent( d, -135 ) );
}

static void NativePatternC5172( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddCoverageAndCrookedness( d, 1 );
	const auto top = d.Tools()->GetContourPart( TopHalfExtremum( d, -150 ), TopHalfExtremum( d, -30 ) );
	d.Add( UpCrashOf( top, d.FrameHeight() ) );
}

static void NativePatternC5173( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( TopDent( d, -135 ) );
	d.Add( AboveBaseLine( d, d.Rect().bottom ) / SmallLetterHeight( d ) );
}

// A wide lead by itself decides only for the second variant.
static void NativePatternC5174( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddCoverageAndCrookedness( d, 1 );
	d.Add( UpCrashOf( d.GetContourPart( 100, -100 ), d.FrameHeight() ) );
}

static void NativePatternC5175( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddCoverageAndCrookedness( d, 1 );
	d.Add( UpCrashOf( d.GetContourPart( 100, -100 ), d.FrameHeight() ) );
}

static void NativePatternC5177( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( HeightInLetters( d ) );
	d.Add( LiftInLetters( d ) );
}

static void NativePatternC5178( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
}

static void NativePatternC5180( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	// The plane has a place for the dent between a pixel and itself, which no outline has.
	d.AddUndefined( 1 );
}

static void NativePatternC5181( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	d.Add( TopDent( d, -135 ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
	d.Add( LowerBy( d.Extremum( 80 ), LeftHalfExtremum( d, 150 ) ) / d.FrameHeight() );
}

static void NativePatternC5182( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	d.Add( MissedInRect( d, h1, h2, d.Rect().RightHalf() ) );
	AddLowerRightHollow( d );
}

// The dent of the left side, and the bulges to the right of the rest of the outline.
static void NativePatternC5184( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddBlackOrOwnRest( d, h2, h1 );
	AddCoveredOrUndefined( d );
	const CContourPixel top = LeftHalfExtremum( d, -120 );
	const CContourPixel bottom = BottomHalfExtremum( d, 150 );
	d.Add( UpCrashOf( tools->GetContourPart( bottom, top ), d.Height() ) );
	const auto rest = tools->GetContourPart( top, bottom );
	d.Add( rest->IsDefined() ? rest->NumberOfBlackHills( 0, Px( 2 ) ) : Undefined );
	AddScoresWithStructDifference( d );
}

static void NativePatternC5185( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && PassesOpenArcRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	d.Add( { d.BlackOrRest( h1, h2, h2, d.Height() ), d.WhiteOrGaps( h1, h2, h1, d.Height() ) } );
	d.Add( TopDent( d, -150 ) );
	const auto bow = h2.Arc( 2 );
	d.Add( h2.IsPresent() ? bow->TotalStrictness() / bow->Height() : Undefined );
	d.Add( h1.IsPresent() ? ArcEndsOnStem( h1 ) || h1.Arc( 4 )->HasPoint( h1.Segment( 1 )->Last() ) : Undefined );
	const auto right = RightSide( d );
	d.Add( BlackHillOf( right, 0, d.FrameHeight() ) );
}

// The dent of the bottom, the hollow of the left side, and the holes.
static void NativePatternC5188( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( 307, 153, TwoWeights ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.Pair()->VectorRecognizerDiffLevel() );		// 0, not undefined, where the pair has none
	AddCoveredOrUndefined( d );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );

	const CContourPixel lowerRight = BottomHalfExtremum( d, 30 );
	const CContourPixel lowerLeft = BottomHalfExtremum( d, 135 );
	d.Add( UpCrashOf( tools->GetContourPart( lowerRight, lowerLeft ), d.Height() ) );
	const auto left = tools->GetContourPart( lowerLeft, LeftHalfExtremum( d, -135 ) );
	d.Add( WhiteHillOf( left, 0, d.Height() ) );
	const auto body = tools->GetContour( lowerRight );
	d.Add( body->Height() > Part( 819, d.FrameHeight() ) ? body->NumberOfLargeInside( Px( 1 ) ) : Undefined );
	const auto bow = h2.Arc( 2 );
	d.Add( h2.IsPresent() && bow.IsPresent() ? bow->MaxStrictness() / bow->Height() : Undefined );
}

// One structural result is enough to go on here; one feature more when there are both.
static void NativePatternC5189( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto line = h2.Segment( 1 );
	if( !( d.RectGuard() && d.DontChoose( !d.HasStruct( V1 ) && !d.HasStruct( V2 ) ) && PassesOpenArcRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	const auto left = d.GetContourPart( 100, -100 );
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 2 ) ) : Undefined );
	d.Add( h2.IsPresent() ? line->Angle() : Undefined );
	const auto right = RightSide( d );
	const CContourPixel bulge = right->IsDefined() ? right->BlackHillLocation( 0 ) : CContourPixel();
	d.Add( bulge.IsDefined() ? HigherBy( bulge, SafeRectCenter( d.Frame() ) ) / d.FrameHeight() : Undefined );

	// The plane takes some of the scores a second time.
	d.Add( d.Pair()->DiffRasterWeights() );
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	d.AddQualities();
	d.Add( h2.IsPresent()
		? AboveBaseLine( d, CImageSegment( line->First(), line->Last() ).Middle() ) / SmallLetterHeight( d )
		: Undefined );
}

static void NativePatternC5190( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddBlackOrOwnRest( d, h1, h2 );
	AddLowerRightHollow( d );
	d.Add( AboveBaseLine( d, d.Rect().bottom ) / SmallLetterHeight( d ) );
}

static void NativePatternC5191( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddBlackOrOwnRest( d, h1, h2 );
	AddCoveredOrUndefined( d );
	AddScores( d );
}

// The dent of the right side counts only where the second hypothesis lacks its fourth element.
static void NativePatternC5192( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddCoverageAndCrookedness( d, 2 );
	d.Add( h2.IsPresent() && !h2.Segment( 4 ).IsPresent()
		? UpCrashOf( d.GetContourPart( -60, 90 ), d.FrameWidth() ) : Undefined );
}

static void NativePatternC5193( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	const auto left = d.Tools()->GetContourPart( LeftHalfExtremum( d, 135 ), LeftHalfExtremum( d, -135 ) );
	d.Add( WhiteHillOf( left, 0, d.LineThickness() ) );
	d.AddRecognisers();
}

extern const CNativePatterns Patterns = {
	{ 5171, NativePatternC5171 }, { 5172, NativePatternC5172 }, { 5173, NativePatternC5173 },
	{ 5174, NativePatternC5174 }, { 5175, NativePatternC5175 }, { 5176, NativePatternC5175 },
	{ 5177, NativePatternC5177 }, { 5178, NativePatternC5178 }, { 5179, NativePatternC5178 },
	{ 5180, NativePatternC5180 }, { 5181, NativePatternC5181 }, { 5182, NativePatternC5182 },
	{ 5183, NativePatternC5175 }, { 5184, NativePatternC5184 }, { 5185, NativePatternC5185 },
	{ 5186, SameAs( 779 ) }, { 5187, SameAs( 780 ) }, { 5188, NativePatternC5188 },
	{ 5189, NativePatternC5189 }, { 5190, NativePatternC5190 }, { 5191, NativePatternC5191 },
	{ 5192, NativePatternC5192 }, { 5193, NativePatternC5193 } };

} // namespace Native::C5171_DentedOutlines
