// Pattern files and networks as bytes. Patterns are to be sorted by their grapheme codes.
#pragma once
#include <Patterns/CommonPattern.h>
#include <Patterns/DiffPatterns.h>
#include <Patterns/RasterPattern.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Patterns/ShapeRanges.h>
#include <Patterns/VectorPatterns.h>
#include <Patterns/WeightNormalizationTable.h>
#include <ZephML/Model.h>
#include <map>
#include <string>

// Diff patterns with the first patterns of their pairs, in any order.
struct CPairPattern {
	CPatternId First;
	CDiffPattern Pattern;
};
using CPairPatterns = VObj::CArray<CPairPattern>;

struct CRasterPatternsFile {
	RasterGeometry Geometry{ .Rows = 14, .Columns = 14, .ScalingOptions = 0, .ThresholdRows = 0 };
	VObj::CArray<CRasterPattern> Patterns;
	CWeightNormalizationTable Weights{ 400 };
	std::map<int, ShapeRangeRecord> ShapeRanges;		// by code; all other graphemes accept everything
	bool HasPlainShapeRanges = false;					// as older files
	CPairPatterns DiffPatterns;

	std::string Store() const;
};

// The data of a pattern in which black counts so much in each pixel, row after row. The sum of a row's weights from one
// column up to another must not exceed 255. All thresholds are the same.
VObj::CArray<uint8_t> MakeRasterPatternData( const RasterGeometry&, const VObj::CArray<int>& pixelWeights,
	int threshold = INT16_MIN );

struct CContourPatternsFile {
	VObj::CArray<CContourPattern> Patterns;
	CWeightNormalizationTable Weights{ 500 };
	bool HasRowForEachPattern = false;					// as older files, instead of the table

	std::string Store() const;
};

struct CVectorPatternsFile {
	bool IsCheckmark = false;
	bool HasUprightStrokes = false;
	VObj::CArray<CVectorPattern> Patterns;
	CPairPatterns DiffPatterns;
	CWeightNormalizationTable Weights{ 600 };

	std::string Store() const;
};

// The pattern of a group of characters, from the part of them that has each feature. The distance of a character counts
// in how much it differs from them.
CVectorPattern MakeVectorPattern( CPatternId, std::span<const float> featureShares );

struct CSegmentedRoughPatternsFile {
	VObj::CArray<CSegmentedRoughCluster> Patterns;
	std::map<int, CSegmentedRoughPatterns::CRanges> Ranges;		// by code; all others have the default ones
	CWeightNormalizationTable Weights{ 800 };
	bool HasRawWeights = false;						// as older files

	std::string Store() const;
};

// Items of the model data: a network, and the graphemes that one knows.
std::string StoreNetwork( const VObj::IObject& );
std::string StoreGraphemeSet( const GraphemeSet& );
std::string StoreModel( VObj::CPtr<ZephML::IModel> );
