/*
 * Supplies the tests with a small operator table of their own, which is built and bound on the
 * first call of Get and shared from then on.
 */
#include "TestOperators.h"

namespace {

// Throws instead of giving a value, so a program's error shows that this operand was evaluated.
int Fail()
{
	ThrowInterpreterError( "evaluated" );
}

// Get uses a TId as the position in this list, so the rows must keep the order of that enum:
// Middle is 6 and is the seventh row.
const COperatorRow rows[] = {
	OPERATOR( 0, int, "+", ( int, int ), ( _0 ) + ( _1 ) )
	OPERATOR( 1, Logic, "<", ( int, int ), ( _0 ) < ( _1 ) )
	SHORT_CIRCUIT( 2, Logic, "&&", ( _0 ) && ( _1 ) )
	SHORT_CIRCUIT( 3, Logic, "||", ( _0 ) || ( _1 ) )
	ADAPTER( 4, Logic, "@adapter", LogicAdapter( ( _0 ), ( _1 ) ) )
	FUNCTION( 5, int, "fail", (), Fail() )
	METHOD( 6, CImagePoint, "middle", ( CImageRect, CFixedNumber, CFixedNumber ),
		( _0 ).GetMiddlePoint( ( _1 ), ( _2 ) ) )
	METHOD( 7, Logic, "isThere", ( P_CHypothesis ), ( _0 ) != nullptr )
};

// Bound behind the operators of the language, whose indices stay as they are.
COperationTable Bind()
{
	Code::FindOperator( "@if", PTD_int );
	COperationTable table;
	for( const COperatorRow& row : rows ) {
		table.Records.push_back( { row } );
	}
	table.BindHandlers();
	return table;
}

} // namespace

const OperatorRecord& TestOperators::Get( TId id )
{
	static const COperationTable table = Bind();
	return table.Records[id];
}
