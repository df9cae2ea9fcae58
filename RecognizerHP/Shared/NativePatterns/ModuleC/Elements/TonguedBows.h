// What the patterns of a wide bow with a tongue have in common. Where the tongue is rated, it is the element, and is
// followed from left to right.
#pragma once
#include <NativePatterns/ModuleC/Elements/OpenBows.h>

namespace Native {

// It is the rightmost point that has to lie at half height, whichever way the bow opens.
inline bool RateEndsOfTonguedBow( CQualityFrame& q )
{
	return RateLowerEndToRight( q ) && RateLowerEndToLeft( q, 204, 768 ) && RateHooksOfBow( q, 204, 491, 307 )
		&& RateBackAtHalfHeight( q, q.Arc()->Right(), 409 );
}

// Tongue and bow had better end freely, and the tongue had better keep off the bow's loops.
inline bool RateFreeEndsAroundTongue( CQualityFrame& q, TDistance thickness )
{
	const auto tongue = q.Segment();
	const auto bow = q.Arc( 1 );
	const TDistance tolerance = Part( 1536, thickness );
	const auto avoids = [&]( CCalligraphArc* loop ) { return q.Test( !hasCommonPoints( tongue, loop )
		&& tongue->IsBareEnd( tolerance ), 512 ); };
	return ( ( bow->SelfCrossAtStart() && bow->SelfCrossAtEnd() )
			|| q.Test( !( hasCommonPoints( tongue, bow->GetStartPart( bow->Top() ) )
				&& hasCommonPoints( tongue, bow->GetEndPart( bow->Bottom() ) ) )
				&& tongue->IsBareEnd( tolerance ) && bow->IsBareStart( tolerance )
					&& bow->IsBareEnd( tolerance ), 512 ) )
		&& ( !bow->SelfCrossAtStart() || avoids( bow->GetStartPart( bow->First() ) ) )
		&& ( !bow->SelfCrossAtEnd() || avoids( bow->GetEndPart( bow->Last() ) ) )
		&& q.Test( tongue->IsBareStart( thickness ) || bow->DistanceTo( tongue->First() ) < 2 * thickness, 512 );
}

// The tongue's tip keeps off the bow (1), and all of it off the bow's head.
inline bool RateTongueClearOfBow( CQualityFrame& q, TDistance thickness )
{
	const auto tongue = q.Segment();
	const auto bow = q.Arc( 1 );
	const TDistance clearance = min( thickness, Part( 102, q.Height() ) );
	CAny any;
	CAll all;
	return q.Take( any, any.Take( all, all.AtLeast( bow->DistanceTo( tongue->Last() ), 0, 2048, clearance )
			&& all.AtLeast( distanceBetweenHypotheses( tongue, bow->GetStartPart( bow->Top() ) ), 0, 1536, clearance ) )
		|| any.Constant( 307 ) );
}

// The tongue starts at about half the height of the bow (1), at most maxGap/1024 of its width away from its back.
inline bool RateTongueInBow( CQualityFrame& q, TDistance thickness, int maxGap )
{
	const auto tongue = q.Segment();
	const auto bow = q.Arc( 1 );
	const TDistance width = bow->Width(), height = bow->Height();
	const CImagePoint start = tongue->First();
	const auto shared = [&] { return commonPart( tongue, bow ); };
	return q.AtMost( bow->DistanceTo( start ), 102, maxGap, width, 204 )
		&& ( bow->SignedDistanceToPoint( start ) <= 0 || q.Test( hasCommonPoints( tongue, bow ) ) )
		&& q.AtLeast( RighterBy( tongue->Last(), bow->Left() ), 102, 307, min( 5 * thickness, width ) )
		&& q.InRange( LowerBy( tongue->Top(), bow->Top() ), 0, 204, 614, 819, height )
		&& q.InRange( LowerBy( bow->Bottom(), tongue->Bottom() ), 0, 204, 614, 819, height )
		&& q.AtLeast( LowerBy( bow->GetEndPart( bow->Bottom() )->Top(), start ), -102, 102, height )
		&& q.AtLeast( LowerBy( tongue->Rect().top, bow->Rect().top ), 102, 307, height, 512 )
		&& ( !shared()->IsDefined() || shared()->TotalLength() <= 0
			|| q.Test( commonPartLength( tongue, bow->GetPartBetween( bow->Top(), bow->Bottom() ) ) > 0 ) )
		&& ( RighterBy( start, bow->Left() ) <= Part( 307, width ) || q.AtLeast( tongue->Length(), 204, 307, width ) )
		&& q.Test( !bow->GetEndPart( bow->Last() )->HasPoint( start ) )
		&& RateFreeEndsAroundTongue( q, thickness );
}

inline bool RateStraightTongue( CQualityFrame& q )
{
	const auto tongue = q.Segment();
	const TDistance length = tongue->Length();
	CAny any;
	return q.AtMost( tongue->LeftLinearity(), 256, 358, length, 179 )
		&& q.Take( any, any.AtMost( tongue->RightLinearity(), 179, 358, length, 102 )
			|| any.Test( tongue->RightLinearity() < q.LineThickness() ) )
		&& q.AtMost( tongue->WhiteSegmentsLength(), 0, 409, length, 102 );
}

// The tongue lies at half the bow's height, away from its ends, top and bottom.
inline bool RateLevelOfTongue( CQualityFrame& q, const CArcRef& bow )
{
	const auto tongue = q.Segment();
	const TDistance height = bow->Height();
	const int middle = GetMiddlePoint( bow->Rect(), 512, 512 ).y;
	return q.InRange( LowerBy( tongue->First(), middle ), -512, -512, 307, 512, height, 1024, 0 )
		&& q.InRange( LowerBy( tongue->Last(), middle ), -512, -384, 307, 384, height, 512, 0 )
		&& q.AtLeast( tongue->DistanceTo( bow->First() ), 0, 51, height, 307 )
		&& q.AtLeast( tongue->DistanceTo( bow->Last() ), 0, 51, height, 307 )
		&& q.AtLeast( tongue->DistanceTo( bow->Bottom() ), 102, 204, height, 307 )
		&& q.AtLeast( tongue->DistanceTo( bow->Top() ), 102, 204, height, 307 );
}

inline bool RateTongueAcrossBow( CQualityFrame& q, const CArcRef& bow )
{
	return q.Direction( AngleClockWise( q.Segment()->Angle(), TangentAngle( bow ) ), 30, 30, 120, 150, 1024, 204 );
}

// The stroke through the bow (1) passes from one side of the tongue to the other, and meets it once at most.
inline bool RateTongueAcrossStroke( CQualityFrame& q )
{
	const auto tongue = q.Segment(), stroke = q.Segment( 1 );
	return q.Direction( AngleClockWise( tongue->Angle(), stroke->Angle() ), 20, 40, 140, 160, 204, 204 )
		&& q.Test( DistanceFromPointToSegment( stroke->First(), tongue->GetSegment() ) < 0 )
		&& q.Test( DistanceFromPointToSegment( stroke->Last(), tongue->GetSegment() ) > 0 )
		&& ( !hasCommonPoints( tongue, stroke ) || q.Test( numberOfIntersections( tongue, stroke ) == 1 ) );
}

// The tongue starts no higher than the bow, and had better miss its lower end.
inline bool RateTongueBetweenEnds( CQualityFrame& q, const CArcRef& bow )
{
	const auto tongue = q.Segment();
	return q.Test( LowerBy( tongue->First(), bow->First() ) > -q.LineThickness() )
		&& q.Test( !hasCommonPoints( bow->GetEndPart( bow->Bottom() ), tongue ), 307 );
}

} // namespace Native
