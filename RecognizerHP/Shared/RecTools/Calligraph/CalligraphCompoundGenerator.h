// The search for groups of elements. Until the analysis of a pattern has its first complete compound hypothesis, the
// search is greedy: it follows the best child of each node down to the last sub-element, so that there is soon
// something to compare with. From then on it takes the most promising node first, and only looks for what is better
// than the last hypothesis that it has handed out.
#pragma once
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <StructAnalyzer/CompoundGenerator.h>

class CCalligraphCompoundGenerator final : public CCompoundGenerator {
public:
	explicit CCalligraphCompoundGenerator( CElementInstance& instance ) : CCompoundGenerator( instance ) {}

	// How many segments the finders may walk over for the whole pattern; below 1 so many as there are left. A generator
	// for a part of a pattern refuses it: ERR_TV_CALLIGRAPH_OPERATION_REQUIRES_TOP_LEVEL.
	void SetBound( int );

	bool UsesSharedEmptyHypothesis() const override { return true; }
	std::unique_ptr<CHypothesis> CreateEmptyHypothesis() override;

private:
	int bound = -1;
	CSearchTreeNode* pendingNode = nullptr;		// complete, and good enough to be handed out before all others

	void Start() override;
	CHypothesis* GenerateNext() override;
	void PushNode( CSearchTreeNode& ) override;
	bool CanSubGeneratorCreateNull( const CSearchTreeNode& ) const override;
	CSearchTreeNode& CreateSearchTreeNode( CSearchTreeNode& parent, CHypothesis& ) override;
	std::unique_ptr<CCompoundHypothesis> CreateRootHypothesis() override;

	bool IsFollowedGreedily( const CSearchTreeNode& ) const;
	bool IsWorthDescending( const CSearchTreeNode& ) const;
};
