/*
 * Builds the types under which programs see the hypotheses of list elements, and boxes a
 * hypothesis by the class of its own element. Each added sub-element gets a field in the
 * hypothesis type and one in the collection type, and the numbers of both must stay in step with
 * the list of sub-elements. Declared variables are kept as type and name, and from them a
 * hypothesis gets its empty slots. Loading restores the types without those fields.
 */
#include <StructAnalyzer/InterpreterElementClass.h>
#include <VellObjects/Archive.h>

using namespace VObj;

namespace {

CPtr<CDynamicTypeDescription> CreateTypeOver( TTypeId base )
{
	return MakeObject<CDynamicTypeDescription>( CUnicodeString(), PredefinedTypeTable[base] );
}

TTypeId ReadType( CArchive& archive, uint32_t id )
{
	// The id goes on to index the table of predefined types, so a damaged archive must not get
	// past this.
	archive.Check( id < PTD_Count );
	return static_cast<TTypeId>( id );
}

} // namespace

void BoxHypothesis( CHypothesis& hypothesis, CTypifiedObjectBase& out )
{
	hypothesis.Instance().ElementClass().AsInterpreterElementClass().BoxHypothesis( hypothesis, out );
}

std::unique_ptr<CTypifiedObjectBase> BoxHypothesisAsTypifiedObject( CHypothesis& hypothesis )
{
	const CInterpreterElementClass& elementClass = hypothesis.Instance().ElementClass().AsInterpreterElementClass();
	std::unique_ptr<CTypifiedObjectBase> box = elementClass.HypothesisType().TypeInterpreter()->CreateTypifiedObject();
	elementClass.BoxHypothesis( hypothesis, *box );
	return box;
}

CInterpreterListElementClass::CInterpreterListElementClass( TKind kind, TTypeId hypothesisTypeId ) :
	CListElementClass( kind ),
	hypothesisType( CreateTypeOver( hypothesisTypeId ) ),
	hypothesesCollectionType( CreateTypeOver( PTD_P_CHypothesesCollection ) )
{
	// Added first, so that the variables get number 0 and the sub-elements start at 1.
	hypothesisType->AddField( PredefinedTypeTable[PTD_P_CExtendableBase], {}, nullptr );
}

void CInterpreterListElementClass::AddSubElement( CPtr<CElement> element, const CUnicodeString& name )
{
	const CInterpreterElementClass& elementClass = element->ElementClass().AsInterpreterElementClass();
	// The count is still the one before this element: with two sub-elements present, the third
	// must get field 3 here and field 2 in the collection type.
	Verify( hypothesisType->AddField( elementClass.HypothesisType(), name, element.Ptr() ) == SubElementsCount() + 1 );
	Verify( hypothesesCollectionType->AddField( elementClass.HypothesesCollectionType(), name, element.Ptr() )
		== SubElementsCount() );
	// Comes last, because the checks above need the old count and the element pointer is given
	// away here.
	Verify( AppendSubElement( std::move( element ) ) );
}

void CInterpreterListElementClass::AddVariable( TTypeId type, const CUnicodeString& name )
{
	variables.push_back( { &PredefinedTypeTable[type], name } );
}

void CInterpreterListElementClass::InitVariables( CVariablesStack& stack ) const
{
	Verify( stack.Count() == 0 );
	stack.Reserve( static_cast<int>( variables.size() ) );
	for( size_t i = 0; i < variables.size(); i++ ) {
		stack.PushEmptyVariable();
	}
}

void CInterpreterListElementClass::Serialize( CArchive& archive )
{
	CListElementClass::Serialize( archive );
	// Loading below reads in exactly this order: variables, visible count, hypothesis type,
	// collection type.
	if( archive.IsStoring() ) {
		archive.Write( static_cast<int>( variables.size() ) );
		for( CVariableDeclaration& variable : variables ) {
			archive.Serialize( variable.Name );
			archive.Write<uint32_t>( variable.Type->TypeId() );
		}
		archive.Write( visibleHypotheses );
		archive.WriteSmallValue( hypothesisType->TypeInterpreter()->TypeId );
		archive.WriteSmallValue( hypothesesCollectionType->TypeInterpreter()->TypeId );
		return;
	}
	constexpr int minVariableSize = 8;
	variables.resize( archive.ReadCount( minVariableSize ) );
	for( CVariableDeclaration& variable : variables ) {
		archive.Serialize( variable.Name );
		variable.Type = &PredefinedTypeTable[ReadType( archive, archive.Read<uint32_t>() )];
	}
	visibleHypotheses = archive.Read<int>();
	// Without fields: programs know their numbers.
	hypothesisType = CreateTypeOver( ReadType( archive, archive.ReadSmallValue() ) );
	hypothesesCollectionType = CreateTypeOver( ReadType( archive, archive.ReadSmallValue() ) );
}
