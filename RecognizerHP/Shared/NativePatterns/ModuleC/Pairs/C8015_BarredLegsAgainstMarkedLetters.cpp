// The first grapheme has two legs (segments 1, 2), a bar (3) and optional arcs (4, 6). It is told from letters with a
// dot, an accent or a tail.
#include "RecurringRuns.h"
#include "StrokeAndBodyFeatures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8015_BarredLegsAgainstMarkedLetters {

// The direction of a mark (4) that is grown together with the start of one of the arcs 1 and 2.
static CFeature AttachedMarkDirection( const CDiffFrame& d, const CCompoundRef& h )
{
	const auto mark = h.Point( 4 );
	const auto first = h.Arc( 1 ), second = h.Arc( 2 );
	// The presence test has to stand first, because the mark is dereferenced right after it. A
	// mark with a contour of its own is detached, so it has no attachment to measure and the
	// result is Undefined.
	if( !h.IsPresent() || mark->HasContour() ) {
		return Undefined;
	}
	const TVectorImagePointIndex top = mark->FindExtremum( -90 ), foot = mark->FindExtremum( 100 );
	const bool onFirst = mark->HasCommonPointsWith( first ), onSecond = mark->HasCommonPointsWith( second );
	// The two bracketed groups joined by || form the whole condition of the ternary. The mark must
	// touch one arc and not the other, and its foot must be the very point where that arc starts.
	// If arc 2 starts at index 40 and the foot is at 40, the angle from top to foot is returned;
	// with the foot at 43, or with both arcs touched, the result is Undefined.
	return ( top != foot && onSecond && !onFirst && foot == second->SourcePointIndex() )
		|| ( onFirst && !onSecond && foot == first->SourcePointIndex() )
		? SafeSegmentAngle( { d.At( top ), d.At( foot ) } ) : Undefined;
}

// 6: the second leg against the arcs of the other hypothesis, and the size of the character.
static void AddLegAgainstArcs( CDiffFrame& d )
{
	// Patterns 8016, 8021 and 8024 share this block, so adding, dropping or moving a value here
	// shifts the features of all three. In 8021 one more value follows the block, so it is not the
	// tail of the list there.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.Add( SegmentRightBend( h1, 2 ) );
	d.Add( RightBendOfArc( h2, 1 ) );
	d.Add( SegmentAngle( h1, 2 ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
	d.Add( EndAlongSegment( h1, 2, 3 ) );
	d.Add( SmallLetterHeight( d ) / d.FrameHeight() );
}

// Tells the pair by the feet and the number of contours.
static void CompareFeet( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The rules run before any measuring. If one of the two calls returns false, the function
	// leaves at once and none of the values below are added.
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( HollowFromBelow( d ) );
	d.Add( LowerBy( d.Extremum( 135 ), d.Extremum( 45 ) ) / d.LineThickness() );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
}

static void NativePatternC8015( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( HollowFromBelow( d ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	// The direction is read from the second hypothesis, whose point 4 is the mark. It stays
	// Undefined where the mark has a separate contour, the case that the number of contours just
	// above helps to tell.
	d.Add( AttachedMarkDirection( d, h2 ) );
}

static void NativePatternC8016( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	AddLegAgainstArcs( d );
}

static void NativePatternC8017( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( SegmentBend( h1, 2 ) );
	// Both hypotheses are needed, since the search area is built from the end of segment 2 in
	// each. The other branch adds one Undefined, so the pattern has the same number of values
	// either way.
	if( h1.IsPresent() && h2.IsPresent() ) {
		// Where a tail would hang: between the ends of the second strokes and the lower right corner.
		const CImageRect ends = RectUnion( Rect( h1.Segment( 2 )->Last() ), Rect( h2.Segment( 2 )->Last() ),
			Rect( SafeRectRightBottom( d.Rect() ) ) );
		// The negative left and top offsets push the area out beyond the rectangle around the
		// three points, so ink slightly outside them still counts.
		const CImageRect corner = RelativeRect( ends, -307, -307, 1331, 1331 );
		const auto tail = h2.Arc( 6 );
		// Arc 6 is optional. When it is found its rectangle is joined to the corner, so a tail
		// that leaves the corner area is still measured whole; without it the arc must not be
		// dereferenced and the corner serves alone.
		d.Add( d.Black( h2, h1, tail.IsPresent() ? RectUnion( corner, tail->Rect() ) : corner, d.Height() ) );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8019( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// The measuring is shared with 8020. The two patterns differ in the third argument given to
	// the frame, so a change in CompareFeet reaches both.
	CompareFeet( d );
}

static void NativePatternC8020( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CompareFeet( d );
}

static void NativePatternC8021( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// In place of VoteRules this pattern asks for a unanimous lead of the first variant and then
	// for a sole unanimous answer. The chain runs left to right and stops at the first false.
	if( !( GuardAndVote( d ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	AddLegAgainstArcs( d );
	d.Add( SegmentRightBend( h1, 3 ) );
}

static void NativePatternC8022( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	// The angle of the first leg is taken just where arc 6 is absent. Undefined therefore covers
	// two cases, a missing hypothesis and a present arc 6.
	d.Add( h2.IsPresent() && !h2.Arc( 6 ).IsPresent() ? h2.Segment( 1 )->Angle() : Undefined );
	d.Add( HasSegment( h2, 3 ) ? h2.Segment( 3 )->Angle() : Undefined );
}

static void NativePatternC8023( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	const auto body = OutermostContour( d, 90 );
	// The hollow on top of the body can be measured apart from the mark when there is more than
	// one contour and the lowest one is tall enough. With a single contour the mark and the body
	// may be one outline, so both values stay Undefined.
	if( d.Tools()->NumberOfContours( Px( 1 ) ) > 1 && IsTallerThan( d, body, 409 ) ) {
		// From -135 to -45 the side runs over the top of the body, from upper left to upper right.
		// The direction 90 then looks for white that sinks down into it.
		const auto top = SideOf( d, body, -135, -45 );
		d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
		d.Add( NeckByWidthOfHill( top, 90, Part( 337, body->Height() ) ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( SegmentRightBend( h1, 3 ) );
}

static void NativePatternC8024( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	// The plane expects the same value twice.
	const CFeature black = d.Black( h2, h1 );
	d.Add( { black, black } );
	// The shared block comes after the doubled black value, so both of its copies keep their place
	// ahead of the six leg and arc values.
	AddLegAgainstArcs( d );
}

static void NativePatternC8025( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	const TDistance line = d.LineThickness();
	if( h2.IsPresent() ) {
		const auto first = h2.Arc( 5 ), second = h2.Arc( 6 );
		// These two flags test the arcs crosswise: whether arc 6 passes through the start of arc
		// 5, and whether arc 5 passes through the end of arc 6. Both are true where the arcs
		// overlap at those ends.
		d.Add( second->HasPoint( first->First() ) );
		d.Add( first->HasPoint( second->Last() ) );
		d.Add( ( first->LeftLinearity() + second->RightLinearity() ) / line );
	} else {
		d.AddUndefined( 3 );
	}
	const auto mark = OutermostContour( d, -90 );
	// The topmost contour is taken for a mark if its height lies between two shares of the frame's
	// height. One that is too low or too tall gives two Undefined values instead.
	if( IsTallerThan( d, mark, 102 ) && mark->Height() < Part( 716, d.FrameHeight() ) ) {
		// The part from 10 to 170 is the lower side of the mark and the part from -170 to -10 the
		// upper one. Exchanging the two ranges would measure the wrong side.
		d.Add( UpCrashOf( SideOf( d, mark, 10, 170 ), line ) );
		d.Add( DownCrashOf( SideOf( d, mark, -170, -10 ), line ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// Two marks above a body speak for the second variant.
static void NativePatternC8026( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	d.AddConfidenceDifferences();
	// The covers are kept as plain numbers because the rule further down compares them. A missing
	// hypothesis counts as 0 there, whereas an Undefined could not be ordered in the same way.
	const CFixedNumber cover1 = d.CoveredOr0( h1 ), cover2 = d.CoveredOr0( h2 );
	d.Add( { cover1, cover2 } );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->RightDimentionlessLinearity()
		+ h1.Segment( 1 )->RightDimentionlessLinearity() : Undefined );
	d.Add( SegmentRightBend( h1, 3 ) );
	const CContourPixel foot = d.Extremum( 120 );
	// The body is the contour that holds the lower left extremum, and it is used three times
	// below: for its left side, in the rule on its height and, through the foot, in telling
	// whether the marks are attached.
	const auto body = d.Tools()->GetContour( foot );
	d.Add( IsTallerThan( d, body, 307 ) ? LeftDeviationOf( d.Tools()->GetContourPart( LeftHalfExtremum( d, 120 ),
		body->Extremum( -135 ) ), body->Height() ) : Undefined );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
	const CContourPixel left = d.Extremum( -120 ), right = d.Extremum( -60 );
	// This rule comes late because it needs the contours found above. It asks for three different
	// contours at upper left, upper right and foot, a tall body, a better cover of the second
	// hypothesis and a vote that does not favour the first. On a false result the last value is
	// not added.
	if( !d.Prefer( V2, !sameContours( left, right ) && !sameContours( left, foot ) && !sameContours( right, foot )
		&& IsTallerThan( d, body, 409 ) && cover2 > cover1 && d.Vote() <= 0 ) )
	{
		return;
	}
	// Marks that have merged with each other but not with the body are measured here. With
	// contours A, A and C for left, right and foot, the notch between the marks is taken from A;
	// with A, A and A or with A, B and C the value is Undefined.
	d.Add( sameContours( left, right ) && !sameContours( left, foot )
		? d.Tools()->GetContour( left )->ConvexityCrash( Px( 1 ) ) / d.LineThickness() : Undefined );
}

static void NativePatternC8027( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The first variant is preferred on its lead when the vote is not negative, that is, not
	// against it. The second variant's lead is asked for without such a condition.
	if( !( GuardVoteAndContours( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() >= 0 )
		&& d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
}

// Both legs end free under a level arc (6) that is nearly as wide as they stand.
static bool HasLevelRoof( const CDiffFrame& d, const CCompoundRef& h )
{
	// The caller must have checked that the hypothesis is present, since the legs are dereferenced
	// without a test. Arc 6 is optional and is tested before its angle and width are read.
	const auto left = h.Segment( 1 ), right = h.Segment( 2 );
	const auto roof = h.Arc( 6 );
	// Level means within 10 of the direction of the top side of the character's rectangle. The
	// angle between them is signed, so abs is needed to treat a rise and a fall alike.
	return left->IsBareEnd( 0 ) && right->IsBareEnd( 0 ) && roof.IsPresent()
		&& IsAngleLess( abs( AngleClockWise( SafeSegmentAngle( d.Rect().TopSide() ), TangentAngle( roof ) ) ), 10 )
		&& Part( 1228, roof->Width() ) > SafeRectWidth( RectUnion( left->Rect(), right->Rect() ) );
}

// The sharpest turn on the way up the first leg and on along the arc 6, where both start in one point.
static CFeature TurnIntoRoof( const CDiffFrame& d, const CCompoundRef& h )
{
	const auto leg = h.Segment( 1 );
	if( !HasFoundArc( h, 6 ) || leg->SourcePointIndex() != h.Arc( 6 )->SourcePointIndex() ) {
		return Undefined;
	}
	const auto way = leg->UniteWith( h.Arc( 6 ) );
	// Leg and arc start in the same point, so the joined way must run the leg backwards. With a
	// leg from 5 to 9 and an arc from 5 to 2, the wanted way is 9, 5, 2 and starts at the leg's
	// end. A way that starts elsewhere is refused, because its turns would be met in the opposite
	// order.
	return way->IsDefined() && way->SourcePointIndex() == leg->DestPointIndex() ? d.Turn( way, d.LineThickness(), true )
		: Undefined;
}

static void NativePatternC8028( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const bool isThin = d.LineThickness() < Part( 256, d.Width() );
	// The order matters: the majority leads are asked before the unanimous ones, and the first
	// variant before the second at each level. The second variant's leads count for thin lines
	// alone. The presence of h1 is tested ahead of HasLevelRoof, which relies on it.
	if( !( d.Lead( V1, 819, 716, Majority ) && d.Prefer( V2, isThin && d.Leads( V2, 819, 614, Majority ) )
		&& d.Lead( V1, 307, 102, Unanimous ) && d.Prefer( V2, isThin && d.Leads( V2, 307, 102, Unanimous ) )
		&& d.Sole( V1, Unanimous )
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 204 ) && h1.Arc( 4 ).IsPresent() && d.LineThickness()
			> Part( 204, d.Width() ) )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 307 ) && h1.IsPresent() && d.Pair()->DiffRasterWeights() >= 0
			&& d.Pair()->DiffVectorWeights() > 0 && d.Pair()->DiffContourWeights() >= 0 && HasLevelRoof( d, h1 ) ) ) )
	{
		return;
	}
	d.Add( h1.IsPresent() ? h1.Arc( 4 ).IsPresent() : Undefined );
	d.Add( SegmentRightBend( h1, 1 ) );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( SegmentBend( h2, 3 ) );
	d.Add( ClockwiseTurn( h2, 1, 3 ) );
	d.Add( ClockwiseTurn( h2, 2, 3 ) );
	d.Add( SegmentAngle( h2, 3 ) );
	d.Add( ClockwiseTurn( h2, 1, 2 ) );
	d.Add( h1.IsPresent() ? hasCommonPoints( h1.Segment( 1 ), h1.Segment( 2 ) ) : Undefined );
	const CContourPixel left = d.Extremum( -135 ), right = d.Extremum( -45 );
	// A contour part from left to right follows the top of the shape; with the arguments exchanged
	// it would follow the underside.
	const auto top = d.Tools()->GetContourPart( left, right );
	// The width is held to at least one pixel, so a top part with no width does not cause a
	// division by zero.
	d.Add( top->IsDefined() ? top->LeftDeviation() / max( SafeRectWidth( top->Rect() ), Px( 1 ) ) : Undefined );
	d.Add( LowerBy( left, right ) / d.FrameHeight() );
	d.Add( RighterBy( right, left ) / d.FrameWidth() );
	d.Add( CoveredLead( d, h1, h2 ) );
	AddRecognisersWithoutDifferences( d );
	d.Add( TurnIntoRoof( d, h1 ) );
}

static void NativePatternC8029( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The second variant may lead here just with a line that is thin for the width.
	// WeakConfidenceRules gets a changed Gap, while its other settings keep their defaults.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority )
		&& d.Prefer( V2, d.LineThickness() < Part( 256, d.Width() ) && d.Leads( V2, 819, 614, Majority ) )
		&& WeakConfidenceRules( d, { .Gap = 102 } ) ) )
	{
		return;
	}
	AddLevelsThenCover( d );
	// The hypotheses are passed in the opposite order to 8016 and 8022. The order is part of the
	// feature layout, so it must not be made uniform.
	AddBlackBothWays( d, h2, h1 );
	d.Add( HollowFromBelow( d ) );
	d.Add( DownCrashOf( d.Tools()->GetContourPart( BottomHalfExtremum( d, -150 ), TopHalfExtremum( d, -150 ) ),
		d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC8030( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The first variant's lead is accepted if the frame is also tall enough against a small
	// letter. The second variant's lead has no condition on size.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.FrameHeight() > Part( 819, SmallLetterHeight( d ) ) )
		&& d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	// The height is set against that of a small letter, not against the frame. A character 30 high
	// beside small letters of 20 gives 1.5.
	d.Add( d.Height() / SmallLetterHeight( d ) );
	d.Add( HasSegment( h2, 3 ) ? StartDropOfSegment( h2, 3, 1 ) : Undefined );
	d.Add( ClockwiseTurn( h2, 1, 2 ) );
	d.Add( d.Tools()->NumberOfContours( Part( 409, d.FrameHeight() ) ) );
}

// The table ties pattern numbers to functions, and SameAs entries point to another number instead
// of a function. The word extern is needed because a const at namespace scope is otherwise private
// to its source file.
extern const CNativePatterns Patterns = {
	{ 8015, NativePatternC8015 }, { 8016, NativePatternC8016 }, { 8017, NativePatternC8017 },
	{ 8018, SameAs( 6531 ) }, { 8019, NativePatternC8019 }, { 8020, NativePatternC8020 },
	{ 8021, NativePatternC8021 }, { 8022, NativePatternC8022 }, { 8023, NativePatternC8023 },
	{ 8024, NativePatternC8024 }, { 8025, NativePatternC8025 }, { 8026, NativePatternC8026 },
	{ 8027, NativePatternC8027 }, { 8028, NativePatternC8028 }, { 8029, NativePatternC8029 },
	{ 8030, NativePatternC8030 }, { 8031, SameAs( 5935 ) } };

} // namespace Native::C8015_BarredLegsAgainstMarkedLetters
