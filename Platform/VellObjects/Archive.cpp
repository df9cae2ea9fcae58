#include <VellObjects/Archive.h>
#include <VellObjects/Factory.h>
#include <climits>
#include <cstring>

namespace VObj {

namespace {

constexpr int maxDepth = 200;
constexpr uint8_t longValueMark = 0xFF;

} // namespace

CArchiveNesting::CArchiveNesting( CArchive& archive ) : archive( archive )
{
	archive.Check( archive.depth < maxDepth );
	archive.depth++;
}

CArchive::CArchive( CBaseFile& file, TDirection direction, int bufferSize ) :
	file( file ), direction( direction ), exceptions( std::uncaught_exceptions() ), buffer( std::max( bufferSize, 1 ) )
{
}

CArchive::~CArchive() noexcept( false )
{
	if( std::uncaught_exceptions() == exceptions ) {
		Close();
	}
}

int CArchive::BytesLeft() const
{
	Verify( IsLoading() );
	return filled - position + std::max( file.Length() - file.Position(), 0 );
}

void CArchive::Close()
{
	if( IsStoring() ) {
		Flush();
	} else if( position < filled ) {
		const int ahead = std::exchange( filled, 0 ) - std::exchange( position, 0 );
		file.Seek( file.Position() - ahead );
	}
}

void CArchive::Flush()
{
	// Emptied first: after a failed write nobody tries again.
	const int count = std::exchange( position, 0 );
	file.Write( buffer.data(), count );
}

void CArchive::Read( void* destination, int count )
{
	Verify( IsLoading() );
	Check( count >= 0 );
	uint8_t* to = static_cast<uint8_t*>( destination );
	while( count > 0 ) {
		if( position == filled ) {
			position = filled = 0;
			if( count >= static_cast<int>( buffer.size() ) ) {
				Check( file.Read( to, count ) == count );
				return;
			}
			filled = file.Read( buffer.data(), static_cast<int>( buffer.size() ) );
			Check( filled > 0 );
		}
		const int available = std::min( count, filled - position );
		std::memcpy( to, buffer.data() + position, available );
		position += available;
		to += available;
		count -= available;
	}
}

void CArchive::Write( const void* source, int count )
{
	Verify( IsStoring() && count >= 0 );
	if( count > static_cast<int>( buffer.size() ) - position ) {
		Flush();
	}
	if( count > static_cast<int>( buffer.size() ) ) {
		file.Write( source, count );
	} else if( count > 0 ) {
		std::memcpy( buffer.data() + position, source, count );
		position += count;
	}
}

void CArchive::ThrowBadArchive() const
{
	GenerateCheck( ERR_BAD_ARCHIVE, { Name() } );
}

int CArchive::SerializeVersion( int current, int minimum )
{
	Verify( 0 <= minimum && minimum <= current && current <= UINT8_MAX );
	if( IsStoring() ) {
		Write( static_cast<uint8_t>( current ) );
		return current;
	}
	const int version = Read<uint8_t>();
	if( version < minimum || version > current ) {
		GenerateCheck( ERR_BAD_ARCHIVE_VERSION, { Name() } );
	}
	return version;
}

uint32_t CArchive::ReadSmallValue()
{
	const uint8_t value = Read<uint8_t>();
	return value == longValueMark ? Read<uint32_t>() : value;
}

void CArchive::WriteSmallValue( uint32_t value )
{
	if( value < longValueMark ) {
		Write( static_cast<uint8_t>( value ) );
	} else {
		Write( longValueMark );
		Write( value );
	}
}

int CArchive::ReadCount( int minElementSize )
{
	const int count = Read<int32_t>();
	Check( count >= 0 && count <= BytesLeft() / std::max( minElementSize, 1 ) );
	return count;
}

CPtr<IObject> CArchive::ReadObject()
{
	CUnicodeString name;
	Serialize( name );
	if( name.IsEmpty() ) {
		return nullptr;
	}
	Check( IsClassRegistered( name ) );
	const CArchiveNesting nesting( *this );
	const CPtr<IObject> object = DoCreateObject( name );
	object->Serialize( *this );
	return object;
}

void CArchive::WriteObject( const IObject* object )
{
	CUnicodeString name = object == nullptr ? CUnicodeString() : GetObjectClassName( *object );
	Verify( object == nullptr || !name.IsEmpty() );
	Serialize( name );
	if( object != nullptr ) {
		const CArchiveNesting nesting( *this );
		const_cast<IObject*>( object )->Serialize( *this );
	}
}

void CArchive::Serialize( CString& text )
{
	if( IsStoring() ) {
		Write( static_cast<uint32_t>( text.Length() ) );
		Write( text.Ptr(), text.Length() );
		return;
	}
	std::string characters( ReadCount( sizeof( char ) ), '\0' );
	Read( characters.data(), static_cast<int>( characters.length() ) );
	text = characters;
}

void CArchive::Serialize( CUnicodeString& text )
{
	if( IsStoring() ) {
		Write( static_cast<uint32_t>( text.Length() ) );
		if( text.Length() > INT_MAX / static_cast<int>( sizeof( char16_t ) ) ) {
			ThrowMemoryException();
		}
		Write( text.Ptr(), text.Length() * static_cast<int>( sizeof( char16_t ) ) );
		return;
	}
	std::u16string characters( ReadCount( sizeof( char16_t ) ), u'\0' );
	Read( characters.data(), static_cast<int>( characters.length() * sizeof( char16_t ) ) );
	text = characters;
}

} // namespace VObj
