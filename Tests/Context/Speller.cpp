// What becomes of the words that a dictionary has found for a reading.
#include <Context/Speller.h>
#include <Support/Engines.h>
#include <gtest/gtest.h>

using namespace VObj;
using Morphology::RecognitionResultItem;

namespace {

constexpr int separator = CDictionaryWordPart::Separator;

CDictionaryResult MakeResult( CContextVariant& reading, const char16_t* word, int kind = RecognitionResultItem::Whole,
	std::initializer_list<CDictionaryWordPart> parts = {} )
{
	return { .Variant = &reading, .Word = word, .Kind = kind, .Weight = 100, .Parts = parts };
}

// The spelled copy with a bar before each part that has no separator, and the length of its shortest part. Empty when the result
// is ignored.
std::string Apply( CContextFragment& word, const CDictionaryResult& result )
{
	CSpeller( result.Variant->Model, word.Variants ).ApplyResult( result );
	if( word.BestReading() == result.Variant ) {
		return "";
	}
	const std::unique_ptr<CContextVariant> copy( word.BestReading() );
	EXPECT_TRUE( copy->InDictionary && result.Variant->Spelled );
	std::u16string text;
	for( const ContextPosition& position : copy->Positions ) {
		text += ( position.PositionFlags & ContextPosition::PartBoundary ) != 0 ? u"|" : u"";
		text += position.Candidates;
	}
	return std::string( ToUtf8( text ) ) + " " + std::to_string( copy->ShortestPartLength )
		+ ( copy->Abbreviation ? " abbreviation" : "" ) + ( copy->PartBoundaryOnGap ? " gap" : "" );
}

TEST( Speller, TakesWordsThatTheImageAgreesWith )
{
	constexpr int whole = RecognitionResultItem::Whole;
	const struct {
		CTestWords::CWord graphemes;
		const char16_t* text;
		const char16_t* word;
		int kind;
		std::initializer_list<CDictionaryWordPart> parts;
		int spaceAtCut;				// the ends of the word, where it is 0, have no say
		const char* result;
	} cases[] = {
		{ { "a", "n", "." }, u"an.", u"An", RecognitionResultItem::BeforePeriod, {}, 0, "An. 3 abbreviation" },
		{ { "a", "n", "," }, u"an,", u"an", RecognitionResultItem::BeforePeriod, {}, 0, "" },
		{ { "-", "a", "n" }, u"-an", u"an", RecognitionResultItem::AfterHyphen, {}, 0, "-an 3" },
		{ { "a", "n" }, u"an", u"an", RecognitionResultItem::AfterHyphen, {}, 0, "" },
		{ { "a", "n", "-" }, u"an-", u"an", RecognitionResultItem::BeforeHyphen, {}, 0, "an- 3" },
		{ { "a", "n" }, u"an", u"an", RecognitionResultItem::BeforeHyphen, {}, 0, "" },
		{ { "a", "n" }, u"an", u"a5", whole, {}, 0, "" },
		// Parts, and the gaps between them.
		{ { "a", "n", "-", "c", "a", "t" }, u"an-cat", u"an-cat", whole, { { separator, 2, 1 } }, 0, "an-cat 2" },
		{ { "c", "a", "t", "-", "a" }, u"cat-a", u"cat-a", whole, { { separator, 3, 1 } }, 4, "cat-a 1 gap" },
		{ { "c", "a", "t", "a", "n" }, u"catan", u"catan", whole, { { 0, 3, 0 } }, 4, "cat|an 2" },
		{ { "c", "a", "t", "a", "n" }, u"catan", u"catan", whole, { { 0, 3, 0 } }, 3, "cat|an 2 gap" },
		// A word of several parts needs clear separators.
		{ { "a", "n -=45", "a" }, u"a-a", u"a-a", whole, { { separator, 1, 1 } }, 0, "a-a 1" },
		{ { "a", "n -=44", "a" }, u"a-a", u"a-a", whole, { { separator, 1, 1 } }, 0, "" },
		{ { "a", "n -=44", "a" }, u"a-a", u"a-a", whole, {}, 0, "a-a 3" },
		{ { "a", "/=30", "n" }, u"a/n", u"aln", whole, { { 0, 1, 0 } }, 0, "a|ln 1" },
		{ { "a", "/=29", "n" }, u"a/n", u"aln", whole, { { 0, 1, 0 } }, 0, "" },
	};
	const CTestEngine engine;
	for( const auto& c : cases ) {
		CTestWords line( c.graphemes );
		line.Cut( c.spaceAtCut ).hasPossibleSpace = true;
		CContextVariant& reading = engine.SetReading( line[0], c.text );
		EXPECT_EQ( Apply( line[0], MakeResult( reading, c.word, c.kind, c.parts ) ), c.result ) << &c - cases;
	}
}

TEST( Speller, TakesRareWordsOnlyWhereTheyAreSeen )
{
	const CTestEngine engine;
	CTestWords line{ "a", "n" };
	CContextVariant& reading = engine.SetReading( line[0], u"an" );
	CDictionaryResult result = MakeResult( reading, u"an" );
	result.DictionaryKind = 2;
	reading.GenerationRank = 3;
	EXPECT_EQ( Apply( line[0], result ), "an 2" );
	reading.FirstChoice = false;
	EXPECT_EQ( Apply( line[0], result ), "" );
	reading.GenerationRank = 0;
	EXPECT_EQ( Apply( line[0], result ), "an 2" );
	result.Weight = 0;
	EXPECT_EQ( Apply( line[0], result ), "" );
}

TEST( Speller, FindsProhibitedWordsAmongDetachedReadings )
{
	const CTestEngine engine;
	for( const std::string_view dash : { "-", "n" } ) {
		CTestWords line{ "a", dash, "a" };
		CContextVariant& reading = engine.SetReading( line[0], u"a-a" );
		line[0].DetachVariants();
		CSpeller( nullptr, line[0].Variants ).ApplyResult( MakeResult( reading, u"a-a", 0, { { separator, 1, 1 } } ) );
		EXPECT_EQ( line[0].Variants.IsEmpty(), dash == "-" );
	}
}

} // namespace
