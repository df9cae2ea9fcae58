#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/CutHeuristics.h>
#include <Context/GldGenerator.h>
#include <Context/LanguageGridMap.h>
#include <Context/LeftContext.h>
#include <Context/Models/Candidates.h>
#include <Context/Models/DictionaryMachines.h>
#include <Context/Models/LanguageProcessor.h>
#include <Context/Models/ScoreTables.h>
#include <Context/Models/Settings.h>
#include <Context/Models/WordModels.h>
#include <Context/QualityPredictor.h>
#include <Context/TwinGraphemesTable.h>
#include <Context/VectorFragmentComparator.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <VellObjects/Sort.h>

using namespace VObj;

namespace {

constexpr uint64_t maxMemory = 0x80000;
constexpr int noModels = -32768;

// The engine's comparator, bound to a word for a scope.
class CBoundComparator {
public:
	CBoundComparator( CContextEngine& engine, const CContextFragment& fragment ) : comparator( engine.Comparator() )
		{ comparator.BeginFragment( &fragment, nullptr ); }
	~CBoundComparator() { comparator.EndFragment(); }
	CBoundComparator( const CBoundComparator& ) = delete;
	CBoundComparator& operator=( const CBoundComparator& ) = delete;

	// Stops adding when the reading can't reach the bound any more.
	void AddBonus( CContextVariant& variant, int bound = INT_MIN ) { comparator.GetVariantBonus( variant, bound ); }

private:
	CVectorFragmentComparator& comparator;
};

// The best reading first.
void SortVariantsByScore( CContextVariants& list )
{
	CFastArray<CContextVariant*, 256> order;
	for( CContextVariant& variant : list ) {
		order.push_back( &variant );
	}
	QuickSort( order, []( const CContextVariant* a, const CContextVariant* b ) {
		return a->Score() == b->Score() ? 0 : a->Score() > b->Score() ? -1 : 1;
	} );
	for( CContextVariant* const variant : order ) {
		variant->Detach();
		list.Append( variant );
	}
}

int FindRunEnd( const CContextVariant& variant, int begin )
{
	int end = begin + 1;
	while( end < variant.Length && variant.Positions[end].Cell == variant.Positions[begin].Cell ) {
		end++;
	}
	return end;
}

// Whether nothing better than this word of a dictionary needs to be looked for.
bool IsBeyondDoubt( const CContextVariant& variant )
{
	constexpr int minSureLength = 6;
	constexpr int minBadPenalty = 5;

	int foreignCharacters = 0;
	int end = 0;
	for( int begin = 0; begin < variant.Length; begin = end ) {
		end = FindRunEnd( variant, begin );
		bool isForeign = false;
		for( int i = begin; i < end && !isForeign; i++ ) {
			isForeign = variant.HasForeignCandidate( i );
		}
		foreignCharacters += isForeign;
	}
	return foreignCharacters < 2 && ( variant.ShortestPartLength >= minSureLength
		|| ( foreignCharacters == 0 && !variant.DoubtfulImage && GetVariantCutPenalty( variant ) < minBadPenalty ) );
}

// Whether the readings that were taken so far were among the first that were tried.
bool IsEasyText( const CLeftContext& context )
{
	constexpr int minWords = 16;
	constexpr int maxTried = 4;
	return context.WordCount >= minWords && 2 * context.MarkSum < context.WordCount && context.LargestMark <= maxTried;
}

int GetModelScoreCeiling( const CModel& model, int length, int level )
{
	const int weight = model.GetLanguageWeight( length, level );
	return InterpolateScore( model.GetErrorPenalty( length ), LanguageAllowance( length ), weight );
}

} // namespace

int GetVariantCutPenalty( const CContextVariant& variant )
{
	int penalty = 0;
	int next = 0;
	for( int begin = 0; begin < variant.Length; begin = next ) {
		next = FindRunEnd( variant, begin );
		if( next == variant.Length ) {
			break;
		}
		const ContextPosition& left = variant.Positions[begin];
		const ContextPosition& right = variant.Positions[next];
		const CCharacterCell::TCutClass leftEnd = left.Cell->RightCutClass;
		const CCharacterCell::TCutClass rightEnd = right.Cell->LeftCutClass;
		if( left.Cell->IsCutSeparated && right.Cell->IsCutSeparated
			&& ( leftEnd < CCharacterCell::WideGap || rightEnd < CCharacterCell::WideGap ) )
		{
			penalty += GetCutHeuristicsWeight( left.Grapheme, leftEnd, right.Grapheme, rightEnd );
		}
	}
	return penalty;
}

void DropBadReadings( CContextVariants& variants )
{
	int leastUnknown = INT_MAX;
	for( const CContextVariant& variant : variants ) {
		if( !variant.BadCharacter ) {
			leastUnknown = std::min( leastUnknown, variant.UnknownCount );
		}
	}
	if( leastUnknown == INT_MAX ) {
		return;
	}
	DeleteVariants( variants, [leastUnknown]( const CContextVariant& variant ) {
		return variant.BadCharacter
			&& !( variant.Model->HasKind<CWordModel>() && variant.UnknownCount < leastUnknown );
	} );
}

bool HasMemoryForVariants()
{
	const auto* const memory = dynamic_cast<const CStackManager*>( CurrentMemoryManager() );
	Verify( memory != nullptr );
	return memory->AllocatedSize() < maxMemory;
}

CLanguageProcessor::CLanguageProcessor( CContextEngine& engine, int stage, int layer,
	const ILanguageDescription* language ) :
	engine( engine ), languageDescription( language ), stage( stage ), layer( layer )
{
}

CLanguageProcessor::~CLanguageProcessor() = default;

// Set-up

void CLanguageProcessor::AddModel( CModel* model )
{
	models.Append( model );
	Verify( model->GridMapIndex() == layer );
}

bool CLanguageProcessor::PruneModels()
{
	for( CModel& model : models ) {
		if( !model.CheckKindsAndSetUp() ) {
			delete &model;
		} else if( model.DictionaryProcessor() != nullptr ) {
			hasDictionary = true;
		}
	}
	if( models.IsEmpty() ) {
		return false;
	}
	BuildCharacterSets();
	return true;
}

void CLanguageProcessor::GetModelsCharacterSet( CUnicodeSet& result, int set ) const
{
	result.Clear();
	for( const CModel& model : models ) {
		result.Add( model.GetCharacterSet( set ) );
	}
}

void CLanguageProcessor::BuildCharacterSets()
{
	CUnicodeSet sets[CModel::CharacterSetCount];
	characterSet.Clear();
	for( int i = 0; i < CModel::CharacterSetCount; i++ ) {
		GetModelsCharacterSet( sets[i], i );
		characterSet.Add( sets[i] );
	}
	gridMap = RestrictGridMap( GetExtendedLanguageGridMap( engine, layer ), characterSet );
	twins = nullptr;
	for( int i = 0; i < CModel::CharacterSetCount; i++ ) {
		CollectGridMapGraphemes( *gridMap, graphemeSets[i], sets[i], characterSet );
	}
}

void CLanguageProcessor::BuildTwinGraphemes( const GraphemeSet& translatable )
{
	for( GraphemeSet& set : graphemeSets ) {
		set &= translatable;
	}
	Verify( twins == nullptr );
	if( !Settings::UseTwinsInGenerator2.Get() ) {
		return;
	}
	auto table = std::make_unique<TwinGraphemesTable>();
	for( const GraphemeCode grapheme : translatable ) {
		if( gridMap->SpellingCount( grapheme ) > 0 ) {
			FindTwinGraphemes( *table, grapheme, *gridMap, GetTranslationTable( layer ), translatable );
		}
	}
	twins = std::move( table );
}

// Words

void CLanguageProcessor::BeginFragment( const CContextFragment& word )
{
	Verify( fragment == nullptr );
	fragment = &word;
	isStopped = isConfident = dictionaryMode = reducedLevel = false;
	bestTotal = NoScore;
	for( CModel& model : models ) {
		model.BeginFragment( &word );
		dictionaryMode = dictionaryMode || model.IsApplicable();
	}
	predictor = std::make_unique<QualityPredictor>( word, graphemeSets );
	predictedPath = PredictQuality( *predictor, predictedQuality, predictedLength );
	initialState = CreateInitialMachineState();
}

void CLanguageProcessor::EndFragment()
{
	predictedPath = nullptr;
	predictor = nullptr;
	initialState = nullptr;
	variants.DeleteAll();
	for( CModel& model : models ) {
		model.EndFragment();
	}
	fragment = nullptr;
}

std::unique_ptr<CNondeterministicMachineState> CLanguageProcessor::CreateInitialMachineState()
{
	return nullptr;
}

int CLanguageProcessor::CollectVariants( CContextVariants& collected, int& total )
{
	bestTotal = total;
	if( predictedPath == nullptr || predictedQuality == NoScore ) {
		return total;
	}
	const bool isEmergency = stage == EmergencyStage;
	if( !isEmergency && GetScoreCeiling( predictedLength, 0 ) + predictedQuality + BonusAllowance( predictedLength )
		< bestTotal )
	{
		return total;
	}
	AddVariant( predictedPath, predictedLength );
	if( !isEmergency && HasMemoryForVariants() && ( variants.IsEmpty() || !isConfident ) ) {
		Generate();
	}
	DropBadReadings( variants );
	HandOverVariants( collected );
	return total = bestTotal;
}

int CLanguageProcessor::AddVariant( const CGldStep* path, int length )
{
	std::unique_ptr<CContextVariant> variant = CreateVariant( path, length, 0 );
	bestTotal = std::max( bestTotal, variant->Score() );
	const int count = DistributeVariant( std::move( variant ) );
	return count >= 1 ? InsertModelVariants() : count;
}

std::unique_ptr<CContextVariant> CLanguageProcessor::CreateVariant( const CGldStep* path, int length, int rank ) const
{
	auto result = std::make_unique<CContextVariant>( path, length, *gridMap );
	result->GenerationRank = rank;
	result->PredictedQuality = predictedQuality;
	return result;
}

// How high a model may rate a word of that length.
int CLanguageProcessor::GetScoreCeiling( int length, int level ) const
{
	if( level == 0 && dictionaryMode ) {
		return LanguageAllowance( length );
	}
	int ceiling = noModels;
	for( const CModel& model : models ) {
		ceiling = std::max( ceiling, GetModelScoreCeiling( model, length, level ) );
	}
	return ceiling;
}

bool CLanguageProcessor::IsHopeless( const CContextVariant& variant, int level ) const
{
	const int length = std::max( variant.Length, predictedLength );
	return BonusAllowance( length ) + GetScoreCeiling( length, level ) + variant.ImageScore < bestTotal;
}

// Generation

void CLanguageProcessor::Generate()
{
	// How many readings are made at most: along the words of the dictionaries, then freely, and freely alone.
	constexpr int dictionaryReadings = 40;
	constexpr int freeReadings = 10;
	constexpr int onlyFreeReadings = 15;
	constexpr int drawsPerWord = 15;				// a draw along the dictionaries may come to no word

	const bool mayUseDictionary = dictionaryMode && stage == PlainStage;
	int dictionaryBudget = mayUseDictionary && initialState != nullptr ? dictionaryReadings : 0;
	int freeBudget = mayUseDictionary ? freeReadings : onlyFreeReadings;
	if( IsEasyText( *fragment->LeftContext ) ) {
		dictionaryBudget /= 4;
		freeBudget /= 2;
	}

	CGldGenerator generator( *fragment, graphemeSets, *gridMap, twins.get(), initialState.get(), false );
	if( dictionaryBudget > 0 ) {
		generator.Reset( true );
		if( RunPass( generator, DictionaryPass, { dictionaryBudget, drawsPerWord * dictionaryBudget } ) > 0 ) {
			InsertModelVariants();
			if( isStopped ) {
				return;
			}
		}
		reducedLevel = true;
	}
	generator.Reset( false );
	RunPass( generator, PlainPass, { freeBudget, freeBudget } );
	InsertModelVariants();
}

int CLanguageProcessor::RunPass( CGldGenerator& generator, TPass pass, CBudget budget )
{
	int count = 0;
	for( int draws = 0; draws < budget.Draws && count < budget.Readings && !generator.IsExhausted()
		&& HasMemoryForVariants(); draws++ )
	{
		int length = 0;
		const CGldStep* const path = generator.NextPath( length );
		if( path == nullptr ) {
			continue;
		}
		std::unique_ptr<CContextVariant> variant = CreateVariant( path, length, count + 1 );
		// What a dictionary has, the first pass has found.
		variant->Rejected = pass == PlainPass && initialState != nullptr;
		if( IsHopeless( *variant, reducedLevel ) ) {
			break;
		}
		variant->Weak = !reducedLevel && IsHopeless( *variant, 1 );
		variant->MachineGenerated = pass == DictionaryPass;
		count++;
		if( count == 1 || variant->FirstChoice ) {
			AddUnknownVariants( path, length, pass, count );
		}
		DistributeVariant( std::move( variant ) );
	}
	return count;
}

// The same path once more for each character that may be something else altogether: a dictionary may know it.
void CLanguageProcessor::AddUnknownVariants( const CGldStep* path, int length, TPass pass, int rank )
{
	constexpr int minSureQuality = 40;

	if( !dictionaryMode || GetSpellingLength( *gridMap, CommonGraphemeCodes::Unknown ) == 0 ) {
		return;
	}
	CFastArray<CGldStep, 40> steps;
	steps.assign( path, path + length );
	for( CGldStep& step : steps ) {
		Verify( step.Record == nullptr );
		const CRecVariantList& seen = step.Arc->Variants();
		const auto unknown = std::ranges::find( seen, CommonGraphemeCodes::Unknown, &CRecVariant::Grapheme );
		const int index = static_cast<int>( unknown - seen.begin() );
		if( unknown == seen.end() || index <= step.VariantIndex
			|| ( seen.front().Quality >= minSureQuality && !contextSuggestion ) )
		{
			continue;
		}
		const CGldStep original = step;
		step.Grapheme = CommonGraphemeCodes::Unknown;
		step.VariantIndex = static_cast<int8_t>( index );
		std::unique_ptr<CContextVariant> variant = CreateVariant( steps.data(), length, rank );
		variant->Weak = true;
		variant->MachineGenerated = pass == DictionaryPass;
		DistributeVariant( std::move( variant ) );
		step = original;
	}
}

// Gives the reading to every model that can read it and may win with it.
int CLanguageProcessor::DistributeVariant( std::unique_ptr<CContextVariant> variant )
{
	if( variant->Length == 0 ) {
		return 0;
	}
	const bool isEmergency = stage == EmergencyStage;
	const int coreLength = variant->CoreLength();
	CFastArray<CModel*, 30> takers;
	for( CModel& model : models ) {
		if( isEmergency || ( GetModelScoreCeiling( model, coreLength, variant->Rejected ) + variant->ImageScore
			+ BonusAllowance( coreLength ) >= bestTotal && model.AcceptsFragment( *variant ) ) )
		{
			takers.push_back( &model );
		}
	}
	int count = 0;
	for( CModel* const model : takers ) {
		if( !isEmergency && !HasMemoryForVariants() ) {
			break;
		}
		count += model->TakeVariant( model == takers.back() ? variant.release() : new CContextVariant( *variant ) );
	}
	return count;
}

int CLanguageProcessor::InsertModelVariants()
{
	CContextVariants finished;
	for( CModel& model : models ) {
		model.FinishFragment( finished );
	}
	SortVariantsByScore( finished );
	CheckDictionary( finished );
	{
		CBoundComparator comparator( engine, *fragment );
		for( CContextVariant& variant : finished ) {
			if( variant.BadCharacter || variant.UnknownCount > 0
				|| ( variant.Score() <= bestTotal && variant.GenerationRank != 0 ) )
			{
				continue;
			}
			comparator.AddBonus( variant );
			if( variant.Score() > bestTotal && !variant.Ambiguous ) {
				bestTotal = variant.Score();
				isStopped |= variant.InDictionary;
			}
			if( variant.GenerationRank == 0 && variant.InDictionary && !variant.CandidatesNarrowed
				&& IsConfidentVariant( variant ) )
			{
				isConfident |= IsBeyondDoubt( variant );
			}
		}
	}
	const int count = finished.Count();
	variants.TakeAll( finished );
	return count;
}

void CLanguageProcessor::CheckDictionary( CContextVariants& list )
{
	CContextVariants removed;
	SpellVariants( engine.GetDictionaryMachines(), list, removed );
}

// Keeps the words of dictionaries, the best of the other readings, and those that come close to the best total.
void CLanguageProcessor::HandOverVariants( CContextVariants& collected )
{
	SortVariantsByScore( variants );
	const int threshold = bestTotal - BonusAllowance( predictedLength );
	CBoundComparator comparator( engine, *fragment );
	bool hasOther = false;
	for( CContextVariant& variant : variants ) {
		if( !variant.InDictionary ) {
			if( hasOther && !variant.FirstChoice ) {
				if( variant.Score() >= threshold ) {
					comparator.AddBonus( variant, threshold );
				}
				if( variant.Score() < threshold ) {
					delete &variant;
					continue;
				}
			}
			hasOther = true;
		}
		comparator.AddBonus( variant );
		variant.Detach();
		collected.Append( &variant );
	}
}
