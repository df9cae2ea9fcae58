#include <Graphemes/GraphemeSet.h>
#include <Graphemes/GridString.h>
#include <Support/Errors.h>
#include <VellObjects/Archive.h>
#include <gtest/gtest.h>

using VObj::CArchive;
using VObj::CMemoryFile;

TEST( GraphemeCodes, TheTablesAgree )
{
	int defined = 0;
	for( int code = -1; code <= GraphemeCodeCount; code++ ) {
		if( IsDefinedGrapheme( code ) ) {
			defined++;
			EXPECT_EQ( FindGraphemeCode( GraphemeNameTable[code] ), code );
		}
	}
	EXPECT_EQ( defined, 836 );
	EXPECT_EQ( std::size( GraphemeAliasTable ), 836u + 306 );
	std::string_view previous;
	for( const CGraphemeAlias& alias : GraphemeAliasTable ) {
		EXPECT_LT( previous, alias.Name );
		EXPECT_TRUE( IsDefinedGrapheme( alias.Code ) );
		previous = alias.Name;
	}
}

TEST( GraphemeCodes, Names )
{
	const struct {
		const char* name;
		int code;
	} cases[] = {
		{ "O", 50 }, { "0", 50 }, { "o", 50 }, { "О", 50 }, { "о", 50 }, { "3", 22 }, { "З", 22 }, { "Lambda", 109 },
		{ "math_integral", 814 }, { "int", 814 }, { "UNKNOWN", 1 }, { "NewLine", 192 },
		{ "DASH", 860 }, { "SPACE", 2999 }, { "z1", 963 }, { "unknown", 0 }, { "", 0 }, { "A B", 0 }, { "zz", 0 },
	};
	for( const auto& c : cases ) {
		EXPECT_EQ( TryFindGraphemeCode( c.name ), c.code ) << c.name;
	}
	EXPECT_INTERNAL_ERROR( FindGraphemeCode( "unknown" ) );
}

TEST( GraphemeSet, Grids )
{
	const auto parse = []( std::string_view grid ) {
		GraphemeSet set;
		int start;
		int end;
		return ParseGridSet( grid, set, start, end ) ? set.Count() : -( start * 100 + end );
	};
	EXPECT_EQ( parse( " A  B\tC\n" ), 3 );
	EXPECT_EQ( parse( " " ), 0 );
	EXPECT_EQ( parse( "O 0 o" ), 1 );
	EXPECT_EQ( parse( "@aLl" ), 836 );
	EXPECT_EQ( parse( "Check @HP" ), 836 - 12 );
	EXPECT_EQ( parse( "@hp Check" ), 836 - 11 );
	EXPECT_EQ( parse( "A @Check" ), 12 );
	EXPECT_EQ( parse( "@check A" ), 13 );
	EXPECT_EQ( parse( "A Bogus C" ), -207 );
	EXPECT_EQ( parse( "all" ), -3 );
	EXPECT_INTERNAL_ERROR( GraphemeSet( "A Bogus" ) );
	EXPECT_INTERNAL_ERROR( GraphemeSet().Add( 2 ) );
}

TEST( GraphemeSet, WalksItsMembers )
{
	const GraphemeSet set( "UNKNOWN A SPACE" );
	std::vector<int> members;
	for( const GraphemeCode code : set ) {
		members.push_back( code );
	}
	EXPECT_EQ( members, ( std::vector<int>{ 1, 36, 2999 } ) );
	EXPECT_EQ( set.Next( 2999 ), -1 );
	EXPECT_EQ( GraphemeSet().First(), -1 );
	EXPECT_FALSE( set.Has( -1 ) || set.Has( 3000 ) || set.Has( 3007 ) );
	EXPECT_EQ( ( set | GraphemeSet( "B" ) ) - GraphemeSet( "A SPACE" ), GraphemeSet( "B UNKNOWN" ) );
	EXPECT_TRUE( set.Contains( set & GraphemeSet( "A B" ) ) && set.Intersects( GraphemeSet( "A B" ) ) );
}

TEST( GraphemeSet, Archives )
{
	const auto store = []( const GraphemeSet& set ) {
		CMemoryFile file;
		{
			CArchive archive( file, CArchive::store );
			WriteGraphemeSet( archive, set );
		}
		return std::vector<uint8_t>( file.Data(), file.Data() + file.Length() );
	};
	const auto load = []( const std::vector<uint8_t>& bytes ) {
		CMemoryFile file( bytes.data(), static_cast<int>( bytes.size() ) );
		CArchive archive( file, CArchive::load );
		GraphemeSet set( "B" );
		ReadGraphemeSet( archive, set );
		return set;
	};
	EXPECT_EQ( store( {} ), std::vector<uint8_t>( 4 ) );
	EXPECT_EQ( store( GraphemeSet( "UNKNOWN A" ) ), ( std::vector<uint8_t>{ 2, 0, 0, 0, 2, 0, 0, 0, 16, 0, 0, 0 } ) );
	EXPECT_EQ( store( GraphemeSet( "SPACE" ) ).size(), 4u + 94 * 4 );
	EXPECT_EQ( load( store( AllGraphemes ) ), AllGraphemes );
	EXPECT_TRUE( load( store( {} ) ).IsEmpty() );

	std::vector<uint8_t> longer( 4 + 100 * 4 );
	longer[0] = 100;
	EXPECT_TRUE( load( longer ).IsEmpty() );
	longer.back() = 1;
	EXPECT_EQ( ErrorOf( [&] { load( longer ); } ), "ERR_BAD_ARCHIVE" );
	EXPECT_EQ( ErrorOf( [&] { load( { 255, 255, 255, 255 } ); } ), "ERR_BAD_ARCHIVE" );
	EXPECT_EQ( ErrorOf( [&] { load( { 1, 0, 0, 0, 4, 0, 0, 0 } ); } ), "ERR_BAD_ARCHIVE" );		// code 2
}

TEST( GridString, CopiesAreChangedApart )
{
	GridString text( "O 0 A" );
	EXPECT_EQ( std::vector<int>( text.begin(), text.end() ), ( std::vector<int>{ 50, 50, 36 } ) );
	const GridString copy = text;
	EXPECT_EQ( copy.begin(), text.begin() );
	text.GetBuffer( 2 )[0] = 37;
	text.SetLength( 2 );
	EXPECT_EQ( text, GridString( "B O" ) );
	EXPECT_EQ( copy, GridString( "O O A" ) );
	EXPECT_EQ( *text.end(), 0 );
	const GridString third = text;
	EXPECT_INTERNAL_ERROR( text.SetLength( 1 ) );
	EXPECT_INTERNAL_ERROR( GridString().SetLength( 1 ) );
	EXPECT_INTERNAL_ERROR( text.GetBuffer( -1 ) );
}

TEST( GridString, Texts )
{
	GridString text( "A" );
	int start;
	int end;
	EXPECT_TRUE( ParseGridString( " ", text, start, end ) );
	EXPECT_TRUE( text.IsEmpty() );
	EXPECT_EQ( text.begin(), GridString().begin() );
	EXPECT_FALSE( ParseGridString( "A B @All C", text, start, end ) );
	EXPECT_EQ( text, GridString( "A B" ) );
	EXPECT_EQ( start, 4 );
	EXPECT_EQ( end, 8 );
	EXPECT_INTERNAL_ERROR( GridString( "@All" ) );
	EXPECT_EQ( GetPunctuationString().Length(), 8 );
}
