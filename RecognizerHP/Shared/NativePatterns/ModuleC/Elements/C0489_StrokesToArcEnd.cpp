// An arc (1) and the strokes that run down to its end: one from the upper left of the character, one from the arc.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0489_StrokesToArcEnd {

// Only beside a second arc (variable 3) that is open and wide enough. Leaves the upper left point in variable 5.
static void NativePatternC489( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 1 ), other = s.Vars().Arc( 3 );
	generator->SetCanCreateNullHypothesis( true );
	if( !other->IsDefined() || other->IsCircle() || other->Width() <= Part( 358, arc->Width() ) ) {
		generator->CleanUp();					// and on
	}

	s.Vars().SetIndex( 5, s.Tools()->VectorExtremumInRect( s.Rect(), -135 ) );
	const TDistance nearby = Part( 153, s.Height() );
	generator->LocalizeStartByDirection( newRect3( s.At( s.Vars().Index( 5 ) ), nearby ), -90 );
	generator->LocalizeEndByHypothesisChainEnd( newRect3( arc->Last(), nearby ), arc, CFit() );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetStartIndent( s.LineThickness() );
	generator->SetEndIndent( s.LineThickness() );
	generator->SetMinHeight( s.LineThickness() );
}

static void NativePatternC490( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.AtMost( stroke->LeftLinearity() + stroke->RightLinearity(), 102, 153, q.Height() )
		&& q.AtMost( stroke->MaxJumpLength(), 51, 102, q.Height() )
		&& q.Direction( stroke->Angle(), 30, 30, 120, 150 )
		&& q.Test( stroke->Height() <= Part( 921, q.Height() ) )
		&& q.AtMost( LowerBy( stroke->First(), q.Rect().top ), 102, 204, q.Height() );
}

// The stroke either keeps clear of the arc and passes through the second one (variables 3 and 4), or ends on the arc
// and goes on in its beginning.
static void NativePatternC491( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Linear();
	const auto arc = q.Arc( 1 ), other = q.Vars().Arc( 3 ), tail = q.Vars().Arc( 4 );
	if( !q.AtMost( stroke->DistanceTo( q.At( q.Vars().Index( 5 ) ) ), 102, 153, q.Height() ) ) {
		return;
	}

	if( !hasCommonPoints( arc, stroke ) ) {
		if( !( q.InRange( stroke->SignedDistanceToPoint( arc->First() ), -153, -102, 0, 0, q.Width() )
			&& q.Test( other->SignedDistanceToPoint( stroke->First() ) < 0 )
			&& q.Test( other->SignedDistanceToPoint( stroke->Last() ) > 0 )
			&& q.AtMost( stroke->Height(), 716, 921, q.Height() )
			&& q.AtLeast( tail->SignedDistanceToPoint( stroke->Last() ), 256, 358, q.Width() ) ) )
		{
			return;
		}
	} else {
		if( !( q.Test( numberOfIntersections( arc, stroke ) == 1 )
			&& q.Test( arc->ContainsPoint( stroke->DestPointIndex() ) )
			&& q.Test( stroke->IsTouchedByEndFromLeft( arc ) ) ) )
		{
			return;
		}
		const auto whole = stroke->UniteWith( arc->GetStartPart( stroke->Last() ) );
		if( !( q.Test( whole->IsDefined() )
			&& q.AtMost( whole->LeftLinearity() + whole->RightLinearity(), 102, 153, q.Height() )
			&& q.AtMost( stroke->Height(), 409, 512, q.Height() ) ) )
		{
			return;
		}
	}
	q.Test( RighterBy( arc->Extremum( -40 ), stroke->Last() ) > Part( 358, arc->Width() ) )
		&& q.AtLeast( RighterBy( arc->Right(), stroke->SafeRect().right ), 307, 358, arc->Width() );
}

// What the compound leaves of the way along the top of the character, unless the top is the arc's own.
static void NativePatternC492( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc( 1 );
	const CImagePoint left = q.At( q.Tools()->VectorExtremumInRect( q.Rect(), -120 ) );
	const CImagePoint right = q.At( q.Tools()->VectorExtremumInRect( q.Rect(), -60 ) );
	const auto way = q.Tools()->GetShortestWay( left, right );
	const auto isBelowTop = [&]( CImagePoint point ) {
		return LowerBy( arc->SafeRect().top, point ) <= Part( -102, q.Height() );
	};
	if( isBelowTop( left ) || isBelowTop( right ) || !way->IsDefined() || way->HasOnlyOnePoint() ) {
		return;
	}
	CAny any;
	q.Take( any, any.AtMost( blackRemainderInRect( q.Hypothesis( 4 ), way->Rect() ), 307, 512, q.Width(), 256 )
		|| any.Constant( 256 ) );
}

static void NativePatternC493( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 1 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByChainEnd( newRect2( arc->Last(), arc->Width(), arc->Height() ) );
	generator->LocalizeEndByHypothesisEnd( arc );
	generator->SetLinearity( 10 * s.Width() );	// any shape will do
	generator->SetRelativeLinearity( Ratio( 15360 ) );
	generator->SetDirection( 85 );
	generator->AddImageLock( arc );
	for( const auto& stroke : { s.Segment( 2 ), s.Segment( 3 ) } ) {
		if( stroke.IsPresent() ) {
			generator->AddImageLock( stroke );
		}
	}
	generator->BranchingStopAtStart();
	generator->SetPenalizing();
}

// It leaves the arc, or the stroke (2), and comes back to the arc after a long way round, or between its known parts
// (variables 1 and 2).
static void NativePatternC494( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Linear();
	const auto arc = q.Arc( 1 ), from = q.Vars().Arc( 1 ), to = q.Vars().Arc( 2 );
	const auto second = q.Segment( 2 );
	if( !( q.Test( arc->HasPoint( stroke->First() ) || ( second.IsPresent() && second->HasPoint( stroke->First() ) ) )
		&& q.Test( arc->HasPoint( stroke->Last() ) ) ) || !arc->HasPoint( stroke->First() ) )
	{
		return;
	}
	q.Test( arc->GetPartBetween( stroke->First(), stroke->Last() )->TotalLength() > Part( 307, arc->TotalLength() )
		|| ( from->HasPoint( stroke->First() ) && to->HasPoint( stroke->Last() ) ) );
}

extern const CNativePatterns Patterns = {
	{ 489, NativePatternC489 }, { 490, NativePatternC490 }, { 491, NativePatternC491 }, { 492, NativePatternC492 },
	{ 493, NativePatternC493 }, { 494, NativePatternC494 } };

} // namespace Native::C0489_StrokesToArcEnd
