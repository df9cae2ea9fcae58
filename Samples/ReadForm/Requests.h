// What the host hands to a session. Small writing is enlarged first: its grays tell more of the course of its strokes than
// the black and white pixels that the module would enlarge.
#pragma once
#include "LineFinder.h"
#include <HostObjects/RecognizerParams.h>
#include <HostObjects/RequestItem.h>
#include <RecognizerHP/inc/IRecognizerSession.h>

// Those that suit the sample data, unless the user has chosen others.
void ChooseSettings();

inline const std::string DigitCharacters = "0123456789";
inline const std::string CapitalCharacters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";

// For a text of these characters. With the id of a language, the words of its standard dictionary are preferred.
VObj::CPtr<CRecognizerParams> MakeCharacterParams( const std::string& characters, bool wantsVariants = false,
	uint16_t dictionaryLanguage = 0 );

// The character in a cell of an image. It stands on the base line and is as high as a digit or a capital.
struct CCharacterRequest {
	VObj::CPtr<Image::IImage> Image;			// none for an empty cell
	int BaseLine = 0;
	int SmallLetterHeight = 0;

	CCharacterRequest( const CInkImage&, const VObj::CRect& cell );

	// The best reading first.
	VObj::CArray<CharacterVariantOut> Recognize( IRecognizerSession&, int paramsId ) const;
};

// These lines of a normalized image that has writing alone.
VObj::CPtr<CRecognizerRequestItem> MakeTextRequest( CInkImage, const std::vector<CWrittenLine>&, int paramsId );
inline VObj::CPtr<CRecognizerRequestItem> MakeTextRequest( const CInkImage& image, int paramsId )
	{ return MakeTextRequest( image, FindLines( image ), paramsId ); }
