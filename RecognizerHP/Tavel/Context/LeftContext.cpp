#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/LeftContext.h>
#include <Context/Models/Model.h>
#include <Context/RecognitionContext.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <VellObjects/Numbers.h>
#include <algorithm>

using namespace VObj;

namespace {

// Calls the function with the first position of each character.
template<class TFunction>
void ForEachCharacter( const CContextVariant& variant, TFunction&& function )
{
	const CCharacterCell* cell = nullptr;
	for( const ContextPosition& position : variant.Positions ) {
		if( position.Cell != cell ) {
			cell = position.Cell;
			function( position );
		}
	}
}

} // namespace

int CLeftContext::MeanConfidence() const
{
	return CharacterCount == 0 ? CRecVariant::PerfectQuality : RoundedQuotient( ConfidenceSum, CharacterCount );
}

void CLeftContext::Update( const CContextFragment& word )
{
	const CContextVariant& reading = word.RequiredReading();
	Translations.CollectTranslations( reading );
	UpdateBaseLine( word );
	const ILanguageDescription* const language = reading.Model->LanguageDescription();
	if( language != nullptr && reading.Model->TracksLanguage() ) {
		UpdateLanguages( language->GetLanguageId(), language->HasFreeWords() );
	}

	const int mark = reading.GenerationRank;
	WordCount++;
	MarkSum += mark;
	LargestMark = std::max( LargestMark, mark );
	ForEachCharacter( reading, [this]( const ContextPosition& position ) {
		CharacterCount++;
		ConfidenceSum += position.Variant().Quality;
	} );
	EndsSentence = IsSentenceEndVariant( word );
}

// Follows writing that rises or falls against its line.
void CLeftContext::UpdateBaseLine( const CContextFragment& word )
{
	constexpr int minSamples = 3;
	constexpr int minSteps = 3;
	constexpr int minChange = 4;

	const CContextEngine& engine = CRecognitionContext::Current().Engine;
	CFastArray<int, 20> bottoms;
	ForEachCharacter( *word.BestReading(), [&]( const ContextPosition& position ) {
		const CVectorImageRecognizer& image = ImageOf( position );
		const CVectorLine& line = image.Line();
		if( image.HasImage() && line.Description().LineNumber == Place.LineNumber
			&& engine.Layer( line.AlphabetIndex() ).UnspellableGraphemes.Has( position.Grapheme ) )
		{
			bottoms.push_back( position.Cell->Rect.bottom - line.Description().Offset.y );
		}
	} );
	int rises = 0;
	int falls = 0;
	for( int i = 1; i < bottoms.Size(); i++ ) {
		rises += bottoms[i] > bottoms[i - 1] ? 1 : 0;
		falls += bottoms[i] < bottoms[i - 1] ? 1 : 0;
	}
	const bool isCertain = std::max( rises, falls ) >= minSteps || word.GetWordLevel() >= 2;
	if( bottoms.Size() < minSamples || ( rises > 0 && falls > 0 ) || !isCertain
		|| std::abs( bottoms.back() - bottoms.front() ) < minChange )
	{
		return;
	}
	const int last = bottoms.back();
	Place.BaseLine = falls == 0 ? std::max( Place.BaseLine, last ) : std::min( Place.BaseLine, last );
}

void CLeftContext::UpdateLanguages( uint16_t language, bool isVote )
{
	if( RecentLanguages.empty() || RecentLanguages.front() != language ) {
		const auto place = std::ranges::find( RecentLanguages, language );
		if( place != RecentLanguages.end() ) {
			RecentLanguages.erase( place );
		}
		RecentLanguages.insert( RecentLanguages.begin(), language );
	}
	if( !isVote ) {
		return;
	}
	if( language == DominantLanguage ) {
		DominantLanguageVotes = std::min( DominantLanguageVotes + 1, MaxLanguageVotes );
	} else if( --DominantLanguageVotes < 0 ) {
		DominantLanguage = language;
		DominantLanguageVotes = 1;
	}
}
