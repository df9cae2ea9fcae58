/*
 * Makes the key by which names are compared and indexed: the text before the first blank, with
 * Russian capitals made small.
 */
#include <Interpreter/NameTable.h>

namespace {

constexpr char16_t FoldLetter( char16_t c )
{
	if( c >= u'А' && c <= u'Я' ) {
		return static_cast<char16_t>( c - u'А' + u'а' );
	}
	// Ё lies outside the run from А to Я and needs a case of its own.
	return c == u'Ё' ? u'ё' : c;
}

} // namespace

std::u16string FoldName( std::u16string_view text )
{
	std::u16string name( text.substr( 0, text.find( u' ' ) ) );
	for( char16_t& c : name ) {
		c = FoldLetter( c );
	}
	return name;
}
