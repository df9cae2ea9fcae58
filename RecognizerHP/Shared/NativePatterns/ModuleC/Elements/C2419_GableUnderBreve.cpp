// A left and a right leg (1, 2) with a bar between them, an arch that may join their heads (6), and a breve (8).
#include "BreveArcs.h"
#include "CharacterRegions.h"
#include "SlantedLegs.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2419_GableUnderBreve {

// Rates and sets up the strokes of one letter: two legs, a bar between them, an arch that may join
// the legs' heads, and a breve above. Setup functions aim the generators at where the bar and the
// breve may lie; rating functions then judge an element, some on its own shape and some against
// elements read by index. Ratings are mostly && chains, so the first false result skips everything
// after it, and later checks lean on what earlier ones established. The closing table ties pattern
// numbers to these functions or to patterns reused under other numbers.
static void NativePatternC2421( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	const TDistance height = q.Height();
	CAny any;
	// These two generator ratings stand outside the chain below, so they run even when the foot of
	// the leg is then turned down.
	q.ForGenerator().AtLeast( leg->Height(), 204, 512, height );
	const CImagePoint corner = q.At( q.Tools()->VectorExtremumInRect( Band( q, 614, 1024 ), 135 ) );
	// The constant is used only when the comparison of the leg's end with the corner returns
	// false, so Take still gets an alternative for a foot that ends too high.
	q.ForGenerator().Take( any, any.AtMost( HigherBy( leg->Last(), corner ), 102, 512, height )
		|| any.Constant( 512 ) );
	// The contour count decides how strict the height check is. With one contour or none the
	// earlier limits of 204 and 512 are enough; with more, the leg must also pass the stiffer pair
	// of 307 and 768.
	RateFootOfLeftLeg( q )
		&& q.Test( leg->Height() > Part( 204, height ) )
		&& ( q.Tools()->NumberOfContours( Px( 1 ) ) <= 1
			|| q.ForGenerator().AtLeast( leg->Height(), 307, 768, height ) )
		&& q.ForGenerator().AtMost( leg->WhiteSegmentsLength(), 0, 512, leg->Length() )
		&& RateCourseOfLeftLeg( q );
}

// Works like the left leg's rating but measures length, not height, against the letter's height. A
// leg that runs 30 across and 40 down counts as 50 here, where its height would count as 40, so
// the same 204 is easier for a slanted leg to pass.
static void NativePatternC2424( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	RateFootOfRightLeg( q )
		&& q.Test( leg->Length() > Part( 204, q.Height() ) )
		&& q.ForGenerator().AtMost( leg->WhiteSegmentsLength(), 0, 512, leg->Length() )
		&& RateCourseOfRightLeg( q );
}

// The bar may cross both legs.
static void NativePatternC2426( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	// The bar's middle is tied both to the box around the two legs and to a region built on the
	// middle of the left leg, while its end is tied to the right leg's box. The legs must
	// therefore be found before this setup runs.
	generator->LocalizeMiddle( RectUnion( left->Rect(), right->Rect() ) );
	generator->LocalizeMiddle( newRect2( left->GetMiddlePoint( Ratio( 512 ) ), s.Width(),
		Part( 512, left->Height() ) ) );
	generator->LocalizeEndByChainEnd( right->Rect() );
	// Each leg gets a lock for localization here and leave for blocked jumps below. Keep the two
	// legs alike in both places, since the bar may meet either one.
	generator->AddImageLockForLocalizationOnly( left );
	generator->AddImageLockForLocalizationOnly( right );
	SetBarAcrossLegs( s, left, right, s.Width() );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->AllowBlockedJump( left, true );
	generator->AllowBlockedJump( right, true );
	s.MakeOptional( generator );
}

// Rates the bar by the signed distances of its two ends from both legs. A bar that passes through
// the head of either leg is dropped before anything is measured.
static void NativePatternC2428( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	if( !( q.Test( !bar->HasPoint( left->First() ) ) && q.Test( !bar->HasPoint( right->First() ) ) ) ) {
		return;
	}

	// The largest of three measures of how far apart the legs stand. It is the scale for the bar
	// below, so a value of zero or less, possible only when none of the three is positive, goes to
	// the rating for crossed legs instead.
	const TDistance spread = max( RighterBy( right->Right(), left->Left() ),
		DistanceFromPointToLine( right->Last(), left->GetLine() ),
		DistanceFromPointToLine( left->Last(), right->GetLine() ) );
	const TDistance startToLeft = left->SignedDistanceToPoint( bar->First() );
	const TDistance startToRight = right->SignedDistanceToPoint( bar->First() );
	const TDistance endToLeft = left->SignedDistanceToPoint( bar->Last() );
	const TDistance endToRight = right->SignedDistanceToPoint( bar->Last() );
	// Since y grows downwards, max picks the lower head. With heads at 10 and 14 and the bar's
	// middle at 40, the depth is 26, not 30.
	const TDistance depth = LowerBy( bar->GetMiddlePoint( Ratio( 512 ) ), max( left->First().y, right->First().y ) );
	// The first two tests must stay in front: they make startToRight and -endToLeft positive, and
	// both serve as scales further on. An overshoot is weighed against the reach on the other
	// side, so startToLeft of 10 with endToLeft of -40 is rated as 10 against 40. Depth is scaled
	// by the taller leg when the legs touch, and by the earlier elements, with lower limits, when
	// they do not.
	if( q.Test( startToRight > 0 )
		&& q.Test( endToLeft < 0 )
		&& ( startToLeft <= 0 || q.AtMost( startToLeft, 1024, 3072, -endToLeft ) )
		&& ( endToRight >= 0 || q.AtMost( -endToRight, 2048, 4096, startToRight ) )
		&& ( spread <= 0 ? RateBarOfCrossedLegs( q, left, right )
			: q.InRange( startToLeft, -768, -409, 768, 1536, spread )
				&& q.AtLeast( startToRight, 102, 204, spread )
				&& q.AtMost( bar->Length(), 1228, 3072, spread, 307 )
				&& q.InRange( endToRight, -2048, -1024, 358, 716, spread ) )
		&& q.AtLeast( bar->Length(), 76, 307, q.Width() )
		&& ( hasCommonPoints( left, right ) ? q.AtLeast( depth, 102, 256, max( left->Height(), right->Height() ), 307 )
			: q.AtLeast( depth, 0, 204, HeightOfEarlierElements( q ), 307 ) )
		&& q.AtMost( abs( startToLeft ), 2560, 3584, startToRight )
		&& q.AtMost( abs( endToRight ), 2560, 3584, -endToLeft )
		&& q.Test( bar->First().y <= left->Last().y )
		&& q.Test( bar->Last().y <= right->Last().y ) )
	{
		RateJointsOfBar( q, left, right, 0 );
	}
}

// The arch between the heads of the legs.
static void NativePatternC2439( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const CImageSegment heads{ left->First(), right->First() };
	const CImagePoint start = arch->First(), end = arch->Last();
	const TDistance span = preciseDistance( heads );
	// The arch's start is paired with the left head and its end with the right one. Rising above a
	// head is graded against the distance between the heads, while dropping below it has a hard
	// limit taken from that leg's height. At the close, each end must lie on its leg or be bare.
	q.AtMost( LowerBy( heads.dest, end ), 512, 1024, span )
		&& q.AtMost( LowerBy( heads.source, start ), 512, 1024, span )
		&& q.Test( LowerBy( start, heads.source ) < Part( 409, left->Height() ) )
		&& q.Test( LowerBy( end, heads.dest ) < Part( 409, right->Height() ) )
		&& q.AtMost( DistanceBetweenPoints( start, heads.source ), 409, 768, max( left->Height(), right->Height() ) )
		&& q.AtMost( DistanceBetweenPoints( end, heads.dest ), 307, 614, max( left->Height(), right->Height() ) )
		&& RateArchAmidHeads( q, left, right, 409, 512 )
		&& q.Direction( TiltOfArch( q, left, right ), -45, -45, 45, 45 )
		&& RateArchFromLeftToRight( q, left, right )
		&& q.Test( left->HasPoint( start ) || arch->IsBareStart( q.LineThickness() ) )
		&& q.Test( right->HasPoint( end ) || arch->IsBareEnd( q.LineThickness() ) );
}

// Chooses which crossings the breve may have. When the arch is present only its crossing is
// accepted here, and the early return keeps the allowances for the legs from being added as well.
static void NativePatternC2444( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	SetBreveSearch( s );
	if( s.Arc( 6 ).IsPresent() ) {
		AcceptCrossingOfArc( generator, s.Arc( 6 ), 256 );
		return;
	}
	for( const auto& leg : { s.Segment( 1 ), s.Segment( 2 ) } ) {
		// The limit grows with the leg, as it is a part of that leg's own length.
		generator->AcceptSingleIntersections( leg, Part( 204, leg->Length() ), 1 );
	}
}

static void NativePatternC2445( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto breve = q.Arc();
	// MaxStrictness is checked only when the curvature exceeds the anticurvature; otherwise the ||
	// passes without rating it.
	q.AtMost( breve->Height(), 337, 512, q.Height() )
		&& q.ForGenerator().AtLeast( breve->Width(), 102, 337, q.Width() )
		&& q.AtMost( breve->WhiteSegmentsLength(), 0, 307, breve->Width(), 204 )
		&& ( breve->Curvature() <= breve->AntiCurvature()
			|| q.AtMost( breve->MaxStrictness(), 51, 307, breve->Rect().DiagonalLength() ) )
		&& q.InRange( breve->Curvature(), 0, 0, 1024, 2048, TangentExtent( breve ), 1024, 307 )
		&& q.AtMost( breve->AntiCurvature(), 102, 358, TangentExtent( breve ), 204 )
		&& RateOpeningOfBreve( q );
}

// Rates the breve against the letter below it. The arch may be absent, so each use of it sits
// behind IsPresent, and the lambdas put off the contact checks until the chain reaches them.
static void NativePatternC2446( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto breve = q.Arc(), arch = q.Arc( 6 );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const TDistance line = q.LineThickness();
	const auto isOnLetter = [&]( CImagePoint point ) {
		return ( arch.IsPresent() && arch->HasPoint( point ) ) || left->HasPoint( point ) || right->HasPoint( point );
	};
	const auto meetsLeg = [&] { return hasCommonPoints( breve, left ) || hasCommonPoints( breve, right ); };
	const auto meetsArch = [&] { return arch.IsPresent() && hasCommonPoints( breve, arch ); };
	// An end that is off the leg passes at once. An end on the leg must share the point where the
	// leg starts, or touch the leg from the left for the breve's start and from the right for its
	// end.
	const auto rateEndsOn = [&]( const CSegmentRef& leg ) {
		return q.Test( !leg->HasPoint( breve->First() ) || leg->SourcePointIndex() == breve->SourcePointIndex()
				|| breve->IsTouchedByStartFromLeft( leg ) )
			&& q.Test( !leg->HasPoint( breve->Last() ) || leg->SourcePointIndex() == breve->DestPointIndex()
				|| breve->IsTouchedByEndFromRight( leg ) );
	};
	const auto legs = [&] { return RectUnion( left->Rect(), right->Rect() ); };
	// Each end must be bare, lie on the letter or cross the breve itself; a line thickness of 4
	// gives a margin of 12. Height is taken from the higher of the two leg tops. A breve that
	// touches the letter must also be long enough for its thickness. It may touch both legs only
	// where they start from one shared point that it passes through, and touch both arch and leg
	// only if the arch holds a leg's head.
	q.Test( breve->IsBareStart( 3 * line ) || isOnLetter( breve->First() ) || breve->SelfCrossAtStart() )
		&& q.Test( breve->IsBareEnd( 3 * line ) || isOnLetter( breve->Last() ) || breve->SelfCrossAtEnd() )
		&& RateCurlsOfBreve( q, breve )
		&& q.InRange( HigherBy( breve->Extremum( 90 ), min( left->SafeRect().top, right->SafeRect().top ) ),
			-102, -102, 1536, 2048, left->Height(), 512, 307 )
		&& q.InRange( RighterBy( SafeRectCenter( breve->Rect() ), SafeRectCenter( legs() ) ), -2048, -1024, 1024, 2048,
			SafeRectWidth( legs() ) )
		&& ( !( meetsLeg() || meetsArch() ) || ( q.AtLeast( breve->TotalLength(), 1024, 2048, line )
			&& q.Test( breve->RightDimentionlessLinearity() >= Ratio( 102 ), 675 ) ) )
		&& ( !arch.IsPresent() || RateOverlapOfBreve( q, arch ) )
		&& RateOverlapOfBreve( q, left )
		&& RateOverlapOfBreve( q, right )
		&& rateEndsOn( left )
		&& rateEndsOn( right )
		&& q.Test( ( left->SourcePointIndex() == right->SourcePointIndex() && breve->HasPoint( left->First() ) )
			|| !( hasCommonPoints( left, breve ) && hasCommonPoints( right, breve ) ) )
		&& q.Test( !meetsArch() || !meetsLeg() || arch->HasPoint( left->First() ) || arch->HasPoint( right->First() ) );
}

// The whole letter places the upper base line. The outline counts when the breve stands apart.
static void NativePatternC2447( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto arch = q.Arc( 6 ), breve = q.Arc( 8 );
	// The top comes from the legs and the arch alone. The breve only decides the flag, which is
	// true when it touches none of them.
	const CImagePoint top = TopOfGable( left, right, arch );
	q.PlaceUpperBaseLine( top, !( hasCommonPoints( breve, left ) || hasCommonPoints( breve, right )
		|| ( arch.IsPresent() && hasCommonPoints( breve, arch ) ) ) );
}

// A const object at namespace scope is local to its file by default, so extern is needed for other
// files to link to the table. A new function here takes effect through the table only once its
// number is paired with it.
extern const CNativePatterns Patterns = {
	{ 2419, SameAs( 1567 ) }, { 2420, SameAs( 1612 ) }, { 2421, NativePatternC2421 },
	{ 2422, SameAs( 1570 ) }, { 2423, SameAs( 1571 ) }, { 2424, NativePatternC2424 },
	{ 2425, SameAs( 1573 ) }, { 2426, NativePatternC2426 }, { 2427, SameAs( 1575 ) },
	{ 2428, NativePatternC2428 }, { 2429, SameAs( 762 ) }, { 2430, SameAs( 1577 ) },
	{ 2431, SameAs( 1578 ) }, { 2432, SameAs( 1623 ) }, { 2433, SameAs( 1580 ) },
	{ 2434, SameAs( 1581 ) }, { 2435, SameAs( 1626 ) }, { 2436, SameAs( 1627 ) },
	{ 2437, SameAs( 1584 ) }, { 2438, SameAs( 1585 ) }, { 2439, NativePatternC2439 },
	{ 2440, SameAs( 1587 ) }, { 2441, SameAs( 1588 ) }, { 2442, SameAs( 362 ) },
	{ 2443, SameAs( 1590 ) }, { 2444, NativePatternC2444 }, { 2445, NativePatternC2445 },
	{ 2446, NativePatternC2446 }, { 2447, NativePatternC2447 } };

} // namespace Native::C2419_GableUnderBreve
