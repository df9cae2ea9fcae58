#include <Calligraph/Finder.h>

int GeneratorStepBudget = 0;

CCalligraphImageObject& CFinder::FoundObject()
{
	if( foundObject == nullptr ) {
		foundObject = CreateObject();
	} else {
		foundObject->MakeNull();
	}
	return *foundObject;
}

void CFinder::AddFoundObject()
{
	VObj::Verify( foundObject != nullptr );
	output.push_back( std::move( foundObject ) );
}
