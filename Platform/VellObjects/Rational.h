// An exact fraction: reduced, the denominator above 0. Results that don't fit are rounded to the nearest fraction that
// does, they never wrap.
#pragma once
#include <compare>
#include <cstdint>
#include <numeric>

namespace VObj {

// Holds a fraction in two 32-bit terms, reduced and with the sign in the numerator. Equal values
// therefore have equal fields, which the defaulted comparison for equality relies on. The
// arithmetic hands its 64-bit terms to the two-argument constructor, which stores them when they
// fit after reduction and otherwise takes the result of Nearest.
class rational {
public:
	constexpr rational() noexcept = default;
	constexpr rational( int whole ) noexcept : numerator( whole ) {}
	constexpr rational( int64_t numerator, int64_t denominator );	// the denominator isn't 0, else an internal error

	constexpr int Numerator() const noexcept { return numerator; }
	constexpr int Denominator() const noexcept { return denominator; }
	constexpr double Double() const noexcept { return static_cast<double>( numerator ) / denominator; }

	int Floor() const noexcept;
	int Ceil() const noexcept;
	constexpr int Truncate() const noexcept { return numerator / denominator; }
	int RoundHalfUp() const noexcept;			// floor( x + 1/2 )
	int RoundHalfAway() const noexcept;			// halves away from 0

	rational operator-() const;
	rational& operator+=( const rational& other ) { return *this = *this + other; }
	rational& operator-=( const rational& other ) { return *this = *this - other; }
	rational& operator*=( const rational& other ) { return *this = *this * other; }
	rational& operator/=( const rational& other ) { return *this = *this / other; }

	friend rational operator+( const rational&, const rational& );
	friend rational operator-( const rational&, const rational& );
	friend rational operator*( const rational&, const rational& );
	friend rational operator/( const rational&, const rational& );		// by 0: an internal error
	friend constexpr bool operator==( const rational&, const rational& ) = default;
	// Crosswise products keep the order because both denominators are above 0, and in 64 bits they
	// can't overflow.
	friend constexpr std::strong_ordering operator<=>( const rational& a, const rational& b ) noexcept
		{ return int64_t( a.numerator ) * b.denominator <=> int64_t( b.numerator ) * a.denominator; }

private:
	int32_t numerator = 0;
	int32_t denominator = 1;

	static rational Nearest( int64_t numerator, int64_t denominator );
};
static_assert( sizeof( rational ) == 8 );

constexpr rational::rational( int64_t n, int64_t d )
{
	// INT64_MIN is left to Nearest, since its absolute value doesn't fit the int64_t that gcd
	// returns.
	if( d != 0 && n != INT64_MIN && d != INT64_MIN ) {
		// A negative d gives a negative divisor, so 6 / -4 is divided by -2 and becomes -3 / 2.
		const int64_t divisor = d < 0 ? -std::gcd( n, d ) : std::gcd( n, d );
		n /= divisor;
		d /= divisor;
		// d is above 0 by now, so only its upper bound matters.
		if( INT32_MIN <= n && n <= INT32_MAX && d <= INT32_MAX ) {
			numerator = static_cast<int32_t>( n );
			denominator = static_cast<int32_t>( d );
			return;
		}
	}
	*this = Nearest( n, d );
}

} // namespace VObj
