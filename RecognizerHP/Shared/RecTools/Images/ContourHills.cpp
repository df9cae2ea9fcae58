#include <Images/ContourPartPoints.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <algorithm>
#include <climits>

using VObj::Verify;

namespace {

// A part seen in a direction: how far each of its points lies behind. So a hill towards the direction is a valley here,
// and its top is the valley's bottom. Along the axes the unit is a pixel, otherwise 1/32 pixel.
class CProfile {
public:
	CProfile( const CSingleContourPart&, TDirection );

	int Size() const { return values.Size(); }
	int operator[]( int i ) const { return values[i]; }
	const CContourPartPoints& Points() const { return points; }

	TDistance ToDistance( int height ) const { return isAlongAxis ? Px( height ) : TDistance::FromRaw( height * 32 ); }
	int FromDistance( TDistance height ) const { return ( isAlongAxis ? height.Raw() : height.Raw() * 32 ) >> 10; }

	// Drops everything from here on.
	void CutAt( int i ) { values.resize( i ); }

	// The contour stops advancing at the point, and turns as a hill of the colour does.
	bool IsHillTop( int i, bool isBlack ) const;
	// The highest place on the way from a point to the profile's end or beginning. The way ends where the profile falls
	// below the point's value, and where the contour comes back to the point's pixel.
	int MaxForward( int i ) const { return MaxOnWay( i, 1 ); }
	int MaxBackward( int i ) const { return MaxOnWay( i, -1 ); }

private:
	const CContourPartPoints points;
	const bool isAlongAxis;
	VObj::CFastArray<int, 50> values;

	int MaxOnWay( int i, int step ) const;
};

struct CBestHill {
	int height = 0;
	int top = -1;
};

} // namespace

CProfile::CProfile( const CSingleContourPart& part, TDirection direction ) :
	points( part ),
	isAlongAxis( direction % 90 == 0 ),
	values( points.Size() )
{
	direction = VecTools::NormalizeAngle( direction );
	if( isAlongAxis ) {
		const int stepX = direction == 0 ? -1 : direction == 180 ? 1 : 0;
		const int stepY = direction == 90 ? -1 : direction == -90 ? 1 : 0;
		for( int i = 0; i < Size(); i++ ) {
			values[i] = points[i].x * stepX + points[i].y * stepY;
		}
		return;
	}
	const int originX = ( points.First().x + points.Last().x ) / 2;
	const int originY = ( points.First().y + points.Last().y ) / 2;
	for( int i = 0; i < Size(); i++ ) {
		const CImageVector fromPoint( ( originX - points[i].x ) * 32, ( originY - points[i].y ) * 32 );
		values[i] = ProjectionOnDirection( fromPoint, direction );
	}
}

bool CProfile::IsHillTop( int i, bool isBlack ) const
{
	if( i == 0 || i == Size() - 1 || values[i] > values[i - 1] || values[i] > values[i + 1] ) {
		return false;
	}
	const CImagePoint before = points[i - 1];
	const CImagePoint point = points[i];
	const CImagePoint after = points[i + 1];
	if( before == after ) {
		return isBlack;		// a spike
	}
	if( values[i] == values[i + 1] ) {
		return false;
	}
	const int turn = ( after.y - point.y ) * ( point.x - before.x ) - ( point.y - before.y ) * ( after.x - point.x );
	return ( turn > 0 ) == isBlack;
}

int CProfile::MaxOnWay( int i, int step ) const
{
	const CImagePoint point = points[i];
	int best = i;
	for( int j = i + step; j >= 0 && j < Size() && values[j] >= values[i] && points[j] != point; j += step ) {
		if( values[j] > values[best] ) {
			best = j;
		}
	}
	return best;
}

// How deep the profile's deepest valley is below the lower one of its two sides.
static int DeepestValley( const CProfile& profile )
{
	int left = 0;
	int right = profile.Size() - 1;
	int leftMax = profile[left];
	int rightMax = profile[right];
	int result = 0;
	while( left < right ) {
		if( leftMax <= rightMax ) {
			leftMax = std::max( leftMax, profile[++left] );
			result = std::max( result, leftMax - profile[left] );
		} else {
			rightMax = std::max( rightMax, profile[--right] );
			result = std::max( result, rightMax - profile[right] );
		}
	}
	return result;
}

// The highest place on the left of a hill's top. The lowest point and the highest value before the top are known.
static int LeftSideOf( const CProfile& profile, int top, int lowest, int highestBefore, bool isBlack )
{
	// Background that the contour has gone round already doesn't count to a white hill.
	for( int i = top - 1; !isBlack && i >= lowest; i-- ) {
		if( profile.Points()[i] == profile.Points()[top] ) {
			int result = profile[i];
			while( ++i < top ) {
				result = std::max( result, profile[i] );
			}
			return result;
		}
	}
	return profile[lowest] < profile[top] ? profile[profile.MaxBackward( top )] : highestBefore;
}

static CBestHill FindBestHill( const CProfile& profile, bool isBlack )
{
	CBestHill best;
	int lowest = 0;
	// What a lesser hill makes of it holds for the later tops too: the thresholds of the patterns were trained so.
	int highest = profile[0];
	for( int i = 0; i < profile.Size(); i++ ) {
		if( profile.IsHillTop( i, isBlack ) ) {
			highest = LeftSideOf( profile, i, lowest, highest, isBlack );
			const int height = std::min( highest, profile[profile.MaxForward( i )] ) - profile[i];
			if( height > best.height || ( height == best.height && height > 0 && profile[i] < profile[best.top] ) ) {
				best = { height, i };
			}
		}
		highest = std::max( highest, profile[i] );
		if( profile[i] < profile[lowest] ) {
			lowest = i;
		}
	}
	if( best.height == 0 ) {
		return best;
	}
	// To the middle of a flat top.
	const int level = profile[best.top];
	int right = 0;
	while( best.top + right < profile.Size() && profile[best.top + right] == level ) {
		right++;
	}
	int left = 0;
	while( best.top - left > 0 && profile[best.top - left] == level ) {
		left++;
	}
	best.top += ( right - left ) / 2;
	return best;
}

TDistance CSingleContourPart::HillHeight( TDirection d ) const
{
	const CProfile profile( *this, d );
	return profile.ToDistance( DeepestValley( profile ) );
}

TDistance CSingleContourPart::ColoredHillHeight( TDirection d, TColor color ) const
{
	const CProfile profile( *this, d );
	return profile.ToDistance( FindBestHill( profile, color == black ).height );
}

CContourPixel CSingleContourPart::HillLocation( TDirection d, TColor color ) const
{
	const CProfile profile( *this, d );
	const int top = FindBestHill( profile, color == black ).top;
	return top == -1 ? CContourPixel() : CContourPixel( Contour(), profile.Points().ContourIndex( top ) );
}

// From the end to the beginning; a hill that counts is cut off.
int CSingleContourPart::CountHills( TDirection d, TDistance minHeight, TColor color ) const
{
	CProfile profile( *this, d );
	const int threshold = profile.FromDistance( minHeight );
	int result = 0;
	int highest = INT_MIN;			// behind the place, up to the last hill that counted
	int lowestTop = INT_MAX;
	for( int i = profile.Size() - 1; i >= 0; i-- ) {
		highest = std::max( highest, profile[i] );
		if( !profile.IsHillTop( i, color == black ) ) {
			continue;
		}
		if( lowestTop < profile[i] ) {
			highest = profile[profile.MaxForward( i )];			// for the next tops too, as in FindBestHill
		}
		if( std::min( profile[profile.MaxBackward( i )], highest ) - profile[i] > threshold ) {
			result++;
			profile.CutAt( i );
			highest = INT_MIN;
			lowestTop = INT_MAX;
		} else {
			lowestTop = std::min( lowestTop, profile[i] );
		}
	}
	return result;
}

// ---- Hills along an axis: feet, width and neck -----------------------------------------------------------------------

// The coordinate in which a point advances along an axis.
static int Along( CImagePoint p, TDirection d ) { return d % 180 == 0 ? p.x : p.y; }
static int Across( CImagePoint p, TDirection d ) { return d % 180 == 0 ? p.y : p.x; }

// Finds the highest hill, keeps it and gives its height. Its feet are at the same level.
int CSingleContourPart::FindHill( TDirection d, TColor color ) const
{
	CheckInterpreterCondition( d % 90 == 0, "The direction angle must be a multiple of 90 degree" );
	CheckInterpreterCondition( IsDefined(), "The contour is undefined" );
	const int key = NormalizeAngle360( d ) / 90 + ( color == black ? 4 : 0 );
	if( key == hillKey ) {
		if( hill.top == -1 ) {
			return 0;
		}
		const CContourPartPoints points( *this );
		const int top = Along( points[hill.top], d );
		return std::min( abs( top - Along( points[hill.left], d ) ), abs( top - Along( points[hill.right], d ) ) );
	}

	const CProfile profile( *this, d );
	CHill found;
	int height = 0;
	for( int i = 0; i < profile.Size(); i++ ) {
		if( !profile.IsHillTop( i, color == black ) ) {
			continue;
		}
		const int left = profile.MaxBackward( i );
		const int right = profile.MaxForward( i );
		const int newHeight = std::min( profile[left], profile[right] ) - profile[i];
		if( newHeight > height ) {
			height = newHeight;
			found = { left, right, i };
		}
	}
	if( height > 0 ) {
		Verify( found.left < found.top && found.top < found.right );
		// The higher foot moves to where the contour first reaches the level of the other one.
		const int leftLevel = profile[found.left];
		const int rightLevel = profile[found.right];
		for( int i = found.top; leftLevel > rightLevel && i > found.left; i-- ) {
			if( profile[i] == rightLevel ) {
				found.left = i;
			}
		}
		for( int i = found.top; rightLevel > leftLevel && i < found.right; i++ ) {
			if( profile[i] == leftLevel ) {
				found.right = i;
			}
		}
	}
	hillKey = key;
	hill = found;
	return height;
}

// The points where the hill is widest: one on each side of the top, at the same level. They are the same where there is
// no hill, or only a spike.
std::pair<int, int> CSingleContourPart::WidestLevel( TDirection d, TColor color ) const
{
	if( FindHill( d, color ) == 0 ) {
		return {};
	}
	const CContourPartPoints points( *this );
	const int sign = NormalizeAngle360( d ) < 180 ? 1 : -1;
	const auto height = [&]( int i ) { return sign * Along( points[i], d ); };
	std::pair<int, int> result;
	int greatest = 0;
	int left = hill.top;
	int right = hill.top;
	while( left > hill.left && right < hill.right ) {
		left--;
		while( right <= hill.right && height( right ) > height( left ) ) {
			right++;
		}
		const int width = abs( Across( points[left], d ) - Across( points[right], d ) );
		if( height( left ) == height( right ) && width > greatest ) {
			greatest = width;
			result = { left, right };
		}
	}
	return result;
}

// The pixels between two points of a part in one row or column. Whether the second point itself counts depends on how
// the contour comes to the two points and leaves them.
static int PixelsBetween( const CContourPartPoints& points, int first, int second )
{
	const CImagePoint a = points[first];
	const CImagePoint b = points[second];
	if( a == b ) {
		return 0;
	}
	const CImagePoint beforeA = points[std::max( first - 1, 0 )];
	const CImagePoint afterA = points[first + 1];
	const CImagePoint beforeB = points[second - 1];
	const CImagePoint afterB = points[std::min( second + 1, points.Size() - 1 )];
	const bool isColumn = a.x == b.x;
	Verify( isColumn || a.y == b.y );
	// In a column the level is x and the place y, in a row the reverse.
	const auto level = [=]( CImagePoint p ) { return isColumn ? p.x : p.y; };
	const auto place = [=]( CImagePoint p ) { return isColumn ? p.y : p.x; };
	const int distance = abs( place( a ) - place( b ) );
	const int sideBefore = level( beforeA ) - level( a );
	const int sideAfter = level( afterB ) - level( a );
	if( ( sideBefore < 0 && sideAfter < 0 ) || ( sideBefore > 0 && sideAfter > 0 ) ) {
		return distance - 1;
	}
	if( sideBefore != 0 && place( a ) == place( afterA ) ) {
		return distance;
	}
	return sideAfter != 0 && place( a ) == place( beforeB ) ? distance : distance - 1;
}

TDistance CSingleContourPart::HillWidth( TDirection d, TColor color ) const
{
	const auto [left, right] = WidestLevel( d, color );
	return left == right ? 0 : Px( PixelsBetween( CContourPartPoints( *this ), left, right ) );
}

TDistance CSingleContourPart::HillFoundation( TDirection d, TColor color ) const
{
	return FindHill( d, color ) == 0 ? 0 : Px( PixelsBetween( CContourPartPoints( *this ), hill.left, hill.right ) );
}

// The narrowest place below the widest one.
CImageSegment CSingleContourPart::HillNeck( TDirection d, TColor color ) const
{
	CheckInterpreterCondition( HillWidth( d, color ) != 0, "The hill was not found" );
	const auto [left, right] = WidestLevel( d, color );
	const CContourPartPoints points( *this );
	CImageSegment result;
	int least = INT_MAX;
	for( int i = hill.left; i <= left; i++ ) {
		for( int j = right; j <= hill.right; j++ ) {
			const int distance = TableDistance( points[i], points[j] );
			if( distance < least ) {
				least = distance;
				result = { points[i], points[j] };
			}
		}
	}
	return result;
}
