// Vector patterns: their files, the weights of character images and what diff patterns make of them.
#include "PatternChecks.h"
#include <Character/ImagesAndFeaturesHolder.h>
#include <DataMaking/PatternFiles.h>
#include <Patterns/RecResult.h>
#include <Patterns/VectorPatternFeatures.h>
#include <Patterns/VectorPatterns.h>
#include <Support/Damage.h>
#include <Support/DrawnImages.h>
#include <cstring>

using namespace VObj;

namespace {

constexpr int16_t a = FindGraphemeCode( "a" );
constexpr int16_t b = FindGraphemeCode( "b" );
constexpr int16_t d = FindGraphemeCode( "d" );

class CCharacter {
public:
	CCharacter() : image( RandomImage( 5, 50, 60, 40, 95 ), 60, 40, { 0, 0, 50, 60 } ) {}

private:
	CImageWithMetrics image;

public:
	CImagesAndFeaturesHolder Holder{ image, image.Rect() };
};

// A pattern that has this distance from characters without features.
CVectorPattern ConstantPattern( CPatternId id, int distance )
{
	return { id, 2048, static_cast<uint32_t>( 2048 - distance ), {} };
}

CVectorPatterns Load( const std::string& bytes, const CPatternList* filter = nullptr, const char* setName = "Test" )
{
	CMemoryFile file( bytes.data(), static_cast<int>( bytes.length() ), u"the file" );
	CVectorPatterns patterns( setName );
	patterns.Load( file, filter );
	return patterns;
}

CRecVariant Variant( int code, int weight, int pattern )
{
	CRecVariant result;
	result.Grapheme = static_cast<GraphemeCode>( code );
	result.VectorWeight = static_cast<int16_t>( weight );
	result.VectorPattern = static_cast<uint16_t>( pattern );
	result.Flags = CRecVariant::HasVectorWeight;
	return result;
}

// Patterns of three graphemes with diff patterns. The features are the first that the character has and one that it
// hasn't.
CVectorPatternsFile SampleFile( uint8_t present = 0, uint8_t absent = 1 )
{
	CVectorPatternsFile file;
	file.Patterns = { ConstantPattern( { a, 0 }, 300 ), ConstantPattern( { a, 1 }, 200 ),
		ConstantPattern( { a, 2 }, 200 ), ConstantPattern( { b }, 0 ), ConstantPattern( { d, 0 }, 700 ) };
	file.DiffPatterns = {
		{ { a, 1 }, { { b }, 3, 3, 0, 0, { { present, 10 }, { absent, -4 } } } },
		{ { a, 1 }, { { d, 0 }, 0, 3, 1, 4, {} } },
		{ { a, 2 }, { { d, 1 }, 1, 1, 0, 1, {} } },			// of kinds that aren't used
		{ { a, 2 }, { { d, 2 }, 1, 1, 0, 2, {} } },
		{ { a, 2 }, { { d, 3 }, 1, 0, 0, 0, {} } },			// can't be evaluated
		{ { b }, { { d }, 1, 1, 0, 0, {} } }
	};
	return file;
}

const char* const corrupted = "ERR_TV_PATTERNS_FILE_CORRUPTED";
const char* const incompatible = "ERR_TV_PATTERNS_FILE_INCOMPATIBLE";

} // namespace

TEST( VectorPatterns, WeighTheNearestPattern )
{
	CVectorPatternsFile file = SampleFile();
	file.Patterns[0].Weights[7] = 255;
	const CVectorPatterns patterns = Load( file.Store() );
	struct CCase {
		CArray<int> features;
		int code;
		int variant;			// the last one of equally near patterns
		int weight;
	};
	const CCase cases[] = { { {}, a, 2, 85 }, { {}, b, -1, 0 }, { {}, d, 0, 255 },
		{ {}, FindGraphemeCode( "e" ), -1, 255 }, { {}, GraphemeCodeCount, -1, 255 }, { { 7 }, a, 0, 0 },
		{ { 7, 8 }, a, 0, 127 }, { { 8 }, b, -1, 216 } };
	for( const CCase& test : cases ) {
		SCOPED_TRACE( &test - cases );
		int weight;
		EXPECT_EQ( patterns.CompareWithGrapheme( test.features, test.code, weight ), test.variant );
		EXPECT_EQ( weight, test.weight );
	}
}

TEST( VectorPatterns, GiveVariantsTheirWeightsOnce )
{
	CCharacter character;
	const VectorPatternFeatures& features = character.Holder.GetVectorFeatures( true, false );
	EXPECT_EQ( &character.Holder.GetVectorFeatures( true, false ), &features );
	EXPECT_FALSE( character.Holder.GetVectorFeatures( false, false ).Option() );
	EXPECT_TRUE( character.Holder.GetVectorFeatures( true, true ).IsCheckmark() );

	const std::span<const uint8_t> present = features.Holder().Features();
	const std::vector<float> shares( present.begin(), present.end() );
	CVectorPatternsFile file;
	file.HasUprightStrokes = true;
	file.Patterns = { ConstantPattern( { b, 2 }, 1 ), MakeVectorPattern( { b, 3 }, shares ) };
	const CVectorPatterns patterns = Load( file.Store() );
	ExpectWeightOnce( patterns, character.Holder,
		{ CRecVariant::HasVectorWeight, &CRecVariant::VectorWeight, &CRecVariant::VectorPattern } );
}

TEST( VectorPatterns, FiltersKeepWhatTheyName )
{
	CPatternList filter( GraphemeSet( "a" ) );
	filter.Excluded.push_back( { a, 2 } );
	filter.Included.push_back( { b, 7 } );
	CCharacter character;
	const auto load = []( const std::string& bytes, const CPatternList* list ) { return Load( bytes, list ); };
	ExpectFiltered( load, SampleFile().Store(), filter, GraphemeSet( "a b" ),
		[&character]( const CVectorPatterns& patterns ) {
			int weight;
			EXPECT_EQ( patterns.CompareWithGrapheme( {}, a, weight ), 1 );
			const auto level = [&]( const CRecVariant& first, const CRecVariant& second )
				{ return patterns.GetDiffLevel( first, second, character.Holder ); };
			EXPECT_NE( level( Variant( a, 0, 1 ), Variant( b, 0, 0 ) ), NoDiffLevel );
			EXPECT_EQ( level( Variant( a, 0, 1 ), Variant( d, 0, 0 ) ), NoDiffLevel );
		} );
}

TEST( VectorPatterns, DiffPatternsDecideBetweenTwoVariants )
{
	CCharacter character;
	const std::span<const uint8_t> features = character.Holder.GetVectorFeatures( false, false ).Holder().Features();
	const auto find = [&features]( uint8_t value )
		{ return static_cast<uint8_t>( std::find( features.begin(), features.end(), value ) - features.begin() ); };
	const CVectorPatterns patterns = Load( SampleFile( find( 1 ), find( 0 ) ).Store() );
	struct CCase {
		CRecVariant first;
		CRecVariant second;
		int level;
	};
	const CCase cases[] = {
		{ Variant( a, 10, 1 ), Variant( b, 10, 4 ), ( ( 3 + 10 ) * 256 * 8 + 2 ) / 3 },
		{ Variant( a, 0, 1 ), Variant( d, 20, 0 ), -( 2048 * 8 + 2 ) / 3 },
		{ Variant( a, 110, 1 ), Variant( d, 100, 0 ), ( 20 * 8 + 2 ) / 3 },
		{ Variant( b, 0, 0 ), Variant( d, 0, 0 ), 256 * 8 },			// for the whole grapheme
		{ Variant( a, 0, 0 ), Variant( b, 0, 0 ), NoDiffLevel },
		{ Variant( a, 0, 2 ), Variant( d, 0, 1 ), NoDiffLevel },
		{ Variant( a, 0, 2 ), Variant( d, 0, 2 ), NoDiffLevel },
		{ Variant( a, 0, 2 ), Variant( d, 0, 3 ), NoDiffLevel },
		{ Variant( a, 300, 1 ), Variant( b, 300, 0 ), NoDiffLevel }
	};
	for( const CCase& test : cases ) {
		SCOPED_TRACE( &test - cases );
		EXPECT_EQ( patterns.GetDiffLevel( test.first, test.second, character.Holder ), test.level );
		EXPECT_EQ( patterns.GetDiffLevel( test.second, test.first, character.Holder ),
			test.level == NoDiffLevel ? NoDiffLevel : -test.level );
		CRecVariant first = test.first;
		CRecVariant second = test.second;
		EXPECT_EQ( patterns.HasDiffPattern( first, second, character.Holder ), test.level != NoDiffLevel );
	}

	// Missing weights are filled in, where there are patterns.
	CRecVariant first;
	first.Grapheme = b;
	CRecVariant second;
	second.Grapheme = d;
	EXPECT_EQ( patterns.GetDiffLevel( first, second, character.Holder ), NoDiffLevel );
	EXPECT_TRUE( patterns.HasDiffPattern( first, second, character.Holder ) );
	EXPECT_NE( patterns.GetDiffLevel( first, second, character.Holder ), NoDiffLevel );
	second = {};
	second.Grapheme = FindGraphemeCode( "e" );
	EXPECT_FALSE( patterns.HasDiffPattern( first, second, character.Holder ) );
}

TEST( VectorPatterns, CheckmarksHaveSetsOfTheirOwn )
{
	CVectorPatternsFile file = SampleFile( 127 );
	EXPECT_EQ( ErrorOf( [&] { Load( file.Store(), nullptr, "Checkmark" ); } ), corrupted );
	file.IsCheckmark = true;
	EXPECT_EQ( ErrorOf( [&] { Load( file.Store() ); } ), corrupted );
	EXPECT_EQ( ErrorOf( [&] { Load( file.Store(), nullptr, "Checkmark" ); } ), "" );
	// Symbols have more features.
	file.DiffPatterns[0].Pattern.Terms[0].Feature = 128;
	EXPECT_EQ( ErrorOf( [&] { Load( file.Store(), nullptr, "Checkmark" ); } ), corrupted );
	file.IsCheckmark = false;
	EXPECT_EQ( ErrorOf( [&] { Load( file.Store() ); } ), "" );
}

TEST( VectorPatterns, DamagedFilesAreRefused )
{
	const std::string bytes = SampleFile().Store();
	struct CDamage {
		size_t offset;
		int value;
		const char* error;
	};
	const CDamage damages[] = { { 0, 0, corrupted }, { 4, 5, incompatible }, { 8, 1, incompatible },
		{ 8, -1, incompatible }, { 12, 3, incompatible }, { 16, 128, incompatible }, { 48, -1, corrupted },
		{ 48, 1 << 30, corrupted }, { 52, 0x0000FFFF, corrupted }, { 52, -65536, corrupted },
		{ 52, d, corrupted }, { 56, 0, corrupted }, { 56, -1, corrupted } };
	for( const CDamage& damage : damages ) {
		std::string damaged = bytes;
		std::memcpy( &damaged[damage.offset], &damage.value, sizeof( damage.value ) );
		EXPECT_EQ( ErrorOf( [&] { Load( damaged ); } ), damage.error ) << damage.offset << " " << damage.value;
	}
	for( size_t length = 0; length < bytes.length(); length += 7 ) {
		EXPECT_NE( ErrorOf( [&] { Load( bytes.substr( 0, length ) ); } ), "" );
	}
}

TEST( VectorPatterns, RandomDamageDoesNoHarm )
{
	const CPatternList filter( GraphemeSet( "a b" ) );
	CCharacter character;
	TryDamagedFiles( { SampleFile().Store() }, [&]( const std::string& bytes, std::mt19937& random ) {
		const CVectorPatterns patterns = Load( bytes, random() % 2 == 0 ? &filter : nullptr );
		CRecVariant variants[3];
		for( int i = 0; i < 3; i++ ) {
			variants[i].Grapheme = static_cast<GraphemeCode>( std::array{ a, b, d }[i] );
			patterns.CalculateDistance( variants[i], character.Holder );
			EXPECT_TRUE( 0 <= variants[i].VectorWeight && variants[i].VectorWeight <= 255 );
			patterns.GetDiffLevel( variants[i], variants[0], character.Holder );
		}
		patterns.Clone( &filter );
	} );
}
