// A hypothesis of a group of elements: a character or a part of it. Its image object covers those of all sub-hypotheses
// that aren't penalizing.
#pragma once
#include <Calligraph/CalligraphHypothesis.h>
#include <StructAnalyzer/InterpreterHypothesis.h>

class CSearchTreeNode;

class CCalligraphCompoundHypothesis final : public CInterpreterAndHypothesis, public CCalligraphHypothesisExtension {
public:
	// Without sub-hypotheses.
	CCalligraphCompoundHypothesis( CElementInstance&, bool isAbsent );
	// An absence hypothesis of no element: see CImageTools::GetUndefinedHypothesis.
	explicit CCalligraphCompoundHypothesis( CImageTools& tools ) : CCalligraphHypothesisExtension( tools ) {}

	CHypothesisExtension* GetExtension() override { return this; }
	using CHypothesis::IsEqual;
	std::unique_ptr<CCompoundHypothesis> Clone() const override;
	void AddSubHypothesis( CHypothesis& ) override;

	// ---- The language's questions and wishes ----
	// Around what was covered before the last sub-hypothesis came.
	CImageRect GetBoundingRectWithoutLastSubHypothesis() const { return rectBeforeLast; }
	void MarkAsUncertain() { isUncertain = true; }
	Logic IsUncertain() const { return isUncertain; }
	// The next sub-element may be left out even when it was found.
	void SetMayGenerateNullChildAnyway() { mayGenerateNullChildAnyway = true; }
	bool MayGenerateNullChildAnyway() const { return mayGenerateNullChildAnyway; }
	// The extreme point of the skeleton in the rectangle, apart from what is covered.
	TVectorImagePointIndex ExtremumInRectIgnoreLocked( CImageRect, TDirection ) const;

	// How well a value lies in the range that was found out for the relation in training; 1 for a relation that wasn't
	// trained. The indents widen the range at both ends. The ranges are those of the outermost element.
	// "This pattern cannot contain trainable ralations", "The indent cannot be negative", "The feature index cannot be
	// negative", "The relation was not trained", "The fuzzy range is invalid".
	CQuality TrainableRelation( int relation, CFixedNumber value, CQuality lower, CQuality upper,
		CFixedNumber startIndent, CFixedNumber endIndent ) const;
	CQuality TrainableRelation( int relation, TDirection value, CQuality lower, CQuality upper,
		CFixedNumber startIndent, CFixedNumber endIndent ) const
		{ return TrainableRelation( relation, CFixedNumber( value ), lower, upper, startIndent, endIndent ); }

private:
	friend class CCalligraphCompoundGenerator;

	CImageRect rectBeforeLast = UNDEFINED_RECT;
	bool isUncertain = false;
	bool mayGenerateNullChildAnyway = false;
	CSearchTreeNode* bestChild = nullptr;		// of the search node that holds this hypothesis, as long as it is there

	CCalligraphCompoundHypothesis( const CCalligraphCompoundHypothesis& );

	void CalculateSubHypothesisQuality( CSubHypothesisInfo& ) override;
	CQuality RemainingBlackPenalty() const;
};
