/*
 * Finds the file of a pattern set, loads it through the registry of kinds and shares the loaded
 * handles. A request is first compared with the handles that exist, and a new one is made if none
 * serves it. Checkmark sets are kept alive by an array, while the others are listed without
 * ownership and last as long as somebody holds them. The manager itself holds the structural and
 * error sets, and has to drop both before the pattern list may change.
 */
#include <Core/ModuleInstance.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <StructCode/StructPatternSet.h>
#include <VellObjects/File.h>
#include <VellObjects/TraceOnce.h>
#include <algorithm>

using namespace VObj;

// Sets may outlive their manager.
static CHeapManager& PatternsHeap()
{
	static CHeapManager heap( "PatternsHeap" );
	return heap;
}

CUnicodeString GetPatternFileName( const CString& kindName, const CString& setName )
{
	// The files of the standard set have names of the old length.
	constexpr int oldNameLength = 8;

	const std::string_view stem = setName == PatternsSetNames::Handprinted ? setName.View().substr( 0, oldNameLength )
		: setName.View();
	const CUnicodeString moduleFolder =
		FileSystem::GetDrivePath( FileSystem::GetModuleFileName( Corvane::GetModuleInstance() ) );
	const auto folders = FileSystem::GetSharedFilesFolders( u"StandardPatterns", moduleFolder );
	const char16_t* const extension = PatternKindRegistry::Find( kindName ).Extension;
	for( const CUnicodeString& folder : folders ) {
		const CUnicodeString fileName = FileSystem::MergePath( folder, ToUnicode( stem ), extension );
		if( FileSystem::FileExists( fileName ) ) {
			return fileName;
		}
	}
	// When no folder has the file, the caller still gets a path, the one in the first folder. This
	// needs at least one folder in the list.
	const CUnicodeString missing = FileSystem::MergePath( folders.front(), ToUnicode( stem ), extension );
	TraceSearch( missing, folders );
	return missing;
}

// Create gets the address of the handle's own copy of the list. PatternList is declared before
// Patterns, so it is built before them and destroyed after them.
CRecognizerPatternsHandle::CRecognizerPatternsHandle( const CString& kindName, const CString& setName,
		const CPatternList& list ) :
	KindName( kindName ), SetName( setName ), PatternList( list ),
	Patterns( PatternKindRegistry::Find( kindName ).Create( setName, GetPatternFileName( kindName, setName ),
		&PatternList ) )
{
}

CPatterns& CRecognizerPatternsHandle::GetPatterns() const
{
	return *Patterns;
}

bool CRecognizerPatternsHandle::Serves( const CString& kindName, const CString& setName, const CPatternList& wanted ) const
{
	return CompareIgnoringCase( KindName.View(), kindName.View() ) == 0
		&& CompareIgnoringCase( SetName.View(), setName.View() ) == 0 && PatternList.Covers( wanted );
}

//----------------------------------------------------------------------------------------------------------------------

CRecognizerPatternsManager& CRecognizerPatternsManager::Current()
{
	auto* const manager = dynamic_cast<CRecognizerPatternsManager*>( &CPatternsManager::Current() );
	Verify( manager != nullptr );
	return *manager;
}

CRecognizerPatternsManager::~CRecognizerPatternsManager()
{
	// The manager's own references go first. Whatever is still listed after that is held by
	// someone else, and it is detached so that no handle stays linked to a list that is gone.
	StructuralHandle = nullptr;
	ErrorHandle = nullptr;
	FreeAll();
	if( !Handles.IsEmpty() ) {
		ReportInternalError();
	}
	while( !Handles.IsEmpty() ) {
		Handles.First()->Detach();			// whoever holds them ends them
	}
}

CPtr<CPatternsHandle> CRecognizerPatternsManager::Load( const CString& kindName, const CString& requestedSet,
	const CPatternList* filter )
{
	CString setName = requestedSet;
	NormalizePatternsSetName( kindName, setName );
	const CPatternList wanted = filter != nullptr ? *filter : CPatternList( AllGraphemes );

	if( CompareIgnoringCase( setName.View(), PatternsSetNames::Checkmark ) == 0 ) {
		for( const auto& handle : CheckmarkHandles ) {
			if( handle->Serves( kindName, setName, wanted ) ) {
				return handle;
			}
		}
		// These sets live in the manager's own heap. The sets further down use the static heap,
		// because their holders may keep them longer than the manager exists.
		const CMemoryManagerSwitcher switcher( &OwnHeap );
		const auto handle = MakeObject<CRecognizerPatternsHandle>( kindName, setName, wanted );
		CheckmarkHandles.push_back( handle );
		return handle;
	}

	for( CRecognizerPatternsHandle& handle : Handles ) {
		if( handle.Serves( kindName, setName, wanted ) ) {
			return CPtr<CPatternsHandle>( &handle );
		}
	}
	const CMemoryManagerSwitcher switcher( &PatternsHeap() );
	const auto handle = MakeObject<CRecognizerPatternsHandle>( kindName, setName, wanted );
	// The list doesn't count as a holder: if the caller drops the returned pointer, the set is
	// unloaded and the next request reads it again.
	Handles.Append( handle.Ptr() );
	return handle;
}

CPatterns& CRecognizerPatternsManager::GetPatterns( const char* kindName, CPtr<CPatternsHandle>& cache )
{
	if( !cache ) {
		cache = Load( kindName, PatternsSetNames::Handprinted, &PatternList );
	}
	return cache->GetPatterns();
}

CStructPatternsSelection& CRecognizerPatternsManager::StructuralPatterns()
{
	GetPatterns( PatternKindNames::Structural, StructuralHandle );
	return StructuralHandle->GetPatternsAs<CStructPatternsSelection>();
}

CPatterns& CRecognizerPatternsManager::ErrorPatterns()
{
	return GetPatterns( PatternKindNames::Error, ErrorHandle );
}

const CStructMessages& CRecognizerPatternsManager::GetStructuralPatterns()
{
	return StructuralPatterns().Set().Code().Messages();
}

uint16_t CRecognizerPatternsManager::GetPatternSetKey( uint16_t languageValue )
{
	const CStructMessages& messages = GetStructuralPatterns();
	const bool isKnown = std::any_of( messages.begin(), messages.end(),
		[=]( const CStructMessage& message ) { return message.Key == languageValue; } );
	// With the keys 5 and 9, language 9 gives 9 and language 7 gives 5. Without any messages the
	// value comes back unchanged.
	return isKnown || messages.empty() ? languageValue : messages.front().Key;
}

void CRecognizerPatternsManager::ChangePatternList( const CPatternList& list )
{
	// Handles loaded for the old list have to go before it is replaced, or the cached ones would
	// go on serving the old graphemes.
	ReleasePatterns();
	PatternList = list;
}

void CRecognizerPatternsManager::ReleasePatterns()
{
	StructuralHandle = nullptr;
	ErrorHandle = nullptr;
	Verify( Handles.IsEmpty() );
}
