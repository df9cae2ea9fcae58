// Runs the programs of an element of this language. The first two variables of each are the image tools of the
// character and the information about the writing style; then come those that every relations calculator pushes.
#pragma once
#include <StructAnalyzer/InterpreterRelationsCalculator.h>

class CCalligraphAnalyzerContextWithVector;

class CCalligraphRelationsCalculator : public CInterpreterRelationsCalculator {
public:
	static constexpr const char16_t* ClassName = u"CalligraphRelations";

	static void PushStandardVariables( CVariablesStack&, const CCalligraphAnalyzerContextWithVector& );

	void PushHypothesisValue( CVariablesStack&, CHypothesis& ) const override;
	void PushHypothesisVariables( CVariablesStack&, CHypothesis& ) const override;
	void PushRelationVariables( CVariablesStack&, CHypothesisGenerator& ) const override;
};
