/*
 * Builds a table of grapheme pairs that join into one grapheme, at compile time, and searches it
 * in both directions. The pairs are listed by name; BuildPreBoundTable turns the names into codes
 * and sorts them, which the binary search in FindPairs depends on. AddPreBoundGraphemes goes from
 * the joined graphemes back to their pieces.
 */
#include <LineFrag/PreBoundTable.h>
#include <algorithm>
#include <tuple>

namespace {

struct CNamedPair {
	const char* First;
	const char* Second;
	const char* Merged;
	uint32_t Conditions;
	int GapDelta;
	int CutDelta;
};

// These two conditions keep pieces apart unless the pair has them, so a pair with both may have
// pieces of different heights.
constexpr uint32_t anyHeight = CPreBoundPair::TopsDiffer | CPreBoundPair::BottomsDiffer;

// The size is fixed by PairsCount: a row too many doesn't compile, and a row too few leaves null
// names at the end.
constexpr CNamedPair namedPairs[CPreBoundTable::PairsCount] = {
	{ "ь", "|", "ы", CPreBoundPair::HasWideGap, 6, 6 },
	{ "ь", "'", "ы", anyHeight, -1, -1 },
	{ "'", "'", "\"", 0, 5, 5 },
	{ "<", "<", "<<", 0, 5, 5 },
	{ ">", ">", ">>", 0, 5, 5 },
	{ "U", ",", "u,", anyHeight, 1, 1 },
	{ "u1", ",", "u,", anyHeight, 1, 1 },
	{ "a1", ",", "a1,", anyHeight, 1, 1 },
	{ "i", ",", "i,", anyHeight, 1, 1 },
	{ "E", ",", "E,", anyHeight, 1, 1 },
	{ "E1", ",", "E,", anyHeight, 1, 1 },
	{ "e", ",", "e,", anyHeight, 1, 1 },
	{ "I", ",", "I,", anyHeight, 1, 1 },
	{ "A", ",", "A,", anyHeight, 1, 1 },
	{ "I", "'", "I/", anyHeight, 1, 1 },
	{ "A", "'", "A/", anyHeight, 1, 1 },
	{ "a", "'", "a/", anyHeight, 1, 1 },
	{ "a1", "'", "a1/", anyHeight, 1, 1 },
	{ "O", "'", "O/", anyHeight, 1, 1 },
	{ "E", "'", "E/", anyHeight, 1, 1 },
	{ "Y", "'", "Y/", anyHeight, 1, 1 },
	{ "U", "'", "U/", anyHeight, 1, 1 },
	{ "u1", "'", "u1/", anyHeight, 1, 1 },
	{ "e", "'", "e/", anyHeight, 1, 1 },
	{ "y", "'", "y/", anyHeight, 1, 1 },
	{ "d", "'", "d'", anyHeight, 1, 1 },
	{ "t", "'", "t'", anyHeight, 1, 1 },
	{ "l", "'", "l'", anyHeight, 1, 1 },
	{ ",", ",", "\"1", 0, 5, 5 },
};

constexpr CPreBoundTable BuildPreBoundTable()
{
	CPreBoundTable table;
	std::ranges::transform( namedPairs, table.Pairs.begin(), []( const CNamedPair& pair ) {
		return CPreBoundPair{ FindGraphemeCode( pair.First ), FindGraphemeCode( pair.Second ),
			FindGraphemeCode( pair.Merged ), pair.Conditions, pair.GapDelta, pair.CutDelta };
	} );
	std::ranges::sort( table.Pairs, {}, []( const CPreBoundPair& pair ) {
		return std::tuple( pair.First, pair.Second, pair.Merged );
	} );
	return table;
}

} // namespace

constinit const CPreBoundTable PreBoundTable = BuildPreBoundTable();

std::span<const CPreBoundPair> CPreBoundTable::FindPairs( GraphemeCode first ) const
{
	// Comparing First alone is enough, as it leads the sort order. The span points into the table
	// and is empty when no pair begins with the grapheme.
	return std::ranges::equal_range( Pairs, first, {}, &CPreBoundPair::First );
}

void AddPreBoundGraphemes( GraphemeSet& set )
{
	// No joined name of the table is also the name of a piece, so one pass is enough.
	for( const CPreBoundPair& pair : PreBoundTable.Pairs ) {
		if( set.Has( pair.Merged ) ) {
			set.Add( pair.First );
			set.Add( pair.Second );
		}
	}
}
