// Decides which readings of a word are better. A comparison is the sum of many small judgements, the rules: some rate
// a reading by itself, others two readings of the same image, or the places where these differ. A rule's result is
// above 0 when the first reading is better; what is added to a single reading is never above 0.
//
// The comparator is bound to a word while it works on the word's readings. It runs for every pair of them: rules
// allocate nothing.
#pragma once
#include <Context/ContextTag.h>
#include <Context/ContextVariant.h>
#include <climits>
#include <span>
#include <variant>

class CContextEngine;
class CContextFragment;
class CFragmentComparator;

// A reading in a comparison.
struct CComparisonCandidate {
	// The reading of the word that was decided on before, when the word is read in its line.
	const CComparisonCandidate* Left = nullptr;
	CContextVariant* Variant = nullptr;
	int Score = 0;
	int Difference = 0;				// to the candidate before it, or to the first one: 0 or less
	CContextTag Tag{};

	const CContextVariant* LeftVariant() const noexcept { return Left == nullptr ? nullptr : Left->Variant; }
	const CContextTag& LeftTag() const noexcept { return Left == nullptr ? Tag : Left->Tag; }
};

using CComparisonCandidateArray = VObj::CFastArray<CComparisonCandidate, 50>;

// A stretch of the word as one of two readings has it: from the first position of its first character to the first one
// of its last character.
struct CReadingSpan {
	const CContextVariant& Variant;
	int First;
	int Last;
};

using TBonusRule = int ( * )( const CFragmentComparator&, const CComparisonCandidate& );
using TCompareRule = int ( * )( const CFragmentComparator&, const CComparisonCandidate&, const CComparisonCandidate& );
using TSpanRule = int ( * )( const CFragmentComparator&, const CReadingSpan&, const CReadingSpan& );

struct CComparatorRule {
	const char* Name;
	std::variant<TBonusRule, TCompareRule, TSpanRule> Function;
};

// The rules of a class, and those of the one that it is made from.
struct CComparatorRuleChain {
	const CComparatorRuleChain* Next;
	std::span<const CComparatorRule> Rules;
};

class CFragmentComparator {
public:
	explicit CFragmentComparator( CContextEngine& engine ) : engine( engine ) {}
	virtual ~CFragmentComparator() = default;
	CFragmentComparator( const CFragmentComparator& ) = delete;
	CFragmentComparator& operator=( const CFragmentComparator& ) = delete;

	// The neighbour follows the word in its line, or is null.
	void BeginFragment( const CContextFragment*, const CContextFragment* neighbour );
	void EndFragment();

	const CContextEngine& Engine() const noexcept { return engine; }
	// Of the word.
	const CContextFragment& Fragment() const { VObj::Verify( fragment != nullptr ); return *fragment; }
	const LanguageGridMap& GridMap() const { VObj::Verify( gridMap != nullptr ); return *gridMap; }

	virtual const CComparatorRuleChain& GetBonusRules() const = 0;
	virtual const CComparatorRuleChain& GetCompareRules() const = 0;
	// For readings that nobody else can vouch for.
	virtual const CComparatorRuleChain& GetEmergencyRules() const = 0;
	// Asked one by one when all others find two readings equally good.
	virtual std::span<const CComparatorRule> GetTieBreakRules() const = 0;
	// 0 for rules that don't compare whole readings.
	int ApplyRule( const CComparatorRule&, const CComparisonCandidate&, const CComparisonCandidate& ) const;

	// Computes the reading's bonus, once. Stops early when the reading falls below the bound.
	void GetVariantBonus( CContextVariant&, int bound = INT_MIN ) const;
	int GetEmergencyBonus( CContextVariant& ) const;
	// Puts the best reading first and deletes those that can't win.
	void ExtractBestVariants( CContextVariants& ) const;
	// Ranks a word's readings in the context of its neighbour's, and keeps the best of them.
	void CompareLineVariants( CComparisonCandidateArray& ) const;

protected:
	static const CComparatorRuleChain BonusRules;
	static const CComparatorRuleChain CompareRules;
	static const CComparatorRuleChain EmergencyRules;
	static const std::span<const CComparatorRule> TieBreakRules;

private:
	// How many readings are kept.
	struct CLevels {
		int VariantsKept;				// behind the best one
		int AlwaysKept;					// whatever they are rated
		int UnambiguousBound;			// until so many without open choices were seen
		int LineVariantsKept;
	};

	CContextEngine& engine;
	const CContextFragment* fragment = nullptr;
	const CContextFragment* neighbour = nullptr;
	const LanguageGridMap* gridMap = nullptr;
	CLevels levels{};

	int SumBonusRules( const CComparatorRuleChain&, const CComparisonCandidate&, int bound ) const;
	int ComparePair( const CComparisonCandidate&, const CComparisonCandidate&, int& difference ) const;
	int CompareAlignedSpans( const CContextVariant&, const CContextVariant& ) const;
	int ApplySpanRules( const CContextVariant&, int, const CContextVariant&, int ) const;
	void SortComparisonCandidates( CComparisonCandidateArray& ) const;
	void CompareDifferences( CComparisonCandidateArray&, int window ) const;
	void TrimLineCandidates( CComparisonCandidateArray& ) const;
};

// A start-up step.
void BuildComparatorTables();

// For rules about one character that may be two: the first reading has one where the second one has two, or the other
// way round. The score speaks for the single one.
template<class TScore>
int CompareOneWithTwo( const CReadingSpan& a, const CReadingSpan& b, TScore&& score )
{
	if( a.First == a.Last && b.Last == b.First + 1 ) {
		return score( a.Variant.Positions[a.First], b.Variant.Positions[b.First], b.Variant.Positions[b.Last] );
	}
	if( b.First == b.Last && a.Last == a.First + 1 ) {
		return -score( b.Variant.Positions[b.First], a.Variant.Positions[a.First], a.Variant.Positions[a.Last] );
	}
	return 0;
}
