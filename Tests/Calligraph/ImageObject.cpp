#include <Calligraph/Arc.h>
#include <Calligraph/CalligraphInterpreterError.h>
#include <Support/Characters.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

TEST( ImageObject, PointsAndExtremes )
{
	const CTestCharacter character( "5,2 20,2 20,9 5,9" );
	CCalligraphImageObject object( character.Tools() );
	EXPECT_FALSE( object.IsDefined() );
	EXPECT_EQ( ErrorOf( [&] { object.ContainsPoint( 0 ); } ), "Accessing null element" );
	EXPECT_EQ( ErrorOf( [&] { object.Width(); } ), "Accessing null element" );
	EXPECT_EQ( ErrorOf( [&] { object.BlackSegmentsLength(); } ), "Accessing null element" );

	// Of two points on one line the first one stays the extreme point.
	object.IncludePointInRect( character.IndexOf( { 5, 2 } ) );
	object.IncludePointInRect( character.IndexOf( { 5, 9 } ) );
	EXPECT_EQ( object.Left(), CImagePoint( 5, 2 ) );
	EXPECT_EQ( object.Right(), CImagePoint( 5, 2 ) );

	CVectorImageLock edges( character.Image() );
	edges.Set( character.IndexOf( { 5, 2 } ) );
	object.AssignLock( edges );
	object.UpdateHash();
	EXPECT_TRUE( object.ContainsPoint( character.IndexOf( { 20, 2 } ) ) );
	EXPECT_FALSE( object.ContainsPoint( 99 ) );
	EXPECT_FALSE( object.ContainsPoint( NOT_FOUND ) );
	EXPECT_EQ( object.BlackSegmentsLength(), Px( 15 ) );

	CCalligraphImageObject& universe = *character.Tools().UniverseObject();
	EXPECT_TRUE( universe.ContainsObject( &object ) );
	EXPECT_FALSE( object.ContainsObject( &universe ) );
	EXPECT_EQ( universe.Extremum( 45 ), CImagePoint( 20, 9 ) );
	EXPECT_EQ( universe.FindExtremum( 360 ), universe.FindExtremum( 0 ) );
	EXPECT_EQ( universe.FindExtremum( 181 ), universe.FindExtremum( -179 ) );
	EXPECT_EQ( universe.FindExtremum( 0 ), std::min( character.IndexOf( { 20, 2 } ), character.IndexOf( { 20, 9 } ) ) );
	EXPECT_EQ( ErrorOf( [&] { universe.FindExtremum( INVALID_ANGLE_VALUE ); } ), "The direction is undefined" );

	// Equal objects are found by their hash, so a stale one makes them different.
	CCalligraphImageObject copy( object );
	EXPECT_TRUE( copy.IsEqual( object ) );
	copy.AssignLock( universe.Edges() );
	copy.AssignLock( edges );
	EXPECT_TRUE( copy.IsEqual( object ) );
	copy.MakeNull();
	copy.UpdateHash();
	EXPECT_FALSE( copy.IsEqual( object ) );
}

TEST( ImageObject, NullObjectsAreShared )
{
	const CTestCharacter character( "0,0 10,0" );
	CImageTools& tools = character.Tools();
	EXPECT_EQ( &tools.GetNullArc(), &tools.GetNullArc() );
	EXPECT_FALSE( tools.GetNullArc().IsDefined() || tools.GetNullSegment().IsDefined()
		|| tools.GetNullLinearObject().IsDefined() );
}

TEST( ImageObject, ErrorsKeepTheirPatternPair )
{
	const auto catchError = []( auto operation ) {
		try {
			operation();
		} catch( VObj::CException* e ) {
			return dynamic_cast<CInterpreterError*>( e );
		}
		return static_cast<CInterpreterError*>( nullptr );
	};
	const CCalligraphInterpreterError::CPatternPair pair{ { 3, 1 }, { 7, 0 } };
	CInterpreterError* const plain = catchError( [] { ThrowInterpreterError( "Division by zero" ); } );
	CInterpreterError* const withPair = catchError( [&] { ThrowCalligraphInterpreterError( plain, pair ); } );
	CCalligraphInterpreterError* const same = CCalligraphInterpreterError::FromInterpreterError( withPair );
	const VObj::CCaughtException caught( same );
	EXPECT_EQ( same, withPair );
	EXPECT_EQ( VObj::ToUtf8( same->Message() ), "Division by zero" );
	EXPECT_EQ( same->PatternPair().First, pair.First );
	EXPECT_EQ( same->PatternPair().Second, pair.Second );
}
