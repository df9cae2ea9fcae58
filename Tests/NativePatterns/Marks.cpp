// The decisions of modules A and B on drawn fields.
#include "DrawnPair.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <Patterns/Confidence.h>

namespace {

const std::string box = "0,0 40,0 40,40 0,40 0,0";
const std::string cross = "0,0 10,10 20,20 30,30 40,40 / 40,0 30,10 20,20 10,30 0,40";
const std::string tick = "0,10 12,40 40,0";
constexpr char falling[] = "0,0 10,10 20,20 30,30 40,40";
constexpr char rising[] = "40,0 30,10 20,20 10,30 0,40";

constexpr int noDecision = 0, mark = 1, noMark = 2;

int Confidence( int weight ) { return Whole( WeightQualityTable[weight] ); }

struct CField {
	const char* What;
	std::string Skeleton;
	int Decision;
	size_t Count;										// of the features: it tells which rule has decided
	std::map<size_t, std::vector<int>> Features = {};	// runs of them, by the number of the first
	std::vector<CDrawnHypothesis> Hypotheses = {};		// the first ones; without any no structure was looked for
	int Pen = 3;
	int OtherByVector = 5;								// the weight of dirt, or of the empty box
};

// By raster the field is closest to a tick, by contour to a cross; by vector a cross is the best mark, with a weight of 20.
void ExpectDecisions( int entry, bool isDirtMode, size_t hypothesesCount, std::initializer_list<CField> fields )
{
	for( const CField& field : fields ) {
		SCOPED_TRACE( field.What );
		CDrawnPair pair( field.Skeleton, field.Pen );
		CCheckmarkRecognitionTools& tools = pair.Bench.RenewCheckmark();
		if( isDirtMode ) {
			tools.SetDirtMode();
		}
		tools.SetStructRecognitionRun( !field.Hypotheses.empty() );
		SetWeights( *tools.FindMark( CCheckmarkRecognitionTools::Check ), 10, 60, 90 );
		SetWeights( *tools.FindMark( CCheckmarkRecognitionTools::Cross ), 50, 20, 30 );
		SetWeights( tools.GetAlternativeToMark(), 40, field.OtherByVector, 70 );
		std::vector<CDrawnHypothesis> hypotheses = field.Hypotheses;
		hypotheses.resize( hypothesesCount );

		const COutcome outcome = pair.Run( GetNativePatternModule( 'A' ).Functions[entry], hypotheses, true );
		EXPECT_EQ( outcome.Error, "" );
		EXPECT_EQ( outcome.Decision, field.Decision );
		EXPECT_EQ( outcome.Features.size(), field.Count );
		for( const auto& [first, values] : field.Features ) {
			EXPECT_TRUE( HasFeatures( outcome, first, values ) );
		}
	}
}

// Dirt and mark by raster, vector and contour; cross and tick by the same; the diff levels.
std::vector<int> RecognisersOnDirt()
{
	return { Confidence( 40 ), Confidence( 10 ), Confidence( 5 ), Confidence( 20 ), Confidence( 70 ), Confidence( 30 ),
		0, Whole( 1 ), Whole( 1 ), 0, Whole( 1 ), 0, NoValue, NoValue };
}

} // namespace

TEST( NativeMarks, MarkOrDirtByTheOutline )
{
	const std::string joined = "0,0 4,4 20,20 40,40 / 40,0 20,20 8,32 0,40 / 4,4 8,32";
	const std::vector<const char*> joinedWays = { "0,0 4,4 20,20 40,40", "40,0 20,20 8,32 0,40", "4,4 8,32" };
	ExpectDecisions( 64, true, 2, {
		{ "before the structure is looked for", cross, noDecision, 15, { { 2, RecognisersOnDirt() } } },
		{ "a tick is open at the top only", tick, mark, 19, {}, { {}, { { "0,10 12,40", "40,0 12,40" }, 0.25 } } },
		{ "a blot is thick", "0,0 2,2", noMark, 20, {}, { {} }, 20 },
		{ "a cross is open on all sides", cross, mark, 28, { { 16, { 0, 0, 0, 0 } }, { 21, { Fixed( 112 / 57.0 ) } },
			{ 27, { 0, NoValue } } }, { { { falling, rising }, 0.25 } }, 1 },
		{ "a poor cross, closed on three sides", cross + " / 0,40 0,0 40,0 40,40", noMark, 32, { { 27, { Whole( 3 ) } } },
			{ { { falling, rising, "0,0 0,40", "40,0 40,40", "0,0 40,0" }, 0.25 } } },
		{ "a fair cross with a joining stroke is all that there is", joined, mark, 32, {}, { { joinedWays, 0.5 } } },
		{ "a poor one is left to the plane", joined, noDecision, 43,
			{ { 26, { Whole( 3 ), Whole( 1 ), NoValue, 0, Fixed( 1 ), Fixed( 1 ), Fixed( 0.25 ), Fixed( 1 ), Fixed( 0.1 ),
				Fixed( 0.2 ), NoValue, NoValue, NoValue, NoValue, NoValue, NoValue, 0, NoValue } } },
			{ { joinedWays, 0.25 } } },
	} );
}

TEST( NativeMarks, MarkOrEmptyBox )
{
	const std::string openBox = "40,0 0,0 0,40 40,40";
	const std::string slash = box + " / 10,18 22,27";
	ExpectDecisions( 65, false, 3, {
		{ "an empty box", box, noMark, 0 },
		{ "much black in it", box + " / 8,8 32,8 32,14 8,14 8,20 32,20", mark, 0 },
		{ "a cross through its centre", box + " / " + cross, mark, 1, { { 1, { Whole( 1 ) } } } },
		{ "an empty box without its right side", openBox, noMark, 10, { { 9, { NoValue, 0 } } } },
		{ "a tick that stands clear in that", openBox + " / 10,20 19,32 29,8", mark, 10,
			{ { 1, { Whole( 2 ) } }, { 10, { Fixed( ( 15 + 26 ) / 40.0 ) } } } },
		{ "a dash along its top", box + " / 8,12 32,12", noMark, 19,
			{ { 14, { Fixed( 184 / 80.0 ) } }, { 17, { Fixed( 0.7 ), Fixed( 1 ), 0 } } } },
		{ "a slash with a fair structure", slash, mark, 19, {}, { { { "10,18 22,27" }, 0.5 } } },
		{ "a slash on which the recognisers differ", slash, noDecision, 25, { { 19, { Fixed( 15 / 40.0 ), Confidence( 10 ),
			Confidence( 40 ), Confidence( 20 ), Confidence( 5 ), Confidence( 30 ), Confidence( 70 ) } } } },
		{ "a slash on which they agree", slash, mark, 25, {}, {}, 3, 80 },
	} );
}

TEST( NativeMarks, MarkOrDirtByTheSkeleton )
{
	const std::vector<const char*> sides = { "0,0 0,40", "40,0 40,40" };
	// The box is 43 pixels wide, its hole 37; the pixels in its corners are 42 apart.
	const std::vector<int> holeAndLength = { Whole( 1 ), Whole( 1 ), Whole( 1 ), Whole( 1 ), Fixed( 37 / 43.0 ),
		Fixed( 37 / 43.0 ), Fixed( 160 / ( 4 * 42 + 2 * 59.4 ) ) };
	ExpectDecisions( 66, true, 2, {
		{ "a blot", "0,0 2,2", noMark, 0, {}, {}, 20 },
		{ "two straight diagonals", box + " / " + cross, mark, 5, { { 3, { 0, 0 } } } },
		{ "a scribble is long", "0,0 40,0 0,4 40,8 0,12 40,16 0,20 40,24 0,28 40,32 0,36 40,40 0,40", noMark, 28, {}, {}, 1 },
		{ "a tick is short", tick, mark, 28 },
		{ "a good cross by structure", box, mark, 28, {}, { { sides, 0.75 } } },
		{ "a good tick by structure is left to the plane", box, noDecision, 42,
			{ { 1, { 0, 0, NoValue, NoValue, NoValue } }, { 8, RecognisersOnDirt() }, { 22, holeAndLength },
				{ 29, { Fixed( 0.5 ), Fixed( 0.5 ), Fixed( 0.75 ), NoValue } }, { 40, { NoValue, 0, Fixed( 1 ) } } },
			{ {}, { sides, 0.75 } } },
	} );
}

TEST( NativeMarks, Loop )
{
	const NativePatternFunction function = GetNativePatternModule( 'B' ).Functions[0];
	CDrawnPair ring( box, 3 );
	SetWeights( ring.Bench.Variants[0], 10, 20, 30 );
	ring.Bench.SetStructQuality( 0, 717 / 1024.0 );
	EXPECT_EQ( ring.Run( function, { {} } ).Decision, 1 );

	ring.Bench.SetStructQuality( 0, 716 / 1024.0 );
	const COutcome outcome = ring.Run( function, { { { "0,0 0,40" } } } );
	EXPECT_TRUE( outcome.GoesOn ) << outcome.Error;
	// Three sides remain, in double stroke widths.
	EXPECT_TRUE( HasFeatures( outcome, 1, { Fixed( 1 - 37 * 37 / ( 43.0 * 43 ) ), Confidence( 10 ), Confidence( 30 ),
		Confidence( 20 ), Fixed( 716 / 1024.0 ), Fixed( 120 / 6 ) } ) );
	EXPECT_TRUE( HasFeatures( outcome, 21, { NoValue } ) ) << "both holes are the same";

	CDrawnPair white( "..\n..", "0,0 1,1" );
	white.Bench.SetStructQuality( 0, -1 );
	EXPECT_EQ( white.Run( function, { {} } ).Decision, 2 );
}
