// How long tests with random input go on: two seconds, or as many as the environment variable TAVELHP_TEST_SECONDS says.
#pragma once
#include <chrono>
#include <cstdlib>

class CTestDuration {
public:
	bool IsOver() const { return std::chrono::steady_clock::now() >= end; }

private:
	static int seconds()
	{
		const char* const text = std::getenv( "TAVELHP_TEST_SECONDS" );
		return text == nullptr ? 2 : std::atoi( text );
	}

	const std::chrono::steady_clock::time_point end = std::chrono::steady_clock::now() + std::chrono::seconds( seconds() );
};
