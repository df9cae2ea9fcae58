/*
 * Follows the skeleton point by point and builds a segment from each stroke that stays close
 * enough to a straight line. AddPoint turns down points that come back, turn away or widen the
 * band too far. RemoveLastPoint tries the stroke as a candidate before it shortens it, so longer
 * strokes are judged before the shorter ones inside them. The entries of points and segmentPoints
 * belong together by index, and both arrays must grow and shrink together.
 */
#include <Calligraph/SegmentFinder.h>
#include <algorithm>

using VObj::ReportInternalError;

// The cap keeps far points far: 65536 pixels squared is 4294967296, which would wrap to 0 in 32
// bits, and AddPoint takes 0 for a return to the first point.
static uint32_t SaturatedSquaredDistance( CImagePoint a, CImagePoint b )
{
	return static_cast<uint32_t>( std::min<int64_t>( SquaredDistance( a, b ), UINT32_MAX ) );
}

void CSegmentFinderParams::Search( CImageTools& tools, CFoundObjects& output ) const
{
	CSegmentFinder( tools, *this, output ).Find();
}

CSegmentFinder::CSegmentFinder( CImageTools& tools, const CSegmentFinderParams& params, CFoundObjects& output ) :
	CLinearFinder( tools, params, output,
		params.StartLocalization.Mode() == CLocalizerParams::ElementEnd ? StartSide : EndSide ),
	params( params ),
	isSideKnown( !IsFromMiddle() )
{
}

CSegmentFinder::CSegmentFinder( const CSegmentFinder& firstHalf, CContinuation continuation ) :
	CLinearFinder( firstHalf, continuation ),
	params( firstHalf.params ),
	isSideKnown( firstHalf.isSideKnown )
{
	segmentPoints.resize( points.size() );
	// The line is the same, seen from its other end.
	const int last = points.Size() - 1;
	// Entry i of the first half is entry last - i here, and the two sides of the line change
	// places: with last = 10, a positive extreme at 3 becomes the negative extreme at 7.
	const CSegmentFinderPoint& source = firstHalf.segmentPoints.back();
	CSegmentFinderPoint& top = segmentPoints.back();
	top.Direction = TableAngle( points[0].Position, points[last].Position );
	top.NegativeExtreme = last - source.PositiveExtreme;
	top.PositiveExtreme = last - source.NegativeExtreme;
	points.back().SquaredDistance = firstHalf.points.back().SquaredDistance;
}

// ---- Points

bool CSegmentFinder::AddPoint( TVectorImagePointIndex index, int edge, bool isClosing )
{
	if( isClosing ) {
		return false;
	}
	CLinearFinderPoint point = InitPoint( index, edge );
	CSegmentFinderPoint segmentPoint;
	if( !points.empty() ) {
		const CImagePoint first = points[0].Position;
		if( point.Position == Top().Position ) {
			ReportInternalError();
			return false;
		}
		point.SquaredDistance = SaturatedSquaredDistance( first, point.Position );
		if( point.SquaredDistance == 0 || !CanAddPoint( point ) || ComesBack( point ) ) {
			return false;
		}
		segmentPoint.Direction = TableAngle( first, point.Position );
		if( !isSideKnown && IsTrusty( point.SquaredDistance ) ) {
			isSideKnown = true;
			side = Deviation( segmentPoint.Direction ) < 91 ? EndSide : StartSide;
		}
		// The default extremes name entry 1, so two points must be there before they can be
		// measured.
		if( points.size() >= 2
			&& ( Px( UpdateExtremes( segmentPoint ) ) > params.Linearity || TurnsAway( point.Position ) ) )
		{
			return false;
		}
	}
	points.push_back( point );
	segmentPoints.push_back( segmentPoint );
	return true;
}

// Short steps, and those near the first point, may lead anywhere.
bool CSegmentFinder::ComesBack( const CLinearFinderPoint& point ) const
{
	return point.SquaredDistance < Top().SquaredDistance && IsTrusty( Top().SquaredDistance )
		&& IsTrusty( SaturatedSquaredDistance( Top().Position, point.Position ) );
}

// Compares the newest step with the course of the stroke so far, which catches a corner before the
// band has grown too wide.
bool CSegmentFinder::TurnsAway( CImagePoint p ) const
{
	const TAngle turn = VecTools::NormalizeAngle( TableAngle( Top().Position, p ) - segmentPoints.back().Direction );
	return abs( turn ) >= params.NonProlongateAngle && IsTrusty( SaturatedSquaredDistance( Top().Position, p ) )
		&& IsTrusty( Top().SquaredDistance );
}

// The width of the band around the line to the new point. Only the last point and the two that were the farthest so far
// are measured; all of them are when a candidate is checked.
int CSegmentFinder::UpdateExtremes( CSegmentFinderPoint& segmentPoint ) const
{
	const CImagePoint first = points[0].Position;
	const auto distance =
		[&]( int i ) { return TableDistanceToLine( points[i].Position, first, segmentPoint.Direction ); };
	const int top = points.Size() - 1;
	const int topDistance = distance( top );
	segmentPoint.NegativeExtreme = segmentPoints[top].NegativeExtreme;
	segmentPoint.PositiveExtreme = segmentPoints[top].PositiveExtreme;
	if( topDistance == 0 ) {
		return 0;
	}
	const int negative = distance( segmentPoint.NegativeExtreme );
	const int positive = distance( segmentPoint.PositiveExtreme );
	// With extremes at -2 and 3 and the last point at -5, the last point becomes the negative
	// extreme and the width is 3 - (-5) = 8.
	if( topDistance < 0 ) {
		if( negative >= topDistance ) {
			segmentPoint.NegativeExtreme = top;
		}
		return std::max( positive, 0 ) - std::min( negative, topDistance );
	}
	if( positive <= topDistance ) {
		segmentPoint.PositiveExtreme = top;
	}
	return std::max( positive, topDistance ) + std::max( -negative, 0 );
}

void CSegmentFinder::RemoveLastPoint( bool isOffered )
{
	// This must come before the merge below: a segment found here writes its direction into the
	// top entry, and the parent takes it over from there.
	if( isOffered && points.size() >= 2 ) {
		EmitCandidate();
	}
	if( points.size() >= 3 ) {
		const CSegmentFinderPoint& top = segmentPoints.back();
		CSegmentFinderPoint& parent = segmentPoints[segmentPoints.size() - 2];
		parent.MinContinuation = std::min( parent.MinContinuation, top.MinContinuation );
		parent.MaxContinuation = std::max( parent.MaxContinuation, top.MaxContinuation );
	}
	points.pop_back();
	segmentPoints.pop_back();
}

// As long as the side isn't known, its stop points aren't either.
bool CSegmentFinder::IsEndPoint( const CChain& chain, int position ) const
{
	return isSideKnown ? CLinearFinder::IsEndPoint( chain, position ) : IsAtDirectionStop( chain, position );
}

int CSegmentFinder::JumpCost( CImagePoint target, CImagePoint next ) const
{
	const CImagePoint top = Top().Position;
	const int distance = TableDistance( top, target );
	if( Px( distance ) > params.MaxJump ) {
		return INT_MAX;
	}
	const TDirection course = TableAngle( points[0].Position, top );
	// Both turns are measured against the course and added without sign, so 10 degrees one way and
	// 5 the other make 15 and don't cancel out.
	const int deviations = abs( VecTools::NormalizeAngle( course - TableAngle( top, target ) ) )
		+ abs( VecTools::NormalizeAngle( course - TableAngle( target, next ) ) );
	return JumpPrice( distance, deviations );
}

// ---- Candidates

void CSegmentFinder::EmitCandidate()
{
	if( Top().SquaredDistance == 0 ) {
		ReportInternalError();
		return;
	}
	if( ( !Top().IsEnd && !CheckIndents() ) || !RunsInDirection() ) {
		return;
	}
	// From the middle, this stroke is only one half. The second finder copies it together with its
	// side, which RunsInDirection must have settled by now, and goes on from the start point.
	if( IsFromMiddle() ) {
		CSegmentFinder( *this, CContinuation() ).ContinueFromStartPoint();
		return;
	}
	if( std::unique_ptr<CCalligraphSegment> segment = CheckAndBuild() ) {
		segmentPoints.back().MinContinuation = segmentPoints.back().MaxContinuation = segmentPoints.back().Direction;
		AddFoundObject( std::move( segment ) );
	}
}

// A segment may end where a longer one goes on only if that leaves its line by more than the indent.
bool CSegmentFinder::CheckIndents() const
{
	const CSegmentFinderPoint& top = segmentPoints.back();
	const int indent = params.IndentSquared[side];
	if( !isSideKnown || top.MinContinuation == INT_MAX || indent == 0 ) {
		return true;
	}
	const auto leavesLine = [&]( TDirection continuation ) {
		// The sine is in 1024ths, so its square is shifted back by 20 bits. For a stroke of 100
		// pixels and a continuation 30 degrees off, the sine is 512 and the result 2500, or 50
		// pixels squared: enough for an indent of 40, not for one of 50.
		const int64_t sine = TableSine( VecTools::NormalizeAngle( continuation - top.Direction ) );
		return ( Top().SquaredDistance * sine * sine >> 20 ) * 1024 > indent;
	};
	// A walk toward the start sees the segment backwards, so its direction is turned round before
	// the comparison.
	const TDirection course = side == EndSide ? top.Direction : top.Direction - 180;
	return leavesLine( top.MinContinuation ) && leavesLine( top.MaxContinuation )
		&& Deviation( course ) <= params.DeflectionOfDirection;
}

// The whole stroke runs the way that its side says; where that isn't known, it tells the side.
bool CSegmentFinder::RunsInDirection()
{
	const TAngle angle = Deviation( segmentPoints.back().Direction );
	if( !isSideKnown ) {
		side = angle < 91 ? EndSide : StartSide;
		return true;
	}
	return side == EndSide ? angle < 90 : angle >= 91;
}

// Null when the points don't all lie near the line between the ends.
std::unique_ptr<CCalligraphSegment> CSegmentFinder::CheckAndBuild() const
{
	const CImagePoint top = Top().Position;
	const TDirection course = TableAngle( top, points[0].Position );
	int64_t deviation = 0;
	for( int i = 1; i < points.Size() - 1; i++ ) {
		deviation = std::max<int64_t>( deviation, abs( TableDistanceToLine( points[i].Position, top, course ) ) );
	}
	const int64_t squaredLength = Top().SquaredDistance;
	// The limits are in 1024ths, and squares save the root. With a relative limit of 10 (about 0.1
	// squared) and a length of 100, the left side is 100000: a deviation of 9 gives 82944 and
	// passes, one of 10 gives 102400 and fails.
	if( deviation * 1024 > params.Linearity.Raw()
		|| params.RelativeLinearitySquared * squaredLength < deviation * deviation * 1024
		|| squaredLength * 1024 < params.MinSquaredLength || !IsCompleteCandidate() )
	{
		return nullptr;
	}
	auto segment = std::make_unique<CCalligraphSegment>( tools );
	AppendStroke( *segment );
	segment->UpdateHash();
	return segment;
}
