// A zip archive that is read. One that is damaged, or uses what isn't supported, is ERR_BAD_ARCHIVE with its name; an
// entry of such a kind only fails when it is opened.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/File.h>
#include <VellObjects/Object.h>

struct zip;

namespace VarnoZlib {

class CZipArchive {
public:
	CZipArchive() = default;
	~CZipArchive() { Close(); }
	CZipArchive( const CZipArchive& ) = delete;
	CZipArchive& operator=( const CZipArchive& ) = delete;

	// By the first bytes of the file; false for anything that isn't a file.
	static bool IsArchive( const VObj::CUnicodeString& path );

	void Open( const VObj::CUnicodeString& path );
	bool IsOpen() const { return archive != nullptr; }
	void Close() noexcept;

	// In the order of the archive; a folder's name ends with "/".
	VObj::CArray<VObj::CUnicodeString> GetContents() const;
	// The unpacked entry, checked and independent of the archive. Null when there is none; names are compared as those
	// of files are.
	VObj::COwner<VObj::CBaseFile> OpenFile( const VObj::CUnicodeString& entry ) const;

private:
	VObj::CUnicodeString path;
	zip* archive = nullptr;

	int FindEntry( const VObj::CUnicodeString& entry ) const;
};

} // namespace VarnoZlib
