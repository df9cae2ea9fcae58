// Finds the hypotheses of one element instance one by one, the best first as far as it can tell. The program of the
// element sets the generator up; nothing is searched before the first hypothesis is asked for. A generator that is
// finished stays so.
#pragma once
#include <StructAnalyzer/Hypothesis.h>
#include <climits>
#include <memory>

class CHypothesisGenerator : public VObj::CCountedObject {
public:
	virtual ~CHypothesisGenerator() = default;
	CHypothesisGenerator( const CHypothesisGenerator& ) = delete;
	CHypothesisGenerator& operator=( const CHypothesisGenerator& ) = delete;

	CElementInstance& Instance() const { return instance; }
	bool IsFinished() const { return isFinished; }
	int CreatedCount() const { return createdCount; }		// the hypotheses handed out so far

	// Null means that there is none yet: ask again unless the generator is finished. It also finishes when the instance
	// has all the hypotheses that it may have, and when the analysis has used up its memory.
	CHypothesis* GetNext();
	// No hypothesis that is still to come is better than this.
	CQuality QualityBound() { return isFinished ? WORST_QUALITY : isStarted ? GetQualityBound() : BEST_QUALITY; }
	// By how much the next hypotheses are expected to stay below the bound.
	CQuality NextQuality();
	// Finishes the generator.
	void CleanUp();

	// The element may be missing.
	void SetCanCreateNullHypothesis( bool canCreate ) { canCreateNull = canCreate; }
	virtual bool CanCreateNullHypothesis() const { return canCreateNull; }
	// How many of the hypotheses a compound hypothesis goes on with at a time.
	void SetMaxChildrenCount( int count ) { maxChildrenCount = count; }
	int GetMaxChildrenCount() const { return maxChildrenCount; }

	// Runs the element's program for its generator.
	virtual void SetUp();
	virtual std::unique_ptr<CHypothesis> CreateEmptyHypothesis() = 0;		// an absence hypothesis
	// Whether one absence hypothesis does for the whole instance.
	virtual bool UsesSharedEmptyHypothesis() const { return false; }

protected:
	explicit CHypothesisGenerator( CElementInstance& instance ) : instance( instance ) {}

	// Asked of a generator that has started and isn't finished.
	virtual CQuality GetQualityBound() = 0;
	virtual CQuality GetNextQuality() = 0;
	virtual CHypothesis* GenerateNext() = 0;
	virtual void Start() {}
	virtual void Finish() {}				// only after Start

private:
	CElementInstance& instance;
	int createdCount = 0;
	int maxChildrenCount = INT_MAX;
	bool canCreateNull = false;
	bool isStarted = false;
	bool isFinished = false;
};
