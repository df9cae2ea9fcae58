#include <Calligraph/Arc.h>
#include <Support/Characters.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>
#include <cmath>
#include <numbers>
#include <random>

namespace {

// An arc whose every step is a chord, over a skeleton that has nothing else.
class CTestArc {
public:
	explicit CTestArc( const std::string& points, bool isClockwise = true ) :
		character( points ), arc( character.Stroke<CCalligraphArc>( points, isClockwise ) )
	{
		VObj::CFastArray<int16_t, 10> chordEnds;
		for( int k = 1; k < arc.Count(); k++ ) {
			chordEnds.push_back( static_cast<int16_t>( k ) );
		}
		arc.SetChordEnds( chordEnds );
	}

	CCalligraphArc& operator*() const { return arc; }
	CCalligraphArc* operator->() const { return &arc; }

private:
	const CTestCharacter character;
	CCalligraphArc& arc;
};

// Points of a circle around (50, 50), from an angle through a number of degrees, clockwise for positive ones.
std::string CirclePoints( int radius, int start, int extent, int steps )
{
	std::string result;
	for( int i = 0; i <= steps; i++ ) {
		const double angle = ( start + extent * i / double( steps ) ) * std::numbers::pi / 180;
		result += std::to_string( std::lround( 50 + radius * std::cos( angle ) ) ) + ','
			+ std::to_string( std::lround( 50 + radius * std::sin( angle ) ) ) + ' ';
	}
	return result;
}

bool IsInside( const CCalligraphArc& ring, CImagePoint p )
{
	bool result = false;
	for( int k = 0; k + 1 < ring.Count(); k++ ) {
		const CImagePoint a = ring.PointOf( k );
		const CImagePoint b = ring.PointOf( k + 1 );
		if( ( a.y > p.y ) != ( b.y > p.y )
			&& p.x < a.x + double( b.x - a.x ) * ( p.y - a.y ) / ( b.y - a.y ) )
		{
			result = !result;
		}
	}
	return result;
}

} // namespace

TEST( Arc, OpenArcs )
{
	const CTestArc step( "0,0 10,0" );
	EXPECT_EQ( step->Tangent(), CImageSegment( { { 0, 0 }, { 10, 0 } } ) );
	EXPECT_FALSE( step->HasStartCurl() || step->HasEndCurl() || step->IsCircle() );

	// Over the top from the left to the right, clockwise: it bulges upward from the line between its ends.
	const CTestArc semicircle( CirclePoints( 30, 180, 180, 12 ) );
	EXPECT_FALSE( semicircle->HasStartCurl() || semicircle->HasEndCurl() );
	EXPECT_EQ( semicircle->StartCurlLength(), Px( 0 ) );
	EXPECT_EQ( semicircle->Curvature(), Px( 30 ) );
	EXPECT_EQ( semicircle->AntiCurvature(), Px( 0 ) );
	EXPECT_EQ( semicircle->MaxStrictness(), Px( 0 ) );
	EXPECT_LT( semicircle->SignedDistanceToPoint( { 50, 10 } ), Px( 0 ) );
	EXPECT_GT( semicircle->SignedDistanceToPoint( { 50, 40 } ), Px( 0 ) );
	EXPECT_TRUE( semicircle->Separates( { 50, 10 }, { 50, 40 } ) );
	EXPECT_EQ( ErrorOf( [&] { semicircle->HasInternalPart(); } ), "The internal part is defined for circles only" );
	EXPECT_EQ( ErrorOf( [&] { semicircle->StartCurl(); } ), "The start curl was not found" );
	EXPECT_EQ( semicircle->GetPartFromEndByLinearity( Px( 5 ), Px( 500 ) )->Count(), 0 );
	EXPECT_EQ( ErrorOf( [&] { semicircle->Reverse(); } ), "internal error" );

	// The beginning is rolled in.
	const CTestArc hook( "50,50 60,50 70,60 60,75 40,70 30,50 40,30 60,25 80,30 90,50" );
	EXPECT_TRUE( hook->HasStartCurl() );
	EXPECT_FALSE( hook->HasEndCurl() || hook->IsCircle() );
	EXPECT_EQ( Describe( *hook->StartCurl() ), "50,50 60,50 70,60 60,75" );
	EXPECT_EQ( hook->Chord(), CImageSegment( { { 40, 70 }, { 80, 30 } } ) );
	EXPECT_EQ( ErrorOf( [&] { hook->EndCurl(); } ), "The end curl was not found" );
	const CTestArc backward( "90,50 80,30 60,25 40,30 30,50 40,70 60,75 70,60 60,50 50,50", false );
	EXPECT_EQ( Describe( *backward->EndCurl() ), "60,75 70,60 60,50 50,50" );
	EXPECT_EQ( backward->EndCurlLength(), Px( 18 + 14 + 10 ) );

	// Next to a tangent point the side is that of the chord which ends there.
	const CTestArc roof( "10,20 20,0 40,0 50,20" );
	for( const auto& [p, distance] : { std::pair( CImagePoint( 0, 20 ), -10 ), { { 10, 30 }, 10 }, { { 60, 20 }, -10 },
		{ { 50, 30 }, 10 } } )
	{
		EXPECT_EQ( Round( roof->SignedDistanceToPoint( p ) ), distance ) << p.x << ',' << p.y;
	}
	EXPECT_EQ( Describe( *roof->GetStartPart( { 40, 0 } ) ), "10,20 20,0 40,0" );
	EXPECT_EQ( Describe( *roof->GetEndPart( { 40, 0 } ) ), "40,0 50,20" );
}

TEST( Arc, Rings )
{
	const CTestArc ring( CirclePoints( 30, 0, 360, 16 ) );
	EXPECT_TRUE( ring->IsCircle() );
	EXPECT_FALSE( ring->HasInternalPart() );
	EXPECT_EQ( ErrorOf( [&] { ring->Tangent(); } ), "Cannot get a tangent for a closed arc" );
	EXPECT_EQ( ErrorOf( [&] { ring->LeftLinearity(); } ), "The linearity is undefined for circles" );
	EXPECT_EQ( ring->MaxStrictness(), Px( 0 ) );
	EXPECT_LT( ring->SignedDistanceToPoint( { 50, 50 } ), Px( -25 ) );
	EXPECT_GT( ring->SignedDistanceToPoint( { 90, 50 } ), Px( 5 ) );
	EXPECT_TRUE( ring->Separates( { 50, 50 }, { 90, 50 } ) );
	EXPECT_EQ( ring->Chord().Length(), Px( 60 ) );
	// A part may go on where the ring was closed.
	const CImagePoint a = ring->PointOf( 14 );
	const CImagePoint b = ring->PointOf( 2 );
	EXPECT_EQ( ring->GetPartBetween( a, b )->Count(), 5 );
	EXPECT_EQ( ring->GetPartBetween( b, a )->Count(), 13 );

	// A six: it runs down on the left and closes a loop below.
	const CTestArc six( "30,0 20,10 10,30 10,50 20,60 35,60 40,50 35,40 20,40 10,50", false );
	EXPECT_TRUE( six->SelfCrossAtEnd() );
	EXPECT_FALSE( six->SelfCrossAtStart() || six->IsCircle() );
	// Its beginning lies inside of the loop.
	const CTestArc snail( "50,50 60,50 70,60 60,75 40,70 30,50 40,30 60,25 80,30 85,60 70,60" );
	EXPECT_TRUE( snail->IsCircle() );
	EXPECT_EQ( Describe( *snail->InternalPart() ), "70,60 60,50 50,50" );
	EXPECT_EQ( snail->InternalPartLength(), Px( 24 ) );
	const CTestArc backward( "70,60 85,60 80,30 60,25 40,30 30,50 40,70 60,75 70,60 60,50 50,50", false );
	EXPECT_EQ( Describe( *backward->InternalPart() ), "70,60 60,50 50,50" );
	EXPECT_EQ( backward->InternalPartLength(), Px( 24 ) );
	// Its parts go round the loop, but never from there into the internal part.
	EXPECT_EQ( Describe( *snail->GetPartBetween( { 80, 30 }, { 40, 70 } ) ), "80,30 85,60 70,60 60,75 40,70" );
	EXPECT_EQ( Describe( *snail->GetPartBetween( { 40, 70 }, { 60, 50 } ) ), "60,50 70,60 60,75 40,70" );

	// It was closed in a dent, over which a part gets one chord.
	const CTestArc heart( "20,5 30,0 40,10 40,30 0,30 0,10 10,0 20,5" );
	const CCalligraphArc& top = *heart->GetPartBetween( { 0, 10 }, { 40, 10 } );
	EXPECT_EQ( Describe( top ), "0,10 10,0 20,5 30,0 40,10" );
	EXPECT_EQ( std::vector( { top.ChordEnd( 0 ), top.ChordEnd( 1 ), top.ChordEnd( 2 ), top.ChordEnd( 3 ) } ),
		std::vector( { 1, 3, 3, 4 } ) );
	EXPECT_EQ( top.MaxStrictness(), Px( 5 ) );
	// Closed beside the dent it is as strict.
	EXPECT_EQ( CTestArc( "10,0 20,5 30,0 40,10 40,30 0,30 0,10 10,0" )->MaxStrictness(), Px( 5 ) );
}

TEST( Arc, EqualRingsMayBeginAnywhere )
{
	const CTestCharacter character( "0,0 20,0 20,20 0,20 0,0" );
	const auto& ring = character.Stroke<CCalligraphArc>( "0,0 20,0 20,20 0,20 0,0", true );
	EXPECT_TRUE( ring.IsEqual( ring ) );
	EXPECT_FALSE( ring.IsEqual( character.Stroke<CCalligraphArc>( "0,0 20,0 20,20 0,20", true ) ) );
}

// A ring has an inside, whatever its form; the table's angles leave doubts next to its line only.
TEST( Arc, RandomRingsKnowTheirInside )
{
	std::mt19937 random( 3 );
	int differences = 0;
	int count = 0;
	for( int round = 0; round < 200; round++ ) {
		std::string points;
		std::string first;
		for( int i = 0; i < 9; i++ ) {
			const double angle = i * 40 * std::numbers::pi / 180;
			const int radius = 10 + static_cast<int>( random() % 35 );
			const std::string point = std::to_string( std::lround( 50 + radius * std::cos( angle ) ) ) + ','
				+ std::to_string( std::lround( 50 + radius * std::sin( angle ) ) ) + ' ';
			first = i == 0 ? point : first;
			points += point;
		}
		const CTestArc ring( points + first );
		for( int i = 0; i < 100; i++ ) {
			const CImagePoint p( static_cast<int>( random() % 100 ), static_cast<int>( random() % 100 ) );
			const TDistance distance = ring->SignedDistanceToPoint( p );
			if( abs( distance ) > Px( 1 ) ) {
				count++;
				differences += ( distance < 0 ) != IsInside( *ring, p );
			}
		}
	}
	EXPECT_GT( count, 10000 );
	EXPECT_LE( differences, 2 );
}

// However far an arc is rolled in, no part of it reaches over the tangent.
TEST( Arc, TangentsTouchArcsOfAnyExtent )
{
	std::mt19937 random( 4 );
	for( int round = 0; round < 500; round++ ) {
		const int extent = 20 + static_cast<int>( random() % 320 );
		const bool isClockwise = random() % 2 != 0;
		const int radius = 30 + static_cast<int>( random() % 20 );
		const int start = static_cast<int>( random() % 360 );
		const std::string points = CirclePoints( radius, start, isClockwise ? extent : -extent, 3 + extent / 20 );
		const CTestArc arc( points, isClockwise );
		EXPECT_LE( arc->AntiCurvature(), Px( 1 ) ) << extent << ": " << points;
	}
}
