#include <Context/ContextVariant.h>
#include <Context/LanguageGridMap.h>
#include <Context/LeftContextTranslations.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/LetterAccentTable.h>

using namespace VObj;

namespace {

struct CLeftContextTranslationSource {
	const char* Source;
	const char* Target;
	const char* Character;			// by its name; null for all that the target stands for by itself
};

constexpr CLeftContextTranslationSource LeftContextTranslationSources[] = {
	{ "I", "|", "I" },
	{ "l", "|", "l" },
	{ "a1", "a", nullptr },
	{ "T", "m", "_т" },
	{ "T", "m", "_Т" },
	{ "1", "|", "1" },
};

CUnicodeSet GetSingleCharacters( GraphemeCode grapheme )
{
	CUnicodeSet result;
	for( const int layer : { 0, 1 } ) {
		for( const CTranslation& translation : GetTranslationTable( layer ).GetTranslations( grapheme ) ) {
			if( translation.GetText().length() == 1 ) {
				result.Add( translation.Text[0] );
			}
		}
	}
	return result;
}

} // namespace

// Once the source was read for certain, the character may stand for the target.
struct LeftContextTranslation {
	GraphemeCode Source;
	GraphemeCode Target;
	char16_t Character;
};

CArray<LeftContextTranslation> CLeftContextTranslationsTable::Fill()
{
	CArray<LeftContextTranslation> result;
	for( const CLeftContextTranslationSource& source : LeftContextTranslationSources ) {
		const GraphemeCode target = FindGraphemeCode( source.Target );
		const CUnicodeSet characters = source.Character == nullptr ? GetSingleCharacters( target )
			: Tessel::Unicode::CreateSetFromNames( source.Character );
		for( const char16_t character : characters ) {
			result.push_back( { FindGraphemeCode( source.Source ), target, character } );
		}
	}
	return result;
}

const CArray<LeftContextTranslation>& CLeftContextTranslationsTable::GetTranslations()
{
	static const CArray<LeftContextTranslation> translations = Fill();
	return translations;
}

void CLeftContextTranslationsTable::CollectTranslations( const CContextVariant& variant )
{
	constexpr int minQuality = 50;
	constexpr int minDictionaryQuality = 30;			// a known word vouches for its letters

	const CArray<LeftContextTranslation>& translations = GetTranslations();
	int next = 0;
	for( int i = 0; i < variant.Length; i = next ) {
		const ContextPosition& position = variant.Positions[i];
		for( next = i + 1; next < variant.Length && variant.Positions[next].Cell == position.Cell; ) {
			next++;
		}
		if( next > i + 1 || variant.HasForeignCandidate( i ) ) {
			continue;
		}
		const bool isKnown = variant.InDictionary && variant.CoreBegin <= i && i < variant.CoreEnd;
		if( position.Variant().Quality < ( isKnown ? minDictionaryQuality : minQuality ) ) {
			continue;
		}
		for( size_t k = 0; k < translations.size(); k++ ) {
			if( translations[k].Source == position.Grapheme ) {
				EnabledTranslations.Set( static_cast<int>( k ) );
			}
		}
	}
}

bool CLeftContextTranslationsTable::IsTranslationAllowed( char16_t character, int grapheme,
	const LanguageGridMap& map ) const
{
	// Accents don't matter.
	grapheme = GetGridAccentTable()[grapheme].Base;
	if( const CLetterAccentTable& accents = GetLetterAccentTable(); accents.Has( character ) ) {
		character = accents.Get( character ).Base;
	}
	if( grapheme == CommonGraphemeCodes::Unknown || GetSpellingLength( map, grapheme ) != 1
		|| !map.HasCharacter( grapheme, character ) )
	{
		return false;
	}
	const CArray<LeftContextTranslation>& translations = GetTranslations();
	for( size_t k = 0; k < translations.size(); k++ ) {
		if( translations[k].Target == grapheme && translations[k].Character == character
			&& EnabledTranslations.Has( static_cast<int>( k ) ) )
		{
			return true;
		}
	}
	return false;
}
