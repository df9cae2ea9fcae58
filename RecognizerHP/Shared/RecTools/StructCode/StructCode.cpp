/*
 * Reads a set of structural programs from one file and finds them again by grapheme or by pair.
 * Load takes the sections in the order of the file, then the stamp, by which the programs get
 * their native functions, and at last builds the offsets for lookup. The readers insist on
 * ascending ids, and both GetPatternsRange and FindDiffPatternCode rest on that order. A filter
 * drops patterns and pairs only after they are read and checked, so the archive stays in step and
 * the rest stays sorted. Message texts are shared by all sets through one locked table.
 */
#include <StructCode/StructCode.h>
#include <Calligraph/CalligraphElement.h>
#include <Interpreter/NativePatternModule.h>
#include <Interpreter/OperationTable.h>
#include <Patterns/PatternsArchive.h>
#include <StructAnalyzer/InterpreterRelationsCalculator.h>
#include <map>
#include <mutex>
#include <tuple>

using VObj::Verify;

static VObj::COwner<CPatterns> CreateStructCode( const VObj::CString& setName, const VObj::CUnicodeString& fileName,
	const CPatternList* filter )
{
	// The filter goes in twice: the constructor may need it for a second set that it loads, and
	// Load applies it to this file.
	auto code = std::make_unique<CStructCode>( setName, filter );
	code->Load( fileName, filter );
	return code;
}

constinit PatternKindNode StructCodeKind( PatternKindNames::StructCode, u"spt", CreateStructCode );

namespace {

auto KeyOf( CPatternId id ) { return std::pair( id.Code, id.Variant ); }

// Equal names share one message, which lives as long as the process.
const VObj::CMessage* GetMessage( const VObj::CUnicodeString& name )
{
	// Id must stay declared before Message: members are initialised in the order of declaration,
	// and Message is built from the characters of Id.
	struct CSharedMessage {
		const std::string Id;
		const VObj::CMessage Message;

		explicit CSharedMessage( std::string id ) : Id( std::move( id ) ), Message( Id.c_str() ) {}
	};
	static std::mutex mutex;
	static std::map<std::string, std::unique_ptr<CSharedMessage>> messages;

	// The text is copied into a string of its own, since the view would outlast the temporary that
	// ToUtf8 returns.
	const std::string id( std::string_view( VObj::ToUtf8( name ) ) );
	const std::lock_guard lock( mutex );
	// A new name gets an empty entry here, which is filled through the reference while the lock is
	// still held. Entries are not removed, so the addresses handed out stay valid.
	std::unique_ptr<CSharedMessage>& message = messages[id];
	if( message == nullptr ) {
		message = std::make_unique<CSharedMessage>( id );
	}
	return &message->Message;
}

void BindElement( CElement& element, const NativePatternModule* module )
{
	if( element.HasRelationsCalculator() ) {
		if( auto* const calculator = dynamic_cast<CInterpreterRelationsCalculator*>( &element.RelationsCalculator() ) ) {
			calculator->Code.BindNativeCode( module );
		}
	}
}

void BindElements( CElement& root, const NativePatternModule* module )
{
	VObj::CArray<CElement*> elements{ &root };
	root.ElementClass().CollectElements( elements );
	for( CElement* const element : elements ) {
		BindElement( *element, module );
	}
}

// Everything that looks at a structural result takes it for a compound hypothesis.
bool CanBeWholeCharacter( const CElement& element )
{
	return dynamic_cast<const CCalligraphCompoundElementClass*>( &element.ElementClass() ) != nullptr;
}

} // namespace

bool AllowsStructPattern( const CPatternList* list, CPatternId id )
{
	if( list == nullptr ) {
		return true;
	}
	return id.Variant == CPatternId::WholeGrapheme ? list->HasGrapheme( id.Code ) == CPatternList::All : list->Has( id );
}

bool ArePatternIdPairsAscending( CPatternId first1, CPatternId second1, CPatternId first2, CPatternId second2 )
{
	// The first ids decide, and the second ones count only when those are equal. So (5,0) with
	// (9,1) comes before (5,1) with (2,0), although 9 is above 2.
	return std::tuple( KeyOf( first1 ), KeyOf( second1 ) ) < std::tuple( KeyOf( first2 ), KeyOf( second2 ) );
}

void CStructPattern::Serialize( VObj::CArchive& archive )
{
	uint32_t disabled = IsDisabled;
	if( archive.IsLoading() ) {
		Id = CPatternId::Read( archive );
		archive.Serialize( disabled );
		const VObj::CPtr<CPolymorphicSerializableObject> object = ReadPolymorphicObject( archive );
		Element = VObj::TryCast<CElement>( object );
		// An object of another class turns into null in the cast and differs from what was read. A
		// pattern without an element passes, as both are null then.
		archive.Check( Element == object );
	} else {
		Id.Write( archive );
		archive.Serialize( disabled );
		WritePolymorphicObject( archive, Element.Ptr() );
	}
	// Any value but 0 loads as disabled. After saving, this only puts back what was there.
	IsDisabled = disabled != 0;
	QualityProgram.Serialize( archive );
	SecondProgram.Serialize( archive );
}

void CStructDiffPatternCode::Serialize( VObj::CArchive& archive )
{
	Program.SerializeUserFunctions( archive );
	if( archive.IsLoading() ) {
		First = CPatternId::Read( archive );
		Second = CPatternId::Read( archive );
		archive.Check( IsValidPatternIdPair( First, Second ) );
	} else {
		First.Write( archive );
		Second.Write( archive );
	}
	archive.Serialize( flag );
}

void CStructModule::Serialize( VObj::CArchive& archive )
{
	archive.Serialize( Name );
	Program.ModuleName = Name;
	Program.SerializeUserFunctions( archive );
}

CStructCode::CStructCode( const VObj::CString& setName, const CPatternList* filter ) : name( setName )
{
	if( name == PatternsSetNames::Erasure ) {
		// The handle is a member so that the standard set stays loaded as long as standardSet
		// points into it. The same filter applies to both sets.
		standardHandle =
			CPatternsManager::Current().Load( PatternKindNames::StructCode, PatternsSetNames::Handprinted, filter );
		standardSet = &standardHandle->GetPatternsAs<CStructCode>();
	}
}

VObj::COwner<CPatterns> CStructCode::Clone( const CPatternList* ) const
{
	VObj::GenerateInternalError();
}

void CStructCode::GetSupportedGraphemes( GraphemeSet& set ) const
{
	set.Clear();
	for( const auto& pattern : patterns ) {
		// Only patterns that passed the filter are here to be counted, and an empty id names no
		// grapheme.
		if( !pattern->Id.IsEmpty() ) {
			set.Add( pattern->Id.Code );
		}
	}
}

void CStructCode::Load( const VObj::CUnicodeString& fileName, const CPatternList* filter )
{
	VObj::CFile file( fileName, VObj::CFile::ReadOnly );
	Load( file, filter );
}

void CStructCode::Load( VObj::CBaseFile& file, const CPatternList* filter )
{
	BindOperatorHandlers();
	CPatternsArchive archive( file );
	// Keeps also those objects until the end that the filter drops: later ones may refer to them.
	const CPolymorphicObjectsSharing sharing( archive );

	archive.CheckIntact( archive.Read<uint32_t>() == FileMagic );
	archive.CheckCompatible( archive.Read<uint16_t>() == FileVersion );
	archive.Read<uint32_t>();							// reserved
	ReadMessages( archive );
	styles.Serialize( archive );
	ReadPatterns( archive, filter );
	ReadDiffPatternCodes( archive, filter );
	ReadModules( archive );
	stamp = archive.Read<uint32_t>();
	// The stamp comes after all the programs, so binding can't start earlier. A stamp without a
	// module makes the whole load fail, while 0 passes.
	archive.CheckCompatible( BindNativeCode() );
	VObj::CString trailer;
	archive.Serialize( trailer );
	BuildOffsets();
}

void CStructCode::ReadMessages( CPatternsArchive& archive )
{
	constexpr int minSize = 6;							// the key and the name's length
	const int count = archive.Read<int32_t>();
	archive.CheckCount( count, minSize );
	for( int i = 0; i < count; i++ ) {
		const uint16_t key = archive.Read<uint16_t>();
		VObj::CUnicodeString messageName;
		archive.Serialize( messageName );
		AddMessage( key, messageName );
	}
}

void CStructCode::AddMessage( uint16_t key, const VObj::CUnicodeString& messageName )
{
	messages.push_back( { key, GetMessage( messageName ) } );
}

void CStructCode::ReadPatterns( CPatternsArchive& archive, const CPatternList* filter )
{
	constexpr int minSize = 20;
	const int count = archive.Read<int32_t>();
	archive.CheckCount( count, minSize );
	CPatternId last;
	for( int i = 0; i < count; i++ ) {
		auto pattern = std::make_unique<CStructPattern>();
		pattern->Serialize( archive );
		// The order is strict, so a repeated id is refused like a descending one. Dropped patterns
		// are checked too, because this comes before the filter.
		archive.CheckIntact( i == 0 || KeyOf( last ) < KeyOf( pattern->Id ) );
		archive.CheckIntact( !pattern->Element || CanBeWholeCharacter( *pattern->Element ) );
		// The id is kept for the next round and also for the filter below; the pattern itself is
		// gone once it has been moved into the list.
		last = pattern->Id;
		if( AllowsStructPattern( filter, last ) ) {
			patterns.push_back( std::move( pattern ) );
		}
	}
}

void CStructCode::ReadDiffPatternCodes( CPatternsArchive& archive, const CPatternList* filter )
{
	constexpr int minSize = 20;
	const int count = archive.Read<int32_t>();
	archive.CheckCount( count, minSize );
	CPatternId lastFirst;
	CPatternId lastSecond;
	for( int i = 0; i < count; i++ ) {
		// The program keeps a reference to this set, by which it later finds the styles and
		// structures, so it must not outlive the set.
		auto code = std::make_unique<CStructDiffPatternCode>( *this );
		code->Serialize( archive );
		archive.CheckIntact( i == 0 || ArePatternIdPairsAscending( lastFirst, lastSecond, code->First, code->Second ) );
		lastFirst = code->First;
		lastSecond = code->Second;
		// A pair needs both its patterns: if the filter leaves out either one, the program is
		// dropped.
		if( AllowsStructPattern( filter, lastFirst ) && AllowsStructPattern( filter, lastSecond ) ) {
			diffPatternCodes.push_back( std::move( code ) );
		}
	}
}

void CStructCode::ReadModules( CPatternsArchive& archive )
{
	constexpr int minSize = 12;
	const int count = archive.Read<int32_t>();
	archive.CheckCount( count, minSize );
	for( int i = 0; i < count; i++ ) {
		modules.push_back( std::make_unique<CStructModule>() );
		modules.back()->Serialize( archive );
	}
}

bool CStructCode::BindNativeCode()
{
	if( stamp == 0 ) {
		return true;
	}
	const NativePatternModule* const module = FindNativePatternModule( stamp );
	if( module == nullptr ) {
		return false;
	}
	// Code sits in several places: in the relations calculators inside each element tree, in the
	// two programs of a pattern, in the programs for pairs and in the modules. A new place for
	// programs must be added here as well.
	for( const auto& pattern : patterns ) {
		if( pattern->Element ) {
			BindElements( *pattern->Element, module );
		}
		pattern->QualityProgram.BindNativeCode( module );
		pattern->SecondProgram.BindNativeCode( module );
	}
	for( const auto& code : diffPatternCodes ) {
		code->Program.BindNativeCode( module );
	}
	for( const auto& part : modules ) {
		part->Program.BindNativeCode( module );
	}
	return true;
}

void CStructCode::BuildOffsets()
{
	// The position only moves forward, so one pass over the sorted patterns serves all codes. With
	// patterns of codes 2, 2 and 5, the offsets are 0 up to code 2, then 2 for codes 3 to 5, and 3
	// from code 6 on.
	size_t position = 0;
	for( int code = 0; code <= GraphemeCodeCount; code++ ) {
		while( position < patterns.size() && patterns[position]->Id.Code < code ) {
			position++;
		}
		offsets[code] = static_cast<int>( position );
	}
}

std::span<const std::unique_ptr<CStructPattern>> CStructCode::GetPatternsRange( int code ) const
{
	if( code == 0 ) {
		return {};
	}
	Verify( IsDefinedGrapheme( code ) );
	// The range ends where the next code begins, which is why the offsets have one entry more than
	// there are codes. In the example of BuildOffsets, code 2 gets 2 - 0 = 2 patterns and code 4
	// gets 2 - 2 = 0.
	return std::span( patterns ).subspan( offsets[code], offsets[code + 1] - offsets[code] );
}

const CStructDiffPatternCode* CStructCode::FindDiffPatternCode( CPatternId first, CPatternId second ) const
{
	Verify( IsValidPatternIdPair( first, second ) );
	// A binary search, which works only on the order checked in ReadDiffPatternCodes. It stops at
	// the first pair that is not below the wanted one, and that may be a different pair, so both
	// ids are compared afterwards.
	const auto place = std::partition_point( diffPatternCodes.begin(), diffPatternCodes.end(), [=]( const auto& code ) {
		return ArePatternIdPairsAscending( code->First, code->Second, first, second );
	} );
	return place != diffPatternCodes.end() && ( *place )->First == first && ( *place )->Second == second
		? place->get() : nullptr;
}
