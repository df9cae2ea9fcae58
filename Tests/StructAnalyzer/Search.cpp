#include "ScriptedElements.h"
#include <Support/Errors.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <random>

namespace {

std::string search( CElementPtr root )
{
	return CTestAnalysis( std::move( root ) ).Search();
}

TEST( CompoundSearch, BestFirst )
{
	// Of equal ones the one comes first that was found later.
	EXPECT_EQ( search( And( "A", { Part( "a", { 0.9, 0.5 } ), Part( "b", { 0.9, 0.5 } ) } ) ),
		"[a0 b0] 0.81, [a1 b0] 0.45, [a0 b1] 0.45, [a1 b1] 0.25" );
	EXPECT_EQ( search( And( "A", {} ) ), "[] 1" );
	EXPECT_EQ( search( And( "A", { Part( "a", { 0.9 } ), Part( "b", {} ) } ) ), "" );
	EXPECT_EQ( search( And( "A", { Part( "a", { 0, 0.5, 0, 0.6 } ), And( "B", { Part( "b", { 0.5 } ) } ) } ) ),
		"[a1 [b0]] 0.3, [a0 [b0]] 0.25" );
}

} // namespace
