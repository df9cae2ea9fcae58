// What the trainers write.
#pragma once
#include <fstream>
#include <stdexcept>
#include <string>

inline void WriteFile( const std::string& fileName, const std::string& bytes )
{
	if( !( std::ofstream( fileName, std::ios::binary ) << bytes ).flush() ) {
		throw std::runtime_error( fileName + " can't be written." );
	}
}
