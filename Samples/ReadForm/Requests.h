// What the host hands to a session. Small writing is enlarged first: the gray edges of its strokes tell more of their
// course than black and white pixels of the same size would.
#pragma once
#include "PnmImage.h"
#include <HostObjects/RecognizerParams.h>
#include <HostObjects/RequestItem.h>
#include <RecognizerHP/inc/IRecognizerSession.h>

// Those that suit the sample data, unless the user has chosen others.
void ChooseSettings();

// For a text of these characters, without words.
VObj::CPtr<CRecognizerParams> MakeCharacterParams( const std::string& characters, bool wantsVariants = false );

// The character in a cell of an image. It stands on the base line and is as high as a digit.
struct CCharacterRequest {
	VObj::CPtr<Image::IImage> Image;			// none for an empty cell
	int BaseLine = 0;
	int SmallLetterHeight = 0;

	CCharacterRequest( const CPnmImage&, const VObj::CRect& cell );

	// The best reading first.
	VObj::CArray<CharacterVariantOut> Recognize( IRecognizerSession&, int paramsId ) const;
};

// All lines of an image.
VObj::CPtr<CRecognizerRequestItem> MakeTextRequest( const CPnmImage&, int paramsId );
