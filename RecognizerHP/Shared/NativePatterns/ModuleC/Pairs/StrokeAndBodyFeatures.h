// Features of the numbered arcs and segments of a hypothesis, undefined when it is absent, and of the character's body.
#pragma once
#include "StrokeFeatures.h"

// The hypothesis is present and has that optional arc.
inline bool FoundArc( const CCompoundRef& h, int i )
{
	return h.IsPresent() && h.Arc( i ).IsPresent();
}

// The dimensionless linearities: the left one, the right one.
inline CFeature LeftBendOfArc( const CCompoundRef& h, int i )
{
	return h.IsPresent() ? h.Arc( i )->LeftDimentionlessLinearity() : Undefined;
}

inline CFeature RightBendOfArc( const CCompoundRef& h, int i )
{
	return h.IsPresent() ? h.Arc( i )->RightDimentionlessLinearity() : Undefined;
}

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
