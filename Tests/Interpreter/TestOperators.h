// A few operators for the programs of these tests, which need no others.
#pragma once
#include <Interpreter/OperatorHandlers.h>
#include <Support/Programs.h>

namespace TestOperators {

enum TId { Add, Less, And, Or, Gather, Fail, Middle, IsThere };

const OperatorRecord& Get( TId );

inline CCode Sum( const CCode& a, const CCode& b ) { return Code::Operator( Get( Add ), { a, b } ); }
inline CCode IsLess( const CCode& a, const CCode& b ) { return Code::Operator( Get( Less ), { a, b } ); }

} // namespace TestOperators
