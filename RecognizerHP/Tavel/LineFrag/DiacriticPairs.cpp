/*
 * Keeps one sorted table of whole characters and the parts they may be read as, and answers
 * lookups from it. Named pairs come from an included list, the others are derived from the accent
 * table. Both public functions go through FindPairs, whose first call builds the table.
 */
#include <Graphemes/GraphemeSet.h>
#include <Graphemes/GridAccentTable.h>
#include <LineFrag/DiacriticPairs.h>
#include <VellObjects/Array.h>
#include <algorithm>
#include <ranges>
#include <tuple>

namespace {

struct CNamedPair {
	const char* Whole;
	const char* Part;
	uint32_t Flags;
};
constexpr CNamedPair namedPairs[] = {
#include <LineFrag/DiacriticPairs.inc>
};

// What an accented letter is taken for when its accent is cut off, beside its base letter.
struct CLookAlike {
	const char* Variant;
	const char* Base;
};
constexpr CLookAlike lookAlikes[] = {
	{ "i", "I" }, { "l", "I" }, { "l1", "I" }, { "]", "I" }, { "[", "I" }, { "1", "I" }, { "!1", "I" }, { "|", "I" },
	{ "u1", "u" }, { "r", "г" },
};

constexpr GraphemeSet strokes( "| I l 1 l1" );

struct CDiacriticPair {
	GraphemeCode Whole;
	GraphemeCode Part;
	uint32_t Flags;
};

void AddAccented( VObj::CArray<CDiacriticPair>& pairs, GraphemeCode whole )
{
	const CGridAccent& accent = GetGridAccentTable()[whole];
	if( accent.Kind < AK_Acute || accent.Kind > AK_LastMark ) {
		return;
	}
	const bool isStroke = strokes.Has( accent.Base );
	const bool isAbove = accent.Kind <= AK_LastAbove;
	uint32_t flags = isAbove ? MarkAbove : MarkBelow;
	// These wholes let the part begin and end at other cuts than their own; an acute alone allows
	// this only for the end.
	if( isStroke || accent.Base == FindGraphemeCode( "J" ) || accent.Kind == AK_Diaeresis
		|| accent.Kind == AK_DoubleAcute )
	{
		flags |= MarkBefore | MarkBehind;
	}
	if( accent.Kind == AK_Acute ) {
		flags |= MarkBehind;
	}
	// A base among the strokes is stored as the one part "|"; FindDiacriticPair takes any other
	// stroke for it.
	pairs.push_back( { whole, isStroke ? FindGraphemeCode( "|" ) : accent.Base, flags } );
	for( const CLookAlike& lookAlike : lookAlikes ) {
		if( !isStroke && FindGraphemeCode( lookAlike.Base ) == accent.Base ) {
			pairs.push_back( { whole, FindGraphemeCode( lookAlike.Variant ), flags } );
		}
	}
}

std::span<const CDiacriticPair> FindPairs( GraphemeCode whole )
{
	static const VObj::CArray<CDiacriticPair> pairs = [] {
		VObj::CArray<CDiacriticPair> result;
		for( const CNamedPair& pair : namedPairs ) {
			result.push_back( { FindGraphemeCode( pair.Whole ), FindGraphemeCode( pair.Part ), pair.Flags } );
		}
		for( const GraphemeCode code : AllGraphemes ) {
			AddAccented( result, code );
		}
		// Stable, so that a named pair stays before a derived one with the same whole and part,
		// and its flags are found first. The search below needs the order by Whole.
		std::ranges::stable_sort( result, {},
			[]( const CDiacriticPair& pair ) { return std::tuple( pair.Whole, pair.Part ); } );
		return result;
	}();
	const auto found = std::ranges::equal_range( pairs, whole, {}, &CDiacriticPair::Whole );
	// The span stays valid, because the table is static and doesn't change after it is built.
	return { found.begin(), found.end() };
}

} // namespace

uint32_t FindDiacriticPair( GraphemeCode whole, GraphemeCode part )
{
	const auto pairs = FindPairs( whole );
	const auto found = std::ranges::find_if( pairs, [part]( const CDiacriticPair& pair ) {
		return pair.Part == part || ( strokes.Has( pair.Part ) && strokes.Has( part ) );
	} );
	return found == pairs.end() ? 0 : found->Flags;
}

bool HasDiacriticPair( GraphemeCode whole )
{
	return !FindPairs( whole ).empty();
}
