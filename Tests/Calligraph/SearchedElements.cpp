#include "SearchedElements.h"
#include <sstream>

CFunctionRelations& RelationsOf( CElement& element )
{
	return dynamic_cast<CFunctionRelations&>( element.RelationsCalculator() );
}

namespace {

template<class TClass>
VObj::CPtr<TClass> ListOf( std::initializer_list<CElementPtr> elements )
{
	const auto result = VObj::MakeObject<TClass>();
	int number = 0;
	for( const CElementPtr& element : elements ) {
		result->AddSubElement( element, VObj::ToUnicode( "e" + std::to_string( number++ ) ) );
	}
	return result;
}

} // namespace

CElementPtr And( std::initializer_list<CElementPtr> elements,
	std::function<void( CCalligraphCompoundGenerator& )> setUp )
{
	return Element( ListOf<CCalligraphCompoundElementClass>( elements ), std::move( setUp ) );
}

CElementPtr Or( std::initializer_list<CElementPtr> elements, std::function<void( CCalligraphOrGenerator& )> setUp )
{
	return Element( ListOf<CCalligraphOrElementClass>( elements ), std::move( setUp ) );
}

void SearchEverywhere( CSegmentGenerator& generator, TDirection direction )
{
	generator.SetDirection( direction );
	generator.SetDeflectionOfDirection( 30 );
	generator.SetLinearity( Px( 3 ) );
	generator.LocalizeStartByChainEnd( { -100, -100, 1000, 1000 } );
}

std::string Describe( CHypothesis& hypothesis )
{
	if( !hypothesis.IsDefined() ) {
		return "-";
	}
	if( auto* const compound = dynamic_cast<CCompoundHypothesis*>( &hypothesis ) ) {
		std::string text;
		for( int i = 0; i < compound->SubHypothesesCount(); i++ ) {
			text += ( i == 0 ? "" : "; " ) + Describe( compound->SubHypothesis( i ) );
		}
		return "[" + text + "]";
	}
	if( auto* const alternative = dynamic_cast<COrHypothesis*>( &hypothesis ) ) {
		return "(" + Describe( alternative->Chosen() ) + ")";
	}
	if( auto* const stroke = dynamic_cast<CLinearHypothesis*>( &hypothesis ) ) {
		return Describe( *stroke->LinearPtr() );
	}
	const CImageRect rect = dynamic_cast<CPointHypothesis&>( hypothesis ).PointPtr()->Rect();
	return "dot " + std::to_string( rect.left ) + "," + std::to_string( rect.top );
}

CAnalysis::CAnalysis( const CTestCharacter& character, CElementPtr root ) :
	Context( character.Tools() ), Root( std::move( root ) ),
	Instance( Context.AddInstance( Root->CreateInstance( Context, false ) ) ), Generator( Instance.CreateGenerator() )
{
	PatternStepBudget = 1000;
}

CHypothesis* CAnalysis::Next()
{
	CHypothesis* hypothesis = nullptr;
	while( hypothesis == nullptr && !Generator->IsFinished() ) {
		hypothesis = Generator->GetNext();
	}
	return hypothesis;
}

std::string CAnalysis::Search()
{
	std::ostringstream text;
	while( CHypothesis* const hypothesis = Next() ) {
		text << ( text.tellp() == 0 ? "" : ", " ) << Describe( *hypothesis ) << ' ' << hypothesis->Quality().Double();
	}
	return text.str();
}
