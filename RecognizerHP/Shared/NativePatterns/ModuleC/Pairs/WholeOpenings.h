// Whole openings of a pair's function, from the guard over the rules to the scores, and what often follows them. An
// opening answers whether the function goes on; the number is how many features it has appended by then.
#pragma once
#include "StrokeFeatures.h"

namespace Native {

// 11: WeightsRules; AddScores.
inline bool OpenByWeights( CDiffFrame& d, CRuleBounds bounds = {} )
{
	if( !( d.Guard() && WeightsRules( d, bounds ) ) ) {
		return false;
	}
	AddScores( d );
	return true;
}

// 11: the same, but a clear lead alone decides only for that variant.
inline bool OpenByWeightsFavouring( CDiffFrame& d, TVariant v )
{
	if( !( d.Guard() && d.Lead( v, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return false;
	}
	AddScores( d );
	return true;
}

// 15, unless the rules have decided: AddRecognisersThenCover.
inline bool ScoreIfUndecided( CDiffFrame& d, bool isUndecided )
{
	if( isUndecided ) {
		AddRecognisersThenCover( d );
	}
	return isUndecided;
}

// 16: the vote; VoteRules, where a sole result needs a quality above 0; AddRecognisersThenCover.
inline bool OpenByVote( CDiffFrame& d )
{
	return ScoreIfUndecided( d, GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) );
}

// 2: the guard, then the vote and the number of contours above that size.
inline bool GuardVoteAndCount( CDiffFrame& d, TDistance size )
{
	if( !d.Guard() ) {
		return false;
	}
	AddVoteAndContours( d, size );
	return true;
}

// 17: as OpenByVote, with the number of contours above one pixel behind the vote.
inline bool OpenByVoteCounting( CDiffFrame& d )
{
	return ScoreIfUndecided( d, GuardVoteAndCount( d, Px( 1 ) ) && VoteRules( d, { .SoleAbove = 0 } ) );
}

// 16: the vote; ConfidenceRules; AddRecognisersThenCover.
inline bool OpenByConfidences( CDiffFrame& d, CRuleBounds bounds = {} )
{
	return ScoreIfUndecided( d, GuardAndVote( d ) && ConfidenceRules( d, bounds ) );
}

// 17: the same with the number of contours above two pixels behind the vote.
inline bool OpenByConfidencesCounting( CDiffFrame& d, CRuleBounds bounds = {} )
{
	return ScoreIfUndecided( d, GuardVoteAndContours( d ) && ConfidenceRules( d, bounds ) );
}

// 17: VoteWeightsRules without the vote as a feature; d.AddStandard of the hypotheses in slot 3 and in that one.
inline bool OpenByVoteAndWeights( CDiffFrame& d, CRuleBounds bounds, int secondSlot = 4 )
{
	if( !( d.Guard() && VoteWeightsRules( d, bounds ) ) ) {
		return false;
	}
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( secondSlot ) );
	return true;
}

// 3: d.Black( b, a ), d.Black( a, b ), d.White( a, b ).
inline void AddBlackReversedAndWhite( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	d.Add( { d.Black( b, a ), d.Black( a, b ), d.White( a, b ) } );
}

// 4: d.Black, then d.White, each of a and b, then of b and a.
inline void AddBlacksThenWhites( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	d.Add( { d.Black( a, b ), d.Black( b, a ), d.White( a, b ), d.White( b, a ) } );
}

// 5, of the second grapheme: width, height, bend and direction of its mark (arc 8), and whether it has segment 3.
inline void AddEighthArcMark( CDiffFrame& d )
{
	const auto h2 = d.Hypothesis( 4 );
	if( h2.IsPresent() ) {
		const auto mark = h2.Arc( 8 );
		d.Add( { mark->Width() / d.Width(), mark->Height() / d.Height(), LeftwardBend( mark ), TangentAngle( mark ),
			h2.Segment( 3 ).IsPresent() } );
	} else {
		d.AddUndefined( 5 );
	}
}

// The deepest dent of the outline between two extremes, in line widths.
inline CFeature OutlineDentInLines( const CDiffFrame& d, TDirection from, TDirection to )
{
	return UpCrashOf( d.GetContourPart( from, to ), d.LineThickness() );
}

} // namespace Native
