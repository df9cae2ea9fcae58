// A printed comb of three stems with a tail: the left stem (1), the base (2), the middle stem (3), the tail (4, an arc)
// and the right stem (5). Variable 0 is the line thickness, 1 the foot of the left stem.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/CombStrokes.h>

namespace Native::C1342_ThreeStemsWithTail {

// Finds and rates the five strokes of the comb in the order of their numbers, with a setup
// function to steer the generator and quality functions to rate what it proposes. The tail is
// sought before the right stem: both are tied to the end of the base, and the rating of the right
// stem then decides whether stem, tail and base fit together at that corner. Functions that
// compare strokes read the earlier ones by number, so renumbering a stroke means changing these
// lookups too.
static void NativePatternC1343( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	LocalizeLeftStem( s, -125, 135 );
	SetCombStroke( s, 100, s.Width() );
	s.SegmentGenerator()->SetEndIndent( Part( 102, s.Height() ) );
}

// ---- The base ----

static void NativePatternC1346( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( s.Vars().Point( 1 ),
		s.At( s.Tools()->VectorExtremumInRect( s.Rect().BottomHalf(), 30 ) ) );
	// Besides being defined and wider than half the rectangle, the path must be fairly straight,
	// with a linearity sum under a quarter. A bent path is dropped, and the base is then sought at
	// the left stem.
	if( way->IsDefined() && way->Width() > Part( 512, s.Width() ) && LinearitySum( way ) < Ratio( 256 ) ) {
		LocalizeSegmentOnWay( s, way );
	} else {
		LocalizeBaseAtLeftStem( s );
	}
	SetCombStroke( s, 0, s.Width() );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->BranchingStopAtEnd();
}

static void NativePatternC1347( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto base = q.Segment();
	// This rating goes to the generator and its result is dropped. The chain below rates the same
	// base again with limits of its own, and only that chain can stop early.
	RateBothDeviations( q.ForGenerator(), base, 0, 358, 512 );
	// Bending to the two sides is limited separately before both are rated together, and the left
	// side has the lower first limit: for a base of 200 about 30 against 40.
	q.AtMost( base->LeftLinearity(), 153, 307, base->Length(), 153 )
		&& q.AtMost( base->RightLinearity(), 204, 307, base->Length(), 102 )
		&& RateBothDeviations( q, base, 179, 358, 102 )
		&& q.Direction( base->Angle(), -60, -30, 30, 60, 307, 307 );
}

static void NativePatternC1348( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment(), stem = q.Segment( 1 );
	// The last test keeps the end of the base from climbing towards the top of the left stem. With
	// a stem 100 high, the limits for its depth below that top are about 25 and 65.
	q.InRange( base->Length(), 256, 512, 4096, 4096, stem->Length(), 0, 1024 )
		&& q.Direction( AngleClockWise( base->Angle(), stem->Angle() ), 30, 30, 137, 137, 1024 )
		&& q.InRange( RighterBy( base->First(), stem->Last() ), -337, -337, 512, 512, stem->Height(), 1024, 1024 )
		&& q.InRange( LowerBy( base->First(), stem->Last() ), -307, -307, 512, 512, stem->Height(), 1024, 1024 )
		&& q.AtLeast( LowerBy( base->Last(), stem->First() ), 256, 665, stem->Height(), 307 );
}

// ---- The middle stem ----

static void NativePatternC1349( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd(
		newRect2( s.Segment( 2 )->GetMiddlePoint( Ratio( 512 ) ), Part( 256, s.Width() ), Part( 337, s.Height() ) ) );
	// The top must be a free end in the upper half, in a band around the centre: about 30 to 70 in
	// a width of 100. This keeps the search off the tops of the outer stems.
	generator->LocalizeStartByBareChainEnd( Region( s, 307, 0, 716, 512 ) );
	SetCombStroke( s, 100, s.Width() );
	generator->BranchingStopAtEnd();
}

static void NativePatternC1350( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	CAny any;
	// Either way of being straight will do. The second one measures the summed deviation against
	// the line thickness, not the length: with a thickness of 6 the sum must stay under 9.
	q.Take( any, RateBothDeviations( any, stem, 153, 256, 256 )
			|| any.Test( stem->LeftLinearity() + stem->RightLinearity() < Part( 1536, q.LineThickness() ) ) )
		&& q.Direction( stem->Angle(), 40, 56, 138, 150 )
		&& q.Test( stem->IsBareStart( q.LineThickness() ), 512 );
}

static void NativePatternC1351( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), left = q.Segment( 1 ), base = q.Segment( 2 );
	const CImagePoint foot = stem->Last();
	const TDistance length = stem->Length(), leftLength = left->Length();
	// A foot that projects beyond the end of the base fails at once. Its signed distance to the
	// base is negative above it; with a left stem of 200 and a middle stem of 120 the limits are
	// about -100, -20, 39 and 60. The plain distance is tested as well, and must be less than the
	// length of the stem.
	q.Test( ProjectionPointToSegment( foot, base->GetSegment() ) < Ratio( 1024 ) )
		&& q.Test( !hasCommonPoints( stem, left ) )
		&& RateFootInMiddle( q )
		&& q.InRange( DistanceFromPointToSegment( foot, base->GetSegment() ), Part( -512, leftLength ),
			Part( -102, leftLength ), Part( 337, length ), Part( 512, length ), 307 )
		&& q.Test( base->DistanceTo( foot ) < length )
		&& q.InRange( length, 204, 358, 2048, 2048, leftLength, 317, 307 )
		&& q.InRange( DistanceFromPointToSegment( stem->First(), left->GetSegment() ), -921, -921, -102, -102,
			base->Width(), 307 )
		&& RateParallelToLeftStem( q );
}

// ---- The tail ----

static void NativePatternC1352( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The tail starts at the end of the base hypothesis, so the base must be settled first. It has
	// to run out to a free end in the lower right quarter.
	generator->LocalizeStartByHypothesisEnd( s.Segment( 2 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 512, 1024, 1024 ) );
	SetCombTail( s, 0 );
}

static void NativePatternC1353( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Angles grow downwards here, with 0 pointing right and 90 straight down, so 10 to 170 lets
	// through only a tail that runs down.
	q.Direction( TangentAngle( q.Arc() ), 10, 10, 170, 170, 1024, 1024 ) && RateCombTailShape( q );
}

// It leaves the base right of the middle stem, and is longer than what sticks out at the left corner.
static void NativePatternC1354( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Linear();
	const auto left = q.Segment( 1 ), base = q.Segment( 2 ), middle = q.Segment( 3 );
	// The last two conditions apply only where the strokes overrun each other at the left corner.
	// The piece of the left stem past the start of the base, or of the base before the foot of the
	// stem, is then measured against the tail: for a tail of 40 the limits are 20 and 40.
	q.Test( base->HasPoint( tail->First() ) || !hasCommonPoints( tail, base ) )
		&& q.Test( !hasCommonPoints( tail, middle ) )
		&& q.Test( RighterBy( tail->First(), middle->Last() ) >= 0 )
		&& q.Test( !base->HasPoint( tail->Last() ) )
		&& ( !left->HasPoint( base->First() )
			|| q.AtMost( left->GetEndPart( base->First() )->Length(), 512, 1024, tail->TotalLength(), 307 ) )
		&& ( !base->HasPoint( left->Last() )
			|| q.AtMost( base->GetStartPart( left->Last() )->Length(), 512, 1024, tail->TotalLength(), 307 ) );
}

// ---- The right stem ----

static void NativePatternC1355( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The foot is tied to the end of the base, the same point from which C1352 starts the tail.
	// The top is sought in the upper half, right of the first quarter.
	generator->LocalizeEndByHypothesisEnd( s.Segment( 2 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 256, 0, 1024, 512 ) );
	SetCombStroke( s, 100, s.Width() );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->BranchingStopAtEnd();
}

static void NativePatternC1356( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBothDeviations( q, q.Segment(), 153, 307, 204 ) && RateStemDirection( q );
}

// It stands beside the middle stem; the tail starts at its foot, is small, and does not merely prolong it.
static void NativePatternC1357( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), left = q.Segment( 1 ), base = q.Segment( 2 ), middle = q.Segment( 3 );
	const auto tail = q.Arc( 4 );
	const TDistance length = stem->Length();
	CAny any;
	// The stem is first rated against the other stems and the base alone. If that fails, the
	// function returns before the tail is looked at. A common part of stem and base is formed only
	// after they are known to touch and the base is known to run on well past the foot.
	if( !( q.Take( any, any.InRange( RighterBy( stem->Last(), middle->Last() ), 102, 204, 1638, 4096,
			SafeSegmentWidth( { left->Last(), middle->Last() } ) ) || any.Constant( 204 ) )
		&& q.Test( !hasCommonPoints( stem, middle ) )
		&& RateFootOnBase( q )
		&& q.InRange( length, 128, 256, 1024, 2048, middle->Length() + left->Length() )
		&& q.Test( DistanceFromPointToSegment( stem->First(), middle->GetSegment() ) < Part( -102, middle->Width() ) )
		&& RateParallelToLeftStem( q )
		&& ( DistanceBetweenPoints( base->Last(), stem->Last() ) < Part( 307, base->Length() )
			|| !hasCommonPoints( stem, base )
			|| RateBaseThroughJoint( q, base, commonPart( stem, base ) ) )
		&& q.AtLeast( DistanceBetweenPoints( middle->First(), stem->First() ), 1024, 1536, q.Vars().Distance( 0 ),
			512 ) ) )
	{
		return;
	}

	const CImagePoint root = tail->First();
	// A positive shift means that the tail starts to the right of the stem foot, a negative one to
	// the left; the gap has no direction.
	const TDistance shift = RighterBy( root, stem->Last() ), gap = DistanceBetweenPoints( stem->Last(), root );
	const TDistance longer = max( length, base->Length() );
	const CImageRect others = RectUnion( left->Rect(), base->Rect(), middle->Rect() );
	const TDistance othersHeight = SafeRectHeight( others );
	// This height includes the right stem, while othersHeight leaves it out. The tests below use
	// both, so the two are not interchangeable.
	const TDistance height = SafeRectHeight( RectUnion( others, stem->Rect() ) );
	// The tail prolongs the stem when it starts within about 7 of it, for a thickness of 10, and
	// its chord turns less than 5 degrees from the stem. The angle is worked out only for a tail
	// that starts that close.
	const auto prolongsStem = [&] {
		return stem->DistanceTo( root ) < Part( 716, q.Vars().Distance( 0 ) )
			&& IsAngleLess( abs( AngleClockWise( stem->Angle(), SafeSegmentAngle( { root, tail->Last() } ) ) ), 5 );
	};
	// The tail may start only slightly left of the foot but well to the right of it: with a stem
	// of 100 and a base of 200, about 5 to the left and 120 to the right.
	q.Test( -shift <= Part( 51, length ) )
		&& q.Test( shift <= Part( 614, longer ), 256 )
		&& q.Take( any, any.AtMost( DistanceBetweenPoints( base->Last(), root ), 307, 409, longer )
			|| any.AtMost( gap, 102, 204, length, 512 ) )
		&& q.AtMost( RighterBy( tail->Right(), root ), 460, 614, max( SafeRectWidth( others ), othersHeight ), 1024 )
		&& q.Test( RighterBy( tail->Left(), left->Last() ) >= 0 )
		&& q.Take( any, any.InRange( LowerBy( base->Last(), root ), Part( -204, height ), Part( -204, height ),
				Part( 512, othersHeight ), Part( 512, othersHeight ), 1024, 1024 )
			|| any.Test( gap < Part( 102, length ) ) )
		&& q.InRange( tail->Rect().DiagonalLength(), 102, 163, 1536, 1536, height, 409, 1024 )
		&& q.Test( shift > Part( 102, length ) || tail->LeftDimentionlessLinearity() > Ratio( 102 )
			|| ( tail->IsBareEnd( 0 )
				&& DistanceFromPointToLine( tail->Last(), base->GetLine() ) > Part( 51, length ) ) )
		&& q.Test( stem->HasPoint( root ) || !hasCommonPoints( tail, stem ) )
		&& q.Test( !prolongsStem(), 512 )
		&& q.Test( LowerBy( root, stem->GetSegment().Middle() ) > Px( 1 ) );
}

// Pattern 1344 borrows 1318 from the comb without a tail. That function reads only the current
// stroke, so it fits here, but a change to it changes both combs.
extern const CNativePatterns Patterns = {
	{ 1342, SameAs( 1268 ) }, { 1343, NativePatternC1343 }, { 1344, SameAs( 1318 ) }, { 1345, SameAs( 1271 ) },
	{ 1346, NativePatternC1346 }, { 1347, NativePatternC1347 }, { 1348, NativePatternC1348 },
	{ 1349, NativePatternC1349 }, { 1350, NativePatternC1350 }, { 1351, NativePatternC1351 },
	{ 1352, NativePatternC1352 }, { 1353, NativePatternC1353 }, { 1354, NativePatternC1354 },
	{ 1355, NativePatternC1355 }, { 1356, NativePatternC1356 }, { 1357, NativePatternC1357 },
	{ 1358, SameAs( 1285 ) } };

} // namespace Native::C1342_ThreeStemsWithTail
