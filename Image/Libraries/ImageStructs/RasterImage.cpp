/*
 * Turns rows of runs into a bitmap of 32-bit words and back, the lowest bit of a word being its
 * leftmost pixel. Going in, each run is set as a span of bits, moved right by LeftMargin. Coming
 * back, the columns where the colour changes are the starts and ends of the runs, so one pass
 * counts them to find the capacity and a second writes them.
 */
#include <ImageStructs/RasterImage.h>
#include <algorithm>
#include <bit>

namespace {

constexpr int wordBits = 32;

// Sets the bits from one up to another.
void SetBits( uint32_t* row, int from, int to ) noexcept
{
	uint32_t* const first = row + from / wordBits;
	uint32_t* const last = row + to / wordBits;
	const uint32_t fromMask = ~0u << from % wordBits;
	// If to is a multiple of 32, this mask is 0, but the word at last is still read and written,
	// so it must exist.
	const uint32_t toMask = ~( ~0u << to % wordBits );
	if( first == last ) {
		*first |= fromMask & toMask;
		return;
	}
	*first |= fromMask;
	std::fill( first + 1, last, ~0u );
	*last |= toMask;
}

// Calls change( x ) for each pixel of a row that differs from the one on its left.
template<class TChange>
void ForEachChange( const uint32_t* row, int width, TChange change )
{
	uint32_t lastPixel = 0;
	const int end = width + CRasterImage::LeftMargin;
	for( int start = 0; start < end; start += wordBits, row++ ) {
		// Margin bits are cleared, so a black column 0 counts as a change and x is never negative.
		const uint32_t pixels = start == 0 ? *row & ~0u << CRasterImage::LeftMargin : *row;
		uint32_t changes = pixels ^ ( pixels << 1 | lastPixel );
		lastPixel = pixels >> ( wordBits - 1 );
		if( end - start < wordBits ) {
			// Changes from the width on are dropped, so a run touching the right edge reports no
			// end.
			changes &= ~( ~0u << ( end - start ) );
		}
		for( ; changes != 0; changes &= changes - 1 ) {
			change( start + std::countr_zero( changes ) - CRasterImage::LeftMargin );
		}
	}
}

} // namespace

CRasterImage::CRasterImage( int width, int height, int rleWordCount ) :
	width( width ), height( height ), rleWordCount( rleWordCount ),
	wordsPerRow( ( width + wordBits - 1 ) / wordBits + 1 )
{
	VObj::Verify( IsRLESize( width, height ) );
	words.resize( ( size_t( height ) + 2 ) * wordsPerRow );
}

CRasterImage::CRasterImage( const CRLEImage& image ) : CRasterImage( image->Width(), image->Height() )
{
	const CRLERun* run = image->Rows();
	for( int y = 0; y < height; y++, run++ ) {
		uint32_t* const row = Row( y );
		for( ; !run->IsRowEnd(); run++ ) {
			SetBits( row, run->start + LeftMargin, run->end + LeftMargin );
		}
	}
	rleWordCount = static_cast<int>( run - image->Rows() );
}

CRLEImage RasterToRLEImage( const CRasterImage& raster )
{
	// The capacity grows as if the rows came one by one, and starts with what the raster was made from.
	const int64_t mostWordsInRow = ( raster.Width() + 3 ) / 2;
	const int64_t mostWords = mostWordsInRow * raster.Height();
	int64_t capacity = raster.RLEWordCount() + mostWordsInRow;
	int64_t wordsUsed = 0;
	for( int y = 0; y < raster.Height(); y++ ) {
		if( capacity - wordsUsed < mostWordsInRow ) {
			capacity = std::max( capacity * 3 / 2, capacity + mostWordsInRow );
			capacity = capacity * 3 / 2 > mostWords ? mostWords : capacity;
		}
		int changes = 0;
		ForEachChange( raster.Row( y ), raster.Width(), [&changes]( int ) { changes++; } );
		// An odd count means a run open at the right edge: 3 changes give 2 runs and the row end.
		wordsUsed += ( changes + 1 ) / 2 + 1;
	}
	const VObj::CPtr<CRLEImageData> image = CRLEImageData::Allocate( capacity );
	image->SetSize( raster.Width(), raster.Height() );

	int16_t* output = &image->Rows()->start;
	for( int y = 0; y < raster.Height(); y++ ) {
		bool isBlack = false;
		ForEachChange( raster.Row( y ), raster.Width(), [&]( int x ) {
			*output++ = static_cast<int16_t>( x );
			isBlack = !isBlack;
		} );
		if( isBlack ) {
			*output++ = static_cast<int16_t>( raster.Width() );
		}
		*output++ = RLERowEnd.start;
		*output++ = RLERowEnd.end;
	}
	return image;
}
