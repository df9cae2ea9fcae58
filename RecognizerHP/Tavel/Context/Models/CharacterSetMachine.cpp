#include <Context/Models/CharacterSetMachine.h>
#include <Tessel/Unicode.h>
#include <algorithm>
#include <ostream>

using namespace VObj;

CPtr<IMachineState> CCharacterSetMachine::CreateState( const CPtr<IMachineState>& next ) const
{
	return MakeObject<CCharacterSetMachineState>( *this, next, createdStates++ );
}

void CCharacterSetMachineState::AddNextStates( const char16_t* characters, int, IAddMachineState& sink ) const
{
	const CUnicodeSet& set = machine.Set();
	if( std::ranges::any_of( std::u16string_view( characters ), [&set]( char16_t c ) { return set.Has( c ); } ) ) {
		// A state doesn't change, so it can be its own successor.
		sink.AddState( const_cast<CCharacterSetMachineState*>( this ) );
	}
	if( next ) {
		next->AddNextStates( characters, 0, sink );
	}
}

bool CCharacterSetMachineState::IsEqual( const IMachineState& other ) const
{
	return next == dynamic_cast<const CCharacterSetMachineState&>( other ).next;
}

int CCharacterSetMachineState::Compare( const IMachineState& other ) const
{
	return IsEqual( other ) ? 0 : number - dynamic_cast<const CCharacterSetMachineState&>( other ).number;
}

void CCharacterSetMachineState::Dump( std::ostream& stream ) const
{
	stream << "\tCCharacterSetMachine\r\n";
	if( !machine.Set().IsEmpty() ) {
		stream << "\t" << Tessel::Unicode::GetNames( machine.Set() ).View() << "\r\n";
	}
}
