// The blocks that hundreds of diff functions share, against values computed by hand.
#include "DrawnPair.h"
#include <NativePatterns/Kit/PairKit.h>
#include <Patterns/Confidence.h>
#include <cmath>

namespace {

struct CBlock {
	std::function<void( CDiffFrame& )> Describe;
	std::vector<int> Expected;
};

// Runs the blocks one at a time on the same pair and hypotheses, so each has an outcome of its own
// and its features don't depend on what ran before it.
void ExpectFeatures( CDrawnPair& pair, const std::vector<CDrawnHypothesis>& hypotheses, std::initializer_list<CBlock> blocks )
{
	for( const CBlock& block : blocks ) {
		SCOPED_TRACE( &block - blocks.begin() );
		const COutcome outcome = pair.Run( [&]( CProgramState& state, CTypifiedObjectBase* out ) {
			CDiffFrame d( state, out );
			block.Describe( d );
		}, hypotheses );
		EXPECT_EQ( outcome.Error, "" );
		// HasFeatures compares a run of values and passes over what comes after it, as the look at
		// the first four standard features in Hypotheses shows. The size has to be compared as
		// well, or a surplus feature would go unnoticed.
		EXPECT_EQ( outcome.Features.size(), block.Expected.size() );
		EXPECT_TRUE( HasFeatures( outcome, 1, block.Expected ) );
	}
}

std::vector<int> Join( std::initializer_list<std::vector<int>> runs )
{
	std::vector<int> result;
	for( const std::vector<int>& run : runs ) {
		result.insert( result.end(), run.begin(), run.end() );
	}
	return result;
}

// A block of two hypotheses, on those in slots 3 and 4.
auto OnBoth( void ( *block )( CDiffFrame&, const CCompoundRef&, const CCompoundRef& ) )
{
	// The function pointer is captured by value, since the closure is kept in a CBlock and called
	// after OnBoth has returned.
	return [block]( CDiffFrame& d ) { block( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) ); };
}

// Which of the recognisers, by raster, vector and contour, speak for the favoured variant: "+-+".
void SetOpinions( CRecVariant& favoured, CRecVariant& other, const char* opinions )
{
	// A weight of 0 is the best and 255 the worst. For "+-+" the favoured variant gets 0, 255, 0
	// and the other one 255, 0, 255, so each recogniser is wholly for one side.
	const auto weight = [&]( int i, char forBest ) { return opinions[i] == forBest ? 0 : 255; };
	SetWeights( favoured, weight( 0, '+' ), weight( 1, '+' ), weight( 2, '+' ) );
	SetWeights( other, weight( 0, '-' ), weight( 1, '-' ), weight( 2, '-' ) );
}

} // namespace

TEST( PairKit, Rules )
{
	const struct {
		double Own, Other;						// structural qualities
		const char* Confidences;
		const char* Weights;
	} pairs[] = {
		{ 0.9, 0.05, "---", "---" }, { 0.9, 0.05, "+-+", "---" },							// a clear lead
		{ 0.5, 0.3, "+++", "---" }, { 0.5, 0.3, "++-", "+++" }, { 0.5, 0.3, "---", "++-" },	// a narrow one
		{ 0.1, 0, "+++", "++-" }, { 0.1, 0, "++-", "+++" },									// the sole result
		{ 0.5, 0.4, "+++", "+++" }, { 0.25, 0.05, "+++", "+++" },							// too close, too poor
	};
	// For each pair whether the favoured variant wins, when it is the first one; and the second, if that differs.
	const struct {
		bool ( *Rules )( CDiffFrame&, CRuleBounds );
		CRuleBounds Bounds;
		// One character for each of the nine pairs: x for a win, a dot where the rules leave the
		// pair undecided. In "xx.x..x.." WeightsRules win the two clear leads, and after them just
		// pairs 4 and 7, where the three weights agree on the favoured variant.
		const char* Wins;
		// Members are initialised in the order of their declaration, so Wins has to stand first
		// for this default to read it. With a FirstGap of 256 the third pair is won by the second
		// variant alone, hence two strings there.
		const char* SecondWins = Wins;
	} cases[] = {
		{ WeightsRules, {}, "xx.x..x.." },
		{ ConfidenceRules, {}, "xxx..x..." },
		{ VoteRules, {}, ".xx..x..." },
		{ VoteWeightsRules, {}, ".xx...x.." },
		{ TwoWeightsRules, {}, "xx.xx.x.." },
		{ WeakWeightsRules, {}, "...x..x.." },
		{ WeakConfidenceRules, {}, "..x..x..." },
		{ WeakMixedRules, {}, "..x...x.." },
		{ WeightsRules, { .Gap = 256, .SoleAbove = 204 }, "xx......." },
		{ VoteRules, { .FirstGap = 256 }, ".x...x...", ".xx..x..." },
		{ []( CDiffFrame& d, CRuleBounds ) { return WideLeadRules( d ); }, {}, ".x.......", "........." },
	};
	CBench bench( 1 );
	// The weight differences are those of the best mark and of dirt.
	CCheckmarkRecognitionTools& tools = bench.RenewCheckmark();
	tools.SetDirtMode();
	// Indexed like the variants: the mark speaks for the first and dirt for the second. In the
	// loop weighed[v] takes the opinions for the favoured variant and weighed[1 - v] the opposite
	// ones.
	CRecVariant* const weighed[] = { tools.FindMark( CCheckmarkRecognitionTools::Check ), &tools.GetAlternativeToMark() };
	for( const auto& c : cases ) {
		for( const int v : { 0, 1 } ) {
			std::string wins;
			for( const auto& pair : pairs ) {
				bench.SetStructQuality( v, pair.Own );
				bench.SetStructQuality( 1 - v, pair.Other );
				SetOpinions( bench.Variants[v], bench.Variants[1 - v], pair.Confidences );
				SetOpinions( *weighed[v], *weighed[1 - v], pair.Weights );
				const COutcome outcome = bench.RunDiffFunction( [&]( CProgramState& state, CTypifiedObjectBase* out ) {
					CDiffFrame d( state, out );
					c.Rules( d, c.Bounds );
				}, 2, false );
				// Decisions count the variants from 1 while v counts from 0. A question mark
				// stands for a win by the wrong variant; it occurs in no expected string, so it
				// fails the case.
				wins += outcome.GoesOn ? '.' : outcome.Decision == v + 1 ? 'x' : '?';
			}
			EXPECT_EQ( wins, v == 0 ? c.Wins : c.SecondWins ) << "case " << &c - cases << ", variant " << v + 1;
		}
	}
}

TEST( PairKit, Scores )
{
	CDrawnPair pair( "0,0 10,40", 3 );
	SetWeights( pair.Bench.Variants[0], 10, 20, 30 );
	SetWeights( pair.Bench.Variants[1], 100, 50, 5 );
	pair.Bench.SetStructQuality( 0, 1 / 32.0 );			// so poor that their struct difference is the gap
	pair.Bench.SetStructQuality( 1, 1 / 128.0 );
	const auto of = []( int weight ) { return Whole( WeightQualityTable[weight] ); };
	const int r1 = of( 10 ), v1 = of( 20 ), c1 = of( 30 ), r2 = of( 100 ), v2 = of( 50 ), c2 = of( 5 );
	// The confidences go by pairs in the order raster, contour, vector, whereas the differences
	// below begin with vector. The order is part of what is tested, as some blocks differ in
	// nothing else.
	const std::vector<int> qualities = { Fixed( 1 / 32.0 ), Fixed( 1 / 128.0 ) }, confidences = { r1, r2, c1, c2, v1, v2 };
	const std::vector<int> differences = { v1 - v2, r1 - r2, c1 - c2 }, levels = { NoValue, NoValue };
	// Both hypotheses are empty here, so the four features that AddStandard takes from them, two
	// lengths and two coverages, come out as NoValue before the scores.
	ExpectFeatures( pair, { {}, {} }, {
		{ &CDiffFrame::AddRecognisers, Join( { qualities, confidences, differences, levels } ) },
		{ []( CDiffFrame& d ) { d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ); },
			Join( { std::vector( 4, NoValue ), qualities, confidences, differences, levels } ) },
		{ AddScores, Join( { qualities, confidences, differences } ) },
		{ AddRecognisersWithoutDifferences, Join( { qualities, confidences, levels } ) },
		{ AddRecognisersWithoutQualities, Join( { confidences, differences, levels } ) },
		{ AddScoresWithStructDifference, Join( { qualities, confidences, { Fixed( 3 / 128.0 ) }, differences } ) },
		{ AddConfidencesContourLast, { r1, r2, v1, v2, c1, c2 } },
		{ AddConfidencesVectorFirst, { v1, v2, r1, r2, c1, c2 } },
		{ AddVectorAndRasterDifferences, { v1 - v2, r1 - r2 } },
		{ GuardAndVote, { Fixed( 1 ) } },
	} );
}

// An E of 30 by 40 pixels with a gap of 10 in its bottom bar. Of its 105 pixels the first hypothesis has 60, and the
// gap; the second one has 50; 20 are in both.
TEST( PairKit, Hypotheses )
{
	// The black pixels are 15 in the top bar, 40 in the stem, 30 in the middle bar and 10 + 10 at
	// the foot, which makes 105.
	CDrawnPair pair( "15,0 0,0 0,20 0,40 10,40 / 0,20 30,20 / 20,40 30,40", 1 );
	const CDrawnHypothesis first{ { "0,0 0,20 0,40", "0,40 10,40 20,40 30,40" } }, second{ { "0,20 0,40", "0,20 30,20" } };
	// Lengths are divided by the height of 40. Of its 60 pixels the first hypothesis shares 20,
	// which leaves 40; the second has 50 - 20 = 30 to itself. What the first leaves uncovered is
	// 105 - 60 = 45.
	const int onlyFirst = Fixed( 40 / 40.0 ), onlySecond = Fixed( 30 / 40.0 ), gap = Fixed( 10 / 40.0 );
	const int restOfFirst = Fixed( 45 / 40.0 ), firstCovers = Fixed( 60 / 105.0 ), secondCovers = Fixed( 50 / 105.0 );
	const auto addSingles = []( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b ) {
		d.Add( { RestOf( d, a, d.Height() ), GapsOf( d, a, d.Height() ), d.WhiteOrGaps( b, a, a, d.Height() ),
			CoveredLead( d, a, b ) } );
	};
	ExpectFeatures( pair, { first, second }, {
		{ AddCoveredOr0, { firstCovers, secondCovers } },
		{ AddCoveredOrUndefined, { firstCovers, secondCovers } },
		{ OnBoth( AddBlackBothWays ), { onlyFirst, onlySecond } },
		{ OnBoth( AddBlackAndWhite ), { onlyFirst, onlySecond, gap } },
		{ OnBoth( AddBlackOrOwnRest ), { onlyFirst, onlySecond } },
		{ OnBoth( AddBlackByWidthOrOtherRest ), { Fixed( 40 / 30.0 ), Fixed( 30 / 30.0 ) } },
		{ OnBoth( addSingles ), { restOfFirst, gap, 0, firstCovers - secondCovers } },
	} );
	// Without the second hypothesis the blocks differ in their fallback. AddCoveredOr0 gives 0
	// where AddCoveredOrUndefined gives NoValue, and the rest of the first stands in its own place
	// after AddBlackOrOwnRest but in the other's place after AddBlackOrOtherRest.
	ExpectFeatures( pair, { first, {} }, {
		{ AddCoveredOr0, { firstCovers, 0 } },
		{ AddCoveredOrUndefined, { firstCovers, NoValue } },
		{ OnBoth( AddBlackAndWhite ), { NoValue, NoValue, NoValue } },
		{ OnBoth( AddBlackOrOwnRest ), { restOfFirst, NoValue } },
		{ OnBoth( AddBlackOrOtherRest ), { NoValue, restOfFirst } },
		{ OnBoth( AddBlackByWidthOrOtherRest ), { NoValue, restOfFirst } },
		{ OnBoth( addSingles ), { restOfFirst, gap, gap, NoValue } },
	} );
	const COutcome standard = pair.Run( []( CProgramState& state, CTypifiedObjectBase* out ) {
		CDiffFrame d( state, out );
		d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	}, { first, second } );
	EXPECT_TRUE( HasFeatures( standard, 1, { onlyFirst, onlySecond, firstCovers, secondCovers } ) );
}

// 16 by 20 pixels in a frame of 17 by 21, with notches that are 2, 3, 4 and 5 deep. The base line is row 25.
TEST( PairKit, Outline )
{
	CDrawnPair pair( R"(
		######....######
		######....######
		################
		################
		################
		################
		################
		################
		.....########...
		.....########...
		.....########...
		.....########...
		################
		################
		################
		################
		######....######
		######....######
		######....######
		######....######
	)", "8,4 8,14", 5 );
	// From the rim of a notch to the line between the side's corner and the notch's floor.
	const double lowerRim = 5 * 4 / std::hypot( 6, 4 ), leftRim = 7 * 5 / std::hypot( 8, 5 );
	// Takes nine measures of a contour part, the lengths in units of 50 pixels. On the left side
	// the notch 5 deep gives 5 / 50 = 0.1, and its rim, 35 / hypot( 8, 5 ) = 3.71 from the line,
	// gives 0.074.
	const auto addMeasures = []( TDirection from, TDirection to ) {
		return [=]( CDiffFrame& d ) {
			CSingleContourPart* const part = d.GetContourPart( from, to );
			const TDistance unit = Px( 50 );
			// The notch 5 deep is counted with a threshold of 4 but not with one of 5, so a hill
			// has to exceed the threshold.
			d.Add( { UpCrashOf( part, unit ), DownCrashOf( part, unit ), LeftDeviationOf( part, unit ),
				RightDeviationOf( part, unit ), LeftExcessOf( part, unit ), WhiteHillOf( part, 0, unit ),
				BlackHillOf( part, 0, unit ), WhiteHillCountOf( part, 0, Px( 4 ) ), WhiteHillCountOf( part, 0, Px( 5 ) ) } );
		};
	};
	ExpectFeatures( pair, { {}, {} }, {
		{ &CDiffFrame::AddSides, { Fixed( 4 / 21.0 ), Fixed( lowerRim / 17 ), Fixed( 5 / 17.0 ), Fixed( leftRim / 17 ),
			Fixed( 3 / 17.0 ), Fixed( 3 / 17.0 ), Fixed( 2 / 21.0 ), Fixed( 2 / 21.0 ) } },
		{ addMeasures( 135, -135 ), { Fixed( 0.1 ), Fixed( leftRim / 50 ), 0, Fixed( 0.1 ), Fixed( -0.1 ), Fixed( 0.1 ), 0,
			Whole( 1 ), 0 } },
		{ addMeasures( 45, 45 ), std::vector( 9, NoValue ) },
		{ []( CDiffFrame& d ) {
			// Directions have y going down, so 45 looks for the largest x + y. In the top half
			// that is 15 + 7; in the left half 5 + 19 = 24 beats the 7 + 15 = 22 above the bottom
			// notch.
			for( const CContourPixel pixel : { TopHalfExtremum( d, 45 ), BottomHalfExtremum( d, -135 ),
				LeftHalfExtremum( d, 45 ), RightHalfExtremum( d, -150 ) } )
			{
				d.Add( { int( pixel.Point().x ), int( pixel.Point().y ) } );
			}
		}, { Whole( 15 ), Whole( 7 ), 0, Whole( 12 ), Whole( 5 ), Whole( 19 ), Whole( 8 ), Whole( 2 ) } },
		{ []( CDiffFrame& d ) { AddSeparateContours( d, -90, 90 ); }, { 0, NoValue } },
		{ []( CDiffFrame& d ) { d.Add( { HeightInLetters( d ), LiftInLetters( d ), BelowBaseLine( d, 30 ) / Px( 1 ) } ); },
			{ Fixed( 21 / 20.0 ), Fixed( 5 / 20.0 ), Fixed( 5 ) } },
	} );
	// The dot has rows 0 to 3 and the stem rows 10 to 29, so one contour stands apart and the
	// second feature is 4 / 20. For the single contour above that feature is NoValue, not 0.
	CDrawnPair dotted( "0,0 0,3 / 0,10 0,29", 1 );
	ExpectFeatures( dotted, { {}, {} },
		{ { []( CDiffFrame& d ) { AddSeparateContours( d, -90, 90 ); }, { Whole( 1 ), Fixed( 4 / 20.0 ) } } } );
}
