// Two bowls that open to the right, one (1) above the other (2). An arc may join them (3), and a stroke may come to
// their waist from the left. Variable 0: the rectangle of both bowls.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0969_StackedOpenBowls {

// The setups of both bowls (969, 972) and of the arc between them (975) share these settings, so a
// change here moves all three. Both distances scale with the height: at 200, the strictness is
// about 30 and the largest jump about 60.
static void SetUpArc( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC969( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( Band( s, 0, 512 ), CFit() );
	// Angles run from 0 at the right through 90 straight down, so -140 looks for the middle up and
	// to the left, where this bowl bulges. The lower bowl uses 140, down and to the left.
	generator->LocalizeMiddleByDirection( Band( s, 0, 512 ), -140, CFit( 921 ) );
	SetUpArc( s );
	// The upper bowl runs from its free tip to the waist, so the stop at a branching belongs at
	// its end. The lower bowl begins at the waist and has it at the start.
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtEnd( 180 );
}

static void NativePatternC970( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const TDistance height = q.Height();
	// The results of the ForGenerator calls are not read, so each one runs whatever the others
	// give. The limit for the top is looser here than in the test below: at a height of 200 it is
	// 60 against 30.
	q.ForGenerator().Test( !bowl->IsBareEnd( 0 ), 512 );
	q.ForGenerator().AtLeast( bowl->Height(), 102, 256, height );
	q.ForGenerator().AtLeast( bowl->TotalLength(), 102, 1228, height );
	const TDistance belowTop = LowerBy( bowl->Top(), q.Rect().top );
	q.ForGenerator().AtMost( belowTop, 0, 307, height );
	q.ForGenerator().AtMost( bowl->MaxStrictness(), 0, 204, bowl->Rect().DiagonalLength(), 204 );
	// This leaves room for the second bowl: at a height of 200, the upper one must begin less than
	// 30 below the top, end more than 60 above the bottom and be taller than 50.
	q.Test( LowerBy( q.Rect().bottom, bowl->Bottom() ) > Part( 307, height ) )
		&& q.Test( belowTop < Part( 153, height ) )
		&& q.Test( bowl->Height() > Part( 256, height ) );
}

static void NativePatternC971( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// The lowest point must also be the last one, which is why 978 and 980 can take Last() of this
	// bowl as the waist. The start may hang below the top like a hook, with limits of 5 and 50 for
	// a bowl 100 high.
	q.Test( !bowl->SelfCrossAtEnd() )
		&& q.Test( !bowl->SelfCrossAtStart() )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 409, bowl->TotalLength() )
		&& q.AtMost( bowl->MaxStrictness(), 51, 204, bowl->Rect().DiagonalLength(), 512 )
		&& q.InRange( bowl->Curvature(), 0, 153, 512, 921, TangentExtent( bowl ), 307, 307 )
		&& q.Direction( TangentAngle( bowl ), 45, 60, 140, 155 )
		&& q.Test( bowl->BottomExtremum() == bowl->DestPointIndex() )
		&& q.InRange( bowl->Height(), 204, 337, 675, 819, q.Height() )
		&& q.AtMost( LowerBy( bowl->First(), bowl->Top() ), 51, 512, bowl->Height(), 307 );
}

static void NativePatternC972( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByChainEnd( Band( s, 256, 1024 ) );
	generator->LocalizeMiddleByDirection( Band( s, 256, 1024 ), 140 );
	SetUpArc( s );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
}

static void NativePatternC973( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const TDistance diagonal = bowl->Rect().DiagonalLength();
	q.ForGenerator().Test( !bowl->IsBareStart( 0 ), 512 );
	q.ForGenerator().AtMost( bowl->MaxStrictness(), 0, 204, diagonal, 307 );
	q.ForGenerator().AtLeast( bowl->Height(), 102, 256, q.Height() );
	// A loop is refused at the start, which is the waist, but allowed at the free end. If that end
	// has a curl, the curl must be shorter than about 15 for an arc 100 long; without one, the
	// length is not tested.
	q.Test( bowl->Height() > Part( 204, q.Height() ) )
		&& q.Test( LowerBy( q.Rect().bottom, bowl->Bottom() ) < Part( 204, q.Height() ) )
		&& q.Test( !bowl->SelfCrossAtStart() )
		&& ( !( bowl->SelfCrossAtEnd() && bowl->HasEndCurl() )
			|| q.Test( bowl->EndCurl()->TotalLength() < Part( 153, bowl->TotalLength() ) ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 409, bowl->TotalLength(), 307 )
		&& q.AtMost( bowl->TotalStrictness(), 51, 256, diagonal, 337 );
}

static void NativePatternC974( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Bowls that touch must do so end to start; bowls that don't touch pass here and are left to
	// 977 and 978. The sizes are compared with each other: for a lower bowl 100 high, the inner
	// limits for the upper one are 50 and 190, the outer ones 20 and 500. One bowl may be nearly
	// flat, but not both.
	const auto bowl = q.Arc(), upper = q.Arc( 1 );
	( !hasCommonPoints( upper, bowl ) || q.Test( upper->DestPointIndex() == bowl->SourcePointIndex() ) )
		&& q.Direction( TangentAngle( bowl ), 20, 45, 135, 150, 307, 0 )
		&& q.InRange( bowl->Curvature(), 0, 153, 512, 1024, TangentExtent( bowl ), 307, 307 )
		&& ( !upper->SelfCrossAtStart() || q.Test( !bowl->SelfCrossAtEnd() ) )
		&& q.InRange( upper->Height(), 204, 512, 1945, 5120, bowl->Height() )
		&& q.InRange( upper->Width(), 204, 512, 2048, 5120, bowl->Width() )
		&& q.AtMost( LowerBy( SafeRectCenter( bowl->Rect() ), bowl->Last() ), 0, 204, bowl->Height() )
		&& q.Test( bowl->TopExtremum() == bowl->SourcePointIndex() )
		&& q.Test( upper->RightDimentionlessLinearity() > Ratio( 102 )
			|| bowl->RightDimentionlessLinearity() > Ratio( 102 ) );
}

// ---- The arc between the bowls ----

static void NativePatternC975( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The arc is tied to the end of the upper bowl and the start of the lower one, so both must be
	// found before it. It may also be absent, and then 978 takes over.
	generator->LocalizeStartByHypothesisEnd( s.Arc( 1 ) );
	generator->LocalizeEndByHypothesisStart( s.Arc( 2 ) );
	SetUpArc( s );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC976( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto link = q.Arc();
	q.AtMost( link->WhiteSegmentsLength(), 0, 256, link->TotalLength(), 307 )
		&& q.AtMost( link->TotalStrictness(), 51, 256, link->Rect().DiagonalLength() );
}

static void NativePatternC977( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Arc(), upper = q.Arc( 1 ), lower = q.Arc( 2 );
	// The three arcs have to form one chain, each starting on the point where the one before it
	// ends, while the bowls themselves stay apart. The last check compares the arc's course with
	// the line from the first tip to the last: at 100 and 90 degrees they differ by 10, well
	// inside 45.
	q.Test( !hasCommonPoints( upper, lower ) )
		&& q.Test( upper->DestPointIndex() == link->SourcePointIndex() )
		&& q.Test( link->DestPointIndex() == lower->SourcePointIndex() )
		&& q.InRange( link->Curvature(), 0, 0, 716, 1024, TangentExtent( link ), 512, 512 )
		&& q.AtMost( link->Height(), 204, 512, q.Height() )
		&& q.Direction( AngleClockWise( TangentAngle( link ), SafeSegmentAngle( { upper->First(), lower->Last() } ) ),
			-60, -45, 45, 60 );
}

// Without it, the bowls meet.
static void NativePatternC978( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	// A gap between the bowls is accepted only if it is narrower than the line is thick.
	if( !q.Arc().IsPresent() ) {
		q.Test( hasCommonPoints( upper, lower )
			|| DistanceBetweenPoints( upper->Last(), lower->First() ) < q.LineThickness() );
	}
}

// ---- The stroke at the waist ----

static void NativePatternC979( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto link = s.Arc( 3 );
	generator->SetCanCreateNullHypothesis( true );
	// The arc's rectangle can be used only if there is an arc. The middle half of the height is
	// searched in either case.
	if( link.IsPresent() ) {
		generator->LocalizeEndByChainEnd( link->Rect() );
	}
	generator->LocalizeEndByChainEnd( Band( s, 256, 768 ) );
	generator->LocalizeStartByChainEnd( Band( s, 256, 768 ) );
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 0 );
}

static void NativePatternC980( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 ), link = q.Arc( 3 );
	const TDistance line = q.LineThickness();
	const CImagePoint end = stroke->Last();
	const auto endsNearWaist = [&]( const CArcRef& bowl, CImagePoint waist ) {
		return !bowl->HasPoint( end )
			|| q.AtMost( DistanceBetweenPoints( waist, end ), 307, 1024, max( line, Part( 256, bowl->Height() ) ),
				307 );
	};
	// The order matters at the end: variable 0 has to be set before the last check reads its
	// width. For bowls 100 wide, the limits for the stroke's length are 50 and 130.
	q.Test( stroke->IsBareStart( line ), 512 )
		&& q.Test( link.IsPresent() ? link->HasPoint( end ) : upper->HasPoint( end ) || lower->HasPoint( end ) )
		&& endsNearWaist( upper, upper->Last() )
		&& endsNearWaist( lower, lower->First() )
		&& q.Direction( stroke->Angle(), -70, -60, 60, 70 )
		&& q.Vars().Set( 0, RectUnion( upper->Rect(), lower->Rect() ) )
		&& q.AtMost( stroke->Length(), 512, 1331, SafeRectWidth( q.Vars().Rect( 0 ) ) );
}

// Without the stroke, the arc between the bowls stands out to the left.
static void NativePatternC981( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Arc( 3 );
	// With no stroke, a missing arc fails the test, so at least one of the two is required.
	if( q.Segment().IsPresent()
		|| !( q.Test( link.IsPresent() ) && q.AtLeast( link->RightDimentionlessLinearity(), 0, 153, 512 ) ) )
	{
		return;
	}
	const CImageRect bowls = RectUnion( q.Arc( 1 )->Rect(), q.Arc( 2 )->Rect() );
	// The arc has to reach further left than both bowls, which tells it from a plain join. For
	// bowls 100 wide the upper limit is about 15.
	q.AtLeast( RighterBy( bowls.left, link->Left() ), 0, 153, SafeRectWidth( bowls ), 512 );
}

// A const at namespace level is private to its file unless it is declared extern, so the word is
// needed for the table to be seen elsewhere. 993 to 995 reuse 976 to 978.
extern const CNativePatterns Patterns = {
	{ 969, NativePatternC969 }, { 970, NativePatternC970 }, { 971, NativePatternC971 }, { 972, NativePatternC972 },
	{ 973, NativePatternC973 }, { 974, NativePatternC974 }, { 975, NativePatternC975 }, { 976, NativePatternC976 },
	{ 977, NativePatternC977 }, { 978, NativePatternC978 }, { 979, NativePatternC979 }, { 980, NativePatternC980 },
	{ 981, NativePatternC981 } };

} // namespace Native::C0969_StackedOpenBowls
