#include <Patterns/RasterCompareCode.h>
#include <cstring>

namespace {

int ReadThreshold( const uint8_t* place )
{
	int16_t threshold;
	std::memcpy( &threshold, place, sizeof( threshold ) );
	return threshold;
}

template<bool testsAllThresholds>
int CompareRaster( const uint8_t* data, const CRasterCompareCode& code )
{
	const RasterGeometry& geometry = code.Geometry();
	const CRLERun* run = code.Image()->Rows();
	int sum = 0;
	int offset = 0;
	bool hasNewRuns = false;
	for( int row = 0; row < geometry.Rows; row++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			sum += data[offset + run->end] - data[offset + run->start];
			hasNewRuns = true;
		}
		if( geometry.HasThreshold( row ) && ( testsAllThresholds || hasNewRuns ) ) {
			if( sum <= ReadThreshold( data + geometry.ThresholdOffset( offset ) ) ) {
				return sum;
			}
			hasNewRuns = false;
		}
		offset = geometry.NextRowOffset( row, offset );
	}
	return sum;
}

// A function that gets the pattern data in rdi and sums up in eax. Before it stands the place that it leaves from when
// a threshold is reached.
constexpr int entryOffset = 1;

CJitCode MakeCode( const CRLEImage& image, const RasterGeometry& geometry )
{
	CJitCodeBuilder code;
	code.Add( { 0xC3 } );								// return
	code.Add( { 0x48, 0x33, 0xC0 } );					// rax = 0
	const CRLERun* run = image->Rows();
	int offset = 0;
	bool hasNewRuns = false;
	for( int row = 0; row < geometry.Rows; row++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			code.Add( { 0x0F, 0xB6, 0x97 } );			// edx = byte at rdi + ...
			code.Add32( offset + run->start );
			code.Add( { 0x2B, 0xC2 } );					// eax -= edx
			code.Add( { 0x0F, 0xB6, 0x97 } );			// edx = byte at rdi + ...
			code.Add32( offset + run->end );
			code.Add( { 0x03, 0xC2 } );					// eax += edx
			hasNewRuns = true;
		}
		if( geometry.HasThreshold( row ) && hasNewRuns ) {
			code.Add( { 0x0F, 0xBF, 0x97 } );			// edx = signed word at rdi + ...
			code.Add32( geometry.ThresholdOffset( offset ) );
			code.Add( { 0x3B, 0xC2, 0x0F, 0x8E } );		// if eax <= edx, go to ...
			code.Add32( -( code.Size() + 4 ) );			// the first byte
			hasNewRuns = false;
		}
		offset = geometry.NextRowOffset( row, offset );
	}
	code.Add( { 0xC3 } );								// return
	return CJitCode( code.Code() );
}

} // namespace

int CompareRasterPlain( const uint8_t* patternData, const CRasterCompareCode& code )
{
	return CompareRaster<true>( patternData, code );
}

int CompareRasterAsCompiled( const uint8_t* patternData, const CRasterCompareCode& code )
{
	return CompareRaster<false>( patternData, code );
}

CRasterCompareCode::CRasterCompareCode( const CRLEImage& image, const RasterGeometry& geometry ) :
	image( image ), geometry( geometry )
{
	VObj::Verify( image->Height() == geometry.Rows && image->Width() == geometry.Columns );
	if( !JitCodeEnabled.Get() ) {
		function = CompareRasterPlain;
	} else if( IsJitCodeSupported ) {
		code = MakeCode( image, geometry );
		function = code.Function<TFunction>( entryOffset );
	} else {
		function = CompareRasterAsCompiled;
	}
}
