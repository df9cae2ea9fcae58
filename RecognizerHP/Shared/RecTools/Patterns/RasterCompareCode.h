// The comparison of one scaled character image with raster patterns.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <Patterns/JitCodeMemoryManager.h>
#include <Patterns/RasterPattern.h>

class CRasterCompareCode {
public:
	// The image has the size that the geometry says.
	CRasterCompareCode( const CRLEImage&, const RasterGeometry& );

	const CRLEImage& Image() const noexcept { return image; }
	const RasterGeometry& Geometry() const noexcept { return geometry; }

	// What the black of the image counts for the pattern with this data. A sum that reaches a threshold that is tested
	// is the result.
	int Compare( const uint8_t* patternData ) const { return function( patternData, *this ); }

private:
	// Made code has the image built in and reads the first argument only.
	using TFunction = int( const uint8_t* patternData, const CRasterCompareCode& );

	const CRLEImage image;
	const RasterGeometry geometry;
	CJitCode code;
	TFunction* function;
};

// Tests all thresholds.
int CompareRasterPlain( const uint8_t* patternData, const CRasterCompareCode& );
// Does what made code does: tests a threshold only if there was black since the last test.
int CompareRasterAsCompiled( const uint8_t* patternData, const CRasterCompareCode& );
