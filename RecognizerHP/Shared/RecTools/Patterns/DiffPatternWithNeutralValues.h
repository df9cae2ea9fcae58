// Trained linear rules that decide between two alternatives. Whatever isn't known of a character counts as its neutral value.
#pragma once
#include <Patterns/DiffPatternFeatures.h>
#include <array>
#include <cstdint>

class CDiffPatternWithNeutralValues;

// Several rules, for whoever treats them all alike.
class CMultipleDiffPatternWithNeutralValues {
public:
	virtual ~CMultipleDiffPatternWithNeutralValues() = default;

	virtual int GetPatternsCount() const = 0;
	// An index that no rule has is an internal error.
	virtual CDiffPatternWithNeutralValues& GetPattern( int index ) const = 0;
};

// One rule, seen as a collection.
class CMultipleSingleDiffPatternWithNeutralValues : public CMultipleDiffPatternWithNeutralValues {
public:
	explicit CMultipleSingleDiffPatternWithNeutralValues( CDiffPatternWithNeutralValues& owner ) : owner( owner ) {}

	int GetPatternsCount() const override { return 1; }
	CDiffPatternWithNeutralValues& GetPattern( int index ) const override;

private:
	CDiffPatternWithNeutralValues& owner;
};

// The parameters are whole numbers: the setters round, halves away from zero. An index that no feature has is an internal
// error.
class CDiffPatternWithNeutralValues {
public:
	virtual ~CDiffPatternWithNeutralValues() = default;

	// Above 0 for the first alternative, below 0 for the second one, 0 for none. Features of another kind are an internal
	// error; no features at all speak for the first alternative.
	virtual int Compare( const CDiffPatternFeatures& ) const;

	virtual int GetFeaturesCount() const = 0;
	// Any other count than the rule's own is an internal error.
	void CheckFeaturesCount( int count ) const { VObj::Verify( count == GetFeaturesCount() ); }

	virtual double GetWeight( int index ) const = 0;
	virtual void SetWeight( int index, double ) = 0;
	virtual double GetNeutralValue( int index ) const = 0;
	virtual void SetNeutralValue( int index, double ) = 0;
	virtual double GetFreeTerm() const = 0;
	virtual void SetFreeTerm( double ) = 0;

	// The verdict is the weighted sum, times the scale, by the divisor.
	virtual double GetDivisor() const = 0;
	virtual int GetScale() const = 0;
	// The verdict when the decision is clear without the sum.
	int GetSureValue() const { return GetScale() / 4; }

	CMultipleDiffPatternWithNeutralValues& AsCollection() { return collection; }

protected:
	CDiffPatternWithNeutralValues() = default;
	// A copy is the one rule of its own collection.
	CDiffPatternWithNeutralValues( const CDiffPatternWithNeutralValues& ) {}
	CDiffPatternWithNeutralValues& operator=( const CDiffPatternWithNeutralValues& ) { return *this; }

private:
	CMultipleSingleDiffPatternWithNeutralValues collection{ *this };

	double Weigh( const CDiffPatternFeatures& ) const;
};

// For a pair of graphemes that has no program of its own.
class CDefaultDiffPattern : public CDiffPatternWithNeutralValues {
public:
	std::array<int32_t, CDefaultDiffPatternFeatures::Count> Weights{};
	int32_t FreeTerm = 0;
	int16_t FirstCode = 0;
	int16_t SecondCode = 0;

	int GetFeaturesCount() const override { return CDefaultDiffPatternFeatures::Count; }
	double GetWeight( int index ) const override;
	void SetWeight( int index, double ) override;
	// Its features are always known, so it has none: both report an internal error, and the value is 0.
	double GetNeutralValue( int index ) const override;
	void SetNeutralValue( int index, double ) override;
	double GetFreeTerm() const override { return FreeTerm; }
	void SetFreeTerm( double ) override;
	double GetDivisor() const override { return 32768.0; }
	int GetScale() const override { return 64; }
};

// Whether a character was crossed out. A structural result that is good enough says no, whatever the rest says.
class CErasureDiffPattern : public CDiffPatternWithNeutralValues {
public:
	std::array<int32_t, CErasureDiffPatternFeatures::Count> Weights{};
	std::array<int32_t, CErasureDiffPatternFeatures::Count> NeutralValues{};
	int32_t FreeTerm = 0;
	int32_t StructThreshold = 0;

	int Compare( const CDiffPatternFeatures& ) const override;

	int GetFeaturesCount() const override { return CErasureDiffPatternFeatures::Count; }
	double GetWeight( int index ) const override;
	void SetWeight( int index, double ) override;
	double GetNeutralValue( int index ) const override;
	void SetNeutralValue( int index, double ) override;
	double GetFreeTerm() const override { return FreeTerm; }
	void SetFreeTerm( double ) override;
	double GetDivisor() const override { return 32768.0; }
	int GetScale() const override { return 256; }
};
