#include <Patterns/DiffPatterns.h>
#include <Patterns/PatternsArchive.h>
#include <algorithm>
#include <cstring>

namespace {

// Stands before the terms.
struct CRecordHeader {
	CPatternId Second;
	int16_t Bias;					// or these two the other way round, as the format says
	int16_t Divisor;
	int16_t WeightFactor;
	uint8_t Kind;
	uint8_t TermCount;
};
static_assert( sizeof( CRecordHeader ) == 12 && sizeof( CDiffPattern::CTerm ) == 2 );

// The diff patterns as the file has them: numbers of slots, of records and of bytes that lead from one array to the
// next.
class CRecordReader {
public:
	CRecordReader( CPatternsArchive&, CDiffPatternsFormat );

	VObj::CArray<uint32_t> GraphemeSlots;
	VObj::CArray<uint32_t> SlotStarts;

	int SlotCount() const { return static_cast<int>( SlotStarts.size() ) - 1; }
	// To be asked for in the order of the records.
	CDiffPattern Read( int record );

private:
	const CPatternsArchive& archive;
	const CDiffPatternsFormat format;
	VObj::CArray<uint32_t> recordOffsets;
	VObj::CArray<uint8_t> records;
	size_t end = 0;					// of the last record that was read

	static VObj::CArray<uint32_t> ReadNumbers( CPatternsArchive& );
	void CheckStarts( const VObj::CArray<uint32_t>& starts, size_t count ) const;
};

CRecordReader::CRecordReader( CPatternsArchive& archive, CDiffPatternsFormat format ) : archive( archive ), format( format )
{
	GraphemeSlots = ReadNumbers( archive );
	if( GraphemeSlots.size() > GraphemeCodeCount + 1 ) {
		archive.CheckIntact( format.MayHaveSpareCodes );
		GraphemeSlots.resize( GraphemeCodeCount + 1 );
	}
	SlotStarts = ReadNumbers( archive );
	recordOffsets = ReadNumbers( archive );
	const int size = archive.Read<int32_t>();
	archive.CheckCount( size, 1 );
	records.resize( size );
	archive.Read( records.data(), size );
	CheckStarts( GraphemeSlots, SlotStarts.size() - 1 );
	CheckStarts( SlotStarts, recordOffsets.size() );
}

VObj::CArray<uint32_t> CRecordReader::ReadNumbers( CPatternsArchive& archive )
{
	const int count = archive.Read<int32_t>();
	archive.CheckIntact( count >= 1 );
	archive.CheckCount( count, sizeof( uint32_t ) );
	VObj::CArray<uint32_t> numbers( count );
	archive.Read( numbers.data(), count * static_cast<int>( sizeof( uint32_t ) ) );
	return numbers;
}

void CRecordReader::CheckStarts( const VObj::CArray<uint32_t>& starts, size_t count ) const
{
	archive.CheckIntact( std::is_sorted( starts.begin(), starts.end() ) && starts.back() <= count );
}

CDiffPattern CRecordReader::Read( int record )
{
	const size_t offset = recordOffsets[record];
	archive.CheckIntact( end <= offset && offset + sizeof( CRecordHeader ) <= records.size() );
	CRecordHeader header;
	std::memcpy( &header, &records[offset], sizeof( header ) );
	const size_t termsOffset = offset + sizeof( header );
	end = termsOffset + header.TermCount * sizeof( CDiffPattern::CTerm );
	archive.CheckIntact( end <= records.size() && ( header.Second.IsEmpty() || header.Second.IsValid() ) );

	if( format.IsDivisorFirst ) {
		std::swap( header.Bias, header.Divisor );
	}
	CDiffPattern pattern{ header.Second, header.Bias, header.Divisor, header.WeightFactor, header.Kind, {} };
	pattern.Terms.resize( header.TermCount );
	std::copy_n( records.data() + termsOffset, end - termsOffset, reinterpret_cast<uint8_t*>( pattern.Terms.data() ) );
	return pattern;
}

bool Matches( CPatternId a, CPatternId b )
{
	if( a.IsEmpty() || b.IsEmpty() ) {
		return true;
	}
	const bool isForWholeGrapheme = a.Variant == CPatternId::WholeGrapheme || b.Variant == CPatternId::WholeGrapheme;
	return a.Code == b.Code && ( isForWholeGrapheme || a.Variant == b.Variant );
}

const CDiffPattern* SearchSlot( const VObj::CArray<CDiffPattern>& slot, CPatternId second )
{
	size_t begin = 0;
	size_t end = slot.size();
	while( begin < end ) {
		const size_t middle = ( begin + end ) / 2;
		const CPatternId id = slot[middle].Second;
		if( Matches( id, second ) ) {
			return &slot[middle];
		}
		if( id.Code < second.Code || ( id.Code == second.Code && id.Variant < second.Variant ) ) {
			begin = middle + 1;
		} else {
			end = middle;
		}
	}
	return nullptr;
}

} // namespace

void CDiffPatterns::Load( CPatternsArchive& archive, int featureCount, const CPatternList* filter )
{
	CRecordReader reader( archive, format );
	slots.clear();
	slots.resize( reader.SlotCount() );
	for( int slot = 0; slot < reader.SlotCount(); slot++ ) {
		for( uint32_t record = reader.SlotStarts[slot]; record < reader.SlotStarts[slot + 1]; record++ ) {
			const CDiffPattern& pattern = slots[slot].emplace_back( reader.Read( record ) );
			archive.CheckIntact( !IsUsed( pattern ) || ( ( pattern.Divisor > 0 || format.MayLackDivisor )
				&& std::all_of( pattern.Terms.begin(), pattern.Terms.end(),
					[featureCount]( CDiffPattern::CTerm term ) { return term.Feature < featureCount; } ) ) );
		}
	}
	const size_t codeCount = reader.GraphemeSlots.size();
	for( size_t code = 0; code < graphemeSlots.size(); code++ ) {
		graphemeSlots[code] = reader.GraphemeSlots[std::min( code, codeCount - 1 )];
	}
	if( filter != nullptr ) {
		BuildIndex( *filter );
	}
}

void CDiffPatterns::BuildIndex( const CPatternList& filter )
{
	VObj::CArray<CSlot> kept;
	for( int code = 0; code < GraphemeCodeCount; code++ ) {
		const int first = graphemeSlots[code];
		graphemeSlots[code] = static_cast<int>( kept.size() );
		if( filter.HasGrapheme( code ) == CPatternList::None ) {
			continue;
		}
		for( int slot = first; slot < graphemeSlots[code + 1]; slot++ ) {
			CSlot& patterns = kept.emplace_back();
			const CPatternId id{ static_cast<int16_t>( code ), static_cast<int16_t>( slot - first - 1 ) };
			if( filter.Keeps( id ) ) {
				patterns = std::move( slots[slot] );
				std::erase_if( patterns, [&filter]( const CDiffPattern& pattern )
					{ return !pattern.Second.IsEmpty() && !filter.Keeps( pattern.Second ); } );
			}
		}
	}
	graphemeSlots[GraphemeCodeCount] = static_cast<int>( kept.size() );
	slots = std::move( kept );
}

const CDiffPattern* CDiffPatterns::Find( CPatternId first, CPatternId second ) const
{
	const CDiffPattern* const pattern = Search( first, second );
	return pattern != nullptr && IsUsed( *pattern ) ? pattern : nullptr;
}

const CDiffPattern* CDiffPatterns::Search( CPatternId first, CPatternId second ) const
{
	if( first.Code < 0 || first.Code >= GraphemeCodeCount ) {
		return nullptr;
	}
	const int begin = graphemeSlots[first.Code];
	const int count = graphemeSlots[first.Code + 1] - begin;
	if( count == 0 ) {
		return nullptr;
	}
	const CDiffPattern* const pattern = SearchSlot( slots[begin], second );
	const int variantSlot = first.Variant + 1;
	if( pattern != nullptr || variantSlot <= 0 || variantSlot >= count ) {
		return pattern;
	}
	return SearchSlot( slots[begin + variantSlot], second );
}

int RelativeWeightDifference( int firstWeight, int secondWeight, int divisor )
{
	constexpr int maxDifference = 2048;
	const auto [better, worse] = std::minmax( { firstWeight, secondWeight } );
	const int difference = std::min( ( worse - better ) * 2048 / std::max( better, 1 ) / divisor, maxDifference );
	return firstWeight < secondWeight ? -difference : difference;
}
