#include <HostObjects/PageImage.h>
#include <ImageServices/Images.h>
#include <VellObjects/HostMistake.h>

using namespace VObj;

namespace {

constexpr int blackFrom = 128;

void AppendPixels( CArray<uint8_t>& bytes, const CArray<uint8_t>& row, int pixelFormat )
{
	switch( pixelFormat ) {
		case Image::PT_Binary:
			for( const uint32_t run : Image::MakeRuns( row.data(), static_cast<int>( row.size() ), blackFrom ) ) {
				const uint8_t* const word = reinterpret_cast<const uint8_t*>( &run );
				bytes.insert( bytes.end(), word, word + sizeof( run ) );
			}
			return;
		case Image::PT_Gray:
			bytes.insert( bytes.end(), row.begin(), row.end() );
			return;
		case Image::PT_Color:
			for( const uint8_t darkness : row ) {
				bytes.insert( bytes.end(), 3, static_cast<uint8_t>( UINT8_MAX - darkness ) );
			}
			return;
		default:
			GenerateInternalError();
	}
}

} // namespace

CPageImage::CPageImage( int width, int height, int resolution ) :
	CPageImage( width, height, resolution, CArray<uint8_t>( static_cast<size_t>( std::max( width, 0 ) ) * std::max( height, 0 ) ) )
{
}

CPageImage::CPageImage( int width, int height, int resolution, CArray<uint8_t> pixels ) :
	resolution( resolution ), width( width ), height( height ), pixels( std::move( pixels ) )
{
	if( width <= 0 || height <= 0 ) {
		ThrowHostMistake( u"A page needs at least one pixel, and can't have " + Str( width ) + u" by " + Str( height ) );
	}
	if( this->pixels.size() != static_cast<size_t>( width ) * height ) {
		ThrowHostMistake( u"A page of " + Str( width ) + u" by " + Str( height ) + u" pixels can't have "
			+ Str( static_cast<int>( this->pixels.size() ) ) );
	}
}

size_t CPageImage::Index( int x, int y ) const
{
	if( x < 0 || x >= width || y < 0 || y >= height ) {
		ThrowHostMistake( u"The page has no pixel " + Str( x ) + u", " + Str( y ) );
	}
	return static_cast<size_t>( y ) * width + x;
}

void CPageImage::Fill( const CRect& rect, uint8_t darkness )
{
	const CRect inside = rect.Intersection( { 0, 0, width, height } );
	for( int y = inside.top; y < inside.bottom; y++ ) {
		for( int x = inside.left; x < inside.right; x++ ) {
			SetPixel( x, y, darkness );
		}
	}
}

CArray<uint8_t> CPageImage::ReadRow( const CArray<CRect>& region, int left, int rowWidth, int y ) const
{
	CArray<uint8_t> row( rowWidth );
	for( const CRect& rect : region ) {
		const CRect inside = rect.Intersection( { 0, 0, width, height } );
		if( inside.top <= y && y < inside.bottom && inside.left < inside.right ) {
			const auto from = pixels.begin() + Index( inside.left, y );
			std::copy_n( from, inside.Width(), row.begin() + ( inside.left - left ) );
		}
	}
	return row;
}

int CPageImage::Read( Image::IRegion* region, IRecognizerImageCallback& callback, int pixelFormat, int, int )
{
	Verify( region != nullptr && pieceSize > 0 );
	const CRect bounds = region->GetBounds();
	const CArray<CRect> rects = region->GetRects();
	CArray<uint8_t> bytes;
	int64_t delivered = 0;
	for( int y = bounds.top; y < bounds.bottom; y++ ) {
		AppendPixels( bytes, ReadRow( rects, bounds.left, bounds.Width(), y ), pixelFormat );
		const size_t smallestPiece = y + 1 == bounds.bottom ? 1 : pieceSize;
		size_t position = 0;
		while( bytes.size() - position >= smallestPiece ) {
			if( !GoesOn( delivered ) ) {
				return 0;
			}
			const int count = static_cast<int>( std::min<size_t>( pieceSize, bytes.size() - position ) );
			callback.AcceptRows( bytes.data() + position, count );
			position += count;
			delivered += count;
		}
		bytes.erase( bytes.begin(), bytes.begin() + position );
	}
	return 0;
}
