// Features of the numbered arcs and segments of a hypothesis, undefined when it is absent, and of the character's body.
#pragma once
#include "StrokeFeatures.h"

// Where the end of one segment lies along another: 0 at its start, 1 at its end.
inline CFeature EndAlongSegment( const CCompoundRef& h, int i, int along )
{
	return h.IsPresent() ? ProjectionPointToSegment( h.Segment( i )->Last(), h.Segment( along )->GetSegment() )
		: Undefined;
}

// How far one segment starts below another, by the height of that other one.
inline CFixedNumber StartDropOfSegment( const CCompoundRef& h, int i, int below )
{
	return LowerBy( h.Segment( i )->First(), h.Segment( below )->First() ) / h.Segment( below )->Height();
}

// The neck of a white hill by its width; undefined unless the hill is higher than that.
inline CFeature NeckByWidthOfHill( CSingleContourPart* part, TDirection direction, TDistance above )
{
	return HasWhiteHill( part, direction, above ) ? preciseDistance( part->WhiteHillNeck( direction ) )
		/ part->WhiteHillWidth( direction ) : Undefined;
}

// 12: AddRecognisersWithoutDifferences, AddCoveredOr0.
inline void AddLevelsThenCover( CDiffFrame& d )
{
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
}

// 9: as d.AddSides, with the up crash of the lower side behind its down crash; that side ends at the given extreme.
inline void AddSidesWithFootCrash( CDiffFrame& d, TDirection leftFoot )
{
	const TDistance height = d.FrameHeight(), width = d.FrameWidth();
	const auto bottom = d.GetContourPart( 45, leftFoot ), left = d.GetContourPart( leftFoot, -135 );
	d.Add( { WhiteHillOf( bottom, -90, height ), DownCrashOf( bottom, width ), UpCrashOf( bottom, width ) } );
	d.Add( { WhiteHillOf( left, 0, width ), DownCrashOf( left, width ) } );
	const auto right = d.GetContourPart( -45, 45 ), top = d.GetContourPart( -135, -45 );
	d.Add( { UpCrashOf( right, width ), WhiteHillOf( right, 180, width ) } );
	d.Add( { UpCrashOf( top, height ), WhiteHillOf( top, 90, height ) } );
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

// 2: the black and the white that the second hypothesis has beyond the first; unless both are present, the gaps of the
// second and what the first leaves over.
inline void AddExcessOfSecond( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	} else {
		d.Add( GapsOf( d, h2, d.Height() ) );
		d.Add( RestOf( d, h1, d.Height() ) );
	}
}
