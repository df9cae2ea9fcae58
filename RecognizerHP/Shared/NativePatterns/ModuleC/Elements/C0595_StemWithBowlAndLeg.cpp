// A stem (1), a bowl to the right of its head (2), and a leg from the bowl down to the right (3). The other side of a
// loop may run along the stem (4), or else a short stroke lead into its head. Variable 0 is how far the bowl reaches
// out from the stem.
#include "RingsAndLoops.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0595_StemWithBowlAndLeg {

static void NativePatternC595( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 150 );
	// The foot is the lower left extremum of the left half, as 120 degrees points down and to the
	// left. The first place for the stem's end is built round it, and the second is simply the
	// lower left region of the frame.
	const auto foot = s.Tools()->VectorExtremumInRect( s.Rect().LeftHalf(), 120 );
	generator->LocalizeEndByDirection( newRect3( s.At( foot ), Part( 307, s.Height() ) ), 60, CFit( 921 ) );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 512, 716, 1024 ), 120, CFit() );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	// This is the same fraction as the lower height bound in NativePatternC596, so the two should
	// be changed together.
	generator->SetMinHeight( Part( 409, s.Height() ) );
}

static void NativePatternC596( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	// Height and position are settled first; a stem that is too short, starts too far to the right
	// or ends too far from the bottom side is not examined further.
	if( !( q.AtLeast( stem->Height(), 409, 512, q.Height(), 307 )
		&& q.AtMost( RighterBy( stem->First(), rect.left ), 819, 1024, q.Width(), 409 )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), rect.BottomSide() )
			< Part( 512, q.Height() ) ) ) )
	{
		return;
	}

	// A stem that bows to one side is allowed more than one that wavers to both. With a length of
	// 100, deviations of 14 and 0 stay within the inner bound of about 15, while 8 and 6 add up to
	// 14 and exceed the inner bound of about 10. The last test keeps the foot from lying far to
	// the right of the image's lower left extremum.
	const TDistance length = stem->Length(), left = stem->LeftLinearity(), right = stem->RightLinearity();
	( left > 0 && right > 0 ? q.AtMost( left + right, 102, 307, length )
			: q.AtMost( left, 153, 307, length ) && q.AtMost( right, 153, 307, length ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 35, 50, 145, 160 )
		&& q.AtMost( RighterBy( stem->Last(), q.Tools()->Extremum( 125 ) ), 204, 512, q.Width(), 307 );
}

static void NativePatternC597( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// Starts are offered on the stem, in its top half or at its head, and also away from it in the
	// upper part of the frame, because NativePatternC605 accepts a bowl that begins freely.
	// Running clockwise from there, the bowl goes out to the right and comes back towards the
	// stem.
	generator->LocalizeStartByHypothesisChainEnd( stem->Rect().TopHalf(), stem, CFit() );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 665 ), 150 );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 307, 614 ) );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	// The larger dimension is the unit, so a narrow image does not shrink the limit: a frame 20 by
	// 60 allows about 21, where its width alone would give 7.
	generator->SetMaxJump( Part( 358, max( s.Width(), s.Height() ) ) );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->StopAtBadCurvatureAtEnd();
}

static void NativePatternC598( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const TDistance size = bowl->Rect().DiagonalLength();
	// This call stands outside the chain below, which runs whatever its result.
	q.ForGenerator().AtLeast( bowl->Height(), 51, 337, q.Height() );
	// A closed bowl is judged by its size alone; curvature and the direction of the tangent are
	// asked only of an open one, whose ends lie apart. The tangent must lead downwards, with more
	// room to the left than to the right of an upright line.
	q.Test( LowerBy( bowl->Top(), q.Rect().top ) < Part( 512, q.Height() ) )
		&& q.AtLeast( LowerBy( q.Rect().bottom, bowl->Bottom() ), 0, 204, q.Height() )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 512, size, 204 )
		&& q.AtMost( bowl->MaxStrictness(), 81, 204, size )
		&& ( bowl->IsCircle()
			? q.Test( bowl->Width() > Part( 204, q.Width() ) ) && q.Test( bowl->Height() > Part( 204, q.Height() ) )
			: q.Test( !bowl->SelfCrossAtStart() )
				&& q.Test( !bowl->SelfCrossAtEnd() )
				&& q.InRange( bowl->Curvature(), 102, 204, 2048, 3584, TangentExtent( bowl ) )
				&& q.Direction( TangentAngle( bowl ), -15, 25, 145, 160 ) )
		&& q.Test( bowl->Width() > Px( 1 ) );
}

// Leaves the bowl's reach in variable 0.
static void NativePatternC599( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	// Indices are compared where two elements must share the very same point of the image;
	// nearness would not be enough.
	const auto first = bowl->SourcePointIndex(), last = bowl->DestPointIndex(), head = stem->SourcePointIndex();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	// The distance is signed and is negative on the bowl's side of the stem, as the sign change in
	// the reach below shows.
	const auto aside = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, stem->GetLine() ); };
	const auto middle = [&] { return stem->GetMiddlePoint( Ratio( 512 ) ); };
	// A closed bowl must have its joint on the stem. The others are placed by height against the
	// stem's head and middle, and the centre may lie only partly on the wrong side. If the bowl
	// starts at its own top, the height of the top needs no test, as that of the start has been
	// rated already.
	if( !( ( !bowl->IsCircle() || ( q.Test( stem->ContainsPoint( first ) ) && q.Test( stem->ContainsPoint( last ) ) ) )
		&& q.InRange( LowerBy( start, stem->First() ), -1024, -409, 307, 614, stem->Height() )
		&& q.AtMost( aside( SafeRectCenter( bowl->Rect() ) ), -102, 409, bowl->Width() )
		&& q.AtMost( LowerBy( middle(), end ), 256, 512, stem->Height() )
		&& q.AtMost( LowerBy( bowl->Bottom(), middle() ), 307, 614, stem->Height() )
		&& ( first == bowl->TopExtremum()
			|| q.InRange( LowerBy( bowl->Top(), stem->First() ), -1536, -870, 256, 512, stem->Height() ) ) ) )
	{
		return;
	}

	// The farthest point is taken at right angles to the stem, so a slanting stem does not distort
	// the reach: a stem at 100 degrees looks towards 10 degrees.
	const TDistance reach = -aside( bowl->Extremum( NormalizeAngle( stem->Angle() - 90 ) ) );
	// RatePlaceOfLeg uses this value as its unit, so the bowl must have been rated before the leg.
	// A bowl that returned above does not set it.
	q.Vars().Set( 0, reach );
	// The reach must be positive before it can serve as a unit. With a reach of 30, the bowl's end
	// may lie about 20 out on its own side or 22 beyond the stem within the inner bounds, and 30
	// either way at the outer ones. The touching side is not asked where the contact is the stem's
	// head itself. The final angle applies only to a bowl that begins at the head and ends freely.
	q.Test( reach > 0 )
		&& q.InRange( aside( end ), -1024, -675, 768, 1024, reach, 153, 0 )
		&& ( aside( start ) < 0 ? q.AtMost( stem->DistanceTo( start ), 307, 1024, reach )
			: q.AtMost( stem->DistanceTo( start ), 1536, 2048, reach ) )
		&& q.InRange( bowl->Height(), 102, 358, 2560, 3072, stem->Height() )
		&& ( head == first || !stem->HasPoint( start ) || q.Test( bowl->IsTouchedByStartFromLeft( stem ) ) )
		&& ( head == last || !stem->HasPoint( end ) || q.Test( bowl->IsTouchedByEndFromLeft( stem ) ) )
		&& ( head != first || !bowl->IsBareEnd( 0 )
			|| q.AngleAtMost( AngleClockWise( TangentAngle( bowl ), stem->Angle() ), 45, 80 ) );
}

static void NativePatternC600( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 2 );
	generator->LocalizeStartByHypothesisEnd( bowl );
	generator->LocalizeStartByHypothesisEnd( s.Segment( 1 ) );
	const CImageRect rect = bowl->SafeRect();
	// The region runs from the left edge of the frame to the bowl's right side, and from the
	// bowl's centre to half a frame below its bottom. In a frame 60 high, a bowl from 5 to 25
	// gives a band from 15 to 55.
	generator->LocalizeStartByChainEnd( newRect( newPoint( s.Rect().left, SafeRectCenter( rect ).y ),
		newPoint( rect.right, rect.bottom + Round( Part( 512, s.Height() ) ) ) ), CFit( 819 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 358, s.Height() ) );
	generator->SetMaxJump( Part( 358, max( s.Width(), s.Height() ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// A leg that is clearly bent must be smooth, and may turn back only a little at its end.
static bool RateShapeOfLeg( CQualityFrame& q )
{
	const auto leg = q.Arc();
	const TDistance size = leg->Rect().DiagonalLength();
	// With a tangent extent of 50, a curvature above about 5 counts as clearly bent and brings in
	// the tighter smoothness bounds. A flatter leg gets wider ones, and its end curl is not looked
	// at.
	return q.Test( !leg->SelfCrossAtEnd() )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 512, size, 204 )
		&& ( leg->Curvature() > Part( 102, TangentExtent( leg ) )
			? q.AtMost( leg->MaxStrictness(), 102, 256, size )
				&& q.AtMost( RighterBy( leg->Right(), leg->Last() ), 204, 512, leg->Width() )
				&& ( !leg->HasEndCurl() || q.Test( leg->EndCurlLength() < Part( 204, leg->TotalLength() ) ) )
			: q.AtMost( leg->MaxStrictness(), 204, 409, size ) )
		&& q.InRange( leg->Curvature(), 0, 0, 1024, 2048, TangentExtent( leg ) );
}

// It begins at the bottom of the bowl, and ends freely to the right of the stem's foot.
static bool RatePlaceOfLeg( CQualityFrame& q )
{
	const auto leg = q.Arc(), bowl = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const CImagePoint start = leg->First(), end = leg->Last(), foot = stem->Last();
	// The leg's end may be clear of the bowl's end either to the right or below. The two are tried
	// here so that one failing does not count if the other holds.
	CAny any;
	// The start must be near the bowl's bottom, and not much farther from the stem than the bowl
	// reaches: a stored reach of 30 gives bounds of about 25 and 33. The leg may share points with
	// the stem only if it begins on it, and its end must lie on neither stem nor bowl. A leg that
	// ends at its lowest point skips the separate test of its bottom, since its end has been rated
	// already.
	return q.AtMost( LowerBy( bowl->Bottom(), start ), 256, 512, bowl->Height() )
		&& q.AtMost( LowerBy( start, bowl->Bottom() ), 307, 819, stem->Height() )
		&& q.AtLeast( LowerBy( foot, start ), -102, 102, stem->Height() )
		&& q.AtLeast( LowerBy( leg->Bottom(), bowl->Bottom() ), 0, 204, stem->Height() )
		&& q.Take( any, any.AtLeast( RighterBy( end, bowl->Last() ), 204, 409, bowl->Width() )
			|| any.AtLeast( LowerBy( end, bowl->Last() ), 204, 409, bowl->Height() ) )
		&& q.InRange( LowerBy( end, foot ), -768, -409, 512, 1024, stem->Height(), 307, 0 )
		&& ( leg->DestPointIndex() == leg->BottomExtremum()
			|| q.InRange( LowerBy( leg->Bottom(), foot ), -512, -307, 512, 1024, stem->Height() ) )
		&& q.Test( !bowl->HasPoint( end ) )
		&& q.Test( !stem->HasPoint( end ) )
		&& ( stem->DestPointIndex() == leg->SourcePointIndex() || q.Test( !leg->HasPoint( foot ) ) )
		&& ( stem->HasPoint( start ) || q.AtLeast( leg->SignedDistanceToPoint( foot ), 51, 153, stem->Length() ) )
		&& q.Test( RighterBy( start, stem->Left() ) >= 0 )
		&& q.AtMost( -DistanceFromPointToLine( start, stem->GetLine() ), 870, 1126, q.Vars().Distance( 0 ) )
		&& q.Test( stem->HasPoint( start ) || !hasCommonPoints( stem, leg ) )
		&& q.AtLeast( RighterBy( leg->Right(), foot ), 307, 512, leg->Width() );
}

// Its angle to the stem depends on the side to which it bends; a leg that bends to both is not rated.
static bool RateCourseOfLeg( CQualityFrame& q )
{
	const auto leg = q.Arc();
	const auto stem = q.Segment( 1 );
	// The angle is positive when the leg turns away to the right: with the stem at 100 degrees and
	// the leg at 45 it is 55. It is computed only in the branches that need it.
	const auto angle = [&] { return AngleClockWise( TangentAngle( leg ), stem->Angle() ); };
	// Returning true without a call on q leaves the rating as it was, so the leg passes this step
	// without gain or loss.
	if( leg->Curvature() != 0 ) {
		return leg->Curvature() < 0 || leg->AntiCurvature() != 0 || q.Direction( angle(), 0, 20, 130, 160 );
	}
	// For a tangent of length 40, a bend to the other side of about 6 or more is enough to bring
	// in this narrower range of angles.
	if( leg->AntiCurvature() >= Part( 153, preciseDistance( leg->Tangent() ) ) ) {
		return q.Direction( angle(), -10, 10, 75, 120 );
	}
	// A nearly straight leg could be taken for part of the stem's own line, so its end must also
	// stand off from the stem, with bounds of one and two line thicknesses.
	return q.Direction( angle(), 0, 20, 100, 130 )
		&& q.AtLeast( -DistanceFromPointToLine( leg->Last(), stem->GetLine() ), 1024, 2048, q.LineThickness(), 307 );
}

static void NativePatternC601( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Arc(), bowl = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// The three steps run in this order and stop at the first failure, leaving the rating in q as
	// it then stands.
	if( !( RateShapeOfLeg( q ) && RatePlaceOfLeg( q ) && RateCourseOfLeg( q ) ) ) {
		return;
	}

	const TDistance size = leg->Rect().DiagonalLength();
	const CImagePoint start = leg->First();
	// True when the leg starts at the very point where the bowl ends, so that both form one
	// continuous line.
	const bool goesOnFromBowl = bowl->DestPointIndex() == leg->SourcePointIndex();
	// If stem and bowl together are 60 high, the leg's diagonal has bounds of about 78 and 120. A
	// leg that goes on from the bowl must have that joint near the stem; one that merely meets the
	// bowl must start on it from the left. The last condition concerns only a leg that bends to
	// one side and starts farther from the bowl than its own height.
	q.AtMost( size, 1331, 2048, SafeRectHeight( RectUnion( stem->Rect(), bowl->Rect() ) ) )
		&& q.AtLeast( size, 102, 307, bowl->Rect().DiagonalLength() )
		&& q.AtLeast( leg->TotalLength(), 512, 1024, q.LineThickness() )
		&& q.Test( !bowl->IsTouchedByEndFromRight( leg ) )
		&& q.Test( !leg->IsTouchedByStartFromRight( bowl ) )
		&& ( !stem->HasPoint( start ) || q.Test( !leg->IsTouchedByStartFromRight( stem ) ) )
		&& ( !goesOnFromBowl || q.AtMost( stem->DistanceTo( bowl->Last() ), 409, 768, stem->Length(), 307 ) )
		&& ( !hasCommonPoints( bowl, leg ) || q.Test( goesOnFromBowl || leg->IsTouchedByStartFromLeft( bowl ) ) )
		&& ( !( leg->Curvature() > 0 && leg->AntiCurvature() == 0 && bowl->DistanceTo( start ) > leg->Height() )
			|| q.AtMost( RighterBy( start, leg->Left() ), 102, 1024, leg->Height() ) );
}

static void NativePatternC602( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetBound( 30 );
	// The loop's side is sought by its end, on the stem near the foot or at the foot itself; the
	// box is scaled to the stem, so a short stem narrows the search.
	generator->LocalizeEndByHypothesisChainEnd( newRect3( stem->Last(), Part( 512, stem->Length() ) ), stem, CFit() );
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
	// The loop is optional, so later code has to ask whether it is present.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC604( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), bowl = q.Arc( 2 );
	const auto start = loop->SourcePointIndex();
	// A closed bowl lends its width as the unit and an open one its curvature: a value of 20
	// bounds the loop's curvature at 15 and about 24. Loop and bowl may begin at one point only if
	// that is the bowl's top or the stem's head.
	RateLoopAlongStem( q, 51, 512 )
		&& q.AtMost( loop->Curvature(), 768, 1228, bowl->IsCircle() ? bowl->Width() : bowl->Curvature(), 512 )
		&& ( start != bowl->SourcePointIndex()
			|| q.Test( start == bowl->TopExtremum() || start == q.Segment( 1 )->SourcePointIndex() ) );
}

// The bowl begins on the stem, at the loop, or freely.
static void NativePatternC605( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Linear();
	const auto bowl = q.Arc( 2 );
	// One of the three is enough, so they share a single Test. The loop may be null, and its
	// presence is checked before its index is read.
	q.Test( q.Segment( 1 )->HasPoint( bowl->First() )
		|| ( loop.IsPresent() && loop->SourcePointIndex() == bowl->SourcePointIndex() )
		|| bowl->IsBareStart( q.LineThickness() ) );
}

static void NativePatternC606( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	// The loop and this stroke are alternatives, so the setup depends on whether the loop was
	// found; the calls below run in either case.
	if( s.Arc( 4 ).IsPresent() ) {
		generator->CleanUp();
	}
	generator->LocalizeEndByHypothesisStart( stem );
	generator->LocalizeEndByHypothesisChainEnd( stem->Rect(), stem, CFit() );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	// No gap is bridged here, unlike for the stem, whose jump may be about a third of the height.
	generator->SetMaxJump( 0 );
	generator->SetDirection( 30 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC607( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The bounds coincide in pairs, which makes this a plain limit: only a stroke pointing within
	// 50 degrees of straight left is turned down.
	q.Direction( stroke->Angle(), -130, -130, 130, 130 ) && q.Test( stroke->IsBareStart( 0 ) );
}

static void NativePatternC608( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 );
	const CImagePoint bowlStart = q.Arc( 2 )->First();
	// The bowl must begin on the stem or on its own side of it, while the stroke comes in from the
	// opposite side. A stroke that ends exactly at the stem's head needs no test of the side on
	// which it touches.
	q.Test( stem->HasPoint( bowlStart ) || DistanceFromPointToLine( bowlStart, stem->GetLine() ) < 0 )
		&& q.AtMost( stroke->Length(), 768, 1024, stem->Length() )
		&& q.Test( DistanceBetweenPoints( stroke->Last(), stem->First() ) < Part( 870, stem->Length() ) )
		&& q.Test( stem->SignedDistanceToPoint( stroke->First() ) > 0 )
		&& q.Test( stroke->DestPointIndex() == stem->SourcePointIndex() || stroke->IsTouchedByEndFromRight( stem ) );
}

// The numbers must match the order in which the elements are built and rated; 603 has no function
// here and takes over pattern 579.
extern const CNativePatterns Patterns = {
	{ 595, NativePatternC595 }, { 596, NativePatternC596 }, { 597, NativePatternC597 }, { 598, NativePatternC598 },
	{ 599, NativePatternC599 }, { 600, NativePatternC600 }, { 601, NativePatternC601 }, { 602, NativePatternC602 },
	{ 603, SameAs( 579 ) }, { 604, NativePatternC604 }, { 605, NativePatternC605 }, { 606, NativePatternC606 },
	{ 607, NativePatternC607 }, { 608, NativePatternC608 } };

} // namespace Native::C0595_StemWithBowlAndLeg
