/*
 * Turns patterns, networks, grapheme sets and models into strings of bytes. Each pattern file's
 * Store() hands StoreArchive a function that writes a header of ints, then the patterns and the
 * tables that go with them; counts and flags in the header tell which optional blocks there are
 * and in which form. The blocks carry no tags, so the order of writing is the format. Many records
 * go out as they lie in memory, which makes their layout part of the format too. WriteDiffPatterns
 * serves two formats that differ in the order of two fields.
 */
#include <DataMaking/PatternFiles.h>
#include <DataMaking/StoreArchive.h>
#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>

using VObj::CArchive;

namespace {

// The count is in elements, not in bytes, and an empty array is a lone zero. Elements are copied
// as they lie in memory, so T has to be a plain type.
template<class T>
void WriteArray( CArchive& archive, const VObj::CArray<T>& array )
{
	archive.Write( static_cast<int32_t>( array.size() ) );
	archive.Write( array.data(), static_cast<int>( array.size() * sizeof( T ) ) );
}

// The plain form is one record for each code from 0 to the greatest, with default records in the
// gaps: codes 0 and 3 take four. The sparse form writes the default once, then the set of chunks
// in use, then for each of these the set of its codes and the records that exist.
void WriteShapeRanges( CArchive& archive, const std::map<int, ShapeRangeRecord>& ranges, bool isPlain )
{
	const ShapeRangeRecord defaultRecord;
	if( isPlain ) {
		// An empty map has no last element to read, so that is tested first; nothing is written
		// then.
		for( int code = 0; !ranges.empty() && code <= ranges.rbegin()->first; code++ ) {
			const auto record = ranges.find( code );
			archive.Write( record == ranges.end() ? &defaultRecord : &record->second, sizeof( ShapeRangeRecord ) );
		}
		return;
	}
	constexpr int chunkSize = 32;
	std::map<int, uint32_t> chunks;					// the set of records in each
	VObj::CArray<uint32_t> chunkSet;
	for( const auto& [code, record] : ranges ) {
		// Code 70 falls in chunk 2 as bit 6, and chunk 2 is bit 2 of the first word of chunkSet.
		const int chunk = code / chunkSize;
		chunks[chunk] |= 1u << code % chunkSize;
		// Codes ascend in the map, so the array never shrinks here and its last word is the one
		// that holds this chunk.
		chunkSet.resize( chunk / 32 + 1 );
		chunkSet.back() |= 1u << chunk % 32;
	}
	archive.Write( &defaultRecord, sizeof( defaultRecord ) );
	archive.Write( static_cast<uint32_t>( GraphemeCodeCount ) );
	WriteArray( archive, chunkSet );
	for( const auto& [chunk, records] : chunks ) {
		archive.Write( records );
		// The records follow by ascending code, the order of the bits in the set, so the nth set
		// bit belongs to the nth record.
		const auto end = ranges.lower_bound( ( chunk + 1 ) * chunkSize );
		for( auto record = ranges.lower_bound( chunk * chunkSize ); record != end; ++record ) {
			archive.Write( &record->second, sizeof( ShapeRangeRecord ) );
		}
	}
}

enum TRecordOrder { BiasFirst, DivisorFirst };

// Five 16-bit words, the kind, the number of terms and two bytes for each term: 18 bytes with
// three terms. The number of terms has one byte, so it must not exceed 255.
void AppendRecord( VObj::CArray<uint8_t>& records, const CDiffPattern& pattern, TRecordOrder order )
{
	const int16_t words[] = { pattern.Second.Code, pattern.Second.Variant, order == BiasFirst ? pattern.Bias : pattern.Divisor,
		order == BiasFirst ? pattern.Divisor : pattern.Bias, pattern.WeightFactor };
	const uint8_t* const bytes = reinterpret_cast<const uint8_t*>( words );
	records.insert( records.end(), bytes, bytes + sizeof( words ) );
	records.push_back( pattern.Kind );
	records.push_back( static_cast<uint8_t>( pattern.Terms.size() ) );
	for( const CDiffPattern::CTerm term : pattern.Terms ) {
		records.push_back( term.Feature );
		records.push_back( static_cast<uint8_t>( term.Weight ) );
	}
}

// Sorts its own copy of the patterns and builds an index of three levels: a grapheme code leads to
// its first slot, a slot to its first offset, and an offset to the bytes of a record. The slots of
// a code stand for its variants from -1 up.
void WriteDiffPatterns( CArchive& archive, CPairPatterns patterns, TRecordOrder order )
{
	const auto key = []( const CPairPattern& pattern ) {
		const CPatternId& second = pattern.Pattern.Second;
		return std::array{ pattern.First.Code, pattern.First.Variant, second.Code, second.Variant };
	};
	std::sort( patterns.begin(), patterns.end(),
		[key]( const auto& a, const auto& b ) { return key( a ) < key( b ); } );

	VObj::CArray<int> graphemeSlots;
	VObj::CArray<int> slotStarts;
	VObj::CArray<int> offsets;
	VObj::CArray<uint8_t> records;
	auto pattern = patterns.begin();
	for( int16_t code = 0; code < GraphemeCodeCount; code++ ) {
		graphemeSlots.push_back( static_cast<int>( slotStarts.size() ) );
		// A variant that is passed over gets an empty slot, so that a slot can be found by
		// counting: a code with variant 1 alone gets three slots, the first two empty. A code
		// without patterns gets none. The walk needs the sorting and variants of at least -1,
		// since pattern only moves forward.
		for( int16_t variant = -1; pattern != patterns.end() && pattern->First.Code == code; variant++ ) {
			slotStarts.push_back( static_cast<int>( offsets.size() ) );
			for( ; pattern != patterns.end() && pattern->First == CPatternId{ code, variant }; ++pattern ) {
				offsets.push_back( static_cast<int>( records.size() ) );
				AppendRecord( records, pattern->Pattern, order );
			}
		}
	}
	// A closing entry at each level lets the end of item i be read as the start of item i + 1, for
	// the last item too.
	graphemeSlots.push_back( static_cast<int>( slotStarts.size() ) );
	slotStarts.push_back( static_cast<int>( offsets.size() ) );
	offsets.push_back( static_cast<int>( records.size() ) );
	WriteArray( archive, graphemeSlots );
	WriteArray( archive, slotStarts );
	WriteArray( archive, offsets );
	WriteArray( archive, records );
}

// Raw weights are unpacked from two in a byte, the high half first, into signed bytes: 0x3A
// becomes 3 - MaxWeight and 10 - MaxWeight. Otherwise the whole structure goes out as it is.
void WriteSegmentedPattern( CArchive& archive, const CSegmentedRoughCluster& pattern, bool isRaw )
{
	if( !isRaw ) {
		archive.Write( &pattern, sizeof( pattern ) );
		return;
	}
	for( const uint8_t pair : pattern.Weights ) {
		archive.Write( static_cast<int8_t>( ( pair >> 4 ) - CSegmentedRoughCluster::MaxWeight ) );
		archive.Write( static_cast<int8_t>( ( pair & 15 ) - CSegmentedRoughCluster::MaxWeight ) );
	}
	archive.Write( uint64_t{} );
	pattern.Id.Write( archive );
}

// Works like the sparse shape ranges, with pages of 256 codes and eight words of bits for each.
// Code 300 is at place 44 of page 1, which is bit 12 of word 1.
void WriteSegmentedRanges( CArchive& archive, const std::map<int, CSegmentedRoughPatterns::CRanges>& ranges )
{
	constexpr int pageSize = 256;
	std::map<int, std::array<uint32_t, pageSize / 32>> pages;		// the set of ranges in each
	VObj::CArray<uint32_t> pageSet;
	for( const auto& [code, record] : ranges ) {
		pages[code / pageSize][code % pageSize / 32] |= 1u << code % 32;
		// One word holds the set of pages, so codes must stay below 32 * 256 = 8192. Without
		// ranges the set stays empty.
		pageSet.resize( 1 );
		pageSet[0] |= 1u << code / pageSize;
	}
	const CSegmentedRoughPatterns::CRanges defaultRanges;
	archive.Write( &defaultRanges, sizeof( defaultRanges ) );
	archive.Write( static_cast<uint32_t>( GraphemeCodeCount ) );
	WriteArray( archive, pageSet );
	for( const auto& [page, codes] : pages ) {
		archive.Write( &codes, sizeof( codes ) );
		const auto end = ranges.lower_bound( ( page + 1 ) * pageSize );
		for( auto record = ranges.lower_bound( page * pageSize ); record != end; ++record ) {
			archive.Write( &record->second, sizeof( record->second ) );
		}
	}
}

} // namespace

std::string CRasterPatternsFile::Store() const
{
	return StoreArchive( [this]( CArchive& archive ) {
		// Must equal the number of records that WriteShapeRanges writes in the plain form: a
		// greatest code of 3 gives 4. For the sparse form it is 0.
		const int plainCount = HasPlainShapeRanges && !ShapeRanges.empty() ? ShapeRanges.rbegin()->first + 1 : 0;
		const int header[10] = { 0x00053B46, 10, static_cast<int>( Patterns.size() ), plainCount, !DiffPatterns.empty(),
			0, HasPlainShapeRanges ? 0 : 1 };
		archive.Write( header, sizeof( header ) );
		archive.Write( &Geometry, sizeof( Geometry ) );
		for( const CRasterPattern& pattern : Patterns ) {
			pattern.Id.Write( archive );
			archive.Write( pattern.Scale );
			archive.Write( pattern.Bias );
			archive.Write( pattern.Data.data(), static_cast<int>( pattern.Data.size() ) );
		}
		CWeightNormalizationTable( Weights ).Serialize( archive );
		WriteShapeRanges( archive, ShapeRanges, HasPlainShapeRanges );
		if( !DiffPatterns.empty() ) {
			WriteDiffPatterns( archive, DiffPatterns, BiasFirst );
		}
	} );
}

// Stores running sums of each row instead of its weights, so that the weight of a run of columns
// is the difference of two bytes. Weights 3, -5, 4 give the sums 0, 3, -2, 2, stored as 2, 5, 0,
// 4; the last two columns weigh 4 - 5 = -1. A row has one sum more than it has columns.
VObj::CArray<uint8_t> MakeRasterPatternData( const RasterGeometry& geometry, const VObj::CArray<int>& pixelWeights,
	int threshold )
{
	VObj::CArray<uint8_t> data( GetRasterPatternDataSize( geometry ) );
	int offset = 0;
	for( int row = 0; row < geometry.Rows; row++ ) {
		VObj::CArray<int> sums( 1 );
		for( int column = 0; column < geometry.Columns; column++ ) {
			sums.push_back( sums.back() + pixelWeights.at( row * geometry.Columns + column ) );
		}
		const auto [least, greatest] = std::minmax_element( sums.begin(), sums.end() );
		// The sums have to fit a byte once the least is moved to 0. Their spread is also the
		// greatest weight, of either sign, that a run of columns can have.
		VObj::Verify( *greatest - *least <= UINT8_MAX );
		std::transform( sums.begin(), sums.end(), &data[offset],
			[base = *least]( int sum ) { return static_cast<uint8_t>( sum - base ); } );
		if( geometry.HasThreshold( row ) ) {
			const int16_t value = static_cast<int16_t>( threshold );
			std::memcpy( &data[geometry.ThresholdOffset( offset )], &value, sizeof( value ) );
		}
		offset = geometry.NextRowOffset( row, offset );
	}
	return data;
}

// With a row for each pattern, 500 weights of one byte stand right behind each pattern and there
// is no table at the end. Otherwise the table is written once, after the last pattern.
std::string CContourPatternsFile::Store() const
{
	return StoreArchive( [this]( CArchive& archive ) {
		const int header[13] = { 0x46524350, 2, HasRowForEachPattern ? 3 : 4, 19, CContourPattern::FeatureCount,
			0, 0, 0, 0, 0, 0, 0, static_cast<int>( Patterns.size() ) };
		archive.Write( header, sizeof( header ) );
		for( const CContourPattern& pattern : Patterns ) {
			archive.Write( &pattern, sizeof( pattern ) );
			for( int distance = 0; HasRowForEachPattern && distance < 500; distance++ ) {
				archive.Write( static_cast<uint8_t>( Weights.GetNormalizedWeight( pattern.Id, distance ) ) );
			}
		}
		if( !HasRowForEachPattern ) {
			CWeightNormalizationTable( Weights ).Serialize( archive );
		}
	} );
}

std::string CVectorPatternsFile::Store() const
{
	return StoreArchive( [this]( CArchive& archive ) {
		// Both kinds together give 5. The diff patterns come before the weight table here, while
		// the raster file has them behind it.
		const int flags = ( DiffPatterns.empty() ? 0 : 1 ) | ( HasUprightStrokes ? 4 : 0 );
		const int header[13] = { 0x46525650, 6, 0, IsCheckmark ? 2 : 1, IsCheckmark ? 128 : 224, flags,
			0, 0, 0, 0, 0, 0, static_cast<int>( Patterns.size() ) };
		archive.Write( header, sizeof( header ) );
		archive.Write( Patterns.data(), static_cast<int>( Patterns.size() * sizeof( CVectorPattern ) ) );
		if( !DiffPatterns.empty() ) {
			WriteDiffPatterns( archive, DiffPatterns, DivisorFirst );
		}
		CWeightNormalizationTable( Weights ).Serialize( archive );
	} );
}

// With the shares p of the features, a character differs from the group by the sum of p * p over all features, less the
// sum of 2 * p - 1 over its own.
CVectorPattern MakeVectorPattern( CPatternId id, std::span<const float> featureShares )
{
	constexpr float maxWeight = 255;
	constexpr float greatestDifference = 120;			// in features, when the distance is 2048
	// One feature counts 2 * 255 = 510, so Scale is 510 * 120 = 61200. Shares 1, 0.5 and 0 give
	// the weights 255, 128 and 0 and a sum of 1.25, hence Offset = 61200 - 638 = 60562. The
	// squares of the shares must not add up to more than 120, as Offset is unsigned.
	CVectorPattern pattern{ id, static_cast<uint32_t>( 2 * maxWeight * greatestDifference ), 0, {} };
	float sum = 0;
	for( size_t i = 0; i < featureShares.size(); i++ ) {
		const float share = featureShares[i];
		pattern.Weights[i] = static_cast<uint8_t>( std::lround( maxWeight * share ) );
		sum += share * share;
	}
	pattern.Offset = pattern.Scale - static_cast<uint32_t>( std::lround( 2 * maxWeight * sum ) );
	return pattern;
}

std::string CSegmentedRoughPatternsFile::Store() const
{
	return StoreArchive( [this]( CArchive& archive ) {
		// Grouped first because the header needs the number of groups. The map puts the codes in
		// ascending order, while patterns of one code keep their order.
		std::map<int16_t, VObj::CArray<CSegmentedRoughCluster>> groups;
		for( const CSegmentedRoughCluster& pattern : Patterns ) {
			groups[pattern.Id.Code].push_back( pattern );
		}
		const int header[11] = { 0x46535250, 1, HasRawWeights ? 2 : 3, 0, static_cast<int>( groups.size() ) };
		archive.Write( header, sizeof( header ) );
		for( const auto& [code, group] : groups ) {
			archive.Write( code );
			archive.Write( static_cast<int32_t>( group.size() ) );
			for( const CSegmentedRoughCluster& pattern : group ) {
				WriteSegmentedPattern( archive, pattern, HasRawWeights );
			}
		}
		WriteSegmentedRanges( archive, Ranges );
		CWeightNormalizationTable( Weights ).Serialize( archive );
	} );
}

// Only the object is written, without the header of ints that pattern files begin with; the same
// goes for the two functions below.
std::string StoreNetwork( const VObj::IObject& network )
{
	return StoreArchive( [&network]( CArchive& archive ) { archive.WriteObject( &network ); } );
}

std::string StoreGraphemeSet( const GraphemeSet& graphemes )
{
	return StoreArchive( [&graphemes]( CArchive& archive ) { WriteGraphemeSet( archive, graphemes ); } );
}

std::string StoreModel( VObj::CPtr<ZephML::IModel> model )
{
	return StoreArchive( [&model]( CArchive& archive ) { ZephML::SerializeModel( archive, model ); } );
}
