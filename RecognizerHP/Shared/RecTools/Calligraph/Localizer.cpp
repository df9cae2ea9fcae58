#include <Calligraph/Localizer.h>
#include <algorithm>
#include <climits>
#include <cstdlib>

using VObj::Verify;

namespace {

int LastSegment( const CChain& chain )
{
	return chain.Count() - 2;
}

// The segment with which a chain leaves one of its ends.
int SegmentAtEnd( const CVectorLink& link )
{
	return link.end == 0 ? 0 : LastSegment( *link.chain );
}

// Positive for a turn toward growing angles.
int64_t TurnAt( CImagePoint from, CImagePoint at, CImagePoint to )
{
	return static_cast<int64_t>( at.x - from.x ) * ( to.y - at.y )
		- static_cast<int64_t>( at.y - from.y ) * ( to.x - at.x );
}

TDirection SegmentDirection( const CChain& chain, int segment )
{
	return TableAngle( chain.Point( segment ), chain.Point( segment + 1 ) );
}

// Between 0 and 90 degrees, whichever way the two run.
TAngle UndirectedAngle( TDirection a, TDirection b )
{
	const auto folded = []( TDirection d ) { return NormalizeAngle360( d ) % 180; };
	const TAngle difference = abs( folded( a ) - folded( b ) );
	return difference > 90 ? 180 - difference : difference;
}

bool LeavesBackward( const CVectorLink& link, TDirection direction )
{
	return ProjectionOnDirection( link.chain->EndPoint( link.end ), link.chain->PointNextToEnd( link.end ),
		direction ) < 0;
}

// Both ends of a chain, as a vertex knows them.
std::array<CVectorLink, 2> EndsOf( CChain& chain )
{
	return { CVectorLink{ &chain, 0 }, CVectorLink{ &chain, 1 } };
}

bool IsExtremeEnd( const CVectorLink& link, TDirection direction )
{
	const auto& links = link.chain->Vertex( link.end )->Links();
	return LeavesBackward( link, direction ) && ( links.size() == 1
		|| std::any_of( links.begin(), links.end(),
			[&]( const CVectorLink& other ) { return other != link && LeavesBackward( other, direction ); } ) );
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

	bool IsLocked( const CChain& chain, int segment ) const
		{ return constraint.SearchLock && constraint.SearchLock->Has( chain.FirstPointIndex() + segment ); }
	TDirection Direction() const
	{
		CheckInterpreterCondition( constraint.Direction != INVALID_ANGLE_VALUE, "The direction is undefined" );
		return VecTools::NormalizeAngle( constraint.Direction );
	}
	template<class TAction>
	void ForEachChain( TAction ) const;

	void AddLocalization( const CChain&, int segment, bool isBackward );
	// Away from the end.
	void AddFromEnd( const CVectorLink& link ) { AddLocalization( *link.chain, SegmentAtEnd( link ), link.end != 0 ); }
	void AddBothWays( const CChain&, int position );

	void LocalizeChainEnds();
	void LocalizeBareChainEnds();
	void LocalizeByDirection();
	void LocalizeAtHypothesisPoint();
	void LocalizeExtremum( bool mustBeBare );
	void LocalizeMiddleByPoint();
	void LocalizeMiddleInsideChain( const CChain&, int position );
	void LocalizeMiddleAtVertex( const CVectorVertex& );
	void LocalizeArcMiddle( const CRun& );
	void LocalizeArcMiddleByDirection();
	void LocalizeArcMiddleAtChainEnd( const CVectorLink&, TDirection );
	void LocalizeSegmentMiddle( const CRun& );
	int FindReferenceSegment( const CRun& ) const;
	CRuns CollectRectRuns() const;
};

// Chains are ordered by their left edges.
template<class TAction>
void CLocalizer::ForEachChain( TAction action ) const
{
	for( const auto& chain : image.Chains() ) {
		if( chain->Rect().left > rect.right ) {
			break;
		}
		action( *chain );
	}
}

void CLocalizer::AddLocalization( const CChain& chain, int segment, bool isBackward )
{
	if( !IsLocked( chain, segment ) ) {
		output.emplace_back( chain, segment, isBackward, mode, &constraint.Fitting );
	}
}

// From a point of the chain in both directions, as far as there are two.
void CLocalizer::AddBothWays( const CChain& chain, int position )
{
	if( position <= LastSegment( chain ) ) {
		AddLocalization( chain, position, false );
	}
	if( position > 0 ) {
		AddLocalization( chain, position - 1, true );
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
			return LocalizeChainEnds();
		case EndByBareChainEnd: case StartByBareChainEnd:
			return LocalizeBareChainEnds();
		case StartByDirection: case EndByDirection:
			return LocalizeByDirection();
		case StartAtElementPoint: case EndAtElementPoint: case MiddleAtElementPoint:
			return LocalizeAtHypothesisPoint();
		case StartByExtremum: case EndByExtremum:
			return LocalizeExtremum( false );
		case StartByBareExtremum: case EndByBareExtremum:
			return LocalizeExtremum( true );
		case MiddleByPoint:
			return LocalizeMiddleByPoint();
		case ArcMiddle:
			for( const CRun& run : CollectRectRuns() ) {
				LocalizeArcMiddle( run );
			}
			return;
		case ArcMiddleByDirection:
			return LocalizeArcMiddleByDirection();
		case SegmentMiddle:
			for( const CRun& run : CollectRectRuns() ) {
				LocalizeSegmentMiddle( run );
			}
			return;
	}
	VObj::GenerateInternalError();
}

// ---- Ends, extrema, ends of other elements

void CLocalizer::LocalizeChainEnds()
{
	const auto* const excluded = constraint.ExcludedPoints.Ptr();
	ForEachChain( [&]( CChain& chain ) {
		for( const CVectorLink& link : EndsOf( chain ) ) {
			const bool isExcluded = excluded != nullptr
				&& excluded->Has( chain.Vertex( link.end )->CanonicalPointIndex() );
			if( rect.PtInRect( chain.EndPoint( link.end ) ) && !isExcluded ) {
				AddFromEnd( link );
			}
		}
	} );
}

void CLocalizer::LocalizeBareChainEnds()
{
	ForEachChain( [&]( CChain& chain ) {
		for( const CVectorLink& link : EndsOf( chain ) ) {
			if( rect.PtInRect( chain.EndPoint( link.end ) ) && chain.Vertex( link.end )->IsBareEnd() ) {
				AddFromEnd( link );
			}
		}
	} );
}

void CLocalizer::LocalizeByDirection()
{
	ForEachChain( [&]( const CChain& chain ) {
		for( int i = 0; i < chain.Count(); i++ ) {
			if( rect.PtInRect( chain.Point( i ) ) && IsDirectionExtremum( chain, i, Direction() ) ) {
				AddBothWays( chain, i );
			}
		}
	} );
}

void CLocalizer::LocalizeAtHypothesisPoint()
{
	const CChain& chain = image.ChainOf( constraint.Anchor.Point );
	const int position = constraint.Anchor.Point - chain.FirstPointIndex();
	if( position == 0 || position == chain.Count() - 1 ) {
		for( const CVectorLink& link : chain.Vertex( position == 0 ? 0 : 1 )->Links() ) {
			AddFromEnd( link );
		}
		return;
	}
	// An element that leaves the skeleton there has no edge of the chain.
	const int edge = constraint.Anchor.Code;
	Verify( edge < 0 || edge == constraint.Anchor.Point || edge == constraint.Anchor.Point - 1 );
	AddBothWays( chain, position );
}

// All segments at the extreme point, or at several points equally far.
void CLocalizer::LocalizeExtremum( bool mustBeBare )
{
	CWalkStarts candidates;
	const int s = TableSine( Direction() );
	const int c = TableCosine( Direction() );
	const auto projection = [s, c]( CImagePoint p ) { return p.x * c + p.y * s; };
	int best = INT_MIN;

	ForEachChain( [&]( const CChain& chain ) {
		for( int i = 0; i <= LastSegment( chain ); i++ ) {
			const int start = projection( chain.Point( i ) );
			const int end = projection( chain.Point( i + 1 ) );
			const int farther = std::max( start, end );
			if( IsLocked( chain, i ) || farther < best || !rect.PtInRect( chain.Point( end <= start ? i : i + 1 ) ) ) {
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
		const bool isAtEnd = candidate.Segment == ( end == 0 ? 0 : LastSegment( *candidate.Chain ) );
		if( !mustBeBare || ( isAtEnd && candidate.Chain->Vertex( end )->IsBareEnd() ) ) {
			AddLocalization( *candidate.Chain, candidate.Segment, candidate.IsBackward );
		}
	}
}

// ---- The middle of an element

void CLocalizer::LocalizeMiddleByPoint()
{
	const CChain& chain = image.ChainOf( constraint.Anchor.Point );
	const int position = constraint.Anchor.Point - chain.FirstPointIndex();
	if( position > 0 && position < chain.Count() - 1 ) {
		LocalizeMiddleInsideChain( chain, position );
	} else {
		LocalizeMiddleAtVertex( *chain.Vertex( position == 0 ? 0 : 1 ) );
	}
}

// Of the two segments at the point and the two ways to walk, what follows the direction best.
void CLocalizer::LocalizeMiddleInsideChain( const CChain& chain, int position )
{
	int bestDeviation = INT_MAX;
	int bestSegment = 0;
	bool isBestBackward = false;
	for( const bool isBackward : { false, true } ) {
		for( const int segment : { position - 1, position } ) {
			const TDirection course = SegmentDirection( chain, segment ) + ( isBackward ? 180 : 0 );
			const int deviation = abs( VecTools::NormalizeAngle( Direction() - course ) );
			if( deviation < bestDeviation ) {
				bestDeviation = deviation;
				bestSegment = segment;
				isBestBackward = isBackward;
			}
		}
	}
	AddLocalization( chain, bestSegment, isBestBackward );
}

void CLocalizer::LocalizeMiddleAtVertex( const CVectorVertex& vertex )
{
	for( const CWalkStart& start : WaysThroughVertex( vertex, Direction() ) ) {
		AddLocalization( *start.Chain, start.Segment, start.IsBackward );
	}
}

// Stretches of chains whose segments are free and reach into the rectangle.
CLocalizer::CRuns CLocalizer::CollectRectRuns() const
{
	CRuns runs;
	ForEachChain( [&]( const CChain& chain ) {
		const auto isInRun = [&]( int i ) {
			return !IsLocked( chain, i ) && SegmentIntersectsRect( chain.Point( i ), chain.Point( i + 1 ), rect );
		};
		for( int i = 0; i <= LastSegment( chain ); i++ ) {
			if( !isInRun( i ) ) {
				continue;
			}
			const int first = i;
			while( i < LastSegment( chain ) && isInRun( i + 1 ) ) {
				i++;
			}
			runs.push_back( { &chain, first, i } );
		}
	} );
	return runs;
}

// One start for each stretch that turns one way, walked so that the turn is the arc's.
void CLocalizer::LocalizeArcMiddle( const CRun& run )
{
	const CChain& chain = *run.Chain;
	if( run.Count() == 1 ) {
		AddLocalization( chain, run.First, false );
		AddLocalization( chain, run.First, true );
		return;
	}
	int64_t lastTurn = 0;
	for( int i = run.First + 1; i <= run.Last; i++ ) {
		const int64_t turn = TurnAt( chain.Point( i - 1 ), chain.Point( i ), chain.Point( i + 1 ) );
		if( turn == 0 || ( lastTurn != 0 && ( turn > 0 ) == ( lastTurn > 0 ) ) ) {
			continue;
		}
		AddLocalization( chain, lastTurn == 0 ? run.First : i - 1, ( turn > 0 ) != constraint.IsClockwise );
		lastTurn = turn;
	}
}

void CLocalizer::LocalizeArcMiddleByDirection()
{
	ForEachChain( [&]( CChain& chain ) {
		LocalizeArcMiddleAtChainEnd( { &chain, 0 }, Direction() );
		for( int i = 1; i < chain.Count() - 1; i++ ) {
			if( rect.PtInRect( chain.Point( i ) ) && IsDirectionExtremum( chain, i, Direction() ) ) {
				const int64_t turn = TurnAt( chain.Point( i - 1 ), chain.Point( i ), chain.Point( i + 1 ) );
				AddLocalization( chain, i, constraint.IsClockwise ? turn < 0 : turn > 0 );
			}
		}
		LocalizeArcMiddleAtChainEnd( { &chain, 1 }, Direction() );
	} );
}

// An arc may come from another chain and go on into this one, or the other way round.
void CLocalizer::LocalizeArcMiddleAtChainEnd( const CVectorLink& link, TDirection direction )
{
	const CChain& chain = *link.chain;
	const CImagePoint end = chain.EndPoint( link.end );
	if( !rect.PtInRect( end ) || !LeavesBackward( link, direction ) ) {
		return;
	}
	const int segment = SegmentAtEnd( link );
	const auto& links = chain.Vertex( link.end )->Links();
	if( links.size() == 1 ) {
		AddLocalization( chain, segment, false );
		AddLocalization( chain, segment, true );
		return;
	}
	bool isAdded[2] = { false, false };
	for( const CVectorLink& other : links ) {
		const CImagePoint neighbour = other.chain->PointNextToEnd( other.end );
		if( other == link || ProjectionOnDirection( end, neighbour, direction ) > 0 ) {
			continue;
		}
		const int64_t turn = TurnAt( neighbour, end, chain.PointNextToEnd( link.end ) );
		const bool turnsRight = ( turn > 0 ) == constraint.IsClockwise;
		const bool isBackward = turnsRight == ( link.end != 0 );
		if( turn != 0 && !isAdded[isBackward] ) {
			isAdded[isBackward] = true;
			AddLocalization( chain, segment, isBackward );
		}
	}
}

int CLocalizer::FindReferenceSegment( const CRun& run ) const
{
	const TDirection wanted = constraint.Fitting.SegmentDirection();
	int best = run.First;
	if( wanted != INVALID_ANGLE_VALUE ) {
		for( int i = run.First + 1; i <= run.Last; i++ ) {
			if( UndirectedAngle( SegmentDirection( *run.Chain, i ), wanted )
				< UndirectedAngle( SegmentDirection( *run.Chain, best ), wanted ) )
			{
				best = i;
			}
		}
	}
	return best;
}

// One start for all segments that run alike.
void CLocalizer::LocalizeSegmentMiddle( const CRun& run )
{
	constexpr TAngle alike = 60;
	const CChain& chain = *run.Chain;
	VObj::CFastArray<TDirection, 20> taken;
	const auto take = [&]( int segment ) {
		const TDirection course = SegmentDirection( chain, segment );
		if( std::none_of( taken.begin(), taken.end(), [=]( TDirection d ) { return abs( d - course ) < alike; } ) ) {
			taken.push_back( course );
			AddLocalization( chain, segment, false );
		}
	};
	take( FindReferenceSegment( run ) );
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
		return IsExtremeEnd( *own, direction );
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
		result.push_back( { &chain, SegmentAtEnd( link ), isReversed == ( link.end == 0 ) } );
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
