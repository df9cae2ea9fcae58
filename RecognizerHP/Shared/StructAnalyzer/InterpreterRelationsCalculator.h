// The relations calculator of the structure language: one compiled program with up to four entries. Each run has a
// frame of its own, whose first variables are what the program is about:
//	the hypothesis or the generator
//	the variables of that hypothesis, or of the generator's root hypothesis, when it is a compound one
//	the variables of the compound hypothesis that is being built around it, when the element is one of several parts
//	the visible ones of the compound hypotheses under construction, the innermost first
#pragma once
#include <Interpreter/Interpreter.h>
#include <StructAnalyzer/AnalyzerContext.h>
#include <StructAnalyzer/RelationsCalculator.h>

class CInterpreterRelationsCalculator : public CRelationsCalculator {
public:
	static constexpr uint32_t NoEntry = UINT32_MAX;

	CCompiledExpression Code;
	// Offsets in the code.
	uint32_t GeneratorEntry = NoEntry;			// statements that set the generator up
	uint32_t FinalQualityEntry = NoEntry;		// the others are qualities
	uint32_t FirstFactorEntry = NoEntry;		// not asked for an absence hypothesis
	uint32_t SecondFactorEntry = NoEntry;

	// The product of both factors.
	CQuality CalculateQuality( CHypothesis& ) override;
	CQuality CalculateFinalQuality( CHypothesis& ) override;
	void RunGeneratorProcedure( CHypothesisGenerator& ) override;
	void Serialize( VObj::CArchive& ) override;

	// Fill the frames of the final quality, of both factors, and of the generator procedure. A derived calculator
	// pushes the variables that all its programs have first.
	virtual void PushHypothesisValue( CVariablesStack&, CHypothesis& ) const;
	virtual void PushHypothesisVariables( CVariablesStack&, CHypothesis& ) const;
	virtual void PushRelationVariables( CVariablesStack&, CHypothesisGenerator& ) const;

private:
	CQuality RunQualityProgram( uint32_t entry, CAnalyzerContext::TQualityProgram, CHypothesis& );
};
