// A drawn character with hypotheses that are laid on it by hand, for diff functions whose outcome can be worked out.
#pragma once
#include "Bench.h"
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <gtest/gtest.h>
#include <string>
#include <vector>

// Up to six segments, each a way over the skeleton; an empty one was not found. Without any the hypothesis is absent.
struct CDrawnHypothesis {
	std::vector<const char*> Ways = {};
	double Quality = 1;
};

class CDrawnPair {
public:
	CBench Bench{ 1 };				// has the variants and the checkmark tools

	// The arguments are those of CTestCharacter.
	CDrawnPair( std::string_view drawing, const std::string& skeleton, int lift = 0 );
	// What a square pen draws along the skeleton.
	CDrawnPair( const std::string& skeleton, int pen );

	COutcome Run( const CBench::TDiffFunction&, const std::vector<CDrawnHypothesis>&, bool isForCheckmarks = false );

private:
	const CTestCharacter character;
	CCalligraphAnalyzerContextWithVector context;
	const VObj::CPtr<CCalligraphElement> pattern;
	CElementInstance& instance;
	const std::unique_ptr<CHypothesisGenerator> generator;

	CCalligraphCompoundHypothesis& Make( const CDrawnHypothesis& );
};

// As they stand in the vector of features.
constexpr int Whole( int value ) { return value * 1024; }
constexpr int Fixed( double value ) { return static_cast<int>( value * 1024 * 256 ); }
inline constexpr int NoValue = CDiffFeatures::UndefinedFeature;

// The features from the first one on, which is counted from 1. Lengths come from tables, so fixed numbers may be a few
// 1024ths off.
testing::AssertionResult HasFeatures( const COutcome&, size_t first, const std::vector<int>& expected );
