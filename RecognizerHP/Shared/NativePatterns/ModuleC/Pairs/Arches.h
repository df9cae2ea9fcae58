// Rules and measures that the pairs of arched graphemes share.
#pragma once
#include "DottedArc.h"

namespace Native {

// A good first variant wins at once over a poor second one, unless that has an arc (2) that is closed or well bent.
inline bool FlatSecondArcRule( CDiffFrame& d )
{
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	return d.Prefer( V1, d.Quality( V1 ) > Ratio( 716 ) && d.Quality( V2 ) < Ratio( 71 ) && ( !h2.IsPresent()
		|| ( arc->SourcePointIndex() != arc->DestPointIndex() && arc->LeftDimentionlessLinearity() < Ratio( 179 ) ) ) );
}

// The second variant leads by that gap, whatever its quality, and all recognisers agree.
inline bool SecondByGapRule( CDiffFrame& d, int gap )
{
	return d.Prefer( V2, d.Gap( V2 ) > Ratio( gap ) && d.IsBacked( V2, Unanimous ) );
}

// 17, unless the rules have decided: AddRecognisersThenCover, then the black differences, the first's first.
inline bool ScoreAndCompareIfUndecided( CDiffFrame& d, bool isUndecided )
{
	if( ScoreIfUndecided( d, isUndecided ) ) {
		AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	}
	return isUndecided;
}

// 25, unless the rules have decided: d.AddStandard, d.AddSides.
inline bool DescribeSidesIfUndecided( CDiffFrame& d, bool isUndecided )
{
	if( isUndecided ) {
		d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		d.AddSides();
	}
	return isUndecided;
}

// 3: the white difference and both black ones, the second's first; without both hypotheses, what each leaves.
inline void AddWhiteThenBlacksOrRests( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	AddBlackOrOtherRest( d, h2, h1 );
}

// 2: as AddSeparateContours( d, 60, -90 ), but the ratio is undefined too where the top contour is flat.
inline void AddSeparateTopUnlessFlat( CDiffFrame& d )
{
	const CContourPixel top = d.Extremum( -90 ), side = d.Extremum( 60 );
	const bool areApart = !sameContours( top, side );
	d.Add( areApart );
	d.Add( areApart && d.Tools()->GetContour( top )->Height() != 0 ? ContourHeightsRatio( d, side, top ) : Undefined );
}

// 2, of the second grapheme's mark (arc 5): its height by that of the body (arc 1), and its size in line widths.
inline void AddFifthArcMark( CDiffFrame& d )
{
	const auto h2 = d.Hypothesis( 4 );
	const auto body = h2.Arc( 1 ), mark = h2.Arc( 5 );
	d.Add( h2.IsPresent() && body->Height() != 0 ? mark->Height() / body->Height() : Undefined );
	d.Add( h2.IsPresent() ? mark->Rect().DiagonalLength() / d.LineThickness() : Undefined );
}

// The width of an optional arc by the character's: 0 when it was not found, undefined without the hypothesis.
inline CFeature OptionalArcWidth( const CDiffFrame& d, const CCompoundRef& h, int i )
{
	if( !h.IsPresent() ) {
		return Undefined;
	}
	return h.Arc( i ).IsPresent() ? h.Arc( i )->Width() / d.Width() : Ratio( 0 );
}

} // namespace Native
