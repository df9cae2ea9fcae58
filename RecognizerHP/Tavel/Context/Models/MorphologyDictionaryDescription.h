// A dictionary of the host as the morphology engine uses it: the dictionary that the engine has opened, the inner
// characters of the language that it serves, and how much its words count.
#pragma once
#include <Interfaces/inc/ITextLanguage.h>
#include <Morphology/inc/IRecognitionRequestProcessor.h>

class CMorphologyDictionaryDescription : public Morphology::IRecRequestLanguage {
public:
	// A standard or a user dictionary. The name of the dictionary is added to the base name. When the engine doesn't
	// have the dictionary, the description is useless: see Create.
	CMorphologyDictionaryDescription( const IDictionaryDescription&, const VObj::CUnicodeSet& characterSet,
		const VObj::CUnicodeString& baseName );

	// Null when the engine doesn't have the dictionary: it is traced, and everything else goes on without it.
	static VObj::CPtr<CMorphologyDictionaryDescription> Create( const IDictionaryDescription&,
		const VObj::CUnicodeSet& characterSet, const VObj::CUnicodeString& baseName );

	int Weight() const noexcept { return weight; }		// percent

	Morphology::MorphologyDictionary* GetDictionary() const override { return dictionary.Ptr(); }
	const VObj::CUnicodeSet& GetCharacterSet() const override { return characterSet; }
	VObj::CUnicodeString GetName() const override { return name; }

private:
	VObj::CPtr<Morphology::MorphologyDictionary> dictionary;
	const VObj::CUnicodeSet characterSet;
	VObj::CUnicodeString name;
	const int weight;

	void LoadStandard( int languageId );
	void LoadUser( const VObj::CUnicodeString& dictionaryName, bool openFlag );
};

using CDictionaryDescriptions = VObj::CArray<VObj::CPtr<CMorphologyDictionaryDescription>>;
