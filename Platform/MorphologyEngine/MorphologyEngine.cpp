#include <MorphologyEngine/Dictionary.h>
#include <MorphologyEngine/MorphologyEngine.h>
#include <MorphologyEngine/RequestProcessor.h>
#include <Tessel/Languages.h>
#include <VellObjects/Factory.h>
#include <VellObjects/File.h>
#include <map>
#include <memory>

using namespace VObj;

namespace Morphology {

namespace {

constexpr char16_t engineName[] = u"MorphologyEngine.5";
constexpr char16_t requestProcessorName[] = u"MorphologyEngine.5.RecRequestProcessor";

// The path of a word list; empty when there is none.
CUnicodeString FindWordList( const CUnicodeString& name )
{
	static const char thisModule = 0;
	const CUnicodeString moduleFolder = FileSystem::GetDrivePath( FileSystem::GetModuleFileName( &thisModule ) );
	for( const CUnicodeString& folder : FileSystem::GetSharedFilesFolders( u"Dictionaries", moduleFolder ) ) {
		const CUnicodeString path = FileSystem::MergePath( folder, name, u"txt" );
		if( FileSystem::FileExists( path ) ) {
			return path;
		}
	}
	return {};
}

std::string ReadFile( const CUnicodeString& path )
{
	CFile file( path, CFile::ReadOnly );
	std::string text( file.Length(), '\0' );
	text.resize( file.Read( text.data(), file.Length() ) );
	return text;
}

// Finds out once which languages have a dictionary, and keeps those that were asked for. The number of a standard
// dictionary is the id of the language whose list it is.
class CEngine : public IEngine {
public:
	CEngine()
	{
		for( const Tessel::TLanguageId id : Tessel::Languages::GetValidIds() ) {
			const CUnicodeString path = FindWordList( Tessel::Languages::GetNameW( id ) );
			if( !path.IsEmpty() ) {
				paths[id] = path;
			}
		}
	}

	void GetLanguageInfo( uint16_t languageId, LanguageInfo& info ) override
	{
		if( !Tessel::Languages::IsValidId( languageId ) ) {
			return;
		}
		for( const uint16_t id : { languageId, Tessel::Languages::GetPrimaryLanguage( languageId ) } ) {
			if( paths.contains( id ) ) {
				info.supportLevel = LanguageInfo::FullSupport;
				info.standardDictionary = id;
				return;
			}
		}
	}
	CPtr<MorphologyDictionary> GetStandardDictionary( uint16_t id ) override
	{
		const auto path = paths.find( id );
		if( path == paths.end() ) {
			return nullptr;
		}
		CPtr<CDictionary>& dictionary = dictionaries[id];
		if( !dictionary ) {
			dictionary = MakeObject<CDictionary>( std::make_shared<const CWordList>( ReadFile( path->second ), id ) );
		}
		return dictionary;
	}
	CPtr<MorphologyDictionary> OpenUserDictionary( int, const CUnicodeString&, const CUnicodeString&,
		const CUnicodeString& name, int ) override
	{
		// The name of a file, not a way to some other one.
		if( name.IsEmpty() || name.View().find_first_of( u"/\\:" ) != std::u16string_view::npos ) {
			return nullptr;
		}
		const CUnicodeString path = FindWordList( FileSystem::MergePath( u"User", name ) );
		return path.IsEmpty() ? nullptr : MakeObject<CDictionary>( GetUserList( path ) );
	}

private:
	struct CUserList {
		size_t textHash = 0;
		std::weak_ptr<const CWordList> words;
	};

	std::map<uint16_t, CUnicodeString> paths;
	std::map<uint16_t, CPtr<CDictionary>> dictionaries;
	std::map<CUnicodeString, CUserList> userLists;			// by their paths

	// Every model of every language opens the list, so it is shared while it is in use. Reading the file costs little beside
	// building the tree, and tells whether the user has changed it.
	std::shared_ptr<const CWordList> GetUserList( const CUnicodeString& path )
	{
		const std::string text = ReadFile( path );
		const size_t textHash = std::hash<std::string>()( text );
		CUserList& known = userLists[path];
		std::shared_ptr<const CWordList> words = known.words.lock();
		if( words == nullptr || known.textHash != textHash ) {
			words = std::make_shared<const CWordList>( text, 0 );
			known = { textHash, words };
		}
		return words;
	}
};

} // namespace

void RegisterMorphologyEngine()
{
	RegisterClass<CEngine>( engineName );
	RegisterClass<CRequestProcessor>( requestProcessorName );
}

void UnregisterMorphologyEngine()
{
	UnregisterCreateObjectFunction( requestProcessorName );
	UnregisterCreateObjectFunction( engineName );
}

} // namespace Morphology
