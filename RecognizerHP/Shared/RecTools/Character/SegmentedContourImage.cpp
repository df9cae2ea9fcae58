/*
 * Turns contours into one flat list of segments, with bounds that tell where each contour ends,
 * and brings them to a common scale. The constructor collects the polygons, takes the centre and
 * the percentages from them and the box, then drops small contours and stretches the rest. Both
 * later steps compact the list in place and rewrite the bounds with it. Scoring at the end is
 * independent of the image and works on feature numbers alone.
 */
#include <Character/SegmentedContourImage.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <VellObjects/Archive.h>
#include <algorithm>

using VObj::Verify;

static int Length( const CImageSegment& s )
{
	return TableDistance( s.source, s.dest );
}

// The order matters: small contours still count for the centre, but not for the reach that sets
// the stretching. The percentages need the box before stretching: 40 wide and 80 high gives an
// aspect of 50, and a base line at row 60 gives 75.
CSegmentedContourImage::CSegmentedContourImage( const CContourImage& image, int imageBaseLine ) :
	CSegmentedContourImage()
{
	const VObj::CRect& box = image.Rect();
	Verify( image.FirstContour() != nullptr && !box.IsEmpty() );
	AddPolygons( image );
	const VObj::CPoint middle = Centre();
	centreX = ( middle.x - box.left ) * 100 / box.Width();
	centreY = ( middle.y - box.top ) * 100 / box.Height();
	aspect = box.Width() * 100 / box.Height();
	baseLine = imageBaseLine * 100 / box.Height();
	DropSmallContours();
	Stretch( middle );
}

void CSegmentedContourImage::AddPolygons( const CContourImage& image )
{
	CPolygonSegments polygon;
	for( const CContour& contour : CAllContours( image ) ) {
		polygon.clear();
		BuildContourPolygon( contour, polygon );
		MergeEqualDirectionSegments( polygon );
		for( const CImageSegment& segment : polygon ) {
			segments.push_back( segment );
		}
		// Each entry is the end of one contour and the start of the next; the first start, 0,
		// comes from the default constructor.
		bounds.push_back( segments.Size() );
	}
}

// The mean of all points of the polygons.
VObj::CPoint CSegmentedContourImage::Centre() const
{
	int64_t total = 0;
	int64_t sumX = 0;
	int64_t sumY = 0;
	for( const CImageSegment& s : segments ) {
		// Long segments count for more, however few points they have. Source plus dest is twice
		// the middle, hence the division by 2 * total: a single segment of length 10 from x = 0 to
		// 10 sums to 100, and 100 / 20 = 5.
		const int64_t weight = Length( s );
		total += weight;
		sumX += ( s.source.x + s.dest.x ) * weight;
		sumY += ( s.source.y + s.dest.y ) * weight;
	}
	total = std::max<int64_t>( total, 1 );
	return { VObj::RoundedQuotient( sumX, 2 * total ), VObj::RoundedQuotient( sumY, 2 * total ) };
}

void CSegmentedContourImage::DropSmallContours()
{
	VObj::CFastArray<int, 8> lengths;
	for( int i = 1; i < bounds.Size(); i++ ) {
		int sum = 0;
		for( int j = bounds[i - 1]; j < bounds[i]; j++ ) {
			sum += Length( segments[j] );
		}
		lengths.push_back( sum );
	}
	const int64_t greatest = *std::max_element( lengths.begin(), lengths.end() );
	// Rounded down: with a greatest length of 250 the limit is 12, so 12 stays and 11 goes. The
	// longest contour always stays.
	const int64_t least = greatest * 5 / 100;
	int segmentCount = 0;
	int boundCount = 1;
	int begin = 0;
	for( int i = 0; i < lengths.Size(); i++ ) {
		// Read before the bounds are overwritten below; for the same reason the begin is carried
		// along in a variable.
		const int end = bounds[i + 1];
		if( lengths[i] >= least ) {
			std::copy( segments.begin() + begin, segments.begin() + end, segments.begin() + segmentCount );
			segmentCount += end - begin;
			bounds[boundCount++] = segmentCount;
		}
		begin = end;
	}
	segments.resize( segmentCount );
	bounds.resize( boundCount );
}

// Where a distance from the centre goes, when the farthest points lie at least before it and at most behind it.
static int Stretched( int distance, int least, int most )
{
	// The centre stays put, and a side without any reach is never divided by. With least = -20 and
	// most = 40, a distance of 10 goes to 30 and one of -10 to -60.
	if( distance == 0 ) {
		return 0;
	}
	const int result = distance > 0 ? VObj::RoundedQuotient( distance * 120, most )
		: -VObj::RoundedQuotient( -distance * 120, -least );
	return std::clamp( result, -127, 128 );
}

void CSegmentedContourImage::Stretch( VObj::CPoint centre )
{
	// Starts at the centre itself, so that the reach is never positive on the left and top or
	// negative on the right and bottom.
	CImageRect reach( 0, 0, 0, 0 );
	for( const CImageSegment& s : segments ) {
		reach = RectUnion( reach, CImageRect( s.Rect().left - centre.x, s.Rect().top - centre.y,
			s.Rect().right - centre.x, s.Rect().bottom - centre.y ) );
	}
	const auto stretchedPoint = [&]( CImagePoint p ) {
		return CImagePoint( Stretched( p.x - centre.x, reach.left, reach.right ),
			Stretched( p.y - centre.y, reach.top, reach.bottom ) );
	};
	int segmentCount = 0;
	int boundCount = 1;
	int begin = 0;
	for( int i = 1; i < bounds.Size(); i++ ) {
		const int end = bounds[i];
		const int countBefore = segmentCount;
		for( int j = begin; j < end; j++ ) {
			const CImageSegment segment{ stretchedPoint( segments[j].source ), stretchedPoint( segments[j].dest ) };
			rect = RectUnion( rect, segment.Rect() );
			// Close points can fall together when scaled down. Equal points stay equal, so leaving
			// out such a segment opens no gap; a contour that loses all its segments gets no
			// bound.
			if( segment.source != segment.dest ) {
				segments[segmentCount++] = segment;
			}
		}
		if( segmentCount > countBefore ) {
			bounds[boundCount++] = segmentCount;
		}
		begin = end;
	}
	segments.resize( segmentCount );
	bounds.resize( boundCount );
}

static void SerializePoint( VObj::CArchive& archive, CImagePoint& point )
{
	archive.Serialize( point.x );
	archive.Serialize( point.y );
}

void CSegmentedContourImage::Serialize( VObj::CArchive& archive )
{
	if( archive.IsLoading() ) {
		segments.resize( archive.ReadCount( sizeof( CImageSegment ) ) );
	} else {
		archive.Write( segments.Size() );
	}
	for( CImageSegment& segment : segments ) {
		SerializePoint( archive, segment.source );
		SerializePoint( archive, segment.dest );
	}
	if( archive.IsLoading() ) {
		bounds.resize( archive.ReadCount( sizeof( int ) ) );
	} else {
		archive.Write( bounds.Size() );
	}
	for( int& bound : bounds ) {
		archive.Serialize( bound );
	}
	if( archive.IsLoading() ) {
		// Bounds are used as indices into the segments, so loaded ones must start at 0, never fall
		// and end at the segment count.
		archive.Check( !bounds.empty() && bounds.front() == 0 && bounds.back() == segments.Size()
			&& std::is_sorted( bounds.begin(), bounds.end() ) );
	}
	archive.Serialize( rect.left );
	archive.Serialize( rect.top );
	archive.Serialize( rect.right );
	archive.Serialize( rect.bottom );
	archive.Serialize( centreX );
	archive.Serialize( centreY );
	archive.Serialize( aspect );
	archive.Serialize( baseLine );
	archive.Serialize( flags );
}

int ScoreSegmentedContourFeatures( std::span<const uint16_t> features, const uint8_t* weights )
{
	int result = 0;
	for( const uint16_t i : features ) {
		const uint8_t pair = weights[i / 2];
		// Features 6 and 7 share byte 3: if it is 0x9C, they add 9 - 7 = 2 and 12 - 7 = 5. One
		// feature adds from -7 to 8.
		result += ( i % 2 == 0 ? pair >> 4 : pair & 15 ) - 7;
	}
	return result;
}
