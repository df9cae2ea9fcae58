// The pattern sets of the process. Those of the standard set are loaded for the graphemes that the registered languages
// need, and go when these change. Those of checkmarks stay as long as the module, unless one of their programs fails.
#pragma once
#include <Patterns/PatternsManager.h>
#include <VellObjects/List.h>
#include <VellObjects/Memory.h>

class CStructPatternsSelection;

// A loaded set, and what it was loaded for.
class CRecognizerPatternsHandle : public CPatternsHandle, public VObj::CListNode<CRecognizerPatternsHandle> {
public:
	CRecognizerPatternsHandle( const VObj::CString& kindName, const VObj::CString& setName, const CPatternList& );

	const VObj::CString KindName;
	const VObj::CString SetName;
	const CPatternList PatternList;

	CPatterns& GetPatterns() const override;
	// Whether it is of this set, and has all the patterns that are wanted.
	bool Serves( const VObj::CString& kindName, const VObj::CString& setName, const CPatternList& wanted ) const;

private:
	VObj::COwner<CPatterns> Patterns;
};

class CRecognizerPatternsManager : public CPatternsManager {
public:
	// As CPatternsManager::Current.
	static CRecognizerPatternsManager& Current();

	~CRecognizerPatternsManager() override;

	VObj::CPtr<CPatternsHandle> Load( const VObj::CString& kindName, const VObj::CString& setName,
		const CPatternList* filter ) override;
	const CStructMessages& GetStructuralPatterns() override;

	// The sets that every character is recognised with. They stay loaded until the patterns change.
	CStructPatternsSelection& StructuralPatterns();
	CPatterns& ErrorPatterns();
	// The key of the structural patterns for a language; the first one when they don't know the language.
	uint16_t GetPatternSetKey( uint16_t languageValue );

	const CPatternList& List() const noexcept { return PatternList; }
	// Nobody may hold a handle any more: an internal error.
	void ChangePatternList( const CPatternList& );
	void ReleasePatterns();
	// Lets go of the sets of checkmarks: the next one to ask loads them anew.
	void FreeAll() { CheckmarkHandles.clear(); }

private:
	CPatternList PatternList;
	VObj::CList<CRecognizerPatternsHandle> Handles;			// not owned: each leaves the list when it is destroyed
	VObj::CHeapManager OwnHeap{ "CheckmarkPatternsHeap" };
	VObj::CArray<VObj::CPtr<CRecognizerPatternsHandle>> CheckmarkHandles;
	VObj::CPtr<CPatternsHandle> StructuralHandle;
	VObj::CPtr<CPatternsHandle> ErrorHandle;

	CPatterns& GetPatterns( const char* kindName, VObj::CPtr<CPatternsHandle>& cache );
};

VObj::CUnicodeString GetPatternFileName( const VObj::CString& kindName, const VObj::CString& setName );
