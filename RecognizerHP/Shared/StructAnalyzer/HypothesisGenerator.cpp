/*
 * Takes a generator from not started through started to finished, calling the hooks of the derived
 * class only in the state that allows them.
 */
#include <StructAnalyzer/AnalyzerContext.h>
#include <StructAnalyzer/Element.h>

CHypothesis* CHypothesisGenerator::GetNext()
{
	if( isFinished ) {
		return nullptr;
	}
	// Checked before the start, so a generator that is over a limit finishes without searching.
	if( instance.IsHypothesesLimitReached() || instance.Context().IsMemoryLimitExceeded() ) {
		CleanUp();
		return nullptr;
	}
	if( !isStarted ) {
		Start();
		isStarted = true;
	}
	// Start may already have finished the generator.
	if( isFinished ) {
		return nullptr;
	}
	CHypothesis* const hypothesis = GenerateNext();
	if( hypothesis != nullptr ) {
		createdCount++;
	}
	return hypothesis;
}

CQuality CHypothesisGenerator::NextQuality()
{
	return isFinished ? WORST_QUALITY : isStarted ? GetNextQuality() : instance.Element().MaxQuality();
}

void CHypothesisGenerator::CleanUp()
{
	if( isFinished ) {
		return;
	}
	if( isStarted ) {
		Finish();
	}
	isFinished = true;
}

void CHypothesisGenerator::SetUp()
{
	instance.Element().RelationsCalculator().RunGeneratorProcedure( *this );
}
