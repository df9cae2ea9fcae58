// The first grapheme is an arch (1) with an optional arc (2) for its left leg and an optional stroke (4). It is told
// from other shapes by the hollow under it and by how sharply the arch turns.
#include "Arches.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7739_ArchWithLeg {

// 18: the vote, VoteRules, the scores and the black differences.
static bool OpenPlainly( CDiffFrame& d )
{
	// The rules are worked out first. The helper then gets their outcome and passes on whether the
	// caller may add its own elements.
	return ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && VoteRules( d ) );
}

// How far the arch comes back to the left before it ends.
static TDistance ArchReturn( const CArcRef& arch )
{
	// The result grows as the end of the arch curls back under it: a rightmost point at x 40 and
	// an end at x 31 give 9, while an arch that ends at its rightmost point gives 0.
	return RighterBy( arch->Right(), arch->Last() );
}

// A narrow lead and the sole result; the first variant's lead counts only if its arch stays open.
static bool OpenArchRules( CDiffFrame& d )
{
	const auto arch = d.Hypothesis( 3 ).Arc( 1 );
	// The arch is read only after the first variant is known to lead, so the order inside the
	// condition matters. If the arch curls back too far or the vote is not 3, the lead is ignored
	// and the rules for the second variant and for the sole result follow.
	return d.Prefer( V1, d.Leads( V1, 307, 153 ) && ArchReturn( arch ) < Part( 337, arch->Width() ) && d.Vote() == 3 )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous );
}

static CFixedNumber LetterHeightByFrame( const CDiffFrame& d )
{
	return SmallLetterHeight( d ) / d.FrameHeight();
}

// This pattern adds the scores and the cover itself instead of going through OpenPlainly, so its
// elements come in a different order from those of its neighbours.
static void NativePatternC7739( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( GuardAndVote( d ) && VoteRules( d ) ) {
		AddScoresThenCover( d );
		AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		d.Add( HollowFromBelow( d ) );
	}
}

static void NativePatternC7740( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenPlainly( d ) ) {
		d.Add( HollowFromBelow( d ) );
	}
}

// Whether the feet of both hypotheses are level.
static void NativePatternC7741( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenPlainly( d ) ) {
		return;
	}
	const auto arch = h1.Arc( 1 ), leg = h1.Arc( 2 );
	d.Add( HollowFromBelow( d ) );
	// If the arch and the leg end at the same point, the segment between their ends has no length
	// and so no angle. Otherwise the angle shows how far the two feet are from level.
	d.Add( HasFoundArc( h1, 2 ) && arch->DestPointIndex() != leg->DestPointIndex()
		? SafeSegmentAngle( { leg->Last(), arch->Last() } ) : Undefined );
	if( h2.IsPresent() ) {
		const int stemEnd = h2.Segment( 1 )->Last().y;
		// y grows downwards, so the larger value is the lower foot. Arc 3 is optional, and without
		// it the stem alone gives the foot. A stem end at 50 and an arc bottom at 54 give 54; with
		// the bottom of arc 2 at 52 the element is 2 by the letter's height.
		const int foot = h2.Arc( 3 ).IsPresent() ? max<int>( h2.Arc( 3 )->Bottom().y, stemEnd ) : stemEnd;
		d.Add( LowerBy( foot, h2.Arc( 2 )->Bottom() ) / d.Height() );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC7742( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenPlainly( d ) ) {
		// The left side is taken clockwise from the lower left to the upper left, and 0 looks into
		// it from the left.
		d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameHeight() ) );
	}
}

static void NativePatternC7743( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( OpenPlainly( d ) ) {
		d.Add( { HollowFromBelow( d ), HasSegment( h2, 3 ) ? SegmentLeftBend( h2, 3 ) : Undefined } );
	}
}

// Where a line from a point of a stroke leaves the black.
static CContourPixel EdgeFrom( const CDiffFrame& d, CImagePoint point, TDirection direction )
{
	// The search may find no edge, so callers test the result with IsDefined before measuring from
	// it.
	return d.Tools()->FindContourPixelFromBlackToWhite( CImageLine( point, direction ) );
}

// The height of the arch by that of the leg, both measured on the outline.
static CFeature ArchByLeg( const CDiffFrame& d, const CArcRef& arch, const CArcRef& leg )
{
	// The rays leave the strokes outwards, the upper ones leaning away from the vertical by 20
	// degrees for the arch and 10 for the leg. This takes in the thickness of the strokes, which
	// their midlines would miss.
	const auto archTop = EdgeFrom( d, arch->Extremum( -50 ), -70 ), legTop = EdgeFrom( d, leg->Extremum( -110 ), -100 );
	const auto archFoot = EdgeFrom( d, arch->Last(), 70 ), legFoot = EdgeFrom( d, leg->Last(), 100 );
	// All four edges are needed for the two heights. The leg counts as at least one pixel, which
	// rules out a zero or negative divisor. An arch 60 high and a leg 50 high give 1.2.
	return archTop.IsDefined() && legTop.IsDefined() && archFoot.IsDefined() && legFoot.IsDefined()
		? LowerBy( archFoot, archTop ) / max( LowerBy( legFoot, legTop ), Px( 1 ) ) : Undefined;
}

// The second grapheme: a left post (1), a diagonal (2) and a right post (3).
static void NativePatternC7744( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arch = h1.Arc( 1 ), leg = h1.Arc( 2 );
	const auto left = h2.Segment( 1 ), diagonal = h2.Segment( 2 ), right = h2.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Used by both preferences for the first variant below and again at the end. Stroke 4 may
	// exist, but it must stay short against the frame.
	const bool isBareArch = d.Quality( V1 ) > Ratio( 307 )
		&& ( !h1.Segment( 4 ).IsPresent() || h1.Segment( 4 )->Length() < Part( 71, d.FrameHeight() ) );
	// The majority is asked first with the wider lead, then the unanimous results with a narrower
	// one. In both rounds the first variant must also be a bare arch, while the second needs only
	// its lead.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && isBareArch ) && d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 460, 337, Unanimous ) && isBareArch ) && d.Lead( V2, 460, 337, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackBothWays( d, h1, h2 );
	// The bends are summed only where the post and the diagonal do not share a point and the
	// diagonal does not end far below the top of the right post. Otherwise the element is
	// Undefined.
	d.Add( h2.IsPresent() && left->DestPointIndex() != diagonal->SourcePointIndex()
		&& LowerBy( diagonal->Last(), right->First() ) < Part( 102, d.Height() )
		? right->LeftDimentionlessLinearity() + diagonal->LeftDimentionlessLinearity() : Undefined );
	d.Add( HasFoundArc( h1, 2 ) ? leg->LeftLinearity() / d.Height() : Undefined );
	// A late rule that uses the leg measured just above. If it settles the case, the elements
	// below are not added, so anything moved across this line changes what a decided case puts
	// out.
	if( !d.Prefer( V1, HasFoundArc( h1, 2 ) && leg->LeftLinearity() > Part( 440, d.Height() ) ) ) {
		return;
	}

	d.Add( FirstArcTurn( d, h1, true ) );
	// Only the right end is sought in the right half. The left end is the extreme of the whole
	// image.
	const auto top = d.Tools()->GetContourPart( d.Extremum( -135 ), RightHalfExtremum( d, -45 ) );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	// The height of the right post divides all three elements. The lower bound of one pixel keeps
	// it above zero even in a tiny frame.
	if( h2.IsPresent() && right->Height() > max( Part( 512, d.FrameHeight() ), Px( 1 ) ) ) {
		const TDistance height = right->Height();
		d.Add( LowerBy( GetMiddlePoint( right->GetSegment(), 512 ), GetMiddlePoint( diagonal->GetSegment(), 512 ) )
			/ height );
		d.Add( LowerBy( left->Last(), diagonal->First() ) / height );
		d.Add( LowerBy( diagonal->Last(), right->First() ) / height );
	} else {
		d.AddUndefined( 3 );
	}
	if( h1.IsPresent() ) {
		// Two level rays from the start of the arch, one to each side, give the width of the black
		// there. Edges at x 12 and 20 with a line of 4 give 2.
		const CContourPixel from = EdgeFrom( d, arch->First(), 180 ), to = EdgeFrom( d, arch->First(), 0 );
		d.Add( from.IsDefined() && to.IsDefined() ? RighterBy( to, from ) / d.LineThickness() : Undefined );
		// The room left between the end of the arch and the right edge of the frame.
		d.Add( RighterBy( d.Frame().right, arch->Last() ) / d.FrameHeight() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( HasFoundArc( h1, 2 ) ? ArchByLeg( d, arch, leg ) : Undefined );
	// Decides nothing, but the element must not be empty.
	if( ( d.Quality( V1 ) > Ratio( 512 ) || isBareArch ) && HasSegment( h2, 4 ) ) {
		h2.Segment( 4 )->SafeRect();
	}
}

static void NativePatternC7745( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenPlainly( d ) ) {
		d.Add( { FirstArcTurn( d, d.Hypothesis( 3 ), true ), LetterHeightByFrame( d ), HollowFromBelow( d ) } );
		// From 135 clockwise to 45 the outline passes the left side, the top and the right side,
		// so only the bottom is left out.
		d.Add( WhiteHillOf( d.GetContourPart( 135, 45 ), 90, d.FrameHeight() ) );
		d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	}
}

static void NativePatternC7746( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the second variant can win by the wide lead. The first has to wait for the weak rules.
	if( !ScoreAndCompareIfUndecided( d,
		GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}
	// The two ends serve twice: they bound the upper outline and give its width.
	const CContourPixel left = d.Extremum( -120 ), right = RightHalfExtremum( d, -60 );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( left, right ), d.LineThickness() ) );
	d.Add( { RighterBy( right, left ) / d.FrameHeight(), LetterHeightByFrame( d ) } );
	d.Add( { ClockwiseTurn( h2, 1, 2 ), SegmentLeftBend( h2, 2 ) } );
	// Positive where stroke 2 starts to the right of stroke 1.
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 2 )->First(), h2.Segment( 1 )->First() ) / d.Width() : Undefined );
}

// How long the arch and the leg run together, or how far below the top the arch starts where they don't meet.
static void NativePatternC7747( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreAndCompareIfUndecided( d,
		d.Guard() && d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d, { .FirstGap = 921 } ) ) )
	{
		return;
	}
	d.Add( { FirstArcTurn( d, h1, true ), OutlineDentInLines( d, -135, -45 ), LetterHeightByFrame( d ) } );
	d.Add( { SegmentLeftBend( h2, 3 ), HollowFromAbove( d ) } );
	if( HasFoundArc( h1, 2 ) ) {
		const auto arch = h1.Arc( 1 ), leg = h1.Arc( 2 );
		const auto common = commonPart( arch, leg );
		// The length is taken along the leg, from its start to the last point it shares with the
		// arch, and not as a straight distance.
		d.Add( common->IsDefined() ? leg->GetStartPart( common->Last() )->TotalLength() / d.Width() : Undefined );
		// Filled only where the strokes share no point. An arch that starts at y 30, under tops at
		// 18 and 20, in a letter 60 high gives 0.2.
		d.Add( hasCommonPoints( arch, leg )
			? Undefined : LowerBy( arch->First(), min( arch->Rect().top, leg->Rect().top ) ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h2.IsPresent()
		? h2.Segment( 2 )->LeftDimentionlessLinearity() + h2.Segment( 3 )->LeftDimentionlessLinearity() : Undefined );
}

// The second grapheme: a stem (1) with a bowl (2).
static void NativePatternC7749( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && FlatSecondArcRule( d ) && VoteRules( d ) ) ) {
		return;
	}
	const auto stem = h2.Segment( 1 );
	const auto bowl = h2.Arc( 2 );
	d.Add( { OutlineDentInLines( d, -135, -45 ), LetterHeightByFrame( d ), HollowFromBelow( d ) } );
	// Tells whether the upper left and upper right ends of the image lie on one contour or on
	// separate ones.
	d.Add( sameContours( d.Extremum( -135 ), d.Extremum( -45 ) ) );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	d.Add( h2.IsPresent() ? bowl->Height() / d.FrameHeight() : Undefined );
	// Both elements compare the bowl with a straight line, so they are asked only of a bowl that
	// is not a closed circle.
	if( h2.IsPresent() && !bowl->IsCircle() ) {
		d.Add( { bowl->LeftDimentionlessLinearity(), bowl->LeftLinearity() / stem->Length() } );
	} else {
		d.AddUndefined( 2 );
	}
	// The comparison is limited to the rectangle around the bowl and the stem. That rectangle can
	// be built only when the second hypothesis is present.
	d.Add( h2.IsPresent() ? d.Black( h2, h1, RectUnion( bowl->Rect(), stem->Rect() ), d.Height() ) : Undefined );
}

static void NativePatternC7750( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreAndCompareIfUndecided( d,
		GuardAndVote( d ) && FlatSecondArcRule( d ) && d.Lead( 819, 614, Majority ) && OpenArchRules( d ) ) )
	{
		return;
	}
	const auto arch = h1.Arc( 1 );
	d.Add( RighterBy( d.Extremum( -60 ), d.Extremum( -135 ) ) / d.FrameWidth() );
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	// The width by the neck needs a hollow to measure, hence the test with a depth of 0 first.
	d.Add( HasWhiteHill( bottom, -90, 0 ) ? WhiteHillWidthByNeck( bottom, -90 ) : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	// The same return that OpenArchRules tests, here as a share of the width: 9 on an arch 36 wide
	// gives 0.25.
	d.Add( h1.IsPresent() ? ArchReturn( arch ) / arch->Width() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 2 )->Top(), d.Rect().top ) / d.Height() : Undefined );
}

// Has the rules of the pattern above without FlatSecondArcRule, so a flat second arc gets no rule
// of its own here.
static void NativePatternC7751( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && OpenArchRules( d ) ) ) {
		d.Add( { d.White( h2, h1 ), HollowFromBelow( d ) } );
		d.Add( { ArcMaxStrictness( h1, 1, d.LineThickness() ), SegmentAngle( h2, 1 ) } );
	}
}

static void NativePatternC7752( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && OpenArchRules( d ) ) ) {
		d.Add( { FirstArcTurn( d, h1, true ), SegmentLeftBend( h2, 2 ) } );
		// The ratio is turned round against LetterHeightByFrame, and it takes the letter's own
		// height instead of the frame's.
		d.Add( { HasSegment( h2, 3 ) ? SegmentLeftBend( h2, 3 ) : Undefined, d.Height() / SmallLetterHeight( d ) } );
	}
}

static void NativePatternC7753( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	// The black is compared from the second hypothesis to the first and the white the other way
	// round. Swapping the arguments would change what these elements mean.
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ), HollowFromBelow( d ), d.Tools()->NumberOfContours( Px( 1 ) ) } );
	d.Add( { ArcMaxStrictness( h1, 1, d.LineThickness() ), ClockwiseTurn( h2, 2, 1 ), FirstArcTurn( d, h1, true ) } );
}

static void NativePatternC7754( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The sole result is tested for each variant apart, with 0 for the first and 512 for the
	// second, so the two are not treated alike.
	DescribeSidesIfUndecided( d, d.Guard() && WideLeadRules( d ) && SecondByGapRule( d, 512 )
		&& d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights, 512 ) );
}

static void NativePatternC7755( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( DescribeSidesIfUndecided( d, d.Guard() && WideLeadOrSecondRules( d ) && d.Sole( Weights, 0 ) ) ) {
		// The strictness is taken against the letter's width here, where the other patterns use
		// the line.
		d.Add( ArcMaxStrictness( d.Hypothesis( 3 ), 1, d.Width() ) );
	}
}

static void NativePatternC7756( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The wide lead may decide for either variant, the narrow unanimous one only for the second.
	if( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) {
		AddRecognisersThenCover( d );
		// From 0 clockwise to 180 the outline runs along the whole lower half, wider than the
		// usual part from 45 to 135.
		d.Add( WhiteHillOf( d.GetContourPart( 0, 180 ), -90, d.FrameHeight() ) );
	}
}

static void NativePatternC7757( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority )
		&& OpenArchRules( d ) ) )
	{
		return;
	}
	// The upper side too is asked for a hollow that opens downwards.
	d.Add( { WhiteHillOf( d.GetContourPart( -135, -45 ), -90, d.FrameHeight() ), HollowFromBelow( d ) } );
	d.Add( FirstArcTurn( d, h1, true ) );
	// The gap between the foot of the leg and the start of the arch, which is small where one
	// stroke goes straight on into the other.
	d.Add( HasFoundArc( h1, 2 )
		? DistanceBetweenPoints( h1.Arc( 2 )->Last(), h1.Arc( 1 )->First() ) / d.Height() : Undefined );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
}

// The second grapheme: two arcs with an optional stem (3).
static void NativePatternC7758( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	const auto stem = h2.Segment( 3 );
	if( !ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority )
		&& d.Prefer( V2, d.Leads( V2, 819, 614, Majority ) && ( !stem.IsPresent() || stem->Height() < arc->Height() ) )
		&& OpenArchRules( d ) ) )
	{
		return;
	}
	d.Add( { FirstArcTurn( d, h1, true ), ArcMaxStrictness( h1, 1, d.LineThickness() ) } );
	d.Add( HasSegment( h2, 3 ) ? LowerBy( arc->Bottom(), stem->Last() ) / d.Height() : Undefined );
	// Signed: a stem of 30 beside an arc of 36 in a letter 60 high gives -0.1.
	d.Add( HasSegment( h2, 3 ) ? ( stem->Height() - arc->Height() ) / d.Height() : Undefined );
	// The sign is turned, so a bend to the right comes out positive.
	d.Add( h2.IsPresent() ? -LeftwardBend( h2.Arc( 2 ) ) : Undefined );
}

static void NativePatternC7759( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !DescribeSidesIfUndecided( d,
		d.Guard() && WideLeadRules( d ) && SecondByGapRule( d, 768 ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	if( !h1.IsPresent() ) {
		// Stands for the five elements below: two from the arch, two from the leg and one from
		// stroke 4.
		d.AddUndefined( 5 );
		return;
	}
	const auto arch = h1.Arc( 1 ), leg = h1.Arc( 2 );
	// The outermost black point towards the upper right, sought in the right half alone. Its
	// distance from the arch's own extreme shows how well the arch fills that corner.
	const CImagePoint corner = d.At( d.Tools()->VectorExtremumInRect( d.Rect().RightHalf(), -45 ) );
	d.Add( { DistanceBetweenPoints( arch->Extremum( -45 ), corner ) / d.Height(),
		arch->MaxStrictness() / d.Height() } );
	d.Add( leg.IsPresent() ? leg->Height() / d.Height() : Undefined );
	// How far the foot of the leg lies to the right of the leg's leftmost point.
	d.Add( leg.IsPresent() ? RighterBy( leg->Last(), leg->SafeRect().left ) / d.Width() : Undefined );
	// A missing stroke counts as one of no length here, not as Undefined.
	d.Add( h1.Segment( 4 ).IsPresent() ? h1.Segment( 4 )->Length() / d.Height() : Ratio( 0 ) );
}

// The number in each entry is what ties a pattern to its function, so the two must be changed
// together. 7748 has no function here and refers to 5758.
extern const CNativePatterns Patterns = {
	{ 7739, NativePatternC7739 }, { 7740, NativePatternC7740 }, { 7741, NativePatternC7741 },
	{ 7742, NativePatternC7742 }, { 7743, NativePatternC7743 }, { 7744, NativePatternC7744 },
	{ 7745, NativePatternC7745 }, { 7746, NativePatternC7746 }, { 7747, NativePatternC7747 }, { 7748, SameAs( 5758 ) },
	{ 7749, NativePatternC7749 }, { 7750, NativePatternC7750 }, { 7751, NativePatternC7751 },
	{ 7752, NativePatternC7752 }, { 7753, NativePatternC7753 }, { 7754, NativePatternC7754 },
	{ 7755, NativePatternC7755 }, { 7756, NativePatternC7756 }, { 7757, NativePatternC7757 },
	{ 7758, NativePatternC7758 }, { 7759, NativePatternC7759 } };

} // namespace Native::C7739_ArchWithLeg
