// Hollows and dents of the outline, and the runs of features that are built on them.
#pragma once
#include "StrokeFeatures.h"

namespace Native {

// The height of the image as the line gives it.
inline TDistance MetricHeight( const CDiffFrame& d )
{
	return d.Tools()->GetImagesHolder().GetMetrImage().ImageHeight();
}

// The deepest dent of a part by a length; undefined where the part is, or where its white hill reaches the limit.
inline CFeature DentOfShallowPart( CSingleContourPart* part, TDirection hill, TDistance limit, TDistance length )
{
	return part->IsDefined() && part->WhiteHillHeight( hill ) < limit ? part->ConvexityUpCrash() / length : Undefined;
}

// The hill must be there.
inline CFixedNumber NeckByHillWidth( CSingleContourPart* part, TDirection direction )
{
	return preciseDistance( part->WhiteHillNeck( direction ) ) / part->WhiteHillWidth( direction );
}

// 2: how high the dots (4, 5) stand above a body of two arcs (1, 2), by its height.
inline void AddDotsAboveArcs( CDiffFrame& d, const CCompoundRef& h )
{
	for( const int dot : { 4, 5 } ) {
		if( h.IsPresent() && h.Point( dot ).IsPresent() ) {
			const CImageRect body = RectUnion( h.Arc( 1 )->Rect(), h.Arc( 2 )->Rect() );
			d.Add( LowerBy( body.top, h.Point( dot )->Rect().bottom ) / SafeRectHeight( body ) );
		} else {
			d.AddUndefined( 1 );
		}
	}
}

// The contour is large enough to be the body of the letter and no mark.
inline bool IsBodyContour( const CDiffFrame& d, CConnectedContour* contour )
{
	return IsTallerThan( d, contour, 307 ) && contour->Width() > Part( 512, d.FrameWidth() );
}

// 6: the hollows from below and from above, each by its own width; then of a hypothesis with an arc (2) and a bar (3):
// the arc's sharpest turn, whether the bar has two bare ends, whether it ends on the arc, and the arc's worst fault.
inline void AddHollowsAndBarredArc( CDiffFrame& d, const CCompoundRef& h )
{
	const auto addHollow = [&]( CSingleContourPart* part, TDirection hill ) {
		d.Add( part->IsDefined()
			? part->WhiteHillHeight( hill ) / max( SafeRectWidth( part->Rect() ), Px( 1 ) ) : Undefined );
	};
	addHollow( d.GetContourPart( 45, 135 ), -90 );
	addHollow( d.GetContourPart( -135, -45 ), 90 );
	const auto bar = h.Segment( 3 );
	d.Add( ArcTurn( d, h, 2, d.LineThickness(), true ) );
	d.Add( h.IsPresent() ? bar->IsBareEnd( 0 ) && bar->IsBareStart( 0 ) : Undefined );
	d.Add( h.IsPresent() ? h.Arc( 2 )->HasPoint( bar->Last() ) : Undefined );
	d.Add( ArcMaxStrictness( h, 2, d.LineThickness() ) );
}

// 2: how much lower the right foot is than the left one, and whether the right half is one contour from top to foot.
inline void AddRightFoot( CDiffFrame& d )
{
	const CContourPixel foot = RightHalfExtremum( d, 60 );
	d.Add( LowerBy( foot, LeftHalfExtremum( d, 120 ) ) / d.FrameHeight() );
	d.Add( sameContours( foot, RightHalfExtremum( d, -60 ) ) );
}

} // namespace Native
