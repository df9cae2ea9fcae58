// Where the page hands its lines over.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <Tavel/Line/Line.h>
#include <memory>

class CCharacterReader;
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

// Who makes the lines and reads them. A test puts others in their place.
struct CTextMakers {
	VObj::CPtr<CVectorLine> ( *CreateLine )( const CRLEImage&, const CLineDescription&, uint32_t flags,
		int alphabetIndex );
	std::unique_ptr<IMainTextRecognizer> ( *CreateRecognizer )( ResultTextContext&, CRecognizerTipsGenerator& );
	CCharacterReader* CharacterReader;			// of the images between cuts
};
extern CTextMakers TextMakers;
