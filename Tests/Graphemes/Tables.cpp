#include <Graphemes/GraphemeClassMap.h>
#include <Graphemes/GraphemeClasses.h>
#include <Graphemes/GridAccentTable.h>
#include <Graphemes/LetterAccentTable.h>
#include <Graphemes/SubstitutionTable.h>
#include <Graphemes/TranslationTable.h>
#include <Support/Errors.h>
#include <Tessel/Unicode.h>
#include <gtest/gtest.h>
#include <set>

using Tessel::Unicode::GetSymbol;

static std::string NameOf( GraphemeCode code )
{
	return code == 0 ? "" : GraphemeNameTable[code];
}

TEST( SubstitutionTable, KeepsTheBestOfEqualEntries )
{
	CSubstitutionTable table;
	table.Add( 36, 37, 5, 0 );
	table.Add( 36, 37, 9, 0 );
	table.Add( 36, 37, 9, 0 );
	table.Add( 36, 37, 4, 1 );
	table.Add( 20, 36, 0, 0 );
	EXPECT_INTERNAL_ERROR( table.Add( 36, 36, 0, 0 ) );
	table.SortAndUnique();
	const std::vector<CSubstitution> expected = { { 20, 36, 0, 0 }, { 36, 37, 9, 0 }, { 36, 37, 4, 1 } };
	EXPECT_EQ( std::vector<CSubstitution>( table.Entries().begin(), table.Entries().end() ), expected );
	EXPECT_EQ( table.GetSubstitutions( 36 ).size(), 2u );
	for( const int code : { -1, 21, 2999, 3000 } ) {
		EXPECT_TRUE( table.GetSubstitutions( code ).empty() );
	}
	EXPECT_INTERNAL_ERROR( table.Add( 36, 38, 0, 0 ) );
}

TEST( SubstitutionTable, Groups )
{
	const CSubstitutionTable& groups = GetSubstitutionGroups();
	const int four = FindGraphemeCode( "4" );
	const int che = FindGraphemeCode( "Ч" );
	EXPECT_TRUE( groups.HasSubstitute( four, che ) && groups.HasSubstitute( che, four ) );
	EXPECT_FALSE( groups.HasSubstitute( four, four ) );
	EXPECT_EQ( groups.GetSubstitutions( FindGraphemeCode( "Й" ) ).size(), 3u );
	EXPECT_EQ( groups.Entries().size(), 12u * 2 + 6 + 12 );
}

TEST( GridAccentTable, EveryGraphemeIsOnTheRingOfItsBase )
{
	const CGridAccentTable& table = GetGridAccentTable();
	int accented = 0;
	int flagged = 0;
	for( int code = 0; code < table.Size(); code++ ) {
		accented += table[code].Kind != AK_None;
		flagged += table[code].Flag != 0;
		int steps = 0;
		GraphemeCode other = static_cast<GraphemeCode>( code );
		do {
			EXPECT_EQ( table[other].Base, table[code].Base );
			other = table[other].Next;
			ASSERT_LT( ++steps, 30 );
		} while( other != code );
	}
	EXPECT_EQ( accented, 283 );
	EXPECT_EQ( flagged, 26 );
	EXPECT_EQ( GetAccentMarks().size(), 20u );
	EXPECT_EQ( GetAccentMarks()[0].Mark, 0 );
	EXPECT_EQ( NameOf( CGridAccentTable::FindAccentKind( AK_TailBelow ).Mark ), ",_dn" );
	EXPECT_INTERNAL_ERROR( CGridAccentTable::FindAccentKind( AK_OtherForm ) );
}

TEST( GridAccentTable, FindsVariants )
{
	const struct {
		const char* letter;
		uint32_t kind;
		const char* variant;
	} cases[] = {
		{ "A", AK_Diaeresis, "A:" }, { "A", AK_None, "A" }, { "A", AK_Caron, "" },
		{ "S", AK_CommaBelow, "S," }, { "C", AK_Cedilla, "C," },
		{ "l", AK_Circumflex, "I^" },			// among those of I
		{ "u1", AK_Circumflex, "u1^" }, { "u1", AK_Grave, "U`" },
		{ "r", AK_Caron, "rv" }, { "r", AK_Acute, "Г/" },
	};
	for( const auto& c : cases ) {
		EXPECT_EQ( NameOf( GetGridAccentTable().FindAccentVariant( FindGraphemeCode( c.letter ), c.kind ) ),
			*c.variant == 0 ? "" : NameOf( FindGraphemeCode( c.variant ) ) ) << c.letter << ' ' << c.kind;
	}
	EXPECT_INTERNAL_ERROR( GetGridAccentTable().FindAccentVariant( FindGraphemeCode( "A" ), AK_OtherForm ) );
	EXPECT_INTERNAL_ERROR( GetGridAccentTable().FindAccentVariant( FindGraphemeCode( "A:" ), AK_Acute ) );
}

TEST( LetterAccentTable, FindsVariants )
{
	const CLetterAccentTable& table = GetLetterAccentTable();
	EXPECT_EQ( table.FindAccentVariant( GetSymbol( "_И" ), AK_Breve ), GetSymbol( "_Й" ) );
	EXPECT_EQ( table.FindAccentVariant( GetSymbol( "i." ), AK_DotAbove ), u'i' );
	EXPECT_EQ( table.Get( u'\u0457' ).Base, GetSymbol( "_i" ) );
	EXPECT_EQ( table.FindAccentVariant( u'A', AK_Caron ), 0 );
	EXPECT_NE( table.FindAccentVariant( u'S', AK_Cedilla ), table.FindAccentVariant( u'S', AK_CommaBelow ) );
	EXPECT_EQ( table.FindAccentVariant( u'7', AK_None ), u'7' );
	EXPECT_EQ( table.FindAccentVariant( u'7', AK_Acute ), 0 );
	EXPECT_INTERNAL_ERROR( table.FindAccentVariant( u'i', AK_Acute ) );
	EXPECT_INTERNAL_ERROR( table.Get( u'7' ) );
	// The ring runs from the base through the last variant of the list to the first one.
	std::u16string ring;
	char16_t letter = u'S';
	do {
		ring += letter;
		letter = table.Get( letter ).Next;
	} while( letter != u'S' );
	EXPECT_EQ( ring, Tessel::Unicode::CreateStringFromNames( "S S_, S, S^ S/ Sv" ).View() );
}

static std::set<std::u16string> TextsOf( const char* grapheme )
{
	std::set<std::u16string> result;
	for( const CTranslation& translation : GetTranslationTable( 0 ).GetTranslations( FindGraphemeCode( grapheme ) ) ) {
		result.emplace( translation.GetText() );
	}
	return result;
}

TEST( TranslationTable, AccentedGraphemesGetTheTextsOfTheirBase )
{
	const CTranslationTable& table = GetTranslationTable( 0 );
	EXPECT_EQ( table.Entries().size(), 832u );
	// Small letters have graphemes of their own: those of the capital take no accents.
	EXPECT_EQ( TextsOf( "A:" ), ( std::set<std::u16string>{ u"\u00C4", u"\u04D2" } ) );
	EXPECT_EQ( TextsOf( "a1:" ), ( std::set<std::u16string>{ u"\u00E4", u"\u04D3" } ) );
	EXPECT_EQ( TextsOf( "Й" ), ( std::set<std::u16string>{ u"\u0418", u"\u0419", u"\u0438", u"\u00DC", u"\u00FC" } ) );
	EXPECT_EQ( TextsOf( "S," ), ( std::set<std::u16string>{ u"\u015E", u"\u015F", u"\u0218", u"\u0219" } ) );
	EXPECT_EQ( TextsOf( "2rom" ), std::set<std::u16string>{ u"II" } );
	EXPECT_EQ( table.GetTranslations( FindGraphemeCode( "A:" ) )[0].Zone, ( CTextZone{ 7, 6, 2, 0 } ) );
	EXPECT_EQ( table.GetTranslations( FindGraphemeCode( "a1:" ) )[0].Zone, ( CTextZone{ 5, 4, 2, 0 } ) );
	EXPECT_EQ( table.GetTranslations( FindGraphemeCode( "A," ) )[0].Zone, ( CTextZone{ 6, 0, 1, 2 } ) );
	const int alpha = table.FindCharacter( FindGraphemeCode( "A" ), GetSymbol( "Alpha" ) );
	ASSERT_GE( alpha, 0 );
	EXPECT_TRUE( table.Entries()[alpha].ExcludedLanguages->Has( Tessel::Languages::GetId( "Russian" ) ) );
	EXPECT_FALSE( table.Entries()[alpha].ExcludedLanguages->Has( Tessel::Languages::GetId( "Greek" ) ) );
	EXPECT_EQ( table.FindCharacter( FindGraphemeCode( "A" ), u'B' ), -1 );
	for( const int code : { -1, 0, 3000, 65535 } ) {
		EXPECT_EQ( table.FindCharacter( code, u'A' ), -1 );
	}
	EXPECT_EQ( GetTranslationTable( 1 ).Entries().size(), 1u );
	EXPECT_INTERNAL_ERROR( GetTranslationTable( 2 ) );
}

TEST( TranslationTable, FlagsAndPairs )
{
	const CAccentPair pairs[] = { { AK_None, AK_Acute, 1 }, { AK_Acute, AK_None, 0 } };
	const auto texts = [&pairs]( std::initializer_list<CNamedTranslation> list ) {
		const CTranslationTable table( list, pairs );
		std::u16string result;
		for( const CTranslation& translation : table.GetTranslations( FindGraphemeCode( "O" ) ) ) {
			( result += translation.GetText() ) += u' ';
		}
		for( const CTranslation& translation : table.GetTranslations( FindGraphemeCode( "O/" ) ) ) {
			( result += translation.GetText() ) += u'/';
		}
		return result;
	};
	EXPECT_EQ( texts( { { "O", "O", {}, 0 } } ), u"O \u00D3 O/\u00D3/" );
	EXPECT_EQ( texts( { { "O", "O", {}, TF_StandsIn } } ), u"O " );
	EXPECT_EQ( texts( { { "O", "O", {}, TF_OnlyAccented } } ), u"O O/\u00D3/" );
	EXPECT_EQ( texts( { { "O", "O", {}, TF_NoPlainPairs } } ), u"O \u00D3 \u00D3/" );
	EXPECT_EQ( texts( { { "O", "N O", {}, 0 } } ), u"NO N\u00D3/" );
	EXPECT_INTERNAL_ERROR( texts( { { "O", "O", {}, 0 }, { "0", "O", {}, 0 } } ) );
	EXPECT_INTERNAL_ERROR( texts( { { "O", "O O O O", {}, 0 } } ) );
	EXPECT_INTERNAL_ERROR( texts( { { "O", "", {}, 0 } } ) );
}

TEST( GraphemeClasses, AccentedLettersJoinThem )
{
	const auto has = []( const GraphemeSet& set, const char* name ) { return set.Has( FindGraphemeCode( name ) ); };
	EXPECT_TRUE( has( ComplexGraphemes, "A^" ) && has( ComplexGraphemes, "A" ) );
	EXPECT_FALSE( has( ComplexGraphemes, "I^" ) );
	EXPECT_TRUE( has( MultiPartGraphemes, "I^" ) && has( MultiPartGraphemes, "S," ) );
	// Marks that touch the letter, other forms of it, and accents that the first letter of a ligature hides.
	for( const char* name : { "K,", "L'", "fa1^" } ) {
		EXPECT_FALSE( has( MultiPartGraphemes, name ) ) << name;
	}
	EXPECT_TRUE( NarrowOrPunctuationGraphemes.Contains(
		NarrowGraphemes | DashLikeGraphemes | GraphemeSet( "( [ \"1" ) ) );
}

TEST( GraphemeClassMap, HasOneClassForEachGrapheme )
{
	EXPECT_EQ( GetCutClassMap().Representative( FindGraphemeCode( "!1" ) ), FindGraphemeCode( "|" ) );
	EXPECT_EQ( GetCutClassMap().Representative( FindGraphemeCode( "j" ) ), FindGraphemeCode( "j" ) );
	EXPECT_EQ( GetCaseClassMap().Representative( FindGraphemeCode( "u1:" ) ), FindGraphemeCode( "U:" ) );
	EXPECT_INTERNAL_ERROR( BuildGraphemeClassMap( { "a b", "c a" } ) );
	EXPECT_INTERNAL_ERROR( BuildGraphemeClassMap( { "" } ) );
}
