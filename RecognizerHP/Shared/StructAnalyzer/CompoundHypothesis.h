// A hypothesis of an element that consists of sub-elements: one hypothesis for each of the first so many of them, in
// their order. It grows by cloning: a clone shares the sub-hypotheses of its original and adds one more.
//
// The quality is the product of the qualities of all sub-hypotheses and of their weights.
#pragma once
#include <StructAnalyzer/Hypothesis.h>
#include <StructAnalyzer/OneWayList.h>
#include <memory>

class CSubHypothesisInfo {
public:
	CQuality Weight = BEST_QUALITY;			// how well the sub-hypothesis fits to the ones before it

	explicit CSubHypothesisInfo( CHypothesis& hypothesis ) : hypothesis( hypothesis ) {}
	~CSubHypothesisInfo() { hypothesis.Unreference(); }
	CSubHypothesisInfo( const CSubHypothesisInfo& ) = delete;
	CSubHypothesisInfo& operator=( const CSubHypothesisInfo& ) = delete;

	CHypothesis& Hypothesis() const { return hypothesis; }

private:
	CHypothesis& hypothesis;				// belongs to its own instance
};

class CCompoundHypothesis : public CHypothesis {
public:
	// The latest first.
	const COneWayList<CSubHypothesisInfo>& SubHypotheses() const { return subHypotheses; }
	int SubHypothesesCount() const { return subHypothesesCount; }
	CHypothesis& SubHypothesis( int index ) const;
	const CSubHypothesisInfo* LastSubHypothesis() const		// or null
		{ return subHypotheses.IsEmpty() ? nullptr : &subHypotheses.Head(); }
	// The compound hypothesis that is being built as a part of this one, or null.
	CCompoundHypothesis* NestedHypothesis() const { return nestedHypothesis; }

	virtual void AddSubHypothesis( CHypothesis& );
	virtual std::unique_ptr<CCompoundHypothesis> Clone() const = 0;
	void Export() override;

protected:
	CCompoundHypothesis() = default;
	using CHypothesis::CHypothesis;
	CCompoundHypothesis( const CCompoundHypothesis& );

	// Sets the weight.
	virtual void CalculateSubHypothesisQuality( CSubHypothesisInfo& );

private:
	friend class CAnalyzerContext;
	COneWayList<CSubHypothesisInfo> subHypotheses;
	int subHypothesesCount = 0;
	CCompoundHypothesis* nestedHypothesis = nullptr;
};
