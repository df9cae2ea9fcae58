// Functions that programs of the structure language define themselves. Their ids are unique among all that are loaded:
// programs call them by id, also those of other modules.
#pragma once
#include <Interpreter/CompiledCode.h>
#include <Interpreter/TypifiedObject.h>

struct CUserFunctionParameter {
	TTypeId Type;
	bool TakeFromCaller;		// the caller's variable of the same index; otherwise the call has an expression for it
};

// Can be called from the moment when it is loaded until it is destroyed.
class CUserFunctionDescription {
public:
	// The module is the one that defines the function.
	explicit CUserFunctionDescription( VObj::CUnicodeString moduleName ) : moduleName( std::move( moduleName ) ) {}
	~CUserFunctionDescription();
	CUserFunctionDescription( const CUserFunctionDescription& ) = delete;
	CUserFunctionDescription& operator=( const CUserFunctionDescription& ) = delete;

	// The loaded function of this id; without one an internal error.
	static const CUserFunctionDescription& Find( uint32_t id );

	const VObj::CArray<CUserFunctionParameter>& Parameters() const { return parameters; }
	CCompiledExpression& Body() { return body; }		// one expression of the result type
	const CCompiledExpression& Body() const { return body; }
	const VObj::CUnicodeString& Name() const { return name; }
	const VObj::CUnicodeString& ModuleName() const { return moduleName; }
	uint32_t Id() const { return id; }
	TTypeId ResultType() const { return resultType; }

	// A second function with the same id is an internal error.
	void Serialize( VObj::CArchive& );

private:
	VObj::CArray<CUserFunctionParameter> parameters;
	CCompiledExpression body;
	VObj::CUnicodeString name;
	uint32_t id = 0;
	TTypeId resultType = PTD_Void;
	const VObj::CUnicodeString moduleName;

	void SerializeParameters( VObj::CArchive& );
};

// A program and the functions that come with it.
class CProgramWithUserFunctions {
public:
	CCompiledExpression Expression;
	VObj::CPointerArray<CUserFunctionDescription> Functions;
	VObj::CUnicodeString ModuleName;		// set before loading; empty for a program that is no module

	void SerializeUserFunctions( VObj::CArchive& );
	void BindNativeCode( const NativePatternModule* );
};
