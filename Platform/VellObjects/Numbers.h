// The one way from a floating-point number to a whole one: toward zero; a NaN and what doesn't fit give -2147483648.
#pragma once
#include <cstdint>

namespace VObj {

constexpr int32_t TruncToInt32( double value ) noexcept
	{ return value > -2147483649.0 && value < 2147483648.0 ? static_cast<int32_t>( value ) : INT32_MIN; }

} // namespace VObj
