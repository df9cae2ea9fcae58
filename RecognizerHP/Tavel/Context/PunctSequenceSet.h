// Strings of punctuation that may stand before a word, behind it, or alone.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Strings.h>
#include <VellObjects/UnicodeSet.h>

class CContextVariant;
class ILanguageDescription;

// Longer sequences come first; of those of one length, the one that was added last.
class CPunctSequenceSet {
public:
	bool IsEmpty() const noexcept { return Sequences.empty(); }
	// Nothing changes when the set has the sequence.
	void Add( const VObj::CUnicodeString& );
	void Add( const CPunctSequenceSet& );			// in its order
	// The first sequence that the positions from..to - 1 can be read as, or null.
	const VObj::CUnicodeString* FindMatch( const CContextVariant&, int from, int to ) const;
	VObj::CUnicodeSet GetCharacters() const;

	VObj::CArray<VObj::CUnicodeString> Sequences;
	VObj::CArray<int> LengthStart;					// by length: where its sequences begin
};

// Built when the module is loaded: for the words of several languages, for numbers, and for what stands alone.
#define PUNCT_SEQUENCES( name, ... ) const CPunctSequenceSet& name();
#include <Context/PunctSequences.inc>
#undef PUNCT_SEQUENCES

// The sequences that a language calls for before and after its words.
void FillLeadingPunctSet( CPunctSequenceSet&, const ILanguageDescription& );
void FillTrailingPunctSet( CPunctSequenceSet&, const ILanguageDescription& );

// A start-up step.
void BuildPunctSequences();
