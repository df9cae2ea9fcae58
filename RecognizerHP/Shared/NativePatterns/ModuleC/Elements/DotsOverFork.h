// What the patterns share that have two dots over a fork: a letter whose left and right arm rise from one stem. The left
// dot is sub-element 4, and the element is the right one.
#pragma once
#include "Diacritics.h"

namespace Native {

// A dot that hangs on both arms is a flat stroke between them.
inline bool RateDotBetweenArms( CQualityFrame& q, const auto& leftArm, const auto& rightArm )
{
	const auto dot = q.Point();
	return dot->HasContour() || !dot->HasCommonPointsWith( leftArm ) || !dot->HasCommonPointsWith( rightArm )
		|| q.Test( dot->Width() > Part( 2560, dot->Height() ) );
}

// The right dot is small, and on a level with the left one: up to maxStep/1024 of a line's thickness off it.
inline bool RateRightDotBesideLeft( CQualityFrame& q, const auto& thickness, int maxStep, int stepQuality )
{
	const auto dot = q.Point(), left = q.Point( 4 );
	if( !left.IsPresent() ) {
		return RateSizeOfDot( q, q, dot->HasContour() ? dot->RasterRect() : dot->Rect(), dot->HasContour() );
	}
	return RateDotRightOf( q, left )
		&& q.AtMost( LowerBy( dot->Rect().top, left->Rect().bottom ), 1536, maxStep, thickness(), stepQuality )
		&& q.AtMost( LowerBy( left->Rect().top, dot->Rect().bottom ), 1536, maxStep, thickness(), stepQuality )
		&& RateSizeOfDot( q, q, dot->Rect(), false );
}

inline bool RateLikenessOfDots( CQualityFrame& q )
{
	return !q.Point( 4 ).IsPresent()
		|| q.InRange( SizeOfDot( q.Point() ), 204, 409, 2560, 5120, SizeOfDot( q.Point( 4 ) ) );
}

// The right dot may be absent. A single dot should be detached and wide against the arc of the letter; dots that are
// tiny, or that are only the upright ends of the arms, cost.
inline void RateDotsOverFork( CQualityFrame& q, const CArcRef& arc, const auto& leftArm, const auto& rightArm,
	const auto& thickness )
{
	const auto left = q.Point( 4 ), right = q.Point();
	const bool hasLeft = left.IsPresent(), hasRight = right.IsPresent();
	const auto standsForBoth = [&]( const CPointRef& dot ) {
		return dot->Width() >= Part( 512, arc->Width() ) && dot->HasContour();
	};
	const auto isTiny = [&]( const CPointRef& dot ) {
		return IsAttachedDot( dot ) && dot->Rect().DiagonalLength() < thickness();
	};
	const auto rateSizeOfLeft = [&] {
		if( hasRight ) {
			return RateSizeOfDot( q, q, left->Rect(), false );
		}
		return left->HasContour() ? RateSizeOfLoneDot( q, left, thickness )
			: q.AtMost( left->Rect().DiagonalLength(), 307, 614, q.Frame().DiagonalLength(), 307 );
	};
	q.Test( hasLeft || hasRight )
		&& ( hasLeft || q.Test( standsForBoth( right ), 768 ) )
		&& ( hasRight || q.Test( standsForBoth( left ), 768 ) )
		&& q.Test( !isTiny( left ), 512 )
		&& q.Test( !isTiny( right ), 512 )
		&& ( !hasLeft || rateSizeOfLeft() )
		&& ( !hasLeft || !hasRight
			|| q.Test( !left->HasCommonPointsWith( arc ) || !right->HasCommonPointsWith( arc ), 512 ) )
		&& ( !hasRight || right->ContainsPoint( rightArm->SourcePointIndex() ) )
		&& ( !hasLeft || left->ContainsPoint( leftArm->SourcePointIndex() ) )
		&& ( !hasLeft || q.Test( left->Height() <= 3 * left->Width(), 512 ) )
		&& ( !hasRight || q.Test( right->Height() <= 3 * right->Width(), 512 ) );
}

} // namespace Native
