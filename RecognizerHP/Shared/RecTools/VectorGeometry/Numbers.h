// The numbers of the structure language, and the functions over them. Where a mix-up would compile and be wrong, each
// kind of number has a type of its own:
//	TDistance		a length in 1/1024 pixel. Every function that measures a length returns one, also when it measures
//					whole pixels; every argument that is a length takes one, and who needs pixels rounds it
//	CFixedNumber	a number with 10 fraction bits: a ratio, a coefficient
//	CQuality		a truth value from 0 to 1
//	int				degrees, coordinates, counts, indices
// No plain number becomes a length unseen: Px( 3 ) is three pixels. Arithmetic wraps at 32 bits; trained data depends
// on every rounding here.
#pragma once
#include <VectorGeometry/InterpreterError.h>
#include <VellObjects/Numbers.h>
#include <VellObjects/Strings.h>
#include <compare>
#include <cstddef>
#include <cstdint>
#include <stdlib.h>		// abs( int ), in the global namespace

using VObj::CString;
using VObj::CUnicodeString;
using VObj::Str;

using Logic = bool;
using FakeLogic = bool;				// the answer of a statement: false ends the program
using TAngle = int;					// degrees, not normalised
using TDirection = int;				// degrees, normally in (-180, 180]
using TCoordX = int;				// pixels
using TCoordY = int;
using TVectorImagePointIndex = int;	// a point of the vector image

inline constexpr Logic TRUE = true;
inline constexpr Logic FALSE = false;
inline constexpr TDirection INVALID_ANGLE_VALUE = -32768;
inline constexpr TVectorImagePointIndex NOT_FOUND = -1;
inline constexpr TVectorImagePointIndex NotFound = NOT_FOUND;	// the type's default value

// A number with 10 fraction bits. Nothing but the literal 0 becomes one by itself: CFixedNumber( 3 ) is three,
// FromRaw( 3 ) is 3/1024.
class CFixedNumber {
public:
	CFixedNumber() = default;
	constexpr CFixedNumber( std::nullptr_t /* the literal 0 */ ) : raw( 0 ) {}
	constexpr explicit CFixedNumber( int whole ) : raw( whole * 1024 ) {}
	constexpr explicit CFixedNumber( double value ) : raw( VObj::TruncToInt32( value * 1024.0 ) ) {}
	static constexpr CFixedNumber FromRaw( int raw )
	{
		CFixedNumber result( nullptr );
		result.raw = raw;
		return result;
	}

	constexpr int Raw() const { return raw; }

	friend constexpr CFixedNumber operator-( CFixedNumber a ) { return FromRaw( -a.raw ); }
	friend constexpr CFixedNumber operator+( CFixedNumber a, CFixedNumber b ) { return FromRaw( a.raw + b.raw ); }
	friend constexpr CFixedNumber operator-( CFixedNumber a, CFixedNumber b ) { return FromRaw( a.raw - b.raw ); }
	friend constexpr CFixedNumber operator*( CFixedNumber a, CFixedNumber b )
		{ return FromRaw( static_cast<int>( static_cast<int64_t>( a.raw ) * b.raw >> 10 ) ); }
	friend constexpr CFixedNumber operator*( CFixedNumber a, int b ) { return FromRaw( a.raw * b ); }
	friend constexpr CFixedNumber operator*( int a, CFixedNumber b ) { return FromRaw( a * b.raw ); }
	friend constexpr bool operator==( CFixedNumber, CFixedNumber ) = default;
	friend constexpr auto operator<=>( CFixedNumber, CFixedNumber ) = default;

private:
	int raw;
};

// A length in 1/1024 pixel. It is made by Px() or by a measurement, never of a bare number other than the literal 0.
class TDistance {
public:
	TDistance() = default;
	constexpr TDistance( std::nullptr_t /* the literal 0 */ ) : raw( 0 ) {}
	static constexpr TDistance FromRaw( int raw )
	{
		TDistance result( nullptr );
		result.raw = raw;
		return result;
	}

	constexpr int Raw() const { return raw; }

	friend constexpr TDistance operator-( TDistance a ) { return FromRaw( -a.raw ); }
	friend constexpr TDistance operator+( TDistance a, TDistance b ) { return FromRaw( a.raw + b.raw ); }
	friend constexpr TDistance operator-( TDistance a, TDistance b ) { return FromRaw( a.raw - b.raw ); }
	friend constexpr TDistance operator*( TDistance a, int b ) { return FromRaw( a.raw * b ); }
	friend constexpr TDistance operator*( int a, TDistance b ) { return FromRaw( a * b.raw ); }
	friend constexpr bool operator==( TDistance, TDistance ) = default;
	friend constexpr auto operator<=>( TDistance, TDistance ) = default;

private:
	int raw;
};
constexpr TDistance Px( int pixels ) { return TDistance::FromRaw( pixels * 1024 ); }

// A fuzzy truth value in [0, 1]; -1 when it has none yet.
class CQuality {
public:
	constexpr CQuality() : value( -1.0 ) {}
	constexpr explicit CQuality( double v ) : value( v ) {}

	constexpr double Double() const { return value; }
	constexpr bool IsValid() const { return value >= 0.0 && value <= 1.0; }

	friend constexpr CQuality operator!( CQuality a ) { return CQuality( 1.0 - a.value ); }
	friend constexpr CQuality operator&( CQuality a, CQuality b ) { return CQuality( a.value * b.value ); }
	friend constexpr CQuality operator|( CQuality a, CQuality b ) { return b.value >= a.value ? b : a; }
	// Neither is less: a NaN equals everything.
	friend constexpr bool operator==( CQuality a, CQuality b )
		{ return !( a.value < b.value ) && !( b.value < a.value ); }
	friend constexpr bool operator<( CQuality a, CQuality b ) { return a.value < b.value; }
	friend constexpr bool operator>( CQuality a, CQuality b ) { return a.value > b.value; }
	friend constexpr bool operator<=( CQuality a, CQuality b ) { return a.value <= b.value; }
	friend constexpr bool operator>=( CQuality a, CQuality b ) { return a.value >= b.value; }

private:
	double value;
};
inline constexpr CQuality BEST_QUALITY( 1.0 );
inline constexpr CQuality WORST_QUALITY( 0.0 );

static_assert( sizeof( CFixedNumber ) == 4 && sizeof( TDistance ) == 4 && sizeof( CQuality ) == 8 );

// ---- Whole pixels, absolute values, extremes ------------------------------------------------------------------------
constexpr CFixedNumber abs( CFixedNumber v ) { return v < 0 ? -v : v; }
constexpr TDistance abs( TDistance v ) { return v < 0 ? -v : v; }
// To the nearest whole number, halves up.
constexpr int Round( CFixedNumber v ) { return ( v.Raw() + 512 ) >> 10; }
constexpr int Round( TDistance v ) { return ( v.Raw() + 512 ) >> 10; }

constexpr int nonTemplateMin( int a, int b ) { return b < a ? b : a; }
constexpr int nonTemplateMax( int a, int b ) { return a < b ? b : a; }
constexpr CFixedNumber nonTemplateMin( CFixedNumber a, CFixedNumber b ) { return b < a ? b : a; }
constexpr CFixedNumber nonTemplateMax( CFixedNumber a, CFixedNumber b ) { return a < b ? b : a; }
constexpr TDistance nonTemplateMin( TDistance a, TDistance b ) { return b < a ? b : a; }
constexpr TDistance nonTemplateMax( TDistance a, TDistance b ) { return a < b ? b : a; }
constexpr CQuality min( CQuality a, CQuality b ) { return b < a ? b : a; }
constexpr CQuality max( CQuality a, CQuality b ) { return a < b ? b : a; }
constexpr int min( int a, int b, int c ) { return nonTemplateMin( a, nonTemplateMin( b, c ) ); }
constexpr int max( int a, int b, int c ) { return nonTemplateMax( a, nonTemplateMax( b, c ) ); }
constexpr int min( int a, int b, int c, int d ) { return nonTemplateMin( a, min( b, c, d ) ); }
constexpr int max( int a, int b, int c, int d ) { return nonTemplateMax( a, max( b, c, d ) ); }
constexpr CFixedNumber min( CFixedNumber a, CFixedNumber b, CFixedNumber c )
	{ return nonTemplateMin( a, nonTemplateMin( b, c ) ); }
constexpr CFixedNumber max( CFixedNumber a, CFixedNumber b, CFixedNumber c )
	{ return nonTemplateMax( a, nonTemplateMax( b, c ) ); }
constexpr CFixedNumber min( CFixedNumber a, CFixedNumber b, CFixedNumber c, CFixedNumber d )
	{ return nonTemplateMin( a, min( b, c, d ) ); }
constexpr CFixedNumber max( CFixedNumber a, CFixedNumber b, CFixedNumber c, CFixedNumber d )
	{ return nonTemplateMax( a, max( b, c, d ) ); }
constexpr TDistance min( TDistance a, TDistance b, TDistance c ) { return nonTemplateMin( a, nonTemplateMin( b, c ) ); }
constexpr TDistance max( TDistance a, TDistance b, TDistance c ) { return nonTemplateMax( a, nonTemplateMax( b, c ) ); }
constexpr TDistance min( TDistance a, TDistance b, TDistance c, TDistance d )
	{ return nonTemplateMin( a, min( b, c, d ) ); }
constexpr TDistance max( TDistance a, TDistance b, TDistance c, TDistance d )
	{ return nonTemplateMax( a, max( b, c, d ) ); }

// ---- Angles ---------------------------------------------------------------------------------------------------------
namespace VecTools {

// Into (-180, 180].
constexpr TAngle NormalizeAngle( int angle )
{
	if( angle > 180 || angle <= -180 ) {
		angle %= 360;
		if( angle > 180 ) {
			angle -= 360;
		} else if( angle <= -180 ) {
			angle += 360;
		}
	}
	return angle;
}

} // namespace VecTools

// Into [0, 360).
constexpr TAngle NormalizeAngle360( int angle )
{
	angle %= 360;
	return angle < 0 ? angle + 360 : angle;
}

constexpr Logic IsAngleLess( TAngle a, TAngle b )
	{ return VecTools::NormalizeAngle( a ) < VecTools::NormalizeAngle( b ); }
constexpr Logic IsAngleMore( TAngle a, TAngle b ) { return IsAngleLess( b, a ); }
constexpr Logic IsAngleLessOrEqual( TAngle a, TAngle b ) { return !IsAngleLess( b, a ); }
constexpr Logic IsAngleMoreOrEqual( TAngle a, TAngle b ) { return !IsAngleLess( a, b ); }

// Whether a direction is met on the way from one to the other with growing angles, ends included. An undefined
// direction is in no sector, and an undefined sector holds none.
constexpr Logic IsInSector( TDirection direction, TDirection from, TDirection to )
{
	return direction != INVALID_ANGLE_VALUE && from != INVALID_ANGLE_VALUE && to != INVALID_ANGLE_VALUE
		&& NormalizeAngle360( direction - from ) <= NormalizeAngle360( to - from );
}

inline TAngle AngleClockWise( TDirection from, TDirection to )
{
	CheckInterpreterCondition( from != INVALID_ANGLE_VALUE && to != INVALID_ANGLE_VALUE, "The direction is undefined" );
	return VecTools::NormalizeAngle( to - from );
}
inline TAngle AngleCounterClockWise( TDirection from, TDirection to ) { return AngleClockWise( to, from ); }

// ---- Products and quotients -----------------------------------------------------------------------------------------
constexpr TDistance MulDistanceFixedNumber( TDistance a, CFixedNumber b )
	{ return TDistance::FromRaw( static_cast<int>( static_cast<int64_t>( a.Raw() ) * b.Raw() >> 10 ) ); }
constexpr TDistance MulFixedNumberDistance( CFixedNumber a, TDistance b ) { return MulDistanceFixedNumber( b, a ); }
constexpr TAngle MulAngleFixedNumber( TAngle a, CFixedNumber b ) { return VecTools::NormalizeAngle( Round( a * b ) ); }
constexpr TAngle MulFixedNumberAngle( CFixedNumber a, TAngle b ) { return MulAngleFixedNumber( b, a ); }

// All quotients raise "Division by zero"; an int counts as a whole number, so a huge divisor may wrap to zero.
inline CFixedNumber fixedNumberDiv( CFixedNumber a, CFixedNumber b )
{
	CheckInterpreterCondition( b != 0, "Division by zero" );
	return CFixedNumber( static_cast<double>( a.Raw() ) / b.Raw() );
}
inline CFixedNumber fixedNumberDiv( int a, CFixedNumber b ) { return fixedNumberDiv( CFixedNumber( a ), b ); }
inline CFixedNumber fixedNumberDiv( CFixedNumber a, int b ) { return fixedNumberDiv( a, CFixedNumber( b ) ); }
inline CFixedNumber fixedNumberDiv( TDistance a, TDistance b )
	{ return fixedNumberDiv( CFixedNumber::FromRaw( a.Raw() ), CFixedNumber::FromRaw( b.Raw() ) ); }
inline TDistance fixedNumberDiv( TDistance a, CFixedNumber b )
	{ return TDistance::FromRaw( fixedNumberDiv( CFixedNumber::FromRaw( a.Raw() ), b ).Raw() ); }
// Toward zero. The division is made in 64 bits: -2147483648 / -1 wraps instead of stopping the processor.
inline int IntDiv( int a, int b )
{
	CheckInterpreterCondition( b != 0, "Division by zero" );
	return static_cast<int>( static_cast<int64_t>( a ) / b );
}
inline CFixedNumber intDivRetFixedNumber( int a, int b ) { return CFixedNumber::FromRaw( IntDiv( a * 1024, b ) ); }
inline CFixedNumber qualitiesDiv( CQuality a, CQuality b )
{
	CheckInterpreterCondition( b > WORST_QUALITY, "Division by zero" );
	return CFixedNumber( a.Double() / b.Double() );
}
inline TAngle DivAngleFixedNumber( TAngle a, CFixedNumber b )
	{ return VecTools::NormalizeAngle( Round( fixedNumberDiv( a, b ) ) ); }

// ---- Truth ----------------------------------------------------------------------------------------------------------
constexpr CQuality LogicToQuality( Logic v ) { return v ? BEST_QUALITY : WORST_QUALITY; }
inline CQuality SafeQuality( CFixedNumber v )
{
	CheckInterpreterCondition( v.Raw() >= 0 && v.Raw() <= 1024, "The number must be in range from 0 to 1" );
	return CQuality( v.Raw() / 1024.0 );
}
// Takes 0 and 1 only: nothing wraps into the range.
inline CQuality SafeQuality( int v )
{
	CheckInterpreterCondition( v == 0 || v == 1, "The number must be in range from 0 to 1" );
	return CQuality( v );
}

// They gather the conditions of an element one by one; true means that the conditions have failed and the rest needs no
// look.
inline Logic LogicAdapter( Logic v, Logic& accumulator )
{
	accumulator = accumulator && v;
	return !accumulator;
}
inline Logic QualityAdapter( CQuality v, CQuality& accumulator )
{
	accumulator = accumulator & v;
	return accumulator == WORST_QUALITY;
}
