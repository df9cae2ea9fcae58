// Reads characters with the networks and the structural recogniser, as the recognition context asks for it: in its language,
// with its patterns and options.
#pragma once
#include <LineFrag/CharacterReader.h>

class CHandprintReader : public CCharacterReader {
public:
	const GraphemeSet& GetGraphemes( int alphabetIndex ) const override;
	const GraphemeSet& GetBaseLineGraphemes( int alphabetIndex ) const override;
	VObj::CUnicodeString GetGraphemeText( GraphemeCode ) const override;
	bool RecognizesCharacters() const override;
	void Read( const CVectorImageRecognizer&, bool force, CRecResult& ) override;
	bool HasStructuralSupport( const CRecVariantList& ) const override;
};
