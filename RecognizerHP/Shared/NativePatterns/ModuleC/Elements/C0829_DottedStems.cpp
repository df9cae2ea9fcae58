// Stems (1) under a dot (2) that may be missing. First a short stem whose foot turns to the right, perhaps with an
// upstroke into it; then a long one whose foot turns to the left, perhaps with an upstroke and with a stroke that leads
// out of its loop. Variable 0 is the line thickness, 1 the long stem down to its bottom.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0829_DottedStems {

// Proposes and rates candidates for the parts of two stem shapes, part by part. A function that
// fills a generator describes where a part may lie, and the functions after it rate what was
// found, first by its own form and then against earlier parts, where number 1 is the stem and
// number 2 the dot. Ratings are mostly chains of && that stop at the first failure, so later
// conditions rely on earlier ones. NativePatternC841 must have run before the long stem's strokes
// are rated, as they read the shaft it stores. Limits are shares in 1024ths; y grows downwards, so
// 90 points down and -90 up.
static void NativePatternC829( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 768 ), -87, CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 307, 1024, 1024 ), CFit( 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 174, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->DirectionStopAtEnd( -45 );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// Leaves variable 0. A kink is measured on one side of the stem, and located on the other.
static void NativePatternC830( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc();
	// For a character 100 high the limits of the stem's height are about 25 and 40. The end may
	// lie somewhat higher than the head, except in style 4, where the lower limit is 0 instead of
	// -307.
	if( !( q.AtLeast( stem->Height(), 256, 409, q.Height(), 102 )
		&& q.AtMost( stem->RightLinearity(), 1536, 3584, max( preciseDistance( stem->Tangent() ), stem->Width() ), 307 )
		&& q.AtLeast( LowerBy( stem->Last(), stem->First() ), q.Style( 4 ) ? 0 : -307, 409, stem->Height(), 102 )
		&& q.AtMost( stem->MaxJumpLength(), 102, 153, q.Height(), 307 )
		&& q.AtMost( stem->MaxStrictness(), 102, 174, q.Height(), 307 )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& q.Test( !stem->HasEndCurl() )
		&& q.Test( !stem->HasStartCurl() ) ) )
	{
		return;
	}

	const TDistance thickness = q.LineThickness(), arm = Part( 716, thickness );
	q.Vars().Set( 0, thickness );
	const CImagePoint head = stem->First();
	CAny any;
	const auto isSteep = [&]( TDirection course ) { return any.Direction( course, 45, 75, 120, 145, 102, 102 ); };
	// The knee is the point that reaches furthest at 80 degrees from the tangent. For a stem that
	// falls at 90 this looks towards 170, almost straight to the left, which is the outer side of
	// a foot that turns right.
	const auto knee = [&] { return stem->Extremum( NormalizeAngle( TangentAngle( stem ) + 80 ) ); };
	// A kink matters only if the stem strays by more than the line thickness. It is then accepted
	// if its angle is mild enough, or if it lies within one thickness of the head. Next, either
	// the course from head to knee or the tangent has to be steep; the tangent is asked only when
	// the first fails.
	if( !( ( !( stem->MaxStrictness() > thickness && stem->HasPointWithCurvature( arm, true ) )
			|| q.Take( any, any.AngleAtLeast( stem->MaxPointCurvature( arm, true ), -90, -70, 215 )
				|| any.Test( DistanceBetweenPoints( stem->PointOfMaxCurvature( arm, false ), head ) < thickness ) ) )
		&& q.Take( any, isSteep( SafeSegmentAngle( { head, knee() } ) ) || isSteep( TangentAngle( stem ) ) )
		&& q.Test( stem->IsBareEnd( Part( 1331, thickness ) ), 512 ) ) )
	{
		return;
	}

	// After a sharp turn low in the character the foot should go on for a good way.
	if( stem->HasPointWithCurvature( thickness, false )
		&& IsAngleMore( stem->MaxPointCurvature( thickness, false ), 25 ) )
	{
		const CImagePoint turn = stem->PointOfMaxCurvature( thickness, false );
		// In a character 100 high the turn has to lie about 60 below the top before the length of
		// the foot is looked at. Higher turns leave the rating as it is.
		if( LowerBy( turn, q.Rect().top ) > Part( 614, q.Height() ) ) {
			// The part behind the turn is compared with the whole stem: of a length of 100, the
			// limits are about 20 and 40. A shorter foot falls back to 307 instead of failing.
			q.Take( any, any.AtLeast( stem->GetEndPart( turn )->TotalLength(), 204, 409, stem->TotalLength(), 153 )
				|| any.Constant( 307 ) );
		}
	}
}

// Proposes a dot in the upper half of the frame, and also the case that there is none. The table
// uses this function for both stems, so a change here affects both.
static void NativePatternC831( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	generator->LocalizeInRect( RelativeRect( s.Frame(), 0, 0, 1024, 512 ) );
	generator->SetMaxSize( Part( 614, s.Height() ) );
	generator->SetCanCreateNullHypothesis( true );
}

// A dot is not much smaller than the line is thick.
static bool RateSizeOfDot( CQualityFrame& q, CImageRect dot )
{
	return q.AtLeast( dot.DiagonalLength(), 409, 665, q.LineThickness(), 307 );
}

static void NativePatternC832( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImageRect dot = q.Point()->RasterRect();
	CAny any;
	// The dot must be lower than half the frame. Its width is then compared with its height: for a
	// dot 10 high the inner limits are about 3 and 15, the outer ones about 1 and 20. A dot of
	// another shape is kept with 716.
	q.Test( SafeRectHeight( dot ) < Part( 512, q.FrameHeight() ) )
		&& q.Take( any, any.InRange( SafeRectWidth( dot ), 102, 307, 1536, 2048, SafeRectHeight( dot ), 716, 307 )
			|| any.Constant( 716 ) )
		&& RateSizeOfDot( q, dot );
}

static void NativePatternC833( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc( 1 );
	const CImagePoint dot = SafeRectCenter( q.Point()->RasterRect() );
	// The dot's centre belongs above the top of the stem. For a character 100 high it may sink
	// about 10 below that top or rise about 70 above it, with inner limits of 0 and 40. The two
	// conditions after it keep the dot from lying too far to either side.
	q.InRange( LowerBy( stem->SafeRect().top, dot ), -102, 0, 409, 716, q.Height() )
		&& q.AtMost( RighterBy( stem->First(), dot ), 768, 1024, stem->Height() )
		&& q.AtMost( RighterBy( dot, stem->Right() ), 768, 1024, stem->Height() );
}

// A missing dot lowers the rating to 675 but does not end it here; NativePatternC838 then asks
// more of the stem.
static void NativePatternC834( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Test( q.Point().IsPresent(), 675 );
}

static void NativePatternC835( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 307, 512, 1024 ), CFit() );
	// Style 4 lets the upstroke bend more than twice as far, 358 of the width against 153, but
	// then also limits the bend relative to the stroke.
	generator->SetLinearity( Part( s.Style( 4 ) ? 358 : 153, s.Width() ) );
	if( s.Style( 4 ) ) {
		generator->SetRelativeLinearity( Ratio( 614 ) );
	}
	generator->SetDirection( -10 );
	s.MakeOptional( generator );
}

static void NativePatternC836( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The upstroke has to run between straight up and level to the right.
	q.Direction( q.Segment()->Angle(), -90, -70, -10, 0 );
}

static void NativePatternC837( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc( 1 );
	const CImagePoint joint = q.Segment()->Last();
	// The joint must lie on the stretch from the head to the stem's lowest point, so an upstroke
	// that ends on the foot is refused. It also has to stay clear of the bottom: for a stem 100
	// high the limits are about 5 and 35 above it.
	q.Test( stem->GetStartPart( stem->Bottom() )->HasPoint( joint ) )
		&& q.Test( joint.y > stem->First().y, 512 )
		&& q.AtLeast( stem->RightDimentionlessLinearity(), 102, 256, 102 )
		&& q.AtLeast( LowerBy( stem->Bottom(), joint ), 51, 358, stem->Height(), 102 );
}

// Without its dot the short stem should be as tall as a small letter, and be more than a slash from corner to corner.
static void NativePatternC838( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upstroke = q.Segment();
	const auto stem = q.Arc( 1 );
	// A dot settles what the stem is, so the stricter conditions below are for a stem without one.
	if( q.Point( 2 ).IsPresent() ) {
		return;
	}
	const CImageWithMetrics& metrics = q.Tools()->GetImagesHolder().GetMetrImage();
	const CFixedNumber bend = stem->RightDimentionlessLinearity();
	CAny any;
	// A missing upstroke costs more for a nearly straight stem, 675 against 819 for one whose bend
	// reaches 204. A stem bent more than that must in turn keep its tangent within the given
	// directions. With small letters 100 high, the inner limits for the height are about 90 and
	// 110; other heights fall back to 512.
	if( !( ( upstroke.IsPresent() || q.Constant( bend < Ratio( 204 ) ? 675 : 819 ) )
		&& ( bend <= Ratio( 204 ) || q.Direction( TangentAngle( stem ), -30, 30, 90, 135 ) )
		&& q.Take( any, any.InRange( q.Height(), 819, 921, 1126, 1228, metrics.SmallLetterHeight() )
			|| any.Constant( 512 ) ) ) )
	{
		return;
	}

	if( upstroke.IsPresent() ) {
		// The upstroke's end is measured from the base line, not from the stem: for small letters
		// 100 high it may lie about 60 to 80 above it.
		q.AtMost( LowerBy( metrics.AbsoluteBaseLine(), upstroke->Last() ), 614, 819, metrics.SmallLetterHeight(), 102 );
	} else if( LinearitySum( stem ) < Ratio( 102 ) ) {
		// Only a stem without upstroke that is almost straight gets here. If its ends are exactly
		// two opposite corners of the character, nothing but a diagonal is left, and the rating
		// drops to 307. Both diagonals are compared from top to bottom, the way the stem runs.
		const CImageRect rect = q.Rect();
		const CImageSegment ends{ stem->First(), stem->Last() };
		q.Test( ends != CImageSegment{ SafeRectRightTop( rect ), SafeRectLeftBottom( rect ) }
			&& ends != CImageSegment{ SafeRectLeftTop( rect ), SafeRectRightBottom( rect ) }, 307 );
	}
}

// The upper base line lies on top of what is under the dot.
static void NativePatternC839( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto dot = q.Point( 2 );
	CImageTools* const tools = q.Tools();
	const CImageRect frame = q.Frame();
	if( !dot.IsPresent() ) {
		tools->SetUpperBaseLine( frame.top );
		return;
	}
	const int underDot = dot->SafeRect().bottom;
	// The search begins one row under the dot, or the dot itself could be found as the top. If it
	// ends at 20, the body begins at 21.
	const CImageRect body = newRect( newPoint( frame.left, underDot + 1 ), newPoint( frame.right, frame.bottom ) );
	const CContourPixel top = tools->ExtremumInRect( body, -90 );
	// If nothing is found under the dot, its lower edge serves as the line, so that a base line is
	// set in this case too.
	tools->SetUpperBaseLine( top.IsDefined() ? top.Point().y : underDot );
}

// Proposes the long stem, the mirror image of the short one: clockwise, and free to end anywhere
// in the lower half. The jump may be 358 of the height, where the short stem has 153.
static void NativePatternC840( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 768 ), -120, CFit() );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 512, 1024, 1024 ), CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 174, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->DirectionStopAtStart( -90 );
	generator->IgnoreCircle();
}

// The hook of the long stem stays low and away from the head; a long curl at its end rises to the right.
static void RateHookOfLongStem( CQualityFrame& q )
{
	const auto stem = q.Arc();
	const CImagePoint head = stem->First(), end = stem->Last(), bottom = stem->Bottom();
	const CImageSegment tangent = stem->Tangent();
	const TDistance height = stem->Height();
	CAny any;
	// The reference for the depth of the bottom is at least one pixel, since head and bottom may
	// lie at the same height. A curl of up to a quarter of the stem's height, 25 for a stem of
	// 100, may run in any direction; a longer one has its course rated. Without a curl at the end,
	// too little bend on the left falls back to 675.
	if( !( q.AtMost( DistanceBetweenPoints( bottom, end ), 1024, 2048, DistanceBetweenPoints( bottom, head ) )
		&& q.AtMost( LowerBy( bottom, tangent.dest ), 665, 1024, max( LowerBy( bottom, head ), Px( 1 ) ) )
		&& ( DistanceBetweenPoints( tangent.dest, end ) <= Part( 256, height )
			|| q.Direction( SafeSegmentAngle( { tangent.dest, end } ), -90, -65, 0, 45 ) )
		&& q.AtLeast( DistanceBetweenPoints( head, end ), 102, 358, height )
		&& ( stem->HasEndCurl()
			|| q.Take( any, any.AtLeast( stem->LeftDimentionlessLinearity(), 102, 153 ) || any.Constant( 675 ) ) ) ) )
	{
		return;
	}

	// Here the knee is sought at the tangent's angle less 90. For a stem that falls at 90 that is
	// 0, the point furthest to the right, opposite the hook.
	const CImagePoint knee = stem->Extremum( NormalizeAngle( TangentAngle( stem ) - 90 ) );
	// If the knee is the start of the tangent, the two points coincide and have no course to rate,
	// so the question is skipped.
	if( knee != tangent.source && !q.Direction( SafeSegmentAngle( { tangent.source, knee } ), 40, 70, 130, 160 ) ) {
		return;
	}
	const CImagePoint topOfHook = stem->GetEndPart( bottom )->Top();
	// A hook that closes into a loop must also end near its own top, less than one line thickness
	// below it. That thickness is read from variable 0, which the caller has to set first.
	q.AtLeast( DistanceBetweenPoints( head, topOfHook ), 0, 204, height )
		&& ( !stem->SelfCrossAtEnd() || q.Test( LowerBy( end, topOfHook ) < q.Vars().Distance( 0 ) ) );
}

// Leaves both variables.
static void NativePatternC841( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	// The shaft is fetched here but used only behind SetArc in the chain below, which fills it
	// with the stretch from the head to the bottom. Keep that order when you move conditions.
	const auto stem = q.Arc(), shaft = vars.Arc( 1 );
	// The variables are set once the plain measurements have passed, and the hook is rated last
	// because it needs variable 0. The last two conditions keep the head close to the top of the
	// shaft and the bottom close to that of the character.
	if( q.AtMost( LowerBy( q.Rect().bottom, stem->Extremum( 90 ) ), 102, 307, q.Height(), 153 )
		&& q.AtLeast( stem->Height(), 307, 460, q.Height(), 102 )
		&& q.Direction( TangentAngle( stem ), 45, 60, 145, 170, 0, 204 )
		&& q.AtMost( stem->Curvature(), 1024, 2150, max( stem->Width(), preciseDistance( stem->Tangent() ) ), 102 )
		&& q.AtLeast( LowerBy( stem->Last(), stem->First() ), 307, 512, stem->Height(), 102 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 51, 307, stem->TotalLength(), 204 )
		&& q.AtMost( stem->MaxStrictness(), 102, 174, q.Height(), 307 )
		&& q.Test( !stem->HasStartCurl() )
		&& vars.Set( 0, q.LineThickness() )
		&& vars.SetArc( 1, stem->GetStartPart( stem->Bottom() ) )
		&& q.Test( DistanceBetweenPoints( stem->First(), shaft->Top() ) < Part( 102, q.Width() ) )
		&& q.Test( LowerBy( q.Rect().bottom, stem->Bottom() ) < Part( 204, q.Height() ) ) )
	{
		RateHookOfLongStem( q );
	}
}

// Stricter about height than for the short stem: in a frame 100 high the limits are about 20 and
// 40. The width is measured against the frame and not against the dot's own height.
static void NativePatternC843( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImageRect dot = q.Point()->RasterRect();
	q.AtMost( SafeRectHeight( dot ), 204, 409, q.FrameHeight(), 256 )
		&& q.AtMost( SafeRectWidth( dot ), 512, 1024, q.FrameWidth(), 307 )
		&& RateSizeOfDot( q, dot );
}

static void NativePatternC844( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc( 1 );
	const CImageRect dot = q.Point()->RasterRect();
	// The centre of the dot's lower half is compared with the top of the stem, so a small overlap
	// is allowed. A dot from 20 to 40 has that point at about 30 to 40's middle, 35, and a stem
	// that begins at 37 still lies below it.
	q.AtLeast( LowerBy( stem->SafeRect().top, SafeRectCenter( dot.BottomHalf() ) ), 0, 102, stem->Height(), 716 )
		&& q.AtMost( RighterBy( stem->First(), SafeRectCenter( dot ) ), 153, 512, stem->Height(), 307 );
}

// Without its dot the long stem has to be bent, but not evenly like a bracket.
static void NativePatternC845( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc( 1 );
	if( q.Point().IsPresent() ) {
		return;
	}
	// Measures how far a point lies sideways from the stem's rightmost point.
	const auto toBack = [&]( CImagePoint point ) { return SafeSegmentWidth( { point, stem->Right() } ); };
	// In a bracket both the head and the bottom lie far from the back. So the nearer of them has
	// to be within about 17 of it in a stem 20 wide. Stems that bend little on the left or cross
	// themselves at the end skip this.
	q.Constant( 675 )
		&& q.Test( stem->HasEndCurl() || stem->Curvature() >= Part( 153, preciseDistance( stem->Tangent() ) ), 102 )
		&& ( stem->LeftDimentionlessLinearity() <= Ratio( 256 ) || stem->SelfCrossAtEnd()
			|| q.Test( min( toBack( stem->Bottom() ), toBack( stem->First() ) ) < Part( 870, stem->Width() ) ) );
}

static void NativePatternC846( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Arc( 1 );
	// The upstroke is tied to the stem by its end, while its start is a free chain end in the
	// upper three quarters of the region.
	generator->LocalizeEndByHypothesisStart( stem );
	generator->LocalizeStartByBareChainEnd( Region( s, 0, 0, 1024, 768 ), CFit() );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetDirection( -45 );
	// The lock on the stem is lifted because the two strokes may share points; RateJointOfUpstroke
	// even requires some in common with the shaft.
	generator->RemoveImageLock( stem );
	generator->BranchingStopAtEnd();
	s.MakeOptional( generator );
}

// The upstroke comes freely from the left and meets the shaft once, where that is still straight.
static bool RateJointOfUpstroke( CQualityFrame& q )
{
	const auto upstroke = q.Segment();
	const auto stem = q.Arc( 1 ), shaft = q.Vars().Arc( 1 );
	const CImagePoint start = upstroke->First(), end = upstroke->Last();
	// Touching may be seen from either stroke: the upstroke runs through the head, or it ends on
	// the stem.
	if( !( q.Test( upstroke->IsBareStart( 0 ) )
		&& q.Test( upstroke->HasPoint( stem->First() ) || stem->HasPoint( end ) )
		&& q.Test( hasCommonPoints( shaft, upstroke ) )
		&& q.Test( numberOfIntersections( upstroke, stem ) == 1 )
		&& q.AtMost( upstroke->LeftDimentionlessLinearity(), 153, 307 ) ) )
	{
		return false;
	}
	// The strokes may have no common stretch even though they meet, so whether it is defined is
	// asked before its length.
	CCalligraphLinearObject* const shared = commonPart( upstroke, shaft );
	// A common stretch must be shorter than a quarter of the upstroke. If the upstroke ends on the
	// stem below the head, the stem has to be nearly straight down to there. If it starts lower
	// than the stem ends, it must start to the left of that end.
	return ( !shared->IsDefined() || q.Test( shared->TotalLength() < Part( 256, upstroke->Length() ) ) )
		&& ( !stem->HasPoint( end ) || upstroke->DestPointIndex() == stem->SourcePointIndex()
			|| q.Test( stem->GetStartPart( end )->LeftDimentionlessLinearity() < Ratio( 102 ) ) )
		&& ( start.y <= stem->Last().y || q.Test( stem->Last().x > start.x ) );
}

// It may stand out to the right of the shaft, but then only across the head, and flatter the more it does.
static bool RateArmsOfUpstroke( CQualityFrame& q )
{
	const auto upstroke = q.Segment();
	const auto stem = q.Arc( 1 ), shaft = q.Vars().Arc( 1 );
	// The sign tells the side of the shaft. The second distance is negated, so both arms are
	// positive when the upstroke crosses from left to right.
	const TDistance leftArm = shaft->SignedDistanceToPoint( upstroke->First() );
	const TDistance rightArm = -shaft->SignedDistanceToPoint( upstroke->Last() );
	const TDistance length = upstroke->Length();
	const TDirection course = upstroke->Angle();
	const auto head = stem->SourcePointIndex();
	// The allowed course depends on the arms. With 10 on the left and 20 on the right it must lie
	// between -45 and 30, so -60 is too steep; with the arms exchanged, -60 is well within the
	// limits. An upstroke 100 long also needs an arm of more than about 10, on the right only if
	// it starts at the head, and less than about 70 on the right.
	if( !( ( rightArm == 0 && upstroke->DestPointIndex() != head ? q.Direction( course, -110, -80, -30, 0, 0, 307 )
			: rightArm > leftArm ? q.Direction( course, -45, -30, 0, 30 ) : q.Direction( course, -110, -80, 0, 30 ) )
		&& q.Test( leftArm > Part( 102, length )
			|| ( upstroke->SourcePointIndex() == head && rightArm > Part( 102, length ) ) )
		&& q.Test( rightArm < Part( 716, length ) ) ) )
	{
		return false;
	}
	if( rightArm <= 0 ) {
		return true;
	}
	CCalligraphLinearObject* const shared = commonPart( upstroke, stem );
	// An upstroke that passes the shaft must run through the head and may cross it there but not
	// follow the stem for any length.
	return q.Test( upstroke->HasPoint( stem->First() ) )
		&& ( !shared->IsDefined() || q.Test( shared->TotalLength() == 0 ) );
}

static void NativePatternC847( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upstroke = q.Segment();
	const auto stem = q.Arc( 1 );
	// The joint is rated before the arms, as the arms mean little for strokes that do not meet.
	// After that the upstroke must begin well above the stem's bottom, end in its upper half, and
	// leave the stem's end on the proper side of its line.
	RateJointOfUpstroke( q )
		&& RateArmsOfUpstroke( q )
		&& q.Test( !upstroke->HasPoint( stem->Tangent().dest ) )
		&& q.AtMost( upstroke->Length(), 921, 1536, stem->Rect().DiagonalLength() )
		&& q.AtLeast( LowerBy( stem->Bottom(), upstroke->First() ), 102, 409, stem->Height() )
		&& q.Test( upstroke->Last().y <= SafeRectCenter( stem->Rect() ).y )
		&& q.AtLeast( DistanceFromPointToLine( stem->Last(), CreateImageLine( upstroke->First(), upstroke->Last() ) ),
			-102, 0, stem->Height() );
}

// Without a dot, a straight stem wants an upstroke, and an upstroke has to end near the head.
static void NativePatternC848( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upstroke = q.Segment();
	const auto stem = q.Arc( 1 );
	if( q.Point( 2 ).IsPresent() ) {
		return;
	}
	if( !upstroke.IsPresent() ) {
		// For a chord of 100 the stem has to bend by about 15 or more; a straighter one gets 675.
		q.Test( stem->Curvature() >= Part( 153, preciseDistance( stem->Chord() ) ), 675 );
	} else if( stem->HasPoint( upstroke->Last() ) && !stem->SelfCrossAtEnd() ) {
		// For a stem 100 high the limits are about 10 and 25 below the head. A stem that crosses
		// itself at the end is exempt.
		q.AtMost( LowerBy( upstroke->Last(), stem->First() ), 102, 256, stem->Height() );
	}
}

static void NativePatternC849( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// A stem that does not cross itself at the end has no loop for a stroke to leave.
	// NativePatternC850 asks the same again, so keep the two conditions in step.
	if( !s.Arc( 1 )->SelfCrossAtEnd() ) {
		generator->CleanUp();
	}
	generator->LocalizeEndByBareChainEnd( Region( s, 512, 0, 1024, 870 ), CFit() );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetDirection( -45 );
	generator->SetCanCreateNullHypothesis( true );
}

// The stroke goes on from where the loop comes back to the shaft.
static void NativePatternC850( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto stem = q.Arc( 1 ), shaft = q.Vars().Arc( 1 );
	// The loop must close on the shaft, and the stroke must begin on it too. For a stem 100 high
	// it may begin from about 20 below to 40 above the point where the loop closes, and it has to
	// end no lower than three quarters of the way down.
	q.Test( stem->SelfCrossAtEnd() )
		&& q.Test( shaft->HasPoint( stem->Last() ) )
		&& q.Test( shaft->HasPoint( stroke->First() ) )
		&& q.AtMost( stroke->Length(), 665, 1024, stem->Height() )
		&& q.InRange( LowerBy( stem->Last(), stroke->First() ), -204, 0, 256, 409, stem->Height() )
		&& q.AtLeast( LowerBy( stroke->Last(), stem->Top() ), 0, 204, stem->Height(), 204 )
		&& q.Test( stroke->Last().y <= SafeRectCenter( stem->Rect().BottomHalf() ).y );
}

// The numbers give the place of each function in the sequence. 842 shares the dot's generator with
// 831, and 851 shares the base line with 839, which works because the dot is part 2 in both stems.
extern const CNativePatterns Patterns = {
	{ 829, NativePatternC829 }, { 830, NativePatternC830 }, { 831, NativePatternC831 }, { 832, NativePatternC832 },
	{ 833, NativePatternC833 }, { 834, NativePatternC834 }, { 835, NativePatternC835 }, { 836, NativePatternC836 },
	{ 837, NativePatternC837 }, { 838, NativePatternC838 }, { 839, NativePatternC839 }, { 840, NativePatternC840 },
	{ 841, NativePatternC841 }, { 842, NativePatternC831 }, { 843, NativePatternC843 }, { 844, NativePatternC844 },
	{ 845, NativePatternC845 }, { 846, NativePatternC846 }, { 847, NativePatternC847 }, { 848, NativePatternC848 },
	{ 849, NativePatternC849 }, { 850, NativePatternC850 }, { 851, NativePatternC839 }, { 852, SameAs( 32 ) } };

} // namespace Native::C0829_DottedStems
