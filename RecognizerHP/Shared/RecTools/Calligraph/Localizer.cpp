#include <Calligraph/Localizer.h>
#include <algorithm>
#include <climits>
#include <cstdlib>

using VObj::Verify;

namespace {

int lastSegment( const CChain& chain )
{
	return chain.Count() - 2;
}

// The segment with which a chain leaves one of its ends.
int segmentAtEnd( const CVectorLink& link )
{
	return link.end == 0 ? 0 : lastSegment( *link.chain );
}

// Positive for a turn toward growing angles.
int64_t turnAt( CImagePoint from, CImagePoint at, CImagePoint to )
{
	return static_cast<int64_t>( at.x - from.x ) * ( to.y - at.y )
		- static_cast<int64_t>( at.y - from.y ) * ( to.x - at.x );
}

TDirection segmentDirection( const CChain& chain, int segment )
{
	return TableAngle( chain.Point( segment ), chain.Point( segment + 1 ) );
}

// Between 0 and 90 degrees, whichever way the two run.
TAngle undirectedAngle( TDirection a, TDirection b )
{
	const auto folded = []( TDirection d ) { return NormalizeAngle360( d ) % 180; };
	const TAngle difference = abs( folded( a ) - folded( b ) );
	return difference > 90 ? 180 - difference : difference;
}

bool leavesBackward( const CVectorLink& link, TDirection direction )
{
	return ProjectionOnDirection( link.chain->EndPoint( link.end ), link.chain->PointNextToEnd( link.end ),
		direction ) < 0;
}

// Both ends of a chain, as a vertex knows them.
std::array<CVectorLink, 2> endsOf( CChain& chain )
{
	return { CVectorLink{ &chain, 0 }, CVectorLink{ &chain, 1 } };
}

bool isExtremeEnd( const CVectorLink& link, TDirection direction )
{
	const auto& links = link.chain->Vertex( link.end )->Links();
	return leavesBackward( link, direction ) && ( links.size() == 1
		|| std::any_of( links.begin(), links.end(),
			[&]( const CVectorLink& other ) { return other != link && leavesBackward( other, direction ); } ) );
}

class CLocalizer {
public:
	CLocalizer( const CVectorImage& image, const CLocalizationConstraint& constraint, CLocalizations& output ) :
		image( image ), constraint( constraint ), rect( constraint.Rect ), output( output ) {}

	void Localize();

private:
	// Neighbouring segments of a chain.
	struct CRun {
		const CChain* Chain;
		int First, Last;

		int Count() const { return Last - First + 1; }
	};
	using CRuns = VObj::CFastArray<CRun, 5>;

	const CVectorImage& image;
	const CLocalizationConstraint& constraint;
	const CImageRect rect;
	CLocalizations& output;
	CLocalizerParams::TMode mode = CLocalizerParams::ElementMiddle;

	bool isLocked( const CChain& chain, int segment ) const
		{ return constraint.SearchLock && constraint.SearchLock->Has( chain.FirstPointIndex() + segment ); }
	TDirection direction() const
	{
		CheckInterpreterCondition( constraint.Direction != INVALID_ANGLE_VALUE, "The direction is undefined" );
		return VecTools::NormalizeAngle( constraint.Direction );
	}
	template<class TAction>
	void forEachChain( TAction ) const;

	void addLocalization( const CChain&, int segment, bool isBackward );
	// Away from the end.
	void addFromEnd( const CVectorLink& link ) { addLocalization( *link.chain, segmentAtEnd( link ), link.end != 0 ); }
	void addBothWays( const CChain&, int position );

	void localizeChainEnds();
	void localizeBareChainEnds();
	void localizeByDirection();
	void localizeAtHypothesisPoint();
	void localizeExtremum( bool mustBeBare );
	void localizeMiddleByPoint();
	void localizeMiddleInsideChain( const CChain&, int position );
	void localizeMiddleAtVertex( const CVectorVertex& );
	void localizeArcMiddle( const CRun& );
	void localizeArcMiddleByDirection();
	void localizeArcMiddleAtChainEnd( const CVectorLink&, TDirection );
	void localizeSegmentMiddle( const CRun& );
	int findReferenceSegment( const CRun& ) const;
	CRuns collectRectRuns() const;
};

// Chains are ordered by their left edges.
template<class TAction>
void CLocalizer::forEachChain( TAction action ) const
{
	for( const auto& chain : image.Chains() ) {
		if( chain->Rect().left > rect.right ) {
			break;
		}
		action( *chain );
	}
}

void CLocalizer::addLocalization( const CChain& chain, int segment, bool isBackward )
{
	if( !isLocked( chain, segment ) ) {
		output.emplace_back( chain, segment, isBackward, mode, &constraint.Fitting );
	}
}

// From a point of the chain in both directions, as far as there are two.
void CLocalizer::addBothWays( const CChain& chain, int position )
{
	if( position <= lastSegment( chain ) ) {
		addLocalization( chain, position, false );
	}
	if( position > 0 ) {
		addLocalization( chain, position - 1, true );
	}
}

void CLocalizer::Localize()
{
	using enum LocalizationKind;
	switch( constraint.Kind ) {
		case StartByChainEnd: case StartByBareChainEnd: case StartByDirection: case StartAtElementPoint:
		case StartByExtremum: case StartByBareExtremum:
			mode = CLocalizerParams::ElementStart;
			break;
		case EndByChainEnd: case EndByBareChainEnd: case EndByDirection: case EndAtElementPoint:
		case EndByExtremum: case EndByBareExtremum:
			mode = CLocalizerParams::ElementEnd;
			break;
		default:
			mode = CLocalizerParams::ElementMiddle;
	}
	switch( constraint.Kind ) {
		case EndByChainEnd: case StartByChainEnd: case MiddleByChainEnd:
			return localizeChainEnds();
		case EndByBareChainEnd: case StartByBareChainEnd:
			return localizeBareChainEnds();
		case StartByDirection: case EndByDirection:
			return localizeByDirection();
		case StartAtElementPoint: case EndAtElementPoint: case MiddleAtElementPoint:
			return localizeAtHypothesisPoint();
		case StartByExtremum: case EndByExtremum:
			return localizeExtremum( false );
		case StartByBareExtremum: case EndByBareExtremum:
			return localizeExtremum( true );
		case MiddleByPoint:
			return localizeMiddleByPoint();
		case ArcMiddle:
			for( const CRun& run : collectRectRuns() ) {
				localizeArcMiddle( run );
			}
			return;
		case ArcMiddleByDirection:
			return localizeArcMiddleByDirection();
		case SegmentMiddle:
			for( const CRun& run : collectRectRuns() ) {
				localizeSegmentMiddle( run );
			}
			return;
	}
	VObj::GenerateInternalError();
}

// ---- Ends, extrema, ends of other elements

void CLocalizer::localizeChainEnds()
{
	const auto* const excluded = constraint.ExcludedPoints.Ptr();
	forEachChain( [&]( CChain& chain ) {
		for( const CVectorLink& link : endsOf( chain ) ) {
			const bool isExcluded = excluded != nullptr
				&& excluded->Has( chain.Vertex( link.end )->CanonicalPointIndex() );
			if( rect.PtInRect( chain.EndPoint( link.end ) ) && !isExcluded ) {
				addFromEnd( link );
			}
		}
	} );
}

void CLocalizer::localizeBareChainEnds()
{
	forEachChain( [&]( CChain& chain ) {
		for( const CVectorLink& link : endsOf( chain ) ) {
			if( rect.PtInRect( chain.EndPoint( link.end ) ) && chain.Vertex( link.end )->IsBareEnd() ) {
				addFromEnd( link );
			}
		}
	} );
}

void CLocalizer::localizeByDirection()
{
	forEachChain( [&]( const CChain& chain ) {
		for( int i = 0; i < chain.Count(); i++ ) {
			if( rect.PtInRect( chain.Point( i ) ) && IsDirectionExtremum( chain, i, direction() ) ) {
				addBothWays( chain, i );
			}
		}
	} );
}

void CLocalizer::localizeAtHypothesisPoint()
{
	const CChain& chain = image.ChainOf( constraint.Anchor.Point );
	const int position = constraint.Anchor.Point - chain.FirstPointIndex();
	if( position == 0 || position == chain.Count() - 1 ) {
		for( const CVectorLink& link : chain.Vertex( position == 0 ? 0 : 1 )->Links() ) {
			addFromEnd( link );
		}
		return;
	}
	// An element that leaves the skeleton there has no edge of the chain.
	const int edge = constraint.Anchor.Code;
	Verify( edge < 0 || edge == constraint.Anchor.Point || edge == constraint.Anchor.Point - 1 );
	addBothWays( chain, position );
}

// All segments at the extreme point, or at several points equally far.
void CLocalizer::localizeExtremum( bool mustBeBare )
{
	CWalkStarts candidates;
	const int s = TableSine( direction() );
	const int c = TableCosine( direction() );
	const auto projection = [s, c]( CImagePoint p ) { return p.x * c + p.y * s; };
	int best = INT_MIN;

	forEachChain( [&]( const CChain& chain ) {
		for( int i = 0; i <= lastSegment( chain ); i++ ) {
			const int start = projection( chain.Point( i ) );
			const int end = projection( chain.Point( i + 1 ) );
			const int farther = std::max( start, end );
			if( isLocked( chain, i ) || farther < best || !rect.PtInRect( chain.Point( end <= start ? i : i + 1 ) ) ) {
				continue;
			}
			if( farther > best ) {
				candidates.clear();
				best = farther;
			}
			if( end >= start ) {
				candidates.push_back( { &chain, i, true } );
			}
			if( end <= start ) {
				candidates.push_back( { &chain, i, false } );
			}
		}
	} );
	for( const CWalkStart& candidate : candidates ) {
		const int end = candidate.IsBackward ? 1 : 0;
		const bool isAtEnd = candidate.Segment == ( end == 0 ? 0 : lastSegment( *candidate.Chain ) );
		if( !mustBeBare || ( isAtEnd && candidate.Chain->Vertex( end )->IsBareEnd() ) ) {
			addLocalization( *candidate.Chain, candidate.Segment, candidate.IsBackward );
		}
	}
}

// ---- The middle of an element

void CLocalizer::localizeMiddleByPoint()
{
	const CChain& chain = image.ChainOf( constraint.Anchor.Point );
	const int position = constraint.Anchor.Point - chain.FirstPointIndex();
	if( position > 0 && position < chain.Count() - 1 ) {
		localizeMiddleInsideChain( chain, position );
	} else {
		localizeMiddleAtVertex( *chain.Vertex( position == 0 ? 0 : 1 ) );
	}
}

// Of the two segments at the point and the two ways to walk, what follows the direction best.
void CLocalizer::localizeMiddleInsideChain( const CChain& chain, int position )
{
	int bestDeviation = INT_MAX;
	int bestSegment = 0;
	bool isBestBackward = false;
	for( const bool isBackward : { false, true } ) {
		for( const int segment : { position - 1, position } ) {
			const TDirection course = segmentDirection( chain, segment ) + ( isBackward ? 180 : 0 );
			const int deviation = abs( VecTools::NormalizeAngle( direction() - course ) );
			if( deviation < bestDeviation ) {
				bestDeviation = deviation;
				bestSegment = segment;
				isBestBackward = isBackward;
			}
		}
	}
	addLocalization( chain, bestSegment, isBestBackward );
}

void CLocalizer::localizeMiddleAtVertex( const CVectorVertex& vertex )
{
	for( const CWalkStart& start : WaysThroughVertex( vertex, direction() ) ) {
		addLocalization( *start.Chain, start.Segment, start.IsBackward );
	}
}

// Stretches of chains whose segments are free and reach into the rectangle.
CLocalizer::CRuns CLocalizer::collectRectRuns() const
{
	CRuns runs;
	forEachChain( [&]( const CChain& chain ) {
		const auto isInRun = [&]( int i ) {
			return !isLocked( chain, i ) && SegmentIntersectsRect( chain.Point( i ), chain.Point( i + 1 ), rect );
		};
		for( int i = 0; i <= lastSegment( chain ); i++ ) {
			if( !isInRun( i ) ) {
				continue;
			}
			const int first = i;
			while( i < lastSegment( chain ) && isInRun( i + 1 ) ) {
				i++;
			}
			runs.push_back( { &chain, first, i } );
		}
	} );
	return runs;
}

// One start for each stretch that turns one way, walked so that the turn is the arc's.
void CLocalizer::localizeArcMiddle( const CRun& run )
{
	const CChain& chain = *run.Chain;
	if( run.Count() == 1 ) {
		addLocalization( chain, run.First, false );
		addLocalization( chain, run.First, true );
		return;
	}
	int64_t lastTurn = 0;
	for( int i = run.First + 1; i <= run.Last; i++ ) {
		const int64_t turn = turnAt( chain.Point( i - 1 ), chain.Point( i ), chain.Point( i + 1 ) );
		if( turn == 0 || ( lastTurn != 0 && ( turn > 0 ) == ( lastTurn > 0 ) ) ) {
			continue;
		}
		addLocalization( chain, lastTurn == 0 ? run.First : i - 1, ( turn > 0 ) != constraint.IsClockwise );
		lastTurn = turn;
	}
}

void CLocalizer::localizeArcMiddleByDirection()
{
	forEachChain( [&]( CChain& chain ) {
		localizeArcMiddleAtChainEnd( { &chain, 0 }, direction() );
		for( int i = 1; i < chain.Count() - 1; i++ ) {
			if( rect.PtInRect( chain.Point( i ) ) && IsDirectionExtremum( chain, i, direction() ) ) {
				const int64_t turn = turnAt( chain.Point( i - 1 ), chain.Point( i ), chain.Point( i + 1 ) );
				addLocalization( chain, i, constraint.IsClockwise ? turn < 0 : turn > 0 );
			}
		}
		localizeArcMiddleAtChainEnd( { &chain, 1 }, direction() );
	} );
}

// An arc may come from another chain and go on into this one, or the other way round.
void CLocalizer::localizeArcMiddleAtChainEnd( const CVectorLink& link, TDirection direction )
{
	const CChain& chain = *link.chain;
	const CImagePoint end = chain.EndPoint( link.end );
	if( !rect.PtInRect( end ) || !leavesBackward( link, direction ) ) {
		return;
	}
	const int segment = segmentAtEnd( link );
	const auto& links = chain.Vertex( link.end )->Links();
	if( links.size() == 1 ) {
		addLocalization( chain, segment, false );
		addLocalization( chain, segment, true );
		return;
	}
	bool isAdded[2] = { false, false };
	for( const CVectorLink& other : links ) {
		const CImagePoint neighbour = other.chain->PointNextToEnd( other.end );
		if( other == link || ProjectionOnDirection( end, neighbour, direction ) > 0 ) {
			continue;
		}
		const int64_t turn = turnAt( neighbour, end, chain.PointNextToEnd( link.end ) );
		const bool turnsRight = ( turn > 0 ) == constraint.IsClockwise;
		const bool isBackward = turnsRight == ( link.end != 0 );
		if( turn != 0 && !isAdded[isBackward] ) {
			isAdded[isBackward] = true;
			addLocalization( chain, segment, isBackward );
		}
	}
}

int CLocalizer::findReferenceSegment( const CRun& run ) const
{
	const TDirection wanted = constraint.Fitting.SegmentDirection();
	int best = run.First;
	if( wanted != INVALID_ANGLE_VALUE ) {
		for( int i = run.First + 1; i <= run.Last; i++ ) {
			if( undirectedAngle( segmentDirection( *run.Chain, i ), wanted )
				< undirectedAngle( segmentDirection( *run.Chain, best ), wanted ) )
			{
				best = i;
			}
		}
	}
	return best;
}

// One start for all segments that run alike.
void CLocalizer::localizeSegmentMiddle( const CRun& run )
{
	constexpr TAngle alike = 60;
	const CChain& chain = *run.Chain;
	VObj::CFastArray<TDirection, 20> taken;
	const auto take = [&]( int segment ) {
		const TDirection course = segmentDirection( chain, segment );
		if( std::none_of( taken.begin(), taken.end(), [=]( TDirection d ) { return abs( d - course ) < alike; } ) ) {
			taken.push_back( course );
			addLocalization( chain, segment, false );
		}
	};
	take( findReferenceSegment( run ) );
	for( int i = run.First; i <= run.Last; i++ ) {
		take( i );
	}
}

} // namespace

void Localize( const CVectorImage& image, const CLocalizationConstraint& constraint, CLocalizations& output )
{
	CLocalizer( image, constraint, output ).Localize();
}

bool IsDirectionExtremum( const CChain& chain, int position, TDirection direction )
{
	CheckInterpreterCondition( direction != INVALID_ANGLE_VALUE, "The direction is undefined" );
	direction = VecTools::NormalizeAngle( direction );
	if( position == 0 || position == chain.Count() - 1 ) {
		const int end = position == 0 ? 0 : 1;
		const auto& links = chain.Vertex( end )->Links();
		const auto own = std::find_if( links.begin(), links.end(),
			[&]( const CVectorLink& link ) { return link.chain == &chain && link.end == end; } );
		Verify( own != links.end() );
		return isExtremeEnd( *own, direction );
	}
	return ProjectionOnDirection( chain.Point( position - 1 ), chain.Point( position ), direction ) >= 0
		&& ProjectionOnDirection( chain.Point( position ), chain.Point( position + 1 ), direction ) <= 0;
}

// A way may pass a chain either way round, so a chain that leaves against the direction is walked toward the vertex.
CWalkStarts WaysThroughVertex( const CVectorVertex& vertex, TDirection direction )
{
	CWalkStarts result;
	int worst = -1;
	int worstDeviation = -1;
	for( const CVectorLink& link : vertex.Links() ) {
		const CChain& chain = *link.chain;
		TAngle deviation = VecTools::NormalizeAngle(
			TableAngle( chain.EndPoint( link.end ), chain.PointNextToEnd( link.end ) ) - direction );
		const bool isReversed = abs( deviation ) > 90;
		if( isReversed ) {
			deviation = VecTools::NormalizeAngle( deviation + 180 );
		}
		if( abs( deviation ) > worstDeviation ) {
			worstDeviation = abs( deviation );
			worst = result.Size();
		}
		result.push_back( { &chain, segmentAtEnd( link ), isReversed == ( link.end == 0 ) } );
	}
	if( result.size() > 1 ) {
		result.erase( result.begin() + worst );
	}
	return result;
}

int CompareLocalizationKeys( const CLocalizationConstraint& a, const CLocalizationConstraint& b )
{
	const int differences[] = {
		static_cast<int>( a.Kind ) - static_cast<int>( b.Kind ),
		a.Rect.left - b.Rect.left,
		a.Rect.right - b.Rect.right,
		a.Rect.top - b.Rect.top,
		a.Rect.bottom - b.Rect.bottom,
		a.Direction - b.Direction,
		a.IsClockwise - b.IsClockwise,
	};
	for( const int difference : differences ) {
		if( difference != 0 ) {
			return difference;
		}
	}
	return CVarBitSet::Compare( *a.SearchLock, *b.SearchLock );
}
