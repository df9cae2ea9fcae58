// A settings file: UTF-8 text with lines "section\name=value". White space around both sides doesn't count, a line without
// "=" says nothing, and of two lines for one setting the later one holds.
#pragma once
#include <VellObjects/Strings.h>
#include <map>
#include <string>

namespace VObj {

// By "section\name".
using CSettings = std::map<std::string, CUnicodeString, std::less<>>;

// A file that can't be read is traced, and has no settings.
CSettings ReadSettingsFile( const char* path );

} // namespace VObj
