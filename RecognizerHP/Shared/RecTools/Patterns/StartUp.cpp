#include <Core/InitializerList.h>
#include <Patterns/Patterns.h>
#include <initializer_list>

namespace {

// Of this room.
constexpr std::initializer_list<PatternKindNode*> kinds = {};

void registerKinds()
{
	for( PatternKindNode* const kind : kinds ) {
		PatternKindRegistry::Register( *kind );
	}
}

void unregisterKinds()
{
	for( PatternKindNode* const kind : kinds ) {
		PatternKindRegistry::Unregister( *kind );
	}
}

} // namespace

constinit Corvane::CInitializerListNode PatternKindsStep( "pattern kinds", registerKinds, unregisterKinds );
