#include <Calligraph/ArcFinder.h>
#include <algorithm>

using VObj::ReportInternalError;

void CArcFinderParams::Search( CImageTools& tools, CFoundObjects& output ) const
{
	CArcFinder( tools, *this, output ).Find();
}

static TStrokeSide FirstSide( const CArcFinderParams& params )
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
	CLinearFinder( tools, params, output, FirstSide( params ) ),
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
		point.ChordDirection = TableAngle( At( last - end ), At( last - source[end].ChordStart ) );
		point.Deviation = source[end].Deviation;
	}
	CArcFinderPoint& top = arcPoints.back();
	top.ClosedStrictness = source.back().ClosedStrictness;
	top.Length = source.back().Length;
	top.IsClosing = FindPoint( At( last ), 0 ) < last;
	top.HasPassedStart = FindSecondVisit() <= last;
	points.back().SquaredDistance = firstHalf.points.back().SquaredDistance;
}

// The first point of the stroke that lies there, or the number of points.
int CArcFinder::FindPoint( CImagePoint p, int from ) const
{
	while( from < points.Size() && At( from ) != p ) {
		from++;
	}
	return from;
}

// The last one before another, or -1.
int CArcFinder::FindLastPoint( CImagePoint p, int before ) const
{
	int i = before - 1;
	while( i >= 0 && At( i ) != p ) {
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
		if( !CanAddPoint( point ) || !CheckTurn( point, arcPoint )
			|| ( !isClosureMeasured && !CheckClosedStrictness( point, arcPoint ) ) )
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
bool CArcFinder::CheckTurn( const CLinearFinderPoint& point, CArcFinderPoint& arcPoint )
{
	const int top = points.Size() - 1;
	if( top == 0 ) {
		return true;
	}
	const TAngle turn = OrientedTurn( TableAngle( At( top - 1 ), At( top ) ), arcPoint.ChordDirection );
	const TAngle turnFromChord = OrientedTurn( arcPoints[top].ChordDirection, arcPoint.ChordDirection );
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
	return UpdateChord( point, arcPoint );
}

// Takes points off the hull until the stroke turns right there.
bool CArcFinder::UpdateChord( const CLinearFinderPoint& point, CArcFinderPoint& arcPoint ) const
{
	const CImagePoint p = point.Position;
	const int top = points.Size() - 1;
	int start = top;
	while( true ) {
		if( At( start ) == p ) {
			return false;
		}
		if( start == 0 ) {
			break;
		}
		const TChordSide chordSide = CheckChordSide( start, p );
		if( chordSide == LiesOnStroke ) {
			return false;
		}
		if( chordSide == TurnsRight ) {
			break;
		}
		start = arcPoints[start].ChordStart;
	}
	arcPoint.ChordStart = start;
	arcPoint.ChordDirection = TableAngle( At( start ), p );
	for( int i = start + 1; i <= top; i++ ) {
		arcPoint.Deviation = std::max( arcPoint.Deviation, TableDistanceToSegment( At( i ), p, At( start ) ) );
	}
	return IsStrict( arcPoint.Deviation );
}

static int64_t CrossProduct( CImagePoint origin, CImagePoint a, CImagePoint b )
{
	return static_cast<int64_t>( a.x - origin.x ) * ( b.y - origin.y )
		- static_cast<int64_t>( a.y - origin.y ) * ( b.x - origin.x );
}

// How the new point lies at the end of an earlier chord. One that the stroke has wound round lies on the wrong side,
// whatever the turn there.
CArcFinder::TChordSide CArcFinder::CheckChordSide( int end, CImagePoint p ) const
{
	const int start = arcPoints[end].ChordStart;
	const int64_t turn = CrossProduct( At( start ), At( end ), p );
	if( isClockwise ? turn <= 0 : turn >= 0 ) {
		return TurnsWrong;
	}
	return start == end - 1 ? TurnsRight : TrackWinding( start, end, p );
}

// Counts how often the stretch of the stroke, closed by its chord, surrounds the point.
CArcFinder::TChordSide CArcFinder::TrackWinding( int first, int last, CImagePoint p ) const
{
	int winding = 0;
	CImagePoint from = At( last );
	for( int i = first; i <= last; i++ ) {
		const CImagePoint to = At( i );
		if( to == p ) {
			return LiesOnStroke;
		}
		const bool isDownward = to.y >= p.y;
		if( ( from.y >= p.y ) != isDownward ) {
			const int64_t side = CrossProduct( p, from, to );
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
bool CArcFinder::CheckClosedStrictness( const CLinearFinderPoint& point, CArcFinderPoint& arcPoint )
{
	const int top = points.Size() - 1;
	arcPoint.ClosedStrictness = arcPoints[top].ClosedStrictness;
	if( arcPoints[top].IsClosing && arcPoint.ClosedStrictness == NotMeasured ) {
		const int k = FindPoint( At( top ), 0 );
		if( k == top ) {
			ReportInternalError();
			return false;
		}
		if( IsDirectionInSector( At( top ), At( top - 1 ), At( k + 1 ), point.Position ) == isClockwise ) {
			if( !params.AreCirclesAccepted ) {
				return false;
			}
			arcPoint.ClosedStrictness = ClosedStrictness( k + 1 );
			arcPoints[top].Deviation = std::max( arcPoints[top].Deviation, arcPoint.ClosedStrictness );
			return IsStrict( arcPoints[top].Deviation );
		}
	}
	return !arcPoint.IsClosing || AcceptsReturn( point, arcPoint );
}

// The new point lies on the stroke already. There is one ring at most: either that from this place on, or that which
// the stroke has begun with.
bool CArcFinder::AcceptsReturn( const CLinearFinderPoint& point, CArcFinderPoint& arcPoint )
{
	const int top = points.Size() - 1;
	const int k = FindPoint( point.Position, 0 );
	if( k > top ) {
		ReportInternalError();
		return false;
	}
	if( k == 0 ) {
		return !arcPoint.HasPassedStart;
	}
	const bool hasRing = arcPoints[top].ClosedStrictness != NotMeasured;
	const int secondVisit = FindSecondVisit();
	const bool startsWithRing = secondVisit <= top;
	if( IsDirectionInSector( point.Position, At( top ), At( k + 1 ), At( k - 1 ) ) == isClockwise ) {
		if( !params.AreCirclesAccepted || hasRing || ( startsWithRing && secondVisit <= k ) ) {
			return false;
		}
	} else if( !hasRing ) {
		return true;
	} else if( !startsWithRing || secondVisit <= k ) {
		return false;
	}
	arcPoint.ClosedStrictness = ClosedStrictness( k );
	arcPoint.Deviation = std::max( arcPoint.Deviation, arcPoint.ClosedStrictness );
	return IsStrict( arcPoint.Deviation );
}

// The ring's largest deviation. The stroke goes round once more, from the point that follows its last one, until its
// hull there doesn't depend any more on where the ring was begun.
int CArcFinder::ClosedStrictness( int from )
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
	const CImagePoint chordStart = At( arcPoint.ChordStart );
	const TDirection course = TableAngle( chordStart, top );
	const TDirection wholeCourse = TableAngle( top == At( 0 ) ? chordStart : At( 0 ), top );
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
	if( !IsEmittable() ) {
		return;
	}
	arcPoints.back().HasCandidate = true;
	if( IsFromMiddle() && !arcPoints.back().HasPassedStart ) {
		CArcFinder( *this, CContinuation() ).ContinueFromStartPoint();
	} else if( HasElementShape() && CheckClosure() && IsCompleteCandidate() ) {
		BuildObject();
	}
}

// An arc ends where the stroke can't go on, or where it closes; elsewhere only if no longer arc was found, and not
// inside of a violation of the convexity.
bool CArcFinder::IsEmittable()
{
	CArcFinderPoint& top = arcPoints.back();
	if( params.BadCurvatureStop[side] && top.HasWrongTurn && !top.HasRightTurn ) {
		MarkTop();
		top.IsBareEnd = true;
	}
	return Top().IsEnd || top.IsClosing || ( !top.HasCandidate && top.Deviation == 0 );
}

// It is long enough, and doesn't bend the wrong way as a whole.
bool CArcFinder::HasElementShape() const
{
	const CArcFinderPoint& top = arcPoints.back();
	const bool bendsWrong = top.ChordStart == 0 && top.Deviation > 0;
	const int64_t length = top.Length;
	return length * length * 1024 >= params.MinSquaredLength
		&& ( !bendsWrong || IsFromMiddle() || params.AreWrongArcsAllowed );
}

// Whether the stroke is a ring or none, as it is wanted.
bool CArcFinder::CheckClosure()
{
	if( IsOverlapping() ) {
		return false;
	}
	if( IsOrientedLoop() ) {
		return params.AreCirclesAccepted && IsRingStrict();
	}
	if( !params.AreNonCirclesAccepted ) {
		CloseByJump();
	}
	return params.AreNonCirclesAccepted;
}

// A chord that begins and ends at one point has swallowed a whole loop.
bool CArcFinder::IsOverlapping() const
{
	const int top = points.Size() - 1;
	const int secondVisit = FindSecondVisit();
	return ( secondVisit <= top && arcPoints[secondVisit].ChordStart == 0 )
		|| ( arcPoints[top].IsClosing && FindPoint( At( top ), arcPoints[top].ChordStart ) < top );
}

// The stroke comes back to one of its ends, or both, and closes a loop there that turns as the arc does.
bool CArcFinder::IsOrientedLoop() const
{
	const int top = points.Size() - 1;
	const int afterStart = FindSecondVisit();				// where it comes back to its first point
	const int beforeEnd = FindLastPoint( At( top ), top );		// where it was at its last point before
	const bool returnsToStart = afterStart <= top;
	const bool returnsAtEnd = beforeEnd >= 0;
	if( returnsToStart && returnsAtEnd ) {
		return afterStart > beforeEnd;
	}
	if( returnsToStart ) {
		const CImagePoint out = At( 1 );
		const CImagePoint in = At( afterStart - 1 );
		const CImagePoint onward = At( afterStart + 1 );
		const bool isAfterOut = IsDirectionInSector( At( 0 ), out, onward, in );
		return isAfterOut != IsDirectionInSector( At( 0 ), in, onward, out ) && isAfterOut == isClockwise;
	}
	return returnsAtEnd
		&& IsDirectionInSector( At( top ), At( beforeEnd - 1 ), At( top - 1 ), At( beforeEnd + 1 ) ) == isClockwise;
}

bool CArcFinder::IsRingStrict()
{
	int strictness = arcPoints.back().ClosedStrictness;
	if( strictness == NotMeasured ) {
		const int top = points.Size() - 1;
		const int k = FindPoint( At( top ), 0 );
		strictness = ClosedStrictness( k < top ? k + 1 : 1 );
	}
	return IsStrict( strictness );
}

// Where only rings are wanted, a stroke with two bare ends may be one with a gap. The jump over it takes nothing of the
// budgets.
void CArcFinder::CloseByJump()
{
	const CArcFinderPoint& top = arcPoints.back();
	const int distance = TableDistance( At( 0 ), Top().Position );
	if( !top.IsBareEnd || !arcPoints[0].IsBareEnd || top.IsClosing || top.HasPassedStart || IsBudgetExhausted()
		|| Px( distance ) > params.MaxJump )
	{
		return;
	}
	const int code = tools.VirtualSegments().FindOrAddVirtualSegment( { At( 0 ), Top().Position } );
	if( code != Break && !CrossesStroke( code ) && AddPoint( points[0].Point, code, true ) ) {
		RemoveLastPoint( true );
	}
}

void CArcFinder::BuildObject()
{
	auto arc = std::make_unique<CCalligraphArc>( tools, params.Turning == CArcFinderParams::Clockwise );
	AppendStroke( *arc );
	arc->SetChordEnds( ChordEnds() );
	arc->UpdateHash();
	if( params.AreCirclesAccepted || !arc->IsCircle() ) {
		AddFoundObject( std::move( arc ) );
	}
}

// For each point but the last one, where the chord ends that covers it; in the element's order.
VObj::CFastArray<int16_t, 10> CArcFinder::ChordEnds() const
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
