/*
 * Keeps the settings of the process in one map, filled from the settings file on first use and
 * guarded by one critical section. Typed reads get the text through FindSetting, which takes the
 * lock, and parse it afterwards. A generation number, separate from the map, tells a CCacheSetup
 * that its stored value is out of date.
 */
#include <VellObjects/Settings.h>
#include <VellObjects/SettingsFile.h>
#include <cstdlib>

namespace VObj {

namespace {

std::atomic<int> generation{ 0 };

std::string Key( const char* section, const char* name )
{
	return std::string( section ) + '\\' + name;
}

CSettings ReadFirstSettings()
{
	const char* const path = std::getenv( "TAVELHP_SETTINGS" );
	return path == nullptr || *path == 0 ? CSettings() : ReadSettingsFile( path );
}

// To be used under the critical section.
CSettings& Settings()
{
	static CSettings settings = ReadFirstSettings();
	return settings;
}

template<class T>
T ReadParsed( const char* section, const char* name, const T& defaultValue, bool ( *parse )( std::u16string_view, T& ) )
{
	CUnicodeString text;
	T value = defaultValue;
	if( FindSetting( section, name, text ) ) {
		// The answer can be ignored: the parsers change value only on success, so "abc" for an int
		// leaves the default.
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
	// CCacheSetup::Read holds this section already when it gets here, so one thread must be able
	// to enter it twice.
	const CCriticalSectionLock lock( SettingsCriticalSection() );
	const auto setting = Settings().find( Key( section, name ) );
	if( setting == Settings().end() ) {
		return false;
	}
	value = setting->second;
	return true;
}

void SetSetting( const char* section, const char* name, const CUnicodeString& value )
{
	const CCriticalSectionLock lock( SettingsCriticalSection() );
	Settings()[Key( section, name )] = value;
}

void RemoveSetting( const char* section, const char* name )
{
	const CCriticalSectionLock lock( SettingsCriticalSection() );
	Settings().erase( Key( section, name ) );
}

void DropSettingsCache()
{
	const CCriticalSectionLock lock( SettingsCriticalSection() );
	// The map stays as it is and the file isn't read again. A CCacheSetup that has already read
	// its value sees a later SetSetting only after this step.
	generation++;
}

int SettingsGeneration() noexcept
{
	return generation.load( std::memory_order_acquire );
}

template<>
bool ReadSetting( const char* section, const char* name, const bool& defaultValue )
{
	return ReadParsed( section, name, defaultValue, ParseBool );
}

template<>
int ReadSetting( const char* section, const char* name, const int& defaultValue )
{
	return ReadParsed( section, name, defaultValue, ParseInt );
}

template<>
double ReadSetting( const char* section, const char* name, const double& defaultValue )
{
	return ReadParsed( section, name, defaultValue, ParseDouble );
}

template<>
CUnicodeString ReadSetting( const char* section, const char* name, const CUnicodeString& defaultValue )
{
	CUnicodeString value = defaultValue;
	FindSetting( section, name, value );
	return value;
}

} // namespace VObj
