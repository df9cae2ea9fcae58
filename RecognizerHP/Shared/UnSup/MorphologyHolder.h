// The host's morphology engine, shared by all who hold it: it is made when it is first needed, and let go with the last
// holder. Not for use by several threads at once.
#pragma once
#include <Morphology/inc/IEngine.h>
#include <Morphology/inc/IRecognitionRequestProcessor.h>
#include <UnSup/LanguageIdSet.h>

// Holds the engine for a scope.
class CDictraMorphologyHolder {
public:
	CDictraMorphologyHolder() { AddRef(); }
	~CDictraMorphologyHolder() { Release(); }
	CDictraMorphologyHolder( const CDictraMorphologyHolder& ) = delete;
	CDictraMorphologyHolder& operator=( const CDictraMorphologyHolder& ) = delete;

	static void AddRef() noexcept;
	// Without a holder it does nothing.
	static void Release() noexcept;
};

// While nobody holds the engine, both are internal errors.
Morphology::IEngine& GetMorphologyEngine();
Morphology::IRecognitionRequestProcessor& GetRecognitionRequestProcessor();

// The languages that the engine knows all words of. It is asked once while the module is loaded.
const CLanguageIdSet& GetDictionarySupportedLanguages();
void ForgetDictionarySupportedLanguages();
