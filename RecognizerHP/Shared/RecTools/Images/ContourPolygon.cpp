#include <Images/ContourPolygon.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <bit>

// A point as one word with y in the upper half. A step from column 0 to the left borrows from y: the trained
// classifiers know polygons that were made so.
using TPackedPoint = uint32_t;

struct CPackedStep {
	uint32_t step;
	uint32_t white;		// from where the step begins to the pixel on its left
	uint32_t black;		// and to the one on its right
};
static constexpr uint32_t row = 65536;
static constexpr CPackedStep packedSteps[4] = {
	{ 1, 0u - row, 0 },
	{ row, 0, 0u - 1 },
	{ 0u - 1, 0u - 1, 0u - row - 1 },
	{ 0u - row, 0u - row - 1, 0u - row }
};

static CImagePoint Unpack( TPackedPoint p )
{
	return std::bit_cast<CImagePoint>( p );
}

// Positive if, seen from the vertex, one turns from u to v against growing angles.
static int Turn( TPackedPoint vertex, TPackedPoint u, TPackedPoint v )
{
	const CImagePoint s = Unpack( vertex );
	const CImagePoint pu = Unpack( u );
	const CImagePoint pv = Unpack( v );
	return ( pu.y - s.y ) * ( pv.x - s.x ) - ( pv.y - s.y ) * ( pu.x - s.x );
}

// A segment goes on while a straight line from its vertex can pass between all white and all black pixels met so far.
// The two pixels that narrow it most are its limits; the one that stops it is the next vertex.
void BuildContourPolygon( const CContour& contour, CPolygonSegments& segments )
{
	const std::span<const uint8_t> codes = contour.Codes();
	VObj::Verify( codes.size() >= 3 );
	TPackedPoint place = std::bit_cast<TPackedPoint>( CImagePoint( contour.StartPoint().x, contour.StartPoint().y ) );
	TPackedPoint whiteLimit = place + packedSteps[codes[0]].white;
	TPackedPoint blackLimit = place + packedSteps[codes[0]].black;
	const TPackedPoint firstVertex = contour.IsBlackInside() ? blackLimit : whiteLimit;
	TPackedPoint vertex = firstVertex;
	for( size_t i = 1; i < codes.size(); i++ ) {
		place += packedSteps[codes[i - 1]].step;
		const TPackedPoint white = place + packedSteps[codes[i]].white;
		const TPackedPoint black = place + packedSteps[codes[i]].black;
		const auto startAt = [&]( TPackedPoint limit ) {
			segments.push_back( { Unpack( vertex ), Unpack( limit ) } );
			vertex = limit;
			whiteLimit = white;
			blackLimit = black;
		};

		const bool isAtWhiteLimit = vertex == whiteLimit;
		if( !isAtWhiteLimit && vertex != black && Turn( vertex, whiteLimit, black ) >= 0 ) {
			startAt( whiteLimit );
			continue;
		}
		const bool isAtBlack = !isAtWhiteLimit && vertex == black;
		if( vertex == blackLimit || ( vertex != black && Turn( vertex, blackLimit, black ) >= 0 ) ) {
			blackLimit = black;
		}
		if( vertex != blackLimit && !isAtBlack && ( vertex == white || Turn( vertex, blackLimit, white ) <= 0 ) ) {
			startAt( blackLimit );
			continue;
		}
		if( vertex == whiteLimit || ( vertex != white && Turn( vertex, whiteLimit, white ) <= 0 ) ) {
			whiteLimit = white;
		}
	}
	segments.push_back( { Unpack( vertex ), Unpack( firstVertex ) } );
}

void MergeEqualDirectionSegments( CPolygonSegments& segments )
{
	int count = 0;
	for( int i = 0; i < segments.Size(); i++ ) {
		const CImageSegment segment = segments[i];
		if( segment.source == segment.dest ) {
			continue;
		}
		if( count > 0 ) {
			CImageSegment& last = segments[count - 1];
			if( TableAngle( last.source, last.dest ) == TableAngle( segment.source, segment.dest ) ) {
				last.dest = segment.dest;
				continue;
			}
		}
		segments[count++] = segment;
	}
	segments.resize( count );
}
