/*
 * Holds which grapheme may be exchanged for which, as one array of entries in the order of codes
 * with an index of where each grapheme begins. The constructors turn names into codes, pass them
 * through Add and close the table with SortAndUnique; from then on a lookup is a slice of that
 * array. Empty offsets mark a table that is still open, and this is what Add, SortAndUnique and
 * GetSubstitutions test. The three tables at the end are built on their first use.
 */
#include <Graphemes/SubstitutionTable.h>
#include <algorithm>
#include <tuple>

CSubstitutionTable::CSubstitutionTable( std::initializer_list<CNamedSubstitution> list )
{
	for( const CNamedSubstitution& item : list ) {
		Add( FindGraphemeCode( item.Grapheme ), FindGraphemeCode( item.Substitute ), item.Value, item.Extra );
	}
	SortAndUnique();
}

CSubstitutionTable::CSubstitutionTable( std::initializer_list<CSubstitutionGroup> groups )
{
	for( const CSubstitutionGroup& group : groups ) {
		const GridString members( group.Members );
		for( int i = 0; i < members.Length(); i++ ) {
			for( int j = 0; j < members.Length(); j++ ) {
				// Both directions are added, so a group of 3 members gives 3 * 2 = 6 entries.
				if( i != j ) {
					Add( members[i], members[j], group.Value, group.Extra );
				}
			}
		}
	}
	SortAndUnique();
}

void CSubstitutionTable::Add( GraphemeCode grapheme, GraphemeCode substitute, int value, int extra )
{
	VObj::Verify( offsets.empty() && grapheme != substitute );
	VObj::Verify( grapheme < GraphemeCodeCount && substitute < GraphemeCodeCount );
	entries.push_back( { grapheme, substitute, value, extra } );
}

void CSubstitutionTable::SortAndUnique()
{
	VObj::Verify( offsets.empty() );
	std::sort( entries.begin(), entries.end(), []( const CSubstitution& a, const CSubstitution& b ) {
		return std::tie( a.Grapheme, a.Substitute, b.Value, a.Extra )
			< std::tie( b.Grapheme, b.Substitute, a.Value, b.Extra );
	} );
	// Keeps the first of equal neighbours, which has the best value.
	const auto isSame = []( const CSubstitution& a, const CSubstitution& b ) {
		return a.Grapheme == b.Grapheme && a.Substitute == b.Substitute && a.Extra == b.Extra;
	};
	entries.erase( std::unique( entries.begin(), entries.end(), isSame ), entries.end() );

	// One more than there are codes, so that the last code has an end as well. With entries of the
	// codes 2, 2 and 5, offsets 0 to 2 are 0, 3 to 5 are 2 and the rest are 3.
	offsets.resize( GraphemeCodeCount + 1 );
	size_t position = 0;
	for( int code = 0; code < GraphemeCodeCount; code++ ) {
		offsets[code] = static_cast<int>( position );
		while( position < entries.size() && entries[position].Grapheme == code ) {
			position++;
		}
	}
	offsets[GraphemeCodeCount] = static_cast<int>( position );
}

std::span<const CSubstitution> CSubstitutionTable::GetSubstitutions( int grapheme ) const noexcept
{
	if( offsets.empty() || grapheme < 0 || grapheme >= GraphemeCodeCount ) {
		return {};
	}
	return std::span( entries ).subspan( offsets[grapheme], offsets[grapheme + 1] - offsets[grapheme] );
}

bool CSubstitutionTable::HasSubstitute( int grapheme, int substitute ) const noexcept
{
	const std::span<const CSubstitution> found = GetSubstitutions( grapheme );
	return std::any_of( found.begin(), found.end(),
		[substitute]( const CSubstitution& entry ) { return entry.Substitute == substitute; } );
}

const CSubstitutionTable& GetRecognizerSubstitutions()
{
	static const CSubstitutionTable table{ { "9", "д1", -5 }, { "Н", "И", -10 } };
	return table;
}

const CSubstitutionTable& GetAccentBaseSubstitutions()
{
	static const CSubstitutionTable table( {
		{ "i", "I" }, { "l", "I" }, { "l1", "I" }, { "]", "I" }, { "[", "I" }, { "1", "I" }, { "!1", "I" },
		{ "|", "I" }, { "u1", "u" }, { "r", "Г" },
	} );
	return table;
}

const CSubstitutionTable& GetSubstitutionGroups()
{
	// The type of the list is named because a single text in braces would fit CNamedSubstitution
	// too, and the call would be ambiguous.
	static const CSubstitutionTable table( std::initializer_list<CSubstitutionGroup>{
		{ "01 0" }, { "01 Ф" }, { "1 | /" }, { "2 г1" }, { "4 Ч" }, { "4 y1" }, { "6 61" }, { "6 Ь" }, { "Е Е1" },
		{ "И и1" }, { "Й й1 U: u1:" }, { "П n" }, { "U u1" }, { "B в1" },
	} );
	return table;
}
