// A stem (1) with an upper bowl (2) and a leg (3), under a caron (4). Variables: 0 the rectangle of all, 1 the belly of
// the bowl, 2 its distance from the stem, 3 the bowl up to its rightmost point, 4 the common tangent of bowl and leg,
// 5 the rectangle of the letter, 6 the stroke width.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3287_BowlAndLegUnderCaron {

static void NativePatternC3288( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// One place serves both ways of finding the stem's end, by direction and by a bare chain end,
	// so moving it shifts both.
	const CImageRect foot = AroundPlace( s, 0, 1024, 768, 409 );
	generator->LocalizeEndByDirection( foot, 110 );
	generator->LocalizeEndByBareChainEnd( foot );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetLinearity( Part( 256, s.Height() ) );
}

// The first three ratings go through ForGenerator() and come before the gaps and the angle. The
// second deviation bound, 256 of the height, equals the linearity set in 3288.
static void NativePatternC3289( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.ForGenerator().AtMost( LinearitySum( stem ), 0, 307, 512 )
		&& q.ForGenerator().AtLeast( stem->Height(), 204, 512, q.Height() )
		&& q.ForGenerator().AtMost( RighterBy( stem->Last(), q.Rect().left ), 102, 716, q.Width() )
		&& RateSegmentGaps( q )
		&& RateEachDeviation( q, 81, 256, q.Height() )
		&& q.Direction( stem->Angle(), 45, 59, 138, 150 );
}

// Either of two facts is enough to accept the stem's position: its left edge is near the left side
// of the rectangle, or it is tall enough. The foot is then rated by its absolute distance from the
// bottom, so lying above or below it counts alike.
static void NativePatternC3290( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	q.Vars().Set( 0, stem->Rect() )
		&& q.Test( abs( RighterBy( stem->Left(), q.Rect().left ) ) <= Part( 409, q.Width() )
			|| stem->Height() >= Part( 307, q.Height() ) )
		&& q.AtMost( abs( LowerBy( stem->Last(), q.Rect().bottom ) ), 61, 614, q.Height() );
}

static void NativePatternC3291( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->IgnoreCircle();
	// The bowl is sought by its middle, to the side of a point on the stem, and its start is tied
	// to the stem's start or to a chain end in the stem's upper half. The place follows the stem
	// through PointAlong, so a leaning stem moves it.
	generator->LocalizeMiddleByDirection(
		newRect2( PointAlong( stem, 204 ), s.Width(), Part( 307, s.Height() ) ), -20 );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->LocalizeStartByHypothesisChainEnd( stem->Rect().TopHalf(), stem, CFit() );
	generator->SetClockwise();
	generator->SetStrictness( PartOfDiagonal( s, 102 ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtStart( 180 );
	generator->DirectionStopAtEnd( 180 );
	// The bowl may cross the stem. 3293 allows for this with separate bounds for a bowl whose
	// upper part has points in common with the stem.
	generator->AcceptSingleIntersections( stem, Part( 256, stem->TotalLength() ), 2 );
	// The smaller of the two limits holds, so a narrow rectangle tightens the jump even when it is
	// tall.
	generator->SetMaxJump( min( Part( 307, s.Height() ), Part( 512, s.Width() ) ) );
}

static void NativePatternC3292( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// A bowl crossing itself at the start is rejected. At the end it is tolerated if the stretch
	// from the start to the crossing is short, that is, if the end runs back into the bowl near
	// its beginning. 3293 then also requires such an end to lie near the stem.
	RateArcGaps( q )
		&& q.Test( !bowl->SelfCrossAtStart() )
		&& q.Test( !bowl->SelfCrossAtEnd()
			|| bowl->GetStartPart( bowl->Last() )->TotalLength() < Part( 256, bowl->TotalLength() ) )
		&& RateArcDepth( q, 51, 204, 1433, 2048 )
		&& q.Direction( TangentAngle( bowl ), -20, 2, 143, 160 );
}

static void NativePatternC3293( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	const CVariables vars = q.Vars();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	// This leaves before variable 0 is widened, so a closed bowl that ends too far from the stem
	// does not enlarge the rectangle.
	if( bowl->SelfCrossAtEnd() && !q.InRange( stem->SignedDistanceToPoint( end ), -204, -102, 0, 0, q.Width() ) ) {
		return;
	}
	vars.Widen( 0, bowl );

	const TDistance width = bowl->Width();
	const CImagePoint head = stem->First(), middle = CentreOfChord( stem );
	CAny any;
	CAll all;
	// A bowl that starts well to the left of the stem's head gets looser limits for the level of
	// its start than one that starts close to it: 716 and 819 against 512 and 512. The end of the
	// bowl must then come down far enough along the stem, unless the merged mark reading accepts
	// it.
	if( !( ( LefterBy( bowl->Left(), head ) >= Part( 204, width )
			? RateLevelOnStem( q, start, stem, 0, 716, 819, 512, -1536 )
			: RateLevelOnStem( q, start, stem, 0, 512, 512, 512, -768 ) )
		&& q.AtMost( stem->SignedDistanceToPoint( SafeRectCenter( bowl->Rect() ) ), 256, 512, width )
		&& q.Take( any, any.Take( all, all.AtMost( HigherBy( end, middle ), 768, 1024, HigherBy( head, middle ), 307 )
				&& all.AtMost( LowerBy( bowl->Bottom(), middle ), 870, 1024, LowerBy( stem->Last(), middle ) ) )
			|| RateMergedMark( any, q, bowl, 614, 655, bowl ) )
		&& RateLevelOnStem( q, bowl->Top(), stem, -153, 512, 512, 716, -1536 ) ) )
	{
		return;
	}

	// The belly is the farthest point square to the stem, not simply the rightmost. For a stem at
	// 90 the direction is 0; for one at 100 it turns to 10, so a lean does not shift the measure.
	vars.Set( 1, bowl->Extremum( NormalizeAngle( stem->Angle() - 90 ) ) );
	const TDistance belly = stem->SignedDistanceToPoint( vars.Point( 1 ) );
	vars.Set( 2, belly );
	// Negative distance is the side on which the bowl must bulge. Past this test belly is below
	// zero, so abs( belly ) is a positive base for the ratings that follow.
	if( !q.Test( belly < 0 ) ) {
		return;
	}
	const TDistance halfLine = Part( 512, q.Tools()->LineThicknessInRect( q.Rect() ) );
	const TDistance overshoot = stem->SignedDistanceToPoint( start );
	// The end of the bowl must come back from the belly towards the stem. Both bounds are
	// distances already, with no base after them: a belly of -100 and a halfLine of 5 put the
	// first at -105. Variable 3 has to be set before the next line asks whether that upper part
	// touches the stem. If it does, the start may not fall short of the stem; if not, a shortfall
	// is allowed, at a discount when the bowl passes through the stem's head.
	q.AtLeast( stem->SignedDistanceToPoint( end ), belly - halfLine, Part( 614, belly ) - halfLine )
		&& vars.SetLinear( 3, bowl->GetStartPart( bowl->Right() ) )
		&& ( hasCommonPoints( stem, vars.Linear( 3 ) ) ? q.InRange( overshoot, 0, 0, 3072, 5120, abs( belly ) )
			: q.Take( all, all.InRange( overshoot, -1024, -768, 3072, 6144, abs( belly ), 0, 307 )
				&& ( bowl->DistanceTo( head ) > 0 || Discount( all, q, 819 ) ) ) )
		&& q.InRange( bowl->Height(), 102, 307, 2007, 2355, stem->Height() )
		&& q.InRange( width, 51, 153, 4864, 6144, bowl->Height() );
}

static void NativePatternC3294( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	const auto bowl = s.Arc( 2 );
	generator->IgnoreCircle();
	// The leg's start is offered several anchors: the end of the bowl, chain ends near it, the
	// stem's foot and chain ends along the whole stem. This lets the leg branch from the bowl or
	// from the stem; 3296 decides whether the junction fits.
	generator->LocalizeStartByChainEnd( newRect2( bowl->Last(), bowl->Width(), 2 * bowl->Height() ) );
	generator->LocalizeStartByHypothesisEnd( bowl );
	generator->LocalizeStartByHypothesisChainEnd( bowl->Rect().BottomHalf().RightHalf(), bowl, CFit() );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByHypothesisChainEnd( stem->Rect(), stem, CFit() );
	generator->SetCounterClockwise();
	generator->SetStrictness( PartOfDiagonal( s, 153 ) );
	generator->SetMaxJump( Part( 512, s.Width() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetWrongArcsAbility();
}

static void NativePatternC3295( CProgramState& state, CTypifiedObjectBase* out )
{
	// Depth starts from -153, so a straight leg with depth 0 is within bounds. 3296 makes up for
	// this by choosing its angle limits from the leg's curvature.
	CQualityFrame q( state, out, Alone );
	q.Test( !q.Arc()->SelfCrossAtEnd() )
		&& RateArcGaps( q )
		&& RateArcDepth( q, -153, -153, 1280, 2048 )
		&& q.Direction( TangentAngle( q.Arc() ), -45, -22, 101, 120 );
}

static void NativePatternC3296( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Arc(), bowl = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	q.Vars().Widen( 0, leg );
	const CImagePoint start = leg->First(), end = leg->Last(), foot = stem->Last(), waist = bowl->Bottom();
	const CImagePoint centre = SafeRectCenter( bowl->Rect() );
	// For a bowl from 0 to 100 this is 25. The leg's start may lie left of it by no more than the
	// distance to the stem's left edge: with that edge at 5 the allowance is 20, so the start must
	// be at 5 or further right.
	const int quarter = SafeRectCenter( bowl->Rect().LeftHalf() ).x;
	// The spread is rated with different limits according to curvature. At 100 a curved leg is
	// inside the inner bounds 23 and 124, while a nearly straight one is past its inner bound of
	// 83 and close to the outer 120. A leg that touches the stem must also do so at its own start,
	// so one that only crosses the stem further along is rejected.
	const auto spread = [&] { return abs( AngleClockWise( TangentAngle( leg ), stem->Angle() ) ); };
	CAny any;
	CAll all;
	// For a merged mark it is the stem's start that has to be free in both readings, not the bowl's.
	if( q.Take( any, any.Take( all, RateNearLevel( all, start, waist,
				819, abs( LowerBy( PointAlong( stem, 921 ), waist ) ), 512, LowerBy( waist, centre ) ) )
			|| ( waist.y <= start.y && Discount( any, q, 716 ) ) )
		&& RateEndOfLeg( q, end, 614 )
		&& q.Take( any,
			any.Take( all, RateNearLevel( all, end, foot, 512, leg->Height(), 768, abs( LowerBy( foot, centre ) ) )
				&& RateNearLevel( all, leg->Bottom(), foot, 512, leg->Height(),
					512, LowerBy( foot, CentreOfChord( stem ) ) )
				&& all.AtLeast( leg->SignedDistanceToPoint( foot ), 51, 174, stem->Length() ) )
			|| RateMergedMark( any, q, bowl, 512, 768, stem )
			|| any.Take( all, all.Direction( spread(), 10, 35, 96, 100 )
				&& all.AtMost( leg->RightDimentionlessLinearity(), 0, 102 ) && Discount( all, q, 972 ) ) )
		&& q.AtMost( RighterBy( start, quarter ), 768, 1024,
			RighterBy( bowl->Right(), quarter ) + WholePixels( Part( 102, bowl->Width() ) ) )
		&& q.Test( LefterBy( start, quarter ) <= abs( RighterBy( quarter, stem->Left() ) ) )
		&& q.Test( !hasCommonPoints( stem, leg ) || stem->DistanceTo( start ) == 0 )
		&& q.AtLeast( RighterBy( leg->Right(), foot ), 307, 665, leg->Width() )
		&& ( leg->Curvature() >= Part( 51, SizeOfArc( leg ) ) ? q.Direction( spread(), 0, 23, 124, 150 )
			: q.Direction( spread(), -10, 23, 83, 120 ) )
		&& q.InRange( leg->Rect().DiagonalLength(), 102, 307, 1536, 2560, stem->Height() )
		&& q.InRange( leg->Rect().DiagonalLength(), 102, 563, 2375, 5120, bowl->Height() ) )
	{
		// Reached only when the whole chain above has held, so the waist is not rated for a leg
		// already refused.
		RateWaistOverLeg( q, leg, 0 );
	}
}

static void NativePatternC3297( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 2 );
	generator->IgnoreCircle();
	// The caron is sought from the upper left to the upper right and turns counterclockwise,
	// against the clockwise bowl. It may cross the bowl, since a mark written low can run into it.
	generator->LocalizeEndByDirection( AroundRightTop( s, 1024, 512 ), 0 );
	generator->LocalizeStartByChainEnd( s.Rect().LeftHalf().TopHalf() );
	generator->SetCounterClockwise();
	generator->AcceptSingleIntersections( bowl, Part( 337, bowl->TotalLength() ), 1 );
	SetCaronShape( s );
}

static void NativePatternC3298( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto caron = q.Arc();
	// Depth 0 lies between -102 and 1228, so a flat caron passes here. It is 3299, with the letter
	// known, that treats a flat one more strictly.
	RateArcGaps( q )
		&& RateArcDepth( q, -102, -102, 1228, 2048 )
		&& q.AtMost( caron->MaxStrictness(), 81, 153, q.Rect().DiagonalLength() )
		&& q.Direction( TangentAngle( caron ), -100, -70, 70, 100 )
		&& q.Test( !caron->SelfCrossAtEnd() );
}

static void NativePatternC3299( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto caron = q.Arc(), bowl = q.Arc( 2 ), leg = q.Arc( 3 );
	const auto stem = q.Segment( 1 );
	const CVariables vars = q.Vars();
	vars.Widen( 0, caron );
	// The letter is built from its three parts because variable 0 already includes the caron by
	// now. Measuring the caron against variable 0 would let a large mark enlarge its own
	// yardstick.
	const CImageRect letter = RectUnion( stem->Rect(), bowl->Rect(), leg->Rect() );
	vars.Set( 5, letter );
	const TDistance line = q.Tools()->LineThicknessInRect( q.Frame() );
	vars.Set( 6, line );

	// If the caron touches the bowl, one of its two ends is enough to satisfy the side check.
	// Contact with stem or bowl then sends it to RateAttachedCaron. A free caron must instead be
	// large against the stroke width and either be bent or, when flat, accept a constant 716 and
	// keep its tilt within limits.
	const TDistance size = caron->Rect().DiagonalLength();
	CAny any;
	CAll all, flat;
	q.InRange( size, 51, 153, 1484, 2560, letter.DiagonalLength() )
		&& q.InRange( HigherBy( caron->Bottom(), bowl->Top() ), -512, -153, 1474, 1792, SafeRectHeight( letter ) )
		&& RateCaronOverLetter( q, letter, 1536 )
		&& ( !hasCommonPoints( bowl, caron )
			|| q.Take( any, any.AtMost( bowl->SignedDistanceToPoint( caron->First() ), -20, 0, stem->Height() )
				|| any.AtMost( bowl->SignedDistanceToPoint( caron->Last() ), -20, 0, stem->Height() ) ) )
		&& ( hasCommonPoints( stem, caron ) || hasCommonPoints( bowl, caron ) ? RateAttachedCaron( q, leg, line )
			: q.Take( all, all.AtLeast( size, 1228, 2007, line ) && ( IsBentCaron( caron )
				|| all.Take( flat, flat.Constant( 716 ) && flat.Direction( TiltOfCaron( q ), -90, -72, 72, 90 ) ) ) ) );
}

static void NativePatternC3300( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 );
	const auto bowl = q.Arc( 2 ), caron = q.Arc( 4 );
	// As in the other element, the flag says whether the mark stands free, here of stem and bowl.
	// Contact with the leg is not asked about.
	q.PlaceUpperBaseLine( HigherTop( bowl->Top(), stem ),
		!( hasCommonPoints( stem, caron ) || hasCommonPoints( bowl, caron ) ) );
}

// Number 3287 has no function of its own here: its entry refers to pattern 2623, so a change to
// that one also affects this element.
extern const CNativePatterns Patterns = {
	{ 3287, SameAs( 2623 ) }, { 3288, NativePatternC3288 }, { 3289, NativePatternC3289 },
	{ 3290, NativePatternC3290 }, { 3291, NativePatternC3291 }, { 3292, NativePatternC3292 },
	{ 3293, NativePatternC3293 }, { 3294, NativePatternC3294 }, { 3295, NativePatternC3295 },
	{ 3296, NativePatternC3296 }, { 3297, NativePatternC3297 }, { 3298, NativePatternC3298 },
	{ 3299, NativePatternC3299 }, { 3300, NativePatternC3300 } };

} // namespace Native::C3287_BowlAndLegUnderCaron
