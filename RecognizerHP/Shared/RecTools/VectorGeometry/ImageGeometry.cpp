/*
 * Builds rectangles and lines, reads the sides and angles of segments and measures distances,
 * keeping no state between calls. A failed check throws an interpreter error, so the code after it
 * can rely on the condition. The extremum functions and the middle point answer an undefined
 * segment with UNDEFINED_POINT instead, and safeOrient hands it back unchanged. newRect2 and
 * newRect3 end in newRect1, both forms of newRect4 in newRect, and the limits are checked there.
 * Lengths and angles come from the whole-number tables, which fixes their precision.
 */
#include <VectorGeometry/ImageGeometry.h>
#include <VectorGeometry/SegmentGeometry.h>

static void CheckPoint( CImagePoint p )
{
	CheckInterpreterCondition( p.IsDefined(), "The point is undefined" );
}

static void CheckRect( CImageRect r )
{
	// Looks at the left side alone, so an empty rectangle passes.
	CheckInterpreterCondition( r.IsDefined(), "The rectangle is undefined" );
}

static void CheckSegment( CImageSegment s )
{
	CheckInterpreterCondition( s.IsDefined(), "The segment is undefined" );
}

static void CheckEndsDiffer( CImageSegment s )
{
	CheckInterpreterCondition( s.source != s.dest, "The segment start and end points must differ" );
}

// In 1/1024 pixel: the tables see the vector 32 times as long.
static TDistance PreciseLength( int dx, int dy )
{
	// The table's answer is in 1/32 pixel, and the outer factor turns it into raw 1/1024 units.
	// For ( 1, 1 ) the table sees ( 32, 32 ) and gives 45, so the raw result is 1440, or 1.40625
	// pixels.
	return TDistance::FromRaw( TableVectorLength( dx * 32, dy * 32 ) * 32 );
}

// The reciprocal is formed first; a direct quotient would differ in its last step.
CImageVector operator/( CImageVector v, CFixedNumber k )
{
	CheckInterpreterCondition( k != 0, "Division by zero" );
	const double reciprocal = 1.0 / k.Raw();
	// Raw() is 1024 times k, and the factor 1024 cancels that: 6 divided by 2 is 6 * 1024 / 2048 =
	// 3.
	const auto divide = [reciprocal]( int part ) { return Round( CFixedNumber( part * 1024 * reciprocal ) ); };
	return CImageVector( divide( v.GetX() ), divide( v.GetY() ) );
}

// ---- Points and lines

CImageLine CreateImageLine( CImagePoint from, CImagePoint to )
{
	CheckInterpreterCondition( from != to, "The line start and end points must differ" );
	return CImageLine( from, to );
}

TDirection ImageLineToDirection( CImageLine line )
{
	CheckInterpreterCondition( line.IsDefined(), "The line is undefined" );
	return line.GetAngle();
}

// ---- Rectangles

CImageRect Rect( CImagePoint p, TCoordX halfWidth, TCoordY halfHeight )
{
	CheckPoint( p );
	// The half sizes aren't checked here: a negative one gives an empty rectangle, where newRect2
	// would throw.
	return CImageRect( p.x - halfWidth, p.y - halfHeight, p.x + halfWidth, p.y + halfHeight );
}

CImageRect newRect( CImagePoint leftTop, CImagePoint rightBottom )
{
	CheckPoint( leftTop );
	CheckPoint( rightBottom );
	// Equal sides are allowed and give a rectangle one pixel wide or high.
	CheckInterpreterCondition( leftTop.x <= rightBottom.x && leftTop.y <= rightBottom.y, "The rectangle is invalid" );
	return CImageRect( leftTop.x, leftTop.y, rightBottom.x, rightBottom.y );
}

CImageRect newRect1( CImagePoint centre, TDistance right, TDistance left, TDistance down, TDistance up )
{
	CheckPoint( centre );
	CheckInterpreterCondition( right >= 0 && down >= 0 && left <= 0 && up <= 0, "The rectangle is invalid" );
	return CImageRect( centre.x + Round( left ), centre.y + Round( up ),
		centre.x + Round( right ), centre.y + Round( down ) );
}

CImageRect newRect2( CImagePoint centre, TDistance halfWidth, TDistance halfHeight )
{
	// The negation meets newRect1's rule that left and up are not positive; a negative half size
	// fails there.
	return newRect1( centre, halfWidth, -halfWidth, halfHeight, -halfHeight );
}

CImageRect newRect3( CImagePoint centre, TDistance half )
{
	return newRect2( centre, half, half );
}

CImageRect newRect4( TCoordX left, TCoordY top, TCoordX right, TCoordY bottom )
{
	// The sides are cut to 16 bits before newRect compares them, so 40000 arrives as -25536. A
	// left or right of -32768 is refused as an undefined point.
	return newRect( CImagePoint( left, top ), CImagePoint( right, bottom ) );
}

CImageRect newRect4( TDistance left, TDistance top, TDistance right, TDistance bottom )
{
	// Each side is rounded by itself: 0.4 and 1.6 become 0 and 2, a width of 2 rather than 1.2.
	return newRect4( Round( left ), Round( top ), Round( right ), Round( bottom ) );
}

TDistance SafeRectWidth( CImageRect r )
{
	CheckRect( r );
	return r.Width();
}

TDistance SafeRectHeight( CImageRect r )
{
	CheckRect( r );
	return r.Height();
}

CImagePoint SafeRectLeftTop( CImageRect r )
{
	CheckRect( r );
	return CImagePoint( r.left, r.top );
}

CImagePoint SafeRectRightTop( CImageRect r )
{
	CheckRect( r );
	return CImagePoint( r.right, r.top );
}

CImagePoint SafeRectLeftBottom( CImageRect r )
{
	CheckRect( r );
	return CImagePoint( r.left, r.bottom );
}

CImagePoint SafeRectRightBottom( CImageRect r )
{
	CheckRect( r );
	return CImagePoint( r.right, r.bottom );
}

CImagePoint SafeRectCenter( CImageRect r )
{
	CheckRect( r );
	// The division drops the fraction toward zero: sides 10 and 13 give 11, while
	// CImageSegment::Middle would give 12.
	return CImagePoint( ( r.left + r.right ) / 2, ( r.top + r.bottom ) / 2 );
}

// ---- Segments

TCoordX SafeSegmentLeft( CImageSegment s )
{
	CheckSegment( s );
	return nonTemplateMin( s.source.x, s.dest.x );
}

TCoordX SafeSegmentRight( CImageSegment s )
{
	CheckSegment( s );
	return nonTemplateMax( s.source.x, s.dest.x );
}

TCoordY SafeSegmentTop( CImageSegment s )
{
	CheckSegment( s );
	return nonTemplateMin( s.source.y, s.dest.y );
}

TCoordY SafeSegmentBottom( CImageSegment s )
{
	CheckSegment( s );
	return nonTemplateMax( s.source.y, s.dest.y );
}

TDistance SafeSegmentWidth( CImageSegment s )
{
	return Px( SafeSegmentRight( s ) - SafeSegmentLeft( s ) );
}

TDistance SafeSegmentHeight( CImageSegment s )
{
	return Px( SafeSegmentBottom( s ) - SafeSegmentTop( s ) );
}

TDirection SafeSegmentAngle( CImageSegment s )
{
	return SafeSegmentLine( s ).GetAngle();
}

CImageLine SafeSegmentLine( CImageSegment s )
{
	// The order decides the message: a segment whose ends are both UNDEFINED_POINT is reported as
	// having equal ends. Both checks must precede the constructor, which verifies for itself that
	// the points differ.
	CheckEndsDiffer( s );
	CheckSegment( s );
	return CImageLine( s.source, s.dest );
}

CImagePoint SafeSegmentLeftExtremum( CImageSegment s )
{
	if( !s.IsDefined() ) {
		return UNDEFINED_POINT;
	}
	return s.source.x > s.dest.x ? s.dest : s.source;
}

CImagePoint SafeSegmentRightExtremum( CImageSegment s )
{
	if( !s.IsDefined() ) {
		return UNDEFINED_POINT;
	}
	// With equal x this takes dest, while the left extremum takes source, so the two functions
	// together still return both ends.
	return s.source.x > s.dest.x ? s.source : s.dest;
}

CImagePoint SafeSegmentTopExtremum( CImageSegment s )
{
	if( !s.IsDefined() ) {
		return UNDEFINED_POINT;
	}
	return s.source.y > s.dest.y ? s.dest : s.source;
}

CImagePoint SafeSegmentBottomExtremum( CImageSegment s )
{
	if( !s.IsDefined() ) {
		return UNDEFINED_POINT;
	}
	return s.source.y > s.dest.y ? s.source : s.dest;
}

CImagePoint GetSafeSegmentMiddlePoint( CImageSegment s, CFixedNumber part )
{
	if( !s.IsDefined() ) {
		return UNDEFINED_POINT;
	}
	// Part 0 gives source and 1 gives dest; from 10 to 30, a part of 0.25 gives 15. Parts outside
	// 0..1 aren't refused and extend past the ends.
	return CImagePoint( PartOfWay( s.source.x, s.dest.x, part ), PartOfWay( s.source.y, s.dest.y, part ) );
}

CImageSegment safeOrient( CImageSegment s, TDirection direction )
{
	// A single point has no direction to turn, so it returns before the direction is even checked.
	if( !s.IsDefined() || s.source == s.dest ) {
		return s;
	}
	CheckInterpreterCondition( direction != INVALID_ANGLE_VALUE, "The direction is undefined" );
	// Normalizing makes the comparison work across the 180 degree seam: 170 against -170 differs
	// by 340, which becomes -20, and the segment is kept.
	const TAngle deflection = VecTools::NormalizeAngle( TableAngle( s.source, s.dest ) - direction );
	return deflection < -89 || deflection > 89 ? -s : s;
}

// ---- Distances

TDistance preciseDistance( CImageSegment s )
{
	CheckSegment( s );
	return PreciseLength( s.dest.x - s.source.x, s.dest.y - s.source.y );
}

TDistance DistanceBetweenPoints( CImagePoint a, CImagePoint b )
{
	CheckPoint( a );
	CheckPoint( b );
	return PreciseLength( b.x - a.x, b.y - a.y );
}

TDistance DistanceFromPointToLine( CImagePoint p, CImageLine line )
{
	CheckPoint( p );
	CheckInterpreterCondition( line.IsDefined(), "The line is undefined" );
	// A line holds just a point and a whole-degree angle, so the distance is measured from these.
	return Px( TableDistanceToLine( p, line.GetPoint(), line.GetAngle() ) );
}

TDistance DistanceFromPointToSegment( CImagePoint p, CImageSegment s )
{
	CheckPoint( p );
	CheckSegment( s );
	CheckEndsDiffer( s );
	const int distance = TableDistanceToSegment( p, s.source, s.dest );
	// The size comes from the segment and the sign from the line through its ends, which is why
	// the ends must differ. A distance of 0 needs no side.
	return Px( distance != 0 && SignedDistanceToLine( p, s.source, s.dest ) < 0 ? -distance : distance );
}

TDistance NonSignedDistanceFromPointToSegment( CImagePoint p, CImageSegment s )
{
	CheckPoint( p );
	CheckSegment( s );
	// Equal ends are accepted here, unlike in the signed form; DistanceBetweenSegments relies on
	// that when both its segments are single points.
	return Px( TableDistanceToSegment( p, s.source, s.dest ) );
}

TDistance DistanceBetweenSegments( CImageSegment a, CImageSegment b )
{
	CheckSegment( a );
	CheckSegment( b );
	if( a.source == a.dest ) {
		return NonSignedDistanceFromPointToSegment( a.source, b );
	}
	if( b.source == b.dest ) {
		return NonSignedDistanceFromPointToSegment( b.source, a );
	}
	return Px( DistanceBetweenSegments( a.source, a.dest, b.source, b.dest ) );
}

CFixedNumber ProjectionPointToSegment( CImagePoint p, CImageSegment s )
{
	CheckPoint( p );
	CheckSegment( s );
	CheckEndsDiffer( s );
	const int projection = ProjectionOnDirection( s.source, p, TableAngle( s.source, s.dest ) );
	// Dividing as double keeps the fraction: 3 of 4 pixels gives 0.75. Equal ends were refused
	// above because the length is the divisor.
	return CFixedNumber( static_cast<double>( projection ) / TableDistance( s.source, s.dest ) );
}
