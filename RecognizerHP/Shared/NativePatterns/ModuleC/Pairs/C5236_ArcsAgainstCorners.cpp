// Pairs whose first grapheme is mostly one arc and whose second one has straight strokes: told apart by the sharpest
// turn of the arc, the straightness of the strokes and the dents in the sides of the outline.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5236_ArcsAgainstCorners {

// The angle from the third stroke of a hypothesis to its first.
static CFeature StrokesAngle( const CCompoundRef& h )
{
	// The presence test must come first, since the strokes are read through the hypothesis.
	// Callers can therefore pass h without a test of their own. The angle is directed, from the
	// third stroke to the first, so the arguments cannot be exchanged.
	return h.IsPresent() ? CFeature::Angle( AngleClockWise( h.Segment( 3 )->Angle(), h.Segment( 1 )->Angle() ) )
		: Undefined;
}

// 18, where the second grapheme has two struct patterns and h2 or other holds its hypothesis.
static void AddForTwoPatterns( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), other = d.Hypothesis( 5 );
	d.AddRecognisers();
	// The hypothesis in other comes first when it is present, and h2 is the fallback. This choice
	// holds for the covered share only: the black and white features below use h2 in either case.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( other.IsPresent() ? other : h2 ) } );
	AddBlackAndWhite( d, h1, h2 );
}

// 3: whether bottom and top lie on different contours; the ratio of their heights, or else the dent between the two
// by a length. The third is always undefined.
static void AddSplitOrDent( CDiffFrame& d, TDistance length )
{
	const CContourPixel bottom = d.Extremum( 100 ), top = d.Extremum( -100 );
	// Both pixels must lie on one contour for the part between them to exist. The flag also tells
	// which of two different measures the next feature holds.
	const bool areApart = !sameContours( bottom, top );
	d.Add( areApart );
	d.Add( areApart ? ContourHeightsRatio( d, bottom, top )
		: UpCrashOf( d.Tools()->GetContourPart( bottom, top ), length ) );
	// Keeps the count at three. Both callers add this group last, so without it their lists would
	// be one feature short.
	d.Add( Undefined );
}

// Leads alone decide, and a modest one asks for more quality than usual.
static bool LeadRules( CDiffFrame& d )
{
	// The wide lead is tried first, and the modest one is reached only if that returns true. C5249
	// and C5252 call this after their guard and use no other rules.
	return d.Lead( 819, 614 ) && d.Lead( 409, 153, Unanimous );
}

// The outline is split at the same two pixels on the right, at 60 and -60. The dent is looked for
// on the long way round the left, with the bottom and the top, and the hills on the short right
// side.
static void NativePatternC5236( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxStrictness() / d.LineThickness() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 60, -60 ), d.FrameWidth() ) );
	const auto right = d.GetContourPart( -60, 60 );
	// Direction 0 points out of the right side and 180 into the character, so bulges and dents of
	// the same part are measured separately.
	d.Add( BlackHillOf( right, 0, d.LineThickness() ) );
	d.Add( WhiteHillCountOf( right, 180, Px( 1 ) ) );
	d.Add( d.FrameWidth() / d.FrameHeight() );
}

static void NativePatternC5237( CProgramState& state, CTypifiedObjectBase* out )
{
	// The third argument is given in C5237 and C5255, the two patterns that call AddForTwoPatterns
	// and so read Hypothesis( 5 ).
	CDiffFrame d( state, out, 8 );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), other = d.Hypothesis( 5 );
	const auto arc = h1.Arc( 1 );
	// There is a way from the start of the first element to the end of the given one.
	const auto isJoined = [&]( const CCompoundRef& h, int last )
		{ return tools->GetShortestWay( h.Arc( 1 )->First(), h.Segment( last )->Last() )->IsDefined(); };
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddForTwoPatterns( d );
	d.Add( h1.IsPresent() ? arc->WhiteSegmentsLength() / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? arc->TotalStrictness() / arc->Height() : Undefined );
	// The stroke whose end is tested depends on the struct pattern: the fourth for h2, the third
	// for other. The lambda reads the hypothesis without a test, so the presence check has to stay
	// in front of the call.
	d.Add( h2.IsPresent() ? isJoined( h2, 4 ) : Undefined );
	// This has three outcomes: yes, no, and Undefined when there is no such hypothesis. An absent
	// hypothesis must not look like one without a second arc.
	d.Add( other.IsPresent() ? other.Arc( 2 ).IsPresent() : Undefined );
	d.Add( other.IsPresent() ? isJoined( other, 3 ) : Undefined );
	AddSplitOrDent( d, d.FrameWidth() );
}

static void NativePatternC5238( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// From the lower right round the left to the upper right, so the top and bottom edges are
	// included and not the left side alone.
	d.Add( LeftDeviationOf( d.GetContourPart( 45, -45 ), d.LineThickness() ) );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	// Above 1 when the upper half is the thicker one: 12 over 8 gives 1.5.
	d.Add( tools->ThicknessInRect( d.Frame().TopHalf() ) / tools->ThicknessInRect( d.Frame().BottomHalf() ) );
}

static void NativePatternC5239( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 120, -90 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, false ) );
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->RightDimentionlessLinearity() : Undefined );
	// No presence test is needed here, as StrokesAngle makes it itself.
	d.Add( StrokesAngle( h2 ) );
}

// Position and size are added separately because neither is enough. A top 1.5 small letters above
// the base line with a height of 0.5 is a small raised character; the same top with a height of
// 1.5 stands on the line.
static void NativePatternC5240( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.HeightGuard() && d.StructGuard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( AboveBaseLine( d, d.Frame().top ) / SmallLetterHeight( d ) );
	d.Add( HeightInLetters( d ) );
}

static void NativePatternC5241( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// Taken before h1 is known to be present, and read below only behind the presence test.
	const auto arc = h1.Arc( 1 );
	// Only the second variant gets a lead of its own before the weak weights rules; the first has
	// to rely on those.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( h1.IsPresent() ? TangentAngle( arc ) : Undefined );
	// The same side twice: the plane is trained on this 0.
	d.Add( h1.IsPresent() ? arc->LeftDimentionlessLinearity() - arc->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC5242( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
	// From the upper left round the right to the lower left, the long way. The next feature swaps
	// the ends and so takes the remaining left side.
	d.Add( UpCrashOf( d.GetContourPart( -120, 120 ), d.FrameHeight() ) );
	d.Add( BlackHillOf( d.GetContourPart( 120, -120 ), 180, d.FrameWidth() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
}

static void NativePatternC5243( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	// BlackOrRest is given the character's height as well as the hypotheses; h1 is passed twice,
	// so keep the order of the arguments when editing.
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	d.Add( d.FrameWidth() / d.FrameHeight() );
}

static void NativePatternC5244( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto isStraight = [&] { return stem->LeftDimentionlessLinearity() < Ratio( 102 ); };
	// The first variant may win by its lead alone, while the second also needs a stem with a
	// straight left side. At each level the first is tried before the second, and the narrow gaps
	// on Weights come after the wide ones.
	if( !( d.Guard()
		&& d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && isStraight() )
		&& d.Lead( V1, 307, 153, Weights ) && d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isStraight() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddRecognisers();
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( h2.IsPresent() ? stem->LeftDimentionlessLinearity() : Undefined );
	// Runs from the upper left round the right side down to the lowest pixel.
	d.Add( UpCrashOf( d.GetContourPart( -135, 90 ), d.FrameHeight() ) );
	// The length given to Turn is two line thicknesses, so it grows with the stroke: 12 at a
	// thickness of 6.
	d.Add( h1.IsPresent() ? d.Turn( h1.Arc( 1 ), 2 * d.LineThickness(), true ) : Undefined );
}

static void NativePatternC5245( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( DownCrashOf( d.GetContourPart( 120, -135 ), d.FrameHeight() ) );
	// The test is the reverse of the usual one: the thickness ratio is added when the second
	// variant has no structural result, and is Undefined when it has one.
	d.Add( h2.IsPresent() ? Undefined
		: tools->ThicknessInRect( d.Frame().TopHalf() ) / tools->ThicknessInRect( d.Frame().BottomHalf() ) );
}

static void NativePatternC5246( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.HeightGuard() && d.StructGuard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.White( h1, h2 ) );
	// True when the highest and the lowest pixel belong to one contour. AddSplitOrDent adds the
	// opposite answer, so the two flags must not be exchanged.
	d.Add( sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) );
}

static void NativePatternC5247( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( RightDeviationOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->RightDimentionlessLinearity() : Undefined );
}

// The features come in two groups. Four measures of the outline are added before the rules, so
// they are there even when the rules end the function; the scores and the structural features
// follow only if the rules leave the pair open. Moving the rules up would drop the first group in
// the decided cases.
static void NativePatternC5248( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.DontChoose( d.Height() < Px( 4 ) || d.Width() < Px( 4 ) ) && d.StructGuard() ) ) {
		return;
	}
	const CContourPixel leftTop = d.Extremum( -135 ), leftBottom = d.Extremum( 135 );
	// Holds one over the thickness, so that the two distances are multiplied and the division is
	// done once.
	const CReciprocal perLine( d.LineThickness() );
	d.Add( RighterBy( d.Extremum( 45 ), leftBottom ) * perLine );
	// From the upper left to the lower left the part runs round the right side, so it takes in the
	// top and bottom edges too. Swapping the ends would leave the left side alone.
	d.Add( LeftDeviationOf( tools->GetContourPart( leftTop, leftBottom ), d.FrameHeight() ) );
	// The left pixel comes first here, while the first feature names the right one first. The
	// order sets the sign and has to stay.
	d.Add( RighterBy( leftBottom, d.Extremum( -30 ) ) * perLine );
	// If both directions find the same pixel there is no line between them and so no angle.
	d.Add( leftTop == leftBottom ? Undefined
		: SafeSegmentAngle( { ContourPixelToImagePoint( leftTop ), ContourPixelToImagePoint( leftBottom ) } ) );
	if( !( d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( h1.IsPresent() ? h1.Segment( 2 ).IsPresent() : Undefined );
}

// The same rules and features as C5226, but the deviation is taken on the right side, -45 to 45,
// instead of the left, and the turn of the arc with true instead of false.
static void NativePatternC5249( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	if( !( GuardAndVote( d ) && LeadRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( h2.IsPresent() ? stem->RightDimentionlessLinearity() - stem->LeftDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Angle() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->Angle() : Undefined );
	d.Add( LeftDeviationOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
}

static void NativePatternC5250( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( FirstArcTurn( d, h1, true ) );
	AddSeparateContours( d, -90, 90 );
}

static void NativePatternC5251( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto stem = h2.Segment( 1 );
	CImagesAndFeaturesHolder& images = d.Tools()->GetImagesHolder();
	// No leads or weight rules follow these guards: whatever passes them gets the full list of
	// features.
	if( !( d.StructGuard() && d.RectGuard() ) ) {
		return;
	}
	d.AddVote();
	d.AddRecognisers();
	const auto right = d.GetContourPart( -90, 90 ), left = d.GetContourPart( 90, -90 );
	// Both sides are scaled by their own height, and the deviations are taken in opposite senses,
	// left for the right side and right for the left one.
	d.Add( right->IsDefined() ? right->LeftDeviation() / SafeRectHeight( right->Rect() ) : Undefined );
	d.Add( WhiteHillOf( right, 0, d.FrameHeight() ) );
	d.Add( left->IsDefined() ? left->RightDeviation() / SafeRectHeight( left->Rect() ) : Undefined );
	// The distance needs the arc of h1 and the stem of h2 together, so both hypotheses are
	// required and two Undefined take the place of the pair otherwise.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( stem->Angle() );
		// Nearly at right angles to the tangent, though not exactly: a tangent of 100 searches
		// along 13. This finds the point where the arc stands out farthest from its own course.
		const CImagePoint apex = arc->Extremum( NormalizeAngle( TangentAngle( arc ) - 87 ) );
		// The distance has no sign, so it does not tell on which side of the stem the apex lies.
		// It is divided by the stroke width of the line, not of this character: 18 at a width of 6
		// gives 3.
		d.Add( NonSignedDistanceFromPointToSegment( apex, stem->GetSegment() ) / images.GetStrokeWidthFromLine() );
	} else {
		d.AddUndefined( 2 );
	}
	// The size of the character against the height of that image: 30 in an image 60 high gives
	// 0.5.
	d.Add( d.FrameHeight() / images.GetMetrImage().ImageHeight() );
}

// The counterpart of C5231 with the same rules and features, except that the dent is looked for on
// the right side, -45 to 45, and not on the left.
static void NativePatternC5252( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && LeadRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->TotalStrictness() / d.LineThickness() : Undefined );
}

static void NativePatternC5253( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// The left side without most of the top and bottom edges, from the lower left to the upper
	// left.
	d.Add( DownCrashOf( d.GetContourPart( 120, -120 ), d.FrameHeight() ) );
}

// Never declines. Qualities and covered shares count only when both variants have a structural result.
static void NativePatternC5254( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// HaveStruct is asked twice because the confidences stand between the two groups, and the
	// order of the features must not change. Each group is replaced by as many Undefined as it has
	// features.
	if( d.HaveStruct() ) {
		d.AddQualities();
	} else {
		d.AddUndefined( 2 );
	}
	AddConfidencesAndDifferences( d );
	if( d.HaveStruct() ) {
		AddCoveredOr0( d );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( d.Black( h2, h1 ) );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
	// The bulge of the lowest contour's right side, when that has no dent.
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( body->Height() > Part( 307, d.FrameHeight() ) ) {
		// Both ends are extrema of the body itself and not of the whole character, so they are
		// certain to lie on one contour.
		const auto right = tools->GetContourPart( body->Extremum( -80 ), body->Extremum( 60 ) );
		// A dent of a line thickness or more makes the bulge Undefined: at a thickness of 6 a dent
		// of 5 passes and one of 7 does not. The part must be defined before its dent is read.
		d.Add( right->IsDefined() && right->ConvexityUpCrash() < d.LineThickness()
			? right->LeftDeviation() / d.FrameHeight() : Undefined );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC5255( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 );
	const auto arc = h1.Arc( 1 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddForTwoPatterns( d );
	// The white length is divided by the arc's own height here, while C5237 divides it by the
	// height of the character. The dent at the end likewise goes by the frame's height and not its
	// width.
	d.Add( h1.IsPresent() ? arc->WhiteSegmentsLength() / arc->Height() : Undefined );
	AddSplitOrDent( d, d.FrameHeight() );
}

// The same rules and features as C5239, except that the turn of the arc is taken with true and the
// linearity of the first stroke on its left side.
static void NativePatternC5256( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 120, -90 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( StrokesAngle( h2 ) );
}

static void NativePatternC5257( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The leads share the first number but not the second, 614 for the first variant and 921 for
	// the second, so the variants are not treated alike.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& WeakMixedRules( d, { .FirstGap = 256 } ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
}

static void NativePatternC5258( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->LeftDimentionlessLinearity() : Undefined );
	// The arc is taken from h2 here, while the other patterns of this table that call FirstArcTurn
	// pass h1.
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC5259( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The guard is the only condition; no lead or rule can decide the pair before the features are
	// added.
	if( !d.Guard() ) {
		return;
	}
	// The plane is trained on the first variant's contour confidence twice.
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Contour( V1 ), d.Contour( V1 ) } );
	d.Add( d.Quality( V1 ) );
	d.Add( HeightInLetters( d ) );
	// As in C5217, a contour that does not fill most of the frame's height is not measured, since
	// it may be just a lower piece of the character.
	CConnectedContour* const body = OutermostContour( d, 90 );
	d.Add( body->Height() > Part( 819, d.FrameHeight() )
		? body->ConvexityCrash( Part( 1536, Px( 1 ) ) ) / d.FrameHeight() : Undefined );
}

// The number ties each function to its pair, and the static functions are reached through this
// table alone. The name Patterns is used in the other table as well; the namespace keeps them
// apart.
extern const CNativePatterns Patterns = {
	{ 5236, NativePatternC5236 }, { 5237, NativePatternC5237 }, { 5238, NativePatternC5238 },
	{ 5239, NativePatternC5239 }, { 5240, NativePatternC5240 }, { 5241, NativePatternC5241 },
	{ 5242, NativePatternC5242 }, { 5243, NativePatternC5243 }, { 5244, NativePatternC5244 },
	{ 5245, NativePatternC5245 }, { 5246, NativePatternC5246 }, { 5247, NativePatternC5247 },
	{ 5248, NativePatternC5248 }, { 5249, NativePatternC5249 }, { 5250, NativePatternC5250 },
	{ 5251, NativePatternC5251 }, { 5252, NativePatternC5252 }, { 5253, NativePatternC5253 },
	{ 5254, NativePatternC5254 }, { 5255, NativePatternC5255 }, { 5256, NativePatternC5256 },
	{ 5257, NativePatternC5257 }, { 5258, NativePatternC5258 }, { 5259, NativePatternC5259 } };

} // namespace Native::C5236_ArcsAgainstCorners
