#include <Context/ContextEngine.h>
#include <Context/Models/LanguageProcessor.h>
#include <Context/Models/MixedWordModels.h>
#include <Context/Models/PatternModels.h>
#include <Context/Models/WordModels.h>
#include <Context/RecognitionContext.h>
#include <Support/Errors.h>
#include <Support/Pages.h>
#include <Support/Settings.h>
#include <Tavel/Page/BlockLayoutOptimizer.h>
#include <Tavel/Result/ResultText.h>
#include <Tavel/Session/RecognizerSession.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;
using enum IRecognizerParams::THighlightMode;
using enum IRecognizerTextWordVariant::TModelCode;

namespace {

// A page of two lines, each read as "cat not" unless the test changes that.
class CResultTextTest : public testing::Test {
protected:
	const CPtr<IRecognizerSession> session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	CScriptedReader reader;
	const CPtr<CRecognizerParams> params = MakeParams();
	std::unique_ptr<CTestPage> page;

	std::string Read( std::function<void( CTestWords&, CRecognizedText& )> change )
	{
		reader.lines.clear();
		reader.onText = std::move( change );
		page = std::make_unique<CTestPage>( 400, 160 );
		page->AddItem( { 0, 0, 400, 160 }, session->RegisterParams( params.Ptr() ) );
		page->Recognize( *session );
		return page->Text();
	}
	CContextVariant& ReadingOf( CTestWords& words, int word ) { return *words[word].Variants.First(); }
	std::string DoubtfulCharacters( int line ) const
	{
		std::string result;
		for( int word = 0; word < 2; word++ ) {
			const auto& characters = *page->Word( line, word ).characters;
			for( int i = 0; i < characters.Count(); i++ ) {
				const CharacterResultRecord& record = *characters.Item( i );
				const bool isDoubtful = ( record.flags & CharacterResultRecord::Doubtful ) != 0;
				result += isDoubtful ? static_cast<char>( record.character ) : '.';
			}
		}
		return result;
	}
};

} // namespace

TEST_F( CResultTextTest, WordsArePartedAtSpacesAndLineEnds )
{
	EXPECT_EQ( Read( [&]( CTestWords& words, CRecognizedText& ) {
		words[0].BoundToNext = true;
		ReadingOf( words, 1 ).Positions[2].PositionFlags |= ContextPosition::SpaceBefore;
	} ), "catno t / catno t 2" );
	EXPECT_EQ( page->Word( 0, 0 ).flags, IRecognizerTextWordVariant::JoinedToNext );
	EXPECT_EQ( page->Word( 0, 1 ).flags, IRecognizerTextWordVariant::DoubtfulSpace );

	// The second word begins in the first line and ends in the second one, behind a piece without text.
	EXPECT_EQ( Read( [&]( CTestWords& words, CRecognizedText& text ) {
		if( text.Parts[0].Line != reader.lines[0].Ptr() ) {
			text.Words.clear();
			return;
		}
		ReadingOf( words, 1 ).SetCandidates( 1, u"\u2028" );
		text.Parts.push_back( { .Line = text.Parts[0].Line, .IsEmpty = true, .StrokeWidth = {}, .WordBreaks = {} } );
		text.Parts.push_back( { .Line = reader.lines[1].Ptr(), .StrokeWidth = {}, .WordBreaks = {} } );
	} ), "cat n / t 2" );
	EXPECT_EQ( page->Word( 0, 1 ).flags, IRecognizerTextWordVariant::ContinuesOnNextLine );

	// There is no next line.
	EXPECT_INTERNAL_ERROR( Read( [&]( CTestWords& words, CRecognizedText& )
		{ ReadingOf( words, 1 ).SetCandidates( 1, u"\u2028" ); } ) );
	EXPECT_EQ( Read( {} ), "cat not / cat not 2" );
}

TEST_F( CResultTextTest, CharactersAsTheHostWantsThem )
{
	const auto change = [&]( CTestWords& words, CRecognizedText& ) {
		ReadingOf( words, 0 ).SetCandidates( 0, u"\u2588" );
		words.Arc( 1 ).variants[0].Quality = 70;
		words.Arc( 2 ).variants[0].Quality = -3;
		ReadingOf( words, 1 ).InDictionary = true;
	};
	EXPECT_EQ( Read( change ), "\uFFFDat not / \uFFFDat not 2" );
	const auto& characters = *page->Word( 0, 0 ).characters;
	EXPECT_NE( characters.Item( 0 )->flags & CharacterResultRecord::FullBlock, 0u );
	EXPECT_EQ( characters.Item( 1 )->weight, BestCharacterWeight );
	EXPECT_EQ( characters.Item( 2 )->weight, 0 );
	EXPECT_EQ( characters.Item( 1 )->variants->Item( characters.Item( 1 )->variantIndex )->text, u"a" );
	EXPECT_EQ( page->Word( 0, 1 ).flags,
		IRecognizerTextWordVariant::InDictionary | IRecognizerTextWordVariant::DictionaryMark );
	EXPECT_EQ( page->Word( 0, 1 ).modelCode, MC_Word );
	EXPECT_EQ( page->Word( 0, 1 ).extent, 3 );

	params->caseMode = IRecognizerParams::CM_Upper;
	EXPECT_EQ( Read( {} ), "CAT NOT / CAT NOT 2" );
}

TEST_F( CResultTextTest, OtherReadingsOfWordsAndCharacters )
{
	const auto addReadings = [&]( CTestWords& words, CRecognizedText& ) {
		for( const char16_t* const text : { u"cut", u"cat" } ) {
			auto* const reading = new CContextVariant( ReadingOf( words, 0 ) );
			reading->SetSingleCandidates( 0, text );
			words[0].Alternatives.Append( reading );
		}
	};
	const auto variantsCount = [&] { return page->items[0]->result->lines->Item( 0 )->GetWords()->Item( 0 )
		->GetVariants()->Count(); };
	Read( addReadings );
	EXPECT_EQ( variantsCount(), 1 );

	params->SetOption( IRecognizerParams::RO_WordVariants );
	Read( addReadings );
	EXPECT_EQ( variantsCount(), 2 );				// the same text counts once
	EXPECT_EQ( page->Word( 0, 0, 1 ).Text(), u"cut" );

	params->SetOption( IRecognizerParams::RO_CharacterVariants );
	Read( addReadings );
	const CharacterResultRecord& first = *page->Word( 0, 0 ).characters->Item( 1 );
	const CharacterResultRecord& second = *page->Word( 0, 0, 1 ).characters->Item( 1 );
	EXPECT_EQ( first.variants, second.variants );
	EXPECT_EQ( first.variants->Item( first.variantIndex )->text, u"a" );
	EXPECT_EQ( second.variants->Item( second.variantIndex )->text, u"u" );
}

TEST_F( CResultTextTest, DoubtfulCharactersAreHighlighted )
{
	const auto change = [&]( CTestWords& words, CRecognizedText& text ) {
		ReadingOf( words, 0 ).Positions[0].HighlightLevel = 2;
		words[0].BoundToNext = true;
		// A gap between the last two characters of the second word, which lean over it.
		text.Parts[0].WordBreaks = { ReadingOf( words, 1 ).Positions[2].Cell->FirstCut };
		words.Arc( 5 ).cell.Rect.left -= 2 * CTestWords::CharacterGap;
	};
	const char* const expected[] = { "......", "......", "c.tnot", "c.tnot" };
	for( const int mode : { HM_None, HM_MostDoubtful, HM_Doubtful, HM_Uncertain } ) {
		params->highlightMode = mode;
		Read( change );
		EXPECT_EQ( DoubtfulCharacters( 0 ), expected[mode] ) << mode;
	}
	const CTestSetting level( "TavelHP\\Highlight", "EditorHighlightLevel", u"1" );
	Read( change );
	EXPECT_EQ( DoubtfulCharacters( 0 ), "..tnot" );
}

TEST_F( CResultTextTest, ModelsHaveTheirCodes )
{
	const auto codeOf = [&]( bool ( CModel::*isOfKind )() const noexcept ) {
		Read( [&]( CTestWords& words, CRecognizedText& ) {
			for( const auto& processor : CRecognitionContext::Current().Engine.Layer( 0 ).Processors ) {
				for( CModel& model : processor->Models() ) {
					if( ( model.*isOfKind )() ) {
						ReadingOf( words, 0 ).Model = &model;
					}
				}
			}
		} );
		return page->Word( 0, 0 ).modelCode;
	};
	EXPECT_EQ( codeOf( &CModel::HasKind<CParWordModel> ), MC_Irregular );
	EXPECT_EQ( codeOf( &CModel::HasKind<CNumberModel> ), MC_Number );
	EXPECT_EQ( codeOf( &CModel::HasKind<CLangDigitWordModel> ), MC_WordWithDigits );
	EXPECT_EQ( codeOf( &CModel::HasKind<CPunctStringModel> ), MC_Punctuation );
	EXPECT_EQ( codeOf( &CModel::HasKind<CEmergencyModel> ), MC_None );
}

// In the second line of the page, whose image begins at ( 40, 100 ).
TEST_F( CResultTextTest, ADashIsAWordByItself )
{
	const struct {
		int quality, highlightMode;
		bool isDoubtful;
	} cases[] = { { 39, HM_Doubtful, true }, { 40, HM_Doubtful, false }, { 39, HM_MostDoubtful, false }, { 39, HM_None, false } };
	for( const auto& test : cases ) {
		params->highlightMode = test.highlightMode;
		Read( []( CTestWords&, CRecognizedText& text ) { text.Words.clear(); } );
		const CBlockLayoutOptimizer layout( { page->items[0].Ptr() }, CHandPrintedRecognizerSession::Current().ParamsPool );
		ResultTextContext context{ CurrentMemoryManager(), &layout };
		CreateDashWordVariant( context, { .Line = reader.lines[1].Ptr(), .BaseLine = 39, .Quality = test.quality, .Extent = 1,
			.Rect = { -50, 18, 30, 22 } } );
		const CRecognizerTextWordVariant& word = page->Word( 1, 0 );
		EXPECT_EQ( word.Text(), u"-" );
		EXPECT_EQ( word.modelCode, MC_None );
		EXPECT_EQ( word.baseLine, 139 );
		EXPECT_EQ( word.scores, ( std::array{ test.quality, 0, 0 } ) );
		const CharacterResultRecord& dash = *word.characters->Item( 0 );
		EXPECT_EQ( dash.rect, ( CRect{ 0, 118, 70, 122 } ) );
		EXPECT_EQ( dash.weight, test.quality );
		EXPECT_EQ( ( dash.flags & CharacterResultRecord::Doubtful ) != 0, test.isDoubtful );
	}
}
