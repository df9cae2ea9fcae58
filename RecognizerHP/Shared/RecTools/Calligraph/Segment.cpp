#include <Calligraph/Segment.h>
#include <algorithm>

static constexpr const char* singlePointMessage = "The segment consists of a single point";

bool CCalligraphSegment::IsEqual( const CCalligraphImageObject& other ) const
{
	return CCalligraphLinearObject::IsEqual( other )
		&& First() == static_cast<const CCalligraphLinearObject&>( other ).First();
}

CImageLine CCalligraphSegment::GetLine() const
{
	CheckInterpreterCondition( First() != Last(), singlePointMessage );
	return CImageLine( First(), Last() );
}

TDirection CCalligraphSegment::Angle() const
{
	CheckInterpreterCondition( Count() != 1, singlePointMessage );
	return TableAngle( First(), Last() );
}

CImagePoint CCalligraphSegment::GetMiddlePoint( CFixedNumber part ) const
{
	const CImagePoint from = First();
	const CImagePoint to = Last();
	return CImagePoint( PartOfWay( from.x, to.x, part ), PartOfWay( from.y, to.y, part ) );
}

// ---- Local linearity

// A window of entries grows to both sides as long as the way turns against the measured side, so that it bulges toward
// it, and as long as its chord isn't longer than the span. Each window is measured against its own chord; the next one
// begins where it ends.
TDistance CCalligraphSegment::LocalLinearity( TDistance span, bool isLeft ) const
{
	CheckNotNull();
	const int count = Count();
	if( span == 0 || count < 3 ) {
		return 0;
	}
	const int64_t maxSquare = ( static_cast<int64_t>( span.Raw() ) * span.Raw() + ( 1 << 19 ) ) >> 20;
	const auto isShort = [&]( int i, int j ) {
		const int64_t dx = PointOf( i ).x - PointOf( j ).x;
		const int64_t dy = PointOf( i ).y - PointOf( j ).y;
		return dx * dx + dy * dy <= maxSquare;
	};
	const auto turnsAgainst = [&]( int i, int j, int k ) {
		const CImagePoint a = PointOf( i );
		const CImagePoint b = PointOf( j );
		const CImagePoint c = PointOf( k );
		const int turn = ( b.x - a.x ) * ( c.y - b.y ) - ( b.y - a.y ) * ( c.x - b.x );
		return isLeft ? turn >= 0 : turn <= 0;
	};

	int result = 0;
	int last = 1;
	for( int first = 0; last < count; first = last, last++ ) {
		while( last < count - 1 ) {
			bool hasGrownForward = false;
			if( turnsAgainst( first, last, last + 1 ) && isShort( first, last + 1 ) ) {
				last++;
				hasGrownForward = true;
			}
			if( first > 0 && turnsAgainst( first - 1, first, last ) && isShort( first - 1, last ) ) {
				first--;
			} else if( !hasGrownForward ) {
				break;
			}
		}
		// A window whose ends coincide has no chord.
		if( first + 1 < last && isShort( first, last ) && PointOf( first ) != PointOf( last ) ) {
			const CDeviations deviations = DeviationsOfPart( first, last );
			result = std::max( result, isLeft ? deviations.Left : deviations.Right );
		}
	}
	return Px( result );
}
