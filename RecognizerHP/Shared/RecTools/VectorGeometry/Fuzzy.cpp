/*
 * Computes the truth on the slopes of soft limits, compares directions round the circle, and
 * scales boundaries and ranges. Slopes are reckoned as a fall from 1024, in whole numbers or
 * through a quotient, and turned into a quality at the end. Scaling moves the points and leaves
 * the qualities alone.
 */
#include <VectorGeometry/Fuzzy.h>

using VObj::TruncToInt32;

namespace FuzzyTools {

// How much the truth falls over a whole slope, in 1/1024.
static int SlopeHeight( CQuality farEnd )
{
	return 1024 - TruncToInt32( farEnd.Double() * 1024.0 );
}

static CQuality QualityAfterFall( int fall )
{
	return CQuality( ( 1024 - fall ) / 1024.0 );
}

CQuality SlopeQuality( CQuality farEnd, int way, int length, int )
{
	// With a far end of 0.5, a quarter of the way down, the fall is 512 / 4 = 128 and the quality
	// 896 / 1024 = 0.875. The length must not be 0; the comparisons answer before they get here
	// when both ends coincide.
	return QualityAfterFall( IntDiv( SlopeHeight( farEnd ) * way, length ) );
}

CQuality SlopeQuality( CQuality farEnd, int way, int length, CFixedNumber )
{
	// The product needs 64 bits: a full fall of 1024 over a way of 2048 pixels is already 2^31.
	const int part = static_cast<int>( static_cast<int64_t>( SlopeHeight( farEnd ) ) * way >> 10 );
	return QualityAfterFall( TruncToInt32( static_cast<double>( part ) / length * 1024.0 ) );
}

} // namespace FuzzyTools

CQuality CompareDirectionRange( TDirection direction, const CFuzzyDirectionRange& range )
{
	// Everything is turned so that the range begins at 0. For the range 350, 0, 20, 30 the points
	// become 0, 10, 30, 40, and the direction 10 becomes 20, which lies fully inside.
	const int start = range.Point( 0 );
	const int first = NormalizeAngle360( range.Point( 1 ) - start );
	const int second = NormalizeAngle360( range.Point( 2 ) - start );
	const int third = NormalizeAngle360( range.Point( 3 ) - start );
	// Steps that add up to less than a full turn also guarantee ascending points, which the range
	// built below demands.
	CheckInterpreterCondition( first + NormalizeAngle360( range.Point( 2 ) - range.Point( 1 ) )
		+ NormalizeAngle360( range.Point( 3 ) - range.Point( 2 ) ) < 360, "The range is invalid" );
	return NormalizeAngle360( direction - start )
		== CFuzzyDirectionRange( 0, first, second, third, range.LeftQuality(), range.RightQuality() );
}

CFuzzyBoundary<int> operator*( const CFuzzyBoundary<int>& boundary, int k )
{
	// A negative factor would put the upper limit below the lower one; 0 draws both together.
	CheckInterpreterCondition( k >= 0, "Multiplying fuzzy boundary by negative number" );
	return CFuzzyBoundary<int>( boundary.Lower() * k, boundary.Upper() * k, boundary.Quality() );
}

CFuzzyBoundary<TDistance> operator*( const CFuzzyBoundary<CFixedNumber>& boundary, TDistance k )
{
	CheckInterpreterCondition( k >= 0, "Multiplying fuzzy boundary by negative number" );
	return CFuzzyBoundary<TDistance>( MulFixedNumberDistance( boundary.Lower(), k ),
		MulFixedNumberDistance( boundary.Upper(), k ), boundary.Quality() );
}

CFuzzyRange<int> operator*( const CFuzzyRange<int>& range, int k )
{
	CheckInterpreterCondition( k >= 0, "Multiplying fuzzy range by negative number" );
	return CFuzzyRange<int>( range.Point( 0 ) * k, range.Point( 1 ) * k, range.Point( 2 ) * k, range.Point( 3 ) * k,
		range.LeftQuality(), range.RightQuality() );
}

CFuzzyRange<TDistance> operator*( const CFuzzyRange<CFixedNumber>& range, TDistance k )
{
	CheckInterpreterCondition( k >= 0, "Multiplying fuzzy range by negative number" );
	// Rounding may close a slope: at 10 pixels, 0.28 and 0.3 both become 3, and the truth then
	// jumps there.
	const auto scale = [k]( CFixedNumber point ) { return Px( Round( MulFixedNumberDistance( point, k ) ) ); };
	return CFuzzyRange<TDistance>( scale( range.Point( 0 ) ), scale( range.Point( 1 ) ), scale( range.Point( 2 ) ),
		scale( range.Point( 3 ) ), range.LeftQuality(), range.RightQuality() );
}
