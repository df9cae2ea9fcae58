// Gathers what is traced during a scope.
#pragma once
#include <VellObjects/Errors.h>
#include <string>

class CTestTrace {
public:
	CTestTrace()
	{
		text.clear();
		previous = VObj::SetTraceSink( []( const VObj::CUnicodeString& line ) { text += VObj::ToUtf8( line ); } );
	}
	~CTestTrace() { VObj::SetTraceSink( previous ); }
	CTestTrace( const CTestTrace& ) = delete;
	CTestTrace& operator=( const CTestTrace& ) = delete;

	const std::string& Text() const { return text; }

private:
	inline static std::string text;
	VObj::TTraceSink previous;
};
