// Objects as bytes. One Serialize function serves both ways: the archive knows whether it loads or stores.
//
// Everything is little-endian without padding. A version is one byte; a small value one byte, or 0xFF and 4 bytes; a string
// a 4-byte count and its units; an object its class name as a CUnicodeString and its own data, an empty name for none.
// What is read is never trusted: reading past the end, and every value that can't be, is ERR_BAD_ARCHIVE with the
// archive's name.
#pragma once
#include <VellObjects/File.h>
#include <VellObjects/Object.h>
#include <bit>
#include <concepts>
#include <cstdint>
#include <type_traits>

namespace VObj {

class CArchive {
public:
	enum TDirection { load, store };

	CArchive( CBaseFile&, TDirection, int bufferSize = 4096 );
	// Closes the archive, unless an exception is under way. May throw: a failed write must not pass for a success.
	~CArchive() noexcept( false );
	CArchive( const CArchive& ) = delete;
	CArchive& operator=( const CArchive& ) = delete;

	bool IsLoading() const { return direction == load; }
	bool IsStoring() const { return direction == store; }
	CUnicodeString Name() const { return file.Name(); }
	int BytesLeft() const;			// that can still be read
	// Writes what is left, or gives back what was read ahead. The file stays open.
	void Close();

	void Read( void* buffer, int count );
	void Write( const void* buffer, int count );
	[[noreturn]] void ThrowBadArchive() const;
	// Raises ERR_BAD_ARCHIVE unless the condition holds.
	void Check( bool condition ) const { if( !condition ) [[unlikely]] { ThrowBadArchive(); } }

	// Stores the version, or gives the stored one, which lies between the two; any other is ERR_BAD_ARCHIVE_VERSION.
	int SerializeVersion( int current, int minimum = 0 );
	uint32_t ReadSmallValue();
	void WriteSmallValue( uint32_t );
	// A count of elements that take at least so many bytes each: one that can't be true is refused before any memory is
	// taken for it.
	int ReadCount( int minElementSize );
	CPtr<IObject> ReadObject();
	void WriteObject( const IObject* );

	template<class T>
	T Read()
	{
		static_assert( std::is_arithmetic_v<T> || std::is_enum_v<T> );
		if constexpr( std::same_as<T, bool> ) {
			const uint8_t value = Read<uint8_t>();
			Check( value <= 1 );
			return value != 0;
		} else {
			T value;
			Read( &value, sizeof( value ) );
			return value;
		}
	}
	template<class T>
	void Write( T value )
	{
		static_assert( std::is_arithmetic_v<T> || std::is_enum_v<T> );
		Write( &value, sizeof( value ) );
	}

	// Reads or writes, as the archive goes.
	template<class T>
	requires( std::is_arithmetic_v<T> || std::is_enum_v<T> )
	void Serialize( T& value )
	{
		if( IsLoading() ) {
			value = Read<T>();
		} else {
			Write( value );
		}
	}
	void Serialize( CString& );
	void Serialize( CUnicodeString& );

private:
	friend class CArchiveNesting;
	CBaseFile& file;
	const TDirection direction;
	const int exceptions;			// under way when the archive was made
	CArray<uint8_t> buffer;
	int position = 0;				// in the buffer
	int filled = 0;					// bytes read ahead into it
	int depth = 0;					// of the current object in those that hold it

	void Flush();
};

// Stands around the reading or writing of an object that may hold others. Objects that are nested deeper than any real ones
// are a bad archive: they would use up the stack.
class CArchiveNesting {
public:
	explicit CArchiveNesting( CArchive& );
	~CArchiveNesting() { archive.depth--; }
	CArchiveNesting( const CArchiveNesting& ) = delete;
	CArchiveNesting& operator=( const CArchiveNesting& ) = delete;

private:
	CArchive& archive;
};

static_assert( std::endian::native == std::endian::little );

} // namespace VObj
