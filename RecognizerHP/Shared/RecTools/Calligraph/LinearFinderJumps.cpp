// How a stroke goes on where no free chain does: along a short segment of a locked stroke, or over the white.
#include <Calligraph/LinearFinder.h>
#include <algorithm>

using VObj::ReportInternalError;

namespace {

bool IsAtVertex( const CChain& chain, int position )
{
	return position == 0 || position == chain.Count() - 1;
}

const CVectorVertex* VertexAt( const CChain& chain, int position )
{
	return IsAtVertex( chain, position ) ? chain.Vertex( position == 0 ? 0 : 1 ) : nullptr;
}

int EndPosition( const CVectorLink& link )
{
	return link.end == 0 ? 0 : link.chain->Count() - 1;
}

int NextToEndPosition( const CVectorLink& link )
{
	return link.end == 0 ? 1 : link.chain->Count() - 2;
}

// How many segments the position lies away from an end of its chain at this vertex; far beyond all when there is none.
int StepsFromVertex( const CChain& chain, int position, const CVectorVertex* vertex )
{
	const int fromStart = chain.Vertex( 0 ) == vertex ? position : INT_MAX;
	const int fromEnd = chain.Vertex( 1 ) == vertex ? chain.Count() - 1 - position : INT_MAX;
	return std::min( fromStart, fromEnd );
}

// Between places near to each other along the skeleton a jump would only cut a corner.
bool IsJumpAllowed( const CChain& a, int positionA, const CChain& b, int positionB )
{
	if( &a == &b && abs( positionA - positionB ) <= 2 ) {
		return false;
	}
	for( const int end : { 0, 1 } ) {
		const CVectorVertex* const shared = a.Vertex( end );
		if( ( b.Vertex( 0 ) == shared || b.Vertex( 1 ) == shared )
			&& StepsFromVertex( a, positionA, shared ) <= 1 && StepsFromVertex( b, positionB, shared ) <= 1 )
		{
			return false;
		}
	}
	const CVectorVertex* const vertexA = VertexAt( a, positionA );
	const CVectorVertex* const vertexB = VertexAt( b, positionB );
	if( vertexA != nullptr && vertexB != nullptr ) {
		return std::none_of( vertexA->Links().begin(), vertexA->Links().end(), [vertexB]( const CVectorLink& link )
			{ return link.chain->Count() < 4 && link.chain->Vertex( 1 - link.end ) == vertexB; } );
	}
	return ( vertexA == nullptr || StepsFromVertex( b, positionB, vertexA ) > 2 )
		&& ( vertexB == nullptr || StepsFromVertex( a, positionA, vertexB ) > 2 );
}

} // namespace

// ---- Crossings of locked strokes

// A chain whose next segment is locked or used. Where locked strokes allow it, the stroke goes over this segment, or
// jumps.
void CLinearFinder::TryLeaveBlockedChain( const CChain& chain, int position, int step )
{
	const int segment = step > 0 ? position : position - 1;
	const int edge = chain.FirstPointIndex() + segment;
	const int64_t length = SquaredDistance( chain.Point( segment ), chain.Point( segment + 1 ) );
	for( const auto& crossed : params.SingleIntersections ) {
		if( crossed.Object != nullptr && crossed.Object->Edges().Has( edge ) && !usedSegments.Has( edge )
			&& length * 1024 < crossed.MaxSquaredLength )
		{
			PassSingleIntersection( chain, position, position + step );
			return;
		}
	}
	for( int rule = 0; rule < 2; rule++ ) {
		const auto* const object = params.BlockedJumps[rule].Object;
		if( object != nullptr && object->Edges().Has( edge ) ) {
			Jump( chain, position, rule );
		}
	}
}

// A free segment leads away from there.
bool CLinearFinder::IsStepFree( const CChain& chain, int position ) const
{
	if( const CVectorVertex* const vertex = VertexAt( chain, position ) ) {
		return std::any_of( vertex->Links().begin(), vertex->Links().end(),
			[this]( const CVectorLink& link ) { return IsFree( link ); } );
	}
	return IsFree( chain, position - 1 ) || IsFree( chain, position );
}

// All chains at the vertex belong to the locked stroke but the one by which it was reached.
bool CLinearFinder::IsCrossedBy( const CVectorVertex& vertex, const CCalligraphLinearObject& object ) const
{
	int others = 0;
	for( const CVectorLink& link : vertex.Links() ) {
		const int edge = link.FirstEdge();
		if( !params.ImageLock.Has( edge ) || !object.Edges().Has( edge ) ) {
			others++;
			if( !usedSegments.Has( edge ) ) {
				return false;
			}
		}
	}
	return others == 1 && vertex.Links().size() > 1;
}

const CVectorLink* CLinearFinder::FindSingleIntersection( const CVectorVertex& vertex ) const
{
	for( const auto& crossed : params.SingleIntersections ) {
		if( crossed.Object != nullptr && IsCrossedBy( vertex, *crossed.Object ) ) {
			return FindShortestCrossing( vertex, crossed.MaxSquaredLength );
		}
	}
	return nullptr;
}

// The locked chain with the shortest first segment behind which the stroke can go on, or close.
const CVectorLink* CLinearFinder::FindShortestCrossing( const CVectorVertex& vertex, int64_t maxSquaredLength ) const
{
	const CVectorLink* result = nullptr;
	for( const CVectorLink& link : vertex.Links() ) {
		const CChain& chain = *link.chain;
		const int far = NextToEndPosition( link );
		const int64_t length = SquaredDistance( vertex.Point(), chain.Point( far ) ) * 1024;
		if( params.ImageLock.Has( link.FirstEdge() ) && length < maxSquaredLength
			&& ( IsStepFree( chain, far ) || ( !ForbidsClosing() && IsInStroke( chain, far ) ) ) )
		{
			maxSquaredLength = length;
			result = &link;
		}
	}
	return result;
}

// The first point, or a vertex that was passed.
bool CLinearFinder::IsInStroke( const CChain& chain, int position ) const
{
	const CVectorVertex* const vertex = VertexAt( chain, position );
	return chain.CanonicalPointIndex( position ) == points[0].Point
		|| ( vertex != nullptr && visitedVertices.Has( vertex->Index() ) );
}

// Every locked stroke that has the segment counts its crossings.
bool CLinearFinder::AreCrossingsLeft( int edge ) const
{
	for( int i = 0; i < 2; i++ ) {
		const auto* const object = params.SingleIntersections[i].Object;
		if( object != nullptr && object->Edges().Has( edge ) && remainingCrossings[i] <= 0 ) {
			return false;
		}
	}
	return true;
}

void CLinearFinder::AddCrossings( int edge, int count )
{
	for( int i = 0; i < 2; i++ ) {
		const auto* const object = params.SingleIntersections[i].Object;
		if( object != nullptr && object->Edges().Has( edge ) ) {
			remainingCrossings[i] += count;
		}
	}
}

// Over one locked segment, and on from there. It takes nothing of the budgets.
void CLinearFinder::PassSingleIntersection( const CChain& chain, int from, int to )
{
	const int edge = chain.FirstPointIndex() + std::min( from, to );
	const CVectorVertex* const vertex = VertexAt( chain, to );
	const bool isClosing = IsInStroke( chain, to );
	if( ( !isClosing && !IsStepFree( chain, to ) ) || !AreCrossingsLeft( edge )
		|| !AddPoint( chain.CanonicalPointIndex( to ), edge, isClosing ) )
	{
		return;
	}
	AddCrossings( edge, -1 );
	usedSegments.Set( edge );
	if( vertex == nullptr ) {
		if( IsFree( chain, to > from ? to : to - 1 ) ) {
			Walk( chain, to, to - from );
		}
		RemoveLastPoint( isClosing );
	} else {
		const bool wasVisited = visitedVertices.Has( vertex->Index() );
		if( !isClosing || OnRevisitVertex( *vertex ) ) {
			visitedVertices.Set( vertex->Index() );
			ContinueAtVertex( *vertex, TableAngle( chain.Point( from ), chain.Point( to ) ) );
		}
		RemoveLastPoint( isClosing );
		if( !wasVisited ) {
			visitedVertices.Reset( vertex->Index() );
		}
	}
	AddCrossings( edge, 1 );
	usedSegments.Reset( edge );
}

// ---- Jumps

// A bare end, or one that would be bare without a locked stroke. Nothing when more than one chain goes on from there.
CLinearFinder::CJumpLink CLinearFinder::FindBlockedJumpLink( const CVectorVertex& vertex ) const
{
	const auto& links = vertex.Links();
	if( vertex.IsBareEnd() ) {
		return { &links[0], -1 };
	}
	for( int rule = 0; rule < 2; rule++ ) {
		const auto* const object = params.BlockedJumps[rule].Object;
		if( object == nullptr ) {
			break;
		}
		const auto isOutside =
			[object]( const CVectorLink& link ) { return !object->Edges().Has( link.FirstEdge() ); };
		const auto only = std::find_if( links.begin(), links.end(), isOutside );
		if( only != links.end() && std::none_of( only + 1, links.end(), isOutside )
			&& !params.ImageLock.Has( only->FirstEdge() ) )
		{
			return { only, rule };
		}
	}
	return {};
}

// Looks for the cheapest landing of a jump; of several equally good ones the first.
class CLinearFinder::CJumpSearch {
public:
	CJumpSearch( const CLinearFinder& finder, const CChain& chain, int position, int rule ) :
		finder( finder ), params( finder.params ), chain( chain ), position( position ),
		origin( chain.Point( position ) ),
		maxSquaredDistance( static_cast<int64_t>( params.MaxJump.Raw() ) * params.MaxJump.Raw() >> 20 ), rule( rule ) {}

	CJumpTarget Find();

private:
	const CLinearFinder& finder;
	const CLinearFinderParams& params;
	const CChain& chain;
	const int position;
	const CImagePoint origin;
	const int64_t maxSquaredDistance;
	const int rule;
	CJumpTarget best;
	int bestCost = INT_MAX;

	bool IsInReach( CImagePoint p ) const { return p != origin && SquaredDistance( p, origin ) <= maxSquaredDistance; }
	bool IsRightSide( int rule, CImagePoint from, CImagePoint to ) const;
	void TryTarget( const CJumpTarget&, CImagePoint next );
	void TryVertex( const CVectorVertex& );
	void TryEndOf( const CCalligraphLinearObject&, int entry, int edge );
};

CLinearFinder::CJumpTarget CLinearFinder::CJumpSearch::Find()
{
	const int reach = params.MaxJump.Raw() >> 10;
	const auto& vertices = finder.image.Vertices();
	auto vertex = std::lower_bound( vertices.begin(), vertices.end(), origin.x - reach,
		[]( const auto& v, int x ) { return v->Point().x < x; } );
	for( ; vertex != vertices.end() && ( *vertex )->Point().x <= origin.x + reach; ++vertex ) {
		TryVertex( **vertex );
	}
	for( const auto& blocked : params.BlockedJumps ) {
		if( blocked.Object == nullptr || blocked.Crosses ) {
			continue;
		}
		const int last = blocked.Object->Count() - 1;
		if( last < 1 ) {
			ReportInternalError();
			continue;
		}
		TryEndOf( *blocked.Object, 0, blocked.Object->StepCode( 0 ) );
		TryEndOf( *blocked.Object, last, blocked.Object->StepCode( last - 1 ) );
	}
	return best;
}

// A way between two points crosses the locked stroke, or stays on one side, as the rule wants.
bool CLinearFinder::CJumpSearch::IsRightSide( int rule, CImagePoint from, CImagePoint to ) const
{
	return rule < 0 || params.BlockedJumps[rule].Object->Separates( from, to ) == params.BlockedJumps[rule].Crosses;
}

void CLinearFinder::CJumpSearch::TryTarget( const CJumpTarget& target, CImagePoint next )
{
	const CImagePoint landing = target.Chain->Point( target.Position );
	const CPoints& stroke = finder.points;
	// Deviations only make a jump dearer than its length.
	if( params.AngleJumpCoefficient >= 0 && TableDistance( finder.Top().Position, landing ) >= bestCost ) {
		return;
	}
	const int cost = finder.JumpCost( landing, next );
	if( cost < bestCost && IsJumpAllowed( chain, position, *target.Chain, target.Position )
		&& IsRightSide( rule, stroke[std::max( stroke.Size() - 2, 0 )].Position, landing ) )
	{
		bestCost = cost;
		best = target;
	}
}

// The stroke may also land on its own first point, and close.
void CLinearFinder::CJumpSearch::TryVertex( const CVectorVertex& vertex )
{
	if( !IsInReach( vertex.Point() ) ) {
		return;
	}
	const CJumpLink link = finder.FindBlockedJumpLink( vertex );
	if( link.Link == nullptr ) {
		return;
	}
	const bool canClose = finder.IsFirstPoint( vertex ) && link.Link->FirstEdge() != finder.Top().Edge
		&& !finder.ForbidsClosing();
	const CImagePoint next = link.Link->chain->PointNextToEnd( link.Link->end );
	if( ( finder.IsFree( *link.Link ) || canClose ) && IsRightSide( link.Rule, origin, next ) ) {
		TryTarget( { link.Link->chain, EndPosition( *link.Link ), 0 }, next );
	}
}

// Where a locked stroke ends inside a chain, the rest of the chain is free to go on. The edge is the stroke's own
// there.
void CLinearFinder::CJumpSearch::TryEndOf( const CCalligraphLinearObject& object, int entry, int edge )
{
	if( edge < 0 || !IsInReach( object.PointOf( entry ) ) ) {
		return;
	}
	const CChain& landingChain = finder.image.ChainOf( edge );
	const int segment = edge - landingChain.FirstPointIndex();
	const int step = landingChain.Point( segment ) == object.PointOf( entry ) ? -1 : 1;
	const int landing = step < 0 ? segment : segment + 1;
	if( IsAtVertex( landingChain, landing ) || !finder.IsFree( landingChain, segment + step ) ) {
		return;
	}
	const CImagePoint next = landingChain.Point( landing + step );
	if( !object.Separates( origin, next ) ) {
		TryTarget( { &landingChain, landing, step }, next );
	}
}

CLinearFinder::CJumpTarget CLinearFinder::FindJumpTarget( const CChain& chain, int position, int rule ) const
{
	const int knownStep = NextKnownStep();
	if( knownStep != Break ) {
		return knownStep <= FirstVirtualSegment ? FindKnownJumpTarget() : CJumpTarget();
	}
	return CJumpSearch( *this, chain, position, rule ).Find();
}

// The step that a known element takes from the last point on; Break when the stroke isn't inside of one.
int CLinearFinder::NextKnownStep() const
{
	const auto& known = params.KnownLocalizations;
	const int next = Top().NextKnown[side];
	const int passed = side == EndSide ? next - 1 : next + 1;
	if( next < 0 || passed < 0 || passed >= known.Size() ) {
		return Break;
	}
	const auto nearEnd = side == EndSide ? CKnownLocalization::ElementStart : CKnownLocalization::ElementEnd;
	const bool isInElement = known[passed].Role == CKnownLocalization::ElementInside || known[passed].Role == nearEnd;
	return isInElement ? known[std::min( passed, next )].Edge : Break;
}

// To the next known point, however far it is, and on from there as the known element does.
CLinearFinder::CJumpTarget CLinearFinder::FindKnownJumpTarget() const
{
	const int next = Top().NextKnown[side];
	const CKnownLocalization& known = params.KnownLocalizations[next];
	const CChain& chain = image.ChainOf( known.Point );
	const int position = known.Point - chain.FirstPointIndex();
	if( IsAtVertex( chain, position ) ) {
		return { &chain, position, 0 };
	}
	const bool goesOn = known.Role == CKnownLocalization::ElementInside;
	const int onward = goesOn ? params.KnownLocalizations[side == EndSide ? next : next - 1].Edge : Break;
	if( onward == known.Point || onward == known.Point - 1 ) {
		return { &chain, position, onward == known.Point ? 1 : -1 };
	}
	return { &chain, position, FindFreeStep( chain, position ) };
}

// Of the two ways along a chain the one that is free; 0 if that isn't one.
int CLinearFinder::FindFreeStep( const CChain& chain, int position ) const
{
	const bool isBackFree = IsFree( chain, position - 1 );
	if( isBackFree == IsFree( chain, position ) ) {
		ReportInternalError();
		return 0;
	}
	return isBackFree ? -1 : 1;
}

void CLinearFinder::Jump( const CChain& chain, int position, int rule )
{
	const CJumpTarget target = FindJumpTarget( chain, position, rule );
	if( target.Chain == nullptr ) {
		return;
	}
	const CImageSegment segment{ chain.Point( position ), target.Chain->Point( target.Position ) };
	const int code = tools.VirtualSegments().FindOrAddVirtualSegment( segment );
	if( code == Break || CrossesStroke( code ) ) {
		return;
	}
	SpendStep();
	const TVectorImagePointIndex point = target.Chain->CanonicalPointIndex( target.Position );
	const bool isFirstPoint = point == points[0].Point;
	if( !AddPoint( point, code, IsInStroke( *target.Chain, target.Position ) ) ) {
		return;
	}
	const CVectorVertex* const vertex = VertexAt( *target.Chain, target.Position );
	if( vertex == nullptr ) {
		if( target.Step != 0 && IsFree( *target.Chain, target.Step > 0 ? target.Position : target.Position - 1 ) ) {
			Walk( *target.Chain, target.Position, target.Step );
		}
		RemoveLastPoint( false );
		return;
	}
	const bool wasVisited = visitedVertices.Has( vertex->Index() );
	visitedVertices.Set( vertex->Index() );
	ContinueAtVertex( *vertex, TableAngle( segment.source, segment.dest ) );
	RemoveLastPoint( isFirstPoint );
	if( !wasVisited ) {
		visitedVertices.Reset( vertex->Index() );
	}
}
