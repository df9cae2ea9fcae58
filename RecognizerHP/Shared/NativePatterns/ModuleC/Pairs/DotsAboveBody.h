// Features that tell two dots above a letter from a single mark.
#pragma once
#include "BodyAndMark.h"

namespace Native {

// The dot was found and is a contour of its own.
inline bool IsDotSeparate( const CCompoundRef& h, int i )
{
	return h.Point( i ).IsPresent() && h.Point( i )->HasContour();
}

// So are the given dot and the next one.
inline bool AreDotsSeparate( const CCompoundRef& h, int first )
{
	const auto left = h.Point( first ), right = h.Point( first + 1 );
	return left.IsPresent() && right.IsPresent() && left->HasContour() && right->HasContour();
}

// The same; undefined when the hypothesis is absent.
inline CFeature BothDotsSeparate( const CCompoundRef& h, int first )
{
	return h.IsPresent() ? AreDotsSeparate( h, first ) : Undefined;
}

// The dents of a single low mark, by the thickness of a line. The body is the contour through that extreme.
inline CFeature SingleMarkDents( const CDiffFrame& d, TDirection body )
{
	const auto mark = OutermostContour( d, -90 );
	return d.Tools()->NumberOfContours( Px( 2 ) ) == 2 && !sameContours( d.Extremum( -90 ), d.Extremum( body ) )
		&& mark->Height() < Part( 307, d.FrameHeight() ) ? mark->ConvexityCrash( Part( 512, d.LineThickness() ) )
		/ d.LineThickness() : Undefined;
}

// The dent of the lower side by the thickness of a line, unless it is hollowed by n/1024 of the frame's height or more.
inline CFeature ShallowFootDent( const CDiffFrame& d, CSingleContourPart* bottom, int n )
{
	return bottom->IsDefined() && bottom->WhiteHillHeight( -90 ) < Part( n, d.FrameHeight() )
		? bottom->ConvexityUpCrash() / d.LineThickness() : Undefined;
}

} // namespace Native
