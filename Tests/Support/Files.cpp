/*
 * Provides files and packed data that exist only for a test. CTestFolder owns a fresh temporary
 * directory, and CTestSharedFiles also points an environment variable at it for as long as it
 * lives, then puts the old value back. The archive is built in memory in one pass, with its
 * directory collected alongside and appended at the end.
 */
#include <Support/Files.h>
#include <VellObjects/File.h>
#include <cstdlib>
#include <fstream>
#include <zlib.h>

using namespace VObj;

CTestFolder::CTestFolder()
{
	// mkdtemp replaces the six X in place, so the name must be writable and is stored only after
	// the call.
	std::string name = ( std::filesystem::temp_directory_path() / "TavelHP.XXXXXX" ).string();
	Verify( ::mkdtemp( name.data() ) != nullptr );
	path = name;
}

CTestFolder::~CTestFolder()
{
	// With an error code remove_all reports a failure there instead of throwing out of the
	// destructor.
	std::error_code error;
	std::filesystem::remove_all( path, error );
}

CUnicodeString CTestFolder::Path() const
{
	return FileSystem::FromPath( path );
}

CUnicodeString CTestFolder::Write( const std::string& name, std::string_view bytes ) const
{
	const std::filesystem::path file = path / name;
	std::filesystem::create_directories( file.parent_path() );
	Verify( static_cast<bool>( std::ofstream( file, std::ios::binary ) << bytes ) );
	return FileSystem::FromPath( file );
}

namespace {

constexpr char sharedFilesVariable[] = "TAVELHP_SHARED_FILES";

} // namespace

CTestSharedFiles::CTestSharedFiles()
{
	// The value is copied, because setenv may invalidate the pointer. An empty optional means that
	// the variable was not set, which differs from an empty value.
	if( const char* const folder = std::getenv( sharedFilesVariable ) ) {
		previous = folder;
	}
	::setenv( sharedFilesVariable, ToUtf8( Path() ).Ptr(), 1 );
}

CTestSharedFiles::~CTestSharedFiles()
{
	// This runs before the base class removes the folder, so the variable does not outlast the
	// directory it names.
	if( previous ) {
		::setenv( sharedFilesVariable, previous->c_str(), 1 );
	} else {
		::unsetenv( sharedFilesVariable );
	}
}

std::string Deflate( std::string_view bytes )
{
	// Goes in as the room available and comes back as the length used, to which the string is then
	// cut.
	uLongf length = compressBound( bytes.length() );
	std::string packed( length, '\0' );
	Verify( compress( reinterpret_cast<Bytef*>( packed.data() ), &length,
		reinterpret_cast<const Bytef*>( bytes.data() ), bytes.length() ) == Z_OK );
	packed.resize( length );
	return packed;
}

namespace {

void Append( std::string& bytes, uint32_t value, int size )
{
	for( int i = 0; i < size; i++ ) {
		// The lowest byte comes first: 0x0800 in two bytes becomes 00 08.
		bytes += static_cast<char>( value >> 8 * i );
	}
}

// What the entry itself and the directory at the end of the archive both say of an entry.
std::string Describe( const CZipEntry& entry )
{
	constexpr int namesAreUtf8 = 1 << 11;
	const uint32_t length = static_cast<uint32_t>( entry.bytes.length() );
	std::string description;
	Append( description, 20, 2 );			// the version needed
	Append( description, namesAreUtf8, 2 );
	Append( description, 0, 2 );			// stored
	Append( description, 0x00210000, 4 );	// the first day of 1980
	Append( description, crc32( 0, reinterpret_cast<const Bytef*>( entry.bytes.data() ), length ), 4 );
	// Packed and unpacked length, which are equal for stored data.
	Append( description, length, 4 );
	Append( description, length, 4 );
	Append( description, static_cast<uint32_t>( entry.name.length() ), 2 );
	Append( description, 0, 2 );			// no extra field
	return description;
}

} // namespace

std::string MakeZipArchive( const std::vector<CZipEntry>& entries )
{
	std::string archive;
	std::string directory;
	for( const CZipEntry& entry : entries ) {
		directory += "PK\1\2";
		Append( directory, 20, 2 );
		directory += Describe( entry );
		Append( directory, 0, 10 );			// no comment, first disk, attributes
		// The offset of the entry's own header, so it must be taken before the entry is appended.
		// A first entry "a" with three bytes takes 4 + 26 + 1 + 3, and the second starts at 34.
		Append( directory, static_cast<uint32_t>( archive.length() ), 4 );
		directory += entry.name;
		archive += "PK\3\4" + Describe( entry ) + entry.name + entry.bytes;
	}
	const uint32_t directoryStart = static_cast<uint32_t>( archive.length() );
	archive += directory + "PK\5\6";
	Append( archive, 0, 4 );
	Append( archive, static_cast<uint32_t>( entries.size() ), 2 );
	Append( archive, static_cast<uint32_t>( entries.size() ), 2 );
	Append( archive, static_cast<uint32_t>( directory.length() ), 4 );
	Append( archive, directoryStart, 4 );
	Append( archive, 0, 2 );
	return archive;
}
