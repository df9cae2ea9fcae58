// What the patterns made of cups have in common. A cup is a counter-clockwise arc that opens upwards. A flag is a short
// level stroke at its rim: the entry flag runs into its start, the exit flag leaves its end.
#pragma once
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// The vector points farthest to the upper left and to the upper right, each in its half of the character.
class CUpperCorners {
public:
	explicit CUpperCorners( const CSetupFrame& s ) :
		s( s ),
		left( s.Tools()->VectorExtremumInRect( s.Rect().LeftHalf(), -130 ) ),
		right( s.Tools()->VectorExtremumInRect( s.Rect().RightHalf(), -45 ) )
	{}

	bool AreFound() const { return left != NOT_FOUND && right != NOT_FOUND; }
	// The way between them, where they stand apart at about one height and it dips deep; else null.
	CCalligraphLinearObject* DeepWay() const
	{
		const CImagePoint from = s.At( left ), to = s.At( right );
		CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( from, to );
		const bool isDeep = way->IsDefined() && way->Height() > Part( 768, s.Height() )
			&& RighterBy( to, from ) > Part( 337, s.Width() ) && abs( LowerBy( from, to ) ) < Part( 409, s.Height() );
		return isDeep ? way : nullptr;
	}

private:
	const CSetupFrame& s;
	const TVectorImagePointIndex left, right;
};

// A flag is optional and may cross its cup once. The jump and the linearity are parts of the character's width.
inline void SetUpFlag( const CSetupFrame& s, const CArcRef& cup, int maxJump, int relativeLinearity = 337,
	int linearity = 256 )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( linearity, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( relativeLinearity ) );
	generator->SetMaxJump( Part( maxJump, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( cup, Part( 204, cup->Height() ), 1 );
	generator->SetCanCreateNullHypothesis( true );
}

// An exit flag that is sought from the end of its cup.
inline void SetUpExitFlagAtRim( const CSetupFrame& s, const CArcRef& cup )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( newRect2( cup->Last(), Part( 409, s.Width() ), Part( 256, s.Height() ) ) );
	generator->LocalizeStartByHypothesisEnd( cup );
	SetUpFlag( s, cup, 102 );
}

// An exit flag that ends near the character's upper right corner, and keeps off the cup and the entry flag.
inline void SetUpExitFlagToCorner( const CSetupFrame& s, const CSegmentRef& entryFlag, int relativeLinearity )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto cup = s.Arc( 1 );
	if( cup->IsCircle() ) {
		generator->CleanUp();
	}
	generator->LocalizeEndByChainEnd( AroundRightTop( s, 512, 512 ) );
	generator->LocalizeStartByHypothesisEnd( cup );
	SetUpFlag( s, cup, 358, relativeLinearity );
	generator->AddImageLock( cup );
	if( entryFlag.IsPresent() ) {
		generator->AddImageLock( entryFlag );
	}
}

// The flag is straight, and level between the two directions. The bulge to its left is a part of its length.
inline void RateShapeOfFlag( CQualityFrame& q, int maxLeftBulge, TDirection from, TDirection to, int edgeQuality = 0 )
{
	const auto flag = q.Segment();
	q.AtMost( flag->LeftLinearity(), 102, maxLeftBulge, flag->Length(), edgeQuality )
		&& q.AtMost( flag->RightLinearity(), 153, 307, flag->Length(), edgeQuality )
		&& q.Direction( flag->Angle(), from, from, to, to );
}

// The flag runs through this end of the cup, or passes near it.
inline bool RateReachOfFlag( CQualityFrame& q, const CArcRef& cup, CImagePoint rim )
{
	const auto flag = q.Segment();
	return q.Test( flag->HasPoint( rim ) || flag->DistanceTo( rim ) < Part( 204, cup->Height() ) );
}

// The flag stays in the upper half of its cup.
inline bool RateHeightOfFlag( CQualityFrame& q, const CArcRef& cup )
{
	return q.Test( SafeRectCenter( cup->Rect() ).y >= q.Segment()->Bottom().y );
}

// An exit flag begins over its cup, and meets it only by running through its end.
inline bool RateStartOfExitFlag( CQualityFrame& q, const CArcRef& cup )
{
	const auto flag = q.Segment();
	const CImagePoint start = flag->First(), rim = cup->Last();
	const bool touches = hasCommonPoints( flag, cup );
	return q.Test( touches ? flag->HasPoint( rim )
				|| ( cup->HasPoint( start ) && DistanceBetweenPoints( rim, start ) < Part( 307, cup->Height() ) )
			: flag->DistanceTo( rim ) < Part( 204, cup->Height() ) )
		&& q.Test( rim.x >= start.x )
		&& q.Test( start.x > cup->First().x )
		&& q.Test( flag->HasPoint( rim ) || !touches );
}

// It keeps off the entry flag, and where one of its ends is that of the cup, the other is free.
inline bool RateFreedomOfExitFlag( CQualityFrame& q, const CArcRef& cup, const CSegmentRef& entryFlag )
{
	const auto flag = q.Segment();
	return ( !entryFlag.IsPresent() || q.Test( !hasCommonPoints( flag, entryFlag ) ) )
		&& ( flag->DestPointIndex() != cup->DestPointIndex() || q.Test( flag->IsBareStart( 0 ) ) )
		&& ( flag->SourcePointIndex() != cup->DestPointIndex() || q.Test( flag->IsBareEnd( 0 ) ) )
		&& RateHeightOfFlag( q, cup );
}

// ---- The cup as the element ----

// Its curls are short, by the given length.
inline bool RateCurlsAtRims( CQualityFrame& q, TDistance scale )
{
	const auto cup = q.Arc();
	return ( !cup->HasStartCurl() || q.AtMost( cup->StartCurl()->TotalLength(), 204, 512, scale ) )
		&& ( !cup->HasEndCurl() || q.AtMost( cup->EndCurl()->TotalLength(), 204, 512, scale ) );
}

} // namespace Native
