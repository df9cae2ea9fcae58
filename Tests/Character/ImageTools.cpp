// What programs ask of a character's outline, its black and its skeleton.
#include <Character/ImageTools.h>
#include <Support/Characters.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Support/VectorImages.h>
#include <gtest/gtest.h>

namespace {

const CImageRect everywhere( -100, -100, 100, 100 );

// A ring with a dot in its hole, and two blots.
const char* const ringAndBlots = R"(
	#########......
	#########......
	##.....##..###.
	##.#...##..###.
	##.....##..###.
	##.....##......
	#########......
	#########....##
	.............##
)";
// Its walls are one pixel thick: each pixel of them lies on both contours.
const char* const thinRing = "0,0 8,0 8,8 0,8 0,0";

std::string Block( int width, int height )
{
	return TextFromImage( ImageFromRows( std::vector<std::string>( height, std::string( width, '#' ) ) ) );
}

std::string TextOf( CImagePoint p )
{
	return std::to_string( p.x ) + ',' + std::to_string( p.y );
}

std::string TextOf( CContourPixel pixel )
{
	return !pixel.IsDefined() ? "none" : TextOf( pixel.Point() ) + ( pixel.Contour()->IsBlackInside() ? "" : " hole" );
}

std::string TextOf( CImageRect rect )
{
	return TextOf( CImagePoint( rect.left, rect.top ) ) + ' ' + TextOf( CImagePoint( rect.right, rect.bottom ) );
}

std::string TextOf( const CConnectedContour* contour )
{
	return contour->IsDefined() ? TextOf( contour->Rect() ) : "none";
}

} // namespace

// ---- Pixels of contours

TEST( ImageTools, NearestPixel )
{
	const CTestCharacter c( ringAndBlots, "0,0 8,0" );
	const struct { CImagePoint From; const char* Pixel; } cases[] = {
		{ { 10, 3 }, "11,3" }, { { 20, 8 }, "14,8" }, { { 6, 4 }, "7,4 hole" }, { { 4, 3 }, "3,3" }, { { 0, 3 }, "0,3" } };
	for( const auto& [from, pixel] : cases ) {
		EXPECT_EQ( TextOf( c.Tools().TakeNearestPoint( from ) ), pixel ) << TextOf( from );
	}
	// Of two contours through the pixel the one that faces the point.
	const CTestCharacter thin( thinRing );
	EXPECT_EQ( TextOf( thin.Tools().TakeNearestPoint( { 2, 4 } ) ), "0,4 hole" );
	EXPECT_EQ( TextOf( thin.Tools().TakeNearestPoint( { -2, 4 } ) ), "0,4" );
}

TEST( ImageTools, NearestPixelInADirectionOrSector )
{
	const CTestCharacter c( ringAndBlots, "0,0 8,0" );
	const struct { CImagePoint From; TDirection Direction; const char* Pixel; } rays[] = {
		{ { 0, 3 }, 0, "1,3 hole" }, { { 1, 3 }, 180, "0,3" }, { { 12, 3 }, 90, "12,4" }, { { 12, 3 }, 270, "12,2" },
		{ { 11, 2 }, 45, "13,4" }, { { 10, 3 }, 0, "none" } };
	for( const auto& [from, direction, pixel] : rays ) {
		EXPECT_EQ( TextOf( c.Tools().TakeNearestPoint( from, direction ) ), pixel ) << TextOf( from ) << ' ' << direction;
	}

	const CTestCharacter solid( Block( 9, 7 ), "2,3 6,3" );
	const struct { TDirection From, To; const char* Pixel; } sectors[] = {
		{ -30, 30, "8,3" }, { -30, 100, "2,6" }, { -100, 30, "2,0" }, { 20, 60, "4,6" }, { 170, -170, "0,3" } };
	for( const auto& [from, to, pixel] : sectors ) {
		EXPECT_EQ( TextOf( solid.Tools().TakeNearestPoint( { 2, 3 }, from, to ) ), pixel ) << from << ' ' << to;
	}
	EXPECT_EQ( TextOf( solid.Tools().TakeNearestPoint( { -2, 3 }, -30, 30 ) ), "none" );
}

TEST( ImageTools, ColourChangesAlongRays )
{
	const CTestCharacter c( ringAndBlots, "0,0 8,0" );
	const struct { CImagePoint From; TDirection Direction; const char* ToBlack; const char* ToWhite; } rays[] = {
		{ { -5, 3 }, 0, "0,3", "1,3 hole" },
		{ { 0, 3 }, 0, "3,3", "1,3 hole" },
		{ { 5, 3 }, 0, "7,3 hole", "8,3" },
		{ { 20, 3 }, 180, "13,3", "11,3" },
		{ { 12, -9 }, 90, "12,2", "12,4" },
		{ { 12, 20 }, -90, "12,4", "12,2" },
		{ { 9, 0 }, 90, "none", "none" },
		// Away from the character.
		{ { -5, 3 }, 180, "none", "none" }, { { 20, 3 }, 0, "none", "none" },
		{ { 12, -9 }, -90, "none", "none" }, { { 12, 20 }, 90, "none", "none" } };
	for( const auto& [from, direction, toBlack, toWhite] : rays ) {
		SCOPED_TRACE( TextOf( from ) + ' ' + std::to_string( direction ) );
		EXPECT_EQ( TextOf( c.Tools().FindContourPixelFromWhiteToBlack( CImageLine( from, direction ) ) ), toBlack );
		EXPECT_EQ( TextOf( c.Tools().FindContourPixelFromBlackToWhite( CImageLine( from, direction ) ) ), toWhite );
	}
	EXPECT_EQ( c.Tools().TotalNumberOfIntersections( CImageLine( CImagePoint( 0, 3 ), 0 ) ), 7 );
	EXPECT_EQ( c.Tools().TotalNumberOfIntersections( CImageLine( CImagePoint( 10, 3 ), 180 ) ), 6 );
	EXPECT_EQ( c.Tools().TotalNumberOfIntersections( CImageLine( CImagePoint( 9, 0 ), 90 ) ), 0 );
}

TEST( ImageTools, ExtremePixels )
{
	const CTestCharacter c( ringAndBlots, "0,0 8,0" );
	EXPECT_EQ( TextOf( c.Tools().GetRasterFrame() ), "-1,-1 15,9" );
	const struct { CImageRect Rect; TDirection Direction; const char* Pixel; } cases[] = {
		{ everywhere, 45, "14,8" }, { everywhere, 135, "0,7" }, { everywhere, -135, "0,0" }, { everywhere, 315, "13,2" },
		{ { 9, 0, 15, 5 }, 45, "13,4" }, { { 2, 3, 7, 3 }, 0, "7,3 hole" }, { { 9, 0, 10, 9 }, 0, "none" } };
	for( const auto& [rect, direction, pixel] : cases ) {
		EXPECT_EQ( TextOf( c.Tools().ExtremumInRect( rect, direction ) ), pixel ) << TextOf( rect ) << ' ' << direction;
	}
	const CTestCharacter thin( thinRing );
	EXPECT_EQ( TextOf( thin.Tools().ExtremumInRect( { 0, 4, 0, 4 }, 0 ) ), "0,4 hole" );
	EXPECT_EQ( TextOf( thin.Tools().ExtremumInRect( { 0, 4, 0, 4 }, 180 ) ), "0,4" );
}

TEST( ImageTools, TheBlackBehindAPixel )
{
	const CTestCharacter c( R"(
		....#####
		#########
		#########
		#########
		#########
		#########
		#########
	)", "2,3 6,3" );
	CImageTools& tools = c.Tools();
	// At the step the pixels 3,1, 4,0 and 5,0 see the black at 63, 72 and 90 degrees by themselves.
	const struct { CImagePoint Point; TDirection Direction; } cases[] = {
		{ { 6, 0 }, 90 }, { { 4, 6 }, -90 }, { { 0, 3 }, 0 }, { { 8, 3 }, 180 }, { { 0, 6 }, -45 }, { { 8, 6 }, 225 },
		{ { 3, 1 }, 67 }, { { 4, 0 }, 75 }, { { 5, 0 }, 84 } };
	for( const auto& [point, direction] : cases ) {
		EXPECT_EQ( tools.PerpendicularToBlack( tools.TakeNearestPoint( point ) ), direction ) << TextOf( point );
	}
	EXPECT_EQ( tools.DirectionOfBlack( tools.TakeNearestPoint( { 4, 6 } ) ), -180 );
	EXPECT_EQ( tools.ThicknessInPoint( tools.TakeNearestPoint( { 6, 0 } ) ), Px( 7 ) );
	EXPECT_EQ( tools.ThicknessInPoint( tools.TakeNearestPoint( { 8, 3 } ) ), Px( 9 ) );
	EXPECT_EQ( ErrorOf( [&] { tools.ThicknessInPoint( {} ); } ), "The contour pixel is undefined" );

	// A thin line has no darker side: the black lies on the right of the contour's way.
	const CTestCharacter thin( thinRing );
	const CContourPixel top = thin.Tools().TakeNearestPoint( { 4, -2 } );
	EXPECT_EQ( thin.Tools().PerpendicularToBlack( top ), 90 );
	EXPECT_EQ( thin.Tools().PerpendicularToBlack( thin.Tools().TakeNearestPoint( { 4, 2 } ) ), 270 );
	EXPECT_EQ( thin.Tools().ThicknessInPoint( top ), Px( 1 ) );
}

// ---- Black

TEST( ImageTools, MassInRectangles )
{
	std::vector<std::string> rows( 10, ".........." );
	rows[5] = "...##.....";
	CImagesAndFeaturesHolder holder(
		std::make_unique<CImageWithMetrics>( ImageFromRows( rows ), 30, 10, VObj::CRect{ 10, 20, 20, 30 } ),
		MakeVectorImage( "13,25 14,25" ), Px( 1 ) );
	CImageTools tools( holder );

	const struct { CImageRect Rect; int Area; const char* Centre; int FromLeft, FromTop; } cases[] = {
		{ { 10, 20, 13, 29 }, 1, "13,25", 13 * 1024, 25 * 1024 },
		{ everywhere, 2, "14,25", 13 * 1024 + 512, 25 * 1024 },
		// Without black the distances are those from the rectangle's own sides.
		{ { 15, 20, 24, 29 }, 0, "17,25", 5120, 5120 },
		{ { 5, 22, 9, 25 }, 0, "9,24", 2560, 2048 } };			// only the border around the image
	for( const auto& [rect, area, centre, fromLeft, fromTop] : cases ) {
		SCOPED_TRACE( TextOf( rect ) );
		EXPECT_EQ( tools.AreaInRect( rect ), area );
		EXPECT_EQ( TextOf( tools.CenterOfMass( rect ) ), centre );
		EXPECT_EQ( tools.DistanceFromLeftToCenterOfMass( rect ).Raw(), fromLeft );
		EXPECT_EQ( tools.DistanceFromTopToCenterOfMass( rect ).Raw(), fromTop );
	}

	const CImageRect outside( 5, 22, 8, 25 );
	const std::string error = "The rectangle is outside the image";
	EXPECT_EQ( ErrorOf( [&] { tools.AreaInRect( outside ); } ), error );
	EXPECT_EQ( ErrorOf( [&] { tools.CenterOfMass( outside ); } ), error );
	EXPECT_EQ( ErrorOf( [&] { tools.DistanceFromLeftToCenterOfMass( outside ); } ), error );
	EXPECT_EQ( ErrorOf( [&] { tools.DistanceFromTopToCenterOfMass( outside ); } ), error );
	EXPECT_EQ( ErrorOf( [&] { tools.LineThicknessInRect( outside ); } ), error );
	EXPECT_EQ( tools.ThicknessInRect( outside ), Px( 0 ) );
}

TEST( ImageTools, ThicknessOfStrokes )
{
	const CTestCharacter bar( Block( 10, 3 ), "1,1 9,1" );
	CImageTools& tools = bar.Tools();
	EXPECT_EQ( tools.ThicknessInRect( everywhere ).Raw(), 2704 );
	EXPECT_EQ( tools.VectorLineThickness().Raw(), 30 * 1024 / 8 );
	EXPECT_EQ( tools.LineThicknessInRect( everywhere ).Raw(), 30 * 1024 / 8 );
	EXPECT_EQ( tools.LineThicknessInRect( { 0, 0, 9, 2 } ), Px( 2 ) );			// no more than the rectangle
	EXPECT_EQ( tools.LineThicknessInRect( { 0, -5, 9, 0 } ), Px( 0 ) );			// black without skeleton
	EXPECT_EQ( CTestCharacter( ringAndBlots, "0,0 8,0" ).Tools().ImageFullness().Raw(), 66 * 1024 / ( 15 * 9 ) );
}

// ---- Contours

TEST( ImageTools, ContoursAsATree )
{
	const CTestCharacter c( ringAndBlots, "0,0 8,0" );
	CImageTools& tools = c.Tools();
	for( const auto& [size, count] : { std::pair( 0, 3 ), { 2, 2 }, { 3, 1 }, { 8, 1 }, { 9, 0 } } ) {
		EXPECT_EQ( tools.NumberOfContours( Px( size ) ), count ) << size;
	}
	CConnectedContour* const ring = tools.GetBiggestContour( everywhere );
	CConnectedContour* const hole = tools.GetInternalContour( ring, everywhere );
	CConnectedContour* const dot = tools.GetInternalContour( hole, everywhere );
	EXPECT_EQ( TextOf( ring ), "0,0 8,7" );
	EXPECT_EQ( TextOf( hole ), "1,1 7,6" );
	EXPECT_EQ( TextOf( dot ), "3,3 3,3" );
	EXPECT_EQ( TextOf( tools.GetBiggestContour( { 1, 0, 14, 8 } ) ), "11,2 13,4" );
	EXPECT_EQ( TextOf( tools.GetBiggestContour( { 1, 0, 12, 8 } ) ), "none" );
	EXPECT_EQ( TextOf( tools.GetInternalContour( ring, { 2, 2, 6, 5 } ) ), "none" );
	EXPECT_EQ( tools.GetExternalContour( dot )->Contour(), hole->Contour() );
	EXPECT_EQ( tools.GetExternalContour( hole )->Contour(), ring->Contour() );
	CConnectedContour* const none = tools.GetExternalContour( ring );
	EXPECT_EQ( TextOf( none ), "none" );
	EXPECT_EQ( TextOf( tools.GetExternalContour( none ) ), "none" );
	EXPECT_EQ( ErrorOf( [&] { tools.GetInternalContour( none, everywhere ); } ), "The contour is undefined" );

	// Two of one size leave none the biggest, until a bigger one comes.
	const CTestCharacter twins( "##.##.###\n##.##.###", "0,0 1,0" );
	EXPECT_EQ( TextOf( twins.Tools().GetBiggestContour( { 0, 0, 5, 1 } ) ), "none" );
	EXPECT_EQ( TextOf( twins.Tools().GetBiggestContour( everywhere ) ), "6,0 8,1" );
}

TEST( ImageTools, SetsOfContours )
{
	const CTestCharacter c( ringAndBlots, "0,0 8,0" );
	CImageTools& tools = c.Tools();
	const auto at = [&tools]( int x, int y ) { return tools.TakeNearestPoint( { x, y } ); };
	CSingleContourPart* const top = tools.GetContourPart( at( 0, 0 ), at( 8, 0 ) );
	// Of a piece the set holds one that goes all around. Without its middle there are two, where a whole contour leaves one.
	CMultipleContourParts* const aroundTop = tools.GetMultiplePart( top );
	EXPECT_TRUE( aroundTop->HasPixel( at( 4, 7 ) ) );
	aroundTop->Minus( tools.GetContourPart( at( 8, 2 ), at( 8, 5 ) ) );
	EXPECT_EQ( aroundTop->NumberOfContours(), 2 );

	const CMultipleContourParts* const withoutRing = tools.GetComplement( tools.GetContour( at( 4, 0 ) ) );
	EXPECT_EQ( withoutRing->NumberOfContours(), 4 );
	EXPECT_FALSE( withoutRing->HasPixel( at( 4, 7 ) ) );
	EXPECT_TRUE( withoutRing->HasPixel( at( 7, 4 ) ) && withoutRing->HasPixel( at( 3, 3 ) ) );
	const CMultipleContourParts* const withoutTop = tools.GetComplement( top );
	EXPECT_FALSE( withoutTop->HasPixel( at( 4, 0 ) ) );
	EXPECT_TRUE( withoutTop->HasPixel( at( 4, 7 ) ) && withoutTop->HasPixel( at( 14, 8 ) ) );

	EXPECT_FALSE( tools.GetContourPart( at( 0, 0 ), at( 0, 0 ) )->IsDefined() );
	CSingleContourPart* const none = tools.GetContourPart( at( 0, 0 ), at( 14, 8 ) );
	EXPECT_EQ( ErrorOf( [&] { tools.GetComplement( none ); } ), "The contour is undefined" );
	EXPECT_EQ( ErrorOf( [&] { tools.GetComplement( tools.GetContour( {} ) ); } ), "The contour is undefined" );
	EXPECT_EQ( ErrorOf( [&] { tools.GetMultiplePart( none ); } ), "The contour in undefined" );
}

// ---- The skeleton

namespace {

class CrossWithHook : public testing::Test {
protected:
	const CTestCharacter c{ "0,20 10,20 20,20 / 20,20 30,20 / 30,20 40,20 / 30,20 30,22 / 20,0 20,20 / 20,20 20,40" };
	CImageTools& tools = c.Tools();
};

} // namespace

TEST_F( CrossWithHook, NearestAndExtremePoints )
{
	EXPECT_EQ( tools.TakeNearestVectorPoint( { 20, 20 } ), c.IndexOf( { 20, 20 } ) );
	EXPECT_EQ( tools.TakeNearestVectorPoint( { 12, 25 } ), c.IndexOf( { 10, 20 } ) );
	EXPECT_EQ( tools.TakeNearestVectorPoint( { 12, 25 }, 0, 90 ), c.IndexOf( { 20, 40 } ) );
	EXPECT_EQ( tools.TakeNearestVectorPoint( { 12, 25 }, -45, -20 ), c.IndexOf( { 20, 20 } ) );
	EXPECT_EQ( tools.TakeNearestVectorPoint( { 22, 19 }, 350, 10 ), c.IndexOf( { 30, 20 } ) );
	EXPECT_EQ( tools.TakeNearestVectorPoint( { 50, 50 }, 0, 90 ), NOT_FOUND );

	EXPECT_EQ( tools.VectorExtremumInRect( everywhere, 90 ), c.IndexOf( { 20, 40 } ) );
	EXPECT_EQ( tools.VectorExtremumInRect( everywhere, 180 ), c.IndexOf( { 0, 20 } ) );
	EXPECT_EQ( tools.VectorExtremumInRect( { 5, 5, 25, 25 }, 0 ), c.IndexOf( { 20, 20 } ) );
	EXPECT_EQ( tools.VectorExtremumInRect( { 0, 0, 5, 5 }, 0 ), NOT_FOUND );
	// A point counts as long as one of its edges is free.
	EXPECT_EQ( tools.FindVectorExtremum( everywhere, 180, c.Stroke( "0,20 10,20" ).Edges() ), c.IndexOf( { 10, 20 } ) );
	EXPECT_EQ( tools.FindVectorExtremum( everywhere, 90, c.Stroke( "20,20 20,40" ).Edges() ), c.IndexOf( { 30, 22 } ) );
	EXPECT_EQ( ErrorOf( [&] { tools.GetSafePointAt( NOT_FOUND ); } ), "The point index is invalid" );
}

TEST_F( CrossWithHook, Counts )
{
	// A short branch counts only if it leads to a fork.
	const struct { CImagePoint Point; int MinLength, Count; } cases[] = {
		{ { 20, 20 }, 20, 4 }, { { 20, 20 }, 21, 1 }, { { 30, 20 }, 2, 3 }, { { 30, 20 }, 3, 2 },
		{ { 10, 20 }, 10, 2 }, { { 10, 20 }, 11, 1 }, { { 0, 20 }, 99, 1 } };
	for( const auto& [point, minLength, count] : cases ) {
		EXPECT_EQ( tools.OutgoingEdgesCount( c.IndexOf( point ), Px( minLength ) ), count )
			<< TextOf( point ) << ' ' << minLength;
	}
	EXPECT_EQ( ErrorOf( [&] { tools.OutgoingEdgesCount( NOT_FOUND, 0 ); } ), "The point is undefined" );
	EXPECT_EQ( tools.NumberOfNonNakedVertices(), 2 );
	EXPECT_EQ( tools.NumberOfLongChains( Px( 10 ) ), 5 );
	EXPECT_EQ( tools.NumberOfLongChains( Px( 11 ) ), 3 );
}

TEST_F( CrossWithHook, EdgesThatRaysHit )
{
	const struct { CImagePoint From; TDirection Direction; const char* Edge; } rays[] = {
		{ { 5, 0 }, 90, "0,20 10,20" }, { { 15, 30 }, 270, "10,20 20,20" }, { { 45, 21 }, 180, "30,20 30,22" },
		{ { 0, 21 }, 0, "20,20 20,40" }, { { 50, 20 }, 180, "30,20 40,20" }, { { 45, 21 }, 0, "none" },
		{ { 25, 30 }, 0, "none" } };
	for( const auto& [from, direction, edge] : rays ) {
		const CImageSegment found = tools.FindImageSegment( CImageLine( from, direction ) );
		EXPECT_EQ( found.IsDefined() ? TextOf( found.Rect() ) : "none", edge ) << TextOf( from ) << ' ' << direction;
	}
	EXPECT_EQ( ErrorOf( [&] { tools.FindImageSegment( CImageLine( CImagePoint( 0, 0 ), 45 ) ); } ),
		"The direction angle must be a multiple of 90 degree" );
}

TEST_F( CrossWithHook, WhiteSegments )
{
	CVirtualSegments& white = tools.VirtualSegments();
	EXPECT_EQ( white.FindOrAddVirtualSegment( { { 0, 20 }, { 20, 0 } } ), -2 );
	EXPECT_EQ( white.FindOrAddVirtualSegment( { { 20, 0 }, { 40, 20 } } ), -3 );
	EXPECT_EQ( white.FindOrAddVirtualSegment( { { 10, 20 }, { 20, 40 } } ), -4 );
	EXPECT_EQ( white.FindOrAddVirtualSegment( { { 20, 0 }, { 0, 20 } } ), -2 );
	EXPECT_EQ( white.FindOrAddVirtualSegment( { { 20, 0 }, { 30, 22 } } ), Break );			// across an edge
	EXPECT_EQ( white.FindOrAddVirtualSegment( { { 0, 20 }, { 20, 20 } } ), Break );			// along two
	EXPECT_TRUE( white.AreVectorPointsLinked( -3, -2 ) );
	EXPECT_FALSE( white.AreVectorPointsLinked( -2, -4 ) );
}

// The strokes are 3 pixels wide.
TEST( ImageTools, HooksAreSuspicious )
{
	const struct { const char* Skeleton; const char* Hooks; } cases[] = {
		{ "0,0 10,0 / 10,0 16,0 / 10,0 10,2", "10,0 10,2" },
		{ "0,0 10,0 / 10,0 16,0 / 10,0 10,3", "none" },					// as long as it is wide
		{ "0,0 10,0 / 10,0 15,0 / 10,0 10,2", "none" },					// the stroke ends soon
		{ "0,9 10,9 / 10,9 20,9 / 10,9 10,0 / 10,9 10,11", "none" },		// at a crossing
		{ "0,0 2,0", "none" } };
	for( const auto& [skeleton, hooks] : cases ) {
		const CTestCharacter c( skeleton );
		const CCalligraphImageObject* const found = c.Tools().GetSuspiciousSegmentsObject();
		EXPECT_EQ( found->IsDefined() ? TextOf( found->Rect() ) : "none", hooks ) << skeleton;
	}
}

// Two rings with a common bar and a tail, and a stroke apart.
static const char* const twoRings =
	"0,10 0,0 15,0 30,0 30,10 / 0,10 30,10 / 0,10 0,15 0,40 30,40 30,15 30,10 / 30,10 40,10 / 50,0 50,10";

TEST( ImageTools, ShortestWays )
{
	const CTestCharacter c( twoRings );
	const struct { CImagePoint From, To; const char* Way; } cases[] = {
		{ { 0, 0 }, { 30, 0 }, "0,0 15,0 30,0" },
		{ { 30, 0 }, { 0, 0 }, "30,0 15,0 0,0" },
		{ { 0, 15 }, { 30, 15 }, "0,15 0,10 30,10 30,15" },			// shorter than along their own chain
		{ { 40, 10 }, { 0, 15 }, "40,10 30,10 0,10 0,15" },
		{ { 30, 0 }, { 30, 40 }, "30,0 30,10 30,15 30,40" },
		{ { 0, 0 }, { 50, 0 }, "" } };
	for( const auto& [from, to, way] : cases ) {
		EXPECT_EQ( Describe( *c.Tools().GetShortestWay( from, to ) ), way );
	}
	EXPECT_EQ( ErrorOf( [&] { c.Tools().GetShortestWay( { 0, 0 }, { 1, 1 } ); } ), "The point is outside the image" );

	// Of two ways of the same length the one along the chain that the end has its index from.
	const CTestCharacter ring( "10,10 20,20 10,30 / 10,10 0,20 10,30 / 10,0 10,10 / 10,30 10,40" );
	const CVectorLink& first = ring.Image().FindVertex( { 10, 10 } )->Links()[0];
	ASSERT_EQ( first.chain->Rect(), CImageRect( 10, 10, 20, 30 ) );
	EXPECT_EQ( Describe( *ring.Tools().GetShortestWay( { 10, 10 }, { 10, 30 } ) ), "10,10 20,20 10,30" );

	// Where that chain comes back to the point, the point is its beginning.
	const CTestCharacter loop( "10,0 10,10 20,20 10,30 0,20 10,10" );
	ASSERT_EQ( loop.Image().FindVertex( { 10, 10 } )->Links()[0].end, 1 );
	EXPECT_EQ( Describe( *loop.Tools().GetShortestWay( { 10, 10 }, { 10, 30 } ) ), "10,10 20,20 10,30" );
}

TEST( ImageTools, CyclesAroundHoles )
{
	const auto cycleAround = []( const CTestCharacter& c, CImagePoint p ) {
		CImageTools& tools = c.Tools();
		return Describe( *tools.GetCircumscribingCycle( tools.GetContour( tools.TakeNearestPoint( p ) ) ) );
	};
	const CTestCharacter c( twoRings );
	EXPECT_EQ( cycleAround( c, { 15, 2 } ), "0,10 0,0 15,0 30,0 30,10 0,10" );
	EXPECT_EQ( cycleAround( c, { 15, 38 } ), "0,10 30,10 30,15 30,40 0,40 0,15 0,10" );
	// Where the inner one is cut off a longer chain, its end comes to the common vertex before the rest of the chain.
	const CTestCharacter bridged( "25,20 25,15 15,15 15,25 25,25 25,20 40,20 / 0,0 40,0 40,40 0,40 0,0" );
	EXPECT_EQ( cycleAround( bridged, { 20, 20 } ), "25,20 25,25 15,25 15,15 25,15 25,20" );
	EXPECT_EQ( cycleAround( CTestCharacter( ringAndBlots, "0,0 4,0 / 4,0 8,0 8,7 0,7 / 4,0 4,1" ), { 6, 4 } ), "" );
	EXPECT_EQ( ErrorOf( [&] { cycleAround( c, { -2, 5 } ); } ), "The contour is black inside" );
	EXPECT_EQ( ErrorOf( [&] { c.Tools().GetCircumscribingCycle( c.Tools().GetContour( {} ) ); } ),
		"The contour is undefined" );
}

TEST( ImageTools, BaseLines )
{
	const CTestCharacter c( "0,0 0,20" );
	CImageTools& tools = c.Tools();
	tools.SetBaseLine( 20 );
	tools.SetUpperBaseLine( -3 );
	const auto textOfError = []( const char* id ) { return std::string( VObj::ToUtf8( VObj::CError( id ).Text() ) ); };
	EXPECT_EQ( ErrorOf( [&] { tools.SetBaseLine( 32768 ); } ),
		textOfError( "ERR_INTERPRETER_LOWER_BASELINE_VALUE_INCORRECT" ) );
	EXPECT_EQ( ErrorOf( [&] { tools.SetUpperBaseLine( -32769 ); } ),
		textOfError( "ERR_INTERPRETER_UPPER_BASELINE_VALUE_INCORRECT" ) );
	EXPECT_EQ( tools.BaseLine(), 20 );
	EXPECT_EQ( tools.UpperBaseLine(), -3 );
}
