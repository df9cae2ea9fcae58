#include <Context/CutHeuristics.h>
#include <Graphemes/GraphemeClassMap.h>
#include <VellObjects/Array.h>
#include <tuple>

namespace {

using enum CCharacterCell::TCutClass;
using TCutClass = CCharacterCell::TCutClass;

constexpr const char* Any = nullptr;

// Each grapheme of the left grid with each one of the right grid.
struct CCutHeuristics {
	const char* Left;
	TCutClass LeftEnd;
	const char* Right;
	TCutClass RightEnd;
	int Weight;
};

constexpr CCutHeuristics cutHeuristics[] = {
	{ Any, AnyInk, "\" \"1 (", AnyInk, 20 },
	{ Any, NarrowGap, "\" \"1 (", NarrowGap, 20 },
	{ "\" \"1 . , : ; )", AnyInk, Any, AnyInk, 20 },
	{ "\" \"1 . , : ; )", NarrowGap, Any, NarrowGap, 20 },
	{ Any, AnyInk, ". ,", AnyInk, 10 },
	{ "7", CutInMiddle, "-", AnyInk, 20 },
	{ "7 7a | T Г 5 3", CutAbove, "-", AnyInk, 20 },
	{ "2 2a", CutBelow, "-", AnyInk, 20 },
	{ "Ь", CutAbove, "-", AnyInk, 20 },
	{ "-", AnyInk, "|", CutAbove, 20 },
	{ "-", AnyInk, "|", CutInMiddle, 20 },
	{ "-", AnyInk, "7 7a T Г", CutAbove, 20 },
	{ "-", AnyInk, Any, AnyInk, 3 },
	{ Any, AnyInk, "-", AnyInk, 3 },
	{ "F", CutBelow, "_", CutBelow, 10 },
	{ "T Г 5 2", NarrowGap, "-", NarrowGap, 20 },
	{ "2a", NarrowGap, ".", NarrowGap, 20 },
	{ "Ь", NarrowGap, "-", NarrowGap, 5 },
	{ "-", NarrowGap, "7 7a", NarrowGap, 20 },
	{ "-", NarrowGap, Any, NarrowGap, 3 },
	{ Any, NarrowGap, "-", NarrowGap, 3 },
	{ "|", CutAbove, ") 7 7a |", CutAbove, 20 },
	{ "(", CutAbove, ") 7", CutAbove, 20 },
	{ "61", CutAbove, ") 7", CutAbove, 20 },
	{ "|", CutBelow, ") |", CutBelow, 20 },
	{ "(", CutBelow, ") |", CutBelow, 20 },
	{ "61", CutBelow, ") |", CutBelow, 20 },
	{ "(", NarrowGap, ")", NarrowGap, 20 },
	{ "61", NarrowGap, ")", NarrowGap, 20 },
	{ "5 V", CutAbove, "|", CutAbove, 10 },
	{ Any, AnyInk, "|", CutInMiddle, 20 },
	{ Any, AnyInk, "7 7a", CutBelow, 20 },
	{ "|", CutInMiddle, Any, AnyInk, 20 },
	{ "E1", CutAbove, Any, AnyInk, 20 },
};

struct CCutHeuristic {
	GraphemeCode Left;			// 0: any
	GraphemeCode Right;
	TCutClass LeftEnd;
	TCutClass RightEnd;
	int Weight;
};

class CCutHeuristicsTable {
public:
	CCutHeuristicsTable();

	int GetWeight( GraphemeCode left, TCutClass leftEnd, GraphemeCode right, TCutClass rightEnd ) const;

private:
	VObj::CArray<CCutHeuristic> records;		// by their graphemes
	GraphemeSet leftSet;
	GraphemeSet rightSet;

	int FindCutHeuristicPair( GraphemeCode left, TCutClass leftEnd, GraphemeCode right, TCutClass rightEnd ) const;
};

// All classes of graphemes in a grid stand for themselves.
VObj::CArray<GraphemeCode> ParseSide( const char* grid )
{
	VObj::CArray<GraphemeCode> result;
	if( grid == Any ) {
		result.push_back( 0 );
		return result;
	}
	for( const GraphemeCode code : GraphemeSet( grid ) ) {
		VObj::Verify( GetCutClassMap().Representative( code ) == code );
		result.push_back( code );
	}
	return result;
}

CCutHeuristicsTable::CCutHeuristicsTable()
{
	for( const CCutHeuristics& row : cutHeuristics ) {
		for( const GraphemeCode left : ParseSide( row.Left ) ) {
			for( const GraphemeCode right : ParseSide( row.Right ) ) {
				VObj::Verify( left != 0 || right != 0 );
				records.push_back( { left, right, row.LeftEnd, row.RightEnd, row.Weight } );
				if( left != 0 ) {
					leftSet.Add( left );
				}
				if( right != 0 ) {
					rightSet.Add( right );
				}
			}
		}
	}
	std::ranges::stable_sort( records, {}, []( const CCutHeuristic& record ) {
		return std::tuple( record.Left, record.Right );
	} );
}

bool Matches( TCutClass pattern, TCutClass end )
{
	return pattern == end || ( pattern == AnyInk && end < AnyInk );
}

// Half of the weight: a pair may also count by each of its graphemes alone.
int CCutHeuristicsTable::FindCutHeuristicPair( GraphemeCode left, TCutClass leftEnd, GraphemeCode right, TCutClass rightEnd ) const
{
	const auto range = std::ranges::equal_range( records, std::tuple( left, right ), {},
		[]( const CCutHeuristic& record ) { return std::tuple( record.Left, record.Right ); } );
	for( const CCutHeuristic& record : range ) {
		if( Matches( record.LeftEnd, leftEnd ) && Matches( record.RightEnd, rightEnd ) ) {
			return record.Weight / 2;
		}
	}
	return 0;
}

int CCutHeuristicsTable::GetWeight( GraphemeCode left, TCutClass leftEnd, GraphemeCode right, TCutClass rightEnd ) const
{
	const bool isLeftKnown = leftSet.Has( left );
	const bool isRightKnown = rightSet.Has( right );
	int weight = 0;
	if( isLeftKnown ) {
		weight += FindCutHeuristicPair( left, leftEnd, 0, rightEnd );
	}
	if( isRightKnown ) {
		weight += FindCutHeuristicPair( 0, leftEnd, right, rightEnd );
	}
	if( isLeftKnown && isRightKnown ) {
		weight += FindCutHeuristicPair( left, leftEnd, right, rightEnd );
	}
	return weight;
}

const CCutHeuristicsTable& GetTable()
{
	static const CCutHeuristicsTable table;
	return table;
}

} // namespace

void BuildCutHeuristics()
{
	GetTable();
}

int GetCutHeuristicsWeight( GraphemeCode left, CCharacterCell::TCutClass leftEnd, GraphemeCode right,
	CCharacterCell::TCutClass rightEnd )
{
	const GraphemeClassMap& classes = GetCutClassMap();
	return GetTable().GetWeight( classes.Representative( left ), leftEnd, classes.Representative( right ), rightEnd );
}
