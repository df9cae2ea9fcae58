// Measures of the image that start from the raster frame and need no hypothesis.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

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

// Between the corners of the right half, downwards.
inline CSingleContourPart* RightOutline( const CDiffFrame& d )
{
	return d.Tools()->GetContourPart( RightHalfExtremum( d, -60 ), RightHalfExtremum( d, 60 ) );
}

// The height of a part with both end rows.
inline TDistance HeightInRows( CSingleContourPart* part )
{
	return SafeRectHeight( part->Rect() ) + Px( 1 );
}

// Whether the top belongs to the lowest contour; undefined when that one is low or the highest one a speck.
inline CFeature IsTopOnBody( const CDiffFrame& d )
{
	return IsTallerThan( d, OutermostContour( d, 90 ), 409 ) && IsTallerThan( d, OutermostContour( d, -90 ), 102 )
		? sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) : Undefined;
}

// The lowest contour, if it is tall and the top belongs to another one; else null.
inline CConnectedContour* BodyUnderMark( const CDiffFrame& d )
{
	if( sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) ) {
		return nullptr;
	}
	CConnectedContour* const body = OutermostContour( d, 90 );
	return IsTallerThan( d, body, 409 ) ? body : nullptr;
}

// The biggest hole of a tall contour, if it is large and ends near the contour's bottom; else null.
inline CConnectedContour* LargeLowHole( const CDiffFrame& d, CConnectedContour* body )
{
	if( !IsTallerThan( d, body, 307 ) ) {
		return nullptr;
	}
	const TDistance fifth = Part( 204, d.FrameHeight() );
	CConnectedContour* const hole = d.Tools()->GetInternalContour( body, body->Rect() );
	return hole->IsDefined() && LowerBy( body->Rect().bottom, hole->Rect().bottom ) < fifth
		&& hole->Rect().DiagonalLength() > fifth ? hole : nullptr;
}

// The outline between the lower corners of the upper half, the way over the top.
inline CSingleContourPart* UpperHalfOutline( const CDiffFrame& d )
{
	return d.Tools()->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, 45 ) );
}

// 3: whether the upper right corner is a contour of its own; if so, the heights against each other and its dents.
inline void AddDetachedHook( CDiffFrame& d )
{
	AddSeparateContours( d, 120, -60 );
	d.Add( !sameContours( d.Extremum( 120 ), d.Extremum( -60 ) )
		? OutermostContour( d, -60 )->ConvexityCrash( Px( 1 ) ) / d.LineThickness() : Undefined );
}

// The frame ends more than a line's thickness under the base line.
inline bool ReachesBelowLine( const CDiffFrame& d )
{
	return BelowBaseLine( d, d.Frame().bottom ) > d.LineThickness();
}

// The white hills that open downwards and upwards between the diagonal extremes, by the frame's height.
inline CFeature HollowFromBelow( const CDiffFrame& d )
{
	return WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() );
}

inline CFeature HollowFromAbove( const CDiffFrame& d )
{
	return WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() );
}

// ---- The sides of the outline between its diagonal extremes. 2 each, as in d.AddSides: the hollow and a dent. ----

inline void AddLowerSide( CDiffFrame& d )
{
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( { WhiteHillOf( bottom, -90, d.FrameHeight() ), DownCrashOf( bottom, d.FrameWidth() ) } );
}

inline void AddLeftSide( CDiffFrame& d )
{
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( { WhiteHillOf( left, 0, d.FrameWidth() ), DownCrashOf( left, d.FrameWidth() ) } );
}

// Here the dent comes first.
inline void AddRightSide( CDiffFrame& d )
{
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( { UpCrashOf( right, d.FrameWidth() ), WhiteHillOf( right, 180, d.FrameWidth() ) } );
}

inline void AddUpperSide( CDiffFrame& d )
{
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( { UpCrashOf( top, d.FrameHeight() ), WhiteHillOf( top, 90, d.FrameHeight() ) } );
}

// 9: as d.AddSides, with the up crash of the lower side behind its down crash; that side ends at the given extreme.
inline void AddSidesWithFootCrash( CDiffFrame& d, TDirection leftFoot = 135 )
{
	const TDistance width = d.FrameWidth();
	const auto bottom = d.GetContourPart( 45, leftFoot ), left = d.GetContourPart( leftFoot, -135 );
	d.Add( { WhiteHillOf( bottom, -90, d.FrameHeight() ), DownCrashOf( bottom, width ), UpCrashOf( bottom, width ) } );
	d.Add( { WhiteHillOf( left, 0, width ), DownCrashOf( left, width ) } );
	AddRightSide( d );
	AddUpperSide( d );
}

// 3: the dents of the lower, the right and the left side.
inline void AddDentsOfThreeSides( CDiffFrame& d )
{
	d.Add( UpCrashOf( d.GetContourPart( 30, 150 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( -60, 60 ), d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
}

// 3: both crashes of the upper side, and the dent of the right one.
inline void AddDentsOfTopAndRight( CDiffFrame& d )
{
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( { UpCrashOf( top, d.FrameHeight() ), DownCrashOf( top, d.FrameHeight() ) } );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
}

// ---- The place in the line ----

// How much of the frame's height lies above the base line.
inline CFixedNumber FrameShareAboveBaseLine( const CDiffFrame& d )
{
	return AboveBaseLine( d, d.Frame().top ) / d.FrameHeight();
}

// How much of the frame's height lies below the base line.
inline CFixedNumber FrameShareBelowBaseLine( const CDiffFrame& d )
{
	return BelowBaseLine( d, d.Frame().bottom ) / d.FrameHeight();
}

} // namespace Native
