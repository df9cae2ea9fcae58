// All that context analysis needs for one text language: its processors with their models, and what these may read.
#pragma once
#include <Context/Models/DictionaryMachines.h>
#include <Context/PunctSequenceSet.h>
#include <Interfaces/inc/ITextLanguage.h>

class CVectorFragmentComparator;

class CContextEngine {
public:
	enum TModeFlags { SplitsWords = 0x10, StrictMode = 0x80 };

	const ITextLanguage& TextLanguage() const;
	uint16_t LanguageId() const;
	uint16_t FirstLanguageId() const;						// of the text language
	int ModeFlags() const;
	const CPunctSequenceSet& LeadingPunctSet() const;
	const CPunctSequenceSet& TrailingPunctSet() const;
	const VObj::CUnicodeSet& AllCharacters( int layer ) const;
	CVectorFragmentComparator& Comparator() const;
	const CDictionaryMachines& GetDictionaryMachines() const;

	bool HasPrimaryLanguage( int primaryLanguageId ) const;
	// Whether a language of the layer has free words.
	bool HasLanguageWithFlag( bool isSecondLayer ) const;
	bool HasAnyFlaggedLanguage() const;
	// 0 Latin, 1 Cyrillic, 2 Greek, 3 Armenian, 4 Hebrew, 5 none.
	int GetLanguageScript( int index ) const;
	int FindLanguageScript( const ILanguageDescription& ) const;
};
