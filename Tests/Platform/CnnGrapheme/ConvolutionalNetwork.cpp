#include <CnnGrapheme/ConvolutionalNetwork.h>
#include <Support/Errors.h>
#include <cmath>
#include <gtest/gtest.h>

using VObj::CArchive;
using VObj::CArray;
using VObj::CMemoryFile;

namespace {

CNetworkLayer Convolution( int outputs, int side, CArray<float> weights, CArray<float> biases )
{
	return { NLK_Convolution, true, outputs, side, std::move( weights ), std::move( biases ) };
}

CNetworkLayer Pooling( int side ) { return { NLK_MaxPooling, false, 0, side, {}, {} }; }

CNetworkLayer Connection( CArray<float> weights, CArray<float> biases )
{
	const int outputs = static_cast<int>( biases.size() );
	return { NLK_FullyConnected, false, outputs, 0, std::move( weights ), std::move( biases ) };
}

// Two maps of a 3 x 4 picture: the pixel on the right less half the one below, and the picture less 0.5. The greatest
// of each square of 2 x 2 and one extra number give the scores.
CConvolutionalNetwork SampleNetwork()
{
	return CConvolutionalNetwork( 3, 4, 1, {
		Convolution( 2, 3, { 0, 0, 0, 0, 0, 1, 0, -0.5f, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0 }, { 0, -0.5f } ),
		Pooling( 2 ),
		Connection( { 1, 2, 4, 8, 3, 0, 0, 0, 0, 1 }, { 0, 0.25f } )
	} );
}

// Networks work in memory that those before them on the thread have used. Leaves numbers in all of it that the samples take.
void LeaveNumbersToOthers()
{
	const CArray<float> numbers( 32 * 32, 5 );
	CArray<float> scores;
	CConvolutionalNetwork( 32, 32, 0, { Connection( numbers, { 0 } ) } ).Classify( numbers.data(), nullptr, scores );
}

constexpr float picture[] = {
	0, 1, 0, 0,
	0, 0, 0, 1,
	1, 0, 1, 1,
};

CConvolutionalNetwork Load( CMemoryFile& file )
{
	CArchive archive( file, CArchive::load );
	CConvolutionalNetwork network;
	network.Serialize( archive );
	return network;
}

} // namespace

TEST( ConvolutionalNetwork, GivesTheSameAfterLoading )
{
	CMemoryFile file;
	{
		CArchive archive( file, CArchive::store );
		SampleNetwork().Serialize( archive );
	}
	file.Seek( 0 );
	const CConvolutionalNetwork network = Load( file );
	const float extra = 0.75f;
	CArray<float> scores{ 7 };
	LeaveNumbersToOthers();
	network.Classify( picture, &extra, scores );
	// First map, rectified: 1 0 0 0 / 0 0 0.5 0; its squares 1 and 0.5. Second map: 0.5 and 0.5.
	EXPECT_EQ( scores, ( CArray<float>{ 1 * 1 + 2 * 0.5f + 4 * 0.5f + 8 * 0.5f + 3 * extra, extra + 0.25f } ) );
}

// Its answer has a margin around it, as any map that a convolution takes.
TEST( ConvolutionalNetwork, ConvolutionMayFollowAConnection )
{
	const CConvolutionalNetwork network( 1, 2, 0, { Connection( { 1, 2 }, { 0 } ),
		Convolution( 1, 3, { 5, 5, 5, 5, 3, 5, 5, 5, 5 }, { 0.25f } ), Connection( { 1, 0 }, { 0, 0 } ) } );
	const float pixels[] = { 0.5f, 0.25f };
	CArray<float> scores;
	LeaveNumbersToOthers();
	network.Classify( pixels, nullptr, scores );
	EXPECT_EQ( scores, ( CArray<float>{ 3 * ( 0.5f + 2 * 0.25f ) + 0.25f, 0 } ) );
}

TEST( ConvolutionalNetwork, RefusesLayersThatDoNotFit )
{
	const auto network = []( int height, int width, int extras, CArray<CNetworkLayer> layers ) {
		return CConvolutionalNetwork( height, width, extras, std::move( layers ) );
	};
	EXPECT_EQ( ErrorOf( [&] { network( 1, 2, 0, { Connection( { 1, 2 }, { 0 } ) } ); } ), "" );
	EXPECT_INTERNAL_ERROR( network( 1, 2, 0, {} ) );
	EXPECT_INTERNAL_ERROR( network( 0, 2, 0, { Connection( { 1, 2 }, { 0 } ) } ) );
	EXPECT_INTERNAL_ERROR( network( 1, 2, 1, { Connection( { 1, 2 }, { 0 } ) } ) );
	EXPECT_INTERNAL_ERROR( network( 1, 2, 0, { Connection( { 1, NAN }, { 0 } ) } ) );
	EXPECT_INTERNAL_ERROR( network( 1, 2, 0, { Connection( { 3e38f, 3e38f }, { 0 } ) } ) );		// the sum could overflow
	EXPECT_INTERNAL_ERROR( network( 1, 2, 0, { Pooling( 2 ), Connection( { 1 }, { 0 } ) } ) );
	EXPECT_INTERNAL_ERROR( network( 1, 1, 0,
		{ Convolution( 1, 2, { 1, 1, 1, 1 }, { 0 } ), Connection( { 1 }, { 0 } ) } ) );
	EXPECT_INTERNAL_ERROR( network( 1, 1, 0, { Convolution( 1, 1, { 1 }, { 0 } ) } ) );
	EXPECT_INTERNAL_ERROR( network( 1, 1, 0, { Connection( {}, {} ) } ) );
}

TEST( ConvolutionalNetwork, DamagedFilesAreBadArchivesOrHarmless )
{
	CMemoryFile file;
	{
		CArchive archive( file, CArchive::store );
		SampleNetwork().Serialize( archive );
	}
	for( int length = 0; length < file.Length(); length++ ) {
		CMemoryFile part( file.Data(), length );
		EXPECT_EQ( ErrorOf( [&part] { Load( part ); } ), "ERR_BAD_ARCHIVE" ) << length;
	}
	for( int position = 0; position < file.Length(); position++ ) {
		for( const char byte : { '\0', '\1', '\x7F', '\xFF' } ) {
			std::string bytes( reinterpret_cast<const char*>( file.Data() ), file.Length() );
			bytes[position] = byte;
			CMemoryFile damaged( bytes.data(), file.Length() );
			ErrorOf( [&damaged] {
				const CConvolutionalNetwork network = Load( damaged );
				const CArray<float> values( 1 << 16 );
				CArray<float> scores;
				network.Classify( values.data(), values.data(), scores );
			} );
		}
	}
}
