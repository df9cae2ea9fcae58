#include <Core/TextTools.h>
#include <VellObjects/TextLines.h>
#include <climits>

namespace Corvane::TextTools {

using namespace VObj;

namespace {

std::u16string DecodeUtf16( std::string_view bytes, bool isBigEndian )
{
	std::u16string text;
	text.reserve( bytes.length() / 2 );
	for( size_t i = 0; i + 1 < bytes.length(); i += 2 ) {
		const auto first = static_cast<unsigned char>( bytes[i] );
		const auto second = static_cast<unsigned char>( bytes[i + 1] );
		text += static_cast<char16_t>( isBigEndian ? first << 8 | second : second << 8 | first );
	}
	return text;
}

std::u16string Decode( std::string_view bytes )
{
	constexpr size_t utf16MarkLength = 2;
	if( bytes.starts_with( "\xFF\xFE" ) || bytes.starts_with( "\xFE\xFF" ) ) {
		return DecodeUtf16( bytes.substr( utf16MarkLength ), bytes.starts_with( '\xFE' ) );
	}
	return std::u16string( ToUnicode( SkipByteOrderMark( bytes ) ) );
}

} // namespace

CUnicodeString DecodeText( const void* bytes, int length )
{
	Verify( length == 0 || ( length > 0 && bytes != nullptr ) );
	std::u16string text = Decode( std::string_view( static_cast<const char*>( bytes ), length ) );
	std::ranges::replace( text, u'\0', u' ' );
	return text;
}

CUnicodeString ReadFileText( CBaseFile& file )
{
	CArray<char> bytes( file.Length() );
	return DecodeText( bytes.data(), file.Read( bytes.data(), static_cast<int>( bytes.size() ) ) );
}

CUnicodeString ReadStreamText( CBaseFile& file )
{
	constexpr int chunk = 8192;
	CArray<char> bytes;
	for( ;; ) {
		const size_t length = bytes.size();
		if( length > INT_MAX - chunk ) {
			ThrowMemoryException();
		}
		bytes.resize( length + chunk );
		const int count = file.Read( bytes.data() + length, chunk );
		bytes.resize( length + count );
		if( count == 0 ) {
			return DecodeText( bytes.data(), static_cast<int>( length ) );
		}
	}
}

} // namespace Corvane::TextTools
