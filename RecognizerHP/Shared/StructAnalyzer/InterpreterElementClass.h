// The element classes whose hypotheses and generators are values of the structure language.
//
// A hypothesis of a list class is an object with fields: field 0 are the variables of its own that the class declares,
// field i + 1 is the hypothesis of sub-element i. Compiled programs carry these numbers.
#pragma once
#include <Interpreter/TypeDescription.h>
#include <StructAnalyzer/Element.h>
#include <typeinfo>

class CInterpreterElementClass {
public:
	virtual CTypeDescription& GeneratorType() const = 0;
	virtual CTypeDescription& HypothesisType() const = 0;
	virtual CTypeDescription& HypothesesCollectionType() const = 0;

	// Each puts its object into a box of the type above. An object of another element class is an internal error, and
	// so is whatever a class doesn't have.
	virtual void BoxHypothesis( CHypothesis&, CTypifiedObjectBase& out ) const = 0;
	virtual void BoxHypothesesCollection( CHypothesesCollection&, CTypifiedObjectBase& out ) const = 0;
	virtual void BoxGenerator( CHypothesisGenerator&, CTypifiedObjectBase& out ) const = 0;

	// How many of the compound hypotheses under construction the programs of a sub-element see as variables: the
	// innermost ones. Below 1 none.
	virtual int VisibleHypotheses() const { return 0; }

protected:
	~CInterpreterElementClass() = default;

	// Boxes a hypothesis or a generator that must be of this element class, and of the C++ class that the type stands
	// for.
	template<int N, class T>
	void Box( T& object, CTypifiedObjectBase& out ) const
	{
		VObj::Verify( &object.Instance().ElementClass().AsInterpreterElementClass() == this );
		if constexpr( std::is_same_v<T, CHypothesis> ) {
			if( out.TypeId() == PTD_P_CHypothesis ) {
				ValueOf<PTD_P_CHypothesis>( out ) = &object;		// for who takes any hypothesis
				return;
			}
		}
		using TPointer = typename CValueOf<N>::TValue;
		using TObject = std::remove_pointer_t<TPointer>;
		if constexpr( !std::is_base_of_v<TObject, T> ) {
			// Nearly always it is exactly this class, and a cast would take its time.
			VObj::Verify( typeid( object ) == typeid( TObject ) || dynamic_cast<TPointer>( &object ) != nullptr );
		}
		ValueOf<N>( out ) = static_cast<TPointer>( &object );
	}
};

// The hypothesis as its own element class has it: into a box of that type, and in a new one.
void BoxHypothesis( CHypothesis&, CTypifiedObjectBase& out );
std::unique_ptr<CTypifiedObjectBase> BoxHypothesisAsTypifiedObject( CHypothesis& );

class CInterpreterListElementClass : public CListElementClass, public CInterpreterElementClass {
public:
	struct CVariableDeclaration {
		const CPredefinedTypeDescription* Type;
		VObj::CUnicodeString Name;
	};

	// The name is new among the sub-elements.
	void AddSubElement( VObj::CPtr<CElement>, const VObj::CUnicodeString& name );
	// Set the flag of the field that an added sub-element has in either type.
	void FlagHypothesisField( int subElement ) { hypothesisType->SetFieldFlag( subElement + 1, true ); }
	void FlagHypothesesCollectionField( int subElement ) { hypothesesCollectionType->SetFieldFlag( subElement, true ); }
	void AddVariable( TTypeId, const VObj::CUnicodeString& name );
	const VObj::CArray<CVariableDeclaration>& Variables() const { return variables; }
	// Adds the declared variables, without values, to a stack that must be empty.
	void InitVariables( CVariablesStack& ) const;

	int VisibleHypotheses() const override { return visibleHypotheses; }
	void SetVisibleHypotheses( int count ) { visibleHypotheses = count; }

	CTypeDescription& HypothesisType() const override { return *hypothesisType; }
	CTypeDescription& HypothesesCollectionType() const override { return *hypothesesCollectionType; }
	void BoxHypothesesCollection( CHypothesesCollection&, CTypifiedObjectBase& ) const override
		{ VObj::GenerateInternalError(); }
	const CInterpreterElementClass& AsInterpreterElementClass() const override { return *this; }
	void Serialize( VObj::CArchive& ) override;

protected:
	CInterpreterListElementClass( TKind, TTypeId hypothesisType );

private:
	VObj::CPtr<CDynamicTypeDescription> hypothesisType;
	VObj::CPtr<CDynamicTypeDescription> hypothesesCollectionType;	// one field for each sub-element
	VObj::CArray<CVariableDeclaration> variables;
	int visibleHypotheses = -1;
};

class CInterpreterAndElementClass : public CInterpreterListElementClass {
protected:
	explicit CInterpreterAndElementClass( TTypeId hypothesisType ) :
		CInterpreterListElementClass( AndList, hypothesisType ) {}
};

class CInterpreterOrElementClass : public CInterpreterListElementClass {
protected:
	explicit CInterpreterOrElementClass( TTypeId hypothesisType ) :
		CInterpreterListElementClass( OrList, hypothesisType ) {}
};
