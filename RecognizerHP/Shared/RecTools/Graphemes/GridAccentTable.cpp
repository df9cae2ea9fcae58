/*
 * Finds the accented form of a letter by walking the ring of its base, and describes the accent
 * marks and the accents that may replace each other. The tables are computed and checked during
 * compilation, and nothing changes them afterwards. The functions at the end hand out references
 * and spans into them, which stay good for the whole run.
 */
#include <Graphemes/GraphemeSet.h>
#include <Graphemes/GridAccentRecords.h>
#include <Graphemes/SubstitutionTable.h>
#include <algorithm>
#include <tuple>

namespace {

constexpr auto BuildMarks()
{
	// The mark ",_dn" has three entries, since it can be a cedilla, a comma or a tail. Placement 6
	// is 2 + 4: below the letter and touching it.
	std::array marks = {
		CAccentMark(),
		CAccentMark{ FindGraphemeCode( "/_up" ), AK_Acute, 1 },
		CAccentMark{ FindGraphemeCode( "`_up" ), AK_Grave, 1 },
		CAccentMark{ FindGraphemeCode( "^_up" ), AK_Circumflex, 1 },
		CAccentMark{ FindGraphemeCode( "~_up" ), AK_Tilde, 1 },
		CAccentMark{ FindGraphemeCode( "-_up" ), AK_Macron, 1 },
		CAccentMark{ FindGraphemeCode( "(_up" ), AK_Breve, 1 },
		CAccentMark{ FindGraphemeCode( "._up" ), AK_DotAbove, 1 },
		CAccentMark{ FindGraphemeCode( ":_up" ), AK_Diaeresis, 1 },
		CAccentMark{ FindGraphemeCode( "o_up" ), AK_RingAbove, 1 },
		CAccentMark{ FindGraphemeCode( "\"_up" ), AK_DoubleAcute, 1 },
		CAccentMark{ FindGraphemeCode( "v_up" ), AK_Caron, 1 },
		CAccentMark{ FindGraphemeCode( "'_up" ), AK_CommaAbove, 1 },
		CAccentMark{ FindGraphemeCode( "!_up" ), AK_Tonos, 1 },
		CAccentMark{ FindGraphemeCode( "/:_up" ), AK_DiaeresisWithAcute, 1 },
		CAccentMark{ FindGraphemeCode( "o/_up" ), AK_RingWithAcute, 1 },
		CAccentMark{ FindGraphemeCode( ",_dn" ), AK_Cedilla, 2 },
		CAccentMark{ FindGraphemeCode( ",_dn" ), AK_CommaBelow, 6 },
		CAccentMark{ FindGraphemeCode( ",_dn" ), AK_TailBelow, 6 },
		CAccentMark{ FindGraphemeCode( ",_dn1" ), AK_Ogonek, 6 },
	};
	// Sorting by mark and then by kind puts the readings of one mark side by side: ",_dn" comes
	// with 16, 17 and 19 in this order. The empty entry has code 0 and stays in front, where
	// FindAccentKind skips it.
	std::sort( marks.begin(), marks.end(), []( const CAccentMark& a, const CAccentMark& b ) {
		return std::tie( a.Mark, a.Kind ) < std::tie( b.Mark, b.Kind );
	} );
	return marks;
}

template<size_t N>
constexpr std::array<CAccentPair, N> SortAccentPairs( std::array<CAccentPair, N> pairs )
{
	std::sort( pairs.begin(), pairs.end(), []( const CAccentPair& a, const CAccentPair& b ) {
		return std::tie( a.From, a.To ) < std::tie( b.From, b.To );
	} );
	// Equal pairs are neighbours after sorting, so comparing each one with its predecessor finds
	// all repetitions. AK_OtherForm is above AK_LastMark and can't be in a pair.
	for( size_t i = 0; i < N; i++ ) {
		VObj::Verify( pairs[i].From != pairs[i].To && pairs[i].From <= AK_LastMark && pairs[i].To <= AK_LastMark );
		VObj::Verify( i == 0 || pairs[i - 1].From != pairs[i].From || pairs[i - 1].To != pairs[i].To );
	}
	return pairs;
}

constinit const CGridAccentTable table( GridAccentRecords );
constinit const auto marks = BuildMarks();
// A pair works in one direction only, so the exchange of 16 and 17 takes two entries.
constinit const auto pairs = SortAccentPairs( std::array{
	CAccentPair{ AK_Cedilla, AK_CommaBelow, 0 },
	CAccentPair{ AK_CommaBelow, AK_Cedilla, 0 },
} );

constexpr bool IsCommaKind( uint32_t kind ) { return kind == AK_Cedilla || kind == AK_CommaBelow; }

} // namespace

GraphemeCode CGridAccentTable::FindAccentVariant( GraphemeCode letter, uint32_t kind ) const
{
	// These have accented forms of their own; only what they lack is taken from their substitute.
	static constexpr GraphemeSet withOwnForms( "u1 r" );

	// Several forms on one ring can have this kind, so it doesn't identify a grapheme.
	VObj::Verify( kind != AK_OtherForm );
	const std::span<const CSubstitution> substitutions = GetAccentBaseSubstitutions().GetSubstitutions( letter );
	VObj::Verify( substitutions.size() <= 1 );
	// Other letters with a substitute use its ring alone. "u1" and "r" try their own first: "r"
	// has the kinds 11 and 17 there, so for an acute the substitute is asked, if there is one.
	if( !substitutions.empty() && !withOwnForms.Has( letter ) ) {
		return FindOnRing( substitutions[0].Substitute, kind );
	}
	const GraphemeCode variant = FindOnRing( letter, kind );
	return variant == 0 && !substitutions.empty() ? FindOnRing( substitutions[0].Substitute, kind ) : variant;
}

GraphemeCode CGridAccentTable::FindOnRing( GraphemeCode base, uint32_t kind ) const
{
	if( base >= GraphemeCodeCount ) {
		return kind == AK_None ? base : 0;
	}
	VObj::Verify( records[base].Base == base );
	GraphemeCode code = base;
	do {
		// Cedilla and comma below count as one here: "S" has only the kind 16 on its ring, but 17
		// finds "S," too.
		if( records[code].Kind == kind || ( IsCommaKind( kind ) && IsCommaKind( records[code].Kind ) ) ) {
			return code;
		}
		code = records[code].Next;
	} while( code != base );
	return 0;
}

const CAccentMark& CGridAccentTable::FindAccentKind( uint32_t kind )
{
	const auto place = std::find_if( marks.begin() + 1, marks.end(),
		[kind]( const CAccentMark& mark ) { return mark.Kind == kind; } );
	VObj::Verify( place != marks.end() );
	return *place;
}

const CGridAccentTable& GetGridAccentTable() noexcept
{
	return table;
}

std::span<const CAccentMark> GetAccentMarks() noexcept
{
	return marks;
}

std::span<const CAccentPair> GetAccentPairs() noexcept
{
	return pairs;
}
