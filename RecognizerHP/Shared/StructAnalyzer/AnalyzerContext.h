// What the elements of one analysis share: which generators are at work and which compound hypotheses are being built,
// the best quality so far, the hypotheses that import elements can use, and how much memory the analysis may take.
#pragma once
#include <StructAnalyzer/Hypothesis.h>
#include <VellObjects/Array.h>
#include <memory>
#include <span>

class CCompoundHypothesis;
class CElementClass;
class CHypothesisGenerator;
class CProgramState;

// How many more steps the finders may take for the current pattern. There is one for the process: analyses never
// overlap.
extern int PatternStepBudget;

class CAnalyzerContext {
public:
	static constexpr uint32_t NoMemoryLimit = UINT32_MAX;

	virtual ~CAnalyzerContext() = default;
	CAnalyzerContext( const CAnalyzerContext& ) = delete;
	CAnalyzerContext& operator=( const CAnalyzerContext& ) = delete;

	// Both the outermost first. Each compound hypothesis is a part of the one before it.
	std::span<CCompoundHypothesis* const> CompoundHypotheses() const { return compoundHypotheses; }
	std::span<CHypothesisGenerator* const> Generators() const { return generators; }
	// No compound hypothesis is being built: what is searched for is no part of anything.
	bool IsAtTopLevel() const { return compoundHypotheses.empty(); }

	// Of the complete compound hypotheses of the current pattern; 0 as long as there is none.
	CQuality BestQuality() const { return bestQuality; }
	void SetBestQuality( CQuality quality ) { bestQuality = quality; }

	// One hypothesis of an element class can be exported; a second one is an error of the pattern.
	void AddExportedHypothesis( CHypothesis& );
	CHypothesis* FindExportedHypothesis( const CElementClass& ) const;		// or null
	int ExportedHypothesesCount() const { return exported.Size(); }
	// Takes back what was exported after the first so many.
	void TruncateExportedHypotheses( int count ) { exported.resize( count ); }

	// From now on the analysis may take so many bytes more. They can be counted only while a stack manager is current,
	// so otherwise there is no limit.
	void SetMemoryBudget( uint32_t bytes );
	virtual bool IsMemoryLimitExceeded() const;

	// Of an absence hypothesis.
	virtual std::unique_ptr<CHypothesisExtension> CreateHypothesisExtension() = 0;

	// Told around each run of an element's program. After an error there is no second call.
	enum TQualityProgram { FinalQuality, FirstFactor, SecondFactor };
	virtual void BeforeGeneratorProcedure( CProgramState&, CHypothesisGenerator& ) {}
	virtual void AfterGeneratorProcedure( CHypothesisGenerator& ) {}
	virtual void BeforeQualityProgram( TQualityProgram, CProgramState&, CHypothesis& ) {}
	virtual void AfterQualityProgram( TQualityProgram, CHypothesis& ) {}

protected:
	CAnalyzerContext() = default;

private:
	friend class CGenerationScope;
	VObj::CFastArray<CCompoundHypothesis*, 8> compoundHypotheses;
	VObj::CFastArray<CHypothesisGenerator*, 8> generators;
	VObj::CFastArray<CHypothesis*, 4> exported;
	CQuality bestQuality = WORST_QUALITY;
	const VObj::IMemoryManager* memoryManager = nullptr;		// null: no limit
	uint64_t memoryLimit = 0;

	void PushCompoundHypothesis( CCompoundHypothesis& );
	void PopCompoundHypothesis() noexcept;
};

// A generator is at work, and perhaps builds a compound hypothesis: element programs run inside of such a scope only.
class CGenerationScope {
public:
	explicit CGenerationScope( CHypothesisGenerator&, CCompoundHypothesis* = nullptr );
	~CGenerationScope();
	CGenerationScope( const CGenerationScope& ) = delete;
	CGenerationScope& operator=( const CGenerationScope& ) = delete;

private:
	CAnalyzerContext& context;
	const bool hasHypothesis;
};
