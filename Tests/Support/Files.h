// Files for tests: a folder that is gone afterwards, and packed data.
#pragma once
#include <VellObjects/Strings.h>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class CTestFolder {
public:
	CTestFolder();
	~CTestFolder();
	CTestFolder( const CTestFolder& ) = delete;
	CTestFolder& operator=( const CTestFolder& ) = delete;

	VObj::CUnicodeString Path() const;
	// Writes a file, and the folders that its name holds, and returns its path.
	VObj::CUnicodeString Write( const std::string& name, std::string_view bytes ) const;

private:
	std::filesystem::path path;
};

// A folder of shared files that comes before all others: "StandardPatterns/..." is written into it as it is named.
class CTestSharedFiles : public CTestFolder {
public:
	CTestSharedFiles();
	~CTestSharedFiles();

private:
	std::optional<std::string> previous;
};

// A zlib stream of the bytes.
std::string Deflate( std::string_view bytes );

struct CZipEntry {
	std::string name;
	std::string bytes;
};
// An archive of the entries, which are stored as they are.
std::string MakeZipArchive( const std::vector<CZipEntry>& );
