// Structure descriptions whose hypotheses are written down by the test:
//
//	CTestAnalysis analysis( And( "A", { Part( "a", { 0.9, 0.5 } ), Part( "b", { 0.8 } ) } ) );
//	EXPECT_EQ( analysis.Search(), "[a0 b0] 0.72, [a1 b0] 0.4" );
//
// The hypotheses of a part come in the order in which they are given; 0 stands for a step that finds nothing.
#pragma once
#include <StructAnalyzer/AnalyzerContext.h>
#include <StructAnalyzer/CompoundGenerator.h>
#include <StructAnalyzer/InterpreterElementClass.h>
#include <StructAnalyzer/InterpreterHypothesis.h>
#include <StructAnalyzer/InterpreterRelationsCalculator.h>
#include <functional>
#include <string>

using CElementPtr = VObj::CPtr<CElement>;

// A function that the test sets takes the place of the program.
class CScriptedCalculator : public CInterpreterRelationsCalculator {
public:
	std::function<double( CHypothesis& )> Weight;
	std::function<double( CHypothesis& )> Final;
	std::function<void( CHypothesisGenerator& )> SetUp;
	std::function<TVerdict( CHypothesis& )> Judge;

	CQuality CalculateQuality( CHypothesis& h ) override
		{ return Weight ? CQuality( Weight( h ) ) : CInterpreterRelationsCalculator::CalculateQuality( h ); }
	CQuality CalculateFinalQuality( CHypothesis& h ) override
		{ return Final ? CQuality( Final( h ) ) : CInterpreterRelationsCalculator::CalculateFinalQuality( h ); }
	void RunGeneratorProcedure( CHypothesisGenerator& g ) override
		{ SetUp ? SetUp( g ) : CInterpreterRelationsCalculator::RunGeneratorProcedure( g ); }
	TVerdict JudgeCandidate( CHypothesis& h, const CSearchTreeNode& ) override { return Judge ? Judge( h ) : Accept; }
};
CScriptedCalculator& CalculatorOf( CElement& );

// Those with a shape are equal when they have the same shape; up to ten different shapes have the same key.
class CPartHypothesis : public CHypothesis, public CHypothesisExtension {
public:
	const int Number;					// in the script; -1 for an absence hypothesis
	const int Shape;

	CPartHypothesis( CElementInstance& instance, int number, CQuality quality, int shape = 0 ) :
		CHypothesis( instance, number < 0, quality ), Number( number ), Shape( shape ) {}

	CHypothesisExtension* GetExtension() override { return this; }
	bool NeedsDeduplication() const override { return Shape != 0; }
	uint32_t GetKey() const override { return Shape / 10; }
	using CHypothesis::IsEqual;
	bool IsEqual( const CHypothesisExtension& other ) const override
		{ return Shape == static_cast<const CPartHypothesis&>( other ).Shape; }
};

class CPartClass : public CElementClass, public CInterpreterElementClass {
public:
	static constexpr const char16_t* SerializableName = u"TestPart";

	std::vector<double> Qualities;
	mutable std::string Log;			// what the generators were told

	std::unique_ptr<CHypothesisGenerator> CreateGenerator( CElementInstance& ) const override;
	const CInterpreterElementClass& AsInterpreterElementClass() const override { return *this; }
	const CSerializableClassInfo& GetClassInfo() const override { return CSerializableClassInfoInstance<CPartClass>; }
	void Serialize( VObj::CArchive& ) override;

	CTypeDescription& GeneratorType() const override { return PredefinedTypeTable[PTD_P_CHypothesisGenerator]; }
	CTypeDescription& HypothesisType() const override { return PredefinedTypeTable[PTD_P_CHypothesis]; }
	CTypeDescription& HypothesesCollectionType() const override
		{ return PredefinedTypeTable[PTD_P_CHypothesesCollection]; }
	void BoxHypothesis( CHypothesis& h, CTypifiedObjectBase& out ) const override { Box<PTD_P_CHypothesis>( h, out ); }
	void BoxHypothesesCollection( CHypothesesCollection&, CTypifiedObjectBase& ) const override {}
	void BoxGenerator( CHypothesisGenerator& g, CTypifiedObjectBase& out ) const override
		{ Box<PTD_P_CHypothesisGenerator>( g, out ); }
};

// All with calculators without programs, and with quality bounds of 1.
CElementPtr Element( const char* name, VObj::CPtr<CElementClass> );
CElementPtr Part( const char* name, std::vector<double> qualities );
CElementPtr And( const char* name, std::initializer_list<CElementPtr> );
CElementPtr Or( const char* name, std::initializer_list<CElementPtr> );
// The same element, which may be missing.
CElementPtr Optional( CElementPtr );

inline CInterpreterListElementClass& ListClassOf( CElement& element )
	{ return dynamic_cast<CInterpreterListElementClass&>( element.ElementClass() ); }

// Makes all these classes known to archives.
void RegisterScriptedClasses();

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
