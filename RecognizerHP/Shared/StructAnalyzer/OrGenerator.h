// The search for an element that is one of several alternatives. Each alternative has its own generator; what they find
// comes out in one stream, best first, as or-hypotheses that say which alternative was chosen.
#pragma once
#include <StructAnalyzer/HypothesisGenerator.h>
#include <StructAnalyzer/TopQualityList.h>

class COrHypothesis : public CHypothesis {
public:
	~COrHypothesis() override;

	// The hypothesis of the chosen alternative. An absence hypothesis has none: an internal error.
	CHypothesis& Chosen() const
	{
		VObj::Verify( chosen != nullptr );
		return *chosen;
	}
	// Its place among the sub-elements.
	int GetAlternativeIndex() const;

	// Takes into account how well the chosen hypothesis fits to those around it.
	virtual void CalculateQuality();
	CHypothesisExtension* GetExtension() override { return Chosen().GetExtension(); }

protected:
	COrHypothesis( CElementInstance&, CHypothesis* chosen );		// null for an absence hypothesis

private:
	CHypothesis* const chosen;				// belongs to its own instance
};

class COrGenerator : public CHypothesisGenerator {
public:
	bool CanCreateNullHypothesis() const override;

protected:
	explicit COrGenerator( CElementInstance& instance ) : CHypothesisGenerator( instance ) {}

	CQuality GetQualityBound() override { return openList.GetMaxFirstKey(); }
	CQuality GetNextQuality() override;
	CHypothesis* GenerateNext() override;
	void Start() override;
	void Finish() override;

	// Made for the hypothesis of an alternative and kept by the instance.
	virtual COrHypothesis& CreateOrHypothesis( CHypothesis& ) = 0;

private:
	// An alternative that may have more, or a hypothesis that waits for better ones. The other one is null.
	struct CCandidate {
		CHypothesisGenerator* Generator;
		COrHypothesis* Hypothesis;
		bool operator==( const CCandidate& ) const = default;
	};

	VObj::CPointerArray<CHypothesisGenerator> alternatives;
	TopQualityList<CCandidate> openList{ WORST_QUALITY };

	void PushGenerator( CHypothesisGenerator& );
};
