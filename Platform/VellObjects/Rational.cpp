/*
 * Does the arithmetic and rounding of rational in 64 bits, where the products and sums of 32-bit
 * terms still fit. The operators build an unreduced fraction and leave the reducing to the
 * constructor. What doesn't fit 32 bits even then goes on to Nearest, which follows the continued
 * fraction through better and better approximations until a term would pass the limit.
 */
#include <VellObjects/Errors.h>
#include <VellObjects/Rational.h>
#include <algorithm>
#include <utility>

namespace VObj {

namespace {

constexpr int64_t limit = INT32_MAX;

struct CFraction {
	int64_t numerator;
	int64_t denominator;
};

// How often the step fits into what is left up to the limit.
uint64_t StepsLeft( int64_t from, int64_t step ) { return step == 0 ? UINT64_MAX : ( limit - from ) / step; }

// Compares the distances of two fractions from p / q.
bool IsNearer( const CFraction& a, const CFraction& b, uint64_t p, uint64_t q )
{
	// The common divisor q is left out of both distances, and the return multiplies crosswise
	// instead of dividing. The products stay below 2^125, so 128 bits are enough.
	const auto distance = [p, q]( const CFraction& f ) {
		const __int128 difference = static_cast<__int128>( p ) * f.denominator - static_cast<__int128>( q ) * f.numerator;
		return difference < 0 ? -difference : difference;
	};
	return distance( a ) * b.denominator < distance( b ) * a.denominator;
}

// b must be above 0. Division cuts toward zero, so a negative remainder takes one more off: -7 / 2
// gives -3, remainder -1, result -4.
int64_t FloorDivide( int64_t a, int64_t b ) { return a / b - ( a % b < 0 ); }

} // namespace

// The fraction nearest to one whose terms are too large: its continued fraction, cut where a term would pass the limit.
rational rational::Nearest( int64_t n, int64_t d )
{
	if( d == 0 ) {
		GenerateInternalError();
	}
	const bool isNegative = ( n < 0 ) != ( d < 0 );
	// Negated as unsigned, since INT64_MIN has no positive int64_t.
	const uint64_t p = n < 0 ? -static_cast<uint64_t>( n ) : n;
	const uint64_t q = d < 0 ? -static_cast<uint64_t>( d ) : d;
	if( p / q > static_cast<uint64_t>( limit ) ) {
		return rational( isNegative ? INT32_MIN : INT32_MAX );
	}
	CFraction before{ 0, 1 };
	CFraction last{ 1, 0 };
	for( uint64_t rest = p, divisor = q; divisor != 0; ) {
		const uint64_t term = rest / divisor;
		const uint64_t fitting = std::min( StepsLeft( before.numerator, last.numerator ),
			StepsLeft( before.denominator, last.denominator ) );
		const int64_t steps = static_cast<int64_t>( std::min( term, fitting ) );
		const CFraction next{ before.numerator + steps * last.numerator, before.denominator + steps * last.denominator };
		// The whole term no longer fits, so the part of it that does is tried against the last
		// fraction. For 1 / 3000000000 the second term is cut to 2147483647, and 1 / 2147483647
		// wins over 0 / 1.
		if( term > fitting ) {
			if( next.denominator != 0 && ( last.denominator == 0 || IsNearer( next, last, p, q ) ) ) {
				last = next;
			}
			break;
		}
		before = last;
		last = next;
		rest = std::exchange( divisor, rest % divisor );
	}
	rational result;
	result.numerator = static_cast<int32_t>( isNegative ? -last.numerator : last.numerator );
	result.denominator = static_cast<int32_t>( last.denominator );
	return result;
}

int rational::Floor() const noexcept
{
	return static_cast<int>( FloorDivide( numerator, denominator ) );
}

int rational::Ceil() const noexcept
{
	return static_cast<int>( -FloorDivide( -int64_t( numerator ), denominator ) );
}

int rational::RoundHalfUp() const noexcept
{
	return static_cast<int>( FloorDivide( 2 * int64_t( numerator ) + denominator, 2 * int64_t( denominator ) ) );
}

int rational::RoundHalfAway() const noexcept
{
	// -5 / 2 becomes ( -10 - 2 ) / 4 = -3, where RoundHalfUp gives ( -10 + 2 ) / 4 = -2.
	const int64_t doubled = 2 * int64_t( numerator );
	return static_cast<int>( ( numerator < 0 ? doubled - denominator : doubled + denominator ) / ( 2 * int64_t( denominator ) ) );
}

rational rational::operator-() const
{
	return rational( -int64_t( numerator ), denominator );
}

rational operator+( const rational& a, const rational& b )
{
	return rational( int64_t( a.numerator ) * b.denominator + int64_t( b.numerator ) * a.denominator,
		int64_t( a.denominator ) * b.denominator );
}

rational operator-( const rational& a, const rational& b )
{
	return rational( int64_t( a.numerator ) * b.denominator - int64_t( b.numerator ) * a.denominator,
		int64_t( a.denominator ) * b.denominator );
}

rational operator*( const rational& a, const rational& b )
{
	return rational( int64_t( a.numerator ) * b.numerator, int64_t( a.denominator ) * b.denominator );
}

rational operator/( const rational& a, const rational& b )
{
	// A negative b makes the denominator negative, which the constructor turns round; a zero b
	// ends in the internal error of Nearest.
	return rational( int64_t( a.numerator ) * b.denominator, int64_t( a.denominator ) * b.numerator );
}

} // namespace VObj
