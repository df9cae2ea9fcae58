#include <Context/Models/NondeterministicMachineState.h>
#include <VellObjects/Sort.h>

using namespace VObj;

namespace {

// The states of a machine know it for as long as they live; a state without one can't be ordered.
const IMachine& MachineOf( const CPtr<IMachineState>& state )
{
	const IMachine* const machine = state->GetMachine();
	Verify( machine != nullptr );
	return *machine;
}

} // namespace

int CompareMachines( const CPtr<IMachineState>& a, const CPtr<IMachineState>& b )
{
	const uint64_t first = MachineOf( a ).SerialNumber();
	const uint64_t second = MachineOf( b ).SerialNumber();
	return first == second ? 0 : first < second ? -1 : 1;
}

int CompareMachineStates( const CPtr<IMachineState>& a, const CPtr<IMachineState>& b )
{
	const int order = CompareMachines( a, b );
	return order != 0 ? order : a->Compare( *b );
}

std::unique_ptr<CNondeterministicMachineState> CNondeterministicMachineState::MakeNextState(
	const char16_t* characters ) const
{
	auto result = std::make_unique<CNondeterministicMachineState>();
	for( const CPtr<IMachineState>& state : states ) {
		state->AddNextStates( characters, 0, *result );
	}
	result->Normalize();
	return 1 <= result->Count() && result->Count() <= MaxStates ? std::move( result ) : nullptr;
}

bool CNondeterministicMachineState::IsFinal() const
{
	return std::ranges::any_of( states, []( const CPtr<IMachineState>& state ) { return state->IsFinal(); } );
}

void CNondeterministicMachineState::Assign( CNondeterministicMachineState* other )
{
	Verify( other != nullptr && other != this );
	for( const CPtr<IMachineState>& state : other->states ) {
		states.push_back( state );
	}
	other->states.clear();
	Normalize();
}

void CNondeterministicMachineState::Normalize()
{
	if( Count() < 2 ) {
		return;
	}
	QuickSort( states, CompareMachines );
	// Of equal states the earliest one stays.
	auto end = states.begin();
	auto run = end;
	for( CPtr<IMachineState>& state : states ) {
		if( run != end && CompareMachines( *run, state ) != 0 ) {
			run = end;
		}
		const bool isKnown = std::any_of( run, end,
			[&state]( const CPtr<IMachineState>& known ) { return known->IsEqual( *state ); } );
		if( !isKnown ) {
			if( &*end != &state ) {
				*end = std::move( state );
			}
			end++;
		}
	}
	states.erase( end, states.end() );
}

void CNondeterministicMachineState::Order()
{
	QuickSort( states, CompareMachineStates );
}

int CNondeterministicMachineState::Compare( const CNondeterministicMachineState& a,
	const CNondeterministicMachineState& b )
{
	if( a.Count() != b.Count() ) {
		return a.Count() - b.Count();
	}
	for( int i = 0; i < a.Count(); i++ ) {
		if( const int order = CompareMachineStates( a.states[i], b.states[i] ); order != 0 ) {
			return order;
		}
	}
	return 0;
}
