#include <Patterns/CombinePatterns.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Patterns/Confidence.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/PairFeatures.h>
#include <Patterns/PatternsArchive.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/RecResult.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Patterns/VectorPatterns.h>
#include <algorithm>

using VObj::Verify;

namespace {

VObj::COwner<CPatterns> CreateCombinePatterns( const VObj::CString& setName, const VObj::CUnicodeString& fileName,
	const CPatternList* filter )
{
	auto patterns = std::make_unique<CCombinePatterns>( setName, filter );
	if( !fileName.IsEmpty() ) {
		patterns->Load( fileName, filter );
	}
	return patterns;
}

struct CFileHeader {
	static constexpr uint32_t ExpectedMagic = 0x46524F50;		// "PORF"
	static constexpr uint32_t ExpectedVersion = 2;
	static constexpr uint32_t ExpectedLayout = 1;

	uint32_t Magic;
	uint32_t Version;
	int32_t ChecksumMode;										// 0: there is one at the end; below 0: there is none
	uint32_t Layout;
	uint32_t FeaturesCount;
	uint32_t Unused[7];
};
static_assert( sizeof( CFileHeader ) == 48 );

uint32_t ChecksumOf( const CCombinePattern& pattern )
{
	return ( CChecksum() << pattern.Code << pattern.RasterShare << pattern.VectorShare << pattern.SegmentedShare ).Sum();
}

uint32_t ChecksumOf( const CCombineDiffPattern& pair )
{
	CChecksum checksum;
	checksum << pair.FreeTerm;
	for( const int8_t coefficient : pair.Coefficients ) {
		checksum << coefficient;
	}
	return checksum.Sum();
}

int WeightOf( const CRecVariant& variant, CRecVariant::TFlag flag, int weight )
{
	return variant.Has( flag ) ? weight : CWeightNormalizationRow::WorstWeight;
}

} // namespace

constinit PatternKindNode CombinePatternKind( PatternKindNames::Combine, u"pto", CreateCombinePatterns );

bool CCombinePattern::IsValid() const
{
	return ( Code == 0 || IsDefinedGrapheme( Code ) ) && RasterShare >= 0 && VectorShare >= 0 && SegmentedShare >= 0
		&& RasterShare + VectorShare + SegmentedShare <= WholeShare;
}

void CCombinePattern::CombineWeights( CRecVariant& variant ) const
{
	Verify( Code == 0 || Code == variant.Grapheme );
	const int contourShare = WholeShare - RasterShare - VectorShare - SegmentedShare;
	const int sum = RasterShare * WeightOf( variant, CRecVariant::HasRasterWeight, variant.RasterWeight )
		+ VectorShare * WeightOf( variant, CRecVariant::HasVectorWeight, variant.VectorWeight )
		+ SegmentedShare * WeightOf( variant, CRecVariant::HasSegmentedWeight, variant.SegmentedWeight )
		+ contourShare * WeightOf( variant, CRecVariant::HasContourWeight, variant.ContourWeight );
	variant.CombinedWeight = static_cast<int16_t>( sum / WholeShare );
	variant.Flags |= CRecVariant::HasCombinedWeight;
}

void CCombinePattern::Serialize( VObj::CArchive& archive )
{
	archive.Serialize( Code );
	archive.Serialize( RasterShare );
	archive.Serialize( VectorShare );
	archive.Serialize( SegmentedShare );
	archive.Serialize( Flag );
}

template<class T>
T* CCombinePatterns::Bind( const char* kindName, const CPatternList* filter )
{
	handles.push_back( CPatternsManager::Current().Load( kindName, setName, filter ) );
	return &handles.back()->GetPatternsAs<T>();
}

CCombinePatterns::CCombinePatterns( VObj::CString name, const CPatternList* filter ) :
	setName( std::move( name ) ),
	raster( Bind<CRasterPatterns>( PatternKindNames::Raster, filter ) ),
	vector( Bind<CVectorPatterns>( PatternKindNames::Vector, filter ) ),
	contour( Bind<CContourPatterns>( PatternKindNames::Contour, filter ) ),
	segmented( Bind<CSegmentedRoughPatterns>( PatternKindNames::SegmentedContourRough, filter ) )
{
	index.fill( -1 );
}

VObj::COwner<CPatterns> CCombinePatterns::Clone( const CPatternList* list ) const
{
	VObj::ReportInternalError();
	auto clone = std::make_unique<CCombinePatterns>( setName, list );
	clone->defaultPattern = defaultPattern;
	clone->patterns = patterns;
	clone->index = index;
	clone->weights = weights;
	clone->pairs = pairs;
	return clone;
}

void CCombinePatterns::GetSupportedGraphemes( GraphemeSet& set ) const
{
	set.Clear();
	for( const CCombinePattern& pattern : patterns ) {
		if( pattern.Code != 0 ) {
			set.Add( pattern.Code );
		}
	}
}

void CCombinePatterns::Load( const VObj::CUnicodeString& fileName, const CPatternList* filter )
{
	VObj::CFile file( fileName, VObj::CFile::ReadOnly );
	Load( file, filter );
}

void CCombinePatterns::Load( VObj::CBaseFile& file, const CPatternList* list )
{
	CPatternsArchive archive( file );
	CFileHeader header;
	archive.Read( &header, sizeof( header ) );
	archive.CheckIntact( header.Magic == CFileHeader::ExpectedMagic );
	archive.CheckCompatible( header.Version == CFileHeader::ExpectedVersion && header.ChecksumMode <= 0
		&& header.Layout == CFileHeader::ExpectedLayout && header.FeaturesCount == CCombineDiffPattern::FeaturesCount );

	defaultPattern.Serialize( archive );
	archive.CheckIntact( defaultPattern.Code == 0 && defaultPattern.IsValid() );
	patterns.resize( archive.ReadCount( CCombinePattern::StoredSize ) );
	int lastCode = -1;
	for( CCombinePattern& pattern : patterns ) {
		pattern.Serialize( archive );
		archive.CheckIntact( pattern.IsValid() && pattern.Code > lastCode );
		lastCode = pattern.Code;
	}
	weights.Serialize( archive );
	pairs.resize( archive.ReadCount( CCombineDiffPattern::StoredSize ) );
	for( CCombineDiffPattern& pair : pairs ) {
		pair.Serialize( archive );
	}
	archive.CheckIntact( pairs.size() == patterns.size() * ( patterns.size() - 1 ) / 2 || patterns.empty() );
	archive.CheckIntact( !patterns.empty() || pairs.empty() );
	if( header.ChecksumMode == 0 ) {
		archive.CheckCompatible( archive.Read<uint32_t>() == Checksum() );
	}
	if( list != nullptr ) {
		Filter( *list );
	}
	BuildIndex();
}

// The rules of the pairs and the table of weights take no part.
uint32_t CCombinePatterns::Checksum() const
{
	CChecksum checksum;
	checksum << ChecksumOf( defaultPattern );
	for( const CCombinePattern& pattern : patterns ) {
		checksum << ChecksumOf( pattern );
	}
	for( const CCombineDiffPattern& pair : pairs ) {
		checksum << ChecksumOf( pair );
	}
	return checksum.Sum();
}

void CCombinePatterns::Filter( const CPatternList& list )
{
	const GraphemeSet graphemes = list.GetGraphemes();
	VObj::CArray<int> kept;
	for( size_t i = 0; i < patterns.size(); i++ ) {
		if( graphemes.Has( patterns[i].Code ) ) {
			kept.push_back( static_cast<int>( i ) );
		}
	}
	VObj::CArray<CCombinePattern> keptPatterns;
	VObj::CArray<CCombineDiffPattern> keptPairs;
	for( size_t j = 0; j < kept.size(); j++ ) {
		keptPatterns.push_back( patterns[kept[j]] );
		for( size_t i = 0; i < j; i++ ) {
			keptPairs.push_back( pairs[kept[j] * ( kept[j] - 1 ) / 2 + kept[i]] );
		}
	}
	patterns = std::move( keptPatterns );
	pairs = std::move( keptPairs );
}

void CCombinePatterns::BuildIndex()
{
	index.fill( -1 );
	for( size_t i = 0; i < patterns.size(); i++ ) {
		index[patterns[i].Code] = static_cast<int16_t>( i );
	}
}

const CCombinePattern* CCombinePatterns::FindPattern( int code ) const
{
	Verify( IsDefinedGrapheme( code ) );
	return index[code] < 0 ? nullptr : &patterns[index[code]];
}

int CCombinePatterns::FindPair( int firstCode, int secondCode ) const
{
	Verify( IsDefinedGrapheme( firstCode ) && IsDefinedGrapheme( secondCode ) && firstCode < secondCode );
	const int first = index[firstCode];
	const int second = index[secondCode];
	return first < 0 || second < 0 ? -1 : second * ( second - 1 ) / 2 + first;
}

bool CCombinePatterns::HasPairPattern( int firstCode, int secondCode ) const
{
	return FindPair( firstCode, secondCode ) >= 0;
}

const CCombineDiffPattern& CCombinePatterns::GetPairPattern( int firstCode, int secondCode ) const
{
	const int pair = FindPair( firstCode, secondCode );
	return pair < 0 ? defaultPair : pairs[pair];
}

void CCombinePatterns::CombineVariantWeights( CRecVariant& variant ) const
{
	if( variant.Has( CRecVariant::HasCombinedWeight ) ) {
		return;
	}
	const CCombinePattern* const pattern = FindPattern( variant.Grapheme );
	if( pattern == nullptr ) {
		defaultPattern.CombineWeights( variant );
		return;
	}
	pattern->CombineWeights( variant );
	variant.CombinedWeight = static_cast<int16_t>( weights.GetNormalizedWeight( variant.Grapheme, variant.CombinedWeight ) );
}

void CCombinePatterns::Recognize( CImagesAndFeaturesHolder& holder, CRecResult& result, const GraphemeSet& requested ) const
{
	result.clear();
	for( const GraphemeCode code : requested ) {
		CRecVariant variant;
		variant.Grapheme = code;
		raster->CalculateDistance( variant, holder );
		vector->CalculateDistance( variant, holder );
		contour->CalculateDistance( variant, holder );
		segmented->CalculateDistance( variant, holder );
		if( variant.Flags == 0 ) {
			continue;						// nobody knows the grapheme
		}
		CombineVariantWeights( variant );
		const auto place = std::upper_bound( result.begin(), result.end(), variant,
			[]( const CRecVariant& a, const CRecVariant& b ) { return a.CombinedWeight < b.CombinedWeight; } );
		const int position = static_cast<int>( place - result.begin() );
		if( position == MaxVariants ) {
			continue;
		}
		variant.Quality = WeightQualityTable[variant.CombinedWeight];
		if( result.Size() == MaxVariants ) {
			result.pop_back();
		}
		result.insert( result.begin() + position, variant );
	}
}

int CCombinePatterns::ComparePair( const CRecVariant& a, const CRecVariant& b, CImagesAndFeaturesHolder& holder ) const
{
	if( a.Grapheme > b.Grapheme ) {
		return -ComparePair( b, a, holder );
	}
	if( !HasPairPattern( a.Grapheme, b.Grapheme ) ) {
		return 0;
	}
	return GetPairPattern( a.Grapheme, b.Grapheme ).Compare( CCombineDiffPattern::CalculateFeatures( holder, a, b,
		RasterPairLevel( *raster, a, b, holder ), VectorPairLevel( *vector, a, b, holder ) ) );
}

void CCombinePatterns::MergeVariants( CRecResult& variants, CImagesAndFeaturesHolder& holder ) const
{
	const int count = variants.Size();
	if( count < 2 ) {
		return;
	}
	const int bestQuality = variants[0].Quality;
	for( CRecVariant& variant : variants ) {
		variant.Work = 0;
	}
	for( int i = 0; i < count; i++ ) {
		for( int j = i + 1; j < count; j++ ) {
			const int verdict = ComparePair( variants[i], variants[j], holder );
			variants[i].Work += verdict > 0 ? 2 : verdict == 0 ? 1 : 0;
			variants[j].Work += verdict < 0 ? 2 : verdict == 0 ? 1 : 0;
		}
	}
	std::stable_sort( variants.begin(), variants.end(), []( const CRecVariant& a, const CRecVariant& b ) {
		return a.Work != b.Work ? a.Work > b.Work : a.Quality > b.Quality;
	} );
	const int rise = bestQuality - variants[0].Quality;
	for( int i = 1; i < count; i++ ) {
		variants[i].Quality = std::min<int16_t>( variants[i].Quality, variants[i - 1].Quality - 1 );
	}
	for( CRecVariant& variant : variants ) {
		variant.Quality = static_cast<int16_t>( variant.Quality + rise );
	}
}
