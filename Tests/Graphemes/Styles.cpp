#include <DataMaking/StoreArchive.h>
#include <Graphemes/GraphemeStyles.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

constexpr GraphemeCode one = FindGraphemeCode( "1" );
constexpr GraphemeCode seven = FindGraphemeCode( "7" );

int IdOf( const char* language )
{
	return Tessel::Languages::GetId( language );
}

std::string Number( int32_t value )
{
	return { reinterpret_cast<const char*>( &value ), sizeof( value ) };
}

// For one language.
std::string Style( int language, int id )
{
	return Number( 1 ) + Number( language ).substr( 0, 2 ) + Number( id );
}

void Load( CGraphemeStylesHolder& holder, const std::string& bytes )
{
	CMemoryFile file( bytes.data(), static_cast<int>( bytes.size() ) );
	CArchive archive( file, CArchive::load );
	holder.Serialize( archive );
}

TEST( GraphemeStyles, AreReadAndAskedByLanguage )
{
	const std::string bytes = Number( 3000 )
		+ Number( one ) + Number( 2 ) + Style( IdOf( "English" ), 5 ) + Style( IdOf( "German" ), 6 )
		+ Number( seven ) + Number( 2 ) + Style( IdOf( "German" ), 8 ) + Style( IdOf( "French" ), 9 ) + Number( 3000 );
	CGraphemeStylesHolder holder;
	Load( holder, bytes );
	EXPECT_EQ( StoreArchive( [&holder]( CArchive& archive ) { holder.Serialize( archive ); } ), bytes );

	constexpr GraphemeCode plain = FindGraphemeCode( "2" );
	EXPECT_EQ( holder.GetStyleCount( one ), 2 );
	EXPECT_EQ( holder.GetStyleCount( plain ), 1 );
	EXPECT_EQ( holder.GetStyleInfo( { seven, 1 } ).Info.Id(), 9 );
	EXPECT_EQ( holder.GetStyleInfo( { plain, 0 } ).Info.Id(), -1 );
	EXPECT_INTERNAL_ERROR( holder.GetStyleInfo( { plain, 1 } ) );
	EXPECT_EQ( holder.FindStyleForLanguage( one, IdOf( "German" ) ), 1 );
	EXPECT_EQ( holder.FindStyleForLanguage( seven, 0 ), 0 );
	EXPECT_INTERNAL_ERROR( holder.FindStyleForLanguage( one, IdOf( "French" ) ) );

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
	const std::string list = Number( 1 ) + Style( IdOf( "English" ), 5 );
	const std::string end = Number( 3000 );
	for( const std::string& bytes : { Number( -1 ) + Number( -1 ), Number( 3001 ) + Number( 3001 ),
		end + Number( 3001 ) + list + end, end + Number( seven ) + list + Number( one ) + list + end,
		end + Number( one ) + Number( -1 ) + end, end + Number( one ) + Number( 1 ) + Style( 999, 5 ) + end } )
	{
		CGraphemeStylesHolder holder;
		EXPECT_EQ( ErrorOf( [&] { Load( holder, bytes ); } ), "ERR_BAD_ARCHIVE" );
		EXPECT_EQ( holder.GetStyleInfo( { seven, 0 } ).Info.Id(), -1 );
	}
}

} // namespace
