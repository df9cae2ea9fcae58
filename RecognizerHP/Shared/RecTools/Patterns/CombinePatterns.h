// The first level of recognition: what the raster, vector, contour and segmented patterns of a set say of a character, weighed
// together. The kind has no patterns of its own. Its file tells how much each of the four counts for a grapheme, and how to
// decide between two graphemes.
#pragma once
#include <Patterns/CombineDiffPattern.h>
#include <Patterns/PatternsManager.h>
#include <Patterns/WeightNormalizationTable.h>
#include <array>

class CContourPatterns;
class CImagesAndFeaturesHolder;
class CPatternsArchive;
class CRasterPatterns;
class CRecResult;
class CRecVariant;
class CSegmentedRoughPatterns;
class CVectorPatterns;

// The shares of the four weights, out of 32767. The contour patterns have what the others leave.
struct CCombinePattern {
	static constexpr int WholeShare = 32767;
	static constexpr int StoredSize = 9;

	int16_t Code = 0;					// 0 for any grapheme
	int16_t RasterShare = 0;
	int16_t VectorShare = 0;
	int16_t SegmentedShare = 0;
	bool Flag = false;					// kept for whoever writes the files

	bool IsValid() const;
	// Missing weights count as the worst ones. A variant of another grapheme is an internal error.
	void CombineWeights( CRecVariant& ) const;
	void Serialize( VObj::CArchive& );
};

class CCombinePatterns : public CPatterns {
public:
	static constexpr int MaxVariants = 15;

	// Asks the current manager for the four sets.
	CCombinePatterns( VObj::CString setName, const CPatternList* filter );

	// The kind is meant to be loaded anew: this reports an internal error. The filter narrows only the four sets of the clone.
	VObj::COwner<CPatterns> Clone( const CPatternList* filter ) const override;
	void GetSupportedGraphemes( GraphemeSet& ) const override;
	// A set that fails to load is of no use any more.
	void Load( const VObj::CUnicodeString& fileName, const CPatternList* filter );
	void Load( VObj::CBaseFile&, const CPatternList* filter );

	// What the file says of a grapheme, or null. A code that is not defined is an internal error.
	const CCombinePattern* FindPattern( int code ) const;
	// Of two graphemes, the lower code first; one without data of its own gives the default pattern. Any other order is an
	// internal error.
	const CCombineDiffPattern& GetPairPattern( int firstCode, int secondCode ) const;
	bool HasPairPattern( int firstCode, int secondCode ) const;

	// Replaces the variants by the best ones of the requested graphemes, at most 15, each with all weights.
	void Recognize( CImagesAndFeaturesHolder&, CRecResult&, const GraphemeSet& requested ) const;
	// Gives a variant its combined weight, unless it has one.
	void CombineVariantWeights( CRecVariant& ) const;
	// Above 0 for the variant given first, below 0 for the other one.
	int ComparePair( const CRecVariant&, const CRecVariant&, CImagesAndFeaturesHolder& ) const;
	// Orders the variants by how many others each of them beats. The first quality stays, the others fall.
	void MergeVariants( CRecResult&, CImagesAndFeaturesHolder& ) const;

private:
	VObj::CString setName;
	VObj::CArray<VObj::CPtr<CPatternsHandle>> handles;		// keep the sets loaded
	CRasterPatterns* raster;
	CVectorPatterns* vector;
	CContourPatterns* contour;
	CSegmentedRoughPatterns* segmented;

	CCombinePattern defaultPattern;
	VObj::CArray<CCombinePattern> patterns;					// strictly ascending by code
	std::array<int16_t, GraphemeCodeCount> index;			// the place of each code's pattern, or -1
	CWeightNormalizationTable weights{ 255 };
	// Of the patterns at i < j, at j * ( j - 1 ) / 2 + i.
	VObj::CArray<CCombineDiffPattern> pairs;
	const CCombineDiffPattern defaultPair;

	template<class T>
	T* Bind( const char* kindName, const CPatternList* filter );
	uint32_t Checksum() const;
	void Filter( const CPatternList& );
	void BuildIndex();
	int FindPair( int firstCode, int secondCode ) const;
};

extern PatternKindNode CombinePatternKind;
