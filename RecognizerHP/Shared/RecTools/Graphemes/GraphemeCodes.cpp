/*
 * Looks names up by binary search, which needs GraphemeAliasTable sorted by name in the byte order
 * of string_view.
 */
#include <Graphemes/GraphemeCodes.h>
#include <VellObjects/Errors.h>
#include <algorithm>

GraphemeCode TryFindGraphemeCode( std::string_view name ) noexcept
{
	const auto place = std::lower_bound( GraphemeAliasTable.begin(), GraphemeAliasTable.end(), name,
		[]( const CGraphemeAlias& alias, std::string_view text ) { return alias.Name < text; } );
	// The search stops at the first name that is not less, which may be a different one, so
	// equality is still to be checked.
	return place != GraphemeAliasTable.end() && place->Name == name ? place->Code : 0;
}

GraphemeCode FindGraphemeCode( std::string_view name )
{
	const GraphemeCode code = TryFindGraphemeCode( name );
	VObj::Verify( IsDefinedGrapheme( code ) );
	return code;
}
