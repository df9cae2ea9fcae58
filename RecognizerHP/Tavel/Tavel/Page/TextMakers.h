// Who makes the lines of a page and reads them. A test puts others in their place.
#pragma once
#include <FragmRec/IMainTextRecognizer.h>
#include <ImageStructs/RLEImage.h>

struct CTextMakers {
	VObj::CPtr<CVectorLine> ( *CreateLine )( const CRLEImage&, const CLineDescription&, uint32_t flags,
		int alphabetIndex );
	std::unique_ptr<IMainTextRecognizer> ( *CreateRecognizer )( ResultTextContext&, CRecognizerTipsGenerator& );
};
extern CTextMakers TextMakers;
