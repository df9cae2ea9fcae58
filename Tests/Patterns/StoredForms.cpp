// One small file of each kind, byte by byte. A is the grapheme 0x24, B is 0x25.
#include <Character/ImageTools.h>
#include <Patterns/CombinePatterns.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/ErrorPatterns.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Patterns/VectorPatterns.h>
#include <Support/Characters.h>
#include <Support/Errors.h>
#include <Support/HexBytes.h>
#include <Support/StructSets.h>
#include <gtest/gtest.h>

namespace {

constexpr GraphemeCode a = FindGraphemeCode( "A" );
constexpr GraphemeCode b = FindGraphemeCode( "B" );

// The distances 0 to 3 weigh 10, 20, 30 and 40; for the pattern 1 of A they weigh one more.
const std::string weightTable = " 04000000 04000000 0A141E28  01000000  2400 0100 04000000 04000000 0B151F29 ";

template<class T, class... TArgs>
void Load( T& patterns, const std::string& hex, TArgs... args )
{
	const std::string bytes = HexBytes( hex );
	VObj::CMemoryFile file( bytes.data(), static_cast<int>( bytes.size() ), u"file" );
	patterns.Load( file, args... );
}

CRecVariant VariantOf( GraphemeCode code, int16_t weight )
{
	CRecVariant variant;
	variant.Grapheme = code;
	variant.Flags = CRecVariant::HasRasterWeight | CRecVariant::HasVectorWeight;
	variant.RasterWeight = weight;
	variant.VectorWeight = weight;
	return variant;
}

class StoredForms : public testing::Test {
protected:
	const CTestPatternSets sets;
	const CTestCharacter character{ "10,0 10,50" };
	CImagesAndFeaturesHolder& holder = character.Tools().GetImagesHolder();
};

} // namespace

TEST_F( StoredForms, Raster )
{
	const auto file = []( const char* index ) {
		return "463B0500 0A000000 01000000 00000000 01000000 00000000 01000000 00*12"
			" 01000000 02000000 00000000 00000000"						// one row of two pixels
			" 2400 0100 00001000 E603 00000000" + weightTable			// the scale 2^20, the bias 998
			+ "00000080FFFFFF7F*6 B80B0000 00000000 " + index + " 02000000 00000000 01000000  01000000 00000000"
			" 0E000000 2500 FFFF FBFF 6400 0200 01 01 01 07";			// the bias -5, the divisor 100, the factor 2
	};
	CRasterPatterns patterns;
	Load( patterns, file( "26000000 00000000*37 01000000" ), nullptr );
	int weight = 0;
	EXPECT_EQ( patterns.GetDistance( holder, a, weight ), 1 );
	EXPECT_EQ( weight, 31 );
	const uint8_t pixels[] = { 0, 255 };
	EXPECT_EQ( patterns.GetDiffLevel( VariantOf( a, 100 ), VariantOf( b, 110 ), pixels ), ( 2 * -25 + ( -5 + 7 ) * 256 ) * 8 / 100 );

	EXPECT_EQ( ErrorOf( [&] { Load( patterns, file( "BA0B0000 00000000*37 01000000*2965" ), nullptr ); } ),
		"ERR_TV_PATTERNS_FILE_CORRUPTED" );								// an index of 3002 entries
}

TEST_F( StoredForms, Vector )
{
	CVectorPatterns patterns;
	Load( patterns, "50565246 06000000 00000000 01000000 E0000000 01000000 00*24 01000000"
		" 2400 0100 00080000 FF070000 0000007F 00*220"					// the scale 2048, the offset 2047
		" BA0B0000 00000000*37 01000000*2964 FFFFFFFF"					// the last entry of the index is spare
		" 02000000 00000000 01000000  01000000 00000000"
		" 0C000000 2500 FFFF 6400 FBFF 0200 00 00" + weightTable, nullptr );		// the divisor 100, the bias -5, the factor 2
	int weight = 0;
	const int features[] = { 3 };
	EXPECT_EQ( patterns.CompareWithGrapheme( features, a, weight ), 1 );
	EXPECT_EQ( weight, 41 );											// 2048 - 4 * 127 - 2047 + 510
	EXPECT_EQ( patterns.GetDiffLevel( VariantOf( a, 100 ), VariantOf( b, 110 ), holder ), -106 );		// 8 * ( 2 * -20 - 5 * 256 )

	EXPECT_EQ( patterns.GetKind(), CVectorPatterns::SymbolKind );
	EXPECT_EQ( patterns.GetPatternsCount( a ), 1 );
	EXPECT_EQ( patterns.GetFirstPattern( a )->Offset, 2047u );
}

TEST_F( StoredForms, Contour )
{
	CContourPatterns patterns;
	Load( patterns, "50435246 02000000 04000000 13000000 4A000000 00*28 01000000"
		" 2400 0100 00*73 0F" + weightTable, nullptr );					// the last feature is 1 and counts fully
	int weight = 0;
	EXPECT_EQ( patterns.CompareWithGrapheme( CContourFeatures{}, a, weight ), 1 );
	EXPECT_EQ( weight, 21 );

	EXPECT_EQ( patterns.GetPatternsCount( a ), 1 );
	EXPECT_EQ( patterns.GetPatternsCount( b ), 0 );
	EXPECT_EQ( patterns.GetFirstPattern( a )->Id.Variant, 1 );
	EXPECT_INTERNAL_ERROR( patterns.GetFirstPattern( b ) );
	EXPECT_INTERNAL_ERROR( patterns.GetPatternsCount( GraphemeCodeCount ) );
}

TEST_F( StoredForms, SegmentedRough )
{
	CSegmentedRoughPatterns patterns;
	Load( patterns, "50525346 01000000 03000000 00000000 01000000 00*24"
		" 2400 01000000  77*192 00000800 04000000 2400 0100"			// no weights, the scale 2^19, the bias 4
		" 00000080FFFFFF7F*4 B80B0000 01000000 01000000  00000000 10000000 00*24"
		" 01000000 02000000 00*16 07000000 08000000" + weightTable, nullptr );
	CRecVariant variant = VariantOf( a, 0 );
	patterns.CalculateDistance( variant, holder );
	EXPECT_EQ( variant.SegmentedPattern, 1 );
	EXPECT_EQ( variant.SegmentedWeight, 31 );
	EXPECT_EQ( patterns.GetRanges( a ), ( CSegmentedRoughPatterns::CRanges{ { { 1, 2 }, { 0, 0 }, { 0, 0 }, { 7, 8 } } } ) );
	EXPECT_EQ( patterns.GetRanges( b ), CSegmentedRoughPatterns::CRanges() );
}

TEST_F( StoredForms, Combine )
{
	CCombinePatterns patterns( PatternsSetNames::Handprinted, nullptr );
	Load( patterns, "504F5246 02000000 00000000 01000000 10000000 00*28  0000 0100 0200 0300 00"
		" 02000000  2400 0400 0500 0600 01  2500 0000 0000 0000 00" + weightTable
		+ "01000000  F9FFFFFF 01 00*14 FE  01 02 0300  04 05 0600  07 08 F7FF  01  01103548", nullptr );
	const CCombinePattern& shares = *patterns.FindPattern( a );
	EXPECT_EQ( std::tuple( shares.RasterShare, shares.VectorShare, shares.SegmentedShare ), std::tuple( 4, 5, 6 ) );
	const CCombineDiffPattern& pair = patterns.GetPairPattern( a, b );
	EXPECT_EQ( std::tuple( pair.FreeTerm, pair.Coefficients[0], pair.Coefficients[15] ), std::tuple( -7, 1, -2 ) );
	const auto fields = []( CWeightDifferenceRule rule ) { return std::tuple( rule.FirstFactor, rule.SecondFactor, rule.Offset ); };
	EXPECT_EQ( fields( pair.RasterRule ), std::tuple( 1, 2, 3 ) );
	EXPECT_EQ( fields( pair.VectorRule ), std::tuple( 4, 5, 6 ) );
	EXPECT_EQ( fields( pair.ContourRule ), std::tuple( 7, 8, -9 ) );
}

TEST_F( StoredForms, Error )
{
	CErrorPatterns patterns( PatternsSetNames::Handprinted, nullptr );
	Load( patterns, "50455246 08000000 00000000 00*40 01000000"
		" 2400  01000000 00*28 02000000  03000000 00*28 04000000  FBFFFFFF 06000000  78F7FD7B" );
	const CErasureDiffPattern& pattern = patterns.GetPattern( a );
	EXPECT_EQ( pattern.Weights, ( std::array{ 1, 0, 0, 0, 0, 0, 0, 0, 2 } ) );
	EXPECT_EQ( pattern.NeutralValues, ( std::array{ 3, 0, 0, 0, 0, 0, 0, 0, 4 } ) );
	EXPECT_EQ( pattern.FreeTerm, -5 );
	EXPECT_EQ( pattern.StructThreshold, 6 );
}
