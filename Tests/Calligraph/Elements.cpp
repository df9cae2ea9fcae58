/*
 * Checks elements apart from the order of a search: the quality they can reach, the fields they
 * form in a list, their stored form, the variables they give to programs and the cache of an
 * instance. Stored elements are built by ElementOf, written by Store and read back by Load, and
 * the comparison is made on bytes. The tests that need a real hypothesis take it from a one-stroke
 * analysis and pass it on by pointer, so the analysis has to stay alive as long as the hypothesis
 * is used.
 */
#include "SearchedElements.h"
#include <DataMaking/StoreArchive.h>
#include <Graphemes/GraphemeStyles.h>
#include <Support/Errors.h>
#include <VellObjects/Archive.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

// The class must be complete before it comes here, because the quality bounds are calculated at
// once and those of a list depend on its parts. The relations are a plain calculator and not
// functions, which have no stored form.
CElementPtr ElementOf( CPtr<CElementClass> elementClass )
{
	const auto relations = MakeObject<CCalligraphRelationsCalculator>();
	const auto element = MakeObject<CCalligraphElement>( CUnicodeString( u"e" ), elementClass, relations );
	element->CalculateQualityBounds();
	return element;
}

std::string Store( const CElementPtr& element )
{
	// The type is written along with the object, so Load can create the right one without being
	// told, and then casts it to an element.
	return StoreArchive( [&element]( CArchive& archive ) { WritePolymorphicObject( archive, element.Ptr() ); } );
}

CElementPtr Load( const std::string& bytes )
{
	// The size comes from the string, not from the data, so a shortened string makes an archive
	// that ends too early.
	CMemoryFile file( bytes.data(), static_cast<int>( bytes.size() ), u"patterns" );
	CArchive archive( file, CArchive::load );
	return Cast<CCalligraphElement>( ReadPolymorphicObject( archive ) );
}

} // namespace

TEST( Elements, KnowWhatTheyCanReach )
{
	const CElementPtr pair = And( { Segment( {} ), Arc( {} ) } );
	// A compound multiplies what its parts can reach: 0.81 * 0.81 = 0.6561 for the segment and the
	// arc.
	EXPECT_NEAR( pair->MaxQuality().Double(), 0.6561, 1e-9 );
	EXPECT_EQ( pair->RelationBound(), BEST_QUALITY );
	const CElementPtr either = Or( { Point( {} ), pair } );
	EXPECT_EQ( either->MaxQuality(), pair->MaxQuality() );				// the smaller one, not 0.81
	EXPECT_EQ( either->RelationBound(), BEST_QUALITY );
}

TEST( Elements, AreFieldsOfTheirList )
{
	// Each part becomes a field of two types, one for a single hypothesis and one for a
	// collection. The indices follow the order of adding, 0 for a and 1 for b, and a flag set in
	// one type must not show in the other.
	CCalligraphCompoundElementClass list;
	list.AddSubElement( Segment( {} ), u"a" );
	list.AddSubElement( Arc( {} ), u"b" );
	list.FlagHypothesisField( 0 );
	list.FlagHypothesesCollectionField( 1 );
	EXPECT_TRUE( list.HypothesisType().FindField( u"a" )->Flag );
	EXPECT_FALSE( list.HypothesisType().FindField( u"b" )->Flag );
	EXPECT_FALSE( list.HypothesesCollectionType().FindField( u"a" )->Flag );
	EXPECT_TRUE( list.HypothesesCollectionType().FindField( u"b" )->Flag );
}

TEST( Elements, AreStored )
{
	// The lists are filled from the inside out: each gets its parts before ElementOf wraps it.
	const auto alternatives = MakeObject<CCalligraphOrElementClass>();
	alternatives->AddSubElement( ElementOf( CPointElementClass::Instance() ), u"dot" );
	const auto parts = MakeObject<CCalligraphCompoundElementClass>();
	parts->AddSubElement( ElementOf( CArcElementClass::Instance() ), u"arc" );
	parts->AddSubElement( ElementOf( alternatives ), u"rest" );
	const CElementPtr element = ElementOf( parts );
	element->SetEnableBlackRemainigPenalty( true );
	// The second range is left empty, so a relation without training goes through the archive as
	// well.
	element->SetTrainedRanges( { { { 1, 2, 3, 4 }, { 0.5, 0.25 } }, {} } );

	const std::string bytes = Store( element );
	const CElementPtr loaded = Load( bytes );
	// Equal bytes cover everything that is written, but not a value that is missing from the
	// archive altogether; the next checks read some of the values themselves.
	EXPECT_EQ( Store( loaded ), bytes );
	EXPECT_TRUE( loaded->IsBlackRemainingPenaltyEnabled() );
	EXPECT_EQ( loaded->TrainedRanges().at( 0 ).Points[3], 4 );
	EXPECT_EQ( loaded->TrainedRanges()[0].Fuzziness[1], 0.25 );
	EXPECT_NE( dynamic_cast<CCalligraphRelationsCalculator*>( &loaded->RelationsCalculator() ), nullptr );
	// All arcs share the class.
	const CListElementClass& list = *loaded->ElementClass().AsListElementClass();
	// Compares addresses: loading must find the one existing instance of the class instead of
	// making a second.
	EXPECT_EQ( &list.SubElement( 0 ).ElementClass(), CArcElementClass::Instance().Ptr() );
	EXPECT_EQ( CArcElementClass::Instance()->DebugInfo()->Name, u"Дуга" );

	// Each proper prefix has to end in an error, wherever the cut falls, even when only the last
	// byte is missing.
	for( size_t length = 0; length < bytes.size(); length++ ) {
		EXPECT_NE( ErrorOf( [&] { Load( bytes.substr( 0, length ) ); } ), "" ) << length;
	}
	std::string damaged = bytes;
	// The length stays right here, so the value alone must be noticed.
	damaged.back() = 2;								// no truth value
	EXPECT_EQ( ErrorOf( [&] { Load( damaged ); } ), "ERR_BAD_ARCHIVE" );
}

TEST( Elements, GiveProgramsTheStandardVariablesFirst )
{
	const CTestCharacter c( "0,0 0,50" );
	CAnalysis analysis( c, And( { Segment( []( CSegmentGenerator& g ) { SearchEverywhere( g, 90 ); } ) } ) );
	auto& whole = dynamic_cast<CCalligraphCompoundHypothesis&>( *analysis.Next() );
	// Created by its registered name, the way an archive would name it.
	const auto calculator = CreateObject<CCalligraphRelationsCalculator>( u"CalligraphRelations" );
	CVariablesStack variables;
	// The context has no style yet. The failed call must leave the stack empty, since the indices
	// below start at 0 and the count is exactly 3.
	EXPECT_INTERNAL_ERROR( calculator->PushHypothesisValue( variables, whole ) );

	CGraphemeStyleInfo styleInfo;
	analysis.Context.SetGraphemeStyleInfo( &styleInfo );
	calculator->PushHypothesisValue( variables, whole );
	EXPECT_EQ( variables.Get<PTD_P_CImageTools>( 0 ), &c.Tools() );
	EXPECT_EQ( variables.Get<PTD_P_CGraphemeStyleInfo>( 1 ), &styleInfo );
	EXPECT_EQ( variables.Get<PTD_P_CCalligraphCompoundHypothesis>( 2 ), &whole );
	EXPECT_EQ( variables.Count(), 3 );
	// The second group follows the first with the same layout: tools at 3, style at 4, the
	// hypothesis at 5.
	calculator->PushHypothesisVariables( variables, whole.SubHypothesis( 0 ) );
	EXPECT_EQ( variables.Get<PTD_P_CImageTools>( 3 ), &c.Tools() );
	EXPECT_EQ( Describe( *variables.Get<PTD_P_CSegmentHypothesis>( 5 ) ), "0,0 0,50" );
	// Taken from the stack and not written as a number, so the check holds however many variables
	// the last call pushed.
	const int next = variables.Count();
	calculator->PushRelationVariables( variables, *analysis.Generator );
	EXPECT_EQ( variables.Get<PTD_P_CGraphemeStyleInfo>( next + 1 ), &styleInfo );
	EXPECT_EQ( variables.Get<PTD_P_CCalligraphCompoundGenerator>( next + 2 ), analysis.Generator.get() );

	// An object of another element class doesn't fit into the box.
	CTypifiedObject<PTD_P_CSegmentHypothesis> box;
	EXPECT_INTERNAL_ERROR( CSegmentElementClass::Instance()->BoxHypothesis( whole, box ) );
}

TEST( Elements, CanKeepWhatWasFound )
{
	// Keys of one rank are told apart by their strictness.
	class CKey : public CArcFinderParams {
	public:
		// Strictness belongs to the base class, so it can be set only in the body and not in the
		// initializer list.
		CKey( CImageTools& tools, int rank, int strictness ) : CArcFinderParams( tools ), rank( rank )
			{ Strictness = Px( strictness ); }
		// Negative, zero or positive like any ordering. The static casts hold because this test
		// puts nothing but CKey objects into the cache.
		int Compare( const CFinderParams& other ) const override
			{ return rank - static_cast<const CKey&>( other ).rank; }
		bool IsSubsetOf( const CFinderParams& other ) const override
			{ return Strictness == static_cast<const CKey&>( other ).Strictness; }

	private:
		const int rank;
	};

	const CTestCharacter c( "0,0 0,50" );
	CAnalysis analysis( c, Segment( []( CSegmentGenerator& g ) { SearchEverywhere( g, 90 ); } ) );
	auto& instance = dynamic_cast<CCalligraphElementInstance&>( analysis.Instance );
	auto* const found = dynamic_cast<CCalligraphHypothesis*>( analysis.Next() );
	// Added out of order and with rank 2 twice, so the cache has to sort them and keep both of
	// equal rank.
	for( const auto& [rank, strictness] : { std::pair( 2, 1 ), { 1, 1 }, { 2, 2 }, { 3, 1 } } ) {
		auto entry = std::make_unique<CCalligraphElementInstance::CCacheEntry>();
		entry->Key = std::make_unique<CKey>( c.Tools(), rank, strictness );
		// The number of hypotheses equals the rank, which lets the size identify an entry later.
		// The same pointer is repeated.
		entry->Hypotheses.resize( rank, found );
		instance.AddCacheEntry( std::move( entry ) );
	}
	// Two entries compare as equal to this key. The lookup must not stop at the one with
	// strictness 1 but go on to the one that also passes IsSubsetOf.
	const auto* const entry = instance.FindCacheEntry( CKey( c.Tools(), 2, 2 ) );
	ASSERT_NE( entry, nullptr );
	EXPECT_EQ( dynamic_cast<CKey&>( *entry->Key ).Strictness, Px( 2 ) );
	EXPECT_EQ( entry->Hypotheses.size(), 2u );
	// Rank 1 exists, but only with strictness 1; rank 4 doesn't exist at all. Both give null.
	EXPECT_EQ( instance.FindCacheEntry( CKey( c.Tools(), 1, 2 ) ), nullptr );
	EXPECT_EQ( instance.FindCacheEntry( CKey( c.Tools(), 4, 1 ) ), nullptr );
	EXPECT_TRUE( instance.StartPoints().Has( c.IndexOf( { 0, 0 } ) ) );
	EXPECT_TRUE( instance.EndPoints().Has( c.IndexOf( { 0, 50 } ) ) );
	// The stroke stands in the entries 2 + 1 + 2 + 3 = 8 times, yet its start and its end are
	// counted once each.
	EXPECT_EQ( instance.StartPoints().Count() + instance.EndPoints().Count(), 2 );
}
