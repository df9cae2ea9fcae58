// Every operation on runs is compared with the same operation on plain pixels.
#include <ImageStructs/RLEImage.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <VectorGeometry/SplitRangeEvenly.h>
#include <gtest/gtest.h>
#include <climits>
#include <cmath>
#include <functional>

namespace {

using CRows = std::vector<std::string>;

// Everything outside the picture is white, so the rules below may look past its edges and combine
// pictures of different sizes.
bool IsBlack( const CRows& rows, int x, int y )
{
	return 0 <= y && y < int( rows.size() ) && 0 <= x && x < int( rows[y].size() ) && rows[y][x] == '#';
}

// The picture of a size in which a pixel is black if the rule says so.
CRows Paint( int width, int height, const std::function<bool( int x, int y )>& rule )
{
	CRows rows( height, std::string( width, '.' ) );
	for( int y = 0; y < height; y++ ) {
		for( int x = 0; x < width; x++ ) {
			rows[y][x] = rule( x, y ) ? '#' : '.';
		}
	}
	return rows;
}

// An image together with its unpacked pixels, which serve as the reference. The sizes are kept
// apart because the tests paint expected pictures from them.
struct CPicture {
	CRLEImage image;
	CRows rows;
	int width;
	int height;

	bool operator()( int x, int y ) const { return IsBlack( rows, x, y ); }
};

// Pictures of many shapes, from noise to solid blots, white and black ones and single rows and columns among them.
std::vector<CPicture> Pictures()
{
	std::vector<CPicture> result;
	for( unsigned seed = 0; seed < 300; seed++ ) {
		const int width = seed % 7 == 0 ? 1 : 1 + seed * 31 % 70;
		const int height = seed % 11 == 0 ? 1 : 1 + seed * 17 % 40;
		// The test for 13 comes first, so seed 221 = 13 * 17 is white and not black. Seed 0 gives
		// a single white pixel.
		const int blackPercent = seed % 13 == 0 ? 0 : seed % 17 == 0 ? 100 : 10 + seed * 7 % 80;
		const CRLEImage image = RandomImage( seed, width, height, blackPercent, seed * 23 % 95 );
		result.push_back( { image, RowsFromImage( image ), width, height } );
	}
	return result;
}

// The operation done to a copy: the picture's own image must stay as it is.
template<class TOperation>
CRLEImage Changed( const CPicture& picture, TOperation operation )
{
	CRLEImage image = picture.image;
	operation( image );
	// Copies of an image share one body until one of them is changed. An operation that wrote
	// without parting from it first would damage the picture and be noticed here.
	EXPECT_EQ( RowsFromImage( picture.image ), picture.rows );
	return image;
}

TEST( RLEImage, SizesAndSidesAgreeWithPixels )
{
	for( const CPicture& p : Pictures() ) {
		SCOPED_TRACE( TextFromImage( p.image ) );
		EXPECT_EQ( RowsFromImage( p.image.Transpose() ), Paint( p.height, p.width, [&]( int x, int y ) { return p( y, x ); } ) );
		EXPECT_TRUE( p.image.Transpose().Transpose().IsEqual( p.image ) );
		EXPECT_EQ( RowsFromImage( p.image.Invert() ), Paint( p.width, p.height, [&]( int x, int y ) { return !p( x, y ); } ) );
		// The argument is a power of two: 1 doubles both sides, 0 leaves the image as it is and
		// negative numbers halve it.
		EXPECT_EQ( RowsFromImage( p.image.Scale( 1 ) ),
			Paint( p.width * 2, p.height * 2, [&]( int x, int y ) { return p( x / 2, y / 2 ); } ) );
		EXPECT_EQ( RowsFromImage( Changed( p, []( CRLEImage& image ) { image.MirrorRows(); } ) ),
			Paint( p.width, p.height, [&]( int x, int y ) { return p( p.width - 1 - x, y ); } ) );

		// A pixel of the half is black if both of its columns are black in either row, or one of them in both.
		const CRows half = Paint( ( p.width + 1 ) / 2, p.height / 2, [&]( int x, int y ) {
			const auto inOne = [&]( int column ) { return p( column, 2 * y ) || p( column, 2 * y + 1 ); };
			const auto inBoth = [&]( int column ) { return p( column, 2 * y ) && p( column, 2 * y + 1 ); };
			return ( inOne( 2 * x ) && inOne( 2 * x + 1 ) ) || inBoth( 2 * x ) || inBoth( 2 * x + 1 );
		} );
		EXPECT_EQ( RowsFromImage( p.image.HalfSize() ), half );

		for( const int width : { 1, 5, p.width, p.width * 3 + 1 } ) {
			std::vector<int> columns( p.width + 1 );
			SplitRangeEvenly( width, p.width, columns.data() );
			// The boundaries are rounded to the nearest: 4 columns spread over 5 have their middle
			// boundary at ( 2 * 5 + 2 ) / 4 = 3.
			EXPECT_EQ( columns[p.width / 2], ( p.width / 2 * width + p.width / 2 ) / p.width );
			const CRLEImage scaled = Changed( p, [&]( CRLEImage& image ) { image.ScaleWidth( width ); } );
			EXPECT_EQ( RowsFromImage( scaled ), Paint( width, p.height, [&]( int x, int y ) {
				// The source column is the last one whose boundary is not beyond x. When the
				// picture shrinks, several boundaries coincide and the columns between them
				// vanish: with the boundaries 0 0 1 1 the only pixel comes from column 1.
				const auto next = std::upper_bound( columns.begin(), columns.end(), x );
				return p( int( next - columns.begin() ) - 1, y );
			} ) );
		}
	}
}

TEST( RLEImage, RunChangesAgreeWithPixels )
{
	for( const CPicture& p : Pictures() ) {
		SCOPED_TRACE( TextFromImage( p.image ) );
		for( const int columns : { 0, 1, 4 } ) {
			EXPECT_EQ( RowsFromImage( Changed( p, [&]( CRLEImage& image ) { image.WidenRuns( columns ); } ) ),
				Paint( p.width + columns, p.height, [&]( int x, int y ) {
					// Runs grow to the right only, so a pixel is black if it or one of the given
					// number of pixels before it is black. This is why the picture becomes wider
					// by that number: \"#..\" widened by 1 is \"##..\".
					int from = x;
					while( from > x - columns && !p( from, y ) ) {
						from--;
					}
					return p( from, y );
				} ) );

			// A pixel stays if the run goes on for as many columns behind it, or if it is the run's first.
			CRows narrowed = Paint( p.width, p.height, [&]( int x, int y ) {
				// The search stops at the first white pixel or at x + columns. A run of 4 narrowed
				// by 1 keeps 3 pixels, and a run of 2 narrowed by 4 keeps its first one, so no run
				// disappears.
				int to = x;
				while( to < x + columns && p( to, y ) ) {
					to++;
				}
				return p( x, y ) && ( p( to, y ) || !p( x - 1, y ) );
			} );
			// The narrowed image is expected to end at its last black column, even when the runs
			// are narrowed by 0.
			size_t width = 0;
			for( const std::string& row : narrowed ) {
				// In a white row rfind returns npos, and adding 1 wraps it to 0, so such a row
				// doesn't count.
				width = std::max( width, row.rfind( '#' ) + 1 );
			}
			for( std::string& row : narrowed ) {
				row.resize( width );
			}
			EXPECT_EQ( RowsFromImage( Changed( p, [&]( CRLEImage& image ) { image.NarrowRuns( columns ); } ) ),
				width == 0 ? CRows() : narrowed );

			const CRLEImage closed = Changed( p, [&]( CRLEImage& image ) {
				// The gaps are closed in place, with the same rows as source and target, so the
				// image must have a body of its own first.
				CRLERun* const rows = image.CopyOnWrite()->Rows();
				RLECloseRowGaps( rows, rows, columns, p.height );
			} );
			EXPECT_EQ( RowsFromImage( closed ), Paint( p.width, p.height, [&]( int x, int y ) {
				// Both walks go to the nearest black pixel. With black at 2 and 5 the gap is 5 - 2
				// - 1 = 2 pixels, which is closed for 4 columns but not for 1. White at the edges
				// stays, because there one of the walks leaves the picture.
				int from = x;
				int to = x;
				while( from >= 0 && !p( from, y ) ) {
					from--;
				}
				while( to < p.width && !p( to, y ) ) {
					to++;
				}
				return p( x, y ) || ( from >= 0 && to < p.width && to - from - 1 <= columns );
			} ) );
		}
	}
}

TEST( RLEImage, CropsAndCountsAgreeWithPixels )
{
	for( const CPicture& p : Pictures() ) {
		SCOPED_TRACE( TextFromImage( p.image ) );
		const VObj::CRect all{ 0, 0, p.width, p.height };
		const VObj::CRect middle{ p.width / 3, p.height / 4, p.width - p.width / 5, p.height - p.height / 3 };
		// In a picture one column wide the last rectangle is empty, and cropping to it gives no
		// image at all.
		for( const VObj::CRect& rect : { all, middle, VObj::CRect{ 0, 0, p.width / 2, p.height } } ) {
			const CRows part = rect.IsEmpty() ? CRows() : Paint( rect.Width(), rect.Height(),
				[&]( int x, int y ) { return p( x + rect.left, y + rect.top ); } );
			EXPECT_EQ( RowsFromImage( p.image.Crop( rect ) ), part );
			int black = 0;
			for( const std::string& row : part ) {
				black += std::count( row.begin(), row.end(), '#' );
			}
			EXPECT_EQ( p.image.GetBlackPixelCountInRect( rect ), unsigned( black ) );
			if( rect == all ) {
				EXPECT_EQ( p.image.GetBlackPixelCount(), black );
				EXPECT_EQ( p.image.HasBlack(), black > 0 );
			}
		}

		// In a white picture these values stay as they are, and TrimToBlack has to report just
		// them: the height as top and INT_MAX as left.
		VObj::CRect box{ INT_MAX, p.height, 0, 0 };
		for( int y = 0; y < p.height; y++ ) {
			for( int x = 0; x < p.width; x++ ) {
				if( p( x, y ) ) {
					// The rows are visited downwards, so the bottom needs no maximum.
					box = { std::min( box.left, x ), std::min( box.top, y ), std::max( box.right, x + 1 ), y + 1 };
				}
			}
		}
		int top = -1;
		int left = -1;
		const CRLEImage trimmed = Changed( p, [&]( CRLEImage& image ) { image.TrimToBlack( top, left ); } );
		EXPECT_EQ( top, box.top );
		EXPECT_EQ( left, box.left );
		EXPECT_EQ( RowsFromImage( trimmed ), box.IsEmpty() ? CRows() : RowsFromImage( p.image.Crop( box ) ) );
		// If there is nothing to trim, the image must keep its body and not make an equal one.
		EXPECT_EQ( trimmed.Ptr() == p.image.Ptr(), box == all );
	}
}

TEST( RLEImage, ShearAgreesWithPixels )
{
	for( const CPicture& p : Pictures() ) {
		SCOPED_TRACE( TextFromImage( p.image ) );
		for( const VObj::rational slope : { VObj::rational( 1, 2 ), VObj::rational( -1, 2 ), VObj::rational( 3, 7 ), VObj::rational( -5, 4 ) } ) {
			// The shift of a row is rounded to the nearest whole number with halves going towards
			// zero: 0.5 gives 0, 1.5 gives 1 and -1.5 gives -1.
			const auto shift = [&]( int y ) {
				const double exact = slope.Double() * y;		// halves are exact here
				return static_cast<int>( exact >= 0 ? std::ceil( exact - 0.5 ) : std::floor( exact + 0.5 ) );
			};
			int left = INT_MAX;
			int right = INT_MIN;
			for( int y = 0; y < p.height; y++ ) {
				for( int x = 0; x < p.width; x++ ) {
					if( p( x, y ) ) {
						// Row y moves to the left by its shift. The result is as narrow as its
						// black pixels allow, so the extremes are taken after the move.
						left = std::min( left, x - shift( y ) );
						right = std::max( right, x + 1 - shift( y ) );
					}
				}
			}
			// Without black the result is one white column at offset 0.
			if( left > right ) {
				left = 0;
				right = 1;
			}
			int offset = -1;
			EXPECT_EQ( RowsFromImage( Changed( p, [&]( CRLEImage& image ) { image.Shear( slope, offset ); } ) ),
				Paint( right - left, p.height, [&]( int x, int y ) { return p( x + left + shift( y ), y ); } ) );
			// The offset is the column of the sheared picture that has become column 0.
			EXPECT_EQ( offset, left );
		}
	}
}

TEST( RLEImage, CombinationsAgreeWithPixels )
{
	const std::vector<CPicture> all = Pictures();
	// Neighbours in the list mostly differ in size. The result covers the larger width and the
	// larger height, and what lies outside one of the pictures is white.
	for( size_t i = 1; i < all.size(); i++ ) {
		const CPicture& a = all[i - 1];
		const CPicture& b = all[i];
		const int width = std::max( a.width, b.width );
		const int height = std::max( a.height, b.height );
		const auto both = [&]( int x, int y ) { return a( x, y ) && b( x, y ); };
		EXPECT_EQ( RowsFromImage( RLEIntersectImages( a.image, b.image ) ), Paint( width, height, both ) );
		// A missing image counts as a white one, and the other gives the size.
		EXPECT_EQ( RowsFromImage( RLEIntersectImages( nullptr, b.image ) ), Paint( b.width, b.height, []( int, int ) { return false; } ) );

		// Unlike RLEIntersectImages, Intersect refuses images of different sizes, so the partner
		// is made to measure.
		const CRLEImage other = RandomImage( 1000 + i, a.width, a.height, 50, 30 );
		const CRows otherRows = RowsFromImage( other );
		EXPECT_EQ( RowsFromImage( a.image.Intersect( other ) ),
			Paint( a.width, a.height, [&]( int x, int y ) { return a( x, y ) && IsBlack( otherRows, x, y ); } ) );

		// The number of runs in a union isn't known beforehand, hence room for the worst case.
		const VObj::CPtr<CRLEImageData> united = CRLEImageData::Allocate( RLEWorstCapacity( a.width, a.height ) );
		united->SetSize( a.width, a.height );
		CRLERun* output = united->Rows();
		const CRLERun* rowA = a.image->Rows();
		const CRLERun* rowB = other->Rows();
		// Rows have no fixed length in words: the next one begins behind the end mark of the last,
		// so all three pointers must move on together with y.
		for( int y = 0; y < a.height; y++, rowA = RLENextRow( rowA ), rowB = RLENextRow( rowB ) ) {
			output = RLERowsUnion( rowA, rowB, output );
		}
		EXPECT_EQ( RowsFromImage( united ),
			Paint( a.width, a.height, [&]( int x, int y ) { return a( x, y ) || IsBlack( otherRows, x, y ); } ) );
	}
	EXPECT_FALSE( RLEIntersectImages( nullptr, nullptr ) );
	EXPECT_FALSE( CRLEImage().Intersect( nullptr ) );
}

TEST( RLEImage, MeasuresRows )
{
	const CRLEImage image = ImageFromText( R"(
		..#..#....
		#.#.#.#.##
		.....###..
		..........
		##........
	)" );
	CRLERowExtents extents[5];
	// Each row takes a word per run and one for its end: 3 + 6 + 2 + 1 + 2 = 14. The returned
	// pointer stands behind the last row.
	EXPECT_EQ( RLERowExtents( image->Rows(), extents, 10, 5 ), image->Rows() + 2 + 1 + 5 + 1 + 1 + 1 + 1 + 1 + 1 );
	// White on the right, white on the left, runs and black pixels. The runs are not the plain
	// counts 2 5 1 0 1 but medians with the rows above and below, with 0 beyond the ends: row 1
	// gets 2 out of 2, 5, 1 and row 4 gets 0 out of 0, 1, 0. A white row has its full width on
	// both sides.
	const CRLERowExtents expected[] = { { 4, 2, 2, 2 }, { 0, 0, 2, 6 }, { 2, 5, 1, 3 }, { 10, 10, 1, 0 }, { 8, 0, 0, 2 } };
	for( int y = 0; y < 5; y++ ) {
		EXPECT_EQ( extents[y], expected[y] ) << "row " << y;
	}
	RLERowExtents( image->Rows(), extents, 10, 2 );
	// With only two rows the plain count stays.
	EXPECT_EQ( extents[1].runCount, 5 );

	int counts[10];
	RLECountColumnRuns( image->Rows(), counts, 10, 5 );
	// Column 2 is black in the adjoining rows 0 and 1, which is one run; column 0 is black in rows
	// 1 and 4, which are two.
	EXPECT_EQ( std::vector<int>( counts, counts + 10 ), std::vector<int>( { 2, 1, 1, 0, 1, 2, 1, 1, 1, 1 } ) );

	int count;
	int total;
	int words;
	image.GetShortRunsStatistics( 2, count, total, words );
	// Runs of at most 2 pixels: 2 + 5 + 0 + 0 + 1 = 8, with 2 + 6 + 2 = 10 pixels. The run of 3 is
	// left out. The words are those of the whole image.
	EXPECT_EQ( count, 8 );
	EXPECT_EQ( total, 10 );
	EXPECT_EQ( words, 14 );
}

// The widest images work, wider ones are refused before anything is written.
TEST( RLEImage, KeepsToTheLargestSize )
{
	const CRLEImage widest = ImageFromRows( Paint( RLEMaxSize, 1, []( int x, int ) { return x == 0 || x == RLEMaxSize - 1; } ) );
	EXPECT_TRUE( widest.IsValid() );
	const CRLEImage column = widest.Transpose();
	EXPECT_TRUE( column.IsValid() );
	EXPECT_EQ( column->Height(), RLEMaxSize );
	EXPECT_TRUE( column.Transpose().IsEqual( widest ) );
	EXPECT_EQ( widest.Invert().GetBlackPixelCount(), RLEMaxSize - 2 );
	int offset;
	CRLEImage steep = column;
	// The black pixels at the top and the bottom end up RLEMaxSize - 1 columns apart, which just
	// fits. The slope 3 / 2 below would be too much.
	steep.Shear( VObj::rational( 1, 1 ), offset );
	EXPECT_EQ( steep->Width(), RLEMaxSize );
	EXPECT_TRUE( steep.IsValid() );

	CRLEImage image = widest;
	// The one fails by its width, the other by its height.
	EXPECT_INTERNAL_ERROR( image.DoubleSize() );
	EXPECT_INTERNAL_ERROR( column.DoubleSize() );
	EXPECT_INTERNAL_ERROR( image.WidenRuns( 1 ) );
	EXPECT_INTERNAL_ERROR( image.ScaleWidth( RLEMaxSize + 1 ) );
	EXPECT_INTERNAL_ERROR( CRLEImage( column ).Shear( VObj::rational( 3, 2 ), offset ) );
	EXPECT_INTERNAL_ERROR( RLEWorstCapacity( RLEMaxSize + 1, 1 ) );
	EXPECT_TRUE( image.IsEqual( widest ) );
}

TEST( RLEImage, RefusesWhatMakesNoSense )
{
	const CRLEImage image = ImageFromText( "..#.\n.##." );
	const CRLEImage none;
	int a;
	int b;
	const std::function<void()> cases[] = {
		[&] { none.Transpose(); },
		[&] { CRLEImage().CopyOnWrite(); },
		[&] { none.HasBlack(); },
		[&] { image.Scale( -3 ); },		// the second halving leaves no image
		[&] { image.Crop( { 0, 0, 5, 1 } ); },
		[&] { image.Crop( { 3, 0, 2, 1 } ); },
		[&] { image.GetBlackPixelCountInRect( { 0, -1, 1, 1 } ); },
		[&] { CRLEImage( image ).ScaleWidth( 0 ); },
		[&] { image.GetShortRunsStatistics( -1, a, b, b ); },
		[&] { image.Intersect( none ); },
		[&] { none.Intersect( image ); },
		[&] { image.Intersect( image.Transpose() ); },
	};
	for( const std::function<void()>& operation : cases ) {
		EXPECT_EQ( ErrorOf( operation ), "internal error" ) << "case " << &operation - cases;
	}
	// An empty rectangle inside the image gives no image; only one that is reversed or reaches
	// outside is an error.
	EXPECT_FALSE( image.Crop( { 2, 0, 2, 2 } ) );
	EXPECT_EQ( image.Scale( 0 ).Ptr(), image.Ptr() );
}

TEST( RLEImage, TellsWhetherItIsValid )
{
	struct CCase {
		std::vector<CRLERun> words;
		int width;
		int height;
		bool isValid;
	};
	// Runs are pairs of the first column and the one behind the last. They must not be empty, must
	// lie within the width and must have white between them: { 0, 3 } and { 3, 5 } touch and would
	// have to be one run. Every row needs its exact end mark, and both sizes go from 1 to 32766.
	const CCase cases[] = {
		{ { { 0, 3 }, { 4, 5 }, RLERowEnd, RLERowEnd }, 5, 2, true },
		{ { { 0, 3 }, { 3, 5 }, RLERowEnd }, 5, 1, false },
		{ { { 2, 2 }, RLERowEnd }, 5, 1, false },
		{ { { -1, 2 }, RLERowEnd }, 5, 1, false },
		{ { { 3, 6 }, RLERowEnd }, 5, 1, false },
		{ { { 3, 5 }, { 32767, 0 } }, 5, 1, false },
		{ { { 3, 5 }, RLERowEnd }, 5, 2, false },
		{ { { 3, 5 }, { 7, 9 } }, 9, 1, false },
		{ { RLERowEnd }, 0, 1, false },
		{ { RLERowEnd }, 32767, 1, false },
		{ { RLERowEnd }, 1, 0, false },
		{ { RLERowEnd }, 32766, 1, true },
	};
	for( const CCase& c : cases ) {
		// There is no spare word behind those of the case, so a missing row end has to be noticed
		// at the end of the body.
		const VObj::CPtr<CRLEImageData> body = CRLEImageData::Allocate( c.words.size() );
		body->SetSize( c.width, c.height );
		std::copy( c.words.begin(), c.words.end(), body->Rows() );
		EXPECT_EQ( CRLEImage( body ).IsValid(), c.isValid ) << "case " << &c - cases;
	}
	EXPECT_TRUE( CRLEImage().IsValid() );

	for( const int place : { -1, 1 } ) {		// around the only row
		const VObj::CPtr<CRLEImageData> body = CRLEImageData::Allocate( 1 );
		body->SetSize( 1, 1 );
		body->Rows()[0] = RLERowEnd;
		EXPECT_TRUE( body->IsValid() );
		// The words just before and behind the rows are watched too: IsValid must notice when
		// either is overwritten.
		body->Rows()[place] = { 0, 1 };
		EXPECT_FALSE( body->IsValid() );
	}
}

} // namespace
