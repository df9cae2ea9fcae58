// A cup, followed from its left rim to its right one (1), under three kinds of marks.
// - An accent that falls to the right (2). Variables: 0 the rectangle of what was found; 1 and 2 the cup from its
//   lowest point to its leftmost and its rightmost one, 3 and 4 to its rims.
// - The left and the right slope of a roof (2 and 3), and perhaps a lid on the cup (4). Variables: 0 the thickness of a
//   line, 1 and 2 the cup's left and right side.
// - Perhaps a flag before the left rim (2), and a left and a right dot (3 and 4). Variables: 0 and 1 the cup's left and
//   right side, 2 the thickness of a line.
#include "CupsAndFlags.h"
#include "Diacritics.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1849_CupsWithDiacritics {

// The middle of the cup lies at the bottom of the character, up to n/1024 of its height above.
static CImageRect AroundBottom( const CSetupFrame& s, int reach )
{
	// 512 of 1024 picks the midpoint of the bottom side. The rectangle is centred there, so the
	// sideways reach of half the width covers the whole width, and only the upward reach differs
	// between the callers.
	return newRect2( GetMiddlePoint( s.Rect().BottomSide(), 512 ), Part( 512, s.Width() ), Part( reach, s.Height() ) );
}

// ---- Under an accent

static void NativePatternC1849( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The cup is traced counterclockwise, so its first point is the left rim and its last one the
	// right rim. The later ratings rely on this order when they use First() and Last(). Both ends
	// stop at branchings and at bad curvature, so that the arc does not run on into a neighbouring
	// stroke.
	generator->IgnoreCircle();
	generator->LocalizeMiddle( AroundBottom( s, 256 ) );
	generator->SetCounterClockwise();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetStrictness( Part( 71, s.Height() ) );
	generator->SetMaxJump( Part( 512, s.Width() ) );
}

// The curvature is measured against the largest of the opening, the height and the width, so a
// deep cup with a small opening is not judged by that opening. With 40, 90 and 60 the base is 90,
// and the full mark goes to curvatures from 45 to 135.
static void NativePatternC1850( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	q.Gaps( cup, cup->TotalLength() )
		&& q.InRange( cup->Curvature(), 337, 512, 1536, 2048,
			max( preciseDistance( cup->Tangent() ), cup->Height(), cup->Width() ) )
		&& q.Direction( TangentAngle( cup ), -50, -37, 38, 50 );
}

// The sides are about as tall, stay apart, bulge outwards, and end at their tops. Where a rim is near the cup's
// outermost point on its side, the bulge is taken from that point only.
static bool RateSidesOfCup( CQualityFrame& q )
{
	const auto cup = q.Arc();
	const auto vars = q.Vars();
	// Variables 1 to 4 must be filled before they are read back below. The pieces 1 and 2 start
	// from the outermost points, 3 and 4 from the rims, and all of them meet at the lowest point.
	vars.SetLinear( 1, cup->GetPartBetween( cup->Left(), cup->Bottom() ) );
	vars.SetLinear( 2, cup->GetPartBetween( cup->Bottom(), cup->Right() ) );
	vars.SetLinear( 3, cup->GetStartPart( cup->Bottom() ) );
	vars.SetLinear( 4, cup->GetEndPart( cup->Bottom() ) );
	const auto lowerLeft = vars.Linear( 1 ), lowerRight = vars.Linear( 2 );
	const auto left = vars.Linear( 3 ), right = vars.Linear( 4 );

	// A side should keep away from the opposite rim. For a cup 100 wide and 80 high, size is 80,
	// narrow is about 16 and wide is about 8 + 50 = 58, so a distance of 58 or more gets the full
	// mark.
	const TDistance size = min( cup->Height(), cup->Width() );
	const TDistance narrow = Part( 204, size ), wide = Part( 102, size ) + Part( 512, cup->Width() );
	const CImageSegment toStart{ cup->Left(), cup->First() }, toEnd{ cup->Right(), cup->Last() };
	// Near means closer than half the height of that side. On a left side 60 high, a rim 25 away
	// from the leftmost point is near, since 25 < 30.
	const TDistance leftHalf = Part( 512, left->Height() ), rightHalf = Part( 512, right->Height() );
	const bool isStartNear = preciseDistance( toStart ) < leftHalf, isEndNear = preciseDistance( toEnd ) < rightHalf;
	// Where an outermost point is also the lowest one, the piece between them shrinks to a single
	// point and has no bulge to measure.
	const bool hasLowerSides = lowerLeft->SourcePointIndex() != lowerLeft->DestPointIndex()
		&& lowerRight->SourcePointIndex() != lowerRight->DestPointIndex();
	CAny any;
	// The bulges of both sides are added before they are compared, so a strongly curved side can
	// make up for a nearly straight one.
	const auto bulge = [&]( const CLinearRef& a, const CLinearRef& b ) {
		return any.AtLeast( a->RightDimentionlessLinearity() + b->RightDimentionlessLinearity(), 102, 256 );
	};
	// The alternatives choose which piece stands for each side. Two near rims have no case of
	// their own: a distance below half the height implies a vertical offset below it too, so the
	// first alternative takes them. The || stops at the first combination that is accepted, and
	// Take then carries its mark over to q.
	return q.InRange( left->Height(), 337, 675, 2048, 3072, right->Height() )
		&& q.AtLeast( left->DistanceTo( cup->Last() ), narrow, wide )
		&& q.AtLeast( right->DistanceTo( cup->First() ), narrow, wide )
		&& q.Take( any,
			( SafeSegmentHeight( toStart ) < leftHalf && SafeSegmentHeight( toEnd ) < rightHalf && hasLowerSides
				&& bulge( lowerRight, lowerLeft ) )
			|| ( !isStartNear && isEndNear && bulge( lowerRight, left ) )
			|| ( isStartNear && !isEndNear && hasLowerSides && bulge( right, lowerLeft ) )
			|| ( !isStartNear && !isEndNear && bulge( right, left ) ) )
		&& q.AtMost( preciseDistance( { left->Top(), cup->First() } ), 204, 409, left->Height() )
		&& q.AtMost( preciseDistance( { right->Top(), cup->Last() } ), 204, 409, right->Height() );
}

// The height against itself is a floor of about one half.
static void NativePatternC1851( CProgramState& state, CTypifiedObjectBase* out )
{
	// RateSidesOfCup is skipped when the lowest point is also the leftmost or the rightmost one,
	// and variables 1 to 4 then stay unset here. In the last step the height against itself is
	// 1024, which gives (1228 - 1024) / (1228 - 819) = 204 / 409, about one half, whatever the
	// left rim does.
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	CAny any;
	q.Vars().Set( 0, cup->Rect() )
		&& q.AtLeast( cup->Height(), 358, 532, q.Height() )
		&& q.InRange( cup->Height(), 409, 686, 3461, 5120, cup->Width() )
		&& ( cup->LeftExtremum() == cup->BottomExtremum() || cup->BottomExtremum() == cup->RightExtremum()
			|| RateSidesOfCup( q ) )
		&& q.Take( any, any.AtMost( RighterBy( cup->First(), q.Rect().left ), 256, 512, cup->Width() )
			|| any.AtMost( q.Height(), 819, 1228, q.Height() ) );
}

static void NativePatternC1852( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd(
		newRect2( s.GetMiddlePoint( 1024, 102 ), Part( 716, s.Width() ), Part( 614, s.Height() ) ) );
	// The direction of 25 lies inside the range from -12 to 78 to which NativePatternC1853 gives
	// the full mark. The two should be changed together.
	generator->SetDirection( 25 );
	generator->SetLinearity( Part( 204, s.Rect().DiagonalLength() ) );
}

// The accent may bow a little further to the right than to the left. With a diagonal of 200, a
// left bow gets the full mark up to about 26 and a right one up to about 32.
static void NativePatternC1853( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	q.Gaps( accent, accent->Length() )
		&& q.Direction( accent->Angle(), -50, -12, 78, 95 )
		&& q.AtMost( accent->LeftLinearity(), 133, 163, q.Rect().DiagonalLength() )
		&& q.AtMost( accent->RightLinearity(), 163, 204, q.Rect().DiagonalLength() );
}

static void NativePatternC1854( CProgramState& state, CTypifiedObjectBase* out )
{
	// Variable 0 already holds the cup's rectangle from NativePatternC1851, and Widen extends it
	// by the accent, so the cup has to be rated first. Equal bounds of 1024 make the last step a
	// hard limit: if the cup starts 30 below the top of the character, the accent must start at 30
	// or higher.
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const int top = q.Rect().top;
	q.Vars().Widen( 0, accent )
		&& q.InRange( accent->Length(), 0, 256, 1024, 1536, q.Width() )
		&& q.AtMost( LowerBy( accent->Top(), top ), 1024, 1024, LowerBy( q.Arc( 1 )->Top(), top ) );
}

// The upper base line goes to the top of the cup, not of the accent. An accent that touches the
// cup turns the second argument false.
static void NativePatternC1855( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto letter = q.Arc( 1 );
	const CImagePoint top = letter->Top();
	q.PlaceUpperBaseLine( top, !hasCommonPoints( letter, q.Segment( 2 ) ) );
}

// ---- Under a roof

static void NativePatternC1856( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const TDistance height = s.Height();
	// With a line thickness of 6, a character less than 24 high is cleaned up here. The method
	// does not return, so the settings below are still made.
	if( height < 4 * s.LineThickness() ) {
		generator->CleanUp();
	}
	generator->LocalizeMiddle( AroundBottom( s, 409 ), CFit().Place( 90 ).Course( 180 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, height ) );
	generator->SetMaxJump( Part( 512, s.Width() ) );
	generator->DirectionStopAtStart( -120 );
	generator->DirectionStopAtEnd( -60 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->IgnoreCircle();
	// The height limits of 307 and 921 are also the outer bounds in NativePatternC1857, so cups
	// that it would mark down to the end of its range are not built in the first place. For a
	// character 100 high, the cup must be about 30 to 90 high and at least 60 long.
	generator->SetMinHeight( Part( 307, height ) );
	generator->SetMaxHeight( Part( 921, height ) );
	generator->SetMinLength( Part( 614, height ) );
}

static bool RateDepthOfCup( CQualityFrame& q )
{
	// Both the cup under a roof and the cup under two dots are rated here, so a change of these
	// bounds affects both. The base is the extent along the line through the rims, which keeps the
	// measure the same for a tilted cup.
	return q.InRange( q.Arc()->Curvature(), 256, 409, 3072, 4096, TangentExtent( q.Arc() ) );
}

static void NativePatternC1857( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	const TDistance width = cup->Width(), height = cup->Height();
	// The deviation is compared with the smaller of 1.4 widths and the height: a cup 50 wide and
	// 100 high is measured by 70, and the mark falls from about 7 to 21. The last step asks for an
	// opening of at least half the width, which keeps out nearly closed rings.
	q.AtMost( cup->WhiteSegmentsLength(), 0, 512, cup->TotalLength() )
		&& q.AtMost( cup->TotalStrictness(), 102, 307, min( Part( 1433, width ), height ) )
		&& RateDepthOfCup( q )
		&& q.Direction( TangentAngle( cup ), -50, -15, 15, 50, 512, 512 )
		&& q.InRange( height, 307, 409, 819, 921, q.Height(), 512, 921 )
		&& RateCurlsAtRims( q, max( width, height ) )
		&& q.AtLeast( preciseDistance( cup->Tangent() ), 512, 716, width, 716 );
}

// Cuts the cup at its deepest point, and leaves the sides in the given variable and the next. Answers whether that
// point lies between the rims.
static bool SplitCup( const CQualityFrame& q, int variable )
{
	const auto cup = q.Arc();
	// The deepest point is sought at a right angle to the line through the rims, not straight
	// down. A cup whose tangent lies at 10 degrees is searched in direction 100, so a tilt does
	// not shift the cut towards one side.
	const auto deepest = cup->FindExtremum( NormalizeAngle( TangentAngle( cup ) + 90 ) );
	// Both variables are written even when the answer is false. One of the sides then has no
	// extent, because the cut falls on a rim.
	q.Vars().SetArc( variable, cup->GetStartPart( q.At( deepest ) ) );
	q.Vars().SetArc( variable + 1, cup->GetEndPart( q.At( deepest ) ) );
	return deepest != cup->SourcePointIndex() && deepest != cup->DestPointIndex();
}

// A cup whose sides end at about one level is measured along its tangent, another one by its rectangle.
static bool RateProportionsOfCup( CQualityFrame& q, TDistance step, int flattest, int flat )
{
	// The limit is a fifth of the height. For a cup 50 high, a step of 8 leads to the measure
	// along the tangent and a step of 12 to the rectangle. The lower bounds given by the caller
	// apply to the first case alone.
	const auto cup = q.Arc();
	return step < Part( 204, cup->Height() )
		? q.InRange( cup->Extent( NormalizeAngle( TangentAngle( cup ) + 90 ) ), flattest, flat, 2560, 5120,
			TangentExtent( cup ) )
		: q.InRange( cup->Height(), 337, 819, 2560, 5120, cup->Width() );
}

static void NativePatternC1858( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto cup = q.Arc(), left = vars.Arc( 1 ), right = vars.Arc( 2 );
	const TDistance thickness = q.LineThickness();
	// The thickness is stored before the cup can be turned down. ShortestSlope and the patterns
	// for the right slope and the lid read it from variable 0 later.
	vars.Set( 0, thickness );
	// A cup whose deepest point is a rim has just one real side, so the comparisons of two sides
	// below would mean nothing.
	if( !q.Test( SplitCup( q, 1 ) ) ) {
		return;
	}
	const TDistance step = abs( LowerBy( right->Top(), left->Top() ) );
	CAny any;
	const auto bulges = [&]( const CArcRef& side ) {
		return any.AtLeast( side->Curvature(), 102, 204, TangentExtent( side ), 512 );
	};
	// Each side is measured to the topmost point of the other one, and the smaller distance
	// counts, so one side leaning over is enough to lose marks. One bulging side is enough,
	// though. In the last two steps, with a thickness of 5, a rim gets the full mark from 10 away
	// from the opposite side.
	q.AtLeast( min( left->DistanceTo( right->Extremum( -90 ) ), right->DistanceTo( left->Extremum( -90 ) ) ), 256, 512,
			cup->Width() )
		&& q.AtMost( step, 102, 614, cup->Height(), 716 )
		&& q.Take( any, bulges( left ) || bulges( right ) )
		&& RateProportionsOfCup( q, step, 256, 819 )
		&& q.AtLeast( right->DistanceTo( cup->First() ), 1024, 2048, thickness, 307 )
		&& q.AtLeast( left->DistanceTo( cup->Last() ), 1024, 2048, thickness, 307 );
}

// Variable 0 must hold the thickness by now. With a height of 100 and a thickness of 8, the
// shortest slope is max( 10, 12 ) = 12, so short thick specks do not pass for slopes in low
// characters.
static TDistance ShortestSlope( const CSetupFrame& s )
{
	return max( Part( 102, s.Height() ), Part( 1536, s.Vars().Distance( 0 ) ) );
}

static void NativePatternC1859( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpRequiredLeftSlope( s, ShortestSlope( s ) );
}

// The deviation must stay below a tenth on both sides. The answer chooses how strictly the angle
// is rated for both slopes of the roof.
static bool IsStraight( const CSegmentRef& slope )
{
	return slope->LeftDimentionlessLinearity() < Ratio( 102 ) && slope->RightDimentionlessLinearity() < Ratio( 102 );
}

static void NativePatternC1860( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slope = q.Segment();
	if( !q.AtMost( slope->WhiteSegmentsLength(), 0, 409, slope->Length(), 102 ) ) {
		return;
	}
	// A straight slope has a reliable angle and loses little at the edges of the range, 921 of
	// 1024 remaining. A bent one drops to 512 there.
	const int atEdges = IsStraight( slope ) ? 921 : 512;
	q.Direction( slope->Angle(), 80, 110, 150, 185, atEdges, atEdges )
		&& q.Test( slope->IsBareEnd( q.LineThickness() ), 870 )
		&& q.AtMost( slope->LeftDimentionlessLinearity(), 204, 409, 614 )
		&& q.AtMost( slope->RightLinearity(), 204, 409,
			min( preciseDistance( slope->GetSegment() ), Part( 409, q.Height() ) ), 716 )
		&& RateStartOfSlope( q )
		&& q.AtMost( slope->Length(), 614, 819, q.Height(), 512 );
}

// Both slopes pass through here. Touching the cup lowers the mark but does not rule the slope out,
// since a roof can run into a rim.
static bool RateSlopeOnCup( CQualityFrame& q )
{
	const auto slope = q.Linear();
	const auto cup = q.Arc( 1 );
	return q.Test( !hasCommonPoints( cup, slope ), 716 ) && RateSingleJoint( q, cup, slope );
}

static void NativePatternC1861( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc( 1 );
	// A positive value means that the slope begins to the left of the cup. For a cup 100 wide, the
	// full mark goes to a left edge from about 40 inside the cup to 50 outside it.
	q.InRange( RighterBy( cup->SafeRect().left, q.Linear()->SafeRect().left ), -716, -409, 512, 1536, cup->Width(), 614,
			102 )
		&& RateSlopeOnCup( q );
}

static void NativePatternC1862( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The search starts from the left slope, element 2, which must therefore be found first.
	SetUpRightSlopeFromRidge( s, s.Segment( 2 ), ShortestSlope( s ) );
	s.SegmentGenerator()->AllowBlockedJump( s.Segment( 2 ), true );
}

static void NativePatternC1863( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slope = q.Segment();
	q.AtMost( slope->WhiteSegmentsLength(), 0, 409, slope->Length(), 102 )
		&& ( IsStraight( slope ) ? q.Direction( slope->Angle(), -10, 35, 60, 120, 819, 512 )
			: q.Direction( slope->Angle(), -10, 35, 80, 120, 512, 307 ) )
		&& q.AtMost( slope->LeftDimentionlessLinearity(), 102, 358, 512 )
		&& q.AtMost( slope->RightLinearity(), 204, 512,
			min( preciseDistance( slope->GetSegment() ), Part( 512, q.Height() ) ), 409 )
		&& q.Test( slope->IsBareEnd( q.LineThickness() ), 870 )
		&& RateStartOfSlope( q )
		&& q.AtMost( slope->Length(), 614, 819, q.Height(), 512 );
}

static void NativePatternC1864( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment(), left = q.Segment( 2 );
	const auto cup = q.Arc( 1 );
	// This mirrors the test of the left slope: the operands are swapped, so a positive value again
	// means that the slope sticks out past the cup. The lengths are added and compared with the
	// smaller of 1.5 cup widths and the character's width. With a cup 40 wide in a character 100
	// wide, a sum of 60 gets the full mark.
	q.InRange( RighterBy( slope->SafeRect().right, cup->SafeRect().right ), -716, -409, 409, 1536, cup->Width(), 614,
			102 )
		&& RateSlopeOnCup( q )
		&& RateEndsOfSlopes( q, left, q.Vars().Distance( 0 ), 204 )
		&& q.AtLeast( left->Length() + slope->Length(), 512, 1024, min( Part( 1536, cup->Width() ), q.Width() ), 614 )
		&& q.InRange( left->Length(), 102, 512, 2048, 10240, slope->Length(), 512, 512 )
		&& q.AngleAtMost( AngleClockWise( slope->Angle(), left->Angle() ), 130, 170, 307 )
		&& RateSingleJoint( q, left, slope )
		&& ( hasCommonPoints( cup, left ) && hasCommonPoints( cup, slope ) ? q.Constant( 819 )
			: q.Test( cup->IsBareStart( q.LineThickness() ), 921 )
				&& q.Test( cup->IsBareEnd( q.LineThickness() ), 921 ) );
}

static void NativePatternC1865( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto cup = s.Arc( 1 );
	// The lid leaves from the same rim as the cup but turns clockwise, so it passes over the
	// opening instead of following the cup again.
	generator->LocalizeStartByHypothesisStart( cup );
	generator->LocalizeMiddle(
		newRect2( GetMiddlePoint( cup->Rect(), 512, 0 ), Part( 409, cup->Width() ), Part( 307, cup->Height() ) ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// The lid may be missing, which is why NativePatternC1868 asks for its presence before it uses
	// it. With a thickness of 6, a lid must be at least 9 wide and may jump over gaps of up to 6.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMinWidth( Part( 1536, s.Vars().Distance( 0 ) ) );
	generator->SetMaxJump( s.Vars().Distance( 0 ) );
}

static void NativePatternC1866( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( IsInSector( TangentAngle( q.Arc() ), -60, 60 ) );
}

static void NativePatternC1867( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lid = q.Linear();
	const auto vars = q.Vars();
	const auto cup = q.Arc( 1 );
	const auto reaches = [&]( const CArcRef& side, CImagePoint point ) {
		return side->DistanceTo( point ) < Part( 1536, vars.Distance( 0 ) );
	};
	// One end of the lid must lie on the cup and the other within 1.5 thicknesses of the opposite
	// side, in either order. Variables 1 and 2 are the sides left by SplitCup. For a cup 60 high,
	// the lid must rise less than 18 above its top and hang less than 30 below it.
	q.Test( ( cup->HasPoint( lid->First() ) && reaches( vars.Arc( 2 ), lid->Last() ) )
			|| ( cup->HasPoint( lid->Last() ) && reaches( vars.Arc( 1 ), lid->First() ) ) )
		&& q.Test( LowerBy( cup->SafeRect().top, lid->SafeRect().top ) < Part( 307, cup->Height() ) )
		&& q.Test( LowerBy( lid->SafeRect().bottom, cup->SafeRect().top ) < Part( 512, cup->Height() ) );
}

// A lid costs, the more if it closes the cup or the roof. Only the left slope keeps the outline from counting.
static void NativePatternC1868( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc( 1 ), lid = q.Arc( 4 );
	const auto left = q.Segment( 2 ), right = q.Segment( 3 );
	// These marks are separate statements, not a chain, so each one counts whatever the others
	// gave. Contact with both sides of the cup closes the cup, and contact with both slopes closes
	// the roof.
	if( lid.IsPresent() ) {
		q.Constant( 512 );
		q.Test( !( hasCommonPoints( q.Vars().Arc( 1 ), lid ) && hasCommonPoints( q.Vars().Arc( 2 ), lid ) ), 614 );
		q.Test( !( hasCommonPoints( lid, left ) && hasCommonPoints( lid, right ) ), 614 );
	}
	const CImagePoint top = cup->Top();
	q.PlaceUpperBaseLine( top, !hasCommonPoints( cup, left ) );
}

// ---- Under two dots

static void NativePatternC1869( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 70 );
	generator->SetBound( 400 );
	generator->LocalizeMiddle( AroundBottom( s, 256 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Width() ) );
	// With a single contour the cup is not broken, so no jump is allowed. With more contours, a
	// character 60 wide and 100 high allows jumps of up to max( 30, 25 ) = 30.
	generator->SetMaxJump(
		s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? max( Part( 512, s.Width() ), Part( 256, s.Height() ) ) : 0 );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( -135 );
	generator->DirectionStopAtEnd( -30 );
	generator->IgnoreCircle();
}

static void NativePatternC1870( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	q.AtMost( cup->WhiteSegmentsLength(), 0, 409, cup->TotalLength(), 204 )
		&& q.AtMost( cup->TotalStrictness(), 51, 153, cup->Rect().DiagonalLength() )
		&& RateDepthOfCup( q )
		&& q.Direction( TangentAngle( cup ), -60, -37, 37, 60, 307, 307 );
}

static void NativePatternC1871( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto vars = q.Vars();
	// This is a function and not a value because variables 0 and 1 are filled by SplitCup in the
	// chain below. Computed here at once, it would read the sides too early.
	const auto step = [&] { return abs( LowerBy( vars.Arc( 1 )->Top(), vars.Arc( 0 )->Top() ) ); };
	// Unlike under a roof, a cup whose deepest point is a rim is kept, and just the step and the
	// proportions are left out. The thickness comes last, so variable 2 is set when all the steps
	// before it have passed. The patterns for the flag and the dots depend on it.
	q.Test( cup->Height() > Part( 204, q.Height() ) )
		&& q.AtLeast( preciseDistance( cup->Tangent() ), 256, 512, cup->Width() )
		&& ( !SplitCup( q, 0 )
			|| ( q.AtMost( step(), 409, 768, cup->Height() ) && RateProportionsOfCup( q, step(), 307, 768 ) ) )
		&& RateCurlsAtRims( q, cup->Height() )
		&& vars.Set( 2, q.LineThickness() );
}

static void NativePatternC1872( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The flag ends where the cup starts and turns the opposite way. It may be missing, and no
	// jump is allowed, so it must be joined to the rim without a gap.
	generator->LocalizeEndByHypothesisStart( s.Arc( 1 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( 0 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC1873( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flag = q.Arc();
	( flag->MaxStrictness() < q.LineThickness()
			|| q.AtMost( flag->MaxStrictness(), 51, 153, flag->Rect().DiagonalLength() ) )
		&& q.Test( flag->LeftDimentionlessLinearity() >= 0 )
		&& q.Test( IsInSector( TangentAngle( flag ), -90, 90 ) );
}

static void NativePatternC1874( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Arc(), cup = q.Arc( 1 );
	// The flag may reach past its own end by less than one thickness, so it does not swing out
	// over the cup. A short curl is accepted at its free start, but none at its end, where it
	// meets the rim.
	q.Test( RighterBy( flag->Right(), flag->Last() ) < q.Vars().Distance( 2 ) )
		&& q.AtMost( flag->Height(), 409, 768, cup->Height(), 307 )
		&& q.Test( flag->Width() < Part( 768, cup->Width() ) )
		&& ( !flag->HasStartCurl() || q.AtMost( flag->StartCurl()->TotalLength(), 204, 512, flag->Height() ) )
		&& q.Test( !flag->HasEndCurl() );
}

static void NativePatternC1875( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	LocalizeUpperDot( s, MaxSizeOfFirstDot( s ) );
	// Contact with the right side is allowed too, because one dash may stand for both dots and
	// cross the whole cup. RateDotAcrossCup then checks its shape.
	generator->AllowTouchingWith( s.Vars().Arc( 0 ) );
	generator->AllowTouchingWith( s.Vars().Arc( 1 ) );
	s.MakeOptional( generator );
}

// An attached dot that hangs on both sides of the cup is a dash.
static bool RateDotAcrossCup( CQualityFrame& q )
{
	// Just the right side is asked about here, so the callers check contact with the left side
	// first. A dash 8 high must be more than 20 wide.
	const auto dot = q.Point();
	return !dot->HasCommonPointsWith( q.Vars().Arc( 1 ) ) || q.Test( dot->Width() > Part( 2560, dot->Height() ) );
}

// A detached dot stands above the line through the rims; its bottom may be up to n/1024 of the cup's height below.
static bool RateDotOverRims( CQualityFrame& q, int deepest )
{
	const auto dot = q.Point();
	const auto cup = q.Arc( 1 );
	const auto belowRims = [&]( CImagePoint corner ) {
		return DistanceFromPointToLine( corner, SafeSegmentLine( cup->Tangent() ) );
	};
	// Distances above the line through the rims are negative. For a cup 100 high, the full mark
	// goes to a bottom from 150 above the line down to the line itself. The top must lie above the
	// line in any case, so a dot inside the cup is refused.
	return q.Test( IsLargerThanPixel( dot ) )
		&& q.InRange( belowRims( SafeRectLeftBottom( dot->RasterRect() ) ), -1894, -1536, 0, deepest,
			cup->Height(), 307, 307 )
		&& q.Test( belowRims( SafeRectLeftTop( dot->RasterRect() ) ) < 0 );
}

// An attached dot sits on top of its side of the cup, and hardly past the cup's middle.
static bool RateDotOnRim( CQualityFrame& q, const CArcRef& side, TDistance pastMiddle )
{
	const auto dot = q.Point();
	const auto cup = q.Arc( 1 );
	// A positive pastMiddle means that the dot has crossed the middle of the cup towards the other
	// side. Each caller orders its operands to keep that meaning.
	return q.Test( dot->Rect().DiagonalLength() > 2 * q.Vars().Distance( 2 ) )
		&& q.AtMost( LowerBy( dot->SafeRect().bottom, side->Top() ), 0, 256, cup->Height() )
		&& q.AtMost( pastMiddle, 0, 337, cup->Width() );
}

static void NativePatternC1876( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto cup = q.Arc( 1 ), side = q.Vars().Arc( 0 );
	// A dot with a contour of its own is detached. One without must touch the left side, or it
	// does not belong to this rim.
	if( !dot->HasContour() && !( q.Test( dot->HasCommonPointsWith( side ) ) && RateDotAcrossCup( q ) ) ) {
		return;
	}
	const TDistance pastMiddle = RighterBy( CentreOf( dot ), CentreOf( cup ) );
	q.ForGenerator().AtMost( pastMiddle, 0, 1536, cup->Width() );
	( dot->HasContour()
			? RateDotOverRims( q, 409 ) && q.InRange( RighterBy( SafeRectCenter( dot->RasterRect() ), cup->Left() ),
				-1536, -1228, 1228, 1536, cup->Width() )
			: RateDotOnRim( q, side, pastMiddle ) )
		&& q.Test( SizeOfDot( dot ) < Part( 768, q.Frame().DiagonalLength() ) );
}

static void NativePatternC1877( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	LocalizeUpperDot( s, MaxSizeOfFirstDot( s ) );
	// Contact is allowed with the right side alone here, as a dash across both sides has already
	// been offered to the left dot.
	generator->AllowTouchingWith( s.Vars().Arc( 1 ) );
	s.MakeOptional( generator );
}

static void NativePatternC1878( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point(), leftDot = q.Point( 3 );
	const auto cup = q.Arc( 1 );
	const auto vars = q.Vars();
	// The operands are the other way round than for the left dot, so a positive value again means
	// too far across, this time to the left.
	const TDistance pastMiddle = RighterBy( CentreOf( cup ), CentreOf( dot ) );
	// It is called in both orders, so neither dot may hang far below the other, and dots that
	// overlap in height give a negative step and pass. With a thickness of 5, the mark falls from
	// 3.75 to 12.5, or from 7.5 to 17.5 in style 2.
	const auto isLevel = [&]( const CPointRef& lower, const CPointRef& upper ) {
		const TDistance step = LowerBy( lower->Rect().top, upper->Rect().bottom );
		return q.Style( 2 ) ? q.AtMost( step, 1536, 3584, vars.Distance( 2 ) )
			: q.AtMost( step, 768, 2560, vars.Distance( 2 ) );
	};
	q.ForGenerator().AtMost( pastMiddle, -512, 1536, cup->Width() );
	( dot->HasContour() || !dot->HasCommonPointsWith( vars.Arc( 0 ) ) || RateDotAcrossCup( q ) )
		&& ( !leftDot.IsPresent()
			|| ( RateDotRightOf( q, leftDot ) && isLevel( dot, leftDot ) && isLevel( leftDot, dot ) ) )
		&& ( leftDot.IsPresent() || !dot->HasContour() ? RateSizeOfDot( q, q, dot->Rect(), false )
			: RateSizeOfDot( q, q, dot->RasterRect(), true ) )
		&& ( dot->HasContour()
			? RateDotOverRims( q, 358 ) && q.InRange( RighterBy( cup->Right(), SafeRectCenter( dot->RasterRect() ) ),
				-1280, -1024, 1024, 1228, cup->Width() )
			: RateDotOnRim( q, vars.Arc( 1 ), pastMiddle ) )
		&& ( !leftDot.IsPresent() || q.InRange( SizeOfDot( dot ), 204, 409, 2560, 5120, SizeOfDot( leftDot ) ) );
}

// Both dots, either of which may be missing. One that stands alone should be wide and detached.
static void NativePatternC1879( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Point(), left = q.Point( 3 );
	const auto cup = q.Arc( 1 );
	const bool hasLeft = left.IsPresent(), hasRight = right.IsPresent();
	const auto thickness = [&] { return q.Vars().Distance( 2 ); };
	const auto standsForBoth = [&]( const CPointRef& dot ) {
		return q.Test( dot->Width() >= Part( 512, cup->Width() ) && dot->HasContour(), 768 );
	};
	// A missing dot reaches this test as well, so whether it is attached is asked before its size
	// is read.
	const auto isSpeck = [&]( const CPointRef& dot ) {
		return IsAttachedDot( dot ) && dot->Rect().DiagonalLength() < thickness();
	};
	// The first test ends the chain when both dots are missing. After it, the absence of one means
	// the presence of the other, and standsForBoth can read that dot. Two dots that both touch the
	// cup lower the mark, since they look more like parts of its rims.
	q.Test( hasLeft || hasRight )
		&& ( !q.Style( 2 ) || q.Test( hasLeft && left->HasContour() && hasRight && right->HasContour(), 512 ) )
		&& ( hasLeft || standsForBoth( right ) )
		&& ( hasRight || standsForBoth( left ) )
		&& q.Test( !isSpeck( left ), 512 )
		&& q.Test( !isSpeck( right ), 512 )
		&& ( !hasLeft || ( hasRight || !left->HasContour()
			? q.AtMost( left->Rect().DiagonalLength(), 307, hasRight ? 512 : 614, q.Frame().DiagonalLength(), 307 )
			: RateSizeOfLoneDot( q, left, thickness ) ) )
		&& q.Test( !( hasLeft && hasRight && left->HasCommonPointsWith( cup ) && right->HasCommonPointsWith( cup ) ),
			512 );
}

// A shallow way between the rims means that the cup is closed.
static void NativePatternC1880( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc( 1 );
	const auto left = q.Point( 3 ), right = q.Point( 4 );
	// Roundness is rated in style 1 alone, and there only for dots that stand upright.
	if( q.Style( 1 ) && AreDotsUpright( q, left, right ) ) {
		for( CConnectedContour* const dot : ContoursOfDots( q, left, right ) ) {
			RateRoundnessOfDot( q, dot );
		}
	}
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( cup->First(), cup->Last() );
	// Without a defined way between the rims the test passes. For a cup 60 high, a way less than
	// 30 high lowers the mark.
	q.Test( !( way->IsDefined() && way->Height() < Part( 512, cup->Height() ) ), 512 );
	const CImagePoint top = cup->Top();
	// The second argument is false only if both dots are attached. One attached dot is not enough.
	q.PlaceUpperBaseLine( top, !( IsAttachedDot( left ) && IsAttachedDot( right ) ) );
}

// A const at namespace scope is visible only in its own source file by default, so extern is
// needed for other files to reach the table. Each number must stay paired with its own function:
// 1849 to 1855 serve the accent, 1856 to 1868 the roof, and 1869 to 1880 the dots.
extern const CNativePatterns Patterns = {
	{ 1849, NativePatternC1849 }, { 1850, NativePatternC1850 }, { 1851, NativePatternC1851 },
	{ 1852, NativePatternC1852 }, { 1853, NativePatternC1853 }, { 1854, NativePatternC1854 },
	{ 1855, NativePatternC1855 }, { 1856, NativePatternC1856 }, { 1857, NativePatternC1857 },
	{ 1858, NativePatternC1858 }, { 1859, NativePatternC1859 }, { 1860, NativePatternC1860 },
	{ 1861, NativePatternC1861 }, { 1862, NativePatternC1862 }, { 1863, NativePatternC1863 },
	{ 1864, NativePatternC1864 }, { 1865, NativePatternC1865 }, { 1866, NativePatternC1866 },
	{ 1867, NativePatternC1867 }, { 1868, NativePatternC1868 }, { 1869, NativePatternC1869 },
	{ 1870, NativePatternC1870 }, { 1871, NativePatternC1871 }, { 1872, NativePatternC1872 },
	{ 1873, NativePatternC1873 }, { 1874, NativePatternC1874 }, { 1875, NativePatternC1875 },
	{ 1876, NativePatternC1876 }, { 1877, NativePatternC1877 }, { 1878, NativePatternC1878 },
	{ 1879, NativePatternC1879 }, { 1880, NativePatternC1880 } };

} // namespace Native::C1849_CupsWithDiacritics
