#include <Context/RecognitionContext.h>
#include <VellObjects/Errors.h>

thread_local const CRecognitionContext* CRecognitionContext::current = nullptr;

const CRecognitionContext& CRecognitionContext::Current()
{
	VObj::Verify( current != nullptr );
	return *current;
}
