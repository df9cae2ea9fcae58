// Real structure descriptions read drawn digits.
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Character/ImageTools.h>
#include <StructCode/StructCharRecognizer.h>
#include <Support/Characters.h>
#include <Support/DigitPatterns.h>
#include <Support/StructSets.h>
#include <gtest/gtest.h>

TEST( Digits, AreReadByTheirStructure )
{
	CTestPatternSets sets;
	sets.StructCode = MakeDigitStructures().Store();
	sets.StructPatternSet = MakeDigitPatternSet().Store();
	const auto patterns = sets.LoadStructures();
	const struct {
		const char* Digit;
		const char* Skeleton;
	} cases[] = {
		{ "O", "20,0 5,10 0,30 5,50 20,60 35,50 40,30 35,10 20,0" },
		{ "O", "22,0 5,10 0,30 5,50 20,60 35,50 40,30 35,10 28,2" },			// not closed
		{ "1", "12,0 6,60" },
		{ "4", "10,0 4,34 / 4,34 32,32 / 36,0 32,32 / 32,32 30,60 / 32,32 44,31" },
		{ "7", "0,4 36,0 / 36,0 14,60" },
		{ "7", "0,4 36,0 / 36,0 25,30 / 25,30 14,60 / 12,32 25,30 / 25,30 38,29" }	// with a bar
	};
	CStructRecognizerOptions options;
	options.UseAllStructPatterns = true;
	options.UseGeometry = false;
	options.UseSubstitutions = false;
	for( const auto& [digit, skeleton] : cases ) {
		const CTestCharacter character( skeleton );
		CRecResult variants;
		CStructCharRecognizer recognizer( 0, *patterns, nullptr, { GraphemeSet( "O 1 4 7" ), {}, {} },
			character.Tools().GetImagesHolder(), variants, 0, options );
		recognizer.Recognize();
		ASSERT_FALSE( variants.empty() ) << skeleton;
		EXPECT_STREQ( GraphemeNameTable[variants[0].Grapheme], digit ) << skeleton;
	}
}
