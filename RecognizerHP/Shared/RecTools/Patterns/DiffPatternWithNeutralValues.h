// Trained linear rules that decide between two alternatives. Whatever isn't known of a character counts as its neutral value.
#pragma once
#include <Graphemes/GraphemeCodes.h>
#include <Patterns/DiffPatternFeatures.h>
#include <span>

class CDiffPatternWithNeutralValues {
public:
	virtual ~CDiffPatternWithNeutralValues() = default;

	// Above 0 for the first alternative, below 0 for the second one, 0 for none. Features of another kind are an internal
	// error.
	virtual int Compare( const CDiffPatternFeatures& ) const;

protected:
	struct CRule {
		std::span<const int32_t> Weights;
		std::span<const int32_t> NeutralValues;		// empty when every feature is always known
		int FreeTerm;
		int Scale;
	};
	virtual CRule rule() const = 0;
};

// For a pair of graphemes that has no program of its own.
class CDefaultDiffPattern : public CDiffPatternWithNeutralValues {
public:
	std::array<int32_t, CDefaultDiffPatternFeatures::Count> Weights{};
	int32_t FreeTerm = 0;
	int16_t FirstCode = 0;
	int16_t SecondCode = 0;

protected:
	CRule rule() const override { return { Weights, {}, FreeTerm, 64 }; }
};

// Whether a character was crossed out. A structural result that is good enough says no, whatever the rest says.
class CErasureDiffPattern : public CDiffPatternWithNeutralValues {
public:
	std::array<int32_t, CErasureDiffPatternFeatures::Count> Weights{};
	std::array<int32_t, CErasureDiffPatternFeatures::Count> NeutralValues{};
	int32_t FreeTerm = 0;
	int32_t StructThreshold = 0;

	int Compare( const CDiffPatternFeatures& ) const override;

protected:
	CRule rule() const override { return { Weights, NeutralValues, FreeTerm, 256 }; }
};
