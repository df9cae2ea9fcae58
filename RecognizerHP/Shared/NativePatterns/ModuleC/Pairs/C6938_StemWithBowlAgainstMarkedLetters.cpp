// The first grapheme is a stem (1) with a bowl (arc 2) at its upper right. It is told from letters with a second bowl,
// a leg, or a mark above them that may have been taken for the bowl.
#include "DifferenceRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6938_StemWithBowlAgainstMarkedLetters {

// Both halves of the bowl meet the stem.
static bool IsBowlClosed( const CSegmentRef& stem, const CArcRef& bowl )
{
	// Angles grow clockwise from 0 at the right, so for a stem drawn straight down (90) this looks
	// towards 90 - 90 = 0, the right. A leaning stem turns the direction with it.
	const CImagePoint farthest = bowl->Extremum( NormalizeAngle( stem->Angle() - 90 ) );
	// Cutting the arc at its farthest point gives one half on the way out and one on the way back.
	// A bowl that touches the stem with one end alone fails for the other half, and a cut that
	// leaves either half undefined counts as not closed.
	const auto upper = bowl->GetStartPart( farthest ), lower = bowl->GetEndPart( farthest );
	return upper->IsDefined() && lower->IsDefined() && hasCommonPoints( stem, upper ) && hasCommonPoints( stem, lower );
}

// The outline around the bowl, or else the right side of the character.
static CSingleContourPart* OutlineOfBowl( const CDiffFrame& d, const CCompoundRef& h )
{
	// These extremes stand in when there is no first grapheme, and also one by one when a ray
	// below finds no outline.
	CContourPixel from = d.Extremum( -45 ), to = RightHalfExtremum( d, 40 );
	if( h.IsPresent() ) {
		// The stem's direction reversed: a stem drawn down at 90 gives -90, straight up, so the
		// ray leaves the top of the bowl along the stem's own slant.
		const TDirection up = NormalizeAngle( h.Segment( 1 )->Angle() - 180 );
		// The ray starts in the ink and stops where black turns to white, which puts the end on
		// the outline and not on the arc inside the stroke.
		const auto top = d.Tools()->FindContourPixelFromBlackToWhite( CImageLine( h.Arc( 2 )->Top(), up ) );
		const auto bottom = d.Tools()->FindContourPixelFromBlackToWhite( CImageLine( h.Arc( 2 )->Bottom(), 30 ) );
		// Each end falls back separately, so a part can run from the bowl's top to the general
		// lower right extreme.
		from = top.IsDefined() ? top : from;
		to = bottom.IsDefined() ? bottom : to;
	}
	return d.Tools()->GetContourPart( from, to );
}

// 3, of two bowls (2, 3) on a stem (1), in line thicknesses: their common tangent, and how far from it they meet.
static void AddWaistBetweenBowls( CDiffFrame& d, const CCompoundRef& h )
{
	const auto upper = h.Arc( 2 ), lower = h.Arc( 3 );
	// The arcs are fetched before this test but followed only after it, so a missing grapheme or
	// bowl leads to the undefined values below.
	if( h.IsPresent() && upper.IsPresent() && lower.IsPresent() ) {
		// The tangent lies on the side away from the stem: for a stem at 90 it is sought towards
		// 0, across the right sides of both bowls.
		const CImageSegment tangent = commonTangent( upper, lower, NormalizeAngle( h.Segment( 1 )->Angle() - 90 ) );
		if( tangent.IsDefined() ) {
			const CReciprocal perLine( d.LineThickness() );
			d.Add( preciseDistance( tangent ) * perLine );
			// The end of the upper bowl and the start of the lower one are measured separately, as
			// the two need not be the same point. A deep waist makes both distances large, a
			// nearly straight right side makes them small.
			d.Add( NonSignedDistanceFromPointToSegment( upper->Last(), tangent ) * perLine );
			d.Add( NonSignedDistanceFromPointToSegment( lower->First(), tangent ) * perLine );
			return;
		}
	}
	// Both failed tests arrive here. Three undefined values match the three added above, so that
	// the features after them keep their places.
	d.AddUndefined( 3 );
}

// The second grapheme has two bowls (2, 3), of which one may be missing.
static void NativePatternC6938( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 2 ), upper = h2.Arc( 2 ), lower = h2.Arc( 3 );
	// Kept as a function so that the black left outside the first grapheme is measured only when
	// the conditions before it hold.
	const auto rest = [&] { return blackRemainderInRect( h1, d.Rect() ); };
	// The rules run from left to right, and the first one that yields false ends the function
	// before the features below are added. The second shortcut is withheld when the second
	// grapheme has both its bowls, however weak its quality.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.IsSole( V1, Majority, 430 ) && IsBowlClosed( h1.Segment( 1 ), bowl ) )
		&& d.Prefer( V1, d.Quality( V1 ) == BEST_QUALITY && d.Quality( V2 ) < Ratio( 737 ) && d.Vote() >= 0
			&& bowl->MaxStrictness() == 0 && rest() == 0
			&& !( h2.IsPresent() && upper.IsPresent() && lower.IsPresent() ) ) ) )
	{
		return;
	}
	const TDistance thickness = d.LineThickness();
	const auto around = OutlineOfBowl( d, h1 );
	d.Add( UpCrashOf( around, thickness ) );
	// Shared by the strict and the looser rule for the first grapheme, which differ in how much
	// uncovered black they allow. An undefined outline does not count against the bowl, while a
	// defined one must have a crash of less than one pixel.
	const auto isOneBowl = [&]( int allowedRest ) {
		return bowl->MaxStrictness() < Part( 512, thickness ) && rest() < Part( allowedRest, thickness )
			&& ( !around->IsDefined() || around->ConvexityUpCrash() < Px( 1 ) );
	};
	// The first grapheme may leave a remainder of 256 on the strong lead but 512 on the lead by
	// weights. The second grapheme's strong lead needs its lower bowl, without which it would look
	// much like a single bowl on a stem.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && isOneBowl( 256 ) )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && lower.IsPresent() )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isOneBowl( 512 ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferencesVectorFirst( d );
	d.AddConfidenceDifferences();
	d.AddDiffLevels();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( ArcMaxStrictness( h1, 2, thickness ) );
	// A second grapheme without its upper bowl is expected to have the lower one, since the two
	// features below follow the lower arc without a test of their own.
	const bool lacksUpper = h2.IsPresent() && !upper.IsPresent();
	// How far the lower bowl sags beneath its own end. It is positive when the bottom lies under
	// the end, and 0 when the arc ends at its lowest point.
	d.Add( h1.IsPresent() && lacksUpper ? LowerBy( lower->Bottom(), lower->Last() ) / thickness : Undefined );
	d.Add( lacksUpper ? h2.Segment( 1 )->DistanceTo( lower->Last() ) / d.Height() : Undefined );
	AddWaistBetweenBowls( d, h2 );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / SmallLetterHeight( d ) );
}

static void NativePatternC6939( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	const auto upper = OutermostContour( d, -90 );
	// The question about a large inside is put only to an outline tall enough to pass the height
	// test; a lower one gives an undefined value, which is kept apart from the answer no.
	d.Add( IsTallerThan( d, upper, 307 ) ? upper->HasLargeInside( d.LineThickness() ) : Undefined );
}

static void NativePatternC6940( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// The ends are given clockwise: this part goes down the right side of the upper half, and the
	// left part below goes up from the lower left to the upper left. Swapping the ends would ask
	// for a different stretch of outline.
	const auto right = tools->GetContourPart( TopHalfExtremum( d, -30 ), TopHalfExtremum( d, 30 ) );
	// Hollows of the right side point left (180) and its bulges point right (0), hence the
	// opposite directions in these two features.
	d.Add( WhiteHillCountOf( right, 180, Px( 1 ) ) );
	d.Add( BlackHillOf( right, 0, d.LineThickness() ) );
	const auto left = tools->GetContourPart( BottomHalfExtremum( d, 135 ), TopHalfExtremum( d, -135 ) );
	d.Add( UpCrashOf( left, d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// 3, of a straight mark: its direction, its height in line thicknesses, and its bend.
static void AddStraightMark( CDiffFrame& d, const CCompoundRef& h, int i )
{
	d.Add( SegmentAngle( h, i ) );
	d.Add( h.IsPresent() ? h.Segment( i )->Height() / d.LineThickness() : Undefined );
	d.Add( SegmentLeftBend( h, i ) );
}

// 4, of a curved mark: the direction of its tangent, its height, its bend and its width.
static void AddCurvedMark( CDiffFrame& d, const CCompoundRef& h, int i )
{
	// Leaving here keeps the arc from being followed when the grapheme is absent. The four
	// undefined values match the tangent and the three values added together at the end.
	if( !h.IsPresent() ) {
		d.AddUndefined( 4 );
		return;
	}
	const auto mark = h.Arc( i );
	d.Add( TangentAngle( mark ) );
	const CReciprocal perLine( d.LineThickness() );
	d.Add( { mark->Height() * perLine, mark->RightDimentionlessLinearity(), mark->Width() * perLine } );
}

static CFeature BowlTurn( const CDiffFrame& d )
{
	return ArcTurn( d, d.Hypothesis( 3 ), 2, d.LineThickness(), true );
}

// In this vote a tie counts for the second variant.
static void NativePatternC6941( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Each comparison is strict and adds 0 or 1, so a tie gives the first variant nothing.
	const int won = ( d.Raster( V1 ) > d.Raster( V2 ) ) + ( d.Vector( V1 ) > d.Vector( V2 ) )
		+ ( d.Contour( V1 ) > d.Contour( V2 ) );
	// Maps 0, 1, 2 or 3 wins to -3, -1, 1 or 3. If the first variant wins by raster and contour
	// and ties by vector, won is 2 and the vote is 2 * 2 - 3 = 1.
	d.Add( CFixedNumber( 2 * won - 3 ) );
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) ) {
		return;
	}
	AddFullComparison( d );
	AddSeparateContours( d, 120, -80 );
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	AddStraightMark( d, h2, 7 );
	d.Add( BowlTurn( d ) );
}

static void NativePatternC6942( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	const auto stroke = h2.Segment( 2 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contours are added before the rules, unlike the remaining features, which
	// are reached only if no rule ends the function.
	AddVoteAndContours( d, Px( 1 ) );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( h2.IsPresent() ? arc->MaxStrictness() / arc->Height() : Undefined );
	// The stroke is compared with the arc's width only where the two touch; a detached stroke
	// gives an undefined value and not a misleading ratio.
	d.Add( h2.IsPresent() && hasCommonPoints( arc, stroke ) ? stroke->Length() / arc->Width() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
	const TDistance step = LowerBy( d.Extremum( 135 ), d.Extremum( 45 ) );
	const CReciprocal perLine( d.LineThickness() );
	d.Add( step * perLine );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->MaxStrictness() * perLine : Undefined );
	d.Add( SegmentBend( h1, 1 ) );
}

// The second grapheme has a tail (4). One that just goes on straight from its stem (1) is the first grapheme's stem.
static void NativePatternC6943( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), side = h2.Segment( 1 );
	const auto bowl = h1.Arc( 2 ), loop = h2.Arc( 2 ), tail = h2.Arc( 4 );
	const auto hasTail = [&] { return h2.IsPresent() && tail.IsPresent(); };
	// Asks whether the tail is the stem carried on: it must follow from the side, share its source
	// index with the loop, end freely, be nearly straight, and the loop must close early enough
	// along the side. The presence test comes first because the others follow the tail. Larger
	// arguments make the test more lenient.
	const auto isTailAStem = [&]( int bend, int place ) {
		return hasTail() && RunsInto( side, tail ) && tail->SourcePointIndex() == loop->SourcePointIndex()
			&& tail->IsBareEnd( 0 ) && tail->RightDimentionlessLinearity() < Ratio( bend ) && d.Vote() > -2
			&& ProjectionPointToSegment( loop->Last(), side->GetSegment() ) < Ratio( place );
	};
	// The nearest part of the bowl is sought towards the stem: for a stem at 90 the direction is
	// 90 + 90 = 180, the left. A gap there wider than a line means that the bowl does not sit on
	// the stem.
	const auto isBowlNeat = [&] {
		return bowl->MaxStrictness() <= d.LineThickness()
			&& stem->DistanceTo( bowl->Extremum( NormalizeAngle( stem->Angle() + 90 ) ) ) <= d.LineThickness();
	};
	// The first two rules trade evidence. The first accepts a lower quality of the first grapheme
	// but needs a very poor second one and a straighter tail; the next asks for more quality, or a
	// wide gap, and lets the tail bend more (122 against 102) and the loop end farther along (307
	// against 256).
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 614 ) && d.Quality( V2 ) < Ratio( 122 ) && isTailAStem( 102, 256 ) )
		&& d.Prefer( V1, d.Quality( V1 ) >= Ratio( 716 )
			&& ( d.Quality( V2 ) < Ratio( 450 ) || d.Gap( V1 ) > Ratio( 409 ) ) && isTailAStem( 122, 307 ) )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && isBowlNeat() )
		&& d.Lead( V2, 819, 614, Majority ) && WeakWeightsRules( d ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LowerBy( d.Extremum( 135 ), d.Extremum( 45 ) ) / d.FrameHeight() );
	if( hasTail() ) {
		d.Add( tail->Height() / loop->Height() );
		d.Add( tail->RightDimentionlessLinearity() );
		// Repeats two of the conditions of the tail test as a plain yes or no, so the feature
		// still tells them when the full test has failed.
		d.Add( tail->IsBareEnd( 0 ) && RunsInto( side, tail ) );
	} else {
		d.AddUndefined( 3 );
	}
}

// The weaker rules for a grapheme with a mark ask for a second contour.
static bool SeparateMarkRules( CDiffFrame& d, int contours )
{
	// A detached mark forms an outline of its own, so one contour speaks against it. With a single
	// contour neither preference for the second grapheme applies, and the decision is left to what
	// follows.
	return d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && contours > 1 ) && d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && contours > 1 );
}

static void NativePatternC6944( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Counted before the rules because they use it in both directions: the first grapheme's lead
	// by weights needs exactly one contour, the second's needs more than one.
	const int contours = tools->NumberOfContours( Px( 2 ) );
	// The strong lead of the first grapheme also needs its bowl to start on the stem itself or on
	// the side where the signed distance is positive.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 )
			&& h1.Segment( 1 )->SignedDistanceToPoint( h1.Arc( 2 )->First() ) >= 0 )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && contours == 1 )
		&& SeparateMarkRules( d, contours ) ) )
	{
		return;
	}
	AddFullComparison( d );
	AddSeparateContours( d, 120, -80 );
	AddStraightMark( d, h2, 4 );
	d.Add( BowlTurn( d ) );
}

// The second grapheme has a bar (3) across its stem (1).
static void NativePatternC6945( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), crossed = h2.Segment( 1 ), bar = h2.Segment( 3 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// The length of stem left under the bowl, as a share of the stem. For a stem from y = 0 to 100
	// and a bowl ending at y = 55 it is (100 - 55) / 100 = 0.45; near 0 the bowl reaches down to
	// the foot.
	d.Add( h1.IsPresent() ? LowerBy( stem->Last(), h1.Arc( 2 )->Last() ) / stem->Height() : Undefined );
	if( h2.IsPresent() ) {
		// The sign tells the side of the stem. A bar that really crosses has ends with opposite
		// signs, while equal signs put the whole bar on one side.
		d.Add( crossed->SignedDistanceToPoint( bar->First() ) / d.LineThickness() );
		d.Add( crossed->SignedDistanceToPoint( bar->Last() ) / d.LineThickness() );
		d.Add( bar->Length() / d.LineThickness() );
		d.Add( bar->Angle() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( UpCrashOf( d.GetContourPart( -60, 60 ), d.FrameHeight() ) );
}

// The second grapheme leads only while its mark (3) is clear of its body (1).
static void NativePatternC6946( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	// Evaluated inside the two preferences, after the lead has been tested. When mark and body
	// touch, neither lead of the second grapheme decides, and the features have to.
	const auto isClear = [&] { return !hasCommonPoints( h2.Arc( 1 ), mark ); };
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isClear() )
		&& d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isClear() )
		&& d.Sole( V1, Weights ) ) )
	{
		return;
	}
	AddFullComparison( d );
	AddSeparateMark( d );
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	if( h2.IsPresent() ) {
		d.Add( { TangentAngle( mark ), mark->RightDimentionlessLinearity(), mark->TotalLength() / d.LineThickness() } );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC6948( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto left = h2.Segment( 1 ), right = h2.Segment( 2 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddFullComparison( d );
	AddSeparateMark( d );
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	AddCurvedMark( d, h2, 4 );
	d.Add( BowlTurn( d ) );
	if( h2.IsPresent() ) {
		// The outer sides of two strokes are summed, the left linearity of one and the right
		// linearity of the other, so bends of either stroke show in one number.
		d.Add( right->LeftDimentionlessLinearity() + h2.Segment( 3 )->RightDimentionlessLinearity() );
		// Compares the feet: positive when the left stroke ends lower than the right one, and 0
		// when they stand level.
		d.Add( LowerBy( left->Last(), right->Last() ) / left->Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6949( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Both lead rules serve the first grapheme alone; a lead of the second one passes through them
	// to the remaining rule and the features.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 409, Unanimous )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	AddStandardWithoutLevels( d );
	// The height of the lower left extreme above the bottom of the frame, 0 when it rests on it.
	d.Add( LowerBy( d.Frame().bottom, d.Extremum( 135 ) ) / d.FrameHeight() );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	// The same measure as before on a longer stretch: starting at 10 it also takes in the lower
	// right side, so a crash there shows up in this feature and not in the previous one.
	d.Add( UpCrashOf( d.GetContourPart( 10, 135 ), d.FrameHeight() ) );
}

static void NativePatternC6951( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( UpCrashOf( d.GetContourPart( 90, -135 ), d.LineThickness() ) );
	// True when the upper left and the bottom extremes belong to different outlines. No single
	// outline then joins them, which sets such characters apart from those where the part above
	// merely lacks a crash.
	d.Add( !sameContours( d.Extremum( -135 ), d.Extremum( 90 ) ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// The rules and 28 features against a letter under the curved mark i; answers whether the function goes on.
static bool DescribeCurvedMark( CDiffFrame& d, int i )
{
	// The callers add their own features only after true. On false they must return at once, since
	// the common features have not been added.
	if( !GuardAndVote( d ) ) {
		return false;
	}
	// One count serves both the rules and the feature, so the two cannot disagree about whether
	// the mark is separate.
	const int contours = d.Tools()->NumberOfContours( Px( 2 ) );
	if( !( d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && SeparateMarkRules( d, contours ) ) ) {
		return false;
	}
	AddFullComparison( d );
	AddSeparateMark( d );
	d.Add( contours );
	AddCurvedMark( d, d.Hypothesis( 4 ), i );
	return true;
}

static void NativePatternC6952( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !DescribeCurvedMark( d, 6 ) ) {
		return;
	}
	// The gap between mark and stroke, with its sign. A mark ending at y = 12 over a stroke
	// starting at y = 20, in a character 80 high, gives (12 - 20) / 80 = -0.1; a positive value
	// means that the mark reaches below the top of the stroke.
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 6 )->Bottom(), h2.Segment( 2 )->Top() ) / d.Height() : Undefined );
	d.Add( BowlTurn( d ) );
}

static void NativePatternC6953( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	if( !DescribeCurvedMark( d, 3 ) ) {
		return;
	}
	// The difference keeps the side of the bend in its sign; a stem equally straight on both sides
	// gives 0.
	d.Add( h2.IsPresent() ? stem->LeftDimentionlessLinearity() - stem->RightDimentionlessLinearity() : Undefined );
	d.Add( BowlTurn( d ) );
}

// The second grapheme has a roof (1) on a stem (2), and a mark (5) above them.
static void NativePatternC6954( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 5 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	// The second grapheme's lead is not enough when the vote is 3 or more; such a character goes
	// on to the weaker rules.
	if( !( d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < 3 )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	if( h2.IsPresent() ) {
		// The mark's width is measured against the roof and its height against the stem, so
		// neither ratio depends on the size of the character or the thickness of its lines.
		d.Add( { mark->Width() / h2.Segment( 1 )->Width(), mark->Height() / h2.Segment( 2 )->Height() } );
		d.Add( { TangentAngle( mark ), LinearitySum( mark ) } );
	} else {
		d.AddUndefined( 4 );
	}
}

// The second grapheme has two legs (1, 2) and a mark (7).
static void NativePatternC6955( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), mark = h2.Segment( 7 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteWeightsRules( d ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ), d.White( h1, h2 ) } );
	d.Add( h1.IsPresent() ? LowerBy( stem->Last(), h1.Arc( 2 )->Last() ) / d.Height() : Undefined );
	// Compares parts of two different graphemes, the second one's mark with the first one's stem,
	// and so needs both to be present.
	d.Add( h1.IsPresent() && h2.IsPresent() ? RunsInto( mark, stem ) : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 1 )->Last(), h2.Segment( 2 )->Last() ) / d.Height() : Undefined );
	// The length counts only for a mark whose end is attached. One with a bare end gives an
	// undefined value, as does a missing grapheme.
	d.Add( h2.IsPresent() && !mark->IsBareEnd( 0 ) ? mark->Length() / d.LineThickness() : Undefined );
	d.Add( HollowFromBelow( d ) );
	d.Add( LeftDeviationOf( tools->GetContourPart( d.Extremum( -135 ), TopHalfExtremum( d, 35 ) ),
		d.LineThickness() ) );
	d.Add( BowlTurn( d ) );
}

// Entry 6956 shares the function of 6942, so a change to its rules or features affects both
// numbers. Entries 6947 and 6950 refer to numbers that have no entry in this table.
extern const CNativePatterns Patterns = {
	{ 6938, NativePatternC6938 }, { 6939, NativePatternC6939 }, { 6940, NativePatternC6940 },
	{ 6941, NativePatternC6941 }, { 6942, NativePatternC6942 }, { 6943, NativePatternC6943 },
	{ 6944, NativePatternC6944 }, { 6945, NativePatternC6945 }, { 6946, NativePatternC6946 },
	{ 6947, SameAs( 6228 ) }, { 6948, NativePatternC6948 }, { 6949, NativePatternC6949 }, { 6950, SameAs( 5881 ) },
	{ 6951, NativePatternC6951 }, { 6952, NativePatternC6952 }, { 6953, NativePatternC6953 },
	{ 6954, NativePatternC6954 }, { 6955, NativePatternC6955 }, { 6956, NativePatternC6942 } };

} // namespace Native::C6938_StemWithBowlAgainstMarkedLetters
