#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/Models/Candidates.h>
#include <Context/Models/PatternModels.h>
#include <Context/Models/ScoreTables.h>
#include <Graphemes/CharacterSets.h>
#include <Interfaces/inc/SpecialCharacters.h>

using namespace VObj;

namespace {

constexpr char16_t lowQuote = u'\u201E';
constexpr char16_t bulletString[] = u"\u2022";

const CUnicodeSet& NumberPrefixChars()
{
	static const CUnicodeSet set = Tessel::Unicode::CreateSetFromNames( "# +-" );
	return set;
}

const CUnicodeSet& UnmodelExtraChars()
{
	static const CUnicodeSet set = Tessel::Unicode::CreateSetFromNames( "UNKNOWN # @ \\ ~ +- |" );
	return set;
}

const CUnicodeSet& NumberSignCharacters()
{
	static const CUnicodeSet set = Tessel::Unicode::CreateSetFromNames( "N dg" );
	return set;
}

// What the text and its languages add to words that no dictionary has.
CUnicodeSet GetAddedCharacters( const ITextLanguage& text )
{
	CUnicodeSet result = text.GetCharacterSet( ITextLanguage::AddedCharacters );
	for( int i = 0; i < text.GetLanguages()->Count(); i++ ) {
		result.Add( text.GetLanguages()->Item( i )->GetCharacterSet( ILanguageDescription::AddedCharacters ) );
	}
	return result;
}

} // namespace

// Numbers

CNumberModel::CNumberModel( CContextEngine& engine ) : CModel( engine, nullptr, 0 )
{
	AddKind<CNumberModel>();
}

bool CNumberModel::SetUp()
{
	if( !engine.HasAnyFlaggedLanguage() ) {
		return false;
	}
	tracksLanguage = true;
	languageId = engine.FirstLanguageId();
	noLanguageRules = true;
	ownLeadingSequences.Add( NumberLeadingPunct() );
	ownLeadingSequences.Add( engine.LeadingPunctSet() );
	leadingSequences = &ownLeadingSequences;
	ownTrailingSequences.Add( NumberTrailingPunct() );
	ownTrailingSequences.Add( engine.TrailingPunctSet() );
	trailingSequences = &ownTrailingSequences;

	const ITextLanguage& text = engine.TextLanguage();
	CUnicodeSet allowed = GetAddedCharacters( text );
	trailingChars.Add( ownTrailingSequences.GetCharacters() );
	trailingChars.Intersect( allowed );
	allowed.Add( NumberPrefixChars() );
	leadingChars.Add( ownLeadingSequences.GetCharacters() );
	leadingChars.Intersect( allowed );
	leadingChars.Add( text.GetCharacterSet( ITextLanguage::LeadingCharacters ) );
	trailingChars.Add( text.GetCharacterSet( ITextLanguage::TrailingCharacters ) );
	for( int i = 0; i < text.GetLanguages()->Count(); i++ ) {
		const ILanguageDescription& language = *text.GetLanguages()->Item( i );
		if( language.HasFreeWords() ) {
			leadingChars.Add( language.GetCharacterSet( ILanguageDescription::LeadingCharacters ) );
			trailingChars.Add( language.GetCharacterSet( ILanguageDescription::TrailingCharacters ) );
		}
	}
	coreChars.Add( DigitCharacters );
	coreChars.Add( UnreadCharacter );
	separatorChars.Add( NumberPunctuation );
	return CModel::SetUp();
}

int CNumberModel::GetErrorPenalty( int coreLength ) const
{
	return NumberErrorPenalty( coreLength );
}

// At most a third of the characters may be unread.
void CNumberModel::EvaluateVariant( CContextVariants& list )
{
	CModel::EvaluateVariant( list );
	DeleteVariants( list, []( const CContextVariant& variant ) {
		int unread = 0;
		for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
			unread += variant.Positions[i].HasCandidate( UnreadCharacter );
		}
		return 3 * unread > variant.CoreLength();
	} );
}

// Punctuation

CPunctStringModel::CPunctStringModel( CContextEngine& engine ) : CModel( engine, nullptr, 0 )
{
	AddKind<CPunctStringModel>();
}

bool CPunctStringModel::SetUp()
{
	if( AcceptsLanguage() ) {
		ownSequences.Add( PunctStringSequences() );
		if( engine.HasPrimaryLanguage( Tessel::Languages::GetId( "French" ) )
			|| engine.HasPrimaryLanguage( Tessel::Languages::GetId( "Italian" ) ) )
		{
			ownSequences.Add( FrenchItalianPunctSequences() );
		}
	}
	coreChars.Add( GetAddedCharacters( engine.TextLanguage() ) );
	languageId = engine.FirstLanguageId();
	noLanguageRules = true;
	return CModel::SetUp();
}

int CPunctStringModel::GetErrorPenalty( int coreLength ) const
{
	return BaseErrorPenalty( coreLength );
}

int CPunctStringModel::GetLanguageWeight( int coreLength, int ) const
{
	return PunctStringWeight( coreLength );
}

void CPunctStringModel::EvaluateVariant( CContextVariants& list )
{
	DeleteVariants( list, [this]( CContextVariant& variant ) {
		if( variant.Positions[variant.Length - 1].HasCandidate( LineEndCharacter ) ) {
			variant.CoreEnd = variant.Length - 1;
		}
		return !CheckPunctString( variant );
	} );
}

bool CPunctStringModel::CheckPunctString( CContextVariant& variant ) const
{
	constexpr int minFiller = 5;

	const int coreLength = variant.CoreLength();
	const CUnicodeString* const match = ownSequences.FindMatch( variant, variant.CoreBegin, variant.CoreEnd );
	if( match != nullptr && ( fragment->IsLineStart || *match != bulletString ) ) {
		variant.SetSingleCandidates( 0, *match );
	} else if( const char16_t filler =
		coreLength >= minFiller ? variant.FindFillerRun( variant.CoreBegin, variant.CoreEnd ) : 0 )
	{
		variant.SetSingleCandidates( variant.CoreBegin, std::u16string( coreLength, filler ) );
	} else if( !ApplyNumberSign( variant ) ) {
		return !variant.HasCandidateInSet( variant.CoreBegin, variant.CoreEnd, NumberSignCharacters() );
	}
	variant.DictionaryWeight = PunctStringWeight( coreLength );
	variant.InDictionary = true;
	return true;
}

// The sign of a number, and periods up to where the number should stand.
bool CPunctStringModel::ApplyNumberSign( CContextVariant& variant ) const
{
	if( NumberSignSequences().IsEmpty() ) {
		return false;
	}
	const int begin = variant.CoreBegin;
	const CUnicodeString* sign = nullptr;
	int length = std::min( NumberSignSequences().Sequences.front().Length(), variant.CoreEnd - begin - 1 );
	for( ; length >= 1 && sign == nullptr; length-- ) {
		sign = NumberSignSequences().FindMatch( variant, begin, begin + length );
	}
	if( sign == nullptr ) {
		return false;
	}
	const int end = begin + sign->Length();
	for( int i = end; i < variant.CoreEnd; i++ ) {
		if( !variant.Positions[i].HasCandidate( u'.' ) ) {
			return false;
		}
	}
	variant.SetSingleCandidates( begin, *sign );
	variant.SetSingleCandidates( end, std::u16string( variant.CoreEnd - end, u'.' ) );
	return true;
}

// Identifiers

CUnmodelWord::CUnmodelWord( CContextEngine& engine, const ILanguageDescription& language ) :
	CModel( engine, &language, LayerOfLanguage )
{
	AddKind<CUnmodelWord>();
}

bool CUnmodelWord::SetUp()
{
	const ITextLanguage& text = engine.TextLanguage();
	const CUnicodeSet& alphabet = languageDescription->GetCharacterSet( ILanguageDescription::Letters );
	coreChars = text.GetCharacterSet( ITextLanguage::LeadingCharacters );
	coreChars.Add( text.GetCharacterSet( ITextLanguage::TrailingCharacters ) );
	coreChars.Add( languageDescription->GetCharacterSet( ILanguageDescription::LeadingCharacters ) );
	coreChars.Add( languageDescription->GetCharacterSet( ILanguageDescription::TrailingCharacters ) );
	coreChars.Add( UnmodelExtraChars() );
	const bool hasLowQuote = coreChars.Has( lowQuote );
	coreChars.Add( GetAddedCharacters( text ) );
	if( !hasLowQuote ) {
		coreChars.Remove( lowQuote );
	}
	coreChars.Remove( BulletCharacters );
	coreChars.Remove( Tessel::Unicode::GetLetters() );
	coreChars.Add( alphabet );

	if( engine.HasAnyFlaggedLanguage() ) {
		coreChars.Add( DigitCharacters );
	} else {
		for( int i = 0; i < text.GetLanguages()->Count(); i++ ) {
			const ILanguageDescription& language = *text.GetLanguages()->Item( i );
			if( language.AlphabetIndex() == GridMapIndex() ) {
				CUnicodeSet digits = DigitCharacters;
				digits.Intersect( language.GetCharacterSet( ILanguageDescription::Letters ) );
				coreChars.Add( digits );
			}
		}
	}
	if( engine.FindLanguageScript( *languageDescription ) == LatinScript ) {
		coreChars.Add( LatinLetters );
	}
	AddEngineCharacterSets();
	tracksLanguage = true;
	languageBonusAllowed = true;
	innerChars.Add( languageDescription->GetCharacterSet( ILanguageDescription::InnerCharacters ) );
	letterChars = alphabet;
	letterChars.Intersect( Tessel::Unicode::GetLetters() );
	return CModel::SetUp();
}

int CUnmodelWord::GetErrorPenalty( int coreLength ) const
{
	Verify( coreLength >= 0 );
	return coreLength < 3 ? -1 : 0;
}

// Letters alone are the business of the words.
void CUnmodelWord::EvaluateVariant( CContextVariants& list )
{
	CModel::EvaluateVariant( list );
	DeleteVariants( list, [this]( const CContextVariant& variant ) {
		return !variant.HasCandidateOutsideSetInRange( variant.CoreBegin, variant.CoreEnd, letterChars );
	} );
}

// Emergency

CEmergencyModel::CEmergencyModel( CContextEngine& engine, int index ) : CModel( engine, nullptr, index )
{
	AddKind<CEmergencyModel>();
}

bool CEmergencyModel::SetUp()
{
	coreChars = Tessel::Unicode::GetLetters();
	coreChars.Remove( LineEndCharacter );
	coreChars.Remove( CarryCharacter );
	trailingChars.Add( LineEndCharacter );
	languageId = engine.FirstLanguageId();
	return true;
}

int CEmergencyModel::TakeVariant( CContextVariant* variant )
{
	int end = variant->Length;
	while( end > 0 && variant->Positions[end - 1].HasCandidate( LineEndCharacter ) ) {
		end--;
	}
	if( end == 0 ) {
		delete variant;
		return 0;
	}
	variant->CoreEnd = end;
	variant->Model = this;
	for( ContextPosition& position : variant->Positions ) {
		position.Language = languageId;
	}
	variants.Append( variant );
	return 1;
}

void CEmergencyModel::FinishFragment( CContextVariants& finished )
{
	ScoreVariants();
	finished.TakeAll( variants );
}
