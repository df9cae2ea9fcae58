// Who makes the lines of a page and reads them. A test puts others in their place.
#pragma once
#include <FragmRec/IMainTextRecognizer.h>
#include <ImageStructs/RLEImage.h>

class CCharacterReader;

struct CTextMakers {
	VObj::CPtr<CVectorLine> ( *CreateLine )( const CRLEImage&, const CLineDescription&, uint32_t flags,
		int alphabetIndex );
	std::unique_ptr<IMainTextRecognizer> ( *CreateRecognizer )( ResultTextContext&, CRecognizerTipsGenerator& );
	CCharacterReader* CharacterReader;			// of the images between cuts
};
extern CTextMakers TextMakers;
