// What the patterns of letters with a mark above or below measure alike.
#pragma once
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native {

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

inline bool RateArcDepth( CQualityFrame& q, int a, int b, int c, int d )
{
	const TDistance size = SizeOfArc( q.Arc() );
	return q.InRange( q.Arc()->Curvature(), a, b, c, d, size );
}

// The segment deviates little to either side.
inline bool RateEachDeviation( CQualityFrame& q, int good, int worst, TDistance scale )
{
	return q.AtMost( q.Segment()->LeftLinearity(), good, worst, scale )
		&& q.AtMost( q.Segment()->RightLinearity(), good, worst, scale );
}

// A segment that deviates by more than this to one side deviates by less to the other.
inline bool RateSegmentBendsOneWay( CQualityFrame& q, TDistance limit )
{
	const TDistance left = q.Segment()->LeftLinearity(), right = q.Segment()->RightLinearity();
	return q.Test( ( left <= limit || right < limit ) && ( right <= limit || left < limit ) );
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

// The point is level with the place n/1024 along the stem. It may be as low, or as high, as two other places.
inline bool RateLevelOnStem( CQualityFrame& q, CImagePoint point, const CSegmentRef& stem, int place,
	int freeBelow, int lowest, int freeAbove, int highest )
{
	const CImagePoint level = PointAlong( stem, place );
	CAll all;
	return q.Take( all, RateNearLevel( all, point, level, freeBelow, LowerBy( PointAlong( stem, lowest ), level ),
		freeAbove, HigherBy( PointAlong( stem, highest ), level ) ) );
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

// The caron's centre lies over the letter, or up to its width to the left of it, or n/1024 of that to the right.
inline bool RateCaronOverLetter( CQualityFrame& q, CImageRect letter, int right )
{
	const TDistance reach = max( Part( 819, SafeRectHeight( letter ) ), Part( right, SafeRectWidth( letter ) ) );
	const int x = SafeRectCenter( q.Arc()->Rect() ).x, middle = SafeRectCenter( letter ).x;
	CAll all;
	return q.Take( all,
		all.AtMost( RighterBy( x, middle ), 768, 1024, RighterBy( letter.right + Round( reach ), middle ) )
			&& all.AtMost( LefterBy( x, middle ), 768, 1024,
				LefterBy( letter.left, middle ) + SafeRectWidth( letter ) ) );
}

// One end of a caron that touches its letter is its top, and neither had better be its bottom.
inline bool RateEndsOfAttachedCaron( CAll& all, const CQualityFrame& q, TDistance size, int good, int worst )
{
	const auto caron = q.Arc();
	CAny any;
	const auto offBottom = [&]( CImagePoint end ) {
		return all.Take( any, any.Test( preciseDistance( { caron->Bottom(), end } ) > 0 ) || Discount( any, q, 819 ) );
	};
	return all.Take( any, any.AtMost( preciseDistance( { caron->Top(), caron->First() } ), good, worst, size )
			|| any.AtMost( preciseDistance( { caron->Top(), caron->Last() } ), good, worst, size ) )
		&& offBottom( caron->First() ) && offBottom( caron->Last() );
}

inline bool IsBentCaron( CCalligraphArc* caron )
{
	return caron->RightDimentionlessLinearity() >= Ratio( 204 );
}

inline TAngle TiltOfCaron( const CQualityFrame& q )
{
	return abs( AngleClockWise( SafeSegmentAngle( q.Rect().TopSide() ), TangentAngle( q.Arc() ) ) );
}

// A caron that touches its letter is worth about half. It stays outside the given stroke, and a flat one is level.
inline bool RateAttachedCaron( CQualityFrame& q, const auto& under, TDistance line, int good = 122, int worst = 153 )
{
	const auto caron = q.Arc();
	const TDistance size = caron->Rect().DiagonalLength();
	CAll all, flat;
	return q.Take( all, all.AtLeast( size, 1536, 1536, line )
			&& all.Test( under->SignedDistanceToPoint( caron->Bottom() ) <= 0 )
			&& ( IsBentCaron( caron )
				|| all.Take( flat, Discount( flat, q, 819 ) && flat.Direction( TiltOfCaron( q ), -45, -22, 23, 45 ) ) )
			&& RateEndsOfAttachedCaron( all, q, size, good, worst ) )
		&& Discount( q, q, 819 );
}

// The stem may stand upright: within some degrees of the character's left side.
inline bool RateUprightStem( CAll& all, const CNativeFrame& frame, CCalligraphSegment* stem )
{
	return all.Direction( abs( AngleClockWise( SafeSegmentAngle( frame.Rect().LeftSide() ), stem->Angle() ) ),
		-20, -10, 10, 20 );
}

// The mark may have become part of a tall upright stem with a free head, or of a bowl that starts freely beyond the
// stem. The levels of the other strokes then say little.
inline bool RateMergedMark( CAny& any, const CQualityFrame& q, const CArcRef& bowl, int shortest, int tall,
	CCalligraphLinearObject* freeStroke )
{
	const auto stem = q.Segment( 1 );
	CAll all;
	const auto startsBeyondStem = [&] {
		CAll near;
		near.AtMost( stem->SignedDistanceToPoint( bowl->First() ), 512, 1024,
			q.Tools()->LineThicknessInRect( q.Rect() ) );
		return !near.Release();
	};
	return any.Take( all, all.Test( stem->IsBareStart( 0 ) )
			&& all.AtLeast( stem->Height(), shortest, tall, q.Height() )
			&& RateUprightStem( all, q, stem ) && Discount( all, q, 942 ) )
		|| any.Take( all,
			all.Test( freeStroke->IsBareStart( 0 ) ) && all.Take( startsBeyondStem() ) && Discount( all, q, 819 ) );
}

// A leg that leaves a bowl (2) on a stem (1) ends beyond the bowl's end, and on neither of the two.
inline bool RateEndOfLeg( CQualityFrame& q, CImagePoint end, int farRight )
{
	const auto bowl = q.Arc( 2 );
	CAny any;
	return q.Take( any, any.AtLeast( RighterBy( end, bowl->Last() ), 204, farRight, bowl->Width() )
			|| any.AtLeast( LowerBy( end, bowl->Last() ), 204, 614, bowl->Height() ) )
		&& q.Test( bowl->DistanceTo( end ) > 0 )
		&& q.Test( q.Segment( 1 )->DistanceTo( end ) > 0 );
}

// It starts behind the tangent that it has in common with the bowl. The tangent is left in variable 4.
inline void RateWaistOverLeg( CQualityFrame& q, CCalligraphLinearObject* leg, int quality )
{
	const auto bowl = q.Arc( 2 );
	const CImageSegment front = commonTangent( bowl, leg,
		NormalizeAngle( SafeSegmentAngle( { bowl->Top(), leg->Bottom() } ) - 90 ) );
	q.Vars().Set( 4, front );
	if( front.IsDefined() && preciseDistance( front ) != 0 ) {
		q.AtLeast( DistanceFromPointToSegment( leg->First(), front ), 0, 256, bowl->Width(), quality );
	}
}

// A comma under a letter runs down to the bottom of the character.
inline void LocalizeEndOfComma( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetDirection( 90 );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 1024, 1228 ), CFit( 819 ).Place( 90 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 819, 1024, 1126 ), 90, CFit().Place( 90 ) );
}

// The element's height as a measure: one pixel at least.
inline TDistance ArcHeightAsUnit( const CQualityFrame& q )
{
	return max( Px( 1 ), q.Arc()->Height() );
}

// The worst fault of the element's convexity is small for its size.
inline bool RateConvexityOfArc( CQualityFrame& q )
{
	return q.AtMost( q.Arc()->MaxStrictness(), 102, 204, q.Arc()->Rect().DiagonalLength() );
}

// From the top of the first arc to the character's bottom.
inline TDistance HeightWithoutMark( const CQualityFrame& q )
{
	return LowerBy( q.Rect().bottom, q.Arc( 1 )->SafeRect().top );
}

} // namespace Native
