// A bar (1) across a stem with a hooked foot (2), under a caron (3). Variables: 0 the rectangle of all, 1 the crossing,
// 2 the stem up to the end of its tangent, 3 its hook, 4 its stretch from the crossing down, 5 the stroke width, 6 the
// rectangle of the letter.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3396_CrossedHookUnderCaron {

// The two rectangles overlap between 307 and 512 of the width, so a short bar near the middle can
// have both its ends in place. Each end is sought by the way it points: 180 to the left, 0 to the
// right.
static void NativePatternC3397( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 204, 512, 819 ), 180 );
	generator->LocalizeEndByDirection( s.RelativeRect( 307, 204, 1024, 819 ), 0, CFit( 921 ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetDirection( 0 );
	generator->SetMaxJump( PartOfDiagonal( s, 768 ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
}

static void NativePatternC3398( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.ForGenerator().AtMost( RighterBy( bar->SafeRect().left, q.Rect().left ), 102, 716, q.Width() )
		&& RateSegmentGaps( q )
		&& q.Test( bar->LeftLinearity() <= Part( 307, q.Width() ) )
		&& q.Test( bar->RightLinearity() <= Part( 307, q.Width() ) )
		&& q.Direction( bar->Angle(), -60, -30, 35, 70, 307 );
}

// As the first part found, the bar sets the rectangle of all afresh; the stem and the caron only
// widen it later.
static void NativePatternC3399( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Vars().Set( 0, q.Linear()->Rect() ) && q.AtMost( LinearitySum( q.Linear() ), 307, 512, 512 );
}

static void NativePatternC3400( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bar = s.Segment( 1 );
	generator->IgnoreCircle();
	generator->LocalizeMiddle(
		newRect2( SafeRectCenter( s.Rect().BottomSide().Rect() ), Part( 512, s.Width() ), Part( 204, s.Height() ) ),
		CFit( 921 ) );
	// The rectangle runs to 1126, past the bottom of the frame at 1024, so a foot that ends
	// slightly below it is still met.
	const CImageRect bottom = s.RelativeRect( 0, 819, 1024, 1126 );
	generator->LocalizeEndByChainEnd( bottom );
	generator->LocalizeEndByDirection( bottom, 45, CFit( 819 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( PartOfDiagonal( s, 102 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->AcceptSingleIntersections( bar, Part( 512, bar->TotalLength() ), 1 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( -100 );
	generator->DirectionStopAtEnd( -90 );
	generator->SetWrongArcsAbility();
}

static void NativePatternC3401( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateArcGaps( q )
		&& RateArcDepth( q, -102, -102, 1536, 1536 )
		&& q.Test( !q.Arc()->SelfCrossAtEnd() )
		&& q.Direction( TangentAngle( q.Arc() ), 0, 15, 150, 150 );
}

// The stem comes down to the bar from above, and crosses it away from its ends.
static bool RateCrossingOfHook( CQualityFrame& q, CCalligraphLinearObject* common )
{
	// The caller has made sure that the shared part has a rectangle; without one the crossing
	// could not be placed.
	const auto stem = q.Arc();
	const auto bar = q.Segment( 1 );
	const CImagePoint crossing = SafeRectCenter( common->Rect() ), start = stem->First(), middle = CentreOfChord( bar );
	q.Vars().Set( 1, crossing );
	const TDistance height = stem->Height(), quarter = WholePixels( Part( 256, height ) );
	const TDistance leftArm = preciseDistance( { crossing, bar->First() } );
	const TDistance rightArm = preciseDistance( { crossing, bar->Last() } );
	CAny any;
	CAll all;
	// The angle is rated only where start and crossing differ, as two equal points give no
	// direction. Both arms must be longer than 0 to be compared; a crossing at the very end of the
	// bar falls to the second alternative, which costs at least one discount. That one wants the
	// stem to start high enough: with a height of 1024, and shares out of 1024, quarter is 256 and
	// the reference 256 - 102 = 154, so at the outer limit the start lies 102 above the crossing.
	return ( !common->IsDefined() || !start.IsDefined() || preciseDistance( { start, crossing } ) <= 0
			|| q.Direction( abs( AngleClockWise( SafeSegmentAngle( q.Rect().LeftSide() ),
				SafeSegmentAngle( { start, crossing } ) ) ), -60, -30, 30, 60 ) )
		&& q.InRange( -bar->SignedDistanceToPoint( start ), 0, 0, 645, 870, height )
		&& q.AtMost( RighterBy( crossing, middle ), 1024, 1024, RighterBy( bar->Last(), middle ) )
		&& q.AtMost( LefterBy( crossing, middle ), 1024, 1024, LefterBy( bar->First(), middle ) )
		&& ( bar->DistanceTo( start ) > 0 || Discount( q, q, 819 ) )
		&& q.Take( any, ( leftArm > 0 && rightArm > 0 && any.InRange( leftArm, 0, 614, 5632, 10240, rightArm ) )
			|| any.Take( all, ( stem->Curvature() >= Part( 163, SizeOfArc( stem ) ) || Discount( all, q, 819 ) )
				&& all.AtMost( LowerBy( start, crossing ) + quarter, 819, 1024,
					quarter - WholePixels( Part( 102, height ) ) )
				&& Discount( all, q, 819 ) ) );
}

// The hook lies below the bar and stays open; a stem without one stands across the bar.
static bool RateFootOfHook( CQualityFrame& q, CCalligraphLinearObject* common )
{
	const auto stem = q.Arc();
	const auto bar = q.Segment( 1 );
	const CVariables vars = q.Vars();
	const auto shaft = vars.Linear( 2 ), hook = vars.Linear( 3 ), fall = vars.Linear( 4 );
	// Cuts out the upper part of the stem and its hook before anything is rated, as the checks
	// below measure both.
	vars.SetLinear( 2, stem->GetStartPart( stem->Tangent().dest ) );
	vars.SetLinear( 3, stem->GetEndPart( stem->Bottom() ) );

	const CImagePoint start = stem->First(), end = stem->Last();
	const TDistance height = stem->Height(), small = Part( 204, height );
	const TAngle across = abs( AngleClockWise( bar->Angle(), TangentAngle( stem ) ) );
	// Excuses a hook that touches the bar in a single point where both of them end. That contact
	// is rated with a constant 307, while other contact between hook and bar gets 0.
	const auto endsWithBar = [&] {
		CCalligraphLinearObject* const contact = commonPart( bar, hook );
		return contact->IsDefined() && contact->HasOnlyOnePoint() && hook->DestPointIndex() == bar->DestPointIndex();
	};
	CAll all;
	// Variable 4 is set inside the chain because the test right after it reads the fall: the
	// stem's end must not come back onto it, unless the hook is small or the two ends of the stem
	// lie close together. A stem with too little curvature has to stand more squarely across the
	// bar, with lower angle limits of 20 and 55 in place of -30.
	return q.Direction( across, -30, -30, 150, 150 )
		&& q.InRange( bar->Length(), 51, 122, 2611, 6144, height )
		&& q.AtLeast( LowerBy( end, bar->Last() ), -256, 0, height )
		&& q.AtLeast( LowerBy( stem->Bottom(), bar->Bottom() ), 0, 256, height )
		&& q.AtLeast( LowerBy( end, start ), 204, 368, height )
		&& ( !hasCommonPoints( bar, hook ) || q.Constant( endsWithBar() ? 307 : 0 ) )
		&& vars.SetLinear( 4, stem->GetPartBetween( common->Last(), stem->Bottom() ) )
		&& q.Test( hook->Rect().DiagonalLength() <= small || fall->DistanceTo( end ) > 0
			|| preciseDistance( { start, end } ) <= small )
		&& q.AtMost( shaft->LeftDimentionlessLinearity(), 102, 256 )
		&& ( stem->Curvature() >= Part( 204, SizeOfArc( stem ) ) || q.Take( all,
			all.Direction( across, 20, 55, 135, 150 ) && all.Direction( TangentAngle( stem ), 20, 55, 150, 150 ) ) );
}

static void NativePatternC3402( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc();
	const auto bar = q.Segment( 1 );
	const CVariables vars = q.Vars();
	// Without a shared point the work ends here, and variables 1 to 5 stay unset.
	if( !( vars.Widen( 0, stem ) && q.Test( hasCommonPoints( stem, bar ) ) ) ) {
		return;
	}
	// A shared part without a rectangle skips both ratings of the hook, but not variable 5, which
	// 3405 needs for the caron.
	CCalligraphLinearObject* const common = commonPart( bar, stem );
	( !common->Rect().IsDefined() || ( RateCrossingOfHook( q, common ) && RateFootOfHook( q, common ) ) )
		&& vars.Set( 5, q.Tools()->LineThicknessInRect( q.Frame() ) )
		&& q.InRange( vars.Distance( 5 ), 0, 0, 942, 1792, bar->Length() );
}

static void NativePatternC3403( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bar = s.Segment( 1 );
	const auto stem = s.Arc( 2 );
	generator->IgnoreCircle();
	const CImageRect top = AroundRightTop( s, 1024, 512 );
	generator->LocalizeEndByDirection( top, 80 );
	generator->LocalizeStartByDirection( top, -80 );
	generator->SetCounterClockwise();
	// Both strokes are named as lines the caron may meet, since 3405 accepts a caron that touches
	// either of them, at a discount.
	generator->AcceptSingleIntersections( bar, Part( 337, bar->TotalLength() ), 1 );
	generator->AcceptSingleIntersections( stem, Part( 337, stem->TotalLength() ), 1 );
	SetCaronShape( s );
}

static void NativePatternC3404( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto caron = q.Arc();
	RateArcGaps( q )
		&& q.Test( !caron->SelfCrossAtEnd() )
		&& RateArcDepth( q, -204, -204, 1228, 2048 )
		&& q.AtMost( caron->MaxStrictness(), 81, 153, q.Rect().DiagonalLength() )
		&& q.Direction( TangentAngle( caron ), -120, -120, 150, 180 );
}

// It may also stand beside the stem, above the bar.
static void NativePatternC3405( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto caron = q.Arc(), stem = q.Arc( 2 );
	const auto bar = q.Segment( 1 );
	const CVariables vars = q.Vars();
	vars.Widen( 0, caron );
	const CImageRect letter = RectUnion( bar->Rect(), stem->Rect() );
	vars.Set( 6, letter );

	const TDistance size = caron->Rect().DiagonalLength(), height = SafeRectHeight( letter );
	CAny any;
	CAll all;
	// A caron that is not high enough over the stem gets a second chance above the bar, at a
	// discount. One that touches the letter must be at least 1536 of the stroke width in size,
	// with its bottom not below the bar; variable 5 must therefore have been set by 3402. If the
	// caron starts on the bar, its end must be off the bar and its tangent must stand at an angle
	// to it, or a piece of the bar could pass for a caron.
	q.InRange( size, 102, 194, 1484, 2560, letter.DiagonalLength() )
		&& q.Take( any, any.InRange( HigherBy( caron->Bottom(), stem->Top() ), -409, -256, 1474, 1792, height )
			|| ( HigherBy( caron->Bottom(), bar->Top() ) >= Part( -102, height ) && Discount( any, q, 819 ) ) )
		&& RateCaronOverLetter( q, letter, 1536 )
		&& ( hasCommonPoints( bar, caron ) || hasCommonPoints( stem, caron )
			? q.Take( all, all.Test( size >= Part( 1536, vars.Distance( 5 ) ) )
					&& all.Test( bar->SignedDistanceToPoint( caron->Bottom() ) <= 0 )
					&& RateEndsOfAttachedCaron( all, q, size, 122, 153 ) )
				&& Discount( q, q, 819 )
			: q.AtLeast( size, 1228, 2007, vars.Distance( 5 ) ) )
		&& ( bar->DistanceTo( caron->First() ) > 0 || ( q.Test( bar->DistanceTo( caron->Last() ) > 0 )
			&& q.Direction( abs( AngleClockWise( TangentAngle( caron ), bar->Angle() ) ), 10, 50, 130, 170 ) ) );
}

// The stem rises above the bar, so its top gives the upper base line. The flag is true when the
// caron shares no points with the stem.
static void NativePatternC3406( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc( 2 );
	q.PlaceUpperBaseLine( stem->Top(), !hasCommonPoints( stem, q.Arc( 3 ) ) );
}

// Entry 3396 has no function of its own here and follows 2623.
extern const CNativePatterns Patterns = {
	{ 3396, SameAs( 2623 ) }, { 3397, NativePatternC3397 }, { 3398, NativePatternC3398 },
	{ 3399, NativePatternC3399 }, { 3400, NativePatternC3400 }, { 3401, NativePatternC3401 },
	{ 3402, NativePatternC3402 }, { 3403, NativePatternC3403 }, { 3404, NativePatternC3404 },
	{ 3405, NativePatternC3405 }, { 3406, NativePatternC3406 } };

} // namespace Native::C3396_CrossedHookUnderCaron
