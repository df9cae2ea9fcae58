#include <Core/InitializerList.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/RasterPatterns.h>
#include <initializer_list>

namespace {

// Of this room.
constexpr std::initializer_list<PatternKindNode*> kinds = { &ContourPatternKind, &RasterPatternKind };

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
