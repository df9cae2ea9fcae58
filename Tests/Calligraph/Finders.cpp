#include <Calligraph/ArcFinder.h>
#include <Calligraph/Localizer.h>
#include <Calligraph/SegmentFinder.h>
#include <Support/Characters.h>
#include <Support/Errors.h>
#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class Finders : public testing::Test {
protected:
	Finders()
	{
		PatternStepBudget = 1000;
		GeneratorStepBudget = 300;
	}
};

std::vector<std::string> find( const CTestCharacter& character, const CFinderParams& params )
{
	CFoundObjects objects;
	params.Find( character.Tools(), objects );
	std::vector<std::string> result;
	for( const auto& object : objects ) {
		result.push_back( Describe( dynamic_cast<const CCalligraphLinearObject&>( *object ) ) );
	}
	return result;
}

// The search begins where the polyline "from to" has its first step.
CLocalizerParams startAt( const CTestCharacter& character, CImagePoint from, CImagePoint to, CLocalizerParams::TMode mode )
{
	for( const auto& chain : character.Image().Chains() ) {
		for( int k = 0; k + 1 < chain->Count(); k++ ) {
			if( chain->Point( k ) == from && chain->Point( k + 1 ) == to ) {
				return CLocalizerParams( *chain, k, false, mode, nullptr );
			}
			if( chain->Point( k ) == to && chain->Point( k + 1 ) == from ) {
				return CLocalizerParams( *chain, k, true, mode, nullptr );
			}
		}
	}
	ADD_FAILURE() << "no such step";
	return {};
}

} // namespace

TEST_F( Finders, FollowStrokesFromTheStartAndFromTheMiddle )
{
	const CTestCharacter character( "0,20 20,20 40,20 40,40 / 40,20 60,22" );
	CSegmentFinderParams params( character.Tools() );
	params.Direction = 0;
	params.Linearity = Px( 5 );
	params.StartLocalization = startAt( character, { 0, 20 }, { 20, 20 }, CLocalizerParams::ElementStart );
	EXPECT_THAT( find( character, params ), ElementsAre( "0,20 20,20 40,20 60,22" ) );
	params.StartLocalization = startAt( character, { 20, 20 }, { 40, 20 }, CLocalizerParams::ElementMiddle );
	EXPECT_THAT( find( character, params ), ElementsAre( "0,20 20,20 40,20 60,22", "0,20 20,20 40,20" ) );

	const CTestCharacter arc( "20,0 10,5 5,15 10,25 20,30 30,25" );
	CArcFinderParams arcs( arc.Tools() );
	arcs.Strictness = Px( 3 );
	arcs.Turning = CArcFinderParams::CounterClockwise;
	arcs.StartLocalization = startAt( arc, { 20, 0 }, { 10, 5 }, CLocalizerParams::ElementStart );
	EXPECT_THAT( find( arc, arcs ), ElementsAre( "20,0 10,5 5,15 10,25 20,30 30,25" ) );
	arcs.StartLocalization = startAt( arc, { 5, 15 }, { 10, 25 }, CLocalizerParams::ElementMiddle );
	EXPECT_THAT( find( arc, arcs ), ElementsAre( "20,0 10,5 5,15 10,25 20,30 30,25" ) );

	const CTestCharacter ring( "20,0 10,5 5,15 10,25 20,30 30,25 35,15 30,5 20,0" );
	CArcFinderParams rings( ring.Tools() );
	rings.Strictness = Px( 3 );
	rings.Turning = CArcFinderParams::CounterClockwise;
	rings.StartLocalization = startAt( ring, { 20, 0 }, { 10, 5 }, CLocalizerParams::ElementStart );
	EXPECT_THAT( find( ring, rings ), ElementsAre( "20,0 10,5 5,15 10,25 20,30 30,25 35,15 30,5 20,0" ) );
	rings.StartLocalization = startAt( ring, { 5, 15 }, { 10, 25 }, CLocalizerParams::ElementMiddle );
	EXPECT_THAT( find( ring, rings ), ElementsAre( "5,15 10,25 20,30 30,25 35,15 30,5 20,0 10,5 5,15" ) );
}
