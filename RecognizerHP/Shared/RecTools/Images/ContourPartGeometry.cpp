#include <Images/ContourPartPoints.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <algorithm>
#include <climits>

using VObj::Verify;

// Measures that need fractions of pixels take coordinates in 1/32 pixel.
static CImageVector In32ths( CImagePoint from, CImagePoint to )
{
	return CImageVector( ( to.x - from.x ) * 32, ( to.y - from.y ) * 32 );
}

// The top left corner of the contour's pixels.
static CImagePoint OriginOf( const CContour& contour )
{
	const CImageRect rect = contour.PixelRect();
	return CImagePoint( rect.left, rect.top );
}

CImagePoint CSingleContourPart::SourcePoint() const
{
	return CContourPartPoints( *this ).First();
}

CImagePoint CSingleContourPart::DestPoint() const
{
	return CContourPartPoints( *this ).Last();
}

// ---- Direction and line ----------------------------------------------------------------------------------------------

// The slope of the line through the points comes from their sums, which wrap at 32 bits.
TDirection CSingleContourPart::ContourDirection() const
{
	if( direction != INVALID_ANGLE_VALUE ) {
		return direction;
	}
	const CContourPartPoints points( *this );
	const TDirection chord = points.First() == points.Last() ? INVALID_ANGLE_VALUE
		: TableAngle( points.First(), points.Last() );
	const uint32_t count = points.Size();
	uint32_t sumX = 0;
	uint32_t sumY = 0;
	uint32_t sumXX = 0;
	uint32_t sumXY = 0;
	uint32_t sumYY = 0;
	for( int i = 0; i < points.Size(); i++ ) {
		const uint32_t x = points[i].x;
		const uint32_t y = points[i].y;
		sumX += x;
		sumY += y;
		sumXX += x * x;
		sumXY += x * y;
		sumYY += y * y;
	}
	const bool isSteep = chord != INVALID_ANGLE_VALUE && abs( chord ) > 45 && abs( chord ) < 135;
	const uint32_t mixed = count * sumXY - sumX * sumY;
	const int u = static_cast<int>( isSteep ? mixed : count * sumXX - sumX * sumX );
	const int v = static_cast<int>( isSteep ? count * sumYY - sumY * sumY : mixed );
	if( u != 0 || v != 0 ) {
		direction = TableAngle( u, v );
		if( chord != INVALID_ANGLE_VALUE && abs( VecTools::NormalizeAngle( direction - chord ) ) > 90 ) {
			direction = VecTools::NormalizeAngle( direction + 180 );
		}
		return direction;
	}
	if( chord != INVALID_ANGLE_VALUE ) {
		return chord;
	}
	for( int i = 1; i < points.Size(); i++ ) {
		if( points[i] != points.First() ) {
			return TableAngle( points.First(), points[i] );
		}
	}
	ThrowInterpreterError( "Failed to determine the contour direction" );
}

// The line has the mean distance of the points from the origin.
CImageLine CSingleContourPart::Line() const
{
	const TDirection lineDirection = ContourDirection();
	if( !linePoint.IsDefined() ) {
		TDirection normal = VecTools::NormalizeAngle( lineDirection + 90 );
		if( normal > 90 ) {
			normal -= 180;
		} else if( normal < -89 ) {
			normal += 180;
		}
		const CContourPartPoints points( *this );
		const CImagePoint origin = OriginOf( *Contour() );
		int64_t sum = 0;
		for( int i = 0; i < points.Size(); i++ ) {
			sum += ProjectionOnDirection( In32ths( origin, points[i] ), normal );
		}
		const int64_t divisor = static_cast<int64_t>( points.Size() ) << 15;
		linePoint = CImagePoint( origin.x + VObj::RoundedQuotient( TableCosine( normal ) * sum, divisor ),
			origin.y + VObj::RoundedQuotient( TableSine( normal ) * sum, divisor ) );
	}
	return CImageLine( linePoint, lineDirection );
}

// A straight stretch lies in one row or column, or in two that are neighbours.
CImageLine CSingleContourPart::AxisLine( bool isHorizontal, CFixedNumber share ) const
{
	static constexpr CImageLine noLine( UNDEFINED_POINT, 0 );
	if( !IsDefined() ) {
		return noLine;
	}
	const CContourPartPoints points( *this );
	const CImageRect box = Rect();
	const int first = isHorizontal ? box.top : box.left;
	const int last = isHorizontal ? box.bottom : box.right;
	VObj::CFastArray<int, 100> steps( last - first + 1 );
	for( int i = 1; i < points.Size(); i++ ) {
		const CImagePoint from = points[i - 1];
		const CImagePoint to = points[i];
		if( isHorizontal ) {
			steps[from.y - first] += from.x != to.x;
		} else {
			steps[from.x - first] += from.y != to.y;
		}
	}
	int begin = static_cast<int>( std::max_element( steps.begin(), steps.end() ) - steps.begin() );
	int end = begin + 1;
	const int threshold = 4 * steps[begin] / 5;
	if( begin > 0 && steps[begin - 1] > threshold ) {
		begin--;
	}
	if( end < steps.Size() && steps[end] > threshold ) {
		end++;
	}
	const int64_t covered = steps[begin] + ( end - begin > 1 ? steps[begin + 1] : 0 );
	const int64_t size = isHorizontal ? box.right - box.left : box.bottom - box.top;
	if( end - begin > 2 || covered * 1024 < size * share.Raw() ) {
		return noLine;
	}
	const bool isForward = isHorizontal ? points.First().x <= points.Last().x : points.First().y <= points.Last().y;
	const int place = first + ( isForward ? end - 1 : begin );
	const VObj::CRect& imageRect = Contour()->Owner().Rect();
	return isHorizontal ? CImageLine( CImagePoint( imageRect.left, place ), 0 )
		: CImageLine( CImagePoint( place, imageRect.top ), 90 );
}

CImageLine CSingleContourPart::HorizontalLine( CFixedNumber share ) const { return AxisLine( true, share ); }
CImageLine CSingleContourPart::VerticalLine( CFixedNumber share ) const { return AxisLine( false, share ); }

// ---- Deviations from the chord and from convexity --------------------------------------------------------------------

// On the left side and on the right one.
std::pair<TDistance, TDistance> CSingleContourPart::Deviations() const
{
	const CContourPartPoints points( *this );
	const CImagePoint first = points.First();
	if( first == points.Last() ) {
		const TDistance half = TDistance::FromRaw( Length().Raw() / 2 );
		return { half, half };
	}
	const TDirection chord = TableAngle( first, points.Last() );
	int left = 0;
	int right = 0;
	for( int i = 0; i < points.Size(); i++ ) {
		const int distance = TableDistanceToLine( In32ths( first, points[i] ), chord );
		left = std::min( left, distance );
		right = std::max( right, distance );
	}
	return { TDistance::FromRaw( -left * 32 ), TDistance::FromRaw( right * 32 ) };
}

TDistance CSingleContourPart::LeftDeviation() const { return Deviations().first; }
TDistance CSingleContourPart::RightDeviation() const { return Deviations().second; }

CFixedNumber CSingleContourPart::AreaOfHill() const
{
	const auto [left, right] = Deviations();
	CheckInterpreterCondition( left == 0 || right == 0, "The contour is crossing its chord" );
	return begin == end ? CFixedNumber() : Contour()->ChordArea( begin, end );
}

// The points are strung to a chain that turns one way only, right for up. What lies between two neighbours of the chain
// is a dent, as deep as its farthest point from their chord.
TDistance CSingleContourPart::ConvexityCrash( bool up, TDistance depth ) const
{
	const CContourPartPoints points( *this );
	const auto turnsWell = [&]( int a, int b, int c ) {
		const CImagePoint pa = points[a];
		const CImagePoint pb = points[b];
		const CImagePoint pc = points[c];
		const int turn = ( pc.y - pb.y ) * ( pb.x - pa.x ) - ( pc.x - pb.x ) * ( pb.y - pa.y );
		return up ? turn >= 0 : turn < 0;
	};
	VObj::CFastArray<int, 100> previous( points.Size() );		// on the chain that ends at the point
	bool hasDents = false;
	for( int i = 2; i < points.Size(); i++ ) {
		int link = previous[i - 1];
		if( turnsWell( link, i - 1, i ) && turnsWell( i - 2, i - 1, i ) ) {
			previous[i] = i - 1;
			continue;
		}
		while( link != 0 && !turnsWell( previous[link], link, i ) ) {
			link = previous[link];
		}
		previous[i] = link;
		hasDents = true;
	}
	if( !hasDents ) {
		return 0;
	}

	const bool isDeepestWanted = depth == Px( -1 );
	const int threshold = isDeepestWanted ? -1 : Round( depth * 32 );
	int result = 0;
	for( int to = points.Size() - 1; to != 0; ) {
		const int from = previous[to];
		Verify( from < to );
		const CImageVector chord = In32ths( points[from], points[to] );
		int deepest = 0;
		for( int i = from + 1; i < to; i++ ) {
			const int distance = TableDistanceToSegment( In32ths( points[from], points[i] ), chord );
			if( distance > threshold ) {
				deepest = std::max( deepest, distance );
			}
		}
		result = isDeepestWanted ? std::max( result, deepest ) : result + deepest;
		to = from;
	}
	return TDistance::FromRaw( result * 32 );
}

// The way around begins at a point that lies on the chain for certain.
TDistance CConnectedContour::ConvexityCrash( TDistance depth ) const
{
	CContour& contour = *Contour();
	if( contour.PointCount() == 1 ) {
		return 0;
	}
	const CContourPixel begin = Extremum( 0 );
	const CSingleContourPart around( begin, begin.BackwardNPixels( 1 ) );
	return contour.IsBlackInside() ? around.ConvexityUpCrash( depth ) : around.ConvexityDownCrash( depth );
}

// ---- The shortest way through the white ------------------------------------------------------------------------------

namespace {

// A lattice point of a contour and the step that leads on from it.
struct CVertex {
	CImagePoint point;
	uint8_t code;

	// The pixel on the white side of the step.
	CImagePoint WhitePixel() const
	{
		static constexpr CImageVector offsets[4] = { { 0, -1 }, { 0, 0 }, { -1, 0 }, { -1, -1 } };
		return point + offsets[code];
	}
};
using CVertices = VObj::CFastArray<CVertex, 100>;

} // namespace

// The lattice points along a part. Before its first point and after the first step of its last one they count only if the
// contour leads on to the left or upwards.
static void AddVertices( const CSingleContourPart& part, CVertices& vertices )
{
	const CContour& contour = *part.Contour();
	const std::span<const uint8_t> codes = contour.Codes();
	const int lastPoint = CContourPartPoints( part ).Size() - 1;
	auto [place, i] = contour.PlaceOfPoint( part.Begin() );
	bool isAtEnd = true;
	int point = 0;
	for( size_t stepCount = 0; stepCount < codes.size(); stepCount++ ) {
		const uint8_t code = codes[i];
		if( !isAtEnd || code >= CC_Left ) {
			vertices.push_back( { CImagePoint( place.x, place.y ), code } );
		}
		if( point > lastPoint ) {
			return;
		}
		place.x += ContourSteps[code].dx;
		place.y += ContourSteps[code].dy;
		i = i + 1 < static_cast<int>( codes.size() ) ? i + 1 : 0;
		const bool isNextPoint = !IsTurnAroundPixel( code, codes[i] );
		point += isNextPoint;
		isAtEnd = point > lastPoint || ( point == lastPoint && !isNextPoint );
	}
}

CImageSegment shortestWhiteSegm( const CSingleContourPart* a, const CSingleContourPart* b )
{
	CheckInterpreterCondition( a->IsDefined() && b->IsDefined(), "The contour is undefined" );
	CVertices verticesA;
	CVertices verticesB;
	AddVertices( *a, verticesA );
	AddVertices( *b, verticesB );
	int64_t least = INT64_MAX;
	int bestA = -1;
	int bestB = -1;
	for( int i = 0; i < verticesA.Size(); i++ ) {
		for( int j = 0; j < verticesB.Size(); j++ ) {
			const int64_t distance = SquaredDistance( verticesA[i].point, verticesB[j].point );
			if( distance < least ) {
				least = distance;
				bestA = i;
				bestB = j;
			}
		}
	}
	Verify( bestA != -1 );

	CImageSegment result{ verticesA[bestA].WhitePixel(), verticesB[bestB].WhitePixel() };
	if( result.source == verticesA[bestA].point && result.dest == verticesB[bestB].point ) {
		return result;
	}
	// The step before may have its pixel nearer.
	least = SquaredDistance( result.source, result.dest );
	if( bestA > 0 ) {
		const CImagePoint pixel = verticesA[bestA - 1].WhitePixel();
		const int64_t distance = SquaredDistance( pixel, result.dest );
		if( distance < least ) {
			least = distance;
			result.source = pixel;
		}
	}
	if( bestB > 0 ) {
		const CImagePoint pixel = verticesB[bestB - 1].WhitePixel();
		if( SquaredDistance( result.source, pixel ) < least ) {
			result.dest = pixel;
		}
	}
	return result;
}
