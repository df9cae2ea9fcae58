// Pattern files as bytes, for tests and for whoever trains patterns. The patterns are to be sorted by their grapheme
// codes.
#pragma once
#include <Patterns/CommonPattern.h>
#include <Patterns/RasterDiffPatterns.h>
#include <Patterns/RasterPattern.h>
#include <Patterns/ShapeRanges.h>
#include <Patterns/WeightNormalizationTable.h>
#include <map>
#include <string>

struct CRasterPatternsFile {
	RasterGeometry Geometry;
	VObj::CArray<CRasterPattern> Patterns;
	CWeightNormalizationTable Weights{ 400 };
	std::map<int, ShapeRangeRecord> ShapeRanges;		// by code; all other graphemes accept everything
	bool HasPlainShapeRanges = false;					// as older files
	struct CDiffPattern {
		CPatternId First;
		CRasterDiffPattern Pattern;
	};
	VObj::CArray<CDiffPattern> DiffPatterns;			// in any order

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
