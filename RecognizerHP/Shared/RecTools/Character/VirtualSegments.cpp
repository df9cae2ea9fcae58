/*
 * Gives white jumps their codes and remembers which of them meet. A new segment is compared with
 * the stored ones, then tested against the edges of the skeleton, and only then stored together
 * with its meetings with earlier segments. Later questions are answered from these records without
 * any geometry.
 */
#include <Character/VirtualSegments.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <algorithm>
#include <tuple>

static bool HasEnd( CImageSegment segment, CImagePoint p )
{
	return segment.source == p || segment.dest == p;
}

// The point lies between the segment's ends, on its line.
static bool LiesInside( CImagePoint p, CImageSegment segment )
{
	// A zero cross product puts the point on the line, a positive dot product puts it strictly
	// between the ends. For (0,0)-(4,2) the point (2,1) gives 2*1 == 1*2 and 5 > 0; (6,3) is on
	// the line too but gives -15.
	const int64_t dx = p.x - segment.source.x;
	const int64_t dy = p.y - segment.source.y;
	const int64_t restX = segment.dest.x - p.x;
	const int64_t restY = segment.dest.y - p.y;
	return dx * restY == dy * restX && dx * restX + dy * restY > 0;
}

// An edge may touch the segment at a common end only.
static bool IsBlockedByEdge( CImageSegment segment, CImagePoint a, CImagePoint b )
{
	const bool sharesA = HasEnd( segment, a );
	const bool sharesB = HasEnd( segment, b );
	if( !sharesA && !sharesB ) {
		return SegmentsIntersection( segment.source, segment.dest, a, b ).IsDefined();
	}
	// A common end is itself a meeting point, so here just an overlap counts.
	return ( sharesB && LiesInside( a, segment ) ) || ( sharesA && LiesInside( b, segment ) );
}

int CVirtualSegments::FindOrAddVirtualSegment( CImageSegment segment )
{
	for( size_t i = 0; i < records.size(); i++ ) {
		if( records[i]->Segment == segment || records[i]->Segment == -segment ) {
			return FirstVirtualSegment - static_cast<int>( i );
		}
	}
	for( const auto& chain : image.Chains() ) {
		const auto points = chain->Points();
		for( size_t k = 0; k + 1 < points.size(); k++ ) {
			if( IsBlockedByEdge( segment, points[k], points[k + 1] ) ) {
				return Break;
			}
		}
	}
	if( records.size() == INT16_MAX ) {
		return Break;			// there is no code left
	}
	// Indices rise, so the pairs are appended sorted by Second, then First. The binary search in
	// AreVectorPointsLinked depends on this order.
	const auto index = static_cast<int16_t>( records.size() );
	for( int16_t i = 0; i < index; i++ ) {
		const CImageSegment earlier = records[i]->Segment;
		if( HasEnd( segment, earlier.source ) || HasEnd( segment, earlier.dest )
			|| SegmentsIntersection( segment.source, segment.dest, earlier.source, earlier.dest ).IsDefined() )
		{
			touching.push_back( { i, index } );
		}
	}
	records.push_back( std::unique_ptr<CRecord>( new CRecord{ segment, CVectorImageLock( image ) } ) );
	return FirstVirtualSegment - index;
}

bool CVirtualSegments::AreVectorPointsLinked( int virtualCode, int code ) const
{
	if( code >= 0 ) {
		return At( virtualCode ).Crossed.Has( code );
	}
	// Break gives the index -1, which no pair holds, so the answer is false.
	const int a = FirstVirtualSegment - virtualCode;
	const int b = FirstVirtualSegment - code;
	const CPair pair{ static_cast<int16_t>( std::min( a, b ) ), static_cast<int16_t>( std::max( a, b ) ) };
	// In the order in which they were found.
	return std::binary_search( touching.begin(), touching.end(), pair, []( CPair left, CPair right )
		{ return std::tie( left.Second, left.First ) < std::tie( right.Second, right.First ); } );
}
