#include "ScriptedElements.h"
#include <DataMaking/Programs.h>
#include <DataMaking/StoreArchive.h>
#include <StructAnalyzer/ImportGenerator.h>
#include <Support/Errors.h>
#include <VellObjects/Archive.h>
#include <cmath>
#include <cstring>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

class CElementArchive : public testing::Test {
protected:
	void SetUp() override { RegisterScriptedClasses(); }
};

std::string Store( const CElementPtr& element )
{
	return StoreArchive( [&element]( CArchive& archive ) {
		const CPolymorphicObjectsSharing sharing( archive );
		WritePolymorphicObject( archive, element.Ptr() );
	} );
}

CElementPtr Load( const std::string& bytes )
{
	CMemoryFile file( bytes.data(), static_cast<int>( bytes.size() ), u"patterns" );
	CArchive archive( file, CArchive::load );
	const CPolymorphicObjectsSharing sharing( archive );
	return Cast<CElement>( ReadPolymorphicObject( archive ) );
}

// Replaces the only place where the bytes of the first value stand.
template<class T>
std::string Replaced( std::string bytes, const T& from, const T& to )
{
	const std::string pattern( reinterpret_cast<const char*>( &from ), sizeof( T ) );
	const size_t place = bytes.find( pattern );
	EXPECT_NE( place, std::string::npos );
	EXPECT_EQ( bytes.find( pattern, place + 1 ), std::string::npos );
	return bytes.replace( place, sizeof( T ), reinterpret_cast<const char*>( &to ), sizeof( T ) );
}

CElementPtr SomeDescription()
{
	const CElementPtr exported = Part( "c", { 0.5 } );
	const CElementPtr import = Element( "d", MakeObject<CImportElementClass>( &exported->ElementClass() ) );
	const CElementPtr alternatives = Or( "B", { exported, Part( "b", { 1 } ) } );
	const CElementPtr root = And( "A", { Part( "a", { 0.75, 0.25 } ), alternatives, import } );
	exported->SetNeedToExportHypothesis();
	exported->SetMaxHypothesesCount( 77 );
	ListClassOf( *root ).AddVariable( PTD_TDistance, u"width" );
	ListClassOf( *root ).SetVisibleHypotheses( 3 );
	CScriptedCalculator& calculator = CalculatorOf( *exported );
	calculator.Code = Code::Literal<PTD_CQuality>( CQuality( 0.875 ) ).Compile();
	calculator.FirstFactorEntry = 0;
	return root;
}

} // namespace

TEST_F( CElementArchive, KeepsTheWholeDescription )
{
	const std::string bytes = Store( SomeDescription() );
	const CElementPtr root = Load( bytes );
	EXPECT_EQ( Store( root ), bytes );

	const CInterpreterListElementClass& list = ListClassOf( *root );
	EXPECT_EQ( list.VisibleHypotheses(), 3 );
	ASSERT_EQ( list.Variables().size(), 1u );
	EXPECT_EQ( list.Variables()[0].Type->TypeId(), PTD_TDistance );
	EXPECT_EQ( list.Variables()[0].Name, u"width" );
	CArray<CElement*> elements;
	list.CollectElements( elements );
	std::string names;
	for( const CElement* const element : elements ) {
		names += ToUtf8( element->GetReferenceName() );
	}
	EXPECT_EQ( names, "aBcbd" );
	CElement& exported = *elements[2];
	EXPECT_TRUE( exported.NeedsToExportHypothesis() );
	EXPECT_EQ( exported.MaxHypothesesCount(), 77 );
	const auto& import = dynamic_cast<CImportElementClass&>( elements[4]->ElementClass() );
	EXPECT_EQ( &import.Imported(), &exported.ElementClass() );
	EXPECT_EQ( CTestAnalysis( elements[1] ).Search(), "(b0) 1, (c0) 0.4375" );
}

TEST_F( CElementArchive, MissingBoundsAreCalculated )
{
	const CElementPtr element = MakeObject<CElement>( u"a", MakeObject<CPartClass>() );
	EXPECT_EQ( element->MaxQuality().Double(), -1 );
	const CElementPtr loaded = Load( Store( element ) );
	EXPECT_EQ( loaded->MaxQuality().Double(), 1 );
	EXPECT_EQ( loaded->RelationBound().Double(), 1 );
}

TEST_F( CElementArchive, KindWithoutLimits )
{
	const CElementPtr part = Part( "a", {} );
	part->SetMaxHypothesesCount( 0 );
	const std::string bytes = Store( And( "A", { Or( "B", { part } ) } ) );
	const auto isLimited = []( const std::string& archived ) {
		const CElementPtr root = Load( archived );
		CTestContext context;
		return root->CreateInstance( context, false )->FirstChild()->FirstChild()->IsHypothesesLimitReached();
	};
	EXPECT_TRUE( isLimited( bytes ) );
	// The kind stands between the class name and its version before and the number of sub-elements behind it.
	const size_t kind = bytes.find( std::string( "d\0", 2 ) + std::string( 2, 0 ) + std::string( "\1\0\0\0", 4 ) ) + 3;
	ASSERT_LT( kind, bytes.size() );
	std::string changed = bytes;
	changed[kind] = CListElementClass::AndListWithoutLimits;
	EXPECT_FALSE( isLimited( changed ) );
	for( const char wrong : { 1, 3 } ) {
		changed[kind] = wrong;
		EXPECT_EQ( ErrorOf( [&] { Load( changed ); } ), "ERR_BAD_ARCHIVE" );
	}
}

TEST_F( CElementArchive, RefusesWhatCannotBe )
{
	const std::string bytes = Store( SomeDescription() );
	const auto errorOf = []( const std::string& damaged ) { return ErrorOf( [&] { Load( damaged ); } ); };
	// An unknown type of a variable, an entry behind the end of the code.
	EXPECT_EQ( errorOf( Replaced<uint64_t>( bytes, u'h' | uint64_t( PTD_TDistance ) << 16 | uint64_t( 3 ) << 48,
		u'h' | uint64_t( 74 ) << 16 | uint64_t( 3 ) << 48 ) ), "ERR_BAD_ARCHIVE" );
	CElementPtr root = SomeDescription();
	CArray<CElement*> elements;
	ListClassOf( *root ).CollectElements( elements );
	CalculatorOf( *elements[2] ).FirstFactorEntry = 12;
	EXPECT_EQ( errorOf( Store( root ) ), "ERR_BAD_ARCHIVE" );

	// Qualities outside of their range.
	struct CBounds : CElement {
		CBounds( double maxQuality, double relationBound ) : CElement( u"a", MakeObject<CPartClass>() )
			{ SetQualityBounds( CQuality( maxQuality ), CQuality( relationBound ) ); }
	};
	EXPECT_EQ( Load( Store( MakeObject<CBounds>( 0.5, 0.25 ) ) )->RelationBound().Double(), 0.25 );
	for( const double wrong : { -0.5, 1.5, std::nan( "" ) } ) {
		EXPECT_EQ( errorOf( Store( MakeObject<CBounds>( 1, wrong ) ) ), "ERR_BAD_ARCHIVE" );
	}
}

TEST_F( CElementArchive, SharingCannotMakeHugeTrees )
{
	// Each level holds the one below twice.
	CElementPtr element = Part( "a", {} );
	for( int level = 0; level < 8; level++ ) {
		element = And( "A", { element, Element( "B", &element->ElementClass() ) } );
	}
	EXPECT_NO_THROW( Load( Store( element ) ) );
	EXPECT_INTERNAL_ERROR( And( "A", { element, Element( "B", &element->ElementClass() ) } ) );
}

TEST_F( CElementArchive, DamageIsAnErrorAndNothingElse )
{
	const std::string bytes = Store( SomeDescription() );
	int refused = 0;
	const auto tryLoad = [&refused]( const std::string& damaged ) {
		const std::string error = ErrorOf( [&] {
			const CElementPtr root = Load( damaged );
			CTestAnalysis( root ).Search();
		} );
		refused += error == "ERR_BAD_ARCHIVE";
	};
	for( size_t i = 0; i < bytes.size(); i++ ) {
		EXPECT_EQ( ErrorOf( [&] { Load( bytes.substr( 0, i ) ); } ), "ERR_BAD_ARCHIVE" ) << i;
		for( const int change : { 1, 2, 0x40, 0x80, 0xFF } ) {
			std::string damaged = bytes;
			damaged[i] ^= change;
			tryLoad( damaged );
		}
	}
	EXPECT_GT( refused, 0 );
	EXPECT_EQ( Store( Load( bytes ) ), bytes );
}
