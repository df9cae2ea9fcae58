// Patterns that are compared with the rough course of a character's contours.
#pragma once
#include <Patterns/Patterns.h>
#include <Patterns/WeightNormalizationTable.h>
#include <array>
#include <cstdint>
#include <map>

class CImagesAndFeaturesHolder;
class CRecVariant;
class CSegmentedRoughCompareCode;

// As it stands in the file.
struct CSegmentedRoughCluster {
	static constexpr int FeatureCount = 384;
	static constexpr int MaxWeight = 7;

	// From -7 to 7, plus 7. Two weights share a byte, the even feature's in the upper half.
	std::array<uint8_t, FeatureCount / 2> Weights;
	uint32_t Scale;
	uint32_t Bias;
	CPatternId Id;

	// A character with exactly the features that are wanted has the distance 0, others have up to about 2000.
	static CSegmentedRoughCluster Make( CPatternId, const std::array<int, FeatureCount>& weights );

	int GetDistance( const CSegmentedRoughCompareCode& ) const;
};
static_assert( sizeof( CSegmentedRoughCluster ) == 204 );

class CSegmentedRoughPatterns : public CPatterns {
public:
	// What the file says of a grapheme beside its patterns.
	struct CRange {
		int32_t Min = INT32_MIN;
		int32_t Max = INT32_MAX;

		friend bool operator==( const CRange&, const CRange& ) = default;
	};
	using CRanges = std::array<CRange, 4>;

	explicit CSegmentedRoughPatterns( const VObj::CString& = {} ) {}

	VObj::COwner<CPatterns> Clone( const CPatternList* filter ) const override;
	void GetSupportedGraphemes( GraphemeSet& ) const override;
	// A set that fails to load is of no use any more.
	void Load( const VObj::CUnicodeString& fileName, const CPatternList* filter );
	void Load( VObj::CBaseFile&, const CPatternList* filter );

	bool HasPatterns( int code ) const { return patterns.contains( code ); }
	const CRanges& GetRanges( int code ) const;
	// Forgets those of graphemes without patterns.
	void RemoveUnusedRanges();

	// The variant of the grapheme's nearest pattern, and its distance; -1 and 800 if it has no patterns.
	int CompareWithGrapheme( const CSegmentedRoughCompareCode&, int code, int& distance ) const;
	// Gives a variant its segmented weight, unless it has one or there are no patterns of its grapheme.
	void CalculateDistance( CRecVariant&, CImagesAndFeaturesHolder& ) const;

private:
	static constexpr int weightRowLength = 800;

	std::map<int, VObj::CArray<CSegmentedRoughCluster>> patterns;		// by code
	CWeightNormalizationTable weights{ weightRowLength };
	CRanges defaultRanges;
	std::map<int, CRanges> ranges;										// by code

	void ReadPatterns( VObj::CArchive&, bool hasRawWeights, const CPatternList* filter );
	void ReadRanges( VObj::CArchive& );
};

extern PatternKindNode SegmentedRoughPatternKind;
