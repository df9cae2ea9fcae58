// A stem on the right (1, an arc) with a head (2, an arc or a ring) on the left of its top, and a leg (3) that runs
// from there to the lower left. Variable 0 is how far the head reaches out from the stem.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C1441_HeadOnRightStem {

// ---- The stem ----

static void NativePatternC1442( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The stem is sought from its lower part: its middle near the right edge about nine tenths
	// down, and its end at the extreme towards the lower right. The upper part is less certain,
	// since the head joins it there.
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 1024, 921 ), Part( 768, s.Width() ),
		Part( 614, s.Height() ) ),
		CFit( 921 ) );
	generator->LocalizeEndByDirection(
		newRect2( s.GetMiddlePoint( 1024, 768 ), Part( 768, s.Width() ), Part( 512, s.Height() ) ), 60, CFit() );
	// Traced counterclockwise from the top, the arc bulges to the left and a foot, if there is
	// one, turns to the right. Later ratings take First as the upper end and the part after Bottom
	// as the foot.
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 128, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->SetMaxJump( Part( 307, LargerSide( s ) ) );
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtStart();
	generator->SetReverseSearchDirection();
}

static void NativePatternC1443( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	const CImageRect rect = q.Rect();
	q.ForGenerator().AtMost( RighterBy( rect.right, GetMiddlePoint( stem->Rect(), 512, 512 ) ), 0, 512, q.Width(),
		512 );
	q.ForGenerator().AtMost( LowerBy( rect.bottom, stem->Bottom() ), 204, 614, q.Width(), 512 );
	// The last condition is not a rating: a stem that bends at least as much the other way merely
	// skips the shaft's rating and is not failed for it. The source must not be the lowest point,
	// or the shaft up to Bottom would have no length.
	if( q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->TotalLength(), 512 )
		&& q.Test( stem->TotalLength() > q.LineThickness() )
		&& q.Test( !stem->SelfCrossAtStart() )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& q.Test( stem->Curvature() < Part( 1536, TangentExtent( stem ) ) )
		&& q.Direction( TangentAngle( stem ), -30, -30, 130, 150, 1024 )
		&& q.Test( stem->SourcePointIndex() != stem->BottomExtremum() )
		&& stem->Curvature() > stem->AntiCurvature() )
	{
		// The part after the lowest point is left out, so a curved foot does not count against the
		// straightness of the shaft.
		CCalligraphArc* const shaft = stem->GetStartPart( stem->Bottom() );
		q.AtMost( shaft->TotalStrictness(), 102, 204, shaft->TotalLength(), 307 );
	}
}

// It stands on the right, and its foot does not curl back.
static void NativePatternC1444( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc();
	// A foot is fine if the stem ends at its lowest or leftmost point. Otherwise the foot may
	// reach to the right of the stem's last point by less than half its width: under 20 for a stem
	// 40 wide. More than that means the end has turned back.
	q.Test( RighterBy( stem->Left(), q.Rect().left ) > Part( 204, q.Width() ) )
		&& q.Test( RighterBy( q.Rect().right, stem->Right() ) < Part( 409, q.Width() ) )
		&& q.Test( stem->DestPointIndex() == stem->BottomExtremum() || stem->DestPointIndex() == stem->LeftExtremum()
			|| RighterBy( stem->GetEndPart( stem->Bottom() )->Right(), stem->Last() ) < Part( 512, stem->Width() ) )
		&& q.Test( stem->Height() > 0 );
}

// ---- The head ----

static void NativePatternC1445( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( newRect2( s.Rect().TopSide().Middle(), Part( 512, s.Width() ),
		Part( 512, s.Height() ) ) );
	// Counterclockwise, the head starts at the upper right, goes round by the left and comes back
	// below, so its open side faces the stem. RateOpenHead relies on both ends lying there.
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 76, s.Height() ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtEnd();
}

static void NativePatternC1446( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto head = q.Arc();
	// White is rated by its largest jump against the larger side, at most 20 for a head of 40. A
	// closed head skips the ratings of ends and tangent. The least size goes by the thinner of the
	// line and a tenth of the frame: with a line of 6 and a height of 50 that is about 5, so the
	// head must measure 10 to 12.5.
	const TDistance size = max( head->Width(), head->Height() ), white = head->WhiteSegmentsLength();
	( white <= 0 || q.AtMost( preciseDistance( head->MaxJump() ), 0, 512, size, 307 ) )
		&& ( head->IsCircle()
			|| ( q.Test( !head->SelfCrossAtStart() )
				&& q.Test( !head->SelfCrossAtEnd() )
				&& q.Direction( TangentAngle( head ), -30, -30, 150, 170, 1024 )
				&& q.InRange( head->Curvature(), 153, 358, 2048, 2048, TangentExtent( head ), 0, 1024 )
				&& ( ( white > 0 && preciseDistance( head->MaxJump() ) == white )		// one jump has been rated
					|| q.AtMost( white, 0, 409, head->TotalLength(), 512 ) ) ) )
		&& q.Test( LowerBy( head->Top(), q.Rect().top ) < Part( 307, q.Height() ) )
		&& q.AtLeast( size, 2048, 2560, min( q.LineThickness(), Part( 102, q.Height() ) ), 307 );
}

// Both ends of an open head are near the stem.
static bool RateOpenHead( CQualityFrame& q, TDistance reach )
{
	const auto head = q.Arc(), stem = q.Arc( 1 );
	const CImagePoint start = head->First(), end = head->Last();
	if( !( q.Test( DistanceBetweenPoints( start, head->Tangent().source ) < Part( 819, head->Height() ) )
		&& q.AtMost( LowerBy( stem->Top(), head->Top() ), 819, 1126, head->Height() ) ) )
	{
		return false;
	}
	// The signed distance is positive on the left of the stem, the side of the head, and negative
	// once the start has crossed over to the right.
	const TDistance gap = stem->SignedDistanceToPoint( start );
	CAny any;
	CAll all;
	// The start may lie further out if it also stands well to the line of the stem's tangent: with
	// a reach of 50 the limit grows from 50 to about 60. The alternatives are rated in collectors
	// of their own, and the outcome enters q through Take.
	return q.Take( any, any.InRange( gap, -614, -614, 716, 1024, reach, 1024 )
			|| any.Take( all, all.InRange( DistanceFromPointToLine( start, SafeSegmentLine( stem->Tangent() ) ),
					-307, -307, 307, 5120, reach, 1024 )
				&& all.InRange( gap, -614, -614, 716, 1228, reach, 1024 ) ) )
		&& q.AtMost( stem->SignedDistanceToPoint( end ), 337, 1024, reach )
		&& q.Test( RighterBy( start, end ) < Part( 1280, head->Width() ) );
}

static void NativePatternC1447( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto head = q.Arc(), stem = q.Arc( 1 );
	const CImageRect both = RectUnion( head->Rect(), stem->Rect() );
	// The stem has to come down near the bottom of head and stem taken together. This is settled
	// first, as a stem that ends too high makes the reach pointless.
	if( !q.AtMost( LowerBy( GetMiddlePoint( both, 0, 768 ), stem->Last() ), 307, 768, SafeRectHeight( both ) ) ) {
		return;
	}
	// The stem's axis points down, about 90, so adding 90 gives about 180, the left. For a stem
	// slanted to 100 the belly is looked for at 190, square to the stem rather than to the frame.
	const CImagePoint belly = head->Extremum( NormalizeAngle( SafeSegmentAngle( { stem->Top(), stem->Bottom() } )
		+ 90 ) );
	const TDistance reach = max( stem->DistanceTo( head->Left() ), stem->DistanceTo( belly ) );
	// The leg's ratings read this value back in RateLegPlace, so the head must have been rated
	// before the leg. It is set ahead of the long chain and of RateOpenHead, which scale their
	// limits by it.
	q.Vars().Set( 0, reach );

	const bool isOpen = !head->IsCircle();
	// The value called leg is the part of the stem that stands below the head, not the third
	// element. For a head 40 high it should be at least 4 to 12, or there is no room for a leg
	// beneath.
	const TDistance width = head->Width(), height = head->Height(), leg = LowerBy( stem->Bottom(), head->Bottom() );
	// An open head is rated by its ends, a closed one by how far it lies to the left of the stem's
	// top. Head and stem may share a point, but must not finish at the same one.
	if( !( q.AtMost( head->DistanceTo( stem->First() ), 768, 1024, reach )
		&& ( isOpen ? RateOpenHead( q, reach )
			: q.InRange( RighterBy( stem->First(), head->Left() ), 0, 0, 1792, 1792, width, 1024, 1024 ) )
		&& q.InRange( height, 153, 153, 5120, 5120, stem->Height() )
		&& q.AtMost( stem->Width(), 2252, 4096, width )
		&& q.InRange( LowerBy( head->Top(), stem->First() ), -2048, -1024, 358, 409, stem->Height() )
		&& q.AtLeast( leg, 102, 307, height )
		&& ( !isOpen || q.AtLeast( leg, 102, 307, height ) )		// twice for an open head
		&& ( !isOpen || head->DestPointIndex() != stem->SourcePointIndex()
			|| q.AtMost( RighterBy( head->Last(), head->First() ), 716, 921, width ) )
		&& q.Test( head->DestPointIndex() != stem->DestPointIndex() ) ) )
	{
		return;
	}
	// When the head runs into the stem at its own rightmost point, the stem below must continue
	// almost straight. A clear bend there would suggest that the head's curve goes on through it.
	// A deviation thinner than the line is forgiven.
	if( isOpen && stem->HasPoint( head->Last() ) && head->DestPointIndex() == head->RightExtremum() ) {
		CCalligraphArc* const rest = stem->GetEndPart( head->Last() );
		CAny any;
		q.Take( any, any.AtMost( rest->LeftDimentionlessLinearity(), 153, 204 )
			|| any.Test( rest->LeftLinearity() < q.LineThickness() ) );
	}
}

// ---- The leg ----

static void NativePatternC1448( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto head = s.Arc( 2 );
	// Only an open head has a free end from which the leg can continue. A closed one leaves the
	// chain ends near the head's last point as the way to find the start.
	if( !head->IsCircle() ) {
		generator->LocalizeStartByHypothesisEnd( head );
	}
	generator->LocalizeStartByChainEnd( newRect2( head->Last(), s.Width(), 2 * head->Height() ) );
	// The region goes to 1075, a little past the frame's lower edge: about 5 more for a height of
	// 100. A foot that ends right on the edge is thus still inside.
	generator->LocalizeEndByBareChainEnd( Region( s, 0, 512, 768, 1075 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->IgnoreCircle();
	// The leg may run along the upper stem before it parts from it, so the ink taken by the stem
	// has to be open to the leg. RateLegContacts later limits how much they share.
	generator->RemoveImageLock( s.Arc( 1 ) );
	generator->SetWrongArcsAbility();
}

static void NativePatternC1449( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Arc();
	// A leg towards the lower left has a tangent between 90 and 180; 135 falls inside the inner
	// range of 110 to 160. Starting at its topmost point is a rating of its own, as a leg may rise
	// a little before it descends.
	q.Test( !leg->SelfCrossAtEnd() )
		&& q.Test( leg->Curvature() < Part( 1536, TangentExtent( leg ) ) )
		&& q.Direction( TangentAngle( leg ), 60, 110, 160, 250 )
		&& q.Test( leg->SourcePointIndex() == leg->TopExtremum(), 675 );
}

// The leg may begin along the stem, but parts from it soon, and its foot is free of stem and head.
static bool RateLegContacts( CQualityFrame& q )
{
	const auto leg = q.Arc(), stem = q.Arc( 1 ), head = q.Arc( 2 );
	if( !head->IsCircle() && hasCommonPoints( stem, head ) && hasCommonPoints( stem, leg )
		&& !q.AtMost( stem->DistanceTo( head->First() ), 512, 716, max( leg->Height(), head->Height() ), 307 ) )
	{
		return false;
	}
	// The shared stretch is limited to between a quarter and a half of the shorter arc: 20 to 40
	// for a stem of 100 and a leg of 80. The stem must also go on after it for a fair length, or
	// the leg would merely be the stem traced again.
	CCalligraphLinearObject* const common = commonPart( stem, leg );
	CAny any;
	// The slope between the feet is rated only when both feet are bare: the stem's foot should
	// then lie to the right of the leg's. A leg that ends no further left than the head is
	// accepted in its place.
	return ( !common->IsDefined()
			|| ( q.AtMost( common->TotalLength(), 256, 512, min( stem->TotalLength(), leg->TotalLength() ) )
				&& q.Test( common->HasOnlyOnePoint() || common->DestPointIndex() != leg->SourcePointIndex() )
				&& q.Test( stem->GetEndPart( common->Last() )->TotalLength()
					> min( Part( 512, common->TotalLength() ), Part( 358, leg->TotalLength() ) ) ) ) )
		&& ( head->Top().y < leg->Top().y || q.Test( leg->Right().x > head->Left().x ) )
		&& ( head->IsCircle() || head->SourcePointIndex() != head->LeftExtremum()
			|| q.Test( !hasCommonPoints( head->GetStartPart( head->Bottom() ), leg ) ) )
		&& q.Test( leg->BottomExtremum() != stem->BottomExtremum() )
		&& ( !( stem->IsBareEnd( 0 ) && leg->IsBareEnd( 0 ) )
			|| q.Take( any, any.Direction( SafeSegmentAngle( { leg->Bottom(), stem->Bottom() } ), -60, -60, 45, 45 )
				|| any.Test( leg->Last().x >= head->Left().x ) ) )
		&& q.Test( !head->HasPoint( leg->Last() ) )
		&& ( !hasCommonPoints( stem, leg )
			|| q.Test( stem->HasPoint( leg->First() ) || leg->HasPoint( stem->First() ) ) )
		&& q.AtMost( commonPartLength( stem, leg ), 512, 716, stem->TotalLength(), 512 )
		&& q.Test( leg->CountCommonVerticesWith( stem ) <= 2 );
}

// The signed distance from a curved arc itself, from a flat one that from the line of its tangent.
static TDistance GetSideOffset( const CArcRef& arc, CImagePoint point )
{
	// A flat arc bends too little for its own sides to tell much, and its tangent's line runs on
	// past both ends. With a tangent extent of 100, a curvature of 8 uses the line and one of 12
	// the arc.
	return arc->Curvature() > Part( 102, TangentExtent( arc ) ) ? arc->SignedDistanceToPoint( point )
		: DistanceFromPointToLine( point, SafeSegmentLine( arc->Tangent() ) );
}

// It starts under the head, left of the stem, and comes down about as far as the stem.
static bool RateLegPlace( CQualityFrame& q )
{
	const auto leg = q.Arc(), stem = q.Arc( 1 ), head = q.Arc( 2 );
	// This is the value stored by NativePatternC1447, read only when a limit needs it.
	const auto reach = [&] { return q.Vars().Distance( 0 ); };
	const CImagePoint start = leg->First(), end = leg->Last();
	const TDistance width = head->Width(), underHead = LowerBy( stem->Bottom(), head->Bottom() );
	// With the head's bottom at 40, the stem's at 100, the leg's start at 45 and its bottom at 90,
	// there is 60 under the head, the drop is 5 and the lift 10. Both come well within a third of
	// that room. A leg that reaches lower than the stem has a negative lift, hence the use of abs
	// in two of the tests.
	const TDistance drop = LowerBy( start, head->Bottom() ), lift = LowerBy( stem->Bottom(), leg->Bottom() );
	CAny any;
	// Small overlaps are tolerated: the start may be to the right of the stem by a tenth of the
	// head's width. If head and stem touch, the drop has no lower limit; if not, the leg must not
	// start higher than three quarters of the head above its bottom.
	return q.Test( stem->SignedDistanceToPoint( start ) > Part( -102, width ) )
		&& q.Test( stem->SignedDistanceToPoint( start ) < Part( 1536, reach() ) )
		&& q.AtMost( GetSideOffset( leg, stem->Bottom() ), -204, -102, width )
		&& q.AtLeast( GetSideOffset( stem, GetMiddlePoint( leg->Rect(), 512, 512 ) ), 102, 204, width )
		&& q.Test( stem->Left().x >= end.x )
		&& q.AtMost( RighterBy( end, start ) - Part( 409, width ), 102, 337, width )
		&& ( hasCommonPoints( head, leg ) || leg->IsBareStart( 0 )
			|| q.AtMost( stem->DistanceTo( start ), 614, 1228, reach() ) )
		&& ( hasCommonPoints( head, stem ) ? q.AtMost( drop, 337, 1024, underHead )
			: q.Test( drop > Part( -768, head->Height() ) ) && q.AtMost( drop, 337, 819, underHead ) )
		&& q.Test( abs( lift ) < Part( 819, max( stem->Height(), leg->Height() ) ) )
		&& q.AtMost( lift, 337, 1024, underHead )
		&& q.Test( leg->Tangent().dest.y > GetMiddlePoint( head->Rect(), 0, 256 ).y )
		&& q.Take( any, any.Test( start.x == leg->Right().x )
			|| any.Direction( SafeSegmentAngle( { start, leg->Right() } ), 60, 60, 95, 95, 1024, 1024 )
			|| any.Test( !hasCommonPoints( head, leg ) || head->HasPoint( start ) ) )
		&& q.Test( abs( lift ) < max( head->Height(), stem->Height(), leg->Height() ) )
		&& q.Test( lift < Part( 409, q.Height() ) )
		&& q.Test( hasCommonPoints( stem, leg ) || hasCommonPoints( head, leg )
			|| head->DistanceTo( start ) < Part( 512, head->Rect().DiagonalLength() )
			|| stem->DistanceTo( start ) < max( width, Part( 512, head->Height() ) ) );
}

// The shortest way between the points, if there is one, passes the third.
static bool RateWayThrough( CQualityFrame& q, CImagePoint from, CImagePoint to, CImagePoint through )
{
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( from, to );
	// No way at all between the points counts as success, because they are then not joined
	// anywhere.
	return !way->IsDefined() || q.Test( way->HasPoint( through ) );
}

static void NativePatternC1450( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Arc(), stem = q.Arc( 1 ), head = q.Arc( 2 );
	// Contacts and place come first; the proportions below make sense only for a leg that already
	// stands where it should.
	if( !( RateLegContacts( q ) && RateLegPlace( q ) ) ) {
		return;
	}
	const CImagePoint start = leg->First(), end = leg->Last();
	const TDistance size = leg->Rect().DiagonalLength(), stance = DistanceBetweenPoints( end, stem->Last() );
	// If the leg starts on the stem and passes the head's end, the part beyond that point must be
	// long enough to be a leg in itself: at least 30 to 35 after a first part of 50. Size is
	// compared in both directions, leg with stem and head with leg.
	if( !( q.InRange( size, 204, 307, 5120, 5120, stem->Height(), 0, 1024 )
		&& q.InRange( head->Rect().DiagonalLength(), 204, 358, 5120, 5120, size, 0, 1024 )
		&& q.Test( leg->Width() < 5 * head->Width() )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( { stem->First(), stem->Bottom() } ), TangentAngle( leg ) ),
			-20, -7, 80, 200 )
		&& ( head->IsCircle()
			|| ( q.Test( !leg->HasPoint( head->First() ) )
				&& ( HigherBy( head->Last(), head->First() ) <= Part( -307, head->Height() )
					|| q.Test( !hasCommonPoints( head, leg ) ) ) ) )
		&& q.Test( leg->IsBareEnd( Part( 921, stance ) ) )
		&& ( !( !leg->IsCircle() && stem->HasPoint( start ) && leg->HasPoint( head->Last() ) )
			|| q.AtLeast( leg->GetEndPart( head->Last() )->TotalLength(), 614, 716,
				leg->GetStartPart( head->Last() )->TotalLength() ) ) ) )
	{
		return;
	}
	// The feet are joined nowhere but where the leg parts from the stem.
	CCalligraphLinearObject* const common = commonPart( stem, leg );
	// The way between the feet has to pass the point where the leg leaves the stem, or the leg's
	// start if they share nothing. Another link lower down would give a shorter way past that
	// point. The bare length asked of the stem is capped by the stance: with a line of 5, a height
	// of 100 and feet 40 apart it is about 26, not 40.
	RateWayThrough( q, stem->Last(), end, common->IsDefined() ? leg->GetEndPart( common->Last() )->First() : start )
		&& q.Test( stem->IsBareEnd( min( max( 2 * q.LineThickness(), Part( 409, q.Height() ) ), Part( 665, stance ) ) ),
			204 )
		&& ( !( !head->IsCircle() && head->HasPoint( start ) && !hasCommonPoints( stem, head ) )
			|| RateWayThrough( q, head->First(), end, start ) )
		&& q.Test( leg->CountCommonVerticesWith( stem ) <= 2
			|| Part( 512, stem->SignedDistanceToPoint( leg->Left() ) ) > -stem->SignedDistanceToPoint( leg->Right() ) );
}

// The first entry takes over the compound setup of C1428_StemBridgedToRing. The others go in pairs
// or threes for stem, head and leg: the setup first, then the ratings of the part alone and within
// the compound.
extern const CNativePatterns Patterns = {
	{ 1441, SameAs( 1428 ) }, { 1442, NativePatternC1442 }, { 1443, NativePatternC1443 },
	{ 1444, NativePatternC1444 }, { 1445, NativePatternC1445 }, { 1446, NativePatternC1446 },
	{ 1447, NativePatternC1447 }, { 1448, NativePatternC1448 }, { 1449, NativePatternC1449 },
	{ 1450, NativePatternC1450 } };

} // namespace Native::C1441_HeadOnRightStem
