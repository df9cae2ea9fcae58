#include <StructCode/StructPatternSet.h>
#include <Patterns/PatternsArchive.h>

using VObj::Verify;

namespace {

VObj::COwner<CPatterns> CreateSelection( const VObj::CString& setName, const VObj::CUnicodeString& fileName,
	const CPatternList* filter )
{
	VObj::CFile file( fileName, VObj::CFile::ReadOnly );
	return std::make_unique<CStructPatternsSelection>( setName, file, filter );
}

// A default diff pattern as it stands in the file. The words count in the checksum.
struct CStoredDefaultPattern {
	static constexpr int WordsCount = 19;

	std::array<uint32_t, WordsCount> Words;
	int16_t FirstCode;
	int16_t SecondCode;

	uint32_t Checksum() const
	{
		CChecksum checksum;
		for( const uint32_t word : Words ) {
			checksum << word;
		}
		return checksum.Sum();
	}
};
static_assert( sizeof( CStoredDefaultPattern ) == 80 );

std::pair<int, int> CodesOf( const CDefaultDiffPattern& pattern ) { return { pattern.FirstCode, pattern.SecondCode }; }

} // namespace

constinit PatternKindNode StructuralPatternKind( PatternKindNames::Structural, u"str", CreateSelection );

CStructPatternSet::CStructPatternSet( const VObj::CString& name, VObj::CBaseFile& file, const CPatternList* filter ) :
	name( name ),
	codeHandle( CPatternsManager::Current().Load( PatternKindNames::StructCode, name, filter ) ),
	code( &codeHandle->GetPatternsAs<CStructCode>() )
{
	CPatternsArchive archive( file );
	archive.CheckIntact( archive.Read<uint32_t>() == FileMagic );
	archive.CheckCompatible( archive.Read<uint16_t>() == FileVersion );
	const uint32_t stamp = archive.Read<uint32_t>();
	archive.CheckCompatible( code->NativePatternStamp() == 0 || code->NativePatternStamp() == stamp );
	ReadStructDiffPatterns( archive );
	ReadDefaultDiffPatterns( archive );
	weights.Serialize( archive );
	VObj::CString trailer;
	archive.Serialize( trailer );
}

// Patterns whose program was left out are read all the same, since the others follow them.
void CStructPatternSet::ReadStructDiffPatterns( CPatternsArchive& archive )
{
	const int planesPerStylePair = name == PatternsSetNames::Checkmark ? 2 : 1;
	constexpr int minSize = 8;
	const int count = archive.Read<int32_t>();
	archive.CheckCount( count, minSize );
	CPatternId lastFirst;
	CPatternId lastSecond;
	for( int i = 0; i < count; i++ ) {
		const CPatternId first = CPatternId::Read( archive );
		const CPatternId second = CPatternId::Read( archive );
		archive.CheckIntact( IsValidPatternIdPair( first, second ) && !first.IsEmpty() && !second.IsEmpty() );
		archive.CheckIntact( i == 0 || ArePatternIdPairsAscending( lastFirst, lastSecond, first, second ) );
		lastFirst = first;
		lastSecond = second;

		const CStructDiffPatternCode* program = code->FindDiffPatternCode( first, second );
		CStructDiffPatternCode missing( *code );
		missing.First = first;
		missing.Second = second;
		auto pattern = std::make_unique<CStructDiffPattern>( program == nullptr ? missing : *program, planesPerStylePair );
		for( CSeparatingPlane& plane : pattern->Planes() ) {
			plane.Serialize( archive );
		}
		if( program != nullptr ) {
			structDiffPatterns.push_back( std::move( pattern ) );
		}
	}
}

void CStructPatternSet::ReadDefaultDiffPatterns( CPatternsArchive& archive )
{
	const int count = archive.Read<int32_t>();
	archive.CheckCount( count, sizeof( CStoredDefaultPattern ) );
	CChecksum checksum;
	for( int i = 0; i < count; i++ ) {
		CStoredDefaultPattern stored;
		archive.Read( &stored, sizeof( stored ) );
		checksum << stored.Checksum();
		CDefaultDiffPattern& pattern = defaultDiffPatterns.emplace_back();
		for( size_t k = 0; k < pattern.Weights.size(); k++ ) {
			pattern.Weights[k] = static_cast<int32_t>( stored.Words[k] );
		}
		pattern.FreeTerm = static_cast<int32_t>( stored.Words.back() );
		pattern.FirstCode = stored.FirstCode;
		pattern.SecondCode = stored.SecondCode;
	}
	archive.CheckCompatible( archive.Read<uint32_t>() == checksum.Sum() );
	std::stable_sort( defaultDiffPatterns.begin(), defaultDiffPatterns.end(),
		[]( const auto& a, const auto& b ) { return CodesOf( a ) < CodesOf( b ); } );
}

const CStructDiffPattern* CStructPatternSet::FindStructDiffPattern( CPatternId first, CPatternId second ) const
{
	Verify( IsValidPatternIdPair( first, second ) );
	const auto place =
		std::partition_point( structDiffPatterns.begin(), structDiffPatterns.end(), [=]( const auto& pattern ) {
			return ArePatternIdPairsAscending( pattern->Code().First, pattern->Code().Second, first, second );
		} );
	return place != structDiffPatterns.end() && ( *place )->Code().First == first && ( *place )->Code().Second == second
		? place->get() : nullptr;
}

const CStructDiffPattern* CStructPatternSet::FindDiffPatternWithFallback( CPatternId first, CPatternId second ) const
{
	const CPatternId anyFirst{ first.Code };
	const CPatternId anySecond{ second.Code };
	for( const auto& [a, b] : { std::pair( first, second ), { first, anySecond }, { anyFirst, second }, { anyFirst, anySecond } } ) {
		if( const CStructDiffPattern* const pattern = FindStructDiffPattern( a, b ) ) {
			return pattern;
		}
	}
	return nullptr;
}

const CDefaultDiffPattern* CStructPatternSet::FindDefaultDiffPattern( int firstCode, int secondCode ) const
{
	const std::pair codes( firstCode, secondCode );
	const auto place = std::partition_point( defaultDiffPatterns.begin(), defaultDiffPatterns.end(),
		[&]( const CDefaultDiffPattern& pattern ) { return CodesOf( pattern ) < codes; } );
	return place != defaultDiffPatterns.end() && CodesOf( *place ) == codes ? &*place : nullptr;
}

int CStructPatternSet::GetStructPatternWeight( int quality, int grapheme ) const
{
	if( !HasStructPatternsForGrapheme( grapheme ) ) {
		Verify( quality == 0 );
		return CWeightNormalizationRow::WorstWeight;
	}
	return weights.GetNormalizedWeight( grapheme, 100 - quality );
}

CPatternList GetDefaultPatternList()
{
	return CPatternList( AllGraphemes );
}

CStructPatternsSelection::CStructPatternsSelection( const VObj::CString& setName, VObj::CBaseFile& file,
	const CPatternList* filter ) :
	list( filter == nullptr ? GetDefaultPatternList() : *filter )
{
	additional.Load( setName, list.GetGraphemes() );
	set = std::make_shared<CStructPatternSet>( setName, file, filter );
}

CStructPatternsSelection::CStructPatternsSelection( const CStructPatternsSelection& other, const CPatternList* filter ) :
	list( other.list & ( filter == nullptr ? GetDefaultPatternList() : *filter ) ),
	additional( other.additional, filter == nullptr ? AllGraphemes : filter->GetGraphemes() ),
	set( other.set )
{
}

VObj::COwner<CPatterns> CStructPatternsSelection::Clone( const CPatternList* filter ) const
{
	return VObj::COwner<CPatterns>( new CStructPatternsSelection( *this, filter ) );
}
