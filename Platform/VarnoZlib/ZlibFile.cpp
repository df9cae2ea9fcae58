#include <VarnoZlib/ZlibFile.h>
#include <array>
#include <zlib.h>

using namespace VObj;

namespace VarnoZlib {

namespace {

constexpr int chunkSize = 1 << 14;

class CInflater {
public:
	CInflater()
	{
		if( inflateInit( &stream ) != Z_OK ) {
			ThrowMemoryException();
		}
	}
	~CInflater() { inflateEnd( &stream ); }
	CInflater( const CInflater& ) = delete;
	CInflater& operator=( const CInflater& ) = delete;

	z_stream stream{};
};

} // namespace

void CZlibFile::Open( CBaseFile& packed )
{
	CInflater inflater;
	z_stream& stream = inflater.stream;
	std::array<uint8_t, chunkSize> input;
	std::array<uint8_t, chunkSize> output;
	int result = Z_OK;
	while( result != Z_STREAM_END ) {
		if( stream.avail_in == 0 ) {
			stream.next_in = input.data();
			stream.avail_in = packed.Read( input.data(), chunkSize );
		}
		stream.next_out = output.data();
		stream.avail_out = chunkSize;
		result = inflate( &stream, Z_NO_FLUSH );
		if( result == Z_MEM_ERROR ) {
			ThrowMemoryException();
		}
		// Without input left no step goes on: that is Z_BUF_ERROR.
		if( result != Z_OK && result != Z_STREAM_END ) {
			GenerateCheck( ERR_BAD_ARCHIVE, { packed.Name() } );
		}
		Write( output.data(), chunkSize - static_cast<int>( stream.avail_out ) );
	}
	Seek( 0 );
}

} // namespace VarnoZlib
