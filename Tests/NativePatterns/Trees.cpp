// The element functions of module C in the real search, by the trees that they belong to.
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <StructCode/FirstLevelStructRecognizer.h>
#include <Support/Characters.h>
#include <Support/PatternTrees.h>
#include <Support/StructSets.h>
#include <gtest/gtest.h>
#include <algorithm>

namespace {

// All trees, stored and loaded as the patterns of one grapheme.
class NativeTrees : public testing::Test {
protected:
	NativeTrees();

	// 0 when the tree finds nothing.
	double Quality( int firstEntry, const CTestCharacter& ) const;

private:
	const int grapheme = FindGraphemeCode( "A" );
	CTestPatternSets sets;
	std::unique_ptr<CStructPatternsSelection> patterns;
};

NativeTrees::NativeTrees()
{
	CStructCodeFile code;
	CStructPatternSetFile set;
	code.Stamp = set.Stamp = GetNativePatternModule( 'C' ).Stamp;
	for( const CPatternTree& tree : PatternTrees() ) {
		code.Patterns.push_back( MakeTreePattern( tree.FirstEntry,
			{ static_cast<int16_t>( grapheme ), static_cast<int16_t>( code.Patterns.size() ) } ) );
	}
	sets.StructCode = code.Store();
	sets.StructPatternSet = set.Store();
	patterns = sets.LoadStructures();
}

double NativeTrees::Quality( int firstEntry, const CTestCharacter& character ) const
{
	const auto trees = PatternTrees();
	const auto place = std::ranges::find( trees, firstEntry, &CPatternTree::FirstEntry ) - trees.begin();
	CFirstLevelStructRecognizer recognizer( *patterns, character.Tools(), 0 );
	const CStructResult* const result = recognizer.RecognizePattern( *patterns->Set().Code().GetPatternsRange( grapheme )[place],
		WORST_QUALITY, CFirstLevelStructRecognizer::NoMemoryBudget );
	return result == nullptr ? 0 : result->Hypothesis->Quality().Double();
}

// As the vectoriser has made them of handwriting.
const char* const digitSkeletons[] = {
	"28,13 28,6 24,2 17,3 7,12 2,31 6,37 10,39 18,39 25,33 26,22 20,13",
	"0,16 14,0 / 14,0 12,44",
	"17,30 12,31 4,40 / 17,30 20,10 16,3 9,4 / 17,30 36,34",
	"13,17 1,20 / 13,17 21,24 20,34 12,40 3,40 / 8,0 18,6 13,17",
	"8,20 0,25 / 9,11 8,20 / 8,20 9,21 21,21 22,22 / 22,22 17,41 / 33,0 26,17 22,22",
	"1,37 8,39 22,39 27,31 25,27 12,18 16,7 17,8 36,3 40,0",
	"17,1 9,9 4,29 10,33 / 10,33 8,36 9,41 / 11,32 10,33 / 11,32 14,33 20,30 19,25 15,25 11,32",
	"2,13 6,3 26,5 28,7 23,21 5,41",
	"14,0 2,11 2,15 8,21 / 17,17 20,20 21,32 11,40 6,40 3,37 8,21 / 17,17 8,21 / 19,9 17,17",
	"24,17 7,18 5,17 4,12 11,6 20,3 26,7 25,16 24,17 / 24,17 23,26 14,38 11,40",
};

} // namespace

// A side or a sign that the run-time takes the other way round than the functions do shows here.
TEST_F( NativeTrees, EachDigitIsMatchedByItsOwnPatternAlone )
{
	for( int digit = 0; digit < 10; digit++ ) {
		const CTestCharacter character( digitSkeletons[digit] );
		for( int pattern = 0; pattern < 10; pattern++ ) {
			const double quality = Quality( DigitTrees[pattern], character );
			EXPECT_EQ( quality > 0.5, pattern == digit ) << digit << " as " << pattern << ": " << quality;
		}
	}
}
