#include <Core/Base64Coder.h>
#include <Core/TextTools.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

using namespace VObj;
using namespace Corvane;

TEST( Base64Coder, Decode )
{
	const CBase64Coder coder;
	struct CCase { const char* text; bool isValid; const char* bytes; };
	for( const CCase& c : {
		CCase{ "", true, "" },
		CCase{ "TWFu", true, "Man" },
		CCase{ "TWFuTWE=", true, "ManMa" },
		CCase{ "TWFuTQ==", true, "ManM" },
		CCase{ "+/+/", true, "\xFB\xFF\xBF" },
		CCase{ "TWFuT", false, "" },
		CCase{ "TWFuTQ=E", false, "Man" },
		CCase{ "TWFuT===", false, "Man" },
		CCase{ "TQ==TWFu", false, "" },
		CCase{ "TWFu\nWFu", false, "Man" },
		CCase{ "TWF\xC1", false, "" },
	} ) {
		CMemoryFile file;
		EXPECT_EQ( coder.Decode( c.text, file ), c.isValid ) << c.text;
		EXPECT_EQ( std::string( file.Data(), file.Data() + file.Length() ), c.bytes ) << c.text;
	}
	CFile full( u"/dev/full", CFile::Create );
	EXPECT_FALSE( coder.Decode( "TWFu", full ) );
	EXPECT_INTERNAL_ERROR( CBase64Coder( "ABC" ) );
	EXPECT_INTERNAL_ERROR( CBase64Coder( CBase64Coder::StandardAlphabet, '+' ) );
	EXPECT_INTERNAL_ERROR( CBase64Coder( std::string( 64, 'A' ) ) );
}

TEST( TextTools, FormsOfText )
{
	using namespace std::string_view_literals;
	struct CCase { std::string_view bytes; const char16_t* text; };
	for( const CCase& c : {
		CCase{ ""sv, u"" },
		CCase{ "a\0b"sv, u"a b" },
		CCase{ "\xEF\xBB\xBF\xD0\x96"sv, u"Ж" },
		CCase{ "\xD0\x96"sv, u"Ж" },
		CCase{ "\xFF\xFE\x16\x04\0\0z"sv, u"Ж " },
		CCase{ "\xFE\xFF\x04\x16\0\0"sv, u"Ж " },
		CCase{ "\xFF\xFE"sv, u"" },
	} ) {
		CMemoryFile file( c.bytes.data(), static_cast<int>( c.bytes.length() ) );
		EXPECT_EQ( TextTools::ReadFileText( file ), c.text );
		file.Seek( 0 );
		EXPECT_EQ( TextTools::ReadStreamText( file ), c.text );
	}
	const std::string large( 20000, 'a' );
	CMemoryFile file( large.data(), static_cast<int>( large.length() ) );
	EXPECT_EQ( TextTools::ReadStreamText( file ).Length(), 20000 );
	EXPECT_INTERNAL_ERROR( TextTools::DecodeText( nullptr, 1 ) );
}
