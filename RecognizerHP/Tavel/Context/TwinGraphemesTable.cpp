#include <Context/TwinGraphemesTable.h>

using namespace VObj;

namespace {

// How far the text is from what the grapheme is: 0 for one that it is seen as.
int GetTranslationType( GraphemeCode grapheme, std::u16string_view text, const CTranslationTable& translations )
{
	const auto entries = translations.GetTranslations( grapheme );
	const auto entry = std::ranges::find( entries, text, &CTranslation::GetText );
	return entry != entries.end() && entry->Has( TF_StandsIn ) ? entry->GetRarity() : 0;
}

bool HasSpelling( const LanguageGridMap& map, int grapheme, std::u16string_view text )
{
	for( int i = 0; i < map.SpellingCount( grapheme ); i++ ) {
		if( map.Spelling( grapheme, i ) == text ) {
			return true;
		}
	}
	return false;
}

} // namespace

void FindTwinGraphemes( TwinGraphemesTable& table, GraphemeCode grapheme, const LanguageGridMap& map,
	const CTranslationTable& translations, const GraphemeSet& set )
{
	constexpr size_t maxTwins = 0x7FFF;

	const size_t first = table.Twins.size();
	Verify( first < maxTwins );
	for( const GraphemeCode other : set ) {
		const int count = map.SpellingCount( other );
		if( other == grapheme || count == 0 ) {
			continue;
		}
		int margin = INT16_MIN;
		bool isTwin = true;
		for( int i = 0; i < count && isTwin; i++ ) {
			const std::u16string_view text = map.Spelling( other, i );
			isTwin = HasSpelling( map, grapheme, text );
			margin = std::max( margin, GetTranslationType( grapheme, text, translations )
				- GetTranslationType( other, text, translations ) );
		}
		if( isTwin ) {
			table.Twins.push_back( other | static_cast<uint32_t>( margin ) << 16 );
		}
	}
	if( const size_t count = table.Twins.size() - first; count > 0 ) {
		Verify( table.TwinRanges.size() <= grapheme );
		table.TwinRanges.resize( grapheme + 1 );
		table.TwinRanges[grapheme] = static_cast<uint32_t>( count | first << 16 );
	}
}
