#include <Core/Base64Coder.h>
#include <Core/ModelDataLocations.h>
#include <VarnoZlib/ZipArchive.h>
#include <VarnoZlib/ZlibFile.h>

using namespace VObj;

namespace Corvane::ModelDataHelpers {

namespace {

// Opens the file when it is first asked for. A failure leaves it to the next call.
class CLazyLocation : public CModelDataLocator::ILocation {
public:
	CBaseFile& GetFile() override
	{
		if( !file ) {
			file = Open();
		}
		return *file;
	}

protected:
	virtual COwner<CBaseFile> Open() const = 0;

private:
	COwner<CBaseFile> file;
};

class CFileLocation : public CLazyLocation {
public:
	explicit CFileLocation( const CUnicodeString& path ) : path( path ) {}

private:
	const CUnicodeString path;

	COwner<CBaseFile> Open() const override { return std::make_unique<CFile>( path, CFile::ReadOnly ); }
};

class CContainerLocation : public CLazyLocation {
public:
	CContainerLocation( const CUnicodeString& packagePath, const CUnicodeString& entry ) :
		packagePath( packagePath ), entry( entry ) {}

private:
	const CUnicodeString packagePath;
	const CUnicodeString entry;

	// The package had the entry when it was listed, but may have been replaced since.
	COwner<CBaseFile> Open() const override
	{
		VarnoZlib::CZipArchive archive;
		archive.Open( packagePath );
		COwner<CBaseFile> file = archive.OpenFile( entry );
		if( !file ) {
			Throw( new CFileException( CFileException::NotFound, FileSystem::MergePath( packagePath, entry ) ) );
		}
		return file;
	}
};

class CStringBlobLocation : public CLazyLocation {
public:
	CStringBlobLocation( const CUnicodeString& name, const CUnicodeString& text ) : name( name ), text( text ) {}

private:
	const CUnicodeString name;
	const CUnicodeString text;

	COwner<CBaseFile> Open() const override
	{
		CMemoryFile packed( name );
		if( !CBase64Coder().Decode( ToUtf8( text ), packed ) ) {
			Throw( new CFileException( CFileException::ReadFault, name ) );
		}
		packed.Seek( 0 );
		auto file = std::make_unique<VarnoZlib::CZlibFile>( name );
		file->Open( packed );
		return file;
	}
};

} // namespace

CLocation CreateFileLocation( const CUnicodeString& path )
{
	return MakeObject<CFileLocation>( path );
}

CLocation CreateContainerLocation( const CUnicodeString& packagePath, const CUnicodeString& entry )
{
	return MakeObject<CContainerLocation>( packagePath, entry );
}

CLocation CreateStringBlobLocation( const CUnicodeString& name, const CUnicodeString& text )
{
	return MakeObject<CStringBlobLocation>( name, text );
}

} // namespace Corvane::ModelDataHelpers
