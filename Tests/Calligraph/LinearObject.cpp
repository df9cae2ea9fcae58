#include <Calligraph/Segment.h>
#include <Support/Characters.h>
#include <Support/Duration.h>
#include <Support/Errors.h>
#include <Support/VectorImages.h>
#include <gmock/gmock.h>
#include <map>
#include <random>
#include <set>

using testing::ElementsAre;

namespace {

std::string Describe( CImageSegment segment )
{
	const auto text = []( CImagePoint p )
		{ return p.IsDefined() ? std::to_string( p.x ) + ',' + std::to_string( p.y ) : std::string( "none" ); };
	return text( segment.source ) + ' ' + text( segment.dest );
}

// A skeleton with crossings and loops, and ways over it.
class CRandomSkeleton {
public:
	explicit CRandomSkeleton( unsigned seed ) : random( seed )
	{
		std::string polylines;
		for( int i = 2 + Next( 3 ); i > 0; i-- ) {
			for( int k = 2 + Next( 5 ); k > 0; k-- ) {
				polylines += std::to_string( Next( 30 ) ) + ',' + std::to_string( Next( 30 ) ) + ' ';
			}
			polylines += i > 1 ? "/ " : "";
		}
		character = std::make_unique<CTestCharacter>( polylines );
		for( const auto& chain : character->Image().Chains() ) {
			for( int k = 0; k + 1 < chain->Count(); k++ ) {
				const int a = chain->CanonicalPointIndex( k );
				const int b = chain->CanonicalPointIndex( k + 1 );
				neighbours[a].push_back( { b, chain->FirstPointIndex() + k } );
				neighbours[b].push_back( { a, chain->FirstPointIndex() + k } );
			}
		}
	}

	bool IsSound() const { return FindFault( character->Image() ).empty(); }
	const CTestCharacter& Character() const { return *character; }

	// Passes no point twice.
	CCalligraphLinearObject& SimpleWay()
	{
		CImageTools& tools = character->Tools();
		auto& way = *tools.Own( std::make_unique<CCalligraphLinearObject>( tools ) );
		int point = std::next( neighbours.begin(), Next( static_cast<int>( neighbours.size() ) ) )->first;
		way.AppendPoint( point, Break );
		for( int steps = Next( 12 ); steps > 0; steps-- ) {
			const auto& [to, edge] = neighbours[point][Next( static_cast<int>( neighbours[point].size() ) )];
			if( !way.Points().Has( to ) ) {
				way.AppendPoint( to, edge );
				point = to;
			}
		}
		way.UpdateHash();
		return way;
	}

private:
	std::mt19937 random;
	std::unique_ptr<CTestCharacter> character;
	std::map<int, std::vector<std::pair<int, int>>> neighbours;

	int Next( int bound ) { return static_cast<int>( random() % bound ); }
};

// The connected pieces that two ways have in common.
int CountCommonPieces( const CCalligraphLinearObject& a, const CCalligraphLinearObject& b )
{
	std::map<int, int> roots;
	const auto findRoot = [&roots]( int point ) {
		while( roots[point] != point ) {
			point = roots[point];
		}
		return point;
	};
	int pieces = 0;
	for( int i = a.Points().FindFirstElement(); i >= 0; i = a.Points().FindNextElement( i ) ) {
		if( b.Points().Has( i ) ) {
			roots[i] = i;
			pieces++;
		}
	}
	for( int k = 0; k + 1 < a.Count(); k++ ) {
		if( a.StepCode( k ) != Break && b.ContainsEdge( a.StepCode( k ) ) ) {
			const int from = findRoot( a.PointIndexAt( k ) );
			const int to = findRoot( a.PointIndexAt( k + 1 ) );
			pieces -= from != to;
			roots[from] = to;
		}
	}
	return pieces;
}

} // namespace

TEST( LinearObject, Lengths )
{
	const CTestCharacter character( "0,0 3,4 / 10,4 10,11 11,12" );
	const auto& stroke = character.Stroke( "0,0 3,4 10,4 10,11 11,12" );
	EXPECT_EQ( Describe( stroke ), "0,0 3,4 ~ 10,4 10,11 11,12" );
	EXPECT_EQ( stroke.TotalLength(), Px( 5 + 7 + 7 + 1 ) );
	EXPECT_EQ( stroke.WhiteSegmentsLength(), Px( 7 ) );
	EXPECT_EQ( stroke.PreciseTotalLength().Raw(), 5120 + 7168 + 7168 + 1440 );
	EXPECT_EQ( Describe( stroke.MaxJump() ), "3,4 10,4" );
	EXPECT_EQ( Describe( stroke.Diameter() ), "0,0 11,12" );

	const auto& runs = character.Stroke( "0,0 3,4 / 10,4 10,11" );
	EXPECT_EQ( runs.NumberOfParts(), 2 );
	EXPECT_EQ( runs.TotalLength(), Px( 12 ) );
	EXPECT_EQ( runs.PreciseTotalLength(), Px( 19 ) );
	EXPECT_EQ( runs.MaxJumpLength(), Px( 0 ) );

	CCalligraphLinearObject reversed( stroke );
	reversed.Reverse();
	EXPECT_EQ( Describe( reversed ), "11,12 10,11 10,4 ~ 3,4 0,0" );
	EXPECT_FALSE( stroke.IsEqual( reversed ) );
	reversed.Reverse();
	reversed.UpdateHash();
	EXPECT_TRUE( stroke.IsEqual( reversed ) );

	// Longer than 16 bits can tell, on a skeleton that is.
	const CTestCharacter large( "0,0 0,20000 10,20000 10,0" );
	EXPECT_EQ( large.Stroke( "0,0 0,20000 10,20000 10,0" ).TotalLength(), Px( 40010 ) );
}

TEST( LinearObject, PlacesAlongTheWay )
{
	const CTestCharacter character( "0,0 10,0 20,0 30,0" );
	const auto& stroke = character.Stroke( "0,0 10,0 20,0 30,0" );
	const struct {
		int Raw;
		int FromStart, FromEnd;		// tens of pixels
	} cases[] = {
		{ 0, 0, 3 }, { 4 * 1024, 0, 3 }, { 5 * 1024, 1, 2 }, { 5 * 1024 - 1, 0, 3 }, { 14 * 1024, 1, 2 },
		{ 30 * 1024, 3, 0 }, { 99 * 1024, 3, 0 }
	};
	for( const auto& c : cases ) {
		EXPECT_EQ( stroke.PointAt( stroke.IndentFromBeginning( TDistance::FromRaw( c.Raw ) ) ).x, c.FromStart * 10 )
			<< c.Raw;
		EXPECT_EQ( stroke.PointAt( stroke.IndentFromEnd( TDistance::FromRaw( c.Raw ) ) ).x, c.FromEnd * 10 ) << c.Raw;
	}
	EXPECT_EQ( stroke.FindIndexAtPathLength( 1, 0, false ), 1 );
	EXPECT_EQ( stroke.FindIndexAtPathLength( 0, 11, false ), 2 );
	EXPECT_EQ( stroke.FindIndexAtPathLength( 3, 31, true ), -1 );
}

TEST( LinearObject, DistancesAndProjections )
{
	EXPECT_EQ( SignedDistanceToLine( { 5, 5 }, { 0, 0 }, { 10, 0 } ), 5 );
	EXPECT_EQ( SignedDistanceToLine( { 5, -5 }, { 0, 0 }, { 10, 0 } ), -5 );

	const CTestCharacter character( "0,0 5,-3 40,0" );
	const auto& stroke = character.Stroke( "0,0 5,-3 40,0" );
	EXPECT_EQ( stroke.LeftLinearity(), Px( 3 ) );
	EXPECT_EQ( stroke.LeftDimentionlessLinearity().Raw(), 76 );
	EXPECT_EQ( stroke.RightDimentionlessLinearity().Raw(), 0 );
	EXPECT_EQ( stroke.Extent( 90 ), Px( 3 ) );
	EXPECT_EQ( stroke.Extent( 360 ), Px( 40 ) );

	const CTestCharacter ring( "0,0 10,0 10,10 0,0" );
	EXPECT_EQ( ErrorOf( [&] { ring.Stroke( "0,0 10,0 10,10 0,0" ).LeftDimentionlessLinearity(); } ),
		"The element start and end points must differ" );

	EXPECT_EQ( stroke.ProjectionOf( { -20, 50 } ), CImagePoint( 0, 0 ) );
	EXPECT_EQ( stroke.ProjectionOf( { 60, 5 } ), CImagePoint( 40, 0 ) );
	// Far from the way distances are less precise, but don't wrap.
	const CTestCharacter large( "0,0 3000,0" );
	const auto& line = large.Stroke( "0,0 3000,0" );
	EXPECT_NEAR( Round( line.DistanceTo( CImagePoint( 1500, 1200 ) ) ), 1200, 20 );
	EXPECT_NEAR( Round( line.SignedDistanceToPoint( { 1500, -1200 } ) ), -1200, 20 );
}

// On a straight way the side is that of the line; nobody but the points on it is at no distance.
TEST( LinearObject, SignedDistanceKnowsTheSide )
{
	std::mt19937 random( 1 );
	const auto next = [&random]( int bound ) { return static_cast<int>( random() % bound ); };
	int checked = 0;
	for( int round = 0; round < 300; round++ ) {
		const CImagePoint a( next( 40 ), next( 40 ) );
		const CImageVector step( next( 9 ) - 4, next( 9 ) - 4 );
		if( step == CImageVector() ) {
			continue;
		}
		const CImagePoint b = a + 2 * CFixedNumber( 1 ) * step;
		std::string text;
		for( const CImagePoint p : { a, a + step, b } ) {
			text += std::to_string( p.x ) + ',' + std::to_string( p.y ) + ' ';
		}
		const CTestCharacter character( text );
		const auto& stroke = character.Stroke( text );
		for( int i = 0; i < 40; i++ ) {
			const CImagePoint p( next( 50 ) - 5, next( 50 ) - 5 );
			const int side = SignedDistanceToLine( p, a, b );
			// Beside the ends the line itself passes by the point.
			if( abs( side ) > 1
				&& SegmentLineIntersection( a, b, p, p + CImageVector( -step.GetY(), step.GetX() ) ).IsDefined() )
			{
				checked++;
				EXPECT_EQ( stroke.SignedDistanceToPoint( p ) > 0, side > 0 ) << text << " and " << p.x << ',' << p.y;
			}
		}
	}
	EXPECT_GT( checked, 1000 );
}

TEST( LinearObject, PointsAndParts )
{
	const CTestCharacter character( "0,0 10,0 20,0 20,10 10,0" );
	const auto& way = character.Stroke( "0,0 10,0 20,0 20,10 10,0" );
	EXPECT_EQ( way.FindPointIndex( { 10, 0 } ), 1 );
	EXPECT_EQ( way.FindPointIndexFromEnd( { 10, 0 } ), 1 );
	EXPECT_EQ( way.FindPartIndices( { 20, 0 }, { 10, 0 } ), std::pair( 2, 4 ) );
	EXPECT_EQ( way.FindPartIndices( { 10, 0 }, { 20, 0 } ), std::pair( 1, 2 ) );
	EXPECT_EQ( way.FindPartIndices( { 20, 10 }, { 20, 0 } ), std::pair( 2, 3 ) );
	EXPECT_EQ( ErrorOf( [&] { way.GetPartBetween( { 0, 0 }, { 1, 1 } ); } ),
		"The requested point was found to be outside the element part" );
	EXPECT_EQ( Describe( *way.GetStartPart( { 20, 0 } ) ), "0,0 10,0 20,0" );
	EXPECT_EQ( Describe( *way.GetEndPart( { 20, 0 } ) ), "20,0 20,10 10,0" );

	const auto& ring = character.Stroke( "10,0 20,0 20,10 10,0" );
	EXPECT_EQ( ring.FindPointIndex( { 10, 0 } ), 3 );
	EXPECT_EQ( ring.FindPointIndexFromEnd( { 10, 0 } ), 0 );
}

TEST( LinearObject, PartsByLinearity )
{
	const CTestCharacter character( "0,0 10,1 20,0 30,1 30,20 31,30" );
	const auto& way = character.Stroke( "0,0 10,1 20,0 30,1 30,20 31,30" );
	EXPECT_EQ( Describe( *way.GetPartFromStartByLinearity( Px( 2 ), Px( 5 ) ) ), "0,0 10,1 20,0 30,1" );
	EXPECT_EQ( Describe( *way.GetPartFromEndByLinearity( Px( 2 ), Px( 5 ) ) ), "30,1 30,20 31,30" );
	EXPECT_EQ( Describe( *way.GetPartToStartByLinearity( { 20, 0 }, Px( 2 ), 0 ) ), "0,0 10,1 20,0" );
	EXPECT_EQ( Describe( *way.GetPartToEndByLinearity( { 20, 0 }, Px( 2 ), 0 ) ), "20,0 30,1" );
	// Nothing is as long as that, or lies on a line and begins where it ends.
	EXPECT_FALSE( way.GetPartFromStartByLinearity( Px( 2 ), Px( 200 ) )->IsDefined() );
	EXPECT_FALSE( way.GetPartFromEndByLinearity( Px( 2 ), Px( 200 ) )->IsDefined() );
	const CTestCharacter loop( "0,0 10,0 10,10 0,0 0,-10" );
	const auto& closedWay = loop.Stroke( "0,0 10,0 10,10 0,0 0,-10" );
	EXPECT_FALSE( closedWay.GetPartToEndByLinearity( { 0, 0 }, Px( 50 ), 0 )->IsDefined() );
}

TEST( LinearObject, Turns )
{
	const CTestCharacter character( "0,0 10,0 20,0 20,10 30,10 32,12" );
	const auto& way = character.Stroke( "0,0 10,0 20,0 20,10 30,10 32,12" );
	EXPECT_EQ( way.MaxPointCurvature( Px( 8 ), true ), 90 );
	EXPECT_EQ( way.PointOfMaxCurvature( Px( 8 ), true ), CImagePoint( 20, 0 ) );
	EXPECT_EQ( way.PointOfMaxCurvature( Px( 8 ), false ), CImagePoint( 20, 10 ) );
	// 0, 90 and -90; the last turn has too short an arm.
	EXPECT_EQ( way.AveragePointCurvature( Px( 8 ) ), 0 );
	const auto& right = character.Stroke( "0,0 10,0 20,0 20,10" );
	EXPECT_EQ( right.MaxPointCurvature( Px( 8 ), false ), 0 );
	EXPECT_EQ( right.AveragePointCurvature( Px( 8 ) ), 45 );
	EXPECT_EQ( ErrorOf( [&] { way.MaxPointCurvature( Px( 100 ), true ); } ),
		"The curvature is not defined in either point of the element" );
	EXPECT_FALSE( way.HasPointWithCurvature( Px( 100 ), true ) );
}

TEST( LinearObject, Ends )
{
	// A long stroke with a short hook at its right end, and a branch in the middle.
	const CTestCharacter character( "0,0 20,0 40,0 / 40,0 43,3 / 40,0 42,-2 / 20,0 20,30" );
	auto& left = character.Stroke( "0,0 20,0" );
	auto& right = character.Stroke( "20,0 40,0" );
	EXPECT_TRUE( left.IsBareStart( 0 ) );
	EXPECT_FALSE( left.IsBareEnd( Px( 20 ) ) );
	EXPECT_FALSE( right.IsBareEnd( 0 ) );
	EXPECT_TRUE( right.IsBareEnd( Px( 5 ) ) );
	EXPECT_FALSE( right.IsBareEnd( Px( 3 ) ) );

	// The branch goes down, to the right of a stroke that runs to the right.
	auto& stroke = character.Stroke( "0,0 20,0 40,0" );
	auto& branch = character.Stroke( "20,0 20,30" );
	EXPECT_TRUE( branch.IsTouchedBy( stroke, true, true ) );
	EXPECT_FALSE( branch.IsTouchedBy( stroke, true, false ) );
	EXPECT_FALSE( branch.IsTouchedBy( stroke, false, true ) );
	auto& backward = character.Stroke( "40,0 20,0 0,0" );
	EXPECT_TRUE( branch.IsTouchedBy( backward, true, false ) );
	// At the end of the other stroke its course is prolonged.
	EXPECT_TRUE( branch.IsTouchedBy( left, true, true ) );
	EXPECT_EQ( stroke.CountCommonVerticesWith( &branch ), 1 );
}

TEST( LinearObject, EndsInsideOfChains )
{
	// The rest of the chain must be short, and end bare.
	const CTestCharacter fork( "0,0 4,0 20,0 / 20,0 23,0 40,0 / 20,0 20,30" );
	auto& middle = fork.Stroke( "4,0 20,0 23,0" );
	EXPECT_FALSE( middle.IsBareStart( 0 ) );
	EXPECT_FALSE( middle.IsBareStart( Px( 4 ) ) );
	EXPECT_TRUE( middle.IsBareStart( Px( 5 ) ) );
	EXPECT_FALSE( middle.IsBareEnd( Px( 17 ) ) );
	EXPECT_TRUE( middle.IsBareEnd( Px( 18 ) ) );

	// Or it is a small loop at the end of a stroke.
	const CTestCharacter eye( "0,2 20,2 / 20,2 23,0 26,2 23,4 20,2" );
	EXPECT_FALSE( eye.Stroke( "0,2 20,2 23,0" ).IsBareEnd( Px( 4 ) ) );
	EXPECT_TRUE( eye.Stroke( "0,2 20,2 23,0" ).IsBareEnd( Px( 5 ) ) );
}

TEST( LinearObject, Unions )
{
	const CTestCharacter character( "0,0 10,0 20,0 30,10 / 10,0 10,10 20,0" );
	auto& a = character.Stroke( "0,0 10,0 20,0" );
	auto& b = character.Stroke( "20,0 30,10" );
	CCalligraphLinearObject backward( b );
	backward.Reverse();
	backward.UpdateHash();
	EXPECT_EQ( Describe( *a.UniteWith( &b ) ), "0,0 10,0 20,0 30,10" );
	EXPECT_EQ( Describe( *b.UniteWith( &a ) ), "0,0 10,0 20,0 30,10" );
	EXPECT_EQ( Describe( *a.UniteWith( &backward ) ), "0,0 10,0 20,0 30,10" );
	EXPECT_EQ( Describe( *backward.UniteWith( &a ) ), "30,10 20,0 10,0 0,0" );
	EXPECT_EQ( Describe( *b.UniteWith( &character.Stroke( "20,0 10,0" ) ) ), "10,0 20,0 30,10" );
	EXPECT_EQ( ErrorOf( [&] { character.Stroke( "0,0 10,0" ).UniteWith( &b ); } ),
		"The elements have no common boundary point" );
	// Back along itself.
	EXPECT_FALSE( a.UniteWith( &character.Stroke( "20,0 10,0" ) )->IsDefined() );
	EXPECT_EQ( Describe( *a.UniteWith( &character.Stroke( "20,0 10,10 10,0" ) ) ), "0,0 10,0 20,0 10,10 10,0" );
}

TEST( LinearObject, Meetings )
{
	const CTestCharacter character( "0,10 20,10 40,10 / 20,10 20,40 / 60,0 60,20 / 50,30 70,30" );
	auto& stroke = character.Stroke( "0,10 20,10 40,10" );
	auto& branch = character.Stroke( "20,10 20,40" );
	EXPECT_TRUE( stroke.Intersects( branch ) );
	EXPECT_EQ( stroke.CommonPartLengthWith( branch ), Px( 0 ) );
	EXPECT_EQ( Describe( *stroke.CommonPartWith( branch ) ), "20,10" );
	EXPECT_EQ( stroke.DistanceToObject( branch ), Px( 0 ) );
	EXPECT_EQ( stroke.DistanceToObject( character.Stroke( "60,0 60,20" ) ), Px( 20 ) );
	EXPECT_FALSE( stroke.CommonPartWith( character.Stroke( "60,0 60,20" ) )->IsDefined() );
	// Two white segments cross.
	EXPECT_TRUE( character.Stroke( "60,20 70,30" ).Intersects( character.Stroke( "60,0 60,20 50,30" ) ) );

	EXPECT_EQ( Describe( stroke.IntersectionWithLine( CImageLine( { 30, 0 }, 90 ) ) ), "30,10 30,10" );
	EXPECT_EQ( Describe( stroke.IntersectionWithLine( CImageLine( { 0, 0 }, 0 ) ) ), "none none" );
	EXPECT_EQ( Describe( stroke.IntersectionWithSegment( { { 10, 10 }, { 50, 10 } } ) ), "20,10 40,10" );
	EXPECT_EQ( Describe( stroke.IntersectionWithSegment( { { 30, 0 }, { 30, 20 } } ) ), "30,10 30,10" );
	EXPECT_FALSE( stroke.IntersectionWithSegment( { { 30, 0 }, { 30, 9 } } ).IsDefined() );

	EXPECT_TRUE( stroke.Separates( { 10, 0 }, { 10, 20 } ) );
	EXPECT_FALSE( stroke.Separates( { 10, 0 }, { 30, 0 } ) );
	EXPECT_TRUE( stroke.Separates( { 0, 10 }, { 0, 0 } ) );

	// Both lie below their common tangent on the upper side.
	auto& other = character.Stroke( "60,0 60,20" );
	const CImageSegment tangent = commonTangent( &branch, &other, -90 );
	EXPECT_TRUE( tangent == CImageSegment( { { 20, 10 }, { 60, 0 } } )
		|| tangent == CImageSegment( { { 60, 0 }, { 20, 10 } } ) );
}

// Each piece that two simple ways have in common is a meeting; together the pieces are the common part.
TEST( LinearObject, MeetingsOfRandomWays )
{
	const CTestDuration duration;
	int meetings = 0;
	for( unsigned seed = 0; !duration.IsOver(); seed++ ) {
		CRandomSkeleton skeleton( seed );
		if( !skeleton.IsSound() ) {
			continue;
		}
		for( int i = 0; i < 10; i++ ) {
			auto& a = skeleton.SimpleWay();
			auto& b = skeleton.SimpleWay();
			const int pieces = CountCommonPieces( a, b );
			meetings += pieces;
			ASSERT_EQ( numberOfIntersections( &a, &b ), pieces ) << seed << ": " << Describe( a ) << " and "
				<< Describe( b );
			ASSERT_EQ( a.Intersects( b ), pieces > 0 );
			const CCalligraphLinearObject& common = *a.CommonPartWith( b );
			ASSERT_EQ( common.NumberOfParts(), pieces ) << seed << ": " << Describe( a ) << " and " << Describe( b );
			ASSERT_TRUE( pieces == 0 || common.TotalLength() == a.CommonPartLengthWith( b ) );
		}
	}
	EXPECT_GT( meetings, 100 );
}

namespace {

// A ring with a tail, whose ways are written by the letters of their points:
//	a-b-c
//	|   |
//	f-e-d-g-h
class RingWithTail : public testing::Test {
protected:
	const CTestCharacter character{ "20,20 10,20 0,20 0,0 10,0 20,0 20,20 / 20,20 30,20 40,20" };

	static std::string PointsOf( std::string_view letters )
	{
		const char* const points[] = { "0,0", "10,0", "20,0", "20,20", "10,20", "0,20", "30,20", "40,20" };
		std::string result;
		for( const char letter : letters ) {
			result += result.empty() ? "" : " ";
			result += letter >= 'a' && letter <= 'h' ? points[letter - 'a'] : std::string( 1, letter );
		}
		return result;
	}
	CCalligraphLinearObject& Way( std::string_view letters ) const { return character.Stroke( PointsOf( letters ) ); }
};

} // namespace

TEST_F( RingWithTail, CommonPartsAndMeetings )
{
	const char* const ring = "abcdefa";
	const char* const six = "hgdefabcd";
	const struct { const char* Own; const char* Other; const char* Common; int Meetings; } cases[] = {
		{ ring, "cde", "cde", 1 },
		{ ring, "fab", "fab", 1 },						// over the place where the ring closes
		{ ring, "a", "a", 1 },
		{ ring, ring, ring, 1 },
		{ ring, "bc/ef", "bc/ef", 2 },
		{ six, six, six, 1 },
		{ six, "gde", "gde", 1 },
		{ six, "cde", "cde", 1 },
		{ six, "cdg", "gdc", 1 },
		// The way passes through the point where it ends, or begins: both times count.
		{ six, "gde/cd", "gde/cd", 2 },
		{ "dcbafedgh", "gde/cd", "dc/edg", 2 },
		{ "hg/gdefabcd", six, six, 1 },
		{ "bcg", "cgh", "c~g", 1 } };
	for( const auto& [own, other, common, meetings] : cases ) {
		SCOPED_TRACE( std::string( own ) + " with " + other );
		EXPECT_EQ( Describe( *Way( own ).CommonPartWith( Way( other ) ) ), PointsOf( common ) );
		EXPECT_EQ( Way( own ).CountIntersections( Way( other ) ), meetings );
	}
	// A loop is opened where the start or the end of the way touches it.
	EXPECT_EQ( Describe( *Way( "dg/abcdefa" ).CommonPartWith( Way( six ) ) ), PointsOf( "gdefabcd" ) );
	EXPECT_EQ( Describe( *Way( "abcdefa/gd" ).CommonPartWith( Way( six ) ) ), PointsOf( "defabcdg" ) );
}

TEST_F( RingWithTail, WhiteSegmentsCrossWithoutACommonPoint )
{
	const auto& upright = Way( "be" );
	EXPECT_TRUE( upright.Intersects( Way( "ad" ) ) );
	const auto& side = Way( "af" );
	EXPECT_FALSE( upright.Intersects( side ) );
	character.Tools().VirtualSegments().CrossedEdges( upright.StepCode( 0 ) ).Set( side.StepCode( 0 ) );
	EXPECT_TRUE( upright.Intersects( side ) );
	EXPECT_TRUE( side.Intersects( upright ) );
}

TEST_F( RingWithTail, SegmentsAlongTheWay )
{
	const struct { CImageSegment Segment, Met; } cases[] = {
		{ { { 0, 0 }, { 0, 10 } }, { { 0, 0 }, { 0, 0 } } },
		{ { { 10, 0 }, { 10, -10 } }, { { 10, 0 }, { 10, 0 } } },
		{ { { -5, 0 }, { 15, 0 } }, { { 0, 0 }, { 10, 0 } } },
		{ { { 5, 0 }, { 25, 0 } }, { { 10, 0 }, { 20, 0 } } },
		// Inside of one step: the end that the way reaches first.
		{ { { 3, 0 }, { 7, 0 } }, { { 3, 0 }, { 3, 0 } } },
		{ { { 7, 0 }, { 3, 0 } }, { { 3, 0 }, { 3, 0 } } } };
	for( const auto& test : cases ) {
		EXPECT_EQ( Way( "abcd" ).IntersectionWithSegment( test.Segment ), test.Met ) << &test - cases;
	}
}
