// A stem (1) through a cup, which is one arc (2) or a left (3) and a right arm (4). The stem may go on below (5), and a
// flick (6) lead into the cup. Variables: 0 the thickness of a line, 1 the tolerance of free ends, 2 and 3 the left
// and right arm, however they were found.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4233_StemThroughCup {

// The stem.
static void NativePatternC4233( CProgramState& state, CTypifiedObjectBase* )
{
	// The functions with an unnamed second parameter, like this one, only tell a generator where
	// and how to search. The ones that take out rate what was found. Shares are in 1024ths, so 204
	// of the height is about a fifth, and angles are degrees with 0 to the right and 90 down.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The stem is drawn downwards and its end is sought in two windows. The lowest point counts in
	// the lower four fifths of the frame, while the point farthest down to the right has to lie in
	// the lower three fifths.
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 204, 1024, 1024 ), 90, CFit( 716 ).Place( 90 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 409, 1024, 1024 ), 45, CFit( 716 ).Place( 90 ) );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetNonPrologateAngle( 110 );
	generator->SetMaxJump( Part( 204, s.Height() ) );
}

// Its gaps count twice.
static void NativePatternC4234( CProgramState& state, CTypifiedObjectBase* out )
{
	// The value of an && chain like the one below is dropped, so a rating can leave only through
	// q. The && stops at the first check that returns false, and whatever stands to its right is
	// then not evaluated, including any call that stores a variable.
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The middle is projected onto the stem itself, so the two checks of the room to the right and
	// to the left start from a point of the stroke even when it is bent.
	const CImagePoint middle = stem->ProjectionOf( stem->GetMiddlePoint( Ratio( 512 ) ) );
	q.AtMost( stem->WhiteSegmentsLength(), 102, 204, q.Height() )
		&& q.ForGenerator().AtLeast( RighterBy( q.Rect().right, middle ), -10, 307, q.Width() )
		&& q.ForGenerator().AtLeast( RighterBy( middle, q.Rect().left ), -10, 307, q.Width() )
		&& q.Direction( stem->Angle(), 40, 70, 110, 140 )
		&& q.AtLeast( stem->Height(), 102, 204, q.Height() )
		&& q.AtMost( TotalDeviationOf( stem ), 153, 307, q.Height(), 512 )
		&& q.AtMost( LinearitySum( stem ), 153, 307, 512 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 102, 204, q.Height() )
		&& q.AtLeast( LowerBy( q.Rect().bottom, stem->SafeRect().top ), 307, 512, q.Height() );
}

static void NativePatternC4235( CProgramState& state, CTypifiedObjectBase* out )
{
	// Both variables are read much later, when the arms, the lower stem and the free ends are
	// rated, so this has to run before them. With a height of 256, variable 1 becomes 51.
	CQualityFrame q( state, out, InCompound );
	q.Vars().Set( 0, q.LineThickness() );
	q.Vars().Set( 1, Part( 204, q.Height() ) );
}

static void SetArm( const CSetupFrame& s, int strictness, TDistance maxJump )
{
	// Counter-clockwise fixes the order of points that all later code relies on. The left arm runs
	// from its tip down to the joint and the right arm from the joint up to its tip. Strictness is
	// given as a share of the height, but maxJump must come already scaled, since callers take it
	// from the height or from the width.
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( strictness, s.Height() ) );
	generator->IgnoreCircle();
	AllowJumpIfBroken( s, generator, maxJump );
	generator->SetWrongArcsAbility();
}

static TDistance AboveBottom( const CArcRef& arc, CImagePoint point )
{
	// This is positive while the point is higher than the bottom of the arc and negative once it
	// is lower. The test of the stem's end against the cup therefore takes the absolute value.
	return LowerBy( arc->SafeRect().bottom, point );
}

// The arm does not bulge in that direction.
static bool IsOutermostAtEnd( const CArcRef& arm, TDirection direction )
{
	// The farthest point must coincide exactly with one of the two ends; a distance of one pixel
	// already fails. For the left arm with direction 0, this means that no inner point may be the
	// rightmost one, and for the right arm with 180, none may be the leftmost.
	const CImagePoint point = arm->Extremum( direction );
	return DistanceBetweenPoints( point, arm->First() ) == 0 || DistanceBetweenPoints( point, arm->Last() ) == 0;
}

// The cup as one arc.
static void NativePatternC4236( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	const CImageRect left = s.RelativeRect( 0, 0, 512, 921 );
	// The cup may be missing. Both arm setups and the flick ask whether element 2 is present and
	// choose their search by it.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByDirection( left, -90, CFit().Place( 180 ) );
	generator->LocalizeMiddle( left, CFit( 512 ).Place( 0 ) );
	SetArm( s, 256, Part( 307, s.Height() ) );
	generator->SetMinLength( Part( 102, s.Height() ) );
	generator->AcceptSingleIntersections( stem, Part( 409, s.Width() ), 2 );
	generator->AllowBlockedJump( stem, true );
}

static void NativePatternC4237( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Loops at the tips are tolerated while each is shorter than about a fifth of the cup. The
	// loop is asked for only after the self-crossing has been confirmed. In a cup 500 long, a loop
	// of 90 passes and one of 110 does not.
	const auto cup = q.Arc();
	q.AtLeast( AboveBottom( cup, cup->First() ), 0, 102, q.Height() )
		&& q.AtLeast( RighterBy( cup->Last(), cup->First() ), 0, 102, q.Width() )
		&& q.AtLeast( AboveBottom( cup, cup->Last() ), 0, 102, q.Height() )
		&& q.AtMost( cup->MaxJumpLength(), 102, 307, q.Height() )
		&& q.AtMost( cup->MaxStrictness(), 153, 256, q.Height() )
		&& q.AtMost( cup->AntiCurvature(), 51, 102, q.Height() )
		&& ( !cup->SelfCrossAtStart() || q.Test( StartLoopOf( cup )->TotalLength() < Part( 204, cup->TotalLength() ) ) )
		&& ( !cup->SelfCrossAtEnd() || q.Test( EndLoopOf( cup )->TotalLength() < Part( 204, cup->TotalLength() ) ) );
}

// Cuts the cup into its arms, where the stem crosses it or else at its bottom.
static void NativePatternC4238( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Here left and right are fetched before SetArc fills variables 2 and 3, and they are read
	// only after it. Keep that order, because the checks on them are meant for the newly cut arms.
	const auto cup = q.Arc(), left = q.Vars().Arc( 2 ), right = q.Vars().Arc( 3 );
	const auto stem = q.Segment( 1 );
	// The directions point to the left and to the right, each tilted 10 degrees upwards. The two
	// extremes divide the cup into a start, a floor between them and an end.
	const auto leftmost = cup->FindExtremum( -170 ), rightmost = cup->FindExtremum( -10 );
	// Contacts with the stem are counted separately in the start and in the end of the cup. Each
	// may have none, or a single one if the tip itself lies on the stem.
	const int leftContacts = numberOfIntersections( cup->GetStartPart( q.At( leftmost ) ), stem );
	const int rightContacts = numberOfIntersections( cup->GetEndPart( q.At( rightmost ) ), stem );
	const bool startsOnStem = stem->ContainsPoint( cup->SourcePointIndex() );
	const bool endsOnStem = stem->ContainsPoint( cup->DestPointIndex() );
	const bool meets = hasCommonPoints( stem, cup );
	const int contacts = meets ? numberOfIntersections( stem, cup ) : 0;
	// True when no contact is left for the floor. If the cup starts on the stem and also crosses
	// it below, contacts is 2, leftContacts 1 and rightContacts 0; 2 - 0 differs from 1, so the
	// floor is hit. Without the lower crossing, contacts is 1 and the floor is missed. The stem
	// must then have a bare end, close to the cup's bottom and on its inner side.
	const bool missesFloor = !meets || contacts - rightContacts == leftContacts;
	if( !( q.Test( leftContacts == 0 || ( leftContacts == 1 && startsOnStem ) )
		&& q.Test( rightContacts == 0 || ( rightContacts == 1 && endsOnStem ) )
		&& q.Test( !missesFloor || stem->IsBareEnd( 0 ) )
		&& q.Test( stem->SignedDistanceToPoint( cup->First() ) >= 0 )
		&& q.Test( stem->SignedDistanceToPoint( cup->Last() ) <= 0 )
		&& q.Test( contacts <= 1 + startsOnStem + endsOnStem ) ) )
	{
		return;
	}

	// By default both arms share the bottom point of the cup as their joint. This stays so when
	// the stem does not touch the floor.
	CImagePoint leftEnd = cup->Bottom(), rightStart = leftEnd;
	if( meets ) {
		// Only the stretch between the two extremes is compared with the stem, so a tip resting on
		// the stem cannot be taken for the joint. The left arm ends where the common part begins
		// and the right arm starts where it ends; what lies between belongs to neither.
		const auto common = commonPart( cup->GetPartBetween( q.At( leftmost ), q.At( rightmost ) ), stem );
		if( common->IsDefined() ) {
			leftEnd = common->First();
			rightStart = common->Last();
		}
	}
	( !missesFloor || ( q.AtMost( abs( AboveBottom( cup, stem->Last() ) ), 102, 409, q.Height() )
			&& q.Test( cup->SignedDistanceToPoint( stem->Last() ) < 0 ) ) )
		&& q.Vars().SetArc( 2, cup->GetStartPart( leftEnd ) )
		&& q.Vars().SetArc( 3, cup->GetEndPart( rightStart ) )
		&& q.Test( left->ContainsPoint( leftmost ) && right->ContainsPoint( rightmost ) )
		&& ( meets
			? q.Test( IsOutermostAtEnd( left, 0 ) && IsOutermostAtEnd( right, 180 ) )
				&& q.AtLeast( stem->SignedDistanceToPoint( q.At( leftmost ) ), 102, 153, q.Width(), 512 )
				&& q.AtMost( stem->SignedDistanceToPoint( q.At( rightmost ) ), -153, -102, q.Width(), 512 )
			: q.AtMost( RighterBy( left->SafeRect().right, left->Last() ), 0, 204, q.Width() )
				&& q.AtMost( RighterBy( right->First(), right->SafeRect().left ), 0, 102, q.Width() )
				&& q.AtLeast( DistanceFromPointToLine( q.At( leftmost ), stem->GetLine() ), 51, 153, q.Width() )
				&& q.AtMost( DistanceFromPointToLine( q.At( rightmost ), stem->GetLine() ), -153, -51, q.Width() ) );
}

// The left arm, sought only when there is no whole cup.
static void NativePatternC4239( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// With a whole cup the arms come from cutting it, so this search is emptied and allowed to
	// yield nothing. Otherwise the left arm starts high in the left half and ends near the stem.
	if( s.Arc( 2 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	} else {
		generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 512, 819 ), -90, CFit().Place( 180 ) );
		generator->LocalizeEndByHypothesisChainEnd( s.RelativeRect( 102, 204, 921, 1024 ), s.Segment( 1 ),
			CFit( 512 ).Place( 180 ) );
	}
	// The jump may be longer than for the whole cup, 409 against 307 of the height.
	SetArm( s, 256, Part( 409, s.Height() ) );
}

static bool RateCourseOfArm( CQualityFrame& q )
{
	// Both arms share these limits on gaps and strictness. The arm is the object being rated, so
	// this works only in a frame whose own object is an arc.
	return q.AtMost( q.Arc()->WhiteSegmentsLength(), 102, 409, q.Height() )
		&& q.AtMost( q.Arc()->MaxStrictness(), 153, 256, q.Height() );
}

// The point is near the stem or near its line.
static bool RateReachOfArm( CQualityFrame& q, CImagePoint point )
{
	const auto stem = q.Segment( 1 );
	// The smaller distance counts, so a joint beyond the end of a short stem still passes if it
	// lies in its prolongation. A point 60 below the stem's end and exactly in line with it has
	// distances 60 and 0, and 0 is rated. The line distance is signed, hence the abs.
	return q.AtMost( min( stem->DistanceTo( point ), abs( DistanceFromPointToLine( point, stem->GetLine() ) ) ), 204,
		512, q.Width() );
}

static void NativePatternC4240( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Arc();
	// The tip comes first and the joint last. The joint may lie left of the tip by no more than
	// about a tenth of the width.
	q.AtLeast( AboveBottom( arm, arm->First() ), 0, 102, q.Height() )
		&& q.AtLeast( RighterBy( arm->Last(), arm->First() ), -102, 0, q.Width() )
		&& RateCourseOfArm( q );
}

static void NativePatternC4241( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	// Points left of the downward stem have positive distances and points right of it negative
	// ones. The arm must bulge clearly to the left, while its tip may pass slightly over to the
	// right. Its joint has to be bare or lie on the stem. The arm goes into variable 2 last, after
	// all these checks, in the place where a cut cup puts its left part.
	q.AtLeast( DistanceFromPointToLine( arm->Extremum( 180 ), stem->GetLine() ), 51, 153, q.Width() )
		&& q.AtLeast( stem->SignedDistanceToPoint( arm->First() ), -102, 0, q.Width() )
		&& RateReachOfArm( q, arm->Last() )
		&& q.Test( arm->IsBareEnd( 0 ) || stem->ContainsPoint( arm->DestPointIndex() ) )
		&& q.Vars().SetArc( 2, arm );
}

// The right arm.
static void NativePatternC4242( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	if( s.Arc( 2 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	} else {
		// The left arm is read without a check, which fits its own setup: in this branch there is
		// no cup, and the left arm was sought without leave to be missing.
		const CImagePoint joint = s.Arc( 3 )->Last();
		// The window reaches farther to the right of the joint than to the left. With a width of
		// 200 and a joint at x = 100 it runs from 80 to 160. A start near the stem may have any
		// height in the frame, but a bare start must stay within reach of the joint.
		const int left = joint.x - Round( Part( 102, s.Width() ) ), right = joint.x + Round( Part( 307, s.Width() ) );
		const int reach = Round( Part( 307, s.Height() ) );
		generator->LocalizeStartByHypothesisChainEnd( newRect( { left, s.Rect().top }, { right, s.Rect().bottom } ),
			s.Segment( 1 ), CFit( 716 ) );
		generator->LocalizeStartByBareChainEnd( newRect( { left, joint.y - reach }, { right, joint.y + reach } ),
			CFit( 512 ) );
	}
	// The strictness is tighter than for the left arm, and the jump is measured by the width
	// instead of the height.
	SetArm( s, 153, Part( 358, s.Width() ) );
}

static void NativePatternC4243( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtLeast( AboveBottom( q.Arc(), q.Arc()->Last() ), 0, 102, q.Height() ) && RateCourseOfArm( q );
}

static void NativePatternC4244( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The left arm is element 3 itself here, since the two arms are matched only when they were
	// found separately. They must not touch each other, and their joints must lie at similar
	// heights.
	const auto arm = q.Arc(), left = q.Arc( 3 );
	const auto stem = q.Segment( 1 );
	// The line for the tip is built from the stem's end to its start, which turns the signs round:
	// the right side is now positive, and the tip may lie only slightly to the left. If neither
	// arm touches the stem, the pair is rated with the constant 614 and the stem's end must be
	// close to one of them.
	q.AtMost( abs( LowerBy( arm->First(), left->Last() ) ), 204, 512, q.Height(), 512 )
		&& q.Test( arm->IsBareStart( 0 ) || stem->ContainsPoint( arm->SourcePointIndex() ) )
		&& q.AtMost( DistanceFromPointToLine( arm->Extremum( 0 ), stem->GetLine() ), -153, -51, q.Width() )
		&& q.AtLeast( DistanceFromPointToLine( arm->Last(), CreateImageLine( stem->Last(), stem->First() ) ), -102, 0,
			q.Width() )
		&& RateReachOfArm( q, arm->First() )
		&& ( hasCommonPoints( left, stem ) || hasCommonPoints( arm, stem )
			|| ( q.Constant( 614 )
				&& q.AtMost( min( arm->DistanceTo( stem->Last() ), left->DistanceTo( stem->Last() ) ), 102, 204,
					q.Height(), 512 ) ) )
		&& q.Test( !hasCommonPoints( left, arm ) )
		&& q.Vars().SetArc( 3, arm )
		&& q.Test( IsOutermostAtEnd( q.Vars().Arc( 2 ), 0 ) && IsOutermostAtEnd( arm, 180 ) );
}

// Both arms. One is closed when its tip lies on the stem.
static void NativePatternC4245( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The arms are read from the variables, so the checks below treat a cut cup and two separate
	// arms alike.
	const auto left = q.Vars().Arc( 2 ), right = q.Vars().Arc( 3 );
	const auto stem = q.Segment( 1 );
	// The cap by the height keeps a thick line from demanding overlong arms. With a line of 4 and
	// a height of 200, the unit is min( 8, 19.9 ) = 8, and the bounds for each length are 4 and
	// 16.
	const TDistance line = q.Vars().Distance( 0 ), unit = min( 2 * line, Part( 102, q.Height() ) );
	if( !( q.AtLeast( left->TotalLength(), 512, 2048, unit ) && q.AtLeast( right->TotalLength(), 512, 2048, unit ) ) ) {
		return;
	}
	const bool isLeftClosed = stem->ContainsPoint( left->SourcePointIndex() );
	const bool isRightClosed = stem->ContainsPoint( right->DestPointIndex() );
	// A rise tells how far an arm has turned up again before its joint. Both are limited, and the
	// smaller one must be almost zero, so at least one arm has its joint at its very bottom.
	const TDistance leftRise = AboveBottom( left, left->Last() ), rightRise = AboveBottom( right, right->First() );
	// Positive when the left joint is the lower one. It matters for an arm whose rise exceeds half
	// a line: the joint of that arm may then lie at most about one line above the other. With a
	// line of 6 and a left rise of 5, a step of -8 is beyond the bound of -6.
	const TDistance step = LowerBy( left->Last(), right->First() );
	// Positive when the stem goes down past the top of that arm. One arm must be passed, while for
	// the other the stem may fall short by up to about 0.3 of the height.
	const TDistance leftReach = LowerBy( stem->SafeRect().bottom, left->SafeRect().top );
	const TDistance rightReach = LowerBy( stem->SafeRect().bottom, right->SafeRect().top );
	// The step is held against the left arm, whichever is closed.
	const auto oneClosed = [&]( const CArcRef& closed, CImagePoint freeTip ) {
		// Used when exactly one arm is closed. That arm must be tall enough and begin in the upper
		// part of the frame, and the tip of the other must stand well away from the stem, so that
		// the open side remains visible. If both are closed, the constant 512 is applied instead;
		// if neither is, nothing is added.
		return q.AtLeast( closed->Height(), 102, 204, q.Height() )
			&& q.Test( abs( step ) < left->Height() )
			&& q.AtMost( abs( step ), 102, 307, q.Height() )
			&& q.AtLeast( stem->DistanceTo( freeTip ), 204, 307, q.Width() )
			&& q.AtMost( LowerBy( closed->SafeRect().top, q.Rect().top ), 512, 614, q.Height() );
	};
	( !isLeftClosed || ( q.Constant( 614 )
		&& q.AtLeast( LowerBy( right->First(), left->First() ), 204, 512, left->Height() ) ) )
		&& ( !isRightClosed || ( q.Constant( 614 )
			&& q.AtLeast( LowerBy( left->Last(), right->Last() ), 204, 512, right->Height() ) ) )
		&& q.AtMost( leftRise, 0, 307, q.Height() )
		&& q.AtMost( rightRise, 0, 307, q.Height() )
		&& q.AtMost( min( rightRise, leftRise ), 10, 51, q.Height() )
		&& ( leftRise <= Part( 512, line ) || q.AtLeast( step, -1024, 0, line ) )
		&& ( rightRise <= Part( 512, line ) || q.AtLeast( -step, -1024, 0, line ) )
		&& q.AtLeast( min( DistanceBetweenPoints( stem->First(), right->First() ),
			DistanceBetweenPoints( stem->First(), left->Last() ) ), 51, 153, q.Height() )
		&& q.AtMost( abs( leftReach - rightReach ), 204, 716, q.Height(), 409 )
		&& q.Test( isLeftClosed || isRightClosed || stem->IsBareStart( q.Vars().Distance( 1 ) ), 716 )
		&& q.AtLeast( max( rightReach, leftReach ), 0, 102, q.Height() )
		&& q.AtLeast( min( rightReach, leftReach ), -307, 0, q.Height() )
		&& ( isLeftClosed && isRightClosed ? q.Constant( 512 )
			: isLeftClosed ? oneClosed( left, right->Last() )
			: !isRightClosed || oneClosed( right, left->First() ) )
		&& q.Test( !left->IsCircle() && !right->IsCircle() )
		&& q.Direction( TangentAngle( left ), -10, 30, 100, 120 )
		&& q.Direction( TangentAngle( right ), -120, -110, -30, 10 )
		&& q.InRange( left->TotalLength(), 128, 337, 3072, 8192, right->TotalLength() )
		&& q.AtLeast( DistanceBetweenPoints( left->First(), right->Last() ), 102, 204, q.Width() );
}

// The lower part of the stem.
static void NativePatternC4246( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	const auto cup = s.Arc( 2 );
	const auto below = [&]( int depth ) {
		// The window hangs from the end of the stem. With a frame of 200 by 200 and an end at (
		// 90, 120 ), below( 204 ) spans x from 30 to 150 and y from 120 to 160.
		const CImagePoint end = stem->Last();
		const int aside = Round( Part( 307, s.Width() ) );
		return newRect( { end.x - aside, end.y }, { end.x + aside, end.y + Round( Part( depth, s.Height() ) ) } );
	};
	generator->SetCanCreateNullHypothesis( true );
	// The end of the cup's crossing may lie some way below the upper stem, so a start near the cup
	// is sought in a window twice as deep as the one for a bare start.
	if( cup.IsPresent() ) {
		generator->LocalizeStartByHypothesisChainEnd( below( 409 ), cup, CFit() );
	}
	generator->LocalizeStartByBareChainEnd( below( 204 ) );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 256, s.Width() ) );
	AllowJumpIfBroken( s, generator, Part( 102, s.Height() ) );
	generator->SetNonPrologateAngle( 110 );
}

// The arms are about as wide as each other, across a stem of that direction.
static bool RateBalanceOfArms( CQualityFrame& q, TDirection stem )
{
	// Widths are taken at right angles to the stem, so a slanting character is not judged by its
	// slant. For a stem of 90 this is 0, the horizontal. Variables 2 and 3 must be set before the
	// call.
	const TDirection across = NormalizeAngle( stem - 90 );
	return q.AtMost( abs( q.Vars().Arc( 2 )->Extent( across ) - q.Vars().Arc( 3 )->Extent( across ) ), 307, 921,
		q.Width() );
}

// The two parts of the stem as one.
static void NativePatternC4247( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Linear();
	const auto upper = q.Segment( 1 );
	const CImageSegment whole{ upper->First(), lower->Last() };
	// The farthest point of either part on one side of the straight line from top to bottom. The
	// two sides are measured separately and added below: 6 to one side and 4 to the other count as
	// 10.
	const auto deviation = [&]( int turn ) {
		const TDirection side = NormalizeAngle( SafeSegmentAngle( whole ) + turn );
		return max( NonSignedDistanceFromPointToSegment( upper->Extremum( side ), whole ),
			NonSignedDistanceFromPointToSegment( lower->Extremum( side ), whole ) );
	};
	q.Test( lower->IsBareEnd( q.Vars().Distance( 1 ) ), 819 )
		&& q.AtLeast( LowerBy( lower->Last(), upper->First() ), 307, 512, q.Height() )
		&& q.Direction( SafeSegmentAngle( whole ), 40, 70, 110, 140 )
		&& q.AtMost( deviation( -90 ) + deviation( 90 ), 153, 307, q.Height(), 512 )
		&& RateBalanceOfArms( q, SafeSegmentAngle( whole ) );
}

// A stem that hardly reaches below the arms needs a cup of one arc.
static void NativePatternC4248( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The lower part may be missing, so it is checked before each use. The balance of the arms is
	// rated here only without it, by the upper stem's angle; with it, the angle of the whole stem
	// has already served.
	const auto lower = q.Linear();
	const auto upper = q.Segment( 1 );
	const auto endsAt = [&]( int arm ) {
		const int bottom = lower.IsPresent() ? lower->SafeRect().bottom : upper->SafeRect().bottom;
		// Also true when the stem ends above the arm, as the difference is then negative. With a
		// line of 6 and an arm down to 150, a stem down to 154 gives 4 and counts as ending there,
		// while one down to 160 does not. One such arm is enough to require the cup.
		return LowerBy( bottom, q.Vars().Arc( arm )->SafeRect().bottom ) < q.Vars().Distance( 0 );
	};
	( lower.IsPresent() || q.Test( upper->IsBareEnd( q.Vars().Distance( 1 ) ), 819 ) )
		&& ( !( endsAt( 2 ) || endsAt( 3 ) ) || ( q.Constant( 819 ) && q.Test( q.Arc( 2 ).IsPresent() ) ) )
		&& ( lower.IsPresent() || RateBalanceOfArms( q, upper->Angle() ) );
}

// The flick.
static void NativePatternC4249( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetCanCreateNullHypothesis( true );
	// The flick ends at the left tip. That tip belongs to the whole cup if there is one and
	// otherwise to the separate left arm.
	generator->LocalizeEndByHypothesisStart( s.Arc( s.Arc( 2 ).IsPresent() ? 2 : 3 ) );
	generator->SetDirection( -45 );
	generator->SetLinearity( Part( 153, s.Width() ) );
	AllowJumpIfBroken( s, generator, Part( 102, s.Height() ) );
	generator->SetMaxLength( Part( 614, s.Height() ) );
	generator->SetMinLength( Part( 51, s.Height() ) );
}

static void NativePatternC4250( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flick = q.Segment();
	q.Direction( flick->Angle(), -125, -115, 0, 10 )
		&& q.AtMost( TotalDeviationOf( flick ), 153, 204, q.Height() )
		&& q.AtMost( flick->WhiteSegmentsLength(), 51, 102, q.Height() )
		&& q.InRange( flick->Length(), 51, 51, 512, 614, q.Height() )
		&& q.Test( flick->IsBareStart( 0 ), 512 );
}

static void NativePatternC4251( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment();
	const auto left = q.Vars().Arc( 2 );
	// The flick must turn clockwise into the arm by a real angle, neither going straight on nor
	// folding back. Its start belongs on the positive side of the arm, the outer one; the inside
	// of the cup is negative, as in the test of the stem's end.
	q.Direction( AngleClockWise( flick->Angle(), TangentAngle( left ) ), 10, 30, 170, 180 )
		&& q.AtLeast( left->SignedDistanceToPoint( flick->First() ), 0, 102, q.Width() );
}

// The tips of the arms are free, and all that was found fills the character.
static void NativePatternC4252( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Linear();
	const auto stem = q.Segment( 1 );
	const auto left = q.Vars().Arc( 2 ), right = q.Vars().Arc( 3 );
	// A left tip counts as settled if it lies on the stem, is met by a flick or is bare. The right
	// tip has no flick to excuse it.
	if( !( q.Test( stem->ContainsPoint( left->SourcePointIndex() ) || flick.IsPresent()
		|| left->IsBareStart( q.Vars().Distance( 1 ) ), 512 )
		&& q.Test( stem->ContainsPoint( right->DestPointIndex() )
			|| right->IsBareEnd( q.Vars().Distance( 1 ) ), 512 ) ) )
	{
		return;
	}
	CImageRect found = stem->Rect();
	// The whole cup and the separate arms do not occur together, so some of these are absent and
	// must be skipped before their rectangles are read.
	for( const auto& element : { q.Linear( 2 ), q.Linear( 3 ), q.Linear( 4 ), q.Linear( 5 ), flick } ) {
		if( element.IsPresent() ) {
			found = RectUnion( found, element->Rect() );
		}
	}
	// The margin at the top may be the largest, up to half the height.
	q.AtMost( RighterBy( found.left, q.Rect().left ), 102, 307, q.Width(), 819 )
		&& q.AtMost( RighterBy( q.Rect().right, found.right ), 102, 307, q.Width() )
		&& q.AtMost( LowerBy( found.top, q.Rect().top ), 102, 512, q.Height() )
		&& q.AtMost( LowerBy( q.Rect().bottom, found.bottom ), 102, 307, q.Height() )
		&& q.AtLeast( SafeRectHeight( RectUnion( left->Rect(), right->Rect() ) ), 102, 256, q.Height() );
}

// The base line runs half a line under the arms, but not below the frame.
static void NativePatternC4253( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const int bottom = max( q.Vars().Arc( 2 )->SafeRect().bottom, q.Vars().Arc( 3 )->SafeRect().bottom );
	// Since y grows downwards, max picks the lower arm and min holds the line inside the frame.
	// With bottoms at 146 and 150 and a line of 8 the result is 154, or 152 if the frame ends
	// there.
	q.Tools()->SetBaseLine( min<int>( bottom + Round( Part( 512, q.LineThickness() ) ), q.Frame().bottom ) );
}

// The functions are static, so other files reach them only through this table, and each number
// must stay paired with its function. A const object at namespace scope is local to its file by
// default; extern gives it external linkage.
extern const CNativePatterns Patterns = {
	{ 4233, NativePatternC4233 }, { 4234, NativePatternC4234 }, { 4235, NativePatternC4235 },
	{ 4236, NativePatternC4236 }, { 4237, NativePatternC4237 }, { 4238, NativePatternC4238 },
	{ 4239, NativePatternC4239 }, { 4240, NativePatternC4240 }, { 4241, NativePatternC4241 },
	{ 4242, NativePatternC4242 }, { 4243, NativePatternC4243 }, { 4244, NativePatternC4244 },
	{ 4245, NativePatternC4245 }, { 4246, NativePatternC4246 }, { 4247, NativePatternC4247 },
	{ 4248, NativePatternC4248 }, { 4249, NativePatternC4249 }, { 4250, NativePatternC4250 },
	{ 4251, NativePatternC4251 }, { 4252, NativePatternC4252 }, { 4253, NativePatternC4253 } };

} // namespace Native::C4233_StemThroughCup
