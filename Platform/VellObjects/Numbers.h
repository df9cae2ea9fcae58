// Whole numbers from others.
#pragma once
#include <cstdint>

namespace VObj {

// The one way from a floating-point number: toward zero; a NaN and what doesn't fit give -2147483648.
constexpr int32_t TruncToInt32( double value ) noexcept
	{ return value > -2147483649.0 && value < 2147483648.0 ? static_cast<int32_t>( value ) : INT32_MIN; }

// To the nearest whole number, halves away from zero. The divisor is above 0.
constexpr int RoundedQuotient( int64_t dividend, int64_t divisor ) noexcept
	{ return static_cast<int>( ( dividend < 0 ? dividend - divisor / 2 : dividend + divisor / 2 ) / divisor ); }

} // namespace VObj
