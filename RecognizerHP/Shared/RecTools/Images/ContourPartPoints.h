// The points of a part of a contour by their number in the part, past the contour's last point if need be.
#pragma once
#include <Images/ContourParts.h>

class CContourPartPoints {
public:
	explicit CContourPartPoints( const CSingleContourPart& part ) :
		points( part.Contour()->Points() ), begin( part.Begin() ), count( part.End() - begin + 1 )
	{
		const int contourSize = static_cast<int>( points.size() );
		VObj::Verify( 0 <= begin && begin < contourSize && 0 <= part.End() && part.End() < contourSize );
		if( count <= 0 ) {
			count += contourSize;
		}
	}

	int Size() const { return count; }
	CImagePoint operator[]( int i ) const { return points[ContourIndex( i )]; }
	CImagePoint First() const { return points[begin]; }
	CImagePoint Last() const { return ( *this )[count - 1]; }
	int ContourIndex( int i ) const
	{
		const size_t index = begin + i;
		return static_cast<int>( index < points.size() ? index : index - points.size() );
	}

private:
	const std::span<const CImagePoint> points;
	const int begin;
	int count;
};
