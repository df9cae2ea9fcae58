// A gable (1 to 6), perhaps with a stroke (7) that leads to the foot of its right leg from the left leg or the bar,
// under a roof of a left (8) and a right slope (9). Variable 0 is the line thickness.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/Gables.h>
#include <NativePatterns/ModuleC/Elements/LegsWithBar.h>
#include <NativePatterns/ModuleC/Elements/SlantedLegs.h>
#include <NativePatterns/ModuleC/Elements/SteepRoofs.h>

namespace Native::C1567_GableUnderRoof {

static void NativePatternC1567( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 1750 );
}

// ---- The legs ----

static void NativePatternC1568( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// Must run before the patterns that read variable 0: both flicks, the feet and the right
	// slope. They thus share the thickness taken here, instead of each measuring its own.
	s.Vars().Set( 0, s.LineThickness() );
	LocalizeMiddleOfLeftLeg( s, 307, 819, 3 );
	SetLeftGableLeg( s );
}

static void NativePatternC1569( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.ForGenerator().AtLeast( q.Segment()->Height(), 204, 512, q.Height() );
	// The place decides whether anything else is rated. The result of PreferRoomAboveLeg is not
	// checked, so it cannot stop the rating of the course.
	if( RateLeftLegPlace( q ) ) {
		PreferRoomAboveLeg( q, 204 );
		RateLeftLegCourse( q );
	}
}

// The foot is not far right of the lower left corner of the outline.
static void NativePatternC1570( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The direction 120 points down and to the left. In a frame 90 wide the foot may be about 30
	// to the right of the corner found; a foot to the left of it gives a negative distance and
	// passes.
	const CContourPixel corner = q.Tools()->ExtremumInRect( q.Frame(), 120 );
	q.Test( RighterBy( q.Linear()->Last(), corner ) <= Part( 337, q.FrameWidth() ), 307 );
}

static void NativePatternC1571( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( Region( s, 256, 337, 1024, 716 ), CFit( 614 ) );
	generator->LocalizeEndByExtremum( Region( s, 256, 512, 1024, 1024 ), 70, CFit().Place( 30 ).Course( 60 ) );
	// The left leg is locked for localization only, so that the right leg itself can still share
	// points with it, as legs that meet at the top do.
	generator->AddImageLockForLocalizationOnly( s.Segment( 1 ) );
	SetGableLeg( s, 60, Part( 256, s.Height() ) );
}

static void NativePatternC1572( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateRightGableLeg( q );
}

// The right leg is right of the left one and like it; they meet at the top or are near there.
static void NativePatternC1573( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	// A positive rise means that the right leg starts higher. The two signs are limited separately
	// below, each against the height of the leg that starts lower or higher: -rise by the left
	// leg, rise by the right one.
	const TDistance rise = LowerBy( left->First(), right->First() ), height = max( right->Height(), left->Height() );
	q.ForGenerator().AtMost( rise, 0, 665, right->Length() );
	const CImagePoint rightMiddle = right->GetMiddlePoint( Ratio( 512 ) );
	const CImagePoint leftMiddle = left->GetMiddlePoint( Ratio( 512 ) );
	// Legs at 70 and 110 degrees give a spread of 40; parallel legs give 0, and legs that part
	// towards the top give a negative value.
	const auto spread = [&] { return AngleClockWise( right->Angle(), left->Angle() ); };
	// The side is judged from the lower of the two middles. Seen from a leg that runs down, points
	// to its right have a negative distance, so the right middle must be negative to the left leg,
	// or the left middle positive to the right one.  Legs that touch must do so at the head of at
	// least one. Legs that do not touch need heads nearer than 1.25 heights, under 50 for a height
	// of 40, and may even be parallel.
	q.Test( !left->HasPoint( right->Last() ) )
		&& q.Test( !right->HasPoint( left->Last() ) )
		&& q.Test( rightMiddle.y > leftMiddle.y ? left->SignedDistanceToPoint( rightMiddle ) < 0
			: right->SignedDistanceToPoint( leftMiddle ) > 0 )
		&& ( hasCommonPoints( left, right )
			? q.Test( left->HasPoint( right->First() ) || right->HasPoint( left->First() ) )
				&& q.Direction( spread(), -5, 10, 150, 170 )
			: q.Test( DistanceBetweenPoints( left->First(), right->First() ) < Part( 1280, height ) )
				&& q.Test( IsAngleMore( spread(), -30 ) ) )
		&& q.AtMost( -rise, 512, 768, left->Height() )
		&& q.AtMost( rise, 512, 768, right->Height() )
		&& q.AtMost( abs( LowerBy( right->Last(), left->Last() ) ), 204, 614, height )
		&& q.InRange( left->Length(), 307, 614, 2048, 2560, right->Length() );
}

// ---- The crossbar ----

static void NativePatternC1574( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	SetGableBar( s );
	// The bar may be missing only when the legs touch, since two separate strokes without a bar
	// would not make a gable.
	if( hasCommonPoints( s.Segment( 1 ), s.Segment( 2 ) ) ) {
		s.MakeOptional( generator );
	}
}

static void NativePatternC1575( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	// Each side has its own limit, and the sum a further one: for a bar of 60 either deviation
	// must stay below about 18, while the sum is graded between about 9 and 20. A bar that wavers
	// to both sides thus loses more than one that bows to one side.
	q.Test( bar->LeftLinearity() < Part( 307, length ) )
		&& q.Test( bar->RightLinearity() < Part( 307, length ) )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 153, 337, length, 204 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 204, 409, length, 204 )
		&& q.Direction( bar->Angle(), -60, -35, 50, 80 );
}

static void NativePatternC1576( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Style 1 gets wider limits in four of the five values; the third is the same in both.
	RateGableBar( q, q.Style( 1 ) ? CGableBarLimits{ 2048, 5120, 307, 2048, 3072 }
		: CGableBarLimits{ 1228, 3072, 307, 1024, 2048 } );
}

// ---- The flicks at the feet ----

static void SetFlick( const CSetupFrame& s )
{
	// Shared by both feet. The callers fix which end of the arc is at the foot; this sets the
	// rest. The flick may be absent, so later patterns must ask for its presence, as the one for
	// the stroke does with part 5.
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->SetMaxJump( 0 );
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

// A flick is small and shallow, and its top lies more than n/1024 of the way down.
static bool RateFlickShape( CQualityFrame& q, int highest )
{
	const auto flick = q.Arc();
	// With a height of 100, a value of 512 puts the top more than 50 down, and 337 more than about
	// 33. Curvature is bounded on both sides: for a tangent extent of 30 it must not exceed 30,
	// and near 0 it is graded between 0 and about 3.
	return q.Test( LowerBy( flick->Top(), q.Rect().top ) > Part( highest, q.Height() ) )
		&& q.Test( flick->Height() < Part( 512, q.Height() ) )
		&& q.AtMost( flick->MaxStrictness(), 81, 204, flick->Rect().DiagonalLength() )
		&& q.Test( flick->Curvature() <= TangentExtent( flick ) )
		&& q.AtLeast( flick->Curvature(), 0, 102, TangentExtent( flick ), 512 );
}

static void NativePatternC1577( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto leg = s.Segment( 1 );
	// The left flick ends at the foot of its leg, while the right one, in C1580, starts there.
	// Both are therefore drawn from left to right.
	generator->LocalizeEndByHypothesisEnd( leg );
	generator->LocalizeEndByChainEnd( AroundFoot( leg ) );
	SetFlick( s );
	generator->SetWrongArcsAbility();
}

static void NativePatternC1578( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The outer and inner limits are equal, so the allowed sector, from -90 through 0 to 150, has
	// no graded margin.
	RateFlickShape( q, 512 ) && q.Direction( TangentAngle( q.Arc() ), -90, -90, 150, 150 );
}

static void NativePatternC1579( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateLeftFlick( q, q.Vars().Distance( 0 ) );
}

static void NativePatternC1580( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto leg = s.Segment( 2 );
	generator->LocalizeStartByHypothesisEnd( leg );
	generator->LocalizeStartByChainEnd( AroundFoot( leg ) );
	SetFlick( s );
}

static void NativePatternC1581( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flick = q.Arc();
	// The right flick may begin higher than the left one, 337 against 512, but its bottom must lie
	// in the lower half of the frame.
	q.Test( LowerBy( q.Rect().bottom, flick->Bottom() ) < Part( 512, q.Height() ) )
		&& RateFlickShape( q, 337 )
		&& q.Direction( TangentAngle( flick ), -120, -120, 80, 80 );
}

static void NativePatternC1582( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateRightFlick( q, q.Vars().Distance( 0 ) );
}

static void NativePatternC1583( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateGableFeet( q, q.Vars().Distance( 0 ) );
}

// ---- The cap ----

static void NativePatternC1584( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	if( hasCommonPoints( left, right ) ) {
		generator->CleanUp();
	}
	// Start at the left head, end at the right head and a clockwise course make the cap an arch
	// over the gable. It may be absent, so C1587, the slopes and the base line each check for it.
	generator->LocalizeStartByHypothesisStart( left, CFit() );
	generator->LocalizeStartByChainEnd( AroundHeadOfLeg( left ), CFit( 819 ) );
	generator->LocalizeEndByHypothesisStart( right, CFit() );
	generator->LocalizeMiddle( s.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis().TopHalf(), CFit( 921 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1585( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cap = q.Arc();
	// The curvature range begins below zero, so a cap that sags a little is not ruled out: for a
	// tangent extent of 50 the limits are -5, 0, 30 and 50. Its tangent must lie within 70 degrees
	// of level, without a graded margin.
	q.AtMost( cap->WhiteSegmentsLength(), 0, 204, cap->TotalLength(), 204 )
		&& q.AtMost( cap->MaxStrictness(), 81, 204, cap->Rect().DiagonalLength() )
		&& q.InRange( cap->Curvature(), -102, 0, 614, 1024, TangentExtent( cap ) )
		&& q.Direction( TangentAngle( cap ), -70, -70, 70, 70 );
}

// It leads from the top of the left leg to that of the right one.
static void NativePatternC1586( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateArchOverHeads( q, { { 409, 768 }, { 307, 614 }, 0, { 409, 512 }, { 1228, 2048 } } );
}

// Legs that do not meet lean together; under a cap they may be further apart, and parallel.
static void NativePatternC1587( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const bool legsMeet = hasCommonPoints( left, right );
	const TDistance height = max( left->Height(), right->Height() );
	// The current part is the cap. For legs 50 high with heads 40 apart, a cap lets them pass, as
	// 40 is under 60; without one the limits are 10 and 25. Parallel legs, with a spread of 0, are
	// within the full range under a cap but at the very edge without it. Legs that meet and have
	// no cap get no further rating here.
	if( q.Linear().IsPresent() ) {
		q.Test( right->DistanceTo( left->First() ) < Part( 1228, height )
				|| left->DistanceTo( right->First() ) < Part( 1228, height ) )
			&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -25, -10, 150, 170 );
	} else if( !legsMeet ) {
		CAny any;
		q.Take( any, any.AtMost( right->DistanceTo( left->First() ), 204, 512, height )
				|| any.AtMost( left->DistanceTo( right->First() ), 204, 512, height ) )
			&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), 0, 20, 150, 170 );
	}
}

// ---- The stroke to the right foot ----

static void NativePatternC1588( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->CleanUp();
	if( s.Arc( 5 ).IsPresent() ) {
		generator->CleanUp();		// changes nothing any more
	}
	// The end is tied to the right leg's foot, by the leg itself or by a chain end near it. The
	// margins of that rectangle follow the leg's height, not the frame.
	generator->LocalizeEndByHypothesisEnd( right );
	const TDistance height = right->Height();
	generator->LocalizeEndByChainEnd( RectAround( right->Last(),
		Part( 256, height ), Part( 358, height ), Part( 204, height ), Part( 102, height ) ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetDirection( 60 );
	// The stroke may come from the far side of the left leg, so a single crossing of that leg is
	// accepted within a quarter of its length.
	generator->AcceptSingleIntersections( left, Part( 256, left->Length() ), 1 );
	generator->SetCanCreateNullHypothesis( true );
}

// The stroke starts near the start of the bar.
static bool RateStartAtBar( CQualityFrame& q )
{
	const auto left = q.Segment( 1 ), bar = q.Segment( 3 );
	const CImagePoint start = q.Segment()->First();
	const bool onLeft = left->HasPoint( start );
	// When the bar touches the left leg, the stroke may start on that leg beside the bar: for a
	// bar of 30, less than 9 away. Nothing else is asked in this case.
	if( onLeft && hasCommonPoints( left, bar ) ) {
		return q.Test( bar->DistanceTo( start ) < Part( 307, bar->Length() ) );
	}
	// A start on the bar must be in its first 60 percent, within 18 for a bar of 30. A start that
	// is not on the left leg needs no more than this.
	if( bar->HasPoint( start )
		&& !q.Test( DistanceBetweenPoints( bar->First(), start ) < Part( 614, bar->Length() ) ) )
	{
		return false;
	}
	if( !onLeft ) {
		return true;
	}
	// Here the start is on the left leg but the bar does not touch it. The line towards the bar's
	// start is searched for the first change from white to black, which must be near that start,
	// within about 10 for a bar of 30. If there is no such change, the start is accepted.
	const CContourPixel edge =
		q.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( start, SafeSegmentAngle( { start, bar->First() } ) ) );
	return !edge.IsDefined()
		|| q.Test( DistanceBetweenPoints( bar->First(), edge.Point() ) < Part( 337, bar->Length() ) );
}

static void NativePatternC1590( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	// Part 5, the flick at the right foot, and this stroke exclude each other, as both belong to
	// the same foot. For a bar of 40 the length has the limits 4, 8, 70 and 120. The last test
	// refuses a stroke that starts exactly at the left foot, which would run along the base
	// instead of from the leg or the bar.
	q.Test( !q.Arc( 5 ).IsPresent() )
		&& q.InRange( stroke->Length(), 102, 204, 1792, 3072, bar->Length() )
		&& RateStartAtBar( q )
		&& q.Test( DistanceBetweenPoints( right->Last(), stroke->Last() ) < Part( 337, right->Height() ) )
		&& q.Test( hasCommonPoints( stroke, left ) || hasCommonPoints( stroke, bar ) )
		&& q.Test( left->DestPointIndex() != stroke->SourcePointIndex() );
}

// ---- The roof ----

// A slope may cross the cap, or without one the leg on its own side, and the other leg.
static void LetSlopeCrossGable( const CSetupFrame& s, int ownLeg, int otherLeg )
{
	// With a cap, the slope meets the cap before its own leg, so the permission goes to the cap
	// instead. The other leg is allowed in both cases.
	LetSlopeCross( s, s.Linear( s.Arc( 6 ).IsPresent() ? 6 : ownLeg ) );
	LetSlopeCross( s, s.Segment( otherLeg ) );
}

// The slope lies over the legs; outwards is how far it ends outside the top of its own leg.
static bool RateSlopeOverLeg( CQualityFrame& q, const CSegmentRef& leg, TDistance outwards )
{
	const auto slope = q.Segment();
	// With y growing downwards, the smaller value is the higher top, so both slopes are measured
	// from the highest point of the legs. For a leg 40 high, the start of a slope may be from 4
	// below that top to 60 above it at full value, and its end from 10 below to 40 above.
	const TCoordY top = min( q.Segment( 2 )->SafeRect().top, q.Segment( 1 )->SafeRect().top );
	return q.InRange( LowerBy( top, slope->First() ), -256, -102, 1536, 2560, leg->Height() )
		&& q.InRange( LowerBy( top, slope->Last() ), -512, -256, 1024, 1536, leg->Height() )
		&& q.InRange( outwards, -1280, -1024, 1280, 2048, leg->Height() );
}

static void NativePatternC1591( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetSteepLeftSlope( s, 768 );
	LetSlopeCrossGable( s, 1, 2 );
}

static void NativePatternC1592( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Angles count clockwise from the right, so 110 to 150 runs down to the left. The right slope
	// in C1595 has 30 to 80 and may thus be steeper: 10 degrees from the vertical against 20 here.
	RateSlopeCourse( q, 80, 110, 150, 180 ) && RateSlopeFinish( q ) && RateSlopeStartsAt( q, q.Rect().top );
}

static void NativePatternC1593( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment(), leg = q.Segment( 1 );
	// The distance is turned so that a positive value lies outside the leg: here a slope that ends
	// to the left of the leg's head. C1596 swaps the operands for the right side.
	q.Test( q.LineThickness() < slope->Length() )
		&& q.AtMost( slope->Length(), 768, 1536, leg->Length(), 307 )
		&& RateSlopeOverLeg( q, leg, RighterBy( leg->First(), slope->Last() ) );
}

static void NativePatternC1594( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The end must be a bare chain end, in the right three quarters and the upper 70 percent of
	// the rectangle, while the middle stays in the upper half. This keeps the search away from the
	// feet of the gable.
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 256, 0, 1024, 716 ), CFit().Place( 0 ).Course( 60 ) );
	generator->LocalizeMiddle( s.RelativeRect( 256, 0, 1024, 512 ), CFit( 819 ).Place( 90 ).Course( 45 ) );
	SetSteepSlope( s, 60 );
	LetSlopeCrossGable( s, 2, 1 );
}

static void NativePatternC1595( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSlopeCourse( q, 0, 30, 80, 110 ) && RateSlopeFinish( q ) && RateSlopeStartsAt( q, q.Rect().top );
}

static void NativePatternC1596( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment(), leg = q.Segment( 2 ), leftSlope = q.Segment( 8 );
	// The length is held against the longer leg, so one short leg does not rule out the roof: for
	// legs of 40 and 60 the limits are 45 and 90. Slopes may share one stretch at the ridge but
	// not separate ones, and the right slope must reach at least as far right as the left one,
	// both in its outline and at its end.
	q.Test( q.Vars().Distance( 0 ) < slope->Length() )
		&& q.AtMost( slope->Length(), 768, 1536, max( leg->Length(), q.Segment( 1 )->Length() ), 307 )
		&& RateSlopeOverLeg( q, leg, RighterBy( slope->Last(), leg->First() ) )
		&& RateSteepRidge( q, leftSlope )
		&& ( !commonPart( leftSlope, slope )->IsDefined()
			|| q.Test( commonPart( leftSlope, slope )->NumberOfParts() == 1 ) )
		&& q.Test( slope->SafeRect().right >= leftSlope->SafeRect().right )
		&& q.Test( slope->Last().x >= leftSlope->Last().x )
		&& RateSlopesMatch( q, leftSlope );
}

// The whole compound. Sets the upper base line over the gable.
static void NativePatternC1597( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImagePoint top = GetTopOfGable( q );
	const auto roofTouches = [&]( CCalligraphLinearObject* part ) {
		return hasCommonPoints( q.Segment( 8 ), part ) || hasCommonPoints( q.Segment( 9 ), part );
	};
	// The second argument is true only when neither slope touches a leg or the cap. Contacts with
	// the bar, the flicks or the stroke are not counted. The cap's presence is asked first because
	// it may be absent.
	q.PlaceUpperBaseLine( top, !( roofTouches( q.Segment( 1 ) ) || roofTouches( q.Segment( 2 ) )
		|| ( q.Arc( 6 ).IsPresent() && roofTouches( q.Arc( 6 ) ) ) ) );
}

// The entries keep the order of the parts, with a setup before its ratings. 1589, between the
// setup and the compound rating of the stroke, has no function here and is taken from pattern 362.
extern const CNativePatterns Patterns = {
	{ 1567, NativePatternC1567 }, { 1568, NativePatternC1568 }, { 1569, NativePatternC1569 },
	{ 1570, NativePatternC1570 }, { 1571, NativePatternC1571 }, { 1572, NativePatternC1572 },
	{ 1573, NativePatternC1573 }, { 1574, NativePatternC1574 }, { 1575, NativePatternC1575 },
	{ 1576, NativePatternC1576 }, { 1577, NativePatternC1577 }, { 1578, NativePatternC1578 },
	{ 1579, NativePatternC1579 }, { 1580, NativePatternC1580 }, { 1581, NativePatternC1581 },
	{ 1582, NativePatternC1582 }, { 1583, NativePatternC1583 }, { 1584, NativePatternC1584 },
	{ 1585, NativePatternC1585 }, { 1586, NativePatternC1586 }, { 1587, NativePatternC1587 },
	{ 1588, NativePatternC1588 }, { 1589, SameAs( 362 ) }, { 1590, NativePatternC1590 }, { 1591, NativePatternC1591 },
	{ 1592, NativePatternC1592 }, { 1593, NativePatternC1593 }, { 1594, NativePatternC1594 },
	{ 1595, NativePatternC1595 }, { 1596, NativePatternC1596 }, { 1597, NativePatternC1597 } };

} // namespace Native::C1567_GableUnderRoof
