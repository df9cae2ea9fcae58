// Structure descriptions over test characters, with functions in place of the elements' programs:
//
//	const CTestCharacter character( "0,0 0,40 / 30,0 30,40" );
//	const CElementPtr downStroke = Segment( []( CSegmentGenerator& g ) { SearchEverywhere( g, 90 ); } );
//	EXPECT_EQ( CAnalysis( character, And( { downStroke, downStroke } ) ).Search(), "[0,0 0,40; 30,0 30,40] 1" );
#pragma once
#include <Calligraph/ArcGenerator.h>
#include <Calligraph/CalligraphAnalyzerContext.h>
#include <Calligraph/CalligraphCompoundGenerator.h>
#include <Calligraph/CalligraphElement.h>
#include <Calligraph/CalligraphOrGenerator.h>
#include <Calligraph/CalligraphRelationsCalculator.h>
#include <Calligraph/PointGenerator.h>
#include <Calligraph/SegmentGenerator.h>
#include <Support/Characters.h>
#include <functional>

using CElementPtr = VObj::CPtr<CCalligraphElement>;

// Every function may be left out.
class CFunctionRelations : public CCalligraphRelationsCalculator {
public:
	std::function<void( CHypothesisGenerator& )> SetUp;
	std::function<double( CHypothesis& )> Final;
	std::function<double( CHypothesis& )> Weight;

	CQuality CalculateQuality( CHypothesis& h ) override { return CQuality( Weight ? Weight( h ) : 1.0 ); }
	CQuality CalculateFinalQuality( CHypothesis& h ) override { return CQuality( Final ? Final( h ) : 1.0 ); }
	void RunGeneratorProcedure( CHypothesisGenerator& g ) override { if( SetUp ) { SetUp( g ); } }
};
CFunctionRelations& RelationsOf( CElement& );

template<class T>
CElementPtr Element( VObj::CPtr<CElementClass> elementClass, std::function<void( T& )> setUp )
{
	const auto relations = VObj::MakeObject<CFunctionRelations>();
	if( setUp ) {
		relations->SetUp = [setUp]( CHypothesisGenerator& generator ) { setUp( dynamic_cast<T&>( generator ) ); };
	}
	const auto element = VObj::MakeObject<CCalligraphElement>( VObj::CUnicodeString( u"e" ), elementClass, relations );
	element->CalculateQualityBounds();
	return element;
}
inline CElementPtr Segment( std::function<void( CSegmentGenerator& )> setUp )
	{ return Element( CSegmentElementClass::Instance(), std::move( setUp ) ); }
inline CElementPtr Arc( std::function<void( CArcGenerator& )> setUp )
	{ return Element( CArcElementClass::Instance(), std::move( setUp ) ); }
inline CElementPtr Point( std::function<void( CPointGenerator& )> setUp )
	{ return Element( CPointElementClass::Instance(), std::move( setUp ) ); }
CElementPtr And( std::initializer_list<CElementPtr>, std::function<void( CCalligraphCompoundGenerator& )> = {} );
CElementPtr Or( std::initializer_list<CElementPtr>, std::function<void( CCalligraphOrGenerator& )> = {} );

// Whatever runs roughly in the direction, from any chain end.
void SearchEverywhere( CSegmentGenerator&, TDirection );

// A sub-hypothesis of the compound hypothesis that is being built around the generator.
template<class T>
T& Found( const CHypothesisGenerator& generator, int index )
	{ return dynamic_cast<T&>( generator.Instance().Context().CompoundHypotheses().back()->SubHypothesis( index ) ); }

// "0,0 0,40", "dot 3,3", "[a; b]", "(b)"; "-" for an absence hypothesis.
std::string Describe( CHypothesis& );

class CAnalysis {
public:
	CCalligraphAnalyzerContextWithVector Context;
	const CElementPtr Root;
	CElementInstance& Instance;
	const std::unique_ptr<CHypothesisGenerator> Generator;

	CAnalysis( const CTestCharacter&, CElementPtr root );

	// The next hypothesis; null when the generator is finished.
	CHypothesis* Next();
	// All that are left, with their qualities.
	std::string Search();
};
