// A stem, followed downwards (1), with a top, a middle and a bottom bar (2 to 4), perhaps a serif at the end of the top
// bar (5), and above them the left and the right slope of a roof (6 and 7), both followed from its ridge.
#include "BarsOnStem.h"
#include "Diacritics.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1720_ThreeBarsUnderRoof {

// Sets up the stem by where its middle and its end may lie; the start gets no place of its own.
// Shares here are in 1024ths, so 512 is a half and 204 about a fifth.
static void NativePatternC1721( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect rect = s.Rect();
	const CContourPixel outline
		= s.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( s.Frame().LeftSide(), 512 ), 0 ) );
	// The scan from the left side may meet no black pixel. Then only this extra place for the
	// middle is dropped, and the wider ones below still apply.
	if( outline.IsDefined() ) {
		generator->LocalizeMiddle( newRect3( outline.Point(), Part( 204, s.Height() ) ),
			CFit().Place( 180 ).Course( 100 ) );
	}
	const CImagePoint corner = GetMiddlePoint( rect.LeftSide(), 256 );
	generator->LocalizeMiddle( newRect( corner, s.GetMiddlePoint( 512, 768 ) ), CFit( 921 ) );
	generator->LocalizeEndByExtremum( newRect( corner, GetMiddlePoint( rect.RightSide(), 1024 ) ), 135,
		CFit().Place( 180 ).Course( 100 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtStart();
}

static void NativePatternC1722( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The stem has to begin some way below the top of the picture, since the roof needs room above
	// it. With a height of 100 the upper bound of 204 lies about 20 pixels down.
	q.ForGenerator().AtLeast( LowerBy( q.Segment()->First(), q.Rect().top ), 0, 204, q.Height(), 409 );
	RateStemOfBars( q, 358, 337 );
}

// Everything is measured from the first point of the stem, so segment 1 must already be there.
// Each end of the bar has two alternative sources.
static void NativePatternC1723( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	const TDistance width = s.Width(), reach = Part( 409, s.Height() );
	generator->LocalizeEndByExtremum( newRect2( stem->First(), width, reach ), 0, CFit().Place( 0 ).Course( 180 ) );
	generator->LocalizeEndByChainEnd( newRect2( stem->First(), width, reach ), CFit() );
	generator->LocalizeStartByHypothesisStart( stem );
	// Besides the start of the stem itself, a loose chain end near it will do, which covers a bar
	// that does not quite touch the stem. The rectangle takes only half the width, unlike those
	// for the end.
	generator->LocalizeStartByChainEnd( newRect2( stem->First(), Part( 512, width ), reach ), CFit( 921 ) );
	generator->SetLinearity( Part( 307, width ) );
	generator->SetMaxJump( Part( 358, width ) );
	generator->AddImageLock( stem );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 40, width ) );
	generator->SetStartIndent( Part( 40, width ) );
	// The stem is locked as a whole, so meeting it once has to be accepted explicitly, on a scale
	// taken from its own length.
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

static void NativePatternC1724( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	// The ratings form a chain of &&: the first one that returns false ends it, and the later ones
	// are not computed.
	q.AtMost( bar->LeftLinearity(), 204, 307, length )
		&& q.AtMost( bar->RightLinearity(), 204, 256, length )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.Direction( bar->Angle(), -70, -45, 45, 70 );
}

static void NativePatternC1725( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	// A bar that fails this condition can still pass the first test below if both its ends are
	// bare within twice the line thickness. It is then marked down by the second test, where 675
	// is the price of not being sound.
	const bool isSound = StartsOnStemOrHasFreeEnd( bar, stem );
	// The offsets between the two starts are signed, so each is rated once in either direction
	// with its own bounds. RighterBy( head, start ) is positive when the bar begins left of the
	// stem, and the swapped call when it begins right of it.
	const CImagePoint start = bar->First(), head = stem->First();
	q.Test( isSound || ( bar->IsBareEnd( 2 * q.LineThickness() ) && bar->IsBareStart( 2 * q.LineThickness() ) ) )
		&& q.Test( isSound, 675 )
		&& q.AtMost( RighterBy( head, start ), 460, 614, bar->Width() )
		&& q.AtMost( RighterBy( start, head ), 512, 1024,
			min( Part( 1536, bar->Length() ), Part( 665, stem->Length() ) ) )
		&& q.InRange( bar->Length(), 102, 163, 2560, 3072, stem->Length() )
		&& q.AtMost( LowerBy( head, start ), 153, 716, stem->Height() )
		&& q.AtMost( LowerBy( start, head ), 204, 409, stem->Height() )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 160 );
}

static void NativePatternC1726( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The middle bar is sought around the halfway point of the stem, not around its start, which
	// sets it apart from the top bar.
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	generator->LocalizeStartByChainEnd( newRect3( middle, Part( 409, s.Height() ) ) );
	generator->LocalizeStartByDirection( newRect3( middle, Part( 512, s.Height() ) ), -160 );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 665, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AddImageLock( stem );
	// The top bar is locked too, but only crossings with the stem are accepted below.
	generator->AddImageLock( s.Segment( 2 ) );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->SetEndIndent( Part( 76, s.Width() ) );
}

static void NativePatternC1727( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// The bounds lie evenly around 0, the direction the generator was given for this bar, and are
	// the same as for the top bar.
	q.Direction( bar->Angle(), -70, -45, 45, 70 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 512, bar->Length(), 204 )
		&& q.AtMost( bar->LeftLinearity(), 204, 337, bar->Length() )
		&& q.AtMost( bar->RightLinearity(), 204, 337, bar->Length() );
}

// The bottom bar; the gaps between the three bars are alike at their starts and at their ends.
static void NativePatternC1731( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), top = q.Segment( 2 ), middle = q.Segment( 3 );
	const TDistance length = bar->Length(), height = q.Segment( 1 )->Height();
	// Collects two alternatives for the bottom bar lying below the middle one: its end measured
	// from the line of the middle bar, or the end of the middle bar from its line. The minus is
	// needed because the second point lies on the opposite side. The second is computed only if
	// the first returns false.
	CAny any;
	if( !( RateLowerBar( q )
		&& q.Take( any, any.AtLeast( DistanceFromPointToLine( bar->Last(), middle->GetLine() ), 51, 102, height )
			|| any.AtLeast( -DistanceFromPointToLine( middle->Last(), bar->GetLine() ), 51, 102, height ) )
		&& q.InRange( DistanceBetweenPoints( top->First(), middle->First() ), 153, 256, 4096, 6144,
			DistanceBetweenPoints( middle->First(), bar->First() ) ) ) )
	{
		return;
	}
	// Takes the larger of the vertical distance between the ends and the distance of the upper end
	// from the line of the lower bar, so that slanting bars still show a gap. A vertical distance
	// of -3 and a signed distance of -8 give max( -3, 8 ) = 8.
	const auto gapBetween = []( const CSegmentRef& upper, const CSegmentRef& lower ) {
		return max( LowerBy( lower->Last(), upper->Last() ), -lower->SignedDistanceToPoint( upper->Last() ) );
	};
	const TDistance upperGap = gapBetween( top, middle ), lowerGap = gapBetween( middle, bar );
	// Both gaps must be positive before they are compared, because the lower one is the measure
	// for the upper. Gaps of 20 and 40 give 512, well inside 256 to 4096.
	q.Test( upperGap > 0 )
		&& q.Test( lowerGap > 0 )
		&& q.InRange( upperGap, 153, 256, 4096, 6144, lowerGap )
		&& q.InRange( length, 204, 409, 3072, 5120, top->Length() )
		&& q.InRange( length, 204, 768, 3072, 5120, middle->Length(), 0, 307 );
}

static void NativePatternC1732( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 2 );
	// The serif hangs on the end of the top bar, or on a chain end within a tenth of the length of
	// that bar.
	generator->LocalizeStartByHypothesisEnd( bar );
	generator->LocalizeStartByChainEnd( newRect3( bar->Last(), Part( 102, bar->Length() ) ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	for( int i = 1; i <= 4; i++ ) {
		generator->AddImageLock( s.Segment( i ) );
	}
	generator->SetDirection( 100 );
	// The serif is optional. Later patterns therefore have to ask IsPresent() before they rely on
	// segment 5.
	generator->SetCanCreateNullHypothesis( true );
}

// Holds what both slopes have in common, so that they differ only in direction and in the places
// set by the caller.
static void SetUpCourseOfSlope( const CSetupFrame& s, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetDirection( direction );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetStartIndent( Part( 10, s.Height() ) );
	generator->SetEndIndent( Part( 10, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	// Agrees with RateLengthOfSlope, which turns down a slope no longer than the line thickness.
	generator->SetMinLength( s.LineThickness() );
}

static void NativePatternC1735( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 2 );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 768, 716 ), CFit().Place( 180 ).Course( 120 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 768, 512 ), CFit( 819 ).Place( -90 ).Course( 135 ) );
	SetUpCourseOfSlope( s, 120 );
	generator->AcceptSingleIntersections( s.Segment( 1 ), 2 * s.LineThickness(), 1 );
	// A short top bar lowers the limit: with a thickness of 4 and a bar of 12 it is min( 6, 8 ) =
	// 6, so the slope cannot take up more than half of the bar.
	generator->AcceptSingleIntersections( bar, min( Part( 512, bar->Length() ), 2 * s.LineThickness() ), 1 );
}

static void RateSlope( CQualityFrame& q, TDirection a, TDirection b, TDirection c, TDirection d )
{
	const auto slope = q.Segment();
	// The last rating keeps the ridge near the top of the picture, counted in line thicknesses:
	// with a thickness of 5 its bounds are 5 and 15 pixels below the top.
	q.AtMost( slope->WhiteSegmentsLength(), 0, 409, slope->Length(), 102 )
		&& q.Direction( slope->Angle(), a, b, c, d, 921, 921 )
		&& q.Test( slope->IsBareEnd( q.LineThickness() ), 819 )
		&& q.AtMost( slope->LeftDimentionlessLinearity(), 204, 409, 614 )
		&& q.AtMost( slope->RightDimentionlessLinearity(), 204, 409, 716 )
		&& q.AtMost( LowerBy( slope->First(), q.Rect().top ), 1024, 3072, q.LineThickness(), 716 );
}

static void NativePatternC1736( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSlope( q, 80, 110, 150, 180 );
}

static bool RateLengthOfSlope( CQualityFrame& q )
{
	const TDistance length = q.Segment()->Length();
	return q.Test( length > q.LineThickness() ) && q.AtMost( length, 768, 1536, q.Segment( 1 )->Length(), 307 );
}

static bool RateHeightOfSlope( CQualityFrame& q )
{
	const auto slope = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 );
	// The smaller value is the higher edge, as rows count downwards. With this edge at 40, a ridge
	// at 30 and a stem height of 40, the first rating sees 10 out of 40, or 256, which lies
	// between 0 and 1536. Negative bounds let a slope begin or end somewhat below the edge.
	const int top = min( bar->SafeRect().top, stem->SafeRect().top );
	return q.InRange( LowerBy( top, slope->First() ), -256, 0, 1536, 2560, stem->Height() )
		&& q.InRange( LowerBy( top, slope->Last() ), -512, -256, 1024, 1536, stem->Height() );
}

static void NativePatternC1737( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 ), serif = q.Segment( 5 );
	const CImagePoint start = slope->First(), end = slope->Last();
	// The angle matters only if the left slope and the top bar touch and there is no serif. It
	// then has to show a real bend, so that a mere continuation of the bar is not taken for a
	// slope. The ridge itself may lie on neither the stem nor the bar.
	RateLengthOfSlope( q )
		&& RateHeightOfSlope( q )
		&& q.InRange( RighterBy( stem->First(), end ), -1280, -1024, 1280, 2048, stem->Height() )
		&& ( !( bar->HasPoint( end ) || slope->HasPoint( bar->Last() ) ) || serif.IsPresent()
			|| q.Direction( AngleClockWise( SafeSegmentAngle( { end, start } ), bar->Angle() ), 10, 30, 135, 150 ) )
		&& q.Test( !stem->HasPoint( start ) )
		&& q.Test( !bar->HasPoint( start ) );
}

static void NativePatternC1738( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Mirrors the left slope: the columns 0 to 768 become 256 to 1024, and the courses 120 and 135
	// become 60 and 45.
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 256, 0, 1024, 716 ), CFit().Place( 0 ).Course( 60 ) );
	generator->LocalizeMiddle( s.RelativeRect( 256, 0, 1024, 512 ), CFit( 819 ).Place( 90 ).Course( 45 ) );
	SetUpCourseOfSlope( s, 60 );
	generator->AcceptSingleIntersections( s.Segment( 2 ), 2 * s.LineThickness(), 1 );
	generator->AcceptSingleIntersections( s.Segment( 1 ), 2 * s.LineThickness(), 1 );
}

static void NativePatternC1739( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSlope( q, 0, 30, 80, 110 );
}

static void NativePatternC1740( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 ), left = q.Segment( 6 );
	const CImagePoint start = slope->First(), end = slope->Last();
	// If one slope starts on the other, the piece of the other beyond the joint must stay short. A
	// joint 30 pixels along a slope of 100 gives about 307, between the bounds 204 and 512. Slopes
	// that do not meet this way pass unrated, and the check is made both ways round.
	const auto sticksOutLittle = [&]( const CSegmentRef& one, const CSegmentRef& other ) {
		return !one->HasPoint( other->First() )
			|| q.AtMost( one->GetStartPart( other->First() )->Length(), 204, 512, one->Length(), 614 );
	};
	// The ridge is closed if either slope contains the start of the other; failing that, the
	// distance between the starts is rated against up to four line thicknesses.
	CAny any;
	// The cheap exclusions come before the comparison with the left slope, which must already be
	// segment 6. The right slope may fall short of the right edge of the left one by about a fifth
	// of the width of the left, but its end may not lie further left than the end of the left one.
	RateLengthOfSlope( q )
		&& q.Test( !stem->HasPoint( start ) )
		&& q.Test( !bar->HasPoint( start ) )
		&& RateHeightOfSlope( q )
		&& q.InRange( RighterBy( end, bar->First() ), -1280, -1024, 1280, 2048, stem->Height() )
		&& q.Test( slope->SignedDistanceToPoint( left->Last() ) > 0 )
		&& q.Test( !left->HasPoint( end ) )
		&& q.Take( any, any.Test( left->HasPoint( start ) || slope->HasPoint( left->First() ) )
			|| any.AtMost( DistanceBetweenPoints( start, left->First() ), 0, 4096, q.LineThickness(), 512 ) )
		&& sticksOutLittle( left, slope )
		&& sticksOutLittle( slope, left )
		&& RateSingleJoint( q, left, slope )
		&& q.Test( RighterBy( slope->SafeRect().right, left->SafeRect().right ) >= Part( -204, left->Width() ) )
		&& q.Test( RighterBy( end, left->Last() ) >= 0 )
		&& q.InRange( left->Length(), 102, 512, 2048, 10240, slope->Length(), 204, 204 )
		&& q.Test( left->IsBareEnd( q.LineThickness() ) || slope->IsBareEnd( q.LineThickness() ), 819 )
		&& ( bar->SourcePointIndex() != slope->DestPointIndex()
			|| q.Direction( AngleClockWise( slope->Angle(), bar->Angle() ), -30, -10, 10, 30 ) )
		&& ( bar->SourcePointIndex() == stem->SourcePointIndex() || q.Test( !bar->IsTouchedByStartFromLeft( slope ) ) );
}

static void NativePatternC1741( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	const auto isClearOf = [&]( const CSegmentRef& slope ) {
		return !hasCommonPoints( bar, slope ) && !hasCommonPoints( stem, slope );
	};
	// The base line goes by the body under the roof, so the slopes have no say in its height. The
	// higher of bar and stem wins, and if both are level the bar does.
	const CImagePoint top = bar->SafeRect().top > stem->SafeRect().top ? stem->Top() : bar->Top();
	// The flag is true only if neither slope shares a point with the bar or the stem; one contact
	// of either slope clears it.
	q.PlaceUpperBaseLine( top, isClearOf( q.Segment( 6 ) ) && isClearOf( q.Segment( 7 ) ) );
}

// Ties each number to its function, or through SameAs to the pattern of another number. The extern
// is needed because a const at namespace scope would otherwise be visible in this source file
// only.
extern const CNativePatterns Patterns = {
	{ 1720, SameAs( 232 ) }, { 1721, NativePatternC1721 }, { 1722, NativePatternC1722 }, { 1723, NativePatternC1723 },
	{ 1724, NativePatternC1724 }, { 1725, NativePatternC1725 }, { 1726, NativePatternC1726 },
	{ 1727, NativePatternC1727 }, { 1728, SameAs( 1079 ) }, { 1729, SameAs( 394 ) }, { 1730, SameAs( 1081 ) },
	{ 1731, NativePatternC1731 }, { 1732, NativePatternC1732 }, { 1733, SameAs( 398 ) }, { 1734, SameAs( 399 ) },
	{ 1735, NativePatternC1735 }, { 1736, NativePatternC1736 }, { 1737, NativePatternC1737 },
	{ 1738, NativePatternC1738 }, { 1739, NativePatternC1739 }, { 1740, NativePatternC1740 },
	{ 1741, NativePatternC1741 } };

} // namespace Native::C1720_ThreeBarsUnderRoof
