// Raster patterns: their files, the weights of character images and what diff patterns make of them.
#include "PatternChecks.h"
#include <Character/ImagesAndFeaturesHolder.h>
#include <DataMaking/PatternFiles.h>
#include <Patterns/RasterPatternFeatures.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/RecResult.h>
#include <Support/Damage.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Support/Files.h>
#include <cstring>
#include <gtest/gtest.h>
#include <random>

using namespace VObj;

namespace {

constexpr int16_t a = FindGraphemeCode( "a" );
constexpr int16_t b = FindGraphemeCode( "b" );
constexpr int16_t d = FindGraphemeCode( "d" );
// SampleFile lists its patterns in this order of codes, so other codes would mean other places in
// the file.
static_assert( a < b && b < d );

const RasterGeometry smallRaster{ 6, 4, 0, 0 };

// A square: its shape features are 100, 50, 100, 0, 100 and 100.
class CSquare {
public:
	CSquare() :
		image( ImageFromRows( std::vector<std::string>( 20, std::string( 20, '#' ) ) ), 20, 20, { 0, 0, 20, 20 } ) {}

private:
	// The image has to be declared before Holder, since members are made in the order of their
	// declaration and Holder is made from the image.
	CImageWithMetrics image;

public:
	CImagesAndFeaturesHolder Holder{ image, MakeObject<CVectorImage>(), 0 };
};

// A pattern that has the same distance from every image.
CRasterPattern ConstantPattern( CPatternId id, int distance, const RasterGeometry& geometry = smallRaster )
{
	// Equal bytes next to each other mean that a pixel weighs nothing, so only the constant part
	// counts: distance 200 is stored as 800.
	const CArray<uint8_t> data( GetRasterPatternDataSize( geometry ) );
	return { id, 1 << 20, static_cast<int16_t>( 1000 - distance ), data };
}

CRasterPatterns Load( const std::string& bytes, const CPatternList* filter = nullptr )
{
	// Callers pass the bytes as a temporary, so the patterns must not need them once they are
	// loaded. Without a filter all patterns are kept.
	CMemoryFile file( bytes.data(), static_cast<int>( bytes.length() ), u"the file" );
	CRasterPatterns patterns;
	patterns.Load( file, filter );
	return patterns;
}

CRecVariant Variant( int code, int weight, int pattern, int quality = 0 )
{
	CRecVariant result;
	result.Grapheme = static_cast<GraphemeCode>( code );
	result.Quality = static_cast<int16_t>( quality );
	result.RasterWeight = static_cast<int16_t>( weight );
	result.RasterPattern = static_cast<uint16_t>( pattern );
	result.Flags = CRecVariant::HasRasterWeight;
	return result;
}

// Patterns of three graphemes with ranges and diff patterns.
CRasterPatternsFile SampleFile()
{
	CRasterPatternsFile file{ smallRaster, {}, CWeightNormalizationTable( 400 ), {}, false, {} };
	// Variants 1 and 2 of a are equally near, so that tests can see which one is taken. The
	// pattern of b has no variant and is reported as -1.
	file.Patterns = { ConstantPattern( { a, 0 }, 200 ), ConstantPattern( { a, 1 }, 100 ),
		ConstantPattern( { a, 2 }, 100 ), ConstantPattern( { b }, 0 ), ConstantPattern( { d, 0 }, 50 ) };
	// The square's first shape feature is 100 and so 10 below this range; its last one is 10 above
	// the range of d.
	file.ShapeRanges[b].Ranges[0] = { 110, 200 };
	file.ShapeRanges[d].Ranges[5] = { 0, 90 };
	// In the first entry 3 is added to the weights of the black pixels and the sum is divided by
	// 2; pixel 0 weighs 10 and pixel 5 weighs -4. The number before the list of pixels is the
	// kind: 0 counts pixels, 1 compares raster weights, and 2 gives no level.
	file.DiffPatterns = {
		{ { a, 1 }, { { b }, 3, 2, 0, 0, { { 0, 10 }, { 5, -4 } } } },
		{ { a, 1 }, { { d, 0 }, 0, 1, 1, 1, {} } },
		{ { a, 2 }, { { d, 1 }, 1, 1, 0, 2, {} } },
		{ { b }, { { d }, 1, 1, 0, 0, {} } }
	};
	return file;
}

} // namespace

TEST( RasterPatterns, WeighTheBestPatternAndTheShape )
{
	CRasterPatternsFile file = SampleFile();
	for( const bool isOld : { false, true } ) {
		file.HasPlainShapeRanges = isOld;
		const CRasterPatterns patterns = Load( file.Store() );
		CSquare square;
		// The table reaches 255 at distance 400: 100 gives 100 * 255 / 400 = 63 and 50 gives 31.
		// Leaving the shape range by 10 adds 50 for b and 100 for d, so b has a weight although
		// its pattern fits exactly. Both forms of the file must give the same.
		const int expected[][3] = { { a, 1, 63 }, { b, -1, 50 }, { d, 0, 31 + 100 } };		// code, variant, weight
		for( const auto& [code, bestVariant, bestWeight] : expected ) {
			int weight;
			EXPECT_EQ( patterns.GetDistance( square.Holder, code, weight ), bestVariant );
			EXPECT_EQ( weight, bestWeight );
		}
		int weight;
		EXPECT_INTERNAL_ERROR( patterns.GetDistance( square.Holder, FindGraphemeCode( "e" ), weight ) );
		EXPECT_INTERNAL_ERROR( patterns.GetDistance( square.Holder, GraphemeCodeCount, weight ) );
	}
	// Far outside a range, and far from a pattern, there is nothing worse than the worst weight.
	file.ShapeRanges[a].Ranges[2] = { INT32_MAX, INT32_MAX };
	// Distance 1000 would come to 637 by the table. The file still has the plain shape ranges that
	// the loop set last.
	file.Patterns.back() = ConstantPattern( { d, 0 }, 1000 );
	const CRasterPatterns patterns = Load( file.Store() );
	for( const int code : { a, d } ) {
		int weight;
		CSquare square;
		patterns.GetDistance( square.Holder, code, weight );
		EXPECT_EQ( weight, 255 );
	}
}

TEST( RasterPatterns, SeeTheCharacterAtTheSizeOfTheirRaster )
{
	// The raster lies on its side. A pattern that counts black in the character's left half for it and in the right
	// half against it.
	const RasterGeometry geometry{ 8, 10, 0, 0 };
	CArray<int> weights( 80, -2 );
	// A row of the raster is a column of the character, so the first 40 weights, four rows of ten,
	// are its left half.
	std::fill_n( weights.begin(), 40, 2 );
	CRasterPatternsFile file{ geometry, {}, CWeightNormalizationTable( 400 ), {}, false, {} };
	file.Patterns = { { { a, 0 }, 1 << 20, 900, MakeRasterPatternData( geometry, weights ) } };
	const CRasterPatterns patterns = Load( file.Store() );

	const auto weigh = [&]( int left ) {
		std::string row( 40, '.' );
		row.replace( left, 20, 20, '#' );
		std::vector<std::string> rows( 40, row );
		// One full row makes the black reach from side to side whatever left is, so that the two
		// images differ in where their mass lies and not in their width.
		rows[0] = std::string( 40, '#' );
		CImageWithMetrics image( ImageFromRows( rows ), 40, 40, { 0, 0, 40, 40 } );
		CImagesAndFeaturesHolder holder( image, MakeObject<CVectorImage>(), 0 );
		const RasterPatternFeatures& features = holder.GetPatternFeatures( geometry );
		// The features are made once for a geometry. The reference is used again after the
		// features for smallRaster were asked for, so these must not replace the first ones.
		EXPECT_EQ( &holder.GetPatternFeatures( geometry ), &features );
		EXPECT_EQ( holder.GetPatternFeatures( smallRaster ).Geometry(), smallRaster );
		EXPECT_EQ( std::count( features.Pixels().begin(), features.Pixels().end(), RasterPatternFeatures::BlackPixel ),
			features.ScaledImage().GetBlackPixelCount() );
		int weight;
		patterns.GetDistance( holder, a, weight );
		return weight;
	};
	EXPECT_LT( weigh( 0 ), 10 );
	EXPECT_GT( weigh( 20 ), 100 );
}

TEST( RasterPatterns, FiltersKeepWhatTheyName )
{
	const std::string bytes = SampleFile().Store();
	CPatternList filter( GraphemeSet( "a" ) );
	filter.Excluded.push_back( { a, 1 } );
	// The file has no variant 7 of b, only a pattern for the whole grapheme, and naming one
	// variant is enough to keep that.
	filter.Included.push_back( { b, 7 } );
	ExpectFiltered( Load, bytes, filter, GraphemeSet( "a b" ), []( const CRasterPatterns& patterns ) {
		CSquare square;
		int weight;
		// Variant 1 was as near and came first, but it is excluded. The diff pattern between it
		// and b has to go with it, as the check below shows.
		EXPECT_EQ( patterns.GetDistance( square.Holder, a, weight ), 2 );
		const CArray<uint8_t> pixels( 24 );
		EXPECT_EQ( patterns.GetDiffLevel( Variant( a, 0, 1 ), Variant( b, 0, 0 ), pixels ), NoDiffLevel );
	} );
	GraphemeSet graphemes;
	Load( bytes ).Clone( nullptr )->GetSupportedGraphemes( graphemes );
	EXPECT_EQ( graphemes, GraphemeSet( "a b d" ) );
}

TEST( RasterPatterns, DiffPatternsDecideBetweenTwoVariants )
{
	const CRasterPatterns patterns = Load( SampleFile().Store() );
	CArray<uint8_t> pixels( 24 );
	// Pixel 5 stays white, so of the first diff pattern only the weight 10 counts, and its level
	// is ( 3 + 10 ) * 256 * 8 / 2 = 13312.
	pixels[0] = RasterPatternFeatures::BlackPixel;
	struct CCase {
		CRecVariant first;
		CRecVariant second;
		int level;
	};
	// For the kind that compares raster weights, 110 against 100 gives 10 * 256 / 100 = 25, taken
	// 8 times, and against a weight of 0 the result stops at 2048. It is positive if the first
	// weight is the larger one. With qualities 10 and 29 there is a level, but from a difference
	// of 20 on there is none.
	const CCase cases[] = {
		{ Variant( a, 10, 1 ), Variant( b, 10, 4 ), ( 3 + 10 ) * 256 * 8 / 2 },
		{ Variant( a, 0, 1 ), Variant( d, 10, 0 ), -2048 * 8 },
		{ Variant( a, 110, 1 ), Variant( d, 100, 0 ), 25 * 8 },
		{ Variant( b, 0, 0 ), Variant( d, 0, 0 ), 256 * 8 },			// for the whole grapheme
		{ Variant( a, 0, 0 ), Variant( b, 0, 0 ), NoDiffLevel },
		{ Variant( a, 0, 2 ), Variant( d, 0, 1 ), NoDiffLevel },		// of a kind that isn't used
		{ Variant( a, 0, 1 ), Variant( d, 0, 1 ), NoDiffLevel },
		{ Variant( a, 255, 1, 10 ), Variant( b, 255, 0, 29 ), ( 3 + 10 ) * 256 * 8 / 2 },
		{ Variant( a, 255, 1, 10 ), Variant( b, 255, 0, 30 ), NoDiffLevel },
		{ Variant( a, 0, 1 ), Variant( 0xFFFF, 0, 0xFFFF ), NoDiffLevel }
	};
	CSquare square;
	for( const CCase& test : cases ) {
		SCOPED_TRACE( &test - cases );
		EXPECT_EQ( patterns.GetDiffLevel( test.first, test.second, pixels ), test.level );
		// Swapping the variants turns the sign, though the file holds each pair in one order only.
		EXPECT_EQ( patterns.GetDiffLevel( test.second, test.first, pixels ),
			test.level == NoDiffLevel ? NoDiffLevel : -test.level );
		// HasDiffPattern may fill in weights, so it gets copies and the cases stay as they are.
		CRecVariant first = test.first;
		CRecVariant second = test.second;
		EXPECT_EQ( patterns.HasDiffPattern( first, second, square.Holder ), test.level != NoDiffLevel );
	}

	// Missing weights are filled in. In the image all pixels are black.
	CRecVariant first;
	first.Grapheme = a;
	CRecVariant second;
	second.Grapheme = b;
	// As long as the weights are missing, the distance is 0. HasDiffPattern then puts weight and
	// pattern into both variants, and the same call below gives a level. Its order after this line
	// matters.
	EXPECT_EQ( CalculateRasterPatternDistance( patterns, first, second, square.Holder ), 0 );
	EXPECT_TRUE( patterns.HasDiffPattern( first, second, square.Holder ) );
	EXPECT_EQ( first.RasterWeight, 63 );
	EXPECT_EQ( first.RasterPattern, 1 );
	EXPECT_EQ( second.RasterWeight, 50 );
	// Now pixel 5 is black too and takes 4 away: 9 * 256 * 8 / 2 = 9216.
	EXPECT_EQ( CalculateRasterPatternDistance( patterns, first, second, square.Holder ), ( 3 + 10 - 4 ) * 256 * 8 / 2 );
	CRecVariant other;
	other.Grapheme = FindGraphemeCode( "e" );
	// No pattern supports this grapheme, so it gets no weight, and asking is no internal error
	// here as it is in GetDistance.
	EXPECT_FALSE( patterns.HasDiffPattern( first, other, square.Holder ) );
	EXPECT_FALSE( other.Has( CRecVariant::HasRasterWeight ) );
}

TEST( RasterPatterns, DamagedFilesAreRefused )
{
	const CRasterPatternsFile sample = SampleFile();
	const std::string bytes = sample.Store();
	struct CDamage {
		size_t offset;
		int value;
		const char* error;
	};
	const char* const corrupted = "ERR_TV_PATTERNS_FILE_CORRUPTED";
	const char* const incompatible = "ERR_TV_PATTERNS_FILE_INCOMPATIBLE";
	const CDamage damages[] = { { 0, 0, corrupted }, { 4, 11, incompatible }, { 8, -1, corrupted },
		{ 8, 1 << 30, corrupted }, { 24, 2, incompatible }, { 40, 0, incompatible }, { 40, 33, incompatible },
		{ 44, 0, incompatible }, { 44, 33, incompatible }, { 56, 0x0000FFFF, "ERR_BAD_ARCHIVE" },
		{ 56, -65536, corrupted }, { 56, d, corrupted } };
	for( const CDamage& damage : damages ) {
		std::string damaged = bytes;
		// The value replaces four bytes as they lie in memory, so 0x0000FFFF at offset 56 sets the
		// lower two bytes and -65536 the upper two.
		std::memcpy( &damaged[damage.offset], &damage.value, sizeof( damage.value ) );
		EXPECT_EQ( ErrorOf( [&] { Load( damaged ); } ), damage.error ) << damage.offset << " " << damage.value;
	}
	// The whole length is left out, since that file is good. Where a cut falls decides which error
	// comes, so any error will do.
	for( size_t length = 0; length < bytes.length(); length += 7 ) {
		EXPECT_NE( ErrorOf( [&] { Load( bytes.substr( 0, length ) ); } ), "" );
	}

	// Pixels outside the raster.
	CRasterPatternsFile file = sample;
	// The raster has 6 * 4 = 24 pixels, numbered from 0, so 24 is the first one outside.
	file.DiffPatterns[0].Pattern.Terms[0].Feature = 24;
	EXPECT_EQ( ErrorOf( [&] { Load( file.Store() ); } ), corrupted );

	const CTestFolder folder;
	// Without its first four bytes the file can't be read, and the message has to name it.
	const CUnicodeString name = folder.Write( "Test.pts", bytes.substr( 4 ) );
	const PatternKindNode& kind = PatternKindRegistry::Find( "Raster" );
	try {
		kind.Create( "Test", name, nullptr );
		FAIL();
	} catch( CException* e ) {
		const CCaughtException caught( e );
		EXPECT_NE( std::string( ToUtf8( e->GetMessageText() ) ).find( "Test.pts" ), std::string::npos );
	}
	GraphemeSet graphemes;
	kind.Create( "Test", folder.Write( "Test.pts", bytes ), nullptr )->GetSupportedGraphemes( graphemes );
	EXPECT_EQ( graphemes, GraphemeSet( "a b d" ) );
}

// Whatever a file holds, it is refused or can be used.
TEST( RasterPatterns, RandomDamageDoesNoHarm )
{
	CRasterPatternsFile file = SampleFile();
	// The elements of a braced list are evaluated from left to right, so the first file is stored
	// before the flag is set.
	const std::vector<std::string> sources = { file.Store(), ( file.HasPlainShapeRanges = true, file.Store() ) };
	CPatternList filter( GraphemeSet( "a b" ) );
	filter.Excluded.push_back( { a, 1 } );
	TryDamagedFiles( sources, [&]( const std::string& bytes, std::mt19937& random ) {
		const CRasterPatterns patterns = Load( bytes, random() % 2 == 0 ? &filter : nullptr );
		CSquare square;
		CRecVariant variants[3];
		for( int i = 0; i < 3; i++ ) {
			variants[i].Grapheme = static_cast<GraphemeCode>( std::array{ a, b, d }[i] );
			// The filter may have removed d, and damage may have removed any of the three; the
			// weight must stay in its range even then. The first variant gets its weight first,
			// because the others are compared with it.
			patterns.CalculateDistance( variants[i], square.Holder );
			EXPECT_TRUE( 0 <= variants[i].RasterWeight && variants[i].RasterWeight <= 255 );
			CalculateRasterPatternDistance( patterns, variants[i], variants[0], square.Holder );
		}
		patterns.Clone( &filter );
	} );
}
