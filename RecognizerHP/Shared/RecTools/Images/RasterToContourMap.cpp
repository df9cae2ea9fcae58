#include <Images/RasterToContourMap.h>

using VObj::Verify;

// Calls visit( code, point index ) for each step of a contour.
template<class TVisitor>
static void ForEachStep( const CContour& contour, TVisitor visit )
{
	const std::span<const uint8_t> codes = contour.Codes();
	int point = 0;
	visit( codes[0], point );
	for( size_t i = 1; i < codes.size(); i++ ) {
		if( !IsTurnAroundPixel( codes[i - 1], codes[i] ) && ++point == contour.PointCount() ) {
			point = 0;
		}
		visit( codes[i], point );
	}
}

CRasterToContourMap::CRasterToContourMap( const CContourImage& image ) :
	left( image.Rect().left ),
	columns( image.Rect().Width() + 1 )
{
	for( const CContour& contour : CAllContours( image ) ) {
		Verify( contour.PointCount() > 0 );
		ForEachStep( contour, [&]( uint8_t, int point ) { columns.at( contour.Points()[point].x - left )++; } );
	}
	int count = 0;
	for( int& column : columns ) {
		count += column;
		column = count;
	}
	entries.resize( count );
	// Each column is filled from its end, and so its end moves to its beginning.
	for( CContour& contour : CAllContours( image ) ) {
		ForEachStep( contour, [&]( uint8_t code, int point ) {
			const CImagePoint pixel = contour.Points()[point];
			// The pixel lies on the right-hand side of the step.
			const uint8_t side = ( code + 3 ) & 3;
			entries[--columns[pixel.x - left]] = { { &contour, point }, pixel.y, side };
		} );
	}
}

CContourPixel CRasterToContourMap::Find( CImagePoint pixel, int side ) const
{
	Verify( side >= 0 && side < 4 );
	const int column = pixel.x - left;
	if( column < 0 || column + 1 >= static_cast<int>( columns.size() ) ) {
		return {};
	}
	for( int i = columns[column]; i < columns[column + 1]; i++ ) {
		if( entries[i].y == pixel.y && entries[i].side == side ) {
			return entries[i].pixel;
		}
	}
	return {};
}
