// An arc (1) that is open to the right and curls in at its end, with a bar (2) across that end and strokes beside them:
// a spur down from the end (3), a stroke above the start of the arc (4) and a link between the arc and the bar.
// Variable 0 is the end of the arc from its lowest part on, 1 its start up to where the tangent touches it.
#include "CurledArcs.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0422_CurledArcWithBar {

// Sets up the search for the arc, the first element. Limits here are counted in 1024ths: Part(
// 512, s.Width() ) is half the width and GetMiddlePoint( 0, 512 ) lies on the left edge, halfway
// down. Tying them to the frame makes them grow with the size of the character.
static void NativePatternC422( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddleByDirection(
		newRect2( s.GetMiddlePoint( 0, 512 ), Part( 512, s.Width() ), Part( 512, s.Height() ) ), 180 );
	generator->SetReverseSearchDirection();
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// The smaller of two limits holds, so a long side of the frame cannot widen the jump by
	// itself. In a frame 100 wide and 200 high they are about 45 and 70, and 45 is used.
	generator->SetMaxJump( min( Part( 460, s.Width() ), Part( 358, s.Height() ) ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtEnd( -45 );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->SetMinHeight( Part( 409, s.Height() ) );
	generator->IgnoreCircle();
}

// Judges the arc by its own measures only. The checks are joined by &&, so the first that fails
// ends the rating. The result of the chain is not used, because the verdict is kept in q.
static void NativePatternC423( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The limits are 1024ths of the unit after them: for an arc 100 high, the white gaps are rated
	// between 0 and about 40.
	q.AtMost( arc->WhiteSegmentsLength(), 0, 409, arc->Height(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 51, 153, arc->Rect().DiagonalLength() )
		&& q.InRange( arc->Curvature(), 102, 358, 1382, 2048, TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), 10, 10, 145, 160 );
}

// RateCurledArc gets the variable numbers 0, 1 and 2. The ratings of the bar and the spur read 0
// and 1 as tail and head, so these numbers must change together with those reads.
static void NativePatternC424( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The constant is applied just when variable 2 contains the last point of the arc. Otherwise
	// the || skips it and the rating goes on without it.
	if( RateCurledArc( q, 0, 1, 2 ) && ( !q.Vars().Linear( 2 )->HasPoint( q.Arc()->Last() ) || q.Constant( 204 ) ) ) {
		RateStartOfCurl( q, 3 );
	}
}

// ---- The bar ----

static void NativePatternC425( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 1 );
	// The bar may be absent. That is why the later elements ask bar.IsPresent() before they use
	// it.
	generator->SetCanCreateNullHypothesis( true );
	// Both corners are the last point of the arc, so the window shrinks to that one spot and ties
	// the bar to the end of the arc.
	generator->LocalizeMiddle( newRect( arc->Last(), arc->Last() ) );
	generator->LocalizeEndByDirection( newRect( s.GetMiddlePoint( 512, 204 ), s.GetMiddlePoint( 1024, 1024 ) ), -30 );
	generator->LocalizeStartByChainEnd(
		newRect2( SafeRectCenter( arc->Rect() ), Part( 512, arc->Width() ), Part( 409, arc->Height() ) ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetEndIndent( Part( 51, s.Width() ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AddImageLock( arc );
}

// The bar may bulge more to the right than to the left. For a length of 100 the limits are about
// 10 and 25 on the left, but 20 and 33 on the right.
static void NativePatternC426( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.AtMost( bar->LeftLinearity(), 102, 256, bar->Length() )
		&& q.AtMost( bar->RightLinearity(), 204, 337, bar->Length() )
		&& q.Direction( bar->Angle(), -50, -40, 40, 60 );
}

// The bar starts inside the arc, or leaves it to the inside.
static bool RateSideOfBar( CQualityFrame& q )
{
	const auto bar = q.Segment();
	const auto arc = q.Arc( 1 ), tail = q.Vars().Arc( 0 );
	// A bar that starts off the arc is judged by its side alone: the start has to be on the
	// non-positive side of the arc or of its tangent.
	if( !arc->HasPoint( bar->First() ) ) {
		return q.Test( arc->SignedDistanceToPoint( bar->First() ) <= 0
			|| DistanceFromPointToSegment( bar->First(), arc->Tangent() ) <= 0 );
	}
	// The bar starts on the arc, but before its end, so the way it branches off decides.
	if( bar->SourcePointIndex() != arc->DestPointIndex() ) {
		return q.Test( bar->IsTouchedByStartFromLeft( arc ) );
	}
	// From here on the bar starts exactly where the arc ends. A tail of a single point has no
	// direction to measure a turn from, so the bar is accepted as it is.
	if( tail->SourcePointIndex() == tail->DestPointIndex() ) {
		return true;
	}
	// The turn from the tail into the bar is measured clockwise. A tail that is almost straight on
	// its right needs a clearer turn: 10 is below the lower limit of 15 there, but lies between 0
	// and 30 for a more curved tail.
	const auto turn = AngleClockWise( TangentAngle( tail ), bar->Angle() );
	return tail->RightDimentionlessLinearity() < Ratio( 102 ) ? q.AngleAtLeast( turn, 15, 40 )
		: q.AngleAtLeast( turn, 0, 30 );
}

// Rates the bar against the arc, its tail and its head in two stages: first conditions on place
// and size that must all hold, then the clearance from the start of the arc.
static void NativePatternC427( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	const auto arc = q.Arc( 1 ), tail = q.Vars().Arc( 0 ), head = q.Vars().Arc( 1 );
	// Alternatives are rated in any and not in q, so a first one that fails does not spoil the
	// rating before the second is tried.
	CAny any;
	// Heights are counted upwards from the bottom of the arc. For an arc 100 high, the top of the
	// bar should be about 20 to 70 above it, with outer limits near 15 and 85. The cheap test for
	// shared points with the head comes first, and the touch test is needed only if there are
	// some.
	if( !( ( !hasCommonPoints( head, bar ) || q.Test( arc->IsTouchedByStartFromLeft( bar ) ) )
		&& RateSideOfBar( q )
		&& q.Take( any, any.AtMost( RighterBy( bar->First(), arc->Tangent().dest ), 204, 337, arc->Width() )
			|| any.AtMost( RighterBy( bar->First(), arc->Last() ), 204, 337, arc->Width() ) )
		&& q.Test( bar->First().y >= SafeRectCenter( arc->Rect().TopHalf() ).y )
		&& q.AtLeast( LowerBy( arc->Bottom(), bar->First() ), 0, 204, arc->Height() )
		&& q.AtLeast( LowerBy( arc->Bottom(), bar->Last() ), -204, 102, arc->Height() )
		&& ( bar->HasPoint( arc->Last() ) || !arc->HasPoint( bar->First() )
			|| q.AtLeast( RighterBy( bar->Last(), tail->Right() ), -102, 204, bar->Width() ) )
		&& q.InRange( DistanceFromPointToLine( tail->Top(), CreateImageLine( bar->First(), bar->Last() ) ),
			-204, 0, 204, 614, arc->Height() )
		&& q.Test( arc->SourcePointIndex() != bar->SourcePointIndex() )
		&& q.Test( arc->SourcePointIndex() != bar->DestPointIndex() )
		&& q.InRange( LowerBy( arc->Bottom(), bar->Top() ), 153, 204, 716, 870, arc->Height() )
		&& q.InRange( bar->Length(), 122, 204, 1536, 3072, arc->Width() ) ) )
	{
		return;
	}

	const bool startsOnArc = arc->HasPoint( bar->First() );
	// The bar ends where the arc does, so its first point is the free one, and the clearance is
	// measured from there. The constant applies only if the bar starts on the arc as well.
	if( bar->DestPointIndex() == arc->DestPointIndex() ) {
		( !startsOnArc || q.Constant( 768 ) )
			&& q.AtLeast( DistanceBetweenPoints( arc->First(), bar->First() ), 102, 512, bar->Length() );
	} else if( startsOnArc ) {
		// Here the last point of the bar is the free one. A bar that neither starts on the arc nor
		// ends at its end gets no clearance check.
		q.AtLeast( DistanceBetweenPoints( arc->First(), bar->Last() ), 102, 512, bar->Length() );
	}
}

// The arc and the bar cover most of the shortest way between the ends of the arc.
static void NativePatternC428( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	const auto arc = q.Arc( 1 );
	const auto way = q.Tools()->GetShortestWay( arc->First(), arc->Last() );
	// Without a way there is nothing to compare, and the rating stays as it was. A way that shares
	// nothing with the arc, in contrast, fails the test below.
	if( !way->IsDefined() ) {
		return;
	}
	const auto shared = commonPart( way, arc );
	if( !q.Test( shared->IsDefined() ) ) {
		return;
	}
	TDistance covered = shared->TotalLength();
	// Without a bar, the arc has to cover the way alone.
	if( bar.IsPresent() ) {
		const auto sharedWithBar = commonPart( way, bar );
		if( sharedWithBar->IsDefined() ) {
			covered = covered + sharedWithBar->TotalLength();
		}
	}
	// If 50 of a way of 100 run along the arc and 20 along the bar, 70 are covered, between the
	// limits of about 60 and 80. When that check fails, the constant takes its place, so poor
	// cover does not end in a plain failure.
	CAny any;
	q.Take( any, any.AtLeast( covered, 614, 819, way->TotalLength(), 256 ) || any.Constant( 256 ) );
}

// ---- The spur ----

static void NativePatternC429( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 2 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByDirection(
		newRect2( s.GetMiddlePoint( 614, 1024 ), Part( 512, s.Width() ), Part( 409, s.Height() ) ), 70 );
	// With a bar, the spur is sought from the end of the bar. Without one, only the window for its
	// end guides the search.
	if( bar.IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( bar );
	}
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 90 );
	// The spur may run along the arc for a while, so the lock on the arc is taken off. The shared
	// stretch is judged later, in the rating against the arc.
	generator->RemoveImageLock( s.Arc( 1 ) );
	generator->AddImageLock( bar );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->BranchingStopAtStart();
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
}

// The left side has one hard limit, 307 of 1024 of the length, while the right side is graded
// between two. The two limits at each end of the direction are equal, which leaves no band between
// them.
static void NativePatternC430( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto spur = q.Segment();
	q.Test( spur->LeftLinearity() < Part( 307, spur->Length() ) )
		&& q.AtMost( spur->RightLinearity(), 204, 409, spur->Length() )
		&& q.Direction( spur->Angle(), 45, 45, 135, 135 );
}

// The spur starts at the right end of the arc or, when there is a bar, near the end of that.
static bool RateStartOfSpur( CQualityFrame& q )
{
	const auto spur = q.Segment(), bar = q.Segment( 2 );
	const auto arc = q.Arc( 1 ), tail = q.Vars().Arc( 0 );
	const CImagePoint start = spur->First(), side = tail->Right();
	// Without a bar the spur has to touch the tail or the last point of the arc. Its start must
	// also be near the rightmost point of the tail or no lower than it.
	if( !bar.IsPresent() ) {
		return q.Test( tail->HasPoint( start ) || spur->HasPoint( arc->Last() ) )
			&& q.Test( RighterBy( start, side ) < Part( 204, arc->Width() ) || side.y >= start.y )
			&& q.AtMost( LowerBy( side, start ), 204, 512, arc->Height() )
			&& q.AtLeast( spur->Length(), 153, 204, min( Part( 1536, arc->Width() ), arc->Height() ) );
	}

	// The conditions are lambdas, so the second is worked out only if the first holds.
	const auto isNearSide = [&] {
		return abs( RighterBy( start, side ) ) < Part( 204, arc->Width() )
			|| abs( DistanceFromPointToLine( start, SafeSegmentLine( arc->Tangent() ) ) ) < Part( 204, arc->Width() )
			|| side.y >= start.y;
	};
	const auto leavesTail = [&] {
		return LowerBy( tail->Top(), start ) < Part( 512, tail->Height() )
			&& spur->Height() > Part( 153, arc->Height() ) && tail->HasPoint( start );
	};
	// There are three ways to start: on the tail near its right side, on the bar and the tail at
	// once, or close to the end of the bar without touching the tail. For the last, a spur 60 long
	// must start less than 30 from that end. In each case the spur must also turn off the bar at a
	// fairly wide angle.
	return q.Test( ( isNearSide() && leavesTail() )
			|| ( bar->HasPoint( start ) && tail->HasPoint( start ) )
			|| ( DistanceBetweenPoints( start, bar->Last() ) < Part( 512, spur->Length() )
				&& !hasCommonPoints( spur, tail ) ) )
		&& q.Direction( AngleClockWise( bar->Angle(), spur->Angle() ), 30, 50, 130, 150 );
}

static void NativePatternC431( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto arc = q.Arc( 1 ), tail = q.Vars().Arc( 0 ), head = q.Vars().Arc( 1 );
	const int middle = spur->GetMiddlePoint( Ratio( 512 ) ).x;
	// The middle of the spur needs to be right of just one of three marks: the centre of the arc,
	// its lowest point or its extremum along the tangent. A slanted arc can thus still pass when
	// one mark lies far to the right.
	if( !( q.Test( middle > SafeRectCenter( arc->Rect() ).x || middle > arc->Bottom().x
			|| middle > arc->Extremum( TangentAngle( arc ) ).x )
		&& q.Test( arc->SignedDistanceToPoint( spur->Last() ) > 0 )
		&& q.Test( RighterBy( tail->Right(), spur->First() ) < Part( 256, arc->Width() ) )
		&& q.Test( hasCommonPoints( tail, spur ) || !hasCommonPoints( arc, spur ) )
		&& RateStartOfSpur( q )
		&& q.Direction( AngleClockWise( TangentAngle( arc ), spur->Angle() ), -70, -40, 50, 70 )
		&& q.Test( !hasCommonPoints( spur, head ) )
		&& q.Test( !arc->HasPoint( spur->Last() ) )
		&& q.InRange( spur->Length(), 102, 102, 1536, 1536, arc->Height() )
		&& ( !hasCommonPoints( arc, spur )
			|| q.AtLeast( LowerBy( spur->Last(), tail->Top() ), 0, 512, tail->Height() ) )
		&& q.AtMost( LowerBy( spur->Last(), arc->Bottom() ), 512, 1024, arc->Height() ) ) )
	{
		return;
	}

	const int bottom = spur->SafeRect().bottom;
	// For an arc 100 high, a spur reaching up to 19 below it passes at once. One reaching 25 below
	// must also have a suitable direction and a bare end, and come close to the bottom of the
	// rectangle. The first comparison does not touch q, so failing it costs nothing.
	if( !( ( LowerBy( bottom, arc->SafeRect().bottom ) <= Part( 204, arc->Height() )
			|| ( q.Direction( spur->Angle(), -180, -180, 125, 135 )
				&& q.Test( spur->IsBareEnd( q.LineThickness() ), 409 )
				&& q.Test( LowerBy( q.Rect().bottom, bottom ) < Part( 102, arc->Height() ) ) ) )
		&& q.Test( spur->LeftLinearity() < Part( 204, arc->Height() ) )
		&& q.Test( spur->RightLinearity() < Part( 204, arc->Height() ) ) ) )
	{
		return;
	}
	const auto shared = commonPart( spur, arc );
	// Only an overlap of more than half the spur is examined, such as 30 of 50. The shared stretch
	// must then be straight and narrow enough against the width of the arc.
	if( shared->IsDefined() && shared->TotalLength() > Part( 512, spur->TotalLength() ) ) {
		q.AtMost( shared->LeftLinearity(), 204, 307, arc->Width() )
			&& q.AtMost( shared->Width(), 307, 512, arc->Width() );
	}
}

// Without a bar and a spur, the arc itself has to curl in far enough.
static bool RateCurlAlone( CQualityFrame& q )
{
	const auto arc = q.Arc( 1 );
	const auto curl = arc->GetEndPart( arc->Tangent().dest );
	if( !q.AtLeast( curl->Width(), 153, 307, arc->Width() ) ) {
		return false;
	}
	const TDistance gap = arc->GetStartPart( arc->Bottom() )->DistanceTo( curl->Left() ), line = q.LineThickness();
	return ( q.Style( 2 ) ? q.AtLeast( gap, 1024, 2048, line ) : q.Test( gap > line, 512 ) )
		&& q.AtLeast( distanceBetweenHypotheses( arc->GetStartPart( arc->Top() ), curl ), 0, 153, arc->Height(), 204 );
}

// Handles the cases with a missing bar or spur, so it checks that each is present before using it.
static void NativePatternC432( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment(), bar = q.Segment( 2 );
	const auto arc = q.Arc( 1 ), tail = q.Vars().Arc( 0 );
	const bool hasSpur = spur.IsPresent(), hasBar = bar.IsPresent();
	// In style 1 at least one of bar and spur is required; otherwise the curl can stand in for
	// both. When both are present, the function ends here with no further demands.
	if( !( ( !q.Style( 1 ) || q.Test( hasBar || hasSpur ) )
		&& ( hasBar || hasSpur || RateCurlAlone( q ) ) )
		|| ( hasBar && hasSpur ) )
	{
		return;
	}

	// An arc that ends at its lowest point has no rise to measure after it, so a constant is used
	// instead.
	if( arc->DestPointIndex() == arc->BottomExtremum() ) {
		q.Constant( 204 );
	} else {
		// The second try measures the tail along the tangent and across it, so a slanted arc is
		// not judged by its upright height alone.
		const auto extent = [&]( TAngle turn ) { return tail->Extent( NormalizeAngle( TangentAngle( arc ) + turn ) ); };
		CAny any;
		if( !q.Take( any, any.AtLeast( tail->Height(), 102, 337, tail->Width() )
			|| any.AtLeast( extent( 0 ), 102, 337, extent( -90 ) ) ) )
		{
			return;
		}
	}
	if( !hasBar ) {
		return;
	}

	// Here the bar closes a loop with the end of the arc. The part of the arc before the bar must
	// still be curved by itself.
	if( arc->HasPoint( bar->First() ) && arc->DestPointIndex() == bar->DestPointIndex() ) {
		const auto rest = arc->GetStartPart( bar->First() );
		if( !( q.AtLeast( rest->Curvature(), 0, 256, TangentExtent( rest ) ) && q.Constant( 768 ) ) ) {
			return;
		}
	}
	// For an arc 100 high, the bar must stay more than about 5 away from its start.
	q.Test( !hasCommonPoints( q.Vars().Arc( 1 ), bar ) )
		&& q.Test( bar->DistanceTo( arc->First() ) > Part( 51, arc->Height() ) );
}

// ---- The stroke above the start of the arc ----

static void NativePatternC433( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 1 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByHypothesisStart( arc );
	// The stroke has to begin in the top quarter of the frame, over its full width, and to end
	// where the arc starts.
	generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 256 ) ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 204 ) );
	generator->SetDirection( 90 );
	generator->AddImageLock( arc );
	generator->AddImageLock( s.Segment( 2 ) );
	generator->AddImageLock( s.Segment( 3 ) );
}

static void NativePatternC434( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.Test( stroke->IsBareStart( 0 ) ) && q.Direction( stroke->Angle(), 30, 30, 160, 160 );
}

static void NativePatternC435( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto arc = q.Arc( 1 );
	// The tangent must touch the arc no higher than the end of the stroke, and less than a quarter
	// of the arc's width to the right of it.
	q.Test( stroke->IsTouchedByEndFromRight( arc ) )
		&& q.Test( arc->Tangent().source.y >= stroke->Last().y )
		&& q.Test( RighterBy( arc->Tangent().source, stroke->Last() ) < Part( 256, arc->Width() ) );
}

// ---- The link ----

static void NativePatternC436( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 1 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByChainEnd( newRect3( arc->First(), arc->Width() ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 90 );
	generator->AddImageLock( arc );
	// The link comes last, so the bar, the spur and the upper stroke are all locked before it is
	// sought.
	for( const int i : { 2, 3, 4 } ) {
		generator->AddImageLock( s.Segment( i ) );
	}
	generator->SetPenalizing();
}

static void NativePatternC437( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), -20, 20, 160, 160 );
}

static void NativePatternC438( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), bar = q.Segment( 2 );
	// The bar can be absent, so this is asked before its points are read. Without a bar the link
	// fails.
	q.Test( q.Arc( 1 )->HasPoint( link->First() ) ) && q.Test( bar.IsPresent() && bar->HasPoint( link->Last() ) );
}

// The whole character: the arc gives the base line, half a line below it, but inside the frame.
static void NativePatternC440( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const int half = Round( Part( 512, q.LineThickness() ) );
	q.Tools()->SetBaseLine( min<int>( q.Arc( 1 )->SafeRect().bottom + half, q.Frame().bottom ) );
}

// The functions above are static and are reached through this table, so each number must stay
// paired with its function.
extern const CNativePatterns Patterns = {
	{ 422, NativePatternC422 }, { 423, NativePatternC423 }, { 424, NativePatternC424 }, { 425, NativePatternC425 },
	{ 426, NativePatternC426 }, { 427, NativePatternC427 }, { 428, NativePatternC428 }, { 429, NativePatternC429 },
	{ 430, NativePatternC430 }, { 431, NativePatternC431 }, { 432, NativePatternC432 }, { 433, NativePatternC433 },
	{ 434, NativePatternC434 }, { 435, NativePatternC435 }, { 436, NativePatternC436 }, { 437, NativePatternC437 },
	{ 438, NativePatternC438 }, { 440, NativePatternC440 } };

} // namespace Native::C0422_CurledArcWithBar
