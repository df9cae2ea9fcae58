// A bowl under a bar against graphemes with rings: one ring below, two rings, and a ring with a tail. The bowl is open
// to the left, and bar and neck meet in a corner.
#include "BarredBowl.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5683_BarredBowlAgainstRings {

// ---- Against a long arc (1) that closes into a ring below, with an optional stroke (2) inside it

// Only for variants with structural results.
static bool LowerRingRules( CDiffFrame& d, CSingleContourPart* left )
{
	// Tries ten rules from the most specific to the most general and returns false as soon as one
	// ends the chain. The caller runs it only after the left side has been measured, because one
	// rule reads that side.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 );
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	// Being a lambda, this counts the contours only if the last two rules are reached.
	const auto isScattered = [&] { return !has1 && !has2 && d.Tools()->NumberOfContours( Px( 1 ) ) > 1; };
	// Votes and raster weights have opposite signs here: a positive vote speaks for V1, but so
	// does a negative difference of the weights. With qualities of 1010 and 300 out of 1024 the
	// first rule fails on the second quality, and the next one prefers V1.
	return d.Prefer( V2, q2 > Ratio( 675 ) && q1 <= Ratio( 399 ) && h2.Segment( 2 ).IsPresent()
			&& ( !has1 || bowl->IsCircle() || h2.Arc( 1 )->SelfCrossAtEnd() ) && d.Vote() < 0 )
		&& d.Prefer( V1, q1 > Ratio( 1003 ) && q2 <= Ratio( 317 ) )
		&& d.Prefer( V1, d.Gap( V1 ) > Ratio( 870 ) )
		&& d.Prefer( V2, has1 && bowl->IsCircle() && d.Gap( V2 ) > Ratio( 614 )
			&& left->IsDefined() && left->ConvexityUpCrash() < Part( 512, d.LineThickness() ) )
		&& d.Prefer( V1, q1 > q2 && d.Vote() == 3 )
		&& d.Prefer( V2, q1 < q2 && d.Vote() == -3 )
		&& d.Prefer( V1, q1 > Ratio( 512 ) && !has2 && d.Pair()->DiffRasterWeights() < 0 )
		&& d.Prefer( V2, q2 > Ratio( 768 ) && !has1 && d.Pair()->DiffRasterWeights() > 0 )
		&& d.Prefer( V2, isScattered() && d.IsBacked( V2, Weights ) )
		&& d.Prefer( V1, isScattered() && d.IsBacked( V1, Weights ) );
}

// 2, in lines: the dent of the left side where its hollow is shallow, and the mouth of the hollow where it is deep.
static void AddLeftOpening( CDiffFrame& d, CSingleContourPart* left )
{
	// Leaving early still has to fill both places, or the features after them would shift.
	if( !left->IsDefined() ) {
		d.AddUndefined( 2 );
		return;
	}
	const auto h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 2 );
	const TDistance line = d.LineThickness();
	// In a frame 40 wide half is 20, so a hollow 12 deep gives the dent and one 26 deep gives the
	// mouth. A depth of exactly 20 gives neither.
	const TDistance half = Part( 512, d.FrameWidth() ), depth = left->WhiteHillHeight( 0 );
	// A stroke of the second hypothesis spoils the dent unless it is narrower than two lines and
	// ends above the end of the arc.
	d.Add( depth < half && ( !h2.IsPresent() || !stroke.IsPresent()
		|| ( stroke->Width() < 2 * line && LowerBy( h2.Arc( 1 )->Last(), stroke->Last() ) > 0 ) )
		? left->ConvexityUpCrash() / line : Undefined );
	d.Add( depth > half ? preciseDistance( left->WhiteHillNeck( 0 ) ) / line : Undefined );
}

// 2: the thickness of the wall on the left of the hole, 0 without a hole; and in which direction from the hole's
// centre the wall is thinnest. Only of a character of one contour.
static void AddHoleWall( CDiffFrame& d, CContourPixel outline, CSingleContourPart* left )
{
	CImageTools* const tools = d.Tools();
	// The outline pixel picks the contour whose hole is looked up, so it has to lie on the
	// character's outer edge.
	CConnectedContour* const body = tools->GetContour( outline );
	CConnectedContour* const hole = tools->GetInternalContour( body, d.Rect() );
	if( tools->NumberOfContours( Px( 1 ) ) != 1 ) {
		d.AddUndefined( 2 );
		return;
	}
	if( !hole->IsDefined() ) {
		// No hole counts as a wall of thickness 0, which is a real reading and differs from
		// Undefined. There is then no thinnest place to point at.
		d.Add( { 0, Undefined } );
		return;
	}
	d.Add( left->IsDefined() ? LeftWallOf( d, left, hole ) : Undefined );
	const CImagePoint centre = SafeRectCenter( hole->Rect() );
	// The shortest link between outline and hole marks the thinnest wall, and 512 of 1024 is its
	// midpoint. With the hole's centre at (20, 30) and that midpoint at (10, 30), the direction is
	// straight left.
	const CImagePoint thinnest = GetMiddlePoint( shortest3( body, hole ), 512 );
	// If the centre falls on that midpoint, there is no direction to give.
	d.Add( centre == thinnest ? Undefined : SafeSegmentAngle( { centre, thinnest } ) );
}

// 4: the width, bulge, direction and height of the upper side.
static void AddUpperSide( CDiffFrame& d, CContourPixel left, CContourPixel right )
{
	const CImageSegment chord( ContourPixelToImagePoint( left ), ContourPixelToImagePoint( right ) );
	const auto top = d.Tools()->GetContourPart( left, right );
	if( !top->IsDefined() ) {
		d.AddUndefined( 4 );
		return;
	}
	// The width is taken relative to the character, the bulge and the height relative to the chord
	// itself. A side 10 high over a chord of 40 gives 0.25 for the height.
	d.Add( SafeSegmentWidth( chord ) / d.Width() );
	d.Add( LeftExcessOf( top, preciseDistance( chord ) ) );
	d.Add( SafeSegmentAngle( chord ) );
	d.Add( SafeRectHeight( top->Rect() ) / preciseDistance( chord ) );
}

// Runs when both variants have a structural result, and when neither has.
static void NativePatternC5683( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto bowl = h1.Arc( 1 ), arc = h2.Arc( 1 );
	const auto bar = h1.Segment( 2 ), neck = h1.Segment( 3 );
	if( !( d.RectGuard() && d.DontChoose( d.HasStruct( V1 ) != d.HasStruct( V2 ) ) ) ) {
		return;
	}
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const TDistance line = d.LineThickness();
	// Only the stretch between the arc's upper right and lower left extremes is measured, so the
	// closing ring at its end has less say in the turn.
	d.Add( has2
		? d.Turn( arc->GetPartBetween( arc->Extremum( -45 ), arc->Extremum( 135 ) ), line, false ) : Undefined );
	d.AddVote();
	// Each extreme is sought in one half of the character only, and the part between them runs
	// clockwise up the left side and over the top.
	const CContourPixel bottomLeft = BottomHalfExtremum( d, 135 ), topRight = TopHalfExtremum( d, -45 );
	const auto left = tools->GetContourPart( bottomLeft, topRight );
	AddLeftOpening( d, left );
	// The rules need structural results, so without any the method goes straight on to the
	// remaining features. The turn, the vote and the two readings of the left side have been added
	// by now.
	if( d.HaveStruct() && !LowerRingRules( d, left ) ) {
		return;
	}

	d.Add( HasFreeBar( h1 ) ? bar->Angle() : Undefined );
	d.Add( HasFreeBar( h1 ) ? bar->Length() / d.Width() : Undefined );
	d.Add( has1 ? bar->IsBareEnd( 0 ) : Undefined );
	const bool hasNeck = HasNeck( h1 );
	// Bar and neck must both be longer than one and a half lines, 6 for a line of 4, because the
	// angle of a shorter stroke is mostly noise.
	d.Add( hasNeck && neck->Length() > Part( 1536, line ) && bar->Length() > Part( 1536, line )
		? CFeature::Angle( AngleClockWise( bar->Angle(), neck->Angle() ) ) : Undefined );
	d.Add( has1 ? bar->LeftDimentionlessLinearity() : Undefined );
	AddHoleWall( d, bottomLeft, left );
	// The bowl is open on the left, so gaps and black of the second hypothesis are compared in
	// that half only. The black of the first is compared over the whole character.
	const CImageRect leftHalf = d.Rect().LeftHalf();
	d.Add( { d.White( h2, h1, leftHalf, d.Height() ), d.Black( h1, h2 ), d.Black( h2, h1, leftHalf, d.Height() ) } );
	AddUpperSide( d, TopHalfExtremum( d, -135 ), topRight );

	// This feature wants a closed bowl and the next one an open bowl, so at most one of the two is
	// defined.
	d.Add( has1 && bowl->IsCircle() ? bowl->WhiteSegmentsLength() / line : Undefined );
	d.Add( hasNeck && !bowl->IsCircle() ? LowerBy( neck->Last(), bowl->First() ) / bowl->Height() : Undefined );
	d.Add( hasNeck ? CornerRoundness( h1 ) : Undefined );
	d.Add( has1 && has2 ? arc->TotalStrictness() / line : Undefined );
	// The thickness of the lower half against the upper needs no hypothesis. It is used where none
	// was found or where V1 has a quality below about 0.05.
	d.Add( ( !has1 && !has2 ) || d.Quality( V1 ) < Ratio( 51 )
		? tools->ThicknessInRect( d.Frame().BottomHalf() ) / tools->ThicknessInRect( d.Frame().TopHalf() )
		: Undefined );
	d.Add( has2 ? arc->TotalStrictness() / arc->Width() : Undefined );
	d.Add( has2 ? h2.Segment( 2 ).IsPresent() : Undefined );

	AddConfidencesContourLast( d );
	d.AddQualities();
	d.AddConfidenceDifferences();
	d.AddDiffLevels();
	// The other branch adds two Undefined, so AddCoveredOr0 has to add exactly two features.
	if( d.HaveStruct() ) {
		AddCoveredOr0( d );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( has1 ? h1.Segment( 6 ).IsPresent() : Undefined );
}

static void NativePatternC5684( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	// The second hypothesis goes first here, and the order of the arguments is part of the
	// pattern.
	AddBlackBothWays( d, h2, h1 );
	d.Add( WhiteHillOf( d.GetContourPart( 120, -135 ), 90, d.FrameHeight() ) );
}

// ---- Against two rings (1, 2), either of which may be open, with an optional stroke (3)

static bool TwoRingsRules( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	// A hole counts from 3 pixels, so a single white speck in the stroke does not make the
	// character a ring.
	const bool isSolid = OutermostContour( d, -45 )->NumberOfLargeInside( Px( 3 ) ) == 0;
	// The unanimous rules for V1 also demand a character without a hole, since the rings of V2
	// would leave one. The rule on the gap, which comes last, does without that test.
	return d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isSolid ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Prefer( V1, ( d.Quality( V1 ) == WORST_QUALITY || blackRemainderInRect( h1, d.Rect() ) == 0 )
			&& d.IsSole( V1, Unanimous ) && isSolid )
		&& d.Sole( V2, Unanimous )
		&& d.Prefer( V1, d.Gap( V1 ) > Ratio( 870 ) );
}

static void NativePatternC5685( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 ), first = h2.Arc( 1 ), second = h2.Arc( 2 );
	const auto stroke = h2.Segment( 3 );
	if( !( d.Guard() && TwoRingsRules( d ) ) ) {
		return;
	}

	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const TDistance line = d.LineThickness(), height = d.Height();
	// Only an open second ring has an end whose distance from the first ring means anything.
	d.Add( has2 && !second->IsCircle() ? first->DistanceTo( second->Last() ) / height : Undefined );
	const auto right = d.GetContourPart( -45, 45 ), left = d.GetContourPart( 135, -135 );
	// The three readings of the right hollow belong together: without a hollow of at least one
	// pixel all of them are Undefined.
	if( HasWhiteHill( right, 180, Px( 1 ) ) ) {
		d.Add( WhiteHillWidthByNeck( right, 180 ) );
		d.Add( has2 ? right->WhiteHillHeight( 180 ) / first->Width() : Undefined );
		d.Add( WhiteHillElevation( d, right, 180 ) );
	} else {
		d.AddUndefined( 3 );
	}
	if( HasWhiteHill( left, 0, Px( 1 ) ) ) {
		d.Add( WhiteHillWidthByNeck( left, 0 ) );
		d.Add( WhiteHillElevation( d, left, 0 ) );
	} else {
		d.AddUndefined( 2 );
	}
	const CContourPixel topLeft = d.Extremum( -135 ), topRight = d.Extremum( -45 );
	const auto top = d.Tools()->GetContourPart( topLeft, topRight );
	// A top with a hollow of a quarter of the frame's height or more is no longer one side, so its
	// bulge is not taken: in a frame 40 high the limit is 10.
	d.Add( top->IsDefined() && top->WhiteHillHeight( 90 ) < Part( 256, d.FrameHeight() )
		? LeftExcessOf( top, line ) : Undefined );
	d.Add( DistanceBetweenPoints( ContourPixelToImagePoint( topLeft ), ContourPixelToImagePoint( topRight ) )
		/ d.FrameWidth() );
	d.Add( HasNeck( h1 ) ? CornerRoundness( h1 ) : Undefined );
	d.Add( BarArchOf( h1 ) );
	d.Add( has1 ? LowerBy( bowl->First(), bowl->Last() ) / bowl->Height() : Undefined );

	d.AddQualities();
	AddConfidencesVectorFirst( d );
	AddWeightDifferences( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	// With one hypothesis missing the two cannot be compared, so the black or the gaps that the
	// other one leaves are measured instead.
	d.Add( !has2 ? RestOf( d, h1, height ) : Undefined );
	d.Add( !has1 ? RestOf( d, h2, height ) : Undefined );
	d.Add( !has1 ? GapsOf( d, h2, height ) : Undefined );
	const bool isClosed = has2 && second->IsCircle();
	// An arc can count as a circle although it crosses white on its way. The length of its white
	// segments tells such a ring from one closed in ink.
	const bool isClosedByJump = isClosed && second->WhiteSegmentsLength() > 0;
	d.Add( has1 && isClosedByJump && !first->IsCircle()
		? SafeSegmentHeight( second->MaxJump() ) / second->Height() : Undefined );
	// A missing hypothesis covers 0, so the difference is defined in every case: 0.9 against a
	// missing one gives 0.9.
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( { covered1, covered2, covered1 - covered2 } );
	d.Add( FirstArcTurn( d, h2, true ) );
	// Tells how far the ring reaches to one side of the stroke, relative to its extent. The side
	// lies a quarter turn clockwise: 0 becomes 90, while 135 becomes 225 and has to be brought
	// back to -135.
	if( isClosed && !isClosedByJump && stroke.IsPresent() ) {
		const TDirection along = stroke->Angle();
		d.Add( stroke->SignedDistanceToPoint( second->Extremum( NormalizeAngle( along + 90 ) ) )
			/ second->Extent( along ) );
	} else {
		d.Add( Undefined );
	}

	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	// These rules come after all the features, so nothing depends on what the chain returns. The
	// second one is tried only if the first has not ended the chain.
	d.Prefer( V1, q1 >= Ratio( 225 ) && q2 < Ratio( 30 ) && d.Vote() >= 2 && isClosedByJump
			&& SafeSegmentHeight( second->MaxJump() ) > Part( 665, second->Height() ) )
		&& d.Prefer( V1, q1 >= Ratio( 471 ) && q2 == WORST_QUALITY && d.Tools()->NumberOfContours( Px( 1 ) ) == 1
			&& !bowl->IsCircle() && ArcOpening( bowl ) > Part( 1536, line )
			&& HasNeck( h1 ) && NetCornerRoundness( h1 ) <= Ratio( 20 ) );
}

// ---- Against a ring (1), which may be open, with a tail (2)

static bool RingWithTailRules( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const TDistance line = d.LineThickness();
	// Each rule for V1 carries a condition on shape, while those for V2 rest on the scores alone.
	// In the second rule for V1, WORST_QUALITY is tested first so that the tail is read only when
	// V2 has a better quality.
	return d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && BowlCurlsUp( h1 ) ) && d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous )
			&& blackRemainderInRect( h1, d.Rect().TopHalf() ) <= Part( 1228, line )
			&& ( d.Quality( V2 ) == WORST_QUALITY || h2.Arc( 2 )->Curvature() > line ) )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Weights, 0 ) && BowlCurlsUp( h1 ) ) && d.Sole( V2, Weights );
}

// The style of the second grapheme decides on the number of features.
static void NativePatternC5686( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 ), ring = h2.Arc( 1 ), tail = h2.Arc( 2 );
	if( !d.Guard() ) {
		return;
	}
	// Products and vote are added before the rules and so are present whatever the rules decide.
	d.AddConfidenceProducts();
	d.AddVote();
	if( !RingWithTailRules( d ) ) {
		return;
	}

	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	const TDistance line = d.LineThickness();
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferences( d );
	d.AddDiffLevels();
	// Other styles get no Undefined in place of these four, so every later feature stands four
	// places earlier for them.
	if( d.Style( V2, 6 ) ) {
		const bool isOpen = has1 && !bowl->IsCircle();
		d.Add( isOpen ? LowerBy( bowl->Bottom(), bowl->Last() ) / bowl->Height() : Undefined );
		d.Add( isOpen ? RighterBy( bowl->Right(), bowl->Last() ) / bowl->Width() : Undefined );
		d.Add( has2 ? tail->Curvature() / line : Undefined );
		d.Add( has2 && !ring->IsCircle() ? LowerBy( ring->Last(), ring->First() ) / ring->Height() : Undefined );
	}
	const CImageRect upperHalf = d.Rect().TopHalf();
	// Without the first hypothesis there is nothing to compare with, so the black that the second
	// leaves in the upper half takes this place.
	d.Add( has2 && !has1 ? blackRemainderInRect( h2, upperHalf ) / d.Height()
		: d.Black( h2, h1, upperHalf, d.Height() ) );
	d.Add( d.BlackOrRest( h1, h2, h1, d.Height() ) );
	AddCoveredOr0( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	d.Add( has1 ? h1.Segment( 2 )->Angle() : Undefined );
	d.Add( has1 ? bowl->MaxStrictness() / line : Undefined );

	const CContourPixel topLeft = d.Extremum( -120 );
	const auto top = d.Tools()->GetContourPart( topLeft, d.Extremum( -45 ) );
	d.Add( LeftExcessOf( top, d.FrameHeight() ) );
	d.Add( RighterBy( d.Extremum( -60 ), topLeft ) / d.FrameWidth() );
	// The shoulder ends where the top begins, so the two deviations add up along one unbroken
	// stretch of outline.
	const auto shoulder = d.Tools()->GetContourPart( TopHalfExtremum( d, 160 ), topLeft );
	d.Add( top->IsDefined() && shoulder->IsDefined()
		? ( shoulder->LeftDeviation() + top->LeftDeviation() ) / d.FrameHeight() : Undefined );
	const auto right = d.GetContourPart( -45, 45 );
	if( HasWhiteHill( right, 180, line ) ) {
		// A wide hollow behind a narrow mouth is a ring that has not quite closed.
		const TDistance width = right->WhiteHillWidth( 180 ), mouth = preciseDistance( right->WhiteHillNeck( 180 ) );
		d.Add( width / mouth );
		d.Add( mouth / line );
		// This rule can end the method halfway, after the two features of the hollow. For a line
		// of 8 the mouth must stay below about 7.2; with a mouth of 4 the hollow has to be wider
		// than 15.
		if( !d.Prefer( V2, q2 >= Ratio( 880 ) && q1 <= Ratio( 481 ) && width > Part( 3840, mouth )
			&& mouth < Part( 921, line ) && ( !has1 || bowl->MaxStrictness() > line ) ) )
		{
			return;
		}
	} else {
		d.AddUndefined( 2 );
	}

	// The opening counts only where the tail starts exactly at the ring's end, so that the two
	// form one line.
	d.Add( has2 && !ring->IsCircle() && ring->DestPointIndex() == tail->SourcePointIndex()
		? ArcOpening( ring ) / ring->Height() : Undefined );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( has2 ? d.Turn( tail, line, true ) : Undefined );
	d.Add( FirstArcTurn( d, h2, false ) );
	d.Add( HasNeck( h1 ) ? h1.Segment( 3 )->Angle() : Undefined );
	d.Add( has1 ? h1.Segment( 5 ).IsPresent() : Undefined );
	d.Add( has2 ? IsUnbrokenRing( ring ) : Undefined );
	d.Add( HasNeck( h1 ) ? NetCornerRoundness( h1 ) : Undefined );

	// Two pairs of limits serve V2: the worse V1 is, the less quality V2 needs. Qualities of 450
	// for V2 and 12 for V1, out of 1024, pass by the second pair, but 450 and 30 pass by neither.
	d.Prefer( V1, q1 >= Ratio( 819 ) && q2 <= Ratio( 394 ) && d.Vote() >= 0 && has2
			&& tail->Curvature() > Part( 1792, line )
			&& LowerBy( ring->Last(), ring->First() ) > Part( 803, ring->Height() ) )
		&& d.Prefer( V2, has2 && IsUnbrokenRing( ring ) && ring->Rect().DiagonalLength() > Part( 512, d.Width() )
			&& ( ( q2 > Ratio( 512 ) && q1 < Ratio( 51 ) ) || ( q2 > Ratio( 409 ) && q1 <= Ratio( 15 ) ) ) );
}

// Numbers and functions are paired by hand, so a new pattern works only once it is entered here.
extern const CNativePatterns Patterns = {
	{ 5683, NativePatternC5683 }, { 5684, NativePatternC5684 }, { 5685, NativePatternC5685 },
	{ 5686, NativePatternC5686 } };

} // namespace Native::C5683_BarredBowlAgainstRings
