/*
 * Merges what the generators of the alternatives find into one stream of or-hypotheses. The open
 * list holds two kinds of candidates: generators that may have more, and finished hypotheses that
 * wait. Start fills it with generators, and GenerateNext handles one candidate a call, so a null
 * result can also mean that this step gave nothing yet.
 */
#include <StructAnalyzer/AnalyzerContext.h>
#include <StructAnalyzer/Element.h>
#include <StructAnalyzer/OrGenerator.h>

using VObj::Verify;

// ---- Hypotheses -----------------------------------------------------------------------------------------------------

COrHypothesis::COrHypothesis( CElementInstance& instance, CHypothesis* chosen ) :
	CHypothesis( instance, chosen == nullptr, chosen == nullptr ? BEST_QUALITY : chosen->Quality() ), chosen( chosen )
{
}

COrHypothesis::~COrHypothesis()
{
	if( chosen != nullptr ) {
		chosen->Unreference();
	}
}

int COrHypothesis::GetAlternativeIndex() const
{
	const CListElementClass* const list = Instance().ElementClass().AsListElementClass();
	Verify( list != nullptr );
	const int index = list->FindSubElement( Chosen().Instance().Element() );
	Verify( index >= 0 );
	return index;
}

// Multiplies onto the quality that the constructor took from the chosen hypothesis, so a second
// call would count the relations twice.
void COrHypothesis::CalculateQuality()
{
	MultiplyQuality( Chosen().Instance().Element().RelationsCalculator().CalculateQuality( Chosen() ) );
}

// ---- Generator ------------------------------------------------------------------------------------------------------

bool COrGenerator::CanCreateNullHypothesis() const
{
	return CHypothesisGenerator::CanCreateNullHypothesis() || std::ranges::any_of( alternatives,
		[]( const auto& generator ) { return generator->CanCreateNullHypothesis(); } );
}

CQuality COrGenerator::GetNextQuality()
{
	if( openList.IsExhausted() ) {
		return WORST_QUALITY;
	}
	const CCandidate& top = openList.Top().Object;
	// A waiting hypothesis has its quality already, so no further loss is expected of it.
	return top.Hypothesis != nullptr ? BEST_QUALITY : top.Generator->NextQuality();
}

void COrGenerator::Start()
{
	const CGenerationScope scope( *this );
	for( CElementInstance* child = Instance().FirstChild(); child != nullptr; child = child->Next() ) {
		alternatives.push_back( child->CreateGenerator() );
		PushGenerator( *alternatives.back() );
	}
}

void COrGenerator::Finish()
{
	for( const auto& generator : alternatives ) {
		generator->CleanUp();
	}
}

CHypothesis* COrGenerator::GenerateNext()
{
	if( openList.IsExhausted() ) {
		CleanUp();
		return nullptr;
	}
	const CCandidate top = openList.TakeTop();
	if( top.Hypothesis != nullptr ) {
		return top.Hypothesis;
	}
	const CGenerationScope scope( *this );
	CHypothesis* const drawn = top.Generator->GetNext();
	// Goes back only after the draw, since its keys must describe what is left in it.
	PushGenerator( *top.Generator );
	if( drawn == nullptr ) {
		return nullptr;
	}
	COrHypothesis& hypothesis = CreateOrHypothesis( *drawn );
	hypothesis.CalculateQuality();
	// With a quality of 0.8 it goes out at once if the top's first key is 0.7, but waits if that
	// is 0.9.
	if( openList.IsEmpty() || hypothesis.Quality() >= openList.Top().FirstKey ) {
		return &hypothesis;
	}
	// The best second key makes the product equal to the quality itself. One of WORST_QUALITY is
	// refused by the list and doesn't come out later.
	openList.Add( { nullptr, &hypothesis }, hypothesis.Quality(), BEST_QUALITY );
	return nullptr;
}

// One that has nothing more to give falls out of the list here.
void COrGenerator::PushGenerator( CHypothesisGenerator& generator )
{
	openList.Add( { &generator, nullptr }, generator.QualityBound(), generator.NextQuality() );
}
