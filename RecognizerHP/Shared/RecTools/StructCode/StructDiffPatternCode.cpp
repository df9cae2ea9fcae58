/*
 * Runs the program for a pair of graphemes on the hypotheses that were found for them. Run checks
 * the two variants, pushes the arguments in a fixed order and evaluates the program, which leaves
 * its decision or its numbers in the features object. Because there is one argument for each
 * pattern of a grapheme, the arguments depend on the patterns in the set that supplies the
 * structures.
 */
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Calligraph/CalligraphInterpreterError.h>
#include <Character/ImageTools.h>
#include <Checkmarks/CheckmarkRecognitionTools.h>
#include <Interpreter/Interpreter.h>
#include <Patterns/DiffFeatures.h>
#include <Patterns/StructResult.h>
#include <StructCode/StructCode.h>

using VObj::Verify;

namespace {

// One hypothesis for each pattern of the grapheme. All but that of the pattern by which the variant was recognised are
// missing.
void PushHypotheses( CVariablesStack& variables, const CStructCode& code, int grapheme, const CRecVariant* variant,
	CImageTools& tools )
{
	CCalligraphCompoundHypothesis* const found = variant == nullptr ? nullptr : GetStructHypothesis( *variant );
	for( const auto& pattern : code.GetPatternsRange( grapheme ) ) {
		// Both code and pattern must match, as the variant may belong to another grapheme than the
		// one asked for. If patterns 0, 1 and 2 exist and 1 was recognised, the program gets
		// undefined, found, undefined.
		const bool isFound = found != nullptr && variant->StructPattern == static_cast<uint16_t>( pattern->Id.Variant )
			&& variant->Grapheme == pattern->Id.Code;
		variables.Push<PTD_P_CCalligraphCompoundHypothesis>( isFound ? found : &tools.GetUndefinedHypothesis() );
	}
}

// The marks in the order of the programs' arguments, then what speaks against a mark.
void PushCheckmarkHypotheses( CVariablesStack& variables, const CStructCode& code, CImageTools& tools )
{
	CCheckmarkRecognitionTools& checkmark = *tools.GetCheckmarkTools();
	using enum CCheckmarkRecognitionTools::TMark;
	for( const CCheckmarkRecognitionTools::TMark mark : { Cross, Check, Fill } ) {
		if( const CRecVariant* const variant = checkmark.FindMark( mark ) ) {
			PushHypotheses( variables, code, variant->Grapheme, variant, tools );
		}
	}
	const CRecVariant& other = checkmark.GetAlternativeToMark();
	// Code 0 has no patterns, so without this check nothing would be pushed and the program would
	// lack its last arguments.
	CheckInterpreterCondition( other.Grapheme != 0, "The grapheme code is null" );
	PushHypotheses( variables, code, other.Grapheme, &other, tools );
}

} // namespace

// A program for two patterns compares what both have found on one character.
void CStructDiffPatternCode::CheckAnalysis( CDiffFeatures& features ) const
{
	if( First.Variant == CPatternId::WholeGrapheme || Second.Variant == CPatternId::WholeGrapheme ) {
		return;
	}
	const CHypothesis* const first = GetStructHypothesis( *features.FirstRecVariant() );
	const CHypothesis* const second = GetStructHypothesis( *features.SecondRecVariant() );
	// The contexts are compared by address: equal content is not enough. If either variant has no
	// structural hypothesis, there is nothing to compare.
	Verify( first == nullptr || second == nullptr || &first->Instance().Context() == &second->Instance().Context() );
}

void CStructDiffPatternCode::PushArguments( CVariablesStack& variables, CDiffFeatures& features, CImageTools& tools,
	CGraphemeStyleInfo* firstStyle, CGraphemeStyleInfo* secondStyle ) const
{
	variables.Push<PTD_P_CImageTools>( &tools );
	// The same object goes in under two types, one for deciding and one for the numbers.
	variables.Push<PTD_P_CDiffDecision>( &features );
	variables.Push<PTD_P_CDiffFeatures>( &features );
	// For erasures this is the standard set, so the patterns there, not those of the owner, set
	// the number of arguments.
	const CStructCode& structures = owner.StructuresSource();
	if( owner.Name() == PatternsSetNames::Checkmark ) {
		// PushCheckmarkHypotheses uses these tools without a check of its own.
		Verify( tools.GetCheckmarkTools() != nullptr );
		variables.Push<PTD_P_CCheckmarkRecognitionTools>( tools.GetCheckmarkTools() );
		PushCheckmarkHypotheses( variables, structures, tools );
	} else {
		PushHypotheses( variables, structures, First.Code, features.FirstRecVariant(), tools );
		PushHypotheses( variables, structures, Second.Code, features.SecondRecVariant(), tools );
		variables.Push<PTD_P_CGraphemeStyleInfo>( firstStyle );
		variables.Push<PTD_P_CGraphemeStyleInfo>( secondStyle );
	}
}

void CStructDiffPatternCode::Run( CDiffFeatures& features, CImageTools& tools, CGraphemeStyleInfo* firstStyle,
	CGraphemeStyleInfo* secondStyle ) const
{
	CheckAnalysis( features );
	try {
		CProgramState state;
		state.Init( Program.Expression, &Program.Expression.SourceLines, 0 );
		PushArguments( state.Variables, features, tools, firstStyle, secondStyle );
		// The value of the expression is not used; Compare reads the outcome from the features.
		Evaluate<PTD_FakeLogic>( state );
	} catch( VObj::CException* e ) {
		// Only errors of the interpreter are given the ids of the pair. Other exceptions go on
		// unchanged.
		if( auto* const error = dynamic_cast<CInterpreterError*>( e ) ) {
			ThrowCalligraphInterpreterError( error, { First, Second } );
		}
		throw;
	}
}
