#include <MorphologyEngine/Dictionary.h>
#include <MorphologyEngine/MorphologyEngine.h>
#include <MorphologyEngine/RequestProcessor.h>
#include <Tessel/Languages.h>
#include <VellObjects/Factory.h>
#include <VellObjects/File.h>
#include <VellObjects/TextLines.h>
#include <VellObjects/TraceOnce.h>
#include <map>
#include <memory>

using namespace VObj;

namespace Morphology {

namespace {

constexpr char16_t engineName[] = u"MorphologyEngine.5";
constexpr char16_t requestProcessorName[] = u"MorphologyEngine.5.RecRequestProcessor";

CArray<CUnicodeString> GetWordListFolders()
{
	static const char thisModule = 0;
	return FileSystem::GetSharedFilesFolders( u"Dictionaries",
		FileSystem::GetDrivePath( FileSystem::GetModuleFileName( &thisModule ) ) );
}

// The path of a word list; empty when there is none.
CUnicodeString FindWordList( const CUnicodeString& name )
{
	for( const CUnicodeString& folder : GetWordListFolders() ) {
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

// Tells the developer what in the list can't be found in a text.
void TraceUselessLines( const CUnicodeString& path, std::string_view text )
{
	if( text.find( '\0' ) != std::string_view::npos ) {
		TraceOnce( u"The word list " + path + u" isn't UTF-8: none of its words count." );
		return;
	}
	while( !text.empty() ) {
		const size_t end = std::min( text.find( '\n' ), text.length() );
		const std::string_view line = TrimSpaces( text.substr( 0, end ) );
		if( !line.starts_with( '#' ) && line.find_first_of( " \t" ) != std::string_view::npos ) {
			TraceOnce( u"The word list " + path + u" has lines with several words, which aren't found in ordinary text: "
				+ ToUnicode( line ) );
			return;
		}
		text.remove_prefix( std::min( end + 1, text.length() ) );
	}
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
		const CUnicodeString file = FileSystem::MergePath( u"User", name );
		const CUnicodeString path = FindWordList( file );
		if( path.IsEmpty() ) {
			TraceSearch( file + u".txt", GetWordListFolders() );
			return nullptr;
		}
		return MakeObject<CDictionary>( GetUserList( path ) );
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
			TraceUselessLines( path, text );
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
