#include <Context/Models/AlternationMachine.h>
#include <Context/Models/CharacterSetMachine.h>
#include <Context/Models/NondeterministicMachineState.h>
#include <Morphology/inc/IRegExpCompiler.h>
#include <Support/Errors.h>
#include <Support/Machines.h>
#include <VellObjects/Factory.h>
#include <gmock/gmock.h>
#include <sstream>

using namespace VObj;

namespace {

CPtr<IMachine> Compile( const std::u16string& expression )
{
	return CreateObject<IRegExpCompiler>( u"RegExpCompiler" )->Compile( expression, nullptr, false );
}

CNondeterministicMachineState InitialStates( const IMachine& machine, const CPtr<IMachineState>& next = nullptr )
{
	CNondeterministicMachineState result;
	result.AddState( machine.CreateState( next ) );
	return result;
}

TEST( CharacterSetMachine, ReadsARunAndThenWhatFollows )
{
	const CCharacterSetMachine letters( CUnicodeSet( u"abx" ) );
	EXPECT_TRUE( Accepts( letters, {} ) );
	EXPECT_TRUE( Accepts( letters, Positions( u"abba" ) ) );
	EXPECT_TRUE( Accepts( letters, { u"1a", u"b2" } ) );
	EXPECT_FALSE( Accepts( letters, Positions( u"ab1" ) ) );

	const CPtr<IMachine> word = Compile( u"x1" );
	const CPtr<IMachineState> next = word->CreateState( nullptr );
	EXPECT_TRUE( Accepts( letters, Positions( u"axbx1" ), next ) );
	EXPECT_TRUE( Accepts( letters, Positions( u"x1" ), next ) );
	EXPECT_FALSE( Accepts( letters, Positions( u"ab" ), next ) );
}

TEST( AlternationMachine, ReadsWhatAnyOfItsMachinesReads )
{
	CAlternationMachine words;
	words.AddMachine( Compile( u"cat" ) );
	words.AddMachine( Compile( u"ca+r" ) );
	EXPECT_INTERNAL_ERROR( words.AddMachine( nullptr ) );
	EXPECT_TRUE( Accepts( words, Positions( u"cat" ) ) );
	EXPECT_TRUE( Accepts( words, Positions( u"caaar" ) ) );
	EXPECT_FALSE( Accepts( words, Positions( u"caat" ) ) );

	const CCharacterSetMachine punctuation( CUnicodeSet( u"!" ) );
	EXPECT_TRUE( Accepts( words, Positions( u"cat!!" ), punctuation.CreateState( nullptr ) ) );
	EXPECT_FALSE( Accepts( CAlternationMachine(), {} ) );

	std::ostringstream text;
	words.CreateState( nullptr )->Dump( text );
	punctuation.CreateState( nullptr )->Dump( text );
	EXPECT_THAT( text.str(), testing::StartsWith( "\tCAlternationMachine\r\n\t{\r\n" ) );
	EXPECT_THAT( text.str(), testing::EndsWith( "\t}\r\n\tCCharacterSetMachine\r\n\t!\r\n" ) );
}

TEST( NondeterministicMachineState, HoldsEachStateOnceAndNotTooMany )
{
	const CCharacterSetMachine letters( CUnicodeSet( u"a" ) );
	const CPtr<IMachineState> next = letters.CreateState( nullptr );
	CNondeterministicMachineState states = InitialStates( letters, next );
	states.AddState( letters.CreateState( next ) );
	states.AddState( letters.CreateState( nullptr ) );
	states.Normalize();
	EXPECT_EQ( states.Count(), 2 );

	// After the first letter there are as many states as words.
	std::u16string words;
	for( char16_t c = 0x100; c < 0x100 + CNondeterministicMachineState::MaxStates; c++ ) {
		words += std::u16string( words.empty() ? u"" : u"|" ) + u"a" + c;
	}
	const CPtr<IMachine> most = Compile( words );
	const auto reached = InitialStates( *most ).MakeNextState( u"a" );
	ASSERT_NE( reached, nullptr );
	EXPECT_EQ( reached->Count(), CNondeterministicMachineState::MaxStates );
	const CPtr<IMachine> tooMany = Compile( words + u"|ab" );
	EXPECT_EQ( InitialStates( *tooMany ).MakeNextState( u"a" ), nullptr );
	EXPECT_EQ( reached->MakeNextState( u"a" ), nullptr );
}

TEST( NondeterministicMachineState, TakesOverAnotherSet )
{
	const CPtr<IMachine> first = Compile( u"ab" );
	const CPtr<IMachine> second = Compile( u"a?" );
	CNondeterministicMachineState states = InitialStates( *first );
	CNondeterministicMachineState others = InitialStates( *second );
	EXPECT_FALSE( states.IsFinal() );
	states.Assign( &others );
	EXPECT_TRUE( states.IsFinal() );
	EXPECT_EQ( states.Count(), 2 );
	EXPECT_EQ( others.Count(), 0 );
	EXPECT_FALSE( others.IsFinal() );
	EXPECT_INTERNAL_ERROR( states.Assign( nullptr ) );
}

// Whatever the order in which the states came in, and wherever they lie in memory.
TEST( NondeterministicMachineState, IsOrderedByAge )
{
	const CPtr<IMachine> first = Compile( u"a" );
	const CPtr<IMachine> second = Compile( u"b" );
	const CPtr<IMachineState> older = first->CreateState( nullptr );
	const CPtr<IMachineState> younger = first->CreateState( nullptr );
	const CPtr<IMachineState> other = second->CreateState( nullptr );
	const auto make = []( std::initializer_list<CPtr<IMachineState>> states ) {
		CNondeterministicMachineState result;
		for( const CPtr<IMachineState>& state : states ) {
			result.AddState( state );
		}
		result.Order();
		return result;
	};
	const auto compare = &CNondeterministicMachineState::Compare;
	EXPECT_EQ( compare( make( { older, other } ), make( { other, older } ) ), 0 );
	EXPECT_LT( compare( make( { other, older } ), make( { other, younger } ) ), 0 );
	EXPECT_GT( compare( make( { other } ), make( { younger } ) ), 0 );
	EXPECT_LT( compare( make( { other } ), make( { older, younger } ) ), 0 );
}

} // namespace
