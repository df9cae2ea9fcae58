#include <Morphology/inc/IRegExpCompiler.h>
#include <Support/Errors.h>
#include <Support/Machines.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>
#include <random>
#include <set>

using namespace VObj;

namespace {

CPtr<IMachine> Compile( std::string_view text, const CUnicodeSet* allowed = nullptr )
{
	const CPtr<IRegExpCompiler> compiler = CreateObject<IRegExpCompiler>( u"RegExpCompiler" );
	return compiler->Compile( ToUnicode( text ), allowed, allowed != nullptr );
}

// An expression over a, b and c with all its words of up to five letters.
constexpr size_t maxLength = 5;
using CWords = std::set<std::string>;
struct CSample {
	std::string text;
	CWords words;
};

CWords Join( const CWords& first, const CWords& second )
{
	CWords result;
	for( const std::string& a : first ) {
		for( const std::string& b : second ) {
			if( a.length() + b.length() <= maxLength ) {
				result.insert( a + b );
			}
		}
	}
	return result;
}

CWords Repeat( const CWords& words, int minCount, int maxCount )
{
	CWords times{ "" };
	CWords result;
	for( int count = 0; count <= maxCount; count++ ) {
		if( count >= minCount ) {
			result.insert( times.begin(), times.end() );
		}
		times = Join( times, words );
	}
	return result;
}

CSample MakeSample( std::minstd_rand& random, int depth )
{
	static const CSample characters[] = { { "a", { "a" } }, { "b", { "b" } }, { "c", { "c" } }, { ".", { "a", "b", "c" } },
		{ "[ab]", { "a", "b" } }, { "[^a]", { "b", "c" } }, { "[b-c]", { "b", "c" } }, { "[b-]", { "b" } },
		{ "[\\]a]", { "a" } } };
	constexpr int many = maxLength + 3;
	static const struct {
		const char* text;
		int minCount;
		int maxCount;
	} counts[] = { { "", 1, 1 }, { "", 1, 1 }, { "", 1, 1 }, { "*", 0, many }, { "+", 1, many }, { "?", 0, 1 }, { "{2}", 2, 2 },
		{ "{2,}", 2, many }, { "{0,2}", 0, 2 }, { "{1,3}", 1, 3 } };

	CSample result{ "", { "" } };
	for( int parts = random() % 4; parts > 0; parts-- ) {
		CSample part = characters[random() % std::size( characters )];
		if( depth > 0 && random() % 2 == 0 ) {
			const CSample first = MakeSample( random, depth - 1 );
			const CSample second = MakeSample( random, depth - 1 );
			part = { '(' + first.text + '|' + second.text + ')', first.words };
			part.words.insert( second.words.begin(), second.words.end() );
		}
		const auto& count = counts[random() % std::size( counts )];
		result.text += part.text + count.text;
		result.words = Join( result.words, Repeat( part.words, count.minCount, count.maxCount ) );
	}
	return result;
}

TEST( RegExp, AcceptsTheWordsThatMatch )
{
	const CWords allWords = Repeat( { "a", "b", "c" }, 0, maxLength );
	std::minstd_rand random( 1 );
	for( int round = 0; round < 300; round++ ) {
		const CSample sample = MakeSample( random, 2 );
		const CPtr<IMachine> machine = Compile( sample.text );
		for( const std::string& word : allWords ) {
			ASSERT_EQ( Accepts( *machine, Positions( ToUnicode( word ).View() ) ), sample.words.contains( word ) )
				<< sample.text << ' ' << word;
		}
	}
}

TEST( RegExp, OneAlternativeOfEachPositionIsEnough )
{
	const CPtr<IMachine> machine = Compile( "[0-9]{2}/(19|20)[0-9]{2}" );
	EXPECT_TRUE( machine->IsGraphFilter() );
	EXPECT_TRUE( Accepts( *machine, { u"lI1", u"2", u"|/", u"1", u"9", u"O0", u"4" } ) );
	EXPECT_FALSE( Accepts( *machine, { u"lI1", u"2", u"|/", u"1", u"8", u"O0", u"4" } ) );
}

TEST( RegExp, TheNextMachineGoesOnWhereAWordMayEnd )
{
	const CPtr<IMachine> first = Compile( "a+b?" );
	const CPtr<IMachine> second = Compile( "bc|" );
	const auto accepts = [&]( std::u16string_view word ) {
		return Accepts( *first, Positions( word ), second->CreateState( nullptr ) );
	};
	EXPECT_TRUE( accepts( u"aab" ) );
	EXPECT_TRUE( accepts( u"aabc" ) );
	EXPECT_TRUE( accepts( u"abbc" ) );
	EXPECT_FALSE( accepts( u"bc" ) );
	EXPECT_FALSE( accepts( u"abb" ) );
}

TEST( RegExp, AllowedCharactersLimitTheWords )
{
	CUnicodeSet sets[3] = { CUnicodeSet( u"abc\uFFFD" ), {}, {} };
	const CPtr<IMachine> machine = Compile( "[a-z]x?[bd]", sets );
	EXPECT_TRUE( Accepts( *machine, Positions( u"cb" ) ) );
	EXPECT_FALSE( Accepts( *machine, Positions( u"cd" ) ) );
	EXPECT_TRUE( Accepts( *machine, Positions( u"\uFFFDb" ) ) );
	EXPECT_FALSE( Accepts( *machine, Positions( u"a\uFFFDb" ) ) ) << "nothing allowed can stand for x";
	CUnicodeSet consumed[3];
	machine->GetCharacterSets( consumed );
	EXPECT_EQ( consumed[0], CUnicodeSet( u"abc\uFFFD" ) );
	Compile( "[x-z]+", sets )->GetCharacterSets( consumed );
	EXPECT_TRUE( consumed[0].IsEmpty() );
}

TEST( RegExp, WrongExpressionsAreNamed )
{
	for( const char* const text : { "(", ")", "a)", "(a", "[", "[]", "[a", "[b-a]", "*", "a**", "a|+", "{2}", "a{", "a{}", "a{x}",
		"a{2,1}", "a{1", "a{99999999999}", "\\", "]", "}", "^a", "a$", "\\d{2}", "[\\w]", "(a)\\1" } )
	{
		EXPECT_EQ( ErrorOf( [&] { Compile( text ); } ), "ERR_RE_SYNTAX" ) << text;
	}
	EXPECT_EQ( ErrorOf( [] { Compile( std::string( 100000, '(' ) ); } ), "ERR_RE_SYNTAX" );
	EXPECT_EQ( ErrorOf( [] { Compile( "((a{1000}){1000}){1000}" ); } ), "ERR_RE_TOO_LARGE" );
	EXPECT_EQ( ErrorOf( [] { Compile( "(((a?){9}){9}(()*){999}){9}" ); } ), "" );
}

} // namespace
