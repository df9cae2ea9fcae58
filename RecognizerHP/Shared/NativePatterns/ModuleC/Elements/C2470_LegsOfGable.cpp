// The left (1) and the right leg (2) of a gable that reaches the top of the character and has an addition below.
#include "CharacterRegions.h"
#include "SlantedLegs.h"
#include <NativePatterns/Kit/NativeTable.h>

// Finds the two slanted legs of a gable in turn: the left one is searched, rated by itself and
// then against the outline; the right one is searched from the left, rated by itself and then
// against it. Setup functions narrow a segment generator, and rating functions chain tests with
// &&, so the first false one ends the chain. Sizes are parts of 1024 of some scale: Part( 256, 200
// ) is 50. Angles grow clockwise from the right, so 120 points down to the left and 60 down to the
// right.
static void NativePatternC2470( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByDirection( Band( s, 0, 512 ), -150 );
	generator->LocalizeEndByDirection( Band( s, 409, 1024 ), 120, CFit().Place( 150 ).Course( 120 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 120 );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->BranchingStopAtStart();
}

static void NativePatternC2471( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto leg = q.Segment();
	const TDistance height = q.Height();
	q.ForGenerator().AtMost( LowerBy( leg->SafeRect().top, q.Rect().top ), 0, 512, height, 512 );
	if( !( RateFootOfLeftLeg( q ) && q.Test( leg->Height() > Part( 256, height ) ) ) ) {
		return;
	}
	CAny any;
	q.ForGenerator().AtLeast( leg->Height(), 256, 614, height );
	const CImagePoint peak = q.At( q.Tools()->VectorExtremumInRect( Band( q, 0, 409 ), -110 ) );
	// Constant is the fallback of the pair: it is tried when the start lies too far below the
	// peak, so a low start does not by itself leave both alternatives false.
	q.ForGenerator().Take( any, any.AtMost( LowerBy( leg->First(), peak ), 0, 409, height ) || any.Constant( 512 ) );
	RateCourseOfLeftLeg( q );
}

// The leg reaches from the top of the outline to its lower left corner.
static void NativePatternC2472( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto leg = q.Linear();
	CImageTools* const tools = q.Tools();
	// The top is compared for a single contour only; with several, the highest point may belong to
	// another contour. In a frame 200 high, the leg may then start just under 66 below the top.
	q.Test( tools->NumberOfContours( q.LineThickness() ) != 1
		|| HigherBy( tools->ExtremumInRect( q.Frame(), -90 ), leg->First() ) <= Part( 337, q.FrameHeight() ), 307 );
	q.Test( RighterBy( leg->Last(), tools->ExtremumInRect( q.Frame(), 120 ) ) <= Part( 337, q.FrameWidth() ), 307 );
}

static void NativePatternC2473( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->SetBound( 200 );
	// The right leg may share ink with the left one and, as set below, start at its head. Without
	// the unlocking, a common apex would stay reserved for the left leg.
	generator->RemoveImageLock( left );
	generator->LocalizeStartByDirection( Band( s, 0, 512 ), -30, CFit( 921 ).Place( 30 ).Course( -70 ) );
	generator->LocalizeStartByHypothesisStart( left );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 60 );
	generator->BranchingStopAtEnd();
	generator->SetEndIndent( Part( 25, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
}

static void NativePatternC2474( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto leg = q.Segment();
	RateFootOfRightLeg( q )
		&& q.Test( leg->Length() > Part( 256, q.Height() ) )
		&& q.ForGenerator().AtLeast( leg->Length(), 256, 819, q.Height() )
		&& RateCourseOfRightLeg( q );
}

static void NativePatternC2475( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto right = q.Segment(), left = q.Segment( 1 );
	q.ForGenerator().AtMost( LowerBy( right->SafeRect().bottom, left->SafeRect().bottom ), 0, 614, q.Height(), 512 );

	CCalligraphLinearObject* const common = commonPart( left, right );
	// Whichever middle is lower is measured against the other leg. For legs drawn downwards the
	// signed distance is positive on their left, so both branches demand that the right leg stays
	// on the right.
	const CImagePoint middle = right->GetMiddlePoint( Ratio( 512 ) ), leftMiddle = left->GetMiddlePoint( Ratio( 512 ) );
	const TDistance heads = DistanceBetweenPoints( left->First(), right->First() );
	const TDistance height = max( right->Height(), left->Height() );
	// Legs that touch must do so at a head of one of them. Both flags hold when the heads
	// coincide; the distance between the heads is then checked against both lengths.
	const bool startsOnLeft = left->HasPoint( right->First() ), passesLeftStart = right->HasPoint( left->First() );
	( !common->IsDefined() || q.AtMost( common->TotalLength(), 512, 819, min( right->Length(), left->Length() ), 307 ) )
		&& q.Test( numberOfIntersections( left, right ) <= 1 )
		&& q.Test( !left->HasPoint( right->Last() ) )
		&& q.Test( !right->HasPoint( left->Last() ) )
		&& q.Test( middle.y > leftMiddle.y ? left->SignedDistanceToPoint( middle ) < 0
			: right->SignedDistanceToPoint( leftMiddle ) > 0 )
		&& ( hasCommonPoints( left, right )
			? q.Test( startsOnLeft || passesLeftStart )
				&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -5, 10, 150, 170 )
				&& ( !startsOnLeft || q.AtMost( heads, 409, 819, left->Length() ) )
				&& ( !passesLeftStart || q.AtMost( heads, 409, 819, right->Length() ) )
			: q.Test( heads < height )
				&& q.Test( IsAngleMore( AngleClockWise( right->Angle(), left->Angle() ), -20 ) ) )
		&& q.AtMost( LowerBy( right->First(), left->First() ), 512, 768, left->Height() )
		&& q.AtMost( LowerBy( left->First(), right->First() ), 512, 768, right->Height() )
		&& q.Test( LowerBy( right->Last(), left->Last() ) < Part( 614, height ) )
		&& q.Test( LowerBy( left->Last(), right->Last() ) < Part( 512, height ) )
		&& q.InRange( left->Length(), 307, 614, 2048, 3072, right->Length() );
}

NATIVE_PATTERNS( C2470_LegsOfGable,
	{ 2470, NativePatternC2470 }, { 2471, NativePatternC2471 }, { 2472, NativePatternC2472 },
	{ 2473, NativePatternC2473 }, { 2474, NativePatternC2474 }, { 2475, NativePatternC2475 } )
