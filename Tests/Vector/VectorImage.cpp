#include <Support/Errors.h>
#include <Support/VectorImages.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <gtest/gtest.h>
#include <random>
#include <set>

namespace {

using std::string;

// Polylines with random corners in a small square, so that they meet often.
string RandomPolylines( std::mt19937& random, int side, bool isRectilinear )
{
	const auto coordinate = [&] { return static_cast<int>( random() % side ); };
	string text;
	for( int lines = 1 + random() % 5; lines > 0; lines-- ) {
		int x = coordinate();
		int y = coordinate();
		for( int points = 2 + random() % 5; points > 0; points-- ) {
			text += std::to_string( x ) + ',' + std::to_string( y ) + ' ';
			const bool movesX = random() % 2 == 0;
			x = movesX || !isRectilinear ? coordinate() : x;
			y = !movesX || !isRectilinear ? coordinate() : y;
		}
		text += lines > 1 ? "/ " : "";
	}
	return text;
}

// Gives two chains that meet a common vertex.
void Link( CChain& chain, int end, CChain& other, int otherEnd )
{
	other.DetachVertex( otherEnd );
	other.AttachVertex( chain.Vertex( end ), otherEnd );
}

} // namespace

TEST( VectorImage, KeepsTheOrderInWhichRunsWereTaken )
{
	const auto image = TraceVectorImage( "5,0 6,0 / 0,0 1,0 / 2,0 3,0" );
	CChain& grown = *image->Chains()[0];
	grown.DetachVertex( 1 );
	grown.AddEndPoint( { 6, 5 }, 1 );
	grown.AttachVertex( image->AddVertex( { 6, 5 } ), 1 );
	EXPECT_GT( image->Points().size(), 7u );
	FinishVectorImage( *image );

	EXPECT_EQ( Describe( *image ), "0,0 1,0 / 2,0 3,0 / 5,0 6,0 6,5" );
	EXPECT_EQ( FindFault( *image ), "" );
	EXPECT_EQ( image->Chains()[0]->FirstPointIndex(), 0 );
	EXPECT_EQ( image->Chains()[2]->FirstPointIndex(), 4 );

	// Sorting changes nothing of it, and neither does another build.
	const auto other = MakeVectorImage( "7,0 8,0 / 0,0 1,0" );
	EXPECT_EQ( other->Chains()[0]->FirstPointIndex(), 2 );
	other->BeginBuild();
	other->EndBuild();
	EXPECT_EQ( other->Chains()[0]->FirstPointIndex(), 2 );
	EXPECT_EQ( FindFault( *other ), "" );
}

TEST( VectorImage, CopiesAreEqualAndIndependent )
{
	const auto image = MakeVectorImage( "0,0 9,9 9,20 / 0,9 9,0 / 20,0 30,0 30,10 20,0 / 5,30 6,31" );
	const auto copy = VObj::MakeObject<CVectorImage>();
	copy->CopyFrom( *image );
	EXPECT_TRUE( copy->IsBuilding() );
	copy->EndBuild();
	EXPECT_EQ( CVectorImage::Compare( *image, *copy ), 0 );
	EXPECT_EQ( FindFault( *copy ), "" );

	copy->Offset( 3, -5 );
	EXPECT_EQ( FindFault( *copy ), "" );
	EXPECT_EQ( copy->TotalLength(), image->TotalLength() );
	EXPECT_LT( CVectorImage::Compare( *image, *copy ), 0 );
	EXPECT_GT( CVectorImage::Compare( *copy, *image ), 0 );
	EXPECT_EQ( copy->FindVertex( { 8, 25 } )->Links().size(), 1u );
	EXPECT_EQ( copy->FindVertex( { 8, 26 } ), nullptr );
	EXPECT_EQ( copy->FindVertex( { 99, 0 } ), nullptr );
}

TEST( VectorImage, JoinsChainsAtAnyEnds )
{
	const struct {
		const char* chains;
		int end;
		int otherEnd;
		const char* joined;
	} cases[] = {
		{ "0,0 1,0 2,0 / 2,0 3,0 4,1", 1, 0, "0,0 1,0 2,0 3,0 4,1" },
		{ "0,0 1,0 2,0 / 4,1 3,0 2,0", 1, 1, "0,0 1,0 2,0 3,0 4,1" },
		{ "2,0 1,0 0,0 / 4,1 3,0 2,0", 0, 1, "4,1 3,0 2,0 1,0 0,0" },
		{ "2,0 1,0 0,0 / 2,0 3,0 4,1", 0, 0, "4,1 3,0 2,0 1,0 0,0" },
	};
	for( const auto& test : cases ) {
		SCOPED_TRACE( test.chains );
		const auto image = TraceVectorImage( test.chains );
		CChain& chain = *image->Chains()[0];
		CChain& other = *image->Chains()[1];
		Link( chain, test.end, other, test.otherEnd );
		image->JoinTwoLinkVertices();
		image->RemoveDeleted();
		EXPECT_EQ( Describe( *image ), test.joined );
		EXPECT_EQ( FindFault( *image ), "" );
	}
}

TEST( VectorImage, JoinsUndoSplits )
{
	std::mt19937 random( 1 );
	for( int round = 0; round < 100; round++ ) {
		const auto image = TraceVectorImage( "0,0 3,1 5,5 2,8 9,9 12,0 0,0" );
		const string before = Describe( *image );
		CChain& chain = *image->Chains()[0];
		if( round % 2 == 0 ) {
			Link( chain, 0, chain, 1 );
		}
		const int place = 1 + random() % ( chain.Count() - 2 );
		CChain* const tail = chain.SplitAt( place );
		CVectorVertex* const vertex = image->AddVertex( chain.EndPoint( 1 ) );
		chain.AttachVertex( vertex, 1 );
		tail->AttachVertex( vertex, 0 );
		EXPECT_EQ( FindFault( *image ), "" );
		EXPECT_EQ( chain.Count(), place + 1 );
		chain.Join( 1, *tail, 0 );
		image->RemoveDeleted();
		EXPECT_EQ( Describe( *image ), before );
		EXPECT_EQ( FindFault( *image ), "" );
	}
}

TEST( VectorImage, RefusesWhatBreaksIt )
{
	const auto finished = MakeVectorImage( "0,0 5,0 5,5 / 9,9 10,10" );
	const auto built = TraceVectorImage( "0,0 5,0 5,5 / 9,9 10,10" );
	CChain& chain = *built->Chains()[0];
	CChain& other = *built->Chains()[1];
	EXPECT_INTERNAL_ERROR( built->AddChain( 0 ) );
	EXPECT_INTERNAL_ERROR( finished->AddChain( 1 ) );
	EXPECT_INTERNAL_ERROR( finished->EndBuild() );
	EXPECT_INTERNAL_ERROR( built->BeginBuild() );
	EXPECT_INTERNAL_ERROR( CVectorImage().CopyFrom( *built ) );
	EXPECT_INTERNAL_ERROR( CVectorImage::Compare( *finished, *built ) );
	EXPECT_INTERNAL_ERROR( chain.SetBufferSize( 2 ) );
	EXPECT_INTERNAL_ERROR( chain.AddEndPoint( { 0, 0 }, 1 ) );
	EXPECT_INTERNAL_ERROR( chain.SplitAt( 0 ) );
	EXPECT_INTERNAL_ERROR( chain.SplitAt( 2 ) );
	EXPECT_INTERNAL_ERROR( finished->Chains()[0]->SplitAt( 1 ) );
	EXPECT_INTERNAL_ERROR( chain.Join( 1, other, 0 ) );
	EXPECT_EQ( FindFault( *built ), "" );
	EXPECT_EQ( FindFault( *finished ), "" );

	// Too large an image costs that image only.
	EXPECT_EQ( ErrorOf( [&] { built->AddChain( 2'000'000 )->SetBufferSize( 2'000'001 ); } ),
		ErrorOf( VObj::ThrowMemoryException ) );
}

TEST( VectorImage, MeasuresLengths )
{
	const auto image = MakeVectorImage( "0,0 3,4 / 0,10 100,110 / 0,200 64,200" );
	EXPECT_EQ( image->TotalLength(), Px( 5 + 142 + 64 ) );
	EXPECT_EQ( CVectorImage().TotalLength(), Px( 0 ) );
	EXPECT_EQ( ChainLengthBetween( *image->Chains()[0], 1, 1 ), 0 );

	std::mt19937 random( 2 );
	for( int round = 0; round < 200; round++ ) {
		const auto drawn = MakeVectorImage( RandomPolylines( random, 60, false ) );
		const CImagePoint corner( random() % 60, random() % 60 );
		const CImageRect rect( corner.x, corner.y, corner.x + random() % 30, corner.y + random() % 30 );
		int length = 0;
		for( const auto& chain : drawn->Chains() ) {
			for( int i = 1; i < chain->Count(); i++ ) {
				length += SegmentLengthInRect( chain->Point( i - 1 ), chain->Point( i ), rect );
			}
		}
		EXPECT_EQ( drawn->LengthInRect( rect ), Px( length ) );
	}
}

TEST( VectorImage, NormalizesWhatIsDrawn )
{
	const struct {
		const char* drawn;
		const char* normalized;
		int vertexCount;
	} cases[] = {
		{ "1,1 1,1", "", 0 },
		{ "1,1 1,1 1,1", "", 0 },
		{ "1,1 1,1 5,5", "1,1 5,5", 2 },
		{ "1,1 5,5 5,5", "1,1 5,5", 2 },
		// An X, a T, and two ends that meet
		{ "0,0 4,4 / 0,4 4,0", "0,0 2,2 / 0,4 2,2 / 2,2 4,4 / 2,2 4,0", 5 },
		{ "0,0 8,0 / 4,0 4,9", "0,0 4,0 / 4,0 4,9 / 4,0 8,0", 4 },
		{ "0,0 4,0 / 4,0 4,9", "0,0 4,0 / 4,0 4,9", 3 },
		// A point passed twice, a loop, a way back
		{ "0,0 5,0 9,3 9,9 5,0 0,9", "0,0 5,0 / 5,0 0,9 / 5,0 9,3 9,9 5,0", 3 },
		{ "0,0 5,0 9,5 5,0 0,9", "0,0 5,0 / 5,0 0,9 / 5,0 9,5", 4 },
		{ "0,0 9,0 5,9 0,0", "0,0 9,0 5,9 0,0", 1 },
		{ "0,0 9,0 0,0", "0,0 9,0", 2 },
		// The same stroke twice, and two that lie partly on each other
		{ "0,0 9,0 / 9,0 0,0", "0,0 9,0", 2 },
		{ "0,0 6,0 / 3,0 9,0", "0,0 3,0 / 3,0 6,0 / 6,0 9,0", 4 },
	};
	for( const auto& test : cases ) {
		SCOPED_TRACE( test.drawn );
		const auto image = MakeVectorImage( test.drawn );
		EXPECT_EQ( Describe( *image ), test.normalized );
		EXPECT_EQ( image->Vertices().Size(), test.vertexCount );
		EXPECT_EQ( FindFault( *image ), "" );
	}
}

// Along the axes lengths are exact, so a normalised image has just the length that is covered, each stretch counted
// once.
TEST( VectorImage, NormalizationKeepsWhatIsCovered )
{
	std::mt19937 random( 3 );
	for( int round = 0; round < 1000; round++ ) {
		const string drawn = RandomPolylines( random, 8, true );
		SCOPED_TRACE( drawn );
		std::set<std::tuple<int, int, bool>> steps;
		const auto traced = TraceVectorImage( drawn );
		for( const auto& chain : traced->Chains() ) {
			for( int i = 1; i < chain->Count(); i++ ) {
				const CImageRect way = CImageSegment{ chain->Point( i - 1 ), chain->Point( i ) }.Rect();
				for( int x = way.left; x < way.right; x++ ) {
					steps.emplace( x, way.top, true );
				}
				for( int y = way.top; y < way.bottom; y++ ) {
					steps.emplace( way.left, y, false );
				}
			}
		}
		const auto image = MakeVectorImage( drawn );
		ASSERT_EQ( FindFault( *image ), "" );
		ASSERT_EQ( image->TotalLength(), Px( static_cast<int>( steps.size() ) ) );
	}
}

// Crossings are rounded to whole pixels, which bends the strokes. One that is bent late isn't compared with all others
// again, so a few tangles keep a crossing.
TEST( VectorImage, NormalizationMakesDrawingsPlane )
{
	std::mt19937 random( 4 );
	int crossedCount = 0;
	for( int round = 0; round < 1000; round++ ) {
		const string drawn = RandomPolylines( random, round % 2 == 0 ? 12 : 200, false );
		const string fault = FindFault( *MakeVectorImage( drawn ) );
		if( fault == "segments cross" ) {
			crossedCount++;
		} else {
			ASSERT_EQ( fault, "" ) << drawn;
		}
	}
	EXPECT_LT( crossedCount, 10 );
}

TEST( VectorImage, SimplifiesChainsToTheirCorners )
{
	const auto simplified = []( const string& drawn, int size, TDistance thickness ) {
		const auto image = TraceVectorImage( drawn );
		image->Chains()[0]->Simplify( size, thickness );
		EXPECT_EQ( FindFault( *image ), "" );
		return Describe( *image );
	};
	string corner;
	string line;
	for( int i = 0; i <= 20; i++ ) {
		corner += std::to_string( std::min( i, 10 ) ) + ',' + std::to_string( std::max( i - 10, 0 ) ) + ' ';
		line += std::to_string( i ) + ',' + std::to_string( i ) + ' ';
	}
	EXPECT_EQ( simplified( corner, 300, Px( 3 ) ), "0,0 10,0 10,10" );
	EXPECT_EQ( simplified( corner, 300, Px( 15 ) ), "0,0 10,10" );		// within half the thickness
	EXPECT_EQ( simplified( corner, 30, Px( 15 ) ), "0,0 10,0 10,10" );	// but sharp for small letters
	EXPECT_EQ( simplified( line, 300, Px( 0 ) ), "0,0 20,20" );
	EXPECT_EQ( simplified( "0,0 9,1", 300, Px( 3 ) ), "0,0 9,1" );
	EXPECT_EQ( simplified( "0,0 1,0 1,1 0,1 0,0", 300, Px( 3 ) ), "0,0 1,1 0,0" );
	// A point that comes twice costs no more than itself.
	EXPECT_EQ( simplified( "0,0 5,0 9,0 9,0 9,5 9,9", 300, Px( 3 ) ), "0,0 9,0 9,9" );
}
