// The shape of a character in 74 numbers from 0 to 30:
//	0..8	for three overlapping bands of columns: the white margin above, the one below, the runs in a column
//	9..17	for three overlapping bands of rows: the white margin on the left, the one on the right, the runs in a row
//	18..73	for four zones that share the middle, first the two on the left, the upper one first: the black, the points of
//			contours, their horizontal and vertical steps, where the black has its centre, vertically and horizontally, and
//			in which of eight directions the contours run, from the right clockwise
#pragma once
#include <Character/ImageWithMetrics.h>
#include <Images/Contour.h>
#include <array>
#include <memory>

class CJitCode;

class CContourFeatures : public std::array<uint8_t, 74> {
public:
	// The search for the nearest contour pattern, compiled for these features by its first user.
	mutable std::shared_ptr<const CJitCode> CompiledSearch;
};

// The contours are those of the image, at its place, and have points.
CContourFeatures ComputeContourFeatures( const CImageWithMetrics&, const CContourImage& );
// Reduces the image to half its size and measures it anew. False if it is too small or would lose all its black: then
// it stays as it is.
bool HalveImageWithMetrics( CImageWithMetrics& );
