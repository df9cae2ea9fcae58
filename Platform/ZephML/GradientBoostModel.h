// Decision trees whose answers are summed. With two classes the sum is the log-odds of class 1; with more, tree t adds
// to the score of class t modulo the number of classes.
#pragma once
#include <ZephML/Model.h>

namespace ZephML {

// A tree is an array of these. The first one is the root; the next one in the array is where values up to the bound go.
struct CTreeNode {
	int32_t Feature = -1;		// whose value is tested; -1 for a leaf
	float Value = 0;			// the bound, or the leaf's answer
	int32_t Above = 0;			// the node for greater values, further on than the next one
};

class CGradientBoostModel : public IGradientBoostModel {
public:
	using CTree = VObj::CArray<CTreeNode>;

	// Empty, to be loaded.
	CGradientBoostModel() = default;
	// Trees that don't fit the numbers of classes and features are an internal error.
	CGradientBoostModel( int classCount, int featureCount, VObj::CArray<CTree> trees );

	int GetClassCount() const override { return classCount; }
	int GetFeatureCount() const override { return featureCount; }
	int GetTreeCount() const override { return static_cast<int>( trees.size() ); }
	CClassificationResult Classify( const CFloatVector& ) const override;
	void Serialize( VObj::CArchive& ) override;

private:
	int classCount = 2;
	int featureCount = 1;
	VObj::CArray<CTree> trees;

	bool IsValid( const CTree& ) const;
	bool IsValid() const;
	void Load( VObj::CArchive& );
	void Store( VObj::CArchive& ) const;
};

} // namespace ZephML
