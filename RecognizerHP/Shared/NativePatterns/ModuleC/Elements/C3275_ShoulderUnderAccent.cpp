// A stem (1) with a shoulder that is an arc or a segment (2), under an accent (3). Variables: 0 the rectangle of stem
// and accent, 1 the stroke width, 2 a copy of 0, 3 the shoulder.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3275_ShoulderUnderAccent {

// The start of the stem gets no place of its own. The search is held by a place for the middle and
// by the end, which is sought in the lower left quarter of the search rectangle. The patterns
// below read the result as Segment( 1 ).
static void NativePatternC3275( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( AroundPlace( s, 0, 614, 716, 256 ) );
	generator->LocalizeEndByDirection( s.Rect().LeftHalf().BottomHalf(), 90 );
	generator->SetStartIndent( Part( 71, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 174, s.Height() ) );
}

// The calls are joined by &&, so the first one that returns false ends the rating. The second
// deviation bound, 174 of the height, equals the linearity set in 3275, so a change to one calls
// for a look at the other.
static void NativePatternC3276( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSegmentGaps( q ) && RateEachDeviation( q, 92, 174, q.Height() )
		&& q.Direction( q.Segment()->Angle(), 45, 55, 113, 135 );
}

static void NativePatternC3277( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	// Set stands first in the chain, so variable 0 is written before any rating is made; 3285
	// later widens it by the accent. The last test takes only the height between the stem's foot
	// and the lower left corner, so a sideways shift of the foot does not count there.
	q.Vars().Set( 0, stem->Rect() )
		&& q.AtLeast( stem->Height(), 204, 307, q.Height() )
		&& q.Test( SafeSegmentHeight( { stem->Last(), SafeRectLeftBottom( q.Rect() ) } ) <= Part( 256, q.Height() ) );
}

// Both shoulder setups, 3278 and 3280, use this place, so an arc and a straight shoulder are
// looked for around the same point. Its height comes from the stem found, not from the search
// rectangle, so it shrinks with a short stem.
static CImageRect AroundHeadOfStem( const CSetupFrame& s )
{
	const auto stem = s.Segment( 1 );
	return newRect2( stem->First(), Part( 512, s.Width() ), stem->Height() );
}

// The shoulder as an arc.
static void NativePatternC3278( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->IgnoreCircle();
	generator->LocalizeStartByChainEnd( AroundHeadOfStem( s ) );
	generator->LocalizeStartByHypothesisStart( stem );
	// Only the arc may also start at the stem's foot; the segment setup has no such line. The
	// reading in 3282 for a start close to the foot relies on this.
	generator->LocalizeStartByHypothesisEnd( stem, CFit( 921 ) );
	generator->LocalizeStartByHypothesisChainEnd( stem->Rect().TopHalf(), stem, CFit() );
	generator->SetClockwise();
	generator->SetStrictness( PartOfDiagonal( s, 204 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetWrongArcsAbility();
}

static void NativePatternC3279( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateArcGaps( q ) && q.Test( !q.Arc()->SelfCrossAtStart() ) && q.Test( !q.Arc()->SelfCrossAtEnd() );
}

// The shoulder as a segment.
static void NativePatternC3280( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByChainEnd( AroundHeadOfStem( s ) );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->LocalizeStartByHypothesisChainEnd( stem->Rect().TopHalf(), stem, CFit() );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 204, s.Height() ) );
	// Direction 0 lies between the inner bounds -45 and 9 of the angle rating in 3281, and the
	// linearity of 153 below is again the second deviation bound there. Keep the pairs in step.
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 153, s.Height() ) );
}

static void NativePatternC3281( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto shoulder = q.Segment();
	q.ForGenerator().Test( shoulder->IsBareEnd( q.LineThickness() ), 819 )
		&& RateSegmentGaps( q )
		&& RateEachDeviation( q, 81, 153, q.Height() )
		&& q.Direction( shoulder->Angle(), -90, -45, 9, 45 );
}

// Rates a shoulder of either kind against the stem, in two stages. The first group checks height,
// angle, size and reach to the right, and any failure leaves the method; the second looks at where
// the shoulder starts and how far its end drops.
static void NativePatternC3282( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 1 ), straight = q.Compound().Segment( 2 );
	const auto bent = q.Compound().Arc( 1 );
	const CVariables vars = q.Vars();
	// Whichever kind is present goes into variable 3, so the rest of this method, 3285 and 3286
	// can read the shoulder without asking whether it is an arc or a segment.
	straight.IsPresent() ? vars.SetLinear( 3, straight ) : vars.SetLinear( 3, bent );
	const auto shoulder = vars.Linear( 3 );

	const CImagePoint start = shoulder->First(), end = shoulder->Last(), head = stem->First(), foot = stem->Last();
	const TDistance height = stem->Height(), width = shoulder->Width(), drop = LowerBy( start, head );
	// The shoulder is taken backwards, from end to start, before it is compared with the stem.
	// With a stem at 90 and a level shoulder at 0, the reversed angle is 180 and the spread is 90,
	// between the inner bounds 30 and 150. The abs makes the turning sense irrelevant.
	const auto spread = [&] { return abs( AngleClockWise( stem->Angle(), SafeSegmentAngle( { end, start } ) ) ); };
	CAny any;
	CAll all;
	// The drop of the start below the stem's head picks the angle bounds. Up to 921 of the stem's
	// height the wide bounds 10 to 160 can apply; above 614 the narrower 10 to 90 can too. Between
	// 614 and 921 both readings are open, and the second is tried only if the first returns false.
	// Discount likewise comes into play only when the rating to its left fails.
	if( !( q.Take( any, any.AtLeast( LowerBy( shoulder->Top(), head ), -102, -51, height, 512 )
			|| Discount( any, q, 819, 1331 ) )
		&& q.AtMost( LowerBy( shoulder->Top(), head ), 307, 614, height, 307 )
		&& q.Take( any,
			any.Take( all, all.AtMost( drop, 614, 921, height )
				&& all.Direction( spread(), 10, 30, 150, 160, 307, 307 ) )
			|| ( drop > Part( 614, height ) && any.Direction( spread(), 10, 25, 80, 90, 307, 307 ) ) )
		&& q.AtLeast( width, 0, 307, height, 819 )
		&& q.AtMost( shoulder->Height(), 1536, 5120, width, 819 )
		&& q.Test( width >= Part( 102, min( q.Width(), q.Height() ) ) )
		&& q.InRange( stem->SignedDistanceToPoint( start ), -256, -133, 0, 102, q.Height() )
		&& q.AtLeast( RighterBy( end, head ), 102, 204, q.Width() )
		&& q.AtLeast( RighterBy( end, start ), 409, 819, width, 512 )
		&& q.AtLeast( HigherBy( end, foot ), 0, 1024, shoulder->Height(), 512 ) ) )
	{
		return;
	}

	// It starts well above the stem's foot, or rises from the foot itself.
	const CImagePoint middle = SafeRectCenter( stem->Rect() );
	// This is used only by the reading where the shoulder rises from the foot: there the centre of
	// the stem must lie on the shoulder's line or on its negative side.
	const TDistance side = straight.IsPresent() ? straight->SignedDistanceToPoint( middle )
		: bent->SignedDistanceToPoint( middle );
	// A start above the stem's head gives a negative drop, which the upper limits on drop in the
	// first group do not exclude. The test drop >= 0 does; a start level with the head gives 0 and
	// passes.
	q.Take( any, any.AtLeast( HigherBy( start, foot ), 0, 256, stem->Length() )
			|| any.Take( all, all.AtMost( preciseDistance( { start, foot } ), 30, 51, q.Height() )
				&& all.AtLeast( HigherBy( end, foot ), 0, 768, height ) && all.Test( side <= 0 ) ) )
		&& q.Test( drop >= 0 )
		&& q.InRange( LowerBy( end, head ), -768, -768, 768, 1024, height, 0, 512 );
}

static void NativePatternC3283( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByDirection( AroundPlace( s, 512, 0, 614, 337 ), -80 );
	generator->LocalizeEndByChainEnd( AroundPlace( s, 512, 0, 716, 409 ), CFit( 921 ) );
	generator->SetDirection( 99 );
	generator->SetMaxJump( PartOfDiagonal( s, 768 ) );
	// Straightness is limited twice, against the width of the search rectangle and by a ratio.
	// Direction 99 lies between the inner bounds 30 and 190 of 3284.
	generator->SetLinearity( Part( 358, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
}

static void NativePatternC3284( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The lower side of the angle has a band from 0 to 30, but both upper bounds are 190, so there
	// is no band on that side.
	RateSegmentGaps( q ) && RateEachDeviation( q, 256, 409, q.Width() )
		&& q.Direction( q.Segment()->Angle(), 0, 30, 190, 190, 307, 307 );
}

static void NativePatternC3285( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment(), stem = q.Segment( 1 );
	const CVariables vars = q.Vars();
	const auto shoulder = vars.Linear( 3 );
	// Variable 0 holds the stem alone until here. It is widened before the first check, while
	// variables 1 and 2 are written only once the first group has passed.
	vars.Widen( 0, accent );
	const TDistance width = accent->Width(), height = accent->Height();
	CAny any;
	CAll all;
	// An accent narrow for its height passes the first choice by shape alone. A wider one must not
	// lie wholly to the left of the stem's head or to the right of the shoulder's end by too much,
	// measured in shoulder widths; failing that, it pays a discount. With its right edge at 12 and
	// the head at 10, it is -2 to the left, so that limit does not bite.
	if( !( q.Take( any, any.AtMost( Part( 512, width ), 512, 1024, height )
			|| any.Take( all, all.AtMost( LefterBy( accent->Right(), stem->First() ), 256, 512, shoulder->Width() )
				&& all.AtMost( RighterBy( accent->Left(), shoulder->Last() ), 256, 512, shoulder->Width() ) )
			|| Discount( any, q, 716 ) )
		&& q.Take( any,
			any.AtMost( LefterBy( accent->Left(), stem->First() ), 0, 3072, max( shoulder->Width(), width ), 512 )
			|| any.Take( all, all.AtMost( width, 512, 1024, height )
				&& all.AtLeast( HigherBy( accent->First(), stem->First() ), 153, 225, q.Height() ) ) )
		&& q.Test( height <= Part( 1433, stem->Height() ) ) ) )
	{
		return;
	}
	const TDistance line = q.Tools()->LineThicknessInRect( q.Frame() );
	// Read after the widening, so it spans stem and accent. The shoulder is not added to it, and
	// the limits below that use this rectangle depend on that.
	const CImageRect whole = vars.Rect( 0 );
	vars.Set( 1, line );
	vars.Set( 2, whole );

	// Contact with the letter changes the demands. An accent touching stem or shoulder is held to
	// its own length limit, Part( 1536, line ), where a free one needs only one stroke width. Each
	// contact then costs its own discount of 819, so touching both costs two and touching neither
	// costs none.
	const int top = q.Rect().top;
	q.AtMost( LowerBy( accent->First(), top ), 51, 102, q.Height() )
		&& q.Test( HigherBy( accent->Last(), q.GetMiddlePoint( 0, 870 ) ) >= Part( 102, q.Height() ) )
		&& q.InRange( accent->Length(), 51, 153, 1157, 2048, SafeRectHeight( whole ) )
		&& q.AtMost( LowerBy( accent->First(), top ), 512, 1024, LowerBy( GetMiddlePoint( whole, 0, 256 ), top ) )
		&& q.AtMost( LowerBy( accent->Bottom(), whole.top ), 512, 1024,
			LowerBy( GetMiddlePoint( whole, 0, 870 ), whole.top ) )
		&& q.Test( accent->Length()
			>= ( hasCommonPoints( stem, accent ) || hasCommonPoints( shoulder, accent ) ? Part( 1536, line ) : line ) )
		&& ( !hasCommonPoints( stem, accent ) || Discount( q, q, 819 ) )
		&& ( !hasCommonPoints( shoulder, accent ) || Discount( q, q, 819 ) );
}

static void NativePatternC3286( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 ), accent = q.Segment( 3 );
	const auto shoulder = q.Vars().Linear( 3 );
	// The second argument is true only when the accent touches neither stem nor shoulder. The top
	// is the higher of the two letter parts, so the accent does not take part in it.
	q.PlaceUpperBaseLine( HigherTop( stem->Top(), shoulder ),
		!( hasCommonPoints( stem, accent ) || hasCommonPoints( shoulder, accent ) ) );
}

// Each entry ties a pattern's number to its function. A const object at namespace scope has
// internal linkage by default, so extern is needed for other source files to reach the table.
extern const CNativePatterns Patterns = {
	{ 3275, NativePatternC3275 }, { 3276, NativePatternC3276 }, { 3277, NativePatternC3277 },
	{ 3278, NativePatternC3278 }, { 3279, NativePatternC3279 }, { 3280, NativePatternC3280 },
	{ 3281, NativePatternC3281 }, { 3282, NativePatternC3282 }, { 3283, NativePatternC3283 },
	{ 3284, NativePatternC3284 }, { 3285, NativePatternC3285 }, { 3286, NativePatternC3286 } };

} // namespace Native::C3275_ShoulderUnderAccent
