// The morphology engine: the standard dictionaries of the languages and the user's dictionaries. Created by the name
// "MorphologyEngine.5".
#pragma once
#include <Morphology/inc/MachineInterface.h>
#include <VellObjects/Strings.h>
#include <cstdint>

namespace Morphology {

class MorphologyDictionary : public virtual VObj::IObject {
public:
	static constexpr int RecognitionMode = 2;

	// A machine over the dictionary's words. The arguments are always 0 and RecognitionMode.
	virtual VObj::CPtr<IMachine> CreateMachine( int, int mode ) = 0;
};

struct LanguageInfo {
	enum TSupportLevel { NoSupport, PartialSupport, FullSupport };

	int32_t supportLevel = NoSupport;
	uint16_t standardDictionary = 0;		// for GetStandardDictionary
};

class IEngine : public virtual VObj::IObject {
public:
	// Leaves the record as it is for a language that the engine doesn't know.
	virtual void GetLanguageInfo( uint16_t languageId, LanguageInfo& ) = 0;
	// Both give null when there is no such dictionary.
	virtual VObj::CPtr<MorphologyDictionary> GetStandardDictionary( uint16_t standardDictionary ) = 0;
	// By IUserDictionaryDescription::GetOpenFlag; what it means is the engine's matter. The first three arguments are 0 and empty.
	enum TOpenMode { OpenWithFlag = 0, OpenPlain = 2 };
	virtual VObj::CPtr<MorphologyDictionary> OpenUserDictionary( int, const VObj::CUnicodeString&,
		const VObj::CUnicodeString&, const VObj::CUnicodeString& name, int openMode ) = 0;
};

} // namespace Morphology
