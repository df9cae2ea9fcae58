#include <Patterns/ShapeRanges.h>
#include <Patterns/PatternsArchive.h>
#include <algorithm>

int ShapeRangeRecord::GetPenalty( const std::array<int, 6>& shapeFeatures ) const
{
	constexpr int64_t maxDistance = 255;		// far beyond what makes any weight the worst one
	int64_t penalty = 0;
	for( size_t i = 0; i < Ranges.size(); i++ ) {
		const int64_t below = int64_t( Ranges[i].Low ) - shapeFeatures[i];
		const int64_t above = int64_t( shapeFeatures[i] ) - Ranges[i].High;
		const int64_t distance = std::clamp<int64_t>( below > 0 ? below : above, 0, maxDistance );
		const bool isAspect = i == 5;			// counts twice
		penalty += distance * distance / 2 * ( isAspect ? 2 : 1 );
	}
	return static_cast<int>( penalty );
}

const ShapeRangeRecord& ShapeRangeTable::Get( int code ) const
{
	const auto record = records.find( code );
	return record == records.end() ? defaultRecord : record->second;
}

static ShapeRangeRecord ReadRecord( CPatternsArchive& archive )
{
	ShapeRangeRecord record;
	archive.Read( &record, sizeof( record ) );
	return record;
}

void ShapeRangeTable::ReadPlain( CPatternsArchive& archive, int count )
{
	archive.CheckIntact( 0 <= count && count <= GraphemeCodeCount );
	records.clear();
	for( int code = 0; code < count; code++ ) {
		const ShapeRangeRecord record = ReadRecord( archive );
		if( record != ShapeRangeRecord() ) {
			records.emplace( code, record );
		}
	}
}

// The records stand in chunks of 32 codes each. A set of bits tells which chunks are there, and each chunk begins with
// a set of bits for its records.
void ShapeRangeTable::ReadCompact( CPatternsArchive& archive )
{
	constexpr int chunkSize = 32;
	records.clear();
	defaultRecord = ReadRecord( archive );
	archive.Read<uint32_t>();					// the number of codes, always the same
	VObj::CArray<uint32_t> chunkBits( archive.ReadCount( sizeof( uint32_t ) ) );
	archive.Read( chunkBits.data(), static_cast<int>( chunkBits.size() * sizeof( uint32_t ) ) );
	for( size_t chunk = 0; chunk < chunkBits.size() * chunkSize; chunk++ ) {
		if( ( chunkBits[chunk / 32] >> chunk % 32 & 1 ) == 0 ) {
			continue;
		}
		const uint32_t recordBits = archive.Read<uint32_t>();
		for( int i = 0; i < chunkSize; i++ ) {
			if( ( recordBits >> i & 1 ) != 0 ) {
				records.emplace( static_cast<int>( chunk * chunkSize + i ), ReadRecord( archive ) );
			}
		}
	}
}
