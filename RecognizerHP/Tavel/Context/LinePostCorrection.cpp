#include <Context/ContextEngine.h>
#include <Context/LinePostCorrection.h>
#include <Context/Models/LanguageProcessor.h>
#include <Context/Models/PatternModels.h>
#include <Context/PunctuationCorrection.h>
#include <Context/RecognitionContext.h>
#include <Context/SpacesPostCorrector.h>
#include <Graphemes/GraphemeClasses.h>
#include <Tavel/Line/SpaceMode.h>

using namespace VObj;

namespace {

void FixFillerRuns( CContextVariant& variant )
{
	if( variant.Model->HasKind<CPunctStringModel>() ) {
		variant.InDictionary |= FixFillerRun( variant, 0, variant.Length );
	} else {
		FixFillerRun( variant, 0, variant.CoreBegin );
		FixFillerRun( variant, variant.CoreEnd, variant.Length );
	}
}

bool ReadsNumbers( const CContextEngine& engine )
{
	bool hasOne = false;
	bool hasNumbers = false;
	for( int layer = 0; layer < CContextEngine::LayerCount; layer++ ) {
		hasOne = hasOne || engine.AllCharacters( layer ).Has( u'1' );
		for( const auto& processor : engine.Layer( layer ).Processors ) {
			for( const CModel& model : processor->Models() ) {
				hasNumbers = hasNumbers || model.HasKind<CNumberModel>();
			}
		}
	}
	return hasOne && hasNumbers;
}

// Whether the core is nothing but upright strokes.
bool IsLetterRun( const CContextVariant& variant )
{
	const auto isCore = [&variant]( std::u16string_view text ) {
		return variant.CoreLength() == static_cast<int>( text.length() )
			&& variant.MatchesCandidatesAt( variant.CoreBegin, text );
	};
	return isCore( u"Ill" ) || isCore( u"Il" ) || ( isCore( u"Ili" )
		&& std::all_of( variant.Positions.begin() + variant.CoreBegin, variant.Positions.begin() + variant.CoreEnd,
			[]( const ContextPosition& position ) { return StickGraphemes.Has( position.Grapheme ); } ) );
}

void CorrectLetterRunsToOnes( CWordLine words, const CContextEngine& engine )
{
	if( !ReadsNumbers( engine ) ) {
		return;
	}
	for( CContextFragment* const word : words ) {
		CContextVariant& variant = word->RequiredReading();
		// At the begin of a sentence it may well be a word.
		if( ( word->FollowsSentenceEnd() && !IsSentenceEndVariant( *word ) ) || !variant.Model->AcceptsLanguage()
			|| !IsLetterRun( variant ) )
		{
			continue;
		}
		variant.SetSingleCandidates( variant.CoreBegin, std::u16string( variant.CoreLength(), u'1' ) );
	}
}

} // namespace

void PostCorrectLine( CWordLine line, rational& pitchMemory )
{
	CContextEngine& engine = CRecognitionContext::Current().Engine;
	CFastArray<CContextFragment*, 32> words;
	for( CContextFragment* const word : line ) {
		if( !word->Variants.IsEmpty() && word->RequiredReading().Length > 0 ) {
			words.push_back( word );
		}
	}
	if( words.empty() || engine.LeavesUnread() ) {
		return;
	}
	const CWordLine readWords( words.data(), words.size() );
	if( engine.SpaceMode() != NoSpaces ) {
		CSpacesPostCorrector( readWords, words.front()->LineHeight, engine.TextLayer() ).CorrectSpaces( pitchMemory );
	}
	for( CContextFragment* const word : words ) {
		if( word->RequiredReading().Model->AcceptsLanguage() ) {
			FixFillerRuns( word->RequiredReading() );
		}
	}
	for( size_t i = 0; i < words.size(); i++ ) {
		if( !words[i]->IsBound() ) {
			CorrectPunctuation( *words[i], i + 1 < words.size() ? words[i + 1] : nullptr );
		}
	}
	CorrectLetterRunsToOnes( readWords, engine );
}
