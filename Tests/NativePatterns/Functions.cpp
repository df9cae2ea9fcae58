// Every native pattern function runs on the bench and keeps the rules that all of them share.
#include "Bench.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <gmock/gmock.h>
#include <climits>
#include <cstdio>
#include <cstdlib>
#include <iostream>
#include <map>
#include <set>

namespace {

constexpr char modules[] = { 'A', 'B', 'C' };

bool IsForCheckmarks( char module, int index ) { return module == 'A' && index >= 64; }
bool IsDiffFunction( char module, int index )
{
	return IsForCheckmarks( module, index ) || module == 'B'
		|| ( module == 'C' && index >= 5130 && index != 5186 && index != 5187 );
}

std::string NameOf( char module, int index ) { return module + std::to_string( index ); }

// NATIVE_PATTERNS_ONLY=5130-5170 keeps the tests to these entries.
bool IsWanted( int index )
{
	int first = 0;
	int last = INT_MAX;
	if( const char* const range = std::getenv( "NATIVE_PATTERNS_ONLY" ) ) {
		std::sscanf( range, "%d-%d", &first, &last );
	}
	return first <= index && index <= last;
}

// With the first of the places that each serves.
template<class TVisitor>
void ForEachFunction( bool isDiff, const TVisitor& visit )
{
	std::set<NativePatternFunction> seen;
	for( const char letter : modules ) {
		const NativePatternModule& module = GetNativePatternModule( letter );
		for( int i = 0; i < module.Count; i++ ) {
			if( module.Functions[i] != nullptr && IsDiffFunction( letter, i ) == isDiff
				&& seen.insert( module.Functions[i] ).second && IsWanted( i ) )
			{
				visit( letter, i, module.Functions[i] );
			}
		}
	}
}

std::vector<std::unique_ptr<CBench>> MakeBenches( int count )
{
	std::vector<std::unique_ptr<CBench>> benches;
	for( int i = 1; i <= count; i++ ) {
		benches.push_back( std::make_unique<CBench>( i, i % 3 != 0 ) );
	}
	return benches;
}

} // namespace

// A rating is a chain of conditions, and most characters fail an early one. So a function that has rated none of the
// first characters above 0 gets further ones until it does.
TEST( NativePatterns, ElementFunctionsRateFromZeroToOne )
{
	constexpr size_t commonCount = 30;
	const auto benches = MakeBenches( 600 );
	ForEachFunction( false, [&]( char module, int index, NativePatternFunction function ) {
		SCOPED_TRACE( NameOf( module, index ) );
		CBench::CSlots slots;
		int rated = 0;
		for( size_t i = 0; i < benches.size() && ( i < commonCount || rated == 0 ); i++ ) {
			const auto& bench = benches[i];
			bench->RunElementFunction( function, slots );
			const COutcome outcome = bench->RunElementFunction( function, slots );
			EXPECT_TRUE( outcome.End != COutcome::Fault || !bench->IsComplete() ) << outcome.Error;
			EXPECT_FALSE( outcome.IsOfWrongType() ) << "no element and no variables suit it";
			if( outcome.End == COutcome::Ended ) {
				EXPECT_TRUE( outcome.Quality == -1 || ( 0 <= outcome.Quality && outcome.Quality <= 1 ) )
					<< outcome.Quality;
				rated += outcome.Quality != 0;
			}
			if( i < commonCount ) {
				EXPECT_EQ( bench->RunElementFunction( function, slots ), outcome ) << "differs when it is repeated";
			}
		}
		if( std::getenv( "NATIVE_PATTERNS_REPORT" ) != nullptr && rated == 0 ) {
			std::cout << NameOf( module, index ) << " has rated nothing above 0\n";
		}
	} );
}

// How many features there are depends on the writing styles and on which variants have a structural result, on nothing
// else.
TEST( NativePatterns, DiffFunctionsDescribeEveryPairAlike )
{
	const auto benches = MakeBenches( 40 );
	ForEachFunction( true, [&]( char module, int index, NativePatternFunction function ) {
		SCOPED_TRACE( NameOf( module, index ) );
		std::map<std::vector<int>, size_t> counts;
		for( const auto& bench : benches ) {
			const COutcome outcome = bench->RunDiffFunction( function, IsForCheckmarks( module, index ) );
			EXPECT_TRUE( outcome.End != COutcome::Fault || !bench->IsComplete() ) << outcome.Error;
			EXPECT_FALSE( outcome.IsOfWrongType() );
			EXPECT_EQ( bench->RunDiffFunction( function, IsForCheckmarks( module, index ) ), outcome )
				<< "differs when it is repeated";
			if( outcome.GoesOn ) {
				EXPECT_EQ( outcome.Decision, CDiffFeatures::NoDecision );
				const std::vector<int> kind = { bench->Styles[0].Id(), bench->Styles[1].Id(),
					bench->Variants[0].HasStructRecognizerBeenRun(), bench->Variants[1].HasStructRecognizerBeenRun(),
					IsForCheckmarks( module, index ) && bench->Checkmark->StructRecognitionAlreadyRun() };
				const size_t count = outcome.Features.size();
				EXPECT_EQ( counts.try_emplace( kind, count ).first->second, count );
			}
		}
	} );
}

// A trained plane takes its features by their positions, and wants just so many.
TEST( NativePatterns, FeaturesOfPairs )
{
	static constexpr struct {
		int Index;
		std::initializer_list<int> Counts;
	} rows[] = {
#include "FeatureCounts.inc"
	};
	std::map<int, std::set<int>> wanted;
	for( const auto& row : rows ) {
		wanted.emplace( row.Index, row.Counts );
	}
	const auto benches = MakeBenches( 200 );
	ForEachFunction( true, [&]( char module, int index, NativePatternFunction function ) {
		if( module != 'C' ) {
			return;
		}
		SCOPED_TRACE( NameOf( module, index ) );
		ASSERT_TRUE( wanted.contains( index ) );
		std::set<int> counts;
		for( const auto& bench : benches ) {
			const COutcome outcome = bench->RunDiffFunction( function, false );
			if( outcome.GoesOn ) {
				counts.insert( static_cast<int>( outcome.Features.size() ) );
			}
		}
		EXPECT_THAT( counts, testing::IsSubsetOf( wanted.at( index ) ) );
		// A function that always declines has no plane, and no number.
		EXPECT_EQ( counts.empty(), wanted.at( index ).empty() ) << "never came to its end";
	} );
}

TEST( NativePatterns, OneQualityAloneMayCountAsNone )
{
	CBench bench( 1 );
	bench.SetStructQuality( 0, 0.5 );
	bench.SetStructQuality( 1, -1 );
	const COutcome outcome = bench.RunDiffFunction( GetNativePatternModule( 'C' ).Functions[5254], false );
	ASSERT_TRUE( outcome.GoesOn );
	EXPECT_EQ( outcome.Features[0], CDiffFeatures::UndefinedFeature );
	EXPECT_EQ( outcome.Features[1], CDiffFeatures::UndefinedFeature );
}

// The second grapheme's stem is optional: without it the pair is described all the same.
TEST( NativePatterns, MissingStemLeavesItsFeaturesUndefined )
{
	constexpr int outlineAlongStem = 6, stemDirection = 7;
	int stemless = 0;
	for( const auto& bench : MakeBenches( 200 ) ) {
		const COutcome outcome = bench->RunDiffFunction( GetNativePatternModule( 'C' ).Functions[7012], false );
		if( outcome.GoesOn && outcome.Features[stemDirection] == CDiffFeatures::UndefinedFeature ) {
			EXPECT_EQ( outcome.Features[outlineAlongStem], CDiffFeatures::UndefinedFeature );
			stemless++;
		}
	}
	EXPECT_GT( stemless, 0 );
}

// So many does the data want that goes with them.
TEST( NativePatterns, FeaturesOfMarksAndLoops )
{
	const struct {
		char Module;
		int Index;
		size_t WithoutStructure, WithStructure;			// whether the structure of the mark was looked for
	} cases[] = { { 'A', 64, 15, 43 }, { 'A', 65, 25, 25 }, { 'A', 66, 42, 42 }, { 'A', 67, 11, 11 },
		{ 'B', 0, 21, 21 } };
	const auto benches = MakeBenches( 400 );
	for( const auto& c : cases ) {
		SCOPED_TRACE( NameOf( c.Module, c.Index ) );
		std::set<size_t> counts;
		for( const auto& bench : benches ) {
			const COutcome outcome = bench->RunDiffFunction( GetNativePatternModule( c.Module ).Functions[c.Index],
				IsForCheckmarks( c.Module, c.Index ) );
			if( outcome.GoesOn ) {
				const size_t count = outcome.Features.size();
				EXPECT_EQ( count, bench->Checkmark->StructRecognitionAlreadyRun() ? c.WithStructure
					: c.WithoutStructure );
				counts.insert( count );
			}
		}
		EXPECT_EQ( counts, std::set( { c.WithoutStructure, c.WithStructure } ) );
	}
}

// Some programs of module C are not translated, and only their places are empty.
TEST( NativePatterns, EveryPlaceIsServed )
{
	const std::pair<int, int> stretches[] = {
		// Of elements.
		{ 3712, 3714 }, { 3717, 3717 }, { 3720, 3720 }, { 3724, 3724 }, { 3730, 3730 }, { 3735, 3735 }, { 3736, 3736 },
		{ 3738, 3738 }, { 3740, 3742 }, { 3744, 3744 }, { 3746, 3752 }, { 3754, 3758 }, { 3760, 3763 }, { 3765, 3765 },
		{ 3767, 3767 }, { 3769, 3769 }, { 3771, 3773 }, { 3775, 3775 }, { 3777, 3777 }, { 3779, 3779 }, { 3780, 3780 },
		{ 3784, 3784 }, { 3792, 3802 }, { 3804, 3808 }, { 3811, 3811 }, { 3812, 3812 }, { 3814, 3814 }, { 3815, 3815 },
		// Of pairs, and the later twins of these.
		{ 6226, 6226 }, { 6227, 6227 }, { 6229, 6233 }, { 6236, 6240 }, { 6242, 6245 }, { 6248, 6294 },
		{ 6296, 6297 }, { 6307, 6307 }, { 6431, 6431 }, { 7707, 7707 }, { 8151, 8151 },
	};
	std::set<int> untranslated;
	for( const auto& [first, last] : stretches ) {
		for( int i = first; i <= last; i++ ) {
			untranslated.insert( i );
		}
	}
	ASSERT_EQ( untranslated.size(), 130u );
	for( const char letter : modules ) {
		const NativePatternModule& module = GetNativePatternModule( letter );
		for( int i = 0; i < module.Count; i++ ) {
			EXPECT_EQ( module.Functions[i] == nullptr, untranslated.contains( i ) ) << NameOf( letter, i );
		}
	}
}
