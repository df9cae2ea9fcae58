// A native function rates as the same program does when it is interpreted.
#include "Bench.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <Support/Programs.h>
#include <gtest/gtest.h>
#include <set>

using namespace Code;

namespace {

// ---- What the programs are made of
const CCode tools = Variable<PTD_P_CImageTools>( 0 );
const CCode segment = Variable<PTD_P_CSegmentHypothesis>( 2 );
const CCode compound = Variable<PTD_P_CExtendableBase>( 4 );

CCode Rect() { return Operator( 1108, { tools } ); }
CCode FrameHeight() { return Operator( 161, { Operator( 1124, { tools } ) } ); }
CCode Chord( const CCode& s ) { return Operator( 563, { s } ); }
CCode Start( const CCode& s ) { return Operator( 118, { Chord( s ) } ); }
CCode End( const CCode& s ) { return Operator( 119, { Chord( s ) } ); }
CCode Number( int n ) { return Literal<PTD_CFixedNumber>( CFixedNumber::FromRaw( n ) ); }
CCode Quality( int n ) { return Literal<PTD_CQuality>( CQuality( n / 1024.0 ) ); }
CCode Test( const CCode& condition ) { return Operator( 1579, { condition } ); }
CCode Both( const CCode& a, const CCode& b ) { return Operator( 1810, { a, b } ); }
CCode AtMost( const CCode& length, int lower, int upper, const CCode& scale )
{
	const CFuzzyFixedNumberBoundary boundary( CFixedNumber::FromRaw( lower ), CFixedNumber::FromRaw( upper ) );
	return Operator( 1918,
		{ length, Operator( 1812, { Literal<PTD_CFuzzyFixedNumberBoundary>( boundary ), scale } ) } );
}
CCode InRange( const CCode& length, int a, int b, int c, int d, const CCode& scale )
{
	const CFuzzyFixedNumberRange range( CFixedNumber::FromRaw( a ), CFixedNumber::FromRaw( b ),
		CFixedNumber::FromRaw( c ),
		CFixedNumber::FromRaw( d ) );
	return Operator( 1960, { length, Operator( 1815, { Literal<PTD_CFuzzyFixedNumberRange>( range ), scale } ) } );
}
CCode Angle( int a, int b, int c, int d )
{
	return Operator( 1963, { Operator( 564, { segment } ),
		Literal<PTD_CFuzzyDirectionRange>( CFuzzyDirectionRange::FromRaw( a, b, c, d ) ) } );
}

struct CCase {
	char Module;
	int Index;
	CBench::TSubject Subject;
	CCode Program;
};

// A segment by itself, a length against the character, crisp tests and a direction, a dot below a stroke, two elements
// that may be missing, and a choice.
std::vector<CCase> Cases()
{
	const CCode first = Field( PTD_P_CSegmentHypothesis, 1, compound ),
		tail = Field( PTD_P_CArcHypothesis, 4, compound );
	const CCode dot = Variable<PTD_P_CPointHypothesis>( 2 );
	const CCode isThere = Operator( 560, { segment } ), hasTail = Operator( 642, { tail } );
	return {
		{ 'C', 3, CBench::SegmentFound,
			Both( Test( Operator( 1891, { Operator( 605, { segment } ), Operator( 606, { segment } ) } ) ),
			Angle( 60, 80, 100, 130 ) ) },
		{ 'C', 14, CBench::SegmentFound,
			InRange( Operator( 1732, { Operator( 131, { Chord( segment ), Number( 512 ) } ),
			Operator( 156, { Rect() } ) } ), 0, 204, 819, 1024, Operator( 160, { Rect() } ) ) },
		{ 'A', 46, CBench::SegmentFound, Both( Both(
			Test( Operator( 1888, { Operator( 623, { segment } ),
				Operator( 1871, { Operator( 161, { Rect() } ), Number( 512 ) } ) } ) ),
			Angle( 45, 60, 120, 135 ) ),
			Test( Operator( 1937, { Operator( 98, { End( segment ) } ), Operator( 159, { Rect() } ) } ) ) ) },
		{ 'C', 7, CBench::PointFound, InRange( Operator( 1722, { Operator( 158, { Operator( 737, { dot } ) } ),
			Operator( 159, { Operator( 617, { first } ) } ) } ), 0, 102, 307, 512, FrameHeight() ) },
		{ 'A', 35, CBench::SegmentFound, If( Operator( 1807, { Operator( 560, { first } ), isThere } ),
			Both( AtMost( Operator( 1723, { Start( segment ), Start( first ) } ), 102, 204, FrameHeight() ),
				AtMost( Operator( 1723, { Start( first ), Start( segment ) } ), 102, 204, FrameHeight() ) ),
					Quality( 1024 ) ) },
		{ 'C', 20, CBench::SegmentFound,
			If( If( isThere, hasTail, Operator( 1805, { hasTail } ) ), Quality( 1024 ), Quality( 614 ) ) },
	};
}

} // namespace

TEST( NativePatterns, RateAsInterpretedPrograms )
{
	for( const CCase& c : Cases() ) {
		SCOPED_TRACE( c.Module + std::to_string( c.Index ) );
		const NativePatternFunction function = GetNativePatternModule( c.Module ).Functions[c.Index];
		std::set<double> qualities;
		for( int seed = 1; seed <= 60; seed++ ) {
			CBench bench( seed, seed % 2 == 0 );
			CProgramState state;
			const COutcome native = bench.RunElement( state, { c.Subject, 0 },
				[&]( CTypifiedObjectBase& out ) { function( state, &out ); } );
			CTestProgram program( c.Program );
			const COutcome interpreted = bench.RunElement( program.State, { c.Subject, 0 },
				[&]( CTypifiedObjectBase& out ) { ValueOf<PTD_CQuality>( out ) = program.Run<PTD_CQuality>(); } );
			EXPECT_EQ( native.Error, interpreted.Error );
			if( native.End == COutcome::Ended ) {
				EXPECT_EQ( native.Quality, interpreted.Quality );
				qualities.insert( native.Quality );
			}
		}
		EXPECT_GT( qualities.size(), 1u );
	}
}
