/*
 * Gathers the readings of a line until a later line or the flush shows that it is complete, then
 * settles its words together and writes its text. Readings arrive through AddHypothesis, wait in
 * the list of hypotheses and leave it in FinishLine. The line number is that of the line still
 * open, and all waiting readings must belong to it. Whatever is written for a later line therefore
 * first finishes those before it, which keeps the output in order.
 */
#include <Context/ContextEngine.h>
#include <Context/LineAgreementTree.h>
#include <Context/LinePostCorrection.h>
#include <Context/Models/PatternModels.h>
#include <Context/RecognitionContext.h>
#include <Context/Speller.h>
#include <FragmRec/ComplexHypothesis.h>
#include <FragmRec/DashHypothesis.h>
#include <FragmRec/HandprintReader.h>
#include <FragmRec/HighlightClassifier.h>
#include <FragmRec/MainTextRecognizer.h>
#include <FragmRec/Settings.h>
#include <Tavel/Result/ResultText.h>
#include <Tavel/Result/TipsGenerator.h>
#include <algorithm>

using namespace VObj;

namespace {

using CWords = CArray<CContextFragment*>;

// Whether the dictionary of the line speller should hear of the word.
bool IsSpelled( const CContextFragment& word )
{
	// A hyphenated word is only a piece, and a word without a reading has nothing to spell. Of the
	// rest, those from the emergency, punctuation and pattern models are left out, and so are
	// words found in a dictionary of kind 0.
	const CContextVariant* const reading = word.BestReading();
	if( word.IsHyphenated || reading == nullptr || reading->CandidatesNarrowed ) {
		return false;
	}
	const CModel& model = *reading->Model;
	return !model.HasKind<CEmergencyModel>() && !model.HasKind<CPunctStringModel>() && !model.IsPatternModel()
		&& ( !reading->InDictionary || reading->DictionaryKind != 0 );
}

void SpellWords( const CNormalHypothesis& reading, const CWords& words )
{
	constexpr int minLowestQuality = 45;
	constexpr int minQuality = 50;

	// The reading is judged as a whole: one character below 45, or a total below 50, keeps all its
	// words from the speller.
	if( !Settings::UseSpellerCache.Get() || reading.Totals().MinQuality < minLowestQuality
		|| reading.Totals().Quality < minQuality )
	{
		return;
	}
	for( const CContextFragment* const word : words ) {
		if( IsSpelled( *word ) ) {
			SpellLine( *word->BestReading() );
		}
	}
}

CWords WordsOf( const CNormalHypothesis& reading )
{
	CWords words;
	reading.CollectWords( words );
	return words;
}

} // namespace

void SettleLine( std::span<CContextFragment* const> words, CLeftContext& context )
{
	LineAgreementTree tree;
	for( CContextFragment* const word : words ) {
		tree.AddWord( *word );
	}
	// The levels of all characters are set first, because the alternatives can only lower what is
	// already there.
	RunLineAgreement( tree, []( CContextVariant& reading, CContextFragment& word ) {
		for( int i = 0; i < reading.Length; i++ ) {
			reading.Positions[i].HighlightLevel = GetHighlightLevel( reading, i );
		}
		LowerHighlightLevelsByAlternatives( reading, word.Variants );
	} );
	// The correction comes last, so that it works on the readings the agreement has settled on.
	PostCorrectLine( words, context.PitchMemory );
}

std::unique_ptr<IMainTextRecognizer> CreateMainTextRecognizer( ResultTextContext& output,
	CRecognizerTipsGenerator& tips )
{
	// All recognisers share this one reader, which lives as long as the program.
	static constinit CHandprintReader reader;
	return std::make_unique<CMainTextRecognizer>( reader, output, tips );
}

CMainTextRecognizer::CMainTextRecognizer( CCharacterReader& reader, ResultTextContext& output,
		CRecognizerTipsGenerator& tips ) :
	CTextRecognizer( reader, CLeftContext(), true ), output( output ), tips( tips )
{
}

bool CMainTextRecognizer::RecognizeFragment( const CPtr<CVectorLine>& line, bool endsBlock )
{
	const CLineDescription& description = line->Description();
	// The tips have to know the item before anything is reported for it, be it the solid area here
	// or the text in AddReading.
	tips.SetCurrentItem( description.ItemIndex );
	if( ( description.DescFlags & CLineDescription::HasSolidArea ) != 0 ) {
		tips.ReportSolidArea();
	}
	return CTextRecognizer::RecognizeFragment( line,
		{ .EndsBlock = endsBlock, .MayContinuePrevious = true, .MayGoOn = true } );
}

void CMainTextRecognizer::Flush()
{
	// What still waits in the base class may add readings, so it goes first. FinishLine then
	// empties the list.
	CTextRecognizer::Flush();
	while( !hypotheses.empty() ) {
		FinishLine();
	}
}

bool CMainTextRecognizer::AddHypothesis( std::unique_ptr<CFragmentHypothesis> hypothesis )
{
	if( dynamic_cast<const CEmptyHypothesis*>( hypothesis.get() ) != nullptr ) {
		return true;
	}
	if( const auto* const dash = dynamic_cast<const CDashHypothesis*>( hypothesis.get() ) ) {
		// A dash by itself is written at once and never joins the waiting readings, so the earlier
		// lines have to be written before it. Its own line stays open.
		FinishLinesBefore( dash->LineNumber() );
		CreateDashWordVariant( output, { .Line = &dash->Line(), .BaseLine = dash->BaseLine(),
			.Quality = dash->Totals().Quality, .Extent = dash->Totals().CharacterCount,
			.AlphabetIndex = dash->AlphabetIndex(), .Rect = dash->Rect() } );
		return true;
	}
	if( auto* const complex = dynamic_cast<CComplexHypothesis*>( hypothesis.get() ) ) {
		// In a text of the other direction the last part is read first.
		if( complex->AlphabetIndex() != CRecognitionContext::Current().Engine.TextLayer() ) {
			std::ranges::reverse( complex->Hypotheses() );
		}
		for( auto& reading : complex->Hypotheses() ) {
			AddReading( std::move( reading ) );
		}
		return true;
	}
	AddReading( std::unique_ptr<CNormalHypothesis>( &dynamic_cast<CNormalHypothesis&>( *hypothesis.release() ) ) );
	return true;
}

void CMainTextRecognizer::AddReading( std::unique_ptr<CNormalHypothesis> reading )
{
	// The tips get the text before the reading may give up its memory.
	tips.AnalyzeTextLine( TextOf( *reading ) );
	if( !CRecognitionContext::Current().KeepsAlternatives ) {
		reading->Release();
	}
	// The earlier lines are finished before the reading is added; otherwise it would be written
	// with them and fail the check of its line number.
	FinishLinesBefore( reading->LineNumber() );
	hypotheses.push_back( std::move( reading ) );
}

void CMainTextRecognizer::FinishLinesBefore( int number )
{
	while( lineNumber < number ) {
		FinishLine();
	}
}

void CMainTextRecognizer::FinishLine()
{
	// A line may consist of several readings, and its words are settled together, across their
	// borders.
	CWords words;
	for( const auto& reading : hypotheses ) {
		reading->CollectWords( words );
	}
	SettleLine( words, leftContext );
	for( const auto& reading : hypotheses ) {
		Verify( reading->LineNumber() == lineNumber );
		// Spelling and text come after SettleLine, since both use the readings chosen there.
		SpellWords( *reading, WordsOf( *reading ) );
		CreateLineText( output, TextOf( *reading ) );
	}
	hypotheses.clear();
	lineNumber++;
}

CRecognizedText CMainTextRecognizer::TextOf( const CNormalHypothesis& reading ) const
{
	CRecognizedText text;
	// Only the covered parts belong to the reading. What is asked of a fragment here survives
	// ReleaseMemory, so the text can still be made after the graph is gone.
	for( const auto& fragment : std::span( reading.Fragments() ).first( reading.CoveredParts() ) ) {
		text.Parts.push_back( { .Line = &fragment->GetLine(), .IsEmpty = fragment->IsBlank(),
			.BaseLine = fragment->Place().BaseLine, .StrokeWidth = fragment->GetLine().StrokeWidth(),
			.WordBreaks = fragment->WordBreaks() } );
	}
	const CWords words = WordsOf( reading );
	// The text points at words and lines that it doesn't own, so it has to be used while the
	// reading exists.
	text.Words.assign( words.begin(), words.end() );
	text.AlphabetIndex = reading.AlphabetIndex();
	text.MeanConfidence = leftContext.MeanConfidence();
	return text;
}
