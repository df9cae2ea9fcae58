#include <Context/CutHeuristics.h>
#include <Context/GraphemeClassMap.h>
#include <VellObjects/Array.h>
#include <tuple>

namespace {

constexpr int AnyLowEnd = 8;			// stands for all classes below it, too
constexpr const char* Any = nullptr;

// Each grapheme of the left grid with each one of the right grid.
struct CCutHeuristics {
	const char* Left;
	int LeftEnd;
	const char* Right;
	int RightEnd;
	int Weight;
};

constexpr CCutHeuristics cutHeuristics[] = {
	{ Any, 8, "\" \"1 (", 8, 20 },
	{ Any, 9, "\" \"1 (", 9, 20 },
	{ "\" \"1 . , : ; )", 8, Any, 8, 20 },
	{ "\" \"1 . , : ; )", 9, Any, 9, 20 },
	{ Any, 8, ". ,", 8, 10 },
	{ "7", 1, "-", 8, 20 },
	{ "7 7a | T Г 5 3", 2, "-", 8, 20 },
	{ "2 2a", 0, "-", 8, 20 },
	{ "Ь", 2, "-", 8, 20 },
	{ "-", 8, "|", 2, 20 },
	{ "-", 8, "|", 1, 20 },
	{ "-", 8, "7 7a T Г", 2, 20 },
	{ "-", 8, Any, 8, 3 },
	{ Any, 8, "-", 8, 3 },
	{ "F", 0, "_", 0, 10 },
	{ "T Г 5 2", 9, "-", 9, 20 },
	{ "2a", 9, ".", 9, 20 },
	{ "Ь", 9, "-", 9, 5 },
	{ "-", 9, "7 7a", 9, 20 },
	{ "-", 9, Any, 9, 3 },
	{ Any, 9, "-", 9, 3 },
	{ "|", 2, ") 7 7a |", 2, 20 },
	{ "(", 2, ") 7", 2, 20 },
	{ "61", 2, ") 7", 2, 20 },
	{ "|", 0, ") |", 0, 20 },
	{ "(", 0, ") |", 0, 20 },
	{ "61", 0, ") |", 0, 20 },
	{ "(", 9, ")", 9, 20 },
	{ "61", 9, ")", 9, 20 },
	{ "5 V", 2, "|", 2, 10 },
	{ Any, 8, "|", 1, 20 },
	{ Any, 8, "7 7a", 0, 20 },
	{ "|", 1, Any, 8, 20 },
	{ "E1", 2, Any, 8, 20 },
};

struct CCutHeuristic {
	GraphemeCode Left;			// 0: any
	GraphemeCode Right;
	int LeftEnd;
	int RightEnd;
	int Weight;
};

class CCutHeuristicsTable {
public:
	CCutHeuristicsTable();

	int GetWeight( GraphemeCode left, int leftEnd, GraphemeCode right, int rightEnd ) const;

private:
	VObj::CArray<CCutHeuristic> records;		// by their graphemes
	GraphemeSet leftSet;
	GraphemeSet rightSet;

	int FindCutHeuristicPair( GraphemeCode left, int leftEnd, GraphemeCode right, int rightEnd ) const;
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

bool Matches( int pattern, int end )
{
	return pattern == end || ( pattern == AnyLowEnd && end < AnyLowEnd );
}

// Half of the weight: a pair may also count by each of its graphemes alone.
int CCutHeuristicsTable::FindCutHeuristicPair( GraphemeCode left, int leftEnd, GraphemeCode right, int rightEnd ) const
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

int CCutHeuristicsTable::GetWeight( GraphemeCode left, int leftEnd, GraphemeCode right, int rightEnd ) const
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

int GetCutHeuristicsWeight( GraphemeCode left, int leftEnd, GraphemeCode right, int rightEnd )
{
	const GraphemeClassMap& classes = GetCutClassMap();
	return GetTable().GetWeight( classes.Representative( left ), leftEnd, classes.Representative( right ), rightEnd );
}
