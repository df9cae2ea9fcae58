// Settings of the process: texts by section and name. They come from the settings file that the environment variable
// TAVELHP_SETTINGS names (lines "section\name=value"), and from SetSetting.
#pragma once
#include <VellObjects/CriticalSection.h>
#include <VellObjects/Strings.h>
#include <atomic>

namespace VObj {

CCriticalSection& SettingsCriticalSection();

// False when there is no such setting.
bool FindSetting( const char* section, const char* name, CUnicodeString& value );
void SetSetting( const char* section, const char* name, const CUnicodeString& value );
void RemoveSetting( const char* section, const char* name );
// Every CCacheSetup reads its setting anew. Not while another thread reads settings.
void DropSettingsCache();
int SettingsGeneration() noexcept;

// A text that doesn't parse counts as no setting.
template<class T>
T ReadSetting( const char* section, const char* name, const T& defaultValue );
template<> bool ReadSetting( const char*, const char*, const bool& );
template<> int ReadSetting( const char*, const char*, const int& );
template<> double ReadSetting( const char*, const char*, const double& );
template<> CUnicodeString ReadSetting( const char*, const char*, const CUnicodeString& );

// A setting that is read at each call.
template<class T>
class CSetup {
public:
	constexpr CSetup( const char* newSection, const char* newName, T newDefaultValue ) :
		section( newSection ), name( newName ), defaultValue( newDefaultValue ) {}
	T Get() const { return ReadSetting<T>( section, name, defaultValue ); }

private:
	const char* section;
	const char* name;
	T defaultValue;
};

// A setting that is read once, at the first call.
template<class T>
class CCacheSetup {
public:
	constexpr CCacheSetup( const char* section, const char* name, T defaultValue ) : setup( section, name, defaultValue ) {}

	const T& Get() const
	{
		if( generation.load( std::memory_order_acquire ) != SettingsGeneration() ) [[unlikely]] {
			Read();
		}
		return value;
	}

private:
	CSetup<T> setup;
	mutable T value{};
	mutable std::atomic<int> generation{ -1 };

	// Several threads may come here at once: the first one reads, the others must not touch what it has given out.
	void Read() const
	{
		const CCriticalSectionLock lock( SettingsCriticalSection() );
		if( generation.load( std::memory_order_relaxed ) != SettingsGeneration() ) {
			value = setup.Get();
			generation.store( SettingsGeneration(), std::memory_order_release );
		}
	}
};

} // namespace VObj
