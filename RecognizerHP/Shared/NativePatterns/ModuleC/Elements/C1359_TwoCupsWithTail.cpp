// Two written cups in a row (1, 2), perhaps with a third arc (3) as the right side of the second, and a tail (4). A
// lead-in stroke (5) may precede them.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CombStrokes.h>

namespace Native::C1359_TwoCupsWithTail {

// ---- The first cup ----

static void NativePatternC1360( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The start is sought in the upper part of the left half, by a direction that points almost
	// straight up, since negative angles point upwards.
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 512, 460 ), -80 );
	SetCup( s, 122, Part( 358, s.Width() ) );
	generator->BranchingStopAtEnd();
	generator->SetReverseSearchDirection();
}

static void NativePatternC1361( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	PreferLeftArc( q );
	// The height of the cup's end above the lower edge is scaled by the width, not the height: for
	// a rectangle 80 wide the limits are 0 and 80. The result is dropped, so the chain below runs
	// in any case.
	q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, cup->Last() ), 0, 1024, q.Width(), 512 );
	// The width is tested twice: first by a range whose upper limits are two and three times the
	// height, then by a firm limit of three times. The depth of the bottom below the start has two
	// limits, about 40 and 45 in a cup 100 high.
	q.Test( !cup->SelfCrossAtStart() )
		&& q.Direction( TangentAngle( cup ), -60, -45, 80, 100 )
		&& q.InRange( cup->Curvature(), 153, 358, 3072, 3072, TangentExtent( cup ), 0, 1024 )
		&& RateCupGaps( q )
		&& q.AtMost( cup->MaxStrictness(), 0, 153, cup->Height(), 337 )
		&& q.Test( cup->Height() >= Part( 409, q.Height() ) )
		&& q.InRange( cup->Width(), 102, 307, 2048, 3072, cup->Height() )
		&& q.Test( cup->Width() < 3 * cup->Height() )
		&& q.Test( cup->GetEndPart( cup->Bottom() )->DistanceTo( cup->First() ) > Part( 153, cup->Width() ) )
		&& q.AtLeast( LowerBy( cup->Bottom(), cup->First() ), 409, 460, cup->Height(), 716 )
		&& RateFirstCupMouth( q, 204 );
}

// ---- The second cup ----

static void NativePatternC1362( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto first = s.Arc( 1 );
	const CImageRect around = newRect2( first->Last(), Part( 307, s.Width() ), s.Height() );
	// The same area around the end of the first cup is searched in two ways, by direction and by
	// chain ends, each with a fit of its own. The first cup must be known by then.
	generator->LocalizeStartByDirection( around, -110, CFit( 716 ) );
	generator->LocalizeStartByChainEnd( around, CFit( 819 ) );
	SetCup( s, 102, Part( 358, s.Width() ) );
	generator->AcceptSingleIntersections( first, Part( 337, first->TotalLength() ), 1 );
}

static void NativePatternC1363( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	// The centre of the cup is measured from the left edge, so a cup further to the left gets the
	// smaller value; C1333 measures from the centre of the rectangle instead.
	q.ForGenerator().AtMost( RighterBy( GetMiddlePoint( cup->Rect(), 512, 512 ), q.Rect().left ), 0, 1024, q.Width() );
	// The start part is not tested when the cup ends at its bottom, as it would then contain the
	// end by construction. The final condition concerns only cups that end lower than they start:
	// with a height of 50 such a cup must be narrower than about 60.
	q.Direction( SafeSegmentAngle( { cup->First(), cup->Last() } ), -75, -60, 70, 100, 307 )
		&& q.InRange( cup->Curvature(), 102, 153, 3072, 3072, preciseDistance( cup->Tangent() ), 0, 1024 )
		&& ( DistanceBetweenPoints( cup->Bottom(), cup->Last() ) <= 0
			|| q.Test( !cup->GetStartPart( cup->Bottom() )->HasPoint( cup->Last() ) ) )
		&& q.Test( !cup->SelfCrossAtStart() )
		&& q.Test( !cup->SelfCrossAtEnd() )
		&& RateCupGaps( q )
		&& ( LowerBy( cup->Last(), cup->First() ) <= 0 || q.Test( cup->Width() < Part( 1228, cup->Height() ) ) );
}

static void NativePatternC1364( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc(), first = q.Arc( 1 );
	// The end of the first cup may not lie on the rising part of the second, except when it is
	// exactly the bottom point, where that part begins.
	q.Test( !cup->HasPoint( first->First() ) )
		&& q.Test( !cup->GetEndPart( cup->Bottom() )->HasPoint( first->Last() )
			|| cup->BottomExtremum() == first->DestPointIndex() )
		&& RateSecondCupPlace( q )
		&& q.AtMost( abs( LowerBy( first->Bottom(), cup->Bottom() ) ), 256, 409, first->Height(), 307 )
		&& RateSecondCupShape( q )
		&& ( first->DestPointIndex() != cup->SourcePointIndex()
			|| q.Test( RighterBy( min( first->Bottom().x, cup->Bottom().x ), first->Last() )
				> 2 * q.LineThickness() ) );
}

// ---- The third arc ----

static void NativePatternC1365( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// One box, centred three quarters across the second cup, serves for both the start and the
	// middle of the arc. The start is sought in it by the upward direction -90.
	const CImageRect around =
		newRect2( GetMiddlePoint( s.Arc( 2 )->Rect(), 768, 512 ), Part( 307, s.Width() ), s.Height() );
	generator->LocalizeStartByDirection( around, -90, CFit( 819 ) );
	generator->LocalizeMiddle( around );
	SetCup( s, 76, Part( 358, s.Width() ) );
	s.MakeOptional( generator );
}

static void NativePatternC1366( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// Curvature is signed, so two tests bound it from both sides: for an extent and a tangent of
	// 100 it may lie between about -10 and 120. A slight bend the wrong way therefore still
	// passes.
	q.Test( !arc->SelfCrossAtEnd() )
		&& q.Direction( TangentAngle( arc ), -70, -20, 90, 110, 0, 716 )
		&& q.Test( arc->Curvature() <= Part( 1228, TangentExtent( arc ) ) )
		&& q.Test( arc->Curvature() >= Part( -102, preciseDistance( arc->Tangent() ) ) )
		&& RateCupGaps( q );
}

static void NativePatternC1367( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateRiseIsFree( q, q.Arc( 2 ) ) && RateThirdArcPlace( q, false );
}

// ---- The tail ----

static void NativePatternC1369( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The end of the third arc can serve as a start only if that optional arc was found. The
	// search by chain ends follows in both cases, so a tail can also be found without it.
	if( s.Arc( 3 ).IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( s.Arc( 3 ) );
	}
	generator->LocalizeStartByChainEnd( s.RelativeRect( 512, 204, 1024, 1024 ) );
	generator->SetStrictness( Part( 92, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->SetClockwise();
	generator->IgnoreCircle();
	generator->DirectionStopAtEnd( 120 );
}

static void NativePatternC1370( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	// Bending the wrong way is held to a tenth of the chord, about 6 for a chord of 60, while the
	// proper curvature may reach twice the tangent extent.
	q.Test( tail->Curvature() <= Part( 2048, TangentExtent( tail ) ) )
		&& q.Test( tail->AntiCurvature() <= Part( 102, preciseDistance( tail->Chord() ) ) )
		&& RateCupGaps( q );
}

// Used when there is no third arc, so the tail must fit the second cup itself. It must start near
// that cup, not left of its bottom, and below the upper quarter of its rectangle: for a rectangle
// from 20 to 100 that means below 40. A tail that crosses itself at the end may start higher.
static bool RateTailOfSecondCup( CQualityFrame& q )
{
	const auto tail = q.Arc(), first = q.Arc( 1 ), second = q.Arc( 2 );
	const CImagePoint start = tail->First();
	return q.Test( tail->Curvature() >= Part( 153, preciseDistance( tail->Chord() ) )
			|| abs( LowerBy( second->Bottom(), tail->Bottom() ) ) > Part( 512, second->Height() ) )
		&& q.AtMost( second->DistanceTo( start ), 337, 409, second->Width() )
		&& q.Test( start.y > GetMiddlePoint( second->Rect(), 0, 256 ).y || tail->SelfCrossAtEnd() )
		&& q.Test( RighterBy( start, second->Bottom() ) >= 0 )
		&& q.Test( second->SignedDistanceToPoint( tail->Last() ) > Part( 102, tail->Rect().DiagonalLength() ) )
		&& q.Test( RighterBy( tail->Left(), first->First() ) >= 0 );
}

// Used when the third arc is present, which the caller must have checked, since that arc is read
// at once. The tail may touch the second cup only if the third arc does so too.
static bool RateTailOfThirdArc( CQualityFrame& q )
{
	const auto tail = q.Arc(), first = q.Arc( 1 ), second = q.Arc( 2 ), third = q.Arc( 3 );
	return q.Test( hasCommonPoints( second, third ) || !hasCommonPoints( tail, second ) )
		&& q.Test( third->DistanceTo( tail->First() ) < Part( 337, third->Width() ) )
		&& q.Test( DistanceBetweenPoints( third->Last(), tail->First() ) < Part( 512, third->Rect().DiagonalLength() ) )
		&& q.Test( third->SignedDistanceToPoint( tail->Right() ) >= 0 )
		&& q.Test( RighterBy( tail->Left(), first->First() ) > 0 );
}

// It is small, and is either bent or hangs below the cups.
static void NativePatternC1371( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), first = q.Arc( 1 ), third = q.Arc( 3 );
	const CImageRect cups = RectUnion( q.Arc( 2 )->Rect(), first->Rect() );
	CAny any;
	// The cups are measured in units of the tail: for a tail diagonal of 50 the limits for their
	// joint diagonal are about 20, 60, 1000 and 1000. Exactly one of the two helpers is run,
	// chosen by the presence of the third arc. Without that arc the tail must also pass a
	// linearity test at the end.
	q.InRange( cups.DiagonalLength(), 409, 1228, 20480, 20480, tail->Rect().DiagonalLength(), 0, 1024 )
		&& q.Test( !hasCommonPoints( tail, first ) )
		&& ( third.IsPresent() ? RateTailOfThirdArc( q ) : RateTailOfSecondCup( q ) )
		&& q.Test( LowerBy( tail->Right(), tail->First() ) < 2 * tail->Height() )
		&& q.Take( any, any.Test( tail->Curvature() > Part( 102, preciseDistance( tail->Chord() ) ) )
			|| ( tail->IsBareEnd( 0 )
				&& any.AtLeast( LowerBy( tail->Bottom(), cups.bottom ), 0, 204, SafeRectHeight( cups ) ) ) )
		&& ( third.IsPresent() || q.AtLeast( tail->LeftDimentionlessLinearity(), 0, 153, 307 ) );
}

// ---- The lead-in stroke ----

static void NativePatternC1372( CProgramState& state, CTypifiedObjectBase* )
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
	s.MakeOptional( generator );
}

static void NativePatternC1373( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leadIn = q.Arc();
	// Negative angles point upwards, so the stroke may head anywhere from up and to the left,
	// through the right, to steeply down on the right.
	q.Direction( TangentAngle( leadIn ), -120, -120, 60, 60, 1024, 1024 )
		&& q.Test( leadIn->Curvature() <= preciseDistance( leadIn->Tangent() ) );
}

// The whole compound: the base line runs under the higher of the two cups, within the raster frame.
static void NativePatternC1375( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Coordinates grow downwards, so the smaller bottom belongs to the higher cup. With bottoms at
	// 90 and 94 and a thickness of 6 the line is set at 93, or at 92 if the frame ends there.
	// Naming int in the second min lets its arguments differ in type.
	const int bottom = min( q.Arc( 2 )->SafeRect().bottom, q.Arc( 1 )->SafeRect().bottom );
	q.Tools()->SetBaseLine( min<int>( bottom + Round( Part( 512, q.LineThickness() ) ), q.Frame().bottom ) );
}

// Patterns 1368 and 1374 reuse 1338 and 1341 from the cups without a tail. This works because the
// cups are numbered 1 and 2 in both, and the optional or lead-in stroke is read as the current
// element.
extern const CNativePatterns Patterns = {
	{ 1359, SameAs( 1286 ) }, { 1360, NativePatternC1360 }, { 1361, NativePatternC1361 },
	{ 1362, NativePatternC1362 }, { 1363, NativePatternC1363 }, { 1364, NativePatternC1364 },
	{ 1365, NativePatternC1365 }, { 1366, NativePatternC1366 }, { 1367, NativePatternC1367 },
	{ 1368, SameAs( 1338 ) }, { 1369, NativePatternC1369 }, { 1370, NativePatternC1370 },
	{ 1371, NativePatternC1371 }, { 1372, NativePatternC1372 }, { 1373, NativePatternC1373 },
	{ 1374, SameAs( 1341 ) }, { 1375, NativePatternC1375 } };

} // namespace Native::C1359_TwoCupsWithTail
