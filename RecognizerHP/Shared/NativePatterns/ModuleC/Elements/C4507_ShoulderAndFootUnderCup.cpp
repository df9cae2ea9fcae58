// A leg that curves into a foot (1), an optional upstroke (2) on its left and a shoulder (3) that joins them, under a
// small cup (4). A knot (5) may sit where the shoulder starts, an ear (6) where it ends, and a lead (7) may run into
// the upstroke. Variables: 0 the rectangle of the letter, 1 the heel, 2 the leg down to it, 3 the foot beyond it, 4 the
// thickness of a line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4507_ShoulderAndFootUnderCup {

// The leg.
static void NativePatternC4508( CProgramState& state, CTypifiedObjectBase* )
{
	// This sets where the arc may lie and how far it may stray. What the arc is worth is settled
	// afterwards, by 4509 from its own form and by 4510 from its place in the letter.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	// Shares count in parts of 1024, here and in the ratings. This region leaves out the left
	// quarter and the upper six tenths, so for a rectangle of 100 by 100 the middle of the leg is
	// sought from 25 rightwards and from 60 down.
	generator->LocalizeMiddle( s.RelativeRect( 256, 614, 1024, 1024 ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( -45 );
	generator->DirectionStopAtEnd( -90 );
	generator->SetCounterClockwise();
	// 4509 tests MaxStrictness against the same 30 parts of the diagonal. An arc admitted by a
	// wider limit here would still be refused there, so the two numbers have to change together.
	generator->SetStrictness( Part( 30, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
}

// Rates the leg by its own form. The checks hang on one && chain, as in the other ratings: the
// first refusal ends it, and whatever stands further down is not evaluated, including any variable
// that would be set there.
static void NativePatternC4509( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Arc();
	// The result is not used, so this measure does not decide whether the chain below is run. At a
	// width of 100 a leg that begins 10 from the left edge reaches the good bound.
	q.ForGenerator().AtLeast( RighterBy( leg->SafeRect().left, q.Rect().left ), 0, 102, q.Width() );
	// Curvature is held against the largest of the tangent, the width and the height. With the
	// tangent alone, a leg whose ends come close together would have a tiny base, and its
	// curvature would look far too great.
	q.Gaps( leg, leg->TotalLength() )
		&& q.InRange( leg->Curvature(), -102, -102, 829, 2048,
			max( { preciseDistance( leg->Tangent() ), leg->Width(), leg->Height() } ) )
		&& q.Test( !leg->SelfCrossAtStart() )
		&& q.Test( !leg->SelfCrossAtEnd() )
		&& q.Test( leg->MaxStrictness() <= Part( 30, q.Rect().DiagonalLength() ) );
}

// Rates the leg in its place and derives what later ratings read: the cup is measured against
// variable 0, the shoulder uses 1 and 2, and the knot has to keep off 3.
static void NativePatternC4510( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	// The shin and the foot are fetched here, but variables 2 and 3 are filled further down in the
	// chain. Neither may be read before its SetArc call.
	const auto leg = q.Arc(), shin = vars.Arc( 2 ), foot = vars.Arc( 3 );
	// The rectangle starts afresh with the leg. The upstroke and the shoulder widen it later, so
	// this has to come before both.
	vars.Set( 0, leg->Rect() );
	// A foot that is too narrow does not refuse the leg. At a width of 100 a foot 5 wide misses
	// the least of 10, the first alternative fails and the constant 819 stands in for it.
	CAny any;
	// The order is fixed from the heel on: the heel is found, the leg is cut there into shin and
	// foot, and then those two are measured. As 90 points down and 0 to the right, Extremum( 120 )
	// looks down and somewhat to the left. In a height of 100 the bottom of the leg may lie 20
	// above the lower edge at no cost, and the rating runs out at 50.
	q.AtMost( HigherBy( leg->Bottom(), q.Rect().bottom ), 204, 512, q.Height() )
		&& q.AtLeast( leg->Height(), 133, 256, q.Height() )
		&& q.Test( !leg->IsBareStart( 0 ) )
		&& q.Test( leg->IsBareEnd( 0 ), 614 )
		&& q.Test( leg->Height() >= Part( 122, max( q.Width(), q.Height() ) ) )
		&& vars.Set( 1, leg->Extremum( 120 ) )
		&& vars.SetArc( 2, leg->GetStartPart( vars.Point( 1 ) ) )
		&& vars.SetArc( 3, leg->GetEndPart( vars.Point( 1 ) ) )
		&& q.AtMost( LowerBy( leg->First(), shin->Top() ), 0, 1024, leg->Height() )
		&& q.AtMost( RighterBy( foot->Right(), leg->Last() ), 307, 1024, foot->Width() )
		&& q.AtLeast( DistanceBetweenPoints( leg->First(), leg->Last() ), 102, 204, leg->Width() )
		&& q.Take( any, any.AtLeast( foot->Width(), 102, 204, q.Width() ) || any.Constant( 819 ) )
		&& q.AtLeast( LowerBy( shin->Last(), shin->First() ), 768, 896, shin->Height() )
		&& q.Test( shin->Height() >= Part( 102, q.Height() ) );
}

// The upstroke.
static void NativePatternC4511( CProgramState& state, CTypifiedObjectBase* )
{
	// The setup reads the leg already chosen as part 1, so it can run only after the patterns of
	// the leg.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto leg = s.Arc( 1 );
	// One region serves the start, the middle and the end: the left six tenths, without the top
	// tenth.
	const CImageRect region = s.RelativeRect( 0, 102, 614, 1024 );
	generator->LocalizeMiddle( region );
	generator->LocalizeEndByDirection( region, 135 );
	generator->LocalizeStartByDirection( region, -135 );
	generator->AcceptSingleIntersections( leg, Part( 512, leg->TotalLength() ), 1 );
	generator->SetEndIndent( Part( 20, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( -90 );
	// The letter can do without an upstroke. That is why the ratings of shoulder, cup and knot ask
	// IsPresent() before they read Segment( 2 ); a new use of it there needs the same question.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 153, s.Height() ) );
}

// The white in a segment, however long its longest jump; then how straight it is, by parts of the character's height or
// width.
static bool RateSegment( CQualityFrame& q, int good, int most, TDistance ( CNativeFrame::*side )() const )
{
	// White is judged three times. It must be under half the length, so of 100 pixels 49 pass and
	// 50 are refused; any white at all is charged 921; and its amount is then weighed against the
	// diagonal. The member pointer picks the base for straightness: the upstroke passes Height,
	// while shoulder, ear and lead pass Width.
	const auto segment = q.Segment();
	const TDistance white = segment->WhiteSegmentsLength();
	return q.Test( white < Part( 512, segment->Length() ) )
		&& q.Test( white == 0, 921 )
		&& q.AtMost( white, 0, 768, q.Rect().DiagonalLength() )
		&& q.AtMost( segment->LeftLinearity(), good, most, ( q.*side )() )
		&& q.AtMost( segment->RightLinearity(), good, most, ( q.*side )() );
}

// Adds the slant to RateSegment. Straight up is -90, so the stroke may lean 30 degrees to the
// left, with a loss beyond 15, but 70 degrees to the right. The equal bounds on that side leave no
// gradual loss.
static void NativePatternC4512( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegment( q, 81, 153, &CNativeFrame::Height ) && q.Direction( q.Segment()->Angle(), -120, -105, -20, -20 );
}

// The upstroke may share the upper part of the leg, at a price.
static bool RateUpstrokeAtLeg( CQualityFrame& q )
{
	const auto upstroke = q.Linear();
	const auto leg = q.Arc( 1 );
	const auto common = commonPart( upstroke, leg );
	// A shared stretch has to be short and high up on the leg. With an upstroke 80 high and a leg
	// 100 high it may reach about 51, and it must end at least 10 above the bottom of the leg.
	// Even then the constant 512 is charged.
	if( common->IsDefined() ) {
		return q.AtMost( SafeRectHeight( common->Rect() ), 0, 655, min( upstroke->Height(), leg->Height() ) )
			&& q.AtLeast( LowerBy( leg->Bottom(), common->Rect().bottom ), 102, 512, leg->Height() )
			&& q.Constant( 512 );
	}
	// Without a shared stretch the distance to the leftmost point of the leg decides. At a width
	// of 100 the measure starts at 5 and is good from 10; where it refuses, 512 takes its place,
	// so closeness alone does not end the rating.
	CAny any;
	return q.Take( any, any.AtLeast( upstroke->DistanceTo( leg->Left() ), 51, 102, q.Width() ) || any.Constant( 512 ) );
}

// Ties the upstroke to the leg. Its end must not be bare, since the letter goes on from there;
// whether its start is free is left to 4530, which knows if there is a lead.
static void NativePatternC4513( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upstroke = q.Linear();
	const auto leg = q.Arc( 1 );
	// This stands before the chain, so variable 0 takes in the upstroke whatever the tests below
	// decide.
	q.Vars().Widen( 0, upstroke );
	// Height is tested twice with different weight: an upstroke of no more than three quarters of
	// the leg is charged 819, one of no more than a tenth of the image is refused.
	q.Test( !upstroke->IsBareEnd( 0 ) )
		&& RateUpstrokeAtLeg( q )
		&& q.Test( upstroke->Height() > Part( 768, leg->Height() ), 819 )
		&& q.Test( RighterBy( upstroke->Right(), leg->Left() ) <= Part( 102, q.Width() ) )
		&& q.Test( upstroke->Height() > Part( 102, q.Height() ) )
		&& q.AtMost( RighterBy( upstroke->First(), q.Rect().left ), 307, 614, q.Width() )
		&& q.Test( HigherBy( upstroke->First(), q.Rect().bottom ) <= Part( 665, q.Height() ) );
}

// The shoulder.
static void NativePatternC4514( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto leg = s.Arc( 1 );
	const TDistance height = s.Height(), width = s.Width();
	const CImagePoint hip = leg->First();
	// The end may be found in three ways: at a chain end in a box set by a point left of the hip,
	// at the very start of the leg, or at a chain end in the upper half of the leg. At a width of
	// 100 that point lies 10 left of the hip, which leaves room for a shoulder that stops short.
	generator->LocalizeEndByChainEnd( newRect2( { hip.x - Round( Part( 102, width ) ), hip.y }, Part( 307, width ),
		Part( 409, height ) ) );
	generator->LocalizeEndByHypothesisStart( leg );
	generator->LocalizeEndByHypothesisChainEnd( leg->Rect().TopHalf(), leg, CFit() );
	generator->SetStartIndent( Part( 20, height ) );
	generator->SetEndIndent( Part( 20, height ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 204, height ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 256, width ) );
	generator->SetRelativeLinearity( Ratio( 716 ) );
}

// The bounds are equal in pairs, so the angle is merely admitted or refused here. How well it fits
// is graded in 4516, where it is known whether there is an upstroke.
static void NativePatternC4515( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegment( q, 133, 256, &CNativeFrame::Width ) && q.Direction( q.Segment()->Angle(), -110, -110, 90, 90 );
}

// A shoulder that just spans the room between upstroke and leg may be narrow.
static bool RateSizeOfShoulder( CQualityFrame& q )
{
	// Without an upstroke a shoulder in a width of 100 is good from 25 on. With one, 12 is enough,
	// but then it must either match the gap to within 2 pixels or be large in height or width. A
	// gap of 20 and a shoulder 19 long differ by 1, so the size is not asked for.
	const auto shoulder = q.Segment(), upstroke = q.Segment( 2 );
	if( !upstroke.IsPresent() ) {
		return q.AtLeast( shoulder->Width(), 102, 256, q.Width() );
	}
	return q.AtLeast( shoulder->Width(), 102, 122, q.Width(), 819 )
		&& ( abs( DistanceBetweenPoints( upstroke->Last(), q.Arc( 1 )->First() ) - shoulder->Length() ) <= Px( 2 )
			|| q.AtLeast( max( shoulder->Height(), shoulder->Width() ), 102, 256, q.Width() ) );
}

// The shoulder is rated in two forms. With an upstroke, the angle between the two counts, and the
// shoulder has to start close to the end of that stroke; without one, its own slope and that of
// the shin take over. In both its end must come nearer to the leg than its start: distances of 8
// and 20 give about 410 of 1024, under the good bound of 512, while equal distances reach the
// outer one.
static void NativePatternC4516( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto shoulder = q.Segment(), upstroke = q.Segment( 2 );
	const auto leg = q.Arc( 1 ), shin = vars.Arc( 2 );
	// The rectangle of the letter is complete with this; the cup is measured against it next.
	vars.Widen( 0, shoulder );
	// The turn from the upstroke to a direction, with its sign dropped: an upstroke at -80 and a
	// shoulder at 10 give 90, within the good range of 72 to 99. It reads the upstroke, so it may
	// be called only in the branches where that is present.
	const auto offUpstroke = [&]( TDirection direction ) {
		return abs( AngleClockWise( upstroke->Angle(), direction ) );
	};
	( upstroke.IsPresent() ? q.Direction( offUpstroke( shoulder->Angle() ), 20, 72, 99, 130, 512, 512 )
		: q.Direction( shoulder->Angle(), -90, -45, 30, 60 ) )
		&& q.Test( leg->SignedDistanceToPoint( shoulder->First() ) >= 0 )
		&& RateSizeOfShoulder( q )
		&& q.Test( shoulder->Width() <= leg->Height() + Part( 2560, leg->Width() ) )
		&& q.AtMost( shoulder->DistanceTo( leg->First() ), 30, 51, q.Height() )
		&& q.AtMost( leg->DistanceTo( shoulder->Last() ), 512, 1024, leg->DistanceTo( shoulder->First() ) )
		&& q.AtMost( RighterBy( shoulder->Right(), shoulder->Last() ), 256, 512, q.Width() )
		&& q.Test( RighterBy( leg->First(), shoulder->First() ) >= shoulder->Width() - Part( 102, q.Width() ) )
		&& ( upstroke.IsPresent()
			? q.Test( DistanceBetweenPoints( shoulder->First(), upstroke->Last() ) <= Part( 51, q.Height() ) )
				&& q.AtMost( LowerBy( upstroke->Last(), shoulder->Top() ), 204, 409, q.Height() )
				&& q.Direction( offUpstroke( SafeSegmentAngle( { vars.Point( 1 ), leg->First() } ) ), -75, -75, 75, 75 )
			: q.Direction( SafeSegmentAngle( { shin->Bottom(), shin->Top() } ), -90, -60, 0, 0 ) );
}

// The cup.
static void NativePatternC4517( CProgramState& state, CTypifiedObjectBase* )
{
	// Unlike the upstroke, the cup is not declared optional. Later patterns therefore read Arc( 4
	// ) without asking whether it is present.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto shoulder = s.Segment( 3 );
	generator->IgnoreCircle();
	generator->LocalizeMiddleByDirection( newRect2( s.GetMiddlePoint( 614, 0 ), Part( 614, s.Width() ),
		Part( 665, s.Height() ) ), 90 );
	generator->SetCounterClockwise();
	generator->AcceptSingleIntersections( shoulder, Part( 337, shoulder->TotalLength() ), 1 );
	generator->SetStrictness( Part( 153, s.Rect().DiagonalLength() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetWrongArcsAbility();
}

// The cup is not much larger than the letter, and lies over it. Sets variable 4.
static bool RateCupOverLetter( CQualityFrame& q )
{
	const auto vars = q.Vars();
	const auto cup = q.Arc(), leg = q.Arc( 1 );
	const auto upstroke = q.Segment( 2 );
	// Variable 0 is read at each call. By now it spans the leg, the shoulder and the upstroke if
	// there is one.
	const auto letter = [&] { return vars.Rect( 0 ); };
	const auto centre = [&] { return SafeRectCenter( cup->Rect() ); };
	// The base is the larger of the span from the top of the upstroke to the bottom of the leg and
	// one and a half heights of the leg. A span of 50 over a leg of 40 gives 60. Without an
	// upstroke the span counts as 0 and the leg decides.
	const TDistance height = max( upstroke.IsPresent() ? LowerBy( leg->Bottom(), upstroke->Top() )
		: Px( 0 ), Part( 1536, leg->Height() ) );
	const TDistance width = max( upstroke.IsPresent() ? RighterBy( leg->Right(), upstroke->Left() )
		: Px( 0 ), leg->Width() );
	// Too high a cup gets 614 here, but the height of the leg still limits it further down. With a
	// leg of 40 and a base of 60, a cup of 65 falls to the constant and then stands at 1664 of
	// 1024 against the leg, short of the limit of 1792; beyond 70 it is refused.
	CAny any;
	return q.Take( any, any.AtMost( cup->Height(), 512, 1024, height ) || any.Constant( 614 ) )
		&& q.AtMost( cup->Width(), 1024, 2048, width )
		&& q.Test( LowerBy( cup->Bottom(), cup->First() ) >= 0 && LowerBy( cup->Bottom(), cup->Last() ) >= 0, 819 )
		&& vars.Set( 4, q.Tools()->LineThicknessInRect( q.Frame() ) )
		&& q.InRange( RectDiagonalOf( cup ), 51, 153, 1484, 2560, letter().DiagonalLength() )
		&& q.AtMost( cup->Height(), 1054, 1792, leg->Height() )
		&& q.InRange( LowerBy( leg->Top(), cup->Bottom() ), -256, -112, 1699, 2048, SafeRectHeight( letter() ) )
		&& q.AtMost( RighterBy( centre(), letter().right ), 768, 1024,
			max( Part( 819, SafeRectWidth( letter() ) ), Part( 1536, SafeRectHeight( letter() ) ) ) )
		&& q.AtMost( LefterBy( centre(), letter().left ), 768, 1024, SafeRectWidth( letter() ) );
}

// A cup that touches the letter has to be a clear one; a flat one loses either way.
static bool RateShapeOfCup( CQualityFrame& q, bool touches )
{
	const auto cup = q.Arc();
	// Variable 4 is the thickness measured by RateCupOverLetter, so that function has to have
	// succeeded before this one is called.
	const TDistance diagonal = RectDiagonalOf( cup ), thickness = q.Vars().Distance( 4 );
	const auto isRound = [&] { return cup->RightDimentionlessLinearity() >= Ratio( 204 ); };
	if( !touches ) {
		return q.AtLeast( diagonal, 1228, 2007, thickness )
			&& ( isRound() || ( q.Direction( TangentAngle( cup ), -100, -80, 80, 100 ) && q.Constant( 337 ) ) );
	}
	return q.Test( diagonal > Part( 1536, thickness ) )
		&& ( isRound() || ( q.Direction( TangentAngle( cup ), -45, -22, 23, 45 ) && q.Constant( 512 ) ) )
		&& q.AtMost( min( DistanceBetweenPoints( cup->Top(), cup->Last() ),
			DistanceBetweenPoints( cup->Top(), cup->First() ) ), 204, 256, diagonal )
		&& q.Test( DistanceBetweenPoints( cup->Bottom(), cup->First() ) != 0, 512 )
		&& q.Test( DistanceBetweenPoints( cup->Bottom(), cup->Last() ) != 0, 512 );
}

static void NativePatternC4519( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc(), leg = q.Arc( 1 );
	const auto upstroke = q.Segment( 2 ), shoulder = q.Segment( 3 );
	// A refusal must end the rating here, because variable 4 may not have been set by then.
	if( !RateCupOverLetter( q ) ) {
		return;
	}
	// The presence has to be asked first, as the upstroke may be missing.
	const bool onUpstroke = upstroke.IsPresent() && hasCommonPoints( upstroke, cup );
	const bool onShoulder = hasCommonPoints( shoulder, cup ), onLeg = hasCommonPoints( leg, cup );
	// Contacts are charged one by one: a cup that touches both the leg and the shoulder pays 307
	// twice, besides the stricter rules for its shape.
	RateShapeOfCup( q, onUpstroke || onShoulder || onLeg )
		&& q.Test( !onLeg, 307 )
		&& q.Test( !onShoulder, 307 )
		&& q.Test( !onUpstroke, 307 )
		&& q.Test( LowerBy( leg->Top(), cup->Bottom() ) >= 0 );
}

// The knot.
static void NativePatternC4520( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	generator->LocalizeStartByDirection( newRect2( s.GetMiddlePoint( 256, 512 ), Part( 307, s.Width() ),
		Part( 409, s.Height() ) ), -90 );
	// With an upstroke, its end is a further place where the knot may end. RateSeatOfKnot later
	// demands that the two really meet.
	if( s.Segment( 2 ).IsPresent() ) {
		generator->LocalizeEndByHypothesisEnd( s.Segment( 2 ) );
	}
	generator->SetClockwise();
	generator->SetStrictness( Part( 204, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetWrongArcsAbility();
}

// It sits on the head of the upstroke; without one it starts on the shoulder, and loses.
static bool RateSeatOfKnot( CQualityFrame& q )
{
	const auto knot = q.Linear();
	const auto upstroke = q.Segment( 2 ), shoulder = q.Segment( 3 );
	if( !upstroke.IsPresent() ) {
		// The charge of 307 comes in any case. After that the knot has to start on a point of the
		// shoulder itself; being near it is not enough.
		return q.Constant( 307 ) && q.Test( shoulder->ContainsPoint( knot->SourcePointIndex() ) );
	}
	// Either end of the knot will do, as the nearer one is measured. Closeness within a tenth of
	// the height is not sufficient, though: one of its two end points must also belong to the
	// upstroke.
	return q.Test( min( DistanceBetweenPoints( upstroke->Last(), knot->Last() ),
		DistanceBetweenPoints( upstroke->Last(), knot->First() ) ) <= Part( 102, q.Height() ) )
		&& q.AtMost( knot->Width(), 512, 1024, shoulder->Width() )
		&& q.Test( upstroke->ContainsPoint( knot->SourcePointIndex() )
			|| upstroke->ContainsPoint( knot->DestPointIndex() ) );
}

// The height of the knot is limited three times: against the strokes beside it, against the image,
// and at last against the leg plus two heights of the shoulder. A leg of 40 and a shoulder of 5
// allow 50. Contact with the cup is charged, contact with the foot from variable 3 refuses.
static void NativePatternC4522( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto knot = q.Linear();
	const auto leg = q.Arc( 1 ), cup = q.Arc( 4 );
	const auto upstroke = q.Segment( 2 );
	q.Test( !hasCommonPoints( knot, cup ), 307 )
		&& q.AtMost( knot->Height(), 675, 2048, upstroke.IsPresent() ? max( leg->Height(), upstroke->Height() )
			: leg->Height() )
		&& q.Test( !hasCommonPoints( knot, q.Vars().Arc( 3 ) ) )
		&& q.AtLeast( knot->DistanceTo( leg->Last() ), 51, 102, q.Width() )
		&& RateSeatOfKnot( q )
		&& q.Test( cup->DistanceTo( knot->Last() ) > Part( 51, q.Height() ), 307 )
		&& q.AtMost( knot->Height(), 358, 716, q.Height() )
		&& q.Test( knot->Height() <= leg->Height() + 2 * q.Segment( 3 )->Height() );
}

// The ear is sought only where there is an upstroke, and the shoulder runs right into the leg.
static void NativePatternC4523( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto leg = s.Arc( 1 );
	// The indices are compared, not the places: the last point of the shoulder must be the very
	// point where the leg starts. A gap of any size between them rules out the ear.
	if( !s.Segment( 2 ).IsPresent() || s.Segment( 3 )->DestPointIndex() != leg->SourcePointIndex() ) {
		generator->CleanUp();
	}
	generator->LocalizeMiddle( newRect2( leg->First(), Part( 102, s.Width() ), Part( 102, s.Height() ) ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( -90 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 102, s.Width() ) );
}

// The bounds lie evenly about -90, straight up: the ear may lean 60 degrees to either side and
// loses over the last 3.
static void NativePatternC4524( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegment( q, 51, 102, &CNativeFrame::Width ) && q.Direction( q.Segment()->Angle(), -150, -147, -33, -30 );
}

static void NativePatternC4525( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ear = q.Linear();
	const auto cup = q.Arc( 4 );
	// Closeness to the cup and contact with it are charged separately. An ear that touches is at
	// no distance, so it takes the fallback of 716 and then pays 716 again.
	CAny any;
	q.Test( q.Segment( 3 )->DestPointIndex() == ear->SourcePointIndex() )
		&& q.Take( any, any.AtLeast( cup->DistanceTo( ear->Last() ), 30, 51, q.Height(), 716 ) || any.Constant( 716 ) )
		&& q.Test( !hasCommonPoints( ear, cup ), 716 )
		&& q.AtMost( ear->Height(), 256, 512, q.Height() );
}

// Leg and upstroke are about equally high.
static void NativePatternC4526( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upstroke = q.Segment( 2 );
	// This is a lambda because it reads the upstroke, which may be missing. In a height of 100 a
	// step of 25 is 256 of 1024: outside the limit of 204 that holds without a knot, but still
	// within the outer 307 used with one. With a knot and no part of its own, nothing is rated
	// here.
	const auto step = [&] { return LowerBy( q.Arc( 1 )->Top(), upstroke->Top() ); };
	if( !upstroke.IsPresent() ) {
		q.Constant( 307 );
	} else if( !q.Arc( 5 ).IsPresent() ) {
		q.InRange( step(), -204, -204, 204, 204, q.Height() );
	} else if( q.Linear().IsPresent() ) {
		q.InRange( step(), -307, -204, 204, 307, q.Height(), 675, 675 );
	}
}

// The lead.
static void NativePatternC4527( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	if( s.Segment( 2 ).IsPresent() ) {
		generator->LocalizeEndByHypothesisStart( s.Segment( 2 ) );
	} else {
		generator->CleanUp();
	}
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( 0 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 153, s.Width() ) );
}

// The bounds are equal in pairs, so a lead in any direction that does not point left is fully
// good, and the others are refused.
static void NativePatternC4528( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegment( q, 81, 153, &CNativeFrame::Width ) && q.Direction( q.Segment()->Angle(), -90, -90, 90, 90 );
}

// What counts is how far the lead hangs below the start of the upstroke. Under an upstroke 60
// high, 30 is free and the rating runs out at 60.
static void NativePatternC4529( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upstroke = q.Segment( 2 );
	q.AtMost( LowerBy( q.Linear()->Bottom(), upstroke->First() ), 512, 1024, upstroke->Height() );
}

// The letter starts free, with the lead or else with the upstroke. A plain shoulder is not far under the cup.
static void NativePatternC4530( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Linear();
	const auto upstroke = q.Segment( 2 ), ear = q.Segment( 6 );
	// How far a point lies above the lower edge. The smaller of two such values belongs to the
	// lower point, so one of leg and upstroke reaching down is enough.
	const auto overBottom = [&]( CImagePoint point ) { return LowerBy( q.Rect().bottom, point ); };
	// Without an upstroke the expression ends at once and nothing is rated. With a lead, only the
	// start of the lead must be bare. Without one, a letter high above the lower edge is charged
	// 204 unless it has an ear, and the upstroke must start bare. A knot or an ear also lifts the
	// last limit, which keeps the shoulder within 46 of the cup at a height of 100.
	upstroke.IsPresent()
		&& ( lead.IsPresent() ? q.Test( lead->IsBareStart( 0 ) )
			: ( ear.IsPresent() || q.Test( min( overBottom( q.Arc( 1 )->Bottom() ), overBottom( upstroke->First() ) )
				< Part( 204, q.Height() ), 204 ) )
				&& q.Test( upstroke->IsBareStart( Part( 102, q.Height() ) ) ) )
		&& ( q.Arc( 5 ).IsPresent() || ear.IsPresent()
			|| q.Test( LowerBy( q.Segment( 3 )->Top(), q.Arc( 4 )->Bottom() ) <= Part( 471, q.Height() ) ) );
}

// Puts the upper base line on the letter under the cup.
static void NativePatternC4531( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Arc( 1 ), cup = q.Arc( 4 );
	const auto shoulder = q.Segment( 3 );
	// As y grows downwards, the smaller top is the higher one. On a tie the shoulder is taken.
	CImagePoint top = shoulder->SafeRect().top > leg->SafeRect().top ? leg->Top() : shoulder->Top();
	// The optional parts replace the point only if they are strictly higher, so among equals the
	// first in this order wins. With a leg at 36 and an upstroke and an ear both at 30, the top of
	// the upstroke is used.
	for( const int i : { 2, 6, 5, 7 } ) {
		if( const auto part = q.Linear( i ); part.IsPresent() && top.y > part->SafeRect().top ) {
			top = part->Top();
		}
	}
	// Leg and shoulder are read without a question, as they are not optional; the parts in the
	// loop may be missing. One contact with the cup settles it.
	bool touches = hasCommonPoints( shoulder, cup ) || hasCommonPoints( leg, cup );
	for( const int i : { 5, 2, 7, 6 } ) {
		touches = touches || ( q.Linear( i ).IsPresent() && hasCommonPoints( q.Linear( i ), cup ) );
	}
	// The second argument is true only if no part of the letter shares a point with the cup.
	q.PlaceUpperBaseLine( top, !touches );
}

// Each part has its setup first and its ratings after it. The borrowed 4518 and 4521 stand where
// the other parts are rated alone, for the cup and the knot. A function has to be entered under
// the number in its name, as the comments and the order rely on it.
extern const CNativePatterns Patterns = {
	{ 4507, SameAs( 3274 ) }, { 4508, NativePatternC4508 }, { 4509, NativePatternC4509 },
	{ 4510, NativePatternC4510 }, { 4511, NativePatternC4511 }, { 4512, NativePatternC4512 },
	{ 4513, NativePatternC4513 }, { 4514, NativePatternC4514 }, { 4515, NativePatternC4515 },
	{ 4516, NativePatternC4516 }, { 4517, NativePatternC4517 }, { 4518, SameAs( 3309 ) },
	{ 4519, NativePatternC4519 }, { 4520, NativePatternC4520 }, { 4521, SameAs( 4504 ) },
	{ 4522, NativePatternC4522 }, { 4523, NativePatternC4523 }, { 4524, NativePatternC4524 },
	{ 4525, NativePatternC4525 }, { 4526, NativePatternC4526 }, { 4527, NativePatternC4527 },
	{ 4528, NativePatternC4528 }, { 4529, NativePatternC4529 }, { 4530, NativePatternC4530 },
	{ 4531, NativePatternC4531 } };

} // namespace Native::C4507_ShoulderAndFootUnderCup
