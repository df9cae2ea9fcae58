// Graphemes by the shape of their images, for whoever cuts a line into characters or doubts a reading.
#pragma once
#include <Graphemes/GraphemeSet.h>

// Letters of many strokes, which a wrong cut seldom gives; their accented forms too.
extern const GraphemeSet ComplexGraphemes;
// One upright stroke, and what is hardly wider.
extern const GraphemeSet StickGraphemes;
extern const GraphemeSet NarrowGraphemes;
extern const GraphemeSet VerticalStrokeGraphemes;
// Punctuation by where it stands and how small it is.
extern const GraphemeSet DashLikeGraphemes;
extern const GraphemeSet LowPunctuationGraphemes;
extern const GraphemeSet BaselinePunctuationGraphemes;
extern const GraphemeSet DoubleQuoteGraphemes;
extern const GraphemeSet ApostropheGraphemes;
extern const GraphemeSet DotLikeGraphemes;
extern const GraphemeSet PunctuationGraphemes;
// Wider sets, with those above in them.
extern const GraphemeSet NarrowOrPunctuationGraphemes;
extern const GraphemeSet MarkOrBracketGraphemes;
extern const GraphemeSet SmallDetachedGraphemes;		// and their accented forms
// Several parts that don't touch: signs that look like two or more characters, and everything that has a part of its
// own, such as a letter with a mark above.
extern const GraphemeSet SymbolGraphemes;
extern const GraphemeSet MultiPartGraphemes;
// Letters whose marks are a part of them, and no accents.
extern const GraphemeSet OwnMarkGraphemes;
// Letters wide enough to measure others by.
extern const GraphemeSet WideLetterGraphemes;
extern const GraphemeSet CrossedGraphemes;
extern const GraphemeSet CrossedOrOpenGraphemes;
extern const GraphemeSet AccentedVariantGraphemes;
// Letters that look like two and like three upright strokes.
extern const GraphemeSet DoubleStrokeGraphemes;
extern const GraphemeSet TripleStrokeGraphemes;
