// A stem (1) with an upper bowl (2) and a leg that is an arc or a segment (3), under an accent (4); a lead-in stroke
// may come to the bowl. Variables: 0 the rectangle of all, 1 the belly of the bowl, 2 its distance from the stem, 3 the
// bowl up to its rightmost point, 4 the common tangent of bowl and leg, 5 the stroke width, 6 a copy of 0, 7 the leg.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3255_BowlAndLegUnderAccent {

// The stem is generated downwards at direction 100, slightly to the left, so its first point is
// the head and its last the foot. The patterns for bowl, leg and accent depend on this.
static void NativePatternC3256( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByDirection( AroundPlace( s, 0, 1024, 768, 409 ), 110 );
	generator->SetStartIndent( Part( 10, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetLinearity( Part( 204, s.Height() ) );
}

static void NativePatternC3257( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegmentGaps( q ) && RateEachDeviation( q, 71, 204, q.Height() )
		&& q.Direction( q.Segment()->Angle(), 45, 86, 111, 145 );
}

// Places the stem in the frame and starts variable 0 with its rectangle, which the patterns for
// bowl, leg, accent and lead-in stroke then widen. Setting it here drops whatever an earlier
// attempt left in it.
static void NativePatternC3258( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	q.Vars().Set( 0, stem->Rect() );
	const CImageRect rect = q.Rect();
	const TDistance height = q.Height();
	// The last check gives its limits as lengths, not as shares of a scale. For a height of 100
	// they are 25, 33, about 94 and 100.
	q.AtMost( HigherBy( stem->Last(), rect.bottom ), 51, 512, height )
		&& q.InRange( LowerBy( stem->First(), rect.top ), -204, 102, 512, 819, height )
		&& q.AtMost( RighterBy( stem->Left(), rect.left ), 102, 716, height )
		&& q.InRange( stem->Height(), Part( 256, height ), Part( 337, height ), Part( 961, height ), height );
}

// The bowl is sought as a clockwise arc that passes to the right of the stem's upper end and
// finishes on the stem. Two single intersections with the stem are accepted, because the bowl may
// cross it at its start as well as at its end.
static void NativePatternC3259( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->IgnoreCircle();
	// Moves the search area a tenth of the width to the right of the stem, to the side where the
	// bowl swells; for a width of 100 that is 10.
	const CImageVector shift( Round( Part( 102, s.Width() ) ), 0 );
	generator->LocalizeMiddle(
		newRect2( PointAlong( stem, 102 ) + shift, Part( 307, s.Width() ), Part( 307, s.Height() ) ) );
	generator->LocalizeEndByHypothesisChainEnd( stem->Rect(), stem, CFit() );
	generator->SetClockwise();
	generator->SetStrictness( PartOfDiagonal( s, 102 ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtStart( -90 );
	generator->DirectionStopAtEnd( 180 );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->TotalLength() ), 2 );
	generator->SetMaxJump( min( Part( 307, s.Height() ), Part( 512, s.Width() ) ) );
}

static void NativePatternC3260( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	RateArcGaps( q )
		&& q.Test( !bowl->SelfCrossAtStart() )
		&& q.Test( !bowl->SelfCrossAtEnd() )
		&& RateArcDepth( q, 102, 153, 1331, 2048 )
		&& q.Direction( TangentAngle( bowl ), -10, 18, 145, 160 );
}

// Fits the bowl to the stem and stores what the leg will need. Variables 1 to 3 are set only after
// the position checks have passed, and in an order where each is ready before it is read.
static void NativePatternC3261( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	const CVariables vars = q.Vars();
	vars.Widen( 0, bowl );
	const TDistance width = bowl->Width();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	if( !q.AtLeast( RighterBy( bowl->Right(), end ), -102, 798, width ) ) {
		return;
	}

	// Points along the stem are given in 1024ths from head to foot, and a negative value goes past
	// the head. So -153 lies about 0.15 of the stem's length above it.
	const CImagePoint head = stem->First(), middle = CentreOfChord( stem ), overHead = PointAlong( stem, -153 );
	CAny any;
	CAll all;
	// Rates the height of the bowl's start relative to the stem's head. A bowl that reaches left
	// of the head by a fifth of its width or more gets more room below the head and less above it
	// than other bowls.
	const auto rateStart = [&]( int freeBelow, int lowest, int highest ) {
		return q.Take( all, RateNearLevel( all, start, head, freeBelow, LowerBy( PointAlong( stem, lowest ), head ),
			512, HigherBy( PointAlong( stem, highest ), head ) ) );
	};
	if( !( ( LefterBy( bowl->Left(), head ) >= Part( 204, width ) ? rateStart( 716, 614, -768 )
			: rateStart( 512, 512, -1024 ) )
		&& q.AtMost( stem->SignedDistanceToPoint( SafeRectCenter( bowl->Rect() ) ), 153, 256, width )
		&& q.Take( any, any.Take( all, all.AtMost( HigherBy( end, middle ), 768, 1024, HigherBy( head, middle ) )
				&& all.AtMost( LowerBy( bowl->Bottom(), middle ), 819, 1024, LowerBy( stem->Last(), middle ), 307 ) )
			|| RateMergedMark( any, q, bowl, 614, 655, bowl ) )
		&& q.Take( all, all.AtMost( LowerBy( bowl->Top(), overHead ), 512, 1536,
				LowerBy( PointAlong( stem, 512 ), overHead ), 307 )
			&& all.AtMost( HigherBy( bowl->Top(), overHead ), 716, 1024,
				HigherBy( PointAlong( stem, -1536 ), overHead ) ) ) ) )
	{
		return;
	}

	// The belly is the point farthest out at right angles to the stem. A stem at 100 gives
	// direction 10, to the right and slightly down.
	vars.Set( 1, bowl->Extremum( NormalizeAngle( stem->Angle() - 90 ) ) );
	// Distances on the bowl's side of the stem are negative, so a usable belly is zero or less.
	// This is why later limits use abs( belly ).
	const TDistance belly = stem->SignedDistanceToPoint( vars.Point( 1 ) );
	vars.Set( 2, belly );
	if( !q.Test( belly <= 0 ) ) {
		return;
	}
	const TDistance halfLine = Part( 512, q.Tools()->LineThicknessInRect( q.Rect() ) );
	// The end of the bowl has to come back from the belly. With a belly of -40 and half a line of
	// 2 the limits are -42 and -34. Variable 3 is stored before the next condition reads it; a
	// bowl whose first part touches the stem gets narrow limits for its start, a loose one wide
	// limits.
	q.AtLeast( stem->SignedDistanceToPoint( end ), belly - halfLine, Part( 819, belly ) - halfLine, 512 )
		&& vars.SetLinear( 3, bowl->GetStartPart( bowl->Right() ) )
		&& ( hasCommonPoints( stem, vars.Linear( 3 ) )
			? q.InRange( stem->SignedDistanceToPoint( start ), 0, 0, 1341, 1792, abs( belly ) )
			: q.InRange( stem->SignedDistanceToPoint( start ), -4096, -3072, 1024, 3072, abs( belly ) )
				&& q.Test( bowl->DistanceTo( head ) > 0 ) )
		&& q.InRange( bowl->Height(), 102, 153, 2007, 2355, stem->Height() );
}

// The leg as an arc.
static void NativePatternC3262( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->IgnoreCircle();
	generator->LocalizeMiddle( AroundPlace( s, 716, 1024, 512, 307 ) );
	generator->LocalizeStartByHypothesisChainEnd( stem->Rect(), stem, CFit() );
	generator->SetCounterClockwise();
	generator->SetStrictness( PartOfDiagonal( s, 153 ) );
	generator->DirectionStopAtStart( 90 );
	generator->DirectionStopAtEnd( 90 );
	generator->SetMaxJump( Part( 512, s.Width() ) );
}

// The direction limits match those in NativePatternC3265, so a bent and a straight leg are held to
// the same slant.
static void NativePatternC3263( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateArcGaps( q )
		&& q.Test( !q.Arc()->SelfCrossAtEnd() )
		&& RateArcDepth( q, -153, -153, 1280, 2048 )
		&& q.Direction( TangentAngle( q.Arc() ), -45, -22, 101, 120 );
}

// The leg as a segment.
static void NativePatternC3264( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( AroundPlace( s, 716, 1024, 512, 307 ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 512, s.Width() ) );
	generator->SetDirection( 45 );
	generator->SetLinearity( Part( 358, s.Height() ) );
}

static void NativePatternC3265( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegmentGaps( q ) && RateEachDeviation( q, 174, 358, q.Height() )
		&& q.Direction( q.Segment()->Angle(), -45, -22, 101, 120 );
}

// The leg ends level with the stem's foot and clear of it; every other reading costs.
static bool RateFootOfLeg( CQualityFrame& q, const CLinearRef& leg )
{
	const auto stem = q.Segment( 1 ), straight = q.Compound().Segment( 2 );
	const auto bowl = q.Arc( 2 ), bent = q.Compound().Arc( 1 );
	const CImagePoint foot = stem->Last();
	// Bent and straight legs come from different places in the compound, so distance and direction
	// are taken from the one that is present.
	const TDistance clearance = bent.IsPresent() ? bent->SignedDistanceToPoint( foot )
		: straight->SignedDistanceToPoint( foot );
	const TDirection direction = bent.IsPresent() ? TangentAngle( bent ) : straight->Angle();
	CAny any;
	CAll all;
	return q.Take( any,
		any.Take( all, all.AtMost( LowerBy( leg->Last(), foot ), 512, 2048, leg->Height(), 614 )
			&& all.AtMost( HigherBy( leg->Last(), foot ), 768, 1024,
				abs( LowerBy( foot, SafeRectCenter( bowl->Rect() ) ) ) )
			&& all.AtMost( LowerBy( leg->Bottom(), foot ), 512, 2048, leg->Height(), 614 )
			&& all.AtMost( HigherBy( leg->Bottom(), foot ), 512, 2048, LowerBy( foot, CentreOfChord( stem ) ), 614 )
			&& all.AtLeast( clearance, 0, 174, stem->Length(), 716 ) )
		|| any.Take( all, all.Test( preciseDistance( { foot, leg->First() } ) == 0 ) && Discount( all, q, 716 ) )
		|| RateMergedMark( any, q, bowl, 512, 768, bowl )
		|| any.Take( all, all.Direction( abs( AngleClockWise( direction, stem->Angle() ) ), 10, 35, 96, 100 )
			&& all.AtMost( leg->RightDimentionlessLinearity(), 51, 204, 512 ) && Discount( all, q, 972 ) ) );
}

// Relates the leg to stem and bowl: the height and side of its start, its end, its angle and its
// size. The waist over the leg is rated last, once the other conditions have passed.
static void NativePatternC3266( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 1 ), straight = q.Compound().Segment( 2 );
	const auto bowl = q.Arc( 2 ), bent = q.Compound().Arc( 1 );
	const CVariables vars = q.Vars();
	// Variable 7 gives both forms of the leg one common type. It has to be set first, since the
	// checks and RateFootOfLeg work through it.
	straight.IsPresent() ? vars.SetLinear( 7, straight ) : vars.SetLinear( 7, bent );
	const auto leg = vars.Linear( 7 );
	vars.Widen( 0, leg );

	const CImagePoint start = leg->First(), waist = bowl->Bottom();
	// The x of a quarter of the bowl's width. For a bowl from 20 to 60 the left half ends at 40
	// and its centre is 30.
	const int quarter = SafeRectCenter( bowl->Rect().LeftHalf() ).x;
	// Uses the bent leg without a test, so it is called only behind the bent.IsPresent() check
	// below. There an arc with hardly any curvature gets a narrower range of angles than a clearly
	// curved one.
	const auto spread = [&] { return abs( AngleClockWise( TangentAngle( bent ), stem->Angle() ) ); };
	CAny any;
	CAll all;
	if( !( q.Take( any, any.Take( all,
				all.AtMost( LowerBy( start, waist ), 1024, 2048, abs( LowerBy( PointAlong( stem, 921 ), waist ) ), 512 )
				&& all.AtMost( HigherBy( start, waist ), 307, 1024, abs( LowerBy( waist, bowl->Rect().top ) ) ) )
			|| any.Take( all, all.Test( waist.y <= start.y ) && Discount( all, q, 716 ) ) )
		&& RateEndOfLeg( q, leg->Last(), 307 )
		&& RateFootOfLeg( q, leg )
		&& q.Take( all, all.AtMost( RighterBy( start, quarter ), 768, 1536, RighterBy( bowl->Right(), quarter )
				+ WholePixels( max( Part( 102, q.Width() ), Part( 512, bowl->Width() ) ) ), 307 )
			&& all.Test( LefterBy( start, quarter ) <= abs( RighterBy( quarter, stem->Left() ) ) ) )
		&& q.Test( !hasCommonPoints( stem, leg ) || stem->DistanceTo( start ) <= 0 )
		&& q.AtLeast( RighterBy( leg->Right(), stem->Last() ), 307, 665, leg->Width() )
		&& ( !bent.IsPresent() || ( bent->Curvature() >= Part( 51, Px( 1 ) ) ? q.Direction( spread(), 0, 23, 124, 150 )
			: q.Direction( spread(), -10, 23, 83, 120 ) ) )
		&& q.InRange( leg->Rect().DiagonalLength(), 0, 307, 1536, 2560, stem->Height(), 307 ) ) )
	{
		return;
	}
	RateWaistOverLeg( q, leg, 512 );
}

// The accent.
static void NativePatternC3267( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByDirection( AroundPlace( s, 512, 0, 614, 337 ), -80 );
	generator->SetDirection( 100 );
	generator->SetMaxJump( PartOfDiagonal( s, 768 ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
}

// The range of directions is wide, from level to beyond straight down, so the accent's slant
// decides little here; its place is rated in NativePatternC3269.
static void NativePatternC3268( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegmentGaps( q ) && RateEachDeviation( q, 153, 307, q.Width() )
		&& q.Direction( q.Segment()->Angle(), 0, 19, 190, 190 );
}

// Checks that the accent sits high enough and has a suitable length against the letter with the
// accent included. Variable 0 is therefore widened before it is copied into whole.
static void NativePatternC3269( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment(), stem = q.Segment( 1 );
	const auto bowl = q.Arc( 2 );
	const CVariables vars = q.Vars();
	if( !( vars.Widen( 0, accent ) && q.Test( bowl->DistanceTo( accent->Top() ) > 0 ) ) ) {
		return;
	}
	const TDistance line = q.Tools()->LineThicknessInRect( q.Frame() );
	const CImageRect whole = vars.Rect( 0 );
	vars.Set( 5, line );
	// This copy keeps the rectangle of stem, bowl, leg and accent, because NativePatternC3272
	// widens variable 0 again for the lead-in stroke.
	vars.Set( 6, whole );

	const int top = q.Rect().top;
	// An accent that touches stem or bowl has to be at least one stroke width long, a free one
	// three quarters of that: 8 against 6 for a line of 8. Touching both strokes brings two
	// discounts, one for the bowl and one for the stem.
	q.AtMost( LowerBy( accent->First(), top ), 153, 307, q.Height() )
		&& q.Test( HigherBy( accent->Last(), q.GetMiddlePoint( 0, 972 ) ) >= Part( 102, q.Height() ) )
		&& q.InRange( accent->Length(), 51, 153, 1157, 2048, SafeRectHeight( whole ) )
		&& q.AtMost( LowerBy( accent->First(), top ), 512, 1024, LowerBy( GetMiddlePoint( whole, 0, 256 ), top ) )
		&& q.AtMost( LowerBy( accent->Bottom(), whole.top ), 768, 1536,
			LowerBy( GetMiddlePoint( whole, 0, 870 ), whole.top ) )
		&& q.Test( accent->Length()
			>= ( hasCommonPoints( stem, accent ) || hasCommonPoints( bowl, accent ) ? line : Part( 768, line ) ) )
		&& ( !hasCommonPoints( bowl, accent ) || Discount( q, q, 870, 1331 ) )
		&& ( !hasCommonPoints( stem, accent ) || Discount( q, q, 870, 1331 ) );
}

// The lead-in stroke.
static void NativePatternC3270( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle(
		newRect2( s.Arc( 2 )->First(), Part( 512, s.Width() ), Part( 153, s.Segment( 1 )->Height() ) ) );
	generator->SetRelativeLinearity( Ratio( 716 ) );
	generator->SetMaxJump( Part( 153, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 512, s.Height() ) );
}

static void NativePatternC3271( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegmentGaps( q ) && RateEachDeviation( q, 389, 512, q.Height() )
		&& q.Direction( q.Segment()->Angle(), -100, -100, 70, 70 );
}

// The stroke has to end on the stem or the bowl, near the bowl's start.
static void NativePatternC3272( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Segment(), stem = q.Segment( 1 );
	const auto bowl = q.Arc( 2 );
	q.Vars().Widen( 0, lead );
	const CImagePoint end = lead->Last();
	// The distance of the stroke's start from the stem serves as the measure for its end. With a
	// gap of 20 the limits for the end are 10 and 20, towards stem and bowl alike, so the stroke
	// has to approach the letter.
	const TDistance startGap = stem->DistanceTo( lead->First() );
	q.AtMost( DistanceBetweenPoints( end, bowl->First() ), 286, 358, stem->Length() )
		&& q.Test( stem->DistanceTo( end ) <= 0 || bowl->DistanceTo( end ) <= 0 )
		&& q.AtMost( stem->DistanceTo( end ), Part( 512, startGap ), startGap )
		&& q.AtMost( bowl->DistanceTo( end ), Part( 512, startGap ), startGap )
		&& q.AtLeast( RighterBy( end, lead->First() ), -512, 256, lead->Width() );
}

// Places the upper line from the tops of bowl and stem and leaves the accent out. The second
// argument is true when the accent touches neither of them.
static void NativePatternC3273( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 ), accent = q.Segment( 4 );
	const auto bowl = q.Arc( 2 );
	q.PlaceUpperBaseLine( HigherTop( bowl->Top(), stem ),
		!( hasCommonPoints( stem, accent ) || hasCommonPoints( bowl, accent ) ) );
}

// The bound of a whole compound, which several other patterns share.
static void NativePatternC3274( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 700 );
}

// Number 3255 takes over pattern 2623. The functions follow in the order in which the elements
// build on each other: stem, bowl, both forms of the leg, accent, lead-in stroke, base line and
// bound.
extern const CNativePatterns Patterns = {
	{ 3255, SameAs( 2623 ) }, { 3256, NativePatternC3256 }, { 3257, NativePatternC3257 },
	{ 3258, NativePatternC3258 }, { 3259, NativePatternC3259 }, { 3260, NativePatternC3260 },
	{ 3261, NativePatternC3261 }, { 3262, NativePatternC3262 }, { 3263, NativePatternC3263 },
	{ 3264, NativePatternC3264 }, { 3265, NativePatternC3265 }, { 3266, NativePatternC3266 },
	{ 3267, NativePatternC3267 }, { 3268, NativePatternC3268 }, { 3269, NativePatternC3269 },
	{ 3270, NativePatternC3270 }, { 3271, NativePatternC3271 }, { 3272, NativePatternC3272 },
	{ 3273, NativePatternC3273 }, { 3274, NativePatternC3274 } };

} // namespace Native::C3255_BowlAndLegUnderAccent
