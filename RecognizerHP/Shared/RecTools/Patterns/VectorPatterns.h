// Patterns that are compared with the features of a character's skeleton. The checkmarks have features and a set of
// patterns of their own.
#pragma once
#include <Patterns/DiffPatterns.h>
#include <Patterns/PatternArray.h>
#include <Patterns/Patterns.h>
#include <Patterns/WeightNormalizationTable.h>
#include <span>

class CImagesAndFeaturesHolder;
class CRecVariant;

// As it stands in the file.
struct CVectorPattern {
	static constexpr int FeatureCount = 224;		// the first 128 of them for checkmarks

	CPatternId Id;
	uint32_t Scale;
	uint32_t Offset;
	std::array<uint8_t, FeatureCount> Weights;		// how many of 255 such characters have the feature

	// From the indices of the present features. 0 is a perfect match.
	int GetDistance( std::span<const int> features ) const;
};
static_assert( sizeof( CVectorPattern ) == 236 );

class CVectorPatterns : public CPatterns {
public:
	enum TKind { SymbolKind, CheckmarkKind };

	// The set "Checkmark" holds patterns of checkmarks, all others those of symbols.
	explicit CVectorPatterns( const VObj::CString& setName = {} );

	VObj::COwner<CPatterns> Clone( const CPatternList* filter ) const override;
	void GetSupportedGraphemes( GraphemeSet& set ) const override { set = patterns.GetGraphemes(); }
	// A set that fails to load is of no use any more.
	void Load( const VObj::CUnicodeString& fileName, const CPatternList* filter );
	void Load( VObj::CBaseFile&, const CPatternList* filter );

	TKind GetKind() const { return isCheckmark ? CheckmarkKind : SymbolKind; }
	bool HasPatterns( int code ) const { return patterns.Has( code ); }
	// The patterns of a grapheme stand together. A code out of range is an internal error, and so is the first of none.
	int GetPatternsCount( int code ) const { return patterns.Count( code ); }
	const CVectorPattern* GetFirstPattern( int code ) const { return patterns.First( code ); }

	// The variant of the grapheme's nearest pattern, and its weight from 0 (best) to 255; -1 and 255 if it has no
	// patterns. The features are given by the indices of the present ones.
	int CompareWithGrapheme( std::span<const int> features, int code, int& weight ) const;
	// Gives a variant its vector weight, unless it has one or there are no patterns of its grapheme.
	void CalculateDistance( CRecVariant&, CImagesAndFeaturesHolder& ) const;

	// Whether there is a diff pattern for two variants. Their missing vector weights are calculated.
	bool HasDiffPattern( CRecVariant&, CRecVariant&, CImagesAndFeaturesHolder& ) const;
	// Above 0 if the first variant is the worse one; changes its sign with the order of the variants.
	int GetDiffLevel( const CRecVariant&, const CRecVariant&, CImagesAndFeaturesHolder& ) const;

private:
	bool isCheckmark;
	bool hasUprightStrokes = false;			// in the images that the features are taken from
	CPatternArray<CVectorPattern> patterns;
	CWeightNormalizationTable weights{ 600 };
	CVectorDiffPatterns diffPatterns;

	const CDiffPattern* FindDiffPattern( const CRecVariant& first, const CRecVariant& second ) const;
	int CalculateDiffLevel( const CRecVariant& first, const CRecVariant& second, CImagesAndFeaturesHolder& ) const;
};

extern PatternKindNode VectorPatternKind;

// How much better the vector weight of the first variant is than that of the second: from -2048 for much better to 2048
// for much worse, and 0 if one of them has none.
int VectorWeightRatio( const CRecVariant& first, const CRecVariant& second );
