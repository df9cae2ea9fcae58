/*
 * Checks how sets of language ids are read from text and kept in an archive. Expected sets are
 * built from names and compared as a whole, so neither order nor repetition counts. The stored
 * form is a count followed by the ids, and loading has to refuse bytes that give no valid set.
 */
#include <Support/Errors.h>
#include <UnSup/LanguageIdSet.h>
#include <VellObjects/Archive.h>
#include <gtest/gtest.h>

using Tessel::Languages::GetId;
using VObj::CArchive;
using VObj::CMemoryFile;

static CLanguageIdSet SetOf( std::initializer_list<const char*> names )
{
	CLanguageIdSet result;
	for( const char* name : names ) {
		result.Add( GetId( name ) );
	}
	return result;
}

TEST( LanguageIdSet, Texts )
{
	EXPECT_TRUE( ParseLanguageIdSet( " \t" ).IsEmpty() );
	EXPECT_EQ( ParseLanguageIdSet( " Greek\tRussian  Greek" ), SetOf( { "Russian", "Greek" } ) );
	// With @ a name brings related languages along, here two more.
	EXPECT_EQ( ParseLanguageIdSet( "@EnglishCanadian" ),
		SetOf( { "English", "EnglishUnitedStates", "EnglishCanadian" } ) );
	EXPECT_EQ( ParseLanguageIdSet( "@aLl" ).Count(), static_cast<int>( Tessel::Languages::GetValidIds().size() ) );
	// One name with a comma in it.
	EXPECT_EQ( ParseLanguageIdSet( "Greek,Russian" ).First(), 0 );
	// Without @ the unknown name gave the id 0; behind it the same name is an error.
	EXPECT_INTERNAL_ERROR( ParseLanguageIdSet( "@Greek,Russian" ) );

	CLanguageIdSet set = SetOf( { "Czech" } );
	EXPECT_TRUE( ParseLanguageIdSetW( u"Korean @all", set ) );
	// The old content is dropped, then names are added up to the first unknown one. Korean stays,
	// and Greek, behind Bogus, is never reached.
	EXPECT_FALSE( ParseLanguageIdSetW( u"Korean Bogus Greek", set ) );
	EXPECT_EQ( set, SetOf( { "Korean" } ) );
	EXPECT_FALSE( ParseLanguageIdSetW( u"@Bogus", set ) );
}

TEST( LanguageIdSet, StoresItsIdsAndRefusesOthers )
{
	CMemoryFile file;
	CLanguageIdSet set = SetOf( { "Greek", "English" } );
	{
		CArchive archive( file, CArchive::store );
		set.Serialize( archive );
	}
	// Four bytes for the count and two for each id.
	ASSERT_EQ( file.Length(), 8 );
	const auto load = []( std::initializer_list<uint8_t> bytes ) {
		CMemoryFile stored( std::data( bytes ), static_cast<int>( bytes.size() ) );
		CArchive archive( stored, CArchive::load );
		CLanguageIdSet result;
		result.Serialize( archive );
		return result;
	};
	const uint8_t* const data = file.Data();
	EXPECT_EQ( load( { data[0], data[1], data[2], data[3], data[4], data[5], data[6], data[7] } ), set );
	// The three refused inputs are an id of 0, an id of 257 and a count with all bits set.
	EXPECT_EQ( ErrorOf( [&load] { load( { 1, 0, 0, 0, 0, 0 } ); } ), "ERR_BAD_ARCHIVE" );
	EXPECT_EQ( ErrorOf( [&load] { load( { 1, 0, 0, 0, 1, 1 } ); } ), "ERR_BAD_ARCHIVE" );
	EXPECT_EQ( ErrorOf( [&load] { load( { 255, 255, 255, 255 } ); } ), "ERR_BAD_ARCHIVE" );
}
