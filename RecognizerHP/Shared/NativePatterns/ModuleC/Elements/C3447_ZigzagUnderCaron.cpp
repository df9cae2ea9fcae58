// The rest of a zigzag whose blot (1), diagonal (2) and top arm (3) are found: the base (4), then optionally a crossbar
// (5), a loop at the lower corner (6), a serif at the arm (7), a flick up (8) or down (9) from the base, and last the
// caron (10). Variables: 0 the stroke width, 1 the rectangle of the letter, 2 the band above it.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/BrevesOverLetters.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3447_ZigzagUnderCaron {

// Places the search for the base around the foot of the diagonal. Its areas are scaled by the
// diagonal's length, and its end is sought at a chain end in the lower half or in the band from
// 614 down to the bottom. It may cross the diagonal once, and jumps are allowed only with more
// than one large contour.
static void NativePatternC3447( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto diagonal = s.Segment( 2 );
	const CImageRect rect = s.Rect();
	const TDistance length = diagonal->Length();
	generator->ProcessedSegmentsBound( 50 );
	generator->LocalizeMiddle( newRect2( diagonal->Last(), Part( 409, length ), Part( 256, length ) ) );
	generator->LocalizeEndByChainEnd( rect.BottomHalf(), CFit().Place( 0 ) );
	generator->LocalizeEndByDirection( Band( s, 614, 1024 ), 45, CFit().Place( 45 ).Course( -150 ) );
	if( s.Tools()->NumberOfContours( s.LineThickness() ) > 1 ) {
		generator->SetMaxJump( Part( 409, s.Width() ) );
	}
	generator->SetLinearity( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 51, s.Width() ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->AcceptSingleIntersections( diagonal, Part( 256, length ), 1 );
}

// Rates the base against the diagonal and the top arm: it has to start near the diagonal's foot,
// end to the right of the diagonal and make a fitting angle with both strokes.
static void NativePatternC3448( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment(), diagonal = q.Segment( 2 );
	const auto arm = q.Arc( 3 );
	const CImagePoint start = base->First(), end = base->Last(), foot = diagonal->Last();
	// A base that shares a defined part with the diagonal is rated by how the joint divides it:
	// with 10 before the joint and 40 after it, the ratio of a quarter is well under the limit of
	// 1. If the strokes do not touch, or touch without a defined part, the distance between them
	// counts instead.
	const auto rateJoint = [&] {
		if( hasCommonPoints( diagonal, base ) ) {
			CCalligraphLinearObject* const common = commonPart( diagonal, base );
			if( common->IsDefined() ) {
				const CImagePoint joint = SafeRectCenter( common->Rect() );
				return q.AtMost( DistanceBetweenPoints( start, joint ), 1024, 5120,
					DistanceBetweenPoints( end, joint ) );
			}
		}
		return q.AtMost( abs( distanceBetweenHypotheses( diagonal, base ) ), 512, 2048, diagonal->Length(), 307 );
	};
	// Distances to the diagonal's line are negative on its right, so the end needs a value below
	// zero and may not lie on the diagonal either. The start may be on both sides within limits:
	// for a base 100 long, up to 60 to the right and about 70 to the left at full marks.
	q.AtMost( base->LeftLinearity() + base->RightLinearity(), 153, 337, base->Length(), 204 )
		&& q.InRange( LowerBy( start, foot ), -665, -512, 512, 2048, diagonal->Height(), 0, 307 )
		&& q.Test( DistanceFromPointToLine( end, diagonal->GetLine() ) < 0 )
		&& q.Test( !diagonal->HasPoint( end ) )
		&& rateJoint()
		&& q.InRange( DistanceFromPointToLine( start, diagonal->GetLine() ), -819, -614, 716, 870, base->Length() )
		&& q.AtMost( HigherBy( end, foot ), 512, 819, diagonal->Height() )
		&& q.Direction( AngleClockWise( base->Angle(), diagonal->Angle() ), 30, 60, 150, 170 )
		&& q.Direction( AngleClockWise( base->Angle(), TangentAngle( arm ) ), -80, -70, 45, 100 )
		&& q.AtLeast( base->Width(), 51, 153, arm->Width() );
}

// The crossbar.
static void NativePatternC3449( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto diagonal = s.Segment( 2 );
	const CImagePoint middle = PointAlong( diagonal, 512 );
	// The crossbar is sought around the middle of the diagonal, by its end or by its own middle.
	generator->LocalizeEndByChainEnd( newRect2( middle, Part( 768, s.Width() ), Part( 512, s.Height() ) ) );
	generator->LocalizeMiddle( newRect2( middle, Part( 512, s.Width() ), Part( 512, s.Height() ) ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetMaxJump( Part( 256, diagonal->Length() ) );
	// A crossbar meets the diagonal by its nature, so the limit for the shared stretch is the
	// diagonal's whole length, not the quarter that the base gets.
	generator->AcceptSingleIntersections( diagonal, diagonal->Length(), 1 );
	generator->SetDirection( 0 );
	// Later patterns have to ask bar.IsPresent(), as the letter may have no crossbar.
	s.MakeOptional( generator );
}

// Rates the crossbar by itself: gaps, straightness and direction. Position is left to
// NativePatternC3451.
static void NativePatternC3450( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.AtMost( bar->WhiteSegmentsLength(), 0, 337, bar->Length(), 204 )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 179, 307, bar->Length() )
		&& q.Direction( bar->Angle(), -60, -50, 60, 80 );
}

// Rates the crossbar's place between the arm and the base. The cheap tests run first: longer than
// the stroke width, apart from the arm, and starting below the arm's start.
static void NativePatternC3451( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), diagonal = q.Segment( 2 );
	const auto arm = q.Arc( 3 );
	const CImagePoint start = bar->First(), end = bar->Last(), foot = diagonal->Last();
	const TDistance length = bar->Length();
	if( !( q.Test( q.Vars().Distance( 0 ) < length ) && q.Test( !hasCommonPoints( arm, bar ) )
		&& q.Test( start.y > arm->First().y ) ) )
	{
		return;
	}

	CCalligraphLinearObject* const common = commonPart( diagonal, bar );
	// If the strokes share no defined part, the height of the bar's start stands in for that of
	// the crossing.
	const int crossing = common->IsDefined() ? common->SafeRect().bottom : start.y;
	const TDistance height = diagonal->Height(), leftArm = diagonal->SignedDistanceToPoint( start );
	const TDistance room = HigherBy( arm->Bottom(), foot );
	// Room is tested to be positive before it becomes a scale. An end that sticks out on its
	// proper side of the diagonal has to be bare; one that does not gets a constant rating, as
	// there is no free end to check. Widening variable 1 is the last step, so a rejected crossbar
	// leaves the letter's rectangle alone.
	q.AtLeast( LowerBy( crossing, arm->Last() ), 51, 204, height )
		&& q.AtLeast( distanceBetweenHypotheses( bar, arm ), 0, 153, diagonal->Length() )
		&& q.InRange( length, 51, 51, 2048, 3072, diagonal->Length(), 204, 307 )
		&& q.InRange( leftArm, -102, 0, 1024, 1228, length )
		&& q.AtMost( leftArm, 1024, 1536, diagonal->Length() )
		&& q.Test( DistanceBetweenPoints( foot, end ) > Part( 204, height ) )
		&& q.Test( DistanceBetweenPoints( foot, start ) > Part( 102, height ) )
		&& ( hasCommonPoints( diagonal, bar )
			|| q.InRange( DistanceFromPointToLine( end, diagonal->GetLine() ), -1228, -1024, 0, 204, length ) )
		&& q.AtLeast( HigherBy( bar->Bottom(), foot ), -102, 102, height )
		&& q.AtLeast( HigherBy( bar->Top(), foot ), 102, 307, height )
		&& q.Direction( AngleClockWise( bar->Angle(), diagonal->Angle() ), 30, 65, 150, 170 )
		&& q.Test( room > 0 )
		&& q.AtLeast( DistanceFromPointToLine( foot, bar->GetLine() ), 76, 153, room )
		&& ( leftArm > 0 ? q.Test( bar->IsBareStart( Part( 204, length ) ), 716 ) : q.Constant( 768 ) )
		&& ( diagonal->SignedDistanceToPoint( end ) < 0 ? q.Test( bar->IsBareEnd( Part( 204, q.Height() ) ), 307 )
			: q.Constant( 768 ) )
		&& q.Vars().Widen( 1, bar );
}

// The loop.
static void NativePatternC3452( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto base = s.Segment( 4 );
	// The loop begins where the base begins, or at a chain end close to that point. It is
	// optional, which NativePatternC3455 relies on when it rates the corner with and without one.
	generator->LocalizeStartByHypothesisStart( base );
	generator->LocalizeStartByChainEnd( newRect3( base->First(), Part( 153, s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	s.MakeOptional( generator );
}

// Rates the loop's shape. IsCircle() and the tangent's definedness stand outside q after the first
// three tests: a full circle, or a loop without a defined tangent, keeps the rating it has and
// skips curvature and direction, which need a tangent.
static void NativePatternC3453( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	q.Test( loop->IsCircle() || ( !loop->SelfCrossAtStart() && !loop->SelfCrossAtEnd() ) )
		&& q.AtMost( loop->WhiteSegmentsLength(), 0, 337, loop->TotalLength(), 204 )
		&& q.AtMost( loop->MaxStrictness(), 81, 153, loop->Rect().DiagonalLength() )
		&& !loop->IsCircle() && loop->Tangent().IsDefined()
		&& q.InRange( loop->Curvature(), 0, 0, 1024, 1536, TangentExtent( loop ) )
		&& q.Direction( TangentAngle( loop ), -90, -90, 150, 150 );
}

// Rates how the loop joins the two strokes. Its end has to lie on the diagonal or the base, while
// its start may also be merely near the diagonal.
static void NativePatternC3454( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc();
	const auto diagonal = q.Segment( 2 ), base = q.Segment( 4 );
	const CImagePoint start = loop->First(), end = loop->Last();
	// The projection of the end must fall between 512 and 1280, that is, from the diagonal's
	// middle to a quarter of its length past the foot. Inner and outer limits are equal there, so
	// nothing is graded. The letter's rectangle is widened only once all this holds.
	q.Test( diagonal->DestPointIndex() == loop->SourcePointIndex() || !loop->IsTouchedByStartFromLeft( diagonal ) )
		&& q.Test( loop->IsCircle()
			|| ( !loop->IsTouchedByEndFromLeft( diagonal ) && !loop->IsTouchedByStartFromLeft( base ) ) )
		&& q.Test( DistanceBetweenPoints( base->First(), start ) < Part( 256, diagonal->Length() ) )
		&& q.Test( diagonal->HasPoint( end ) || base->HasPoint( end ) )
		&& q.Test( diagonal->HasPoint( start ) || base->HasPoint( start )
			|| diagonal->DistanceTo( start ) < Part( 337, loop->TotalLength() ) )
		&& q.InRange( ProjectionPointToSegment( end, diagonal->GetSegment() ), 512, 512, 1280, 1280 )
		&& q.Vars().Widen( 1, loop );
}

// Without a loop the base has to be low, on the diagonal and in the character.
static void NativePatternC3455( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), arm = q.Arc( 3 );
	const auto diagonal = q.Segment( 2 ), base = q.Segment( 4 );
	const CImagePoint corner = base->First();
	// Rates how far the diagonal runs on below the place where the base crosses it. For a diagonal
	// 100 high, an overshoot of 60 lies between 50 and 75 with a loop and between about 33 and 70
	// without one. No defined common part means no crossing, and the chain goes on.
	const auto rateCrossing = [&] {
		CCalligraphLinearObject* const common = commonPart( diagonal, base );
		if( !common->IsDefined() ) {
			return true;
		}
		const TDistance overshoot = LowerBy( diagonal->Last(), common->Rect().bottom );
		if( loop.IsPresent() ) {
			return q.AtMost( overshoot, 512, 768, diagonal->Height() );
		}
		return q.AtMost( overshoot, 337, 716, diagonal->Height(), 153 )
			&& ( !( diagonal->HasPoint( arm->Last() ) && diagonal->HasPoint( corner ) )
				|| q.AtLeast( DistanceBetweenPoints( arm->Last(), corner ), 0, 307, diagonal->Length() ) );
	};
	// The test for the loop's absence is outside q. With a loop the chain simply ends there, and
	// the height of the base in the frame is not rated.
	q.Test( base->IsBareStart( 0 ) || diagonal->HasPoint( corner ) || ( loop.IsPresent() && loop->HasPoint( corner ) ),
			512 )
		&& ( !hasCommonPoints( diagonal, base ) || rateCrossing() )
		&& !loop.IsPresent()
		&& q.AtMost( HigherBy( base->SafeRect().bottom, q.Rect().bottom ), 153, 256, q.Height() );
}

// The serif.
static void NativePatternC3456( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arm = s.Arc( 3 );
	// The area around the arm's tip grows with the arm's length, so the serif of a long arm is
	// sought farther away. The serif may also start exactly at the tip.
	generator->LocalizeStartByChainEnd( newRect2( arm->First(), arm->TotalLength(), Part( 768, arm->TotalLength() ) ) );
	generator->LocalizeStartByHypothesisStart( arm );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 100 );
	s.MakeOptional( generator );
}

// Rates the serif alone. Its lower end has to be free; the limits on deviation are wide, as so
// short a stroke is seldom straight.
static void NativePatternC3457( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	const TDistance length = serif->Length();
	q.Test( serif->IsBareEnd( Part( 204, length ) ) )
		&& q.AtMost( serif->WhiteSegmentsLength(), 0, 409, length, 204 )
		&& q.AtMost( serif->RightLinearity(), 204, 512, length, 307 )
		&& q.AtMost( serif->LeftLinearity(), 256, 512, length )
		&& q.Direction( serif->Angle(), 0, 20, 160, 180 );
}

// Rates the serif against the arm from which it hangs, the diagonal and the crossbar. It must keep
// clear of the diagonal and of a crossbar, if there is one, and stay on the left.
static void NativePatternC3458( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), diagonal = q.Segment( 2 ), bar = q.Segment( 5 );
	const auto arm = q.Arc( 3 );
	const CImagePoint start = serif->First(), end = serif->Last(), tip = arm->First();
	const TDistance length = serif->Length(), offset = DistanceBetweenPoints( start, tip );
	// Scales the offset from the tip by the shorter of the arm and twice the serif. An arm of 50
	// with a serif of 10 gives 20, so a serif that starts on the arm must do so less than 15 from
	// its tip.
	const TDistance reach = min( arm->TotalLength(), 2 * length );
	// The serif's lower end may qualify by its place along the diagonal or by its height above the
	// foot; q gets the outcome of the pair and not the failure of the first alone.
	CAny any;
	( !bar.IsPresent() || ( q.Test( !hasCommonPoints( serif, bar ) )
			&& q.Test( diagonal->SignedDistanceToPoint( bar->First() ) > 0, 675 ) ) )
		&& q.Test( !hasCommonPoints( diagonal, serif ) )
		&& q.Take( any, any.InRange( ProjectionPointToSegment( end, diagonal->GetSegment() ), -409, -256, 665, 1024 )
			|| any.InRange( HigherBy( end, diagonal->Last() ), 0, 358, 1280, 1433, diagonal->Height() ) )
		&& q.AtMost( length, 512, 1331, diagonal->Length(), 204 )
		&& q.AtLeast( HigherBy( end, diagonal->Last() ), 0, 409, diagonal->Height(), 102 )
		&& q.Test( serif->Height() >= min( Part( 204, arm->Height() ), Px( 3 ) ) )
		&& q.Direction( AngleClockWise( diagonal->Angle(), serif->Angle() ), -135, -80, 80, 135 )
		&& q.Direction( AngleClockWise( TangentAngle( arm ), serif->Angle() ), 10, 30, 150, 160 )
		&& ( arm->HasPoint( start )
			? q.Test( offset < Part( 768, reach ) ) && q.AtMost( RighterBy( start, tip ), 409, 768, reach, 256 )
			: q.Test( offset < max( Part( 358, q.Height() ), length ) ) )
		&& q.Test( hasCommonPoints( serif, arm ) || LowerBy( start, tip ) < 2 * serif->Height() )
		&& q.AtLeast( diagonal->SignedDistanceToPoint( start ), 0, 512, arm->Width() )
		&& q.AtLeast( arm->SignedDistanceToPoint( end ), 0, 512, length )
		&& q.Test( DistanceFromPointToSegment( end, arm->Tangent() ) > Part( 102, length ) )
		&& q.AtMost( length, 1792, 3072, arm->Rect().DiagonalLength() )
		&& q.Vars().Widen( 1, serif );
}

// The arm starts left of the diagonal's head, freely or at the serif.
static void NativePatternC3459( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), diagonal = q.Segment( 2 );
	const auto arm = q.Arc( 3 );
	const TDistance reach = LefterBy( arm->First(), diagonal->First() );
	// With a serif the arm's start may be on it or be bare, and a small reach to the left
	// suffices. Without one the arm must reach farther, be longer than the stroke width in
	// variable 0, and begin freely unless it crosses itself there.
	if( serif.IsPresent() ) {
		q.Test( hasCommonPoints( arm, serif ) || arm->IsBareStart( 0 ) )
			&& q.AtLeast( reach, 0, 102, diagonal->Length() )
			&& q.Test( serif->HasPoint( arm->First() ) || arm->IsBareStart( Part( 337, arm->TotalLength() ) ) );
	} else {
		q.AtLeast( reach, 0, 153, diagonal->Length() )
			&& q.AtLeast( arm->TotalLength() + Px( 1 ), 1024, 1536, q.Vars().Distance( 0 ), 204 )
			&& q.Test( arm->SelfCrossAtStart() || arm->IsBareStart( Part( 153, arm->TotalLength() ) ), 716 );
	}
}

// Shared by the upward and the downward flick. It starts at the base's end or at a chain end near
// it, and the distance is scaled by the diagonal's height. The result is optional, so users of
// segments 8 and 9 have to allow for its absence.
static void SetUpFlickOfBase( const CSetupFrame& s, int relativeLinearity, TDirection direction, int maxJump )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto base = s.Segment( 4 );
	generator->LocalizeStartByHypothesisEnd( base );
	generator->LocalizeStartByChainEnd( newRect3( base->Last(), Part( 256, s.Segment( 2 )->Height() ) ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( relativeLinearity ) );
	generator->SetDirection( direction );
	generator->SetMaxJump( Part( maxJump, s.Height() ) );
	s.MakeOptional( generator );
}

// It starts within n/1024 of the base's length from its end, and touches neither the diagonal nor the crossbar.
static bool RateFlickAtBase( CQualityFrame& q, int within )
{
	const auto flick = q.Segment(), base = q.Segment( 4 ), bar = q.Segment( 5 );
	return q.Test( DistanceBetweenPoints( flick->First(), base->Last() ) < Part( within, base->Length() ) )
		&& q.Test( !hasCommonPoints( q.Segment( 2 ), flick ) )
		&& q.Test( !bar.IsPresent() || !hasCommonPoints( bar, flick ) )
		&& q.Test( hasCommonPoints( flick, base ) );
}

// The upward flick is sought in direction -90, with a looser straightness and a longer jump than
// the downward one gets in NativePatternC3463.
static void NativePatternC3460( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFlickOfBase( s, 512, -90, 256 );
}

// Rates the upward flick, which may be up to four times as long as the base but must stay off the
// arm and end well below the top of the diagonal.
static void NativePatternC3461( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment(), diagonal = q.Segment( 2 ), base = q.Segment( 4 );
	const TAngle turn = AngleClockWise( flick->Angle(), base->Angle() );
	// A flick that turns back by more than 120 degrees may start farther from the end of the base.
	// For a base 60 long the limit is about 20 then, and about 6 otherwise.
	RateFlickAtBase( q, IsAngleMore( turn, 120 ) ? 337 : 102 )
		&& q.Direction( turn, 10, 25, 150, 170 )
		&& q.Test( flick->Length() < 4 * base->Length() )
		&& q.Test( !hasCommonPoints( flick, q.Arc( 3 ) ) )
		&& q.AtMost( HigherBy( flick->Last(), diagonal->Last() ), 512, 819, diagonal->Height() )
		&& q.Test( flick->IsBareEnd( Part( 153, flick->Length() ) ), 512 )
		&& q.Vars().Widen( 1, flick );
}

// With their serifs, base and arm are of a like width.
static void NativePatternC3462( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Takes the width of a stroke together with its serif if there is one, so a short base with a
	// wide flick is not held to be too narrow for the arm.
	const auto withSerif = [&]( CCalligraphLinearObject* stroke, const CSegmentRef& serif ) {
		return SafeRectWidth( serif.IsPresent() ? RectUnion( stroke->Rect(), serif->Rect() ) : stroke->Rect() );
	};
	q.InRange( withSerif( q.Segment( 4 ), q.Segment() ), 153, 409, 3072, 10240,
		withSerif( q.Arc( 3 ), q.Segment( 7 ) ) );
}

// Places the search for the downward flick in direction 90. Whether segment 8 exists is asked
// before the search is set up, so the upward flick has to be settled first.
static void NativePatternC3463( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetCanCreateNullHypothesis( true );
	if( s.Segment( 8 ).IsPresent() ) {
		generator->CleanUp();
	}
	SetUpFlickOfBase( s, 337, 90, 153 );
}

// Rates the downward flick more strictly than the upward one: it must be shorter than the base and
// start near its very end. It may hang below the base by less than 409/1024 of the base's length,
// about 20 for a base of 50, and a similar limit holds against the diagonal.
static void NativePatternC3464( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment(), diagonal = q.Segment( 2 ), base = q.Segment( 4 );
	RateFlickAtBase( q, 102 )
		&& q.Direction( AngleClockWise( base->Angle(), flick->Angle() ), 10, 25, 150, 170 )
		&& q.Test( flick->Length() < base->Length() )
		&& q.Test( LowerBy( flick->Last(), base->Last() ) < Part( 409, base->Length() ) )
		&& q.Test( LowerBy( flick->Last(), diagonal->Last() ) < Part( 409, diagonal->Length() ) )
		&& q.Test( flick->IsBareEnd( Part( 153, flick->Length() ) ), 307 )
		&& q.Vars().Widen( 1, flick );
}

// The base has to end freely unless a flick in either direction carries it on, since the flick's
// ink then lies at that end.
static void NativePatternC3465( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment( 4 );
	q.Test( q.Segment( 8 ).IsPresent() || q.Segment().IsPresent() || base->IsBareEnd( Part( 153, base->Length() ) ),
		512 );
}

// The caron is sought within the blot, or else along the way between the upper corners of the band above the letter.
static void NativePatternC3466( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImageRect rect = s.Rect();
	// The band runs from one row above the frame to one row above the letter: with the frame's top
	// at 0 and the letter's at 20 it spans -1 to 19. It relies on variable 1, which the crossbar,
	// loop, serif and flicks widen when they are accepted, so those patterns must come before.
	const CImageRect band = newRect( CImagePoint( rect.left, rect.top - 1 ),
		CImagePoint( rect.right, s.Vars().Rect( 1 ).top - 1 ) );
	s.Vars().Set( 2, band );
	ConfineBreve( s, band );
	generator->AcceptSingleIntersections( s.Arc( 3 ), Part( 256, s.Height() ), 1 );
	generator->LocalizeMiddle( RectUnion( s.RelativeRect( 0, 0, 1024, 204 ), band ) );
	LimitBreve( s );
}

// Limits the caron's height and its gaps against the frame, whatever its type of stroke. Its place
// over the letter is rated in NativePatternC3468.
static void NativePatternC3467( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto caron = q.Linear();
	q.AtMost( caron->Height(), 512, 716, q.Height() ) && q.AtMost( caron->WhiteSegmentsLength(), 51, 102, q.Height() );
}

// Rates the caron's place over the letter, then makes sure that it is not a piece of a straight
// top bar.
static void NativePatternC3468( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto caron = q.Arc(), arm = q.Arc( 3 );
	const auto diagonal = q.Segment( 2 );
	const int bottom = caron->SafeRect().bottom;
	CAny any;
	// A tip passes if it is not to the left of the arm, or if it lies clearly to the right of the
	// diagonal. The caller gives the rating for the second case, which is stated separately for
	// the caron's start and end.
	const auto rateTip = [&]( CImagePoint tip, int least ) {
		return q.Take( any, any.AtMost( arm->SignedDistanceToPoint( tip ), -1024, 0, q.LineThickness(), 512 )
			|| any.Test( diagonal->SignedDistanceToPoint( tip ) < Part( -153, q.Width() ), least ) );
	};
	// If the top of the arm is below the bottom of the caron, the two are apart in height and the
	// tips are not examined.
	if( !( q.AtLeast( HigherBy( bottom, q.Vars().Rect( 1 ).top ), -409, -204, q.Height() )
		&& ( arm->SafeRect().top > bottom || ( rateTip( caron->First(), 307 ) && rateTip( caron->Last(), 0 ) ) ) ) )
	{
		return;
	}

	// Arm and caron together must not be one straight bar.
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( arm->Left(), caron->Right() );
	// The first conditions are not rated; they pick out a way that is wide and nearly straight,
	// the case in which arm and caron could be one bar. Only then must some end lie off that way.
	// With any other way the chain stops without taking anything off. The curvature near the end
	// likewise just decides whether the direction is rated.
	way->IsDefined() && way->Width() > Part( 512, q.Width() )
		&& way->LeftLinearity() + way->RightLinearity() < Part( 153, q.Height() )
		&& q.AtLeast( max( way->DistanceTo( arm->Last() ), way->DistanceTo( caron->Last() ),
			way->DistanceTo( caron->First() ) ), 0, 102, q.Height() )
		&& q.Test( way->SourcePointIndex() != way->DestPointIndex() )
		&& q.Test( RighterBy( caron->SafeRect().left, diagonal->SafeRect().right ) < Part( -102, q.Width() ) )
		&& caron->Curvature() < q.LineThickness()
		&& q.Direction( AngleClockWise( TangentAngle( caron ), diagonal->Angle() ), 30, 30, 330, 330 );
}

// Places the upper base line by the diagonal and the arm, leaving the mark out of it.
static void NativePatternC3470( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto blot = q.Point( 1 );
	const auto diagonal = q.Segment( 2 ), serif = q.Segment( 7 );
	const auto arm = q.Arc( 3 ), caron = q.Arc( 10 );
	// The second argument is true if a mark stands apart from the letter: a blot with a contour of
	// its own, or a caron that touches neither the diagonal, the arm nor a serif. Presence is
	// asked before each contact, as blot, caron and serif may be absent.
	q.PlaceUpperBaseLine( HigherTop( diagonal->Top(), arm ), ( blot.IsPresent() && blot->HasContour() )
		|| ( caron.IsPresent() && !hasCommonPoints( caron, diagonal ) && !hasCommonPoints( caron, arm )
			&& !( serif.IsPresent() && hasCommonPoints( caron, serif ) ) ) );
}

// Connects the numbers with the static functions above. The order of the numbers matters to them,
// because later patterns read strokes and variables that earlier ones have set.
extern const CNativePatterns Patterns = {
	{ 3447, NativePatternC3447 }, { 3448, NativePatternC3448 }, { 3449, NativePatternC3449 },
	{ 3450, NativePatternC3450 }, { 3451, NativePatternC3451 }, { 3452, NativePatternC3452 },
	{ 3453, NativePatternC3453 }, { 3454, NativePatternC3454 }, { 3455, NativePatternC3455 },
	{ 3456, NativePatternC3456 }, { 3457, NativePatternC3457 }, { 3458, NativePatternC3458 },
	{ 3459, NativePatternC3459 }, { 3460, NativePatternC3460 }, { 3461, NativePatternC3461 },
	{ 3462, NativePatternC3462 }, { 3463, NativePatternC3463 }, { 3464, NativePatternC3464 },
	{ 3465, NativePatternC3465 }, { 3466, NativePatternC3466 }, { 3467, NativePatternC3467 },
	{ 3468, NativePatternC3468 }, { 3469, SameAs( 69 ) }, { 3470, NativePatternC3470 } };

} // namespace Native::C3447_ZigzagUnderCaron
