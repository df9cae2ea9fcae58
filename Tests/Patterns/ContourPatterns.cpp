// Contour patterns: the search for the nearest one, and their files.
#include "PatternChecks.h"
#include <Character/ImagesAndFeaturesHolder.h>
#include <DataMaking/PatternFiles.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/RecResult.h>
#include <Support/Damage.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Support/Settings.h>
#include <cstring>
#include <gtest/gtest.h>
#include <random>

using namespace VObj;

namespace {

constexpr int16_t a = FindGraphemeCode( "a" );
constexpr int16_t b = FindGraphemeCode( "b" );
constexpr int16_t d = FindGraphemeCode( "d" );

// Expects the same value of every feature and counts the square of the difference.
CContourPattern EvenPattern( CPatternId id, int value )
{
	CContourPattern pattern{ id, {} };
	// The upper five bits hold the expected value, the lower three the index of its weight. Index
	// 7 counts the squared difference in full: a value of 13 is stored as 13 * 8 + 7 = 111.
	pattern.Features.fill( static_cast<uint8_t>( value * 8 + 7 ) );
	return pattern;
}

CContourFeatures EvenFeatures( uint8_t value )
{
	CContourFeatures features;
	features.fill( value );
	return features;
}

// Without a filter everything is kept. The error of a refused file passes on to the caller, where
// ErrorOf can catch it.
CContourPatterns Load( const std::string& bytes, const CPatternList* filter = nullptr )
{
	CMemoryFile file( bytes.data(), static_cast<int>( bytes.length() ), u"the file" );
	CContourPatterns patterns;
	patterns.Load( file, filter );
	return patterns;
}

// Made for features of 11: two patterns of a and the one of b are 1 away, the one of d is 19 away.
// Variants 1 and 2 of a are equally near, which shows which of them is preferred.
CContourPatternsFile SampleFile()
{
	return { { EvenPattern( { a, 0 }, 13 ), EvenPattern( { a, 1 }, 12 ), EvenPattern( { a, 2 }, 12 ),
		EvenPattern( { b }, 10 ), EvenPattern( { d, 0 }, 30 ) } };
}

} // namespace

TEST( ContourPatterns, MadeAndPlainSearchFindTheSame )
{
	// A fixed seed, so that a failure can be repeated.
	std::mt19937 random( 1 );
	for( int i = 0; i < 2000; i++ ) {
		CContourFeatures features;
		for( uint8_t& feature : features ) {
			feature = random() % 31;
		}
		CArray<CContourPattern> patterns( 1 + random() % 9 );
		int nearest = -1;
		int nearestDistance = INT32_MAX;
		for( CContourPattern& pattern : patterns ) {
			int distance = 0;
			for( int j = 0; j < CContourPattern::FeatureCount; j++ ) {
				// Lies 0 to 4 above the feature, but not above 31, the largest value that fits
				// into five bits.
				const int value = std::min<int>( features[j] + random() % 5, 31 );
				// Together the two tables give the fraction of the squared difference that each
				// weight index counts.
				const int numerators[] = { 0, 1, 1, 5, 1, 2, 5, 1 };
				const int denominators[] = { 1, 16, 10, 32, 4, 5, 8, 1 };
				const int weight = random() % 8;
				pattern.Features[j] = static_cast<uint8_t>( value * 8 + weight );
				const int difference = value - features[j];
				// Has to be divided feature by feature, because the fractions are cut off before
				// they are added. A difference of 4 with weight 3 counts 16 * 5 / 32 = 2.
				distance += difference * difference * numerators[weight] / denominators[weight];
			}
			// The strict comparison keeps the first of several equally near patterns, and the
			// search must choose the same one.
			if( distance < nearestDistance ) {
				nearestDistance = distance;
				nearest = static_cast<int>( &pattern - patterns.data() );
			}
		}
		// Runs the same search with generated code switched on and off. Both have to agree with
		// the sum worked out above.
		for( const auto* text : { u"true", u"false" } ) {
			const CTestSetting setting( "Tavel", "JitCodeEnabled", text );
			// The limit goes in and the distance comes out. A pattern must be nearer than the
			// limit, so a limit equal to the nearest distance finds nothing and stays as it was.
			for( const int limit : { INT32_MAX, nearestDistance + 1, nearestDistance, 0 } ) {
				int result = limit;
				const int expected = limit > nearestDistance ? nearest : -1;
				ASSERT_EQ( FindBestContourPattern( features, patterns, result ), expected );
				ASSERT_EQ( result, std::min( limit, nearestDistance ) );
			}
		}
	}
	// Without patterns nothing is found, and the limit is left alone.
	int limit = 5;
	EXPECT_EQ( FindBestContourPattern( CContourFeatures(), {}, limit ), -1 );
	EXPECT_EQ( limit, 5 );
}

TEST( ContourPatterns, WeighTheNearestPattern )
{
	CContourPatternsFile file = SampleFile();
	// Both layouts of the file must lead to the same weights.
	for( const bool isOld : { false, true } ) {
		file.HasRowForEachPattern = isOld;
		const CContourPatterns patterns = Load( file.Store() );
		// For a and b, 74 features are each 1 off, so the distance is 74 and the weight 255 * 74 /
		// 500 = 37. Of the equal variants 1 and 2 the first wins. The pattern of b has no variant
		// number and gives -1. For d the distance is 361 * 74, and the weight stops at 255. A
		// grapheme without patterns, or a code past the last one, gives -1 and 255 instead of an
		// error.
		const int expected[][3] = { { a, 1, 255 * 74 / 500 }, { b, -1, 255 * 74 / 500 }, { d, 0, 255 },
			{ FindGraphemeCode( "e" ), -1, 255 }, { GraphemeCodeCount, -1, 255 } };		// code, variant, weight
		for( const auto& [code, bestVariant, bestWeight] : expected ) {
			int weight;
			EXPECT_EQ( patterns.CompareWithGrapheme( EvenFeatures( 11 ), code, weight ), bestVariant ) << code;
			EXPECT_EQ( weight, bestWeight );
		}
	}
}

TEST( ContourPatterns, GiveVariantsTheirWeightsOnce )
{
	// A large image, which is reduced first.
	CImageWithMetrics image( RandomImage( 5, 90, 70 ), 70, 70, { 3, 4, 93, 74 } );
	CImagesAndFeaturesHolder holder( image, MakeObject<CVectorImage>(), 0 );
	const CContourFeatures& features = holder.GetContourFeatures();
	// The same address twice: the holder works the features out once and keeps them.
	EXPECT_EQ( &features, &holder.GetContourFeatures() );
	CContourPattern exact{ { b, 3 }, {} };
	for( int i = 0; i < CContourPattern::FeatureCount; i++ ) {
		// Expects precisely what the image has, with the full weight, so the distance is 0.
		// ExpectWeightOnce relies on that, on the variant 3 and on there being no pattern of a.
		exact.Features[i] = features[i] * 8 + 7;
	}
	const CContourPatterns patterns = Load( CContourPatternsFile{ { exact } }.Store() );
	ExpectWeightOnce( patterns, holder,
		{ CRecVariant::HasContourWeight, &CRecVariant::ContourWeight, &CRecVariant::ContourPattern } );
}

TEST( ContourPatterns, FiltersKeepWhatTheyName )
{
	// Takes variant 1 out of a and names a single variant of b. The sample's pattern of b has no
	// variant number, so it stays, and with variant 1 gone the equally near variant 2 of a is
	// chosen.
	CPatternList filter( GraphemeSet( "a" ) );
	filter.Excluded.push_back( { a, 1 } );
	filter.Included.push_back( { b, 7 } );
	ExpectFiltered( Load, SampleFile().Store(), filter, GraphemeSet( "a b" ), []( const CContourPatterns& patterns ) {
		int weight;
		EXPECT_EQ( patterns.CompareWithGrapheme( EvenFeatures( 11 ), a, weight ), 2 );
	} );
}

TEST( ContourPatterns, DamagedFilesAreRefused )
{
	const std::string bytes = SampleFile().Store();
	// Four bytes are overwritten at the offset, and the error depends on what they then say.
	struct CDamage {
		size_t offset;
		int value;
		const char* error;
	};
	const char* const corrupted = "ERR_TV_PATTERNS_FILE_CORRUPTED";
	const char* const incompatible = "ERR_TV_PATTERNS_FILE_INCOMPATIBLE";
	// The values are chosen to be impossible in their places: at 48 a negative number and one far
	// beyond the size of the file, at 52 the first code that does not exist, and a d that would
	// come before the patterns of a.
	const CDamage damages[] = { { 0, 0, corrupted }, { 4, 1, incompatible }, { 8, 2, incompatible },
		{ 8, 5, incompatible }, { 12, 18, incompatible }, { 16, 73, incompatible }, { 48, -1, corrupted },
		{ 48, 1 << 30, corrupted }, { 52, GraphemeCodeCount, corrupted }, { 52, d, corrupted } };
	for( const CDamage& damage : damages ) {
		std::string damaged = bytes;
		std::memcpy( &damaged[damage.offset], &damage.value, sizeof( damage.value ) );
		EXPECT_EQ( ErrorOf( [&] { Load( damaged ); } ), damage.error ) << damage.offset << " " << damage.value;
	}
	CContourPatternsFile old{ { EvenPattern( { a, 0 }, 13 ) } };
	old.HasRowForEachPattern = true;
	std::string damaged = old.Store();
	damaged[200] = 1;
	EXPECT_EQ( ErrorOf( [&] { Load( damaged ); } ), corrupted );
	// Is not empty beforehand, so the test also shows that an empty set of patterns clears what it
	// is given.
	GraphemeSet graphemes( "a" );
	Load( CContourPatternsFile().Store() ).GetSupportedGraphemes( graphemes );
	EXPECT_TRUE( graphemes.IsEmpty() );
}

// Whatever a file holds, it is refused or can be used.
TEST( ContourPatterns, RandomDamageDoesNoHarm )
{
	CContourPatternsFile file = SampleFile();
	// The elements of the list are evaluated from left to right, so the first source is stored
	// before the flag changes and the second one after it.
	const std::vector<std::string> sources = { file.Store(), ( file.HasRowForEachPattern = true, file.Store() ) };
	const CPatternList filter( GraphemeSet( "a b" ) );
	TryDamagedFiles( sources, [&]( const std::string& bytes, std::mt19937& random ) {
		// Refused bytes leave by an error here. Whatever gets past this line must answer for all
		// three graphemes, with a weight from 0 to 255.
		const CContourPatterns patterns = Load( bytes, random() % 2 == 0 ? &filter : nullptr );
		for( const int code : { a, b, d } ) {
			int weight;
			patterns.CompareWithGrapheme( EvenFeatures( static_cast<uint8_t>( random() % 31 ) ), code, weight );
			EXPECT_TRUE( 0 <= weight && weight <= 255 );
		}
	} );
}
