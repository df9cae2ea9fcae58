// Turns the distance between an image and a pattern, which every kind of patterns measures in its own way, into a
// weight from 0 (best) to 255 (worst) that can be compared with those of other kinds.
#pragma once
#include <Graphemes/PatternId.h>
#include <VellObjects/Archive.h>
#include <VellObjects/Array.h>
#include <cstdint>
#include <unordered_map>

// The weights of the distances from 0 on. A distance beyond them has the worst weight.
class CWeightNormalizationRow {
public:
	static constexpr int WorstWeight = 255;

	explicit CWeightNormalizationRow( int length = 0 );

	VObj::CFastArray<uint8_t, 1> Entries;

	int Length() const { return Entries.Size(); }
	int GetWeight( int distance ) const;
	// A greater distance never has a better weight.
	bool IsValid() const;
	// What was read may be invalid.
	void Serialize( VObj::CArchive& );
};

class CWeightNormalizationTable {
public:
	// The default row rises evenly over so many distances.
	explicit CWeightNormalizationTable( int defaultLength );

	// By the row of the pattern, else that of its grapheme, else the default one.
	int GetNormalizedWeight( CPatternId, int distance ) const;
	int GetNormalizedWeight( int code, int distance ) const
		{ return GetNormalizedWeight( CPatternId{ static_cast<int16_t>( code ) }, distance ); }
	// Replaces the row of this id. An invalid row is an internal error.
	void SetRow( CPatternId, const CWeightNormalizationRow& );
	int RowCount() const { return static_cast<int>( rows.size() ); }		// without the default one
	bool IsValid() const;

	// An invalid row is a bad archive. Of two rows for one id the first counts.
	void Serialize( VObj::CArchive& );

private:
	struct CHash {
		size_t operator()( CPatternId id ) const noexcept
			{ return static_cast<size_t>( id.Code ) * 0x9E3779B1u + static_cast<uint16_t>( id.Variant ); }
	};

	CWeightNormalizationRow defaultRow;
	std::unordered_map<CPatternId, CWeightNormalizationRow, CHash> rows;

	const CWeightNormalizationRow& FindRow( CPatternId ) const;
};
