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

constexpr CNamedPair namedPairs[CPreBoundTable::PairsCount] = {
	{ "ь", "|", "ы", 0x200, 6, 6 },
	{ "ь", "'", "ы", 0x6, -1, -1 },
	{ "'", "'", "\"", 0, 5, 5 },
	{ "<", "<", "<<", 0, 5, 5 },
	{ ">", ">", ">>", 0, 5, 5 },
	{ "U", ",", "u,", 0x6, 1, 1 },
	{ "u1", ",", "u,", 0x6, 1, 1 },
	{ "a1", ",", "a1,", 0x6, 1, 1 },
	{ "i", ",", "i,", 0x6, 1, 1 },
	{ "E", ",", "E,", 0x6, 1, 1 },
	{ "E1", ",", "E,", 0x6, 1, 1 },
	{ "e", ",", "e,", 0x6, 1, 1 },
	{ "I", ",", "I,", 0x6, 1, 1 },
	{ "A", ",", "A,", 0x6, 1, 1 },
	{ "I", "'", "I/", 0x6, 1, 1 },
	{ "A", "'", "A/", 0x6, 1, 1 },
	{ "a", "'", "a/", 0x6, 1, 1 },
	{ "a1", "'", "a1/", 0x6, 1, 1 },
	{ "O", "'", "O/", 0x6, 1, 1 },
	{ "E", "'", "E/", 0x6, 1, 1 },
	{ "Y", "'", "Y/", 0x6, 1, 1 },
	{ "U", "'", "U/", 0x6, 1, 1 },
	{ "u1", "'", "u1/", 0x6, 1, 1 },
	{ "e", "'", "e/", 0x6, 1, 1 },
	{ "y", "'", "y/", 0x6, 1, 1 },
	{ "d", "'", "d'", 0x6, 1, 1 },
	{ "t", "'", "t'", 0x6, 1, 1 },
	{ "l", "'", "l'", 0x6, 1, 1 },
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
	return std::ranges::equal_range( Pairs, first, {}, &CPreBoundPair::First );
}

void AddPreBoundGraphemes( GraphemeSet& set )
{
	for( const CPreBoundPair& pair : PreBoundTable.Pairs ) {
		if( set.Has( pair.Merged ) ) {
			set.Add( pair.First );
			set.Add( pair.Second );
		}
	}
}
