// A printed comb of three stems: the left one (1), the base (2), the middle (3) and the right one (4). Variable 0 is
// the line thickness, 1 the foot of the left stem.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CombStrokes.h>

namespace Native::C1317_ThreeStems {

// Describes the comb to the recognizer stroke by stroke: a setup function steers the generator
// that proposes a stroke, and quality functions rate the proposal, alone or against the strokes
// numbered before it. Setup and rating share no variables here; they meet in the program state,
// opened through a CSetupFrame or a CQualityFrame. The order of the strokes matters, since later
// functions look up earlier ones by number: the base starts from the stem foot in variable 1, the
// middle stem is sought at the base, and the right stem is rated against all three.
static void NativePatternC1317( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	LocalizeLeftStem( s, -125, 135 );
	SetCombStroke( s, 100, s.Width() );
	s.SegmentGenerator()->SetEndIndent( Part( 51, s.Height() ) );
}

static void NativePatternC1318( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The result of this rating is dropped, so it cannot cut short the chain below, which ends at
	// the first test that returns false.
	q.ForGenerator().AtMost( RighterBy( stem->First(), q.Rect().left ), 0, 1024, q.Width(), 512 );
	RateLeftStemBends( q )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& RateStemDirection( q );
}

// ---- The base ----

static void NativePatternC1320( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	const CImageRect rect = s.Rect();
	const CImagePoint left = s.Vars().Point( 1 );
	const CImagePoint right = s.At( s.Tools()->VectorExtremumInRect( rect.BottomHalf(), 35 ) );
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( left, right );
	// The path is taken for the base only if it spans more than half the width and both its ends
	// lie low: in a rectangle 100 high, 614 / 1024 puts the limit about 60 below the top.
	// IsDefined() stays first so that an undefined path is not asked for its width.
	if( way->IsDefined()
		&& way->Width() > Part( 512, s.Width() )
		&& LowerBy( left, rect.top ) > Part( 614, s.Height() )
		&& LowerBy( right, rect.top ) > Part( 614, s.Height() ) )
	{
		LocalizeSegmentOnWay( s, way );
	} else {
		LocalizeBaseAtLeftStem( s );
	}
	SetCombStroke( s, 0, s.Width() );
	s.SegmentGenerator()->SetEndIndent( Part( 102, s.Height() ) );
}

static void NativePatternC1321( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto base = q.Segment();
	RateBothDeviations( q, base, 153, 358, 102 ) && q.Direction( base->Angle(), -60, -60, 60, 60, 1024, 1024 );
}

static void NativePatternC1322( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment(), stem = q.Segment( 1 );
	q.InRange( base->Length(), 256, 512, 4096, 4096, stem->Length(), 0, 1024 )
		&& q.Direction( AngleClockWise( base->Angle(), stem->Angle() ), 30, 30, 137, 150, 1024 )
		&& q.InRange( RighterBy( base->First(), stem->Last() ), -337, -337, 512, 512, stem->Height(), 1024, 1024 )
		&& q.InRange( LowerBy( base->First(), stem->Last() ), -307, -307, 512, 512, stem->Height(), 1024, 1024 );
}

// ---- The middle stem ----

static void NativePatternC1323( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd(
		newRect2( s.Segment( 2 )->GetMiddlePoint( Ratio( 512 ) ), Part( 256, s.Width() ), Part( 337, s.Height() ) ) );
	SetCombStroke( s, 100, s.Width() );
}

static void NativePatternC1324( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBothDeviations( q, q.Segment(), 102, 256, 0 ) && RateStemDirection( q );
}

static void NativePatternC1325( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), left = q.Segment( 1 ), base = q.Segment( 2 );
	// Distances to the base are signed and negative above it, so the foot may stop short by half
	// the left stem but overshoot by only a third of its own length. With a left stem of 200 and a
	// middle stem of 120 the limits are -100 and about 39. They are scaled by different lengths,
	// so the range test gets them ready made, without a common scale.
	const TDistance above = -Part( 512, left->Length() ), below = Part( 337, stem->Length() );
	q.Test( !hasCommonPoints( left, stem ) )
		&& RateFootInMiddle( q )
		&& q.InRange( DistanceFromPointToSegment( stem->Last(), base->GetSegment() ), above, above, below, below,
			1024, 1024 )
		&& q.InRange( stem->Length(), 204, 358, 2048, 2048, left->Length(), 0, 1024 )
		&& q.InRange( DistanceFromPointToSegment( stem->First(), left->GetSegment() ), -1024, -1024, -102, -102,
			base->Width(), 1024, 1024 )
		&& RateParallelToLeftStem( q );
}

// ---- The right stem ----

static void NativePatternC1326( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto base = s.Segment( 2 );
	generator->LocalizeEndByChainEnd( newRect2( base->Last(), Part( 512, s.Width() ), Part( 337, s.Height() ) ) );
	generator->LocalizeEndByHypothesisEnd( base );
	SetCombStroke( s, 100, s.Width() );
	generator->BranchingStopAtEnd();
}

static void NativePatternC1327( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBothDeviations( q, q.Segment(), 102, 276, 204 ) && RateStemDirection( q );
}

static void NativePatternC1328( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), left = q.Segment( 1 ), base = q.Segment( 2 ), middle = q.Segment( 3 );
	// The length limits stay in order because both is at most 2 * longer, which keeps the third
	// limit within 1.75 * longer and so under the fourth. For stems of 100 and 80 they are about
	// 27, 59, 172 and 200. The gap between the first two feet is the unit for the gap to the
	// third: with feet 100 apart the limits are about 10, 20, 160 and 400.
	const TDistance both = left->Length() + middle->Length(), longer = max( left->Length(), middle->Length() );
	q.InRange( RighterBy( stem->Last(), middle->Last() ), 102, 204, 1638, 4096,
			SafeSegmentWidth( { left->Last(), middle->Last() } ) )
		&& q.Test( !hasCommonPoints( middle, stem ) )
		&& RateFootOnBase( q )
		&& q.InRange( stem->Length(), Part( 153, both ), Part( 337, both ), Part( 1536, longer ) + Part( 128, both ),
			2 * longer, 179 )
		&& q.Test( DistanceFromPointToSegment( stem->First(), middle->GetSegment() ) < Part( -102, middle->Width() ) )
		&& RateParallelToLeftStem( q )
		&& ( DistanceBetweenPoints( base->Last(), stem->Last() ) < Part( 307, base->Length() )
			|| !hasCommonPoints( base, stem )
			|| RateBaseThroughJoint( q, base, commonPart( base, stem ) ) )
		&& q.AtLeast( DistanceBetweenPoints( middle->First(), stem->First() ), 1024, 1536, q.LineThickness(), 512 );
}

// The functions are static, so other files reach them only through this table. The extern is
// needed because a const at namespace scope is otherwise local to its file.
extern const CNativePatterns Patterns = {
	{ 1317, NativePatternC1317 }, { 1318, NativePatternC1318 }, { 1319, SameAs( 1195 ) },
	{ 1320, NativePatternC1320 }, { 1321, NativePatternC1321 }, { 1322, NativePatternC1322 },
	{ 1323, NativePatternC1323 }, { 1324, NativePatternC1324 }, { 1325, NativePatternC1325 },
	{ 1326, NativePatternC1326 }, { 1327, NativePatternC1327 }, { 1328, NativePatternC1328 } };

} // namespace Native::C1317_ThreeStems
