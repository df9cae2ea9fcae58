#include "PnmImage.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <fstream>
#include <memory>
#include <span>
#include <sys/mman.h>
#include <utility>

namespace {

// A number of the header or of the plain formats. A '#' begins a comment.
int ReadNumber( std::istream& file )
{
	while( ( file >> std::ws ).peek() == '#' ) {
		std::string comment;
		std::getline( file, comment );
	}
	int number = -1;
	file >> number;
	if( !file || number < 0 ) {
		throw std::runtime_error( "the image is damaged" );
	}
	return number;
}

// The pixels of a plain bitmap may stand without blanks.
void ReadPlainRow( std::istream& file, std::span<uint8_t> row, bool isBitmap )
{
	for( uint8_t& pixel : row ) {
		char digit = 0;
		const int value = isBitmap ? ( file >> digit, digit - '0' ) : ReadNumber( file );
		pixel = static_cast<uint8_t>( std::clamp( value, 0, 255 ) );
	}
}

// The first touch of fresh memory would otherwise take as long as all work on a large image.
void PreferHugePages( uint8_t* memory, size_t size )
{
	constexpr size_t pageSize = 4096;
	void* start = memory;
	if( std::align( pageSize, pageSize, start, size ) != nullptr ) {
		madvise( start, size, MADV_HUGEPAGE );
	}
}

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
	explicit CPaper( const CPnmImage& );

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

CPaper::CPaper( const CPnmImage& image ) : columns( MakePlaces( image.Width() ) ), rows( MakePlaces( image.Height() ) )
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

} // namespace

CPnmImage::CPnmImage( const std::string& fileName )
{
	std::ifstream file( fileName, std::ios::binary );
	if( !file ) {
		throw std::runtime_error( fileName + ": the file can't be opened" );
	}
	try {
		Read( file );
	} catch( const std::runtime_error& e ) {
		throw std::runtime_error( fileName + ": " + e.what() );
	}
}

void CPnmImage::Read( std::istream& file )
{
	char magic[2] = {};
	file.read( magic, sizeof( magic ) );
	const bool isBitmap = magic[1] == '1' || magic[1] == '4';
	const bool isPlain = magic[1] == '1' || magic[1] == '2';
	if( magic[0] != 'P' || ( !isBitmap && magic[1] != '2' && magic[1] != '5' ) ) {
		throw std::runtime_error( "this is no PBM or PGM image" );
	}
	constexpr int maxSize = 32000;
	width = ReadNumber( file );
	height = ReadNumber( file );
	const int white = isBitmap ? 1 : ReadNumber( file );
	if( width < 1 || height < 1 || width > maxSize || height > maxSize || white < 1 || white > 255 ) {
		throw std::runtime_error( "the image has a size or a range of grays that can't be read" );
	}
	file.get();

	std::array<uint8_t, 256> darkness{};
	for( int value = 0; value < 256; value++ ) {
		const int valid = std::min( value, white );
		darkness[value] = static_cast<uint8_t>( ( isBitmap ? valid : white - valid ) * 255 / white );
	}
	// The pixels get room only as they come: a header may promise more than there is.
	constexpr size_t usualSize = 1 << 26;
	pixels.reserve( std::min( size_t( width ) * height, usualSize ) );
	PreferHugePages( pixels.data(), pixels.capacity() );
	std::vector<uint8_t> packed( ( width + 7 ) / 8 );
	for( int y = 0; y < height; y++ ) {
		pixels.resize( pixels.size() + width );
		uint8_t* const row = pixels.data() + pixels.size() - width;
		if( isPlain ) {
			ReadPlainRow( file, { row, size_t( width ) }, isBitmap );
		} else if( isBitmap ) {
			file.read( reinterpret_cast<char*>( packed.data() ), std::ssize( packed ) );
			for( int x = 0; x < width; x++ ) {
				row[x] = packed[x / 8] >> ( 7 - x % 8 ) & 1;
			}
		} else {
			file.read( reinterpret_cast<char*>( row ), width );
		}
		if( !file ) {
			throw std::runtime_error( "the image ends too early" );
		}
		std::transform( row, row + width, row, [&darkness]( uint8_t value ) { return darkness[value]; } );
	}
}

VObj::CRect CPnmImage::FindInk( const VObj::CRect& area, int leastDarkness ) const
{
	VObj::CRect ink;
	for( int y = area.top; y < area.bottom; y++ ) {
		const uint8_t* const row = Row( y );
		if( FindDarkest( { area.left, y, area.right, y + 1 } ) < leastDarkness ) {
			continue;
		}
		int left = area.left;
		while( row[left] < leastDarkness ) {
			left++;
		}
		int right = area.right;
		while( row[right - 1] < leastDarkness ) {
			right--;
		}
		ink = ink.Union( { left, y, right, y + 1 } );
	}
	return ink;
}

std::vector<bool> CPnmImage::FindInkColumns( const VObj::CRect& area ) const
{
	std::vector<uint8_t> darkest( area.Width() );
	for( int y = area.top; y < area.bottom; y++ ) {
		std::ranges::transform( darkest, std::span( Row( y ) + area.left, darkest.size() ), darkest.begin(),
			[]( uint8_t a, uint8_t b ) { return std::max( a, b ); } );
	}
	std::vector<bool> result( darkest.size() );
	std::transform( darkest.begin(), darkest.end(), result.begin(), []( uint8_t pixel ) { return pixel >= InkDarkness; } );
	return result;
}

uint8_t CPnmImage::FindDarkest( const VObj::CRect& area ) const
{
	uint8_t darkest = 0;
	for( int y = area.top; y < area.bottom; y++ ) {
		for( const uint8_t pixel : std::span( Row( y ) + area.left, area.Width() ) ) {
			darkest = std::max( darkest, pixel );
		}
	}
	return darkest;
}

bool CPnmImage::HasGrays() const
{
	for( int y = 0; y < height; y++ ) {
		uint8_t grays = 0;
		for( const uint8_t pixel : std::span( Row( y ), width ) ) {
			grays |= static_cast<uint8_t>( pixel + 1 ) > 1 ? 1 : 0;
		}
		if( grays != 0 ) {
			return true;
		}
	}
	return false;
}

int CPnmImage::StrokeWidth() const
{
	std::vector<int> lengths;
	const int step = height / 2000 + 1;				// some rows of a long page tell enough
	for( int y = 0; y < height; y += step ) {
		const uint8_t* const row = Row( y );
		if( FindDarkest( { 0, y, width, y + 1 } ) < InkDarkness ) {
			continue;
		}
		int length = 0;
		for( int x = 0; x < width; x++ ) {
			if( row[x] >= InkDarkness ) {
				length++;
			} else if( length > 0 ) {
				lengths.push_back( std::exchange( length, 0 ) );
			}
		}
	}
	const auto middle = lengths.begin() + lengths.size() / 2;
	std::ranges::nth_element( lengths, middle );
	return lengths.empty() ? 0 : *middle;
}

void CPnmImage::Normalize()
{
	if( HasGrays() ) {
		SubtractPaper();
	} else if( 2 * std::ranges::count( pixels, 255 ) > std::ssize( pixels ) ) {
		std::ranges::transform( pixels, pixels.begin(), []( uint8_t pixel ) { return uint8_t( 255 - pixel ); } );
	}
}

// What remains is stretched, so that the darkest ink is black.
void CPnmImage::SubtractPaper()
{
	constexpr size_t largestSpeck = 100;
	const CPaper paper( *this );
	std::vector<uint8_t> levels( width );
	std::array<size_t, 511> counts{};				// of the differences from -255 on
	for( int y = 0; y < height; y++ ) {
		paper.FindLevels( y, levels );
		const uint8_t* const row = Row( y );
		for( int x = 0; x < width; x++ ) {
			counts[255 + row[x] - levels[x]]++;
		}
	}
	const size_t few = std::min( pixels.size() / 1000, largestSpeck );
	const int lightest = FindLevel( counts, few ) - 255;
	std::ranges::reverse( counts );
	const int darkest = 255 - FindLevel( counts, few );
	const int contrast = -lightest > darkest ? std::min( lightest, -leastContrast ) : std::max( darkest, leastContrast );
	for( int y = 0; y < height; y++ ) {
		paper.FindLevels( y, levels );
		uint8_t* const row = &pixels[size_t( y ) * width];
		for( int x = 0; x < width; x++ ) {
			row[x] = static_cast<uint8_t>( std::clamp( ( row[x] - levels[x] ) * 255 / contrast, 0, 255 ) );
		}
	}
}

void CPnmImage::Fill( const VObj::CRect& area, uint8_t darkness )
{
	for( int y = area.top; y < area.bottom; y++ ) {
		std::fill_n( &pixels[size_t( y ) * width + area.left], area.Width(), darkness );
	}
}

void CPnmImage::Paste( const CPnmImage& other, int left, int top )
{
	for( int y = 0; y < other.height; y++ ) {
		std::copy_n( other.Row( y ), other.width, &pixels[size_t( top + y ) * width + left] );
	}
}

void CPnmImage::Smooth()
{
	// Of the columns of three rows, the middle one of which is to be smoothed.
	std::vector<uint16_t> sums( width );
	std::vector<uint8_t> above( Row( 0 ), Row( 0 ) + width );
	for( int y = 1; y + 1 < height; y++ ) {
		if( FindDarkest( { 0, y - 1, width, y + 2 } ) == 0 ) {
			std::ranges::fill( above, uint8_t() );
			continue;
		}
		uint8_t* const row = &pixels[size_t( y ) * width];
		const uint8_t* const below = row + width;
		for( int x = 0; x < width; x++ ) {
			sums[x] = static_cast<uint16_t>( above[x] + row[x] + below[x] );
		}
		std::copy_n( row, width, above.begin() );
		for( int x = 1; x + 1 < width; x++ ) {
			row[x] = static_cast<uint8_t>( static_cast<uint16_t>( sums[x - 1] + sums[x] + sums[x + 1] ) / 9 );
		}
	}
}

void CPnmImage::DarkenStrokes( const VObj::CRect& area )
{
	static const std::array<uint8_t, 256> darker = [] {
		constexpr double exponent = 0.8;
		std::array<uint8_t, 256> result{};
		for( size_t i = 0; i < result.size(); i++ ) {
			result[i] = static_cast<uint8_t>( std::lround( UINT8_MAX * std::pow( i / double( UINT8_MAX ), exponent ) ) );
		}
		return result;
	}();
	for( int y = area.top; y < area.bottom; y++ ) {
		uint8_t* const row = &pixels[size_t( y ) * width];
		std::transform( row + area.left, row + area.right, row + area.left, []( uint8_t pixel ) { return darker[pixel]; } );
	}
}

// Each gray pixel first gains by what it is darker than its four neighbours; to smooth steps, a black one loses a little. A cubic curve
// then leads through the pixels: it keeps the darkness of a stroke whose middle lies between two of them.
CPnmImage CPnmImage::Enlarge( int factor, TSteps steps ) const
{
	constexpr int margin = 2;
	const float gain = HasGrays() ? 0.25f : steps == SmoothSteps ? -0.1f : 0;
	const int paddedWidth = width + 2 * margin;
	std::vector<float> sharp( size_t( paddedWidth ) * ( height + 2 * margin ) );
	for( int y = 0; y < height; y++ ) {
		float* const output = &sharp[size_t( y + margin ) * paddedWidth + margin];
		for( int x = 0; x < width; x++ ) {
			const int sides = ( x > 0 ? Darkness( x - 1, y ) : 0 ) + ( x + 1 < width ? Darkness( x + 1, y ) : 0 );
			const int ends = ( y > 0 ? Darkness( x, y - 1 ) : 0 ) + ( y + 1 < height ? Darkness( x, y + 1 ) : 0 );
			const int darkness = Darkness( x, y );
			output[x] = float( darkness ) + gain * float( 4 * darkness - sides - ends );
		}
	}

	// For each place of a new pixel between the old ones, what the four next to it count.
	struct CWeights {
		int First;									// from the old pixel that the new one lies in
		std::array<float, 4> Shares;
	};
	std::vector<CWeights> weights;
	for( int i = 0; i < factor; i++ ) {
		const float place = ( float( i ) + 0.5f ) / float( factor ) - 0.5f;
		const int before = place < 0 ? -1 : 0;
		const float t = place - float( before );
		weights.push_back( { before - 1, { ( ( 2 - t ) * t - 1 ) * t / 2, ( ( 3 * t - 5 ) * t * t + 2 ) / 2,
			( ( 4 - 3 * t ) * t + 1 ) * t / 2, ( t - 1 ) * t * t / 2 } } );
	}
	CPnmImage result( width * factor, height * factor );
	std::vector<float> row( paddedWidth );
	for( int y = 0; y < result.height; y++ ) {
		const CWeights& vertical = weights[y % factor];
		const float* const source = &sharp[size_t( y / factor + margin + vertical.First ) * paddedWidth];
		for( int x = 0; x < paddedWidth; x++ ) {
			row[x] = 0;
			for( int i = 0; i < 4; i++ ) {
				row[x] += vertical.Shares[i] * source[size_t( i ) * paddedWidth + x];
			}
		}
		uint8_t* const output = &result.pixels[size_t( y ) * result.width];
		for( int x = 0; x < result.width; x++ ) {
			const CWeights& horizontal = weights[x % factor];
			const float* const pixels = &row[x / factor + margin + horizontal.First];
			float sum = 0;
			for( int i = 0; i < 4; i++ ) {
				sum += horizontal.Shares[i] * pixels[i];
			}
			output[x] = static_cast<uint8_t>( std::clamp( sum, 0.f, 255.f ) );
		}
	}
	return result;
}

// Each new pixel lies between the centres of four old ones.
CPnmImage CPnmImage::Scale( const VObj::CRect& area, double factor ) const
{
	const auto darkness = [&]( int x, int y ) {
		return 0 <= x && x < area.Width() && 0 <= y && y < area.Height() ? Darkness( area.left + x, area.top + y ) : 0;
	};
	const auto scaled = [factor]( int size ) { return static_cast<int>( std::ceil( size * factor ) ); };
	CPnmImage result( scaled( area.Width() ), scaled( area.Height() ) );
	uint8_t* output = result.pixels.data();
	for( int row = 0; row < result.height; row++ ) {
		const double y = ( row + 0.5 ) / factor - 0.5;
		const int top = static_cast<int>( y + 1 ) - 1;
		for( int column = 0; column < result.width; column++ ) {
			const double x = ( column + 0.5 ) / factor - 0.5;
			const int left = static_cast<int>( x + 1 ) - 1;
			const auto inRow = [&]( int old )
				{ return ( left + 1 - x ) * darkness( left, old ) + ( x - left ) * darkness( left + 1, old ); };
			*output++ = static_cast<uint8_t>( inRow( top ) + ( y - top ) * ( inRow( top + 1 ) - inRow( top ) ) + 0.5 );
		}
	}
	return result;
}
