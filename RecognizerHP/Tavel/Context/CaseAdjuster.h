// Settles whether the letters of a word are capitals, small letters or digits when they may be either: the longest run
// that can be of one kind is.
#pragma once
#include <Context/ContextVariant.h>

class CCaseAdjuster {
public:
	explicit CCaseAdjuster( CContextVariant& );

	// Drops the candidates of other kinds.
	void Adjust();

private:
	CContextVariant& Variant;
	// Each has the period and the unknown character, too: these go along with any kind.
	VObj::CUnicodeSet DigitSet;
	VObj::CUnicodeSet Case1Set;			// small letters
	VObj::CUnicodeSet Case2Set;			// capitals
	int Position = 0;
	// From the position on.
	int Case1Run = 0;
	int Case2Run = 0;
	int DigitRun = 0;

	bool ComputeRuns();
	int MeasureRun( const VObj::CUnicodeSet& ) const;
	int CutCapitals( const VObj::CUnicodeSet& others ) const;
	bool IsCapitalRunBesideSmallLetter() const;
};
