#include <Fuzz/Coverage.h>
#include <Fuzz/Mutator.h>
#include <cstring>

namespace {

constexpr size_t maxLength = 1 << 16;

// Where ranges end, and what isn't a number as a float.
constexpr uint32_t edgeValues[] = { 0, 1, 2, 0x7F, 0x80, 0xFF, 0x100, 0x3FF, 0x400, 0x7FFE, 0x7FFF, 0x8000,
	0xFFFF, 0x10000, 0x40000000, 0x7FFFFFFF, 0x80000000, 0xFFFF8000, 0xFFFFFFFE, 0xFFFFFFFF,
	0x7F7FFFFF, 0x7F800000, 0x7FF80000 };

void Put( std::string& bytes, size_t place, uint64_t value, size_t size )
{
	std::memcpy( bytes.data() + place, &value, std::min( size, bytes.length() - place ) );
}

} // namespace

std::string CMutator::Breed( const std::vector<std::string>& parents )
{
	std::string bytes = parents[Below( parents.size() )];
	for( size_t left = 1 + Below( 1 << Below( 4 ) ); left > 0; left-- ) {
		Change( bytes, parents[Below( parents.size() )] );
	}
	bytes.resize( std::min( bytes.length(), maxLength ) );
	return bytes;
}

// The middle of a long file is mostly weights; what gives it its form stands at the ends.
size_t CMutator::PlaceIn( const std::string& bytes )
{
	switch( Below( 4 ) ) {
		case 0:
			return MostlySmall( bytes.length() );
		case 1:
			return bytes.empty() ? 0 : bytes.length() - 1 - MostlySmall( bytes.length() );
		default:
			return Below( bytes.length() );
	}
}

void CMutator::Change( std::string& bytes, const std::string& other )
{
	const size_t place = PlaceIn( bytes );
	const size_t length = 1 + MostlySmall( 256 );
	switch( Below( 16 ) ) {
		case 0:
			bytes.erase( place, Below( 8 ) == 0 ? std::string::npos : length );
			break;
		case 1:
			bytes.insert( place, length, static_cast<char>( random() ) );
			break;
		case 2:
			bytes.insert( place, other, Below( other.length() ), length );
			break;
		case 3: {
			const std::string part = other.substr( Below( other.length() ), length );
			bytes.replace( place, part.length(), part );
			break;
		}
		case 4: {
			// Makes deep nests and long lists.
			const std::string part = bytes.substr( place, length );
			for( size_t left = 1 + MostlySmall( 2048 / length ); left > 0; left-- ) {
				bytes.insert( place, part );
			}
			break;
		}
		case 5:
		case 6:
		case 7:
		case 8:
			if( FollowComparison( bytes ) ) {
				break;
			}
			[[fallthrough]];
		default:
			ChangeNumber( bytes );
	}
}

void CMutator::ChangeNumber( std::string& bytes )
{
	const size_t place = PlaceIn( bytes );
	const size_t size = std::min<size_t>( 1 << Below( 3 ), bytes.length() - place );
	uint64_t value = 0;
	std::memcpy( &value, bytes.data() + place, size );
	const uint64_t others[] = { value ^ uint64_t( 1 ) << Below( 8 * size ), value + Below( 17 ) - 8, random(),
		edgeValues[Below( std::size( edgeValues ) )] };
	Put( bytes, place, others[Below( std::size( others ) )], size );
}

bool CMutator::FollowComparison( std::string& bytes )
{
	constexpr int attempts = 32;

	const auto comparisons = Coverage::Comparisons();
	for( int i = 0; i < attempts; i++ ) {
		auto [found, wanted, size] = comparisons[Below( comparisons.size() )];
		if( size == 0 ) {
			continue;
		}
		if( Below( 2 ) == 0 ) {
			std::swap( found, wanted );
		}
		// A short number of the file is compared as a long one.
		size = size == 4 && found <= UINT16_MAX && Below( 2 ) == 0 ? 2 : size;
		const std::string_view pattern( reinterpret_cast<const char*>( &found ), size );
		const size_t place = bytes.find( pattern, Below( 2 ) == 0 ? 0 : Below( bytes.length() ) );
		if( place != std::string::npos ) {
			Put( bytes, place, wanted + Below( 3 ) - 1, size );
			return true;
		}
	}
	return false;
}
