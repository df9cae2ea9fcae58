// The comparison of images with raster patterns, and the memory for the code that is made for it.
#include <DataMaking/PatternFiles.h>
#include <Patterns/RasterCompareCode.h>
#include <Support/DrawnImages.h>
#include <Support/Settings.h>
#include <fstream>
#include <gtest/gtest.h>
#include <random>
#include <sys/wait.h>
#include <unistd.h>

namespace {

using TNumber = int();

// A function that gives a number.
CJitCode MakeNumber( int number, int size = 0 )
{
	// The bytes are x86 machine code: 0xB8 and the four bytes after it load the number into eax,
	// where an int function returns it, 0x90 does nothing and 0xC3 returns. The padding has to
	// stand before the return. With size 70000 the code is 70001 bytes long.
	CJitCodeBuilder code;
	code.Add( { 0xB8 } );
	code.Add32( number );
	while( code.Size() < size ) {
		code.Add( { 0x90 } );
	}
	code.Add( { 0xC3 } );
	return CJitCode( code.Code() );
}

// Random data whose thresholds are near the sums that come up.
VObj::CArray<uint8_t> RandomData( std::mt19937& random, const RasterGeometry& geometry )
{
	VObj::CArray<int> weights( geometry.Rows * geometry.Columns );
	for( int& weight : weights ) {
		weight = static_cast<int>( random() % 15 ) - 7;
	}
	return MakeRasterPatternData( geometry, weights, static_cast<int>( random() % 200 ) - 150 );
}

// What the definition says, pixel by pixel.
int SumOfPixels( const std::vector<std::string>& rows, const uint8_t* data )
{
	int sum = 0;
	for( const std::string& row : rows ) {
		for( size_t x = 0; x < row.length(); x++ ) {
			// A row takes one byte more than it has pixels, and a pixel weighs the difference of
			// the two bytes around it: 10, 15, 12 give the weights 5 and -3.
			sum += row[x] == '#' ? data[x + 1] - data[x] : 0;
		}
		data += row.length() + 1;
	}
	return sum;
}

} // namespace

TEST( JitCode, IsNeverWritableWhereItRuns )
{
	if( !IsJitCodeSupported ) {
		GTEST_SKIP();
	}
	// The code is given up at the end of this statement, so firstPlace may only be compared with,
	// not called.
	TNumber* const firstPlace = MakeNumber( 1 ).Function<TNumber>();
	const CJitCode code = MakeNumber( 2 );
	EXPECT_EQ( code.Function<TNumber>(), firstPlace );			// what nobody holds is used anew
	const CJitCode largeCode = MakeNumber( 3, 70000 );
	EXPECT_EQ( code.Function<TNumber>()(), 2 );
	EXPECT_EQ( largeCode.Function<TNumber>()(), 3 );

	int viewCount = 0;
	std::ifstream maps( "/proc/self/maps" );
	for( std::string line; std::getline( maps, line ); ) {
		if( line.find( "memfd:code" ) != std::string::npos ) {
			viewCount++;
			EXPECT_EQ( line.find( " rwx" ), std::string::npos ) << line;
		}
	}
	// The count also shows that the loop met the lines it looks for; with an empty list its check
	// would pass unseen. It covers the whole process, so code held elsewhere would change it.
	EXPECT_EQ( viewCount, 4 );
}

TEST( JitCode, OfForkedProcessesIsTheirOwn )
{
	if( !IsJitCodeSupported ) {
		GTEST_SKIP();
	}
	const CJitCode before = MakeNumber( 1 );
	int ready[2];
	ASSERT_EQ( pipe( ready ), 0 );
	const pid_t child = fork();
	if( child == 0 ) {
		// The child waits until the parent has made its code after the fork. If both still shared
		// the memory, the child's code could now take the place of the parent's 3.
		char byte;
		const bool isReady = read( ready[0], &byte, 1 ) == 1;
		const CJitCode code = MakeNumber( 2 );
		_exit( isReady && before.Function<TNumber>()() == 1 && code.Function<TNumber>()() == 2 ? 0 : 1 );
	}
	const CJitCode after = MakeNumber( 3 );
	EXPECT_EQ( write( ready[1], "", 1 ), 1 );
	int status = -1;
	EXPECT_EQ( waitpid( child, &status, 0 ), child );
	EXPECT_EQ( status, 0 );
	EXPECT_EQ( after.Function<TNumber>()(), 3 );
	close( ready[0] );
	close( ready[1] );
}

TEST( RasterPattern, DataHasRoomForThresholds )
{
	// Two rows of 3 + 1 bytes and 4 bytes for the threshold. In the next case 3 bytes are filled
	// up to 4 first.
	EXPECT_EQ( GetRasterPatternDataSize( { 2, 3, 0, 1 } ), 12 );
	EXPECT_EQ( GetRasterPatternDataSize( { 1, 2, 0, 1 } ), 8 );
	EXPECT_EQ( GetRasterPatternDataSize( { 32, 32, 0, 0 } ), 1056 );
}

TEST( RasterCompareCode, MadeAndPlainCodeKeepTheirRules )
{
	std::mt19937 random( 1 );
	int differentCount = 0;
	for( int i = 0; i < 3000; i++ ) {
		const int rows = 1 + random() % 32;
		const int columns = 1 + random() % 32;
		const uint32_t thresholdRows = i % 3 == 0 ? 0 : random() & random();
		const RasterGeometry geometry{ rows, columns, 0, thresholdRows };
		const CRLEImage image = RandomImage( i, columns, rows, random() % 60 );
		const VObj::CArray<uint8_t> data = RandomData( random, geometry );

		// This has to be made before the setting below turns made code off for the rest of the
		// round.
		const CRasterCompareCode made( image, geometry );
		const int expected = CompareRasterAsCompiled( data.data(), made );
		ASSERT_EQ( made.Compare( data.data() ), expected ) << i;
		const CTestSetting setting( "Tavel", "JitCodeEnabled", u"false" );
		const CRasterCompareCode plain( image, geometry );
		const int plainSum = CompareRasterPlain( data.data(), made );
		ASSERT_EQ( plain.Compare( data.data() ), plainSum );
		if( thresholdRows == 0 ) {
			ASSERT_EQ( expected, SumOfPixels( RowsFromImage( image ), data.data() ) );
			ASSERT_EQ( expected, plainSum );
		}
		differentCount += expected != plainSum;
	}
	EXPECT_GT( differentCount, 0 );
}

TEST( RasterCompareCode, MadeCodeTestsAThresholdOnlyAfterBlack )
{
	const RasterGeometry geometry{ 3, 4, 0, 0b011 };
	const CRLEImage image = ImageFromText( R"(
		....
		.##.
		####
	)" );
	const auto compare = [&]( int threshold ) {
		const VObj::CArray<uint8_t> data = MakeRasterPatternData( geometry, VObj::CArray<int>( 12, 5 ), threshold );
		const CRasterCompareCode code( image, geometry );
		return std::pair( code.Compare( data.data() ), CompareRasterPlain( data.data(), code ) );
	};
	// The rows add 0, 10 and 20, and going on needs a sum above the threshold. Plain code also
	// tests after the empty first row, so 0 already stops it at 0. Made code tests first after the
	// second row: 10 is above 9 and it goes on to 30, but 10 isn't above 10 and it stops there.
	EXPECT_EQ( compare( -1 ), std::pair( 30, 30 ) );
	EXPECT_EQ( compare( 0 ), std::pair( 30, 0 ) );
	EXPECT_EQ( compare( 9 ), std::pair( 30, 0 ) );
	EXPECT_EQ( compare( 10 ), std::pair( 10, 0 ) );
}
