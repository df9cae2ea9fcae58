// What two interpretations of a character have in common and what only one of them has: the white segments over which
// their strokes jump, and the segments of the skeleton that they cover.
#pragma once
#include <Calligraph/CalligraphCompoundHypothesis.h>

class CWhiteDiffCalculator {
public:
	// Both are of the same analysis.
	CWhiteDiffCalculator( const CCompoundHypothesis& first, const CCompoundHypothesis& second );

	// The length in the rectangle of the white segments that only the first hypothesis has.
	TDistance Calculate( CImageRect ) const;

private:
	// In the order of CompareSegments, none of them twice.
	using CSegments = VObj::CFastArray<CImageSegment, 5>;

	CSegments first;
	CSegments second;

	friend TDistance whiteLengthInRect( CCalligraphCompoundHypothesis*, CImageRect );
	static CSegments Collect( const CCompoundHypothesis& );
	static void AddHypothesis( const CHypothesis&, CSegments& );
	static void AddLinearObject( const CCalligraphLinearObject&, CSegments& );
};

// ---- The language's functions ---------------------------------------------------------------------------------------
TDistance whiteLengthInRect( CCalligraphCompoundHypothesis*, CImageRect );
// Of what the hypothesis doesn't cover. "The hypothesis is absence hypothesis".
TDistance blackRemainderInRect( CCalligraphCompoundHypothesis*, CImageRect );
// Of what only the first one covers. "This method is valid only for compound element", "The hypothesis is undefined".
TDistance BlackDifferenceInRect( CHypothesis*, CHypothesis*, CImageRect );
// Both differences in relation to a length. "Divizion by zero" comes before everything else.
CFixedNumber NotReducedBlackSegmentFeature( CHypothesis*, CHypothesis*, CImageRect, TDistance );
CFixedNumber NotReducedWhiteSegmentFeature( CHypothesis*, CHypothesis*, CImageRect, TDistance );
