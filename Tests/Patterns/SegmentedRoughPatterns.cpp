// The rough course of contours: its features, the patterns of them and their files.
#include "PatternChecks.h"
#include <Character/ImagesAndFeaturesHolder.h>
#include <Character/SegmentedContourImage.h>
#include <DataMaking/PatternFiles.h>
#include <Patterns/RecResult.h>
#include <Patterns/SegmentedRoughCompareCode.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Support/Damage.h>
#include <Support/DrawnImages.h>
#include <Support/Settings.h>
#include <cstring>
#include <gmock/gmock.h>

using namespace VObj;
using testing::ElementsAre;

namespace {

constexpr int16_t a = FindGraphemeCode( "a" );
constexpr int16_t b = FindGraphemeCode( "b" );
constexpr int16_t d = FindGraphemeCode( "d" );

std::vector<int> IndicesOf( const CSegmentedRoughFeatures& features )
{
	std::vector<int> result;
	for( size_t i = 0; i < features.size(); i++ ) {
		if( features[i] ) {
			result.push_back( static_cast<int>( i ) );
		}
	}
	return result;
}

// Direction 1, column 4 and row 4 give ( 1 * 8 + 4 ) * 8 + 4 = 100.
constexpr int FeatureIndex( int direction, int column, int row ) { return ( direction * 8 + column ) * 8 + row; }

// Of a character whose contours are this one segment.
std::vector<int> FeaturesOfSegment( CImagePoint from, CImagePoint to )
{
	// The words are the stored form of the contours: pairs of them are 32-bit numbers with the low
	// half first, so 1, 0 is the count 1 and the bounds are 0 and 1. The four words of the points
	// are used singly.
	const int16_t words[] = { 1, 0, from.x, from.y, to.x, to.y, 2, 0, 0, 0, 1, 0 };		// one segment, two bounds
	// The length is given because the bytes contain zeros, at which a plain C string would end.
	const std::string bytes =
		std::string( reinterpret_cast<const char*>( words ), sizeof( words ) ) + std::string( 28, '\0' );
	CMemoryFile file( bytes.data(), static_cast<int>( bytes.length() ) );
	CArchive archive( file, CArchive::load );
	CSegmentedContourImage image;
	image.Serialize( archive );
	return IndicesOf( CalculateSegmentedRoughFeatures( image ) );
}

// Wants the first feature and doesn't want the second one, each as much as it says.
CSegmentedRoughCluster Pattern( CPatternId id, int firstWeight, int secondWeight )
{
	// The weights not named here are 0, so only the first two features count.
	return CSegmentedRoughCluster::Make( id, { firstWeight, -secondWeight } );
}

CSegmentedRoughPatterns Load( const std::string& bytes, const CPatternList* filter = nullptr )
{
	CMemoryFile file( bytes.data(), static_cast<int>( bytes.length() ), u"the file" );
	CSegmentedRoughPatterns patterns;
	patterns.Load( file, filter );
	return patterns;
}

CSegmentedRoughPatternsFile SampleFile()
{
	CSegmentedRoughPatternsFile file;
	// The two variants 1 and 2 of a are the same, to show which of equals is taken, and the
	// pattern of d weighs nothing at all.
	file.Patterns = { Pattern( { a, 0 }, 7, 7 ), Pattern( { a, 1 }, 7, 0 ), Pattern( { a, 2 }, 7, 0 ),
		Pattern( { b }, 0, 7 ), Pattern( { d, 0 }, 0, 0 ) };
	file.Ranges[b][3] = { -5, 7 };
	file.Ranges[2999][0] = { 1, 2 };
	return file;
}

CSegmentedRoughCompareCode CharacterWith( const char* features )
{
	// The last letter is feature 0: "01" has only the first feature and "10" only the second.
	return CSegmentedRoughCompareCode( CSegmentedRoughFeatures( std::string( features ) ) );
}

} // namespace

TEST( SegmentedRoughFeatures, PointsBelongToAllThatIsNear )
{
	struct CCase {
		CImagePoint point;
		TDirection direction;
		std::vector<int> features;
	};
	// A cell is 32 units wide and the first one begins at -128, so x = 16 is the middle of column
	// 4, and x = -96 lies on the border of columns 0 and 1 and marks both. Direction k has its
	// middle at ( k - 1 ) * 60 degrees: 0 belongs to 1 alone, 30 lies halfway to 2, and -150
	// halfway between 4 and 5. The last point is outside and too far away to mark the first
	// column.
	const CCase cases[] = {
		{ { 16, 16 }, 0, { FeatureIndex( 1, 4, 4 ) } },
		{ { 16, 16 }, 30, { FeatureIndex( 1, 4, 4 ), FeatureIndex( 2, 4, 4 ) } },
		{ { 16, 16 }, -150, { FeatureIndex( 4, 4, 4 ), FeatureIndex( 5, 4, 4 ) } },
		{ { -96, 120 }, 180, { FeatureIndex( 4, 0, 7 ), FeatureIndex( 4, 1, 7 ) } },
		{ { -120, 86 }, -60, { FeatureIndex( 0, 0, 6 ) } },
		{ { -137, 0 }, 0, {} }
	};
	for( const CCase& test : cases ) {
		CSegmentedRoughFeatures features;
		MarkSegmentedRoughPoint( features, test.point, test.direction );
		EXPECT_EQ( IndicesOf( features ), test.features ) << &test - cases;
	}
}

TEST( SegmentedRoughFeatures, SegmentsHaveAPointAtEveryTenthUnit )
{
	// In the middle, and at 5 and 15.
	EXPECT_THAT( FeaturesOfSegment( { 0, 16 }, { 20, 16 } ), ElementsAre( FeatureIndex( 1, 4, 4 ) ) );
	// At 5 the point is near enough to the border at 0 to mark column 3 as well; the middle of the
	// shorter segment, at 10, isn't. One unit more in length makes the difference.
	EXPECT_THAT( FeaturesOfSegment( { 0, 16 }, { 21, 16 } ),
		ElementsAre( FeatureIndex( 1, 3, 4 ), FeatureIndex( 1, 4, 4 ) ) );
	// This one goes straight down, halfway between directions 0 and 5, so both are marked in all
	// three rows that it touches.
	EXPECT_THAT( FeaturesOfSegment( { 16, 120 }, { 16, 60 } ),
		ElementsAre( FeatureIndex( 0, 4, 5 ), FeatureIndex( 0, 4, 6 ), FeatureIndex( 0, 4, 7 ),
			FeatureIndex( 5, 4, 5 ), FeatureIndex( 5, 4, 6 ), FeatureIndex( 5, 4, 7 ) ) );
}

TEST( SegmentedRoughFeatures, MadeAndPlainComparisonGiveTheSame )
{
	std::mt19937 random( 1 );
	for( int i = 0; i < 300; i++ ) {
		CSegmentedRoughFeatures features;
		// The same feature may be drawn twice, and there may be none, so the characters range from
		// empty to dense.
		for( unsigned j = random() % 400; j > 0; j-- ) {
			features.set( random() % features.size() );
		}
		std::array<int, CSegmentedRoughCluster::FeatureCount> weights;
		int sum = 0;
		for( size_t j = 0; j < weights.size(); j++ ) {
			weights[j] = static_cast<int>( random() % 15 ) - 7;
			sum += features[j] ? weights[j] : 0;
		}
		const CSegmentedRoughCluster pattern = CSegmentedRoughCluster::Make( { a, 0 }, weights );
		for( const auto* text : { u"true", u"false" } ) {
			// The setting holds for one round of this loop, and the compare code has to be made
			// while it holds.
			const CTestSetting setting( "Tavel", "JitCodeEnabled", text );
			ASSERT_EQ( CSegmentedRoughCompareCode( features ).Compare( pattern.Weights.data() ), sum );
		}
	}
}

TEST( SegmentedRoughPatterns, FindTheNearestPattern )
{
	CSegmentedRoughPatternsFile file = SampleFile();
	struct CCase {
		const char* features;		// the first one on the right
		int code;
		int variant;				// the first one of equally near patterns
		int distance;
	};
	// All distances here fit twice what is missing from the best possible sum, times 1000, divided
	// by the sum of all absolute weights. For "00" and variant 0 of a that is 2 * 7 * 1000 / 14,
	// and rounding leaves 999; variant 1 misses 7 of 7 and is farther away. A pattern without
	// weights is at distance 0, and a grapheme without patterns gets 800.
	const CCase cases[] = { { "01", a, 0, 0 }, { "11", a, 1, 0 }, { "00", a, 0, 999 }, { "10", a, 0, 1999 },
		{ "00", b, -1, 0 }, { "10", b, -1, 1999 }, { "10", d, 0, 0 }, { "01", FindGraphemeCode( "e" ), -1, 800 } };
	for( const bool isOld : { false, true } ) {
		file.HasRawWeights = isOld;
		const CSegmentedRoughPatterns patterns = Load( file.Store() );
		for( const CCase& test : cases ) {
			SCOPED_TRACE( &test - cases );
			int distance;
			const CSegmentedRoughCompareCode character = CharacterWith( test.features );
			EXPECT_EQ( patterns.CompareWithGrapheme( character, test.code, distance ), test.variant );
			EXPECT_EQ( distance, test.distance );
		}
	}
}

TEST( SegmentedRoughPatterns, RawWeightsAreScaled )
{
	CSegmentedRoughPatternsFile file = SampleFile();
	file.HasRawWeights = true;
	std::string bytes = file.Store();
	// The first pattern begins at 44, and its weights follow 6 bytes later.
	constexpr size_t firstWeight = 44 + 6;
	bytes[firstWeight] = 127;
	// The weight 127 becomes 7, and 64 * 7 / 127 = 3.5 is rounded to 4.
	bytes[firstWeight + 1] = -64;								// becomes -4
	int distance;
	const CPatternList filter = [] {
		// Only this variant may be loaded. The others of a don't mind the second feature and would
		// win with distance 0.
		CPatternList list;
		list.Included.push_back( { a, 0 } );
		return list;
	}();
	Load( bytes, &filter ).CompareWithGrapheme( CharacterWith( "11" ), a, distance );
	// Both features are present, so the sum is 7 - 4 = 3 and 4 is missing from 7. Twice that is 8,
	// and the absolute weights add up to 11.
	EXPECT_EQ( distance, 8 * 1000 / 11 );
	bytes[firstWeight] = 1;
	// The raw weights end at -127, so -128 is refused.
	bytes[firstWeight + 1] = -128;
	EXPECT_EQ( ErrorOf( [&] { Load( bytes ); } ), "ERR_BAD_ARCHIVE" );
}

TEST( SegmentedRoughPatterns, GiveVariantsTheirWeightsOnce )
{
	CImageWithMetrics image( RandomImage( 5, 50, 60, 40, 95 ), 60, 40, { 0, 0, 50, 60 } );
	CImagesAndFeaturesHolder holder( image, MakeObject<CVectorImage>(), 0 );
	// The features are kept by the holder, so asking twice gives the same object.
	EXPECT_EQ( &holder.GetSegmentedContourFeatures(), &holder.GetSegmentedContourFeatures() );
	const CSegmentedRoughFeatures features = CalculateSegmentedRoughFeatures( holder.GetSegmentedContourImage() );
	// With no features at all the pattern would only have unwanted ones, and the test would say
	// little.
	ASSERT_TRUE( features.any() );
	std::array<int, CSegmentedRoughCluster::FeatureCount> weights;
	for( size_t i = 0; i < weights.size(); i++ ) {
		// The pattern wants just what this character has, so no other set of features comes nearer
		// to it.
		weights[i] = features[i] ? 7 : -7;
	}
	CSegmentedRoughPatternsFile file;
	file.Patterns = { CSegmentedRoughCluster::Make( { b, 3 }, weights ) };
	const CSegmentedRoughPatterns patterns = Load( file.Store() );
	ExpectWeightOnce( patterns, holder,
		{ CRecVariant::HasSegmentedWeight, &CRecVariant::SegmentedWeight, &CRecVariant::SegmentedPattern } );
}

TEST( SegmentedRoughPatterns, FiltersKeepWhatTheyName )
{
	const std::string bytes = SampleFile().Store();
	CPatternList filter( GraphemeSet( "a" ) );
	filter.Excluded.push_back( { a, 0 } );
	// The file has variant 0 of d but no 7, and a pattern with a variant of its own isn't kept by
	// naming another. So d is missing from the expected graphemes.
	filter.Included.push_back( { d, 7 } );
	ExpectFiltered( Load, bytes, filter, GraphemeSet( "a" ), []( const CSegmentedRoughPatterns& patterns ) {
		int distance;
		// Variant 0 is excluded, and of the equal variants 1 and 2 the first is found.
		EXPECT_EQ( patterns.CompareWithGrapheme( CharacterWith( "01" ), a, distance ), 1 );
		// Filtering removes the patterns of b but leaves its ranges. They go only when
		// RemoveUnusedRanges is called, and then empty ones are returned.
		EXPECT_EQ( patterns.GetRanges( b )[3], ( CSegmentedRoughPatterns::CRange{ -5, 7 } ) );
		EXPECT_EQ( patterns.GetRanges( 2999 )[0], ( CSegmentedRoughPatterns::CRange{ 1, 2 } ) );
	} );
	CSegmentedRoughPatterns loaded = Load( bytes, &filter );
	loaded.RemoveUnusedRanges();
	EXPECT_EQ( loaded.GetRanges( b ), CSegmentedRoughPatterns::CRanges() );
}

TEST( SegmentedRoughPatterns, DamagedFilesAreRefused )
{
	const std::string bytes = SampleFile().Store();
	struct CDamage {
		size_t offset;
		int value;
		const char* error;
	};
	const char* const damaged = "ERR_BAD_ARCHIVE";
	const char* const otherVersion = "ERR_BAD_ARCHIVE_VERSION";
	const CDamage damages[] = { { 0, 0, damaged }, { 4, 2, otherVersion }, { 8, 4, otherVersion }, { 16, -1, damaged },
		{ 16, 1 << 30, damaged }, { 44, 0xFFFF, damaged }, { 46, -1, damaged }, { 46, 1 << 30, damaged },
		{ 50 + 200, 0xFFFF, damaged } };
	for( const CDamage& damage : damages ) {
		std::string copy = bytes;
		// Four bytes are replaced wherever the offset falls, so the damage at 44 also covers the
		// first two bytes of the field tried at 46.
		std::memcpy( &copy[damage.offset], &damage.value, sizeof( damage.value ) );
		EXPECT_EQ( ErrorOf( [&] { Load( copy ); } ), damage.error ) << damage.offset << " " << damage.value;
	}
	for( size_t length = 0; length < bytes.length(); length += 7 ) {
		// Here each cut must give the same error, the empty file included.
		EXPECT_EQ( ErrorOf( [&] { Load( bytes.substr( 0, length ) ); } ), damaged );
	}
}

TEST( SegmentedRoughPatterns, RandomDamageDoesNoHarm )
{
	CSegmentedRoughPatternsFile file = SampleFile();
	// The first file is stored before the flag changes, since a braced list is evaluated in order.
	// The second has raw weights, which are read in another way.
	const std::vector<std::string> sources = { file.Store(), ( file.HasRawWeights = true, file.Store() ) };
	const CPatternList filter( GraphemeSet( "a b" ) );
	TryDamagedFiles( sources, [&]( const std::string& bytes, std::mt19937& random ) {
		CSegmentedRoughPatterns patterns = Load( bytes, random() % 2 == 0 ? &filter : nullptr );
		// With the filter d has no patterns, and damage may take away the others, so comparing
		// must also work for graphemes that aren't there.
		for( const int code : { a, b, d } ) {
			int distance;
			patterns.CompareWithGrapheme( CharacterWith( "101" ), code, distance );
		}
		// Removing ranges and cloning come last, so that they also run on whatever the damaged
		// file left behind.
		patterns.RemoveUnusedRanges();
		patterns.Clone( &filter );
	} );
}
