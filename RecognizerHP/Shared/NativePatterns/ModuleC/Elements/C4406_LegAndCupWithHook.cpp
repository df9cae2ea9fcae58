// A right leg (1) with a cup (2) on its left and a hook (3) below. A curl (4) may lead into the cup, and a stroke that
// goes down from the leg (5) costs. Variables: 0 the leg down to its bottom, 2 the rectangle of leg and cup, 3 the
// thickness of a line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4406_LegAndCupWithHook {

// The leg. A tall way down the right side tells its end.
static void NativePatternC4406( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Directions are degrees with 90 pointing down, so 0 asks for the rightmost point of the upper
	// part, and -45 below for the one farthest to the upper right.
	const auto top = s.Tools()->VectorExtremumInRect( s.RelativeRect( 409, 0, 1024, 358 ), 0 );
	const auto foot = s.Tools()->VectorExtremumInRect( s.RelativeRect( 512, 409, 1024, 1024 ), -45 );
	if( top != NOT_FOUND && foot != NOT_FOUND ) {
		const auto way = s.Tools()->GetShortestWay( s.At( top ), s.At( foot ) );
		// Shares are parts of 1024: in a character 100 high the way must be about 40 high or more
		// and begin less than 25 below the top. It must also be nearly straight on its right side
		// or end farther right than it began.
		if( way->IsDefined() && way->Height() >= Part( 409, s.Height() )
			&& LowerBy( way->Top(), s.Rect().top ) < Part( 256, s.Height() )
			&& ( way->RightDimentionlessLinearity() < Ratio( 102 ) || s.At( foot ).x > s.At( top ).x ) )
		{
			generator->DefineLocalizationEndPoint( way->DestPointIndex() );
		}
	}
	// Both regions are given in every case, also when the way above was missing or turned down.
	generator->LocalizeStartByExtremum( s.RelativeRect( 409, 0, 1024, 358 ), -30, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 409, 409, 1024, 1024 ), -30, CFit() );
	generator->SetMinHeight( Part( 409, s.Height() ) );
	generator->SetMinWidth( Part( 307, s.Width() ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->IgnoreCircle();
}

// The first test is so wide that only an arc without length fails it.
static void NativePatternC4407( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Arc();
	// With length 0 the limit is 0, and no distance is less than that. Strictness is rated only
	// for a leg that hardly bends back, by less than about a tenth of its tangent extent; the bend
	// itself is rated in the compound.
	q.Test( DistanceBetweenPoints( leg->Top(), leg->First() ) < Part( 11161, leg->TotalLength() ) )
		&& q.Direction( TangentAngle( leg ), -70, -61, 135, 150 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 337, leg->TotalLength(), 204 )
		&& ( leg->AntiCurvature() >= Part( 102, TangentExtent( leg ) )
			|| q.AtMost( leg->MaxStrictness(), 204, 409, RectDiagonalOf( leg ) ) )
		&& q.Test( !leg->SelfCrossAtEnd() && !leg->SelfCrossAtStart() );
}

static void NativePatternC4408( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Arc(), fall = q.Vars().Arc( 0 );
	CAny any;
	// Stored before the first test, so that variable 3 holds the thickness even if this leg then
	// fails.
	q.Vars().Set( 3, q.LineThickness() );
	// One bound on the bend is enough: the second, against the thickness of a line, is tried only
	// when the first is not met. A leg with an end curl is measured to the top of the curl, one
	// without to the end of its tangent.
	q.Take( any, any.AtMost( leg->AntiCurvature(), 184, 256, TangentExtent( leg ), 204 )
		|| any.AtMost( leg->AntiCurvature(), 512, 1024, q.LineThickness(), 204 ) )
		&& q.Vars().SetArc( 0, leg->GetStartPart( leg->Bottom() ) )
		&& q.AtLeast( LowerBy( leg->HasEndCurl() ? leg->EndCurl()->Top() : leg->Tangent().GetDest(), fall->Top() ),
			-1024, -921, leg->Height() )
		&& q.AtMost( RectDiagonalOf( leg->GetStartPart( leg->Top() ) ), 1024, 1536, RectDiagonalOf( leg ), 409 );
}

// The cup.
static void NativePatternC4409( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 307 ), -90 );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetCounterClockwise();
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->IgnoreCircle();
}

static void NativePatternC4410( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	// A cup 50 wide has to end more than about 15 to the right of its leftmost point, which rules
	// out a stroke that merely runs down. A start curl is not needed, but one that is there must
	// be shorter than a quarter of the width.
	q.Test( RighterBy( cup->Last(), cup->Left() ) > Part( 307, cup->Width() ) )
		&& q.AtMost( cup->MaxStrictness(), 184, 256, RectDiagonalOf( cup ) )
		&& q.AtMost( cup->WhiteSegmentsLength(), 0, 460, cup->TotalLength(), 204 )
		&& ( !cup->HasStartCurl() || q.Test( cup->StartCurl()->TotalLength() < Part( 256, cup->Width() ) ) )
		&& q.Direction( TangentAngle( cup ), -15, 0, 120, 135 );
}

static void NativePatternC4411( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Linear();
	const auto leg = q.Arc( 1 );
	const CImageRect letter = RectUnion( cup->Rect(), leg->Rect() );
	// The rectangle is stored once the cup proves near enough, before the shape of the whole is
	// tested. That shape must be less than 3.8 times as high as wide, so one 20 wide has to stay
	// under 76.
	q.Test( distanceBetweenHypotheses( cup, leg ) < cup->TotalLength() )
		&& q.Vars().Set( 2, letter )
		&& q.Test( SafeRectHeight( letter ) < Part( 3891, SafeRectWidth( letter ) ) )
		&& q.AtMost( SafeSegmentHeight( { cup->Top(), leg->Top() } ), 512, 819, SafeRectHeight( letter ) );
}

// The hook.
static void NativePatternC4412( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 614, 1024, 1024 ), 90, CFit() );
	// The leg must be found before the hook, since its height is the limit here.
	generator->SetMaxHeight( s.Arc( 1 )->Height() );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
}

static void NativePatternC4413( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), leg = q.Arc( 1 ), cup = q.Arc( 2 );
	// The limits grow with the hook: one 10 high must lie less than 60 from the leg and begin less
	// than 20 from the leg's end, and one of height 0 fails. A circle is excused from the bound on
	// width.
	q.Test( hook->IsCircle() || hook->Width() < 2 * leg->Width() )
		&& q.Test( !hasCommonPoints( cup, hook ) )
		&& q.Test( distanceBetweenHypotheses( hook, leg ) < 6 * hook->Height() )
		&& q.Test( DistanceBetweenPoints( leg->Last(), hook->First() ) < 2 * hook->Height() );
}

// The curl.
static void NativePatternC4414( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 204, 512, 716 ), 180 );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetClockwise();
	generator->IgnoreCircle();
	// The curl is optional, so a character without one must still be able to match.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC4415( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( TangentAngle( q.Arc() ), -120, -90, -20, 10 );
}

static void NativePatternC4416( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Linear();
	const auto leg = q.Arc( 1 ), hook = q.Arc( 3 );
	// Only the leg and the hook must stay clear of the curl; contact with the cup is not tested,
	// because the curl may lead into it.
	q.Test( curl->Height() < leg->Height() && !hasCommonPoints( leg, curl ) && !hasCommonPoints( curl, hook ) );
}

// The stroke that costs.
static void NativePatternC4417( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByHypothesisChainEnd( s.RelativeRect( 0, 307, 512, 1024 ), s.Arc( 1 ), CFit() );
	generator->SetDirection( 100 );
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetPenalizing();
}

// Each function is reached through its number here; 4418 has none of its own and takes over
// pattern 212.
extern const CNativePatterns Patterns = {
	{ 4406, NativePatternC4406 }, { 4407, NativePatternC4407 }, { 4408, NativePatternC4408 },
	{ 4409, NativePatternC4409 }, { 4410, NativePatternC4410 }, { 4411, NativePatternC4411 },
	{ 4412, NativePatternC4412 }, { 4413, NativePatternC4413 }, { 4414, NativePatternC4414 },
	{ 4415, NativePatternC4415 }, { 4416, NativePatternC4416 }, { 4417, NativePatternC4417 },
	{ 4418, SameAs( 212 ) } };

} // namespace Native::C4406_LegAndCupWithHook
