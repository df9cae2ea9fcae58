// The patterns of the first level that work together with a set of structural patterns: those of the same set name, for
// the graphemes that the structural ones serve.
#pragma once
#include <Patterns/PatternsManager.h>

class CCombinePatterns;
class CContourPatterns;
class CRasterPatterns;
class CSegmentedRoughPatterns;
class CVectorPatterns;

class CAdditionalPatternsContainer {
public:
	CAdditionalPatternsContainer() = default;
	// The same sets for other graphemes. A copy of an empty container is empty.
	CAdditionalPatternsContainer( const CAdditionalPatternsContainer&, const GraphemeSet& );

	// Asks the current manager for the sets. When that fails, the container is as it was.
	void Load( const VObj::CString& setName, const GraphemeSet& );

	const VObj::CString& SetName() const { return setName; }
	// Null in an empty container.
	CRasterPatterns* Raster = nullptr;
	CVectorPatterns* Vector = nullptr;
	CContourPatterns* Contour = nullptr;
	// The standard set alone has them.
	CSegmentedRoughPatterns* SegmentedContourRough = nullptr;
	CCombinePatterns* Combine = nullptr;

private:
	VObj::CString setName;
	VObj::CArray<VObj::CPtr<CPatternsHandle>> handles;		// keep the sets loaded

	template<class T>
	void Bind( T*& patterns, const char* kindName, const CPatternList* filter );
};
