/*
 * Keeps the state that one analysis shares consistent. A CGenerationScope puts its generator, and
 * perhaps a compound hypothesis, on two stacks and takes them off when it ends, so both follow the
 * nesting of C++ scopes. The hypothesis stack is mirrored by a link from each hypothesis to the
 * one built inside it, and stack and link change together. Exports and the memory mark don't
 * depend on the scopes.
 */
#include <StructAnalyzer/AnalyzerContext.h>
#include <StructAnalyzer/CompoundHypothesis.h>
#include <StructAnalyzer/Element.h>

using namespace VObj;

namespace {

constexpr CError ERR_INTERPRETER_EXPORT_HYPOTHESIS_WITH_SAME_TYPE( "ERR_INTERPRETER_EXPORT_HYPOTHESIS_WITH_SAME_TYPE" );

const CElementClass& ClassOf( const CHypothesis& hypothesis )
{
	return hypothesis.Instance().ElementClass();
}

} // namespace

int PatternStepBudget = 0;

void CAnalyzerContext::AddExportedHypothesis( CHypothesis& hypothesis )
{
	if( FindExportedHypothesis( ClassOf( hypothesis ) ) != nullptr ) {
		ThrowInterpreterError( ERR_INTERPRETER_EXPORT_HYPOTHESIS_WITH_SAME_TYPE );
	}
	exported.push_back( &hypothesis );
}

CHypothesis* CAnalyzerContext::FindExportedHypothesis( const CElementClass& elementClass ) const
{
	// Classes are compared by address: two class objects with equal content count as different.
	const auto found = std::ranges::find_if( exported,
		[&]( const CHypothesis* hypothesis ) { return &ClassOf( *hypothesis ) == &elementClass; } );
	return found == exported.end() ? nullptr : *found;
}

void CAnalyzerContext::SetMemoryBudget( uint32_t bytes )
{
	memoryManager = bytes == NoMemoryLimit ? nullptr : dynamic_cast<CStackManager*>( CurrentMemoryManager() );
	// The mark is absolute: with 1000 bytes allocated now and a budget of 500, the limit is
	// exceeded from 1501 on.
	memoryLimit = memoryManager == nullptr ? 0 : memoryManager->AllocatedSize() + bytes;
}

bool CAnalyzerContext::IsMemoryLimitExceeded() const
{
	return memoryManager != nullptr && memoryManager->AllocatedSize() > memoryLimit;
}

void CAnalyzerContext::PushCompoundHypothesis( CCompoundHypothesis& hypothesis )
{
	if( !compoundHypotheses.empty() ) {
		CCompoundHypothesis*& nested = compoundHypotheses.back()->nestedHypothesis;
		Verify( nested == nullptr );
		nested = &hypothesis;
	}
	compoundHypotheses.push_back( &hypothesis );
}

void CAnalyzerContext::PopCompoundHypothesis() noexcept
{
	compoundHypotheses.pop_back();
	if( compoundHypotheses.empty() ) {
		return;
	}
	// The link that the push has set must still be there. As this runs from a destructor, a
	// missing one is reported, not thrown.
	if( std::exchange( compoundHypotheses.back()->nestedHypothesis, nullptr ) == nullptr ) {
		ReportInternalError();
	}
}

CGenerationScope::CGenerationScope( CHypothesisGenerator& generator, CCompoundHypothesis* hypothesis ) :
	context( generator.Instance().Context() ), hasHypothesis( hypothesis != nullptr )
{
	if( hasHypothesis ) {
		context.PushCompoundHypothesis( *hypothesis );
	}
	context.generators.push_back( &generator );
}

CGenerationScope::~CGenerationScope()
{
	context.generators.pop_back();
	if( hasHypothesis ) {
		context.PopCompoundHypothesis();
	}
}
