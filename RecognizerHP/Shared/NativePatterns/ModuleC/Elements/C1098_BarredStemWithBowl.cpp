// A stem (1) with a bar from its top to the right (2) and a bowl on its lower half (3). A serif (4) may hang from the
// bar's end. An arc (5) that goes on from there and closes a second bowl speaks against the letter.
#include "BarredCapitals.h"
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1098_BarredStemWithBowl {

// Bounds the compound, then sets up and rates its elements in the order of their numbers, each
// placed by those before it: the bar by the stem's head, the bowl by the stem's middle, the serif
// by the bar's end. The last arc starts from the serif if there is one, otherwise from the bar.
// Elements are rated through CQualityFrame, by themselves or against their neighbours, and the
// checks in a chain stop at the first failure. The final function weighs the arc against the
// letter and places the upper base line by the bowl.
static void NativePatternC1098( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 1000 );
}

// The stem is sought along the left side of the character, where that is tall and narrow.
static void NativePatternC1099( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	generator->SetMinLength( Part( 409, s.Height() ) );
	// Joins the extreme points towards the upper left (-135) and the lower left (135) by the
	// shortest way, which follows the left side of the character.
	const auto way = tools->GetShortestWay( s.At( tools->VectorExtremumInRect( s.Rect(), -135 ) ),
		s.At( tools->VectorExtremumInRect( s.Rect(), 135 ) ) );
	// For a character 100 high in a frame 60 wide, the way has to be more than 75 high and less
	// than 15 wide. A way that swings out further is no stem, and the search falls back on
	// regions.
	if( way->IsDefined() && way->Height() > Part( 768, s.Height() ) && way->Width() < Part( 256, s.FrameWidth() ) ) {
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect() );
	} else {
		// The fallback looks for the foot in the lower left part and for the middle of the stem in
		// a left-hand region at mid height.
		generator->LocalizeEndByDirection( Region( s, 0, 512, 614, 1024 ), 90, CFit() );
		generator->LocalizeMiddle( Region( s, 0, 204, 512, 768 ), CFit( 921 ) );
	}
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 100 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetStartIndent( Part( 40, s.Height() ) );
}

static void NativePatternC1100( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateCapitalStem( q, 716, 153, 179 );
}

static void NativePatternC1101( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RatePlaceOfCapitalStem( q, 337 );
}

// ---- The bar ----

static void NativePatternC1102( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	const CImageRect rect = s.Rect();
	// Three kinds of start are offered: the stem's own start, the extreme point to the upper left
	// near the stem's head for a bar that reaches past the stem, and free chain ends near the top.
	generator->LocalizeStartByHypothesisStart( stem, CFit() );
	generator->LocalizeStartByDirection( newRect3( stem->First(), Part( 614, stem->Length() ) ), -135, CFit( 716 ) );
	// The rectangle takes the full width of the character but reaches down only to the stem's
	// point at 256, halfway between its head and its middle, which leaves out chain ends lower
	// down.
	generator->LocalizeStartByChainEnd(
		newRect( SafeRectLeftTop( rect ), newPoint( rect.right, stem->GetMiddlePoint( Ratio( 256 ) ).y ) ),
		CFit( 921 ) );
	generator->SetLinearity( Part( 281, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 0 );
	generator->BranchingStopAtEnd();
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->AcceptSingleIntersections( stem, Part( 153, stem->Length() ), 1 );
}

static void NativePatternC1103( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	q.ForGenerator().AtLeast( length, 0, 614, q.Width(), 512 );
	// The sum of both bulges is limited too, so a wavy bar fails although each side alone would
	// do. For a length of 1024, bulges of 200 and 190 are within their outer limits of 307, but
	// together they make 390 and miss the limit of 358.
	q.AtMost( bar->LeftLinearity(), 179, 307, length, 204 )
		&& q.AtMost( bar->RightLinearity(), 204, 307, length, 204 )
		&& q.Test( bar->LeftLinearity() + bar->RightLinearity() < Part( 358, length ) )
		&& q.Direction( bar->Angle(), -60, -48, 80, 80, 0, 1024 );
}

static void NativePatternC1104( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const TDistance length = bar->Length(), stemLength = stem->Length();
	// Distances from the stem's line are negative on its right side, as the stem runs downwards.
	// That is why the farthest limit is the smaller number: for a stem of 100 and a bar of 50 the
	// bar's end has to lie between -200 and about -15.
	const TDistance farthest = -2 * stemLength, nearest = Part( -307, length );
	const CImagePoint start = bar->First(), end = bar->Last(), head = stem->First();
	// The start has to be nearer to the stem than the end, which keeps the bar running away from
	// it. HasPoint() near the end is a plain condition: only a bar that passes through the stem's
	// head gets the last test, which keeps the part on the start's side short against the rest.
	q.AtMost( LowerBy( end, head ), 512, 716, stem->Height() )
		&& q.Test( LowerBy( bar->Top(), q.Rect().top ) < Part( 256, q.Height() ) )
		&& q.Test( Part( 153, length ) < stemLength )
		&& q.InRange( DistanceFromPointToLine( end, stem->GetLine() ), farthest, farthest, nearest, nearest,
			1024, 1024 )
		&& q.InRange( LowerBy( head, start ), -614, -204, 358, 716, stem->Height(), 307, 204 )
		&& q.InRange( length, 102, 256, 2048, 2048, stemLength, 0, 1024 )
		&& q.Direction( AngleCounterClockWise( stem->Angle(), bar->Angle() ), 30, 75, 130, 140, 307, 102 )
		&& q.Test( NonSignedDistanceFromPointToSegment( start, stem->GetSegment() )
			< NonSignedDistanceFromPointToSegment( end, stem->GetSegment() ) )
		&& RateCornerOfBar( q )
		&& bar->HasPoint( head )
		&& q.Test( DistanceBetweenPoints( start, head ) < Part( 409, DistanceBetweenPoints( end, head ) ) );
}

// ---- The bowl ----

static void NativePatternC1105( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// The bowl's end is sought low in the character and its start around the middle of the stem.
	// Clockwise from there, the arc swings out to the right and returns at the foot.
	generator->LocalizeEndByDirection( Band( s, 716, 1024 ), 90, CFit( 614 ) );
	generator->LocalizeEndByChainEnd( Band( s, 716, 1024 ), CFit( 614 ) );
	generator->LocalizeStartByChainEnd(
		newRect3( stem->GetMiddlePoint( Ratio( 512 ) ), Part( 614, stem->Length() ) ), CFit( 716 ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetClockwise();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->IgnoreCircle();
	generator->AcceptSingleIntersections( stem, Part( 153, stem->Length() ), 1 );
}

static void NativePatternC1106( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateCapitalArch( q, { 153, 358, 25, 153, 1024 } );
}

static void NativePatternC1107( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	// The bowl's height is checked at three places: its last point against the stem's foot, its
	// first point against the stem's point at 409, a little above the middle, and its lowest point
	// against the foot. The length limit keeps the arc from winding on: a bowl 100 wide has to be
	// shorter than about 380.
	RateEndsOfCapitalArch( q, 337, 675 )
		&& q.Test( bowl->TotalLength() < Part( 3891, bowl->Width() ) )
		&& q.InRange( LowerBy( bowl->Last(), stem->Last() ), -409, -409, 512, 512, stem->Height(), 1024, 1024 )
		&& RateBellyOfCapitalArch( q, 409, 972, 409, 512 )
		&& q.InRange( LowerBy( bowl->First(), stem->GetMiddlePoint( Ratio( 409 ) ) ), -307, -204, 512, 614,
			stem->Height(), 0, 307 )
		&& RateStartOfCapitalArch( q, 337, 204, 716 )
		&& q.AtMost( LowerBy( bowl->Bottom(), stem->Last() ), 204, 614, max( bowl->Height(), stem->Height() ) )
		&& RateArchUnderBar( q, 409, 70 );
}

// ---- The serif ----

static void NativePatternC1108( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 2 );
	generator->LocalizeStartByChainEnd( newRect3( bar->Last(), Part( 307, s.Segment( 1 )->Length() ) ) );
	generator->LocalizeStartByHypothesisEnd( bar );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 358 ) );
	generator->SetDirection( 110 );
	// A letter without a serif is valid, so code that uses element 4 later has to ask whether it
	// is present.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1109( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), 30, 30, 145, 145, 1024, 1024 );
}

static void NativePatternC1110( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 );
	const auto bowl = q.Arc( 3 );
	const TDistance length = serif->Length();
	// The serif has to start near the bar's end and drop by more than a quarter of its own length,
	// without reaching too far down the stem. Its distance to the bowl is compared at both ends,
	// so it may approach the bowl only to a degree, and it may touch neither bowl nor stem.
	q.Test( DistanceBetweenPoints( serif->First(), bar->Last() ) < Part( 307, length ) )
		&& q.Test( LowerBy( serif->Last(), stem->First() ) < Part( 614, stem->Height() ) )
		&& q.Test( length < Part( 1228, bar->Length() ) )
		&& q.Test( LowerBy( serif->Last(), bar->Last() ) > Part( 256, length ) )
		&& q.AtLeast( bowl->DistanceTo( serif->Last() ), 0, 512, bowl->DistanceTo( serif->First() ) )
		&& q.Direction( AngleClockWise( bar->Angle(), serif->Angle() ), 30, 30, 145, 160 )
		&& q.Test( !hasCommonPoints( stem, serif ) )
		&& q.Test( !hasCommonPoints( serif, bowl ) );
}

// A serif that nearly reaches the bowl would close a second one.
static void NativePatternC1111( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Linear();
	// A missing serif passes at once, before its last point is read. With a line of 6, a serif
	// ending 6 from the bowl passes and one ending 4 away fails.
	q.Test( !serif.IsPresent() || q.Arc( 3 )->DistanceTo( serif->Last() ) >= q.LineThickness(), 512 );
}

// ---- The arc that closes a second bowl ----

static void NativePatternC1112( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The arc continues the last stroke before it: the serif if one was found, otherwise the bar.
	const auto before = s.Segment( s.Segment( 4 ).IsPresent() ? 4 : 2 );
	generator->LocalizeStartByChainEnd( newRect3( before->Last(), Part( 358, s.Segment( 1 )->Length() ) ) );
	generator->LocalizeStartByHypothesisEnd( before );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
	generator->SetStrictness( Part( 51, s.Rect().DiagonalLength() ) );
	generator->SetPenalizing();
	generator->IgnoreCircle();
}

static void NativePatternC1113( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc(), bowl = q.Arc( 3 );
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 ), serif = q.Segment( 4 );
	// This rates how well the arc closes a second bowl, so success here counts against the letter
	// later. The distance to the bar's end is checked only when there is no serif. The arc closes
	// the bowl if it touches the lower bowl, or if it touches the stem with its end close to that
	// bowl; in the second case it must not start at the point where the bar starts.
	q.Direction( TangentAngle( arc ), 40, 40, 180, 180, 1024, 1024 )
		&& q.Test( serif.IsPresent() ? hasCommonPoints( arc, serif )
			: hasCommonPoints( arc, bar )
				&& DistanceBetweenPoints( bar->Last(), arc->First() ) < Part( 409, bar->Length() ) )
		&& q.Test( ( hasCommonPoints( arc, stem )
				&& bowl->DistanceTo( arc->Last() ) < Part( 614, distanceBetweenHypotheses( bar, bowl ) )
				&& bar->SourcePointIndex() != arc->SourcePointIndex() )
			|| hasCommonPoints( arc, bowl ) );
}

// The whole. The top of the bowl gives the upper base line.
static void NativePatternC1114( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc( 5 );
	// Compares point indices, so the arc continues a stroke only if it starts at exactly the point
	// where that stroke ends.
	const auto continues = [&]( const CSegmentRef& stroke ) {
		return arc->SourcePointIndex() == stroke->DestPointIndex();
	};
	// Without an arc the constant is not applied at all. An arc that continues the bar or a
	// present serif gives 0, another one 204, and the base line is placed only if the call then
	// returns true.
	if( !arc.IsPresent() || q.Constant(
		continues( q.Segment( 2 ) ) || ( q.Segment( 4 ).IsPresent() && continues( q.Segment( 4 ) ) ) ? 0 : 204 ) )
	{
		q.PlaceUpperBaseLine( q.Arc( 3 )->SafeRect().top );
	}
}

// Patterns 1098 to 1114 each have a function of their own here, and none is taken over from
// another letter.
extern const CNativePatterns Patterns = {
	{ 1098, NativePatternC1098 }, { 1099, NativePatternC1099 }, { 1100, NativePatternC1100 },
	{ 1101, NativePatternC1101 }, { 1102, NativePatternC1102 }, { 1103, NativePatternC1103 },
	{ 1104, NativePatternC1104 }, { 1105, NativePatternC1105 }, { 1106, NativePatternC1106 },
	{ 1107, NativePatternC1107 }, { 1108, NativePatternC1108 }, { 1109, NativePatternC1109 },
	{ 1110, NativePatternC1110 }, { 1111, NativePatternC1111 }, { 1112, NativePatternC1112 },
	{ 1113, NativePatternC1113 }, { 1114, NativePatternC1114 } };

} // namespace Native::C1098_BarredStemWithBowl
