// What a model does with its readings when all of a word's are there: it looks them up in its dictionaries, drops what
// can't be, and rates the rest.
#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/Models/Candidates.h>
#include <Context/Models/Model.h>
#include <Context/Models/RegExpModel.h>
#include <Context/Models/Settings.h>
#include <Context/PunctSequenceSet.h>
#include <Context/Speller.h>
#include <Graphemes/CharacterSets.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <Tavel/Line/Line.h>
#include <VellObjects/Rational.h>

using namespace VObj;

namespace {

const CUnicodeSet& CarryOrNewLineChars()
{
	static const CUnicodeSet set = Tessel::Unicode::CreateSetFromNames( "CARRY NewLine" );
	return set;
}

const CUnicodeSet& CarryOrHyphenChars()
{
	static const CUnicodeSet set = Tessel::Unicode::CreateSetFromNames( "CARRY -" );
	return set;
}

// Two forms of a letter are no real choice for a dictionary.
bool HasDistinctAlternatives( const CContextVariant& variant, int index )
{
	const ContextPosition& position = variant.Positions[index];
	if( !HasSeveralCandidates( position ) || position.HasCandidate( CarryCharacter ) ) {
		return false;
	}
	return position.Candidates[2] != 0 || !Tessel::Unicode::AreCaseInsensitiveEqual( position.Candidates[0],
		position.Candidates[1], position.Language, variant.GetPositionKind( index ) );
}

bool HasDistinctAlternatives( const CContextVariant& variant )
{
	for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
		if( HasDistinctAlternatives( variant, i ) ) {
			return true;
		}
	}
	return false;
}

bool IsLowercaseLOpen( const ContextPosition& position )
{
	return HasSeveralCandidates( position ) && position.HasCandidate( u'l' );
}

// A position that reads l and something else.
struct CLowercaseL {
	int position;
	int quality;			// of the letter i in the same image
	bool isUsed = false;	// it is no l
};
using CLowercaseLs = CFastArray<CLowercaseL, 40>;

int GetQualityOfI( const CContextVariant& variant, int position )
{
	for( const CRecVariant& seen : variant.Positions[position].Arc->Variants() ) {
		if( seen.Grapheme == CommonGraphemeCodes::SmallI ) {
			return seen.Quality;
		}
	}
	return 0;
}

CLowercaseLs FindLowercaseLs( const CContextVariant& variant )
{
	CLowercaseLs result;
	for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
		if( IsLowercaseLOpen( variant.Positions[i] ) ) {
			result.push_back( { i, GetQualityOfI( variant, i ) } );
		}
	}
	return result;
}

// The used ones are no l, the others are.
void DecideLowercaseLs( CContextVariant& variant, const CLowercaseLs& letters )
{
	for( const CLowercaseL& letter : letters ) {
		if( letter.isUsed ) {
			DropCandidate( variant, letter.position, u'l' );
		} else {
			variant.SetCandidates( letter.position, u"l" );
		}
	}
}

CLowercaseL* FindMostLikeI( CLowercaseLs& letters )
{
	constexpr int minQuality = 30;
	CLowercaseL* best = nullptr;
	for( CLowercaseL& letter : letters ) {
		if( !letter.isUsed && letter.quality >= minQuality && ( best == nullptr || letter.quality > best->quality ) ) {
			best = &letter;
		}
	}
	return best;
}

} // namespace

void CModel::FinishFragment( CContextVariants& finished )
{
	if( variants.IsEmpty() ) {
		return;
	}
	CheckDictionary();
	RemoveCarryMarks();
	CheckPunctuationSequences();
	if( !variants.IsEmpty() ) {
		FilterVariants();
		ScoreVariants();
		finished.TakeAll( variants );
	}
}

// Dictionaries

// The best path is looked up as it is; for all others the dictionary may guess what wasn't read.
void CModel::CheckDictionary()
{
	if( !dictionaryProcessor ) {
		return;
	}
	CContextVariants exact;
	CContextVariants suggestions;
	for( CContextVariant& variant : variants ) {
		if( IsDictionaryCandidate( variant ) ) {
			const bool isSuggestion = variant.GenerationRank != 0 || mixedDictionary || variant.UnknownCount != 0;
			variant.Detach();
			( isSuggestion ? suggestions : exact ).Append( &variant );
		}
	}
	if( !exact.IsEmpty() ) {
		PrepareExactLookup( exact );
		LookUp( exact, false );
	}
	if( !suggestions.IsEmpty() ) {
		LookUp( suggestions, true );
	}
}

void CModel::LookUp( CContextVariants& list, bool useSpelling )
{
	{
		CSpeller speller( this, list );
		speller.CollectVariants();
		if( !speller.Request.IsEmpty() ) {
			dictionaryProcessor->Process( speller.Request, useSpelling, speller.Results );
			for( const CDictionaryResult& result : speller.Results ) {
				speller.ApplyResult( result );
			}
		}
	}
	DeleteVariants( list, [this]( const CContextVariant& variant ) {
		return variant.InDictionary && !IsDictionaryCandidate( variant );
	} );
	variants.TakeAll( list );
}

// Too many unread characters, and any word would do.
bool CModel::IsDictionaryCandidate( const CContextVariant& variant ) const
{
	if( variant.Rejected ) {
		return false;
	}
	const int coreLength = variant.CoreLength();
	int leastShare = 5;				// of the characters must be read for each that isn't
	if( dictionaryOnly && Settings::EnableContextSuggest.Get() ) {
		leastShare = 3;
		if( variant.UnknownCount == 1 ) {
			return coreLength > 1;
		}
	}
	if( leastShare * variant.UnknownCount >= coreLength ) {
		return false;
	}

	int unread = 0;
	int bars = 0;
	int letters = 0;
	const auto isPartBad = [&] { return letters > 0 && ( unread * leastShare >= letters || 2 * bars > letters ); };
	for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
		const ContextPosition& position = variant.Positions[i];
		if( variant.HasCandidateInSet( i, i + 1, JoinerCharacters ) && !position.HasCandidate( CarryCharacter ) ) {
			if( isPartBad() ) {
				return false;
			}
			unread = bars = letters = 0;
			continue;
		}
		unread += position.Grapheme == CommonGraphemeCodes::Unknown;
		bars += BarGroupGraphemes.Has( position.Grapheme );
		letters += !variant.HasCandidateInSet( i, i + 1, CarryOrNewLineChars() )
			&& !variant.HasCandidateInSet( i, i + 1, innerChars );
	}
	return !isPartBad();
}

// A reading that is looked up as it is must be one word, not a choice of words, and none is looked up twice.
void CModel::PrepareExactLookup( CContextVariants& list )
{
	for( CContextVariant& variant : list ) {
		NarrowAmbiguousVariant( variant );
	}
	for( CContextVariant& variant : list ) {
		variant.Rejected |= HasDistinctAlternatives( variant );
	}
	for( CContextVariant* first = list.First(); first != nullptr; first = first->Next() ) {
		for( CContextVariant* second = first->Next(); second != nullptr && !first->Rejected; second = second->Next() ) {
			if( second->Rejected || CompareContextVariantsForMerge( *first, *second ) != 0 ) {
				continue;
			}
			if( first->ContainsCandidatesOf( *second ) ) {
				second->Rejected = true;
			} else if( second->ContainsCandidatesOf( *first ) ) {
				first->Rejected = true;
			}
		}
	}
}

void CModel::NarrowAmbiguousVariant( CContextVariant& variant )
{
	for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
		if( BarGroupGraphemes.Has( variant.Positions[i].Grapheme ) && HasDistinctAlternatives( variant, i ) ) {
			return;
		}
	}
	if( !HasDistinctAlternatives( variant ) ) {
		return;
	}
	RestrictCandidates( variant );
	if( HasDistinctAlternatives( variant ) ) {
		SplitLowercaseL( variant );
	}
}

// The small l looks like a capital I, and like an i whose dot is lost.
void CModel::SplitLowercaseL( CContextVariant& variant )
{
	bool isOpen = false;
	for( int i = variant.CoreBegin; i < variant.CoreEnd && !isOpen; i++ ) {
		isOpen = IsLowercaseLOpen( variant.Positions[i] );
	}
	if( !isOpen ) {
		return;
	}
	CContextVariants split;
	split.Append( new CContextVariant( variant ) );
	split.First()->Weak = true;
	RefineVariants( split );
	for( CContextVariant& reading : split ) {
		ResolveLowercaseL( reading );
	}
	for( CContextVariant& reading : split ) {
		reading.Detach();
		variant.Owner()->InsertBefore( &reading, &variant );
	}
}

void CModel::ResolveLowercaseL( CContextVariant& variant ) const
{
	CLowercaseLs letters = FindLowercaseLs( variant );
	if( letters.empty() ) {
		return;
	}
	CContextVariants& list = *variant.Owner();
	const auto addReading = [&]( const CLowercaseLs& decided ) {
		DecideLowercaseLs( InsertCopy( list, variant ), decided );
	};
	const bool beginsCore = letters.front().position == variant.CoreBegin;
	if( AcceptsLanguage() ) {
		if( variant.CoreLength() > 1 ) {
			CLowercaseLs none = letters;
			for( CLowercaseL& letter : none ) {
				letter.isUsed = true;
			}
			addReading( none );
		}
		if( beginsCore ) {
			CLowercaseLs capital = letters;
			capital.front().isUsed = true;
			addReading( capital );
		}
	}
	const int rounds = std::min( letters.Size() - 1, 2 );
	for( int i = 0; i < rounds; i++ ) {
		CLowercaseL* const letter = FindMostLikeI( letters );
		if( letter == nullptr ) {
			break;
		}
		letter->isUsed = true;
		// That reading is there already.
		if( i > 0 || letter != &letters.front() || !beginsCore ) {
			addReading( letters );
		}
	}
	for( const CLowercaseL& letter : letters ) {
		variant.SetCandidates( letter.position, u"l" );
	}
}

// Broken words

bool CModel::CheckLineBreaks( CContextVariant& variant ) const
{
	const bool isBreakAllowed = ( fragment->LineFlags & CVectorLine::CombField ) != 0;
	for( int i = variant.Length - 1; i >= 0; i-- ) {
		if( !variant.Positions[i].HasCandidate( LineEndCharacter ) ) {
			if( !variant.RemoveCandidate( i, CarryCharacter ) ) {
				return false;
			}
			continue;
		}
		if( i == variant.Length - 1 && i >= variant.CoreEnd ) {
			continue;
		}
		if( variant.Rejected || i <= variant.CoreBegin || i >= variant.CoreEnd - 1
			|| !RemoveCandidatesInSet( variant, i + 1, separatorChars ) )
		{
			return false;
		}
		const bool isHyphenated = variant.HasCandidateInSet( i - 1, i, CarryOrHyphenChars() );
		if( !isHyphenated && !RemoveCandidatesInSet( variant, i - 1, separatorChars ) ) {
			return false;
		}
		if( !isBreakAllowed ) {
			if( !isHyphenated ) {
				return false;
			}
			const bool isNearEnd = i <= variant.CoreBegin + 2 || i >= variant.CoreEnd - 2;
			if( isNearEnd && ( i <= variant.CoreBegin + 1 || languageDescription == nullptr
				|| engine.FindLanguageScript( *languageDescription ) != GreekScript ) )
			{
				return false;
			}
		}
		i--;			// the character before the break has been looked at
	}
	return true;
}

void CModel::RemoveCarryMarks()
{
	DeleteVariants( variants, []( CContextVariant& variant ) {
		if( variant.InDictionary ) {
			return false;
		}
		if( variant.Weak ) {
			return true;
		}
		for( int i = 0; i < variant.Length; i++ ) {
			if( !variant.RemoveCandidate( i, CarryCharacter ) ) {
				return true;
			}
		}
		return false;
	} );
}

// Punctuation

void CModel::CheckPunctuationSequences()
{
	constexpr int minLeadingFiller = 5;
	constexpr int minTrailingFiller = 6;

	if( engine.LeavesUnread() ) {
		return;
	}
	for( CContextVariant& variant : variants ) {
		if( leadingSequences != nullptr && variant.CoreBegin >= 1 ) {
			const int end = variant.CoreBegin;
			variant.BadLeadingPunct = leadingSequences->FindMatch( variant, 0, end ) == nullptr
				&& !( end >= minLeadingFiller && variant.FindFillerRun( 0, end ) != 0 );
		}
		if( trailingSequences == nullptr ) {
			continue;
		}
		const int end = variant.Length - variant.Positions[variant.Length - 1].HasCandidate( LineEndCharacter );
		int begin = variant.CoreEnd;
		if( begin >= end ) {
			continue;
		}
		if( variant.InDictionary && variant.Abbreviation ) {
			Verify( variant.Positions[begin].HasCandidate( u'.' ) );
			begin++;
		}
		if( begin < end ) {
			variant.BadTrailingPunct = trailingSequences->FindMatch( variant, begin, end ) == nullptr
				&& !( end - begin >= minTrailingFiller && variant.FindFillerRun( begin, end ) != 0 );
		}
	}
}

void CModel::FilterVariants()
{
	MarkApostrophesAtCuts();
	CheckCommaReadings();
}

// An apostrophe that hangs on its neighbour is a piece of it. In a word that a dictionary has, it may stand.
void CModel::MarkApostrophesAtCuts()
{
	if( engine.LeavesUnread() ) {
		return;
	}
	for( CContextVariant& variant : variants ) {
		for( int i = 0; i < variant.Length; i++ ) {
			const bool isInCore = variant.CoreBegin <= i && i < variant.CoreEnd;
			if( !variant.Positions[i].HasCandidate( u'\'' ) || ( isInCore && variant.InDictionary ) ) {
				continue;
			}
			const CImageRecognizer& image = *variant.Positions[i].Arc;
			variant.BadCharacter |= ( i > 0 && image.Source()->IsSimpleCut() )
				|| ( i < variant.Length - 1 && image.Target()->IsSimpleCut() );
		}
	}
}

// A stroke or a parenthesis as high as a letter is no comma.
void CModel::CheckCommaReadings()
{
	const auto mayBeComma = [this]( const CContextVariant& variant, int position ) {
		return variant.CoreBegin < position && position < variant.CoreEnd - 1
			&& variant.Positions[position].Cell->Height <= 3 * fragment->LineHeight / 4
			&& languageDescription != nullptr && HasKind<CRegExpModel>();
	};
	DeleteVariants( variants, [&]( CContextVariant& variant ) {
		if( variant.InDictionary ) {
			return false;
		}
		for( int i = 0; i < variant.Length; i++ ) {
			const ContextPosition& position = variant.Positions[i];
			if( ( position.Grapheme != CommonGraphemeCodes::Bar
				&& position.Grapheme != CommonGraphemeCodes::ClosingParenthesis ) || !position.HasCandidate( u',' ) )
			{
				continue;
			}
			if( HasSeveralCandidates( position ) ) {
				DropCandidate( variant, i, u',' );
			} else if( !mayBeComma( variant, i ) ) {
				return true;
			}
		}
		return false;
	} );
}

void CModel::MarkDotsAtNarrowCuts()
{
	constexpr rational NarrowGapFactor( 1, 10 );

	if( engine.LeavesUnread() ) {
		return;
	}
	const int minGap = ( fragment->LineHeight * NarrowGapFactor ).Ceil();
	for( CContextVariant& variant : variants ) {
		for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
			if( !variant.Positions[i].HasCandidate( u'.' ) ) {
				continue;
			}
			const CImageRecognizer& image = *variant.Positions[i].Arc;
			variant.BadCharacter |= ( i > variant.CoreBegin && image.Source()->GetGapWidth() < minGap )
				|| ( i < variant.CoreEnd - 1 && image.Target()->GetGapWidth() < minGap );
		}
	}
}
