/*
 * Judges how well a segment of the skeleton suits as the start of a stroke, and puts such starts
 * in order. GetQuality begins with the quality of the fitting parameters, lowers it for a short
 * chain, a wrong direction and a wrong place, and keeps the result in the object. QualityGreater
 * calls it for both starts, whereas Compare looks at neither the quality nor the fitting
 * parameters.
 */
#include <Calligraph/LocalizerParams.h>
#include <Calligraph/LocalizationConstraint.h>
#include <cmath>

using VObj::Verify;

// Full quality along the direction, none across it or against it.
CQuality CLocalizerParams::DirectionQuality( TDirection direction ) const
{
	if( direction == INVALID_ANGLE_VALUE ) {
		return BEST_QUALITY;
	}
	const TDirection course = TableAngle( Chain().Point( segment ), Chain().Point( segment + 1 ) );
	// A segment that is 30 degrees off gives ( 30 * 1024 + 45 ) / 90 = 341 and a quality of 683 /
	// 1024, about 0.67.
	const int deviation = abs( VecTools::NormalizeAngle( course - direction ) );
	return CQuality( deviation > 90 ? 0.0 : ( 1024 - ( deviation * 1024 + 45 ) / 90 ) / 1024.0 );
}

// Half of it at the corner that lies farthest back, all of it a diagonal farther in the direction.
static CQuality PlaceQuality( const CChain& chain, int segment, const CImageRect& rect, TDirection place )
{
	const int diagonal = TableVectorLength( rect.right - rect.left, rect.bottom - rect.top );
	if( diagonal == 0 ) {
		return BEST_QUALITY;
	}
	place = VecTools::NormalizeAngle( place );
	const CImagePoint corner( abs( place ) <= 90 ? rect.left : rect.right, place >= 0 ? rect.top : rect.bottom );
	const int way = std::max( ProjectionOnDirection( corner, chain.Point( segment ), place ),
		ProjectionOnDirection( corner, chain.Point( segment + 1 ), place ) );
	// With a diagonal of 40, a way of 10 gives part = -128 and a quality of 640 / 1024 = 0.625.
	const double part = -1024.0 * std::min( way, diagonal ) / ( 2 * diagonal );
	return CQuality( ( 512.0 - std::nearbyint( part ) ) / 1024.0 );
}

CQuality CLocalizerParams::GetQuality() const
{
	if( quality != CQuality() || fitting == nullptr ) {
		return quality;
	}
	quality = fitting->Quality() == CQuality() ? BEST_QUALITY : fitting->Quality();
	if( fitting->ShortChainPenalty() != CQuality() && Chain().Count() < 3 ) {
		quality = quality & fitting->ShortChainPenalty();
	}
	quality = quality & DirectionQuality( fitting->SegmentDirection() );
	if( fitting->Place() != INVALID_ANGLE_VALUE ) {
		Verify( fitting->Owner() != nullptr );
		quality = quality & PlaceQuality( Chain(), segment, fitting->Owner()->Rect, fitting->Place() );
	}
	return quality;
}

int CLocalizerParams::Compare( const CLocalizerParams& a, const CLocalizerParams& b )
{
	// The point indices below can be compared only within one image.
	Verify( &a.Chain().Owner() == &b.Chain().Owner() );
	if( a.mode != b.mode ) {
		return a.mode - b.mode;
	}
	const int distance = a.chain->FirstPointIndex() + a.segment - b.chain->FirstPointIndex() - b.segment;
	return distance != 0 ? distance : a.isBackward - b.isBackward;
}

int CLocalizerParams::QualityGreater( const CLocalizerParams& a, const CLocalizerParams& b )
{
	const CQuality first = a.GetQuality();
	const CQuality second = b.GetQuality();
	// Negative when the first one is better, so that it is sorted to the front.
	return ( second > first ) - ( first > second );
}
