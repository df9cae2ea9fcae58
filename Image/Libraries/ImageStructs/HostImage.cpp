#include <ImageStructs/HostImage.h>
#include <VellObjects/Array.h>
#include <VellObjects/HostMistake.h>

using VObj::Verify;

namespace {

CRLERun ToRun( uint32_t word )
{
	return { static_cast<int16_t>( word & 0xFFFF ), static_cast<int16_t>( word >> 16 ) };
}

void AppendRow( const uint32_t* row, int width, VObj::CArray<CRLERun>& words )
{
	Verify( row != nullptr );
	int end = -1;									// of the last run: the next one starts behind it
	for( const uint32_t* word = row; *word != Image::RLERowEnd; word++ ) {
		const CRLERun run = ToRun( *word );
		if( run.start <= end || run.end <= run.start || run.end > width ) {
			VObj::ThrowHostMistake( u"The runs of an image aren't in order, or touch" );
		}
		end = run.end;
		words.push_back( run );
	}
	words.push_back( ToRun( Image::RLERowEnd ) );
}

} // namespace

CRLEImage ReadHostRLEImage( Image::IImage& image )
{
	if( image.GetPixelType() != Image::PT_Binary ) {
		VObj::ThrowHostMistake( u"The image of a character or a checkmark isn't binary" );
	}
	const Image::IImageDescription& description = VObj::Required( image.GetDescription() );
	const int width = description.GetWidth();
	const int height = description.GetHeight();
	if( !IsRLESize( width, height ) ) {
		VObj::ThrowHostMistake( u"An image can't have " + VObj::Str( width ) + u" by " + VObj::Str( height ) + u" pixels" );
	}
	const VObj::CPtr<Image::IRLEImageReader> reader = VObj::Cast<Image::IRLEImageReader>( image.GetReader() );

	VObj::CArray<CRLERun> words;
	for( int y = 0; y < height; y++ ) {
		// No destructor releases the row: the host may fail in that, too.
		const uint32_t* const row = reader->GetRow( y );
		try {
			AppendRow( row, width, words );
		} catch( ... ) {
			reader->ReleaseRow( y );
			throw;
		}
		reader->ReleaseRow( y );
	}
	VObj::CPtr<CRLEImageData> body = CRLEImageData::Allocate( words.size() );
	std::copy( words.begin(), words.end(), body->Rows() );
	body->SetSize( width, height );
	return body;
}
