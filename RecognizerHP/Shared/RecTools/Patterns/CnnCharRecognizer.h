// Recognises single characters with convolutional networks. There are networks for some sets of graphemes only; whoever
// asks for other graphemes has to recognise the image by other means.
#pragma once
#include <Graphemes/GraphemeSet.h>

class CImageWithMetrics;
class CRecResult;

enum CnnRecognizerMode {
	CRM_Numbers = 0,
	CRM_Latin = 1,
	CRM_CyrillicLight = 2,
	CRM_LatinFull = 3,
	CRM_Cyrillic = 4,
	CRM_Greek = 5,
	CRM_None = 6
};

// No network is asked for these: they are no characters.
inline constexpr GraphemeSet NonCnnGraphemes( "UNKNOWN NewLine Dirt SPACE DASH Yen z1" );

// The networks that cover all graphemes of the request, or CRM_None.
CnnRecognizerMode ChooseCnnRecognizerMode( const GraphemeSet& request );

// Replaces the result by what the networks see in the image, the best first; nothing but graphemes of the request. One
// that no networks cover is an internal error.
void RecognizeWithCnn( const GraphemeSet& request, const CImageWithMetrics&, CRecResult& );
