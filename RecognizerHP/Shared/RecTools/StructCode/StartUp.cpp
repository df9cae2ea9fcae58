#include <Core/InitializerList.h>
#include <StructCode/QualityClipper.h>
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

// Builds the tables, so that a fault in them is found when the module is loaded and no request pays for them.
constinit Corvane::CInitializerListNode CutOffRulesStep( "cut-off rules",
	[] {
		SimpleCutOffRule();
		LinearCutOffRule();
	},
	nullptr );
