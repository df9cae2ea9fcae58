// The first grapheme is a stem (1) with an upper (2) and a lower bowl (3) on its right. It is told from shapes with one
// bowl or none mostly by the waist in its right side and by how straight its left side is.
#include "FrameMeasures.h"
#include "NarrowRules.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6180_DoubleBowlAgainstLetters {

// How far the stem bulges to the left of the picture, by its length.
static CFeature RightBulgeOfStem( const CCompoundRef& h )
{
	// Dividing by the stem's length makes the value independent of the size of the writing.
	// Without a hypothesis there is no stem to ask, so the feature is Undefined.
	return h.IsPresent() ? h.Segment( 1 )->RightLinearity() / h.Segment( 1 )->Length() : Undefined;
}

// The depth of the waist between the right corners of the frame's halves, by its width.
static CFeature WaistDepth( const CDiffFrame& d )
{
	// Angles are in degrees with 0 to the right and 90 downwards, so -45 is the upper right corner
	// and 45 the lower right one. The part runs from top to bottom; swapping the ends would take
	// the other way round the contour.
	const auto right = d.Tools()->GetContourPart( TopHalfExtremum( d, -45 ), BottomHalfExtremum( d, 45 ) );
	return WhiteHillOf( right, 180, d.FrameWidth() );
}

// Runs from bottom to top, so that it goes round the contour in the same direction as the right
// side does in WaistDepth. The corners are sought at 120 and -120, nearer to the vertical than to
// pure left.
static CSingleContourPart* LeftOutline( const CDiffFrame& d )
{
	return d.Tools()->GetContourPart( BottomHalfExtremum( d, 120 ), TopHalfExtremum( d, -120 ) );
}

// The shape shared by the patterns here: a CDiffFrame is built over state and out, the guard and
// the rules run, and the features follow in a fixed order. A false guard or rule returns before
// the features below it are added.
static void NativePatternC6180( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Hypothesis 3 belongs to the first grapheme, the one V1 stands for, and hypothesis 4 to the
	// second, V2. Either may be absent, so its strokes are measured only after a test for
	// presence.
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.RectGuard() && CloseLeadRules( d, TwoWeights ) ) ) {
		return;
	}

	d.Add( { RightBulgeOfStem( h1 ), WaistDepth( d ) } );
	d.AddQualities();
	d.AddConfidences();
	d.Add( d.StructDifference() );
}

// The second grapheme has one bowl (2), which has to be convex to win.
static void NativePatternC6181( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const TDistance line = d.LineThickness();
	// The zero for an absent h2 serves only the rule below, where it passes the test for a small
	// dent. The feature at the end of the method tests for presence again and gives Undefined
	// instead.
	const CFixedNumber dent = h2.IsPresent() ? h2.Arc( 2 )->MaxStrictness() / line : Ratio( 0 );
	// These are added ahead of the rules, so they are there on the early return as well.
	d.AddVote();
	d.AddConfidenceProducts();
	// The rules run from left to right and the first false one ends the chain, so their order
	// matters. The two sides are not treated alike: with the same 307 and 153, V1 needs only its
	// lead, while V2 also needs a dent under Ratio( 921 ). Likewise a sole V2 must leave less
	// black unexplained in the rectangle than one line thickness.
	if( !( d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && dent < Ratio( 921 ) ) && d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && blackRemainderInRect( h2, d.Rect() ) < line ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( UpCrashOf( right, line ) );
	// The location of the hill is asked for only once a hill of at least one pixel is known to
	// exist. It is measured from the centre of the frame, so the sign tells a waist above the
	// middle from one below it.
	d.Add( HasWhiteHill( right, 180, Px( 1 ) )
		? HigherBy( right->WhiteHillLocation( 180 ), SafeRectCenter( d.Frame() ) ) / line : Undefined );
	d.Add( h2.IsPresent() ? dent : Undefined );
}

// The second grapheme: a stem with an upper (2) and a lower bar (4).
static void NativePatternC6182( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( { GapsOf( d, h1, d.Height() ), RestOf( d, h2, d.Height() ) } );
	const TDistance line = d.LineThickness();
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( WhiteHillCountOf( right, 180, Part( 512, d.FrameWidth() ) ) );
	// Whether the right side could be traced at all is a feature of its own.
	d.Add( right->IsDefined() );
	// The bars are measured on opposite sides, the lower on its right and the upper on its left,
	// and the two values are summed into one feature.
	d.Add( h2.IsPresent()
		? h2.Segment( 4 )->RightDimentionlessLinearity() + h2.Segment( 2 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( ArcTurn( d, h1, 2, line, true ) );
	// The average is taken only if the lower bowl has a point where curvature can be measured at
	// this scale, so both calls must be given the same line thickness.
	d.Add( h1.IsPresent() && h1.Arc( 3 )->HasPointWithCurvature( line, true )
		? CFeature::Angle( h1.Arc( 3 )->AveragePointCurvature( line ) ) : Undefined );
}

// Uses the guard and rules of C6180 and extends its features with the relative length of the stem,
// the deviation of the left outline and the confidence differences.
static void NativePatternC6183( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.RectGuard() && CloseLeadRules( d, TwoWeights ) ) ) {
		return;
	}

	d.Add( RightBulgeOfStem( h1 ) );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->Length() / d.Height() : Undefined );
	d.Add( WaistDepth( d ) );
	const auto left = LeftOutline( d );
	d.Add( left->IsDefined() ? left->LeftDeviation() / HeightInRows( left ) : Undefined );
	d.AddQualities();
	d.AddConfidences();
	d.Add( d.StructDifference() );
	d.AddConfidenceDifferences();
}

// How far the point where the bowls meet lies behind their common tangent, by the tangent's length.
static CFeature WaistBehindTangent( const CCompoundRef& h )
{
	// The caller must have checked that the hypothesis is present, since its strokes are used here
	// without a test.
	const auto upper = h.Arc( 2 ), lower = h.Arc( 3 );
	// The side of the tangent is taken from the stem and not from the picture, so it follows the
	// slant. A stem at an angle of 90 gives 0, the right; one at 100 gives 10.
	const CImageSegment tangent = commonTangent( upper, lower, NormalizeAngle( h.Segment( 1 )->Angle() - 90 ) );
	// The length of the tangent is the divisor below, so a tangent of zero length has to be turned
	// away here.
	if( !tangent.IsDefined() || preciseDistance( tangent ) <= 0 ) {
		return Undefined;
	}
	// The bowls need not share a point: the upper may end and the lower begin at different places.
	// The nearer of the two to the tangent counts, so the waist is never overstated.
	return min( NonSignedDistanceFromPointToSegment( lower->First(), tangent ),
		NonSignedDistanceFromPointToSegment( upper->Last(), tangent ) ) / preciseDistance( tangent );
}

// The second grapheme is a ring (1). A lead counts only where the dent in the right side agrees with it.
static void NativePatternC6184( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Stem and ring are fetched before it is known whether their hypotheses are present. They are
	// dereferenced only after the presence tests further down.
	const auto stem = h1.Segment( 1 );
	const auto ring = h2.Arc( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const CContourPixel topRight = TopHalfExtremum( d, -30 );
	const auto right = tools->GetContourPart( topRight, BottomHalfExtremum( d, 30 ) );
	// False both for a deep dent and for a right side that could not be traced. The lead rules
	// below run only when this is true, which ensures that they query a defined contour.
	const bool isShallow = right->IsDefined() && right->WhiteHillHeight( 180 ) < Part( 512, d.FrameWidth() );
	d.Add( isShallow ? right->WhiteHillHeight( 180 ) / d.FrameWidth() : Undefined );
	CConnectedContour* const body = tools->GetContour( topRight );
	// The inner contour is unambiguous only when the body has exactly one child. With none, or
	// with two as in a closed double bowl, the feature is Undefined.
	d.Add( IsTallerThan( d, body, 819 ) && body->NumberOfChildren() == 1
		? tools->GetInternalContour( body, body->Rect() )->ConvexityCrash() / d.FrameWidth() : Undefined );
	const auto left = LeftOutline( d );
	d.Add( left->IsDefined() && left->RightDeviation() < Part( 512, d.Width() )
		? left->LeftDeviation() / HeightInRows( left ) : Undefined );
	// V1 needs a dent of more than 3 pixels and V2 one of less than 2. From 2 to 3 inclusive the
	// outline supports neither, so a dent of 2.5 pixels lets no lead count, however large.
	const auto leadRules = [&]( int quality, int gap, TBacking backing ) {
		return d.Prefer( V1, d.Leads( V1, quality, gap, backing ) && right->ConvexityUpCrash() > Px( 3 ) )
			&& d.Prefer( V2, d.Leads( V2, quality, gap, backing ) && right->ConvexityUpCrash() < Px( 2 ) );
	};
	// When the right side is not shallow, both passes of lead rules are skipped and
	// WeightsAloneRule is the only one left. The second pass accepts a lower quality and gap than
	// the first, but asks for Weights as backing.
	if( !( ( !isShallow || ( leadRules( 819, 614, Unbacked ) && leadRules( 307, 102, Weights ) ) )
		&& WeightsAloneRule( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	if( h1.IsPresent() ) {
		d.Add( stem->DistanceTo( h1.Arc( 2 )->Last() ) / d.FrameWidth() );
		d.Add( stem->DistanceTo( h1.Arc( 3 )->First() ) / d.FrameWidth() );
		d.Add( WaistBehindTangent( h1 ) );
	} else {
		// Fills the places of the three stem and bowl features, so that those after them keep
		// their positions.
		d.AddUndefined( 3 );
	}
	// The single Undefined stands for the dent of the ring, and the return keeps the code below
	// from using a ring that is not there.
	if( !h2.IsPresent() ) {
		d.Add( Undefined );
		return;
	}
	// Only the right side of the ring is examined, between its extremes at -60 and 60, where a
	// double bowl would have its waist.
	const CFixedNumber dent =
		ring->GetPartBetween( ring->Extremum( -60 ), ring->Extremum( 60 ) )->MaxStrictness() / d.Width();
	d.Add( dent );

	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	// A last rule for a round ring, run after all features are in. The first case needs a flat
	// right outline too; the second ignores the outline but needs a high q2 and the worst q1. With
	// q2 at Ratio( 400 ) and q1 at Ratio( 100 ), a dent of Ratio( 40 ) can pass by the first case;
	// at Ratio( 60 ) it fails both, as q2 is below Ratio( 716 ).
	d.Prefer( V2, ring->IsCircle()
		&& ( ( q2 > Ratio( 358 ) && q1 < Ratio( 122 ) && dent < Ratio( 51 ) && right->IsDefined()
				&& right->ConvexityUpCrash() < Px( 3 ) )
			|| ( q2 >= Ratio( 716 ) && q1 == WORST_QUALITY && dent < Ratio( 102 ) ) ) );
}

// The second grapheme: a stem (1) with an upper bowl (2) only.
static void NativePatternC6185( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The features down to the rules are pure geometry and are added even if the rules then end
	// the pattern.
	d.Add( RighterBy( TopHalfExtremum( d, -45 ), BottomHalfExtremum( d, 45 ) ) / d.FrameWidth() );
	d.Add( h1.IsPresent()
		? RighterBy( h1.Arc( 2 )->Extremum( 0 ), h1.Arc( 3 )->Extremum( 0 ) ) / d.FrameWidth() : Undefined );
	d.Add( ArcMaxStrictness( h2, 2, d.Width() ) );
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 1 )->Last(), h2.Arc( 2 )->Extremum( 90 ) ) / d.Height() : Undefined );
	if( !CloseLeadRules( d, Weights ) ) {
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	const CImageRect lower = d.Rect().BottomHalf();
	// With h2 alone, the black it leaves unexplained in the lower half takes the place of the
	// comparison, in the same feature and on the same scale. The lower half is where a second bowl
	// would show.
	d.Add( !h1.IsPresent() && h2.IsPresent()
		? blackRemainderInRect( h2, lower ) / d.Width() : d.Black( h1, h2, lower, d.Width() ) );
	d.Add( d.StructDifference() );
	d.AddConfidenceDifferences();
	AddWeightDifferencesVectorFirst( d );
}

static void NativePatternC6186( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.RectGuard() ) {
		return;
	}
	d.Add( ArcMaxStrictness( h2, 1, d.Width() ) );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	const CImageRect lower = d.Rect().BottomHalf();
	// The mirror image of the choice in C6185: here h1 alone is measured by its own remainder, and
	// the comparison takes h2 first.
	d.Add( h1.IsPresent() && !h2.IsPresent()
		? blackRemainderInRect( h1, lower ) / d.Width() : d.Black( h2, h1, lower, d.Width() ) );
	if( !CloseLeadRules( d, Weights ) ) {
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	d.Add( d.StructDifference() );
	d.AddConfidenceDifferences();
	AddWeightDifferencesVectorFirst( d );
}

// The second grapheme: a stem (1) with a bowl (2) and a leg (3), which must not bend as a bowl does.
static void NativePatternC6187( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 3 ), leg = h2.Arc( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	d.Add( has1 ? bowl->LeftDimentionlessLinearity() : Undefined );
	d.Add( has1 ? RighterBy( bowl->Right(), bowl->Last() ) / d.Width() : Undefined );
	// The added pixel keeps the divisor above zero when the leg begins and ends at the same point.
	d.Add( has2 ? leg->AntiCurvature() / ( preciseDistance( leg->Tangent() ) + Px( 1 ) ) : Undefined );
	// This feature and the next are never both defined: this one needs both hypotheses, the next
	// needs h1 to be absent. With h1 alone both are Undefined.
	d.Add( has1 && has2 ? d.Black( h1, h2, bowl->Rect(), d.Width() ) : Undefined );
	d.Add( !has1 ? RestOf( d, h2, d.Width() ) : Undefined );
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	d.Add( HasWhiteHill( bottom, -90, 0 ) ? WhiteHillWidthByNeck( bottom, -90 ) : Undefined );
	// The sign of the leg's curvature splits the weaker leads: V1 needs it positive, or no h2 at
	// all, and V2 needs zero or less. No leg can therefore satisfy both.
	if( !( d.Lead( V1, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 102, Weights ) && ( !has2 || leg->AntiCurvature() > 0 ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 102, Weights ) && leg->AntiCurvature() <= 0 ) && WeightsAloneRule( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
}

// The dent in the middle of the left side.
static void NativePatternC6188( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && CloseLeadRules( d, TwoWeights ) ) ) {
		return;
	}

	d.Add( SegmentBend( h1, 1 ) );
	// The two search windows overlap from 256 to 768 and differ only at their ends, the one for
	// the upper point lying a little higher. This keeps the corners of the letter itself out of
	// the search.
	const CContourPixel top = tools->ExtremumInRect( RelativeRect( d.Frame(), 0, 204, 512, 768 ), -135 );
	const CContourPixel bottom = tools->ExtremumInRect( RelativeRect( d.Frame(), 0, 256, 512, 819 ), 135 );
	const auto left = tools->GetContourPart( bottom, top );
	d.Add( left->IsDefined() ? left->ConvexityUpCrash() / HeightInRows( left ) : Undefined );
	d.AddRecognisers();
	// Black is compared in both directions, as what one hypothesis covers and the other does not
	// changes with the order.
	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
}

static void NativePatternC6189( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( ArcMaxStrictness( h2, 2, d.LineThickness() ) );
}

static void NativePatternC6190( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A V1 lead also needs a stem with little linearity on its right, or a vote above 1. At Ratio(
	// 150 ) a vote of 1 is not enough and a vote of 2 is. V2 has no such condition.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 )
			&& ( h1.Segment( 1 )->RightDimentionlessLinearity() <= Ratio( 102 ) || d.Vote() > 1 ) )
		&& d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) )
	{
		return;
	}

	AddBlackOrOwnRest( d, h2, h1 );
	const auto left = tools->GetContourPart( LeftHalfExtremum( d, 120 ), LeftHalfExtremum( d, -120 ) );
	d.Add( LeftDeviationOf( left, d.Height() ) );
	d.Add( WhiteHillOf( RightOutline( d ), 180, d.Height() ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.AddRecognisers();
}

// 15: the scores, the covered shares, and the black both ways.
static void AddScoresAndCoveredShares( CDiffFrame& d )
{
	// C6191, C6194 and C6198 all begin with this block, so a change in its order or number of
	// features shifts the later ones in all three.
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
}

static void NativePatternC6191( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresAndCoveredShares( d );
	d.Add( SegmentBend( h1, 1 ) );
	const CContourPixel from = d.Extremum( -135 ), to = d.Extremum( -45 );
	const auto top = tools->GetContourPart( from, to );
	// If the top corners are no further apart than the given part of the line thickness, the
	// stretch between them is too short to measure and the feature is Undefined.
	d.Add( top->IsDefined() && DistanceBetweenPoints( from.Point(), to.Point() ) > Part( 1536, d.LineThickness() )
		? top->ConvexityUpCrash() / d.LineThickness() : Undefined );
}

static void NativePatternC6192( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// At 307 and 153, V1 must also explain all the black in the rectangle: a remainder of even one
	// unit blocks this rule. V2 needs only its lead.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && blackRemainderInRect( h1, d.Rect() ) == 0 )
		&& d.Lead( V2, 307, 153, Weights ) && WeightsAloneRule( d ) ) )
	{
		return;
	}

	d.Add( { d.BlackOrRest( h1, h2, h2, d.Width() ), d.WhiteOrGaps( h1, h2, h1, d.Width() ) } );
	d.Add( WhiteHillOf( d.GetContourPart( -60, 60 ), 180, d.LineThickness() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 120, -120 ), d.FrameWidth() ) );
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
}

// By the place of the base line; never decides by itself.
static void NativePatternC6193( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !GuardAndVote( d ) ) {
		return;
	}

	d.Add( d.Pair()->DiffRasterWeights() );
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	d.AddQualities();
	d.AddDiffLevels();
	AddCoveredOr0( d );
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
}

static void NativePatternC6194( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScoresAndCoveredShares( d );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

static void NativePatternC6196( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOrUndefined( d );
	AddBlackOrOwnRest( d, h2, h1 );
	// Hills are counted here from 2 pixels up, whereas C6197 measures their height against the
	// frame on the same outline.
	d.Add( WhiteHillCountOf( OutlineBetweenFeet( d ), -90, Px( 2 ) ) );
	d.Add( WhiteHillOf( RightOutline( d ), 180, d.FrameWidth() ) );
}

static void NativePatternC6197( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOrUndefined( d );
	AddBlackOrOwnRest( d, h2, h1 );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d ), -90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( RightOutline( d ), 180, d.FrameWidth() ) );
	d.Add( ArcTotalStrictness( h2, 1, d.FrameWidth() ) );
}

static void NativePatternC6198( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresAndCoveredShares( d );
	d.Add( UpCrashOf( d.GetContourPart( 120, -135 ), d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// Whether the upper bowl reaches the stem, and how straight the way down the right side is.
static void NativePatternC6199( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto bowl = h1.Arc( 2 );
	// V2 has to clear a wider gap than V1 at quality 819, 921 against 819. The vote is signed,
	// with negative values for V2, so -3 here is the counterpart of the positive votes asked for
	// V1 in C6190.
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& d.Lead( V1, 307, 768, Unanimous ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 921 ) && d.Vote() == -3 )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
	// The width of the bowl divides both distances, so a bowl of zero width is treated like a
	// missing one. Both branches add two features.
	if( h1.IsPresent() && bowl.IsPresent() && bowl->Width() != 0 ) {
		d.Add( stem->DistanceTo( bowl->First() ) / bowl->Width() );
		d.Add( stem->DistanceTo( bowl->Last() ) / bowl->Width() );
	} else {
		d.AddUndefined( 2 );
	}
	const TVectorImagePointIndex top = VectorExtremum( d, -45 ), bottom = VectorExtremum( d, 45 );
	const auto way = tools->GetShortestWay( d.At( top ), d.At( bottom ) );
	// If both extremes fall on the same vector point there is no way between them to measure, and
	// two Undefined values hold the places.
	if( way->IsDefined() && top != bottom ) {
		d.Add( { LinearitySum( way ), way->Height() / d.Height() } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6200( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The height test stands first because the body is dereferenced only if it succeeds. Only
	// inner contours that are large against twice the line thickness are counted.
	d.Add( IsTallerThan( d, body, 614 ) ? body->NumberOfLargeInside( 2 * d.LineThickness() ) : Undefined );
}

// The pattern functions are static, so this table is their only way out, and a new one has no
// effect until it is listed. The extern is needed because a const at namespace scope is otherwise
// local to its file. Number 6195 reuses 5191, and 6200 and 6201 share one function, so a change to
// C6200 affects both.
extern const CNativePatterns Patterns = {
	{ 6180, NativePatternC6180 }, { 6181, NativePatternC6181 }, { 6182, NativePatternC6182 },
	{ 6183, NativePatternC6183 }, { 6184, NativePatternC6184 }, { 6185, NativePatternC6185 },
	{ 6186, NativePatternC6186 }, { 6187, NativePatternC6187 }, { 6188, NativePatternC6188 },
	{ 6189, NativePatternC6189 }, { 6190, NativePatternC6190 }, { 6191, NativePatternC6191 },
	{ 6192, NativePatternC6192 }, { 6193, NativePatternC6193 }, { 6194, NativePatternC6194 },
	{ 6195, SameAs( 5191 ) }, { 6196, NativePatternC6196 }, { 6197, NativePatternC6197 },
	{ 6198, NativePatternC6198 }, { 6199, NativePatternC6199 }, { 6200, NativePatternC6200 },
	{ 6201, NativePatternC6200 } };

} // namespace Native::C6180_DoubleBowlAgainstLetters
