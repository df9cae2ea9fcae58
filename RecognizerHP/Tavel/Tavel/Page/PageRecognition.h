// Carries out one text request: reads its items column by column, hands each line to the text recogniser, tells the host how
// it goes on, and stops when the host says so.
//
// Whatever ends the request, each item's result says how far it came.
#pragma once
#include <Tavel/Page/BlockLayoutOptimizer.h>
#include <Tavel/Page/LineExtractor.h>
#include <Tavel/Page/TextMakers.h>
#include <Tavel/Result/ResultText.h>
#include <Tavel/Result/TipsGenerator.h>

class CHandPrintedRecognizerSession;

// Ends the request on its way out of the host's image. Nobody sees it.
class CTerminateSignal : public VObj::CException {
public:
	VObj::CUnicodeString GetMessageText() const override;
};

class CPageContext : private ILineRecognizer {
public:
	CPageContext( CHandPrintedRecognizerSession&, const CBlockLayoutOptimizer&, IRecognizerCallback*,
		VObj::IMemoryManager* hostMemoryManager );

	// False when the host has stopped the request. Runs once.
	bool RunPageRecognition();

private:
	CHandPrintedRecognizerSession& session;
	const CBlockLayoutOptimizer& Layout;
	IRecognizerCallback* const Callback;
	VObj::IMemoryManager* const HostMemoryManager;
	ResultTextContext text;
	CRecognizerTipsGenerator Tips;
	const std::unique_ptr<IMainTextRecognizer> Recognizer;
	int CurrentItem = 0;
	int CurrentLine = 0;
	int CarriedLineValue = 0;			// the number of the last line that had any text
	uint32_t StyleFlags = 0;
	bool isStopped = false;

	IRecognizerRequestItem& Item() const { return *Layout.Items[CurrentItem]; }
	IRecognizerResult& ResultOf( int item ) const;
	bool HasMixedItems() const;
	void FinishEmptyItems();
	void PrepareResult( IRecognizerRequestItem&, const IRecognizerParams& );
	void RecognizeItemGroup();
	void StartItem();
	void FlushAtBlockEnd();
	void NextItem();
	void RecognizeLine( const CRLEImage&, const CTextLineDescriptionExt&, VObj::CPoint offset, int upperLimit,
		int lowerLimit, bool hasSolidArea ) override;
	VObj::CPtr<CVectorLine> PrepareLineImage( const CRLEImage&, CLineDescription ) const;
	CLineDescription DescribeLine( const CRLEImage&, const CTextLineDescriptionExt&, VObj::CPoint offset ) const;
	void ReportProgress( const VObj::CRect& line );
};

// Multiplies all measures by a power of two.
void ScaleLineDescription( CLineDescription&, int exponent );
