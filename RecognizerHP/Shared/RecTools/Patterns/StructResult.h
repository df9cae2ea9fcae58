// What the structural recogniser found for a grapheme. It belongs to that recogniser, and lives as long as it does.
#pragma once
#include <Patterns/RecResult.h>
#include <VectorGeometry/ImageGeometry.h>

class CCalligraphCompoundHypothesis;
struct CStructPattern;

struct CStructResult {
	const CStructPattern* Pattern;
	CCalligraphCompoundHypothesis* Hypothesis;		// the best one; never null
	int Style;										// the writing style in which it was found
	// Top and bottom are the lines between which the pattern has found the body of the character, without what reaches
	// above or below. A side that it has not set is the least or the greatest coordinate, as left and right always are.
	CImageRect Rect;
};

// Of a variant's structural result; null when it has none or was cut off.
inline CCalligraphCompoundHypothesis* GetStructHypothesis( const CRecVariant& variant )
{
	if( !variant.Has( CRecVariant::HasStructResult ) || variant.IsCutOff() || variant.StructResult == nullptr ) {
		return nullptr;
	}
	return variant.StructResult->Hypothesis;
}
