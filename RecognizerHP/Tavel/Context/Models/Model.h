// A model reads one kind of words: those of a language, numbers, strings of punctuation, words that match an
// expression. It takes the readings of a word that may be of its kind, parts each into the core of the word and the
// punctuation before and after it, drops the characters that can't stand where they are, looks the core up in its
// dictionaries, and rates what is left.
//
// A model is set up once and then reads word after word: BeginFragment, AcceptsFragment and TakeVariant for each
// reading, FinishFragment, EndFragment. Between the words it holds no readings. Those that it has taken are in one list
// only: its own or one that is being worked on.
//
// Three sets of characters steer it: those that may stand before the core, in it and after it. Inner characters may
// make up a part of a word; separators join parts and never stand at the ends of the core.
#pragma once
#include <Context/ContextVariant.h>
#include <Context/Models/DictionaryRequestProcessor.h>
#include <VellObjects/List.h>
#include <typeinfo>

class CContextEngine;
class CContextFragment;
class CPunctSequenceSet;

class CModel : public VObj::CListNode<CModel> {
public:
	enum TCharacterSet { LeadingSet, CoreSet, TrailingSet, CharacterSetCount };
	// The layer of graphemes that a model reads; by default that of its language.
	static constexpr int LayerOfLanguage = 2;

	~CModel() override;
	CModel( const CModel& ) = delete;
	CModel& operator=( const CModel& ) = delete;

	// Whether the model is of the class, or made from it.
	template<class T>
	bool HasKind() const noexcept { return kinds[0] == &typeid( T ) || kinds[1] == &typeid( T ); }

	CContextEngine& Engine() const noexcept { return engine; }
	int GridMapIndex() const noexcept { return gridMapIndex; }		// the layer
	// Null when the model serves the whole text language.
	const ILanguageDescription* LanguageDescription() const noexcept { return languageDescription; }
	uint16_t LanguageId() const noexcept { return languageId; }
	// Models are compared by the order in which they were made.
	uint32_t SerialNumber() const noexcept { return serialNumber; }
	// Whether the language of the model's words counts as one that the text has used.
	bool TracksLanguage() const noexcept { return tracksLanguage; }
	bool LanguageBonusAllowed() const noexcept { return languageBonusAllowed; }
	const VObj::CUnicodeSet& GetCharacterSet( int set ) const;
	const VObj::CUnicodeSet& CoreChars() const noexcept { return coreChars; }
	// Null when the model has no dictionary.
	const CDictionaryRequestProcessor* DictionaryProcessor() const noexcept { return dictionaryProcessor.Ptr(); }

	// Checks that the kinds are those of the class, and sets the model up. False when the model can't be used.
	bool CheckKindsAndSetUp();

	virtual void BeginFragment( const CContextFragment* );
	// Whether the reading may be of the model's kind.
	virtual bool AcceptsFragment( const CContextVariant& ) const;
	// Takes the reading over; the result is how many readings have become of it.
	virtual int TakeVariant( CContextVariant* );
	// Moves the finished readings to the end of the list.
	virtual void FinishFragment( CContextVariants& );
	virtual void EndFragment();

	// What a core of that length is rated when no dictionary confirms it.
	virtual int GetErrorPenalty( int coreLength ) const = 0;
	// How much of the highest rating a core of that length may get, in percent. At level 1 dictionaries are left out.
	virtual int GetLanguageWeight( int coreLength, int level ) const;
	// Whether the model may use its dictionaries for the word.
	virtual bool IsApplicable() const;
	// Whether the model's words follow a pattern, as numbers do.
	virtual bool IsPatternModel() const { return false; }
	// Drops letters that the neighbours rule out.
	virtual void RefineVariants( CContextVariants& ) {}
	// Whether the rules for free words hold.
	virtual bool AcceptsLanguage() const;

	// Drops the candidates that weren't seen in the image.
	void RestrictCandidates( CContextVariant& ) const;
	// Whether characters that look like punctuation may belong to the core all the same.
	virtual bool IsUsableVariant( const CContextVariant& ) const;

protected:
	CContextEngine& engine;
	const ILanguageDescription* const languageDescription;
	CContextVariants variants;
	VObj::CUnicodeSet leadingChars;
	VObj::CUnicodeSet trailingChars;
	VObj::CUnicodeSet coreChars;
	VObj::CUnicodeSet innerChars;
	VObj::CUnicodeSet separatorChars;
	bool requiresSeparator = false;				// a word without one is no word of the model
	const CPunctSequenceSet* leadingSequences = nullptr;
	const CPunctSequenceSet* trailingSequences = nullptr;
	bool tracksLanguage = false;
	bool languageBonusAllowed = false;
	uint16_t languageId = 0;
	bool noLanguageRules = false;				// the model's words are written the same in all languages
	const CContextFragment* fragment = nullptr;	// the word that is being read

	CModel( CContextEngine&, const ILanguageDescription*, int gridMapIndex );

	// The class of the model, behind the one that it is made from.
	template<class T>
	void AddKind() { AddKind( typeid( T ) ); }

	// Fills the sets and opens the dictionaries. Every model fills its own sets first and then goes through this.
	virtual bool SetUp();
	virtual void EvaluateVariant( CContextVariants& );
	virtual void FilterVariants();

	// The punctuation of the text's languages.
	void AddEngineCharacterSets();
	void CreateDictionaryRequestProcessor( const ILanguageDescription&, bool withDigits );
	void CreateDictionaryRequestProcessor( const ILanguageDescription&, const ILanguageDescription&, bool withDigits );
	bool CreateMixedDictionaryRequestProcessor();
	void ScoreVariants();
	// A period belongs to no gap that is hardly one.
	void MarkDotsAtNarrowCuts();
	bool HasFreeWords() const;

private:
	const int gridMapIndex;
	const uint32_t serialNumber;
	const std::type_info* kinds[2] = {};
	VObj::COwner<CDictionaryRequestProcessor> dictionaryProcessor;
	bool mixedDictionary = false;
	bool dictionaryOnly = false;				// the model's words are those of the dictionary

	void AddKind( const std::type_info& );

	// The steps of the evaluation, each over the whole list.
	void SplitLeading( CContextVariants& ) const;
	void SplitTrailing( CContextVariants& ) const;
	void NarrowCore( CContextVariants& ) const;
	bool CheckSeparators( const CContextVariant& ) const;
	void CheckMiddleDots( CContextVariant& ) const;
	void CheckLeadingBullets( CContextVariant& ) const;
	// Whether the word may be broken where its line ends stand.
	bool CheckLineBreaks( CContextVariant& ) const;

	// The steps of the finishing.
	void CheckDictionary();
	void LookUp( CContextVariants&, bool useSpelling );
	bool IsDictionaryCandidate( const CContextVariant& ) const;
	void PrepareExactLookup( CContextVariants& );
	void NarrowAmbiguousVariant( CContextVariant& );
	void SplitLowercaseL( CContextVariant& );
	void ResolveLowercaseL( CContextVariant& ) const;
	void RemoveCarryMarks();
	void CheckPunctuationSequences();
	void MarkApostrophesAtCuts();
	void CheckCommaReadings();
};

// A start-up step of the session: models are numbered from 0 again.
void ResetModelCounter();
