// A stem (1) crossed by a bar (2), with optional curls at its head (3) and its foot (4), and an optional stroke that
// links its lower part with the left end of the bar.
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3996_CrossedStemWithCurls {

// The search keeps to the way from the top by the lower left to the bottom, if that is long and straight.
static void NativePatternC3996( CProgramState& state, CTypifiedObjectBase* )
{
	// Sizes here are parts of 1024, so Part( 512, s.Height() ) is half the height. Angles show
	// their sense in use: 0 points right, 90 down, 180 left and -90 up.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	// An extremum at -80 rather than -90 leans to the right, so of two equally high points the
	// right one is taken as the head. The bottom point below uses 100 and so leans to the left.
	const CImagePoint head = s.At( tools->VectorExtremumInRect( s.Rect().TopHalf(), -80 ) );
	// The heel is the leftmost point of the lowest fifth of the frame (819 to 1024). Leading the
	// way through it keeps the path on a stem that bends to the left, where a direct way from head
	// to bottom could cut through another stroke.
	const CImagePoint heel = s.At( tools->VectorExtremumInRect( s.RelativeRect( 0, 819, 1024, 1024 ), 180 ) );
	const auto upper = tools->GetShortestWay( head, heel );
	const auto lower = tools->GetShortestWay( heel, s.At( tools->VectorExtremumInRect( s.Rect().BottomHalf(), 100 ) ) );
	if( upper->IsDefined() && lower->IsDefined() ) {
		const auto way = upper->UniteWith( lower );
		// At a height of 100 the way must stray by less than about 20 and be longer than 50. If it
		// fails, no restriction is set and the generator works with the localizations below alone.
		if( way->IsDefined() && TotalDeviationOf( way ) < Part( 204, s.Height() )
			&& way->TotalLength() > Part( 512, s.Height() ) )
		{
			s.SearchOnlyAlong( generator, way );
		}
	}
	// Three ways to find the start, with falling fit: an upward extreme in the top 30 percent
	// (921), one to the upper right in the top 35 percent (768), or a chain end in the top quarter
	// (512).
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 307 ), -90, CFit( 921 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 358 ), -45, CFit( 768 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 1024, 256 ), CFit( 512 ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetMinLength( Part( 512, s.Height() ) );
	generator->DirectionStopAtEnd( 90 );
	generator->DirectionStopAtStart( -90 );
}

// Rates a stem by itself. The measures are joined by &&, so the first that fails ends the rating,
// and the two for the generator at the end are reached just when those before them hold.
static void NativePatternC3997( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.Direction( stem->Angle(), 30, 60, 120, 150 )
		&& q.AtMost( stem->MaxJumpLength(), 102, 307, q.Height() )
		&& q.AtMost( TotalDeviationOf( stem ), 102, 307, q.Height(), 614 )
		&& q.AtLeast( stem->Height(), 512, 819, q.Height() )
		&& q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, stem->SafeRect().bottom ), 0, 307, q.Height() )
		&& q.ForGenerator().AtMost( TotalDeviationOf( stem ), 0, 307, q.Height() );
}

// The way is wide, level, straight and well above the bottom.
static bool LooksLikeBar( const CSetupFrame& s, CCalligraphLinearObject* way )
{
	// The definedness test must come first, because the end points are read right after it. A way
	// that runs from right to left gives a negative difference and is refused here too.
	if( !way->IsDefined() || RighterBy( way->Last(), way->First() ) <= Part( 512, s.Width() ) ) {
		return false;
	}
	const TDirection direction = SafeSegmentAngle( { way->First(), way->Last() } );
	// In a frame of 100 by 100 the way must stray by less than about 30 and keep its lowest point
	// more than about 35 above the bottom. This refuses a way that dips down along the stem.
	return IsAngleMore( direction, -45 ) && IsAngleLess( direction, 45 )
		&& TotalDeviationOf( way ) < Part( 307, s.Width() )
		&& LowerBy( s.Rect().bottom, way->SafeRect().bottom ) > Part( 358, s.Height() );
}

// Sets up the search for the bar, which runs from left to right. Its direction matters later,
// since other patterns take First() as the left end and Last() as the right.
static void NativePatternC3998( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	// The bar has to run across the stem, so the points held by element 1 must be released for it.
	generator->RemoveImageLock( s.Segment( 1 ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetEndIndent( Part( 204, s.Width() ) );
	generator->SetMinLength( Part( 102, s.Width() ) );

	const CImageRect band = s.RelativeRect( 0, 204, 1024, 716 );
	const TVectorImagePointIndex left = tools->VectorExtremumInRect( band, 180 );
	// The angle -1 means rightmost with a slight lean upwards, which decides between points that
	// are equally far to the right.
	const TVectorImagePointIndex right = tools->VectorExtremumInRect( band, -1 );
	// Both indices are checked before s.At turns them into points. Without a usable pair the
	// search stays unrestricted.
	if( left != NOT_FOUND && right != NOT_FOUND ) {
		if( const auto way = tools->GetShortestWay( s.At( left ), s.At( right ) ); LooksLikeBar( s, way ) ) {
			s.SearchOnlyAlong( generator, way );
		}
	}
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 102, 512, 716 ), 180, CFit( 716 ).Place( 180 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 512, 102, 1024, 716 ), 0, CFit().Place( 0 ) );
}

// Rates the bar by itself. Slopes up to 45 degrees either way are fully good and fade out towards
// 70, so a slanting bar is still possible.
static void NativePatternC3999( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.Direction( bar->Angle(), -70, -45, 45, 70 )
		&& q.AtMost( TotalDeviationOf( bar ), 153, 307, q.Width() )
		&& q.AtMost( bar->MaxJumpLength(), 102, 307, q.Width() )
		&& q.AtLeast( bar->Width(), 204, 307, q.Width() )
		&& q.AtLeast( LowerBy( q.Rect().bottom, bar->SafeRect().bottom ), 204, 307, q.Height() );
}

// The bar has its ends on opposite sides of the stem.
static bool Straddles( const CSegmentRef& bar, const CSegmentRef& stem )
{
	// For a stem running down, the left side has positive distances and the right side negative
	// ones. Taking min and max makes the order of the ends irrelevant: 12 and -30 straddle, while
	// 0 and -30 do not, as an end exactly on the stem counts for neither side.
	const TDistance start = stem->SignedDistanceToPoint( bar->First() ),
		end = stem->SignedDistanceToPoint( bar->Last() );
	return min( start, end ) < 0 && max( start, end ) > 0;
}

static void NativePatternC4000( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	// An undefined crossing is accepted, so bar and stem need not share points. If they do, the
	// shared stretch must be short, be the sole intersection and lie well below the top. A bar
	// that does not straddle the stem can still pass if it is nearly level, at the lower rate of
	// 819.
	CCalligraphLinearObject* const crossing = commonPart( bar, stem );
	( Straddles( bar, stem ) || ( q.Direction( bar->Angle(), -45, -35, 30, 40 ) && q.Constant( 819 ) ) )
		&& ( !crossing->IsDefined()
			|| ( q.AtMost( crossing->TotalLength(), 204, 235, q.Height() )
				&& q.Test( numberOfIntersections( bar, stem ) == 1 )
				&& q.AtLeast( LowerBy( crossing->SafeRect().top, q.Rect().top ), 153, 204, q.Height() ) ) )
		&& q.AtLeast( stem->SignedDistanceToPoint( bar->First() ), -204, 153, q.Width(), 512 )
		&& q.AtMost( stem->SignedDistanceToPoint( bar->Last() ), 0, 307, q.Width(), 512 )
		&& q.AtLeast( LowerBy( stem->SafeRect().bottom, bar->SafeRect().bottom ), 204, 256, q.Height() )
		&& q.AtLeast( LowerBy( bar->SafeRect().top, q.Rect().top ), 102, 204, q.Height() )
		&& q.Test( bar->SafeRect().top > stem->SafeRect().top )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 45, 135, 150 );
}

// The curl at the head.
static void NativePatternC4001( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// The curl is optional. Patterns that read it after this must therefore check IsPresent()
	// first.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Width() ) );
	generator->SetMinLength( Part( 102, s.Height() ) );
	generator->SetMaxLength( s.Height() );
	generator->IgnoreCircle();
	generator->SetMaxJump( Part( 204, s.Height() ) );
	// The curl sets out from the stem's start, or from a chain end near the top 30 percent of the
	// stem, which allows for a head that is not joined to the stem. Turning counterclockwise from
	// there, it goes over to the left and down.
	generator->LocalizeStartByHypothesisStart( stem );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 307 ), stem, CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 614, 307 ), CFit( 512 ) );
	generator->AcceptSingleIntersections( s.Segment( 2 ), Part( 102, s.Height() ), 1 );
}

static void NativePatternC4002( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The parts at the end are read just when HasEndCurl() or SelfCrossAtEnd() says they exist.
	// For a curl 200 long, an end curl of up to 100 is fully good and one beyond about 120 is too
	// long.
	const auto curl = q.Arc();
	q.AtLeast( LowerBy( q.Rect().bottom, curl->SafeRect().bottom ), 102, 256, q.Height() )
		&& q.AtMost( curl->MaxStrictness(), 102, 204, q.Width() )
		&& q.AtMost( curl->MaxJumpLength(), 102, 204, q.Height() )
		&& ( !curl->HasEndCurl() || q.AtMost( curl->EndCurl()->TotalLength(), 512, 614, curl->TotalLength() ) )
		&& ( !curl->SelfCrossAtEnd()
			|| q.AtMost( curl->GetEndPart( curl->Last() )->TotalLength(), 409, 512, curl->TotalLength() ) )
		&& q.AtLeast( preciseDistance( curl->Tangent() ), 716, 921, TangentExtent( curl ) )
		&& q.Direction( TangentAngle( curl ), 30, 45, 190, 220 );
}

static void NativePatternC4003( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Places the curl against the stem: it must reach out to the left (positive distance), may not
	// finish on the right, and has to begin near the stem's start.
	const auto curl = q.Linear();
	const auto stem = q.Segment( 1 );
	q.AtLeast( stem->SignedDistanceToPoint( curl->Left() ), 51, 153, q.Width() )
		&& q.Test( stem->SignedDistanceToPoint( curl->Last() ) >= 0 )
		&& q.AtMost( LowerBy( curl->First(), stem->First() ), 204, 358, q.Height() )
		&& q.AtMost( stem->DistanceTo( curl->First() ), 102, 409, q.Width() );
}

// The curl at the foot.
static void NativePatternC4004( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetCanCreateNullHypothesis( true );
	// One and a half heights are allowed, more than for the head, since this curl may return to
	// the stem in a loop.
	generator->SetMaxLength( Part( 1536, s.Height() ) );
	generator->SetMinLength( Part( 102, s.Height() ) );
	// Mirrors the head: the curl begins at the stem's end, or at a chain end near the lowest 30
	// percent of the stem. Counterclockwise from there means to the right and up.
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 716, 1024, 1024 ), stem, CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 0, 716, 1024, 1024 ), CFit( 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Width() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC4005( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto curl = q.Arc();
	// The jump is also held below a quarter of the curl's own length. At a height of 100 a jump of
	// 8 passes the first limit, yet a curl 20 long must stay below 5, or it would consist largely
	// of gap. The last measure wants the curl to finish within one to two line thicknesses of its
	// farthest point along the tangent.
	q.AtMost( curl->MaxStrictness(), 102, 204, q.Width() )
		&& q.AtMost( curl->MaxJumpLength(), 51, 102, q.Height() )
		&& q.Test( curl->MaxJumpLength() < Part( 256, curl->TotalLength() ) )
		&& q.InRange( curl->Height(), 0, 0, 614, 716, q.Height() )
		&& q.AtMost( curl->AntiCurvature(), 0, 204, q.Width() )
		&& q.AtMost( DistanceBetweenPoints( curl->Extremum( TangentAngle( curl ) ), curl->Last() ), 1024, 2048,
			q.LineThickness() );
}

// The curl leaves room between itself and the stem. One that comes back up to the stem is measured across its loop.
static bool RateWidthOfFootCurl( CQualityFrame& q )
{
	const auto curl = q.Linear();
	const auto stem = q.Segment( 1 );
	// Points to the right of the stem have negative distances, hence the minus sign: a rightmost
	// point at -25 gives a width of 25.
	TDistance width = -stem->SignedDistanceToPoint( curl->Right() );
	const bool startsOnStem = stem->ContainsPoint( curl->SourcePointIndex() );
	// This is the loop case, where the curl's end lies on the stem. A curl whose two ends coincide
	// is left out, as it offers no chord to measure from.
	if( stem->ContainsPoint( curl->DestPointIndex() ) && curl->SourcePointIndex() != curl->DestPointIndex() ) {
		const CImageSegment chord{ startsOnStem ? curl->First() : stem->Last(), curl->Last() };
		// The chord must have length and point upwards. If the curl does not begin on the stem,
		// the chord starts at the stem's end, so a curl ending at that very point would shrink it
		// to nothing.
		if( !( q.Test( startsOnStem || stem->DestPointIndex() != curl->DestPointIndex() )
			&& q.Direction( SafeSegmentAngle( chord ), -180, -180, 0, 0 ) ) )
		{
			return false;
		}
		// Finds the point of a line farthest out at right angles to the chord and returns its
		// distance from the chord. For an upward chord a turn of 90 looks right and -90 looks
		// left.
		const auto offChord = [&]( CCalligraphLinearObject* side, TAngle turn ) {
			return DistanceFromPointToSegment( side->Extremum( NormalizeAngle( SafeSegmentAngle( chord ) + turn ) ),
				chord );
		};
		// The curl's bulge to the right is reduced by the stem's bulge to the left over the same
		// stretch: 30 and 4 give 26.
		width = offChord( curl, 90 ) - offChord( stem->GetPartBetween( chord.source, chord.dest ), -90 );
	}
	return q.AtLeast( width, 20, 102, q.Width(), 716 );
}

static void NativePatternC4006( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Linear();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	const TDistance endGap = stem->DistanceTo( curl->Last() );
	CAny any;
	// Stands apart from the chain below, so it is evaluated for the generator even when the first
	// test there fails.
	q.ForGenerator().AtMost( endGap, 0, 512, q.Width() );
	// The curl must end on the right of the stem or on it, above the stem's bottom and not above
	// the bar. The gap at its end may suit either width or height, which helps slim shapes: at 100
	// by 300 a gap of 42 exceeds the width limit of about 40 but is within the height limit of
	// about 45.
	q.Test( stem->SignedDistanceToPoint( curl->Last() ) <= 0 )
		&& RateWidthOfFootCurl( q )
		&& q.AtLeast( LowerBy( stem->SafeRect().bottom, curl->Last() ), 51, 102, q.Height() )
		&& q.InRange( LowerBy( curl->SafeRect().bottom, stem->Last() ), -256, -153, 102, 307, q.Height() )
		&& q.AtMost( stem->DistanceTo( curl->First() ), 102, 1024, q.Width() )
		&& q.Take( any, any.AtMost( endGap, 204, 409, q.Width() ) || any.AtMost( endGap, 102, 153, q.Height() ) )
		&& q.Test( bar->SignedDistanceToPoint( curl->Last() ) >= 0 );
}

// The link lies about the quarter below and left of the crossing.
static void NativePatternC4007( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 ), bar = s.Segment( 2 );
	generator->SetCanCreateNullHypothesis( true );
	CCalligraphLinearObject* const alongStem = commonPart( stem, bar );
	CCalligraphLinearObject* const alongBar = commonPart( bar, stem );
	// The order of arguments to commonPart decides which line the shared stretch follows. Its last
	// point on the stem gives the top of the quarter, its first point on the bar gives the right
	// edge. Without a shared stretch the bar's left end and the middle of the stem stand in.
	const TCoordY top = ( alongStem->IsDefined() ? alongStem->Last() : bar->First() ).y;
	const TCoordX right = ( alongBar->IsDefined() ? alongBar->First() : stem->GetMiddlePoint( Ratio( 512 ) ) ).x;
	const CImageRect quarter = newRect( newPoint( s.Rect().left, top ), newPoint( right, s.Rect().bottom ) );
	generator->SetMaxLength( s.Height() );
	// The search areas reach beyond the quarter, by half its size for the start at the stem and by
	// 30 percent for the end at the bar, because the strokes may stop short of or overshoot it.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( quarter, -512, -512, 1536, 1536 ), stem, CFit() );
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( quarter, -307, -307, 1331, 1331 ), bar, CFit() );
	// The link is drawn from the stem up to the left, so First() belongs to the stem and Last() to
	// the bar. The later patterns rely on this order.
	generator->SetDirection( -135 );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
}

static void NativePatternC4008( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto link = q.Segment();
	// The bounds run below -180 to keep the range in one piece: -200 is the same direction as 160,
	// left and slightly down. Fully good directions go from there through left to nearly straight
	// up at -80.
	q.Direction( link->Angle(), -220, -200, -80, -70 )
		&& q.AtMost( TotalDeviationOf( link ), 102, 204, q.Height() )
		&& q.AtMost( link->MaxJumpLength(), 102, 204, q.Height() );
}

static void NativePatternC4009( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Linear();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	const auto curl = q.Arc( 4 );
	CAny any;
	// The link must start at the stem or just left of it, and end just under the bar or to the
	// left of its left end at about the same level. The last measure makes it lead away from the
	// stem: if its end is 40 from the stem, a start up to 20 away is fully good and one beyond 36
	// is refused.
	q.InRange( stem->SignedDistanceToPoint( link->First() ), 0, 0, 2048, 3072, q.LineThickness() )
		&& q.Take( any, any.InRange( bar->SignedDistanceToPoint( link->Last() ), 0, 0, 1024, 3072, q.LineThickness() )
			|| ( bar->First().x >= link->Last().x
				&& any.AtMost( LowerBy( bar->First(), link->Last() ), 0, 102, q.Height() ) ) )
		&& ( !curl.IsPresent() || q.InRange( LowerBy( curl->Last(), link->First() ), -153, -51, 256, 337, q.Height() ) )
		&& q.AtMost( LowerBy( link->Last(), bar->First() ), 102, 153, q.Height() )
		&& q.AtMost( stem->DistanceTo( link->First() ), 512, 921, stem->DistanceTo( link->Last() ) );
}

// The element is the link, found or not. A plain cross is worth little, and each end is free or has its addition.
static void NativePatternC4010( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Linear();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	const auto head = q.Arc( 3 ), foot = q.Arc( 4 );
	const TDistance tolerance = Part( 102, q.Height() );
	// Presence is tested before the element is used, so an absent curl or link simply contains no
	// point.
	const auto has = []( const auto& element, TVectorImagePointIndex index ) {
		return element.IsPresent() && element->ContainsPoint( index );
	};
	// A test with a second value lowers the rating instead of refusing. With neither foot nor link
	// the shape keeps about a fifth (204), or 307 if a head longer than a tenth of the height is
	// there. An end of stem or bar that is not bare must be explained by an element holding its
	// end point, otherwise something else seems to be attached.
	q.InRange( q.Height(), 512, 1024, 5120, 8192, q.Width() )
		&& q.Test( foot.IsPresent() || link.IsPresent(), head.IsPresent() && head->TotalLength() > tolerance ? 307
			: 204 )
		&& q.Test( Straddles( bar, stem ) || foot.IsPresent(), 768 )
		&& q.Test( stem->IsBareStart( tolerance ) || has( head, stem->SourcePointIndex() ), 716 )
		&& q.Test( stem->IsBareEnd( Part( 204, q.Height() ) ) || has( foot, stem->DestPointIndex() ), 716 )
		&& q.Test( bar->IsBareStart( tolerance ) || has( link, bar->SourcePointIndex() )
			|| has( head, bar->SourcePointIndex() ) || stem->ContainsPoint( bar->SourcePointIndex() ), 716 )
		&& q.Test( bar->IsBareEnd( tolerance ) || stem->ContainsPoint( bar->DestPointIndex() ), 819 );
}

// A flat, wide curl at the head is rather a second bar.
static void NativePatternC4011( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto head = q.Arc( 3 );
	// In a frame of 100 by 100 a head 6 high and 70 wide is marked down to 614, while one of the
	// same width but 15 high is not. An absent head passes.
	q.Test( !( head.IsPresent() && head->Height() < Part( 102, q.Height() ) && head->Width() > Part( 614, q.Width() ) ),
		614 );
}

// A const at namespace scope would be private to this source, so extern is needed to make the
// table visible elsewhere. The pattern functions are static and are reached through their numbers
// here, so a new one has to be entered as well.
extern const CNativePatterns Patterns = {
	{ 3996, NativePatternC3996 }, { 3997, NativePatternC3997 }, { 3998, NativePatternC3998 },
	{ 3999, NativePatternC3999 }, { 4000, NativePatternC4000 }, { 4001, NativePatternC4001 },
	{ 4002, NativePatternC4002 }, { 4003, NativePatternC4003 }, { 4004, NativePatternC4004 },
	{ 4005, NativePatternC4005 }, { 4006, NativePatternC4006 }, { 4007, NativePatternC4007 },
	{ 4008, NativePatternC4008 }, { 4009, NativePatternC4009 }, { 4010, NativePatternC4010 },
	{ 4011, NativePatternC4011 } };

} // namespace Native::C3996_CrossedStemWithCurls
