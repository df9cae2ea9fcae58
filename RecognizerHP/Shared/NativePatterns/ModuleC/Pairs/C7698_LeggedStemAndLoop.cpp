// Pairs of a stem (1) with an arm (2) and a leg (3), and from entry 7701 on of a tall arc (1) that may close into a
// loop. The arc is told from stems and marked letters by how smooth it is and by what stands above the body.
#include "DottedArc.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7698_LeggedStemAndLoop {

// 18: OpenByVote, then the black differences.
static bool OpenWithBlacks( CDiffFrame& d )
{
	// On false the black differences are not added and the caller has to return. On true they are
	// already in the list, so a caller must not add them again but goes on with its own features.
	if( !OpenByVote( d ) ) {
		return false;
	}
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	return true;
}

static void NativePatternC7698( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto stem = h1.Segment( 1 ), arm = h1.Segment( 2 );
	if( OpenWithBlacks( d ) ) {
		d.Add( h1.IsPresent() ? LowerBy( arm->Last(), stem->First() ) / stem->Height() : Undefined );
		d.Add( HollowFromBelow( d ) );
	}
}

static void NativePatternC7699( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto stem = h1.Segment( 1 ), arm = h1.Segment( 2 ), leg = h1.Segment( 3 );
	if( OpenWithBlacks( d ) ) {
		d.Add( h1.IsPresent() ? LowerBy( stem->Last(), leg->First() ) / stem->Height() : Undefined );
		// Zero if the arm and the leg start at one height; a leg that starts 10 lower than the arm
		// on a stem of 60 gives about 0.17.
		d.Add( h1.IsPresent() ? LowerBy( leg->First(), arm->First() ) / stem->Height() : Undefined );
		d.Add( { SegmentAngle( h1, 3 ), HollowFromBelow( d ) } );
	}
}

static void NativePatternC7700( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByVoteCounting( d ) ) {
		AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameHeight() ) );
		d.Add( OutermostContour( d, 45 )->NumberOfLargeInside( Px( 1 ) ) );
	}
}

static void NativePatternC7701( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenWithBlacks( d ) ) {
		d.Add( { ArcTotalStrictness( h1, 1, d.LineThickness() ), SegmentBend( h2, 2 ), FrameShareBelowBaseLine( d ) } );
	}
}

// Neither guards nor rules.
static void NativePatternC7702( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddWeightDifferences( d );
	d.Add( { d.Quality( V1 ), d.Quality( V2 ) } );
	// The loops fix the order of the features: contour, raster and vector for V1, then the same
	// for V2, then the rest of h1 and of h2, eight values in all. A missing hypothesis leaves its
	// place Undefined instead of shifting the next.
	for( const TVariant v : { V1, V2 } ) {
		d.Add( { d.Contour( v ), d.Raster( v ), d.Vector( v ) } );
	}
	for( const auto& h : { h1, h2 } ) {
		d.Add( h.IsPresent() ? RestOf( d, h, d.Height() ) : Undefined );
	}
	d.Add( { d.White( h2, h1 ), d.White( h1, h2 ) } );
}

// ConfidenceRules, where the sole result of the first variant needs a quality above 0.
static bool FirstAboveZeroRules( CDiffFrame& d )
{
	// These rules hold no guard, so a caller has to run Guard or GuardAndVote first.
	return d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 ) && d.Sole( V2, Unanimous );
}

static void NativePatternC7703( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && FirstAboveZeroRules( d ) ) ) {
		return;
	}
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// Each end of the top side is sought in its own half, so the two ends cannot both fall into
	// the same half of a slanted or lopsided letter.
	const auto top = d.Tools()->GetContourPart( LeftHalfExtremum( d, -135 ), RightHalfExtremum( d, -45 ) );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	d.Add( HasSegment( h1, 3 ) ? h1.Segment( 3 )->Angle() : Undefined );
	d.AddRecognisers();
}

static void NativePatternC7704( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	const auto arc = h1.Arc( 1 );
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( h1.IsPresent() ? arc->Width() / arc->Height() : Undefined );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( h1.IsPresent() ? h1.Arc( 2 ).IsPresent() : Undefined );
	d.Add( h1.IsPresent() ? arc->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC7706( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByWeights( d ) ) {
		AddCoveredOr0( d );
		d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ), d.Tools()->NumberOfContours( Px( 1 ) ) } );
	}
}

static void NativePatternC7708( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !OpenWithBlacks( d ) ) {
		return;
	}
	const auto right = d.Tools()->GetContourPart( TopHalfExtremum( d, -30 ), BottomHalfExtremum( d, 30 ) );
	d.Add( { WhiteHillCountOf( right, 180, Px( 1 ) ), BlackHillOf( right, 0, d.LineThickness() ) } );
	d.Add( { ArcMaxStrictness( h1, 1, d.LineThickness() ), SegmentPresence( h1, 3 ) } );
}

// 2: the vote and the number of contours. A single contour without width is the first grapheme.
static bool GuardAllowingNoWidth( CDiffFrame& d )
{
	// The zero width is looked at between the height guard and StructGuard. A single contour
	// without width settles V1 there and makes the whole test false, so neither StructGuard nor
	// the vote and the contour count follow. A zero width with another number of contours goes on
	// to StructGuard.
	if( !( d.HeightGuard() && d.Prefer( V1, d.Width() == 0 && d.Tools()->NumberOfContours( Px( 2 ) ) == 1 )
		&& d.StructGuard() ) )
	{
		return false;
	}
	AddVoteAndContours( d, Px( 2 ) );
	return true;
}

// 4: the differences from a hypothesis with a mark, and what that alone has in the upper half.
static void AddMarkedDifferences( CDiffFrame& d, const CCompoundRef& marked )
{
	const auto h1 = d.Hypothesis( 3 );
	AddBlackReversedAndWhite( d, h1, marked );
	d.Add( d.Black( marked, h1, d.Rect().TopHalf(), d.Height() ) );
}

// The second grapheme has two struct patterns: h2 or h3 holds its hypothesis.
static void NativePatternC7710( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 );
	// Every rule after the guard names V1, so these rules do not settle a second result, however
	// clear its lead; it goes on to the features.
	if( !( GuardAllowingNoWidth( d ) && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous, 0 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	// The two struct patterns share one value, and h2 wins if both are present, the reverse of
	// entry 7683. The differences below are then added for both, whether present or not.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( h2.IsPresent() ? h2 : h3 ) } );
	AddMarkedDifferences( d, h2 );
	AddMarkedDifferences( d, h3 );
	AddSeparateContours( d, 60, -90 );
	d.Add( tools->NumberOfContours( Part( 102, d.FrameHeight() ) ) );
	const auto upper = OutermostContour( d, -80 ), lower = OutermostContour( d, 90 );
	// The ratio is kept for one clear case: exactly two contours, the upper at least a line
	// thickness high and the lower tall enough. An upper contour of 12 over a lower one of 48
	// gives 0.25.
	d.Add( tools->NumberOfContours( 2 * d.LineThickness() ) == 2 && upper->Height() >= d.LineThickness()
		&& IsTallerThan( d, lower, 256 ) ? upper->Height() / lower->Height() : Undefined );

	// The lambda adds two values and each branch that calls it adds one before, which makes three
	// per struct pattern and matches AddUndefined( 3 ). With h2 alone present the list ends in
	// three measured values and three Undefined.
	const auto addBar = [&]( const CSegmentRef& bar, const CArcRef& arc ) {
		d.Add( { bar->Length() / d.LineThickness(), LowerBy( bar->Bottom(), arc->First() ) / d.Height() } );
	};
	if( h2.IsPresent() ) {
		d.Add( h2.Vars().Distance( 2 ) / h2.Segment( 4 )->Length() );
		addBar( h2.Segment( 4 ), h2.Arc( 1 ) );
	} else {
		d.AddUndefined( 3 );
	}
	if( h3.IsPresent() ) {
		d.Add( h3.Arc( 1 )->Height() / h3.Segment( 3 )->Length() );
		addBar( h3.Segment( 3 ), h3.Arc( 1 ) );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7711( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( GuardAllowingNoWidth( d ) && ConfidenceRules( d, { .SoleAbove = 0 } ) ) {
		AddRecognisersThenCover( d );
		AddMarkedDifferences( d, d.Hypothesis( 4 ) );
	}
}

// The second grapheme: a stem (1) on a foot (3).
static void NativePatternC7712( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !OpenWithBlacks( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	d.Add( RightDeviationOf( d.GetContourPart( 45, 135 ), line ) );
	d.Add( { SegmentRightBend( h2, 1 ), SegmentRightBend( h2, 3 ) } );
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 1 )->Last(), h2.Segment( 3 )->First() ) / line : Undefined );
}

static void NativePatternC7713( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	AddBlackOrOtherRest( d, h2, h1 );
	// From 120 to -120 the way runs through 180, so this is the left side, taken wider than the
	// 135 to -135 of other patterns.
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.FrameWidth() ) );
	d.Add( { SegmentBend( h2, 2 ), ArcMaxStrictness( h1, 1, d.FrameWidth() ) } );
}

static void NativePatternC7714( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The narrower lead settles V1 at once, but V2 only if h1 has no stroke (3). If it has one,
	// the case stays open for Sole and then for the features.
	if( !( GuardVoteAndContours( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && !HasSegment( h1, 3 ) ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackReversedAndWhite( d, h1, h2 );
	AddSeparateContours( d, 60, -90 );
	d.Add( h2.IsPresent() ? h2.Arc( 2 ).IsPresent() : Undefined );
	// The sign is dropped, so it does not matter which end of the arc is lower: ends 12 apart with
	// a height of 48 give 0.25.
	d.Add( h2.IsPresent() ? abs( LowerBy( h2.Arc( 1 )->First(), h2.Arc( 1 )->Last() ) ) / d.Height() : Undefined );
	d.Add( { ArcMaxStrictness( h1, 1, d.LineThickness() ), OutlineDentInLines( d, 45, 135 ) } );
}

static void NativePatternC7715( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	// Without the second hypothesis white and black change places, as the plane was trained.
	if( h2.IsPresent() ) {
		d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	} else {
		// Both values are asked of h1 alone, so they can stand in when h2 is missing. Either
		// branch adds two, which keeps the following features in place.
		d.Add( { GapsOf( d, h1, d.Height() ), RestOf( d, h1, d.Height() ) } );
	}
	d.Add( { ArcMaxStrictness( h1, 1, d.Width() ), FrameShareBelowBaseLine( d ), d.StructDifferenceOfTwo() } );
	AddWeightDifferencesVectorFirst( d );
	d.AddQualities();
	d.AddConfidences();
}

static void NativePatternC7716( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByWeightsFavouring( d, V1 ) ) {
		AddCoveredOr0( d );
		AddBlackBothWays( d, h1, h2 );
		d.Add( { SegmentRightBend( h2, 1 ), UpCrashOf( d.GetContourPart( 90, -120 ), d.FrameHeight() ) } );
	}
}

static void NativePatternC7717( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ), d.Tools()->NumberOfContours( Px( 1 ) ) } );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->SelfCrossAtEnd() : Undefined );
	d.Add( DownCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
}

// 7: the differences of the hypotheses, a separate mark, how smooth the arc is and how far below the top it stays.
static void AddArcUnderMark( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	AddBlackReversedAndWhite( d, h1, d.Hypothesis( 4 ) );
	AddSeparateContours( d, 60, -90 );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	// Zero means that nothing rises above the arc; an arc whose top lies 10 below the top of a
	// letter 50 high gives 0.2.
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 1 )->Top(), d.Rect().top ) / d.Height() : Undefined );
}

// The last feature tells whether the first grapheme's stroke (3) is the very mark (3) of the second.
static void NativePatternC7718( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The first Prefer comes before the leads and settles V1 without them, if its quality is at
	// least Ratio( 716 ), that of V2 is below Ratio( 10 ) and the vote is at least 1. The later
	// rules name V1 too, so they do not settle V2.
	if( !( GuardVoteAndContours( d )
		&& d.Prefer( V1, d.Quality( V1 ) >= Ratio( 716 ) && d.Quality( V2 ) < Ratio( 10 ) && d.Vote() >= 1 )
		&& d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddArcUnderMark( d );
	// The last two features describe a drawing in one contour. With any other number both are
	// filled with Undefined before the return, so the list has the same length either way.
	if( d.Tools()->NumberOfContours( Px( 2 ) ) != 1 ) {
		d.AddUndefined( 2 );
		return;
	}
	d.Add( OutlineDentInLines( d, -135, -45 ) );
	const auto stroke = h1.Segment( 3 );
	const auto mark = h2.Arc( 3 );
	if( HasSegment( h1, 3 ) && h2.IsPresent() && stroke->Last().y >= stroke->First().y ) {
		const CImagePoint from = stroke->First(), to = stroke->Last();
		// Both ends of the stroke must lie on the mark and be as far apart as the mark's own ends.
		// A distance does not depend on the order of its ends, so a mark traced the other way
		// matches too. The equality is exact, as the same pixels give the same result.
		d.Add( mark->HasPoint( from ) && mark->HasPoint( to )
			&& preciseDistance( { from, to } ) == preciseDistance( { mark->First(), mark->Last() } ) );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC7719( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByConfidencesCounting( d ) ) {
		AddArcUnderMark( d );
		d.Add( OutlineDentInLines( d, -135, -45 ) );
	}
}

static void NativePatternC7721( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A negative vote goes with the second variant, as a positive one goes with the first in entry
	// 7718. This Prefer settles V2 only if the gap is above Ratio( 256 ) and the vote is exactly
	// -3.
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V1, 307, 614, Unanimous )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 256 ) && d.Vote() == -3 ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 1 )->Last(), h1.Arc( 1 )->SafeRect().top ) / d.Height() : Undefined );
}

// The second grapheme: a stem with an arm (2) and a leg (3).
static void NativePatternC7722( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && FirstAboveZeroRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	// The smaller of the two limits is used, so a thick line does not raise the least size of a
	// hill above Px( 2 ).
	d.Add( WhiteHillCountOf( d.GetContourPart( -50, 45 ), 180, min( d.LineThickness(), Px( 2 ) ) ) );
	d.Add( OutlineDentInLines( d, 45, 135 ) );
	d.Add( { ArcTotalStrictness( h1, 1, d.FrameWidth() ), ArcMaxStrictness( h1, 1, d.FrameWidth() ) } );
	const auto arm = h2.Segment( 2 ), leg = h2.Segment( 3 );
	const TDistance least = Part( 102, d.Height() );
	// The order matters: arm and leg are measured only once they are known to be present. Both
	// must be longer than the limit, since a tangent to a mere stub would say little about the
	// shape.
	if( HasSegment( h2, 2 ) && leg.IsPresent() && arm->Length() > least && leg->Length() > least ) {
		const CImageSegment tangent = commonTangent( arm, leg, 180 );
		d.Add( tangent.IsDefined()
			? NonSignedDistanceFromPointToSegment( arm->Last(), tangent ) / d.Width() : Undefined );
	} else {
		d.Add( Undefined );
	}
}

// The four sides of the outline, all by the frame's width, and what lies off the way from corner to corner.
static void NativePatternC7723( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	// V2 needs a gap above Ratio( 921 ) and a vote of -3, and the last rule is for V1 alone, so a
	// sole second result goes on to the features.
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 921 ) && d.Vote() == -3 ) && d.Sole( V1, Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	const TDistance width = d.FrameWidth();
	const auto bottom = d.GetContourPart( 45, 135 ), left = d.GetContourPart( 135, -135 );
	const auto right = d.GetContourPart( -45, 45 ), top = d.GetContourPart( -135, -45 );
	// The white hills are looked at inwards: up from the bottom, rightwards from the left side,
	// leftwards from the right side and down from the top. The crash stands second for the bottom
	// and the left but first for the right and the top, and this order is part of the layout.
	d.Add( { WhiteHillOf( bottom, -90, width ), DownCrashOf( bottom, width ) } );
	d.Add( { WhiteHillOf( left, 0, width ), DownCrashOf( left, width ) } );
	d.Add( { UpCrashOf( right, width ), WhiteHillOf( right, 180, width ) } );
	d.Add( { UpCrashOf( top, width ), WhiteHillOf( top, 90, width ) } );
	const auto way = tools->GetShortestWay( d.At( tools->VectorExtremumInRect( d.Rect().TopHalf(), -135 ) ),
		d.At( tools->VectorExtremumInRect( d.Rect().BottomHalf(), 45 ) ) );
	// What remains is the length of the lines off that way: 150 in all with a way of 90 and a
	// height of 60 gives 1. If no way joins the two corners, the value is Undefined.
	d.Add( way->IsDefined()
		? ( tools->GetVectorImage().LengthInRect( d.Rect() ) - way->TotalLength() ) / d.Height() : Undefined );
}

// Entry 7709 runs the function of 7708, so a change there alters both. Entries 7705, 7707 and 7720
// have no function of their own here and point to other numbers through SameAs.
extern const CNativePatterns Patterns = {
	{ 7698, NativePatternC7698 }, { 7699, NativePatternC7699 }, { 7700, NativePatternC7700 },
	{ 7701, NativePatternC7701 }, { 7702, NativePatternC7702 }, { 7703, NativePatternC7703 },
	{ 7704, NativePatternC7704 }, { 7705, SameAs( 5784 ) }, { 7706, NativePatternC7706 }, { 7707, SameAs( 6288 ) },
	{ 7708, NativePatternC7708 }, { 7709, NativePatternC7708 }, { 7710, NativePatternC7710 },
	{ 7711, NativePatternC7711 }, { 7712, NativePatternC7712 }, { 7713, NativePatternC7713 },
	{ 7714, NativePatternC7714 }, { 7715, NativePatternC7715 }, { 7716, NativePatternC7716 },
	{ 7717, NativePatternC7717 }, { 7718, NativePatternC7718 }, { 7719, NativePatternC7719 }, { 7720, SameAs( 5758 ) },
	{ 7721, NativePatternC7721 }, { 7722, NativePatternC7722 }, { 7723, NativePatternC7723 } };

} // namespace Native::C7698_LeggedStemAndLoop
