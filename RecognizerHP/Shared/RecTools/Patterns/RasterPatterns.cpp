#include <Patterns/RasterPatterns.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Patterns/PatternsArchive.h>
#include <Patterns/RasterPatternFeatures.h>
#include <Patterns/RecResult.h>
#include <algorithm>

constinit PatternKindNode RasterPatternKind( PatternKindNames::Raster, u"pts", CreatePatterns<CRasterPatterns> );

namespace {

struct CFileHeader {
	static constexpr uint32_t ExpectedMagic = 0x00053B46;
	static constexpr uint32_t ExpectedVersion = 10;
	enum TMinorVersion { PlainShapeRanges = 0, CompactShapeRanges = 1 };
	enum TFlag { HasDiffPatterns = 1 };

	uint32_t Magic;
	uint32_t Version;
	int32_t PatternCount;
	int32_t PlainShapeRangeCount;
	uint32_t Flags;
	uint32_t Unused1;
	int32_t MinorVersion;
	uint32_t Unused2[3];
};
static_assert( sizeof( CFileHeader ) == 40 );

CFileHeader ReadHeader( CPatternsArchive& archive )
{
	CFileHeader header;
	archive.Read( &header, sizeof( header ) );
	archive.CheckIntact( header.Magic == CFileHeader::ExpectedMagic );
	archive.CheckCompatible( header.Version == CFileHeader::ExpectedVersion
		&& header.MinorVersion <= CFileHeader::CompactShapeRanges );
	archive.CheckIntact( header.PatternCount >= 0 );
	return header;
}

RasterGeometry ReadGeometry( CPatternsArchive& archive )
{
	RasterGeometry geometry;
	archive.Read( &geometry, sizeof( geometry ) );
	archive.CheckCompatible( 1 <= geometry.Rows && geometry.Rows <= RasterGeometry::MaxSize
		&& 1 <= geometry.Columns && geometry.Columns <= RasterGeometry::MaxSize );
	return geometry;
}

CRasterPattern ReadPattern( CPatternsArchive& archive, int dataSize )
{
	CRasterPattern pattern;
	pattern.Id = CPatternId::Read( archive );
	archive.CheckIntact( !pattern.Id.IsEmpty() );
	pattern.Scale = archive.Read<uint32_t>();
	pattern.Bias = archive.Read<int16_t>();
	pattern.Data.resize( dataSize );
	archive.Read( pattern.Data.data(), dataSize );
	return pattern;
}

// From the sum of the comparison, the higher the better, to a distance that the weight table knows. Trained patterns
// rely on the 32 bits of the product.
int RawDistance( const CRasterPattern& pattern, int sum )
{
	constexpr uint32_t farthest = 1000 << 20;
	return static_cast<int>( farthest - static_cast<uint32_t>( pattern.Bias + 2 * sum ) * pattern.Scale ) >> 20;
}

// Both fit so badly that a diff pattern has nothing to say, unless both are bad variants anyway.
bool IsTooFar( const CRecVariant& a, const CRecVariant& b )
{
	constexpr int minGoodQuality = 30;
	return std::min( a.RasterWeight, b.RasterWeight ) >= CWeightNormalizationRow::WorstWeight
		&& std::max( a.Quality, b.Quality ) >= minGoodQuality;
}

CPatternId RasterPatternId( const CRecVariant& variant )
{
	return { static_cast<int16_t>( variant.Grapheme ), static_cast<int16_t>( variant.RasterPattern ) };
}

} // namespace

VObj::COwner<CPatterns> CRasterPatterns::Clone( const CPatternList* filter ) const
{
	auto clone = std::make_unique<CRasterPatterns>( *this );
	if( filter != nullptr ) {
		clone->patterns.Filter( *filter );
		clone->diffPatterns.BuildIndex( *filter );
	}
	return clone;
}

void CRasterPatterns::Load( const VObj::CUnicodeString& fileName, const CPatternList* filter )
{
	VObj::CFile file( fileName, VObj::CFile::ReadOnly );
	Load( file, filter );
}

void CRasterPatterns::Load( VObj::CBaseFile& file, const CPatternList* filter )
{
	CPatternsArchive archive( file );
	const CFileHeader header = ReadHeader( archive );
	geometry = ReadGeometry( archive );
	const int dataSize = GetRasterPatternDataSize( geometry );
	constexpr int idAndScaleSize = 10;
	archive.CheckCount( header.PatternCount, idAndScaleSize + dataSize );

	VObj::CArray<CRasterPattern> loaded;
	for( int i = 0; i < header.PatternCount; i++ ) {
		CRasterPattern pattern = ReadPattern( archive, dataSize );
		if( KeepsPattern( filter, pattern.Id ) ) {
			loaded.push_back( std::move( pattern ) );
		}
	}
	archive.CheckIntact( ArePatternsSorted( loaded ) );
	patterns = CPatternArray( std::move( loaded ) );
	weights.Serialize( archive );
	if( header.MinorVersion == CFileHeader::CompactShapeRanges ) {
		shapeRanges.ReadCompact( archive );
	} else {
		shapeRanges.ReadPlain( archive, header.PlainShapeRangeCount );
	}
	if( ( header.Flags & CFileHeader::HasDiffPatterns ) != 0 ) {
		diffPatterns.Load( archive, geometry.Rows * geometry.Columns, filter );
	}
}

int CRasterPatterns::GetDistance( CImagesAndFeaturesHolder& holder, int code, int& weight ) const
{
	VObj::Verify( HasPatterns( code ) );
	const RasterPatternFeatures& features = holder.GetPatternFeatures( geometry );
	const CRasterPattern* best = nullptr;
	int bestDistance = INT32_MAX;
	for( const CRasterPattern& pattern : patterns[code] ) {
		const int distance = RawDistance( pattern, features.CompareCode().Compare( pattern.Data.data() ) );
		if( distance < bestDistance ) {
			best = &pattern;
			bestDistance = distance;
		}
	}
	const int penalty = shapeRanges.Get( code ).GetPenalty( features.ShapeFeatures() );
	weight = std::min( weights.GetNormalizedWeight( best->Id, bestDistance ) + penalty,
		CWeightNormalizationRow::WorstWeight );
	return best->Id.Variant;
}

void CRasterPatterns::CalculateDistance( CRecVariant& variant, CImagesAndFeaturesHolder& holder ) const
{
	if( variant.Has( CRecVariant::HasRasterWeight ) || !HasPatterns( variant.Grapheme ) ) {
		return;
	}
	int weight;
	variant.RasterPattern = static_cast<uint16_t>( GetDistance( holder, variant.Grapheme, weight ) );
	variant.RasterWeight = static_cast<int16_t>( weight );
	variant.Flags |= CRecVariant::HasRasterWeight;
}

const CDiffPattern* CRasterPatterns::FindDiffPattern( const CRecVariant& first, const CRecVariant& second ) const
{
	return diffPatterns.Find( RasterPatternId( first ), RasterPatternId( second ) );
}

bool CRasterPatterns::HasDiffPattern( CRecVariant& a, CRecVariant& b, CImagesAndFeaturesHolder& holder ) const
{
	CalculateDistance( a, holder );
	CalculateDistance( b, holder );
	if( !a.Has( CRecVariant::HasRasterWeight ) || !b.Has( CRecVariant::HasRasterWeight ) || IsTooFar( a, b ) ) {
		return false;
	}
	const CRecVariant& first = a.Grapheme < b.Grapheme ? a : b;
	const CRecVariant& second = b.Grapheme < a.Grapheme ? a : b;
	return FindDiffPattern( first, second ) != nullptr;
}

int CRasterPatterns::GetDiffLevel( const CRecVariant& a, const CRecVariant& b, std::span<const uint8_t> pixels ) const
{
	if( !a.Has( CRecVariant::HasRasterWeight ) || !b.Has( CRecVariant::HasRasterWeight ) || IsTooFar( a, b ) ) {
		return NoDiffLevel;
	}
	if( a.Grapheme < b.Grapheme ) {
		return ComputeDiffLevel( a, b, pixels );
	}
	const int level = ComputeDiffLevel( b, a, pixels );
	return level == NoDiffLevel ? NoDiffLevel : -level;
}

int CRasterPatterns::ComputeDiffLevel( const CRecVariant& first, const CRecVariant& second,
	std::span<const uint8_t> pixels ) const
{
	const CDiffPattern* const pattern = FindDiffPattern( first, second );
	if( pattern == nullptr ) {
		return NoDiffLevel;
	}
	VObj::Verify( pattern->Divisor > 0 );
	int sum = pattern->Bias;
	for( const CDiffPattern::CTerm term : pattern->Terms ) {
		if( pixels[term.Feature] == RasterPatternFeatures::BlackPixel ) {
			sum += term.Weight;
		}
	}
	return ( pattern->WeightFactor * RasterWeightDifference( first, second ) + sum * 256 ) * 8 / pattern->Divisor;
}

int RasterWeightDifference( const CRecVariant& first, const CRecVariant& second )
{
	const bool haveWeights = first.Has( CRecVariant::HasRasterWeight ) && second.Has( CRecVariant::HasRasterWeight );
	return haveWeights ? RelativeWeightDifference( first.RasterWeight, second.RasterWeight, 8 ) : 0;
}

int CalculateRasterPatternDistance( const CRasterPatterns& patterns, const CRecVariant& a, const CRecVariant& b,
	CImagesAndFeaturesHolder& holder )
{
	const int level = patterns.GetDiffLevel( a, b, holder.GetPatternFeatures( patterns.Geometry() ).Pixels() );
	return level == NoDiffLevel ? 0 : level;
}
