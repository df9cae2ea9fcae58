// Ways over the skeleton that no element finder has made: the shortest one between two points, and the ring around a
// hole.
#include <Calligraph/LinearObject.h>
#include <Character/ImageTools.h>
#include <algorithm>

using VObj::Verify;

namespace {

const CVectorVertex* FarVertex( const CVectorLink& link )
{
	return link.chain->Vertex( 1 - link.end );
}

void AppendStep( CCalligraphLinearObject& way, const CChain& chain, int from, int to )
{
	way.AppendPoint( chain.CanonicalPointIndex( to ), chain.FirstPointIndex() + std::min( from, to ) );
}

// The points after one place of a chain up to another one, in either direction.
void AppendStretch( CCalligraphLinearObject& way, const CChain& chain, int from, int to )
{
	const int step = from < to ? 1 : -1;
	for( int k = from; k != to; k += step ) {
		AppendStep( way, chain, k, k + step );
	}
}

void AppendChain( CCalligraphLinearObject& way, const CVectorLink& link )
{
	const int last = link.chain->Count() - 1;
	AppendStretch( way, *link.chain, link.end == 0 ? 0 : last, link.end == 0 ? last : 0 );
}

// ---- The shortest way

// A point of the skeleton by its chain.
struct CPlace {
	const CChain* Chain;
	int Position;
	int ToStart, ToEnd;			// along the chain

	int Length( int end ) const { return end == 0 ? ToStart : ToEnd; }
};

CPlace PlaceOn( const CChain& chain, int position )
{
	return { &chain, position, ChainLengthBetween( chain, 0, position ),
		ChainLengthBetween( chain, position, chain.Count() - 1 ) };
}

// A vertex is on several chains: the one that gives it its index counts. Of equally long ways that one is taken.
CPlace FindPlace( const CVectorImage& image, CImagePoint p )
{
	if( const CVectorVertex* const vertex = image.FindVertex( p ) ) {
		const CVectorLink& link = vertex->Links()[0];
		return PlaceOn( *link.chain, link.chain->Vertex( 0 ) == vertex ? 0 : link.chain->Count() - 1 );
	}
	for( const auto& chain : image.Chains() ) {
		const auto points = chain->Points();
		const auto place = std::find( points.begin(), points.end(), p );
		if( place != points.end() ) {
			return PlaceOn( *chain, static_cast<int>( place - points.begin() ) );
		}
	}
	ThrowInterpreterError( "The point is outside the image" );
}

// The ways from all vertices to the target, as far as they matter.
class CWaysToTarget {
public:
	CWaysToTarget( const CVectorImage& image, const CPlace& target ) : nodes( image.Vertices().size() ), image( image )
	{
		for( const int end : { 0, 1 } ) {
			Relax( target.Chain->Vertex( end ), nullptr, target.Length( end ) );
		}
	}

	// Until it is clear how the source is reached best; it has a direct way of this length, or -1.
	void Search( const CPlace& source, int directLength )
	{
		while( CNode* const node = TakeNearest() ) {
			const int shortest = Length( source );
			if( ( directLength >= 0 && directLength <= node->Distance )
				|| ( shortest >= 0 && shortest <= node->Distance ) )
			{
				return;
			}
			const CVectorVertex* const vertex = image.Vertices()[node - nodes.data()].get();
			for( const CVectorLink& link : vertex->Links() ) {
				Relax( FarVertex( link ), vertex, node->Distance + ChainLength( *link.chain ) );
			}
		}
	}

	bool IsReached( const CVectorVertex* vertex ) const { return nodes[vertex->Index()].Distance >= 0; }
	const CVectorVertex* Next( const CVectorVertex* vertex ) const { return nodes[vertex->Index()].Next; }
	int LengthOverEnd( const CPlace& source, int end ) const
		{ return nodes[source.Chain->Vertex( end )->Index()].Distance + source.Length( end ); }
	// -1 until both ends of the source's chain are reached.
	int Length( const CPlace& source ) const
	{
		if( !IsReached( source.Chain->Vertex( 0 ) ) || !IsReached( source.Chain->Vertex( 1 ) ) ) {
			return -1;
		}
		return std::min( LengthOverEnd( source, 0 ), LengthOverEnd( source, 1 ) );
	}

private:
	struct CNode {
		int Distance = -1;							// -1: not reached
		const CVectorVertex* Next = nullptr;		// toward the target; null where the target's chain begins
		bool IsDone = false;
	};
	VObj::CFastArray<CNode, 100> nodes;
	const CVectorImage& image;

	void Relax( const CVectorVertex* vertex, const CVectorVertex* next, int distance )
	{
		CNode& node = nodes[vertex->Index()];
		if( node.Distance < 0 || distance < node.Distance ) {
			node.Distance = distance;
			node.Next = next;
		}
	}
	CNode* TakeNearest()
	{
		CNode* nearest = nullptr;
		for( CNode& node : nodes ) {
			if( node.Distance >= 0 && !node.IsDone && ( nearest == nullptr || node.Distance < nearest->Distance ) ) {
				nearest = &node;
			}
		}
		if( nearest != nullptr ) {
			nearest->IsDone = true;
		}
		return nearest;
	}
};

const CVectorLink& ShortestLinkTo( const CVectorVertex& from, const CVectorVertex* to )
{
	const CVectorLink* best = nullptr;
	for( const CVectorLink& link : from.Links() ) {
		if( FarVertex( link ) == to
			&& ( best == nullptr || ChainLength( *link.chain ) < ChainLength( *best->chain ) ) )
		{
			best = &link;
		}
	}
	Verify( best != nullptr );
	return *best;
}

} // namespace

CCalligraphLinearObject* CImageTools::GetShortestWay( CImagePoint from, CImagePoint to )
{
	const CVectorImage& image = GetVectorImage();
	const CPlace source = FindPlace( image, from );
	const CPlace target = FindPlace( image, to );
	const int directLength = source.Chain == target.Chain ? abs( source.ToStart - target.ToStart ) : -1;
	CWaysToTarget ways( image, target );
	ways.Search( source, directLength );
	const int length = ways.Length( source );
	if( length < 0 && directLength < 0 ) {
		return &GetNullLinearObject();
	}

	auto result = std::make_unique<CCalligraphLinearObject>( *this );
	result->AppendPoint( source.Chain->CanonicalPointIndex( source.Position ), Break );
	if( directLength >= 0 && ( length < 0 || directLength <= length ) ) {
		AppendStretch( *result, *source.Chain, source.Position, target.Position );
	} else {
		const int end = ways.LengthOverEnd( source, 0 ) >= ways.LengthOverEnd( source, 1 ) ? 1 : 0;
		AppendStretch( *result, *source.Chain, source.Position, end == 0 ? 0 : source.Chain->Count() - 1 );
		const CVectorVertex* vertex = source.Chain->Vertex( end );
		while( const CVectorVertex* const next = ways.Next( vertex ) ) {
			AppendChain( *result, ShortestLinkTo( *vertex, next ) );
			vertex = next;
		}
		// Over the last chain from the end that was reached; a closed one has a shorter side.
		const CVectorVertex* const start = target.Chain->Vertex( 0 );
		Verify( vertex == start || vertex == target.Chain->Vertex( 1 ) );
		const bool isClosed = start == target.Chain->Vertex( 1 );
		const bool isFromStart = vertex == start && !( isClosed && target.ToStart >= target.ToEnd );
		AppendStretch( *result, *target.Chain, isFromStart ? 0 : target.Chain->Count() - 1, target.Position );
	}
	result->UpdateHash();
	return Own( std::move( result ) );
}

// ---- The ring around a hole

namespace {

bool IsPointInside( const CContour& hole, int x, int y )
{
	return hole.IsPointInside( CImagePoint( x, y ) );
}

// A pixel of the hole in its middle row: the first one to the right of the centre, or else to the left.
CImagePoint FindInnerPoint( const CContour& hole )
{
	const CImageRect rect = hole.PixelRect();
	const int y = ( rect.top + rect.bottom ) / 2;
	const int middle = ( rect.left + rect.right ) / 2;
	for( int x = middle; x <= rect.right; x++ ) {
		if( IsPointInside( hole, x, y ) ) {
			return CImagePoint( x, y );
		}
	}
	for( int x = middle - 1; x > rect.left; x-- ) {
		if( IsPointInside( hole, x, y ) ) {
			return CImagePoint( x, y );
		}
	}
	return UNDEFINED_POINT;
}

// The branching vertex nearest to the hole's outline.
const CVectorVertex* FindVertexNearHole( const CVectorImage& image, const CContour& hole, int margin )
{
	const CImageRect rect = hole.PixelRect();
	const CImageRect widened( rect.left - margin, rect.top - margin, rect.right + margin, rect.bottom + margin );
	const CVectorVertex* best = nullptr;
	int64_t bestDistance = INT64_MAX;
	for( const auto& vertex : image.Vertices() ) {
		const CImagePoint p = vertex->Point();
		if( vertex->Links().size() < 2 || !widened.PtInRect( p ) || hole.IsPointInside( p ) ) {
			continue;
		}
		for( const CImagePoint q : hole.Points() ) {
			const int64_t dx = p.x - q.x;
			const int64_t dy = p.y - q.y;
			const int64_t distance = dx * dx + dy * dy;
			if( distance < bestDistance ) {
				best = vertex.get();
				bestDistance = distance;
			}
		}
	}
	return best;
}

// Walks the skeleton from vertex to vertex, always turning as far as possible to one side, until the way closes around
// a point.
class CRingSearch {
public:
	// A vertex of the way, with the links by which the way has come and goes on.
	struct CStep {
		const CVectorVertex* Vertex;
		int Choice;
		int Incoming;			// -1 at the start

		const CVectorLink& Link() const { return Vertex->Links()[Choice]; }
	};
	using CWay = VObj::CFastArray<CStep, 4>;

	CRingSearch( const CVectorImage& image, CImagePoint centre ) :
		centre( centre ), isOnWay( image.Vertices().size() ) {}

	// Empty when there is no ring.
	CWay Find( const CVectorVertex& start )
	{
		Push( { &start, 0, -1 } );
		while( !way.empty() ) {
			const CVectorLink& link = way.back().Link();
			const CVectorVertex* const next = FarVertex( link );
			if( next->Links().size() == 1 ) {
				Backtrack();
				continue;
			}
			if( isOnWay[next->Index()] ) {
				const auto place = std::find_if( way.begin(), way.end(),
					[next]( const CStep& step ) { return step.Vertex == next; } );
				Verify( place != way.end() );
				if( WindsAround( place ) ) {
					way.erase( way.begin(), place );
					return way;
				}
				while( way.back().Vertex != next ) {
					Pop();
				}
				Backtrack();
				continue;
			}
			CStep step{ next, 0, IndexOf( *next, { link.chain, 1 - link.end } ) };
			step.Choice = step.Incoming;
			Verify( ChooseNext( step ) );
			Push( step );
		}
		return way;
	}

private:
	const CImagePoint centre;
	VObj::CFastArray<char, 100> isOnWay;
	CWay way;

	void Push( const CStep& step )
	{
		isOnWay[step.Vertex->Index()] = true;
		way.push_back( step );
	}
	void Pop()
	{
		isOnWay[way.back().Vertex->Index()] = false;
		way.pop_back();
	}
	void Backtrack()
	{
		while( !way.empty() && !ChooseNext( way.back() ) ) {
			Pop();
		}
	}

	static int IndexOf( const CVectorVertex& vertex, const CVectorLink& link )
	{
		const auto& links = vertex.Links();
		return static_cast<int>( std::find( links.begin(), links.end(), link ) - links.begin() );
	}
	static TDirection DirectionOf( const CVectorVertex& vertex, int index )
	{
		const CVectorLink& link = vertex.Links()[index];
		return TableAngle( vertex.Point(), link.chain->PointNextToEnd( link.end ) );
	}
	// The next link counter-clockwise. False once the way has gone round to where it came from.
	static bool ChooseNext( CStep& step )
	{
		const int count = static_cast<int>( step.Vertex->Links().size() );
		if( step.Incoming < 0 ) {
			return ++step.Choice < count;
		}
		const TDirection current = DirectionOf( *step.Vertex, step.Choice );
		const auto turnTo =
			[&]( int index ) { return NormalizeAngle360( DirectionOf( *step.Vertex, index ) - current ); };
		int best = step.Incoming;
		int bestTurn = turnTo( best );
		for( int i = 0; i < count; i++ ) {
			if( i != step.Choice && i != step.Incoming && turnTo( i ) >= bestTurn ) {
				best = i;
				bestTurn = turnTo( i );
			}
		}
		step.Choice = best;
		return best != step.Incoming;
	}

	bool WindsAround( const CStep* first ) const
	{
		int sum = 0;
		CImagePoint previous = first->Vertex->Point();
		for( const CStep* step = first; step != way.end(); step++ ) {
			const CVectorLink& link = step->Link();
			const int count = link.chain->Count();
			for( int i = 0; i < count; i++ ) {
				const CImagePoint p = link.chain->Point( link.end == 0 ? i : count - 1 - i );
				if( p == centre ) {
					return false;
				}
				sum += VecTools::NormalizeAngle( TableAngle( centre, p ) - TableAngle( centre, previous ) );
				previous = p;
			}
		}
		return sum == 360;
	}
};

} // namespace

CCalligraphLinearObject* CImageTools::GetCircumscribingCycle( CConnectedContour* contour )
{
	const CContour& hole = *contour->Contour();
	CheckInterpreterCondition( !hole.IsBlackInside(), "The contour is black inside" );
	const CVectorImage& image = GetVectorImage();
	const CVectorVertex* const start = FindVertexNearHole( image, hole, Round( 2 * holder.GetStrokeWidthFromLine() ) );
	const CImagePoint centre = FindInnerPoint( hole );
	if( start == nullptr || !centre.IsDefined() ) {
		return &GetNullLinearObject();
	}
	CRingSearch search( image, centre );
	const CRingSearch::CWay ring = search.Find( *start );
	if( ring.empty() ) {
		return &GetNullLinearObject();
	}
	auto result = std::make_unique<CCalligraphLinearObject>( *this );
	result->AppendPoint( ring.front().Vertex->CanonicalPointIndex(), Break );
	for( const CRingSearch::CStep& step : ring ) {
		AppendChain( *result, step.Link() );
	}
	result->UpdateHash();
	return Own( std::move( result ) );
}
