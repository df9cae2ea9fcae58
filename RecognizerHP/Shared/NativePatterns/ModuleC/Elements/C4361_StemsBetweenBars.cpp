// A left (1) and a right stem (2) between a top (3) and a bottom bar (4).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C4361_StemsBetweenBars {

// Shared by all four strokes. The shares are taken of the height even for the bars. The largest
// jump comes ready made, because the top bar measures it by the width.
static void SetStroke( const CSetupFrame& s, TDirection direction, int linearity, TDistance maxJump )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( linearity, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetMaxJump( maxJump );
	generator->SetDirection( direction );
}

// Needed next to the image lock on the same stem, so that a stroke may still cross it once. The
// allowance grows with the stem: about 15 for a length of 100.
static void LetCross( CSegmentGenerator* generator, const CSegmentRef& stem )
{
	generator->AcceptSingleIntersections( stem, Part( 153, stem->Length() ), 1 );
}

// Its deviations over half its length, to both sides together.
static bool RateKinks( CQualityFrame& q, int good, int worst )
{
	const auto stroke = q.Segment();
	const TDistance half = Part( 512, stroke->Length() );
	// The sides are added up, so a stroke that wavers both ways cannot pass by being moderate on
	// each. With limits of 102 and 256 and a length of 100, 6 to the left and 8 to the right make
	// 14, between the good 10 and the worst 25.
	return q.AtMost( stroke->LeftLocalLinearity( half ) + stroke->RightLocalLinearity( half ), good, worst,
		stroke->Length() );
}

// The left stem.
static void NativePatternC4361( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( Region( s, 0, 0, 716, 512 ) );
	generator->LocalizeStartByDirection( Region( s, 0, 0, 614, 614 ), -130 );
	SetStroke( s, 90, 307, Part( 102, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->SetMinHeight( Part( 204, s.Height() ) );
}

// The bend to the right is given more room than that to the left, and the slant may stray further
// beyond 120 degrees than below 80.
static void NativePatternC4362( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	RateKinks( q, 102, 256 )
		&& q.AtMost( stem->LeftLinearity(), 102, 204, stem->Length() )
		&& q.AtMost( stem->RightLinearity(), 102, 307, stem->Length() )
		&& q.Direction( stem->Angle(), 60, 80, 120, 150, 512, 307 );
}

// The right stem.
static void NativePatternC4363( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->AddImageLock( left );
	generator->LocalizeStartByChainEnd( Region( s, 307, 0, 1024, 409 ) );
	// The place follows the left stem, which must be present. With its start at x 20, its top at
	// 10, a length of 60 and a character 100 wide, the rectangle spans columns 20 to 70 and rows
	// -8 to 40.
	const int x = left->First().x, top = left->SafeRect().top;
	generator->LocalizeStartByDirection( newRect( { x, top - Round( Part( 307, left->Length() ) ) },
		{ x + Round( Part( 512, s.Width() ) ), top + Round( Part( 512, left->Length() ) ) } ), -80 );
	// The search is given far more freedom in linearity than the left stem, 512 against 307. C4364
	// then demands a bend below 153 of the stem's length.
	SetStroke( s, 90, 512, Part( 512, s.Height() ) );
	LetCross( generator, left );
	generator->SetMinHeight( Part( 204, s.Height() ) );
}

static void NativePatternC4364( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	RateKinks( q, 102, 256 )
		&& q.Test( max( stem->LeftLinearity(), stem->RightLinearity() ) < Part( 153, stem->Length() ) )
		&& q.Direction( stem->Angle(), 50, 60, 140, 160 );
}

// Compares the stems with each other. The slant may differ by up to 25 degrees: a left stem at 100
// admits 75 to 125. Both bounds are normalized, since adding or subtracting may leave the normal
// range of angles.
static void NativePatternC4365( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), left = q.Segment( 1 );
	q.Test( DistanceFromPointToSegment( left->GetMiddlePoint( Ratio( 512 ) ), stem->GetSegment() ) > q.LineThickness()
			|| DistanceFromPointToSegment( stem->GetMiddlePoint( Ratio( 512 ) ), left->GetSegment() )
				< q.LineThickness() )
		&& q.AtLeast( stem->Length(), 204, 614, q.Height(), 716 )
		&& q.AtMost( commonPartLength( left, stem ), 0, 512, stem->Height() )
		&& q.InRange( left->Length(), 409, 716, 1280, 2048, stem->Length() )
		&& q.Test( IsInSector( stem->Angle(), NormalizeAngle( left->Angle() - 25 ),
			NormalizeAngle( left->Angle() + 25 ) ) );
}

// The top bar.
static void NativePatternC4366( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	// Both stems are locked and then opened for a single crossing each, so the bar can pass over
	// them without being made of them.
	generator->AddImageLock( left );
	generator->AddImageLock( right );
	generator->LocalizeStartByChainEnd( Region( s, 0, 0, 512, 409 ) );
	generator->LocalizeEndByChainEnd( Region( s, 512, 0, 1024, 409 ) );
	generator->LocalizeStartByDirection( Region( s, 0, 0, 614, 307 ), -145 );
	LetCross( generator, left );
	LetCross( generator, right );
	SetStroke( s, 0, 542, Part( 204, s.Width() ) );
	// A bar shorter than the room between the stems could not cover both, so that distance is the
	// least width.
	generator->SetMinWidth( DistanceBetweenSegments( left->GetSegment(), right->GetSegment() ) );
}

// Height is judged at the middle of the bar, so a slant does not count against it twice. At a
// height of 100 the middle may lie 20 below the top without loss and 40 at most.
static void NativePatternC4367( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	RateKinks( q, 153, 337 )
		&& q.AtMost( bar->LeftLinearity(), 153, 409, bar->Length(), 307 )
		&& q.AtMost( bar->RightLinearity(), 153, 307, bar->Length() )
		&& q.Direction( bar->Angle(), -45, -15, 25, 45 )
		&& q.AtMost( LowerBy( bar->GetMiddlePoint( Ratio( 512 ) ), q.Rect().top ), 204, 409, q.Height() )
		&& q.Test( bar->IsBareStart( 0 ) || bar->IsBareEnd( 0 ), 512 );
}

// The bottom bar.
static void NativePatternC4368( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), top = s.Segment( 3 );
	generator->AddImageLock( left );
	generator->AddImageLock( s.Segment( 2 ) );
	generator->AddImageLock( top );
	// The rectangle begins at the height where the top bar starts and ends at the rightmost point
	// of the left stem, so the start is sought below the one and not beyond the other.
	generator->LocalizeStartByChainEnd( newRect( { s.Rect().left, top->First().y },
		{ left->Right().x, s.Rect().bottom } ) );
	generator->LocalizeEndByChainEnd( Region( s, 512, 614, 1024, 1024 ) );
	SetStroke( s, 0, 256, Part( 153, s.Height() ) );
}

// Unlike for the top bar, kinks and height are not rated here. The distance to the top bar is left
// to C4370.
static void NativePatternC4369( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.AtMost( bar->LeftLinearity(), 153, 204, bar->Length() )
		&& q.AtMost( bar->RightLinearity(), 153, 307, bar->Length() )
		&& q.Direction( bar->Angle(), -45, -20, 20, 45 )
		&& q.Test( bar->IsBareStart( 0 ) || bar->IsBareEnd( 0 ), 512 );
}

static void NativePatternC4370( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 ), top = q.Segment( 3 );
	CAny any;
	CAll all;
	const auto between = []( const CSegmentRef& a, const CSegmentRef& b ) {
		return abs( DistanceBetweenSegments( a->GetSegment(), b->GetSegment() ) );
	};
	// Three ways to a fitting length, tried in turn. The last compares the bar with the room
	// between the stems and carries a constant: with stems 20 apart, a bar of 30 has the full
	// length mark there. The gap to the top bar is then measured by the longer stem: for one of
	// 60, about 51 to 90 is free, with limits near 39 and 210.
	q.Take( any, any.InRange( bar->Length(), 512, 716, 1382, 2048, top->Length() )
			|| any.Test( bar->Length() > Part( 716, q.Width() ) )
			|| any.Take( all, all.Constant( 512 )
				&& all.AtLeast( bar->Length(), 1024, 1536, between( left, right ) ) ) )
		&& q.InRange( between( top, bar ), 665, 870, 1536, 3584, max( right->Length(), left->Length() ), 0, 204 );
}

// Search setups and ratings have the same signature so that both fit the table. The setups leave
// the second argument unnamed and unused.
extern const CNativePatterns Patterns = {
	{ 4361, NativePatternC4361 }, { 4362, NativePatternC4362 }, { 4363, NativePatternC4363 },
	{ 4364, NativePatternC4364 }, { 4365, NativePatternC4365 }, { 4366, NativePatternC4366 },
	{ 4367, NativePatternC4367 }, { 4368, NativePatternC4368 }, { 4369, NativePatternC4369 },
	{ 4370, NativePatternC4370 } };

} // namespace Native::C4361_StemsBetweenBars
