/*
 * Collects sets of skeleton segments and hands each suitable one over as a point object. Find
 * first goes through the tree of contours and takes the chains that belong to a small black one;
 * then it starts at the entries of the touching strokes and walks over what hangs on them. Both
 * ways gather a piece in usedSegments, which must be cleared before the next piece and is read by
 * AddPointObject. A walk merely ends at a touching stroke, but a forbidden segment spoils the
 * whole piece.
 */
#include <Calligraph/PointFinder.h>
#include <Images/Contour.h>
#include <algorithm>

void CPointFinderParams::Search( CImageTools& tools, CFoundObjects& output ) const
{
	if( MaxSize != 0 && !Rect.IsEmpty() ) {
		CPointFinder( tools, *this, output ).Find();
	}
}

CPointFinder::CPointFinder( CImageTools& tools, const CPointFinderParams& params, CFoundObjects& output ) :
	CFinder( tools, output ),
	params( params ),
	forbiddenSegments( image ),
	touchingSegments( image )
{
	// With touching objects the lock is needed even if it is ignored: the walks along chains still
	// obey it, and ignoring it frees only the pieces found by contours, in AddPointObject.
	if( !params.TouchingObjects.empty() || !params.IsImageLockIgnored ) {
		forbiddenSegments = params.ImageLock;
	}
}

void CPointFinder::Find()
{
	for( CContour* contour = tools.GetImagesHolder().GetContourImage().FirstContour(); contour != nullptr;
		contour = contour->Next() )
	{
		SearchContour( *contour );
	}
	// The edges of all the strokes must be gathered before the first walk, since a walk that
	// starts at one stroke has to stop at any other.
	for( const auto* const object : params.TouchingObjects ) {
		touchingSegments |= object->Edges();
	}
	for( const auto* const object : params.TouchingObjects ) {
		CollectTouching( *object );
	}
}

// ---- Small contours

void CPointFinder::SearchContour( CContour& contour )
{
	const CImageRect box = contour.PixelRect();
	const CImageRect& rect = params.Rect;
	// The children lie inside the contour, so they can be left out with it.
	if( box.right < rect.left || box.left > rect.right || box.bottom < rect.top || box.top > rect.bottom ) {
		return;
	}
	const bool isInside = IsInRect( { box.left, box.top } ) && IsInRect( { box.right, box.bottom } );
	if( contour.IsBlackInside() && isInside
		&& std::max( box.right - box.left, box.bottom - box.top ) <= params.MaxSize )
	{
		CollectContourChains( contour );
		if( usedSegments.FindFirstElement() >= 0 ) {
			AddPointObject( &contour );
		}
	}
	// Children are searched whatever became of the contour itself: a dot may lie in the hole of a
	// larger one.
	for( CContour* child = contour.FirstChild(); child != nullptr; child = child->Next() ) {
		SearchContour( *child );
	}
}

void CPointFinder::CollectContourChains( const CContour& contour )
{
	Clear();
	const CImageRect box = contour.PixelRect();
	for( const auto& chain : image.Chains() ) {
		const CImageRect& rect = chain->Rect();
		// This relies on the chains being ordered by their left side; otherwise later ones would
		// be missed.
		if( rect.left > box.right ) {
			break;
		}
		if( box.PtInRect( { rect.left, rect.top } ) && box.PtInRect( { rect.right, rect.bottom } )
			&& BelongsToContour( *chain, contour ) )
		{
			for( int i = 0; i < chain->Count() - 1; i++ ) {
				usedSegments.Set( chain->FirstPointIndex() + i );
			}
		}
	}
}

// Whether a step of the contour, between the corners of pixels, crosses a segment between the centres of pixels.
static bool CrossesContour( CImagePoint a, CImagePoint b, const CContour& contour )
{
	// Doubled coordinates keep both grids whole: pixel ( 3, 5 ) has a corner at ( 6, 10 ) and its
	// centre at ( 7, 11 ).
	const auto centre = []( CImagePoint p ) { return CImagePoint( 2 * p.x + 1, 2 * p.y + 1 ); };
	CImagePoint from( 2 * contour.StartPoint().x, 2 * contour.StartPoint().y );
	for( const uint8_t code : contour.Codes() ) {
		const CImagePoint to( from.x + 2 * ContourSteps[code].dx, from.y + 2 * ContourSteps[code].dy );
		if( SegmentsIntersection( centre( a ), centre( b ), from, to ).IsDefined() ) {
			return true;
		}
		from = to;
	}
	return false;
}

// The skeleton of a thin stroke may lie beside the black. Then the first black point decides, or, when there is none,
// whether the chain crosses the contour.
bool CPointFinder::BelongsToContour( const CChain& chain, const CContour& contour ) const
{
	const auto points = chain.Points();
	if( contour.IsPointInside( points[0] ) ) {
		return true;
	}
	const auto isBlack = [this]( CImagePoint p ) { return tools.IsPixelBlack( p ); };
	const auto black = std::find_if( points.begin(), points.end(), isBlack );
	if( black != points.end() ) {
		// If the first point is the black one, the test above has already found it outside the
		// contour.
		return black != points.begin() && contour.IsPointInside( *black );
	}
	for( size_t i = 0; i + 1 < points.size(); i++ ) {
		if( CrossesContour( points[i], points[i + 1], contour ) ) {
			return true;
		}
	}
	return false;
}

// ---- Pieces that hang on a stroke

void CPointFinder::CollectTouching( const CCalligraphLinearObject& object )
{
	for( int k = 0; k < object.Count(); k++ ) {
		const CVectorVertex* const vertex = image.FindVertex( object.PointOf( k ) );
		Clear();
		if( vertex != nullptr && IsInRect( vertex->Point() ) && FloodFromVertex( *vertex ) ) {
			AddPointObject( nullptr );
		}
	}
	if( object.Count() == 0 ) {
		return;
	}
	for( const int k : { 0, object.Count() - 1 } ) {
		Clear();
		// An end that is a vertex was dealt with above; here the stroke ends inside a chain.
		if( IsInRect( object.PointOf( k ) ) && image.FindVertex( object.PointOf( k ) ) == nullptr
			&& CollectFromChainPoint( object.PointIndexAt( k ) ) )
		{
			AddPointObject( nullptr );
		}
	}
}

// From a vertex over a whole chain, up to a stroke that may be touched. It fails at a segment that isn't to be used,
// and where the chain leaves the rectangle.
CPointFinder::TWalk CPointFinder::WalkChain( const CVectorLink& link )
{
	if( IsBudgetExhausted() ) {
		return Failed;
	}
	const CChain& chain = *link.chain;
	const int last = chain.Count() - 1;
	for( int k = 0; k < last; k++ ) {
		// In a chain of 4 points, a walk from end 1 takes the edges 2, 1, 0 and arrives at the
		// points 2, 1, 0.
		const int edge = chain.FirstPointIndex() + ( link.end == 0 ? k : last - 1 - k );
		// Tested before the forbidden ones, so that a touching stroke that is locked as well ends
		// the walk instead of failing it.
		if( touchingSegments.Has( edge ) ) {
			return CutOff;
		}
		if( forbiddenSegments.Has( edge ) || !IsInRect( chain.Point( link.end == 0 ? k + 1 : last - 1 - k ) ) ) {
			return Failed;
		}
		SpendStep();
		usedSegments.Set( edge );
	}
	return ReachedEnd;
}

// Collects all that is connected with the vertex.
bool CPointFinder::FloodFromVertex( const CVectorVertex& start )
{
	CVarBitSet pending( image.Vertices().Size() );
	CVarBitSet taken( image.Vertices().Size() );
	VObj::CFastArray<const CChain*, 10> walkedChains;
	pending.Set( start.Index() );
	for( int i = start.Index(); i >= 0; i = pending.FindFirstElement() ) {
		pending.Reset( i );
		taken.Set( i );
		for( const CVectorLink& link : image.Vertices()[i]->Links() ) {
			// A chain is linked at both ends and would be walked twice. One that was cut off isn't
			// noted, because its far part may still be reached from the other vertex.
			if( std::find( walkedChains.begin(), walkedChains.end(), link.chain ) != walkedChains.end() ) {
				continue;
			}
			const TWalk walk = WalkChain( link );
			if( walk == Failed ) {
				return false;
			}
			if( walk == ReachedEnd ) {
				walkedChains.push_back( link.chain );
				const int far = link.chain->Vertex( 1 - link.end )->Index();
				if( !taken.Has( far ) ) {
					pending.Set( far );
				}
			}
		}
	}
	return usedSegments.FindFirstElement() >= 0;
}

CPointFinder::TWalk CPointFinder::CollectAlongChain( const CChain& chain, int position, int step )
{
	for( ; step > 0 ? position < chain.Count() - 1 : position > 0; position += step ) {
		const int edge = chain.FirstPointIndex() + ( step > 0 ? position : position - 1 );
		if( touchingSegments.Has( edge ) ) {
			return CutOff;
		}
		if( forbiddenSegments.Has( edge ) ) {
			return Failed;
		}
		usedSegments.Set( edge );
	}
	return ReachedEnd;
}

// Collects all that is connected with a point inside a chain.
bool CPointFinder::CollectFromChainPoint( TVectorImagePointIndex index )
{
	const CChain& chain = image.ChainOf( index );
	const int position = index - chain.FirstPointIndex();
	VObj::Verify( position > 0 && position < chain.Count() - 1 );
	const TWalk toStart = CollectAlongChain( chain, position, -1 );
	const TWalk toEnd = toStart == Failed ? Failed : CollectAlongChain( chain, position, 1 );
	// Where a side has reached its vertex, the flood goes on from there. It may pass over this
	// chain again, which only sets the same bits.
	return toEnd != Failed
		&& ( toStart != ReachedEnd || FloodFromVertex( *chain.Vertex( 0 ) ) )
		&& ( toEnd != ReachedEnd || FloodFromVertex( *chain.Vertex( 1 ) ) )
		&& usedSegments.FindFirstElement() >= 0;
}

void CPointFinder::AddPointObject( CContour* contour )
{
	const CImageRect rect = usedSegments.GetBoundingRect();
	const bool isSmall = std::max( rect.right - rect.left, rect.bottom - rect.top ) <= params.MaxSize;
	const bool isForbidden = !params.IsImageLockIgnored && usedSegments.Intersects( forbiddenSegments );
	// The size of a contour was tested before, so only the lock is left to check. A walked piece
	// has met no forbidden segment, but its size is known only now.
	if( contour != nullptr ? isForbidden : !isSmall ) {
		return;
	}
	auto point = std::make_unique<CCalligraphPoint>( tools, contour );
	point->AssignLock( usedSegments );
	point->UpdateHash();
	AddFoundObject( std::move( point ) );
}
