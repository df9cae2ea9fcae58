// A stem (1) that runs down from the right end of a bar (2), and a short stroke that comes down to the left end of the
// bar.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0188_StemWithTopBar {

// The way from the upper right corner to the bottom is a stem: high, straight, upright, and not at the left edge.
static bool IsStem( const CSetupFrame& s, CCalligraphLinearObject* way, CImagePoint top, CImagePoint bottom )
{
	// The way must be defined before anything else is read from it. In a character 200 high it has
	// to be more than 150 high. The slant is limited on one side only: a bottom left of the top
	// gives a negative value and passes. Two equal points are ruled out before the angle between
	// them is taken.
	return way->IsDefined() && way->IsBareStart( Part( 51, s.Height() ) ) && way->Height() > Part( 768, s.Height() )
		&& RighterBy( bottom, top ) < Part( 256, s.FrameWidth() )
		&& LinearitySum( way ) < Ratio( 153 )
		&& top != bottom
		&& RighterBy( way->Extremum( NormalizeAngle( SafeSegmentAngle( { top, bottom } ) + 90 ) ), s.Rect().left )
			> Part( 256, s.FrameWidth() );
}

// Looks for a likely stem before the search begins and ties the generator to it if IsStem agrees.
// Otherwise only the place of the lower end is given. The limits at the end hold for both cases
// and grow with the height of the character.
static void NativePatternC188( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	if( s.Tools()->NumberOfContours( Px( 1 ) ) == 1 ) {
		generator->AddImageLock( s.Tools()->GetSuspiciousSegmentsObject() );
	}
	// The top is looked for from about 40 percent of the width to the right edge, the bottom in
	// the whole rectangle, so that a bar reaching far to the left does not supply the top.
	const CImagePoint top = s.At( s.Tools()->VectorExtremumInRect( s.RelativeRect( 409, 0, 1024, 1024 ), -60 ) );
	const CImagePoint bottom = s.At( s.Tools()->VectorExtremumInRect( s.Rect(), 80 ) );
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( top, bottom );
	if( IsStem( s, way, top, bottom ) ) {
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect(), CFit() );
	} else {
		// Without a usable way the end is sought in about the lowest 30 percent, and also at the
		// lowest point of the bottom half in direction 80.
		generator->LocalizeEndByDirection( s.RelativeRect( 0, 716, 1024, 1024 ), 120, CFit() );
		generator->LocalizeEndByExtremum( s.Rect().BottomHalf(), 80, CFit() );
	}
	generator->SetMinHeight( Part( 102, s.Height() ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

// The stem goes from the uppermost point on the right to the lowest one of the character.
static bool RateStemEnds( CQualityFrame& q )
{
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	const TDistance length = stem->Length();
	CAny any;
	// Only the upper right quarter is searched, from the middle of the top side to the middle of
	// the right side.
	const TVectorImagePointIndex top = q.Tools()->VectorExtremumInRect( newRect( GetMiddlePoint( rect.TopSide(), 512 ),
		GetMiddlePoint( rect.RightSide(), 512 ) ), -80 );
	// NOT_FOUND is no index for q.At, so an empty quarter leaves this rating out. The result goes
	// to the generator's rating and does not decide what the function returns.
	if( top != NOT_FOUND ) {
		q.ForGenerator().Take( any, any.AtMost( DistanceBetweenPoints( stem->First(), q.At( top ) ), 665, 716, length )
			|| any.Constant( 307 ) );
	}
	// Covers the lowest fifth: the last 20 rows or so of a character 100 high.
	const TVectorImagePointIndex bottom = q.Tools()->VectorExtremumInRect(
		newRect( GetMiddlePoint( rect.LeftSide(), 819 ), GetMiddlePoint( rect.RightSide(), 1024 ) ), 100 );
	if( bottom != NOT_FOUND ) {
		const TDistance below = LowerBy( q.At( bottom ), stem->Last() );
		// The result is not used, so a stem that ends too high is rated lower here but the
		// function goes on. For a length of 100 the lowest point must be less than about 40 below
		// the stem's end.
		q.Test( below < Part( 409, length ), 307 );
		q.ForGenerator().Take( any, any.AtMost( below, 102, 409, length ) || any.Constant( 307 ) );
	}

	// A stem that bends back to the right must have something on its left.
	const CImagePoint leftmost = stem->Extremum( 180 );
	// A stem that ends at its leftmost point passes at once, and so does one whose leftmost point
	// is at most half the height above its end. In a character 100 high, 50 above still passes,
	// while 60 above needs the comparison with the leftmost point of the left half.
	return stem->Last().x <= leftmost.x || LowerBy( stem->Last(), leftmost ) <= Part( 512, q.Height() )
		|| q.AtLeast( RighterBy( leftmost, q.At( q.Tools()->VectorExtremumInRect( rect.LeftHalf(), 180 ) ) ), 0, 102,
			q.Width() );
}

static void NativePatternC189( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	// These two ratings for the generator stand before the chain, so they are made even when a
	// later check returns early.
	q.ForGenerator().AtLeast( stem->Height(), 0, 716, q.Height() );
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, stem->Last() ), 102, 337, q.Height() );
	// The higher the stem, the more slant it takes. In a character 100 high, a stem 45 high at
	// angle 120 counts, one 55 high at 120 does not, and one 55 high at 140 does.
	const auto isLowAndSlanted = [&] {
		return ( stem->Height() < Part( 512, q.Height() ) && IsAngleMore( stem->Angle(), 110 ) )
			|| ( stem->Height() < Part( 614, q.Height() ) && IsAngleMore( stem->Angle(), 135 ) );
	};
	const auto hasStraightStart = [&] {
		return stem->GetPartFromStartByLinearity( Part( 102, length ), Part( 819, length ) )->IsDefined();
	};
	// A low and slanted stem is judged by both bulges together. Any other needs either a straight
	// stretch from its start or a small bulge to the right; && stops at the first failure, so
	// RateStemEnds has made its ratings by then.
	if( !( RateStemEnds( q )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() )
			< Part( 337, q.Height() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& ( isLowAndSlanted() ? q.AtMost( stem->RightLinearity() + stem->LeftLinearity(), 102, 307, length )
			: hasStraightStart() || q.AtMost( stem->RightLinearity(), 122, 307, length, 204 ) ) ) )
	{
		return;
	}

	// Over a span that is longer than the stem.
	const TDistance left = stem->LeftLocalLinearity( length + Px( 1 ) );
	const TDistance right = stem->RightLocalLinearity( length + Px( 1 ) );
	// The sum of both bulges is left out as soon as one of them is within the line thickness: with
	// thickness 10, left 8 and right 30 it is not checked.
	q.AtMost( left, 204, 307, length )
		&& ( q.LineThickness() >= left || q.LineThickness() >= right || q.AtMost( left + right, 204, 337, length ) )
		&& q.Direction( stem->Angle(), 30, 60, 145, 160 );
}

// Needs the stem as segment 1, because the end of the bar is tied to the stem's rectangle, its
// chain and its start.
static void NativePatternC190( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetBound( 100 );
	generator->LocalizeEndByDirection( newRect( s.GetMiddlePoint( 102, 102 ), s.GetMiddlePoint( 1024, 1024 ) ), -10,
		CFit( 716 ) );
	generator->LocalizeEndByHypothesisChainEnd( stem->Rect(), stem, CFit() );
	generator->LocalizeEndByHypothesisStart( stem );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetStartIndent( Part( 40, s.Width() ) );
}

static void NativePatternC191( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	q.ForGenerator().AtLeast( bar->Width(), 0, 204, q.Width(), 512 );
	q.ForGenerator().Test( !bar->IsBareStart( 0 ), 665 );
	// The sum of both bulges is checked only for a bar that bends to both sides; if either value
	// is 0 or less, the separate limits for left and right suffice.
	q.Test( bar->LeftLinearity() < Part( 337, length ) )
		&& q.AtMost( bar->RightLinearity(), 204, 358, length )
		&& ( bar->LeftDimentionlessLinearity() <= 0 || bar->RightDimentionlessLinearity() <= 0
			|| q.AtMost( LinearitySum( bar ), 204, 358 ) )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( bar->Angle(), -80, -80, 85, 85 );
}

// The bar ends on the stem, or ends free on its left with nothing between them.
static bool RateBarEnd( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	// Touching is not enough: the bar has to end on the stem or at its first point, so one that
	// merely crosses it and ends beyond fails.
	if( hasCommonPoints( stem, bar ) ) {
		return q.Test( stem->HasPoint( bar->Last() ) || stem->SourcePointIndex() == bar->DestPointIndex() );
	}
	const TDistance apart = stem->SignedDistanceToPoint( bar->Last() );
	if( !( q.Test( bar->IsBareEnd( 0 ), 512 ) && q.Test( apart >= 0 ) ) ) {
		return false;
	}
	// The gap is measured against the larger value, so a short bar does not make the limit too
	// strict. With a width of 120 and the bar's start 60 from the stem, the values are about 40
	// and 60, and 60 is taken.
	const TDistance size = max( Part( 675, stem->DistanceTo( bar->First() ) ), Part( 512, q.Width() ) );
	// Looks at a box to the right of the bar's end, 30 wide and 20 high in a character 200 wide
	// and 100 high. There must be no black remainder in it for hypothesis 4, and no way may lead
	// from the top of the stem to the bar.
	const auto isNothingBetween = [&] {
		const CImagePoint end = bar->Last();
		const int height = Round( Part( 102, q.Height() ) );
		return blackRemainderInRect( q.Hypothesis( 4 ), newRect( newPoint( end.x, end.y - height ),
				newPoint( end.x + Round( Part( 153, q.Width() ) ), end.y + height ) ) ) == 0
			&& !q.Tools()->GetShortestWay( stem->First(), end )->IsDefined();
	};
	// && binds before the question mark, so a bare end and an empty gap together choose the wide
	// limits; otherwise the gap is held to 153 instead of 768.
	return bar->IsBareEnd( 0 ) && isNothingBetween() ? q.AtMost( apart, 768, 1024, size, 768 )
		: q.AtMost( apart, 153, 1024, size, 256 );
}

// The bar starts on the left of the upper part of the stem.
static bool RateBarHeight( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const CContourPixel outline = q.Tools()->FindContourPixelFromBlackToWhite(
		CImageLine( stem->Last(), stem->Angle() ) );
	// The stem's bottom is moved on along its direction to where black turns white, and stays at
	// its last point if no such pixel is found. Both heights are taken from this one point, so
	// they stay comparable.
	const CImagePoint bottom = outline.IsDefined() ? ContourPixelToImagePoint( outline ) : stem->Last();
	const TDistance above = LowerBy( bottom, bar->Last() ), height = LowerBy( bottom, stem->First() );
	const auto place = [&] { return ProjectionPointToSegment( bar->First(), stem->GetSegment() ); };
	if( q.Style( 2 ) || q.Style( 1 ) ) {
		return q.InRange( above, 102, 204, 921, 1228, height, 0, 512 )
			&& q.InRange( place(), -409, 0, 819, 921, 409, 0 );
	}
	CAny any;
	// Where the bar starts may be judged along the stem or straight down from its top, and either
	// can satisfy the lower limit. The upper limit on the projection applies in both cases.
	return q.InRange( above, 102, 204, 819, 1024, height, 0, 512 )
		&& q.Take( any, any.AtLeast( place(), -204, 204, 409 )
			|| any.AtLeast( LowerBy( bar->First(), stem->First() ), -204, 204, stem->Height() ) )
		&& q.AtMost( place(), 1024, 1228 );
}

static void NativePatternC192( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	q.ForGenerator().Test( stem->HasPoint( bar->Last() ), 512 );
	// The sign of the distance is tested before its size, so AtMost does not see a bar that starts
	// on the other side. The last two tests keep the bar's bottom strictly inside the character,
	// since the frame is divided at that height below.
	if( !( q.Test( !bar->HasPoint( stem->Last() ) )
		&& RateBarEnd( q )
		&& q.Test( stem->SignedDistanceToPoint( bar->First() ) > 0 )
		&& q.AtMost( stem->SignedDistanceToPoint( bar->First() ), 3072, 5120, stem->Length() )
		&& RateBarHeight( q )
		&& q.InRange( bar->Length(), 40, 102, 1228, 2048, stem->Length() )
		&& q.Test( bar->Length() > q.LineThickness(), 409 )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 50, 130, 160 )
		&& q.Test( LowerBy( bar->Bottom(), q.Rect().top ) > 0 )
		&& q.Test( LowerBy( q.Rect().bottom, bar->Bottom() ) > 0 ) ) )
	{
		return;
	}

	// Below the bar the line is hardly thicker than above.
	const CImageRect frame = q.Frame();
	const int border = bar->Bottom().y;
	const TDistance below = q.Tools()->ThicknessInRect( newRect( newPoint( frame.left, border ),
		newPoint( frame.right, frame.bottom ) ) );
	const TDistance above = q.Tools()->ThicknessInRect( newRect( newPoint( frame.left, frame.top ),
		newPoint( frame.right, border ) ) );
	// The test for a thickness above 0 must stay in front, as it keeps the division from running
	// with 0.
	q.Test( above > 0 ) && q.AtMost( below / above, 1361, 2048 );
}

// Needs the bar as segment 2: the stroke's end is sought at the bar's start, in the left 70
// percent or so of its rectangle.
static void NativePatternC193( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 2 );
	generator->SetBound( 50 );
	generator->LocalizeEndByHypothesisStart( bar );
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( bar->Rect(), 0, 0, 716, 1024 ), bar, CFit() );
	generator->LocalizeEndByDirection( newRect3( bar->First(), Part( 256, s.Height() ) ), 90, CFit( 819 ) );
	generator->SetAngleJumpCoefficient( Ratio( 1024 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 120 );
}

static void NativePatternC194( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// How far the stroke starts below the top of the character counts for the generator only; the
	// white segments alone enter the rating of the stroke itself.
	q.ForGenerator().AtMost( LowerBy( stroke->SafeRect().top, q.Rect().top ), 307, 614, q.Height(), 512 );
	q.AtMost( stroke->WhiteSegmentsLength(), 0, 512, stroke->Length(), 204 );
}

// Numbers 188, 190 and 193 set up a search and ignore their second argument; the others rate what
// was found. The set-ups build on each other, the bar's reading the stem and the short stroke's
// reading the bar, so the indices 1 and 2 must keep their meaning.
extern const CNativePatterns Patterns = {
	{ 188, NativePatternC188 }, { 189, NativePatternC189 }, { 190, NativePatternC190 }, { 191, NativePatternC191 },
	{ 192, NativePatternC192 }, { 193, NativePatternC193 }, { 194, NativePatternC194 } };

} // namespace Native::C0188_StemWithTopBar
