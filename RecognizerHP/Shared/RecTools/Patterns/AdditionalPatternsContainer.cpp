/*
 * Load fetches the sets of one name from the current manager, kind by kind, through Bind, which
 * points a typed member at the patterns and keeps their handle. It fills a local container and
 * moves it into place last, so a failure halfway touches nothing.
 */
#include <Patterns/AdditionalPatternsContainer.h>
#include <Patterns/CombinePatterns.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Patterns/VectorPatterns.h>
#include <optional>

using VObj::CPtr;
using VObj::CString;

CAdditionalPatternsContainer::CAdditionalPatternsContainer( const CAdditionalPatternsContainer& other,
	const GraphemeSet& graphemes )
{
	if( !other.handles.empty() ) {
		Load( other.setName, graphemes );
	}
}

template<class T>
void CAdditionalPatternsContainer::Bind( T*& patterns, const char* kindName, const CPatternList* filter )
{
	const CPtr<CPatternsHandle> handle = CPatternsManager::Current().Load( kindName, setName, filter );
	// The pointer doesn't own the patterns, so the handle must be kept with it.
	patterns = &handle->GetPatternsAs<T>();
	handles.push_back( handle );
}

void CAdditionalPatternsContainer::Load( const CString& name, const GraphemeSet& graphemes )
{
	// With AllGraphemes in the set there is no list and the manager gets null. The optional keeps
	// a list alive until the last Bind.
	std::optional<CPatternList> list;
	if( !graphemes.Contains( AllGraphemes ) ) {
		list.emplace( graphemes );
	}
	const CPatternList* const filter = list ? &*list : nullptr;

	CAdditionalPatternsContainer loaded;
	loaded.setName = name;
	loaded.Bind( loaded.Raster, PatternKindNames::Raster, filter );
	loaded.Bind( loaded.Vector, PatternKindNames::Vector, filter );
	loaded.Bind( loaded.Contour, PatternKindNames::Contour, filter );
	if( name == PatternsSetNames::Handprinted ) {
		loaded.Bind( loaded.SegmentedContourRough, PatternKindNames::SegmentedContourRough, filter );
		loaded.Bind( loaded.Combine, PatternKindNames::Combine, filter );
	}
	*this = std::move( loaded );
}
