#include <Fuzz/Coverage.h>
#include <Fuzz/Mutator.h>
#include <cstring>

namespace {

constexpr size_t maxLength = 1 << 16;

// Where ranges end, and what isn't a number as a float.
constexpr uint32_t edgeValues[] = { 0, 1, 2, 0x7F, 0x80, 0xFF, 0x100, 0x3FF, 0x400, 0x7FFE, 0x7FFF, 0x8000,
	0xFFFF, 0x10000, 0x40000000, 0x7FFFFFFF, 0x80000000, 0xFFFF8000, 0xFFFFFFFE, 0xFFFFFFFF,
	0x7F7FFFFF, 0x7F800000, 0x7FF80000 };

void put( std::string& bytes, size_t place, uint64_t value, size_t size )
{
	std::memcpy( bytes.data() + place, &value, std::min( size, bytes.length() - place ) );
}

} // namespace

std::string CMutator::Breed( const std::vector<std::string>& parents )
{
	std::string bytes = parents[below( parents.size() )];
	for( size_t left = 1 + below( 1 << below( 4 ) ); left > 0; left-- ) {
		change( bytes, parents[below( parents.size() )] );
	}
	bytes.resize( std::min( bytes.length(), maxLength ) );
	return bytes;
}

// The middle of a long file is mostly weights; what gives it its form stands at the ends.
size_t CMutator::placeIn( const std::string& bytes )
{
	switch( below( 4 ) ) {
		case 0:
			return mostlySmall( bytes.length() );
		case 1:
			return bytes.empty() ? 0 : bytes.length() - 1 - mostlySmall( bytes.length() );
		default:
			return below( bytes.length() );
	}
}

void CMutator::change( std::string& bytes, const std::string& other )
{
	const size_t place = placeIn( bytes );
	const size_t length = 1 + mostlySmall( 256 );
	switch( below( 16 ) ) {
		case 0:
			bytes.erase( place, below( 8 ) == 0 ? std::string::npos : length );
			break;
		case 1:
			bytes.insert( place, length, static_cast<char>( random() ) );
			break;
		case 2:
			bytes.insert( place, other, below( other.length() ), length );
			break;
		case 3: {
			const std::string part = other.substr( below( other.length() ), length );
			bytes.replace( place, part.length(), part );
			break;
		}
		case 4: {
			// Makes deep nests and long lists.
			const std::string part = bytes.substr( place, length );
			for( size_t left = 1 + mostlySmall( 2048 / length ); left > 0; left-- ) {
				bytes.insert( place, part );
			}
			break;
		}
		case 5:
		case 6:
		case 7:
		case 8:
			if( followComparison( bytes ) ) {
				break;
			}
			[[fallthrough]];
		default:
			changeNumber( bytes );
	}
}

void CMutator::changeNumber( std::string& bytes )
{
	const size_t place = placeIn( bytes );
	const size_t size = std::min<size_t>( 1 << below( 3 ), bytes.length() - place );
	uint64_t value = 0;
	std::memcpy( &value, bytes.data() + place, size );
	const uint64_t others[] = { value ^ uint64_t( 1 ) << below( 8 * size ), value + below( 17 ) - 8, random(),
		edgeValues[below( std::size( edgeValues ) )] };
	put( bytes, place, others[below( std::size( others ) )], size );
}

bool CMutator::followComparison( std::string& bytes )
{
	constexpr int attempts = 32;

	const auto comparisons = Coverage::Comparisons();
	for( int i = 0; i < attempts; i++ ) {
		auto [found, wanted, size] = comparisons[below( comparisons.size() )];
		if( size == 0 ) {
			continue;
		}
		if( below( 2 ) == 0 ) {
			std::swap( found, wanted );
		}
		// A short number of the file is compared as a long one.
		size = size == 4 && found <= UINT16_MAX && below( 2 ) == 0 ? 2 : size;
		const std::string_view pattern( reinterpret_cast<const char*>( &found ), size );
		const size_t place = bytes.find( pattern, below( 2 ) == 0 ? 0 : below( bytes.length() ) );
		if( place != std::string::npos ) {
			put( bytes, place, wanted + below( 3 ) - 1, size );
			return true;
		}
	}
	return false;
}
