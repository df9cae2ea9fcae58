#include <LineFrag/VectorBound.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Support/Lines.h>
#include <Support/VectorImages.h>
#include <gtest/gtest.h>
#include <chrono>
#include <random>

using namespace VObj;

namespace {

// A line of an image, with one gap at each end and further ones on request.
class CDrawnLine : public CTestLine {
public:
	explicit CDrawnLine( const CRLEImage& drawing ) : CTestLine( "0,0 1,1", 1, 10 )
	{
		image = drawing;
		description.ImageWidth = image->Width();
		description.ImageHeight = image->Height();
		gaps = { { 0, 0, 0 }, { image->Width(), image->Width(), 0 } };
	}
	CRLEBound BoundAt( int from, int to ) const
	{
		CRLEBound bound( *this );
		bound.SetRLEBoundRange( from, to );
		return bound;
	}
};

std::string textBetween( const CRLEBound& left, const CRLEBound& right )
{
	CPoint origin;
	return TextFromImage( ExtractImageBetweenBounds( left, right, false, 0, origin ) );
}

} // namespace

TEST( RLEBound, PartsInkAtStraightAndAtBentGaps )
{
	const CDrawnLine line( ImageFromText( R"(
		##...###..
		####.##..#
		#....##..#
		#..##...##
	)" ) );
	const CRLEBound start( line );
	const CRLEBound bent = line.BoundAt( 4, 3 );
	const CRLEBound further = line.BoundAt( 8, 8 );
	EXPECT_FALSE( bent.IsCrossing() );
	EXPECT_EQ( textBetween( start, bent ), DrawnText( "##..\n####\n#...\n#..." ) );
	EXPECT_EQ( textBetween( bent, further ), DrawnText( "..###\n..##.\n..##.\n##..." ) );
	EXPECT_EQ( CompareRLEBounds( bent, further ), BoundIsLeft );
	EXPECT_EQ( CompareRLEBounds( further, bent ), BoundIsRight );
	EXPECT_EQ( CompareRLEBounds( bent, line.BoundAt( 4, 3 ) ), BoundsAreEqual );
	EXPECT_TRUE( bent.IsRLEBoundRangeRightOf( 8, 8 ) );
	EXPECT_FALSE( further.IsRLEBoundRangeRightOf( 4, 3 ) );

	EXPECT_INTERNAL_ERROR( line.BoundAt( 1, 2 ) );			// ink reaches in
	EXPECT_INTERNAL_ERROR( line.BoundAt( 5, 5 ) );			// no way leads down
	CRLEBound moved = further;
	EXPECT_INTERNAL_ERROR( moved.SetRLEBoundRange( 4, 3 ) );	// back
}

TEST( RLEBound, KnowsWhereInkCrossesIt )
{
	const CDrawnLine line( ImageFromText( R"(
		##..##
		.####.
		##..##
		#....#
	)" ) );
	CRLEBound bound( line );
	auto cursors = bound.Body().Cursors();
	for( int row : { 0, 2, 3 } ) {
		cursors[row] = { cursors[row].run + 1, cursors[row].run[1].start };
	}
	cursors[1].position = 3;
	EXPECT_TRUE( bound.MoveTo( cursors ) );
	EXPECT_TRUE( bound.IsCrossing() );
	EXPECT_EQ( bound.GetCrossingRect(), CRect( 3, 1, 3, 2 ) );
	// The column of the bound belongs to both sides.
	EXPECT_EQ( textBetween( CRLEBound( line ), bound ), DrawnText( "##..\n.###\n##..\n#..." ) );
	EXPECT_FALSE( bound.MoveTo( cursors ) );
}

// Every second row leaves but one way, and the last row closes all of them.
TEST( RLEBound, GivesUpSoonWhenNoWayLeadsDown )
{
	std::vector<std::string> rows;
	for( int y = 0; y < 60; y++ ) {
		std::string row( 60, '.' );
		for( int x = y % 2; x < 60; x += 2 ) {
			row[x] = '#';
		}
		rows.push_back( row );
	}
	rows.push_back( std::string( 60, '#' ) );
	const CDrawnLine line( ImageFromRows( rows ) );
	const auto start = std::chrono::steady_clock::now();
	EXPECT_INTERNAL_ERROR( line.BoundAt( 58, 2 ) );
	EXPECT_LT( std::chrono::steady_clock::now() - start, std::chrono::seconds( 1 ) );
}

// Whatever the ink looks like, a border between two pieces of ink parts them without a loss, and a cut through ink
// loses nothing either.
TEST( VectorBound, PartsTheInkOfAnyLine )
{
	int bentCount = 0;
	int cutCount = 0;
	for( int seed = 0; seed < 60; seed++ ) {
		std::mt19937 generator( seed );
		const auto next = [&]( int end ) { return static_cast<int>( generator() % end ); };
		std::string strokes;
		for( int i = 0; i < 12; i++ ) {
			const int x = 4 + 12 * i;
			strokes += ( i == 0 ? "" : " / " ) + std::to_string( x ) + "," + std::to_string( next( 40 ) );
			for( int k = 0; k < 3; k++ ) {
				strokes += " " + std::to_string( x + next( 24 ) ) + "," + std::to_string( next( 40 ) );
			}
		}
		CTestLine line( strokes, 3, 35 );
		line.Build();
		CRLEBound previous( line );
		const int last = line.Division().PartsCount();
		int black = 0;
		for( int border = 1; border <= last; border++ ) {
			CRLEBound bound( line );
			if( !CalculateVectorBounds( { &line, border }, bound, line.Image()->Width() )
				|| CompareRLEBounds( previous, bound ) != BoundIsLeft )
			{
				continue;
			}
			const CDivisionBorder& record = line.Division().Borders()[border];
			const bool isCut = bound.GetCrossingRect().left != INT16_MIN;
			EXPECT_TRUE( !isCut || record.Kind < CDivisionBorder::BetweenComponents ) << seed << ' ' << border;
			bentCount += !isCut && record.Gap() < 0;
			cutCount += isCut;
			CPoint origin;
			const CRLEImage piece = ExtractImageBetweenBounds( previous, bound, true, 0, origin );
			ASSERT_TRUE( piece.IsValid() ) << seed << ' ' << border;
			black += piece ? piece.GetBlackPixelCount() : 0;
			previous = bound;
		}
		EXPECT_GE( black, line.Image().GetBlackPixelCount() ) << seed;
		EXPECT_LE( black, line.Image().GetBlackPixelCount() + 40 * last ) << seed;
	}
	EXPECT_GT( bentCount, 20 );
	EXPECT_GT( cutCount, 20 );
}

TEST( VectorBound, TakesTheSkeletonBetweenTwoBorders )
{
	CTestLine line( "5,5 5,35 25,35 25,5 5,5 / 25,20 40,20 / 40,5 40,35 60,35 60,5 40,5", 3, 35 );
	line.Build();
	const int last = line.Division().PartsCount();
	ASSERT_GE( last, 2 );
	const auto whole = BuildVectorImageBetweenBounds( { &line, 0 }, { &line, last } );
	EXPECT_TRUE( whole->IsBuilding() );
	whole->EndBuild();
	EXPECT_EQ( FindFault( *whole ), "" );
	EXPECT_EQ( whole->Rect(), line.VectorImage().Rect() );
	EXPECT_FALSE( BuildVectorImageBetweenBounds( { &line, 1 }, { &line, 1 } ) );
	EXPECT_INTERNAL_ERROR( BuildVectorImageBetweenBounds( { &line, 1 }, { &line, 0 } ) );

	int top;
	int bottom;
	GetSharedVertexRows( { &line, 1 }, top, bottom );
	EXPECT_EQ( top, bottom );
	EXPECT_NEAR( top, 20, 3 );
	GetSharedVertexRows( { &line, 0 }, top, bottom );
	EXPECT_GT( top, bottom );
}
