// What the patterns of letters with two dots above them have in common. A dot is detached when it has a contour of its
// own; otherwise it is a part of the letter's skeleton. Unless it is named, the dot is the element that is rated.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// Dots are sought in the upper part of the raster frame.
inline CImageRect RegionOfDots( const CNativeFrame& f )
{
	return newRect( SafeRectLeftTop( f.Frame() ), GetMiddlePoint( f.Frame().RightSide(), 716 ) );
}

inline CImagePoint CentreOf( CCalligraphImageObject* object )
{
	return SafeRectCenter( object->Rect() );
}

inline bool IsLargerThanPixel( CCalligraphPoint* dot )
{
	return SafeRectWidth( dot->RasterRect() ) > Px( 1 ) || SafeRectHeight( dot->RasterRect() ) > Px( 1 );
}

// A detached dot lies above the top stroke of the letter, and so far inward from that stroke's side.
inline bool RateDetachedDot( CQualityFrame& q, CCalligraphImageObject* stroke, TDistance inward, CImageRect letter )
{
	const auto dot = q.Point();
	return q.Test( IsLargerThanPixel( dot ) )
		&& q.InRange( LowerBy( stroke->SafeRect().top, dot->SafeRect().bottom ), -307, 102, 1536, 2048,
			SafeRectHeight( letter ) )
		&& q.InRange( inward, -1024, -819, 1228, 1536, SafeRectWidth( letter ) );
}

// A dot whose centre lies at this distance from a stroke stands out of it.
inline bool StandsOut( const CQualityFrame& q, TDistance distance )
{
	return distance > Part( 256, q.Point()->Rect().DiagonalLength() );
}

// A dot at the head of a stroke lies on the given side of it or above it, and clear of the stroke's middle.
inline bool RateDotAtHead( CQualityFrame& q, CCalligraphSegment* stroke, bool onLeft )
{
	const auto dot = q.Point();
	const TDistance aside = stroke->SignedDistanceToPoint( CentreOf( dot ) );
	return q.Test( StandsOut( q, onLeft ? aside : -aside ) || stroke->First().y > CentreOf( dot ).y )
		&& q.AtLeast( LowerBy( stroke->GetMiddlePoint( Ratio( 512 ) ), dot->SafeRect().bottom ), 102, 409,
			stroke->Height() );
}

inline bool RateLeftDotAtHead( CQualityFrame& q, CCalligraphSegment* stroke, TDistance letterWidth )
{
	return q.AtMost( RighterBy( CentreOf( q.Point() ), stroke->First() ), 0, 337, letterWidth )
		&& RateDotAtHead( q, stroke, true );
}

// A right dot without a left one may lie further left.
inline bool RateRightDotAtHead( CQualityFrame& q, CCalligraphSegment* stroke, TDistance letterWidth, bool hasLeftDot )
{
	const TDistance toLeft = RighterBy( stroke->First(), CentreOf( q.Point() ) );
	return ( hasLeftDot ? q.AtMost( toLeft, 0, 337, letterWidth ) : q.AtMost( toLeft, 337, 512, letterWidth, 307 ) )
		&& RateDotAtHead( q, stroke, false );
}

// A dot is small against the raster frame. One that stands for both may be larger.
inline bool RateSizeOfDot( CMemberships& m, const CNativeFrame& f, CImageRect dot, bool standsForBoth )
{
	return m.AtMost( dot.DiagonalLength(), 307, standsForBoth ? 768 : 512, f.Frame().DiagonalLength(), 307 );
}

// One of the dots may be missing, at this quality; then the other one had better be detached.
inline bool RatePresenceOfDots( CQualityFrame& q, const CPointRef& left, const CPointRef& right, int single )
{
	if( left.IsPresent() == right.IsPresent() ) {
		return q.Test( left.IsPresent() );
	}
	return q.Constant( single ) && q.Test( ( left.IsPresent() ? left : right )->HasContour(), 512 );
}

// The size of the left dot, once the right one is known. Alone and detached, it may be a dash of any length.
inline bool RateSizeOfLeftDot( CQualityFrame& q, const CPointRef& left, const CPointRef& right )
{
	if( right.IsPresent() || !left->HasContour() ) {
		return RateSizeOfDot( q, q, left->Rect(), false );
	}
	CAny any;
	return q.Take( any, RateSizeOfDot( any, q, left->Rect(), true )
		|| any.Test( SafeRectHeight( left->RasterRect() ) < 2 * q.LineThickness() ) );
}

// The outline above the letter's top shows the base line only when no dot hangs on it.
inline void PlaceBaseLineUnderDots( const CElementFrame& f, CImagePoint top, const CPointRef& left,
	const CPointRef& right )
{
	const auto isAttached = []( const CPointRef& dot ) { return dot.IsPresent() && !dot->HasContour(); };
	f.PlaceUpperBaseLine( top, !isAttached( left ) && !isAttached( right ) );
}

// Of a letter of two arcs (1, 2), without its marks.
inline CImageRect RectOfTwoArcs( const CQualityFrame& q )
{
	return RectUnion( q.Arc( 1 )->Rect(), q.Arc( 2 )->Rect() );
}

inline TDistance SizeOfDot( const CPointRef& dot )
{
	return ( dot->HasContour() ? dot->RasterRect() : dot->Rect() ).DiagonalLength();
}

} // namespace Native
