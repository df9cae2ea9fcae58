/*
 * Enters the two structural pattern kinds in the registry as an initializer step, with a
 * counterpart that takes them out again.
 */
#include <Core/InitializerList.h>
#include <StructCode/StructPatternSet.h>

constinit Corvane::CInitializerListNode StructPatternKindsStep( "structural pattern kinds",
	[] {
		PatternKindRegistry::Register( StructCodeKind );
		PatternKindRegistry::Register( StructuralPatternKind );
	},
	[] {
		PatternKindRegistry::Unregister( StructCodeKind );
		PatternKindRegistry::Unregister( StructuralPatternKind );
	} );
