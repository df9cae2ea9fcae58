#include <Support/VectorImages.h>
#include <Vector/DefectsCorrector.h>
#include <Vector/FeaturesDefectsCorrector.h>
#include <Vector/VectorImageSlant.h>
#include <gtest/gtest.h>
#include <random>

namespace {

using std::string;

string Traced( const char* drawn )
{
	const auto image = TraceVectorImage( drawn );
	// As the tracer leaves them, chain ends at one point have one vertex.
	for( const auto& vertex : image->Vertices() ) {
		for( int i = 0; i < vertex->Index(); i++ ) {
			CVectorVertex& earlier = *image->Vertices()[i];
			if( earlier.Point() == vertex->Point() && !earlier.Links().empty() ) {
				const CVectorLink link = vertex->Links()[0];
				link.chain->DetachVertex( link.end );
				link.chain->AttachVertex( &earlier, link.end );
				break;
			}
		}
	}
	CDefectsCorrector( *image, { 0, 0, 19, 19 } ).CorrectDefects();
	image->RemoveDeleted();
	EXPECT_EQ( FindFault( *image ), "" );
	return Describe( *image );
}

// The character is 40 pixels high: gaps up to 8 are bridged, spurs below 5 dropped, junctions within 5 merged.
string Corrected( const char* drawn )
{
	const auto image = VObj::MakeObject<CVectorImage>();
	image->CopyFrom( *MakeVectorImage( drawn ) );
	CFeaturesDefectsCorrector( *image, 40 ).CorrectFeatureDefects( false );
	EXPECT_EQ( FindFault( *image ), "" );
	return Describe( *image );
}

string Straightened( const char* drawn )
{
	const auto image = MakeVectorImage( drawn );
	CorrectVectorImageSlant( *image );
	EXPECT_EQ( FindFault( *image ), "" );
	return Describe( *image );
}

} // namespace

TEST( DefectsCorrection, OfATracedImage )
{
	// A way there and back is a spur; the strokes that it kept apart are one.
	EXPECT_EQ( Traced( "5,5 6,6 5,5" ), "5,5 6,6" );
	EXPECT_EQ( Traced( "0,0 5,5 / 5,5 9,9 / 5,5 5,9 5,5" ), "0,0 5,5 / 5,5 9,9 / 5,5 5,9" );
	// Strokes on each other, in either direction
	EXPECT_EQ( Traced( "0,0 3,5 9,9 / 9,9 3,5 0,0 / 0,0 5,3 9,9" ), "9,9 5,3 0,0 3,5 9,9" );
	EXPECT_EQ( Traced( "0,0 9,9 / 0,0 9,9 / 9,9 0,0" ), "0,0 9,9" );
	EXPECT_EQ( Traced( "0,0 5,5 / 5,5 9,0 / 5,5 9,0" ), "0,0 5,5 9,0" );
	// Dots
	EXPECT_EQ( Traced( "5,5" ), "5,5 5,6" );
	EXPECT_EQ( Traced( "5,19" ), "" );
	EXPECT_EQ( Traced( "5,5 / 0,0 5,5" ), "0,0 5,5" );
}

TEST( DefectsCorrection, OfACharacterForItsFeatures )
{
	const struct {
		const char* drawn;
		const char* corrected;
	} cases[] = {
		{ "0,0 30,0", "0,0 30,0" },
		// Gaps between strokes, and between the ends of one
		{ "0,0 20,0 / 28,0 40,0", "0,0 20,0 28,0 40,0" },
		{ "0,0 20,0 / 29,0 40,0", "0,0 20,0 / 29,0 40,0" },
		{ "0,0 20,10 0,6", "0,0 20,10 / 0,0 0,6 20,10" },
		// The other stroke is nearer with its other end
		{ "0,20 20,20 / 24,0 24,20 / 24,20 24,40 / 24,20 22,27", "0,20 20,20 / 24,20 22,27 / 24,0 24,20 / 24,20 24,40" },
		// A spur, a longer one, and dots
		{ "0,0 20,0 40,0 / 20,0 20,4", "0,0 20,0 40,0" },
		{ "0,0 20,0 40,0 / 20,0 20,5", "0,0 20,0 / 20,0 20,5 / 20,0 40,0" },
		// Where two branches meet a short stem, they meet at its tip
		{ "0,0 9,20 18,0 / 9,20 9,24", "0,0 9,24 / 9,24 18,0" },
		// Two junctions close to each other
		{ "0,0 18,20 0,40 / 40,0 22,20 40,40 / 18,20 22,20", "0,0 20,20 / 20,20 0,40 / 40,0 20,20 / 20,20 40,40" },
		// Corners of 90 degrees and a little less
		{ "0,0 20,0 20,20", "0,0 20,0 / 20,0 20,20" },
		{ "0,0 20,0 21,20", "0,0 20,0 21,20" },
	};
	for( const auto& test : cases ) {
		SCOPED_TRACE( test.drawn );
		EXPECT_EQ( Corrected( test.drawn ), test.corrected );
	}
}

TEST( DefectsCorrection, LeavesAnyCharacterSound )
{
	std::mt19937 random( 6 );
	for( int round = 0; round < 500; round++ ) {
		string drawn;
		for( int i = 0; i < 16; i++ ) {
			drawn += std::to_string( random() % 40 ) + ',' + std::to_string( random() % 40 );
			drawn += i % 4 == 3 && i < 15 ? " / " : " ";
		}
		const auto image = VObj::MakeObject<CVectorImage>();
		image->CopyFrom( *MakeVectorImage( drawn ) );
		CFeaturesDefectsCorrector( *image, 10 + random() % 60 ).CorrectFeatureDefects( round % 2 == 0 );
		const string fault = FindFault( *image );
		if( fault != "segments cross" ) {
			ASSERT_EQ( fault, "" ) << drawn;
		}
	}
}

TEST( DefectsCorrection, OfASlant )
{
	EXPECT_EQ( Straightened( "0,0 20,0" ), "0,0 20,0" );						// nothing below the middle
	EXPECT_EQ( Straightened( "5,0 5,20" ), "5,0 5,20" );
	EXPECT_EQ( Straightened( "20,0 10,40" ), "20,0 20,40" );
	EXPECT_EQ( Straightened( "30,0 0,30" ), "30,0 20,30" );						// two columns in three rows at most
	EXPECT_EQ( Straightened( "20,0 19,4 18,8 17,12 10,40" ), "20,0 20,4 20,8 20,12 20,40" );
	EXPECT_EQ( Straightened( "20,0 20,2 10,40" ), "20,0 21,2 20,40" );			// halves go up
}
