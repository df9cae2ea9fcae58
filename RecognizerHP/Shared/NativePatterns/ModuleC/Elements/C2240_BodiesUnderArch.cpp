// Two patterns under a small arch: a pair of legs (1 and 2) with hooks (3 and 4), and a bowl (1) with a hood (2) and a
// tail (3). Most of their elements are those of the same bodies under other marks. Variables: 9 the rectangle of the
// body; 16 the line between the starts of its two main elements; 17 the thickness of the lines.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C2240_BodiesUnderArch {

static void NativePatternC2240( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 0, 614, 512, 1024 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 307, 512, 1024 ) );
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 120 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC2242( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->RemoveImageLockForLocalizationOnly( left );
	generator->LocalizeMiddle( Region( s, 256, 204, 1024, 1024 ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->AcceptSingleIntersections( left, Part( 614, left->Length() ), 1 );
	generator->SetDirection( 60 );
}

static void NativePatternC2259( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetClockwise();
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 204 ) );
	generator->SetStrictness( Part( 153, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 512, s.Width() ) );
	s.MakeOptional( generator );
}

// The arch has few gaps, and is neither flat nor narrow.
static bool RateShapeOfArch( CQualityFrame& q )
{
	const auto arch = q.Arc();
	const TDistance white = arch->WhiteSegmentsLength();
	const auto bulge = [&] {
		const CImageSegment chord = arch->Chord();
		return arch->Extent( NormalizeAngle( SafeSegmentAngle( chord ) + 90 ) ) / preciseDistance( chord );
	};
	return q.Test( white < Part( 512, arch->TotalLength() ) )
		&& ( white == 0 || ( q.Constant( 921 )
			&& q.Test( arch->MaxJumpLength() < arch->Extent( SafeSegmentAngle( arch->MaxJump() ) ), 512 ) ) )
		&& q.AtMost( white, 0, 768, q.Rect().DiagonalLength() )
		&& q.InRange( bulge(), 204, 307, 1843, 3072 );
}

static void NativePatternC2260( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfArch( q );
}

// Leaves variables 9, 16 and 17.
static bool RateSizeAndLevelOfArch( CQualityFrame& q, CCalligraphLinearObject* left, CCalligraphLinearObject* right )
{
	const auto arch = q.Linear();
	const auto vars = q.Vars();
	const CImageRect body = RectUnion( left->Rect(), right->Rect() );
	vars.Set( 9, body );
	vars.Set( 16, CImageSegment{ left->First(), right->First() } );
	vars.Set( 17, q.Tools()->LineThicknessInRect( q.Frame() ) );
	return q.InRange( arch->Rect().DiagonalLength(), 102, 194, 716, 1024, body.DiagonalLength() )
		&& q.InRange( LowerBy( GetMiddlePoint( vars.Span( 16 ), 512 ), arch->Bottom() ), -409, -256, 1853, 2560,
			max( SafeRectWidth( body ), SafeRectHeight( body ) ) );
}

// How far the centre of the arch lies right of that of the body.
static TDistance ShiftOfArch( const CQualityFrame& q )
{
	return RighterBy( SafeRectCenter( q.Linear()->Rect() ), SafeRectCenter( q.Vars().Rect( 9 ) ) );
}

static bool RateShiftToRight( CMemberships& m, const CQualityFrame& q )
{
	const CImageRect body = q.Vars().Rect( 9 );
	const int rightmost = body.right + Round( max( Part( 819, SafeRectHeight( body ) ), SafeRectWidth( body ) ) );
	return m.AtMost( ShiftOfArch( q ), 768, 1024, RighterBy( rightmost, SafeRectCenter( body ) ) );
}

static bool IsMoreThanBlot( const CQualityFrame& q )
{
	return q.Linear()->Rect().DiagonalLength() >= Part( 1536, q.Vars().Distance( 17 ) );
}

// Each contact costs, and two cost once more. The height rated against itself is a constant, and 1 without height.
static bool RateContactsOfArch( CQualityFrame& q, CCalligraphArc* a, CCalligraphArc* b )
{
	const bool onA = hasCommonPoints( a, q.Linear() ), onB = hasCommonPoints( b, q.Linear() );
	const auto pay = [&]( int from ) { return q.AtMost( q.Height(), from, 1228, q.Height() ); };
	return ( !onA || pay( 921 ) ) && ( !onB || pay( 921 ) ) && ( !( onA && onB ) || pay( 716 ) );
}

static void NativePatternC2261( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Linear();
	const auto leftHook = q.Arc( 3 ), rightHook = q.Arc( 4 );
	RateSizeAndLevelOfArch( q, q.Segment( 1 ), q.Segment( 2 ) )
		&& RateShiftToRight( q, q )
		&& leftHook.IsPresent() && rightHook.IsPresent()
		&& q.Test( !( hasCommonPoints( leftHook, arch ) || hasCommonPoints( rightHook, arch ) ) || IsMoreThanBlot( q ) )
		&& RateContactsOfArch( q, leftHook, rightHook );
}

// The whole. The upper base line lies on the legs, or on the arc over their heads (6).
static void NativePatternC2262( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto right = q.Segment( 2 );
	const auto cap = q.Arc( 6 );
	CImagePoint top = q.Segment( 1 )->Top();
	if( top.y > right->SafeRect().top ) {
		top = right->Top();
	}
	if( cap.IsPresent() && top.y > cap->SafeRect().top ) {
		top = cap->Top();
	}
	q.PlaceUpperBaseLine( top, true );
}

// The hood may run along the bowl.
static void NativePatternC2265( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	generator->RemoveImageLock( bowl );
	generator->AddImageLockForLocalizationOnly( bowl );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 501, 665 ), CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 215, 307, 716, 665 ), CFit( 512 ) );
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->SetClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
	generator->DirectionStopAtEnd( 45 );
	generator->SetMaxJump( Part( 143, s.Width() ) );
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2269( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Linear();
	const auto bowl = q.Arc( 1 ), hood = q.Arc( 2 );
	q.AtLeast( RighterBy( tail->Extremum( 177 ), SafeRectCenter( bowl->Rect() ) ), 0, 204, bowl->Width(), 102 )
		&& q.AtLeast( LowerBy( tail->Last(), bowl->SafeRect().top ), 0, 512, bowl->Height() )
		&& q.AtLeast( bowl->DistanceTo( tail->Last() ), 512, 1536, q.LineThickness(), 921 )
		&& hood.IsPresent()
		&& q.Test( tail->HasPoint( hood->Last() ) )
		&& q.Test( hood->HasPoint( tail->First() ) )
		&& q.Test( !hood->HasPoint( tail->Last() ) )
		&& q.AtMost( tail->Width(), 716, 2560, bowl->Width(), 512 )
		&& q.Test( numberOfIntersections( hood, tail ) <= 1 );
}

// The bowl should have a hood or a tail.
static void NativePatternC2270( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Test( q.Arc( 2 ).IsPresent() || q.Linear().IsPresent(), 512 );
}

static void NativePatternC2272( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	RateShapeOfArch( q )
		&& q.AtMost( DistanceBetweenPoints( arch->First(), arch->Last() ), 614, 716, arch->TotalLength() )
		&& q.AtMost( arch->MaxStrictness(), 102, 204, q.Width(), 307 );
}

// The arch is placed only over a bowl that has both a hood and a tail.
static void NativePatternC2273( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc( 1 ), hood = q.Arc( 2 ), tail = q.Arc( 3 );
	if( !( tail.IsPresent() && hood.IsPresent() && RateSizeAndLevelOfArch( q, bowl, tail ) ) ) {
		return;
	}
	const CImageRect body = q.Vars().Rect( 9 );
	CAll all;
	q.Take( all, RateShiftToRight( all, q )
			&& all.AtMost( -ShiftOfArch( q ), 768, 1024,
				RighterBy( SafeRectCenter( body ), body.left ) + bowl->Width() ) )
		&& q.Test( IsMoreThanBlot( q ) )
		&& RateContactsOfArch( q, bowl, hood );
}

extern const CNativePatterns Patterns = {
	{ 2240, NativePatternC2240 }, { 2241, SameAs( 1525 ) }, { 2242, NativePatternC2242 }, { 2243, SameAs( 1527 ) },
	{ 2244, SameAs( 1528 ) }, { 2245, SameAs( 1529 ) }, { 2246, SameAs( 1530 ) }, { 2247, SameAs( 1531 ) },
	{ 2248, SameAs( 1532 ) }, { 2249, SameAs( 1533 ) }, { 2250, SameAs( 1534 ) }, { 2251, SameAs( 1535 ) },
	{ 2252, SameAs( 1536 ) }, { 2253, SameAs( 1537 ) }, { 2254, SameAs( 1538 ) }, { 2255, SameAs( 1539 ) },
	{ 2256, SameAs( 1540 ) }, { 2257, SameAs( 1541 ) }, { 2258, SameAs( 1542 ) }, { 2259, NativePatternC2259 },
	{ 2260, NativePatternC2260 }, { 2261, NativePatternC2261 }, { 2262, NativePatternC2262 },
	{ 2263, SameAs( 1547 ) }, { 2264, SameAs( 1548 ) }, { 2265, NativePatternC2265 }, { 2266, SameAs( 1550 ) },
	{ 2267, SameAs( 1551 ) }, { 2268, SameAs( 1552 ) }, { 2269, NativePatternC2269 }, { 2270, NativePatternC2270 },
	{ 2271, NativePatternC2259 }, { 2272, NativePatternC2272 }, { 2273, NativePatternC2273 } };

} // namespace Native::C2240_BodiesUnderArch
