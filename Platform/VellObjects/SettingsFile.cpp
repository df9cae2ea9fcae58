/*
 * Turns the lines of a settings file into a map and traces a file that can't be read to its end.
 */
#include <VellObjects/Errors.h>
#include <VellObjects/SettingsFile.h>
#include <VellObjects/TextLines.h>
#include <fstream>

namespace VObj {

CSettings ReadSettingsFile( const char* path )
{
	CSettings settings;
	std::ifstream file( path );
	for( std::string line; std::getline( file, line ); ) {
		const std::string_view text = SkipByteOrderMark( line );
		// The first one splits, so a value may contain more of them.
		const size_t separator = text.find( '=' );
		if( separator != text.npos ) {
			const std::string key( TrimSpaces( text.substr( 0, separator ) ) );
			settings[key] = ToUnicode( TrimSpaces( text.substr( separator + 1 ) ) );
		}
	}
	// Reading to the end sets eof; a failed opening doesn't.
	if( !file.eof() ) {
		Trace( CFileException( file.is_open() ? CFileException::ReadFault : CFileException::NotFound,
			ToUnicode( path ) ).GetMessageText() );
	}
	return settings;
}

} // namespace VObj
