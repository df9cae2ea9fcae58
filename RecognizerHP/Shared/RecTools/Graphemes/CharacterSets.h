// Sets of text characters that context analysis asks. They are built when the module is loaded and only read
// afterwards.
#pragma once
#include <VellObjects/UnicodeSet.h>

#define CHARACTER_SET( name, names ) extern const VObj::CUnicodeSet& name;
#include <Graphemes/CharacterSets.inc>
#undef CHARACTER_SET

enum TLetterCases : int { WithoutCase = 1, InLowercase = 2, InUppercase = 4, InTitlecase = 8 };

// The characters of these cases, a sum of TLetterCases. All four together are never asked for and give an empty set; any
// other number is an internal error.
const VObj::CUnicodeSet& GetLetterCaseSet( int cases );

// A start-up step.
void BuildCharacterSets();
