#include <Support/VectorImages.h>
#include <Vector/VectorFeatures.h>
#include <gmock/gmock.h>
#include <set>

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;
using testing::Not;
using testing::UnorderedElementsAreArray;

template<class THolder>
std::vector<int> FeaturesOf( const char* drawn )
{
	THolder holder;
	holder.Calculate( *MakeVectorImage( drawn ) );
	return BuildFeatureIndexList( holder );
}

} // namespace

TEST( VectorFeatures, OfAnEmptyImageAreNone )
{
	EXPECT_THAT( FeaturesOf<CVectorFeaturesSymbolHolder>( "" ), IsEmpty() );
	EXPECT_THAT( FeaturesOf<CVectorFeaturesCheckmarkHolder>( "" ), IsEmpty() );
}

TEST( VectorFeatures, OfADot )
{
	const auto image = TraceVectorImage( "5,5" );
	image->CalculateBoundingRect();
	image->EndBuild();
	CVectorFeaturesCheckmarkHolder holder;
	holder.Calculate( *image );
	EXPECT_THAT( BuildFeatureIndexList( holder ), ElementsAre( 0, 64, 1 ) );		// two ends, and one of the shortest chains
}

TEST( VectorFeatures, OfAStroke )
{
	// The box is widened to 8 columns around the stroke, which then stands in all three column zones.
	EXPECT_THAT( FeaturesOf<CVectorFeaturesSymbolHolder>( "5,0 5,20" ), UnorderedElementsAreArray( {
		24, 25, 26, 30, 31, 32,				// a bare end in the top row, and one in the bottom row
		68,									// straight and vertical, from top to bottom
		120, 121, 122, 123, 124, 125,		// in any columns
		168, 169, 170, 171,					// every horizontal line meets one stroke
		200, 201, 202,						// all of it up to the middle column,
		212, 213, 218, 219					// half of it above the middle row
	} ) );
	EXPECT_THAT( FeaturesOf<CVectorFeaturesCheckmarkHolder>( "5,0 5,20" ), ElementsAre( 0, 88, 96, 1, 97, 98, 99 ) );
}

TEST( VectorFeatures, OfShapes )
{
	const struct {
		const char* drawn;
		int shape;
	} cases[] = {
		{ "0,0 20,0", 0 },
		{ "0,0 0,20", 1 },
		// Brackets and bows, from either end
		{ "9,0 0,10 9,20", 2 }, { "9,20 0,10 9,0", 2 },
		{ "0,0 9,10 0,20", 3 }, { "0,20 9,10 0,0", 3 },
		{ "0,9 10,0 20,9", 4 }, { "20,9 10,0 0,9", 4 },
		{ "0,0 10,9 20,0", 5 }, { "20,0 10,9 0,0", 5 },
		{ "0,9 5,0 15,18 20,9", 6 },
		{ "9,0 0,5 18,15 9,20", 7 },
		{ "0,0 20,0 20,20 0,20 0,0", 8 },
	};
	for( const auto& test : cases ) {
		SCOPED_TRACE( test.drawn );
		std::set<int> shapes;
		for( const int feature : FeaturesOf<CVectorFeaturesSymbolHolder>( test.drawn ) ) {
			if( 60 <= feature && feature < 114 ) {
				shapes.insert( ( feature - 60 ) / 6 );
			}
		}
		EXPECT_THAT( shapes, ElementsAre( test.shape ) );
	}

	// A ring turns at every side and ends nowhere.
	const auto ring = FeaturesOf<CVectorFeaturesSymbolHolder>( "15,5 20,10 10,20 0,10 10,0 15,5" );
	EXPECT_THAT( ring, IsSupersetOf( { 0, 5, 7, 10, 13, 16, 18, 23 } ) );
	for( int feature = 24; feature < 60; feature++ ) {
		EXPECT_THAT( ring, Not( Contains( feature ) ) );
	}
}
