// Patterns that are compared with the contour features of a character image.
#pragma once
#include <Patterns/CommonPattern.h>
#include <Patterns/PatternArray.h>
#include <Patterns/Patterns.h>
#include <Patterns/WeightNormalizationTable.h>

class CImagesAndFeaturesHolder;
class CRecVariant;

class CContourPatterns : public CPatterns {
public:
	explicit CContourPatterns( VObj::CString setName = {} ) : setName( std::move( setName ) ) {}

	VObj::COwner<CPatterns> Clone( const CPatternList* filter ) const override;
	void GetSupportedGraphemes( GraphemeSet& set ) const override { set = patterns.GetGraphemes(); }
	// A set that fails to load is of no use any more.
	void Load( const VObj::CUnicodeString& fileName, const CPatternList* filter );
	void Load( VObj::CBaseFile&, const CPatternList* filter );

	const VObj::CString& SetName() const { return setName; }
	bool HasPatterns( int code ) const { return patterns.Has( code ); }
	// The patterns of a grapheme stand together. A code out of range is an internal error, and so is the first of none.
	int GetPatternsCount( int code ) const { return patterns.Count( code ); }
	const CContourPattern* GetFirstPattern( int code ) const { return patterns.First( code ); }

	// The variant of the grapheme's nearest pattern, and its weight from 0 (best) to 255; -1 and 255 if it has no
	// patterns.
	int CompareWithGrapheme( const CContourFeatures&, int code, int& weight ) const;
	// Gives a variant its contour weight, unless it has one or there are no patterns of its grapheme.
	void CalculateDistance( CRecVariant&, CImagesAndFeaturesHolder& ) const;

private:
	VObj::CString setName;
	CPatternArray<CContourPattern> patterns;
	CWeightNormalizationTable weights{ 500 };
};

extern PatternKindNode ContourPatternKind;
