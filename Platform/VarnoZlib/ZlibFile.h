// What a zlib stream holds, as a file to read. It is unpacked whole and checked when it is opened; a damaged stream is
// ERR_BAD_ARCHIVE with the name of the file that it stands in.
#pragma once
#include <VellObjects/File.h>

namespace VarnoZlib {

class CZlibFile : public VObj::CMemoryFile {
public:
	using CMemoryFile::CMemoryFile;

	// Reads the stream from the file's position on.
	void Open( VObj::CBaseFile& );
};

} // namespace VarnoZlib
