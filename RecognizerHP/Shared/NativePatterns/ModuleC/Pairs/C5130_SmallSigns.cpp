// Pairs of strokes, dots and other small signs. They are told apart by the number and the heights of their contours, by
// a bent side, and by their size and place in the line.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5130_SmallSigns {

// The usual rules on the weights, where a lead of the one variant also has to meet a condition.
template<class TCondition>
static bool WeightsRulesWith( CDiffFrame& d, TVariant checked, const TCondition& holds )
{
	const auto lead = [&]( TVariant v, int quality, int gap, TBacking backing ) {
		return d.Prefer( v, d.Leads( v, quality, gap, backing ) && ( v != checked || holds() ) );
	};
	return lead( V1, 819, 614, Unbacked ) && lead( V2, 819, 614, Unbacked )
		&& lead( V1, 307, 153, Weights ) && lead( V2, 307, 153, Weights ) && d.Sole( Weights );
}

// 4: without the contour recogniser.
static void AddRasterAndVector( CDiffFrame& d )
{
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
}

// 1: how far the outline between two extremes strays to the right of its chord, by the frame's height.
static void AddRightDeviation( CDiffFrame& d, TDirection from, TDirection to )
{
	d.Add( RightDeviationOf( d.GetContourPart( from, to ), d.FrameHeight() ) );
}

static void NativePatternC5130( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.White( h2, h1 ) );
	AddRightDeviation( d, -45, 45 );
}

static void NativePatternC5131( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	d.Add( d.WhiteOrGaps( h2, h1, h2, d.Height() ) );
	AddRightDeviation( d, 135, -135 );
}

// ---- A stroke with a dot below it ----

// Needs no structural result.
static void NativePatternC5132( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.RectGuard() ) {
		return;
	}
	d.Add( d.Pair()->DiffRasterWeights() );
	AddRasterAndVector( d );
	d.AddQualities();
	const CContourPixel top = d.Extremum( -87 ), bottom = d.Extremum( 91 );
	const bool isWhole = sameContours( top, bottom );
	d.Add( isWhole );
	if( isWhole ) {
		d.AddUndefined( 2 );
		return;
	}
	const TDistance dot = d.Tools()->GetContour( bottom )->Height();
	d.Add( dot / d.Height() );
	const CContourPixel strokeEnd = d.Tools()->GetContour( top )->Extremum( 90 );
	d.Add( LowerBy( strokeEnd, d.Frame().top ) > Part( 819, d.FrameHeight() ) ? dot / d.LineThickness() : Undefined );
}

// The deepest dent of a contour by a length, when it is higher than n/1024 of the frame.
static CFeature TallContourDent( const CDiffFrame& d, CConnectedContour* contour, int n, TDistance length )
{
	return contour->Height() > Part( n, d.FrameHeight() ) ? contour->ConvexityCrash() / length : Undefined;
}

// A lead counts only with two contours for the first variant, with one for the second. 17 features.
static void CompareTwoContoursWithOne( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const int count = d.Tools()->NumberOfContours( Px( 1 ) );
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && count == 2 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && count == 1 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && count == 2 )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && count == 1 )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	const CContourPixel top = d.Extremum( -90 );
	d.Add( !sameContours( top, d.Extremum( 90 ) ) );
	d.Add( TallContourDent( d, d.Tools()->GetContour( top ), 614, d.FrameHeight() ) );
}

static void NativePatternC5133( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() ) {
		CompareTwoContoursWithOne( d );
	}
}

// The heights of the uppermost and the lowest contour are those of a stroke and a dot.
static bool IsStrokeOverDot( const CDiffFrame& d, TDistance upper, TDistance lower )
{
	return upper > Part( 614, d.Height() ) && lower < Part( 307, d.Height() ) && lower > Px( 2 );
}

static void NativePatternC5134( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.HeightGuard() && d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	if( sameContours( top, bottom ) ) {
		d.AddUndefined( 2 );
		return;
	}
	const TDistance upper = d.Tools()->GetContour( top )->Height(), lower = d.Tools()->GetContour( bottom )->Height();
	if( d.Prefer( V1, IsStrokeOverDot( d, upper, lower ) ) && d.Prefer( V2, upper <= lower ) ) {
		d.Add( lower / upper );
		d.Add( upper / d.FrameHeight() );
	}
}

static void NativePatternC5135( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.DontChoose( d.Height() < Px( 4 ) ) && d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	const bool isWhole = sameContours( top, bottom );
	d.Add( isWhole );
	d.Add( isWhole ? Undefined : ContourHeightsRatio( d, top, bottom ) );
	d.Add( isWhole ? Undefined : d.Tools()->GetContour( top )->Height() / d.LineThickness() );
}

static void NativePatternC5136( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.DontChoose( d.Height() < Px( 4 ) ) && d.StructGuard() ) ) {
		return;
	}
	d.Add( d.Pair()->DiffRasterWeights() );
	d.Add( d.Pair()->DiffVectorWeights() );
	AddRasterAndVector( d );
	d.AddQualities();
	CConnectedContour* const upper = OutermostContour( d, -90 );
	d.Add( TallContourDent( d, upper, 409, upper->Height() ) );
}

// 2: the black of the first hypothesis alone, and the gaps that a has and b lacks. Without the first hypothesis the
// gaps of the second come first, then the black that it leaves.
static void AddDifferencesOrSecondAlone( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !h1.IsPresent() && h2.IsPresent() ) {
		d.Add( whiteLengthInRect( h2, d.Rect() ) / d.Height() );
		d.Add( blackRemainderInRect( h2, d.Rect() ) / d.Height() );
	} else {
		d.Add( { d.Black( h1, h2 ), d.White( a, b ) } );
	}
}

// The second variant leads only when it fits the lower half without a gap or a rest.
static void NativePatternC5137( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto fitsBelow = [&] {
		const CImageRect half = d.Rect().BottomHalf();
		return whiteLengthInRect( h2, half ) == 0 && blackRemainderInRect( h2, half ) == 0;
	};
	if( !( d.HeightGuard() && d.StructGuard() && WeightsRulesWith( d, V2, fitsBelow ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddDifferencesOrSecondAlone( d, h1, h2 );
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	if( sameContours( top, bottom ) ) {
		d.Add( Undefined );
		return;
	}
	const TDistance upper = d.Tools()->GetContour( top )->Height(), lower = d.Tools()->GetContour( bottom )->Height();
	if( d.Prefer( V1, IsStrokeOverDot( d, upper, lower ) ) ) {
		d.Add( lower / upper );
	}
}

static void NativePatternC5138( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() ) {
		d.AddVote();
		CompareTwoContoursWithOne( d );
	}
}

// ---- The width of the top and of the bottom ----

// The first variant leads only when its second segment starts above the middle of the first.
static void NativePatternC5139( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto startsHigh = [&] {
		return h1.Segment( 1 )->GetMiddlePoint( Ratio( 512 ) ).y > h1.Segment( 2 )->First().y;
	};
	if( !( d.HeightGuard() && d.StructGuard() && WeightsRulesWith( d, V1, startsHigh ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddDifferencesOrSecondAlone( d, h2, h1 );
	AddRightDeviation( d, -135, -45 );
}

// 2: how far apart the corners of the top are, and those of the bottom, by a length.
static void AddEndWidths( CDiffFrame& d, TDistance length )
{
	d.Add( DistanceBetweenPoints( d.Extremum( -120 ).Point(), d.Extremum( -60 ).Point() ) / length );
	d.Add( DistanceBetweenPoints( d.Extremum( 60 ).Point(), d.Extremum( 120 ).Point() ) / length );
}

// 2: the dents between the same corners.
static void AddEndDents( CDiffFrame& d )
{
	d.Add( UpCrashOf( d.GetContourPart( -120, -60 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( 60, 120 ), d.FrameHeight() ) );
}

static void NativePatternC5140( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Guard() ) {
		return;
	}
	AddRasterAndVector( d );
	d.AddQualities();
	AddEndWidths( d, d.FrameWidth() );
	d.Add( UpCrashOf( d.GetContourPart( -60, 60 ), d.FrameHeight() ) );
}

static void NativePatternC5141( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Guard() ) {
		return;
	}
	AddRasterAndVector( d );
	d.AddQualities();
	AddEndWidths( d, d.FrameWidth() );
	AddEndDents( d );
}

static void NativePatternC5142( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Guard() ) {
		return;
	}
	AddRasterAndVector( d );
	d.AddQualities();
	d.Add( d.FrameHeight() / d.FrameWidth() );
	AddEndWidths( d, d.FrameHeight() );
	AddEndDents( d );
}

// ---- A raised sign against a letter on the base line ----

// The second variant wins only near the base line, and by a lead only without gaps.
static bool GroundedSecondRules( CDiffFrame& d )
{
	const auto isGrounded = [&] { return AboveBaseLine( d, d.Frame().bottom ) < Part( 204, SmallLetterHeight( d ) ); };
	const auto isSolid = [&] { return whiteLengthInRect( d.Hypothesis( 4 ), d.Rect() ) == 0; };
	return d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isSolid() && isGrounded() )
		&& d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isSolid() && isGrounded() )
		&& d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && isGrounded() );
}

// A clear lead of the second variant counts only when the character is nearly as high as a small letter.
static bool TallSecondRules( CDiffFrame& d )
{
	return d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.FrameHeight() > Part( 768, SmallLetterHeight( d ) ) )
		&& WeakWeightsRules( d );
}

// 2
static void AddHeightAndLift( CDiffFrame& d )
{
	d.Add( HeightInLetters( d ) );
	d.Add( LiftInLetters( d ) );
}

// 14: the scores, the covered shares, and the black of the second hypothesis alone.
static void AddScoresAndSecondsBlack( CDiffFrame& d )
{
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( d.Hypothesis( 4 ), d.Hypothesis( 3 ) ) );
}

// 1: the sharpest turn of an arc of the second hypothesis.
static void AddTurnOfSecond( CDiffFrame& d, int arc, bool right )
{
	const auto h2 = d.Hypothesis( 4 );
	d.Add( h2.IsPresent() ? d.Turn( h2.Arc( arc ), d.LineThickness(), right ) : Undefined );
}

// The first variant needs no structural result; without it there is one feature less.
static void NativePatternC5143( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.RectGuard() && d.DontChoose( !d.HasStruct( V2 ) ) && GroundedSecondRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddHeightAndLift( d );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->RightDimentionlessLinearity() : Undefined );
}

static void NativePatternC5144( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && TallSecondRules( d ) ) ) {
		return;
	}
	AddScoresAndSecondsBlack( d );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
	d.AddDiffLevels();
	AddHeightAndLift( d );
}

static void NativePatternC5145( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndSecondsBlack( d );
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->Angle() : Undefined );
	AddHeightAndLift( d );
}

static void NativePatternC5146( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && TallSecondRules( d ) ) ) {
		return;
	}
	AddScoresAndSecondsBlack( d );
	d.Add( WhiteHillOf( d.GetContourPart( -45, -135 ), -90, d.FrameHeight() ) );
	d.AddDiffLevels();
	d.Add( HeightInLetters( d ) );
}

static void NativePatternC5147( CProgramState& state, CTypifiedObjectBase* out )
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
	AddHeightAndLift( d );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC5148( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && GroundedSecondRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	d.Add( d.WhiteOrGaps( h2, h1, h2, d.Height() ) );
	AddRightDeviation( d, -135, -45 );
	AddHeightAndLift( d );
}

static void NativePatternC5150( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddRightDeviation( d, -135, -45 );
	d.Add( LiftInLetters( d ) );
}

static void NativePatternC5151( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddRightDeviation( d, -135, 135 );
	d.Add( HeightInLetters( d ) );
}

static void NativePatternC5152( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndSecondsBlack( d );
	AddHeightAndLift( d );
}

// Alike but for their place in the line.
static void NativePatternC5153( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() ) {
		d.Add( LiftInLetters( d ) );
	}
}

// One contour, or two side by side; a speck at either side says nothing.
static void NativePatternC5154( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( d.FrameHeight() / d.LineThickness() );
	CConnectedContour* const right = OutermostContour( d, 0 );
	CConnectedContour* const left = OutermostContour( d, 180 );
	const TDistance speck = Part( 204, d.Frame().DiagonalLength() );
	d.Add( right->Rect().DiagonalLength() > speck && left->Rect().DiagonalLength() > speck
		? interectsClosedClosed( right, left ) : Undefined );
}

// Measures nothing of its own, and so serves many pairs.
static void NativePatternC5155( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
}

// The heights of two contours side by side.
static void NativePatternC5156( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	const TDistance speck = Part( 1536, d.LineThickness() );
	CConnectedContour* const right = OutermostContour( d, 0 );
	CConnectedContour* const left = OutermostContour( d, 180 );
	if( !interectsClosedClosed( right, left ) && right->Rect().DiagonalLength() > speck
		&& left->Rect().DiagonalLength() > speck )
	{
		d.Add( { right->Height() / d.FrameHeight(), left->Height() / d.FrameHeight() } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5157( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndSecondsBlack( d );
	AddRightDeviation( d, -45, 45 );
	d.AddDiffLevels();
	d.Add( LiftInLetters( d ) );
}

// The second grapheme has two struct patterns: h2 or other holds its hypothesis.
static void NativePatternC5158( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), other = d.Hypothesis( 5 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( other.IsPresent() ? other : h2 ) } );
	d.Add( d.Black( h2, h1 ) );
	d.Add( HeightInLetters( d ) );
}

static void NativePatternC5159( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Part( 512, d.FrameHeight() ) ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC5160( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	AddTurnOfSecond( d, 3, false );
	AddTurnOfSecond( d, 4, true );
}

extern const CNativePatterns Patterns = {
	{ 5130, NativePatternC5130 }, { 5131, NativePatternC5131 }, { 5132, NativePatternC5132 },
	{ 5133, NativePatternC5133 }, { 5134, NativePatternC5134 }, { 5135, NativePatternC5135 },
	{ 5136, NativePatternC5136 }, { 5137, NativePatternC5137 }, { 5138, NativePatternC5138 },
	{ 5139, NativePatternC5139 }, { 5140, NativePatternC5140 }, { 5141, NativePatternC5141 },
	{ 5142, NativePatternC5142 }, { 5143, NativePatternC5143 }, { 5144, NativePatternC5144 },
	{ 5145, NativePatternC5145 }, { 5146, NativePatternC5146 }, { 5147, NativePatternC5147 },
	{ 5148, NativePatternC5148 }, { 5149, NativePatternC5148 }, { 5150, NativePatternC5150 },
	{ 5151, NativePatternC5151 }, { 5152, NativePatternC5152 }, { 5153, NativePatternC5153 },
	{ 5154, NativePatternC5154 }, { 5155, NativePatternC5155 }, { 5156, NativePatternC5156 },
	{ 5157, NativePatternC5157 }, { 5158, NativePatternC5158 }, { 5159, NativePatternC5159 },
	{ 5160, NativePatternC5160 } };

} // namespace Native::C5130_SmallSigns
