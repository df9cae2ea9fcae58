// From the distance of a pattern to the scales of the later stages.
#include <DataMaking/StoreArchive.h>
#include <Patterns/Confidence.h>
#include <Patterns/WeightNormalizationTable.h>
#include <Support/Errors.h>
#include <algorithm>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

const int16_t a = FindGraphemeCode( "a" );
const int16_t b = FindGraphemeCode( "b" );

CWeightNormalizationRow MakeRow( std::initializer_list<uint8_t> entries )
{
	CWeightNormalizationRow row;
	row.Entries = entries;
	return row;
}

std::string Store( CWeightNormalizationTable& table )
{
	return StoreArchive( [&table]( CArchive& archive ) { table.Serialize( archive ); } );
}

std::string Load( CWeightNormalizationTable& table, const std::string& bytes )
{
	return ErrorOf( [&] {
		CMemoryFile file( bytes.data(), static_cast<int>( bytes.length() ) );
		CArchive archive( file, CArchive::load );
		table.Serialize( archive );
	} );
}

} // namespace

TEST( Weights, ComeFromTheNearestRow )
{
	CWeightNormalizationTable table( 400 );
	const int expected[][2] = { { -70000, 0 }, { 0, 0 }, { 1, 0 }, { 2, 1 }, { 399, 254 }, { 400, 255 },
		{ 65536, 255 } };
	for( const auto& [distance, weight] : expected ) {
		EXPECT_EQ( table.GetNormalizedWeight( { a, 3 }, distance ), weight );
	}
	table.SetRow( { a }, MakeRow( { 7, 8 } ) );
	table.SetRow( { a, 1 }, MakeRow( {} ) );
	EXPECT_EQ( table.GetNormalizedWeight( { a, 3 }, 0 ), 7 );
	EXPECT_EQ( table.GetNormalizedWeight( a, 1 ), 8 );
	EXPECT_EQ( table.GetNormalizedWeight( { a, 1 }, 0 ), 255 );
	EXPECT_EQ( table.GetNormalizedWeight( { b, 1 }, 2 ), 1 );
	EXPECT_INTERNAL_ERROR( table.SetRow( { a }, MakeRow( { 8, 7 } ) ) );
	EXPECT_EQ( table.GetNormalizedWeight( a, 0 ), 7 );
}

TEST( Weights, RowsAreStoredAndDamageIsFound )
{
	CWeightNormalizationTable table( 2 );
	table.SetRow( { a, 1 }, MakeRow( { 7, 8 } ) );
	const std::string bytes = Store( table );
	const uint8_t expected[] = { 2, 0, 0, 0, 2, 0, 0, 0, 0, 127, 1, 0, 0, 0,
		static_cast<uint8_t>( a ), static_cast<uint8_t>( a >> 8 ), 1, 0, 2, 0, 0, 0, 2, 0, 0, 0, 7, 8 };
	ASSERT_EQ( bytes, std::string( std::begin( expected ), std::end( expected ) ) );

	CWeightNormalizationTable other( 400 );
	other.SetRow( { b }, MakeRow( {} ) );
	EXPECT_EQ( Load( other, bytes ), "" );
	EXPECT_EQ( Store( other ), bytes );

	for( size_t length = 0; length < bytes.length(); length++ ) {
		EXPECT_EQ( Load( other, bytes.substr( 0, length ) ), "ERR_BAD_ARCHIVE" );
	}
	// A length that isn't the count, weights that fall, a huge count, an id of no grapheme.
	const std::pair<size_t, char> damages[] = { { 0, 1 }, { 8, -1 }, { 13, 127 }, { 15, 127 }, { 26, 9 } };
	for( const auto& [place, value] : damages ) {
		std::string damaged = bytes;
		damaged[place] = value;
		EXPECT_EQ( Load( other, damaged ), "ERR_BAD_ARCHIVE" ) << place;
	}
}

TEST( Weights, HaveConfidencesAndQualities )
{
	const int expected[][3] = { { 0, 255, 55 }, { 2, 255, 55 }, { 3, 254, 55 }, { 16, 252, 54 }, { 50, 246, 53 },
		{ 100, 233, 51 }, { 128, 225, 49 }, { 200, 188, 42 }, { 220, 169, 39 }, { 240, 133, 32 }, { 250, 89, 23 },
		{ 254, 35, 12 }, { 255, 0, 0 } };
	for( const auto& [weight, confidence, quality] : expected ) {
		EXPECT_EQ( WeightConfidenceTable[weight], confidence ) << weight;
		EXPECT_EQ( WeightQualityTable[weight], quality ) << weight;
	}
	EXPECT_TRUE( std::is_sorted( WeightConfidenceTable.rbegin(), WeightConfidenceTable.rend() ) );
	EXPECT_TRUE( std::is_sorted( WeightQualityTable.rbegin(), WeightQualityTable.rend() ) );
}
