// What the patterns of two upright stems have in common: the left one is sub-element 1, and variable 0 holds the
// thickness of the line.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// The vector points that lie farthest in two directions, in the upper and the lower part of one side of the character.
class CSideExtremes {
public:
	static CSideExtremes Left( const CSetupFrame& s )
		{ return CSideExtremes( s, -130, s.Rect().LeftHalf().BottomHalf(), 120, false ); }
	static CSideExtremes Right( const CSetupFrame& s, TDirection toTop )
		{ return CSideExtremes( s, toTop, s.Rect().BottomHalf(), 60, true ); }

	bool AreFound() const { return upper != NOT_FOUND && lower != NOT_FOUND; }
	// The way between them, where it runs down that side; else null.
	CCalligraphLinearObject* Way() const
	{
		if( !AreFound() ) {
			return nullptr;
		}
		const CImagePoint top = s.At( upper ), bottom = s.At( lower );
		CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( top, bottom );
		const bool fits = way->IsDefined() && way->Height() > Part( 512, s.Height() )
			&& IsInHalf( top ) && IsInHalf( bottom )
			&& LowerBy( top, s.Rect().top ) < Part( 409, s.Height() )
			&& LowerBy( bottom, s.Rect().top ) > Part( 614, s.Height() );
		return fits ? way : nullptr;
	}
	// The same, where it is fairly straight too.
	CCalligraphLinearObject* StraightWay() const
	{
		CCalligraphLinearObject* const way = Way();
		return way != nullptr && LinearitySum( way ) < Ratio( 409 ) ? way : nullptr;
	}

private:
	const CSetupFrame& s;
	const TVectorImagePointIndex upper, lower;
	const bool isRight;

	CSideExtremes( const CSetupFrame& s, TDirection toTop, CImageRect lowerPart, TDirection toBottom, bool isRight ) :
		s( s ),
		upper( s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), toTop ) ),
		lower( s.Tools()->VectorExtremumInRect( lowerPart, toBottom ) ),
		isRight( isRight )
	{}

	bool IsInHalf( CImagePoint p ) const
		{ return ( isRight ? LefterBy( p, s.Rect().right ) : RighterBy( p, s.Rect().left ) ) < Part( 512, s.Width() ); }
};

// By their middles.
inline bool LiesLeftOf( const CSegmentRef& a, const CSegmentRef& b )
{
	return a->GetMiddlePoint( Ratio( 512 ) ).x < b->GetMiddlePoint( Ratio( 512 ) ).x;
}

// The element, a right stem, ends to the right of the left one, and about as far from it as it begins.
inline bool RateFeetApart( CQualityFrame& q )
{
	const auto stem = q.Segment(), left = q.Segment( 1 );
	const TDistance heads = DistanceBetweenPoints( left->First(), stem->First() );
	const TDistance feet = DistanceBetweenPoints( left->Last(), stem->Last() );
	return q.InRange( feet, 204, 512, 2048, 5120, heads, 204, 204 )
		&& q.Test( stem->Last().x > left->Last().x )
		&& q.InRange( RighterBy( stem->Last(), left->Last() ), 153, 153, 2560, 2560, left->Height(), 1024, 1024 )
		&& q.InRange( ( q.Vars().Distance( 0 ) + heads ) / ( q.Vars().Distance( 0 ) + feet ), 337, 512, 2048, 3072,
			307, 307 );
}

// The figure is at most three times as wide at the top as at the bottom, or the other way round.
inline bool RateTaper( CQualityFrame& q, const CSegmentRef& right )
{
	const auto left = q.Segment( 1 );
	const TDistance line = q.Vars().Distance( 0 );
	return q.InRange( ( line + SafeSegmentWidth( { left->First(), right->First() } ) )
		/ ( line + SafeSegmentWidth( { left->Last(), right->Last() } ) ), 337, 337, 2560, 3072, 1024, 1024 );
}

} // namespace Native
