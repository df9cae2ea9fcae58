// Features of how the numbered strokes of a hypothesis run and meet, and of the spread of a part of the outline. Those
// that take a hypothesis are undefined when it is absent.
#pragma once
#include "FrameMeasures.h"
#include "RecurringRuns.h"
#include "StrokeMeasures.h"

namespace Native {

// The left dimensionless linearity less the right one.
inline CFixedNumber LeftwardBend( CCalligraphLinearObject* stroke )
{
	return stroke->LeftDimentionlessLinearity() - stroke->RightDimentionlessLinearity();
}

inline CFeature TangentAngleOfArc( const CCompoundRef& h, int i )
{
	return h.IsPresent() ? TangentAngle( h.Arc( i ) ) : Undefined;
}

inline CFeature LengthOfSegment( const CCompoundRef& h, int i, TDistance unit )
{
	return h.IsPresent() ? h.Segment( i )->Length() / unit : Undefined;
}

// The width of its rectangle and one pixel more: never 0.
inline TDistance PixelsAcross( CSingleContourPart* part )
{
	return SafeRectWidth( part->Rect() ) + Px( 1 );
}

// How far its second extreme lies to the right of the first.
inline TDistance ExtremesApart( CSingleContourPart* part, TDirection left, TDirection right )
{
	return RighterBy( part->Extremum( right ), part->Extremum( left ) );
}

// The same by PixelsAcross: large for a flat hollow, small for a pointed one. Undefined when the part is.
inline CFeature HollowFlatness( CSingleContourPart* part, TDirection left, TDirection right )
{
	return part->IsDefined() ? ExtremesApart( part, left, right ) / PixelsAcross( part ) : Undefined;
}

inline TDistance DistanceOfPixels( CContourPixel a, CContourPixel b )
{
	return DistanceBetweenPoints( ContourPixelToImagePoint( a ), ContourPixelToImagePoint( b ) );
}

inline TDirection DirectionOfPixels( CContourPixel from, CContourPixel to )
{
	return SafeSegmentAngle( { ContourPixelToImagePoint( from ), ContourPixelToImagePoint( to ) } );
}

// WeightsRules; but a narrow lead counts for V1 only when it explains all of the upper half.
inline bool CleanTopRules( CDiffFrame& d )
{
	return d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights )
			&& blackRemainderInRect( d.Hypothesis( 3 ), d.Rect().TopHalf() ) == 0 )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights );
}

// The highest and the lowest pixel lie on one contour.
inline bool IsInOneContour( const CDiffFrame& d )
{
	return sameContours( d.Extremum( -90 ), d.Extremum( 90 ) );
}

// 3: AddSeparateContours of the foot and the top, and the dents of the top's contour if it is another one. Answers
// whether it is.
inline bool AddSeparateMark( CDiffFrame& d )
{
	AddSeparateContours( d, 120, -80 );
	const bool isApart = !sameContours( d.Extremum( 120 ), d.Extremum( -80 ) );
	d.Add( isApart ? OutermostContour( d, -80 )->ConvexityCrash( Px( 1 ) ) / d.LineThickness() : Undefined );
	return isApart;
}

// The hollow between the tops of the two halves, by the frame's height.
inline CFeature HollowBetweenHalves( const CDiffFrame& d, TDirection left, TDirection right )
{
	const auto top = d.Tools()->GetContourPart( LeftHalfExtremum( d, left ), RightHalfExtremum( d, right ) );
	return WhiteHillOf( top, 90, d.FrameHeight() );
}

// By the part's own width.
inline CFeature HollowSteepness( CSingleContourPart* part, TDirection direction )
{
	return part->IsDefined()
		? part->WhiteHillHeight( direction ) / max( Px( 1 ), SafeRectWidth( part->Rect() ) ) : Undefined;
}

// The white hill that opens to the right between the diagonal extremes, by the frame's width.
inline CFeature HollowFromRight( const CDiffFrame& d )
{
	return WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() );
}

// How far the left side bulges between the diagonal extremes, in lines.
inline CFeature LeftSideBulge( const CDiffFrame& d )
{
	return LeftDeviationOf( d.GetContourPart( 135, -135 ), d.LineThickness() );
}

// The white hill of the contour between two of its extremes, by its height.
inline CFeature HollowOfContour( const CDiffFrame& d, CConnectedContour* contour, TDirection from, TDirection to,
	TDirection hill )
{
	const auto part = d.Tools()->GetContourPart( contour->Extremum( from ), contour->Extremum( to ) );
	return WhiteHillOf( part, hill, contour->Height() );
}

// 5, of the stroke (7) above a gable: its length in lines, whether it ends where the left (1) or the right leg (2)
// starts, its direction, and its turn into the left leg.
inline void AddStrokeAboveGable( CDiffFrame& d, const CCompoundRef& h )
{
	if( !h.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	const auto mark = h.Segment( 7 );
	const bool runsIntoLeft = mark->DestPointIndex() == h.Segment( 1 )->SourcePointIndex();
	d.Add( { mark->Length() / d.LineThickness(), runsIntoLeft,
		mark->DestPointIndex() == h.Segment( 2 )->SourcePointIndex(), mark->Angle() } );
	d.Add( runsIntoLeft ? ClockwiseTurn( h, 7, 1 ) : Undefined );
}

// 3, of the second hypothesis' mark, its arc i: the direction and length of its tangent, and its height.
inline void AddMarkSize( CDiffFrame& d, int i )
{
	const auto h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( i );
	if( h2.IsPresent() ) {
		d.Add( { TangentAngle( mark ), preciseDistance( mark->Tangent() ) / d.Width(), mark->Height() / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
}

} // namespace Native
