/*
 * Checks lists that name patterns in three parts: whole graphemes, single patterns added to them
 * and single patterns taken out. MakeList fills the parts as they are given, so a test can also
 * build a contradictory list and see Check refuse it. The tests then ask such lists about patterns
 * and graphemes, intersect and compare them, and see whether one list covers what another wants.
 */
#include <Patterns/PatternList.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

namespace {

const int16_t a = FindGraphemeCode( "a" );
const int16_t b = FindGraphemeCode( "b" );
const int16_t c = FindGraphemeCode( "c" );

CPatternList MakeList( const char* grid, const CPatternList::CPatternIds& included,
	const CPatternList::CPatternIds& excluded )
{
	CPatternList list{ GraphemeSet( grid ) };
	list.Included = included;
	list.Excluded = excluded;
	return list;
}

} // namespace

TEST( PatternList, SinglePatternsAreAddedAndTakenOut )
{
	const CPatternList list = MakeList( "a", { { b, 1 } }, { { a, 2 } } );
	EXPECT_FALSE( list.Has( { a, 2 } ) );
	EXPECT_TRUE( list.Has( { a, 0 } ) );
	EXPECT_TRUE( list.Has( { b, 1 } ) );
	EXPECT_FALSE( list.Has( { b, 0 } ) );
	EXPECT_EQ( list.HasGrapheme( a ), CPatternList::Some );
	EXPECT_EQ( list.HasGrapheme( b ), CPatternList::Some );
	EXPECT_EQ( list.HasGrapheme( c ), CPatternList::None );
	// A grapheme counts as All if none of its patterns is taken out, unlike a in the list above.
	EXPECT_EQ( CPatternList( GraphemeSet( "a" ) ).HasGrapheme( a ), CPatternList::All );
	EXPECT_EQ( list.GetGraphemes(), GraphemeSet( "a b" ) );

	// Readers ask for whole graphemes, too.
	EXPECT_INTERNAL_ERROR( list.Has( { a } ) );
	// An id without a variant stands for the grapheme. Has refuses it, but KeepsPattern accepts it
	// if at least some patterns of the grapheme are wanted.
	EXPECT_TRUE( KeepsPattern( &list, { a } ) && KeepsPattern( &list, { b } ) );
	EXPECT_FALSE( KeepsPattern( &list, { c } ) || KeepsPattern( &list, { a, 2 } ) );
	EXPECT_TRUE( KeepsPattern( nullptr, { a, 2 } ) );
}

TEST( PatternList, IntersectsAndCompares )
{
	// Only a is whole in both lists, so both exclusions from it remain. The single patterns of c
	// pass because y has c as a whole, and (b, 3) passes because x has b.
	const CPatternList x = MakeList( "a b", { { c, 1 }, { c, 2 } }, { { a, 5 }, { b, 1 } } );
	const CPatternList y = MakeList( "a c", { { b, 3 } }, { { a, 6 }, { c, 1 } } );
	// (c, 1) stays although the other list excludes it.
	EXPECT_EQ( x & y, MakeList( "a", { { c, 2 }, { c, 1 }, { b, 3 } }, { { a, 6 }, { a, 5 } } ) );
	EXPECT_EQ( x & x, x );
	EXPECT_FALSE( x == y );
	EXPECT_FALSE( x == MakeList( "a b", { { c, 1 }, { c, 3 } }, { { a, 5 }, { b, 1 } } ) );

	// Three contradictions: adding a pattern to a grapheme that is already whole, adding an id
	// without a variant, and taking a pattern out of a grapheme that is not in the list.
	EXPECT_INTERNAL_ERROR( MakeList( "a", { { a, 1 } }, {} ).Check() );
	EXPECT_INTERNAL_ERROR( MakeList( "a", { { b } }, {} ).Check() );
	EXPECT_INTERNAL_ERROR( MakeList( "a", {}, { { b, 1 } } ).Check() );
}

TEST( PatternList, CoversWhatIsInAllOfItsPatterns )
{
	const CPatternList loaded = MakeList( "a b", { { c, 1 } }, { { b, 1 } } );
	EXPECT_TRUE( loaded.Covers( loaded ) );
	EXPECT_TRUE( loaded.Covers( CPatternList( GraphemeSet( "a" ) ) ) );
	EXPECT_TRUE( loaded.Covers( MakeList( "a", { { b, 2 }, { c, 1 } }, {} ) ) );
	// Of c just one pattern was loaded and from b one is missing, so neither can be had as a
	// whole.
	EXPECT_FALSE( loaded.Covers( CPatternList( GraphemeSet( "a c" ) ) ) );
	EXPECT_FALSE( loaded.Covers( CPatternList( GraphemeSet( "b" ) ) ) );
	EXPECT_FALSE( loaded.Covers( MakeList( "a", { { b, 1 } }, {} ) ) );
}
