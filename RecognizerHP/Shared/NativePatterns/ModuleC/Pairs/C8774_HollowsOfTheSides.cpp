// Pairs that are told mainly by the outline between its diagonal extremes: the hollows and dents of its four sides.
#include "ArcEnds.h"
#include "LowerHalfComparison.h"
#include "SideHollows.h"
#include "WholeOpenings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8774_HollowsOfTheSides {

// 17, unless the rules have decided: d.AddStandard of slots 3 and 4.
static bool CompareIfUndecided( CDiffFrame& d, bool isUndecided )
{
	// The argument is evaluated before the call, so the guard and the rules have already run, and
	// whatever they add to d precedes the standard features. A false result adds nothing here and
	// tells the caller to stop.
	if( isUndecided ) {
		d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	}
	return isUndecided;
}

// The guard, WideLeadRules, and the sole result with the weights.
static bool GuardAndWideLeads( CDiffFrame& d )
{
	// The chain runs from left to right and stops at the first false: no rule is tried when the
	// guard refuses, and Sole is asked only if the wide leads have left the pair open.
	return d.Guard() && WideLeadRules( d ) && d.Sole( Weights );
}

// Directions are angles with 0 to the right and 90 downwards. The part from 135 to -135 is
// therefore the left side, and a hollow in it is looked for towards 0, into the character. The
// least depth is 102/1024 of the frame's width: just under 10 for a width of 100.
static CFeature LeftHollowCount( const CDiffFrame& d )
{
	return WhiteHillCountOf( d.GetContourPart( 135, -135 ), 0, Part( 102, d.FrameWidth() ) );
}

// 5: of the biggest contour the holes, the hollows on the left and the one below; the hollows on the right of the
// character, and the width of its top.
static void AddHolesAndHollows( CDiffFrame& d )
{
	// About a fifth of the character's own width, not the frame's: a character 50 wide needs
	// hollows of about 10. The left and the right count share this limit, so that they can be
	// compared.
	const TDistance minDepth = Part( 204, d.Width() );
	const auto body = d.Tools()->GetBiggestContour( d.Frame() );
	if( body->IsDefined() ) {
		d.Add( body->NumberOfLargeInside( Part( 102, d.Height() ) ) );
		d.Add( WhiteHillCountOf( SideOf( d, body, 135, -135 ), 0, minDepth ) );
		d.Add( WhiteHillOf( SideOf( d, body, 45, 135 ), -90, d.FrameHeight() ) );
	} else {
		// Stands in for the holes, the left hollows and the lower hollow, so that the right
		// hollows and the width of the top keep fourth and fifth place whether or not a biggest
		// contour is found.
		d.AddUndefined( 3 );
	}
	// Taken from the character's outline and not from the biggest contour, so this count doesn't
	// depend on the branch above.
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, minDepth ) );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( top->IsDefined() ? top->Extent( 0 ) / d.FrameWidth() : Undefined );
}

// The longest jump of arc 1, by the character's height.
static CFeature FirstArcJump( const CDiffFrame& d, const CCompoundRef& h )
{
	// An absent hypothesis gives Undefined rather than 0, which would read as an arc without any
	// jump.
	return h.IsPresent() ? h.Arc( 1 )->MaxJumpLength() / d.Height() : Undefined;
}

static void NativePatternC8774( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// FirstGap is the sole option set here; the other options keep the defaults of their struct.
	if( OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		AddHollowsOfBothSides( d );
		// The arc itself has to be found, not just the hypothesis: its height is read in the same
		// expression, and the conditional keeps that call from running otherwise.
		d.Add( HasFoundArc( h2, 1 ) ? h2.Arc( 1 )->Height() / d.Height() : Undefined );
	}
}

static void NativePatternC8775( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	// The first hypothesis goes first here, while C8793 passes the two the other way round. The
	// order is part of each pattern, so don't unify them.
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	// The parts run in the sense of growing angles, so from -45 to -135 is the long way round:
	// down the right side, along the bottom and up the left side, leaving out the top. Swapping
	// the two angles would give the top alone.
	d.Add( WhiteHillOf( d.GetContourPart( -45, -135 ), 180, d.LineThickness() ) );
}

// No lead decides for the first variant.
static void NativePatternC8777( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Both leads are asked for the second variant, the one with 819 needing a Majority and the one
	// with 307 a Unanimous backing. If neither decides, Sole is still tried before the standard
	// features are added.
	if( CompareIfUndecided( d, d.Guard() && d.Lead( V2, 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Weights ) ) )
	{
		AddHollowsOfBothSides( d );
	}
}

static void NativePatternC8778( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The two variants have separate sole rules because their last argument differs: the first
	// keeps the default, the second gets 0. Number 8798 in the table runs this function too.
	if( CompareIfUndecided( d, GuardAndLeads( d ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) ) {
		AddHollowsOfBothSides( d );
	}
}

static void NativePatternC8781( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Here the first variant gets 0 and the second 51, unlike C8778 and C8782, where the first
	// keeps the default and the second gets 0. The pair of limits can't be copied from one pattern
	// to another.
	if( CompareIfUndecided( d, GuardAndLeads( d ) && d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 51 ) ) ) {
		// Adds 5 to the 17 standard features, so an undecided pair ends with 22 from these two
		// steps.
		AddHolesAndHollows( d );
	}
}

static void NativePatternC8782( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( CompareIfUndecided( d, GuardAndLeads( d ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) ) {
		AddHollowsAndLeftCrashes( d );
		d.Add( FirstArcJump( d, d.Hypothesis( 4 ) ) );
	}
}

// Only a unanimous lead decides for the first variant.
static void NativePatternC8783( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The order decides who is asked first: the wide lead of the second variant, then the narrow
	// lead of the first (307, 256), then that of the second (307, 512). The later rules are
	// reached only while the earlier ones leave the pair open.
	if( CompareIfUndecided( d, d.Guard() && d.Lead( V2, 819, 921, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 512, Unanimous ) && d.Sole( V2, Weights ) ) )
	{
		AddHollowsOfBothSides( d );
	}
}

// Here and in the next three, the first grapheme has an arc (2) under a mark (segment 3, or arc 6).
static void NativePatternC8787( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardVoteAndCount( d, Px( 1 ) ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( d.CoveredOrUndefined( h1 ) );
	d.Add( HollowSteepness( d.GetContourPart( 45, 135 ), -90 ) );
	// Both ends are extremes within the upper half: from its lower left (120) over the top to its
	// lower right (60). Direction 0 then picks the hollow that cuts into this upper part from the
	// left.
	d.Add( HollowSteepness( d.Tools()->GetContourPart( TopHalfExtremum( d, 120 ), TopHalfExtremum( d, 60 ) ), 0 ) );
	// A yes or no feature: whether the last point of the mark lies on the arc beneath it. It is
	// undefined without the hypothesis, so that "no" keeps its meaning.
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->HasPoint( h1.Segment( 3 )->Last() ) : Undefined );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
	d.Add( SegmentLeftBend( h1, 3 ) );
}

static void NativePatternC8790( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	// Fetched before the presence of the hypothesis is known, but read below only behind
	// h1.IsPresent().
	const auto accent = h1.Segment( 3 );
	AddBlackReversedAndWhite( d, h1, h2 );
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.LineThickness() );
	// The slope of the mark. The width is raised to at least 1 pixel because an upright mark may
	// have none: a height of 12 over a width of 0 gives 12 instead of a division by zero.
	d.Add( h1.IsPresent() ? accent->Height() / max( accent->Width(), Px( 1 ) ) : Undefined );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
	// True when both ends of the mark are bare. The && binds more tightly than the conditional, so
	// the whole test falls under h1.IsPresent().
	d.Add( h1.IsPresent() ? accent->IsBareEnd( 0 ) && accent->IsBareStart( 0 ) : Undefined );
}

static void NativePatternC8792( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackReversedAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	// Compares the top of the mark with that of the arc, by the arc's height. It needs arc 6, and
	// is undefined when the mark was found as segment 3 instead.
	d.Add( HasFoundArc( h1, 6 ) ? LowerBy( h1.Arc( 6 )->Top(), h1.Arc( 2 )->Top() ) / h1.Arc( 2 )->Height()
		: Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameWidth() ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
}

static void NativePatternC8793( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	// The upper half of the lower half, which is the third quarter of the frame from above: rows
	// 40 to 60 of a frame 80 high.
	const CImageRect band = d.Frame().BottomHalf().TopHalf();
	// The ends are the lower left and the lower right extreme within the band, and the part
	// between them runs over the top. The hollows counted below are thus those that dip from
	// above, whatever the outline does beneath the band.
	const auto above = tools->GetContourPart( tools->ExtremumInRect( band, 120 ), tools->ExtremumInRect( band, 60 ) );
	d.Add( WhiteHillCountOf( above, 90, d.LineThickness() ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
}

static void NativePatternC8794( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !CompareIfUndecided( d, GuardAndWideLeads( d ) ) ) {
		return;
	}
	AddLowerSide( d );
	AddLeftSide( d );
	d.Add( LeftHollowCount( d ) );
	AddRightSide( d );
	AddUpperSide( d );
	// Runs after the features have been added, so the choice takes none of them away. It needs the
	// first hypothesis to be missing, the second to be present, and a quality above 204/1024,
	// about 0.2: 0.25 passes, 0.15 doesn't.
	d.Prefer( V2, !d.Hypothesis( 3 ).IsPresent() && d.Hypothesis( 4 ).IsPresent() && d.Quality( V2 ) > Ratio( 204 ) );
}

static void NativePatternC8796( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && WideLeadRules( d ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) {
		AddStandardThenSides( d );
	}
}

static void NativePatternC8797( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !CompareIfUndecided( d, d.Guard() && WideLeadRules( d ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	// These parts reach beyond the usual diagonals: the lower one by 15 degrees at both ends, the
	// right one likewise, the left one at its lower end only. The crash below is measured by the
	// frame's height and those of the sides by its width, the extent each cuts into.
	d.Add( UpCrashOf( d.GetContourPart( 30, 150 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( -60, 60 ), d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( 120, -135 ), d.FrameWidth() ) );
}

static void NativePatternC8800( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( CompareIfUndecided( d, GuardAndLeads( d, 563 ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) ) {
		AddHollowsAndLeftCrashes( d );
	}
}

// The sides, and where the arc (2) leaves the stem (1).
static void NativePatternC8802( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !CompareIfUndecided( d, GuardAndWideLeads( d ) ) ) {
		return;
	}
	AddLowerSide( d );
	// The width between the two lower diagonal extremes stands between the lower and the left
	// side; the order of these calls is the order of the features.
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameWidth() );
	AddLeftSide( d );
	AddRightSide( d );
	AddUpperSide( d );
	const auto stem = h1.Segment( 1 );
	const auto arc = h1.Arc( 2 );
	// A null pointer marks the missing hypothesis, so the strokes aren't compared without it. The
	// test below then also asks IsDefined, because two strokes that were found may share nothing.
	const auto common = h1.IsPresent() ? commonPart( arc, stem ) : nullptr;
	if( common != nullptr && common->IsDefined() ) {
		// How far down the stem the shared part ends: with the last common point 30 along the stem
		// and a height of 40, 0.75. The next feature keeps its sign, which tells on which side of
		// the stem the arc begins.
		d.Add( stem->GetStartPart( common->Last() )->Length() / d.Height() );
		d.Add( stem->SignedDistanceToPoint( arc->First() ) / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
}

// How high a wide lower outline rises.
static void NativePatternC8804( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	if( !( d.Guard() && VoteWeightsRules( d ) ) ) {
		return;
	}
	AddLowerHalfComparison( d, 6 );
	// Between 20 and 160 within the lower half, so it takes in nearly the whole lower outline and
	// not just the stretch between the diagonals.
	const auto foot = d.Tools()->GetContourPart( BottomHalfExtremum( d, 20 ), BottomHalfExtremum( d, 160 ) );
	// IsDefined comes first because the extent is read from the same part. The outline has to span
	// more than half of the frame: over 30 of a width of 60. The single Undefined keeps the number
	// of features equal to the measured case.
	if( !( foot->IsDefined() && foot->Extent( 0 ) > Part( 512, d.FrameWidth() ) ) ) {
		d.Add( Undefined );
		return;
	}
	const CContourPixel peak = foot->Extremum( -90 );
	// The rise of the highest point of the lower outline above the frame's bottom: 15 rows in a
	// frame 50 high give 0.3.
	d.Add( peak.IsDefined() ? LowerBy( d.Frame().bottom, peak ) / d.FrameHeight() : Undefined );
}

static void NativePatternC8805( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	if( !( d.Guard() && VoteWeightsRules( d ) ) ) {
		return;
	}
	AddLowerHalfComparison( d, 6 );
	d.Add( DownCrashOf( d.GetContourPart( 135, -135 ), d.Width() ) );
	d.Add( SegmentAngle( d.Hypothesis( 3 ), 2 ) );
}

static void NativePatternC8806( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	if( GuardAndWideLeads( d ) ) {
		// With 9 as the frame's third argument, the second hypothesis is read from slot 6 and not
		// from slot 4 as in the other patterns here.
		d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 6 ) );
		d.AddSides();
	}
}

static void NativePatternC8807( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	if( d.Guard() && VoteWeightsRules( d ) ) {
		// The numbers 8808, 8809 and 8810 run this function as well, so a change here reaches four
		// pairs.
		AddLowerHalfComparison( d, 6 );
	}
}

// Also what the first hypothesis has alone around its arc 5, and to the upper left of the second one's strokes.
static void NativePatternC8812( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !CompareIfUndecided( d, d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 51 ) ) )
	{
		return;
	}
	AddHolesAndHollows( d );
	// Both hypotheses are needed, since the two features compare their black within areas drawn
	// from the strokes of one or the other.
	if( h1.IsPresent() && h2.IsPresent() ) {
		const auto first = h2.Segment( 1 ), second = h2.Segment( 2 );
		d.Add( d.Black( h1, h2, h1.Arc( 5 )->Rect(), d.Width() ) );
		// A lambda, so that the rectangles of the two strokes are read only after both have been
		// found present. The area joins the character's upper left corner, the whole of stroke 1
		// and the starting point of stroke 2.
		const auto corner = [&]
			{ return RectUnion( Rect( SafeRectLeftTop( d.Rect() ) ), first->Rect(), Rect( second->First() ) ); };
		d.Add( first.IsPresent() && second.IsPresent() ? d.Black( h1, h2, corner(), d.Width() ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->Height() / d.Height() : Undefined );
}

// A sole result decides for the second variant only.
static void NativePatternC8813( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( CompareIfUndecided( d, GuardAndLeads( d ) && d.Sole( V2, Weights, 0 ) ) ) {
		AddHollowsAndLeftCrashes( d );
		d.Add( FirstArcJump( d, d.Hypothesis( 4 ) ) );
	}
}

static void NativePatternC8821( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The closing rules ask for Unanimous backing rather than Weights, and for the first variant
	// with a limit of 0. The recognisers and the cover are added by the pattern itself after the
	// rules.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC8822( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The guard stands alone because the vote and the number of contours have to be added between
	// it and the rules. They are thus present even when a lead decides.
	if( !d.Guard() ) {
		return;
	}
	// Counts contours above a quarter of the frame's width: above 20 in a frame 80 wide.
	AddVoteAndContours( d, Part( 256, d.FrameWidth() ) );
	if( !( d.Lead( V1, 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( d.Hypothesis( 4 ), d.Hypothesis( 3 ) ) );
	d.Add( HollowFromBelow( d ) );
}

static void NativePatternC8830( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !CompareIfUndecided( d, GuardAndWideLeads( d ) ) ) {
		return;
	}
	AddLowerSide( d );
	d.Add( LeftHollowCount( d ) );
	const auto right = d.GetContourPart( -45, 45 );
	// The least depth is a tenth of the character's width here, while LeftHollowCount takes a
	// tenth of the frame's width. The two counts agree in their limit only when both widths are
	// equal.
	d.Add( WhiteHillCountOf( right, 180, Part( 102, d.Width() ) ) );
	d.Add( DownCrashOf( right, d.FrameWidth() ) );
	AddUpperSide( d );
}

// The extern is needed: a const at namespace scope would otherwise be local to this source file.
// SameAs names a pattern by number, and none of those numbers belongs to this table. Several
// entries may share one function, as 8778 and 8798 do, so look here before changing a pattern for
// one pair.
extern const CNativePatterns Patterns = {
	{ 8774, NativePatternC8774 }, { 8775, NativePatternC8775 }, { 8776, SameAs( 7807 ) },
	{ 8777, NativePatternC8777 }, { 8778, NativePatternC8778 }, { 8779, SameAs( 5495 ) }, { 8780, SameAs( 6043 ) },
	{ 8781, NativePatternC8781 }, { 8782, NativePatternC8782 }, { 8783, NativePatternC8783 },
	{ 8784, SameAs( 6167 ) }, { 8785, SameAs( 8366 ) }, { 8786, SameAs( 5494 ) }, { 8787, NativePatternC8787 },
	{ 8788, SameAs( 5410 ) }, { 8789, SameAs( 7807 ) }, { 8790, NativePatternC8790 }, { 8791, SameAs( 5494 ) },
	{ 8792, NativePatternC8792 }, { 8793, NativePatternC8793 }, { 8794, NativePatternC8794 },
	{ 8795, SameAs( 5410 ) }, { 8796, NativePatternC8796 }, { 8797, NativePatternC8797 },
	{ 8798, NativePatternC8778 }, { 8799, SameAs( 5410 ) }, { 8800, NativePatternC8800 }, { 8801, SameAs( 5410 ) },
	{ 8802, NativePatternC8802 }, { 8803, SameAs( 5494 ) }, { 8804, NativePatternC8804 },
	{ 8805, NativePatternC8805 }, { 8806, NativePatternC8806 }, { 8807, NativePatternC8807 },
	{ 8808, NativePatternC8807 }, { 8809, NativePatternC8807 }, { 8810, NativePatternC8807 },
	{ 8811, SameAs( 6882 ) }, { 8812, NativePatternC8812 }, { 8813, NativePatternC8813 }, { 8814, SameAs( 6882 ) },
	{ 8815, SameAs( 6964 ) }, { 8816, SameAs( 6167 ) }, { 8817, SameAs( 6964 ) }, { 8818, SameAs( 6964 ) },
	{ 8819, SameAs( 8721 ) }, { 8820, SameAs( 8721 ) }, { 8821, NativePatternC8821 }, { 8822, NativePatternC8822 },
	{ 8823, SameAs( 8721 ) }, { 8824, SameAs( 8721 ) }, { 8825, SameAs( 8721 ) }, { 8826, SameAs( 5410 ) },
	{ 8827, SameAs( 5410 ) }, { 8828, SameAs( 5494 ) }, { 8829, SameAs( 5410 ) }, { 8830, NativePatternC8830 },
	{ 8831, SameAs( 5494 ) }, { 8832, SameAs( 8721 ) } };

} // namespace Native::C8774_HollowsOfTheSides
