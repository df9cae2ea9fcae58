// Judges an interpretation of a character by what it leaves unexplained: the segments of the skeleton that the accepted
// elements don't cover. Long strokes that are left lower the quality, and so does black that reaches far beyond what is
// covered.
#pragma once
#include <Character/ImagesAndFeaturesHolder.h>
#include <Vector/VectorImageLock.h>

// Segments of a chain that follow each other and are not covered.
struct CRemainingSequence {
	int First;
	int Last;
	int Length;				// in whole pixels
	int BareEnds;			// how many of its ends are bare ends of the character: 0 to 2
};

class CRemainingBlackCalculator {
public:
	// Both must outlive the calculator. The stroke width of the text line must be known.
	CRemainingBlackCalculator( const CVectorImageLock& covered, const CImagesAndFeaturesHolder& );

	// The first one of the chain from a segment on; false when there is none.
	bool FindNextLongSequence( const CChain&, int from, CRemainingSequence& ) const;
	// Calls the action with every one of the character.
	template<class TAction>
	void ForEachSequence( TAction ) const;

	// By the length of what is left. So much of each sequence is free, by the number of its bare ends, in whole pixels.
	CQuality GetPenalty( int noBareEnd, int oneBareEnd, int twoBareEnds ) const;
	// By how far the character reaches beyond what is covered. Both are 0 when nothing is covered.
	CQuality GetBoundsPenalty() const;

private:
	const CVectorImageLock& covered;
	const CVectorImage& image;
	const int imageHeight;
	const TDistance strokeWidth;
	int totalLength;
};

// From 1 for nothing down to 1/8: falls with the square root of length / ( p * q ), in 1/1024.
CQuality RemainingBlackRunFactor( int length, int p, int q );

template<class TAction>
void CRemainingBlackCalculator::ForEachSequence( TAction action ) const
{
	for( const auto& chain : image.Chains() ) {
		CRemainingSequence sequence;
		for( int from = 0; FindNextLongSequence( *chain, from, sequence ); from = sequence.Last + 2 ) {
			action( sequence );
		}
	}
}
