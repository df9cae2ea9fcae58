#include <Calligraph/ArcFinder.h>
#include <algorithm>

using VObj::ReportInternalError;

void CArcFinderParams::search( CImageTools& tools, CFoundObjects& output ) const
{
	CArcFinder( tools, *this, output ).Find();
}

static TStrokeSide startSide( const CArcFinderParams& params )
{
	switch( params.StartLocalization.Mode() ) {
		case CLocalizerParams::ElementStart:
			return EndSide;
		case CLocalizerParams::ElementEnd:
			return StartSide;
		default:
			return params.IsSearchReversed ? StartSide : EndSide;
	}
}

CArcFinder::CArcFinder( CImageTools& tools, const CArcFinderParams& params, CFoundObjects& output ) :
	CLinearFinder( tools, params, output, startSide( params ) ),
	params( params ),
	isClockwise( ( params.Turning == CArcFinderParams::Clockwise ) == ( side == EndSide ) )
{
}

CArcFinder::CArcFinder( const CArcFinder& firstHalf, CContinuation continuation ) :
	CLinearFinder( firstHalf, continuation ),
	params( firstHalf.params ),
	isClockwise( !firstHalf.isClockwise )
{
	const auto& source = firstHalf.arcPoints;
	const int last = source.Size() - 1;
	arcPoints.resize( source.size() );
	for( int i = 0; i <= last; i++ ) {
		arcPoints[i].ChordStart = std::max( i - 1, 0 );
		arcPoints[i].IsBareEnd = source[last - i].IsBareEnd;
	}
	// The hull is the same from both ends.
	for( int end = last; end > 0; end = source[end].ChordStart ) {
		CArcFinderPoint& point = arcPoints[last - source[end].ChordStart];
		point.ChordStart = last - end;
		point.ChordDirection = TableAngle( at( last - end ), at( last - source[end].ChordStart ) );
		point.Deviation = source[end].Deviation;
	}
	CArcFinderPoint& top = arcPoints.back();
	top.ClosedStrictness = source.back().ClosedStrictness;
	top.Length = source.back().Length;
	top.IsClosing = findPoint( at( last ), 0 ) < last;
	top.HasPassedStart = findSecondVisit() <= last;
	points.back().SquaredDistance = firstHalf.points.back().SquaredDistance;
}

// The first point of the stroke that lies there, or the number of points.
int CArcFinder::findPoint( CImagePoint p, int from ) const
{
	while( from < points.Size() && at( from ) != p ) {
		from++;
	}
	return from;
}

// The last one before another, or -1.
int CArcFinder::findLastPoint( CImagePoint p, int before ) const
{
	int i = before - 1;
	while( i >= 0 && at( i ) != p ) {
		i--;
	}
	return i;
}

// ---- Points

bool CArcFinder::AddPoint( TVectorImagePointIndex index, int edge, bool isClosing )
{
	CLinearFinderPoint point = InitPoint( index, edge );
	CArcFinderPoint arcPoint;
	arcPoint.IsClosing = isClosing;
	if( !points.empty() ) {
		if( point.Position == Top().Position ) {
			ReportInternalError();
			return false;
		}
		arcPoint.ChordStart = points.Size() - 1;
		arcPoint.ChordDirection = TableAngle( Top().Position, point.Position );
		arcPoint.HasPassedStart = arcPoints.back().HasPassedStart;
		arcPoint.Length = arcPoints.back().Length + TableDistance( Top().Position, point.Position );
		// A stroke that bends is as long as its way.
		point.SquaredDistance = static_cast<uint32_t>(
			std::min<uint64_t>( static_cast<uint64_t>( arcPoint.Length ) * arcPoint.Length, UINT32_MAX ) );
		if( !CanAddPoint( point ) || !checkTurn( point, arcPoint )
			|| ( !isClosureMeasured && !checkClosedStrictness( point, arcPoint ) ) )
		{
			return false;
		}
	}
	points.push_back( point );
	arcPoints.push_back( arcPoint );
	return true;
}

// A turn the wrong way is a violation of the convexity, and measured. It mustn't wind the stroke round its chord,
// though.
bool CArcFinder::checkTurn( const CLinearFinderPoint& point, CArcFinderPoint& arcPoint )
{
	const int top = points.Size() - 1;
	if( top == 0 ) {
		return true;
	}
	const TAngle turn = orientedTurn( TableAngle( at( top - 1 ), at( top ) ), arcPoint.ChordDirection );
	const TAngle turnFromChord = orientedTurn( arcPoints[top].ChordDirection, arcPoint.ChordDirection );
	if( turn < 0 ) {
		arcPoints[top].HasWrongTurn = true;
		if( turnFromChord > 0 ) {
			return false;
		}
	} else {
		arcPoints[top].HasRightTurn = true;
		if( turnFromChord == 180 ) {
			return false;
		}
	}
	return updateChord( point, arcPoint );
}

// Takes points off the hull until the stroke turns right there.
bool CArcFinder::updateChord( const CLinearFinderPoint& point, CArcFinderPoint& arcPoint ) const
{
	const CImagePoint p = point.Position;
	const int top = points.Size() - 1;
	int start = top;
	while( true ) {
		if( at( start ) == p ) {
			return false;
		}
		if( start == 0 ) {
			break;
		}
		const TChordSide chordSide = checkChordSide( start, p );
		if( chordSide == LiesOnStroke ) {
			return false;
		}
		if( chordSide == TurnsRight ) {
			break;
		}
		start = arcPoints[start].ChordStart;
	}
	arcPoint.ChordStart = start;
	arcPoint.ChordDirection = TableAngle( at( start ), p );
	for( int i = start + 1; i <= top; i++ ) {
		arcPoint.Deviation = std::max( arcPoint.Deviation, TableDistanceToSegment( at( i ), p, at( start ) ) );
	}
	return isStrict( arcPoint.Deviation );
}

static int64_t crossProduct( CImagePoint origin, CImagePoint a, CImagePoint b )
{
	return static_cast<int64_t>( a.x - origin.x ) * ( b.y - origin.y )
		- static_cast<int64_t>( a.y - origin.y ) * ( b.x - origin.x );
}

// How the new point lies at the end of an earlier chord. One that the stroke has wound round lies on the wrong side,
// whatever the turn there.
CArcFinder::TChordSide CArcFinder::checkChordSide( int end, CImagePoint p ) const
{
	const int start = arcPoints[end].ChordStart;
	const int64_t turn = crossProduct( at( start ), at( end ), p );
	if( isClockwise ? turn <= 0 : turn >= 0 ) {
		return TurnsWrong;
	}
	return start == end - 1 ? TurnsRight : trackWinding( start, end, p );
}

// Counts how often the stretch of the stroke, closed by its chord, surrounds the point.
CArcFinder::TChordSide CArcFinder::trackWinding( int first, int last, CImagePoint p ) const
{
	int winding = 0;
	CImagePoint from = at( last );
	for( int i = first; i <= last; i++ ) {
		const CImagePoint to = at( i );
		if( to == p ) {
			return LiesOnStroke;
		}
		const bool isDownward = to.y >= p.y;
		if( ( from.y >= p.y ) != isDownward ) {
			const int64_t side = crossProduct( p, from, to );
			if( side == 0 ) {
				return LiesOnStroke;
			}
			// The step passes on the right of the point.
			if( ( side > 0 ) == isDownward ) {
				winding += isDownward ? 1 : -1;
			}
		}
		from = to;
	}
	return winding != 0 ? TurnsWrong : TurnsRight;
}

// ---- Rings

// A ring that the stroke closes must be as convex all round as the stroke is. How convex it is shows when the stroke
// goes on beyond the point where it closes, or comes back there.
bool CArcFinder::checkClosedStrictness( const CLinearFinderPoint& point, CArcFinderPoint& arcPoint )
{
	const int top = points.Size() - 1;
	arcPoint.ClosedStrictness = arcPoints[top].ClosedStrictness;
	if( arcPoints[top].IsClosing && arcPoint.ClosedStrictness == NotMeasured ) {
		const int k = findPoint( at( top ), 0 );
		if( k == top ) {
			ReportInternalError();
			return false;
		}
		if( IsDirectionInSector( at( top ), at( top - 1 ), at( k + 1 ), point.Position ) == isClockwise ) {
			if( !params.AreCirclesAccepted ) {
				return false;
			}
			arcPoint.ClosedStrictness = closedStrictness( k + 1 );
			arcPoints[top].Deviation = std::max( arcPoints[top].Deviation, arcPoint.ClosedStrictness );
			return isStrict( arcPoints[top].Deviation );
		}
	}
	return !arcPoint.IsClosing || acceptsReturn( point, arcPoint );
}

// The new point lies on the stroke already. There is one ring at most: either that from this place on, or that which
// the stroke has begun with.
bool CArcFinder::acceptsReturn( const CLinearFinderPoint& point, CArcFinderPoint& arcPoint )
{
	const int top = points.Size() - 1;
	const int k = findPoint( point.Position, 0 );
	if( k > top ) {
		ReportInternalError();
		return false;
	}
	if( k == 0 ) {
		return !arcPoint.HasPassedStart;
	}
	const bool hasRing = arcPoints[top].ClosedStrictness != NotMeasured;
	const int secondVisit = findSecondVisit();
	const bool startsWithRing = secondVisit <= top;
	if( IsDirectionInSector( point.Position, at( top ), at( k + 1 ), at( k - 1 ) ) == isClockwise ) {
		if( !params.AreCirclesAccepted || hasRing || ( startsWithRing && secondVisit <= k ) ) {
			return false;
		}
	} else if( !hasRing ) {
		return true;
	} else if( !startsWithRing || secondVisit <= k ) {
		return false;
	}
	arcPoint.ClosedStrictness = closedStrictness( k );
	arcPoint.Deviation = std::max( arcPoint.Deviation, arcPoint.ClosedStrictness );
	return isStrict( arcPoint.Deviation );
}

// The ring's largest deviation. The stroke goes round once more, from the point that follows its last one, until its
// hull there doesn't depend any more on where the ring was begun.
int CArcFinder::closedStrictness( int from )
{
	const size_t count = points.size();
	int result = TooLarge;
	isClosureMeasured = true;
	for( int k = from; k < static_cast<int>( count ) && AddPoint( points[k].Point, points[k].Edge, false ); k++ ) {
		if( arcPoints.back().ChordStart >= static_cast<int>( count ) ) {
			result = 0;
			for( int i = arcPoints.Size() - 1; i > k; i = arcPoints[i].ChordStart ) {
				result = std::max( result, arcPoints[i].Deviation );
			}
			break;
		}
	}
	isClosureMeasured = false;
	points.erase( points.begin() + count, points.end() );
	arcPoints.erase( arcPoints.begin() + count, arcPoints.end() );
	return result;
}

void CArcFinder::ContinueAtVertex( const CVectorVertex& vertex, TDirection incoming )
{
	if( vertex.Links().size() == 1 ) {
		arcPoints.back().IsBareEnd = true;
	}
	CLinearFinder::ContinueAtVertex( vertex, incoming );
}

// Once, and through the first point only.
bool CArcFinder::OnRevisitVertex( const CVectorVertex& vertex )
{
	if( arcPoints.back().HasPassedStart || !IsFirstPoint( vertex ) ) {
		return false;
	}
	arcPoints.back().HasPassedStart = true;
	return true;
}

void CArcFinder::RemoveLastPoint( bool isOffered )
{
	if( points.size() >= 2 ) {
		if( isOffered ) {
			EmitCandidate();
		}
		CArcFinderPoint& parent = arcPoints[arcPoints.size() - 2];
		parent.HasCandidate = parent.HasCandidate || arcPoints.back().HasCandidate;
	}
	points.pop_back();
	arcPoints.pop_back();
}

// The stroke is expected to go on bending as it has done, the more so the longer the jump.
int CArcFinder::JumpCost( CImagePoint target, CImagePoint next ) const
{
	const CImagePoint top = Top().Position;
	const int distance = TableDistance( top, target );
	if( Px( distance ) > params.MaxJump ) {
		return INT_MAX;
	}
	const TDirection jump = TableAngle( top, target );
	const TDirection known = DirectionToNextKnownPoint();
	if( known != INVALID_ANGLE_VALUE ) {
		return JumpPrice( distance, abs( known - jump ) );
	}
	const CArcFinderPoint& arcPoint = arcPoints.back();
	const CImagePoint chordStart = at( arcPoint.ChordStart );
	const TDirection course = TableAngle( chordStart, top );
	const TDirection wholeCourse = TableAngle( top == at( 0 ) ? chordStart : at( 0 ), top );
	int bend = course - wholeCourse;
	if( isClockwise ? bend < 0 : bend > 0 ) {
		bend += isClockwise ? 360 : -360;
	}
	const int length = static_cast<int>( std::max( arcPoint.Length, 1u ) );
	const int expected = std::clamp( bend * distance * 2 / length, -60, 60 );
	const int deviations = abs( VecTools::NormalizeAngle( jump - expected - course ) )
		+ abs( VecTools::NormalizeAngle( TableAngle( target, next ) - 2 * expected - course ) );
	return JumpPrice( distance, deviations );
}

// ---- Candidates

void CArcFinder::EmitCandidate()
{
	if( !isEmittable() ) {
		return;
	}
	arcPoints.back().HasCandidate = true;
	if( IsFromMiddle() && !arcPoints.back().HasPassedStart ) {
		CArcFinder( *this, CContinuation() ).ContinueFromStartPoint();
	} else if( hasElementShape() && checkClosure() && IsCompleteCandidate() ) {
		buildObject();
	}
}

// An arc ends where the stroke can't go on, or where it closes; elsewhere only if no longer arc was found, and not
// inside of a violation of the convexity.
bool CArcFinder::isEmittable()
{
	CArcFinderPoint& top = arcPoints.back();
	if( params.BadCurvatureStop[side] && top.HasWrongTurn && !top.HasRightTurn ) {
		MarkTop();
		top.IsBareEnd = true;
	}
	return Top().IsEnd || top.IsClosing || ( !top.HasCandidate && top.Deviation == 0 );
}

// It is long enough, and doesn't bend the wrong way as a whole.
bool CArcFinder::hasElementShape() const
{
	const CArcFinderPoint& top = arcPoints.back();
	const bool bendsWrong = top.ChordStart == 0 && top.Deviation > 0;
	const int64_t length = top.Length;
	return length * length * 1024 >= params.MinSquaredLength
		&& ( !bendsWrong || IsFromMiddle() || params.AreWrongArcsAllowed );
}

// Whether the stroke is a ring or none, as it is wanted.
bool CArcFinder::checkClosure()
{
	if( isOverlapping() ) {
		return false;
	}
	if( isOrientedLoop() ) {
		return params.AreCirclesAccepted && isRingStrict();
	}
	if( !params.AreNonCirclesAccepted ) {
		closeByJump();
	}
	return params.AreNonCirclesAccepted;
}

// A chord that begins and ends at one point has swallowed a whole loop.
bool CArcFinder::isOverlapping() const
{
	const int top = points.Size() - 1;
	const int secondVisit = findSecondVisit();
	return ( secondVisit <= top && arcPoints[secondVisit].ChordStart == 0 )
		|| ( arcPoints[top].IsClosing && findPoint( at( top ), arcPoints[top].ChordStart ) < top );
}

// The stroke comes back to one of its ends, or both, and closes a loop there that turns as the arc does.
bool CArcFinder::isOrientedLoop() const
{
	const int top = points.Size() - 1;
	const int afterStart = findSecondVisit();				// where it comes back to its first point
	const int beforeEnd = findLastPoint( at( top ), top );		// where it was at its last point before
	const bool returnsToStart = afterStart <= top;
	const bool returnsAtEnd = beforeEnd >= 0;
	if( returnsToStart && returnsAtEnd ) {
		return afterStart > beforeEnd;
	}
	if( returnsToStart ) {
		const CImagePoint out = at( 1 );
		const CImagePoint in = at( afterStart - 1 );
		const CImagePoint onward = at( afterStart + 1 );
		const bool isAfterOut = IsDirectionInSector( at( 0 ), out, onward, in );
		return isAfterOut != IsDirectionInSector( at( 0 ), in, onward, out ) && isAfterOut == isClockwise;
	}
	return returnsAtEnd
		&& IsDirectionInSector( at( top ), at( beforeEnd - 1 ), at( top - 1 ), at( beforeEnd + 1 ) ) == isClockwise;
}

bool CArcFinder::isRingStrict()
{
	int strictness = arcPoints.back().ClosedStrictness;
	if( strictness == NotMeasured ) {
		const int top = points.Size() - 1;
		const int k = findPoint( at( top ), 0 );
		strictness = closedStrictness( k < top ? k + 1 : 1 );
	}
	return isStrict( strictness );
}

// Where only rings are wanted, a stroke with two bare ends may be one with a gap. The jump over it takes nothing of the
// budgets.
void CArcFinder::closeByJump()
{
	const CArcFinderPoint& top = arcPoints.back();
	const int distance = TableDistance( at( 0 ), Top().Position );
	if( !top.IsBareEnd || !arcPoints[0].IsBareEnd || top.IsClosing || top.HasPassedStart || IsBudgetExhausted()
		|| Px( distance ) > params.MaxJump )
	{
		return;
	}
	const int code = tools.VirtualSegments().FindOrAddVirtualSegment( { at( 0 ), Top().Position } );
	if( code != Break && !CrossesStroke( code ) && AddPoint( points[0].Point, code, true ) ) {
		RemoveLastPoint( true );
	}
}

void CArcFinder::buildObject()
{
	auto arc = std::make_unique<CCalligraphArc>( tools, params.Turning == CArcFinderParams::Clockwise );
	AppendStroke( *arc );
	arc->SetChordEnds( chordEnds() );
	arc->UpdateHash();
	if( params.AreCirclesAccepted || !arc->IsCircle() ) {
		AddFoundObject( std::move( arc ) );
	}
}

// For each point but the last one, where the chord ends that covers it; in the element's order.
VObj::CFastArray<int16_t, 10> CArcFinder::chordEnds() const
{
	const int last = points.Size() - 1;
	VObj::CFastArray<int16_t, 10> result( last );
	for( int end = last; end > 0; end = arcPoints[end].ChordStart ) {
		const int start = arcPoints[end].ChordStart;
		const bool isForward = side == EndSide;
		const int from = isForward ? start : last - end;
		const int to = isForward ? end : last - start;
		std::fill( result.begin() + from, result.begin() + to, static_cast<int16_t>( to ) );
	}
	return result;
}
