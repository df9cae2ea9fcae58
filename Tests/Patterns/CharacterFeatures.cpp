#include <Character/ImageWithMetrics.h>
#include <Patterns/ShapeFeatures.h>
#include <Patterns/VectorPatternFeatures.h>
#include <Support/DrawnImages.h>
#include <Support/VectorImages.h>
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

// A black character in the rows below 7 of a line.
CImageWithMetrics Character( int width, int height, int baseLine, int smallLetterHeight )
{
	return CImageWithMetrics( ImageFromRows( std::vector<std::string>( height, std::string( width, '#' ) ) ), baseLine,
		smallLetterHeight, { 0, 7, width, 7 + height } );
}

} // namespace

TEST( CharacterFeatures, ShapesAreProportions )
{
	EXPECT_THAT( CalculateShapeFeatures( Character( 33, 50, 45, 40 ) ), ElementsAre( 125, 50, 113, 13, 83, 66 ) );
	// Below the base line halves still go up, and the middle is cut toward it.
	EXPECT_THAT( CalculateShapeFeatures( Character( 10, 9, -1, 8 ) ), ElementsAre( 113, -62, -12, 125, 125, 111 ) );
	EXPECT_THAT( CalculateShapeFeatures( Character( 10, 20, 5, 0 ) ), ElementsAre( 0, 0, 0, 0, 0, 50 ) );
}

TEST( CharacterFeatures, VectorFeaturesComeFromACorrectedCopy )
{
	// Two strokes with a gap of a sixth of the height between them.
	const auto image = MakeVectorImage( "10,0 10,20 / 10,25 10,29" );
	const std::string before = Describe( *image );
	const VectorPatternFeatures symbol( Character( 20, 30, 30, 20 ), *image, false, false );
	EXPECT_EQ( Describe( symbol.Image() ), "10,0 10,20 10,25 10,29" );
	EXPECT_EQ( Describe( *image ), before );
	EXPECT_EQ( symbol.Holder().Features().size(), 224u );
	EXPECT_EQ( symbol.Index(), BuildFeatureIndexList( symbol.Holder() ) );

	const VectorPatternFeatures checkmark( Character( 20, 20, 20, 20 ), *image, false, true );
	EXPECT_EQ( Describe( checkmark.Image() ), before );
	EXPECT_EQ( checkmark.Holder().Features().size(), 128u );
}
