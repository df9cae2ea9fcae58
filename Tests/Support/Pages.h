// Text requests as a host makes them, and a stand-in for the rooms that read lines: it reads what the test says.
#pragma once
#include <HostObjects/RecognizerParams.h>
#include <HostObjects/RequestItem.h>
#include <Support/Host.h>
#include <Support/Words.h>
#include <Tavel/Page/TextMakers.h>
#include <Tavel/Result/RecognizedText.h>
#include <functional>

// The lines that have come since the object was made. Each is read as "cat not" when its block ends.
class CScriptedReader {
public:
	CScriptedReader();
	~CScriptedReader();
	CScriptedReader( const CScriptedReader& ) = delete;
	CScriptedReader& operator=( const CScriptedReader& ) = delete;

	VObj::CArray<VObj::CPtr<CVectorLine>> lines;
	std::function<void( const CVectorLine& )> onLine;
	// May change the words of a line before they go to the host.
	std::function<void( CTestWords&, CRecognizedText& )> onText;

private:
	const CTextMakers previous;
};

// A page with text in black strokes, and a request to read it.
class CTestPage {
public:
	CTestPage( int width, int height, int resolution = 300 );

	VObj::CPtr<CTestPageImage> image;
	VObj::CArray<VObj::CPtr<CRecognizerRequestItem>> items;
	CRecordingCallback callback;

	// An item with lines of text from the top of its rectangle to the bottom. The rows between the lines are as high as the
	// letters.
	CRecognizerRequestItem& AddItem( const VObj::CRect&, int paramsId, int letterHeight = 40 );
	int Recognize( IRecognizerSession& );
	// The results: for each item the lines, then the status: "cat not / cat not 2".
	std::string Text() const;
	// Of the first item.
	CRecognizerTextWordVariant& Word( int line, int word, int variant = 0 ) const;
};

VObj::CPtr<CRecognizerParams> MakeParams( std::initializer_list<const char*> languages = { "English" } );
