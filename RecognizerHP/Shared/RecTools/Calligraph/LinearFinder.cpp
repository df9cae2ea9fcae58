/*
 * Searches strokes on the skeleton by walking chains depth first and taking each step back
 * afterwards. Walk adds the points of a chain, and PassVertex and ContinueAtVertex lead on into
 * the free branches; where there is none, a locked stroke may be crossed or a gap jumped. The
 * points form a stack that is the present stroke, and the used segments and visited vertices must
 * be set and reset in step with it. A second finder, built from the first one's reversed points,
 * continues past the start.
 */
#include <Calligraph/LinearFinder.h>
#include <Calligraph/Localizer.h>
#include <VellObjects/Sort.h>
#include <algorithm>

using VObj::ReportInternalError;

CLinearFinder::CLinearFinder( CImageTools& tools, const CLinearFinderParams& params, CFoundObjects& output,
		TStrokeSide firstSide ) :
	CFinder( tools, output ),
	side( firstSide ),
	params( params ),
	visitedVertices( image.Vertices().Size() ),
	isFromMiddle( params.StartLocalization.Mode() == CLocalizerParams::ElementMiddle ),
	remainingCrossings{ params.SingleIntersections[0].Count, params.SingleIntersections[1].Count }
{
	stepBudget = params.ProcessedSegmentsBound;
}

CLinearFinder::CLinearFinder( const CLinearFinder& firstHalf, CContinuation continuation ) :
	CFinder( firstHalf, continuation ),
	side( firstHalf.side == StartSide ? EndSide : StartSide ),
	params( firstHalf.params ),
	visitedVertices( firstHalf.visitedVertices ),
	isFromMiddle( false ),
	remainingCrossings{ firstHalf.remainingCrossings[0], firstHalf.remainingCrossings[1] }
{
	// Every point keeps the step that reached it, so the steps move on by one.
	const CPoints& source = firstHalf.points;
	// Turned around, each step passes to the point at its other end: points A, B, C reached by
	// Break, e1, e2 become C, B, A reached by Break, e2, e1.
	int edge = Break;
	for( int i = source.Size() - 1; i >= 0; i-- ) {
		points.push_back( source[i] );
		points.back().IsEnd = false;
		points.back().Edge = edge;
		edge = source[i].Edge;
	}
	// The stroke only grows from here on: of what describes it up to a point the last one matters.
	points.back().Rect = source.back().Rect;
	points.back().JumpsCount = source.back().JumpsCount;
}

void CLinearFinder::Find()
{
	const CLocalizerParams& start = params.StartLocalization;
	const CChain& chain = start.Chain();
	// Segment 3 lies between points 3 and 4: forward the walk starts at 3, backward at 4, so that
	// the segment itself is the first step.
	const int position = start.Segment() + ( start.IsBackward() ? 1 : 0 );
	if( start.Segment() < 0 || start.Segment() > chain.Count() - 2 ) {
		ReportInternalError();
		return;
	}
	if( !AddPoint( chain.CanonicalPointIndex( position ), Break, false ) ) {
		return;
	}
	if( start.IsBackward() ? position == chain.Count() - 1 : position == 0 ) {
		const CVectorVertex& vertex = *chain.Vertex( position == 0 ? 0 : 1 );
		if( vertex.IsBareEnd() ) {
			OnStartAtBareEnd();
		}
		visitedVertices.Set( vertex.Index() );
		Walk( chain, position, start.IsBackward() ? -1 : 1 );
		visitedVertices.Reset( vertex.Index() );
	} else {
		Walk( chain, position, start.IsBackward() ? -1 : 1 );
	}
	RemoveLastPoint( true );
}

// ---- Along a chain

// From a position with the step 1 or -1, to the next vertex or to where the chain isn't free. False when the stroke
// can't take a single step. Budgets are looked at only here, so a chain that was begun is walked to its end.
bool CLinearFinder::Walk( const CChain& chain, int from, int step )
{
	if( IsBudgetExhausted() ) {
		return false;
	}
	const int last = step > 0 ? chain.Count() - 1 : 0;
	if( from == last ) {
		ReportInternalError();
		return false;
	}
	const CVectorVertex& vertex = *chain.Vertex( step > 0 ? 1 : 0 );
	const auto segmentFrom = [step]( int position ) { return step > 0 ? position : position - 1; };
	const auto edgeFrom = [&]( int position ) { return chain.FirstPointIndex() + segmentFrom( position ); };

	bool isVertexPassed = false;
	int position = from;
	while( true ) {
		SpendStep();
		const int next = position + step;
		// This has to be asked before PassVertex marks the vertex, or every arrival would look
		// like a return.
		const bool isClosing = next == last && visitedVertices.Has( vertex.Index() );
		if( !AddPoint( chain.CanonicalPointIndex( next ), edgeFrom( position ), isClosing ) ) {
			// Without a step of its own this walk leaves the decision about an end to its caller,
			// which gets false.
			if( position != from ) {
				MarkTop();
			}
			break;
		}
		if( IsEndPoint( chain, next ) ) {
			MarkTop();
		}
		// Marked only after the point is on the stack: CanAddPoint expects the used segments and
		// jumps to be one fewer than the points.
		usedSegments.Set( edgeFrom( position ) );
		position = next;
		if( position == last ) {
			const TDirection incoming = TableAngle( chain.Point( position - step ), chain.Point( position ) );
			isVertexPassed = PassVertex( vertex, isClosing, incoming );
			break;
		}
		if( !IsFree( chain, segmentFrom( position ) ) ) {
			MarkTop();
			TryLeaveBlockedChain( chain, position, step );
			break;
		}
	}

	// Everything is undone in reverse, so the caller finds the stroke as it was. A vertex at which
	// a closed stroke had to end keeps its mark, because an earlier arrival set it.
	for( int k = position; k != from; k -= step ) {
		RemoveLastPoint( true );
		if( k == position && isVertexPassed && OnLeaveVertex( vertex ) ) {
			visitedVertices.Reset( vertex.Index() );
		}
		usedSegments.Reset( edgeFrom( k - step ) );
	}
	return position != from;
}

// False when the stroke ends there because it has come back to itself.
bool CLinearFinder::PassVertex( const CVectorVertex& vertex, bool isClosing, TDirection incoming )
{
	if( isClosing ) {
		// OnRevisitVertex decides whether the stroke may run through a vertex again; if so, the
		// closed stroke is also a possible end.
		if( !OnRevisitVertex( vertex ) ) {
			return false;
		}
		MarkTop();
	}
	visitedVertices.Set( vertex.Index() );
	ContinueAtVertex( vertex, incoming );
	return true;
}

static bool IsDirectionStop( const CChain& chain, int position, TDirection direction )
{
	if( position != 0 && position != chain.Count() - 1 ) {
		return IsDirectionExtremum( chain, position, direction );
	}
	// The answer at a vertex doesn't depend on how it was reached.
	const CVectorLink& link = chain.Vertex( position == 0 ? 0 : 1 )->Links()[0];
	return IsDirectionExtremum( *link.chain, link.end == 0 ? 0 : link.chain->Count() - 1, direction );
}

bool CLinearFinder::IsEndPoint( const CChain& chain, int position ) const
{
	return params.StopPoints[side].Has( Top().Point ) || IsAtDirectionStop( chain, position );
}

bool CLinearFinder::IsAtDirectionStop( const CChain& chain, int position ) const
{
	const TDirection direction = params.DirectionStop[side];
	return direction != INVALID_ANGLE_VALUE && IsDirectionStop( chain, position, direction );
}

// ---- At a vertex

bool CLinearFinder::IsFree( const CVectorLink& link ) const
{
	return IsFree( *link.chain, link.FirstSegment() );
}

void CLinearFinder::ContinueAtVertex( const CVectorVertex& vertex, TDirection incoming )
{
	if( params.BranchingStop[side] && vertex.Links().size() >= 3 ) {
		MarkTop();
	}
	if( !visitedVertices.Has( vertex.Index() ) ) {
		ReportInternalError();
		return;
	}
	// On the way to a known point its direction ranks the branches, not the course of the stroke
	// so far.
	const bool isLed = params.AreKnownLocalizationsUsed() && Top().NextKnown[side] >= 0;
	const TBranches branches = ExploreBranches( vertex, isLed ? DirectionToNextKnownPoint() : incoming );
	if( branches == Walked || IsFirstPoint( vertex ) ) {
		return;
	}
	// Nothing could be walked, so the stroke ends here. Only a vertex without a free chain permits
	// a crossing or a jump; free chains that refused the first step don't.
	MarkTop();
	if( branches == NoBranches ) {
		LeaveDeadEnd( vertex );
	}
}

// Walks into every free chain, the best one first.
CLinearFinder::TBranches CLinearFinder::ExploreBranches( const CVectorVertex& vertex, TDirection preferred )
{
	struct CBranch {
		const CVectorLink* Link;
		int Rank;
	};
	VObj::CFastArray<CBranch, 6> branches;
	for( const CVectorLink& link : vertex.Links() ) {
		if( IsFree( link ) ) {
			branches.push_back( { &link, preferred == INVALID_ANGLE_VALUE ? 0 : RankBranch( link, preferred ) } );
		}
	}
	if( branches.size() > 1 ) {
		// All free branches are tried, but Walk refuses to begin once the budget is spent, so the
		// order decides which ones are still reached.
		VObj::QuickSort( branches, []( const CBranch& a, const CBranch& b ) { return a.Rank - b.Rank; } );
	}
	TBranches result = branches.empty() ? NoBranches : BlockedBranches;
	for( const CBranch& branch : branches ) {
		const CVectorLink& link = *branch.Link;
		if( Walk( *link.chain, link.end == 0 ? 0 : link.chain->Count() - 1, link.end == 0 ? 1 : -1 ) ) {
			result = Walked;
		}
	}
	return result;
}

// Short hooks come after all other chains. Where the element turns one way, turns to that side come first, the smallest
// before the larger ones, and then the others.
int CLinearFinder::RankBranch( const CVectorLink& link, TDirection preferred ) const
{
	constexpr int afterAllTurns = 1000;
	const CImagePoint origin = link.chain->EndPoint( link.end );
	const TAngle turn =
		VecTools::NormalizeAngle( TableAngle( origin, link.chain->PointNextToEnd( link.end ) ) - preferred );
	// With a turn sign of 1, turns of 20, 150, -20 and -150 degrees rank 20, 150, 380 and 510;
	// with 0 only the size counts. No rank exceeds 540, so hooks with 1000 added stay last.
	const int orientedTurn = TurnSign() == 0 ? abs( turn ) : turn * TurnSign();
	const int rank = orientedTurn >= 0 ? orientedTurn : 360 - orientedTurn;
	return tools.GetSuspiciousSegmentsObject()->Edges().Has( link.FirstEdge() ) ? rank + afterAllTurns : rank;
}

// No chain goes on: the stroke may cross a locked one, or jump.
void CLinearFinder::LeaveDeadEnd( const CVectorVertex& vertex )
{
	if( const CVectorLink* const crossing = FindSingleIntersection( vertex ) ) {
		const int from = crossing->end == 0 ? 0 : crossing->chain->Count() - 1;
		// The last argument is the next position, 1 or Count() - 2, not a step as for Walk.
		PassSingleIntersection( *crossing->chain, from, crossing->end == 0 ? 1 : from - 1 );
	} else if( const CJumpLink link = FindBlockedJumpLink( vertex ); link.Link != nullptr ) {
		const CVectorLink& first = vertex.Links()[0];
		Jump( *first.chain, first.end == 0 ? 0 : first.chain->Count() - 1, link.Rule );
	}
}

// ---- The second half of a search from the middle

void CLinearFinder::ContinueFromStartPoint()
{
	const CLocalizerParams& start = params.StartLocalization;
	const CChain& chain = start.Chain();
	const int position = start.Segment() + ( start.IsBackward() ? 1 : 0 );
	const int step = start.IsBackward() ? 1 : -1;
	if( IsEndPoint( chain, position ) ) {
		MarkTop();
	}
	if( position == 0 || position == chain.Count() - 1 ) {
		// Find has marked the start vertex and the constructor copied the mark, without which
		// ContinueAtVertex would report an error. Unless known points lead the search, no
		// direction is preferred here.
		ContinueAtVertex( *chain.Vertex( position == 0 ? 0 : 1 ), INVALID_ANGLE_VALUE );
	} else if( !IsFree( chain, step > 0 ? position : position - 1 ) || !Walk( chain, position, step ) ) {
		MarkTop();
	}
	// Walk has taken its points back, so what is left ends at the start point.
	EmitCandidate();
}

// ---- Points

CLinearFinderPoint CLinearFinder::InitPoint( TVectorImagePointIndex point, int edge ) const
{
	const CImagePoint position = image.Points()[point];
	const int jumps = edge <= FirstVirtualSegment ? 1 : 0;
	CLinearFinderPoint result{ point, edge, position, false, 0, Rect( position ), jumps, { -1, -1 } };
	if( !points.empty() ) {
		// The totals grow from point to point, so the top describes the whole stroke and removing
		// it restores the former state.
		result.Rect = RectUnion( result.Rect, Top().Rect );
		result.JumpsCount += Top().JumpsCount;
	}
	if( !params.AreKnownLocalizationsUsed() ) {
		return result;
	}
	const auto& known = params.KnownLocalizations;
	// With known points A, B, C and the anchor at B, the first point B leaves A ahead toward the
	// start and C toward the end; -1 stands for nothing left.
	int toStart = points.empty() ? params.Anchor - 1 : Top().NextKnown[StartSide];
	int toEnd = points.empty() ? params.Anchor : Top().NextKnown[EndSide];
	// Where one known element ends and the next one begins, the point stands in the list twice.
	while( toStart >= 0 && known[toStart].Point == point ) {
		toStart--;
	}
	while( toEnd >= 0 && known[toEnd].Point == point ) {
		toEnd = toEnd + 1 < known.Size() ? toEnd + 1 : -1;
	}
	result.NextKnown[StartSide] = toStart;
	result.NextKnown[EndSide] = toEnd;
	return result;
}

bool CLinearFinder::CanAddPoint( const CLinearFinderPoint& point ) const
{
	if( !isClosureMeasured ) {
		if( usedSegments.Count() + Top().JumpsCount != points.Size() - 1 ) {
			ReportInternalError();
			return false;
		}
		if( params.AreKnownLocalizationsUsed() && !FollowsKnownPoints( point ) ) {
			return false;
		}
	}
	// The limit is in 1/1024 square pixel: 10 pixels away is 100, compared as 102400, in 64 bits
	// because the product may overflow an int. The scan for jumps is the costly test and comes
	// last.
	return static_cast<int64_t>( point.SquaredDistance ) * 1024 <= params.MaxSquaredLength
		&& point.Rect.Height() <= params.MaxHeight && point.Rect.Width() <= params.MaxWidth
		&& ( point.JumpsCount == 0 || IsClearOfJumps( point ) );
}

// Inside a known element there is only one way; elsewhere a known point may be reached by any way, but the element
// doesn't go on beyond its known end.
bool CLinearFinder::FollowsKnownPoints( const CLinearFinderPoint& point ) const
{
	const int next = Top().NextKnown[side];
	if( next < 0 ) {
		return side == EndSide ? !params.IsKnownEndDefined : !params.IsKnownStartDefined;
	}
	const CKnownLocalization& known = params.KnownLocalizations[next];
	const auto farEnd = side == EndSide ? CKnownLocalization::ElementEnd : CKnownLocalization::ElementStart;
	// Toward the end, an entry with the role ElementStart or SinglePoint may still be approached
	// over other points, while ElementInside and ElementEnd must be the very next point.
	return known.Point == point.Point || ( known.Role != CKnownLocalization::ElementInside && known.Role != farEnd );
}

// The stroke keeps away from its own jumps, or it would only seem to go on there.
static bool IsNearJump( CImagePoint p, CImageSegment jump )
{
	// A fiftieth of the jump's length, rounded up: 1 pixel for 30, 2 for 100, 3 for 101.
	const int tolerance = ( Round( jump.Length() ) + 49 ) / 50;
	return p != jump.source && p != jump.dest && TableDistanceToSegment( p, jump.source, jump.dest ) <= tolerance;
}

bool CLinearFinder::IsClearOfJumps( const CLinearFinderPoint& point ) const
{
	const CVirtualSegments& segments = tools.VirtualSegments();
	for( int i = 1; i < points.Size(); i++ ) {
		const int edge = points[i].Edge;
		// A jump that led to the last point isn't tested for nearness, as the stroke has to leave
		// from its landing point.
		if( edge <= FirstVirtualSegment && ( segments.AreVectorPointsLinked( edge, point.Edge )
			|| ( i != points.Size() - 1 && IsNearJump( point.Position, segments.Segment( edge ) ) ) ) )
		{
			return false;
		}
	}
	if( point.Edge > FirstVirtualSegment ) {
		return true;
	}
	const CImageSegment jump = segments.Segment( point.Edge );
	// Now the new jump against the older points. The last two are left out, since the jump begins
	// there; a stroke of fewer points has none to test.
	return std::none_of( points.begin(), points.end() - std::min( points.Size(), 2 ),
		[jump]( const CLinearFinderPoint& earlier ) { return IsNearJump( earlier.Position, jump ); } );
}

bool CLinearFinder::CrossesStroke( int virtualSegment ) const
{
	CVirtualSegments& segments = tools.VirtualSegments();
	return segments.CrossedEdges( virtualSegment ).Intersects( usedSegments )
		|| std::any_of( points.begin(), points.end(), [&]( const CLinearFinderPoint& point )
			{ return point.Edge <= FirstVirtualSegment && segments.AreVectorPointsLinked( virtualSegment, point.Edge ); } );
}

int CLinearFinder::JumpPrice( int distance, int deviations ) const
{
	// The coefficient is in 1/1024, and 1024 is the price of a pixel without deviation. Distance
	// 20, deviation 30 and a coefficient of 0.5 give 16384 for a pixel and 320 in all; the 512
	// rounds.
	const int64_t forPixel = static_cast<int64_t>( deviations ) * params.AngleJumpCoefficient.Raw() + 1024;
	return static_cast<int>( std::clamp<int64_t>( ( forPixel * distance + 512 ) >> 10, INT_MIN, INT_MAX ) );
}

TDirection CLinearFinder::DirectionToNextKnownPoint() const
{
	const int next = Top().NextKnown[side];
	if( next < 0 || params.KnownLocalizations[next].Point == Top().Point ) {
		return INVALID_ANGLE_VALUE;
	}
	return TableAngle( Top().Position, image.Points()[params.KnownLocalizations[next].Point] );
}

bool CLinearFinder::IsCompleteCandidate() const
{
	const int otherSide = side == EndSide ? StartSide : EndSide;
	// The first point tells what was left on the other side; in the second half of a search from
	// the middle it is the end of the first half.
	return Top().NextKnown[side] < 0 && points[0].NextKnown[otherSide] < 0
		&& Top().Rect.Width() >= params.MinWidth && Top().Rect.Height() >= params.MinHeight;
}

void CLinearFinder::AppendStroke( CCalligraphLinearObject& object ) const
{
	if( side == EndSide ) {
		for( const CLinearFinderPoint& point : points ) {
			object.AppendPoint( point.Point, point.Edge );
		}
		return;
	}
	// The stroke was gathered from its end to its start. It is handed over the other way round,
	// with each step moved to the point that it now leads to, as in the second constructor.
	int edge = Break;
	for( int i = points.Size() - 1; i >= 0; i-- ) {
		object.AppendPoint( points[i].Point, edge );
		edge = points[i].Edge;
	}
}
