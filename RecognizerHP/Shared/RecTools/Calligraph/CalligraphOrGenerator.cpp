/*
 * Creates or-hypotheses, which stand for one chosen alternative or, with null, for absence. Each
 * gets an empty image object of its own, which represents it only while nothing is chosen.
 */
#include <Calligraph/CalligraphAnalyzerContext.h>
#include <Calligraph/CalligraphOrGenerator.h>
#include <StructAnalyzer/InterpreterElementClass.h>

using VObj::Verify;

CCalligraphOrHypothesis::CCalligraphOrHypothesis( CElementInstance& instance, CHypothesis* chosen ) :
	CInterpreterOrHypothesis( instance, chosen ),
	CCalligraphHypothesisExtension( CCalligraphAnalyzerContextWithVector::Of( instance ).ImageTools() )
{
}

CHypothesisExtension* CCalligraphOrHypothesis::GetExtension()
{
	return IsDefined() ? CInterpreterOrHypothesis::GetExtension() : this;
}

void CCalligraphOrHypothesis::GetField( int field, CTypifiedObjectBase& out )
{
	const int alternative = field - 1;
	// Field 0, the chosen alternative and all fields of an absence hypothesis are left to the base
	// class. Otherwise field n means child n - 1: with alternative 0 chosen, field 3 makes two
	// steps from the first child and boxes the third child's empty hypothesis.
	if( field == 0 || !IsDefined() || GetAlternativeIndex() == alternative ) {
		CInterpreterOrHypothesis::GetField( field, out );
		return;
	}
	CElementInstance* instance = Instance().FirstChild();
	for( int i = 0; i < alternative && instance != nullptr; i++ ) {
		instance = instance->Next();
	}
	Verify( alternative >= 0 && instance != nullptr );
	BoxHypothesis( instance->GetEmptyHypothesis(), out );
}

std::unique_ptr<CHypothesis> CCalligraphOrGenerator::CreateEmptyHypothesis()
{
	return std::make_unique<CCalligraphOrHypothesis>( Instance(), nullptr );
}

void CCalligraphOrGenerator::Start()
{
	// Without a positive bound the budget keeps what earlier searches have left.
	if( bound > 0 ) {
		PatternStepBudget = bound;
	}
	COrGenerator::Start();
}

COrHypothesis& CCalligraphOrGenerator::CreateOrHypothesis( CHypothesis& chosen )
{
	return Instance().AddHypothesis( std::make_unique<CCalligraphOrHypothesis>( Instance(), &chosen ) );
}
