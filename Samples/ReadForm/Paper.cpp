#include "Paper.h"
#include <algorithm>
#include <array>
#include <span>

namespace {

// The first level with more than so many pixels up to it.
int FindLevel( std::span<const size_t> counts, size_t pixels )
{
	int level = 0;
	for( size_t count = counts[0]; count <= pixels && level + 1 < std::ssize( counts ); count += counts[level] ) {
		level++;
	}
	return level;
}

// How dark the paper is: what most pixels of each field in a grid are, and a mixture between the middles of the fields.
class CPaper {
public:
	explicit CPaper( const CInkImage& );

	// Of each pixel of a row.
	void FindLevels( int y, std::vector<uint8_t>& ) const;

private:
	static constexpr int fieldSize = 96;			// so that it is mostly paper, whatever is written there
	static constexpr int whole = 256;
	struct CPlace {
		int Field;
		int ShareOfNext;							// out of the whole
	};
	const std::vector<CPlace> columns;
	const std::vector<CPlace> rows;
	std::vector<std::vector<int>> fields;			// with one more in each row and one more row, which have no share

	static int CountFields( int size ) { return std::max( ( size + fieldSize / 2 ) / fieldSize, 1 ); }
	static std::vector<CPlace> MakePlaces( int size );
	static int Mix( int level, int next, int shareOfNext )
		{ return ( level * ( whole - shareOfNext ) + next * shareOfNext ) / whole; }
};

std::vector<CPaper::CPlace> CPaper::MakePlaces( int size )
{
	const int count = CountFields( size );
	std::vector<CPlace> places;
	for( int i = 0; i < size; i++ ) {
		const auto middle = static_cast<int>( ( 2 * int64_t( i ) + 1 ) * count * whole / ( 2 * size ) );
		const int place = std::clamp( middle - whole / 2, 0, ( count - 1 ) * whole );
		places.push_back( { place / whole, place % whole } );
	}
	return places;
}

CPaper::CPaper( const CInkImage& image ) : columns( MakePlaces( image.Width() ) ), rows( MakePlaces( image.Height() ) )
{
	const int columnCount = CountFields( image.Width() );
	const int rowCount = CountFields( image.Height() );
	fields.resize( rowCount + 1, std::vector<int>( columnCount + 1 ) );
	for( int i = 0; i < rowCount * columnCount; i++ ) {
		const int row = i / columnCount;
		const int column = i % columnCount;
		std::array<size_t, 256> counts{};
		size_t pixelCount = 0;
		for( int y = image.Height() * row / rowCount; y < image.Height() * ( row + 1 ) / rowCount; y++ ) {
			for( int x = image.Width() * column / columnCount; x < image.Width() * ( column + 1 ) / columnCount; x++ ) {
				counts[image.Darkness( x, y )]++;
				pixelCount++;
			}
		}
		fields[row][column] = FindLevel( counts, pixelCount / 2 );
	}
}

void CPaper::FindLevels( int y, std::vector<uint8_t>& levels ) const
{
	const auto [row, shareOfNext] = rows[y];
	std::vector<int> mixed;
	for( size_t i = 0; i < fields[row].size(); i++ ) {
		mixed.push_back( Mix( fields[row][i], fields[row + 1][i], shareOfNext ) );
	}
	std::ranges::transform( columns, levels.begin(), [&mixed]( const CPlace& place )
		{ return static_cast<uint8_t>( Mix( mixed[place.Field], mixed[place.Field + 1], place.ShareOfNext ) ); } );
}

// What remains is stretched, so that the darkest ink is black.
void SubtractPaper( CInkImage& image )
{
	constexpr int leastContrast = 96;				// of ink and paper, so that the grain of empty paper doesn't become ink
	constexpr size_t largestSpeck = 100;
	const CPaper paper( image );
	std::vector<uint8_t> levels( image.Width() );
	std::array<size_t, 511> counts{};				// of the differences from -255 on
	for( int y = 0; y < image.Height(); y++ ) {
		paper.FindLevels( y, levels );
		const uint8_t* const row = image.Row( y );
		for( int x = 0; x < image.Width(); x++ ) {
			counts[255 + row[x] - levels[x]]++;
		}
	}
	const size_t few = std::min( size_t( image.Width() ) * image.Height() / 1000, largestSpeck );
	const int lightest = FindLevel( counts, few ) - 255;
	std::ranges::reverse( counts );
	const int darkest = 255 - FindLevel( counts, few );
	const int contrast = -lightest > darkest ? std::min( lightest, -leastContrast ) : std::max( darkest, leastContrast );
	for( int y = 0; y < image.Height(); y++ ) {
		paper.FindLevels( y, levels );
		uint8_t* const row = image.Row( y );
		for( int x = 0; x < image.Width(); x++ ) {
			row[x] = static_cast<uint8_t>( std::clamp( ( row[x] - levels[x] ) * 255 / contrast, 0, 255 ) );
		}
	}
}

} // namespace

void Normalize( CInkImage& image )
{
	if( image.HasGrays() ) {
		SubtractPaper( image );
		return;
	}
	const std::span pixels( image.Row( 0 ), size_t( image.Width() ) * image.Height() );
	if( 2 * std::ranges::count( pixels, 255 ) > std::ssize( pixels ) ) {
		std::ranges::transform( pixels, pixels.begin(), []( uint8_t pixel ) { return uint8_t( 255 - pixel ); } );
	}
}
