// Measures of the image that start from the raster frame and need no hypothesis.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

// The contour is taller than n/1024 of the frame.
inline bool IsTallerThan( const CDiffFrame& d, CConnectedContour* contour, int n )
{
	return contour->Height() > Part( n, d.FrameHeight() );
}

// How often a line that enters at n/1024 of a side of the frame crosses the strokes.
inline int CrossingsFrom( const CDiffFrame& d, CImageSegment side, int n, TDirection direction )
{
	return d.Tools()->TotalNumberOfIntersections( CImageLine( GetMiddlePoint( side, n ), direction ) );
}

// The first outline that such a line meets.
inline CContourPixel FirstBlackFrom( const CDiffFrame& d, CImageSegment side, int n, TDirection direction )
{
	return d.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( side, n ), direction ) );
}

// The outline from the foot of the right half to the foot of the left half.
inline CSingleContourPart* OutlineBetweenFeet( const CDiffFrame& d, TDirection right = 60, TDirection left = 120 )
{
	return d.Tools()->GetContourPart( RightHalfExtremum( d, right ), LeftHalfExtremum( d, left ) );
}

// 2: the vote, and the number of contours above that size.
inline void AddVoteAndContours( CDiffFrame& d, TDistance size )
{
	d.AddVote();
	d.Add( d.Tools()->NumberOfContours( size ) );
}

// The guard, then the vote and the number of contours above two pixels.
inline bool GuardVoteAndContours( CDiffFrame& d )
{
	if( !d.Guard() ) {
		return false;
	}
	AddVoteAndContours( d, Px( 2 ) );
	return true;
}

// The part of the contour between two of its own extremes.
inline CSingleContourPart* SideOf( const CDiffFrame& d, CConnectedContour* body, TDirection from, TDirection to )
{
	return d.Tools()->GetContourPart( body->Extremum( from ), body->Extremum( to ) );
}

// How deep the contour is hollowed from below between two of its extremes, by its height.
inline CFeature HollowUnder( const CDiffFrame& d, CConnectedContour* body, TDirection from, TDirection to )
{
	return WhiteHillOf( SideOf( d, body, from, to ), -90, body->Height() );
}
