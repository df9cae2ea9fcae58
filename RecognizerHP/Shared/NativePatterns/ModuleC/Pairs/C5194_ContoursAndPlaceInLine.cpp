// Pairs that are told apart by the character's contours and holes, by the thickness of its upper and lower strokes, and
// by its size and place in the line: a small mark against a letter.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5194_ContoursAndPlaceInLine {

// The weight rules, where the first variant has to be smaller than a small letter, and the second one taller.
static bool PassesSizeRules( CDiffFrame& d )
{
	const auto isSmall = [&] { return d.FrameHeight() < SmallLetterHeight( d ); };
	const auto isTall = [&] { return d.FrameHeight() > SmallLetterHeight( d ); };
	return d.Prefer( V1, d.Leads( V1, 819, 614 ) && isSmall() )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isTall() )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isSmall() )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isTall() )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && isSmall() )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && isTall() );
}

// The holes of the contour at the upper left, when that is taller than half of the frame.
static CFeature HolesAtUpperLeft( const CDiffFrame& d )
{
	const auto contour = d.Tools()->GetContour( LeftHalfExtremum( d, -120 ) );
	return contour->Height() > Part( 512, d.FrameHeight() )
		? contour->NumberOfLargeInside( d.LineThickness() ) : Undefined;
}

// The outline from the upper right corner of the lower half round the bottom to its upper left corner.
static CSingleContourPart* LowerOutline( const CDiffFrame& d )
{
	return d.Tools()->GetContourPart( BottomHalfExtremum( d, -45 ), BottomHalfExtremum( d, -135 ) );
}

// 18: the recognisers, and all that one hypothesis covers and the other does not.
static void AddRecognisersAndCoverage( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
}

// 16: the recognisers, the place in the line, what only the second hypothesis covers, and the size.
static void AddRecognisersAndPlace( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.AddRecognisers();
	d.Add( LiftInLetters( d ) );
	d.Add( d.Black( h2, h1 ) );
	d.Add( HeightInLetters( d ) );
}

// 2, only where the second variant has no hypothesis: the thickness of the upper half against that of the lower half,
// and against a small letter.
static void AddHeadThickness( CDiffFrame& d )
{
	if( d.Hypothesis( 4 ).IsPresent() ) {
		d.AddUndefined( 2 );
		return;
	}
	const TDistance upper = d.Tools()->ThicknessInRect( d.Frame().TopHalf() );
	d.Add( upper / d.Tools()->ThicknessInRect( d.Frame().BottomHalf() ) );
	d.Add( upper / SmallLetterHeight( d ) );
}

// Whether the lowest contour is also the highest, and the hollows of its top and its left side.
static void NativePatternC5194( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( h1.IsPresent() ? LowerBy( d.Rect().bottom, h1.Arc( 4 )->Last() ) / d.Height() : Undefined );

	const auto lower = OutermostContour( d, 90 ), upper = OutermostContour( d, -90 );
	if( lower->Height() > Part( 409, d.FrameHeight() ) ) {
		d.Add( upper->Height() > Part( 102, d.FrameHeight() ) ? interectsClosedClosed( lower, upper ) : Undefined );
		const auto top = tools->GetContourPart( lower->Extremum( -175 ), lower->Extremum( -5 ) );
		d.Add( WhiteHillOf( top, 90, lower->Height() ) );
		d.Add( LeftDentOf( d, lower ) );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC5195( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	const auto body = OutermostContour( d, -90 );
	if( body->Height() > Part( 819, d.FrameHeight() ) ) {
		d.Add( body->HasLargeInside( 2 * d.LineThickness() ) );
		d.Add( LeftDentOf( d, body ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5196( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersAndCoverage( d );
	d.Add( UpCrashOf( LowerOutline( d ), d.FrameHeight() ) );
	const auto upper = OutermostContour( d, -90 ), lower = OutermostContour( d, 90 );
	d.Add( upper->Height() > Part( 153, d.FrameHeight() ) && lower->Height() > Part( 307, d.FrameHeight() )
		? interectsClosedClosed( upper, lower ) : Undefined );
}

// The dent of the bottom, and the holes of a character in one contour.
static void NativePatternC5197( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const TDistance thickness = d.LineThickness();
	const CContourPixel corner = d.Extremum( 45 );
	d.Add( UpCrashOf( tools->GetContourPart( corner, d.Extremum( 135 ) ), thickness ) );
	d.Add( tools->NumberOfContours( thickness ) == 1
		? tools->GetContour( corner )->NumberOfLargeInside( thickness ) : Undefined );
}

static void NativePatternC5198( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersAndCoverage( d );
	const auto lower = LowerOutline( d );
	d.Add( WhiteHillOf( lower, 180, d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
}

static void NativePatternC5199( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	AddBlackOrOwnRest( d, h1, h2 );
	const auto arc = h2.Arc( 1 );
	d.Add( h2.IsPresent() ? arc->TotalStrictness() / ( arc->Height() + Px( 1 ) ) : Undefined );
	d.Add( HolesAtUpperLeft( d ) );
	const auto left = d.Tools()->GetContourPart( LeftHalfExtremum( d, 120 ), LeftHalfExtremum( d, -120 ) );
	d.Add( UpCrashOf( left, d.Width() ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Arc( 3 ) ) : Undefined );
	d.Add( d.StructDifferenceOfTwo() );
	AddScores( d );
	AddCoveredOrUndefined( d );
}

static void NativePatternC5200( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( HolesAtUpperLeft( d ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
	AddScores( d );
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( { covered1, covered2, covered1 - covered2 } );
}

// The last two features count on the hypotheses: an absent one is an error there, not an undefined value.
static void NativePatternC5201( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( blackRemainderInRect( h1, d.Rect() ) / d.Width() );
	d.Add( NotReducedWhiteSegmentFeature( h1, h2, d.Rect(), d.Width() ) );
}

// The first variant has a head that is thicker than its tail.
static void NativePatternC5202( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const TDistance head = tools->ThicknessInRect( RelativeRect( d.Frame(), 0, 0, 1024, 409 ) );
	const TDistance tail = tools->ThicknessInRect( RelativeRect( d.Frame(), 0, 512, 1024, 1024 ) );
	d.Add( head / tail );
	const bool hasThickHead = head > Part( 1228, tail );
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && hasThickHead )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && hasThickHead )
		&& d.Lead( V2, 307, 153, Weights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddRecognisers();
	d.Add( d.Black( h1, h2 ) );
	const CContourPixel top = d.Extremum( -100 ), bottom = d.Extremum( 100 );
	const auto left = tools->GetContourPart( bottom, top );
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
	d.Add( RighterBy( top, bottom ) / d.FrameWidth() );
	d.Add( HigherBy( d.Extremum( 0 ), SafeRectCenter( d.Frame() ) ) / d.FrameHeight() );
	const auto arc = h2.Arc( 1 );
	d.Add( h2.IsPresent() ? arc->SourcePointIndex() != arc->TopExtremum() : Undefined );
	d.Add( HeightInLetters( d ) );
	d.Add( LiftInLetters( d ) );
}

// A character that hangs under the base line with more than half of its height is the second variant.
static void NativePatternC5203( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Guard() ) {
		return;
	}
	const TDistance rise = AboveBaseLine( d, d.Frame().top );
	if( !d.Prefer( V2, AboveBaseLine( d, d.Frame().bottom ) < 0 && rise < Part( 512, d.FrameHeight() ) ) ) {
		return;
	}
	AddConfidencesAndDifferences( d );
	d.AddQualities();
	d.Add( rise / d.FrameHeight() );
	d.Add( LiftInLetters( d ) );
}

// The first variant floats above the base line. One structural result is enough to go on, and the vector recogniser is
// hardly heard: the rules do without its weight, the plane has only its first confidence.
static void NativePatternC5204( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	CDiffFeatures* const pair = d.Pair();
	const auto isAfloat = [&] { return AboveBaseLine( d, d.Frame().bottom ) > d.LineThickness(); };
	const auto weighsForFirst = [&] { return pair->DiffRasterWeights() < 0 && pair->DiffContourWeights() < 0; };
	const auto weighsForSecond = [&] { return pair->DiffRasterWeights() > 0 && pair->DiffContourWeights() > 0; };
	if( !( d.DontChoose( !d.HasStruct( V1 ) && !d.HasStruct( V2 ) )
		&& d.Prefer( V1, d.Leads( V1, 307, 153 ) && weighsForFirst() && isAfloat() )
		&& d.Prefer( V2, d.Leads( V2, 307, 153 ) && weighsForSecond() )
		&& d.Prefer( V1, d.IsSole( V1, Unbacked ) && weighsForFirst() && isAfloat() )
		&& d.Prefer( V2, d.IsSole( V2, Unbacked ) && weighsForSecond() ) ) )
	{
		return;
	}

	d.Add( QualityOrUndefined( d, V1 ) );
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ), d.Vector( V1 ) } );
	d.Add( { d.Raster( V1 ) - d.Raster( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	d.Add( RasterDiffLevel( d ) );

	const CContourPixel bottom = d.Extremum( 100 ), top = d.Extremum( -100 );
	const auto left = tools->GetContourPart( bottom, top );
	d.Add( WhiteHillOf( left, -30, d.FrameWidth() ) );
	d.Add( tools->GetContour( top )->ConvexityCrash() / d.FrameWidth() );
	d.Add( RighterBy( top, bottom ) / d.FrameWidth() );
	d.Add( AboveBaseLine( d, d.Frame().top ) / SmallLetterHeight( d ) );

	// The length of the lowest contour, or else of the highest, when it makes up most of the character.
	const auto isTall = [&]( CConnectedContour* contour ) { return contour->Height() > Part( 819, d.FrameHeight() ); };
	CConnectedContour* body = OutermostContour( d, 90 );
	if( !isTall( body ) ) {
		body = OutermostContour( d, -90 );
	}
	d.Add( isTall( body ) ? preciseDistance( body->Diameter() ) / d.LineThickness() : Undefined );
	d.Add( LiftInLetters( d ) );
	d.Add( tools->ImageFullness() );
}

// No lead decides for the second variant.
static void NativePatternC5205( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.HeightGuard() && d.StructGuard() && d.Lead( V1, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
	d.Add( AboveBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	d.Add( HeightInLetters( d ) );
}

static void NativePatternC5206( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersAndPlace( d );
	d.Add( UpCrashOf( d.GetContourPart( -60, 60 ), d.FrameWidth() ) );
}

static void NativePatternC5207( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersAndPlace( d );
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( WhiteHillCountOf( left, 0, Px( 3 ) ) );
}

static void NativePatternC5208( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	d.Add( d.BlackOrRest( h2, h1, h2, d.Height() ) );
	d.Add( HeightInLetters( d ) );
}

// The bulge of the right side does not count where the second hypothesis has its fourth element.
static void NativePatternC5209( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	const auto right = d.GetContourPart( -60, 60 );
	d.Add( right->IsDefined() && !( h2.IsPresent() && h2.Segment( 4 ).IsPresent() )
		? right->LeftDeviation() / d.LineThickness() : Undefined );
	d.AddDiffLevels();
	d.Add( HeightInLetters( d ) );
	d.Add( LiftInLetters( d ) );
	d.Add( h1.IsPresent() ? d.Turn( h1.Arc( 2 ), d.LineThickness(), true ) : Undefined );
}

static void NativePatternC5210( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.HeightGuard() && d.StructGuard() && PassesSizeRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( d.Black( h2, h1 ) );
	d.Add( LiftInLetters( d ) );
	AddHeadThickness( d );
}

static void NativePatternC5211( CProgramState& state, CTypifiedObjectBase* out )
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
	d.Add( AboveBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

static void NativePatternC5212( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.HeightGuard() && d.StructGuard() && PassesSizeRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( d.Black( h2, h1 ) );
	d.Add( HeightInLetters( d ) );
	d.Add( LiftInLetters( d ) );
}

// How wide the foot is, and how thick the upper half against the lower.
static void NativePatternC5213( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( RighterBy( d.Extremum( 60 ), d.Extremum( 120 ) ) / d.FrameWidth() );
	const TDistance upper = tools->ThicknessInRect( d.Frame().TopHalf() );
	const TDistance lower = tools->ThicknessInRect( d.Frame().BottomHalf() );
	d.Add( lower > 0 ? upper / lower : Undefined );
}

static void NativePatternC5214( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.HeightGuard() && d.StructGuard() && PassesSizeRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( d.Black( h2, h1 ) );
	d.Add( LiftInLetters( d ) );
	d.Add( UpCrashOf( d.GetContourPart( -60, 100 ), d.FrameWidth() ) );
	AddHeadThickness( d );
}

static void NativePatternC5215( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.HeightGuard() && d.StructGuard() && PassesSizeRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( d.Black( h2, h1 ) );
	d.Add( LiftInLetters( d ) );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( WhiteHillOf( top, 90, SmallLetterHeight( d ) ) );
}

// Being the only result decides for the first variant alone.
static void NativePatternC5216( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.HeightGuard() && d.StructGuard() && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( AboveBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	d.Add( HeightInLetters( d ) );
}

extern const CNativePatterns Patterns = {
	{ 5194, NativePatternC5194 }, { 5195, NativePatternC5195 }, { 5196, NativePatternC5196 },
	{ 5197, NativePatternC5197 }, { 5198, NativePatternC5198 }, { 5199, NativePatternC5199 },
	{ 5200, NativePatternC5200 }, { 5201, NativePatternC5201 }, { 5202, NativePatternC5202 },
	{ 5203, NativePatternC5203 }, { 5204, NativePatternC5204 }, { 5205, NativePatternC5205 },
	{ 5206, NativePatternC5206 }, { 5207, NativePatternC5207 }, { 5208, NativePatternC5208 },
	{ 5209, NativePatternC5209 }, { 5210, NativePatternC5210 }, { 5211, NativePatternC5211 },
	{ 5212, NativePatternC5212 }, { 5213, NativePatternC5213 }, { 5214, NativePatternC5214 },
	{ 5215, NativePatternC5215 }, { 5216, NativePatternC5216 } };

} // namespace Native::C5194_ContoursAndPlaceInLine
