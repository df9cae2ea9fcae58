// Points, parts, turns and ends of a stroke, and the union of two.
#include <Calligraph/LinearObject.h>
#include <algorithm>

static constexpr const char* pointOutsideMessage = "The requested point was found to be outside the element part";

// ---- Points

// A closed way ends where it starts: the end counts here, the start in FindPointIndexFromEnd.
int CCalligraphLinearObject::FindPointIndex( CImagePoint p ) const
{
	for( int k = 1; k < Count(); k++ ) {
		if( PointOf( k ) == p ) {
			return k;
		}
	}
	CheckInterpreterCondition( Count() > 0 && PointOf( 0 ) == p, pointOutsideMessage );
	return 0;
}

int CCalligraphLinearObject::FindPointIndexFromEnd( CImagePoint p ) const
{
	for( int k = Count() - 2; k >= 0; k-- ) {
		if( PointOf( k ) == p ) {
			return k;
		}
	}
	CheckInterpreterCondition( Count() > 0 && PointOf( Count() - 1 ) == p, pointOutsideMessage );
	return Count() - 1;
}

std::pair<int, int> CCalligraphLinearObject::FindPartIndices( CImagePoint a, CImagePoint b ) const
{
	int firstA = -1;
	int lastA = -1;
	int firstB = -1;
	int lastBBeforeA = -1;
	int firstBAfterA = -1;
	for( int k = 0; k < Count(); k++ ) {
		const CImagePoint p = PointOf( k );
		if( p == a ) {
			lastA = k;
			if( firstA < 0 ) {
				firstA = k;
			}
		}
		if( p == b ) {
			if( firstB < 0 ) {
				firstB = k;
			}
			if( firstA < 0 ) {
				lastBBeforeA = k;
			} else if( firstBAfterA < 0 ) {
				firstBAfterA = k;
			}
		}
	}
	CheckInterpreterCondition( firstA >= 0 && firstB >= 0, pointOutsideMessage );
	if( firstBAfterA < 0 ) {
		return { lastBBeforeA, firstA };
	}
	return firstB < lastA ? std::pair( firstA, firstBAfterA ) : std::pair( lastA, firstB );
}

// ---- Parts by linearity: grown step by step from their shortest form, as long as they stay within the bound. A part
// that comes back to its own start has no line to measure by, and ends the search without a result.

bool CCalligraphLinearObject::IsWithin( int first, int last, int linearity ) const
{
	const CDeviations deviations = DeviationsOfPart( first, last );
	return deviations.Left <= linearity && deviations.Right <= linearity;
}

CStrokePart CCalligraphLinearObject::FindPartFromStartByLinearity( int minLength, int linearity ) const
{
	if( Count() == 0 ) {
		return {};
	}
	const int shortest = minLength > 0 ? FindIndexAtPathLength( 0, minLength, false ) : 1;
	if( shortest < 0 ) {
		return {};
	}
	for( int last = shortest; last < Count(); last++ ) {
		if( PointOf( 0 ) == PointOf( last ) ) {
			return {};
		}
		if( !IsWithin( 0, last, linearity ) ) {
			return last == shortest ? CStrokePart() : CStrokePart{ 0, last - 1 };
		}
	}
	return { 0, Count() - 1 };
}

CStrokePart CCalligraphLinearObject::FindPartFromEndByLinearity( int minLength, int linearity ) const
{
	const int last = Count() - 1;
	if( last < 1 ) {
		return {};
	}
	const int shortest = minLength > 0 ? FindIndexAtPathLength( last, minLength, true ) : last - 1;
	if( shortest < 0 ) {
		return {};
	}
	for( int first = shortest; first >= 0; first-- ) {
		if( PointOf( first ) == PointOf( last ) ) {
			return {};
		}
		if( !IsWithin( first, last, linearity ) ) {
			return first == shortest ? CStrokePart() : CStrokePart{ first + 1, last };
		}
	}
	return { 0, last };
}

// The last step, to the way's own end, is taken without a test here and in the next one.
CStrokePart CCalligraphLinearObject::FindPartToStartByLinearity( CImagePoint p, int minLength, int linearity ) const
{
	CheckNotNull();
	int last = 1;
	while( last < Count() && PointOf( last ) != p ) {
		last++;
	}
	if( last >= Count() ) {
		return {};
	}
	const int shortest = minLength > 0 ? FindIndexAtPathLength( last, minLength, true ) : last - 1;
	if( shortest < 0 ) {
		return {};
	}
	for( int first = shortest; first > 0; first-- ) {
		if( PointOf( first ) == PointOf( last ) ) {
			return {};
		}
		if( !IsWithin( first, last, linearity ) ) {
			return first == shortest ? CStrokePart() : CStrokePart{ first + 1, last };
		}
	}
	return { 0, last };
}

CStrokePart CCalligraphLinearObject::FindPartToEndByLinearity( CImagePoint p, int minLength, int linearity ) const
{
	CheckNotNull();
	int first = 0;
	while( first < Count() - 1 && PointOf( first ) != p ) {
		first++;
	}
	if( first == Count() - 1 ) {
		return {};
	}
	const int shortest = minLength > 0 ? FindIndexAtPathLength( first, minLength, false ) : first + 1;
	if( shortest < 0 ) {
		return {};
	}
	for( int last = shortest; last < Count() - 1; last++ ) {
		if( PointOf( first ) == PointOf( last ) ) {
			return {};
		}
		if( !IsWithin( first, last, linearity ) ) {
			return last == shortest ? CStrokePart() : CStrokePart{ first, last - 1 };
		}
	}
	return { first, Count() - 1 };
}

// ---- Turns

// An arm ends at the first point that is far enough away, or at a break. An arm that stays too short leaves the turn
// undefined.
bool CCalligraphLinearObject::TurnAngleAt( int k, TDistance arm, TAngle& angle ) const
{
	const CImagePoint p = PointOf( k );
	const auto isFar = [&]( int m ) { return Px( TableDistance( p, PointOf( m ) ) ) >= arm; };

	int back = k - 1;
	while( back > 0 && EdgeKind( back ) != NoStep && !isFar( back ) ) {
		back--;
	}
	if( EdgeKind( back ) == NoStep ) {
		back++;
	}
	int forward = k + 1;
	while( forward < Count() - 1 && EdgeKind( forward ) != NoStep && !isFar( forward ) ) {
		forward++;
	}
	if( !isFar( back ) || !isFar( forward ) || back == k ) {
		return false;
	}
	// Of the turn between the arms and that between their outermost steps the smaller one.
	const TAngle turn =
		VecTools::NormalizeAngle( TableAngle( p, PointOf( forward ) ) - TableAngle( PointOf( back ), p ) );
	const TAngle outerTurn = VecTools::NormalizeAngle( TableAngle( PointOf( forward - 1 ), PointOf( forward ) )
		- TableAngle( PointOf( back ), PointOf( back + 1 ) ) );
	angle = abs( turn ) > abs( outerTurn ) ? outerTurn : turn;
	return true;
}

Logic CCalligraphLinearObject::HasPointWithCurvature( TDistance arm, bool right ) const
{
	TAngle angle;
	for( int k = 1; k + 1 < Count(); k++ ) {
		if( TurnAngleAt( k, arm, angle ) && ( angle == 0 || ( angle > 0 ) == right ) ) {
			return true;
		}
	}
	return false;
}

int CCalligraphLinearObject::FindMaxCurvature( TDistance arm, bool right, TAngle& result ) const
{
	int best = -1;
	TAngle angle;
	for( int k = 1; k + 1 < Count(); k++ ) {
		if( TurnAngleAt( k, arm, angle ) && ( angle == 0 || ( angle > 0 ) == right )
			&& ( best < 0 || abs( angle ) > abs( result ) ) )
		{
			best = k;
			result = angle;
		}
	}
	CheckInterpreterCondition( best >= 0, "The curvature is not defined in either point of the element" );
	return best;
}

TAngle CCalligraphLinearObject::MaxPointCurvature( TDistance arm, bool right ) const
{
	TAngle angle = 0;
	FindMaxCurvature( arm, right, angle );
	return angle;
}

CImagePoint CCalligraphLinearObject::PointOfMaxCurvature( TDistance arm, bool right ) const
{
	TAngle angle = 0;
	return PointOf( FindMaxCurvature( arm, right, angle ) );
}

TAngle CCalligraphLinearObject::AveragePointCurvature( TDistance arm ) const
{
	int sum = 0;
	int count = 0;
	TAngle angle;
	for( int k = 1; k + 1 < Count(); k++ ) {
		if( TurnAngleAt( k, arm, angle ) ) {
			sum += angle;
			count++;
		}
	}
	CheckInterpreterCondition( count > 0, "The curvature is not defined in either point of the element" );
	return ( sum > 0 ? sum + count / 2 : sum - count / 2 ) / count;
}

// ---- Ends

static bool IsBare( const CVectorVertex* vertex )
{
	return vertex != nullptr && vertex->IsBareEnd();
}

bool CCalligraphLinearObject::IsBareEndPoint( TVectorImagePointIndex index, int tolerance ) const
{
	VObj::Verify( index == SourcePointIndex() || index == DestPointIndex() );
	CheckInterpreterCondition( tolerance >= 0, "The tolerance cannot be negative" );
	const CVectorImage& image = edges.Image();
	const CVectorVertex* const vertex = image.FindVertex( PointAt( index ) );
	if( vertex != nullptr ) {
		return IsBareVertex( *vertex, tolerance );
	}
	if( tolerance == 0 ) {
		return false;
	}
	for( const auto& chain : image.Chains() ) {
		const int place = index - chain->FirstPointIndex();
		if( place >= 0 && place < chain->Count() ) {
			return IsBareInsideChain( *chain, place, tolerance );
		}
	}
	VObj::GenerateInternalError();
}

// Only short branches with a bare end go on from there.
bool CCalligraphLinearObject::IsBareVertex( const CVectorVertex& vertex, int tolerance ) const
{
	if( IsBare( &vertex ) ) {
		return true;
	}
	if( tolerance == 0 ) {
		return false;
	}
	int ownLinks = 0;
	for( const CVectorLink& link : vertex.Links() ) {
		const CChain& chain = *link.chain;
		const int edge = chain.FirstPointIndex() + ( link.end == 0 ? 0 : chain.Count() - 2 );
		if( edges.Has( edge ) ) {
			ownLinks++;
			if( ownLinks > 1 ) {
				return false;
			}
		} else if( !IsBare( chain.Vertex( 1 - link.end ) ) || ChainLength( chain ) >= tolerance ) {
			return false;
		}
	}
	return true;
}

bool CCalligraphLinearObject::IsBareInsideChain( const CChain& chain, int place, int tolerance ) const
{
	if( chain.Vertex( 0 ) != chain.Vertex( 1 ) ) {
		VObj::Verify( place > 0 && place < chain.Count() - 1 );
		return ( IsBare( chain.Vertex( 0 ) ) && ChainLengthBetween( chain, 0, place ) < tolerance )
			|| ( IsBare( chain.Vertex( 1 ) ) && ChainLengthBetween( chain, place, chain.Count() - 1 ) < tolerance );
	}
	// A small loop at the end of a stroke.
	if( chain.Vertex( 0 ) == nullptr || chain.Vertex( 0 )->Links().size() != 3 ) {
		return false;
	}
	const CImagePoint p = chain.Point( place );
	const CImageRect& rect = chain.Rect();
	return p.x - tolerance < rect.left && rect.right < p.x + tolerance
		&& p.y - tolerance < rect.top && rect.bottom < p.y + tolerance;
}

static CImagePoint Reflection( CImagePoint p, CImagePoint centre )
{
	return CImagePoint( 2 * centre.x - p.x, 2 * centre.y - p.y );
}

bool CCalligraphLinearObject::IsTouchedBy( const CCalligraphLinearObject& other, bool byStart, bool fromRight ) const
{
	other.CheckNotNull();
	if( !other.points.Has( byStart ? SourcePointIndex() : DestPointIndex() ) ) {
		return false;
	}
	if( Count() == 1 || other.Count() == 1 ) {
		return true;
	}
	// Where this way leaves the other one.
	int departure = byStart ? 0 : Count() - 1;
	int next;
	for( ;; ) {
		next = departure + ( byStart ? 1 : -1 );
		if( next < 0 || next >= Count() ) {
			return true;
		}
		const int code = entries[std::min( departure, next )].Code;
		if( code == Break ) {
			return true;
		}
		if( !other.ContainsEdge( code ) ) {
			break;
		}
		departure = next;
	}
	// Turning from the other way's course to the right, one meets this way before the way back.
	const CImagePoint p = PointOf( departure );
	int place = 0;
	while( place < other.Count() && other.entries[place].Point != entries[departure].Point ) {
		place++;
	}
	VObj::Verify( place < other.Count() );
	const bool hasNext = place + 1 < other.Count();
	const CImagePoint forward = hasNext ? other.PointOf( place + 1 ) : Reflection( other.PointOf( place - 1 ), p );
	const CImagePoint backward = place > 0 ? other.PointOf( place - 1 ) : Reflection( forward, p );
	return IsDirectionInSector( p, forward, PointOf( next ), backward ) == fromRight;
}

int CCalligraphLinearObject::CountCommonVerticesWith( CCalligraphImageObject* other ) const
{
	CheckInterpreterCondition( other->IsDefined(), "Accessing null element" );
	int count = 0;
	const CVectorPointsLock& others = other->Points();
	for( int i = others.FindFirstElement(); i >= 0; i = others.FindNextElement( i ) ) {
		if( HasPoint( PointAt( i ) ) ) {
			count++;
		}
	}
	return count;
}

// ---- Union

// A way that turns back along itself, or that meets itself elsewhere than once at its start and once at its end.
static bool IsTangled( const CCalligraphLinearObject& way )
{
	const int last = way.Count() - 1;
	if( last >= 2 && ( way.PointIndexAt( 0 ) == way.PointIndexAt( 2 )
		|| way.PointIndexAt( last ) == way.PointIndexAt( last - 2 ) ) )
	{
		return true;
	}
	int startRepeats = 0;
	int endRepeats = 0;
	for( int i = 0; i < last; i++ ) {
		for( int j = i + 1; j <= last; j++ ) {
			if( way.PointIndexAt( i ) != way.PointIndexAt( j ) ) {
				continue;
			}
			if( i == 0 ) {
				startRepeats++;
			} else if( j == last ) {
				endRepeats++;
			} else {
				return true;
			}
		}
	}
	return startRepeats > 1 || endRepeats > 1;
}

CCalligraphLinearObject* CCalligraphLinearObject::UniteWith( CCalligraphLinearObject* other ) const
{
	const int start = SourcePointIndex();
	const int end = DestPointIndex();
	const int otherStart = other->SourcePointIndex();
	const int otherEnd = other->DestPointIndex();
	CheckInterpreterCondition( start == otherStart || start == otherEnd || end == otherEnd || end == otherStart,
		"The elements have no common boundary point" );

	const auto appendForward = []( CCalligraphLinearObject& way, const CCalligraphLinearObject& tail ) {
		for( int k = 1; k < tail.Count(); k++ ) {
			way.AppendPoint( tail.entries[k].Point, tail.entries[k - 1].Code );
		}
	};
	std::unique_ptr<CCalligraphLinearObject> result;
	if( start == otherStart ) {
		result = std::make_unique<CCalligraphLinearObject>( *this );
		result->Reverse();
		appendForward( *result, *other );
		result->Reverse();
	} else if( start == otherEnd ) {
		result = std::make_unique<CCalligraphLinearObject>( *other );
		appendForward( *result, *this );
	} else if( end == otherEnd ) {
		result = std::make_unique<CCalligraphLinearObject>( *this );
		for( int k = other->Count() - 2; k >= 0; k-- ) {
			result->AppendPoint( other->entries[k].Point, other->entries[k].Code );
		}
	} else {
		result = std::make_unique<CCalligraphLinearObject>( *this );
		appendForward( *result, *other );
	}
	if( IsTangled( *result ) ) {
		return &tools->GetNullLinearObject();
	}
	result->UpdateHash();
	return tools->Own( std::move( result ) );
}
