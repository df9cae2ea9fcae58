// What two strokes, a stroke and a line, or a stroke and two points have to do with each other.
#include <Calligraph/LinearObject.h>
#include <algorithm>

static constexpr CImageSegment undefinedSegment{ UNDEFINED_POINT, UNDEFINED_POINT };

// Edges of the skeleton never cross, so without a common point only white segments can.
bool CCalligraphLinearObject::Intersects( const CCalligraphLinearObject& other ) const
{
	if( points.CVarBitSet::Intersects( other.points ) ) {
		return true;
	}
	const CVirtualSegments& white = tools->VirtualSegments();
	for( const CEntry& theirs : other.entries ) {
		if( theirs.Code == Break ) {
			continue;
		}
		for( const CEntry& own : entries ) {
			if( own.Code == Break ) {
				continue;
			}
			if( theirs.Code <= FirstVirtualSegment ? white.AreVectorPointsLinked( theirs.Code, own.Code )
				: own.Code <= FirstVirtualSegment && white.AreVectorPointsLinked( own.Code, theirs.Code ) )
			{
				return true;
			}
		}
	}
	return false;
}

bool CCalligraphLinearObject::IsStepShared( int k, const CCalligraphLinearObject& other ) const
{
	return k >= 0 && k + 1 < Count() && EdgeKind( k ) != NoStep && other.ContainsEdge( entries[k].Code );
}

TDistance CCalligraphLinearObject::CommonPartLengthWith( const CCalligraphLinearObject& other ) const
{
	int length = 0;
	for( int k = 0; k + 1 < Count(); k++ ) {
		if( other.points.Has( entries[k].Point ) && IsStepShared( k, other ) ) {
			length += StepLength( k );
		}
	}
	return Px( length );
}

CCalligraphLinearObject* CCalligraphLinearObject::CommonPartWith( const CCalligraphLinearObject& other ) const
{
	if( !points.CVarBitSet::Intersects( other.points ) ) {
		return &tools->GetNullLinearObject();
	}
	auto result = std::make_unique<CCalligraphLinearObject>( *tools );
	for( int k = 0; k < Count(); k++ ) {
		if( other.points.Has( entries[k].Point ) ) {
			result->AppendPoint( entries[k].Point, IsStepShared( k - 1, other ) ? entries[k - 1].Code : Break );
		}
	}
	result->MergeRuns();
	result->UpdateHash();
	return tools->Own( std::move( result ) );
}

// ---- Joining the runs of a common part: where it passes a point twice, its pieces make a longer way.

namespace {

class CRunJoiner {
public:
	using CEntries = VObj::CFastArray<CCalligraphLinearObject::CEntry, 8>;

	explicit CRunJoiner( CEntries& );

	int RunsCount() const { return runs.Size(); }
	// Makes one run less, if it can. Whoever wants to go on needs a new joiner.
	bool JoinTwoRuns() { return DropRepeatedPoint() || OpenTouchedLoop() || JoinAtCommonEnd(); }

private:
	struct CRun {
		int First, Last;
	};

	CEntries& entries;
	VObj::CFastArray<CRun, 8> runs;

	int LastRun() const { return runs.Size() - 1; }
	int FirstPointOf( int r ) const { return entries[runs[r].First].Point; }
	int LastPointOf( int r ) const { return entries[runs[r].Last].Point; }

	bool DropRepeatedPoint();
	bool OpenTouchedLoop();
	bool JoinAtCommonEnd();

	int FindInside( int r, int point ) const;
	void OpenLoopAt( int r, int entry );
	void Reverse( int r );
	void JoinBehind( int r, int place );
	void JoinInFrontOf( int r, int place );
};

CRunJoiner::CRunJoiner( CEntries& entries ) :
	entries( entries )
{
	int first = 0;
	for( int k = 0; k < entries.Size(); k++ ) {
		if( entries[k].Code == Break ) {
			runs.push_back( { first, k } );
			first = k + 1;
		}
	}
}

// A single point that the way passes elsewhere adds nothing.
bool CRunJoiner::DropRepeatedPoint()
{
	for( int r = LastRun(); r >= 0; r-- ) {
		const auto isSamePoint = [point = FirstPointOf( r )]( CCalligraphLinearObject::CEntry entry )
			{ return entry.Point == point; };
		if( runs[r].First == runs[r].Last && std::count_if( entries.begin(), entries.end(), isSamePoint ) > 1 ) {
			entries.erase( entries.begin() + runs[r].First );
			return true;
		}
	}
	return false;
}

// A loop that the way's start or end touches is opened there and becomes its continuation.
bool CRunJoiner::OpenTouchedLoop()
{
	for( int r = 0; r <= LastRun(); r++ ) {
		if( runs[r].First == runs[r].Last || FirstPointOf( r ) != LastPointOf( r ) ) {
			continue;
		}
		if( const int touched = r == 0 ? -1 : FindInside( r, FirstPointOf( 0 ) ); touched >= 0 ) {
			OpenLoopAt( r, touched );
			Reverse( 0 );
			JoinBehind( r, 0 );
			return true;
		}
		if( const int touched = r == LastRun() ? -1 : FindInside( r, LastPointOf( LastRun() ) ); touched >= 0 ) {
			OpenLoopAt( r, touched );
			Reverse( LastRun() );
			JoinBehind( LastRun(), r );
			return true;
		}
	}
	return false;
}

// Two runs that share an end become one. The way's own start and end stay where they are if it passes them again.
bool CRunJoiner::JoinAtCommonEnd()
{
	bool isStartPassed = false;
	bool isEndPassed = false;
	for( int r = 0; r <= LastRun(); r++ ) {
		isStartPassed |= FindInside( r, entries.front().Point ) >= 0;
		isEndPassed |= FindInside( r, entries.back().Point ) >= 0;
	}
	const auto isProtected = [&]( int r ) { return ( r == 0 && isStartPassed ) || ( r == LastRun() && isEndPassed ); };
	for( int i = 0; i <= LastRun(); i++ ) {
		for( int j = 0; j <= LastRun(); j++ ) {
			if( i == j ) {
				continue;
			}
			if( FirstPointOf( i ) == FirstPointOf( j ) || LastPointOf( i ) == LastPointOf( j ) ) {
				if( !isProtected( j ) ) {
					Reverse( j );
				} else if( !isProtected( i ) ) {
					Reverse( i );
				}
			}
			if( LastPointOf( j ) != FirstPointOf( i ) || ( i == 0 && isStartPassed ) ) {
				continue;
			}
			if( !isEndPassed || ( i != LastRun() && j != LastRun() ) ) {
				JoinBehind( i, j );
				return true;
			}
			if( i == LastRun() && ( j != 0 || !isStartPassed ) ) {
				JoinInFrontOf( j, i );
				return true;
			}
		}
	}
	return false;
}

// The entry between a run's ends that lies at the point, or -1.
int CRunJoiner::FindInside( int r, int point ) const
{
	for( int k = runs[r].First + 1; k < runs[r].Last; k++ ) {
		if( entries[k].Point == point ) {
			return k;
		}
	}
	return -1;
}

// Makes a loop begin and end at another one of its entries.
void CRunJoiner::OpenLoopAt( int r, int entry )
{
	const CRun loop = runs[r];
	std::rotate( entries.begin() + loop.First, entries.begin() + entry, entries.begin() + loop.Last );
	entries[loop.Last].Point = entries[loop.First].Point;
}

// Turns a run round; every code goes on describing the step to the next entry.
void CRunJoiner::Reverse( int r )
{
	const CRun run = runs[r];
	std::reverse( entries.begin() + run.First, entries.begin() + run.Last + 1 );
	for( int k = run.First; k < run.Last; k++ ) {
		entries[k].Code = entries[k + 1].Code;
	}
	entries[run.Last].Code = Break;
}

// Moves a run right behind another one, and drops the last entry of that one: the moved run begins with the same point.
void CRunJoiner::JoinBehind( int r, int place )
{
	const CRun moved = runs[r];
	const auto begin = entries.begin();
	int doubled = runs[place].Last;
	if( r > place ) {
		std::rotate( begin + doubled + 1, begin + moved.First, begin + moved.Last + 1 );
	} else {
		std::rotate( begin + moved.First, begin + moved.Last + 1, begin + doubled + 1 );
		doubled -= moved.Last - moved.First + 1;
	}
	entries.erase( entries.begin() + doubled );
}

// Moves a run right in front of a later one, which begins with its last point, and drops the doubled entry.
void CRunJoiner::JoinInFrontOf( int r, int place )
{
	const auto begin = entries.begin();
	std::rotate( begin + runs[r].First, begin + runs[r].Last + 1, begin + runs[place].First );
	entries.erase( begin + runs[place].First - 1 );
}

} // namespace

void CCalligraphLinearObject::MergeRuns()
{
	while( runsCount > 1 ) {
		CRunJoiner joiner( entries );
		VObj::Verify( joiner.RunsCount() == runsCount );
		if( !joiner.JoinTwoRuns() ) {
			break;
		}
		runsCount--;
	}
}

// ---- Meetings

// Each connected piece in which the two ways meet has one point more than it has steps. A way that comes back to its
// own first or last point has that point once only, and needs corrections for the pieces there.
int CCalligraphLinearObject::CountIntersections( const CCalligraphLinearObject& other ) const
{
	CVarBitSet commonPoints( points );
	commonPoints &= other.points;
	const int pointsCount = commonPoints.Count();
	if( pointsCount == 0 ) {
		return 0;
	}
	CVarBitSet commonEdges( edges );
	commonEdges &= other.edges;

	const int last = Count() - 1;
	const auto isShared = [&]( int k ) { return IsStepShared( k, other ); };
	int sharedWhite = 0;
	bool isStartMet = false;			// the way has come back to its first point
	bool isEndMet = false;				// the way has passed its last point
	bool isOpenBeforeStart = false;		// a step before the return isn't shared
	bool isOpenAfterEnd = false;		// a step after the passage isn't shared
	bool isSharedAround = true;			// the steps outside the two loops are all shared
	bool isStartInPiece = false;		// around the return, and at the start, all steps are shared
	bool isEndInPiece = false;
	bool isStartFirst = false;			// the return comes before the passage
	for( int k = 0; k < last; k++ ) {
		const bool isStepInBoth = isShared( k );
		if( isStepInBoth && EdgeKind( k ) == WhiteStep ) {
			sharedWhite++;
		}
		if( !isStartMet ) {
			if( k >= 1 && entries[k].Point == entries[0].Point ) {
				isStartMet = true;
				isStartInPiece = isStepInBoth && isShared( k - 1 ) && isShared( 0 );
			} else {
				isOpenBeforeStart |= !isStepInBoth;
			}
		}
		if( !isEndMet && entries[k].Point == entries[last].Point ) {
			isEndMet = true;
			isEndInPiece = k >= 1 && isStepInBoth && isShared( k - 1 ) && isShared( last - 1 );
		}
		isOpenAfterEnd |= isEndMet && !isStepInBoth;
		isSharedAround = isSharedAround
			&& ( isEndMet ? !isStartMet || isStepInBoth : !isStartMet && isStepInBoth );
		isStartFirst |= isStartMet && !isEndMet;
	}

	const bool isSpecial = isSharedAround && isStartMet && isEndMet;
	const int startLoop = isStartMet && !isOpenBeforeStart ? 1 : 0;
	const int endLoop = isEndMet && !isOpenAfterEnd ? 1 : 0;
	int loops = startLoop + endLoop;
	if( isSpecial ) {
		VObj::Verify( loops != 1 );
		loops = std::max( loops, 1 );
	}
	const int atStart = isStartInPiece && isOpenBeforeStart && !isSpecial && ( endLoop == 0 || isStartFirst ) ? 1 : 0;
	const int atEnd = isEndInPiece && isOpenAfterEnd && !isSpecial && ( startLoop == 0 || isStartFirst ) ? 1 : 0;
	const int atBoth = atStart == 0 && atEnd == 0 && !isStartFirst && isStartInPiece && isEndInPiece && loops == 1
		? 1 : 0;
	return pointsCount - commonEdges.Count() - sharedWhite + loops + atStart + atEnd + atBoth;
}

TDistance CCalligraphLinearObject::DistanceToObject( const CCalligraphLinearObject& other ) const
{
	CheckNotNull();
	if( Intersects( other ) ) {
		return 0;
	}
	if( Count() == 1 ) {
		return Px( Round( other.DistanceTo( PointOf( 0 ) ) ) );
	}
	if( other.Count() == 1 ) {
		return Px( Round( DistanceTo( other.PointOf( 0 ) ) ) );
	}
	int best = INT32_MAX;
	for( int i = 0; i + 1 < Count(); i++ ) {
		for( int j = 0; j + 1 < other.Count(); j++ ) {
			best = std::min( best, DistanceBetweenSegments( PointOf( i ), PointOf( i + 1 ), other.PointOf( j ),
				other.PointOf( j + 1 ) ) );
		}
	}
	VObj::Verify( best != INT32_MAX );
	return Px( best );
}

// ---- Lines and segments

namespace {

// The first and the last point that was found.
struct CFoundPoints {
	CImageSegment Result = undefinedSegment;

	void Add( CImagePoint p )
	{
		if( !Result.source.IsDefined() ) {
			Result.source = p;
		}
		Result.dest = p;
	}
};

} // namespace

CImageSegment CCalligraphLinearObject::IntersectionWithLine( CImageLine line ) const
{
	CheckInterpreterCondition( !entries.empty(), "Accessing null element" );
	const CImagePoint origin = line.GetPoint();
	const TDirection direction = VecTools::NormalizeAngle( line.GetAngle() );
	const int c = TableCosine( direction );
	const int s = TableSine( direction );
	const auto sideOf = [=]( CImagePoint p ) { return ( p.x - origin.x ) * s - ( p.y - origin.y ) * c; };

	CFoundPoints found;
	int side = sideOf( PointOf( 0 ) );
	if( side == 0 ) {
		found.Add( PointOf( 0 ) );
	}
	for( int k = 1; k < Count(); k++ ) {
		const int newSide = sideOf( PointOf( k ) );
		if( ( side > 0 && newSide > 0 ) || ( side < 0 && newSide < 0 ) ) {
			continue;
		}
		const CImagePoint crossing = SegmentLineIntersection( PointOf( k - 1 ), PointOf( k ), origin,
			CImagePoint( origin.x + c, origin.y + s ) );
		VObj::Verify( crossing.IsDefined() );
		found.Add( crossing );
		side = newSide;
	}
	return found.Result;
}

CImageSegment CCalligraphLinearObject::IntersectionWithSegment( CImageSegment segment ) const
{
	CheckInterpreterCondition( !entries.empty(), "Accessing null element" );
	const CImagePoint a = segment.source;
	const CImagePoint b = segment.dest;
	const TDirection course = TableAngle( a, b );
	const CImageRect box = segment.Rect();
	const auto angleOf = [=]( CImagePoint p ) { return VecTools::NormalizeAngle( TableAngle( a, p ) - course ); };
	const auto isAlong = []( TAngle angle ) { return angle == 0 || angle == 180; };

	CFoundPoints found;
	bool isOnLine = false;
	int side = 0;
	CImagePoint previous = PointOf( 0 );
	if( previous == a ) {
		isOnLine = true;
		found.Add( a );
	} else if( isAlong( angleOf( previous ) ) ) {
		isOnLine = true;
		if( box.PtInRect( previous ) ) {
			found.Add( previous );
		}
	}
	for( int k = 1; k < Count(); previous = PointOf( k ), k++ ) {
		const CImagePoint p = PointOf( k );
		if( p == a ) {
			isOnLine = true;
			found.Add( a );
			continue;
		}
		const TAngle angle = angleOf( p );
		if( angle * side > 0 ) {
			isOnLine = false;
		} else if( !isAlong( angle ) ) {
			if( isOnLine ) {
				isOnLine = false;
				continue;
			}
			side = angle;
			const CImagePoint crossing = SegmentsIntersection( previous, p, a, b ).source;
			if( crossing.IsDefined() ) {
				found.Add( crossing );
			}
		} else if( box.PtInRect( p ) ) {
			isOnLine = true;
			found.Add( p );
		} else if( !isOnLine ) {
			isOnLine = true;
		} else if( CImageSegment{ previous, p }.Rect().PtInRect( a ) ) {
			// The step runs over the whole segment.
			found.Add( TableDistance( previous, a ) < TableDistance( previous, b ) ? a : b );
		}
	}
	return found.Result;
}

bool CCalligraphLinearObject::StretchSeparates( CImagePoint a, CImagePoint b, int first, int last ) const
{
	VObj::Verify( first < last );
	const CImagePoint from = PointOf( first );
	const CImagePoint to = PointOf( last );
	if( a == from || a == to || b == from || b == to ) {
		return true;
	}
	const CImagePoint crossing = SegmentLineIntersection( a, b, from, to );
	if( crossing.IsDefined() ) {
		const CImageRect box = CImageSegment{ from, to }.Rect();
		const bool isAbove = crossing.x == from.x || crossing.x == to.x;
		if( isAbove ? crossing.y < box.top || crossing.y > box.bottom
			: crossing.x < box.left || crossing.x > box.right )
		{
			return true;
		}
	}
	// A point of the way that lies on the line between a and b counts as one on its right side: so a crossing there is
	// one.
	const auto isOnRight = [a, b]( CImagePoint p ) {
		return static_cast<int64_t>( b.x - a.x ) * ( p.y - a.y ) >= static_cast<int64_t>( b.y - a.y ) * ( p.x - a.x );
	};
	bool result = false;
	for( int m = first; m < last; m++ ) {
		const CImagePoint p = PointOf( m );
		const CImagePoint next = PointOf( m + 1 );
		if( a == p || b == p ) {
			return true;
		}
		if( isOnRight( p ) != isOnRight( next ) && SegmentsIntersection( a, b, p, next ).IsDefined() ) {
			result = !result;
		}
	}
	return result;
}

bool CCalligraphLinearObject::Separates( CImagePoint a, CImagePoint b ) const
{
	return StretchSeparates( a, b, 0, Count() - 1 );
}

// ---- Common tangent

int CCalligraphLinearObject::FindExtremeIndex( int c, int s ) const
{
	VObj::Verify( !entries.empty() );
	int best = 0;
	int bestProjection = PointOf( 0 ).x * c + PointOf( 0 ).y * s;
	for( int k = 1; k < Count(); k++ ) {
		const int projection = PointOf( k ).x * c + PointOf( k ).y * s;
		if( projection > bestProjection ) {
			bestProjection = projection;
			best = k;
		}
	}
	return best;
}

// The point that one sees first from the origin, turning away from the direction to the given side by 90 degrees or
// more.
CCalligraphLinearObject::CTangentPoint CCalligraphLinearObject::FindTangentPoint( CImagePoint origin,
	TDirection direction, bool side ) const
{
	CTangentPoint result{ UNDEFINED_POINT, 180 };
	for( int k = 0; k < Count(); k++ ) {
		const CImagePoint p = PointOf( k );
		if( p == origin ) {
			continue;
		}
		const TAngle angle = VecTools::NormalizeAngle( ( TableAngle( origin, p ) - direction ) * ( side ? -1 : 1 ) );
		if( angle >= 90 && angle < result.Angle ) {
			result = { p, angle };
		}
	}
	return result;
}

CCalligraphLinearObject::CTangent CCalligraphLinearObject::FindCommonTangentFrom( CImagePoint origin,
	const CCalligraphLinearObject& other, TDirection direction, bool side ) const
{
	// The tangent rolls along the own points; the bound is for table angles that lead it round.
	for( int stepsLeft = Count();; stepsLeft-- ) {
		const CTangentPoint theirs = other.FindTangentPoint( origin, direction, side );
		if( !theirs.Point.IsDefined() ) {
			return { UNDEFINED_POINT, UNDEFINED_POINT, theirs.Angle };
		}
		const CTangentPoint own = FindTangentPoint( origin, direction, side );
		if( !own.Point.IsDefined() || own.Angle >= theirs.Angle || stepsLeft == 0 ) {
			return { origin, theirs.Point, theirs.Angle };
		}
		origin = own.Point;
	}
}

CImageSegment CCalligraphLinearObject::CommonTangentFromIndex( int k, const CCalligraphLinearObject& other,
	TDirection direction ) const
{
	const CTangent one = FindCommonTangentFrom( PointOf( k ), other, direction, true );
	const CTangent another = FindCommonTangentFrom( PointOf( k ), other, direction, false );
	if( !one.Own.IsDefined() || ( another.Own.IsDefined() && one.Angle > another.Angle ) ) {
		return { another.Own, another.Others };
	}
	return { one.Others, one.Own };
}

// ---- The language's functions

static void CheckHypotheses( const CCalligraphLinearObject* a, const CCalligraphLinearObject* b )
{
	CheckInterpreterCondition( a->IsDefined() && b->IsDefined(), "The hypothesis is undefined" );
}

CCalligraphLinearObject* commonPart( CCalligraphLinearObject* a, CCalligraphLinearObject* b )
{
	CheckHypotheses( a, b );
	return a->CommonPartWith( *b );
}

TDistance commonPartLength( CCalligraphLinearObject* a, CCalligraphLinearObject* b )
{
	CheckHypotheses( a, b );
	return a->CommonPartLengthWith( *b );
}

Logic hasCommonPoints( CCalligraphLinearObject* a, CCalligraphLinearObject* b )
{
	CheckHypotheses( a, b );
	return a->Intersects( *b );
}

Logic hasCommonPoints( CCalligraphLinearObject* object, CImageSegment segment )
{
	return object->IntersectionWithSegment( segment ).IsDefined();
}

Logic hasCommonPoints( CCalligraphLinearObject* object, CImageLine line )
{
	return object->IntersectionWithLine( line ).IsDefined();
}

TDistance distanceBetweenHypotheses( CCalligraphLinearObject* a, CCalligraphLinearObject* b )
{
	CheckHypotheses( a, b );
	return a->DistanceToObject( *b );
}

int numberOfIntersections( CCalligraphLinearObject* a, CCalligraphLinearObject* b )
{
	CheckHypotheses( a, b );
	return a->Count() >= b->Count() ? a->CountIntersections( *b ) : b->CountIntersections( *a );
}

CImageSegment commonTangent( CCalligraphLinearObject* a, CCalligraphLinearObject* b, TDirection side )
{
	CheckHypotheses( a, b );
	CheckInterpreterCondition( side != INVALID_ANGLE_VALUE, "The direction is undefined" );
	side = VecTools::NormalizeAngle( side );
	const int c = TableCosine( side );
	const int s = TableSine( side );
	const int i = a->FindExtremeIndex( c, s );
	const int j = b->FindExtremeIndex( c, s );
	const CImagePoint p = a->PointOf( i );
	const CImagePoint q = b->PointOf( j );
	const int reachOfA = p.x * c + p.y * s;
	const int reachOfB = q.x * c + q.y * s;
	if( reachOfA > reachOfB ) {
		return a->CommonTangentFromIndex( i, *b, side );
	}
	if( reachOfA < reachOfB ) {
		return b->CommonTangentFromIndex( j, *a, side );
	}
	const bool isBackward = ( q.y - p.y ) * c - ( q.x - p.x ) * s < 0;
	return isBackward ? CImageSegment{ q, p } : CImageSegment{ p, q };
}
