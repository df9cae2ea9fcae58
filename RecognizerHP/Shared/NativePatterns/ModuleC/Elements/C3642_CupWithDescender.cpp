// A cup (1) in the upper part of the character. Variables: 0 the letter's rectangle, 1 the left side of the cup.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

static void NativePatternC3643( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 409, 512 ), s.Width(), Part( 409, s.Height() ) ),
		CFit( 921 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 512 ), -90 );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtStart( -90 );
	generator->DirectionStopAtEnd( -90 );
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 337, s.Height() ) );
	generator->SetWrongArcsAbility();
}

static void NativePatternC3644( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto cup = q.Arc();
	q.ForGenerator().AtLeast( cup->Height(), 102, 307, q.Height() );
	q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, cup->SafeRect().bottom ), 0, 102, q.Height() );
	q.Gaps( cup, cup->TotalLength() )
		&& q.Test( !cup->HasStartCurl() )
		&& q.InRange( cup->Curvature(), -102, -102, 1484, 2560,
			max( { cup->Height(), cup->Width(), preciseDistance( cup->Tangent() ) } ) )
		&& q.Direction( TangentAngle( cup ), -45, -26, 133, 160 );
}

static void NativePatternC3645( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto cup = q.Arc();
	const auto vars = q.Vars();
	vars.Set( 0, cup->Rect() );
	vars.SetArc( 1, cup->GetStartPart( cup->Bottom() ) );
	const CImageSegment left{ cup->Bottom(), cup->First() }, right{ cup->Bottom(), cup->Last() };
	const TDistance height = cup->Height();
	q.Test( preciseDistance( { cup->First(), vars.Arc( 1 )->Top() } ) <= Part( 102, q.Width() ) )
		&& q.AtMost( preciseDistance( right ), 1433, 2560, preciseDistance( left ) )
		&& q.AtMost( SafeSegmentHeight( right ), 1228, 1228, SafeSegmentHeight( left ) )
		&& q.AtLeast( preciseDistance( { cup->First(), cup->Last() } ), Part( 102, height ),
			Part( 512, height ) + Part( 51, height ) )
		&& q.AtMost( DistanceFromPointToSegment( cup->Last(), cup->Tangent() ), 102, 204, cup->Width() );
}

NATIVE_PATTERNS( C3642_CupWithDescender,
	{ 3642, SameAs( 3083 ) }, { 3643, NativePatternC3643 }, { 3644, NativePatternC3644 },
	{ 3645, NativePatternC3645 } )
