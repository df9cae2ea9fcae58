/*
 * Builds the sets of text characters from lists of names, and from them apart, sets of letters by
 * case. One list of entries is expanded three times, for the storage, the public references and
 * the filling, so an entry added to it reaches all three. The references are bound before any code
 * runs, but what they lead to has its contents only after BuildCharacterSets.
 */
#include <Graphemes/CharacterSets.h>
#include <Tessel/Unicode.h>
#include <VellObjects/Errors.h>
#include <array>

namespace {

struct CCharacterSets {
#define CHARACTER_SET( name, names ) VObj::CUnicodeSet name;
#include <Graphemes/CharacterSets.inc>
#undef CHARACTER_SET
};
constinit CCharacterSets sets;

using CLetterCaseSets = std::array<VObj::CUnicodeSet, 16>;

CLetterCaseSets BuildLetterCaseSets()
{
	using namespace Tessel::LettersSets;
	const VObj::CUnicodeSet* const kinds[] =
		{ &UndefinedCaseCharacters(), &LowercaseLetters(), &UppercaseLetters(), &TitlecaseLetters() };
	CLetterCaseSets result;
	for( int mask = 0; mask < 15; mask++ ) {
		for( int kind = 0; kind < 4; kind++ ) {
			// Each bit of the mask stands for the kind at the same index, in the order of
			// TLetterCases: mask 6 has bits 1 and 2 and joins lowercase and uppercase letters.
			if( ( mask >> kind & 1 ) != 0 ) {
				result[mask].Add( *kinds[kind] );
			}
		}
	}
	return result;
}

} // namespace

#define CHARACTER_SET( name, names ) constinit const VObj::CUnicodeSet& name = sets.name;
#include <Graphemes/CharacterSets.inc>
#undef CHARACTER_SET

void BuildCharacterSets()
{
#define CHARACTER_SET( name, names ) sets.name = Tessel::Unicode::CreateSetFromNames( names );
#include <Graphemes/CharacterSets.inc>
#undef CHARACTER_SET
}

const VObj::CUnicodeSet& GetLetterCaseSet( int mask )
{
	// Built at the first call, independently of BuildCharacterSets.
	static const CLetterCaseSets letterCaseSets = BuildLetterCaseSets();
	VObj::Verify( 0 <= mask && mask < static_cast<int>( letterCaseSets.size() ) );
	return letterCaseSets[mask];
}
