// A cup (1) whose rims may curl outwards. Variables: 0 and 1 its left and right side, 2 the thickness of a line.
#pragma once
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native {

// Sets up the search for a cup-shaped arc and rates the result, first as a whole, then by its two
// sides and by the curls at its rims. RateSidesOfRimmedCup parts the cup at its deepest point and
// leaves both sides and the line thickness in the variables. The functions for the curls take the
// curl as the element and the cup as element 1. They read variables 0 and 2, so the sides must
// have been rated before them.
inline void SetRimmedCup( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	// In this direction a cup starts at its left rim, and so its start part can serve as the left
	// side later.
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	// The larger allowance holds: a frame 40 wide and 100 high gives about 24 and 35, so gaps up
	// to 35 are bridged.
	generator->SetMaxJump( max( Part( 614, s.Width() ), Part( 358, s.Height() ) ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->IgnoreCircle();
}

// Depth against the tangent counts only for nearly level ends. In a cup 100 high, ends that differ
// by 25 in height skip that test, while ends that differ by 10 must pass it.
inline void RateRimmedCup( CQualityFrame& q, int leastHeight )
{
	const auto cup = q.Arc();
	q.Test( cup->Height() > Part( leastHeight, q.Height() ) )
		&& q.AtMost( cup->WhiteSegmentsLength(), 0, 409, cup->TotalLength(), 204 )
		&& q.AtMost( cup->TotalStrictness(), 51, 153, RectDiagonalOf( cup ), 307 )
		&& ( abs( LowerBy( cup->Last(), cup->First() ) ) >= Part( 204, cup->Height() )
			|| q.InRange( cup->Curvature(), 256, 409, 2048, 3072, TangentExtent( cup ) ) )
		&& q.Direction( TangentAngle( cup ), -80, -80, 80, 80, 409, 409 );
}

// Sets the variables. With level rims the cup should be at least n/1024 as deep as it is wide.
inline void RateSidesOfRimmedCup( CQualityFrame& q, int depth )
{
	// The sides are taken here before they have been set, so nothing may be read through them
	// above the two SetArc calls.
	const auto cup = q.Arc(), left = q.Vars().Arc( 0 ), right = q.Vars().Arc( 1 );
	q.Vars().Set( 2, q.LineThickness() );
	const TDistance leastDepth = min( Part( 204, cup->Height() ), q.LineThickness() );
	if( !q.Test( LowerBy( cup->Bottom(), cup->First() ) > leastDepth
		&& LowerBy( cup->Bottom(), cup->Last() ) > leastDepth ) ) {
		return;
	}
	// Square to the tangent, so that the floor of a tilted cup is its deepest point and not the
	// lowest in the image.
	const TDirection down = NormalizeAngle( TangentAngle( cup ) + 90 );
	const auto floor = cup->FindExtremum( down );
	// A floor at either end would leave one side without any length.
	if( !q.Test( floor != cup->SourcePointIndex() && floor != cup->DestPointIndex() ) ) {
		return;
	}
	q.Vars().SetArc( 0, cup->GetStartPart( q.At( floor ) ) );
	q.Vars().SetArc( 1, cup->GetEndPart( q.At( floor ) ) );
	// Positive when the right rim is the lower one. In a cup 100 high a step of 10 counts as
	// level, and the depth is compared with the tangent's extent; at 30 the height is compared
	// with the width instead.
	const TDistance step = LowerBy( right->Top(), left->Top() ), size = max( cup->Width(), cup->Height() );
	q.Test( !left->HasPoint( cup->Last() ) && !right->HasPoint( cup->First() ) )
		&& q.AtLeast( max( left->DistanceTo( right->Extremum( -90 ) ), right->DistanceTo( left->Extremum( -90 ) ) ),
			256, 512, cup->Width() )
		&& q.AtMost( step, 409, 716, cup->Height() )
		&& q.AtMost( -step, 512, 768, cup->Height(), 307 )
		&& ( abs( step ) < Part( 204, cup->Height() )
			? q.InRange( cup->Extent( down ), 307, depth, 2560, 5120, TangentExtent( cup ) )
			: q.InRange( cup->Height(), 256, 512, 2560, 5120, cup->Width() ) )
		&& ( cup->HasStartCurl() ? q.AtMost( cup->StartCurl()->TotalLength(), 204, 512, size )
			: left->TopExtremum() == cup->SourcePointIndex()
				|| q.AtMost( cup->GetStartPart( left->Top() )->TotalLength(), 204, 665, size ) )
		&& ( cup->HasEndCurl() ? q.AtMost( cup->EndCurl()->TotalLength(), 204, 512, size )
			: right->TopExtremum() == cup->DestPointIndex()
				|| q.AtMost( cup->GetEndPart( right->Top() )->TotalLength(), 204, 665, size ) );
}

inline bool RateTipOfRimCurl( CQualityFrame& q, CImagePoint tip )
{
	const auto cup = q.Arc( 1 );
	return q.Test( !cup->HasPoint( tip ) ) && q.AtMost( cup->DistanceTo( tip ), 870, 1024, RectDiagonalOf( cup ), 307 );
}

// It is shorter than the cup, and stays above its bottom by a part of the left side's height.
inline bool RateSizeOfRimCurl( CQualityFrame& q, int least, int good, int quality )
{
	const auto curl = q.Arc(), cup = q.Arc( 1 );
	return q.AtMost( curl->TotalLength(), 512, 1024, cup->TotalLength(), 409 )
		&& q.AtLeast( LowerBy( cup->Bottom(), curl->Bottom() ), least, good, q.Vars().Arc( 0 )->Height(),
			quality );
}

// The curl runs towards the cup, so its last point is the joint and its first the free tip. The
// joint is tested before the cup is cut there, and must lie within a fifth of the cup's height
// from the start, measured along the cup.
inline bool RateLeftRimCurl( CQualityFrame& q )
{
	const auto curl = q.Arc(), cup = q.Arc( 1 );
	return RateOneWayBend( q )
		&& q.Test( cup->SourcePointIndex() == curl->DestPointIndex() || curl->IsTouchedByEndFromRight( cup ) )
		&& RateTipOfRimCurl( q, curl->First() )
		&& q.Test( cup->GetStartPart( curl->Last() )->TotalLength() < Part( 204, cup->Height() ) )
		&& q.Test( curl->IsBareStart( q.Vars().Distance( 2 ) ) );
}

} // namespace Native
