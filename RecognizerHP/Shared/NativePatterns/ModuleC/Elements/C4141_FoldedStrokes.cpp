// Straight strokes folded to and fro: a top bar (1), an upper arm (2) that may be missing, a lower arm (3), which may
// end in a small loop (4), and a base (5). Both bars may carry a serif (6, 7).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C4141_FoldedStrokes {

// The top bar.
static void NativePatternC4142( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Angles grow clockwise, with 0 to the right and 90 down. The bar runs left to right and
	// slightly upwards, so its end is sought at the upper right and its start at the left.
	generator->LocalizeEndByExtremum( AroundRightTop( s, 1024, 409 ), -40, CFit() );
	generator->LocalizeStartByChainEnd( AroundLeftTop( s, 512, 614 ), CFit( 921 ) );
	// A box around the middle of the top side, as wide as the rectangle and a third as high, keeps
	// the search away from strokes further down.
	generator->LocalizeMiddle( newRect2( s.Rect().TopSide().Middle(), s.Width(), Part( 337, s.Height() ) ),
		CFit( 921 ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( -30 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	// A piece shorter than the line is thick has no direction that could be relied on.
	generator->SetMinLength( s.LineThickness() );
}

static void NativePatternC4143( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// These three ratings go to the generator's side of the frame. They stand outside the chain,
	// so each is made whatever the others give.
	q.ForGenerator().AtLeast( bar->Length(), 153, 819, q.Width() );
	q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, bar->Bottom() ), 153, 512, q.Height() );
	q.ForGenerator().Direction( bar->Angle(), -100, -50, 10, 45 );
	// The angle is rated a second time with a wider inner band, -70 to 30. A bar at -60 is within
	// it, yet outside the generator's inner band of -50 to 10. The left side may bulge more than
	// the right: the outer bounds are 512 and 307 of the length.
	q.Test( NonSignedDistanceFromPointToSegment( bar->First(), q.Rect().LeftSide() ) < Part( 819, q.Width() ) )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 358, bar->Length(), 204 )
		&& q.AtMost( bar->LeftLinearity(), 337, 512, bar->Length() )
		&& q.AtMost( bar->RightLinearity(), 102, 307, bar->Length() )
		&& q.Direction( bar->Angle(), -100, -70, 30, 45, 204, 307 )
		&& q.AtLeast( bar->Width(), 0, 204, q.Width(), 307 );
}

// The upper arm.
static void NativePatternC4144( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 1 );
	// The arm starts where the bar starts, not where it ends: both strokes leave the same left
	// corner, the bar to the right and the arm downwards.
	generator->LocalizeStartByHypothesisStart( bar );
	// The boxes are as wide as the bar itself, so a short bar also narrows the places where the
	// arm may begin.
	generator->LocalizeStartByChainEnd( newRect2( bar->First(), bar->Width(), Part( 337, s.Height() ) ), CFit( 921 ) );
	generator->LocalizeMiddle( newRect2( bar->First(), bar->Width(), Part( 256, s.Height() ) ), CFit( 614 ) );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 50 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtStart();
	// Without this arm the lower arm takes over its place, and C4148 starts it at the bar.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC4145( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Segment();
	q.ForGenerator().AtLeast( arm->Length(), 153, 819, q.Width() );
	// A bulge to the left counts sooner than one to the right. On an arm 100 long, a bulge of 20
	// is past the left inner bound of about 10 but under the right one of about 30.
	q.AtMost( arm->LeftLinearity(), 102, 409, arm->Length() )
		&& q.AtMost( arm->RightLinearity(), 307, 409, arm->Length() )
		&& q.AtMost( arm->WhiteSegmentsLength(), 0, 512, arm->Length(), 204 )
		&& q.Direction( arm->Angle(), -45, 0, 75, 90, 204, 614 );
}

static void NativePatternC4146( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), bar = q.Segment( 1 );
	// The arm may not contain the bar's far end, or it would run back over the bar. If they share
	// points, the arm's start has to be on the bar. Gaps are held against the longer of the two,
	// so that a short stroke does not make a small gap look large. A bar at -30 and an arm at 50
	// enclose 80, inside the inner band of 20 to 90.
	q.Test( !arm->HasPoint( bar->Last() ) )
		&& q.InRange( arm->Length(), 102, 204, 2560, 5120, bar->Length(), 512, 307 )
		&& q.AtMost( DistanceBetweenPoints( arm->First(), bar->First() ), 716, 921,
			max( arm->Length(), bar->Length() ) )
		&& ( !hasCommonPoints( bar, arm ) || q.Test( bar->HasPoint( arm->First() ) ) )
		&& q.Test( LowerBy( bar->First(), arm->First() )
			< max( Part( 819, bar->Height() ), Part( 512, arm->Length() ) ) )
		&& q.Test( LowerBy( arm->First(), bar->First() ) < Part( 512, max( bar->Length(), arm->Length() ) ) )
		&& q.InRange( LowerBy( SafeRectCenter( q.Rect() ), arm->Last() ), -409, -307, 768, 921, q.Height() )
		&& q.Direction( AngleClockWise( bar->Angle(), arm->Angle() ), 0, 20, 90, 120, 204, 204 )
		&& q.Test( LowerBy( arm->Last(), bar->SafeRect().top ) > Part( 102, q.Height() ) );
}

// The lower arm.
static void NativePatternC4148( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 1 ), upper = s.Segment( 2 );
	// The lower arm continues from the upper arm's end, or from the bar's start if there is no
	// upper arm. Each branch goes from the exact point to chain ends on that stroke and then to
	// other chain ends nearby, with the fit falling from 921 to 819.
	if( upper.IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( upper );
		generator->LocalizeStartByHypothesisChainEnd( upper->Rect(), upper, CFit( 921 ) );
		generator->LocalizeStartByChainEnd( newRect2( upper->Last(), Part( 409, s.Width() ), Part( 256, s.Height() ) ),
			CFit( 819 ) );
	} else {
		generator->LocalizeStartByHypothesisStart( bar );
		generator->LocalizeStartByHypothesisChainEnd( bar->Rect(), bar, CFit( 921 ) );
		// Wider than the box in the other branch, 614 against 409 of the width.
		generator->LocalizeStartByChainEnd( newRect2( bar->First(), Part( 614, s.Width() ), Part( 256, s.Height() ) ),
			CFit( 819 ) );
	}
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	// Down and to the left, so the arm folds back under the stroke before it.
	generator->SetDirection( 130 );
	generator->SetEndIndent( Part( 51, s.Width() ) );
}

static void NativePatternC4149( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Segment();
	q.ForGenerator().AtLeast( arm->Length(), 102, 819, q.Width() );
	q.Direction( arm->Angle(), 60, 90, 170, 185, 307, 512 )
		&& q.AtMost( arm->WhiteSegmentsLength(), 0, 512, arm->Length(), 204 )
		&& q.AtMost( arm->LeftLinearity(), 256, 409, arm->Length() )
		&& q.AtMost( arm->RightLinearity(), 102, 409, arm->Length() );
}

static void NativePatternC4150( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), bar = q.Segment( 1 ), upper = q.Segment( 2 );
	// How far the stroke's right edge is from the left side of the rectangle. It catches arms
	// squeezed against the left side.
	const auto reach = [&]( const CSegmentRef& stroke ) {
		return RighterBy( stroke->SafeRect().right, q.Rect().left );
	};
	// Kept in a lambda because it reads the upper arm, which may be absent. It is called only once
	// that arm is known to be present.
	const auto afterUpperArm = [&] {
		const TDistance gap = DistanceBetweenPoints( arm->First(), upper->Last() );
		// For the generator the gap is held against the upper arm alone and rated whatever
		// follows. The chain below holds it against the longer of the two arms.
		q.ForGenerator().AtMost( gap, 0, 1024, upper->Length() );
		// The lower end has to move away from the fold: an arm 100 long that ends 70 from it falls
		// between the bounds of about 65 and 75. The arm must also start past the first tenth of
		// the upper one. If the upper arm bulges far to the right, the start must keep a quarter
		// of its length away from the bulge. For the reach to the right, the better of the two
		// arms counts.
		return q.AtLeast( DistanceBetweenPoints( arm->Last(), upper->Last() ), 665, 768, arm->Length() )
			&& q.Test( !hasCommonPoints( bar, arm ) )
			&& q.AtMost( gap, 614, 1024, max( upper->Length(), arm->Length() ) )
			&& q.Test( LowerBy( upper->Last(), arm->First() )
				< Part( 512, SafeRectHeight( RectUnion( bar->Rect(), upper->Rect() ) ) ) )
			&& q.Direction( AngleClockWise( upper->Angle(), arm->Angle() ), 10, 30, 150, 170 )
			&& q.InRange( arm->Length(), 204, 337, 5120, 8192, upper->Length(), 204, 512 )
			&& q.Test( ProjectionPointToSegment( arm->First(), upper->GetSegment() ) > Ratio( 102 ) )
			&& ( upper->RightLinearity() <= Part( 153, q.Height() )
				|| q.Test( DistanceBetweenPoints( arm->First(), upper->Extremum( 135 ) )
					> Part( 256, upper->Length() ) ) )
			&& q.AtLeast( max( reach( arm ), reach( upper ) ), 102, 153, q.Width() );
	};
	// The same questions put to the bar, with a narrower angle, 30 to 160 in place of 10 to 170. A
	// lone arm is also asked for some bulge to the left, the inner bound being a tenth of the
	// width, while C4149 limits that bulge from above. The two tests after the choice apply in
	// both cases.
	const auto afterBar = [&] {
		return q.AtMost( DistanceBetweenPoints( arm->First(), bar->First() ), 256, 512,
			max( bar->Length(), arm->Length() ) )
			&& q.Test( LowerBy( bar->First(), arm->First() ) < Part( 409, bar->Length() ) )
			&& q.Direction( AngleClockWise( bar->Angle(), arm->Angle() ), 30, 60, 140, 160 )
			&& q.InRange( arm->Length(), 204, 337, 2560, 5632, bar->Length(), 204, 204 )
			&& q.AtLeast( reach( arm ), 102, 153, q.Width() )
			&& q.AtLeast( arm->LeftLinearity(), 0, 102, q.Width(), 307 );
	};
	( upper.IsPresent() ? afterUpperArm() : afterBar() )
		&& q.Test( arm->DestPointIndex() != bar->SourcePointIndex() )
		&& q.Test( IsAngleMore( SafeSegmentAngle( { bar->First(), arm->Last() } ), 20 ) );
}

// The loop.
static void NativePatternC4151( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arm = s.Segment( 3 );
	s.MakeOptional( generator );
	// Only closed arcs are wanted here, as C4152 demands a circle.
	generator->IgnoreNonCircle();
	// The loop can run over points of the lower arm, and C4153 looks for just such shared points,
	// so the arm must not keep them to itself.
	generator->RemoveImageLock( arm );
	generator->SetClockwise();
	generator->LocalizeMiddle( newRect3( arm->Last(), Part( 153, s.Height() ) ) );
	generator->SetMaxJump( 2 * s.LineThickness() );
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMinLength( s.LineThickness() );
}

static void NativePatternC4152( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	q.Test( loop->IsCircle() && !loop->HasInternalPart() )
		&& q.AtMost( loop->MaxStrictness(), 102, 153, q.Width() )
		&& q.AtMost( loop->MaxJumpLength(), 1024, 2048, q.LineThickness() )
		&& ( !loop->MaxJump().IsDefined()
			|| q.AtMost( loop->MaxJumpLength(), 614, 614, loop->Extent( SafeSegmentAngle( loop->MaxJump() ) ) ) )
		&& q.AtMost( loop->Height(), 409, 512, q.Height() )
		&& q.AtMost( loop->Width(), 716, 921, q.Width(), 512 )
		&& q.AtMost( RighterBy( loop->SafeRect().left, q.Rect().left ), 204, 358, q.Width(), 512 )
		&& q.AtMost( LowerBy( q.Rect().bottom, loop->SafeRect().bottom ), 204, 512, q.Height() );
}

static void NativePatternC4153( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc();
	const auto arm = q.Segment( 3 );
	CAny any;
	CAll all;
	// One of three links is enough: the arm's last point is on the loop, or they share points and
	// the loop is near that end, or the loop's right side is near it. They are tried in this order
	// and the first success ends the search.
	if( !q.Take( any, any.Test( loop->ContainsPoint( arm->DestPointIndex() ) )
		|| any.Take( all, all.Test( hasCommonPoints( loop, arm ) )
			&& all.AtMost( loop->DistanceTo( arm->Last() ), 1024, 2048, q.LineThickness() ) )
		|| any.AtMost( DistanceBetweenPoints( loop->Right(), arm->Last() ), 1024, 2048, q.LineThickness() ) ) )
	{
		return;
	}
	const auto common = commonPart( arm, loop );
	// How far the loop sticks out to the right of the joint. The joint is the first shared point,
	// or the arm's end when nothing is shared.
	const TDistance beyond = RighterBy( loop->SafeRect().right, common->IsDefined() ? common->First() : arm->Last() );
	// Either scale may accept the overhang, so a tiny loop is not judged by its own width alone.
	// In a rectangle 200 wide, 15 beyond the joint is too much for a loop 20 wide, whose outer
	// bound is about 14. By the rectangle it lies between about 10 and 40.
	q.Take( any, any.AtMost( beyond, 102, 716, loop->Width() ) || any.AtMost( beyond, 51, 204, q.Width() ) )
		&& q.AtLeast( LowerBy( loop->SafeRect().top, arm->SafeRect().top ), -102, 0, q.Height() )
		&& q.AtLeast( RighterBy( arm->SafeRect().right, loop->SafeRect().right ), 0, 10, q.Width(), 716 );
}

// The base.
static void NativePatternC4154( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arm = s.Segment( 3 );
	const auto loop = s.Arc( 4 );
	generator->LocalizeStartByHypothesisEnd( arm );
	// The base need not touch the arm. A chain end near the arm's lower end will do, and C4156
	// then rates the gap.
	generator->LocalizeStartByChainEnd( newRect2( arm->Last(), Part( 716, s.Width() ), Part( 307, s.Height() ) ) );
	generator->LocalizeMiddle( newRect2( GetMiddlePoint( s.Rect().BottomSide(), 512 ), Part( 512, s.Width() ),
		Part( 256, s.Height() ) ), CFit( 921 ) );
	// With a loop the line can run through it, so the base may also leave from the loop's right
	// half.
	if( loop.IsPresent() ) {
		generator->LocalizeStartByHypothesisChainEnd( loop->Rect().RightHalf(), loop, CFit( 512 ) );
	}
	generator->SetLinearity( Part( 409, s.Width() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 51, s.Width() ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->SetMinLength( s.LineThickness() );
}

static void NativePatternC4155( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto base = q.Segment();
	// The smaller of the two bulges is what counts last, so a base may bow to one side but not
	// wave to both. In a rectangle 100 high, 12 to one side and 3 to the other gives 3, below the
	// inner bound of about 5.
	q.AtMost( base->LeftDimentionlessLinearity(), 204, 337 )
		&& q.AtMost( base->RightDimentionlessLinearity(), 204, 409 )
		&& q.AtMost( base->WhiteSegmentsLength(), 0, 512, base->Length(), 204 )
		&& q.Direction( base->Angle(), -60, -45, 60, 90 )
		&& q.AtMost( base->Height(), 512, 614, q.Height() )
		&& q.AtMost( min( base->RightLinearity(), base->LeftLinearity() ), 51, 153, q.Height() );
}

// The base starts right of the loop, or leaves it near its right side.
static bool RateBaseAtLoop( CQualityFrame& q, const CArcRef& loop )
{
	const auto base = q.Segment();
	// Without shared points there is no joint to measure, so the base simply has to begin right of
	// the loop.
	const auto common = commonPart( base, loop );
	if( !common->IsDefined() ) {
		return q.Test( base->First().x > loop->SafeRect().right );
	}
	// Measured from the last shared point, where the base leaves the loop, back from the loop's
	// right edge. For 8 on a loop 40 wide in a rectangle 100 wide, the loop's bounds are about 4
	// and 16, the rectangle's about 10 and 20. The second accepts it outright.
	const TDistance beyond = RighterBy( loop->SafeRect().right, common->Last() );
	CAny any;
	return q.Take( any, any.AtMost( beyond, 102, 409, loop->Width() ) || any.AtMost( beyond, 102, 204, q.Width() ) );
}

// With neither an upper arm nor a loop, the lower arm meets the base, and the spur left over there points upwards.
static bool RateBareCorner( CQualityFrame& q )
{
	// The strokes may meet in either way: the base starts on the arm, or the arm ends on the base.
	// The arm must also leave the bar in its first half.
	const auto base = q.Segment(), bar = q.Segment( 1 ), arm = q.Segment( 3 );
	if( !( q.Test( arm->ContainsPoint( base->SourcePointIndex() ) || base->ContainsPoint( arm->DestPointIndex() ) )
		&& q.Test( ProjectionPointToSegment( arm->First(), bar->GetSegment() ) < Ratio( 512 ) ) ) )
	{
		return false;
	}
	// At first the arm is taken to run on past the base's start, so its end is the tip of the
	// spur. If the arm ends on the base instead, the base's own start is the tip, and the two
	// change places.
	auto tip = arm->DestPointIndex(), joint = base->SourcePointIndex();
	if( base->ContainsPoint( tip ) ) {
		std::swap( tip, joint );
	}
	// The line from the spur's tip to the base's far end. The joint has to lie in its first 40%
	// and strictly on the negative side. If tip and joint are the same point, the distance is 0
	// and the last test is not met.
	const CImageSegment whole{ q.At( tip ), base->Last() };
	// This goes first because a tip at the base's far end would leave a segment without length or
	// direction.
	return q.Test( tip != base->DestPointIndex() )
		&& q.Test( ProjectionPointToSegment( q.At( joint ), whole ) < Ratio( 409 ) )
		&& q.Test( DistanceFromPointToSegment( q.At( joint ), whole ) < 0 );
}

static void NativePatternC4156( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment(), bar = q.Segment( 1 ), upper = q.Segment( 2 ), arm = q.Segment( 3 );
	const auto loop = q.Arc( 4 );
	// If the base starts on the arm, it should not be near the arm's top, unless the upper arm
	// holds that point. If the arm ends on the base, it should not be near the base's far end. If
	// they are apart, the gap is held against the larger of three quarters of the arm and one and
	// a half bases: 75 for an arm of 100 and a base of 40. The corner gets a closer look from the
	// loop, if there is one, or when the upper arm is missing too.
	q.InRange( base->Length(), 71, 204, 1843, 3072, q.Height(), 307, 0 )
		&& q.InRange( LowerBy( arm->Last(), base->First() ), -768, -256, 512, 921, arm->Length() )
		&& q.AtMost( LowerBy( SafeRectCenter( q.Rect() ), base->Last() ), 0, 307, q.Height() )
		&& q.AtMost( RighterBy( arm->Last(), base->First() ), 768, 921, base->Width() )
		&& q.Test( !arm->HasPoint( base->Last() ) )
		&& ( !arm->HasPoint( base->First() ) || ( upper.IsPresent() && upper->HasPoint( arm->First() ) )
			|| q.AtLeast( ProjectionPointToSegment( base->First(), arm->GetSegment() ), 0, 153 ) )
		&& ( !base->HasPoint( arm->Last() )
			|| q.AtMost( ProjectionPointToSegment( arm->Last(), base->GetSegment() ), 768, 921 ) )
		&& ( hasCommonPoints( base, arm ) || q.AtMost( DistanceBetweenPoints( base->First(), arm->Last() ), 307, 1024,
			max( Part( 768, arm->Length() ), Part( 1536, base->Length() ) ) ) )
		&& q.Direction( AngleClockWise( base->Angle(), arm->Angle() ), 30, 30, 170, 185, 0, 512 )
		&& q.InRange( base->Length(), 102, 256, 3072, 5120, max( arm->Length(), bar->Length() ) )
		&& ( !upper.IsPresent() || q.Test( !hasCommonPoints( upper, base ) ) )
		&& ( !hasCommonPoints( arm, base )
			|| q.Test( arm->HasPoint( base->First() ) || base->HasPoint( arm->Last() ) ) )
		&& ( loop.IsPresent() ? RateBaseAtLoop( q, loop ) : upper.IsPresent() || RateBareCorner( q ) );
}

// The serif of the top bar.
static void NativePatternC4157( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 1 );
	// The top bar gets no serif unless the upper arm was found.
	if( !s.Segment( 2 ).IsPresent() ) {
		generator->CleanUp();
	}
	// The serif hangs from the bar's right end and runs down, so it is tied to the bar by its
	// start.
	generator->LocalizeStartByHypothesisEnd( bar );
	generator->LocalizeStartByChainEnd( newRect3( bar->Last(), Part( 204, bar->Length() ) ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( 100 );
	s.MakeOptional( generator );
}

static void NativePatternC4159( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), bar = q.Segment( 1 ), upper = q.Segment( 2 );
	// As y grows downwards, the last comparison asks the upper arm to end level with the serif or
	// lower. Sharing no point with it keeps one stroke from serving as both.
	q.Test( bar->HasPoint( serif->First() ) )
		&& q.Test( serif->Length() < Part( 512, q.Height() ) )
		&& ( !upper.IsPresent() || q.Test( !hasCommonPoints( upper, serif ) && upper->Last().y >= serif->Last().y ) )
		&& q.Test( serif->IsBareEnd( 0 ) );
}

// The serif of the base.
static void NativePatternC4160( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto base = s.Segment( 5 );
	// Unlike the top serif, this one is tied by its end: it is also drawn downwards, but stands on
	// the base and so arrives at the base's end.
	generator->LocalizeEndByHypothesisEnd( base );
	generator->LocalizeEndByChainEnd( newRect3( base->Last(), s.LineThickness() ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( 100 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC4161( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// A half-width of 60 around straight down, with no band between good and bad.
	q.Direction( q.Segment()->Angle(), 30, 30, 150, 150 );
}

static void NativePatternC4162( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), upper = q.Segment( 2 ), arm = q.Segment( 3 ), base = q.Segment( 5 );
	const auto topSerif = q.Segment( 6 );
	q.Test( base->HasPoint( serif->Last() )
		|| ( base->HasPoint( serif->First() ) && serif->Length() < q.LineThickness() ) )
		&& q.Test( serif->Length() < Part( 512, q.Height() ) )
		&& q.Test( !hasCommonPoints( arm, serif ) )
		&& ( !upper.IsPresent() || q.Test( serif->First().y > upper->Last().y ) )
		&& ( !base->HasPoint( serif->Last() ) || q.Test( serif->IsBareStart( q.LineThickness() ) ) )
		&& ( !base->HasPoint( serif->First() ) || q.Test( serif->IsBareEnd( q.LineThickness() ) ) )
		&& ( !topSerif.IsPresent() || q.Test( serif->First().y > topSerif->Last().y ) );
}

static void NativePatternC4163( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// When no serif was taken, the base's end itself must be bare, so that a stroke still joined
	// there does not go unnoticed. With a serif the right side is not evaluated.
	q.Test( q.Segment().IsPresent() || q.Segment( 5 )->IsBareEnd( q.LineThickness() ), 512 );
}

// 4141, 4147 and 4158 have no function here and refer to another number through SameAs. Each other
// row pairs a number with the function that carries it, which has to be kept by hand.
extern const CNativePatterns Patterns = {
	{ 4141, SameAs( 232 ) }, { 4142, NativePatternC4142 }, { 4143, NativePatternC4143 },
	{ 4144, NativePatternC4144 }, { 4145, NativePatternC4145 }, { 4146, NativePatternC4146 },
	{ 4147, SameAs( 762 ) }, { 4148, NativePatternC4148 }, { 4149, NativePatternC4149 },
	{ 4150, NativePatternC4150 }, { 4151, NativePatternC4151 }, { 4152, NativePatternC4152 },
	{ 4153, NativePatternC4153 }, { 4154, NativePatternC4154 }, { 4155, NativePatternC4155 },
	{ 4156, NativePatternC4156 }, { 4157, NativePatternC4157 }, { 4158, SameAs( 398 ) },
	{ 4159, NativePatternC4159 }, { 4160, NativePatternC4160 }, { 4161, NativePatternC4161 },
	{ 4162, NativePatternC4162 }, { 4163, NativePatternC4163 } };

} // namespace Native::C4141_FoldedStrokes
