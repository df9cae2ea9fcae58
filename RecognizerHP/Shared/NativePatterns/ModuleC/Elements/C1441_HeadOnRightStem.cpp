// A stem on the right (1, an arc) with a head (2, an arc or a ring) on the left of its top. Variable 0 is how far the
// head reaches out from the stem.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

// ---- The stem ----

static void NativePatternC1442( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 1024, 921 ), Part( 768, s.Width() ),
		Part( 614, s.Height() ) ),
		CFit( 921 ) );
	generator->LocalizeEndByDirection(
		newRect2( s.GetMiddlePoint( 1024, 768 ), Part( 768, s.Width() ), Part( 512, s.Height() ) ), 60, CFit() );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 128, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->SetMaxJump( Part( 307, max( s.Width(), s.Height() ) ) );
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtStart();
	generator->SetReverseSearchDirection();
}

static void NativePatternC1443( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto stem = q.Arc();
	const CImageRect rect = q.Rect();
	q.ForGenerator().AtMost( RighterBy( rect.right, GetMiddlePoint( stem->Rect(), 512, 512 ) ), 0, 512, q.Width(),
		512 );
	q.ForGenerator().AtMost( LowerBy( rect.bottom, stem->Bottom() ), 204, 614, q.Width(), 512 );
	if( q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->TotalLength(), 512 )
		&& q.Test( stem->TotalLength() > q.LineThickness() )
		&& q.Test( !stem->SelfCrossAtStart() )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& q.Test( stem->Curvature() < Part( 1536, TangentExtent( stem ) ) )
		&& q.Direction( TangentAngle( stem ), -30, -30, 130, 150, 1024 )
		&& q.Test( stem->SourcePointIndex() != stem->BottomExtremum() )
		&& stem->Curvature() > stem->AntiCurvature() )
	{
		CCalligraphArc* const shaft = stem->GetStartPart( stem->Bottom() );
		q.AtMost( shaft->TotalStrictness(), 102, 204, shaft->TotalLength(), 307 );
	}
}

// It stands on the right, and its foot does not curl back.
static void NativePatternC1444( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto stem = q.Arc();
	q.Test( RighterBy( stem->Left(), q.Rect().left ) > Part( 204, q.Width() ) )
		&& q.Test( RighterBy( q.Rect().right, stem->Right() ) < Part( 409, q.Width() ) )
		&& q.Test( stem->DestPointIndex() == stem->BottomExtremum() || stem->DestPointIndex() == stem->LeftExtremum()
			|| RighterBy( stem->GetEndPart( stem->Bottom() )->Right(), stem->Last() ) < Part( 512, stem->Width() ) )
		&& q.Test( stem->Height() > 0 );
}

// ---- The head ----

static void NativePatternC1445( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( newRect2( s.Rect().TopSide().Middle(), Part( 512, s.Width() ),
		Part( 512, s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 76, s.Height() ) );
	generator->SetMaxJump( Part( 358, max( s.Width(), s.Height() ) ) );
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtEnd();
}

static void NativePatternC1446( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto head = q.Arc();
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
	const TDistance gap = stem->SignedDistanceToPoint( start );
	CAny any;
	CAll all;
	return q.Take( any, any.InRange( gap, -614, -614, 716, 1024, reach, 1024 )
			|| any.Take( all, all.InRange( DistanceFromPointToLine( start, SafeSegmentLine( stem->Tangent() ) ),
					-307, -307, 307, 5120, reach, 1024 )
				&& all.InRange( gap, -614, -614, 716, 1228, reach, 1024 ) ) )
		&& q.AtMost( stem->SignedDistanceToPoint( end ), 337, 1024, reach )
		&& q.Test( RighterBy( start, end ) < Part( 1280, head->Width() ) );
}

static void NativePatternC1447( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto head = q.Arc(), stem = q.Arc( 1 );
	const CImageRect both = RectUnion( head->Rect(), stem->Rect() );
	if( !q.AtMost( LowerBy( GetMiddlePoint( both, 0, 768 ), stem->Last() ), 307, 768, SafeRectHeight( both ) ) ) {
		return;
	}
	const CImagePoint belly = head->Extremum( NormalizeAngle( SafeSegmentAngle( { stem->Top(), stem->Bottom() } )
		+ 90 ) );
	const TDistance reach = max( stem->DistanceTo( head->Left() ), stem->DistanceTo( belly ) );
	q.Vars().Set( 0, reach );

	const bool isOpen = !head->IsCircle();
	const TDistance width = head->Width(), height = head->Height(), leg = LowerBy( stem->Bottom(), head->Bottom() );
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
	if( isOpen && stem->HasPoint( head->Last() ) && head->DestPointIndex() == head->RightExtremum() ) {
		CCalligraphArc* const rest = stem->GetEndPart( head->Last() );
		CAny any;
		q.Take( any, any.AtMost( rest->LeftDimentionlessLinearity(), 153, 204 )
			|| any.Test( rest->LeftLinearity() < q.LineThickness() ) );
	}
}

NATIVE_PATTERNS( C1441_HeadOnRightStem,
	{ 1441, SameAs( 1428 ) }, { 1442, NativePatternC1442 }, { 1443, NativePatternC1443 },
	{ 1444, NativePatternC1444 }, { 1445, NativePatternC1445 }, { 1446, NativePatternC1446 },
	{ 1447, NativePatternC1447 } )
