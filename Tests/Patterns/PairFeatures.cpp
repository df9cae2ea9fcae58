// The numbers by which rules and programs decide between two variants: each has its value and its place.
#include <Character/ImagesAndFeaturesHolder.h>
#include <DataMaking/PatternFiles.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/DiffFeatures.h>
#include <Patterns/RasterPatterns.h>
#include <Support/DrawnImages.h>
#include <Support/ReportedErrors.h>
#include <Support/StructSets.h>
#include <Support/VectorImages.h>
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

constexpr int16_t a = FindGraphemeCode( "A" );
constexpr int16_t b = FindGraphemeCode( "B" );

template<class T>
void Load( T& patterns, const std::string& bytes )
{
	VObj::CMemoryFile file( bytes.data(), static_cast<int>( bytes.size() ), u"file" );
	patterns.Load( file, nullptr );
}

// Marks all the weights and the structural result as known. A test that needs a variant with gaps
// takes flags away afterwards.
CRecVariant VariantOf( int16_t code, int16_t raster, int16_t vector, int16_t contour, int16_t segmented, int16_t structQuality )
{
	CRecVariant variant;
	variant.Grapheme = code;
	variant.Flags = CRecVariant::HasRasterWeight | CRecVariant::HasVectorWeight | CRecVariant::HasContourWeight
		| CRecVariant::HasSegmentedWeight | CRecVariant::HasStructResult;
	variant.RasterWeight = raster;
	variant.VectorWeight = vector;
	variant.ContourWeight = contour;
	variant.SegmentedWeight = segmented;
	variant.StructQuality = structQuality;
	return variant;
}

// A character of 12 by 24 pixels that reaches 6 below the base line; small letters are 16 high, strokes 3 thick.
class PairFeatures : public testing::Test {
protected:
	// The 5 and -5 are the Bias, the 4 and 2 the Divisor of the patterns that the constructor
	// loads. Whoever changes them there has to work out both levels anew.
	static constexpr int rasterLevel = 820;				// ( -870 + 5 * 256 ) * 8 / 4
	static constexpr int vectorLevel = -6264;			// ( -286 - 5 * 256 ) * 8 / 2

	// Members are made in the order of their declaration. The sets come first, so that they are in
	// place when the constructor loads the container.
	const CTestPatternSets sets;
	// The box from 5, 7 to 17, 31 has just the size of the image, 12 by 24. With the base line at
	// 18, 24 - 18 = 6 rows lie below it.
	CImageWithMetrics image{ ImageFromRows( std::vector<std::string>( 24, std::string( 12, '#' ) ) ), 18, 16, { 5, 7, 17, 31 } };
	CImagesAndFeaturesHolder holder{ image, MakeVectorImage( "10,7 10,30" ), Px( 3 ) };
	CRecVariant first = VariantOf( a, 50, 100, 128, 200, 70 );			// the confidences 246, 233, 225, 188
	CRecVariant second = VariantOf( b, 220, 240, 250, 254, 30 );		// 169, 133, 89, 35
	CAdditionalPatternsContainer patterns;

	PairFeatures()
	{
		// Creates the sets that are filled through their pointers below, so it has to come first.
		patterns.Load( PatternsSetNames::Handprinted, AllGraphemes );
		CRasterPatternsFile raster;
		raster.Geometry = { 2, 3, 0, 0 };
		raster.DiffPatterns = { { { a }, { .Second = { b }, .Bias = 5, .Divisor = 4, .WeightFactor = 1, .Kind = 0, .Terms = {} } } };
		Load( *patterns.Raster, raster.Store() );
		CVectorPatternsFile vector;
		vector.DiffPatterns = { { { a }, { .Second = { b }, .Bias = -5, .Divisor = 2, .WeightFactor = 1, .Kind = 0, .Terms = {} } } };
		Load( *patterns.Vector, vector.Store() );
		CCombinePatternsFile combine;
		combine.Patterns = { { a }, { b } };
		// The rule multiplies the first confidence by 2 and the second by -1 and adds 3. The
		// answer has the opposite sign: -( 2 * 233 - 169 + 3 ) = -300. The contour rule gives -(
		// 225 - 2 * 169 ) = 113 in the same way.
		combine.Pairs[{ 0, 1 }].VectorRule = { 2, -1, 3 };
		combine.Pairs[{ 0, 1 }].ContourRule = { 1, -2, 0 };
		Load( *patterns.Combine, combine.Store() );
	}
};

} // namespace

TEST_F( PairFeatures, OfTheFirstLevel )
{
	// The confidences come in pairs, first and second variant: raster, vector, contour, segmented.
	// The two levels follow as 81 and -97, then six numbers that do not depend on the weights.
	EXPECT_THAT( CCombineDiffPattern::CalculateFeatures( holder, first, second, rasterLevel, vectorLevel ),
		ElementsAre( 246, 169, 233, 133, 225, 89, 188, 35, 81, -97, 85, 63, 127, 191, 382, 95 ) );
	// Takes the flags away but leaves the weights in their fields. An unmarked weight must count
	// as 0, and levels of 0 stay 0.
	second.Flags = CRecVariant::HasVectorWeight;
	EXPECT_THAT( CCombineDiffPattern::CalculateFeatures( holder, first, second, 0, 0 ),
		ElementsAre( 246, 0, 233, 133, 225, 0, 188, 0, 0, 0, 85, 63, 127, 191, 382, 95 ) );
}

TEST_F( PairFeatures, OfTheStructuralLevel )
{
	// The same numbers in another order: the vector pair comes before the raster pair, and the
	// structural qualities 70 and 30 stand after the segmented pair. The levels are not handed in
	// here but come from the loaded patterns.
	const int expected[] = { 233, 133, 246, 169, 225, 89, 188, 35, 70, 30, 81, -97, 85, 63, 127, 191, 382, 95 };
	const CDefaultDiffPatternFeatures features( first, second, holder, patterns );
	const CDiffFeatures forPrograms( first, second, holder, patterns, nullptr, true );
	ASSERT_EQ( features.GetFeaturesCount(), std::ssize( expected ) );
	ASSERT_EQ( forPrograms.Features().size(), std::size( expected ) );
	for( int i = 0; i < std::ssize( expected ); i++ ) {
		EXPECT_EQ( features.GetFeature( i ), expected[i] ) << i;
		// Programs receive the numbers in fixed point, with 1024 steps to the unit.
		EXPECT_EQ( forPrograms.Features()[i], expected[i] * 1024 ) << i;
	}
}

TEST_F( PairFeatures, ThatProgramsAskFor )
{
	// Makes new features for each call, so that a change to the variants takes effect. The answers
	// are collected inside the counter, which compares the errors reported on the way with the
	// expected number.
	const auto ask = [this]( bool mayCompute, int reportedErrors ) {
		CDiffFeatures features( first, second, holder, patterns, nullptr, mayCompute );
		std::vector<int> answers;
		EXPECT_EQ( reportedErrors, CountReportedErrors( [&] {
			answers = { features.DiffRasterWeights(), features.DiffVectorWeights(), features.DiffContourWeights().Raw(),
				features.RasterRecognizerDiffLevel(), features.VectorRecognizerDiffLevel(),
				features.CanCalculateRasterRecognizerDiffLevel(), features.CanCalculateVectorRecognizerDiffLevel() };
		} ) );
		return answers;
	};
	// Weights above 220 have its confidence, 169.
	EXPECT_THAT( ask( true, 0 ),
		ElementsAre( 169 - 246, 169 - 2 * 233 - 3, ( 2 * 169 - 225 ) * 1024, rasterLevel, vectorLevel, true, true ) );
	// When nothing may be computed, two errors are reported and all seven answers are 0, the
	// differences of the weights included.
	EXPECT_THAT( ask( false, 2 ), testing::Each( 0 ) );
	second.Grapheme = FindGraphemeCode( "C" );			// nothing was trained for this pair
	// Without a pair pattern the plain difference counts, second confidence minus first: 169 - 246
	// = -77 for the raster weights. The levels are 0 and said to be unavailable, which is no
	// error.
	EXPECT_THAT( ask( true, 0 ), ElementsAre( 169 - 246, 169 - 233, ( 169 - 225 ) * 1024, 0, 0, false, false ) );
}
