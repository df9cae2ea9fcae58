// Some shapes can't be told apart until the writer has shown how he makes them: a bar may be a capital I, a small l or
// a 1. Once a text has a clear I, a bar in it may be read as an I, too.
//
// A copy learns by itself: what a reading that is given up has taught is given up with it.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/BitSet.h>

class CContextVariant;
struct LanguageGridMap;
struct LeftContextTranslation;

class CLeftContextTranslationsTable {
public:
	// Learns from the clear characters of a reading.
	void CollectTranslations( const CContextVariant& );
	// Whether the character may stand for the grapheme. It must be one of the map's spellings.
	bool IsTranslationAllowed( char16_t, int grapheme, const LanguageGridMap& ) const;

private:
	VObj::CDynamicBitSet EnabledTranslations;		// by the number of the translation

	static VObj::CArray<LeftContextTranslation> Fill();
	// The same for all tables.
	static const VObj::CArray<LeftContextTranslation>& GetTranslations();
};
