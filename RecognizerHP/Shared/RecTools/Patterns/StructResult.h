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
	CImageRect Rect;								// of the character
};

// Of a variant's structural result; null when it has none or was cut off.
inline CCalligraphCompoundHypothesis* GetStructHypothesis( const CRecVariant& variant )
{
	if( !variant.Has( CRecVariant::HasStructResult ) || variant.IsCutOff() || variant.StructResult == nullptr ) {
		return nullptr;
	}
	return variant.StructResult->Hypothesis;
}
