#include <LineFrag/GLD.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>
#include <string>

namespace {

class CWeightedArc : public CGLDArc {
public:
	const int weight;

	explicit CWeightedArc( int weight ) : weight( weight ) {}
	bool IsWorseThan( const CGLDArc& other ) const override
		{ return weight < static_cast<const CWeightedArc&>( other ).weight; }
	std::unique_ptr<CGLDArc> Clone() const override { return std::make_unique<CWeightedArc>( weight ); }
};

// A vertex that accepts arcs from a weight of 10 on, and notes what it does.
class CNotingVertex : public CGLDVertex {
public:
	const char name;
	std::string& notes;
	int forcedArc = -1;

	CNotingVertex( char name, std::string& notes ) : name( name ), notes( notes ) {}
	void CreateArcs() override { notes += name; }
	bool AcceptArc( CGLDArc& arc ) override { return static_cast<CWeightedArc&>( arc ).weight >= 10; }
	void OnArcAccepted( CGLDArc& arc ) override
		{ notes += std::string( "(" ) + name + static_cast<CNotingVertex*>( arc.Target() )->name + ")"; }
	CGLDArc* GetForcedArc() override { return forcedArc < 0 ? nullptr : Arcs()[forcedArc]; }
};

// Vertices "abc...", the last one final; arcs as "ab10".
class CNotedGraph : public CGLD {
public:
	std::string notes;
	CNotingVertex* const root = new CNotingVertex( 'a', notes );

	CNotedGraph( int count, std::initializer_list<const char*> arcs )
	{
		CGLD::Append( root );
		for( int i = 1; i < count; i++ ) {
			CGLD::Append( new CNotingVertex( static_cast<char>( 'a' + i ), notes ) );
		}
		for( const char* const arc : arcs ) {
			( *this )[arc[0]].AddArc( new CWeightedArc( std::atoi( arc + 2 ) ), ( *this )[arc[1]] );
		}
		Last()->SetFinal();
	}
	CNotingVertex& operator[]( char name ) const
	{
		CGLDVertex* vertex = First();
		while( static_cast<CNotingVertex*>( vertex )->name != name ) {
			vertex = vertex->Next();
		}
		return static_cast<CNotingVertex&>( *vertex );
	}
	std::string Arcs() const
	{
		std::string result;
		for( const CGLDVertex& vertex : *this ) {
			result += static_cast<const CNotingVertex&>( vertex ).name;
			for( const CGLDArc* const arc : vertex.Arcs() ) {
				result += static_cast<const CNotingVertex*>( arc->Target() )->name;
			}
			result += ' ';
		}
		return result;
	}
};

} // namespace

TEST( GLD, WalksTheBestArcsFirstAndEachVertexOnce )
{
	CNotedGraph graph( 5, { "ab12", "ac20", "ad5", "be10", "cb11", "de30" } );
	graph.root->Advance( CGLDVertex::Processed );
	EXPECT_EQ( graph.notes, "acbe(be)(cb)(ac)(ab)" );
	EXPECT_TRUE( graph.IsEndReached() );
	graph.RemoveDeadEnds();
	EXPECT_EQ( graph.Arcs(), "acb be cb e " );
}

TEST( GLD, ForcesAnArcWhereNoneWasAccepted )
{
	CNotedGraph graph( 4, { "ab5", "ac4", "bd1", "cd20" } );
	graph.root->forcedArc = 1;
	graph['a'].Arcs()[1]->Reopen();
	graph.root->Advance( CGLDVertex::ArcsSorted );
	EXPECT_FALSE( graph.IsEndReached() );
	EXPECT_INTERNAL_ERROR( graph.root->Advance( CGLDVertex::Processed ) );			// it was rejected before
	CNotingVertex other( 'x', graph.notes );
	EXPECT_INTERNAL_ERROR( graph.Start( &other ) );									// not empty
}

TEST( GLD, DropsWhatLeadsNowhere )
{
	CNotedGraph graph( 5, { "ab20", "ac20", "ae20", "bc20", "cd20" } );
	graph.RemoveDeadEnds();										// d has no arcs, so c and b fall with it
	EXPECT_EQ( graph.Arcs(), "ae e " );

	CNotedGraph deadGraph( 3, { "ab20", "bc20" } );
	deadGraph['b'].SetDead();
	deadGraph.RemoveDeadEnds();
	EXPECT_TRUE( deadGraph.IsEmpty() );
}

TEST( GLD, TakesOverArcsOrTheEnd )
{
	CNotedGraph graph( 4, { "ac20", "bc30", "bd40" } );
	graph['a'].MergeFrom( graph['b'] );
	EXPECT_EQ( graph.Arcs(), "accd bcd c d " );
	graph['a'].MergeFrom( graph['d'] );
	EXPECT_TRUE( graph['a'].IsFinal() );
	EXPECT_EQ( graph.Arcs(), "a bcd c d " );
	CWeightedArc other( 1 );
	EXPECT_INTERNAL_ERROR( graph['a'].AddArc( &other, graph['b'] ) );
	CGLDArc* const arc = graph['b'].Arcs()[0];
	graph['b'].AddArc( arc, graph['c'] );						// it is there already
	EXPECT_INTERNAL_ERROR( graph['b'].AddArc( arc, graph['d'] ) );
}
