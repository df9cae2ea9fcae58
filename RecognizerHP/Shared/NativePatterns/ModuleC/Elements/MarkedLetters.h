// What the patterns of letters with a mark above or below measure alike.
#pragma once
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

// Around a point of the character rectangle, by parts of its width and height.
inline CImageRect AroundPlace( const CNativeFrame& frame, int x, int y, int width, int height )
{
	return newRect2( frame.GetMiddlePoint( x, y ), Part( width, frame.Width() ), Part( height, frame.Height() ) );
}

inline TDistance PartOfDiagonal( const CNativeFrame& frame, int n )
{
	return Part( n, frame.Rect().DiagonalLength() );
}

// The character's height against itself: the fixed price of a reading that is possible, but less likely.
inline bool Discount( CMemberships& m, const CNativeFrame& frame, int from, int to = 1228 )
{
	return m.AtMost( frame.Height(), from, to, frame.Height() );
}

inline bool RateSegmentGaps( CQualityFrame& q )
{
	return q.Gaps( q.Segment(), q.Segment()->Length() );
}

inline bool RateArcGaps( CQualityFrame& q )
{
	return q.Gaps( q.Arc(), q.Arc()->TotalLength() );
}

// The depth of the arc against the largest of its tangent, width and height.
inline bool RateArcDepth( CQualityFrame& q, int a, int b, int c, int d )
{
	const auto arc = q.Arc();
	const TDistance size = max( preciseDistance( arc->Tangent() ), arc->Width(), arc->Height() );
	return q.InRange( arc->Curvature(), a, b, c, d, size );
}

// The segment deviates little to either side.
inline bool RateEachDeviation( CQualityFrame& q, int good, int worst, TDistance scale )
{
	return q.AtMost( q.Segment()->LeftLinearity(), good, worst, scale )
		&& q.AtMost( q.Segment()->RightLinearity(), good, worst, scale );
}

// A coordinate is near a level. Each side has a reach of its own, of which n/1024 are free.
inline bool RateNearLevel( CAll& all, CY y, CY level, int freeBelow, TDistance below, int freeAbove, TDistance above )
{
	return all.AtMost( LowerBy( y, level ), freeBelow, 1024, below )
		&& all.AtMost( HigherBy( y, level ), freeAbove, 1024, above );
}

inline TDistance WholePixels( TDistance length )
{
	return Px( Round( length ) );
}

// The point at n/1024 of the way from the segment's start to its end, also beyond them.
inline CImagePoint PointAlong( CCalligraphSegment* segment, int n )
{
	return segment->GetMiddlePoint( Ratio( n ) );
}

inline CImagePoint CentreOfChord( CCalligraphSegment* segment )
{
	return SafeRectCenter( segment->GetSegment().Rect() );
}

// The top of the element, if that is higher than the point.
inline CImagePoint HigherTop( CImagePoint top, CCalligraphImageObject* element )
{
	return top.y > element->SafeRect().top ? element->Top() : top;
}

// A caron is an open counter-clockwise arc that may be broken, or almost straight.
inline void SetCaronShape( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetStrictness( PartOfDiagonal( s, 153 ) );
	generator->StopAtBadCurvatureAtStart();
	generator->SetMaxJump( PartOfDiagonal( s, 768 ) );
	generator->SetWrongArcsAbility();
}

inline bool RateCaronShape( CQualityFrame& q )
{
	const auto caron = q.Arc();
	return q.Test( !caron->SelfCrossAtEnd() )
		&& RateArcDepth( q, -102, -102, 1740, 3072 )
		&& q.AtMost( caron->MaxStrictness(), 81, 153, q.Rect().DiagonalLength() )
		&& q.Direction( TangentAngle( caron ), -100, -70, 70, 100 );
}

// The caron's centre lies over the letter, or up to its width to the left of it, or up to a reach to the right.
inline bool RateCaronOverLetter( CQualityFrame& q, CImageRect letter, TDistance reach )
{
	const int x = SafeRectCenter( q.Arc()->Rect() ).x, middle = SafeRectCenter( letter ).x;
	CAll all;
	return q.Take( all,
		all.AtMost( RighterBy( x, middle ), 768, 1024, RighterBy( letter.right + Round( reach ), middle ) )
			&& all.AtMost( LefterBy( x, middle ), 768, 1024,
				LefterBy( letter.left, middle ) + SafeRectWidth( letter ) ) );
}

// One end of a caron that touches its letter is its top, and neither had better be its bottom.
inline bool RateEndsOfAttachedCaron( CAll& all, const CQualityFrame& q, TDistance size )
{
	const auto caron = q.Arc();
	CAny any;
	const auto offBottom = [&]( CImagePoint end ) {
		return all.Take( any, any.Test( preciseDistance( { caron->Bottom(), end } ) > 0 ) || Discount( any, q, 819 ) );
	};
	return all.Take( any, any.AtMost( preciseDistance( { caron->Top(), caron->First() } ), 122, 153, size )
			|| any.AtMost( preciseDistance( { caron->Top(), caron->Last() } ), 122, 153, size ) )
		&& offBottom( caron->First() ) && offBottom( caron->Last() );
}

// The stem may stand upright: within some degrees of the character's left side.
inline bool RateUprightStem( CAll& all, const CNativeFrame& frame, CCalligraphSegment* stem )
{
	return all.Direction( abs( AngleClockWise( SafeSegmentAngle( frame.Rect().LeftSide() ), stem->Angle() ) ),
		-20, -10, 10, 20 );
}

// A comma under a letter runs down to the bottom of the character.
inline void LocalizeEndOfComma( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetDirection( 90 );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 1024, 1228 ), CFit( 819 ).Place( 90 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 819, 1024, 1126 ), 90, CFit().Place( 90 ) );
}
