#include <Context/ContextEngine.h>
#include <Context/Models/Candidates.h>
#include <Context/Models/ScoreTables.h>
#include <Context/Models/WordModels.h>
#include <Graphemes/CharacterSets.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <algorithm>

using namespace VObj;

namespace {

// Letters that are written like a slash.
const CUnicodeSet& SlashLikeLetters()
{
	static const CUnicodeSet set = Tessel::Unicode::CreateSetFromNames( "I | l i _I _i" );
	return set;
}

bool IsLOrI( const ContextPosition& position )
{
	return position.HasCandidate( u'l' ) && position.HasCandidate( u'I' );
}

// Whether a small l or a capital I begins the word: a vowel follows the one, a consonant the other.
void RefineFirstLetter( CContextVariant& variant )
{
	const int first = variant.CoreBegin;
	if( variant.CoreEnd - first < 2 || !IsLOrI( variant.Positions[first] ) ) {
		return;
	}
	const bool isBeforeVowel = variant.HasCandidateInSet( first + 1, first + 2, Vowels );
	const bool isBeforeConsonant = variant.HasCandidateInSet( first + 1, first + 2, Consonants );
	if( isBeforeVowel && !isBeforeConsonant ) {
		variant.SetCandidates( first, u"l" );
	} else if( isBeforeConsonant && !isBeforeVowel ) {
		DropCandidate( variant, first, u'l' );
	}
}

// A capital I doesn't stand behind a small letter, nor in a word of small ones.
bool IsLowercaseL( const CContextVariant& variant, int position )
{
	if( HasOnlyCandidatesIn( variant, position - 1, GetLetterCaseSet( InLowercase | InTitlecase ) ) ) {
		return true;
	}
	if( position != variant.CoreBegin + 1 || variant.CoreLength() < 3 ) {
		return false;
	}
	const auto canBe = [&]( int cases ) {
		return variant.EachPositionHasCandidateInSet( position, variant.CoreEnd, GetLetterCaseSet( cases ) );
	};
	return HasOnlyCandidatesIn( variant, position + 1, GetLetterCaseSet( InLowercase ) )
		|| ( canBe( InLowercase | WithoutCase ) && !canBe( InUppercase | WithoutCase ) );
}

void RefineInnerLetters( CContextVariant& variant )
{
	for( int i = variant.CoreBegin + 1; i < variant.CoreEnd; i++ ) {
		if( IsLOrI( variant.Positions[i] ) && IsLowercaseL( variant, i ) ) {
			DropCandidate( variant, i, u'I' );
		}
	}
}

// For words that no dictionary has, with one letter before an apostrophe and letters behind it. The function gets the
// places of the letters beside the apostrophe.
template<class TRefine>
void RefineAroundApostrophe( CContextVariants& list, TRefine&& refine )
{
	for( CContextVariant& variant : list ) {
		const int first = variant.CoreBegin;
		if( !variant.InDictionary && variant.CoreEnd - first >= 3 && variant.Positions[first + 1].HasCandidate( u'\'' ) ) {
			refine( variant, first, first + 2 );
		}
	}
}

} // namespace

CWordModel::CWordModel( CContextEngine& engine, const ILanguageDescription& language ) :
	CModel( engine, &language, LayerOfLanguage )
{
	AddKind<CWordModel>();
}

bool CWordModel::SetUp()
{
	tracksLanguage = true;
	languageBonusAllowed = true;
	const CUnicodeSet& alphabet = languageDescription->GetCharacterSet( ILanguageDescription::Letters );
	if( HasFreeWords() ) {
		separatorChars.Add( JoinerCharacters );
		separatorChars.Remove( u'+' );
		if( alphabet.Intersects( SlashLikeLetters() ) ) {
			separatorChars.Remove( u'/' );
		}
	}
	coreChars.Add( alphabet );
	coreChars.Add( UnreadCharacter );
	CreateDictionaryRequestProcessor( *languageDescription, false );
	if( DictionaryProcessor() != nullptr ) {
		coreChars.Add( CarryCharacter );
	}
	AddEngineCharacterSets();
	innerChars.Add( languageDescription->GetCharacterSet( ILanguageDescription::InnerCharacters ) );
	return CModel::SetUp();
}

int CWordModel::GetErrorPenalty( int coreLength ) const
{
	return BaseErrorPenalty( coreLength );
}

void CWordModel::EvaluateVariant( CContextVariants& list )
{
	CModel::EvaluateVariant( list );
	DropBadShapes( list );
}

void CWordModel::DropBadShapes( CContextVariants& list ) const
{
	if( HasFreeWords() ) {
		DeleteVariants( list, [this]( const CContextVariant& variant ) { return !CheckWordShape( variant ); } );
	}
}

bool CWordModel::CheckWordShape( const CContextVariant& variant ) const
{
	const auto has = [&variant]( int position, char16_t character ) {
		return variant.Positions[position].HasCandidate( character );
	};
	const int first = variant.CoreBegin;
	const int last = variant.CoreEnd - 1;
	if( ( first == last && has( first, u'\'' ) ) || has( first, u'.' ) || has( last, u'.' ) ) {
		return false;
	}
	for( int i = first; i <= last; i++ ) {
		if( i < last && ( ( has( i, u'.' ) && has( i + 1, u'.' ) ) || ( has( i, u'\'' ) && has( i + 1, u'\'' ) ) ) ) {
			return false;
		}
		// An ampersand must be what the image looks like most.
		if( has( i, u'&' ) && variant.Positions[i].Grapheme != variant.Positions[i].Cell->Grapheme ) {
			return false;
		}
	}
	return true;
}

void CWordModel::RefineVariants( CContextVariants& list )
{
	if( !AcceptsLanguage() ) {
		return;
	}
	for( CContextVariant& variant : list ) {
		if( !variant.InDictionary ) {
			RefineFirstLetter( variant );
			RefineInnerLetters( variant );
		}
	}
}

bool CWordModel::IsUsableVariant( const CContextVariant& variant ) const
{
	return DictionaryProcessor() == nullptr || !variant.Rejected;
}

void CWordModel::FilterVariants()
{
	MarkDotsAtNarrowCuts();
	CModel::FilterVariants();
}

CEnglishWordModel::CEnglishWordModel( CContextEngine& engine, const ILanguageDescription& language ) :
	CWordModel( engine, language )
{
	AddKind<CEnglishWordModel>();
}

// I'm, I'll
void CEnglishWordModel::RefineVariants( CContextVariants& list )
{
	CWordModel::RefineVariants( list );
	if( !AcceptsLanguage() ) {
		return;
	}
	RefineAroundApostrophe( list, []( CContextVariant& variant, int before, int behind ) {
		if( variant.Positions[before].HasCandidate( u'I' ) ) {
			variant.SetCandidates( before, u"I" );
		}
		if( variant.Positions[behind].HasCandidate( u'l' ) ) {
			variant.SetCandidates( behind, u"l" );
		}
	} );
}

CRomanicWordModel::CRomanicWordModel( CContextEngine& engine, const ILanguageDescription& language ) :
	CWordModel( engine, language )
{
	AddKind<CRomanicWordModel>();
}

// l'Italia
void CRomanicWordModel::RefineVariants( CContextVariants& list )
{
	CWordModel::RefineVariants( list );
	if( !AcceptsLanguage() ) {
		return;
	}
	RefineAroundApostrophe( list, []( CContextVariant& variant, int before, int behind ) {
		if( variant.Positions[before].HasCandidate( u'l' ) ) {
			variant.SetCandidates( before, u"l" );
		}
		if( IsLOrI( variant.Positions[behind] ) ) {
			DropCandidate( variant, behind, u'l' );
		}
	} );
}

// Words with parentheses

namespace {

// Parentheses stand free.
bool IsFree( const ContextPosition& position )
{
	return position.Arc->Source()->GetCutSpread() >= 1 && position.Arc->Target()->GetCutSpread() >= 1;
}

// The only one in the core, -1 when there are none or several.
int FindOnlyOne( const CContextVariant& variant, char16_t character )
{
	int found = -1;
	for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
		if( variant.Positions[i].HasCandidate( character ) ) {
			if( found >= 0 ) {
				return -1;
			}
			found = i;
		}
	}
	return found;
}

bool IsFreeInside( const CContextVariant& variant, int position )
{
	return variant.CoreBegin < position && position < variant.CoreEnd - 1 && IsFree( variant.Positions[position] );
}

} // namespace

CParWordModel::CParWordModel( CContextEngine& engine, const ILanguageDescription& language ) :
	CWordModel( engine, language )
{
	Verify( GridMapIndex() == 0 );
	AddKind<CParWordModel>();
}

bool CParWordModel::SetUp()
{
	tracksLanguage = true;
	languageBonusAllowed = true;
	coreChars.Add( languageDescription->GetCharacterSet( ILanguageDescription::Letters ) );
	coreChars.Add( UnreadCharacter );
	separatorChars.Add( u'(' );
	separatorChars.Add( u')' );
	AddEngineCharacterSets();
	innerChars.Add( languageDescription->GetCharacterSet( ILanguageDescription::InnerCharacters ) );
	return CModel::SetUp();
}

int CParWordModel::GetErrorPenalty( int coreLength ) const
{
	return BaseErrorPenalty( coreLength ) - 2;
}

bool CParWordModel::AcceptsFragment( const CContextVariant& variant ) const
{
	if( variant.Length <= 3 || !CModel::AcceptsFragment( variant ) ) {
		return false;
	}
	const auto has = [&variant]( int position, char16_t character ) {
		return variant.Positions[position].HasCandidate( character );
	};
	int opening = 1;
	while( opening <= variant.Length - 3 && !( has( opening, u'(' ) && IsFree( variant.Positions[opening] ) ) ) {
		opening++;
	}
	for( int i = opening + 2; i < variant.Length; i++ ) {
		if( has( i, u')' ) ) {
			return true;
		}
	}
	int closing = variant.Length - 2;
	while( closing >= 2 && !( has( closing, u')' ) && IsFree( variant.Positions[closing] ) ) ) {
		closing--;
	}
	for( int i = closing - 2; i >= 0; i-- ) {
		if( has( i, u'(' ) ) {
			return true;
		}
	}
	return false;
}

void CParWordModel::EvaluateVariant( CContextVariants& list )
{
	CModel::EvaluateVariant( list );
	DropBadShapes( list );
	DeleteVariants( list, [this]( const CContextVariant& variant ) {
		return !HasLeadingParenthesisPart( variant ) && !HasTrailingParenthesisPart( variant );
	} );
}

// (un)known: the opening parenthesis stands before the core.
bool CParWordModel::HasLeadingParenthesisPart( const CContextVariant& variant ) const
{
	return variant.CoreBegin >= 1 && variant.Positions[variant.CoreBegin - 1].HasCandidate( u'(' )
		&& IsFreeInside( variant, FindOnlyOne( variant, u')' ) );
}

// word(s)
bool CParWordModel::HasTrailingParenthesisPart( const CContextVariant& variant ) const
{
	return variant.CoreEnd < variant.Length && variant.Positions[variant.CoreEnd].HasCandidate( u')' )
		&& IsFreeInside( variant, FindOnlyOne( variant, u'(' ) );
}
