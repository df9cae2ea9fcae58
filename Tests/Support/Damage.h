// Files with random damage. Whatever a file holds, it is refused or can be used.
#pragma once
#include <Support/Duration.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>
#include <random>
#include <string>
#include <vector>

// Gives the operation damaged copies of the files, as long as tests with random input go on. It may refuse them with an
// exception, but not all.
template<class TOperation>
void TryDamagedFiles( const std::vector<std::string>& files, TOperation operation )
{
	std::mt19937 random( 2 );
	int acceptedCount = 0;
	for( const CTestDuration duration; !duration.IsOver(); ) {
		std::string bytes = files[random() % files.size()];
		for( unsigned i = 0; i <= random() % 4; i++ ) {
			// Long tables of equal numbers are seldom hit.
			size_t place = random() % bytes.length();
			while( place >= 4 && bytes[place] == bytes[place - 4] && random() % 16 != 0 ) {
				place = random() % bytes.length();
			}
			bytes[place] = static_cast<char>( random() % 3 == 0 ? 0 : random() );
		}
		acceptedCount += ErrorOf( [&] { operation( bytes, random ); } ).empty();
	}
	EXPECT_GT( acceptedCount, 0 );
}
