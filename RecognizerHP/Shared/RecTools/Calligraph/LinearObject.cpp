#include <Calligraph/LinearObject.h>
#include <algorithm>
#include <bit>

CCalligraphLinearObject::CCalligraphLinearObject( const CCalligraphLinearObject& source, int first, int last ) :
	CWithParts( *source.tools )
{
	VObj::Verify( first >= 0 && first <= last && last < source.Count() );
	AppendPoint( source.entries[first].Point, Break );
	for( int k = first + 1; k <= last; k++ ) {
		AppendPoint( source.entries[k].Point, source.entries[k - 1].Code );
	}
	CCalligraphLinearObject::UpdateHash();
}

void CCalligraphLinearObject::ResetCaches() const
{
	whiteLength = leftLinearity = rightLinearity = maxJumpEntry = NotComputed;
	preciseLength = NoPreciseLength;
}

void CCalligraphLinearObject::MakeNull()
{
	CCalligraphImageObject::MakeNull();
	entries.clear();
	runsCount = 0;
	ResetCaches();
}

void CCalligraphLinearObject::UpdateHash()
{
	CCalligraphImageObject::UpdateHash();
	ResetCaches();
	if( !IsDefined() ) {
		return;
	}
	// The order of the points counts as well.
	uint32_t order = 0;
	for( int k = 1; k < Count(); k++ ) {
		const CImagePoint p = PointOf( k );
		const CImagePoint previous = PointOf( k - 1 );
		order ^= static_cast<uint32_t>( p.x ) ^ std::rotl( static_cast<uint32_t>( previous.x ), 8 )
			^ std::rotl( static_cast<uint32_t>( p.y ), 16 ) ^ std::rotl( static_cast<uint32_t>( previous.y ), 24 );
	}
	hash = std::rotl( hash, 5 ) ^ order;
}

bool CCalligraphLinearObject::IsEqual( const CCalligraphImageObject& object ) const
{
	const auto* const other = dynamic_cast<const CCalligraphLinearObject*>( &object );
	VObj::Verify( other != nullptr );
	CheckNotNull();
	other->CheckNotNull();
	return CCalligraphImageObject::IsEqual( *other )
		&& std::equal( entries.begin(), entries.end(), other->entries.begin(), other->entries.end(),
			[]( CEntry a, CEntry b ) { return a.Point == b.Point; } );
}

void CCalligraphLinearObject::Reverse()
{
	ResetCaches();
	std::reverse( entries.begin(), entries.end() );
	// Every code goes on describing the step to the next entry.
	for( int k = 0; k + 1 < Count(); k++ ) {
		entries[k].Code = entries[k + 1].Code;
	}
	if( !entries.empty() ) {
		entries.back().Code = Break;
	}
}

void CCalligraphLinearObject::AppendPoint( TVectorImagePointIndex point, int incomingCode )
{
	if( !entries.empty() ) {
		entries.back().Code = static_cast<int16_t>( incomingCode );
	}
	entries.push_back( { static_cast<int16_t>( point ), Break } );
	points.Set( point );
	IncludePointInRect( point );
	if( incomingCode == Break ) {
		runsCount++;
	} else if( incomingCode >= 0 ) {
		edges.Set( incomingCode );
	}
}

bool CCalligraphLinearObject::ContainsEdge( int code ) const
{
	CheckNotNull();
	if( code >= 0 ) {
		return edges.Has( code );
	}
	return code != Break
		&& std::any_of( entries.begin(), entries.end(), [code]( CEntry entry ) { return entry.Code == code; } );
}

Logic CCalligraphLinearObject::HasPoint( CImagePoint p ) const
{
	CheckNotNull();
	return std::any_of( entries.begin(), entries.end(),
		[this, p]( CEntry entry ) { return PointAt( entry.Point ) == p; } );
}

// ---- Lengths

TDistance CCalligraphLinearObject::TotalLength() const
{
	return WhiteSegmentsLength() + BlackSegmentsLength();
}

TDistance CCalligraphLinearObject::WhiteSegmentsLength() const
{
	CheckNotNull();
	if( whiteLength == NotComputed ) {
		int length = 0;
		for( int k = 0; k + 1 < Count(); k++ ) {
			if( EdgeKind( k ) == WhiteStep ) {
				length += Round( WhiteSegment( k ).Length() );
			}
		}
		whiteLength = length;
	}
	return Px( whiteLength );
}

// A short step is stretched before it is looked up, and so measured to a fraction of a pixel.
static int PreciseStepLength( CImagePoint from, CImagePoint to )
{
	int a = abs( to.x - from.x );
	int b = abs( to.y - from.y );
	if( a == 0 || b == 0 || a >= 64 || b >= 64 ) {
		return TableVectorLength( a, b ) * 1024;
	}
	int factor = 1;
	while( b < 32 && a < 32 ) {
		a *= 2;
		b *= 2;
		factor *= 2;
	}
	return VObj::TruncToInt32( static_cast<double>( VecTools::LengthTable[a][b] ) / factor * 1024.0 );
}

TDistance CCalligraphLinearObject::PreciseTotalLength() const
{
	CheckNotNull();
	if( preciseLength == NoPreciseLength ) {
		int length = 0;
		for( int k = 0; k + 1 < Count(); k++ ) {
			length += PreciseStepLength( PointOf( k ), PointOf( k + 1 ) );
		}
		preciseLength = length;
	}
	return TDistance::FromRaw( preciseLength );
}

CImageSegment CCalligraphLinearObject::MaxJump() const
{
	CheckNotNull();
	if( maxJumpEntry == NotComputed ) {
		TDistance longest = 0;
		for( int k = 0; k + 1 < Count(); k++ ) {
			if( EdgeKind( k ) == WhiteStep
				&& ( maxJumpEntry == NotComputed || WhiteSegment( k ).Length() > longest ) )
			{
				longest = WhiteSegment( k ).Length();
				maxJumpEntry = k;
			}
		}
	}
	return maxJumpEntry == NotComputed ? CImageSegment{ UNDEFINED_POINT, UNDEFINED_POINT }
		: WhiteSegment( maxJumpEntry );
}

TDistance CCalligraphLinearObject::MaxJumpLength() const
{
	const CImageSegment jump = MaxJump();
	return jump.IsDefined() ? jump.Length() : TDistance( 0 );
}

TDistance CCalligraphLinearObject::Extent( TDirection direction ) const
{
	CheckInterpreterCondition( direction != INVALID_ANGLE_VALUE, "The direction is undefined" );
	CheckInterpreterCondition( !entries.empty(), "Accessing null element" );
	direction = VecTools::NormalizeAngle( direction );
	const int s = TableSine( direction );
	const int c = TableCosine( direction );
	int least = INT32_MAX;
	int greatest = INT32_MIN;
	for( int k = 0; k < Count(); k++ ) {
		const CImagePoint p = PointOf( k );
		const int projection = p.y * s + p.x * c;
		least = std::min( least, projection );
		greatest = std::max( greatest, projection );
	}
	return Px( ( greatest - least ) / TableVectorLength( c, s ) );
}

CImageSegment CCalligraphLinearObject::Diameter() const
{
	CheckNotNull();
	CImageSegment result{ PointOf( 0 ), PointOf( 0 ) };
	int longest = 0;
	for( int i = 0; i < Count(); i++ ) {
		const CImagePoint from = PointOf( i );
		for( int j = i + 1; j < Count(); j++ ) {
			const int length = TableDistance( from, PointOf( j ) );
			if( length > longest ) {
				longest = length;
				result = { from, PointOf( j ) };
			}
		}
	}
	return result;
}

int CCalligraphLinearObject::PathLength( int first, int last ) const
{
	int length = 0;
	for( int k = first; k < last; k++ ) {
		length += StepLength( k );
	}
	return length;
}

int CCalligraphLinearObject::FindIndexAtPathLength( int from, int length, bool backward ) const
{
	while( length > 0 ) {
		if( backward ? from == 0 : from == Count() - 1 ) {
			return -1;
		}
		length -= StepLength( backward ? from - 1 : from );
		from += backward ? -1 : 1;
	}
	return from;
}

// The point nearest to the place that the indent reaches; half-way it is the farther one.
TVectorImagePointIndex CCalligraphLinearObject::IndentFromBeginning( TDistance indent ) const
{
	CheckNotNull();
	TDistance way = 0;
	for( int k = 0; k + 1 < Count(); k++ ) {
		const TDistance next = way + Px( StepLength( k ) );
		if( next > indent ) {
			return entries[indent - way >= next - indent ? k + 1 : k].Point;
		}
		way = next;
	}
	return entries.back().Point;
}

TVectorImagePointIndex CCalligraphLinearObject::IndentFromEnd( TDistance indent ) const
{
	CheckNotNull();
	TDistance way = 0;
	for( int k = Count() - 1; k > 0; k-- ) {
		const TDistance next = way + Px( StepLength( k - 1 ) );
		if( next > indent ) {
			return entries[indent - way >= next - indent ? k - 1 : k].Point;
		}
		way = next;
	}
	return entries.front().Point;
}

// ---- Linearity

CDeviations CCalligraphLinearObject::DeviationsOfPart( int first, int last ) const
{
	CDeviations result;
	if( last <= first + 1 ) {
		return result;
	}
	const CImagePoint from = PointOf( first );
	const CImagePoint to = PointOf( last );
	CheckInterpreterCondition( from != to, "The element start and end points must differ" );
	for( int k = first + 1; k < last; k++ ) {
		const int distance = SignedDistanceToLine( PointOf( k ), from, to );
		result.Left = std::max( result.Left, -distance );
		result.Right = std::max( result.Right, distance );
	}
	return result;
}

void CCalligraphLinearObject::CalculateLinearity() const
{
	if( leftLinearity != NotComputed && rightLinearity != NotComputed ) {
		return;
	}
	CDeviations deviations;
	if( Count() != 1 ) {
		CheckNotNull();
		deviations = DeviationsOfPart( 0, Count() - 1 );
	}
	leftLinearity = deviations.Left;
	rightLinearity = deviations.Right;
}

TDistance CCalligraphLinearObject::LeftLinearity() const
{
	CalculateLinearity();
	return Px( leftLinearity );
}

TDistance CCalligraphLinearObject::RightLinearity() const
{
	CalculateLinearity();
	return Px( rightLinearity );
}

static CFixedNumber RatioToChord( TDistance deviation, int chord )
{
	return CFixedNumber::FromRaw( deviation.Raw() / chord );
}

CFixedNumber CCalligraphLinearObject::LeftDimentionlessLinearity() const
{
	const int chord = TableDistance( First(), Last() );
	CheckInterpreterCondition( chord != 0, "The element start and end points must differ" );
	return RatioToChord( LeftLinearity(), chord );
}

CFixedNumber CCalligraphLinearObject::RightDimentionlessLinearity() const
{
	const int chord = TableDistance( First(), Last() );
	CheckInterpreterCondition( chord != 0, "The element start and end points must differ" );
	return RatioToChord( RightLinearity(), chord );
}

// ---- Distances

// Distances are measured in 1/32 pixel, from the part's first point.
TDistance CCalligraphLinearObject::DistanceToPart( CImagePoint p, int& first, int& last ) const
{
	CheckInterpreterCondition( !entries.empty(), "Accessing null element" );
	const CImagePoint origin = PointOf( first );
	const auto scaled = [origin]( CImagePoint q )
		{ return CImageVector( 32 * ( q.x - origin.x ), 32 * ( q.y - origin.y ) ); };

	const CImageVector target = scaled( p );
	int best = TableVectorLength( target.GetX(), target.GetY() );
	int nearest = first;
	CImageVector from;
	for( int k = first + 1; k <= last; k++ ) {
		const CImageVector to = scaled( PointOf( k ) );
		if( EdgeKind( k - 1 ) != NoStep ) {
			const int distance = TableDistanceToSegment( target - from, to - from );
			if( distance < best ) {
				best = distance;
				nearest = k - 1;
			}
		}
		from = to;
	}
	first = nearest;
	last = nearest + 1;
	return TDistance::FromRaw( best * 32 );
}

TDistance CCalligraphLinearObject::DistanceTo( CImagePoint p ) const
{
	int first = 0;
	int last = Count() - 1;
	return DistanceToPart( p, first, last );
}

TDistance CCalligraphLinearObject::DistanceTo( CImageLine line ) const
{
	int nearest = TableDistanceToLine( First(), line.GetPoint(), line.GetAngle() );
	for( int k = 1; k < Count(); k++ ) {
		const int distance = TableDistanceToLine( PointOf( k ), line.GetPoint(), line.GetAngle() );
		if( nearest == 0 || distance == 0 || ( nearest > 0 ) != ( distance > 0 ) ) {
			return 0;
		}
		nearest = nearest > 0 ? std::min( nearest, distance ) : std::max( nearest, distance );
	}
	return Px( nearest );
}

// The side of a point is found by crossings: those of the closed line that the way and its chord form, with the ray
// from the point to the right. The ray runs half a pixel below the point's row, so it never meets a corner; rows count
// twice for that.
TDistance CCalligraphLinearObject::SignedDistanceToPart( CImagePoint p, int last ) const
{
	CheckNotNull();
	VObj::Verify( last >= 0 && last < Count() );
	const CImagePoint a = PointOf( 0 );
	const CImagePoint b = PointOf( last );
	CheckInterpreterCondition( a != b, "The element start and end points must differ" );

	int nearestFirst = 0;
	int nearestLast = last;
	const TDistance distance = DistanceToPart( p, nearestFirst, nearestLast );
	if( distance == 0 ) {
		return distance;
	}

	const int row = 2 * p.y + 1;
	const auto crossesAt = [row]( CImagePoint from, CImagePoint to ) {
		const int dx = from.x - to.x;
		const int dy = 2 * from.y - 2 * to.y;
		return dx * row / dy - 2 * from.y * dx / dy + from.x;
	};
	const auto isBetween = [row]( CImagePoint from, CImagePoint to )
		{ return ( 2 * from.y < row ) != ( 2 * to.y < row ); };

	bool isNegative = false;
	if( a.y == b.y ) {
		isNegative = ( a.x < b.x ) == ( 2 * b.y > row );
	} else {
		isNegative = a.y < b.y;
		if( !isBetween( a, b ) && crossesAt( a, b ) >= p.x ) {
			isNegative = !isNegative;
		}
	}
	CImagePoint from = a;
	for( int k = 1; k <= last; k++ ) {
		const CImagePoint to = PointOf( k );
		if( isBetween( from, to ) && crossesAt( from, to ) >= p.x ) {
			isNegative = !isNegative;
		}
		from = to;
	}
	return isNegative ? -distance : distance;
}

CImagePoint CCalligraphLinearObject::ProjectionOf( CImagePoint p ) const
{
	CheckNotNull();
	CImagePoint result = PointOf( 0 );
	int best = TableDistance( result, p );
	for( int k = 0; k + 1 < Count(); k++ ) {
		if( EdgeKind( k ) == NoStep ) {
			continue;
		}
		const CImagePoint from = PointOf( k );
		const CImagePoint to = PointOf( k + 1 );
		const int distance = TableDistanceToSegment( p, from, to );
		if( distance >= best ) {
			continue;
		}
		best = distance;
		const int way = ProjectionOnDirection( from, p, TableAngle( from, to ) );
		const int part = VObj::TruncToInt32( static_cast<double>( way ) / TableDistance( from, to ) * 1024.0 );
		if( part < 1 ) {
			result = from;
		} else if( part >= 1024 ) {
			result = to;
		} else {
			const CFixedNumber ratio = CFixedNumber::FromRaw( part );
			result = CImagePoint( PartOfWay( from.x, to.x, ratio ), PartOfWay( from.y, to.y, ratio ) );
		}
	}
	return result;
}
