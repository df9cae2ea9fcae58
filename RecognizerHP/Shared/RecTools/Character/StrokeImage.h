// A character brought to a fixed size, with strokes about three pixels wide: what the diff patterns take their pixel
// features from. It lies on its side: its rows are the columns of the character.
#pragma once
#include <Character/ImageWithMetrics.h>
#include <ImageStructs/RLEImage.h>
#include <cstdint>

struct CStrokeImageParams {
	enum TFlags : uint32_t {
		CentredScaling = 1,			// the centre of the black comes to the middle, each side is scaled by itself
		SlantCorrection = 2,
		AspectDependent = 4			// very long strokes keep their thickness, very thin characters get white at the sides
	};

	uint32_t width;					// at least 1
	uint32_t height;
	uint32_t flags;
};

class CStrokeImage {
public:
	CStrokeImage( const CImageWithMetrics& source, const CStrokeImageParams& );

	// Its width is the height of the parameters and the other way round. Empty if the source has no image.
	const CRLEImage& Image() const noexcept { return image; }

private:
	CRLEImage image;
};
