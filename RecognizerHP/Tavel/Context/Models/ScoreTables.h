// What readings are rated by the number of their characters. A negative length is an internal error everywhere.
#pragma once

// The highest bonus that the comparisons give a reading of that length.
int BonusAllowance( int length );
// The highest rating that a model gives a core of that length: that of a sure word.
int LanguageAllowance( int coreLength );
// A rating between the two: that share of the way, in percent, halves away from 0.
int InterpolateScore( int lowest, int highest, int percent );

// The ratings of cores that nothing confirms.
int BaseErrorPenalty( int coreLength );
int NumberErrorPenalty( int coreLength );
int RegExpErrorPenalty( int coreLength );
int MixedDigitsErrorPenalty( int coreLength );

// How much a string of punctuation counts, in percent.
int PunctStringWeight( int coreLength );
