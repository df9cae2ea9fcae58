// The common part of the generators of segments, arcs and points. Finders search the skeleton; what they find is queued
// here and handed out, the best first. No hypothesis is handed out twice, however often it is found.
#pragma once
#include <Calligraph/CalligraphHypothesis.h>
#include <Calligraph/FinderParams.h>
#include <StructAnalyzer/HypothesisGenerator.h>

class CCalligraphGenerator : public CHypothesisGenerator {
public:
	// Searches are never answered from earlier ones, so there is nothing to forbid.
	void SetDenyCache() {}
	// How many segments the finders may walk over for this generator. Below 1 there is a usual number.
	void SetBound( int newBound ) { bound = newBound; }
	// The element is one that should not be there: see CCalligraphHypothesisExtension::IsPenalizing.
	void SetPenalizing();

	bool UsesSharedEmptyHypothesis() const override { return true; }
	std::unique_ptr<CHypothesis> CreateEmptyHypothesis() override;

protected:
	explicit CCalligraphGenerator( CElementInstance& );

	CImageTools& Tools() const { return tools; }

	CQuality GetQualityBound() override { return queued.empty() ? WORST_QUALITY : qualityBound; }
	CQuality GetNextQuality() override { return BEST_QUALITY; }
	CHypothesis* GenerateNext() override;
	void Start() override;

	// Runs the first finder.
	virtual void StartSearch() = 0;
	// Runs further ones as long as what is queued isn't good enough.
	virtual void ContinueSearch() {}
	// Both of the generator's own kind.
	virtual std::unique_ptr<CCalligraphHypothesis> CreateHypothesis() const = 0;
	virtual std::unique_ptr<CCalligraphImageObject> CreateEmptyObject() const = 0;

	// Queues what is found and was not found before.
	void RunFinder( const CFinderParams& );
	// The next hypothesis to be handed out is at least that good; below 0 when there is none.
	CQuality BestQueuedQuality() const { return queued.empty() ? CQuality() : queued.back()->Quality(); }
	// What the compound hypotheses under construction cover is not free any more.
	void LockContextImage( CFinderParams& ) const;

private:
	using CHypotheses = VObj::CFastArray<CCalligraphHypothesis*, 10>;

	CImageTools& tools;
	CHypotheses queued;				// the best is the last
	CHypotheses handedOut;			// and all that are queued, ascending by address
	CQuality qualityBound = WORST_QUALITY;
	int bound = 0;
	bool isPenalizing = false;

	void RemoveHandedOut( CHypotheses& );
	void MergeHypotheses( CHypotheses& );
	void UpdateQualityBound();
};
