#include <DataMaking/StoreArchive.h>
#include <DataMaking/StructFiles.h>
#include <Patterns/PatternsArchive.h>
#include <StructCode/StructPatternSet.h>

using VObj::CArchive;

namespace {

template<class T>
void Serialize( CArchive& archive, const T& object )
{
	T copy( object );
	copy.Serialize( archive );
}

uint32_t ChecksumOf( const CCombinePattern& pattern )
{
	return ( CChecksum() << pattern.Code << pattern.RasterShare << pattern.VectorShare << pattern.SegmentedShare ).Sum();
}

} // namespace

std::string CCombinePatternsFile::Store() const
{
	return StoreArchive( [this]( CArchive& archive ) {
		for( const uint32_t word : { 0x46524F50u, 2u, HasChecksum ? 0u : ~0u, 1u, 16u, 0u, 0u, 0u, 0u, 0u, 0u, 0u } ) {
			archive.Write( word );
		}
		CChecksum checksum;
		checksum << ChecksumOf( Default );
		Serialize( archive, Default );
		archive.Write( static_cast<int32_t>( Patterns.size() ) );
		for( const CCombinePattern& pattern : Patterns ) {
			Serialize( archive, pattern );
			checksum << ChecksumOf( pattern );
		}
		Serialize( archive, Weights );
		archive.Write( static_cast<int32_t>( Patterns.size() * ( Patterns.size() - 1 ) / 2 * !Patterns.empty() ) );
		for( int j = 0; j < static_cast<int>( Patterns.size() ); j++ ) {
			for( int i = 0; i < j; i++ ) {
				const auto known = Pairs.find( { i, j } );
				const CCombineDiffPattern pair = known == Pairs.end() ? CCombineDiffPattern() : known->second;
				Serialize( archive, pair );
				CChecksum pairSum;
				pairSum << pair.FreeTerm;
				for( const int8_t coefficient : pair.Coefficients ) {
					pairSum << coefficient;
				}
				checksum << pairSum.Sum();
			}
		}
		if( HasChecksum ) {
			archive.Write( checksum.Sum() );
		}
	} );
}

std::string CStructCodeFile::Store() const
{
	return StoreArchive( [this]( CArchive& archive ) {
		const CPolymorphicObjectsSharing sharing( archive );
		archive.Write( CStructCode::FileMagic );
		archive.Write( static_cast<uint16_t>( CStructCode::FileVersion ) );
		archive.Write( uint32_t( 0 ) );
		archive.Write( static_cast<int32_t>( Messages.size() ) );
		for( auto [key, name] : Messages ) {
			archive.Write( key );
			archive.Serialize( name );
		}
		CGraphemeStylesHolder styles;
		for( const auto& [code, list] : Styles ) {
			styles.SetStyles( code, list );
		}
		styles.Serialize( archive );
		archive.Write( static_cast<int32_t>( Patterns.size() ) );
		for( const auto& pattern : Patterns ) {
			pattern->Serialize( archive );
		}
		archive.Write( static_cast<int32_t>( DiffPatternCodes.size() ) );
		for( const auto& code : DiffPatternCodes ) {
			code->Serialize( archive );
		}
		archive.Write( int32_t( 0 ) );						// modules
		archive.Write( Stamp );
		VObj::CString trailer;
		archive.Serialize( trailer );
	} );
}

CStructDiffPatternCode& CStructCodeFile::AddDiffProgram( CPatternId first, CPatternId second,
	CCompiledExpression program )
{
	static const CStructCode owner( "", nullptr );				// only a loaded program asks for it
	DiffPatternCodes.push_back( std::make_unique<CStructDiffPatternCode>( owner ) );
	CStructDiffPatternCode& code = *DiffPatternCodes.back();
	code.First = first;
	code.Second = second;
	code.Program.Expression = std::move( program );
	return code;
}

static void WritePlane( CArchive& archive, const CStructPatternSetFile::CPlane& plane )
{
	archive.Write( static_cast<int32_t>( plane.Weights.size() ) );
	archive.Write( plane.Weights.data(), static_cast<int>( plane.Weights.size() * sizeof( int32_t ) ) );
	archive.Write( plane.NeutralValues ? static_cast<int32_t>( plane.NeutralValues->size() ) : -1 );
	if( plane.NeutralValues ) {
		archive.Write( plane.NeutralValues->data(),
			static_cast<int>( plane.NeutralValues->size() * sizeof( double ) ) );
	}
	for( const int32_t value : { plane.FreeTerm, plane.VerdictDivisor, plane.NegativeScale, plane.PositiveScale } ) {
		archive.Write( value );
	}
}

std::string CStructPatternSetFile::Store() const
{
	return StoreArchive( [this]( CArchive& archive ) {
		archive.Write( CStructPatternSet::FileMagic );
		archive.Write( static_cast<uint16_t>( CStructPatternSet::FileVersion ) );
		archive.Write( Stamp );
		archive.Write( static_cast<int32_t>( DiffPatterns.size() ) );
		for( const CDiffPattern& pattern : DiffPatterns ) {
			pattern.First.Write( archive );
			pattern.Second.Write( archive );
			for( const CPlane& plane : pattern.Planes ) {
				WritePlane( archive, plane );
			}
		}
		archive.Write( static_cast<int32_t>( DefaultDiffPatterns.size() ) );
		CChecksum checksum;
		for( const CDefaultDiffPattern& pattern : DefaultDiffPatterns ) {
			CChecksum patternSum;
			for( const int32_t weight : pattern.Weights ) {
				archive.Write( weight );
				patternSum << weight;
			}
			archive.Write( pattern.FreeTerm );
			archive.Write( pattern.FirstCode );
			archive.Write( pattern.SecondCode );
			patternSum << pattern.FreeTerm;
			checksum << patternSum.Sum();
		}
		archive.Write( checksum.Sum() );
		Serialize( archive, Weights );
		VObj::CString trailer;
		archive.Serialize( trailer );
	} );
}

std::string CErrorPatternsFile::Store() const
{
	return StoreArchive( [this]( CArchive& archive ) {
		for( const uint32_t word : { 0x46524550u, 8u, 0u, 0u, 0u, 0u, 0u, 0u, 0u, 0u, 0u, 0u, 0u } ) {
			archive.Write( word );
		}
		archive.Write( static_cast<int32_t>( Patterns.size() ) );
		CChecksum checksum;
		for( const auto& [code, pattern] : Patterns ) {
			archive.Write( static_cast<int16_t>( code ) );
			archive.Write( pattern.Weights.data(), sizeof( pattern.Weights ) );
			archive.Write( pattern.NeutralValues.data(), sizeof( pattern.NeutralValues ) );
			archive.Write( pattern.FreeTerm );
			archive.Write( pattern.StructThreshold );
			CChecksum patternSum;
			for( size_t i = 0; i < pattern.Weights.size(); i++ ) {
				patternSum << pattern.NeutralValues[i] << pattern.Weights[i];
			}
			patternSum << pattern.FreeTerm << pattern.StructThreshold;
			checksum << patternSum.Sum();
		}
		archive.Write( checksum.Sum() );
	} );
}
