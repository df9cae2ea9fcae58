/*
 * Joins separately read letters and accents through the table of accented forms. GetBaseCandidates
 * is used before the letter is read, to keep just the letters worth trying, and CombineAccents
 * afterwards, to build the final readings. Both cut the accents at the same quality, so they
 * consider the same pairs.
 */
#include <Checkmarks/AccentRecognizer.h>
#include <Graphemes/GridAccentTable.h>

namespace {

// The accents that are good enough come first.
std::span<const CRecVariant> GoodAccents( const CRecResult& accents )
{
	constexpr int minQuality = 35;
	// The search stops at the first weak accent: of 50, 40, 30, 38 just the first two are taken.
	// The span points into the argument, which must outlive it.
	const auto end = std::find_if( accents.begin(), accents.end(),
		[]( const CRecVariant& accent ) { return accent.Quality < minQuality; } );
	return { accents.begin(), end };
}

GraphemeCode AccentedLetter( GraphemeCode letter, const CRecVariant& accent )
{
	return GetGridAccentTable().FindAccentVariant( letter, GetAccentKind( accent.Grapheme ) );
}

} // namespace

uint32_t GetAccentKind( int mark )
{
	const std::span<const CAccentMark> marks = GetAccentMarks();
	// The marks must be sorted by Mark for this search.
	const auto place = std::partition_point( marks.begin(), marks.end(),
		[mark]( const CAccentMark& known ) { return known.Mark < mark; } );
	VObj::Verify( place != marks.end() && place->Mark == mark && place->Kind != AK_None && place->Kind != AK_OtherForm );
	return place->Kind;
}

GraphemeSet GetBaseCandidates( const CStructCharRecognizer::CGraphemes& graphemes, const CRecResult& accents )
{
	const std::span<const CRecVariant> good = GoodAccents( accents );
	GraphemeSet candidates;
	for( const GraphemeCode letter : graphemes.Bases ) {
		const bool isCandidate = std::any_of( good.begin(), good.end(), [&]( const CRecVariant& accent ) {
			return graphemes.Requested.Has( AccentedLetter( letter, accent ) );
		} );
		if( isCandidate ) {
			candidates.Add( letter );
		}
	}
	return candidates;
}

void CombineAccents( const GraphemeSet& requested, const CRecResult& bases, const CRecResult& accents, CRecResult& result )
{
	result.clear();
	for( const CRecVariant& base : bases ) {
		for( const CRecVariant& accent : GoodAccents( accents ) ) {
			const GraphemeCode letter = AccentedLetter( base.Grapheme, accent );
			if( letter == 0 || !requested.Has( letter ) ) {
				continue;
			}
			CRecVariant& variant = result.emplace_back( base );
			variant.Flags |= CRecVariant::IsAccented;
			variant.Grapheme = letter;
			variant.BaseQuality = base.Quality;
			variant.AccentQuality = accent.Quality;
			// The letter weighs four times as much as the accent: 60 with an accent of 40 gives
			// (40 + 240) / 5 = 56.
			variant.Quality = static_cast<int16_t>( ( accent.Quality + 4 * base.Quality ) / 5 );
		}
	}
	// Pairs don't arise in order: letters 60 and 58 with accents 60 and 35 begin 60, 55, 58.
	result.Sort();
}
