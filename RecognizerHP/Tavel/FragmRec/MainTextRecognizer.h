// Reads the lines of a request and writes their text into the host's results. The words of a line are settled when all
// of it is read: they agree with each other, doubtful characters are highlighted, spaces and punctuation are put in
// order.
#pragma once
#include <FragmRec/IMainTextRecognizer.h>
#include <FragmRec/TextRecognizer.h>

struct CRecognizedText;

class CMainTextRecognizer final : public IMainTextRecognizer, private CTextRecognizer {
public:
	CMainTextRecognizer( CCharacterReader&, ResultTextContext&, CRecognizerTipsGenerator& );

	bool RecognizeFragment( const VObj::CPtr<CVectorLine>&, bool endsBlock ) override;
	void Flush() override;
	int FinishedLineCount() const override { return lineNumber - 1; }

private:
	ResultTextContext& output;
	CRecognizerTipsGenerator& tips;
	int lineNumber = 1;											// of the line whose readings are collected
	VObj::CPointerArray<CNormalHypothesis> hypotheses;			// its readings, and those that belong to later lines

	bool AddHypothesis( std::unique_ptr<CFragmentHypothesis> ) override;
	void AddReading( std::unique_ptr<CNormalHypothesis> );
	void FinishLinesBefore( int number );
	void FinishLine();
	CRecognizedText TextOf( const CNormalHypothesis& ) const;
};

// Decides on the words of a line together: their best readings, what is highlighted, spaces and punctuation.
void SettleLine( std::span<CContextFragment* const>, CLeftContext& );
