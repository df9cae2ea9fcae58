// What the steps of the training have in common.
#pragma once
#include "CharacterSheet.h"
#include <Character/ImagesAndFeaturesHolder.h>
#include <Graphemes/GraphemeSet.h>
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

// A character by itself, with rows that count from the top of its image.
struct CLoneCharacter {
	CImageWithMetrics Image;
	CImagesAndFeaturesHolder Holder;

	CLoneCharacter( const CRLEImage& image, int baseLine, int smallLetters ) :
		Image( image, baseLine, std::max( smallLetters, 1 ), { 0, 0, image->Width(), image->Height() } ),
		Holder( Image, Image.Rect() ) {}
};
