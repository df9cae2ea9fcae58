#include "ScriptedElements.h"
#include <StructAnalyzer/ImportGenerator.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

using namespace VObj;

// ---- Instances ------------------------------------------------------------------------------------------------------

TEST( ElementInstance, KeepsOneOfEqualHypotheses )
{
	CTestAnalysis analysis( Part( "a", {} ) );
	CElementInstance& instance = *analysis.Instance;
	const auto add = [&instance]( int number, int shape ) {
		auto hypothesis = std::make_unique<CPartHypothesis>( instance, number, BEST_QUALITY, shape );
		return instance.AddHypothesis( std::move( hypothesis ) ).Number;
	};
	// 11 to 19 have the same key.
	EXPECT_EQ( add( 0, 11 ), 0 );
	EXPECT_EQ( add( 1, 35 ), 1 );
	EXPECT_EQ( add( 2, 12 ), 2 );
	EXPECT_EQ( add( 3, 11 ), 0 );
	EXPECT_EQ( add( 4, 35 ), 1 );
	EXPECT_EQ( add( 5, 12 ), 2 );
	EXPECT_EQ( add( -1, 12 ), -1 );
	EXPECT_EQ( instance.HypothesesCounter(), 7 );
	// Without a shape nothing is compared.
	EXPECT_EQ( add( 8, 0 ), 8 );
	EXPECT_EQ( add( 9, 0 ), 9 );
}

TEST( ElementInstance, HasOneEmptyHypothesis )
{
	CTestAnalysis analysis( And( "A", { Part( "a", {} ) } ) );
	CElementInstance& instance = *analysis.Instance->FirstChild();
	CHypothesis& empty = instance.GetEmptyHypothesis();
	EXPECT_FALSE( empty.IsDefined() );
	EXPECT_EQ( &instance.GetEmptyHypothesis(), &empty );
	EXPECT_EQ( instance.HypothesesCounter(), 1 );
	EXPECT_EQ( instance.GetFullName(), u"A.a" );
}

TEST( Hypothesis, QualityIsFinalizedOnce )
{
	CTestAnalysis analysis( Part( "a", {} ) );
	CalculatorOf( *analysis.Root ).Final = []( CHypothesis& ) { return 0.5; };
	CPartHypothesis good( *analysis.Instance, 0, BEST_QUALITY );
	CPartHypothesis bad( *analysis.Instance, 1, WORST_QUALITY );
	for( int i = 0; i < 2; i++ ) {
		good.FinalizeQuality();
		bad.FinalizeQuality();
		EXPECT_EQ( good.Quality().Double(), 0.5 );
		EXPECT_EQ( bad.Quality().Double(), 0 );
	}
	const CElementPtr bare = MakeObject<CElement>( u"b", MakeObject<CPartClass>() );
	const auto instance = bare->CreateInstance( analysis.Context, false );
	EXPECT_INTERNAL_ERROR( CPartHypothesis( *instance, 0, BEST_QUALITY ).FinalizeQuality() );
	EXPECT_INTERNAL_ERROR( instance->CreateGenerator() );
}

// ---- Import ---------------------------------------------------------------------------------------------------------

TEST( Import, OffersWhatWasExported )
{
	const CElementPtr exporting = Part( "a", { 0.8, 0.7 } );
	exporting->SetNeedToExportHypothesis();
	CTestAnalysis analysis( And( "A", { exporting, Part( "b", { 0.5 } ) } ) );
	const CElementPtr import = Element( "i", MakeObject<CImportElementClass>( &exporting->ElementClass() ) );
	CalculatorOf( *import ).Final = []( CHypothesis& ) { return 0.5; };
	const auto instance = import->CreateInstance( analysis.Context, false );
	const auto imported = [&instance] {
		const auto generator = instance->CreateGenerator();
		CHypothesis* const hypothesis = generator->GetNext();
		EXPECT_TRUE( generator->IsFinished() );
		return hypothesis;
	};
	EXPECT_EQ( imported(), nullptr );

	CHypothesis& best = *analysis.Next();
	best.Export();
	CHypothesis* const hypothesis = imported();
	ASSERT_NE( hypothesis, nullptr );
	EXPECT_EQ( hypothesis->Quality().Double(), 0.4 );
	EXPECT_EQ( imported(), hypothesis );
	EXPECT_EQ( hypothesis->Quality().Double(), 0.4 );

	CTypifiedObject<PTD_P_CImportHypothesis> box;
	CTypifiedObject<PTD_P_CHypothesis> field;
	import->ElementClass().AsInterpreterElementClass().BoxHypothesis( *hypothesis, box );
	box.Value->GetField( 0, field );
	EXPECT_EQ( Describe( *field.Value ), "a0" );
	EXPECT_EQ( box.Value->GetExtension(), field.Value->GetExtension() );
	EXPECT_EQ( ErrorOf( [&] { box.Value->SetField( 0, field ); } ), "An element of a structure cannot be set." );
	EXPECT_INTERNAL_ERROR( import->ElementClass().AsInterpreterElementClass().BoxHypothesis( best, box ) );

	auto& absence = dynamic_cast<CImportHypothesis&>( instance->GetEmptyHypothesis() );
	EXPECT_NE( absence.GetExtension(), nullptr );
	EXPECT_EQ( ErrorOf( [&] { absence.GetField( 0, field ); } ), "The element i is used, but the character has none." );

	// A pattern that exports the class again has to take back the first one.
	EXPECT_EQ( ErrorOf( [&] { analysis.Next()->Export(); } ), "An element of this class has been exported already." );
	analysis.Context.TruncateExportedHypotheses( 0 );
	EXPECT_EQ( analysis.Context.FindExportedHypothesis( exporting->ElementClass() ), nullptr );
}
