// Two bowls, one above the other, against graphemes built on arcs: hooks, tails and bowls with a bar.
#include "FrameMeasures.h"
#include "JoinedArcs.h"
#include "TwoBowls.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5565_TwoBowlsAgainstArcs {

// Tells two bowls (hypothesis 3) from graphemes built on arcs (hypothesis 4), again one function
// for each kind of pair. A function sets up a CDiffFrame, passes the guard and the rules, any of
// which may end the pair, and then adds scores, cover and measures of shape. Some add a feature
// before the rules or between them, so an early return can leave a shorter list. Small helpers
// serve several functions: one guards without settling, others measure the bottom, the waist, the
// right side or the branch. The table at the end ties the numbers to the functions.
static void NativePatternC5565( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardSettleAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	// The left side is followed almost to the top, to -100 instead of the usual -135, so a hollow
	// high up is included.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -100 ), 0, d.FrameWidth() ) );
}

// The second grapheme: an arc (1) and a stroke (4). A narrow lead is not enough for it where both end together.
static void NativePatternC5566( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	const auto stroke = h2.Segment( 4 );
	if( !GuardSettleAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	const TDistance line = d.LineThickness();
	// Being on the arc is not enough: the stroke's end must also be close to the arc's end. The
	// lambda dereferences both elements without a presence check, so it must run only once V2 is
	// known to lead.
	const auto endTogether = [&] {
		return arc->HasPoint( stroke->Last() )
			&& DistanceBetweenPoints( arc->Last(), stroke->Last() ) <= Part( 1536, line );
	};
	// With V2 leading narrowly, endTogether is evaluated last. If it is true, Prefer lets the pair
	// pass on to the Sole rules instead of ending it.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && !endTogether() ) && d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillCountOf( d.GetContourPart( 135, -135 ), 0, line ) );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->TotalStrictness() / line : Undefined );
	d.Add( h2.IsPresent() ? stroke->Angle() : Undefined );
	d.Add( h2.IsPresent() ? stroke->LeftDimentionlessLinearity() : Undefined );
}

// The same elements. One contour with two openings on the left, all of it covered by the bowls, settles the pair.
static void NativePatternC5567( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	const auto stroke = h2.Segment( 4 );
	// These rules treat both variants alike up to the Sole steps, where V2 takes the additional 0.
	if( !( GuardSettleAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) && d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	const TDistance line = d.LineThickness();
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( WhiteHillCountOf( left, 0, line ) );
	// Comes after the cover and hollow features, so those are present even when this rule ends the
	// pair. The part is checked for being defined before its hollows are counted, and the cover of
	// the whole image is tested last. One hollow or three would not do; it must be exactly two.
	if( !d.Prefer( V1, d.Quality( V1 ) > d.Quality( V2 ) && d.Tools()->NumberOfContours( Px( 2 ) ) == 1
			&& left->IsDefined() && left->NumberOfWhiteHills( 0, line ) == 2
			&& blackRemainderInRect( h1, d.Rect() ) == 0 ) )
	{
		return;
	}

	d.Add( h1.IsPresent() ? h1.Arc( 2 )->TotalStrictness() / line : Undefined );
	if( h2.IsPresent() ) {
		d.Add( stroke->Angle() );
		d.Add( LinearitySum( stroke ) );
		// How far the arc's start lies below its end, in heights of the arc.
		d.Add( LowerBy( arc->First(), arc->Last() ) / arc->Height() );
		// Compares point indices, so it is true only where both elements end in the very same
		// point of the vector image, not merely close by.
		d.Add( stroke->DestPointIndex() == arc->DestPointIndex() );
	} else {
		d.AddUndefined( 4 );
	}
}

// The guard of the pairs that the settling arc does not settle; it is looked up all the same.
static bool GuardWithoutSettling( CDiffFrame& d )
{
	if( !d.Guard() ) {
		return false;
	}
	// Runs after Guard has passed and its result is not used, so a settling arc does not change
	// what the function returns.
	HasSettlingArc( d );
	return true;
}

static void NativePatternC5570( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto stroke = h2.Segment( 2 );
	// Takes the guard without settling, so these pairs reach the vote and weights rules even with
	// a settling arc.
	if( !( GuardWithoutSettling( d ) && VoteWeightsRules( d, { .Gap = 204, .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// The stroke is optional, so the presence of the grapheme does not suffice.
	if( h2.IsPresent() && stroke.IsPresent() ) {
		d.Add( LinearitySum( stroke ) );
		const CImageRect frame = d.Frame();
		// The band spans the full frame width, from the top of the frame down to the stroke's
		// bottom. In a frame from 0 to 100 across and 0 to 140 down, a stroke ending at 60 gives
		// the rectangle 0, 0, 100, 60.
		const CImageRect above = newRect( SafeRectLeftTop( frame ),
			CImagePoint( frame.right, stroke->SafeRect().bottom ) );
		// The black in that band that the second grapheme fails to cover, such as an upper bowl it
		// has no element for.
		d.Add( blackRemainderInRect( h2, above ) / d.FrameHeight() );
	} else {
		d.AddUndefined( 2 );
	}
	CConnectedContour* const body = tools->GetBiggestContour( d.Frame() );
	// Sides are measured only on a contour that fills most of the frame's height; on a lesser
	// piece the hollows would belong to a fragment, and three Undefined values are given.
	if( body->IsDefined() && body->Height() > Part( 819, d.FrameHeight() ) ) {
		const auto left = tools->GetContourPart( body->Extremum( 120 ), body->Extremum( -120 ) );
		d.Add( left->NumberOfWhiteHills( 0, d.LineThickness() ) );
		const auto right = tools->GetContourPart( body->Extremum( -60 ), body->Extremum( 60 ) );
		d.Add( right->ConvexityUpCrash() / d.FrameWidth() );
		d.Add( right->WhiteHillHeight( 180 ) / d.FrameWidth() );
	} else {
		d.AddUndefined( 3 );
	}
}

// 2: how far the lower side bulges, and the sharpest turn of the lower bowl.
static void AddBottomRoundness( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	// The side runs from the bottom right to the bottom left, so the deviation to its left is the
	// one that this feature takes.
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? d.Turn( h1.Arc( 3 ), d.LineThickness(), true ) : Undefined );
}

static void NativePatternC5571( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardSettleAndVote( d ) ) {
		return;
	}
	// The bound grows with the frame width here, while 5572 uses a fixed number of pixels. The
	// count is added before the rules and remains when they end the pair.
	d.Add( d.Tools()->NumberOfContours( Part( 307, d.FrameWidth() ) ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	AddBottomRoundness( d );
}

// Differs from 5571 in the bound of the contour count and in the measures of black and white; the
// rules and the bottom measures are shared.
static void NativePatternC5572( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardSettleAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	AddBottomRoundness( d );
}

// From the rightmost point of the upper bowl to that of the lower one; null where either is missing.
static CCalligraphLinearObject* WayThroughWaist( const CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 );
	// Either bowl may be missing from a present grapheme, so all three are tested before the arcs
	// are dereferenced.
	if( !( h1.IsPresent() && upper.IsPresent() && lower.IsPresent() ) ) {
		return nullptr;
	}
	const TVectorImagePointIndex from = upper->FindExtremum( 0 ), to = lower->FindExtremum( 0 );
	// An extremum that was not found has no point, so its index must not reach d.At. Callers have
	// to test the result for null first and then for being defined.
	return from != NOT_FOUND && to != NOT_FOUND ? d.Tools()->GetShortestWay( d.At( from ), d.At( to ) ) : nullptr;
}

// The second grapheme: a curve of two optional arcs (1, 2), and two strokes (3, 5).
static void NativePatternC5573( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 3 );
	// Guard alone, without looking for a settling arc; the same two rules serve 5583.
	if( !( d.Guard() && d.Lead( 819, 819, Majority ) && WeakMixedRules( d ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	CCalligraphLinearObject* const way = WayThroughWaist( d );
	if( way != nullptr && way->IsDefined() ) {
		d.Add( way->RightLinearity() / d.Height() );
		d.Add( way->Height() / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
	if( h2.IsPresent() ) {
		d.Add( stroke->DistanceTo( h2.Segment( 5 )->Last() ) / d.Width() );
		// Arcs 1 and 2 are taken as one curve, and the value tells how far its right edge lies
		// beyond the start of stroke 3.
		d.Add( RighterBy( JoinedArcs( h2 )->SafeRect().right, stroke->First() ) / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5574( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 );
	// The wide lead and the Sole rule exist for V2 alone. V1 can win here by the unanimous lead,
	// or before that in the guard.
	if( !( GuardSettleAndVote( d ) && d.Lead( V2, 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
	// A circle is left out because the angle and the height of its start describe an open arc.
	if( h1.IsPresent() && !upper->IsCircle() ) {
		d.Add( TangentAngle( upper ) );
		// How far the upper bowl's start hangs below its top, in parts of its own height: 0 where
		// it starts at the top, 1 where it starts at its lowest level.
		d.Add( LowerBy( upper->First(), upper->Extremum( -90 ) ) / upper->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	// Arc 2 is optional, hence the second check.
	d.Add( h2.IsPresent() && h2.Arc( 2 ).IsPresent() ? TangentAngle( h2.Arc( 2 ) ) : Undefined );
}

static void NativePatternC5575( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// V1 gets a lead rule before the weak confidence rules; V2 has none of its own in this chain.
	if( !( GuardSettleAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->MaxStrictness() / d.FrameWidth() : Undefined );
	// Here the hollow on the right is scaled by the frame width, while 5574 scales it by the line
	// thickness.
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
}

// The second grapheme: an arc (1) and a bar (2) that ends on it.
static void NativePatternC5576( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h2.Segment( 2 );
	if( !GuardSettleAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Part( 512, d.FrameWidth() ) ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	// Tells whether the bar really reaches the arc at its end; false means it stops short or
	// passes beyond.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->HasPoint( bar->Last() ) : Undefined );
	d.Add( h2.IsPresent() ? bar->RightDimentionlessLinearity() : Undefined );
}

static void NativePatternC5577( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	// The bounds 819 and 614 hold for both variants, the narrower ones for V2 only.
	if( !( GuardSettleAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	AddWaist( d );
	d.Add( h2.IsPresent() ? FlankStrictness( arc ) / d.Width() : Undefined );
	// The points stand in the opposite order to 5567: this is how far the end lies below the
	// start.
	d.Add( h2.IsPresent() ? LowerBy( arc->Last(), arc->First() ) / arc->Height() : Undefined );
}

// The hollows on the left of the upper contour, one way where it is the whole character, another where it is a part.
static void NativePatternC5578( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto tail = h2.Arc( 2 );
	if( !( GuardAndSettle( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	// The width of the tail from its rightmost point to its end, so it shows how far the stroke
	// turns back.
	d.Add( h2.IsPresent() ? tail->GetEndPart( tail->Right() )->Width() / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->MaxJumpLength() / d.Height() : Undefined );

	CConnectedContour* const body = OutermostContour( d, -90 );
	const TDistance bodyHeight = body->Height();
	const TDistance height = d.FrameHeight();
	// The two groups below exclude each other. A contour above the upper bound fills the first two
	// features, one strictly between the bounds fills the third, and one exactly at either bound
	// or below the lower one fills none.
	if( bodyHeight > Part( 819, height ) ) {
		const auto left = tools->GetContourPart( body->Extremum( 90 ), body->Extremum( -90 ) );
		d.Add( WhiteHillOf( left, 0, height ) );
		d.Add( WhiteHillCountOf( left, 0, Part( 102, height ) ) );
	} else {
		d.AddUndefined( 2 );
	}
	// Here the ends lie at 100 and -100, slightly to the left of the lowest and highest points
	// used above.
	d.Add( bodyHeight > Part( 307, height ) && bodyHeight < Part( 819, height )
		? WhiteHillOf( tools->GetContourPart( body->Extremum( 100 ), body->Extremum( -100 ) ), 0, height )
		: Undefined );
}

static void NativePatternC5579( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Passes over the settling arc, and adds a unanimous lead for V2 to the wide rules. V1 has no
	// such extra rule.
	if( !( GuardWithoutSettling( d ) && WideLeadRules( d ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	AddDentsOfThreeSides( d );
}

// Opens with the black measures and closes with the scores, and gives nothing of the outline.
static void NativePatternC5580( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardSettleAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	AddScores( d );
}

static void NativePatternC5581( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 );
	if( !( GuardSettleAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	d.Add( DownCrashOf( top, d.FrameHeight() ) );
	if( h1.IsPresent() ) {
		// How far the upper bowl's end lies below the lower bowl's start; bowls that meet in one
		// point give 0.
		d.Add( LowerBy( upper->Last(), lower->First() ) / d.Height() );
		const CImagePoint shoulder = upper->Extremum( -45 );
		// The shoulder splits the upper bowl in two: the jump is sought on the way down from it,
		// the width is taken on the way up to it.
		d.Add( upper->GetEndPart( shoulder )->MaxJumpLength() / d.Height() );
		d.Add( upper->GetStartPart( shoulder )->Width() / d.Width() );
		// Compares the image's own top right point with the bowl's, so ink that sticks out beyond
		// the bowl shows up as a distance to the right.
		d.Add( RighterBy( d.At( d.Tools()->VectorExtremumInRect( d.Rect().TopHalf(), -45 ) ), shoulder ) / d.Width() );
	} else {
		d.AddUndefined( 4 );
	}
}

// 5: the dents, the hollow and the bulge of the right side.
static void AddRightSideInDetail( CDiffFrame& d )
{
	// The ends are taken from the two halves separately, so the part reaches from the upper bowl's
	// top right to the lower bowl's bottom right.
	const auto right = d.Tools()->GetContourPart( TopHalfExtremum( d, -45 ), BottomHalfExtremum( d, 45 ) );
	if( !right->IsDefined() ) {
		d.AddUndefined( 5 );
		return;
	}
	// The dents are scaled by this reciprocal, and the up crash a second time by the frame width.
	const CReciprocal perLine( d.LineThickness() );
	const TDistance width = d.FrameWidth();
	const TDistance dent = right->ConvexityUpCrash();
	d.Add( { dent * perLine, right->ConvexityDownCrash() * perLine, dent / width } );
	d.Add( right->WhiteHillHeight( 160 ) / width );
	// A bulge that is too low against the frame width has no meaningful width and gives Undefined.
	d.Add( right->BlackHillHeight( 0 ) > Part( 102, width ) ? right->BlackHillWidth( 0 ) / width : Undefined );
}

// How far a bar reaches beyond the arc that it crosses, or stays away from an arc on whose left it begins.
static TDistance BarOverhang( CCalligraphSegment* bar, CCalligraphArc* arc )
{
	CCalligraphLinearObject* const crossing = commonPart( bar, arc );
	if( crossing->IsDefined() ) {
		// The bar is measured from where it leaves the arc to its end, in width alone.
		return bar->GetEndPart( crossing->Last() )->Width();
	}
	// A negative signed distance means that the bar begins on the left of the arc; then the gap
	// from its end to the arc is returned. On the other side the result is 0.
	return arc->SignedDistanceToPoint( bar->First() ) < 0 ? arc->DistanceTo( bar->Last() ) : Px( 0 );
}

// 4: how smooth the back of the arc is below the branch, and how the branch lies on it and bends.
static void AddBackAndBranch( CDiffFrame& d, const CArcRef& arc, const CArcRef& branch )
{
	// The presence test must stand first because the branch is optional. The start is compared by
	// point index, so the branch has to begin in a point of the arc itself.
	const bool startsOnArc = branch.IsPresent() && arc->ContainsPoint( branch->SourcePointIndex() );
	// Without such a start the back begins at the arc's top right extremum, so the measure exists
	// for graphemes without a branch as well.
	const auto back = arc->GetPartBetween( startsOnArc ? branch->First() : arc->Extremum( -45 ), arc->Extremum( 30 ) );
	d.Add( !back->HasOnlyOnePoint() ? back->MaxStrictness() / d.LineThickness() : Undefined );
	if( !branch.IsPresent() ) {
		d.AddUndefined( 3 );
		return;
	}
	CCalligraphLinearObject* const common = commonPart( arc, branch );
	// The share of the branch that runs along the arc: 40 common out of 100 gives 0.4, and a
	// branch wholly on the arc gives 1.
	d.Add( common->IsDefined() ? common->TotalLength() / branch->TotalLength() : Undefined );
	d.Add( branch->RightLinearity() / d.Height() );
	d.Add( branch->LeftLinearity() / d.Height() );
}

// The second grapheme: a long arc (1) that may end in a loop, an optional branch (2) and a bar (5); its variable 2 is
// an arc as well. No rule decides for it.
static void NativePatternC5582( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 ), arc = h2.Arc( 1 ), back = h2.Vars().Arc( 2 );
	const auto bar = h2.Segment( 5 );
	// Both rules favour V1. A gap between the two bounds wins only with a vote of 3, a gap above
	// the larger one wins with any vote.
	if( !( GuardSettleAndVote( d ) && d.Prefer( V1, d.Vote() == 3 && d.Gap( V1 ) > Ratio( 307 ) )
		&& d.Prefer( V1, d.Gap( V1 ) > Ratio( 614 ) ) ) )
	{
		return;
	}

	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	AddDifferencesAndConfidences( d );
	AddRightSideInDetail( d );
	// The arc passes its last point twice where it crosses itself at the end, so the part from
	// that point onwards is the loop.
	if( has2 && arc->SelfCrossAtEnd() ) {
		const auto loop = arc->GetEndPart( arc->Last() );
		d.Add( loop->Height() / d.Height() );
		d.Add( loop->WhiteSegmentsLength() / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
	// The lower bowl must begin in a point of the upper one, for the first feature measures the
	// upper bowl from there to its end.
	if( has1 && upper.IsPresent() && lower.IsPresent() && upper->ContainsPoint( lower->SourcePointIndex() ) ) {
		d.Add( upper->GetEndPart( lower->First() )->Width() / d.Width() );
		d.Add( RighterBy( upper->SafeRect().right, upper->First() ) / upper->Width() );
		d.Add( LowerBowlOpening( upper, lower ) / lower->Height() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( has2 ? BarOverhang( bar, arc ) / d.Width() : Undefined );

	// A sharp turn to the left where the bar ends is the waist of the bowls.
	const TDistance arm = Part( 102, d.Height() );
	// The order of the tests matters: the bar's end must be a point of the arc, and a turn must
	// exist before its place is asked for. The turn then has to lie near the bar's end, within a
	// part of the character's height.
	const bool turnsAtBar = has2 && arc->ContainsPoint( bar->DestPointIndex() )
		&& back->HasPointWithCurvature( arm, false )
		&& DistanceBetweenPoints( back->PointOfMaxCurvature( arm, false ), bar->Last() ) < Part( 153, d.Height() );
	d.Add( turnsAtBar ? d.Turn( back, arm, false ) : Undefined );
	// Left turns are negative here: -75 is sharper than the bound of -60 and chooses the bowls,
	// -40 lets the function go on.
	if( !d.Prefer( V1, turnsAtBar && IsAngleLess( back->MaxPointCurvature( arm, false ), -60 ) ) ) {
		return;
	}

	// Applies where the bowls are the only hypothesis present; the other branch adds one Undefined
	// for the waist feature.
	if( has1 && !has2 ) {
		const CImageSegment tangent = commonTangent( upper, lower, 0 );
		// The depth is computed only where the tangent is defined, since it is measured from that
		// tangent.
		const auto waist = [&] { return WaistDepth( upper, lower, tangent ); };
		d.Add( tangent.IsDefined() ? waist() / d.LineThickness() : Undefined );
		// A deep waist alone does not decide: the quality must be high enough as well, and the
		// upper bowl may have no jump as long as the line is thick.
		if( !d.Prefer( V1, tangent.IsDefined() && waist() > Part( 256, d.Width() ) && d.Quality( V1 ) > Ratio( 512 )
			&& upper->MaxJumpLength() < d.LineThickness() ) )
		{
			return;
		}
	} else {
		d.Add( Undefined );
	}
	if( has2 ) {
		AddBackAndBranch( d, arc, h2.Arc( 2 ) );
	} else {
		d.AddUndefined( 4 );
	}
}

// Uses the same guard and rules as 5573, but adds two measures of the right side in place of the
// way through the waist.
static void NativePatternC5583( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 819, Majority ) && WeakMixedRules( d ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	const auto right = d.GetContourPart( -50, 50 );
	d.Add( UpCrashOf( right, d.FrameWidth() ) );
	// Asks for hollows that run downwards, although the part is the right side, where the other
	// functions look to the left with 180.
	d.Add( WhiteHillOf( right, 90, d.FrameWidth() ) );
}

// As in the other table, extern gives the const external linkage. 5568 and 5569 refer to the
// number 5524 instead of naming a function, so what they do is decided there.
extern const CNativePatterns Patterns = {
	{ 5565, NativePatternC5565 }, { 5566, NativePatternC5566 }, { 5567, NativePatternC5567 },
	{ 5568, SameAs( 5524 ) }, { 5569, SameAs( 5524 ) }, { 5570, NativePatternC5570 }, { 5571, NativePatternC5571 },
	{ 5572, NativePatternC5572 }, { 5573, NativePatternC5573 }, { 5574, NativePatternC5574 },
	{ 5575, NativePatternC5575 }, { 5576, NativePatternC5576 }, { 5577, NativePatternC5577 },
	{ 5578, NativePatternC5578 }, { 5579, NativePatternC5579 }, { 5580, NativePatternC5580 },
	{ 5581, NativePatternC5581 }, { 5582, NativePatternC5582 }, { 5583, NativePatternC5583 } };

} // namespace Native::C5565_TwoBowlsAgainstArcs
