// Whether two neighbouring words of a line are one: by the gap between them, and by what stands on both sides of it. A
// digit goes on with a number, a bracket belongs to the word beside it, an upright stroke after a digit is a 1.
#pragma once

class CContextVariant;

struct BindingContext {
	CContextVariant& Left;					// the best readings of both words
	CContextVariant& Right;
	int ReferenceHeight;					// of the line's letters
	bool PrevEndsWithDigit;					// the word before them, the word behind them
	bool NextStartsWithDigit;
	int MeanGap;							// between the words of the line
	int PairCount;							// how many such gaps it has
	double Deviation;						// of their widths
};

enum TBinding { Bind, Unbind, Undecided };

// Some characters are settled on the way: the stroke becomes the 1.
TBinding BindContextFragments( const BindingContext& );
