#include <Context/CutHeuristics.h>
#include <Context/FragmentComparator.h>
#include <Context/PunctSequenceSet.h>
#include <Core/InitializerList.h>
#include <Graphemes/GraphemeClassMap.h>
#include <UnSup/MorphologyHolder.h>

// Builds the tables that live as long as the process, so that a fault in one is found when the module is loaded.
static void BuildTables()
{
	GetCaseClassMap();
	BuildPunctSequences();
	BuildComparatorTables();
	BuildCutHeuristics();
}

constinit Corvane::CInitializerListNode ContextTablesStep( "tables of context analysis", BuildTables, nullptr );
// The morphology engine stays for the whole session.
constinit Corvane::CInitializerListNode MorphologyHolderStep( "morphology engine", CDictraMorphologyHolder::AddRef,
	CDictraMorphologyHolder::Release );
