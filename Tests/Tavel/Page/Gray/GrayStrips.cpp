// Gray strips of text lines, made of a binary drawing by shading, noise and texture, must give the drawing back.
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Tavel/Page/Gray/FalseGrayTextureExtractor.h>
#include <Tavel/Page/Gray/GrayImageBinarizer.h>
#include <Tavel/Page/Textures/TextureExtractor.h>
#include <Tavel/Page/Textures/TextureMorphology.h>
#include <Tavel/Page/Textures/TextureObjects.h>
#include <Tavel/Page/Textures/TextureRectCalculator.h>
#include <Tavel/Page/Textures/TextureRegions.h>
#include <Tavel/Page/Textures/TextureRemoval.h>
#include <ImageServices/ImageServices.h>
#include <functional>
#include <gtest/gtest.h>
#include <random>

using namespace VObj;

namespace {

using CBitmap = std::vector<std::string>;

CBitmap Draw( int width, int height, const std::function<bool( int x, int y )>& isBlack )
{
	CBitmap rows( height, std::string( width, '.' ) );
	for( int y = 0; y < height; y++ ) {
		for( int x = 0; x < width; x++ ) {
			rows[y][x] = isBlack( x, y ) ? '#' : '.';
		}
	}
	return rows;
}

bool IsBlack( const CBitmap& rows, int x, int y )
{
	return 0 <= y && y < static_cast<int>( rows.size() ) && 0 <= x && x < static_cast<int>( rows[y].size() ) && rows[y][x] == '#';
}

int CountDifferences( const CBitmap& a, const CBitmap& b )
{
	int count = 0;
	for( size_t y = 0; y < a.size(); y++ ) {
		for( size_t x = 0; x < a[y].size(); x++ ) {
			count += a[y][x] != b[y][x];
		}
	}
	return count;
}

// Letters of strokes eight pixels wide, in a line that is 50 rows high. The fifth reaches above and below it.
constexpr int lineTop = 40;
constexpr int lineBottom = 90;

bool IsWriting( int x, int y )
{
	const int letter = x / 60;
	const int column = x % 60;
	if( letter == 5 && 10 <= column && column < 18 ) {
		return 15 <= y && y < 115;
	}
	if( y < lineTop || y >= lineBottom || letter == 0 || letter > 8 ) {
		return false;
	}
	return ( 10 <= column && column < 18 ) || ( letter % 2 == 0 && 34 <= column && column < 42 )
		|| ( 18 <= column && column < 34 && ( letter % 3 == 0 ? y < lineTop + 8 : lineBottom - 8 <= y ) );
}

constexpr int stripWidth = 600;
constexpr int stripHeight = 130;

CTextLineDescriptionExt MakeRecord()
{
	CTextLineDescriptionExt record;
	record.Upper = lineTop;
	record.Lower = lineBottom;
	record.UpperLimit = 0;
	record.LowerLimit = stripHeight;
	record.Right = stripWidth;
	return record;
}

CBitmap Binarize( const std::function<int( int x, int y )>& levelAt, const CTextLineDescriptionExt& record = MakeRecord() )
{
	const auto strip = MakeObject<CGrayImageBody>( stripWidth, stripHeight, 300 );
	for( int y = 0; y < stripHeight; y++ ) {
		for( int x = 0; x < stripWidth; x++ ) {
			strip->Row( y )[x] = static_cast<uint8_t>( levelAt( x, y ) );
		}
	}
	return RowsFromImage( CGrayImageBinarizer( strip, record ).BinarizeGrayImage() );
}

} // namespace

TEST( GrayStrips, GiveTheDrawingBack )
{
	const CBitmap writing = Draw( stripWidth, stripHeight, IsWriting );
	std::mt19937 random( 1 );
	const auto onPaper = [&]( auto paper ) {
		return Binarize( [&]( int x, int y ) { return IsWriting( x, y ) ? 200 : paper( x, y ); } );
	};
	// Clean strokes look like doubled pixels and are blurred first: their corners may move.
	EXPECT_LE( CountDifferences( onPaper( []( int, int ) { return 0; } ), writing ), 15 );
	EXPECT_LE( CountDifferences( onPaper( []( int x, int ) { return 20 + x / 15; } ), writing ), 50 );
	EXPECT_LE( CountDifferences( onPaper( [&]( int, int ) { return 30 + random() % 20; } ), writing ), 50 );
	// Nothing was written.
	EXPECT_EQ( CountDifferences( Binarize( []( int, int ) { return 0; } ), Draw( stripWidth, stripHeight,
		[]( int, int ) { return false; } ) ), 0 );

	// When the services have no answer, the named binariser has one.
	for( const Image::TBinarizationAnswer answer : { Image::TBinarizationAnswer::Nothing, Image::TBinarizationAnswer::Exception } ) {
		Image::SetBinarizationAnswer( answer );
		EXPECT_LE( CountDifferences( onPaper( []( int, int ) { return 0; } ), writing ), 15 );
	}
	Image::SetBinarizationAnswer( Image::TBinarizationAnswer::Image );
}

// They are measured without the separators, whose places may be wide and have letters, too.
TEST( GrayStrips, KeepTheirSeparators )
{
	// The strip begins at row 200 of its column.
	CTextLineDescriptionExt record = MakeRecord();
	for( int* const row : { &record.UpperLimit, &record.Upper, &record.Lower, &record.LowerLimit } ) {
		*row += 200;
	}
	record.UpperFrameRect = { 0, 204, stripWidth, 209 };
	record.LowerFrameRect = { 0, 320, stripWidth, 325 };
	record.EdgeMarks.push_back( { .rect = { 30, 200, 35, 330 } } );
	const auto isInk = []( int x, int y )
		{ return IsWriting( x, y ) || ( 5 <= y && y < 8 ) || ( 121 <= y && y < 124 ) || ( 31 <= x && x < 34 ); };
	const CBitmap result = Binarize( [&]( int x, int y ) { return isInk( x, y ) ? 220 : 20 + ( x + y ) % 2; }, record );
	EXPECT_LE( CountDifferences( result, Draw( stripWidth, stripHeight, isInk ) ), 15 );
}

TEST( FalseGrayTexture, GoesWhenStrokesRemain )
{
	const auto isDot = []( int x, int y ) { return x % 4 == 1 && y % 2 == 1 && y < stripHeight - 1; };
	const CRLEImage dotted =
		ImageFromRows( Draw( stripWidth, stripHeight, [&]( int x, int y ) { return IsWriting( x, y ) || isDot( x, y ); } ) );
	CFalseGrayTextureExtractor extractor( dotted, 300, lineBottom - lineTop );
	ASSERT_TRUE( extractor.Extract() );
	// Of some 8,000 dots nothing is left; the strokes lose a few pixels at their corners.
	EXPECT_LT( CountDifferences( RowsFromImage( extractor.Output() ), Draw( stripWidth, stripHeight, IsWriting ) ), 200 );

	EXPECT_FALSE( CFalseGrayTextureExtractor( dotted, 199, lineBottom - lineTop ).Extract() );
	EXPECT_FALSE( CFalseGrayTextureExtractor( dotted, 300, 110 ).Extract() );			// hardly higher than the line
	// Nothing would be left.
	CFalseGrayTextureExtractor empty( ImageFromRows( Draw( stripWidth, stripHeight, isDot ) ), 300, lineBottom - lineTop );
	EXPECT_FALSE( empty.Extract() );
	EXPECT_FALSE( empty.Output() );
}

TEST( Textures, AreToldByKindAndExtent )
{
	const auto find = []( const std::function<bool( int, int )>& isBlack )
		{ return CTextureExtractor( 300, ImageFromRows( Draw( 288, 72, isBlack ) ) ).FindTextures(); };
	const auto specks = []( int pitch ) { return [pitch]( int x, int y ) { return x % pitch < 2 && y % pitch < 2; }; };
	EXPECT_EQ( find( specks( 6 ) ).at( 0 ).Kind, CTextureArea::SparseByCorners );
	EXPECT_EQ( find( specks( 4 ) ).at( 0 ).Kind, CTextureArea::Dense );
	EXPECT_EQ( find( []( int x, int y ) { return ( x + y ) % 4 == 0; } ).at( 0 ).Kind, CTextureArea::FineDense );

	// Beside a cell full of specks there are twelve in each cell. Scattered, they belong to the texture; a dotted line doesn't.
	const auto reach = [&]( int rowStep ) {
		return find( [&]( int x, int y ) { return specks( 6 )( x, y ) && ( x < 72 || y / 6 == ( 5 + x / 6 * rowStep ) % 12 ); } )
			.at( 0 ).Rect.right;
	};
	EXPECT_GT( reach( 5 ), 280 );
	EXPECT_LE( reach( 0 ), 72 + 36 );
}

// A speck before the texture is cut off if there is an eighth of the margin between it and the margin's end.
TEST( Textures, LoseSpecksBeforeAWideGap )
{
	const auto leftWith = []( int speck ) {
		const CRLEImage image = ImageFromRows( Draw( 200, 50, [speck]( int x, int y )
			{ return y % 6 < 3 && ( x >= 102 ? x % 6 < 3 : y / 6 == 4 && speck <= x && x < speck + 3 ); } ) );
		const CRect all{ 0, 0, 200, 50 };
		return CTextureObjectRectCalculator( all, 48, Find8ConnectedObjects( image, all ), { 9, 3 } ).CalculateRect().left;
	};
	EXPECT_EQ( leftWith( 37 ), 99 );
	EXPECT_EQ( leftWith( 38 ), 35 );
}

TEST( Textures, SizesEndAtTheFirstRealValley )
{
	const std::pair<std::vector<int>, int> cases[] = {
		{ { 0, 200, 100, 0, 0, 50 }, 3 },
		{ { 0, 200, 10, 60, 0 }, 2 },						// a high slope behind it
		{ { 0, 200, 100, 30, 35, 40, 45, 0 }, 3 },			// a long one
		{ { 0, 200, 100, 50, 60, 10, 11, 0, 0 }, 7 },		// one valley is too shallow, the other has no slope
		{ { 0, 50, 10, 0, 0 }, 5 }							// too few to tell
	};
	for( const auto& [counts, end] : cases ) {
		CHistogram histogram( 0, static_cast<int>( counts.size() ) - 1 );
		for( int i = 0; i <= histogram.Max(); i++ ) {
			histogram[i] = counts[i];
		}
		EXPECT_EQ( FindHistogramModeEnd( histogram ), end );
	}
}

// Each letter is a stem with a bar that the first filter for the kind takes away.
TEST( Textures, AreFilteredGentlyUnderThinWriting )
{
	const struct {
		CTextureArea::TKind kind;
		int stemWidth;
		int barHeight;
		bool keepsBars;
		bool keepsSpecks;
	} cases[] = {
		{ CTextureArea::FineDense, 5, 3, false, false },
		{ CTextureArea::FineDense, 4, 3, true, false },
		{ CTextureArea::Dense, 4, 2, false, false },
		{ CTextureArea::Dense, 3, 2, true, false },
		{ CTextureArea::Sparse, 4, 1, false, false },
		{ CTextureArea::Sparse, 3, 1, true, false },
		{ CTextureArea::SparseByCorners, 4, 1, false, false },
		{ CTextureArea::SparseByCorners, 3, 1, true, true }
	};
	for( const auto& test : cases ) {
		const auto drawStrip = [&]( bool hasBars, bool hasSpecks ) {
			return ImageFromRows( Draw( 240, 60, [&]( int x, int y ) {
				const int column = x % 40;
				return ( 20 <= column && column < 20 + test.stemWidth && 10 <= y && y < 50 )
					|| ( hasBars && 20 <= column && column < 36 && 30 <= y && y < 30 + test.barHeight )
					|| ( hasSpecks && column < 14 && column % 6 < 2 && y % 6 < 2 );
			} ) );
		};
		const CRLEImage result = RemoveDetectedTextures( CTextureExtractor( 300, drawStrip( true, true ) ),
			{ { { 0, 0, 240, 60 }, test.kind, { 5, 3 } } }, { 0, 10, 240, 50 } );
		EXPECT_TRUE( result.IsEqual( drawStrip( test.keepsBars, test.keepsSpecks ) ) ) << test.kind << ' ' << test.stemWidth;
	}
}

// A line that is six times as long as it is high may have twelve dots of its own.
TEST( Textures, LeaveAFewDotsInTheLine )
{
	for( const int count : { 12, 13 } ) {
		const auto drawDots = [count]( bool above, bool inLine ) {
			return ImageFromRows( Draw( 240, 60,
				[=]( int x, int y ) { return x < 6 * count && x % 6 < 2 && ( ( above && y < 2 ) || ( inLine && y / 2 == 15 ) ); } ) );
		};
		const CRLEImage result = RemoveDetectedTextures( CTextureExtractor( 300, drawDots( true, true ) ),
			{ { { 0, 0, 240, 60 }, CTextureArea::Sparse, { 5, 3 } } }, { 0, 10, 240, 50 } );
		EXPECT_TRUE( result.IsEqual( drawDots( false, count == 12 ) ) ) << count;
	}
}

TEST( Textures, AreRemovedUnderTheWriting )
{
	const CBitmap writing = Draw( stripWidth, stripHeight, IsWriting );
	std::mt19937 random( 2 );
	std::vector<bool> specks( 10000 );
	for( size_t i = 0; i < specks.size(); i++ ) {
		specks[i] = random() % 2 == 0;
	}
	const std::function<bool( int, int )> textures[] = {
		[&]( int x, int y ) { return specks[y / 7 * 90 + x / 7] && x % 7 < 3 && y % 7 < 3; },		// specks
		[]( int x, int y ) { return ( x + y ) % 4 == 0; },											// a fine hatch
	};
	for( const auto& texture : textures ) {
		const CBitmap strip = Draw( stripWidth, stripHeight,
			[&]( int x, int y ) { return IsWriting( x, y ) || texture( x, y ); } );
		const CRect line{ 0, lineTop, stripWidth, lineBottom };
		const CBitmap cleaned = RowsFromImage( RemoveTextures( ImageFromRows( strip ), 300, line ) );
		EXPECT_LT( CountDifferences( cleaned, writing ), CountDifferences( strip, writing ) / 8 );
	}
	// Writing alone is no texture, and without a resolution there is none.
	const CRLEImage plain = ImageFromRows( writing );
	EXPECT_TRUE( RemoveTextures( plain, 300, { 0, lineTop, stripWidth, lineBottom } ).IsEqual( plain ) );
	for( const int noResolution : { 0, -300 } ) {
		EXPECT_TRUE( RemoveTextures( plain, noResolution, { 0, lineTop, stripWidth, lineBottom } ).IsEqual( plain ) );
	}
	EXPECT_FALSE( CFalseGrayTextureExtractor( plain, 300, lineBottom - lineTop ).Extract() );
}

TEST( TextureMorphology, AgreesWithPlainBitmaps )
{
	for( unsigned seed = 0; seed < 30; seed++ ) {
		const int width = 20 + seed;
		const int height = 12;
		const CRLEImage image = RandomImage( seed, width, height );
		const CBitmap rows = RowsFromImage( image );
		const int size = seed % 4;
		const auto anyInSquare = [&]( int x, int y, int step, bool wanted ) {
			for( int dy = 0; dy <= size; dy++ ) {
				for( int dx = 0; dx <= size; dx++ ) {
					if( IsBlack( rows, x + step * dx, y + step * dy ) == wanted ) {
						return true;
					}
				}
			}
			return false;
		};
		EXPECT_EQ( RowsFromImage( DilateImage( image, size ) ),
			Draw( width, height, [&]( int x, int y ) { return anyInSquare( x, y, -1, true ); } ) );
		EXPECT_EQ( RowsFromImage( ErodeImage( image, size ) ),
			Draw( width, height, [&]( int x, int y ) { return !anyInSquare( x, y, 1, false ); } ) );
		EXPECT_EQ( RowsFromImage( RemoveVerticallyIsolatedPixels( image ) ), Draw( width, height, [&]( int x, int y ) {
			return IsBlack( rows, x, y ) && ( IsBlack( rows, x, y - 1 ) || IsBlack( rows, x, y + 1 ) );
		} ) );
		const CRect rect( 5, -2, 13, 9 );
		const CRLEImage other = RandomImage( seed + 100, width, height );
		const CBitmap otherRows = RowsFromImage( other );
		EXPECT_EQ( RowsFromImage( PasteImageRect( other, image, rect ) ), Draw( width, height, [&]( int x, int y ) {
			return IsBlack( rect.Contains( CPoint{ x, y } ) ? otherRows : rows, x, y );
		} ) );
	}
}

TEST( TextureObjects, HangTogetherAsAsked )
{
	const CRLEImage image = ImageFromText( R"(
		#...#....
		#...#..##
		##.##.##.
		.###.....
		.....#...
	)" );
	const auto describe = [&]( const CConnectedChecker& checker, const CRect& rect ) {
		std::string text;
		const CConnectedObjectsFinder found( image, rect, checker );
		for( const CSimpleConnArea& object : found.Objects() ) {
			text += std::to_string( object.PixelCount ) + ":" + std::to_string( object.Width() ) + "x"
				+ std::to_string( object.Height() ) + " ";
		}
		return text;
	};
	const CRect all{ 0, 0, 9, 5 };
	EXPECT_EQ( describe( CConnected8Checker(), all ), "11:5x4 4:3x2 1:1x1 " );
	EXPECT_EQ( describe( CConnected4Checker(), all ), "11:5x4 4:3x2 1:1x1 " );
	EXPECT_EQ( describe( CConnectedSinglePixelChecker(), all ), "1:1x1 1:1x1 1:1x1 1:1x1 4:3x2 7:5x2 1:1x1 " );
	EXPECT_EQ( describe( CConnected8Checker(), { 4, 1, 9, 5 } ), "2:1x2 4:3x2 1:1x1 " );
}
