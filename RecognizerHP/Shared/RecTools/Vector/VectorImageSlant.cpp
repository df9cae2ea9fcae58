/*
 * Takes the slant out of a vector image by shearing it. Segments are divided at the middle row,
 * and the length-weighted mean points of the two halves give the slope. Chain points and vertices
 * are then shifted by the same rule, before rectangles and order are made anew.
 */
#include <Vector/VectorImageSlant.h>
#include <Vector/VectorImage.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <VellObjects/Rational.h>
#include <algorithm>

using VObj::rational;

namespace {

// The length and the first moments of strokes.
struct CSlantMoments {
	int length = 0;
	int x = 0;
	int y = 0;

	// A piece between two points, given by the sums of their coordinates.
	void Add( int pieceLength, int sumX, int sumY )
	{
		length += pieceLength;
		// Halving comes last to lose less: length 10 with a coordinate sum of 9 adds 45, not 40.
		x += sumX * pieceLength / 2;
		y += sumY * pieceLength / 2;
	}
};

// Strokes on the two sides of the middle row, which itself belongs to the upper side.
struct CSlantHalves {
	int middle;
	CSlantMoments upper;
	CSlantMoments lower;

	explicit CSlantHalves( int middle ) : middle( middle ) {}

	void AddSlantSegment( CImagePoint p, CImagePoint q )
	{
		const int length = TableDistance( p, q );
		if( p.y > q.y ) {
			std::swap( p, q );
		}
		if( q.y <= middle ) {
			upper.Add( length, p.x + q.x, p.y + q.y );
		} else if( p.y > middle ) {
			lower.Add( length, p.x + q.x, p.y + q.y );
		} else {
			// Here p.y <= middle < q.y, so the divisor is positive. With middle 10, a segment of
			// length 15 from (0, 6) to (9, 18) crosses at x = 3 and gives 5 to the upper half, 10
			// to the lower.
			const int lengthAbove = length * ( middle - p.y ) / ( q.y - p.y );
			const int crossing = p.x + ( q.x - p.x ) * ( middle - p.y ) / ( q.y - p.y );
			upper.Add( lengthAbove, p.x + crossing, p.y + middle );
			lower.Add( length - lengthAbove, q.x + crossing, q.y + middle );
		}
	}
};

void ShearVectorImage( CVectorImage& image, const rational& slope )
{
	const int top = image.Rect().top;
	// The shift depends on the row alone, so chain ends and their vertex stay at one point.
	const auto sheared = [&]( CImagePoint p )
		{ return CImagePoint( p.x + ( rational( p.y - top ) * slope ).RoundHalfUp(), p.y ); };
	for( const auto& chain : image.Chains() ) {
		for( CImagePoint& p : chain->Points() ) {
			p = sheared( p );
		}
		chain->CalculateBoundingRect();
	}
	for( const auto& vertex : image.Vertices() ) {
		vertex->SetPoint( sheared( vertex->Point() ) );
	}
	image.CalculateBoundingRect();
	image.Sort();
}

} // namespace

void CorrectVectorImageSlant( CVectorImage& image )
{
	CSlantHalves halves( ( image.Rect().top + image.Rect().bottom ) / 2 );
	for( const auto& chain : image.Chains() ) {
		for( int i = 1; i < chain->Count(); i++ ) {
			halves.AddSlantSegment( chain->Point( i - 1 ), chain->Point( i ) );
		}
	}
	const CSlantMoments& upper = halves.upper;
	const CSlantMoments& lower = halves.lower;
	if( upper.length == 0 || lower.length == 0 ) {
		return;
	}
	const int height = lower.y / lower.length - upper.y / upper.length;
	// Means cut to whole rows can coincide, which would leave the slope a zero denominator.
	if( height == 0 ) {
		return;
	}
	const rational limit( 2, 3 );
	// Mean x of 30 above and 20 below at height 20 give 1/2: the lower mean moves 10 further right
	// than the upper.
	const rational measured( upper.x / upper.length - lower.x / lower.length, height );
	const rational slope = std::clamp( measured, -limit, limit );
	if( slope != 0 ) {
		ShearVectorImage( image, slope );
	}
}
