// Features of the numbered arcs and segments of a hypothesis, undefined when it is absent, and of the character's body.
#pragma once
#include "StrokeFeatures.h"

namespace Native {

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

} // namespace Native
