#include <Context/ContextEngine.h>
#include <Context/LanguageGridMap.h>
#include <Context/Models/LanguageProcessor.h>
#include <Context/VectorFragmentComparator.h>
#include <Graphemes/CharacterSets.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClasses.h>
#include <Graphemes/SubstitutionTable.h>
#include <LineFrag/PreBoundTable.h>
#include <RecognizerHP/inc/IRecognizerParams.h>
#include <UnSup/MorphologyHolder.h>
#include <VellObjects/HostMistake.h>
#include <VellObjects/Memory.h>

using namespace VObj;

namespace {

// A host may leave a collection out, or a gap in one. Whoever asks the text language later doesn't look at that again.
template<class T>
const IHostCollection<T>& VerifyComplete( const IHostCollection<T>* collection )
{
	const IHostCollection<T>& result = Required( collection );
	for( int i = 0; i < result.Count(); i++ ) {
		Required( result.Item( i ) );
	}
	return result;
}

const CPtr<ITextLanguage>& VerifyComplete( const CPtr<ITextLanguage>& text )
{
	VerifyComplete( text->GetDictionaryDescriptions() );
	const IHostCollection<ILanguageDescription>& languages = VerifyComplete( text->GetLanguages() );
	for( int i = 0; i < languages.Count(); i++ ) {
		VerifyComplete( languages.Item( i )->GetDictionaryDescriptions() );
	}
	return text;
}

uint16_t FindFirstLanguage( const ITextLanguage& text )
{
	const IHostCollection<ILanguageDescription>& languages = *text.GetLanguages();
	return languages.Count() > 0 ? languages.Item( 0 )->GetLanguageId()
		: Tessel::Languages::GetId( "EnglishUnitedStates" );
}

bool HasFlag( const ILanguageDescription& language, ILanguageDescription::TFlags flag )
{
	return ( language.GetFlags() & flag ) != 0;
}

} // namespace

CContextEngine::CContextEngine( const CPtr<ITextLanguage>& text, uint16_t language ) :
	textLanguage( VerifyComplete( text ) ), firstLanguageId( FindFirstLanguage( *text ) ),
	languageId( language == 0 ? firstLanguageId : language )
{
	languageScripts.resize( LanguageCount() );
}

CContextEngine::~CContextEngine() = default;

const CContextEngine::CLayer& CContextEngine::Layer( int layer ) const
{
	Verify( 0 <= layer && layer < LayerCount );
	return layers[layer];
}

CVectorFragmentComparator& CContextEngine::Comparator() const
{
	Verify( comparator != nullptr );
	return *comparator;
}

const CDictionaryMachines& CContextEngine::GetDictionaryMachines() const
{
	Verify( dictionaryMachines != nullptr );
	return *dictionaryMachines;
}

Morphology::LineSpeller& CContextEngine::GetLineSpeller()
{
	if( !lineSpeller ) {
		const CMemoryManagerSwitcher processMemory( nullptr );
		lineSpeller = GetRecognitionRequestProcessor().CreateLineSpeller();
	}
	return *lineSpeller;
}

// Processors

void CContextEngine::CreateProcessors()
{
	for( int i = 0; i < LanguageCount(); i++ ) {
		FillLeadingPunctSet( leadingPunctSet, Language( i ) );
		FillTrailingPunctSet( trailingPunctSet, Language( i ) );
	}
	AddProcessor( std::make_unique<CNumberProcessor>( *this ) );
	AddProcessor( std::make_unique<CMixedWordsProcessor>( *this, 0 ) );
	AddProcessor( std::make_unique<CMixedWordsProcessor>( *this, 1 ) );
	for( int i = 0; i < LanguageCount(); i++ ) {
		CreateLanguageProcessors( Language( i ) );
	}
	for( CLayer& layer : layers ) {
		BuildCharacterSets( layer );
	}
	for( int layer = 0; layer < LayerCount; layer++ ) {
		if( !layers[layer].Processors.empty() || layer == TextLayer() ) {
			AddProcessor( std::make_unique<CEmergencyProcessor>( *this, layer ) );
		}
		BuildGraphemeSubstitutions( layer );
		CollectUnspellableGraphemes( layer );
	}
	comparator = std::make_unique<CVectorFragmentComparator>( *this );
	dictionaryMachines = std::make_unique<CDictionaryMachines>( CreateDictionaryMachines( *this ) );
}

// Only a processor that can read something is kept.
void CContextEngine::AddProcessor( std::unique_ptr<CLanguageProcessor> processor )
{
	if( processor->PruneModels() ) {
		layers[processor->Layer()].Processors.push_back( std::move( processor ) );
	}
}

void CContextEngine::CreateLanguageProcessors( const ILanguageDescription& language )
{
	const IHostCollection<IDictionaryDescription>& dictionaries = *language.GetDictionaryDescriptions();
	bool hasOnlyExpressions = true;
	for( int i = 0; i < dictionaries.Count(); i++ ) {
		const auto* const expression = dynamic_cast<const IRegExpDictionaryDescription*>( dictionaries.Item( i ) );
		if( expression == nullptr ) {
			hasOnlyExpressions = false;
			continue;
		}
		Verify( expression->GetKind() == IDictionaryDescription::RegExp );
		AddProcessor( std::make_unique<CRegExpProcessor>( *this, language, *expression ) );
	}
	if( !hasOnlyExpressions || !HasFlag( language, ILanguageDescription::DictionaryOnly ) ) {
		AddProcessor( std::make_unique<CWordsProcessor>( *this, language ) );
	}
	if( HasFlag( language, ILanguageDescription::FreeWords ) ) {
		AddProcessor( std::make_unique<CIdentifierProcessor>( *this, language ) );
	}
}

// Characters

void CContextEngine::BuildCharacterSets( CLayer& layer ) const
{
	for( int i = 0; i < CModel::CharacterSetCount; i++ ) {
		CUnicodeSet& set = layer.CharacterSets[i];
		set.Add( Tessel::Unicode::GetSymbol( "UNKNOWN" ) );
		for( const auto& processor : layer.Processors ) {
			CUnicodeSet characters;
			processor->GetModelsCharacterSet( characters, i );
			set.Add( characters );
		}
		layer.AllCharacters.Add( set );
	}

	static const CUnicodeSet lettersLike0 = Tessel::Unicode::CreateSetFromNames( "O o _О _о" );
	static const CUnicodeSet lettersLike3 = Tessel::Unicode::CreateSetFromNames( "_З _з" );
	static const CUnicodeSet lettersLike4 = Tessel::Unicode::CreateSetFromNames( "_Ч _ч" );
	layer.SafeDigits = PlainDigitCharacters;
	for( const auto& [digit, letters] : { std::pair( u'0', &lettersLike0 ), std::pair( u'3', &lettersLike3 ),
		std::pair( u'4', &lettersLike4 ) } )
	{
		if( !layer.AllCharacters.Intersects( *letters ) ) {
			layer.SafeDigits.Add( digit );
		}
	}
}

// Whether the language of the text writes so.
bool CContextEngine::IsWritten( const CTranslation& translation, int layer ) const
{
	return std::ranges::all_of( translation.GetText(),
			[&]( char16_t character ) { return layers[layer].AllCharacters.Has( character ); } )
		&& ( translation.ExcludedLanguages == nullptr || !translation.ExcludedLanguages->Has( languageId ) );
}

void CContextEngine::BuildGraphemeSubstitutions( int index )
{
	CLayer& layer = layers[index];
	const bool isStrict = ( textLanguage->GetFlags() & ITextLanguage::StrictSubstitution ) != 0;
	const GraphemeSet translatable = CollectTranslatableGraphemes( index, isStrict );
	for( const auto& processor : layer.Processors ) {
		if( processor->Stage() == CLanguageProcessor::EmergencyStage ) {
			continue;
		}
		processor->BuildTwinGraphemes( translatable );
		for( int i = 0; i < CModel::CharacterSetCount; i++ ) {
			layer.ProcessorGraphemes[i] |= processor->GetGraphemeSet( i );
			layer.Graphemes |= processor->GetGraphemeSet( i );
		}
	}

	GraphemeSet& substitutes = layer.SubstitutionGraphemes = layer.Graphemes;
	if( !isStrict ) {
		GraphemeSet before;
		do {
			before = substitutes;
			AddPreBoundGraphemes( substitutes );
		} while( substitutes != before );
		for( const CSubstitution& substitution : GetRecognizerSubstitutions().Entries() ) {
			if( substitutes.Has( substitution.Substitute ) ) {
				substitutes.Add( substitution.Grapheme );
			}
		}
	}
	CollectAccentGraphemes( layer );
	layer.ExtendedGraphemes = substitutes | layer.AccentMarks | layer.AccentBases;
}

GraphemeSet CContextEngine::CollectTranslatableGraphemes( int layer, bool isStrict ) const
{
	GraphemeSet result;
	for( const CTranslation& translation : GetTranslationTable( layer ).Entries() ) {
		const bool isMeant = translation.IsSeen() || ( !isStrict && translation.Has( TF_ReadAnyway ) );
		if( isMeant && IsWritten( translation, layer ) ) {
			result.Add( translation.Code );
		}
	}
	return result;
}

// The pieces of accented letters whose accent may be cut off.
void CContextEngine::CollectAccentGraphemes( CLayer& layer ) const
{
	constexpr uint32_t standsApart = 1;

	const CGridAccentTable& accents = GetGridAccentTable();
	for( const GraphemeCode grapheme : layer.SubstitutionGraphemes - OwnMarkGraphemes ) {
		const CGridAccent& accent = accents[grapheme];
		if( accent.Kind == AK_None || accent.Kind == AK_OtherForm ) {
			continue;
		}
		const CAccentMark& mark = CGridAccentTable::FindAccentKind( accent.Kind );
		if( ( mark.Placement & standsApart ) != 0 ) {
			layer.AccentMarks.Add( mark.Mark );
			layer.AccentBases.Add( accent.Base );
		}
	}
}

// A line's base line can be told by these: all that they may be read as in this text ends on it.
void CContextEngine::CollectUnspellableGraphemes( int index )
{
	CLayer& layer = layers[index];
	for( const GraphemeCode grapheme : layer.Graphemes ) {
		const auto translations = GetTranslationTable( index ).GetTranslations( grapheme );
		const bool isSpellable = std::ranges::any_of( translations, [&]( const CTranslation& translation ) {
			return translation.LowerLine != TLinePlace::Edge && IsWritten( translation, index );
		} );
		if( !translations.empty() && !isSpellable ) {
			layer.UnspellableGraphemes.Add( grapheme );
		}
	}
}

CUnicodeString CContextEngine::GetGraphemeText( int grapheme ) const
{
	const LanguageGridMap& map = GetExtendedLanguageGridMap( *this, TextLayer() );
	std::u16string result;
	for( int i = 0; i < map.SpellingCount( grapheme ); i++ ) {
		for( const char16_t character : std::u16string_view( map.Spelling( grapheme, i ) ) ) {
			if( AllCharacters( TextLayer() ).Has( character ) ) {
				result += character;
			}
		}
	}
	return result;
}

bool CContextEngine::HasGraphemeText( int grapheme, char16_t character ) const
{
	return AllCharacters( TextLayer() ).Has( character )
		&& GetExtendedLanguageGridMap( *this, TextLayer() ).HasCharacter( grapheme, character );
}

// Options

void CContextEngine::SetRecognitionParams( const IRecognizerParams* params )
{
	Verify( params != nullptr );
	modeFlags = params->HasOption( IRecognizerParams::RO_LeaveUnread ) ? UnreadMode : 0;
	spaceMode = SpacesAreGaps;
	if( !params->HasOption( IRecognizerParams::RO_OneWordPerLine ) ) {
		return;
	}
	modeFlags |= OneWordMode;
	static constexpr GraphemeCode space = FindGraphemeCode( "SPACE" );
	const bool hasSpaceLetter = Layer( TextLayer() ).Graphemes.Has( space )
		&& HasLanguage( []( const ILanguageDescription& language ) {
			return !HasFlag( language, ILanguageDescription::FreeWords )
				&& language.GetCharacterSet( ILanguageDescription::Letters ).Has( u' ' );
		} );
	spaceMode = hasSpaceLetter ? SpacesAreCharacters : NoSpaces;
}

// Languages

template<class TTest>
bool CContextEngine::HasLanguage( TTest&& test ) const
{
	for( int i = 0; i < LanguageCount(); i++ ) {
		if( test( Language( i ) ) ) {
			return true;
		}
	}
	return false;
}

bool CContextEngine::HasPrimaryLanguage( int primaryLanguageId ) const
{
	return HasLanguage( [primaryLanguageId]( const ILanguageDescription& language ) {
		const int id = language.GetLanguageId();
		return Tessel::Languages::IsValidId( id ) && Tessel::Languages::GetPrimaryLanguage( id ) == primaryLanguageId;
	} );
}

bool CContextEngine::HasLanguageWithFlag( bool isSecondLayer ) const
{
	return HasLanguage( [isSecondLayer]( const ILanguageDescription& language ) {
		return HasFlag( language, ILanguageDescription::FreeWords )
			&& HasFlag( language, ILanguageDescription::SecondLayer ) == isSecondLayer;
	} );
}

bool CContextEngine::HasAnyFlaggedLanguage() const
{
	return LanguageCount() == 0 || HasLanguageWithFlag( false ) || HasLanguageWithFlag( true );
}

TScriptGroup CContextEngine::GetLanguageScript( int index ) const
{
	std::optional<TScriptGroup>& script = languageScripts.at( index );
	if( !script ) {
		script = GetLanguageObjectScript( Language( index ) );
	}
	return *script;
}

TScriptGroup CContextEngine::FindLanguageScript( const ILanguageDescription& wanted ) const
{
	for( int i = 0; i < LanguageCount(); i++ ) {
		if( &Language( i ) == &wanted ) {
			return GetLanguageScript( i );
		}
	}
	return GetLanguageObjectScript( wanted );
}
