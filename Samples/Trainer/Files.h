// What the trainers write.
#pragma once
#include <chrono>
#include <cstdio>
#include <fstream>
#include <stdexcept>
#include <string>

// A line about the progress, with the seconds since the first one.
inline void Report( const std::string& text )
{
	static const auto start = std::chrono::steady_clock::now();
	std::printf( "%4.0f s  %s\n", std::chrono::duration<double>( std::chrono::steady_clock::now() - start ).count(), text.c_str() );
	std::fflush( stdout );
}

inline void WriteFile( const std::string& fileName, const std::string& bytes )
{
	if( !( std::ofstream( fileName, std::ios::binary ) << bytes ).flush() ) {
		throw std::runtime_error( fileName + " can't be written." );
	}
	Report( fileName );
}
