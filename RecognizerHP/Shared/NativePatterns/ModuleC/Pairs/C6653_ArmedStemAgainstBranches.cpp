// The first grapheme is a stem (1) with an upper (2) and a lower arm (3), both arcs, on its right. It is told from
// shapes of several posts or branches, mostly by the hollows of the outline and the straightness of its left side.
#include "NarrowRules.h"
#include "StrokeFeatures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6653_ArmedStemAgainstBranches {

// Rules first, then features: the recognisers' results and the cover, the black and white
// comparison, and how far the right side strays between its upper and lower corners. C6662 repeats
// these steps and adds one feature at the end.
static void NativePatternC6653( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( RightDeviationOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
}

static void NativePatternC6654( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The chain tests leads at two levels and then asks for V1 and V2 separately whether one
	// stands alone, with an explicit limit of 0 for V2 only.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 102, Weights ) && d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}

	d.Add( CoveredLead( d, h1, h2 ) );
	d.AddQualities();
	d.AddConfidences();
	d.Add( { d.Raster( V1 ) - d.Raster( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	// True when segments 1 and 2 of the second hypothesis start at the same point and there is no
	// segment 3. Without that hypothesis the value is undefined, not false, so the two cases stay
	// apart.
	d.Add( h2.IsPresent()
		? h2.Segment( 1 )->SourcePointIndex() == h2.Segment( 2 )->SourcePointIndex() && !h2.Segment( 3 ).IsPresent()
		: Undefined );
	const CContourPixel top = d.Extremum( -60 ), foot = d.Extremum( 60 );
	const auto right = d.Tools()->GetContourPart( top, foot );
	// The hollow is measured at right angles to the line from top to foot, so a slanted shape does
	// not look hollow merely because it leans. With the foot straight below the top, the direction
	// is 90 and the hollow is sought at 180, to the left. At 100 the sum is 190, which
	// NormalizeAngle brings back into range. A present arc 5 makes the value undefined.
	d.Add( right->IsDefined() && !( h2.IsPresent() && h2.Arc( 5 ).IsPresent() )
		? right->WhiteHillHeight( NormalizeAngle( DirectionOfPixels( top, foot ) + 90 ) ) / d.FrameWidth()
		: Undefined );
	d.Add( DistanceOfPixels( d.Extremum( -120 ), top ) / d.LineThickness() );
	// Filled in only when the first hypothesis is missing: it then tells whether the second is
	// good in its own right, as there is no rival to compare it with.
	d.Add( h1.IsPresent() ? Undefined : d.Quality( V2 ) > Ratio( 409 ) );
}

static void NativePatternC6655( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	// GuardedWideRules stands in the place of the guard and the rule chain used by the
	// neighbouring patterns, so nothing is added before it has passed.
	if( !GuardedWideRules( d, 0, 0 ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
	const CImageRect rightHalf = d.Rect().RightHalf();
	// Follows the shortest way between the upper and lower corner of the right half and takes its
	// straightness. If both corners lead to the same point the way has no extent, so the value is
	// undefined.
	const auto way = tools->GetShortestWay( d.At( tools->VectorExtremumInRect( rightHalf, -45 ) ),
		d.At( tools->VectorExtremumInRect( rightHalf, 45 ) ) );
	d.Add( way->IsDefined() && way->SourcePointIndex() != way->DestPointIndex() ? LinearitySum( way ) : Undefined );
}

static void NativePatternC6656( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( { HollowFromRight( d ), HollowFromBelow( d ) } );
}

static void NativePatternC6657( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// These two hollows are added before the rules and so are in the vector even when the next
	// step decides. The rule below looks at the bottom once more, because it needs a hollow at
	// least a line thickness deep before it prefers V1.
	d.Add( { HollowFromRight( d ), HollowFromBelow( d ) } );
	if( !( d.Lead( V1, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights )
			&& HasWhiteHill( d.GetContourPart( 45, 135 ), -90, d.LineThickness() ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( SegmentBend( h1, 1 ) );
	// Tells how far the stem reaches below the lowest point of the lower arm. A stem ending at 40,
	// an arm reaching 38 and a stem height of 40 give 2 / 40 = 0.05. An arm that hangs lower gives
	// a negative value.
	d.Add( h1.IsPresent() ? LowerBy( stem->Last(), h1.Arc( 3 )->Extremum( 90 ) ) / stem->Height() : Undefined );
}

static void NativePatternC6658( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( WhiteHillCountOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
}

// The same steps as C6658. Only the order of the hypotheses in AddBlackBothWays differs, so the
// black features of the two patterns must not be mixed up.
static void NativePatternC6659( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillCountOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
}

static void NativePatternC6660( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ), HollowFromRight( d ) } );
}

static void NativePatternC6661( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), HollowFromRight( d ), HollowFromAbove( d ), SegmentBend( h1, 1 ) } );
}

static void NativePatternC6662( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( RightDeviationOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
}

static void NativePatternC6663( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// V1 needs more than its lead: the vector and the contour weight differences must both be
	// below zero. A difference of exactly 0 is not enough.
	if( !( d.Guard() && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153 ) && d.Pair()->DiffVectorWeights() < 0
			&& d.Pair()->DiffContourWeights() < 0 )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	d.Add( { d.BlackOrRest( h2, h1, h1, d.Height() ), d.WhiteOrGaps( h2, h1, h2, d.Height() ) } );
	AddCoveredOrUndefined( d );
	const auto bottom = d.Tools()->GetContourPart( BottomHalfExtremum( d, 45 ), BottomHalfExtremum( d, 135 ) );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	// Compares the opening of the bottom hollow with its width inside: a neck of 6 and a width of
	// 12 give 0.5, and a small value means a nearly closed hollow. Both are read only after a
	// hollow of at least a line thickness has been found.
	d.Add( HasWhiteHill( bottom, -90, d.LineThickness() )
		? preciseDistance( bottom->WhiteHillNeck( -90 ) ) / bottom->WhiteHillWidth( -90 ) : Undefined );
	d.AddQualities();
	d.AddConfidences();
	d.Add( { d.StructDifference(), d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
}

// The holes in the contour at the lower left, if it has nearly the full height.
static CFeature HolesAtStem( const CDiffFrame& d )
{
	const auto body = OutermostContour( d, 135 );
	return IsTallerThan( d, body, 819 ) ? body->NumberOfLargeInside( d.LineThickness() ) : Undefined;
}

static void NativePatternC6664( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( { LeftSideBulge( d ), HolesAtStem( d ) } );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
}

static void NativePatternC6665( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Besides the lead, V1 must leave no black unexplained in the upper half and must have its
	// segment 4. A first hypothesis without that segment is not preferred here, however well it
	// scores.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && blackRemainderInRect( h1, d.Rect().TopHalf() ) == 0
			&& h1.Segment( 4 ).IsPresent() )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	d.Add( { SegmentPresence( h2, 3 ), SegmentBend( h1, 1 ) } );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
}

static void NativePatternC6666( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	// In a shape of one piece both names mean the same contour; they differ when a part is
	// detached. Each is tested against its own height limit, so one hollow may be undefined while
	// the other is measured.
	const auto lowest = OutermostContour( d, 90 ), highest = OutermostContour( d, -90 );
	if( IsTallerThan( d, lowest, 512 ) ) {
		// Looks for the left foot in the left half of the lowest contour and for the right foot in
		// its right half. This keeps both ends from landing on the same side. The hollow between
		// them is scaled by the height of that contour, not of the frame.
		const auto bottom = d.Tools()->GetContourPart( lowest->ExtremumInRect( 45, lowest->Rect().RightHalf() ),
			lowest->ExtremumInRect( 135, lowest->Rect().LeftHalf() ) );
		d.Add( WhiteHillOf( bottom, -90, lowest->Height() ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( IsTallerThan( d, highest, 409 ) ? HollowOfContour( d, highest, -135, -45, 90 ) : Undefined );
}

static void NativePatternC6667( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	// Only a contour that fills nearly the whole frame height is measured, and one exactly at the
	// limit still counts. Parts broken off a letter would give a hollow that says nothing of the
	// letter.
	d.Add( body->Height() >= Part( 972, d.FrameHeight() ) ? HollowOfContour( d, body, 45, 135, -90 ) : Undefined );
	d.Add( d.Tools()->NumberOfContours( 3 * d.LineThickness() ) );
}

static void NativePatternC6668( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 512 ) ) {
		// The first feature tells whether the lowest contour also holds the topmost pixel, that
		// is, whether the shape hangs together from top to bottom. The other branch fills both
		// places when the contour is too short.
		d.Add( { body->HasPixel( d.Extremum( -90 ) ), HollowOfContour( d, body, -135, -45, 90 ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6669( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( { d.White( h1, h2 ), LeftSideBulge( d ), SegmentBend( h1, 1 ) } );
}

static void NativePatternC6670( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	d.Add( { LeftSideBulge( d ), HolesAtStem( d ) } );
}

static void NativePatternC6671( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto arc = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	const CContourPixel topLeft = LeftHalfExtremum( d, -120 ), topRight = TopHalfExtremum( d, -45 );
	d.Add( LeftDeviationOf( tools->GetContourPart( LeftHalfExtremum( d, 120 ), topLeft ), line ) );
	const auto right = tools->GetContourPart( topRight, BottomHalfExtremum( d, 45 ) );
	const auto top = tools->GetContourPart( topLeft, topRight );
	d.Add( { WhiteHillOf( right, 180, line ), DownCrashOf( top, line ), WhiteHillOf( top, 90, d.FrameHeight() ) } );
	// The two tests are not opposites. A hollow deeper than a line thickness but short of the
	// larger limit makes neither true, and then the shape supports neither hypothesis. An
	// undefined right side is not flat either.
	const bool isForked = HasWhiteHill( right, 180, Part( 1536, line ) );
	const bool isFlat = right->IsDefined() && right->WhiteHillHeight( 180 ) < line;
	// The shape is asked for at both levels of the lead: V1 is preferred only with a forked right
	// side and V2 only with a flat one. A strong lead that the outline does not bear out is left
	// open.
	if( !( d.Prefer( V1, isForked && d.Leads( V1, 819, 614 ) ) && d.Prefer( V2, isFlat && d.Leads( V2, 819, 614 ) )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isForked )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isFlat )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	const CImageRect upperHalf = d.Rect().TopHalf();
	d.Add( h1.IsPresent() ? d.Black( h1, h2, upperHalf, d.Width() ) : MissedInRect( d, h1, h2, upperHalf ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	// The turn of arc 2 and the bulge of the top stand twice in the vector.
	d.Add( { ArcTurn( d, h2, 2, line, false ), DownCrashOf( top, line ), FirstArcTurn( d, h2, false ) } );
	AddRecognisersThenCover( d );
	// An average curvature makes sense only if the arc has a point that bends in the wanted
	// direction, so that test comes first. It reads the arc and therefore needs the second
	// hypothesis. If either fails, both places are filled as undefined.
	if( h2.IsPresent() && arc->HasPointWithCurvature( line, false ) ) {
		d.Add( { d.Turn( arc, line, false ), CFeature::Angle( arc->AveragePointCurvature( line ) ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6672( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto arm = h1.Arc( 2 );
	// V1 must have an upper arm longer than the given part of the stem, so a short spur on a stem
	// does not pass for an arm. The lengths are read only after V1 leads. The last feature gives
	// the same ratio as a number: an arm of 18 on a stem of 40 gives 0.45.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && arm->TotalLength() > Part( 512, stem->Length() ) )
		&& d.Lead( V2, 819, 614 ) && NearlySoleWeightsRules( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackOrOtherRest( d, h1, h2 );
	d.Add( h1.IsPresent() ? arm->TotalLength() / stem->Length() : Undefined );
}

// Each number from 6653 to 6672 has its own function here, and none borrows the pattern of
// another. A new function has no effect until it is entered.
extern const CNativePatterns Patterns = {
	{ 6653, NativePatternC6653 }, { 6654, NativePatternC6654 }, { 6655, NativePatternC6655 },
	{ 6656, NativePatternC6656 }, { 6657, NativePatternC6657 }, { 6658, NativePatternC6658 },
	{ 6659, NativePatternC6659 }, { 6660, NativePatternC6660 }, { 6661, NativePatternC6661 },
	{ 6662, NativePatternC6662 }, { 6663, NativePatternC6663 }, { 6664, NativePatternC6664 },
	{ 6665, NativePatternC6665 }, { 6666, NativePatternC6666 }, { 6667, NativePatternC6667 },
	{ 6668, NativePatternC6668 }, { 6669, NativePatternC6669 }, { 6670, NativePatternC6670 },
	{ 6671, NativePatternC6671 }, { 6672, NativePatternC6672 } };

} // namespace Native::C6653_ArmedStemAgainstBranches
