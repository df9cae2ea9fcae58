#include <Interpreter/CompiledCode.h>
#include <algorithm>

using VObj::CArchive;

namespace {

int AlignToWords( int size )
{
	return ( size + 3 ) / 4 * 4;
}

} // namespace

void CCodeStream::AppendCodeData( const void* data, int length )
{
	const int start = AlignToWords( size );
	SetSize( start + AlignToWords( length ) );
	std::copy_n( static_cast<const uint8_t*>( data ), length, bytes.begin() + start );
}

void CCodeStream::SerializeCodeWords( CArchive& archive )
{
	if( archive.IsLoading() ) {
		SetSize( 0 );
		SetSize( archive.ReadCount( 1 ) );
		archive.Read( bytes.data(), size );
	} else {
		archive.Write( size );
		archive.Write( bytes.data(), size );
	}
}

void CCodeStream::SetSize( int newSize )
{
	bytes.resize( newSize == 0 ? 0 : static_cast<size_t>( AlignToWords( newSize ) ) + Guard );
	size = newSize;
}

void CCodeReferenceObject::Serialize( CArchive& archive )
{
	archive.SerializeVersion( 0 );
	archive.Serialize( referenceName );
}
