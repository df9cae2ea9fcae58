/*
 * Checks the zip and zlib readers with data packed by the test helpers: what comes out must equal
 * what went in, and cut data must end in ERR_BAD_ARCHIVE. The zip tests write their bytes to a
 * file first, since an archive is opened by its path, while the zlib test opens a stream in
 * memory. ErrorOf turns a thrown error into text and gives an empty string when there is none.
 */
#include <Support/Errors.h>
#include <Support/Files.h>
#include <VarnoZlib/ZipArchive.h>
#include <VarnoZlib/ZlibFile.h>
#include <gtest/gtest.h>
#include <random>

using namespace VObj;
using namespace VarnoZlib;

namespace {

std::string ReadAll( CBaseFile& file )
{
	std::string bytes( file.Length(), '\0' );
	EXPECT_EQ( file.Read( bytes.data(), file.Length() ), file.Length() );
	return bytes;
}

// The first pieces are 0, 919 and 838; the largest product, 49999 * 7919, still fits into an int.
const std::string longText = [] {
	std::string text;
	for( int i = 0; i < 50000; i++ ) {
		text += std::to_string( i * 7919 % 1000 );
	}
	return text;
}();

TEST( ZipArchive, GivesItsEntries )
{
	const CTestFolder folder;
	const CUnicodeString path = folder.Write( "Data.zip",
		MakeZipArchive( { { "Description", "d" }, { "sub/", "" }, { "sub/Long.bin", longText }, { "\u0416", "" } } ) );
	EXPECT_TRUE( CZipArchive::IsArchive( path ) );
	EXPECT_FALSE( CZipArchive::IsArchive( folder.Write( "a.yml", "P" ) ) );
	EXPECT_FALSE( CZipArchive::IsArchive( folder.Path() ) );
	EXPECT_FALSE( CZipArchive::IsArchive( u"/nowhere/at.all" ) );

	CZipArchive archive;
	archive.Open( path );
	EXPECT_EQ( archive.GetContents(),
		( CArray<CUnicodeString>{ u"Description", u"sub/", u"sub/Long.bin", u"\u0416" } ) );
	// The name is found although case and separator differ from sub/Long.bin. The file is read
	// only after Close, so it must not depend on the open archive.
	const COwner<CBaseFile> file = archive.OpenFile( u"SUB\\long.BIN" );
	EXPECT_EQ( archive.OpenFile( u"other" ).Ptr(), nullptr );
	archive.Close();
	EXPECT_EQ( ReadAll( *file ), longText );
}

TEST( ZipArchive, DamageIsABadArchive )
{
	const CTestFolder folder;
	const std::string bytes = MakeZipArchive( { { "a", "first entry" }, { "b", "second" } } );
	// The entries are opened but not read, so damage has to show in Open, GetContents or OpenFile.
	const auto read = [&folder]( const std::string& damaged ) {
		return ErrorOf( [&] {
			CZipArchive archive;
			archive.Open( folder.Write( "x.zip", damaged ) );
			for( const CUnicodeString& name : archive.GetContents() ) {
				archive.OpenFile( name );
			}
		} );
	};
	EXPECT_EQ( read( bytes ), "" );
	for( size_t length = 0; length < bytes.length(); length++ ) {
		EXPECT_EQ( read( bytes.substr( 0, length ) ), "ERR_BAD_ARCHIVE" ) << length;
	}
	std::string otherContent = bytes;
	otherContent[bytes.find( "first" )] = 'F';
	EXPECT_EQ( read( otherContent ), "ERR_BAD_ARCHIVE" );

	// The seed is fixed, so a failing round comes again. A changed byte may keep its value or do
	// no harm, hence two allowed results.
	std::minstd_rand random( 1 );
	for( int round = 0; round < 300; round++ ) {
		std::string damaged = bytes;
		damaged[random() % damaged.length()] = static_cast<char>( random() );
		const std::string error = read( damaged );
		ASSERT_TRUE( error == "" || error == "ERR_BAD_ARCHIVE" ) << error;
	}
	EXPECT_EQ( ErrorOf( [] { CZipArchive().Open( u"/nowhere/at.all" ); } ), "The file /nowhere/at.all was not found." );
}

TEST( ZlibFile, UnpacksAStreamOrRefusesIt )
{
	const std::string packed = "head" + Deflate( longText ) + "tail";
	CMemoryFile stream( packed.data(), static_cast<int>( packed.length() ), u"blob" );
	// Unpacking starts at the file's position, here behind the 4 bytes of head, and bytes behind
	// the packed data do no harm.
	stream.Seek( 4 );
	CZlibFile file;
	file.Open( stream );
	EXPECT_EQ( ReadAll( file ), longText );

	const std::string small = Deflate( "some text" );
	for( size_t length = 0; length < small.length(); length++ ) {
		CMemoryFile cut( small.data(), static_cast<int>( length ), u"blob" );
		EXPECT_EQ( ErrorOf( [&] { CZlibFile().Open( cut ); } ), "ERR_BAD_ARCHIVE" ) << length;
	}
	std::string damaged = small;
	// Only one bit changes and the length stays, so this refusal can't come from a cut stream.
	damaged.back() ^= 1;
	CMemoryFile wrong( damaged.data(), static_cast<int>( damaged.length() ), u"blob" );
	EXPECT_EQ( ErrorOf( [&] { CZlibFile().Open( wrong ); } ), "ERR_BAD_ARCHIVE" );
}

} // namespace
