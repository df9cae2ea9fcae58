// The first grapheme is a comb: a stem (1) with an upper (2), a middle (3) and a lower bar (4) on its right. It is told
// from combs with fewer bars by what they leave out, and from round shapes by its straight strokes and two hollows.
#include "FrameMeasures.h"
#include "RecurringRuns.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6347_CombAgainstLetters {

// What the second hypothesis lacks in the lower half, by the width; without the first, what it leaves out in rect.
static CFeature MissedBelow( const CDiffFrame& d, CImageRect rect )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The caller's rect counts only in the fallback. With h1 present the measure stays in the
	// bottom half whatever is passed, so C6351, which hands over the whole rect, widens the
	// fallback alone. With both hypotheses absent the second branch runs too.
	return !h1.IsPresent() && h2.IsPresent()
		? blackRemainderInRect( h2, rect ) / d.Width() : d.Black( h1, h2, d.Rect().BottomHalf(), d.Width() );
}

// The second grapheme has no lower bar.
static void NativePatternC6347( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// As a lambda this is measured only where d.Leads( V2, ... ) has already held, in the two
	// rules below. Both lengths must be exactly zero: one stretch of white crossed on the right,
	// or of black left over below, keeps V2 from winning by its lead.
	const auto explainsAll = [&] {
		return whiteLengthInRect( h2, d.Rect().RightHalf() ) == 0
			&& blackRemainderInRect( h2, d.Rect().BottomHalf() ) == 0;
	};
	// The chain stops at the first step that returns false, so the order is that of precedence:
	// the high level 819/614 before 307/102, and V1 before V2 at each. V2 has to meet more than
	// V1. If it leads by 819/614 but the vote is 0, the first Prefer does not apply, and V2 can
	// still win at the lower level with unanimous backing.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && explainsAll() && d.Vote() < 0 )
		&& d.Lead( V1, 307, 102, Unanimous ) && d.Prefer( V2, d.Leads( V2, 307, 102, Unanimous ) && explainsAll() )
		&& WeightsAloneRule( d ) ) )
	{
		return;
	}

	d.Add( MissedBelow( d, d.Rect().BottomHalf() ) );
	AddCoveredOr0( d );
	d.Add( h1.IsPresent() ? h1.Segment( 4 )->Width() / h1.Segment( 1 )->Length() : Undefined );
	AddScores( d );
	AddDiffLevelsVectorFirst( d );
}

// The second grapheme: an arc (1) with an optional bar (2). The comb's lead counts only without its extra stroke (6).
static void NativePatternC6348( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The guard stands apart from the other rules because a feature comes between them. A pair
	// that the rules below settle therefore leaves with the excess of the back already added.
	if( !d.Guard() ) {
		return;
	}
	const CImageSegment side = d.Frame().LeftSide();
	const auto back = tools->GetContourPart( FirstBlackFrom( d, side, 819, 0 ), FirstBlackFrom( d, side, 204, 0 ) );
	d.Add( LeftExcessOf( back, d.FrameWidth() ) );
	// The inner brackets make the test for segment 6 hold for both of V1's lead levels. V2 has no
	// rule at 819/614 and also needs a character of a single contour, counted with a limit of two
	// pixels.
	if( !( d.Prefer( V1, ( d.Leads( V1, 819, 614 ) || d.Leads( V1, 307, 102, TwoWeights ) )
			&& !h1.Segment( 6 ).IsPresent() )
		&& d.Prefer( V2, d.Leads( V2, 307, 102, TwoWeights ) && tools->NumberOfContours( Px( 2 ) ) == 1 )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	// The order of the arguments matters: Black( h1, h2 ) is what h2 lacks, as in MissedBelow, so
	// Black( h2, h1 ) is what the comb lacks. Swapped, the slot would hold a different feature.
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( { RestOf( d, h1, d.Height() ), RestOf( d, h2, d.Height() ) } );
	d.Add( { SegmentPresence( h1, 6 ), SegmentBend( h1, 2 ), SegmentAngle( h1, 2 ) } );
	d.Add( FirstArcTurn( d, h2, false ) );
	// The bar is optional, so a present h2 is not enough and HasSegment has to be asked before the
	// bar is used.
	d.Add( HasSegment( h2, 2 ) ? h2.Segment( 2 )->DistanceTo( h2.Arc( 1 )->Last() ) / d.Height() : Undefined );
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
}

static void NativePatternC6350( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 102, TwoWeights )
		&& d.Prefer( V2, d.Leads( V2, 307, 102, TwoWeights ) && blackRemainderInRect( h2, d.Rect() ) == 0
			&& whiteLengthInRect( h2, d.Rect() ) == 0 )
		&& WeightsAloneRule( d ) ) )
	{
		return;
	}

	// The ends are sought in opposite halves, -120 on the left and -60 on the right, so the part
	// spans the top even if one point is the extreme one at both angles.
	const auto top = tools->GetContourPart( LeftHalfExtremum( d, -120 ), RightHalfExtremum( d, -60 ) );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d ), -90, d.FrameHeight() ) );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	AddScores( d );
	AddDiffLevelsVectorFirst( d );
}

static void NativePatternC6351( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// One pair of rules for both levels. V1 needs just the lead with its backing, while V2 must
	// also leave no black in the whole rect. It is called with 819/614 unbacked first, then with
	// 307/102 and two weights, so a large lead wins without any backing and a small one does not.
	const auto leadRules = [&]( int quality, int gap, TBacking backing ) {
		return d.Lead( V1, quality, gap, backing )
			&& d.Prefer( V2, d.Leads( V2, quality, gap, backing ) && blackRemainderInRect( h2, d.Rect() ) == 0 );
	};
	if( !( d.Guard() && leadRules( 819, 614, Unbacked ) && leadRules( 307, 102, TwoWeights )
		&& WeightsAloneRule( d ) ) )
	{
		return;
	}

	d.Add( MissedBelow( d, d.Rect() ) );
	// Dividing the middle bar by the stem makes the value independent of the character's size: a
	// bar of 10 on a stem of 40 gives 0.25.
	d.Add( h1.IsPresent() ? h1.Segment( 3 )->Length() / h1.Segment( 1 )->Length() : Undefined );
	AddScoresWithStructDifference( d );
}

static void NativePatternC6352( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	d.Add( CoveredLead( d, h1, h2 ) );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( { GapsOf( d, h2, d.Height() ), RestOf( d, h2, d.Height() ), RestOf( d, h1, d.Height() ) } );
	// Angles run clockwise with -90 at the top, so -45 to 45 is the right side. Three free bars
	// leave two hollows there.
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, Part( 512, d.FrameWidth() ) ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
}

static void NativePatternC6353( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// V2 is refused here only for white that it crosses; black that it leaves over does not stop
	// it, as it does in C6350.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 102, TwoWeights )
		&& d.Prefer( V2, d.Leads( V2, 307, 102, TwoWeights ) && whiteLengthInRect( h2, d.Rect() ) == 0 )
		&& WeightsAloneRule( d ) ) )
	{
		return;
	}

	d.Add( WhiteHillOf( OutlineBetweenFeet( d ), -90, d.FrameHeight() ) );
	d.Add( { d.BlackOrRest( h2, h1, h1, d.Width() ), d.WhiteOrGaps( h2, h1, h2, d.Width() ) } );
	AddScoresWithStructDifference( d );
}

// How round the upper left corner is.
static void NativePatternC6354( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Here it is V1 whose lower lead has a condition, that the comb leaves no black in the rect;
	// V2 needs only the backing of the weights.
	if( !( d.RectGuard() && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 102, Weights ) && blackRemainderInRect( h1, d.Rect() ) == 0 )
		&& d.Lead( V2, 307, 102, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	AddCoveredOrUndefined( d );
	// At a square corner the topmost and the leftmost point nearly coincide, and both distances
	// are about 0. Rounding moves top to the right and left downwards: a shift of two line
	// thicknesses each way gives 2 and 2.
	const CContourPixel top = LeftHalfExtremum( d, -120 ), left = TopHalfExtremum( d, -170 );
	const TDistance across = RighterBy( top, left );
	const CReciprocal perLine( d.LineThickness() );
	d.Add( { across * perLine, LowerBy( left, top ) * perLine } );
	const auto roof = tools->GetContourPart( top, TopHalfExtremum( d, -45 ) );
	// The part between the two points can be undefined, so this is asked before its deviation is
	// taken.
	d.Add( roof->IsDefined() ? roof->LeftDeviation() * perLine : Undefined );
	d.Add( { d.WhiteOrGaps( h2, h1, h2, d.Width() ), d.BlackOrRest( h2, h1, h1, d.Width() ) } );
	d.Add( SegmentBend( h1, 1 ) );
	d.AddQualities();
	d.AddConfidences();
	// The struct difference has its slot between the confidences and their differences. The plane
	// reads features by position, so these calls must keep their order.
	d.Add( d.StructDifference() );
	d.AddConfidenceDifferences();
}

// The second grapheme: a stem (1) with bars (2, 3) at its ends only.
static void NativePatternC6355( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 409, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2, d.Rect(), d.Width() ) );
	// The longer of the two end bars is taken, so one short or broken bar does not pull the value
	// down.
	d.Add( h2.IsPresent()
		? max( h2.Segment( 2 )->Length(), h2.Segment( 3 )->Length() ) / h2.Segment( 1 )->Length() : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 3 )->Width() / d.Width() : Undefined );
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameHeight() );
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameHeight() );
	// Hollows are counted along one outline. With several contours the points at -45 and 45 may
	// lie on different ones, so the slot is then left undefined.
	d.Add( tools->NumberOfContours( Px( 2 ) ) == 1
		? WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) : Undefined );
}

// The second grapheme: a stem with a bowl (2) and a leg (3), which has to start on the bowl for its lead to count.
static void NativePatternC6356( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 2 ), leg = h2.Arc( 3 );
	// V2's condition is repeated at both levels. If its leg starts elsewhere than on the bowl, no
	// lead of V2 settles the pair, and it goes on to d.Sole and the features. The leg's presence
	// is tested before its first point is read.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && leg.IsPresent() && bowl->HasPoint( leg->First() ) )
		&& d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && leg.IsPresent() && bowl.IsPresent()
			&& bowl->HasPoint( leg->First() ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	AddCoveredOr0( d );
	d.Add( MissedInRect( d, h2, h1, d.Rect().TopHalf() ) );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( h1.IsPresent()
		? h1.Segment( 4 )->RightDimentionlessLinearity() + h1.Segment( 2 )->LeftDimentionlessLinearity() : Undefined );
	// From 100 to -100 the outline passes through 180, so this is the left side almost from the
	// lowest point to the highest.
	d.Add( LeftDeviationOf( d.GetContourPart( 100, -100 ), d.FrameHeight() ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
	d.AddRecognisers();
}

static void NativePatternC6357( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the gap is set; the other options of TwoWeightsRules keep their defaults.
	if( !( d.Guard() && TwoWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	d.Add( LeftDeviationOf( d.GetContourPart( -120, -60 ), d.FrameWidth() ) );
	AddCoveredOrUndefined( d );
	d.Add( { d.BlackOrRest( h2, h1, h1, d.Width() ), d.BlackOrRest( h1, h2, h2, d.Width() ) } );
	AddScoresWithStructDifference( d );
}

// The plane expects the test for a broken right side twice.
static void NativePatternC6358( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	// The right side is broken if its upper and lower extreme points lie on different contours.
	// The value is taken once and fills the slots on both sides of the hollow.
	const bool isBroken = !sameContours( d.Extremum( -45 ), d.Extremum( 45 ) );
	d.Add( isBroken );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
	d.Add( isBroken );
}

static void NativePatternC6359( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// GuardAndVote comes first and appends the vote, so the vote precedes the recognisers in the
	// vector.
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { SegmentRightBend( h2, 1 ), ClockwiseTurn( h2, 3, 1 ) } );
}

// The second grapheme is one arc (1) that may end in a loop.
static void NativePatternC6360( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	// V2 wins by its gap only if the vote is exactly -3; at -2 even a large gap leaves the pair
	// open. The last two rules have separate limits, 0 for V1 and 409 for V2.
	if( !( d.Guard() && WideLeadRules( d ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 512 ) && d.Vote() == -3 )
		&& d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 409 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
	if( h2.IsPresent() ) {
		d.Add( RighterBy( arc->Last(), arc->SafeRect().left ) / d.Width() );
		const auto loop = arc->GetEndPart( arc->Last() );
		// An arc without a loop has an end part of length 0, which has no diameter to take an
		// angle from. Both branches of the outer test fill two slots, so the later features keep
		// their places.
		d.Add( loop->TotalLength() != 0 ? SafeSegmentAngle( loop->Diameter() ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h1.IsPresent() ? h1.Segment( 3 )->Length() / d.Width() : Undefined );
	// This is the length of the image's own strokes and depends on neither hypothesis, so it needs
	// no test for presence.
	d.Add( tools->GetVectorImage().LengthInRect( d.Rect() ) / d.Height() );
}

static void NativePatternC6361( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	// The covered shares are no features here, but an image without length still fails at them.
	d.CoveredOr0( h1 );
	d.CoveredOr0( h2 );
	AddBlackBothWays( d, h1, h2 );
	d.Add( RightDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

static void NativePatternC6362( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	// The limit is two pixels whatever the line thickness, and the number of contours is not asked
	// first, as it is in C6355.
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, Px( 2 ) ) );
}

// A const at namespace scope is local to its source file unless declared extern, and then the
// table could not be linked from outside. 6349 has no function here and shares pattern 5758.
extern const CNativePatterns Patterns = {
	{ 6347, NativePatternC6347 }, { 6348, NativePatternC6348 }, { 6349, SameAs( 5758 ) },
	{ 6350, NativePatternC6350 }, { 6351, NativePatternC6351 }, { 6352, NativePatternC6352 },
	{ 6353, NativePatternC6353 }, { 6354, NativePatternC6354 }, { 6355, NativePatternC6355 },
	{ 6356, NativePatternC6356 }, { 6357, NativePatternC6357 }, { 6358, NativePatternC6358 },
	{ 6359, NativePatternC6359 }, { 6360, NativePatternC6360 }, { 6361, NativePatternC6361 },
	{ 6362, NativePatternC6362 } };

} // namespace Native::C6347_CombAgainstLetters
