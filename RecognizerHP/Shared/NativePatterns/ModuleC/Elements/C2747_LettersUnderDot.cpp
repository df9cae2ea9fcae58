// A stem that is followed upwards (1), a lower, a middle and an upper bar (2, 3, 4), and a dot drawn as a stroke (5).
// Then an imported letter (2) with a dot that is found before it (1) or after it (3).
#include "DotsAbove.h"
#include "RisingStemBars.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2747_LettersUnderDot {

static void NativePatternC2747( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	LocalizeRisingStem( s );
	generator->BranchingStopAtEnd();
	// The direction -150 points up to the left. Deviation, jump and trusty length are scaled by
	// the diagonal: a character of 30 by 40 px has one of 50 px, which allows a deviation of about
	// 7.5 px and jumps of about 5 px.
	generator->SetDirection( -150 );
	generator->SetLinearity( Part( 153, Diagonal( s ) ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
	generator->SetNonPrologateAngle( 75 );
	generator->SetMaxJump( Part( 102, Diagonal( s ) ) );
	generator->SetMinTrustyLength( Part( 102, Diagonal( s ) ) );
}

// A stroke that is too short is never ruled out.
static bool RateSize( CQualityFrame& q, TDistance size, int least, int best, TDistance scale )
{
	// In a character 40 px high, a stem with the limits 358 and 512 is good from 20 px on and
	// reaches the lower limit at 14 px. Below that the constant takes over, so the size can lower
	// the quality but does not end the chain.
	CAny any;
	return q.Take( any, any.AtLeast( size, least, best, scale, 307 ) || any.Constant( 296 ) );
}

static void NativePatternC2748( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.Test( IsAngleMore( stem->Angle(), -120 ) ) && RateSize( q, stem->Height(), 358, 512, q.Height() );
}

// It falls by less than the given angle; the widths are n/1024 of the character's.
static void RateBar( CQualityFrame& q, TAngle steepest, int minWidth, int width )
{
	const auto bar = q.Segment();
	// The angle is tested first and has no fallback, so a bar that is too steep fails whatever its
	// width.
	q.Test( IsAngleLess( bar->Angle(), steepest ) ) && RateSize( q, bar->Width(), minWidth, width, q.Width() );
}

static void NativePatternC2749( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	LocalizeLowerBar( s, 102 );
	SetBarOfRisingStem( s, 45, 50, 256 );
}

static void NativePatternC2750( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBar( q, 50, 307, 512 );
}

static void NativePatternC2751( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetMinWidth( Part( 51, s.Width() ) );
	// The first place is the stem itself without about the upper and lower 15% of its height,
	// which keeps the bar away from the ends of the stem. The other starts are a chain end in the
	// rows of the middle bar and, with a weaker fit, the end of the stem.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 153, 1024, 870 ), stem,
		CFit().Place( 180 ).Course( 0 ) );
	const CImageRect rows = RowsOfMiddleBar( s );
	generator->LocalizeStartByChainEnd( rows, CFit( 768 ).Place( 180 ).Course( 0 ) );
	generator->LocalizeEndByBareChainEnd( rows, CFit( 768 ).Place( 0 ).Course( 0 ) );
	generator->LocalizeStartByHypothesisEnd( stem, CFit( 512 ) );
	SetBarOfRisingStem( s, -45, 50, 256 );
}

static void NativePatternC2752( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBar( q, 30, 358, 460 );
}

static void NativePatternC2754( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	LocalizeUpperBar( s, 153 );
	// The stem is followed upwards, so its last point is its upper end, and the rows for the bar's
	// bare end are laid around that.
	generator->LocalizeEndByBareChainEnd( RowsAround( s, s.Segment( 1 )->Last(), 1024, 0 ),
		CFit( 256 ).Place( 0 ).Course( 0 ) );
	generator->BranchingStopAtEnd();
	SetBarOfRisingStem( s, 45, 40, 358 );
}

static void NativePatternC2755( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBar( q, 35, 409, 512 );
}

static void NativePatternC2757( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The dot has to reach the top 5% of the character, about 3 px of 60. Both its start and its
	// middle are looked for in this strip, so a stroke that merely runs through it can be found as
	// well.
	const CImageRect top = s.RelativeRect( 0, 0, 1024, 51 );
	generator->LocalizeStartByExtremum( top, -90, CFit() );
	generator->LocalizeMiddle( top );
	generator->SetMaxJump( Part( 51, Diagonal( s ) ) );
	generator->SetLinearity( Part( 153, Diagonal( s ) ) );
	generator->SetRelativeLinearity( Ratio( 768 ) );
	generator->SetDirection( 10 );
	generator->SetNonPrologateAngle( 120 );
	generator->SetMinTrustyLength( Part( 102, Diagonal( s ) ) );
}

// The dot stands apart from the letter, or sticks up from its upper bar.
static void NativePatternC2758( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Segment(), stem = q.Segment( 1 ), upper = q.Segment( 4 );
	// Contact with the stem or the lower and middle bars rules the dot out before the upper bar is
	// looked at. The upper bar's middle must also be lower than the start of the dot.
	if( !( q.Test( !hasCommonPoints( dot, q.Segment( 3 ) ) )
		&& q.Test( !hasCommonPoints( dot, q.Segment( 2 ) ) )
		&& q.Test( upper->GetSegment().Middle().y > dot->First().y )
		&& q.Test( !hasCommonPoints( dot, stem ) ) ) )
	{
		return;
	}
	// A dot that touches the upper bar must do so with one of its ends, on the bar's left, which
	// is the upper side of a bar drawn to the right. It must also have some length, and one end
	// has to be higher than the bar's top. A separate dot is checked for a way that links it to
	// the top of the stem.
	if( hasCommonPoints( dot, upper ) ) {
		q.Test( dot->IsTouchedByEndFromLeft( upper ) || dot->IsTouchedByStartFromLeft( upper ) )
			&& q.Test( dot->Length() > Part( 102, Diagonal( q ) ) )
			&& q.Test( upper->Top().y > min( dot->First().y, dot->Last().y ) );
	} else {
		q.Test( !q.Tools()->GetShortestWay( dot->Last(), stem->Last() )->IsDefined(), 296 );
	}
}

// ---- The dot over an imported letter ----

static CCompoundRef ImportedLetter( const CElementFrame& f )
{
	// The letter sits one level down, as the first child of the second element. Its arcs are
	// numbered within that child, so Arc( 2 ) of the letter is not Arc( 2 ) of this character.
	return f.Compound( 2 ).Compound( 0 );
}

static void LocalizeDot( const CSetupFrame& s )
{
	CPointGenerator* const generator = s.PointGenerator();
	// The limit is about 55% of the diagonal, some 27 px for a character of 30 by 40 px. The place
	// is the same for the early and the late dot.
	generator->SetMaxSize( Part( 563, Diagonal( s ) ) );
	generator->LocalizeInRect( s.Frame().TopHalf() );
}

static void NativePatternC2760( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// Finding nothing must be possible here, as the dot may still be found after the letter.
	s.PointGenerator()->SetCanCreateNullHypothesis( true );
	LocalizeDot( s );
}

// The late dot may touch the upper arcs of the letter.
static void NativePatternC2761( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	const auto letter = ImportedLetter( s );
	generator->SetCanCreateNullHypothesis( true );
	if( s.Point( 1 ).IsPresent() ) {
		generator->CleanUp();
	}
	LocalizeDot( s );
	// The letter is already found when the late dot is sought, so contact with its arcs has to be
	// allowed expressly. Arc 3 may be absent and is asked for first.
	generator->AllowTouchingWith( letter.Arc( 2 ) );
	if( letter.Arc( 3 ).IsPresent() ) {
		generator->AllowTouchingWith( letter.Arc( 3 ) );
	}
}

static void NativePatternC2762( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Constant( 512 );
}

static void NativePatternC2763( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	// The line is placed from the top of the letter's arc 2, not from the character's top, which a
	// dot may have raised. Both dots are handed over, as either may be the one that was found.
	const CImagePoint top = ImportedLetter( q ).Arc( 2 )->Top();
	PlaceBaseLineUnderDots( q, top, q.Point( 1 ), q.Point( 3 ) );
}

extern const CNativePatterns Patterns = {
	{ 2747, NativePatternC2747 }, { 2748, NativePatternC2748 }, { 2749, NativePatternC2749 },
	{ 2750, NativePatternC2750 }, { 2751, NativePatternC2751 }, { 2752, NativePatternC2752 },
	{ 2753, SameAs( 1709 ) }, { 2754, NativePatternC2754 }, { 2755, NativePatternC2755 },
	{ 2756, SameAs( 2702 ) }, { 2757, NativePatternC2757 }, { 2758, NativePatternC2758 },
	{ 2759, SameAs( 1687 ) }, { 2760, NativePatternC2760 }, { 2761, NativePatternC2761 },
	{ 2762, NativePatternC2762 }, { 2763, NativePatternC2763 } };

} // namespace Native::C2747_LettersUnderDot
