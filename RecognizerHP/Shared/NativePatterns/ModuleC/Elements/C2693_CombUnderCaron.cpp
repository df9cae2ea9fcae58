// A stem that is followed upwards (1), a lower, a middle and an upper bar (2, 3, 4), and a caron (5). Then a caron (2)
// over an imported letter (1).
#include "RisingStemBars.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2693_CombUnderCaron {

// The limits are parts of 1024 of the character's diagonal, so they scale with its size: for a
// diagonal of 200, 153 gives about 30 and 102 about 20.
static void NativePatternC2693( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	LocalizeRisingStem( s );
	generator->SetDirection( -145 );
	generator->SetLinearity( Part( 153, Diagonal( s ) ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetNonPrologateAngle( 75 );
	generator->SetMaxJump( Part( 102, Diagonal( s ) ) );
	generator->SetMinTrustyLength( Part( 153, Diagonal( s ) ) );
}

static void NativePatternC2694( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// For a character 100 high the two height bounds are 25 and 30. The angle comes first, and a
	// false result there skips the height.
	q.Test( IsAngleMore( stem->Angle(), -120 ) ) && q.AtLeast( stem->Height(), 256, 307, q.Height(), 512 );
}

// It falls by less than the given angle; the widths are n/1024 of the character's.
static void RateBar( CQualityFrame& q, TAngle steepest, int minWidth, int width )
{
	const auto bar = q.Segment();
	q.Test( IsAngleLess( bar->Angle(), steepest ) ) && q.AtLeast( bar->Width(), minWidth, width, q.Width(), 307 );
}

static void NativePatternC2695( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// 153 is also the minWidth that C2696 rates the bar against, so change the two together.
	LocalizeLowerBar( s, 153 );
	SetBarOfRisingStem( s, 45, 45, 307 );
}

static void NativePatternC2696( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBar( q, 30, 153, 307 );
}

// The start of the middle bar has three alternative places: a chain end beside the stem, a bare
// chain end in the middle rows, and the stem's own end. Their fits differ, with the stem's end at
// 512 against 768 for the rows. The stem has to be found before this runs.
static void NativePatternC2697( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// A tenth of the character's width, the same 102 that C2698 takes as its minWidth.
	generator->SetMinWidth( Part( 102, s.Width() ) );
	// The full width of the stem's rectangle, but without the top and bottom 15 percent: for a
	// stem 100 high, rows 15 to 85.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 153, 1024, 870 ), stem,
		CFit().Place( 180 ).Course( 0 ) );
	const CImageRect rows = RowsOfMiddleBar( s );
	generator->LocalizeStartByBareChainEnd( rows, CFit( 768 ).Place( 180 ).Course( 0 ) );
	generator->LocalizeEndByBareChainEnd( rows, CFit( 768 ).Place( 0 ).Course( 0 ) );
	generator->LocalizeStartByHypothesisEnd( stem, CFit( 512 ) );
	SetBarOfRisingStem( s, -45, 40, 307 );
}

static void NativePatternC2698( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The middle bar may be shorter than the others: in a character 100 wide its bounds are 10 and
	// 25, against 15 and 30 for the lower bar and 10 and 30 for the upper one.
	RateBar( q, 35, 102, 256 );
}

// Both ends of the bar lie above those of the one below it; otherwise they have the given qualities.
static bool RateBarAbove( CQualityFrame& q, const CSegmentRef& below, int startQuality, int endQuality )
{
	const auto bar = q.Linear();
	q.Height();		// the character has to have a rectangle
	// y grows downwards, so the larger y belongs to the lower point. The result is returned so
	// that callers can chain further tests to it.
	return q.Test( below->First().y > bar->First().y, startQuality )
		&& q.Test( below->Last().y > bar->Last().y, endQuality );
}

static void NativePatternC2699( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Linear();
	const auto stem = q.Segment( 1 ), lower = q.Segment( 2 );
	// A start that is not above the lower bar's start costs quality, but an end that is not above
	// its end gets 0.
	RateBarAbove( q, lower, 307, 0 )
		&& q.Test( !hasCommonPoints( lower, bar ), 307 )
		&& q.Test( stem->SignedDistanceToPoint( bar->Last() ) > -stem->SignedDistanceToPoint( bar->First() ), 296 )
		&& q.Test( lower->IsBareEnd( 0 ) || bar->IsBareEnd( 0 ), 307 );
}

static void NativePatternC2700( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	LocalizeUpperBar( s, 102 );
	SetBarOfRisingStem( s, 45, 45, 307 );
}

static void NativePatternC2701( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBar( q, 30, 102, 307 );
}

static void NativePatternC2702( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Linear();
	const auto stem = q.Segment( 1 ), middle = q.Segment( 3 );
	// Unlike the middle bar against the lower one, neither end being out of order gives 0 here;
	// both cost 296.
	RateBarAbove( q, middle, 296, 296 )
		&& q.Test( stem->DistanceTo( bar->Last() ) > stem->DistanceTo( bar->First() ), 296 )
		&& q.Test( !hasCommonPoints( bar, middle ), 296 );
}

// The caron is followed from right to left, and may cross the upper bar.
static void NativePatternC2703( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetMinLength( Part( 51, Diagonal( s ) ) );
	// The regions for start and end overlap between 256 and 768, so a small caron in the middle
	// fits both. In a character 100 wide the start lies in columns 25 to 100 and the end in 0 to
	// 75, within the top fifth.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 256, 0, 1024, 204 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 768, 204 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 51, Diagonal( s ) ) );
	generator->SetMaxJump( Part( 51, Diagonal( s ) ) );
	generator->AcceptSingleIntersections( s.Segment( 4 ), Part( 204, Diagonal( s ) ), 2 );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC2704( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto caron = q.Arc();
	CAny any;
	// A caron that misses the length bounds falls back to the constant 307. For a diagonal of 200
	// the bounds are about 30 and 40.
	q.Take( any, any.AtLeast( caron->TotalLength(), 153, 204, Diagonal( q ), 512 ) || any.Constant( 307 ) );
	// The range is centred on 180, which matches the search from right to left: 130 to 230 is the
	// inner range, and 120 and 240 are the outer limits.
	q.Take( any, any.Direction( TangentAngle( caron ), 120, 130, 230, 240, 307, 307 ) || any.Constant( 307 ) );
}

static void NativePatternC2705( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto caron = q.Arc();
	const auto upper = q.Segment( 4 );
	// The caron must not touch the stem, the middle or the lower bar. The upper bar is treated
	// more mildly, since the search accepts crossings with it: just the two end points of the
	// caron must not lie on it.
	q.Test( !caron->IsCircle() )
		&& q.Test( !hasCommonPoints( caron, q.Segment( 1 ) ) )
		&& q.Test( !hasCommonPoints( caron, q.Segment( 3 ) ) )
		&& q.Test( !hasCommonPoints( caron, q.Segment( 2 ) ) )
		&& q.Test( !upper->ContainsPoint( caron->DestPointIndex() ) )
		&& q.Test( !upper->ContainsPoint( caron->SourcePointIndex() ) );
}

static void NativePatternC2706( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 ), upper = q.Segment( 4 );
	const auto caron = q.Arc( 5 );
	// Takes the higher of the two strokes, leaving the caron out: with the upper bar's top at 20
	// and the stem's at 14, the stem gives the point. On a tie it is the upper bar.
	const CImagePoint top = upper->SafeRect().top > stem->SafeRect().top ? stem->Top() : upper->Top();
	q.PlaceUpperBaseLine( top, !hasCommonPoints( upper, caron ) && !hasCommonPoints( stem, caron ) );
}

// ---- The caron over an imported letter ----

static CCompoundRef ImportedLetter( const CElementFrame& f )
{
	// The letter sits two levels down. Taking the base frame lets both the search and the rating
	// use it.
	return f.Compound( 1 ).Compound( 0 );
}

static void NativePatternC2707( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto letter = ImportedLetter( s );
	generator->SetMaxJump( Part( 102, Diagonal( s ) ) );
	generator->SetAngleJumpCoefficient( 0 );
	generator->AcceptSingleIntersections( letter.Arc( 2 ), Part( 153, Diagonal( s ) ), 1 );
	// The letter's arc 3 is optional and has to be checked first; arc 2 is used without a check.
	if( letter.Arc( 3 ).IsPresent() ) {
		generator->AcceptSingleIntersections( letter.Arc( 3 ), Part( 153, Diagonal( s ) ), 1 );
	}
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit() );
	// Start and end share the upper half of the character, so the region can't tell them apart;
	// the end's fit is just 102, and the turning direction is set separately below.
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit( 102 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC2708( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto highest = ImportedLetter( q ).Arc( 2 );
	const CImagePoint top = highest->Top();
	// Two numberings meet here: highest is arc 2 inside the letter, while q.Arc( 2 ) is the caron
	// of this element.
	q.PlaceUpperBaseLine( top, !hasCommonPoints( highest, q.Arc( 2 ) ) );
}

// A const at namespace scope is local to its file by default, so extern is needed for others to
// link to the table. The functions are static and are reached through it by number.
extern const CNativePatterns Patterns = {
	{ 2693, NativePatternC2693 }, { 2694, NativePatternC2694 }, { 2695, NativePatternC2695 },
	{ 2696, NativePatternC2696 }, { 2697, NativePatternC2697 }, { 2698, NativePatternC2698 },
	{ 2699, NativePatternC2699 }, { 2700, NativePatternC2700 }, { 2701, NativePatternC2701 },
	{ 2702, NativePatternC2702 }, { 2703, NativePatternC2703 }, { 2704, NativePatternC2704 },
	{ 2705, NativePatternC2705 }, { 2706, NativePatternC2706 }, { 2707, NativePatternC2707 },
	{ 2708, NativePatternC2708 } };

} // namespace Native::C2693_CombUnderCaron
