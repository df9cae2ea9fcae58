// Tells the host what spoils the recognition of its pages: too many languages, images that are too coarse or too fine, text
// that is badly written. Each tip is given once a request.
#pragma once
#include <RecognizerHP/inc/IRecognizerSession.h>
#include <Tavel/Result/RecognizedText.h>

class CBlockLayoutOptimizer;

class CRecognizerTipsGenerator {
public:
	// Without a callback there is nobody to tell.
	CRecognizerTipsGenerator( IRecognizerCallback*, const CBlockLayoutOptimizer& );

	// Before the first line. In mixed items words tell less about the writing.
	void CheckRequest( bool hasMixedItems );
	// The item that the next lines belong to, by its place in the layout.
	void SetCurrentItem( int index );
	void ReportSolidArea() { Report( IRecognizerCallback::SolidArea ); }
	void AnalyzeTextLine( const CRecognizedText& );

private:
	using TTip = IRecognizerCallback::TTip;

	IRecognizerCallback* const Callback;
	const CBlockLayoutOptimizer& Layout;
	uint32_t Reported = 0;
	uint32_t ItemNumber = IRecognizerCallback::WholeRequest;
	bool hasMixedItems = false;

	int LinesSeen = 0;
	int HeightClass = 0;						// how well the text was read so far, up to 55
	int FragmentsSeen = 0;
	double WidthSum = 0;						// of the strokes, in heights of their lines
	int SecondKindFragments = 0;				// of combs that were found in the text
	int MarkedFragments = 0;					// of all combs
	int QualifyingWords = 0;					// that a dictionary was asked for
	int WarnedWords = 0;						// that it knows
	int CharactersSeen = 0;
	int CharactersOutsideGrid = 0;
	int LowQualityCharacters = 0;				// that were cut out of ink
	int ExtentSum = 0;							// cuts in the characters of known words
	int WarnedWordCharacters = 0;

	void CheckLanguages();
	void CheckTextSize();
	void CheckResolution();
	void Report( TTip tip ) { Report( tip, u"", ItemNumber ); }
	void Report( TTip, const char16_t* text, uint32_t itemNumber );
	bool HasTextTip() const noexcept;
	void UpdateLineStatistics( const CRecognizedText& );
	void UpdateWordStatistics( const CContextFragment& );
	void CheckCharacterQuality( int characterDivisor, int extentDivisor );
	void CheckWords();
};
