// Bytes that are read as a series of decisions, for targets whose input is no file. Any bytes are a valid series;
// behind their end every decision is the first of its kind, which is the plainest one.
#pragma once
#include <climits>
#include <cstdint>
#include <initializer_list>
#include <random>
#include <string>
#include <string_view>
#include <vector>

class CChoices {
public:
	// A liar's numbers and answers break the rules of the interfaces now and then.
	explicit CChoices( std::string_view bytes, bool isLiar = false ) : bytes( bytes ), isLiar( isLiar ) {}

	// From 0 on; the count is at most 65,536.
	int Below( int count ) { return ( count <= 256 ? Next() : Next16() ) % count; }
	int Between( int low, int high ) { return low + Below( high - low + 1 ); }
	bool OneIn( int count ) { return Below( count ) == count - 1; }
	template<class T>
	T OneOf( std::initializer_list<T> values ) { return values.begin()[Below( static_cast<int>( values.size() ) )]; }

	bool Lies() { return isLiar && OneIn( 48 ); }
	int Tell( int truth ) { return Lies() ? Lie( truth ) : truth; }
	// A number that is just wrong, or one at the end of some range.
	int Lie( int truth )
	{
		return OneOf( { 0, -1, 1, truth - 1, truth + 1, truth + 50, truth - 50, -truth, 2 * truth, 1000, 16384, 32766,
			32767, 32768, -32768, 65536, 1 << 24, 1 << 30, -( 1 << 30 ), INT_MAX, INT_MIN } );
	}

private:
	std::string_view bytes;
	const bool isLiar;

	int Next()
	{
		if( bytes.empty() ) {
			return 0;
		}
		const uint8_t byte = bytes.front();
		bytes.remove_prefix( 1 );
		return byte;
	}
	int Next16()
	{
		const int low = Next();
		return low | Next() << 8;
	}
};

// The same for the same seed.
inline std::string RandomChoices( unsigned seed, size_t length )
{
	std::mt19937 random( seed );
	std::string bytes( length, '\0' );
	for( char& byte : bytes ) {
		byte = static_cast<char>( random() );
	}
	return bytes;
}

// The plainest series, and some random ones.
inline std::vector<std::string> ChoicesSeeds()
{
	constexpr size_t length = 400;
	std::vector<std::string> seeds{ std::string( length, '\0' ) };
	for( unsigned seed = 0; seed < 12; seed++ ) {
		seeds.push_back( RandomChoices( seed, length ) );
	}
	return seeds;
}
