// Programs of the structure language that tests run, or store with functions of their own:
//
//	using namespace Code;
//	CTestProgram program( Operator( 1822, { Variable<PTD_int>( 0 ), Literal<PTD_int>( 5 ) } ) );
//	program.State.Variables.Push<PTD_int>( 2 );
//	EXPECT_EQ( program.Run<PTD_int>(), 7 );
#pragma once
#include <DataMaking/Programs.h>
#include <Interpreter/UserFunctionDescription.h>
#include <vector>

// A function that a program brings along.
struct CTestFunction {
	uint32_t id;
	TTypeId result;
	std::vector<CUserFunctionParameter> parameters;
	CCode body;
};

// A program with its functions as it stands in a file.
void WriteProgram( VObj::CArchive&, const CCode&, const std::vector<CTestFunction>& functions );

struct CTestProgram {
	CCompiledExpression Expression;
	CProgramState State;

	explicit CTestProgram( const CCode& code ) : Expression( code.Compile() )
		{ State.Init( Expression, &Expression.SourceLines, 0 ); }

	template<int N>
	typename CValueOf<N>::TValue Run() { return Evaluate<N>( State ); }
};
