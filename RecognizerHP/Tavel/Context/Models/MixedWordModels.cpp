/*
 * Reads words made of unlike parts: two languages, letters next to digits, or digits between two
 * parts of letters. A model fills its character sets in SetUp and only then calls the base set-up,
 * which works out from them what may stand on both sides. Evaluation looks for positions that can
 * be separators, checks that the parts around them fit the characters of their sides, in either
 * order, and narrows the candidates accordingly. Models of two parts put narrowed copies into the
 * list and drop the original, while the model with inner digits narrows the reading in place. The
 * model for letters of several languages splits nothing and leans on its dictionaries.
 */
#include <Context/ContextEngine.h>
#include <Context/Models/Candidates.h>
#include <Context/Models/MixedWordModels.h>
#include <Context/Models/ScoreTables.h>
#include <Graphemes/CharacterSets.h>
#include <Interfaces/inc/SpecialCharacters.h>

using namespace VObj;

namespace {

// What may follow a foreign word and an apostrophe.
constexpr const char* RussianEndings[] = {
	"_а", "_е", "_и", "_м", "_у", "_ы", "_ю", "_я", "_а _м", "_а _х", "_а _я", "_е _в", "_е _й", "_е _м", "_е _ю",
	"_и _е", "_и _й", "_и _м", "_и _х", "_о _в", "_о _е", "_о _й", "_о _м", "_о _ю", "_ы _е", "_ы _й", "_ы _м",
	"_ы _х", "_я _м", "_я _х", "_а _м _и", "_е _г _о", "_н _а _я", "_н _е _е", "_н _е _й", "_н _о _е", "_н _о _й",
	"_н _о _м", "_н _о _ю", "_н _у _ю", "_н _ы _е", "_н _ы _й", "_н _ы _м", "_н _ы _х"
};

const CUnicodeSet& MixedUnmodelExtraChars()
{
	static const CUnicodeSet set = Tessel::Unicode::CreateSetFromNames( "CARRY / - % & + : dg" );
	return set;
}

const CUnicodeSet& GetAlphabet( const ILanguageDescription& language )
{
	return language.GetCharacterSet( ILanguageDescription::Letters );
}

// In small letters and in capitals.
CArray<CUnicodeString> GetEndings( const ILanguageDescription& language )
{
	// An empty result means that the language has no endings, and an apostrophe then doesn't
	// become a separator on its account.
	static const int russian = Tessel::Languages::GetId( "Russian" );
	CArray<CUnicodeString> result;
	if( ( language.GetFlags() & ILanguageDescription::FreeWords ) == 0 || language.GetLanguageId() != russian ) {
		return result;
	}
	for( const char* const names : RussianEndings ) {
		const CUnicodeString ending = Tessel::Unicode::CreateStringFromNames( names );
		result.push_back( ending );
		// Only the forms in all small letters and in all capitals are listed, not those with just
		// the first letter in capitals.
		result.push_back( Tessel::Unicode::MakeUpper( ending, russian ) );
	}
	// std::unique drops equal neighbours only, so the endings have to be sorted first.
	std::ranges::sort( result );
	result.erase( std::unique( result.begin(), result.end() ), result.end() );
	return result;
}

// The position "to" is not included, so two calls that share a border neither overlap nor leave a
// gap.
void SetLanguages( CContextVariant& variant, int from, int to, uint16_t languageId )
{
	for( int i = from; i < to; i++ ) {
		variant.Positions[i].Language = languageId;
	}
}

} // namespace

// Two parts

CMixedWordModel::CMixedWordModel( CContextEngine& engine, const ILanguageDescription* language, int index ) :
	CModel( engine, language, index )
{
	AddKind<CMixedWordModel>();
}

int CMixedWordModel::GetErrorPenalty( int coreLength ) const
{
	return BaseErrorPenalty( coreLength );
}

// Derived models fill sideChars and separatorChars before they call this. The sides are widened
// last, from what the core characters have become by then.
bool CMixedWordModel::SetUp()
{
	coreChars.Add( sideChars[0] );
	coreChars.Add( sideChars[1] );
	coreChars.Add( UnreadCharacter );
	requiresSeparator = true;
	AddEngineCharacterSets();
	if( !CModel::SetUp() ) {
		return false;
	}
	// What is no letter of either side may stand on both.
	CUnicodeSet common = coreChars;
	// Both sides are taken out before either is widened, so a letter of one side doesn't get to
	// the other. Separators are added afterwards because a side may own one: the period is a
	// character of the digit side and also a separator, and this way it is allowed among the
	// letters, too.
	common.Remove( sideChars[0] );
	common.Remove( sideChars[1] );
	common.Add( separatorChars );
	sideChars[0].Add( common );
	sideChars[1].Add( common );
	return true;
}

// Each reading is replaced by the ways it can be split. The original is always deleted, so one
// without a separator, or with no split that fits, leaves nothing behind.
void CMixedWordModel::EvaluateVariant( CContextVariants& list )
{
	constexpr size_t maxSeparators = 4;

	CModel::EvaluateVariant( list );
	for( CContextVariant& variant : list ) {
		CFastArray<int, maxSeparators> separators;
		// The scan stops at the fourth separator; later ones are not tried as the border between
		// the parts.
		for( int i = variant.CoreBegin; i < variant.CoreEnd && separators.size() < maxSeparators; i++ ) {
			if( variant.HasCandidateInSet( i, i + 1, separatorChars ) ) {
				separators.push_back( i );
			}
		}
		// With a core of 0 to 5 and a separator at 2, positions 0 and 1 must fit one side and 3
		// and 4 the other. Both orders are tried, and both may succeed when the candidates are
		// ambiguous.
		for( const int separator : separators ) {
			SplitAtSeparator( variant, separator, 0, 1 );
			SplitAtSeparator( variant, separator, 1, 0 );
		}
		delete &variant;
	}
}

// The separator itself is not checked; the caller has found it in separatorChars.
bool CMixedWordModel::CanSplit( const CContextVariant& variant, int separator, int sideBefore, int sideBehind ) const
{
	return variant.EachPositionHasCandidateInSet( variant.CoreBegin, separator, sideChars[sideBefore] )
		&& variant.EachPositionHasCandidateInSet( separator + 1, variant.CoreEnd, sideChars[sideBehind] );
}

void CMixedWordModel::SplitAtSeparator( CContextVariant& variant, int separator, int sideBefore, int sideBehind ) const
{
	if( !CanSplit( variant, separator, sideBefore, sideBehind ) ) {
		return;
	}
	// Narrowing is done on a copy, because the same reading is tried again with the sides swapped
	// and at its other separators.
	CContextVariant& copy = InsertCopy( *variant.Owner(), variant );
	NarrowCandidates( copy, copy.CoreBegin, separator, sideChars[sideBefore] );
	NarrowCandidates( copy, separator, separator + 1, separatorChars );
	NarrowCandidates( copy, separator + 1, copy.CoreEnd, sideChars[sideBehind] );
	AssignPartLanguages( copy, separator, sideBefore, sideBehind );
}

// Two languages

CDualLangWordModel::CDualLangWordModel( CContextEngine& engine, const ILanguageDescription& first,
	const ILanguageDescription& second ) :
	CMixedWordModel( engine, nullptr, first.AlphabetIndex() ), sideLanguages{ &first, &second }
{
	// The model has a single grid map, so both languages must be on the same layer.
	Verify( second.AlphabetIndex() == GridMapIndex() );
	AddKind<CDualLangWordModel>();
}

bool CDualLangWordModel::SetUp()
{
	// The carry character is put in the core characters and not in a side; the base set-up hands
	// on to both sides what belongs to neither.
	coreChars.Add( CarryCharacter );
	separatorChars.Add( JoinerCharacters );
	for( int side = 0; side < 2; side++ ) {
		const ILanguageDescription& language = *sideLanguages[side];
		sideChars[side].Add( GetAlphabet( language ) );
		innerChars.Add( language.GetCharacterSet( ILanguageDescription::InnerCharacters ) );
		sideEndings[side] = GetEndings( language );
		if( !sideEndings[side].empty() ) {
			separatorChars.Add( u'\'' );
		}
	}
	const bool isFirstForeign = engine.FindLanguageScript( *sideLanguages[0] ) != LatinScript;
	const bool isSecondForeign = engine.FindLanguageScript( *sideLanguages[1] ) != LatinScript;
	// The word counts as one of the language that isn't written in Latin script. With Russian
	// first and English second the index is 0, with English first it is 1, so Russian is taken
	// both times. When both or neither are in Latin script, it is the second.
	languageId = sideLanguages[isSecondForeign || !isFirstForeign]->GetLanguageId();
	CreateDictionaryRequestProcessor( *sideLanguages[0], *sideLanguages[1], false );
	return CMixedWordModel::SetUp();
}

void CDualLangWordModel::FilterVariants()
{
	MarkDotsAtNarrowCuts();
	CModel::FilterVariants();
}

// An apostrophe joins two languages only when a known ending follows it.
void CDualLangWordModel::SplitAtSeparator( CContextVariant& variant, int separator, int sideBefore,
	int sideBehind ) const
{
	// An apostrophe among the candidates is enough to require an ending, even if the position
	// could also be read as another separator.
	if( !variant.Positions[separator].HasCandidate( u'\'' ) ) {
		CMixedWordModel::SplitAtSeparator( variant, separator, sideBefore, sideBehind );
		return;
	}
	if( !CanSplit( variant, separator, sideBefore, sideBehind ) ) {
		return;
	}
	// The ending must fill the rest of the core exactly. With the separator at 4 and the core
	// ending at 7, only endings of 7 - 4 - 1 = 2 characters are compared. Each one that matches
	// makes a reading of its own; a side without endings makes none.
	for( const CUnicodeString& ending : sideEndings[sideBehind] ) {
		if( ending.Length() != variant.CoreEnd - separator - 1
			|| !variant.MatchesCandidatesAt( separator + 1, ending ) )
		{
			continue;
		}
		CContextVariant& copy = InsertCopy( *variant.Owner(), variant );
		// The part behind is fixed to the ending, so only the part before still has to be
		// narrowed.
		copy.SetSingleCandidates( separator + 1, ending );
		copy.SetCandidates( separator, u"'" );
		NarrowCandidates( copy, copy.CoreBegin, separator, sideChars[sideBefore] );
		AssignPartLanguages( copy, separator, sideBefore, sideBehind );
	}
}

void CDualLangWordModel::AssignPartLanguages( CContextVariant& variant, int separator, int sideBefore,
	int sideBehind ) const
{
	// The ranges cover the whole reading and not just its core, so leading and trailing characters
	// get a language as well. The separator goes with the part behind it.
	SetLanguages( variant, 0, separator, sideLanguages[sideBefore]->GetLanguageId() );
	SetLanguages( variant, separator, variant.Length, sideLanguages[sideBehind]->GetLanguageId() );
}

// Letters and digits

CLangDigitWordModel::CLangDigitWordModel( CContextEngine& engine, const ILanguageDescription& language ) :
	CMixedWordModel( engine, &language, LayerOfLanguage )
{
	Verify( GridMapIndex() == 0 );
	AddKind<CLangDigitWordModel>();
}

bool CLangDigitWordModel::SetUp()
{
	// Side 0 has the letters and side 1 the digits; SplitAtSeparator relies on this order.
	sideChars[0].Add( CarryCharacter );
	sideChars[0].Add( GetAlphabet( *languageDescription ) );
	sideChars[1] = CUnicodeSet( u". , %" );			// the blank, too
	sideChars[1].Add( DigitCharacters );
	separatorChars.Add( JoinerCharacters );
	separatorChars.Add( u'\'' );
	separatorChars.Add( u'.' );
	tracksLanguage = true;
	languageBonusAllowed = true;
	CreateDictionaryRequestProcessor( *languageDescription, true );
	return CMixedWordModel::SetUp();
}

bool CLangDigitWordModel::AcceptsFragment( const CContextVariant& variant ) const
{
	if( !CModel::AcceptsFragment( variant ) ) {
		return false;
	}
	// One position must be readable as a letter and not as a digit. A word where every letter
	// could just as well be a digit, such as O and 0, gives no proof of letters and is refused.
	for( int i = 0; i < variant.Length; i++ ) {
		if( variant.HasCandidateInSet( i, i + 1, Tessel::Unicode::GetLetters() )
			&& !variant.HasCandidateInSet( i, i + 1, DigitCharacters ) )
		{
			return true;
		}
	}
	return false;
}

int CLangDigitWordModel::GetErrorPenalty( int coreLength ) const
{
	return BaseErrorPenalty( coreLength ) + 1;
}

// A period after a number joins it to a word in Latvian only.
void CLangDigitWordModel::SplitAtSeparator( CContextVariant& variant, int separator, int sideBefore,
	int sideBehind ) const
{
	static const int latvian = Tessel::Languages::GetId( "Latvian" );
	// Side 0 before the separator means that letters come first, and then a period is fine. With
	// digits first, a period among the candidates rules the split out, whatever else the position
	// could be.
	if( sideBefore == 0 || !variant.Positions[separator].HasCandidate( u'.' ) || languageId == latvian ) {
		CMixedWordModel::SplitAtSeparator( variant, separator, sideBefore, sideBehind );
	}
}

// Digits inside

CMixedWithDigitsModel::CMixedWithDigitsModel( CContextEngine& engine, const ILanguageDescription& first,
	const ILanguageDescription& second ) :
	CModel( engine, &first == &second ? &first : nullptr, first.AlphabetIndex() ), sideLanguages{ &first, &second }
{
	// As with two languages in two parts, one grid map has to serve both sides.
	Verify( second.AlphabetIndex() == GridMapIndex() );
	AddKind<CMixedWithDigitsModel>();
}

bool CMixedWithDigitsModel::SetUp()
{
	if( !engine.HasAnyFlaggedLanguage() ) {
		return false;
	}
	for( int side = 0; side < 2; side++ ) {
		sideLanguageIds[side] = sideLanguages[side]->GetLanguageId();
		sideChars[side] = GetAlphabet( *sideLanguages[side] );
		sideChars[side].Add( CarryCharacter );
		coreChars.Add( sideChars[side] );
	}
	CreateDictionaryRequestProcessor( *sideLanguages[0], *sideLanguages[1], true );
	digitChars = DigitCharacters;
	separatorChars.Add( JoinerCharacters );
	separatorChars.Add( u'\'' );
	requiresSeparator = true;
	coreChars.Add( UnreadCharacter );
	coreChars.Add( digitChars );
	AddEngineCharacterSets();
	// The same description on both sides means digits inside a word of one language. Otherwise the
	// index is 1 when the first language is in Latin script, which picks the second: English with
	// Russian gives Russian.
	if( sideLanguages[0] == sideLanguages[1] ) {
		Verify( sideLanguages[0] == languageDescription );
		tracksLanguage = true;
	} else {
		languageId = sideLanguageIds[engine.FindLanguageScript( *sideLanguages[0] ) == LatinScript];
	}
	if( !CModel::SetUp() ) {
		return false;
	}
	CUnicodeSet common = coreChars;
	common.Remove( sideChars[0] );
	common.Remove( sideChars[1] );
	// Between the separators may stand what is no letter of either side, but not the unread
	// character: it must not pass for a digit. The sides get it back below.
	digitChars.Add( common );
	digitChars.Remove( UnreadCharacter );
	for( CUnicodeSet& side : sideChars ) {
		// A side can stretch over several parts, as in a name with a hyphen before the digits. The
		// separators inside it would not fit the side without this.
		side.Add( separatorChars );
		if( common.Has( UnreadCharacter ) ) {
			side.Add( UnreadCharacter );
		}
	}
	return true;
}

int CMixedWithDigitsModel::GetErrorPenalty( int coreLength ) const
{
	return MixedDigitsErrorPenalty( coreLength );
}

bool CMixedWithDigitsModel::AcceptsLanguage() const
{
	// The mixed words processor pairs only languages with free words, so this checks a
	// precondition and refuses nothing.
	for( const ILanguageDescription* const language : sideLanguages ) {
		Verify( language->HasFreeWords() );
	}
	return true;
}

bool CMixedWithDigitsModel::AcceptsFragment( const CContextVariant& variant ) const
{
	// The shortest word of this kind has five characters: a letter, a separator, a digit, a
	// separator and a letter, as in a-1-b.
	return variant.Length >= 5 && CModel::AcceptsFragment( variant );
}

void CMixedWithDigitsModel::EvaluateVariant( CContextVariants& list )
{
	CModel::EvaluateVariant( list );
	// A reading is deleted when the predicate returns true: when separators touch, when there are
	// fewer than two, when one stands at an edge of the core, or when neither order of the sides
	// fits. The size is tested before front and back, which need an element. The second order is
	// tried only if the first fails, and a failed NarrowParts has changed nothing.
	DeleteVariants( list, [this]( CContextVariant& variant ) {
		CSeparators separators;
		for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
			if( variant.HasCandidateInSet( i, i + 1, separatorChars ) ) {
				if( !separators.empty() && i - separators.back() < 2 ) {
					return true;
				}
				separators.push_back( i );
			}
		}
		return separators.size() < 2 || separators.front() == variant.CoreBegin
			|| separators.back() == variant.CoreEnd - 1
			|| ( !NarrowParts( variant, separators, 0, 1 ) && !NarrowParts( variant, separators, 1, 0 ) );
	} );
}

// The digits stand between two separators: as far to the left as the parts on both sides allow.
bool CMixedWithDigitsModel::NarrowParts( CContextVariant& variant, const CSeparators& separators, int sideBefore,
	int sideBehind ) const
{
	// The separators cut the core into count + 1 parts. For ab-12-cd they are at 2 and 5, and the
	// parts are 0 to 2, 3 to 5 and 6 to 8, the ends not included.
	const int count = separators.Size();
	const auto partBefore = [&]( int index ) { return index == 0 ? variant.CoreBegin : separators[index - 1] + 1; };
	const auto partEnd = [&]( int index ) { return index == count ? variant.CoreEnd : separators[index]; };
	const auto isOfSide = [&]( int part, int side ) {
		return variant.EachPositionHasCandidateInSet( partBefore( part ), partEnd( part ), sideChars[side] );
	};
	const auto areDigits = [&]( int from, int to ) {
		return variant.EachPositionHasCandidateInSet( separators[from] + 1, separators[to], digitChars );
	};

	// Counts the parts from the left that fit the side before. Stopping at count - 1 leaves a
	// separator to close the digits.
	int leadingParts = 0;
	while( leadingParts < count - 1 && isOfSide( leadingParts, sideBefore ) ) {
		leadingParts++;
	}
	int lastForeign = count - 1;			// the separator before the last part that isn't of the side behind
	while( lastForeign > 0 && isOfSide( lastForeign + 1, sideBehind ) ) {
		lastForeign--;
	}
	// The first part must fit the side before and the last part the side behind, or there is no
	// place for the digits.
	if( leadingParts == 0 || lastForeign + 1 >= count ) {
		return false;
	}

	int opening = leadingParts - 1;
	int closing = lastForeign + 1;
	// The letter parts overlap when digits can also be read as letters. Then any single part from
	// lastForeign + 1 on may be the digits, and the leftmost that fits is taken. If 11 in
	// ab-11-cd-ef also reads as ll, leadingParts is 2 and lastForeign 0, so opening starts at 0
	// and the part 11 is found at once.
	if( closing <= opening ) {
		const int last = std::min( count - 2, opening );
		opening = lastForeign;
		while( opening <= last && !areDigits( opening, opening + 1 ) ) {
			opening++;
		}
		if( opening > last ) {
			return false;
		}
		closing = opening + 1;
	} else if( !areDigits( opening, closing ) ) {
		return false;
	}

	const int begin = separators[opening];
	const int end = separators[closing];
	// The reading is changed only from here on, after the last way to fail.
	NarrowCandidates( variant, variant.CoreBegin, begin, sideChars[sideBefore] );
	NarrowCandidates( variant, begin, begin + 1, separatorChars );
	NarrowCandidates( variant, begin + 1, end, digitChars );
	NarrowCandidates( variant, end, end + 1, separatorChars );
	NarrowCandidates( variant, end + 1, variant.CoreEnd, sideChars[sideBehind] );
	// The digits go with the language before them, and the language behind starts at the closing
	// separator. For ab-12-cd the border is at 5.
	SetLanguages( variant, 0, end, sideLanguageIds[sideBefore] );
	SetLanguages( variant, end, variant.Length, sideLanguageIds[sideBehind] );
	return true;
}

// Passing the language twice makes the base class keep its description and track the language,
// instead of choosing one of two.
CInnerDigitsModel::CInnerDigitsModel( CContextEngine& engine, const ILanguageDescription& language ) :
	CMixedWithDigitsModel( engine, language, language )
{
	Verify( GridMapIndex() == 0 );
	AddKind<CInnerDigitsModel>();
}

// All letters at once

CMixedUnmodelWord::CMixedUnmodelWord( CContextEngine& engine, int index ) : CModel( engine, nullptr, index )
{
	AddKind<CMixedUnmodelWord>();
}

bool CMixedUnmodelWord::SetUp()
{
	languageId = engine.FirstLanguageId();
	const IHostCollection<ILanguageDescription>& languages = *engine.TextLanguage().GetLanguages();
	for( int i = 0; i < languages.Count(); i++ ) {
		if( languages.Item( i )->AlphabetIndex() == GridMapIndex() ) {
			coreChars.Add( GetAlphabet( *languages.Item( i ) ) );
			if( engine.GetLanguageScript( i ) == LatinScript ) {
				coreChars.Add( LatinLetters );
			}
		}
	}
	// This has to be asked before the extra characters are added, since the set wouldn't be empty
	// afterwards, even with no language on this layer.
	if( coreChars.IsEmpty() ) {
		return false;
	}
	coreChars.Add( MixedUnmodelExtraChars() );
	if( engine.HasAnyFlaggedLanguage() ) {
		coreChars.Add( DigitCharacters );
	}
	AddEngineCharacterSets();
	// Without a dictionary the model is of no use, so a failure there makes the whole set-up fail.
	return CreateMixedDictionaryRequestProcessor() && CModel::SetUp();
}

int CMixedUnmodelWord::GetErrorPenalty( int coreLength ) const
{
	return BaseErrorPenalty( coreLength ) - 1;
}

void CMixedUnmodelWord::FilterVariants()
{
	DeleteVariants( variants,
		[]( const CContextVariant& variant ) { return !variant.IsPlainWord(); } );
	// The weight is capped before the base filter sees it: 250 becomes 100, while 60 stays as it
	// is.
	for( CContextVariant& variant : variants ) {
		variant.DictionaryWeight = std::min( variant.DictionaryWeight, 100 );
	}
	CModel::FilterVariants();
}
