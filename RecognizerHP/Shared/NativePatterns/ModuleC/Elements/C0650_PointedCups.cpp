// A cup with straight walls and a pointed bottom (1), perhaps with an entry flag (2), an exit flag, and a spur below
// its point. Variables 0 and 1 are its left and right wall, 2 is the line thickness.
#include "CupsAndFlags.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0650_PointedCups {

static void NativePatternC650( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CUpperCorners corners( s );
	// Missing corners and a missing deep way both give null here, and the search then stays
	// unrestricted. Unlike for the plain cup, the places below are set in either case, and the way
	// does not supply the rectangle for the middle.
	if( CCalligraphLinearObject* const way = corners.AreFound() ? corners.DeepWay() : nullptr ) {
		s.SearchOnlyAlong( generator, way );
	}
	generator->LocalizeMiddle(
		newRect2( SafeRectCenter( s.Rect() ), Part( 512, s.Width() ), Part( 102, s.Height() ) ) );
	generator->LocalizeStartByDirection( AroundLeftTop( s, 512, 512 ), -90 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 512, s.Width() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtEnd( -60 );
	generator->IgnoreCircle();
}

static void NativePatternC651( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	// The curvature is asked for only while the two ends are at nearly the same level. Once they
	// differ by Part( 204, height ) or more, in either direction, that check is passed over and
	// only the angle of the tangent still limits the tilt.
	const TDistance height = cup->Height();
	( q.Style( 6 ) ? q.AtLeast( height, 204, 512, q.Height() ) : q.Test( height > Part( 337, q.Height() ) ) )
		&& q.AtMost( cup->WhiteSegmentsLength(), 0, 409, cup->TotalLength(), 204 )
		&& q.AtMost( cup->MaxStrictness(), 51, 153, cup->Rect().DiagonalLength(), 307 )
		&& ( abs( LowerBy( cup->Last(), cup->First() ) ) >= Part( 204, height )
			|| q.InRange( cup->Curvature(), 256, 409, 2048, 3072, TangentExtent( cup ) ) )
		&& q.Direction( TangentAngle( cup ), -80, -80, 80, 80, 409, 409 );
}

// The walls stand apart and are about equally tall, and one of them is straight.
static bool RateWalls( CQualityFrame& q, TDistance rightLowerBy )
{
	// Both wall variables must be set before this call. The mouth is taken more generously than
	// for the plain cup, since the larger of the two distances counts: with 12 and 30 it is 30.
	const auto cup = q.Arc(), left = q.Vars().Arc( 0 ), right = q.Vars().Arc( 1 );
	const TDistance width = cup->Width(), height = cup->Height();
	CAny any;
	// One straight wall is enough. The right one is measured only if the left one fails.
	const auto isStraight = [&]( const CArcRef& wall ) {
		return any.AtMost( wall->Curvature(), 51, 307, preciseDistance( wall->Tangent() ), 337 );
	};
	// Neither wall may contain the opposite end of the cup. The difference in height is checked
	// twice with opposite signs, so that each side has its own limits: with 30 the first check
	// sees 30 and the second -30. A left wall that is the lower one may differ by more than a
	// right one.
	return q.Test( !left->HasPoint( cup->Last() ) )
		&& q.Test( !right->HasPoint( cup->First() ) )
		&& q.AtLeast( max( left->DistanceTo( right->Extremum( -90 ) ), right->DistanceTo( left->Extremum( -90 ) ) ),
			256, 512, width )
		&& q.AtMost( rightLowerBy, 409, 716, height )
		&& q.AtMost( -rightLowerBy, 512, 768, height, 307 )
		&& q.Take( any, isStraight( left ) || isStraight( right ) )
		&& ( abs( rightLowerBy ) < Part( 204, height )
			? q.InRange( cup->Extent( NormalizeAngle( TangentAngle( cup ) + 90 ) ), 307, 768, 2560, 5120,
				TangentExtent( cup ) )
			: q.InRange( height, 256, 512, 2560, 5120, width ) );
}

// Leaves all three variables.
static void NativePatternC652( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto vars = q.Vars();
	const TDistance thickness = q.LineThickness();
	// Stored ahead of the tests, so the variable is filled even if the pattern returns early.
	// NativePatternC660 reads it for the spur.
	vars.Set( 2, thickness );
	// Both ends must lie above the bottom by more than this. Taking the smaller value keeps a low
	// cup in a thick line possible: with Part( 204, height ) at 4 and a thickness of 6, more than
	// 4 is enough.
	const TDistance height = cup->Height(), minDepth = min( Part( 204, height ), thickness );
	if( !( q.Test( LowerBy( cup->Bottom(), cup->First() ) > minDepth )
		&& q.Test( LowerBy( cup->Bottom(), cup->Last() ) > minDepth ) ) )
	{
		return;
	}
	// The point is the place farthest from the tangent, not the lowest one, so it is found in a
	// tilted cup as well. If it is an end of the cup there are no two walls, and the function
	// leaves before the variables 0 and 1 are set.
	const auto tip = cup->FindExtremum( NormalizeAngle( TangentAngle( cup ) + 90 ) );
	if( !( q.Test( cup->SourcePointIndex() != tip ) && q.Test( cup->DestPointIndex() != tip ) ) ) {
		return;
	}

	// RateWalls below and the patterns for both flags and the spur read these arcs, so the cut has
	// to come before the ratings.
	vars.SetArc( 0, cup->GetStartPart( q.At( tip ) ) );
	vars.SetArc( 1, cup->GetEndPart( q.At( tip ) ) );
	// Positive when the right wall is the lower one. With tops at y 12 on the left and 20 on the
	// right it is 8.
	const TDistance rightLowerBy = LowerBy( vars.Arc( 1 )->Top(), vars.Arc( 0 )->Top() );
	if( !( RateWalls( q, rightLowerBy )
		&& RateCurlsAtRims( q, height ) ) )
	{
		return;
	}

	// The bottom is narrow. That of a cup with a low right wall is measured along the tangent.
	const TAngle tilt = rightLowerBy > Part( 256, height ) ? TangentAngle( cup ) : 0;
	// The two directions lie 20 degrees to either side of straight down, 110 towards the left and
	// 70 towards the right. A tilt of 30 turns them to 140 and 100, so the narrowness is measured
	// across the leaning bottom.
	const CImagePoint bottomLeft = cup->Extremum( NormalizeAngle( tilt + 110 ) );
	const CImagePoint bottomRight = cup->Extremum( NormalizeAngle( tilt + 70 ) );
	// The width is not rated where the left point lies far below the right one. The difference is
	// signed, so a lower right point gives a negative value and the width is rated.
	if( LowerBy( bottomLeft, bottomRight ) < Part( 1536, thickness ) ) {
		q.AtMost( RighterBy( bottomRight, bottomLeft ), 256, 665, cup->Width(), 512 );
	}
}

static void NativePatternC653( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto cup = s.Arc( 1 );
	// A closed cup offers no rim for the entry flag. The places and limits below are set all the
	// same.
	if( cup->IsCircle() ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByChainEnd( AroundLeftTop( s, 409, 768 ) );
	generator->LocalizeEndByHypothesisStart( cup );
	SetUpFlag( s, cup, 358 );
}

static void NativePatternC654( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfFlag( q, 307, -70, 60, 307 );
}

static void NativePatternC655( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Segment();
	const auto cup = q.Arc( 1 ), leftWall = q.Vars().Arc( 0 ), rightWall = q.Vars().Arc( 1 );
	const CImagePoint end = flag->Last();
	// The flag must hold the cup's first point or pass close to it, where close is a share of the
	// left wall's length. How far right it may end depends on the curls. With a curl the cup's
	// ends are no measure of the mouth, so the centre of the box is the limit. Without one, the
	// ends at x 10 and 50 give a mouth of 40, and the flag's end must keep at least Part( 512, 40
	// ) away from the right one.
	q.AtMost( flag->Length(), 665, 921, q.Height() )
		&& q.Test( flag->HasPoint( cup->First() )
			|| flag->DistanceTo( cup->First() ) < Part( 204, leftWall->TotalLength() ) )
		&& q.Test( cup->First().x > flag->First().x )
		&& q.Test( cup->HasStartCurl() || cup->HasEndCurl() ? SafeRectCenter( cup->Rect() ).x >= end.x
			: RighterBy( cup->Last(), end ) >= Part( 512, RighterBy( cup->Last(), cup->First() ) ) )
		&& q.Test( leftWall->HasPoint( end ) || !cup->HasPoint( end ) )
		&& q.Test( !hasCommonPoints( rightWall, flag ) );
}

static void NativePatternC656( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpExitFlagToCorner( s, s.Segment( 2 ), 337 );
}

static void NativePatternC657( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The angle limits mirror those of the entry flag: -70 to 60 there, -60 to 70 here. The entry
	// flag may climb more steeply, the exit flag may fall more steeply.
	RateShapeOfFlag( q, 307, -60, 70, 307 );
}

static void NativePatternC658( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Segment();
	const auto cup = q.Arc( 1 ), leftWall = q.Vars().Arc( 0 ), rightWall = q.Vars().Arc( 1 );
	// The length is measured by the picture's width in style 6 and by the cup's diagonal
	// otherwise, where style 1 has the wider limit. The last check is the turn from the right wall
	// to the flag: a wall rising at -80 and a flag at 10 give 90, well between 20 and 140.
	const CImagePoint start = flag->First();
	( q.Style( 6 ) ? q.AtMost( flag->Length(), 614, 921, q.Width() )
			: q.AtMost( flag->Length(), 768, q.Style( 1 ) ? 1536 : 1228, cup->Rect().DiagonalLength(), 512 ) )
		&& RateReachOfFlag( q, cup, cup->Last() )
		&& q.Test( flag->Last().x > cup->Last().x )
		&& q.Test( start.x >= SafeRectCenter( cup->Rect() ).x )
		&& q.Test( rightWall->HasPoint( start ) || !cup->HasPoint( start ) )
		&& q.Test( !hasCommonPoints( leftWall, flag ) )
		&& q.Direction( AngleClockWise( TangentAngle( rightWall ), flag->Angle() ), 5, 20, 140, 165 );
}

static void NativePatternC659( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto cup = s.Arc( 1 );
	if( cup->IsCircle() ) {
		generator->CleanUp();
	}
	const TDistance width = s.Width(), height = s.Height();
	generator->LocalizeStartByChainEnd( newRect2( cup->Bottom(), Part( 409, width ), Part( 256, height ) ) );
	// The lowest point is sought in the whole picture, not on the cup, since the spur has to reach
	// down to it. The search yields an index, which s.At turns into a point.
	const CImagePoint lowest = s.At( s.Tools()->VectorExtremumInRect( s.Rect(), 90 ) );
	generator->LocalizeEndByBareChainEnd( newRect2( lowest, Part( 102, width ), Part( 102, height ) ) );
	generator->SetLinearity( Part( 204, Part( 512, height ) ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
	generator->SetMaxJump( Part( 358, width ) );
	generator->SetDirection( 90 );
	s.MakeOptional( generator );
}

static void NativePatternC660( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto cup = q.Arc( 1 ), leftWall = q.Vars().Arc( 0 );
	// The variable is read where a check needs it, so a spur that fails earlier does not touch it.
	// NativePatternC652 must have stored it before.
	const auto thickness = [&] { return q.Vars().Distance( 2 ); };
	// A spur no longer than the line is thick has no dependable direction, so its turn from the
	// left wall is not checked. Its start must be on the cup, near the bottom sideways and less
	// than a line thickness above it. It must also lie to the right of the cup's left side, unless
	// it is the lowest point itself.
	const CImagePoint start = spur->First();
	( q.Style( 6 ) ? q.AtMost( spur->Height(), 1536, 4096, cup->Height() )
			: q.AtMost( spur->Height(), 614, 1536, cup->Height() ) )
		&& q.Test( cup->HasPoint( start ) )
		&& q.Direction( spur->Angle(), 45, 45, 160, 160 )
		&& ( spur->Length() <= thickness() || q.Direction( AngleClockWise( TangentAngle( leftWall ), spur->Angle() ),
			q.Style( 6 ) ? -40 : -20, 0, 75, 90 ) )
		&& q.Test( abs( RighterBy( start, cup->Bottom() ) ) < Part( 307, cup->Width() ) )
		&& ( spur->SourcePointIndex() == cup->BottomExtremum() || q.Test( RighterBy( start, cup->Left() ) > 0 ) )
		&& q.Test( LowerBy( cup->Bottom(), start ) < thickness() );
}

// Number 3734 repeats the set-up of the cup under a second number, so a change to
// NativePatternC650 affects both.
extern const CNativePatterns Patterns = {
	{ 650, NativePatternC650 }, { 651, NativePatternC651 }, { 652, NativePatternC652 }, { 653, NativePatternC653 },
	{ 654, NativePatternC654 }, { 655, NativePatternC655 }, { 656, NativePatternC656 }, { 657, NativePatternC657 },
	{ 658, NativePatternC658 }, { 659, NativePatternC659 }, { 660, NativePatternC660 }, { 3734, SameAs( 650 ) } };

} // namespace Native::C0650_PointedCups
