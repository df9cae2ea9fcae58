// The first grapheme is made of two arcs (1, 2). It is told from rings, bowls and letters of straight strokes.
#include "DotsAboveBody.h"
#include "RecurringRuns.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8394_TwoArcsAgainstOthers {

// A hole speaks against the second variant.
static void NativePatternC8394( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The checks run from left to right and the first one to return false ends the function before
	// a value is added. The rule with 819 and 614 therefore has its say ahead of the one with 307
	// and 153.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) ) ) {
		return;
	}
	// Angles here have 0 pointing right, 90 down and -90 up, so -80 and -100 pick the top of the
	// lower half a little to the right and a little to the left. The contour part between them
	// starts at the right one, which also tells whose contour is searched for holes.
	const CContourPixel right = BottomHalfExtremum( d, -80 );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( right, BottomHalfExtremum( d, -100 ) ), d.LineThickness() ) );
	// The count is taken before the sole rules because the rule for V2 needs it as well as the
	// values.
	const int holes = d.Tools()->GetContour( right )->NumberOfLargeInside( Px( 2 ) );
	d.Add( holes );
	// The two variants get separate rules since V2 carries a further condition. With V2 as the
	// sole result and holes at 1, Prefer does not fire, and the function goes on to add qualities
	// and confidences instead of deciding.
	if( !( d.Sole( V1, Weights ) && d.Prefer( V2, d.IsSole( V2, Weights ) && holes == 0 ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddExcessOfSecond( d );
}

// Here the rule with 819 and 614 may settle the pair for V1 alone, while the one with 307 and 153
// works for either variant. A V2 that leads clearly is thus still tested by the second rule.
static void NativePatternC8395( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( 307, 153, Weights ) ) ) {
		return;
	}
	const int holes = OutermostContour( d, 80 )->NumberOfLargeInside( Px( 2 ) );
	d.Add( holes );
	if( !( d.Sole( V1, Weights ) && d.Prefer( V2, d.IsSole( V2, Weights ) && holes == 0 ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	// The two slots hold different measures depending on whether both hypotheses exist, but either
	// branch adds two values, so whatever follows keeps its place.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	} else {
		d.Add( { GapsOf( d, h1, d.Height() ), RestOf( d, h2, d.Height() ) } );
	}
	// Both offsets are measured in widths of arc 2 and carry a sign. If arc 2 is 24 wide and
	// starts 12 to the right of the start of arc 1, the first value is 0.5; a start to the left
	// makes it negative.
	if( h2.IsPresent() ) {
		const auto second = h2.Arc( 2 );
		d.Add( RighterBy( h2.Arc( 1 )->First(), second->First() ) / second->Width() );
		d.Add( RighterBy( second->First(), second->Left() ) / second->Width() );
	} else {
		// Two undefined values stand in for the two offsets, so the number of values does not
		// depend on whether the second hypothesis exists.
		d.AddUndefined( 2 );
	}
}

// The rules let only V2 win by the clear lead; the values then describe how the first grapheme's
// two arcs meet and how the right side bulges.
static void NativePatternC8400( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The arc is fetched before it is known whether the hypothesis exists, so it may be
	// dereferenced only behind a test of h1.IsPresent(), as the values below do.
	const auto first = h1.Arc( 1 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	// Together these two place the end of arc 1 between its own top and the bottom of arc 2. In a
	// character 60 high, an arc that ends 24 below its top gives 0.4, and a second arc reaching 30
	// further down gives 0.5.
	d.Add( h1.IsPresent() ? LowerBy( first->Last(), first->SafeRect().top ) / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 2 )->SafeRect().bottom, first->Last() ) / d.Height() : Undefined );
	const auto right = d.GetContourPart( -85, 85 );
	// A contour part can be undefined, so it is tested before it is asked for its hills. Undefined
	// then marks that nothing was measured, unlike a count of 0.
	d.Add( right->IsDefined() ? right->NumberOfBlackHills( 0, Part( 102, d.FrameWidth() ) ) : Undefined );
}

// A narrow lead counts for the second variant only if it is a closed ring that leaves less than a line over.
static void NativePatternC8402( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h1.Arc( 1 ), ring = h2.Arc( 1 );
	const TDistance line = d.LineThickness();
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contour count go in before the rules, so they have been added even when a
	// rule below ends the function.
	AddVoteAndContours( d, Px( 1 ) );
	// V1 takes the narrow lead through the plain rule, V2 through Prefer with its extra tests. The
	// ring is dereferenced only after d.Leads( V2, ... ) has held, so the order of the operands
	// matters.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && ring->IsCircle() && blackRemainderInRect( h2, d.Rect() )
			< line )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddLevelsThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( h1.IsPresent() ? ( first->MaxStrictness() + h1.Arc( 2 )->MaxStrictness() ) / line : Undefined );
	d.Add( h1.IsPresent() ? first->WhiteSegmentsLength() / first->TotalLength() : Undefined );
	// The same remainder that the rule above compares with a line is given here in heights of the
	// ring, so a ring that failed the rule still shows by how much.
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, d.Rect() ) / ring->Height() : Undefined );
	// The depth limit never falls below 2 pixels: with a line of 1 the limit is 2, with a line of
	// 5 it is 5. Without the floor, single-pixel steps on thin writing could count as hollows.
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, max( line, Px( 2 ) ) ) );
}

static void NativePatternC8403( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	} else {
		d.Add( { GapsOf( d, h1, d.Height() ), RestOf( d, h1, d.Height() ) } );
	}
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
	d.Add( d.StructDifferenceOfTwo() );
	AddWeightDifferencesVectorFirst( d );
	d.AddQualities();
	d.AddConfidences();
}

// Scores and cover come first, then the black and white differences, the hollow of the left side
// and the turn of the first arc. The clear lead is open to V2 only.
static void NativePatternC8405( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	// The contour runs clockwise as seen on the page, so from 135 to -135 it goes up the left
	// side. The 0 is the direction in which the hollow enters the body, here to the right. Swapped
	// angles would no longer name the left side.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, false ) );
}

// The counterpart of the function above for a clear lead of V1. The black difference is taken both
// ways, and the hollow of the left side is measured against the width of the frame, not its
// height.
static void NativePatternC8406( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
}

// A narrow lead does not count for the second variant.
static void NativePatternC8407( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The sole rule names no variant, so it serves both; only the narrow lead is tied to V1.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( FirstArcTurn( d, h1, false ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), false ) );
}

// 2: the dent of the left side in lines, and the number of hollows of the right side that are deeper than a line.
static void AddLeftDentAndRightHollows( CDiffFrame& d )
{
	// Adds a fixed pair of values after those of the caller, so a change in their number or order
	// shifts the values of each pair that uses this helper.
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	// On the right side a hollow enters the body towards the left, hence 180, where the left side
	// uses 0.
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
}

// Against a ring (1) with an optional tail (2).
static void NativePatternC8408( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	// The presence test must come first, since the ring is dereferenced in the next operand. A
	// first arc that is not closed gives Undefined, as its deviation would not be that of a ring.
	d.Add( h2.IsPresent() && ring->IsCircle() ? ring->TotalStrictness() / ring->Width() : Undefined );
	d.Add( HasFoundArc( h2, 2 ) ? h2.Arc( 2 )->TotalLength() / ring->Width() : Undefined );
	AddLeftDentAndRightHollows( d );
}

// The guard, the vote and the number of contours above a pixel; then the vote's rules, in which a sole result needs a
// quality above 0.
static bool CountedVoteRules( CDiffFrame& d )
{
	// Nothing may be added when the guard refuses, so the guard is asked on its own ahead of the
	// vote. The vote and the count are then present whatever the rules say.
	if( !d.Guard() ) {
		return false;
	}
	AddVoteAndContours( d, Px( 1 ) );
	return VoteRules( d, { .SoleAbove = 0 } );
}

// After the shared rules come the shape of the second grapheme's segments and two dents of the
// outline, of the left side and of the lower side, both in lines.
static void NativePatternC8409( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !CountedVoteRules( d ) ) {
		return;
	}
	AddLevelsThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( SegmentLeftBend( h2, 2 ) );
	d.Add( LengthOfSegment( h2, 5, d.LineThickness() ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

// The second grapheme has an accent (3).
static void NativePatternC8411( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !CountedVoteRules( d ) ) {
		return;
	}
	AddLevelsThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->TotalStrictness() / h1.Arc( 1 )->Height() : Undefined );
	d.Add( LengthOfSegment( h2, 3, d.LineThickness() ) );
	// Indexes are compared, not distances: the value is true only if segment 3 ends on the very
	// point at which arc 2 starts. A near miss counts as false, and a missing hypothesis as
	// Undefined.
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->DestPointIndex() == h2.Arc( 2 )->SourcePointIndex() : Undefined );
	d.Add( SegmentAngle( h2, 3 ) );
}

// 21, against a letter with a straight stroke (3) and two optional dots (4, 5).
static void AddAgainstDottedLetter( CDiffFrame& d )
{
	// Two pairs share these values, and one of them appends a further value after the call. A
	// value meant for a single pair belongs in that pair's own function.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// One separate dot is enough to make this true.
	d.Add( h2.IsPresent() ? IsDotSeparate( h2, 4 ) || IsDotSeparate( h2, 5 ) : Undefined );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	d.Add( SegmentBend( h2, 3 ) );
}

static void NativePatternC8412( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( CountedVoteRules( d ) ) {
		AddAgainstDottedLetter( d );
	}
}

// The values after the standard ones follow the second arc of the first grapheme to its end, to
// show whether it finishes with a curl or a climb.
static void NativePatternC8414( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only FirstGap is set here; the other limits of the rules keep their defaults.
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( DownCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, Part( 102, d.FrameWidth() ) ) );
	const auto second = h1.Arc( 2 );
	// A closed second arc has no free end to measure, so it is treated like a missing one and
	// takes four undefined values.
	if( HasFoundArc( h1, 2 ) && !second->IsCircle() ) {
		d.Add( second->MaxStrictness() / d.Height() );
		d.Add( second->EndCurlLength() / d.Height() );
		// The end part runs from the lowest point of the arc to its last point, so it is the piece
		// drawn after the arc has turned at the bottom.
		const auto end = second->GetEndPart( second->Bottom() );
		const TDistance rise = end->Height();
		// An end part without height would divide by zero; 0 is added instead. With a height of 30
		// and a length of 45 the value is 1.5, and it grows as the end winds more.
		d.Add( rise == 0 ? Ratio( 0 ) : end->TotalLength() / rise );
		// Tells where within its own height the end part stops: 0 at its top, 1 at its bottom. A
		// last point 20 below the top of a part 30 high gives two thirds.
		d.Add( rise == 0 ? Ratio( 0 ) : LowerBy( end->Last(), end->SafeRect().top ) / rise );
	} else {
		d.AddUndefined( 4 );
	}
}

static void NativePatternC8415( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	d.Add( HasFoundArc( h2, 1 ) ? h2.Arc( 1 )->MaxJumpLength() / d.Height() : Undefined );
	// How far the second arc climbs again after its lowest level; an arc that stops at its bottom
	// gives 0.
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 2 )->SafeRect().bottom, h1.Arc( 2 )->Last() ) / d.Height() : Undefined );
}

// 4: how far the first arc runs on behind the start of the second, the width and the bend of the second's foot, and how
// far the second lies to the right of the first.
static void AddJointAndFootOfArcs( CDiffFrame& d, const CCompoundRef& h )
{
	if( h.IsPresent() ) {
		const auto first = h.Arc( 1 ), second = h.Arc( 2 );
		// The end part can be cut out only if the first arc really holds the point where the
		// second starts; otherwise this one value is undefined and the rest are still measured.
		d.Add( first->ContainsPoint( second->SourcePointIndex() ) ? first->GetEndPart( second->First() )->TotalLength()
			/ d.FrameWidth() : Undefined );
		// The foot lies between the lower left and the lower right extremes of the second arc.
		const auto foot = second->GetPartBetween( second->Extremum( 135 ), second->Extremum( 45 ) );
		// Both extremes can fall on one point, or the piece can have an empty rectangle. Neither
		// has a bend worth measuring, so both values become undefined.
		if( !foot->Rect().IsEmpty() && foot->SourcePointIndex() != foot->DestPointIndex() ) {
			d.Add( foot->Width() / d.Width() );
			d.Add( LinearitySum( foot ) );
		} else {
			d.AddUndefined( 2 );
		}
		d.Add( RighterBy( second->SafeRect().left, first->SafeRect().left ) / d.Width() );
	} else {
		d.AddUndefined( 4 );
	}
}

// How far the first stroke (1) and its optional continuation (6) descend; 0 when the hypothesis is absent.
static TDistance DescentOfFirstStroke( const CCompoundRef& h )
{
	// The caller compares the result with a line, and 0 passes that test; its tests of style and
	// quality stand before it.
	if( !h.IsPresent() ) {
		return Px( 0 );
	}
	const auto stroke = h.Segment( 1 ), further = h.Segment( 6 );
	// Both distances are counted from the top of segment 1. If segment 1 ends 30 below that top
	// and segment 6 reaches 60 below it, the descent is 60; without segment 6 it is 30.
	const TDistance descent = LowerBy( stroke->Last(), stroke->SafeRect().top );
	return further.IsPresent() ? max( descent, LowerBy( further->SafeRect().bottom, stroke->SafeRect().top ) )
		: descent;
}

// Against a letter of straight strokes. A clear lead does not count for the first variant when the second one's stroke
// 5 is straight or when the first arc starts at its own top.
static void NativePatternC8416( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h1.Arc( 1 );
	// Segment 5 is read only after LacksSegment has held, and arc 1 only after the lead of V1, so
	// the operands must stay in this order. When V1 leads but one of its conditions fails, nothing
	// is decided here and the later rules are still tried.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 )
			&& !( LacksSegment( h2, 7 ) && h2.Segment( 5 )->RightDimentionlessLinearity() < Ratio( 154 ) )
			&& first->SourcePointIndex() != first->FindExtremum( -80 ) && d.Vote() > 0 )
		&& d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( HasSegment( h2, 1 ) && HasSegment( h2, 2 ) ? h2.Segment( 2 )->RightDimentionlessLinearity()
		+ h2.Segment( 1 )->LeftDimentionlessLinearity() : Undefined );
	// The plane is trained on twice the right linearity.
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->RightDimentionlessLinearity()
		+ h2.Segment( 3 )->RightDimentionlessLinearity() : Undefined );
	d.Add( FirstArcTurn( d, h1, false ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), false ) );
	d.Add( SegmentAngle( h2, 1 ) );
	d.Add( SegmentAngle( h2, 5 ) );
	// Adds four values with or without the first hypothesis, so it needs no test here.
	AddJointAndFootOfArcs( d, h1 );
	const TDistance descent = DescentOfFirstStroke( h2 );
	// This last rule comes after the common values and can still settle the pair for V2. It needs
	// a descent of less than a line, and a further value is added only if it does not fire.
	if( d.Prefer( V2, d.Style( V2, 1 ) && d.Quality( V2 ) > Ratio( 307 ) && d.Gap( V1 ) < 0
		&& descent < d.LineThickness() ) )
	{
		d.Add( SegmentAngle( h2, 1 ) );
	}
}

// A dented left side and two hollows on the right decide for a first variant of better quality, if the second one's arc
// 2 is narrow and ends well left of its arc 1.
static void NativePatternC8417( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto wide = h2.Arc( 1 ), narrow = h2.Arc( 2 );
	// Only a sole V2 is settled here. A sole V1 goes on, because the last rule of this function
	// also accepts a missing second hypothesis.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddLevelsThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	AddLeftDentAndRightHollows( d );
	// Written as a function so that both arcs are dereferenced only when it is called, which
	// happens behind a test that the second hypothesis exists. It is positive when arc 1 reaches
	// further right than arc 2: by 10 with arc 2 at 20 wide, the value below is 0.5.
	const auto overhang = [&] { return RighterBy( wide->Extremum( 0 ), narrow->Extremum( 0 ) ); };
	d.Add( h2.IsPresent() ? overhang() / narrow->Width() : Undefined );
	d.Add( TangentAngleOfArc( h2, 2 ) );
	d.Add( h2.IsPresent() ? narrow->Width() / wide->Width() : Undefined );
	const auto left = d.GetContourPart( 135, -135 ), right = d.GetContourPart( -45, 45 );
	// Without a second hypothesis the tests on its arcs are waived, but those on quality and on
	// both sides still hold. Each side is checked for being defined before it is measured. The
	// result of Prefer is not needed, as nothing follows.
	d.Prefer( V1, d.Quality( V1 ) > Ratio( 604 ) && d.Quality( V2 ) < Ratio( 501 )
		&& ( !h2.IsPresent() || ( narrow->Width() < Part( 460, wide->Width() )
		&& overhang() > Part( 358, narrow->Width() ) ) ) && left->IsDefined() && left->ConvexityUpCrash()
		> Part( 1331, d.LineThickness() ) && right->IsDefined() && right->NumberOfWhiteHills( 180, d.LineThickness() )
		== 2 );
}

// The sides are added one by one here instead of through AddSides, with the left side measured by
// its downward crash in frame widths.
static void NativePatternC8418( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddLowerSide( d );
	d.Add( DownCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	AddRightSide( d );
	AddUpperSide( d );
	d.Add( ArcMaxStrictness( h2, 1, d.Width() ) );
}

static void NativePatternC8419( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// Both arcs are optional, so both must be found. The value is positive when arc 3 starts
	// lower: 15 lower in a character 60 high gives 0.25.
	d.Add( HasFoundArc( h2, 4 ) && HasFoundArc( h2, 3 )
		? LowerBy( h2.Arc( 3 )->SafeRect().top, h2.Arc( 4 )->SafeRect().top )
		/ d.Height() : Undefined );
}

static void NativePatternC8420( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Contours are counted from a share of the character's width here, not from one pixel as in
	// CountedVoteRules, so small marks do not add to the count. That is why the guard and the vote
	// are spelled out.
	AddVoteAndContours( d, Part( 512, d.Width() ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), false ) );
	d.Add( SegmentRightBend( h2, 2 ) );
}

// Against an arc (1) with an accent (3).
static void NativePatternC8421( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	const auto accent = h2.Segment( 3 );
	if( !CountedVoteRules( d ) ) {
		return;
	}
	AddLevelsThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// The length of the accent is of interest only where it touches the arc; an accent that stands
	// apart gives Undefined, not 0.
	d.Add( h2.IsPresent() && hasCommonPoints( arc, accent ) ? accent->Length() / d.LineThickness() : Undefined );
	d.Add( h2.IsPresent() ? accent->DestPointIndex() == arc->SourcePointIndex() : Undefined );
	d.Add( SegmentAngle( h2, 3 ) );
	d.Add( ArcMaxStrictness( h2, 1, d.LineThickness() ) );
	// With more than one contour, the upper and left sides may belong to different pieces, so the
	// two dents are measured only when the character is a single piece.
	if( d.Tools()->NumberOfContours( Px( 1 ) ) == 1 ) {
		d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
		d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// The width of the character's top between the diagonal extremes, in lines.
static CFixedNumber TopWidthInLines( const CDiffFrame& d )
{
	// The right point comes first, so the width is positive in the usual case: 30 pixels between
	// the extremes and a line of 5 give 6.
	return RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.LineThickness();
}

static void NativePatternC8422( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	// The black difference depends on the order of the hypotheses, so both orders are added, while
	// the white one is taken once.
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), d.Black( h2, h1 ) } );
	AddCoveredOrUndefined( d );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	d.Add( TopWidthInLines( d ) );
	d.Add( HollowFromRight( d ) );
	d.Add( SegmentAngle( h2, 4 ) );
	d.Add( SegmentLeftBend( h2, 4 ) );
	d.Add( SegmentPresence( h2, 3 ) );
	// True when arc 2 ends on the very point at which arc 1 starts, so that the two join there.
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->DestPointIndex() == h2.Arc( 1 )->SourcePointIndex() : Undefined );
}

// Takes the values of the dotted letter and adds one of its own: whether the end of the second
// grapheme's arc is bare.
static void NativePatternC8423( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !CountedVoteRules( d ) ) {
		return;
	}
	AddAgainstDottedLetter( d );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->IsBareEnd( Px( 0 ) ) : Undefined );
}

static void NativePatternC8424( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( HollowFromAbove( d ) );
}

// 5: the hollows of the left side, the height and the breadth of its black hill, and the hollow from below.
static void AddLeftSideHills( CDiffFrame& d, bool byFoundation )
{
	// Towards 0 a hollow enters this side, towards 180 a black hill sticks out of it, and towards
	// -90 a hollow opens from below.
	const auto left = d.GetContourPart( 135, -135 );
	if( left->IsDefined() ) {
		d.Add( left->WhiteHillHeight( 0 ) / d.FrameWidth() );
		d.Add( left->NumberOfWhiteHills( 0, Part( 102, d.FrameWidth() ) ) );
		d.Add( left->BlackHillHeight( 180 ) / d.FrameWidth() );
		// The flag changes this value alone: the breadth is taken at the foundation of the hill or
		// as its width. The two callers differ in it, so the choice must stay with them.
		d.Add( ( byFoundation ? left->BlackHillFoundation( 180 ) : left->BlackHillWidth( 180 ) ) / d.FrameHeight() );
		d.Add( left->WhiteHillHeight( -90 ) / d.FrameHeight() );
	} else {
		d.AddUndefined( 5 );
	}
}

// 6: the hollows of the right side, the hollow from above, and the foundation of the black hill; the height and the
// number of the black hills count only when that is thin.
static void AddRightSideHills( CDiffFrame& d )
{
	const auto right = d.GetContourPart( -45, 45 );
	if( right->IsDefined() ) {
		d.Add( right->WhiteHillHeight( 180 ) / d.FrameWidth() );
		d.Add( right->NumberOfWhiteHills( 180, Part( 102, d.FrameWidth() ) ) );
		d.Add( right->WhiteHillHeight( 90 ) / d.FrameHeight() );
		const TDistance foundation = right->BlackHillFoundation( 0 );
		d.Add( foundation / d.FrameHeight() );
		// A broad bulge is no sign of a stroke that sticks out, so its height and number are set
		// to 0. A thin hill 12 high with a line of 4 gives 3. Undefined is kept for a right side
		// that could not be found.
		const bool isThin = foundation < Part( 102, d.FrameHeight() );
		d.Add( isThin ? right->BlackHillHeight( 0 ) / d.LineThickness() : Ratio( 0 ) );
		d.Add( isThin ? right->NumberOfBlackHills( 0, d.LineThickness() ) : 0 );
	} else {
		d.AddUndefined( 6 );
	}
}

// 2, of the first hypothesis: how its optional segment (2) winds, and the fault of its optional arc (3). With a fair
// quality and no rival it decides instead.
static void AddOptionalStrokesOrDecide( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// When the rule fires the two values below are left out, so this must be the last call of a
	// pair function, as it is in both callers.
	if( !d.Prefer( V1, h1.IsPresent() && d.Quality( V1 ) > Ratio( 307 ) && !h2.IsPresent() ) ) {
		return;
	}
	// The length along the stroke over its plain length: 60 against 40 gives 1.5, and a straight
	// stroke stays near 1.
	d.Add( HasSegment( h1, 2 ) ? h1.Segment( 2 )->PreciseTotalLength() / h1.Segment( 2 )->Length() : Undefined );
	d.Add( HasFoundArc( h1, 3 ) ? h1.Arc( 3 )->MaxStrictness() / d.Height() : Undefined );
}

static void NativePatternC8425( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto right = d.GetContourPart( -45, 45 );
	if( right->IsDefined() ) {
		// The highest point of the right side within the lower half of the frame. The right side
		// may have no pixel there, so the point is tested before the contour is followed from it
		// to the lower right extreme.
		const CContourPixel waist = right->ExtremumInRect( -90, d.Frame().BottomHalf() );
		d.Add( waist.IsDefined() ? UpCrashOf( d.Tools()->GetContourPart( waist, d.Extremum( 45 ) ), d.FrameWidth() )
			: Undefined );
	} else {
		d.Add( Undefined );
	}
	AddLeftSideHills( d, true );
	AddRightSideHills( d );
	AddOptionalStrokesOrDecide( d );
}

// Differs from the function above in the width of the left hill and in two values on the second
// grapheme that take the place of the dent below the waist.
static void NativePatternC8426( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddLeftSideHills( d, false );
	AddRightSideHills( d );
	d.Add( HasFoundArc( h2, 4 ) ? LowerBy( h2.Arc( 4 )->First(), d.Rect().top ) / d.Height() : Undefined );
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.Black( h2, h1, h2.Arc( 1 )->Rect(), d.FrameHeight() ) : Undefined );
	AddOptionalStrokesOrDecide( d );
}

// The first grapheme is a bowl (1) with optional segments (2, 4).
static void NativePatternC8427( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d, 0, 0 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// The branch adds three values for the stem, one for segment 4 and one for the jump, which the
	// five undefined values below must match.
	if( HasFoundArc( h1, 1 ) ) {
		const auto bowl = h1.Arc( 1 );
		const auto stem = h1.Segment( 2 );
		if( stem.IsPresent() ) {
			// Positive when the stem goes below the bowl: 10 pixels lower in a character 80 high
			// gives 0.125.
			d.Add( LowerBy( stem->SafeRect().bottom, bowl->SafeRect().bottom ) / d.Height() );
			d.Add( LowerBy( stem->SafeRect().bottom, bowl->SafeRect().top ) / d.Height() );
			d.Add( LinearitySum( stem ) );
		} else {
			d.AddUndefined( 3 );
		}
		d.Add( h1.Segment( 4 ).IsPresent() ? LowerBy( h1.Segment( 4 )->SafeRect().bottom, bowl->SafeRect().top )
			/ d.Height() : Undefined );
		const CImageSegment jump = bowl->MaxJump();
		// The jump is compared with the size of the bowl along the jump's own direction, so a
		// slanting gap is judged fairly. No jump is a finding in itself and gives 0, not
		// Undefined.
		d.Add( jump.IsDefined() ? bowl->MaxJumpLength() / bowl->Extent( SafeSegmentAngle( jump ) ) : Ratio( 0 ) );
	} else {
		d.AddUndefined( 5 );
	}
	// Segments 3 and 5 are read without a test of their own, so the code counts on both being
	// there whenever arc 4 is missing.
	d.Add( h2.IsPresent() && !h2.Arc( 4 ).IsPresent()
		? LowerBy( h2.Segment( 5 )->Last(), h2.Segment( 3 )->SafeRect().bottom ) / d.Height() : Undefined );
}

static void NativePatternC8428( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Each rule serves one variant: the clear lead V1, the sole result V2. A clear lead of V2 and
	// a sole V1 are left to the values.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
}

// The second grapheme has an accent (4). Its sole result counts only if the accent ends apart from arc 1 and the upper
// half is explained.
static void NativePatternC8429( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto accent = h2.Segment( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	// The accent and arc 1 are dereferenced only after V2 has proved to be the sole result. The
	// remainder must be exactly 0, so any unexplained black in the upper half sends the pair on to
	// the values.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && h2.Arc( 1 )->DestPointIndex() != accent->DestPointIndex()
			&& blackRemainderInRect( h2, d.Rect().TopHalf() ) == 0 ) ) )
	{
		return;
	}
	AddLevelsThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( SegmentBend( h2, 4 ) );
	// The width is raised to at least one pixel, as an upright accent may have none: 12 high and 0
	// wide gives 12 instead of a division by zero.
	d.Add( h2.IsPresent() ? accent->Height() / max( accent->Width(), Px( 1 ) ) : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
}

// Against an arc (1) with a segment (4) and optional dots (5, 6). A hole speaks against the second variant.
static void NativePatternC8430( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	const int holes = OutermostContour( d, -135 )->NumberOfLargeInside( d.LineThickness() );
	d.Add( holes );
	// Holes hold back V2 in its narrow lead and as the sole result, but not in the first rule:
	// with one hole, a V2 that leads by 819 and 614 with a majority is still accepted.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && holes == 0 ) && d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && holes == 0 ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	if( h2.IsPresent() ) {
		const auto arc = h2.Arc( 1 );
		const auto stroke = h2.Segment( 4 );
		d.Add( stroke->Angle() );
		d.Add( RighterBy( arc->Last(), arc->First() ) / arc->Width() );
		d.Add( hasCommonPoints( arc, stroke ) );
		for( const int dot : { 5, 6 } ) {
			// A missing dot counts as true, just like one that touches the stroke, so false always
			// means a dot that is present and stands apart.
			d.Add( !h2.Point( dot ).IsPresent() || stroke->HasCommonPointsWith( h2.Point( dot ) ) );
		};
	} else {
		d.AddUndefined( 5 );
	}
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
}

// Both leads are open to V2 only, while the sole rule serves either variant. The last values look
// at the start of arc 2 and the shape of arc 1.
static void NativePatternC8431( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( d.Extremum( -135 ), TopHalfExtremum( d, -45 ) ), d.FrameHeight() ) );
	// The comparison makes sense only for a second grapheme that has arc 2 but not arc 3, so
	// either other case gives two undefined values.
	if( HasFoundArc( h2, 2 ) && !HasFoundArc( h2, 3 ) ) {
		d.Add( LowerBy( h2.Arc( 2 )->First(), first->First() ) / first->Height() );
		d.Add( LeftwardBend( first ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h2.IsPresent() ? first->SelfCrossAtEnd() : Undefined );
}

static void NativePatternC8432( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->IsCircle() || h1.Arc( 1 )->HasEndCurl() : Undefined );
	// The tangent angle is taken only when arc 3 bends little to the left; for a stronger bend a
	// single angle would say nothing about its direction.
	d.Add( h1.IsPresent() && h1.Arc( 3 )->LeftDimentionlessLinearity() < Ratio( 204 ) ? TangentAngle( h1.Arc( 3 ) )
		: Undefined );
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 1 )->Last(), h2.Arc( 1 )->SafeRect().top ) / d.Height() : Undefined );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	// The hole in the lower part of the body; where there is none to speak of, the hollow of its lower right side.
	const auto body = OutermostContour( d, 90 );
	// The lowest outer contour may be a small mark and not the body, so it must have enough height
	// before its inside is searched.
	if( IsTallerThan( d, body, 512 ) ) {
		const auto hole = d.Tools()->GetInternalContour( body, d.Frame().RelativeRect( Ratio( 0 ), Ratio( 307 ),
			Ratio( 1024 ), Ratio( 1024 ) ) );
		// The test for a defined hole comes first, so the function can also be used where none was
		// found, and then returns false.
		const auto isLargerThan = [&]( TDistance size ) { return hole->IsDefined() && hole->Rect().DiagonalLength()
			> size; };
		d.Add( isLargerThan( Part( 1536, d.LineThickness() ) ) ? hole->Rect().DiagonalLength() / d.FrameHeight()
			: Undefined );
		// The limits differ on purpose of the values: with a line of 4, a hole 5 across is too
		// small for the value above, whose limit is 6, and too large to be ignored here, so both
		// are undefined.
		d.Add( !isLargerThan( d.LineThickness() ) ? WhiteHillOf( SideOf( d, body, 90, 0 ), 90, d.FrameHeight() )
			: Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	const auto highest = OutermostContour( d, -90 );
	if( IsTallerThan( d, highest, 512 ) ) {
		// The rightmost point of the highest contour within the upper part of the frame. From
		// there the contour is followed down the right side, and a hollow that opens from below is
		// looked for.
		const CContourPixel shoulder = highest->ExtremumInRect( 0, d.Frame().RelativeRect( Ratio( 0 ), Ratio( 0 ),
			Ratio( 1024 ), Ratio( 307 ) ) );
		d.Add( WhiteHillOf( d.Tools()->GetContourPart( shoulder, highest->Extremum( 85 ) ), -90, d.FrameHeight() ) );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8433( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto accent = h2.Segment( 4 );
	if( !CountedVoteRules( d ) ) {
		return;
	}
	AddLevelsThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	// One pixel is added to both sides, so neither a flat nor an upright accent gives zero or a
	// division by zero: 12 high and 0 wide gives 13, 0 high and 12 wide gives 1/13.
	d.Add( h2.IsPresent() ? ( accent->Height() + Px( 1 ) ) / ( accent->Width() + Px( 1 ) ) : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Height() / h2.Arc( 1 )->Height() : Undefined );
	d.Add( TangentAngleOfArc( h1, 3 ) );
	d.Add( TopWidthInLines( d ) );
}

// A const at namespace scope is local to its source file unless it is declared extern, so the word
// is needed for other files to link to the table. Entry 8410 uses the function of 8402, so a
// change there alters both pairs, and the SameAs entries name the number of another pair in place
// of a function.
extern const CNativePatterns Patterns = {
	{ 8394, NativePatternC8394 }, { 8395, NativePatternC8395 }, { 8396, SameAs( 5470 ) },
	{ 8397, SameAs( 5404 ) }, { 8398, SameAs( 5404 ) }, { 8399, SameAs( 6492 ) },
	{ 8400, NativePatternC8400 }, { 8401, SameAs( 7411 ) }, { 8402, NativePatternC8402 },
	{ 8403, NativePatternC8403 }, { 8404, SameAs( 6631 ) }, { 8405, NativePatternC8405 },
	{ 8406, NativePatternC8406 }, { 8407, NativePatternC8407 }, { 8408, NativePatternC8408 },
	{ 8409, NativePatternC8409 }, { 8410, NativePatternC8402 }, { 8411, NativePatternC8411 },
	{ 8412, NativePatternC8412 }, { 8413, SameAs( 5758 ) }, { 8414, NativePatternC8414 },
	{ 8415, NativePatternC8415 }, { 8416, NativePatternC8416 }, { 8417, NativePatternC8417 },
	{ 8418, NativePatternC8418 }, { 8419, NativePatternC8419 }, { 8420, NativePatternC8420 },
	{ 8421, NativePatternC8421 }, { 8422, NativePatternC8422 }, { 8423, NativePatternC8423 },
	{ 8424, NativePatternC8424 }, { 8425, NativePatternC8425 }, { 8426, NativePatternC8426 },
	{ 8427, NativePatternC8427 }, { 8428, NativePatternC8428 }, { 8429, NativePatternC8429 },
	{ 8430, NativePatternC8430 }, { 8431, NativePatternC8431 }, { 8432, NativePatternC8432 },
	{ 8433, NativePatternC8433 } };

} // namespace Native::C8394_TwoArcsAgainstOthers
