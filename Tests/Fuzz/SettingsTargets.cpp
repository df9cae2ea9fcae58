// The settings file. Whatever it says holds while a page, a character and checkmarks are read.
#include <Core/IcrModelDataCache.h>
#include <Fuzz/Requests.h>
#include <Fuzz/Target.h>
#include <Support/Files.h>
#include <Support/Settings.h>
#include <Tessel/Languages.h>
#include <VellObjects/SettingsFile.h>
#include <forward_list>
#include <sstream>

using namespace VObj;

namespace {

// The settings and their defaults, from the rows "| `section\name` | default |" of the host's manual.
std::vector<std::pair<std::string, std::string>> DocumentedSettings()
{
	std::vector<std::pair<std::string, std::string>> settings;
	std::istringstream page( ReadProjectFile( "docs/hosting.md" ) );
	for( std::string line; std::getline( page, line ); ) {
		std::string bar, key, value;
		std::istringstream( line ) >> bar >> key >> bar >> value;
		if( line.starts_with( "| `" ) && key.find( '\\' ) != key.npos ) {
			settings.emplace_back( key.substr( 1, key.length() - 2 ), value == "|" ? "" : value );
		}
	}
	return settings;
}

// They go to the network, as the parameters that are made up seldom do.
CPtr<CRecognizerParams> MakeDigitParams()
{
	const auto digits = MakeObject<CLanguageDescription>();
	digits->languageId = Tessel::Languages::GetId( "English" );
	digits->flags = ILanguageDescription::FreeWords;
	digits->characterSets[ILanguageDescription::Letters] = CUnicodeSet( u"0123456789" );
	const auto text = MakeObject<CTextLanguage>();
	text->languages->Add( digits );
	text->characterSets[ITextLanguage::ExcludedCharacters] = CUnicodeSet( u"!\"#$%&'()*+,-./:;<=>?@[\\]^_`{|}~" );
	return MakeObject<CRecognizerParams>( text );
}

class CSettingsTarget : public CFuzzTarget {
public:
	~CSettingsTarget() override { CreateIcrModelDataCache(); }

	// All settings as they are by default, and each by itself as it isn't.
	std::vector<std::string> Seeds() override
	{
		std::vector<std::string> seeds{ "\xEF\xBB\xBF", "Zq\\TaskOptions\\Icr.ModelDataDescription = Fallbacks: { a: b }\r\n" };
		for( const auto& [key, value] : DocumentedSettings() ) {
			seeds.front() += key + "=" + value + "\n";
			if( value == "true" || value == "false" ) {
				seeds.push_back( key + ( value == "true" ? "=0\n" : "=1\n" ) );
			} else {
				for( const char* const number : { "-2147483648", "0", "2147483647" } ) {
					seeds.push_back( key + "=" + number + "\n" );
				}
			}
		}
		return seeds;
	}

	bool Run( std::string_view bytes ) override
	{
		CSettings file;
		Attempt( TMayFail::Never, [&] { file = ReadSettingsFile( ToUtf8( folder.Write( "Input", bytes ) ).Ptr() ); } );
		std::forward_list<CSetting> settings;
		for( const auto& [key, value] : file ) {
			if( const size_t separator = key.rfind( '\\' ); separator != key.npos ) {
				settings.emplace_front( key.substr( 0, separator ), key.substr( separator + 1 ), value );
			}
		}
		CreateIcrModelDataCache();			// its description is a setting too
		return Attempt( TMayFail::ByName, [&] { SendRequests( std::hash<std::string_view>()( bytes ) ); } );
	}

private:
	struct CSetting {
		const std::string Section;
		const std::string Name;
		const CUnicodeString Value;
		const CTestSetting Scope{ Section.c_str(), Name.c_str(), Value };
	};

	const CTestFolder folder;
	const CSessions sessions;

	void SendRequests( unsigned seed ) const
	{
		const std::string bytes = RandomChoices( seed, 400 );
		CChoices choices( bytes );
		ChooseCheckmarkRequest( choices )->Send( sessions );
		ChooseCharacterRequest( choices )->Send( sessions );
		ChooseTextRequest( choices )->Send( sessions );
		ChooseTextRequest( choices, MakeDigitParams() )->Send( sessions );
	}
};

} // namespace

std::vector<CFuzzTargetKind> SettingsTargets()
{
	return { { "Settings", CreateTarget<CSettingsTarget>, 20 } };
}
