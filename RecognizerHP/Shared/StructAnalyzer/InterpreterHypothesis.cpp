/*
 * Lets programs read compound and or-hypotheses by field number. On construction both kinds fill
 * their variables from the declarations of their element class, which must be of the fitting kind.
 * Field 0 gives these variables, and field i + 1 leads to sub-hypothesis i, boxed by its own
 * element class. Reading what is absent, not chosen or not yet built raises an error of the
 * program, while a number out of range in a defined hypothesis is an internal error.
 */
#include <StructAnalyzer/InterpreterElementClass.h>
#include <StructAnalyzer/InterpreterHypothesis.h>

using namespace VObj;

namespace {

int SubElementsCount( const CHypothesis& hypothesis )
{
	return hypothesis.Instance().ElementClass().AsListElementClass()->SubElementsCount();
}

// The declared variables of a hypothesis whose element class must be one of alternatives, or must not.
void InitVariables( CVariablesStack& variables, const CHypothesis& hypothesis, bool isOr )
{
	const auto* const elementClass =
		dynamic_cast<const CInterpreterListElementClass*>( &hypothesis.Instance().ElementClass() );
	// Compares two truth values: a list of alternatives passes only with isOr true, another kind
	// only with false.
	Verify( elementClass != nullptr && ( elementClass->Kind() == CListElementClass::OrList ) == isOr );
	elementClass->InitVariables( variables );
}

} // namespace

// ---- Fields ---------------------------------------------------------------------------------------------------------

void CReadOnlyFields::CreateField( const CTypeDescription& )
{
	GenerateInternalError();
}

void CReadOnlyFields::SetField( int, const CTypifiedObjectBase& )
{
	GenerateInternalError();
}

void CReadOnlyFields::GetMethodArgumentTypes( int, CArray<TTypeId>& )
{
	GenerateInternalError();
}

void CReadOnlyFields::CallMethod( int, std::span<CTypifiedObjectBase* const>, CTypifiedObjectBase& )
{
	GenerateInternalError();
}

// ---- Compound hypotheses --------------------------------------------------------------------------------------------

CInterpreterAndHypothesis::CInterpreterAndHypothesis( CElementInstance& instance, bool isAbsent ) :
	CInterpreterCompoundHypothesis( instance, isAbsent )
{
	// A copy doesn't come through here: it copies the filled stack, and InitVariables accepts only
	// an empty one.
	InitVariables( Variables, *this, false );
}

void CInterpreterAndHypothesis::GetField( int field, CTypifiedObjectBase& out )
{
	if( !IsDefined() ) {
		ThrowInterpreterError( ERR_INTERPRETER_ACCESSING_NULL_HYPOTHESIS );
	}
	if( field == 0 ) {
		ValueOf<PTD_P_CExtendableBase>( out ) = &Variables;
		return;
	}
	Verify( field >= 1 && field <= SubElementsCount( *this ) );
	const int index = field - 1;
	// With two finished sub-hypotheses, fields 1 and 2 read them, field 3 reads the nested one if
	// there is one, and field 4 is an error of the program even when the class has that many
	// sub-elements.
	if( index < SubHypothesesCount() ) {
		BoxHypothesis( SubHypothesis( index ), out );
	} else if( index == SubHypothesesCount() && NestedHypothesis() != nullptr ) {
		BoxHypothesis( *NestedHypothesis(), out );
	} else {
		ThrowInterpreterError( ERR_INTERPRETER_ACCESSING_NOT_GENERATED_HYPOTHESIS );
	}
}

void CInterpreterAndHypothesis::GetSubHypothesis( int subElement, CArray<CHypothesis*>& result )
{
	if( !IsDefined() ) {
		ThrowInterpreterError( ERR_INTERPRETER_ACCESSING_NULL_HYPOTHESIS );
	}
	Verify( subElement >= 0 && subElement < SubElementsCount( *this ) );
	// Unlike GetField, this doesn't give out the nested hypothesis that is still being built.
	if( subElement >= SubHypothesesCount() ) {
		ThrowInterpreterError( ERR_INTERPRETER_ACCESSING_NOT_GENERATED_HYPOTHESIS );
	}
	result.push_back( &SubHypothesis( subElement ) );
}

// ---- Or-hypotheses --------------------------------------------------------------------------------------------------

CInterpreterOrHypothesis::CInterpreterOrHypothesis( CElementInstance& instance, CHypothesis* chosen ) :
	COrHypothesis( instance, chosen )
{
	InitVariables( Variables, *this, true );
}

void CInterpreterOrHypothesis::GetField( int field, CTypifiedObjectBase& out )
{
	// Field 0 of an absence hypothesis falls through as sub-element -1 and ends in the error for
	// null hypotheses.
	if( IsDefined() && field == 0 ) {
		ValueOf<PTD_P_CExtendableBase>( out ) = &Variables;
		return;
	}
	CArray<CHypothesis*> chosen;
	GetSubHypothesis( field - 1, chosen );
	BoxHypothesis( *chosen.front(), out );
}

void CInterpreterOrHypothesis::GetSubHypothesis( int subElement, CArray<CHypothesis*>& result )
{
	// The range is checked only for a defined hypothesis, as an absent one fails below whatever
	// the number.
	if( IsDefined() ) {
		Verify( subElement >= 0 && subElement < SubElementsCount( *this ) );
	}
	// The name takes time to put together, and only the error needs it.
	if( !IsDefined() || GetAlternativeIndex() != subElement ) {
		CheckNotNullHypothesis( false, Instance().GetFullName() );
	}
	result.push_back( &Chosen() );
}
