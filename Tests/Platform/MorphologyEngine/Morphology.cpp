#include <MorphologyEngine/Dictionary.h>
#include <Support/Errors.h>
#include <Support/Files.h>
#include <Support/Host.h>
#include <Support/Machines.h>
#include <Support/Trace.h>
#include <Tessel/Languages.h>
#include <VellObjects/Factory.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <random>
#include <set>
#include <sstream>

using namespace VObj;
using namespace Morphology;

namespace {

uint16_t Id( const char* language )
{
	return Tessel::Languages::GetId( language );
}

class CRequestLanguage : public IRecRequestLanguage {
public:
	explicit CRequestLanguage( const CPtr<MorphologyDictionary>& dictionary ) : dictionary( dictionary ) {}

	MorphologyDictionary* GetDictionary() const override { return dictionary.Ptr(); }
	const CUnicodeSet& GetCharacterSet() const override { return inner; }
	CUnicodeString GetName() const override { return {}; }

private:
	CPtr<MorphologyDictionary> dictionary;
	CUnicodeSet inner{ u"\u00AC" };
};

class CMorphologyTest : public testing::Test {
protected:
	CMorphologyTest()
	{
		files.Write( "Dictionaries/English.txt", "\xEF\xBB\xBF" "# words\r\ncat\r\n car \ncart\nwell-known\nBob\n"
			"\netc.\nex-\n-like\nlike\n" + std::string( 1000, 'a' ) );
		files.Write( "Dictionaries/Russian.txt", "\u043A\u043E\u0442\n\u0434\u043E\u043C" );		// cat, house
		files.Write( "Dictionaries/User/names.txt", "Zed\n" );
		engine = CreateObject<IEngine>( u"MorphologyEngine.5" );
		english = engine->GetStandardDictionary( Id( "English" ) );
		russian = engine->GetStandardDictionary( Id( "Russian" ) );
	}

	CTestSharedFiles files;
	CPtr<IEngine> engine;
	CPtr<MorphologyDictionary> english;
	CPtr<MorphologyDictionary> russian;

	// The words found for one variant, with their kinds other than 0, their parts in brackets, and marks behind names
	// and those that count less for their case.
	std::string Find( const std::vector<std::u16string>& positions,
		const CArray<CPtr<MorphologyDictionary>>& dictionaries, int flags = 0, bool spells = false )
	{
		CArray<const char16_t*> strings;
		for( const std::u16string& position : positions ) {
			strings.push_back( position.c_str() );
		}
		const RecognitionRequestItem items[] = { {}, { static_cast<int>( strings.size() ), strings.data() } };
		RecognitionRequest request;
		for( const CPtr<MorphologyDictionary>& dictionary : dictionaries ) {
			request.languages.push_back( MakeObject<CRequestLanguage>( dictionary ) );
		}
		request.flags = flags;
		request.count = 2;
		request.items = items;
		const auto processor = CreateObject<IRecognitionRequestProcessor>( u"MorphologyEngine.5.RecRequestProcessor" );
		CRecordingRequestCallback callback;
		spells ? processor->ProcessSpelling( request, callback ) : processor->Process( request, callback );
		std::string text;
		for( const RecognitionResultItem& item : callback.results ) {
			EXPECT_EQ( item.variant, 1 );
			EXPECT_EQ( item.word.Length(), positions.size() );
			text += std::string( ToUtf8( item.word ) ) + ( item.kind == item.Whole ? "" : std::to_string( item.kind ) );
			for( const CDictionaryWordPart& part : item.parts ) {
				EXPECT_EQ( part.kind, CDictionaryWordPart::Separator );
				EXPECT_EQ( part.length, 1 );
				text += '[' + std::to_string( part.start ) + ']';
			}
			text += ( item.flags & RecognitionResultItem::Marked ) != 0 ? "!" : "";
			text += item.weight == 100 ? " " : "~ ";
		}
		return text;
	}
	std::string Find( std::u16string_view word, int flags = 0 )
		{ return Find( Positions( word ), { english }, flags ); }
};

TEST_F( CMorphologyTest, KnowsItsDictionaries )
{
	const auto support = [this]( uint16_t language ) {
		LanguageInfo info;
		engine->GetLanguageInfo( language, info );
		return std::make_pair( info.supportLevel, info.standardDictionary );
	};
	EXPECT_EQ( support( Id( "Russian" ) ), std::make_pair( 2, Id( "Russian" ) ) );
	EXPECT_EQ( support( Id( "EnglishUnitedStates" ) ), std::make_pair( 2, Id( "English" ) ) );
	EXPECT_EQ( support( Id( "Greek" ) ), std::make_pair( 0, uint16_t() ) );
	EXPECT_EQ( support( 0 ), std::make_pair( 0, uint16_t() ) );
	EXPECT_EQ( engine->GetStandardDictionary( Id( "Greek" ) ), nullptr );

	const CPtr<MorphologyDictionary> names = engine->OpenUserDictionary( 0, u"", u"", u"names", 2 );
	EXPECT_EQ( Find( Positions( u"ZED" ), { names } ), "ZED " );
	for( const char16_t* const name : { u"", u"other", u"../English", u"..\\English", u"/etc/passwd" } ) {
		EXPECT_EQ( engine->OpenUserDictionary( 0, u"", u"", name, 2 ), nullptr );
	}
}

TEST_F( CMorphologyTest, SharesAUserListUntilItChanges )
{
	const auto open = [this] { return Cast<CDictionary>( engine->OpenUserDictionary( 0, u"", u"", u"names", 2 ) ); };
	const CPtr<CDictionary> first = open();
	EXPECT_EQ( &open()->Words(), &first->Words() );
	files.Write( "Dictionaries/User/names.txt", "Zoe\n" );
	EXPECT_EQ( Find( Positions( u"Zoe" ), { open() } ), "Zoe! " );
	EXPECT_EQ( Find( Positions( u"Zed" ), { first } ), "Zed! " );
}

// Every language model opens the lists anew.
TEST_F( CMorphologyTest, TellsOnceWhatIsWrongWithAList )
{
	files.Write( "Dictionaries/User/towns.txt", "LEEDS\n# NOT ONE\n NEW YORK\n" );
	files.Write( "Dictionaries/User/wide.txt", std::string( "\xFF\xFEZ\0e\0", 6 ) );
	const CTestTrace trace;
	for( const char16_t* const name : { u"names", u"towns", u"wide", u"other", u"towns", u"wide", u"other" } ) {
		engine->OpenUserDictionary( 0, u"", u"", name, 2 );
	}
	const std::string folder = ToUtf8( files.Path() ).Ptr();
	EXPECT_THAT( trace.Text(), testing::MatchesRegex( "The word list " + folder + "/Dictionaries/User/towns.txt has .*: NEW YORK"
		"The word list " + folder + "/Dictionaries/User/wide.txt isn't UTF-8: none of its words count."
		"User/other.txt was looked for in " + folder + "/Dictionaries.*" ) );
	EXPECT_EQ( trace.Text().find( "looked for" ), trace.Text().rfind( "looked for" ) );
}

TEST_F( CMorphologyTest, FindsWordsOfOneLanguage )
{
	const std::pair<const char16_t*, const char*> cases[] = {
		{ u"cat", "cat " }, { u"Cat", "Cat~ " }, { u"CAT", "CAT " }, { u"cAt", "" }, { u"ca", "" }, { u"cats", "" },
		{ u"", "" },
		{ u"Bob", "Bob! " }, { u"BOB", "BOB " }, { u"bob", "" }, { u"aaaa", "" },
		{ u"etc", "etc3 " }, { u"ex", "ex2 " }, { u"like", "like " },
		{ u"well-known", "well-known " }, { u"cat/car", "cat/car[3] " }, { u"car-cat-cart", "car-cat-cart[3][7] " },
		{ u"cat-", "" }, { u"-cat", "" }, { u"cat--car", "" }, { u"cat-ex", "" }, { u"car-car-car-car", "" },
		{ u"ca\u00ACrt", "ca\u00ACrt " }, { u"cart\u00AC", "" }, { u"\u00ACcart", "" }, { u"ca\u00AC\u00ACrt", "" },
	};
	for( const auto& [word, found] : cases ) {
		EXPECT_EQ( Find( word ), found );
	}
	EXPECT_EQ( Find( { u"ec", u"ao", u"frt" }, { english } ), "car cat " );
	EXPECT_EQ( Find( { u"c", u"\uFFFD", u"r" }, { english } ), "" );
	EXPECT_EQ( Find( { u"c", u"\uFFFD", u"\uFFFDr" }, { english }, 0, true ), "car cat " );
}

TEST_F( CMorphologyTest, FindsMixedWords )
{
	const auto both = [this]( std::u16string_view word, int flags = 0 ) {
		return Find( Positions( word ), { english, russian }, flags );
	};
	EXPECT_EQ( both( u"cat-\u043A\u043E\u0442" ), "cat-\u043A\u043E\u0442[3] " );
	EXPECT_EQ( both( u"\u0414\u043E\u043C'cat" ), "\u0414\u043E\u043C'cat[3]~ " );
	EXPECT_EQ( both( u"cat-car" ), "" );
	EXPECT_EQ( both( u"cat" ), "" );

	const int flags = RecognitionRequest::WordsWithDigits;
	EXPECT_EQ( both( u"cat-12-\u043A\u043E\u0442", flags ), "cat-12-\u043A\u043E\u0442[3][6] " );
	EXPECT_EQ( Find( u"cat-1,5", flags ), "cat-1,5[3] " );
	EXPECT_EQ( Find( u"12/car", flags ), "12/car[2] " );
	EXPECT_EQ( Find( u"cat-1.", flags ), "" );
	EXPECT_EQ( Find( u"cat", flags ), "" );
}

// Word lists and variants of a few letters against a plain look-up of every spelling.
TEST_F( CMorphologyTest, AgreesWithALookUpOfEverySpelling )
{
	std::minstd_rand random( 1 );
	const auto makeWord = [&random]( size_t length ) {
		std::u16string word;
		while( word.length() < length ) {
			word += u"abcd"[random() % 4];
		}
		return word;
	};
	for( int round = 0; round < 40; round++ ) {
		std::set<std::u16string> words;
		CUnicodeString text;
		for( int i = 0; i < 60; i++ ) {
			const std::u16string word = makeWord( 1 + random() % 5 );
			words.insert( word );
			text += word + u"\n";
		}
		files.Write( "Dictionaries/User/list.txt", std::string( ToUtf8( text ) ) );
		const CPtr<MorphologyDictionary> dictionary = engine->OpenUserDictionary( 0, u"", u"", u"list", 2 );
		const CPtr<IMachine> machine = dictionary->CreateMachine( 0, MorphologyDictionary::RecognitionMode );
		for( int i = 0; i < 50; i++ ) {
			std::vector<std::u16string> positions;
			std::set<std::u16string> spellings{ u"" };
			for( int length = 1 + random() % 5; length > 0; length-- ) {
				positions.push_back( makeWord( 1 + random() % 2 ) );
				std::set<std::u16string> longer;
				for( const std::u16string& spelling : spellings ) {
					for( const char16_t letter : positions.back() ) {
						longer.insert( spelling + letter );
					}
				}
				spellings = std::move( longer );
			}
			std::set<std::string> expected;
			for( const std::u16string& spelling : spellings ) {
				if( words.contains( spelling ) ) {
					expected.insert( std::string( ToUtf8( spelling ) ) );
				}
			}
			std::istringstream found( Find( positions, { dictionary } ) );
			EXPECT_EQ( std::set<std::string>( std::istream_iterator<std::string>( found ), {} ), expected );
			EXPECT_EQ( Accepts( *machine, positions ), !expected.empty() );
		}
	}
}

TEST_F( CMorphologyTest, MachinesReadBrokenWordsAndGoOn )
{
	const CPtr<IMachine> machine = english->CreateMachine( 0, MorphologyDictionary::RecognitionMode );
	EXPECT_TRUE( Accepts( *machine, Positions( u"Ca\u00AC\u2028rt" ) ) );
	EXPECT_FALSE( Accepts( *machine, Positions( u"\u00ACcart" ) ) );
	const CPtr<IMachine> next = russian->CreateMachine( 0, MorphologyDictionary::RecognitionMode );
	EXPECT_TRUE( Accepts( *machine, Positions( u"car\u043A\u043E\u0442" ), next->CreateState( nullptr ) ) );
	EXPECT_FALSE( Accepts( *machine, Positions( u"car" ), next->CreateState( nullptr ) ) );
	CUnicodeSet sets[3];
	next->GetCharacterSets( sets );
	EXPECT_EQ( sets[0], CUnicodeSet( u"\u043A\u043E\u0442\u0434\u043C\u041A\u041E\u0422\u0414\u041C" ) );
}

TEST_F( CMorphologyTest, AHostileRequestEnds )
{
	std::vector<std::u16string> positions( 300, u"abcdefghijklmnopqrstuvwxyz-\u00AC\uFFFD" );
	EXPECT_EQ( Find( positions, { english }, 0, true ), "" );
	positions.resize( 100000 );
	EXPECT_EQ( Find( positions, { english }, 0, true ), "" );
}

} // namespace
