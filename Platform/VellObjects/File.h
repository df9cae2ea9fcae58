// Files, files in memory, and paths. A path uses "/"; "\" means the same wherever a path is read.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Object.h>
#include <VellObjects/Strings.h>
#include <cstdint>
#include <filesystem>

namespace VObj {

class CBaseFile {
public:
	virtual ~CBaseFile() = default;

	virtual CUnicodeString Name() const = 0;				// for messages
	virtual int Read( void* buffer, int count ) = 0;		// the number of bytes read, fewer only at the end
	virtual void Write( const void* buffer, int count ) = 0;
	virtual int Position() const = 0;
	virtual void Seek( int position ) = 0;
	virtual int Length() const = 0;							// over 2^31 - 1 bytes: a CFileException at the opening
	virtual void Close() = 0;

protected:
	CBaseFile() = default;
	CBaseFile( const CBaseFile& ) = delete;
	CBaseFile& operator=( const CBaseFile& ) = delete;
};

// A file of the file system. Failures are CFileException*.
class CFile : public CBaseFile {
public:
	enum TMode { ReadOnly, Create };

	CFile( const CUnicodeString& name, TMode );
	~CFile() override;

	CUnicodeString Name() const override { return name; }
	int Read( void* buffer, int count ) override;
	void Write( const void* buffer, int count ) override;
	int Position() const override { return position; }
	void Seek( int ) override;
	int Length() const override { return length; }
	void Close() override;

private:
	CUnicodeString name;
	int descriptor = -1;
	int position = 0;
	int length = 0;
};

// A file in memory that grows as it is written, or a view of bytes that somebody else owns.
class CMemoryFile : public CBaseFile {
public:
	explicit CMemoryFile( CUnicodeString newName = {} ) : name( std::move( newName ) ) {}
	// Reads these bytes, which must live as long as the file.
	CMemoryFile( const void* data, int length, CUnicodeString name = {} );

	CUnicodeString Name() const override { return name; }
	int Read( void* buffer, int count ) override;
	void Write( const void* buffer, int count ) override;
	int Position() const override { return position; }
	void Seek( int ) override;
	int Length() const override { return length; }
	void Close() override {}

	const uint8_t* Data() const { return view != nullptr ? view : bytes.data(); }

private:
	CUnicodeString name;
	CArray<uint8_t> bytes;
	const uint8_t* view = nullptr;
	int position = 0;
	int length = 0;
};

namespace FileSystem {

// Case doesn't count: a name that isn't there stands for one that differs in nothing else, if there is one.
std::filesystem::path ToPath( const CUnicodeString& );
CUnicodeString FromPath( const std::filesystem::path& );

// The extension may come with or without its dot.
CUnicodeString MergePath( const CUnicodeString& folder, const CUnicodeString& name, const CUnicodeString& extension = {} );
// The relative path seen from the folder; an absolute one as it is.
CUnicodeString CombinePath( const CUnicodeString& folder, const CUnicodeString& relative );
CUnicodeString GetDrivePath( const CUnicodeString& file );				// the folder that the file stands in
CUnicodeString CanonicalizePath( const CUnicodeString& );				// without "." and ".."
// Case doesn't count, nor do separators at the end.
int CmpNames( const CUnicodeString&, const CUnicodeString& );
bool IsAbsolute( const CUnicodeString& );
bool FileExists( const CUnicodeString& );
bool FolderExists( const CUnicodeString& );
// The file of the shared library or program that holds this address.
CUnicodeString GetModuleFileName( const void* address );

// The folders with the shared files of one kind ("StandardPatterns"), as far as they exist, the first one to be searched
// first: "<kind>" in the folder that the environment variable TAVELHP_SHARED_FILES names, "share/<kind>" and "<kind>"
// beside the module, "<kind>" in the folder set by SetSharedFilesFolder. When there is none, "<kind>" beside the module,
// so that a message can name it.
CArray<CUnicodeString> GetSharedFilesFolders( const CUnicodeString& kind, const CUnicodeString& moduleFolder );
void SetSharedFilesFolder( const CUnicodeString& folder );

} // namespace FileSystem

} // namespace VObj
