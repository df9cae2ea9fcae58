// Copies and signs side by side: apart, touching or overlapping. The module cuts them apart. The line knows whose each pixel is, and
// so can read the images between two cuts without fail.
#pragma once
#include "Lessons.h"
#include <LineFrag/CharacterReader.h>
#include <Tavel/Line/LineCreation.h>

class CLineOfCopies : public CCharacterReader {
public:
	static constexpr size_t MaxLength = 10;

	CLineOfCopies( std::vector<CLesson> copies, std::mt19937& random );

	// With what the line's description tells of their places.
	const std::vector<CLesson>& Copies() const { return copies; }

	// The images between cuts that clearly are one of the copies, or clearly none.
	std::vector<CLesson> Cut();

	const GraphemeSet& GetGraphemes( int ) const override { return HandprintGraphemes; }
	const GraphemeSet& GetBaseLineGraphemes( int ) const override { return HandprintGraphemes; }
	VObj::CUnicodeString GetGraphemeText( GraphemeCode code ) const override { return VObj::ToUnicode( GraphemeNameTable[code] ); }
	void Read( const CVectorImageRecognizer&, bool, CRecResult& ) override;
	bool HasStructuralSupport( const CRecVariantList& ) const override { return false; }

private:
	std::vector<CLesson> copies;
	const int bestQuality;						// where it doubts, the module tries more cuts
	int width = 0;
	int height = 0;
	std::vector<uint16_t> owners;				// of each pixel: a bit for each copy
	CLineDescription description;
	std::vector<CLesson> cutImages;

	void Describe( int baseLine, int capitalHeight, std::mt19937& );
};
