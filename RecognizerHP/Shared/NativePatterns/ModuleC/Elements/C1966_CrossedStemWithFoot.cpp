// A stem (1) with a bar across it or beside it (2), and a foot that turns to the right (3). Only a stem that its bar
// really crosses may do without the foot.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1966_CrossedStemWithFoot {

// The stem is drawn downwards (direction 100), and the patterns below rely on it: First is its
// head and Last its foot. The region for the end starts at the very top, like the one for the
// start, so the direction and the minimum height are what keep the two apart.
static void NativePatternC1967( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( Region( s, 0, 0, 768, 409 ) );
	generator->LocalizeMiddle( Region( s, 0, 153, 512, 563 ) );
	generator->LocalizeEndByChainEnd( Region( s, 0, 0, 768, 972 ) );
	generator->SetLinearity( Part( 460, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	// A mark has to be clearly longer than it is thick to count as a stem: with a stroke 6 wide it
	// must be at least 12 high.
	generator->SetMinHeight( 2 * s.Tools()->GetImagesHolder().GetStrokeWidthFromLine() );
}

static void NativePatternC1968( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	// The generator's region lets a stem end high up, and this test makes up for it: in a
	// character 50 high the end must be less than about 20 from the bottom side.
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() ) < Part( 409, q.Height() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Test( stem->LeftLinearity() < Part( 409, length ) )
		&& q.Test( stem->RightLinearity() < Part( 409, length ) )
		&& q.AtMost( LinearitySum( stem ), 307, 358 )
		&& q.Direction( stem->Angle(), 65, 75, 110, 120 )
		&& q.Test( stem->Height() > Part( 409, q.Height() ) );
}

static void NativePatternC1969( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetBound( 150 );
	generator->RemoveImageLock( stem );
	// 150 and -30 are opposite directions, so the two extremes belong to the far ends of one
	// stroke, taken from left to right. Their regions overlap between 256 and 665 of the width,
	// which leaves room for a bar on either side of the stem as well as across it.
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 665, 716 ), 150, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 256, 0, 1024, 716 ), -30, CFit() );
	generator->LocalizeMiddle( stem->Rect(), CFit( 512 ) );
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetDirection( 0 );
	// RateCrossing sets the same limit, 337 of 1024 of the stem's length, on the part that bar and
	// stem share; the two should be changed together.
	generator->AcceptSingleIntersections( stem, Part( 337, stem->Length() ), 1 );
}

static void NativePatternC1970( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// The result is not chained to the conditions below, so a bar with a covered end loses favour
	// with the generator but still gets its other ratings.
	q.ForGenerator().Test( bar->IsBareStart( 0 ) && bar->IsBareEnd( 0 ), 819 );
	q.AtMost( bar->MaxJumpLength(), 102, 204, q.Width(), 307 )
		&& q.Test( bar->LeftLinearity() < Part( 204, bar->Length() ) )
		&& q.Test( bar->RightLinearity() < Part( 204, bar->Length() ) )
		&& q.AtMost( LinearitySum( bar ), 327, 358, 358 );
}

// A bar that meets the stem goes from its left to its right, and hardly runs along it.
static bool RateCrossing( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	// An end that lies on the stem has no side, so it is excused from the test of sides below. For
	// a stem that runs down, a positive signed distance means its left.
	const bool startsOnStem = stem->HasPoint( bar->First() ), endsOnStem = stem->HasPoint( bar->Last() );
	if( !( q.Test( startsOnStem || stem->SignedDistanceToPoint( bar->First() ) > 0 )
		&& q.Test( endsOnStem || stem->SignedDistanceToPoint( bar->Last() ) < 0 ) ) )
	{
		return false;
	}
	// The limit depends on how the two meet. With an end of the bar on the stem they may share 5
	// pixels at most. Otherwise both shares apply: for a stem of 100 and a bar of 60 the common
	// part must stay below about 32 and below 30, so 30 decides. A bar with both ends on the stem
	// is refused in the last test.
	CCalligraphLinearObject* const common = commonPart( stem, bar );
	return ( !common->IsDefined() || ( startsOnStem || endsOnStem ? q.Test( common->TotalLength() <= Px( 5 ) )
			: q.Test( common->TotalLength() < Part( 337, stem->Length() ) )
				&& q.Test( common->TotalLength() < Part( 512, bar->Length() ) ) ) )
		&& q.Test( !( startsOnStem && endsOnStem ) );
}

// The last condition never holds: the first test has refused such a bar.
static void NativePatternC1971( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const CImagePoint start = bar->First(), end = bar->Last(), head = stem->First();
	const TDistance length = bar->Length(), stemLength = stem->Length();
	// When this is false the chain goes on at a lower quality, and both ends of the bar then have
	// to lie on the stem's right. A bar that does meet the stem must cross it exactly once and
	// pass RateCrossing.
	const bool meetsStem = hasCommonPoints( stem, bar );
	// An end that is not on the stem passes without a rating. For one that is, the joint should
	// keep a quarter of the stem's length from the head, and the other end may rise a little above
	// the head: with a bar of 50, a head at y = 20 and a tip at y = 6, the rise of 14 is under 307
	// of 1024 (about 15) and costs nothing.
	const auto hangsBelowHead = [&]( CImagePoint joint, CImagePoint tip ) {
		return !stem->HasPoint( joint ) || ( q.AtLeast( DistanceBetweenPoints( joint, head ), 0, 256, stemLength )
			&& q.AtMost( LowerBy( head, tip ), 307, 614, length ) );
	};
	// The order matters for a bar on the stem's head: it is refused here, before anything is
	// measured from that point. The angle between bar and stem has equal pairs of bounds, 30 and
	// 120, so it is not graded: a level bar (0) and an upright stem (90) give 90 and pass, and 121
	// is refused.
	q.Test( !bar->HasPoint( head ) )
		&& q.Test( bar->IsBareStart( Part( 102, q.Height() ) ) && !stem->HasPoint( start ), 716 )
		&& q.Test( length > Part( 307, stemLength ) )
		&& q.InRange( DistanceBetweenPoints( start, head ), 0, 409, 819, 921, stemLength )
		&& q.InRange( DistanceBetweenPoints( end, stem->Last() ), 0, 307, 1228, 1536, stemLength )
		&& q.Test( bar->Bottom().y >= head.y )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 30, 120, 120 )
		&& q.Direction( bar->Angle(), -36, -26, 20, 35 )
		&& q.InRange( length, 102, 153, 2048, 3072, stem->Height(), 512, 307 )
		&& q.AtLeast( length, 1024, 1536, q.LineThickness() )
		&& q.Test( meetsStem, 307 )
		&& ( !meetsStem || q.Test( numberOfIntersections( stem, bar ) == 1 ) )
		&& q.AtMost( stem->DistanceTo( start ), 1024, 1331, stem->Height(), 102 )
		&& ( meetsStem ? RateCrossing( q )
			: q.Test( stem->SignedDistanceToPoint( start ) < 0 ) && q.Test( stem->SignedDistanceToPoint( end ) < 0 ) )
		&& hangsBelowHead( start, end )
		&& hangsBelowHead( end, start )
		&& ( !bar->HasPoint( head )
			|| ( q.AtLeast( RighterBy( head, start ), 102, 204, q.Width(), 153 )
				&& q.Test( !stem->HasPoint( start ) ) ) );
}

// Sharing points is not enough, since a bar that merely ends on the stem does so too; both of its
// ends must be off the stem. NativePatternC1972 asks this before it lets the foot be missing, and
// NativePatternC1975 before it rates the place of the crossing.
static bool IsCrossedBy( const CSegmentRef& stem, const CSegmentRef& bar )
{
	return hasCommonPoints( stem, bar ) && !stem->HasPoint( bar->First() ) && !stem->HasPoint( bar->Last() );
}

static void NativePatternC1972( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 ), bar = s.Segment( 2 );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 614, 1024, 1024 ), CFit() );
	generator->LocalizeStartByHypothesisEnd( stem );
	// The start is tied to the stem twice, by its end and by a chain end in a rectangle about that
	// end. The rectangle grows with the stem: for a length of 100 it is set up with about 32.
	generator->LocalizeStartByHypothesisChainEnd( newRect3( stem->Last(), Part( 337, stem->Length() ) ), stem,
		CFit().Place( 30 ).Course( 0 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 256, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtEnd();
	// These are conditions that RateCrossWithoutFoot tests again. If one of the two places is
	// loosened alone, letters without a foot are either not proposed or proposed just to be
	// refused.
	if( IsCrossedBy( stem, bar ) && !bar->HasPoint( stem->Last() ) ) {
		s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
	}
	generator->SetWrongArcsAbility();
}

static void NativePatternC1973( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto foot = q.Arc();
	// A foot that bends against its sense at least as much as with it skips the strictness rating;
	// its bend is already bounded by the rating of AntiCurvature before it.
	q.Test( !foot->SelfCrossAtEnd() )
		&& q.AtMost( foot->AntiCurvature(), 307, 512, foot->TotalLength() )
		&& ( foot->Curvature() <= foot->AntiCurvature() || q.AtMost( foot->TotalStrictness(), 194, 256, q.Width() ) )
		&& q.AtLeast( foot->TotalLength(), 1024, 1536, q.LineThickness() )
		&& q.Direction( TangentAngle( foot ), -80, -60, 60, 70 );
}

static void NativePatternC1974( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Arc();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	const CImagePoint start = foot->First(), end = foot->Last();
	// The gap is judged in two ways. A foot that does not start on the stem is graded on it, free
	// up to about a fifth of the stem's length; a foot that shares points with the stem has a hard
	// limit of 409 of 1024, so a stem of 100 allows just under 40.
	const TDistance length = stem->Length(), gap = DistanceBetweenPoints( stem->Last(), start );
	const bool isBarOnStem = hasCommonPoints( stem, bar ), meetsStem = hasCommonPoints( stem, foot );
	// A tip that is not on the foot passes. For a foot from x = 40 to x = 80 the centre is 60: a
	// tip at 55 is accepted and one at 60 is not, because the comparison is strict.
	const auto touchesOnlyLeftHalf = [&]( CImagePoint tip ) {
		return !foot->HasPoint( tip ) || q.Test( SafeRectCenter( foot->Rect() ).x > tip.x );
	};
	// y grows downwards, so the foot may not end higher than the stem's head. A bar that meets the
	// foot has to be touched by one of the foot's ends from the left. Near the end of the chain, a
	// foot that hardly bulges to its right (below 102 of 1024) must also turn away from the stem,
	// by 30 degrees for full quality; otherwise it could be a mere continuation of the stem.
	q.Test( stem->First().y <= end.y )
		&& q.Test( foot->IsBareEnd( Part( 409, length ) ) )
		&& ( stem->HasPoint( start ) || q.AtMost( gap, 204, 256, length, 307 ) )
		&& ( !isBarOnStem || q.Test( bar->SignedDistanceToPoint( start ) >= 0 ) )
		&& ( !meetsStem || q.Test( gap < Part( 409, length ) ) )
		&& ( hasCommonPoints( bar, foot )
			? q.Test( bar->IsTouchedByEndFromLeft( foot ) || bar->IsTouchedByStartFromLeft( foot ) )
			: isBarOnStem || q.Test( foot->SignedDistanceToPoint( bar->Bottom() ) <= 0 ) )
		&& touchesOnlyLeftHalf( bar->Last() )
		&& touchesOnlyLeftHalf( bar->First() )
		&& ( !foot->HasEndCurl() || q.Test( !hasCommonPoints( bar, foot->EndCurl() ) ) )
		&& q.Test( end.x > start.x )
		&& q.Test( !bar->HasPoint( end ) )
		&& q.Test( !stem->HasPoint( end ) )
		&& q.Test( bar->DestPointIndex() != foot->DestPointIndex() )
		&& q.AtMost( foot->TotalLength(), 2048, 2816, length, 102 )
		&& q.Test( start.x <= foot->Extremum( NormalizeAngle( stem->Angle() + 90 ) ).x )
		&& q.AtLeast( LowerBy( end, bar->Extremum( -87 ) ), 0, 102, stem->Height(), 512 )
		&& ( !meetsStem || q.Test( numberOfIntersections( stem, foot ) == 1 ) )
		&& ( foot->RightDimentionlessLinearity() >= Ratio( 102 )
			|| q.Direction( AngleClockWise( TangentAngle( foot ), stem->Angle() ), 20, 30, 180, 180 ) )
		&& q.AtLeast( DistanceBetweenPoints( end, bar->Last() ), 358, 460, foot->TotalLength() );
}

// The constant lowers the quality of a letter without a foot whatever its shape, so that it stands
// behind an equally good one with a foot. The tests after it demand a real crossing that stays
// clear of the stem's lower end.
static bool RateCrossWithoutFoot( CQualityFrame& q )
{
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	return q.Test( NonSignedDistanceFromPointToSegment( stem->First(), bar->GetSegment() ) >= q.LineThickness(), 512 )
		&& q.Constant( 512 )
		&& q.Test( !bar->HasPoint( stem->Last() ) )
		&& q.Test( hasCommonPoints( stem, bar ) )
		&& q.AtMost( bar->Height(), 675, 921, stem->Height() )
		&& q.Test( !stem->HasPoint( bar->First() ) )
		&& q.Test( !stem->HasPoint( bar->Last() ) );
}

// The bar's height is compared with stem and foot together, since the stem alone is just part of
// the letter's height. The bar may reach slightly below the letter: with a stem 100 high and the
// lowest point at y = 200, a bar down to y = 209 gives -9 and costs nothing.
static bool RateBarOverFoot( CQualityFrame& q )
{
	const auto foot = q.Arc();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	return q.AtMost( bar->Height(), 1024, 1361, SafeRectHeight( RectUnion( stem->Rect(), foot->Rect() ) ) )
		&& q.Test( !( hasCommonPoints( stem, bar ) && hasCommonPoints( bar, foot ) ), 409 )
		&& q.AtLeast( LowerBy( max( foot->Bottom().y, stem->Last().y ), bar->Bottom() ), -337, -102, stem->Height(),
			307 );
}

// The whole letter, with its foot or without. A crossing lies about the middle of the bar, and not low on the stem.
static void NativePatternC1975( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Arc();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	// The foot may be missing, so its presence chooses the function before anything is read from
	// it. A bar that stands beside the stem or just ends on it leaves here with the quality it has
	// so far, because there is no crossing whose place could be rated.
	if( !( foot.IsPresent() ? RateBarOverFoot( q ) : RateCrossWithoutFoot( q ) ) || !IsCrossedBy( stem, bar ) ) {
		return;
	}
	CCalligraphLinearObject* const common = commonPart( stem, bar );
	if( !common->IsDefined() ) {
		return;
	}
	// Projections are counted in 1024ths from the segment's first point. With a foot the axis runs
	// on to the foot's lowest point: on one that is 100 long, a crossing 75 down gives 768 and is
	// still free, while one at 90 gives about 921 and loses quality. On the bar, the middle (512)
	// is well inside the free range.
	const CImagePoint crossing = SafeRectCenter( common->Rect() );
	( foot.IsPresent()
			? q.InRange( ProjectionPointToSegment( crossing, { stem->First(), foot->Bottom() } ), -102, 0, 768, 1024,
				204, 307 )
			: q.InRange( ProjectionPointToSegment( crossing, stem->GetSegment() ), -102, 102, 768, 921, 204, 307 ) )
		&& q.InRange( ProjectionPointToSegment( crossing, bar->GetSegment() ), 0, foot.IsPresent() ? 235 : 256, 716,
			1024, 358, 204 );
}

// 1966 has no function here and takes over pattern 232. Apart from it, 1967 and 1968 belong to the
// stem, 1969 to 1971 to the bar, 1972 to 1974 to the foot, and 1975 to the whole.
extern const CNativePatterns Patterns = {
	{ 1966, SameAs( 232 ) }, { 1967, NativePatternC1967 }, { 1968, NativePatternC1968 }, { 1969, NativePatternC1969 },
	{ 1970, NativePatternC1970 }, { 1971, NativePatternC1971 }, { 1972, NativePatternC1972 },
	{ 1973, NativePatternC1973 }, { 1974, NativePatternC1974 }, { 1975, NativePatternC1975 } };

} // namespace Native::C1966_CrossedStemWithFoot
