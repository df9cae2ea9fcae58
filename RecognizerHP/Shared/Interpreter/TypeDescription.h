// What is told of a type by name: its operators, its conversions, its fields.
#pragma once
#include <Interpreter/CompiledCode.h>
#include <Interpreter/NameTable.h>
#include <Interpreter/OperationTable.h>
#include <Interpreter/TypeInterpreter.h>
#include <VellObjects/Object.h>

class CTypeDescription;
struct CFieldDescription;

// How a value of the source type becomes one of the target type; without an operator it is one already.
struct CTypeConversion {
	const CTypeDescription* Target;
	const CTypeDescription* Source;
	const OperatorRecord* Operator;
	int Cost;
};

class CTypeDescription {
public:
	virtual ~CTypeDescription() = default;

	CPredefinedTypeInterpreter* TypeInterpreter() const { return typeInterpreter; }

	virtual bool HasMember( const VObj::CUnicodeString& name ) const = 0;
	// Where the handler index of the only operator of this name stands.
	virtual const int* ResolveMember( const VObj::CUnicodeString& name ) const = 0;
	virtual const CTypeConversion* FindConversion( const CTypeDescription& target ) const = 0;	// or null
	virtual const CFieldDescription* FindField( const VObj::CUnicodeString& name ) const = 0;	// or null
	virtual int GetFieldCount() const = 0;
	virtual const CFieldDescription* GetFieldDescription( int index ) const = 0;
	virtual void SetFieldFlag( int index, bool ) = 0;
	virtual VObj::CUnicodeString GetName() const = 0;
	virtual VObj::CUnicodeString GetDisplayName() const = 0;
	virtual const char* GetNativeCodeName() const = 0;				// as C++
	virtual COperationTable& GetOperators() = 0;
	// What a type has beyond these operators, or null. The language gives no type any.
	virtual COperationTable* GetOwnOperationTable() { return nullptr; }
	virtual const OperatorRecord* FindMethod( const VObj::CUnicodeString& ) const { return nullptr; }

protected:
	explicit CTypeDescription( CPredefinedTypeInterpreter* interpreter ) : typeInterpreter( interpreter ) {}

private:
	CPredefinedTypeInterpreter* const typeInterpreter;
};

// One of the 74 types of the language. Has no fields.
class CPredefinedTypeDescription final : public CTypeDescription {
public:
	COperationTable TypeMethodTable;

	CPredefinedTypeDescription( TTypeId, const char16_t* languageName, const char* nativeCodeName,
		const char* defaultText );

	TTypeId TypeId() const { return TypeInterpreter()->TypeId; }
	const char16_t* LanguageName() const { return languageName; }
	const char* DefaultText() const { return defaultText; }		// the default value as C++; empty when there is none
	void SetConversions( const CTypeConversion* first, int count );

	bool HasMember( const VObj::CUnicodeString& name ) const override
		{ return TypeMethodTable.NameIndex.Find( name ) != nullptr; }
	const int* ResolveMember( const VObj::CUnicodeString& name ) const override;
	const CTypeConversion* FindConversion( const CTypeDescription& target ) const override;
	const CFieldDescription* FindField( const VObj::CUnicodeString& ) const override { return nullptr; }
	int GetFieldCount() const override { return 0; }
	const CFieldDescription* GetFieldDescription( int ) const override { VObj::GenerateInternalError(); }
	void SetFieldFlag( int, bool ) override { VObj::GenerateInternalError(); }
	VObj::CUnicodeString GetName() const override { return languageName; }
	VObj::CUnicodeString GetDisplayName() const override { return GetName(); }
	const char* GetNativeCodeName() const override { return nativeCodeName; }
	COperationTable& GetOperators() override { return TypeMethodTable; }

private:
	const char16_t* const languageName;
	const char* const nativeCodeName;
	const char* const defaultText;
	const CTypeConversion* conversions = nullptr;
	int conversionCount = 0;
};

extern CPredefinedTypeDescription PredefinedTypeTable[PTD_Count];

// The type that a file names; any other text is an internal error.
TTypeId FindTypeByLanguageName( const VObj::CUnicodeString& );

// A type with named fields, made over a predefined one: its values are values of that type, and the fields live in the
// objects themselves, under the index that the field has here.
class CDynamicTypeDescription final : public VObj::IObject, public CTypeDescription {
public:
	CDynamicTypeDescription( VObj::CUnicodeString name, CTypeDescription& base );
	~CDynamicTypeDescription() override;

	// Each word of the name names the field. One that is taken already is an internal error. Gives the field's index.
	int AddField( CTypeDescription&, const VObj::CUnicodeString& name, CCodeReferenceObject* origin );

	bool HasMember( const VObj::CUnicodeString& name ) const override
		{ return FindField( name ) != nullptr || base.HasMember( name ) || FindMethod( name ) != nullptr; }
	const int* ResolveMember( const VObj::CUnicodeString& name ) const override { return base.ResolveMember( name ); }
	const CTypeConversion* FindConversion( const CTypeDescription& target ) const override
		{ return &target == &base ? &toBase : base.FindConversion( target ); }
	const CFieldDescription* FindField( const VObj::CUnicodeString& name ) const override { return names.Find( name ); }
	int GetFieldCount() const override { return static_cast<int>( fields.size() ); }
	const CFieldDescription* GetFieldDescription( int index ) const override { return &Field( index ); }
	void SetFieldFlag( int index, bool ) override;
	VObj::CUnicodeString GetName() const override { return name; }
	VObj::CUnicodeString GetDisplayName() const override { return base.GetDisplayName(); }
	const char* GetNativeCodeName() const override { return base.GetNativeCodeName(); }
	COperationTable& GetOperators() override { return base.GetOperators(); }

private:
	const VObj::CUnicodeString name;
	CTypeDescription& base;
	const CTypeConversion toBase;
	VObj::CPointerArray<CFieldDescription> fields;
	CNameIndex<CFieldDescription> names;

	CFieldDescription& Field( int index ) const;
};

struct CFieldDescription {
	CTypeDescription* Type;
	VObj::CPtr<CDynamicTypeDescription> TypeReference;		// keeps the type alive when it is a dynamic one
	VObj::CUnicodeString Name;
	VObj::CString AccessTemplate;							// reads the field in native code, where %0 is the object
	int Index;
	CCodeReferenceObject* Origin;							// what the field stands for, or null
	bool Flag;
};
