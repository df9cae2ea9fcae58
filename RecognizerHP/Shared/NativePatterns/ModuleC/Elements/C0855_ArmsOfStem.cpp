// Two arms on the right of a stem (1): one that rises from its middle (2), and one that falls from where that begins.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0855_ArmsOfStem {

// Proposes and rates two arms for a stem that is already known, and then judges the whole. The
// upper arm is found first, because the lower one is searched for near its root and rated against
// it. Both pass through the same helpers for straightness, for the distance of the root from the
// stem and for the crossing. The stem is segment 1 and the upper arm segment 2, while the arm
// being rated is the segment without a number. The last function checks how the upper arm hangs on
// the stem and sets the upper base line.
static void NativePatternC855( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	// The arm may start in three ways: at a chain end near the middle, at a place in a wider area
	// found by direction, or at the end of the stem.
	generator->LocalizeStartByChainEnd( newRect2( middle, Part( 358, s.Width() ), Part( 512, s.Height() ) ),
		CFit().Place( 180 ).Course( 120 ) );
	// For a stem that falls at 100 this gives 190, almost straight to the left, so the second way
	// follows the slant of the stem where the first uses a fixed 180.
	const TDirection across = NormalizeAngle( stem->Angle() + 90 );
	generator->LocalizeStartByDirection( newRect2( middle, Part( 768, s.Width() ), Part( 512, s.Height() ) ), across,
		CFit().Place( across ).Course( 120 ) );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 358 ) );
	// As with the stem, gaps are bridged only if the image consists of more than one contour.
	generator->SetMaxJump( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? Part( 358, s.Height() ) : 0 );
	generator->SetDirection( -45 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

// An arm is straight and has few gaps. Those that end on the left and begin low are tried first.
static bool RateArm( CQualityFrame& q, int maxBend, int atMaxBend )
{
	const auto arm = q.Segment();
	q.ForGenerator().AtMost( RighterBy( arm->Last(), q.Rect().left ), 0, 768, q.Width() );
	q.ForGenerator().AtLeast( LowerBy( arm->First(), q.Rect().top ), 307, 512, q.Height() );
	// The same bend serves twice: for the generator with fixed limits, and for the verdict with
	// the caller's. The upper arm may bend up to 337, the lower one up to 512.
	const CFixedNumber bend = LinearitySum( arm );
	q.ForGenerator().AtMost( bend, 102, 337 );
	return q.AtMost( bend, 204, maxBend, atMaxBend )
		&& q.AtMost( arm->WhiteSegmentsLength(), 0, 358, arm->Length(), 204 );
}

static void NativePatternC856( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateArm( q, 337, 0 ) && q.Direction( q.Segment()->Angle(), -90, -70, -20, 20, 307, 307 );
}

// Measures from the line through the stem's ends, which goes on beyond them, so an arm that does
// not touch the stem can be rated too. For a stem 100 long the outer limits are about -75 and 20,
// the inner ones about -15 and 10.
static bool RateStartBesideStem( CQualityFrame& q )
{
	const auto stem = q.Segment( 1 );
	return q.InRange( DistanceFromPointToLine( q.Segment()->First(), CreateImageLine( stem->First(), stem->Last() ) ),
		-768, -153, 102, 204, stem->Length(), 51, 0 );
}

// An arm that touches the stem does so once, and begins on it or beyond it.
static bool RateCrossingOfStem( CQualityFrame& q )
{
	const auto arm = q.Segment(), stem = q.Segment( 1 );
	// The callers ask for common points first. Without that, an arm that stands free of the stem
	// would fail here for having no intersection.
	return q.Test( numberOfIntersections( stem, arm ) == 1 )
		&& q.Test( stem->HasPoint( arm->First() ) || stem->SignedDistanceToPoint( arm->First() ) > 0 );
}

static void NativePatternC857( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), stem = q.Segment( 1 );
	const TDistance height = stem->Height(), length = stem->Length();
	// In these styles the arm may be up to one and a half times as long as the stem, otherwise as
	// long as the stem, and its tip may be level with the stem's top.
	const bool mayBeLong = q.Style( 1 ) || q.Style( 2 );
	// For a stem 100 high the arm may begin from about 50 below the middle to 50 above it. The
	// angle between the strokes is taken from arm to stem: an arm at -45 and a stem at 100 give
	// 145, within the inner limits. If the two share no point, the chain ends there, and the
	// conditions on the crossing are not asked.
	q.InRange( LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), arm->First() ), -512, -409, 102, 512, height, 307, 0 )
		&& q.Test( !stem->HasPoint( arm->Last() ) )
		&& q.Test( !arm->HasPoint( stem->First() ) )
		&& q.AtLeast( LowerBy( arm->Last(), stem->First() ), mayBeLong ? 0 : 102, 256, height )
		&& ( mayBeLong ? q.InRange( arm->Length(), 102, 256, 1024, 1536, length )
			: q.InRange( arm->Length(), 102, 256, 768, 1024, length ) )
		&& q.Direction( AngleClockWise( arm->Angle(), stem->Angle() ), 80, 100, 160, 180, 307, 307 )
		&& RateStartBesideStem( q )
		&& q.InRange( RighterBy( arm->Last(), stem->First() ), 0, 0, 1024, 2048, length )
		&& hasCommonPoints( stem, arm )
		&& RateCrossingOfStem( q )
		&& q.Test( arm->IsTouchedByStartFromLeft( stem ) || arm->IsBareStart( 0 ) );
}

static void NativePatternC858( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 ), upper = s.Segment( 2 );
	// The area lies around a point one fifth of the way along the upper arm, not at its root, so
	// that a lower arm that branches off a little later is found as well. The upper arm's start
	// and the stem's end are further choices.
	generator->LocalizeStartByChainEnd(
		newRect2( upper->GetMiddlePoint( Ratio( 204 ) ), Part( 665, s.Width() ), Part( 665, s.Height() ) ) );
	generator->LocalizeStartByHypothesisStart( upper );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetMaxJump( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? Part( 358, s.Height() ) : 0 );
	generator->SetDirection( 45 );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

static void NativePatternC859( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateArm( q, 512, 307 ) && q.Direction( q.Segment()->Angle(), -20, 10, 70, 90, 307, 307 );
}

// The lower arm against the stem, then against the upper arm.
static void NativePatternC860( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), stem = q.Segment( 1 ), upper = q.Segment( 2 );
	const TDistance height = stem->Height(), stemLength = stem->Length(), length = arm->Length();
	// True if the arm begins at the very point where the stem ends. Such an arm contains the
	// stem's end by nature, so it is exempt from the ban on that and from the question of how it
	// touches.
	const bool isJoined = stem->DestPointIndex() == arm->SourcePointIndex();
	const CImagePoint start = arm->First(), end = arm->Last();
	// Unlike the upper arm, this one may stand free of the stem; the crossing is rated only if
	// they meet. Its length is also compared with the upper arm, up to six times as long, and its
	// tip has to lie on the positive side of that arm.
	if( !( q.InRange( LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), start ), -563, -409, 102, 512, height, 307, 0 )
		&& q.InRange( LowerBy( end, stem->Last() ), -409, -204, 204, 614, height )
		&& q.Test( !stem->HasPoint( end ) )
		&& q.Test( !arm->HasPoint( stem->Last() ) || isJoined )
		&& q.InRange( length, 102, 256, 768, 1536, stemLength, 307, 307 )
		&& q.Direction( AngleClockWise( arm->Angle(), stem->Angle() ), 0, 30, 70, 120, 307, 307 )
		&& RateStartBesideStem( q )
		&& q.InRange( RighterBy( end, stem->Last() ), 102, 204, 1024, 2048, stemLength )
		&& ( !hasCommonPoints( stem, arm ) || ( RateCrossingOfStem( q )
			&& q.Test( arm->IsTouchedByStartFromLeft( stem ) || arm->IsBareStart( 0 ) || isJoined ) ) )
		&& q.Test( !upper->HasPoint( end ) )
		&& q.InRange( length, 153, 337, 3072, 6144, upper->Length() )
		&& q.Test( upper->SignedDistanceToPoint( end ) > 0 ) ) )
	{
		return;
	}

	const TDistance apart = DistanceBetweenPoints( start, upper->First() );
	if( hasCommonPoints( upper, arm ) ) {
		// Where the arms meet, the lower one must do so with its start, and close to the upper
		// one's root.
		q.Test( upper->HasPoint( start ) ) && q.AtMost( apart, 256, 768, upper->Length(), 307 );
	} else {
		// The largest of three lengths is the reference, so that two short arms are not held to a
		// tiny gap. With arms of 40 and 30 and a stem of 100 it is 50, and the limits are about 10
		// and 42. An arm that touches neither stroke must also start close to the upper arm.
		q.AtMost( apart, 204, 870, max( upper->Length(), length, Part( 512, stemLength ) ), 307 )
			&& ( hasCommonPoints( stem, arm ) || q.AtMost( upper->DistanceTo( start ), 102, 512, upper->Length() ) );
	}
}

// The whole: the way from the upper arm's tip to the top of the stem leads through the arm's root, or at least
// through its lower half. The arm gives the upper base line.
static void NativePatternC861( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 ), arm = q.Segment( 2 );
	// The way may be undefined, which is asked first and leaves the rating as it is. Otherwise 204
	// is given only if the way both stays above the arm's centre and misses its root.
	const auto way = q.Tools()->GetShortestWay( arm->Last(), stem->First() );
	if( way->IsDefined() && way->Bottom().y < SafeRectCenter( arm->Rect() ).y && !way->HasPoint( arm->First() ) ) {
		q.Constant( 204 );
	}
	q.Tools()->SetUpperBaseLine( max( q.Frame().top + Round( Part( 204, q.FrameHeight() ) ),
		arm->SafeRect().top - Round( Part( 512, q.LineThickness() ) ) ) );
}

extern const CNativePatterns Patterns = {
	{ 855, NativePatternC855 }, { 856, NativePatternC856 }, { 857, NativePatternC857 }, { 858, NativePatternC858 },
	{ 859, NativePatternC859 }, { 860, NativePatternC860 }, { 861, NativePatternC861 } };

} // namespace Native::C0855_ArmsOfStem
