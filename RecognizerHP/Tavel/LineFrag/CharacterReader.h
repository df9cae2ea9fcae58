// Who reads the image between two cuts of a line.
#pragma once
#include <Graphemes/GraphemeSet.h>
#include <Patterns/RecResult.h>

class CVectorImageRecognizer;

class CCharacterReader {
public:
	virtual ~CCharacterReader() = default;

	// What may be seen in a line of the alphabet: what it is written with, and all that this is taken for.
	virtual const GraphemeSet& GetGraphemes( int alphabetIndex ) const = 0;
	// What ends on the base line, whatever it stands for in that alphabet.
	virtual const GraphemeSet& GetBaseLineGraphemes( int alphabetIndex ) const = 0;
	// The characters that a grapheme stands for.
	virtual VObj::CUnicodeString GetGraphemeText( GraphemeCode ) const = 0;
	// False when the characters are only to be found: then no image is anything.
	virtual bool RecognizesCharacters() const { return true; }
	// What the image of the arc may be, the best one first. A forced image is read with all means, even if nothing
	// speaks for it.
	virtual void Read( const CVectorImageRecognizer&, bool force, CRecResult& ) = 0;
	// Whether the structure of the character speaks for the best variant.
	virtual bool HasStructuralSupport( const CRecVariantList& ) const = 0;
};
