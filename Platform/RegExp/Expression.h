// A regular expression as a tree.
//
//	x			the character x; after a \ also one of \ . [ ] ( ) | * + ? { }, but no letter or digit
//	.			any character
//	[a-z5]		one of these; [^a-z5] any other
//	(...)		a part; | separates alternatives
//	* + ?		any number of times, at least once, at most once
//	{3} {3,} {3,5}	so many times
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Strings.h>
#include <VellObjects/UnicodeSet.h>

namespace RegExp {

struct CExpression {
	enum TKind { Character, Sequence, Alternatives, Repetition };
	static constexpr int Unlimited = -1;

	TKind kind = Sequence;
	VObj::CUnicodeSet characters;			// of a Character
	VObj::CArray<CExpression> parts;		// of a Repetition the one that is repeated
	int minCount = 0;
	int maxCount = 0;
};

// What isn't an expression is ERR_RE_SYNTAX.
CExpression ParseExpression( const VObj::CUnicodeString& text );

extern const VObj::CError ERR_RE_SYNTAX;		// the text, the number of the character that doesn't fit
extern const VObj::CError ERR_RE_TOO_LARGE;		// the text

} // namespace RegExp
