// The first grapheme is a gable of two legs (segments 1, 2) with a bar (3) and a mark above. It is told from round
// letters, from letters of a stem and two bowls, and from those with another mark.
#include "LowerHalfComparison.h"
#include "PatternChoice.h"
#include "WholeOpenings.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8703_MarkedGableAgainstOthers {

// The four sides of the outline, and the hole in the lower part.
static void NativePatternC8703( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	// A false result ends the function before it has added a feature of its own, so the rules have
	// to stand ahead of the measurements.
	if( !GuardedWideRules( d ) ) {
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddSidesWithFootCrash( d );
	const auto body = tools->GetBiggestContour( d.Frame() );
	// A body contour without a child has no hole to look for, so both hole features become
	// Undefined at once. Each way out of this block adds two values, which keeps the number of
	// features the same with or without a hole.
	if( !body->IsDefined() || body->NumberOfChildren() < 1 ) {
		d.AddUndefined( 2 );
		return;
	}
	// The rectangle leaves out the top 307 of 1024 parts of the frame, so that a hole high up,
	// such as one in the mark, is not taken for the hole of the body.
	const auto hole = tools->GetInternalContour( body, d.RelativeRect( 0, 307, 1024, 1024 ) );
	if( hole->IsDefined() ) {
		d.Add( { hole->Width() / d.FrameWidth(), hole->ConvexityCrash() / d.FrameWidth() } );
	} else {
		d.AddUndefined( 2 );
	}
}

// 11, of a stem (1) with an upper (2) and a lower bowl (3): how deep the waist between the bowls is, and how they
// leave it.
static void AddWaistOfBowls( CDiffFrame& d, const CCompoundRef& h )
{
	// The number must equal what the full path adds: one distance, three depths, four positions,
	// two turns and one closing distance make 11. Whoever adds or drops a feature below has to
	// change it too.
	if( !h.IsPresent() ) {
		d.AddUndefined( 11 );
		return;
	}
	const auto stem = h.Segment( 1 );
	const auto upper = h.Arc( 2 ), lower = h.Arc( 3 );
	const TDistance width = d.Width();
	d.Add( stem->DistanceTo( lower->First() ) / d.Height() );
	// The common tangent bridges the two bowls, and the depth of each bowl's first point under it
	// measures the waist. With depths 10 (lower) and 6 (upper) and a width of 40 the three values
	// are 0.25, 0.15 and 0.15, the last being the shallower side.
	const CImageSegment tangent = commonTangent( upper, lower, 0 );
	if( tangent.IsDefined() ) {
		const TDistance lowerDepth = NonSignedDistanceFromPointToSegment( lower->First(), tangent );
		const TDistance upperDepth = NonSignedDistanceFromPointToSegment( upper->First(), tangent );
		d.Add( { lowerDepth / width, upperDepth / width, min( upperDepth, lowerDepth ) / width } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( stem->DistanceTo( lower->First() ) / width );
	d.Add( stem->DistanceTo( lower->Extremum( -80 ) ) / width );
	d.Add( RighterBy( lower->Extremum( -45 ), lower->First() ) / width );
	d.Add( RighterBy( upper->First(), lower->First() ) / width );

	const auto common = commonPart( upper, lower );
	// Bowls that share a stretch have their waist at its end. Bowls that share none have no such
	// point, and the start of the upper bowl stands in for it.
	const TVectorImagePointIndex waist = common->IsDefined() ? common->DestPointIndex() : upper->SourcePointIndex();
	const auto side = lower->GetStartPart( lower->Bottom() );
	// The shoulder is sought up and to the right on the lower bowl, before its bottom. If that
	// point falls almost on the waist, the direction between them would say little, so a point
	// further round to the right is taken.
	TVectorImagePointIndex shoulder = side->FindExtremum( -60 );
	if( DistanceBetweenPoints( d.At( shoulder ), d.At( waist ) ) < Part( 102, d.Height() ) ) {
		shoulder = side->FindExtremum( -10 );
	}
	// Directions are measured clockwise from the stem, so a slanted character gives the same turns
	// as an upright one. Two equal indices span no direction and yield Undefined.
	const auto turnFromStem = [&]( TVectorImagePointIndex from, TVectorImagePointIndex to ) {
		return from == to ? Undefined
			: CFeature::Angle( AngleClockWise( stem->Angle(), SafeSegmentAngle( { d.At( from ), d.At( to ) } ) ) );
	};
	// Both turns meet at the waist: the first comes down to it from the top of the upper bowl, the
	// second leaves it for the shoulder of the lower one.
	d.Add( turnFromStem( upper->TopExtremum(), waist ) );
	d.Add( turnFromStem( waist, shoulder ) );
	// The waist is an end of this segment: the distance is always 0.
	d.Add( lower->BottomExtremum() != waist
		? DistanceFromPointToSegment( d.At( waist ), { lower->Bottom(), d.At( waist ) } ) / width : Undefined );
}

// Sets the legs and bar of the first hypothesis against the waist of the second. Each half fills
// its own places with Undefined when its hypothesis is absent, so the features behind do not move.
static void NativePatternC8704( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( h1.IsPresent() ) {
		const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), bar = h1.Segment( 3 );
		// The height of the right leg is taken relative to the left one, so legs of 30 and 40 give
		// 0.75 whatever the size of the character.
		d.Add( { right->RightLinearity() / d.Height(), right->Height() / left->Height() } );
		d.Add( ClockwiseTurn( h1, 1, 2 ) );
		d.Add( { left->DistanceTo( right->First() ) / d.Width(), left->DistanceTo( bar->Last() ) / d.Width() } );
		d.Add( { bar->Angle(), LowerBy( left->SafeRect().bottom, bar->SafeRect().bottom ) / d.Height() } );
	} else {
		d.AddUndefined( 7 );
	}
	// Called whether or not the first hypothesis is present, because the helper checks the second
	// one by itself.
	AddWaistOfBowls( d, h2 );
}

// Opens with the same rules as pattern 8704, but adds just two measures of its own, both from the
// first hypothesis: the height of the left leg, and how the bottoms of leg and bar lie to each
// other.
static void NativePatternC8705( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( h1.IsPresent() ) {
		const auto left = h1.Segment( 1 ), bar = h1.Segment( 3 );
		d.Add( left->Height() / d.Height() );
		d.Add( LowerBy( left->SafeRect().bottom, bar->SafeRect().bottom ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

// The highest of two contours, if it is low enough to be a mark; else null.
static CConnectedContour* SingleMark( const CDiffFrame& d, int contours )
{
	// A mark can be singled out only when there is one contour besides the body. Three contours,
	// as with two separate dots, give null, and so does a character that counts as one contour.
	if( contours != 2 || IsInOneContour( d ) ) {
		return nullptr;
	}
	// The highest contour may still be the body, so its height is tested against a share of the
	// frame before it is accepted.
	CConnectedContour* const mark = OutermostContour( d, -90 );
	return mark->Height() < Part( 409, d.FrameHeight() ) ? mark : nullptr;
}

static CFeature DentsOfMark( const CDiffFrame& d, CConnectedContour* mark )
{
	return mark != nullptr ? mark->ConvexityCrash( Part( 512, d.LineThickness() ) ) / d.LineThickness() : Undefined;
}

// Both dots (4, 5) were found and are contours of their own.
static CFeature AreDotsApart( const CCompoundRef& h )
{
	// The points are fetched before the hypothesis is tested, but dereferenced only behind the
	// presence checks. An absent hypothesis gives Undefined, whereas a missing dot gives false,
	// which is a finding in itself.
	const auto left = h.Point( 4 ), right = h.Point( 5 );
	return h.IsPresent() ? left.IsPresent() && right.IsPresent() && left->HasContour() && right->HasContour()
		: Undefined;
}

// Two dots against a ring: a lead counts for the dots only when the character has three contours.
static void NativePatternC8707( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardVoteAndContours( d ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 2 ) );
	// The rules run from left to right and the first that returns false ends the function. The
	// first variant goes through Prefer, since its lead is tied to the contour count, while the
	// second needs no such condition. The strong leads come before the weaker unanimous ones.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && contours == 3 ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && contours == 3 ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h2, h1 );
	// The mark is looked up once and serves both features below. For a character of three contours
	// it is null and both are Undefined.
	const auto mark = SingleMark( d, contours );
	d.Add( DentsOfMark( d, mark ) );
	d.Add( mark != nullptr ? mark->NumberOfLargeInside( Px( 3 ) ) : Undefined );
	d.Add( AreDotsApart( h1 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
}

// Two dots against an accent (segment 4).
static void NativePatternC8708( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardVoteAndContours( d ) ) {
		return;
	}
	// Counted before the rules because the first of them depends on it, and used again for the
	// single mark.
	const int contours = d.Tools()->NumberOfContours( Px( 2 ) );
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && contours == 3 ) && d.Lead( V2, 819, 614 )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h2, h1 );
	d.Add( DentsOfMark( d, SingleMark( d, contours ) ) );
	d.Add( AreDotsApart( h1 ) );
	if( h2.IsPresent() ) {
		const auto accent = h2.Segment( 4 );
		// Px( 1 ) is added to both sides of the ratio, so a flat accent of height 0 does not
		// divide by zero. With Px( 1 ) as one pixel, a width of 9 and a height of 0 give 10 / 1 =
		// 10.
		d.Add( { accent->Angle(), accent->Height() / d.Height(),
			( accent->Width() + Px( 1 ) ) / ( accent->Height() + Px( 1 ) ), LinearitySum( accent ),
			LowerBy( accent->Bottom(), h2.Arc( 2 )->Top() ) / d.Height() } );
	} else {
		d.AddUndefined( 5 );
	}
}

// 16, all as the second variant sees it: the vote; VoteRules, where a sole result needs a quality above 0; qualities,
// confidences, levels, covered shares, the black both ways and the second one's white.
static bool OpenFromSecond( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return false;
	}
	// The vote is negated to speak for the second variant. It is added before VoteRules, so it is
	// already among the features when those rules end the function.
	d.Add( Ratio( -1024 * d.Vote() ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return false;
	}
	// From here on the second variant stands before the first in each pair of values. Swapping one
	// pair would change the meaning of its places for the callers.
	d.Add( { d.Quality( V2 ), d.Quality( V1 ) } );
	d.Add( { d.Raster( V2 ), d.Raster( V1 ), d.Contour( V2 ), d.Contour( V1 ), d.Vector( V2 ), d.Vector( V1 ) } );
	d.AddDiffLevels();
	AddCoverOfBoth( d, h2, h1 );
	AddBlackAndWhite( d, h2, h1 );
	return true;
}

// Tells the gable from a ring by how closely arc 1 of the second hypothesis keeps to its course,
// by the bends of the legs and by the hollow under the character.
static void NativePatternC8709( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenFromSecond( d ) ) {
		return;
	}
	const auto ring = h2.Arc( 1 );
	// The opening has added the white of the second hypothesis only, and this completes it with
	// that of the first.
	d.Add( d.White( h1, h2 ) );
	d.Add( ArcMaxStrictness( h2, 1, d.LineThickness() ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( SegmentRightBend( h1, 2 ) );
	// The gaps in the ring are summed only if the arc closes to a circle. An open arc gives
	// Undefined, which differs from the 0 of a ring without gaps.
	d.Add( h2.IsPresent() && ring->IsCircle() ? ring->WhiteSegmentsLength() / ring->Width() : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// Unlike 8709 it keeps the order of first and second variant, and it looks at the upper side of
// the outline instead of the lower.
static void NativePatternC8710( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	if( h1.IsPresent() ) {
		const auto left = h1.Segment( 1 ), right = h1.Segment( 2 );
		d.Add( { h1.Arc( 6 ).IsPresent(), ClockwiseTurn( h1, 1, 2 ) } );
		// The distance between the legs at their first ends is divided by that at their last ends.
		// The divisor is held at Px( 1 ) or more, so legs that meet or cross there neither divide
		// by zero nor turn the sign. Distances of 2 and 20 give 0.1.
		d.Add( RighterBy( left->First(), right->First() ) / max( RighterBy( left->Last(), right->Last() ), Px( 1 ) ) );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( ClockwiseTurn( h2, 1, 2 ) );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
}

static void NativePatternC8711( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	// The distance from the bottom of the frame to the lowest point of the arc, in line
	// thicknesses. It tells whether something else reaches lower than the ring does.
	d.Add( h2.IsPresent() ? LowerBy( d.Rect().bottom, h2.Arc( 1 )->Extremum( 90 ) ) / d.LineThickness() : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// Against two arcs (1, 2) under an accent (3), which may be no more than the top of a leg.
static void NativePatternC8712( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), accent = h2.Segment( 3 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	AddBlackReversedAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( HollowSteepness( d.GetContourPart( 45, 135 ), -90 ) );
	// This stretch of outline runs between the two lower corners of the top half, so it passes
	// over the top of the character rather than its foot.
	const auto top = d.Tools()->GetContourPart( TopHalfExtremum( d, 120 ), TopHalfExtremum( d, 60 ) );
	d.Add( WhiteHillOf( top, 90, d.FrameWidth() ) );
	d.Add( SegmentPresence( h1, 3 ) );
	d.Add( SegmentLeftBend( h1, 2 ) );
	d.Add( h1.IsPresent() ? hasCommonPoints( left, right ) : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( second->Extremum( -90 ), first->Extremum( -90 ) ) / first->Height() : Undefined );
	d.Add( h2.IsPresent() && !accent->IsBareEnd( 0 ) ? accent->Length() / second->Height() : Undefined );
	// Compares indices of vector points, not positions: the result is true only when the accent
	// starts at the very point where one of the legs starts. Both hypotheses are needed, otherwise
	// it is Undefined.
	d.Add( h1.IsPresent() && h2.IsPresent() ? left->SourcePointIndex() == accent->SourcePointIndex()
		|| right->SourcePointIndex() == accent->SourcePointIndex() : Undefined );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
}

// Works on the outline alone, without the elements of either hypothesis. The order of the sides
// fixes the places of the features.
static void NativePatternC8716( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights, 0 ) ) ) {
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddLowerSide( d );
	AddLeftSide( d );
	AddRightSide( d );
	d.Add( DownCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	AddUpperSide( d );
}

// A sibling of 8709 with the same opening. It adds the largest jump in the ring, and takes the
// gaps relative to the height of the ring instead of its width.
static void NativePatternC8718( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenFromSecond( d ) ) {
		return;
	}
	const auto ring = h2.Arc( 1 );
	d.Add( ArcTotalStrictness( h2, 1, d.LineThickness() ) );
	d.Add( h2.IsPresent() && ring->MaxJump().IsDefined() ? SafeSegmentHeight( ring->MaxJump() ) / ring->Height()
		: Undefined );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( SegmentLeftBend( h1, 2 ) );
	d.Add( h2.IsPresent() && ring->IsCircle() ? ring->WhiteSegmentsLength() / ring->Height() : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC8719( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && VoteWeightsRules( d ) ) ) {
		return;
	}
	AddLowerHalfComparison( d );
	const auto bar = h1.Segment( 3 );
	// The distance is signed, so it tells on which side of the left leg the bar begins. Dividing
	// by the length of the bar makes it independent of size.
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->SignedDistanceToPoint( bar->First() ) / bar->Length() : Undefined );
	d.Add( ClockwiseTurn( h1, 2, 5 ) );
	// The bend of the second hypothesis counts only if the whole character is a single contour.
	// With a separate mark or dot it is left Undefined.
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) == 1 ? SegmentRightBend( h2, 1 ) : Undefined );
}

static void NativePatternC8720( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( LengthOfSegment( h1, 5, d.LineThickness() ) );
	// From the lower left to the upper left corner, so this is the left side, searched for a
	// hollow towards the right.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.LineThickness() ) );
}

// Adds nothing beyond the comparison of the lower halves. Several pairs in the table of
// C8728_AccentedBodiesBySides refer to 8721, so a change here reaches them too.
static void NativePatternC8721( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && VoteWeightsRules( d ) ) {
		AddLowerHalfComparison( d );
	}
}

// A const at namespace level is local to its source unit unless it is declared extern, hence the
// keyword. The numbers run from 8703 to 8727 without a gap, and SameAs lets a pair borrow the
// function of another number.
extern const CNativePatterns Patterns = {
	{ 8703, NativePatternC8703 }, { 8704, NativePatternC8704 }, { 8705, NativePatternC8705 },
	{ 8706, SameAs( 8232 ) }, { 8707, NativePatternC8707 }, { 8708, NativePatternC8708 },
	{ 8709, NativePatternC8709 }, { 8710, NativePatternC8710 }, { 8711, NativePatternC8711 },
	{ 8712, NativePatternC8712 }, { 8713, SameAs( 5758 ) }, { 8714, SameAs( 5410 ) }, { 8715, SameAs( 5410 ) },
	{ 8716, NativePatternC8716 }, { 8717, SameAs( 5494 ) }, { 8718, NativePatternC8718 },
	{ 8719, NativePatternC8719 }, { 8720, NativePatternC8720 }, { 8721, NativePatternC8721 },
	{ 8722, SameAs( 8508 ) }, { 8723, SameAs( 8509 ) }, { 8724, SameAs( 5758 ) }, { 8725, SameAs( 5494 ) },
	{ 8726, SameAs( 5495 ) }, { 8727, SameAs( 8511 ) } };

} // namespace Native::C8703_MarkedGableAgainstOthers
