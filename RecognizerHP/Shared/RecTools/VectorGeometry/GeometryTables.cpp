// The compiler computes the tables in plain arithmetic. No entry lies near a rounding half.
#include <VectorGeometry/GeometryTables.h>
#include <cmath>

namespace {

constexpr double ComputedSine( double degrees )
{
	const double x = degrees * 3.14159265358979323846 / 180;
	double term = x;
	double sum = x;
	for( int i = 2; i < 40; i += 2 ) {
		term *= -x * x / ( i * ( i + 1 ) );
		sum += term;
	}
	return sum;
}

constexpr std::array<int16_t, 451> MakeSineTable()
{
	std::array<int16_t, 451> table{};
	for( int i = 0; i < 451; i++ ) {
		const double value = ComputedSine( i <= 360 ? i - 180 : i - 540 ) * 1024;
		table[i] = static_cast<int16_t>( value < 0 ? value - 0.5 : value + 0.5 );
	}
	return table;
}

// The smallest length with ( length + 1/2 )^2 above the sum of squares.
constexpr uint8_t RoundedLength( int a, int b )
{
	int length = 0;
	while( length * length + length < a * a + b * b ) {
		length++;
	}
	return static_cast<uint8_t>( length );
}

constexpr VecTools::CSquareTable MakeLengthTable()
{
	VecTools::CSquareTable table{};
	for( int a = 0; a < 64; a++ ) {
		for( int b = 0; b < 64; b++ ) {
			table[a][b] = RoundedLength( a, b );
		}
	}
	return table;
}

// The angle is the first whole degree with the ray half a degree beyond it past the vector.
constexpr VecTools::CSquareTable MakeAngleTable()
{
	std::array<double, 91> sines{};
	std::array<double, 91> cosines{};
	for( int i = 0; i <= 90; i++ ) {
		sines[i] = ComputedSine( i + 0.5 );
		cosines[i] = ComputedSine( 89.5 - i );
	}
	VecTools::CSquareTable table{};
	for( int a = 0; a < 64; a++ ) {
		int angle = 0;
		for( int b = a == 0 ? 1 : 0; b < 64; b++ ) {
			while( sines[angle] * a <= cosines[angle] * b ) {
				angle++;
			}
			table[a][b] = static_cast<uint8_t>( angle );
		}
	}
	return table;
}

constexpr std::array<int16_t, 1025> MakeFixedLogTable()
{
	std::array<int16_t, 1025> table{};
	for( int i = 1; i <= 1024; i++ ) {
		table[i] = static_cast<int16_t>( std::log2( i / 1024.0 ) * 1024 - 0.5 );
	}
	table[0] = table[1];
	return table;
}

} // namespace

namespace VecTools {

constinit const CSquareTable LengthTable = MakeLengthTable();
constinit const CSquareTable AngleTable = MakeAngleTable();
constinit const std::array<int16_t, 451> SineTable = MakeSineTable();
constinit const std::array<int16_t, 1025> FixedLogTable = MakeFixedLogTable();

} // namespace VecTools
