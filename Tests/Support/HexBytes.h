// Files as literal bytes, so that a reader is tested without its writer.
#pragma once
#include <sstream>
#include <string>

// Words of hexadecimal digits, two for a byte, in the order of the file. "*" and a decimal number repeat a word: "0100 FF*12".
inline std::string HexBytes( const std::string& text )
{
	std::string bytes;
	std::istringstream words( text );
	for( std::string word; words >> word; ) {
		const size_t star = word.find( '*' );
		const std::string digits = word.substr( 0, star );
		for( int count = star == std::string::npos ? 1 : std::stoi( word.substr( star + 1 ) ); count > 0; count-- ) {
			for( size_t i = 0; i < digits.length(); i += 2 ) {
				bytes += static_cast<char>( std::stoi( digits.substr( i, 2 ), nullptr, 16 ) );
			}
		}
	}
	return bytes;
}
