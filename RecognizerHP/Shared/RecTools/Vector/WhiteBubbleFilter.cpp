/*
 * Deletes specks and meaningless holes from the contours and plans white bridges between the holes
 * that stay. For each stroke, dense fields of holes are thinned out first, then the rest is split
 * into small and big holes, and small ones that lie close together form groups. A group near an
 * edge is deleted; another one may be bridged to a big hole, and its own holes are chained
 * together. Deletions change the contour image at once, while bridge points pile up over all
 * strokes until they are painted into a separate image. The lists of holes and groups are refilled
 * for each stroke.
 */
#include <Vector/WhiteBubbleFilter.h>
#include <ImageStructs/RasterImage.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <algorithm>

using VObj::CRect;
using VObj::Verify;

// A part of the line's thickness in whole pixels.
static int PartOf( TDistance thickness, int numerator, int denominator )
{
	return Round( TDistance::FromRaw( thickness.Raw() * numerator / denominator ) );
}

// Between one pixel and a third of the letters' height.
static TDistance LimitThickness( TDistance thickness, int size )
{
	// Letters 30 pixels high allow about 10 pixels. The lower limit is applied last, so it wins
	// where a third of the height is less than a pixel.
	const TDistance greatest = TDistance::FromRaw( VObj::TruncToInt32( size * ( 1024.0 / 3 ) ) );
	return nonTemplateMax( nonTemplateMin( thickness, greatest ), Px( 1 ) );
}

// Handing the image back lets the initializer list build the points before it asks for the line
// thickness.
static CContourImage& WithPoints( CContourImage& image )
{
	for( CContour* contour = image.FirstContour(); contour != nullptr; contour = contour->Next() ) {
		contour->BuildPoints();
	}
	return image;
}

// The thickness is declared before the four distances, so it is ready when they are derived from
// it. A thickness of 13 pixels gives a near distance of 6, a group margin of 2, a speck size of 4
// and a bridge reach of 2. Only the margin is kept from falling to 0 in thin lines.
CWhiteBubbleFilter::CWhiteBubbleFilter( CContourImage& image, int size ) :
	size( size ),
	thickness( LimitThickness( WithPoints( image ).LineThickness(), size ) ),
	nearDistance( PartOf( thickness, 10, 23 ) ),
	groupMargin( std::max( PartOf( thickness, 2, 13 ), 1 ) ),
	speckSize( PartOf( thickness, 1, 3 ) ),
	bridgeReach( PartOf( thickness, 1, 7 ) )
{
}

static int LargerSide( const CContour& contour )
{
	return std::max( contour.Rect().Width(), contour.Rect().Height() );
}

static int SidesSum( const CContour& contour )
{
	return contour.Rect().Width() + contour.Rect().Height();
}

// Strokes lie in the holes of other strokes, as deep as an image has them.
void CWhiteBubbleFilter::FilterContour( CContour& contour )
{
	VObj::CFastArray<CContour*, 8> strokes{ &contour };
	while( !strokes.empty() ) {
		CContour& stroke = *strokes.back();
		strokes.pop_back();
		// Specks inside holes go the same way as outer ones. The stroke must not be touched after
		// this, hence the jump to the next one.
		if( LargerSide( stroke ) <= speckSize ) {
			delete &stroke;
			continue;
		}
		// Holes are cleaned before the descent, so strokes inside a hole that has been filled are
		// not visited.
		CleanHoles( stroke );
		for( CContour* hole = stroke.LastChild(); hole != nullptr; hole = hole->Prev() ) {
			for( CContour* inner = hole->LastChild(); inner != nullptr; inner = inner->Prev() ) {
				strokes.push_back( inner );
			}
		}
	}
}

void CWhiteBubbleFilter::CleanHoles( CContour& stroke )
{
	RemoveDenseHoles( stroke );
	// A stroke that still has more than 32 holes keeps them as they are, without groups or
	// bridges.
	if( stroke.NumberOfChildren() == 0 || stroke.NumberOfChildren() > maxHolesCount ) {
		return;
	}
	smallHoles.clear();
	bigHoles.clear();
	groups.clear();
	// A hole whose larger side just equals the line thickness still counts as small.
	for( CContour* hole = stroke.FirstChild(); hole != nullptr; hole = hole->Next() ) {
		( Px( LargerSide( *hole ) ) > thickness ? bigHoles : smallHoles ).push_back( hole );
	}
	GroupSmallHoles();

	VObj::CFastArray<bool, 4> isNear;
	for( const CGroup& group : groups ) {
		// Groups emptied by a merger stay in the list; they count as not near, and the loops below
		// find nothing in them.
		isNear.push_back( !group.Holes.empty() && IsGroupNearContour( group, stroke ) );
	}
	for( int i = groups.Size() - 1; i >= 0; i-- ) {
		CGroup& group = groups[i];
		if( isNear[i] ) {
			for( CContour* const hole : group.Holes ) {
				delete hole;
			}
			// The holes are gone, and the last loop must not find their pointers.
			group.Holes.clear();
			continue;
		}
		bool isBridged = false;					// one bridge is enough
		for( const CContour* const hole : group.Holes ) {
			for( const CContour* const big : bigHoles ) {
				// After the first success the short circuit keeps further bridges from being
				// drawn; a refused bridge lets the next pair try.
				isBridged = isBridged || DrawBridge( *hole, *big, bridgeReach );
			}
		}
	}
	// A group is chained even if it already has a bridge to a big hole.
	for( int i = groups.Size() - 1; i >= 0; i-- ) {
		if( groups[i].Holes.size() > 1 ) {
			BridgeGroupHoles( groups[i] );
		}
	}
}

// ---- Strokes that are hatched or textured: a dense field of holes loses the smallest ones, again and again

static constexpr int denseHolesCount = 7;

// Whether so many holes begin within the letters' height.
bool CWhiteBubbleFilter::HasDenseHoles( const CContour& stroke ) const
{
	if( stroke.NumberOfChildren() < denseHolesCount ) {
		return false;
	}
	VObj::CFastArray<int, maxHolesCount> lefts;
	for( const CContour* hole = stroke.FirstChild(); hole != nullptr; hole = hole->Next() ) {
		lefts.push_back( hole->Rect().left );
	}
	std::sort( lefts.begin(), lefts.end() );
	for( const int* first = lefts.begin(); first != lefts.end(); ) {
		// The windows don't overlap. With a size of 30 and left edges at 0, 10, 30 and 31, the
		// first window takes three holes and the next begins at 31.
		const int* const end = std::upper_bound( first, static_cast<const int*>( lefts.end() ), *first + size );
		if( end - first >= denseHolesCount ) {
			return true;
		}
		first = end;
	}
	return false;
}

void CWhiteBubbleFilter::RemoveDenseHoles( CContour& stroke ) const
{
	// The limit is twice the line thickness or a twentieth of the letters' height, whichever is
	// more: at least 5 pixels for a height of 100.
	const TDistance greatest = nonTemplateMax( 2 * thickness, TDistance::FromRaw( VObj::TruncToInt32( size * 51.2 ) ) );
	// Each round deletes at least the smallest hole, so the loop ends.
	while( HasDenseHoles( stroke ) ) {
		int smallest = INT32_MAX;
		for( const CContour* hole = stroke.FirstChild(); hole != nullptr; hole = hole->Next() ) {
			smallest = std::min( smallest, SidesSum( *hole ) );
		}
		if( Px( smallest ) > greatest ) {
			return;
		}
		for( CContour* hole = stroke.FirstChild(); hole != nullptr; ) {
			CContour* const next = hole->Next();
			// With side sums of 4, 5 and 7, the first two go now; the third goes in a later round
			// if the holes are still dense.
			if( SidesSum( *hole ) <= smallest + 1 ) {
				delete hole;
			}
			hole = next;
		}
	}
}

// ---- Groups

void CWhiteBubbleFilter::GroupSmallHoles()
{
	constexpr int none = -1;
	VObj::CFastArray<int, maxHolesCount> groupOf;
	for( int i = 0; i < smallHoles.Size(); i++ ) {
		groupOf.push_back( none );
	}
	const auto join = [&]( int hole, int group ) {
		groupOf[hole] = group;
		groups[group].Holes.insert( groups[group].Holes.begin(), smallHoles[hole] );
	};
	const auto addGroup = [&] {
		groups.emplace_back();
		return groups.Size() - 1;
	};
	const auto unite = [&]( int a, int b ) {
		if( groupOf[a] != none && groupOf[b] != none ) {
			const int target = groupOf[a];
			const int source = groupOf[b];
			if( target == source ) {
				return;
			}
			// All members of the source change their group, not just the hole at hand. The emptied
			// group keeps its place, because removing it would shift the indices held here.
			std::replace( groupOf.begin(), groupOf.end(), source, target );
			auto holes = std::move( groups[source].Holes );
			groups[source].Holes.clear();
			for( CContour* const hole : groups[target].Holes ) {
				holes.push_back( hole );
			}
			groups[target].Holes = std::move( holes );
			return;
		}
		const int group = groupOf[a] != none ? groupOf[a] : groupOf[b] != none ? groupOf[b] : addGroup();
		for( const int hole : { a, b } ) {
			if( groupOf[hole] == none ) {
				join( hole, group );
			}
		}
	};

	for( int i = 0; i < smallHoles.Size(); i++ ) {
		const CRect& rect = smallHoles[i]->Rect();
		const CRect widened{ rect.left - groupMargin, rect.top - groupMargin, rect.right + groupMargin,
			rect.bottom + groupMargin };
		// All pairs are tried in both orders, since the test isn't symmetric: it looks for points
		// of one hole in the widened rectangle of the other.
		for( int j = 0; j < smallHoles.Size(); j++ ) {
			if( j != i && smallHoles[j]->HasPointInRect( widened ) ) {
				unite( i, j );
			}
		}
		// A hole without neighbours forms a group of its own, so that it too is tested against the
		// edges.
		if( groupOf[i] == none ) {
			join( i, addGroup() );
		}
	}
	// Rectangles wait until the grouping is over, because mergers move holes from group to group.
	for( CGroup& group : groups ) {
		for( const CContour* const hole : group.Holes ) {
			group.Rect = UniteRects( group.Rect, hole->Rect() );
		}
	}
}

// The higher a group, the less far it reaches to the sides, and the wider, the less far up and down.
bool CWhiteBubbleFilter::IsGroupNearContour( const CGroup& group, const CContour& stroke ) const
{
	// With a near distance of 6, a group 2 wide and 4 high reaches 0 sideways and 3 up and down.
	// At a height of 5 the sideways reach is -1, and the group isn't near anything.
	const int dx = nearDistance - group.Rect.Height() * 3 / 2;
	const int dy = nearDistance - group.Rect.Width() * 3 / 2;
	if( dx < 0 || dy < 0 ) {
		return false;
	}
	return std::any_of( group.Holes.begin(), group.Holes.end(), [&]( const CContour* hole ) {
		return ContoursAreNear( *hole, stroke, dx, dy ) || std::any_of( bigHoles.begin(), bigHoles.end(),
			[=]( const CContour* big ) { return ContoursAreNear( *hole, *big, dx, dy ); } );
	} );
}

// ---- Bridges

static constexpr int unlimitedReach = -1;

static CImagePoint NearestPoint( const CContour& contour, CImagePoint to )
{
	const auto points = contour.Points();
	Verify( !points.empty() );
	return *std::min_element( points.begin(), points.end(),
		[to]( CImagePoint a, CImagePoint b ) { return TableDistance( a, to ) < TableDistance( b, to ); } );
}

// A way of pixels that share sides. It changes its axis whenever it crosses the straight line.
static VObj::CFastArray<CImagePoint, 32> ConnectByPixels( CImagePoint from, CImagePoint to )
{
	const int dx = to.x - from.x;
	const int dy = to.y - from.y;
	const int stepX = ( dx > 0 ) - ( dx < 0 );
	const int stepY = ( dy > 0 ) - ( dy < 0 );
	bool isAlongX = abs( dx ) > abs( dy );
	int side = 0;
	VObj::CFastArray<CImagePoint, 32> way{ from };
	for( CImagePoint p = from; p != to; ) {
		p = isAlongX ? CImagePoint( p.x + stepX, p.y ) : CImagePoint( p.x, p.y + stepY );
		way.push_back( p );
		// The sign tells on which side of the line the pixel lies, 0 being on it. From (0,0) to
		// (2,1) the way goes through (1,0), at 1, and (1,1), at -1, turning at both. A level or
		// upright way stays at 0 and doesn't turn.
		const int product = ( to.y - p.y ) * ( p.x - from.x ) - ( to.x - p.x ) * ( p.y - from.y );
		const int newSide = ( product > 0 ) - ( product < 0 );
		if( newSide != side ) {
			isAlongX = !isAlongX;
			side = newSide;
		}
	}
	return way;
}

// A bridge over the edge of the stroke would cut it, and is not drawn.
bool CWhiteBubbleFilter::DrawBridge( const CContour& hole, const CContour& to, int reach )
{
	const CRect& rect = hole.Rect();
	const CImagePoint centre( ( rect.left + rect.right - 1 ) / 2, ( rect.top + rect.bottom - 1 ) / 2 );
	// The end is sought from the hole's centre, then the start from that end, which shortens the
	// bridge to the gap between the two contours.
	const CImagePoint end = NearestPoint( to, centre );
	const CImagePoint start = NearestPoint( hole, end );
	if( reach != unlimitedReach && TableDistance( start, end ) > reach ) {
		return false;
	}
	const auto way = ConnectByPixels( start, end );
	// Both holes lie in the same stroke, so the hole's parent gives the edge that must stay whole.
	// Points are stored after all tests, and a refused bridge leaves none behind.
	const auto edge = hole.Parent()->Points();
	const auto isOnEdge = [edge]( CImagePoint p ) { return std::find( edge.begin(), edge.end(), p ) != edge.end(); };
	if( std::any_of( way.begin(), way.end(), isOnEdge ) ) {
		return false;
	}
	for( const CImagePoint p : way ) {
		bridgePoints.push_back( p );
	}
	return true;
}

// From hole to hole, always to the nearest one that is left, beginning on the left.
void CWhiteBubbleFilter::BridgeGroupHoles( const CGroup& group )
{
	auto rest = group.Holes;
	auto current = std::min_element( rest.begin(), rest.end(), []( const CContour* a, const CContour* b ) {
		return std::pair( a->Rect().left, a->Rect().top ) < std::pair( b->Rect().left, b->Rect().top );
	} );
	const auto centreOf = []( const CContour* hole ) {
		const CRect& rect = hole->Rect();
		return CImagePoint( ( rect.left + rect.right ) / 2, ( rect.top + rect.bottom ) / 2 );
	};
	const CContour* hole = *current;
	// The hole is read before its entry is erased, as erasing invalidates the iterator; the loop
	// below keeps the same order.
	rest.erase( current );
	while( !rest.empty() ) {
		const CImagePoint centre = centreOf( hole );
		const auto next = std::min_element( rest.begin(), rest.end(), [=]( const CContour* a, const CContour* b )
			{ return TableDistance( centre, centreOf( a ) ) < TableDistance( centre, centreOf( b ) ); } );
		// A refused bridge is passed over, and the chain goes on from the next hole all the same.
		DrawBridge( *hole, **next, unlimitedReach );
		hole = *next;
		rest.erase( next );
	}
}

CRLEImage CWhiteBubbleFilter::CreateBridgeImage( int width, int height ) const
{
	CRasterImage bridges( width, height );
	for( const CImagePoint p : bridgePoints ) {
		// A pixel shared by several bridges is simply set again.
		bridges.SetBlack( p.x, p.y );
	}
	return RasterToRLEImage( bridges );
}
