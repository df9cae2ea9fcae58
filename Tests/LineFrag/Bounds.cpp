/*
 * Checks the bounds that part the ink of a text line into pieces, first those led by hand through
 * drawn images, then those calculated from the division of a line's skeleton. The helper lines
 * replace the image and the gaps of a CTestLine, so that a test decides where ink and white lie. A
 * bound starts at a gap and is moved to the right, and the piece between two bounds is extracted
 * and compared with a drawing or counted.
 */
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
	// The stroke given to the base only makes it a complete line. Its image is replaced at once,
	// and the size and the gaps have to follow the new one. Both gaps have no width: one lies at
	// column 0, the other at the image's width.
	explicit CDrawnLine( const CRLEImage& drawing ) : CTestLine( "0,0 1,1", 1, 10 )
	{
		image = drawing;
		description.ImageWidth = image->Width();
		description.ImageHeight = image->Height();
		gaps = { { 0, 0, 0 }, { image->Width(), image->Width(), 0 } };
	}
	// Starts from the left end of the line and takes the column in the top row and that in the
	// bottom row. The error of a range that no way connects passes on to the caller.
	CRLEBound BoundAt( int from, int to ) const
	{
		CRLEBound bound( *this );
		bound.SetRLEBoundRange( from, to );
		return bound;
	}
};

// A piece of ink before a letter, between two rules of a form. Letters are 20 rows high.
class CLineWithPiece : public CDrawnLine {
public:
	static constexpr int BaseLine = 40;

	// Draw runs before any member exists and is therefore static, as are the sizes it uses.
	CLineWithPiece( const CRect& piece, int gap, int pen ) : CDrawnLine( Draw( piece, gap ) )
	{
		description.Height = 20;
		// The letter fills rows 20 to 39, just above the base line, and the rules lie above and
		// below it.
		description.BaseLine = baseRow = BaseLine;
		description.UpperLimit = 10;
		description.LowerLimit = 55;
		description.Resolution = 300;
		description.Rects = { { 0, 12, width, 15 }, { 0, 45, width, 48 } };
		strokeWidth = pen;
		rowWeights.assign( image->Height(), 0 );
		maxRowWeightDivisor = 4;
		const int letter = piece.right + gap;
		// Gap 1 lies between the piece and the letter. A piece from column 10 to 11 with a gap of
		// 5 gives the gaps 0 to 10, 11 to 16 and 26 to 100.
		gaps = { { 0, piece.left, 0 }, { piece.right, letter, 0 }, { letter + letterWidth, width, 0 } };
	}

private:
	static constexpr int width = 100;
	static constexpr int letterWidth = 10;

	static CRLEImage Draw( const CRect& piece, int gap )
	{
		std::vector<std::string> rows( 60, std::string( width, '.' ) );
		for( const CRect& rect : { piece, CRect( piece.right + gap, 20, piece.right + gap + letterWidth, BaseLine ) } ) {
			// The right and bottom edges are exclusive, so a rectangle from 10 to 11 is one pixel
			// wide.
			for( int y = rect.top; y < rect.bottom; y++ ) {
				rows[y].replace( rect.left, rect.Width(), rect.Width(), '#' );
			}
		}
		return ImageFromRows( rows );
	}
};

std::string TextBetween( const CRLEBound& left, const CRLEBound& right )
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
	// Row 1 has ink up to column 3 and needs the bound at 4, but in the last row the next piece
	// begins at column 3. No straight bound parts these two, so this one steps left on its way
	// down.
	const CRLEBound bent = line.BoundAt( 4, 3 );
	const CRLEBound further = line.BoundAt( 8, 8 );
	EXPECT_FALSE( bent.IsCrossing() );
	EXPECT_EQ( TextBetween( start, bent ), DrawnText( "##..\n####\n#...\n#..." ) );
	EXPECT_EQ( TextBetween( bent, further ), DrawnText( "..###\n..##.\n..##.\n##..." ) );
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
	// Moves these rows on to the start of their second run, which is column 4, 4 and 5. The right
	// side is read before the cursor changes, so run[1] still counts from the old run.
	for( int row : { 0, 2, 3 } ) {
		cursors[row] = { cursors[row].run + 1, cursors[row].run[1].start };
	}
	// Row 1 has a single run, from column 1 to 4, so column 3 lies within ink and makes the bound
	// a crossing one.
	cursors[1].position = 3;
	EXPECT_TRUE( bound.MoveTo( cursors ) );
	EXPECT_TRUE( bound.IsCrossing() );
	EXPECT_EQ( bound.GetCrossingRect(), CRect( 3, 1, 3, 2 ) );
	// The column of the bound belongs to both sides.
	EXPECT_EQ( TextBetween( CRLEBound( line ), bound ), DrawnText( "##..\n.###\n##..\n#..." ) );
	// The bound is there already, so nothing moves and the answer is false.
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
	// The time is part of the test: a search that tried the same places again and again over 60
	// rows would give the right error, but far too late.
	EXPECT_INTERNAL_ERROR( line.BoundAt( 58, 2 ) );
	EXPECT_LT( std::chrono::steady_clock::now() - start, std::chrono::seconds( 1 ) );
}

// Whatever the ink looks like, a border between two pieces of ink parts them without a loss, and a cut through ink
// loses nothing either.
TEST( RLEBound, DropsNoise )
{
	// Neighbouring cases often differ by a single pixel and so hold a limit from both sides: the
	// wall of a box is dropped when it is 6 wide and 28 high, but stays when it is 7 wide or only
	// 27 high.
	const struct {
		CRect piece;
		bool isNoise;
		// Pen and gap may be left out of a case. A hair one pixel wide stays with these defaults,
		// and is dropped with a pen of 4 or a gap of 6.
		int pen = 3;
		int gap = 5;
	} cases[] = {
		// Hairs, unless the pen is as thin; and one that stands apart at the line's end.
		{ { 10, 20, 11, 40 }, false }, { { 10, 20, 11, 40 }, true, 4 }, { { 10, 20, 11, 40 }, true, 3, 6 },
		{ { 10, 30, 22, 31 }, false }, { { 10, 30, 22, 31 }, true, 4 },
		// The wall of a box.
		{ { 10, 16, 16, 44 }, true }, { { 10, 16, 17, 44 }, false }, { { 10, 17, 16, 44 }, false },
		// A few pixels in rows that the text doesn't use.
		{ { 10, 30, 12, 32 }, true }, { { 10, 30, 12, 33 }, false },
		// What the lines above and below have left.
		{ { 10, 10, 16, 24 }, true }, { { 10, 10, 16, 25 }, false }, { { 10, 11, 16, 24 }, false },
		{ { 10, 36, 16, 55 }, true }, { { 10, 35, 16, 55 }, false }, { { 10, 36, 16, 54 }, false },
		{ { 10, 36, 70, 55 }, false }
	};
	for( const auto& test : cases ) {
		const CLineWithPiece line( test.piece, test.gap, test.pen );
		// The bounds at gaps 0 and 1 enclose the piece without the letter. No image comes back
		// when the piece was taken for noise.
		const CImageWithMetrics image = GetImageBetweenBounds( CRLEBound( line ), CRLEBound( line, 1 ),
			CLineWithPiece::BaseLine, true, 0, { test.piece.top, test.piece.bottom } );
		EXPECT_EQ( !image.Image(), test.isNoise ) << &test - cases;
	}
}

// Adds up the ink of the pieces of 60 random lines and compares it with the ink of the whole line.
// The seed is the loop counter and stands in the messages, so a failing line can be built again.
TEST( VectorBound, PartsTheInkOfAnyLine )
{
	int bentCount = 0;
	int cutCount = 0;
	for( int seed = 0; seed < 60; seed++ ) {
		std::mt19937 generator( seed );
		const auto next = [&]( int end ) { return static_cast<int>( generator() % end ); };
		std::string strokes;
		for( int i = 0; i < 12; i++ ) {
			// Strokes begin 12 columns apart but reach up to 23 columns to the right, so
			// neighbours often overlap or touch: the first spans columns 4 to 27 at most, and the
			// second begins at 16.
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
			// A border without a bound, or with one not wholly to the right of the last, is passed
			// over. As previous stays where it is, the ink before that border goes into the next
			// piece.
			if( !CalculateVectorBounds( { &line, border }, bound, line.Image()->Width() )
				|| CompareRLEBounds( previous, bound ) != BoundIsLeft )
			{
				continue;
			}
			const CDivisionBorder& record = line.Division().Borders()[border];
			// INT16_MIN on the left marks a bound that crosses no ink. Such a bound is allowed at
			// any border, while a cut is allowed only at the kinds before BetweenComponents.
			const bool isCut = bound.GetCrossingRect().left != INT16_MIN;
			EXPECT_TRUE( !isCut || record.Kind < CDivisionBorder::BetweenComponents ) << seed << ' ' << border;
			// A negative gap means that the two sides overlap in their columns, so a bound without
			// a cut has to bend between them.
			bentCount += !isCut && record.Gap() < 0;
			cutCount += isCut;
			CPoint origin;
			const CRLEImage piece = ExtractImageBetweenBounds( previous, bound, true, 0, origin );
			ASSERT_TRUE( piece.IsValid() ) << seed << ' ' << border;
			black += piece ? piece.GetBlackPixelCount() : 0;
			previous = bound;
		}
		// No ink may be lost, but some may count twice, since the column of a cut belongs to both
		// pieces. That allows up to 40 pixels for each border.
		EXPECT_GE( black, line.Image().GetBlackPixelCount() ) << seed;
		EXPECT_LE( black, line.Image().GetBlackPixelCount() + 40 * last ) << seed;
	}
	// Makes sure that the random lines really led to both kinds of bounds, as the checks above
	// would also pass without them.
	EXPECT_GT( bentCount, 20 );
	EXPECT_GT( cutCount, 20 );
}

// A speck that the skeleton doesn't have parts the white between two letters into two narrow gaps. The first one will do.
TEST( VectorBound, ChoosesAmongNarrowGaps )
{
	class CSpeckledLine : public CTestLine {
	public:
		CSpeckledLine() : CTestLine( "5,5 5,35 25,35 25,5 5,5 / 36,5 36,35 56,35 56,5 36,5", 3, 38 )
		{
			// Builds first and adds the speck afterwards, so the skeleton and the division don't
			// know of it. The gaps are then set by hand to fit the new image: 3 columns before the
			// speck at column 31 and 4 behind it.
			Build();
			std::vector<std::string> rows = RowsFromImage( image );
			rows[20][31] = '#';
			image = ImageFromRows( rows );
			gaps = { gaps.front(), { 28, 31, 3, 0, CGap::NarrowGap }, { 32, 36, 4, 0, CGap::NarrowGap }, gaps.back() };
		}
	} line;
	CRLEBound bound( line );
	ASSERT_TRUE( CalculateVectorBounds( { &line, 1 }, bound, line.Image()->Width() ) );
	EXPECT_EQ( bound.GapIndex(), 1 );
	EXPECT_EQ( bound.RightExtent(), 31 );
}

TEST( VectorBound, TakesTheSkeletonBetweenTwoBorders )
{
	CTestLine line( "5,5 5,35 25,35 25,5 5,5 / 25,20 40,20 / 40,5 40,35 60,35 60,5 40,5", 3, 35 );
	line.Build();
	const int last = line.Division().PartsCount();
	ASSERT_GE( last, 2 );
	const auto whole = BuildVectorImageBetweenBounds( { &line, 0 }, { &line, last } );
	// The image comes back open, and the caller has to end the building before using it. Two equal
	// borders give no image at all, and borders in the wrong order are an error.
	EXPECT_TRUE( whole->IsBuilding() );
	whole->EndBuild();
	EXPECT_EQ( FindFault( *whole ), "" );
	EXPECT_EQ( whole->Rect(), line.VectorImage().Rect() );
	EXPECT_FALSE( BuildVectorImageBetweenBounds( { &line, 1 }, { &line, 1 } ) );
	EXPECT_INTERNAL_ERROR( BuildVectorImageBetweenBounds( { &line, 1 }, { &line, 0 } ) );

	int top;
	int bottom;
	// Border 1 cuts the bar at row 20, where both sides share one vertex, so top and bottom agree.
	// Nothing is shared at the start of the line, which shows as a top greater than the bottom.
	GetSharedVertexRows( { &line, 1 }, top, bottom );
	EXPECT_EQ( top, bottom );
	EXPECT_NEAR( top, 20, 3 );
	GetSharedVertexRows( { &line, 0 }, top, bottom );
	EXPECT_GT( top, bottom );
}
