#include <Support/Machines.h>
#include <VellObjects/Array.h>

using namespace VObj;

namespace {

class CStates : public IAddMachineState {
public:
	CArray<CPtr<IMachineState>> states;

	void AddState( const CPtr<IMachineState>& state ) override
	{
		const auto isSame = [&state]( const CPtr<IMachineState>& other ) {
			return other->GetMachine() == state->GetMachine() && other->IsEqual( *state );
		};
		if( std::ranges::none_of( states, isSame ) ) {
			states.push_back( state );
		}
	}
};

} // namespace

bool Accepts( const IMachine& machine, const std::vector<std::u16string>& positions, const CPtr<IMachineState>& next )
{
	CArray<CPtr<IMachineState>> states{ machine.CreateState( next ) };
	for( const std::u16string& alternatives : positions ) {
		CStates reached;
		for( const CPtr<IMachineState>& state : states ) {
			state->AddNextStates( alternatives.c_str(), 0, reached );
		}
		states = reached.states;
	}
	return std::ranges::any_of( states, []( const CPtr<IMachineState>& state ) { return state->IsFinal(); } );
}

std::vector<std::u16string> Positions( std::u16string_view word )
{
	std::vector<std::u16string> positions;
	for( const char16_t character : word ) {
		positions.emplace_back( 1, character );
	}
	return positions;
}
