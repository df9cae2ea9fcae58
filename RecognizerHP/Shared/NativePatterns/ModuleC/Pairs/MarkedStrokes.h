// Measures of the mark that the second grapheme of a pair carries above its strokes.
#pragma once
#include "Arches.h"

namespace Native {

// 5: the differences of the hypotheses, the second's black first, and whether a separate contour stands on top.
inline void AddDifferencesAndSeparateTop( CDiffFrame& d )
{
	AddBlackReversedAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddSeparateContours( d, 60, -90 );
}

// 2: how far the lowest point of the mark is below and to the right of the start of the first stroke, by the width.
inline void AddMarkFootOffset( CDiffFrame& d, CCalligraphLinearObject* mark )
{
	const CImagePoint foot = mark->Bottom(), start = d.Hypothesis( 4 ).Segment( 1 )->First();
	d.Add( { LowerBy( foot, start ) / d.Width(), RighterBy( foot, start ) / d.Width() } );
}

// 5, of a mark (arc 5) over a bar (1) and a stroke (2): its width and height by theirs, its direction and bend, and
// the turn to the stroke where it goes straight on from there.
inline void AddMarkOverBar( CDiffFrame& d )
{
	const auto h2 = d.Hypothesis( 4 );
	if( !h2.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	const auto bar = h2.Segment( 1 ), stroke = h2.Segment( 2 );
	const auto mark = h2.Arc( 5 );
	d.Add( { mark->Width() / bar->Width(), mark->Height() / stroke->Height() } );
	d.Add( { TangentAngle( mark ), LinearitySum( mark ) } );
	d.Add( mark->SourcePointIndex() == stroke->DestPointIndex() && LinearitySum( mark ) < Ratio( 51 )
		? CFeature::Angle( AngleClockWise( TangentAngle( mark ), stroke->Angle() ) ) : Undefined );
}

// 3, of a roof of two strokes (4, 5) over two arcs: whether each ends where an arc starts, and their bend outwards.
inline void AddRoofJoints( CDiffFrame& d )
{
	const auto h2 = d.Hypothesis( 4 );
	if( !h2.IsPresent() ) {
		d.AddUndefined( 3 );
		return;
	}
	const auto left = h2.Segment( 4 ), right = h2.Segment( 5 );
	d.Add( h2.Arc( 2 )->SourcePointIndex() == left->DestPointIndex() );
	d.Add( h2.Arc( 1 )->SourcePointIndex() == right->DestPointIndex() );
	d.Add( right->LeftDimentionlessLinearity() + left->RightDimentionlessLinearity() );
}

// 2, of the same: where the second arc starts across its own width, and, if the roof is free of that arc, how high the
// roof is by the distance of its ends.
inline void AddRoofShape( CDiffFrame& d )
{
	const auto h2 = d.Hypothesis( 4 );
	if( !h2.IsPresent() ) {
		d.AddUndefined( 2 );
		return;
	}
	const auto arc = h2.Arc( 2 );
	const auto left = h2.Segment( 4 ), right = h2.Segment( 5 );
	d.Add( RighterBy( arc->First(), arc->Left() ) / arc->Width() );
	if( hasCommonPoints( arc, left ) || hasCommonPoints( arc, right )
		|| left->DestPointIndex() == right->DestPointIndex() )
	{
		d.Add( Undefined );
		return;
	}
	const CImageSegment base{ left->Last(), right->Last() };
	d.Add( max( NonSignedDistanceFromPointToSegment( right->First(), base ),
		NonSignedDistanceFromPointToSegment( left->First(), base ) ) / preciseDistance( base ) );
}

// The character has just so many contours above two pixels.
inline bool HasContourCount( const CDiffFrame& d, int count )
{
	return d.Tools()->NumberOfContours( Px( 2 ) ) == count;
}

// The stroke width of the frame's upper half by that of its lower half.
inline CFixedNumber UpperByLowerThickness( const CDiffFrame& d )
{
	return d.Tools()->ThicknessInRect( d.Frame().TopHalf() ) / d.Tools()->ThicknessInRect( d.Frame().BottomHalf() );
}

// What the first hypothesis alone has in the band of the frame above the second's arc (1), by the frame's width.
inline CFeature BlackAboveSecondsArc( const CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( h1.IsPresent() && HasFoundArc( h2, 1 ) ) ) {
		return Undefined;
	}
	const CFixedNumber level = LowerBy( h2.Arc( 1 )->Rect().top, d.Frame().top ) / d.FrameHeight();
	return d.Black( h1, h2, RelativeRect( d.Frame(), 0, 0, 1024, level.Raw() ), d.FrameWidth() );
}

// Whether the optional point is a contour of its own; undefined when it was not found.
inline CFeature PointDetachment( const CCompoundRef& h, int i )
{
	return HasFoundPoint( h, i ) ? h.Point( i )->HasContour() : Undefined;
}

} // namespace Native
