// What the structure language is told about a checkmark field whose distances the test has set.
#include <Character/ImageTools.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Checkmarks/CheckmarkRecognitionTools.h>
#include <Patterns/Confidence.h>
#include <StructCode/FirstLevelStructRecognizer.h>
#include <Support/DigitPatterns.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Support/StructSets.h>
#include <gtest/gtest.h>

namespace {

using CTools = CCheckmarkRecognitionTools;

constexpr int unknown = -1;

// A stroke of 3 by 20 pixels in a field of 30 by 40.
class CField {
public:
	explicit CField( TCheckmarkKind kind, const CStructCodeFile& structures = {} )
	{
		sets.StructCode = structures.Store();
		patterns = sets.LoadStructures( nullptr, PatternsSetNames::Checkmark );
		tools = std::make_unique<CTools>( imageTools, patterns->Additional(), kind );
	}

	CTools* operator->() const { return tools.get(); }
	// Of the check, the cross, the filling, dirt and the empty field; the same by all measures.
	void SetDistances( const std::array<int, 5>& distances )
	{
		const CTools::CDecisivePair others = tools->GetDecisivePair( CTools::DirtIsCloser );
		CRecVariant* const variants[] =
			{ tools->FindMark( 0 ), tools->FindMark( 1 ), tools->FindMark( 2 ), &others.Second, &others.First };
		for( size_t i = 0; i < distances.size(); i++ ) {
			if( distances[i] != unknown ) {
				CRecVariant& variant = *variants[i];
				variant.RasterWeight = variant.VectorWeight = variant.ContourWeight = static_cast<int16_t>( distances[i] );
				variant.Flags |= CRecVariant::HasRasterWeight | CRecVariant::HasVectorWeight | CRecVariant::HasContourWeight;
			}
		}
	}
	int CompareStructures()
	{
		CFirstLevelStructRecognizer recognizer( *patterns, imageTools, 0 );
		tools->CalculateModelDistances( recognizer );
		return tools->GetModelDistanceLogRatio().Raw();
	}

private:
	CTestPatternSets sets;
	std::unique_ptr<CStructPatternsSelection> patterns;
	CImageWithMetrics image{ ImageFromRows( std::vector<std::string>( 20, "###" ) ), 33, 40, { 0, 0, 3, 20 } };
	CImagesAndFeaturesHolder holder{ image, { -5, -7, 25, 33 } };
	CImageTools imageTools{ holder };
	std::unique_ptr<CTools> tools;
};

TEST( CheckmarkTools, FindTheClosestMark )
{
	const struct {
		std::array<int, 5> distances;
		bool isDirtMode;
		int best;
		int closestDistance;		// that the confidence of a mark goes by
		int margin;
	} cases[] = {
		{ { 40, 40, 90, 90, 100 }, false, CTools::Check, 40, 1536 },
		{ { 41, 40, 90, 40, 20 }, false, CTools::Cross, 40, -1024 },
		{ { unknown, 60, 0, unknown, 3 }, false, CTools::Fill, 0, 3072 },
		{ { 200, 200, 200, 30, 40 }, false, CTools::DirtIsCloser, 30, 341 },
		{ { 200, 210, 210, 50, 0 }, true, CTools::Check, 200, 3072 },
	};
	for( const auto& c : cases ) {
		SCOPED_TRACE( &c - cases );
		CField field( MarkInCircle );
		field.SetDistances( c.distances );
		if( c.isDirtMode ) {
			field->SetDirtMode();
		}
		EXPECT_EQ( field->GetBestRasterPattern(), c.best );
		EXPECT_EQ( field->GetBestVectorPattern(), c.best );
		EXPECT_EQ( field->IsMarkCheckByRaster(), c.best == CTools::Check );
		EXPECT_EQ( field->IsMarkCrossByVector(), c.best == CTools::Cross );
		EXPECT_EQ( field->IsMarkByContour( CTools::Fill ), c.best == CTools::Fill );
		EXPECT_EQ( field->GetVectorConfidenceOfMark(), WeightQualityTable[c.closestDistance] );
		EXPECT_EQ( field->GetContourMarkMargin().Raw(), c.margin );
	}
}

TEST( CheckmarkTools, AnswerOnlyWhatTheirModeCompares )
{
	const std::string notAvailable = "The method is not availabe for current pattern";
	CField field( MarkInBox );
	EXPECT_EQ( field->GetBestRasterPattern(), CTools::NoMark );
	EXPECT_EQ( field->GetRasterConfidenceOfEmpty(), 0 );
	EXPECT_INTERNAL_ERROR( field->GetContourMarkMargin() );
	field.SetDistances( { unknown, unknown, unknown, 0, unknown } );
	EXPECT_EQ( field->GetBestRasterPattern(), CTools::DirtIsCloser );
	EXPECT_EQ( ErrorOf( [&] { field->GetRasterConfidenceOfDirt(); } ), notAvailable );
	field->SetDirtMode();
	EXPECT_EQ( field->GetRasterConfidenceOfDirt(), 55 );
	EXPECT_EQ( ErrorOf( [&] { field->GetContourConfidenceOfEmpty(); } ), notAvailable );

	EXPECT_EQ( field->LeftMargin(), Px( 5 ) );
	EXPECT_EQ( field->TopMargin(), Px( 7 ) );
	EXPECT_EQ( field->RightMargin(), Px( 22 ) );
	EXPECT_EQ( field->BottomMargin(), Px( 13 ) );
	EXPECT_INTERNAL_ERROR( CField( PlainMark )->GetRasterConfidenceOfEmpty() );
}

TEST( CheckmarkTools, CompareStructuresByTheLogarithmOfTheirQualities )
{
	CStructCodeFile structures;
	for( const auto& [name, quality] : { std::pair( "Frame", 0.125 ), { "CrossFramed", 0.5 }, { "DirtFramed", 0.25 } } ) {
		structures.Patterns.push_back( Structure::MakePattern( { static_cast<int16_t>( FindGraphemeCode( name ) ), 0 },
			Structure::MakeGroup( {} ), Code::Literal<PTD_CQuality>( CQuality( quality ) ) ) );
	}
	std::ranges::sort( structures.Patterns, {}, []( const auto& pattern ) { return pattern->Id.Code; } );
	EXPECT_EQ( CField( MarkInBox ).CompareStructures(), 0 );
	CField field( MarkInBox, structures );
	EXPECT_FALSE( field->StructRecognitionAlreadyRun() );
	EXPECT_EQ( field.CompareStructures(), -2048 );			// the empty field against the cross
	EXPECT_TRUE( field->StructRecognitionAlreadyRun() );
	CField marked( MarkInBox, structures );
	marked->SetDirtMode();
	EXPECT_EQ( marked.CompareStructures(), 1024 );			// the cross against dirt
}

} // namespace
