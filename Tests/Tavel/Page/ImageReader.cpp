#include <ImageServices/Region.h>
#include <Support/Errors.h>
#include <Support/Host.h>
#include <Tavel/Page/ImageReader.h>
#include <gtest/gtest.h>
#include <random>

namespace {

// The pixels of each strip, row after row; binary ones are 0 and 1.
using CPixels = VObj::CArray<uint32_t>;

class CStripReader : public CImageReader {
public:
	using CImageReader::CStrip;

	VObj::CArray<CPixels> strips;

	explicit CStripReader( const VObj::CArray<CStrip>& wanted ) : wanted( wanted ) { SetNextStrip( wanted[0] ); }

	int Read( IRecognizerImage& page, int pixelFormat, const VObj::CRect& rect )
	{
		Image::CRegion region( rect );
		return CImageReader::Read( page, region, 0, pixelFormat );
	}

protected:
	void AcceptColorStrip( const VObj::CPtr<CColorImageBody>& strip ) override { AcceptPixels( *strip ); }
	void AcceptGrayStrip( const VObj::CPtr<CGrayImageBody>& strip ) override { AcceptPixels( *strip ); }
	void AcceptBinaryStrip( const CRLEImage& strip ) override
	{
		EXPECT_TRUE( strip.IsValid() );
		CPixels pixels( size_t( strip->Width() ) * strip->Height() );
		const CRLERun* run = strip->Rows();
		for( int y = 0; y < strip->Height(); y++, run++ ) {
			for( ; !run->IsRowEnd(); run++ ) {
				std::fill_n( pixels.begin() + size_t( y ) * strip->Width() + run->start, run->Length(), 1 );
			}
		}
		Accept( std::move( pixels ) );
	}

private:
	const VObj::CArray<CStrip> wanted;

	template<class TBody>
	void AcceptPixels( const TBody& strip )
	{
		Accept( { strip.Pixels(), strip.Pixels() + strip.Width() * strip.Height() } );
	}
	void Accept( CPixels pixels )
	{
		strips.push_back( std::move( pixels ) );
		if( strips.size() < wanted.size() ) {
			SetNextStrip( wanted[strips.size()] );
		}
	}
};

// Delivers words as they are.
class CRunsPage : public CTestPageImage {
public:
	VObj::CArray<uint32_t> words;

	CRunsPage( int width, const VObj::CArray<uint32_t>& words ) : CTestPageImage( width, 1, 300 ), words( words ) {}

	int Read( Image::IRegion*, IRecognizerImageCallback& callback, int, int, int ) override
	{
		callback.AcceptRows( words.data(), static_cast<int>( words.size() * sizeof( uint32_t ) ) );
		return 0;
	}
};

constexpr uint32_t RunOf( int start, int end ) { return ( start & 0xFFFF ) | uint32_t( end ) << 16; }

} // namespace

TEST( ImageReader, HandsOnStripsWhateverThePieces )
{
	constexpr VObj::CRect rect{ 2, 1, 21, 28 };
	std::mt19937 random( 1 );
	CTestPageImage page( 23, 30, 300 );
	for( int i = 0; i < 23 * 30; i++ ) {
		page.SetPixel( i % 23, i / 23, static_cast<uint8_t>( random() ) );
	}
	const auto pixelOf = [&]( int x, int y, int format ) -> uint32_t {
		const int darkness = page.GetPixel( rect.left + x, rect.top + y );
		const int byFormat[] = { darkness >= 128, darkness, ( 255 - darkness ) * 0x10101 };
		return byFormat[format];
	};
	const VObj::CArray<CStripReader::CStrip> cases[] = {
		{ { 0, 0, 27 } },
		{ { 3, 3, 4 }, { 9, 9, 12 }, { 20, 20, 27 } },						// with rows between them
		{ { 0, 5, 9 }, { 0, 0, 6 }, { 2, 4, 20 }, { 6, 6, 8 }, { 8, 25, 26 } }	// all over each other
	};
	for( const auto& wanted : cases ) {
		for( const int format : { Image::PT_Binary, Image::PT_Gray, Image::PT_Color } ) {
			for( const int pieceSize : { 1, 7, 50, 9999 } ) {
				const int unitSizes[] = { 4, 1, 3 };
				page.pieceSize = pieceSize * unitSizes[format];
				CStripReader reader( wanted );
				EXPECT_EQ( reader.Read( page, format, rect ), 0 );
				ASSERT_EQ( reader.strips.size(), wanted.size() );
				for( size_t i = 0; i < wanted.size(); i++ ) {
					CPixels expected;
					for( int y = wanted[i].top; y < wanted[i].end; y++ ) {
						for( int x = 0; x < rect.Width(); x++ ) {
							expected.push_back( pixelOf( x, y, format ) );
						}
					}
					EXPECT_EQ( reader.strips[i], expected ) << "format " << format << ", pieces of " << pieceSize;
				}
			}
		}
	}
}

TEST( ImageReader, BringsRunsInOrder )
{
	CRunsPage page( 10, {
		RunOf( 7, 9 ), RunOf( 1, 3 ), Image::RLERowEnd,					// unsorted
		RunOf( 1, 4 ), RunOf( 4, 5 ), RunOf( 3, 6 ), Image::RLERowEnd,		// touching
		RunOf( 5, 2 ), RunOf( 3, 3 ), RunOf( 32767, 5 ), Image::RLERowEnd,	// reversed or empty
		RunOf( -9, 1 ), RunOf( 8, 30000 ), RunOf( 10, 12 ), Image::RLERowEnd
	} );
	CStripReader reader( { { 0, 0, 4 } } );
	EXPECT_EQ( reader.Read( page, Image::PT_Binary, { 0, 0, 10, 4 } ), 0 );
	EXPECT_EQ( reader.strips[0], ( CPixels{
		0, 1, 1, 0, 0, 0, 0, 1, 1, 0,
		0, 1, 1, 1, 1, 1, 0, 0, 0, 0,
		0, 0, 0, 0, 0, 0, 0, 0, 0, 0,
		1, 0, 0, 0, 0, 0, 0, 0, 1, 1
	} ) );
}

TEST( ImageReader, FailsWhereTheHostDoes )
{
	const VObj::CRect rect{ 0, 0, 10, 10 };
	CTestPageImage page( 10, 10, 0 );
	page.pieceSize = 9;
	const auto read = [&]( int format, const VObj::CRect& region ) {
		return ErrorOf( [&] { CStripReader( { { 0, 0, 2 }, { 2, 2, 9 } } ).Read( page, format, region ); } );
	};
	EXPECT_EQ( read( Image::PT_Gray, rect ), "" );
	EXPECT_EQ( read( Image::PT_Gray, { 0, 0, 10, 8 } ), "internal error" );			// too few rows
	EXPECT_EQ( read( Image::PT_Gray, { 0, 0, 32767, 9 } ), "internal error" );
	EXPECT_EQ( read( 3, rect ), "internal error" );
	page.capabilities = IRecognizerImage::DeliversColor;
	EXPECT_EQ( read( Image::PT_Gray, rect ), "internal error" );
	EXPECT_EQ( read( Image::PT_Color, rect ), "" );
	page.failsAfter = 24;
	EXPECT_NE( read( Image::PT_Color, rect ), "" );
	EXPECT_NE( read( Image::PT_Color, rect ), "internal error" );
}
