// Lengths, angles and sines in whole numbers, by table. A vector is halved until both its parts are below 64 and looked
// up; trained data depends on exactly these results, so nobody replaces them by better ones.
//
// Angles are whole degrees from the x axis toward the y axis, which grows downward, in (-180, 180]. Lengths are whole
// pixels.
#pragma once
#include <VectorGeometry/Numbers.h>
#include <array>
#include <bit>
#include <cstdint>

namespace VecTools {

using CSquareTable = std::array<std::array<uint8_t, 64>, 64>;
extern const CSquareTable LengthTable;				// of the vector ( a, b ), to the nearest pixel
extern const CSquareTable AngleTable;				// of the vector ( a, b ), 0..90
// * 1024, for -180..270 degrees, so that a cosine is the sine 90 degrees on.
extern const std::array<int16_t, 451> SineTable;
// The base-2 logarithm of i / 1024, * 1024. That of 0 is the smallest one.
extern const std::array<int16_t, 1025> FixedLogTable;

// How often a vector of these parts is halved to fit the tables.
constexpr int TableShift( uint32_t a, uint32_t b )
{
	const int width = std::bit_width( a | b );
	return width > 6 ? width - 6 : 0;
}

constexpr uint32_t Magnitude( int v ) { return v < 0 ? 0u - static_cast<uint32_t>( v ) : static_cast<uint32_t>( v ); }

} // namespace VecTools

// * 1024, of an angle in [-180, 180].
inline int TableSine( TAngle angle ) { return VecTools::SineTable[angle + 180]; }
inline int TableCosine( TAngle angle ) { return VecTools::SineTable[angle + 270]; }

// Exact along an axis.
inline int TableVectorLength( int dx, int dy )
{
	const uint32_t a = VecTools::Magnitude( dx );
	const uint32_t b = VecTools::Magnitude( dy );
	if( a == 0 || b == 0 ) {
		return static_cast<int>( a | b );
	}
	const int shift = VecTools::TableShift( a, b );
	return VecTools::LengthTable[a >> shift][b >> shift] << shift;
}

// 0 for the zero vector.
inline TDirection TableAngle( int dx, int dy )
{
	const uint32_t a = VecTools::Magnitude( dx );
	const uint32_t b = VecTools::Magnitude( dy );
	const int shift = VecTools::TableShift( a, b );
	const int quadrant = VecTools::AngleTable[a >> shift][b >> shift];
	const int angle = dx < 0 ? 180 - quadrant : quadrant;
	return dy < 0 && angle != 180 ? -angle : angle;
}

inline CFixedNumber FixedSine( TAngle angle )
	{ return CFixedNumber::FromRaw( TableSine( VecTools::NormalizeAngle( angle ) ) ); }
inline CFixedNumber FixedCosine( TAngle angle )
	{ return CFixedNumber::FromRaw( TableCosine( VecTools::NormalizeAngle( angle ) ) ); }
