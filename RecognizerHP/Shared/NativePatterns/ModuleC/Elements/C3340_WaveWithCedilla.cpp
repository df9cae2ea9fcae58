// A wave traced downwards, its upper bowl (1) and then its lower one (2), with a cedilla (3) traced from below.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C3340_WaveWithCedilla {

// Traces the three strokes of a wave one after another and rates each one, first by itself and
// then, from the second stroke on, against the strokes before it. A setup function tells the
// generator where an arc may lie and which way it turns; the rating functions after it judge the
// result. Later stages fetch earlier strokes by number, so the upper bowl must exist before the
// lower one, and the lower one before the cedilla. A rating is a chain of && that ends at its
// first failing test.
static void NativePatternC3340( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Just the middle is localized, in the left nine tenths and top three tenths of the character.
	// Where the ends fall comes out of the tracing, and C3341 checks it.
	generator->LocalizeMiddleByDirection( Region( s, 0, 0, 921, 307 ), -150, CFit().ShortChain( 102 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 204, s.Height() ) );
}

static void NativePatternC3341( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// HigherBy with negative limits measures how far the bowl starts below the character's top: at
	// a height of 400 the limits are about 100 and 40 below. The bowl's end must lie deep under
	// its top, about 70 to 90 for a bowl 100 high.
	if( !( q.AtLeast( HigherBy( bowl->Extremum( -90 ), q.Rect().top ), -256, -102, q.Height() )
		&& q.AtLeast( LowerBy( bowl->Last(), bowl->Extremum( -90 ) ), 716, 921, bowl->Height() )
		&& q.AtLeast( HigherBy( bowl->Extremum( 180 ), q.GetMiddlePoint( 0, 512 ) ), 0, 102, q.Height() ) ) )
	{
		return;
	}

	CCalligraphArc* const last = bowl->GetPartFromEndByLinearity( 0, 0 );
	// A missing or zero-length tail has no angle, so the direction tests let it pass. For a circle
	// the tail's range is narrower: 0 degrees suits the first test but not the second.
	const bool hasLast = last->IsDefined() && last->TotalLength() > 0;
	( !hasLast || q.Direction( TangentAngle( last ), -30, 0, 80, 100 ) )
		&& ( bowl->IsCircle()
			? ( !hasLast || q.Direction( TangentAngle( last ), 5, 20, 70, 100 ) )
				&& q.Direction( SafeSegmentAngle( bowl->Chord() ), -180, -170, -100, -90 )
			: q.AtLeast( bowl->RightDimentionlessLinearity(), 0, 102, 512 ) && q.Test( !bowl->HasEndCurl() ) )
		&& q.InRange( bowl->Height(), 102, 204, 819, 921, q.Height() );
}

static void NativePatternC3342( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto upper = s.Arc( 1 );
	generator->LocalizeStartByHypothesisEnd( upper );
	// A bare chain end near the upper bowl's end may start this bowl too, so the two need not
	// touch. C3344 grades the gap between half and one and a half thicknesses.
	generator->LocalizeStartByBareChainEnd( newRect3( upper->Last(), 2 * ThicknessInFrame( s ) ),
		CFit( 819 ).ShortChain( 512 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC3343( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.Direction( TangentAngle( bowl ), 90, 110, 180, 260 )
		&& q.AtMost( bowl->EndCurlLength(), 0, 204, bowl->TotalLength() );
}

static void NativePatternC3344( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	// The tip is what follows the bowl's lower left. It has to stay clear of the upper bowl and
	// below its middle, or the wave would close into a loop.
	CCalligraphArc* const tip = lower->GetEndPart( lower->Extremum( 140 ) );
	q.Test( !hasCommonPoints( upper, tip ) )
		&& q.AtLeast( upper->DistanceTo( tip->Extremum( -90 ) ), 0, 204,
			SafeRectHeight( RectUnion( lower->Rect(), upper->Rect() ) ), 716 )
		&& q.AtMost( DistanceBetweenPoints( upper->Last(), lower->First() ), 512, 1536, ThicknessInFrame( q ) )
		&& q.InRange( lower->Height(), 0, 102, 1536, 3072, upper->Height(), 512 )
		&& q.AtLeast( LowerBy( tip->Extremum( -90 ), GetMiddlePoint( upper->Rect(), 0, 512 ) ), 0, 204,
			upper->Height() )
		&& q.AtLeast( lower->Width(), 307, 512, upper->Width(), 512 );
}

static void NativePatternC3345( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto lower = s.Arc( 2 );
	// All of the character under the lower bowl's lowest point, over its full width.
	const CImageRect below = newRect( CImagePoint( s.Rect().left, lower->Extremum( 90 ).y ),
		s.GetMiddlePoint( 1024, 1024 ) );
	generator->LocalizeStartByExtremum( below, 100, CFit() );
	generator->LocalizeStartByChainEnd( below );
	generator->SetClockwise();
	generator->IgnoreCircle();
	generator->SetStrictness( Part( 337, s.Width() ) );
	generator->SetWrongArcsAbility();
	// Traced upwards, the cedilla may run into the lower bowl, so one crossing is accepted; C3347
	// rejects two.
	generator->AcceptSingleIntersections( lower, Part( 204, lower->Width() ), 1 );
}

static void NativePatternC3346( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cedilla = q.Arc();
	// The tangent is reversed to read the upward trace as a downward one: -100 becomes 80, inside
	// the range.
	q.AtLeast( cedilla->TotalLength(), 0, 1228, q.LineThickness() )
		&& q.Test( cedilla->IsBareStart( 0 ), 512 )
		&& q.Direction( SafeSegmentAngle( -cedilla->Tangent() ), 0, 30, 130, 170 )
		&& q.AtMost( cedilla->LeftDimentionlessLinearity(), 307, 1024 );
}

// Of a cedilla that meets the lower bowl not much lies beyond it; one that runs along it ends on its inner side.
static bool RateCedillaThroughBowl( CQualityFrame& q )
{
	const auto cedilla = q.Linear();
	const auto lower = q.Arc( 2 );
	CCalligraphLinearObject* const common = commonPart( lower, cedilla );
	if( common->IsDefined() ) {
		const CImagePoint centre = SafeRectCenter( common->Rect() );
		// With the cedilla's start 20 from the centre of the shared stretch, its end is graded
		// between 30 and 100 away.
		if( !q.AtMost( DistanceBetweenPoints( cedilla->Last(), centre ), 1536, 5120,
			DistanceBetweenPoints( cedilla->First(), centre ), 307 ) )
		{
			return false;
		}
	}
	const TDistance line = q.LineThickness();
	// The length is tested first, so a common part is asked for its ends just when it exists, and
	// the ends must differ to give a line.
	return !( commonPartLength( lower, cedilla ) > Part( 307, line )
			&& preciseDistance( { common->First(), common->Last() } ) > 0 )
		|| q.Test( DistanceFromPointToLine( cedilla->Last(), CreateImageLine( common->First(), common->Last() ) )
			> Part( 102, line ) );
}

static void NativePatternC3347( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cedilla = q.Linear();
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	// Depth below the bowl can't reject the cedilla, as the constant takes over when the range
	// fails.
	CAny any;
	q.Test( !hasCommonPoints( upper, cedilla ) )
		&& q.Test( numberOfIntersections( lower, cedilla ) < 2 )
		&& RateCedillaThroughBowl( q )
		&& q.AtLeast( LefterBy( cedilla->Last(), lower->SafeRect().right ), 0, 204, lower->Width(), 512 )
		&& q.Take( any, any.InRange( HigherBy( lower->Extremum( 90 ), q.Rect().bottom ), 102, 307, 1433, 3072,
			cedilla->TotalLength(), 716, 716 ) || any.Constant( 307 ) )
		&& q.AtMost( cedilla->TotalLength(), 512, 1536, SafeRectHeight( RectUnion( upper->Rect(), lower->Rect() ) ),
			614 )
		&& q.AtLeast( cedilla->TotalLength(), 512, 2048, ThicknessInFrame( q ) );
}

// A namespace-scope const is local to its file unless declared extern.
extern const CNativePatterns Patterns = {
	{ 3340, NativePatternC3340 }, { 3341, NativePatternC3341 }, { 3342, NativePatternC3342 },
	{ 3343, NativePatternC3343 }, { 3344, NativePatternC3344 }, { 3345, NativePatternC3345 },
	{ 3346, NativePatternC3346 }, { 3347, NativePatternC3347 } };

} // namespace Native::C3340_WaveWithCedilla
