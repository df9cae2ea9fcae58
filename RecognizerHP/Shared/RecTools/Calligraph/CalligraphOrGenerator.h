// The search for one of several shapes that an element can have.
#pragma once
#include <Calligraph/CalligraphHypothesis.h>
#include <StructAnalyzer/InterpreterHypothesis.h>

// Wherever the analysis asks for what the hypothesis covers, the chosen alternative answers. Programs that ask the
// hypothesis itself see its own image object, which is always empty.
class CCalligraphOrHypothesis final : public CInterpreterOrHypothesis, public CCalligraphHypothesisExtension {
public:
	CCalligraphOrHypothesis( CElementInstance&, CHypothesis* chosen );		// null for an absence hypothesis

	CHypothesisExtension* GetExtension() override;
	using CHypothesis::IsEqual;
	CImageRect SafeRect() const { return ImageObjectPtr()->Rect(); }

	// An alternative that wasn't chosen is there as an absence hypothesis.
	void GetField( int field, CTypifiedObjectBase& out ) override;
};

class CCalligraphOrGenerator final : public COrGenerator {
public:
	explicit CCalligraphOrGenerator( CElementInstance& instance ) : COrGenerator( instance ) {}

	// How many segments the finders may walk over for the whole pattern; below 1 so many as there are left.
	void SetBound( int newBound ) { bound = newBound; }

	bool UsesSharedEmptyHypothesis() const override { return true; }
	std::unique_ptr<CHypothesis> CreateEmptyHypothesis() override;

private:
	int bound = -1;

	void Start() override;
	COrHypothesis& CreateOrHypothesis( CHypothesis& ) override;
};
