#include <Support/Errors.h>
#include <VectorGeometry/Numbers.h>
#include <gtest/gtest.h>
#include <climits>
#include <cmath>
#include <limits>
#include <random>
#include <type_traits>

static CFixedNumber Raw( int raw ) { return CFixedNumber::FromRaw( raw ); }
static TDistance Length( int raw ) { return TDistance::FromRaw( raw ); }

// What would compile and be wrong, were lengths, ratios and plain numbers one type.
static_assert( !std::is_convertible_v<int, TDistance> && !std::is_constructible_v<TDistance, int> );
static_assert( !std::is_convertible_v<int, CFixedNumber> && !std::is_convertible_v<double, CFixedNumber> );
static_assert( !std::is_convertible_v<TDistance, CFixedNumber> && !std::is_constructible_v<TDistance, CFixedNumber> );
static_assert( !std::is_convertible_v<double, CQuality> && !std::is_convertible_v<CFixedNumber, CQuality> );
static_assert( TDistance( 0 ) == Px( 0 ) && CFixedNumber( 3 ).Raw() == 3072 && Px( 3 ).Raw() == 3072 );

TEST( Numbers, ConversionsTruncateAndWrap )
{
	EXPECT_EQ( CFixedNumber( 0.4 ).Raw(), 409 );
	EXPECT_EQ( CFixedNumber( -0.4 ).Raw(), -409 );
	EXPECT_EQ( CFixedNumber( 0.9999 ).Raw(), 1023 );
	EXPECT_EQ( CFixedNumber( 1e30 ).Raw(), INT_MIN );
	EXPECT_EQ( CFixedNumber( std::nan( "" ) ).Raw(), INT_MIN );
	EXPECT_EQ( CFixedNumber( 4194305 ).Raw(), 1024 );
	EXPECT_EQ( Px( 4194305 ).Raw(), 1024 );
}

TEST( Numbers, RoundingIsUpwardAndProductsFloor )
{
	const std::pair<int, int> cases[] = {
		{ -1537, -2 }, { -1536, -1 }, { -513, -1 }, { -512, 0 }, { 511, 0 }, { 512, 1 }, { 1536, 2 },
	};
	for( const auto& [raw, whole] : cases ) {
		EXPECT_EQ( Round( Raw( raw ) ), whole ) << raw;
		EXPECT_EQ( Round( Length( raw ) ), whole ) << raw;
	}
	EXPECT_EQ( Raw( -1 ) * Raw( 1 ), Raw( -1 ) );
	EXPECT_EQ( Raw( 1 << 30 ) * Raw( 1 << 10 ), Raw( 1 << 30 ) );		// the product needs 64 bits
	EXPECT_EQ( Raw( 5 ) * 3, Raw( 15 ) );
	EXPECT_EQ( MulFixedNumberDistance( Raw( 1536 ), Length( -1 ) ), Length( -2 ) );
	EXPECT_EQ( abs( Length( INT_MIN ) ), Length( INT_MIN ) );
}

TEST( Numbers, QuotientsTruncateAndRefuseZero )
{
	EXPECT_EQ( fixedNumberDiv( Raw( 1 ), Raw( 3 ) ), Raw( 341 ) );
	EXPECT_EQ( fixedNumberDiv( Raw( -1 ), Raw( 3 ) ), Raw( -341 ) );
	EXPECT_EQ( fixedNumberDiv( 1, Raw( 2048 ) ), Raw( 512 ) );
	EXPECT_EQ( fixedNumberDiv( Raw( 1024 ), 2 ), Raw( 512 ) );
	EXPECT_EQ( fixedNumberDiv( Px( 3 ), Px( 2 ) ), Raw( 1536 ) );
	EXPECT_EQ( fixedNumberDiv( Px( 3 ), Raw( 2048 ) ), Length( 1536 ) );
	EXPECT_EQ( fixedNumberDiv( Raw( INT_MAX ), Raw( 1 ) ), Raw( INT_MIN ) );
	EXPECT_EQ( intDivRetFixedNumber( -1, 3 ), Raw( -341 ) );
	EXPECT_EQ( IntDiv( -7, 2 ), -3 );
	EXPECT_EQ( qualitiesDiv( CQuality( 0.5 ), CQuality( 0.25 ) ), Raw( 2048 ) );
	// The only quotient of whole numbers that has no place in 32 bits stops an unwary processor.
	EXPECT_EQ( IntDiv( INT_MIN, -1 ), INT_MIN );
	EXPECT_EQ( intDivRetFixedNumber( 2097152, -1 ), Raw( INT_MIN ) );

	const char* const error = "Division by zero";
	EXPECT_EQ( ErrorOf( [] { fixedNumberDiv( Raw( 1 ), Raw( 0 ) ); } ), error );
	EXPECT_EQ( ErrorOf( [] { fixedNumberDiv( Raw( 5 ), 4194304 ); } ), error );		// a whole number that wraps to zero
	EXPECT_EQ( ErrorOf( [] { intDivRetFixedNumber( 7, 0 ); } ), error );
	EXPECT_EQ( ErrorOf( [] { IntDiv( 7, 0 ); } ), error );
	EXPECT_EQ( ErrorOf( [] { DivAngleFixedNumber( 7, 0 ); } ), error );
	EXPECT_EQ( ErrorOf( [] { qualitiesDiv( BEST_QUALITY, CQuality( -0.5 ) ); } ), error );
	EXPECT_EQ( ErrorOf( [] { qualitiesDiv( BEST_QUALITY, CQuality( std::nan( "" ) ) ); } ), error );
}

TEST( Numbers, AnglesAreTakenModuloAWholeTurn )
{
	std::mt19937 random( 1 );
	std::uniform_int_distribution<int> anyAngle( INT_MIN, INT_MAX );
	std::uniform_int_distribution<int> nearAngle( -800, 800 );
	for( int i = 0; i < 20000; i++ ) {
		const int angle = i % 2 == 0 ? nearAngle( random ) : anyAngle( random );
		const int normal = VecTools::NormalizeAngle( angle );
		const int positive = NormalizeAngle360( angle );
		EXPECT_TRUE( normal > -180 && normal <= 180 && positive >= 0 && positive < 360 ) << angle;
		EXPECT_EQ( ( static_cast<int64_t>( angle ) - normal ) % 360, 0 ) << angle;
		EXPECT_EQ( ( static_cast<int64_t>( angle ) - positive ) % 360, 0 ) << angle;
	}
	EXPECT_EQ( VecTools::NormalizeAngle( -180 ), 180 );
	EXPECT_EQ( VecTools::NormalizeAngle( INT_MIN ), -128 );

	EXPECT_EQ( MulAngleFixedNumber( 100, Raw( 2560 ) ), -110 );
	EXPECT_EQ( DivAngleFixedNumber( -90, Raw( 512 ) ), 180 );
	EXPECT_TRUE( IsAngleLessOrEqual( 360, 0 ) && IsAngleMoreOrEqual( 360, 0 ) );
	EXPECT_TRUE( IsAngleLess( 190, 0 ) && IsAngleMore( 170, -170 ) );
}

TEST( Numbers, SectorsRunThroughGrowingAngles )
{
	EXPECT_TRUE( IsInSector( 0, 350, 10 ) );
	EXPECT_TRUE( IsInSector( 350, 350, 10 ) && IsInSector( 10, 350, 10 ) );
	EXPECT_FALSE( IsInSector( 20, 350, 10 ) );
	EXPECT_FALSE( IsInSector( 0, 10, -30 ) );
	EXPECT_FALSE( IsInSector( INVALID_ANGLE_VALUE, 0, 359 ) || IsInSector( 0, INVALID_ANGLE_VALUE, 359 )
		|| IsInSector( 0, 0, INVALID_ANGLE_VALUE ) );
	EXPECT_EQ( AngleClockWise( 170, -170 ), 20 );
	EXPECT_EQ( AngleCounterClockWise( 170, -170 ), -20 );
	EXPECT_EQ( ErrorOf( [] { AngleClockWise( INVALID_ANGLE_VALUE, 0 ); } ), "The direction is undefined" );
	EXPECT_EQ( ErrorOf( [] { AngleCounterClockWise( INVALID_ANGLE_VALUE, 0 ); } ), "The direction is undefined" );
}

TEST( Numbers, TruthValues )
{
	const CQuality low( 0.25 );
	const CQuality high( 0.5 );
	EXPECT_EQ( ( low & high ).Double(), 0.125 );
	EXPECT_EQ( ( low | high ).Double(), 0.5 );
	EXPECT_EQ( ( !low ).Double(), 0.75 );
	EXPECT_EQ( min( low, high ).Double(), 0.25 );
	EXPECT_TRUE( CQuality( std::nan( "" ) ) == low );
	EXPECT_FALSE( CQuality().IsValid() || CQuality( std::nan( "" ) ).IsValid() || CQuality( 1.5 ).IsValid() );

	EXPECT_EQ( SafeQuality( Raw( 1024 ) ).Double(), 1.0 );
	EXPECT_EQ( SafeQuality( Raw( 1 ) ).Double(), 1 / 1024.0 );
	EXPECT_EQ( SafeQuality( 1 ).Double(), 1.0 );
	const char* const error = "The number must be in range from 0 to 1";
	EXPECT_EQ( ErrorOf( [] { SafeQuality( Raw( 1025 ) ); } ), error );
	EXPECT_EQ( ErrorOf( [] { SafeQuality( Raw( -1 ) ); } ), error );
	EXPECT_EQ( ErrorOf( [] { SafeQuality( 4194304 ); } ), error );

	Logic condition = true;
	EXPECT_FALSE( LogicAdapter( true, condition ) );
	EXPECT_TRUE( LogicAdapter( false, condition ) );
	EXPECT_TRUE( LogicAdapter( true, condition ) );
	CQuality quality = BEST_QUALITY;
	EXPECT_FALSE( QualityAdapter( high, quality ) );
	EXPECT_FALSE( QualityAdapter( high, quality ) );
	EXPECT_EQ( quality.Double(), 0.25 );
	EXPECT_TRUE( QualityAdapter( WORST_QUALITY, quality ) );
}

TEST( InterpreterError, CarriesItsMessageAndItsPlace )
{
	try {
		ThrowInterpreterError( "Something is wrong" );
	} catch( VObj::CException* e ) {
		const VObj::CCaughtException caught( e );
		auto& error = dynamic_cast<CInterpreterError&>( *e );
		EXPECT_EQ( error.Line(), -1 );
		EXPECT_TRUE( error.UnitName().IsEmpty() );
		EXPECT_EQ( error.Context(), 0u );
		EXPECT_EQ( VObj::ToUtf8( error.GetMessageText() ), "Something is wrong (line -1)" );
		error.SetPosition( u"Unit", 17 );
		EXPECT_EQ( VObj::ToUtf8( error.GetMessageText() ), "Something is wrong (line 17)" );
	}
	EXPECT_EQ( ErrorOf( [] { CheckInterpreterCondition( true, "no" ); } ), "" );
	EXPECT_EQ( ErrorOf( [] { CheckNotNullHypothesis( true, u"arc" ); } ), "" );
	EXPECT_NE( ErrorOf( [] { CheckNotNullHypothesis( false, u"arc" ); } ).find( "arc" ), std::string::npos );
	for( const VObj::CError& error : { ERR_INTERPRETER_UNDEFINED_INSTRUCTION,
		ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED, ERR_INTERPRETER_ACCESSING_NOT_GENERATED_HYPOTHESIS } )
	{
		const std::string text = ErrorOf( [&] { ThrowInterpreterError( error ); } );
		EXPECT_FALSE( text.empty() || text == error.Id() ) << error.Id();
	}
}
