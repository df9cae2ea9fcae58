#include <Patterns/ContourPatterns.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Patterns/PatternsArchive.h>
#include <Patterns/RecResult.h>

constinit PatternKindNode ContourPatternKind( PatternKindNames::Contour, u"ptc", CreatePatterns<CContourPatterns> );

namespace {

constexpr int weightRowLength = 500;

struct CFileHeader {
	static constexpr uint32_t ExpectedMagic = 0x46524350;		// "PCRF"
	static constexpr uint32_t ExpectedVersion = 2;
	static constexpr uint32_t ExpectedLayout = 19;
	enum TMinorVersion { RowForEachPattern = 3, WeightTable = 4 };

	uint32_t Magic;
	uint32_t Version;
	int32_t MinorVersion;
	uint32_t Layout;
	uint32_t FeatureCount;
	uint32_t Unused[7];
	int32_t PatternCount;
};
static_assert( sizeof( CFileHeader ) == 52 );

CFileHeader ReadHeader( CPatternsArchive& archive )
{
	CFileHeader header;
	archive.Read( &header, sizeof( header ) );
	archive.CheckIntact( header.Magic == CFileHeader::ExpectedMagic );
	archive.CheckCompatible( header.Version == CFileHeader::ExpectedVersion
		&& ( header.MinorVersion == CFileHeader::RowForEachPattern || header.MinorVersion == CFileHeader::WeightTable )
		&& header.Layout == CFileHeader::ExpectedLayout && header.FeatureCount == CContourPattern::FeatureCount );
	return header;
}

CContourPattern ReadPattern( CPatternsArchive& archive )
{
	CContourPattern pattern;
	archive.Read( &pattern, sizeof( pattern ) );
	archive.CheckIntact( pattern.Id.IsValid() );
	return pattern;
}

CWeightNormalizationRow ReadWeightRow( CPatternsArchive& archive )
{
	CWeightNormalizationRow row( weightRowLength );
	archive.Read( row.Entries.data(), row.Length() );
	archive.CheckIntact( row.IsValid() );
	return row;
}

} // namespace

VObj::COwner<CPatterns> CContourPatterns::Clone( const CPatternList* filter ) const
{
	auto clone = std::make_unique<CContourPatterns>( *this );
	if( filter != nullptr ) {
		clone->patterns.Filter( *filter );
	}
	return clone;
}

void CContourPatterns::Load( const VObj::CUnicodeString& fileName, const CPatternList* filter )
{
	VObj::CFile file( fileName, VObj::CFile::ReadOnly );
	Load( file, filter );
}

void CContourPatterns::Load( VObj::CBaseFile& file, const CPatternList* filter )
{
	CPatternsArchive archive( file );
	const CFileHeader header = ReadHeader( archive );
	const bool hasRows = header.MinorVersion == CFileHeader::RowForEachPattern;
	archive.CheckCount( header.PatternCount, sizeof( CContourPattern ) + ( hasRows ? weightRowLength : 0 ) );

	VObj::CArray<CContourPattern> loaded;
	for( int i = 0; i < header.PatternCount; i++ ) {
		const CContourPattern pattern = ReadPattern( archive );
		if( hasRows ) {
			weights.SetRow( pattern.Id, ReadWeightRow( archive ) );
		}
		if( KeepsPattern( filter, pattern.Id ) ) {
			loaded.push_back( pattern );
		}
	}
	archive.CheckIntact( ArePatternsSorted( loaded ) );
	patterns = CPatternArray( std::move( loaded ) );
	if( !hasRows ) {
		weights.Serialize( archive );
	}
}

int CContourPatterns::CompareWithGrapheme( const CContourFeatures& features, int code, int& weight ) const
{
	const std::span<const CContourPattern> candidates = patterns[code];
	int distance = INT32_MAX;
	const int best = FindBestContourPattern( features, candidates, distance );
	if( best < 0 ) {
		weight = CWeightNormalizationRow::WorstWeight;
		return -1;
	}
	weight = weights.GetNormalizedWeight( candidates[best].Id, distance );
	return candidates[best].Id.Variant;
}

void CContourPatterns::CalculateDistance( CRecVariant& variant, CImagesAndFeaturesHolder& holder ) const
{
	if( variant.Has( CRecVariant::HasContourWeight ) || !HasPatterns( variant.Grapheme ) ) {
		return;
	}
	int weight;
	variant.ContourPattern = static_cast<uint16_t>(
		CompareWithGrapheme( holder.GetContourFeatures(), variant.Grapheme, weight ) );
	variant.ContourWeight = static_cast<int16_t>( weight );
	variant.Flags |= CRecVariant::HasContourWeight;
}
