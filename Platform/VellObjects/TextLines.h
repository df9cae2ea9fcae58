// For readers of UTF-8 text files: what doesn't count of a text or a line. The results are parts of what was given.
#pragma once
#include <VellObjects/Strings.h>
#include <string_view>

namespace VObj {

// Some editors begin a file with one.
constexpr std::string_view SkipByteOrderMark( std::string_view text ) noexcept
{
	constexpr std::string_view mark = "\xEF\xBB\xBF";
	return text.starts_with( mark ) ? text.substr( mark.length() ) : text;
}

constexpr std::string_view TrimSpaces( std::string_view text ) noexcept
{
	while( !text.empty() && IsSpace( text.front() ) ) {
		text.remove_prefix( 1 );
	}
	while( !text.empty() && IsSpace( text.back() ) ) {
		text.remove_suffix( 1 );
	}
	return text;
}

} // namespace VObj
