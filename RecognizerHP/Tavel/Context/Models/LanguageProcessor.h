// A language processor runs the models that read one kind of text over a word. It finds the paths through the word's
// character graph that its models can read, best first, has the models read them, and keeps the readings that can still
// win: the best total is shared by all processors of the word.
//
// A processor brings its models along and is set up once with them. For a word it goes through BeginFragment,
// CollectVariants and EndFragment; between the words it holds nothing of them.
//
// Readings are made only while the thread's memory is a CStackManager: its count of bytes bounds the work.
#pragma once
#include <Context/Models/CharacterSetMachine.h>
#include <Context/Models/Model.h>
#include <Context/Models/NondeterministicMachineState.h>
#include <Graphemes/GraphemeSet.h>
#include <climits>

class CGldGenerator;
struct CGldStep;
struct LanguageGridMap;
class QualityPredictor;
struct TwinGraphemesTable;

class CLanguageProcessor {
public:
	// Processors run in this order, until the word is read well enough.
	enum TStage { PlainStage, MixedStage, IdentifierStage, EmergencyStage };
	static constexpr int NoScore = INT_MIN;

	CLanguageProcessor( CContextEngine&, int stage, int layer, const ILanguageDescription* );
	virtual ~CLanguageProcessor();
	CLanguageProcessor( const CLanguageProcessor& ) = delete;
	CLanguageProcessor& operator=( const CLanguageProcessor& ) = delete;

	int Stage() const noexcept { return stage; }
	int Layer() const noexcept { return layer; }
	// Null when the processor serves the whole text language.
	const ILanguageDescription* LanguageDescription() const noexcept { return languageDescription; }
	// Whether some model has a dictionary.
	bool HasDictionary() const noexcept { return hasDictionary; }
	// Before, in and after the core of a word.
	const GraphemeSet& GetGraphemeSet( int set ) const { return graphemeSets[set]; }
	const LanguageGridMap& GridMap() const { return *gridMap; }
	const VObj::CList<CModel>& Models() const noexcept { return models; }
	void GetModelsCharacterSet( VObj::CUnicodeSet&, int set ) const;

	// What the best path of the word is rated; NoScore when there is none.
	int PredictedQuality() const noexcept { return predictedQuality; }

	// Takes the model over. It must be of the processor's layer.
	void AddModel( CModel* );
	// Sets the models up and drops those that can't be used. False when none is left.
	virtual bool PruneModels();
	virtual void BeginFragment( const CContextFragment& );
	virtual void EndFragment();
	// Adds the word's readings to the list, and raises the best total to the best of them.
	virtual int CollectVariants( CContextVariants&, int& bestTotal );
	virtual void BuildCharacterSets();
	// Keeps the graphemes of the set, and finds out which of them read the same.
	virtual void BuildTwinGraphemes( const GraphemeSet& );

protected:
	enum TPass { DictionaryPass, PlainPass };

	CContextEngine& engine;
	const ILanguageDescription* const languageDescription;
	bool contextSuggestion = false;				// unread characters may be guessed from the dictionary
	std::unique_ptr<LanguageGridMap> gridMap;
	std::unique_ptr<TwinGraphemesTable> twins;
	GraphemeSet graphemeSets[CModel::CharacterSetCount];
	VObj::CUnicodeSet characterSet;

	const CContextFragment* fragment = nullptr;

	virtual void Generate();
	// Drops the words that the text must not have.
	virtual void CheckDictionary( CContextVariants& );
	// What the word's paths are run through; null when they needn't be.
	virtual std::unique_ptr<CNondeterministicMachineState> CreateInitialMachineState();

	// Draws paths and has them read, until so many were drawn, or so many readings made, or none can win any more.
	struct CBudget {
		int Readings;
		int Draws;
	};
	int RunPass( CGldGenerator&, TPass, CBudget );
	// Takes over what the models have finished.
	int InsertModelVariants();

private:
	const int stage;
	const int layer;
	VObj::CList<CModel> models;
	bool hasDictionary = false;

	// Of the word.
	CContextVariants variants;
	int bestTotal = NoScore;
	std::unique_ptr<QualityPredictor> predictor;
	const CGldStep* predictedPath = nullptr;	// the predictor's
	int predictedLength = 0;
	int predictedQuality = NoScore;
	std::unique_ptr<CNondeterministicMachineState> initialState;
	bool isStopped = false;						// a word of a dictionary is the best reading
	bool isConfident = false;					// the best path is read beyond doubt
	bool dictionaryMode = false;				// some model may use its dictionaries
	bool reducedLevel = false;					// they no longer count: what they have was found

	// Has the models read a path. The result is how many readings became of it.
	int AddVariant( const CGldStep* path, int length );
	std::unique_ptr<CContextVariant> CreateVariant( const CGldStep* path, int length, int rank ) const;
	void AddUnknownVariants( const CGldStep* path, int length, TPass, int rank );
	int DistributeVariant( std::unique_ptr<CContextVariant> );
	int GetScoreCeiling( int length, int level ) const;
	bool IsHopeless( const CContextVariant&, int level ) const;
	void HandOverVariants( CContextVariants& );
};

// Readings with characters that can't stand where they are go when there are others. A word that was read better than
// these may stay.
void DropBadReadings( CContextVariants& );
// Readings are only made as long as this holds: a word may use 512 KiB.
bool HasMemoryForVariants();
// How unlikely it is that the word was cut into the reading's characters.
int GetVariantCutPenalty( const CContextVariant& );

// Numbers and strings of punctuation.
class CNumberProcessor : public CLanguageProcessor {
public:
	explicit CNumberProcessor( CContextEngine& );
};

// What no dictionary has: letters with digits and signs among them.
class CIdentifierProcessor : public CLanguageProcessor {
public:
	CIdentifierProcessor( CContextEngine&, const ILanguageDescription& );
};

// Words with parts of different languages or scripts, or with digits.
class CMixedWordsProcessor : public CLanguageProcessor {
public:
	CMixedWordsProcessor( CContextEngine&, int layer );
};

// Words of a language. Its dictionaries lead the way through the character graph.
class CWordsProcessor : public CLanguageProcessor {
public:
	CWordsProcessor( CContextEngine&, const ILanguageDescription& );

	bool PruneModels() override;

protected:
	std::unique_ptr<CNondeterministicMachineState> CreateInitialMachineState() override;

private:
	VObj::CPtr<CCharacterSetMachine> leadingMachine;
	VObj::CPtr<IMachine> dictionaryMachine;
	VObj::CPtr<CCharacterSetMachine> trailingMachine;
	CModel* wordModel = nullptr;
};

// Words that match a regular expression.
class CRegExpModel;
class CRegExpProcessor : public CLanguageProcessor {
public:
	CRegExpProcessor( CContextEngine&, const ILanguageDescription&, const IRegExpDictionaryDescription& );

	bool PruneModels() override;

protected:
	void Generate() override;

private:
	VObj::CPtr<CCharacterSetMachine> leadingMachine;
	VObj::CPtr<CCharacterSetMachine> trailingMachine;
	CRegExpModel* model = nullptr;
};

// Takes the best path as it is when nobody else can read the word.
class CEmergencyProcessor : public CLanguageProcessor {
public:
	CEmergencyProcessor( CContextEngine&, int layer );

	void BuildCharacterSets() override;
	void BuildTwinGraphemes( const GraphemeSet& ) override {}

protected:
	void CheckDictionary( CContextVariants& ) override {}
};
