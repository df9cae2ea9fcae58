// The rough course of a character's contours, and its comparison with patterns. Points of the stretched contours are
// put into a coarse grid, by the direction that the contour has there. The fields that are met in each direction are
// the features of the character.
#pragma once
#include <Patterns/JitCodeMemoryManager.h>
#include <VectorGeometry/ImageGeometry.h>
#include <VellObjects/Array.h>
#include <bitset>

class CSegmentedContourImage;

// For each of 6 directions a grid of 8 x 8, column after column.
using CSegmentedRoughFeatures = std::bitset<6 * 8 * 8>;

CSegmentedRoughFeatures CalculateSegmentedRoughFeatures( const CSegmentedContourImage& );
// Adds what a single point says. Near the border of two directions, or of two fields of the grid, it belongs to both.
void MarkSegmentedRoughPoint( CSegmentedRoughFeatures&, CImagePoint, TDirection );

class CSegmentedRoughCompareCode {
public:
	explicit CSegmentedRoughCompareCode( const CSegmentedRoughFeatures& );

	// The sum of the weights that a pattern gives to the features of the character, as ScoreSegmentedContourFeatures
	// has it.
	int Compare( const uint8_t* weights ) const { return function( weights, *this ); }

private:
	// Made code has the features built in and reads the first argument only.
	using TFunction = int( const uint8_t* weights, const CSegmentedRoughCompareCode& );

	VObj::CFastArray<uint16_t, 192> features;
	CJitCode code;
	TFunction* function;

	static int ComparePlain( const uint8_t* weights, const CSegmentedRoughCompareCode& );
	void BuildSegmentedRoughCompareCode();
};
