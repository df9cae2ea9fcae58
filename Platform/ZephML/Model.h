// Trained classifiers of number vectors.
#pragma once
#include <VellObjects/Archive.h>
#include <ZephML/FloatVector.h>

namespace ZephML {

struct CClassificationResult {
	int PreferredClass = 0;						// the most probable one, the first among equals
	VObj::CArray<double> Probabilities;			// of every class; their sum is 1
};

class IModel : public virtual VObj::IObject {
public:
	virtual int GetClassCount() const = 0;
	// How many numbers a vector has.
	virtual int GetFeatureCount() const = 0;
	// A vector of another size is an internal error.
	virtual CClassificationResult Classify( const CFloatVector& ) const = 0;
};

// Sums the answers of many small decision trees.
class IGradientBoostModel : public virtual IModel {
public:
	virtual int GetTreeCount() const = 0;
};

// The class name of the model and its own data; an empty name for none. A name that is no model's is a bad archive.
void SerializeModel( VObj::CArchive&, VObj::CPtr<IModel>& );

} // namespace ZephML
