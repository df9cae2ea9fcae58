#include <Graphemes/GraphemeStyles.h>
#include <Support/Errors.h>
#include <Support/StoreArchive.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

constexpr GraphemeCode one = FindGraphemeCode( "1" );
constexpr GraphemeCode seven = FindGraphemeCode( "7" );

int idOf( const char* language )
{
	return Tessel::Languages::GetId( language );
}

std::string number( int32_t value )
{
	return { reinterpret_cast<const char*>( &value ), sizeof( value ) };
}

// For one language.
std::string style( int language, int id )
{
	return number( 1 ) + number( language ).substr( 0, 2 ) + number( id );
}

void load( CGraphemeStylesHolder& holder, const std::string& bytes )
{
	CMemoryFile file( bytes.data(), static_cast<int>( bytes.size() ) );
	CArchive archive( file, CArchive::load );
	holder.Serialize( archive );
}

TEST( GraphemeStyles, AreReadAndAskedByLanguage )
{
	const std::string bytes = number( 3000 )
		+ number( one ) + number( 2 ) + style( idOf( "English" ), 5 ) + style( idOf( "German" ), 6 )
		+ number( seven ) + number( 2 ) + style( idOf( "German" ), 8 ) + style( idOf( "French" ), 9 ) + number( 3000 );
	CGraphemeStylesHolder holder;
	load( holder, bytes );
	EXPECT_EQ( StoreArchive( [&holder]( CArchive& archive ) { holder.Serialize( archive ); } ), bytes );

	constexpr GraphemeCode plain = FindGraphemeCode( "2" );
	EXPECT_EQ( holder.GetStyleCount( one ), 2 );
	EXPECT_EQ( holder.GetStyleCount( plain ), 1 );
	EXPECT_EQ( holder.GetStyleInfo( { seven, 1 } ).Info.Id(), 9 );
	EXPECT_EQ( holder.GetStyleInfo( { plain, 0 } ).Info.Id(), -1 );
	EXPECT_INTERNAL_ERROR( holder.GetStyleInfo( { plain, 1 } ) );
	EXPECT_EQ( holder.FindStyleForLanguage( one, idOf( "German" ) ), 1 );
	EXPECT_EQ( holder.FindStyleForLanguage( seven, 0 ), 0 );
	EXPECT_INTERNAL_ERROR( holder.FindStyleForLanguage( one, idOf( "French" ) ) );

	const auto pairs = [&holder]( GraphemeCode a, GraphemeCode b ) {
		CArray<CGraphemeStylesHolder::CStylePair> found;
		holder.GetCompatibleStylePairs( a, b, found );
		std::string text;
		for( const auto& pair : found ) {
			text += std::to_string( pair.First.Variant ) + std::to_string( pair.Second.Variant ) + " ";
		}
		return text;
	};
	EXPECT_EQ( pairs( one, seven ), "10 " );
	EXPECT_EQ( pairs( plain, seven ), "00 01 " );

	holder.SetStyles( plain, { { ParseLanguageIdSet( "French" ), CGraphemeStyleInfo( 1 ) } } );
	EXPECT_EQ( pairs( plain, seven ), "01 " );
}

TEST( GraphemeStyles, AreRefusedWhenDamaged )
{
	const std::string list = number( 1 ) + style( idOf( "English" ), 5 );
	const std::string end = number( 3000 );
	for( const std::string& bytes : { number( -1 ) + number( -1 ), number( 3001 ) + number( 3001 ),
		end + number( 3001 ) + list + end, end + number( seven ) + list + number( one ) + list + end,
		end + number( one ) + number( -1 ) + end, end + number( one ) + number( 1 ) + style( 999, 5 ) + end } )
	{
		CGraphemeStylesHolder holder;
		EXPECT_EQ( ErrorOf( [&] { load( holder, bytes ); } ), "ERR_BAD_ARCHIVE" );
		EXPECT_EQ( holder.GetStyleInfo( { seven, 0 } ).Info.Id(), -1 );
	}
}

} // namespace
