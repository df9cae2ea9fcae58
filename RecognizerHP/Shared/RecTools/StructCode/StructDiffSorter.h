// Orders the variants of a character by deciding between neighbours: variants that both have a structural result by the
// program for their pair, others by a trained rule. Then the qualities follow the order.
#pragma once
#include <Patterns/RecResult.h>

class CAdditionalPatternsContainer;
class CImageTools;
class CStructPatternSet;

class CStructDiffSorter {
public:
	CStructDiffSorter( CRecResult&, const CStructPatternSet&, CImageTools&, CAdditionalPatternsContainer& );

	// An error of a program ends the sorting; the variants stay as they are then.
	void SortSafely();
	// Leaves in each variant by how much the one before it has won.
	void Sort();
	// A variant is worse than the one before it, and the more so the clearer the decision was.
	void LimitQualitiesByDiffLevel();

	// Above 0 for the first variant, which has the lower code, below 0 for the second one, NoDiffLevel when nothing tells.
	int CompareByDiffPatterns( CRecVariant& first, CRecVariant& second );

private:
	CRecResult& variants;
	const CStructPatternSet& patterns;
	CImageTools& tools;
	CAdditionalPatternsContainer& additional;
	const int count;				// when the sorting began

	int Compare( CRecVariant&, CRecVariant& );
	int CompareByStructure( CRecVariant& first, CRecVariant& second, bool& isDecided );
	int CompareByDefault( const CRecVariant& first, const CRecVariant& second );
};
