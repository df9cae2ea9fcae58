// Parts of contours are compared with plain lists of their pixels.
#include <Images/ContourParts.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>
#include <algorithm>
#include <cmath>
#include <functional>
#include <random>

namespace {

using CPixelList = std::vector<CImagePoint>;

// Walks the ring of the contour's points from Begin() to End(), both included, stepping from the
// last index to 0. With 10 points, a part from 7 to 2 gives the points 7, 8, 9, 0, 1, 2, and a
// part with equal ends gives one pixel. End() has to be a valid index of the contour, since
// reaching it is the only way out of the loop.
CPixelList PixelsOf( const CSingleContourPart& part )
{
	CPixelList result;
	const std::span<const CImagePoint> points = part.Contour()->Points();
	for( size_t i = part.Begin();; i = ( i + 1 ) % points.size() ) {
		result.push_back( points[i] );
		if( static_cast<int>( i ) == part.End() ) {
			return result;
		}
	}
}

// Calls the test for parts of the contours of images of all kinds, from noise to blots.
using CPartTest = std::function<void( CContour&, CSingleContourPart&, std::mt19937& )>;
// Draws the same images and parts on every run, because the images depend on the loop counter and
// the generator starts from a fixed seed. Each contour of more than one point gets four parts; a
// greater imageCount adds images without changing the earlier ones.
void ForRandomParts( int imageCount, int grain, const CPartTest& test )
{
	std::mt19937 random( 1 );
	for( int seed = 0; seed < imageCount; seed++ ) {
		// The grain rises by one with each image, starts again after 50 of them and is capped at
		// 97.
		const int seedGrain = std::min( grain + seed % 50, 97 );
		const CRLEImage drawing = RandomImage( seed, 4 + seed % 31, 4 + seed % 27, 30 + seed % 40, seedGrain );
		// Prints the drawing with a failure raised inside the callback, which could not be told
		// from its values alone.
		SCOPED_TRACE( TextFromImage( drawing ) );
		const CContourImage image( drawing );
		for( CContour& contour : CAllContours( image ) ) {
			// A contour of a single point is left out: the modulus PointCount() - 1 below would be
			// zero.
			for( int i = 0; i < 4 && contour.PointCount() > 1; i++ ) {
				const int begin = random() % contour.PointCount();
				// The end lies 1 to PointCount() - 1 steps after the begin, so the two differ and
				// the part may run past the last index. With 10 points, begin 7 and a remainder of
				// 4, it is ( 7 + 1 + 4 ) % 10 = 2.
				const int end = ( begin + 1 + random() % ( contour.PointCount() - 1 ) ) % contour.PointCount();
				CSingleContourPart part( CContourPixel( &contour, begin ), CContourPixel( &contour, end ) );
				test( contour, part, random );
				// An ASSERT in the callback leaves only the callback, so the loops have to ask for
				// the failure and stop by themselves.
				if( testing::Test::HasFatalFailure() ) {
					return;
				}
			}
		}
	}
}

// Tells how far a point lies along the direction, in 1024ths of a pixel. As y grows downwards,
// direction 90 favours the lowest pixels and -90 the topmost.
int Projection( CImagePoint p, TDirection d )
{
	return p.x * FixedCosine( d ).Raw() + p.y * FixedSine( d ).Raw();
}

// Kept squared and in whole numbers, so that comparisons are exact and free of the rounding of the
// table lengths.
int DistanceSquared( CImagePoint a, CImagePoint b )
{
	return ( a.x - b.x ) * ( a.x - b.x ) + ( a.y - b.y ) * ( a.y - b.y );
}

TEST( ContourParts, MeasuresAgreeWithPixels )
{
	ForRandomParts( 400, 30, []( CContour& contour, CSingleContourPart& part, std::mt19937& random ) {
		const CPixelList pixels = PixelsOf( part );
		CImageRect rect = UNDEFINED_RECT;
		int length = 0;
		for( size_t i = 0; i < pixels.size(); i++ ) {
			rect = RectUnion( rect, Rect( pixels[i] ) );
			if( i > 0 ) {
				// The steps are measured 32 times enlarged and rounded only once, after the sum.
				// Three diagonal steps of about 45 make 135, and ( 135 + 16 ) / 32 gives 4 pixels;
				// rounding each step to 1 first would give 3.
				length += TableVectorLength( ( pixels[i].x - pixels[i - 1].x ) * 32, ( pixels[i].y - pixels[i - 1].y ) * 32 );
			}
		}
		EXPECT_EQ( part.Rect(), rect );
		EXPECT_EQ( part.Length(), Px( ( length + 16 ) / 32 ) );
		// Asked a second time, as a repeated call has to give the same length.
		EXPECT_EQ( part.Length(), Px( ( length + 16 ) / 32 ) );
		// Width and height here are differences of coordinates, not numbers of pixels: a part from
		// x = 0 to x = 7 has the extent 7.
		EXPECT_EQ( part.Extent( 0 ), rect.Width() );
		EXPECT_EQ( part.Extent( 270 ), rect.Height() );

		// Any whole direction from -179 to 180.
		const TDirection d = static_cast<int>( random() % 360 ) - 179;
		const CImageRect window( random() % 20, random() % 20, random() % 30, random() % 30 );
		int greatest = INT_MIN;
		for( const CImagePoint p : pixels ) {
			// INT_MIN remains if no pixel of the part is in the window, which happens often with
			// random windows. The extremum has to be undefined in just these cases.
			greatest = window.PtInRect( p ) ? std::max( greatest, Projection( p, d ) ) : greatest;
		}
		const CContourPixel extremum = part.ExtremumInRect( d, window );
		ASSERT_EQ( extremum.IsDefined(), greatest != INT_MIN );
		if( extremum.IsDefined() ) {
			// Several pixels may be equally far along the direction, so the projection is compared
			// and not the pixel.
			EXPECT_EQ( Projection( extremum.Point(), d ), greatest );
			EXPECT_TRUE( window.PtInRect( extremum.Point() ) );
			// A contour passes a one-pixel stroke on both sides and so meets some points twice.
			// Membership is checked only where the point occurs once in the part and there is no
			// doubt which occurrence is meant.
			if( std::ranges::count( pixels, extremum.Point() ) == 1 ) {
				EXPECT_TRUE( part.HasPixel( extremum ) );
			}
		}

		const CImagePoint place( random() % 40, random() % 40 );
		int nearest = INT_MAX;
		int distanceToPlace = INT_MAX;
		for( const CImagePoint p : pixels ) {
			// Two minima are kept: the exact squared one judges the choice of the nearest pixel,
			// the one by DistanceBetweenPoints judges the returned distance, which must match it
			// to the last raw unit.
			nearest = std::min( nearest, DistanceSquared( p, place ) );
			distanceToPlace = std::min( distanceToPlace, DistanceBetweenPoints( p, place ).Raw() );
		}
		EXPECT_EQ( DistanceSquared( part.NearestPixel( place ).Point(), place ), nearest );
		EXPECT_TRUE( part.HasPixel( part.NearestPixel( place ) ) );
		EXPECT_EQ( distance( place, &part ).Raw(), distanceToPlace );

		// The whole contour, as such and as a part.
		const CConnectedContour whole( &contour );
		// Built from the contour itself, without end pixels. Both views have to agree on the very
		// pixels, so they must also settle ties between equally good ones alike.
		const CSingleContourPart all( contour );
		EXPECT_EQ( whole.Rect(), all.Rect() );
		EXPECT_EQ( whole.Extremum( d ), all.Extremum( d ) );
		EXPECT_EQ( whole.Extent( d ), all.Extent( d ) );
		EXPECT_EQ( nearestPointOnContour( place, &whole ), all.NearestPixel( place ) );
		EXPECT_EQ( whole.DistanceToPoint( place ), all.DistanceToPoint( place ) );
	} );
}

// Adds parts to a set and takes parts away, and asks it for every pixel.
TEST( ContourParts, SetsUniteAndSubtract )
{
	const CContourImage image( ImageFromRows( std::vector<std::string>( 6, "##########" ) ) );
	CContour& contour = *image.FirstContour();
	const int count = contour.PointCount();
	// Counts the steps forward along the ring. With a count of 28, from 25 to 3 it is ( 3 - 25 +
	// 28 ) % 28 = 6.
	const auto steps = [=]( int from, int to ) { return ( to - from + count ) % count; };
	std::mt19937 random( 3 );
	for( int run = 0; run < 300; run++ ) {
		CMultipleContourParts set;
		std::vector<bool> expected( count );
		for( int i = 0; i < 12; i++ ) {
			const int begin = random() % count;
			// One part in four may be of any length up to the whole ring, the others have 1 to 8
			// steps. The short ones leave gaps for later parts to fill, split or touch.
			const int end = ( begin + 1 + random() % ( random() % 4 == 0 ? count - 1 : 8 ) ) % count;
			const CSingleContourPart part( CContourPixel( &contour, begin ), CContourPixel( &contour, end ) );
			const bool isAdded = random() % 3 != 0;
			if( isAdded ) {
				set.ConcatenateWith( &part );
			} else {
				// This may come first in a run, so taking a part from an empty set has to work
				// too.
				set.Minus( &part );
			}
			for( int j = 0; j < count; j++ ) {
				// A pixel belongs to the part if it is reached from the begin no later than the
				// end is. This holds for parts that pass index 0 as well, and counts both ends in.
				const bool isInPart = steps( begin, j ) <= steps( begin, end );
				const bool has = set.HasPixel( CContourPixel( &contour, j ) );
				if( !isAdded && ( j == begin || j == end ) ) {
					// Adopts the set's own answer, so that the expectations for the following
					// steps start from what the set really holds.
					expected[j] = has;		// the end pixels may stay
				} else {
					expected[j] = isInPart ? isAdded : expected[j];
				}
				// Fatal on purpose: after one mismatch the expectations no longer describe the
				// set, and all later comparisons would be meaningless.
				ASSERT_EQ( has, expected[j] ) << run << " " << i << " " << j;
			}
		}
	}
}

TEST( ContourParts, SetsOfSeveralContours )
{
	const CContourImage image( ImageFromText( R"(
		####....
		#..#..##
		####..##
	)" ) );
	CContour& ring = *image.FirstContour();
	const CConnectedContour outer( &ring );
	const CConnectedContour hole( ring.FirstChild() );
	const CConnectedContour block( ring.Next() );
	ASSERT_TRUE( outer.IsBlackInside() && !hole.IsBlackInside() && hole.IsInternal() );

	CMultipleContourParts set( block.GetWholeContourPart() );
	set.ConcatenateWith( &hole );
	set.ConcatenateWith( &outer );
	set.ConcatenateWith( &outer );
	// The outer contour was added twice but counts once, in the number of contours and in the
	// length below.
	EXPECT_EQ( set.NumberOfContours(), 3 );
	EXPECT_EQ( set.Rect(), CImageRect( 0, 0, 7, 2 ) );
	EXPECT_EQ( set.Extremum( 0 ).Contour(), block.Contour() );
	EXPECT_EQ( set.ExtremumInRect( 0, CImageRect( 0, 0, 3, 0 ) ).Point(), CImagePoint( 3, 0 ) );
	// Columns 4 and 5 are the white ones between the ring and the block, so no pixel of the set is
	// in this window.
	EXPECT_FALSE( set.ExtremumInRect( 0, CImageRect( 4, 0, 5, 9 ) ).IsDefined() );
	EXPECT_EQ( set.Length(), block.Length() + hole.Length() + outer.Length() );
	// Measured to the right edge of the block: 10 - 7 = 3.
	EXPECT_EQ( set.DistanceToPoint( CImagePoint( 10, 1 ) ), Px( 3 ) );
	EXPECT_EQ( set.NearestPixel( CImagePoint( 9, 2 ) ).Point(), CImagePoint( 7, 2 ) );
	// Between the two extreme pixels, not along the direction.
	EXPECT_EQ( set.Extent( 0 ), ( CImageSegment{ set.Extremum( 180 ).Point(), set.Extremum( 0 ).Point() }.Length() ) );

	// Only the hole is internal, so the ring's outer contour and the block remain.
	set.RemoveInternals();
	EXPECT_EQ( set.NumberOfContours(), 2 );
	EXPECT_FALSE( set.HasPixel( CContourPixel( hole.Contour(), 0 ) ) );
	set.Minus( &block );
	EXPECT_EQ( set.NumberOfContours(), 1 );
	// What is left of a whole contour keeps the ends of what was taken.
	const CSingleContourPart side( CContourPixel( &ring, 1 ), CContourPixel( &ring, 4 ) );
	// Of the pixels 1 to 4 this takes out 2 and 3, while 1 and 4 stay as the ends of the
	// remainder.
	set.Minus( &side );
	EXPECT_TRUE( set.HasPixel( side.BeginPixel() ) && set.HasPixel( side.EndPixel() ) );
	EXPECT_FALSE( set.HasPixel( CContourPixel( &ring, 2 ) ) );
	// Putting the same part back closes the gap, and the length shows that no step is lost or
	// counted twice.
	set.ConcatenateWith( &side );
	EXPECT_EQ( set.Length(), outer.Length() );
	// The outer contour was the last one left. A set without parts counts as undefined.
	set.RemoveExternals();
	EXPECT_FALSE( set.IsDefined() );
}

TEST( ContourParts, ShortestSegmentsAgreeWithPixels )
{
	ForRandomParts( 200, 50, []( CContour& contour, CSingleContourPart& part, std::mt19937& random ) {
		// The last contour of its level is paired with itself. The two parts may then overlap, and
		// the least distance is 0.
		CContour& otherContour = contour.Next() != nullptr ? *contour.Next() : contour;
		const CContourPixel begin( &otherContour, random() % otherContour.PointCount() );
		// Half of the contour from a random pixel on. For a contour of one point this is 0 steps
		// forward, a part of a single pixel.
		const CSingleContourPart other( begin, begin.ForwardNPixels( otherContour.PointCount() / 2 ) );
		int least = INT_MAX;
		for( const CImagePoint a : PixelsOf( part ) ) {
			for( const CImagePoint b : PixelsOf( other ) ) {
				least = std::min( least, DistanceSquared( a, b ) );
			}
		}
		const CImageSegment found = shortest( &part, &other );
		// Different pairs of pixels may be equally close, so the lengths are compared, and the two
		// lines below check that each end lies on its own part.
		EXPECT_EQ( DistanceSquared( found.source, found.dest ), least );
		EXPECT_EQ( distance( found.source, &part ), TDistance( 0 ) );
		EXPECT_EQ( distance( found.dest, &other ), TDistance( 0 ) );

		// Through the white it leads from a white pixel beside the one part to one beside the other, and is hardly longer.
		const CImageSegment white = shortestWhiteSegm( &part, &other );
		for( const CImagePoint end : { white.source, white.dest } ) {
			int enclosing = 0;
			for( const CContour& any : CAllContours( contour.Owner() ) ) {
				// Counts the contours around the point. In the hole of a ring these are the outer
				// contour and that of the hole, 2 and thus white; on a black island within the
				// hole its own contour makes it 3.
				enclosing += any.IsPointInside( end );
			}
			EXPECT_EQ( enclosing % 2, 0 );
		}
		// A neighbouring pixel is 1 or, diagonally, about 1.41 away, so anything below 2 is still
		// beside the part.
		EXPECT_LT( distance( white.source, &part ), Px( 2 ) );
		EXPECT_LT( distance( white.dest, &other ), Px( 2 ) );
		// Shifting both ends to diagonal neighbours adds at most 2 * 1.41 = 2.83 to the length,
		// hence the allowance of 3.
		EXPECT_LE( white.Length(), found.Length() + Px( 3 ) );
	} );
}

// The part of a contour that leads from one pixel to another, each met once.
CSingleContourPart PartBetween( const CContourImage& image, CImagePoint from, CImagePoint to )
{
	// Takes the first contour that has both points. The order of the two matters: outer contours
	// run clockwise as seen on the screen, so from left to right gives the upper side, and
	// swapping the points gives the rest of the contour.
	for( CContour& contour : CAllContours( image ) ) {
		const auto find = [&]( CImagePoint p )
			{ return static_cast<int>( std::ranges::find( contour.Points(), p ) - contour.Points().begin() ); };
		// For a point that isn't on the contour, find returns the number of points, one past the
		// last index.
		if( find( from ) < contour.PointCount() && find( to ) < contour.PointCount() ) {
			return CSingleContourPart( CContourPixel( &contour, find( from ) ), CContourPixel( &contour, find( to ) ) );
		}
	}
	// This failure doesn't stop the caller, which goes on with an undefined part.
	ADD_FAILURE() << "no such part";
	return CSingleContourPart();
}

TEST( ContourParts, ShortestWayThroughTheWhite )
{
	const CRLEImage drawing = ImageFromText( R"(
		##......###
		##......###
		##......###
	)" );
	const CContourImage image( drawing );
	const CSingleContourPart left = PartBetween( image, { 1, 0 }, { 1, 2 } );
	// The side of the right-hand block that faces the left one is passed upwards, so its begin is
	// the lower pixel.
	const CSingleContourPart right = PartBetween( image, { 8, 2 }, { 8, 0 } );
	const CImageSegment segment = shortestWhiteSegm( &left, &right );
	// Columns 2 to 7 are white, and the way leads from the first to the last of them. Any of the
	// three rows will do, as long as it goes straight across.
	EXPECT_EQ( segment.source.x, 2 );
	EXPECT_EQ( segment.dest.x, 7 );
	EXPECT_EQ( segment.source.y, segment.dest.y );

	// Far apart.
	const CContourImage wide( ImageFromRows( std::vector<std::string>( 3, "##" + std::string( 900, '.' ) + "##" ) ) );
	const CSingleContourPart a = PartBetween( wide, { 1, 0 }, { 1, 2 } );
	const CSingleContourPart b = PartBetween( wide, { 902, 2 }, { 902, 0 } );
	// The white columns are 2 to 901, so the length is 901 - 2 = 899.
	EXPECT_EQ( shortestWhiteSegm( &a, &b ).Length(), Px( TableVectorLength( 899, 0 ) ) );
}

TEST( ContourParts, DirectionLineAndDeviations )
{
	const CContourImage image( ImageFromText( R"(
		####################
		####################
		###......########...
		###......########...
		###......########...
		###......########...
	)" ) );
	const CSingleContourPart top = PartBetween( image, { 0, 0 }, { 19, 0 } );
	EXPECT_EQ( top.ContourDirection(), 0 );
	EXPECT_EQ( top.Line(), CImageLine( CImagePoint( 0, 0 ), 0 ) );
	EXPECT_EQ( top.LeftDeviation(), Px( 0 ) );
	EXPECT_EQ( top.SourcePoint(), CImagePoint( 0, 0 ) );
	EXPECT_EQ( top.DestPoint(), CImagePoint( 19, 0 ) );

	// Around the gap, from right to left: the contour goes up and comes down again, on the right-hand side of its
	// chord.
	const CSingleContourPart gap = PartBetween( image, { 9, 5 }, { 2, 5 } );
	// The gap has 6 columns and 4 rows. Its contour climbs from row 5 to row 1, 4 pixels away from
	// the chord, which is 4096 in raw units. The area expected below is 6 * 4 = 24 less a triangle
	// of 7 * 1 / 2 = 3.5.
	EXPECT_EQ( gap.ContourDirection(), 180 );
	EXPECT_NEAR( gap.RightDeviation().Raw(), 4096, 100 );
	EXPECT_EQ( gap.LeftDeviation(), Px( 0 ) );
	// Of the gap, less the triangle over the chord, which leads from one pixel's lower right corner to the other's
	// upper one.
	EXPECT_EQ( gap.AreaOfHill(), CFixedNumber( 20.5 ) );
	EXPECT_EQ( PartBetween( image, { 9, 5 }, { 9, 5 } ).AreaOfHill(), CFixedNumber( 0 ) );
	EXPECT_EQ( gap.HorizontalLine( CFixedNumber( 0.5 ) ), CImageLine( CImagePoint( 0, 1 ), 0 ) );
	EXPECT_FALSE( gap.HorizontalLine( CFixedNumber( 1 ) ).IsDefined() );
	// The two negations cancel out: a vertical line has to be found.
	EXPECT_FALSE( gap.VerticalLine( CFixedNumber( 0.5 ) ).IsDefined() == false );

	// The outline is dented there, and at the right by less.
	const CConnectedContour whole( image.FirstContour() );
	const TDistance deepest = whole.ConvexityCrash();
	EXPECT_NEAR( deepest.Raw(), 4096, 100 );
	// The dent at the right has its inner corner at ( 16, 2 ), and the hull passes it from ( 19, 1
	// ) to ( 16, 5 ) at a distance of 9 / 5 = 1.8. With the argument of one pixel the result has
	// to exceed the depth of the gap alone.
	EXPECT_GT( whole.ConvexityCrash( Px( 1 ) ), deepest );
	EXPECT_EQ( top.ConvexityUpCrash(), Px( 0 ) );
	EXPECT_GT( gap.ConvexityUpCrash(), Px( 3 ) );
}

// Neither the fractions of pixels nor the numbers of points fit 16 bits here.
TEST( ContourParts, LargeImages )
{
	std::vector<std::string> rows( 4, std::string( 20000, '#' ) );
	// The top row is black only from column 15000 on, which puts a step of one row into the upper
	// side.
	rows[0].replace( 0, 15000, std::string( 15000, '.' ) );
	const CContourImage image( ImageFromRows( rows ) );
	const CSingleContourPart top = PartBetween( image, { 0, 1 }, { 19999, 0 } );
	// Makes sure that the part really has an index beyond 16 bits; otherwise the checks below
	// would prove little.
	ASSERT_GT( top.End(), 32767 );
	// There are 14999 steps to the left of the rise and 4999 to the right of it, and one diagonal
	// step of 1.41 between them: 19999.41, rounded to 19999.
	EXPECT_EQ( top.Length(), Px( 19999 ) );
	EXPECT_EQ( top.Extent( 0 ), Px( 19999 ) );
	// The nearest pixel is ( 0, 1 ), 3000 rows above. The tolerance of 60, or 2 percent, leaves
	// room for an approximate length.
	EXPECT_NEAR( Round( top.DistanceToPoint( CImagePoint( 0, 3001 ) ) ), 3000, 60 );
	// The chord falls behind by 14999 / 19999 of a row just before the rise, so the deviation is
	// about 0.75.
	EXPECT_LE( top.RightDeviation(), Px( 1 ) );
	EXPECT_EQ( top.WhiteHillHeight( 90 ), Px( 0 ) );
	EXPECT_EQ( CConnectedContour( image.FirstContour() ).Extremum( 0 ).Point().x, 19999 );
}

// A fitted direction can't be far from that of the least squares.
TEST( ContourParts, DirectionsAgreeWithLeastSquares )
{
	ForRandomParts( 200, 60, []( CContour&, CSingleContourPart& part, std::mt19937& ) {
		const CPixelList pixels = PixelsOf( part );
		const CImagePoint chord( pixels.back().x - pixels.front().x, pixels.back().y - pixels.front().y );
		// Without a chord there is neither a main axis nor a sense to compare with. The return
		// skips this part only.
		if( chord == CImagePoint( 0, 0 ) ) {
			return;
		}
		double x = 0, y = 0, xx = 0, xy = 0, yy = 0;
		for( const CImagePoint p : pixels ) {
			x += p.x, y += p.y, xx += p.x * p.x, xy += p.x * p.y, yy += p.y * p.y;
		}
		const double count = static_cast<double>( pixels.size() );
		const bool isSteep = std::abs( chord.y ) > std::abs( chord.x );
		// Variance and covariance, both multiplied by the square of the count, which doesn't
		// change the angle. The fit runs along the longer side of the chord. For ( 0, 0 ), ( 1, 0
		// ), ( 2, 1 ) u is 3 * 5 - 3 * 3 = 6 and v is 3 * 2 - 3 * 1 = 3, an angle of 27 degrees.
		const double u = isSteep ? count * xy - x * y : count * xx - x * x;
		const double v = isSteep ? count * yy - y * y : count * xy - x * y;
		// With equal sides of the chord either axis could be the main one, and the two fits may
		// differ widely. If u and v are both zero, there is no angle at all.
		if( std::abs( chord.x ) == std::abs( chord.y ) || ( u == 0 && v == 0 ) ) {
			return;
		}
		const double angle = std::atan2( v, u ) * 180 / M_PI;
		const int difference = VecTools::NormalizeAngle( part.ContourDirection() - static_cast<int>( std::lround( angle ) ) );
		// The fitted line has no sense, so a difference of half a turn is accepted here. The
		// comparison with the chord below settles which way the direction must point.
		EXPECT_TRUE( abs( difference ) <= 2 || abs( difference ) >= 178 ) << difference;
		const int fromChord = VecTools::NormalizeAngle( part.ContourDirection() - TableAngle( chord.x, chord.y ) );
		EXPECT_LE( abs( fromChord ), 90 );
	} );
}

// How far each pixel lies behind, seen in a direction along an axis.
std::vector<int> ProfileOf( const CPixelList& pixels, TDirection d )
{
	std::vector<int> result;
	for( const CImagePoint p : pixels ) {
		// Along an axis the projection is a multiple of 1024, so the division is exact. For -90
		// the value is simply y: the top of a hill is the least value, and greater ones lie
		// further down its sides.
		result.push_back( -Projection( p, d ) / 1024 );
	}
	return result;
}

TEST( ContourHills, HeightsAgreeWithProfiles )
{
	ForRandomParts( 300, 90, []( CContour&, CSingleContourPart& part, std::mt19937& random ) {
		const CPixelList pixels = PixelsOf( part );
		const int count = static_cast<int>( pixels.size() );
		const TDirection d = random() % 4 * 90;
		const std::vector<int> profile = ProfileOf( pixels, d );
		// The greatest value on one side, as far as the profile stays above the top.
		const auto sideOf = [&]( int top, int step ) {
			int result = profile[top];
			// The walk ends at a pixel higher than the top, at an end of the part, or on meeting
			// the top's own point again.
			for( int i = top + step; i >= 0 && i < count && profile[i] >= profile[top] && pixels[i] != pixels[top]; i += step ) {
				result = std::max( result, profile[i] );
			}
			return result;
		};
		int deepest = 0;
		int highest[2] = {};
		int topsCount[2] = {};
		for( int i = 1; i < count - 1; i++ ) {
			const int left = *std::max_element( profile.begin(), profile.begin() + i );
			const int right = *std::max_element( profile.begin() + i, profile.end() );
			// A pixel is as deep as the lower of the greatest values before and after it allows.
			// In the profile 5, 2, 4, 1, 6 the value 1 has 5 on the left and 6 on the right, so
			// the result is 4.
			deepest = std::max( deepest, std::min( left, right ) - profile[i] );
			// The contour turns back on itself here, at the tip of a one-pixel stroke.
			const bool isSpike = pixels[i - 1] == pixels[i + 1];
			// Lets only tops pass. A flat top is counted once, at its last pixel, since the
			// earlier ones have an equal successor.
			if( profile[i] > profile[i - 1] || profile[i] > profile[i + 1] || ( profile[i] == profile[i + 1] && !isSpike ) ) {
				continue;
			}
			// Positive for a turn to the right: a step ( 1, 0 ) followed by ( 0, 1 ) gives 1. With
			// black on the right of the contour, that is a black corner. At a spike the product is
			// 0, so it is named separately; a straight course can't be a top.
			const int turn = ( pixels[i].x - pixels[i - 1].x ) * ( pixels[i + 1].y - pixels[i].y )
				- ( pixels[i].y - pixels[i - 1].y ) * ( pixels[i + 1].x - pixels[i].x );
			const bool isBlack = turn > 0 || isSpike;
			topsCount[isBlack]++;
			// A hill is as high as its lower side, just as with the depth above, but each side
			// reaches only as far as sideOf walks.
			highest[isBlack] = std::max( highest[isBlack], std::min( sideOf( i, -1 ), sideOf( i, 1 ) ) - profile[i] );
		}
		EXPECT_EQ( part.HillHeight( d ), Px( deepest ) );
		// Only behind a lesser hill a hill may come out lower than it is, which takes three tops.
		if( topsCount[0] < 3 ) {
			EXPECT_EQ( part.WhiteHillHeight( d ), Px( highest[0] ) );
		}
		if( topsCount[1] < 3 ) {
			EXPECT_EQ( part.BlackHillHeight( d ), Px( highest[1] ) );
			// The count takes hills strictly higher than the limit. So one less than the greatest
			// height must find some, and for no hill at all the limit stays at 0 and must find
			// none.
			EXPECT_EQ( part.NumberOfBlackHills( d, Px( std::max( highest[1] - 1, 0 ) ) ) > 0, highest[1] > 0 );
		}
		EXPECT_LE( part.WhiteHillHeight( d ), Px( highest[0] ) );
		EXPECT_LE( part.BlackHillHeight( d ), Px( highest[1] ) );
		EXPECT_EQ( part.WhiteHillLocation( d ).IsDefined(), highest[0] > 0 );
		// The foundation is asked for only where a black hill exists.
		if( highest[1] > 0 ) {
			EXPECT_GE( part.BlackHillFoundation( d ), Px( 0 ) );
		}
		// Off the axes, they change little by little.
		EXPECT_NEAR( part.HillHeight( d + 1 ).Raw() / 1024.0, deepest, 3 );
	} );
}

// The high hill has 8 rows on either side, but the little one before it leaves the search with the 5 of the saddle.
TEST( ContourHills, ALesserHillLowersTheNextOne )
{
	std::vector<std::string> rows = {
		".........##.",
		".........##.",
		".##......##.",
		".##......##.",
		".##..##..##.",
		".##########.",
		".##########.",
		".##########.",
		"############" };
	const CContourImage image( ImageFromRows( rows ) );
	const CSingleContourPart outline = PartBetween( image, { 0, 8 }, { 11, 8 } );
	// Seen from above, the profile starts and ends at row 8 and the high hill reaches row 0, which
	// makes 8 when all tops are ignored. The saddle is row 5, so the search through the hills gets
	// 5 - 0 = 5.
	EXPECT_EQ( outline.HillHeight( -90 ), Px( 8 ) );
	EXPECT_EQ( outline.BlackHillHeight( -90 ), Px( 5 ) );
	// Counting comes from the right and meets the high hill first, so it still has its full 8 rows
	// and passes the limit of 7.
	EXPECT_EQ( outline.NumberOfBlackHills( -90, Px( 7 ) ), 1 );

	// Hills are counted from the other end.
	for( std::string& row : rows ) {
		// Mirroring swaps the roles: the height now meets the high hill first and gets 8, while
		// the count arrives there after the lesser one and gets 5. The bottom row is full, so the
		// same end points remain valid.
		std::ranges::reverse( row );
	}
	const CContourImage mirrored( ImageFromRows( rows ) );
	const CSingleContourPart mirroredOutline = PartBetween( mirrored, { 0, 8 }, { 11, 8 } );
	EXPECT_EQ( mirroredOutline.BlackHillHeight( -90 ), Px( 8 ) );
	EXPECT_EQ( mirroredOutline.NumberOfBlackHills( -90, Px( 5 ) ), 0 );
	EXPECT_EQ( mirroredOutline.NumberOfBlackHills( -90, Px( 4 ) ), 1 );
}

TEST( ContourHills, WidthsAndNecks )
{
	const CContourImage image( ImageFromText( R"(
		...........#####....
		.....##....#####....
		.....##....#####....
		.....##.....##......
		.....##.....##......
		####################
		####################
	)" ) );
	const CSingleContourPart top = PartBetween( image, { 0, 5 }, { 19, 5 } );
	EXPECT_EQ( top.NumberOfBlackHills( -90, Px( 1 ) ), 2 );
	// The left hill rises from row 5 to row 1 and has 4 rows, which is not more than the limit;
	// the right one has 5.
	EXPECT_EQ( top.NumberOfBlackHills( -90, Px( 4 ) ), 1 );
	EXPECT_EQ( top.BlackHillHeight( -90 ), Px( 5 ) );
	// The middle of the flat top, which spans columns 11 to 15.
	EXPECT_EQ( top.BlackHillLocation( -90 ).Point(), CImagePoint( 13, 0 ) );
	// Widths count the pixels between the two sides; a neck leads from one side to the other.
	EXPECT_EQ( top.BlackHillWidth( -90 ), Px( 3 ) );
	// The stem has the columns 12 and 13, one step from side to side. The width above belongs to
	// the head, with 3 pixels between its sides at 11 and 15.
	EXPECT_EQ( top.BlackHillNeck( -90 ).Length(), Px( 1 ) );
	// The gap between the two, seen from below.
	EXPECT_EQ( top.WhiteHillHeight( 90 ), Px( 4 ) );
	// Beside the stem the columns 7 to 11 are white, 5 pixels. The neck leads from column 6 to the
	// edge of the head at column 11, also 5.
	EXPECT_EQ( top.WhiteHillWidth( 90 ), Px( 5 ) );
	EXPECT_EQ( top.WhiteHillNeck( 90 ).Length(), Px( 5 ) );
	EXPECT_EQ( top.WhiteHillFoundation( 90 ), Px( 4 ) );

	const CSingleContourPart bottom = PartBetween( image, { 19, 6 }, { 0, 6 } );
	// A straight side has no hills. Heights, widths and foundations are then 0 and the location is
	// undefined, but a neck can't be given and raises an error.
	EXPECT_EQ( bottom.HillHeight( 90 ), Px( 0 ) );
	EXPECT_FALSE( bottom.BlackHillLocation( 90 ).IsDefined() );
	EXPECT_EQ( bottom.BlackHillWidth( 90 ), Px( 0 ) );
	EXPECT_EQ( bottom.WhiteHillFoundation( 90 ), Px( 0 ) );
	EXPECT_EQ( ErrorOf( [&] { bottom.BlackHillNeck( 90 ); } ), "The hill was not found" );
	EXPECT_EQ( ErrorOf( [&] { top.WhiteHillWidth( 45 ); } ), "The direction angle must be a multiple of 90 degree" );
}

TEST( ContourParts, UndefinedOnesRaiseErrors )
{
	// These are shared objects that stand for "no contour". The set is taken by a pointer that
	// allows changes, to show that it refuses them.
	const CSingleContourPart* const part = &UndefinedSingleContourPart;
	const CConnectedContour* const contour = &UndefinedConnectedContour;
	CMultipleContourParts* const set = &UndefinedMultipleContours;
	const CContourImage image( ImageFromText( "##\n##" ) );
	const CConnectedContour real( image.FirstContour() );
	const CImageRect rect( 0, 0, 9, 9 );
	const CImagePoint point( 1, 1 );

	// Each call has to raise the same error, so a failure reports its index in this list. The
	// lambdas marked [&] use the local contour, which outlives them.
	const std::function<void()> operations[] = {
		[=] { part->Extremum( 0 ); }, [=] { part->ExtremumInRect( 0, rect ); }, [=] { part->Length(); },
		[=] { part->Extent( 0 ); }, [=] { part->Rect(); }, [=] { part->DistanceToPoint( point ); },
		[=] { part->NearestPixel( point ); }, [=] { part->IsInternal(); }, [=] { part->ContourDirection(); },
		[=] { part->Line(); }, [=] { part->SourcePoint(); }, [=] { part->DestPoint(); }, [=] { part->LeftDeviation(); },
		[=] { part->ConvexityUpCrash(); }, [=] { part->AreaOfHill(); }, [=] { part->HillHeight( 0 ); },
		[=] { part->WhiteHillHeight( 0 ); }, [=] { part->BlackHillWidth( 0 ); }, [=] { part->BlackHillFoundation( 0 ); },
		[=] { part->WhiteHillLocation( 0 ); }, [=] { part->WhiteHillNeck( 0 ); }, [=] { part->NumberOfBlackHills( 0, 0 ); },
		[=] { shortestWhiteSegm( part, part ); },

		[=] { contour->HasPixel( CContourPixel() ); }, [=] { contour->Extremum( 0 ); }, [=] { contour->Length(); },
		[=] { contour->Rect(); }, [=] { contour->Height(); }, [=] { contour->Width(); }, [=] { contour->IsNotEmpty(); },
		[=] { contour->IsBlackInside(); }, [=] { contour->ConvexityCrash(); }, [=] { contour->Diameter(); },
		[=] { contour->NumberOfChildren(); }, [=] { contour->HasLargeInside( 0 ); }, [=] { contour->GetPrivateArea(); },
		[=] { contour->GetImageArea(); }, [=] { contour->EnlargedRect(); }, [=] { contour->Contour(); },
		[=] { contour->NumberOfIntersections( CImageLine( point, 0 ) ); }, [&] { real.IsInto( contour ); },
		[&] { contour->IsInto( &real ); }, [&] { shortest3( &real, contour ); }, [&] { interectsClosedClosed( &real, contour ); },

		[=] { set->Extremum( 0 ); }, [=] { set->ExtremumInRect( 0, rect ); }, [=] { set->Length(); },
		[=] { set->Extent( 0 ); }, [=] { set->Rect(); }, [=] { set->DistanceToPoint( point ); },
		[=] { set->NearestPixel( point ); },
		// The shared one never changes.
		[&] { set->ConcatenateWith( &real ); }, [=] { set->ConcatenateWith( part ); }, [&] { set->Minus( &real ); },
		[=] { set->Minus( part ); }, [=] { set->RemoveInternals(); }, [=] { set->RemoveExternals(); },
		[=] { CMultipleContourParts().ConcatenateWith( contour ); },
	};
	for( size_t i = 0; i < std::size( operations ); i++ ) {
		EXPECT_EQ( ErrorOf( operations[i] ), "The contour is undefined" ) << i;
	}
	// Here the undefined part is reported with a message of its own, unlike in the list above.
	EXPECT_EQ( ErrorOf( [&] { shortest( part, part ); } ), "The contour part is undefined" );
	EXPECT_EQ( ErrorOf( [&] { shortest2( &real, part ); } ), "The contour part is undefined" );

	EXPECT_FALSE( part->IsDefined() || contour->IsDefined() || set->IsDefined() );
	// Parts and sets answer this question with false, whereas the same question to an undefined
	// connected contour raises an error, as listed above.
	EXPECT_FALSE( part->HasPixel( CContourPixel() ) || set->HasPixel( CContourPixel() ) );
	EXPECT_FALSE( part->HorizontalLine( 0 ).IsDefined() || part->VerticalLine( 0 ).IsDefined() );
	EXPECT_FALSE( real.IsInto( &real ) );

	// A part that crosses its chord, one that stays at a pixel, and ends on different contours.
	const CContourImage wave( ImageFromText( ".##.....\n####.###\n########" ) );
	// The chord runs along row 1. The contour first rises above it to row 0 and then dips below it
	// at column 4, so there is no single hill whose area could be given.
	const CSingleContourPart crossing = PartBetween( wave, { 0, 1 }, { 7, 1 } );
	EXPECT_EQ( ErrorOf( [&] { crossing.AreaOfHill(); } ), "The contour is crossing its chord" );
	const CContourPixel pixel( image.FirstContour(), 0 );
	EXPECT_EQ( ErrorOf( [&] { CSingleContourPart( pixel, pixel ).ContourDirection(); } ),
		"Failed to determine the contour direction" );
	// The two pixels belong to contours of different images, so no way leads from one to the
	// other.
	EXPECT_INTERNAL_ERROR( CSingleContourPart( pixel, crossing.BeginPixel() ) );
	// The contour of this 2 by 2 block has no index 99. The error has to come at the latest when
	// the part is measured.
	EXPECT_INTERNAL_ERROR( CSingleContourPart( pixel, CContourPixel( image.FirstContour(), 99 ) ).Length() );
}

} // namespace
