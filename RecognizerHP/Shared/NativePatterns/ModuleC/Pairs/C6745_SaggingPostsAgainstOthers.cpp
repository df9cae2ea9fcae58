// The first grapheme is a left (1) and a right post (2) with an arc (5) that sags between their tops, and an optional
// segment (6). It is told from other wide letters by the number and the place of the hollows above and below.
#include "CoverFeatures.h"
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6745_SaggingPostsAgainstOthers {

// The outline from the top of the left half to the top of the right half.
static CSingleContourPart* OutlineBetweenTops( const CDiffFrame& d )
{
	// The ends are searched for separately, -120 in the left half and -60 in the right, so each
	// post gives its own end even when one rises higher. The part runs from left to right over the
	// top. It can come out undefined, so callers test IsDefined before they read it.
	return d.Tools()->GetContourPart( LeftHalfExtremum( d, -120 ), RightHalfExtremum( d, -60 ) );
}

// 9: as AddScores, without the two contour confidences.
static void AddScoresButContours( CDiffFrame& d )
{
	// 6751, 6754 and 6755 share this block, so a value added, dropped or moved here shifts the
	// features that follow in all three.
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	d.AddConfidenceDifferences();
}

// The second grapheme: two posts (1, 2) with a bar (3).
static void NativePatternC6745( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Segments are taken before it is known whether the hypothesis is present. That is why the
	// later reads through post and bar stand behind h2.IsPresent().
	const auto post = h2.Segment( 2 ), bar = h2.Segment( 3 );
	// The rules are tried from left to right and the first false one returns, so their order
	// decides which rule settles a pair. The bar is read only after Leads has held for V2, as &&
	// skips it otherwise.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 153, TwoWeights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, TwoWeights ) && bar->RightDimentionlessLinearity() == 0 )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	const TDistance line = d.LineThickness();
	AddBlackBothWays( d, h2, h1 );
	d.Add( { SegmentRightBend( h2, 3 ), SegmentLeftBend( h2, 2 ) } );
	// The offset between the ends of the post and the bar is divided by the post's height to make
	// it independent of letter size: an offset of 10 on a post 40 high comes to a quarter.
	d.Add( h2.IsPresent() ? LowerBy( post->Last(), bar->Last() ) / post->Height() : Undefined );
	const auto top = OutlineBetweenTops( d ), bottom = OutlineBetweenFeet( d );
	// A default pixel stands for both a missing second grapheme and an undefined outline, so the
	// one IsDefined test below covers these cases as well as a location that was not found. The
	// presence test here also protects the read of post in that line.
	const CContourPixel floor = h2.IsPresent() && top->IsDefined() ? top->WhiteHillLocation( 100 ) : CContourPixel();
	d.Add( floor.IsDefined() ? post->DistanceTo( floor.Point() ) / line : Undefined );
	// This branch adds three values, a hill count, an UpCrashOf value and a distance, and the
	// other adds three undefined ones. Keep the two numbers equal, or the later features land in
	// different places depending on the outline.
	if( bottom->IsDefined() ) {
		d.Add( bottom->NumberOfWhiteHills( -90, Px( 1 ) ) );
		const CContourPixel leftVault = bottom->ExtremumInRect( -120, bottom->Rect().LeftHalf() );
		const CContourPixel rightVault = bottom->ExtremumInRect( -45, bottom->Rect().RightHalf() );
		// The right vault is passed first because the lower outline runs from right to left,
		// against the direction of the upper one. With the ends swapped the call would ask for a
		// different stretch of the contour.
		d.Add( UpCrashOf( d.Tools()->GetContourPart( rightVault, leftVault ), d.FrameHeight() ) );
		d.Add( h2.IsPresent() ? post->DistanceTo( rightVault.Point() ) / line : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	d.AddQualities();
	// AddScoresButContours does not fit here: this pattern takes the raster confidences alone and
	// leaves out the vector ones.
	d.Add( { d.Raster( V1 ), d.Raster( V2 ) } );
	d.AddConfidenceDifferences();
	AddDiffLevelsVectorFirst( d );
}

static void NativePatternC6746( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, TwoWeights ) && WeightsAloneRule( d ) ) ) {
		return;
	}

	AddBlackOrOtherRest( d, h2, h1 );
	AddScoresWithStructDifference( d );
}

static void NativePatternC6747( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d ) ) ) {
		return;
	}

	d.Add( HollowFromAbove( d ) );
	AddScoresThenVectorLevel( d );
}

static void NativePatternC6748( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	d.Add( ArcTotalStrictness( h2, 2, d.Height() ) );
	// Undefined marks that the first grapheme was not recognised, which keeps that case apart from
	// a measured linearity of zero.
	d.Add( h1.IsPresent() ? h1.Arc( 5 )->RightDimentionlessLinearity() : Undefined );
	AddCoveredOrUndefined( d );
}

static void NativePatternC6749( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 1 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 2 )->Last(), stroke->First() ) / stroke->Height() : Undefined );
	// Hollows under the letter are looked for at -90 on the outline from 45 to 135, those above it
	// at 90 on the upper outline. The direction has to change together with the outline.
	d.Add( WhiteHillCountOf( d.GetContourPart( 45, 135 ), -90, Px( 2 ) ) );
	// The sign tells which top corner is lower. 6759 passes the same two extremes the other way
	// round, so an equal tilt gets the opposite sign there.
	d.Add( LowerBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameHeight() );
}

static void NativePatternC6750( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	d.Add( FirstArcTurn( d, h2, true ) );
	// Three outcomes are kept apart: Undefined without the second grapheme, otherwise true or
	// false for arc 3 within it.
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
	AddCoveredOrUndefined( d );
	const CContourPixel topLeft = LeftHalfExtremum( d, -120 ), topRight = RightHalfExtremum( d, -60 );
	const auto top = tools->GetContourPart( topLeft, topRight );
	if( top->IsDefined() ) {
		// The lowest point of the upper outline cuts it into a falling and a rising side. Each
		// side's left deviation is then measured by itself, so a lopsided sag shows as two unlike
		// values. With the hill height this makes three values, matched by AddUndefined( 3 ).
		const CContourPixel floor = top->Extremum( 90 );
		d.Add( top->WhiteHillHeight( 90 ) / d.FrameHeight() );
		d.Add( LeftDeviationOf( tools->GetContourPart( topLeft, floor ), d.LineThickness() ) );
		d.Add( LeftDeviationOf( tools->GetContourPart( floor, topRight ), d.LineThickness() ) );
	} else {
		d.AddUndefined( 3 );
	}
	// Height over width describes the proportions whatever the size: a frame 30 high and 60 wide
	// gives one half.
	d.Add( { HeightInLetters( d ), d.FrameHeight() / d.FrameWidth() } );
}

static void NativePatternC6751( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	// The preference for V2 stands between the two V1 leads, so it is tried after the 819 rule but
	// before the 307 one. Moving it would change which rule decides when several apply.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < -1 )
		&& d.Lead( V1, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	AddScoresButContours( d );
	d.AddDiffLevels();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( FirstArcTurn( d, h2, true ) );
	const auto bottom = OutlineBetweenFeet( d ), top = OutlineBetweenTops( d );
	// Both values come from the lower outline: black that bulges down at 90, scaled by the frame
	// height, and hollows that reach up at -90, as a count.
	d.Add( { BlackHillOf( bottom, 90, d.FrameHeight() ), WhiteHillCountOf( bottom, -90, Px( 1 ) ) } );
	// The hill is confirmed before its location is asked for. The result is how far along the top
	// the hollow lies: 12 to the right of the left top, with PixelsAcross at 48, is a quarter.
	d.Add( HasWhiteHill( top, 90, 0 )
		? RighterBy( top->WhiteHillLocation( 90 ), LeftHalfExtremum( d, -120 ) ) / PixelsAcross( top ) : Undefined );
	d.Add( ArcMaxStrictness( h2, 1, d.Height() ) );
	// Arc 2 may be missing from a hypothesis that is present, so it has its own test. The value is
	// true if arc 1 is bare at its start or shares points with arc 2.
	d.Add( h2.IsPresent() && h2.Arc( 2 ).IsPresent()
		? arc->IsBareStart( 0 ) || hasCommonPoints( arc, h2.Arc( 2 ) ) : Undefined );
}

static void NativePatternC6752( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// No lead or weight rule follows the guard here, so every pair that passes it goes on to the
	// features.
	if( !d.Guard() ) {
		return;
	}

	// Black of one grapheme against the other needs both of them. If either is missing, a rest for
	// each takes its place. Both branches add two values, though the first scales by width and the
	// second by height.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	} else {
		d.Add( { RestOf( d, h1, d.Height() ), RestOf( d, h2, d.Height() ) } );
	}
	d.Add( SegmentLeftBend( h2, 1 ) );
	d.Add( { d.Pair()->DiffVectorWeights(), d.Pair()->DiffRasterWeights() } );
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.AddQualities();
}

static void NativePatternC6753( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( LowerBy( RightHalfExtremum( d, 45 ), LeftHalfExtremum( d, 135 ) ) / d.FrameHeight() );
	// The angles are given outright instead of the defaults that the other calls of
	// OutlineBetweenFeet rely on.
	d.Add( WhiteHillCountOf( OutlineBetweenFeet( d, 45, 135 ), -90, d.LineThickness() ) );
}

// The second grapheme: a stem (1) with an arch (2).
static void NativePatternC6754( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto arch = h2.Arc( 2 );
	// Naming Gap alone leaves the other settings of the rules at their defaults.
	if( !( GuardAndVote( d ) && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	d.Add( SegmentAngle( h2, 1 ) );
	// The common part is asked for only once the stem and the arch are known to share points. A
	// null joint covers both a missing grapheme and strokes that do not touch.
	const auto joint = h2.IsPresent() && hasCommonPoints( stem, arch ) ? commonPart( stem, arch ) : nullptr;
	if( joint != nullptr && joint->IsDefined() ) {
		// The highest shared point is taken as the place where the arch leaves the stem. Its level
		// is compared with the arch's own top, in arch heights, and with the centre of the frame:
		// a fork 5 below the top of an arch 20 high gives a quarter in size.
		const CImagePoint fork = joint->Extremum( -90 );
		d.Add( LowerBy( fork, arch->Extremum( -90 ) ) / arch->Height() );
		d.Add( LowerBy( SafeRectCenter( d.Frame() ), fork ) / d.FrameHeight() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h2.IsPresent() ? LowerBy( arch->Extremum( 90 ), stem->Last() ) / arch->Height() : Undefined );
	d.Add( WhiteHillCountOf( d.GetContourPart( -120, -60 ), 90, d.LineThickness() ) );
	d.Add( ArcTurn( d, h2, 2, Part( 512, d.LineThickness() ), true ) );
	AddScoresButContours( d );
	AddDiffLevelsVectorFirst( d );
	AddCoveredOr0( d );
}

// The second grapheme: a left post (1), a diagonal (2) and a right post (3).
static void NativePatternC6755( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto post = h2.Segment( 1 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	AddScoresButContours( d );
	d.AddDiffLevels();
	AddCoveredOr0( d );
	d.Add( TangentAngleOfArc( h1, 5 ) );
	d.Add( h1.IsPresent() ? h1.Arc( 5 )->RightDimentionlessLinearity() : Undefined );
	d.Add( SegmentRightBend( h2, 2 ) );
	// This relates the end of the left post to the start of the diagonal, in post heights, so it
	// shows at which level the diagonal sets off.
	d.Add( h2.IsPresent() ? LowerBy( post->Last(), h2.Segment( 2 )->First() ) / post->Height() : Undefined );
	d.Add( { ClockwiseTurn( h2, 3, 1 ), SegmentLeftBend( h2, 1 ) } );
	const TDistance line = d.LineThickness();
	// The ends are extremes of the whole contour, not of each half as in OutlineBetweenTops, so
	// the two calls may pick different end points on the same letter.
	const auto top = d.GetContourPart( -135, -45 );
	if( HasWhiteHill( top, 90, Px( 1 ) ) ) {
		const CImagePoint centre = SafeRectCenter( d.Frame() );
		// The location is read only after HasWhiteHill has confirmed a hill. Its offset from the
		// frame centre is given down and across in line thicknesses, two values that match
		// AddUndefined( 2 ).
		const CContourPixel floor = top->WhiteHillLocation( 90 );
		d.Add( { LowerBy( centre, floor ) / line, RighterBy( centre, floor ) / line } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( BlackHillOf( d.GetContourPart( 45, 135 ), 90, line ) );
}

static void NativePatternC6756( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The vote has to be exactly -3 here, while 6751 accepts anything below -1: a vote of -2
	// passes there and fails here.
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 921 ) && d.Vote() == -3 ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
}

static void NativePatternC6757( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto sag = h1.Arc( 5 );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	const TDistance line = d.LineThickness();
	const CContourPixel topLeft = LeftHalfExtremum( d, -120 ), topRight = RightHalfExtremum( d, -60 );
	const auto top = d.Tools()->GetContourPart( topLeft, topRight ), bottom = OutlineBetweenFeet( d );
	d.Add( RightDeviationOf( top, line ) );
	// The spread between the two lower extremes is measured only while the tops are nearly level,
	// that is, while their difference stays under the given part of the frame height. The
	// difference is signed, hence abs: either post may be the lower one.
	d.Add( top->IsDefined() && abs( LowerBy( topLeft, topRight ) ) < Part( 512, d.FrameHeight() )
		? ExtremesApart( top, 120, 60 ) / d.FrameWidth() : Undefined );
	d.Add( { BlackHillOf( bottom, 90, line ), WhiteHillCountOf( bottom, -90, Px( 2 ) ) } );
	d.Add( h1.IsPresent() ? sag.IsPresent() : Undefined );
	// Segment 6 is optional, so its presence and its length are separate features. A recognised
	// grapheme without it has a presence value but an undefined length.
	d.Add( SegmentPresence( h1, 6 ) );
	d.Add( HasSegment( h1, 6 ) ? LengthOfSegment( h1, 6, d.Height() ) : Undefined );
	d.Add( h1.IsPresent() ? ( sag->RightLinearity() - sag->LeftLinearity() ) / line : Undefined );
	d.Add( SegmentRightBend( h2, 3 ) );
	if( h1.IsPresent() ) {
		// The depth of the sag is taken from the line through the starts of both posts, not from
		// the top of the frame, so a tilted letter does not appear to sag more or less than it
		// does.
		const CImageLine tops = SafeSegmentLine( { h1.Segment( 1 )->First(), h1.Segment( 2 )->First() } );
		d.Add( DistanceFromPointToLine( sag->Bottom(), tops ) / d.Height() );
	} else {
		d.Add( Undefined );
	}
	AddRecognisersThenCover( d );
}

static void NativePatternC6758( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( { d.Black( h1, h2 ), HollowFromBelow( d ) } );
	// The left corner comes first here and the right one first in 6753, so the same slope of the
	// feet has opposite signs in the two patterns.
	d.Add( LowerBy( d.Extremum( 135 ), d.Extremum( 45 ) ) / d.FrameHeight() );
}

// The second grapheme has two struct patterns, and the one that recognised the variant counts.
static void NativePatternC6759( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// Hypothesis 4 wins when both are present, and 5 is taken whenever 4 is missing. If neither is
	// there, h2 is simply an absent hypothesis.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( d.Hypothesis( 4 ).IsPresent() ? 4 : 5 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddDiffLevelsVectorFirst( d );
	// The covered shares are added by hypothesis, so that the h2 chosen above is the one measured.
	// AddCoveredOr0( d ) is handed only the frame and would not be told of the choice.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( h2 ) } );
	AddBlackBothWays( d, h2, h1 );
	const auto bottom = d.GetContourPart( 45, 135 ), top = d.GetContourPart( -135, -45 );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	d.Add( WhiteHillCountOf( top, 90, Px( 2 ) ) );
	d.Add( LowerBy( d.Extremum( -135 ), d.Extremum( -45 ) ) / d.FrameHeight() );
	d.Add( h1.IsPresent() && h1.Arc( 3 ).IsPresent() ? h1.Arc( 3 )->Height() / h1.Segment( 1 )->Height() : Undefined );
}

static void NativePatternC6760( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( WhiteHillCountOf( d.GetContourPart( 45, 135 ), -90, Px( 2 ) ) );
}

static void NativePatternC6761( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ), HollowFromAbove( d ) } );
}

static void NativePatternC6763( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto sag = h1.Arc( 5 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( h1.IsPresent() ? sag->Curvature() / TangentExtent( sag ) : Undefined );
	// From 0 to 180 the outline takes in the whole lower side between the right and left extremes,
	// more than the 45 to 135 stretch used elsewhere, so hollows near the sides can count too.
	d.Add( WhiteHillCountOf( d.GetContourPart( 0, 180 ), -90, d.LineThickness() ) );
}

static void NativePatternC6764( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}

	AddBlackBothWays( d, h1, h2 );
	AddCoveredOr0( d );
	// Arc 3 can be missing from a recognised grapheme and is tested separately. The levels of the
	// two bottoms are compared in letter heights: 4 apart at a height of 40 is a tenth.
	d.Add( h2.IsPresent() && h2.Arc( 3 ).IsPresent()
		? LowerBy( h2.Arc( 1 )->Bottom(), h2.Arc( 3 )->Bottom() ) / d.Height() : Undefined );
	d.Add( HollowBetweenHalves( d, -120, -80 ) );
	AddScoresThenVectorLevel( d );
}

static void NativePatternC6765( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	// No hypothesis is fetched in this pattern, as every feature is worked out by a helper from
	// the frame alone.
	d.Add( CoveredSharesQuotient( d ) );
	AddBlackOrOwnRestAcross( d );
	AddRecognisersWithoutDifferences( d );
}

static void NativePatternC6766( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// These features are added before the rules are tried, so they are already in place when the
	// rules end the pattern early. Moving the call below the test would lose them for such pairs.
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteWeightsRules( d ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	// The two black values are not mirror images: the first uses the default area, the second just
	// the bottom half, scaled by height. AddBlackBothWays therefore cannot replace them.
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ), d.White( h1, h2 ) } );
	d.Add( { SegmentBend( h2, 1 ), SegmentBend( h2, 2 ), HollowFromAbove( d ) } );
}

static void NativePatternC6767( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 8 );
	if( !d.Guard() ) {
		return;
	}
	// As in 6766, this has to stay between the guard and the rules, so that pairs settled by the
	// rules still carry these features.
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( HollowFromBelow( d ) );
	// The mark is read only when its grapheme is present. Its width, height, bend, tangent angle
	// and turn make five values, and the other branch must add as many undefined ones.
	if( h2.IsPresent() ) {
		d.Add( { mark->Width() / d.Width(), mark->Height() / d.Height(), LeftwardBend( mark ), TangentAngle( mark ),
			d.Turn( mark, d.LineThickness(), false ) } );
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( { SegmentAngle( h1, 1 ), SegmentPresence( h2, 3 ) } );
}

// The functions above are static and are reached through this table, so a new one does nothing
// until it is entered under its number. 6762 has no function of its own and borrows 6729, a number
// outside this table. Without extern, a const at namespace level would be invisible to other
// source files.
extern const CNativePatterns Patterns = {
	{ 6745, NativePatternC6745 }, { 6746, NativePatternC6746 }, { 6747, NativePatternC6747 },
	{ 6748, NativePatternC6748 }, { 6749, NativePatternC6749 }, { 6750, NativePatternC6750 },
	{ 6751, NativePatternC6751 }, { 6752, NativePatternC6752 }, { 6753, NativePatternC6753 },
	{ 6754, NativePatternC6754 }, { 6755, NativePatternC6755 }, { 6756, NativePatternC6756 },
	{ 6757, NativePatternC6757 }, { 6758, NativePatternC6758 }, { 6759, NativePatternC6759 },
	{ 6760, NativePatternC6760 }, { 6761, NativePatternC6761 }, { 6762, SameAs( 6729 ) },
	{ 6763, NativePatternC6763 }, { 6764, NativePatternC6764 }, { 6765, NativePatternC6765 },
	{ 6766, NativePatternC6766 }, { 6767, NativePatternC6767 } };

} // namespace Native::C6745_SaggingPostsAgainstOthers
