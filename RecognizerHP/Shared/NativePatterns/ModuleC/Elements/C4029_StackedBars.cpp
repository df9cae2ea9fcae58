// Three bars (1 to 3) one above the other, and an optional fourth (4). Three may be crossed by a stem (5), or linked by
// strokes from the end of one to the start of the next. Variables: 0 the thickness of the line, 1 the tolerance of a
// free end.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4029_StackedBars {

// Sets up the search for the top bar, which starts in the upper left. A free end is looked for
// first; the point farthest to the upper left is offered as well, with a fit of 512, for a bar
// whose start is joined to something.
static void NativePatternC4029( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetStartIndent( Part( 204, s.Width() ) );
	generator->SetEndIndent( Part( 204, s.Width() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetNonPrologateAngle( 110 );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 614, 512 ), CFit().Place( -135 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 614, 512 ), -150, CFit( 512 ).Place( -135 ) );
}

static void NativePatternC4030( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// The width of the whole character is checked here too, with no gradual loss as the limits are
	// equal in pairs: for a height of 40 it must be from 10 to 160.
	q.AtMost( bar->WhiteSegmentsLength(), 102, 256, q.Width() )
		&& q.Direction( bar->Angle(), -55, -30, 30, 40, 512, 512 )
		&& q.AtLeast( bar->Width(), 204, 512, q.Width() )
		&& q.InRange( q.Width(), 256, 256, 4096, 4096, q.Height() )
		&& q.AtMost( bar->RightDimentionlessLinearity(), 204, 358, 512 )
		&& q.AtMost( bar->LeftDimentionlessLinearity(), 204, 358, 512 )
		&& q.AtMost( LowerBy( bar->SafeRect().top, q.Rect().top ), 102, 307, q.Height(), 614 );
}

// Where the skeleton does not end freely, the outline still closes round the tip, from the pixel in the first
// direction to the one opposite.
static bool RateOutlineAtTip( CQualityFrame& q, CImagePoint tip, TDirection from )
{
	// The order of the two pixels matters, because the outline is followed from the first to the
	// last. The left tip is taken from below to above and the right tip from above to below, which
	// goes clockwise round the bar in both cases; the other order would ask for the rest of the
	// outline.
	CImageTools* const tools = q.Tools();
	const CContourPixel first = tools->TakeNearestPoint( tip, from ), last = tools->TakeNearestPoint( tip, -from );
	// Without both pixels the outline can't be followed, and the tip gets the same 512 as one that
	// is not closed.
	if( !first.IsDefined() || !last.IsDefined() ) {
		return q.Constant( 512 );
	}
	CSingleContourPart* const cap = tools->GetContourPart( first, last );
	// A short piece of outline means that the line ends here. If the bar went on into another
	// stroke, the outline would have to run round that stroke as well, and its rectangle would
	// grow.
	return q.Test( cap->IsDefined() && cap->Rect().DiagonalLength() < Part( 307, q.Height() ), 512 );
}

static bool StartsFreely( const CQualityFrame& q, const CSegmentRef& bar )
{
	// The tolerance is variable 1, set when the top bar is rated in its place, so this can't be
	// used earlier.
	return bar->IsBareStart( q.Vars().Distance( 1 ) );
}

static bool EndsFreely( const CQualityFrame& q, const CSegmentRef& bar )
{
	return bar->IsBareEnd( q.Vars().Distance( 1 ) );
}

static bool RateLeftTip( CQualityFrame& q, const CSegmentRef& bar )
{
	// The outline is followed just when the skeleton gives no free end.
	return StartsFreely( q, bar ) || RateOutlineAtTip( q, bar->First(), 90 );
}

static bool RateRightTip( CQualityFrame& q, const CSegmentRef& bar )
{
	return EndsFreely( q, bar ) || RateOutlineAtTip( q, bar->Last(), -90 );
}

static void NativePatternC4031( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	// These two values are worked out once, with the top bar, and are read by the later bars, the
	// stem and the links.
	q.Vars().Set( 0, q.LineThickness() );
	q.Vars().Set( 1, min( 4 * q.LineThickness(), Part( 307, q.Height() ) ) );
	// A start that is not free costs a little, 921, and the rating goes on to the outline, which
	// can cost more. The right tip is left for later, since a link or the stem may start there.
	q.Test( StartsFreely( q, bar ), 921 ) && RateLeftTip( q, bar );
}

// Common settings of the second, third and fourth bars. The permitted bend is passed in: the
// second bar takes it from the height, the other two from the width.
static void SetLowerBar( const CSetupFrame& s, TDistance linearity )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetDirection( 0 );
	generator->SetLinearity( linearity );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
}

// Between two rows, and between two parts of the character's width.
static CImageRect Rows( const CSetupFrame& s, TCoordY top, TCoordY bottom, int left, int right )
{
	// Just x is used of the points in the middle; left and right are parts of 1024 of the
	// character's width, whereas the rows are plain coordinates, so that they can follow a bar
	// already found.
	return newRect( newPoint( s.GetMiddlePoint( left, 0 ).x, top ),
		newPoint( s.GetMiddlePoint( right, 0 ).x, bottom ) );
}

// Sets up the search for the second bar in bands that hang from the top bar. The start is sought
// below its start and the end below its end, so the bands follow a sloping bar.
static void NativePatternC4032( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TCoordY start = s.Segment( 1 )->First().y, end = s.Segment( 1 )->Last().y;
	// For a height of 64 the depth is 44.75, rounded to 45. With a top bar from row 10 to row 4,
	// the start is sought in rows 10 to 55 and the end in rows 4 to 49.
	const int depth = Round( Part( 716, s.Height() ) );
	SetLowerBar( s, Part( 204, s.Height() ) );
	generator->LocalizeStartByBareChainEnd( Rows( s, start, start + depth, 0, 716 ), CFit().Place( 180 ) );
	generator->LocalizeStartByDirection( Rows( s, start, start + depth, 0, 614 ), 180, CFit( 512 ).Place( 180 ) );
	generator->LocalizeEndByBareChainEnd( Rows( s, end, end + depth, 512, 1024 ), CFit( 307 ).Place( 0 ) );
}

static bool RateCourseOfLowerBar( CQualityFrame& q )
{
	// Both pairs of limits are equal, so the slope gives no gradual loss: from -55 to 40 it is
	// good, beyond that it is not. The finer judgement is left to the comparison with the other
	// bars.
	return q.AtMost( q.Segment()->WhiteSegmentsLength(), 102, 256, q.Width() )
		&& q.Direction( q.Segment()->Angle(), -55, -55, 40, 40 );
}

static void NativePatternC4033( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	CAny any;
	// A bar may pass by its bend relative to itself or by its bend relative to the height, so a
	// short bar is not lost for a bend that is small in the character. The last test keeps room
	// below for the third bar.
	RateCourseOfLowerBar( q )
		&& q.AtLeast( bar->Width(), 204, 409, q.Width(), 512 )
		&& q.Take( any, any.AtMost( LinearitySum( bar ), 204, 307, 512 )
			|| any.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 102, 204, q.Height() ) )
		&& q.AtLeast( LowerBy( q.Rect().bottom, bar->SafeRect().bottom ), 102, 204, q.Height() );
}

// The bar is within 20 degrees of the other, or at worst within the given angle.
static bool RateParallel( CMemberships& m, const CSegmentRef& bar, const CSegmentRef& other, TAngle worst,
	int quality = 0 )
{
	// If the other bar is at -5 and the worst angle is 40, the mark is full from -25 to 15 and at
	// its worst at -45 and 35. The first parameter is the base type, so the same rule serves a
	// frame and a set of alternatives.
	const TDirection direction = other->Angle();
	return m.Direction( bar->Angle(), direction - worst, direction - 20, direction + 20, direction + worst, quality,
		quality );
}

// The element lies below the upper bar, or at least far from it.
static bool RateStacking( CQualityFrame& q, const CSegmentRef& upper, TDistance gap )
{
	// For a height of 100, bars more than about 20 apart pass at once. Closer ones are rated by
	// the top of this bar against the bottom of the upper one: 10 below is good, 10 above is the
	// limit, which leaves room for sloping bars whose rectangles overlap.
	return gap > Part( 204, q.Height() )
		|| q.AtLeast( LowerBy( q.Segment()->SafeRect().top, upper->SafeRect().bottom ), -102, 102, q.Height() );
}

static void NativePatternC4034( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), upper = q.Segment( 1 );
	const TDistance gap = distanceBetweenHypotheses( upper, bar );
	// The bar must not touch the upper one, nor lie too far from it: the distance is good from 204
	// to 665 parts of the height. The sign says on which side it starts, positive being below a
	// bar that runs to the right.
	RateParallel( q, bar, upper, 40, 512 )
		&& RateStacking( q, upper, gap )
		&& q.InRange( gap, 0, 204, 665, 716, q.Height() )
		&& q.Test( upper->SignedDistanceToPoint( bar->First() ) > 0 );
}

static void NativePatternC4035( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The third bar may start anywhere from the row where the second starts down to the bottom,
	// and the lowest left point is favoured by the angle 135.
	const TCoordY top = s.Segment( 2 )->First().y, bottom = s.Rect().bottom;
	SetLowerBar( s, Part( 204, s.Width() ) );
	generator->LocalizeStartByBareChainEnd( Rows( s, top, bottom, 0, 614 ), CFit().Place( 135 ) );
	generator->LocalizeStartByDirection( Rows( s, top, bottom, 0, 819 ), 135, CFit( 512 ).Place( 135 ) );
}

// Shared by the third and fourth bars, which differ in the width they need: the fourth has to be
// wider, 307 to 512 parts against 102 to 409.
static bool RateBottomBar( CQualityFrame& q, int leastWidth, int width )
{
	const auto bar = q.Segment();
	return RateCourseOfLowerBar( q )
		&& q.AtLeast( bar->Width(), leastWidth, width, q.Width() )
		&& q.AtMost( bar->RightDimentionlessLinearity(), 204, 307, 512 )
		&& q.AtMost( bar->LeftDimentionlessLinearity(), 204, 307, 512 );
}

static void NativePatternC4036( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The third bar may leave up to about two fifths of the height below it, where a fourth may
	// lie. If there turns out to be none, this gap is rated more strictly later.
	RateBottomBar( q, 102, 409 )
		&& q.Test( LowerBy( q.Rect().bottom, q.Segment()->SafeRect().bottom ) < Part( 409, q.Height() ) );
}

// Rates the third bar against the two above. Its right tip is judged now; its left tip waits,
// because the lower link may end there.
static void NativePatternC4037( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), top = q.Segment( 1 ), middle = q.Segment( 2 );
	const TDistance gap = distanceBetweenHypotheses( bar, middle );
	CAny any;
	// It is enough to be parallel to one of the two bars, so a single sloping bar among them does
	// not spoil the third. The last test asks that the second bar starts above this one.
	q.Test( EndsFreely( q, bar ), 921 )
		&& RateRightTip( q, bar )
		&& q.Take( any, RateParallel( any, bar, top, 30 ) || RateParallel( any, bar, middle, 30 ) )
		&& RateStacking( q, middle, gap )
		&& q.InRange( gap, 0, 204, 665, 716, q.Height() )
		&& q.Test( bar->SignedDistanceToPoint( middle->First() ) < 0 );
}

static void NativePatternC4038( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect region = Rows( s, s.Segment( 3 )->First().y, s.Rect().bottom, 0, 614 );
	// The fourth bar is optional, and whether it was found decides later if a stem or links are
	// sought.
	generator->SetCanCreateNullHypothesis( true );
	SetLowerBar( s, Part( 204, s.Width() ) );
	generator->LocalizeStartByBareChainEnd( region, CFit().Place( 180 ) );
	generator->LocalizeStartByDirection( region, 180, CFit( 512 ).Place( 180 ) );
}

static void NativePatternC4039( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// A fourth bar has to be close to the bottom, within 102 to 204 parts of the height, as no
	// further bar may follow.
	RateBottomBar( q, 307, 512 )
		&& q.AtMost( LowerBy( q.Rect().bottom, q.Segment()->SafeRect().bottom ), 102, 204, q.Height() );
}

static void NativePatternC4040( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), top = q.Segment( 1 ), third = q.Segment( 3 );
	// Both tips are rated at once, unlike those of the other bars, because neither the links nor
	// the stem go with a fourth bar.
	q.Test( EndsFreely( q, bar ), 921 )
		&& RateRightTip( q, bar )
		&& RateLeftTip( q, bar )
		&& RateParallel( q, bar, top, 30 )
		&& RateStacking( q, third, distanceBetweenHypotheses( bar, third ) )
		&& q.InRange( distanceBetweenHypotheses( third, bar ), 0, 102, 563, 716, q.Height() )
		&& q.Test( third->SignedDistanceToPoint( bar->First() ) > 0 );
}

// The element is the fourth bar, found or not. The lowest bar is at the bottom, and all share a part of the width.
static void NativePatternC4041( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto fourth = q.Linear();
	const auto top = q.Segment( 1 ), middle = q.Segment( 2 ), third = q.Segment( 3 );
	// The shared part runs from the rightmost start to the leftmost end. Starts at 5, 8 and 3 and
	// ends at 50, 40 and 60 give 40 - 8 = 32; bars that share nothing give a negative value, which
	// falls below the lower limit.
	auto start = max( { third->First().x, middle->First().x, top->First().x } );
	auto end = min( { third->Last().x, middle->Last().x, top->Last().x } );
	if( fourth.IsPresent() ) {
		start = max( start, fourth->First().x );
		end = min( end, fourth->Last().x );
	}
	( fourth.IsPresent() || q.AtMost( LowerBy( q.Rect().bottom, third->SafeRect().bottom ), 102, 409, q.Height(),
		716 ) )
		&& q.AtLeast( RighterBy( end, start ), 102, 307, q.Width(), 614 );
}

// The stem.
static void NativePatternC4042( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto top = s.Segment( 1 );
	generator->SetCanCreateNullHypothesis( true );
	// With four bars no stem is sought, and the null hypothesis stands for its absence.
	if( s.Segment( 4 ).IsPresent() ) {
		generator->CleanUp();
	}
	// The stem crosses the middle bar and may run along it for a short piece, which is rated
	// afterwards.
	generator->RemoveImageLock( s.Segment( 2 ) );
	// Three places are offered for the start: the highest point of the upper half, a chain end on
	// the top bar, and the very end of the top bar, for a stem that turns down from there.
	generator->LocalizeStartByDirection( s.Rect().TopHalf(), -90 );
	generator->LocalizeStartByHypothesisChainEnd( s.Rect().TopHalf(), top, CFit() );
	generator->LocalizeStartByHypothesisEnd( top );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetDirection( 90 );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->AcceptSingleIntersections( top, Part( 204, s.Width() ), 2 );
	generator->AcceptSingleIntersections( s.Segment( 3 ), Part( 204, s.Width() ), 2 );
}

static void NativePatternC4043( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// A vertical direction is 90; leaning is tolerated more to the left at the foot, up to 145 at
	// no cost, than to the right, where the loss starts at 75.
	q.AtLeast( stem->Height(), 409, 614, q.Height() )
		&& q.Direction( stem->Angle(), 60, 75, 145, 160 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 204, 307, q.Height() );
}

// The middle bar sticks out on both sides of the stem.
static bool RateCrossingOfMiddleBar( CQualityFrame& q )
{
	const auto bar = q.Segment( 2 );
	CCalligraphLinearObject* const common = commonPart( q.Segment(), bar );
	CAny any;
	// A crossing with no shared part needs no further test. Otherwise the bar must stick out on
	// the left, while on the right too little costs at most down to 256, because the constant is
	// the second way to pass.
	return !common->IsDefined()
		|| ( q.Take( any, any.AtLeast( RighterBy( bar->SafeRect().right, common->SafeRect().right ), 102, 204,
			bar->Width() )
				|| any.Constant( 256 ) )
			&& q.AtLeast( RighterBy( common->SafeRect().left, bar->SafeRect().left ), 102, 204, bar->Width() )
			&& q.AtMost( common->TotalLength(), 307, 409, bar->TotalLength() )
			&& q.Test( bar->Width() - common->Width() > Part( 307, q.Width() ) ) );
}

static void NativePatternC4044( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), top = q.Segment( 1 ), middle = q.Segment( 2 ), bottom = q.Segment( 3 );
	// The position of the stem and its crossing with the middle bar are settled first; the shared
	// parts with the outer bars are worked out just for a stem that passes.
	if( !( q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 153, 307, q.Width() )
		&& q.AtMost( top->SignedDistanceToPoint( stem->First() ), 204, 307, q.Height(), 512 )
		&& q.Test( hasCommonPoints( stem, middle ) )
		&& RateCrossingOfMiddleBar( q ) ) )
	{
		return;
	}

	CCalligraphLinearObject* const atTop = commonPart( stem, top );
	CCalligraphLinearObject* const atBottom = commonPart( stem, bottom );
	// The head is where the stem leaves the top bar and the foot where it meets the bottom bar. If
	// they share a part, its far or near end is taken, so that the run along the bar does not
	// count as the stem's own place.
	const CImagePoint head = atTop->IsDefined() ? atTop->Last() : stem->First();
	const CImagePoint foot = atBottom->IsDefined() ? atBottom->First() : stem->Last();
	// Signed distances let the foot end a little above the bottom bar. A bar whose end is not free
	// is excused when the stem starts or ends at that very point; otherwise it costs 819, and each
	// end of the middle bar that is not free costs 614.
	q.AtLeast( RighterBy( head, top->SafeRect().left ), 102, 307, top->Width() )
		&& q.Direction( AngleClockWise( top->Angle(), stem->Angle() ), 60, 75, 145, 160 )
		&& q.AtLeast( bottom->SignedDistanceToPoint( stem->Last() ), -307, -204, q.Height(), 512 )
		&& q.AtLeast( RighterBy( bottom->SafeRect().right, foot ), 102, 307, bottom->Width() )
		&& q.Test( stem->SourcePointIndex() == top->DestPointIndex() || EndsFreely( q, top ), 819 )
		&& q.Test( stem->DestPointIndex() == bottom->SourcePointIndex() || StartsFreely( q, bottom ), 819 )
		&& q.Test( EndsFreely( q, middle ), 614 )
		&& q.Test( StartsFreely( q, middle ), 614 );
}

// The skeleton leads from the start of one bar to that of the other, or from end to end.
static bool AreConnected( const CQualityFrame& q, const CSegmentRef& from, const CSegmentRef& to )
{
	// Ends on the same side are compared, so one connected pair is enough. An undefined way means
	// that the skeleton does not join the points.
	return q.Tools()->GetShortestWay( from->First(), to->First() )->IsDefined()
		|| q.Tools()->GetShortestWay( from->Last(), to->Last() )->IsDefined();
}

// Without a stem the bars had better be apart.
static void NativePatternC4045( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( !q.Segment().IsPresent() ) {
		// The two tests are not chained, so both pairs of bars are rated and both can lower the
		// mark.
		q.Test( !AreConnected( q, q.Segment( 2 ), q.Segment( 3 ) ), 614 );
		q.Test( !AreConnected( q, q.Segment( 2 ), q.Segment( 1 ) ), 614 );
	}
}

// A link is sought only among three bars without a stem.
static void SetUpLink( const CSetupFrame& s, const CSegmentRef& upper, const CSegmentRef& lower, TDistance minLength )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Links may start or end a little off the exact tip of a bar, within a fifth of the width and
	// a tenth of the height; such places get the fit 512.
	const auto around = [&]( CImagePoint tip ) {
		return RectAround( tip, Part( 204, s.Width() ), Part( 102, s.Height() ) );
	};
	generator->SetCanCreateNullHypothesis( true );
	// With a fourth bar or a stem the link is not sought, and stays absent.
	if( s.Segment( 4 ).IsPresent() || s.Segment( 5 ).IsPresent() ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisEnd( upper );
	generator->LocalizeStartByHypothesisChainEnd( around( upper->Last() ), upper, CFit( 512 ) );
	generator->LocalizeEndByHypothesisStart( lower );
	generator->LocalizeEndByHypothesisChainEnd( around( lower->First() ), lower, CFit( 512 ) );
	// The permitted bend is twice the thickness of the line, from variable 0. The link runs down
	// to the left, from the end of the upper bar to the start of the lower one.
	generator->SetLinearity( 2 * s.Vars().Distance( 0 ) );
	generator->SetDirection( 135 );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetMinLength( minLength );
}

static void NativePatternC4046( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The upper link must be at least as long as the tolerance of a free end; a shorter piece
	// could be taken for the tip of the bar itself.
	SetUpLink( s, s.Segment( 1 ), s.Segment( 2 ), s.Vars().Distance( 1 ) );
}

// Serves both links, the upper one and, under the number 4051, the lower one. A link spans two of
// the three bars, so it must not take up much more than two thirds of the height.
static void NativePatternC4047( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto link = q.Segment();
	q.AtMost( link->Height(), 665, 716, q.Height() )
		&& q.Direction( link->Angle(), 80, 95, 160, 170 )
		&& q.AtMost( link->WhiteSegmentsLength(), 204, 307, q.Height() );
}

// The link runs straight between the bars, from the right part of the upper one to the left part of the lower one.
static bool RateLink( CQualityFrame& q, const CSegmentRef& upper, const CSegmentRef& lower )
{
	const auto link = q.Segment();
	const CImagePoint start = link->First(), end = link->Last();
	// The ideal link runs from the right tip of the upper bar to the left tip of the lower one,
	// and both ends of the real one have to lie near this line.
	const CImageSegment diagonal{ upper->Last(), lower->First() };
	return q.AtMost( link->LeftLinearity() + link->RightLinearity(), 1024, 2048, q.Vars().Distance( 0 ), 716 )
		&& q.AtMost( max( NonSignedDistanceFromPointToSegment( end, diagonal ),
			NonSignedDistanceFromPointToSegment( start, diagonal ) ), 204, 307, q.Height() )
		&& q.Direction( AngleClockWise( upper->Angle(), link->Angle() ), 80, 100, 145, 160 )
		&& q.Direction( AngleClockWise( lower->Angle(), link->Angle() ), 80, 100, 145, 160 )
		&& q.Test( lower->SignedDistanceToPoint( link->GetMiddlePoint( Ratio( 512 ) ) ) < 0 )
		&& q.Test( upper->SignedDistanceToPoint( link->GetMiddlePoint( Ratio( 716 ) ) ) > 0 )
		&& q.AtLeast( RighterBy( start, lower->First() ), -51, 51, q.Width() )
		&& q.Test( link->IsBareStart( 0 ) || upper->ContainsPoint( link->SourcePointIndex() ) )
		&& ( upper->DistanceTo( start ) >= Part( 204, q.Height() )
			|| q.AtLeast( RighterBy( start, upper->First() ), 307, 512, upper->Width() ) )
		&& q.AtLeast( RighterBy( upper->Last(), end ), -51, 51, q.Width() )
		&& q.Test( link->IsBareEnd( 0 ) || lower->ContainsPoint( link->DestPointIndex() ) )
		&& ( lower->DistanceTo( end ) >= Part( 204, q.Height() )
			|| q.AtLeast( RighterBy( lower->Last(), end ), 307, 512, lower->Width() ) );
}

// Of the left and the right sides of the two bars, how many are aligned.
static int AlignedSides( const CQualityFrame& q, const CSegmentRef& a, const CSegmentRef& b )
{
	const auto isAligned = [&]( TCoordX x, TCoordX y ) { return abs( RighterBy( x, y ) ) < Part( 204, q.Width() ); };
	// Each comparison counts as 0 or 1, so the sum is 0, 1 or 2. With a width of 100, sides less
	// than about 20 apart are aligned.
	return isAligned( a->SafeRect().left, b->SafeRect().left ) + isAligned( a->SafeRect().right, b->SafeRect().right );
}

// The outer bars are aligned, and the middle one lies within them.
static bool IsMiddleBarEnclosed( const CQualityFrame& q )
{
	const auto top = q.Segment( 1 ), middle = q.Segment( 2 ), bottom = q.Segment( 3 );
	const CImageRect outer = RectUnion( top->Rect(), bottom->Rect() );
	// The corners of the union come from the outer bars, so both tips of the middle bar must fall
	// between them in height and width.
	return outer.PtInRect( middle->First() ) && outer.PtInRect( middle->Last() ) && AlignedSides( q, bottom, top ) == 2;
}

static void NativePatternC4048( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto top = q.Segment( 1 ), middle = q.Segment( 2 );
	// The upper link asks for both sides to be aligned, unless the middle bar is the shorter one
	// within the outer two.
	RateLink( q, top, middle ) && q.Test( AlignedSides( q, middle, top ) == 2 || IsMiddleBarEnclosed( q ) );
}

// The element is the link between the two bars, found or not. What it does not take has to be free.
static void RateTipsAtLink( CQualityFrame& q, const CSegmentRef& upper, const CSegmentRef& lower )
{
	// A stem may join the bars at their tips and has its own tests for that.
	if( q.Segment( 5 ).IsPresent() ) {
		return;
	}
	const auto link = q.Linear();
	// Without a link, bars that are nevertheless joined through the skeleton are marked down to
	// 512. IsPresent stands before each use of the link, and a tip the link contains needs no
	// outline test.
	q.Test( link.IsPresent() || !AreConnected( q, lower, upper ), 512 )
		&& ( ( link.IsPresent() && link->ContainsPoint( lower->SourcePointIndex() ) ) || RateLeftTip( q, lower ) )
		&& ( ( link.IsPresent() && link->ContainsPoint( upper->DestPointIndex() ) ) || RateRightTip( q, upper ) );
}

static void NativePatternC4049( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateTipsAtLink( q, q.Segment( 1 ), q.Segment( 2 ) );
}

static void NativePatternC4050( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpLink( s, s.Segment( 2 ), s.Segment( 3 ), Part( 512, s.Vars().Distance( 1 ) ) );
}

// One aligned side is enough for the lower link.
static void NativePatternC4052( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto middle = q.Segment( 2 ), bottom = q.Segment( 3 );
	RateLink( q, middle, bottom ) && q.Test( AlignedSides( q, middle, bottom ) > 0 || IsMiddleBarEnclosed( q ) );
}

static void NativePatternC4053( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The middle bar is now the upper one, so its right tip and the left tip of the bottom bar are
	// rated here.
	RateTipsAtLink( q, q.Segment( 2 ), q.Segment( 3 ) );
}

// The number and the function need not match: 4051, the lower link by itself, uses the function of
// 4047. The top bar has to be rated before the others, since it fills both variables.
extern const CNativePatterns Patterns = {
	{ 4029, NativePatternC4029 }, { 4030, NativePatternC4030 }, { 4031, NativePatternC4031 },
	{ 4032, NativePatternC4032 }, { 4033, NativePatternC4033 }, { 4034, NativePatternC4034 },
	{ 4035, NativePatternC4035 }, { 4036, NativePatternC4036 }, { 4037, NativePatternC4037 },
	{ 4038, NativePatternC4038 }, { 4039, NativePatternC4039 }, { 4040, NativePatternC4040 },
	{ 4041, NativePatternC4041 }, { 4042, NativePatternC4042 }, { 4043, NativePatternC4043 },
	{ 4044, NativePatternC4044 }, { 4045, NativePatternC4045 }, { 4046, NativePatternC4046 },
	{ 4047, NativePatternC4047 }, { 4048, NativePatternC4048 }, { 4049, NativePatternC4049 },
	{ 4050, NativePatternC4050 }, { 4051, NativePatternC4047 }, { 4052, NativePatternC4052 },
	{ 4053, NativePatternC4053 } };

} // namespace Native::C4029_StackedBars
