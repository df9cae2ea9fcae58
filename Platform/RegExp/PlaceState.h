// The state of a machine whose words are kept as places with arcs between them: the place that was reached last, and
// what comes after the machine's own language.
//
// TMachine gives
//	bool IsLast( int place ) const				whether a word may end there
//	void Step( int place, std::u16string_view alternatives, auto&& add ) const
//												calls add( place ) for each place that one of the characters leads to
#pragma once
#include <Morphology/inc/MachineInterface.h>
#include <ostream>
#include <string_view>

namespace RegExp {

template<class TMachine>
class CPlaceState : public IMachineState {
public:
	// The origin numbers the machine's initial states: what they lead to may differ in the next state.
	CPlaceState( const TMachine& machine, int place, const VObj::CPtr<IMachineState>& next, int origin ) :
		machine( machine ), place( place ), next( next ), origin( origin ) {}

	void AddNextStates( const char16_t* characters, int reserved, IAddMachineState& sink ) const override
	{
		machine.Step( place, characters,
			[&]( int reached ) { sink.AddState( VObj::MakeObject<CPlaceState>( machine, reached, next, origin ) ); } );
		if( next && machine.IsLast( place ) ) {
			next->AddNextStates( characters, reserved, sink );
		}
	}
	bool IsFinal() const override { return machine.IsLast( place ) && ( !next || next->IsFinal() ); }
	const IMachine* GetMachine() const override { return &machine; }
	bool IsEqual( const IMachineState& state ) const override { return Compare( state ) == 0; }
	int Compare( const IMachineState& state ) const override
	{
		const CPlaceState& other = dynamic_cast<const CPlaceState&>( state );
		return place != other.place ? place - other.place : origin - other.origin;
	}
	void Dump( std::ostream& stream ) const override { stream << "\tplace " << place << "\r\n"; }

private:
	const TMachine& machine;
	const int place;
	const VObj::CPtr<IMachineState> next;
	const int origin;
};

} // namespace RegExp
