// The comparator of every engine. Beside the text of a reading it judges what the reading makes of the image: how the
// characters were cut, what they are written like, and how they stand beside each other.
#pragma once
#include <Context/FragmentComparator.h>

class CVectorFragmentComparator : public CFragmentComparator {
public:
	using CFragmentComparator::CFragmentComparator;

	const CComparatorRuleChain& GetBonusRules() const override;
	const CComparatorRuleChain& GetCompareRules() const override;
	const CComparatorRuleChain& GetEmergencyRules() const override { return EmergencyRules; }
	std::span<const CComparatorRule> GetTieBreakRules() const override { return TieBreakRules; }
};
