// A ring, or a horseshoe that is open below (1), on a base or on two feet. The element is the part that is sought or rated.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

inline void SetUpRing( const CSetupFrame& s, CImageRect middle )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( middle );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
}

inline TDistance BendOf( CCalligraphSegment* stroke )
{
	return max( stroke->LeftLinearity(), stroke->RightLinearity() );
}

// How much longer than its chord the stroke is, by its deviation from it. The patterns round it differently.
enum TRounding { RoundedQuotients, RoundedReciprocal };

inline CFixedNumber ExcessOf( CCalligraphSegment* stroke, TRounding rounding )
{
	const TDistance bend = BendOf( stroke );
	if( LinearitySum( stroke ) <= 0 || stroke->Length() <= 0 ) {
		return 0;
	}
	if( rounding == RoundedQuotients ) {
		return stroke->PreciseTotalLength() / bend - stroke->Length() / bend;
	}
	const CReciprocal perBend( bend );
	return stroke->PreciseTotalLength() * perBend - stroke->Length() * perBend;
}

inline bool RateEvenFoot( CQualityFrame& q, TRounding rounding )
{
	const CFixedNumber excess = ExcessOf( q.Segment(), rounding );
	return q.Segment()->RightLinearity() <= Part( 102, q.Width() ) || q.AtMost( excess, 1331, 1843, 512 );
}

inline bool RateLevelOfFoot( CQualityFrame& q )
{
	const CImageRect rect = q.Segment()->SafeRect();
	return q.AtMost( LowerBy( q.Rect().bottom, rect.bottom ), 102, 409, q.Height(), 614 )
		&& q.AtLeast( LowerBy( rect.top, q.Rect().top ), 512, 614, q.Height() );
}

// The foot meets the ring once at most, and its heel lies on it or close by.
inline bool RateHeelOnRing( CQualityFrame& q, TVectorImagePointIndex heel )
{
	const auto ring = q.Arc( 1 );
	return q.Test( numberOfIntersections( q.Segment(), ring ) <= 1 )
		&& ( ring->ContainsPoint( heel )
			|| ( q.AtMost( ring->DistanceTo( q.At( heel ) ), 51, 102, q.Width() ) && q.Constant( 921 ) ) );
}

} // namespace Native
