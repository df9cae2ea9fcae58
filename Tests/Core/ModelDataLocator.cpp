#include <Core/ModelDataLocator.h>
#include <Core/YamlNodeRef.h>
#include <Support/Errors.h>
#include <Support/Files.h>
#include <gtest/gtest.h>

using namespace VObj;
using namespace Corvane;

namespace {

// The text of an item; "-" for one that is found nowhere.
std::string Read( const CModelDataLocator& locator, const char16_t* name )
{
	const CPtr<CModelDataLocator::ILocation> location = locator.OpenFile( name );
	if( !location ) {
		return "-";
	}
	CBaseFile& file = location->GetFile();
	std::string text( file.Length(), '\0' );
	file.Read( text.data(), file.Length() );
	EXPECT_EQ( &location->GetFile(), &file );
	return text;
}

// A message without the folder that the test works in.
template<class TOperation>
std::string MessageOf( const CTestFolder& folder, TOperation&& operation )
{
	try {
		operation();
	} catch( CException* e ) {
		const CCaughtException caught( e );
		std::string text( ToUtf8( e->GetMessageText() ) );
		const std::string path = std::string( ToUtf8( folder.Path() ) ) + "/";
		for( size_t place = text.find( path ); place != std::string::npos; place = text.find( path ) ) {
			text.erase( place, path.length() );
		}
		return text;
	}
	return {};
}

constexpr const char* packedBlob = "eJxLyslPAgAEEAGg";		// "blob"

} // namespace

TEST( YamlNodeRef, KnowsWhereItStands )
{
	const CTestFolder folder;
	const CUnicodeString main = folder.Write( "main.yml", "a: [ x, !include sub/b.yml ]\nlist: one\n---\nsecond" );
	folder.Write( "sub/b.yml", "!include ../c.yml" );
	folder.Write( "c.yml", "{ z: 1, key: [ 2 ] }" );
	VellFormats::CYamlParser parser;
	parser.ParseFile( main );
	const YamlNodeRef root = YamlNodeRef::Root( parser, main );
	EXPECT_EQ( root.ElementCount(), 2 );
	EXPECT_EQ( root.GetElement( 1 ).GetScalar(), u"second" );
	EXPECT_TRUE( root.GetElement( 2 ).IsNull() );
	EXPECT_INTERNAL_ERROR( root.GetElement( -1 ) );

	const YamlNodeRef document = root.GetElement( 0 );
	const YamlNodeRef list = document.GetChild( u"list" );
	EXPECT_EQ( list.ElementCount(), 1 );
	EXPECT_EQ( list.GetElement( 0 ).GetScalar(), u"one" );
	EXPECT_EQ( document.GetChild( u"none" ).GetChild( u"child" ).ElementCount(), 0 );
	EXPECT_TRUE( document.GetChild( u"none" ).GetKeys().empty() );

	const YamlNodeRef included = document.GetChild( u"a" ).GetElement( 1 );
	EXPECT_EQ( included.GetKeys(), ( CArray<CUnicodeString>{ u"z", u"key" } ) );
	EXPECT_EQ( MessageOf( folder, [&] { included.GetChild( u"none" ).GetScalar(); } ),
		"sub/../c.yml: /0/a/1/@main.yml->/@sub/b.yml->/none/ must be a single value." );
	EXPECT_EQ( MessageOf( folder, [&] { list.GetChild( u"a" ); } ), "main.yml: /0/list/ must be a mapping." );
	EXPECT_EQ( ErrorOf( [&] { list.GetKeys(); } ), "ERR_CVX_YAMLHELPER_MAPPING_EXPECTED" );
}

TEST( ModelDataLocator, FindsItemsInFoldersPackagesAndDescriptions )
{
	const CTestFolder folder;
	folder.Write( "files/Item.bin", "file" );
	folder.Write( "files/sub/Other.bin", "other file" );
	folder.Write( "files/First.zmd", MakeZipArchive( { { "Item.bin", "first" }, { "Only.bin", "only first" },
		{ "folder/", "" } } ) );
	folder.Write( "files/Second.zmd", MakeZipArchive( { { "Item.bin", "second" }, { "sub/In.bin", "inner" },
		{ "description", "Redirects: { Old: sub/In.bin, Kept: Item.bin }\nTags: { t: Old, ~t: [ Old, New ] }" } } ) );
	folder.Write( "All.yml", "Packages: [ First.zmd, Second.zmd, Missing.zmd ]\n"
		"Fallbacks: { Lost: Old, Item.bin: Old }" );

	CModelDataLocator locator;
	locator.AddLocation( u"" );
	locator.AddLocation( u"files" );
	locator.AddLocation( u"/nowhere/files" );
	EXPECT_EQ( Read( locator, u"Item.bin" ), "-" );
	EXPECT_EQ( locator.GetPlaces(), CArray<CUnicodeString>{ u"/nowhere/files" } );
	locator.AddLocation( u"files", folder.Path() );
	EXPECT_EQ( Read( locator, u"SUB\\other.BIN\\" ), "other file" );
	EXPECT_EQ( Read( locator, u"sub" ), "-" );
	// The packages of the description lie in the folder that was added before; the last one goes first.
	locator.AddLocation( folder.Path() + u"/files/../All.yml" );
	EXPECT_EQ( Read( locator, u"Item.bin" ), "second" );
	EXPECT_EQ( Read( locator, u"Only.bin" ), "only first" );
	EXPECT_EQ( Read( locator, u"folder" ), "-" );
	EXPECT_EQ( Read( locator, u"Description" ), "-" );
	EXPECT_EQ( Read( locator, u"OLD" ), "inner" );
	EXPECT_EQ( Read( locator, u"Lost" ), "inner" );
	EXPECT_EQ( Read( locator, ( folder.Path() + u"/files/Item.bin" ).Ptr() ), "file" );

	// What is added again moves to the front and stays one.
	locator.AddLocation( u"First.zmd" );
	EXPECT_EQ( Read( locator, u"Item.bin" ), "first" );
	locator.AddLocation( folder.Path() + u"\\FILES\\" );
	EXPECT_EQ( Read( locator, u"Item.bin" ), "file" );

	locator.LoadDescription( {} );
	locator.LoadDescription( u"{ StringBlobs: { item.bin: " + ToUnicode( packedBlob )
		+ u" }, Redirects: { Old: OLD, Kept: '' }, Packages: First.zmd }" );
	EXPECT_EQ( Read( locator, u"Item.bin" ), "blob" );
	EXPECT_EQ( Read( locator, u"Old" ), "-" );
	EXPECT_EQ( Read( locator, u"Kept" ), "-" );
}

TEST( ModelDataLocator, NamesWhatIsDamaged )
{
	const CTestFolder folder;
	const std::string package = MakeZipArchive( { { "Description", "Packages: Loop.yml" }, { "a", "text" } } );
	folder.Write( "Loop.zmd", package );
	folder.Write( "Loop.yml", "Packages: [ Loop.zmd ]" );
	folder.Write( "Self.yml", "Packages: ./SELF.yml" );
	folder.Write( "Cut.zmd", package.substr( 0, package.length() - 5 ) );
	folder.Write( "Include.yml", "Tags: !include Include2.yml" );
	folder.Write( "Include2.yml", "!include ./include.yml" );
	folder.Write( "Syntax.yml", "\nTags: [" );
	folder.Write( "Text.yml", "text" );
	folder.Write( "BadNames.yml", "Redirects: { a: [ b ] }" );
	folder.Write( "Missing.yml", "Tags: !include None.yml" );
	const char* const cases[][2] = {
		{ "Loop.yml", "The model data Loop.yml refer to themselves." },
		{ "Self.yml", "The model data SELF.yml refer to themselves." },
		{ "Cut.zmd", "The file Cut.zmd is damaged." },
		{ "Include.yml", "Include2.yml: /Tags/@Include.yml->/@Include2.yml->/ includes a file that holds it." },
		{ "Syntax.yml", "Syntax.yml, line 2: end of sequence flow not found." },
		{ "Text.yml", "Text.yml: / must be a mapping." },
		{ "BadNames.yml", "BadNames.yml: /Redirects/a/ must be a single value." },
		{ "Missing.yml", "The file None.yml was not found." }
	};
	for( const auto& [name, message] : cases ) {
		CModelDataLocator locator;
		EXPECT_EQ( MessageOf( folder, [&] { locator.AddLocation( ToUnicode( name ), folder.Path() ); } ), message );
	}

	CModelDataLocator locator;
	locator.LoadDescription( u"Redirects: { a: b, b: c, c: a }\n"
		"Fallbacks: { d: e, e: D }\n"
		"StringBlobs: { NoBase64: eJxL*slPAgAEEAGg, NoStream: QUJD, Good: " + ToUnicode( packedBlob ) + u" }" );
	const std::pair<const char16_t*, const char*> items[] = {
		{ u"b", "The model data b refer to themselves." },
		{ u"d", "The model data d refer to themselves." },
		{ u"NoBase64", "The file NoBase64 cannot be read." },
		{ u"NoStream", "The file NoStream is damaged." }
	};
	for( const auto& [name, message] : items ) {
		EXPECT_EQ( MessageOf( folder, [&] { Read( locator, name ); } ), message );
	}
	EXPECT_EQ( Read( locator, u"Good" ), "blob" );

	// An entry that disappears after its package was listed.
	locator.AddLocation( u"a.zmd", folder.Path() );
	const CUnicodeString path = folder.Write( "a.zmd", MakeZipArchive( { { "x", "text" } } ) );
	locator.AddLocation( path );
	folder.Write( "a.zmd", MakeZipArchive( { { "y", "text" } } ) );
	EXPECT_EQ( MessageOf( folder, [&] { Read( locator, u"x" ); } ), "The file a.zmd/x was not found." );
}
