// The numbers by which trained rules decide between two variants of a character image.
#pragma once
#include <Patterns/RecResult.h>
#include <array>

class CImagesAndFeaturesHolder;
class CRasterPatterns;
class CVectorPatterns;

// The logarithm to the base 2, slightly low above 1; that of 0 is -10. A negative number is an internal error.
CFixedNumber FixedLog2( CFixedNumber );

// What the recognisers' weights of a variant mean, from 0 (also for a missing weight) to 255.
struct CWeightConfidences {
	int Raster;
	int Vector;
	int Contour;
	int Segmented;

	explicit CWeightConfidences( const CRecVariant& );
};

// The levels of the recognisers' own diff patterns; 0 where they have none. The variant with the lower code comes first.
int RasterPairLevel( const CRasterPatterns&, const CRecVariant& first, const CRecVariant& second, CImagesAndFeaturesHolder& );
int VectorPairLevel( const CVectorPatterns&, const CRecVariant& first, const CRecVariant& second, CImagesAndFeaturesHolder& );
inline constexpr int RasterPairLevelScale = 2560;
inline constexpr int VectorPairLevelScale = 16384;

// How large the character is and where it stands, in 1/255: the logarithm of its height by its width in thirds of an octave;
// its width and height, by the thickness of the line's strokes; the same by the height of small letters; how far it reaches
// below the base line, by that too. A division by 0 gives 0.
std::array<int, 6> GetSizeFeatures( const CImagesAndFeaturesHolder& );
