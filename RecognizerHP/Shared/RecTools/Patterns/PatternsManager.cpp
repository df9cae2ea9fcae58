#include <Patterns/PatternsManager.h>

constinit CPatternsManager* CPatternsManager::current = nullptr;

CPatternsManager::CPatternsManager()
{
	current = this;
}

CPatternsManager::~CPatternsManager()
{
	if( current == this ) {
		current = nullptr;
	}
}

CPatternsManager& CPatternsManager::Current()
{
	VObj::Verify( current != nullptr );
	return *current;
}
