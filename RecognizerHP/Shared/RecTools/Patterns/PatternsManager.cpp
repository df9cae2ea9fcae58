#include <Patterns/PatternsManager.h>

constinit CPatternsManager* CPatternsManager::current = nullptr;

CPatternsManager::CPatternsManager() : previous( current )
{
	current = this;
}

CPatternsManager::~CPatternsManager()
{
	if( current == this ) {
		current = previous;
	}
}

CPatternsManager& CPatternsManager::Current()
{
	VObj::Verify( current != nullptr );
	return *current;
}
