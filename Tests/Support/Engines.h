// Engines of context analysis for tests, and lines that they read.
#pragma once
#include <Context/ContextEngine.h>
#include <Context/Models/LanguageProcessor.h>
#include <Context/RecognitionContext.h>
#include <HostObjects/RecognizerParams.h>
#include <Support/Files.h>
#include <Support/Words.h>
#include <UnSup/MorphologyHolder.h>

// What a session selects for a text, without a session.
class CTestRecognitionContext {
public:
	explicit CTestRecognitionContext( CContextEngine&, bool keepsAlternatives = false );

private:
	const VObj::CPtr<CRecognizerParams> params;
	VObj::rational requestCombPitch;
	const CRecognitionContext context;
};

// An engine with the languages, each with free words and a small dictionary of its own. It is the current one as long
// as it lives.
class CTestEngine {
public:
	explicit CTestEngine( std::initializer_list<const char*> languages = { "English" },
		bool keepsAlternatives = false );
	~CTestEngine();

	CContextEngine& operator*() const { return *engine; }
	CContextEngine* operator->() const { return engine.get(); }
	const VObj::CPtr<CTextLanguage>& Text() const { return text; }
	// The first model of the kind; null when there is none.
	template<class T>
	CModel* FindModel() const
	{
		for( const auto& processor : engine->Layer( 0 ).Processors ) {
			for( CModel& model : processor->Models() ) {
				if( model.HasKind<T>() ) {
					return &model;
				}
			}
		}
		return nullptr;
	}

	// Gives the word a reading, as the fitting model would: with the letters and digits as its core.
	CContextVariant& SetReading( CContextFragment&, std::u16string_view text, bool isKnown = false ) const;
	// The whole way of a line once its characters are cut.
	std::string Read( CTestWords& line ) const;
	// A line as it was written. What the recogniser takes a character for, unless it is that character, stands with its
	// place in the text: { 1, "0 O=50" }.
	using CSeen = std::pair<int, const char*>;
	std::string ReadText( std::u16string_view text, std::initializer_list<CSeen> seen = {} ) const;
	std::string Read( std::initializer_list<CTestWords::CWord> words ) const
	{
		CTestWords line( words );
		return Read( line );
	}

private:
	CTestSharedFiles files;
	CDictraMorphologyHolder holder;
	const VObj::CPtr<CTextLanguage> text;
	std::unique_ptr<CContextEngine> engine;
	std::unique_ptr<CTestRecognitionContext> context;
};

// Fills a word's readings, the best one first, with the engine that is selected.
void ReadWord( CContextFragment& );
// A line as it was written: every character is as high and stands as its text does.
std::unique_ptr<CTestWords> WriteLine( std::u16string_view text, std::initializer_list<CTestEngine::CSeen> seen = {} );
// The text of the words' best readings with the spaces that were decided on; "?" for a word without one.
std::string TextOf( const CTestWords& line );
