// All that context analysis needs for one text language: the processors that read its words, the graphemes and
// characters that these may meet, the punctuation around words, and the comparison of readings.
//
// An engine gets its processors once. Afterwards it is only asked, on the thread that reads. All parameter sets of the
// language share it, and the options of the selected one decide on spaces and on whether characters are read at all
// (SetRecognitionParams). The end of a text may still wait to be read when the next item's set is selected: therefore a
// text goes on only in items with the same engine and the same options (CanJoin in BlockLayoutOptimizer.cpp).
//
// Graphemes come in two layers. Each language is written with those of one layer, and so is each processor made for
// one.
#pragma once
#include <Context/Models/DictionaryMachines.h>
#include <Context/PunctSequenceSet.h>
#include <Context/ScriptGroups.h>
#include <Graphemes/GraphemeSet.h>
#include <Interfaces/inc/ITextLanguage.h>
#include <Tavel/Line/SpaceMode.h>
#include <memory>
#include <optional>
#include <span>

class CLanguageProcessor;
struct CTranslation;
class CVectorFragmentComparator;
class IRecognizerParams;
namespace Morphology {
class LineSpeller;
}

class CContextEngine {
public:
	enum TModeFlags { OneWordMode = 0x10, UnreadMode = 0x80 };
	static constexpr int LayerCount = 2;

	struct CLayer {
		VObj::CPointerArray<CLanguageProcessor> Processors;		// in the order in which they were made
		GraphemeSet ProcessorGraphemes[3];						// before, in and after the core of a word
		GraphemeSet Graphemes;									// all three
		GraphemeSet SubstitutionGraphemes;						// and those that they are taken for
		GraphemeSet AccentMarks;								// of accented letters, when they stand apart
		GraphemeSet AccentBases;
		GraphemeSet ExtendedGraphemes;							// the last three together
		GraphemeSet UnspellableGraphemes;						// those that stand on the base line, whatever they are read as
		VObj::CUnicodeSet CharacterSets[3];						// before, in and after the core
		VObj::CUnicodeSet AllCharacters;
		VObj::CUnicodeSet SafeDigits;							// that no letter of the layer looks like
	};

	// The writing habits are those of the language; without one, of the text's first language.
	CContextEngine( const VObj::CPtr<ITextLanguage>&, uint16_t languageId );
	~CContextEngine();
	CContextEngine( const CContextEngine& ) = delete;
	CContextEngine& operator=( const CContextEngine& ) = delete;

	// Once, before anything is read.
	void CreateProcessors();
	// The options of the text that comes next.
	void SetRecognitionParams( const IRecognizerParams* );

	const ITextLanguage& TextLanguage() const { return *textLanguage; }
	// The layer of the text as a whole.
	int TextLayer() const { return ( textLanguage->GetFlags() & ITextLanguage::SecondLayer ) != 0; }
	uint16_t LanguageId() const noexcept { return languageId; }
	uint16_t FirstLanguageId() const noexcept { return firstLanguageId; }		// of the text language
	int ModeFlags() const noexcept { return modeFlags; }
	bool LeavesUnread() const noexcept { return ( modeFlags & UnreadMode ) != 0; }
	int SpaceMode() const noexcept { return spaceMode; }

	const CLayer& Layer( int layer ) const;
	const VObj::CUnicodeSet& AllCharacters( int layer ) const { return Layer( layer ).AllCharacters; }
	const CPunctSequenceSet& LeadingPunctSet() const noexcept { return leadingPunctSet; }
	const CPunctSequenceSet& TrailingPunctSet() const noexcept { return trailingPunctSet; }
	CVectorFragmentComparator& Comparator() const;
	const CDictionaryMachines& GetDictionaryMachines() const;
	Morphology::LineSpeller& GetLineSpeller();

	bool HasPrimaryLanguage( int primaryLanguageId ) const;
	// Whether a language of the layer has free words.
	bool HasLanguageWithFlag( bool isSecondLayer ) const;
	// Whether any language has; true without languages.
	bool HasAnyFlaggedLanguage() const;
	// Of a language of the text by its index, and of any language.
	TScriptGroup GetLanguageScript( int index ) const;
	TScriptGroup FindLanguageScript( const ILanguageDescription& ) const;
	// All texts of the grapheme, one after the other, without the characters that no word has.
	VObj::CUnicodeString GetGraphemeText( int grapheme ) const;
	// Whether that has the character.
	bool HasGraphemeText( int grapheme, char16_t ) const;

private:
	const VObj::CPtr<ITextLanguage> textLanguage;
	const uint16_t firstLanguageId;
	const uint16_t languageId;
	int modeFlags = 0;
	int spaceMode = SpacesAreGaps;
	CPunctSequenceSet leadingPunctSet;
	CPunctSequenceSet trailingPunctSet;
	CLayer layers[LayerCount];
	std::unique_ptr<CVectorFragmentComparator> comparator;
	std::unique_ptr<CDictionaryMachines> dictionaryMachines;
	VObj::CPtr<Morphology::LineSpeller> lineSpeller;
	mutable VObj::CFastArray<std::optional<TScriptGroup>, 1> languageScripts;		// by index, once it is asked for

	int LanguageCount() const { return textLanguage->GetLanguages()->Count(); }
	const ILanguageDescription& Language( int index ) const { return *textLanguage->GetLanguages()->Item( index ); }
	template<class TTest>
	bool HasLanguage( TTest&& ) const;

	void AddProcessor( std::unique_ptr<CLanguageProcessor> );
	void CreateLanguageProcessors( const ILanguageDescription& );
	void BuildCharacterSets( CLayer& ) const;
	void BuildGraphemeSubstitutions( int layer );
	GraphemeSet CollectTranslatableGraphemes( int layer, bool isStrict ) const;
	void CollectAccentGraphemes( CLayer& ) const;
	void CollectUnspellableGraphemes( int layer );
	bool IsWritten( const CTranslation&, int layer ) const;
};
