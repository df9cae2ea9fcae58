// What recurs in diff functions: the usual rules, measures of a part of the outline, and the character's place in its
// line.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

inline namespace OutlineAndLineFeatures {

// ---- Rules; they answer whether the function goes on

// A modest lead or the only structural result decides, when the weights agree.
inline bool WeakWeightsRules( CDiffFrame& d ) { return d.Lead( 307, 153, Weights ) && d.Sole( Weights ); }
// Before them a clear lead, which needs no backing.
inline bool WeightsRules( CDiffFrame& d ) { return d.Lead( 819, 614 ) && WeakWeightsRules( d ); }
// The same with the confidences in place of the weights.
inline bool WeakConfidenceRules( CDiffFrame& d ) { return d.Lead( 307, 153, Unanimous ) && d.Sole( Unanimous ); }
inline bool ConfidenceRules( CDiffFrame& d ) { return d.Lead( 819, 614 ) && WeakConfidenceRules( d ); }
// Even a clear lead needs the vote.
inline bool VoteRules( CDiffFrame& d ) { return d.Lead( 819, 614, Majority ) && WeakConfidenceRules( d ); }

// The guards, the vote as the first feature, then the rules.
template<class TRules>
bool GuardAndVote( CDiffFrame& d, TRules rules )
{
	if( !d.Guard() ) {
		return false;
	}
	d.AddVote();
	return rules( d );
}

// ---- Runs of features

// 11: AddRecognisers without the diff levels.
inline void AddQualitiesAndConfidences( CDiffFrame& d )
{
	d.AddQualities();
	d.AddConfidences();
	d.AddConfidenceDifferences();
}

// 2: the shares of the image that the hypotheses in slots 3 and 4 cover; 0 for an absent one.
inline void AddCoveredShares( CDiffFrame& d )
{
	d.Add( { d.CoveredOr0( d.Hypothesis( 3 ) ), d.CoveredOr0( d.Hypothesis( 4 ) ) } );
}

// 3: the black that either has alone, then the gaps of the first.
inline void AddBlackAndWhite( CDiffFrame& d, const CCompoundRef& h1, const CCompoundRef& h2 )
{
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h1, h2 ) } );
}

// ---- A part of the outline by a length; undefined when there is no such part

inline CFeature UpCrashOf( CSingleContourPart* part, TDistance length )
	{ return part->IsDefined() ? part->ConvexityUpCrash() / length : Undefined; }
inline CFeature DownCrashOf( CSingleContourPart* part, TDistance length )
	{ return part->IsDefined() ? part->ConvexityDownCrash() / length : Undefined; }
inline CFeature LeftDeviationOf( CSingleContourPart* part, TDistance length )
	{ return part->IsDefined() ? part->LeftDeviation() / length : Undefined; }
inline CFeature RightDeviationOf( CSingleContourPart* part, TDistance length )
	{ return part->IsDefined() ? part->RightDeviation() / length : Undefined; }
// How much farther it strays from its chord to the left than to the right.
inline CFeature LeftExcessOf( CSingleContourPart* part, TDistance length )
	{ return part->IsDefined() ? ( part->LeftDeviation() - part->RightDeviation() ) / length : Undefined; }
inline CFeature WhiteHillOf( CSingleContourPart* part, TDirection direction, TDistance length )
	{ return part->IsDefined() ? part->WhiteHillHeight( direction ) / length : Undefined; }
inline CFeature BlackHillOf( CSingleContourPart* part, TDirection direction, TDistance length )
	{ return part->IsDefined() ? part->BlackHillHeight( direction ) / length : Undefined; }

// ---- Contours

// The one that reaches farthest in the direction.
inline CConnectedContour* OutermostContour( const CDiffFrame& d, TDirection direction )
	{ return d.Tools()->GetContour( d.Extremum( direction ) ); }

// The height of the contour through a by that of the contour through b.
inline CFixedNumber ContourHeightsRatio( const CDiffFrame& d, CContourPixel a, CContourPixel b )
	{ return d.Tools()->GetContour( a )->Height() / d.Tools()->GetContour( b )->Height(); }

// 2: whether two extremes lie on different contours, and if so the ratio of their heights.
inline void AddSeparateContours( CDiffFrame& d, TDirection first, TDirection second )
{
	const CContourPixel a = d.Extremum( first ), b = d.Extremum( second );
	const bool areApart = !sameContours( a, b );
	d.Add( areApart );
	d.Add( areApart ? ContourHeightsRatio( d, a, b ) : Undefined );
}

// ---- The raster frame in the line

inline TCoordY BaseLineOf( const CDiffFrame& d )
	{ return d.Tools()->GetImagesHolder().GetMetrImage().AbsoluteBaseLine(); }
inline TDistance SmallHeightOf( const CDiffFrame& d )
	{ return d.Tools()->GetImagesHolder().GetMetrImage().SmallLetterHeight(); }
inline TDistance TopAboveBase( const CDiffFrame& d ) { return HigherBy( d.Frame().top, BaseLineOf( d ) ); }
inline TDistance BottomAboveBase( const CDiffFrame& d ) { return HigherBy( d.Frame().bottom, BaseLineOf( d ) ); }
inline TDistance BottomBelowBase( const CDiffFrame& d ) { return LowerBy( d.Frame().bottom, BaseLineOf( d ) ); }

} // namespace OutlineAndLineFeatures
