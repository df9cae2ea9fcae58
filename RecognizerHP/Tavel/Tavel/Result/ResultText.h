// Writes recognised text into the host's result objects: each word into its line, with the readings and the characters that
// it consists of, in pixels of the page.
//
// Lines come in the order of their numbers. A host's line is made when the first word of it or of a later one comes.
#pragma once
#include <RecognizerHP/inc/IRecognizerText.h>
#include <Tavel/Result/RecognizedText.h>
#include <VellObjects/Memory.h>

class CBlockLayoutOptimizer;

// Puts each new word of a request behind the last one of its line.
class CWordsToCoordsAdd {
public:
	explicit CWordsToCoordsAdd( const CBlockLayoutOptimizer& layout ) : Layout( layout ) {}

	// Lines count from 1 through the whole request. One before that of the last word is an internal error.
	VObj::CPtr<IRecognizerTextWord> AddWord( int lineNumber );

private:
	const CBlockLayoutOptimizer& Layout;
	VObj::CPtr<IRecognizerTextWord> LastWord;
	int CurrentLineNumber = 1;
};

// What one line's text leaves for the next.
struct ResultTextContext {
	VObj::IMemoryManager* HostMemoryManager;		// host objects are made with it
	const CBlockLayoutOptimizer* Layout;
	CWordsToCoordsAdd Inserter{ *Layout };
	bool CarryHighlight = false;					// the last word is joined to the next one, which isn't certain
};

void CreateLineText( ResultTextContext&, const CRecognizedText& );
void CreateDashWordVariant( ResultTextContext&, const CRecognizedDash& );

// A new word behind the previous one, or in front when there is none. Lines that are missing are made.
VObj::CPtr<IRecognizerTextWord> InsertResultWord( IHostContainer<IRecognizerTextLine>&, int line,
	IRecognizerTextWord* previousWord );
