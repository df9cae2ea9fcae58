// Structure descriptions whose hypotheses are written down by the test:
//
//	CTestAnalysis analysis( And( "A", { Part( "a", { 0.9, 0.5 } ), Part( "b", { 0.8 } ) } ) );
//	EXPECT_EQ( analysis.Search(), "[a0 b0] 0.72, [a1 b0] 0.4" );
//
// A part's hypotheses come in the order in which they are given; 0 stands for a step that finds nothing. Elements of the same
// name are the same to the test's log.
#pragma once
#include <StructAnalyzer/AnalyzerContext.h>
#include <StructAnalyzer/CompoundGenerator.h>
#include <StructAnalyzer/Element.h>
#include <StructAnalyzer/OrGenerator.h>
#include <functional>
#include <string>

using CElementPtr = VObj::CPtr<CElement>;

// Every function may be left out.
class CScriptedCalculator : public CRelationsCalculator {
public:
	std::function<double( CHypothesis& )> Weight;
	std::function<double( CHypothesis& )> FinalQuality;
	std::function<void( CHypothesisGenerator& )> SetUp;
	std::function<TVerdict( CHypothesis& )> Judge;

	CQuality CalculateQuality( CHypothesis& h ) override { return CQuality( Weight ? Weight( h ) : 1.0 ); }
	CQuality CalculateFinalQuality( CHypothesis& h ) override { return CQuality( FinalQuality ? FinalQuality( h ) : 1.0 ); }
	void RunGeneratorProcedure( CHypothesisGenerator& g ) override { if( SetUp ) { SetUp( g ); } }
	TVerdict JudgeCandidate( CHypothesis& h, const CSearchTreeNode& ) override { return Judge ? Judge( h ) : Accept; }
};
CScriptedCalculator& CalculatorOf( CElement& );

// The number in the script; hypotheses with the same shape are equal when their class shares them.
class CPartHypothesis : public CHypothesis, public CHypothesisExtension {
public:
	const int Number;
	const int Shape;

	CPartHypothesis( CElementInstance& instance, CQuality quality, int number, int shape ) :
		CHypothesis( instance, number < 0, quality ), Number( number ), Shape( shape ) {}

	void Unreference() override { References--; }
	CHypothesisExtension* GetExtension() override { return this; }
	bool NeedsDeduplication() const override { return Shape != 0; }
	uint32_t GetKey() const override { return Shape / 10; }
	bool IsEqual( const CHypothesisExtension& other ) const override
		{ return Shape == static_cast<const CPartHypothesis&>( other ).Shape; }
	using CHypothesis::IsEqual;

	int References = 0;
};

class CPartClass : public CElementClass {
public:
	std::vector<double> Qualities;
	mutable std::string Log;					// what the generators were told

	explicit CPartClass( std::vector<double> qualities ) : Qualities( std::move( qualities ) ) {}
	std::unique_ptr<CHypothesisGenerator> CreateGenerator( CElementInstance& ) const override;
	const CSerializableClassInfo& GetClassInfo() const override { VObj::GenerateInternalError(); }
};

// With a scripted calculator and bounds of 1.
CElementPtr Element( const char* name, VObj::CPtr<CElementClass> );
CElementPtr Part( const char* name, std::vector<double> qualities );
CElementPtr And( const char* name, std::initializer_list<CElementPtr> );
CElementPtr Or( const char* name, std::initializer_list<CElementPtr> );
// The same element, which may be missing.
CElementPtr Optional( CElementPtr );

// "a1", "[a0 b1]", "(b0)"; "-" for an absence hypothesis.
std::string Describe( CHypothesis& );

class CTestContext : public CAnalyzerContext {
public:
	std::unique_ptr<CHypothesisExtension> CreateHypothesisExtension() override;
};

class CTestAnalysis {
public:
	CTestContext Context;
	const CElementPtr Root;
	const std::unique_ptr<CElementInstance> Instance;
	const std::unique_ptr<CHypothesisGenerator> Generator;

	explicit CTestAnalysis( CElementPtr root );

	// The next hypothesis; null when the generator is finished.
	CHypothesis* Next();
	// All that are left, with their qualities.
	std::string Search();
};
