// Small measures of a single stroke.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// From its start to where the arc passes there again; the start alone when it does not.
inline CCalligraphArc* StartLoopOf( CCalligraphArc* arc )
{
	return arc->GetStartPart( arc->First() );
}

inline CCalligraphArc* EndLoopOf( CCalligraphArc* arc )
{
	return arc->GetEndPart( arc->Last() );
}

inline TDistance DiameterLengthOf( CCalligraphLinearObject* stroke )
{
	return preciseDistance( stroke->Diameter() );
}

inline TDistance RectDiagonalOf( CCalligraphImageObject* element )
{
	return element->Rect().DiagonalLength();
}

// How far it leaves its chord, to both sides together.
inline TDistance TotalDeviationOf( CCalligraphLinearObject* stroke )
{
	return stroke->LeftLinearity() + stroke->RightLinearity();
}

// How far the stroke reaches in the direction of its longest jump.
inline TDistance ExtentAlongJumpOf( CCalligraphLinearObject* stroke )
{
	return stroke->Extent( SafeSegmentAngle( stroke->MaxJump() ) );
}

// How far the point lies sideways from the curl.
inline TDistance AsideOfCurl( CCalligraphArc* curl, CImagePoint point )
{
	return SafeSegmentWidth( { point, curl->ProjectionOf( point ) } );
}

inline CImagePoint MiddleOfSegment( const CSegmentRef& segment )
{
	return segment->GetMiddlePoint( Ratio( 512 ) );
}

// What the curvature of an arc is measured by: the largest of its height, its width and the length of its tangent.
inline TDistance SizeOfArc( CCalligraphArc* arc )
{
	return max( { arc->Height(), arc->Width(), preciseDistance( arc->Tangent() ) } );
}

// The element is a short arc that joins another stroke. It bends one way only.
inline bool RateOneWayBend( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const TDistance span = TangentExtent( arc );
	return q.AtMost( arc->Curvature(), 1331, 2048, span, 307 )
		&& q.Test( arc->AntiCurvature() < Part( 307, span ) )
		&& ( arc->AntiCurvature() <= 0 || q.Test( arc->Curvature() == 0 ) )
		&& ( arc->Curvature() <= 0 || q.Test( arc->AntiCurvature() == 0 ) )
		&& q.Direction( TangentAngle( arc ), -90, -90, 60, 60 );
}

} // namespace Native
