#include <Calligraph/Finder.h>
#include <Support/Characters.h>
#include <Support/Errors.h>
#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The pieces by their rectangles, and whether they have a contour.
std::vector<std::string> Find( const CTestCharacter& character, const CPointFinderParams& params )
{
	CFoundObjects objects;
	params.Find( character.Tools(), objects );
	std::vector<std::string> result;
	for( const auto& object : objects ) {
		const CImageRect rect = object->Rect();
		const bool isDot = dynamic_cast<CCalligraphPoint&>( *object ).HasContour();
		result.push_back( std::to_string( rect.left ) + ',' + std::to_string( rect.top ) + ' '
			+ std::to_string( rect.right ) + ',' + std::to_string( rect.bottom ) + ( isDot ? " dot" : "" ) );
	}
	return result;
}

class PointFinder : public testing::Test {
protected:
	PointFinder()
	{
		PatternStepBudget = 1000;
		GeneratorStepBudget = 300;
	}
};

} // namespace

TEST_F( PointFinder, Dots )
{
	// An i with its dot, and a ring with a dot inside.
	const CTestCharacter character( "5,2 8,4 / 5,10 5,30 / 20,10 40,10 40,30 20,30 20,10 / 29,19 31,21" );
	CPointFinderParams params( character.Tools() );
	EXPECT_EQ( ErrorOf( [&] { Find( character, params ); } ), "Some finder params were not specified" );
	params.Rect = CImageRect( 0, 0, 50, 50 );
	params.MaxSize = 0;
	EXPECT_THAT( Find( character, params ), IsEmpty() );
	params.MaxSize = 2;
	EXPECT_THAT( Find( character, params ), ElementsAre( "29,19 31,21 dot" ) );
	params.MaxSize = 3;
	EXPECT_THAT( Find( character, params ), ElementsAre( "5,2 8,4 dot", "29,19 31,21 dot" ) );
	params.Rect = CImageRect( 0, 0, 7, 50 );
	EXPECT_THAT( Find( character, params ), IsEmpty() );

	// What is locked is no point, unless that doesn't matter.
	params.Rect = CImageRect( 0, 0, 50, 15 );
	params.ImageLock.Set( character.IndexOf( { 5, 2 } ) );
	EXPECT_THAT( Find( character, params ), IsEmpty() );
	params.IsImageLockIgnored = true;
	EXPECT_THAT( Find( character, params ), ElementsAre( "5,2 8,4 dot" ) );
	GeneratorStepBudget = -1;
	EXPECT_THAT( Find( character, params ), ElementsAre( "5,2 8,4 dot" ) );
}

TEST_F( PointFinder, PiecesThatHangOnAStroke )
{
	// A long stroke with a small hook, a fork at its end and a long branch.
	const CTestCharacter character( "0,30 20,30 40,30 60,30 / 20,30 23,35 / 60,30 63,27 / 60,30 64,32 / 40,30 40,60" );
	CPointFinderParams params( character.Tools() );
	params.Rect = CImageRect( 0, 0, 70, 50 );
	params.MaxSize = 5;
	EXPECT_THAT( Find( character, params ), IsEmpty() );
	const auto& stroke = character.Stroke( "0,30 20,30 40,30 60,30" );
	params.TouchingObjects.push_back( &stroke );
	params.ImageLock |= stroke.Edges();
	EXPECT_THAT( Find( character, params ), ElementsAre( "20,30 23,35", "60,27 64,32" ) );
	// A piece with a locked segment is none.
	params.ImageLock |= character.Stroke( "60,30 63,27" ).Edges();
	EXPECT_THAT( Find( character, params ), ElementsAre( "20,30 23,35" ) );
	GeneratorStepBudget = -1;
	EXPECT_THAT( Find( character, params ), IsEmpty() );

	// The stroke ends inside of a chain: the rest of the chain hangs on it.
	const CTestCharacter other( "0,30 20,30 40,30 43,31 45,33" );
	CPointFinderParams rest( other.Tools() );
	rest.Rect = CImageRect( 0, 0, 70, 50 );
	rest.MaxSize = 5;
	rest.TouchingObjects.push_back( &other.Stroke( "0,30 20,30 40,30" ) );
	GeneratorStepBudget = 300;
	EXPECT_THAT( Find( other, rest ), ElementsAre( "40,30 45,33" ) );
}

// All of them begin outside the contour, in the bay of the character.
TEST_F( PointFinder, SkeletonsBesideTheBlack )
{
	const char* const drawing = R"(
		#######
		#......
		#####..
		#......
		#......
		#.....#
	)";
	const struct { const char* Skeleton; bool Belongs; } cases[] = {
		{ "2,1 3,2 4,1", true },			// its first black point is one of the contour
		{ "2,1 3,3 4,1", true },			// none is black, but it crosses the contour
		{ "2,4 3,3 4,4", false },
		{ "2,1 4,1 6,5 3,4", false } };		// its black point is one of the dot
	for( const auto& [skeleton, belongs] : cases ) {
		const CTestCharacter character( drawing, skeleton );
		CPointFinderParams params( character.Tools() );
		params.Rect = CImageRect( 0, 0, 9, 9 );
		params.MaxSize = 6;
		EXPECT_EQ( Find( character, params ).size(), belongs ? 1u : 0u ) << skeleton;
	}
}
