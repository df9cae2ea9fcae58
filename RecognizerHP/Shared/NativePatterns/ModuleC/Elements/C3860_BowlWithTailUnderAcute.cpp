// A bowl (1), closed or nearly so, a tail (2) down its right side, and an accent above them. Variable 0 is the
// thickness of the line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/TailedBowls.h>

namespace Native::C3860_BowlWithTailUnderAcute {

// Sets up and rates the search for a letter of three elements, taken in the order bowl, tail,
// accent. Each element has a setup function that bounds its generator, a function that rates a
// candidate alone and one that rates it against the elements taken before it, which are reached by
// number. The setup of the bowl stores variable 0, which the functions of the tail and the accent
// read, so it has to run first. Limits are given in 1024ths of some measure, and a chain of &&
// ends at the first rating that reports false.
static void NativePatternC3860( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	generator->SetBound( 500 );
	generator->ProcessedSegmentsBound( 50 );
	// The middle of the bowl is sought in the lower left quarter: 0 to 512 across and 512 to 1024
	// down.
	generator->LocalizeMiddle( s.RelativeRect( 0, 512, 512, 1024 ), CFit().Place( 180 ).Course( 90 ).ShortChain( 0 ) );
	generator->SetStrictness( Part( 133, s.Height() ) );
	generator->SetClockwise();
	// The variable is set before the early return below, because the tail and the accent need it
	// whichever way the bowl is searched.
	s.Vars().Set( 0, s.LineThickness() );
	// When the helper takes over the search, the remaining settings, which serve the ordinary
	// search, are not applied.
	if( SearchBowlAroundHole( s, s.LineThickness() ) ) {
		return;
	}
	// Only an outline of more than about two fifths of the frame height brings in the stop at
	// branches: over 39 pixels in a frame of 100.
	if( tools->GetContour( tools->Extremum( 135 ) )->Height() > Part( 409, s.FrameHeight() ) ) {
		generator->BranchingStopAtStart();
	}
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
}

static void NativePatternC3861( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferLowRing( q );
}

static void NativePatternC3862( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	// The larger side is the unit, so a narrow or flat bowl is not held to limits taken from its
	// short side. A bowl of 30 by 50 may have jumps of up to about 22 pixels.
	const TDistance size = max( bowl->Width(), bowl->Height() );
	// The shape is rated first, and then the two kinds of bowl part ways. A closed one is rated by
	// the length of its internal part, an open one by its roundness, its mouth and whether it
	// starts at its very bottom. The inner limits of the width are half and one and a half times
	// the height, so 20 to 60 pixels for a height of 40.
	q.AtMost( bowl->MaxStrictness(), 51, 307, size, 307 )
		&& q.Test( bowl->MaxJumpLength() < Part( 460, size ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 102, 665, size, 153 )
		&& q.InRange( bowl->Width(), 256, 512, 1536, 3072, bowl->Height(), 614, 409 )
		&& q.AtLeast( bowl->Height(), 204, 409, q.Height(), 819 )
		&& ( bowl->IsCircle() ? q.AtMost( bowl->InternalPartLength(), 614, 921, size, 819 )
			: RateRoundnessOfOpenBowl( q, 870 )
				&& RateMouthOfOpenBowl( q, q.Vars().Distance( 0 ) )
				&& q.Test( bowl->SafeRect().bottom != bowl->First().y, 307 ) );
}

static void NativePatternC3863( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The thickness comes from variable 0, not from a new measurement, so the tail is searched
	// with the same value that the bowl stored.
	SetTailSearchAlongBowl( s, 358, s.Vars().Distance( 0 ) );
	s.ArcGenerator()->DirectionStopAtEnd( 45 );
}

static void NativePatternC3864( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	// These two ratings stand outside the chain, so their result does not stop the tests that
	// follow.
	q.ForGenerator().AtMost( tail->MaxStrictness(), 102, 204, tail->TotalLength(), 102 );
	q.ForGenerator().Test( tail->IsBareEnd( 0 ), 716 );
	// A tail may start at its own foot. The segment between the two points then has no direction,
	// which is why the angle is rated only when they differ.
	const CImagePoint foot = tail->Extremum( 87 );
	RateCourseOfTail( q, -20, 5 )
		&& ( tail->First() == foot || q.AngleAtLeast( SafeSegmentAngle( { tail->First(), foot } ), 5, 35 ) )
		&& q.AtLeast( LowerBy( tail->Bottom(), tail->First() ), 102, 358, tail->Height(), 665 )
		&& q.ForGenerator().Test( tail->IsBareStart( 0 ), 921 );
}

// The tail shares one stretch with the bowl, and has a part of its own.
static bool RateTailAlongBowl( CQualityFrame& q )
{
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	CCalligraphLinearObject* const common = commonPart( tail, bowl );
	const TDistance line = q.Vars().Distance( 0 );
	// The pixel added to the length lets a part be one pixel short of the line. With a line of 6
	// pixels a part of 5 is enough, and with a line of 1 pixel a part of 1.
	const auto isLong = [&]( CCalligraphArc* part ) { return part->TotalLength() + Px( 1 ) >= max( Px( 2 ), line ); };
	CAny any;
	// The shared stretch is tested for existence before anything is measured on it. A stretch of
	// up to one pixel skips the test of backward bending, and a longer one passes if either the
	// stretch or the whole tail bends back by no more than the line. The tail's own part may lie
	// before or after the stretch. The tests against the start and the left side of the bowl are
	// left out for a closed one.
	return q.Test( common->IsDefined() )
		&& ( common->TotalLength() <= Px( 1 )
			|| q.Test( tail->GetPartBetween( common->First(), common->Last() )->AntiCurvature() <= line
				|| tail->AntiCurvature() <= line ) )
		&& q.Test( isLong( tail->GetEndPart( common->Last() ) ) || isLong( tail->GetStartPart( common->First() ) ) )
		&& q.Test( common->NumberOfParts() == 1 )
		&& ( bowl->HasPoint( tail->First() ) || q.Test( tail->IsBareStart( 2 * line ), 716 ) )
		&& ( bowl->IsCircle()
			|| ( q.Test( tail->SignedDistanceToPoint( bowl->First() ) >= 0 )
				&& q.Test( tail->SignedDistanceToPoint( bowl->Left() ) >= 0 )
				&& ( !tail->HasPoint( bowl->Last() )
					|| q.AtMost( tail->DistanceTo( bowl->First() ), 512, 819, tail->DistanceTo( bowl->Left() ) ) ) ) )
		&& ( common->TotalLength() <= 0 || q.Take( any,
			any.Direction( SafeSegmentAngle( { common->First(), common->Last() } ), 30, 60, 120, 140, 1024, 0 )
			|| any.AtLeast( RighterBy( tail->SafeRect().right, bowl->SafeRect().right ), 102, 204, bowl->Width() ) ) );
}

static void NativePatternC3865( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const TDistance line = q.Vars().Distance( 0 ), width = bowl->Width(), height = bowl->Height();
	// Vertical coordinates grow downwards, so max picks the lower of the two bottoms. The value is
	// how far the letter stands above the bottom of the rectangle.
	const TDistance elevation = LowerBy( q.Rect().bottom, max( bowl->Rect().bottom, tail->Rect().bottom ) );
	// Cheap comparisons of size and level come first, and the helpers run only if these hold.
	// Whether the bowl is closed and whether the two arcs share points choose the helper. The
	// elevation is rated twice against the line, first with limits of 1 and 3 lines and near the
	// end with 2 and 5.
	q.AtMost( elevation, 1024, 3072, line, 614 )
		&& q.Test( Part( 256, height ) <= tail->TotalLength() )
		&& q.AtMost( LowerBy( tail->Bottom(), bowl->Bottom() ), 204, 1024, height, 307 )
		&& q.AtLeast( LowerBy( bowl->Bottom(), tail->First() ), 0, 102, height, 102 )
		&& q.AtLeast( RighterBy( tail->Extremum( 177 ), bowl->Extremum( 177 ) ), 512, 1536, StrokeWidthFromLine( q ),
			409 )
		&& q.InRange( tail->TotalLength(), 51, 153, 819, 1228, bowl->TotalLength(), 102, 215 )
		&& q.AtMost( LowerBy( bowl->Bottom(), tail->Bottom() ), 307, 614, height )
		&& q.AtMost( LowerBy( bowl->SafeRect().top, tail->SafeRect().top ), 409, 1024, max( width, height ), 409 )
		&& ( bowl->IsCircle() ? RateTailOutsideRing( q ) : RateTailOutsideOpenBowl( q, line ) )
		&& ( hasCommonPoints( bowl, tail ) ? RateTailAlongBowl( q ) : q.Test( tail->AntiCurvature() <= line ) )
		&& RateStartOfTail( q, line )
		&& q.AtLeast( RighterBy( tail->Extremum( 175 ), bowl->Extremum( 175 ) ), 256, 512, width, 716 )
		&& RateCommonBase( q, bowl, 70, 102 )
		&& ( bowl->IsCircle() || RateTailAtOpenBowl( q ) )
		&& q.AtMost( elevation, 2048, 5120, line, 307 )
		&& q.AtMost( distanceBetweenHypotheses( bowl, tail ), 102, 614, max( tail->Height(), height ), 614 );
}

static void NativePatternC3866( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The accent is sought in the upper three tenths of the rectangle.
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 307 ), CFit().Place( -90 ).Course( 60 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 50 );
	generator->SetMaxJump( 2 * s.Vars().Distance( 0 ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC3867( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const TDistance line = q.LineThickness(), length = accent->Length();
	// An accent longer than five lines is rated for each side apart, a shorter one by the sum of
	// both sides against the line. With a line of 4 and a length of 30 pixels the unit is a fifth
	// of the length, about 6, so the limits are 12 and 24 on the right and 6 and 15 on the left.
	q.AtMost( length, 819, 1024, q.Height(), 307 )
		&& ( 5 * line < length
			? q.AtMost( accent->RightLinearity(), 2048, 4096, max( Part( 204, length ), line ), 512 )
				&& q.AtMost( accent->LeftLinearity(), 1024, 2560, max( Part( 204, length ), line ), 204 )
			: q.AtMost( accent->LeftLinearity() + accent->RightLinearity(), 1536, 4096, line, 409 ) )
		&& q.AtMost( LowerBy( accent->SafeRect().top, q.Rect().top ), 0, 204, q.Height(), 819 )
		&& q.Direction( accent->Angle(), -40, 20, 90, 150, 819, 307 )
		&& q.Test( accent->IsBareStart( Part( 2560, line ) ), 819 )
		&& q.Test( accent->IsBareEnd( line ), 921 )
		&& q.AtMost( accent->WhiteSegmentsLength(), 512, 1536, max( Part( 307, length ), line ), 409 );
}

// Ending on one of the arcs costs.
static bool RateContactsOfAccent( CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 );
	const TVectorImagePointIndex end = accent->DestPointIndex();
	// An accent that ends on the bowl must have an angle from 10 to 150, and pays the constant
	// even then. Ending exactly at a tip of an open bowl costs once more; a closed bowl is excused
	// from that.
	return RateJointsOfAccent( q )
		&& ( !bowl->HasPoint( accent->Last() )
			|| ( q.Test( IsInSector( accent->Angle(), 10, 150 ) )
				&& q.Constant( 716 )
				&& q.Test( bowl->IsCircle() || ( end != bowl->DestPointIndex() && end != bowl->SourcePointIndex() ),
					512 ) ) )
		&& RateAccentOnRiseOfTail( q );
}

static void NativePatternC3868( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 ), tail = q.Arc( 2 );
	const TDistance length = accent->Length(), line = q.Vars().Distance( 0 );
	// The vertical limits are measured from the top of the bowl and tail together. With that top
	// at 30 and a height of 40, the bottom of the accent may come down to 50 at the inner limit
	// and to 66 at the outer one. The required length also depends on contact: 1 to 2 lines when
	// the accent ends on an arc, otherwise about half a line.
	const CImageRect letter = RectUnion( tail->Rect(), bowl->Rect() ), rect = accent->SafeRect();
	( bowl->HasPoint( accent->Last() ) || tail->HasPoint( accent->Last() )
			? q.AtLeast( length, 1024, 2048, line, 307 )
				&& q.AtLeast( length, 51, 102, max( tail->Height(), bowl->Height() ) )
			: q.Test( length + Px( 1 ) > Part( 512, line ) ) )
		&& q.Test( bowl->IsCircle() || accent->DestPointIndex() != bowl->DestPointIndex() )
		&& q.Test( !bowl->HasPoint( accent->First() ) )
		&& q.AtMost( length, 819, 2048, max( tail->Height(), preciseDistance( bowl->Chord() ) ), 614 )
		&& q.AtLeast( LowerBy( letter.top, rect.top ), 0, 204, SafeRectHeight( letter ), 204 )
		&& q.AtLeast( LowerBy( letter.top, rect.bottom ), -921, -512, SafeRectHeight( letter ), 307 )
		&& q.AtMost( RighterBy( rect.right, letter.right ), 1024, 2048, SafeRectWidth( letter ), 204 )
		&& q.AtMost( RighterBy( letter.left, rect.left ), 1024, 2048, SafeRectWidth( letter ), 409 )
		&& RateContactsOfAccent( q );
}

extern const CNativePatterns Patterns = {
	{ 3860, NativePatternC3860 }, { 3861, NativePatternC3861 }, { 3862, NativePatternC3862 },
	{ 3863, NativePatternC3863 }, { 3864, NativePatternC3864 }, { 3865, NativePatternC3865 },
	{ 3866, NativePatternC3866 }, { 3867, NativePatternC3867 }, { 3868, NativePatternC3868 },
	{ 3869, SameAs( 1566 ) } };

} // namespace Native::C3860_BowlWithTailUnderAcute
