/*
 * Runs the compiled programs of one element for the search. A run gets a fresh program state over
 * the shared Code, starts at the offset of its entry, has its frame filled by one of the Push
 * methods, and is then evaluated between two calls to the analyzer context. Both factors and the
 * final quality go through RunQualityProgram, while the generator procedure takes a similar path
 * without a result. The order of the pushes decides which variable stands where in the frame, so
 * it must stay in step with the compiled code.
 */
#include <StructAnalyzer/CompoundGenerator.h>
#include <StructAnalyzer/InterpreterElementClass.h>
#include <StructAnalyzer/InterpreterHypothesis.h>
#include <StructAnalyzer/InterpreterRelationsCalculator.h>

using namespace VObj;

namespace {

// A hypothesis without variables adds nothing, not even an empty place, so what is pushed next
// moves up by one.
void PushOwnVariables( CVariablesStack& variables, CHypothesis& hypothesis )
{
	if( CExtendableBase* const own = hypothesis.GetVariables() ) {
		variables.Push<PTD_P_CExtendableBase>( own );
	}
}

// What is being built around the instance: the variables of the innermost compound hypothesis when the instance is a
// part of it, and the hypotheses that the class of its parent shows.
void PushSurroundings( CVariablesStack& variables, const CElementInstance& instance )
{
	if( instance.Parent() == nullptr ) {
		return;
	}
	const CElementClass& parentClass = instance.Parent()->ElementClass();
	// The class is dereferenced as a list class below, so a parent of another kind has to stop
	// here.
	Verify( parentClass.AsListElementClass() != nullptr );
	const std::span<CCompoundHypothesis* const> hypotheses = instance.Context().CompoundHypotheses();
	// Under an or-list the instance is an alternative and not a part, so these variables are left
	// out; the visible hypotheses still follow.
	if( parentClass.AsListElementClass()->Kind() != CListElementClass::OrList && !hypotheses.empty() ) {
		PushOwnVariables( variables, *hypotheses.back() );
	}
	// The class may show more levels than are under construction. With 3 visible and 2 open, count
	// is 2, and the loop pushes hypotheses[1] and then hypotheses[0].
	const int count =
		std::min( parentClass.AsInterpreterElementClass().VisibleHypotheses(), static_cast<int>( hypotheses.size() ) );
	for( int i = 0; i < count; i++ ) {
		variables.PushVariable( *BoxHypothesisAsTypifiedObject( *hypotheses[hypotheses.size() - 1 - i] ) );
	}
}

} // namespace

void CInterpreterRelationsCalculator::PushHypothesisValue( CVariablesStack& variables, CHypothesis& hypothesis ) const
{
	variables.PushVariable( *BoxHypothesisAsTypifiedObject( hypothesis ) );
}

void CInterpreterRelationsCalculator::PushHypothesisVariables( CVariablesStack& variables,
	CHypothesis& hypothesis ) const
{
	variables.PushVariable( *BoxHypothesisAsTypifiedObject( hypothesis ) );
	PushOwnVariables( variables, hypothesis );
	PushSurroundings( variables, hypothesis.Instance() );
}

void CInterpreterRelationsCalculator::PushRelationVariables( CVariablesStack& variables,
	CHypothesisGenerator& generator ) const
{
	const CInterpreterElementClass& elementClass = generator.Instance().ElementClass().AsInterpreterElementClass();
	const std::unique_ptr<CTypifiedObjectBase> box =
		elementClass.GeneratorType().TypeInterpreter()->CreateTypifiedObject();
	// The box has to be filled from the generator before it becomes the first variable of the
	// frame.
	elementClass.BoxGenerator( generator, *box );
	variables.PushVariable( *box );
	if( const auto* const compound = dynamic_cast<const CCompoundGenerator*>( &generator ) ) {
		// Without this check a root hypothesis that lacks variables would be skipped silently, and
		// the surroundings would land in the wrong places.
		Verify( compound->RootHypothesis().GetVariables() != nullptr );
		PushOwnVariables( variables, compound->RootHypothesis() );
	}
	PushSurroundings( variables, generator.Instance() );
}

// An absence hypothesis skips the first factor and counts as BEST_QUALITY there. When the first
// factor is already at WORST_QUALITY, the second program isn't run, and the context hears nothing
// of it.
CQuality CInterpreterRelationsCalculator::CalculateQuality( CHypothesis& hypothesis )
{
	const CQuality first = hypothesis.IsDefined()
		? RunQualityProgram( FirstFactorEntry, CAnalyzerContext::FirstFactor, hypothesis ) : BEST_QUALITY;
	return first <= WORST_QUALITY ? first
		: first & RunQualityProgram( SecondFactorEntry, CAnalyzerContext::SecondFactor, hypothesis );
}

CQuality CInterpreterRelationsCalculator::CalculateFinalQuality( CHypothesis& hypothesis )
{
	return hypothesis.IsDefined()
		? RunQualityProgram( FinalQualityEntry, CAnalyzerContext::FinalQuality, hypothesis ) : BEST_QUALITY;
}

CQuality CInterpreterRelationsCalculator::RunQualityProgram( uint32_t entry, CAnalyzerContext::TQualityProgram program,
	CHypothesis& hypothesis )
{
	// A missing program is neutral: the best quality leaves a product as it is, and the context
	// isn't called.
	if( entry == NoEntry ) {
		return BEST_QUALITY;
	}
	CProgramState state;
	state.Init( Code, &Code.SourceLines, 0 );
	state.SetEntry( entry );
	// The final quality is judged from the hypothesis alone, so its frame holds neither own
	// variables nor surroundings.
	if( program == CAnalyzerContext::FinalQuality ) {
		PushHypothesisValue( state.Variables, hypothesis );
	} else {
		PushHypothesisVariables( state.Variables, hypothesis );
	}
	CAnalyzerContext& context = hypothesis.Instance().Context();
	// The frame is complete by now, so the context gets the state just as the program will find
	// it.
	context.BeforeQualityProgram( program, state, hypothesis );
	const CQuality quality = Evaluate<PTD_CQuality>( state );
	context.AfterQualityProgram( program, hypothesis );
	return quality;
}

void CInterpreterRelationsCalculator::RunGeneratorProcedure( CHypothesisGenerator& generator )
{
	if( GeneratorEntry == NoEntry ) {
		return;
	}
	CProgramState state;
	state.Init( Code, &Code.SourceLines, 0 );
	state.SetEntry( GeneratorEntry );
	PushRelationVariables( state.Variables, generator );
	CAnalyzerContext& context = generator.Instance().Context();
	context.BeforeGeneratorProcedure( state, generator );
	EvaluateVoid( state );
	context.AfterGeneratorProcedure( generator );
}

void CInterpreterRelationsCalculator::Serialize( CArchive& archive )
{
	archive.SerializeVersion( 0 );
	Code.Serialize( archive );
	// The order of this list is the order in the archive.
	for( uint32_t* const entry : { &GeneratorEntry, &FinalQualityEntry, &FirstFactorEntry, &SecondFactorEntry } ) {
		archive.Serialize( *entry );
		// Works only because the code was read first. With a code size of 100, an entry of 99
		// passes and 100 is a bad archive, while NoEntry passes as the mark of a missing program.
		archive.Check( archive.IsStoring() || *entry == NoEntry || *entry < static_cast<uint32_t>( Code.Code.Size() ) );
	}
}
