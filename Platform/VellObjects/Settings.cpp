#include <VellObjects/Errors.h>
#include <VellObjects/Settings.h>
#include <cstdlib>
#include <fstream>
#include <map>

namespace VObj {

namespace {

std::atomic<int> generation{ 0 };

// By "section\name".
using CSettings = std::map<std::string, CUnicodeString, std::less<>>;

std::string key( const char* section, const char* name )
{
	return std::string( section ) + '\\' + name;
}

std::string_view trim( std::string_view text )
{
	while( !text.empty() && IsSpace( text.front() ) ) {
		text.remove_prefix( 1 );
	}
	while( !text.empty() && IsSpace( text.back() ) ) {
		text.remove_suffix( 1 );
	}
	return text;
}

CSettings readSettingsFile()
{
	CSettings settings;
	const char* const path = std::getenv( "TAVELHP_SETTINGS" );
	if( path == nullptr || *path == 0 ) {
		return settings;
	}
	std::ifstream file( path );
	if( !file ) {
		Trace( CFileException( CFileException::NotFound, ToUnicode( path ) ).MessageText() );
	}
	for( std::string line; std::getline( file, line ); ) {
		const size_t separator = line.find( '=' );
		if( separator != std::string::npos ) {
			const std::string_view text( line );
			settings[std::string( trim( text.substr( 0, separator ) ) )] = ToUnicode( trim( text.substr( separator + 1 ) ) );
		}
	}
	return settings;
}

// To be used under the critical section.
CSettings& settings()
{
	static CSettings settings = readSettingsFile();
	return settings;
}

template<class T>
T readSetting( const char* section, const char* name, const T& defaultValue, bool ( *parse )( std::u16string_view, T& ) )
{
	CUnicodeString text;
	T value = defaultValue;
	if( FindSetting( section, name, text ) ) {
		parse( text, value );
	}
	return value;
}

} // namespace

CCriticalSection& SettingsCriticalSection()
{
	static CCriticalSection section;
	return section;
}

bool FindSetting( const char* section, const char* name, CUnicodeString& value )
{
	const CCriticalSectionLock lock( SettingsCriticalSection() );
	const auto setting = settings().find( key( section, name ) );
	if( setting == settings().end() ) {
		return false;
	}
	value = setting->second;
	return true;
}

void SetSetting( const char* section, const char* name, const CUnicodeString& value )
{
	const CCriticalSectionLock lock( SettingsCriticalSection() );
	settings()[key( section, name )] = value;
}

void RemoveSetting( const char* section, const char* name )
{
	const CCriticalSectionLock lock( SettingsCriticalSection() );
	settings().erase( key( section, name ) );
}

void DropSettingsCache()
{
	const CCriticalSectionLock lock( SettingsCriticalSection() );
	generation++;
}

int SettingsGeneration() noexcept
{
	return generation.load( std::memory_order_acquire );
}

template<>
bool ReadSetting( const char* section, const char* name, const bool& defaultValue )
{
	return readSetting( section, name, defaultValue, ParseBool );
}

template<>
int ReadSetting( const char* section, const char* name, const int& defaultValue )
{
	return readSetting( section, name, defaultValue, ParseInt );
}

template<>
double ReadSetting( const char* section, const char* name, const double& defaultValue )
{
	return readSetting( section, name, defaultValue, ParseDouble );
}

template<>
CUnicodeString ReadSetting( const char* section, const char* name, const CUnicodeString& defaultValue )
{
	CUnicodeString value = defaultValue;
	FindSetting( section, name, value );
	return value;
}

} // namespace VObj
