#include <ImageStructs/HostImage.h>
#include <VellObjects/Array.h>

using VObj::Verify;

namespace {

// A row that the host holds for us.
class CHostRow {
public:
	CHostRow( Image::IRLEImageReader& reader, int row ) : reader( reader ), row( row ), words( reader.GetRow( row ) )
		{ Verify( words != nullptr ); }
	~CHostRow() { reader.ReleaseRow( row ); }
	CHostRow( const CHostRow& ) = delete;
	CHostRow& operator=( const CHostRow& ) = delete;

	const uint32_t* Words() const { return words; }

private:
	Image::IRLEImageReader& reader;
	const int row;
	const uint32_t* const words;
};

CRLERun toRun( uint32_t word )
{
	return { static_cast<int16_t>( word & 0xFFFF ), static_cast<int16_t>( word >> 16 ) };
}

} // namespace

CRLEImage ReadHostRLEImage( Image::IImage& image )
{
	const Image::IImageDescription* const description = image.GetDescription();
	Verify( description != nullptr );
	const int width = description->GetWidth();
	const int height = description->GetHeight();
	Verify( width >= 1 && height >= 1 && IsRLESize( width, height ) );
	const VObj::CPtr<Image::IRLEImageReader> reader = VObj::Cast<Image::IRLEImageReader>( image.GetReader() );

	VObj::CArray<CRLERun> words;
	for( int y = 0; y < height; y++ ) {
		const CHostRow row( *reader, y );
		int end = -1;									// of the last run: the next one starts behind it
		for( const uint32_t* word = row.Words(); *word != Image::RLERowEnd; word++ ) {
			const CRLERun run = toRun( *word );
			Verify( end < run.start && run.start < run.end && run.end <= width );
			end = run.end;
			words.push_back( run );
		}
		words.push_back( toRun( Image::RLERowEnd ) );
	}
	VObj::CPtr<CRLEImageData> body = CRLEImageData::Allocate( words.size() );
	std::copy( words.begin(), words.end(), body->Rows() );
	body->SetSize( width, height );
	return body;
}
