#include <Calligraph/Arc.h>
#include <Calligraph/Finder.h>
#include <Calligraph/Localizer.h>
#include <Support/Characters.h>
#include <Support/Errors.h>
#include <Support/VectorImages.h>
#include <gmock/gmock.h>
#include <random>

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class Finders : public testing::Test {
protected:
	Finders() { ResetBudgets(); }

	static void ResetBudgets()
	{
		PatternStepBudget = 1000;
		GeneratorStepBudget = 300;
	}
};

std::vector<std::string> Find( const CTestCharacter& character, const CFinderParams& params )
{
	CFoundObjects objects;
	params.Find( character.Tools(), objects );
	std::vector<std::string> result;
	for( const auto& object : objects ) {
		result.push_back( Describe( dynamic_cast<const CCalligraphLinearObject&>( *object ) ) );
	}
	return result;
}

// The search begins with the step between two neighbouring points.
CLocalizerParams StartAt( const CTestCharacter& character, CImagePoint from, CImagePoint to,
	CLocalizerParams::TMode mode = CLocalizerParams::ElementStart )
{
	for( const auto& chain : character.Image().Chains() ) {
		for( int k = 0; k + 1 < chain->Count(); k++ ) {
			const bool isBackward = chain->Point( k ) == to && chain->Point( k + 1 ) == from;
			if( isBackward || ( chain->Point( k ) == from && chain->Point( k + 1 ) == to ) ) {
				return CLocalizerParams( *chain, k, isBackward, mode, nullptr );
			}
		}
	}
	ADD_FAILURE() << "no such step";
	return {};
}

// Any stroke to the right that isn't too crooked, whatever longer ones there are.
CSegmentFinderParams Segments( const CTestCharacter& character, const CLocalizerParams& start )
{
	CSegmentFinderParams params( character.Tools() );
	params.Direction = 0;
	params.Linearity = Px( 8 );
	params.RelativeLinearitySquared = 1024;
	params.IndentSquared[StartSide] = params.IndentSquared[EndSide] = 0;
	params.StartLocalization = start;
	return params;
}

CArcFinderParams Arcs( const CTestCharacter& character, const CLocalizerParams& start,
	CArcFinderParams::TTurning turning )
{
	CArcFinderParams params( character.Tools() );
	params.Strictness = Px( 3 );
	params.Turning = turning;
	params.StartLocalization = start;
	return params;
}

} // namespace

// ---- Walking

TEST_F( Finders, LongStrokesAndStraightBranchesFirst )
{
	const CTestCharacter character( "0,30 20,30 40,30 60,30 / 20,30 40,36 / 20,30 40,20" );
	auto params = Segments( character, StartAt( character, { 0, 30 }, { 20, 30 } ) );
	EXPECT_THAT( Find( character, params ),
		ElementsAre( "0,30 20,30 40,30 60,30", "0,30 20,30 40,30", "0,30 20,30 40,36",
		"0,30 20,30 40,20", "0,30 20,30" ) );
	// Then a segment ends only where longer ones leave its line.
	params.IndentSquared[EndSide] = SquaredLength( Px( 4 ) );
	EXPECT_THAT( Find( character, params ),
		ElementsAre( "0,30 20,30 40,30 60,30", "0,30 20,30 40,36", "0,30 20,30 40,20" ) );
}

TEST_F( Finders, BudgetsEndTheSearchSilently )
{
	const CTestCharacter character( "0,30 10,30 20,30 30,30 / 20,30 40,36 / 30,30 40,25 / 30,30 50,30 60,30 70,30" );
	const auto params = Segments( character, StartAt( character, { 0, 30 }, { 10, 30 } ) );
	const auto countFound = [&] { return Find( character, params ).size(); };
	const size_t all = countFound();
	for( int* const budget : { &PatternStepBudget, &GeneratorStepBudget } ) {
		ResetBudgets();
		*budget = -1;
		EXPECT_EQ( countFound(), 0u );
		// A chain that was begun is walked to its end, and every step counts.
		*budget = 0;
		EXPECT_EQ( countFound(), 2u );
		EXPECT_EQ( *budget, -2 );
	}
	ResetBudgets();
	auto bounded = params;
	bounded.ProcessedSegmentsBound = 2;
	EXPECT_EQ( Find( character, bounded ).size(), 3u );
	EXPECT_EQ( countFound(), all );
}

TEST_F( Finders, StopsAreEnds )
{
	const CTestCharacter character( "0,30 20,30 40,30 60,34 80,30 / 40,30 40,60" );
	const std::string whole = "0,30 20,30 40,30 60,34 80,30";
	auto params = Segments( character, StartAt( character, { 0, 30 }, { 20, 30 } ) );
	params.IndentSquared[EndSide] = SquaredLength( Px( 100 ) );
	EXPECT_THAT( Find( character, params ), ElementsAre( whole ) );
	params.BranchingStop[EndSide] = true;
	EXPECT_THAT( Find( character, params ), ElementsAre( whole, "0,30 20,30 40,30" ) );
	params.BranchingStop[EndSide] = false;
	params.DirectionStop[EndSide] = 450;
	EXPECT_THAT( Find( character, params ), ElementsAre( whole, "0,30 20,30 40,30 60,34", "0,30 20,30" ) );
	params.DirectionStop[EndSide] = INVALID_ANGLE_VALUE;
	params.StopPoints[EndSide].Set( character.IndexOf( { 20, 30 } ) );
	EXPECT_THAT( Find( character, params ), ElementsAre( whole, "0,30 20,30" ) );
	// The other end has its own stops.
	params.StartLocalization = StartAt( character, { 80, 30 }, { 60, 34 }, CLocalizerParams::ElementEnd );
	params.IndentSquared[StartSide] = SquaredLength( Px( 100 ) );
	EXPECT_THAT( Find( character, params ), ElementsAre( whole ) );
}

TEST_F( Finders, SizesBoundTheElement )
{
	const CTestCharacter character( "0,30 20,30 40,30 60,30" );
	const auto params = Segments( character, StartAt( character, { 0, 30 }, { 20, 30 } ) );
	auto between = params;
	between.MaxWidth = Px( 40 );
	between.MinSquaredLength = SquaredLength( Px( 30 ) );
	EXPECT_THAT( Find( character, between ), ElementsAre( "0,30 20,30 40,30" ) );
	auto shorter = params;
	shorter.MaxSquaredLength = SquaredLength( Px( 39 ) );
	EXPECT_THAT( Find( character, shorter ), ElementsAre( "0,30 20,30" ) );
	auto wider = params;
	wider.MinWidth = Px( 50 );
	EXPECT_THAT( Find( character, wider ), ElementsAre( "0,30 20,30 40,30 60,30" ) );
	// Squares of long distances stay what they are.
	EXPECT_EQ( SquaredLength( Px( 100 ) ), 10000 * 1024 );
	EXPECT_EQ( SquaredLength( Px( 2000 ) ), INT_MAX );
}

// ---- Over gaps and locked strokes

TEST_F( Finders, JumpsOverGaps )
{
	const CTestCharacter character( "0,30 10,30 20,30 / 30,30 40,30 50,30 / 28,25 28,15 20,4" );
	auto params = Segments( character, StartAt( character, { 0, 30 }, { 10, 30 } ) );
	const auto stroke = "0,30 10,30 20,30";
	params.MaxJump = Px( 8 );
	EXPECT_THAT( Find( character, params ), ElementsAre( stroke, "0,30 10,30" ) );
	// The nearest end is taken, unless turning costs something too.
	params.MaxJump = Px( 12 );
	EXPECT_THAT( Find( character, params ), ElementsAre( stroke, "0,30 10,30" ) );
	params.AngleJumpCoefficient = CFixedNumber::FromRaw( 20 );
	EXPECT_THAT( Find( character, params ),
		ElementsAre( "0,30 10,30 20,30 ~ 30,30 40,30 50,30", "0,30 10,30 20,30 ~ 30,30 40,30",
		stroke, "0,30 10,30" ) );

	// An arc jumps to the stroke that goes on bending, though another one is nearer.
	const CTestCharacter bent( "60,10 40,5 28,12 25,22 / 30,36 42,44 58,44 / 22,32 18,44 14,56" );
	auto arcs = Arcs( bent, StartAt( bent, { 60, 10 }, { 40, 5 } ), CArcFinderParams::CounterClockwise );
	arcs.MaxJump = Px( 20 );
	arcs.AngleJumpCoefficient = CFixedNumber::FromRaw( 200 );
	EXPECT_THAT( Find( bent, arcs ), Contains( "60,10 40,5 28,12 25,22 ~ 30,36 42,44 58,44" ) );
}

// From prong to prong of a fork a jump would only cut the corner.
TEST_F( Finders, DontJumpWhereTheyCanWalk )
{
	const CTestCharacter fork( "0,18 20,20 / 20,20 28,10 / 20,20 28,31" );
	auto params = Arcs( fork, StartAt( fork, { 20, 20 }, { 28, 10 } ), CArcFinderParams::Clockwise );
	params.Strictness = Px( 6 );
	params.MaxJump = Px( 22 );
	EXPECT_THAT( Find( fork, params ), ElementsAre( "20,20 28,10" ) );
}

TEST_F( Finders, CrossLockedStrokesAlongOneSegment )
{
	const CTestCharacter character( "0,30 10,30 20,30 / 24,33 40,34 50,34 / 18,0 20,30 24,33 28,60" );
	auto params = Segments( character, StartAt( character, { 0, 30 }, { 10, 30 } ) );
	const auto& locked = character.Stroke( "18,0 20,30 24,33 28,60" );
	params.ImageLock |= locked.Edges();
	const auto stroke = "0,30 10,30 20,30";
	EXPECT_THAT( Find( character, params ), ElementsAre( stroke, "0,30 10,30" ) );
	params.SingleIntersections[0] = { &locked, SquaredLength( Px( 5 ) ), 1 };
	EXPECT_THAT( Find( character, params ), ElementsAre( stroke, "0,30 10,30" ) );
	params.SingleIntersections[0] = { &locked, SquaredLength( Px( 6 ) ), 1 };
	EXPECT_THAT( Find( character, params ),
		ElementsAre( "0,30 10,30 20,30 24,33 40,34 50,34", "0,30 10,30 20,30 24,33 40,34",
		stroke, "0,30 10,30" ) );
	params.SingleIntersections[0].Count = 0;
	EXPECT_THAT( Find( character, params ), ElementsAre( stroke, "0,30 10,30" ) );
}

TEST_F( Finders, JumpAcrossLockedStrokes )
{
	const CTestCharacter character( "0,30 10,30 20,30 / 22,40 40,38 50,36 / 18,0 20,30 20,33 21,37 22,40 28,60" );
	auto params = Segments( character, StartAt( character, { 0, 30 }, { 10, 30 } ) );
	const auto& locked = character.Stroke( "18,0 20,30 20,33 21,37 22,40 28,60" );
	params.Linearity = Px( 20 );
	params.ImageLock |= locked.Edges();
	params.MaxJump = Px( 15 );
	EXPECT_THAT( Find( character, params ), ElementsAre( "0,30 10,30 20,30", "0,30 10,30" ) );
	params.BlockedJumps[0] = { &locked, true };
	EXPECT_THAT( Find( character, params ), Contains( "0,30 10,30 20,30 ~ 22,40 40,38 50,36" ) );
	params.BlockedJumps[0].Crosses = false;
	EXPECT_THAT( Find( character, params ), ElementsAre( "0,30 10,30 20,30", "0,30 10,30" ) );

	// Where a locked stroke ends inside of a chain, its rest can be reached.
	const CTestCharacter other( "0,30 10,30 20,30 / 0,44 14,42 28,40 40,30 60,30" );
	auto toRest = Segments( other, StartAt( other, { 0, 30 }, { 10, 30 } ) );
	const auto& lockedPart = other.Stroke( "0,44 14,42 28,40" );
	toRest.Linearity = Px( 20 );
	toRest.ImageLock |= lockedPart.Edges();
	toRest.MaxJump = Px( 15 );
	EXPECT_THAT( Find( other, toRest ), ElementsAre( "0,30 10,30 20,30", "0,30 10,30" ) );
	toRest.BlockedJumps[0] = { &lockedPart, false };
	EXPECT_THAT( Find( other, toRest ), Contains( "0,30 10,30 20,30 ~ 28,40 40,30 60,30" ) );
}

// ---- Known points

TEST_F( Finders, PassKnownPoints )
{
	const CTestCharacter character( "0,30 10,30 20,20 30,30 40,30 / 10,30 20,40 30,30" );
	auto params = Segments( character, StartAt( character, { 0, 30 }, { 10, 30 } ) );
	params.Linearity = Px( 20 );
	EXPECT_EQ( Find( character, params ).size(), 7u );
	params.AddKnownLocalizationPoint( character.IndexOf( { 0, 30 } ), CLinearFinderParams::KnownStart );
	params.AddKnownLocalizationPoint( character.IndexOf( { 20, 40 } ), CLinearFinderParams::KnownMiddle );
	EXPECT_THAT( Find( character, params ),
		ElementsAre( "0,30 10,30 20,40 30,30 40,30", "0,30 10,30 20,40 30,30", "0,30 10,30 20,40" ) );
	params.AddKnownLocalizationPoint( character.IndexOf( { 30, 30 } ), CLinearFinderParams::KnownEnd );
	EXPECT_THAT( Find( character, params ), ElementsAre( "0,30 10,30 20,40 30,30" ) );
}

TEST_F( Finders, PassKnownElementsAsTheyAre )
{
	// The known element jumps farther than the search may.
	const CTestCharacter character( "0,30 10,30 20,30 / 40,30 50,30 60,30" );
	const auto& element = character.Stroke( "10,30 20,30 40,30 50,30" );
	const std::string whole = "0,30 10,30 20,30 ~ 40,30 50,30 60,30";
	auto params = Segments( character, StartAt( character, { 10, 30 }, { 20, 30 }, CLocalizerParams::ElementMiddle ) );
	params.AddKnownLocalizationElement( element, CLinearFinderParams::KnownMiddle );
	const auto found = Find( character, params );
	EXPECT_THAT( found, ElementsAre( whole, "10,30 20,30 ~ 40,30 50,30 60,30", "0,30 10,30 20,30 ~ 40,30 50,30",
		"10,30 20,30 ~ 40,30 50,30" ) );
	// The same from its other end.
	params.StartLocalization = StartAt( character, { 50, 30 }, { 40, 30 }, CLocalizerParams::ElementEnd );
	params.Anchor = params.FirstElementEnd;
	EXPECT_THAT( Find( character, params ),
		ElementsAre( "0,30 10,30 20,30 ~ 40,30 50,30", "10,30 20,30 ~ 40,30 50,30" ) );

	// Two elements that follow each other have a point in common.
	auto two = Segments( character, StartAt( character, { 10, 30 }, { 20, 30 }, CLocalizerParams::ElementMiddle ) );
	two.AddKnownLocalizationElement( character.Stroke( "10,30 20,30" ), CLinearFinderParams::KnownMiddle );
	two.AddKnownLocalizationElement( character.Stroke( "20,30 40,30 50,30" ), CLinearFinderParams::KnownMiddle );
	EXPECT_EQ( Find( character, two ), found );

	// A jump may also land inside a chain.
	const CTestCharacter bent( "0,30 10,30 20,30 / 40,10 40,30 50,30 60,30" );
	auto inside = Segments( bent, StartAt( bent, { 10, 30 }, { 20, 30 }, CLocalizerParams::ElementMiddle ) );
	inside.AddKnownLocalizationElement( bent.Stroke( "10,30 20,30 40,30 50,30" ), CLinearFinderParams::KnownMiddle );
	EXPECT_EQ( Find( bent, inside ), found );
}

// ---- Kinds

TEST_F( Finders, SegmentsFromTheMiddleTellTheirDirection )
{
	const CTestCharacter character( "0,20 20,20 40,20 60,22" );
	for( const TDirection direction : { 0, 180 } ) {
		for( const CImagePoint next : { CImagePoint( 20, 20 ), CImagePoint( 60, 22 ) } ) {
			auto params =
				Segments( character, StartAt( character, { 40, 20 }, next, CLocalizerParams::ElementMiddle ) );
			params.Direction = direction;
			EXPECT_THAT( Find( character, params ),
				Contains( direction == 0 ? "0,20 20,20 40,20 60,22" : "60,22 40,20 20,20 0,20" ) );
		}
	}
	// Nothing runs there.
	auto across = Segments( character, StartAt( character, { 0, 20 }, { 20, 20 } ) );
	across.Direction = 135;
	EXPECT_THAT( Find( character, across ), IsEmpty() );
}

TEST_F( Finders, ArcsTurnOneWay )
{
	const CTestCharacter character( "40,10 20,5 5,15 10,30 30,35 45,45 35,60 15,60" );
	const std::string upperArc = "40,10 20,5 5,15 10,30 30,35";
	auto params = Arcs( character, StartAt( character, { 40, 10 }, { 20, 5 } ), CArcFinderParams::CounterClockwise );
	EXPECT_THAT( Find( character, params ), ElementsAre( upperArc ) );
	params.StartLocalization = StartAt( character, { 5, 15 }, { 10, 30 }, CLocalizerParams::ElementMiddle );
	EXPECT_THAT( Find( character, params ), ElementsAre( upperArc ) );
	// The same when the search walks toward the arc's start first.
	params.IsSearchReversed = true;
	params.StartLocalization = StartAt( character, { 10, 30 }, { 5, 15 }, CLocalizerParams::ElementMiddle );
	EXPECT_THAT( Find( character, params ), ElementsAre( upperArc ) );
	const auto lower = Arcs( character, StartAt( character, { 15, 60 }, { 35, 60 }, CLocalizerParams::ElementEnd ),
		CArcFinderParams::Clockwise );
	EXPECT_THAT( Find( character, lower ), ElementsAre( "10,30 30,35 45,45 35,60 15,60" ) );
}

TEST_F( Finders, ArcsMayBendTheWrongWayALittle )
{
	const CTestCharacter character( "0,20 20,10 40,8 60,10 80,20 / 0,60 20,58 40,60 60,70" );
	auto params = Arcs( character, StartAt( character, { 0, 20 }, { 20, 10 } ), CArcFinderParams::Clockwise );
	EXPECT_THAT( Find( character, params ), ElementsAre( "0,20 20,10 40,8 60,10 80,20" ) );
	// But not all of it.
	params.StartLocalization = StartAt( character, { 0, 60 }, { 20, 58 } );
	params.Turning = CArcFinderParams::CounterClockwise;
	params.Strictness = Px( 9 );
	EXPECT_THAT( Find( character, params ), IsEmpty() );
	params.AreWrongArcsAllowed = true;
	const auto whole = "0,60 20,58 40,60 60,70";
	EXPECT_THAT( Find( character, params ), ElementsAre( whole ) );
	params.BadCurvatureStop[EndSide] = true;
	EXPECT_THAT( Find( character, params ), ElementsAre( whole, "0,60 20,58 40,60", "0,60 20,58" ) );
}

// Its hull is that of the whole stroke, wherever the search began.
TEST_F( Finders, ArcsHaveOneHull )
{
	const CTestCharacter character( "0,40 20,20 40,12 50,13 60,10 80,14 100,30" );
	const auto chords = [&]( CImagePoint from, CImagePoint to, CLocalizerParams::TMode mode ) {
		CFoundObjects objects;
		Arcs( character, StartAt( character, from, to, mode ), CArcFinderParams::Clockwise ).Find( character.Tools(), objects );
		const auto& arc = dynamic_cast<const CCalligraphArc&>( *objects.at( 0 ) );
		std::vector<int> ends;
		for( int k = 0; k + 1 < arc.Count(); k++ ) {
			ends.push_back( arc.ChordEnd( k ) );
		}
		return ends;
	};
	const auto whole = ElementsAre( 1, 2, 4, 4, 5, 6 );
	EXPECT_THAT( chords( { 0, 40 }, { 20, 20 }, CLocalizerParams::ElementStart ), whole );
	EXPECT_THAT( chords( { 20, 20 }, { 40, 12 }, CLocalizerParams::ElementMiddle ), whole );
	EXPECT_THAT( chords( { 60, 10 }, { 80, 14 }, CLocalizerParams::ElementMiddle ), whole );
}

TEST_F( Finders, ArcsCloseToRings )
{
	const CTestCharacter open( "30,10 10,20 5,40 15,60 35,60 45,40 40,20" );
	const std::string stroke = "30,10 10,20 5,40 15,60 35,60 45,40 40,20";
	auto params = Arcs( open, StartAt( open, { 30, 10 }, { 10, 20 } ), CArcFinderParams::CounterClockwise );
	EXPECT_THAT( Find( open, params ), ElementsAre( stroke ) );
	params.AreNonCirclesAccepted = false;
	EXPECT_THAT( Find( open, params ), IsEmpty() );
	params.MaxJump = Px( 20 );
	EXPECT_THAT( Find( open, params ), Contains( stroke + " ~ 30,10" ) );

	// A six, from its upper end and from its loop.
	const CTestCharacter six( "30,0 20,10 10,30 10,50 20,60 35,60 40,50 35,40 20,40 10,50" );
	auto loops = Arcs( six, StartAt( six, { 30, 0 }, { 20, 10 } ), CArcFinderParams::CounterClockwise );
	EXPECT_THAT( Find( six, loops ), Contains( "30,0 20,10 10,30 10,50 20,60 35,60 40,50 35,40 20,40 10,50" ) );
	loops.StartLocalization = StartAt( six, { 35, 60 }, { 40, 50 }, CLocalizerParams::ElementMiddle );
	EXPECT_THAT( Find( six, loops ), ElementsAre( "35,60 40,50 35,40 20,40 10,50 20,60 35,60" ) );
	loops.AreCirclesAccepted = false;
	EXPECT_THAT( Find( six, loops ), IsEmpty() );
}

// ---- A drawn character

TEST_F( Finders, StemAndBowlOfADrawnLetter )
{
	const CTestCharacter character( R"(
		.......................
		.###...................
		.###...................
		.###...................
		.###...................
		.###...................
		.###...................
		.###...................
		.###...................
		.###...................
		.###....########.......
		.###..############.....
		.####################..
		.######........######..
		.####............####..
		.###..............####.
		.###...............###.
		.###...............###.
		.###...............###.
		.###...............###.
		.###..............####.
		.####............####..
		.######........######..
		.####################..
		.###..############.....
		.###....########.......
		.......................
	)", "" );
	CLocalizationConstraint constraint( LocalizationKind::StartByBareExtremum );
	constraint.Rect = character.Image().Rect();
	constraint.Direction = -90;
	CLocalizations starts;
	Localize( character.Image(), constraint, starts );
	ASSERT_EQ( starts.size(), 1u );
	auto stem = Segments( character, starts[0] );
	stem.Direction = 90;
	stem.Linearity = Px( 2 );
	EXPECT_THAT( Find( character, stem ),
		Contains( testing::AllOf( testing::StartsWith( "2,1 " ), testing::EndsWith( " 2,25" ) ) ) );

	// Round the bowl, from its rightmost point.
	constraint.Kind = LocalizationKind::ArcMiddleByDirection;
	constraint.Direction = 0;
	constraint.IsClockwise = true;
	constraint.Rect.left = 15;
	starts.clear();
	Localize( character.Image(), constraint, starts );
	ASSERT_EQ( starts.size(), 1u );
	CFoundObjects found;
	Arcs( character, starts[0], CArcFinderParams::Clockwise ).Find( character.Tools(), found );
	ASSERT_FALSE( found.empty() );
	const auto& bowl = dynamic_cast<const CCalligraphArc&>( *found[0] );
	EXPECT_TRUE( bowl.IsCircle() );
	EXPECT_GE( bowl.Width(), Px( 15 ) );
	EXPECT_LT( bowl.SignedDistanceToPoint( { 11, 17 } ), Px( -4 ) );
}

// ---- Whatever the skeleton and the parameters are

namespace {

class CRandomSearch {
public:
	explicit CRandomSearch( unsigned seed ) : random( seed ), character( Polylines() ) {}

	bool IsSound() const { return FindFault( character.Image() ).empty(); }
	const CTestCharacter& Character() const { return character; }
	int Next( int bound ) { return static_cast<int>( random() % bound ); }

	void Fill( CLinearFinderParams& params )
	{
		params.MaxJump = Px( Next( 2 ) * Next( 40 ) );
		params.AngleJumpCoefficient = CFixedNumber::FromRaw( Next( 50 ) );
		for( const int side : { StartSide, EndSide } ) {
			params.BranchingStop[side] = Next( 4 ) == 0;
			params.DirectionStop[side] = Next( 4 ) == 0 ? Next( 360 ) : INVALID_ANGLE_VALUE;
		}
		for( int i = Next( 3 ) - 1; i >= 0; i-- ) {
			params.SingleIntersections[i] = { &LockStroke( params ), SquaredLength( Px( 30 ) ), 1 + Next( 2 ) };
			params.BlockedJumps[i] = { &LockStroke( params ), Next( 2 ) != 0 };
		}
		if( Next( 4 ) == 0 ) {
			params.AddKnownLocalizationElement( Stroke(), CLinearFinderParams::KnownMiddle );
			params.AddKnownLocalizationElement( Stroke(), CLinearFinderParams::KnownMiddle );
		}
		const CChain& chain = AnyChain();
		int segment = Next( chain.Count() - 1 );
		params.ImageLock.Reset( chain.FirstPointIndex() + segment );
		params.StartLocalization =
			CLocalizerParams( chain, segment, Next( 2 ) != 0, CLocalizerParams::TMode( Next( 3 ) ), nullptr );
	}

private:
	std::mt19937 random;
	const CTestCharacter character;

	std::string Polylines()
	{
		std::string result;
		for( int i = Next( 4 ); i >= 0; i-- ) {
			for( int k = 2 + Next( 7 ); k > 0; k-- ) {
				result += std::to_string( Next( 60 ) ) + ',' + std::to_string( Next( 60 ) ) + ' ';
			}
			result += i > 0 ? "/ " : "";
		}
		return result;
	}
	const CChain& AnyChain() { return *character.Image().Chains()[Next( character.Image().Chains().Size() )]; }
	const CCalligraphLinearObject& Stroke()
	{
		CImageTools& tools = character.Tools();
		const CChain& chain = AnyChain();
		const int first = Next( chain.Count() - 1 );
		auto& result = *tools.Own( std::make_unique<CCalligraphLinearObject>( tools ) );
		result.AppendPoint( chain.CanonicalPointIndex( first ), Break );
		for( int k = first + 1; k < chain.Count() && ( k == first + 1 || Next( 3 ) > 0 ); k++ ) {
			result.AppendPoint( chain.CanonicalPointIndex( k ), chain.FirstPointIndex() + k - 1 );
		}
		result.UpdateHash();
		return result;
	}
	const CCalligraphLinearObject& LockStroke( CFinderParams& params )
	{
		const CCalligraphLinearObject& result = Stroke();
		params.ImageLock |= result.Edges();
		return result;
	}
};

// A way over neighbouring points that uses every edge once, and locked ones only where it may cross them.
void CheckStroke( const CCalligraphLinearObject& stroke, const CLinearFinderParams& params )
{
	ASSERT_EQ( stroke.NumberOfParts(), 1 );
	ASSERT_LE( stroke.Width(), params.MaxWidth );
	int edges = 0;
	for( int k = 0; k + 1 < stroke.Count(); k++ ) {
		const int code = stroke.StepCode( k );
		if( code < 0 ) {
			continue;
		}
		edges++;
		const CImagePoint a = stroke.PointAt( code );
		const CImagePoint b = stroke.PointAt( code + 1 );
		ASSERT_TRUE( ( stroke.PointOf( k ) == a && stroke.PointOf( k + 1 ) == b )
			|| ( stroke.PointOf( k ) == b && stroke.PointOf( k + 1 ) == a ) );
		const auto isCrossed = [code]( const auto& crossed )
			{ return crossed.Object != nullptr && crossed.Object->Edges().Has( code ); };
		ASSERT_TRUE( !params.ImageLock.Has( code ) || isCrossed( params.SingleIntersections[0] )
			|| isCrossed( params.SingleIntersections[1] ) );
	}
	ASSERT_EQ( edges, stroke.Edges().Count() );
}

} // namespace

TEST_F( Finders, RandomSearchesFindSoundStrokes )
{
	size_t found = 0;
	for( unsigned seed = 0; seed < 2000; seed++ ) {
		SCOPED_TRACE( seed );
		CRandomSearch search( seed );
		if( !search.IsSound() ) {
			continue;
		}
		CImageTools& tools = search.Character().Tools();
		CFoundObjects objects;
		ResetBudgets();
		CSegmentFinderParams segment( tools );
		search.Fill( segment );
		segment.Direction = search.Next( 360 );
		segment.Linearity = Px( 1 + search.Next( 10 ) );
		segment.Find( tools, objects );
		for( const auto& object : objects ) {
			CheckStroke( dynamic_cast<const CCalligraphSegment&>( *object ), segment );
		}
		found += objects.size();
		objects.clear();

		ResetBudgets();
		CArcFinderParams arc( tools );
		search.Fill( arc );
		arc.Strictness = Px( 1 + search.Next( 6 ) );
		arc.Turning = search.Next( 2 ) != 0 ? CArcFinderParams::Clockwise : CArcFinderParams::CounterClockwise;
		arc.AreCirclesAccepted = search.Next( 4 ) != 0;
		arc.AreNonCirclesAccepted = !arc.AreCirclesAccepted || search.Next( 4 ) != 0;
		arc.IsSearchReversed = search.Next( 2 ) != 0;
		arc.Find( tools, objects );
		for( const auto& object : objects ) {
			const auto& result = dynamic_cast<const CCalligraphArc&>( *object );
			CheckStroke( result, arc );
			ASSERT_TRUE( arc.AreCirclesAccepted || !result.IsCircle() );
			ASSERT_EQ( ErrorOf( [&] { result.TotalStrictness(); } ), "" );
		}
		found += objects.size();
		if( HasFatalFailure() ) {
			return;
		}
	}
	EXPECT_GT( found, 5000u );
}
