/*
 * At start it collects the pattern functions from the file lists of the three modules into tables
 * indexed by pattern number, and chains the tables into one global list. RegisterModules first
 * empties that list and then registers the modules in turn, so the last one registered stands at
 * the front. The node at the end hands this step and its undoing to the initializer list. The
 * tables live as long as the program and are refilled by each registration, so a start can be
 * repeated.
 */
#include <Core/InitializerList.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <array>

// The build lists the files of each module.
#define NATIVE_LIST( file ) namespace Native::file { extern const CNativePatterns Patterns; }
#include <NativePatternLists/ModuleA.inc>
#include <NativePatternLists/ModuleB.inc>
#include <NativePatternLists/ModuleC.inc>
#undef NATIVE_LIST

#define NATIVE_LIST( file ) &Native::file::Patterns,
// The closing nullptr is where Enter stops, and it keeps the array valid when a module has no
// files.
static const CNativePatterns* const listsA[] = {
#include <NativePatternLists/ModuleA.inc>
	nullptr
};
static const CNativePatterns* const listsB[] = {
#include <NativePatternLists/ModuleB.inc>
	nullptr
};
static const CNativePatterns* const listsC[] = {
#include <NativePatternLists/ModuleC.inc>
	nullptr
};
#undef NATIVE_LIST

namespace {

// The functions of one edition of the struct code, which knows its module by the stamp.
template<int N>
struct CModuleTable {
	std::array<NativePatternFunction, N> Functions{};
	NativePatternModule Module;

	// Module points into this same object, so a copied table would still refer to the first one's
	// array.
	constexpr explicit CModuleTable( uint32_t stamp ) : Module{ Functions.data(), N, stamp, nullptr } {}

	// Fills the table and puts the module at the front of the list.
	void Register( const CNativePatterns* const* lists )
	{
		// Without this a repeated start would find its places taken and trip the Verify in Enter.
		Functions.fill( nullptr );
		Enter( lists, []( const CNativePattern& pattern ) { return pattern.Function; } );
		// Entries without a function borrow the one at Original. They need a second pass, when the
		// functions given outright are all in place. If Original is still empty, Enter skips the
		// entry.
		Enter( lists, [this]( const CNativePattern& pattern ) {
			return pattern.Function == nullptr ? Functions.at( pattern.Original ) : nullptr;
		} );
		// Linked last, so a table whose filling threw does not get into the list.
		Module.Next = NativePatternModuleList;
		NativePatternModuleList = &Module;
	}

private:
	template<class TFunctionOf>
	void Enter( const CNativePatterns* const* lists, const TFunctionOf& functionOf )
	{
		for( ; *lists != nullptr; lists++ ) {
			for( const CNativePattern& pattern : **lists ) {
				if( const NativePatternFunction function = functionOf( pattern ) ) {
					// An index of N or more throws here, and the next line catches one used twice.
					NativePatternFunction& place = Functions.at( pattern.Index );
					VObj::Verify( place == nullptr );
					place = function;
				}
			}
		}
	}
};

CModuleTable<68> NativePatternModuleA( 0xDB016B31 );
CModuleTable<1> NativePatternModuleB( 0x131B5908 );
CModuleTable<8920> NativePatternModuleC( 0x8C059D0F );

void RegisterNativePatternModuleA() { NativePatternModuleA.Register( listsA ); }
void RegisterNativePatternModuleB() { NativePatternModuleB.Register( listsB ); }
void RegisterNativePatternModuleC() { NativePatternModuleC.Register( listsC ); }

void RegisterModules()
{
	NativePatternModuleList = nullptr;			// a start that failed half-way may have left some
	RegisterNativePatternModuleA();
	RegisterNativePatternModuleB();
	RegisterNativePatternModuleC();
}

void UnregisterModules()
{
	NativePatternModuleList = nullptr;
}

} // namespace

const NativePatternModule& GetNativePatternModule( char letter )
{
	switch( letter ) {
		case 'A':
			return NativePatternModuleA.Module;
		case 'B':
			return NativePatternModuleB.Module;
		case 'C':
			return NativePatternModuleC.Module;
		default:
			VObj::GenerateInternalError();
	}
}

constinit Corvane::CInitializerListNode NativePatternsStep( "native patterns", RegisterModules, UnregisterModules );
