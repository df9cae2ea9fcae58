// Readings of parts of lines whose images are changed first: each part becomes a line of its own, and a recogniser
// reads these one after the other.
#pragma once
#include <FragmRec/TextRecognizer.h>

class CUnderlineFinder;

class CComplexHypothesis : public CFragmentHypothesis {
public:
	CComplexHypothesis( const CLeftContext& context, std::span<const CFragmentPart> parts ) :
		CFragmentHypothesis( context, parts ), reader( *parts.front().Reader, context, false ) {}

	void Recognize() override;
	// In the order of the parts. The caller may take them.
	VObj::CPointerArray<CNormalHypothesis>& Hypotheses() noexcept { return reader.Hypotheses; }

protected:
	// Null when the part isn't of the kind: then it isn't read, nor is what follows.
	virtual VObj::CPtr<CVectorLine> CreatePartLine( const CFragmentPart& ) = 0;

private:
	CSpecialTextRecognizer reader;

	int CountCoveredParts();
};

// The parts without the line that is drawn under them or through them.
class CUnderlineHypothesis final : public CComplexHypothesis {
public:
	using CComplexHypothesis::CComplexHypothesis;

	bool IsUnderlineFound() const noexcept { return isUnderlineFound; }
	// Every part has one beyond doubt.
	bool IsUnderlineConfident() const noexcept { return isUnderlineConfident; }

protected:
	VObj::CPtr<CVectorLine> CreatePartLine( const CFragmentPart& ) override;

private:
	bool isUnderlineFound = false;
	bool isUnderlineConfident = true;
};

// Whether the strokes that were found are long enough for an underline of a part of that width.
bool IsUnderlineConfident( const CUnderlineFinder&, int lineHeight, int baseRow, int partWidth );
