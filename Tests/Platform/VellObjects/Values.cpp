/*
 * Checks basic value types and the sort where they are likely to break: at the limits of their
 * numbers, where storage changes its place, and with comparisons that contradict themselves.
 * Random cases use fixed seeds, so a failure can be repeated, and are checked by rules that hold
 * for any input.
 */
#include <Support/Errors.h>
#include <VellObjects/Array.h>
#include <VellObjects/Rational.h>
#include <VellObjects/Sort.h>
#include <VellObjects/UnicodeSet.h>
#include <gtest/gtest.h>
#include <numeric>
#include <random>

using namespace VObj;

TEST( Rational, StaysReducedAndRounds )
{
	constexpr rational half( 2, -4 );
	EXPECT_EQ( half.Numerator(), -1 );
	EXPECT_EQ( half.Denominator(), 2 );
	EXPECT_EQ( half + rational( 1, 2 ), 0 );
	EXPECT_LT( half, 0 );
	struct CCase { rational value; int floor, ceil, truncated, halfUp, halfAway; };
	// The two ways of rounding halves part at the negative one: -5/2 goes up to -2 or away from 0
	// to -3.
	for( const CCase& c : {
		CCase{ { 5, 2 }, 2, 3, 2, 3, 3 },
		CCase{ { -5, 2 }, -3, -2, -2, -2, -3 },
		CCase{ { -8, 3 }, -3, -2, -2, -3, -3 },
		CCase{ 4, 4, 4, 4, 4, 4 },
		CCase{ INT32_MIN, INT32_MIN, INT32_MIN, INT32_MIN, INT32_MIN, INT32_MIN },
	} ) {
		EXPECT_EQ( c.value.Floor(), c.floor );
		EXPECT_EQ( c.value.Ceil(), c.ceil );
		EXPECT_EQ( c.value.Truncate(), c.truncated );
		EXPECT_EQ( c.value.RoundHalfUp(), c.halfUp );
		EXPECT_EQ( c.value.RoundHalfAway(), c.halfAway );
	}
	EXPECT_INTERNAL_ERROR( rational( 1, 0 ) );
	EXPECT_INTERNAL_ERROR( rational( 1 ) / 0 );
}

// What doesn't fit becomes the nearest fraction that does: never the other sign, never a denominator of 0.
TEST( Rational, NearTheLimits )
{
	EXPECT_EQ( rational( INT32_MAX ) + 1, INT32_MAX );
	EXPECT_EQ( rational( INT32_MIN ) - 1, INT32_MIN );
	EXPECT_EQ( -rational( INT32_MIN ), INT32_MAX );
	EXPECT_EQ( rational( INT64_MIN, INT64_MIN ), 1 );
	EXPECT_EQ( rational( INT64_MIN, -1 ), INT32_MAX );
	EXPECT_EQ( rational( 1, INT64_MIN ), 0 );
	// 3/4 of the smallest positive fraction is nearer to that fraction than to 0; 1/4 of it, in
	// the next line, is nearer to 0.
	EXPECT_EQ( rational( 1, INT32_MAX ) * rational( 3, 4 ), rational( 1, INT32_MAX ) );
	EXPECT_EQ( rational( 1, INT32_MAX ) * rational( 1, 4 ), 0 );
	// The exact value is about 1/2 + 1.67e-10. The expected fraction is 1/2 + 2.33e-10 and so
	// nearer than 1/2 itself.
	EXPECT_EQ( rational( 3'000'000'001, 6'000'000'000 ), rational( 1'073'741'824, 2'147'483'647 ) );
	std::mt19937_64 random( 1 );
	for( int i = 0; i < 10000; i++ ) {
		// Shifting by 0 to 62 bits gives numbers of very different sizes; setting the lowest bit
		// of d keeps it from being 0.
		const int64_t n = static_cast<int64_t>( random() ) >> random() % 63;
		const int64_t d = ( static_cast<int64_t>( random() ) >> random() % 63 ) | 1;
		const rational r( n, d );
		const double exact = static_cast<double>( n ) / static_cast<double>( d );
		ASSERT_GT( r.Denominator(), 0 );
		ASSERT_EQ( std::gcd( r.Numerator(), r.Denominator() ), 1 ) << n << " / " << d;
		if( std::abs( exact ) < INT32_MAX ) {
			// Two neighbouring fractions are this far from each other at most.
			const double tolerance = std::max( 1.0, std::abs( exact ) ) * std::max( 1.0, std::abs( exact ) ) / INT32_MAX;
			ASSERT_NEAR( r.Double(), exact, tolerance + std::abs( exact ) * 1e-15 ) << n << " / " << d;
		}
	}
}

TEST( QuickSort, KeepsEveryElementWhateverTheOrder )
{
	std::mt19937 random( 2 );
	for( const int count : { 0, 1, 8, 9, 10, 1000 } ) {
		std::vector<int> values( count );
		std::iota( values.begin(), values.end(), 0 );
		std::vector<int> sorted = values;
		// Stone, paper, scissors.
		QuickSort( sorted, []( int a, int b ) { return ( a - b + 3000 ) % 3 == 1 ? 1 : a % 3 == b % 3 ? 0 : -1; } );
		// That comparison runs in a circle, so there is no right order; what can be asked is that
		// no element is lost or doubled.
		EXPECT_TRUE( std::ranges::is_permutation( sorted, values ) );
		QuickSort( sorted, [&random]( int, int ) { return static_cast<int>( random() % 3 ) - 1; } );
		EXPECT_TRUE( std::ranges::is_permutation( sorted, values ) );
		sorted = values;
		// Many elements compare equal, so matching stable_sort means that QuickSort must keep
		// their order.
		QuickSort( sorted, []( int a, int b ) { return b % 7 - a % 7; } );
		std::ranges::stable_sort( values, []( int a, int b ) { return b % 7 < a % 7; } );
		EXPECT_EQ( sorted, values );
	}
}

TEST( UnicodeSet, WorksAcrossPages )
{
	// 3FF and 400 are neighbours on two sides of a 1024 border, and FFFF is the last value, behind
	// which a 16-bit counter would start again at 0.
	const CUnicodeSet letters( u"a\x3FF\x400\xFFFF" );
	EXPECT_EQ( std::u16string( letters.begin(), letters.end() ), u"a\x3FF\x400\xFFFF" );
	CUnicodeSet others( u"a\x400z" );
	EXPECT_TRUE( letters.Intersects( others ) );
	EXPECT_FALSE( letters.Contains( others ) );
	others.Intersect( letters );
	EXPECT_EQ( others, CUnicodeSet( u"a\x400" ) );
	others.Remove( letters );
	EXPECT_TRUE( others.IsEmpty() );
	EXPECT_EQ( others, CUnicodeSet() );
	others.Add( letters );
	EXPECT_EQ( others.Count(), 4 );
}

TEST( FastArray, MovesBetweenItsPlaceAndTheHeap )
{
	using CTexts = CFastArray<std::string, 2>;
	CTexts texts{ "one", "two" };
	// The argument lies in the array itself, which outgrows its two places in this very call, so
	// the text must be copied before the old elements go.
	texts.push_back( texts.front() );
	texts.insert( texts.begin() + 1, "new" );
	EXPECT_EQ( texts, ( CTexts{ "one", "new", "two", "one" } ) );
	CTexts taken = std::move( texts );
	EXPECT_TRUE( texts.empty() );
	texts = { "small" };
	taken.erase( taken.begin(), taken.begin() + 2 );
	std::swap( texts, taken );
	EXPECT_EQ( texts, ( CTexts{ "two", "one" } ) );
	EXPECT_EQ( taken, ( CTexts{ "small" } ) );
	EXPECT_INTERNAL_ERROR( taken.at( 1 ) );
}
