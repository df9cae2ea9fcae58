#include <Support/Errors.h>
#include <VectorGeometry/ContourPixel.h>
#include <VectorGeometry/ImageGeometry.h>
#include <VectorGeometry/LocalizerQualityCalculator.h>
#include <gtest/gtest.h>
#include <climits>
#include <cmath>
#include <random>

static CFixedNumber Raw( int raw ) { return CFixedNumber::FromRaw( raw ); }
static TDistance Length( int raw ) { return TDistance::FromRaw( raw ); }
static const CImageSegment undefinedSegment = { UNDEFINED_POINT, { 5, 5 } };

static constexpr double degree = 3.14159265358979323846 / 180;

TEST( GeometryTables, EveryEntryIsTheNearestNumber )
{
	for( int a = 0; a < 64; a++ ) {
		for( int b = 0; b < 64; b++ ) {
			EXPECT_EQ( VecTools::LengthTable[a][b], std::floor( std::sqrt( a * a + b * b ) + 0.5 ) ) << a << ' ' << b;
			EXPECT_EQ( VecTools::AngleTable[a][b], std::floor( std::atan2( b, a ) / degree + 0.5 ) ) << a << ' ' << b;
		}
	}
	for( int angle = -180; angle <= 180; angle++ ) {
		EXPECT_EQ( TableSine( angle ), std::lround( std::sin( angle * degree ) * 1024 ) ) << angle;
		EXPECT_EQ( TableCosine( angle ), std::lround( std::cos( angle * degree ) * 1024 ) ) << angle;
	}
	EXPECT_EQ( FixedSine( 360 * 5 - 30 ), Raw( -512 ) );
	EXPECT_EQ( FixedCosine( -540 ), Raw( -1024 ) );
}

// A long vector is halved, part by part, until the tables hold it.
TEST( GeometryTables, LongVectorsAreHalved )
{
	std::mt19937 random( 3 );
	for( int i = 0; i < 50000; i++ ) {
		const int limit = 1 << std::uniform_int_distribution<int>( 1, 22 )( random );
		std::uniform_int_distribution<int> any( -limit, limit );
		const int dx = any( random );
		const int dy = any( random );
		int a = std::abs( dx );
		int b = std::abs( dy );
		int scale = 1;
		while( a >= 64 || b >= 64 ) {
			a /= 2;
			b /= 2;
			scale *= 2;
		}
		const double length = dx == 0 || dy == 0 ? std::hypot( dx, dy )
			: std::floor( std::hypot( a, b ) + 0.5 ) * scale;
		EXPECT_EQ( TableVectorLength( dx, dy ), length ) << dx << ' ' << dy;
		const int angle = TableAngle( dx, dy );
		EXPECT_TRUE( angle > -180 && angle <= 180 );
		const int expected = static_cast<int>( std::lround( std::atan2( dy < 0 ? -b : b, dx < 0 ? -a : a ) / degree ) );
		EXPECT_EQ( VecTools::NormalizeAngle( angle - expected ), 0 ) << dx << ' ' << dy;
	}
	EXPECT_EQ( TableAngle( 0, 0 ), 0 );
	EXPECT_EQ( TableAngle( -1, 0 ), 180 );
	EXPECT_EQ( TableAngle( -1, -1 ), -135 );
	EXPECT_EQ( TableAngle( INT_MIN, INT_MIN ), -135 );
}

TEST( ImageGeometry, CoordinatesWrapAtSixteenBits )
{
	EXPECT_EQ( newPoint( 70000, 5 ), CImagePoint( 4464, 5 ) );
	EXPECT_FALSE( ( CImagePoint( 32767, 0 ) + CImageVector( 1, 0 ) ).IsDefined() );
	EXPECT_EQ( CImageRect( 1, 2, 3, 4 ) - CImageVector( 2, 40000 ), CImageRect( -1, 25538, 1, 25540 ) );
}

TEST( ImageGeometry, Vectors )
{
	EXPECT_EQ( CImageVector( 3, 4 ).Length(), Px( 5 ) );
	EXPECT_EQ( CImageVector( 0, -1 ).Direction(), -90 );
	EXPECT_EQ( CImageVector( 3, -5 ) * Raw( 512 ), CImageVector( 2, -2 ) );
	EXPECT_EQ( CImageVector( 3, 4 ) / Raw( 2048 ), CImageVector( 2, 2 ) );
	EXPECT_EQ( CImageVector( -3, 0 ) / Raw( 2048 ), CImageVector( -1, 0 ) );
	EXPECT_EQ( ErrorOf( [] { CImageVector( 1, 1 ) / Raw( 0 ); } ), "Division by zero" );
	const CImageSegment segment = { { 1, 2 }, { 5, 6 } };
	EXPECT_EQ( -segment, ( CImageSegment{ { 5, 6 }, { 1, 2 } } ) );
	EXPECT_EQ( segment - CImageVector( 1, 1 ), ( CImageSegment{ { 0, 1 }, { 4, 5 } } ) );
}

TEST( ImageGeometry, PartsOfRectangles )
{
	const CImageRect rect( -3, 0, 0, 9 );
	EXPECT_EQ( rect.LeftHalf(), CImageRect( -3, 0, -2, 9 ) );
	EXPECT_EQ( rect.RightHalf(), CImageRect( -1, 0, 0, 9 ) );
	EXPECT_EQ( rect.TopHalf(), CImageRect( -3, 0, 0, 4 ) );
	EXPECT_EQ( rect.BottomHalf(), CImageRect( -3, 5, 0, 9 ) );
	EXPECT_EQ( rect.LeftSide(), ( CImageSegment{ { -3, 0 }, { -3, 9 } } ) );
	EXPECT_EQ( rect.RightSide(), ( CImageSegment{ { 0, 0 }, { 0, 9 } } ) );
	EXPECT_EQ( rect.TopSide(), ( CImageSegment{ { -3, 0 }, { 0, 0 } } ) );
	EXPECT_EQ( rect.BottomSide(), ( CImageSegment{ { -3, 9 }, { 0, 9 } } ) );
	EXPECT_EQ( SafeRectCenter( rect ), CImagePoint( -1, 4 ) );
	EXPECT_EQ( rect.GetMiddlePoint( Raw( 512 ), Raw( 1024 ) ), CImagePoint( -1, 9 ) );
	EXPECT_EQ( rect.RelativeRect( 0, 0, Raw( 1024 ), Raw( 1024 ) ), rect );
	EXPECT_EQ( rect.RelativeRect( Raw( 512 ), Raw( 512 ), Raw( 2048 ), Raw( 1024 ) ), CImageRect( -1, 5, 3, 9 ) );
	EXPECT_EQ( UNDEFINED_RECT.RelativeRect( 0, 0, Raw( 512 ), Raw( 512 ) ), UNDEFINED_RECT );
	EXPECT_EQ( rect.DiagonalLength(), Px( 9 ) );		// of ( 3, 9 ), 9.49
	EXPECT_TRUE( rect.PtInRect( { 0, 9 } ) );
	EXPECT_FALSE( rect.PtInRect( { 1, 9 } ) || rect.PtInRect( { 0, 10 } ) );
	EXPECT_EQ( SafeRectWidth( { 0, 0, 9, 4 } ), Px( 9 ) );
	EXPECT_EQ( rectSquare( { 0, 0, 9, 4 } ), 50 );
}

TEST( ImageGeometry, MakingRectangles )
{
	EXPECT_EQ( Rect( CImagePoint( 10, 10 ), 3, 2 ), CImageRect( 7, 8, 13, 12 ) );
	EXPECT_EQ( Rect( { -32768, 5 } ), CImageRect( -32768, -32768, -32768, -32768 ) );
	EXPECT_EQ( newRect( { 5, 5 }, { 5, 5 } ), CImageRect( 5, 5, 5, 5 ) );
	// Halves go right and down.
	EXPECT_EQ( newRect3( { 10, 10 }, Length( 1536 ) ), CImageRect( 9, 9, 12, 12 ) );
	EXPECT_EQ( newRect2( { 10, 10 }, Length( 512 ), 0 ), CImageRect( 10, 10, 11, 10 ) );
	EXPECT_EQ( newRect1( { 10, 10 }, 0, Length( -1536 ), Px( 2 ), Px( -1 ) ), CImageRect( 9, 9, 10, 12 ) );
	EXPECT_EQ( newRect4( 1, 2, 65539, 4 ), CImageRect( 1, 2, 3, 4 ) );
	EXPECT_EQ( newRect4( Length( 1535 ), Px( 2 ), Length( 2560 ), Px( 4 ) ), CImageRect( 1, 2, 3, 4 ) );
	EXPECT_EQ( RectUnion( UNDEFINED_RECT, { 1, 2, 3, 4 } ), CImageRect( 1, 2, 3, 4 ) );
	EXPECT_EQ( RectUnion( { 1, 2, 3, 4 }, { 0, 5, 1, 6 }, { 9, 9, 9, 9 }, UNDEFINED_RECT ), CImageRect( 0, 2, 9, 9 ) );

	const char* const undefined = "The point is undefined";
	const char* const invalid = "The rectangle is invalid";
	EXPECT_EQ( ErrorOf( [] { Rect( UNDEFINED_POINT, 1, 1 ); } ), undefined );
	EXPECT_EQ( ErrorOf( [] { newRect( { 5, 5 }, UNDEFINED_POINT ); } ), undefined );
	EXPECT_EQ( ErrorOf( [] { newRect( { 5, 5 }, { 4, 9 } ); } ), invalid );
	EXPECT_EQ( ErrorOf( [] { newRect( { 5, 5 }, { 9, 4 } ); } ), invalid );
	EXPECT_EQ( ErrorOf( [] { newRect1( { 5, 5 }, Px( 1 ), Px( 1 ), 0, 0 ); } ), invalid );
	EXPECT_EQ( ErrorOf( [] { newRect1( { 5, 5 }, Px( 1 ), 0, 0, Px( 1 ) ); } ), invalid );
	EXPECT_EQ( ErrorOf( [] { newRect2( { 5, 5 }, Px( 1 ), Px( -1 ) ); } ), invalid );
	EXPECT_EQ( ErrorOf( [] { newRect3( UNDEFINED_POINT, Px( -1 ) ); } ), undefined );
	EXPECT_EQ( ErrorOf( [] { newRect4( 32768, 0, 5, 5 ); } ), undefined );
	const struct {
		CImagePoint ( *pointOf )( CImageRect );
		CImagePoint point;
	} cases[] = { { SafeRectLeftTop, { 1, 2 } }, { SafeRectRightTop, { 5, 2 } }, { SafeRectLeftBottom, { 1, 8 } },
		{ SafeRectRightBottom, { 5, 8 } }, { SafeRectCenter, { 3, 5 } } };
	for( const auto& c : cases ) {
		EXPECT_EQ( c.pointOf( { 1, 2, 5, 8 } ), c.point );
		EXPECT_EQ( ErrorOf( [&c] { c.pointOf( UNDEFINED_RECT ); } ), "The rectangle is undefined" );
	}
	EXPECT_EQ( ErrorOf( [] { SafeRectWidth( UNDEFINED_RECT ); } ), "The rectangle is undefined" );
	EXPECT_EQ( ErrorOf( [] { SafeRectHeight( UNDEFINED_RECT ); } ), "The rectangle is undefined" );
}

TEST( ImageGeometry, SegmentsAndTheirErrors )
{
	const CImageSegment upright = { { 5, 1 }, { 5, 9 } };
	EXPECT_EQ( SafeSegmentRightExtremum( upright ), upright.dest );
	EXPECT_EQ( SafeSegmentLeftExtremum( upright ), upright.source );
	EXPECT_EQ( SafeSegmentTopExtremum( -upright ), upright.source );
	EXPECT_EQ( SafeSegmentBottomExtremum( -upright ), upright.dest );
	EXPECT_EQ( SafeSegmentAngle( upright ), 90 );
	EXPECT_EQ( SafeSegmentHeight( -upright ), Px( 8 ) );
	EXPECT_EQ( SafeSegmentWidth( upright ), Px( 0 ) );
	EXPECT_EQ( SafeSegmentTop( -upright ), 1 );
	EXPECT_EQ( SafeSegmentBottom( -upright ), 9 );
	EXPECT_EQ( CImageSegment( { 0, 0 }, { 3, 3 } ).Middle(), CImagePoint( 2, 2 ) );
	EXPECT_EQ( CImageSegment( { 0, 0 }, { -3, -3 } ).Middle(), CImagePoint( -1, -1 ) );
	EXPECT_EQ( GetSafeSegmentMiddlePoint( { { 0, 0 }, { 3, 1 } }, Raw( 512 ) ), CImagePoint( 2, 1 ) );

	for( const auto extremum : { SafeSegmentLeftExtremum, SafeSegmentRightExtremum, SafeSegmentTopExtremum,
		SafeSegmentBottomExtremum } )
	{
		EXPECT_EQ( extremum( undefinedSegment ), UNDEFINED_POINT );
	}
	EXPECT_EQ( GetSafeSegmentMiddlePoint( undefinedSegment, 0 ), UNDEFINED_POINT );
	const char* const undefined = "The segment is undefined";
	for( const auto number : { SafeSegmentLeft, SafeSegmentRight, SafeSegmentTop, SafeSegmentBottom,
		SafeSegmentAngle } )
	{
		EXPECT_EQ( ErrorOf( [&] { number( undefinedSegment ); } ), undefined );
	}
	for( const auto length : { SafeSegmentWidth, SafeSegmentHeight, preciseDistance } ) {
		EXPECT_EQ( ErrorOf( [&] { length( undefinedSegment ); } ), undefined );
	}
	// Equal ends are found first, undefined ones too.
	const CImageSegment nothing = { UNDEFINED_POINT, UNDEFINED_POINT };
	EXPECT_EQ( ErrorOf( [&] { SafeSegmentAngle( nothing ); } ), "The segment start and end points must differ" );
	EXPECT_EQ( ErrorOf( [&] { SafeSegmentLine( nothing ); } ), "The segment start and end points must differ" );
	EXPECT_EQ( ErrorOf( [] { CreateImageLine( { 1, 1 }, { 1, 1 } ); } ), "The line start and end points must differ" );
	EXPECT_EQ( ErrorOf( [] { ImageLineToDirection( { UNDEFINED_POINT, 45 } ); } ), "The line is undefined" );
	EXPECT_INTERNAL_ERROR( CImageLine( CImagePoint( 1, 1 ), CImagePoint( 1, 1 ) ) );
}

TEST( ImageGeometry, OrientingSegments )
{
	const CImageSegment right = { { 0, 0 }, { 10, 0 } };
	for( const int direction : { -89, 0, 89 } ) {
		EXPECT_EQ( safeOrient( right, direction ), right );
		EXPECT_EQ( safeOrient( -right, direction ), right );
	}
	for( const int direction : { -180, -90, 90, 180 } ) {
		EXPECT_EQ( safeOrient( right, direction ), -right );
	}
	EXPECT_EQ( safeOrient( undefinedSegment, 0 ), undefinedSegment );
	EXPECT_EQ( safeOrient( right, -210 ), -right );
	EXPECT_EQ( safeOrient( right, 271 ), right );
	EXPECT_EQ( ErrorOf( [&] { safeOrient( right, INVALID_ANGLE_VALUE ); } ), "The direction is undefined" );
}

TEST( ImageGeometry, DistancesAndTheirErrors )
{
	const CImageSegment segment = { { 0, 0 }, { 10, 0 } };
	const CImageSegment dot = { { 4, 4 }, { 4, 4 } };
	EXPECT_EQ( DistanceBetweenPoints( { 0, 0 }, { 3, 4 } ), Length( 5120 ) );
	EXPECT_EQ( preciseDistance( { { 0, 0 }, { 1, 1 } } ), Length( 45 * 32 ) );		// 32 * 1.414 = 45.3
	EXPECT_EQ( DistanceFromPointToLine( { 5, 5 }, { CImagePoint( 0, 0 ), 0 } ), Px( 5 ) );
	EXPECT_EQ( DistanceFromPointToLine( { 5, 5 }, { CImagePoint( 0, 0 ), 180 } ), Px( -5 ) );
	EXPECT_EQ( DistanceFromPointToSegment( { 5, 5 }, segment ), Px( 5 ) );
	EXPECT_EQ( DistanceFromPointToSegment( { 5, 5 }, -segment ), Px( -5 ) );
	EXPECT_EQ( DistanceFromPointToSegment( { 10, 0 }, segment ), Px( 0 ) );
	EXPECT_EQ( NonSignedDistanceFromPointToSegment( { 4, -3 }, dot ), Px( 7 ) );
	EXPECT_EQ( DistanceBetweenSegments( segment, dot ), Px( 4 ) );
	EXPECT_EQ( DistanceBetweenSegments( dot, segment ), Px( 4 ) );
	EXPECT_EQ( DistanceBetweenSegments( segment, { { 3, 4 }, { 7, 5 } } ), Px( 4 ) );
	EXPECT_EQ( ProjectionPointToSegment( { 10, 0 }, segment ), Raw( 1024 ) );
	EXPECT_EQ( ProjectionPointToSegment( { 0, 0 }, segment ), Raw( 0 ) );
	EXPECT_EQ( ProjectionPointToSegment( { -5, 0 }, segment ), Raw( -512 ) );

	const char* const noPoint = "The point is undefined";
	const char* const noSegment = "The segment is undefined";
	const char* const equalEnds = "The segment start and end points must differ";
	EXPECT_EQ( ErrorOf( [] { DistanceBetweenPoints( { 0, 0 }, UNDEFINED_POINT ); } ), noPoint );
	EXPECT_EQ( ErrorOf( [] { DistanceFromPointToLine( UNDEFINED_POINT, { UNDEFINED_POINT, 0 } ); } ), noPoint );
	const CImageLine noLine( UNDEFINED_POINT, 0 );
	EXPECT_EQ( ErrorOf( [&] { DistanceFromPointToLine( { 0, 0 }, noLine ); } ), "The line is undefined" );
	EXPECT_EQ( ErrorOf( [&] { DistanceBetweenSegments( segment, undefinedSegment ); } ), noSegment );
	EXPECT_EQ( ErrorOf( [&] { NonSignedDistanceFromPointToSegment( UNDEFINED_POINT, undefinedSegment ); } ), noPoint );
	EXPECT_EQ( ErrorOf( [&] { NonSignedDistanceFromPointToSegment( { 0, 0 }, undefinedSegment ); } ), noSegment );
	const auto checkAll = [&]( auto measure ) {
		EXPECT_EQ( ErrorOf( [&] { measure( UNDEFINED_POINT, undefinedSegment ); } ), noPoint );
		EXPECT_EQ( ErrorOf( [&] { measure( { 0, 0 }, { UNDEFINED_POINT, UNDEFINED_POINT } ); } ), noSegment );
		EXPECT_EQ( ErrorOf( [&] { measure( { 0, 0 }, dot ); } ), equalEnds );
	};
	checkAll( DistanceFromPointToSegment );
	checkAll( ProjectionPointToSegment );
}

TEST( ImageGeometry, ContourPixelsWithoutContourAreAlike )
{
	EXPECT_EQ( CContourPixel(), CContourPixel( nullptr, 7 ) );
	CContour* const contour = reinterpret_cast<CContour*>( 16 );		// only its address is looked at
	EXPECT_TRUE( sameContours( { contour, 1 }, { contour, 2 } ) );
	const char* const error = "The contour pixel is undefined";
	EXPECT_EQ( ErrorOf( [&] { sameContours( CContourPixel(), { contour, 2 } ); } ), error );
	EXPECT_EQ( ErrorOf( [&] { sameContours( { contour, 2 }, CContourPixel() ); } ), error );
}

TEST( LocalizerQualityCalculator, TheOwnerBelongsToThePlace )
{
	CLocalizationConstraint* const owner = reinterpret_cast<CLocalizationConstraint*>( 16 );
	CLocalizerQualityCalculator place;
	place.SetOwner( owner );
	place = NewLocalizerQualityCalculator( CQuality( 0.5 ), 70000, 45 );
	EXPECT_EQ( place.Owner(), owner );
	EXPECT_EQ( place.Place(), 4464 );
	EXPECT_EQ( place.SegmentDirection(), 45 );
	EXPECT_EQ( place.ShortChainPenalty(), CQuality() );
	EXPECT_EQ( CLocalizerQualityCalculator( place ).Owner(), nullptr );
	const CQuality penalty( 0.25 );
	EXPECT_EQ( NewLocalizerQualityCalculatorNoShortChain( BEST_QUALITY, penalty ).ShortChainPenalty(), penalty );
}
