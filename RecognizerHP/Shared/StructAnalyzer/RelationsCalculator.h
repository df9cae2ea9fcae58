// What the programs of an element say: how it is searched for, how good a hypothesis of it is by itself, and how well
// one fits to the hypotheses around it.
#pragma once
#include <VectorGeometry/Numbers.h>
#include <VellObjects/Object.h>

class CHypothesis;
class CHypothesisGenerator;
class CSearchTreeNode;

class CRelationsCalculator : public virtual VObj::IObject {
public:
	enum TVerdict { Accept, Drop, Wait };

	// Of a hypothesis as a part of the compound or or-hypothesis that is being built.
	virtual CQuality CalculateQuality( CHypothesis& ) = 0;
	virtual CQuality CalculateFinalQuality( CHypothesis& ) = 0;
	virtual void RunGeneratorProcedure( CHypothesisGenerator& ) = 0;
	// Whether the search goes on from the node with this hypothesis now, never, or perhaps later.
	virtual TVerdict JudgeCandidate( CHypothesis&, const CSearchTreeNode& ) { return Accept; }
};
