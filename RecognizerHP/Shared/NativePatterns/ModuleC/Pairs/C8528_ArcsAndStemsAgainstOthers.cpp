// Pairs of arcs and stems, with and without marks. They are told apart by the dents of the outline's sides and by where
// the strokes of the second grapheme begin, end and meet.
#include "AttachedStrokes.h"
#include "StrokeMeasures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8528_ArcsAndStemsAgainstOthers {

// The second grapheme has a stem (1) and keeps another stroke in variable 3.
static void NativePatternC8528( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The strokes are looked up before any rule has run, but they are measured only inside the
	// IsPresent branches below.
	const auto arc = h1.Arc( 1 );
	const auto stem = h2.Segment( 1 );
	const auto stroke = h2.Vars().Linear( 3 );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 768, Majority )
		&& WeakMixedRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const TDistance height = d.Height();
	if( h1.IsPresent() ) {
		// The gap between the foot of the arc and that of the outline. With bottoms at 80 and 100
		// and a height of 80 it is 0.25.
		d.Add( LowerBy( d.Rect().bottom, arc->SafeRect().bottom ) / height );
		d.Add( d.Turn( arc, 0, false ) );
		d.Add( arc->GetEndPart( arc->Bottom() )->MaxStrictness() / height );
		// This one needs both hypotheses, so it can be Undefined while the three before it are
		// measured. Black is compared only inside the rectangle of the second grapheme's stroke.
		d.Add( h2.IsPresent() ? d.Black( h2, h1, stroke->Rect(), height ) : Undefined );
	} else {
		d.AddUndefined( 4 );
	}
	if( h2.IsPresent() ) {
		d.Add( { stroke->RightLinearity() / height, stroke->LeftLinearity() / height, stem->Angle(),
			RighterBy( stem->Last(), d.Rect().left ) / height } );
	} else {
		// Each branch of both tests adds four features, so a missing hypothesis never shifts the
		// values of the other.
		d.AddUndefined( 4 );
	}
}

static void NativePatternC8530( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !ScoreIfUndecided( d, GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	const TDistance line = d.LineThickness();
	// The part starts at the upper right of the lower half, not at the corner of the foot, so it
	// takes in the lower right flank as well as the underside.
	d.Add( UpCrashOf( d.Tools()->GetContourPart( BottomHalfExtremum( d, -45 ), d.Extremum( 135 ) ), line ) );
	if( h2.IsPresent() ) {
		// Close to 0 if the first arc ends on the second: a gap of 4 with lines of 8 gives 0.5.
		d.Add( second->DistanceTo( first->Last() ) / line );
		d.Add( LowerBy( second->Bottom(), first->Bottom() ) / second->Height() );
		d.Add( first->TotalStrictness() / line );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC8531( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
	const auto right = d.GetContourPart( -45, 45 );
	// The same right side gives both values, each by the frame's height.
	d.Add( { UpCrashOf( right, d.FrameHeight() ), BlackHillOf( right, -90, d.FrameHeight() ) } );
	const auto body = OutermostContour( d, 45 );
	// A missing contour is ruled out before its height is tested. Only a tall one is measured,
	// since the hollow of its top is given by its own height.
	if( body->IsDefined() && IsTallerThan( d, body, 716 ) ) {
		const auto top = SideOf( d, body, -135, -45 );
		d.Add( WhiteHillOf( top, 90, body->Height() ) );
		// Compares the neck of the hollow with its width, so it falls as the opening closes: a
		// neck of 10 on a hollow 25 wide gives 0.4. HasWhiteHill keeps the division from running
		// without a hollow.
		d.Add( HasWhiteHill( top, 90, 0 )
			? SafeSegmentWidth( top->WhiteHillNeck( 90 ) ) / top->WhiteHillWidth( 90 ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
}

// A narrow lead counts only for the second variant.
static void NativePatternC8533( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	const auto arc = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	if( h2.IsPresent() ) {
		d.Add( bar->IsBareStart( 0 ) );
		// The distance is signed, so a bar that ends on one side of the arc differs from one that
		// ends as far off on the other. The next feature does the same for the stem.
		d.Add( arc->SignedDistanceToPoint( bar->Last() ) / d.LineThickness() );
		d.Add( stem->SignedDistanceToPoint( bar->Last() ) / d.LineThickness() );
		d.Add( DistanceBetweenPoints( bar->First(), arc->First() ) / arc->Height() );
		d.Add( bar->RightDimentionlessLinearity() );
	} else {
		// Five, to match the five measures of the bar above.
		d.AddUndefined( 5 );
	}
}

// 15: the vote; VoteRules; the scores without their differences, the covered shares and the black differences.
static bool OpenWithoutDifferences( CDiffFrame& d )
{
	// The vote makes one, the scores eight, the covered shares two and the black differences four.
	// On false only the opening's part has been added, so a caller must stop there.
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return false;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	return true;
}

static void NativePatternC8534( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !OpenWithoutDifferences( d ) ) {
		return;
	}
	const auto bottom = d.GetContourPart( 45, 135 );
	// A hollow of half the frame's height or more is left out. With a frame of 100 and lines of 8,
	// a hollow of 40 gives 5 and one of 55 gives Undefined.
	d.Add( bottom->IsDefined() && bottom->WhiteHillHeight( -90 ) < Part( 512, d.FrameHeight() )
		? bottom->WhiteHillHeight( -90 ) / d.LineThickness() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// Everything but the diff levels is seen from the second variant's side.
static void NativePatternC8535( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote changes sign because the variants trade places; the scores below keep to the same
	// view. Vote and contour count come before VoteRules, so they are there even if the rules end
	// the pattern.
	d.Add( CFixedNumber( -d.Vote() ) );
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	// V2 stands first in each pair from here on, and the differences are V2 minus V1. Turning a
	// single pair round would break the mirror image that the negated vote begins.
	d.Add( { d.Quality( V2 ), d.Quality( V1 ) } );
	d.Add( { d.Raster( V2 ), d.Raster( V1 ), d.Contour( V2 ), d.Contour( V1 ), d.Vector( V2 ), d.Vector( V1 ) } );
	d.Add( { d.Vector( V2 ) - d.Vector( V1 ), d.Raster( V2 ) - d.Raster( V1 ), d.Contour( V2 ) - d.Contour( V1 ) } );
	// The levels are added as they are, without a swap.
	d.AddDiffLevels();
	d.Add( { d.CoveredOr0( h2 ), d.CoveredOr0( h1 ) } );
	AddRingWithStrokeAgainstStem( d, V2 );
}

static void NativePatternC8538( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !OpenWithoutDifferences( d ) ) {
		return;
	}
	// The right side and the underside are measured apart and share a corner at 45, so a dent
	// close to it may show up in only one of them or be cut short.
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( SegmentRightBend( h1, 1 ) );
}

static void NativePatternC8541( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Guard is called on its own above, so that the contour count can be given a limit of its own
	// here, a quarter of the frame's width.
	AddVoteAndContours( d, Part( 256, d.FrameWidth() ) );
	// Sole is asked once for each variant because only the second takes the extra 0.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// Counts the hollows that open upwards along the top, not their depth.
	d.Add( WhiteHillCountOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
}

static void NativePatternC8542( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Nothing is added after the opening, so its result isn't needed.
	OpenByVoteAndWeights( d, { .FirstGap = 256 } );
}

static void NativePatternC8543( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidences( d ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	// Compares the sizes of the two arcs by their diagonals, which take in width and height at
	// once: 30 against 60 gives 0.5.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->Rect().DiagonalLength() / h2.Arc( 2 )->Rect().DiagonalLength() : Undefined );
}

static void NativePatternC8548( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( SegmentRightBend( h2, 3 ) );
	// How far above the outline's foot the stem ends, by the stem's own height: an end at 90 over
	// a foot at 100, with a stem 50 high, gives 0.2.
	d.Add( h2.IsPresent() ? HigherBy( stem->Last(), d.Rect().bottom ) / stem->Height() : Undefined );
	// Negative if the bar starts to the right of the stem's end, positive if it starts to the left
	// of it.
	d.Add( h2.IsPresent() ? RighterBy( stem->Last(), bar->First() ) / bar->Width() : Undefined );
	// Above 1 if the lines are thicker in the upper half of the frame than in the lower.
	d.Add( d.Tools()->ThicknessInRect( d.Frame().TopHalf() ) / d.Tools()->ThicknessInRect( d.Frame().BottomHalf() ) );
}

static void NativePatternC8549( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	OpenWithOwnSurplus( d );
}

// The arc's sharpest turn to the right between its top and its end, without a curl there.
static CFeature TurnAfterTop( const CDiffFrame& d, CCalligraphArc* arc )
{
	const CImagePoint top = arc->Extremum( -80 );
	// If the arc ends in a curl, the flank stops where the curl begins, or the curl's own turn
	// could be taken for the sharpest. A closed arc is ruled out before the curl is asked about.
	const CImagePoint end = !arc->IsCircle() && arc->HasEndCurl() ? arc->EndCurl()->First() : arc->Last();
	const auto flank = arc->GetPartBetween( top, end );
	// There may be no part between the two points; that gives Undefined, not a turn of 0.
	return flank->IsDefined() ? d.Turn( flank, d.LineThickness(), true ) : Undefined;
}

static void NativePatternC8550( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && d.Lead( V1, 614, 307 ) && d.Lead( V2, 819, 614, Majority )
		&& WeakMixedRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	if( h2.IsPresent() ) {
		// Small if the arc itself holds the lower right extreme of the picture, and larger if some
		// other stroke reaches further that way.
		d.Add( DistanceBetweenPoints( arc->Extremum( 45 ), d.At( VectorExtremum( d, 45 ) ) ) / d.Width() );
		d.Add( HigherBy( arc->Last(), arc->SafeRect().bottom ) / arc->Height() );
		d.Add( TurnAfterTop( d, arc ) );
		d.Add( LefterBy( arc->Extremum( -80 ), arc->SafeRect().right ) / d.Width() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( d.Height() / d.Width() );
	// The height between two points on the right, seen slightly downwards and slightly upwards. At
	// y = 70 and 30 with a height of 100 it is 0.4; a right side that comes to a single point
	// brings it near 0.
	d.Add( LowerBy( d.At( VectorExtremum( d, 30 ) ), d.At( VectorExtremum( d, -30 ) ) ) / d.Height() );
}

static void NativePatternC8554( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		// The stem's start is measured only while the pair is still open.
		AddStemStartAtBowl( d, h2, ByReciprocal );
	}
}

static void NativePatternC8555( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreIfUndecided( d, GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	d.Add( HollowFromBelow( d ) );
}

static void NativePatternC8556( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// The part ends at -30, not at the usual -45, so it follows the outline a little further down
	// on the right.
	const auto top = d.GetContourPart( -135, -30 );
	// The top must be wider than two lines, so over 16 with lines of 8. A narrower one is little
	// more than the end of a stroke, and its dent would say nothing.
	d.Add( top->IsDefined() && top->Extent( 0 ) > 2 * d.LineThickness()
		? top->ConvexityUpCrash() / d.FrameHeight() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->Height() / d.Height() : Undefined );
	// Segment 3 has a test of its own, since finding the hypothesis doesn't by itself settle that
	// this stroke is there.
	if( HasSegment( h2, 3 ) ) {
		d.Add( { LinearitySum( h2.Segment( 3 ) ), h2.Segment( 3 )->Height() / d.Height() } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8557( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreIfUndecided( d, GuardVoteAndContours( d ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	// One direction only: the black that the second hypothesis has beyond the first.
	d.Add( d.Black( h2, h1 ) );
	AddUpperHalfOutline( d );
}

// 18: the vote and the number of contours; rules in which only the first variant wins by a lead; the recognisers, the
// covered shares, and what the second hypothesis has beyond the first.
static bool OpenFavouringFirst( CDiffFrame& d )
{
	// The opening adds two features, the recognisers and covered shares 15, and the black
	// difference one. On false just the opening's two are there.
	if( !( GuardVoteAndContours( d ) && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) ) {
		return false;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( d.Hypothesis( 4 ), d.Hypothesis( 3 ) ) );
	return true;
}

static void NativePatternC8558( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenFavouringFirst( d ) ) {
		// Comes after the shared 18, which are all that C8560 has.
		AddUpperHalfOutline( d );
	}
}

static void NativePatternC8560( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	OpenFavouringFirst( d );
}

// An entry with SameAs points to the pattern of another number instead of a function here. Several
// share one: 8537, 8539 and 8544 all point to 5410, and 8540, 8552 and 8553 to 5494. To change
// just one of them, give it a function of its own, since a change to the shared pattern reaches
// them all.
extern const CNativePatterns Patterns = {
	{ 8528, NativePatternC8528 }, { 8529, SameAs( 8320 ) }, { 8530, NativePatternC8530 },
	{ 8531, NativePatternC8531 }, { 8532, SameAs( 6631 ) }, { 8533, NativePatternC8533 },
	{ 8534, NativePatternC8534 }, { 8535, NativePatternC8535 }, { 8536, SameAs( 5758 ) }, { 8537, SameAs( 5410 ) },
	{ 8538, NativePatternC8538 }, { 8539, SameAs( 5410 ) }, { 8540, SameAs( 5494 ) }, { 8541, NativePatternC8541 },
	{ 8542, NativePatternC8542 }, { 8543, NativePatternC8543 }, { 8544, SameAs( 5410 ) }, { 8545, SameAs( 5350 ) },
	{ 8546, SameAs( 7711 ) }, { 8547, SameAs( 8370 ) }, { 8548, NativePatternC8548 }, { 8549, NativePatternC8549 },
	{ 8550, NativePatternC8550 }, { 8551, SameAs( 7233 ) }, { 8552, SameAs( 5494 ) }, { 8553, SameAs( 5494 ) },
	{ 8554, NativePatternC8554 }, { 8555, NativePatternC8555 }, { 8556, NativePatternC8556 },
	{ 8557, NativePatternC8557 }, { 8558, NativePatternC8558 }, { 8559, SameAs( 7359 ) },
	{ 8560, NativePatternC8560 }, { 8561, SameAs( 5470 ) } };

} // namespace Native::C8528_ArcsAndStemsAgainstOthers
