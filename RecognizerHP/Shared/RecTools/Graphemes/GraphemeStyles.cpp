/*
 * Keeps a list of writing styles for each grapheme code and tells which style a pattern id or a
 * language means. A null list, or a code past the end of the lists, stands for a single style with
 * all valid languages, so the queries take null from ListOf as a list of one. SetStyles and
 * loading replace lists, after which references that GetStyleInfo gave into the old ones no longer
 * hold.
 */
#include <Graphemes/GraphemeStyles.h>
#include <algorithm>

using VObj::Verify;

static const CGraphemeStyle& CommonStyle()
{
	static const CGraphemeStyle style = [] {
		CGraphemeStyle result;
		result.Languages.AddAllValidLanguages();
		return result;
	}();
	return style;
}

const std::vector<CGraphemeStyle>* CGraphemeStylesHolder::ListOf( int code ) const
{
	Verify( IsDefinedGrapheme( code ) );
	return code < static_cast<int>( lists.size() ) ? lists[code].get() : nullptr;
}

int CGraphemeStylesHolder::GetStyleCount( GraphemeCode code ) const
{
	const auto* const list = ListOf( code );
	return list == nullptr ? 1 : static_cast<int>( list->size() );
}

const CGraphemeStyle& CGraphemeStylesHolder::GetStyleInfo( CPatternId id ) const
{
	const auto* const list = ListOf( id.Code );
	// Without a list the count is 1, so 0 is the only variant that passes and gets the common
	// style.
	Verify( id.Variant >= 0 && id.Variant < GetStyleCount( id.Code ) );
	return list == nullptr ? CommonStyle() : ( *list )[id.Variant];
}

int CGraphemeStylesHolder::FindStyleForLanguage( GraphemeCode code, int languageId ) const
{
	const auto* const list = ListOf( code );
	if( list == nullptr || languageId == 0 ) {
		return 0;
	}
	const auto style = std::find_if( list->begin(), list->end(),
		[languageId]( const CGraphemeStyle& s ) { return s.Languages.Has( languageId ); } );
	Verify( style != list->end() );
	return static_cast<int>( style - list->begin() );
}

// Adds to the result without clearing it, ordered by the style of a, then by that of b. If a has
// no list and b has three styles, the candidates are (0,0), (0,1) and (0,2).
void CGraphemeStylesHolder::GetCompatibleStylePairs( GraphemeCode a, GraphemeCode b, VObj::CArray<CStylePair>& result ) const
{
	for( int i = 0; i < GetStyleCount( a ); i++ ) {
		for( int j = 0; j < GetStyleCount( b ); j++ ) {
			const CPatternId first{ static_cast<int16_t>( a ), static_cast<int16_t>( i ) };
			const CPatternId second{ static_cast<int16_t>( b ), static_cast<int16_t>( j ) };
			if( GetStyleInfo( first ).Languages.Intersects( GetStyleInfo( second ).Languages ) ) {
				result.push_back( { first, second } );
			}
		}
	}
}

void CGraphemeStylesHolder::SetStyles( GraphemeCode code, std::vector<CGraphemeStyle> styles )
{
	Verify( IsDefinedGrapheme( code ) );
	lists.resize( std::max<size_t>( lists.size(), code + 1 ) );
	lists[code] = std::make_unique<std::vector<CGraphemeStyle>>( std::move( styles ) );
}

static void SerializeList( VObj::CArchive& archive, std::vector<CGraphemeStyle>& list )
{
	constexpr int minStyleSize = 2 * sizeof( int32_t );
	if( archive.IsLoading() ) {
		list.resize( archive.ReadCount( minStyleSize ) );
	} else {
		archive.Write( static_cast<int32_t>( list.size() ) );
	}
	for( CGraphemeStyle& style : list ) {
		style.Languages.Serialize( archive );
		// The id goes through a local variable because Info can't be changed in place; when
		// storing, the same id is simply put back.
		int32_t id = style.Info.Id();
		archive.Serialize( id );
		style.Info = CGraphemeStyleInfo( id );
	}
}

void CGraphemeStylesHolder::Serialize( VObj::CArchive& archive )
{
	if( archive.IsStoring() ) {
		const auto count = static_cast<int32_t>( lists.size() );
		archive.Write( count );
		for( int32_t code = 0; code < count; code++ ) {
			if( lists[code] != nullptr ) {
				archive.Write( code );
				SerializeList( archive, *lists[code] );
			}
		}
		// The count can end the sequence because the codes before it are all smaller. With three
		// places and a list only for code 1, the archive gets 3, 1, the list, 3.
		archive.Write( count );
		return;
	}
	const auto count = archive.Read<int32_t>();
	archive.Check( count >= 0 && count <= GraphemeCodeCount );
	decltype( lists ) newLists( count );
	int previous = -1;
	for( ;; ) {
		const auto code = archive.Read<int32_t>();
		if( code == count ) {
			break;
		}
		// Strictly ascending codes exclude a second list for the same code; previous starts at -1
		// so that code 0 is accepted.
		archive.Check( code > previous && code < count );
		newLists[code] = std::make_unique<std::vector<CGraphemeStyle>>();
		SerializeList( archive, *newLists[code] );
		previous = code;
	}
	// The old lists stay untouched until everything has been read, so an exception on the way
	// leaves the holder as it was.
	lists = std::move( newLists );
}
