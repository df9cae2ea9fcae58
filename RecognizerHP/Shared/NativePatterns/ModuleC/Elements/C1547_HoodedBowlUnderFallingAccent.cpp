// A bowl (1) at the lower left, a hood (2) that comes over it and down its right side, perhaps a tail (3) at the foot
// of the hood, and an accent (4) above that falls to the right.
#include "BowlsAndHoods.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1547_HoodedBowlUnderFallingAccent {

// ---- The bowl ----

static void NativePatternC1547( CProgramState& state, CTypifiedObjectBase* )
{
	// The setup only steers the search; NativePatternC1548 judges the arcs it yields.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 50 );
	generator->SetBound( 250 );
	// Going clockwise from a start in the lower right, the arc runs along the bottom and up the
	// left side, which is why its middle is sought at the left and its start at the right. The two
	// areas overlap, so moving one without the other can rule out small bowls.
	generator->LocalizeMiddle( s.RelativeRect( 0, 286, 593, 1024 ), CFit() );
	generator->LocalizeStartByDirection( s.RelativeRect( 307, 686, 1024, 1024 ), 45, CFit( 512 ) );
	generator->SetMinLength( Part( 614, s.Width() ) );
	// The shares 102 and 215 of the width come back as the outer numbers for strictness and jump
	// in NativePatternC1548, so change them together: a looser search would only yield arcs that
	// the rating turns down.
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->SetMaxJump( Part( 215, s.Width() ) );
	generator->SetClockwise();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( 45 );
}

static void NativePatternC1548( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// This grade goes to the generator and is set before the first return, so it is given for arcs
	// that are rejected below as well. Its result is not checked, so an open bowl goes on.
	q.ForGenerator().Test( bowl->IsCircle(), 716 );
	// The return serves two cases. A failed grade ends the rating, while a closed bowl that passed
	// leaves here because the tests of its ends below make sense only for an open one.
	if( !( q.AtMost( bowl->MaxStrictness(), 51, 102, q.Width(), 307 )
		&& q.AtMost( bowl->MaxJumpLength(), 71, 215, q.Width(), 512 )
		&& q.AtLeast( LowerBy( bowl->Extremum( -87 ), q.GetMiddlePoint( 0, 307 ) ), 0, 143, q.Height(), 204 )
		&& q.InRange( bowl->Width(), 256, 512, 2048, 3584, bowl->Height(), 0, 512 ) ) || bowl->IsCircle() )
	{
		return;
	}
	// An open bowl has both ends in its lower half, or runs upwards.
	const CImagePoint centre = SafeRectCenter( bowl->Rect() );
	const TDistance height = bowl->Height();
	CAny any;
	CAll all;
	// With the centre at row 100, ends at rows 130 and 120 can pass by the first way. Ends at 150
	// and 60 cannot, as the last is above the centre, but the start is 90 rows lower, which the
	// second way accepts. The value of the whole chain is dropped; the grades reach the output
	// through q.
	q.Take( any, any.Take( all, all.AtLeast( LowerBy( bowl->First(), centre ), 0, 102, height )
				&& all.AtLeast( LowerBy( bowl->Last(), centre ), 0, 102, height ) )
			|| any.AtLeast( LowerBy( bowl->First(), bowl->Last() ), 0, 204, height, 512 ) )
		&& q.AtLeast( bowl->Curvature(), 143, 358, q.Width(), 153 )
		&& q.Test( !( bowl->HasStartCurl() && bowl->HasEndCurl() ) );
}

// ---- The hood ----

static void NativePatternC1549( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The hood may run along ink that the bowl already holds, and NativePatternC1550 expects this
	// when it limits their common part. The bowl's lock stays in force only for finding the start
	// and the middle.
	generator->RemoveImageLock( s.Arc( 1 ) );
	generator->AddImageLockForLocalizationOnly( s.Arc( 1 ) );
	// The start is a free chain end at the upper left. Clockwise from there the path goes over the
	// top and down the right side, through the middle area set next.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 501, 665 ), CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 215, 307, 716, 665 ), CFit( 512 ) );
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->SetClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
	generator->DirectionStopAtEnd( 45 );
	generator->SetMaxJump( Part( 143, s.Width() ) );
	generator->IgnoreCircle();
}

// It has no curls to speak of, and ends at its bottom.
static bool RateHoodShape( CQualityFrame& q )
{
	// The two ends are treated differently: a start curl may stay if it is short against the line
	// thickness, but an end curl is refused. The bottom may be lower than the last point by less
	// than one thickness: with thickness 6 and the last point at row 180, a bottom at row 185
	// passes and one at 186 fails.
	const auto hood = q.Arc();
	return q.AtMost( hood->MaxJumpLength(), 71, 143, q.Width(), 307 )
		&& ( !hood->HasStartCurl() || q.Test( hood->StartCurl()->TotalLength() < Part( 1536, q.LineThickness() ) ) )
		&& q.Test( !hood->HasEndCurl() )
		&& q.Test( LowerBy( hood->Bottom(), hood->Last() ) < q.LineThickness() )
		&& q.AtMost( hood->MaxStrictness(), 71, 102, q.Width(), 460 )
		&& q.Test( hood->DestPointIndex() == hood->BottomExtremum() );
}

// It starts over the left part of the bowl and ends at its right side.
static bool RateHoodPlace( CQualityFrame& q )
{
	// Angles follow rows that grow downwards: -90 and -87 give the top of an arc, 175 its left
	// side. The conditions are joined by &&, so the first that fails ends the rating.
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = hood->First(), end = hood->Last();
	const TDistance width = bowl->Width(), height = bowl->Height();
	// The alternatives below let the hood either rise above the top of the bowl or, if it does
	// not, begin with a free end near the left edge of the frame and close to the bowl.
	CAny any;
	CAll all;
	return q.Test( bowl->HasPoint( end ) || hood->IsBareEnd( 0 ), 512 )
		&& q.InRange( LowerBy( end, bowl->Extremum( -90 ) ), 0, 204, 1024, 1536, height, 102, 102 )
		&& q.AtLeast( RighterBy( end, bowl->Extremum( 175 ) ), 0, 870, width )
		&& q.AtLeast( RighterBy( q.GetMiddlePoint( 716, 0 ), start ), 71, 307, q.Width() )
		&& RateStartOfHoodOverBowl( q )
		&& ( hood->LeftDimentionlessLinearity() >= Ratio( 153 ) || q.Direction( TangentAngle( hood ), 0, 0, 60, 90 ) )
		&& q.Take( any,
			any.InRange( LowerBy( bowl->Extremum( -87 ), hood->Extremum( -87 ) ), 0, 143, 358, 716, q.Height(), 204 )
			|| any.Take( all, all.Test( hood->IsBareStart( 0 ) )
				&& all.AtMost( RighterBy( start, q.Rect().left ), 71, 215, q.Width() )
				&& all.AtMost( bowl->DistanceTo( start ), 1024, 2560, q.LineThickness() ) ) )
		&& q.AtLeast( LowerBy( end, start ), 102, 512, height, 440 )
		&& q.AtLeast( RighterBy( bowl->Rect().right, start ), 204, 512, width, 307 )
		&& q.Test( !bowl->HasPoint( start ), 512 );
}

// An open bowl is closed by the hood or almost by itself. The front of the hood meets the bowl only if it starts on it.
static bool RateHoodContacts( CQualityFrame& q )
{
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	// For a closed bowl the gap tests have no meaning, so the only question is whether a hood
	// whose rise meets the bowl also starts on it. If the rise does not meet it, the contacts pass
	// without a grade.
	if( bowl->IsCircle() ) {
		return !MeetsRiseOfHood( q, -80 ) || q.Test( bowl->HasPoint( hood->First() ) );
	}
	const TDistance width = bowl->Width();
	CAny any;
	CAll all;
	// The first end of the bowl is held closer to the hood than the last, 204 against 563 of the
	// width. When neither way of closing holds, the rise is not looked at.
	return q.Take( any, any.Take( all, all.AtMost( hood->DistanceTo( bowl->First() ), 0, 204, width, 716 )
				&& all.AtMost( hood->DistanceTo( bowl->Last() ), 0, 563, width, 716 ) )
			|| any.AtMost( DistanceBetweenPoints( bowl->First(), bowl->Last() ), 102, 409, bowl->TotalLength(), 512 ) )
		&& ( !MeetsRiseOfHood( q, -70 )
			|| ( q.AtMost( RighterBy( max( hood->Rect().right, bowl->Rect().right ), bowl->Last() ), 307, 512, width )
				&& q.Test( bowl->HasPoint( hood->First() ) ) ) );
}

static void NativePatternC1550( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	if( !( RateHoodShape( q ) && RateHoodPlace( q ) && RateHoodContacts( q ) ) ) {
		return;
	}
	// These are indices of the upper right and lower left extremes of the bowl, and q.At turns
	// them into points. If both are the same there is no line between them to measure from, so the
	// test against that line is skipped.
	const TVectorImagePointIndex shoulder = bowl->FindExtremum( -50 ), heel = bowl->FindExtremum( 145 );
	const TDistance height = bowl->Height();
	// The distance from the line is signed, hence the range from -143 to 0. A hood beyond it can
	// still pass by ending exactly at the shoulder, or at the same point as the bowl.
	CAny any;
	( shoulder == heel
			|| q.Take( any, any.AtMost( DistanceFromPointToSegment( hood->Last(), { q.At( shoulder ), q.At( heel ) } ),
					-143, 0, q.Width(), 307 )
				|| any.Test( hood->DestPointIndex() == shoulder
					|| bowl->DestPointIndex() == hood->DestPointIndex() ) ) )
		&& q.Test( !bowl->HasPoint( hood->Extremum( -70 ) ), 819 )
		&& q.Take( any, any.Test( hood->IsBareStart( Part( 215, q.Height() ) ) )
			|| any.AtLeast( height, 358, 501, q.Height(), 307 )
			|| any.Test( LowerBy( bowl->Top(), hood->Top() ) < Part( 716, height ) ) )
		&& q.AtMost( commonPartLength( bowl, hood ), 307, 819, hood->TotalLength() )
		&& q.AtMost( LowerBy( bowl->Extremum( -90 ), hood->Extremum( -90 ) ), 1792, 5120, height )
		&& q.AtMost( RighterBy( bowl->Left(), hood->Left() ), 512, 2048, bowl->Width() );
}

// ---- The tail ----

static void NativePatternC1551( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Both locks go because the tail grows out of the foot of the hood: NativePatternC1553 wants
	// the hood's last point on the tail and the tail's first point on the hood.
	generator->RemoveImageLock( s.Arc( 1 ) );
	generator->RemoveImageLock( s.Arc( 2 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 358, 665, 1024, 1024 ), CFit() );
	generator->SetStrictness( Part( 153, s.Arc( 1 )->TotalLength() ) );
	// The tail turns the opposite way to the bowl and the hood, leaving the foot towards a free
	// end at the lower right.
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->IgnoreCircle();
	// The tail is optional, so the search may go on without one. The accent keeps number 4 either
	// way, as NativePatternC1557 reads it.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1552( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	q.Test( !tail->HasStartCurl() )
		&& q.AtMost( tail->MaxStrictness(), 30, 102, q.Width(), 307 )
		&& q.AtLeast( tail->RightDimentionlessLinearity(), 0, 71, 512 );
}

static void NativePatternC1553( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), bowl = q.Arc( 1 ), hood = q.Arc( 2 );
	// The arcs must touch at the joint, yet the tail's last point has to be off the hood, or a
	// piece of the hood itself could pass for a tail. The one intersection allowed at the end
	// leaves room for the joint.
	q.AtLeast( RighterBy( tail->Extremum( 177 ), SafeRectCenter( bowl->Rect() ) ), 0, 204, bowl->Width(), 102 )
		&& q.AtLeast( LowerBy( tail->Last(), bowl->Rect().top ), 0, 512, bowl->Height() )
		&& q.AtLeast( bowl->DistanceTo( tail->Last() ), 512, 1536, q.LineThickness(), 921 )
		&& q.Test( tail->HasPoint( hood->Last() ) )
		&& q.Test( hood->HasPoint( tail->First() ) )
		&& q.Test( !hood->HasPoint( tail->Last() ) )
		&& q.AtMost( tail->Width(), 716, 2560, bowl->Width(), 512 )
		&& q.Test( numberOfIntersections( hood, tail ) <= 1 );
}

// ---- The accent ----

static void NativePatternC1554( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The start and the middle share one area at the upper right, and direction 45 points down to
	// the right.
	generator->LocalizeStartByChainEnd( s.RelativeRect( 307, 0, 1024, 512 ) );
	generator->LocalizeMiddle( s.RelativeRect( 307, 0, 1024, 512 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->SetEndIndent( Part( 51, s.Width() ) );
	generator->SetDirection( 45 );
}

static void NativePatternC1555( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const bool hasFreeEnd = accent->IsBareEnd( 0 ) || accent->IsBareStart( 0 );
	// The generator gets its grade whether or not an end is free. The rating of the compound's
	// element then needs a free end before it looks at the direction.
	q.ForGenerator().Test( hasFreeEnd, 512 );
	q.Test( hasFreeEnd ) && q.Direction( accent->Angle(), -30, 0, 90, 120 );
}

static void NativePatternC1556( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 ), hood = q.Arc( 2 );
	// Only the two ends are tested against this common rectangle, so a segment could still cut its
	// corner; the strokes are therefore tested for common points too. An accent may stop short of
	// the hood's right side: ending 5 columns before it gives -5, which the range starting at -512
	// admits.
	const CImageRect body = RectUnion( hood->Rect(), bowl->Rect() );
	q.Test( !body.PtInRect( accent->First() ) )
		&& q.Test( !body.PtInRect( accent->Last() ) )
		&& q.Test( !hasCommonPoints( accent, hood ) )
		&& q.Test( !hasCommonPoints( accent, bowl ) )
		&& q.AtLeast( LowerBy( hood->Rect().top, accent->First() ), 51, 153, q.Height() )
		&& q.AtLeast( RighterBy( accent->Last(), hood->Rect().right ), -512, 0, hood->Width() )
		&& q.AtLeast( accent->Length(), 1024, 2048, q.LineThickness() )
		&& q.AtMost( min( accent->RightDimentionlessLinearity(), accent->LeftDimentionlessLinearity() ), 0, 512 );
}

// The whole compound. Sets the upper base line over the hood.
static void NativePatternC1557( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hood = q.Arc( 2 );
	// The line is placed at the hood's top, not the accent's. An accent that touches the hood
	// makes the second argument false.
	q.PlaceUpperBaseLine( hood->Top(), !hasCommonPoints( q.Segment( 4 ), hood ) );
}

// The pattern functions are static, so this table is the way to reach them, and each number must
// stay paired with its function. Without extern a const at namespace scope would be internal to
// this file.
extern const CNativePatterns Patterns = {
	{ 1547, NativePatternC1547 }, { 1548, NativePatternC1548 }, { 1549, NativePatternC1549 },
	{ 1550, NativePatternC1550 }, { 1551, NativePatternC1551 }, { 1552, NativePatternC1552 },
	{ 1553, NativePatternC1553 }, { 1554, NativePatternC1554 }, { 1555, NativePatternC1555 },
	{ 1556, NativePatternC1556 }, { 1557, NativePatternC1557 } };

} // namespace Native::C1547_HoodedBowlUnderFallingAccent
