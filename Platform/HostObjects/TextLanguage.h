// Text languages of the small host, with their languages and dictionaries. They store what was set and load it back.
#pragma once
#include <HostObjects/HostCollection.h>
#include <Interfaces/inc/ITextLanguage.h>
#include <array>

class CStandardDictionaryDescription : public IStandardDictionaryDescription {
public:
	explicit CStandardDictionaryDescription( uint16_t newLanguage = 0, int newWeight = 100 ) :
		language( newLanguage ), weight( newWeight ) {}

	int GetKind() const override { return Standard; }
	int GetWeight() const override { return weight; }
	uint16_t GetLanguage() const override { return language; }
	void Serialize( VObj::CArchive& ) override;

private:
	uint16_t language;
	int weight;
};

class CUserDictionaryDescription : public IUserDictionaryDescription {
public:
	explicit CUserDictionaryDescription( VObj::CUnicodeString newName = {}, int newWeight = 100, bool newOpenFlag = false ) :
		name( std::move( newName ) ), weight( newWeight ), openFlag( newOpenFlag ) {}

	int GetKind() const override { return User; }
	int GetWeight() const override { return weight; }
	VObj::CUnicodeString GetName() const override { return name; }
	bool GetOpenFlag() const override { return openFlag; }
	void Serialize( VObj::CArchive& ) override;

private:
	VObj::CUnicodeString name;
	int weight;
	bool openFlag;
};

class CRegExpDictionaryDescription : public IRegExpDictionaryDescription {
public:
	explicit CRegExpDictionaryDescription( VObj::CUnicodeString newText = {}, int newWeight = 100 ) :
		text( std::move( newText ) ), weight( newWeight ) {}

	int GetKind() const override { return RegExp; }
	int GetWeight() const override { return weight; }
	VObj::CUnicodeString GetText() const override { return text; }
	void Serialize( VObj::CArchive& ) override;

private:
	VObj::CUnicodeString text;
	int weight;
};

class CLanguageDescription : public ILanguageDescription {
public:
	CLanguageDescription() = default;
	// A language with its alphabet and without a dictionary. CarryCharacter may stand inside its words: there a
	// word was broken.
	explicit CLanguageDescription( uint16_t languageId );

	uint32_t flags = 0;
	uint16_t languageId = 0;
	VObj::CUnicodeString name;
	std::array<VObj::CUnicodeSet, AddedCharacters + 1> characterSets;
	const VObj::CPtr<CHostCollection<IDictionaryDescription>> dictionaries =
		VObj::MakeObject<CHostCollection<IDictionaryDescription>>();

	uint32_t GetFlags() const override { return flags; }
	VObj::CUnicodeString GetName() const override { return name; }
	const VObj::CUnicodeSet& GetCharacterSet( int set ) const override;
	uint16_t GetLanguageId() const override { return languageId; }
	IHostCollection<IDictionaryDescription>* GetDictionaryDescriptions() const override { return dictionaries.Ptr(); }
	void Serialize( VObj::CArchive& ) override;
};

class CTextLanguage : public ITextLanguage {
public:
	uint32_t flags = 0;
	std::array<VObj::CUnicodeSet, TrailingCharacters + 1> characterSets;
	const VObj::CPtr<CHostCollection<ILanguageDescription>> languages =
		VObj::MakeObject<CHostCollection<ILanguageDescription>>();
	const VObj::CPtr<CHostCollection<IDictionaryDescription>> prohibitedWords =
		VObj::MakeObject<CHostCollection<IDictionaryDescription>>();

	uint32_t GetFlags() const override { return flags; }
	const VObj::CUnicodeSet& GetCharacterSet( int set ) const override;
	IHostCollection<ILanguageDescription>* GetLanguages() const override { return languages.Ptr(); }
	IHostCollection<IDictionaryDescription>* GetDictionaryDescriptions() const override
		{ return prohibitedWords.Ptr(); }
	void Serialize( VObj::CArchive& ) override;
};

// A text in these languages, each with its standard dictionary, with words outside of it, numbers and punctuation.
VObj::CPtr<CTextLanguage> CreateTextLanguage( std::initializer_list<uint16_t> languageIds );
