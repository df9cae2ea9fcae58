// What the page hands its lines to.
#pragma once
#include <Tavel/Line/Line.h>
#include <memory>

class CRecognizerTipsGenerator;
struct ResultTextContext;

// Reads the lines of one request, from the first one to the last one, and writes their text into the host's results.
class IMainTextRecognizer {
public:
	virtual ~IMainTextRecognizer() = default;
	// A line may wait for the next one, unless it ends its block. False when the line is refused.
	virtual bool RecognizeFragment( const VObj::CPtr<CVectorLine>&, bool endsBlock ) = 0;
	// Finishes all that waits.
	virtual void Flush() = 0;
	virtual int FinishedLineCount() const = 0;
};

// Both arguments outlive the recogniser.
std::unique_ptr<IMainTextRecognizer> CreateMainTextRecognizer( ResultTextContext&, CRecognizerTipsGenerator& );
