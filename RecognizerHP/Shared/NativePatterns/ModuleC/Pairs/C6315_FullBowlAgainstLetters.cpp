// The first grapheme is a stem (1) with one bowl (2) of its whole height on its right. It is told from rings by its
// straight back, from stems with a smaller bowl by its convex right side, and from marked letters by their contours.
#include "FrameMeasures.h"
#include "RecurringRuns.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6315_FullBowlAgainstLetters {

// 6: how straight and tall the stem is, and how closely the bowl's ends meet it, by the bowl's width.
static void AddStemAgainstBowl( CDiffFrame& d, const CSegmentRef& stem, const CArcRef& bowl )
{
	// The two linearities and heights are made ratios, so a large and a small character give
	// comparable values. A stem 40 high beside a bowl 32 high gives 1.25.
	d.Add( stem->RightLinearity() / stem->Length() );
	d.Add( stem->Height() / bowl->Height() );
	const TDistance width = bowl->Width();
	// RighterBy keeps the sign, so it tells on which side of the bowl's end the stem's end lies.
	// The point distances below lose the side but also count the vertical gap. With a width of 20,
	// a stem end 2 to the left of the bowl's end gives -0.1 here.
	d.Add( RighterBy( stem->First(), bowl->First() ) / width );
	d.Add( RighterBy( stem->Last(), bowl->Last() ) / width );
	d.Add( DistanceBetweenPoints( stem->First(), bowl->First() ) / width );
	d.Add( DistanceBetweenPoints( stem->Last(), bowl->Last() ) / width );
}

// The second grapheme is a ring (1).
static void NativePatternC6315( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto bowl = h1.Arc( 2 ), ring = h2.Arc( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.AddConfidenceProducts();
	// One reach serves twice: it limits the white hill allowed on the left outline, and it is the
	// span at which the ring's curvature is measured further down.
	const TDistance line = d.LineThickness(), reach = Part( 1536, line );
	const CImageSegment side = d.Frame().LeftSide();
	// The back is the outline between the first black pixels met at two places when going in from
	// the left side of the frame. A white hill as deep as the line is thick means that this part
	// is not one plain back, so no deviation is given.
	const auto back = tools->GetContourPart( FirstBlackFrom( d, side, 819, 0 ), FirstBlackFrom( d, side, 204, 0 ) );
	d.Add( back->IsDefined() && back->WhiteHillHeight( 0 ) < line
		? back->LeftDeviation() / HeightInRows( back ) : Undefined );
	if( h1.IsPresent() ) {
		AddStemAgainstBowl( d, stem, bowl );
	} else {
		// The count must match the six values of AddStemAgainstBowl, so that the values after it
		// keep their places whether or not the first grapheme is present.
		d.AddUndefined( 6 );
	}
	// Angles grow clockwise from 0 on the right, with 90 pointing down. Going from 60 to -60 in
	// the left half therefore follows the left outline upwards, and swapping the ends would ask
	// for another part of the contour.
	const auto left = tools->GetContourPart( LeftHalfExtremum( d, 60 ), LeftHalfExtremum( d, -60 ) );
	d.Add( left->IsDefined() && left->WhiteHillHeight( 0 ) < reach
		? left->ConvexityUpCrash( Px( 1 ) ) / line : Undefined );
	// The first variant needs more than its lead: a stem with no right linearity at all and of
	// nearly the bowl's height or more. The lead is tested first, so the stem is measured only
	// when it holds. A false result from either rule ends the pattern, and the values below are
	// then not added.
	if( !( d.Prefer( V1, d.Leads( V1, 307, 102, Weights ) && stem->RightLinearity() == 0
			&& stem->Height() > Part( 870, bowl->Height() ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.Add( { d.Black( h1, h2 ), d.White( h2, h1, d.Rect().LeftHalf(), d.Height() ), d.Black( h2, h1 ) } );
	// The covered shares go in as one signed difference, positive when the first grapheme covers
	// more.
	d.Add( d.CoveredOr0( h1 ) - d.CoveredOr0( h2 ) );
	// Curvature at this reach needs a point far enough from the ring's ends, which is asked for
	// before either angle is taken. Two undefined values stand in when there is none.
	if( h2.IsPresent() && ring->HasPointWithCurvature( reach, true ) ) {
		d.Add( CFeature::Angle( ring->MaxPointCurvature( reach, true ) ) );
		d.Add( CFeature::Angle( ring->AveragePointCurvature( reach ) ) );
	} else {
		d.AddUndefined( 2 );
	}
	AddScores( d );
	AddDiffLevelsVectorFirst( d );
}

// Where along the stem a point lies: 0 at its start, 1 at its end.
static CFixedNumber PlaceAlong( const CSegmentRef& stem, CImagePoint point )
{
	return ProjectionPointToSegment( point, stem->GetSegment() );
}

// The second grapheme: a stem (1) with an upper bowl (2). Every rule needs the dent under that bowl to agree.
static void NativePatternC6316( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto bowl = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.AddConfidenceProducts();
	// This runs down the right outline, from the upper right to just short of straight down, and
	// so passes the place where an upper bowl returns to its stem.
	const auto right = tools->GetContourPart( RightHalfExtremum( d, -60 ), d.Extremum( 80 ) );
	d.Add( right->IsDefined() && right->WhiteHillHeight( -90 ) < Part( 512, d.FrameHeight() )
		? right->ConvexityUpCrash() / d.FrameWidth() : Undefined );
	// The two tests have different limits and are not opposites. When the contour part is
	// undefined both are false, and then none of the four rules below can prefer a variant.
	const auto isSmooth = [&] { return right->IsDefined() && right->ConvexityUpCrash() <= Px( 1 ); };
	const auto isDented = [&] { return right->IsDefined() && right->ConvexityUpCrash() > Part( 1536, Px( 1 ) ); };
	// With the worst quality on both sides a lead by quality cannot exist. The last two rules then
	// do without it, but they still ask for the backing of the weights and for the right shape of
	// the outline.
	const bool haveNoQuality = d.Quality( V1 ) == WORST_QUALITY && d.Quality( V2 ) == WORST_QUALITY;
	// The strong rules come before the weak ones. The strong rule for the stem with the upper bowl
	// also needs the stem to run below the bowl by more than a line's thickness, and a vote that
	// does not favour the first variant, since a positive vote is for V1.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && isSmooth() )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && LowerBy( stem->Last(), bowl->Bottom() ) > d.LineThickness()
			&& isDented() && d.Vote() <= 0 )
		&& d.Prefer( V1, ( haveNoQuality || d.Leads( V1, 307, 102 ) ) && d.IsBacked( V1, Weights ) && isSmooth() )
		&& d.Prefer( V2, ( haveNoQuality || d.Leads( V2, 307, 102 ) ) && d.IsBacked( V2, Weights ) && isDented() ) ) )
	{
		return;
	}

	if( h2.IsPresent() ) {
		d.Add( LinearitySum( stem ) );
		// The bowl is measured along the stem's own direction and not by rows, so a slanted
		// character gives the same share as an upright one.
		d.Add( bowl->Extent( stem->Angle() ) / stem->Length() );
		// For a stem pointing down, the extremum at its angle is the bowl's lowest point. A bowl
		// that ends halfway down gives about 0.5, and one reaching the foot about 1.
		d.Add( { PlaceAlong( stem, bowl->Extremum( stem->Angle() ) ), PlaceAlong( stem, bowl->Last() ) } );
	} else {
		d.AddUndefined( 4 );
	}
	AddBlackBothWays( d, h1, h2 );
	d.AddRecognisers();
}

// The second grapheme: a ring (1) with an optional tail (2), which dents the lower outline.
static void NativePatternC6317( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto tail = h2.Arc( 2 );
	// Called twice, first with a high quality and gap and no backing, then with lower ones backed
	// by the weights. The tests of the picture are the same both times: no black may remain
	// outside the first grapheme, or no white may lie under the second in the right half, where
	// its ring must also be closed.
	const auto leadRules = [&]( int quality, int gap, TBacking backing ) {
		return d.Prefer( V1, d.Leads( V1, quality, gap, backing ) && blackRemainderInRect( h1, d.Rect() ) == 0 )
			&& d.Prefer( V2, d.Leads( V2, quality, gap, backing ) && whiteLengthInRect( h2, d.Rect().RightHalf() ) == 0
				&& h2.Arc( 1 )->IsCircle() );
	};
	if( !( GuardAndVote( d ) && leadRules( 819, 614, Unbacked ) && leadRules( 307, 102, TwoWeights )
		&& WeightsAloneRule( d ) ) )
	{
		return;
	}
	const TDistance line = d.LineThickness();
	// This follows the lower outline from right to left. A part taller than the limit has climbed
	// a side of the character, so its dent would not be that of a tail.
	const auto bottom = tools->GetContourPart( BottomHalfExtremum( d, 30 ), d.Extremum( 135 ) );
	d.Add( bottom->IsDefined() && SafeRectHeight( bottom->Rect() ) <= Part( 512, d.FrameHeight() )
		? bottom->ConvexityUpCrash() / line : Undefined );
	// This rule comes after the dent has been added, so that value stays even when the rule ends
	// the pattern. The raster gap must exceed 25: confidences of 60 and 30 pass, while 55 and 30
	// do not.
	if( !( d.Prefer( V1, d.Quality( V1 ) >= Ratio( 614 ) && d.Quality( V2 ) == WORST_QUALITY && bottom->IsDefined()
			&& bottom->ConvexityUpCrash() < Part( 153, line ) && d.Raster( V1 ) - d.Raster( V2 ) > 25 ) ) )
	{
		return;
	}

	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( h2.IsPresent() && tail.IsPresent() ? tail->TotalLength() / line : Undefined );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2, d.Rect(), d.Width() ) } );
	// The sign tells to which side the stem bends; equal linearities on both sides give 0.
	d.Add( h1.IsPresent() ? ( stem->RightLinearity() - stem->LeftLinearity() ) / stem->Length() : Undefined );
	d.AddRecognisers();
}

// Against a shape that is open above. The raster confidences come only as their difference.
static void NativePatternC6318( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The top is measured before the rules, so its dent is among the values even when a rule ends
	// the pattern. An opening above shows as a deep dent between the two upper extremes.
	const auto top = tools->GetContourPart( LeftHalfExtremum( d, -120 ), RightHalfExtremum( d, -60 ) );
	d.Add( UpCrashOf( top, d.FrameWidth() ) );
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 102, Weights ) && WeightsAloneRule( d ) ) ) {
		return;
	}

	const CImageRect upper = d.Rect().TopHalf();
	// With the second grapheme absent there is nothing to compare with, so the first one's own
	// white length is taken. Both branches measure the upper half and divide by the same height.
	d.Add( h1.IsPresent() && !h2.IsPresent()
		? whiteLengthInRect( h1, upper ) / d.Height() : d.White( h1, h2, upper, d.Height() ) );
	d.AddQualities();
	d.Add( { d.Contour( V1 ), d.Contour( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	d.AddConfidenceDifferences();
	d.Add( { d.Pair()->VectorRecognizerDiffLevel(), d.Pair()->RasterRecognizerDiffLevel() } );
}

// 17: scores, coverage, the dent in the outline between two extremes, and the stem's bend.
static void AddScoresAndDent( CDiffFrame& d, TDirection from, TDirection to )
{
	// The hypotheses are fetched again from the frame, so callers pass just the two directions.
	// Callers must have passed their guard and rules first, since nothing is checked here.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( UpCrashOf( d.GetContourPart( from, to ), d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC6319( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && WeightsRules( d ) ) {
		// From 135 to -120 is the left outline going up.
		AddScoresAndDent( d, 135, -120 );
	}
}

static void NativePatternC6320( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) {
		// From -45 to 45 is the right outline going down. The extra strong lead in the condition
		// is for the first variant alone.
		AddScoresAndDent( d, -45, 45 );
	}
}

// By the place of the base line; never decides by itself.
static void NativePatternC6321( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.RectGuard() ) {
		return;
	}

	d.Add( d.Pair()->DiffRasterWeights() );
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	d.AddQualities();
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
}

static void NativePatternC6322( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOrUndefined( d );
	AddBlackOrOwnRest( d, h2, h1 );
	// The hill is looked for upwards from the feet, so it is the height of the white space between
	// them, taken as a share of the frame's height.
	d.Add( WhiteHillOf( OutlineBetweenFeet( d ), -90, d.FrameHeight() ) );
	d.Add( BlackHillOf( RightOutline( d ), 0, d.FrameWidth() ) );
}

// The second grapheme: a stem (1) with a lower bowl (2).
static void NativePatternC6323( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto bowl = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) ) ) {
		return;
	}
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	// When both qualities are under the limit and equal, both comparisons hold and the vote alone
	// chooses: 3 is for the first variant, -3 for the second. A vote of 1 or -1 satisfies neither
	// rule.
	if( !( d.Prefer( V1, q2 < Ratio( 10 ) && q1 >= q2 && d.Vote() == 3 )
		&& d.Prefer( V2, q1 < Ratio( 10 ) && q2 >= q1 && d.Vote() == -3 ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackOrOtherRest( d, h1, h2 );
	// Each bowl is divided by the character's height and not by the other bowl, so one value stays
	// defined when the other grapheme is absent.
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->Height() / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? bowl->Height() / d.Height() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -120, -45 ), d.LineThickness() ) );
	// Positive when the ink lies mostly below the middle of the frame, as a low bowl makes it.
	d.Add( LowerBy( tools->CenterOfMass( d.Frame() ), SafeRectCenter( d.Frame() ) ) / d.FrameHeight() );
	if( h2.IsPresent() ) {
		// Turning the stem's angle by 180 gives the bowl's end nearest the stem's start: for a
		// stem at 90, the extremum at -90, its highest point. Normalizing is needed because the
		// subtraction can leave the usual range of angles.
		d.Add( PlaceAlong( stem, bowl->Extremum( NormalizeAngle( stem->Angle() - 180 ) ) ) );
		// The place is given just for a bowl that starts on the stem itself; a projection from
		// elsewhere would look like a real joint.
		d.Add( stem->HasPoint( bowl->First() ) ? PlaceAlong( stem, bowl->First() ) : Undefined );
		d.Add( bowl->Extent( stem->Angle() ) / stem->Length() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC6324( CProgramState& state, CTypifiedObjectBase* out )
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
	d.Add( IsTopOnBody( d ) );
	// The two ends are found by going left from the right side and up from the bottom side, so the
	// part between them rounds the lower right corner.
	const auto corner = tools->GetContourPart( FirstBlackFrom( d, d.Frame().RightSide(), 614, 180 ),
		FirstBlackFrom( d, d.Frame().BottomSide(), 307, -90 ) );
	d.Add( UpCrashOf( corner, d.FrameHeight() ) );
}

// How far the stem rises above the place where the bowl leaves it, by the character's height.
static CFeature StemOvershoot( const CDiffFrame& d, const CSegmentRef& stem, const CArcRef& bowl )
{
	// When the strokes share points, the overshoot is the stem's length up to the first shared
	// one. Otherwise the bowl's start is projected on the stem and the straight distance is taken,
	// and it is undefined if the projection is. An overshoot of 5 on a character 40 high gives
	// 0.125.
	const auto common = commonPart( stem, bowl );
	const CImagePoint foot = stem->ProjectionOf( bowl->First() );
	if( common->IsDefined() ) {
		return stem->GetStartPart( common->First() )->Length() / d.Height();
	}
	return foot.IsDefined() ? preciseDistance( { stem->First(), foot } ) / d.Height() : Undefined;
}

static void NativePatternC6325( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The shape tests belong to the weaker, unanimous leads. The first variant allows at most one
	// large hole in the lowest contour, and the second needs at least two contours in the picture.
	// Both ignore contours below the same share of the frame's height.
	if( !( d.Guard() && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous )
			&& OutermostContour( d, 90 )->NumberOfLargeInside( Part( 102, d.FrameHeight() ) ) < 2 )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous )
			&& tools->NumberOfContours( Part( 102, d.FrameHeight() ) ) > 1 )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( !sameContours( d.Extremum( 120 ), d.Extremum( -120 ) ) );
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
	d.Add( h1.IsPresent() ? StemOvershoot( d, h1.Segment( 1 ), h1.Arc( 2 ) ) : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
	// There may be no such hole, so the pointer is tested before its rectangle is used.
	CConnectedContour* const hole = LargeLowHole( d, OutermostContour( d, 90 ) );
	d.Add( hole != nullptr ? SafeRectHeight( hole->Rect() ) / d.FrameHeight() : Undefined );
}

// A const object at namespace scope is local to its file unless declared extern, and the table
// must be reachable from outside. The namespace named after the file keeps it apart from other
// tables called Patterns. Each number must stand beside its own function.
extern const CNativePatterns Patterns = {
	{ 6315, NativePatternC6315 }, { 6316, NativePatternC6316 }, { 6317, NativePatternC6317 },
	{ 6318, NativePatternC6318 }, { 6319, NativePatternC6319 }, { 6320, NativePatternC6320 },
	{ 6321, NativePatternC6321 }, { 6322, NativePatternC6322 }, { 6323, NativePatternC6323 },
	{ 6324, NativePatternC6324 }, { 6325, NativePatternC6325 } };

} // namespace Native::C6315_FullBowlAgainstLetters
