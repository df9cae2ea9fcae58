/*
 * Puts the image tools and the style information on the variables stack ahead of what the base
 * class pushes. The three overrides differ only in where they get the context from: the
 * hypothesis's instance or the generator's.
 */
#include <Calligraph/CalligraphAnalyzerContext.h>
#include <Calligraph/CalligraphRelationsCalculator.h>

void CCalligraphRelationsCalculator::PushStandardVariables( CVariablesStack& variables,
	const CCalligraphAnalyzerContextWithVector& context )
{
	// The style information must be in the context before any program runs; without it this fails
	// before anything is pushed.
	VObj::Verify( context.GraphemeStyleInfo() != nullptr );
	variables.Push<PTD_P_CImageTools>( &context.ImageTools() );
	variables.Push<PTD_P_CGraphemeStyleInfo>( context.GraphemeStyleInfo() );
}

void CCalligraphRelationsCalculator::PushHypothesisValue( CVariablesStack& variables, CHypothesis& hypothesis ) const
{
	// Has to come before the base call, as programs expect these two variables first.
	PushStandardVariables( variables, CCalligraphAnalyzerContextWithVector::Of( hypothesis.Instance() ) );
	CInterpreterRelationsCalculator::PushHypothesisValue( variables, hypothesis );
}

void CCalligraphRelationsCalculator::PushHypothesisVariables( CVariablesStack& variables,
	CHypothesis& hypothesis ) const
{
	PushStandardVariables( variables, CCalligraphAnalyzerContextWithVector::Of( hypothesis.Instance() ) );
	CInterpreterRelationsCalculator::PushHypothesisVariables( variables, hypothesis );
}

void CCalligraphRelationsCalculator::PushRelationVariables( CVariablesStack& variables,
	CHypothesisGenerator& generator ) const
{
	PushStandardVariables( variables, CCalligraphAnalyzerContextWithVector::Of( generator.Instance() ) );
	CInterpreterRelationsCalculator::PushRelationVariables( variables, generator );
}
