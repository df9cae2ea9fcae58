// Letters whose accent stands apart: where they are cut, and how the two parts are read.
#include <Character/ImagesAndFeaturesHolder.h>
#include <Checkmarks/AccentRecognizer.h>
#include <DataMaking/PatternFiles.h>
#include <Patterns/CnnNetworks.h>
#include <Patterns/PatternsManager.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <Support/DigitPatterns.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Support/Files.h>
#include <Support/Settings.h>
#include <gtest/gtest.h>
#include <cmath>
#include <cstring>
#include <optional>

namespace {

const GraphemeCode letterO = FindGraphemeCode( "O" );
const GraphemeCode letterWithAcute = FindGraphemeCode( "O/" );
const GraphemeCode acute = FindGraphemeCode( "/_up" );

// A ring, and above it a stroke that rises to the right, or none.
CRLEImage DrawLetter( bool hasAccent )
{
	constexpr int width = 40;
	constexpr int height = 60;
	std::vector<std::string> rows( height, std::string( width, '.' ) );
	for( int y = 0; y < height; y++ ) {
		for( int x = 0; x < width; x++ ) {
			const bool isRing = std::abs( std::hypot( x - 19.5, y - 39.5 ) - 17.5 ) < 2;
			const bool isAccent = hasAccent && 2 <= y && y < 14 && std::abs( x - ( 30 - y ) ) < 3;
			rows[y][x] = isRing || isAccent ? '#' : '.';
		}
	}
	CRLEImage image = ImageFromRows( rows );
	int top;
	int left;
	image.TrimToBlack( top, left );
	return image;
}

CRecVariant MakeVariant( GraphemeCode code, int quality )
{
	CRecVariant variant;
	variant.Grapheme = code;
	variant.Quality = static_cast<int16_t>( quality );
	return variant;
}

// A straight stroke that begins at an end of the ink and goes down to the left.
CStructureElement MakeAcute()
{
	using namespace Code;
	constexpr CImageRect everywhere{ -1000, -1000, 10000, 10000 };
	const CCode stroke = Variable<PTD_P_CSegmentGenerator>( Structure::Self );
	return Structure::MakeElement( CSegmentElementClass::Instance(), {
		Do( Operator( 1345, { stroke, Literal<PTD_TDirection>( 135 ) } ) ),
		Do( Operator( 1346, { stroke, Literal<PTD_TAngle>( 40 ) } ) ),
		Do( Operator( 1347, { stroke, Literal<PTD_TDistance>( Px( 4 ) ) } ) ),			// from the straight line
		Do( Operator( 1371, { stroke, Literal<PTD_TDistance>( Px( 6 ) ) } ) ),			// its least length
		Do( Operator( 1378, { stroke, Literal<PTD_CImageRect>( everywhere ) } ) ) } );
}

// The accent is read by its structure; everything is near to the pattern of the letter.
void WritePatterns( const CTestFolder& folder )
{
	CStructCodeFile structures;
	structures.Patterns.push_back(
		Structure::MakePattern( { static_cast<int16_t>( acute ), 0 }, Structure::MakeGroup( { MakeAcute() } ) ) );

	constexpr RasterGeometry geometry{ 8, 8, 0, 0 };
	CRasterPatternsFile raster;
	raster.Geometry = geometry;
	raster.Patterns.push_back( { { static_cast<int16_t>( letterO ), 0 }, 1 << 20, 1000,
		MakeRasterPatternData( geometry, VObj::CArray<int>( 64 ) ) } );
	CCombinePatternsFile combined;
	combined.Default.RasterShare = CCombinePattern::WholeShare;
	combined.Patterns.push_back( combined.Default );
	combined.Patterns[0].Code = static_cast<int16_t>( letterO );

	folder.Write( "StandardPatterns/Handprin.spt", structures.Store() );
	folder.Write( "StandardPatterns/Handprin.str", CStructPatternSetFile().Store() );
	folder.Write( "StandardPatterns/Handprin.pts", raster.Store() );
	folder.Write( "StandardPatterns/Handprin.pto", combined.Store() );

	// The network, too, sees the letter in everything.
	CNetworkLayer layer;
	layer.OutputCount = 2;
	layer.Weights = { 0, 0 };
	layer.Biases = { 9, 0 };
	folder.Write( "StandardPatterns/ICR.Numbers.gs", StoreGraphemeSet( GraphemeSet( "O 2" ) ) );
	folder.Write( "StandardPatterns/ICR.Numbers.cnn", StoreNetwork( CCnnGraphemeClassifier( u"Numbers",
		{ letterO, FindGraphemeCode( "2" ) }, CConvolutionalNetwork( 1, 1, 0, { layer } ) ) ) );
}

// The module keeps the networks that it has loaded, so it is loaded anew.
class CAccentDataTest : public testing::Test {
protected:
	void SetUp() override
	{
		WritePatterns( files.emplace() );
		UnloadModule();
		ASSERT_TRUE( LoadModule() );
	}
	void TearDown() override
	{
		UnloadModule();
		files.reset();
		ASSERT_TRUE( LoadModule() );
	}

private:
	std::optional<CTestSharedFiles> files;
};

} // namespace

TEST( Accents, AreCutOffWhereThereIsAWay )
{
	struct CCase {
		const char* Image;
		const char* Accent;					// null without one
	};
	const CCase cases[] = {
		{ "...##.\n..##..\n......\n######\n#....#\n#....#\n#....#\n######\n", "...##.\n..##..\n" },
		// A way that winds between the two.
		{ "....##\n....##\n##....\n##....\n##...#\n######\n######\n######\n######\n", "....##\n....##\n" },
		// The second part is as wide as the letter and belongs to it.
		{ "..##..\n..##..\n......\n######\n......\n######\n#....#\n#....#\n#....#\n#....#\n#....#\n######\n",
			"..##..\n..##..\n" },
		{ "...##.\n..##..\n..#...\n######\n#....#\n#....#\n#....#\n######\n", nullptr },
		{ "######\n#....#\n#....#\n#....#\n#....#\n######\n", nullptr },
		// White rows below: there is no letter.
		{ "######\n......\n......\n......\n......\n......\n", nullptr },
	};
	for( const auto& [text, expected] : cases ) {
		SCOPED_TRACE( text );
		const CRLEImage image = ImageFromText( text );
		CRLEImage accent;
		CRLEImage base;
		ASSERT_EQ( CAccentFinder( image ).Split( accent, base ), expected != nullptr );
		if( expected == nullptr ) {
			continue;
		}
		EXPECT_EQ( accent.GetBlackPixelCount() + base.GetBlackPixelCount(), image.GetBlackPixelCount() );
		EXPECT_EQ( accent.GetBlackPixelCount(), ImageFromText( expected ).GetBlackPixelCount() );
		EXPECT_EQ( TextFromImage( accent ).substr( 0, std::strlen( expected ) ), expected );
	}
}

TEST( Accents, AreSearchedWhereTheRequestLeavesThemOpen )
{
	const GraphemeSet withAccent( "O O/" );
	EXPECT_FALSE( IsAccentSearchNeeded( {}, GraphemeSet( "O E" ) ) );
	EXPECT_TRUE( IsAccentSearchNeeded( {}, withAccent ) );
	EXPECT_TRUE( IsAccentSearchNeeded( { MakeVariant( FindGraphemeCode( "E" ), 45 ) }, withAccent ) );
	EXPECT_FALSE( IsAccentSearchNeeded( { MakeVariant( FindGraphemeCode( "B" ), 46 ) }, withAccent ) );
	EXPECT_TRUE( IsAccentSearchNeeded( { MakeVariant( FindGraphemeCode( "B" ), 50 ), MakeVariant( letterO, 46 ) },
		withAccent ) );
	// The dot is no accent of the i.
	EXPECT_FALSE( IsAccentSearchNeeded( { MakeVariant( FindGraphemeCode( "i" ), 50 ) }, GraphemeSet( "i O/" ) ) );
}

TEST( Accents, MakeTheRequestedLetters )
{
	const CStructCharRecognizer::CGraphemes graphemes{ GraphemeSet( "O O/ E^" ), GraphemeSet( "/_up ^_up" ),
		GraphemeSet( "O E" ) };
	const GraphemeCode circumflex = FindGraphemeCode( "^_up" );
	const CRecResult bases = { MakeVariant( letterO, 80 ), MakeVariant( FindGraphemeCode( "E" ), 40 ) };
	// The first one that is too bad ends the list.
	CRecResult accents = { MakeVariant( acute, 60 ), MakeVariant( acute, 34 ), MakeVariant( circumflex, 50 ) };
	EXPECT_EQ( GetBaseCandidates( graphemes, accents ), GraphemeSet( "O" ) );
	CRecResult result = { MakeVariant( 1, 1 ) };
	CombineAccents( graphemes.Requested, bases, accents, result );
	ASSERT_EQ( result.Size(), 1 );
	EXPECT_EQ( result[0].Grapheme, letterWithAcute );
	EXPECT_EQ( result[0].Quality, 76 );
	EXPECT_EQ( result[0].BaseQuality, 80 );
	EXPECT_EQ( result[0].AccentQuality, 60 );
	EXPECT_TRUE( result[0].Has( CRecVariant::IsAccented ) );

	accents[1].Quality = 35;
	EXPECT_EQ( GetBaseCandidates( graphemes, accents ), GraphemeSet( "O E" ) );
	EXPECT_INTERNAL_ERROR( GetAccentKind( letterO ) );
}

TEST_F( CAccentDataTest, AnAccentIsReadWithItsLetter )
{
	const auto handle =
		CPatternsManager::Current().Load( PatternKindNames::Structural, PatternsSetNames::Handprinted, nullptr );
	const CStructCharRecognizer::CGraphemes graphemes{ GraphemeSet( "O O/" ), GraphemeSet( "/_up" ), GraphemeSet( "O" ) };
	for( const auto& [hasAccent, usesNetwork] : { std::pair( true, true ), { true, false }, { false, true } } ) {
		SCOPED_TRACE( testing::Message() << hasAccent << usesNetwork );
		const CTestSetting networks( "Zq\\TaskOptions", "HandprintedUseCnnRecognizer", usesNetwork ? u"true" : u"false" );
		const CRLEImage image = DrawLetter( hasAccent );
		CImageWithMetrics metrImage( image, image->Height(), 40, { 0, 0, image->Width(), image->Height() } );
		CImagesAndFeaturesHolder holder( metrImage, metrImage.Rect() );
		CRecResult result;
		CStructCharRecognizer( 0, handle->GetPatternsAs<CStructPatternsSelection>(), nullptr, graphemes, holder, result, 0,
			{} ).Recognize();
		EXPECT_NE( std::ranges::find( result, letterO, &CRecVariant::Grapheme ), result.end() );
		const auto accented = std::ranges::find( result, letterWithAcute, &CRecVariant::Grapheme );
		ASSERT_EQ( accented != result.end(), hasAccent );
		if( hasAccent ) {
			EXPECT_TRUE( accented->Has( CRecVariant::IsAccented ) );
			EXPECT_EQ( accented->Has( CRecVariant::HasCnnQuality ), usesNetwork );
			EXPECT_EQ( accented->Quality, ( accented->AccentQuality + 4 * accented->BaseQuality ) / 5 );
		}
	}
}
