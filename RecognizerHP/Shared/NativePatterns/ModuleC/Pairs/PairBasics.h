// What many functions of pairs share: the usual rules, runs of features, and the place of the character in its line.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

inline namespace PairBasics {

// ---- Rules. Each set answers whether the pair is still undecided.

// A wide lead in structural quality decides by itself; a narrow one, or the only result, needs the three weights.
inline bool PassesWeightRules( CDiffFrame& d )
{
	return d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( Weights );
}

// The same with the three confidences in place of the weights.
inline bool PassesConfidenceRules( CDiffFrame& d )
{
	return d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( Unanimous );
}

// Every lead needs the vote, and the first variant a wider narrow lead than the second.
inline bool PassesUnevenVoteRules( CDiffFrame& d )
{
	return d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Weights );
}

// ---- Runs of features

// 11: the qualities, the confidences and their differences.
inline void AddScores( CDiffFrame& d )
{
	d.AddQualities();
	d.AddConfidences();
	d.AddConfidenceDifferences();
}

// 12: the same with the structural difference before the other differences; 11 without both structural results.
inline void AddScoresWithStructDifference( CDiffFrame& d )
{
	d.AddQualities();
	d.AddConfidences();
	if( d.HaveStruct() ) {
		d.Add( d.StructDifference() );
	}
	d.AddConfidenceDifferences();
}

// 2: what a has and b lacks, then the reverse; of a hypothesis that stands alone, what it leaves of the image.
inline void AddBlackOrRestOfEach( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	d.Add( d.BlackOrRest( a, b, a, d.Height() ) );
	d.Add( d.BlackOrRest( b, a, b, d.Height() ) );
}

// ---- Values

// What b misses in a rectangle, by the character's height: of a, or without a of the whole image.
inline CFeature MissedInRect( const CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b, CImageRect rect )
{
	if( !a.IsPresent() && b.IsPresent() ) {
		return blackRemainderInRect( b, rect ) / d.Height();
	}
	return d.Black( a, b, rect, d.Height() );
}

// The deepest dent of a part of the outline, by a length.
inline CFeature UpCrashBy( CSingleContourPart* part, TDistance length )
{
	return part->IsDefined() ? part->ConvexityUpCrash() / length : Undefined;
}

// The deepest dent in the left side of a contour, by its height.
inline CFeature LeftDentOf( const CDiffFrame& d, CConnectedContour* contour )
{
	const auto left = d.Tools()->GetContourPart( contour->Extremum( 120 ), contour->Extremum( -120 ) );
	return UpCrashBy( left, contour->Height() );
}

// ---- The character in its line

inline TDistance SmallLetterHeightOf( const CDiffFrame& d )
{
	return d.Tools()->GetImagesHolder().GetMetrImage().SmallLetterHeight();
}

// Below 0 under the base line.
inline TDistance AboveBaseLine( const CDiffFrame& d, CY y )
{
	return HigherBy( y, d.Tools()->GetImagesHolder().GetMetrImage().AbsoluteBaseLine() );
}

// The height of the raster frame, and that of its bottom above the base line, in heights of a small letter.
inline CFixedNumber HeightInLetters( const CDiffFrame& d )
{
	return d.FrameHeight() / SmallLetterHeightOf( d );
}

inline CFixedNumber LiftInLetters( const CDiffFrame& d )
{
	return AboveBaseLine( d, d.Frame().bottom ) / SmallLetterHeightOf( d );
}

} // namespace PairBasics
