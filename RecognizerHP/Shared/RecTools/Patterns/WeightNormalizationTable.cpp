/*
 * Keeps rows of weights indexed by distance and finds the one for a pattern, from the most
 * specific row to the default. Weights must not fall along a row, or a worse match could get the
 * better weight; SetRow verifies this beforehand, Serialize once all rows are read.
 */
#include <Patterns/WeightNormalizationTable.h>
#include <algorithm>

using VObj::CArchive;
using VObj::Verify;

CWeightNormalizationRow::CWeightNormalizationRow( int length )
{
	Verify( length >= 0 );
	Entries.resize( length );
	std::fill( Entries.begin(), Entries.end(), WorstWeight );
}

int CWeightNormalizationRow::GetWeight( int distance ) const
{
	// Distances below 0 count as a perfect match.
	const int index = std::max( distance, 0 );
	return index < Length() ? Entries[index] : WorstWeight;
}

bool CWeightNormalizationRow::IsValid() const
{
	return std::is_sorted( Entries.begin(), Entries.end() );
}

// The length stands in the file twice: by itself, and as the count of the entries.
void CWeightNormalizationRow::Serialize( CArchive& archive )
{
	if( archive.IsStoring() ) {
		archive.Write( Length() );
		archive.Write( Length() );
		archive.Write( Entries.data(), Length() );
		return;
	}
	const int length = archive.Read<int>();
	const int count = archive.ReadCount( 1 );
	archive.Check( length == count );
	Entries.resize( count );
	archive.Read( Entries.data(), count );
}

CWeightNormalizationTable::CWeightNormalizationTable( int defaultLength ) : defaultRow( defaultLength )
{
	for( int i = 0; i < defaultLength; i++ ) {
		// With 600 distances, 300 gets 255 * 300 / 600 = 127 and 599 gets 254; from 600 on
		// GetWeight gives 255. The 64 bits keep the product from overflowing in long rows.
		const int64_t weight = int64_t( CWeightNormalizationRow::WorstWeight ) * i / defaultLength;
		defaultRow.Entries[i] = static_cast<uint8_t>( weight );
	}
}

const CWeightNormalizationRow& CWeightNormalizationTable::FindRow( CPatternId id ) const
{
	auto row = rows.find( id );
	// An id that already stands for the whole grapheme would only be looked up twice.
	if( row == rows.end() && id.Variant != CPatternId::WholeGrapheme ) {
		row = rows.find( CPatternId{ id.Code } );
	}
	return row == rows.end() ? defaultRow : row->second;
}

int CWeightNormalizationTable::GetNormalizedWeight( CPatternId id, int distance ) const
{
	return FindRow( id ).GetWeight( distance );
}

void CWeightNormalizationTable::SetRow( CPatternId id, const CWeightNormalizationRow& row )
{
	Verify( row.IsValid() );
	rows.insert_or_assign( id, row );
}

bool CWeightNormalizationTable::IsValid() const
{
	return defaultRow.IsValid()
		&& std::all_of( rows.begin(), rows.end(), []( const auto& row ) { return row.second.IsValid(); } );
}

void CWeightNormalizationTable::Serialize( CArchive& archive )
{
	defaultRow.Serialize( archive );
	if( archive.IsStoring() ) {
		archive.Write( RowCount() );
		// The map has no fixed order, so equal tables may be written as different bytes.
		for( auto& [id, row] : rows ) {
			id.Write( archive );
			row.Serialize( archive );
		}
		return;
	}
	constexpr int minRowSize = 12;			// the id, the length and the count
	const int count = archive.ReadCount( minRowSize );
	rows.clear();
	rows.reserve( count );
	for( int i = 0; i < count; i++ ) {
		const CPatternId id = CPatternId::Read( archive );
		CWeightNormalizationRow row;
		row.Serialize( archive );
		// An existing row stays in place with emplace, unlike with the insert_or_assign of SetRow.
		rows.emplace( id, std::move( row ) );
	}
	archive.Check( IsValid() );
}
