#include <Context/ContextEngine.h>
#include <Context/Models/Candidates.h>
#include <Context/Models/LanguageProcessor.h>
#include <Context/Models/RegExpModel.h>
#include <Context/Models/ScoreTables.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <Morphology/inc/IRegExpCompiler.h>
#include <VellObjects/Factory.h>
#include <VellObjects/Sort.h>

using namespace VObj;

namespace {

constexpr int maxAccepted = 64;

} // namespace

CRegExpModel::CRegExpModel( CContextEngine& engine, const ILanguageDescription& language,
	const IRegExpDictionaryDescription& description ) :
	CModel( engine, &language, LayerOfLanguage ), description( description )
{
	AddKind<CRegExpModel>();
}

int CRegExpModel::GetErrorPenalty( int coreLength ) const
{
	return InterpolateScore( BaseErrorPenalty( coreLength ), RegExpErrorPenalty( coreLength ),
		description.GetWeight() );
}

bool CRegExpModel::SetUp()
{
	AddEngineCharacterSets();
	coreChars.Add( UnreadCharacter );
	coreChars.Add( languageDescription->GetCharacterSet( ILanguageDescription::Letters ) );
	coreChars.Remove( engine.TextLanguage().GetCharacterSet( ITextLanguage::ExcludedCharacters ) );
	const CUnicodeSet allowed[3] = { coreChars, {}, {} };
	machine = CreateObject<IRegExpCompiler>( u"RegExpCompiler" )->Compile( description.GetText(), allowed, true );
	CUnicodeSet consumed[3];
	machine->GetCharacterSets( consumed );
	coreChars.Intersect( consumed[0] );
	return !coreChars.IsEmpty() && CModel::SetUp();
}

void CRegExpModel::FilterVariants()
{
	CNondeterministicMachineState initial;
	initial.AddState( machine->CreateState( nullptr ) );
	acceptedCount = 0;
	for( CContextVariant& variant : variants ) {
		if( variant.UnknownCount > 1 ) {
			delete &variant;
		} else {
			MatchRegExp( &variant, variant.CoreBegin, initial );
		}
	}
	CModel::FilterVariants();
}

// Keeps of the reading what the machine accepts from the position on: nothing, the reading itself, or several readings.
void CRegExpModel::MatchRegExp( CContextVariant* variant, int position, const CNondeterministicMachineState& states )
{
	if( position == variant->CoreEnd && states.IsFinal() && acceptedCount < maxAccepted ) {
		acceptedCount++;
		return;
	}
	CSteps steps;
	if( position < variant->CoreEnd && acceptedCount < maxAccepted && HasMemoryForVariants() ) {
		for( const char16_t character : std::u16string_view( variant->Positions[position].Candidates ) ) {
			const char16_t alternatives[] = { character, 0 };
			if( auto next = states.MakeNextState( alternatives ) ) {
				next->Order();
				steps.push_back( { character, std::move( next ) } );
			}
		}
	}
	if( steps.empty() ) {
		delete variant;
	} else {
		SplitByState( variant, position, steps );
	}
}

// Characters that lead to the same states stay together.
void CRegExpModel::SplitByState( CContextVariant* variant, int position, CSteps& steps )
{
	Verify( !steps.empty() );
	const auto compare = []( const CStep& a, const CStep& b ) {
		return CNondeterministicMachineState::Compare( *a.states, *b.states );
	};
	QuickSort( steps, compare );
	std::u16string characters;
	for( int i = 0; i < steps.Size(); i++ ) {
		characters += steps[i].character;
		const bool isLast = i + 1 == steps.Size();
		if( !isLast && compare( steps[i], steps[i + 1] ) == 0 ) {
			continue;
		}
		CContextVariant* reading = variant;
		if( !isLast ) {
			reading = new CContextVariant( *variant );
			variants.Prepend( reading );
		}
		reading->SetCandidates( position, characters );
		MatchRegExp( reading, position + 1, *steps[i].states );
		characters.clear();
	}
}
