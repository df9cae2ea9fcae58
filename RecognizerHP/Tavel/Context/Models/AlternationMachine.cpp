#include <Context/Models/AlternationMachine.h>
#include <ostream>

using namespace VObj;

void CAlternationMachine::AddMachine( const CPtr<IMachine>& machine )
{
	Verify( machine != nullptr );
	machines.push_back( machine );
}

CPtr<IMachineState> CAlternationMachine::CreateState( const CPtr<IMachineState>& next ) const
{
	const auto state = MakeObject<CAlternationMachineState>( *this );
	for( const CPtr<IMachine>& machine : machines ) {
		const CPtr<IMachineState> subState = machine->CreateState( next );
		Verify( subState != nullptr );
		state->AddSubState( subState );
	}
	return state;
}

void CAlternationMachine::GetCharacterSets( CUnicodeSet ( &sets )[3] ) const
{
	for( CUnicodeSet& set : sets ) {
		set.Clear();
	}
}

void CAlternationMachineState::AddNextStates( const char16_t* characters, int reserved, IAddMachineState& sink ) const
{
	for( const CPtr<IMachineState>& state : states ) {
		state->AddNextStates( characters, reserved, sink );
	}
}

bool CAlternationMachineState::IsFinal() const
{
	return std::ranges::any_of( states, []( const CPtr<IMachineState>& state ) { return state->IsFinal(); } );
}

int CAlternationMachineState::Compare( const IMachineState& state ) const
{
	const auto& other = dynamic_cast<const CAlternationMachineState&>( state );
	Verify( states.size() == other.states.size() );
	for( size_t i = 0; i < states.size(); i++ ) {
		if( const int order = states[i]->Compare( *other.states[i] ); order != 0 ) {
			return order;
		}
	}
	return 0;
}

void CAlternationMachineState::Dump( std::ostream& stream ) const
{
	stream << "\tCAlternationMachine\r\n\t{\r\n";
	for( const CPtr<IMachineState>& state : states ) {
		state->Dump( stream );
	}
	stream << "\t}\r\n";
}
