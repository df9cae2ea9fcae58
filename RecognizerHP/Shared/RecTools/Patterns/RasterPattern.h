// Patterns for small rasters. A character image is scaled to a raster of a few rows and columns, and a pattern tells
// what black in each column of each row counts for or against its grapheme.
//
// The data of a pattern is a row of bytes P for each row of the raster, one more than it has columns: the black from
// column s up to column e counts P[e] - P[s]. A row may be followed by a threshold: an image whose sum isn't above it
// by then is too far from the pattern to go on.
#pragma once
#include <Graphemes/PatternId.h>
#include <VellObjects/Array.h>
#include <cstdint>

// The raster that all patterns of a set are made for, as it stands in the file.
struct RasterGeometry {
	static constexpr int MaxSize = 32;

	int32_t Rows;
	int32_t Columns;
	uint32_t ScalingOptions;		// the flags of CStrokeImageParams
	uint32_t ThresholdRows;			// a bit for each row: it has a threshold

	constexpr bool HasThreshold( int row ) const noexcept { return ( ThresholdRows >> row & 1 ) != 0; }
	// Where the threshold of a row stands, a 16-bit number at an even offset, and where the next row begins.
	constexpr int ThresholdOffset( int rowOffset ) const noexcept { return ( rowOffset + Columns + 2 ) & ~1; }
	constexpr int NextRowOffset( int row, int rowOffset ) const noexcept
		{ return HasThreshold( row ) ? ThresholdOffset( rowOffset ) + 2 : rowOffset + Columns + 1; }

	friend constexpr bool operator==( const RasterGeometry&, const RasterGeometry& ) = default;
};
static_assert( sizeof( RasterGeometry ) == 16 );

constexpr int GetRasterPatternDataSize( const RasterGeometry& geometry ) noexcept
{
	int size = 0;
	for( int row = 0; row < geometry.Rows; row++ ) {
		size = geometry.NextRowOffset( row, size );
	}
	return ( size + 3 ) & ~3;
}

struct CRasterPattern {
	CPatternId Id;
	uint32_t Scale;					// of the distance
	int16_t Bias;
	VObj::CArray<uint8_t> Data;		// GetRasterPatternDataSize bytes
};
