// Whole-number rectangles of pages and lines. The right and the bottom edge don't belong to them.
#pragma once
#include <algorithm>

namespace VObj {

struct CPoint {
	int x = 0;
	int y = 0;

	friend constexpr bool operator==( const CPoint&, const CPoint& ) = default;
};

struct CRect {
	int left = 0;
	int top = 0;
	int right = 0;
	int bottom = 0;

	constexpr int Width() const noexcept { return right - left; }
	constexpr int Height() const noexcept { return bottom - top; }
	constexpr bool IsEmpty() const noexcept { return left >= right || top >= bottom; }
	constexpr bool Contains( CPoint p ) const noexcept { return left <= p.x && p.x < right && top <= p.y && p.y < bottom; }
	constexpr bool Contains( const CRect& r ) const noexcept
		{ return left <= r.left && r.right <= right && top <= r.top && r.bottom <= bottom; }

	constexpr void Offset( int dx, int dy ) noexcept { left += dx; right += dx; top += dy; bottom += dy; }
	// The smallest rectangle around both; an empty one adds nothing.
	constexpr CRect Union( const CRect& r ) const noexcept
	{
		if( IsEmpty() ) {
			return r;
		}
		if( r.IsEmpty() ) {
			return *this;
		}
		return { std::min( left, r.left ), std::min( top, r.top ), std::max( right, r.right ), std::max( bottom, r.bottom ) };
	}
	// What lies in both; possibly empty, with its edges crossed.
	constexpr CRect Intersection( const CRect& r ) const noexcept
		{ return { std::max( left, r.left ), std::max( top, r.top ), std::min( right, r.right ), std::min( bottom, r.bottom ) }; }
	constexpr bool Intersects( const CRect& r ) const noexcept { return !Intersection( r ).IsEmpty(); }

	friend constexpr bool operator==( const CRect&, const CRect& ) = default;
};

} // namespace VObj
