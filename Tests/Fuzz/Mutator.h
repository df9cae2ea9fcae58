// Breeds inputs from others by a few random changes. Equal seeds give equal inputs, unless comparisons are traced: then
// it also puts the numbers that the code has looked for in the place of those that it has found.
#pragma once
#include <random>
#include <string>
#include <vector>

class CMutator {
public:
	explicit CMutator( uint64_t seed ) : random( seed ) {}

	std::string Breed( const std::vector<std::string>& parents );

private:
	std::mt19937_64 random;

	size_t Below( size_t count ) { return count == 0 ? 0 : random() % count; }
	// Small numbers are as likely as large ones are together.
	size_t MostlySmall( size_t count ) { return Below( ( count >> Below( 12 ) ) + 1 ) % ( count + ( count == 0 ) ); }
	size_t PlaceIn( const std::string& );
	void Change( std::string& bytes, const std::string& other );
	void ChangeNumber( std::string& bytes );
	bool FollowComparison( std::string& bytes );
};
