// What the image tools know of the character's skeleton, and the elements that are always there.
#include <Calligraph/Arc.h>
#include <Calligraph/Segment.h>
#include <Character/ImageTools.h>
#include <algorithm>

using VObj::Verify;

// A chain of n points has n - 1 edges, each named by its first point: with 4 points from index 10
// on these are 10, 11 and 12.
static void SetAllEdges( CVectorImageLock& lock, const CChain& chain )
{
	for( int k = 0; k + 1 < chain.Count(); k++ ) {
		lock.Set( chain.FirstPointIndex() + k );
	}
}

// The lock must be assigned before the hash is made from it. The tools own the object; callers get
// a borrowed pointer.
static CCalligraphImageObject* MakeImageObject( CImageTools& tools, const CVectorImageLock& edges )
{
	auto result = std::make_unique<CCalligraphImageObject>( tools );
	result->AssignLock( edges );
	result->UpdateHash();
	return tools.Own( std::move( result ) );
}

// ---- Short hooks: strokes shorter than they are thick, that end bare and leave a stroke which goes on straight

// How a chain leaves a vertex, judged over the first bit of its way.
static TDirection DirectionFromVertex( const CVectorLink& link, int reach )
{
	const CChain& chain = *link.chain;
	const CImagePoint origin = chain.EndPoint( link.end );
	CImagePoint farthest = origin;
	int distance = 0;
	// The walk ends with the first point at least reach away, so small wiggles next to the vertex
	// don't decide. A shorter chain gives the direction to its farthest point.
	for( int i = 1; i < chain.Count() && distance < reach; i++ ) {
		const CImagePoint p = chain.Point( link.end == 0 ? i : chain.Count() - 1 - i );
		if( TableDistance( origin, p ) > distance ) {
			distance = TableDistance( origin, p );
			farthest = p;
		}
	}
	return TableAngle( origin, farthest );
}

// The chain has to hang on the vertex with this end and be bare at the other. Of the two further
// chains neither may itself be short and bare, or it couldn't be told which one is the hook.
static bool IsHookAtEnd( const CChain& chain, int end, int reach )
{
	const CVectorVertex& vertex = *chain.Vertex( end );
	if( !chain.Vertex( 1 - end )->IsBareEnd() || vertex.Links().size() != 3 ) {
		return false;
	}
	VObj::CFastArray<TDirection, 3> others;
	for( const CVectorLink& link : vertex.Links() ) {
		if( link.chain == &chain ) {
			continue;
		}
		if( link.chain->Vertex( 1 - link.end )->IsBareEnd() && ChainLength( *link.chain ) < reach ) {
			return false;
		}
		others.push_back( DirectionFromVertex( link, reach ) );
	}
	// Signed: a stroke that bends one way passes at any angle.
	return others.size() == 2 && VecTools::NormalizeAngle( others[0] - others[1] + 180 ) < 30;
}

static CVectorImageLock FindHooks( const CImagesAndFeaturesHolder& holder )
{
	const CVectorImage& image = holder.GetVectorImage();
	CVectorImageLock result( image );
	for( const auto& chain : image.Chains() ) {
		const TDistance strokeWidth = holder.GetStrokeWidthFromLine();
		const int reach = Round( 2 * strokeWidth );
		// With strokes 6 pixels wide a chain of 5 pixels comes into question, and its neighbours
		// are judged over 12 pixels. Either end may be the one that hangs on the stroke.
		if( strokeWidth > Px( ChainLength( *chain ) )
			&& ( IsHookAtEnd( *chain, 0, reach ) || IsHookAtEnd( *chain, 1, reach ) ) )
		{
			SetAllEdges( result, *chain );
		}
	}
	return result;
}

// ---- The tools

CImageTools::CImageTools( CImagesAndFeaturesHolder& holder ) :
	holder( holder ), virtualSegments( holder.GetVectorImage() )
{
	// MakeImageObject already asks the tools for their image and hands them the object, so this
	// has to wait until the members are constructed.
	suspiciousSegmentsObject = MakeImageObject( *this, FindHooks( holder ) );
}

CImageTools::~CImageTools() = default;

CCalligraphImageObject* CImageTools::GetSuspiciousSegmentsObject()
{
	return suspiciousSegmentsObject;
}

CCalligraphImageObject* CImageTools::UniverseObject()
{
	// Built at the first request and kept, so it holds the edges that the image has at that
	// moment.
	if( universeObject == nullptr ) {
		CVectorImageLock edges( GetVectorImage() );
		for( const auto& chain : GetVectorImage().Chains() ) {
			SetAllEdges( edges, *chain );
		}
		universeObject = MakeImageObject( *this, edges );
	}
	return universeObject;
}

// One empty object serves all callers of these tools, so nobody may fill it. Its hash is updated
// for comparisons with other objects.
CCalligraphLinearObject& CImageTools::GetNullLinearObject()
{
	if( nullLinearObject == nullptr ) {
		nullLinearObject = Own( std::make_unique<CCalligraphLinearObject>( *this ) );
		nullLinearObject->UpdateHash();
	}
	return *nullLinearObject;
}

CCalligraphArc& CImageTools::GetNullArc()
{
	if( nullArc == nullptr ) {
		nullArc = Own( std::make_unique<CCalligraphArc>( *this, true ) );
		nullArc->UpdateHash();
	}
	return *nullArc;
}

CCalligraphSegment& CImageTools::GetNullSegment()
{
	if( nullSegment == nullptr ) {
		nullSegment = Own( std::make_unique<CCalligraphSegment>( *this ) );
		nullSegment->UpdateHash();
	}
	return *nullSegment;
}

void CImageTools::SetBaseLine( TCoordY y )
{
	static const VObj::CError error( "ERR_INTERPRETER_LOWER_BASELINE_VALUE_INCORRECT" );
	// The value has to fit in a signed 16-bit coordinate; both limits are accepted, and on an
	// error the old line stays.
	if( y < -32768 || y > 32767 ) {
		ThrowInterpreterError( error );
	}
	lowerBaseLine = y;
}

void CImageTools::SetUpperBaseLine( TCoordY y )
{
	static const VObj::CError error( "ERR_INTERPRETER_UPPER_BASELINE_VALUE_INCORRECT" );
	if( y < -32768 || y > 32767 ) {
		ThrowInterpreterError( error );
	}
	upperBaseLine = y;
}

// ---- Points

CImagePoint CImageTools::GetSafePointAt( TVectorImagePointIndex index )
{
	const auto points = GetVectorImage().Points();
	CheckInterpreterCondition( index >= 0 && index < static_cast<int>( points.size() ), "The point index is invalid" );
	return points[index];
}

TVectorImagePointIndex CImageTools::TakeNearestVectorPoint( CImagePoint p )
{
	return TakeNearestVectorPoint( p, 0, 359 );
}

TVectorImagePointIndex CImageTools::TakeNearestVectorPoint( CImagePoint p, TDirection from, TDirection to )
{
	TVectorImagePointIndex best = NOT_FOUND;
	int bestDistance = INT32_MAX;
	for( const auto& chain : GetVectorImage().Chains() ) {
		for( int k = 0; k < chain->Count(); k++ ) {
			const CImagePoint q = chain->Point( k );
			// An exact hit counts whatever the sector is, since a point has no direction to
			// itself.
			if( q == p ) {
				return chain->CanonicalPointIndex( k );
			}
			if( !IsInSector( TableAngle( p, q ), from, to ) ) {
				continue;
			}
			const int distance = TableDistance( p, q );
			if( distance < bestDistance ) {
				best = chain->CanonicalPointIndex( k );
				bestDistance = distance;
				// Within one pixel is near enough, and the scan ends. Otherwise all points are
				// seen, and of equally near ones the first stays.
				if( distance < 2 ) {
					return best;
				}
			}
		}
	}
	return best;
}

// The point stands on a chain, or at a vertex.
int CImageTools::OutgoingEdgesCount( TVectorImagePointIndex index, TDistance minLength )
{
	for( const auto& chain : GetVectorImage().Chains() ) {
		const int k = index - chain->FirstPointIndex();
		const int last = chain->Count() - 1;
		if( k < 0 || k > last ) {
			continue;
		}
		// Within a chain there are at most two ways. A short one still counts if its end isn't
		// bare, because the stroke goes on there. For a point 4 pixels from a bare end and 30 from
		// the other, a minimum of 10 gives 1.
		if( k != 0 && k != last ) {
			const bool before = Px( ChainLengthBetween( *chain, 0, k ) ) >= minLength || !chain->Vertex( 0 )->IsBareEnd();
			const bool after = Px( ChainLengthBetween( *chain, k, last ) ) >= minLength
				|| !chain->Vertex( 1 )->IsBareEnd();
			return before + after;
		}
		int count = 0;
		// A link's end is the one at this vertex, so the far end decides whether a short chain is
		// a mere stub.
		for( const CVectorLink& link : chain->Vertex( k == 0 ? 0 : 1 )->Links() ) {
			if( Px( ChainLength( *link.chain ) ) >= minLength || !link.chain->Vertex( 1 - link.end )->IsBareEnd() ) {
				count++;
			}
		}
		return count;
	}
	ThrowInterpreterError( "The point is undefined" );
}

TVectorImagePointIndex CImageTools::VectorExtremumInRect( CImageRect rect, TDirection direction )
{
	return FindVectorExtremum( rect, direction, CVectorImageLock( GetVectorImage() ) );
}

TVectorImagePointIndex CImageTools::FindVectorExtremum( CImageRect rect, TDirection direction,
	const CVectorImageLock& lock )
{
	Verify( &lock.Image() == &GetVectorImage() );
	direction = VecTools::NormalizeAngle( direction );
	const int c = TableCosine( direction );
	const int s = TableSine( direction );
	const CChain* bestChain = nullptr;
	int bestPlace = 0;
	int bestProjection = INT32_MIN;
	for( const auto& chain : GetVectorImage().Chains() ) {
		const CImageRect& bounds = chain->Rect();
		if( bounds.left > rect.right || bounds.right < rect.left || bounds.top > rect.bottom
			|| bounds.bottom < rect.top )
		{
			continue;
		}
		const int last = chain->Count() - 1;
		Verify( last > 0 );
		const int firstEdge = chain->FirstPointIndex();
		for( int k = 0; k <= last; k++ ) {
			// A point is locked only when its edges in this chain all are. If edge 10 is locked
			// and 11 is free, the point between them can still be found. A vertex is judged anew
			// in each chain.
			const bool isLocked = ( k == 0 || lock.Has( firstEdge + k - 1 ) )
				&& ( k == last || lock.Has( firstEdge + k ) );
			const CImagePoint p = chain->Point( k );
			if( isLocked || !rect.PtInRect( p ) ) {
				continue;
			}
			const int projection = p.x * c + p.y * s;
			if( projection > bestProjection ) {
				bestChain = chain.get();
				bestPlace = k;
				bestProjection = projection;
			}
		}
	}
	return bestChain == nullptr ? NOT_FOUND : bestChain->CanonicalPointIndex( bestPlace );
}

// ---- Edges and counts

// The ray grows shorter with each edge that it hits, so that the last one is the nearest.
CImageSegment CImageTools::FindImageSegment( CImageLine line )
{
	CheckInterpreterCondition( line.GetAngle() % 90 == 0, "The direction angle must be a multiple of 90 degree" );
	const TDirection direction = VecTools::NormalizeAngle( line.GetAngle() );
	const bool isHorizontal = direction == 0 || direction == 180;
	const CImagePoint p = line.GetPoint();
	const CImageRect frame = GetVectorImage().Rect();
	CImageSegment result{ UNDEFINED_POINT, UNDEFINED_POINT };

	CImagePoint end = p;
	if( isHorizontal ) {
		// One pixel beyond the frame, since an end that only touches an edge isn't a crossing by
		// the test below.
		end.x = static_cast<int16_t>( direction == 0 ? frame.right + 1 : frame.left - 1 );
	} else {
		end.y = static_cast<int16_t>( direction == 90 ? frame.bottom + 1 : frame.top - 1 );
	}
	// A point beyond the frame on that side has nothing ahead; the undefined segment is the
	// answer.
	if( end == p || TableAngle( p, end ) != direction ) {
		return result;
	}
	const auto nearer = [direction]( int a, int b, int c )
		{ return direction == 0 || direction == 90 ? min( a, b, c ) : max( a, b, c ); };
	for( const auto& chain : GetVectorImage().Chains() ) {
		if( !SegmentIntersectsRect( p, end, chain->Rect() ) ) {
			continue;
		}
		const auto points = chain->Points();
		for( size_t k = 0; k + 1 < points.size(); k++ ) {
			const CImagePoint a = points[k];
			const CImagePoint b = points[k + 1];
			if( !SegmentIntersectsRect( p, end, CImageSegment{ a, b }.Rect() ) ) {
				continue;
			}
			// A parallel edge that meets the ray lies on it, and both sides below would be 0. So
			// its nearer end cuts the ray at once: for a ray to the right, an edge from x 20 to 30
			// moves an end at 50 to 20.
			if( isHorizontal ? a.y == b.y : a.x == b.x ) {
				result = { a, b };
				if( isHorizontal ) {
					end.x = static_cast<int16_t>( nearer( end.x, a.x, b.x ) );
				} else {
					end.y = static_cast<int16_t>( nearer( end.y, a.y, b.y ) );
				}
				continue;
			}
			const auto sideOf = [a, b]( CImagePoint q )
				{ return ( q.y - a.y ) * ( b.x - a.x ) + ( q.x - a.x ) * ( a.y - b.y ); };
			const int64_t start = sideOf( p );
			const int64_t stop = sideOf( end );
			// Opposite sides of the edge's line suffice: the rectangles meet, so the axis-parallel
			// ray crosses that line within the edge.
			if( ( start <= 0 && stop <= 0 ) || ( start >= 0 && stop >= 0 ) ) {
				continue;
			}
			result = { a, b };
			// The side values are proportional to the distances from the line: with -30 and 90 the
			// crossing lies at 30 / 120, that is 256 / 1024 of the way.
			const auto part =
				CFixedNumber::FromRaw( static_cast<int>( std::abs( start ) * 1024 / std::abs( stop - start ) ) );
			end = CImagePoint( PartOfWay( p.x, end.x, part ), PartOfWay( p.y, end.y, part ) );
		}
	}
	return result;
}

int CImageTools::NumberOfNonNakedVertices()
{
	const auto& vertices = GetVectorImage().Vertices();
	return static_cast<int>( std::count_if( vertices.begin(), vertices.end(),
		[]( const auto& vertex ) { return vertex->Links().size() >= 2; } ) );
}

int CImageTools::NumberOfLongChains( TDistance length )
{
	const auto& chains = GetVectorImage().Chains();
	// A chain of exactly the given length counts as long.
	return static_cast<int>( std::count_if( chains.begin(), chains.end(),
		[length]( const auto& chain ) { return Px( ChainLength( *chain ) ) >= length; } ) );
}
