#include <Images/Contour.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>
#include <algorithm>
#include <numeric>

namespace {

class CPixels {
public:
	explicit CPixels( const CRLEImage& image ) : rows( RowsFromImage( image ) ) {}

	int Width() const { return static_cast<int>( rows[0].size() ); }
	int Height() const { return static_cast<int>( rows.size() ); }
	bool IsBlack( int x, int y ) const { return 0 <= x && x < Width() && 0 <= y && y < Height() && rows[y][x] == '#'; }

private:
	std::vector<std::string> rows;
};

// A boundary as somebody finds it who walks along the cracks with black on the right and white on the left.
struct CWalk {
	VObj::CPoint start;
	std::string codes;
	int area = 0;
	int parent = -1;

	// The walk crosses the way from the pixel to the right an odd number of times.
	bool Encloses( VObj::CPoint pixel ) const
	{
		bool result = false;
		VObj::CPoint p = start;
		for( const char code : codes ) {
			result ^= ( ( code == '1' && p.y == pixel.y ) || ( code == '3' && p.y == pixel.y + 1 ) ) && p.x > pixel.x;
			p.x += ( code == '0' ) - ( code == '2' );
			p.y += ( code == '1' ) - ( code == '3' );
		}
		return result;
	}
};

CWalk walkFrom( const CPixels& pixels, VObj::CPoint start, int code )
{
	static constexpr VObj::CPoint steps[] = { { 1, 0 }, { 0, 1 }, { -1, 0 }, { 0, -1 } };
	const auto isBlackAhead = [&]( VObj::CPoint p, int direction, bool onRight ) {
		// The four pixels around a lattice point, clockwise from the lower right one.
		static constexpr VObj::CPoint around[] = { { 0, 0 }, { -1, 0 }, { -1, -1 }, { 0, -1 } };
		const VObj::CPoint pixel = around[( direction + ( onRight ? 0 : 3 ) ) & 3];
		return pixels.IsBlack( p.x + pixel.x, p.y + pixel.y );
	};
	CWalk result{ start, {} };
	VObj::CPoint p = start;
	const int firstCode = code;
	do {
		result.codes += static_cast<char>( '0' + code );
		result.area -= steps[code].x * p.y;
		p.x += steps[code].x;
		p.y += steps[code].y;
		if( isBlackAhead( p, code, false ) ) {
			code = ( code + 3 ) & 3;
		} else if( !isBlackAhead( p, code, true ) ) {
			code = ( code + 1 ) & 3;
		}
	} while( !( p == start && code == firstCode ) );
	return result;
}

// All boundaries in the order in which their last cracks are met from top to bottom and left to right. An outer one starts
// at the right end of that crack and a hole at the left end.
std::vector<CWalk> walkAll( const CPixels& pixels )
{
	std::vector<CWalk> result;
	std::vector<bool> isDone( ( pixels.Width() + 1 ) * ( pixels.Height() + 1 ) );
	for( int y = pixels.Height(); y > 0; y-- ) {
		for( int x = pixels.Width() - 1; x >= 0; x-- ) {
			const bool isAbove = pixels.IsBlack( x, y - 1 );
			if( isAbove == pixels.IsBlack( x, y ) || isDone[y * pixels.Width() + x] ) {
				continue;
			}
			// Go to the crack's other end where this one is in its middle or at its end.
			VObj::CPoint start{ isAbove ? x + 1 : x, y };
			while( !isAbove && start.x > 0 && !pixels.IsBlack( start.x - 1, y - 1 ) && pixels.IsBlack( start.x - 1, y ) ) {
				start.x--;
			}
			result.push_back( walkFrom( pixels, start, isAbove ? 2 : 0 ) );
			VObj::CPoint p = start;
			for( const char code : result.back().codes ) {
				if( code == '0' || code == '2' ) {
					isDone[p.y * pixels.Width() + p.x - ( code == '2' )] = true;
				}
				p.x += ( code == '0' ) - ( code == '2' );
				p.y += ( code == '1' ) - ( code == '3' );
			}
		}
	}
	std::ranges::reverse( result );

	// The parent is the smallest boundary of the other kind around a pixel on the inner side.
	for( CWalk& walk : result ) {
		const VObj::CPoint inner = { walk.codes[0] == '2' ? walk.start.x - 1 : walk.start.x, walk.start.y - 1 };
		for( int i = 0; i < static_cast<int>( result.size() ); i++ ) {
			const CWalk& other = result[i];
			if( ( other.area > 0 ) != ( walk.area > 0 ) && std::abs( other.area ) > std::abs( walk.area )
				&& other.Encloses( inner )
				&& ( walk.parent == -1 || std::abs( other.area ) < std::abs( result[walk.parent].area ) ) ) {
				walk.parent = i;
			}
		}
	}
	return result;
}

// A text of each contour and of what is nested in it, with the siblings in an order of their own.
std::string describe( VObj::CPoint start, const std::string& codes, int area, const std::string& nested )
{
	return std::to_string( start.x ) + " " + std::to_string( start.y ) + " " + codes + " " + std::to_string( area )
		+ " (" + nested + ") ";
}

std::string join( std::vector<std::string> siblings )
{
	std::ranges::sort( siblings );
	return std::accumulate( siblings.begin(), siblings.end(), std::string() );
}

std::string describe( const std::vector<CWalk>& walks, int parent )
{
	std::vector<std::string> siblings;
	for( int i = 0; i < static_cast<int>( walks.size() ); i++ ) {
		if( walks[i].parent == parent ) {
			siblings.push_back( describe( walks[i].start, walks[i].codes, walks[i].area, describe( walks, i ) ) );
		}
	}
	return join( siblings );
}

std::string codesOf( const CContour& contour )
{
	std::string result;
	for( const uint8_t code : contour.Codes() ) {
		result += static_cast<char>( '0' + code );
	}
	return result;
}

std::string describe( const VObj::CTreeBase& node )
{
	std::vector<std::string> siblings;
	for( const VObj::CTreeBase* child = node.FirstChildNode(); child != nullptr; child = child->NextNode() ) {
		const CContour& contour = static_cast<const CContour&>( *child );
		siblings.push_back( describe( contour.StartPoint(), codesOf( contour ), contour.Area(), describe( *child ) ) );
	}
	return join( siblings );
}

TEST( Contour, AgreesWithWalkAlongCracks )
{
	for( unsigned seed = 0; seed < 3000; seed++ ) {
		const CRLEImage image = RandomImage( seed, 1 + seed % 23, 1 + seed % 17, 20 + seed % 61, seed * 13 % 90 );
		SCOPED_TRACE( TextFromImage( image ) );
		const CPixels pixels( image );
		ASSERT_EQ( describe( CContourImage( image ) ), describe( walkAll( pixels ), -1 ) );
	}
}

} // namespace
