// What raster patterns see of a character image.
#pragma once
#include <Patterns/RasterCompareCode.h>
#include <array>

class CImageWithMetrics;

// The character at the size of the raster, lying on its side: its rows are the columns of the character.
CRLEImage ScaleImageToRasterGeometry( const CImageWithMetrics&, const RasterGeometry& );

class RasterPatternFeatures {
public:
	static constexpr uint8_t BlackPixel = 255;

	// A character without an image is an internal error.
	RasterPatternFeatures( const CImageWithMetrics&, const RasterGeometry& );

	const RasterGeometry& Geometry() const noexcept { return code.Geometry(); }
	const CRLEImage& ScaledImage() const noexcept { return code.Image(); }
	const CRasterCompareCode& CompareCode() const noexcept { return code; }
	// A byte for each pixel of the scaled image, row after row: BlackPixel or 0.
	const VObj::CArray<uint8_t>& Pixels() const noexcept { return pixels; }
	const std::array<int, 6>& ShapeFeatures() const noexcept { return shapeFeatures; }

private:
	const CRasterCompareCode code;
	VObj::CArray<uint8_t> pixels;
	const std::array<int, 6> shapeFeatures;
};
