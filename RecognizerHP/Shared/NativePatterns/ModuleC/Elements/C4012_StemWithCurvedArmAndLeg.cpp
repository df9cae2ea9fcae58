// A stem (1) with an arm (2) that curves up to the right and an optional leg (3) from the arm; an optional second
// stroke along the stem, and an optional spur on its left. Variables: 0 the way between the left corners, 1 and 2 its
// ends, 3 whether it looks like the stem; 4 whether the stem starts low, so that the arm comes from the upper left; 5
// the arm after it has left the stem.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4012_StemWithCurvedArmAndLeg {

// Sets up the search for the stem in one of two ways. If the shortest way between the two left
// corners is tall, straight and free at both ends, the generator is led to it and short candidates
// are cut off; otherwise the looser rules further down have to find the stem. The variables filled
// here are read again when the stem is rated in its place, so this has to run first.
static void NativePatternC4012( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	const auto vars = s.Vars();
	// The handle is taken before the slot is filled and read after SetLinear, so it has to follow
	// the slot and not keep what was there before.
	const auto way = vars.Linear( 0 );
	// Angles grow clockwise from 0 on the right, with 90 pointing down: -135 is the upper left and
	// 135 the lower left.
	vars.Set( 1, s.At( tools->VectorExtremumInRect( s.Rect().TopHalf(), -135 ) ) );
	vars.Set( 2, s.At( tools->VectorExtremumInRect( s.Rect().BottomHalf(), 135 ) ) );
	vars.SetLinear( 0, tools->GetShortestWay( vars.Point( 1 ), vars.Point( 2 ) ) );
	// Numbers are parts of 1024. For a height of 100 the way must be taller than about 80, and its
	// bends to both sides must add up to less than about 10. IsDefined comes first because the two
	// corners need not be joined by a way.
	const bool isStem = way->IsDefined() && way->Height() > Part( 819, s.Height() )
		&& way->LeftLinearity() + way->RightLinearity() < Part( 102, s.Height() )
		&& way->IsBareStart( 0 ) && way->IsBareEnd( 0 );
	vars.Set( 3, isStem );
	if( isStem ) {
		generator->LocalizeMiddle( way->Rect() );
	}
	// Beside a way that looks like the stem, a candidate needs about four fifths of its length.
	// Without one a tenth of the height is enough, which also lets through a stem that starts well
	// below the top.
	generator->SetMinLength( isStem ? Part( 819, way->TotalLength() ) : Part( 102, s.Height() ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 512, 921, 1024 ), 90 );
	generator->LocalizeStartByChainEnd( s.Rect().TopHalf().LeftHalf(), CFit( 512 ) );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetStartIndent( Part( 204, s.Height() ) );
	generator->SetEndIndent( Part( 204, s.Height() ) );
	generator->BranchingStopAtStart();
}

// Rates the stem by itself. In a chain of && a test that fails outright ends the rating, so the
// tests after it are not reached.
static void NativePatternC4013( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance height = q.Height(), bends = stem->LeftLinearity() + stem->RightLinearity();
	// These two marks stand apart from the chain below, which does not look at their results. The
	// limits for the bends are wider here: 51 to 409 of the height against 102 to 256.
	q.ForGenerator().AtLeast( stem->Height(), 512, 972, height );
	q.ForGenerator().AtMost( bends, 51, 409, height );
	// AtMost takes first the limit up to which the value is good, then the one where it is at its
	// worst. With a height of 100, a gap of 10 under the stem costs nothing and one of 25 is at
	// the end of the scale. An end that is not free lowers the mark to 819 but does not reject the
	// stem.
	q.AtMost( stem->MaxJumpLength(), 51, 204, height )
		&& q.AtMost( bends, 102, 256, height )
		&& q.AtMost( LowerBy( q.Rect().bottom, stem->SafeRect().bottom ), 102, 256, height )
		&& q.Test( stem->IsBareStart( Part( 204, height ) ), 819 )
		&& q.Test( stem->IsBareEnd( Part( 204, height ) ), 819 )
		&& q.Direction( stem->Angle(), 30, 60, 135, 160 );
}

// Rates the place of the stem and settles variable 4, by which the arm, the leg and the additions
// choose their rules. It therefore has to run before they are set up.
static void NativePatternC4014( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	const auto vars = q.Vars();
	if( vars.Flag( 3 ) ) {
		// The more of the stem runs along the way found at the start, the better. If they share
		// nothing, no mark is given here.
		if( CCalligraphLinearObject* const common = commonPart( vars.Linear( 0 ), stem ); common->IsDefined() ) {
			q.ForGenerator().AtLeast( common->TotalLength(), 0, 716, stem->Length() );
		}
	}
	// Variable 1 is the upper left corner. With a height of 100, a stem that starts more than
	// about 20 below it counts as starting low.
	const bool startsLow = LowerBy( stem->First(), vars.Point( 1 ) ) > Part( 204, q.Height() );
	const TDistance indent = RighterBy( stem->SafeRect().left, q.Rect().left );
	vars.Set( 4, startsLow );
	// A low stem may stand as far in as the middle of the width at no cost, because the arm
	// reaches out to its left, and its distance from the top is not rated. Any other stem has to
	// start near both the top and the left edge.
	startsLow ? q.AtMost( indent, 512, 819, q.Width(), 307 )
		: q.AtMost( LowerBy( stem->SafeRect().top, q.Rect().top ), 204, 512, q.Height() )
			&& q.AtMost( indent, 204, 512, q.Width() );
}

static bool StemStartsLow( const CElementFrame& frame )
{
	return frame.Vars().Flag( 4 );
}

// Sets up the search for the arm. Several places for its end are offered side by side, with
// different fits; a place for its start is given just for a stem that does not start low.
static void NativePatternC4015( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// The tip is the point farthest to the upper right in the part from the right side of the stem
	// to the right edge. Where there is none, the more general places below have to do.
	const TVectorImagePointIndex tip = s.Tools()->VectorExtremumInRect(
		newRect( SafeRectRightTop( stem->Rect() ), SafeRectRightBottom( s.Rect() ) ), -60 );
	if( tip != NOT_FOUND ) {
		generator->LocalizeEndByDirection( newRect3( s.At( tip ), Part( 204, s.Height() ) ), -70,
			CFit( 819 ).Place( 90 ) );
	}
	// The arm of a low stem comes from the upper left, so it must not be tied to a start on the
	// stem.
	if( !StemStartsLow( s ) ) {
		generator->LocalizeStartByHypothesisChainEnd( stem->Rect(), stem, CFit( 512 ) );
	}
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 0, 1024, 819 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 614, 102, 1024, 716 ), -60, CFit( 204 ) );
	generator->SetCounterClockwise();
	generator->SetWrongArcsAbility();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
	// An arm that comes from the left of the stem has to pass over it on its way to the right.
	generator->AcceptSingleIntersections( stem, Part( 204, s.Height() ), 2 );
	generator->StopAtBadCurvatureAtEnd();
}

// Shared by the arm and the leg: both must follow a smooth arc and must not bridge wide gaps in
// the line.
static bool RateSmoothness( CQualityFrame& q )
{
	return q.AtMost( q.Arc()->MaxStrictness(), 102, 153, q.Height() )
		&& q.AtMost( q.Arc()->MaxJumpLength(), 51, 153, q.Height() );
}

// The arc bends little the wrong way.
static bool RateTurning( CQualityFrame& q )
{
	const auto arc = q.Arc();
	// Either limit is enough. With a height of 100 and a curvature of 60, a wrong bend of 20 fails
	// the first limit of about 10 but passes the second, which is half the curvature, 30.
	return q.Test( arc->AntiCurvature() < Part( 102, q.Height() )
		|| arc->AntiCurvature() < Part( 512, arc->Curvature() ) );
}

static void NativePatternC4016( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Arc();
	// An arc that is uneven or does not lead to the right is dropped before its tangent is
	// measured.
	if( !( RateSmoothness( q ) && q.AtLeast( RighterBy( arm->Last(), arm->First() ), 102, 256, q.Width() ) ) ) {
		return;
	}
	const TDirection direction = TangentAngle( arm );
	const TDistance span = preciseDistance( arm->Tangent() );
	// The chord must cover enough of the arm's extent in its own direction: 60 on an extent of 100
	// is 614 parts, half way between the limits 512 and 716. Curls are measured against the chord,
	// and the Has tests keep a curl that is not there from being used.
	q.Direction( direction, -90, -80, 30, 60 )
		&& q.AtLeast( span, 512, 716, arm->Extent( direction ) )
		&& ( !arm->HasStartCurl() || q.AtMost( arm->StartCurl()->Extent( direction ), 204, 512, span ) )
		&& ( !arm->HasEndCurl() || q.AtMost( arm->EndCurl()->Extent( direction ), 204, 512, span ) )
		&& RateTurning( q );
}

// Rates the arm against the stem and leaves in variable 5 what the leg and the second stroke are
// measured by. Signed distances are positive on the right hand of a stroke's course, which is left
// of the downward stem and below the arm. So a low stem must start under the arm, whereas
// otherwise the arm starts at the stem and its tip lies to the right of it.
static void NativePatternC4017( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The branch is read after variable 5 has been set, so in the ratings below it means the arm
	// beyond the stem.
	const auto arm = q.Arc(), branch = q.Vars().Arc( 5 );
	const auto stem = q.Segment( 1 );
	// The whole arm is the default, which stays if the arm and the stem share no part.
	q.Vars().SetArc( 5, arm );
	if( CCalligraphLinearObject* const common = commonPart( arm, stem ); common->IsDefined() ) {
		// From the last shared point on the arm runs by itself; without this cut its height and
		// width would take in the part along the stem or to the left of it.
		q.Vars().SetArc( 5, arm->GetEndPart( common->Last() ) );
	}
	( StemStartsLow( q )
			? q.InRange( arm->SignedDistanceToPoint( stem->First() ), 0, 0, 204, 307, q.Height() )
				&& q.AtMost( RighterBy( q.Rect().left, arm->SafeRect().left ), 102, 409, q.Width() )
				&& q.AtMost( LowerBy( arm->First(), q.Rect().top ), 204, 512, q.Height() )
			: q.AtMost( stem->DistanceTo( arm->First() ), 204, 409, q.Height() )
				&& q.AtMost( stem->SignedDistanceToPoint( arm->Last() ), -204, 0, q.Width() )
				&& q.AtLeast( LowerBy( branch->SafeRect().bottom, stem->SafeRect().top ), 153, 256, q.Height() )
				&& q.AtLeast( LowerBy( stem->SafeRect().bottom, branch->SafeRect().bottom ), 0, 307, q.Height(), 512 ) )
		&& ( arm->Height() < Part( 102, q.Height() )
			|| q.AtLeast( LowerBy( arm->SafeRect().bottom, arm->Last() ), 0, 512, arm->Height(), 102 ) )
		&& q.AtLeast( stem->DistanceTo( arm->Last() ), 409, 716, arm->Extent( NormalizeAngle( stem->Angle() + 90 ) ) );
}

static void NativePatternC4018( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arm = s.Arc( 2 );
	// The leg is optional. Patterns that also run without it have to ask IsPresent before they use
	// it.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByHypothesisChainEnd( arm->Rect().RightHalf(), arm, CFit() );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 512, 204, 1024, 1024 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC4019( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Arc();
	// The tangent may point from straight up to steeply down. With a width of 100 the leg may end
	// about 10 to the left of its start at no cost, and about 20 is the limit.
	RateSmoothness( q )
		&& q.AtLeast( DistanceBetweenPoints( leg->First(), leg->Last() ), 102, 204, q.Width(), 512 )
		&& q.Direction( TangentAngle( leg ), -90, -60, 100, 120 )
		&& RateTurning( q )
		&& ( !leg->HasStartCurl() || q.AtMost( leg->StartCurl()->TotalLength(), 102, 204, q.Height() ) )
		&& ( !leg->HasEndCurl() || q.AtMost( leg->EndCurl()->TotalLength(), 102, 204, q.Height() ) )
		&& q.AtLeast( RighterBy( leg->Last(), leg->First() ), -204, -102, q.Width() );
}

// The leg is not too tall for the arm.
static bool RateHeightOfLeg( CQualityFrame& q )
{
	const auto leg = q.Arc(), branch = q.Vars().Arc( 5 );
	CAny any;
	// Each case has two ways to pass, collected in any. A branch flatter than the line is no
	// measure for the leg, so the height of the character is used. Otherwise a leg of three times
	// the height of the branch is still good and four times is the limit: 30 and 40 for a branch
	// of 10.
	return q.Take( any, branch->Height() < q.LineThickness()
		? any.AtLeast( LowerBy( branch->Last(), leg->First() ), 102, 307, q.Height() )
			|| any.AtMost( leg->Height(), 204, 512, q.Height() )
		: any.AtMost( leg->Height(), 3072, 4096, branch->Height() )
			|| any.AtLeast( ProjectionPointToSegment( branch->Top(), { leg->Top(), leg->Bottom() } ), 256, 307 ) );
}

// Rates the leg against the arm and the stem. It must join the arm, start in the right half of the
// branch, end away from both the arm and the foot of the stem, and stay to the right of the stem.
static void NativePatternC4020( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The whole arm serves for contact and for its outer limits; the branch serves where the part
	// left of the stem would mislead, as in the width and the root.
	const auto leg = q.Arc(), arm = q.Arc( 2 ), branch = q.Vars().Arc( 5 );
	const auto stem = q.Segment( 1 );
	const TDistance height = q.Height(), width = q.Width();
	CAny any;
	// The join may be either way round: the leg starts on the arm, or the arm ends on the leg. The
	// height of arm and leg together is held against the stem, so that the stem goes on below
	// them; for a low stem the measure runs from the start of the arm to the foot of the stem.
	q.Take( any, any.AtMost( arm->DistanceTo( leg->First() ), 51, 358, height )
			|| any.AtMost( leg->DistanceTo( arm->Last() ), 51, 358, height ) )
		&& ( StemStartsLow( q ) ? q.AtLeast( RighterBy( leg->Left(), stem->First() ), 102, 307, width )
			: q.AtMost( stem->SignedDistanceToPoint( leg->Left() ), -307, -102, width ) )
		&& q.Test( arm->SignedDistanceToPoint( leg->First() ) > 0 || leg->IsTouchedByStartFromRight( arm )
			|| DistanceBetweenPoints( leg->First(), arm->Last() ) < min( Part( 102, height ), 2 * q.LineThickness() )
			|| leg->SignedDistanceToPoint( arm->Last() ) > 0 )
		&& q.AtLeast( LowerBy( leg->Last(), arm->SafeRect().top ), -153, 0, height, 512 )
		&& RateHeightOfLeg( q )
		&& q.AtLeast( RighterBy( leg->Last(), branch->First() ), 204, 512, width )
		&& q.AtLeast( LowerBy( leg->SafeRect().bottom, arm->SafeRect().bottom ), -307, 0, height, 614 )
		&& q.Test( arm->DistanceTo( leg->Last() ) > min( Part( 102, width ), Part( 512, leg->TotalLength() ) ) )
		&& q.AtMost( stem->SignedDistanceToPoint( leg->Last() ), -204, -102, width )
		&& q.Test( leg->DistanceTo( stem->Last() ) > Part( 204, width ) )
		&& q.AtMost( LowerBy( leg->SafeRect().bottom, min( leg->SafeRect().top, branch->SafeRect().top ) ), 614, 921,
			StemStartsLow( q ) ? LowerBy( stem->SafeRect().bottom, arm->First() ) : stem->Height() )
		&& q.Test( RighterBy( leg->First(), branch->SafeRect().left ) > Part( 512, branch->Width() ) );
}

// The element is the leg, found or not. The upper right tip is free, and is linked with the head of the stem only
// through the root of the arm.
static void NativePatternC4021( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Linear();
	const auto arm = q.Arc( 2 );
	const TDistance tolerance = Part( 102, q.Height() );
	// Going without a leg has its price: the mark 296, and then the arm alone has to lead up or to
	// the right and be wide enough. IsPresent guards the use of the leg in the second test.
	if( !( ( leg.IsPresent()
			|| ( q.Constant( 296 )
				&& q.Direction( TangentAngle( arm ), -80, -45, 0, 60 )
				&& q.AtLeast( arm->Width(), 307, 614, q.Width() )
				&& q.Test( !StemStartsLow( q ), 102 ) ) )
		&& q.Test( ( leg.IsPresent() && leg->IsBareStart( tolerance ) ) || arm->IsBareEnd( tolerance ), 819 ) ) )
	{
		return;
	}
	// The higher of the two ends is the tip, y growing downwards. If the arm ends at 40 and the
	// leg starts at 35, the start of the leg is taken.
	const CImagePoint tip = leg.IsPresent() && arm->Last().y > leg->First().y ? leg->First() : arm->Last();
	const auto way = q.Tools()->GetShortestWay( tip, q.Segment( 1 )->First() );
	// A way from the tip to the head of the stem that does not pass the root of the branch means a
	// second link between them, and lowers the mark to 409.
	q.Test( !way->IsDefined() || way->DistanceTo( q.Vars().Arc( 5 )->First() ) < tolerance, 409 );
}

// An addition starts on the upper n/1024 of a stem of full height.
static void SetUpAdditionToStem( const CSetupFrame& s, int depth )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetCanCreateNullHypothesis( true );
	// No addition is sought on a stem that starts low; the null hypothesis then stands for its
	// absence.
	if( StemStartsLow( s ) ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, depth ), stem, CFit() );
}

static void NativePatternC4022( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	SetUpAdditionToStem( s, 716 );
	// The second stroke may start in the upper 716 parts of the stem and end below the upper 307,
	// so the two zones overlap.
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 307, 1024, 1024 ), stem, CFit() );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 204, s.Height() ) );
	// The stroke may run along a piece of the arm. How much they may share is limited when the
	// stroke is rated.
	generator->RemoveImageLock( s.Arc( 2 ) );
}

static void NativePatternC4023( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 );
	const auto arm = q.Arc( 2 ), branch = q.Vars().Arc( 5 );
	// The distance has a sign, so the value for 90 less the one for -90 is the spread of the
	// stroke across the stem: 3 to the left and 10 to the right give 3 - (-10) = 13. The angle is
	// normalized because a stem at 135 turned by 90 would give 225.
	const auto offStem = [&]( TAngle turn ) {
		return DistanceFromPointToSegment( stroke->Extremum( NormalizeAngle( stem->Angle() + turn ) ),
			stem->GetSegment() );
	};
	CCalligraphLinearObject* const common = commonPart( stroke, arm );
	// One end on the stem is enough. The part shared with the arm must be less than half of the
	// shorter of the two, or the stroke would be little more than the arm again, and the branch
	// must reach well beyond it to the right.
	q.Test( stem->ContainsPoint( stroke->SourcePointIndex() ) || stem->ContainsPoint( stroke->DestPointIndex() ) )
		&& q.AtMost( offStem( 90 ) - offStem( -90 ), 204, 409, q.Width() )
		&& q.Test( !common->IsDefined() || common->TotalLength()
			< Part( 512, min( stroke->Length(), arm->TotalLength() ) ) )
		&& q.AtLeast( RighterBy( branch->SafeRect().right, stroke->SafeRect().right ), 409, 614, branch->Width() )
		&& q.Direction( AngleClockWise( stem->Angle(), stroke->Angle() ), -40, -20, 20, 40, 307, 307 );
}

static void NativePatternC4024( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	SetUpAdditionToStem( s, 512 );
	// The spur leads down to the left, from the upper half of the stem.
	generator->SetDirection( 120 );
	generator->SetMaxLength( Part( 614, s.Height() ) );
	generator->SetLinearity( Part( 153, s.Height() ) );
}

static void NativePatternC4025( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The spur has to come close to the left edge of the character, since nothing else is expected
	// to its left.
	q.AtMost( RighterBy( q.Linear()->SafeRect().left, q.Rect().left ), 102, 256, q.Width() );
}

static void NativePatternC4026( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Linear();
	const auto stem = q.Segment( 1 );
	// A positive distance puts the end of the spur on the left of the stem. Both lower limits are
	// 0 and 0, so there is no gradual loss: a point on the wrong side, or before the start of the
	// stem, is outside at once.
	q.InRange( stem->SignedDistanceToPoint( spur->Last() ), 0, 0, 307, 614, q.Width() )
		&& q.InRange( ProjectionPointToSegment( spur->First(), stem->GetSegment() ), 0, 0, 409, 614 )
		&& q.InRange( ProjectionPointToSegment( spur->Last(), stem->GetSegment() ), 0, 0, 512, 819 );
}

// Without a leg little may be left over.
static void NativePatternC4027( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Arc( 3 ).IsPresent() || q.AtMost( blackRemainderInRect( q.Hypothesis( 4 ), q.Rect() ), 256, 512, q.Height() );
}

// The base line is under the arm and the leg, but not below the raster frame: the stem descends.
static void NativePatternC4028( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Arc( 3 );
	int bottom = q.Arc( 2 )->SafeRect().bottom;
	if( leg.IsPresent() ) {
		bottom = max<int>( bottom, leg->SafeRect().bottom );
	}
	q.Tools()->SetBaseLine( min<int>( bottom + Round( Part( 512, q.LineThickness() ) ), q.Frame().bottom ) );
}

// The patterns of the stem and the arm fill variables 4 and 5 for those further down, so the
// elements have to be taken in this order.
extern const CNativePatterns Patterns = {
	{ 4012, NativePatternC4012 }, { 4013, NativePatternC4013 }, { 4014, NativePatternC4014 },
	{ 4015, NativePatternC4015 }, { 4016, NativePatternC4016 }, { 4017, NativePatternC4017 },
	{ 4018, NativePatternC4018 }, { 4019, NativePatternC4019 }, { 4020, NativePatternC4020 },
	{ 4021, NativePatternC4021 }, { 4022, NativePatternC4022 }, { 4023, NativePatternC4023 },
	{ 4024, NativePatternC4024 }, { 4025, NativePatternC4025 }, { 4026, NativePatternC4026 },
	{ 4027, NativePatternC4027 }, { 4028, NativePatternC4028 } };

} // namespace Native::C4012_StemWithCurvedArmAndLeg
