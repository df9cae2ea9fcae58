/*
 * Checks the finder of connected areas against a plain flood fill on 400 random images. Both sides
 * reduce an area to its rectangle, run count, pixel count and overlap, so the two lists can be
 * compared without regard to order. The finder hangs its areas as child nodes below a root, and
 * the test reads them from there after Find.
 */
#include <ImageStructs/ConnectedArea.h>
#include <Support/DrawnImages.h>
#include <gmock/gmock.h>

namespace {

struct CSums {
	VObj::CRect rect;
	int runs = 0;
	int pixels = 0;
	int overlap = 0;

	friend bool operator==( const CSums&, const CSums& ) = default;
	friend std::ostream& operator<<( std::ostream& out, const CSums& s )
	{
		return out << "[" << s.rect.left << " " << s.rect.top << " " << s.rect.right << " " << s.rect.bottom << "] "
			<< s.runs << " " << s.pixels << " " << s.overlap;
	}
};

// The areas by flooding from pixel to pixel, by their first pixels.
std::vector<CSums> FloodAreas( std::vector<std::string> rows )
{
	std::vector<CSums> result;
	const std::vector<std::string> original = rows;
	// Pixels outside the picture count as white, so the fill needs no checks at the edges.
	const auto black = [&]( const std::vector<std::string>& in, int x, int y ) {
		return 0 <= y && y < int( in.size() ) && 0 <= x && x < int( in[y].size() ) && in[y][x] == '#';
	};
	for( int y = 0; y < int( rows.size() ); y++ ) {
		for( int x = 0; x < int( rows[y].size() ); x++ ) {
			if( !black( rows, x, y ) ) {
				continue;
			}
			CSums sums;
			std::vector<VObj::CPoint> open{ { x, y } };
			// A pixel is erased when it is put on the stack, not when it is taken off, so none
			// gets there twice.
			rows[y][x] = '.';
			while( !open.empty() ) {
				const VObj::CPoint p = open.back();
				open.pop_back();
				sums.rect = sums.rect.Union( { p.x, p.y, p.x + 1, p.y + 1 } );
				sums.pixels++;
				// Run starts and overlaps are looked up in the untouched copy, because in rows the
				// neighbours may already be erased.
				sums.runs += !black( original, p.x - 1, p.y );
				sums.overlap += black( original, p.x, p.y - 1 );
				// The 3 x 3 block around p, so pixels that touch only at a corner are joined; i =
				// 4 is p itself, already white.
				for( int i = 0; i < 9; i++ ) {
					const VObj::CPoint next{ p.x + i % 3 - 1, p.y + i / 3 - 1 };
					if( black( rows, next.x, next.y ) ) {
						rows[next.y][next.x] = '.';
						open.push_back( next );
					}
				}
			}
			result.push_back( sums );
		}
	}
	return result;
}

TEST( ConnectedArea, AgreesWithFlooding )
{
	for( unsigned seed = 0; seed < 400; seed++ ) {
		const int width = 1 + seed * 31 % 90;
		const CRLEImage image = RandomImage( seed, width, 1 + seed * 17 % 40, 20 + seed * 7 % 60, seed * 23 % 95 );
		SCOPED_TRACE( TextFromImage( image ) );
		VObj::CTreeBase root;
		CConnectedAreasFinder finder( root, width );
		finder.Find( image );

		std::vector<CSums> found;
		for( VObj::CTreeBase* node = root.FirstChildNode(); node != nullptr; node = node->NextNode() ) {
			const CConnectedArea& area = static_cast<const CConnectedArea&>( *node );
			EXPECT_EQ( area.MergedInto(), nullptr );
			found.push_back( { area, area.RunCount(), area.PixelCount(), area.OverlapSum() } );
		}
		EXPECT_EQ( finder.AreasCount(), int( found.size() ) );
		EXPECT_THAT( found, testing::UnorderedElementsAreArray( FloodAreas( RowsFromImage( image ) ) ) );
	}
}

} // namespace
