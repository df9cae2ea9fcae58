// The middle one (3) of three bars. And an angle over a bar (1): one that points left, with its upper (2) and lower
// arm (3), and one that points right.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C4340_BarsAndAnglesOverBar {

// The middle bar.
static void NativePatternC4340( CProgramState& state, CTypifiedObjectBase* )
{
	// Numbers in these patterns are 1024ths of the unit they are paired with. Directions are in
	// degrees, with 0 to the right and 90 down, growing clockwise on the page, so -45 points to
	// the upper right.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 700 );
	// The start is sought in the left half and the end in the right half, both between 204 and 819
	// of the height. In a character 100 high that is the band from about 20 to 80.
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 204, 512, 819 ), CFit( 716 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 204, 1024, 819 ), CFit() );
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
}

// Rates the bar by itself. One bare end is enough, so a bar that grows out of another stroke at
// its other end still passes that test.
static void NativePatternC4341( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// The first limit is still good and the second is the worst accepted. For a bar 100 long, a
	// deviation of about 15 costs nothing and about 25 is the limit, taken for each side
	// separately.
	q.AtMost( bar->LeftLinearity(), 153, 256, bar->Length() )
		&& q.AtMost( bar->RightLinearity(), 153, 256, bar->Length() )
		&& q.Direction( bar->Angle(), -45, -25, 25, 45 )
		&& q.Test( bar->IsBareStart( 0 ) || bar->IsBareEnd( 0 ), 512 );
}

// Sets the middle bar against the upper (1) and the lower one (2), which must both be found by
// then. Its gap to the upper bar may be half to twice that to the lower one without loss, and a
// quarter to four times at the limits.
static void NativePatternC4342( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), upper = q.Segment( 1 ), lower = q.Segment( 2 );
	CAny any;
	// Both ends of a are measured against b, so a slanting bar with just one end clear of its
	// neighbour does not get by on that end. With a height of 100, a distance of about 30 earns
	// the full mark.
	const auto liesBelow = [&]( const CSegmentRef& a, const CSegmentRef& b ) {
		return q.AtLeast( DistanceFromPointToSegment( a->Last(), b->GetSegment() ), 0, 307, q.Height(), 512 )
			&& q.AtLeast( DistanceFromPointToSegment( a->First(), b->GetSegment() ), 0, 307, q.Height(), 512 );
	};
	// The second way to pass is tried only if the first yields false. With a width of 100 and an
	// upper bar of 20, a bar of 75 is more than twice as long as the upper one, but passes because
	// it exceeds about 70.
	q.Take( any, any.InRange( bar->Length(), 204, 614, 1382, 2048, upper->Length() )
		|| any.Test( bar->Length() > Part( 716, q.Width() ) ) )
		&& liesBelow( bar, upper )
		&& liesBelow( lower, bar )
		&& q.Direction( AngleClockWise( upper->Angle(), bar->Angle() ), -30, -10, 10, 30 )
		&& q.InRange( DistanceBetweenSegments( bar->GetSegment(), upper->GetSegment() ), 256, 512, 2048, 4096,
			DistanceBetweenSegments( bar->GetSegment(), lower->GetSegment() ) );
}

// Shared by the bars and arms of both angles. It sets the indent of the start only. Callers that
// need one at the end too set it themselves, which the two arms of the angle that points left do
// not.
static void SetStroke( const CSetupFrame& s, TDirection direction, TDistance indent )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetStartIndent( indent );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetDirection( direction );
}

// If the way between two extremes of that half spans the character, the stroke is sought there only.
static void SearchAlongWideWay( const CSetupFrame& s, CImageRect half, TDirection from, TDirection to )
{
	// The extremum is an index into the vector image and has to be turned into a point before a
	// way can be asked for. Sides 145 and 45, for example, give the lower left and the lower right
	// of the half.
	const auto extremum = [&]( TDirection side ) { return s.At( s.Tools()->VectorExtremumInRect( half, side ) ); };
	const auto way = s.Tools()->GetShortestWay( extremum( from ), extremum( to ) );
	// The way has to be defined before its length is read. At a width of 100 it must be longer
	// than about 80, measured along its course. Otherwise the generator keeps the localization
	// that the caller has set.
	if( way->IsDefined() && way->TotalLength() > Part( 819, s.Width() ) ) {
		s.SearchOnlyAlong( s.SegmentGenerator(), way );
	}
}

// Rates straightness, slant and gaps, and returns false once one of them fails, so callers can
// chain their own marks behind it. The two defaults give the strict form, and C4356 alone loosens
// them.
static bool RateCourse( CQualityFrame& q, TDirection a, TDirection b, TDirection c, TDirection d,
	int maxRightBend = 256, int edgeQuality = 0 )
{
	const auto stroke = q.Segment();
	// This measure is compared with the limits directly and takes no unit, unlike the white length
	// below, which is a share of the stroke's own length.
	return q.AtMost( stroke->LeftDimentionlessLinearity(), 102, 256 )
		&& q.AtMost( stroke->RightDimentionlessLinearity(), 102, maxRightBend )
		&& q.Direction( stroke->Angle(), a, b, c, d, edgeQuality, edgeQuality )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 409, stroke->Length() );
}

// One bare end suffices because an arm may join its neighbour at the point of the angle and still
// has its other end free. Bareness is judged with a tolerance of one line thickness, where the
// middle bar above gets none.
static bool RateLengthAndEnds( CQualityFrame& q )
{
	const auto stroke = q.Segment();
	return q.AtLeast( stroke->Length(), 256, 512, q.Width() )
		&& q.Test( stroke->IsBareStart( q.LineThickness() ) || stroke->IsBareEnd( q.LineThickness() ), 512 );
}

// The marks for the generator are statements of their own, outside the chain, so they are given
// even when the course of the bar fails. Elevation is the room left under the bar: at a height of
// 100, a bar ending 10 above the bottom is about halfway to the limit of 20.
static void RateBarUnderAngle( CQualityFrame& q, TDirection a, TDirection b, TDirection c, TDirection d )
{
	const auto bar = q.Segment();
	const TDistance elevation = LowerBy( q.Rect().bottom, bar->Bottom() );
	// The generator is steered towards bars of the full width, while RateLengthAndEnds is content
	// with half of it.
	q.ForGenerator().AtLeast( bar->Length(), 256, 1024, q.Width() );
	q.ForGenerator().AtMost( elevation, 0, 204, q.Height() );
	RateCourse( q, a, b, c, d ) && q.AtMost( elevation, 0, 204, q.Height() ) && RateLengthAndEnds( q );
}

// Affects the mark for the generator only. At a width of 100, an arm of 60 has the full mark in
// RateLengthAndEnds, which asks for 50, but falls short of the 75 wanted here.
static void PreferLongArm( CQualityFrame& q )
{
	q.ForGenerator().AtLeast( q.Segment()->Length(), 256, 768, q.Width() );
}

// How far the element's start, or its end, lies to the side of that of another stroke.
static TDistance StartOffset( const CQualityFrame& q, const CSegmentRef& other )
{
	// Only the horizontal distance counts, and its sign is dropped, so it does not matter which of
	// the two strokes begins further left.
	return abs( RighterBy( q.Segment()->First(), other->First() ) );
}

static TDistance EndOffset( const CQualityFrame& q, const CSegmentRef& other )
{
	return abs( RighterBy( q.Segment()->Last(), other->Last() ) );
}

// The lower arm lies under the upper one and over the bar, and runs the same way as that.
static bool RateSpanOfLowerArm( CQualityFrame& q )
{
	// Serves both angles, so the callers must agree on the order: the bar is element 1 and the
	// upper arm element 2.
	const auto arm = q.Segment(), bar = q.Segment( 1 ), upper = q.Segment( 2 );
	CAny any;
	// Being near the bar at one end is enough. The test of distances then checks the course: with
	// a bar from (0,100) to (100,100), an arm from (10,50) to (90,80) starts 51 from the bar's
	// start and ends 92 from it, which passes. The same arm drawn backwards fails both
	// comparisons.
	return q.AtMost( StartOffset( q, upper ), 204, 512, q.Width() )
		&& q.AtMost( EndOffset( q, upper ), 307, 614, q.Width() )
		&& q.Take( any, any.AtMost( StartOffset( q, bar ), 204, 614, q.Width() )
			|| any.AtMost( EndOffset( q, bar ), 307, 614, q.Width() ) )
		&& q.Test( DistanceBetweenPoints( bar->First(), arm->First() )
			< DistanceBetweenPoints( bar->First(), arm->Last() )
			|| DistanceBetweenPoints( bar->Last(), arm->Last() ) < DistanceBetweenPoints( bar->Last(), arm->First() ) )
		&& q.InRange( arm->Length(), 337, 512, 2048, 3072, upper->Length() );
}

// The bar under an angle that points left.
static void NativePatternC4344( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 512, 512, 1024 ), CFit( 819 ) );
	// The end is looked for in the lowest 30 percent of the right half, a narrower band than the
	// start gets, because the stroke is expected to fall to the right, as the direction of 30
	// below also says.
	generator->LocalizeEndByChainEnd( s.RelativeRect( 512, 716, 1024, 1024 ), CFit() );
	generator->LocalizeEndByDirection( Region( s, 512, 716, 1024, 1024 ), 45 );
	SetStroke( s, 30, Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->BranchingStopAtEnd();
	SearchAlongWideWay( s, s.Rect().BottomHalf(), 145, 45 );
}

// The limits favour a falling bar: it may drop by 30 degrees without loss and by 60 at most, but
// climb by only 25 and 45.
static void NativePatternC4345( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBarUnderAngle( q, -45, -25, 30, 60 );
}

// Its upper arm.
static void NativePatternC4346( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Only the upper right end is localized. The start is the point of the angle, where other
	// strokes may join, and is left to the direction of the stroke and the stop at a branching.
	generator->LocalizeEndByChainEnd( s.RelativeRect( 307, 0, 1024, 256 ), CFit( 819 ) );
	generator->LocalizeEndByDirection( Region( s, 512, 0, 1024, 256 ), -45 );
	SetStroke( s, -45, Part( 102, s.Height() ) );
	generator->BranchingStopAtStart();
}

// The arm has to rise to the right, best at 10 to 60 degrees, and to reach close to the top: at a
// height of 100, a gap of 20 above it is the limit.
static void NativePatternC4347( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferLongArm( q );
	RateCourse( q, -80, -60, -10, 10 ) && q.AtMost( LowerBy( q.Segment()->Top(), q.Rect().top ), 0, 204, q.Height() )
		&& RateLengthAndEnds( q );
}

// Ties the arm to the bar under it. They may touch only where one of them starts, and the arm's
// end must stay off the bar, since the shape opens to the right. An arm at -40 over a bar at 10
// encloses 50 degrees, inside the free range of 20 to 70.
static void NativePatternC4348( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), bar = q.Segment( 1 );
	q.InRange( arm->Length(), 307, 716, 1382, 3072, bar->Length() )
		&& q.AtLeast( LowerBy( bar->First(), arm->First() ), 0, 204, q.Height(), 307 )
		&& q.Direction( AngleClockWise( arm->Angle(), bar->Angle() ), 0, 20, 70, 90 )
		&& q.Test( !bar->HasPoint( arm->Last() ) )
		&& q.Test( !hasCommonPoints( bar, arm ) || bar->HasPoint( arm->First() ) || arm->HasPoint( bar->First() ) )
		&& q.AtMost( StartOffset( q, bar ), 204, 512, q.Width() )
		&& q.AtMost( EndOffset( q, bar ), 337, 716, q.Width(), 307 );
}

// Its lower arm.
static void NativePatternC4349( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd( s.RelativeRect( 307, 307, 1024, 1024 ), CFit( 819 ) );
	// The start is also sought around the start of the upper arm, within a rectangle sized by the
	// line thickness, as both arms leave the same point. The upper arm must therefore be found
	// before this search is set up.
	generator->LocalizeStartByChainEnd( newRect3( s.Segment( 2 )->First(), 2 * s.LineThickness() ), CFit( 819 ) );
	generator->LocalizeEndByDirection( Region( s, 307, 307, 1024, 1024 ), 45 );
	// Lets the arm run down to where the bar ends, a contact that C4351 then examines.
	generator->LocalizeEndByHypothesisEnd( s.Segment( 1 ) );
	SetStroke( s, 45, Part( 102, s.Height() ) );
	generator->BranchingStopAtStart();
}

// The counterpart of C4347 for a falling arm. It asks nothing about height, because the place of
// this arm is judged against the upper one.
static void NativePatternC4350( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferLongArm( q );
	RateCourse( q, -30, -10, 60, 80 ) && RateLengthAndEnds( q );
}

// The lower arm may meet the bar, end on and in one piece.
static void NativePatternC4351( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), bar = q.Segment( 1 ), upper = q.Segment( 2 );
	// The check for common points is a plain condition and not a mark. If arm and bar stay apart,
	// the chain stops there with the marks earned so far, and the tests of the joint are skipped.
	// It must therefore stay behind the marks that hold for both cases and before those of the
	// joint.
	if( RateSpanOfLowerArm( q )
		&& q.AtMost( LowerBy( arm->First(), upper->First() ), 0, 204, q.Height(), 307 )
		&& q.Direction( AngleClockWise( upper->Angle(), arm->Angle() ), 0, 20, 80, 120 )
		&& hasCommonPoints( bar, arm )
		&& q.Test( bar->IsTouchedByEndFromRight( arm ) || arm->IsTouchedByEndFromLeft( bar ) ) )
	{
		// More than one common part would mean that the strokes meet, separate and meet again. The
		// part must be known to be defined before its pieces are counted.
		const auto common = commonPart( bar, arm );
		q.Test( !common->IsDefined() || common->NumberOfParts() == 1 );
	}
}

// The bar under an angle that points right.
static void NativePatternC4353( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 700 );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 337, 1024, 1024 ), CFit( 819 ) );
	// The start is localized only by its direction towards the lower left, and the bare chain end
	// is asked of the right side, the reverse of the bar in C4344.
	generator->LocalizeStartByDirection( Region( s, 0, 716, 614, 1024 ), 150 );
	SetStroke( s, 0, Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->BranchingStopAtStart();
	SearchAlongWideWay( s, s.Rect().BottomHalf(), 135, 30 );
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
}

// The limits are turned round from C4345: this bar may climb by 35 degrees without loss and by 70
// at most, but fall by only 20 and 45.
static void NativePatternC4354( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBarUnderAngle( q, -70, -35, 20, 45 );
}

// Its upper arm.
static void NativePatternC4355( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 700 );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 512, 409 ), CFit( 819 ) );
	generator->LocalizeStartByDirection( Region( s, 0, 0, 512, 409 ), 135 );
	SetStroke( s, 45, Part( 102, s.Width() ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
	generator->SetMinLength( Part( 204, s.Width() ) );
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
	// The arm runs from the upper left down to the point at the right, so the way goes from the
	// upper left extreme of the top half to its rightmost one.
	SearchAlongWideWay( s, s.Rect().TopHalf(), -135, 0 );
}

// The most lenient of the arm ratings: a greater bend to the right is let through, and a slant at
// the edge of its range keeps some quality. The gap above the arm is free up to about 5 at a
// height of 100, where C4347 charges from 0.
static void NativePatternC4356( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferLongArm( q );
	RateCourse( q, -20, 10, 60, 80, 307, 307 )
		&& q.AtMost( LowerBy( q.Segment()->Top(), q.Rect().top ), 51, 204, q.Height() ) && RateLengthAndEnds( q );
}

// C4348 with the ends in the role of the starts, as this angle closes at the right. The angle is
// measured from bar to arm, so that it comes out positive for a falling arm: a bar at -10 and an
// arm at 40 give 50.
static void NativePatternC4357( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), bar = q.Segment( 1 );
	q.InRange( arm->Length(), 307, 716, 1382, 3072, bar->Length() )
		&& q.AtLeast( LowerBy( bar->Last(), arm->Last() ), 0, 204, q.Height(), 307 )
		&& q.Direction( AngleClockWise( bar->Angle(), arm->Angle() ), -15, 20, 70, 110, 307, 307 )
		&& q.Test( !bar->HasPoint( arm->First() ) )
		&& q.Test( !hasCommonPoints( bar, arm ) || bar->HasPoint( arm->Last() ) || arm->HasPoint( bar->Last() ) )
		&& q.AtMost( StartOffset( q, bar ), 337, 716, q.Width(), 307 )
		&& q.AtMost( EndOffset( q, bar ), 337, 716, q.Width(), 307 );
}

// Its lower arm.
static void NativePatternC4358( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Segment( 2 );
	generator->SetBound( 700 );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 307, 614, 1024 ), CFit( 819 ) );
	// Both lines tie the end to that of the upper arm, once by a chain end near it and once by the
	// end itself, since the arms of this angle meet at their ends.
	generator->LocalizeEndByChainEnd( newRect3( upper->Last(), 2 * s.LineThickness() ), CFit( 819 ) );
	generator->LocalizeEndByHypothesisEnd( upper );
	generator->LocalizeStartByDirection( Region( s, 0, 307, 614, 1024 ), 150 );
	SetStroke( s, -45, Part( 102, s.Width() ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
}

// This arm rises to the right like the upper arm of the other angle, hence the same limits as in
// C4347, but without the test against the top.
static void NativePatternC4359( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferLongArm( q );
	RateCourse( q, -80, -60, -10, 10 ) && RateLengthAndEnds( q );
}

static void NativePatternC4360( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), bar = q.Segment( 1 ), upper = q.Segment( 2 );
	// As in C4351, the chain stops at the check for common points if the arm is clear of the bar.
	// The constant behind it thus applies only to an arm that touches the bar and has passed the
	// test of the joint, which here also admits a shared starting point.
	if( RateSpanOfLowerArm( q )
		&& q.AtMost( LowerBy( arm->Last(), upper->Last() ), 0, 204, q.Height(), 307 )
		&& q.Direction( AngleClockWise( arm->Angle(), upper->Angle() ), 0, 20, 80, 120 )
		&& q.Direction( AngleClockWise( arm->Angle(), bar->Angle() ), -20, 0, 30, 70 )
		&& hasCommonPoints( bar, arm )
		&& q.Test( bar->SourcePointIndex() == arm->SourcePointIndex() || bar->IsTouchedByStartFromRight( arm )
			|| arm->IsTouchedByStartFromLeft( bar ) )
		&& q.Constant( 675 ) )
	{
		const auto common = commonPart( bar, arm );
		q.Test( !common->IsDefined() || common->NumberOfParts() == 1 );
	}
}

// The numbers 4343 and 4352 both stand for pattern 32, so there are no functions of these numbers
// above.
extern const CNativePatterns Patterns = {
	{ 4340, NativePatternC4340 }, { 4341, NativePatternC4341 }, { 4342, NativePatternC4342 },
	{ 4343, SameAs( 32 ) }, { 4344, NativePatternC4344 }, { 4345, NativePatternC4345 },
	{ 4346, NativePatternC4346 }, { 4347, NativePatternC4347 }, { 4348, NativePatternC4348 },
	{ 4349, NativePatternC4349 }, { 4350, NativePatternC4350 }, { 4351, NativePatternC4351 },
	{ 4352, SameAs( 32 ) }, { 4353, NativePatternC4353 }, { 4354, NativePatternC4354 },
	{ 4355, NativePatternC4355 }, { 4356, NativePatternC4356 }, { 4357, NativePatternC4357 },
	{ 4358, NativePatternC4358 }, { 4359, NativePatternC4359 }, { 4360, NativePatternC4360 } };

} // namespace Native::C4340_BarsAndAnglesOverBar
