/*
 * Checks two ways of storing objects that are made again by the name of their class: trees of
 * polymorphic objects in an archive, and a single object packed into a blob. While a sharing lives
 * for an archive, an object met again is stored as a reference to the first one. Damaged input has
 * to end in an error and must not disturb the next reading.
 */
#include <Support/Errors.h>
#include <UnSup/ObjectAsBlob.h>
#include <UnSup/PolymorphicSerialization.h>
#include <VellObjects/Archive.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

class CBranch : public CPolymorphicSerializableObject {
public:
	static constexpr const char16_t* SerializableName = u"CBranch";

	CArray<CPtr<CPolymorphicSerializableObject>> branches;

	const CSerializableClassInfo& GetClassInfo() const override { return CSerializableClassInfoInstance<CBranch>; }
	void Serialize( CArchive& archive ) override
	{
		// The count comes first, then the branches, which write their own branches in turn. So the
		// calls go as deep as the tree.
		if( archive.IsStoring() ) {
			archive.Write( static_cast<int32_t>( branches.size() ) );
			for( const auto& branch : branches ) {
				WritePolymorphicObject( archive, branch.Ptr() );
			}
			return;
		}
		for( int count = archive.ReadCount( 4 ); count > 0; count-- ) {
			branches.push_back( ReadPolymorphicObject( archive ) );
		}
	}
};

class CPolymorphicTest : public testing::Test {
protected:
	void SetUp() override { RegisterSerializableClass( CSerializableClassInfoInstance<CBranch> ); }
};

// A tree whose two branches are the same object.
CPtr<CBranch> TwoTwins()
{
	const CPtr<CBranch> root = MakeObject<CBranch>();
	const CPtr<CBranch> branch = MakeObject<CBranch>();
	root->branches = { branch, branch };
	return root;
}

CPtr<CBranch> Load( CMemoryFile& file, bool isSharing )
{
	file.Seek( 0 );
	CArchive archive( file, CArchive::load );
	if( !isSharing ) {
		return Cast<CBranch>( ReadPolymorphicObject( archive ) );
	}
	// Has to live until the tree is read, as references are resolved through it.
	const CPolymorphicObjectsSharing sharing( archive );
	return Cast<CBranch>( ReadPolymorphicObject( archive ) );
}

// By value, since Serialize also loads and so needs a string it can change.
void WriteName( CArchive& archive, CUnicodeString name ) { archive.Serialize( name ); }

} // namespace

TEST_F( CPolymorphicTest, SharedObjectsAreWrittenOnce )
{
	CMemoryFile whole;
	{
		CArchive archive( whole, CArchive::store );
		WritePolymorphicObject( archive, TwoTwins().Ptr() );
	}
	// The twins were stored twice and come back as two objects; a sharing at reading doesn't join
	// them.
	const CPtr<CBranch> separate = Load( whole, true );
	EXPECT_NE( separate->branches[0], separate->branches[1] );

	CMemoryFile shared;
	{
		CArchive archive( shared, CArchive::store );
		const CPolymorphicObjectsSharing sharing( archive );
		WritePolymorphicObject( archive, TwoTwins().Ptr() );
		CMemoryFile otherFile;
		CArchive other( otherFile, CArchive::store );
		EXPECT_INTERNAL_ERROR( WritePolymorphicObject( other, TwoTwins().Ptr() ) );
		// The braces matter: with round brackets, a statement of this form would declare a
		// variable named other.
		EXPECT_INTERNAL_ERROR( CPolymorphicObjectsSharing{ other } );
	}
	EXPECT_LT( shared.Length(), whole.Length() );
	const CPtr<CBranch> same = Load( shared, true );
	EXPECT_EQ( same->branches[0], same->branches[1] );
	EXPECT_EQ( ErrorOf( [&] { Load( shared, false ); } ), "ERR_BAD_ARCHIVE" );
}

// A damaged file is refused, and the next one can be read.
TEST_F( CPolymorphicTest, DamagedArchives )
{
	const auto errorOf = []( auto&& write ) {
		CMemoryFile file;
		{
			CArchive archive( file, CArchive::store );
			write( archive );
		}
		return ErrorOf( [&] { Load( file, true ); } );
	};
	// Writes a root with one branch that is given by an index. The root is the sole object so far,
	// so 1 and -1 lead nowhere and 0 leads to the root itself.
	const auto branchWith = []( CArchive& a, int32_t index ) {
		WriteName( a, u"CBranch" );
		a.Write<int32_t>( 1 );
		WriteName( a, u"" );
		a.Write( index );
	};
	EXPECT_EQ( errorOf( []( CArchive& a ) { WriteName( a, u"cbranch" ); } ), "ERR_BAD_ARCHIVE" );
	EXPECT_EQ( errorOf( [&]( CArchive& a ) { branchWith( a, 1 ); } ), "ERR_BAD_ARCHIVE" );
	EXPECT_EQ( errorOf( [&]( CArchive& a ) { branchWith( a, -1 ); } ), "ERR_BAD_ARCHIVE" );
	// A branch that holds itself would have no end.
	EXPECT_EQ( errorOf( [&]( CArchive& a ) { branchWith( a, 0 ); } ), "ERR_BAD_ARCHIVE" );
	EXPECT_EQ( errorOf( []( CArchive& a ) {
		// Each object is the one branch of the object before. Reading calls itself for each level
		// and has to give up before the stack is used up.
		for( int i = 0; i < 100000; i++ ) {
			WriteName( a, u"CBranch" );
			a.Write<int32_t>( 1 );
		}
	} ), "ERR_BAD_ARCHIVE" );
	EXPECT_EQ( errorOf( []( CArchive& a ) { WritePolymorphicObject( a, TwoTwins().Ptr() ); } ), "" );
}

namespace {

class CNumbers : public IObject {
public:
	CArray<int> numbers;

	void Serialize( CArchive& archive ) override
	{
		// No count is stored: 12000 bytes left mean 3000 numbers. So nothing else may follow the
		// object in its archive.
		if( archive.IsLoading() ) {
			numbers.resize( archive.BytesLeft() / sizeof( int ) );
		}
		for( int& number : numbers ) {
			archive.Serialize( number );
		}
	}
};

} // namespace

TEST( ObjectAsBlob, KeepsTheObjectsData )
{
	const CPtr<CNumbers> numbers = MakeObject<CNumbers>();
	// The class isn't registered yet, so there is no name to make the object by.
	EXPECT_INTERNAL_ERROR( CObjectAsBlob{ *numbers } );
	RegisterClass<CNumbers>( u"Numbers" );
	const CObjectAsBlob empty( *numbers );
	// The size covers the object's data alone; the class is still known, as the next line shows.
	EXPECT_EQ( empty.Size(), 0 );
	EXPECT_TRUE( Cast<CNumbers>( empty.CreateObject() )->numbers.empty() );
	numbers->numbers.assign( 3000, 7 );
	const CObjectAsBlob blob( *numbers );
	EXPECT_EQ( Cast<CNumbers>( blob.CreateObject() )->numbers, numbers->numbers );
	// Blobs are compared by content, so two made from one object are equal.
	EXPECT_EQ( blob, CObjectAsBlob( *numbers ) );
	EXPECT_NE( blob, empty );
	UnregisterCreateObjectFunction( u"Numbers" );
}
