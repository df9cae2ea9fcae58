/*
 * Turns a path through the character graph into a reading of a word, narrows and queries the
 * candidates of its positions, and ranks readings against each other. The constructor lays the
 * candidate lists of the positions one after another in a single buffer, each ended by zero, and
 * later edits shorten or overwrite them in place, so that the pointers in the positions stay
 * valid. The two filters need the model to be set, as they take the grid map from it, and so do
 * the comparisons. Ranking looks at the scores first and at the single positions last.
 */
#include <Context/ContextEngine.h>
#include <Context/ContextVariant.h>
#include <Context/LanguageGridMap.h>
#include <Context/LeftContextTranslations.h>
#include <Context/Models/Model.h>
#include <Graphemes/CharacterSets.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClasses.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <functional>

using namespace VObj;

namespace {

// Relaxed order is enough, since the counter has only to give different numbers to concurrent
// callers and guards no other data.
uint32_t NextNumber() noexcept
{
	static std::atomic<uint32_t> counter{ 0 };
	return counter.fetch_add( 1, std::memory_order_relaxed );
}

// Compares instead of subtracting, because an unsigned difference would wrap: levels 3 and 4 give
// -1 here, whereas 3 - 4 in uint32_t is 4294967295.
int Sign( auto a, auto b )
{
	return a == b ? 0 : a < b ? -1 : 1;
}

// Cuts that were taken over make a place doubtful for whatever grapheme; a simple cut on either
// side does so only for a small detached one.
bool HasDoubtfulPlace( const CImageRecognizer& arc, GraphemeCode grapheme )
{
	const CCharacterCell& cell = arc.Cell();
	return arc.IsTakenOver() || arc.Source()->IsRightCutTakenOver() || arc.Target()->IsRightCutTakenOver()
		|| ( ( cell.IsSimpleCutBefore || cell.IsSimpleCutAfter ) && SmallDetachedGraphemes.Has( grapheme ) );
}

// What looks like two or three bars is what the first one of its marked variants says that can be written.
GraphemeCode ResolveBars( const CGldStep& step, const LanguageGridMap& map )
{
	if( BarGroupGraphemes.Has( step.Grapheme ) ) {
		for( const CRecVariant& variant : step.Arc->Variants() ) {
			if( variant.StrokeMark != 0 && map.SpellingCount( variant.Grapheme ) > 0 ) {
				return variant.Grapheme;
			}
		}
	}
	return step.Grapheme;
}

// The constructor can't use this, as a new reading has no model yet; it is handed its map instead.
const LanguageGridMap& GridMapOf( const CContextVariant& variant )
{
	Verify( variant.Model != nullptr );
	return GetLanguageGridMap( variant.Model->GridMapIndex(), variant.Model->Engine().LanguageId() );
}

// Drops the candidates that fail the test, unless all do. A capital may be in the test's eyes what its small letter is,
// as long as that one isn't a candidate itself.
template<class TTest>
void FilterCandidates( CContextVariant& variant, int place, bool triesOtherCase, TTest&& passes )
{
	const ContextPosition& position = variant.Positions[place];
	const Tessel::TSymbolPosition kind = variant.GetPositionKind( place );
	const auto passesInOtherCase = [&]( char16_t character ) {
		const char16_t lower = Tessel::Unicode::ConvertToLowerCase( character, position.Language, kind );
		const char16_t upper = Tessel::Unicode::ConvertToUpperCase( character, position.Language, kind );
		// Both alternatives ask for a character that differs from its small letter, so small
		// letters and digits never pass this way. Suppose the test accepts only o: from the
		// candidates O and 0 the O is kept, but from O and o only the o is, since the small letter
		// is there to speak for itself.
		return ( lower != character && !position.HasCandidate( lower ) && passes( lower ) )
			|| ( lower != character && upper != character && !position.HasCandidate( upper ) && passes( upper ) );
	};

	// Collected apart, because the test for the other case still searches the unchanged list while
	// the loop runs.
	std::u16string kept;
	const std::u16string_view candidates( position.Candidates );
	for( const char16_t character : candidates ) {
		if( passes( character ) || ( triesOtherCase && passesInOtherCase( character ) ) ) {
			kept += character;
		}
	}
	// When nothing passed, the old list stays, so a position never loses its last candidate here.
	if( !kept.empty() && kept.length() < candidates.length() ) {
		variant.SetCandidates( place, kept );
	}
}

} // namespace

const CVectorImageRecognizer& ImageOf( const ContextPosition& position )
{
	return static_cast<const CVectorImageRecognizer&>( *position.Arc );
}

CContextVariant::CContextVariant( const CGldStep* path, int stepCount, const LanguageGridMap& map )
{
	SerialNumber = NextNumber();
	size_t positionCount = 0;
	size_t cellCount = 0;
	for( int i = 0; i < stepCount; i++ ) {
		const size_t length = GetSpellingLength( map, path[i].Grapheme );
		positionCount += length;
		// One cell for each spelling's character and one for the closing zero, for each position.
		// A grapheme with 3 spellings of 2 characters gives 2 positions and ( 3 + 1 ) * 2 = 8
		// cells.
		cellCount += ( map.SpellingCount( path[i].Grapheme ) + 1 ) * length;
	}
	Positions.reserve( positionCount );
	CandidateBuffer.reserve( cellCount );			// never moves: positions point into it

	for( int i = 0; i < stepCount; i++ ) {
		const CGldStep& step = path[i];
		// The images are asked for their scores and cells below, which a step detached from its
		// graph can't offer.
		Verify( step.Record == nullptr );
		const CImageRecognizer& arc = *step.Arc;
		ImageScore += arc.RateVariant( step.Variant() );
		UnknownCount += step.Grapheme == CommonGraphemeCodes::Unknown;

		ContextPosition position;
		// Copies just the step's part of the position. The grapheme is then replaced by the
		// resolved one, while VariantIndex goes on naming the variant that the path chose.
		static_cast<CGldStep&>( position ) = step;
		position.Grapheme = ResolveBars( step, map );
		position.Cell = &arc.Cell();
		position.PositionFlags = arc.Source()->HasPossibleSpace() ? ContextPosition::GapBefore : 0;
		HasMultiBar = HasMultiBar || BarGroupGraphemes.Has( position.Grapheme );
		FirstChoice = FirstChoice && step.VariantIndex == 0;
		DoubtfulImage = DoubtfulImage || HasDoubtfulPlace( arc, position.Grapheme );

		const int length = GetSpellingLength( map, step.Grapheme );
		for( int j = 0; j < length; j++ ) {
			// The list begins where the buffer ends at the moment. It holds the j-th character of
			// each spelling, so the spellings ab and cd give the lists ac and bd.
			position.Candidates = CandidateBuffer.data() + CandidateBuffer.size();
			for( int k = 0; k < map.SpellingCount( step.Grapheme ); k++ ) {
				CandidateBuffer.push_back( map.Spelling( step.Grapheme, k )[j] );
			}
			CandidateBuffer.push_back( 0 );
			Positions.push_back( position );
		}
	}
	Verify( CandidateBuffer.size() == cellCount );
	// Until something narrows it, the core is the whole reading and counts as a single part.
	Length = CoreEnd = ShortestPartLength = static_cast<int>( positionCount );
	if( stepCount > 0 ) {
		MonospacePitch = path->Arc->GetPitch();
		PitchKnown = MonospacePitch != NoPitch;
	}
}

// The copied positions still point into the other reading's buffer. Each pointer is moved to the
// same offset in the new one: a list that began at cell 4 there begins at cell 4 here. Without
// this, edits of the copy would change the original.
CContextVariant::CContextVariant( const CContextVariant& other ) :
	CListNode( other ), CCountedObject( other ), CContextVariantValues( other )
{
	SerialNumber = NextNumber();
	for( ContextPosition& position : Positions ) {
		position.Candidates = CandidateBuffer.data() + ( position.Candidates - other.CandidateBuffer.data() );
	}
}

// Candidates

bool CContextVariant::HasForeignCandidate( int place ) const
{
	const LanguageGridMap& map = GridMapOf( *this );
	const ContextPosition& position = Positions.at( place );
	return std::ranges::any_of( std::u16string_view( position.Candidates ),
		[&]( char16_t character ) { return !map.HasCharacter( position.Grapheme, character ); } );
}

// Stick graphemes are left alone unless the filter is strict. Being strict also takes away the
// allowance for the other case, so that a capital has to pass by itself.
void CContextVariant::FilterCandidatesByGridMap( int place, bool force )
{
	const LanguageGridMap& map = GridMapOf( *this );
	const bool isStrict = force || Model->Engine().LeavesUnread();
	const GraphemeCode grapheme = Positions.at( place ).Grapheme;
	if( isStrict || !StickGraphemes.Has( grapheme ) ) {
		FilterCandidates( *this, place, !isStrict,
			[&]( char16_t character ) { return map.HasCharacter( grapheme, character ); } );
	}
}

// Unlike in the filter by grid map, force only takes away the allowance for the other case; stick
// graphemes stay exempt unless LeavesUnread holds.
void CContextVariant::FilterCandidatesByTranslations( int place, const CLeftContextTranslationsTable& translations,
	bool force )
{
	const LanguageGridMap& map = GridMapOf( *this );
	const GraphemeCode grapheme = Positions.at( place ).Grapheme;
	if( Model->Engine().LeavesUnread() || !StickGraphemes.Has( grapheme ) ) {
		FilterCandidates( *this, place, !force,
			[&]( char16_t character ) { return translations.IsTranslationAllowed( character, grapheme, map ); } );
	}
}

// A filler must be among the candidates of every position, so trying those of the first one is
// enough, and their order decides between several. When to isn't above from, the run is empty and
// the first filler at from is returned.
char16_t CContextVariant::FindFillerRun( int from, int to ) const
{
	Verify( 0 <= from && from < Length && to <= Length );
	const std::span run( Positions.data() + from, std::max( to - from, 0 ) );
	for( const char16_t character : std::u16string_view( Positions[from].Candidates ) ) {
		if( FillerCharacters.Has( character ) && std::ranges::all_of( run,
			[character]( const ContextPosition& position ) { return position.HasCandidate( character ); } ) )
		{
			return character;
		}
	}
	return 0;
}

// Works in one direction only: a reading with the candidates ab contains one with a, but not the
// reverse. The order of the candidates doesn't matter.
bool CContextVariant::ContainsCandidatesOf( const CContextVariant& other ) const
{
	return Length == other.Length && std::ranges::equal( Positions, other.Positions,
		[]( const ContextPosition& own, const ContextPosition& position ) {
			return std::ranges::all_of( std::u16string_view( position.Candidates ),
				[&own]( char16_t character ) { return own.HasCandidate( character ); } );
		} );
}

// Closes the gaps in place; the writing pointer never gets ahead of the reading one. The list may
// end up empty, and CharacterAt then gives 0, so callers have to heed the result.
bool CContextVariant::RemoveCandidate( int place, char16_t character )
{
	char16_t* out = Positions.at( place ).Candidates;
	for( const char16_t* candidate = out; *candidate != 0; candidate++ ) {
		if( *candidate != character ) {
			*out++ = *candidate;
		}
	}
	*out = 0;
	return *Positions[place].Candidates != 0;
}

bool CContextVariant::KeepCandidatesInSet( int place, const CUnicodeSet& set )
{
	char16_t* out = Positions.at( place ).Candidates;
	for( const char16_t* candidate = out; *candidate != 0; candidate++ ) {
		if( set.Has( *candidate ) ) {
			*out++ = *candidate;
		}
	}
	*out = 0;
	return *Positions[place].Candidates != 0;
}

void CContextVariant::SetCandidates( int place, std::u16string_view candidates )
{
	char16_t* const list = Positions.at( place ).Candidates;
	// The next position's list follows directly in the buffer, so a longer text would run into it.
	// The limit is the present length, not the original one: a shortened list can't grow again
	// through this call.
	Verify( !candidates.empty() && candidates.length() <= std::u16string_view( list ).length() );
	// The text may be a part of this very list, which is why it is moved as overlapping memory and
	// the closing zero is written only afterwards.
	std::u16string_view::traits_type::move( list, candidates.data(), candidates.length() );
	list[candidates.length()] = 0;
}

void CContextVariant::SetSingleCandidates( int place, std::u16string_view text )
{
	Verify( text.empty() || ( 0 <= place && place + text.length() <= Positions.size() ) );
	for( const char16_t character : text ) {
		char16_t* const list = Positions[place++].Candidates;		// has had a candidate, and so has room for one
		list[0] = character;
		list[1] = 0;
	}
}

// Questions

int CContextVariant::FindCandidateInSet( int from, int to, const CUnicodeSet& set ) const
{
	for( int i = from; i < to; i++ ) {
		if( HasCandidateInSet( i, i + 1, set ) ) {
			return i;
		}
	}
	return -1;
}

bool CContextVariant::HasCandidateInSet( int from, int to, const CUnicodeSet& set ) const
{
	for( int i = from; i < to; i++ ) {
		if( std::ranges::any_of( std::u16string_view( Positions.at( i ).Candidates ),
			[&set]( char16_t character ) { return set.Has( character ); } ) )
		{
			return true;
		}
	}
	return false;
}

// True for an empty range, where HasCandidateInSet is false.
bool CContextVariant::EachPositionHasCandidateInSet( int from, int to, const CUnicodeSet& set ) const
{
	for( int i = from; i < to; i++ ) {
		if( !HasCandidateInSet( i, i + 1, set ) ) {
			return false;
		}
	}
	return true;
}

bool CContextVariant::HasCandidateOutsideSetInRange( int from, int to, const CUnicodeSet& set ) const
{
	for( int i = from; i < to; i++ ) {
		if( HasCandidateOutsideSet( i, set ) ) {
			return true;
		}
	}
	return false;
}

bool CContextVariant::HasCandidateOutsideSet( int place, const CUnicodeSet& set ) const
{
	return std::ranges::any_of( std::u16string_view( Positions.at( place ).Candidates ),
		[&set]( char16_t character ) { return !set.Has( character ); } );
}

// Each character may match any candidate of its position: the lists cl, ao and t match both cat
// and lot. A text that runs beyond the end fails, and an empty one matches anywhere.
bool CContextVariant::MatchesCandidatesAt( int place, std::u16string_view text ) const
{
	Verify( place >= 0 );
	for( const char16_t character : text ) {
		if( place >= Length || !Positions[place++].HasCandidate( character ) ) {
			return false;
		}
	}
	return true;
}

// Orders

int CompareContextVariantsForMerge( const CContextVariant& a, const CContextVariant& b )
{
	Verify( a.Model != nullptr && b.Model != nullptr );
	// The first difference that isn't zero decides. With equal total scores and image scores of 70
	// and 75 the result is -5, whatever follows. Dictionary kinds count only as zero or not, so 1
	// and 3 are equal here.
	const int differences[] = {
		a.Score() - b.Score(),
		a.ImageScore - b.ImageScore,
		a.BonusScore - b.BonusScore,
		Sign( a.Model->SerialNumber(), b.Model->SerialNumber() ),
		a.FirstChoice - b.FirstChoice,
		a.Length - b.Length,
		a.CoreBegin - b.CoreBegin,
		a.CoreEnd - b.CoreEnd,
		a.InDictionary - b.InDictionary,
		( a.DictionaryKind != 0 ) - ( b.DictionaryKind != 0 ),
		a.PartBoundaryOnGap - b.PartBoundaryOnGap
	};
	const auto place = std::ranges::find_if( differences, std::identity() );
	return place == std::end( differences ) ? 0 : *place;
}

static int ComparePositions( const ContextPosition& a, const ContextPosition& b )
{
	if( a.Record != b.Record ) {
		// Records are ordered by their addresses, for which std::less guarantees a total order
		// even between unrelated objects.
		return std::less<>()( a.Record, b.Record ) ? -1 : 1;
	}
	// Without records the images are compared by what they are; different arcs that prove equal
	// leave the decision to the values below.
	if( a.Record == nullptr && a.Arc != b.Arc ) {
		if( const int order = CompareArcRecognizers( *a.Arc, *b.Arc ); order != 0 ) {
			return order;
		}
	}
	const int differences[] = {
		a.VariantIndex - b.VariantIndex,
		a.Grapheme - b.Grapheme,
		Sign( std::u16string_view( a.Candidates ), std::u16string_view( b.Candidates ) ),
		a.Language - b.Language,
		a.PositionFlags - b.PositionFlags,
		Sign( a.HighlightLevel, b.HighlightLevel )
	};
	const auto place = std::ranges::find_if( differences, std::identity() );
	return place == std::end( differences ) ? 0 : *place;
}

int CContextVariant::Compare( const CContextVariant& a, const CContextVariant& b )
{
	if( const int order = CompareContextVariantsForMerge( a, b ); order != 0 ) {
		return order;
	}
	// Equal results above imply equal lengths, so the index fits both readings.
	for( int i = 0; i < a.Length; i++ ) {
		if( const int order = ComparePositions( a.Positions[i], b.Positions[i] ); order != 0 ) {
			return order;
		}
	}
	return 0;
}
