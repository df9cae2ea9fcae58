#include <Context/ContextEngine.h>
#include <Context/Models/DictionaryMachines.h>
#include <Context/Models/NondeterministicMachineState.h>
#include <Context/Speller.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <Morphology/inc/IRegExpCompiler.h>
#include <VellObjects/Factory.h>

using namespace VObj;

namespace {

CUnicodeSet GetInnerCharacters( const ITextLanguage& text )
{
	CUnicodeSet result;
	for( int i = 0; i < text.GetLanguages()->Count(); i++ ) {
		result.Add( text.GetLanguages()->Item( i )->GetCharacterSet( ILanguageDescription::InnerCharacters ) );
	}
	return result;
}

bool IsAmbiguous( const CContextVariant& variant )
{
	return std::ranges::any_of( variant.Positions,
		[]( const ContextPosition& position ) { return position.Candidates[0] != 0 && position.Candidates[1] != 0; } );
}

} // namespace

CDictionaryMachines CreateDictionaryMachines( const CContextEngine& engine )
{
	CDictionaryMachines result;
	const ITextLanguage& text = engine.TextLanguage();
	const IHostCollection<IDictionaryDescription>& dictionaries = *text.GetDictionaryDescriptions();
	for( int i = 0; i < dictionaries.Count(); i++ ) {
		const IDictionaryDescription* const dictionary = dictionaries.Item( i );
		if( const auto* const regExp = dynamic_cast<const IRegExpDictionaryDescription*>( dictionary ) ) {
			const auto compiler = CreateObject<IRegExpCompiler>( u"RegExpCompiler" );
			result.Machine = compiler->Compile( regExp->GetText(), nullptr, false );
		} else if( dynamic_cast<const IUserDictionaryDescription*>( dictionary ) != nullptr ) {
			if( const auto description =
				CMorphologyDictionaryDescription::Create( *dictionary, GetInnerCharacters( text ), u"Prohibiting" ) )
			{
				result.ProhibitingDictionary = description;
			}
		}
	}
	return result;
}

void SpellVariants( const CDictionaryMachines& machines, CContextVariants& variants, CContextVariants& removed )
{
	if( machines.Machine ) {
		for( CContextVariant& variant : variants ) {
			if( !MachineAcceptsVariant( machines, variant ) ) {
				continue;
			}
			if( IsAmbiguous( variant ) ) {
				variant.Ambiguous = true;
			} else {
				variant.Detach();
				removed.Append( &variant );
			}
		}
	}
	if( machines.ProhibitingDictionary ) {
		CSpeller( nullptr, variants ).RequestSpelling( removed, machines.ProhibitingDictionary );
	}
}

bool MachineAcceptsVariant( const CDictionaryMachines& machines, const CContextVariant& variant )
{
	auto states = std::make_unique<CNondeterministicMachineState>();
	states->AddState( machines.Machine->CreateState( nullptr ) );
	for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
		const char16_t* const candidates = variant.Positions[i].Candidates;
		if( candidates[0] == LineEndCharacter || candidates[0] == CarryCharacter ) {
			continue;
		}
		states = states->MakeNextState( candidates );
		if( states == nullptr ) {
			return false;
		}
	}
	return states->IsFinal();
}
