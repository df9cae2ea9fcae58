// Patterns that are compared with the blackness of a character image, pixel by pixel of a small raster.
#pragma once
#include <Patterns/DiffPatterns.h>
#include <Patterns/PatternArray.h>
#include <Patterns/Patterns.h>
#include <Patterns/RasterPattern.h>
#include <Patterns/ShapeRanges.h>
#include <Patterns/WeightNormalizationTable.h>
#include <span>

class CImagesAndFeaturesHolder;
class CRecVariant;

class CRasterPatterns : public CPatterns {
public:
	explicit CRasterPatterns( VObj::CString setName = {} ) : setName( std::move( setName ) ) {}

	VObj::COwner<CPatterns> Clone( const CPatternList* filter ) const override;
	void GetSupportedGraphemes( GraphemeSet& set ) const override { set = patterns.GetGraphemes(); }
	// A set that fails to load is of no use any more.
	void Load( const VObj::CUnicodeString& fileName, const CPatternList* filter );
	void Load( VObj::CBaseFile&, const CPatternList* filter );

	const VObj::CString& SetName() const { return setName; }
	const RasterGeometry& Geometry() const { return geometry; }
	bool HasPatterns( int code ) const { return patterns.Has( code ); }

	// The variant of the grapheme's best pattern, and its weight from 0 (best) to 255. A grapheme without patterns is
	// an internal error.
	int GetDistance( CImagesAndFeaturesHolder&, int code, int& weight ) const;
	// Gives a variant its raster weight, unless it has one or there are no patterns of its grapheme.
	void CalculateDistance( CRecVariant&, CImagesAndFeaturesHolder& ) const;

	// Whether there is a diff pattern for two variants. Their missing raster weights are calculated.
	bool HasDiffPattern( CRecVariant&, CRecVariant&, CImagesAndFeaturesHolder& ) const;
	// Changes its sign with the order of the variants. The pixels are those of RasterPatternFeatures.
	int GetDiffLevel( const CRecVariant&, const CRecVariant&, std::span<const uint8_t> pixels ) const;

private:
	VObj::CString setName;
	RasterGeometry geometry{ 1, 1, 0, 0 };
	CPatternArray<CRasterPattern> patterns;
	CWeightNormalizationTable weights{ 400 };
	ShapeRangeTable shapeRanges;
	CRasterDiffPatterns diffPatterns;

	const CDiffPattern* FindDiffPattern( const CRecVariant& first, const CRecVariant& second ) const;
	int ComputeDiffLevel( const CRecVariant& first, const CRecVariant& second, std::span<const uint8_t> pixels ) const;
};

// How much better the raster weight of the first variant is than that of the second: from -2048 for much better to 2048
// for much worse, and 0 if one of them has none.
int RasterWeightDifference( const CRecVariant& first, const CRecVariant& second );
// The diff level of two variants of a character, 0 if there is none.
int CalculateRasterPatternDistance( const CRasterPatterns&, const CRecVariant&, const CRecVariant&,
	CImagesAndFeaturesHolder& );

extern PatternKindNode RasterPatternKind;
