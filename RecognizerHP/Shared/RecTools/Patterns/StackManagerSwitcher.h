// A piece of work whose memory is counted by a stack manager of its own. The manager is unused before, and again
// afterwards. Starting such a piece inside another one of the same manager is an internal error.
#pragma once
#include <VellObjects/Memory.h>

class CStackManagerSwitcher {
public:
	// With dumpOnReset, what outlives the work is traced.
	CStackManagerSwitcher( VObj::CStackManager&, bool dumpOnReset );
	~CStackManagerSwitcher();
	CStackManagerSwitcher( const CStackManagerSwitcher& ) = delete;
	CStackManagerSwitcher& operator=( const CStackManagerSwitcher& ) = delete;

private:
	VObj::CStackManager& stackManager;
	const bool dumpOnReset;
	const VObj::CMemoryManagerSwitcher switcher;
};
