// The left one of two cups side by side.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4263_LeftOfTwoCups {

static void NativePatternC4263( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto corner = s.Tools()->VectorExtremumInRect( s.Rect().LeftHalf(), -135 );
	// s.At( corner ) needs a real index, so the window at the upper left corner is added only when
	// the search found one; the next start window is added in either case.
	if( corner != NOT_FOUND ) {
		generator->LocalizeStartByDirection( newRect3( s.At( corner ), Part( 204, LargerSide( s ) ) ), -90 );
	}
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 307, 614 ), CFit( 512 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 716, 409, 1024 ), CFit( 409 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetMinLength( Part( 307, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->IgnoreCircle();
}

static void NativePatternC4264( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	CAny any;
	CAll all;
	const CImageRect rect = cup->SafeRect();
	if( !( q.AtMost( cup->WhiteSegmentsLength(), 102, 614, q.Height() )
		&& q.ForGenerator().AtLeast( RighterBy( q.Rect().right, rect.right ), 102, 512, q.Width() )
		&& ( cup->IsBareEnd( 0 ) || q.ForGenerator().Constant( 921 ) )
		&& q.Test( cup->IsBareEnd( Part( 102, q.Width() ) ) || cup->SelfCrossAtEnd(), 819 )
		&& q.AtMost( LowerBy( q.Rect().bottom, rect.bottom ), 307, 512, q.Height() ) ) )
	{
		return;
	}
	// Reached only by a cup that passed the checks above. The rim is what follows the extremum at
	// 20, that is, the last stretch on the right.
	const auto startLoop = StartLoopOf( cup ), endLoop = EndLoopOf( cup ), rim = cup->GetEndPart( cup->Extremum( 20 ) );
	const TDistance step = LowerBy( endLoop->Top(), startLoop->Top() );
	const TDistance rimInset = RighterBy( rim->SafeRect().left, rect.left );
	// A positive step means that the end lies lower than the start. The end may be up to 819 parts
	// of the height lower, or up to 1024 if it is bare: at a height of 200, a step of 170 is about
	// 870 parts, beyond the first range but inside the second. A long rim must also stand clear of
	// the cup's left side; one of at most 204 parts of the cup's length is exempt.
	q.Test( DiameterLengthOf( startLoop ) < 2 * q.LineThickness() )
		&& q.AtLeast( LowerBy( rect.bottom, startLoop->Top() ), 153, 307, q.Height() )
		&& q.Test( endLoop->Width() < Part( 614, rect.Width() ) )
		&& ( endLoop->HasOnlyOnePoint()
			|| q.AtMost( RighterBy( rect.right, endLoop->SafeRect().right ), 51, 102, q.Width() ) )
		&& q.AtLeast( LowerBy( rect.bottom, endLoop->Top() ), 0, 102, q.Height(), 512 )
		&& q.Take( any, any.InRange( step, -716, -460, 665, 819, q.Height() )
			|| any.Take( all, all.Test( cup->IsBareEnd( q.LineThickness() ) )
				&& all.InRange( step, -204, -102, 819, 1024, q.Height() ) ) )
		&& q.AtLeast( RighterBy( endLoop->Top(), startLoop->Top() ), 204, 307, rect.Width() )
		&& q.AtLeast( cup->RightDimentionlessLinearity(), 204, 307, 614 )
		&& q.Test( cup->RightLinearity() > q.LineThickness() )
		&& ( rim->TotalLength() <= Part( 204, cup->TotalLength() )
			|| q.Take( any, any.AtLeast( rimInset, 204, 204, q.Width() )
				|| any.AtLeast( rimInset, 512, 512, rect.Width() ) ) )
		&& ( !cup->HasStartCurl() || q.AtMost( cup->StartCurlLength(), 307, 358, q.Width() ) );
}

// The static functions are reached by number through this table, 4263 setting up the generator and
// 4264 rating a cup.
extern const CNativePatterns Patterns = {
	{ 4263, NativePatternC4263 }, { 4264, NativePatternC4264 } };

} // namespace Native::C4263_LeftOfTwoCups
