// A tall stem (1) with an arch to the right of its lower half (2). There may be a tail after the arch (3), the other
// side of a loop at the stem's head (4), a stroke that leads into the stem from the left, and one that comes down on
// the arch.
#include "SmallLetterBodies.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0809_TallStemWithArch {

// Finds a stem and an arch, then tries an optional tail, loop side, leading stroke and stroke onto
// the arch, with the ratings of a part following its setup. Later ratings refer back to the stem
// as Segment( 1 ), the arch as Arc( 2 ), the tail as Arc( 3 ) and the loop side as Arc( 4 ), so
// the numbering depends on the order of the setups. Parts that may be missing are asked for their
// presence where a rating depends on it. The last patterns judge the combination, and the final
// one also places the upper base line.
static void NativePatternC809( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->ProcessedSegmentsBound( 400 );
	generator->SetBound( 400 );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 1024, 307 ), -95, CFit( 921 ) );
	// The foot is sought in the left 70 and the lower 30 percent of the character: at 100 by 200,
	// that is x up to about 70 and y from about 140. The far right, where the arch comes down,
	// stays out.
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 716, 716, 1024 ), CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 204 ), CFit( 512 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 716, 716, 1024 ), 120, CFit( 307 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetStartIndent( Part( 71, s.Height() ) );
	generator->SetEndIndent( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetMinHeight( Part( 512, s.Height() ) );
	// Downwards is 90, so First() is the stem's head and Last() its foot. The ratings below rely
	// on this, also where they speak of the stem's left and right.
	generator->SetDirection( 90 );
}

// A sharp turn is harmless right at the stem's head.
static bool RateKinkOfStem( CQualityFrame& q )
{
	const auto stem = q.Segment();
	const TDistance arm = ThicknessInFrame( q );
	// This has to be asked before the point of greatest curvature is fetched, since a smooth stem
	// has no such point to judge.
	if( !stem->HasPointWithCurvature( arm, false ) ) {
		return true;
	}
	const CImagePoint kink = stem->PointOfMaxCurvature( arm, false );
	const TAngle turn = stem->MaxPointCurvature( arm, false );
	// The exempt stretch is 1.2 times the line's thickness: with a thickness of 5, a turn less
	// than 6 from the head is ignored.
	if( DistanceBetweenPoints( kink, stem->First() ) < Part( 1228, arm ) ) {
		return true;
	}

	CAny any;
	// A turn of up to 30 needs nothing more. A sharper one has to lie well below the character's
	// top, or the stem as a whole has to stay nearly straight to its left.
	return q.AngleAtMost( turn, 30, 90 )
		&& ( !IsAngleMore( turn, 30 )
			|| q.Take( any, any.AtLeast( LowerBy( kink, q.Rect().top ), 102, 307, q.Height(), 307 )
				|| any.AtMost( stem->LeftLinearity(), 716, 1331, arm, 256 ) ) );
}

// The stem's height is compared with the character's width.
static void NativePatternC810( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The stem may bow further to its left than to its right, and the sum of both is limited as
	// well. For a character 100 wide, its height is tested against about 30 and 70. The
	// ForGenerator test comes last and is reached only if the others have passed.
	q.AtMost( stem->LeftLinearity(), 153, 256, q.Height(), 204 )
		&& q.AtMost( stem->RightLinearity(), 102, 204, q.Height(), 102 )
		&& q.AtMost( LinearitySum( stem ), 204, 307, 102 )
		&& q.AtLeast( stem->Length(), 409, 716, q.Height(), 307 )
		&& q.Direction( stem->Angle(), 43, 65, 130, 150, 307, 307 )
		&& q.AtLeast( stem->Height(), 307, 716, q.Width(), 307 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->Length(), 204 )
		&& RateKinkOfStem( q )
		&& q.ForGenerator().AtLeast( stem->Height(), 102, 1024, q.Height(), 512 );
}

static void NativePatternC811( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 400 );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 204, 819, 1024 ), CFit() );
	// The arch may also set out from the stem's foot, as when the pen goes back up the stem before
	// it branches off.
	generator->LocalizeStartByHypothesisEnd( s.Segment( 1 ), CFit( 921 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 512, 512, 1024, 1024 ), CFit( 819 ) );
	// Clockwise means up from the stem, over the top and down on the right. First() is therefore
	// at the stem and Last() at the right foot.
	generator->SetClockwise();
	generator->SetStrictness( Part( 194, s.Width() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxHeight( Part( 870, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC812( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	// At a height of 200, the right foot is tested against about 40 and 70 above the lower edge,
	// and the arch's top against about 20 and 80 below the upper one. A curl at the end has to be
	// shorter than a fifth of the arch, and still costs a fixed mark.
	q.AtMost( LowerBy( q.Rect().bottom, arch->Last() ), 204, 358, q.Height(), 358 )
		&& q.AtLeast( LowerBy( arch->Extremum( -91 ), q.Rect().top ), 102, 409, q.Height(), 102 )
		&& q.Test( !arch->HasStartCurl() )
		&& q.AtMost( arch->TotalStrictness(), 102, 204, min( q.Width(), q.Height() ), 153 )
		&& q.Direction( TangentAngle( arch ), -30, 0, 90, 125 )
		&& ( !arch->SelfCrossAtEnd()
			|| ( q.Test( arch->EndCurlLength() < Part( 204, arch->TotalLength() ) ) && q.Constant( 512 ) ) );
}

// The arch leaves the stem to the right, and takes up its lower part.
static bool RatePlaceOfArch( CQualityFrame& q )
{
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 );
	const CImagePoint start = arch->First(), end = arch->Last(), foot = stem->Last();
	// Left is meant along the stem's downward run, which is the right side in the image. The arch
	// may start clear of the stem, but its end must never lie on it, and its start must not lie
	// below the foot.
	if( !( ( !stem->HasPoint( start ) || q.Test( arch->IsTouchedByStartFromLeft( stem ) ) )
		&& q.Test( !stem->HasPoint( end ) )
		&& q.AtLeast( RighterBy( end, foot ), 716, 1331, q.LineThickness(), 256 )
		&& q.Test( LowerBy( foot, start ) >= 0 )
		&& q.AtMost( arch->Height(), 819, 1228, stem->Height(), 102 ) ) )
	{
		return false;
	}

	// Gives a position along the stem instead of a height, so that slanted stems are handled
	// alike. A side of -180 looks for the arch's furthest point back towards the head, and 0 for
	// the one towards the foot.
	const auto placeOnStem = [&]( TAngle side ) {
		return ProjectionPointToSegment( arch->Extremum( NormalizeAngle( stem->Angle() + side ) ), stem->GetSegment() );
	};
	const CFixedNumber top = placeOnStem( -180 );
	CAny any;
	// The arch's top has to keep away from the stem's head. Its depth and its extent may each be
	// shown either along the stem or by plain heights, because in slanted writing one of the two
	// measures can fall short.
	return q.AtLeast( top, 102, 307 )
		&& q.Take( any, any.AtMost( top, 716, 1024, 204 )
			|| any.AtLeast( LowerBy( foot, arch->Top() ), 102, 204, stem->Height() ) )
		&& q.Take( any, any.AtLeast( placeOnStem( 0 ) - top, 102, 204 )
			|| any.AtLeast( LowerBy( end, start ), 102, 204, stem->Height() ) );
}

// A flat arch will do where it branches off the middle of the stem at a clear angle.
static void NativePatternC813( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 );
	if( !RatePlaceOfArch( q ) ) {
		return;
	}

	const CImagePoint start = arch->First(), end = arch->Last();
	// The signed distance is positive on the image's left side of the downward stem. Turning the
	// sign makes points on the right positive.
	const auto rightOfStem = [&]( CImagePoint point ) { return -DistanceFromPointToLine( point, stem->GetLine() ); };
	const TDistance span = rightOfStem( end ), deeper = LowerBy( end, stem->Last() ), length = arch->TotalLength();
	CAny any;
	// These conditions have to hold together and then count as one alternative to a bent arch.
	CAll all;
	// The lambda runs only if the curvature has not been enough, because the call stands to the
	// right of the ||.
	const auto branchesOff = [&] {
		// At a height of 200, the branching point is tested against about 60, 74, 140 and 170
		// below the top. The angle is clear if the start lies at least a line's thickness off the
		// straight way from the stem's head to the arch's end.
		return all.InRange( LowerBy( start, q.Rect().top ), 307, 378, 716, 870, q.Height(), 102, 102 )
			&& all.Test( stem->HasPoint( start ) )
			&& all.Test( NonSignedDistanceFromPointToSegment( start, { stem->First(), end } ) >= q.LineThickness() );
	};
	// The span has to be positive before it serves as the measure for the arch's rightmost point,
	// which may bulge beyond the end. An arch that ends far below the foot, compared with its own
	// height, needs more curvature to pass.
	q.Test( span > 0 )
		&& q.AtMost( rightOfStem( arch->Extremum( NormalizeAngle( stem->Angle() - 91 ) ) ), 1228, 2048, span, 307 )
		&& q.AtMost( stem->DistanceTo( start ), 204, 512, q.Width(), 307 )
		&& q.Take( any, any.AtMost( deeper, 716, 1024, arch->Height() )
			|| any.AtLeast( arch->Curvature(), 204, 358, length, 307 ) )
		&& q.AtMost( deeper, 512, 1024, stem->Height() )
		&& q.Take( any, any.AtLeast( arch->Curvature(), 102, 256, length, 102 ) || any.Take( all, branchesOff() ) );
}

static void NativePatternC814( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The tail may run along the arch's last stretch, which RateSharedLeg judges later, so the
	// arch must not stay locked for it.
	generator->RemoveImageLock( s.Arc( 2 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 665, 204, 1024, 1024 ), CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 358, 716, 1024, 1024 ), CFit() );
	// The tail bends the opposite way to the arch, so that the two together can form a leg that
	// swings out to the right.
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

static void NativePatternC815( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	// The tail's end may lie above its start: with a height of 50, the limits are about -30 and
	// 17. It has to show some curvature, because a straight piece would not differ from the arch's
	// own leg.
	q.AtLeast( LowerBy( tail->Last(), tail->First() ), -614, 358, tail->Height(), 307 )
		&& q.Test( tail->Curvature() > 0 )
		&& q.AtMost( tail->MaxStrictness(), 512, 1024, q.LineThickness(), 102 )
		&& q.Test( !tail->HasStartCurl() )
		&& q.Test( !tail->SelfCrossAtEnd() )
		&& q.AtMost( RighterBy( tail->Right(), tail->Last() ), 204, 512, tail->Width() );
}

// What the tail shares with the arch is the arch's last stretch; before that it only comes down a little.
static bool RateSharedLeg( CQualityFrame& q )
{
	const auto tail = q.Arc(), arch = q.Arc( 2 );
	CCalligraphLinearObject* const shared = commonPart( tail, arch );
	// Parts that do not overlap have nothing to rate here, and their distance is tested by the
	// caller.
	if( !shared->IsDefined() ) {
		return true;
	}
	if( !( q.Test( shared->HasPoint( arch->Last() ) )
		&& q.AtLeast( q.Segment( 1 )->DistanceTo( shared->Last() ), 102, 204, q.Height(), 153 )
		&& q.Test( shared->DistanceTo( tail->First() ) < Part( 2560, q.LineThickness() ) ) ) )
	{
		return false;
	}
	// The lead is the tail's own piece before the shared stretch. If it starts at its highest
	// point it does not rise first, and it has to be shorter than a quarter of the tail.
	CCalligraphArc* const lead = tail->GetStartPart( shared->First() );
	return q.Test( tail->SourcePointIndex() == lead->TopExtremum() )
		&& q.Test( lead->TotalLength() < Part( 256, tail->TotalLength() ) );
}

static void NativePatternC816( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), arch = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// The tail has to be near the arch's end, and its start near the arch, but it may not begin
	// exactly at the arch's end point. After the shared stretch is rated, the two must meet
	// exactly once.
	q.AtMost( tail->DistanceTo( arch->Last() ), 716, 2560, ThicknessInFrame( q ), 307 )
		&& q.AtMost( arch->DistanceTo( tail->First() ), 921, 3072, q.LineThickness(), 440 )
		&& q.Test( arch->DestPointIndex() != tail->SourcePointIndex() )
		&& RateSharedLeg( q )
		&& q.Test( numberOfIntersections( tail, arch ) == 1 )
		&& q.AtLeast( LowerBy( tail->Top(), stem->First() ), 102, 204, stem->Height() );
}

static TDirection Downwards( const CQualityFrame& q )
{
	// The reference is the left side of the character's rectangle, so strokes are compared with
	// the frame instead of a fixed angle.
	return SafeSegmentAngle( q.Rect().LeftSide() );
}

// Without a tail the arch is well bent, or runs down steeply.
static void NativePatternC817( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc( 2 );
	CAny any;
	// The current part here is the tail, so this asks whether it was left out.
	if( !q.Linear().IsPresent() ) {
		// One of three is enough: a bent arch, a tangent that turns from the stem by an angle in
		// the range of 10 to 60, or one that turns from the downward direction by 0 to 60.
		q.Take( any, any.Test( arch->LeftDimentionlessLinearity() > Ratio( 163 ) )
			|| any.Direction( AngleClockWise( TangentAngle( arch ), q.Segment( 1 )->Angle() ), 10, 10, 60, 60 )
			|| any.Direction( AngleClockWise( TangentAngle( arch ), Downwards( q ) ), 0, 0, 60, 60 ) );
	}
}

static void NativePatternC818( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->RemoveImageLock( s.Arc( 2 ) );
	// The loop's side starts at the stem's head or at a chain end close by. In a character 100
	// wide, the second search uses a measure of about 20.
	generator->LocalizeStartByHypothesisStart( stem, CFit() );
	generator->LocalizeStartByChainEnd( newRect3( stem->First(), Part( 204, s.Width() ) ), CFit( 307 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMinLength( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
	generator->AcceptSingleIntersections( stem, Part( 409, stem->Length() ), 1 );
	s.MakeOptional( generator );
}

static void NativePatternC819( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	// The start has to lie near the top and the end below it. With a longer side of 200, the
	// length is tested against 200 and about 420.
	q.AtMost( LowerBy( loop->First(), q.Rect().top ), 102, 204, q.Height() )
		&& q.AtLeast( LowerBy( loop->Last(), loop->First() ), 102, 358, loop->Height(), 102 )
		&& q.AtMost( loop->TotalLength(), 1024, 2150, max( q.Width(), q.Height() ), 512 );
}

// A loop that goes on beyond the stem may be wider.
static void NativePatternC820( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), arch = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// A positive value means that the loop's end has crossed to the left of the stem. With an
	// extent of 80, the outermost curvature is then 60 instead of 40.
	const TDistance extent = TangentExtent( loop ), beyond = stem->SignedDistanceToPoint( loop->Last() );
	( beyond <= 0 ? q.InRange( loop->Curvature(), 102, 153, 409, 512, extent, 102, 307 )
			: q.InRange( loop->Curvature(), 102, 153, 512, 768, extent, 102, 307 ) )
		&& q.Test( hasCommonPoints( loop, stem ) )
		&& q.AtLeast( beyond, -102, 0, q.Width(), 307 )
		&& ( !hasCommonPoints( loop, arch ) || ( q.Test( stem->HasPoint( arch->First() ) )
			&& q.Test( loop->HasPoint( arch->First() ) )
			&& q.AtMost( commonPartLength( loop, arch ), 204, 307, arch->TotalLength(), 102 ) ) )
		&& q.ForGenerator().Test( loop->SourcePointIndex() == stem->SourcePointIndex(), 512 )
		&& ( !stem->HasPoint( loop->Last() ) || q.Test( loop->Bottom().y == loop->Last().y ) );
}

static void NativePatternC821( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The outer end is sought in the left fifth of the character, over its full height.
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 204, 1024 ), CFit() );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetStartIndent( Part( 153, s.Height() ) );
	generator->SetEndIndent( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetMaxHeight( Part( 512, s.Height() ) );
	// The direction 130 runs down to the left. The stroke's First() is therefore at the stem and
	// Last() is the outer end, although the pen may have gone the other way.
	generator->SetDirection( 130 );
	s.MakeOptional( generator );
}

static void NativePatternC822( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), 80, 90, 150, 190, 0, 307 );
}

static void NativePatternC823( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 );
	// A loop side and this stroke exclude each other. The outer end has to lie on the stem's left,
	// and a stroke that leaves from the very head of the stem is marked down.
	q.Test( !q.Arc( 4 ).IsPresent() )
		&& q.AtLeast( stem->SignedDistanceToPoint( stroke->Last() ), 0, 102, q.Width() )
		&& q.Test( stem->HasPoint( stroke->First() ) )
		&& q.Test( stroke->SourcePointIndex() != stem->SourcePointIndex(), 512 );
}

// A straight arch with a bent tail is rather a leg.
static void NativePatternC824( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc( 2 ), tail = q.Arc( 3 );
	q.Test( !( arch->Curvature() <= 0 && tail.IsPresent() && tail->RightLinearity() > Part( 307, q.LineThickness() ) ),
		512 );
}

static void NativePatternC825( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arch = s.Arc( 2 );
	const CImageRect rect = s.Rect();
	// The rectangle reaches from the character's top to the level of the arch's start, over the
	// whole width. The next call adds the arch's start itself as a possible end.
	generator->LocalizeEndByChainEnd(
		newRect( newPoint( rect.left, rect.top ), newPoint( rect.right, arch->First().y ) ) );
	generator->LocalizeEndByHypothesisStart( arch );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetDirection( 90 );
	s.MakeOptional( generator );
}

// A short upright stroke that ends on the arch from outside, beyond the first quarter of its width.
static void NativePatternC826( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto arch = q.Arc( 2 );
	const CImagePoint end = stroke->Last();
	// An arch drawn clockwise has its outside on the left. If it reaches from x 40 to 120, its
	// centre is at 80 and the stroke has to end at 60 or further right. Ending at the arch's first
	// point is ruled out, since the stroke would then just continue into the arch.
	q.Test( arch->HasPoint( end ) )
		&& q.Test( stroke->IsTouchedByEndFromLeft( arch ) )
		&& q.Test( LowerBy( arch->First(), stroke->First() ) >= 0 )
		&& q.AtMost( stroke->Length(), 337, 512, arch->Rect().DiagonalLength() )
		&& q.Test( stroke->IsBareStart( Part( 204, stroke->Length() ) ) )
		&& q.Direction( AngleClockWise( Downwards( q ), stroke->Angle() ), -45, -45, 60, 60 )
		&& q.Test( end.x >= ( SafeRectCenter( arch->Rect() ).x + arch->Rect().left ) / 2 )
		&& q.Test( stroke->DestPointIndex() != arch->SourcePointIndex() )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( { end, arch->First() } ), stroke->Angle() ),
			-60, -60, 60, 60 );
}

static void NativePatternC827( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( !q.Hypothesis( 2 ).IsPresent() ) {
		// This mark goes through ForGenerator and not through q itself.
		q.ForGenerator().Constant( 716 );
	}
}

// The outline between the two feet is vaulted. The arch reaches the upper base line.
static void NativePatternC828( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc( 2 );
	CImageTools* const tools = q.Tools();
	const CContourPixel rightFoot = tools->TakeNearestPoint( arch->Last(), 60 );
	const CContourPixel leftFoot = tools->TakeNearestPoint( q.Segment( 1 )->Last(), 120 );
	// The outline is taken from the right foot to the left one, and the deviation to the right is
	// measured along that run, so the order of the two points matters.
	CSingleContourPart* const vault = tools->GetContourPart( rightFoot, leftFoot );
	// If the outline gives no part between the feet, the vault is not rated and the base line is
	// still placed. If the vault is rated and fails, no base line is placed.
	if( !vault->IsDefined() || q.AtLeast( vault->RightDeviation(), 0, 204, q.FrameHeight() ) ) {
		PlaceUpperBaseLineOnBody( q, arch );
	}
}

// The ids follow the order in which the parts build on each other. A rating that names part 2, for
// example, needs the arch's setup to have an earlier id.
extern const CNativePatterns Patterns = {
	{ 809, NativePatternC809 }, { 810, NativePatternC810 }, { 811, NativePatternC811 }, { 812, NativePatternC812 },
	{ 813, NativePatternC813 }, { 814, NativePatternC814 }, { 815, NativePatternC815 }, { 816, NativePatternC816 },
	{ 817, NativePatternC817 }, { 818, NativePatternC818 }, { 819, NativePatternC819 }, { 820, NativePatternC820 },
	{ 821, NativePatternC821 }, { 822, NativePatternC822 }, { 823, NativePatternC823 }, { 824, NativePatternC824 },
	{ 825, NativePatternC825 }, { 826, NativePatternC826 }, { 827, NativePatternC827 }, { 828, NativePatternC828 } };

} // namespace Native::C0809_TallStemWithArch
