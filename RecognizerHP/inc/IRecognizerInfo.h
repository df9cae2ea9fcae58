// What can be recognised. Created by the name "HandprintedRecognizerInfo"; the object answers to both interfaces and
// needs no session.
#pragma once
#include <Interfaces/inc/ITextLanguage.h>
#include <VellObjects/Array.h>

class IRecognizerInfo : public virtual VObj::IObject {
public:
	// The characters that may stand before a word of the language, in it, and behind it.
	virtual void GetLanguageCharacterSets( ITextLanguage*, VObj::CUnicodeSet ( &sets )[3] ) = 0;
	// One text at most: the first that the shape is written for in a layer (see ITextLanguage::SecondLayer), whatever the
	// language of a field. A shape that several characters share gives just one of them, such as "0" for the letter O, and it
	// may be of another script. An undefined grapheme is an internal error.
	virtual void GetGraphemeTexts( uint8_t layer, uint16_t grapheme, VObj::CArray<VObj::CUnicodeString>& texts ) = 0;
	virtual double GetVersion() = 0;
	virtual void Unused3() {}
	virtual void Unused4() {}
};

// The patterns here are the ways of writing that the structural patterns know: each has a name, and as its code a value for
// IRecognizerParams::GetLanguageValue.
class IHandprintedRecognizerInfo : public virtual VObj::IObject {
public:
	virtual int GetPatternCount() = 0;
	virtual VObj::CUnicodeString GetPatternName( int index ) = 0;
	virtual uint16_t GetPatternCode( int index ) = 0;
	// The index of the first pattern with the code; 0 when there is none.
	virtual int FindPattern( uint16_t code ) = 0;
	// Looks at the text language's own sets only, not at the letters of its languages: at the added characters, or with the
	// flag at all four sets.
	virtual bool CanRecognizeLanguage( ITextLanguage*, bool all ) = 0;
	// Whether all of them have structural patterns. Characters that only networks or other patterns know are denied, although
	// they are read.
	virtual bool CanRecognizeCharacters( const VObj::CUnicodeSet& ) = 0;
};
