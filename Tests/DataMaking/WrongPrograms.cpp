// A wrong program is refused before it comes into a file: there it would fail in whoever reads with the data.
#include <DataMaking/Programs.h>
#include <gtest/gtest.h>
#include <stdexcept>

using namespace Code;

TEST( WrongPrograms, AreRefused )
{
	const CCode number = Literal<PTD_int>( 5 );
	const CCode text = Literal<PTD_CUnicodeString>( u"5" );
	constexpr int sum = 1822;
	EXPECT_NO_THROW( Operator( sum, { number, number } ) );

	EXPECT_THROW( Operator( sum, { number, text } ), std::invalid_argument );
	EXPECT_THROW( Operator( sum, { number } ), std::invalid_argument );
	EXPECT_THROW( Operator( sum, { number, number, number } ), std::invalid_argument );
	EXPECT_THROW( Operator( 999999, { number, number } ), std::invalid_argument );
	EXPECT_THROW( FindOperator( "@unheardOf", PTD_int ), std::invalid_argument );
	EXPECT_THROW( If( number, text, text ), std::invalid_argument );
	EXPECT_THROW( Block( number, { Label( 1 ), Jump( 2 ) } ).Compile(), std::invalid_argument );
}
