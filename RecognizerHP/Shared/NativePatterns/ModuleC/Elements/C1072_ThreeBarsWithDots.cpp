// A stem (1) with an upper, a middle and a lower bar to its right (2 to 4), under two dots (8 and 9). A stroke (6) may
// join the ends of the middle and the lower bar, an arc (7) those of the upper and the middle bar; both speak against
// the letter.
#include "BarsOnStem.h"
#include "CharacterRegions.h"
#include "DotsAbove.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1072_ThreeBarsWithDots {

// Searches for the strokes and dots of one letter and rates what is found, one element after
// another. Functions with an unnamed second parameter set up a generator through CSetupFrame; the
// others rate a found object through CQualityFrame, first by itself (Alone) or against the other
// elements (InCompound). Each search leans on elements with lower numbers, so the stem comes
// before the bars, the bars before what joins them, and the left dot before the right one. Rating
// chains return nothing: their effect stays in q, and && ends them at the first check that fails.
// Sizes are shares of a reference length, 512 being its middle.
static void NativePatternC1072( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CFit leftStem = CFit().Place( 180 ).Course( 100 );
	// Walks from the middle of the frame's left side along direction 0, to the right, until white
	// turns to black. That pixel is a first guess at where the stem runs.
	const CContourPixel side =
		s.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( s.Frame().LeftSide(), 512 ), 0 ) );
	// The scan may meet no ink. Then only the two searches below, by region and by extremum, place
	// the stem.
	if( side.IsDefined() ) {
		generator->LocalizeMiddle( newRect3( side.Point(), Part( 204, s.Height() ) ), leftStem );
	}
	generator->LocalizeMiddle( Region( s, 0, 256, 512, 768 ), CFit( 921 ) );
	generator->LocalizeEndByExtremum( Band( s, 256, 1024 ), 135, leftStem );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	// Direction 0 points right and positive angles turn downwards, so 100 is a little past
	// straight down: the stem runs from its head to its foot. Later code relies on this when it
	// takes First() as the head.
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
}

static void NativePatternC1073( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStemOfBars( q, 358, 409 );
}

// ---- The bars ----

static void NativePatternC1074( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeEndByExtremum( newRect2( stem->First(), s.Width(), Part( 409, s.Height() ) ), -40,
		CFit().Place( 0 ).Course( 180 ) );
	// The bar may begin exactly where the stem begins, or at a chain end near the stem's head. The
	// second case covers a bar that is not joined to the stem.
	generator->LocalizeStartByHypothesisStart( stem );
	generator->LocalizeStartByChainEnd(
		newRect2( stem->First(), Part( 512, s.Width() ), Part( 409, s.Height() ) ), CFit( 921 ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->AddImageLock( stem );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 40, s.Width() ) );
	generator->SetStartIndent( Part( 40, s.Width() ) );
	// The stem is locked for this search, yet a bar that grows out of it has to meet it, so single
	// intersections with it are accepted.
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

// Rates the upper bar against the stem. The two RighterBy checks bound the bar's start on both
// sides of the stem's head: to the left by a share of the bar's width, to the right by a share of
// the bar's or the stem's length, whichever gives more. The two LowerBy checks do the same for
// height.
static void NativePatternC1076( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	// The tolerance serves the fallback for a bar that neither starts on the stem nor has a free
	// end as the shared check wants it. Both its ends must then be bare within two line
	// thicknesses, 8 for a line of 4, and the constant 675 is applied as well.
	const TDistance length = bar->Length(), tolerance = 2 * q.LineThickness();
	( StartsOnStemOrHasFreeEnd( bar, stem )
			|| ( q.Test( bar->IsBareEnd( tolerance ) && bar->IsBareStart( tolerance ) ) && q.Constant( 675 ) ) )
		&& q.AtMost( RighterBy( stem->First(), bar->First() ), 460, 614, bar->Width() )
		&& q.AtMost( RighterBy( bar->First(), stem->First() ), 512, 1024,
			max( Part( 1536, length ), Part( 665, stem->Length() ) ) )
		&& q.InRange( length, 102, 163, 2560, 3072, stem->Length() )
		&& q.AtMost( LowerBy( stem->First(), bar->First() ), 153, 716, stem->Height() )
		&& q.AtMost( LowerBy( bar->First(), stem->First() ), 204, 409, stem->Height() )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 160 );
}

static void NativePatternC1077( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// Both searches for the start of the middle bar are centred on the middle of the stem, not on
	// its head as for the upper bar.
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	generator->LocalizeStartByChainEnd( newRect3( middle, Part( 409, s.Height() ) ) );
	generator->LocalizeStartByDirection( newRect3( middle, Part( 512, s.Height() ) ), -160 );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetMaxJump( Part( 665, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AddImageLock( stem );
	// The upper bar is locked along with the stem, as both are already taken when the middle bar
	// is sought.
	generator->AddImageLock( s.Segment( 2 ) );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->SetEndIndent( Part( 51, s.Width() ) );
}

static void NativePatternC1079( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const TDistance length = q.Segment()->Length();
	// The shared rating comes first; the length is then held against the stem and the upper bar
	// separately, since a bar can suit one of them and be out of proportion to the other.
	RateMiddleBar( q, q.Height() )
		&& q.InRange( length, 51, 102, 1024, 2048, q.Segment( 1 )->Length() )
		&& q.InRange( length, 102, 256, 2048, 4096, q.Segment( 2 )->Length() );
}

static void NativePatternC1081( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	// All limits but the angle are shares of the bar's own length, so size does not matter here.
	// The right side may bulge further than the left, with 337 against 256 as the outer limit. For
	// the angle, -45 to 45 is the inner range and -60 to 60 the outer one: 50 lies in the margin,
	// 70 outside both.
	q.AtMost( bar->LeftLinearity(), 204, 256, length )
		&& q.AtMost( bar->RightLinearity(), 204, 337, length, 307 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( bar->Angle(), -60, -45, 45, 60 );
}

// The three bars are about evenly spaced.
static void NativePatternC1082( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 ), upper = q.Segment( 2 ), middle = q.Segment( 3 );
	const TDistance length = bar->Length();
	// Collects two alternatives, of which one is enough: the lower bar's end lies clear of the
	// middle bar's line, or the middle bar's end lies clear of the lower bar's line.
	CAny any;
	// The distance to a line is signed, and positive below a bar that runs to the right. A middle
	// bar ending 8 above the lower bar's line gives -8, which the minus sign turns into 8. Spacing
	// is compared twice, at the starts and at the ends of the bars, because slanting bars can be
	// even on one side only. The two plain tests keep the ends in order from top to bottom.
	RateLowerBar( q )
		&& q.Take( any,
			any.AtLeast( DistanceFromPointToLine( bar->Last(), middle->GetLine() ), 51, 102, stem->Height() )
				|| any.AtLeast( -DistanceFromPointToLine( middle->Last(), bar->GetLine() ), 51, 102, stem->Height() ) )
		&& q.InRange( DistanceBetweenPoints( upper->First(), middle->First() ), 204, 256, 4096, 5120,
			DistanceBetweenPoints( middle->First(), bar->First() ) )
		&& q.Test( middle->Last().y > upper->Last().y )
		&& q.Test( bar->Last().y > middle->Last().y )
		&& q.InRange( LowerBy( middle->Last(), upper->Last() ), 153, 256, 3584, 5120,
			LowerBy( bar->Last(), middle->Last() ) )
		&& q.InRange( length, 204, 409, 3072, 5120, upper->Length() )
		&& q.InRange( length, 204, 768, 3072, 5120, middle->Length(), 0, 307 );
}

// ---- What joins the ends of the bars ----

static void LockStemAndBars( const CSetupFrame& s, CLinearGenerator* generator )
{
	// Covers the stem and the three bars. Element 6 is left out because one caller is searching
	// for it, and the other locks it only if it was found.
	for( int i = 1; i <= 4; i++ ) {
		generator->AddImageLock( s.Segment( i ) );
	}
}

static void NativePatternC1086( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto middle = s.Segment( 3 );
	generator->CleanUp();
	// The stroke is expected to run from the end of the middle bar to the end of the lower one.
	// The chain end search after that also admits a start close to the middle bar but not on it.
	generator->LocalizeStartByHypothesisEnd( middle );
	generator->LocalizeEndByHypothesisEnd( s.Segment( 4 ) );
	generator->LocalizeStartByChainEnd( newRect3( middle->Last(), Part( 409, s.Height() ) ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	LockStemAndBars( s, generator );
	generator->SetDirection( 100 );
	// Finding no stroke is a valid outcome, which is why C1089 asks whether element 6 is present
	// before it locks it.
	generator->SetCanCreateNullHypothesis( true );
}

// A gap at its start is allowed to a long stroke, one at its end to a short stroke.
static void NativePatternC1088( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The upper bar is needed because a stroke that reaches it counts as well started, even away
	// from the middle bar. Such a stroke gets the constant 512 in place of the length limit of
	// twice the character's height.
	const auto link = q.Segment(), upper = q.Segment( 2 ), middle = q.Segment( 3 ), lower = q.Segment( 4 );
	// On a stem of 1024 the gap is 153 and the dividing length 204. A stroke of 300 may start 100
	// away from the middle bar but has to touch the lower one; a stroke of 150 may end 100 short
	// of the lower bar but has to touch the middle or the upper one. At exactly 204 neither gap is
	// allowed.
	const TDistance stem = q.Segment( 1 )->Length(), gap = Part( 153, stem );
	q.Test( hasCommonPoints( link, middle )
			|| ( middle->DistanceTo( link->First() ) < gap && link->Length() > Part( 204, stem ) )
			|| hasCommonPoints( link, upper ) )
		&& q.Test( hasCommonPoints( link, lower )
			|| ( lower->DistanceTo( link->Last() ) < gap && link->Length() < Part( 204, stem ) ) )
		&& q.Test( RighterBy( lower->Last(), link->Last() ) <= Part( 512, lower->Width() ) )
		&& ( hasCommonPoints( link, upper ) ? q.Constant( 512 ) : q.Test( link->Length() < 2 * q.Height() ) )
		&& q.Test( !link.IsPresent(), 716 );
}

static void NativePatternC1089( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Going clockwise from the end of the upper bar to the end of the middle bar makes the arc
	// bulge to the right, away from the stem.
	generator->SetClockwise();
	generator->LocalizeStartByHypothesisEnd( s.Segment( 2 ) );
	generator->LocalizeEndByHypothesisEnd( s.Segment( 3 ) );
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	LockStemAndBars( s, generator );
	if( s.Segment( 6 ).IsPresent() ) {
		generator->AddImageLock( s.Segment( 6 ) );
	}
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1090( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// Uses the straight line from the arc's first to its last point, which has to lead downwards.
	// The outer and inner limits are equal, so there is no margin: 29 is outside, 30 is not.
	q.Direction( SafeSegmentAngle( { arc->First(), arc->Last() } ), 30, 30, 160, 160 )
		&& q.Test( !arc->SelfCrossAtStart() )
		&& q.Test( !arc->SelfCrossAtEnd() );
}

// Unlike the joining stroke, the arc gets no gap at either end. It has to start at the very point
// where the upper bar ends and finish at the very point where the middle bar ends, compared by
// point index.
static void NativePatternC1091( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Linear();
	q.Test( arc->SourcePointIndex() == q.Segment( 2 )->DestPointIndex() )
		&& q.Test( arc->DestPointIndex() == q.Segment( 3 )->DestPointIndex() )
		&& q.Test( !arc.IsPresent(), 409 );
}

// ---- The dots ----

static void NativePatternC1092( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	// The larger of the two sizes counts, so a narrow frame does not make the limit too small:
	// with a frame 60 high and 20 wide it is 30, taken from the height.
	generator->SetMaxSize( max( Part( 512, s.FrameHeight() ), s.FrameWidth() ) );
	generator->LocalizeInRect( RegionOfDots( s ) );
	generator->AllowTouchingWith( s.Segment( 2 ) );
	// The left dot may touch the stem as well as the upper bar. The search for the right dot in
	// C1094 allows the bar alone.
	generator->AllowTouchingWith( s.Segment( 1 ) );
	s.MakeOptional( generator );
}

// The left dot may touch the stem only at its head.
static void NativePatternC1093( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	const CImageRect letter = RectUnion( stem->Rect(), bar->Rect(), q.Segment( 4 )->Rect() ), rect = dot->Rect();
	const CImagePoint centre = CentreOf( dot );
	const TDistance line = q.LineThickness(), width = SafeRectWidth( letter );
	const bool onStem = dot->HasCommonPointsWith( stem ), onBar = dot->HasCommonPointsWith( bar );
	// The dot is at the corner only if stem and bar share exactly one point and the dot has that
	// point too. If they share a longer stretch, there is no single corner and the answer is no.
	const auto isAtCorner = [&] {
		const auto corner = commonPart( stem, bar );
		return corner->IsDefined() && corner->HasOnlyOnePoint() && dot->HasCommonPointsWith( corner );
	};
	q.ForGenerator().AtMost( RighterBy( centre, SafeRectCenter( q.Rect() ) ), 0, 1536, q.Width() );
	// Three conditions hold for each kind of dot: it is not too wide, it touches both stem and bar
	// only at their corner, and it touches the stem only where the stem starts. The forms with "!a
	// ||" apply a test only when a is true.
	if( !( q.Test( SafeRectWidth( rect )
			< max( Part( 2560, line ), Part( 2560, SafeRectHeight( rect ) ), Part( 409, width ) ) )
		&& ( !( onStem && onBar ) || q.Test( isAtCorner() ) )
		&& ( !onStem || q.Test( dot->ContainsPoint( stem->SourcePointIndex() ) ) ) ) )
	{
		return;
	}
	// A dot with a contour of its own stands apart from the letter and gets the shared rating. The
	// checks further down are for a dot that has merged with a stroke.
	if( dot->HasContour() ) {
		RateDetachedDot( q, bar, RighterBy( centre, bar->SafeRect().left ), letter );
		return;
	}
	// A merged dot has to be told from the plain thickness of the line: with a line of 8 its
	// diagonal must exceed 12. If it sits on the bar, it must also stand out above it; the signed
	// distance is negated because it is negative above the bar.
	q.Test( rect.DiagonalLength() > Part( 1536, line ) )
		&& q.AtMost( LowerBy( rect.bottom, letter.top ), 102, 337, SafeRectHeight( letter ) )
		&& ( onBar
			? q.AtMost( RighterBy( centre, SafeRectCenter( RectUnion( stem->Rect(), bar->Rect() ) ) ), 0, 337, width )
				&& q.Test( StandsOut( q, -bar->SignedDistanceToPoint( centre ) ) )
			: RateLeftDotAtHead( q, stem, width ) )
		&& q.Test( rect.DiagonalLength() < Part( 512, q.Frame().DiagonalLength() ) );
}

static void NativePatternC1094( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	generator->SetMaxSize( s.FrameWidth() );
	generator->LocalizeInRect( RegionOfDots( s ) );
	generator->AllowTouchingWith( s.Segment( 2 ) );
	generator->SetCanCreateNullHypothesis( true );
}

// A right dot that lies below the line of the upper bar has to be beside that bar.
static void NativePatternC1095( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The left dot may be missing, so each comparison with it below is guarded by IsPresent().
	const auto dot = q.Point(), left = q.Point( 8 );
	const auto bar = q.Segment( 2 );
	const CImageRect letter =
		RectUnion( q.Segment( 1 )->Rect(), bar->Rect(), q.Segment( 3 )->Rect(), q.Segment( 4 )->Rect() );
	const CImageRect rect = dot->Rect();
	const CImagePoint centre = CentreOf( dot );
	const TDistance line = q.LineThickness(), width = SafeRectWidth( letter );
	// With a left dot, the height difference is limited both ways in line thicknesses, but the
	// bar's height is taken off when the right dot is the higher one: 30 above with a bar 20 high
	// counts as 10. The last two terms work as an if: the distance is a plain comparison, so a dot
	// whose top is on or above the bar's line skips the final test without any effect on q.
	q.Test( dot->Width() < max( Part( 2560, dot->Height() ), Part( 409, width ) ) )
		&& ( !left.IsPresent() || q.Test( centre.x > CentreOf( left ).x ) )
		&& ( bar->CountCommonVerticesWith( dot ) != 1
			|| q.Test( dot->Width() < Part( 1638, dot->Height() ) && dot->Height() > Part( 1228, line ) ) )
		&& ( !left.IsPresent() || ( q.AtMost( LowerBy( rect.top, left->Rect().bottom ), 512, 2048, line )
			&& q.AtMost( LowerBy( left->Rect().top, rect.bottom ) - bar->Height(), 512, 2048, line )
			&& q.Test( RighterBy( rect.left, left->Rect().right ) >= Part( -716, line ) ) ) )
		&& ( dot->HasContour()
			? RateDetachedDot( q, bar, RighterBy( bar->SafeRect().right, centre ), letter )
				&& RateSizeOfDot( q, q, dot->RasterRect(), !left.IsPresent() )
			: q.Test( rect.DiagonalLength() > Part( 1536, line ) )
				&& ( dot->HasCommonPointsWith( bar )
					? q.AtMost( RighterBy( CentreOf( bar ), centre ), 0, 337, width )
						&& q.Test( StandsOut( q, -bar->SignedDistanceToPoint( centre ) ) )
					: RateRightDotAtHead( q, bar, width, left.IsPresent() ) )
				&& RateSizeOfDot( q, q, rect, false ) )
		&& DistanceFromPointToLine( GetMiddlePoint( rect.TopSide(), 512 ), bar->GetLine() ) > 0
		&& q.Test( rect.left >= bar->Last().x || bar->First().x >= rect.right );
}

// A dot that is alone lies over the upper bar, and is not a part of the letter's corner.
static void NativePatternC1096( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Point( 8 ), right = q.Point();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	// Presence is asked first, so HasContour() is not called for a missing dot.
	const auto isDetached = []( const CPointRef& dot ) { return dot.IsPresent() && dot->HasContour(); };
	// If the middle bar is missing, the constant 512 is applied and at least one dot has to stand
	// apart from the letter, as merged dots alone are then too little evidence.
	if( !( RatePresenceOfDots( q, left, right, 614 )
		&& ( q.Segment( 3 ).IsPresent()
			|| ( q.Constant( 512 ) && q.Test( isDetached( left ) || isDetached( right ) ) ) )
		&& ( !left.IsPresent() || RateSizeOfLeftDot( q, left, right ) ) ) )
	{
		return;
	}
	// This branch reads the left dot without asking for it, so at least one dot has to be present
	// by here. With both dots present neither branch runs.
	if( !right.IsPresent() ) {
		q.Test( !( left->HasCommonPointsWith( stem ) && left->HasCommonPointsWith( bar ) ) )
			&& q.Test( bar->Last().x >= left->Rect().left )
			&& q.Test( DistanceFromPointToLine( CentreOf( left ), bar->GetLine() ) <= 0 )
			&& q.Test( !left->ContainsPoint( bar->SourcePointIndex() ) )
			&& q.Test( !left->ContainsPoint( stem->SourcePointIndex() ) );
	} else if( !left.IsPresent() ) {
		// The dot and the bar have to overlap from left to right. For a bar from 10 to 50, a dot
		// from 45 to 60 passes and one from 55 to 70 does not.
		q.Test( bar->Last().x >= right->Rect().left ) && q.Test( right->Rect().right > bar->First().x );
	}
}

// The whole.
static void NativePatternC1097( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	// These two tests are separate statements, not a chain, so the arc is judged even when the
	// stroke has already counted against the letter.
	q.Test( !q.Segment( 6 ).IsPresent(), 563 );
	q.Test( !q.Arc( 7 ).IsPresent(), 563 );
	// Takes the higher of the two tops, y growing downwards: with the bar's top at 12 and the
	// stem's at 10 it is the stem's. At equal height the bar's top is used.
	const CImagePoint top = bar->SafeRect().top > stem->SafeRect().top ? stem->Top() : bar->Top();
	PlaceBaseLineUnderDots( q, top, q.Point( 8 ), q.Point( 9 ) );
}

// Ties each pattern number to its function. A SameAs entry reuses another pattern, and its target
// is 686 below its own number throughout, as 1075 and 389 show. An entry under a wrong number
// would rate or set up the wrong element.
extern const CNativePatterns Patterns = {
	{ 1072, NativePatternC1072 }, { 1073, NativePatternC1073 }, { 1074, NativePatternC1074 }, { 1075, SameAs( 389 ) },
	{ 1076, NativePatternC1076 }, { 1077, NativePatternC1077 }, { 1078, SameAs( 392 ) }, { 1079, NativePatternC1079 },
	{ 1080, SameAs( 394 ) }, { 1081, NativePatternC1081 }, { 1082, NativePatternC1082 }, { 1083, SameAs( 397 ) },
	{ 1084, SameAs( 398 ) }, { 1085, SameAs( 399 ) }, { 1086, NativePatternC1086 }, { 1087, SameAs( 401 ) },
	{ 1088, NativePatternC1088 }, { 1089, NativePatternC1089 }, { 1090, NativePatternC1090 },
	{ 1091, NativePatternC1091 }, { 1092, NativePatternC1092 }, { 1093, NativePatternC1093 },
	{ 1094, NativePatternC1094 }, { 1095, NativePatternC1095 }, { 1096, NativePatternC1096 },
	{ 1097, NativePatternC1097 } };

} // namespace Native::C1072_ThreeBarsWithDots
