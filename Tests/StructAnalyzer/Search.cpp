#include "ScriptedElements.h"
#include <Support/Errors.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <random>

using namespace VObj;

namespace {

std::string Search( CElementPtr root )
{
	return CTestAnalysis( std::move( root ) ).Search();
}

CPartClass& PartClassOf( const CElementPtr& element )
{
	return dynamic_cast<CPartClass&>( element->ElementClass() );
}

CElementPtr WithChildrenLimit( CElementPtr element, int count )
{
	CalculatorOf( *element ).SetUp =
		[count]( CHypothesisGenerator& generator ) { generator.SetMaxChildrenCount( count ); };
	return element;
}

} // namespace

TEST( CompoundSearch, BestFirst )
{
	// Of equal ones the one comes first that was found later.
	EXPECT_EQ( Search( And( "A", { Part( "a", { 0.9, 0.5 } ), Part( "b", { 0.9, 0.5 } ) } ) ),
		"[a0 b0] 0.81, [a1 b0] 0.45, [a0 b1] 0.45, [a1 b1] 0.25" );
	EXPECT_EQ( Search( And( "A", {} ) ), "[] 1" );
	EXPECT_EQ( Search( And( "A", { Part( "a", { 0.9 } ), Part( "b", {} ) } ) ), "" );
	EXPECT_EQ( Search( And( "A", { Part( "a", { 0, 0.5, 0, 0.6 } ), And( "B", { Part( "b", { 0.5 } ) } ) } ) ),
		"[a1 [b0]] 0.3, [a0 [b0]] 0.25" );
}

TEST( CompoundSearch, OptionalSubElement )
{
	EXPECT_EQ( Search( And( "A", { Part( "a", { 0.8 } ), Optional( Part( "b", { 0.5 } ) ), Part( "c", { 1 } ) } ) ),
		"[a0 - c0] 0.8, [a0 b0 c0] 0.4" );
	EXPECT_EQ( Search( And( "A", { Optional( And( "B", { Part( "b", {} ) } ) ) } ) ), "[-] 1" );
	// An or-element may be missing when one of its alternatives may.
	EXPECT_EQ( Search( And( "A", { Or( "B", { Part( "b", {} ), Optional( Part( "c", { 0.5 } ) ) } ) } ) ),
		"[-] 1, [(c0)] 0.5" );
}

TEST( CompoundSearch, GoesOnWithTheBestChildrenOnly )
{
	const auto found = []( std::vector<double> qualities ) {
		const CElementPtr part = Part( "a", std::move( qualities ) );
		return Search( And( "A", { WithChildrenLimit( part, 2 ), Part( "b", { 1 } ) } ) );
	};
	EXPECT_EQ( found( { 0.5, 0.6, 0.7 } ), "[a2 b0] 0.7, [a1 b0] 0.6" );
	// One that was turned away isn't there for the next ones to beat.
	EXPECT_EQ( found( { 0.5, 0.6, 0.7, 0.6, 0.65, 0.8 } ), "[a5 b0] 0.8, [a2 b0] 0.7" );
	// Once nothing better can come, the generator is not asked again.
	const CElementPtr part = WithChildrenLimit( Part( "a", { 0.9, 0.8, 0.8, 0.7 } ), 2 );
	EXPECT_EQ( Search( And( "A", { part } ) ), "[a0] 0.9, [a1] 0.8" );
	EXPECT_EQ( PartClassOf( part ).Log, "start next next finish " );
}

// What the later sub-elements are expected to cost counts against another beginning.
TEST( CompoundSearch, CompletesWhatItHasBegun )
{
	struct CCostly : CElement {
		explicit CCostly( CElement& part ) : CElement( u"b", &part.ElementClass(), &part.RelationsCalculator() )
			{ SetQualityBounds( CQuality( 0.5 ), BEST_QUALITY ); }
	};
	const CElementPtr first = Part( "a", { 1, 0.9 } );
	CTestAnalysis analysis( And( "A", { first, MakeObject<CCostly>( *Part( "b", { 0.5 } ) ) } ) );
	EXPECT_EQ( Describe( *analysis.Next() ), "[a0 b0]" );
	EXPECT_EQ( PartClassOf( first ).Log, "start next " );
}

TEST( CompoundSearch, RelationsWeighAndSort )
{
	const CElementPtr part = Part( "b", { 0.9, 0.8, 0.7 } );
	const CElementPtr root = And( "A", { Part( "a", { 1 } ), part } );
	CScriptedCalculator& calculator = CalculatorOf( *part );
	calculator.Final = []( CHypothesis& ) { return 0.5; };
	calculator.Weight = []( CHypothesis& h ) {
		// The compound hypothesis under construction has the new sub-hypothesis already.
		const auto compounds = h.Instance().Context().CompoundHypotheses();
		EXPECT_EQ( compounds.size(), 1u );
		EXPECT_EQ( &compounds.back()->LastSubHypothesis()->Hypothesis(), &h );
		return dynamic_cast<CPartHypothesis&>( h ).Number == 0 ? 0.1 : 1.0;
	};
	EXPECT_EQ( Search( root ), "[a0 b1] 0.4, [a0 b2] 0.35, [a0 b0] 0.045" );

	// The first one has to wait for the third, the second is dropped.
	int seen = 0;
	calculator.Weight = {};
	calculator.Judge = [&seen]( CHypothesis& h ) {
		const int number = dynamic_cast<CPartHypothesis&>( h ).Number;
		seen = std::max( seen, number );
		return number == 1 ? CRelationsCalculator::Drop
			: seen < 2 ? CRelationsCalculator::Wait : CRelationsCalculator::Accept;
	};
	EXPECT_EQ( Search( root ), "[a0 b0] 0.45, [a0 b2] 0.35" );
}

TEST( OrSearch, MergesItsAlternatives )
{
	CTestAnalysis analysis( Or( "A", { Part( "a", { 0.8, 0.3 } ), Part( "b", { 0.7, 0.6 } ) } ) );
	CHypothesis* const first = analysis.Next();
	EXPECT_EQ( Describe( *first ), "(a0)" );
	EXPECT_EQ( dynamic_cast<COrHypothesis*>( first )->GetAlternativeIndex(), 0 );
	EXPECT_EQ( analysis.Search(), "(b0) 0.7, (b1) 0.6, (a1) 0.3" );

	// What the weight lowers has to wait for its turn.
	const CElementPtr part = Part( "a", { 0.9 } );
	CalculatorOf( *part ).Weight = []( CHypothesis& ) { return 0.5; };
	EXPECT_EQ( Search( Or( "A", { part, Part( "b", { 0.8, 0.1 } ) } ) ), "(b0) 0.8, (a0) 0.45, (b1) 0.1" );
	EXPECT_EQ( Search( Or( "A", {} ) ), "" );
}

// Every combination with its quality, in any order.
namespace {

std::vector<double> AllQualities( CElement& element )
{
	const CListElementClass* const list = element.ElementClass().AsListElementClass();
	if( list == nullptr ) {
		std::vector<double> result = dynamic_cast<CPartClass&>( element.ElementClass() ).Qualities;
		std::erase( result, 0 );
		return result;
	}
	std::vector<double> result( list->Kind() == CListElementClass::AndList ? 1 : 0, 1.0 );
	for( int i = 0; i < list->SubElementsCount(); i++ ) {
		CElement& subElement = list->SubElement( i );
		std::vector<double> own = AllQualities( subElement );
		if( list->Kind() == CListElementClass::OrList ) {
			result.insert( result.end(), own.begin(), own.end() );
			continue;
		}
		if( CalculatorOf( subElement ).SetUp ) {
			own.push_back( 1 );
		}
		std::vector<double> products;
		for( const double a : result ) {
			for( const double b : own ) {
				products.push_back( a * b );
			}
		}
		result = products;
	}
	return result;
}

class CRandomDescription {
public:
	explicit CRandomDescription( int seed ) : random( seed ) {}

	CElementPtr Make( int depth )
	{
		const std::string name( 1, static_cast<char>( 'a' + count++ % 26 ) );
		const int kind = depth == 0 ? 0 : Below( 4 );
		if( kind < 2 ) {
			std::vector<double> qualities( Below( 4 ) );
			for( double& quality : qualities ) {
				quality = Below( 9 ) / 8.0;			// products are exact
			}
			return Part( name.c_str(), qualities );
		}
		const CElementPtr first = Make( depth - 1 );
		const CElementPtr second = Make( depth - 1 );
		if( kind == 2 ) {
			return Or( name.c_str(), { first, second } );
		}
		return And( name.c_str(), { first, Below( 3 ) == 0 ? Optional( second ) : second } );
	}

private:
	std::mt19937 random;
	int count = 0;

	int Below( int limit ) { return static_cast<int>( random() % limit ); }
};

} // namespace

TEST( Search, FindsEveryCombinationInOrder )
{
	for( int seed = 0; seed < 500; seed++ ) {
		SCOPED_TRACE( seed );
		CTestAnalysis analysis( And( "root", { CRandomDescription( seed ).Make( 3 ) } ) );
		std::vector<double> found;
		while( const CHypothesis* const hypothesis = analysis.Next() ) {
			found.push_back( hypothesis->Quality().Double() );
		}
		std::vector<double> expected = AllQualities( *analysis.Root );
		std::ranges::sort( expected, std::greater() );
		ASSERT_EQ( found, expected );
		EXPECT_TRUE( analysis.Context.IsAtTopLevel() && analysis.Context.Generators().empty() );
	}
}

// ---- The life of a generator ----------------------------------------------------------------------------------------

TEST( Generator, StartsAndFinishesOnce )
{
	const CElementPtr part = Part( "a", { 0.5, 0, 0.4 } );
	{
		CTestAnalysis analysis( part );
		EXPECT_EQ( analysis.Generator->QualityBound(), BEST_QUALITY );
		EXPECT_EQ( analysis.Search(), "a0 0.5, a1 0.4" );
		EXPECT_EQ( analysis.Generator->CreatedCount(), 2 );
		EXPECT_EQ( analysis.Generator->QualityBound(), WORST_QUALITY );
		EXPECT_EQ( analysis.Generator->GetNext(), nullptr );
		EXPECT_EQ( std::exchange( PartClassOf( part ).Log, "" ), "start next next next next finish " );
	}
	CTestAnalysis analysis( part );
	analysis.Generator->CleanUp();
	EXPECT_EQ( analysis.Generator->GetNext(), nullptr );
	EXPECT_EQ( PartClassOf( part ).Log, "" );
}

TEST( Generator, StopsAtTheLimitOfItsInstance )
{
	const CElementPtr part = Part( "b", { 0.5, 0.4, 0.3, 0.2 } );
	part->SetMaxHypothesesCount( 3 );
	EXPECT_EQ( Search( And( "A", { part } ) ), "[b0] 0.5, [b1] 0.4, [b2] 0.3" );
}

TEST( Generator, StopsAtTheMemoryLimit )
{
	const CElementPtr root = And( "A", { Part( "a", { 0.5, 0.4, 0.3 } ) } );
	CStackManager manager;
	const CMemoryManagerSwitcher switcher( &manager );
	CTestAnalysis unlimited( root );
	unlimited.Context.SetMemoryBudget( CAnalyzerContext::NoMemoryLimit );
	const uint64_t before = manager.AllocatedSize();
	EXPECT_EQ( unlimited.Search(), "[a0] 0.5, [a1] 0.4, [a2] 0.3" );
	const auto needed = static_cast<uint32_t>( manager.AllocatedSize() - before );

	const auto searchWithin = [&root]( uint32_t budget ) {
		CTestAnalysis analysis( root );
		analysis.Context.SetMemoryBudget( budget );
		return analysis.Search();
	};
	EXPECT_EQ( searchWithin( needed ), "[a0] 0.5, [a1] 0.4, [a2] 0.3" );
	EXPECT_EQ( searchWithin( needed / 2 ), "[a0] 0.5" );
	EXPECT_EQ( searchWithin( 0 ), "" );

	// Nothing can be counted without a stack manager.
	const CMemoryManagerSwitcher processManager( nullptr );
	EXPECT_EQ( searchWithin( 0 ), "[a0] 0.5, [a1] 0.4, [a2] 0.3" );
}

TEST( Generator, AnErrorLeavesTheContextAtRest )
{
	const CElementPtr part = Part( "b", { 0.5 } );
	CTestAnalysis analysis( And( "A", { Part( "a", { 0.5 } ), And( "B", { part } ) } ) );
	CalculatorOf( *part ).Weight = []( CHypothesis& ) -> double { ThrowInterpreterError( "a mistake" ); };
	EXPECT_EQ( ErrorOf( [&] { analysis.Search(); } ), "a mistake" );
	EXPECT_TRUE( analysis.Context.IsAtTopLevel() && analysis.Context.Generators().empty() );
}
