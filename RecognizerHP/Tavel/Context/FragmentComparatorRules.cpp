#include <Context/CharacterPairs.h>
#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/FragmentComparator.h>
#include <Context/LanguageGridMap.h>
#include <Context/LeftContext.h>
#include <Context/Models/Candidates.h>
#include <Context/Models/MixedWordModels.h>
#include <Context/Models/PatternModels.h>
#include <Context/Models/RegExpModel.h>
#include <Context/Models/ScoreTables.h>
#include <Context/Models/WordModels.h>
#include <Context/PunctuationCorrection.h>
#include <Graphemes/CharacterSets.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClasses.h>
#include <Graphemes/LetterAccentTable.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <Tavel/Line/Line.h>
#include <UnSup/LanguageIdSet.h>

using namespace VObj;
using Tessel::Unicode::CreateSetFromNames;
using Tessel::Unicode::GetSymbol;

namespace {

// What the rules know about characters and languages.

// A word of one letter. It says little about the language, because others have it, too.
struct CShortWord {
	char16_t Letter;
	CLanguageIdSet Languages;
};

struct CRuleTables {
	const CUnicodeSet LowerLetters = Tessel::Unicode::GetLettersWithCase( Tessel::LC_Lower );
	const CUnicodeSet UpperLetters = Tessel::Unicode::GetLettersWithCase( Tessel::LC_Upper );
	const CUnicodeSet TitleLetters = Tessel::Unicode::GetLettersWithCase( Tessel::LC_Title );
	const CUnicodeSet InnerSymbols = CreateSetFromNames( "нм (R) (c) TM & % pm < > bl br blt !1 ?1" );
	const CUnicodeSet ApostropheAndPoint = CreateSetFromNames( "' ." );
	const CUnicodeSet Closers = CreateSetFromNames( ". ) ] br : ;" );
	const CUnicodeSet Quotes = CreateSetFromNames( "\" << \"1" );
	const CUnicodeSet DigitLikeCapitals = CreateSetFromNames( "_I _З _О" );
	const char16_t SmallBe = GetSymbol( "_б" );
	const CLanguageIdSet English = ParseLanguageIdSet( "@English" );
	const CLanguageIdSet ElidingLanguages = ParseLanguageIdSet( "@French @Italian @Catalan" );
	const int Spanish = Tessel::Languages::GetId( "Spanish" );
	const std::array<CShortWord, 8> ShortWords = { {
		{ u'a', English },
		{ u'A', English },
		{ u'I', English },
		{ GetSymbol( "_а" ), ParseLanguageIdSet( "Russian Ukrainian" ) },
		{ GetSymbol( "_А" ), ParseLanguageIdSet( "Russian Ukrainian" ) },
		{ u'o', ParseLanguageIdSet( "@French" ) },
		{ u'O', ParseLanguageIdSet( "@French" ) },
		{ u'I', ParseLanguageIdSet( "@Italian" ) }
	} };
	// The letters that a digit may be taken for.
	std::array<CUnicodeSet, 10> DigitLetters;

	CRuleTables()
	{
		DigitLetters[0] = CreateSetFromNames( "O o _О _о Omicron omicron" );
		DigitLetters[3] = CreateSetFromNames( "_З _з" );
		DigitLetters[4] = CreateSetFromNames( "_Ч _ч" );
		DigitLetters[6] = CreateSetFromNames( "_б" );
		DigitLetters[1].Add( u'l' );
		const CLetterAccentTable& accents = GetLetterAccentTable();
		for( const char16_t stroke : { u'I', u'\u0406' } ) {
			char16_t letter = stroke;
			do {
				DigitLetters[1].Add( letter );
				letter = accents.Has( letter ) ? accents.Get( letter ).Next : stroke;
			} while( letter != stroke );
		}
	}
};

const CRuleTables& Tables()
{
	static const CRuleTables result;
	return result;
}

// Questions about readings

template<class T>
bool IsReadBy( const CContextVariant& variant )
{
	return variant.Model->HasKind<T>();
}

const ILanguageDescription* LanguageOf( const CContextVariant& variant )
{
	return variant.Model->LanguageDescription();
}

// 0 when no language has the reading.
int LanguageIdOf( const CContextVariant& variant )
{
	const ILanguageDescription* const language = LanguageOf( variant );
	return language == nullptr ? 0 : language->GetLanguageId();
}

char16_t FirstCandidate( const CContextVariant& variant, int place )
{
	return *variant.Positions[place].Candidates;
}

bool Reads( const CContextVariant& variant, int place, const CUnicodeSet& set )
{
	return variant.HasCandidateInSet( place, place + 1, set );
}

// Nothing but the character.
bool ReadsOnly( const ContextPosition& position, char16_t character )
{
	return std::u16string_view( position.Candidates ).find_first_not_of( character ) == std::u16string_view::npos;
}

bool IsPunctString( const CContextVariant* variant )
{
	return variant != nullptr && variant->Length == 1 && IsReadBy<CPunctStringModel>( *variant );
}

// Emergency

int BadEmergencyWordBonus( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	const CContextVariant& variant = *candidate.Variant;
	return IsReadBy<CEmergencyModel>( variant ) && variant.UnknownCount > variant.Length / 2 ? -1000 : 0;
}

// Comparison

// Words that may hold anything.
bool IsModelOfKind( const CContextVariant& variant )
{
	return IsReadBy<CUnmodelWord>( variant ) || IsReadBy<CParWordModel>( variant ) || IsReadBy<CNumberModel>( variant );
}

// Weighs the models' ratings: both words are taken for equally long.
int SpellingCompare( const CFragmentComparator&, const CComparisonCandidate& a, const CComparisonCandidate& b )
{
	const CContextVariant& first = *a.Variant;
	const CContextVariant& second = *b.Variant;
	const int length = IsModelOfKind( first ) == IsModelOfKind( second )
		? ( first.ShortestPartLength + second.ShortestPartLength ) / 2
		: std::min( first.ShortestPartLength, second.ShortestPartLength );
	const int highest = LanguageAllowance( length );
	int firstWeight = first.DictionaryWeight;
	int secondWeight = second.DictionaryWeight;
	if( first.IsPlainWord() && second.IsPlainWord()
		&& ( LanguageOf( first ) == nullptr ) == ( LanguageOf( second ) == nullptr ) )
	{
		firstWeight = secondWeight = ( firstWeight + secondWeight ) / 2;
	}
	return InterpolateScore( first.Model->GetErrorPenalty( length ), highest, firstWeight )
		- InterpolateScore( second.Model->GetErrorPenalty( length ), highest, secondWeight );
}

// Whether nothing speaks against the reading beside a word of that language. 1 or 0.
int MatchesShortWordLanguage( const CContextVariant& variant, int language )
{
	const ILanguageDescription* const own = LanguageOf( variant );
	if( own == nullptr || !variant.InDictionary || own->GetLanguageId() == language || variant.CoreLength() != 1
		|| !own->HasFreeWords() )
	{
		return 1;
	}
	const ContextPosition& letter = variant.Positions[variant.CoreBegin];
	return std::ranges::none_of( Tables().ShortWords, [&]( const CShortWord& word ) {
		return letter.HasCandidate( word.Letter ) && word.Languages.Has( own->GetLanguageId() );
	} );
}

int RightLangCompare( const CFragmentComparator&, const CComparisonCandidate& a, const CComparisonCandidate& b )
{
	if( !a.Tag.HasLanguage() || !b.Tag.HasLanguage() || a.Tag.Language == 0 || b.Tag.Language == 0 ) {
		return 0;
	}
	return 3 * ( MatchesShortWordLanguage( *a.Variant, a.Tag.Language )
		- MatchesShortWordLanguage( *b.Variant, b.Tag.Language ) );
}

// A last letter l must not be taken for an exclamation mark to make a word of the rest.
int ExclamationPenalty( const CContextVariant& variant, const CContextVariant& other )
{
	constexpr GraphemeCode exclamationMark = FindGraphemeCode( "!" );

	if( !variant.InDictionary || ( other.IsPlainWord() && other.DictionaryWeight >= variant.DictionaryWeight ) ) {
		return 0;
	}
	for( int i = variant.CoreEnd; i < variant.Length; i++ ) {
		const ContextPosition& mark = variant.Positions[i];
		if( mark.Grapheme != exclamationMark || !StickGraphemes.Has( mark.Cell->Grapheme )
			|| !mark.Variant().Has( CRecVariant::IsAddedUnknown ) )
		{
			continue;
		}
		for( int j = other.CoreBegin; j < other.CoreEnd; j++ ) {
			const ContextPosition& letter = other.Positions[j];
			if( letter.Cell == mark.Cell && StickGraphemes.Has( letter.Grapheme ) ) {
				return -1000;
			}
		}
	}
	return 0;
}

int SubstitutedExclamationCompare( const CFragmentComparator&, const CComparisonCandidate& a,
	const CComparisonCandidate& b )
{
	return ExclamationPenalty( *a.Variant, *b.Variant ) - ExclamationPenalty( *b.Variant, *a.Variant );
}

// What the text's language so far says about the reading, and that of the neighbour.
int LanguagePenalty( const CLeftContext& context, const CContextTag& tag, const CContextVariant& variant )
{
	// By how sure the language is, and the length of the word.
	static constexpr int penalties[4][3] = { { 0, 0, 0 }, { 0, 0, 0 }, { 0, -2, -2 }, { 0, -2, -5 } };

	const int language = LanguageIdOf( variant );
	if( context.DominantLanguage != 0 && context.DominantLanguage == language ) {
		return 0;
	}
	int penalty = 0;
	if( context.DominantLanguage != 0 ) {
		Verify( 0 <= context.DominantLanguageVotes && context.DominantLanguageVotes < 4 && variant.Length >= 0 );
		penalty = penalties[context.DominantLanguageVotes][std::min( variant.Length, 2 )];
	}
	if( tag.HasLanguage() && tag.Language != 0 ) {
		return LanguageOf( variant ) == nullptr || language == tag.Language ? 0 : std::min( penalty, -2 );
	}
	return penalty;
}

int LanguageBonus( const CFragmentComparator& comparator, const CComparisonCandidate& candidate )
{
	const CContextVariant& variant = *candidate.Variant;
	const ILanguageDescription* const language = LanguageOf( variant );
	const CContextFragment& word = comparator.Fragment();
	if( language != nullptr && !language->HasFreeWords()
		&& ( ( word.LineFlags & CVectorLine::TightFrame ) != 0 || IsReadBy<CRegExpModel>( variant ) ) )
	{
		return 0;
	}
	const int penalty = LanguagePenalty( *word.LeftContext, candidate.Tag, variant );
	if( IsReadBy<CMixedWordModel>( variant ) ) {
		return penalty - 1;
	}
	return language != nullptr && variant.Model->LanguageBonusAllowed() ? penalty : 0;
}

// A word of a language beats one of two when it is in the wrong language, too.
int DualLangCompare( const CFragmentComparator& comparator, const CComparisonCandidate& a,
	const CComparisonCandidate& b )
{
	const auto compare = [&comparator]( const CComparisonCandidate& word ) {
		const int bonus = LanguageBonus( comparator, word );
		return bonus == 0 ? 0 : 2 - bonus;
	};
	if( IsReadBy<CWordModel>( *a.Variant ) && IsReadBy<CDualLangWordModel>( *b.Variant ) ) {
		return compare( a );
	}
	if( IsReadBy<CWordModel>( *b.Variant ) && IsReadBy<CDualLangWordModel>( *a.Variant ) ) {
		return -compare( b );
	}
	return 0;
}

// A bar without a point is hardly an i.
int ICompare( const CFragmentComparator&, const CComparisonCandidate& a, const CComparisonCandidate& b )
{
	const CContextVariant& first = *a.Variant;
	const CContextVariant& second = *b.Variant;
	if( first.InDictionary != second.InDictionary ) {
		return 0;
	}
	int result = 0;
	int j = 0;
	for( const ContextPosition& bar : first.Positions ) {
		if( bar.Grapheme != CommonGraphemeCodes::Bar ) {
			continue;
		}
		while( j < second.Length
			&& ( second.Positions[j].Cell != bar.Cell || second.Positions[j].Grapheme != bar.Grapheme ) )
		{
			j++;
		}
		if( j == second.Length ) {
			break;
		}
		result += second.Positions[j].HasCandidate( u'i' ) - bar.HasCandidate( u'i' );
	}
	return result;
}

bool IsInCapitals( const CContextVariant& variant )
{
	return variant.HasCandidateInSet( 0, variant.Length, Tables().UpperLetters )
		&& !variant.HasCandidateInSet( 0, variant.Length, GetLetterCaseSet( InLowercase | InTitlecase ) );
}

// How little a letter that stands alone is likely where the digit may stand as well.
int LetterDigitPenalty( const CFragmentComparator& comparator, const CComparisonCandidate& candidate, char16_t digit )
{
	const CContextVariant& variant = *candidate.Variant;
	const int place = variant.CoreBegin;
	if( !variant.Model->AcceptsLanguage() || !variant.InDictionary || !DigitCharacters.Has( digit )
		|| !Reads( variant, place, Tables().DigitLetters[digit - u'0'] ) )
	{
		return 0;
	}
	const CContextFragment& word = comparator.Fragment();
	const bool isFramed = ( word.LineFlags & ( CVectorLine::LooseFrame | CVectorLine::TightFrame ) ) != 0;
	const bool isClosed = variant.CoreEnd < variant.Length && Reads( variant, variant.CoreEnd, Tables().Closers );
	int result = isFramed || isClosed ? -3 : 0;
	if( !candidate.LeftTag().HasLanguage() ) {
		return result;
	}
	const CContextVariant* const left = candidate.LeftVariant();
	if( left != nullptr && !IsInCapitals( *left ) && !variant.HasCandidateInSet( 0, place, Tables().Quotes )
		&& Reads( variant, place, Tables().DigitLikeCapitals ) && !word.FollowsSentenceEnd() && !word.IsLineStart )
	{
		result -= 3;
	}
	if( variant.Positions[place].HasCandidate( Tables().SmallBe ) ) {
		result -= word.FollowsSentenceEnd() ? 2 : 0;
		result -= place != 0 ? 2 : 0;
	}
	return result;
}

int OneLetterDigitCompare( const CFragmentComparator& comparator, const CComparisonCandidate& a,
	const CComparisonCandidate& b )
{
	const CContextVariant& first = *a.Variant;
	const CContextVariant& second = *b.Variant;
	if( first.CoreLength() != 1 || second.CoreLength() != 1 || first.CoreBegin != second.CoreBegin ) {
		return 0;
	}
	if( IsReadBy<CNumberModel>( second ) ) {
		return LetterDigitPenalty( comparator, a, FirstCandidate( second, second.CoreBegin ) );
	}
	if( IsReadBy<CNumberModel>( first ) ) {
		return -LetterDigitPenalty( comparator, b, FirstCandidate( first, first.CoreBegin ) );
	}
	return 0;
}

// Signs side by side that may be one filler.
int PunctuationPairPenalty( const CContextVariant& variant, const CContextVariant& left )
{
	if( !variant.Model->AcceptsLanguage() || !left.Model->AcceptsLanguage() ) {
		return 0;
	}
	const char16_t a = FirstCandidate( variant, 0 );
	const char16_t b = FirstCandidate( left, 0 );
	return a != b && ( IsFillerLookalike( b, a ) || IsFillerLookalike( a, b ) ) ? -1 : 0;
}

int PunctSequenceCompare( const CFragmentComparator&, const CComparisonCandidate& a, const CComparisonCandidate& b )
{
	if( !a.LeftTag().HasLanguage() || !b.LeftTag().HasLanguage() || !IsPunctString( a.LeftVariant() )
		|| !IsPunctString( b.LeftVariant() ) || !IsPunctString( a.Variant ) || !IsPunctString( b.Variant ) )
	{
		return 0;
	}
	return PunctuationPairPenalty( *a.Variant, *a.LeftVariant() )
		- PunctuationPairPenalty( *b.Variant, *b.LeftVariant() );
}

int CountUnknownCandidates( const CReadingSpan& span )
{
	int count = 0;
	for( int i = span.First; i <= span.Last; i++ ) {
		count += span.Variant.Positions[i].HasCandidate( UnreadCharacter );
	}
	return count;
}

int UnknownsCompare( const CFragmentComparator&, const CReadingSpan& a, const CReadingSpan& b )
{
	const auto isInKnownWord = []( const CReadingSpan& span ) {
		return span.Variant.InDictionary && span.Last >= span.Variant.CoreBegin && span.First < span.Variant.CoreEnd;
	};
	if( isInKnownWord( a ) || isInKnownWord( b ) ) {
		return 0;
	}
	const int first = CountUnknownCandidates( a );
	const int second = CountUnknownCandidates( b );
	if( first != second ) {
		return 50 * ( second - first );
	}
	const int longer = ( a.Last - a.First ) - ( b.Last - b.First );
	return first == 0 || longer == 0 ? 0 : longer > 0 ? 25 : -25;
}

int QuoteScore( const ContextPosition& quote, const ContextPosition& first, const ContextPosition& second )
{
	constexpr GraphemeCode openingQuote = FindGraphemeCode( "<<" );
	constexpr GraphemeCode closingQuote = FindGraphemeCode( ">>" );
	constexpr GraphemeSet opening( "( <" );
	constexpr GraphemeSet closing( ") >" );

	const auto areBoth =
		[&]( const GraphemeSet& set ) { return set.Has( first.Grapheme ) && set.Has( second.Grapheme ); };
	return ( quote.Grapheme == openingQuote && areBoth( opening ) )
		|| ( quote.Grapheme == closingQuote && areBoth( closing ) ) ? 5 : 0;
}

// A guillemet rather than two brackets, unless it is large.
int QuoteCompare( const CFragmentComparator& comparator, const CReadingSpan& a, const CReadingSpan& b )
{
	const int size = comparator.Fragment().LineHeight;
	return CompareOneWithTwo( a, b, [size]( const ContextPosition& quote, const auto& first, const auto& second ) {
		const CRect& rect = quote.Cell->Rect;
		return rect.Width() > size || rect.Height() > size ? 0 : QuoteScore( quote, first, second );
	} );
}

// Bonus

int BadPunctuatorsBonus( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	return -5 * ( candidate.Variant->BadLeadingPunct + candidate.Variant->BadTrailingPunct );
}

// Signs between the letters.
int BadInnerPunctBonus( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	const CContextVariant& variant = *candidate.Variant;
	if( !IsReadBy<CUnmodelWord>( variant ) ) {
		return 0;
	}
	const CUnicodeSet& letters = Tessel::Unicode::GetLetters();
	const int first = variant.FindCandidateInSet( 0, variant.Length, letters );
	int last = variant.Length - 1;
	while( last > first && !Reads( variant, last, letters ) ) {
		last--;
	}
	int result = 0;
	for( int i = first + 1; first >= 0 && i < last; i++ ) {
		result -= Reads( variant, i, Tables().InnerSymbols ) ? 3 : 0;
	}
	return result;
}

// Something small that nobody has recognised may be dirt; a known word is no proof that it is a mark.
int SubstitutedPunctBonus( const CFragmentComparator& comparator, const CComparisonCandidate& candidate )
{
	const CContextVariant& variant = *candidate.Variant;
	if( !variant.InDictionary || comparator.Engine().LeavesUnread() ) {
		return 0;
	}
	const int size = comparator.Fragment().LineHeight / 3;
	int result = 0;
	for( int i = 0; i < variant.Length; i++ ) {
		if( variant.Positions[i].Grapheme != CommonGraphemeCodes::Unknown ) {
			continue;
		}
		const CRect& rect = variant.Positions[i].Cell->Rect;
		if( ( rect.Width() < size && rect.Height() < size )
			|| HasOnlyCandidatesIn( variant, i, Tables().ApostropheAndPoint ) )
		{
			result -= 50;
		}
	}
	return result;
}

int BadPunctPairBonus( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	const CContextVariant& variant = *candidate.Variant;
	if( !variant.Model->AcceptsLanguage() ) {
		return 0;
	}
	int result = 0;
	for( int i = 0; i + 1 < variant.Length; i++ ) {
		result -= IsCharacterPair( FirstCandidate( variant, i ), FirstCandidate( variant, i + 1 ) ) ? 5 : 0;
	}
	return result;
}

// A one before an apostrophe is the article.
int LApostropheBonus( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	const CContextVariant& variant = *candidate.Variant;
	return variant.CoreLength() >= 2 && ReadsOnly( variant.Positions[variant.CoreBegin], u'1' )
		&& ReadsOnly( variant.Positions[variant.CoreBegin + 1], u'\'' ) && variant.Model->AcceptsLanguage()
		&& Tables().ElidingLanguages.Has( LanguageIdOf( variant ) ) ? -10 : 0;
}

int IosBonus( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	constexpr std::u16string_view text = u"I o s";

	const CContextVariant& variant = *candidate.Variant;
	if( !variant.InDictionary || variant.CoreLength() != static_cast<int>( text.length() )
		|| !variant.MatchesCandidatesAt( variant.CoreBegin, text )
		|| std::any_of( variant.Positions.begin() + variant.CoreBegin, variant.Positions.begin() + variant.CoreEnd,
			HasSeveralCandidates )
		|| !variant.Model->AcceptsLanguage() )
	{
		return 0;
	}
	const int language = LanguageIdOf( variant );
	return Tessel::Languages::IsValidId( language )
		&& Tessel::Languages::GetPrimaryLanguage( language ) == Tables().Spanish ? -3 : 0;
}

enum TLetterKind { OtherKind, LowerKind, UpperKind, TitleKind };

TLetterKind GetLetterKind( const CContextVariant& variant, int place )
{
	return HasOnlyCandidatesIn( variant, place, Tables().LowerLetters ) ? LowerKind
		: HasOnlyCandidatesIn( variant, place, Tables().UpperLetters ) ? UpperKind
		: HasOnlyCandidatesIn( variant, place, Tables().TitleLetters ) ? TitleKind : OtherKind;
}

// What a capital or a digit behind a small letter costs: less in words that begin with a capital.
int GetInnerCapitalPenalty( const CContextVariant& variant )
{
	for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
		if( !Reads( variant, i, GetLetterCaseSet( WithoutCase ) ) || HasOnlyCandidatesIn( variant, i, DigitCharacters ) ) {
			return GetLetterKind( variant, i ) == LowerKind ? -5 : -2;
		}
	}
	return 0;
}

int CapitalizationBonus( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	const CContextVariant& variant = *candidate.Variant;
	if( variant.IsPlainWord() || IsReadBy<CRegExpModel>( variant ) || variant.CoreLength() < 2 ) {
		return 0;
	}
	int result = 0;
	TLetterKind beforePrevious = OtherKind;
	TLetterKind previous = GetLetterKind( variant, variant.CoreBegin );
	for( int i = variant.CoreBegin + 1; i < variant.CoreEnd; i++ ) {
		const TLetterKind kind = GetLetterKind( variant, i );
		if( kind == LowerKind && previous == UpperKind && i >= variant.CoreBegin + 2 ) {
			const bool isPlural = i == variant.CoreEnd - 1 && beforePrevious == UpperKind
				&& variant.Positions[i].HasCandidate( u's' ) && Tables().English.Has( LanguageIdOf( variant ) );
			result -= !isPlural;
		} else if( kind == TitleKind ) {
			result--;
		} else if( ( previous == LowerKind || previous == TitleKind )
			&& ( kind == UpperKind || ( kind == OtherKind && HasOnlyCandidatesIn( variant, i, DigitCharacters ) ) ) )
		{
			result += GetInnerCapitalPenalty( variant ) - ( kind == OtherKind );
		}
		beforePrevious = previous;
		previous = kind;
	}
	return result;
}

// A gap that the image is sure of is nothing against a reading.
int CertainGapBonus( const CFragmentComparator&, const CComparisonCandidate& )
{
	return 0;
}

int RegExpWithUnknownsBonus( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	const CContextVariant& variant = *candidate.Variant;
	if( !IsReadBy<CRegExpModel>( variant ) ) {
		return 0;
	}
	const int penalty = variant.Model->GetErrorPenalty( variant.CoreLength() );
	return penalty / ( variant.UnknownCount + 1 ) - penalty;
}

// Ties

int EqualSpellCompare( const CFragmentComparator&, const CComparisonCandidate& a, const CComparisonCandidate& b )
{
	const CContextVariant& first = *a.Variant;
	const CContextVariant& second = *b.Variant;
	if( const int order = IsReadBy<CRegExpModel>( first ) - IsReadBy<CRegExpModel>( second ); order != 0 ) {
		return order;
	}
	if( !first.InDictionary || !second.InDictionary ) {
		return first.InDictionary - second.InDictionary;
	}
	const auto isBroken = []( const CContextVariant& variant ) {
		return std::ranges::any_of( variant.Positions,
			[]( const ContextPosition& position ) { return position.HasCandidate( CarryCharacter ); } );
	};
	const int order = isBroken( first ) - isBroken( second );
	return order != 0 ? order : first.DictionaryWeight - second.DictionaryWeight;
}

int RightLangCompare1( const CFragmentComparator& comparator, const CComparisonCandidate& a,
	const CComparisonCandidate& b )
{
	if( const int order = RightLangCompare( comparator, a, b ); order != 0 ) {
		return order;
	}
	const bool hasFirst = LanguageOf( *a.Variant ) != nullptr;
	const bool hasSecond = LanguageOf( *b.Variant ) != nullptr;
	if( !hasFirst || !hasSecond ) {
		return hasFirst - hasSecond;
	}
	const CLeftContext& context = *comparator.Fragment().LeftContext;
	const int first = LanguageIdOf( *a.Variant );
	const int second = LanguageIdOf( *b.Variant );
	if( context.DominantLanguage != 0 ) {
		const int order = ( first == context.DominantLanguage ) - ( second == context.DominantLanguage );
		if( order != 0 ) {
			return order;
		}
	}
	const auto& recent = context.RecentLanguages;
	return static_cast<int>( std::ranges::find( recent, second ) - std::ranges::find( recent, first ) );
}

// Letters that are written with an accent which they don't have; 0 or less.
int CountDiacriticMisses( const CContextVariant& variant )
{
	if( !variant.Model->AcceptsLanguage() ) {
		return 0;
	}
	const LanguageGridMap& map =
		GetLanguageGridMap( variant.Model->GridMapIndex(), variant.Model->Engine().LanguageId() );
	const CLetterAccentTable& accents = GetLetterAccentTable();
	int result = 0;
	for( const ContextPosition& position : variant.Positions ) {
		const char16_t character = *position.Candidates;
		if( character == 0 || HasSeveralCandidates( position ) || map.HasCharacter( position.Grapheme, character )
			|| !accents.Has( character ) || accents.Get( character ).Kind != AK_None )
		{
			continue;
		}
		char16_t letter = character;
		do {
			letter = accents.Get( letter ).Next;
		} while( letter != character && !map.HasCharacter( position.Grapheme, letter ) );
		result -= letter != character;
	}
	return result;
}

int DiacriticsCompare( const CFragmentComparator&, const CComparisonCandidate& a, const CComparisonCandidate& b )
{
	return CountDiacriticMisses( *a.Variant ) - CountDiacriticMisses( *b.Variant );
}

constexpr CComparatorRule emergencyRules[] = {
	{ "CFragmentComparator::BadEmergencyWordBonus", BadEmergencyWordBonus }
};

constexpr CComparatorRule compareRules[] = {
	{ "CFragmentComparator::SpellingCompare", SpellingCompare },
	{ "CFragmentComparator::RightLangCompare", RightLangCompare },
	{ "CFragmentComparator::SubstitutedExclamationCompare", SubstitutedExclamationCompare },
	{ "CFragmentComparator::DualLangCompare", DualLangCompare },
	{ "CFragmentComparator::ICompare", ICompare },
	{ "CFragmentComparator::OneLetterDigitCompare", OneLetterDigitCompare },
	{ "CFragmentComparator::PunctSequenceCompare", PunctSequenceCompare },
	{ "CFragmentComparator::UnknownsCompare", UnknownsCompare },
	{ "CFragmentComparator::QuoteCompare", QuoteCompare }
};

constexpr CComparatorRule bonusRules[] = {
	{ "CFragmentComparator::BadPunctuatorsBonus", BadPunctuatorsBonus },
	{ "CFragmentComparator::BadInnerPunctBonus", BadInnerPunctBonus },
	{ "CFragmentComparator::SubstitutedPunctBonus", SubstitutedPunctBonus },
	{ "CFragmentComparator::BadPunctPairBonus", BadPunctPairBonus },
	{ "CFragmentComparator::LanguageBonus", LanguageBonus },
	{ "CFragmentComparator::LApostropheBonus", LApostropheBonus },
	{ "CFragmentComparator::IosBonus", IosBonus },
	{ "CFragmentComparator::CapitalizationBonus", CapitalizationBonus },
	{ "CFragmentComparator::CertainGapBonus", CertainGapBonus },
	{ "CFragmentComparator::RegExpWithUnknownsBonus", RegExpWithUnknownsBonus }
};

constexpr CComparatorRule tieBreakRules[] = {
	{ "CVectorFragmentComparator::EqualSpellCompare", EqualSpellCompare },
	{ "CVectorFragmentComparator::RightLangCompare1", RightLangCompare1 },
	{ "CVectorFragmentComparator::DiacriticsCompare", DiacriticsCompare }
};

} // namespace

constinit const CComparatorRuleChain CFragmentComparator::BonusRules = { nullptr, bonusRules };
constinit const CComparatorRuleChain CFragmentComparator::CompareRules = { nullptr, compareRules };
constinit const CComparatorRuleChain CFragmentComparator::EmergencyRules = { nullptr, emergencyRules };
constinit const std::span<const CComparatorRule> CFragmentComparator::TieBreakRules = tieBreakRules;

void BuildComparatorTables()
{
	Tables();
}
