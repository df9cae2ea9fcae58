/*
 * Loads patterns that hold a weight for each skeleton feature, and rates characters by them. A
 * file has a header, the patterns, diff patterns if flagged, and the normalization rows. Rating
 * goes from the holder's cached features through GetDistance to the nearest pattern, whose
 * normalized weight is stored in the variant. Diff levels build on these weights: GetDiffLevel
 * calculates none itself, so CalculateDistance or HasDiffPattern has to come first, else it
 * returns NoDiffLevel.
 */
#include <Patterns/VectorPatterns.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Patterns/PatternsArchive.h>
#include <Patterns/RecResult.h>
#include <Patterns/VectorPatternFeatures.h>
#include <algorithm>

constinit PatternKindNode VectorPatternKind( PatternKindNames::Vector, u"ptv", CreatePatterns<CVectorPatterns> );

namespace {

struct CFileHeader {
	static constexpr uint32_t ExpectedMagic = 0x46525650;		// "PVRF"
	static constexpr uint32_t ExpectedVersion = 6;
	enum TFeatureKind { SymbolFeatures = 1, CheckmarkFeatures = 2 };
	enum TFlag { HasDiffPatterns = 1, HasUprightStrokes = 4 };

	uint32_t Magic;
	uint32_t Version;
	int32_t MinorVersion;
	uint32_t FeatureKind;
	uint32_t FeatureCount;
	uint32_t Flags;
	uint32_t Unused[6];
};
static_assert( sizeof( CFileHeader ) == 48 );

constexpr int FeatureCountOf( bool isCheckmark )
{
	return isCheckmark ? 128 : CVectorPattern::FeatureCount;
}

CFileHeader ReadHeader( CPatternsArchive& archive )
{
	CFileHeader header;
	archive.Read( &header, sizeof( header ) );
	archive.CheckIntact( header.Magic == CFileHeader::ExpectedMagic );
	const bool isCheckmark = header.FeatureKind == CFileHeader::CheckmarkFeatures;
	// A wrong magic means a damaged file, but another version, kind or feature count means one
	// that this code can't use.
	archive.CheckCompatible( header.Version == CFileHeader::ExpectedVersion && header.MinorVersion == 0
		&& ( isCheckmark || header.FeatureKind == CFileHeader::SymbolFeatures )
		&& static_cast<int>( header.FeatureCount ) == FeatureCountOf( isCheckmark ) );
	return header;
}

CVectorPattern ReadPattern( CPatternsArchive& archive )
{
	CVectorPattern pattern;
	archive.Read( &pattern, sizeof( pattern ) );
	// GetDistance divides by Scale as an int, so 0 is refused here, and so are values from 2^31
	// up, which would turn negative.
	archive.CheckIntact( pattern.Id.IsValid() && static_cast<int>( pattern.Scale ) > 0 );
	return pattern;
}

CPatternId VectorPatternId( const CRecVariant& variant )
{
	return { static_cast<int16_t>( variant.Grapheme ), static_cast<int16_t>( variant.VectorPattern ) };
}

// Whether both have vector weights and one of them is near enough for a diff pattern to have something to say.
bool CanBeDecided( const CRecVariant& a, const CRecVariant& b )
{
	constexpr int minFarWeight = 300;
	return a.Has( CRecVariant::HasVectorWeight ) && b.Has( CRecVariant::HasVectorWeight )
		&& std::min( a.VectorWeight, b.VectorWeight ) < minFarWeight;
}

} // namespace

// Trained patterns rely on the 32 bits of the product.
int CVectorPattern::GetDistance( std::span<const int> features ) const
{
	int sum = 0;
	for( const int feature : features ) {
		sum += Weights[feature];
	}
	const int scale = static_cast<int>( Scale );
	// Each present feature adds 510 - 4 * weight: -510 if all 255 characters had it, 510 if none
	// had. With Scale 4096, Offset 0 and the weights 255 and 200, difference is 4096 - 1820 + 1020
	// = 3296 and the distance 3296 * 2048 / 4096 = 1648.
	const int difference = scale - 4 * sum - static_cast<int>( Offset ) + 510 * static_cast<int>( features.size() );
	return difference * 2048 / scale;
}

CVectorPatterns::CVectorPatterns( const VObj::CString& setName ) :
	isCheckmark( setName == PatternsSetNames::Checkmark )
{
}

VObj::COwner<CPatterns> CVectorPatterns::Clone( const CPatternList* filter ) const
{
	// The copy is complete at first, and a filter then narrows the patterns and diff patterns; the
	// normalization rows stay as they are.
	auto clone = std::make_unique<CVectorPatterns>( *this );
	if( filter != nullptr ) {
		clone->patterns.Filter( *filter );
		clone->diffPatterns.BuildIndex( *filter );
	}
	return clone;
}

void CVectorPatterns::Load( const VObj::CUnicodeString& fileName, const CPatternList* filter )
{
	VObj::CFile file( fileName, VObj::CFile::ReadOnly );
	Load( file, filter );
}

void CVectorPatterns::Load( VObj::CBaseFile& file, const CPatternList* filter )
{
	CPatternsArchive archive( file );
	const CFileHeader header = ReadHeader( archive );
	// The kind was fixed by the set's name in the constructor, so a file of the other kind is
	// refused even if its header is consistent.
	if( isCheckmark != ( header.FeatureKind == CFileHeader::CheckmarkFeatures ) ) {
		VObj::GenerateCheck( ERR_TV_PATTERNS_FILE_CORRUPTED, { {} } );
	}
	hasUprightStrokes = ( header.Flags & CFileHeader::HasUprightStrokes ) != 0;

	const int count = archive.Read<int32_t>();
	archive.CheckCount( count, sizeof( CVectorPattern ) );
	VObj::CArray<CVectorPattern> loaded;
	for( int i = 0; i < count; i++ ) {
		const CVectorPattern pattern = ReadPattern( archive );
		// A pattern that the filter drops has been read all the same, since the next record
		// follows it directly.
		if( KeepsPattern( filter, pattern.Id ) ) {
			loaded.push_back( pattern );
		}
	}
	archive.CheckIntact( ArePatternsSorted( loaded ) );
	patterns = CPatternArray( std::move( loaded ) );
	if( ( header.Flags & CFileHeader::HasDiffPatterns ) != 0 ) {
		diffPatterns.Load( archive, FeatureCountOf( isCheckmark ), filter );
	}
	weights.Serialize( archive );
}

int CVectorPatterns::CompareWithGrapheme( std::span<const int> features, int code, int& weight ) const
{
	const CVectorPattern* best = nullptr;
	int bestDistance = INT32_MAX;
	for( const CVectorPattern& pattern : patterns[code] ) {
		const int distance = pattern.GetDistance( features );
		// With <= the later of two equally near patterns wins: of the distances 40, 25 and 25 the
		// third. Even a distance of INT32_MAX can be chosen, so best stays null only without
		// patterns.
		if( distance <= bestDistance ) {
			best = &pattern;
			bestDistance = distance;
		}
	}
	if( best == nullptr ) {
		weight = CWeightNormalizationRow::WorstWeight;
		return -1;
	}
	weight = weights.GetNormalizedWeight( best->Id, bestDistance );
	return best->Id.Variant;
}

void CVectorPatterns::CalculateDistance( CRecVariant& variant, CImagesAndFeaturesHolder& holder ) const
{
	// The flag spares a second calculation. A grapheme without patterns gets no flag, so
	// CanBeDecided and VectorWeightRatio can tell that its weight is missing.
	if( variant.Has( CRecVariant::HasVectorWeight ) || !HasPatterns( variant.Grapheme ) ) {
		return;
	}
	const VectorPatternFeatures& features = holder.GetVectorFeatures( hasUprightStrokes, isCheckmark );
	int weight;
	variant.VectorPattern = static_cast<uint16_t>( CompareWithGrapheme( features.Index(), variant.Grapheme, weight ) );
	variant.VectorWeight = static_cast<int16_t>( weight );
	variant.Flags |= CRecVariant::HasVectorWeight;
}

const CDiffPattern* CVectorPatterns::FindDiffPattern( const CRecVariant& first, const CRecVariant& second ) const
{
	const CDiffPattern* const pattern = diffPatterns.Find( VectorPatternId( first ), VectorPatternId( second ) );
	// A pattern whose Divisor isn't positive counts as none, for CalculateDiffLevel divides by it.
	return pattern != nullptr && pattern->Divisor > 0 ? pattern : nullptr;
}

bool CVectorPatterns::HasDiffPattern( CRecVariant& a, CRecVariant& b, CImagesAndFeaturesHolder& holder ) const
{
	CalculateDistance( a, holder );
	CalculateDistance( b, holder );
	const CRecVariant& first = a.Grapheme < b.Grapheme ? a : b;
	const CRecVariant& second = b.Grapheme < a.Grapheme ? a : b;
	return CanBeDecided( a, b ) && FindDiffPattern( first, second ) != nullptr;
}

int CVectorPatterns::GetDiffLevel( const CRecVariant& a, const CRecVariant& b, CImagesAndFeaturesHolder& holder ) const
{
	if( !CanBeDecided( a, b ) ) {
		return NoDiffLevel;
	}
	if( a.Grapheme < b.Grapheme ) {
		return CalculateDiffLevel( a, b, holder );
	}
	const int level = CalculateDiffLevel( b, a, holder );
	// NoDiffLevel is a mark and not a level, so it mustn't change its sign.
	return level == NoDiffLevel ? NoDiffLevel : -level;
}

int CVectorPatterns::CalculateDiffLevel( const CRecVariant& first, const CRecVariant& second,
	CImagesAndFeaturesHolder& holder ) const
{
	const CDiffPattern* const pattern = FindDiffPattern( first, second );
	if( pattern == nullptr ) {
		return NoDiffLevel;
	}
	const std::span<const uint8_t> features =
		holder.GetVectorFeatures( hasUprightStrokes, isCheckmark ).Holder().Features();
	int sum = pattern->Bias;
	for( const CDiffPattern::CTerm term : pattern->Terms ) {
		sum += features[term.Feature] * term.Weight;
	}
	// The quotient is rounded away from zero.
	const int total = 8 * ( VectorWeightRatio( first, second ) * pattern->WeightFactor + sum * 256 );
	// With the ratio 512, WeightFactor 2 and sum 3, total is 8 * (1024 + 768) = 14336; a Divisor
	// of 1000 gives (14336 + 999) / 1000 = 15, and a total of -14336 gives -15.
	const int rest = pattern->Divisor - 1;
	return ( total < 0 ? total - rest : total + rest ) / pattern->Divisor;
}

int VectorWeightRatio( const CRecVariant& first, const CRecVariant& second )
{
	if( !first.Has( CRecVariant::HasVectorWeight ) || !second.Has( CRecVariant::HasVectorWeight ) ) {
		return 0;
	}
	const auto weight = []( const CRecVariant& variant )
		{ return std::min<int>( variant.VectorWeight, CWeightNormalizationRow::WorstWeight ); };
	return RelativeWeightDifference( weight( first ), weight( second ), 10 );
}

const VectorPatternFeatures& CImagesAndFeaturesHolder::GetVectorFeatures( bool option, bool isCheckmark )
{
	for( const auto& features : vectorFeatures ) {
		if( features->Option() == option && features->IsCheckmark() == isCheckmark ) {
			return *features;
		}
	}
	// The features stay in the holder beyond this call, so they are allocated from its own memory
	// manager and not from the one that happens to be current. They are held by pointer, so
	// references given out survive the growth of the list.
	const VObj::CMemoryManagerSwitcher switcher( memoryManager );
	return *vectorFeatures.emplace_back(
		std::make_shared<VectorPatternFeatures>( metrImage, *vectorImage, option, isCheckmark ) );
}
