#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Support/Lines.h>
#include <Support/VectorImages.h>
#include <Tavel/Division/VectorConnectedComponentsFinder.h>
#include <Tavel/Division/VectorCutPointsFinder.h>
#include <gtest/gtest.h>

namespace {

using CCutPoints = CVectorImageDivision::CCutPoints;

// Each chain of the image is a part.
CVectorImageDivision Divide( const CVectorImage& image )
{
	CVectorImageDivision division;
	for( const auto& chain : image.Chains() ) {
		division.AddPart();
		division.AddChainToLastPart( chain.get() );
	}
	return division;
}

// What the strokes are cut into, if they are one pixel thick.
std::string Cut( const std::string& polylines, int lineHeight )
{
	const auto image = MakeVectorImage( polylines );
	const CRLEImage columns = DrawChains( *image, 1 ).Transpose();
	CVectorImageDivision components;
	CVectorImageDivision cutParts;
	FindConnectedComponents( *image, components );
	CVectorCutPointsFinder( *image, columns, lineHeight, Px( 1 ), components, cutParts ).Find();
	cutParts.RemoveDeletedChains();
	EXPECT_EQ( FindFault( cutParts ), "" );
	return Describe( cutParts );
}

} // namespace

TEST( VectorImageDivision, MeasuresItsBorders )
{
	const auto image = MakeVectorImage( "0,0 10,5 / 20,0 15,12 18,30 / 17,40 40,41" );
	const CVectorImageDivision division = Divide( *image );
	EXPECT_EQ( FindFault( division ), "" );
	EXPECT_EQ( Describe( division ), "2 0..10 2 15..20 2 17..40 2" );
	const CCutPoints expected[] = { { -1, 0 }, { 5, 12 }, { 0, 40 }, { 41, -1 } };
	const int lengths[] = { 32768, 7, 10, 32727 };
	for( int i = 0; i < 4; i++ ) {
		EXPECT_EQ( division.GetCutPoints( i ), expected[i] ) << i;
		EXPECT_EQ( division.GetCutLength( i ), lengths[i] ) << i;
	}
	EXPECT_EQ( division.GetFirstChainIndex( 3 ), 3 );
	EXPECT_INTERNAL_ERROR( division.GetFirstChainIndex( 4 ) );
	EXPECT_INTERNAL_ERROR( division.GetCutPoints( -1 ) );
	EXPECT_EQ( CVectorImageDivision().GetCutLength( 0 ), 65535 );
	// The last stroke comes nearer to the first, but too far behind the border.
	EXPECT_EQ( Divide( *MakeVectorImage( "0,0 100,0 / 10,8 20,8 / 90,3 110,3" ) ).GetCutLength( 1 ), 8 );
}

TEST( VectorImageDivision, KnowsWhichPartsTouch )
{
	// Three strokes meet at one point; the fourth only lies among them.
	const auto image = MakeVectorImage( "0,10 20,10 / 5,0 8,0 / 20,10 30,0 / 20,10 40,20" );
	CVectorImageDivision division = Divide( *image );
	EXPECT_EQ( division.FindCommonVertex( 0, 3 )->Point(), CImagePoint( 20, 10 ) );
	EXPECT_FALSE( division.HaveCommonVertex( 0, 1 ) );
	const int counts[] = { 2, 0, 2, 2 };
	for( int i = 0; i < 4; i++ ) {
		EXPECT_EQ( division.CountTouchingPartsOfComponent( i ), counts[i] ) << i;
	}
	division.SetComponent( 3, 1, -1 );
	EXPECT_EQ( division.CountTouchingPartsOfComponent( 0 ), 1 );
	EXPECT_INTERNAL_ERROR( division.FindCommonVertex( 0, 4 ) );
}

TEST( VectorImageDivision, SharesChains )
{
	const auto image = MakeVectorImage( "0,0 10,0 / 20,0 20,20 / 30,0 40,0 / 50,0 60,0" );
	const auto chain = [&]( int i ) { return image->Chains()[i].get(); };
	CVectorImageDivision division;
	for( const int i : { 0, 2, 3 } ) {
		division.AddPart();
		division.AddChainToLastPart( chain( i ) );
		division.SetComponent( i == 0 ? 0 : i - 1, 7, i == 3 ? -1 : 10 * i + 10 );
	}
	division.InsertSharedChain( 0, chain( 1 ) );
	EXPECT_EQ( FindFault( division ), "" );
	EXPECT_EQ( Describe( division ), "2 0..20 0 20..40 2 50..60 2" );
	EXPECT_EQ( division.FindChain( 0, chain( 1 ) ), 1 );
	EXPECT_EQ( division.FindChain( 1, chain( 1 ) ), 1 );
	EXPECT_EQ( division.FindChain( 2, chain( 1 ) ), -1 );
	EXPECT_EQ( division.GetCutLength( 1 ), 0 );

	// What a neighbour has too stays with it.
	CVectorImageDivision removed = division;
	removed.RemovePart( 0 );
	EXPECT_EQ( removed.ChainsOf( 0 ).size(), 2U );
	removed = division;
	removed.RemovePart( 1 );
	EXPECT_EQ( removed.ChainsOf( 0 ).size(), 2U );
	EXPECT_EQ( removed.Borders()[1].Kind, CDivisionBorder::WithinComponent );
	EXPECT_EQ( removed.GetFirstChainIndex( 1 ), 2 );

	division.MergeParts( 0, 1 );
	EXPECT_EQ( Describe( division ), "2 0..40 2 50..60 2" );
	EXPECT_EQ( division.ChainsOf( 0 ).size(), 3U );
	EXPECT_EQ( division.Parts()[0].MaxSide, 30 );
	division.MergeParts( 0, 1 );
	EXPECT_EQ( division.Parts()[0].MaxSide, -1 );
	EXPECT_INTERNAL_ERROR( division.MergeParts( 0, 1 ) );
}

TEST( VectorImageDivision, LosesDeletedChains )
{
	const auto image = TraceVectorImage( "0,0 10,0 / 5,5 30,5 / 40,0 50,0 / 45,5 60,5" );
	CVectorImageDivision division = Divide( *image );
	division.MergeWithNext( { false, false, true, false } );
	EXPECT_EQ( Describe( division ), "2 0..10 2 5..30 2 40..60 2" );
	image->Chains()[1]->Delete();
	image->Chains()[3]->Delete();
	division.RemoveDeletedChains();
	EXPECT_EQ( FindFault( division ), "" );
	EXPECT_EQ( Describe( division ), "2 0..10 2 40..50 2" );
}

TEST( VectorCutPointsFinder, CutsBetweenRingsAtCornersAndInTheMiddle )
{
	const struct {
		const char* polylines;
		int lineHeight;
		const char* parts;
	} cases[] = {
		{ "0,0 29,0", 40, "2 0..29 2" },									// too short with two bare ends
		{ "0,0 20,0 30,7", 40, "2 0..20 2 20..30 2" },						// 35 degrees
		{ "0,0 20,0 32,8", 40, "2 0..32 2" },								// 34 degrees
		{ "0,0 1,3 32,3", 40, "2 0..32 2" },								// a corner too close to the end
		{ "0,0 20,41", 40, "2 0..20 2" },									// too steep
		{ "0,0 50,0", 40, "2 0..25 2 25..50 2" },							// long: in the middle
		{ "0,0 50,0 / 18,9 32,9", 40, "2 0..33 2 33..50 2 18..32 2" },		// where nothing else is
		{ "0,0 9,0 9,9 0,9 0,0 / 9,9 20,9 / 20,9 20,0 29,0 29,9 20,9", 40, "2 0..9 2 9..20 2 20..29 2" },
		{ "0,0 9,5 / 0,0 5,9 9,5 / 9,5 20,5", 40, "2 0..9 2 9..20 2" }
	};
	for( const auto& [polylines, lineHeight, parts] : cases ) {
		EXPECT_EQ( Cut( polylines, lineHeight ), parts ) << polylines;
	}
}

// A cut may shift a stroke so that it crosses another. Here they cross from the start.
TEST( VectorCutPointsFinder, PutsThePiecesOfCrossingStrokesWhereTheyLie )
{
	const auto image = TraceVectorImage( "0,10 20,10 / 12,0 12,25" );
	image->CalculateBoundingRect();
	image->EndBuild();
	CVectorImageDivision components;
	CVectorImageDivision cutParts;
	FindConnectedComponents( *image, components );
	CVectorCutPointsFinder( *image, DrawChains( *image, 1 ).Transpose(), 40, Px( 1 ), components, cutParts ).Find();
	cutParts.RemoveDeletedChains();
	EXPECT_EQ( Describe( cutParts ), "2 0..20 2 12..12 2" );
	EXPECT_EQ( cutParts.Chains().size(), 4U );
	EXPECT_EQ( cutParts.Parts()[0].rect, CImageRect( 0, 10, 20, 10 ) );
}

TEST( VectorCutPointsFinder, CutsAtNecks )
{
	const CRLEImage stroke = ImageFromText( R"(
		##############.#############
		############################
		##############.#############
	)" );
	const auto image = MakeVectorImage( "27,1 0,1" );
	CVectorImageDivision components;
	CVectorImageDivision cutParts;
	FindConnectedComponents( *image, components );
	CVectorCutPointsFinder( *image, stroke.Transpose(), 30, Px( 3 ), components, cutParts ).Find();
	EXPECT_EQ( Describe( cutParts ), "2 0..14 2 14..27 2" );
}
