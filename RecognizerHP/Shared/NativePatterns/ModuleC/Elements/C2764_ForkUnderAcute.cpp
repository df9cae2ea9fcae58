// A stem that is followed upwards (1), a left and a right arm (2, 3), each an arc or a segment, an acute (4), and a
// serif at the foot (5). Variables: 0 the extent so far, 1 the line thickness, 2 the extent with the acute, 3 and 4 the
// two arms.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2764_ForkUnderAcute {

static void NativePatternC2764( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 900 );
}

static void NativePatternC2765( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The stem is drawn from its foot upwards, and the later steps rely on it: First is the foot
	// and Last the upper end. It is sought around the middle of the bottom side.
	generator->SetDirection( -90 );
	generator->LocalizeMiddle(
		newRect2( s.Rect().BottomSide().Middle(), Part( 512, s.Width() ), Part( 204, s.Height() ) ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetLinearity( Part( 204, s.Width() ) );
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
}

static void NativePatternC2766( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The direction has equal inner and outer limits, so there is no gradual loss: up to 40
	// degrees to either side of straight up is accepted and anything beyond is not.
	q.Gaps( stem, stem->Length() )
		&& q.Direction( stem->Angle(), -130, -130, -50, -50 )
		&& q.AtMost( stem->LeftLinearity(), 102, 204, q.Width(), 307 )
		&& q.AtMost( stem->RightLinearity(), 102, 204, q.Width(), 307 );
}

static void NativePatternC2767( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	// Variable 0 has to be set here before the arms, the acute and the serif widen it.
	q.Vars().Set( 0, stem->Rect() );
	const TDistance height = q.Height(), elevation = LowerBy( q.Rect().bottom, stem->First() );
	CAny any;
	// The foot's height above the bottom is rated twice. In a character 100 px high, a foot 25 px
	// up still gets something from the first limits, 15 to 30 px, but misses the second ones, 10
	// to 20 px, so the stem must then be more than 15 px tall.
	q.AtMost( LowerBy( stem->Bottom(), stem->First() ), 81, 153, stem->Height() )
		&& q.AtMost( LowerBy( stem->Last(), stem->Top() ), 51, 102, stem->Height() )
		&& q.InRange( LowerBy( q.Rect().LeftSide().Middle(), stem->Last() ), -409, -204, 256, 512, height )
		&& q.AtMost( elevation, 153, 307, height )
		&& q.Take( any, any.AtMost( elevation, 102, 204, height ) || any.Test( stem->Height() > Part( 153, height ) ) );
}

// ---- The arms ----

static CImageRect PlaceOfLeftArm( const CSetupFrame& s )
{
	// The place lies around a point on the left edge at 45% of the height. The arc and the segment
	// are both sought here, so the two alternatives compete for the same stroke.
	return newRect2( s.GetMiddlePoint( 0, 460 ), Part( 512, s.Width() ), Part( 256, s.Height() ) );
}

static CImageRect PlaceOfRightArm( const CSetupFrame& s )
{
	return newRect2( s.GetMiddlePoint( 614, 460 ), Part( 409, s.Width() ), Part( 256, s.Height() ) );
}

static void SetArmSearch( const CSetupFrame& s, CLinearGenerator* generator )
{
	// Both kinds of arm stop at branchings, so that an arm ends at a junction and does not run on
	// into the stem or the other arm.
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 358, s.Width() ) );
}

// Its bulge is acceptable from the first and good from the second number on, in n/1024 of its size.
static bool RateBentArm( CQualityFrame& q, int leastBulge, int bulge )
{
	// The scale is the largest of chord, width and height. The chord alone would be too small for
	// an arc whose ends come close together, and would make its bulge look extreme. A negative
	// first number also admits a slight bend the other way.
	const auto arm = q.Arc();
	return q.Gaps( arm, arm->TotalLength() )
		&& q.Test( !arm->SelfCrossAtStart() )
		&& q.Test( !arm->SelfCrossAtEnd() )
		&& q.InRange( arm->Curvature(), leastBulge, bulge, 2048, 3072,
			max( preciseDistance( arm->Tangent() ), arm->Width(), arm->Height() ) )
		&& q.AtMost( arm->MaxStrictness(), 153, 204, q.Height() );
}

// It deviates freely by n/1024 of the scale.
static bool RateStraightStroke( CQualityFrame& q, int deviation, TDistance scale )
{
	// The deviation is free up to the given number and runs out at 307 on either side, so callers
	// have to stay below 307.
	const auto stroke = q.Segment();
	return q.Gaps( stroke, stroke->Length() )
		&& q.AtMost( stroke->LeftLinearity(), deviation, 307, scale )
		&& q.AtMost( stroke->RightLinearity(), deviation, 307, scale );
}

// Whichever of the two alternatives was found goes into the variable.
static CLinearRef KeepArm( const CQualityFrame& q, int variable )
{
	const auto either = q.Compound();
	const auto vars = q.Vars();
	// The arc is taken if it is there, otherwise number 2 is taken unasked, so one of the two must
	// exist. The extent is widened before the caller rates the arm, and variable 0 must already
	// hold the stem. Later steps read the arms from variables 3 and 4 and need not know which
	// alternative was found.
	const auto arm = either.Linear( either.Arc( 1 ).IsPresent() ? 1 : 2 );
	vars.Widen( 0, arm );
	vars.SetLinear( variable, arm );
	return vars.Linear( variable );
}

static void NativePatternC2768( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	generator->LocalizeMiddleByDirection( PlaceOfLeftArm( s ), 90 );
	generator->LocalizeMiddle( PlaceOfLeftArm( s ) );
	generator->LocalizeEndByHypothesisStart( s.Segment( 1 ) );
	generator->SetCounterClockwise();
	generator->DirectionStopAtStart( 170 );
	generator->DirectionStopAtEnd( 90 );
	generator->SetStrictness( Part( 204, s.Height() ) );
	SetArmSearch( s, generator );
}

static void NativePatternC2769( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The left arm runs down to the right towards the stem, hence the angles between 2 and 95. Its
	// bulge may start at -102, so an almost straight arc is still accepted.
	RateBentArm( q, -102, 122 ) && q.Direction( TangentAngle( q.Arc() ), -30, 2, 95, 95 );
}

static void NativePatternC2770( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( PlaceOfLeftArm( s ) );
	SetArmSearch( s, generator );
	generator->SetDirection( 60 );
	generator->SetLinearity( Part( 307, s.Height() ) );
}

static void NativePatternC2771( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Segment();
	// The straight arm may bow three times as far to its left as to its right, 153 against 51
	// before the rating starts to fall.
	q.Gaps( arm, arm->Length() )
		&& q.AtMost( arm->LeftLinearity(), 153, 307, q.Height() )
		&& q.AtMost( arm->RightLinearity(), 51, 102, q.Height() )
		&& q.Direction( arm->Angle(), -30, 2, 95, 95 );
}

static void NativePatternC2772( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = KeepArm( q, 3 );
	const auto stem = q.Segment( 1 );
	// The sag is how far the arm dips below its own end. An arc may do so by about 30% of its
	// height at no loss, while for a segment the rating falls from the first pixel on.
	const TDistance height = arm->Height(), width = arm->Width(), sag = LowerBy( arm->Bottom(), arm->Last() );
	// The alternative rates how tiny the arm is, and its result is turned round. In a character
	// 100 px high, width and height together of 13 px count as wholly tiny and of 25 px as not
	// tiny at all.
	const auto rateNotTiny = [&] {
		CAny tiny;
		tiny.AtMost( width + height, 133, 256, q.Height() );
		return q.Take( !tiny.Release() );
	};
	// These two limits are distances already, not shares of a scale. In a character 100 px high
	// with a stem of 60 px the height is best from max( 20, 30 ) = 30 px on, and the lower limit
	// is about -5 px, so that a level arm is not ruled out.
	q.AtLeast( height, Part( -51, q.Height() ), max( Part( 204, q.Height() ), Part( 512, stem->Height() ) ) )
		&& q.AtLeast( LowerBy( stem->First(), arm->Last() ), 409, 512, stem->Height() )
		&& rateNotTiny()
		&& q.AtLeast( width, -102, 10, q.Width() )
		&& q.AtLeast( RighterBy( stem->Last(), arm->Right() ), -2048, 0, width, 512 )
		&& q.AtMost( RighterBy( arm->First(), arm->Left() ), 0, 1024, width, 512 )
		&& ( q.Compound().Arc( 1 ).IsPresent() ? q.AtMost( sag, 307, 921, height, 307 )
			: q.AtMost( sag, 0, 1024, height ) )
		&& q.AtMost( min( stem->DistanceTo( arm->Last() ), stem->DistanceTo( arm->Bottom() ) ), 204, 1536,
			stem->Height() )
		&& q.AtMost( LowerBy( arm->Last(), stem->Last() ), 102, 204, q.Height() );
}

static void NativePatternC2773( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	generator->LocalizeMiddle( PlaceOfRightArm( s ) );
	// The right arm is drawn outwards from the stem, so its start is at the junction and its end
	// at the upper right.
	generator->SetCounterClockwise();
	generator->DirectionStopAtEnd( 10 );
	generator->DirectionStopAtStart( 90 );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetStrictness( Part( 204, s.Height() ) );
	SetArmSearch( s, generator );
}

static void NativePatternC2774( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The angles from -110 to -21 point upwards, mostly to the right. The bulge may not be
	// negative here, unlike that of the left arm.
	RateBentArm( q, 0, 102 ) && q.Direction( TangentAngle( q.Arc() ), -110, -110, -21, 0 );
}

static void NativePatternC2775( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect place = PlaceOfRightArm( s );
	generator->LocalizeEndByDirection( place, 0 );
	generator->LocalizeEndByDirection( place, 30 );
	generator->LocalizeMiddle( place );
	SetArmSearch( s, generator );
	generator->SetDirection( -60 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
}

static void NativePatternC2776( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStraightStroke( q, 153, q.Height() ) && q.Direction( q.Segment()->Angle(), -110, -110, -21, 0 );
}

// Of a bent left arm only the part from its leftmost point on counts.
static TDistance DistanceFromLeftArm( const CCompoundRef& either, CImagePoint point )
{
	// The arc is looked into only when there is no segment. An arc may first run left from its
	// start, and that piece would give the side of a point wrongly.
	const auto arc = either.Arc( 1 );
	return either.Segment( 2 ).IsPresent() ? either.Segment( 2 )->SignedDistanceToPoint( point )
		: arc->GetPartBetween( arc->Left(), arc->Last() )->SignedDistanceToPoint( point );
}

static void NativePatternC2777( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = KeepArm( q, 4 ), left = q.Vars().Linear( 3 );
	const auto stem = q.Segment( 1 );
	const CImagePoint start = arm->First();
	const TDistance height = arm->Height(), width = arm->Width(), wider = max( left->Width(), width );
	// The heights are compared both ways, with unequal freedom. Beside a left arm of 20 px the
	// right one may have 30 px at no loss and 100 px at the limit; beside a right arm of 20 px the
	// left one may have 60 and 160 px. The difference in width matters only if both arms are
	// narrower than a tenth of the character. The last check wants the right arm's end on the
	// negative side of the left arm, which is above it as it runs down to the right.
	q.AtMost( height, 1536, 5120, left->Height() )
		&& q.AtMost( left->Height(), 3072, 8192, height, 307 )
		&& ( wider >= Part( 102, q.Width() ) || q.AtMost( abs( width - left->Width() ), 0, 1024, wider ) )
		&& q.AtLeast( LowerBy( stem->First(), start ), 512, 768, stem->Height() )
		&& q.AtMost( LowerBy( start, stem->Last() ), 51, 102, q.Height() )
		&& q.AtMost( LowerBy( arm->Bottom(), start ), 0, 768, height )
		&& q.InRange( RighterBy( stem->Last(), arm->Left() ), -2048, -409, 409, 2048,
			max( Part( 512, height ), width ) )
		&& q.AtLeast( RighterBy( arm->Last(), arm->Right() ), -1024, 0, max( Part( 358, q.Width() ), width ) )
		&& q.AtMost( stem->DistanceTo( start ), 0, 307, q.Height(), 716 )
		&& q.Test( min( left->DistanceTo( start ), stem->DistanceTo( start ) ) < Part( 81, q.Height() ) )
		&& q.Test( left->LeftExtremum() != left->DestPointIndex() )
		&& q.AtMost( DistanceFromLeftArm( q.Compound( 2 ), arm->Last() ), -512, 0, left->Width(), 307 );
}

// ---- The acute and the serif ----

// The height against thresholds of itself is a constant below 1, unless the character has none.
static bool AllowAtCost( CAny& any, const CQualityFrame& q, int threshold )
{
	// The height is 1024/1024 of itself. With 716 the limits are 716 and 1228, so it has 204 of
	// 512 units left before the limit; with 819 it has 307 of 512. A higher threshold is therefore
	// the milder cost.
	return any.AtMost( q.Height(), threshold, threshold + 512, q.Height() );
}

static void NativePatternC2778( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect top = newRect2( s.Rect().TopSide().Middle(), Part( 614, s.Width() ), Part( 337, s.Height() ) );
	// The two directions lie ten degrees to either side of straight up, so an acute whose upper
	// end leans either way gives a start. It is then followed at 125, down to the left.
	generator->LocalizeStartByDirection( top, -80 );
	generator->LocalizeStartByDirection( top, -100 );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 307 ) );
	generator->SetDirection( 125 );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 716 ) );
}

static void NativePatternC2779( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStraightStroke( q, 153, q.Width() ) && q.Direction( q.Segment()->Angle(), 10, 56, 200, 210 );
}

static void NativePatternC2780( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto acute = q.Segment(), stem = q.Segment( 1 );
	const auto vars = q.Vars();
	const auto left = vars.Linear( 3 ), right = vars.Linear( 4 );
	// The order matters: the acute has to be in variable 0 before this is copied to variable 2.
	// The copy then stays as it is while the serif widens variable 0 further in C2783.
	vars.Widen( 0, acute );
	vars.Set( 1, q.Tools()->LineThicknessInRect( q.Frame() ) );
	vars.Set( 2, vars.Rect( 0 ) );

	const CImageRect all = vars.Rect( 2 );
	const TDistance height = SafeRectHeight( all ), line = vars.Distance( 1 ), length = acute->Length();
	const TDistance depth = LowerBy( acute->First(), q.Rect().top );
	CAny any;
	// A wish that does not hold lets the chain go on at a cost, where a plain test would have no
	// such way out.
	const auto prefer = [&]( bool holds ) { return q.Take( any, any.Test( holds ) || AllowAtCost( any, q, 716 ) ); };
	// An acute that touches an arm or the stem must be at least 1.5 line thicknesses long, 6 px
	// for a line of 4 px, since a short spur could pass for one. A free acute is merely preferred
	// to have one thickness. Its lower end must stay above about 85% of the height.
	q.AtMost( depth, 153, 307, q.Height() )
		&& q.Test( LowerBy( q.GetMiddlePoint( 0, 972 ), acute->Last() ) >= Part( 102, q.Height() ) )
		&& q.Take( any, any.InRange( length, 51, 153, 1157, 2048, height ) || AllowAtCost( any, q, 716 ) )
		&& q.AtMost( depth, 512, 1024, LowerBy( all.top + Round( Part( 256, height ) ), q.Rect().top ) )
		&& q.AtMost( LowerBy( acute->Bottom(), all.top ), 512, 1024, Px( Round( Part( 870, height ) ) ) )
		&& prefer( !hasCommonPoints( stem, acute ) )
		&& prefer( !hasCommonPoints( right, acute ) )
		&& ( hasCommonPoints( right, acute ) || hasCommonPoints( left, acute ) || hasCommonPoints( stem, acute )
			? q.Test( length >= Part( 1536, line ) ) : prefer( length >= line ) )
		&& prefer( !hasCommonPoints( left, acute ) );
}

static void NativePatternC2781( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeMiddle(
		newRect2( GetMiddlePoint( s.Rect().BottomSide(), 512 ), Part( 204, s.Width() ), Part( 307, stem->Height() ) ) );
	// The serif crosses or meets the stem at the foot, so one intersection is accepted within a
	// quarter of the stem's length. The serif is optional.
	generator->AcceptSingleIntersections( stem, Part( 256, stem->TotalLength() ), 1 );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	s.MakeOptional( generator );
	generator->SetLinearity( Part( 307, s.Width() ) );
}

static void NativePatternC2782( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStraightStroke( q, 245, q.Width() ) && q.Direction( q.Segment()->Angle(), -60, -60, 70, 80 );
}

static void NativePatternC2783( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Linear();
	const auto stem = q.Segment( 1 );
	const auto vars = q.Vars();
	// The extent is widened before the first test, so it includes the serif even if the rating
	// then fails.
	vars.Widen( 0, serif );
	if( !q.Test( serif->IsBareStart( 0 ) || serif->IsBareEnd( 0 ) ) ) {
		return;
	}

	const CImagePoint foot = stem->First();
	const TDistance leftArm = vars.Linear( 3 )->Width(), rest = vars.Linear( 4 )->Width() + stem->Width();
	// Reach is measured from the foot to each side and is zero or negative where the serif does
	// not get past the foot.
	const TDistance toLeft = RighterBy( foot, serif->Left() ), toRight = RighterBy( serif->Right(), foot );
	CAny any;
	// The two calls below swap the sides. With 10 px on one side and 20 px on the other, the short
	// side passes fully, as the other is twice as long; the long side misses its limit and goes on
	// at the cost of 819. A side without reach passes at once.
	const auto rateBalance = [&]( TDistance reach, TDistance opposite ) {
		return q.Take( any,
			any.Test( reach <= 0 ) || any.AtLeast( opposite, 1024, 2048, reach ) || AllowAtCost( any, q, 819 ) );
	};
	// One bare end is required above, and two are better. The limits for the width are distances:
	// with a left arm of 20 px, a right one of 16 px and a stem of 4 px, the serif is free up to
	// 30 px and at its limit at 40 px. One of its ends must also lie near the foot.
	q.Take( any, any.Test( serif->IsBareStart( 0 ) && serif->IsBareEnd( 0 ) ) || AllowAtCost( any, q, 819 ) )
		&& q.AtMost( serif->Width(), Part( 512, leftArm ) + rest, leftArm + rest )
		&& rateBalance( toRight, toLeft )
		&& rateBalance( toLeft, toRight )
		&& q.Take( any, any.AtMost( preciseDistance( { foot, serif->First() } ), 51, 102, q.Height() )
			|| any.AtMost( preciseDistance( { foot, serif->Last() } ), 51, 102, q.Height() ) );
}

static void NativePatternC2784( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto left = q.Vars().Linear( 3 ), right = q.Vars().Linear( 4 );
	// Rows count downwards, so the smaller top is the higher one: with 18 for the left arm and 12
	// for the right, the right arm's top is taken. Equal tops give the left one. Both variables
	// must have been filled by KeepArm.
	const CImagePoint top = left->SafeRect().top > right->SafeRect().top ? right->Top() : left->Top();
	q.PlaceUpperBaseLine( top, !hasCommonPoints( left, q.Segment( 4 ) ) );
}

// Each number has a function of its own here. C2768 to C2771 and C2773 to C2776 are the arc and
// segment alternatives that C2772 and C2777 then bring together, so the numbers have to stay with
// their functions.
extern const CNativePatterns Patterns = {
	{ 2764, NativePatternC2764 }, { 2765, NativePatternC2765 }, { 2766, NativePatternC2766 },
	{ 2767, NativePatternC2767 }, { 2768, NativePatternC2768 }, { 2769, NativePatternC2769 },
	{ 2770, NativePatternC2770 }, { 2771, NativePatternC2771 }, { 2772, NativePatternC2772 },
	{ 2773, NativePatternC2773 }, { 2774, NativePatternC2774 }, { 2775, NativePatternC2775 },
	{ 2776, NativePatternC2776 }, { 2777, NativePatternC2777 }, { 2778, NativePatternC2778 },
	{ 2779, NativePatternC2779 }, { 2780, NativePatternC2780 }, { 2781, NativePatternC2781 },
	{ 2782, NativePatternC2782 }, { 2783, NativePatternC2783 }, { 2784, NativePatternC2784 } };

} // namespace Native::C2764_ForkUnderAcute
