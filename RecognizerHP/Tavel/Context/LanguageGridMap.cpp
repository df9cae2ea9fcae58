/*
 * Maps each grapheme to the texts it may stand for in a language. A map keeps its spellings in one
 * array of characters, each closed by a 0; those of one grapheme have equal length and lie in one
 * block, so an entry needs only offset, length and count. The maps of a language are filled from
 * the translation tables on first use and then shared. Narrower maps and sets of graphemes can be
 * derived from a map without changing it.
 */
#include <Context/ContextEngine.h>
#include <Context/LanguageGridMap.h>
#include <mutex>

using namespace VObj;

namespace {

// Offsets are stored in 16 bits, so the array must not outgrow them.
constexpr int maxCells = 0xFFFF;
constexpr int maxSpellings = 0xFF;

bool IsInLanguage( const CTranslation& translation, uint16_t languageId )
{
	return translation.ExcludedLanguages == nullptr || !translation.ExcludedLanguages->Has( languageId );
}

bool IsSeen( const CTranslation& translation, uint16_t languageId )
{
	return translation.IsSeen() && IsInLanguage( translation, languageId );
}

bool IsSeenOrMeant( const CTranslation& translation, uint16_t languageId )
{
	return translation.IsSeenOrMeant() && IsInLanguage( translation, languageId );
}

// The maps of both layers by language.
template<TGridMapFilter Filter>
const LanguageGridMap& GetGridMap( int layer, uint16_t languageId )
{
	struct CLanguageMaps {
		std::once_flag built;
		LanguageGridMap maps[CContextEngine::LayerCount];
	};
	// Each filter has its own array, as the template is instantiated for each. One thread builds
	// both layers of a language while others wait, and the references handed out stay valid
	// because the array is static.
	static std::array<CLanguageMaps, CLanguageIdSet::NoMoreIds> languages;

	Verify( 0 <= layer && layer < CContextEngine::LayerCount );
	CLanguageMaps& language = languages.at( languageId );
	// Language 0 is not filled; its maps stay as they were constructed.
	if( languageId != 0 ) {
		std::call_once( language.built, [&language, languageId] {
			for( int i = 0; i < CContextEngine::LayerCount; i++ ) {
				FillGridMap( language.maps[i], GetTranslationTable( i ), Filter, languageId );
			}
		} );
	}
	return language.maps[layer];
}

// Goes from left to right and stops at the first character that fails. An empty spelling passes.
template<class TTest>
bool ConsistsOf( const char16_t* spelling, TTest&& isAllowed )
{
	for( ; *spelling != 0; spelling++ ) {
		if( !isAllowed( *spelling ) ) {
			return false;
		}
	}
	return true;
}

} // namespace

bool LanguageGridMap::HasCharacter( int grapheme, char16_t character ) const noexcept
{
	for( int i = 0; i < SpellingCount( grapheme ); i++ ) {
		if( std::u16string_view( Spelling( grapheme, i ) ).find( character ) != std::u16string_view::npos ) {
			return true;
		}
	}
	return false;
}

const LanguageGridMap& GetLanguageGridMap( int layer, uint16_t languageId )
{
	return GetGridMap<IsSeen>( layer, languageId );
}

const LanguageGridMap& GetExtendedLanguageGridMap( const CContextEngine& engine, int layer )
{
	return GetGridMap<IsSeenOrMeant>( layer, engine.LanguageId() );
}

int GetSpellingLength( const LanguageGridMap& map, int grapheme )
{
	// The count is asked first, because a restricted map keeps the length of graphemes that have
	// lost all their spellings.
	return map.SpellingCount( grapheme ) == 0 ? 0 : map.Entries[grapheme].Length;
}

void ClearGridMap( LanguageGridMap& map )
{
	static const int highestCode = [] {
		int result = 0;
		for( const GraphemeCode code : AllGraphemes ) {
			// The last code is taken for the highest, so AllGraphemes must be in ascending order.
			result = code;
		}
		return result;
	}();

	map.Entries.assign( highestCode + 1, {} );
	map.Spellings.clear();
	map.MovedCells = 0;
}

void FillGridMap( LanguageGridMap& map, const CTranslationTable& table, TGridMapFilter isWanted, uint16_t languageId )
{
	ClearGridMap( map );
	// Counts the cells, terminators included, to reserve them in one go. Blocks that have to be
	// moved take more than that.
	size_t cells = 0;
	for( const CTranslation& translation : table.Entries() ) {
		if( isWanted( translation, languageId ) ) {
			cells += translation.GetText().length() + 1;
		}
	}
	map.Spellings.reserve( cells );
	for( const CTranslation& translation : table.Entries() ) {
		if( isWanted( translation, languageId ) ) {
			AddGridMapSpelling( map, translation.Code, translation.GetText() );
		}
	}
}

void AddGridMapSpelling( LanguageGridMap& map, GraphemeCode grapheme, std::u16string_view spelling )
{
	Verify( IsDefinedGrapheme( grapheme ) );
	if( grapheme >= map.Entries.size() ) {
		map.Entries.resize( grapheme + 1 );
	}
	// Taken only after the resize, which may move the entries.
	LanguageGridMap::GridMapEntry& entry = map.Entries[grapheme];
	VObj::CArray<char16_t>& cells = map.Spellings;
	const size_t end = cells.size();
	const size_t blockSize = entry.Count * ( entry.Length + 1 );
	const bool isLastBlock = entry.Offset + blockSize == end;
	Verify( entry.Count == 0 || entry.Length == spelling.length() );
	Verify( entry.Count < maxSpellings );
	Verify( end + spelling.length() + 1 + ( isLastBlock ? 0 : blockSize ) <= maxCells );
	if( entry.Count == 0 ) {
		entry.Length = static_cast<uint8_t>( spelling.length() );
		entry.Offset = static_cast<uint16_t>( end );
	} else if( !isLastBlock ) {
		// A block must stay in one piece, so it moves to the end and its old cells lie idle. With
		// a block of 4 cells at offset 0 in an array of 6, cells 0 to 3 are copied to 6 to 9,
		// Offset becomes 6 and the new spelling begins at 10. The spelling passed in must not
		// point into this array, whose memory may move here.
		cells.resize( end + blockSize );
		std::copy_n( cells.begin() + entry.Offset, blockSize, cells.begin() + end );
		entry.Offset = static_cast<uint16_t>( end );
		map.MovedCells += static_cast<uint32_t>( blockSize );
	}
	cells.insert( cells.end(), spelling.begin(), spelling.end() );
	cells.push_back( 0 );
	entry.Count++;
}

std::unique_ptr<LanguageGridMap> RestrictGridMap( const LanguageGridMap& source, const CUnicodeSet& characters )
{
	const auto isAllowed = [&characters]( char16_t c ) { return characters.Has( c ); };

	auto result = std::make_unique<LanguageGridMap>();
	result->Entries.resize( source.Entries.size() );
	for( size_t grapheme = 0; grapheme < source.Entries.size(); grapheme++ ) {
		LanguageGridMap::GridMapEntry& entry = result->Entries[grapheme];
		// The length is kept even if no spelling passes. Graphemes are written one after the
		// other, so each block is whole at once and none has to move.
		const int length = entry.Length = source.Entries[grapheme].Length;
		entry.Offset = static_cast<uint16_t>( result->Spellings.size() );
		for( int i = 0; i < source.Entries[grapheme].Count; i++ ) {
			const char16_t* const spelling = source.Spelling( static_cast<int>( grapheme ), i );
			if( ConsistsOf( spelling, isAllowed ) ) {
				result->Spellings.insert( result->Spellings.end(), spelling, spelling + length + 1 );
				entry.Count++;
			}
		}
	}
	return result;
}

void CollectGridMapGraphemes( const LanguageGridMap& map, GraphemeSet& result, const CUnicodeSet& wanted,
	const CUnicodeSet& allowed )
{
	result.Clear();
	for( int grapheme = 0; grapheme < static_cast<int>( map.Entries.size() ); grapheme++ ) {
		for( int i = 0; i < map.SpellingCount( grapheme ); i++ ) {
			bool hasWanted = false;
			const bool isAllowed = ConsistsOf( map.Spelling( grapheme, i ), [&]( char16_t c ) {
				// The test also notes wanted characters on its way. One spelling is enough if all
				// its characters are allowed and at least one is wanted, so an empty spelling
				// doesn't count.
				hasWanted = hasWanted || wanted.Has( c );
				return allowed.Has( c );
			} );
			if( isAllowed && hasWanted ) {
				result.Add( grapheme );
				break;
			}
		}
	}
}
