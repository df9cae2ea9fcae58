// A bowl, closed or open to the right (1), a tail that runs down its right side (2), and an accent above them (3).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/TailedBowls.h>

namespace Native::C2101_BowlWithTailAndAccent {

// Prepares the arc search for the bowl. The calls down to SetClockwise apply to both kinds of
// bowl. If SearchBowlAroundHole returns true, the method leaves at once, so the jump limit and the
// stop conditions below are set only for a bowl that was not found that way.
static void NativePatternC2101( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	generator->SetBound( 500 );
	generator->ProcessedSegmentsBound( 50 );
	generator->LocalizeMiddle( s.RelativeRect( 0, 512, 512, 1024 ), CFit().Place( 90 ).Course( 180 ).ShortChain( 0 ) );
	generator->SetStrictness( Part( 133, s.Height() ) );
	generator->SetClockwise();
	if( SearchBowlAroundHole( s, StrokeWidthFromLine( s ) ) ) {
		return;
	}
	// The stop at a branching is added only when the contour found at extremum 135 is taller than
	// 409/1024 of the frame, about two fifths. In a frame 100 high, a contour 30 high leaves the
	// start free to run through a branching.
	if( tools->GetContour( tools->Extremum( 135 ) )->Height() > Part( 409, s.FrameHeight() ) ) {
		generator->BranchingStopAtStart();
	}
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtEnd( -65 );
}

// Rates the bowl by itself. The tests are joined by &&, so the first one that gives false ends the
// chain. The result of the chain is dropped, and whatever it decides has to be recorded through q.
static void NativePatternC2102( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// The larger side is the yardstick, so a wide bowl and a tall one of equal extent get the same
	// allowance: 30 by 40 and 40 by 30 both give 40.
	const TDistance width = bowl->Width(), height = bowl->Height(), size = max( width, height );
	PreferLowRing( q );
	// A closed bowl is finally judged by its internal part alone. An open one must pass the
	// roundness and mouth ratings, and is then tested for a start that is not on its bottom edge.
	q.AtMost( bowl->MaxStrictness(), 51, 307, size, 307 )
		&& q.Test( bowl->MaxJumpLength() < Part( 460, size ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 102, 665, size, 153 )
		&& q.InRange( width, 256, 512, 1536, 3072, height, 614, 409 )
		&& q.AtLeast( height, 204, 409, q.Height(), 819 )
		&& ( bowl->IsCircle() ? q.AtMost( bowl->InternalPartLength(), 614, 921, size, 819 )
			: RateRoundnessOfOpenBowl( q, 870 )
				&& RateMouthOfOpenBowl( q, StrokeWidthFromLine( q ) )
				&& q.Test( bowl->First().y != bowl->Rect().bottom, 307 ) );
}

static void NativePatternC2103( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetTailSearchAlongBowl( s, 358, StrokeWidthFromLine( s ) );
	s.ArcGenerator()->DirectionStopAtEnd( 45 );
}

// Rates the tail by itself. The first two generator ratings stand outside the chain and are made
// whatever the chain decides; the third is reached only when all the tests before it have passed.
static void NativePatternC2104( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	const CImagePoint start = tail->First();
	q.ForGenerator().AtMost( tail->MaxStrictness(), 102, 204, tail->TotalLength(), 102 );
	q.ForGenerator().Test( tail->IsBareEnd( 0 ), 716 );
	// When the tail starts exactly at its extremum 87, the angle test is skipped, because the
	// segment from start to extremum would have no length and so no direction.
	RateCourseOfTail( q, -20, 5 )
		&& ( tail->SourcePointIndex() == tail->FindExtremum( 87 )
			|| q.AngleAtLeast( SafeSegmentAngle( { start, tail->Extremum( 87 ) } ), 5, 35 ) )
		&& q.AtLeast( LowerBy( tail->Bottom(), start ), 102, 358, tail->Height(), 665 )
		&& q.ForGenerator().Test( tail->IsBareStart( 0 ), 921 );
}

// The tail shares one stretch with the bowl, and has something of its own before or behind it.
static bool RateSharedSide( CQualityFrame& q )
{
	// Without an index, q.Arc() is the element being rated; with one, it is an earlier element,
	// numbered as in the comment at the head of the file.
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const TDistance line = q.LineThickness();
	CCalligraphLinearObject* const common = commonPart( tail, bowl );
	const auto isVisible = [&]( CCalligraphArc* part ) {
		return part->TotalLength() + Px( 1 ) >= max( Px( 2 ), Part( 512, line ) );
	};
	CAny any;
	// IsDefined has to come first, since the later tests read the ends and the length of the
	// common part. A common part of at most one pixel skips the anti-curvature test, and one of
	// zero length skips the direction test, as it has no direction. The tests on the side of the
	// tail where the bowl's start and left point lie apply to open bowls only.
	return q.Test( common->IsDefined() )
		&& ( common->TotalLength() <= Px( 1 )
			|| q.Test( tail->GetPartBetween( common->First(), common->Last() )->AntiCurvature() <= line
				|| tail->AntiCurvature() <= line ) )
		&& q.Test( isVisible( tail->GetEndPart( common->Last() ) )
			|| isVisible( tail->GetStartPart( common->First() ) ) )
		&& q.Test( common->NumberOfParts() == 1 )
		&& q.Test( bowl->HasPoint( tail->First() ) || tail->IsBareStart( 2 * line ), 716 )
		&& ( bowl->IsCircle() || ( q.Test( tail->SignedDistanceToPoint( bowl->First() ) >= 0 )
			&& q.Test( tail->SignedDistanceToPoint( bowl->Left() ) >= 0 )
			&& ( !tail->HasPoint( bowl->Last() )
				|| q.AtMost( tail->DistanceTo( bowl->First() ), 512, 819, tail->DistanceTo( bowl->Left() ) ) ) ) )
		&& ( common->TotalLength() <= 0 || q.Take( any,
			any.Direction( SafeSegmentAngle( { common->First(), common->Last() } ), 30, 60, 120, 140, 1024, 0 )
				|| any.AtLeast( RighterBy( tail->Rect().right, bowl->Rect().right ), 102, 204, bowl->Width() ) ) );
}

// Rates the tail against the bowl already found. IsCircle picks the helper for a closed or an open
// bowl, and RateSharedSide is called only if the two arcs have common points; otherwise the tail
// may bend back by no more than the line thickness.
static void NativePatternC2105( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const CImageRect body = RectUnion( bowl->Rect(), tail->Rect() );
	// This is the space left under the lower of the two arcs. It is rated twice in the chain, near
	// the start with bounds 1024 and 3072 and near the end with 2048 and 5120.
	const TDistance line = q.LineThickness(), below = LowerBy( q.Rect().bottom, body.bottom );
	const TDistance size = max( bowl->Width(), bowl->Height() );
	q.AtMost( below, 1024, 3072, line, 614 )
		&& q.Test( Part( 256, bowl->Height() ) <= tail->TotalLength() )
		&& q.AtMost( LowerBy( tail->Bottom(), bowl->Bottom() ), 204, 1024, size, 307 )
		&& q.AtLeast( LowerBy( bowl->Bottom(), tail->First() ), 0, 102, bowl->Height(), 102 )
		&& q.AtLeast( RighterBy( tail->Extremum( 177 ), bowl->Extremum( 177 ) ), 512, 1536, StrokeWidthFromLine( q ),
			409 )
		&& q.InRange( tail->TotalLength(), 51, 153, 819, 1536, bowl->TotalLength(), 102, 215 )
		&& q.AtMost( LowerBy( bowl->Bottom(), tail->Bottom() ), 307, 614, bowl->Height() )
		&& q.AtMost( LowerBy( bowl->Rect().top, tail->Rect().top ), 409, 1024, size, 409 )
		&& ( bowl->IsCircle() ? RateTailOutsideRing( q ) : RateTailOutsideOpenBowl( q, line ) )
		&& ( hasCommonPoints( bowl, tail ) ? RateSharedSide( q ) : q.Test( tail->AntiCurvature() <= line ) )
		&& RateStartOfTail( q, line )
		&& q.AtLeast( RighterBy( tail->Extremum( 175 ), bowl->Extremum( 175 ) ), 256, 512, bowl->Width(), 716 )
		&& RateCommonBase( q, bowl, 70, 102 )
		&& ( bowl->IsCircle() || RateTailAtOpenBowl( q ) )
		&& q.AtMost( below, 2048, 5120, line, 307 )
		&& q.AtMost( distanceBetweenHypotheses( bowl, tail ), 102, 614, max( tail->Height(), bowl->Height() ), 614 );
}

static void NativePatternC2106( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// One band, the full width and the upper 307/1024 of the height, limits both the middle and
	// the start of the accent.
	const CImageRect top = s.RelativeRect( 0, 0, 1024, 307 );
	generator->LocalizeMiddle( top, CFit().Place( -90 ).Course( 60 ) );
	generator->LocalizeStartByChainEnd( top );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 120 );
	generator->SetMaxJump( 2 * s.LineThickness() );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC2107( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const TDistance length = accent->Length(), line = q.LineThickness(), bend = max( Part( 204, length ), line );
	q.AtMost( length, 819, 1228, q.Height(), 307 )
		&& ( length > 5 * line
			? q.AtMost( accent->RightLinearity(), 2048, 4096, bend, 512 )
				&& q.AtMost( accent->LeftLinearity(), 1024, 2560, bend, 204 )
			: q.AtMost( accent->LeftLinearity() + accent->RightLinearity(), 1536, 4096, line, 409 ) )
		&& q.AtMost( LowerBy( accent->SafeRect().top, q.Rect().top ), 0, 204, q.Height(), 819 )
		&& q.Direction( accent->Angle(), 0, 20, 170, 210, 819, 307 )
		&& q.Test( accent->IsBareStart( Part( 2560, line ) ), 819 )
		&& q.Test( accent->IsBareEnd( line ), 921 )
		&& q.AtMost( accent->WhiteSegmentsLength(), 512, 1536, max( Part( 307, length ), line ), 409 );
}

// Rates the accent against the bowl (1) and the tail (2). An accent whose end lies on either arc
// has its length rated by AtLeast; a free one only has to be longer than three quarters of the
// line thickness, for example more than 6 for a line of 8. Its start may not lie on the bowl, nor
// its end on the end point of an open bowl.
static void NativePatternC2108( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 ), tail = q.Arc( 2 );
	const CImagePoint end = accent->Last();
	const auto last = accent->DestPointIndex();
	const TDistance length = accent->Length();
	// The accent's height and sideways position are measured from this union, so a tail that rises
	// above the bowl raises the level the accent must clear.
	const CImageRect body = RectUnion( tail->Rect(), bowl->Rect() );
	( bowl->HasPoint( end ) || tail->HasPoint( end ) ? q.AtLeast( length, 1024, 2048, q.LineThickness(), 307 )
			: q.Test( length > Part( 768, q.LineThickness() ) ) )
		&& q.Test( bowl->IsCircle() || last != bowl->DestPointIndex() )
		&& q.Test( !bowl->HasPoint( accent->First() ) )
		&& q.AtMost( length, 819, 2048, max( preciseDistance( bowl->Chord() ), tail->Height(), body.DiagonalLength() ),
			614 )
		&& q.AtLeast( length, 51, 102, max( tail->Height(), bowl->Height() ) )
		&& q.AtLeast( LowerBy( body.top, accent->SafeRect().top ), 0, 204, SafeRectHeight( body ), 204 )
		&& q.AtLeast( LowerBy( body.top, accent->SafeRect().bottom ), -921, -512, SafeRectHeight( body ), 307 )
		&& q.AtMost( RighterBy( accent->SafeRect().right, body.right ), 1024, 2048, body.Width(), 204 )
		&& q.AtMost( RighterBy( body.left, accent->SafeRect().left ), 1024, 2048, body.Width(), 409 )
		&& RateJointsOfAccent( q )
		&& ( !bowl->HasPoint( end ) || ( q.Test( IsInSector( accent->Angle(), 45, 170 ) )
			&& q.Constant( 716 )
			&& q.Test( bowl->IsCircle() || last != bowl->SourcePointIndex(), 512 ) ) )
		&& RateAccentOnRiseOfTail( q );
}

// The handlers are static, so this table is the only way to reach them from outside; keep each
// number beside its own handler. Entry 2109 has no handler here and refers to pattern 1566.
extern const CNativePatterns Patterns = {
	{ 2101, NativePatternC2101 }, { 2102, NativePatternC2102 }, { 2103, NativePatternC2103 },
	{ 2104, NativePatternC2104 }, { 2105, NativePatternC2105 }, { 2106, NativePatternC2106 },
	{ 2107, NativePatternC2107 }, { 2108, NativePatternC2108 }, { 2109, SameAs( 1566 ) } };

} // namespace Native::C2101_BowlWithTailAndAccent
