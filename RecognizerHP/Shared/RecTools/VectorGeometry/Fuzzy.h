// Soft limits. A boundary and a range say how true it is that a value lies below, above or inside: 1 where it surely
// does, 0 where it surely doesn't, and between the two a slope of 1/1024 steps that ends in the stated quality.
#pragma once
#include <VectorGeometry/Numbers.h>

namespace FuzzyTools {

constexpr int RawOf( int v ) { return v; }
constexpr int RawOf( CFixedNumber v ) { return v.Raw(); }
constexpr int RawOf( TDistance v ) { return v.Raw(); }

// The truth at a place of a slope: how far from its true end, how long it is, and the quality at its far end. Slopes
// over whole numbers are computed in whole numbers, the others through a floating-point quotient.
CQuality SlopeQuality( CQuality farEnd, int way, int length, int whole );
CQuality SlopeQuality( CQuality farEnd, int way, int length, CFixedNumber );
inline CQuality SlopeQuality( CQuality farEnd, int way, int length, TDistance )
	{ return SlopeQuality( farEnd, way, length, CFixedNumber( nullptr ) ); }

} // namespace FuzzyTools

// Where a value goes over from being below to being above. Constructors raise "The fuzzy boundary is invalid" unless
// lower <= upper and the quality lies in [0, 1].
template<class T>
class CFuzzyBoundary {
public:
	constexpr CFuzzyBoundary() : lower( 0 ), upper( 0 ) {}		// without a quality
	constexpr CFuzzyBoundary( T lower, T upper ) : CFuzzyBoundary( lower, upper, WORST_QUALITY ) {}
	constexpr CFuzzyBoundary( T lower, T upper, CQuality quality ) : lower( lower ), upper( upper ), quality( quality )
		{ CheckInterpreterCondition( lower <= upper && quality.IsValid(), "The fuzzy boundary is invalid" ); }

	constexpr T Lower() const { return lower; }
	constexpr T Upper() const { return upper; }
	constexpr CQuality Quality() const { return quality; }

private:
	T lower, upper;
	CQuality quality;
};

// The truth rises from the first quality at the first point to 1 at the second, and falls from 1 at the third to the
// second quality at the fourth. Constructors raise "The fuzzy range is invalid" unless the points ascend and the
// qualities lie in [0, 1]; made of two boundaries, a range takes their qualities as they are.
template<class T>
class CFuzzyRange {
public:
	constexpr CFuzzyRange() : points{ 0, 0, 0, 0 } {}			// without qualities
	constexpr CFuzzyRange( T from, T to ) : CFuzzyRange( from, from, to, to ) {}
	constexpr CFuzzyRange( T a, T b, T c, T d ) : CFuzzyRange( a, b, c, d, WORST_QUALITY, WORST_QUALITY ) {}
	constexpr CFuzzyRange( T a, T b, T c, T d, CQuality left, CQuality right ) :
		points{ a, b, c, d }, qualities{ left, right }
		{ CheckInterpreterCondition( Ascends() && left.IsValid() && right.IsValid(), "The fuzzy range is invalid" ); }
	constexpr CFuzzyRange( const CFuzzyBoundary<T>& left, const CFuzzyBoundary<T>& right ) :
		points{ left.Lower(), left.Upper(), right.Lower(), right.Upper() }, qualities{ left.Quality(), right.Quality() }
		{ CheckInterpreterCondition( Ascends(), "The fuzzy range is invalid" ); }
	// Not checked: the points of a range of directions ascend modulo 360 only, and CompareDirectionRange checks that
	// itself.
	static constexpr CFuzzyRange FromRaw( T a, T b, T c, T d,
		CQuality left = WORST_QUALITY, CQuality right = WORST_QUALITY )
	{
		CFuzzyRange result;
		result.points[0] = a;
		result.points[1] = b;
		result.points[2] = c;
		result.points[3] = d;
		result.qualities[0] = left;
		result.qualities[1] = right;
		return result;
	}

	constexpr T Point( int index ) const { return points[index]; }
	constexpr CQuality LeftQuality() const { return qualities[0]; }
	constexpr CQuality RightQuality() const { return qualities[1]; }

private:
	T points[4];
	CQuality qualities[2];

	constexpr bool Ascends() const
		{ return points[0] <= points[1] && points[1] <= points[2] && points[2] <= points[3]; }
};

static_assert( sizeof( CFuzzyBoundary<int> ) == 16 && sizeof( CFuzzyBoundary<TDistance> ) == 16 );
static_assert( sizeof( CFuzzyRange<int> ) == 32 && sizeof( CFuzzyRange<TDistance> ) == 32 );

using CFuzzyIntBoundary = CFuzzyBoundary<int>;
using CFuzzyAngleBoundary = CFuzzyBoundary<TAngle>;
using CFuzzyDistanceBoundary = CFuzzyBoundary<TDistance>;
using CFuzzyCoordXBoundary = CFuzzyBoundary<TCoordX>;
using CFuzzyCoordYBoundary = CFuzzyBoundary<TCoordY>;
using CFuzzyFixedNumberBoundary = CFuzzyBoundary<CFixedNumber>;
using CFuzzyIntRange = CFuzzyRange<int>;
using CFuzzyAngleRange = CFuzzyRange<TAngle>;
using CFuzzyDirectionRange = CFuzzyRange<TDirection>;
using CFuzzyDistanceRange = CFuzzyRange<TDistance>;
using CFuzzyCoordXRange = CFuzzyRange<TCoordX>;
using CFuzzyCoordYRange = CFuzzyRange<TCoordY>;
using CFuzzyFixedNumberRange = CFuzzyRange<CFixedNumber>;

namespace FuzzyTools {

template<class T>
CQuality Below( T v, const CFuzzyBoundary<T>& boundary )
{
	if( v <= boundary.Lower() ) {
		return BEST_QUALITY;
	}
	if( v > boundary.Upper() ) {
		return WORST_QUALITY;
	}
	const int lower = RawOf( boundary.Lower() );
	return SlopeQuality( boundary.Quality(), RawOf( v ) - lower, RawOf( boundary.Upper() ) - lower, v );
}

template<class T>
CQuality Above( T v, const CFuzzyBoundary<T>& boundary )
{
	if( v >= boundary.Upper() ) {
		return BEST_QUALITY;
	}
	if( v < boundary.Lower() ) {
		return WORST_QUALITY;
	}
	const int upper = RawOf( boundary.Upper() );
	return SlopeQuality( boundary.Quality(), upper - RawOf( v ), upper - RawOf( boundary.Lower() ), v );
}

template<class T>
CQuality Inside( T v, const CFuzzyRange<T>& range )
{
	if( v < range.Point( 0 ) || v > range.Point( 3 ) ) {
		return WORST_QUALITY;
	}
	if( v < range.Point( 1 ) ) {
		const int end = RawOf( range.Point( 1 ) );
		return SlopeQuality( range.LeftQuality(), end - RawOf( v ), end - RawOf( range.Point( 0 ) ), v );
	}
	if( v <= range.Point( 2 ) ) {
		return BEST_QUALITY;
	}
	const int end = RawOf( range.Point( 2 ) );
	return SlopeQuality( range.RightQuality(), RawOf( v ) - end, RawOf( range.Point( 3 ) ) - end, v );
}

} // namespace FuzzyTools

// How far a value is below or above a boundary, or inside a range.
inline CQuality operator<( int v, const CFuzzyBoundary<int>& b ) { return FuzzyTools::Below( v, b ); }
inline CQuality operator>( int v, const CFuzzyBoundary<int>& b ) { return FuzzyTools::Above( v, b ); }
inline CQuality operator==( int v, const CFuzzyRange<int>& r ) { return FuzzyTools::Inside( v, r ); }
inline CQuality operator<( CFixedNumber v, const CFuzzyBoundary<CFixedNumber>& b ) { return FuzzyTools::Below( v, b ); }
inline CQuality operator>( CFixedNumber v, const CFuzzyBoundary<CFixedNumber>& b ) { return FuzzyTools::Above( v, b ); }
inline CQuality operator==( CFixedNumber v, const CFuzzyRange<CFixedNumber>& r ) { return FuzzyTools::Inside( v, r ); }
inline CQuality operator<( TDistance v, const CFuzzyBoundary<TDistance>& b ) { return FuzzyTools::Below( v, b ); }
inline CQuality operator>( TDistance v, const CFuzzyBoundary<TDistance>& b ) { return FuzzyTools::Above( v, b ); }
inline CQuality operator==( TDistance v, const CFuzzyRange<TDistance>& r ) { return FuzzyTools::Inside( v, r ); }
// Modulo 360: the range runs from its first point through growing angles. Raises "The range is invalid" when it goes
// round more than once.
CQuality CompareDirectionRange( TDirection, const CFuzzyDirectionRange& );

// Scaled by a length, a factor and so on, never by a negative one.
CFuzzyBoundary<int> operator*( const CFuzzyBoundary<int>&, int );
CFuzzyRange<int> operator*( const CFuzzyRange<int>&, int );
CFuzzyBoundary<TDistance> operator*( const CFuzzyBoundary<CFixedNumber>&, TDistance );	// not rounded
CFuzzyRange<TDistance> operator*( const CFuzzyRange<CFixedNumber>&, TDistance );		// each point to a whole pixel
