// What can be recognised. The object keeps nothing itself.
#pragma once
#include <RecognizerHP/inc/IRecognizerInfo.h>

// IObject is a virtual base of both interfaces, so the object contains it once and converts to it
// without ambiguity.
class CRecognizerInfoImpl : public IRecognizerInfo, public IHandprintedRecognizerInfo {
public:
	void GetLanguageCharacterSets( ITextLanguage*, VObj::CUnicodeSet ( &sets )[3] ) override;
	void GetGraphemeTexts( uint8_t layer, uint16_t grapheme, VObj::CArray<VObj::CUnicodeString>& texts ) override;
	double GetVersion() override { return 1.0; }

	int GetPatternCount() override;
	VObj::CUnicodeString GetPatternName( int index ) override;
	uint16_t GetPatternCode( int index ) override;
	// The answer 0 may also be the first pattern; GetPatternCode( 0 ) tells the two cases apart.
	int FindPattern( uint16_t code ) override;
	bool CanRecognizeLanguage( ITextLanguage*, bool all ) override;
	bool CanRecognizeCharacters( const VObj::CUnicodeSet& ) override;
};
