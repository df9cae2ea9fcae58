/*
 * Answers what the text around a word needs to know of it: whether the next word is bound to it,
 * which words are its neighbours, whether it ends a sentence and whether its reading is beyond
 * doubt. The neighbours are found through the arcs of the word graph, which must have been reduced
 * to a single path. The judgements on a word look at its first variant, the best one.
 */
#include <Context/Models/PatternModels.h>
#include <FragmRec/ContextFragment.h>
#include <FragmRec/LeftContext.h>
#include <FragmRec/WordSplitter.h>
#include <Graphemes/GraphemeClasses.h>
#include <algorithm>
#include <string>

using namespace VObj;

bool CContextFragment::IsBound() const
{
	// A decided space outweighs everything else, even a word broken at the line's end.
	if( SpaceAfter ) {
		return false;
	}
	return BoundToNext || ( Target() != nullptr && Target()->IsFinal() && LeftContextAfter != nullptr
		&& LeftContextAfter->EndsInBrokenWord );
}

void CContextFragment::SetSpaceAfter( bool hasSpace )
{
	SpaceAfter = hasSpace;
	BoundToNext = !hasSpace;
	Trace( ToUnicode( "ContextFragment line = " + std::to_string( LineNumber ) + ", fragment = "
		+ std::to_string( FragmentNumber ) + " right " + ( hasSpace ? "unbinded" : "binded" ) ) );
}

CContextFragment* CContextFragment::NextWord() const
{
	return Target() == nullptr || Target()->Arcs().empty() ? nullptr
		: static_cast<CContextFragment*>( Target()->Arcs().front() );
}

CContextFragment* CContextFragment::PrevWord() const
{
	const CGLDVertex* const previous = Source() == nullptr ? nullptr : Source()->Prev();
	if( previous == nullptr ) {
		return nullptr;
	}
	// With more than one arc left, the word before would be ambiguous.
	Verify( previous->Arcs().size() == 1 && previous->Arcs().front()->Target() == Source() );
	return static_cast<CContextFragment*>( previous->Arcs().front() );
}

bool CContextFragment::FollowsSentenceEnd() const
{
	const CContextFragment* const previous = PrevWord();
	return previous == nullptr ? LeftContext != nullptr && LeftContext->EndsSentence : IsSentenceEndVariant( *previous );
}

bool IsSentenceEndVariant( const CContextFragment& word )
{
	static const CUnicodeSet sentenceEnds( u".!?" );
	static const CUnicodeSet dashes = Tessel::Unicode::CreateSetFromNames( "- --" );
	static const int greek = Tessel::Languages::GetId( "Greek" );

	if( word.Variants.IsEmpty() ) {
		return false;
	}
	const CContextVariant& variant = *word.Variants.First();
	const bool isPunctuation = variant.Model != nullptr && variant.Model->HasKind<CPunctStringModel>();
	// In a word only the characters behind the core can end a sentence, while a string of
	// punctuation counts from its first character.
	const int begin = isPunctuation ? 0 : variant.CoreEnd;
	if( variant.HasCandidateInSet( begin, variant.Length, sentenceEnds ) ) {
		return true;
	}
	for( int i = begin; i < variant.Length; i++ ) {
		const ContextPosition& position = variant.Positions[i];
		// In Greek the semicolon is the question mark.
		if( position.HasCandidate( u';' ) && Tessel::Languages::IsValidId( position.Language )
			&& Tessel::Languages::GetPrimaryLanguage( position.Language ) == greek )
		{
			return true;
		}
	}
	return isPunctuation && word.IsLineStart && variant.Length == 1 && variant.HasCandidateInSet( 0, 1, dashes );
}

bool IsConfidentVariant( const CContextVariant& variant )
{
	constexpr int minBonus[] = { 0, 0, 0, -2, -3, -4, -6, -7, -8, -9, -10, -10 };

	if( variant.Ambiguous || variant.BadCharacter || variant.DictionaryParts || variant.PartBoundaryOnGap
		|| variant.UnknownCount > 0 || variant.HasMultiBar || variant.BadLeadingPunct || variant.BadTrailingPunct )
	{
		return false;
	}
	const int coreLength = variant.CoreEnd - variant.CoreBegin;
	Verify( coreLength >= 0 );
	// Longer cores may have a lower bonus: 4 characters need at least -3, and from 10 on -10 is
	// enough.
	if( variant.BonusScore < minBonus[std::min<int>( coreLength, std::size( minBonus ) - 1 )] ) {
		return false;
	}
	for( int i = 0; i < variant.Length; i++ ) {
		if( variant.CoreBegin <= i && i < variant.CoreEnd ) {
			continue;
		}
		const ContextPosition& position = variant.Positions[i];
		const CCharacterCell& cell = *position.Cell;
		// Around the core only first choices without a gap inside are accepted. Small detached
		// graphemes beside a simple cut are too easily mistaken.
		if( cell.HasGapInside || position.VariantIndex != 0
			|| ( ( cell.IsSimpleCutBefore || cell.IsSimpleCutAfter ) && SmallDetachedGraphemes.Has( position.Grapheme ) ) )
		{
			return false;
		}
	}
	return true;
}
