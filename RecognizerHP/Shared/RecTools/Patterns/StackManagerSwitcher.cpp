/*
 * Makes a stack manager current while an object lives, and resets it afterwards.
 */
#include <Patterns/StackManagerSwitcher.h>
#include <VellObjects/Errors.h>

using namespace VObj;

namespace {

CStackManager& CheckUnused( CStackManager& manager )
{
	Verify( manager.AllocatedSize() == 0 && CurrentMemoryManager() != &manager );
	return manager;
}

} // namespace

CStackManagerSwitcher::CStackManagerSwitcher( CStackManager& stackManager, bool dumpOnReset ) :
	stackManager( CheckUnused( stackManager ) ),
	dumpOnReset( dumpOnReset ),
	switcher( &stackManager )
{
}

CStackManagerSwitcher::~CStackManagerSwitcher()
{
	// Tracing has to precede Reset, which empties the manager. The switcher member is destroyed
	// after both.
	if( dumpOnReset ) {
		stackManager.DumpLeaks();
	}
	stackManager.Reset();
}
