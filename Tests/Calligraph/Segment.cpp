#include <Calligraph/Segment.h>
#include <Support/Characters.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

TEST( Segment, LocalLinearity )
{
	const CTestCharacter character( "0,0 5,-2 10,0 30,0" );
	const auto& bent = character.Stroke<CCalligraphSegment>( "0,0 5,-2 10,0" );
	EXPECT_EQ( bent.LeftLocalLinearity( Px( 12 ) ), Px( 2 ) );
	EXPECT_EQ( bent.RightLocalLinearity( Px( 12 ) ), Px( 0 ) );
	EXPECT_EQ( bent.LeftLocalLinearity( Px( 9 ) ), Px( 0 ) );		// the chord is longer
	EXPECT_EQ( bent.LeftLocalLinearity( 0 ), Px( 0 ) );
	EXPECT_EQ( character.Stroke<CCalligraphSegment>( "10,0 30,0" ).LeftLocalLinearity( Px( 50 ) ), Px( 0 ) );
	EXPECT_EQ( ErrorOf( [&] { character.Tools().GetNullSegment().LeftLocalLinearity( Px( 5 ) ); } ),
		"Accessing null element" );
	// A window that comes back to its beginning has no chord.
	const CTestCharacter loop( "0,0 10,0 10,10 0,0 0,-10" );
	const auto& closed = loop.Stroke<CCalligraphSegment>( "0,0 10,0 10,10 0,0 0,-10" );
	EXPECT_EQ( ErrorOf( [&] { closed.LeftLocalLinearity( Px( 99 ) ); } ), "" );
}

TEST( Segment, PartsAreSegments )
{
	const CTestCharacter character( "0,0 10,0 20,0" );
	const auto& segment = character.Stroke<CCalligraphSegment>( "0,0 10,0 20,0" );
	const CCalligraphSegment* const part = segment.GetStartPart( { 10, 0 } );
	EXPECT_EQ( Describe( *part ), "0,0 10,0" );
	EXPECT_TRUE( part->IsEqual( character.Stroke<CCalligraphSegment>( "0,0 10,0" ) ) );
	EXPECT_FALSE( part->IsEqual( character.Stroke<CCalligraphSegment>( "10,0 0,0" ) ) );
	EXPECT_EQ( segment.GetPartFromEndByLinearity( Px( 1 ), Px( 99 ) ), &character.Tools().GetNullSegment() );
}

// These lose one pattern; an internal error would end the whole recognition.
TEST( Segment, WithoutTwoEndsRaisesErrorsOfTheLanguage )
{
	const CTestCharacter character( "0,0 10,0 10,10 0,0 0,-10" );
	auto& side = character.Stroke<CCalligraphSegment>( "0,0 10,0" );
	auto& null = character.Tools().GetNullSegment();
	EXPECT_EQ( side.GetLine().GetAngle(), 0 );
	for( const char* const way : { "10,0", "0,0 10,0 10,10 0,0" } ) {
		const auto& closed = character.Stroke<CCalligraphSegment>( way );
		EXPECT_EQ( ErrorOf( [&] { closed.GetLine(); } ), "The segment consists of a single point" );
		EXPECT_EQ( ErrorOf( [&] { closed.SignedDistanceToPoint( { 3, 3 } ); } ),
			"The element start and end points must differ" );
	}
	EXPECT_EQ( ErrorOf( [&] { null.GetLine(); } ), "Accessing null element" );
	EXPECT_EQ( ErrorOf( [&] { null.SignedDistanceToPoint( { 3, 3 } ); } ), "Accessing null element" );
	EXPECT_EQ( ErrorOf( [&] { side.IsTouchedByStart( &null ); } ), "Accessing null element" );
	EXPECT_EQ( ErrorOf( [&] { side.IsTouchedByEnd( &null ); } ), "Accessing null element" );
	EXPECT_EQ( ErrorOf( [&] { side.IsBareEnd( Px( -1 ) ); } ), "The tolerance cannot be negative" );

	auto& next = character.Stroke<CCalligraphSegment>( "10,0 10,10" );
	EXPECT_FALSE( side.IsTouchedByStart( &next ) );
	EXPECT_TRUE( side.IsTouchedByEnd( &next ) );
}
