// A stem (1) with an upper, a middle and a lower bar (2, 3, 4), in the lower part of the character. Then the macron
// over that letter: 1 the macron, 2 the letter as a compound, 3 the macron's hook.
#include "BarsOnStem.h"
#include "CharacterRegions.h"
#include "Macrons.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2709_BarsUnderMacron {

// The stem is sought in the lower half, which keeps the macron above out of the search. It runs
// downwards, and the later elements rely on that: they take its First as the head, where the upper
// bar starts, and its Last as the foot, where the lower bar starts.
static void NativePatternC2709( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect whole = s.Rect();
	// Looks along a horizontal line from the left side, at three quarters of the height, for the
	// first ink.
	const CContourPixel ink =
		s.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( s.Frame().LeftSide(), 768 ), 0 ) );
	// The row may hold no ink. Then the search rests on the wider regions below.
	if( ink.IsDefined() ) {
		generator->LocalizeMiddle( newRect3( ink.Point(), Part( 153, s.Height() ) ),
			CFit().Place( 180 ).Course( 100 ) );
	}
	// For a character of 100 by 100 this covers columns 0 to 50 and rows 50 to 85, with a slightly
	// lower fit of 921.
	generator->LocalizeMiddle( newRect( whole.LeftSide().Middle(), s.GetMiddlePoint( 512, 870 ) ), CFit( 921 ) );
	generator->LocalizeEndByExtremum( newRect( whole.LeftSide().Middle(), CImagePoint( whole.right, whole.bottom ) ),
		135,
		CFit().Place( 180 ).Course( 100 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->SetAngleJumpCoefficient( Ratio( 153 ) );
}

static void NativePatternC2710( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStemOfBars( q, 512, 204 );
}

// The linearity and the longest jump are n/1024 of the character's width. A bar may cross the stem once.
static void SetBarSearch( const CSetupFrame& s, int linearity, int maxJump, int endIndent )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetLinearity( Part( linearity, s.Width() ) );
	generator->SetMaxJump( Part( maxJump, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( endIndent, s.Width() ) );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

static void NativePatternC2711( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	const CImagePoint head = stem->First();
	const TDistance width = s.Width(), height = s.Height();
	// The end is sought in the right half, in a band that reaches further below the stem's head
	// than above it. With a height of 100 and the head at row 40, the band runs from row 30 to row
	// 70.
	generator->LocalizeEndByDirection( newRect4( s.GetMiddlePoint( 512, 0 ).x, head.y - Round( Part( 102, height ) ),
		s.Rect().right, head.y + Round( Part( 307, height ) ) ), 1, CFit() );
	generator->LocalizeStartByChainEnd( newRect2( head, Part( 307, width ), Part( 307, height ) ),
		CFit().Place( 180 ) );
	// The bar may start at the stem's own start as an alternative to a chain end near it.
	generator->LocalizeStartByHypothesisStart( stem );
	SetBarSearch( s, 307, 358, 40 );
}

static void NativePatternC2712( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// The two sides have different outer limits: for a bar 100 long the left one may deviate by 20
	// to 33, the right one by 20 to 25. White gaps are measured against the bar's length too, with
	// half of it as the outer limit.
	q.AtMost( bar->LeftLinearity(), 204, 337, bar->Length() )
		&& q.AtMost( bar->RightLinearity(), 204, 256, bar->Length() )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 512, bar->Length(), 204 )
		&& q.Direction( bar->Angle(), -60, -45, 45, 60 );
}

static void NativePatternC2713( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const CImagePoint start = bar->First(), head = stem->First();
	const TDistance tolerance = 2 * q.LineThickness();
	( StartsOnStemOrHasFreeEnd( bar, stem ) || q.Constant( bar->IsBareEnd( tolerance ) && bar->IsBareStart( tolerance ) ? 675 : 0 ) )
		&& q.AtMost( RighterBy( head, start ), 460, 614, bar->Width() )
		&& q.AtMost( RighterBy( start, head ), 512, 1024,
			max( Part( 1536, bar->Length() ), Part( 665, stem->Length() ) ) )
		&& q.InRange( bar->Length(), 51, 153, 2560, 3072, stem->Length() )
		&& q.AtMost( LowerBy( head, start ), 153, 716, stem->Height() )
		&& q.AtMost( LowerBy( start, head ), 204, 409, stem->Height() )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 160, 102, 204 );
}

static void NativePatternC2714( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The start is expected around the point halfway along the stem, either at a chain end or, in
	// a larger box, by direction.
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	generator->LocalizeStartByChainEnd( newRect3( middle, Part( 409, stem->Height() ) ) );
	generator->LocalizeStartByDirection( newRect3( middle, Part( 512, stem->Height() ) ), -160 );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	// The longest jump is 665, nearly twice the 358 of the other two bars.
	SetBarSearch( s, 307, 665, 51 );
}

static void NativePatternC2716( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The length is compared with the upper bar's: for an upper bar of 100, the inner range is 25
	// to 200 and the outer limits are 10 and 400.
	RateMiddleBar( q, q.Segment( 1 )->Height() )
		&& q.InRange( q.Segment()->Length(), 102, 256, 2048, 4096, q.Segment( 2 )->Length() );
}

static void NativePatternC2717( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByChainEnd( newRect2( stem->Last(), Part( 512, s.Width() ), Part( 409, stem->Height() ) ) );
	// The end belongs in the right third of the lower half.
	generator->LocalizeEndByChainEnd( Region( s, 665, 512, 1024, 1024 ) );
	SetBarSearch( s, 256, 358, 51 );
}

static void NativePatternC2719( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), upper = q.Segment( 2 ), middle = q.Segment( 3 );
	const CImagePoint start = bar->First(), end = bar->Last();
	const TDistance length = bar->Length(), height = q.Segment( 1 )->Height();
	// The gaps are taken at the ends of the bars, and are positive when the order from top to
	// bottom is upper, middle, lower.
	const TDistance upperGap = LowerBy( middle->Last(), upper->Last() ), lowerGap = LowerBy( end, middle->Last() );
	CAny any;
	RateLowerBar( q, 307 )
		&& q.Take( any,
			any.AtLeast( DistanceFromPointToLine( end, CreateImageLine( middle->First(), middle->Last() ) ), 51, 102,
				height )
			|| any.AtLeast( -DistanceFromPointToLine( middle->Last(), CreateImageLine( start, end ) ), 51, 102,
				height ) )
		&& q.InRange( DistanceBetweenPoints( upper->First(), middle->First() ), 102, 204, 4096, 7168,
			DistanceBetweenPoints( middle->First(), start ) )
		&& q.Test( upperGap > 0 && lowerGap > 0 )
		&& q.InRange( upperGap, 102, 204, 4096, 7168, lowerGap )
		&& q.InRange( length, 204, 409, 3072, 5120, upper->Length() )
		&& q.InRange( length, 204, 768, 3072, 5120, middle->Length() );
}

// ---- The macron ----

static void NativePatternC2720( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CCalligraphLinearObject* const way = FindWideWayAtTop( s );
	// There may be no way at all, and one that is 30 percent of the character's height or more is
	// not taken for a macron. Both cases fall back to the general search at the top.
	if( way != nullptr && way->Height() < Part( 307, s.Height() ) ) {
		generator->LocalizeMiddle( way->Rect() );
	} else {
		LocalizeMacronAtTop( s );
	}
	SetLateMacronSearch( s );
	generator->DirectionStopAtStart( -135 );
}

// The letter lies below the macron.
static void NativePatternC2722( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 6 );
	const auto macron = q.Segment( 1 ), stem = q.Compound().Segment( 1 ), upper = q.Compound().Segment( 2 );
	// Positive depths lie on the letter's side of the macron.
	const auto depthOf = [&]( CImagePoint point ) { return macron->SignedDistanceToPoint( point ); };
	const auto placeOf = [&]( CImagePoint point ) { return ProjectionPointToSegment( point, macron->GetSegment() ); };
	const CImagePoint head = stem->First(), start = upper->First(), end = upper->Last();
	const TDistance line = q.LineThickness();
	// The smaller reference counts, so a narrow or a low character is not asked for too much. At
	// 100 wide and 200 high it is about 40, from the height, which makes the bounds 20 and 40.
	q.AtLeast( DistanceBetweenPoints( macron->First(), end ), 512, 1024,
			min( Part( 204, q.Height() ), Part( 512, q.Width() ) ) )
		&& q.Test( depthOf( head ) >= 0 )
		&& q.Test( DistanceBetweenPoints( start, head ) <= line || depthOf( start ) + depthOf( head ) > line )
		&& q.Test( depthOf( end ) + depthOf( head ) > line, 409 )
		&& q.Test( depthOf( start ) + depthOf( end ) > line )
		&& q.InRange( min( placeOf( head ), placeOf( start ) ), -2048, -614, 614, 1126 );
}

static void NativePatternC2723( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpHookOfMacron( s, s.Segment( 1 ), 30, 102 );
}

static void NativePatternC2725( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Segment(), stem = q.Compound( 2 ).Segment( 1 ), upper = q.Compound( 2 ).Segment( 2 );
	RateHookUnderMacron( q, q.Segment( 1 ), 256 )
		&& q.Test( !hasCommonPoints( hook, upper ) || upper->ContainsPoint( hook->DestPointIndex() ) )
		&& q.Test( !hasCommonPoints( hook, stem ) || stem->SourcePointIndex() == hook->DestPointIndex() );
}

// With or without the hook. A way from the macron to the upper bar should pass the letter's corner, or the hook.
static void NativePatternC2726( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Segment(), macron = q.Segment( 1 );
	const auto stem = q.Compound( 2 ).Segment( 1 ), upper = q.Compound( 2 ).Segment( 2 );
	RateStartOfMacron( q, macron, upper );
	const TDistance line = q.LineThickness();
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( macron->Last(), upper->Last() );
	// An undefined way passes. The presence of the hook has to be checked before its ends are
	// used, and both ends must be near the way, whereas for the letter's corner one of the two
	// strokes is enough.
	q.Test( !way->IsDefined() || way->DistanceTo( stem->First() ) <= line || way->DistanceTo( upper->First() ) <= line
		|| ( hook.IsPresent() && way->DistanceTo( hook->First() ) < line && way->DistanceTo( hook->Last() ) < line ),
		512 );
	const CImageRect mark = macron->SafeRect();
	// The left edge of the mark includes the hook when there is one.
	const int left = hook.IsPresent() ? min( mark.left, hook->SafeRect().left ) : mark.left;
	// The letter may stick out beyond the mark on either side: in a character 100 wide, 50 is
	// within the bounds and 75 is the outer limit.
	q.AtLeast( RighterBy( stem->First(), left ), -768, -512, q.Width() )
		&& q.AtLeast( RighterBy( mark.right, upper->Last() ), -768, -512, q.Width() );
}

static void NativePatternC2727( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto stem = q.Compound( 2 ).Segment( 1 ), upper = q.Compound( 2 ).Segment( 2 ), hook = q.Segment( 3 );
	const auto meetsLetter = [&]( const CSegmentRef& stroke ) {
		return hasCommonPoints( upper, stroke ) || hasCommonPoints( stem, stroke );
	};
	// As the smaller top is the higher one, this takes the point from the higher of the two
	// strokes, so the macron has no part in it.
	const CImagePoint top = upper->SafeRect().top > stem->SafeRect().top ? stem->Top() : upper->Top();
	// The flag is true if the macron does not touch the letter and the hook, where present, does
	// not either.
	q.PlaceUpperBaseLine( top, !meetsLetter( q.Segment( 1 ) ) && !( hook.IsPresent() && meetsLetter( hook ) ) );
}

// SameAs gives a number the pattern of another one. The numbers from 3782 on repeat patterns of
// this table, so a change to C2709, for example, also changes 3782; C2711 and C2719 have no such
// second number here. 2715, 2718, 2721 and 2724 refer to numbers outside this table.
extern const CNativePatterns Patterns = {
	{ 2709, NativePatternC2709 }, { 2710, NativePatternC2710 }, { 2711, NativePatternC2711 },
	{ 2712, NativePatternC2712 }, { 2713, NativePatternC2713 }, { 2714, NativePatternC2714 },
	{ 2715, SameAs( 392 ) }, { 2716, NativePatternC2716 }, { 2717, NativePatternC2717 },
	{ 2718, SameAs( 395 ) }, { 2719, NativePatternC2719 }, { 2720, NativePatternC2720 },
	{ 2721, SameAs( 2615 ) }, { 2722, NativePatternC2722 }, { 2723, NativePatternC2723 },
	{ 2724, SameAs( 2550 ) }, { 2725, NativePatternC2725 }, { 2726, NativePatternC2726 },
	{ 2727, NativePatternC2727 }, { 3782, SameAs( 2709 ) }, { 3783, SameAs( 2710 ) }, { 3785, SameAs( 2712 ) },
	{ 3786, SameAs( 2713 ) }, { 3787, SameAs( 2714 ) }, { 3789, SameAs( 2716 ) }, { 3790, SameAs( 2717 ) } };

} // namespace Native::C2709_BarsUnderMacron
