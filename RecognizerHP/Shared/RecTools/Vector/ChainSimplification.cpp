#include <Vector/VectorImage.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <VellObjects/BitSet.h>
#include <cstdlib>

namespace {

// The angle between the ways from m to a and to b: 180 where the line goes straight on, 0 where it turns back.
int CornerAngle( CImagePoint a, CImagePoint m, CImagePoint b )
{
	return std::abs( VecTools::NormalizeAngle( TableAngle( m, a ) - TableAngle( m, b ) ) );
}

// Whether the line from a over m to b has a corner at m that matters.
bool IsCornerKept( CImagePoint a, CImagePoint m, CImagePoint b, int size, TDistance lineThickness, int angle )
{
	if( a == b ) {
		return true;
	}
	if( m == a || m == b ) {
		return false;
	}
	const int sides = TableDistance( m, a ) + TableDistance( m, b );
	return angle < 175 - 8 * size / sides
		|| Px( std::abs( SignedDistanceToLine( m, a, b ) ) ).Raw() > lineThickness.Raw() / 2;
}

// The sharpest corner between two points of a chain, where neither side has more than four times the points of the
// other. The first of equal ones is taken; -1 if there is none.
int FindSharpestCorner( std::span<const CImagePoint> points, int from, int to, int& angle )
{
	VObj::Verify( to - from >= 2 );
	int sharpest = -1;
	angle = 181;
	for( int i = from + 1; i < to; i++ ) {
		const int before = i - from;
		const int after = to - i;
		if( before > 4 * after || after > 4 * before || points[i] == points[from] || points[i] == points[to] ) {
			continue;
		}
		const int corner = CornerAngle( points[from], points[i], points[to] );
		if( corner < angle ) {
			angle = corner;
			sharpest = i;
		}
	}
	return sharpest;
}

} // namespace

void CChain::Simplify( int size, TDistance lineThickness )
{
	if( count < 3 ) {
		CalculateBoundingRect();
		return;
	}
	const std::span<CImagePoint> p = Points();
	VObj::CDynamicBitSet kept;
	kept.Set( 0 );
	kept.Set( count - 1 );

	// Every stretch between two kept points is cut at its sharpest corner, until none is left that matters.
	for( int from = 0; from < count - 1; ) {
		const int to = kept.FindNotBelow( from + 1 );
		if( to == from + 1 ) {
			from = to;
		} else if( p[from] == p[to] ) {
			kept.Set( ( from + to ) / 2 );
		} else {
			int angle = 0;
			const int corner = FindSharpestCorner( p, from, to, angle );
			if( corner >= 0 && IsCornerKept( p[from], p[corner], p[to], size, lineThickness, angle ) ) {
				kept.Set( corner );
			} else {
				from = to;
			}
		}
	}

	// A corner that mattered in a long stretch may be none between its present neighbours.
	int previous = 0;
	int next = 0;
	for( int corner = kept.FindNotBelow( 1 ); corner < count - 1; corner = next ) {
		next = kept.FindNotBelow( corner + 1 );
		const int angle = CornerAngle( p[previous], p[corner], p[next] );
		if( IsCornerKept( p[previous], p[corner], p[next], size, lineThickness, angle ) ) {
			previous = corner;
		} else {
			kept.Reset( corner );
		}
	}

	int keptCount = 0;
	for( int i = 0; i >= 0; i = kept.FindNotBelow( i + 1 ) ) {
		p[keptCount++] = p[i];
	}
	count = keptCount;
	CalculateBoundingRect();
}
