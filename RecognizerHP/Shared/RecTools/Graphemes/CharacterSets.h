// Sets of text characters that context analysis asks. They are built when the module is loaded and only read
// afterwards.
#pragma once
#include <VellObjects/UnicodeSet.h>

#define CHARACTER_SET( name, names ) extern const VObj::CUnicodeSet& name;
#include <Graphemes/CharacterSets.inc>
#undef CHARACTER_SET

// The union of kinds of letters: bit 0 of the mask stands for characters without case, bit 1 for small letters, bit 2
// for capitals, bit 3 for title-case letters. All four together are never asked for and give an empty set; any other
// mask is an internal error.
const VObj::CUnicodeSet& GetLetterCaseSet( int mask );

// A start-up step.
void BuildCharacterSets();
