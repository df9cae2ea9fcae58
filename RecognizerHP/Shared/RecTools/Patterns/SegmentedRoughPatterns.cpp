/*
 * Loads sets of weighted patterns and finds the one nearest to a character's features. Load reads
 * header, groups, ranges and weight table strictly in the order of the file. Raw weights of lower
 * minor versions go through Convert and Make, which bring them to the packed form that is
 * otherwise read directly. CompareWithGrapheme takes the smallest GetDistance of a group, and
 * CalculateDistance writes the normalised result into a variant. Groups in the map are never
 * empty, so an entry means that there are patterns.
 */
#include <Patterns/SegmentedRoughPatterns.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Patterns/RecResult.h>
#include <Patterns/SegmentedRoughCompareCode.h>
#include <algorithm>
#include <bit>
#include <cstdlib>

// With constinit it is set up before any code runs, so initialisers in other sources find it
// ready.
constinit PatternKindNode SegmentedRoughPatternKind( PatternKindNames::SegmentedContourRough, u"rseg",
	CreatePatterns<CSegmentedRoughPatterns> );

namespace {

// Read as raw bytes, so the order and sizes of the fields are the file's format, unused ones
// included.
struct CFileHeader {
	static constexpr uint32_t ExpectedMagic = 0x46535250;		// "PRSF"
	static constexpr uint32_t ExpectedVersion = 1;
	static constexpr int32_t PackedWeights = 3;					// the minor version; lower ones have raw weights

	uint32_t Magic;
	uint32_t Version;
	int32_t MinorVersion;
	uint32_t Unused1;
	int32_t GroupCount;
	uint32_t Unused2[6];
};
static_assert( sizeof( CFileHeader ) == 44 );

struct CRawRecord {
	int8_t Weights[CSegmentedRoughCluster::FeatureCount];
	uint32_t Unused[2];
	CPatternId Id;
};
static_assert( sizeof( CRawRecord ) == 396 );

CFileHeader ReadHeader( VObj::CArchive& archive )
{
	CFileHeader header;
	archive.Read( &header, sizeof( header ) );
	archive.Check( header.Magic == CFileHeader::ExpectedMagic );
	// Version must match exactly, while a lower minor version is accepted and selects raw weights.
	if( header.Version != CFileHeader::ExpectedVersion || header.MinorVersion > CFileHeader::PackedWeights ) {
		VObj::GenerateCheck( VObj::ERR_BAD_ARCHIVE_VERSION, { archive.Name() } );
	}
	return header;
}

// The greatest weight becomes 7.
CSegmentedRoughCluster Convert( const CRawRecord& record, const VObj::CArchive& archive )
{
	int greatest = 0;
	for( const int weight : record.Weights ) {
		// Since -128 is left out, it may exceed the range afterwards: with 127 as the greatest it
		// becomes -896 / 127, rounded to -7, and passes; with 100 it becomes -9, which the check
		// below refuses.
		if( weight != INT8_MIN ) {
			greatest = std::max( greatest, std::abs( weight ) );
		}
	}
	std::array<int, CSegmentedRoughCluster::FeatureCount> weights{};
	// If there is nothing but 0 and -128, all weights stay 0 and no division by 0 happens. With
	// 100 as the greatest, 43 becomes 301 / 100, so 3.
	if( greatest > 0 ) {
		std::transform( std::begin( record.Weights ), std::end( record.Weights ), weights.begin(),
			[greatest]( int weight )
			{ return VObj::RoundedQuotient( CSegmentedRoughCluster::MaxWeight * weight, greatest ); } );
	}
	// The lowest byte has not counted for the greatest weight.
	archive.Check( std::ranges::min( weights ) >= -CSegmentedRoughCluster::MaxWeight );
	return CSegmentedRoughCluster::Make( record.Id, weights );
}

CSegmentedRoughCluster ReadPattern( VObj::CArchive& archive, bool hasRawWeights )
{
	CSegmentedRoughCluster pattern;
	if( hasRawWeights ) {
		CRawRecord record;
		archive.Read( &record, sizeof( record ) );
		pattern = Convert( record, archive );
	} else {
		// Scale and Bias are taken from the file here, not calculated by Make.
		archive.Read( &pattern, sizeof( pattern ) );
	}
	archive.Check( pattern.Id.IsValid() );
	return pattern;
}

} // namespace

CSegmentedRoughCluster CSegmentedRoughCluster::Make( CPatternId id, const std::array<int, FeatureCount>& weights )
{
	CSegmentedRoughCluster result{ {}, 0, 0, id };
	int total = 0;
	for( int i = 0; i < FeatureCount; i++ ) {
		VObj::Verify( std::abs( weights[i] ) <= MaxWeight );
		total += std::abs( weights[i] );
		// The sum lies between 0 and 14 and fits half a byte: 7 and -7 for features 0 and 1 make
		// 0xE0. The halves are joined by |=, so Weights has to start as zeros.
		result.Weights[i / 2] |= ( MaxWeight + weights[i] ) << ( i % 2 == 0 ? 4 : 0 );
		result.Bias += 2 * std::max( weights[i], 0 );
	}
	// With the weights 7 and -7, Bias and total are both 14. In GetDistance feature 0 alone then
	// gives 0, no feature at all 999, and feature 1 alone 28 * Scale >> 20 = 1999. The difference
	// there is at most 2 * total, which keeps the product below 2^31.
	constexpr uint32_t farthest = 1000 << 20;
	result.Scale = farthest / std::max( total, 1 );
	return result;
}

// Trained patterns rely on the 32 bits of the product.
int CSegmentedRoughCluster::GetDistance( const CSegmentedRoughCompareCode& character ) const
{
	// Bias makes the product unsigned. The cast comes before the shift, so a product with its top
	// bit set gives a negative distance.
	return static_cast<int>( ( Bias - 2 * character.Compare( Weights.data() ) ) * Scale ) >> 20;
}

VObj::COwner<CPatterns> CSegmentedRoughPatterns::Clone( const CPatternList* filter ) const
{
	auto clone = std::make_unique<CSegmentedRoughPatterns>( *this );
	if( filter != nullptr ) {
		for( auto& [code, group] : clone->patterns ) {
			std::erase_if( group,
				[filter]( const CSegmentedRoughCluster& pattern ) { return !filter->Keeps( pattern.Id ); } );
		}
		// HasPatterns looks for the entry only, so emptied groups must go. Ranges of the dropped
		// graphemes stay until RemoveUnusedRanges is called.
		std::erase_if( clone->patterns, []( const auto& group ) { return group.second.empty(); } );
	}
	return clone;
}

void CSegmentedRoughPatterns::GetSupportedGraphemes( GraphemeSet& set ) const
{
	set.Clear();
	for( const auto& [code, group] : patterns ) {
		set.Add( code );
	}
}

void CSegmentedRoughPatterns::Load( const VObj::CUnicodeString& fileName, const CPatternList* filter )
{
	VObj::CFile file( fileName, VObj::CFile::ReadOnly );
	Load( file, filter );
}

void CSegmentedRoughPatterns::Load( VObj::CBaseFile& file, const CPatternList* filter )
{
	VObj::CArchive archive( file, VObj::CArchive::load );
	const CFileHeader header = ReadHeader( archive );
	archive.Check( header.GroupCount >= 0 );
	for( int i = 0; i < header.GroupCount; i++ ) {
		ReadPatterns( archive, header.MinorVersion < CFileHeader::PackedWeights, filter );
	}
	ReadRanges( archive );
	weights.Serialize( archive );
}

// Of two groups for one grapheme the later one counts.
void CSegmentedRoughPatterns::ReadPatterns( VObj::CArchive& archive, bool hasRawWeights, const CPatternList* filter )
{
	const int code = archive.Read<uint16_t>();
	archive.Check( IsDefinedGrapheme( code ) );
	const int count = archive.ReadCount( hasRawWeights ? sizeof( CRawRecord ) : sizeof( CSegmentedRoughCluster ) );
	VObj::CArray<CSegmentedRoughCluster> group;
	for( int i = 0; i < count; i++ ) {
		// Read even if the filter drops it, because the next pattern follows directly behind.
		const CSegmentedRoughCluster pattern = ReadPattern( archive, hasRawWeights );
		if( KeepsPattern( filter, pattern.Id ) ) {
			group.push_back( pattern );
		}
	}
	// A group that the filter has emptied leaves an earlier one of the same grapheme in place.
	if( !group.empty() ) {
		patterns[code] = std::move( group );
	}
}

// They stand in pages of 256 codes. Words of bits tell which pages there are and, before each page, which of its codes
// have ranges.
void CSegmentedRoughPatterns::ReadRanges( VObj::CArchive& archive )
{
	archive.Read( &defaultRanges, sizeof( defaultRanges ) );
	archive.Read<uint32_t>();				// how many codes there could be
	VObj::CArray<uint32_t> pages( archive.ReadCount( sizeof( uint32_t ) ) );
	archive.Read( pages.data(), static_cast<int>( pages.size() * sizeof( uint32_t ) ) );
	const auto forEachBit = []( std::span<const uint32_t> words, auto&& operation ) {
		for( size_t i = 0; i < words.size(); i++ ) {
			// Visits the set bits from the lowest up, as rest & ( rest - 1 ) clears the lowest
			// one. The value 0x14 in word 1 gives 34 and 36.
			for( uint32_t rest = words[i]; rest != 0; rest &= rest - 1 ) {
				operation( static_cast<int>( 32 * i ) + std::countr_zero( rest ) );
			}
		}
	};
	forEachBit( pages, [&]( int page ) {
		std::array<uint32_t, 8> codes;
		archive.Read( &codes, sizeof( codes ) );
		forEachBit( codes, [&]( int code ) {
			// The ranges stand in ascending order of codes, just as forEachBit visits them;
			// another order would assign them to wrong codes. Code 65 of page 1 gets the key 321.
			archive.Read( &ranges[256 * page + code], sizeof( CRanges ) );
		} );
	} );
}

const CSegmentedRoughPatterns::CRanges& CSegmentedRoughPatterns::GetRanges( int code ) const
{
	// The result refers into this set, so it must not be used after RemoveUnusedRanges has erased
	// the entry.
	const auto place = ranges.find( code );
	return place == ranges.end() ? defaultRanges : place->second;
}

void CSegmentedRoughPatterns::RemoveUnusedRanges()
{
	std::erase_if( ranges, [this]( const auto& entry ) { return !HasPatterns( entry.first ); } );
}

int CSegmentedRoughPatterns::CompareWithGrapheme( const CSegmentedRoughCompareCode& character, int code,
	int& distance ) const
{
	const auto group = patterns.find( code );
	if( group == patterns.end() ) {
		distance = weightRowLength;
		return -1;
	}
	int variant = -1;
	// Any distance is below this, since the shift in GetDistance leaves at most 2047, so the first
	// pattern is always taken. Of equally near ones the earlier stays.
	distance = INT32_MAX;
	for( const CSegmentedRoughCluster& pattern : group->second ) {
		const int patternDistance = pattern.GetDistance( character );
		if( patternDistance < distance ) {
			distance = patternDistance;
			variant = pattern.Id.Variant;
		}
	}
	return variant;
}

void CSegmentedRoughPatterns::CalculateDistance( CRecVariant& variant, CImagesAndFeaturesHolder& holder ) const
{
	// Tested before the holder is asked for features, which it calculates at the first request.
	// With patterns present, the comparison below can't end without one.
	if( variant.Has( CRecVariant::HasSegmentedWeight ) || !HasPatterns( variant.Grapheme ) ) {
		return;
	}
	int distance;
	const int pattern = CompareWithGrapheme( holder.GetSegmentedContourFeatures(), variant.Grapheme, distance );
	const CPatternId id{ static_cast<int16_t>( variant.Grapheme ), static_cast<int16_t>( pattern ) };
	variant.SegmentedPattern = static_cast<uint16_t>( pattern );
	variant.SegmentedWeight = static_cast<int16_t>( weights.GetNormalizedWeight( id, distance ) );
	variant.Flags |= CRecVariant::HasSegmentedWeight;
}
