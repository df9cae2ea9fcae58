/*
 * Checks the contours of run-length images against a slow search that knows only pixels. WalkAll
 * follows the cracks between black and white pixels and nests the boundaries it finds; the
 * Describe functions turn both this list and the contour tree into texts that can be compared.
 * Further tests rebuild points, lengths and areas from the step codes or count pixels, and compare
 * them with what the contours report. Converting the contours back to runs must give the first
 * image again.
 */
#include <Images/ContourToRLE.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>
#include <algorithm>
#include <numeric>

namespace {

// The unpacked image, white outside its edges. It needs at least one row, since the width is taken
// from the first.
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
	// A digit for each step: 0 right, 1 down, 2 left, 3 up, with y growing downwards. The points
	// are corners of pixels: the pixel ( x, y ) has its upper left corner at ( x, y ).
	std::string codes;
	// Positive for an outer boundary, negative for a hole.
	int area = 0;
	// An index into the list made by WalkAll, or -1 for a boundary with nothing around it.
	int parent = -1;

	// The walk crosses the way from the pixel to the right an odd number of times.
	bool Encloses( VObj::CPoint pixel ) const
	{
		bool result = false;
		VObj::CPoint p = start;
		for( const char code : codes ) {
			// A step down from p.y passes the row p.y, and a step up passes the row p.y - 1, hence
			// the + 1 for code 3.
			result ^= ( ( code == '1' && p.y == pixel.y ) || ( code == '3' && p.y == pixel.y + 1 ) ) && p.x > pixel.x;
			p.x += ( code == '0' ) - ( code == '2' );
			p.y += ( code == '1' ) - ( code == '3' );
		}
		return result;
	}
};

// Follows one boundary from a lattice point, beginning with the given step, until it closes. There
// must be black on the right and white on the left of that step.
CWalk WalkFrom( const CPixels& pixels, VObj::CPoint start, int code )
{
	static constexpr VObj::CPoint steps[] = { { 1, 0 }, { 0, 1 }, { -1, 0 }, { 0, -1 } };
	const auto isBlackAhead = [&]( VObj::CPoint p, int direction, bool onRight ) {
		// The four pixels around a lattice point, clockwise from the lower right one.
		static constexpr VObj::CPoint around[] = { { 0, 0 }, { -1, 0 }, { -1, -1 }, { 0, -1 } };
		// Ahead on the right is the entry with the number of the direction, ahead on the left the
		// one before it. Going right, these are the lower right pixel { 0, 0 } and the upper right
		// one { 0, -1 }.
		const VObj::CPoint pixel = around[( direction + ( onRight ? 0 : 3 ) ) & 3];
		return pixels.IsBlack( p.x + pixel.x, p.y + pixel.y );
	};
	CWalk result{ start, {} };
	VObj::CPoint p = start;
	// Coming back to the start isn't enough to stop: a lattice point between two diagonal black
	// pixels is passed twice, so the first direction must come again too.
	const int firstCode = code;
	do {
		result.codes += static_cast<char>( '0' + code );
		// Steps to the left add their height and steps to the right subtract it. For the pixel (
		// 0, 0 ) the lower side adds 1 and the upper one 0, which makes the area 1.
		result.area -= steps[code].x * p.y;
		p.x += steps[code].x;
		p.y += steps[code].y;
		// The left side is asked first. Where two black pixels touch only at a corner, the walk
		// crosses over to the other one, so they belong to one contour.
		if( isBlackAhead( p, code, false ) ) {
			code = ( code + 3 ) & 3;
		} else if( !isBlackAhead( p, code, true ) ) {
			code = ( code + 1 ) & 3;
		}
	} while( !( p == start && code == firstCode ) );
	return result;
}

// All boundaries in the order in which their last cracks are met from top to bottom and left to right. An outer one
// starts at the right end of that crack and a hole at the left end.
std::vector<CWalk> WalkAll( const CPixels& pixels )
{
	std::vector<CWalk> result;
	// One flag for each horizontal crack, numbered by the pixel below it. The vertical ones aren't
	// needed, because every boundary has horizontal cracks.
	std::vector<bool> isDone( ( pixels.Width() + 1 ) * ( pixels.Height() + 1 ) );
	// The scan runs backwards, so the first crack met of a boundary is its last in reading order.
	// The list is turned round at the end.
	for( int y = pixels.Height(); y > 0; y-- ) {
		for( int x = pixels.Width() - 1; x >= 0; x-- ) {
			// With black above, an unvisited crack is the last of an outer boundary; with black
			// below, it is the last of a hole.
			const bool isAbove = pixels.IsBlack( x, y - 1 );
			if( isAbove == pixels.IsBlack( x, y ) || isDone[y * pixels.Width() + x] ) {
				continue;
			}
			// Go to the crack's other end where this one is in its middle or at its end.
			VObj::CPoint start{ isAbove ? x + 1 : x, y };
			// Only a hole needs this: the scan comes from the right and so meets an outer boundary
			// at its right end already.
			while( !isAbove && start.x > 0 && !pixels.IsBlack( start.x - 1, y - 1 ) && pixels.IsBlack( start.x - 1, y ) ) {
				start.x--;
			}
			// To the left under black pixels or to the right above them: both ways keep the black
			// on the right.
			result.push_back( WalkFrom( pixels, start, isAbove ? 2 : 0 ) );
			VObj::CPoint p = start;
			for( const char code : result.back().codes ) {
				if( code == '0' || code == '2' ) {
					// A step to the left covers the crack before its starting point, hence the -
					// 1.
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
		// The pixel above the first crack: black for an outer boundary, white for a hole.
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
std::string Describe( VObj::CPoint start, const std::string& codes, int area, const std::string& nested )
{
	return std::to_string( start.x ) + " " + std::to_string( start.y ) + " " + codes + " " + std::to_string( area )
		+ " (" + nested + ") ";
}

std::string Join( std::vector<std::string> siblings )
{
	// Sorting makes the text independent of the order in which siblings are found.
	std::ranges::sort( siblings );
	return std::accumulate( siblings.begin(), siblings.end(), std::string() );
}

// Describes the boundaries with this parent and, by calling itself, all that is nested in them.
// The call with -1 gives the whole picture.
std::string Describe( const std::vector<CWalk>& walks, int parent )
{
	std::vector<std::string> siblings;
	for( int i = 0; i < static_cast<int>( walks.size() ); i++ ) {
		if( walks[i].parent == parent ) {
			siblings.push_back( Describe( walks[i].start, walks[i].codes, walks[i].area, Describe( walks, i ) ) );
		}
	}
	return Join( siblings );
}

std::string CodesOf( const CContour& contour )
{
	std::string result;
	for( const uint8_t code : contour.Codes() ) {
		result += static_cast<char>( '0' + code );
	}
	return result;
}

// The same text from the contour tree. The image is itself the root node, with the outermost
// contours as its children.
std::string Describe( const VObj::CTreeBase& node )
{
	std::vector<std::string> siblings;
	for( const VObj::CTreeBase* child = node.FirstChildNode(); child != nullptr; child = child->NextNode() ) {
		const CContour& contour = static_cast<const CContour&>( *child );
		siblings.push_back( Describe( contour.StartPoint(), CodesOf( contour ), contour.Area(), Describe( *child ) ) );
	}
	return Join( siblings );
}

TEST( Contour, AgreesWithWalkAlongCracksAndLeadsBackToTheRuns )
{
	for( unsigned seed = 0; seed < 3000; seed++ ) {
		// Every tenth seed may give a width up to 90, the others stay within 23.
		const int width = 1 + seed % ( seed % 10 == 0 ? 90 : 23 );
		const CRLEImage image = RandomImage( seed, width, 1 + seed % 17, 20 + seed % 61, seed * 13 % 90 );
		SCOPED_TRACE( TextFromImage( image ) );
		const CContourImage contours( image );
		ASSERT_EQ( Describe( contours ), Describe( WalkAll( CPixels( image ) ), -1 ) );
		// The holes have negative areas, so the sum is the number of black pixels.
		ASSERT_EQ( contours.Area(), image.GetBlackPixelCount() );
		ASSERT_TRUE( ConvertContourImageToRLE( contours, width, image->Height() ).IsEqual( image ) );
	}
}

TEST( Contour, ClosesFromTopToBottomAndLeftToRight )
{
	const CContourImage image( ImageFromText( R"(
		##..####..#
		##..#..#..#
		....#..#..#
		#...####..#
	)" ) );
	std::string areas;
	for( const CContour& contour : CAllContours( image ) ) {
		areas += std::to_string( contour.Area() ) + " ";
	}
	// A contour comes before what is nested in it: the hole's -4 follows the 16 of its ring,
	// although the hole closes a row earlier.
	EXPECT_EQ( areas, "4 1 16 -4 4 " );
	EXPECT_EQ( image.Rect(), ( VObj::CRect{ 0, 0, 11, 4 } ) );
}

VObj::CPoint PixelBeside( VObj::CPoint place, uint8_t code )
{
	// The pixel on the right of a step from this place: a step to the left from ( 1, 1 ) has the
	// pixel ( 0, 0 ) beside it. The comparison needs the codes in the order right, down, left, up.
	return { place.x - ( code == CC_Down || code == CC_Left ), place.y - ( code >= CC_Left ) };
}

// The black pixels beside the steps, each once per visit.
std::vector<CImagePoint> PointsOf( const CContour& contour )
{
	std::vector<CImagePoint> result;
	VObj::CPoint place = contour.StartPoint();
	for( const uint8_t code : contour.Codes() ) {
		const VObj::CPoint pixel = PixelBeside( place, code );
		result.emplace_back( pixel.x, pixel.y );
		place.x += ( code == CC_Right ) - ( code == CC_Left );
		place.y += ( code == CC_Down ) - ( code == CC_Up );
	}
	// Successive steps around one pixel make one point, also across the end of the list. A thin
	// stroke still has its pixels twice: \"###\" gives the columns 2 1 0 1.
	result.erase( std::unique( result.begin(), result.end() ), result.end() );
	if( result.size() > 1 && result.front() == result.back() ) {
		result.pop_back();
	}
	return result;
}

int LengthOf( std::vector<CImagePoint> points )
{
	// The vectors are taken 32 times as long and the sum is rounded only at the end, so that the
	// roundings of single steps don't add up.
	int result = 0;
	points.push_back( points.front() );
	for( size_t i = 1; i < points.size(); i++ ) {
		result += TableVectorLength( 32 * ( points[i].x - points[i - 1].x ), 32 * ( points[i].y - points[i - 1].y ) );
	}
	return ( result + 16 ) / 32;
}

TEST( Contour, MeasuresAgreeWithPixels )
{
	for( unsigned seed = 0; seed < 400; seed++ ) {
		const CRLEImage image = RandomImage( seed, 2 + seed % 19, 2 + seed % 13, 35 + seed % 50, seed * 13 % 90 );
		SCOPED_TRACE( TextFromImage( image ) );
		const CPixels pixels( image );
		const CContourImage contours( image );
		std::vector<const CContour*> all;
		int perimeter = 0;
		for( const CContour& contour : CAllContours( contours ) ) {
			const std::vector<CImagePoint> points = PointsOf( contour );
			ASSERT_TRUE( std::ranges::equal( contour.Points(), points ) );
			EXPECT_EQ( contour.GetLength(), LengthOf( points ) );
			perimeter += contour.GetLength();

			int enclosed = 0;
			int blackInRegion = 0;
			for( int i = 0; i < pixels.Width() * pixels.Height(); i++ ) {
				const CImagePoint pixel( i % pixels.Width(), i / pixels.Width() );
				if( contour.IsPointInside( pixel ) ) {
					enclosed++;
					blackInRegion += pixels.IsBlack( pixel.x, pixel.y );
				}
			}
			EXPECT_EQ( enclosed, std::abs( contour.Area() ) );
			// For an outer contour these are all black pixels within it, islands in its holes
			// included. For a hole it is minus the number of white ones: 9 enclosed pixels with 1
			// black among them give 1 - 9 = -8.
			EXPECT_EQ( contour.GetImageArea(), contour.IsBlackInside() ? blackInRegion : blackInRegion - enclosed );

			// For every fourth seed the rectangle has no width, and then no contour may have a
			// point in it.
			const VObj::CRect wanted{ int( seed % 7 ), int( seed % 5 ), int( seed % 7 + seed % 4 ), int( seed % 5 + 2 ) };
			EXPECT_EQ( contour.HasPointInRect( wanted ), wanted.Intersects( contour.Rect() )
				&& std::ranges::any_of( points, [&]( CImagePoint p ) { return wanted.Contains( VObj::CPoint{ p.x, p.y } ); } ) );
			for( const CContour* other : all ) {
				const int dx = seed % 3;
				const int dy = seed % 4;
				bool isNear = false;
				for( const CImagePoint p : points ) {
					isNear |= std::ranges::any_of( other->Points(),
						[&]( CImagePoint q ) { return std::abs( p.x - q.x ) <= dx && std::abs( p.y - q.y ) <= dy; } );
				}
				// Holes can be a pixel nearer than their rectangles tell.
				if( contour.IsBlackInside() || other->IsBlackInside() || !isNear ) {
					EXPECT_EQ( ContoursAreNear( contour, *other, dx, dy ), isNear );
				}
				EXPECT_EQ( ContoursAreNear( *other, contour, dx, dy ), ContoursAreNear( contour, *other, dx, dy ) );
			}
			all.push_back( &contour );
		}
		EXPECT_EQ( contours.GetPerimeter(), perimeter );

		// Every side of a black pixel with white behind it belongs to a contour.
		for( int i = 0; i < pixels.Width() * pixels.Height() * 4; i++ ) {
			// The sides are numbered like the step codes: 0 right, 1 below, 2 left, 3 above.
			const int side = i % 4;
			const CImagePoint pixel( i / 4 % pixels.Width(), i / 4 / pixels.Width() );
			const int behindX = pixel.x + ( side == 0 ) - ( side == 2 );
			const int behindY = pixel.y + ( side == 1 ) - ( side == 3 );
			const CContourPixel found = contours.GetContourPixelAt( pixel, side );
			ASSERT_EQ( found.IsDefined(), pixels.IsBlack( pixel.x, pixel.y ) && !pixels.IsBlack( behindX, behindY ) );
			if( !found.IsDefined() ) {
				continue;
			}
			EXPECT_EQ( found.Point(), pixel );
			// The contour separates the two pixels.
			EXPECT_NE( found.Contour()->IsPointInside( pixel ), found.Contour()->IsPointInside( CImagePoint( behindX, behindY ) ) );
		}
	}
}

TEST( Contour, ChordAreaIsThatOfThePolygonOfItsSteps )
{
	const CContourImage image( RandomImage( 5, 24, 20, 60, 85 ) );
	for( const CContour& contour : CAllContours( image ) ) {
		const std::span<const CImagePoint> points = contour.Points();
		const int count = contour.PointCount();
		// The lattice point where the steps around each point begin.
		std::vector<VObj::CPoint> corners;
		std::vector<size_t> begins;
		VObj::CPoint place = contour.StartPoint();
		for( const uint8_t code : contour.Codes() ) {
			const VObj::CPoint pixel = PixelBeside( place, code );
			// The pixel alone doesn't tell where a point begins, as several steps can turn around
			// the same pixel. The corners collected so far are as many as the steps taken, so
			// their number less one is the index of the previous step.
			const bool isNext = begins.size() < points.size() && points[begins.size()] == CImagePoint( pixel.x, pixel.y )
				&& ( begins.empty() || !IsTurnAroundPixel( contour.Codes()[corners.size() - 1], code ) );
			if( isNext ) {
				begins.push_back( corners.size() );
			}
			corners.push_back( place );
			place.x += ContourSteps[code].dx;
			place.y += ContourSteps[code].dy;
		}
		ASSERT_EQ( begins.size(), points.size() );
		// Strides of 3 and 2 thin out the pairs and still let the chord run across the end of the
		// list.
		for( int from = 0; from < count; from += 3 ) {
			for( int to = 0; to < count; to += 2 ) {
				if( from == to ) {
					EXPECT_INTERNAL_ERROR( contour.ChordArea( from, to ) );
					continue;
				}
				int doubleArea = 0;
				// Beginning with the far end of the chord closes the polygon. The sum of cross
				// products is then twice its signed area.
				VObj::CPoint previous = corners[begins[to]];
				for( size_t i = begins[from];; i = ( i + 1 ) % corners.size() ) {
					doubleArea += previous.x * corners[i].y - corners[i].x * previous.y;
					previous = corners[i];
					if( i == begins[to] ) {
						break;
					}
				}
				// The raw value counts 1024ths of a pixel: twice the area times 512. The sign is
				// dropped.
				EXPECT_EQ( contour.ChordArea( from, to ).Raw(), std::abs( doubleArea ) * 512 ) << from << " " << to;
			}
		}
	}
}

TEST( Contour, CountsCornersAndCrossings )
{
	const CContourImage image( ImageFromText( R"(
		##########
		##########
		##########
	)" ) );
	const CContour& bar = *image.FirstContour();
	const struct {
		CImageRect rect;
		int corners;
	} cases[] = {
		{ { 0, 0, 10, 3 }, 4 },			// all four
		{ { -5, -5, 4, 9 }, 4 },		// two, and the contour leaves and comes back
		{ { 3, 1, 5, 2 }, 0 },			// only black
		{ { 10, 0, 12, 3 }, 0 },		// the lattice point is there, but no pixel
	};
	for( const auto& c : cases ) {
		EXPECT_EQ( bar.CountCornersInRect( c.rect ), c.corners ) << c.rect.left;
	}

	const CContourImage holes( ImageFromText( R"(
		#######
		#.#.#.#
		#######
	)" ) );
	const CContour& outer = *holes.FirstContour();
	// The corners of the three holes are counted with those of the outer contour: 4 + 3 * 4.
	EXPECT_EQ( outer.CountCornersInRect( CImageRect( 0, 0, 7, 3 ) ), 16 );
	EXPECT_EQ( outer.NumberOfIntersections( CImageLine( CImagePoint( 3, 1 ), 0 ) ), 2 );
	// A line has no ends: its point may lie far outside, and only the column 1 matters. The first
	// child is the left hole, which the line in column 2 below misses.
	EXPECT_EQ( outer.FirstChild()->NumberOfIntersections( CImageLine( CImagePoint( 1, 50 ), -90 ) ), 2 );
	EXPECT_EQ( outer.FirstChild()->NumberOfIntersections( CImageLine( CImagePoint( 2, 1 ), 270 ) ), 0 );
	EXPECT_EQ( ErrorOf( [&] { outer.NumberOfIntersections( CImageLine( CImagePoint( 3, 1 ), 45 ) ); } ),
		"The line direction angle must be a multiple of 90 degree" );
	EXPECT_EQ( outer.CountChildrenLargerThan( 0 ), 3 );
	// The limit itself isn't larger: the holes are one pixel in size.
	EXPECT_EQ( outer.CountChildrenLargerThan( Px( 1 ) ), 0 );
	EXPECT_TRUE( outer.FirstChild()->IsInto( outer ) );
	EXPECT_FALSE( outer.IsInto( outer ) );
}

TEST( Contour, DiameterJoinsTheFarthestCorners )
{
	const auto diameter = []( const char* text ) { return CContourImage( ImageFromText( text ) ).FirstContour()->Diameter(); };
	EXPECT_EQ( diameter( "#" ), ( CImageSegment{ { 0, 0 }, { 0, 0 } } ) );
	EXPECT_EQ( diameter( "##" ), ( CImageSegment{ { 1, 0 }, { 0, 0 } } ) );
	// The points begin at the lower right: the first of two equal diagonals leads from the upper left back to it.
	EXPECT_EQ( diameter( "####\n####\n####" ), ( CImageSegment{ { 0, 0 }, { 3, 2 } } ) );
}

TEST( Contour, ThicknessIsThatOfAStroke )
{
	// The thickness of a full bar is its shorter side, whichever way it lies.
	const auto thickness = []( int width, int height ) {
		return CContourImage( ImageFromRows( std::vector<std::string>( height, std::string( width, '#' ) ) ) ).LineThickness();
	};
	EXPECT_EQ( thickness( 40, 3 ), Px( 3 ) );
	EXPECT_EQ( thickness( 1, 30 ), Px( 1 ) );
	EXPECT_EQ( thickness( 3, 3 ), Px( 3 ) );
	// Squares of the perimeter that need more than 32 bits.
	EXPECT_EQ( thickness( 32766, 2 ), Px( 2 ) );
	EXPECT_EQ( CContourImage( ImageFromText( "..." ) ).LineThickness(), Px( 0 ) );
}

TEST( Contour, LiesWhereItIsPlaced )
{
	const CRLEImage drawing = ImageFromText( "##.\n.##" );
	// The last two arguments move the drawing: its pixel ( 2, 1 ), where the points begin, comes
	// to ( -3, 101 ).
	const CContourImage image( drawing, true, -5, 100 );
	EXPECT_EQ( image.Rect(), ( VObj::CRect{ -5, 100, -2, 102 } ) );
	EXPECT_EQ( image.FirstContour()->Points()[0], CImagePoint( -3, 101 ) );
	EXPECT_TRUE( image.GetContourPixelAt( CImagePoint( -5, 100 ), 2 ).IsDefined() );
	EXPECT_FALSE( image.GetContourPixelAt( CImagePoint( 0, 1 ), 2 ).IsDefined() );
	EXPECT_INTERNAL_ERROR( image.GetContourPixelAt( CImagePoint( -5, 100 ), 4 ) );
	// The contours keep their place in the conversion, so they don't fit into a picture of the
	// drawing's own size that begins at ( 0, 0 ).
	EXPECT_INTERNAL_ERROR( ConvertContourImageToRLE( image, 3, 2 ) );
	EXPECT_INTERNAL_ERROR( CContourImage{ CRLEImage() } );

	// Without points only what needs them is refused, and BuildPoints can supply them later.
	const CContourImage withoutPoints( drawing, false );
	EXPECT_INTERNAL_ERROR( withoutPoints.FirstContour()->Diameter() );
	EXPECT_INTERNAL_ERROR( withoutPoints.FirstContour()->HasPointInRect( { 0, 0, 1, 1 } ) );
	withoutPoints.FirstContour()->BuildPoints();
	EXPECT_TRUE( withoutPoints.FirstContour()->HasPointInRect( { 0, 0, 1, 1 } ) );
}

TEST( Contour, LosesAHoleThatIsDeleted )
{
	const CContourImage image( ImageFromText( "####\n#..#\n####" ) );
	// Deleting a node also takes it out of its parent, so the conversion no longer meets the hole
	// and fills it.
	delete image.FirstContour()->FirstChild();
	EXPECT_EQ( TextFromImage( ConvertContourImageToRLE( image, 4, 3 ) ), DrawnText( "####\n####\n####" ) );
}

TEST( Contour, PixelsGoRoundTheContour )
{
	const CContourImage image( ImageFromText( "###\n###" ) );
	CContour* const contour = image.FirstContour();
	ASSERT_EQ( contour->PointCount(), 6 );
	const CContourPixel pixel( contour, 4 );
	// Indices wrap around the 6 points in both directions: 4 + 3 = 7 gives 1, 4 - 5 = -1 gives 5,
	// and 605 steps back are the same as 5.
	EXPECT_EQ( pixel.ForwardNPixels( 3 ).Index(), 1 );
	EXPECT_EQ( pixel.ForwardNPixels( -5 ).Index(), 5 );
	EXPECT_EQ( pixel.BackwardNPixels( 605 ).Index(), 5 );
	// The plus turns each lambda into a plain function pointer. Without it the three would have
	// different types and could not stand in one list.
	for( const auto& operation : { +[] { CContourPixel().Point(); }, +[] { CContourPixel().ForwardNPixels( 1 ); },
		+[] { CContourPixel().BackwardNPixels( 1 ); } } ) {
		EXPECT_EQ( ErrorOf( operation ), "The point is undefined" );
	}
	// An empty rectangle adds nothing, wherever it lies, and two empty ones give the default
	// rectangle.
	EXPECT_EQ( UniteRects( { 5, 5, 5, 9 }, { 1, 1, 1, 1 } ), VObj::CRect() );
	EXPECT_EQ( UniteRects( { 5, 5, 5, 9 }, { 1, 1, 2, 2 } ), ( VObj::CRect{ 1, 1, 2, 2 } ) );
}

} // namespace
