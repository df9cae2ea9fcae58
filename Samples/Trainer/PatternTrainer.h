// Makes patterns from examples: for each grapheme a few patterns of every kind. Each begins as the middle of a group of
// examples that look alike. Tuning then moves the patterns to where they tell the graphemes apart best, from each other
// and from what is no character.
#pragma once
#include "Clusters.h"
#include <DataMaking/PatternFiles.h>
#include <Graphemes/GraphemeSet.h>
#include <array>
#include <numeric>

class CImagesAndFeaturesHolder;

class CPatternTrainer {
public:
	enum TKind { Raster, Contour, Vector, Segmented, KindCount };
	static constexpr int FeatureCounts[KindCount] =
		{ 16 * 16, CContourPattern::FeatureCount, CVectorPattern::FeatureCount, CSegmentedRoughCluster::FeatureCount };

	struct CExample {
		GraphemeCode Code;							// that of "UNKNOWN" for what is no character
		uint8_t Alphabet = 0;						// those of one alphabet are mostly asked for together
		uint8_t Features[std::reduce( FeatureCounts, FeatureCounts + KindCount )] = {};

		// Checkmarks have vector features of their own, and no patterns of segmented contours.
		CExample( GraphemeCode, CImagesAndFeaturesHolder&, bool isCheckmark = false );
		CExample() = default;
	};

	// Finds the groups.
	CPatternTrainer( std::vector<CExample>, int patternsOfGrapheme, bool isForCheckmarks = false );

	void Tune( int roundCount );

	// Ascending.
	const std::vector<GraphemeCode>& Codes() const { return codes; }

	CRasterPatternsFile MakeRasterPatterns() const;
	CContourPatternsFile MakeContourPatterns() const;
	CVectorPatternsFile MakeVectorPatterns() const;
	CSegmentedRoughPatternsFile MakeSegmentedRoughPatterns() const;
	// Of tuned patterns: turns the mean of the four weights into one whose quality tells how likely the grapheme is.
	static CWeightNormalizationRow MakeCombinedWeights();

private:
	// The distance of a point is that from the middle, squared, plus the offset.
	struct CPattern {
		CTrainingPoint Middle;
		float Offset = 0;
	};

	struct CKind {
		float WeightOfDistance;							// as the tables in its file have it
		CTrainingPoint Units;							// what 1 of each feature is in a point
		std::vector<std::vector<CPattern>> Patterns;	// in the order of the codes
	};

	// The nearest pattern of a grapheme.
	struct CMatch {
		CPattern* Pattern;
		float Weight;
	};

	// How much nearer to an example a pattern should come; below 0 it should go away.
	struct CPull {
		int Kind;
		CPattern* Pattern;
		float Strength;
	};

	// What an example has to teach.
	struct CCorrection {
		std::array<CTrainingPoint, KindCount> Points;
		std::vector<CPull> Pulls;
	};

	const bool isForCheckmarks;
	std::vector<CExample> examples;
	std::vector<GraphemeCode> codes;					// ascending
	std::vector<GraphemeSet> alphabets;
	std::array<CKind, KindCount> kinds;
	std::array<int, CContourPattern::FeatureCount> contourWeights{};

	CTrainingPoint PointOf( const CExample&, int kind ) const;
	std::vector<CTrainingPoint> FirstPoints( GraphemeCode, int kind ) const;
	void FindGroups( int kind, int patternsOfGrapheme );
	void WeighContourFeatures();
	CMatch Match( const CTrainingPoint&, int kind, size_t grapheme );
	CCorrection FindCorrection( const CExample&, const GraphemeSet& rivals );
	void Pull( CPattern&, const CTrainingPoint&, int kind, float step ) const;
	template<class TMake>
	auto MakePatterns( TKind, TMake make ) const;
};
