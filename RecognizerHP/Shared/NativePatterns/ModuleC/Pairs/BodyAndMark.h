// Features of a character that may consist of a body, its lowest contour, and a mark, its highest one.
#pragma once
#include "StrokeAndBodyFeatures.h"

namespace Native {

// The white hill between two extremes of the body, by its height; undefined unless it is taller than n/1024 of the
// frame.
inline CFeature BodyHollow( const CDiffFrame& d, int n, TDirection from, TDirection to, TDirection hill )
{
	const auto body = OutermostContour( d, 90 );
	return IsTallerThan( d, body, n ) ? WhiteHillOf( SideOf( d, body, from, to ), hill, body->Height() ) : Undefined;
}

// The same between two extremes of the body's upper half; it must be taller than 0.4 of the frame.
inline CFeature BodyTopHalfHollow( const CDiffFrame& d, TDirection from, TDirection to, TDirection hill )
{
	const auto body = OutermostContour( d, 90 );
	if( !IsTallerThan( d, body, 409 ) ) {
		return Undefined;
	}
	const CImageRect half = body->Rect().TopHalf();
	const auto part = d.Tools()->GetContourPart( body->ExtremumInRect( from, half ), body->ExtremumInRect( to, half ) );
	return WhiteHillOf( part, hill, body->Height() );
}

// Whether the body has a hole larger than two lines; undefined unless it is taller than 0.4 of the frame.
inline CFeature BodyHasLargeHole( const CDiffFrame& d )
{
	const auto body = OutermostContour( d, 90 );
	return IsTallerThan( d, body, 409 ) ? body->HasLargeInside( 2 * d.LineThickness() ) : Undefined;
}

// The fitted direction of the mark's outline between two of its extremes.
inline CFeature MarkCourse( const CDiffFrame& d, TDirection from, TDirection to )
{
	const auto side = SideOf( d, OutermostContour( d, -90 ), from, to );
	return side->IsDefined() ? side->ContourDirection() : Undefined;
}

// The deepest up crash of a part by its length; undefined when the part is.
inline CFeature UpCrashByOwnLength( CSingleContourPart* part )
{
	return part->IsDefined() ? part->ConvexityUpCrash() / part->Length() : Undefined;
}

// The outline from where it is met from the right, n/1024 down the frame, to where it is met from below on the left.
inline CSingleContourPart* LowerRightOutline( const CDiffFrame& d, int n = 614 )
{
	return d.Tools()->GetContourPart( FirstBlackFrom( d, d.Frame().RightSide(), n, 180 ),
		FirstBlackFrom( d, d.Frame().BottomSide(), 307, -90 ) );
}

// The opening of an arc by its height: 0 for a ring. Undefined when the hypothesis is absent.
inline CFeature OpeningOfArc( const CCompoundRef& h, int i )
{
	if( !h.IsPresent() ) {
		return Undefined;
	}
	const auto arc = h.Arc( i );
	return arc->IsCircle() ? Ratio( 0 ) : preciseDistance( arc->Tangent() ) / arc->Height();
}

// 6, of a letter with an accent (a segment) against one with two dots: the width of the top, the number of contours,
// the accent's direction and height, whether two marks stand above a body, and the dent of a single mark. Two small
// marks decide for a second variant of good quality.
inline void TellAccentFromTwoDots( CDiffFrame& d, const CCompoundRef& h, int accent )
{
	const TDistance line = d.LineThickness(), height = d.FrameHeight();
	d.Add( RighterBy( d.Extremum( -55 ), d.Extremum( -125 ) ) / d.FrameWidth() );
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	if( h.IsPresent() && contours < 3 ) {
		d.Add( h.Segment( accent )->Angle() );
		d.Add( h.Segment( accent )->Height() / line );
	} else {
		d.AddUndefined( 2 );
	}
	const CContourPixel left = d.Extremum( -140 ), right = d.Extremum( -40 ), foot = d.Extremum( 90 );
	const auto size = [&]( CContourPixel pixel ) { return d.Tools()->GetContour( pixel )->Rect().DiagonalLength(); };
	const bool areApart = !sameContours( left, right ) && !sameContours( left, foot ) && !sameContours( foot, right );
	if( !d.Prefer( V2, areApart && size( left ) < Part( 307, height ) && size( right ) < Part( 307, height )
		&& size( foot ) > Part( 512, height ) && d.Quality( V2 ) > Ratio( 512 ) && d.Quality( V1 ) < d.Quality( V2 ) ) )
	{
		return;
	}
	d.Add( areApart );
	const CContourPixel top = d.Extremum( -90 );
	d.Add( !sameContours( top, foot ) && contours == 2 ? d.Tools()->GetContour( top )->ConvexityCrash( Px( 1 ) ) / line
		: Undefined );
}

} // namespace Native
