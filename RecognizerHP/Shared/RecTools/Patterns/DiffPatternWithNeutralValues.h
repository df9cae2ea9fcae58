// Trained linear rules that decide between two alternatives. Whatever isn't known of a character counts as its neutral value.
#pragma once
#include <Patterns/DiffPatternFeatures.h>
#include <VellObjects/Numbers.h>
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

// An index that no feature has is an internal error.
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

// A rule whose parameters are whole numbers, one for each of these features: the setters round, halves away from zero.
template<class TFeatures>
class CWholeNumberDiffPattern : public CDiffPatternWithNeutralValues {
public:
	using TParameters = std::array<int32_t, TFeatures::Count>;

	TParameters Weights{};
	int32_t FreeTerm = 0;

	int GetFeaturesCount() const override { return TFeatures::Count; }
	double GetWeight( int index ) const override { return Weights[Checked( index )]; }
	void SetWeight( int index, double value ) override { Weights[Checked( index )] = Rounded( value ); }
	double GetFreeTerm() const override { return FreeTerm; }
	void SetFreeTerm( double value ) override { FreeTerm = Rounded( value ); }
	double GetDivisor() const override { return 32768.0; }

protected:
	static int Checked( int index )
	{
		VObj::Verify( 0 <= index && index < TFeatures::Count );
		return index;
	}
	static int32_t Rounded( double value ) { return VObj::TruncToInt32( value > 0 ? value + 0.5 : value - 0.5 ); }
};

// For a pair of graphemes that has no program of its own.
class CDefaultDiffPattern : public CWholeNumberDiffPattern<CDefaultDiffPatternFeatures> {
public:
	int16_t FirstCode = 0;
	int16_t SecondCode = 0;

	// Its features are always known, so it has none: both report an internal error, and the value is 0.
	double GetNeutralValue( int index ) const override;
	void SetNeutralValue( int index, double ) override;
	int GetScale() const override { return 64; }
};

// Whether a character was crossed out. A structural result that is good enough says no, whatever the rest says.
class CErasureDiffPattern : public CWholeNumberDiffPattern<CErasureDiffPatternFeatures> {
public:
	TParameters NeutralValues{};
	int32_t StructThreshold = 0;

	int Compare( const CDiffPatternFeatures& ) const override;

	double GetNeutralValue( int index ) const override { return NeutralValues[Checked( index )]; }
	void SetNeutralValue( int index, double value ) override { NeutralValues[Checked( index )] = Rounded( value ); }
	int GetScale() const override { return 256; }
};
