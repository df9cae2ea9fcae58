// Three patterns of a plain body under a stroke. In each, variable 0 is the rectangle of what has been found so far.
// Several alternatives rate the height of the character against itself: a constant quality, and 1 without height.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/ArcAndStemMeasures.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/Diacritics.h>

namespace Native::C2193_PlainBodiesUnderStrokes {

// The middle of a side of the character.
static CImagePoint MiddleOf( CImageSegment side )
{
	// The midpoint comes from the bounding rectangle of the side, so it does not matter which end
	// of the side is given first.
	return SafeRectCenter( side.Rect() );
}

// ---- A stem (1), perhaps with serifs at its foot (2) and its head (3), under a falling stroke (4)

static void NativePatternC2193( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 400 );
}

// The stem is looked for around the centre of the character, running from head to foot: direction
// 100 is a little past straight down. This order of the ends matters later, as the serifs and the
// stroke take First() as the head and Last() as the foot. The limits follow the height because the
// stem is upright: in a character 200 high, the indents are about 10, the longest jump about 70
// and the linearity about 40.
static void NativePatternC2194( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle(
		newRect2( SafeRectCenter( s.Rect() ), Part( 512, s.Width() ), Part( 337, s.Height() ) ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetLinearity( Part( 204, s.Height() ) );
}

// The outer bound of 204 on both linearities equals the limit given to the generator in
// NativePatternC2194, so a change to one calls for a look at the other. With a height of 100, the
// two bounds are about 12 and 20.
static void NativePatternC2195( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.Gaps( stem, stem->Length() )
		&& q.AtMost( stem->LeftLinearity(), 122, 204, q.Height() )
		&& q.AtMost( stem->RightLinearity(), 122, 204, q.Height() )
		&& q.Direction( stem->Angle(), 45, 73, 133, 160 );
}

static void NativePatternC2196( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Variable 0 is set here and merely widened by the later elements, so the stem must be rated
	// before them.
	q.Vars().Set( 0, q.Linear()->Rect() );
}

// Shared by the serifs at the foot and at the head, which differ in where the middle may lie.
// Direction 0 makes the serif run from left to right, so its First() is the left end, and the
// ratings of its position against the stem depend on that. Limits follow the width, as the serif
// lies across. The null hypothesis lets the pattern go on without a serif.
static void SetUpSerif( const CSetupFrame& s, CImageRect middle )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeMiddle( middle );
	generator->AcceptSingleIntersections( stem, Part( 307, stem->TotalLength() ), 1 );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 204, s.Width() ) );
}

static void NativePatternC2197( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	const auto stem = s.Segment( 1 );
	// The area hangs on the foot of the stem already found, and its height is taken from the stem,
	// while the one for the head serif in NativePatternC2200 is taken from the character.
	SetUpSerif( s, newRect2( stem->Last(), Part( 409, s.Width() ), Part( 614, stem->Height() ) ) );
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
}

// Also entered in the table as 2201, so a change here alters the rating of the head serif as well
// as that of the foot serif. The angles are symmetrical about the level: up to 30 either way lies
// within the inner bounds, and 60 is the outer bound.
static void NativePatternC2198( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.Gaps( serif, serif->Length() )
		&& q.AtMost( serif->LeftLinearity(), 163, 204, q.Width() )
		&& q.AtMost( serif->RightLinearity(), 163, 204, q.Width() )
		&& q.Direction( serif->Angle(), -60, -30, 30, 60 );
}

// The point n/1024 of the way down the stem, or on its extension.
static CImagePoint OnStem( const CQualityFrame& q, int n )
{
	// 0 gives the head and 1024 the foot. On an upright stem from y 0 to y 100, 675 gives about
	// 66, 1638 about 160, which is below the foot, and -512 gives -50, which is above the head.
	// The callers use such points as yardsticks, so that heights are measured along the slant of
	// the stem.
	return q.Segment( 1 )->GetMiddlePoint( Ratio( n ) );
}

// The serif lies just off the stem's foot, or meets the stem near it.
static void NativePatternC2199( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 );
	q.Vars().Widen( 0, serif );
	// Contact decides which measures make sense. A serif that meets the stem is judged by where
	// the two meet and how far its left end reaches out; one that stands off is judged by its
	// centre.
	const bool touches = hasCommonPoints( stem, serif );
	const CImagePoint centre = SafeRectCenter( serif->Rect() ), foot = stem->Last();
	const TDistance length = serif->Length();
	CAll all;
	// Take an upright stem from y 0 to y 100. A touching serif should meet it within about 25 of
	// the foot, at most 33, and its centre may lie 17 above the foot, at most 34. A loose serif
	// may have its centre about 39 below the foot, at most 60, but no more than 10 above it. The
	// common part is tested for being defined before its centre is used. The left end of a
	// touching serif should lie to the left of the stem, by 0.3 to 0.65 of the serif's length.
	q.Take( all, touches
			? all.Test( commonPart( stem, serif )->Rect().IsDefined() )
				&& all.AtMost( preciseDistance( { foot, SafeRectCenter( commonPart( stem, serif )->Rect() ) } ),
					256, 337, stem->Length() )
				&& all.InRange( stem->SignedDistanceToPoint( serif->First() ), -102, 307, 665, 1126, length )
				&& all.AtMost( LowerBy( foot, centre ), 512, 1024, LowerBy( foot, OnStem( q, 675 ) ) )
			: all.AtMost( LowerBy( centre, foot ), 665, 1024, LowerBy( OnStem( q, 1638 ), foot ) )
				&& all.AtMost( LowerBy( foot, centre ), 1024, 1024, LowerBy( foot, OnStem( q, 921 ) ) )
				&& all.InRange( stem->SignedDistanceToPoint( centre ), -675, -225, 204, 614, length ) )
		&& q.InRange( length, 51, 194, 1976, 3072, stem->Length() )
		&& q.Test( serif->IsBareStart( 0 ) || serif->IsBareEnd( 0 ) );
}

static void NativePatternC2200( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpSerif( s, newRect2( s.Segment( 1 )->First(), Part( 256, s.Width() ), Part( 337, s.Height() ) ) );
}

// A serif at the head needs one at the foot.
static void NativePatternC2202( CProgramState& state, CTypifiedObjectBase* out )
{
	// The presence of the foot serif is tested first because its length and angle are read further
	// down.
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 ), foot = q.Segment( 2 );
	q.Vars().Widen( 0, serif );
	if( !q.Test( foot.IsPresent() ) ) {
		return;
	}

	const bool touches = hasCommonPoints( stem, serif );
	const CImagePoint centre = SafeRectCenter( serif->Rect() ), head = stem->First();
	const TDistance length = serif->Length();
	CAll all;
	// The heights mirror those of the foot serif. For an upright stem from y 0 to y 100, a
	// touching serif may have its centre about 16 below the head, at most 33. A loose one may lie
	// about 10 below it, or 42 above it and at most 60. The two serifs are then compared: the foot
	// serif should be between 0.57 and 3.5 times as long as this one and within 20 degrees of its
	// direction. With this serif at 0 and the stem at 100, the last angle is 100, well inside 60
	// to 143.
	q.Take( all, touches
			? all.AtMost( preciseDistance( { head, SafeRectCenter( commonPart( stem, serif )->Rect() ) } ), 256, 337,
					stem->Length() )
				&& all.InRange( stem->SignedDistanceToPoint( serif->First() ), -102, 204, 665, 1126, length )
				&& all.AtMost( LowerBy( centre, head ), 512, 1024, LowerBy( OnStem( q, 337 ), head ) )
			: all.AtMost( LowerBy( centre, head ), 1024, 1024, LowerBy( OnStem( q, 102 ), head ) )
				&& all.AtMost( LowerBy( head, centre ), 716, 1024, LowerBy( head, OnStem( q, -614 ) ) )
				&& all.InRange( stem->SignedDistanceToPoint( centre ), -665, -204, 184, 614, length ) )
		&& q.InRange( length, 51, 194, 1976, 3072, stem->Length() )
		&& q.InRange( foot->Length(), 153, 583, 3584, 6144, length )
		&& q.Direction( AngleClockWise( foot->Angle(), serif->Angle() ), -60, -20, 20, 60 )
		&& q.Direction( AngleClockWise( serif->Angle(), stem->Angle() ), 30, 60, 143, 160 );
}

static void NativePatternC2203( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto serif = s.Segment( 3 );
	// The places at the serif are added only when there is a head serif, because its rectangle and
	// end are read here. The places along the top of the character are given in both cases.
	if( serif.IsPresent() ) {
		generator->LocalizeStartByHypothesisChainEnd( serif->Rect().RightHalf(), serif, CFit( 921 ) );
		generator->LocalizeStartByHypothesisEnd( serif );
	}
	const CImageRect top = newRect2( MiddleOf( s.Rect().TopSide() ), s.Width(), Part( 337, s.Height() ) );
	generator->LocalizeStartByDirection( top, -135 );
	generator->LocalizeStartByBareChainEnd( top );
	// The stroke runs from its upper left end down to the right, so First() is its high end in the
	// ratings below. Unlike the serifs, it is given no null hypothesis here.
	generator->SetDirection( 10 );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 716 ) );
}

static void NativePatternC2204( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The line may bend further to its right than to its left: with a width of 100, the bounds are
	// about 24 and 30 against 20 and 25. The inner angles run from -19, slightly rising, to 93,
	// about straight down.
	q.Gaps( stroke, stroke->Length() )
		&& q.AtMost( stroke->LeftLinearity(), 204, 256, q.Width() )
		&& q.AtMost( stroke->RightLinearity(), 245, 307, q.Width() )
		&& q.Direction( stroke->Angle(), -25, -19, 93, 110 );
}

// The stem has both serifs or none.
static void NativePatternC2205( CProgramState& state, CTypifiedObjectBase* out )
{
	// A head serif without a foot serif has already been refused in NativePatternC2202. What
	// remains is a foot serif without a head serif, and the branch without a head serif refuses
	// that by testing element 2.
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 ), serif = q.Segment( 3 );
	q.Vars().Widen( 0, stroke );
	const TDistance length = stroke->Length();
	const CImagePoint head = stem->First(), above = OnStem( q, -512 );
	CAll all;
	// The stroke may touch the head serif but not the stem itself. Nearness is measured from the
	// serif to the middle of the stroke's chord if there is a serif, else from the stroke to the
	// stem's head. For an upright stem from y 0 to y 100, the stroke's end may lie about 42 below
	// the head, at most 60. Its start may lie at about y -1, at most y 20; that is counted from a
	// point half a stem above the head, which keeps the measure positive for a usual start.
	q.Test( !hasCommonPoints( stem, stroke ) )
		&& q.InRange( length, 153, 245, 1976, 3072, stem->Length() )
		&& q.Take( all, serif.IsPresent()
			? all.InRange( serif->DistanceTo( MiddleOf( stroke->GetSegment() ) ), 0, 358, 1740, 2560, length )
				&& all.InRange( serif->Length(), 307, 665, 2048, 3072, length )
			: all.Test( !q.Segment( 2 ).IsPresent() )
				&& all.InRange( stroke->DistanceTo( head ), 0, 358, 1740, 2560, length ) )
		&& q.AtMost( LowerBy( stroke->Last(), head ), 716, 1024, LowerBy( OnStem( q, 614 ), head ) )
		&& q.AtMost( LowerBy( stroke->First(), above ), 716, 1024, LowerBy( OnStem( q, 204 ), above ) );
}

static void NativePatternC2206( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 ), serif = q.Segment( 3 ), stroke = q.Segment( 4 );
	const CImagePoint top = TopOfStemWithHead( q.Linear( 1 ), q.Linear( 3 ) );
	// The line is placed by the top of the stem with its head serif, so the stroke above does not
	// raise it. The flag is true only if the stroke touches neither the stem nor a head serif;
	// presence is checked before the serif is tested for contact.
	q.PlaceUpperBaseLine( top,
		!( serif.IsPresent() && hasCommonPoints( serif, stroke ) ) && !hasCommonPoints( stem, stroke ) );
}

// ---- A stem that turns right at its foot (1) under a falling stroke (2), perhaps with an upstroke (3) and a dot (4)

static void NativePatternC2207( CProgramState& state, CTypifiedObjectBase* )
{
	// Going down and then turning right is a counterclockwise course, so First() is the head and
	// Last() the end of the turn. The end is sought in the bottom strip over the full width: in a
	// character 100 high, from about 70 to 100.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	generator->LocalizeMiddle( newRect3( s.GetMiddlePoint( 1024, 1024 ), Part( 614, s.Width() ) ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 1024, 1024 ) );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 204, min( s.Width(), s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->SetWrongArcsAbility();
}

static void NativePatternC2208( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	// The curvature may be slightly negative, so a stem that is almost straight can still pass. It
	// is scaled by the largest of chord, width and height, because the chord alone becomes very
	// short when the ends of the arc come close together. The upper bounds for the tangent are
	// both 95, which leaves no band between them.
	q.Gaps( stem, stem->TotalLength() )
		&& q.Direction( TangentAngle( stem ), 0, 35, 95, 95 )
		&& q.InRange( stem->Curvature(), -102, 20, 1280, 2048,
			max( preciseDistance( stem->Tangent() ), stem->Width(), stem->Height() ) )
		&& q.AtMost( stem->MaxStrictness(), 40, 102, q.Height() )
		&& q.Test( !stem->SelfCrossAtStart() );
}

// Leaves the stem down to its lowest point in variable 1. A stem that reaches the top of the character costs.
static void NativePatternC2209( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc();
	const auto vars = q.Vars();
	vars.Set( 0, stem->Rect() );
	const CImagePoint start = stem->First(), end = stem->Last(), bottom = stem->Bottom();
	vars.SetLinear( 1, stem->GetStartPart( bottom ) );
	const CImageRect rect = q.Rect();
	const TDistance height = stem->Height();
	// These conditions fix the shape before its height is considered. The stem must start at about
	// its highest point, within a tenth of the character's width, and its lowest point must be
	// less than a quarter of the height from the bottom. The rise after that point may be at most
	// 1.2 times the fall before it. The ends must stay apart: for a stem 100 high, the bounds are
	// about 10 and 55.
	if( !( q.Test( preciseDistance( { start, vars.Linear( 1 )->Top() } ) < Part( 102, q.Width() ) )
		&& q.Test( SafeSegmentHeight( { newPoint( rect.left, rect.bottom ), bottom } ) < Part( 256, q.Height() ) )
		&& q.AtMost( preciseDistance( { bottom, end } ), 1433, 2560, preciseDistance( { bottom, start } ) )
		&& q.AtMost( SafeSegmentHeight( { bottom, end } ), 1228, 1228, SafeSegmentHeight( { bottom, start } ) )
		&& q.AtLeast( preciseDistance( { start, end } ), Part( 102, height ), Part( 512, height ) + Part( 51, height ) )
		&& q.AtMost( RighterBy( start, bottom ), 1024, 1024, RighterBy( stem->Right(), bottom ) )
		&& q.AtMost( RighterBy( bottom, start ), 1024, 1024, RighterBy( bottom, rect.left ) ) ) )
	{
		return;
	}

	CAny any;
	// This first rates how close the stem comes to the top, and the result is then turned round.
	// With a height of 100, the bounds are about 5 and 10 below the top. A stem that starts 20
	// below it is not near, so the reversed quality is full; one that starts at the top falls back
	// on the penalty of 716/1024, about 0.7. Release() has to come before the second use of any,
	// which collects the two alternatives.
	any.AtMost( LowerBy( stem->Top(), rect.top ), 512, 1024,
		LowerBy( GetMiddlePoint( rect.LeftSide(), 102 ), rect.top ) );
	const CQuality isBelowTop = !any.Release();
	q.Take( any, any.Take( isBelowTop ) || TakeHeightPenalty( any, q, 716 ) );
}

static void NativePatternC2210( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Arc( 1 );
	// The stroke is tied down by its right end, near the upper right of the character, and runs
	// down to the right at about 35. Its linearity is limited by the diagonal, since a slanting
	// line is measured fairly by neither width nor height alone.
	generator->LocalizeEndByChainEnd(
		newRect2( s.GetMiddlePoint( 1024, 204 ), Part( 665, s.Width() ), Part( 307, s.Height() ) ) );
	generator->SetDirection( 35 );
	generator->AcceptSingleIntersections( stem, Part( 102, stem->TotalLength() ), 1 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetLinearity( Part( 307, s.Rect().DiagonalLength() ) );
}

// It may sag to its right, but hardly bulge to its left.
static bool RateSagOfStroke( CQualityFrame& q )
{
	// Both the falling stroke and the upstroke use this. The limits are strict tests without a
	// gradual band: in a character 60 by 80 the diagonal is 100, so the left deviation must be
	// under about 10 and the right one under about 30.
	const auto stroke = q.Segment();
	return q.Test( stroke->LeftLinearity() < Part( 102, q.Rect().DiagonalLength() ) )
		&& q.Test( stroke->RightLinearity() < Part( 307, q.Rect().DiagonalLength() ) );
}

static void NativePatternC2211( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.Gaps( stroke, stroke->Length() ) && q.Direction( stroke->Angle(), -50, -41, 87, 100 ) && RateSagOfStroke( q );
}

static void NativePatternC2212( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto stem = q.Arc( 1 );
	q.Vars().Widen( 0, stroke );
	// The upper inner bound mixes both widths, so that a narrow stem does not force a short
	// stroke. With a stem 40 wide in a character 100 wide, the bounds are 0, about 14, about 64
	// and 150. Touching the stem and sagging by more than 0.4 do not rule the stroke out; each
	// brings a penalty of 952/1024, about 0.93.
	q.InRange( stroke->Length(), 0, Part( 358, stem->Width() ), Part( 500, stem->Width() ) + Part( 460, q.Width() ),
			Part( 1536, q.Width() ) )
		&& ( !hasCommonPoints( stem, stroke ) || TakeHeightPenalty( q, q, 952 ) )
		&& ( stroke->RightDimentionlessLinearity() <= Ratio( 409 ) || TakeHeightPenalty( q, q, 952 ) );
}

static void NativePatternC2213( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The upstroke starts at the lower left and climbs steeply, so First() is its low end. It is
	// optional, hence the null hypothesis.
	generator->LocalizeStartByChainEnd(
		newRect2( s.GetMiddlePoint( 102, 921 ), Part( 307, s.Width() ), Part( 307, s.Height() ) ) );
	generator->SetDirection( -75 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 307, s.Rect().DiagonalLength() ) );
}

static void NativePatternC2214( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto upstroke = q.Segment();
	q.Gaps( upstroke, upstroke->Length() ) && q.Direction( upstroke->Angle(), -100, -87, -37, 0 )
		&& RateSagOfStroke( q );
}

static void NativePatternC2215( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upstroke = q.Segment();
	q.Vars().Widen( 0, upstroke );
	// The low end should lie on the left side of the stem, by a quarter of the upstroke's length
	// for the inner bound: 10 for an upstroke 40 long. An end on the stem's line is at the outer
	// bound of 0.
	q.AtLeast( q.Arc( 1 )->SignedDistanceToPoint( upstroke->First() ), 0, 256, upstroke->Length() );
}

static void NativePatternC2216( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	// One size serves as the largest dot and as the extent of the square around the stem's head.
	// It is also the outer bound in NativePatternC2217, where the larger side of the dot is rated:
	// with a height of 100, about 38 and 75.
	const TDistance size = Part( 768, s.Height() );
	generator->SetMaxSize( size );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeInRect( newRect3( s.Arc( 1 )->First(), size ) );
}

static void NativePatternC2217( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto dot = q.Point();
	q.AtMost( max( dot->Width(), dot->Height() ), 389, 768, q.Height() );
}

static void NativePatternC2218( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto stem = q.Arc( 1 );
	const auto stroke = q.Segment( 2 );
	q.Vars().Widen( 0, dot );
	const CImagePoint head = stem->First(), centre = SafeRectCenter( dot->Rect() );
	CAll all;
	// The dot's centre must lie above the stem's head: if the head is 30 below the top of the
	// character, the centre may be about 27 below it, at most 30. Sideways the room is uneven. For
	// a stem from x 0 to x 40 with its head at x 0, the centre may go about 38 to the right, at
	// most 48, and 32 to the left, at most 40. The dot is also measured against the stroke, so
	// that a large blot beside a short stroke rates badly.
	q.AtMost( LowerBy( centre, q.Rect().top ), 921, 1024, LowerBy( head, q.Rect().top ) )
		&& q.Take( all, all.AtMost( RighterBy( centre, head ), 819, 1024,
				RighterBy( stem->Right().x + Round( Part( 204, stem->Width() ) ), head ) )
			&& all.AtMost( RighterBy( head, centre ), 819, 1024, RighterBy( head, stem->Left() ) + stem->Width() ) )
		&& q.AtMost( dot->Width(), 798, 1280, stroke->Length() )
		&& q.AtMost( dot->Height(), 798, 1280, stroke->Length() );
}

static void NativePatternC2219( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc( 1 );
	// The line goes to the top of the stem, not of the stroke or dot above it. The flag is true
	// only if the stroke is clear of the stem and the dot is not attached.
	q.PlaceUpperBaseLine( stem->Top(), !hasCommonPoints( q.Segment( 2 ), stem ) && !IsAttachedDot( q.Point( 4 ) ) );
}

// ---- A cup (1) under a rising stroke (2)

static void NativePatternC2220( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	// The middle is sought at the bottom of the character and the course is counterclockwise, so
	// the cup runs from its left rim down and up to its right rim. NativePatternC2222 relies on
	// this order when it takes First() as the left rim and Last() as the right.
	generator->LocalizeMiddle(
		newRect2( MiddleOf( s.Rect().BottomSide() ), Part( 307, s.Width() ), Part( 307, s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
}

static void NativePatternC2221( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	q.Gaps( cup, cup->TotalLength() )
		&& q.Test( !cup->SelfCrossAtStart() )
		&& q.Test( !cup->SelfCrossAtEnd() )
		&& q.AtMost( cup->MaxStrictness(), 51, 102, q.Height() );
}

// Leaves the cup's lowest, highest, leftmost and rightmost point in variables 1 to 4.
static void NativePatternC2222( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Linear();
	const auto vars = q.Vars();
	vars.Set( 0, cup->Rect() );
	vars.Set( 1, cup->Bottom() );
	vars.Set( 2, cup->Top() );
	vars.Set( 3, cup->Left() );
	vars.Set( 4, cup->Right() );

	const CImagePoint start = cup->First(), end = cup->Last();
	const TDistance height = cup->Height(), width = cup->Width(), mouth = abs( RighterBy( end, start ) );
	// Each rim must stand high enough above the lowest point, both for the cup and for the
	// character. With a cup 50 high in a character 100 high, the bounds are about 17 and 44 for
	// the first, and 20 and 35 for the second. This keeps out a low cup as well as one with a
	// short side.
	const auto rateRim = [&]( CImagePoint rim ) {
		const TDistance depth = LowerBy( cup->Bottom(), rim );
		return q.AtLeast( depth, 358, 901, height ) && q.AtLeast( depth, 204, 358, q.Height() );
	};
	CAny any;
	// The overhang on the left is negative by its sign, so its bounds mirror those on the right.
	// Where a Part stands first, the bound works as a minimum: in a character 100 high, the cup
	// should be at least about 60 high, and 30 is the outer bound. The mouth is rated twice. For a
	// cup 40 wide, it should be at least 8, with 4 as the outer bound; one narrower than about 28
	// loses further quality, but not below the penalty of 819/1024.
	q.Take( any, any.InRange( LowerBy( end, start ), -409, -204, 409, 409, height ) || TakeHeightPenalty( any, q, 921 ) )
		&& rateRim( start )
		&& rateRim( end )
		&& q.AtMost( RighterBy( cup->Right(), end ), 173, 972, width )
		&& q.AtMost( RighterBy( cup->Right(), end ), 430, 870, q.Width() )
		&& q.AtLeast( RighterBy( cup->Left(), start ), -972, -174, width )
		&& q.AtLeast( RighterBy( cup->Left(), start ), -870, -430, q.Width() )
		&& q.AtMost( Part( 307, q.Height() ), 512, 1024, height )
		&& q.InRange( width, 0, 256, 1792, 3072, height )
		&& q.AtMost( Part( 102, width ), 512, 1024, mouth )
		&& q.Take( any, any.AtMost( Part( 358, width ), 512, 1024, mouth ) || TakeHeightPenalty( any, q, 819 ) );
}

static void NativePatternC2223( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect top = newRect2( MiddleOf( s.Rect().TopSide() ), Part( 716, s.Width() ), Part( 512, s.Height() ) );
	// Both ends are sought in the same area at the top, which keeps the stroke above the body.
	// Direction 110 means that the rising stroke is followed from its upper end down to the left.
	generator->LocalizeStartByChainEnd( top );
	generator->LocalizeEndByChainEnd( top );
	generator->SetDirection( 110 );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
}

static void NativePatternC2224( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.Gaps( stroke, stroke->Length() )
		&& q.AtMost( stroke->LeftLinearity(), 153, 307, q.Width() )
		&& q.AtMost( stroke->RightLinearity(), 153, 307, q.Width() )
		&& q.Direction( stroke->Angle(), 0, 63, 163, 200 );
}

// Leaves the cup's rectangle in variable 5, and the thickness of the lines in variable 6.
static void NativePatternC2225( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto cup = q.Arc( 1 );
	const auto vars = q.Vars();
	const CImageRect body = cup->Rect();
	vars.Widen( 0, stroke );
	vars.Set( 5, body );
	// The thickness is stored before it is read back into line below, so these steps must keep
	// their order.
	vars.Set( 6, q.Tools()->LineThicknessInRect( q.Frame() ) );
	const TDistance height = SafeRectHeight( body ), width = SafeRectWidth( body ), line = vars.Distance( 6 );
	if( !q.InRange( stroke->Length(), 61, 163, 1484, 2560, height ) ) {
		return;
	}

	// Where the lowest point of the stroke and its centre may lie.
	const int level = body.top - Round( Part( 204, height ) );
	// Example: a cup from x 10 to x 50 and y 50 to y 100 in a character 60 wide. Then level is 40,
	// lowest 82 and highest -25, while rightmost is 110 and leftmost -40. The larger of two
	// measures is used sideways so that a narrow cup still leaves room.
	const int lowest = body.top + Round( Part( 665, height ) ), highest = body.top - Round( Part( 1536, height ) );
	const int rightmost = body.right + Round( max( Part( 1536, width ), Part( 819, height ) ) );
	const int leftmost = body.left - Round( max( Part( 1280, width ), Part( 563, q.Width() ) ) );
	const CImagePoint bottom = stroke->Bottom(), centre = SafeRectCenter( stroke->Rect() );
	const CImagePoint axis = SafeRectCenter( body );
	const TDistance size = stroke->Rect().DiagonalLength();
	CAll all;
	// In that example the stroke's lowest point may lie from about y -9 to y 61, with -25 and 82
	// as outer bounds, and its centre from x -5 to x 90. A stroke that touches the cup must have a
	// diagonal of at least 1.5 line thicknesses; a loose one is rated gradually, from about 0.65
	// to 1.5. With a stroke 30 high in a character 100 high, its foot may hang about 28 below the
	// cup's top, at most 60. Contact finally brings the penalty of 716/1024.
	q.Take( all, all.AtMost( LowerBy( bottom, level ), 512, 1024, LowerBy( lowest, level ) )
			&& all.AtMost( LowerBy( level, bottom ), 768, 1024, LowerBy( level, highest ) ) )
		&& q.Take( all, all.AtMost( RighterBy( centre, axis ), 768, 1024, RighterBy( rightmost, axis ) )
			&& all.AtMost( RighterBy( axis, centre ), 512, 1024, RighterBy( axis, leftmost ) ) )
		&& ( hasCommonPoints( cup, stroke ) ? q.Test( size >= Part( 1536, line ) )
			: q.AtLeast( size, 665, 1556, line ) )
		&& q.AtLeast( LowerBy( cup->Top(), bottom ), Part( -2048, stroke->Height() ),
			Part( -1638, stroke->Height() ) + Part( 204, q.Height() ) )
		&& ( !hasCommonPoints( cup, stroke ) || TakeHeightPenalty( q, q, 716 ) );
}

// The numbers tie each function to its place, so they must stay in step with the element and
// variable indices used above. 2201 reuses the rating of the foot serif for the head serif, and
// 2226 is taken from pattern 1855 instead of having a function here.
extern const CNativePatterns Patterns = {
	{ 2193, NativePatternC2193 }, { 2194, NativePatternC2194 }, { 2195, NativePatternC2195 },
	{ 2196, NativePatternC2196 }, { 2197, NativePatternC2197 }, { 2198, NativePatternC2198 },
	{ 2199, NativePatternC2199 }, { 2200, NativePatternC2200 }, { 2201, NativePatternC2198 },
	{ 2202, NativePatternC2202 }, { 2203, NativePatternC2203 }, { 2204, NativePatternC2204 },
	{ 2205, NativePatternC2205 }, { 2206, NativePatternC2206 }, { 2207, NativePatternC2207 },
	{ 2208, NativePatternC2208 }, { 2209, NativePatternC2209 }, { 2210, NativePatternC2210 },
	{ 2211, NativePatternC2211 }, { 2212, NativePatternC2212 }, { 2213, NativePatternC2213 },
	{ 2214, NativePatternC2214 }, { 2215, NativePatternC2215 }, { 2216, NativePatternC2216 },
	{ 2217, NativePatternC2217 }, { 2218, NativePatternC2218 }, { 2219, NativePatternC2219 },
	{ 2220, NativePatternC2220 }, { 2221, NativePatternC2221 }, { 2222, NativePatternC2222 },
	{ 2223, NativePatternC2223 }, { 2224, NativePatternC2224 }, { 2225, NativePatternC2225 },
	{ 2226, SameAs( 1855 ) } };

} // namespace Native::C2193_PlainBodiesUnderStrokes
