// The first grapheme is a slanting stem (1) under a roof (2), with an optional hook at the roof's start (3) and an
// optional bar across the stem (4). It is told from shapes of straight strokes, from hooks, and from descenders.
#include "RecurringRuns.h"
#include "RoofedStem.h"
#include "SubElementFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5839_RoofedStemAgainstStrokes {

// The quality in tenths, rounded down, with two finer steps at the bottom.
static CFixedNumber QualityLevel( CQuality quality )
{
	// The levels run from high to low, so the first one not above the quality is the answer. With
	// 1024 as one, a quality of 700 passes over 1024, 921, 819 and 716 and gives 614, six tenths.
	// The list must stay in falling order, or a lower level would be returned too early.
	for( const int level : { 1024, 921, 819, 716, 614, 512, 409, 307, 204, 102, 51 } ) {
		if( quality >= Ratio( level ) ) {
			return Ratio( level );
		}
	}
	// Anything under 51 ends here, a quality of zero too. The level is therefore at least 10, and
	// the products built from it do not drop to zero on its account.
	return Ratio( 10 );
}

// 2: as d.AddConfidenceProducts, each times its variant's quality level; the lowest unless both hypotheses are there.
static void AddLevelledProducts( CDiffFrame& d )
{
	// Qualities are compared only when both variants have a hypothesis. Otherwise both get the
	// same worst quality, so the level favours neither side and only the confidences tell them
	// apart.
	const bool areBoth = d.Hypothesis( 3 ).IsPresent() && d.Hypothesis( 4 ).IsPresent();
	const auto level = [&]( TVariant v ) { return QualityLevel( areBoth ? d.Quality( v ) : WORST_QUALITY ); };
	// A confidence of 55 counts as one: 55 * 1024 / 55 is 1024. Zero is raised to 1 first, which
	// gives 18 after the whole-number division, so a missing confidence makes the product small
	// but not zero.
	const auto strong = []( int confidence ) { return Ratio( max( confidence, 1 ) * 1024 / 55 ); };
	// Here the factor has a floor of one. A confidence of 20 would give 372 and is raised to 1024,
	// so only values above 55 change the product.
	const auto weak = []( int confidence ) { return Ratio( max( confidence * 1024 / 55, 1024 ) ); };
	d.Add( strong( d.Vector( V1 ) ) * strong( d.Raster( V1 ) ) * strong( d.Contour( V1 ) ) * level( V1 ) );
	// The two sides are not treated alike. Low vector and contour confidences pull the first
	// variant's product down, while for the second only a low raster confidence does so.
	d.Add( weak( d.Vector( V2 ) ) * strong( d.Raster( V2 ) ) * weak( d.Contour( V2 ) ) * level( V2 ) );
}

// How far the extreme in one direction lies to the right of that in another, by a length.
static CFixedNumber Spread( const CDiffFrame& d, TDirection right, TDirection left, TDistance length )
{
	// The result is signed: it is negative when the first extreme lies to the left of the second.
	// Directions are in degrees with 90 pointing down and -90 up, so 60 and 120 are the lower
	// right and lower left, and -45 and -135 the upper corners.
	return RighterBy( d.Extremum( right ), d.Extremum( left ) ) / length;
}

// Compares by the black that one variant covers and the other does not, and by the left side of
// the outline, from the bottom (100) up to the upper left (-130).
static void NativePatternC5839( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The rules run from left to right and the chain stops at the first that settles the pair. The
	// function then returns and the features below are not added. The guard must come first, since
	// the rules rely on what it has checked.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, TwoWeights ) && WeightsAloneRule( d ) ) ) {
		return;
	}
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 100, -130 ), d.FrameHeight() ) );
	AddScoresWithStructDifference( d );
}

// The dent in the outline round the upper right corner. It is not sought where the first grapheme's bar is high up.
static CFeature CornerDent( const CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	// Heights grow downwards, so "not greater" means at or above the line three tenths down the
	// frame. In a frame 100 high that starts at 0, a bar whose top is at 30 or less would itself
	// shape the corner and hide the dent.
	if( HasSegment( h1, 4 ) && h1.Segment( 4 )->Top().y <= d.GetMiddlePoint( 0, 307 ).y ) {
		return Undefined;
	}
	CImageTools* const tools = d.Tools();
	const CImageRect frame = d.Frame();
	const auto roof = h2.Segment( 1 );
	// The start is sought from the top edge, three quarters of the way along the second variant's
	// roof: for a roof from x 20 to x 60 that is x 50. Without that variant a fixed place at 665
	// of 1024 of the frame's width serves. The roof may be used only in the first branch.
	const CImagePoint above = h2.IsPresent()
		? CImagePoint( roof->First().x + Round( Part( 768, RighterBy( roof->Last(), roof->First() ) ) ), frame.top )
		: GetMiddlePoint( frame, 665, 0 );
	const CContourPixel from = tools->FindContourPixelFromWhiteToBlack( CImageLine( above, 90 ) );
	// The second ray enters from the right edge, three tenths down, and runs left. The two hits
	// bound the corner, and the order of the ends, top first and then right, follows the outline
	// clockwise.
	const CContourPixel to =
		tools->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( frame, 1024, 307 ), 180 ) );
	return UpCrashOf( tools->GetContourPart( from, to ), d.FrameWidth() );
}

// Against a roof (1) with a stem (2) that hangs from its middle.
static void NativePatternC5840( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto roof = h2.Segment( 1 ), stem = h2.Segment( 2 );
	// This is a function and not a value because the segments may be used only once the second
	// hypothesis is known to be there. Each call below stands behind such a check or behind a lead
	// of the second variant.
	const auto overhang = [&] { return DistanceBetweenPoints( roof->Last(), stem->First() ); };
	if( !d.Guard() ) {
		return;
	}
	// The products and the vote are added ahead of the rules, so they are among the features even
	// when a rule then settles the pair.
	AddLevelledProducts( d );
	d.AddVote();
	// The higher limits let the first variant win only with a stem that is nearly straight on its
	// right side and a vote in its favour. The lower limits ask for unanimity. The second variant
	// must then also face a first one without a hook, and have its stem near enough to the roof's
	// middle.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && h1.Segment( 1 )->RightDimentionlessLinearity() < Ratio( 102 )
			&& d.Vote() > 0 )
		&& d.Lead( V2, 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && !HasSegment( h1, 3 )
			&& overhang() > Part( 512, DistanceBetweenPoints( roof->First(), stem->First() ) ) )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	d.Add( SegmentAngle( h1, 1 ) );
	d.Add( h2.IsPresent() ? ProjectionPointToSegment( stem->First(), roof->GetSegment() ) : Undefined );
	// A stem at the middle of the roof gives about one half, one at the roof's end about zero. A
	// second variant of very low quality has no trustworthy segments, so the value is left
	// undefined.
	d.Add( h2.IsPresent() && d.Quality( V2 ) > Ratio( 20 ) ? overhang() / roof->Length() : Undefined );
	// The bar is asked about only when the first variant fits at least a little. Otherwise the
	// feature is undefined, which is not the same as saying that there is no bar.
	d.Add( d.Quality( V1 ) > Ratio( 51 ) ? SegmentPresence( h1, 4 ) : Undefined );
	d.Add( CornerDent( d, h1, h2 ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( h2.IsPresent() ? CFeature::Angle( AngleClockWise( roof->Angle(), stem->Angle() ) ) : Undefined );
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
}

// After the common rules only the top of the outline is added to the scores: how deep a white dent
// reaches down (90) between the upper left and the upper right corner.
static void NativePatternC5841( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndCoverage( d );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
}

// Works as 5839 does, but with other weights in the lower lead, and with the dent in the top of
// the outline in place of the left side.
static void NativePatternC5842( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && WeightsAloneRule( d ) ) ) {
		return;
	}
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -130, -50 ), 90, d.FrameHeight() ) );
	AddScoresWithStructDifference( d );
}

// It goes on without structural results.
static void NativePatternC5843( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Apart from this guard the pattern runs the same rules and adds the same features in the same
	// order as 5841.
	if( !( d.RectGuard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndCoverage( d );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
}

// Against a stem (1) under a roof (2) that stands on a base (3).
static void NativePatternC5844( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto base = h2.Segment( 3 );
	// The base must be longer than half the roof's width and must hold the stem's last point.
	// Under a roof 40 wide, a base of 20 is too short and one of 21 will do. Call it only after
	// the second variant has been found to lead, as it uses that variant's parts unchecked.
	const auto standsOnBase = [&] {
		return base->Length() > Part( 512, h2.Arc( 2 )->Width() ) && base->HasPoint( h2.Segment( 1 )->Last() );
	};
	if( !GuardAndVote( d ) ) {
		return;
	}
	AddLevelledProducts( d );
	// The first variant can win only by the higher limits. The second needs a real base at both
	// levels, and at the lower one it must also leave no black uncovered in the bottom half, where
	// the base lies.
	if( !( d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && standsOnBase() )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && standsOnBase()
			&& blackRemainderInRect( h2, d.Rect().BottomHalf() ) == 0 )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddCoveredOr0( d );
	AddBlackOrOwnRest( d, h1, h2 );
	// The distance between the lower right and the lower left extreme is the width of the foot,
	// which a base makes large and a bare stem small.
	d.Add( Spread( d, 60, 120, d.FrameWidth() ) );
	d.Add( h2.IsPresent() ? base->Length() / d.LineThickness() : Undefined );
	d.AddRecognisers();
}

static void NativePatternC5845( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresAndCoverage( d );
	d.Add( Spread( d, 60, 120, d.FrameWidth() ) );
}

// The hollow from the left, by the frame's height.
static CFeature LeftHollow( const CDiffFrame& d )
{
	// The part starts at the lower left extreme of the right half and not of the whole image, and
	// ends at the upper left extreme of the left half. The hollow is then measured rightwards (0),
	// into the character.
	const auto left = d.Tools()->GetContourPart( RightHalfExtremum( d, 120 ), LeftHalfExtremum( d, -120 ) );
	return WhiteHillOf( left, 0, d.FrameHeight() );
}

static void NativePatternC5846( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && TwoWeightsRules( d ) ) ) {
		return;
	}
	// The black difference is taken both ways, each with the rest left by the other variant, but
	// the white one only for the second against the first.
	d.Add( { d.BlackOrRest( h1, h2, h2, d.Width() ), d.BlackOrRest( h2, h1, h1, d.Width() ),
		d.WhiteOrGaps( h2, h1, h2, d.Width() ) } );
	d.Add( LeftHollow( d ) );
	AddScoresWithStructDifference( d );
}

static void NativePatternC5847( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The higher limits hold for either variant, the lower ones for the first alone. A second
	// variant that leads only by the lower limits has to pass the last rule instead.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, TwoWeights ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.Add( LeftHollow( d ) );
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
}

// How far the character hangs below the base line, in small letters.
static CFixedNumber Descent( const CDiffFrame& d )
{
	// Positive when the frame's bottom is below the base line. A bottom 12 below it with small
	// letters 24 high gives one half. Dividing by the letter height makes the value independent of
	// the image's size.
	return BelowBaseLine( d, d.Frame().bottom ) / SmallLetterHeight( d );
}

static void NativePatternC5848( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddBlackAndWhite( d, h2, h1 );
	AddCoveredOr0( d );
	d.Add( Spread( d, 45, 135, d.FrameWidth() ) );
	CConnectedContour* const body = OutermostContour( d, 45 );
	// Inner contours are counted only in a contour higher than six tenths of the frame. If the
	// character is broken up, the lower right piece may be a fragment, and a count of zero there
	// would say nothing about loops.
	d.Add( body->Height() > Part( 614, d.FrameHeight() ) ? body->NumberOfLargeInside( Px( 1 ) ) : Undefined );
	d.Add( Descent( d ) );
}

// Against a stem with a dot (2) above it; a wide dot is rather a roof that has come off.
static void NativePatternC5849( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The dot is optional in the second grapheme, so the two measures below are functions and are
	// called only after its presence has been checked.
	const auto dot = h2.Point( 2 );
	const auto dotWidth = [&] { return SafeRectWidth( dot->RasterRect() ); };
	const auto dotHeight = [&] { return SafeRectHeight( dot->RasterRect() ); };
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	const bool areApart = !sameContours( top, bottom );
	// Added before the rule below, so this feature is there whether or not the rule settles the
	// pair.
	d.Add( areApart );
	// The second variant wins at once if a tall body and a low piece above it are separate
	// contours. The dot must also be narrower than twice its height: with a height of 5, a width
	// of 9 passes and one of 10 does not.
	if( !d.Prefer( V2, areApart && tools->GetContour( bottom )->Height() > Part( 614, d.FrameHeight() )
		&& tools->GetContour( top )->Height() < Part( 307, d.FrameHeight() ) && d.Leads( V2, 614, 512 )
		&& dot.IsPresent() && dotWidth() < 2 * dotHeight() ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// Zero for a dot as wide as it is high, positive for a flat one. A piece 14 wide and 6 high
	// under a line thickness of 4 gives 2, which speaks for a loose roof.
	d.Add( h2.IsPresent() && dot.IsPresent() ? ( dotWidth() - dotHeight() ) / d.LineThickness() : Undefined );
	d.Add( Spread( d, -45, -135, d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// Uses the width of the foot, the descent and the number of contours. The white difference is
// taken in one direction only, the black one in both.
static void NativePatternC5850( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	AddCoveredOr0( d );
	d.Add( Spread( d, 45, 135, d.FrameWidth() ) );
	d.Add( Descent( d ) );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
}

static void NativePatternC5851( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddBlackBothWays( d, h2, h1 );
	AddCoveredOr0( d );
	d.Add( Spread( d, 45, 135, d.FrameWidth() ) );
	// The bottom of the outline from the lower right to the lower left, measured upwards (-90):
	// the hollow between two feet. A single stem has little of it.
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
}

// Against an arch (1) whose legs end at about one height, with an optional stem (2) at its start.
static void NativePatternC5852( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto roof = h1.Arc( 2 ), arch = h2.Arc( 1 ), leg = h2.Arc( 2 );
	const auto hook = h1.Segment( 3 );
	// How far the arch's end hangs below its start. It is negative when the end is higher, so the
	// tests against two lines bound it on one side only.
	const auto fall = [&] { return LowerBy( arch->Last(), arch->First() ); };
	const auto hookGap = [&] { return DistanceBetweenPoints( hook->First(), roof->First() ); };
	if( !d.Guard() ) {
		return;
	}
	const TDistance line = d.LineThickness();
	// The arch must have legs of about one height to win: with a line of 4, a fall of 7 passes and
	// one of 8 does not. The first variant has no rule for the higher limits. By the lower ones it
	// wins only if its hook is absent or starts less than a line from the roof's start.
	if( !( d.Prefer( V2, d.Leads( V2, 819, 614 ) && fall() < 2 * line )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, TwoWeights ) && ( !hook.IsPresent() || hookGap() < line ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, TwoWeights ) && fall() < 2 * line ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}

	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	const CContourPixel left = LeftHalfExtremum( d, 120 ), right = RightHalfExtremum( d, 60 );
	// The slope between the two feet, positive when the right one is lower. If the points are no
	// more than two lines apart they may lie on one foot, and the slope would mean nothing.
	d.Add( RighterBy( right, left ) > 2 * line ? LowerBy( right, left ) / d.FrameHeight() : Undefined );
	const auto bottom = tools->GetContourPart( RightHalfExtremum( d, 80 ), LeftHalfExtremum( d, 100 ) );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	// Where the arch has a stem at its start, the left foot is the stem's end, so the arch's end
	// is compared with that and not with the arch's start. Both branches add two values, which
	// keeps the later features in their places.
	if( h2.IsPresent() && leg.IsPresent() ) {
		d.Add( { leg->LeftDimentionlessLinearity(), LowerBy( arch->Last(), leg->Last() ) / d.Height() } );
	} else {
		d.Add( { Undefined, h2.IsPresent() ? fall() / d.Height() : Undefined } );
	}
	d.Add( HasSegment( h1, 3 ) ? hookGap() / hook->Length() : Undefined );
	d.AddRecognisers();
	d.Add( ArcTurn( d, h2, 1, Part( 1536, line ), true ) );
	// This is always taken from the arch's own start. Without a leg it repeats the second value of
	// the pair above.
	d.Add( h2.IsPresent() ? fall() / d.Height() : Undefined );
	d.Add( ArcMaxStrictness( h2, 1, line ) );
	d.Add( h1.IsPresent() ? roof->LeftDimentionlessLinearity() : Undefined );
	d.Add( h1.IsPresent() ? roof->RightDimentionlessLinearity() : Undefined );
	d.Add( SegmentLeftBend( h1, 1 ) );
}

// Against a descender with a loop: the first wins where the character stays above the base line.
static void NativePatternC5853( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto depth = [&] { return BelowBaseLine( d, d.Frame().bottom ); };
	// The first variant must not only be the sole one but also hang less than a line below the
	// base line. If it hangs lower the pair stays open. The second variant has no such limit.
	if( !( d.Guard() && d.Prefer( V1, d.IsSole( V1, Unanimous ) && depth() < d.LineThickness() )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddBlackAndWhite( d, h2, h1 );
	AddCoveredOr0( d );
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	CConnectedContour* const body = OutermostContour( d, -45 );
	const bool isTall = body->Height() > Part( 614, d.FrameHeight() );
	d.Add( isTall ? body->NumberOfLargeInside( Px( 1 ) ) : Undefined );
	// These rules come after the first features, so those are kept even when the pair is settled
	// here. A tall body without inner contours is enough with the first quality above a quarter
	// and the second below a tenth. Without that evidence the qualities must be further apart: at
	// least 563 against less than 10.
	if( !( d.Prefer( V1, isTall && q2 < Ratio( 102 ) && q1 > Ratio( 256 ) && body->NumberOfLargeInside( Px( 1 ) ) == 0
			&& depth() <= 0 )
		&& d.Prefer( V1, q2 < Ratio( 10 ) && q1 >= Ratio( 563 ) && depth() <= 0 ) ) )
	{
		return;
	}
	d.Add( LeftExcessOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
	d.Add( Descent( d ) );
}

static void NativePatternC5854( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !d.RectGuard() ) {
		return;
	}
	d.Add( d.Pair()->DiffRasterWeights() );
	AddConfidencesContourLast( d );
	d.AddQualities();
	// The right side of the outline, from the upper right (-60) down to the bottom (80). It is
	// used only where the first variant lacks the bar, since a bar would itself change this side.
	d.Add( LacksSegment( h1, 4 ) ? UpCrashOf( d.GetContourPart( -60, 80 ), d.FrameHeight() ) : Undefined );
}

// Against a stem (1) on which an optional arc (3) ends.
static void NativePatternC5855( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), other = h2.Segment( 1 );
	const auto arc = h2.Arc( 3 );
	// Both leads are asked for the second variant only. A first variant that leads in the same way
	// has to be settled by the last rule or by the features.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && d.Lead( V2, 307, 153, Weights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( h1.IsPresent()
		? CFeature::Angle( AngleClockWise( TangentAngle( h1.Arc( 2 ) ), stem->Angle() ) ) : Undefined );
	d.Add( { SegmentAngle( h1, 1 ), SegmentPresence( h1, 4 ) } );
	d.Add( HasSegment( h1, 4 ) ? stem->SignedDistanceToPoint( h1.Segment( 4 )->Last() ) / stem->Height() : Undefined );
	d.Add( SegmentLeftBend( h1, 1 ) );
	// Where the arc meets the stem, counted from the stem's end: zero at the very end, one half in
	// the middle. It is defined only if the arc really ends on the stem.
	d.Add( h2.IsPresent() && arc.IsPresent() && other->HasPoint( arc->Last() )
		? DistanceBetweenPoints( other->Last(), arc->Last() ) / other->Length() : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -130, -50 ), 90, d.FrameHeight() ) );
	d.AddRecognisers();
}

// Against a stem (1) that a bar (2) crosses.
static void NativePatternC5856( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 2 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( HasSegment( h1, 3 ) ? h1.Segment( 3 )->Length() / d.Height() : Undefined );
	const auto top = tools->GetContourPart( TopHalfExtremum( d, -150 ), TopHalfExtremum( d, 0 ) );
	d.Add( BlackHillOf( top, -90, d.LineThickness() ) );
	// The ratio of the bar's two arms. Arms of 9 and 19 pixels give 10 / 20, one half; equal arms
	// give one. The added pixel keeps the divisor above zero when the bar ends on the stem.
	d.Add( h2.IsPresent()
		? ( stem->DistanceTo( bar->First() ) + Px( 1 ) ) / ( stem->DistanceTo( bar->Last() ) + Px( 1 ) ) : Undefined );
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
}

// Against a plain stroke (1): how elongated the lowest contour is.
static void NativePatternC5857( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->DistanceTo( h1.Arc( 2 )->First() ) / d.LineThickness() : Undefined );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	d.Add( SegmentLeftBend( h2, 1 ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// Only a contour higher than eight tenths of the frame stands for the whole character; a
	// smaller one would give the shape of a fragment.
	if( body->Height() > Part( 819, d.FrameHeight() ) ) {
		const TDirection along = SafeSegmentAngle( body->Diameter() );
		// The extent along the contour's diameter against the extent across it. 39 by 7 pixels
		// gives 40 / 8, that is 5. The added pixel again guards against a zero divisor.
		d.Add( ( body->Extent( along ) + Px( 1 ) ) / ( body->Extent( NormalizeAngle( along + 90 ) ) + Px( 1 ) ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( WhiteHillOf( d.GetContourPart( 90, -90 ), 0, d.LineThickness() ) );
	d.Add( Spread( d, -45, -135, d.FrameHeight() ) );
	AddWeightDifferencesVectorFirst( d );
	d.AddConfidences();
	d.AddQualities();
}

// Against two legs (1, 2). The same black difference stands twice.
static void NativePatternC5858( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto roof = h1.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	// Dropping one of the two would move each later feature up by a place.
	d.Add( { d.Black( h2, h1 ), d.Black( h2, h1 ) } );
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 2 )->Last(), h2.Segment( 1 )->Last() ) / d.FrameHeight() : Undefined );
	d.Add( h1.IsPresent() ? TangentAngle( roof ) : Undefined );
	d.Add( h1.IsPresent() ? roof->Width() / d.FrameWidth() : Undefined );
	const CContourPixel right = TopHalfExtremum( d, -45 ), left = TopHalfExtremum( d, -135 );
	d.Add( RighterBy( right, left ) / d.FrameWidth() );
	// The right end is given first here, while the other parts along the top start at the left.
	// The order of the ends decides which stretch of the outline is meant, so they must not be
	// swapped.
	d.Add( RightDeviationOf( tools->GetContourPart( right, left ), d.FrameHeight() ) );
}

// Ties each number to its function. The word extern is needed because a constant at namespace
// level is otherwise visible only inside its own source file. A new pattern takes effect through
// its entry here.
extern const CNativePatterns Patterns = {
	{ 5839, NativePatternC5839 }, { 5840, NativePatternC5840 }, { 5841, NativePatternC5841 },
	{ 5842, NativePatternC5842 }, { 5843, NativePatternC5843 }, { 5844, NativePatternC5844 },
	{ 5845, NativePatternC5845 }, { 5846, NativePatternC5846 }, { 5847, NativePatternC5847 },
	{ 5848, NativePatternC5848 }, { 5849, NativePatternC5849 }, { 5850, NativePatternC5850 },
	{ 5851, NativePatternC5851 }, { 5852, NativePatternC5852 }, { 5853, NativePatternC5853 },
	{ 5854, NativePatternC5854 }, { 5855, NativePatternC5855 }, { 5856, NativePatternC5856 },
	{ 5857, NativePatternC5857 }, { 5858, NativePatternC5858 } };

} // namespace Native::C5839_RoofedStemAgainstStrokes
