// Hypotheses that programs of the structure language look into: their own variables and the hypotheses of their
// sub-elements are fields that can be read, as InterpreterElementClass.h numbers them. An absence hypothesis has none:
// reading one is an error of the program.
#pragma once
#include <Interpreter/ProgramState.h>
#include <StructAnalyzer/CompoundHypothesis.h>
#include <StructAnalyzer/OrGenerator.h>

class ISubHypothesesGetter {
public:
	// Appends the hypothesis of the sub-element.
	virtual void GetSubHypothesis( int subElement, VObj::CArray<CHypothesis*>& ) = 0;

protected:
	~ISubHypothesesGetter() = default;
};

// Fields that can only be read, and no methods: everything else is an internal error.
class CReadOnlyFields : public CExtendableBase {
public:
	void CreateField( const CTypeDescription& ) final;
	void SetField( int, const CTypifiedObjectBase& ) override;
	void GetMethodArgumentTypes( int, VObj::CArray<TTypeId>& ) final;
	void CallMethod( int, std::span<CTypifiedObjectBase* const>, CTypifiedObjectBase& ) final;

protected:
	~CReadOnlyFields() = default;
};

class CInterpreterCompoundHypothesis : public CCompoundHypothesis {
public:
	CVariablesStack Variables;			// a copy has values of its own

	CExtendableBase* GetVariables() override { return &Variables; }

protected:
	CInterpreterCompoundHypothesis() = default;
	using CCompoundHypothesis::CCompoundHypothesis;
};

class CInterpreterAndHypothesis : public CInterpreterCompoundHypothesis, public CReadOnlyFields,
	public ISubHypothesesGetter {
public:
	// A sub-hypothesis that isn't there yet is an error, except for the one that is being built.
	void GetField( int field, CTypifiedObjectBase& out ) override;
	void GetSubHypothesis( int subElement, VObj::CArray<CHypothesis*>& ) override;

protected:
	CInterpreterAndHypothesis() = default;
	// The element class must be one whose sub-elements follow each other.
	CInterpreterAndHypothesis( CElementInstance&, bool isAbsent );
	CInterpreterAndHypothesis( const CInterpreterAndHypothesis& ) = default;
};

class CInterpreterOrHypothesis : public COrHypothesis, public CReadOnlyFields, public ISubHypothesesGetter {
public:
	CVariablesStack Variables;

	// An alternative that was not chosen counts as absent.
	void GetField( int field, CTypifiedObjectBase& out ) override;
	void GetSubHypothesis( int subElement, VObj::CArray<CHypothesis*>& ) override;

protected:
	// The element class must be one of alternatives.
	CInterpreterOrHypothesis( CElementInstance&, CHypothesis* chosen );
};
