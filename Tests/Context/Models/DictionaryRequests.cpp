#include <Context/ContextEngine.h>
#include <Context/LanguageGridMap.h>
#include <Context/Models/DictionaryRequestProcessor.h>
#include <HostObjects/TextLanguage.h>
#include <Support/DictionaryRequests.h>
#include <Support/Errors.h>
#include <Support/Files.h>
#include <Support/Machines.h>
#include <Support/Trace.h>
#include <Support/Words.h>
#include <UnSup/MorphologyHolder.h>
#include <gmock/gmock.h>

using namespace VObj;
using Morphology::RecognitionResultItem;

namespace {

uint16_t Id( const char* language )
{
	return Tessel::Languages::GetId( language );
}

// A reading by its graphemes, which are spelled so.
class CReading {
public:
	explicit CReading( std::initializer_list<std::string_view> graphemes ) : word( graphemes )
	{
		AddGridMapSpelling( gridMap, FindGraphemeCode( "a" ), u"a" );
		AddGridMapSpelling( gridMap, FindGraphemeCode( "b" ), u"b" );
		for( const char16_t* const spelling : { u"o", u"O", u"0" } ) {
			AddGridMapSpelling( gridMap, FindGraphemeCode( "O" ), spelling );
		}
		AddGridMapSpelling( gridMap, FindGraphemeCode( "NewLine" ), u"\u2028" );
		VObj::CArray<CGldStep> path;
		for( int i = 0; i < static_cast<int>( graphemes.size() ); i++ ) {
			path.push_back( { .Arc = &word.Arc( i ), .Grapheme = word.Arc( i ).Variants().front().Grapheme } );
		}
		variant = std::make_unique<CContextVariant>( path.data(), static_cast<int>( path.size() ), gridMap );
	}

	CContextVariant* operator->() const { return variant.get(); }
	CContextVariant* Ptr() const { return variant.get(); }
	CContextVariant* Release() { return variant.release(); }

private:
	CTestWords word;
	LanguageGridMap gridMap;
	std::unique_ptr<CContextVariant> variant;
};

TEST( DictionaryRequest, SendsTheCandidatesOfTheCoreWithoutLineEnds )
{
	const CReading reading{ "O", "a", "NewLine", "b", "a" };
	reading->CoreEnd = 4;
	CDictionaryRequest request;
	ASSERT_TRUE( request.Build( reading.Ptr() ) );
	const auto& item = request.Items[0];
	EXPECT_EQ( CArray<std::u16string>( item.strings, item.strings + item.count ),
		( CArray<std::u16string>{ u"oO0", u"a", u"b" } ) );

	const CReading empty{ "a", "b" };
	empty->RemoveCandidate( 1, u'b' );
	EXPECT_FALSE( request.Build( empty.Ptr() ) );
	EXPECT_EQ( request.Count(), 1 );
	const CReading lineEnd{ "NewLine" };
	EXPECT_INTERNAL_ERROR( request.Build( lineEnd.Ptr() ) );
}

TEST( DictionaryResult, HasACharacterForEachPosition )
{
	const CReading reading{ "a", "NewLine", "b" };
	CDictionaryRequest request;
	request.Build( reading.Ptr() );
	RecognitionResultItem item;
	item.word = u"ab";
	item.weight = 87;
	item.flags = RecognitionResultItem::Marked;
	item.parts = { { 0, 0, 1 }, { 0, 0, 2 }, { 0, 1, 0 }, { 1, 1, 1 } };
	CDictionaryResult result;
	ASSERT_TRUE( result.Assign( request, item, 50 ) );
	EXPECT_EQ( result.Word, u"a\u2028b" );
	EXPECT_EQ( result.Weight, 44 );
	EXPECT_TRUE( result.Mark );
	EXPECT_THAT( result.Parts, testing::ElementsAre( CDictionaryWordPart{ 0, 0, 1 }, CDictionaryWordPart{ 0, 0, 3 },
		CDictionaryWordPart{ 0, 1, 0 }, CDictionaryWordPart{ 1, 2, 1 } ) );

	for( const auto& [weight, scale, expected] : { std::tuple( 250, 50, 125 ), std::tuple( -250, 50, -125 ),
		std::tuple( 0, 50, 0 ), std::tuple( INT_MAX, INT_MAX, 0xFFFF ) } )
	{
		item.weight = weight;
		ASSERT_TRUE( result.Assign( request, item, scale ) );
		EXPECT_EQ( result.Weight, expected );
	}
}

// The dictionaries are asked one after the other, and what fits no reading is left out.
TEST( DictionaryRequestProcessor, SurvivesNonsense )
{
	const CReading reading{ "a", "b" };
	CDictionaryRequest request;
	request.Build( reading.Ptr() );
	const CDictraMorphologyHolder holder;
	CTestDictionaryRequests engine;
	engine.answers.resize( 5 );
	for( RecognitionResultItem& item : engine.answers ) {
		item.word = u"ab";
	}
	engine.answers[0].variant = 1;
	engine.answers[1].variant = -1;
	engine.answers[2].word = u"abc";
	engine.answers[3].word = u"a";
	engine.answers[4].parts = { { 1, 1, INT_MAX }, { 1, -1, 1 }, { 0, 3, 0 }, { 1, 2, 1 }, { 0, 2, 0 } };
	const CTestTrace trace;
	const auto text = CreateTextLanguage( { Id( "English" ) } );
	CMonolingualDictionaryRequestProcessor processor;
	ASSERT_TRUE( processor.Initialize( *text->languages->Item( 0 ), false ) );
	CDictionaryResults results;
	processor.Process( request, true, results );
	ASSERT_EQ( results.size(), 1 );
	EXPECT_EQ( results[0].Variant, reading.Ptr() );
	// An empty part may stand at the very end.
	ASSERT_EQ( results[0].Parts.size(), 1 );
	EXPECT_EQ( results[0].Parts[0].start, 2 );
	EXPECT_THAT( trace.Text(), testing::HasSubstr( "abc" ) );
}

class CDictionariesTest : public testing::Test {
protected:
	CDictionariesTest()
	{
		files.Write( "Dictionaries/English.txt", "cat\n" );
		files.Write( "Dictionaries/Russian.txt", "\u043A\u043E\u0442\n" );
		files.Write( "Dictionaries/User/names.txt", "Zed\n" );
	}

	CTestSharedFiles files;
	CDictraMorphologyHolder holder;
	CPtr<CTextLanguage> text = CreateTextLanguage( { Id( "English" ), Id( "Russian" ), Id( "Finnish" ) } );

	CLanguageDescription& Language( int index )
		{ return dynamic_cast<CLanguageDescription&>( *text->languages->Item( index ) ); }
	static void Add( CLanguageDescription& language, const CPtr<IDictionaryDescription>& dictionary )
		{ language.dictionaries->Insert( language.dictionaries->Count(), dictionary.Ptr() ); }
};

TEST_F( CDictionariesTest, AMissingOneIsLeftOut )
{
	CMonolingualDictionaryRequestProcessor processor;
	CTestTrace trace;
	EXPECT_FALSE( processor.Initialize( Language( 2 ), false ) );
	EXPECT_THAT( trace.Text(), testing::HasSubstr( "no dictionary for the language Finnish" ) );
	Add( Language( 0 ), MakeObject<CUserDictionaryDescription>( u"nobody" ) );
	Add( Language( 0 ), MakeObject<CRegExpDictionaryDescription>( u"[0-9]" ) );
	ASSERT_TRUE( processor.Initialize( Language( 0 ), false ) );
	EXPECT_THAT( trace.Text(), testing::HasSubstr( "no word list nobody" ) );
	EXPECT_TRUE( Accepts( *processor.CreateMachine(), Positions( u"cat" ) ) );

	Add( Language( 0 ), MakeObject<CUserDictionaryDescription>( u"names" ) );
	ASSERT_TRUE( processor.Initialize( Language( 0 ), false ) );
	const CPtr<IMachine> machine = processor.CreateMachine();
	EXPECT_TRUE( Accepts( *machine, Positions( u"cat" ) ) );
	EXPECT_TRUE( Accepts( *machine, Positions( u"Zed" ) ) );
	EXPECT_FALSE( Accepts( *machine, Positions( u"zap" ) ) );

	EXPECT_INTERNAL_ERROR( CMorphologyDictionaryDescription( CUserDictionaryDescription(), {}, {} ) );
	EXPECT_INTERNAL_ERROR( CMorphologyDictionaryDescription( CUserDictionaryDescription( u"names", -1 ), {}, {} ) );
	EXPECT_INTERNAL_ERROR( CMorphologyDictionaryDescription( CRegExpDictionaryDescription( u"a" ), {}, {} ) );
}

TEST_F( CDictionariesTest, AreAskedInOrder )
{
	Language( 0 ).name = u"first";
	Language( 1 ).name = u"second";
	Add( Language( 0 ), MakeObject<CStandardDictionaryDescription>( Id( "EnglishUnitedStates" ), 40 ) );
	const CReading reading{ "a", "b" };
	CDictionaryRequest request;
	request.Build( reading.Ptr() );
	CTestDictionaryRequests engine;
	engine.answers.resize( 1 );
	engine.answers[0].word = u"ab";
	engine.answers[0].weight = 100;

	CBilingualDictionaryRequestProcessor pairs;
	ASSERT_TRUE( pairs.Initialize( Language( 0 ), Language( 1 ), true ) );
	CDictionaryResults results;
	pairs.Process( request, false, results );
	CMixedDictionaryRequestProcessor mixed;
	ASSERT_TRUE( mixed.Initialize( *text ) );
	mixed.Process( request, true, results );
	EXPECT_INTERNAL_ERROR( mixed.Process( request, false, results ) );

	using CRequest = CTestDictionaryRequests::CRequest;
	const CArray<CArray<CUnicodeString>> sent = { { u"a", u"b" } };
	const CUnicodeString english = u"first/Standard/English";
	const CUnicodeString american = u"first/Standard/EnglishUnitedStates";
	const CUnicodeString russian = u"second/Standard/Russian";
	EXPECT_THAT( engine.requests, testing::ElementsAre( CRequest{ false, 2, { english, russian }, sent },
		CRequest{ false, 2, { american, russian }, sent }, CRequest{ true, 1, { english }, sent },
		CRequest{ true, 1, { american }, sent }, CRequest{ true, 1, { russian }, sent } ) );
	CArray<int> weights;
	for( const CDictionaryResult& result : results ) {
		weights.push_back( result.Weight );
	}
	EXPECT_EQ( weights, ( CArray<int>{ 100, 40, 100, 40, 100 } ) );
	EXPECT_FALSE( pairs.Initialize( Language( 0 ), Language( 2 ), true ) );
}

// A word goes when it can be nothing else; else it is marked.
TEST_F( CDictionariesTest, ProhibitWords )
{
	files.Write( "Dictionaries/User/bad.txt", "bb\nbo\n" );
	text->prohibitedWords->Add( MakeObject<CRegExpDictionaryDescription>( u"a[bO]" ) );
	text->prohibitedWords->Add( MakeObject<CUserDictionaryDescription>( u"bad" ) );
	text->prohibitedWords->Add( MakeObject<CUserDictionaryDescription>( u"missing" ) );
	const CContextEngine engine( text, 0 );
	const CDictionaryMachines machines = CreateDictionaryMachines( engine );

	CReading readings[] = { CReading{ "a", "b" }, CReading{ "a", "O" }, CReading{ "b", "a" }, CReading{ "b", "b" },
		CReading{ "b", "O" }, CReading{ "a", "NewLine", "b" }, CReading{ "a", "b", "a" } };
	readings[6]->CoreEnd = 2;
	CContextVariants list;
	CContextVariants removed;
	for( CReading& reading : readings ) {
		list.Append( reading.Release() );
	}
	SpellVariants( machines, list, removed );
	const auto textsOf = []( const CContextVariants& variants ) {
		CArray<std::u16string> result;
		for( const CContextVariant& variant : variants ) {
			result.push_back( CandidatesOf( variant ) + ( variant.Ambiguous ? u"?" : u"" ) );
		}
		return result;
	};
	EXPECT_EQ( textsOf( list ), ( CArray<std::u16string>{ u"a oO0?", u"b a", u"b oO0?" } ) );
	EXPECT_EQ( textsOf( removed ), ( CArray<std::u16string>{ u"a b", u"a \u2028 b", u"a b a", u"b b" } ) );

	text->prohibitedWords->Clear();
	EXPECT_EQ( CreateDictionaryMachines( engine ).Machine, nullptr );
}

} // namespace
