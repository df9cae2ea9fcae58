// A setting that holds for a scope: afterwards the one from before is back. Cached settings are read anew both times.
#pragma once
#include <VellObjects/Settings.h>
#include <optional>

class CTestSetting {
public:
	CTestSetting( const char* section, const char* name, const VObj::CUnicodeString& value ) :
		section( section ), name( name )
	{
		VObj::CUnicodeString found;
		if( VObj::FindSetting( section, name, found ) ) {
			previous = found;
		}
		VObj::SetSetting( section, name, value );
		VObj::DropSettingsCache();
	}
	~CTestSetting()
	{
		if( previous ) {
			VObj::SetSetting( section, name, *previous );
		} else {
			VObj::RemoveSetting( section, name );
		}
		VObj::DropSettingsCache();
	}
	CTestSetting( const CTestSetting& ) = delete;
	CTestSetting& operator=( const CTestSetting& ) = delete;

private:
	const char* const section;
	const char* const name;
	std::optional<VObj::CUnicodeString> previous;
};
