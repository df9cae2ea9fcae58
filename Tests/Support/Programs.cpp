#include <Interpreter/TypeDescription.h>
#include <Support/Programs.h>

void WriteProgram( VObj::CArchive& archive, const CCode& program, const std::vector<CTestFunction>& functions )
{
	auto writeText = [&archive]( VObj::CUnicodeString text ) { archive.Serialize( text ); };
	program.Compile().Code.SerializeCodeWords( archive );
	archive.Write( static_cast<uint32_t>( functions.size() ) );
	for( const CTestFunction& function : functions ) {
		archive.Write( static_cast<int32_t>( function.parameters.size() ) );
		for( const auto& [type, takeFromCaller] : function.parameters ) {
			writeText( PredefinedTypeTable[type].GetName() );
			archive.Write( takeFromCaller );
		}
		function.body.Compile().Code.SerializeCodeWords( archive );
		writeText( u"function" );
		archive.Write( function.id );
		writeText( PredefinedTypeTable[function.result].GetName() );
	}
}
