/*
 * Stores objects and values through an archive, loads them again, and checks that cut, false or
 * endlessly nested data ends in an error. StoreSample and LoadSample must name the same items in
 * the same order, because the bytes are read back item by item. CChainLink gives the archive an
 * object that holds another; the fixture registers it by name for each test, as ReadObject creates
 * objects from a stored name.
 */
#include <Support/Errors.h>
#include <VellObjects/Archive.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

// A node of a chain that may be as long as an archive says.
class CChainLink : public IObject {
public:
	CPtr<IObject> next;
	int value = 0;

	void Serialize( CArchive& archive ) override
	{
		archive.Serialize( value );
		// ReadObject serializes the next link in turn, so loading goes deeper with each link.
		if( archive.IsLoading() ) {
			next = archive.ReadObject();
		} else {
			archive.WriteObject( next.Ptr() );
		}
	}
};

class CArchiveTest : public testing::Test {
protected:
	void SetUp() override { RegisterClass<CChainLink>( u"ChainLink" ); }
	void TearDown() override { UnregisterCreateObjectFunction( u"ChainLink" ); }
};

void StoreSample( CMemoryFile& file )
{
	// With 16 bytes the text can't fit into the buffer, so writing has to cross its end.
	CArchive archive( file, CArchive::store, 16 );
	archive.SerializeVersion( 3 );
	CString text( "a text that is longer than the buffer of the archive" );
	// Ends in half of a surrogate pair, which a detour through UTF-8 would lose.
	CUnicodeString wide( u"Ж\xD800" );
	archive.Serialize( text );
	archive.Serialize( wide );
	archive.WriteSmallValue( 254 );
	archive.WriteSmallValue( 255 );
	archive.Write( 1.5 );
	archive.Write( true );
	const CPtr<CChainLink> first = MakeObject<CChainLink>();
	const CPtr<CChainLink> second = MakeObject<CChainLink>();
	first->next = second;
	second->value = -7;
	archive.WriteObject( first.Ptr() );
}

void LoadSample( CBaseFile& file )
{
	CArchive archive( file, CArchive::load, 16 );
	// The data says 3; this reader accepts versions 2 to 4 and gets the stored one.
	EXPECT_EQ( archive.SerializeVersion( 4, 2 ), 3 );
	CString text;
	CUnicodeString wide;
	archive.Serialize( text );
	archive.Serialize( wide );
	EXPECT_EQ( text, "a text that is longer than the buffer of the archive" );
	EXPECT_EQ( wide, u"Ж\xD800" );
	EXPECT_EQ( archive.ReadSmallValue(), 254u );
	EXPECT_EQ( archive.ReadSmallValue(), 255u );
	EXPECT_EQ( archive.Read<double>(), 1.5 );
	EXPECT_TRUE( archive.Read<bool>() );
	const CPtr<CChainLink> first = Cast<CChainLink>( archive.ReadObject() );
	EXPECT_EQ( Cast<CChainLink>( first->next )->value, -7 );
	EXPECT_EQ( archive.BytesLeft(), 0 );
}

} // namespace

TEST_F( CArchiveTest, CutAnywhereIsABadArchive )
{
	CMemoryFile file;
	StoreSample( file );
	CMemoryFile whole( file.Data(), file.Length() );
	LoadSample( whole );
	for( int length = 0; length < file.Length(); length++ ) {
		const std::vector<uint8_t> bytes( file.Data(), file.Data() + length );
		CMemoryFile cut( bytes.data(), length );
		EXPECT_EQ( ErrorOf( [&] { LoadSample( cut ); } ), "ERR_BAD_ARCHIVE" ) << length;
	}
}

TEST_F( CArchiveTest, HostileValuesAreRefused )
{
	const auto load = []( const std::vector<uint8_t>& bytes, auto&& operation ) {
		CMemoryFile file( bytes.data(), static_cast<int>( bytes.size() ), u"file.bin" );
		return ErrorOf( [&] {
			CArchive archive( file, CArchive::load );
			operation( archive );
		} );
	};
	const auto text = []( CArchive& a ) { CUnicodeString text; a.Serialize( text ); };
	const std::string bad = "ERR_BAD_ARCHIVE";
	// Lengths stand with the lowest byte first: this is 2147483647, and the next one is -1 if read
	// as signed.
	EXPECT_EQ( load( { 0xFF, 0xFF, 0xFF, 0x7F, 0, 0 }, text ), bad );
	EXPECT_EQ( load( { 0xFF, 0xFF, 0xFF, 0xFF, 0, 0 }, text ), bad );
	EXPECT_EQ( load( { 2, 0, 0, 0, 'a', 0, 'b' }, text ), bad );
	EXPECT_EQ( load( { 2 }, []( CArchive& a ) { a.Read<bool>(); } ), bad );
	// Three elements of at least 2 bytes need 6, and 5 are left; in the next case 2 * 2 is exactly
	// the 4 that are left.
	EXPECT_EQ( load( { 3, 0, 0, 0, 1, 2, 3, 4, 5 }, []( CArchive& a ) { a.ReadCount( 2 ); } ), bad );
	EXPECT_EQ( load( { 2, 0, 0, 0, 1, 2, 3, 4 }, []( CArchive& a ) { EXPECT_EQ( a.ReadCount( 2 ), 2 ); } ), "" );
	EXPECT_EQ( load( { 1, 0, 0, 0, 'X', 0 }, []( CArchive& a ) { a.ReadObject(); } ), bad );
	EXPECT_EQ( load( { 1 }, []( CArchive& a ) { a.SerializeVersion( 3, 2 ); } ), "ERR_BAD_ARCHIVE_VERSION" );
	EXPECT_EQ( load( { 4 }, []( CArchive& a ) { a.SerializeVersion( 3, 2 ); } ), "ERR_BAD_ARCHIVE_VERSION" );
}

// Objects nested without end must not use up the stack.
TEST_F( CArchiveTest, EndlessNestingIsABadArchive )
{
	CMemoryFile file;
	{
		CArchive archive( file, CArchive::store );
		// Writes what a chain of links would give, name and value by turns, without building it or
		// recursing. No end of the chain is ever written.
		for( int i = 0; i < 100000; i++ ) {
			CUnicodeString name( u"ChainLink" );
			archive.Serialize( name );
			archive.Write( i );
		}
	}
	// The block above has ended the archive, so its buffer is in the file by now.
	file.Seek( 0 );
	EXPECT_EQ( ErrorOf( [&] { CArchive( file, CArchive::load ).ReadObject(); } ), "ERR_BAD_ARCHIVE" );
}

// The next reader of the file goes on where the archive stopped, not where its buffer did.
TEST_F( CArchiveTest, GivesBackWhatWasReadAhead )
{
	const uint8_t bytes[] = { 1, 2, 3, 4, 5 };
	CMemoryFile file( bytes, sizeof( bytes ) );
	// The archive is a temporary: it ends with this statement and puts the file's position back to
	// 1.
	EXPECT_EQ( CArchive( file, CArchive::load ).Read<uint8_t>(), 1 );
	EXPECT_EQ( CArchive( file, CArchive::load ).Read<uint8_t>(), 2 );
	EXPECT_EQ( file.Position(), 2 );
}

// A full disk shows at the end of an archive at the latest.
TEST_F( CArchiveTest, FailedWriteIsReported )
{
	CFile full( u"/dev/full", CFile::Create );
	// The four bytes may wait in the buffer until the temporary archive ends, so that end must lie
	// inside the lambda for ErrorOf to see the error.
	EXPECT_EQ( ErrorOf( [&] { CArchive( full, CArchive::store ).Write( 1 ); } ), "The file /dev/full cannot be written." );
}
