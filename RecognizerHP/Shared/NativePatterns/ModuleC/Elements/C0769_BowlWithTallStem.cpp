// A bowl in the lower left (1) with a tall stem on its right (2), from whose head the other side of a loop may come
// down. At the end, the two functions of a compound that is the whole character.
#include "SmallLetterBodies.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0769_BowlWithTallStem {

// Prepares the search for the bowl and judges nothing; the arc found is rated in
// NativePatternC770. Directions are in degrees with 0 to the right and 90 down, so 135 points down
// and to the left.
static void NativePatternC769( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 0, 460, 409, 1024 ), CFit() );
	// This second window trades height for width: it begins lower, at 716 instead of 460, and
	// reaches farther right, to 614 instead of 409.
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 716, 614, 1024 ), 135, CFit() );
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetClockwise();
	// The longer side is the measure, so a character 40 wide and 100 high gets its jump limit from
	// 100 and not from its narrow width.
	generator->SetMaxJump( Part( 307, max( s.Width(), s.Height() ) ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( 45 );
}

// A wide mouth faces right, or else down with a long curl hanging into it.
static void RateOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const TDistance width = bowl->Width(), height = bowl->Height();
	// The three conditions of facesDown are gathered in all, so that together they count as a
	// single alternative within any.
	CAny any;
	CAll all;
	// The arc's end has to lie well below its own top, the extremum at -91. Being a lambda, this
	// is worked out only if the first alternative below gives false.
	const auto facesDown = [&] {
		return all.Direction( TangentAngle( bowl ), -230, -220, -160, -150 )
			&& all.AtLeast( bowl->EndCurlLength(), 358, 563, height, 307 )
			&& all.AtLeast( LowerBy( end, bowl->Extremum( -91 ) ), 307, 512, height, 307 );
	};
	// The direction of the mouth matters only where IsBowlWideOpen holds; a narrower bowl passes
	// without it. From start to end the line should run upwards: a start at (80, 100) and an end
	// at (80, 40) give -90, the middle of the range from -110 to -70.
	if( !( q.AtMost( bowl->StartCurlLength(), 204, 512, q.Width() )
		&& q.AtLeast( bowl->Curvature(), 307, 563, preciseDistance( bowl->Tangent() ), 307 )
		&& q.AtLeast( RighterBy( GetMiddlePoint( bowl->Tangent(), 512 ), q.Rect().left ), 0, 512, width, 307 )
		&& ( !IsBowlWideOpen( q )
			|| q.Take( any, any.Direction( SafeSegmentAngle( { start, end } ), -145, -110, -70, -30, 153, 512 )
				|| any.Take( all, facesDown() ) ) ) ) )
	{
		return;
	}

	// A floor that begins and ends at the same point skips this check. Otherwise it should be
	// straight on its left side, or the arc should start far to the right. The value of the whole
	// chain is dropped: the results are kept in q, and && merely stops at the first failure.
	CCalligraphArc* const floor = FloorOfBowl( bowl );
	( floor->First() == floor->Last() || q.Take( any, any.AtLeast( floor->LeftDimentionlessLinearity(), 102, 204, 307 )
			|| any.AtLeast( RighterBy( start, q.Rect().left ), 614, 921, width, 307 ) ) )
		&& RateWrappedBowl( q )
		&& RateBowlBegunOnLeft( q );
}

// Rates the bowl by itself, before there is a stem to compare it with. The checks common to all
// bowls come first and leave at once on failure; then a closed bowl and an open one go separate
// ways.
static void NativePatternC770( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// LowerBy is positive when its first point is the lower one: 90 against 40 gives 50. So a
	// crossing at the end is forbidden only to a bowl that starts lower than it ends.
	if( LowerBy( bowl->First(), bowl->Last() ) > 0 && !q.Test( !bowl->SelfCrossAtEnd() ) ) {
		return;
	}
	const CImageRect rect = q.Rect();
	// The same arm goes into both curvature calls below, because HasPointWithCurvature is the
	// guard for MaxPointCurvature; change it for both or for neither.
	const TDistance width = q.Width(), height = q.Height(), arm = Part( 71, min( height, width ) );
	// The length is measured against the width, or against half the height if that is more, so
	// that a very narrow character does not get a tiny limit: at 40 by 100 the measure is 50, at
	// 60 by 100 it is 60.
	if( !( q.AtMost( bowl->TotalStrictness(), 102, 153, max( width, height ), 307 )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 440, bowl->TotalLength(), 204 )
		&& q.InRange( LowerBy( bowl->Extremum( -87 ), rect.top ), 102, 153, 870, 870, height )
		&& q.AtLeast( LowerBy( bowl->Extremum( 87 ), rect.top ), 563, 870, height, 215 )
		&& q.Test( RighterBy( bowl->SafeRect().left, rect.left ) < Part( 307, width ) )
		&& q.InRange( bowl->Width(), 204, 409, 1914, 3072, bowl->Height(), 337, 409 )
		&& q.AtMost( bowl->TotalLength(), 3072, 3788, max( Part( 512, height ), width ), 307 )
		&& ( !bowl->HasPointWithCurvature( arm, true )
			|| q.AngleAtMost( bowl->MaxPointCurvature( arm, true ), 100, 170 ) ) ) )
	{
		return;
	}

	// A closed bowl has no mouth, so the checks on its ends in RateOpenBowl would say nothing
	// about it.
	if( bowl->IsCircle() ) {
		q.Test( bowl->InternalPartLength() == 0 );
	} else {
		RateOpenBowl( q );
	}
}

// Prepares the search for the stem, which needs the bowl to have been found already. The start is
// sought at the top, by a bare chain end across the full width or by a direction of -83, nearly
// straight up, away from the left side.
static void NativePatternC771( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	// Stem and bowl may share a part of their line, and RateShaft counts on that. The bowl's lock
	// is therefore replaced by one for localization only.
	generator->RemoveImageLock( bowl );
	generator->AddImageLockForLocalizationOnly( bowl );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 307 ), CFit() );
	generator->LocalizeStartByDirection( s.RelativeRect( 307, 0, 1024, 204 ), -83, CFit( 716 ) );
	// The stem bends the other way from the bowl, whose search is set clockwise.
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->DirectionStopAtStart( -45 );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetWrongArcsAbility();
}

// In style 1 the stem's tail may rise high again.
static void NativePatternC772( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	const CImagePoint start = stem->First(), end = stem->Last();
	// Positive when the stem's lowest part is above the base line. The limits below are negative,
	// so a stem may also reach somewhat beneath it.
	const auto aboveBaseLine = [&] {
		return HigherBy( stem->Extremum( 91 ), q.Tools()->GetImagesHolder().GetMetrImage().AbsoluteBaseLine() );
	};
	CAny any;
	// The last condition takes the angle from the top side of the rectangle to the line from the
	// stem's start to its lowest point. With a level top and that point straight below the start
	// it is 90, well within 60 to 125. A stem that starts at its own lowest point has no such
	// line, so the index comparison lets it skip the angle.
	q.Test( !stem->SelfCrossAtStart() )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& q.AtLeast( DistanceBetweenPoints( start, end ), 307, 512, stem->Height() )
		&& q.Direction( TangentAngle( stem ), 15, 35, 115, 155, 358, 307 )
		&& q.AtLeast( LowerBy( stem->Extremum( 87 ), q.Rect().top ), 102, 153, q.Height(), 512 )
		&& ( q.Style( 1 ) ? q.AtLeast( LowerBy( end, start ), 153, 460, stem->Height(), 307 )
			: q.AtLeast( LowerBy( end, start ), 460, 768, stem->Height(), 665 ) )
		&& q.Take( any, any.AtLeast( aboveBaseLine(), -153, -51, q.Height() ) || any.Constant( 512 ) )
		&& q.InRange( stem->TotalLength(), 512, 870, 1638, 2355, max( q.Width(), q.Height() ), 102, 307 )
		&& q.AtMost( stem->MaxStrictness(), 716, 2560, ThicknessInFrame( q ), 512 )
		&& q.AtMost( stem->MaxJumpLength(), 870, 2560, ThicknessInFrame( q ), 440 )
		&& ( stem->SourcePointIndex() == stem->FindExtremum( 87 )
			|| q.Direction( AngleClockWise( SafeSegmentAngle( q.Rect().TopSide() ),
				SafeSegmentAngle( { start, stem->Extremum( 87 ) } ) ), 30, 60, 125, 155, 153, 358 ) );
}

// The shaft is the stem without its tail: down to the bowl's start, or else to its own knee. It is straight.
static bool RateShaft( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	// The two starts must differ. If stem and bowl began at the same point, the part of the stem
	// up to the bowl's start would have no length, and there would be no shaft to measure.
	const bool passesLip = stem->HasPoint( bowl->First() ) && bowl->SourcePointIndex() != stem->SourcePointIndex();
	// For a stem that falls straight down the knee is sought at 90 + 65 = 155, to the left and a
	// little down, which is where the tail turns off.
	CCalligraphArc* const shaft =
		stem->GetStartPart( passesLip ? bowl->First() : stem->Extremum( NormalizeAngle( TangentAngle( stem ) + 65 ) ) );
	const TDistance arm = Part( 102, q.Width() );
	// As in NativePatternC770, the guard and the measurement share one arm, but here both ask with
	// false instead of true.
	return q.AtLeast( RighterBy( shaft->Last(), bowl->SafeRect().left ), 256, 512, bowl->Width() )
		&& q.AtLeast( LowerBy( shaft->Last(), bowl->SafeRect().top ), -102, 307, bowl->Height(), 102 )
		&& q.AtMost( shaft->Curvature(), 153, 307, preciseDistance( shaft->Tangent() ), 256 )
		&& ( !shaft->HasPointWithCurvature( arm, false )
			|| q.AngleAtLeast( shaft->MaxPointCurvature( arm, false ), -130, -100, 153 ) );
}

// The bowl lies to the left of the stem, and its ends, or the side of a closed one, are near it.
static bool RateBowlAtStem( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	// A closed bowl has no free ends to compare, so its rightmost point stands for them and its
	// diagonal gives the scale.
	if( bowl->IsCircle() ) {
		return q.AtMost( stem->SignedDistanceToPoint( bowl->Right() ), 512, 819, bowl->Rect().DiagonalLength() );
	}
	const TDistance reach = stem->SignedDistanceToPoint( bowl->Left() );
	// The signed distance is positive on the bowl's side of the stem. A reach of zero or less must
	// leave here, since it serves below as the unit for endGap.
	if( !q.Test( reach > 0 ) ) {
		return false;
	}

	const CImagePoint start = bowl->First(), end = bowl->Last();
	// The mouth is positive when the bowl starts lower than it ends.
	const TDistance endGap = stem->SignedDistanceToPoint( end ), mouth = LowerBy( start, end );
	CAny any;
	// The end may pass through to the far side of the stem, where endGap turns negative, but not
	// by much. If the end alone is on the stem and the mouth is positive, the stem must go on
	// below that end: a mouth of 50 asks for between 10 and 25 more. That condition also keeps
	// mouth from being a zero or negative unit. For nearness, one close end is enough.
	return q.AtLeast( endGap, -307, -102, q.Width() )
		&& q.AtMost( endGap, 512, 1024, reach )
		&& ( !( stem->HasPoint( end ) && !stem->HasPoint( start ) && mouth > 0 )
			|| q.AtLeast( LowerBy( stem->Bottom(), end ), 204, 512, mouth ) )
		&& q.Take( any, any.AtMost( stem->SignedDistanceToPoint( start ), 512, 819, bowl->Width() )
			|| any.AtMost( endGap, 512, 819, bowl->Width() ) );
}

// A stem that ends on the floor of an open bowl does so above its bottom, or at the lowest point of the character.
static bool RateFootOfStem( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	CAny any;
	// The bowl runs from its start along the floor to its left side, so the part up to the
	// extremum at 170 is the floor. A closed bowl, or a stem that ends elsewhere, passes without
	// being measured.
	return bowl->IsCircle() || !bowl->GetStartPart( bowl->Extremum( 170 ) )->HasPoint( stem->Last() )
		|| q.Take( any, any.AtLeast( LowerBy( bowl->SafeRect().bottom, stem->Last() ), 102, 307, bowl->Height() )
			|| any.Test( stem->DestPointIndex() == q.Tools()->VectorExtremumInRect( q.Rect(), 70 ) ) );
}

// The stem stands out above the bowl, and more so than below it.
static void NativePatternC773( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	// Size comes first, then the helpers, each of which adds its results to the same q. A failure
	// in one of them ends the rating before the heights are compared.
	if( !( q.AtLeast( bowl->Rect().DiagonalLength(), 102, 256, stem->Rect().DiagonalLength() )
		&& RateShaft( q )
		&& RateBowlAtStem( q )
		&& q.AtLeast( stem->SignedDistanceToPoint( bowl->Extremum( 150 ) ), 102, 256, bowl->Width(), 307 )
		&& RateFootOfStem( q ) ) )
	{
		return;
	}

	// With the bowl from 50 to 100 and the stem from 10 to 105, above is 40 and below is 5.
	const TDistance above = LowerBy( bowl->Extremum( -90 ), stem->Extremum( -90 ) );
	const TDistance below = LowerBy( stem->Extremum( 90 ), bowl->Extremum( 90 ) );
	// When below is zero or negative it cannot serve as a unit, and the comparison is skipped.
	// With a below of 5, an above of about 9 already reaches the upper limit. The final test
	// concerns a stem that touches the bowl's end but not its start: then the bowl's start or the
	// stem's end should be bare.
	q.AtLeast( above, 153, 307, SafeRectHeight( RectUnion( bowl->Rect(), stem->Rect() ) ) )
		&& ( below <= 0 || q.AtLeast( above, 512, 1843, below, 307 ) )
		&& q.Test( !stem->HasPoint( bowl->Last() ) || stem->HasPoint( bowl->First() ) || bowl->IsBareStart( 0 )
			|| stem->IsBareEnd( 0 ), 614 );
}

// Prepares the search for the loop, which begins at the stem's head: at a chain end close by, or
// at the very start of the stem. The loop may be missing, hence the null hypothesis;
// NativePatternC777 deals with that case.
static void NativePatternC774( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Arc( 2 );
	generator->LocalizeStartByChainEnd( newRect3( stem->First(), Part( 256, s.Height() ) ), CFit() );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC775( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	// The loop has to come down: its end lies below its start by a good part of its own height,
	// and its tangent points roughly to 90. Its bend is bounded from both sides in line
	// thicknesses, so neither a nearly straight line nor a very deep bulge fits.
	q.AtMost( loop->MaxJumpLength(), 51, 153, q.Height() )
		&& q.InRange( loop->Curvature(), 0, 716, 2355, 3072, ThicknessInFrame( q ), 512, 102 )
		&& q.AtLeast( LowerBy( loop->Last(), loop->First() ), 409, 716, loop->Height() )
		&& q.Direction( TangentAngle( loop ), 50, 75, 105, 135, 307, 174 );
}

// The loop is open to some width, but narrower than the bowl, and stands over the bowl's right side.
static void NativePatternC776( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), bowl = q.Arc( 1 ), stem = q.Arc( 2 );
	// The loop leaves from the stem and ends on the side where the signed distance is not
	// positive, opposite to the side that RateBowlAtStem requires for the bowl.
	if( !( q.Test( stem->HasPoint( loop->First() ) ) && q.Test( stem->SignedDistanceToPoint( loop->Last() ) <= 0 ) ) ) {
		return;
	}

	const CImageSegment tangent = loop->Tangent();
	const TDirection course = SafeSegmentAngle( tangent );
	// Both extremes turn with the loop. For a course of 90 the bulge is sought at 90 - 91 = -1, to
	// the right, and the stem's extreme at 90 + 87 = 177, to the left.
	const CImagePoint bulge = loop->Extremum( NormalizeAngle( course - 91 ) );
	q.AtLeast( RighterBy( bulge, stem->Extremum( NormalizeAngle( course + 87 ) ) ), 0, 102, q.Width(), 307 )
		&& q.AtMost( NonSignedDistanceFromPointToSegment( bulge, tangent ), 512, 768, bowl->Width() )
		&& q.AtLeast( RighterBy( GetMiddlePoint( tangent, 512 ), bowl->SafeRect().right ), -307, -102, bowl->Width(),
			153 );
}

// Without a loop the stem should begin freely.
static void NativePatternC777( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Test( q.Arc( 2 )->IsBareStart( 0 ) || q.Linear().IsPresent(), 819 );
}

static void NativePatternC778( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The bowl is passed on and not the stem, since the stem rises above the body of the letter.
	PlaceUpperBaseLineOnBody( q, q.Arc( 1 ) );
}

// The whole character is the body. Leaves whether it has style 1, and its rectangle.
static void NativePatternC779( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.Vars().Set( 0, s.Style( 1 ) );
	s.Vars().Set( 1, s.Rect() );
}

// A whole that leaves little black over, and fills the line from base line to base line.
static void NativePatternC780( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CImageTools* const tools = q.Tools();
	const TDistance slack = Part( 102, q.Rect().DiagonalLength() );
	// The base lines are moved only once the penalty has been accepted, and they come from the
	// frame, not from the character's own rectangle.
	if( q.Take( tools->RemainingBlackPenaltyWithParams( q.Compound(), slack, slack, slack ) ) ) {
		tools->SetBaseLine( q.Frame().bottom );
		tools->SetUpperBaseLine( q.Frame().top );
	}
}

// Each number must stay paired with the function that bears it. The extern is needed because a
// const at namespace scope would otherwise be visible in this source file alone.
extern const CNativePatterns Patterns = {
	{ 769, NativePatternC769 }, { 770, NativePatternC770 }, { 771, NativePatternC771 }, { 772, NativePatternC772 },
	{ 773, NativePatternC773 }, { 774, NativePatternC774 }, { 775, NativePatternC775 }, { 776, NativePatternC776 },
	{ 777, NativePatternC777 }, { 778, NativePatternC778 }, { 779, NativePatternC779 }, { 780, NativePatternC780 } };

} // namespace Native::C0769_BowlWithTallStem
