// Recognises one character. Its first level proposes graphemes by raster, vector and contour patterns. The structural
// level tries the structure descriptions of the most promising ones. Then accented letters and look-alikes join, close
// variants are decided by their differences, and the character may turn out to be crossed out.
#pragma once
#include <StructCode/FirstLevelStructRecognizer.h>
#include <StructCode/QualityClipper.h>

class CErrorPatterns;

struct CStructRecognizerOptions {
	bool KnowsBaseLine = false;				// the place of the character in its line counts, not only its size
	bool UseAllStructPatterns = false;		// every grapheme is tried by structure, without a first level
	bool UseStruct = true;
	bool UseVector = true;
	bool UseRaster = true;
	bool UseGeometry = true;
	bool UseSubstitutions = true;
	bool UseDiffLevel = true;
	bool UseIdeal = false;					// a clear winner ends the recognition early
	bool UseErasure = false;				// needs error patterns
	bool UseStackAllocator = false;			// a stack manager is current and bounds the memory
	bool UseFastMode = false;
	bool UseAccentHypotheses = true;
	// These may be set, but no step of the recogniser depends on them.
	bool UseContour = true;
	bool UseRoughSegmented = false;
	bool UsePreciseSegmented = false;
	bool UseVectorSecondLevel = true;
	bool UseRasterSecondLevel = true;
	bool UseCombinationTable = false;
};

class CStructCharRecognizer {
public:
	static constexpr int MaxVariants = 8;

	struct CGraphemes {
		GraphemeSet Requested;
		GraphemeSet Accents;				// what may stand above a letter that is read in two parts
		GraphemeSet Bases;
	};

	// The variants are the caller's; they and all else must outlive the recogniser. The origin is added to the
	// coordinates of structural results.
	CStructCharRecognizer( int language, CStructPatternsSelection&, const CErrorPatterns*, const CGraphemes&,
		CImagesAndFeaturesHolder&, CRecResult& variants, int origin, const CStructRecognizerOptions& );
	// The variants forget their structural results, which end with the recogniser. Their numbers stay.
	~CStructCharRecognizer();
	CStructCharRecognizer( const CStructCharRecognizer& ) = delete;
	CStructCharRecognizer& operator=( const CStructCharRecognizer& ) = delete;

	// Both levels; with structure only, all graphemes are tried by structure.
	void Recognize( bool isStructureOnly = false );
	void RecognizeByPatterns();
	void RecognizeByStructure( bool isStructureOnly = false );

	// Of the character, for variants found by others.
	int GetGeometryPenalty( GraphemeCode ) const;

private:
	const int language;
	CStructPatternsSelection& patterns;
	const CErrorPatterns* const errorPatterns;
	CGraphemes graphemes;
	CImagesAndFeaturesHolder& holder;
	CRecResult& variants;
	const int origin;
	const CStructRecognizerOptions options;

	std::unique_ptr<CImageTools> tools;
	std::unique_ptr<CFirstLevelStructRecognizer> firstLevel;
	CStructRelativeQualityClipper clipper;
	GraphemeSet triedGraphemes;
	CQuality bestStructQuality = WORST_QUALITY;
	bool isFirstConfirmed = false;

	CImageTools& ImageTools();
	CFirstLevelStructRecognizer& FirstLevelRecognizer();

	bool FindConfirmedFirst();
	int CountPromising( int runLimit ) const;
	void TryAllGraphemes();
	void TryVariants( int runLimit, int variantLimit );
	int MemoryBudget( int variantIndex ) const;
	void SetStructResult( CRecVariant&, CStructResult*, CQuality threshold );
	int StructConfidence( const CRecVariant& ) const;
	void BlendStructConfidence( CRecVariant& ) const;

	void AddAccented();
	void AddSubstitutions();
	void DecideByDifferences();
	void CompleteWeights( CRecVariant& ) const;
	void PlaceStructRects();
	void MarkOrder();
	void DecideOnErasure();
	bool IsErasureSafely( CRecVariant& first );
	bool IsErasure( CRecVariant& first );
	bool PrefersDirt( const CStructDiffPattern&, CStructPatternsSelection& owner, CRecVariant& );
};
