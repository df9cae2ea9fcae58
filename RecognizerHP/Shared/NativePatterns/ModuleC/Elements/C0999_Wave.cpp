// A lying wave: a crest (1) that goes on in a trough (2). A stroke after the trough is provided for, but not sought.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0999_Wave {

static void NativePatternC999( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The crest has to start in the left fifth, at whatever height. The angle -100 then looks for
	// its top, up and slightly to the left.
	generator->LocalizeStartByChainEnd( Region( s, 0, 0, 204, 1024 ) );
	generator->LocalizeMiddleByDirection( s.Rect().LeftHalf(), -100 );
	generator->SetClockwise();
	generator->SetStrictness( Part( 128, s.Width() ) );
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( 110 );
	generator->StopAtBadCurvatureAtEnd();
	generator->IgnoreCircle();
}

static void NativePatternC1000( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto crest = q.Arc();
	// The crest must move on to the right and really bend: for a chord of 100, the inner limits of
	// the curvature are about 20 and 100, the outer ones 10 and 170.
	if( !( q.Test( crest->StartCurlLength() == 0 )
		&& q.Test( crest->EndCurlLength() == 0 )
		&& q.InRange( crest->Curvature(), 102, 204, 1024, 1740, preciseDistance( crest->Tangent() ) )
		&& q.AtLeast( RighterBy( crest->Last(), crest->First() ), 307, 768, crest->Width() )
		&& q.AtLeast( crest->Height(), 358, 614, q.Height(), 512 )
		&& q.Test( q.Width() > q.Height() )
		&& q.Test( crest->TotalLength() > q.Height() ) ) )
	{
		return;
	}
	// For a crest that runs straight to the right, the angle is 0 - 90 = -90, which is up. The
	// part from that highest point to the end is the falling slope.
	const auto slope = crest->GetEndPart( crest->Extremum( NormalizeAngle( TangentAngle( crest ) - 90 ) ) );
	// A slope of one point or with no extent has no direction, so it is left unjudged and does not
	// count against the crest.
	if( slope->IsDefined() && !slope->HasOnlyOnePoint() && slope->Tangent().IsDefined()
		&& preciseDistance( slope->Tangent() ) > 0 )
	{
		q.Direction( TangentAngle( slope ), 0, 10, 80, 100, 0, 204 );
	}
}

static void NativePatternC1001( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto crest = s.Arc( 1 );
	// 1003 wants the trough to share points with the crest, so the crest's pixels must stay open
	// to this search.
	generator->RemoveImageLock( crest );
	// The trough's middle is sought around the crest's end, so the crest must come first. At a
	// width of 300 the box is sized by about 90.
	generator->LocalizeMiddle( newRect3( crest->Last(), Part( 307, s.Width() ) ), CFit() );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
}

static void NativePatternC1002( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto trough = q.Arc();
	// Unlike the crest, the trough has no lower limit for its curvature, so a shallow one can
	// pass. It may also end in a curl no longer than the line is thick.
	q.Test( trough->EndCurlLength() <= q.LineThickness() )
		&& q.AtMost( trough->Curvature(), 716, 1126, preciseDistance( trough->Tangent() ) )
		&& q.AtLeast( RighterBy( trough->Last(), trough->First() ), 307, 768, trough->Width() );
}

// The two arcs overlap on the slope between them.
static void NativePatternC1003( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto trough = q.Linear();
	const auto crest = q.Arc( 1 );
	// The crest's last point must lie on the trough and the trough's first point on the crest, so
	// meeting end to end with a gap is not enough. The trough must also end beyond the crest, and
	// for a crest 100 long it has to be longer than about 43.
	q.Test( hasCommonPoints( crest, trough ) )
		&& q.Test( crest->DistanceTo( trough->First() ) <= Part( 1536, q.LineThickness() ) )
		&& q.Test( crest->SourcePointIndex() != trough->DestPointIndex() )
		&& q.Test( crest->DestPointIndex() != trough->DestPointIndex() )
		&& q.Direction( SafeSegmentAngle( { crest->First(), trough->Last() } ), -50, -30, 15, 40 )
		&& q.Test( trough->TotalLength() > Part( 440, crest->TotalLength() ) )
		&& q.Test( trough->HasPoint( crest->Last() ) )
		&& q.Test( crest->HasPoint( trough->First() ) );
}

static void NativePatternC1004( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByHypothesisEnd( s.Arc( 2 ) );
	generator->SetLinearity( Part( 51, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetCanCreateNullHypothesis( true );
	generator->CleanUp();
}

static void NativePatternC1005( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// For a trough 120 long, the stroke must stay shorter than 60.
	q.Test( q.Segment()->Length() < Part( 512, q.Arc( 2 )->TotalLength() ) );
}

// 999, 1001, 1002, 1004 and 1005 also serve under numbers from 3716 to 3722, so a change to one of
// them acts in two places. 1000 and 1003 are used here under their own numbers only.
extern const CNativePatterns Patterns = {
	{ 999, NativePatternC999 }, { 1000, NativePatternC1000 }, { 1001, NativePatternC1001 },
	{ 1002, NativePatternC1002 }, { 1003, NativePatternC1003 }, { 1004, NativePatternC1004 },
	{ 1005, NativePatternC1005 }, { 3716, SameAs( 999 ) }, { 3718, SameAs( 1001 ) }, { 3719, SameAs( 1002 ) },
	{ 3721, SameAs( 1004 ) }, { 3722, SameAs( 1005 ) } };

} // namespace Native::C0999_Wave
