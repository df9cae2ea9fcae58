#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/HandprintedGeometryAnalyzer.h>
#include <Context/LanguageGridMap.h>
#include <Context/LeftContext.h>
#include <Context/Models/Candidates.h>
#include <Context/Models/LanguageProcessor.h>
#include <Context/Models/PatternModels.h>
#include <Context/Models/WordModels.h>
#include <Context/VectorFragmentComparator.h>
#include <Graphemes/CharacterSets.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClasses.h>
#include <cmath>

using namespace VObj;

namespace {

bool IsWordReading( const CContextVariant& variant )
{
	return variant.Model->HasKind<CWordModel>();
}

// Two images, both with their measures.
bool AreImagesApart( const ContextPosition& first, const ContextPosition& second )
{
	return first.Cell != second.Cell && first.Cell->HasImage && second.Cell->HasImage;
}

// Bonus

// How seldom the character is meant by the grapheme.
int GetWritingClass( const CTranslationTable& table, GraphemeCode grapheme, char16_t character )
{
	const int index = table.FindCharacter( grapheme, character );
	return index < 0 ? CTranslation::MaxRarity : table.Entries()[index].GetRarity();
}

// That of the most usual candidate.
int GetTranslationClass( const CFragmentComparator& comparator, const ContextPosition& position )
{
	constexpr int worstClass = 8;
	constexpr int knownShape = 5;			// the writer has shown that he makes the character in another way

	const CContextFragment& word = comparator.Fragment();
	const LanguageGridMap& map = comparator.GridMap();
	const CTranslationTable& table = GetTranslationTable( word.AlphabetIndex );
	int result = worstClass;
	for( const char16_t character : std::u16string_view( position.Candidates ) ) {
		int translationClass = map.HasCharacter( position.Grapheme, character ) ? 0
			: GetWritingClass( table, position.Grapheme, character );
		if( word.LeftContext->Translations.IsTranslationAllowed( character, position.Grapheme, map ) ) {
			translationClass += knownShape;
		}
		result = std::min( result, translationClass );
	}
	return result;
}

int BadTranslationBonus( const CFragmentComparator& comparator, const CComparisonCandidate& candidate )
{
	int result = 0;
	for( const ContextPosition& position : candidate.Variant->Positions ) {
		result -= GetTranslationClass( comparator, position );
	}
	return result;
}

int BadCuttingBonus( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	return -GetVariantCutPenalty( *candidate.Variant );
}

int LocalGeometryBonus( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	int result = 0;
	for( int i = 0; i + 1 < candidate.Variant->Length; i++ ) {
		result += GetLocalGeometryPenalty( *candidate.Variant, i, true, false );
	}
	return result;
}

// Characters in cells stand a pitch apart; two thirds will do.
int MonospaceBonus( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	const CContextVariant& variant = *candidate.Variant;
	if( !variant.PitchKnown || variant.MonospacePitch == 0 ) {
		return 0;
	}
	int result = 0;
	for( int i = 0; i + 1 < variant.Length; i++ ) {
		const ContextPosition& first = variant.Positions[i];
		const ContextPosition& second = variant.Positions[i + 1];
		if( !AreImagesApart( first, second ) || ApostropheGraphemes.Has( first.Grapheme ) || DotLikeGraphemes.Has( second.Grapheme ) ) {
			continue;
		}
		const CRect& left = first.Cell->Rect;
		const CRect& right = second.Cell->Rect;
		const int distance = ( right.left + right.right - left.left - left.right ) / 2;
		const double lack = 2.0 / 3 - static_cast<double>( distance ) / variant.MonospacePitch;
		if( lack > 0 ) {
			result -= static_cast<int>( std::lround( 20 * std::min( 3 * lack, 1.0 ) ) );
		}
	}
	return result;
}

// Digits with one decimal sign at most, and perhaps a sign before them.
bool IsPlainNumber( const CContextVariant& variant )
{
	constexpr GraphemeSet decimalSigns( ", ." );
	constexpr GraphemeSet signs( "+ -" );

	bool hasDecimalSign = false;
	for( int i = 0; i < variant.Length; i++ ) {
		const GraphemeCode grapheme = variant.Positions[i].Grapheme;
		if( decimalSigns.Has( grapheme ) ) {
			if( hasDecimalSign ) {
				return false;
			}
			hasDecimalSign = true;
		} else if( !variant.HasCandidateInSet( i, i + 1, DigitCharacters ) && ( i > 0 || !signs.Has( grapheme ) ) ) {
			return false;
		}
	}
	return true;
}

int WrongPunctPlacementBonus( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	constexpr GraphemeSet badStarts( ", . ! ? - = )" );
	constexpr GraphemeSet badInnerMarks( "! ? =" );
	constexpr GraphemeSet badEnds( "(" );

	const CContextVariant& variant = *candidate.Variant;
	const bool isWord = IsWordReading( variant );
	if( ( !isWord && !variant.Model->HasKind<CNumberModel>() ) || ( isWord && variant.InDictionary )
		|| variant.Length == 0 || IsPlainNumber( variant ) )
	{
		return 0;
	}
	int badPlaces = badStarts.Has( variant.Positions.front().Grapheme )
		+ badEnds.Has( variant.Positions.back().Grapheme );
	for( int i = 1; i < variant.Length - 1; i++ ) {
		badPlaces += badInnerMarks.Has( variant.Positions[i].Grapheme );
	}
	return -10 * badPlaces;
}

// Nobody writes one character in two ways in a word: the clearest one tells how he does.
int DoubtfulTranslationBonus( const CFragmentComparator&, const CComparisonCandidate& candidate )
{
	const auto& positions = candidate.Variant->Positions;
	VObj::CFastArray<const ContextPosition*, 32> clearest;			// one for each character
	const auto findClearest = [&clearest]( const ContextPosition& position ) {
		return std::ranges::find( clearest, *position.Candidates,
			[]( const auto* other ) { return *other->Candidates; } );
	};
	const auto isOneCharacter = []( const ContextPosition& position )
		{ return *position.Candidates != 0 && !HasSeveralCandidates( position ); };
	for( const ContextPosition& position : positions ) {
		if( !isOneCharacter( position ) ) {
			continue;
		}
		if( const auto known = findClearest( position ); known == clearest.end() ) {
			clearest.push_back( &position );
		} else if( position.Variant().Quality > ( *known )->Variant().Quality ) {
			*known = &position;
		}
	}
	int count = 0;
	for( const ContextPosition& position : positions ) {
		count += isOneCharacter( position ) && ( *findClearest( position ) )->Grapheme != position.Grapheme;
	}
	return -5 * count;
}

// Comparison

// The last two letters.
bool EndsWith( const CContextVariant& variant, const CUnicodeSet& last )
{
	return HasOnlyCandidatesIn( variant, variant.CoreEnd - 2, CyrillicILetters )
		&& HasOnlyCandidatesIn( variant, variant.CoreEnd - 1, last );
}

bool EndsWithDoubleI( const CContextVariant& variant )
{
	return EndsWith( variant, CyrillicILetters );
}

bool EndsWithIShort( const CContextVariant& variant )
{
	return EndsWith( variant, CyrillicShortILetters );
}

// Many words end with a short letter, few with a double one.
int RussianIICompare( const CFragmentComparator&, const CComparisonCandidate& a, const CComparisonCandidate& b )
{
	constexpr int minLength = 3;

	const CContextVariant& first = *a.Variant;
	const CContextVariant& second = *b.Variant;
	if( !a.Tag.HasLanguage() || !b.Tag.HasLanguage() || first.InDictionary || second.InDictionary
		|| first.CoreLength() < minLength || second.CoreLength() < minLength
		|| !IsWordReading( first ) || !IsWordReading( second ) )
	{
		return 0;
	}
	return EndsWithDoubleI( first ) && EndsWithIShort( second ) ? -5
		: EndsWithIShort( first ) && EndsWithDoubleI( second ) ? 5 : 0;
}

// An abbreviation ends with a period.
int CommaPointCompare( const CFragmentComparator&, const CComparisonCandidate& a, const CComparisonCandidate& b )
{
	using namespace CommonGraphemeCodes;

	const CContextVariant& first = *a.Variant;
	const CContextVariant& second = *b.Variant;
	const int last = first.Length - 1;
	if( !IsWordReading( first ) || !IsWordReading( second ) || second.Length != first.Length || first.CoreEnd != last
		|| second.CoreEnd != last )
	{
		return 0;
	}
	const GraphemeCode firstMark = first.Positions[last].Grapheme;
	const GraphemeCode secondMark = second.Positions[last].Grapheme;
	int result = 0;
	if( firstMark == Period && secondMark == Period && first.InDictionary && second.InDictionary ) {
		result = first.Abbreviation - second.Abbreviation;
	} else if( firstMark == Period && secondMark == Comma && first.InDictionary && first.Abbreviation ) {
		result = 10;
	} else if( firstMark == Comma && secondMark == Period && second.InDictionary && second.Abbreviation ) {
		result = -10;
	}
	const auto isSameGrapheme =
		[]( const ContextPosition& x, const ContextPosition& y ) { return x.Grapheme == y.Grapheme; };
	return result != 0 && std::equal( first.Positions.begin(), first.Positions.begin() + last, second.Positions.begin(),
		isSameGrapheme ) ? result : 0;
}

bool HasOtherProfile( const ContextPosition& a, const ContextPosition& b )
{
	const bool isSame = a.Grapheme == b.Grapheme && std::u16string_view( a.Candidates ) == b.Candidates;
	return !isSame && GetGeometryProfile( a.Grapheme, a.Candidates ) != GetGeometryProfile( b.Grapheme, b.Candidates );
}

// Where one image is read as a capital and as a small letter, say, its neighbours tell which it is.
int LocalGeometryTranslationsCompare( const CFragmentComparator&, const CComparisonCandidate& a,
	const CComparisonCandidate& b )
{
	const CContextVariant& first = *a.Variant;
	const CContextVariant& second = *b.Variant;
	const auto compare = [&]( int i, int j ) {
		return GetLocalGeometryPenalty( first, i, false, true ) - GetLocalGeometryPenalty( second, j, false, true );
	};
	int total = 0;
	int i = 0;
	int j = 0;
	while( i < first.Length && j < second.Length ) {
		const CCharacterCell& firstCell = *first.Positions[i].Cell;
		const CCharacterCell& secondCell = *second.Positions[j].Cell;
		if( &firstCell == &secondCell && HasOtherProfile( first.Positions[i], second.Positions[j] ) ) {
			total += i >= 1 && j >= 1 ? compare( i - 1, j - 1 ) : 0;
			total += i < first.Length - 1 && j < second.Length - 1 ? compare( i, j ) : 0;
		}
		i += firstCell.LastCut <= secondCell.LastCut;
		j += secondCell.LastCut <= firstCell.LastCut;
	}
	return total;
}

int GuillemetScore( const ContextPosition& quote, const ContextPosition& first, const ContextPosition& second )
{
	constexpr GraphemeCode guillemet = FindGraphemeCode( "<<" );
	constexpr GraphemeSet halves( "C (" );

	return quote.Grapheme == guillemet && halves.Has( first.Grapheme ) && halves.Has( second.Grapheme ) ? 10 : 0;
}

// A guillemet rather than two brackets, which may look like a c.
int CCRusQuoteCompare( const CFragmentComparator&, const CReadingSpan& a, const CReadingSpan& b )
{
	return CompareOneWithTwo( a, b, GuillemetScore );
}

int FourScore( const ContextPosition& four, const ContextPosition& first, const ContextPosition& second )
{
	constexpr GraphemeSet fours( "4 ч" );

	return fours.Has( four.Grapheme ) && StickGraphemes.Has( first.Grapheme ) && StickGraphemes.Has( second.Grapheme )
		&& first.Cell->Rect.Height() <= second.Cell->Rect.Height() / 2 ? 30 : 0;
}

// An open four rather than a short stroke and a long one.
int FourElevenCompare( const CFragmentComparator&, const CReadingSpan& a, const CReadingSpan& b )
{
	return CompareOneWithTwo( a, b, FourScore );
}

constexpr CComparatorRule bonusRules[] = {
	{ "CVectorFragmentComparator::BadTranslationBonus", BadTranslationBonus },
	{ "CVectorFragmentComparator::BadCuttingBonus", BadCuttingBonus },
	{ "CVectorFragmentComparator::LocalGeometryBonus", LocalGeometryBonus },
	{ "CVectorFragmentComparator::MonospaceBonus", MonospaceBonus },
	{ "CVectorFragmentComparator::WrongPunctPlacementBonus", WrongPunctPlacementBonus },
	{ "CVectorFragmentComparator::DoubtfulTranslationBonus", DoubtfulTranslationBonus }
};

constexpr CComparatorRule compareRules[] = {
	{ "CVectorFragmentComparator::RussianIICompare", RussianIICompare },
	{ "CVectorFragmentComparator::CommaPointCompare", CommaPointCompare },
	{ "CVectorFragmentComparator::LocalGeometryTranslationsCompare", LocalGeometryTranslationsCompare },
	{ "CVectorFragmentComparator::CCRusQuoteCompare", CCRusQuoteCompare },
	{ "CVectorFragmentComparator::FourElevenCompare", FourElevenCompare }
};

} // namespace

const CComparatorRuleChain& CVectorFragmentComparator::GetBonusRules() const
{
	static constexpr CComparatorRuleChain chain = { &BonusRules, bonusRules };
	return chain;
}

const CComparatorRuleChain& CVectorFragmentComparator::GetCompareRules() const
{
	static constexpr CComparatorRuleChain chain = { &CompareRules, compareRules };
	return chain;
}
