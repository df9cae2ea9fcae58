// Two letters over a comma.
// - A stem (1) with a foot to the right (2), perhaps a serif at the end of the foot (3) and one across the stem's head
//   (4), and the comma (5). Variable 0 is the rectangle of what was found of the letter.
// - The comma (1), perhaps a loop at the letter's head (2), a stem that hooks to the right (3), perhaps a lead-in (4).
//   Variables: 1 the way from the upper left to the end of the hook, 2 where the letter lies.
#include "ArcAndStemMeasures.h"
#include "CharacterRegions.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3120_StemsOverComma {

// ---- A stem with a foot

static void NativePatternC3120( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The middle is sought in the left half, between a quarter and three quarters of the height,
	// which leaves the right side to the foot.
	generator->LocalizeMiddle( Region( s, 0, 256, 512, 768 ), CFit( 512 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 307 ), -90, CFit().Place( -90 ) );
	const TDistance height = s.Height();
	generator->SetLinearity( Part( 256, height ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, height ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, height ) );
	generator->SetEndIndent( Part( 51, height ) );
	// A piece less than two stroke widths high is as likely a blot as a stem.
	generator->SetMinHeight( 2 * StrokeWidthFromLine( s ) );
	generator->DirectionStopAtEnd( 135 );
}

static void NativePatternC3121( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The end may be up to 716/1024 of the height away from the bottom. In a character 100 high it
	// must thus be deeper than about 30, which leaves room for a comma below the letter.
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() ) < Part( 716, q.Height() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.Test( stem->LeftLinearity() < Part( 204, stem->Length() ) )
		&& q.Test( stem->RightLinearity() < Part( 256, stem->Length() ) )
		&& q.AtMost( LinearitySum( stem ), 102, 337 )
		&& q.Direction( stem->Angle(), 40, 55, 130, 160 )
		&& q.Test( stem->Height() > Part( 307, q.Height() ) );
}

static void NativePatternC3123( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The foot starts at the stem's end or at a chain end in a box around it, as wide as the
	// character. The lock on the stem below keeps the foot from running back along it.
	generator->LocalizeStartByHypothesisEnd( stem, CFit( 921 ) );
	generator->LocalizeStartByChainEnd( newRect2( stem->Last(), s.Width(), Part( 409, s.Height() ) ), CFit( 819 ) );
	generator->LocalizeEndByDirection( Region( s, 716, 307, 1024, 1024 ), 0, CFit().Place( 0 ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->AddImageLock( stem );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 102, s.Width() ) );
}

static void NativePatternC3124( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto foot = q.Segment();
	// Bends and gaps are measured against the foot's own length, so a short foot must be just as
	// straight in proportion. The last step sets the least size by the pen: one line thickness is
	// the limit, and one and a half is good.
	q.AtMost( foot->LeftLinearity(), 204, 337, foot->Length() )
		&& q.AtMost( foot->RightLinearity(), 153, 307, foot->Length() )
		&& q.AtMost( foot->WhiteSegmentsLength(), 0, 358, foot->Length(), 204 )
		&& q.Direction( foot->Angle(), -60, -35, 35, 60 )
		&& q.AtLeast( foot->Length(), 1024, 1536, q.LineThickness() );
}

// From the leftmost point of its upper half, which leaves out a hook at its head.
static TDirection DirectionOfShaft( const CQualityFrame& q, const CSegmentRef& stem )
{
	// The search goes a quarter turn clockwise from the stem's direction, which is to the left for
	// a stem running down. It looks through all the ink in that rectangle, so the point found may
	// belong to another stroke; then, or if it is the stem's own end, the plain angle of the stem
	// is used.
	const TVectorImagePointIndex shoulder =
		q.Tools()->VectorExtremumInRect( stem->Rect().TopHalf(), NormalizeAngle( stem->Angle() + 90 ) );
	return shoulder != stem->DestPointIndex() && stem->HasPoint( q.At( shoulder ) )
		? SafeSegmentAngle( { q.At( shoulder ), stem->Last() } ) : stem->Angle();
}

static void NativePatternC3125( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Segment(), stem = q.Segment( 1 );
	const CImagePoint start = foot->First(), heel = stem->Last();
	// A start to the right of the heel is given more room than one to the left. With a foot of 40
	// and a stem of 100 the unit is the larger of 52 and 40, so the start is good up to about 16
	// to the right and fails past 52. Variable 0 is widened last, so that a foot which fails does
	// not enlarge the letter.
	q.Test( stem->HasPoint( start ) || foot->IsBareEnd( 0 ) || foot->IsBareStart( 0 ) )
		&& q.InRange( foot->Length(), 71, 204, 1843, 3072, stem->Length() )
		&& q.InRange( LowerBy( heel, start ), -512, -153, 153, 512, stem->Height() )
		&& q.AtLeast( LowerBy( foot->Last(), stem->First() ), 102, 768, stem->Height() )
		&& q.AtMost( RighterBy( heel, start ), 204, 409, foot->Width() )
		&& q.AtMost( RighterBy( start, heel ), 307, 1024,
			max( Part( 1331, foot->Length() ), Part( 409, stem->Length() ) ) )
		&& q.Direction( AngleClockWise( foot->Angle(), DirectionOfShaft( q, stem ) ), 30, 70, 130, 160 )
		&& q.Vars().Widen( 0, foot );
}

// The generator is cleaned up at once: this serif is never sought.
static void NativePatternC3126( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto foot = s.Segment( 2 );
	generator->CleanUp();
	generator->LocalizeEndByHypothesisEnd( foot );
	generator->LocalizeMiddle( newRect3( foot->Last(), Part( 204, foot->Length() ) ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetMaxJump( 0 );
	generator->AddImageLock( s.Segment( 1 ) );
	generator->AddImageLock( foot );
	generator->SetDirection( 90 );
	s.MakeOptional( generator );
}

static void NativePatternC3127( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.Direction( serif->Angle(), 20, 50, 140, 170 ) && q.Test( serif->IsBareStart( 0 ) || serif->IsBareEnd( 0 ) );
}

static void NativePatternC3128( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 ), foot = q.Segment( 2 );
	// Two ways to show that the serif starts low enough: by its place along the stem or by its
	// level. Along a slanted stem the two can differ, and one of them is enough.
	CAny any;
	q.Test( serif->DistanceTo( foot->Last() ) < Part( 204, foot->Length() ) )
		&& q.AtMost( serif->Length(), 1638, 2560, foot->Length() )
		&& q.AtMost( serif->Length(), 512, 614, stem->Length() )
		&& q.Direction( AngleClockWise( foot->Angle(), serif->Angle() ), 20, 60, 120, 140 )
		&& q.Take( any, any.AtLeast( ProjectionPointToSegment( serif->First(), stem->GetSegment() ), 307, 512 )
			|| any.AtLeast( LowerBy( serif->First(), stem->First() ), 307, 512, stem->Height() ) )
		&& q.Vars().Widen( 0, serif );
}

// Sets up the optional serif across the stem's head. The stem is locked, but one crossing over a
// quarter of its length is accepted, as the serif has to pass over it.
static void NativePatternC3129( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	s.MakeOptional( generator );
	generator->LocalizeMiddle( newRect2( stem->First(), Part( 409, s.Width() ), Part( 337, s.Height() ) ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->AddImageLock( stem );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->SetMaxLength( Part( 512, s.Width() ) );
}

static void NativePatternC3131( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 ), foot = q.Segment( 2 );
	// The measures below compare the two sides of the crossing, so a serif that does not touch the
	// stem is dropped first.
	if( !q.Test( hasCommonPoints( stem, serif ) ) ) {
		return;
	}
	const CImagePoint start = serif->First(), end = serif->Last(), head = stem->First();
	const TDistance overhang = DistanceFromPointToLine( start, stem->GetLine() );
	// Distances from the stem are positive on its left and negative on its right, because it is
	// followed downwards. The serif thus has to start on the left and end on the right. Its left
	// arm must be more than half as long as the right one: with 20 on the right, more than 10 on
	// the left.
	q.AtLeast( overhang, 0, 307, serif->Length(), 204 )
		&& q.AtMost( stem->SignedDistanceToPoint( end ), -307, 0, serif->Length(), 512 )
		&& q.AtMost( overhang, 512, 1024, foot->Length(), 204 )
		&& q.Test( DistanceBetweenPoints( start, head ) > Part( 512, DistanceBetweenPoints( end, head ) ) )
		&& q.AtMost( LowerBy( serif->GetMiddlePoint( Ratio( 512 ) ), head ), 153, 337, stem->Height() )
		&& q.AtMost( serif->Length(), 1024, 2048, foot->Length(), 307 )
		&& q.Direction( AngleClockWise( serif->Angle(), stem->Angle() ), 30, 60, 125, 160 )
		&& q.Vars().Widen( 0, serif );
}

// The comma ends at the bottom of the character. Its linearity is a part of the character's height.
static void SetCommaSearch( const CSetupFrame& s, int linearity )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetDirection( 90 );
	// The box reaches to 1126/1024 of the height, a tenth below the character, so an end right on
	// the bottom edge lies well inside it.
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 819, 1024, 1126 ), 90, CFit().Place( 90 ) );
	const TDistance height = s.Height();
	generator->SetMaxLength( Part( 1331, height ) );
	generator->SetLinearity( Part( linearity, height ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 102, height ) );
	generator->SetEndIndent( Part( 102, height ) );
	generator->SetStartIndent( Part( 102, height ) );
}

static void NativePatternC3132( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto foot = s.Segment( 2 );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 1024, 1228 ) );
	SetCommaSearch( s, 204 );
	// The start is sought in the part of the found letter below 409/1024 of its height. Joining
	// the character's bottom side stretches this box to the full width and down to the bottom, so
	// a comma beside or below the letter is covered too. It relies on variable 0 as left by the
	// foot and the serifs.
	generator->LocalizeStartByDirection(
		RectUnion( RelativeRect( s.Vars().Rect( 0 ), 0, 409, 1024, 1024 ), s.Rect().BottomSide().Rect() ), -90 );
	generator->AcceptSingleIntersections( foot, Part( 204, s.Height() ), 1 );
	generator->AllowBlockedJump( foot, true );
}

// The comma is whole and straight, and reaches the bottom. How low its top is at least is told in parts of the
// character's height.
static bool RateShapeOfComma( CQualityFrame& q, int highest, int good, int quality )
{
	const auto comma = q.Segment();
	// For a character 100 high, the comma's lowest point is good within 10 of the bottom and fails
	// past 15. The strict or lenient limit on its top comes from the caller.
	return q.Direction( comma->Angle(), 15, 45, 160, 170 )
		&& q.AtMost( comma->WhiteSegmentsLength(), 51, 102, q.Height() )
		&& q.AtMost( TotalDeviationOf( comma ), 153, 204, q.Height(), 307 )
		&& q.AtLeast( LowerBy( comma->SafeRect().top, q.Rect().top ), highest, good, q.Height(), quality )
		&& q.AtMost( LowerBy( q.Rect().bottom, comma->SafeRect().bottom ), 102, 153, q.Height() )
		&& q.AtLeast( comma->Height(), 0, 153, q.Height() );
}

// Lenient about the top: it may be at the very top of the character, at a cost, and is good from a
// fifth of the way down, since this comma may cross the foot. The hooked stem's comma must start
// at least 409/1024 down.
static void NativePatternC3133( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfComma( q, 0, 204, 307 );
}

// The comma crosses the foot well right of the stem, or hangs free below it; it does not continue the stem.
static void NativePatternC3134( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto comma = q.Segment(), stem = q.Segment( 1 ), foot = q.Segment( 2 );
	if( !q.Test( !hasCommonPoints( stem, comma ) ) ) {
		return;
	}
	CImageTools* const tools = q.Tools();
	const CImagePoint start = comma->First(), end = comma->Last(), head = stem->First(), heel = stem->Last();
	const TDistance width = q.Width(), height = q.Height();
	// Positive means left of the stem and below the foot, as the stem is followed down and the
	// foot to the right.
	const TDistance leftOfStem = stem->SignedDistanceToPoint( start ), belowFoot = foot->SignedDistanceToPoint( start );
	const bool touchesFoot = hasCommonPoints( comma, foot );
	// A comma that touches the foot, or starts above it to the right of the stem, must keep at
	// least a tenth of the width from the stem and be at least a tenth of the height tall. For
	// others a small height is enough. Unless it touches the foot or starts more than half the
	// foot's width to the right, it must start below the foot with no way of ink leading there.
	if( !( ( touchesFoot || ( belowFoot < 0 && leftOfStem < 0 )
			? q.AtMost( leftOfStem, -204, -102, width ) && q.AtLeast( comma->Height(), 102, 256, height )
			: q.AtLeast( comma->Height(), 0, 153, height ) )
		&& q.Test( foot->SignedDistanceToPoint( end ) >= 0 )
		&& q.Test( foot->ContainsPoint( comma->SourcePointIndex() ) || comma->IsBareStart( Part( 204, height ) ), 307 )
		&& q.Test( foot->ContainsPoint( comma->DestPointIndex() ) || comma->IsBareEnd( Part( 204, height ) ), 307 )
		&& ( leftOfStem <= Part( -512, foot->Width() ) || touchesFoot
			|| q.Test( belowFoot > 0 && !tools->GetShortestWay( foot->First(), start )->IsDefined() ) ) ) )
	{
		return;
	}
	CCalligraphLinearObject* const common = commonPart( foot, comma );
	// The ways along the ink from the stem's head to both ends of the comma; they may be
	// undefined, which is tested before each use. The first has to pass near the heel or the
	// foot's start. The second must deviate by more than a fifth of the width, or else the comma
	// would be a mere continuation of the stem.
	CCalligraphLinearObject* const toStart = tools->GetShortestWay( head, start );
	CCalligraphLinearObject* const toEnd = tools->GetShortestWay( head, end );
	( !common->IsDefined() || q.AtMost( common->TotalLength(), 460, 563, foot->TotalLength() ) )
		&& q.Test( DistanceBetweenPoints( foot->Last(), end ) >= q.LineThickness(), 512 )
		&& ( !toStart->IsDefined()
			|| q.AtMost( min( toStart->DistanceTo( foot->First() ), toStart->DistanceTo( heel ) ), 153, 358, width ) )
		&& ( LowerBy( heel, start ) <= Part( 512, stem->Height() )
			|| q.AtLeast( LowerBy( end, heel ), 0, 204, stem->Height(), 307 ) )
		&& q.Test( !toEnd->IsDefined() || TotalDeviationOf( toEnd ) > Part( 204, width ), 102 )
		&& q.Test( numberOfIntersections( comma, foot ) <= 1 );
}

// Takes the higher of the two lower edges, as y grows downwards. A stem or foot that hangs lower
// than the other does not pull the line down.
static void NativePatternC3135( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.PlaceLowerBaseLine( min( q.Segment( 1 )->SafeRect().bottom, q.Segment( 2 )->SafeRect().bottom ) );
}

// ---- A hooked stem

static void NativePatternC3136( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CImageTools* const tools = s.Tools();
	// The letter's way runs from the ink farthest to the upper left to the ink farthest to the
	// right, a little downwards. The second search leaves out the upper 40 and the lowest 5
	// hundredths of the height, where a comma's tail might be found instead.
	const TVectorImagePointIndex head = tools->VectorExtremumInRect( s.Rect(), -135 );
	const TVectorImagePointIndex tip = tools->VectorExtremumInRect( s.RelativeRect( 0, 409, 1024, 972 ), 20 );
	if( head != NOT_FOUND && tip != NOT_FOUND ) {
		// The way can be undefined even if both points were found, so later steps test it. If a
		// point was not found, the generator is cleaned up instead.
		s.Vars().SetLinear( 1, tools->GetShortestWay( s.At( head ), s.At( tip ) ) );
	} else {
		s.CompoundGenerator()->CleanUp();
	}
}

// The comma keeps off the letter's way, from its leftmost point on; it may share the end of the hook.
static void NativePatternC3137( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	SetCommaSearch( s, 153 );
	const auto way = s.Vars().Linear( 1 );
	if( way->IsDefined() ) {
		// The hook is the way from its leftmost point to its end, and its tip is the point
		// farthest to the upper right. If the tip is far enough to the right and along the way,
		// only the ink up to it is locked, and what follows the tip is left for the comma.
		CCalligraphLinearObject* const hook = way->GetEndPart( way->Extremum( 170 ) );
		const CImagePoint tip = hook->Extremum( -45 );
		const bool hasTail = RighterBy( tip, hook->SafeRect().left ) > Part( 512, hook->Width() )
			&& way->GetStartPart( tip )->TotalLength() > Part( 307, hook->TotalLength() );
		generator->AddImageLock( hasTail ? hook->GetStartPart( tip ) : hook );
		// The lock alone would keep the comma off a hook it crosses, so one meeting of up to a
		// fifth of the character's height is accepted.
		generator->AcceptSingleIntersections( hook, Part( 204, s.Height() ), 1 );
	}
	generator->SetMaxHeight( Part( 614, s.Height() ) );
	generator->BranchingStopAtStart();
}

// The quality at the limit is 0 here, not 307 as for the other letter's comma, because this one
// hangs below a stem and has no reason to start in the upper part.
static void NativePatternC3138( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfComma( q, 409, 512, 0 ) && q.Test( q.Segment()->IsBareEnd( q.LineThickness() ), 614 );
}

// Above the comma if that stands alone; else down to where it meets the letter's way, or to its middle.
static CImageRect RegionAboveComma( const CQualityFrame& q )
{
	const auto comma = q.Segment();
	const auto way = q.Vars().Linear( 1 );
	const CImageRect rect = q.Rect();
	const int top = comma->SafeRect().top;
	// The band covers the full width from one line thickness above the comma's top to the bottom.
	// With the top at 60 and a thickness of 4 it starts at 56; if hardly any other ink is left in
	// it, the letter's region ends at 59, just above the comma.
	const CImageRect band = newRect4( rect.left, top - Round( q.LineThickness() ), rect.right, rect.bottom );
	if( blackRemainderInRect( q.Hypothesis( 4 ), band ) < q.LineThickness() ) {
		return newRect4( rect.left, rect.top, rect.right, top - 1 );
	}
	// The way may be undefined, and even a defined way need not meet the comma. Both cases fall
	// back to the comma's centre. Joining with the top side makes the region start at the top, at
	// full width.
	CCalligraphLinearObject* const common = way->IsDefined() ? commonPart( comma, way ) : nullptr;
	return RectUnion( rect.TopSide().Rect(),
		common != nullptr && common->IsDefined() ? common->Rect() : Rect( CentreOf( comma ) ) );
}

static void NativePatternC3139( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto comma = q.Segment();
	q.ForGenerator().Test( comma->IsBareStart( q.LineThickness() )
		&& blackRemainderInRect( q.Hypothesis( 4 ), newRect3( comma->First(), q.LineThickness() ) ) == 0, 921 );
	const CImageRect letter = RegionAboveComma( q );
	// Variable 2 is set first, for the stem and lead-in steps. The test of the height must stay
	// ahead of the division by it. A character 80 wide and 100 high is about at the end of the
	// good range, and one as wide as high is at the limit.
	q.Vars().Set( 2, letter )
		&& q.Test( SafeRectHeight( letter ) > Part( 256, q.Height() ) )
		&& q.Test( SafeRectHeight( letter ) > Px( 3 ) )
		&& q.Test( q.Height() > 0 )
		&& q.AtMost( q.Width() / q.Height(), 819, 1024 );
}

// The loop is optional and has to be closed. It is sought in the upper 307/1024 of the character,
// and followed counter-clockwise, as is the stem that later runs along it.
static void NativePatternC3140( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCanCreateNullHypothesis( true );
	generator->IgnoreNonCircle();
	generator->SetCounterClockwise();
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetStrictness( Part( 204, s.Width() ) );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 1024, 307 ), -90 );
	generator->SetMinHeight( Part( 102, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
}

// A gap is short, unless it is at the top of a tall loop.
static bool IsGapOfLoopFair( const CQualityFrame& q )
{
	const auto loop = q.Arc();
	const CImageSegment gap = loop->MaxJump();
	const int top = loop->SafeRect().top;
	// Three ways to pass: no gap at all, a gap that begins at the loop's top, or a short one. In a
	// character 100 high, a loop 40 high is tall enough for the second way, and its gap may reach
	// down by less than 20. Otherwise the gap must be under 614/1024 of the loop's size in the
	// gap's direction.
	return !gap.IsDefined()
		|| ( SafeSegmentTop( gap ) == top && LowerBy( SafeSegmentBottom( gap ), top ) < Part( 512, loop->Height() )
			&& loop->Height() > Part( 307, q.Height() ) )
		|| preciseDistance( gap ) < Part( 614, loop->Extent( SafeSegmentAngle( gap ) ) );
}

// The loop is narrow and upright, at the top, and has its sharpest turn at its bottom or its upper right.
static void NativePatternC3141( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	const TDistance height = q.Height(), thickness = q.LineThickness();
	// Called only once the loop is known to have a point of such curvature. The corner may be
	// within a line thickness of the bottom, or no more than that below the upper right point.
	const auto isPointed = [&] {
		const CImagePoint corner = loop->PointOfMaxCurvature( thickness, false );
		return LowerBy( loop->SafeRect().bottom, corner ) <= thickness
			|| LowerBy( corner, loop->Extremum( -45 ) ) <= thickness;
	};
	// The diameter has no direction of its own, so it is turned to point down before its angle is
	// rated. For a loop of at most 153/1024 of the height the angle says little and is passed
	// over. The width is the extent across the diameter, good up to 358/1024 of the height.
	q.AtMost( loop->MaxJumpLength(), 102, 358, height )
		&& ( preciseDistance( loop->Diameter() ) <= Part( 153, height )
			|| q.Direction( SafeSegmentAngle( safeOrient( loop->Diameter(), 90 ) ), 60, 70, 135, 145 ) )
		&& q.Test( !loop->HasInternalPart() )
		&& q.Test( IsGapOfLoopFair( q ) )
		&& q.Test( LowerBy( loop->SafeRect().top, q.Rect().top ) < Part( 204, height ) )
		&& q.Test( !loop->MaxJump().IsDefined() || preciseDistance( loop->MaxJump() ) <= thickness
			|| loop->SafeRect().bottom > SafeSegmentBottom( loop->MaxJump() ) )
		&& q.Test( loop->Height() <= Part( 102, height )
			|| ( loop->HasPointWithCurvature( thickness, false ) && isPointed() ) )
		&& q.AtMost( loop->Extent( NormalizeAngle( SafeSegmentAngle( loop->Diameter() ) + 90 ) ), 358, 460, height )
		&& q.Test( RighterBy( loop->Extremum( 60 ), loop->Extremum( 135 ) ) < Part( 204, height ) );
}

// The stem may share one side of the loop, and cross the other.
static void NativePatternC3142( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto comma = s.Segment( 1 );
	const auto loop = s.Arc( 2 );
	// Followed counter-clockwise, the loop goes from its top down the left side and back up the
	// right. The left side is unlocked so that the stem may use the same ink; the right side stays
	// locked, and can be crossed.
	if( loop.IsPresent() ) {
		const CImagePoint top = loop->Top(), bottom = loop->Extremum( 80 );
		generator->RemoveImageLock( loop->GetPartBetween( top, bottom ) );
		generator->AcceptSingleIntersections( loop->GetPartBetween( bottom, top ), Part( 307, loop->Height() ), 2 );
	}
	const TDistance height = s.Height();
	generator->SetMinHeight( Part( 307, height ) );
	generator->SetMinLength( Part( 358, height ) );
	const CImageRect letter = s.Vars().Rect( 2 ), head = RelativeRect( letter, 0, 0, 1024, 307 );
	generator->LocalizeEndByBareChainEnd( RelativeRect( letter, 409, 614, 1024, 1024 ) );
	generator->LocalizeStartByDirection( head, -90 );
	generator->LocalizeMiddleByDirection( head, -90 );
	// The stem may also end where the comma starts, and may share a stretch of the comma of up to
	// a fifth of the character's height.
	generator->LocalizeEndByHypothesisStart( comma );
	generator->AcceptSingleIntersections( comma, Part( 204, height ), 1 );
	generator->SetWrongArcsAbility();
	generator->SetMaxJump( Part( 256, height ) );
	generator->SetStrictness( Part( 153, height ) );
	generator->SetCounterClockwise();
	generator->IgnoreCircle();
}

static void NativePatternC3143( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	// The last step wants the stem's end at least 409/1024 of its height below its top, so a
	// stroke that curls all the way back up is refused.
	q.AtMost( stem->MaxJumpLength(), 102, 256, q.Height() )
		&& q.AtMost( stem->MaxStrictness(), 51, 153, q.Height() )
		&& q.Test( SafeSegmentHeight( stem->Tangent() ) > Part( 307, stem->Height() ) )
		&& q.AtLeast( LowerBy( stem->Last(), stem->SafeRect().top ), 409, 512, stem->Height() );
}

// The stem reaches the top or the loop, and closes only small loops of its own.
static bool RateEndsOfHookedStem( CQualityFrame& q )
{
	const auto stem = q.Arc(), loop = q.Arc( 2 );
	// A loop's size is its diameter. In a character 100 high, one closed at the stem's start must
	// be under about 15, and one at its end under 10 and clear of the comma.
	const auto isSmall = [&]( CCalligraphArc* part, int size ) {
		return preciseDistance( part->Diameter() ) < Part( size, q.Height() );
	};
	const auto isEndLoopFair = [&] {
		CCalligraphArc* const part = stem->GetEndPart( stem->Last() );
		return isSmall( part, 102 ) && !hasCommonPoints( part, q.Segment( 1 ) );
	};
	return q.Test( loop.IsPresent() ? hasCommonPoints( loop, stem )
			: LowerBy( stem->SafeRect().top, q.Rect().top ) < Part( 102, q.Height() ) )
		&& q.Test( !stem->SelfCrossAtEnd() || isEndLoopFair() )
		&& q.Test( !stem->SelfCrossAtStart() || isSmall( stem->GetStartPart( stem->First() ), 153 ) );
}

// From its top to its bottom the stem is upright, and takes little of the comma.
static bool RateShaftOfHookedStem( CQualityFrame& q )
{
	const auto stem = q.Arc();
	const auto comma = q.Segment( 1 );
	const bool hasLoop = q.Arc( 2 ).IsPresent();
	const TDistance height = q.Height();
	// Cuts off the approach to the top and the hook after the bottom, so that neither spoils the
	// straightness and direction rated below.
	CCalligraphArc* const shaft = stem->GetPartBetween( stem->Extremum( -100 ), stem->Extremum( 100 ) );
	if( !( q.AtMost( shaft->RightLinearity(), 409, 512, height )
		&& q.AtMost( shaft->RightDimentionlessLinearity(), 512, 614 )
		&& q.Direction( TangentAngle( shaft ), 50, 60, 120, 130 )
		&& q.AtMost( shaft->DistanceTo( stem->First() ), 256, 307, height ) ) )
	{
		return false;
	}
	CCalligraphLinearObject* const common = commonPart( shaft, comma );
	if( common->IsDefined() ) {
		// What follows the first point shared with the comma is the shaft's lower end. If much of
		// the shaft were left there, the comma would start too high up, on the stem's own stroke.
		CCalligraphArc* const rest = shaft->GetEndPart( common->First() );
		if( !( q.Test( rest->TotalLength() < Part( 307, height ) ) && q.AtMost( rest->Height(), 153, 204, height ) ) ) {
			return false;
		}
	}
	if( !q.Test( numberOfIntersections( comma, stem ) <= 1 ) ) {
		return false;
	}
	// The stroke leading into the top. It is free if no longer than a line thickness, or if a loop
	// was found; otherwise its height is rated, good from 307/1024 of the stem's.
	CCalligraphArc* const rise = stem->GetStartPart( stem->Extremum( -100 ) );
	return ( rise->TotalLength() <= q.LineThickness() || hasLoop
		|| q.AtLeast( rise->Height(), 0, 307, stem->Height() ) )
		&& q.Test( comma->SourcePointIndex() != stem->DestPointIndex() || hasLoop, 307 );
}

// The comma passes through a bent stem, or hangs below it.
static bool RateStemOverComma( CQualityFrame& q )
{
	const auto stem = q.Arc();
	const auto comma = q.Segment( 1 );
	const bool touches = hasCommonPoints( comma, stem );
	// How far the comma goes below the stem; negative if the stem reaches lower.
	const TDistance height = q.Height(), depth = LowerBy( comma->SafeRect().bottom, stem->SafeRect().bottom );
	if( !( ( !touches || q.AtMost( LowerBy( q.Rect().bottom, stem->SafeRect().bottom ), 460, 563, height ) )
		&& q.Test( !stem->IsCircle() ) ) )
	{
		return false;
	}
	CCalligraphArc* const body = stem->GetPartBetween( stem->Extremum( -100 ), stem->Tangent().dest );
	CCalligraphLinearObject* const common = commonPart( comma, stem );
	// The comma has to come to the stem on one side and leave it on the other, and not merely
	// brush along it. A single point before or after the shared part has no side, so it passes.
	// The shared part must be defined, which the chain below tests before it calls this.
	const auto passesThrough = [&] {
		CCalligraphSegment* const before = comma->GetStartPart( common->First() );
		CCalligraphSegment* const after = comma->GetEndPart( common->Last() );
		return ( before->HasOnlyOnePoint() || before->IsTouchedByEndFromLeft( stem ) )
			&& ( after->HasOnlyOnePoint() || after->IsTouchedByStartFromRight( stem ) );
	};
	// If they touch without a loop, the stem itself must bend enough, by 76/1024 of the height at
	// least. If they do not touch, the comma must go below the stem by more than half of its own
	// height.
	return q.Test( !body->IsCircle() )
		&& ( q.Arc( 2 ).IsPresent() || !touches || q.AtLeast( body->Curvature(), 76, 102, height ) )
		&& ( !common->IsDefined() || ( q.AtLeast( comma->Length() - common->TotalLength(), 51, 102, height, 512 )
			&& q.AngleAtLeast( AngleClockWise( TangentAngle( body ), comma->Angle() ), -30, -15 )
			&& q.Test( passesThrough() ) ) )
		&& q.Test( touches || depth > Part( 512, comma->Height() ) )
		&& q.Test( depth >= q.LineThickness() || stem->SignedDistanceToPoint( comma->First() ) < 0, 512 )
		&& q.Test( !stem->ContainsPoint( comma->DestPointIndex() ) )
		&& q.Test( DistanceBetweenPoints( stem->First(), comma->First() ) > Part( 102, height ) );
}

// The stem runs along the loop once, and goes on below or well beside it.
static bool RateStemFromLoop( CQualityFrame& q )
{
	// The caller makes sure that there is a loop. One shared stretch is asked for, since several
	// would mean that the stem winds around the loop instead of leaving it.
	const auto stem = q.Arc(), loop = q.Arc( 2 );
	CCalligraphLinearObject* const common = commonPart( stem, loop );
	if( !( q.Test( common->IsDefined() ) && q.Test( numberOfIntersections( stem, loop ) == 1 ) ) ) {
		return false;
	}
	const TDistance rest = stem->GetEndPart( common->Last() )->TotalLength();
	const TDistance depth = LowerBy( stem->SafeRect().bottom, loop->SafeRect().bottom );
	// The stem must end lower than the loop. At the same level it still passes if what follows the
	// shared part is longer than half the character's width.
	return q.Test( rest > q.LineThickness(), 614 )
		&& q.Test( depth > 0 || ( depth == 0 && rest > Part( 512, q.Width() ) ) );
}

// A comma that starts on the stem does so on its hook, and does not just prolong its left side.
static bool RateCommaFromHook( CQualityFrame& q )
{
	const auto stem = q.Arc();
	const auto comma = q.Segment( 1 );
	// The hook runs from the stem's lower left point to its end. A comma that starts higher up on
	// the stem fails the next test.
	CCalligraphArc* const hook = stem->GetEndPart( stem->Extremum( 135 ) );
	const CImagePoint start = comma->First();
	const TDistance height = q.Height(), aside = Part( 204, q.Width() );
	if( !q.Test( hook->ContainsPoint( comma->SourcePointIndex() ) ) ) {
		return false;
	}
	// True if the comma starts within a line thickness of the hook's beginning and that lies near
	// the stem's left side. Such a comma could be the stem itself going on, so it has to go below
	// the stem by more than a tenth of the character's height.
	const bool startsAtHeel = hook->TotalLength() > 0
		&& DistanceBetweenPoints( start, hook->First() ) < q.LineThickness()
		&& RighterBy( hook->SafeRect().left, stem->Extremum( 170 ) ) < Part( 204, stem->Width() );
	if( !q.Test( !startsAtHeel
		|| LowerBy( comma->SafeRect().bottom, stem->SafeRect().bottom ) > Part( 102, height ) ) )
	{
		return false;
	}
	if( comma->Height() <= Part( 204, height ) ) {
		return true;
	}
	// The line that touches stem and comma on their left. If the comma's start is close to it,
	// both have one smooth left side. In a character 100 wide the start must be about 20 in from
	// this line, from the stem's left or from the comma's; a comma of 307/1024 of the height or
	// more must be in from the line itself.
	const CImageSegment side = commonTangent( stem, comma, 180 );
	if( !side.IsDefined() || preciseDistance( side ) == 0 ) {
		return true;
	}
	const TDistance notch = NonSignedDistanceFromPointToSegment( start, side );
	return q.Test( notch > aside || RighterBy( start, stem->SafeRect().left ) > aside
			|| RighterBy( start, comma->SafeRect().left ) > aside )
		&& q.Test( notch >= aside || comma->Height() < Part( 307, height ) );
}

// No short cut joins the ends of the stem. Without a loop, a long straight stroke into its head costs.
static void NativePatternC3144( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// These three need no more than stem, comma and an optional loop. The checks below read the
	// loop only after its presence was tested.
	if( !( RateEndsOfHookedStem( q ) && RateShaftOfHookedStem( q ) && RateStemOverComma( q ) ) ) {
		return;
	}
	const auto stem = q.Arc(), loop = q.Arc( 2 );
	const auto comma = q.Segment( 1 );
	const TDistance thickness = q.LineThickness(), least = Part( 102, q.Height() );
	// Decides how the comma's start is rated: on the stem it goes through RateCommaFromHook,
	// otherwise it is tested for being bare.
	const bool holdsComma = stem->ContainsPoint( comma->SourcePointIndex() );
	// The way between the stem's ends should follow the stem, and so pass within a line thickness
	// of its lower left point, or of the loop's lower right one. A way that misses both cuts
	// across by other ink.
	const auto hasNoShortCut = [&] {
		CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( stem->First(), stem->Last() );
		return !way->IsDefined() || way->DistanceTo( stem->Extremum( 135 ) ) < thickness
			|| ( loop.IsPresent() && way->DistanceTo( loop->Extremum( 45 ) ) < thickness );
	};
	( !loop.IsPresent() || RateStemFromLoop( q ) )
		&& q.Test( hasCommonPoints( comma, stem )
			|| !q.Tools()->GetShortestWay( comma->First(), stem->Bottom() )->IsDefined() )
		&& q.Test( holdsComma || comma->IsBareStart( thickness ), 614 )
		&& q.Test( hasNoShortCut(), 307 )
		&& ( !holdsComma || RateCommaFromHook( q ) )
		&& q.Test( comma->SafeRect().bottom > stem->SafeRect().bottom
			|| stem->SignedDistanceToPoint( comma->Last() ) >= 0 )
		&& !stem->HasStartCurl()
		&& q.Test( stem->GetStartPart( stem->Extremum( -120 ) )->TotalLength() <= least
			|| stem->GetPartBetween( stem->Extremum( -120 ), stem->Extremum( 90 ) )->DistanceTo( stem->First() )
				<= least
			|| loop.IsPresent(), 512 );
}

// Without a loop the start is sought on the absent loop's empty arc.
static void NativePatternC3145( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto loop = s.Arc( 2 ), stem = s.Arc( 3 );
	generator->SetCanCreateNullHypothesis( true );
	// With a loop the lead-in starts near the loop's bottom, on the loop within a box of 102/1024
	// of the height or on the stem within a larger one of 358. Without one, a narrow strip at the
	// letter's left is searched.
	if( loop.IsPresent() ) {
		generator->LocalizeStartByHypothesisChainEnd( newRect3( loop->Bottom(), Part( 102, s.Height() ) ), loop,
			CFit() );
		generator->LocalizeStartByHypothesisChainEnd( newRect3( loop->Bottom(), Part( 358, s.Height() ) ), stem,
			CFit() );
	} else {
		const CImageRect letter = s.Vars().Rect( 2 );
		generator->LocalizeEndByBareChainEnd( RelativeRect( letter, 0, 307, 102, 1024 ) );
		generator->LocalizeStartByHypothesisChainEnd( RelativeRect( letter, 0, 307, 102, 819 ), loop, CFit() );
	}
	generator->SetDirection( 135 );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetMaxLength( Part( 614, stem->Height() ) );
	generator->SetRelativeLinearity( Ratio( 614 ) );
}

static void NativePatternC3146( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leadIn = q.Segment();
	// The middle condition rates nothing. A short lead-in is done there and may point anywhere
	// from 90 to 225 degrees; a longer one goes on to the last step, which ends the range at 180.
	q.Direction( leadIn->Angle(), 90, 90, 225, 225 )
		&& leadIn->Length() > Part( 153, q.Height() )
		&& q.Direction( leadIn->Angle(), 90, 90, 180, 180 );
}

// A long lead-in at the bottom of the stem rises from their common floor, or leaves the stem near its end.
static bool RateLowLeadIn( CQualityFrame& q )
{
	const auto leadIn = q.Segment();
	const auto stem = q.Arc( 3 );
	const TDistance near = Part( 102, q.Height() );
	// A lead-in that starts well above the stem's bottom, or is no longer than a tenth of the
	// character's height, is not limited here.
	if( LowerBy( stem->SafeRect().bottom, leadIn->First() ) >= near || leadIn->Length() <= near ) {
		return true;
	}
	// The line that touches both from below, turned to point left like the lead-in. The turn
	// between the two must exceed 15 degrees, unless the lead-in leaves the stem within a tenth of
	// the height from its end. A line of no length has no angle, so it is refused before that is
	// asked for.
	const CImageSegment floor = commonTangent( leadIn, stem, 90 );
	return !floor.IsDefined() || ( q.Test( preciseDistance( floor ) != 0 )
		&& q.Test( IsAngleMore( AngleClockWise( leadIn->Angle(), SafeSegmentAngle( safeOrient( floor, 180 ) ) ), 15 )
			|| ( stem->ContainsPoint( leadIn->SourcePointIndex() )
				&& stem->GetEndPart( leadIn->First() )->TotalLength() < near ) ) );
}

// The lead-in is followed away from the stem, to its left, from below the loop.
static void NativePatternC3147( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Segment();
	const auto loop = q.Arc( 2 ), stem = q.Arc( 3 );
	const CImagePoint start = leadIn->First();
	const CImageRect rect = stem->SafeRect();
	const TDistance height = q.Height();
	// A start that does not touch the stem must be bare and within 307/1024 of the width to its
	// left. With a loop it may be at most a twentieth of the height above the loop's bottom;
	// without one it must be below the stem's first point. The comma must reach at least as low as
	// the lead-in, or the two could be mixed up.
	q.Test( stem->SignedDistanceToPoint( leadIn->Last() ) > 0 )
		&& ( leadIn->IsTouchedByStartFromRight( stem )
			|| ( q.InRange( stem->SignedDistanceToPoint( start ), 0, 0, 307, 307, q.Width() )
				&& q.Test( leadIn->IsBareStart( 0 ) ) ) )
		&& q.Test( LowerBy( start, rect.top ) > min( Part( 512, stem->Height() ), Part( 307, height ) ) )
		&& ( loop.IsPresent()
			? q.Test( LowerBy( start, loop->SafeRect().bottom ) > Part( -51, height ) )
				&& q.AtMost( LowerBy( start, loop->SafeRect().bottom ), 460, 512, LowerBy( rect.bottom, q.Rect().top ) )
			: q.Test( start.y > stem->First().y ) )
		&& RateLowLeadIn( q )
		&& q.AtMost( LowerBy( leadIn->SafeRect().bottom, rect.bottom ), 204, 256, height )
		&& q.Test( q.Segment( 1 )->SafeRect().bottom >= leadIn->SafeRect().bottom )
		&& q.Test( leadIn->IsBareEnd( q.LineThickness() ), 716 );
}

// A bare stem with a straight foot at a sharp heel is the other letter.
static void NativePatternC3148( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc( 3 );
	const TVectorImagePointIndex heel = stem->FindExtremum( 135 );
	// With the lower left point at either end of the stem there is no shaft or no foot to compare,
	// so the corner test is left out.
	if( stem->SourcePointIndex() != heel && stem->DestPointIndex() != heel ) {
		CCalligraphArc* const shaft = stem->GetStartPart( q.At( heel ) );
		CCalligraphArc* const foot = stem->GetEndPart( q.At( heel ) );
		// Everything has to hold at once, so a loop, a lead-in, a bent shaft or a curved foot is
		// enough to keep the hooked letter. The foot counts if it is wider than a fifth of the
		// shaft's length: over 20 for a shaft of 100.
		const bool isCorner = !q.Arc( 2 ).IsPresent() && !q.Segment( 4 ).IsPresent()
			&& LowerBy( stem->First(), stem->SafeRect().top ) < q.LineThickness()
			&& shaft->TotalLength() != 0 && LinearitySum( shaft ) < Ratio( 102 )
			&& foot->Width() > Part( 204, shaft->TotalLength() ) && foot->RightDimentionlessLinearity() < Ratio( 153 );
		q.Test( !isCorner, 102 );
	}
	// Stands outside the corner test, so the line is placed whatever that gave. It uses the stem's
	// lower edge, since the comma hangs lower.
	q.PlaceLowerBaseLine( stem->SafeRect().bottom );
}

// The letter with a foot takes 3120 to 3135, and the hooked one 3136 to 3148. Numbers 3122 and
// 3130 have no function here, but point to patterns 2196 and 529, so changes to those reach this
// letter as well.
extern const CNativePatterns Patterns = {
	{ 3120, NativePatternC3120 }, { 3121, NativePatternC3121 }, { 3122, SameAs( 2196 ) },
	{ 3123, NativePatternC3123 }, { 3124, NativePatternC3124 }, { 3125, NativePatternC3125 },
	{ 3126, NativePatternC3126 }, { 3127, NativePatternC3127 }, { 3128, NativePatternC3128 },
	{ 3129, NativePatternC3129 }, { 3130, SameAs( 529 ) }, { 3131, NativePatternC3131 },
	{ 3132, NativePatternC3132 }, { 3133, NativePatternC3133 }, { 3134, NativePatternC3134 },
	{ 3135, NativePatternC3135 }, { 3136, NativePatternC3136 }, { 3137, NativePatternC3137 },
	{ 3138, NativePatternC3138 }, { 3139, NativePatternC3139 }, { 3140, NativePatternC3140 },
	{ 3141, NativePatternC3141 }, { 3142, NativePatternC3142 }, { 3143, NativePatternC3143 },
	{ 3144, NativePatternC3144 }, { 3145, NativePatternC3145 }, { 3146, NativePatternC3146 },
	{ 3147, NativePatternC3147 }, { 3148, NativePatternC3148 } };

} // namespace Native::C3120_StemsOverComma
