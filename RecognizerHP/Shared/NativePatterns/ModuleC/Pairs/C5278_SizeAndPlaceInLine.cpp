// Pairs of simple shapes, as marks and single strokes are: told apart mainly by their size against the small letters,
// their place against the base line, and their thickness.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5278_SizeAndPlaceInLine {

// 7: the confidences and their differences, of the vector recogniser only the confidence of one variant.
static void AddConfidencesWithOneVector( CDiffFrame& d, TVariant v )
{
	// There is no difference of the vector confidences, since it would bring in the variant that
	// is left out. Five values here and two in the next line make the 7.
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ), d.Vector( v ) } );
	d.Add( { d.Raster( V1 ) - d.Raster( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
}

// A modest lead or the only structural result decides, when the variant has this backing.
template<class TIsBacked>
static bool WeakRulesBackedBy( CDiffFrame& d, TIsBacked isBacked )
{
	// The leads of both variants are tried before either is accepted as the only result, and V1
	// before V2 in each pair of rules. The backing is asked last in each rule, so a variant
	// without the lead does not cause it to be worked out.
	return d.Prefer( V1, d.Leads( V1, 307, 153 ) && isBacked( V1 ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153 ) && isBacked( V2 ) )
		&& d.Prefer( V1, d.IsSole( V1, Unbacked ) && isBacked( V1 ) )
		&& d.Prefer( V2, d.IsSole( V2, Unbacked ) && isBacked( V2 ) );
}

// The backing is that of the raster and the contour weights; the vector recogniser has no say.
static bool WeakRulesWithoutVector( CDiffFrame& d )
{
	return WeakRulesBackedBy( d, [&]( TVariant v ) {
		// The differences are negative when they speak for V1; the sign turns them round for V2,
		// so one comparison serves both. Differences of -3 and -1 back V1, 3 and 1 back V2. With
		// -3 and 0, or with opposite signs, neither variant is backed.
		const int sign = v == V1 ? 1 : -1;
		return sign * d.Pair()->DiffRasterWeights() < 0 && sign * d.Pair()->DiffContourWeights() < 0;
	} );
}

// Guards, rules and 9 features that leave out the vector weights and the first variant's vector confidence.
static bool BeginWithoutVector( CDiffFrame& d )
{
	// On false the caller must return at once: a guard has refused or a rule has settled the pair,
	// and no features have been added here. On true the 9 are in, 2 qualities and 7 confidences,
	// and the caller's own features follow them.
	if( !( d.Guard() && d.Lead( 819, 614 ) && WeakRulesWithoutVector( d ) ) ) {
		return false;
	}
	d.AddQualities();
	AddConfidencesWithOneVector( d, V2 );
	return true;
}

// Few features, and no structural ones: the scores, the place in the line and the proportions of
// the frame. The rules are reached only when both guards have passed.
static void NativePatternC5278( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.HeightGuard() && d.StructGuard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( LiftInLetters( d ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

// Has no rules of its own: once the guard has passed, the method only collects features. Of the
// vector recogniser it takes the confidence of V1 alone, and of the differences only that of the
// contour.
static void NativePatternC5279( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Guard() ) {
		return;
	}
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ), d.Vector( V1 ) } );
	d.Add( d.Contour( V1 ) - d.Contour( V2 ) );
	d.Add( RasterDiffLevel( d ) );
	// The letter stands above and the character below, so a small mark gives a large value. In a
	// line with small letters 30 high, a mark 10 high gives 3.
	d.Add( SmallLetterHeight( d ) / d.FrameHeight() );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / SmallLetterHeight( d ) );
	d.Add( WhiteHillOf( d.GetContourPart( 100, -100 ), -30, d.FrameWidth() ) );
	d.Add( OutermostContour( d, -100 )->ConvexityCrash() / d.FrameWidth() );
	// The length of the lowest contour, or else of the highest, when it is nearly the whole character.
	const auto isTall = [&]( CConnectedContour* contour ) { return contour->Height() > Part( 819, d.FrameHeight() ); };
	CConnectedContour* const lowest = OutermostContour( d, 90 );
	// In a long stroke over a dot the lowest contour is the dot, and the highest is taken instead.
	// That one may be too low as well, when the character falls into several pieces, so the height
	// is tested again below.
	CConnectedContour* const body = isTall( lowest ) ? lowest : OutermostContour( d, -90 );
	d.Add( isTall( body ) ? preciseDistance( body->Diameter() ) / d.LineThickness() : Undefined );
}

static void NativePatternC5280( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.HeightGuard() && d.StructGuard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	// The left side of the outline, from the lower left over 180 to the upper left.
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
	d.Add( HeightInLetters( d ) );
	// Divided by the character's own height, this is 1 for a character that stands exactly on the
	// base line. A mark 10 high with its top 30 above the line gives 3.
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
}

static void NativePatternC5281( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.HeightGuard() && d.StructGuard() && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights )
			&& BelowBaseLine( d, d.Frame().bottom ) < Part( 204, d.FrameHeight() ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( LiftInLetters( d ) );
	d.Add( HeightInLetters( d ) );
	// The same height above the line as in C5280, but by the small letters and not by the
	// character itself, so it tells the place in the line whatever the size of the character.
	d.Add( AboveBaseLine( d, d.Frame().top ) / SmallLetterHeight( d ) );
}

// Only guards and features, no rules: the qualities and confidences, then the size and the place
// in the line.
static void NativePatternC5282( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Guard() ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	d.Add( HeightInLetters( d ) );
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
}

// The table at the end also gives this method to 5284, so a change here changes both pairs.
static void NativePatternC5283( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
}

// Goes on without structural results; one feature more when there are both.
static void NativePatternC5285( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Asked only behind a lead of V2, in both the strong and the modest rule. A top that is not
	// high enough above the base line takes the lead's force away, but does not decide for V1.
	const auto isHigh = [&] { return AboveBaseLine( d, d.Frame().top ) > Part( 512, SmallLetterHeight( d ) ); };
	if( !( d.RectGuard()
		&& d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && isHigh() )
		&& d.Lead( V1, 307, 153, Weights ) && d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isHigh() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddScoresWithStructDifference( d );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( AboveBaseLine( d, d.Frame().top ) / SmallLetterHeight( d ) );
}

static void NativePatternC5286( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Only V1 can win here by a lead. V2 can be settled just by the last rule, which names no
	// variant.
	if( !( d.HeightGuard() && d.StructGuard() && d.Lead( V1, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( HeightInLetters( d ) );
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
}

static void NativePatternC5287( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// The right side of the outline, from the upper right to the lower right. The measure is the
	// line thickness and not the height, so it relates a dent to the pen and not to the size of
	// the character.
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( SmallLetterHeight( d ) / d.FrameHeight() );
}

static void NativePatternC5289( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	// Near 1 when the black of the upper half fills the frame from side to side, as a single
	// upright stroke does. A thickness of 6 in a frame 8 wide gives 0.75.
	d.Add( tools->ThicknessInRect( d.Frame().TopHalf() ) / d.FrameWidth() );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC5290( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -90, 90 ), d.FrameHeight() ) );
	// The third stroke against the stem, so that the slant of the writing cancels out. The order
	// of the two angles matters, because the turn is counted clockwise from one to the other.
	d.Add( h2.IsPresent() ? CFeature::Angle( AngleClockWise( h2.Segment( 3 )->Angle(), stem->Angle() ) ) : Undefined );
	d.Add( h2.IsPresent() ? stem->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC5291( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.FrameHeight() > Part( 512, SmallLetterHeight( d ) ) )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( SmallLetterHeight( d ) / d.FrameHeight() );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

// Without rules, and centred on V1: its quality and its vector confidence are given, those of V2
// are not.
static void NativePatternC5292( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.HeightGuard() && d.StructGuard() ) ) {
		return;
	}
	d.Add( d.Quality( V1 ) );
	AddConfidencesWithOneVector( d, V1 );
	d.Add( RasterDiffLevel( d ) );
	d.Add( LiftInLetters( d ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

// What reaches down to the base line is the second grapheme.
static void NativePatternC5293( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// A width of 0 is turned away before anything else, since the widths below serve as divisors.
	// No recogniser is asked in this method.
	if( !d.DontChoose( d.Width() == 0 ) ) {
		return;
	}
	d.Add( d.FrameWidth() / d.LineThickness() );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( LiftInLetters( d ) );
	// The rule comes after the features, so they are in whatever it decides, and its result is not
	// needed because nothing follows. A bottom exactly on the line gives 0 and still counts for
	// V2.
	d.Prefer( V2, AboveBaseLine( d, d.Frame().bottom ) <= 0 );
}

static void NativePatternC5294( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.HeightGuard() && d.StructGuard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( HeightInLetters( d ) );
	d.Add( LiftInLetters( d ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

static void NativePatternC5295( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h1.Segment( 1 );
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// Measured only when the lowest contour is nearly as wide as the frame; a narrow piece would
	// not show the shape of the whole.
	d.Add( body->Width() > Part( 819, d.FrameWidth() ) ? body->ConvexityCrash( Px( 1 ) ) / d.FrameWidth() : Undefined );
	// The whole length of the bar is given as the stretch to look at, and the values of both sides
	// are added, so a bend counts the same whichever way it goes.
	d.Add( h1.IsPresent()
		? ( bar->LeftLocalLinearity( bar->Length() ) + bar->RightLocalLinearity( bar->Length() ) ) / d.Width()
		: Undefined );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( d.FrameHeight() / d.LineThickness() );
	// Left for the first arc and right for the second: in a wavy line the two bends go opposite
	// ways, and their sum grows with both.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->LeftDimentionlessLinearity() + h2.Arc( 2 )->RightDimentionlessLinearity()
		: Undefined );
}

static void NativePatternC5296( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	const int holes = body->NumberOfLargeInside( Px( 1 ) );
	d.Add( holes );
	// The dents of the outline are of interest only in a contour without holes. With a hole the
	// feature is Undefined, and the number before it tells why.
	d.Add( holes == 0 ? body->ConvexityCrash() / d.FrameHeight() : Undefined );
}

static void NativePatternC5297( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The same 9 features as BeginWithoutVector adds, but written out, because here the guards are
	// different and there is no strong lead ahead of the weak rules.
	if( !( d.HeightGuard() && d.StructGuard() && WeakRulesWithoutVector( d ) ) ) {
		return;
	}
	d.AddQualities();
	AddConfidencesWithOneVector( d, V2 );
	AddCoveredOr0( d );
	d.Add( HeightInLetters( d ) );
	d.Add( AboveBaseLine( d, d.Frame().top ) / SmallLetterHeight( d ) );
}

// A flat blot against a tall stroke; the recognisers have no say in the rules.
static void NativePatternC5298( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto strokeWidth = [&] { return tools->GetImagesHolder().GetStrokeWidthFromLine(); };
	// The blot is tried first: wider than high and well filled. The stroke must exceed the larger
	// of two limits, and so both of them; with a stroke width of 4 the height must be above 20
	// even when the small letters are tiny. What meets neither rule goes on to the features.
	if( !( d.Prefer( V1, d.FrameWidth() > d.FrameHeight() && tools->ImageFullness() > Ratio( 409 ) )
		&& d.Prefer( V2, d.FrameHeight() > max( 5 * strokeWidth(), Part( 512, SmallLetterHeight( d ) ) ) ) ) )
	{
		return;
	}
	d.Add( d.Quality( V2 ) );
	d.Add( HeightInLetters( d ) );
	d.Add( d.FrameHeight() / strokeWidth() );
	// The share of the first stroke in all the lines of the character. It is near 1 when the
	// character is hardly more than that stroke.
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->BlackSegmentsLength() / tools->GetVectorImage().TotalLength()
		: Undefined );
}

static void NativePatternC5299( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !BeginWithoutVector( d ) ) {
		return;
	}
	d.Add( d.Black( h1, h2 ) );
	d.Add( d.FrameHeight() / d.LineThickness() );
}

// After the common start this adds size, filling and number of contours. Contours are counted with
// the line thickness as the limit and not one pixel, so the limit follows the pen.
static void NativePatternC5300( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !BeginWithoutVector( d ) ) {
		return;
	}
	d.Add( d.Black( h1, h2 ) );
	d.Add( tools->ImageFullness() );
	d.Add( d.LineThickness() / d.FrameHeight() );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC5301( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !BeginWithoutVector( d ) ) {
		return;
	}
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	d.Add( tools->ImageFullness() );
	d.Add( d.LineThickness() / d.FrameHeight() );
}

// No rules, and an order of its own, with the black and the shares ahead of the recognisers.
// Confidences are given for V2 only; V1 enters through the qualities and the difference levels.
static void NativePatternC5302( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	d.AddQualities();
	d.Add( { d.Raster( V2 ), d.Contour( V2 ), d.Vector( V2 ) } );
	d.AddDiffLevels();
	const TDistance thickness = d.Tools()->LineThicknessInRect( d.Frame() );
	d.Add( thickness / d.FrameHeight() );
	d.Add( thickness / d.FrameWidth() );
	d.Add( LiftInLetters( d ) );
	d.Add( HeightInLetters( d ) );
}

static void NativePatternC5303( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Only the raster and the contour recogniser vote.
	const auto sign = []( int difference ) { return ( difference > 0 ) - ( difference < 0 ); };
	const int vote = sign( d.Raster( V1 ) - d.Raster( V2 ) ) + sign( d.Contour( V1 ) - d.Contour( V2 ) );
	d.Add( CFixedNumber( vote ) );
	if( !( d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.FrameHeight() > Part( 512, SmallLetterHeight( d ) ) )
		&& WeakRulesBackedBy( d, [vote]( TVariant v ) { return vote == ( v == V1 ? 2 : -2 ); } ) ) )
	{
		return;
	}

	d.AddQualities();
	AddConfidencesWithOneVector( d, V2 );
	d.Add( RasterDiffLevel( d ) );
	AddCoveredOr0( d );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( SmallLetterHeight( d ) / d.FrameHeight() );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	// The left side of the outline, with the white that enters it towards the right. A horizontal
	// measure, but scaled with the height.
	d.Add( WhiteHillOf( d.GetContourPart( 100, -100 ), 0, d.FrameHeight() ) );
}

static void NativePatternC5304( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The strong lead and the only result can decide just for V2; the modest lead between them is
	// open to both variants.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	CConnectedContour* const body = OutermostContour( d, 120 );
	// The lowest contour at the lower left is measured only when it is nearly as high as the
	// frame, so that a loose piece does not stand for the character.
	d.Add( body->Height() > Part( 819, d.FrameHeight() ) ? body->ConvexityCrash( Px( 1 ) ) / d.FrameHeight()
		: Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->Angle() : Undefined );
}

static void NativePatternC5306( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	// The slant of the character, as the direction from its topmost to its lowest pixel.
	d.Add( SafeSegmentAngle( { d.Extremum( -90 ).Point(), d.Extremum( 90 ).Point() } ) );
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// The two outlines below join a left and a right pixel, which takes a single contour. With
	// more of them both features stay Undefined.
	if( contours == 1 ) {
		// The outline above and below the middle of the height.
		const CContourPixel left = TopHalfExtremum( d, 120 );
		const CContourPixel right = TopHalfExtremum( d, 60 );
		const auto upper = tools->GetContourPart( left, right );
		d.Add( upper->IsDefined() ? ( upper->WhiteHillHeight( 180 ) + upper->WhiteHillHeight( 0 ) ) / d.LineThickness()
			: Undefined );
		d.Add( BlackHillOf( tools->GetContourPart( right, left ), 0, d.LineThickness() ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->RightDimentionlessLinearity() : Undefined );
}

static void NativePatternC5307( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.HeightGuard() && d.StructGuard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	const CContourPixel bottom = d.Extremum( 120 ), top = d.Extremum( -60 );
	// The breadth of the lower contour across the stroke.
	CConnectedContour* const lower = d.Tools()->GetContour( bottom );
	if( lower->Height() > Part( 409, d.FrameHeight() ) ) {
		// The direction of the stroke comes from the structure if there is one, and otherwise from
		// the line between the two outermost pixels, so the breadth does not depend on a first
		// hypothesis.
		const TDirection along = h1.IsPresent() ? h1.Segment( 1 )->Angle()
			: SafeSegmentAngle( { bottom.Point(), top.Point() } );
		// Across the stroke means a quarter turn further. The sum can leave the range of angles,
		// as 120 + 90 = 210 does, and is brought back before use.
		d.Add( lower->Extent( NormalizeAngle( along + 90 ) ) / d.FrameHeight() );
	} else {
		d.Add( Undefined );
	}
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	d.Add( sameContours( bottom, top ) );
	d.Add( ContourHeightsRatio( d, bottom, top ) );
}

// Not every number has a method of its own: 5284 shares that of 5283, and 5288 and 5305 refer to
// patterns whose numbers lie below this table. A change to 5217 or 5227 therefore reaches these
// pairs too.
extern const CNativePatterns Patterns = {
	{ 5278, NativePatternC5278 }, { 5279, NativePatternC5279 }, { 5280, NativePatternC5280 },
	{ 5281, NativePatternC5281 }, { 5282, NativePatternC5282 }, { 5283, NativePatternC5283 },
	{ 5284, NativePatternC5283 }, { 5285, NativePatternC5285 }, { 5286, NativePatternC5286 },
	{ 5287, NativePatternC5287 }, { 5288, SameAs( 5217 ) }, { 5289, NativePatternC5289 },
	{ 5290, NativePatternC5290 }, { 5291, NativePatternC5291 }, { 5292, NativePatternC5292 },
	{ 5293, NativePatternC5293 }, { 5294, NativePatternC5294 }, { 5295, NativePatternC5295 },
	{ 5296, NativePatternC5296 }, { 5297, NativePatternC5297 }, { 5298, NativePatternC5298 },
	{ 5299, NativePatternC5299 }, { 5300, NativePatternC5300 }, { 5301, NativePatternC5301 },
	{ 5302, NativePatternC5302 }, { 5303, NativePatternC5303 }, { 5304, NativePatternC5304 },
	{ 5305, SameAs( 5227 ) }, { 5306, NativePatternC5306 }, { 5307, NativePatternC5307 } };

} // namespace Native::C5278_SizeAndPlaceInLine
