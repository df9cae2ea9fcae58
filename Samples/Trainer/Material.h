// What the steps of the training have in common.
#pragma once
#include "CharacterSheet.h"
#include <Graphemes/GraphemeSet.h>
#include <Images/ImagesAndFeaturesHolder.h>
#include <Samples/ReadForm/Requests.h>
#include <string>
#include <vector>

struct CMaterial {
	std::vector<CSample> Samples;
	int RoundCount;					// how many copies of each there are
	std::string Folder;				// of the new files, with a slash at its end
};

// While it lives, the module is ready to read a field with these parameters.
class CFieldSession {
public:
	explicit CFieldSession( const VObj::CPtr<CRecognizerParams>& = MakeCharacterParams( DigitCharacters ) );

	// What the recognisers are asked for in such a field.
	const GraphemeSet& Graphemes() const;

private:
	const VObj::CPtr<IRecognizerSession> session;
};

// A character that fills its image, as digits and capital letters do.
struct CLoneCharacter {
	CImageWithMetrics Image;
	CImagesAndFeaturesHolder Holder;

	// The base line and the height of small letters are given in percent of the image's height.
	explicit CLoneCharacter( const CRLEImage& image, int baseLine = 100, int smallLetters = 67 ) :
		Image( image, image->Height() * baseLine / 100, std::max( image->Height() * smallLetters / 100, 1 ),
			{ 0, 0, image->Width(), image->Height() } ),
		Holder( Image, Image.Rect() ) {}
};
