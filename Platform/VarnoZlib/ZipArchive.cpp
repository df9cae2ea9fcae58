#include <VarnoZlib/ZipArchive.h>
#include <array>
#include <memory>
#include <zip.h>

using namespace VObj;

namespace VarnoZlib {

namespace {

constexpr int chunkSize = 1 << 16;

[[noreturn]] void ThrowZipError( int code, int systemError, const CUnicodeString& name )
{
	switch( code ) {
		case ZIP_ER_NOENT:
			Throw( new CFileException( CFileException::NotFound, name ) );
		case ZIP_ER_OPEN:
		case ZIP_ER_READ:
		case ZIP_ER_SEEK:
			ThrowSystemError( systemError );
		case ZIP_ER_MEMORY:
			ThrowMemoryException();
		default:
			GenerateCheck( ERR_BAD_ARCHIVE, { name } );
	}
}

[[noreturn]] void ThrowZipError( const zip_error_t& error, const CUnicodeString& name )
{
	ThrowZipError( error.zip_err, error.sys_err, name );
}

} // namespace

bool CZipArchive::IsArchive( const CUnicodeString& path )
{
	if( !FileSystem::FileExists( path ) ) {
		return false;
	}
	CFile file( path, CFile::ReadOnly );
	std::array<char, 4> start{};
	file.Read( start.data(), start.size() );
	const std::string_view mark( start.data(), start.size() );
	return mark == "PK\3\4" || mark == "PK\5\6";		// an entry, or the end of an empty archive
}

void CZipArchive::Open( const CUnicodeString& newPath )
{
	Verify( !IsOpen() );
	int error = 0;
	archive = zip_open( FileSystem::ToPath( newPath ).c_str(), ZIP_RDONLY, &error );
	if( archive == nullptr ) {
		ThrowZipError( error, errno, newPath );
	}
	path = newPath;
}

void CZipArchive::Close() noexcept
{
	if( IsOpen() ) {
		zip_discard( std::exchange( archive, nullptr ) );
	}
}

CArray<CUnicodeString> CZipArchive::GetContents() const
{
	Verify( IsOpen() );
	CArray<CUnicodeString> names;
	const zip_int64_t count = zip_get_num_entries( archive, 0 );
	for( zip_int64_t i = 0; i < count; i++ ) {
		const char* const name = zip_get_name( archive, i, ZIP_FL_ENC_GUESS );
		if( name == nullptr ) {
			ThrowZipError( *zip_get_error( archive ), path );
		}
		names.push_back( ToUnicode( name ) );
	}
	return names;
}

int CZipArchive::FindEntry( const CUnicodeString& entry ) const
{
	const CArray<CUnicodeString> names = GetContents();
	auto found = std::ranges::find( names, entry );
	if( found == names.end() ) {
		found = std::ranges::find_if( names,
			[&entry]( const CUnicodeString& name ) { return FileSystem::CmpNames( name, entry ) == 0; } );
	}
	return found == names.end() ? -1 : static_cast<int>( found - names.begin() );
}

COwner<CBaseFile> CZipArchive::OpenFile( const CUnicodeString& entry ) const
{
	const int index = FindEntry( entry );
	if( index < 0 ) {
		return nullptr;
	}
	const CUnicodeString name = FileSystem::MergePath( path, entry );
	const std::unique_ptr<zip_file_t, decltype( &zip_fclose )> packed(
		zip_fopen_index( archive, index, 0 ), zip_fclose );
	if( packed == nullptr ) {
		ThrowZipError( *zip_get_error( archive ), name );
	}
	// The sizes that the archive states are not relied on: memory is taken as the bytes come. Their checksum is
	// compared at the end.
	auto file = std::make_unique<CMemoryFile>( name );
	CArray<uint8_t> chunk( chunkSize );
	for( ;; ) {
		const zip_int64_t count = zip_fread( packed.get(), chunk.data(), chunkSize );
		if( count < 0 ) {
			ThrowZipError( *zip_file_get_error( packed.get() ), name );
		}
		if( count == 0 ) {
			break;
		}
		file->Write( chunk.data(), static_cast<int>( count ) );
	}
	file->Seek( 0 );
	return file;
}

} // namespace VarnoZlib
