#include <Patterns/ErrorPatterns.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Patterns/PatternsArchive.h>

namespace {

VObj::COwner<CPatterns> CreateErrorPatterns( const VObj::CString& setName, const VObj::CUnicodeString& fileName,
	const CPatternList* filter )
{
	auto patterns = std::make_unique<CErrorPatterns>( setName, filter );
	patterns->Load( fileName );
	return patterns;
}

struct CFileHeader {
	static constexpr uint32_t ExpectedMagic = 0x46524550;		// "PERF"
	static constexpr uint32_t ExpectedVersion = 8;

	uint32_t Magic;
	uint32_t Version;
	int32_t MinorVersion;
	uint32_t Unused[10];
};
static_assert( sizeof( CFileHeader ) == 52 );

uint32_t ChecksumOf( const CErasureDiffPattern& pattern )
{
	CChecksum checksum;
	for( size_t i = 0; i < pattern.Weights.size(); i++ ) {
		checksum << pattern.NeutralValues[i] << pattern.Weights[i];
	}
	return ( checksum << pattern.FreeTerm << pattern.StructThreshold ).Sum();
}

void ReadPattern( VObj::CArchive& archive, CErasureDiffPattern& pattern )
{
	archive.Read( pattern.Weights.data(), sizeof( pattern.Weights ) );
	archive.Read( pattern.NeutralValues.data(), sizeof( pattern.NeutralValues ) );
	archive.Serialize( pattern.FreeTerm );
	archive.Serialize( pattern.StructThreshold );
}

} // namespace

constinit PatternKindNode ErrorPatternKind( PatternKindNames::Error, u"pte", CreateErrorPatterns );

CErrorPatterns::CErrorPatterns( const VObj::CString& setName, const CPatternList* filter )
{
	VObj::Verify( setName == PatternsSetNames::Handprinted );
	erasure = CPatternsManager::Current().Load( PatternKindNames::Structural, PatternsSetNames::Erasure, filter );
	VObj::Verify( static_cast<bool>( erasure ) );
}

VObj::COwner<CPatterns> CErrorPatterns::Clone( const CPatternList* ) const
{
	auto clone = std::make_unique<CErrorPatterns>( PatternsSetNames::Handprinted, nullptr );
	clone->patterns = patterns;
	return clone;
}

void CErrorPatterns::GetSupportedGraphemes( GraphemeSet& set ) const
{
	set.Clear();
	set.Add( CommonGraphemeCodes::Unknown );
}

void CErrorPatterns::Load( const VObj::CUnicodeString& fileName )
{
	VObj::CFile file( fileName, VObj::CFile::ReadOnly );
	Load( file );
}

void CErrorPatterns::Load( VObj::CBaseFile& file )
{
	CPatternsArchive archive( file );
	CFileHeader header;
	archive.Read( &header, sizeof( header ) );
	archive.CheckIntact( header.Magic == CFileHeader::ExpectedMagic );
	archive.CheckCompatible( header.Version == CFileHeader::ExpectedVersion && header.MinorVersion <= 0 );

	const int count = archive.Read<int32_t>();
	archive.CheckCompatible( count <= GraphemeCodeCount );
	CChecksum checksum;
	for( int i = 0; i < count; i++ ) {
		const int code = archive.Read<int16_t>();
		archive.CheckCompatible( HandprintGraphemes.Has( code ) );
		ReadPattern( archive, patterns[code] );
		checksum << ChecksumOf( patterns[code] );
	}
	archive.CheckCompatible( archive.Read<uint32_t>() == checksum.Sum() );
}
