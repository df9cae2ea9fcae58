/*
 * Keeps a part of the skeleton as two sets, edges and points, and derives from the points a
 * bounding rectangle and the four extreme points. AssignLock and Include change the sets and keep
 * rectangle and extremes in step; UpdateHash has to follow before objects are compared. An empty
 * rectangle marks a null object, on which questions such as FindExtremum raise an error. The black
 * length is computed at the first question and kept until it is reset.
 */
#include <Calligraph/ImageObject.h>
#include <bit>

CCalligraphImageObject::CCalligraphImageObject( CImageTools& tools ) :
	tools( &tools ), edges( tools.GetVectorImage() ), points( tools.GetVectorImage() )
{
}

void CCalligraphImageObject::MakeNull()
{
	rect = UNDEFINED_RECT;
	topExtreme = bottomExtreme = rightExtreme = leftExtreme = -1;
	blackLength = NotComputed;
	edges = CVectorImageLock( edges.Image() );
	points = CVectorPointsLock( points.Image() );
}

void CCalligraphImageObject::UpdateHash()
{
	// The rotation lets the two hashes enter differently; without it, equal values for points and
	// edges would cancel each other to 0.
	hash = points.GetHash() ^ std::rotl( edges.GetHash(), 5 );
	blackLength = NotComputed;
}

bool CCalligraphImageObject::IsEqual( const CCalligraphImageObject& other ) const
{
	// Unequal hashes settle the matter cheaply, but equal ones prove nothing, so the sets are
	// compared as well.
	return hash == other.hash && points == other.points && edges == other.edges;
}

// Of several points on one extreme line the first one stays the extreme point.
void CCalligraphImageObject::IncludePointInRect( TVectorImagePointIndex index )
{
	const CImagePoint p = PointAt( index );
	// No else between these tests: the first point put into an undefined rectangle has to set all
	// four sides and extremes.
	if( p.x < rect.left ) {
		leftExtreme = static_cast<int16_t>( index );
		rect.left = p.x;
	}
	if( p.x > rect.right ) {
		rightExtreme = static_cast<int16_t>( index );
		rect.right = p.x;
	}
	if( p.y < rect.top ) {
		topExtreme = static_cast<int16_t>( index );
		rect.top = p.y;
	}
	if( p.y > rect.bottom ) {
		bottomExtreme = static_cast<int16_t>( index );
		rect.bottom = p.y;
	}
}

void CCalligraphImageObject::AssignLock( const CVectorImageLock& lock )
{
	edges = lock;
	points = CVectorPointsLock( edges );
	rect = UNDEFINED_RECT;
	for( int i = points.FindFirstElement(); i >= 0; i = points.FindNextElement( i ) ) {
		IncludePointInRect( i );
	}
}

void CCalligraphImageObject::Include( const CCalligraphImageObject& other )
{
	// The extremes are chosen before the rectangles are united, since afterwards no side of the
	// other could lie farther out.
	if( other.rect.left < rect.left ) {
		leftExtreme = other.leftExtreme;
	}
	if( other.rect.right > rect.right ) {
		rightExtreme = other.rightExtreme;
	}
	if( other.rect.top < rect.top ) {
		topExtreme = other.topExtreme;
	}
	if( other.rect.bottom > rect.bottom ) {
		bottomExtreme = other.bottomExtreme;
	}
	rect = RectUnion( rect, other.rect );
	edges |= other.edges;
	points |= other.points;
	blackLength = NotComputed;
}

TVectorImagePointIndex CCalligraphImageObject::FindExtremum( TDirection direction ) const
{
	CheckInterpreterCondition( direction != INVALID_ANGLE_VALUE, "The direction is undefined" );
	CheckNotNull();
	direction = VecTools::NormalizeAngle( direction );
	const int s = TableSine( direction );
	const int c = TableCosine( direction );
	const auto table = edges.Image().Points();
	// Projections may be negative, so the index -1, not a projection of 0, tells that there is no
	// best point yet. Of equal ones the first stays.
	int best = -1;
	int bestProjection = 0;
	for( int i = points.FindFirstElement(); i >= 0; i = points.FindNextElement( i ) ) {
		const int projection = table[i].y * s + table[i].x * c;
		if( best < 0 || projection > bestProjection ) {
			best = i;
			bestProjection = projection;
		}
	}
	VObj::Verify( best >= 0 );
	return best;
}

TDistance CCalligraphImageObject::BlackSegmentsLength() const
{
	CheckNotNull();
	if( blackLength == NotComputed ) {
		blackLength = edges.BlackSegmentsLength();
	}
	return Px( blackLength );
}

Logic CCalligraphImageObject::ContainsPoint( TVectorImagePointIndex index ) const
{
	CheckNotNull();
	return index >= 0 && index < points.Size() && points.Has( index );
}

Logic CCalligraphImageObject::ContainsObject( CCalligraphImageObject* other ) const
{
	CheckNotNull();
	other->CheckNotNull();
	const CImageRect& r = other->rect;
	// The rectangle test is the cheap one and comes first; the sets decide.
	return rect.PtInRect( { r.left, r.top } ) && rect.PtInRect( { r.right, r.bottom } )
		&& edges.Contains( other->edges ) && points.Contains( other->points );
}

CImageRect CCalligraphPoint::RasterRect() const
{
	CheckNotNull();
	return contour == nullptr ? UNDEFINED_RECT : contour->PixelRect();
}
