#include <VellObjects/Errors.h>
#include <VellObjects/SettingsFile.h>
#include <fstream>

namespace VObj {

namespace {

// Some editors begin a file with it.
constexpr std::string_view utf8Mark = "\xEF\xBB\xBF";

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

} // namespace

CSettings ReadSettingsFile( const char* path )
{
	CSettings settings;
	std::ifstream file( path );
	for( std::string line; std::getline( file, line ); ) {
		const std::string_view text = std::string_view( line ).substr( line.starts_with( utf8Mark ) ? utf8Mark.length() : 0 );
		const size_t separator = text.find( '=' );
		if( separator != text.npos ) {
			settings[std::string( trim( text.substr( 0, separator ) ) )] = ToUnicode( trim( text.substr( separator + 1 ) ) );
		}
	}
	if( !file.eof() ) {
		Trace( CFileException( file.is_open() ? CFileException::ReadFault : CFileException::NotFound,
			ToUnicode( path ) ).GetMessageText() );
	}
	return settings;
}

} // namespace VObj
