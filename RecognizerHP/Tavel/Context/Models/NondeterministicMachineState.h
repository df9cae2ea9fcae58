// All states that a machine, or a chain of machines, may be in after the same characters. A set has one holder, who
// deletes it.
//
// The states are grouped by their machines, no two of them are equal, and their order depends on nothing but the order
// in which states and machines were made: the readings that come out must not change from run to run.
#pragma once
#include <Morphology/inc/MachineInterface.h>
#include <VellObjects/Array.h>
#include <memory>

class CNondeterministicMachineState : public IAddMachineState {
public:
	static constexpr int MaxStates = 64;

	void AddState( const VObj::CPtr<IMachineState>& state ) override { states.push_back( state ); }

	// The states after one more position with these alternatives, a zero-terminated list. Null when there are none or
	// too many: the word is rejected.
	std::unique_ptr<CNondeterministicMachineState> MakeNextState( const char16_t* characters ) const;
	bool IsFinal() const;
	// Takes the states of the other set over and leaves it empty.
	void Assign( CNondeterministicMachineState* );
	void Normalize();

	int Count() const noexcept { return states.Size(); }
	// Puts the states into their order, for Compare. That is below 0, 0 or above 0: smaller sets first, then by their
	// states.
	void Order();
	static int Compare( const CNondeterministicMachineState&, const CNondeterministicMachineState& );

private:
	VObj::CFastArray<VObj::CPtr<IMachineState>, 4> states;
};

// Below 0, 0 or above 0. The older machine comes first; CompareMachineStates then compares the states of one machine.
int CompareMachines( const VObj::CPtr<IMachineState>&, const VObj::CPtr<IMachineState>& );
int CompareMachineStates( const VObj::CPtr<IMachineState>&, const VObj::CPtr<IMachineState>& );
