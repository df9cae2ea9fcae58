// Finite-state machines that read a word position by position. A position isn't one character but a list of
// alternatives, and a state moves on to every state that one of them allows; so several states are live at once.
//
// Machines are joined in a sequence: a machine's state may be given the state that follows the machine's own language.
#pragma once
#include <VellObjects/Object.h>
#include <VellObjects/UnicodeSet.h>
#include <iosfwd>

class IMachine;
class IMachineState;

// Takes the states that a step reaches.
class IAddMachineState : public virtual VObj::IObject {
public:
	virtual void AddState( const VObj::CPtr<IMachineState>& ) = 0;
};

// A state doesn't change, and it must not outlive its machine.
class IMachineState : public virtual VObj::IObject {
public:
	// Gives the sink every state that is reached over a position with these alternatives, a zero-terminated list. The
	// second argument is 0 and is passed on.
	virtual void AddNextStates( const char16_t* characters, int, IAddMachineState& sink ) const = 0;
	virtual bool IsFinal() const = 0;
	// Machines without weights report an internal error.
	virtual double GetWeight() const
	{
		VObj::ReportInternalError();
		return -10000.0;
	}
	virtual const IMachine* GetMachine() const = 0;
	// Both compare with a state of the same machine. Compare is a total order: negative, 0 or positive.
	virtual bool IsEqual( const IMachineState& ) const = 0;
	virtual int Compare( const IMachineState& ) const = 0;
	// A description for the developer, in UTF-8.
	virtual void Dump( std::ostream& ) const = 0;
};

class IMachine : public virtual VObj::IObject {
public:
	// The machine's initial state; the state that follows the machine's language may be null.
	virtual VObj::CPtr<IMachineState> CreateState( const VObj::CPtr<IMachineState>& next ) const = 0;
	// Whether the machine may prune the character graph while that is built.
	virtual bool IsGraphFilter() const = 0;
	// The first set receives the characters that the machine consumes.
	virtual void GetCharacterSets( VObj::CUnicodeSet ( &sets )[3] ) const = 0;

	// Machines are ordered by when they were made.
	uint64_t SerialNumber() const noexcept { return serialNumber; }

private:
	const uint64_t serialNumber = VObj::NewSerialNumber();
};
