// The functions of elements in the real search, by the trees that they belong to.
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <DataMaking/PatternTrees.h>
#include <DataMaking/Programs.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <Patterns/DiffFeatures.h>
#include <StructCode/FirstLevelStructRecognizer.h>
#include <Support/Characters.h>
#include <Support/Errors.h>
#include <Support/StructSets.h>
#include <gtest/gtest.h>
#include <algorithm>

namespace {

// Trees of a module, stored and loaded as the patterns of one grapheme.
class CTreeSearch {
public:
	// A pattern that isn't matched gives quality 0 and an empty Found, so callers can compare with
	// 0.5 without a separate check.
	struct CMatch {
		double Quality = 0;
		std::string Found;			// the numbers of the sub-elements that are present
	};

	CTreeSearch( char module, std::span<const CPatternTree> );

	CMatch Match( int firstEntry, const CTestCharacter& ) const;

private:
	// A view, not a copy: the array of trees has to outlive the search. The place of a tree in it
	// is also the number of its pattern.
	const std::span<const CPatternTree> trees;
	// The trees go in under this one grapheme, whatever they depict; it is just the key under
	// which Match finds them again.
	const int grapheme = FindGraphemeCode( "A" );
	CTestPatternSets sets;
	std::unique_ptr<CStructPatternsSelection> patterns;
};

// The trees go through the stored form and are loaded again, so that a search runs on what storing
// and loading leave of them.
CTreeSearch::CTreeSearch( char module, std::span<const CPatternTree> trees ) : trees( trees )
{
	CStructCodeFile code;
	CStructPatternSetFile set;
	code.Stamp = set.Stamp = GetNativePatternModule( module ).Stamp;
	for( const CPatternTree& tree : trees ) {
		// The size is read before the pattern is added, so the first tree gets number 0, the
		// second 1, and the order of the patterns is that of the trees.
		code.Patterns.push_back(
			MakeTreePattern( tree, { static_cast<int16_t>( grapheme ), static_cast<int16_t>( code.Patterns.size() ) } ) );
	}
	sets.StructCode = code.Store();
	sets.StructPatternSet = set.Store();
	patterns = sets.LoadStructures();
}

CTreeSearch::CMatch CTreeSearch::Match( int firstEntry, const CTestCharacter& character ) const
{
	// The position found is used directly as an index, so firstEntry has to be that of a tree in
	// the span. It fits the pattern range because the constructor added the patterns in the same
	// order.
	const auto place = std::ranges::find( trees, firstEntry, &CPatternTree::FirstEntry ) - trees.begin();
	const CStructPattern& pattern = *patterns->Set().Code().GetPatternsRange( grapheme )[place];
	CFirstLevelStructRecognizer recognizer( *patterns, character.Tools(), 0 );
	const CStructResult* const result =
		recognizer.RecognizePattern( pattern, WORST_QUALITY, CFirstLevelStructRecognizer::NoMemoryBudget );
	if( result == nullptr ) {
		return {};
	}
	CMatch match{ result->Hypothesis->Quality().Double(), "" };
	// Sub-elements are numbered from 1 here, though their indices start at 0: "134" means that 0,
	// 2 and 3 are defined and 1 is not.
	for( int i = 0; i < result->Hypothesis->SubHypothesesCount(); i++ ) {
		if( result->Hypothesis->SubHypothesis( i ).IsDefined() ) {
			match.Found += std::to_string( i + 1 );
		}
	}
	return match;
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

// The first entries for the digits from 0 to 9. That 1 has a flag or a base; the tree "|" is a bare stroke.
constexpr int digitTrees[] = { 565, 124, 146, 168, 188, 214, 233, 242, 264, 281 };

// The module has the programs for pairs in the order of the lower digit, then of the other one: 1/2 to 1/9, 2/3 and so on.
int PairEntry( int first, int second )
{
	// The value for a lower digit is its program with the next digit up, and the others follow.
	// For 2 and 5 that is 5422 + 5 - 2 - 1 = 5424. The 0 at the front is a filler, as the digit 0
	// has no pairs; first must be from 1 to 8 and below second.
	constexpr int entries[] = { 0, 5354, 5422, 5512, 5584, 5683, 5751, 5827, 5906 };		// for each lower digit
	return entries[first] + second - first - 1;
}

// Whether the programs for 6/7 and 6/9 are theirs can't be told from what they look at.
bool IsPairKnown( int first, int second )
{
	return first != 6 || second == 8;
}

CPatternId IdOfDigit( int digit )
{
	return { static_cast<int16_t>( FindGraphemeCode( std::to_string( digit ) ) ) };
}

// The digits from 1 to 9 with their trees, and the programs for their pairs.
class CDigitSearch {
public:
	CDigitSearch();

	// What the program for a pair makes of the structures that are found in a character.
	CDiffFeatures::TDecision Decide( const CTestCharacter&, int first, int second ) const;

private:
	CTestPatternSets sets;
	std::unique_ptr<CStructPatternsSelection> patterns;
};

// Stores one pattern for each digit from 1 to 9 and a program for each of their 36 pairs, then
// loads the lot. A pair is entered once, with the lower digit first, and has to be asked for in
// that order.
CDigitSearch::CDigitSearch()
{
	CStructCodeFile code;
	CStructPatternSetFile set;
	code.Stamp = set.Stamp = GetNativePatternModule( 'C' ).Stamp;
	for( int first = 1; first < 10; first++ ) {
		code.Patterns.push_back( MakeTreePattern(
			*std::ranges::find( PatternTrees(), digitTrees[first], &CPatternTree::FirstEntry ), { IdOfDigit( first ).Code, 0 } ) );
		for( int second = first + 1; second < 10; second++ ) {
			code.AddDiffProgram( IdOfDigit( first ), IdOfDigit( second ),
				Code::Native<PTD_FakeLogic>( PairEntry( first, second ) ).Compile() );
			set.DiffPatterns.push_back( { IdOfDigit( first ), IdOfDigit( second ), { {} } } );
		}
	}
	sets.StructCode = code.Store();
	sets.StructPatternSet = set.Store();
	patterns = sets.LoadStructures();
}

// Recognises both digits on the same character, then runs the pair's program on the two results;
// the program leaves its decision in features. first must be below second, as the programs are
// filed that way.
CDiffFeatures::TDecision CDigitSearch::Decide( const CTestCharacter& character, int first, int second ) const
{
	CFirstLevelStructRecognizer recognizer( *patterns, character.Tools(), 0 );
	const auto findVariant = [&recognizer]( int digit ) {
		CRecVariant variant;
		variant.Grapheme = IdOfDigit( digit ).Code;
		// The flag is set even if nothing is found. The null result and NoPattern then tell that
		// this digit has no structure.
		variant.Flags = CRecVariant::HasStructResult;
		variant.StructResult = recognizer.Recognize( variant.Grapheme, WORST_QUALITY );
		// Number 0 is right for whatever is found, since the constructor gave each digit a single
		// pattern.
		variant.StructPattern = variant.StructResult != nullptr ? 0 : CRecVariant::NoPattern;
		return variant;
	};
	// The order of the variants gives the decision its meaning: FirstPreferred stands for the
	// lower digit.
	CRecVariant variants[] = { findVariant( first ), findVariant( second ) };
	CImagesAndFeaturesHolder& holder = character.Tools().GetImagesHolder();
	CDiffFeatures features( variants[0], variants[1], holder, patterns->Additional(), nullptr, false );
	CGraphemeStyleInfo styles[2];
	patterns->Set().Code().FindDiffPatternCode( IdOfDigit( first ), IdOfDigit( second ) )
		->Run( features, character.Tools(), &styles[0], &styles[1] );
	return features.Decision();
}

// Each of these shapes is shut out if one condition of its pattern is taken the other way round.
const struct {
	const char* What;
	int Tree;
	// In the numbering of CMatch::Found. "1235" says that the fourth sub-element must be absent,
	// so a shape that is matched by another reading fails.
	const char* Found;
	const char* Skeleton;
} delicateShapes[] = {
	{ "g, with its tail well below the bowl", 800, "12",
		"24,22 24,6 14,0 4,4 0,14 4,25 13,30 24,22 / 24,22 24,44 18,56 8,58 0,52" },
	{ "q, whose ring lies on the leg", 912, "12", "24,2 14,0 4,4 0,14 4,24 12,28 24,22 / 24,2 24,22 24,60" },
	{ "a 1 with a loop at its head", 2327, "134", "20,0 20,24 20,60 / 20,0 25,6 26,12 25,18 20,24 / 4,60 20,60 36,60" },
	{ "e with diaeresis, whose head ends on its back", 1051, "1256",
		"36,54 28,60 16,60 4,52 0,38 4,24 16,16 28,17 36,24 / 36,24 37,32 30,38 0,38 / 8,0 10,2 / 26,0 28,2" },
	{ "E under an acute that stands clear", 1703, "12345", "30,16 0,16 0,38 0,60 30,60 / 0,38 24,38 / 24,0 12,9" },
	{ "D with caron", 2897, "123", "0,18 0,60 / 0,18 16,19 28,26 32,39 28,52 16,59 0,60 / 4,0 15,11 26,0" },
	{ "s with acute", 3355, "123",
		"0,58 10,64 24,63 30,55 26,46 15,41 4,36 1,28 8,20 20,19 29,24 / 24,0 14,11" },
	{ "Nje with its bar at half height", 3577, "1235",
		"0,0 0,24 0,50 / 24,0 24,24 24,50 / 0,24 24,24 / 24,24 36,26 42,36 36,48 24,50" },
	{ "Nje with its bar near the foot of the short right stem", 3577, "1235",
		"0,0 0,24 0,50 / 24,0 24,24 24,36 / 0,24 24,24 / 24,24 36,26 40,31 36,35 24,36" },
	{ "dje, whose arch ends away from the barred stem", 3634, "123",
		"0,12 20,12 / 10,0 10,12 10,44 / 10,26 20,20 28,24 30,34 30,52 24,60" },
	{ "gamma with a loop, on which both horns end", 3898, "134",
		"0,0 10,4 16,20 / 32,0 22,4 16,20 / 16,20 26,36 26,50 16,56 6,50 6,36 16,20" },
	{ "less or equal, with the angle clear of the bar", 4344, "123", "40,0 0,16 40,32 / 0,44 40,44" },
	{ "a barred stem whose long head is its roof", 5059, "125",
		"0,4 12,0 34,0 32,20 29,32 26,44 18,58 8,60 0,54 / 14,32 29,32" },
};

} // namespace

// A side or a sign that the run-time takes the other way round than the functions do shows here.
TEST( NativeTrees, EachDigitIsMatchedByItsOwnPatternAlone )
{
	const CTreeSearch search( 'C', PatternTrees() );
	for( int digit = 0; digit < 10; digit++ ) {
		const CTestCharacter character( digitSkeletons[digit] );
		for( int pattern = 0; pattern < 10; pattern++ ) {
			const double quality = search.Match( digitTrees[pattern], character ).Quality;
			// Compares two truths, so it tests both ways: the digit's own pattern must exceed 0.5
			// and the nine others must not.
			EXPECT_EQ( quality > 0.5, pattern == digit ) << digit << " as " << pattern << ": " << quality;
		}
	}
}

TEST( NativeTrees, PairsOfDigitsAreDecidedByWhatIsFound )
{
	const CDigitSearch search;
	int decided = 0;
	for( int written = 1; written < 10; written++ ) {
		const CTestCharacter character( digitSkeletons[written] );
		for( int other = 1; other < 10; other++ ) {
			const int first = std::min( written, other );
			const int second = std::max( written, other );
			if( first == second || !IsPairKnown( first, second ) ) {
				continue;
			}
			const CDiffFeatures::TDecision decision = search.Decide( character, first, second );
			// No decision isn't a failure here. The count after the loops keeps a program from
			// falling silent unnoticed.
			if( decision == CDiffFeatures::NoDecision ) {
				continue;
			}
			decided++;
			EXPECT_EQ( decision, written == first ? CDiffFeatures::FirstPreferred : CDiffFeatures::SecondPreferred )
				<< written << ", not " << other;
		}
	}
	// Nine digits against eight others are 72 cases. Leaving out 6/7 and 6/9 in both directions
	// takes away 4, and 68 - 39 = 29 stay undecided.
	EXPECT_EQ( decided, 39 ) << "the other 29 are for a trained plane";
}

TEST( NativeTrees, PatternsMatchTheirOwnShapes )
{
	const CTreeSearch search( 'C', PatternTrees() );
	for( const auto& shape : delicateShapes ) {
		const CTreeSearch::CMatch match = search.Match( shape.Tree, CTestCharacter( shape.Skeleton ) );
		EXPECT_GT( match.Quality, 0.5 ) << shape.What;
		EXPECT_EQ( match.Found, shape.Found ) << shape.What;
	}
}

// An error of the language ends the pattern only; any other would end the host's request.
TEST( NativeTrees, NoTreeFailsOnAnyCharacter )
{
	// Starts with bare shapes, such as a stroke one pixel long and a ring of side 3, in which a
	// length or an extent can come out as zero.
	std::vector<const char*> skeletons = { "0,0 1,0", "0,0 0,40", "0,0 40,0", "0,0 3,0 3,3 0,3 0,0",
		"0,0 20,20 40,40 / 40,0 20,20 0,40 / 0,0 40,0 40,40 0,40 0,0" };
	skeletons.insert( skeletons.end(), std::begin( digitSkeletons ), std::end( digitSkeletons ) );
	for( const auto& shape : delicateShapes ) {
		skeletons.push_back( shape.Skeleton );
	}
	const CTreeSearch search( 'C', PatternTrees() );
	for( const char* const skeleton : skeletons ) {
		const CTestCharacter character( skeleton );
		for( const CPatternTree& tree : PatternTrees() ) {
			// The match itself is of no interest here; the error text must be empty. The call is
			// made for each tree on each of the 28 characters: 5 bare ones, 10 digits and 13
			// delicate shapes.
			EXPECT_EQ( ErrorOf( [&] { search.Match( tree.FirstEntry, character ); } ), "" )
				<< tree.FirstEntry << " on " << skeleton;
		}
	}
}

TEST( NativeTrees, EachCheckmarkIsMatchedByItsOwnPattern )
{
	constexpr int None = CPatternTree::None;
	// The values are the first entries of the trees and must agree with the lists below: the box
	// has 31 to 39, so the tick starts at 40. Match looks a tree up by this number.
	enum { Cross = 0, CrossInBox = 17, Box = 31, Tick = 40, TickInBox = 47, Dash = 61 };
	static constexpr CPatternTree trees[] = {
		{ Cross, "", None, 16, "S0/1 S2/3/4 S5/-/6/7 S8/-/9 S10/-/11/12 S13/-/14/15" },
		{ CrossInBox, "", None, None, "S17/18 S19/20/21 S22/-/23/24 S25/-/26 S27/-/28 S29/-/30" },
		{ Box, "", None, None, "S31/-/32 S33/-/34/35 S36/-/37 S38/-/39" },
		{ Tick, "", None, None, "S40/41 S42/43/44 S45/46" },
		{ TickInBox, "", None, None, "S47/48 S49/50/51 S52/-/53/54 S55/-/56 S57/-/58 S59/-/60" },
		{ Dash, "", None, None, "S61/62/63" },
	};
	// The diagonals share the point 20,20, and box is four separate strokes that meet at the
	// corners. Joined with a slash they make the crossed box.
	const std::string cross = "0,0 20,20 40,40 / 40,0 20,20 0,40";
	const std::string box = "0,0 0,40 / 40,0 40,40 / 0,0 40,0 / 0,40 40,40";
	const struct {
		int Tree;
		// The variants of the cross add one stroke between two arms: 3 on the left, 4 on the
		// right, 5 at the top and 6 at the bottom, with y going down.
		const char* Found;
		std::string Skeleton;
		int Rival;					// which must not take it
	} cases[] = {
		{ Cross, "12", cross, Tick },
		{ Cross, "123", "0,0 4,4 20,20 40,40 / 40,0 20,20 4,36 0,40 / 4,4 4,36", Tick },
		{ Cross, "124", "0,0 20,20 36,36 40,40 / 40,0 36,4 20,20 0,40 / 36,4 36,36", Tick },
		{ Cross, "125", "0,0 4,4 20,20 40,40 / 40,0 36,4 20,20 0,40 / 4,4 36,4", Tick },
		{ Cross, "126", "0,0 20,20 36,36 40,40 / 40,0 20,20 4,36 0,40 / 4,36 36,36", Tick },
		{ CrossInBox, "123456", cross + " / " + box, Box },
		{ Box, "1234", box, CrossInBox },
		{ Tick, "12", "0,14 12,40 36,0", Dash },
		{ TickInBox, "123456", "8,16 17,33 33,7 / " + box, Box },
		{ Dash, "1", "0,2 40,0", Tick },
	};
	const CTreeSearch search( 'A', trees );
	for( const auto& c : cases ) {
		SCOPED_TRACE( c.Skeleton );
		const CTestCharacter character( c.Skeleton );
		const CTreeSearch::CMatch match = search.Match( c.Tree, character );
		EXPECT_GT( match.Quality, 0.5 );
		EXPECT_EQ( match.Found, c.Found );
		// The rival is tried on the same character, so a shape that both patterns would take
		// fails.
		EXPECT_LT( search.Match( c.Rival, character ).Quality, 0.5 );
	}
}
