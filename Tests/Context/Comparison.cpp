#include <Context/LanguageGridMap.h>
#include <Context/Models/MixedWordModels.h>
#include <Context/Models/PatternModels.h>
#include <Context/Models/RegExpModel.h>
#include <Context/Models/WordModels.h>
#include <Context/VectorFragmentComparator.h>
#include <Support/Engines.h>
#include <Support/Errors.h>
#include <Tavel/Line/Line.h>
#include <gmock/gmock.h>

using namespace VObj;
using testing::ElementsAre;

namespace {

uint16_t IdOf( const char* language )
{
	return Tessel::Languages::GetId( language );
}

// Rules by themselves

const CComparatorRule& FindRule( const CFragmentComparator& comparator, std::string_view name )
{
	const auto hasName = [name]( const CComparatorRule& rule ) {
		const std::string_view whole = rule.Name;
		return whole.substr( whole.rfind( ':' ) + 1 ) == name;
	};
	for( const CComparatorRuleChain* chain :
		{ &comparator.GetBonusRules(), &comparator.GetCompareRules(), &comparator.GetEmergencyRules() } )
	{
		for( ; chain != nullptr; chain = chain->Next ) {
			if( const auto rule = std::ranges::find_if( chain->Rules, hasName ); rule != chain->Rules.end() ) {
				return *rule;
			}
		}
	}
	const auto rule = std::ranges::find_if( comparator.GetTieBreakRules(), hasName );
	Verify( rule != comparator.GetTieBreakRules().end() );
	return *rule;
}

// A word with two readings, and the engine's comparator bound to it.
class CRuleBench {
public:
	explicit CRuleBench( CTestWords::CWord graphemes, std::initializer_list<const char*> languages = { "English" } ) :
		engine( languages ), word( graphemes )
	{
		first.Tag = second.Tag = { IdOf( languages.begin()[0] ), CContextTag::IsNeighbours };
	}
	~CRuleBench() { Comparator().EndFragment(); }

	CContextVariant& SetFirst( std::u16string_view text, bool isKnown = false )
		{ return Set( first, a, text, isKnown ); }
	CContextVariant& SetSecond( std::u16string_view text, bool isKnown = false )
		{ return Set( second, b, text, isKnown ); }

	int Bonus( std::string_view rule )
		{ return std::get<TBonusRule>( FindRule( Bound(), rule ).Function )( Comparator(), first ); }
	// Both ways: a rule must not favour the first reading.
	int Compare( std::string_view rule )
	{
		const CComparatorRule& found = FindRule( Bound(), rule );
		const int result = Comparator().ApplyRule( found, first, second );
		EXPECT_EQ( Comparator().ApplyRule( found, second, first ), -result ) << rule;
		return result;
	}
	int CompareSpans( std::string_view rule, int firstLast, int secondLast )
	{
		const TSpanRule judge = std::get<TSpanRule>( FindRule( Bound(), rule ).Function );
		const CReadingSpan x{ *a, 0, firstLast };
		const CReadingSpan y{ *b, 0, secondLast };
		const int result = judge( Comparator(), x, y );
		EXPECT_EQ( judge( Comparator(), y, x ), -result ) << rule;
		return result;
	}

	CTestEngine engine;
	CTestWords word;
	CComparisonCandidate first;
	CComparisonCandidate second;

private:
	std::unique_ptr<CContextVariant> a;
	std::unique_ptr<CContextVariant> b;

	CVectorFragmentComparator& Comparator() { return engine->Comparator(); }
	CVectorFragmentComparator& Bound()
	{
		Comparator().BeginFragment( &word[0], nullptr );
		return Comparator();
	}
	CContextVariant& Set( CComparisonCandidate& candidate, std::unique_ptr<CContextVariant>& place,
		std::u16string_view text, bool isKnown )
	{
		place = std::make_unique<CContextVariant>( engine.SetReading( word[0], text, isKnown ) );
		candidate.Variant = place.get();
		return *place;
	}
};

TEST( BonusRules, JudgeTheTextOfAReading )
{
	struct CCase {
		const char* rule;
		const char* language;
		CTestWords::CWord graphemes;
		const char16_t* text;
		bool isKnown;
		int bonus;
	};
	const CCase cases[] = {
		{ "CapitalizationBonus", "English", { "A", "B", "C", "s1" }, u"ABCs", false, 0 },
		{ "CapitalizationBonus", "German", { "A", "B", "C", "s1" }, u"ABCs", false, -1 },
		{ "CapitalizationBonus", "English", { "a", "B", "C" }, u"aBc", false, -6 },
		{ "CapitalizationBonus", "English", { "a", "B", "C" }, u"aBc", true, 0 },
		{ "CapitalizationBonus", "English", { "A", "n", "B" }, u"AnB", false, -2 },
		{ "BadPunctPairBonus", "English", { "a", "'", "'" }, u"a''", false, -5 },
		{ "WrongPunctPlacementBonus", "English", { "-", "1", "2", ",", "5" }, u"-12,5", false, 0 },
		{ "WrongPunctPlacementBonus", "English", { ",", "1", "0" }, u",lo", false, -10 },
		{ "WrongPunctPlacementBonus", "English", { "a", "!", "n" }, u"a!n", false, -10 },
		{ "WrongPunctPlacementBonus", "English", { "a", "!", "n" }, u"a!n", true, 0 },
		{ "DoubtfulTranslationBonus", "English", { "a=70", "n", "a1=40" }, u"ana", false, -5 },
		{ "DoubtfulTranslationBonus", "English", { "a=70", "n", "a=40" }, u"ana", false, 0 },
		{ "BadTranslationBonus", "English", { "|", "|" }, u"l1", false, 0 },
		{ "BadTranslationBonus", "English", { "|", "|" }, u"/,", false, -2 - 3 },
		{ "BadTranslationBonus", "English", { "|" }, u"x", false, -3 },
		{ "BadTranslationBonus", "Russian", { "И" }, u"й", false, -1 },
	};
	for( const CCase& c : cases ) {
		CRuleBench bench( c.graphemes, { c.language } );
		bench.SetFirst( c.text, c.isKnown );
		EXPECT_EQ( bench.Bonus( c.rule ), c.bonus ) << c.rule << " " << c.language << " " << ToUtf8( c.text ).Ptr();
	}
}

TEST( BonusRules, KnowTheModels )
{
	CRuleBench bench( { "1", "'", "%", "n", "UNKNOWN" }, { "French" } );
	CContextVariant& reading = bench.SetFirst( u"1'%n\uFFFD" );
	reading.Model = bench.engine.FindModel<CWordModel>();
	reading.CoreEnd = 4;
	EXPECT_EQ( bench.Bonus( "LApostropheBonus" ), -10 );
	reading.Model = bench.engine.FindModel<CUnmodelWord>();
	EXPECT_EQ( bench.Bonus( "BadInnerPunctBonus" ), 0 );
	reading.SetSingleCandidates( 0, u"n" );
	EXPECT_EQ( bench.Bonus( "BadInnerPunctBonus" ), -3 );

	EXPECT_EQ( bench.Bonus( "SubstitutedPunctBonus" ), 0 );
	reading.InDictionary = true;
	EXPECT_EQ( bench.Bonus( "SubstitutedPunctBonus" ), 0 );
	bench.word.Arc( 4 ).cell.Rect = { 100, 20, 109, 29 };
	EXPECT_EQ( bench.Bonus( "SubstitutedPunctBonus" ), -50 );

	reading.Model = bench.engine.FindModel<CEmergencyModel>();
	reading.UnknownCount = 2;
	EXPECT_EQ( bench.Bonus( "BadEmergencyWordBonus" ), 0 );
	reading.UnknownCount = 3;
	EXPECT_EQ( bench.Bonus( "BadEmergencyWordBonus" ), -1000 );
}

TEST( BonusRules, DoubtAStrokeOnceTheWriterHasShownHisI )
{
	CRuleBench bench{ "|" };
	CTestWords before{ "I" };
	bench.word.Context().Translations.CollectTranslations( bench.engine.SetReading( before[0], u"I" ) );
	bench.SetFirst( u"I" );
	EXPECT_EQ( bench.Bonus( "BadTranslationBonus" ), -5 );
	bench.SetFirst( u"l" );
	EXPECT_EQ( bench.Bonus( "BadTranslationBonus" ), 0 );
}

TEST( BonusRules, JudgeCutsAndUnreadCharacters )
{
	CRuleBench bench{ "7", "-", "2", "5" };
	CContextVariant& reading = bench.SetFirst( u"7-25" );
	EXPECT_EQ( bench.Bonus( "BadCuttingBonus" ), 0 );
	bench.word.Arc( 0 ).cell.RightCutClass = CCharacterCell::CutAbove;
	bench.word.Arc( 1 ).cell.LeftCutClass = CCharacterCell::CutAlong;
	EXPECT_EQ( bench.Bonus( "BadCuttingBonus" ), -( 20 / 2 + 3 / 2 ) );
	bench.word.Arc( 1 ).cell.IsCutSeparated = false;
	EXPECT_EQ( bench.Bonus( "BadCuttingBonus" ), 0 );

	reading.UnknownCount = 2;
	EXPECT_EQ( bench.Bonus( "RegExpWithUnknownsBonus" ), 0 );
	const CRegExpDictionaryDescription expression( u".*" );
	CRegExpModel model( *bench.engine, *bench.engine.Text()->languages->Item( 0 ), expression );
	reading.Model = &model;
	EXPECT_EQ( bench.Bonus( "RegExpWithUnknownsBonus" ), 48 / 3 - 48 );
}

TEST( BonusRules, PreferTheLanguageOfTheText )
{
	const struct {
		const char16_t* text;
		const char* dominant;
		int votes;
		const char* neighbour;
		int bonus;
	} cases[] = {
		{ u"no", "English", 3, "Russian", 0 },
		{ u"no", "Russian", 3, "English", 0 },
		{ u"no", "Russian", 3, "Russian", -5 },
		{ u"no", "Russian", 3, nullptr, -5 },
		{ u"no", "Russian", 2, nullptr, -2 },
		{ u"no", "Russian", 1, nullptr, 0 },
		{ u"no", nullptr, 0, "Russian", -2 },
		{ u"no", nullptr, 3, nullptr, 0 },				// nothing is known at the begin of a text
	};
	CRuleBench bench( { "n", "O" }, { "English", "Russian" } );
	for( const auto& c : cases ) {
		bench.SetFirst( c.text );
		bench.word.Context().DominantLanguage = c.dominant == nullptr ? 0 : IdOf( c.dominant );
		bench.word.Context().DominantLanguageVotes = c.votes;
		bench.first.Tag.Language = c.neighbour == nullptr ? 0 : IdOf( c.neighbour );
		EXPECT_EQ( bench.Bonus( "LanguageBonus" ), c.bonus ) << ( c.dominant == nullptr ? "" : c.dominant ) << c.votes;
	}
}

TEST( BonusRules, MeasureThePitch )
{
	const auto rate = []( CTestWords::CWord graphemes, uint32_t pitch, int distance ) {
		CRuleBench bench( graphemes );
		bench.word.Arc( 0 ).cell.Rect = { 0, 0, 8, 30 };
		bench.word.Arc( 1 ).cell.Rect = { distance, 0, distance + 8, 30 };
		CContextVariant& reading = bench.SetFirst( u"on" );
		reading.PitchKnown = true;
		reading.MonospacePitch = pitch;
		return bench.Bonus( "MonospaceBonus" );
	};
	EXPECT_EQ( rate( { "O", "n" }, 30, 20 ), 0 );
	EXPECT_EQ( rate( { "O", "n" }, 30, 15 ), -10 );
	EXPECT_EQ( rate( { "O", "n" }, 30, 10 ), -20 );
	EXPECT_EQ( rate( { "O", "n" }, 30, -10 ), -20 );
	EXPECT_EQ( rate( { "'", "n" }, 30, 10 ), 0 );
	EXPECT_EQ( rate( { "O", "n" }, 0, 0 ), 0 );
}

TEST( CompareRules, WeighTheModels )
{
	CRuleBench bench{ "1", "2", "3", "4", "5" };
	CContextVariant& first = bench.SetFirst( u"12345" );
	CContextVariant& second = bench.SetSecond( u"12345" );
	first.ShortestPartLength = 3;
	first.DictionaryWeight = 100;
	// Both count as four long: 51 for a sure word, 18 for a number that nothing confirms.
	EXPECT_EQ( bench.Compare( "SpellingCompare" ), 51 - 18 );
	second.Model = bench.engine.FindModel<CWordModel>();
	// As short as the shorter one: 31 and 14.
	EXPECT_EQ( bench.Compare( "SpellingCompare" ), 31 - 14 );
	// Words of dictionaries are equally good.
	first.Model = second.Model;
	first.InDictionary = second.InDictionary = true;
	EXPECT_EQ( bench.Compare( "SpellingCompare" ), 0 );
	second.DictionaryKind = 1;
	EXPECT_EQ( bench.Compare( "SpellingCompare" ), 51 - 15 );

	first.DictionaryWeight = 80;
	second.DictionaryWeight = 60;
	EXPECT_EQ( bench.Compare( "EqualSpellCompare" ), 20 );
	second.SetSingleCandidates( 2, u"\u00AC" );
	EXPECT_EQ( bench.Compare( "EqualSpellCompare" ), -1 );
	second.InDictionary = false;
	EXPECT_EQ( bench.Compare( "EqualSpellCompare" ), 1 );
}

TEST( CompareRules, TellLettersFromDigits )
{
	CRuleBench bench{ "O", ")" };
	bench.SetFirst( u"O)", true );
	bench.SetSecond( u"0)" );
	EXPECT_EQ( bench.Compare( "OneLetterDigitCompare" ), -3 );
	bench.SetFirst( u"O-", true );
	EXPECT_EQ( bench.Compare( "OneLetterDigitCompare" ), 0 );
	bench.word[0].LineFlags = CVectorLine::LooseFrame;
	EXPECT_EQ( bench.Compare( "OneLetterDigitCompare" ), -3 );
	bench.SetSecond( u"2)" );
	EXPECT_EQ( bench.Compare( "OneLetterDigitCompare" ), 0 );

	// A bar with a point is an i, not one without.
	CRuleBench bars{ "|", "|" };
	bars.SetFirst( u"ll" );
	bars.SetSecond( u"li" );
	EXPECT_EQ( bars.Compare( "ICompare" ), 1 );

	// An l before the end of the word isn't an exclamation mark.
	CRuleBench marks{ "n", "l !=30" };
	CContextVariant& marked = marks.SetFirst( u"n!", true );
	marked.Positions[1].VariantIndex = 1;
	marked.Positions[1].Grapheme = FindGraphemeCode( "!" );
	marks.SetSecond( u"nl" );
	EXPECT_EQ( marks.Compare( "SubstitutedExclamationCompare" ), 0 );
	marks.word.Arc( 1 ).variants[1].Flags |= CRecVariant::IsAddedUnknown;
	EXPECT_EQ( marks.Compare( "SubstitutedExclamationCompare" ), -1000 );
}

TEST( CompareRules, KnowLanguages )
{
	CRuleBench russian( { "П", "И", "И" }, { "Russian" } );
	russian.SetFirst( u"\u043F\u0438\u0438" );
	russian.SetSecond( u"\u043F\u0438\u0439" );
	EXPECT_EQ( russian.Compare( "RussianIICompare" ), -5 );

	CRuleBench english( { "a" }, { "English", "Russian" } );
	english.SetFirst( u"a", true );
	english.SetSecond( u"n", true );
	EXPECT_EQ( english.Compare( "RightLangCompare" ), 0 );
	english.first.Tag.Language = english.second.Tag.Language = IdOf( "Russian" );
	EXPECT_EQ( english.Compare( "RightLangCompare" ), -3 );
	english.first.Tag.Language = 0;
	EXPECT_EQ( english.Compare( "RightLangCompare" ), 0 );

	CRuleBench abbreviation{ "a", "n", "." };
	abbreviation.SetFirst( u"an.", true ).Abbreviation = true;
	CContextVariant& other = abbreviation.SetSecond( u"an," );
	EXPECT_EQ( abbreviation.Compare( "CommaPointCompare" ), 0 );
	other.Positions[2].Grapheme = FindGraphemeCode( "," );
	EXPECT_EQ( abbreviation.Compare( "CommaPointCompare" ), 10 );
}

TEST( CompareRules, ChooseBetweenTwoLanguages )
{
	CRuleBench bench( { "n", "O" }, { "English", "Russian" } );
	CLeftContext& context = bench.word.Context();
	bench.SetFirst( u"no" ).Model = bench.engine.FindModel<CEnglishWordModel>();
	CContextVariant& second = bench.SetSecond( u"10" );
	EXPECT_EQ( bench.Compare( "RightLangCompare1" ), 1 );			// a number has no language

	CWordModel russian( *bench.engine, *bench.engine.Text()->languages->Item( 1 ) );
	second.Model = &russian;
	context.RecentLanguages = { IdOf( "Russian" ), IdOf( "German" ) };
	EXPECT_EQ( bench.Compare( "RightLangCompare1" ), 0 - 2 );
	context.DominantLanguage = IdOf( "English" );
	EXPECT_EQ( bench.Compare( "RightLangCompare1" ), 1 );

	// A word in the wrong language gets back what it has lost for that when the other reading mixes both.
	second.Model = bench.engine.FindModel<CDualLangWordModel>();
	EXPECT_EQ( bench.Compare( "DualLangCompare" ), 0 );
	context.DominantLanguage = bench.first.Tag.Language = IdOf( "Russian" );
	context.DominantLanguageVotes = 3;
	EXPECT_EQ( bench.Compare( "DualLangCompare" ), 2 + 5 );
}

TEST( CompareRules, LookAtHeightsAccentsAndFillers )
{
	// The top lies lower by 87 % of the reduced distance of 16, and 53 % are allowed: a point for each further 6.
	CRuleBench letters{ "N", "O" };
	letters.word.Arc( 1 ).cell.Rect.top = 14;
	letters.SetFirst( u"NO" );
	letters.SetSecond( u"No" );
	EXPECT_EQ( letters.Compare( "LocalGeometryTranslationsCompare" ), -6 );

	CRuleBench accent( { "e/" }, { "French" } );
	accent.SetFirst( u"e" );
	accent.SetSecond( u"\u00E9" );
	EXPECT_EQ( accent.Compare( "DiacriticsCompare" ), -1 );

	// A hyphen behind a period is rather the next one of a row of periods.
	CRuleBench marks{ "-" };
	CContextVariant period( marks.engine.SetReading( marks.word[0], u"." ) );
	const CComparisonCandidate left{ .Variant = &period, .Tag = marks.first.Tag };
	marks.SetFirst( u"-" );
	marks.SetSecond( u"." );
	EXPECT_EQ( marks.Compare( "PunctSequenceCompare" ), 0 );
	marks.first.Left = marks.second.Left = &left;
	EXPECT_EQ( marks.Compare( "PunctSequenceCompare" ), -1 );
	marks.SetFirst( u"!" );
	EXPECT_EQ( marks.Compare( "PunctSequenceCompare" ), 0 );
}

TEST( SpanRules, JudgeWhereReadingsDiffer )
{
	CRuleBench bench{ "<<", "(", "(" };
	CContextVariant& one = bench.SetFirst( u"\u00ABnn" );
	CContextVariant& two = bench.SetSecond( u"((n" );
	two.Positions[0].Grapheme = FindGraphemeCode( "(" );
	EXPECT_EQ( bench.CompareSpans( "QuoteCompare", 0, 1 ), 5 );
	EXPECT_EQ( bench.CompareSpans( "CCRusQuoteCompare", 0, 1 ), 10 );
	bench.word[0].LineHeight = 15;
	EXPECT_EQ( bench.CompareSpans( "QuoteCompare", 0, 1 ), 0 );

	one.Positions[0].Grapheme = FindGraphemeCode( "4" );
	two.Positions[0].Grapheme = two.Positions[1].Grapheme = FindGraphemeCode( "|" );
	bench.word.Arc( 0 ).cell.Rect.bottom = 9;
	bench.word.Arc( 1 ).cell.Rect.bottom = 20;
	EXPECT_EQ( bench.CompareSpans( "FourElevenCompare", 0, 1 ), 30 );
	bench.word.Arc( 0 ).cell.Rect.bottom = 11;
	EXPECT_EQ( bench.CompareSpans( "FourElevenCompare", 0, 1 ), 0 );

	one.SetSingleCandidates( 0, u"\uFFFD" );
	EXPECT_EQ( bench.CompareSpans( "UnknownsCompare", 0, 1 ), -50 );
	two.SetSingleCandidates( 1, u"\uFFFD" );
	EXPECT_EQ( bench.CompareSpans( "UnknownsCompare", 0, 1 ), -25 );
	two.InDictionary = true;
	EXPECT_EQ( bench.CompareSpans( "UnknownsCompare", 0, 2 ), 0 );
}

// Ranking, by rules that are easy to foresee

// The one with the higher predicted quality, which means nothing else here.
int CompareQuality( const CFragmentComparator&, const CComparisonCandidate& a, const CComparisonCandidate& b )
{
	return a.Variant->PredictedQuality - b.Variant->PredictedQuality;
}

std::string comparedSpans;

int NoteSpans( const CFragmentComparator&, const CReadingSpan& a, const CReadingSpan& b )
{
	for( const CReadingSpan* const span : { &a, &b } ) {
		comparedSpans += std::to_string( span->First ) + "-" + std::to_string( span->Last ) + " ";
	}
	return 9 * ( a.Last - a.First - b.Last + b.First );
}

int RateLanguage( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	return -candidate.Tag.Language;
}

class CPlainComparator : public CFragmentComparator {
public:
	using CFragmentComparator::CFragmentComparator;

	const CComparatorRuleChain& GetBonusRules() const override { return bonus; }
	const CComparatorRuleChain& GetCompareRules() const override { return compare; }
	const CComparatorRuleChain& GetEmergencyRules() const override { return bonus; }
	std::span<const CComparatorRule> GetTieBreakRules() const override { return {}; }

private:
	static constexpr CComparatorRule bonusRules[] = { { "rateLanguage", RateLanguage } };
	static constexpr CComparatorRule compareRules[] =
		{ { "compareQuality", CompareQuality }, { "noteSpans", NoteSpans } };
	static constexpr CComparatorRuleChain bonus = { nullptr, bonusRules };
	static constexpr CComparatorRuleChain compare = { nullptr, compareRules };
};

class CRankingTest : public testing::Test {
protected:
	CRankingTest() { comparator.BeginFragment( &word[0], nullptr ); }

	// Rated by the model, which the comparison leaves to its rules.
	CContextVariant& Add( char16_t character, int score, int quality, bool isKnown = false )
	{
		auto* const variant = new CContextVariant( prototype );
		variant->SetSingleCandidates( 0, { &character, 1 } );
		variant->ModelScore = score;
		variant->PredictedQuality = quality;
		variant->InDictionary = isKnown;
		variant->FirstChoice = false;
		variant->GenerationRank = 1;
		variants.Append( variant );
		return *variant;
	}
	std::u16string Extract()
	{
		comparator.ExtractBestVariants( variants );
		std::u16string result;
		for( const CContextVariant& variant : variants ) {
			result += TextOf( variant );
		}
		return result;
	}

	CTestEngine engine;
	CTestWords word{ "n" };
	CContextVariant& prototype = engine.SetReading( word[0], u"n" );
	CPlainComparator comparator{ *engine };
	CContextVariants variants;
};

TEST_F( CRankingTest, LetsThePairwiseWinnerLead )
{
	EXPECT_EQ( Extract(), u"" );
	Add( u'a', 5, 1 );
	EXPECT_EQ( Extract(), u"a" );
	Add( u'b', 4, 3 );
	Add( u'c', 3, 2 );
	Add( u'd', 2, 0, true );
	Add( u'e', 1, 0, true );
	// The best one, words from the last one on, the others.
	EXPECT_EQ( Extract(), u"bedca" );
}

TEST_F( CRankingTest, DropsReadingsThatCannotWin )
{
	Add( u'a', 50, 9 );
	Add( u'a', 50, 9 ).GenerationRank = 0;			// the same, but generated earlier
	Add( u'b', 41, 8 );
	Add( u'c', 39, 7 );
	Add( u'd', 39, 6 ).FirstChoice = true;
	Add( u'e', 38, 5 ).GenerationRank = 0;
	Add( u'f', 1, 4, true );
	EXPECT_EQ( Extract(), u"afbde" );
	EXPECT_EQ( variants.First()->GenerationRank, 0 );

	for( char16_t character = u'g'; character < u'p'; character++ ) {
		Add( character, 45, 0 );
	}
	EXPECT_EQ( Extract().length(), 1 + 1 + 4u );		// the best one, the word, and four others
}

TEST_F( CRankingTest, ComputesABonusOnce )
{
	CContextVariant& variant = Add( u'a', 0, 0 );
	comparator.GetVariantBonus( variant );
	EXPECT_TRUE( variant.BonusComputed );
	variant.BonusScore = -7;
	comparator.GetVariantBonus( variant );
	EXPECT_EQ( variant.BonusScore, -7 );
	comparator.EndFragment();
	EXPECT_INTERNAL_ERROR( comparator.GetVariantBonus( variant ) );
	EXPECT_INTERNAL_ERROR( comparator.EndFragment() );
}

TEST_F( CRankingTest, RanksReadingsInTheirLine )
{
	CContextVariant& a = Add( u'a', 20, 5 );
	CContextVariant& b = Add( u'b', 19, 9 );
	CContextVariant& c = Add( u'c', 15, 7 );
	CContextVariant& d = Add( u'd', 19, 1 );
	const CComparisonCandidate neighbours[] = { { .Score = 4 }, { .Score = 1, .Difference = -5 } };
	CComparisonCandidateArray candidates;
	for( CContextVariant* const variant : { &a, &b, &c, &d, &a } ) {
		const bool isRepeated = !candidates.empty() && variant == &a;
		const CComparisonCandidate& left = neighbours[isRepeated];
		candidates.push_back( { &left, variant, left.Score, 0, { uint16_t( isRepeated ? 2 : 1 ), 0 } } );
	}
	comparator.BeginFragment( &word[0], &word[0] );
	comparator.CompareLineVariants( candidates );
	// It ends before c, which is too far below the best one.
	ASSERT_EQ( candidates.size(), 1u );
	EXPECT_EQ( candidates[0].Variant, &b );
	EXPECT_EQ( candidates[0].Difference, 0 );
	EXPECT_EQ( a.BonusScore, -1 );			// the better one of its two

	CComparisonCandidateArray others;
	others.push_back( { nullptr, &a, 0, 0, {} } );
	others.push_back( { nullptr, &d, 0, 0, {} } );
	comparator.CompareLineVariants( others );
	ASSERT_EQ( others.size(), 2u );
	EXPECT_EQ( others[1].Difference, -4 );

	// The same reading stays behind each of two different words.
	CComparisonCandidateArray repeated;
	repeated.push_back( { &neighbours[0], &a, 0, 0, {} } );
	repeated.push_back( { &neighbours[1], &a, 0, 0, {} } );
	comparator.CompareLineVariants( repeated );
	EXPECT_EQ( repeated.size(), 2u );

	CComparisonCandidateArray none;
	comparator.CompareLineVariants( none );
}

TEST( Spans, AreTheStretchesThatAreReadDifferently )
{
	CTestEngine engine;
	CTestWords word{ "n", "c", "l", "a" };
	CTestArc& wide = word.AddArc( 1, 3, "d" );
	const LanguageGridMap& map = GetExtendedLanguageGridMap( *engine, 0 );
	CContextVariants variants;
	variants.Append( MakeReading( word[0], map ).release() );
	CArray<CGldStep> path;
	for( const CTestArc* const arc : { &word.Arc( 0 ), &wide, &word.Arc( 3 ) } ) {
		path.push_back( { .Arc = arc, .Grapheme = arc->Variants().front().Grapheme } );
	}
	variants.Append( new CContextVariant( path.data(), 3, map ) );
	for( CContextVariant& variant : variants ) {
		variant.Model = engine.FindModel<CWordModel>();
	}
	CPlainComparator comparator( *engine );
	comparator.BeginFragment( &word[0], nullptr );
	comparedSpans.clear();
	comparator.ExtractBestVariants( variants );
	EXPECT_THAT( comparedSpans, testing::AnyOf( "1-2 1-1 ", "1-1 1-2 " ) );
	EXPECT_EQ( variants.First()->Length, 4 );			// the rule prefers more characters
}

using CLanguages = std::initializer_list<const char*>;

// Whole lines with shapes that may be several characters. The heights say where each one stands: t from the top of the
// line, s as high as a small letter, q at the top, p at the bottom.
std::string ReadLine( CLanguages languages, std::initializer_list<CTestWords::CWord> words, std::string_view heights,
	void ( *change )( CTestWords& ) = nullptr )
{
	CTestEngine engine( languages );
	CTestWords line( words );
	for( size_t i = 0; i < heights.length(); i++ ) {
		CRect& rect = line.Arc( static_cast<int>( i ) ).cell.Rect;
		rect.top = heights[i] == 's' ? 12 : heights[i] == 'p' ? 26 : 0;
		rect.bottom = heights[i] == 'q' ? 8 : CTestWords::CharacterHeight;
	}
	if( change != nullptr ) {
		change( line );
	}
	return engine.Read( line );
}

TEST( Confusions, AreResolvedAsAReaderWould )
{
	const struct {
		std::initializer_list<CTestWords::CWord> words;
		const char* heights;
		const char* text;
	} cases[] = {
		{ { { "c", "a", "t" }, { "O", "n" }, { "2", "O", "5" } }, "sstssttt", "cat on 205" },
		{ { { "C", "a", "t" }, { "h", "e", "1 |=45", "|", "O" } }, "tsttstts", "Cat hello" },
		{ { { "2", "l 1=50" }, { "n", "0", "t", "." }, { "|", "0" } }, "ttsstptt", "21 not. 10" },
		// Quotes that belong there, and a stray one.
		{ { { "\"", "c", "a", "t" }, { "n", "O", "t", "\"" } }, "qsstsstq", "\"cat not\"" },
		{ { { "h", "e", "|", "\" |=40", "O" } }, "tstts", "hello" },
	};
	for( const auto& c : cases ) {
		EXPECT_EQ( ReadLine( { "English" }, c.words, c.heights ), c.text );
	}
	// Letters of two alphabets that look alike.
	for( const auto& languages : { CLanguages{ "English", "Russian" }, CLanguages{ "Russian", "English" } } ) {
		EXPECT_EQ( ReadLine( languages, { { "T", "O", "K" }, { "c", "a", "t" }, { "K", "O", "T" } }, "tttsstttt" ),
			"\u0422\u041E\u041A cat \u041A\u041E\u0422" );
	}
}

TEST( Confusions, LeaveRoomForWhatIsMissing )
{
	const auto clearLetter = []( CTestWords& line ) { line.Arc( 3 ).variants.clear(); };
	// The letters of a user's language are the host's business.
	for( const auto& languages : { CLanguages{ "English" }, CLanguages{ "English", "UserLanguage1" } } ) {
		const std::string text =
			ReadLine( languages, { { "c", "a", "t" }, { "a" }, { "2", "O" } }, "sststt", clearLetter );
		EXPECT_EQ( text, "cat ? 20" );
	}
}

} // namespace
