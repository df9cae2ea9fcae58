// How long tests with random input go on: two seconds, or as many as the environment variable TAVELHP_TEST_SECONDS
// says.
#pragma once
#include <chrono>
#include <cstdlib>

class CTestDuration {
public:
	bool IsOver() const { return std::chrono::steady_clock::now() >= end; }

private:
	static int Seconds()
	{
		const char* const text = std::getenv( "TAVELHP_TEST_SECONDS" );
		return text == nullptr ? 2 : std::atoi( text );
	}

	using CClock = std::chrono::steady_clock;
	const CClock::time_point end = CClock::now() + std::chrono::seconds( Seconds() );
};
