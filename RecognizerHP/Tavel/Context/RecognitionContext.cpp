#include <Context/RecognitionContext.h>
#include <RecognizerHP/inc/IRecognizerParams.h>
#include <VellObjects/Errors.h>

thread_local const CRecognitionContext* CRecognitionContext::current = nullptr;

CRecognitionContext::CRecognitionContext( CContextEngine& engine, const IRecognizerParams& params,
		CRecognizerPatternsManager& patterns, VObj::rational& requestCombPitch ) :
	Engine( engine ), Params( params ), Patterns( patterns ), RequestCombPitch( requestCombPitch ),
	Option24( params.HasOption( IRecognizerParams::RO_CharacterVariants ) ),
	Option25( params.HasOption( IRecognizerParams::RO_WordVariants ) ), previous( current )
{
	current = this;
}

const CRecognitionContext& CRecognitionContext::Current()
{
	VObj::Verify( current != nullptr );
	return *current;
}
