// Several machines as one: it reads what any of them reads.
#pragma once
#include <Morphology/inc/MachineInterface.h>
#include <VellObjects/Array.h>

class CAlternationMachine : public IMachine {
public:
	void AddMachine( const VObj::CPtr<IMachine>& );

	VObj::CPtr<IMachineState> CreateState( const VObj::CPtr<IMachineState>& next ) const override;
	bool IsGraphFilter() const override { return false; }
	void GetCharacterSets( VObj::CUnicodeSet ( &sets )[3] ) const override;

private:
	VObj::CArray<VObj::CPtr<IMachine>> machines;
};

// The initial states of all machines. A step leads to their successors and never back to this state.
class CAlternationMachineState : public IMachineState {
public:
	explicit CAlternationMachineState( const CAlternationMachine& machine ) : machine( machine ) {}

	void AddSubState( const VObj::CPtr<IMachineState>& state ) { states.push_back( state ); }

	void AddNextStates( const char16_t* characters, int, IAddMachineState& sink ) const override;
	bool IsFinal() const override;
	const IMachine* GetMachine() const override { return &machine; }
	bool IsEqual( const IMachineState& ) const override { return false; }
	int Compare( const IMachineState& ) const override;
	void Dump( std::ostream& ) const override;

private:
	const CAlternationMachine& machine;
	VObj::CArray<VObj::CPtr<IMachineState>> states;
};
