// The kinds of processors, with their models.
#include <Context/ContextEngine.h>
#include <Context/GldGenerator.h>
#include <Context/LanguageGridMap.h>
#include <Context/Models/LanguageProcessor.h>
#include <Context/Models/MixedWordModels.h>
#include <Context/Models/PatternModels.h>
#include <Context/Models/RegExpModel.h>
#include <Context/Models/Settings.h>
#include <Context/Models/WordModels.h>
#include <Context/TwinGraphemesTable.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <UnSup/LanguageIdSet.h>

using namespace VObj;

namespace {

// Only a language with free words can get one of the special models. English without free words
// ends up with the plain word model, like a language that is in neither set.
CModel* CreateWordModel( CContextEngine& engine, const ILanguageDescription& language )
{
	static const CLanguageIdSet english = ParseLanguageIdSet( "@English" );
	static const CLanguageIdSet romanic = ParseLanguageIdSet( "@French @Italian @Catalan" );
	if( language.HasFreeWords() && english.Has( language.GetLanguageId() ) ) {
		return new CEnglishWordModel( engine, language );
	}
	if( language.HasFreeWords() && romanic.Has( language.GetLanguageId() ) ) {
		return new CRomanicWordModel( engine, language );
	}
	return new CWordModel( engine, language );
}

// Leading characters, then what the middle machine reads, then trailing characters.
std::unique_ptr<CNondeterministicMachineState> ChainStates( const IMachine& leading, const IMachine& middle,
	const IMachine& trailing )
{
	auto result = std::make_unique<CNondeterministicMachineState>();
	// The chain is built from its end: the trailing state has nothing behind it, the middle one
	// goes on to it, and the leading one goes on to the middle. Another nesting would read the
	// parts in another order.
	result->AddState( leading.CreateState( middle.CreateState( trailing.CreateState( nullptr ) ) ) );
	return result;
}

// The characters come from the processor's models, so this is called only after the base
// PruneModels has set the models up.
CPtr<CCharacterSetMachine> CreateMachine( const CLanguageProcessor& processor, int set )
{
	CUnicodeSet characters;
	processor.GetModelsCharacterSet( characters, set );
	return MakeObject<CCharacterSetMachine>( characters );
}

} // namespace

CNumberProcessor::CNumberProcessor( CContextEngine& engine ) : CLanguageProcessor( engine, PlainStage, 0, nullptr )
{
	AddModel( new CNumberModel( engine ) );
	AddModel( new CPunctStringModel( engine ) );
}

CIdentifierProcessor::CIdentifierProcessor( CContextEngine& engine, const ILanguageDescription& language ) :
	CLanguageProcessor( engine, IdentifierStage, language.AlphabetIndex(), &language )
{
	AddModel( new CUnmodelWord( engine, language ) );
	if( Layer() == 0 ) {
		AddModel( new CParWordModel( engine, language ) );
	}
}

CMixedWordsProcessor::CMixedWordsProcessor( CContextEngine& engine, int layer ) :
	CLanguageProcessor( engine, MixedStage, layer, nullptr )
{
	if( engine.HasLanguageWithFlag( layer != 0 ) ) {
		AddModel( new CMixedUnmodelWord( engine, layer ) );
	}
	const IHostCollection<ILanguageDescription>& languages = *engine.TextLanguage().GetLanguages();
	const auto isServed = [layer]( const ILanguageDescription& language ) {
		return language.HasFreeWords() && language.AlphabetIndex() == layer;
	};
	for( int i = 0; i < languages.Count(); i++ ) {
		const ILanguageDescription& first = *languages.Item( i );
		if( !isServed( first ) ) {
			continue;
		}
		// Both models verify in their constructors that they are on grid map 0, so no other layer
		// may create them.
		if( layer == 0 ) {
			AddModel( new CLangDigitWordModel( engine, first ) );
			AddModel( new CInnerDigitsModel( engine, first ) );
		}
		// Starting behind i gives each pair once and never pairs a language with itself. Of three
		// served languages with scripts A, A and B, the pairs are first with third and second with
		// third; the two of script A are not paired.
		for( int j = i + 1; j < languages.Count(); j++ ) {
			const ILanguageDescription& second = *languages.Item( j );
			if( isServed( second ) && engine.GetLanguageScript( i ) != engine.GetLanguageScript( j ) ) {
				AddModel( new CDualLangWordModel( engine, first, second ) );
				AddModel( new CMixedWithDigitsModel( engine, first, second ) );
			}
		}
	}
}

// Words

CWordsProcessor::CWordsProcessor( CContextEngine& engine, const ILanguageDescription& language ) :
	CLanguageProcessor( engine, PlainStage, language.AlphabetIndex(), &language ),
	wordModel( CreateWordModel( engine, language ) )
{
	// The processor takes the model over; wordModel only points to it.
	AddModel( wordModel );
	contextSuggestion = ( language.GetFlags() & ILanguageDescription::DictionaryOnly ) != 0
		&& Settings::EnableContextSuggest.Get();
}

bool CWordsProcessor::PruneModels()
{
	// The word model is the only one here, so when the base call returns true it is still there
	// and wordModel may be used below.
	if( !CLanguageProcessor::PruneModels() ) {
		return false;
	}
	// Without machines the processor still works: dictionaryMachine stays null, and
	// CreateInitialMachineState then returns null, so paths aren't run through anything.
	if( !Settings::UseMachinesInGenerator.Get() || wordModel->DictionaryProcessor() == nullptr ) {
		return true;
	}
	const auto* const dictionaries =
		dynamic_cast<const CMonolingualDictionaryRequestProcessor*>( wordModel->DictionaryProcessor() );
	Verify( dictionaries != nullptr );
	dictionaryMachine = dictionaries->CreateMachine();
	leadingMachine = CreateMachine( *this, CModel::LeadingSet );
	trailingMachine = CreateMachine( *this, CModel::TrailingSet );
	return true;
}

std::unique_ptr<CNondeterministicMachineState> CWordsProcessor::CreateInitialMachineState()
{
	// PruneModels sets the three machines together, so testing one of them is enough.
	return dictionaryMachine ? ChainStates( *leadingMachine, *dictionaryMachine, *trailingMachine ) : nullptr;
}

// Expressions

CRegExpProcessor::CRegExpProcessor( CContextEngine& engine, const ILanguageDescription& language,
	const IRegExpDictionaryDescription& description ) :
	CLanguageProcessor( engine, PlainStage, language.AlphabetIndex(), &language ),
	model( new CRegExpModel( engine, language, description ) )
{
	AddModel( model );
}

bool CRegExpProcessor::PruneModels()
{
	if( !CLanguageProcessor::PruneModels() ) {
		return false;
	}
	// The one model has survived the base call. Unlike in the words processor, the machines are
	// always made, since Generate can't do without them.
	leadingMachine = CreateMachine( *this, CModel::LeadingSet );
	trailingMachine = CreateMachine( *this, CModel::TrailingSet );
	return true;
}

// All readings match the expression, so there is no pass without it.
void CRegExpProcessor::Generate()
{
	// The generator gets a bare pointer to this state, so the state is declared first and outlives
	// it.
	const auto initial = ChainStates( *leadingMachine, model->Machine(), *trailingMachine );
	CGldGenerator generator( *fragment, graphemeSets, *gridMap, twins.get(), initial.get(),
		model->Machine().IsGraphFilter() );
	generator.Reset( true );
	// The pass ends after 100 readings or 1000 drawn paths, whichever comes first, or earlier when
	// no path can win any more.
	RunPass( generator, DictionaryPass, { 100, 1000 } );
	InsertModelVariants();
}

// Emergency

CEmergencyProcessor::CEmergencyProcessor( CContextEngine& engine, int layer ) :
	CLanguageProcessor( engine, EmergencyStage, layer, nullptr )
{
	AddModel( new CEmergencyModel( engine, layer ) );
}

void CEmergencyProcessor::BuildCharacterSets()
{
	for( GraphemeSet& set : graphemeSets ) {
		set = AllGraphemes;
	}
	characterSet = Tessel::Unicode::GetLetters();
	CUnicodeSet allowed = engine.AllCharacters( Layer() );
	allowed.Remove( CarryCharacter );
	// The carry character is taken out of the allowed set before the map is restricted, so no
	// spelling in the map can rely on it.
	gridMap = RestrictGridMap( GetLanguageGridMap( Layer(), engine.LanguageId() ), allowed );
	// This must follow the restriction, which can leave a grapheme without spellings. Such a
	// grapheme gets the unread character as its one spelling, so a path through it can still be
	// read.
	for( const GraphemeCode grapheme : AllGraphemes ) {
		if( gridMap->SpellingCount( grapheme ) == 0 ) {
			AddGridMapSpelling( *gridMap, grapheme, { &UnreadCharacter, 1 } );
		}
	}
}
