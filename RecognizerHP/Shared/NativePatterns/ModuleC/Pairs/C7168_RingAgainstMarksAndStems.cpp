// Pairs whose first grapheme is a ring or a nearly closed arc (1) with optional strokes (2, 3, 4) at it.
#include "ArcEnds.h"
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include "StrokeMeasures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7168_RingAgainstMarksAndStems {

// How far the ends of the first grapheme's ring differ in level, by its height.
static CFixedNumber Unevenness( CCalligraphArc* ring )
{
	// The result has no sign: ends at levels 10 and 16 in a ring 24 high give 6 / 24, a quarter,
	// whichever end is the lower one.
	return abs( LowerBy( ring->Last(), ring->First() ) ) / ring->Height();
}

// The ring has no tail (4), or one shorter than two lines.
static bool HasNoLongTail( const CDiffFrame& d, const CCompoundRef& h )
{
	return !h.Segment( 4 ).IsPresent() || h.Segment( 4 )->Length() < 2 * d.LineThickness();
}

// The dent of a side of the outline, unless that stroke of the first hypothesis explains it.
static CFeature UnexplainedDent( const CDiffFrame& d, CSingleContourPart* side, int stroke )
{
	return side->IsDefined() && !HasSegment( d.Hypothesis( 3 ), stroke )
		? side->ConvexityUpCrash() / d.LineThickness() : Undefined;
}

// The rules run first, and the features are added only if they all let the pair through. The
// features have no names, so their order is what tells them apart: a new one in the middle moves
// those after it.
static void NativePatternC7168( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	// Input 3 is the hypothesis of the first grapheme and input 4 that of the second. V1 and V2 in
	// the rules stand for the two in the same order.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A part number has a meaning only within its own grapheme: arc 1 is the ring in one and the
	// bowl in the other.
	const auto ring = h1.Arc( 1 ), bowl = h2.Arc( 1 );
	const auto stroke = h2.Segment( 2 );
	// The first rule to yield false ends the chain and the function, so the order of the rules
	// matters. The first preference asks for much at once: a good first quality, a very low second
	// one, ring ends nearly level and a vote of at least 1.
	if( !( GuardVoteAndContours( d )
		&& d.Prefer( V1, d.Quality( V1 ) >= Ratio( 604 ) && d.Quality( V2 ) < Ratio( 10 )
			&& abs( LowerBy( ring->Last(), ring->First() ) ) <= Part( 1536, d.LineThickness() ) && d.Vote() >= 1 )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && !h1.Segment( 2 ).IsPresent() && !h1.Segment( 3 ).IsPresent()
			&& ring->MaxStrictness() <= d.LineThickness() )
		&& d.Lead( V2, 819, 614 )
		&& d.Lead( V2, 307, 153, Weights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddRecognisersAndSurplus( d );
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	// The highest and the lowest pixel lying on different contours means that the image falls into
	// pieces, such as a mark over a body.
	const bool areApart = !sameContours( top, bottom );
	d.Add( areApart );
	// An upper contour of zero height gives Undefined, just as an image in one piece does.
	d.Add( areApart && tools->GetContour( top )->Height() != 0 ? ContourHeightsRatio( d, bottom, top ) : Undefined );
	if( h2.IsPresent() && bowl->Height() != 0 ) {
		d.Add( stroke->Angle() );
		d.Add( DescentOfEnds( bowl ) );
	} else {
		// Stands in for the angle and the descent above. The count must equal the number of
		// features in the other branch, or those below would move.
		d.AddUndefined( 2 );
	}
	// Unevenness divides by the height of the ring, hence the test for zero before the call.
	d.Add( h1.IsPresent() && ring->Height() != 0 ? Unevenness( ring ) : Undefined );
	// This and the next feature tell which end of the bowl the stroke runs into. Both are true
	// only if the bowl starts and ends at the same point, and both are false if the stroke ends
	// elsewhere.
	d.Add( h2.IsPresent() ? stroke->DestPointIndex() == bowl->SourcePointIndex() : Undefined );
	d.Add( h2.IsPresent() ? stroke->DestPointIndex() == bowl->DestPointIndex() : Undefined );
	d.Add( FirstArcTurn( d, h1, false ) );
}

// The shared wide rules decide alone here; the pattern's own part is the length of the tail.
static void NativePatternC7169( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !GuardedWideRules( d, 0, 768 ) ) {
		return;
	}
	AddStandardThenSides( d );
	// A missing tail gives Undefined and not zero, unlike in C7187, where an absent tail of a
	// present hypothesis counts as length 0.
	d.Add( HasSegment( h1, 4 ) ? h1.Segment( 4 )->Length() / d.Height() : Undefined );
}

static void NativePatternC7170( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersAndSurplus( d );
	AddSeparateContours( d, 90, -90 );
	d.Add( h2.IsPresent() ? h2.Arc( 2 ).IsPresent() : Undefined );
	d.Add( h2.IsPresent() && h2.Arc( 2 ).IsPresent() ? h2.Arc( 2 )->Width() / d.LineThickness() : Undefined );
	d.Add( h1.IsPresent() ? Unevenness( h1.Arc( 1 ) ) : Undefined );
	d.Add( FirstArcTurn( d, h1, false ) );
}

// Tells a ring without strokes 2 and 3 from a second grapheme whose stroke 4 may run into an end
// of the ring. Dents in the sides serve as hints of strokes that the first hypothesis leaves out.
static void NativePatternC7171( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 );
	const auto stroke = h2.Segment( 4 );
	// The strokes and the tail of the ring are looked at only after V1 has its lead, since the
	// operands are evaluated from left to right.
	if( !( GuardVoteAndContours( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && !h1.Segment( 2 ).IsPresent() && !h1.Segment( 3 ).IsPresent()
			&& HasNoLongTail( d, h1 ) )
		&& d.Lead( V2, 819, 614 )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	// Gates the shape measures below: with any count other than one they become Undefined. The
	// dents and the comparisons of point indices do not depend on it.
	const bool isOnePiece = tools->NumberOfContours( Px( 2 ) ) == 1;
	AddRecognisersAndSurplus( d );
	AddSeparateContours( d, 60, -90 );
	// Angles grow clockwise on the image: 0 is right, 90 is down, 180 is left and -90 is up. This
	// side runs from the top down the right to the lower right, and the next one from the lower
	// left up to the upper left.
	d.Add( UnexplainedDent( d, d.GetContourPart( -90, 60 ), 3 ) );
	d.Add( UnexplainedDent( d, d.GetContourPart( 120, -120 ), 2 ) );
	d.Add( h1.IsPresent() && isOnePiece ? Unevenness( ring ) : Undefined );
	d.Add( h1.IsPresent() && isOnePiece ? ring->MaxStrictness() / d.LineThickness() : Undefined );
	// Compares points of two different hypotheses, so both must be present. Equal indices mean
	// that the ring and the stroke meet in one point of the vector.
	d.Add( h1.IsPresent() && h2.IsPresent() ? ring->SourcePointIndex() == stroke->DestPointIndex() : Undefined );
	d.Add( h1.IsPresent() && h2.IsPresent() ? ring->DestPointIndex() == stroke->DestPointIndex() : Undefined );
	if( h2.IsPresent() && isOnePiece ) {
		d.Add( stroke->Angle() );
		d.Add( h2.Segment( 1 )->Height() / d.Height() );
		d.Add( stroke->Length() / d.LineThickness() );
	} else {
		d.AddUndefined( 3 );
	}
}

// Close to C7171, but the rule for V1 does not ask for strokes 2 and 3 to be absent, and the rules
// on weights are spelled out here. The parts are also tested for presence before their ends are
// compared.
static void NativePatternC7172( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), bowl = h2.Arc( 2 );
	const auto stem = h2.Segment( 1 ), stroke = h2.Segment( 6 );
	if( !( GuardVoteAndContours( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && HasNoLongTail( d, h1 ) )
		&& d.Lead( V2, 819, 614 )
		&& d.Lead( 307, 153, Weights )
		&& d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	const bool isOnePiece = tools->NumberOfContours( Px( 2 ) ) == 1;
	AddRecognisersAndSurplus( d );
	AddSeparateContours( d, 60, -90 );
	d.Add( UnexplainedDent( d, d.GetContourPart( 120, -120 ), 2 ) );
	d.Add( h1.IsPresent() && isOnePiece ? Unevenness( ring ) : Undefined );
	d.Add( h1.IsPresent() && isOnePiece ? ring->MaxStrictness() / d.LineThickness() : Undefined );
	d.Add( HasSegment( h1, 4 ) ? h1.Segment( 4 )->Height() / d.LineThickness() : Undefined );
	// Unlike in C7171, the ring and the stroke are tested one by one, so a hypothesis that lacks
	// either part gives two Undefined features.
	if( h1.IsPresent() && h2.IsPresent() && ring.IsPresent() && stroke.IsPresent() ) {
		d.Add( ring->SourcePointIndex() == stroke->DestPointIndex() );
		d.Add( ring->DestPointIndex() == stroke->DestPointIndex() );
	} else {
		d.AddUndefined( 2 );
	}
	// All three parts of the second hypothesis are needed, because the last two features join the
	// ends of different parts. If one is missing, all five features are given up together.
	if( h2.IsPresent() && isOnePiece && stroke.IsPresent() && stem.IsPresent() && bowl.IsPresent() ) {
		d.Add( stroke->Angle() );
		d.Add( stem->RightDimentionlessLinearity() );
		d.Add( stroke->Length() / d.LineThickness() );
		// The added pixel keeps the divisor above zero for a flat bowl: a height of 0 divides by
		// 1.
		d.Add( LowerBy( bowl->First(), stroke->Last() ) / ( bowl->Height() + Px( 1 ) ) );
		// Measures the gap between the bowl's end and the stem's start by the bowl's own opening:
		// a gap of 3 at an opening of 12 gives a quarter.
		d.Add( preciseDistance( { bowl->Last(), stem->First() } )
			/ preciseDistance( { bowl->First(), bowl->Last() } ) );
	} else {
		d.AddUndefined( 5 );
	}
}

// Adds nothing of its own to the standard features and the sides; what sets it apart is the rule
// for V2.
static void NativePatternC7175( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Votes above zero speak for the first grapheme and those below zero for the second. C7168
	// asks for at least 1 to prefer V1, while here V2 needs exactly -3 together with a wide gap.
	if( !( d.Guard()
		&& WideLeadRules( d )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 512 ) && d.Vote() == -3 )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	AddStandardThenSides( d );
}

// Against a body (2) with a stroke (3) above it.
static void NativePatternC7176( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d, 0, 0 ) ) {
		return;
	}
	AddStandardThenSides( d );
	// The gap between the foot of the stroke and the top of the body. It turns negative when the
	// two overlap in height.
	d.Add( h2.IsPresent()
		? LowerBy( h2.Arc( 2 )->SafeRect().top, h2.Segment( 3 )->SafeRect().bottom ) / d.Height() : Undefined );
	d.Add( h1.IsPresent() && h2.IsPresent()
		? h1.Arc( 1 )->DistanceTo( h2.Segment( 3 )->Last() ) / d.Height() : Undefined );
	// The gap on the image is taken only if there are exactly two contours of the counted size and
	// the top and bottom pixels lie on different ones. A third piece would leave it unclear which
	// two to compare.
	if( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) )
		&& tools->NumberOfContours( Part( 102, d.Height() ) ) == 2 )
	{
		// The facing pixels of the two pieces: the highest of the lower contour and the lowest of
		// the upper one. The first feature below takes their difference in level, the second their
		// distance, which also shows a shift sideways.
		const CContourPixel bodyTop = OutermostContour( d, 90 )->Extremum( -90 );
		const CContourPixel markFoot = OutermostContour( d, -90 )->Extremum( 90 );
		d.Add( LowerBy( bodyTop, markFoot ) / d.FrameHeight() );
		d.Add( DistanceOfPixels( markFoot, bodyTop ) / d.FrameHeight() );
	} else {
		d.AddUndefined( 2 );
	}
	const auto left = VectorExtremum( d, 180 ), bottom = VectorExtremum( d, 90 );
	// Follows the vector from its leftmost to its lowest point. The case of one point being both
	// is sorted out below, where a way that is too short is dropped as well, as its straightness
	// would say little.
	const auto way = tools->GetShortestWay( d.At( left ), d.At( bottom ) );
	d.Add( left != bottom && way->IsDefined() && way->TotalLength() > Part( 409, d.Height() )
		? LinearitySum( way ) : Undefined );
}

static void NativePatternC7177( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !GuardedWideRules( d, 307, 256 ) ) {
		return;
	}
	AddStandardThenSides( d );
	// Measures how near the arc's last end comes to the lower left corner of the image, as a share
	// of its width.
	d.Add( h1.IsPresent()
		? DistanceBetweenPoints( h1.Arc( 1 )->Last(), SafeRectLeftBottom( d.Rect() ) ) / d.Width() : Undefined );
}

// The leads are asked for twice, by Majority and then by Unanimous for V1, while V2 needs a wide
// gap and a vote of -3 instead. The features then look for a tail below the ring and for the run
// of the second grapheme's arc.
static void NativePatternC7178( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), arc = h2.Arc( 2 );
	const auto tail = h1.Segment( 4 );
	if( !( d.Guard()
		&& d.Lead( V1, 819, 819, Majority )
		&& d.Lead( V2, 819, 921, Majority )
		&& d.Lead( V1, 307, 512, Unanimous )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 921 ) && d.Vote() == -3 )
		&& d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 204 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	// The upper part goes on past the upper right corner to 0, where the right part starts, so the
	// two meet there.
	const auto right = d.GetContourPart( 0, 45 ), upper = d.GetContourPart( -135, 0 );
	AddLowerSide( d );
	AddLeftSide( d );
	d.Add( UpCrashOf( right, d.FrameWidth() ) );
	d.Add( DownCrashOf( right, d.FrameWidth() ) );
	// The angle points into the image from the side in question: 180 from the right, 90 from
	// above. The divisor follows it, the width for hollows that go sideways and the height for
	// those that go down.
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( UpCrashOf( upper, d.FrameHeight() ) );
	d.Add( WhiteHillOf( upper, 90, d.FrameHeight() ) );
	const bool hasRing = h1.IsPresent() && ring.IsPresent();
	d.Add( hasRing ? LowerBy( d.Rect().bottom, ring->SafeRect().bottom ) / d.Height() : Undefined );
	if( hasRing && tail.IsPresent() ) {
		// Both offsets are zero when the tail spans the whole width. A tail that stops short gives
		// a positive number on the left and a negative one on the right.
		d.Add( RighterBy( tail->SafeRect().left, d.Rect().left ) / d.Width() );
		d.Add( RighterBy( tail->SafeRect().right, d.Rect().right ) / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
	// If the arc ends in its own lowest point, nothing is left between that point and the end, and
	// the bend of the end part could not be measured.
	if( h2.IsPresent() && arc.IsPresent() && arc->DestPointIndex() != arc->BottomExtremum() ) {
		const auto end = arc->GetEndPart( arc->Bottom() );
		d.Add( end->RightDimentionlessLinearity() );
		d.Add( end->LeftDimentionlessLinearity() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7179( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	const auto upper = d.GetContourPart( -135, -45 );
	// Compares the mouth of the hollow with its width inside: a neck of 6 over a width of 12 gives
	// one half, a hollow that closes towards the top. Hollows that fail the test against the line
	// thickness are left out.
	d.Add( HasWhiteHill( upper, 90, d.LineThickness() )
		? preciseDistance( upper->WhiteHillNeck( 90 ) ) / upper->WhiteHillWidth( 90 ) : Undefined );
	d.Add( h2.IsPresent() ? arc->TotalLength() / d.LineThickness() : Undefined );
	d.Add( h2.IsPresent() ? arc->LeftDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( arc->First(), h2.Arc( 1 )->Top() ) / d.LineThickness() : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// Against a bowl (1) with a stroke (4) above it.
static void NativePatternC7180( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), bowl = h2.Arc( 1 );
	const auto mark = h2.Segment( 4 );
	// Kept as a function so that the strokes are looked at only after the lead in front of it
	// holds. Both rules for V1 use it.
	const auto isPlain = [&] { return !h1.Segment( 2 ).IsPresent() && !h1.Segment( 3 ).IsPresent(); };
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && isPlain() )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isPlain() )
		&& d.Lead( V2, 307, 512, Weights )
		&& d.Sole( V1, Weights, 0 )
		&& d.Sole( V2, Weights, 102 ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	AddSeparateContours( d, 90, -90 );
	// The count itself is the feature here, while C7171 and C7172 only ask whether it is one.
	d.Add( tools->NumberOfContours( Part( 102, d.Height() ) ) );
	if( h2.IsPresent() && bowl.IsPresent() && bowl->Height() != 0 ) {
		d.Add( mark->Angle() );
		d.Add( DescentOfEnds( bowl ) );
		d.Add( mark->Height() / d.Height() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( h1.IsPresent() && ring->Height() != 0 ? Unevenness( ring ) : Undefined );
	if( h2.IsPresent() ) {
		const CImagePoint start = bowl->First(), end = bowl->Last();
		// Pairs the bowl's start with the mark's start and its end with the mark's end, and keeps
		// the closer pair: distances of 8 and 3 give 3.
		d.Add( min( DistanceBetweenPoints( start, mark->First() ), DistanceBetweenPoints( end, mark->Last() ) )
			/ d.Height() );
		d.Add( LowerBy( end, mark->SafeRect().top ) / d.Height() );
		d.Add( LowerBy( start, mark->SafeRect().top ) / d.Height() );
		d.Add( LowerBy( bowl->SafeRect().top, mark->SafeRect().bottom ) / d.Height() );
		// A closed bowl has no opening. Zero stands for that and makes the next feature Undefined,
		// which also keeps it from dividing by zero.
		const TDistance opening = bowl->IsCircle() ? Px( 0 ) : preciseDistance( bowl->Tangent() );
		// Tells whether the mark ends over the opening. With level bowl ends at 10 and 30, a mark
		// ending at 16 gives min( 14, 6 ) / 20 = 0.3, and one ending at 36 gives min( -6, 26 ) /
		// 20 = -0.3. Below zero it lies outside.
		d.Add( opening != 0 ? min( RighterBy( end, mark->Last() ), RighterBy( mark->Last(), start ) ) / opening
			: Undefined );
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( h1.IsPresent() ? ring->MaxJumpLength() / d.Height() : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, d.Height() ) );
}

static void NativePatternC7181( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	const auto ring = h1.Arc( 1 );
	if( !GuardedWideRules( d, 0, 0 ) ) {
		return;
	}
	AddStandardThenSides( d );
	if( h1.IsPresent() ) {
		d.Add( LowerBy( d.Rect().bottom, ring->SafeRect().bottom ) / d.Height() );
		// The ring's start is a point of the vector, so its nearest place on the outline in
		// direction 90 is taken first. The dent is then measured from the lowest pixel up to
		// there.
		d.Add( DownCrashOf( tools->GetContourPart( d.Extremum( 90 ), tools->TakeNearestPoint( ring->First(), 90 ) ),
			d.FrameWidth() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7186( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( HollowFromAbove( d ) );
	// The sign is turned round compared with C7168 and C7180, which add the descent of the bowl as
	// it is.
	d.Add( h1.IsPresent() ? -DescentOfEnds( h1.Arc( 1 ) ) : Undefined );
	// The starts of strokes 1 and 2 are compared only when the second hypothesis does without
	// stroke 4.
	d.Add( LacksSegment( h2, 4 )
		? LowerBy( h2.Segment( 1 )->First(), h2.Segment( 2 )->First() ) / d.Height() : Undefined );
}

static void NativePatternC7187( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 );
	const auto tail = h1.Segment( 4 );
	if( !( GuardAndVote( d )
		&& d.Lead( V1, 819, 614 )
		&& d.Lead( V1, 307, 153, Unanimous )
		&& d.Lead( V2, 307, 512, Unanimous )
		&& d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 512 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	const CContourPixel foot = d.Extremum( 120 );
	const auto left = tools->GetContourPart( foot, LeftHalfExtremum( d, -120 ) );
	if( left->IsDefined() ) {
		// The left side is cut off at its own extremum towards -60, so the hollow and the dent are
		// taken from the foot up to that pixel. This needs a defined left side, hence the test
		// above.
		const auto side = tools->GetContourPart( foot, left->Extremum( -60 ) );
		d.Add( WhiteHillOf( side, 0, d.FrameWidth() ) );
		d.Add( UpCrashOf( side, d.FrameWidth() ) );
	} else {
		d.AddUndefined( 2 );
	}
	// An absent tail is a finding here and counts as zero; only a missing hypothesis gives
	// Undefined.
	d.Add( h1.IsPresent() ? ( tail.IsPresent() ? tail->Length() / d.Height() : Ratio( 0 ) ) : Undefined );
	if( h1.IsPresent() && tail.IsPresent() && h2.IsPresent() ) {
		// The angle between the tail and the line from the ring's end to the tail's start. Where
		// the two share a point that line has no direction, so the feature is Undefined.
		d.Add( ring->DestPointIndex() != tail->SourcePointIndex() ? CFeature::Angle( AngleClockWise( tail->Angle(),
			SafeSegmentAngle( { ring->Last(), tail->First() } ) ) ) : Undefined );
		d.Add( tail->LeftDimentionlessLinearity() );
		d.Add( tail->Length() / d.Height() );
		d.Add( tail->Angle() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( SegmentLeftBend( h2, 1 ) );
}

static void NativePatternC7189( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard()
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 51 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	const auto upper = d.GetContourPart( -135, -45 ), lower = d.GetContourPart( 60, 135 );
	d.Add( WhiteHillOf( upper, 90, d.FrameHeight() ) );
	d.Add( upper->IsDefined() ? upper->WhiteHillWidth( 90 ) / d.FrameWidth() : Undefined );
	d.Add( WhiteHillOf( upper, 135, d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( UpCrashOf( lower, d.FrameHeight() ) );
	d.Add( lower->IsDefined() ? ( lower->WhiteHillHeight( -90 ) + d.LineThickness() ) / d.FrameHeight() : Undefined );
	d.Add( DownCrashOf( d.GetContourPart( -45, 60 ), d.LineThickness() ) );
	// A closed or self-crossing arc has no two free halves to compare. The two placeholders stand
	// for the strictness and the final offset, and the preference in between is skipped too.
	if( !h2.IsPresent() || arc->IsCircle() || arc->SelfCrossAtStart() ) {
		d.AddUndefined( 2 );
		return;
	}
	d.Add( arc->MaxStrictness() / d.Width() );

	// A cup that is wide open at the top and whose second half is dented speaks for the first.
	const TDistance breadth = arc->Extent( NormalizeAngle( SafeSegmentAngle( arc->Diameter() ) + 90 ) );
	// The lowest point splits the arc into its two halves. The breadth above is taken at a right
	// angle to the diameter, which is what the 90 added to its angle does.
	const auto endPart = arc->GetEndPart( arc->Bottom() ), startPart = arc->GetStartPart( arc->Bottom() );
	const CImagePoint start = arc->First(), end = arc->Last(), middle = SafeRectCenter( arc->SafeRect() );
	// This rule comes after most of the features, unlike the ones at the top. If it yields false
	// the function ends here, without the last feature.
	if( !d.Prefer( V1, HigherBy( end, middle ) > Part( 204, d.Height() )
		&& HigherBy( start, middle ) > Part( 204, d.Height() ) && endPart->DistanceTo( start ) > Part( 358, breadth )
		&& startPart->DistanceTo( end ) > Part( 819, breadth ) && endPart->MaxStrictness() > Part( 102, d.Width() )
		&& d.Quality( V1 ) > Ratio( 51 ) ) )
	{
		return;
	}
	// Positive when the arc starts to the right of its end. The breadth is the divisor, so zero is
	// ruled out first.
	d.Add( breadth > 0 ? RighterBy( start, end ) / breadth : Undefined );
}

// The functions above are static, so this table is the way to them from outside. SameAs lets a
// number share the pattern of another one. A const object at namespace level is local to its file
// by default, hence the extern.
extern const CNativePatterns Patterns = {
	{ 7168, NativePatternC7168 }, { 7169, NativePatternC7169 }, { 7170, NativePatternC7170 },
	{ 7171, NativePatternC7171 }, { 7172, NativePatternC7172 }, { 7173, SameAs( 5494 ) },
	{ 7174, SameAs( 5494 ) }, { 7175, NativePatternC7175 }, { 7176, NativePatternC7176 },
	{ 7177, NativePatternC7177 }, { 7178, NativePatternC7178 }, { 7179, NativePatternC7179 },
	{ 7180, NativePatternC7180 }, { 7181, NativePatternC7181 }, { 7182, SameAs( 5494 ) },
	{ 7183, SameAs( 5494 ) }, { 7184, SameAs( 5494 ) }, { 7185, SameAs( 5495 ) },
	{ 7186, NativePatternC7186 }, { 7187, NativePatternC7187 }, { 7188, SameAs( 5494 ) },
	{ 7189, NativePatternC7189 }, { 7190, SameAs( 5881 ) } };

} // namespace Native::C7168_RingAgainstMarksAndStems
