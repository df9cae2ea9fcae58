// The proportions that the images of a grapheme usually have. Raster patterns can't see them, for the raster has always
// the same size.
#pragma once
#include <array>
#include <cstdint>
#include <unordered_map>

class CPatternsArchive;

// A range for each of the shape features. The record has its form in the file.
struct ShapeRangeRecord {
	struct CRange {
		int32_t Low = INT32_MIN;
		int32_t High = INT32_MAX;

		friend bool operator==( const CRange&, const CRange& ) = default;
	};
	std::array<CRange, 6> Ranges;		// everything is accepted at first

	// What is added to the weight of a character with these features.
	int GetPenalty( const std::array<int, 6>& shapeFeatures ) const;

	friend bool operator==( const ShapeRangeRecord&, const ShapeRangeRecord& ) = default;
};
static_assert( sizeof( ShapeRangeRecord ) == 48 );

class ShapeRangeTable {
public:
	// Those of the grapheme, or the default ones.
	const ShapeRangeRecord& Get( int code ) const;

	// Older files have a record for each of the first graphemes.
	void ReadPlain( CPatternsArchive&, int count );
	// Newer ones have the default record and those that differ from it.
	void ReadCompact( CPatternsArchive& );

private:
	ShapeRangeRecord defaultRecord;
	std::unordered_map<int, ShapeRangeRecord> records;		// by code
};
