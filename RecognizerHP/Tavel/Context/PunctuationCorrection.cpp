#include <Context/ContextFragment.h>
#include <Context/Models/Candidates.h>
#include <Context/Models/PatternModels.h>
#include <Context/Models/WordModels.h>
#include <Context/PunctuationCorrection.h>
#include <Graphemes/CharacterSets.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <UnSup/MorphologyHolder.h>

using namespace VObj;

namespace {

struct CFiller {
	char16_t Character;
	CUnicodeSet LookAlikes;

	CFiller( const char* name, const char* lookAlikes ) :
		Character( Tessel::Unicode::GetSymbol( name ) ),
		LookAlikes( Tessel::Unicode::CreateSetFromNames( lookAlikes ) ) {}
};

const std::array<CFiller, 6>& FillerTable()
{
	static const std::array<CFiller, 6> table = { {
		{ ".", ", << >> blt \"1 -" },
		{ "-", "-- - \" blt" },
		{ "--", "- _ \" blt" },
		{ "_", "- -- . ," },
		{ "*", "<< >> blt" },
		{ "=", "" }
	} };
	return table;
}

char16_t LastCharacter( const CContextVariant& variant )
{
	return variant.CharacterAt( variant.Length - 1 );
}

bool IsMeantAs( const CFiller& filler, const CContextVariant& variant, int from, int to )
{
	int count = 0;
	for( int i = from; i < to; i++ ) {
		const char16_t character = variant.CharacterAt( i );
		if( character == filler.Character ) {
			count++;
		} else if( !filler.LookAlikes.Has( character ) ) {
			return false;
		}
	}
	return count > 4 * ( to - from ) / 5;
}

const CUnicodeSet& Capitals()
{
	return GetLetterCaseSet( InUppercase | InTitlecase );
}

bool IsLowerCaseWord( const CContextVariant& variant )
{
	const int coreFirst = variant.CoreBegin;
	return variant.HasCandidateInSet( 0, variant.Length, Tessel::Unicode::GetLettersWithCase( Tessel::LC_Lower ) )
		&& !variant.HasCandidateInSet( 0, variant.Length, Capitals() )
		&& !variant.HasCandidateInSet( coreFirst, std::min( coreFirst + 1, variant.Length ), DigitCharacters );
}

// A word and the one behind it, or null.
struct PunctuationContext {
	const CContextFragment& Word;
	CContextVariant& Variant;
	const CContextFragment* NextWord;
	const CContextVariant* Next;
};

// Whether a period ends the word, but no sentence. A short word may be an abbreviation that no dictionary has.
bool IsFalsePeriodEnd( const PunctuationContext& context )
{
	constexpr int shortCore = 5;

	const CContextVariant& variant = context.Variant;
	const CContextVariant* const next = context.Next;
	if( variant.Model->HasKind<CPunctStringModel>() || LastCharacter( variant ) != u'.'
		|| ( variant.InDictionary && variant.Abbreviation ) )
	{
		return false;
	}
	int limit = GetDictionarySupportedLanguages().Has( variant.Model->LanguageId() ) ? 3 : 4;
	if( next != nullptr && LastCharacter( *next ) == u'.' && next->CoreLength() < shortCore ) {
		limit++;
	}
	if( variant.CoreLength() <= limit && variant.Length - variant.CoreEnd == 1 ) {
		return false;
	}
	if( !variant.IsPlainWord() ) {
		return false;
	}
	return variant.Length < 3 || variant.CharacterAt( variant.Length - 2 ) != u'.'
		|| variant.CharacterAt( variant.Length - 3 ) != u'.';
}

// A capital, and small letters behind it.
bool IsCapitalized( const CContextVariant& variant )
{
	return variant.Length >= 2 && HasOnlyCandidatesIn( variant, 0, Capitals() )
		&& !variant.HasCandidateInSet( 1, variant.Length, Capitals() );
}

bool IsInitial( const CContextVariant& variant )
{
	return variant.Length == 2 && variant.CoreBegin == 0 && variant.CoreEnd == 1 && variant.CharacterAt( 1 ) == u'.'
		&& Tessel::Unicode::GetLettersWithCase( Tessel::LC_Upper ).Has( variant.CharacterAt( 0 ) );
}

// Makes a comma a period when a new sentence begins behind it.
bool CommaToPeriod( const PunctuationContext& context )
{
	constexpr int minCapitalQuality = 40;

	CContextVariant& variant = context.Variant;
	const CContextVariant& next = *context.Next;
	if( LastCharacter( variant ) != u',' || !IsLowerCaseWord( variant ) || !next.Model->HasKind<CWordModel>()
		|| !next.IsPlainWord() )
	{
		return false;
	}
	for( const CContextVariant& other : context.NextWord->Variants ) {
		if( other.IsPlainWord() && !other.DictionaryMarkClear ) {
			return false;
		}
	}
	if( !IsCapitalized( next ) || next.Positions[0].Variant().Quality < minCapitalQuality || IsInitial( next ) ) {
		return false;
	}
	variant.SetSingleCandidates( variant.Length - 1, u"." );
	return true;
}

bool IsFarAway( const PunctuationContext& context )
{
	const CRect& last = context.Variant.Positions.back().Cell->Rect;
	const CRect& first = context.Next->Positions.front().Cell->Rect;
	return !last.IsEmpty() && !first.IsEmpty() && first.left - last.right > 3 * context.Word.LineHeight;
}

// What only looks like a word in small letters behind a period.
bool IsDoubtfulContinuation( const PunctuationContext& context )
{
	const CContextVariant& next = *context.Next;
	if( next.Length >= 2 && next.CharacterAt( 0 ) == u'.' && next.CharacterAt( 1 ) == u'.' ) {
		return true;
	}
	return IsFarAway( context ) || ( next.CoreBegin < next.CoreEnd && next.CharacterAt( next.CoreBegin ) == u'l'
		&& next.Positions[next.CoreBegin].Grapheme == CommonGraphemeCodes::CapitalI );
}

void CorrectAtLineEnd( const PunctuationContext& context )
{
	CContextVariant& variant = context.Variant;
	variant.PunctuationCorrected |= IsFalsePeriodEnd( context );
	variant.CommaCorrected |= LastCharacter( variant ) == u',' && IsLowerCaseWord( variant );
}

void VerifySingleCandidates( const CContextVariant& variant )
{
	Verify( std::ranges::none_of( variant.Positions, HasSeveralCandidates ) );
}

} // namespace

bool IsFillerLookalike( char16_t character, char16_t filler )
{
	return std::ranges::any_of( FillerTable(),
		[=]( const CFiller& row ) { return row.Character == filler && row.LookAlikes.Has( character ); } );
}

bool FixFillerRun( CContextVariant& variant, int from, int to )
{
	constexpr int minLength = 5;

	if( to > from && variant.Positions.at( to - 1 ).HasCandidate( LineEndCharacter ) ) {
		to--;
	}
	if( to - from < minLength ) {
		return false;
	}
	for( const CFiller& filler : FillerTable() ) {
		if( IsMeantAs( filler, variant, from, to ) ) {
			variant.SetSingleCandidates( from, std::u16string( to - from, filler.Character ) );
			return true;
		}
	}
	return false;
}

void CorrectPunctuation( CContextFragment& word, const CContextFragment* nextWord )
{
	CContextVariant& variant = *word.Variants.First();
	if( !variant.Model->AcceptsLanguage() || variant.CoreEnd == variant.Length ) {
		return;
	}
	VerifySingleCandidates( variant );
	const PunctuationContext context{ word, variant, nextWord,
		nextWord == nullptr ? nullptr : nextWord->Variants.First() };
	if( nextWord == nullptr ) {
		CorrectAtLineEnd( context );
		return;
	}
	const CContextVariant& next = *context.Next;
	VerifySingleCandidates( next );
	if( IsFalsePeriodEnd( context ) && !next.Model->HasKind<CUnmodelWord>() && IsLowerCaseWord( next )
		&& !IsDoubtfulContinuation( context ) )
	{
		variant.SetSingleCandidates( variant.Length - 1, u"," );
		return;
	}
	CommaToPeriod( context );
}
