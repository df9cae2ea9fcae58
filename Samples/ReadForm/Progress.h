// Shows how far the module is, in a line that stands while a request runs.
#pragma once
#include <RecognizerHP/inc/IRecognizerSession.h>
#include <chrono>
#include <cstdio>
#include <unistd.h>

class CProgress : public IRecognizerCallback {
public:
	~CProgress()
	{
		if( isShown ) {
			std::fputs( "\r\x1B[K", stderr );
		}
	}

	bool OnProgress( int, int percent, uint32_t, Image::IRegion* ) override
	{
		if( isTerminal && std::chrono::steady_clock::now() - start > std::chrono::seconds( 1 ) ) {
			std::fprintf( stderr, "\r%d %%", percent );
			isShown = true;
		}
		return true;
	}
	void OnTip( int, const VObj::CUnicodeString&, uint32_t ) override {}

private:
	const bool isTerminal = isatty( STDERR_FILENO ) != 0;
	const std::chrono::steady_clock::time_point start = std::chrono::steady_clock::now();
	bool isShown = false;
};
