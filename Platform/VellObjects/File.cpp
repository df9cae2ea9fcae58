#include <VellObjects/CriticalSection.h>
#include <VellObjects/Errors.h>
#include <VellObjects/File.h>
#include <cerrno>
#include <climits>
#include <cstdlib>
#include <cstring>
#include <dirent.h>
#include <dlfcn.h>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace VObj {

namespace {

[[noreturn]] void ThrowFileError( const CUnicodeString& name, int error, CFileException::TKind otherwise )
{
	switch( error ) {
		case ENOENT:
		case ENOTDIR:
			Throw( new CFileException( CFileException::NotFound, name ) );
		case EACCES:
		case EPERM:
		case EISDIR:
		case EROFS:
			Throw( new CFileException( CFileException::AccessDenied, name ) );
		case ENOMEM:
			ThrowMemoryException();
		default:
			Throw( new CFileException( otherwise, name ) );
	}
}

} // namespace

CFile::CFile( const CUnicodeString& name, TMode mode ) : name( name )
{
	const std::filesystem::path path = FileSystem::ToPath( name );
	descriptor = ::open( path.c_str(), ( mode == Create ? O_RDWR | O_CREAT | O_TRUNC : O_RDONLY ) | O_CLOEXEC, 0666 );
	if( descriptor < 0 ) {
		ThrowFileError( name, errno, CFileException::Other );
	}
	struct stat state;
	int error = ::fstat( descriptor, &state ) == 0 ? 0 : errno;
	if( error == 0 && S_ISDIR( state.st_mode ) ) {
		error = EISDIR;
	} else if( error == 0 && state.st_size > INT_MAX ) {
		error = EFBIG;
	}
	if( error != 0 ) {
		::close( descriptor );
		ThrowFileError( name, error, CFileException::Other );
	}
	length = static_cast<int>( state.st_size );
}

CFile::~CFile()
{
	if( descriptor >= 0 ) {
		::close( descriptor );
	}
}

int CFile::Read( void* buffer, int count )
{
	Verify( descriptor >= 0 && count >= 0 );
	int done = 0;
	while( done < count ) {
		const ssize_t result = ::pread( descriptor, static_cast<char*>( buffer ) + done, count - done, position );
		if( result < 0 && errno != EINTR ) {
			ThrowFileError( name, errno, CFileException::ReadFault );
		}
		if( result == 0 ) {
			break;
		}
		if( result > 0 ) {
			done += static_cast<int>( result );
			position += static_cast<int>( result );
		}
	}
	return done;
}

void CFile::Write( const void* buffer, int count )
{
	Verify( descriptor >= 0 && count >= 0 );
	if( count > INT_MAX - position ) {
		ThrowFileError( name, EFBIG, CFileException::WriteFault );
	}
	for( int done = 0; done < count; ) {
		const ssize_t result = ::pwrite( descriptor, static_cast<const char*>( buffer ) + done, count - done, position );
		if( result < 0 && errno != EINTR ) {
			ThrowFileError( name, errno, CFileException::WriteFault );
		}
		if( result > 0 ) {
			done += static_cast<int>( result );
			position += static_cast<int>( result );
			length = std::max( length, position );
		}
	}
}

void CFile::Seek( int newPosition )
{
	Verify( 0 <= newPosition && newPosition <= length );
	position = newPosition;
}

void CFile::Close()
{
	if( descriptor < 0 ) {
		return;
	}
	// What was written may fail as late as here.
	if( ::close( std::exchange( descriptor, -1 ) ) != 0 && errno != EINTR ) {
		ThrowFileError( name, errno, CFileException::WriteFault );
	}
}

CMemoryFile::CMemoryFile( const void* data, int length, CUnicodeString name ) :
	name( std::move( name ) ), view( static_cast<const uint8_t*>( data ) ), length( length )
{
	Verify( length >= 0 && ( data != nullptr || length == 0 ) );
}

int CMemoryFile::Read( void* buffer, int count )
{
	Verify( count >= 0 );
	const int available = std::min( count, length - position );
	if( available > 0 ) {
		std::memcpy( buffer, Data() + position, available );
		position += available;
	}
	return available;
}

void CMemoryFile::Write( const void* buffer, int count )
{
	Verify( view == nullptr && count >= 0 );
	if( count == 0 ) {
		return;
	}
	if( count > INT_MAX - position ) {
		ThrowMemoryException();
	}
	if( position + count > length ) {
		bytes.resize( position + count );
		length = position + count;
	}
	std::memcpy( bytes.data() + position, buffer, count );
	position += count;
}

void CMemoryFile::Seek( int newPosition )
{
	Verify( 0 <= newPosition && newPosition <= length );
	position = newPosition;
}

namespace FileSystem {

namespace {

namespace fs = std::filesystem;

struct CSharedFilesFolder {
	CCriticalSection section;
	CUnicodeString folder;
};

CSharedFilesFolder& SharedFilesFolder()
{
	static CSharedFilesFolder folder;
	return folder;
}

fs::path PlainPath( const CUnicodeString& name )
{
	std::u16string text( name );
	std::ranges::replace( text, u'\\', u'/' );
	return fs::path( std::string( ToUtf8( text ) ) );
}

bool IsThere( const fs::path& path )
{
	std::error_code error;
	return fs::exists( path, error );
}

// The entry of the folder that differs from the name in case only; of several the first by their bytes. Empty for none.
fs::path FindIgnoringCase( const fs::path& folder, const fs::path& name )
{
	// The standard library's iterator ends the process when it runs out of memory.
	const std::unique_ptr<DIR, int ( * )( DIR* )> entries( ::opendir( folder.empty() ? "." : folder.c_str() ), ::closedir );
	fs::path result;
	while( const dirent* const entry = entries ? ::readdir( entries.get() ) : nullptr ) {
		const std::string_view found = entry->d_name;
		if( CompareIgnoringCase( found, name.native() ) == 0 && ( result.empty() || found < result.native() ) ) {
			result = found;
		}
	}
	return result;
}

std::u16string WithoutTrailingSeparators( const CUnicodeString& name )
{
	std::u16string text( name );
	std::ranges::replace( text, u'\\', u'/' );
	while( text.ends_with( u'/' ) ) {
		text.pop_back();
	}
	return text;
}

} // namespace

fs::path ToPath( const CUnicodeString& name )
{
	const fs::path path = PlainPath( name );
	if( IsThere( path ) ) {
		return path;
	}
	fs::path result;
	for( const fs::path& part : path ) {
		const fs::path next = result / part;
		const fs::path found = IsThere( next ) ? fs::path() : FindIgnoringCase( result, part );
		result = found.empty() ? next : result / found;
	}
	return result;
}

CUnicodeString FromPath( const fs::path& path )
{
	return ToUnicode( path.native() );
}

CUnicodeString MergePath( const CUnicodeString& folder, const CUnicodeString& name, const CUnicodeString& extension )
{
	fs::path path = PlainPath( folder ) / PlainPath( name ).relative_path();
	if( !extension.IsEmpty() ) {
		path += ( extension[0] == u'.' ? "" : "." ) + std::string( ToUtf8( extension ) );
	}
	return FromPath( path );
}

CUnicodeString CombinePath( const CUnicodeString& folder, const CUnicodeString& relative )
{
	return FromPath( PlainPath( folder ) / PlainPath( relative ) );
}

CUnicodeString GetDrivePath( const CUnicodeString& file )
{
	return FromPath( PlainPath( file ).parent_path() );
}

CUnicodeString CanonicalizePath( const CUnicodeString& name )
{
	return FromPath( PlainPath( name ).lexically_normal() );
}

int CmpNames( const CUnicodeString& a, const CUnicodeString& b )
{
	return CompareIgnoringCase( WithoutTrailingSeparators( a ), WithoutTrailingSeparators( b ) );
}

bool IsAbsolute( const CUnicodeString& name )
{
	return PlainPath( name ).is_absolute();
}

bool FileExists( const CUnicodeString& name )
{
	std::error_code error;
	return fs::is_regular_file( ToPath( name ), error );
}

bool FolderExists( const CUnicodeString& name )
{
	std::error_code error;
	return fs::is_directory( ToPath( name ), error );
}

CUnicodeString GetModuleFileName( const void* address )
{
	Dl_info info;
	if( ::dladdr( address, &info ) == 0 || info.dli_fname == nullptr ) {
		GenerateInternalError();
	}
	return FromPath( fs::absolute( info.dli_fname ) );
}

CArray<CUnicodeString> GetSharedFilesFolders( const CUnicodeString& kind, const CUnicodeString& moduleFolder )
{
	CArray<CUnicodeString> candidates;
	// Not every reader of shared files takes a relative path.
	const auto addRoot = [&]( const CUnicodeString& root ) {
		std::error_code error;
		candidates.push_back( FromPath( fs::absolute( PlainPath( MergePath( root, kind ) ), error ) ) );
	};
	const char* const variable = std::getenv( "TAVELHP_SHARED_FILES" );
	if( variable != nullptr && *variable != 0 ) {
		addRoot( ToUnicode( variable ) );
	}
	addRoot( MergePath( moduleFolder, u"share" ) );
	addRoot( moduleFolder );
	{
		const CCriticalSectionLock lock( SharedFilesFolder().section );
		if( !SharedFilesFolder().folder.IsEmpty() ) {
			addRoot( SharedFilesFolder().folder );
		}
	}
	std::erase_if( candidates, []( const CUnicodeString& folder ) { return !FolderExists( folder ); } );
	if( candidates.empty() ) {
		candidates.push_back( MergePath( moduleFolder, kind ) );
	}
	return candidates;
}

void SetSharedFilesFolder( const CUnicodeString& folder )
{
	const CCriticalSectionLock lock( SharedFilesFolder().section );
	SharedFilesFolder().folder = folder;
}

} // namespace FileSystem

} // namespace VObj
