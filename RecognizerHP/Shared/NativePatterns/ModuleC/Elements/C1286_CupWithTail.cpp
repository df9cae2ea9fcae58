// A written cup (1), perhaps with a second arc (2) as its right side, and a tail (3); a lead-in stroke (4) may precede
// it, and a lid (5) counts against it. Variables 2 and 3 are the left and right side of the cup, 4 and 5 those of the
// second arc, 8 is the number of contours.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CombStrokes.h>

namespace Native::C1286_CupWithTail {

static void NativePatternC1286( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 2200 );
}

// ---- The cup ----

// A character of one contour has no gaps to jump.
static TDistance GetMaxJump( const CSetupFrame& s )
{
	// Variable 8 must already hold the contour count, which C1287 stores before its own call;
	// C1290 reads the same value later. Otherwise the jump grows with the frame: 358 parts of 1024
	// make about 35 pixels at a width of 100.
	return s.Vars().Number( 8 ) == CFixedNumber( 1 ) ? TDistance( 0 ) : Part( 358, s.Width() );
}

// Tries to pin the cup to one path through the strokes first and falls back to loose regions of
// the frame. The path joins the upper right extremum to the upper left one, so a good path already
// outlines most of the bowl and the search need not look elsewhere.
static void NativePatternC1287( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImageRect rect = s.Rect();
	// Angles grow clockwise because y grows downwards: 0 points right, 90 down and -90 up. So -60
	// looks for a point up and to the right, and -125 for one up and to the left.
	const CImagePoint right = s.At( s.Tools()->VectorExtremumInRect( rect.RightHalf(), -60 ) );
	const CImagePoint left = s.At( s.Tools()->VectorExtremumInRect( rect.LeftHalf(), -125 ) );
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( left, right );
	// The path counts as a cup only if it is taller than half the frame and both of its ends lie
	// high. In a frame 100 by 100 the left end must be less than about 30 from the left edge, and
	// both ends less than about 40 from the top. IsDefined comes first, since the height means
	// nothing without a path.
	if( way->IsDefined()
		&& way->Height() > Part( 512, s.Height() )
		&& RighterBy( left, rect.left ) < Part( 307, s.Width() )
		&& LowerBy( left, rect.top ) < Part( 409, s.Height() )
		&& LowerBy( right, rect.top ) < Part( 409, s.Height() ) )
	{
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect().LeftHalf(), CFit() );
	} else {
		generator->LocalizeMiddle( s.RelativeRect( 0, 0, 768, 563 ) );
		generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 768, 460 ), -80 );
	}
	// This has to stand before SetCup, because GetMaxJump reads variable 8.
	s.Vars().Set( 8, CFixedNumber( s.Tools()->NumberOfContours( Px( 1 ) ) ) );
	SetCup( s, 102, GetMaxJump( s ) );
	generator->BranchingStopAtEnd();
}

// Rates the shape of the cup without looking at other strokes. The first block holds the
// conditions a cup must meet, and the second looks at the start of the stroke once those have
// passed.
static void NativePatternC1288( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	PreferLeftArc( q );
	const TDistance width = cup->Width(), height = cup->Height();
	// The mouth is measured between the part before the leftmost point and the part after the
	// rightmost one, not between the two ends, so an end that curls inwards is still taken into
	// account.
	const TDistance mouth = distanceBetweenHypotheses( cup->GetStartPart( cup->Left() ),
		cup->GetEndPart( cup->Right() ) );
	CAny any;
	// The steps are joined by &&, so the first one that fails skips the rest and leads to the
	// return. A narrow mouth is forgiven when the arc ends at its own rightmost point, for then
	// nothing on the right turns back over the opening. The height must reach a quarter of the
	// frame, and the width must stay below three heights.
	if( !( q.Take( any, any.AtLeast( mouth, 563, 716, width, 819 )
			|| any.Test( cup->RightExtremum() == cup->DestPointIndex() ) )
		&& q.Test( !cup->SelfCrossAtStart() )
		&& q.Direction( SafeSegmentAngle( { cup->First(), cup->Last() } ), -60, -45, 80, 100 )
		&& q.InRange( cup->Curvature(), 153, 358, 3072, 3072, preciseDistance( cup->Chord() ), 0, 1024 )
		&& RateCupGaps( q )
		&& q.Test( height >= Part( 256, q.Height() ) )
		&& q.Test( width < 3 * height )
		&& q.AtLeast( LowerBy( cup->Bottom(), cup->First() ), 337, 460, height, 716 )
		&& RateFirstCupMouth( q, 204 ) ) )
	{
		return;
	}
	// Looks at a start that bends before it reaches the leftmost point. Bends up to half the line
	// thickness, or up to 2 pixels for thin lines, are ignored: with a thickness of 3 the half is
	// 1.5, so the limit is 2.
	if( cup->LeftExtremum() != cup->SourcePointIndex()
		&& cup->GetStartPart( cup->Left() )->Curvature() > max( Part( 512, q.LineThickness() ), Px( 2 ) ) )
	{
		// The start may not lie far to the right of the left side, unless the two points are more
		// than about 70 percent of the cup's diagonal apart. The result is dropped on purpose, as
		// the rating is kept in q.
		q.Take( any, any.AtMost( RighterBy( cup->First(), cup->Left() ), 307, 409, width, 307 )
			|| any.Test( DistanceBetweenPoints( cup->First(), cup->Left() )
				> Part( 716, cup->Rect().DiagonalLength() ) ) );
	}
}

// The parts of the arc before and after its bottom go into the variables first and first + 1.
static void KeepSides( CQualityFrame& q, int first )
{
	// Both parts are cut at the same bottom point, so together they cover the arc. C1289 calls
	// this with 2 for the cup and C1292 with 4 for the second arc; the two pairs must not overlap,
	// because C1292 reads the cup's sides as well.
	const auto arc = q.Arc();
	q.Vars().SetArc( first, arc->GetStartPart( arc->Bottom() ) );
	q.Vars().SetArc( first + 1, arc->GetEndPart( arc->Bottom() ) );
}

// Stores the sides of the cup for the patterns that follow, then checks that the outline does not
// close on itself: the end may not lie on the left side, and the right side must stay away from
// the start.
static void NativePatternC1289( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc(), leftSide = q.Vars().Arc( 2 ), rightSide = q.Vars().Arc( 3 );
	// The tests below, and later C1292, C1293, C1296 and C1302, depend on variables 2 and 3 being
	// filled here. The references above were taken earlier and are expected to show the new sides.
	KeepSides( q, 2 );
	q.Test( !leftSide->HasPoint( cup->Last() ) )
		&& q.Test( rightSide->DistanceTo( cup->First() ) > Part( 153, cup->Width() ) );
}

// ---- The second arc ----

static void NativePatternC1290( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The start is sought in the upper right quarter of the frame, while the region for the middle
	// follows the cup already found, at three quarters of its width and half its height. The cup
	// must therefore be settled before this runs.
	generator->LocalizeStartByDirection( s.RelativeRect( 512, 0, 1024, 512 ), -90, CFit( 819 ) );
	generator->LocalizeMiddle(
		newRect2( GetMiddlePoint( s.Arc( 1 )->Rect(), 768, 512 ), Part( 307, s.Width() ), s.Height() ) );
	SetCup( s, 76, GetMaxJump( s ) );
	generator->BranchingStopAtEnd();
	// From here on arc 2 may be missing, so the patterns of the tail, the lid and the whole
	// compound ask IsPresent before they use it.
	s.MakeOptional( generator );
}

static void NativePatternC1291( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The line from start to end may point slightly upwards to the right, level, or down: the
	// inner limits are -20 and 90 degrees, the outer ones -70 and 110.
	q.Test( !arc->SelfCrossAtEnd() )
		&& q.Direction( SafeSegmentAngle( { arc->First(), arc->Last() } ), -70, -20, 90, 110, 0, 716 )
		&& RateLastCupDepth( q )
		&& RateCupGaps( q );
}

// It starts at the right side of the cup and goes down to the cup's bottom.
static void NativePatternC1292( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const CVariables vars = q.Vars();
	const auto arc = q.Arc(), cup = q.Arc( 1 ), leftSide = vars.Arc( 2 ), rightSide = vars.Arc( 3 );
	const auto exit = vars.Arc( 5 );
	// Must come before the tests, because exit is variable 5, the part of this arc after its
	// bottom.
	KeepSides( q, 4 );
	const CImagePoint start = arc->First(), end = arc->Last(), bottom = cup->Bottom();
	const CImageRect rect = cup->Rect();
	const TDistance height = cup->Height(), width = cup->Width(), line = q.LineThickness();
	// Terms of the form "A || q.Test" ask for the test only when A fails. If the cup's right side
	// is at least 30 percent of its height, the start is measured from the middle of the cup's
	// box: at a height of 100 the inner limits are about 70 above and 40 below it, the outer ones
	// 80 and 50. With a lower right side the start only has to lie no deeper than three quarters
	// of the box. The last test demands a real descent, counted from the lower of the arc's start
	// and the cup's end, with one pixel of slack.
	const TDistance lift = Part( 204, height ), size = min( width, height );
	( LowerBy( bottom, cup->Last() ) <= Part( 512, LowerBy( bottom, cup->First() ) )
			|| q.Test( cup->DistanceTo( start ) <= cup->DistanceTo( end ) ) )
		&& q.Test( distanceBetweenHypotheses( arc, leftSide ) > 2 * line, 204 )
		&& ( DistanceBetweenPoints( start, arc->Bottom() ) <= 0
			|| q.Test( arc->DestPointIndex() == arc->BottomExtremum() || !hasCommonPoints( exit, cup ) ) )
		&& ( DistanceBetweenPoints( start, bottom ) <= 0 || q.Test( !hasCommonPoints( leftSide, arc ) ) )
		&& q.Test( cup->HasPoint( start ) || RighterBy( start, cup->First() ) > 0 )
		&& ( rightSide->Height() >= Part( 307, height )
			? q.InRange( LowerBy( start, GetMiddlePoint( rect, 512, 512 ) ), Part( -614, height ) - lift,
				Part( -512, height ) - lift, Part( 409, height ), Part( 512, height ), 1024 )
			: q.Test( LowerBy( GetMiddlePoint( rect, 512, 768 ), start ) >= 0 ) )
		&& q.Test( min( arc->DistanceTo( cup->Last() ), cup->DistanceTo( start ) )
			< Part( 512, width ) + Part( 1536, line ) )
		&& q.InRange( arc->Rect().DiagonalLength(), 102, 102, 3072, 3072, rect.DiagonalLength(), 1024, 1024 )
		&& ( arc->Curvature() >= Part( 153, preciseDistance( arc->Tangent() ) )
			|| q.InRange( LowerBy( arc->Bottom(), bottom ), Part( -512, height ), Part( -512, height ),
				Part( 256, size ), Part( 512, size ), 1024 ) )
		&& q.Test( LowerBy( cup->Last(), start ) > 0
			? LowerBy( end, start ) + Px( 1 ) > Part( 409, max( arc->Height(), height ) )
			: LowerBy( end, cup->Last() ) + Px( 1 ) > Part( 409, height ) );
}

// Without the second arc the cup has to rise on the right by itself.
static void NativePatternC1293( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// With a second arc this pattern has nothing to judge and leaves the rating as it is.
	if( q.Arc().IsPresent() ) {
		return;
	}
	const auto cup = q.Arc( 1 ), leftSide = q.Vars().Arc( 2 ), rightSide = q.Vars().Arc( 3 );
	const CImageSegment mouth = { cup->Last(), cup->First() };
	const TDistance height = cup->Height();
	CAny any;
	// The right side is compared with the start in two ways, and one of them is enough. The top of
	// the cup must also lie near the line across the mouth, within 30 percent of its length: about
	// 12 pixels for a mouth of 40. At the end, the right side may bulge beyond the end point by
	// less than 30 percent of the width.
	q.Test( cup->IsBareEnd( 0 ) || cup->SelfCrossAtEnd(), 512 )
		&& q.Test( LowerBy( leftSide->Top(), cup->First() ) < Part( 512, height ) )
		&& q.Take( any,
			any.InRange( LowerBy( rightSide->Top(), cup->First() ), -512, -512, 768, 768, height, 1024, 1024 )
			|| any.InRange( LowerBy( cup->First(), cup->Top() ), -512, -512, 563, 768, height, 1024 ) )
		&& q.Test( DistanceFromPointToSegment( cup->Top(), mouth ) <= Part( 307, preciseDistance( mouth ) ) )
		&& RateOverhang( q, cup->Last(), cup->Top() )
		&& q.Test( RighterBy( cup->Right(), cup->Last() ) < Part( 307, cup->Width() ) );
}

// ---- The tail ----

static void NativePatternC1294( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The end of the second arc is offered as a start when there is one; the search by chain ends
	// in the right half is set up in either case.
	if( s.Arc( 2 ).IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( s.Arc( 2 ) );
	}
	generator->LocalizeStartByChainEnd( s.RelativeRect( 512, 204, 1024, 1024 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 512, 1024, 1024 ) );
	generator->SetStrictness( Part( 76, s.Height() ) );
	// Unlike the two cups, the tail may not jump gaps, whatever the number of contours.
	generator->SetMaxJump( 0 );
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC1295( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	// The tail may bend strongly one way, up to 2.5 times its extent, but hardly the other way.
	// The last test lets it end above its start by less than one line thickness, so a stroke that
	// climbs is refused.
	q.Test( tail->Curvature() <= Part( 2560, TangentExtent( tail ) ) )
		&& q.Test( tail->AntiCurvature() <= Part( 153, preciseDistance( tail->Chord() ) ) )
		&& RateCupGaps( q )
		&& q.Test( LowerBy( tail->First(), tail->Last() ) < q.LineThickness() );
}

static bool IsStraight( const CQualityFrame& q, const CArcRef& arc )
{
	// Bends to both sides are added, so a wavy stroke is not taken for a straight one. The limit
	// is 55 percent of the line thickness but at least 2 pixels: 5.5 for a thickness of 10, and 2
	// for a thickness of 3.
	return arc->Curvature() + arc->AntiCurvature() <= max( Part( 563, q.LineThickness() ), Px( 2 ) );
}

// A straight tail does not simply go on from the top of the right side.
static bool RateTurnIntoTail( CQualityFrame& q, CImagePoint top )
{
	// Compares the way from the tail's start back to the top with the way the tail goes. If the
	// side rises straight up (-90) and the tail goes straight down (90), the angle is 180 and
	// falls outside the range; a tail that goes right (0) gives 90 and fits.
	const auto tail = q.Arc();
	return q.Direction( AngleClockWise( SafeSegmentAngle( { tail->First(), top } ), TangentAngle( tail ) ),
		0, 0, 120, 160, 1024, 307 );
}

// Used when the tail belongs to the second arc, so that arc must be present. Contact between the
// two is allowed where the tail takes over from the arc's end or is touched from the right;
// contact with the cup itself, or with the arc's start, is refused.
static bool RateTailOfSecondArc( CQualityFrame& q )
{
	const auto tail = q.Arc(), cup = q.Arc( 1 ), arc = q.Arc( 2 );
	const CImagePoint start = tail->First(), end = tail->Last();
	CAny any;
	// The turn is rated only if tail and arc are both straight and the arc is apart from the cup,
	// the case in which they could be one line. The reach to the right is limited against the
	// cup's width, but not if the arc ends, or the tail starts, at the arc's bottom.
	return ( !hasCommonPoints( arc, tail )
			|| q.Test( arc->DestPointIndex() == tail->SourcePointIndex() || tail->IsTouchedByStartFromRight( arc ) ) )
		&& ( !arc->HasPoint( end )
			|| ( q.Test( tail->IsTouchedByEndFromRight( arc ) ) && q.Test( arc->HasPoint( start ) ) ) )
		&& q.Test( arc->DestPointIndex() != tail->DestPointIndex() )
		&& ( !tail->HasPoint( arc->Last() ) || q.Test( arc->IsTouchedByEndFromRight( tail ) ) )
		&& q.Test( arc->DistanceTo( start ) < Part( 337, max( arc->Width(), cup->Width() ) ) )
		&& q.Test( DistanceBetweenPoints( arc->Last(), start ) < Part( 512, arc->Rect().DiagonalLength() ) )
		&& q.Test( arc->SignedDistanceToPoint( tail->Right() ) >= 0 )
		&& q.Test( RighterBy( tail->Left(), cup->First() ) > 0 )
		&& q.Test( !hasCommonPoints( cup, tail ) )
		&& q.AtLeast( LowerBy( cup->Bottom(), arc->Top() ), 512, 716, arc->Height(), 512 )
		&& q.Test( !tail->HasPoint( arc->First() ) )
		&& q.Take( any, any.AtMost( RighterBy( max( arc->Rect().right, tail->Rect().right ),
				max( arc->First().x, cup->Right().x ) ), 819, 1228, cup->Width(), 512 )
			|| any.Test( arc->DestPointIndex() == arc->BottomExtremum() )
			|| any.Test( tail->SourcePointIndex() == arc->BottomExtremum() ) )
		&& ( !( IsStraight( q, tail ) && IsStraight( q, arc ) && !hasCommonPoints( arc, cup ) )
			|| RateTurnIntoTail( q, arc->First() ) )
		&& q.Test( LowerBy( end, start ) > -Part( 512, cup->Height() ) );
}

// Used when there is no second arc, so the tail has to leave the cup's own right side. It needs
// the cup's sides in variables 2 and 3.
static bool RateTailOfCup( CQualityFrame& q )
{
	const auto tail = q.Arc(), cup = q.Arc( 1 ), leftSide = q.Vars().Arc( 2 ), rightSide = q.Vars().Arc( 3 );
	const CImagePoint start = tail->First();
	// A nearly flat tail passes only if its bottom is more than 40 percent of the cup's height
	// away from the cup's bottom, above or below. A tail whose bends add up to less than 2 pixels
	// must also be shorter than 60 percent of the cup. The start must lie below the upper quarter
	// of the cup's box and at most about a line thickness under the tail's own top.
	return q.Test( tail->Curvature() > 0 )
		&& q.Test( tail->AntiCurvature() < tail->Curvature() )
		&& q.Test( RighterBy( start, cup->Bottom() ) > 0 )
		&& q.AtMost( LowerBy( tail->Bottom(), cup->Bottom() ), 512, 921, cup->Height() )
		&& q.Test( !hasCommonPoints( leftSide, tail ) )
		&& q.Test( tail->Curvature() >= Part( 153, preciseDistance( tail->Chord() ) )
			|| abs( LowerBy( cup->Bottom(), tail->Bottom() ) ) > Part( 409, cup->Height() ) )
		&& ( tail->Curvature() + tail->AntiCurvature() >= Px( 2 )
			|| q.Test( tail->Height() < Part( 614, cup->Height() ) ) )
		&& q.AtMost( cup->DistanceTo( start ), 337, 409, cup->Width() )
		&& q.Test( LowerBy( start, GetMiddlePoint( cup->Rect(), 0, 256 ) ) > 0 )
		&& q.Test( cup->SignedDistanceToPoint( tail->Last() ) > Part( 102, tail->Rect().DiagonalLength() ) )
		&& q.AtLeast( rightSide->Height(), 512, 716, cup->Height(), 512 )
		&& q.AtLeast( LowerBy( tail->Top(), cup->Top() ), 307, 460, cup->Height(), 716 )
		&& q.Test( !tail->HasPoint( cup->Last() ) )
		&& ( !IsStraight( q, tail ) || RateTurnIntoTail( q, cup->Last() ) )
		&& q.Test( LowerBy( start, tail->Extremum( -90 ) ) < q.LineThickness() );
}

static void NativePatternC1296( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), cup = q.Arc( 1 ), arc = q.Arc( 2 );
	CAny any;
	// Sizes are compared first, then the presence of the second arc decides which stroke the tail
	// is judged against. A tail without a clear bend is still accepted if its end is free and it
	// reaches down to the cup's bottom. Where the second arc holds both the tail's start and the
	// cup's end, the tail must start closer to the arc's end, so that it leaves at the far side.
	q.InRange( cup->Rect().DiagonalLength(), 409, 1228, 20480, 20480, tail->Rect().DiagonalLength(), 0, 1024 )
		&& ( arc.IsPresent() ? RateTailOfSecondArc( q ) : RateTailOfCup( q ) )
		&& q.Test( LowerBy( tail->Right(), tail->First() ) < Part( 2048, tail->Height() ) )
		&& q.Take( any, any.Test( tail->Curvature() > Part( 102, preciseDistance( tail->Chord() ) ) )
			|| ( tail->IsBareEnd( 0 )
				&& any.AtLeast( LowerBy( tail->Bottom(), cup->Rect().bottom ), 0, 204,
					SafeRectHeight( cup->Rect() ) ) ) )
		&& ( !( arc.IsPresent() && arc->HasPoint( tail->First() ) && arc->HasPoint( cup->Last() ) )
			|| q.Test( DistanceBetweenPoints( tail->First(), arc->Last() )
				< DistanceBetweenPoints( tail->First(), cup->Last() ) ) );
}

// ---- The lead-in stroke ----

static void NativePatternC1297( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->CleanUp();
	generator->LocalizeEndByHypothesisStart( s.Arc( 1 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 307, 1024 ), CFit() );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// The stroke may be missing, which is why C1300 asks IsPresent.
	generator->SetCanCreateNullHypothesis( true );
}

// The lead-in must meet the cup on its left side. Touching the right side is tolerated only where
// the stroke ends exactly at the cup's bottom, and then a constant 409 enters the rating.
static void NativePatternC1299( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Arc(), cup = q.Arc( 1 );
	const TDistance size = cup->Rect().DiagonalLength();
	( !hasCommonPoints( leadIn, cup->GetEndPart( cup->Bottom() ) )
			|| ( q.Test( leadIn->DestPointIndex() == cup->BottomExtremum() ) && q.Constant( 409 ) ) )
		&& q.Test( cup->HasPoint( leadIn->Last() ) )
		&& q.Test( leadIn->IsBareStart( 0 ) )
		&& q.Test( leadIn->Rect().DiagonalLength() < Part( 665, size ) )
		&& q.Test( cup->SignedDistanceToPoint( leadIn->First() ) > Part( 51, size ) );
}

static void NativePatternC1300( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Linear();
	const auto cup = q.Arc( 1 );
	if( !leadIn.IsPresent() ) {
		return;
	}
	CAny any;
	CAll all;
	// The two conditions in all form one alternative and must hold together: the stroke ends near
	// the cup, and its bottom is higher than the cup's. If they fail, the constant 102 is the
	// fallback.
	q.Take( any,
		any.Take( all, all.AtMost( cup->DistanceTo( leadIn->Last() ), 870, 1024, leadIn->Rect().DiagonalLength(), 307 )
			&& all.Test( LowerBy( cup->Bottom(), leadIn->Bottom() ) > 0 ) )
		|| any.Constant( 102 ) );
}

// ---- The lid ----

static void NativePatternC1301( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto cup = s.Arc( 1 ), arc = s.Arc( 2 );
	generator->CleanUp();
	generator->SetClockwise();
	generator->LocalizeStartByHypothesisStart( cup );
	// The lid spans the mouth, so its far end is the start of the second arc if there is one, and
	// otherwise the end of the cup.
	if( arc.IsPresent() ) {
		generator->LocalizeEndByHypothesisStart( arc );
	} else {
		generator->LocalizeEndByHypothesisEnd( cup );
	}
	generator->LocalizeMiddle(
		newRect2( GetMiddlePoint( cup->Rect(), 512, 512 ), Part( 512, s.Width() ), Part( 512, s.Height() ) ) );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Width() ) );
	generator->SetPenalizing();
}

static void NativePatternC1302( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc( 1 ), arc = q.Arc( 2 ), leftSide = q.Vars().Arc( 2 );
	// A stroke that shares points with the tail is not judged as a lid.
	if( !q.Test( !hasCommonPoints( q.Arc( 3 ), q.Arc() ) ) ) {
		return;
	}
	// The right side and the span must be chosen by the same condition, so that both describe the
	// same mouth.
	CCalligraphArc* const rightSide = arc.IsPresent() ? arc : cup->GetEndPart( cup->Bottom() );
	const TDistance span = DistanceBetweenPoints( cup->First(), arc.IsPresent() ? arc->First() : cup->Last() );
	RateLid( q, leftSide, rightSide, span, cup->First(), leftSide->TotalLength() );
}

// The whole compound: the outline is open at the top. Sets the base line under the higher of the two bottoms.
static void NativePatternC1304( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CImageTools* const tools = q.Tools();
	CSingleContourPart* const top =
		tools->GetContourPart( tools->ExtremumInRect( q.Frame(), -135 ), tools->ExtremumInRect( q.Frame(), -45 ) );
	// Between the upper left and upper right extrema the outline must dip by at least a stroke
	// width. A shallower dip means the top is not open and brings in the constant 204; an
	// undefined piece of contour changes nothing.
	if( top->IsDefined() && top->WhiteHillHeight( 90 ) < tools->GetImagesHolder().GetStrokeWidthFromLine() ) {
		q.Constant( 204 );
	}
	const int halfLine = Round( Part( 512, q.LineThickness() ) );
	// As y grows downwards, min picks the higher line. With a cup bottom at 90, a line thickness
	// of 6 and the frame ending at 92, the cup gives min( 93, 92 ) = 92; a second arc with its
	// bottom at 80 gives 83, and 83 becomes the base line.
	int y = min<int>( q.Arc( 1 )->SafeRect().bottom + halfLine, q.Frame().bottom );
	if( q.Arc( 2 ).IsPresent() ) {
		y = min( y, q.Arc( 2 )->SafeRect().bottom + halfLine );
	}
	tools->SetBaseLine( y );
}

// Each stroke has a pattern that sets up its search, followed by those that rate it, first alone
// and then in the compound. Results pass through the variables: 1287 sets 8 for 1290, and 1289
// sets 2 and 3 for 1292, 1293, 1296 and 1302. A change to one of these variables has to be
// followed through its readers. Entries with SameAs reuse the pattern of another number.
extern const CNativePatterns Patterns = {
	{ 1286, NativePatternC1286 }, { 1287, NativePatternC1287 }, { 1288, NativePatternC1288 },
	{ 1289, NativePatternC1289 }, { 1290, NativePatternC1290 }, { 1291, NativePatternC1291 },
	{ 1292, NativePatternC1292 }, { 1293, NativePatternC1293 }, { 1294, NativePatternC1294 },
	{ 1295, NativePatternC1295 }, { 1296, NativePatternC1296 }, { 1297, NativePatternC1297 },
	{ 1298, SameAs( 1203 ) }, { 1299, NativePatternC1299 }, { 1300, NativePatternC1300 },
	{ 1301, NativePatternC1301 }, { 1302, NativePatternC1302 }, { 1303, SameAs( 186 ) }, { 1304, NativePatternC1304 } };

} // namespace Native::C1286_CupWithTail
