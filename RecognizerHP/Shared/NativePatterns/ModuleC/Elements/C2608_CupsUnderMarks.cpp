// A counter-clockwise cup under a macron, under a ring, or under a double acute.
#include "CupsAndFlags.h"
#include "DoubleAcutes.h"
#include "Macrons.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2608_CupsUnderMarks {

// ---- Under a macron ----
// Sub-elements: 1 the macron, if it is found first; 2 the cup; 3 the macron, if it is found late; 4 its hook.
// Variables: 0 the macron, 1 the way along the top, 2 the way between the starts of cup and macron, 4 the left arm.

static void NativePatternC2608( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpEarlyMacron( s, -135, 409, 1 );
}

// Both the early search (2609) and the late one (2615) rate their macron here, so a change affects
// both. The && chain stops at the first rating that fails. Angles from -30 to 30 get the full mark
// and those beyond -60 or 60 are refused, so 20 passes whole and 45 lies halfway. Lengths are
// compared in 1024ths of the last argument: in a character 100 wide, the macron needs about 40 for
// the full mark and more than about 10 to count at all.
static bool RateMacron( CQualityFrame& q )
{
	const auto macron = q.Segment();
	return RateEndOfMacron( q )
		&& q.Direction( macron->Angle(), -60, -30, 30, 60 )
		&& q.AtLeast( macron->Width(), 102, 409, q.Width() )
		&& RateLevelOfMacron( q );
}

static void NativePatternC2609( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateMacron( q );
}

static void NativePatternC2610( CProgramState& state, CTypifiedObjectBase* out )
{
	// Registered under 2610 and 2616, so a macron found early and one found late both land in
	// variable 0. The patterns after the cup read that variable and need not know which search
	// succeeded.
	const CQualityFrame q( state, out, InCompound );
	q.Vars().SetSegment( 0, q.Segment() );
}

// The way from rim to rim, less what its two arms share with the macron.
static CCalligraphLinearObject* FindWayThroughCup( const CSetupFrame& s, CImagePoint from, CImagePoint to )
{
	// Sub-element 1 is present only when the macron was found before the cup. Without it there is
	// nothing to subtract and the way is returned whole.
	const auto macron = s.Segment( 1 );
	CCalligraphLinearObject* way = s.Tools()->GetShortestWay( from, to );
	if( !way->IsDefined() || !macron.IsPresent() ) {
		return way;
	}
	// The way runs down one arm and up the other, so it is split at its bottom and the overlap
	// with the macron is sought in each half separately.
	CCalligraphLinearObject* const onLeft = commonPart( way->GetStartPart( way->Bottom() ), macron );
	CCalligraphLinearObject* const onRight = commonPart( way->GetEndPart( way->Bottom() ), macron );
	if( onLeft->IsDefined() ) {
		way = way->GetEndPart( onLeft->Last() );
	}
	// onRight was measured on the uncut way. The cut on the left may have removed that stretch or
	// left nothing, so both are checked before the end is trimmed too.
	return way->IsDefined() && onRight->IsDefined() && way->ContainsObject( onRight )
		? way->GetStartPart( onRight->First() ) : way;
}

static void NativePatternC2611( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 50 );
	generator->SetBound( 600 );
	// The upper left and upper right extreme points stand in for the two rims. With y growing
	// downwards, -135 points up and left, -45 up and right.
	const TVectorImagePointIndex left = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( s.Rect(), -135 );
	const TVectorImagePointIndex right = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( s.Rect(), -45 );
	// With either corner missing there is no way to follow, so the generator is emptied. The
	// settings below are applied in this case as well.
	if( left == NOT_FOUND || right == NOT_FOUND ) {
		generator->CleanUp();
	} else if( const auto way = FindWayThroughCup( s, s.At( left ), s.At( right ) );
		way->IsDefined() && LowerBy( s.Rect().bottom, way->SafeRect().bottom ) < Part( 102, s.Height() ) )
	{
		// The way serves as a guide only if it really dips to the foot of the character: in one
		// 100 high, its bottom must be less than about 10 from the lower edge. A shortcut along
		// the top fails this and leads to the broader search in the lower left quarter.
		generator->DefineLocalizationMiddleElement( way );
	} else {
		generator->LocalizeMiddle( s.RelativeRect( 0, 512, 512, 1024 ), CFit( 819 ) );
	}
	generator->SetStrictness( Part( 204, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
	generator->DirectionStopAtStart( -150 );
	generator->IgnoreCircle();
}

// Neither arm curls far inwards at its top.
static void NativePatternC2612( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	const TDistance width = cup->Width();
	// The width is limited twice, by the height of the character and by the cup's own height. With
	// a character 100 high, a cup up to about 120 wide gets the full mark and one of 150 is
	// refused, however deep it is. The return leaves that refusal as the result.
	if( !( q.AtMost( width, 1228, 1536, q.Height() ) && q.AtMost( width, 1945, 2355, cup->Height() ) ) ) {
		return;
	}
	CCalligraphArc* const left = cup->GetStartPart( cup->Bottom() );
	CCalligraphArc* const right = cup->GetEndPart( cup->Bottom() );
	// The piece from the cup's first point to the upper left extreme of the left arm shows how far
	// the rim bends inwards, and the right arm is measured the same way from its end. The ratings
	// made through ForGenerator come last, once the shape has passed.
	q.AtLeast( right->Height(), 256, 512, cup->Height(), 307 )
		&& q.AtMost( left->GetStartPart( left->Extremum( -135 ) )->Width(), 307, 409, width )
		&& q.AtMost( right->GetEndPart( right->Extremum( -45 ) )->Width(), 307, 512, width )
		&& q.ForGenerator().AtMost( cup->WhiteSegmentsLength(), 0, 337, cup->TotalLength() )
		&& q.ForGenerator().Test( !cup->IsBareEnd( 0 ), 512 )
		&& q.ForGenerator().AtLeast( LowerBy( cup->SafeRect().top, q.Rect().top ), 0, 153, q.Height(), 204 );
}

static void NativePatternC2613( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto macron = q.Segment( 1 );
	// At least one pixel, so that limits taken as parts of it do not all shrink to zero for a cup
	// with no height.
	const TDistance height = max( cup->Height(), Px( 1 ) );
	// The end of the cup needs an explanation. Either it is bare, or it is a self-crossing or a
	// point of the early macron, and then what follows that last point must be small beside the
	// character's diagonal. Sub-element 1 may be absent, hence the presence check before it is
	// used.
	if( !( q.InRange( cup->Curvature(), 102, 256, 2048, 4096, preciseDistance( cup->Chord() ) )
		&& q.AtMost( cup->MaxStrictness(), 102, 204, cup->Rect().DiagonalLength() )
		&& q.AtMost( cup->WhiteSegmentsLength(), 0, 337, cup->TotalLength(), 204 )
		&& q.Test( !cup->HasStartCurl() || cup->StartCurl()->TotalLength() < Part( 307, cup->Width() ) )
		&& q.Direction( TangentAngle( cup ), -70, -20, 120, 150 )
		&& q.InRange( cup->Height(), 204, 614, 3072, 5120, height )
		&& ( cup->SelfCrossAtEnd() || ( macron.IsPresent() && macron->ContainsPoint( cup->DestPointIndex() ) )
			? q.AtMost( cup->GetEndPart( cup->Last() )->Rect().DiagonalLength(), 153, 204, q.Rect().DiagonalLength() )
			: q.Test( cup->IsBareEnd( Part( 256, q.Width() ) ) ) )
		&& q.AtMost( LowerBy( cup->First(), cup->Last() ), 204, 768, height )
		&& q.AtMost( LowerBy( cup->Last(), cup->Bottom() ), 0, 153, height ) ) )
	{
		return;
	}

	CCalligraphArc* const left = cup->GetStartPart( cup->Bottom() );
	q.Vars().SetArc( 4, left );
	// Whatever the stroke does before the top of the left arm. If the cup starts at its highest
	// point, there is no such lead-in and the first alternative below holds without measuring it.
	CCalligraphArc* const leadIn = cup->GetStartPart( left->Top() );
	CCalligraphArc* const right = cup->GetEndPart( left->Bottom() );
	CAny any;
	// The lead-in must stay narrow and must not run into the right arm. The last test looks at the
	// point farthest from the chord, which is the floor of a proper cup: if that point is also the
	// top of the left arm, the arc does not descend into a bowl and is refused.
	q.Take( any, any.Test( cup->SourcePointIndex() == cup->TopExtremum() )
			|| any.AtMost( SafeRectWidth( leadIn->Rect() ), 307, 409, height ) )
		&& q.AtMost( SafeSegmentHeight( { cup->First(), left->Top() } ), 512, 768, height )
		&& q.Test( !hasCommonPoints( right, leadIn ) )
		&& q.AtMost( RighterBy( right->Right(), cup->Last() ), 307, 512, cup->Width() )
		&& q.Test( left->TopExtremum() != cup->FindExtremum( NormalizeAngle( TangentAngle( cup ) + 90 ) ) );
}

static void NativePatternC2614( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// With an early macron in place, the late search is allowed to yield nothing.
	if( s.Segment( 1 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	CCalligraphLinearObject* const way = FindWideWayAtTop( s );
	// FindWideWayAtTop can return null, so that is tested before the height. A way lower than
	// about 0.3 of the character is flat enough to be the macron's own path and the search is tied
	// to it. Otherwise the macron is sought more loosely at the top and may cross the cup,
	// sub-element 2.
	if( way != nullptr && way->Height() < Part( 307, s.Height() ) ) {
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect() );
	} else {
		LocalizeMacronAtTop( s );
		generator->AcceptSingleIntersections( s.Arc( 2 ), Part( 102, s.Height() ), 1 );
	}
	SetLateMacronSearch( s );
}

static void NativePatternC2615( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// A late macron also gets a gradual preference for length: the full mark here takes the whole
	// width of the character, while RateMacron is content with about 0.4 of it.
	q.ForGenerator().AtLeast( q.Segment()->Width(), 102, 1024, q.Width() );
	RateMacron( q );
}

// They meet once, near an end of the cup.
static bool RateCupTouchingMacron( CQualityFrame& q, const CArcRef& cup, const CSegmentRef& macron )
{
	if( !q.Test( numberOfIntersections( cup, macron ) == 1 ) ) {
		return false;
	}
	CCalligraphLinearObject* const common = commonPart( cup, macron );
	CAny any;
	return q.Test( common->IsDefined() )
		&& q.Take( any, any.AtMost( cup->GetStartPart( common->First() )->TotalLength(), 1024, 2048, q.LineThickness() )
			|| any.AtMost( cup->GetEndPart( common->Last() )->TotalLength(), 1024, 2048, q.LineThickness() ) )
		&& q.Constant( 819 );
}

// The macron, whenever it was found, may be joined to one arm of the cup but does not close it.
static void NativePatternC2617( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CImageTools* const tools = q.Tools();
	const auto cup = q.Arc( 2 );
	const auto macron = q.Vars().Segment( 0 );
	// Separate strokes skip this check. Strokes that share points must pass the stricter
	// single-touch test or the pair is dropped.
	if( hasCommonPoints( macron, cup ) && !RateCupTouchingMacron( q, cup, macron ) ) {
		return;
	}
	// If the right ends are connected although the right arm does not touch the macron, the
	// connection has to pass close to the cup's start, within 0.1 to 0.2 of the width. That shows
	// the join is on the left. A connection elsewhere would close the cup on the right.
	CCalligraphLinearObject* const betweenEnds = tools->GetShortestWay( cup->Last(), macron->Last() );
	if( betweenEnds->IsDefined() && !hasCommonPoints( cup->GetEndPart( cup->Bottom() ), macron )
		&& !q.AtMost( betweenEnds->DistanceTo( cup->First() ), 102, 204, q.Width() ) )
	{
		return;
	}
	CCalligraphLinearObject* const betweenStarts = tools->GetShortestWay( cup->First(), macron->First() );
	// Stored even when undefined, because 2621 reads variable 2 and takes an undefined way to mean
	// that the starts are not linked.
	q.Vars().SetLinear( 2, betweenStarts );
	// When the starts are linked, the cup has to lie along the macron in the same direction. Its
	// start projects onto the first part of the macron, and its end may project a little past the
	// far end: 1280 of 1024 is a quarter of the macron's length beyond it.
	if( betweenStarts->IsDefined()
		&& !( q.AtMost( ProjectionPointToSegment( cup->First(), macron->GetSegment() ), 204, 512 )
			&& q.Test( macron->SignedDistanceToPoint( cup->Last() ) >= 0 )
			&& q.AtMost( ProjectionPointToSegment( cup->Last(), macron->GetSegment() ), 1024, 1280 ) ) )
	{
		return;
	}
	// If the rims are connected, the shortest way between them should go down through the cup's
	// bottom. A way that stays far above it means that the opening is bridged.
	CCalligraphLinearObject* const betweenRims = tools->GetShortestWay( cup->First(), cup->Last() );
	q.Test( !betweenRims->IsDefined() || betweenRims->DistanceTo( cup->Bottom() ) < Part( 102, q.Height() ), 102 );
}

static void NativePatternC2618( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpHookOfMacron( s, s.Vars().Segment( 0 ), 50, 204 );
}

static void NativePatternC2620( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The value of the expression is dropped, since the ratings stay in q. The && merely spares
	// the second rating when the first has failed.
	RateHookUnderMacron( q, q.Vars().Segment( 0 ), 256 ) && RateHookOverArc( q, q.Arc( 2 ) );
}

// With or without the hook: the macron is over the cup, and nothing much lies between them.
static void NativePatternC2621( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Segment(), macron = q.Vars().Segment( 0 );
	const auto cup = q.Arc( 2 );
	const auto link = q.Vars().Linear( 2 );
	RateStartOfMacron( q, macron, cup );
	const TDistance width = q.Width(), height = q.Height();
	const CImageRect whole = q.Rect(), mark = macron->SafeRect();
	// The hook is optional and may reach farther left than the macron, so the left edge is the
	// outer one of the two. The rim is the lower limit of the strip between the marks that is
	// checked for stray black below.
	const int left = hook.IsPresent() ? min( mark.left, hook->SafeRect().left ) : mark.left, rim = cup->SafeRect().top;
	// Linked starts are accepted if the strokes touch, or if the link passes near the cup's start
	// or the hook's end. In a character 100 wide the cup may stick out 50 past the mark on either
	// side at full mark, and 75 is refused. If the rim is at most 2 pixels below the macron, there
	// is no strip worth measuring and the test for black is skipped. The macron must also start
	// near the upper left corner.
	CAny any;
	( hasCommonPoints( cup, macron ) || !link->IsDefined()
		|| q.Take( any, any.AtMost( link->DistanceTo( cup->First() ), 102, 204, width )
			|| ( hook.IsPresent() && any.AtMost( link->DistanceTo( hook->Last() ), 102, 204, width ) ) ) )
		&& q.AtLeast( RighterBy( cup->Extremum( -120 ), left ), -768, -512, width )
		&& q.AtLeast( RighterBy( mark.right, cup->Last() ), -768, -512, width )
		&& ( LowerBy( rim, mark.bottom ) <= Px( 2 ) || q.AtMost(
			blackRemainderInRect( q.Hypothesis( 4 ), newRect4( whole.left, mark.bottom, whole.right, rim ) ),
			153, 512, height ) )
		&& macron->DistanceTo( cup->First() ) < q.LineThickness()
		&& q.AtMost( DistanceBetweenPoints( macron->First(), q.At( q.Tools()->VectorExtremumInRect( whole, -135 ) ) ),
			102, 358, height )
		&& q.AtMost( DistanceBetweenPoints( macron->First(), SafeRectLeftTop( whole ) ), 102, 358, height );
}

static void NativePatternC2622( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc( 2 );
	const auto hook = q.Segment( 4 );
	const CImagePoint top = cup->Top();
	// The flag is true only if neither the macron nor the hook shares points with the cup. Where
	// they do, the top of the cup may be part of the join. The hook may be absent, so its presence
	// is tested first.
	q.PlaceUpperBaseLine( top,
		!hasCommonPoints( cup, q.Vars().Segment( 0 ) ) && !( hook.IsPresent() && hasCommonPoints( hook, cup ) ) );
}

// ---- Under a ring ----
// Sub-elements: 1 the cup, 2 the ring, 3 a dot in its place. Variables: 0 the extent so far, 1 to 4 parts of the cup
// (3 and 4 its arms), 5 the line thickness, 6 to 9 the dot's centre, the ends of the row through it, and its size.

static void NativePatternC2623( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 999 );
}

static void NativePatternC2624( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	// The cup is the lowest part here, so the middle of the arc is sought around the middle of the
	// bottom edge.
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 512, 1024 ), Part( 512, s.Width() ),
		Part( 256, s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetStrictness( Part( 71, s.Height() ) );
	// The larger limit wins, so that a narrow or a low character still allows a useful jump. At
	// 100 high and 60 wide the candidates are about 30 and 36, and 36 is taken.
	generator->SetMaxJump( max( Part( 307, s.Height() ), Part( 614, s.Width() ) ) );
}

static void NativePatternC2625( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	// Curvature is measured against the largest of three lengths. In a cup that nearly closes, the
	// distance between the ends is short and would make the curvature look far too great by
	// itself.
	q.Gaps( cup, cup->TotalLength() )
		&& q.InRange( cup->Curvature(), 337, 512, 1536, 2048,
			max( preciseDistance( cup->Tangent() ), cup->Width(), cup->Height() ) )
		&& q.Direction( TangentAngle( cup ), -70, -45, 45, 70 );
}

static void NativePatternC2626( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto vars = q.Vars();
	// Starts the extent that 2629 widens by the ring and 2632 by the dot.
	vars.Set( 0, cup->Rect() );
	const TDistance width = cup->Width(), size = min( cup->Height(), width );
	// The two equal limits of 2048 make a hard edge without a gradual range: the character may be
	// at most twice as wide as the cup.
	if( !( q.InRange( cup->Height(), 409, 686, 3461, 5120, width ) && q.AtMost( q.Width(), 2048, 2048, width ) ) ) {
		return;
	}

	const CImagePoint bottom = cup->Bottom();
	// Variables 1 and 2 are split at the leftmost and rightmost points, 3 and 4 at the actual
	// ends. The pairs differ where a rim curls inwards. The ring is later tested against 3 and 4,
	// so these must be set here first.
	vars.SetLinear( 1, cup->GetPartBetween( cup->Left(), bottom ) );
	vars.SetLinear( 2, cup->GetPartBetween( bottom, cup->Right() ) );
	vars.SetLinear( 3, cup->GetStartPart( bottom ) );
	vars.SetLinear( 4, cup->GetEndPart( bottom ) );
	const auto left = vars.Linear( 3 ), right = vars.Linear( 4 );
	// Each arm has to keep away from the opposite end of the cup, or the shape is closing up. For
	// a cup 40 wide and 60 high, size is 40, so a gap of 8 is refused and one of 24 gets the full
	// mark.
	const TDistance narrow = Part( 204, size ), wide = Part( 102, size ) + Part( 512, width );
	q.InRange( left->Height(), 256, 645, 2560, 4096, right->Height() )
		&& q.AtLeast( left->DistanceTo( cup->Last() ), narrow, wide )
		&& q.AtLeast( right->DistanceTo( cup->First() ), narrow, wide )
		&& q.AtMost( preciseDistance( { left->Top(), cup->First() } ), 204, 409, left->Height() )
		&& q.AtMost( preciseDistance( { right->Top(), cup->Last() } ), 204, 409, right->Height() );
}

// Used for the ring as well as the dot, so that the two searches are centred on the same place.
static CImagePoint MiddleOfTop( const CNativeFrame& f )
{
	return SafeRectCenter( f.Rect().TopSide().Rect() );
}

static void NativePatternC2627( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreNonCircle();
	generator->SetClockwise();
	generator->LocalizeMiddle( newRect2( MiddleOfTop( s ), Part( 512, s.Width() ), Part( 512, s.Height() ) ) );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 460, s.Width() ) );
	// The ring may be missing because a dot can replace it. 2633 makes sure that one of them
	// exists.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2628( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	// The quotient has no base length, so the limits apply to it directly: the extent across the
	// chord may be from about 0.3 to 1.8 times the chord before the mark drops.
	q.Gaps( ring, ring->TotalLength() )
		&& q.InRange( ring->Extent( NormalizeAngle( SafeSegmentAngle( ring->Chord() ) + 90 ) )
			/ preciseDistance( ring->Chord() ), 204, 307, 1843, 3072 );
}

// The mark is at most the cup's width beyond it on the left, and so far on the right.
static bool RateMarkOverCup( CQualityFrame& q, CCalligraphImageObject* mark, TDistance rightReach )
{
	const auto cup = q.Arc( 1 );
	const CImagePoint centre = SafeRectCenter( cup->Rect() );
	const TDistance shift = RighterBy( SafeRectCenter( mark->Rect() ), centre );
	CAll all;
	// The shift is signed, so one of the two limits is trivially met and the other does the work.
	// For a symmetric cup 40 wide and a rightReach of 40, the base is 20 + 40 = 60 on either side:
	// a shift of 45 is still full, and 60 is refused.
	return q.Take( all, all.AtMost( shift, 768, 1024, RighterBy( cup->Right(), centre ) + rightReach )
		&& all.AtMost( -shift, 768, 1024, RighterBy( centre, cup->Left() ) + cup->Width() ) );
}

// The height against thresholds of itself is a constant below 1, unless the character has none.
static bool RateOrCost( CQualityFrame& q, bool holds, int threshold )
{
	CAny any;
	// A condition that holds costs nothing. Otherwise the threshold sets the price, and a lower
	// one costs more. At a height of 100, 921 gives limits of 90 and 120, and 100 lies a third of
	// the way down. With 716 the limits are 70 and 120, and it lies 0.6 of the way down.
	return q.Take( any, any.Test( holds ) || any.AtMost( q.Height(), threshold, 1228, q.Height() ) );
}

static void NativePatternC2629( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Linear();
	const auto cup = q.Arc( 1 );
	const auto vars = q.Vars();
	vars.Widen( 0, ring );
	vars.Set( 5, q.Tools()->LineThicknessInRect( q.Frame() ) );
	// Tests the ring against an arm of the cup, as stored by 2626 in variables 3 and 4.
	const auto meetsArm = [&]( int variable ) { return hasCommonPoints( vars.Linear( variable ), ring ); };
	const TDistance size = ring->Rect().DiagonalLength();
	q.InRange( size, 102, 194, 716, 1024, cup->Rect().DiagonalLength() )
		&& q.InRange( LowerBy( GetMiddlePoint( cup->Tangent(), 512 ), ring->Bottom() ), -409, -256, 1474, 1792,
			SafeRectHeight( cup->Rect() ) )
		&& RateMarkOverCup( q, ring, Px( Round( max( Part( 819, cup->Height() ), Part( 1536, cup->Width() ) ) ) ) )
		&& q.Test( size >= Part( hasCommonPoints( cup, ring ) ? 1536 : 768, vars.Distance( 5 ) ) )
		&& RateOrCost( q, !meetsArm( 3 ), 921 )
		&& RateOrCost( q, !meetsArm( 4 ), 921 )
		&& RateOrCost( q, !( meetsArm( 3 ) && meetsArm( 4 ) ), 716 );
}

static void NativePatternC2630( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	const TDistance half = Part( 512, s.Height() );
	// Half the character's height is also the size at which 2631 refuses a dot, so larger ones are
	// not worth generating.
	generator->SetMaxSize( half );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeInRect( newRect2( MiddleOfTop( s ), half, half ) );
}

static void NativePatternC2631( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtMost( max( q.Point()->Height(), q.Point()->Width() ), 256, 512, q.Height() );
}

// The dot stands for a ring that is filled in.
static void NativePatternC2632( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto cup = q.Arc( 1 );
	const auto vars = q.Vars();
	vars.Widen( 0, dot );
	// A dot is accepted only where no ring was found, so the two cannot both count as the mark.
	if( !q.Test( !q.Arc( 2 ).IsPresent() ) ) {
		return;
	}

	const TDistance height = cup->Height(), size = dot->Rect().DiagonalLength();
	const int top = cup->Rect().top, opening = GetMiddlePoint( cup->Tangent(), 512 ).y;
	// The ideal dot ends a quarter of the cup's height above its rim. With the rim at y = 100, a
	// cup 40 high and the opening at 104, bestBottom is 90 and bestTop 87.
	const int bestBottom = top - Round( Part( 256, height ) ), bestTop = top - Round( Part( 337, height ) );
	const TDistance sag = LowerBy( dot->Bottom(), bestBottom );
	CAll all;
	// Deviation downwards is judged more strictly than upwards. With the same numbers, the lower
	// limit is 104 + 6 = 110, so the dot's bottom is full down to 100 and refused at 110. Upwards
	// the base is -10 + 80 = 70, which gives the full mark up to 35 above the ideal.
	if( !( q.Take( all, all.AtMost( sag, 512, 1024, LowerBy( opening + Round( Part( 153, height ) ), bestBottom ) )
			&& all.AtMost( -sag, 512, 1024, LowerBy( bestBottom, top ) + 2 * height ) )
		&& q.AtMost( LowerBy( dot->Top(), bestTop ), 512, 1024, LowerBy( opening, bestTop ) )
		&& q.Test( SafeSegmentHeight( { dot->Top(), SafeRectLeftTop( q.Rect() ) } ) < Part( 204, q.Height() ) )
		&& q.AtMost( size, 327, 614, cup->Rect().DiagonalLength() ) ) )
	{
		return;
	}

	CImageTools* const tools = q.Tools();
	const CImageRect frame = q.Frame();
	const TDistance line = tools->LineThicknessInRect( frame );
	const CImagePoint centre = SafeRectCenter( dot->Rect() );
	vars.Set( 5, line );
	vars.Set( 6, centre );
	const int reach = Round( Part( 51, q.Width() ) );
	// A thin band through the dot's centre, across the whole frame. Its outermost black points
	// show how wide the mark is in the image at that height, even if the dot covers only part of
	// it.
	const CImageRect row = newRect4( frame.left, centre.y - reach, frame.right, centre.y + reach );
	vars.Set( 7, ContourPixelToImagePoint( tools->ExtremumInRect( row, 180 ) ) );
	vars.Set( 8, ContourPixelToImagePoint( tools->ExtremumInRect( row, 0 ) ) );
	vars.Set( 9, max( size, SafeSegmentWidth( { vars.Point( 7 ), vars.Point( 8 ) } ) ) );
	const TDistance inside = DistanceFromPointToSegment( dot->Bottom(), cup->Tangent() );
	// Above the line across the rims, the band shows the mark itself, so its width counts and one
	// line thickness is enough. Below that line the band would also cut the arms of the cup, so
	// the dot's own diagonal counts instead and must reach 1.5 lines. Exactly on the line either
	// test will do.
	q.Test( ( inside <= 0 && vars.Distance( 9 ) >= line ) || ( inside >= 0 && size >= Part( 1536, line ) ) )
		&& RateMarkOverCup( q, dot, cup->Width() );
}

static void NativePatternC2633( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const bool hasRing = q.Arc( 2 ).IsPresent();
	// Ring and dot may each be absent, but not both. The dot alone pays a small price: with 972
	// the height lies about a fifth of the way between the limits.
	q.Test( hasRing || q.Point().IsPresent() ) && RateOrCost( q, hasRing, 972 );
}

static void NativePatternC2634( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc( 1 ), ring = q.Arc( 2 );
	const auto dot = q.Point( 3 );
	const CImagePoint top = cup->Top();
	// A ring joined to the cup or a dot without a contour clears the flag. Either mark may be
	// absent, so presence is tested before anything is asked of it.
	q.PlaceUpperBaseLine( top,
		!( ring.IsPresent() && hasCommonPoints( cup, ring ) ) && !( dot.IsPresent() && !dot->HasContour() ) );
}

// ---- Under a double acute ----
// Sub-elements: 1 the cup, 2 and 3 the acutes, 4 an arc that leads into the cup.
// Variables: 0 and 1 the arms of the cup, 2 the line thickness.

static void NativePatternC2636( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const TDistance width = s.Width(), height = s.Height();
	generator->ProcessedSegmentsBound( 70 );
	generator->SetBound( 700 );
	generator->LocalizeMiddle( newRect2( s.Rect().BottomSide().Middle(), Part( 512, width ), Part( 512, height ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, width ) );
	// With a single contour there is no gap to bridge, so jumps are forbidden. With more, the
	// larger limit applies: about 30 for a character 60 wide and 100 high.
	generator->SetMaxJump( s.Tools()->NumberOfContours( Px( 1 ) ) >= 2 ? max( Part( 512, width ), Part( 256, height ) )
		: 0 );
	generator->SetMinLength( Part( 256, height ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtEnd( -45 );
	generator->IgnoreCircle();
}

static void NativePatternC2637( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	CAny any;
	q.ForGenerator().Test( cup->IsBareStart( 0 ), 512 );
	// Favours a cup that reaches well to the left of the middle. One that does not still gets 307
	// of 1024, about 0.3, so its position alone does not rule it out.
	q.ForGenerator().Take( any,
		any.AtLeast( RighterBy( q.Rect().BottomSide().Middle(), cup->Left() ), 102, 512, q.Width() )
			|| any.Constant( 307 ) );
	q.ForGenerator().AtMost( cup->WhiteSegmentsLength(), 0, 307, q.Height() );
	q.AtMost( cup->WhiteSegmentsLength(), 0, 409, cup->Height(), 204 )
		&& q.AtMost( cup->MaxStrictness(), 51, 153, cup->Rect().DiagonalLength() )
		&& q.InRange( cup->Curvature(), 204, 337, 3072, 4096, TangentExtent( cup ), 307, 307 )
		&& q.Direction( TangentAngle( cup ), -60, -35, 100, 100, 307, 1024 );
}

static void NativePatternC2638( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto vars = q.Vars();
	if( !q.Test( cup->Height() > Part( 204, q.Height() ) ) ) {
		return;
	}
	// The point farthest from the line between the ends, not the lowest one, so a tilted cup is
	// still divided at its true floor.
	const TVectorImagePointIndex bottom = cup->FindExtremum( NormalizeAngle( TangentAngle( cup ) + 90 ) );
	vars.SetArc( 0, cup->GetStartPart( q.At( bottom ) ) );
	// Variables 0 and 1 now hold the arms. If the floor falls on an end of the cup, one arm
	// shrinks to a point and its distance says nothing, so that test is skipped. The line
	// thickness goes into variable 2 at the end of the chain, once the cup has passed, and the
	// ratings of the acutes and the lead-in depend on it.
	vars.SetArc( 1, cup->GetEndPart( q.At( bottom ) ) );
	( bottom == cup->SourcePointIndex() || bottom == cup->DestPointIndex()
		|| q.AtLeast( min( vars.Arc( 1 )->DistanceTo( cup->First() ), vars.Arc( 0 )->DistanceTo( cup->Last() ) ),
			153, 337, cup->Width() ) )
		&& RateCurlsAtRims( q, cup->Height() )
		&& vars.Set( 2, q.LineThickness() );
}

static void NativePatternC2639( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpLeftAcute( s, 0 );
}

static void NativePatternC2640( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfLeftAcute( q, 175, 190 );
}

static void NativePatternC2641( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateLeftAcuteOverLetter( q, q.Vars().Distance( 2 ) );
}

static void NativePatternC2642( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The search is anchored at the start of the left acute, so sub-element 2 must have been found
	// before.
	SetUpRightAcute( s, s.Segment( 2 )->First(), 0 );
}

static void NativePatternC2643( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfRightAcute( q, 175, 190 );
}

static void NativePatternC2644( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateRightAcuteOverLetter( q, q.Vars().Distance( 2 ) );
}

// One stroke that stands for both should be wide and flat. In any case the rims of the cup are level.
static void NativePatternC2645( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc( 1 );
	const auto left = q.Segment( 2 );
	// No right acute: the left stroke must stand for the pair. The constant takes off a quarter,
	// and the results of the two tests are not checked, so the rims are rated in any case. Over a
	// cup 40 wide, the stroke should be wider than 20, and at 24 wide it should be less than 12
	// high.
	if( !q.Segment().IsPresent() ) {
		q.Constant( 768 );
		q.Test( left->Width() > Part( 512, cup->Width() ), 512 );
		q.Test( left->Height() < Part( 512, left->Width() ), 512 );
	}
	// The tops of the arms come from variables 1 and 0, set in 2638. The difference is taken
	// without its sign, so it does not matter which rim is higher.
	q.AtMost( abs( LowerBy( q.Vars().Arc( 1 )->Top(), q.Vars().Arc( 0 )->Top() ) ), 337, 675, cup->Height() )
		&& q.Direction( TangentAngle( cup ), -60, -60, 60, 80, 1024, 307 );
}

static void NativePatternC2646( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The arc is fixed at its two ends: it finishes where the cup starts and begins at a bare
	// stroke end in the left half. It is optional, as many cups have no lead-in.
	generator->LocalizeEndByHypothesisStart( s.Arc( 1 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 512, 1024 ), CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

static void NativePatternC2647( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Arc(), cup = q.Arc( 1 );
	// Bulge and dent are the bends to either side. The paired tests below let one exceed the line
	// thickness only if the other stays under it. With a line of 6, a bulge of 8 with a dent of 5
	// passes, while 8 with 7 is a real double bend and fails.
	const TDistance line = q.Vars().Distance( 2 ), bulge = leadIn->Curvature(), dent = leadIn->AntiCurvature();
	// The lead-in must join the cup, start at a bare end off the cup and join before about 0.65 of
	// the cup's length. If it ends at the very bottom, it may be only 1.5 lines long, for then it
	// is a mere stub. Otherwise it is measured against the cup's length, with the full mark up to
	// half of it.
	q.AtMost( bulge, 1331, 2048, TangentExtent( leadIn ), 307 )
		&& q.Test( dent < Part( 307, TangentExtent( leadIn ) ) )
		&& q.Test( dent <= line || bulge < line )
		&& q.Test( bulge <= line || dent < line )
		&& q.Direction( TangentAngle( leadIn ), -90, -90, 60, 60 )
		&& q.Test( leadIn->DestPointIndex() == cup->SourcePointIndex() || leadIn->IsTouchedByEndFromRight( cup ) )
		&& q.Test( !cup->HasPoint( leadIn->First() ) )
		&& q.AtMost( cup->DistanceTo( leadIn->First() ), 870, 1024, cup->Rect().DiagonalLength(), 307 )
		&& q.Test( cup->GetStartPart( leadIn->Last() )->TotalLength() < Part( 665, cup->TotalLength() ) )
		&& q.Test( leadIn->IsBareStart( 0 ) )
		&& ( leadIn->DestPointIndex() == cup->BottomExtremum()
			? q.Test( leadIn->TotalLength() <= Part( 1536, line ) )
				&& q.AtMost( LowerBy( leadIn->Bottom(), cup->SafeRect().bottom ), 153, 307, cup->Height(), 307 )
			: q.AtMost( leadIn->TotalLength(), 512, 1024, cup->TotalLength(), 409 )
				&& q.AtLeast( LowerBy( cup->Bottom(), leadIn->Bottom() ), -512, 0, q.Height(), 307 ) )
		&& q.AtMost( LowerBy( cup->First(), leadIn->Top() ), 614, 870, cup->Height() );
}

static void NativePatternC2648( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const CImagePoint top = q.Arc( 1 )->Top();
	q.PlaceUpperBaseLine( top, !MeetsAnAcute( q, q.Arc( 1 ) ) );
}

// The extern is needed because a const at namespace scope would otherwise have internal linkage.
// Numbers and function names agree except for three entries: 2616 reuses the function of 2610,
// while 2619 and 2635 refer to patterns 2568 and 32 through SameAs. A change to NativePatternC2610
// therefore affects two patterns.
extern const CNativePatterns Patterns = {
	{ 2608, NativePatternC2608 }, { 2609, NativePatternC2609 }, { 2610, NativePatternC2610 },
	{ 2611, NativePatternC2611 }, { 2612, NativePatternC2612 }, { 2613, NativePatternC2613 },
	{ 2614, NativePatternC2614 }, { 2615, NativePatternC2615 }, { 2616, NativePatternC2610 },
	{ 2617, NativePatternC2617 }, { 2618, NativePatternC2618 }, { 2619, SameAs( 2568 ) },
	{ 2620, NativePatternC2620 }, { 2621, NativePatternC2621 }, { 2622, NativePatternC2622 },
	{ 2623, NativePatternC2623 }, { 2624, NativePatternC2624 }, { 2625, NativePatternC2625 },
	{ 2626, NativePatternC2626 }, { 2627, NativePatternC2627 }, { 2628, NativePatternC2628 },
	{ 2629, NativePatternC2629 }, { 2630, NativePatternC2630 }, { 2631, NativePatternC2631 },
	{ 2632, NativePatternC2632 }, { 2633, NativePatternC2633 }, { 2634, NativePatternC2634 },
	{ 2635, SameAs( 32 ) }, { 2636, NativePatternC2636 }, { 2637, NativePatternC2637 },
	{ 2638, NativePatternC2638 }, { 2639, NativePatternC2639 }, { 2640, NativePatternC2640 },
	{ 2641, NativePatternC2641 }, { 2642, NativePatternC2642 }, { 2643, NativePatternC2643 },
	{ 2644, NativePatternC2644 }, { 2645, NativePatternC2645 }, { 2646, NativePatternC2646 },
	{ 2647, NativePatternC2647 }, { 2648, NativePatternC2648 } };

} // namespace Native::C2608_CupsUnderMarks
