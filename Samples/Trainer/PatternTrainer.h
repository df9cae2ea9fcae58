// Makes patterns from examples: for each grapheme a few patterns of every kind. Each begins as the middle of a group of
// examples that look alike. Tuning then moves the patterns to where they tell the graphemes apart best, from each other
// and from what is no character.
#pragma once
#include "Clusters.h"
#include <Graphemes/GraphemeCodes.h>
#include <Support/PatternFiles.h>
#include <array>

class CImagesAndFeaturesHolder;

class CPatternTrainer {
public:
	// Checkmarks have vector features of their own, and no patterns of segmented contours.
	explicit CPatternTrainer( int patternsOfGrapheme, bool isForCheckmarks = false );

	// With the code of "UNKNOWN" it is an example of what is no character.
	void AddExample( GraphemeCode, CImagesAndFeaturesHolder& );
	// After the last example.
	void FindGroups();
	void Tune( int roundCount );

	CRasterPatternsFile MakeRasterPatterns() const;
	CContourPatternsFile MakeContourPatterns() const;
	CVectorPatternsFile MakeVectorPatterns() const;
	CSegmentedRoughPatternsFile MakeSegmentedRoughPatterns() const;
	// Of tuned patterns: turns the mean of the four weights into one whose quality tells how likely the grapheme is.
	static CWeightNormalizationRow MakeCombinedWeights();

private:
	enum TKind { Raster, Contour, Vector, Segmented, KindCount };

	struct CExample {
		GraphemeCode Code;
		std::array<std::vector<uint8_t>, KindCount> Features;
	};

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

	const int patternsOfGrapheme;
	const bool isForCheckmarks;
	std::mt19937 random;
	std::vector<CExample> examples;
	std::vector<GraphemeCode> codes;					// ascending
	std::array<CKind, KindCount> kinds;
	std::array<int, CContourPattern::FeatureCount> contourWeights{};

	CTrainingPoint pointOf( const CExample&, int kind ) const;
	std::vector<CTrainingPoint> firstPoints( GraphemeCode, int kind ) const;
	void weighContourFeatures();
	std::vector<CMatch> match( const CTrainingPoint&, int kind );
	void learn( const CExample&, float rate );
	void pull( CPattern&, const CTrainingPoint&, int kind, float step ) const;
	template<class TMake>
	auto makePatterns( TKind, TMake make ) const;
};
