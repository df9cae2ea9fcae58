#include <Patterns/SegmentedRoughCompareCode.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Character/SegmentedContourImage.h>
#include <cstdlib>

namespace {

constexpr int directionCount = 6;
constexpr int gridSize = 8;

// Marks points of a segment at every tenth unit, with as much room before the first one as after the last one. A short
// segment has its middle only.
void MarkSegment( CSegmentedRoughFeatures& features, const CImageSegment& segment )
{
	constexpr int distance = 10;
	const int dx = segment.dest.x - segment.source.x;
	const int dy = segment.dest.y - segment.source.y;
	const TDirection direction = TableAngle( dx, dy );
	const int length = TableVectorLength( dx, dy );
	if( length <= 2 * distance ) {
		MarkSegmentedRoughPoint( features, segment.Middle(), direction );
		return;
	}
	// Parts of the segment, * 1024.
	const int pointCount = length / distance;
	const int margin = ( length - distance * ( pointCount - 1 ) ) / 2;
	const double unit = 1.0 / length;
	const int step = VObj::TruncToInt32( unit * ( distance * 1024 ) );
	const int start = VObj::TruncToInt32( margin * unit * 1024 );
	const auto part = []( int size, int share ) { return ( share * size + 512 ) >> 10; };
	CImagePoint point( segment.source.x + part( dx, start ), segment.source.y + part( dy, start ) );
	for( int i = 0; i < pointCount; i++ ) {
		MarkSegmentedRoughPoint( features, point, direction );
		point = CImagePoint( point.x + part( dx, step ), point.y + part( dy, step ) );
	}
}

int DistanceOfDirections( TDirection a, TDirection b )
{
	const int distance = std::abs( a - b ) % 360;
	return std::min( distance, 360 - distance );
}

bool IsNearGridLine( int index, int coordinate )
{
	return std::abs( 32 * index - 112 - coordinate ) < 25;
}

} // namespace

void MarkSegmentedRoughPoint( CSegmentedRoughFeatures& features, CImagePoint point, TDirection direction )
{
	for( int i = 0; i < directionCount; i++ ) {
		if( DistanceOfDirections( 60 * i - 60, direction ) >= 48 ) {
			continue;
		}
		for( int column = 0; column < gridSize; column++ ) {
			for( int row = 0; row < gridSize; row++ ) {
				if( IsNearGridLine( column, point.x ) && IsNearGridLine( row, point.y ) ) {
					features.set( ( i * gridSize + column ) * gridSize + row );
				}
			}
		}
	}
}

CSegmentedRoughFeatures CalculateSegmentedRoughFeatures( const CSegmentedContourImage& image )
{
	CSegmentedRoughFeatures features;
	for( const CImageSegment& segment : image.Segments() ) {
		MarkSegment( features, segment );
	}
	return features;
}

CSegmentedRoughCompareCode::CSegmentedRoughCompareCode( const CSegmentedRoughFeatures& source ) :
	function( ComparePlain )
{
	for( size_t i = 0; i < source.size(); i++ ) {
		if( source[i] ) {
			features.push_back( static_cast<uint16_t>( i ) );
		}
	}
	if( IsJitCodeSupported && JitCodeEnabled.Get() ) {
		BuildSegmentedRoughCompareCode();
	}
}

int CSegmentedRoughCompareCode::ComparePlain( const uint8_t* weights, const CSegmentedRoughCompareCode& code )
{
	return ScoreSegmentedContourFeatures( { code.features.data(), code.features.size() }, weights );
}

// The function gets the weights in rdi. It sums up the upper halves of the bytes in eax, as multiples of 16, and the
// lower halves in r8d.
void CSegmentedRoughCompareCode::BuildSegmentedRoughCompareCode()
{
	CJitCodeBuilder builder;
	builder.Add( { 0x48, 0x33, 0xC0 } );							// rax = 0
	builder.Add( { 0x4D, 0x33, 0xC0 } );							// r8 = 0
	for( const uint16_t i : features ) {
		builder.Add( { 0x0F, 0xBE, 0x97 } );						// edx = signed byte at rdi + ...
		builder.Add32( i / 2 );
		if( i % 2 == 0 ) {
			builder.Add( { 0x81, 0xE2, 0xF0, 0x00, 0x00, 0x00 } );	// edx &= 0xF0
			builder.Add( { 0x03, 0xC2 } );							// eax += edx
		} else {
			builder.Add( { 0x83, 0xE2, 0x0F } );					// edx &= 0x0F
			builder.Add( { 0x44, 0x03, 0xC2 } );					// r8d += edx
		}
	}
	builder.Add( { 0xC1, 0xE8, 0x04 } );							// eax >>= 4
	builder.Add( { 0x41, 0x03, 0xC0 } );							// eax += r8d
	builder.Add( { 0x2D } );										// eax -= what neutral weights add up to
	builder.Add32( 7 * features.Size() );
	builder.Add( { 0xC3 } );										// return
	code = CJitCode( builder.Code() );
	function = code.Function<TFunction>();
}

const CSegmentedRoughCompareCode& CImagesAndFeaturesHolder::GetSegmentedContourFeatures()
{
	if( segmentedContourFeatures == nullptr ) {
		const VObj::CMemoryManagerSwitcher switcher( memoryManager );
		segmentedContourFeatures = std::make_shared<CSegmentedRoughCompareCode>(
			CalculateSegmentedRoughFeatures( GetSegmentedContourImage() ) );
	}
	return *segmentedContourFeatures;
}
