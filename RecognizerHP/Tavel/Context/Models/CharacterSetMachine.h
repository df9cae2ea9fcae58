// Reads any number of characters of a set, none included, and then what follows.
#pragma once
#include <Morphology/inc/MachineInterface.h>

class CCharacterSetMachine : public IMachine {
public:
	explicit CCharacterSetMachine( const VObj::CUnicodeSet& set ) : set( set ) {}

	const VObj::CUnicodeSet& Set() const noexcept { return set; }

	VObj::CPtr<IMachineState> CreateState( const VObj::CPtr<IMachineState>& next ) const override;
	bool IsGraphFilter() const override { return true; }
	// The second and the third set stay as they are.
	void GetCharacterSets( VObj::CUnicodeSet ( &sets )[3] ) const override { sets[0] = set; }

private:
	const VObj::CUnicodeSet set;
	mutable int createdStates = 0;
};

// The machine has this one state for each state that may follow it.
class CCharacterSetMachineState : public IMachineState {
public:
	// The number tells the states of a machine apart in the order in which they were made.
	CCharacterSetMachineState( const CCharacterSetMachine& machine, const VObj::CPtr<IMachineState>& next,
		int number ) : machine( machine ), next( next ), number( number ) {}

	void AddNextStates( const char16_t* characters, int, IAddMachineState& sink ) const override;
	bool IsFinal() const override { return !next || next->IsFinal(); }
	const IMachine* GetMachine() const override { return &machine; }
	bool IsEqual( const IMachineState& ) const override;
	int Compare( const IMachineState& ) const override;
	void Dump( std::ostream& ) const override;

private:
	const CCharacterSetMachine& machine;
	const VObj::CPtr<IMachineState> next;
	const int number;
};
