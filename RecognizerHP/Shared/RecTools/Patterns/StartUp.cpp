/*
 * Enters a fixed list of pattern kinds in the registry, and takes them out again, as the two
 * actions of one initializer step.
 */
#include <Core/InitializerList.h>
#include <Patterns/CombinePatterns.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/ErrorPatterns.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Patterns/VectorPatterns.h>
#include <initializer_list>

namespace {

// Of this room.
constexpr std::initializer_list<PatternKindNode*> kinds = { &CombinePatternKind, &ContourPatternKind, &ErrorPatternKind,
	&RasterPatternKind, &SegmentedRoughPatternKind, &VectorPatternKind };

void RegisterKinds()
{
	for( PatternKindNode* const kind : kinds ) {
		PatternKindRegistry::Register( *kind );
	}
}

void UnregisterKinds()
{
	for( PatternKindNode* const kind : kinds ) {
		PatternKindRegistry::Unregister( *kind );
	}
}

} // namespace

// Being constinit, the step is ready before any dynamic initialization, so it doesn't depend on
// the order of static constructors.
constinit Corvane::CInitializerListNode PatternKindsStep( "pattern kinds", RegisterKinds, UnregisterKinds );
