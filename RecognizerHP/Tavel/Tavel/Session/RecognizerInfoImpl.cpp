/*
 * Answers the host's questions about what can be recognized: the characters of a language, the
 * text of a grapheme, the structural patterns and whether given characters are covered. Most
 * answers are worked out from the current patterns or from a context engine built for the call.
 * The set of recognizable characters is the exception, as it is kept after its first use.
 */
#include <Context/ContextEngine.h>
#include <Context/LanguageGridMap.h>
#include <Interfaces/inc/SpecialCharacters.h>
#include <Patterns/PatternsManager.h>
#include <Tavel/HostAccess.h>
#include <Tavel/Session/RecognizerInfoImpl.h>
#include <UnSup/MorphologyHolder.h>
#include <algorithm>

using namespace VObj;

namespace {

const CStructMessages& Patterns() { return CPatternsManager::Current().GetStructuralPatterns(); }

// An index outside the list fails the check instead of reading past its end.
const CStructMessage& PatternAt( int index )
{
	const CStructMessages& messages = Patterns();
	VerifyIndex( index, static_cast<int>( messages.size() ) );
	return messages[index];
}

// Those that look like a grapheme with structural patterns.
CUnicodeSet FindRecognizableCharacters()
{
	const auto handle =
		CPatternsManager::Current().Load( PatternKindNames::StructCode, PatternsSetNames::Handprinted, nullptr );
	GraphemeSet graphemes;
	Required( handle.Ptr() ).GetPatterns().GetSupportedGraphemes( graphemes );
	// Added by hand, so that a space is accepted whether or not a structural pattern supports it.
	graphemes.Add( FindGraphemeCode( "SPACE" ) );

	CUnicodeSet result;
	for( const CTranslation& translation : GetTranslationTable( 0 ).Entries() ) {
		// A set holds single characters, so translations with longer texts can't be entered.
		if( translation.IsSeen() && translation.GetText().length() == 1 && graphemes.Has( translation.Code ) ) {
			result.Add( translation.Text[0] );
		}
	}
	return result;
}

} // namespace

void CRecognizerInfoImpl::GetLanguageCharacterSets( ITextLanguage* language, CUnicodeSet ( &sets )[3] )
{
	Translate( [&] {
		// The sets are filled by adding, layer after layer, so whatever the caller left in them
		// has to go first.
		for( CUnicodeSet& set : sets ) {
			set.Clear();
		}
		// Declared before the engine, so it is destroyed after it and is there during the whole
		// use of the processors.
		const CDictraMorphologyHolder holder;
		CContextEngine engine( &Required( language ), Tessel::Languages::GetId( "English" ) );
		engine.CreateProcessors();
		for( int layer = 0; layer < CContextEngine::LayerCount; layer++ ) {
			for( int i = 0; i < 3; i++ ) {
				sets[i].Add( engine.Layer( layer ).CharacterSets[i] );
			}
		}
		sets[0].Remove( LineEndCharacter );
	} );
}

void CRecognizerInfoImpl::GetGraphemeTexts( uint8_t layer, uint16_t grapheme, CArray<CUnicodeString>& texts )
{
	Translate( [&] {
		// The layer picks the grid map below, so it is checked first.
		Verify( IsDefinedGrapheme( grapheme ) && layer < CContextEngine::LayerCount );
		texts.clear();
		const LanguageGridMap& map = GetLanguageGridMap( layer, Tessel::Languages::GetId( "English" ) );
		// At most one text is returned, the first spelling. A grapheme without spellings leaves
		// the array empty.
		if( map.SpellingCount( grapheme ) > 0 ) {
			texts.push_back( map.Spelling( grapheme, 0 ) );
		}
	} );
}

int CRecognizerInfoImpl::GetPatternCount()
{
	return Translate( [] { return static_cast<int>( Patterns().size() ); } );
}

CUnicodeString CRecognizerInfoImpl::GetPatternName( int index )
{
	return Translate( [=] { return PatternAt( index ).Message->Text(); } );
}

uint16_t CRecognizerInfoImpl::GetPatternCode( int index )
{
	return Translate( [=] { return PatternAt( index ).Key; } );
}

int CRecognizerInfoImpl::FindPattern( uint16_t code )
{
	return Translate( [=] {
		const CStructMessages& messages = Patterns();
		const auto place = std::find_if( messages.begin(), messages.end(),
			[=]( const CStructMessage& message ) { return message.Key == code; } );
		return place == messages.end() ? 0 : static_cast<int>( place - messages.begin() );
	} );
}

// Without all, only the added characters must be recognizable. With it, the excluded, leading and
// trailing ones are joined to them, and a single character that isn't covered makes the answer
// false.
bool CRecognizerInfoImpl::CanRecognizeLanguage( ITextLanguage* language, bool all )
{
	CUnicodeSet characters = Required( language ).GetCharacterSet( ITextLanguage::AddedCharacters );
	if( all ) {
		for( const int set : { ITextLanguage::ExcludedCharacters, ITextLanguage::LeadingCharacters,
			ITextLanguage::TrailingCharacters } )
		{
			characters.Add( language->GetCharacterSet( set ) );
		}
	}
	return CanRecognizeCharacters( characters );
}

bool CRecognizerInfoImpl::CanRecognizeCharacters( const CUnicodeSet& characters )
{
	return Translate( [&] {
		// Loading the patterns and walking the table happens once, in the first call. Patterns
		// that change later don't alter the answer.
		static const CUnicodeSet recognizable = FindRecognizableCharacters();
		return recognizable.Contains( characters );
	} );
}
