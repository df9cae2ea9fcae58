// A stem (1) with a cup (2) on its left that ends at it, and perhaps with a hook (3) at its foot.
#pragma once
#include "StrokeMeasures.h"

namespace Native {

// Less than half a line off its chord counts as straight, however short the stroke.
inline bool RateStraightnessOfShortStroke( CQualityFrame& q )
{
	const auto stroke = q.Segment();
	return TotalDeviationOf( stroke ) < Part( 512, q.LineThickness() )
		|| ( q.AtMost( stroke->LeftDimentionlessLinearity(), 204, 409, 307 )
			&& q.AtMost( stroke->RightDimentionlessLinearity(), 204, 409, 307 ) );
}

// ---- The element is a spur: a short stroke on the right of the stem ----

// The spur continues a hook that came back to the stem.
inline bool RateSpurAfterHook( CQualityFrame& q )
{
	const auto hook = q.Arc( 3 );
	const auto stem = q.Segment( 1 );
	const TDistance drop = LowerBy( q.Segment()->First(), hook->First() );
	return q.Test( stem->SignedDistanceToPoint( hook->First() ) < Part( 204, hook->Width() ) )
		&& q.Test( drop < max( hook->Width(), Part( 870, hook->Height() ) ) )
		&& q.Test( -drop < Part( 337, stem->Height() ) )
		&& q.Test( drop < Part( 204, stem->Height() ) );
}

// The spur continues the cup beyond the stem.
inline bool RateSpurAfterCup( CQualityFrame& q )
{
	const auto spur = q.Segment(), stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 );
	if( !( q.Test( stem->HasPoint( cup->Last() ) )
		&& q.Test( LowerBy( spur->First(), cup->Last() ) < 2 * q.LineThickness()
			|| LowerBy( stem->Last(), spur->First() ) < 2 * q.LineThickness() )
		&& q.Test( LowerBy( cup->Last(), spur->First() ) < q.LineThickness() ) ) )
	{
		return false;
	}
	const auto end = cup->GetPartFromEndByLinearity( q.LineThickness(), q.LineThickness() );
	return !end->IsDefined() || q.Direction( AngleClockWise( TangentAngle( end ), spur->Angle() ), -45, -45, 45, 45 );
}

inline bool RateOriginOfSpur( CQualityFrame& q )
{
	const auto stem = q.Segment( 1 );
	const auto hook = q.Arc( 3 );
	return hook.IsPresent() && stem->SignedDistanceToPoint( hook->First() ) < Part( 512, hook->Width() )
		? RateSpurAfterHook( q ) : RateSpurAfterCup( q );
}

inline bool RateLengthOfSpur( CQualityFrame& q )
{
	const auto spur = q.Segment();
	const auto cup = q.Arc( 2 );
	const bool isFlat = IsInSector( spur->Angle(), 0, 45 );
	return spur->Length() < Part( 563, q.Width() )
		|| q.AtMost( spur->Length(), 819, 1228, isFlat ? SafeSegmentWidth( cup->Tangent() ) : cup->TotalLength() );
}

// ---- The element is an arc that leads into the cup ----

inline bool RateLeadInAtStartOfCup( CQualityFrame& q )
{
	const auto leadIn = q.Arc(), cup = q.Arc( 2 );
	return RateOneWayBend( q )
		&& q.Test( cup->HasPoint( leadIn->Last() ) )
		&& q.AtMost( cup->DistanceTo( leadIn->First() ), 870, 1024, cup->Rect().DiagonalLength(), 307 )
		&& q.Test( DistanceBetweenPoints( leadIn->Last(), cup->First() ) < Part( 409, cup->TotalLength() ) )
		&& q.Test( leadIn->IsBareStart( 0 ) );
}

} // namespace Native
