#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/LanguageGridMap.h>
#include <Context/LeftContext.h>
#include <Context/Models/LanguageProcessor.h>
#include <Context/Models/PatternModels.h>
#include <Context/Models/WordModels.h>
#include <Context/ProcessorRun.h>
#include <Context/QualityPredictor.h>
#include <Context/RecognitionContext.h>
#include <Graphemes/LetterAccentTable.h>
#include <VellObjects/Sort.h>

using namespace VObj;

namespace {

constexpr int NoScore = CLanguageProcessor::NoScore;

int CompareProcessorStages( const CLanguageProcessor* a, const CLanguageProcessor* b )
{
	return a->Stage() - b->Stage();
}

// Where the processor's language stands among those of the text so far; behind all of them when it doesn't.
int GetRecency( const CLeftContext& context, const CLanguageProcessor& processor )
{
	const auto& recent = context.RecentLanguages;
	const uint16_t language = processor.LanguageDescription()->GetLanguageId();
	return static_cast<int>( std::ranges::find( recent, language ) - recent.begin() );
}

bool IsWordsProcessor( const CLanguageProcessor& processor )
{
	return dynamic_cast<const CWordsProcessor*>( &processor ) != nullptr;
}

bool IsNumberProcessor( const CLanguageProcessor& processor )
{
	return dynamic_cast<const CNumberProcessor*>( &processor ) != nullptr;
}

// Which of two processors of a stage goes first: the one that expects to read the word better. This is no order: close
// ratings count as equal.
bool IsProcessorBefore( const CLeftContext& context, const CLanguageProcessor& first, const CLanguageProcessor& second )
{
	constexpr int tolerance = 5;

	const int a = first.PredictedQuality();
	const int b = second.PredictedQuality();
	if( ( a == NoScore ) != ( b == NoScore ) ) {
		return b == NoScore;
	}
	if( a == b && ( IsNumberProcessor( first ) || IsNumberProcessor( second ) ) ) {
		return IsNumberProcessor( first );
	}
	if( std::abs( a - b ) > tolerance || !IsWordsProcessor( first ) || !IsWordsProcessor( second ) ) {
		return a > b;
	}
	const bool isFirstInLanguage = first.LanguageDescription()->GetLanguageId() == context.DominantLanguage;
	const bool isSecondInLanguage = second.LanguageDescription()->GetLanguageId() == context.DominantLanguage;
	if( isFirstInLanguage != isSecondInLanguage ) {
		return isFirstInLanguage;
	}
	return a != b ? a > b : GetRecency( context, first ) < GetRecency( context, second );
}

// Whether a character would be written as it is seen if it had another accent.
bool HasAccentAlternative( const CContextVariant& variant )
{
	const LanguageGridMap& map =
		GetLanguageGridMap( variant.Model->GridMapIndex(), variant.Model->Engine().LanguageId() );
	const CLetterAccentTable& accents = GetLetterAccentTable();
	for( const ContextPosition& position : variant.Positions ) {
		if( std::u16string_view( position.Candidates ).length() != 1 ) {
			continue;
		}
		const char16_t read = *position.Candidates;
		if( map.HasCharacter( position.Grapheme, read ) || !accents.Has( read ) ) {
			continue;
		}
		for( char16_t letter = accents.Get( read ).Next; letter != read; letter = accents.Get( letter ).Next ) {
			if( map.HasCharacter( position.Grapheme, letter ) ) {
				return true;
			}
		}
	}
	return false;
}

// Whether every image is clear, and taken for about the best that it can be.
bool IsClearlySeen( const CContextVariant& variant )
{
	constexpr int minQuality = 30;
	constexpr int maxLoss = 15;

	int loss = 0;
	const CCharacterCell* cell = nullptr;
	for( const ContextPosition& position : variant.Positions ) {
		if( position.Cell == cell ) {
			continue;
		}
		cell = position.Cell;
		const int quality = position.Variant().Quality;
		if( position.VariantIndex > 0 ) {
			loss += cell->Quality - quality;
		}
		if( quality < minQuality || loss >= maxLoss ) {
			return false;
		}
	}
	return true;
}

bool HasForeignCandidates( const CContextVariant& variant )
{
	for( int i = 0; i < variant.Length; i++ ) {
		if( variant.HasForeignCandidate( i ) ) {
			return true;
		}
	}
	return false;
}

} // namespace

CProcessorRun::CProcessorRun( const CContextFragment& fragment, CContextVariants& output ) :
	fragment( fragment ), engine( CRecognitionContext::Current().Engine ), output( output )
{
	Verify( fragment.LeftContext != nullptr );
	const CContextEngine::CLayer& layer = engine.Layer( fragment.AlphabetIndex );
	for( const auto& processor : layer.Processors ) {
		processors.push_back( processor.get() );
	}
	QuickSort( processors.begin(), processors.end(), CompareProcessorStages );
	QualityPredictor predictor( fragment, layer.ProcessorGraphemes );
	PredictQuality( predictor, predictedScore, predictedLength );
}

void CProcessorRun::Run()
{
	CLanguageProcessor** group = processors.begin();
	while( group != processors.end() ) {
		CLanguageProcessor** const end = std::find_if( group, processors.end(),
			[group]( const CLanguageProcessor* processor ) { return processor->Stage() != ( *group )->Stage(); } );
		if( RunLanguageProcessors( { group, end } ) ) {
			return;
		}
		group = end;
	}
}

// Whether the word is read well enough.
bool CProcessorRun::RunLanguageProcessors( CGroup group )
{
	const int stage = group.front()->Stage();
	if( !output.IsEmpty() && isModelled && stage >= CLanguageProcessor::IdentifierStage ) {
		return true;
	}
	if( stage >= CLanguageProcessor::EmergencyStage ? !output.IsEmpty() : predictedLength == 0 ) {
		return false;
	}
	bool isDone = false;
	try {
		BeginProcessorGroup( group );
		isDone = CollectProcessorVariants( group );
	} catch( ... ) {
		EndProcessorGroup( group );
		throw;
	}
	EndProcessorGroup( group );
	return isDone;
}

void CProcessorRun::BeginProcessorGroup( CGroup group )
{
	for( CLanguageProcessor* const processor : group ) {
		processor->BeginFragment( fragment );
	}
	QuickSort( group.begin(), group.end(), [this]( const CLanguageProcessor* a, const CLanguageProcessor* b ) {
		return IsProcessorBefore( *fragment.LeftContext, *a, *b ) ? -1 : 1;
	} );
}

void CProcessorRun::EndProcessorGroup( CGroup group )
{
	for( CLanguageProcessor* const processor : group ) {
		processor->EndFragment();
	}
}

bool CProcessorRun::CollectProcessorVariants( CGroup group )
{
	for( size_t i = 0; i < group.size(); i++ ) {
		CContextVariants variants;
		group[i]->CollectVariants( variants, bestTotal );
		const bool hasNext = i + 1 < group.size();
		const int nextQuality = hasNext ? group[i + 1]->PredictedQuality() : NoScore;
		const int nextStage = hasNext ? group[i + 1]->Stage() : static_cast<int>( CLanguageProcessor::EmergencyStage );
		bool isDone = false;
		for( const CContextVariant& variant : variants ) {
			if( IsConfidentVariant( variant ) && IsLast( variant, nextQuality, nextStage ) ) {
				isDone = true;
				break;
			}
		}
		output.TakeAll( variants );
		if( isDone ) {
			return true;
		}
	}
	return false;
}

bool CProcessorRun::IsInLanguage( const CContextVariant& variant ) const
{
	const uint16_t language = fragment.LeftContext->DominantLanguage;
	const ILanguageDescription* const description = variant.Model->LanguageDescription();
	return language == 0 || description == nullptr || description->GetLanguageId() == language;
}

// Whether the processors that come next can't be expected to do better than this reading.
bool CProcessorRun::IsLast( const CContextVariant& variant, int nextQuality, int nextStage )
{
	constexpr int longPart = 6;
	constexpr int minLead = 10;

	const CModel& model = *variant.Model;
	const bool isNative = IsInLanguage( variant );
	const bool isForeign = HasForeignCandidates( variant );
	const bool isBestPath = variant.ImageScore == predictedScore;
	if( isBestPath ) {
		isModelled = ( model.HasKind<CWordModel>() && isNative ) || model.HasKind<CNumberModel>();
	}
	if( !IsClearlySeen( variant ) ) {
		return false;
	}
	const int partLength = variant.ShortestPartLength;
	const bool isPrimary = variant.GenerationRank == 0 || variant.FirstChoice;
	const bool isAhead = variant.ImageScore > nextQuality;
	if( variant.InDictionary && partLength >= longPart && !HasAccentAlternative( variant )
		&& ( isPrimary || isAhead
			|| ( nextStage != CLanguageProcessor::PlainStage && nextQuality - variant.ImageScore < minLead ) ) )
	{
		return true;
	}
	if( variant.InDictionary && !variant.DoubtfulImage && !isForeign && isNative
		&& ( ( isPrimary && partLength >= ( isAhead ? 4 : 5 ) )
			|| ( isAhead && variant.GenerationRank == 0 && partLength >= 3 ) ) )
	{
		return true;
	}
	const CUnicodeSet& safeDigits = engine.Layer( model.GridMapIndex() ).SafeDigits;
	return isBestPath && !isForeign && model.IsPatternModel() && partLength >= 3
		&& variant.HasCandidateInSet( variant.CoreBegin, variant.CoreEnd, safeDigits );
}
