/*
 * Measures a bent stroke that is kept as a way of pixels split into chords: whether it closes into
 * a ring, its tangent and curls, the depth of its bend and dents, and distances, sides and parts.
 * Once the points are in place, UpdateHash or the part constructor settles isClosed, and much of
 * the rest branches on it. A ring is handled through its loop and the surplus piece beyond that
 * loop, an open arc through its two tangent points. Results are worked out at the first request
 * and stay in the cache until MakeNull empties it. Entry indices count along the way and are not
 * the pixel indices of the image.
 */
#include <Calligraph/Arc.h>
#include <algorithm>

CCalligraphArc::CCalligraphArc( const CCalligraphArc& source, int first, int last ) :
	CWithParts( source, first, last ), isClockwise( source.isClockwise )
{
	// One value for each step, so one less than there are points; all the entries of a chord name
	// the entry where it ends. A chord cut by the end of the part is shortened to it. With first 2
	// and last 6, source ends 5, 5, 5, 9 become 3, 3, 3, 4.
	chordEnds.reserve( last - first );
	for( int k = first; k < last; k++ ) {
		chordEnds.push_back( static_cast<int16_t>( std::min<int>( source.ChordEnd( k ), last ) - first ) );
	}
	// Not copied from the source, since a piece of a ring may well be open.
	isClosed = CalculateIsClosed();
}

void CCalligraphArc::MakeNull()
{
	CCalligraphLinearObject::MakeNull();
	// Crossings, tangent and lengths are tied to the points that have just gone, so they must go
	// too.
	cache = CCache();
}

void CCalligraphArc::UpdateHash()
{
	CCalligraphLinearObject::UpdateHash();
	if( IsDefined() ) {
		// Needs the complete way, as the crossings and the loop are looked up in it; WrapPart
		// therefore calls this after its last point.
		isClosed = CalculateIsClosed();
	}
}

// A ring may begin anywhere.
bool CCalligraphArc::IsEqual( const CCalligraphImageObject& object ) const
{
	// Only a way that ends on the pixel where it began may be rotated against its equal; for
	// others the order of the points counts.
	if( SourcePointIndex() != DestPointIndex() ) {
		return CCalligraphLinearObject::IsEqual( object );
	}
	const auto* const other = dynamic_cast<const CCalligraphLinearObject*>( &object );
	VObj::Verify( other != nullptr );
	CheckInterpreterCondition( other->IsDefined(), "Accessing null element" );
	if( !CCalligraphImageObject::IsEqual( *other ) || other->Count() != Count()
		|| other->SourcePointIndex() != other->DestPointIndex() )
	{
		return false;
	}
	// With equal counts it is enough to look up each white step of this ring among the edges of
	// the other, wherever that one begins.
	for( int k = 0; k + 1 < Count(); k++ ) {
		if( EdgeKind( k ) == WhiteStep && !other->ContainsEdge( StepCode( k ) ) ) {
			return false;
		}
	}
	return true;
}

void CCalligraphArc::Reverse()
{
	// An arc can't be turned round in place; InternalPart reverses a plain linear object instead.
	VObj::GenerateInternalError();
}

// Walks the chords from the beginning and gives the start of the one that ends at k or runs over
// it. With chords 0-3 and 3-5, both k = 4 and k = 5 give 3, while k = 3 gives 0. Entry 0 has no
// chord before it, hence the check.
int CCalligraphArc::PreviousStepStart( int k ) const
{
	VObj::Verify( k > 0 && k < Count() );
	int start = 0;
	while( ChordEnd( start ) < k ) {
		start = ChordEnd( start );
	}
	return start;
}

// ---- Crossings, rings, loops

int CCalligraphArc::StartCrossing() const
{
	if( cache.StartCrossing == NotComputed ) {
		const CImagePoint first = First();
		// The last entry on the pixel of the first one. The search stops at 0 at the latest, which
		// then means that the way never comes back to its start.
		int k = Count() - 1;
		while( PointOf( k ) != first ) {
			k--;
		}
		cache.StartCrossing = k;
	}
	return cache.StartCrossing;
}

int CCalligraphArc::EndCrossing() const
{
	if( cache.EndCrossing == NotComputed ) {
		const CImagePoint last = Last();
		// The mirror image: the first entry on the pixel of the last one, or Count() - 1 if there
		// is no earlier one. For the pixels A B C A X the start crossing is 3 and the end crossing
		// 4.
		int k = 0;
		while( PointOf( k ) != last ) {
			k++;
		}
		cache.EndCrossing = k;
	}
	return cache.EndCrossing;
}

bool CCalligraphArc::CalculateIsClosed() const
{
	if( Count() <= 1 ) {
		return false;
	}
	const int last = Count() - 1;
	// When both ends lie on the way, their loops must overlap; a loop at either end with a plain
	// stretch between them makes no ring. When only one end does, the other one must lie inside
	// the loop, so a tail that sticks out leaves the arc open.
	if( SelfCrossAtStart() ) {
		return SelfCrossAtEnd() ? StartCrossing() > EndCrossing() : InsideLoop( PointOf( last ), 0, StartCrossing() );
	}
	return SelfCrossAtEnd() && InsideLoop( PointOf( 0 ), EndCrossing(), last );
}

// By the crossings of the loop with the ray from the point to the left. What is kept of a corner is the angle under
// which one sees it: a crossing changes the sign of the angle through 180 degrees.
bool CCalligraphArc::InsideLoop( CImagePoint p, int first, int last ) const
{
	VObj::Verify( first < last && PointOf( first ) == PointOf( last ) );
	bool hasAbove = false;
	bool hasBelow = false;
	bool hasLeft = false;
	bool hasRight = false;
	for( int k = first; k <= last; k++ ) {
		const CImagePoint q = PointOf( k );
		if( q == p ) {
			// A point on the loop itself counts as outside, and callers that ask about such a
			// point have to allow for it.
			return false;
		}
		( q.y < p.y ? hasAbove : hasBelow ) = true;
		( q.x < p.x ? hasLeft : hasRight ) = true;
	}
	// A loop that lies wholly to one side of the point can't surround it, which spares the angles.
	if( !hasAbove || !hasBelow || !hasLeft || !hasRight ) {
		return false;
	}

	const TAngle startAngle = TableAngle( PointOf( first ), p );
	int crossings = 0;
	TAngle firstAngle = 0;			// the first and the last one that isn't 0
	TAngle previous = 0;
	bool isOnRay = false;			// the point before lies on the ray
	for( int k = first; k <= last; k++ ) {
		const TAngle angle = TableAngle( PointOf( k ), p );
		if( angle == 0 ) {
			isOnRay = true;
			continue;
		}
		// Opposite signs alone don't tell on which side of the point the loop passed. From 30 to
		// -40 the sum is 70, so the ray was crossed; from 150 to -160 it is 310, so the loop went
		// by on the far side. Corners on the ray are skipped, so +, 0, - counts once and +, 0, +
		// not at all.
		if( previous != 0 && ( previous > 0 ) != ( angle > 0 )
			&& ( isOnRay || abs( angle ) + abs( previous ) < 180 ) )
		{
			crossings++;
		}
		isOnRay = false;
		previous = angle;
		if( firstAngle == 0 ) {
			firstAngle = angle;
		}
	}
	// Matters only for a loop that begins on the ray: the zeros at both ends were skipped, and the
	// corners next to them show whether it crosses there. Otherwise the last corner repeats the
	// first, and the signs agree.
	if( ( previous > 0 ) != ( firstAngle > 0 ) && ( startAngle == 0 || abs( firstAngle ) + abs( previous ) < 180 ) ) {
		crossings++;
	}
	return crossings % 2 != 0;
}

CCalligraphArc::TLoop CCalligraphArc::CalculateInternalState() const
{
	VObj::Verify( isClosed );
	if( cache.Loop != LoopUnknown ) {
		return cache.Loop;
	}
	const bool crossesAtStart = SelfCrossAtStart();
	const bool crossesAtEnd = SelfCrossAtEnd();
	VObj::Verify( crossesAtStart || crossesAtEnd );
	if( crossesAtStart && crossesAtEnd ) {
		// The way runs round a loop twice for a while: its start lies inside or outside the loop at its end.
		const int crossing = EndCrossing();
		VObj::Verify( crossing < StartCrossing() );
		const CImagePoint next = PointOf( 1 );
		// If the loop starts at entry 1, that point lies on it and InsideLoop would answer no in
		// any case, so the middle of the first step is tested instead.
		const CImagePoint test = crossing == 1 ? CImageSegment{ PointOf( 0 ), next }.Middle() : next;
		// A crossing at 0 means that the whole way is the loop. Otherwise a start inside the loop
		// at the end makes the beginning the surplus piece, and a start outside it makes the end
		// the surplus piece.
		cache.Loop = crossing == 0 || InsideLoop( test, crossing, Count() - 1 ) ? LoopAtEnd : LoopAtStart;
	} else {
		cache.Loop = crossesAtStart ? LoopAtStart : LoopAtEnd;
	}
	return cache.Loop;
}

CStrokePart CCalligraphArc::Loop() const
{
	return CalculateInternalState() == LoopAtEnd ? CStrokePart{ EndCrossing(), Count() - 1 } : CStrokePart{ 0, StartCrossing() };
}

// ---- Tangent

// Turns round from the origin over the ends of chords, and gives the entry that is seen farthest in the direction. Of
// equal ones it is the last, or the first.
int CCalligraphArc::ExtremeTurnIndex( int origin, int first, int last, bool clockwise, bool keepsFirst ) const
{
	VObj::Verify( first <= last );
	const CImagePoint o = PointOf( origin );
	TAngle direction = 0;			// unwrapped along the way
	TAngle best = 0;
	int result = -1;
	for( int k = first; k <= last; k = ChordEnd( k ) ) {
		const CImagePoint p = PointOf( k );
		if( p == o ) {
			// The way runs through the origin, where there is no direction to take. Beyond it the
			// points are seen from the opposite side, so half a turn keeps the count going the
			// right way.
			direction += clockwise ? 180 : -180;
		} else {
			// Adds the shortest turn to the running direction, so the angle doesn't jump at 180:
			// after 170 an angle of -170 gives 190, and a clockwise sweep still sees it as
			// farther.
			direction += VecTools::NormalizeAngle( TableAngle( o, p ) - direction );
			const bool isFarther = result < 0 || ( clockwise ? direction > best : direction < best );
			if( isFarther || ( direction == best && !keepsFirst ) ) {
				result = k;
				best = direction;
			}
		}
		// The last point of the way starts no chord, so its chord end must not be asked for.
		if( k == last ) {
			break;
		}
	}
	VObj::Verify( result >= 0 );
	return result;
}

// Looks from the start for the end that lies outermost in the sense of the bend, then from that
// end for the outermost start, and repeats until one of them stays put. The start only moves
// forward and the end only back, so this comes to a stop. Both cache fields are filled together.
void CCalligraphArc::CalculateTangent() const
{
	CheckInterpreterCondition( !isClosed, "Cannot get a tangent for a closed arc" );
	CheckInterpreterCondition( Count() != 1, "The arc consists of a single point" );
	CheckInterpreterCondition( Count() != 0, "Accessing null element" );
	const int last = Count() - 1;
	int start = 0;
	int end = 1;
	if( last > 1 ) {
		// A way that passes its first point again would run through the origin of this sweep, so
		// the search begins with the last entry as the end.
		end = SelfCrossAtStart() && !SelfCrossAtEnd() ? last
			: ExtremeTurnIndex( start, ChordEnd( start ), last, isClockwise, false );
		for( ;; ) {
			const int newStart = ExtremeTurnIndex( end, start, end - 1, !isClockwise, true );
			if( newStart == start ) {
				break;
			}
			start = newStart;
			const int newEnd = ExtremeTurnIndex( start, ChordEnd( start ), end, isClockwise, false );
			if( newEnd == end ) {
				break;
			}
			end = newEnd;
		}
		VObj::Verify( start < end );
	}
	cache.StartTangent = start;
	cache.EndTangent = end;
}

int CCalligraphArc::StartTangent() const
{
	if( cache.StartTangent == NotComputed ) {
		CalculateTangent();
	}
	return cache.StartTangent;
}

int CCalligraphArc::EndTangent() const
{
	if( cache.EndTangent == NotComputed ) {
		CalculateTangent();
	}
	return cache.EndTangent;
}

CImageSegment CCalligraphArc::Chord() const
{
	if( cache.ChordStart == NotComputed ) {
		if( isClosed ) {
			CalculateClosedChord();
		} else {
			const TDirection direction = TangentAngle();
			// These two are pixel indices of the image, as FindExtremum gives them, unlike the
			// tangent's entry indices; PointAt reads them, not PointOf.
			cache.ChordStart = FindExtremum( direction + 180 );
			cache.ChordEnd = FindExtremum( direction );
		}
	}
	return { PointAt( cache.ChordStart ), PointAt( cache.ChordEnd ) };
}

// A ring has no tangent to give a direction, so the two points farthest apart are found by trying
// every pair. The time grows with the square of the count, and of equally long pairs the first
// found stays.
void CCalligraphArc::CalculateClosedChord() const
{
	int longest = -1;
	for( int i = 0; i < Count(); i++ ) {
		for( int j = i + 1; j < Count(); j++ ) {
			const int length = TableDistance( PointOf( i ), PointOf( j ) );
			if( length > longest ) {
				longest = length;
				cache.ChordStart = PointIndexAt( i );
				cache.ChordEnd = PointIndexAt( j );
			}
		}
	}
}

// ---- Curls

Logic CCalligraphArc::HasStartCurl() const
{
	const CImagePoint tangent = StartTangentPoint();			// first: an arc without points has none
	// Compares pixels and not entries: a tangent point that falls on the starting pixel at a later
	// pass makes no curl.
	return tangent != PointOf( 0 );
}

Logic CCalligraphArc::HasEndCurl() const
{
	const CImagePoint tangent = EndTangentPoint();
	return tangent != PointOf( Count() - 1 );
}

CCalligraphArc* CCalligraphArc::StartCurl() const
{
	CheckInterpreterCondition( HasStartCurl(), "The start curl was not found" );
	return MakePart( { 0, StartTangent() } );
}

CCalligraphArc* CCalligraphArc::EndCurl() const
{
	CheckInterpreterCondition( HasEndCurl(), "The end curl was not found" );
	return MakePart( { EndTangent(), Count() - 1 } );
}

TDistance CCalligraphArc::StartCurlLength() const
{
	if( cache.StartCurlLength == NotComputed ) {
		// Unlike StartCurl this doesn't demand a curl; without one the stretch may shrink to the
		// single entry 0.
		cache.StartCurlLength = PathLength( 0, StartTangent() );
	}
	return Px( cache.StartCurlLength );
}

TDistance CCalligraphArc::EndCurlLength() const
{
	if( cache.EndCurlLength == NotComputed ) {
		cache.EndCurlLength = PathLength( EndTangent(), Count() - 1 );
	}
	return Px( cache.EndCurlLength );
}

// ---- Curvature and strictness

void CCalligraphArc::CalculateCurvature() const
{
	if( cache.Curvature != NotComputed ) {
		return;
	}
	const CImagePoint origin = StartTangentPoint();
	const TDirection direction = TangentAngle();
	int right = 0;
	int left = 0;
	for( int k = 0; k < Count(); k++ ) {
		// Both tangent points belong to the line, and a rounded angle must not give them a
		// distance from it.
		if( k == StartTangent() || k == EndTangent() ) {
			continue;
		}
		const int distance = TableDistanceToLine( PointOf( k ), origin, direction );
		right = std::max( right, distance );
		left = std::max( left, -distance );
	}
	// A clockwise arc bulges to the left of its tangent. With 12 pixels to the left and 3 to the
	// right its curvature is 12 and its anti-curvature 3; for the other sense they change places.
	// Neither falls below 0.
	cache.Curvature = isClockwise ? left : right;
	cache.AntiCurvature = isClockwise ? right : left;
}

TDistance CCalligraphArc::Curvature() const
{
	CalculateCurvature();
	return Px( cache.Curvature );
}

TDistance CCalligraphArc::AntiCurvature() const
{
	CalculateCurvature();
	return Px( cache.AntiCurvature );
}

void CCalligraphArc::CalculateStrictness() const
{
	if( cache.MaxStrictness != NotComputed ) {
		return;
	}
	int greatest = 0;
	int total = 0;
	// Goes from chord to chord and takes the farthest pixel between the ends of each. Dents of 2,
	// 0 and 3 give a maximum of 3 and a total of 5; a closing dent of 4 on a ring makes them 4 and
	// 9.
	for( int k = 0; k < Count() - 1; k = ChordEnd( k ) ) {
		const int chordEnd = ChordEnd( k );
		int local = 0;
		for( int m = k + 1; m < chordEnd; m++ ) {
			local = std::max( local, TableDistanceToSegment( PointOf( m ), PointOf( k ), PointOf( chordEnd ) ) );
		}
		total += local;
		greatest = std::max( greatest, local );
	}
	if( isClosed ) {
		const int closing = ClosingStrictness();
		greatest = std::max( greatest, closing );
		total += closing;
	}
	cache.MaxStrictness = greatest;
	cache.TotalStrictness = total;
}

// Where the ring closes, no chord says how well it keeps its bend: there the tangent does, over the loop without its
// first point.
int CCalligraphArc::ClosingStrictness() const
{
	const int count = Count();
	int first = 0;
	int last = count - 1;
	const bool crossesAtStart = SelfCrossAtStart();
	const bool crossesAtEnd = SelfCrossAtEnd();
	VObj::Verify( crossesAtStart || crossesAtEnd );
	if( crossesAtStart && crossesAtEnd ) {
		const int crossing = StartCrossing();
		VObj::Verify( crossing > EndCrossing() );
		if( crossing != count - 1 ) {
			// The way goes on past its starting pixel, so there are two loops to choose from. The
			// order in which the arriving, the first and the leaving step lie round that pixel,
			// held against the sense of the bend, picks one.
			if( IsDirectionInSector( PointOf( 0 ), PointOf( crossing - 1 ), PointOf( 1 ), PointOf( crossing + 1 ) )
				!= isClockwise )
			{
				first = EndCrossing();
			} else {
				last = crossing;
			}
		}
	} else if( crossesAtStart ) {
		last = StartCrossing();
	} else {
		first = EndCrossing();
	}
	VObj::Verify( first < last );

	// The loop's first point is the same pixel as its last one, and kept twice it would upset the
	// search for the tangent.
	const int a = first + 1;
	if( a + 1 > last ) {
		return 0;			// a loop of two points
	}
	int start = a;
	int end = ExtremeTurnIndex( a, a + 1, last, isClockwise, false );
	for( ;; ) {
		// The same alternation as in CalculateTangent, except that the start is sought only within
		// its own chord.
		const int newStart = ExtremeTurnIndex( end, start, ChordEnd( start ), !isClockwise, true );
		if( newStart == start ) {
			break;
		}
		start = newStart;
		if( start + 1 > end ) {
			break;
		}
		const int newEnd = ExtremeTurnIndex( start, start + 1, end, isClockwise, false );
		if( newEnd == end ) {
			break;
		}
		end = newEnd;
	}
	const CImagePoint from = PointOf( start );
	const CImagePoint to = PointOf( end );
	int result = 0;
	// Two tangent points on one pixel define no line, and the result stays 0.
	if( from != to ) {
		for( int m = a; m <= last; m++ ) {
			// Only the entries beyond the tangent points count, as they lie round the closing
			// place; the dents between them are covered by the chords.
			if( m < start || m > end ) {
				result = std::max( result, abs( SignedDistanceToLine( PointOf( m ), from, to ) ) );
			}
		}
	}
	return result;
}

TDistance CCalligraphArc::MaxStrictness() const
{
	CalculateStrictness();
	return Px( cache.MaxStrictness );
}

TDistance CCalligraphArc::TotalStrictness() const
{
	CalculateStrictness();
	return Px( cache.TotalStrictness );
}

TDistance CCalligraphArc::LeftLinearity() const
{
	CheckInterpreterCondition( !isClosed, "The linearity is undefined for circles" );
	return CCalligraphLinearObject::LeftLinearity();
}

TDistance CCalligraphArc::RightLinearity() const
{
	CheckInterpreterCondition( !isClosed, "The linearity is undefined for circles" );
	return CCalligraphLinearObject::RightLinearity();
}

// ---- The internal part of a ring

Logic CCalligraphArc::HasInternalPart() const
{
	CheckInterpreterCondition( isClosed, "The internal part is defined for circles only" );
	VObj::Verify( SelfCrossAtStart() || SelfCrossAtEnd() );
	// Zero means that the last point is the first one again, so the ring uses up the whole way. A
	// B C A has no internal part; X A B C A has the piece from X to A.
	return EndCrossing() != 0;
}

TDistance CCalligraphArc::InternalPartLength() const
{
	CheckInterpreterCondition( isClosed, "The internal part is defined for circles only" );
	if( cache.InternalLength == NotComputed ) {
		cache.InternalLength = CalculateInternalState() == LoopAtEnd ? PathLength( 0, EndCrossing() )
			: PathLength( StartCrossing(), Count() - 1 );
	}
	return Px( cache.InternalLength );
}

CCalligraphLinearObject* CCalligraphArc::InternalPart() const
{
	CheckInterpreterCondition( HasInternalPart(), "The internal part was not found" );
	if( CalculateInternalState() == LoopAtStart ) {
		return CCalligraphLinearObject::MakePart( { StartCrossing(), Count() - 1 } );
	}
	CCalligraphLinearObject* const result = CCalligraphLinearObject::MakePart( { 0, EndCrossing() } );
	// Turned round so that, like the piece behind a loop at the start, it begins on the ring and
	// leads away from it.
	result->Reverse();
	return result;
}

// ---- Distance and separation

TDistance CCalligraphArc::SignedDistanceToPoint( CImagePoint p ) const
{
	if( isClosed ) {
		const CStrokePart ring = Loop();
		if( !InsideLoop( p, ring.First, ring.Last ) ) {
			return DistanceTo( p );
		}
		int first = ring.First;
		int last = ring.Last;
		// Negative inside the ring, whichever way it turns; outside, the plain distance is given.
		return -DistanceToPart( p, first, last );
	}
	int first = StartTangent();
	int last = EndTangent();
	// Must come before IsOnRight, which reads first as this call leaves it. To the right of an
	// open arc the result is positive, to the left negative, and the curls are left out.
	const TDistance distance = DistanceToPart( p, first, last );
	return distance == 0 || IsOnRight( p, first ) ? distance : -distance;
}

// As seen from the nearer end of the nearest step between the tangent points.
bool CCalligraphArc::IsOnRight( CImagePoint p, int nearestStep ) const
{
	// The cross product of two successive steps. As y grows downwards, a positive value is a turn
	// to the right: from (0, 0) over (10, 0) to (5, 4) it is 40.
	const auto turn = []( CImagePoint a, CImagePoint b, CImagePoint c )
		{ return ( b.x - a.x ) * ( c.y - b.y ) - ( b.y - a.y ) * ( c.x - b.x ); };

	const int nearest = TableDistance( p, PointOf( nearestStep ) ) > TableDistance( p, PointOf( nearestStep + 1 ) )
		? nearestStep + 1 : nearestStep;
	const CImagePoint o = PointOf( nearest );
	// At a tangent point there is a chord on one side only, so the side is taken from that chord;
	// in between, the sector between the two neighbours decides, which also holds at a sharp
	// corner.
	if( nearest == StartTangent() ) {
		return turn( o, PointOf( ChordEnd( nearest ) ), p ) >= 0;
	}
	if( nearest == EndTangent() ) {
		return turn( PointOf( PreviousStepStart( nearest ) ), o, p ) >= 0;
	}
	return IsDirectionInSector( o, p, PointOf( nearest - 1 ), PointOf( nearest + 1 ) );
}

bool CCalligraphArc::Separates( CImagePoint a, CImagePoint b ) const
{
	if( !isClosed ) {
		return StretchSeparates( a, b, StartTangent(), EndTangent() );
	}
	const CStrokePart ring = Loop();
	// A point on the ring counts as outside, so it is separated from a point within but not from
	// one beyond.
	return InsideLoop( a, ring.First, ring.Last ) != InsideLoop( b, ring.First, ring.Last );
}

// ---- Parts

bool CCalligraphArc::IsInInternalPart( int k ) const
{
	// The crossing itself belongs to the ring, hence the strict comparisons.
	return CalculateInternalState() == LoopAtEnd ? k < EndCrossing() : k > StartCrossing();
}

CCalligraphArc* CCalligraphArc::GetPartBetween( CImagePoint a, CImagePoint b ) const
{
	const auto [first, last] = FindPartIndices( a, b );
	const bool isInOrder = PointOf( first ) == a;
	// On a ring, a lying behind b means that the part runs over the closing place. A plain slice
	// will do for an open arc, and also if either point is in the internal part, which can't be
	// reached by going round.
	if( !isClosed || isInOrder || ( HasInternalPart() && ( IsInInternalPart( first ) || IsInInternalPart( last ) ) ) ) {
		return MakePart( { first, last } );
	}
	return WrapPart( last, first );
}

// Joins the stretch from the first index to the end of the loop with the one from its beginning.
// In a ring of entries 0 to 9, from 7 to 2 takes 7, 8, 9, 1, 2; the junction is the new entry 2,
// and old entry 1 becomes 3.
CCalligraphArc* CCalligraphArc::WrapPart( int from, int to ) const
{
	const CStrokePart ring = HasInternalPart() ? Loop() : CStrokePart{ 0, Count() - 1 };
	auto result = std::make_unique<CCalligraphArc>( *tools, isClockwise );
	const auto addPiece = [&]( int first, int last, int shift ) {
		for( int k = first; k <= last; k++ ) {
			result->AppendPoint( PointIndexAt( k ), result->Count() == 0 ? Break : StepCode( k - 1 ) );
			// The last entry of a piece gets no chord end here. For the junction it is added
			// below, taken from the loop's first entry, so that the chord ends stay one fewer than
			// the points.
			if( k < last ) {
				result->chordEnds.push_back( static_cast<int16_t>( std::min( ChordEnd( k ), last ) + shift ) );
			}
		}
	};
	// The loop's first entry is the same point as its last one.
	addPiece( from, ring.Last, -from );
	const int junction = result->Count() - 1;
	if( to > ring.First ) {
		const int shift = junction - ring.First;
		result->chordEnds.push_back( static_cast<int16_t>( std::min( ChordEnd( ring.First ), to ) + shift ) );
		addPiece( ring.First + 1, to, shift );
		result->JoinStepsAtJunction( junction );
	}
	result->UpdateHash();
	return tools->Own( std::move( result ) );
}

// Two chords that meet where a ring was closed may be pieces of one: widens it to both sides until the way turns as it
// should.
void CCalligraphArc::JoinStepsAtJunction( int junction )
{
	const int last = Count() - 1;
	if( junction == 0 || junction == last ) {
		return;
	}
	// For a clockwise arc (0, 0), (4, 0), (8, 3) gives 12 and stands, while (8, -3) as the third
	// point gives -12, and the two chords are merged.
	const auto turnsAsItShould = [this]( int i, int j, int k ) {
		const CImagePoint a = PointOf( i );
		const CImagePoint b = PointOf( j );
		const CImagePoint c = PointOf( k );
		const int turn = ( b.x - a.x ) * ( c.y - b.y ) - ( b.y - a.y ) * ( c.x - b.x );
		return isClockwise ? turn >= 0 : turn < 0;
	};
	int start = junction;
	int end = ChordEnd( junction );
	for( ;; ) {
		if( start == 0 ) {
			break;
		}
		const int previous = PreviousStepStart( start );
		if( turnsAsItShould( previous, start, end ) ) {
			break;
		}
		// Drops the corner at the start, then tests the one at the end, since the longer chord has
		// changed the angle there too. Each round moves outwards, so the ends of the way stop it
		// at the latest.
		start = previous;
		if( end == last ) {
			break;
		}
		const int next = ChordEnd( end );
		if( turnsAsItShould( start, end, next ) ) {
			break;
		}
		end = next;
	}
	// Every entry the merged chord covers must name its new end. If chords 3-5 and 5-8 are joined,
	// entries 3 to 7 all get 8.
	std::fill( chordEnds.begin() + start, chordEnds.begin() + end, static_cast<int16_t>( end ) );
}
