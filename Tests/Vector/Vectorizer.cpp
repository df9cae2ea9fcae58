#include <ImageStructs/RasterImage.h>
#include <Images/Contour.h>
#include <Support/DrawnImages.h>
#include <Support/VectorImages.h>
#include <Vector/BareEndProlonger.h>
#include <Vector/ChainBuilder.h>
#include <Vector/ImageThiner.h>
#include <Vector/Vectorizer.h>
#include <gtest/gtest.h>
#include <cmath>
#include <map>
#include <random>
#include <set>

namespace {

// What of an image can't change by thinning it: its parts and their holes.
struct CTopology {
	int Parts = 0;
	int Holes = 0;

	friend bool operator==( const CTopology&, const CTopology& ) = default;
};

CTopology TopologyOf( const CRLEImage& image )
{
	CTopology result;
	const CContourImage contours( image );
	for( CContour& contour : CAllContours( contours ) ) {
		( contour.IsBlackInside() ? result.Parts : result.Holes )++;
	}
	return result;
}

CTopology TopologyOf( const CVectorImage& image )
{
	std::map<const CVectorVertex*, const CVectorVertex*> roots;
	const auto findRoot = [&roots]( const CVectorVertex* vertex ) {
		while( roots[vertex] != nullptr ) {
			vertex = roots[vertex];
		}
		return vertex;
	};
	CTopology result{ static_cast<int>( image.Vertices().size() ), 0 };
	for( const auto& chain : image.Chains() ) {
		const CVectorVertex* const a = findRoot( chain->Vertex( 0 ) );
		const CVectorVertex* const b = findRoot( chain->Vertex( 1 ) );
		if( a == b ) {
			result.Holes++;
		} else {
			roots[a] = b;
			result.Parts--;
		}
	}
	return result;
}

std::string Describe( CTopology topology )
{
	return std::to_string( topology.Parts ) + " parts, " + std::to_string( topology.Holes ) + " holes";
}

// Strokes of a pen that is some pixels thick.
CRLEImage Scribble( unsigned seed, int width, int height, int thickness, int strokesCount )
{
	std::mt19937 random( seed );
	CRasterImage image( width, height );
	const auto place = [&random]( int size ) { return static_cast<int>( random() % size ); };
	double x = place( width );
	double y = place( height );
	for( int stroke = 0; stroke < strokesCount; stroke++ ) {
		const double toX = place( width );
		const double toY = place( height );
		const int steps = static_cast<int>( std::hypot( toX - x, toY - y ) ) + 1;
		for( int i = 0; i <= steps; i++ ) {
			const int left = static_cast<int>( x + ( toX - x ) * i / steps );
			const int top = static_cast<int>( y + ( toY - y ) * i / steps );
			for( int dy = 0; dy < thickness; dy++ ) {
				for( int dx = 0; dx < thickness; dx++ ) {
					if( left + dx < width && top + dy < height ) {
						image.SetBlack( left + dx, top + dy );
					}
				}
			}
		}
		x = toX;
		y = toY;
	}
	return RasterToRLEImage( image );
}

// Each rectangle turns the colour of its pixels round.
CRLEImage DrawRects( int width, int height, const std::vector<VObj::CRect>& rects )
{
	std::vector<std::string> rows( height, std::string( width, '.' ) );
	for( const VObj::CRect& rect : rects ) {
		for( int y = rect.top; y < rect.bottom; y++ ) {
			for( int x = rect.left; x < rect.right; x++ ) {
				rows[y][x] = rows[y][x] == '.' ? '#' : '.';
			}
		}
	}
	return ImageFromRows( rows );
}

VObj::CRect Square( int left, int top, int side )
{
	return { left, top, left + side, top + side };
}

// From left to right.
std::string BareEndsOf( const CVectorImage& image )
{
	std::set<std::pair<int, int>> ends;
	for( const auto& vertex : image.Vertices() ) {
		if( vertex->IsBareEnd() ) {
			ends.emplace( vertex->Point().x, vertex->Point().y );
		}
	}
	std::string text;
	for( const auto& [x, y] : ends ) {
		text += std::to_string( x ) + ',' + std::to_string( y ) + ' ';
	}
	return text;
}

// The vector image, and what was thinned to it.
struct CVectorized {
	VObj::CPtr<CVectorImage> Vector = VObj::MakeObject<CVectorImage>();
	CRLEImage Cleaned;

	CVectorized( const CRLEImage& image, int size, CVectorizer::TStage lastStage = CVectorizer::Correcting )
	{
		CVectorizer vectorizer( image, *Vector, size );
		vectorizer.SetLastStage( lastStage );
		vectorizer.Vectorize( &Cleaned );
	}
};

} // namespace

TEST( Thinning, KeepsWhatIsThin )
{
	const std::string drawings[] = {
		"...\n.#.\n...",
		"......\n.####.\n......",
		"#..\n#..\n#..",
		"#...\n.#..\n..#.\n...#",
		".#.#.\n..#..\n.#.#.",
	};
	for( const std::string& drawing : drawings ) {
		CRLEImage image = ImageFromText( drawing );
		CImageThiner::Thin( image );
		EXPECT_EQ( TextFromImage( image ), DrawnText( drawing ) );
	}
}

TEST( Thinning, RemovesHairsAndFillsNotches )
{
	const CRLEImage image = ImageFromText( R"(
		......#......
		......#......
		.###########.
		.###########.
		.#####.#####.
		.............
	)" );
	CRLEImage cleaned = image;
	CImageThiner( 30, 2 ).PrepareImage( cleaned, 1 );
	EXPECT_EQ( TextFromImage( cleaned ), DrawnText( R"(
		.............
		.............
		.###########.
		.###########.
		.###########.
		.............
	)" ) );
	// A longer hair is a stroke.
	cleaned = image;
	CImageThiner( 30, 0 ).PrepareImage( cleaned, 1 );
	EXPECT_EQ( cleaned.GetBlackPixelCount(), image.GetBlackPixelCount() + 1 );
}

TEST( Thinning, KeepsPartsAndHoles )
{
	for( unsigned seed = 0; seed < 300; seed++ ) {
		const CRLEImage image = seed % 2 == 0 ? RandomImage( seed, 40, 30, 20 + seed % 60 )
			: Scribble( seed, 50, 40, 1 + seed % 5, 8 );
		CRLEImage thinned = image;
		CImageThiner::Thin( thinned );
		ASSERT_TRUE( thinned.IsValid() );
		EXPECT_EQ( Describe( TopologyOf( thinned ) ), Describe( TopologyOf( image ) ) ) << TextFromImage( image );
	}
}

// In a big blot the thickness is at its limit, 20 pixels. Then specks have up to 7 pixels, holes are grouped and bridged over 3,
// and a hole of 5 is near an edge within 2.
TEST( WhiteBubbleFilter, FillsAndJoinsSmallHoles )
{
	const std::vector<VObj::CRect> six = { Square( 30, 30, 6 ), Square( 44, 30, 6 ), Square( 58, 30, 6 ),
		Square( 30, 60, 6 ), Square( 44, 60, 6 ), Square( 58, 60, 6 ) };
	std::vector<VObj::CRect> seven = six;
	seven.push_back( Square( 72, 30, 6 ) );
	const struct {
		const char* name;
		std::vector<VObj::CRect> rects;
		CTopology expected;
	} cases[] = {
		{ "a speck", { Square( 120, 20, 7 ) }, { 1, 0 } },
		{ "a dot", { Square( 120, 20, 8 ) }, { 2, 0 } },
		{ "a speck in a hole", { Square( 40, 40, 30 ), Square( 50, 50, 7 ) }, { 1, 1 } },
		{ "a bubble at the edge", { Square( 12, 50, 5 ) }, { 1, 0 } },
		{ "a bubble in the middle", { Square( 50, 50, 5 ) }, { 1, 1 } },
		{ "a big hole at the edge", { Square( 12, 50, 21 ) }, { 1, 1 } },
		{ "a small hole beside a big one", { Square( 40, 40, 21 ), Square( 63, 45, 8 ) }, { 1, 1 } },
		{ "two big holes side by side", { Square( 40, 40, 21 ), Square( 63, 40, 21 ) }, { 1, 2 } },
		{ "two small holes side by side", { Square( 40, 40, 8 ), Square( 50, 40, 8 ) }, { 1, 1 } },
		{ "two small holes apart", { Square( 40, 40, 8 ), Square( 56, 40, 8 ) }, { 1, 2 } },
		{ "six holes", six, { 1, 6 } },
		{ "seven holes", seven, { 1, 0 } }
	};
	for( auto [name, rects, expected] : cases ) {
		rects.push_back( Square( 10, 10, 100 ) );
		const CVectorized result( DrawRects( 140, 120, rects ), 60, CVectorizer::Cleaning );
		EXPECT_EQ( Describe( TopologyOf( result.Cleaned ) ), Describe( expected ) ) << name;
	}
}

// The first of equally good points is the one with the lowest index.
TEST( ChainBuilder, PointsKeepTheOrderInWhichChainsBegan )
{
	const auto image = VObj::MakeObject<CVectorImage>();
	CChainBuilder( ImageFromText( R"(
		##...
		..#..
		.###.
		#.#.#
		..#.#
	)" ), *image ).Build();
	image->RemoveDeleted();
	image->EndBuild();
	const CImagePoint points[] = { { 0, 0 }, { 1, 0 }, { 2, 1 }, { 2, 2 }, { 2, 2 }, { 2, 4 }, { 2, 2 }, { 1, 2 }, { 0, 3 },
		{ 4, 4 }, { 4, 3 }, { 3, 2 }, { 2, 2 } };
	EXPECT_TRUE( std::ranges::equal( image->Points(), points ) );
}

// The stroke is 11 pixels thick, from column 10 to column 89. Spurs and rays have up to 15 pixels.
TEST( BareEndProlonger, LeavesOneEndForEachStroke )
{
	const VObj::CRect stroke{ 10, 20, 90, 31 };
	const struct {
		const char* name;
		std::vector<VObj::CRect> ink;
		const char* skeleton;
		const char* ends;
	} cases[] = {
		{ "short", { stroke }, "15,25 84,25", "10,25 89,25 " },
		{ "far too short", { stroke }, "15,25 60,25", "10,25 60,25 " },
		{ "a fork", { stroke }, "15,25 84,25 / 84,25 87,22 / 84,25 87,28", "10,25 87,25 " },		// half-way between the two
		{ "a bump", { stroke, { 48, 19, 53, 20 } }, "15,25 50,25 / 50,25 84,25 / 50,25 50,21", "10,25 89,25 " },
		{ "a branch", { stroke, { 46, 11, 55, 20 } }, "15,25 50,25 / 50,25 84,25 / 50,25 50,15", "10,25 50,11 89,25 " },
		{ "a crossing", { stroke }, "15,25 50,25 / 50,25 84,25 / 50,25 50,21 / 50,25 50,29", "10,25 50,21 50,29 89,25 " }
	};
	for( const auto& [name, ink, skeleton, ends] : cases ) {
		const CRasterImage raster( DrawRects( 100, 40, ink ) );
		const auto image = MakeVectorImage( skeleton );
		image->BeginBuild();
		CBareEndProlonger prolonger( *image, raster, 60, Px( 11 ) );
		prolonger.JoinBareEndPairs();
		for( const auto& vertex : image->Vertices() ) {
			if( vertex->IsBareEnd() ) {
				prolonger.ProlongBareEnd( *vertex, true );
			}
		}
		EXPECT_EQ( BareEndsOf( *image ), ends ) << name;
	}
}

TEST( Vectorizer, DrawsTheMiddleOfStrokes )
{
	const CVectorized cross( ImageFromText( R"(
		.....................
		........###..........
		........###..........
		........###..........
		........###..........
		........###..........
		.###################.
		.###################.
		.###################.
		........###..........
		........###..........
		........###..........
		........###..........
		.....................
	)" ), 40 );
	EXPECT_EQ( FindFault( *cross.Vector ), "" );
	ASSERT_EQ( cross.Vector->Vertices().size(), 5u );
	EXPECT_EQ( cross.Vector->Rect(), CImageRect( 1, 1, 19, 12 ) );
	const CVectorVertex* const centre = cross.Vector->Vertices()[2].get();
	EXPECT_EQ( centre->Links().size(), 4u );
	EXPECT_EQ( centre->Point(), CImagePoint( 9, 7 ) );
}

TEST( Vectorizer, SkeletonFitsTheImage )
{
	for( unsigned seed = 0; seed < 200; seed++ ) {
		const int thickness = 2 + seed % 6;
		const CRLEImage image = seed % 10 == 9 ? RandomImage( seed, 60, 50, 45, 80 )
			: Scribble( seed, 30 + seed, 200 - seed / 2, thickness, 3 + seed % 9 );
		const CVectorized traced( image, 60, CVectorizer::Tracing );
		EXPECT_EQ( Describe( TopologyOf( *traced.Vector ) ), Describe( TopologyOf( traced.Cleaned ) ) ) << TextFromImage( image );
		// Simplified, the outlines of a tiny hole may fall together.
		const CVectorized result( image, 60 );
		ASSERT_EQ( FindFault( *result.Vector ), "" ) << TextFromImage( image );
		EXPECT_EQ( TopologyOf( *result.Vector ).Parts, TopologyOf( result.Cleaned ).Parts ) << TextFromImage( image );
		EXPECT_LE( TopologyOf( *result.Vector ).Holes, TopologyOf( result.Cleaned ).Holes ) << TextFromImage( image );
	}
}

TEST( Vectorizer, LargeAndHostileImages )
{
	// A high one is traced lying on its side.
	const CVectorized high( Scribble( 1, 90, 900, 4, 12 ), 60 );
	EXPECT_EQ( FindFault( *high.Vector ), "" );
	EXPECT_EQ( Describe( TopologyOf( *high.Vector ) ), Describe( TopologyOf( high.Cleaned ) ) );

	CRasterImage board( 200, 120 );
	CRasterImage grid( 200, 120 );
	for( int y = 0; y < 120; y++ ) {
		for( int x = 0; x < 200; x++ ) {
			if( ( x + y ) % 2 == 0 ) {
				board.SetBlack( x, y );
			}
			if( x % 5 == 0 || y % 5 == 0 ) {
				grid.SetBlack( x, y );
			}
		}
	}
	const CRLEImage images[] = { RasterToRLEImage( board ), RasterToRLEImage( grid ), RandomImage( 5, 600, 60, 50, 0 ),
		ImageFromText( "#" ), ImageFromText( "####" ), ImageFromText( "." ), ImageFromText( "#\n#" ) };
	for( const CRLEImage& image : images ) {
		for( const int size : { 0, 1, 40 } ) {
			const CVectorized result( image, size );
			EXPECT_EQ( FindFault( *result.Vector ), "" );
		}
	}
}

TEST( Vectorizer, CleaningAlone )
{
	const auto vector = VObj::MakeObject<CVectorImage>();
	CVectorizer vectorizer( Scribble( 3, 80, 60, 5, 5 ), *vector, 60 );
	vectorizer.SetLastStage( CVectorizer::Cleaning );
	CRLEImage cleaned;
	vectorizer.Vectorize( &cleaned );
	EXPECT_TRUE( cleaned.HasBlack() );
	EXPECT_TRUE( vector->Chains().empty() );
	EXPECT_FALSE( vector->IsBuilding() );
	EXPECT_GE( vectorizer.LineThickness(), Px( 3 ) );
	EXPECT_LE( vectorizer.LineThickness(), Px( 7 ) );
}

// A zigzag of thousands of strokes is one chain, which leaves its old points behind each time that it grows.
TEST( Vectorizer, LackOfMemoryIsToldAsTheCallerWishes )
{
	constexpr int height = 40;
	std::vector<std::string> rows( height, std::string( 16000, '.' ) );
	for( int y = 0; y < height; y++ ) {
		for( int x = 0; x < static_cast<int>( rows[y].length() ); x++ ) {
			rows[y][x] = std::abs( 2 * std::abs( x % 40 - 20 ) - y ) < 4 ? '#' : '.';
		}
	}
	const CRLEImage image = ImageFromRows( rows );
	const auto failure = [&image]() -> const std::type_info& {
		try {
			CVectorizer( image, *VObj::MakeObject<CVectorImage>(), height ).Vectorize();
		} catch( VObj::CException* e ) {
			return typeid( *VObj::CCaughtException( e ) );
		}
		return typeid( void );
	};
	const std::type_info& unguarded = failure();
	EXPECT_TRUE( unguarded != typeid( void ) && unguarded != typeid( CNotEnoughMemoryWhileVectorizingException ) );
	const CVectorizerMemoryGuard guard;
	EXPECT_TRUE( failure() == typeid( CNotEnoughMemoryWhileVectorizingException ) );
}
