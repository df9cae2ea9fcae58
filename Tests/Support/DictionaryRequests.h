// Stands in for the processor of dictionary requests while it lives: keeps what it is asked and what the line speller
// is told, and answers each request with the words that were put into it. Whoever has the real processor already keeps
// that one.
#pragma once
#include <Morphology/inc/IRecognitionRequestProcessor.h>

class CTestDictionaryRequests {
public:
	struct CRequest {
		bool isSpelling = false;
		int flags = 0;
		VObj::CArray<VObj::CUnicodeString> languages;							// by name
		VObj::CArray<VObj::CArray<VObj::CUnicodeString>> variants;				// the strings of each

		friend bool operator==( const CRequest&, const CRequest& ) = default;
	};
	struct CLine {
		VObj::CUnicodeString text;
		int argument = 0;
		uint16_t languageId = 0;

		friend bool operator==( const CLine&, const CLine& ) = default;
	};

	VObj::CArray<CRequest> requests;
	VObj::CArray<Morphology::RecognitionResultItem> answers;
	VObj::CArray<CLine> lines;

	CTestDictionaryRequests();
	~CTestDictionaryRequests();
	CTestDictionaryRequests( const CTestDictionaryRequests& ) = delete;
	CTestDictionaryRequests& operator=( const CTestDictionaryRequests& ) = delete;
};
